// Refining of equipment, and the activity that rewards it.
#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "game/net/message/intention_shops.h"
#include "game/net/message/item.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace ItemCGMessage;
using namespace ItemGCMessage;

constexpr i16 FREE_WASHES = 20;
// THRESHOLDS holds the refinements needed in the current round for gifts 0, 1 and 2. The last one
// also allows a new round to begin.
constexpr i32 ACTIVITY_TYPE = 20040, THRESHOLDS[] = {10, 20, 40};

// Indexed by costIndex. Chances are in percent.
constexpr struct {
  // risingChance is rolled first. secretChance matters only when that roll succeeds and no skill
  // can rise any more. The first way has neither stone nor price, because it draws on the daily
  // free refinings.
  i32 stone, gold, risingChance, secretChance;
} WAYS[] = {{0, 0, 35, 3}, {ItemId::REFINING_STONE, 5, 60, 8}, {ItemId::MASTER_REFINING_STONE, 50, 100, 25}};

struct FreeWashes {  // free refinings per day
  i32 left = FREE_WASHES;
};
// This returns a reference, so pay can count the free refinings down in place.
i32& freeLeft(Session& player) { return keptToday<FreeWashes>(player, "freeWashes").left; }

// total only grows, while sinceReset returns to 0 with each new round. isUsed has the same index
// as THRESHOLDS. The starting value of 12 is already past the first threshold of 10, so the first
// gift is open from the beginning.
struct Smithy {
  i32 total = 12, sinceReset = 12;
  std::array<bool, 3> isUsed{};  // whether each special refining has been used
};

Smithy& smithyOf(Session& player) {
  Value& kept = player.role().features["smithy"];
  // The counters are created on first use and boxed into the role's features. Callers receive a
  // reference to the boxed value, so their changes stay there.
  if (kept.isNone()) kept = Value::box(Smithy{});
  return *kept.as<Smithy>();
}

// The roll is from 0 to 99, so 35 succeeds on 0 to 34, 100 always succeeds and 0 never does.
bool happens(i32 percent) { return static_cast<i32>(randomBelow(100)) < percent; }
i32 anySkill() { return 1 + static_cast<i32>(randomBelow(EQUIPMENT_SKILLS)); }
// Rarity 4 gives one skill, 5 gives two and 6 gives three. A hidden skill is not included, so a
// longer list is how the code recognises one.
std::size_t skillsOf(const CommonItem& piece) { return static_cast<std::size_t>(piece.rarity - 3); }
// The top level is 2 for rarity 4 and 3 for rarity 5, but 5 for rarity 6, which breaks the
// pattern.
i32 topLevelOf(const CommonItem& piece) { return piece.rarity == 6 ? 5 : piece.rarity - 2; }

// An empty place and a piece that cannot be enhanced both give null, so callers need only one
// check.
CommonItem* pieceAt(Session& player, i16 bagId, Long wearer, i16 index) {
  CommonItem* piece = itemAt(player, bagId, index, wearer);
  return piece && piece->canEnhance ? piece : nullptr;
}

// Raises the lowest skill of a piece. Returns false when all skills are at their maximum.
bool raiseASkill(const Session& player, CommonItem& piece) {
  // Among equally low skills, min_element picks the first one.
  auto lowest = std::ranges::min_element(piece.specAttrs, {}, &AttrDescSpecData::level);
  // If even the lowest skill has reached the top level, the others have too, so there is nothing
  // left to raise.
  if (lowest->level >= topLevelOf(piece)) return false;
  *lowest = equipmentSkill(player, lowest->extraInfo["id"].toInt(), lowest->level + 1);
  // The skill was replaced by one with the same id and the next level, so its kind is kept.
  return true;
}

// A stone is used before gold, and gold is charged only when stones are not allowed or none is
// left. refineOnce allows both, whereas refineOften allows exactly one of them.
bool pay(Session& player, i32 costIndex, bool withStones, bool withGold) {
  const auto& way = WAYS[costIndex];
  i32& free = freeLeft(player);
  // The free way ignores both flags. free-- yields the old, positive value, so the result is true
  // while any are left, and at 0 the test stops before the decrement.
  if (costIndex == 0) return free > 0 && free--;
  if (withStones && itemCount(player, way.stone) > 0) return takeItem(player, way.stone);
  return withGold && player.pay(way.gold);
}

