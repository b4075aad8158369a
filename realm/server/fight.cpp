/*
 * Plays a battle between two queues of fighters, whose front fighters meet until one has lost his
 * troops. beginTurn() lines up the fronts in ranks, picks an order for both sides and starts the
 * timer; choose() or the timer then leads to playTurn(), which removes the fallen and calls
 * beginTurn() again. When a queue is empty, finish() sends the heroes home, pays experience and
 * rewards and runs the callbacks. A side's ranks belong to the fighter at the front of its queue,
 * so he must stay there while he fights.
 */
#include "realm/server/fight.h"

#include "game/net/message/bloc.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"

#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "game/constant/battle_codes.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/service/battle_type_manager.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/leaps.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleGCMessage;
using namespace BattleType;

constexpr i32 RANKS = 4, RANKS_OF_A_SKILL = 3;
constexpr i32 LESSON = 20;  // heroes gain this multiple of the player's experience
constexpr i32 SECONDS_TO_CHOOSE = 12, SECONDS_OF_OTHERS = 4;
constexpr std::size_t MOST_TOLD = 60;  // fighters of a queue per message

constexpr double RATTAN_IN_A_CLASH = 0.7, RATTAN_UNDER_A_SKILL = 1.5;  // damage factors
constexpr char RATTAN_ON[] = "Rattan armour on: blows hurt less, tactics more | 身着藤甲：普攻减伤，战法增伤",
               RATTAN_OFF[] = "The rattan armour is off | 已卸下藤甲";

// Rounds up, so that four ranks hold the full hpMax: 1001 troops make ranks of 251. The minimum of
// 1 lets the loop in beginTurn() that subtracts this size come to an end.
i32 rankSize(const Fighter& fighter) { return std::max(1, (fighter.info.hpMax + RANKS - 1) / RANKS); }

double attackOn(i32 terrain, const Fighter& fighter) {
  return fighter.atk * (1 + terrainBonus(fighter.info.soldierIcon, fighter.info.quality, terrain) / 100.0);
}

// Attack 300 against defence 100 gives an edge of 2, and with ranks of 250 the result lies between
// 450 and 550. The striker's full rank size counts, not the troops he has left, so a thinned rank
// strikes as hard as a fresh one.
double strength(const Fighter& striker, const Fighter& struck, i32 terrain) {
  const double edge = std::clamp(attackOn(terrain, striker) / (1.5 * std::max(1, struck.defence)), 0.4, 2.5);
  return rankSize(striker) * edge * (0.9 + 0.2 * randomUnit());
}

// Charge beats attack, attack beats defence, and defence beats charge.
double advantage(i32 stance, i32 against) {
  // The codes 1, 2 and 3 form a ring in which each beats the next: 3 % 3 + 1 is 1, so 3 beats 1.
  // The better order multiplies damage by 1.5, the worse one by 0.6.
  return stance == against ? 1 : stance % 3 + 1 == against ? 1.5 : 0.6;
}

// A hero mostly gives the order that suits his arm, so that an opponent can prepare for it.
i32 orderOf(const Fighter& fighter) {
  constexpr i32 OF_ARM[] = {ACTION_SKILL_DEFANCE, ACTION_SKILL_RUSH, ACTION_SKILL_ATTRACK,
                            ACTION_SKILL_ATTRACK};
  // soldierIcon must be from 1 to 4 here. The random choice can also hit the suitable order, which
  // therefore comes up in about 73% of the turns.
  return randomUnit() < 0.6 ? OF_ARM[fighter.info.soldierIcon - 1] : 1 + randomBelow(3);
}

List<HeroBattleInfoData> infosOf(const auto& fighters) {
  List<HeroBattleInfoData> infos;
  for (const Fighter& fighter : fighters)
    if (infos.size() < MOST_TOLD) infos.push_back(fighter.info);
  return infos;
}

}  // namespace

