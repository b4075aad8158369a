/*
 * Turns the server's battle messages into the state of the battle model and a script of steps for
 * playback. Entering a battlefield resets the model and fills the two waiting queues; later
 * messages change the queues at once, but what the player is to see goes through note() into the
 * script. The model can therefore be ahead of the picture. Rewards are summed up beside the
 * script, and the finish message merges them with its own totals.
 */
#include "game/net/message/battle.h"

#include "game/component/goods.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/net/message/hero.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"

namespace game {
namespace {

using namespace BattleGCMessage;
using namespace BattleType;

// The battle types that count as cross battles wherever they were started; a duel depends on the
// hero's map instead.
constexpr BattleTypeManager::Group ABROAD{BATTLE_TYPE_CROSS, BATTLE_TYPE_CROSS_RANK, BATTLE_CORSS_TOURNAMENT};

// Gives the record of fighting heroes that belongs to the current kind of battle. It depends on
// isCrossBattle and isWangchaoBattle, so both must be set before heroes are entered, and a hero
// must be removed under the same flags.
auto& heroesInBattle() {
  return battle().getWorldHerosByHeroState(battle().isCrossBattle, battle().isWangchaoBattle);
}

// Queues a step of the battle for its playback. Steps that arrive after the player has left are ignored.
void note(BattleStep::Any step) {
  if (battle().isBattling) battle().script.push_back(std::move(step));
}

// Appends heroes to the queue of one side, both for the opening line-up and for later arrivals. It
// does not look for duplicates.
void join(i8 location, const List<HeroBattleInfoData>& heroes) {
  BattleManager::checkMeIsInAttrackSide(heroes, location == LOCATION_ATTRACK);
  // In battles of the CopyHeroBattle group, heroes are queued but not recorded as fighting.
  const bool areCopies = BattleTypeManager::check(BattleTypeManager::CopyHeroBattle);
  for (const HeroBattleInfoData& hero : heroes) {
    battle().queueOf(location).push_back(hero);
    if (!areCopies && BattleManager::getHeroDataByID(hero.heroUUID))
      heroesInBattle()[hero.heroUUID] = battle().battleType;
  }
}

// Provisional: a battlefield names its type first and then its map, unless one that was announced shows that
// this server does it the other way round. Battles for cities come unannounced: they prove nothing.
void identify(BattleModelLocator& model, std::pair<i32, i32> told) {
  // The finding outlasts the battle, so later unannounced ones use it too. Example: type 3 and map
  // 12 were announced and the field says 12, 3. That is the announced pair reversed, so isMapFirst
  // becomes true and the swap below yields type 3, map 12. Two equal numbers would fit both orders
  // and change nothing.
  static bool isMapFirst = false;
  // The exchange uses up the announcement, so it cannot be compared with a later battlefield.
  if (const auto announced = std::exchange(model.announced, {}); announced && told.first != told.second) {
    if (told == *announced) isMapFirst = false;
    if (told == std::pair(announced->second, announced->first)) isMapFirst = true;
  }
  if (isMapFirst) std::swap(told.first, told.second);
  std::tie(model.battleType, model.mapID) = told;
}

void enterBattlefield(const Of<GC_ENTER_BATTLEFIELD>& field) {
  // This has to come first, because the flags below are derived from the battle type.
  identify(battle(), {field.battleType, field.mapID});
  battle().ownerBattle = field.ownerBattle;
  battle().cityInfo = field.cityInfo;
  battle().terrain = field.cityInfo.terrain;
  // A duel uses the map on which it was started.
  const bool isDuel = battle().battleType == BATTLE_TYPE_SINGLE;
  battle().isCrossBattle =
      BattleTypeManager::check(ABROAD) || (isDuel && currentHeroWorld() == MapFamily::Cross);
  battle().isWangchaoBattle =
      battle().battleType == BATTLE_TYPE_DYNASTY || (isDuel && currentHeroWorld() == MapFamily::Dynasty);
  battle().iscnutt = field.extraInfo["iscnutt"].toBool();  // Provisional: the key.

  // The reset comes before the joins, which append to the queues, and before new rewards, which
  // gather() adds to those already there.
  battle().clearField();
  battle().rewards.clear();
  battle().set(battle().showBlocBtn, false);
  // The side is unknown again before the joins, which check on which side the player is.
  battle().isInAttrackSide = BattleModelLocator::SIDE_UNKNOWN;
  join(LOCATION_DEFANCE, field.defenseHeros);
  join(LOCATION_ATTRACK, field.attackHeros);

  // From here on note() accepts steps; before this line it would drop them.
  battle().isBattling = battle().hasNewField = true;
  battle().hasNewInfo = false;
  // Some battles start without the player, who may be looking at another screen.
  if (ScreenManager::currentScreen() != ScreenType::BATTLE_SCREEN) WindowManager::hideAllWindow();
  // The screen changes last, when the model already describes the new battle.
  ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
}

// Takes a hero out of the queue, the tips and the record of fighting heroes. The last two are
// cleared even if the queue does not hold the hero.
void leaveQueue(const Of<GC_REMOVE_WAITQUEUE>& reply) {
  auto& queue = battle().queueOf(reply.location);
  auto hero = std::ranges::find(queue, reply.heroUUID, &HeroBattleInfoData::heroUUID);
  if (hero != queue.end()) {
    // Only a hero whom takeField() has brought onto the field, or who joined in that state, needs
    // a visible exit. One who was still waiting just disappears from the queue.
    if (hero->heroState == BATTLE_STATE_FIGHT) note(BattleStep::Exit{reply.location, reply.heroUUID});
    queue.erase(hero);
  }
  battle().soldierTips.erase(reply.heroUUID);
  heroesInBattle().erase(reply.heroUUID);
}

// Brings a hero and his soldiers onto the field. The hero is identified by the first soldier, so
// an empty list is ignored; one who is not in the queue enters with little more than his id.
void takeField(const Of<GC_ON_BATTLE>& reply) {
  if (reply.soldiers.empty()) return;
  auto& queue = battle().queueOf(reply.location);
  HeroBattleInfoData hero{.heroUUID = reply.soldiers[0].heroUUID};
  if (auto queued = std::ranges::find(queue, hero.heroUUID, &HeroBattleInfoData::heroUUID);
      queued != queue.end()) {
    // The queued entry is changed before it is copied, so the step carries the fighting state and
    // leaveQueue() later knows that an exit is due.
    queued->heroState = BATTLE_STATE_FIGHT;
    hero = *queued;
  }
  // A location other than LOCATION_ATTRACK counts as the defending side.
  hero.location = reply.location == LOCATION_ATTRACK ? LOCATION_ATTRACK : LOCATION_DEFANCE;
  note(BattleStep::Entrance{std::move(hero), reply.soldiers});
}

// Stores the time limit as a point in time, so that a delay in playback does not extend it: 5
// seconds at 1000000 ms give 1005000. A limit of 0 or less is stored as 0. The multiplication is
// done in 64 bits.
void awaitChoice(Long first, Long second, i32 seconds) {
  note(BattleStep::Choice{{first, second}, seconds > 0 ? Clock::millis() + seconds * i64{1000} : 0});
}

// Adds up the rewards of all rounds for the result window.
void gather(const List<BonusInfoData>& bonuses) {
  auto& rewards = battle().rewards;
  for (const BonusInfoData& bonus : bonuses) {
    // Items are left out of the sums, and so are values of 0 or less.
    if (bonus.bonusValue <= 0 || bonus.bonusType == Goods::ITEM) continue;
    // One entry is kept for each type. The sum is formed in 64 bits and capped: 2000000000 and
    // 500000000 give 2147483647 instead of overflowing.
    auto same = std::ranges::find(rewards, bonus.bonusType, &BonusInfoData::bonusType);
    if (same == rewards.end())
      rewards.push_back(bonus);
    else
      same->bonusValue = static_cast<i32>(std::min<i64>(i64{same->bonusValue} + bonus.bonusValue, INT32_MAX));
  }
}

// Both entries are made even for 0. gather() drops such an entry, while a Spoils step receives it.
List<BonusInfoData> asBonuses(i32 exp, i32 silver) {
  return {{.bonusType = CapitalType::EXP, .bonusValue = exp},
          {.bonusType = CapitalType::SILVER, .bonusValue = silver}};
}

// Stores the result, settles the rewards and queues the end of the battle.
void finish(const Of<GC_BATTLE_FINISH_REWARD>& result) {
  battle().resultWin = result.win;
  battle().resultExp = result.exp;
  battle().resultSilver = result.silver;
  battle().resultExtraBonus = result.bonus;
  battle().resultHighKill = result.highKill;
  battle().resultEnemyLossTotalHp = result.enemyLossTotalHp;
  battle().resultFriendFossTotalHp = result.friendFossTotalHp;
  battle().resultEnemyName = result.enemyName;
  battle().resultItems = result.items;
  battle().resultRewardName = result.rewardName;
  battle().resultExtraPrompt = result.extraPrompt;
  // Provisional: the keys, and that exp and silver are the totals of the battle.
  battle().baizhanAnger = result.extraInfo["baizhanAnger"].toInt();
  // Without this key the earlier score stays as it was.
  if (result.extraInfo.json().has("rankRaceScore"))
    battle().curRankRaceScore = serverMarkup(result.extraInfo["rankRaceScore"]);
  // The totals replace the sums of the rounds where both have a type; other types are kept from
  // the rounds. Example: the rounds gave 40 exp and 20 silver, the result says 100 exp and 0
  // silver. The exp becomes 100 and not 140, and the silver stays 20, because gather() skips the
  // 0.
  List<BonusInfoData> ofRounds = std::exchange(battle().rewards, {});
  gather(asBonuses(result.exp, result.silver));
  std::erase_if(ofRounds, [&](const BonusInfoData& bonus) {
    return std::ranges::count(battle().rewards, bonus.bonusType, &BonusInfoData::bonusType) > 0;
  });
  gather(ofRounds);

  // Heroes still queued on either side are free again now, without waiting for the playback.
  for (i32 location : {LOCATION_ATTRACK, LOCATION_DEFANCE})
    for (const HeroBattleInfoData& hero : battle().queueOf(location)) heroesInBattle().erase(hero.heroUUID);
  // The end is a step like the others, so it comes after those already in the script.
  note(BattleStep::Finish{});
}

}  // namespace

RECEIVE(BattleGCMessage)
    .on(GC_BATTLE_INFO, BattleManager::takeAnnouncement)
    .on(GC_ENTER_BATTLEFIELD, enterBattlefield)
    .on(GC_JOIN_WAITQUEUE, [](const auto& reply) { join(reply.location, reply.heros); })
    .on(GC_REMOVE_WAITQUEUE, leaveQueue)
    .on(GC_BATTLEFIELD_QUANTITY,
        [](const auto& reply) {
          (reply.location == LOCATION_ATTRACK ? battle().leftCount : battle().rightCount) = reply.count;
        })
    .on(GC_ON_BATTLE, takeField)
    .on(GC_HEROBATTLE_TIPS,
        [](const auto& reply) {
          // The model keeps the latest tips for a hero, while the script keeps them at their place
          // in the battle.
          battle().soldierTips[reply.heroUUID] = reply.tips;
          note(BattleStep::Tips{reply.heroUUID, reply.tips});
        })
    .on(GC_START_TIMER, [](const auto& reply) { awaitChoice(reply.heroUUID, {}, reply.seconds); })
    .on(GC_START_TIMER_NEW,
        [](const auto& reply) { awaitChoice(reply.attackHeroUUID, reply.defenseHeroUUID, reply.seconds); })
    .on(GC_BATTLE_RESULT,
        [](const auto& reply) {
          // Each round becomes a step of its own, in the order received.
          for (const BattleResultData& round : reply.rounds) note(round);
        })
    .on(GC_BATTLE_ROUND_REWARD,
        [](const auto& reply) {
          // The sum grows at once; the step shows the same bonuses when the playback gets there.
          gather(reply.bonuses);
          note(BattleStep::Spoils{reply.bonuses});
        })
    .on(GC_BATTLE_REWARD,
        [](const auto& reply) { note(BattleStep::Spoils{asBonuses(reply.reward.exp, reply.reward.silver)}); })
    .on(GC_BATTLE_FINISH_REWARD, finish)
    .on(GC_HIT_MESSAGE, [](const auto& reply) { TipManager::bubble(reply.text); })
    .on(GC_PHANTOM_BATTLE,
        [](const auto& reply) { battle().set(battle().freePhantomAmount, reply.freeCount); })
    .on(GC_ASSIST_INFO,
        [](const auto& reply) {
          battle().set(battle().phantomGlod, reply.phantomGold);
          battle().set(battle().singleGlod, reply.singleGold);
          battle().singleCd = reply.singleCd;
        })
    .on(GC_REIN_FORCE_CD, [](const auto& reply) { battle().battleHelpCd = reply.seconds; })
    .on(GC_BATTLE_HERO_AMEND, [](const auto& reply) { battle().amendType = reply.amendType; });

}  // namespace game
