#include "game/net/message/fiveelementsbattle.h"

#include "game/model/battle_model_locator.h"

namespace game {
namespace {

using namespace FiveelementsbattleGCMessage;

// What the line-up will show of the stage.
constexpr auto noteStage = [](const auto& stage) {
  BattleModelLocator::instance().febEnergy = stage.energy;
  BattleModelLocator::instance().specialTalent = stage.specialTalent;
};

// An update of its own follows only when the energy changes.
constexpr auto noteEnergy = [](const auto& reply) {
  BattleModelLocator::instance().febTotalEnergy = reply.energy;
  BattleModelLocator::instance().febMaxEnergy = reply.maxEnergy;
};

}  // namespace

RECEIVE(FiveelementsbattleGCMessage)
    .on(GC_FEB_BATTLE_CONFIRMED, noteStage)
    .on(GC_FEB_FIRST_BATTLE_CONFIRMED, noteStage)
    .on(GC_FEB_MAIN_PANEL, noteEnergy)
    .on(GC_FEB_STAGE_PANEL, noteEnergy)
    .on(GC_FEB_ENERGY_UPDATE, noteEnergy);

}  // namespace game
