#include "game/service/battle_manager.h"

#include "framework/util/number_formatter.h"
#include "game/base/locale_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/net/message/hero.h"
#include "game/service/battle_type_manager.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/world.h"
#include "game/model/world/cross_models.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleType;

constexpr i32 HANGUP = SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF;
constexpr i32 VISIBLE_BY_HOLDER = 2;
constexpr std::size_t ABOUT_TO_FIGHT = 5;
constexpr i32 TIPS_AGAINST_TERRAIN[] = {51, 153, 164}, TIP_AGAINST_TERRAIN_OF_MEN = 116, MAN = 1;

BattleModelLocator& battle() { return BattleModelLocator::instance(); }
PlayerModelLocator& player() { return PlayerModelLocator::instance(); }

const HeroBattleInfoData* findAmongFirst(const BattleModelLocator::Queue& queue, Long heroUUID, std::size_t count = SIZE_MAX) {
  for (std::size_t i = 0; i < std::min(count, queue.size()); ++i)
    if (queue[i].heroUUID == heroUUID) return &queue[i];
  return nullptr;
}

bool isOwn(const HeroBattleInfoData& hero) { return BattleManager::getHeroDataByID(hero.heroUUID); }

Text hangupName(i32 state) {
  if (state & SOLDIER_STATE_AUTO_DEF) return tr("Hangup.defancing");
  return state & SOLDIER_STATE_AUTO_ATK ? tr("Hangup.attracking") : Text();
}

bool isFarArmyBattle(i32 type) {
  if (type != BATTLE_TYPE_CROSS && type != BATTLE_TYPE_COUNTRY) return false;
  const WorldModel& map = modelOf(type == BATTLE_TYPE_CROSS ? MapFamily::Cross : MapFamily::Home);
  return CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map);