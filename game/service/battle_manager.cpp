/*
 * Sends the requests that start battles, stores the announcement of a battle and answers questions
 * about heroes and their states. The functions are static and work on shared models: battle()
 * holds the current battle, player() the player's heroes. An announcement is first copied into
 * battle(), then the battle screen opens and, with announce, an event follows, so both find the
 * data in place. The naming functions at the end turn the bits of a hero's state into one text, by
 * priority.
 */
#include "game/service/battle_manager.h"

#include "framework/util/number_formatter.h"
#include "game/base/words.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sex.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/hero.h"
#include "game/net/message/world.h"
#include "game/service/battle_type_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleType;

// Windows that close together with the battle screen.
constexpr i32 SubWindow[] = {WindowType::WINDOW_BATTLE_BEGIN,
                             WindowType::WINDOW_BATTLE_BEGIN_ARENA,
                             WindowType::WINDOW_BATTLE_BEGIN_SUPREME,
                             WindowType::WINDOW_BATTLE_BEGIN_TOWER,
                             WindowType::WINDOW_BATTLE_BEGIN_CROSS_TRAINING,
                             WindowType::WINDOW_BATTLE_END};

// A mask: state & HANGUP is non-zero if either of the two automatic states is set.
constexpr i32 HANGUP = SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF;
// The number of places at the front of each queue that getHeroIn5WaitList searches; a sixth hero
// is not found.
constexpr std::size_t ABOUT_TO_FIGHT = 5;
constexpr i32 TIPS_AGAINST_TERRAIN[] = {51, 153, 164}, TIP_AGAINST_TERRAIN_OF_MEN = 116;

// These values are static and outlive a session, so without this reset the next login would start
// with the chapter and raid of the former one.
const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, [] {
                           BattleManager::isStartBattle = false;
                           BattleManager::gotoChapterID = BattleManager::gotoRaidID = 0;
                           BattleManager::needRefresh = true;
                         }};

// The result points into the queue itself, so it must not be kept once the queue changes. Null if
// the hero is not among the first count entries.
const HeroBattleInfoData* findAmongFirst(const BattleModelLocator::Queue& queue, Long heroUUID,
                                         std::size_t count = SIZE_MAX) {
  // The smaller bound also covers queues shorter than count, and makes the default SIZE_MAX mean
  // the whole queue.
  for (std::size_t i = 0; i < std::min(count, queue.size()); ++i)
    if (queue[i].heroUUID == heroUUID) return &queue[i];
  return nullptr;
}

bool isOwn(const HeroBattleInfoData& hero) { return BattleManager::getHeroDataByID(hero.heroUUID); }

// Defence is tested first, so it names a hero who has both bits. Without either bit the text is
// empty.
Text hangupName(i32 state) {
  if (state & SOLDIER_STATE_AUTO_DEF) return tr("Hangup.defancing");
  return state & SOLDIER_STATE_AUTO_ATK ? tr("Hangup.attracking") : Text();
}

bool isFarArmyBattle(i32 type) {
  if (type != BATTLE_TYPE_CROSS && type != BATTLE_TYPE_COUNTRY) return false;
  const WorldModel& map = modelOf(type == BATTLE_TYPE_CROSS ? MapFamily::Cross : MapFamily::Home);
  return CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map);
}

// Provisional: no field carries these, so they are looked for in extraInfo under the names that they have
// here.
void takeExtras(const Extra& extra) {
  // The two lists, isSeeRank and leftTime are assigned on each announcement, whether or not their
  // keys are present.
  battle().costArr = fromValue<List<BonusInfoData>>(extra["costArr"]);
  battle().onbattleHeroIds = fromValue<List<Text>>(extra["onbattleHeroIds"]);
  battle().isSeeRank = extra["isSeeRank"].toBool();
  // Leaves the field as it is if the key is absent, so a value that a feature put into battle()
  // before announce() survives.
  auto take = [&]<class T>(std::string_view key, T& field) {
    if (extra.json().has(key)) field = fromValue<T>(extra[key]);
  };
  take("recallButtonLevel", battle().recallButtonLevel);
  if (extra.json().has("arenaDesc")) battle().arenaDesc = serverMarkup(extra["arenaDesc"]);
  battle().leftTime = extra["leftTime"].toInt();
  take("towerFloor", battle().towerFloor);
  take("towerBarrier", battle().towerBarrier);
  take("limitDecs", battle().limitDecs);
  take("currentAttackTime", battle().currentAttackTime);
  take("maxAttackTime", battle().maxAttackTime);
  take("useTili", battle().useTili);
}

}  // namespace