// Changes one skill and may raise one. When all skills are at their maximum, the piece may get its hidden
// skill; the function then returns true.
bool refine(Session& player, CommonItem& piece, i32 costIndex) {
  const auto& way = WAYS[costIndex];
  // Every paid or free refinement adds to both counters, whatever its outcome, and so brings the
  // gifts closer.
  ++smithyOf(player).total;
  ++smithyOf(player).sinceReset;
  // Resizing to the normal number of skills cuts off a hidden skill from an earlier refinement and
  // fills up a list that is too short.
  piece.specAttrs.resize(skillsOf(piece));
  AttrDescSpecData& changed = piece.specAttrs[randomBelow(piece.specAttrs.size())];
  // The kind is drawn anew but the level is kept, so refining never lowers a level. The same kind
  // can be drawn again.
  changed = equipmentSkill(player, anySkill(), changed.level);
  // The order of these tests matters, because raiseASkill changes the piece and runs only after a
  // successful roll. The hidden skill is reached only when nothing could rise and the rarity is at
  // least 5. For a full piece, costIndex 1 gives 60% of 8%, or 4.8% for each refinement.
  if (!happens(way.risingChance) || raiseASkill(player, piece) || piece.rarity < 5 ||
      !happens(way.secretChance))
    return false;
  // The hidden skill goes behind the normal ones, at the top level. This extra entry is what
  // refineOften looks for.
  piece.specAttrs.push_back(equipmentSkill(player, anySkill(), topLevelOf(piece)));
  return true;
}

void showCounters(Session& player) {
  const i32 free = freeLeft(player);
  player.send(GC_WASH_UPDATE,
              {.curFreeNum = static_cast<i16>(free),
               .totalFreeNum = FREE_WASHES,
               .timeFreeNum = free,
               .goldNum = WAYS[1].gold,
               .extraInfo = writeJson(Value::table({{"goldWashItemNum", itemCount(player, WAYS[1].stone)},
                                                    {"superWashItemCount", itemCount(player, WAYS[2].stone)},
                                                    {"superWashGold", WAYS[2].gold}}))});
}

// costIndex comes from the client, so this check must come before pay and refine, which index WAYS
// with it.
bool isWay(i32 costIndex) { return costIndex >= 0 && costIndex < std::ssize(WAYS); }

void refineOnce(Session& player, i16 bagId, Long wearer, i16 index, i32 costIndex) {
  CommonItem* piece = pieceAt(player, bagId, wearer, index);
  // The piece and the way are checked before pay, so a request that cannot be carried out costs
  // nothing.
  if (!piece || !isWay(costIndex)) return;
  if (!pay(player, costIndex, true, true))
    return tell(player, "You cannot afford this refinement. | 资源不足，无法洗炼。");
  refine(player, *piece, costIndex);
  tellItem(player, *piece);
  showCounters(player);
}

// Stops when a hidden skill appears, because further refining could replace it.
void refineOften(Session& player, i16 bagId, Long wearer, i16 index, i16 num, i32 costIndex, i8 withGold) {
  CommonItem* piece = pieceAt(player, bagId, wearer, index);
  // Clearing piece keeps the loop from running, but the counters and a result with num 0 are still
  // sent, so the client gets its answer.
  if (piece && piece->specAttrs.size() > skillsOf(*piece)) {
    tell(player, "This piece already has a hidden skill. | 该装备已有隐藏技能。");
    piece = nullptr;
  }
  i16 done = 0;
  bool hasSecret = false;
  // pay stands last in the condition, so nothing is charged once num is reached or a hidden skill
  // has appeared. With num 10 and four stones, the fifth payment fails and done stays at 4.
  for (; piece && isWay(costIndex) && done < num && !hasSecret && pay(player, costIndex, !withGold, withGold);
       ++done)
    hasSecret = refine(player, *piece, costIndex);
  // The piece is sent once after the whole run, not after each refinement.
  if (done > 0) tellItem(player, *piece);
  showCounters(player);
  player.send(GC_AUTO_WASH_RESULT, {.num = done, .hiddenSkills = hasSecret});
}

// The states are 0 for not yet earned, 1 for ready and 2 for used. The comparison supplies the 0
// or 1.
i16 stateOf(const Smithy& smithy, std::size_t gift) {
  return smithy.isUsed[gift] ? 2 : smithy.sinceReset >= THRESHOLDS[gift];
}

