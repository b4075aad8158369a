// The post house. One guest stays at a time, and each has the same three wishes.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/kechien.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace KechienCGMessage;
using namespace KechienGCMessage;
using namespace Roster;
using namespace RewardState;

// Runs a rota of guests for each player and keeps the friendship earned with them. A guest is
// first on the road, then waits to be accepted, and then stays for a limited time in which wishes
// can be fulfilled and claimed. Claiming the reward for the whole set, sending the guest off or
// letting the time run out clears the stay and moves on to the next guest. Toasts and completed
// sets raise a friendship that outlasts the stay and is rewarded in levels. An expired visit is
// noticed when the panel is sent, not by a timer.
constexpr i32 GUESTS[] = {ZHOU_YU, DIAOCHAN, CAO_CAO, MA_CHAO, LIU_BEI, SUN_QUAN};
// WHOLE is not a key of WISHES. It stands for the set of all wishes wherever a wish id is
// expected. TOAST is the friendship gained by one toast, and A_DEGREE the friendship needed per
// level.
constexpr i32 TOAST_PRICE = 10, TOAST = 20, A_DEGREE = 100, DEGREES = 3, CHEST_PICTURE = 10802, WHOLE = 0;
constexpr i32 STAY = 4 * 3600, ROAD = 60;  // seconds

