/*
 * Passes the panel, bonuses and city updates of the contest to KillDZModelLocator, and turns its
 * special show into commands for the effects. The effects leave no trace in the model here.
 */
#include "game/net/message/activitykilldz.h"

#include "game/constant/application_cmd.h"
#include "game/model/kill_dz_model_locator.h"

namespace game {
namespace {

KillDZModelLocator& contest() { return KillDZModelLocator::instance(); }

}  // namespace

RECEIVE(ActivitykilldzGCMessage)
    .on(GC_KILLDZ_PANEL, [](const auto& panel) { contest().takePanel(panel); })
    .on(GC_KILLDZ_RANDOM_BONUS_LIST, [](const auto& list) { contest().bonuses = list.bonuses; })
    .on(GC_KILLDZ_UPDATE_CITYS, [](const auto& reply) { contest().updateCities(reply.cities); })
    .after(GC_KILLDZ_SPECIAL_SHOW, [](const auto& show) {
      // The two flags are tested separately, so one message can start both effects.
      if (show.isHit != 0) NResponder::dispatch(ApplicationCMD::KILL_DZ_SHOW_HIT_EFFECT);
      if (show.isComfort != 0) NResponder::dispatch(ApplicationCMD::KILL_DZ_SHOW_COMFORT_EFFECT);
    });

}  // namespace game