// If the campaign screen is already open, the chapter is requested directly. Otherwise the ids are
// left in the static fields and the screen is opened to read them.
void BattleManager::gotoChapterByID(i32 chapterId, i32 raidId) {
  if (!functions().mission) return;
  gotoRaidID = raidId;
  if (ScreenManager::currentScreen() == ScreenType::MISSION_SCREEN)
    return SceneCGMessage::CG_REQUEST_RAID_CHAPTER_INFO(chapterId, raidId);
  // Must be set before the screen changes, because the campaign screen reads it when it opens.
  gotoChapterID = chapterId;
  ScreenManager::setCurrentScreen(ScreenType::MISSION_SCREEN);
}

// Only asks whether there are heroes at all; whether one is free to fight is answered by
// haveIdleHeros.
bool BattleManager::canBattle() {
  if (!player().heros.empty()) return true;
  TipManager::bubble(tr("Battle.tipHaveNoHero"), nullptr, {.size = 25, .bold = true});
  return false;
}

// The server decides whether there are enough troops.
void BattleManager::checkSoliderFull(const std::function<void()>& request) {
  // Calling an empty std::function throws, hence the test.
  if (request) request();
}

void BattleManager::requestRaidInfo(i32 raidID) {
  checkSoliderFull([=] { SceneCGMessage::CG_REQUEST_RAID_INFO(raidID); });
}

void BattleManager::requestOfficialBattleInfo(i32 palaceId) {
  checkSoliderFull([=] { OfficialCGMessage::CG_ATTACK_PALACE(palaceId); });
}

void BattleManager::requestFogBattleInfo(i32 fogID) {
  checkSoliderFull(
      [=] { WorldMessageManager::CG_REQUEST_FOG_BATTLE_INFO(WorldMessageManager::playersMap(), fogID); });
}

void BattleManager::requestConquer() { ConquercityCGMessage::CG_CONQUER_ON_BATTLE(); }

// Everything is written to battle() before the screen changes at the end, so that the battle
// screen never opens with data of the former battle.
void BattleManager::takeAnnouncement(const Of<BattleGCMessage::GC_BATTLE_INFO>& announced) {
  battle().npcs = announced.npcs;
  battle().battleID = announced.battleID;
  battle().mapID = announced.mapID;
  battle().battleType = announced.battleType;
  battle().announced = {announced.battleType, announced.mapID};
  battle().raidName = announced.raidName;
  battle().terrain = announced.terrain;
  battle().arenaPriorSelf = announced.priorSelf;
  battle().arenaPriorOpp = announced.priorOpp;
  battle().description = announced.description;
  takeExtras(announced.extraInfo);
  battle().isBattling = false;
  battle().hasNewInfo = true;
  ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
}

// The event comes last, so its listeners can already read the new battle from the model.
void BattleManager::announce(const Of<BattleGCMessage::GC_BATTLE_INFO>& announced) {
  takeAnnouncement(announced);
  NResponder::dispatch(ApplicationCMD::GC_BATTLE_INFO, announced);
}

// Hides line-ups only; a result window stays open, whereas clearBattleWindows hides that too.
void BattleManager::closeAllBattleBeginWindow() {
  using namespace WindowType;
  for (i32 window : {WINDOW_BATTLE_BEGIN, WINDOW_BATTLE_BEGIN_ARENA, WINDOW_BATTLE_BEGIN_RAID,
                     WINDOW_BATTLE_BEGIN_SUPREME, WINDOW_BATTLE_BEGIN_TOWER, WINDOW_CROSSARENA_BEGIN,
                     WINDOW_BATTLE_BEGIN_CROSS_TRAINING, WINDOW_BATTLE_BEGIN_DREAMLAND})
    if (WindowManager::isActiving(window)) WindowManager::hideWindow(window);
}

void BattleManager::clearBattleWindows() {
  for (i32 window : SubWindow)
    if (WindowManager::isActiving(window)) WindowManager::hideWindow(window);
}