struct Wish {
  const char *name = nullptr, *about = nullptr;
  std::optional<Deed> deed;  // empty: the wish is a toast
  BonusInfoData reward;
};
const std::map<i32, Wish> WISHES = {{1,
                                     {"A cup together | 对饮一杯",
                                      "Drink a toast to your guest. | 向客卿敬酒一次",
                                      {},
                                      {CapitalType::SILVER, 5'000}}},
                                    {2,
                                     {"Show me your generals | 校阅武将",
                                      "Drill a hero. | 培养武将一次",
                                      Deed::TrainHero,
                                      {CapitalType::SPIRIT, 3'000}}},
                                    {3,
                                     {"A victory to sing of | 旗开得胜",
                                      "Win a battle. | 赢得一场战斗",
                                      Deed::WinBattle,
                                      {CapitalType::FOOD, 8'000}}}};
const List<BonusInfoData> FOR_ALL_WISHES{{CapitalType::GOLD, 30},
                                         {CapitalType::WAKEN_TOKEN, 20},
                                         {CapitalType::SPIRIT, 9'000},
                                         {CapitalType::WINE, 4},
                                         {CapitalType::SOUL_CRYSTAL, 60}};

// Holds what concerns the current guest only, because leave() replaces it with an empty one.
// Anything that has to last belongs in PostHouse.
struct Stay {
  Wait road, visit;  // the visit is set when the player has accepted the guest
  i32 toasts = 0;
  std::map<i32, i32> doneBefore;  // the player's earlier actions, by wish
  std::map<i32, bool> isClaimed;
};
struct Bond {
  i32 friendship = 0, rewarded = 0;  // rewarded: friendship levels whose reward has been given
};
// friends starts with three heroes. Others are added with a friendship of 0 when they are first
// looked up as guests, in sendPanel for example.
struct PostHouse {
  i32 round = 0;
  Stay stay;
  std::map<i32, Bond> friends{{DIAOCHAN, {120}}, {CAO_CAO, {40}}, {ZHOU_YU, {60}}};
  i32 assistant = 0;
  // round keeps growing and wraps here: with six guests, round 7 gives index 1, DIAOCHAN.
  i32 guest() const { return GUESTS[static_cast<std::size_t>(round) % std::size(GUESTS)]; }
};
PostHouse& houseOf(Session& player) { return kept<PostHouse>(player, "postHouse"); }

// Gives an empty text for an id without a figure.
Text nameOf(Session& player, i32 heroID) {
  return findFigure(heroID) ? say(player, findFigure(heroID)->name) : Text();
}

// Deeds are counted across stays, toasts only within the current one. isFulfilled therefore
// compares either count with doneBefore instead of with a fixed goal.
i32 timesDone(Session& player, const Wish& wish) {
  return wish.deed ? deedsOf(player, *wish.deed) : houseOf(player).stay.toasts;
}
bool isFulfilled(Session& player, i32 id) {
  Stay& stay = houseOf(player).stay;
  // Calls itself once for each wish. This ends there because no wish has the id WHOLE.
  if (id == WHOLE)
    return std::ranges::all_of(WISHES, [&](const auto& wish) { return isFulfilled(player, wish.first); });
  // Before the guest is accepted nothing is fulfilled. If the player had drilled heroes 7 times on
  // accepting, the eighth drill fulfils the wish. The check of WISHES has to come before at(),
  // which throws for an unknown id.
  return stay.visit.isSet() && WISHES.contains(id) && timesDone(player, WISHES.at(id)) > stay.doneBefore[id];
}
i32 stateOf(Session& player, i32 id) {
  return houseOf(player).stay.isClaimed[id] ? CLAIMED : isFulfilled(player, id) ? CLAIMABLE : AHEAD;
}

void leave(Session& player) {
  ++houseOf(player).round;
  // Clearing the stay also clears the road, so the wait for the next guest has to be set
  // afterwards.
  houseOf(player).stay = {};
  houseOf(player).stay.road.set(player, ROAD);
}

void sendPanel(Session& player) {
  PostHouse& house = houseOf(player);
  // Comes first so that an expired visit is closed before anything is read from it. leave() then
  // sets the road, and the next line answers with that wait instead of a panel.
  if (house.stay.visit.isSet() && house.stay.visit.isOver(player)) leave(player);
  if (i32 wait = house.stay.road.left(player)) return player.send(GC_KECHIEN_HERO_NULL, {.countDown = wait});
  List<KechienTaskInfoData> tasks;
  for (const auto& [id, wish] : WISHES)
    tasks.push_back({.taskId = id,
                     .icon = 10800 + id,
                     .taskName = say(player, wish.name),
                     .taskDesc = say(player, wish.about),
                     .taskGoalNum = 1,
                     .finishedNum = isFulfilled(player, id),
                     .rewards = {wish.reward},
                     .rewardState = stateOf(player, id)});
  // Signed, so that the remainder and the message fields stay i32. Round 8 is shown as 8 % 6 + 1 =
  // 3 of 6.
  constexpr i32 ROUNDS = std::ssize(GUESTS);
  player.send(GC_KECHIEN_HERO_PANEL, {.countDown = house.stay.visit.left(player),
                                      .entrustState = house.stay.visit.isSet(),
                                      .currRound = house.round % ROUNDS + 1,
                                      .totalRound = ROUNDS,
                                      .heroIcon = house.guest(),
                                      .friendship = house.friends[house.guest()].friendship,
                                      .heroName = nameOf(player, house.guest()),
                                      .taskList = tasks,
                                      .entrustRewards = FOR_ALL_WISHES,
                                      .rewardState = stateOf(player, WHOLE),
                                      .eventCoeff = 1,
                                      .toastCost = TOAST_PRICE});
}

void sendOff(Session& player) {
  leave(player);
  sendPanel(player);
}

// Serves single wishes and WHOLE alike. WHOLE depends on the wishes being fulfilled, not on their
// own rewards having been claimed.
void claim(Session& player, i32 id) {
  if (stateOf(player, id) != CLAIMABLE) return;
  PostHouse& house = houseOf(player);
  house.stay.isClaimed[id] = true;
  reward(player, id == WHOLE ? FOR_ALL_WISHES : List<BonusInfoData>{WISHES.at(id).reward});
  player.send(GC_KECHIEN_REWARD_UPDATE, {.taskId = id, .rewardState = CLAIMED});
  if (id != WHOLE) return;
  // Must happen before sendOff, which advances the round, after which guest() is somebody else.
  house.friends[house.guest()].friendship += A_DEGREE / 2;
  sendOff(player);
}

// Stays at the last level once every level has been rewarded, so the panels still have a level to
// show.
i32 nextDegree(const Bond& bond) { return std::min(bond.rewarded + 1, DEGREES); }
// A friendship of 120 with nothing rewarded passes the first threshold of 100 and is claimable.
// After that gift the threshold is 200, and the state falls back to AHEAD.
i32 stateOf(const Bond& bond) {
  return bond.rewarded == DEGREES                         ? CLAIMED
         : bond.friendship >= nextDegree(bond) * A_DEGREE ? CLAIMABLE
                                                          : AHEAD;
}
List<BonusInfoData> giftsFor(i32 degree) {
  return {{CapitalType::GOLD, 50 * degree},
          {CapitalType::WAKEN_TOKEN, 40 * degree},
          itemBonus(ItemId::CHEST, degree)};
}

void sendFriends(Session& player) {
  PostHouse& house = houseOf(player);
  List<KechienHeroInfoData> friends;
  for (const auto& [id, bond] : house.friends)
    friends.push_back({.heroId = id,
                       .heroName = nameOf(player, id),
                       .heroIcon = id,
                       .friendship = bond.friendship,
                       .entruseting = id == house.guest() && house.stay.visit.isSet(),
                       .rewardState = stateOf(bond)});
  player.send(
      GC_KECHIEN_HERO_INFO_PANEL,
      {.assistHeroId = house.assistant, .assistHero = nameOf(player, house.assistant), .heroList = friends});
}

// Returns null for a hero the player has no bond with. Testing with contains() first keeps a
// requested id from being inserted by the [] operator.
Bond* bondWith(Session& player, i32 heroID) {
  auto& friends = houseOf(player).friends;
  return friends.contains(heroID) ? &friends[heroID] : nullptr;
}

void answerFriendship(GameServer& server) {
  server.on(CG_KECHIEN_HERO_INFO_PANEL, sendFriends);
  server.on(CG_KECHIEN_HERO_ASSIST, [](Session& player, i32 heroID) {
    houseOf(player).assistant = heroID;
    player.send(GC_KECHIEN_HERO_ASSIST_UPDATE,
                {.assistHeroId = heroID, .assistHeroName = nameOf(player, heroID)});
  });
  server.on(CG_KECHIEN_FRIENDSHIP_REWARD, [](Session& player, i32 heroID) {
    const Bond* bond = bondWith(player, heroID);
    if (!bond) return;
    player.send(GC_KECHIEN_FRIENDSHIP_REWARD, {.heroId = heroID,
                                               .curQingyi = bond->friendship,
                                               .name = nameOf(player, heroID),
                                               .totalQingyi = nextDegree(*bond) * A_DEGREE,
                                               .rewardState = stateOf(*bond),
                                               .rewardIcon = CHEST_PICTURE,
                                               .rewardIndex = nextDegree(*bond)});
  });
  server.on(CG_KECHIEN_FRIENDSHIP_REWARD_DETAIL, [](Session& player, i32 heroID) {
    const Bond* bond = bondWith(player, heroID);
    if (!bond) return;
    player.send(GC_KECHIEN_FRIENDSHIP_REWARD_DETAIL,
                {.heroId = heroID,
                 .rewardIndex = nextDegree(*bond),
                 .awardType = say(player, "A Gift from {0} | {0}的赠礼", nameOf(player, heroID)),
                 .targetQingyi = nextDegree(*bond) * A_DEGREE,
                 .bonuses = giftsFor(nextDegree(*bond)),
                 .rewardState = stateOf(*bond)});
  });
  server.on(CG_KECHIEN_FRIENDSHIP_REWARD_GOT, [](Session& player, i32 heroID) {
    Bond* bond = bondWith(player, heroID);
    // Raises the level before choosing the gifts, so the first claim gives those of level 1. One
    // request gives one level: with a friendship of 250 and nothing rewarded, two requests
    // succeed.
    if (bond && stateOf(*bond) == CLAIMABLE) reward(player, giftsFor(++bond->rewarded));
    sendFriends(player);
  });
}

}  // namespace

ANSWERS {
  server.helps[68] = {"Famous heroes stay at the post house, one after the other. | 各路名士会轮流到访驿馆。",
                      "Fulfil a guest's wishes before the time is up, and claim a reward for each. | "
                      "在限时内完成客卿的委托，即可领取奖励。",
                      "Toasts and fulfilled wishes deepen your friendship, which is rewarded in turn. | "
                      "敬酒与完成委托可增进情谊，情谊达标另有奖励。"};
  server.on(CG_KECHIEN_HERO_PANEL, sendPanel);
  server.on(CG_KECHIEN_ENTRUST_TAKE, [](Session& player) {
    Stay& stay = houseOf(player).stay;
    // Accepting twice must not restart the visit or move the starting counts.
    if (stay.visit.isSet()) return;
    stay.visit.set(player, STAY);
    for (const auto& [id, wish] : WISHES) stay.doneBefore[id] = timesDone(player, wish);
    sendPanel(player);
  });
  server.on(CG_KECHIEN_ENTRUST_REFUSE, sendOff);
  server.on(CG_KECHIEN_ENTRUST_STOP, sendOff);
  server.on(CG_KECHIEN_REWARD, claim);
  server.sells(ConsumeType::FAMOUSEHERO_TOAST, TOAST_PRICE, [](Session& player) {
    PostHouse& house = houseOf(player);
    // Copies the new value, because sendPanel below may end an expired visit and change the guest.
    // The update still carries the friendship of the guest who was toasted.
    const i32 friendship = house.friends[house.guest()].friendship += TOAST;
    if (++house.stay.toasts == 1) sendPanel(player);  // the first toast fulfils a wish
    player.send(GC_KECHIEN_TOAST_UPDATE, {.cost = TOAST_PRICE, .friendship = friendship});
  });
  answerFriendship(server);
}

}  // namespace realm