List<BattleDetailTipInfoData> Fight::tipsOf(const Fighter& fighter) const {
  const i32 bonus = terrainBonus(fighter.info.soldierIcon, fighter.info.quality, battle_.terrain);
  List<BattleDetailTipInfoData> tips{
      {.icon = 6,
       .desc = say(
           player_,
           bonus == 0 ? "Attack {0} | 攻击 {0}" : "Attack {0}, +{1}% on this ground | 攻击 {0}，地形加成{1}%",
           fighter.atk, bonus)},
      {.icon = 7, .desc = say(player_, "Defence {0} | 防御 {0}", fighter.defence)}};
  if (fighter.info.skill)
    tips.push_back(
        {.icon = 5,
         .desc = say(player_, "{0}: strikes three ranks, once in a battle | {0}：攻击三排敌军，每场一次",
                     fighter.info.skillName)});
  if (fighter.heroID == Roster::MENG_HUO)
    tips.push_back({.icon = BATTLE_BUFF_MENGHUO_RATTANARMOR,
                    .desc = say(player_, wearsRattan(fighter) ? RATTAN_ON : RATTAN_OFF)});
  return tips;
}

Signal<Session&, i32&>& experienceWon() {
  static Signal<Session&, i32&> signal;
  return signal;
}

Fight::Fight(Session& player, Battle battle, const List<Long>& heroes, bool runsByItself)
    : player_(player), battle_(std::move(battle)), runsByItself_(runsByItself) {
  // In a team battle nobody gives orders to the other players' heroes. A client that runs a script has a
  // faster clock, so the time it gains also shortens their turns.
  clientLeapt().add(this, [this](Session& lord, i64 gained) {
    // A leap counts only while a timed turn is running and the front fighter is not the player's
    // own hero. The earlier checks protect front(), which needs a queue that is not empty.
    if (&lord != &player_ || isOver_ || battle_.cityId != 0 || timer_ == 0 || heroOf(own().queue.front()))
      return;
    if ((turnEnds_ -= gained) <= Clock::millis()) playTurn();
  });
  enqueue(foe(), battle_.enemies);
  // The order of these calls is the order of battle: allies first, then the player's heroes, then
  // the rearguard.
  enqueue(own(), battle_.allies);
  join(heroes);
  enqueue(own(), battle_.rearguard);
  outcome_.map = battle_.map;
  outcome_.cityId = battle_.cityId;
}

// Null when the role has no hero with this uuid, so the result also tells whether a fighter is the
// player's own.
Hero* Fight::heroOf(const Fighter& fighter) const { return findHero(player_.role(), fighter.info.heroUUID); }

// In these battles the heroes fight with full troops, and their real losses and state stay
// untouched.
bool Fight::isFoughtByCopies() const { return BattleTypeManager::CopyHeroBattle.has(battle_.type); }

bool Fight::wearsRattan(const Fighter& fighter) const {
  return fighter.heroID == Roster::MENG_HUO && !unarmoured_.contains(fighter.info.heroUUID);
}

const Fighter* Fight::find(Long heroUUID) const {
  for (const Side& side : sides_)
    for (const Fighter& fighter : side.queue)
      if (fighter.info.heroUUID == heroUUID) return &fighter;
  return nullptr;
}

// ---- the queues

void Fight::join(const List<Long>& heroes) {
  for (Long uuid : heroes) {
    Hero* hero = findHero(player_.role(), uuid);
    if (!hero || find(uuid)) continue;
    Fighter fighter =
        fighterOf(player_, *hero, player_.role().info.name, player_.number(RoleProperties::ROLEBASE_COUNTRY));
    fighter.info.roleType = HERO_TYPE_HERO;
    if (isFoughtByCopies()) {
      fighter.info.hp = fighter.info.hpMax;
    } else {
      // A hero without troops would form no ranks, and playTurn() needs at least one on both
      // sides.
      if (fighter.info.hp == 0 || hero->state & SOLDIER_STATE_BLOC) continue;
      troops_ += fighter.info.hpMax;
      missing_ += hero->losses;
      // Keeps the two automatic flags, which sendHome() preserves as well, and replaces the rest
      // of the state.
      hero->state = (hero->state & (SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF)) | SOLDIER_STATE_BATTLE;
      tellHero(player_, *hero);
    }
    outcome_.heroes.push_back(uuid);
    enqueue(own(), {fighter});
  }
}

void Fight::reinforce(const List<Fighter>& allies) { enqueue(own(), allies); }