// Null for a hero who is not the player's; isOwn relies on this to tell the sides apart.
UserHeroData* BattleManager::getHeroDataByID(Long heroUUID) {
  return player().getUserHeroDataByHeroUUID(heroUUID);
}

// Searches both queues in full, attackers first. The pointer leads into the queue, so use it
// before the queue changes.
const HeroBattleInfoData* BattleManager::getHeroInWaitList(Long heroUUID) {
  const auto* attacker = findAmongFirst(battle().awaitAttackHeros, heroUUID);
  return attacker ? attacker : findAmongFirst(battle().awaitDefenseHeros, heroUUID);
}

const HeroBattleInfoData* BattleManager::getHeroIn5WaitList(Long heroUUID) {
  const auto* defender = findAmongFirst(battle().awaitDefenseHeros, heroUUID, ABOUT_TO_FIGHT);
  return defender ? defender : findAmongFirst(battle().awaitAttackHeros, heroUUID, ABOUT_TO_FIGHT);
}

// Idle, recruiting and moving count as free even with other bits set. The automatic states count
// only if they are the whole state: a hero with SOLDIER_STATE_AUTO_ATK and SOLDIER_STATE_BATTLE is
// not free. No hit points or the slave bit rule a hero out in either case.
bool BattleManager::haveIdleHeros() {
  return std::ranges::any_of(player().heros, [](const Ref<UserHeroData>& hero) {
    const i32 state = hero->heroState;
    const bool isFree = state & (SOLDIER_STATE_IDLE | SOLDIER_STATE_RECRUIT | SOLDIER_STATE_MOVE) ||
                        state == SOLDIER_STATE_AUTO_ATK || state == SOLDIER_STATE_AUTO_DEF;
    return isFree && hero->hp > 0 && !(state & SOLDIER_STATE_SLAVE);
  });
}

i32 BattleManager::getHeroBattleType(Long heroUUID, bool ifCheckCrossAutoAtk, bool ifCheckWangchaoAutoAtk) {
  const auto* types = &battle().getWorldHeros();
  if (ifCheckCrossAutoAtk && player().ifhasCrossWorldAutoBattle()) types = &battle().crossBattleHeros;
  // Tested after the cross-server map, so this one wins if both flags are set and both automatic
  // battles exist.
  if (ifCheckWangchaoAutoAtk && player().ifHasWangchaoWorldAutoBattle())
    types = &battle().wangchaoBattleHeros;
  auto found = types->find(heroUUID);
  // A hero without an entry counts as BATTLE_TYPE_SIMPLE, a negative entry as BATTLE_TYPE_GUIDE.
  if (found == types->end()) return BATTLE_TYPE_SIMPLE;
  return found->second < 0 ? BATTLE_TYPE_GUIDE : found->second;
}

// For types with a fixed side the list is ignored. Otherwise the side is set only if the list
// contains a hero of the player, so a call with the other side's list leaves an earlier result
// alone.
void BattleManager::checkMeIsInAttrackSide(const List<HeroBattleInfoData>& heroes, bool isAttackList) {
  if (BattleTypeManager::check(BattleTypeManager::HeroInAttrackSide))
    battle().isInAttrackSide = BattleModelLocator::SIDE_ATTACK;
  else if (std::ranges::any_of(heroes, isOwn))
    battle().isInAttrackSide =
        isAttackList ? BattleModelLocator::SIDE_ATTACK : BattleModelLocator::SIDE_DEFENCE;
}

bool BattleManager::checkAllSoldierInAttrackSide(const BattleModelLocator::Queue& heroes) {
  // all_of is true for an empty range, so an empty queue has to be excluded separately.
  return !heroes.empty() && std::ranges::all_of(heroes, isOwn);
}

bool BattleManager::terrainBreak(Long heroUUID, i32 sex) {
  const auto &attacker = battle().currentAttrackHero, &defender = battle().currentDefanceHero;
  // Both fighters are dereferenced below, so each of them must be present.
  if (!heroUUID || !attacker || !defender) return false;
  if (battle().iscnutt) return true;
  // Looks up the tips of the opponent, not of the hero asked about. An id that is not the
  // attacker's is taken for the defender's.
  auto opponent = battle().soldierTips.find((heroUUID == attacker->heroUUID ? defender : attacker)->heroUUID);
  return opponent != battle().soldierTips.end() &&
         std::ranges::any_of(opponent->second, [&](const BattleTipInfoData& tip) {
           return std::ranges::count(TIPS_AGAINST_TERRAIN, tip.icon) > 0 ||
                  (tip.icon == TIP_AGAINST_TERRAIN_OF_MEN && sex == Sex::MAN);
         });
}