void showGifts(Session& player) {
  const Smithy& smithy = smithyOf(player);
  player.send(GC_WASH_GiVE_PANEL, {.intentionId = Activity::INSTANCE,
                                   .leftTime = Activity::secondsLeft(player),
                                   .washCount = smithy.total,
                                   .planCount = smithy.sinceReset,
                                   .firstThreshold = THRESHOLDS[0],
                                   .secondThreshold = THRESHOLDS[1],
                                   .thirdThreshold = THRESHOLDS[2],
                                   .progress = std::min(smithy.sinceReset, THRESHOLDS[2]),
                                   .progressGoal = THRESHOLDS[2],
                                   .firstState = stateOf(smithy, 0),
                                   .secondState = stateOf(smithy, 1),
                                   .thirdState = stateOf(smithy, 2)});
}

// Runs one of the three special refinements. A gift works only in state 1, and marking it as used
// moves it to state 2 until the round is reset. change edits the piece in place, and tellItem then
// sends the result.
void useGift(Session& player, std::size_t gift, CommonItem* piece,
             const std::function<void(CommonItem&)>& change) {
  if (!piece || stateOf(smithyOf(player), gift) != 1)
    return tell(player, "Refine more to earn this. | 洗炼次数不足。");
  smithyOf(player).isUsed[gift] = true;
  change(*piece);
  tellItem(player, *piece);
}

const RunningActivity refiningGifts{
    {.type = ACTIVITY_TYPE,
     .name = "Refining Gifts | 洗炼有礼",
     .desc = "Refine your gear and earn three special refinements. | 累计洗炼装备，可获得三种特殊洗炼。",
     .enter = showGifts}};

}  // namespace

ANSWERS {
  server.on(CG_WASH_UPDATE, showCounters);
  server.on(CG_WASH_FREE, [](Session& player, i16 bagId, Long wearer, i16 index) {
    refineOnce(player, bagId, wearer, index, 0);
  });
  server.on(CG_WASH_GOLD, refineOnce);
  server.on(CG_AUTO_WASH, refineOften);

  server.on(CG_REQ_APPOINT_SKILL_WASH_PANEL, [](Session& player) {
    player.send(GC_APPOINT_SKILL_WASH_PANEL, {.skillIds = {1, 2, 3, 4, 5, 6}});
  });
  server.on(CG_LEVELUP_SKILL_WASH, [](Session& player, i32, i16 bagId, Long wearer, i16 index) {
    useGift(player, 0, pieceAt(player, bagId, wearer, index),
            [&](CommonItem& piece) { return raiseASkill(player, piece); });
  });
  server.on(CG_RANDOM_SKILL_WASH, [](Session& player, i32, i16 bagId, Long wearer, i16 index) {
    useGift(player, 1, pieceAt(player, bagId, wearer, index), [&](CommonItem& piece) {
      // On a piece with its normal number of skills, the new one takes the place of a hidden
      // skill. refineOften then refuses the piece, and a single refinement would cut the skill off
      // again.
      piece.specAttrs.push_back(equipmentSkill(player, anySkill(), topLevelOf(piece)));
    });
  });
  server.on(CG_APPOINT_SKILL_WASH, [](Session& player, i32, i32 skillID, i16 bagId, Long wearer, i16 index) {
    useGift(player, 2, pieceAt(player, bagId, wearer, index), [&](CommonItem& piece) {
      // Every skill of the piece, a hidden one included, becomes the chosen one at the top level.
      // An imperial piece with three skills gets the same skill three times at level 5.
      piece.specAttrs.assign(piece.specAttrs.size(), equipmentSkill(player, skillID, topLevelOf(piece)));
    });
  });
  server.on(CG_REQ_RESET_WASH_GIVE, [](Session& player) {
    Smithy& smithy = smithyOf(player);
    // A new round needs the third threshold. The counter restarts at 0 and not at the surplus, so
    // 43 refinements do not leave 3, and total is untouched. The panel is sent even when nothing
    // was reset.
    if (smithy.sinceReset >= THRESHOLDS[2]) {
      smithy.sinceReset = 0;
      smithy.isUsed = {};
    }
    showGifts(player);
  });
  server.helps[132] = {
      "Refining changes a skill of the piece, and may raise one. | "
      "洗炼会改变装备的技能，并有机会提升技能等级。",
      "Gilded pieces have one skill, crimson two and imperial three. | "
      "鎏金装备有一条技能，赤焰两条，御用三条。",
      "When all are full, a crimson or imperial piece may reveal a hidden skill. | "
      "技能全满后，赤焰和御用装备有机会洗出隐藏技能。"};
  server.helps[45] = {"Every refinement counts, by hand or automatic. | 手动与自动洗炼均计入次数。",
                      "Each special refinement can be used once in a round. | 每种特殊洗炼每轮可使用一次。",
                      "When the bar is full you may begin a new round. | 进度满后可以重置，开始新的一轮。"};
}

}  // namespace realm