void Fight::enqueue(Side& side, const List<Fighter>& fighters) {
  List<Fighter> joined = fighters;
  for (Fighter& fighter : joined) {
    fighter.info.location = side.location;
    fighter.info.heroState = BATTLE_STATE_WAIT;
    side.queue.push_back(fighter);
  }
  tell(GC_JOIN_WAITQUEUE, {.location = side.location, .heros = infosOf(joined)});
  tellCount(side);
}

void Fight::dequeue(Side& side, Long heroUUID) {
  std::erase_if(side.queue, [&](const Fighter& fighter) { return fighter.info.heroUUID == heroUUID; });
  tell(GC_REMOVE_WAITQUEUE, {.location = side.location, .heroUUID = heroUUID});
  // infosOf() names at most 60 fighters. When one of 61 leaves from the front, the last one moves
  // up to index 59 and is told now.
  if (side.queue.size() >= MOST_TOLD)
    tell(GC_JOIN_WAITQUEUE, {.location = side.location, .heros = {side.queue[MOST_TOLD - 1].info}});
  tellCount(side);
}

void Fight::sendHome(const Fighter& fighter) {
  Hero* hero = heroOf(fighter);
  if (!hero || isFoughtByCopies()) return;
  // Assigned, not added, because the gap to hpMax is the whole loss: a fighter with 300 of 1000
  // troops goes home with 700 losses.
  hero->losses = fighter.info.hpMax - fighter.info.hp;
  hero->state = (hero->state & ~SOLDIER_STATE_BATTLE) | SOLDIER_STATE_IDLE;
  tellHero(player_, *hero);
}

void Fight::withdraw(Long heroUUID) {
  const Fighter* fighter = find(heroUUID);
  // The hero who is fighting cannot leave, because the side's ranks describe his troops.
  if (!fighter || !heroOf(*fighter) || fighter->info.heroState == BATTLE_STATE_FIGHT) return;
  sendHome(*fighter);
  dequeue(own(), heroUUID);
}

Fighter Fight::takeWaitingEnemy() {
  // Copied before dequeue() erases him. Once the turns have begun, the queue must hold a second
  // enemy, as the last one would otherwise be the one who fights.
  Fighter last = foe().queue.back();
  dequeue(foe(), last.info.heroUUID);
  return last;
}

// ---- messages to the player

void Fight::watch() {
  isWatched_ = true;
  tell(GC_ENTER_BATTLEFIELD, {.battleType = battle_.type,
                              .mapID = battle_.terrain,
                              .ownerBattle = player_.role().info.roleUUID,
                              .attackHeros = infosOf(sides_[0].queue),
                              .defenseHeros = infosOf(sides_[1].queue),
                              .cityInfo = {.name = battle_.name, .terrain = battle_.terrain}});
  if (battle_.cityId != 0)
    tell(GC_ASSIST_INFO,
         {.isOpen = 1, .phantomGold = PHANTOM_GOLD, .singleGold = DUEL_GOLD, .singleCd = DUEL_COOLDOWN});
  const bool canBlocHelp = battle_.cityId != 0 && battle_.map == MapKind::Home;
  if (const i32 bloc = player_.role().features["ownBloc"].toInt(); bloc != 0 && canBlocHelp)
    tell(BlocGCMessage::GC_SHOW_BLOC_BUTTON, {.blocId = bloc});
  if (battle_.cityId != 0 && player_.role().features["hasWatchtower"].toBool())
    tell(CountrybuildingGCMessage::GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON, {.cost = PHANTOM_GOLD});
  for (const Side& side : sides_) {
    tellCount(side);
    if (!side.ranks.empty()) tellEntrance(side);
  }
  if (turnEnds_ != 0) tellTimer();
  offerConquest();
}

void Fight::tellCount(const Side& side) {
  tell(GC_BATTLEFIELD_QUANTITY, {.location = side.location, .count = static_cast<i16>(side.queue.size())});
}