// The values are compared as text: actionType 3 matches "3" but not "03". A missing key gives
// false.
bool BattleManager::checkExtraAction(const BattleActionResultData& action, std::string_view key,
                                     i32 actionType) {
  return action.extraInfo.json().has(key) && action.extraInfo[key].toText() == std::to_string(actionType);
}

// Buffs with BY_HOLDER depend on who holds the city. Say it began with country 1: while 1 holds
// it, players of other countries see the buff and those of 1 do not. Once country 2 has it, only
// players of 2 see it.
bool BattleManager::checkBuffCanShow(const BuffInfoData* buff, const WorldCityInfoData& city) {
  if (!buff || !city.country) return false;
  if (buff->visible != BuffVisibility::BY_HOLDER) return true;
  const bool isPlayers = city.country == player().astarCountry();
  return city.country == city.initCountry ? !isPlayers : isPlayers;
}

// The formatter takes milliseconds. The factor is a double because an i32 product would overflow
// from 2,147,484 seconds; 65 becomes 65000.0 and is shown as 01:05.
Text BattleManager::getTimeString(i32 seconds) { return NumberFormatter::formatTime(seconds * 1000.0); }

bool BattleType::checkSoldierInHangup(const UserHeroData* hero) {
  if (!hero) return false;
  const auto& state = hero->heroState;
  // A hero has a separate state for each map, so the three are merged before the test. The
  // parentheses matter: & binds tighter than |, and without them only the last state would be
  // masked.
  return (state.at(MapFamily::Home) | state.at(MapFamily::Cross) | state.at(MapFamily::Dynasty)) & HANGUP;
}

Text BattleType::getHeroBattleTypeName(i32 heroState, i32 type) {
  if (!(heroState & SOLDIER_STATE_BATTLE)) return {};
  if (isFarArmyBattle(type)) return tr("World.farArmyBattle");
  const bool isOnMap = type == BATTLE_TYPE_COUNTRY || type == BATTLE_TYPE_TRIBE ||
                       type == BATTLE_TYPE_CROSS || type == BATTLE_TYPE_DYNASTY;
  // On these maps an automatic state is more telling than the type of the battle, so it replaces
  // that name.
  if (isOnMap && heroState & HANGUP) return hangupName(heroState);
  return chosenText("Battle.battleType", type, "World.soldierFight");
}

// Several bits can be set at once, so the order of the tests is the priority: slave, moving, in
// battle, bloc, idle, recruiting. A state that matches none of them gives an empty text.
Text BattleType::getHeroTypeName(const UserHeroData& hero, bool checkHangupFirst) {
  i32 state = hero.heroState;
  // An automatic state on one of these maps replaces the general state. Cross comes last and
  // therefore wins over Dynasty.
  for (MapFamily world : {MapFamily::Dynasty, MapFamily::Cross})
    if (hero.heroState.at(world) & HANGUP) state = hero.heroState.at(world);

  if (checkHangupFirst && state & HANGUP) return hangupName(state);
  if (state & SOLDIER_STATE_SLAVE) {
    // The clock may be null; without one, or once it has run out, the hero is shown as a slave who
    // is not escaping.
    const TimerClock* escape = prisonCamp().getHeroEscapeClock(hero);
    return escape && escape->leftTime() > 0 ? tr("Slave.running") : tr("Slave.slaving");
  }
  if (state & SOLDIER_STATE_MOVE) return tr("World.soldierMove");
  if (state & SOLDIER_STATE_BATTLE)
    return getHeroBattleTypeName(state, BattleManager::getHeroBattleType(hero.heroUUID, true, true));
  if (state & SOLDIER_STATE_BLOC) return tr("bloc.bloc");
  if (state & SOLDIER_STATE_IDLE) return tr("World.soldierIdle");
  return state & SOLDIER_STATE_RECRUIT ? tr("World.soldierRecruit") : Text();
}

}  // namespace game
