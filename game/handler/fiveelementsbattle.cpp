#include "game/net/message/fiveelementsbattle.h"

#include "game/model/battle_model_locator.h"

namespace game {
namespace {

using namespace FiveelementsbattleGCMessage;

// Stores what the line-up displays about the stage.
constexpr auto noteStage = [](const auto& stage) {
  battle().febEnergy = stage.energy;
  battle().specialTalent = stage.specialTalent;
};

// Stores the energy, because a separate update is only sent when it changes.
constexpr auto noteEnergy = [](const auto& reply) {
  battle().febTotalEnergy = reply.energy;
  battle().febMaxEnergy = reply.maxEnergy;
};

}  // namespace

RECEIVE(FiveelementsbattleGCMessage)
    .on(GC_FEB_BATTLE_CONFIRMED, noteStage)
    .on(GC_FEB_FIRST_BATTLE_CONFIRMED, noteStage)
    .on(GC_FEB_MAIN_PANEL, noteEnergy)
    .on(GC_FEB_STAGE_PANEL, noteEnergy)
    .on(GC_FEB_ENERGY_UPDATE, noteEnergy);

}  // namespace game