void Fight::tellEntrance(const Side& side) {
  const Fighter& fighter = side.queue.front();
  List<HeroSoldierData> soldiers;
  for (i32 troops : side.ranks)
    soldiers.push_back(
        {.heroUUID = fighter.info.heroUUID,
         .soldierMaxHp = rankSize(fighter),
         .soldierHp = troops,
         .actionType = static_cast<i8>(side.hasSkill ? ACTION_TYPE_SKILL : ACTION_TYPE_FUNCTION),
         .attackId = fighter.heroID});
  if (fighter.heroID == Roster::ZHAO_YUN) soldiers[0].extraInfo = R"({"ld_t": 7})";
  if (fighter.heroID == Roster::LU_BU) soldiers[0].extraInfo = R"({"llqwsc1": 3})";
  tell(GC_ON_BATTLE, {.location = side.location, .soldiers = soldiers});
  tellTips(fighter);
}

void Fight::tellTips(const Fighter& fighter) {
  List<BattleTipInfoData> tips;
  for (const BattleDetailTipInfoData& tip : tipsOf(fighter)) tips.push_back({.icon = tip.icon});
  tell(GC_HEROBATTLE_TIPS, {.heroUUID = fighter.info.heroUUID, .tips = tips});
}

void Fight::tellTimer() {
  // Rounds to the nearest second: 11600 milliseconds left are told as 12.
  tell(GC_START_TIMER_NEW, {.attackHeroUUID = sides_[0].queue.front().info.heroUUID,
                            .defenseHeroUUID = sides_[1].queue.front().info.heroUUID,
                            .seconds = static_cast<i32>((turnEnds_ - Clock::millis() + 500) / 1000)});
}

// ---- the turns

void Fight::beginTurn() {
  if (own().queue.empty() || foe().queue.empty()) return finish();
  for (Side& side : sides_) {
    Fighter& fighter = side.queue.front();
    if (side.ranks.empty()) {
      // Fills from the rear, so the incomplete rank stands in front: 600 troops in ranks of 250
      // become 100, 250, 250.
      for (i32 left = fighter.info.hp; left > 0; left -= rankSize(fighter))
        side.ranks.insert(side.ranks.begin(), std::min(left, rankSize(fighter)));
      fighter.info.heroState = BATTLE_STATE_FIGHT;
      side.hasSkill = fighter.info.skill != 0;
      side.wins = 0;
      tellEntrance(side);
    }
    // Both sides get an order in advance, so the turn can be played when the player gives none.
    // choose() overwrites the one of his side.
    const bool usesSkill = side.hasSkill && randomUnit() < 0.4;
    side.choice = {usesSkill ? ACTION_TYPE_SKILL : ACTION_TYPE_FUNCTION, orderOf(fighter)};
  }
  const i64 patience =
      1000 * (isWatched_ && heroOf(own().queue.front()) ? SECONDS_TO_CHOOSE : SECONDS_OF_OTHERS);
  turnEnds_ = Clock::millis() + patience;
  tellTimer();
  // choose() and a leap can end a turn early, and the old timer must not cut the next one short.
  clearTimer(timer_);
  if (runsByItself_) timer_ = setTimeout(this, patience, &Fight::playTurn);
}

void Fight::choose(Long heroUUID, i32 actionType, i32 attackId) {
  // Also drops an order that arrives after its hero has fallen. isOver_ is checked first, because
  // the queue may be empty by then.
  if (isOver_ || own().queue.front().info.heroUUID != heroUUID) return;
  // A request for a skill that is used up becomes an ordinary order, and the clamp keeps attackId
  // within the orders that advantage() compares.
  const bool isSkill = actionType == ACTION_TYPE_SKILL && own().hasSkill;
  own().choice = {isSkill ? ACTION_TYPE_SKILL : ACTION_TYPE_FUNCTION,
                  std::clamp(attackId, ACTION_SKILL_RUSH, ACTION_SKILL_DEFANCE)};
  playTurn();
}

void Fight::changeRattan(Long heroUUID) {
  const Fighter* fighter = find(heroUUID);
  if (!fighter || !heroOf(*fighter) || fighter->heroID != Roster::MENG_HUO) return;
  // The set holds those who took the armour off, so he starts with it on. If erase() finds nobody
  // to remove, he was wearing it and is added.
  if (!unarmoured_.erase(heroUUID)) unarmoured_.insert(heroUUID);
  tellTips(*fighter);
  tell(GC_HIT_MESSAGE, {.text = say(player_, wearsRattan(*fighter) ? RATTAN_ON : RATTAN_OFF)});
}

