/*
 * Answers questions about a battle's type by testing it against the groups of the header, using
 * the current battle in battle() unless a type is given.
 */
#include "game/service/battle_type_manager.h"

#include "game/base/words.h"
#include "game/model/player_model_locator.h"
#include "game/service/battle_manager.h"

namespace game::BattleTypeManager {
namespace {

constexpr i32 LAST_LEVEL_OF_PRERUN = 90;

}  // namespace

bool check(Group types, i32 type) { return types.has(type < 0 ? battle().battleType : type); }

bool isCrossServer() {
  return std::ranges::any_of(List<Group>{CrossArena, CrossSupreme, CrossResource, CrossRankRace, teamBattle,
                                         crossTrainBattle, crossTournament},
                             [](Group types) { return check(types); });
}

// Needs a battle started from a line-up; level 90 is still included.
bool needPerRun() {
  return BattleManager::isStartBattle && player().level <= LAST_LEVEL_OF_PRERUN && check(optimizationBattle);
}

Text getBattleNameByType(i32 type, std::optional<Text> name) {
  switch (type < 0 ? battle().battleType : type) {
    case BATTLE_TYPE_SPECIAL: return tr("Battle.typeOfficialBattle");
    case BATTLE_TYPE_FOG: return tr("Battle.battleType4");
    case BATTLE_TYPE_SINGLE: return tr("Battle.heroSingle");
    case BATTLE_TYPE_GUIDE: return tr("Battle.cityEdge");
    // The caller's name goes before the city's, even if it is empty; without either the text is
    // empty.
    default: return name ? *name : battle().cityInfo ? battle().cityInfo->name : Text();
  }
}

}  // namespace game::BattleTypeManager