// beginTurn() must have run before, since playTurn() reads the ranks and orders that it prepares.
void Fight::playOut() {
  while (!isOver_) playTurn();
}

// Offers to defeat the last enemy at once, when the player is watching and has a hero in the battle.
void Fight::offerConquest() {
  if (!isWatched_ || !battle_.onConquest || foe().queue.size() != 1 ||
      std::ranges::none_of(own().queue, [this](const Fighter& fighter) { return heroOf(fighter); }))
    return;
  canBeConquered_ = true;
  tell(ConquercityGCMessage::GC_SHOW_CONQUER_BUTTON, {});
}

// Also possible while the player still sees the last rounds of a battle that is already won.
bool Fight::conquer() {
  // The exchange uses up the offer, so a repeated request does not run onConquest twice.
  if (!std::exchange(canBeConquered_, false) || (isOver_ && !outcome_.isVictory)) return false;
  battle_.onConquest(player_);
  if (isOver_) return true;
  const Fighter last = foe().queue.front();
  // His remaining troops count as kills, but they bring no experience, since exp_ grows only in
  // playTurn().
  foe().losses += last.info.hp;
  dequeue(foe(), last.info.heroUUID);
  finish();
  return true;
}

void Fight::playTurn() {
  // finish() runs callbacks that may release the last other reference, while this object is in use
  // until the call returns.
  const Ref<Fight> alive = this;
  const i32 killsBefore = foe().losses;
  const bool isPlayers = heroOf(own().queue.front());
  List<BattleResultData> rounds;
  // A skill on either side makes this a single skill round. Otherwise the front ranks clash until
  // at least one of them has no troops left.
  if (own().choice.actionType == ACTION_TYPE_SKILL || foe().choice.actionType == ACTION_TYPE_SKILL) {
    rounds.push_back(skillRound());
  } else {
    orders_ += isPlayers;
    goodOrders_ += isPlayers && advantage(own().choice.attackId, foe().choice.attackId) > 1;
    while (own().ranks[0] > 0 && foe().ranks[0] > 0) rounds.push_back(clashRound());
  }
  tell(GC_BATTLE_RESULT, {.rounds = rounds});

  // One point for 20 kills, rounded down each turn, so 59 kills give 2. Listeners may then change
  // the number.
  i32 exp = (foe().losses - killsBefore) / 20;
  experienceWon()(player_, exp);
  if (isPlayers && exp > 0) {
    exp_ += exp;
    tell(GC_BATTLE_ROUND_REWARD, {.bonuses = {{.bonusType = CapitalType::EXP, .bonusValue = exp}}});
  }
  // Both fronts can fall in the same turn, so both sides are checked. The streak grows even if the
  // hero falls together with his enemy, because wins is reset only when a new fighter enters in
  // beginTurn().
  for (Side& side : sides_) {
    std::erase(side.ranks, 0);
    if (!side.ranks.empty()) continue;
    if (&side == &foe() && isPlayers) bestStreak_ = std::max(bestStreak_, ++own().wins);
    sendHome(side.queue.front());
    dequeue(side, side.queue.front().info.heroUUID);
    if (&side == &foe()) offerConquest();
  }
  beginTurn();
}

// The side passed in is the one that is struck, and the result carries the order that it gave
// itself. Rank, hp and losses change by the same number, so hp stays the sum of the ranks.
BattleActionResultData Fight::hit(Side& side, std::size_t rank, double damage, i32 result) {
  HeroBattleInfoData& hero = side.queue.front().info;
  if (wearsRattan(side.queue.front()))
    damage *= result == ACTION_SKILL ? RATTAN_UNDER_A_SKILL : RATTAN_IN_A_CLASH;
  // Rounding up makes any blow above 0 cost at least one soldier, so a clash moves on. Damage
  // beyond the rank is lost: 300 against 100 troops costs 100, and the next rank stays whole.
  const i32 lost = std::min(side.ranks[rank], static_cast<i32>(std::ceil(damage)));
  side.ranks[rank] -= lost;
  side.losses += lost;
  hero.hp -= lost;
  return {.heroId = hero.heroUUID,
          .rankIndex = static_cast<i8>(rank),
          .actionType = static_cast<i8>(side.choice.actionType),
          .attackId = side.choice.attackId,
          .hp = lost,
          .curHp = side.ranks[rank],
          .result = result,
          .location = side.location,
          .die = side.ranks[rank] == 0};
}

BattleResultData Fight::skillRound() {
  BattleResultData round;
  for (Side& side : sides_) {
    Side& other = sides_[1 - side.location];
    auto& actions = side.location == LOCATION_ATTRACK ? round.attackHero : round.defenseHeros;
    // A side whose opponent uses no skill is not hurt in this round, so a skill also forestalls an
    // ordinary order. The blow of 0 just fills its entry.
    if (other.choice.actionType != ACTION_TYPE_SKILL) {
      actions = {hit(side, 0, 0, ACTION_HIT)};
      actions[0].effectActions = {{.key = ACTION_BUFF, .value = BATTLE_BUFF_INSPIRE}};
      continue;
    }
    other.hasSkill = false;
    // A strength of 500 means 250 for each rank that is struck, with a new random factor each
    // time.
    for (std::size_t rank = 0; rank < std::min<std::size_t>(RANKS_OF_A_SKILL, side.ranks.size()); ++rank)
      actions.push_back(hit(side, rank,
                            0.5 * strength(other.queue.front(), side.queue.front(), battle_.terrain),
                            ACTION_SKILL));
  }
  return round;
}

BattleResultData Fight::clashRound() {
  BattleResultData round;
  for (Side& side : sides_) {
    const Side& other = sides_[1 - side.location];
    // Decides how this side takes the blow: 5% dodge, 7% block, 12% critical and 76% ordinary.
    const double luck = randomUnit();
    const i32 result = luck < 0.05   ? ACTION_DODGE
                       : luck < 0.12 ? ACTION_BLOCK
                       : luck > 0.88 ? ACTION_CRITIC
                                     : ACTION_HIT;
    const double share = result == ACTION_DODGE    ? 0
                         : result == ACTION_BLOCK  ? 0.2
                         : result == ACTION_CRITIC ? 0.6
                                                   : 0.4;
    // Strength 500 with an ordinary hit gives 200; the better order makes that 300, the worse one
    // 120. Since strength() ignores the troops left, it does not matter which side is struck
    // first.
    const double damage = share * strength(other.queue.front(), side.queue.front(), battle_.terrain) *
                          advantage(other.choice.attackId, side.choice.attackId);
    (side.location == LOCATION_ATTRACK ? round.attackHero
                                       : round.defenseHeros) = {hit(side, 0, damage, result)};
  }
  return round;
}

// Names the first thing that was missing, in the order in which it is mended most easily.
Text Fight::adviceAfterDefeat() const {
  constexpr i32 BUSY =
      SOLDIER_STATE_BATTLE | SOLDIER_STATE_BLOC | SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF;
  std::set<i32> away;
  heroesAway()(player_, away);
  const bool takesAll = battle_.type != BATTLE_TYPE_SINGLE && !battle_.extra.has("onbattleHeroIds");
  i32 idle = 0, weakest = player_.number(RoleProperties::ROLEBASE_LEVEL);
  // True when more than a tenth is missing: 150 of 1000 qualifies, 100 does not. In battles by
  // copies both numbers stay 0.
  bool hasFewTroops = 10 * missing_ > troops_;
  const List<Hero*> heroes = fightingHeroes(player_.role());
  for (const Hero* hero : heroes) {
    weakest = std::min(weakest, hero->level);
    const bool isBusy = !isFoughtByCopies() && (away.contains(hero->heroID) || hero->state & BUSY);
    if (!takesAll || isBusy || std::ranges::count(outcome_.heroes, hero->uuid) > 0) continue;
    const Ref<HeroData> data = dataOf(player_, *hero);
    const bool canFight = isFoughtByCopies() || 10 * data->hp > data->hpMax;  // else the line-up refuses him
    canFight ? void(++idle) : void(hasFewTroops = true);
  }
  if (idle > 0)
    return say(player_,
               "Heroes who stayed in the camp: {0}. Send them into battle, too. | "
               "有{0}名武将留营未战，下次请一同出战。",
               idle);
  if (hasFewTroops) {
    const bool hasButton = BattleTypeManager::OnekeyRecruit.has(battle_.type) &&
                           isOpen(player_.role(), GameFuncType::ONE_KEY_RECRUIT);
    return say(player_, hasButton
                            ? "Your troops were not full. \"Refill troops\" before a battle costs 5 gold, "
                              "\"Refill\" under Heroes is free. | "
                              "我军兵力未满。战前可花5金币“一键补兵”，也可在武将界面免费“募兵”。"
                            : "Your troops were not full. \"Refill\" under Heroes is free. | "
                              "我军兵力未满。可在武将界面免费“募兵”。");
  }
  if (heroes.size() < battle_.enemies.size())
    return say(player_,
               "The enemy had more heroes than you. Recruit some in the tavern. | "
               "敌众我寡，可到酒馆招募更多武将。");
  // Fewer than half of the orders were the better ones. Without a clash both numbers are 0, and
  // this advice is passed over.
  if (2 * goodOrders_ < orders_)
    return say(
        player_,
        "Orders decide: Defend against cavalry, Attack against shields, Charge against bows and spears. | "
        "战术决定胜负：对骑兵宜防御，对盾兵宜攻击，对弓兵和枪兵宜突击。");
  // One level behind is tolerated: at player level 20, a hero of level 18 brings this advice, one
  // of level 19 does not.
  if (weakest + 1 < player_.number(RoleProperties::ROLEBASE_LEVEL))
    return say(player_,
               "Your weakest hero is only level {0}. Drill your heroes up to your own level. | "
               "最弱的武将仅{0}级。训练武将，最高可提升至主公等级。",
               weakest);
  return say(player_,
             "Your heroes need better gear. The shop sells it. | 武将需要更好的装备，可前往商店购买。");
}

void Fight::finish() {
  isOver_ = true;
  clearTimer(timer_);
  for (const Fighter& fighter : own().queue) sendHome(fighter);
  // If both queues are empty, the battle counts as lost.
  outcome_.isVictory = foe().queue.empty() && !own().queue.empty();
  outcome_.kills = foe().losses;
  outcome_.losses = own().losses;
  outcome_.isWatched = isWatched_;

  Of<GC_BATTLE_FINISH_REWARD> result{.win = outcome_.isVictory ? own().location : foe().location,
                                     .exp = exp_,
                                     .highKill = bestStreak_,
                                     .enemyLossTotalHp = outcome_.kills,
                                     .friendFossTotalHp = outcome_.losses,
                                     .enemyName = battle_.name};
  giveCurrency(player_, CapitalType::EXP, exp_);
  // The heroes who joined share evenly, including those who fell or withdrew: 30 points among 3
  // heroes give 20 * 30 / 3 = 200 each. Without heroes the loop does not run, so nothing is
  // divided by 0.
  for (Long uuid : outcome_.heroes)
    if (Hero* hero = findHero(player_.role(), uuid))
      giveHeroExp(player_, *hero, LESSON * exp_ / static_cast<i32>(outcome_.heroes.size()));
  // A player without a hero of his own in the battle gets neither the rewards nor the deed.
  if (outcome_.isVictory && !outcome_.heroes.empty()) {
    give(player_, outcome_.rewards = battle_.rewards);
    reportDeed(player_, Deed::WinBattle);
    for (const BonusInfoData& reward : battle_.rewards)
      reward.bonusType == CapitalType::SILVER ? void(result.silver += reward.bonusValue)
                                              : result.bonus.push_back(reward);
  }
  if (!outcome_.isVictory) result.extraPrompt = adviceAfterDefeat();
  Value more = Value::table();
  // Listeners see the outcome and may add entries to the table, which then travel with the result
  // as JSON.
  battleEnded()(player_, outcome_, more);
  if (more.size() > 0) result.extraInfo = writeJson(more);
  tell(GC_BATTLE_FINISH_REWARD, result);
  isWatched_ = false;
  // Comes last, when the outcome is complete and the result has been told.
  if (battle_.onEnd) battle_.onEnd(player_, outcome_);
}

}  // namespace realm
