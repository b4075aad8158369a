/*
 * Lets the player water a tree, for free or for gold, and pick silver and steel for each level it
 * reaches. The tree's whole state is its experience, the free waterings left and the highest level
 * already picked; level, progress and ripe fruits are computed from these on demand. A purchase
 * first passes through the price function, which may refuse it or charge nothing, and then through
 * the handler that applies the growth. Both must read the chosen way alike, or the price would not
 * match the effect. Opening the event, picking and watering each end by sending a new panel.
 */
#include "engine/codec/json.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionGCMessage;

constexpr i32 LEVELS = 5, CELLS = 13, PER_WATERING = 10, FREE_A_DAY = 3;
constexpr i16 WATERINGS[] = {1, 5, 10};

struct Tree {
  i32 exp = 0, freeWaterings = FREE_A_DAY;
  i32 picked = 0;  // the highest level whose fruits have been picked
  // Each level takes 100 experience, starting at level 1: 250 gives level 3, and both 400 and 500
  // give level 5.
  i32 level() const { return std::min(1 + exp / 100, LEVELS); }
  i32 needed() const { return 100; }
  // Level 5 is reached at 400, but the tree is fully grown only at 500, when the bar of the last
  // level is full as well.
  bool isGrown() const { return exp >= 100 * LEVELS; }
  // A full tree would otherwise show an empty bar, since 500 % 100 is 0.
  i32 current() const { return isGrown() ? needed() : exp % 100; }
  i32 ripe() const {  // total number of fruits of all levels that have not been picked
    i32 sum = 0;
    // A level counts as many fruits as its number. With level 1 picked and level 3 reached, 2 + 3
    // = 5 are ripe.
    for (i32 each = picked + 1; each <= level(); ++each) sum += each;
    return sum;
  }
};
Tree& treeOf(Session& player) { return kept<Tree>(player, "mountTree"); }

Text named(Session& player, const char* name) {
  return writeJson(Value::table({{"name", say(player, name)}}));
}

void sendPanel(Session& player) {
  const Tree& tree = treeOf(player);
  // When nothing is left to pick, the amounts shown are those of the present level alone, as a
  // preview: at level 3 that is 30,000 silver.
  const i32 level = tree.level(), worth = tree.picked < level ? tree.ripe() : level;
  List<WaterBriefData> ways;
  for (i16 times : WATERINGS)
    ways.push_back({.waterCount = times,
                    .freeCount = static_cast<i16>(times == 1 && !tree.isGrown() ? tree.freeWaterings : 0),
                    .gold = tree.isGrown() ? 0 : 2 * times});
  List<i32> fruits(CELLS);
  // As 7 leaves 1 when divided by 3, every third cell bears fruit, and the pattern shifts with
  // each 20 experience. At 40 experience cells 1, 4, 7 and 10 are filled. After picking, the loop
  // does not run and the tree looks bare.
  for (i32 cell = 0; cell < CELLS && tree.picked < level; ++cell)
    fruits[cell] = (cell * 7 + tree.exp / 20) % 3 == 0 ? level / 2 + 1 : 0;
  List<Markup> details;
  for (i32 each = 1; each <= LEVELS; ++each)
    details.push_back(say(player, "{0} silver, {1} steel | 银币{0}，镔铁{1}", 10'000 * each, 2000 * each));
  player.send(
      GC_MOUNT_TREE_PANEL,
      {.intentionId = Activity::INSTANCE,
       .leftTime = Activity::secondsLeft(player),
       .treeLevel = level,
       .treeCurExp = tree.current(),
       .treeTotalExp = tree.needed(),
       .waterBrief = ways,
       .rewardState =
           static_cast<i8>(tree.picked < level ? RewardStateFrom1::CLAIMABLE : RewardStateFrom1::AHEAD),
       .rewardBriefs = {{.rewardType = 1,
                         .iconId = std::to_string(CapitalType::SILVER),
                         .value = 10'000 * worth,
                         .extraInfo = named(player, "Silver | 银币")},
                        {.rewardType = 1,
                         .iconId = std::to_string(CapitalType::STEEL),
                         .value = 2000 * worth,
                         .extraInfo = named(player, "Steel | 镔铁")}},
       .rewardDetails = details,
       .desc = say(player,
                   "Water the tree and it grows. What it bears at each level is yours to pick, once. | "
                   "浇灌神树可提升等级，每级果实可采摘一次，等级越高果实越丰厚。"),
       .fruits = fruits});
}

const RunningActivity mounts{
    {.type = WindowType::WINDOW_MOUNTTREE,
     .name = "Mount Tree | 坐骑神树",
     .desc = "Water the tree of the immortals and pick its fruits. | 浇灌仙树，采摘硕果。",
     .enter = sendPanel}};

i32 priceOf(Session& player, const List<i32>& position) {
  // The client's choice is clamped to an index into WATERINGS, so 7 counts as 2, ten waterings for
  // 20 gold. The list must have at least one element.
  const std::size_t way = static_cast<std::size_t>(std::clamp(position.at(0), 0, 2));
  const Tree& tree = treeOf(player);
  if (tree.isGrown()) return refuse(player, "The tree is fully grown. | 神树已长成。");
  // Free waterings apply to the single watering and are used before gold.
  return way == 0 && tree.freeWaterings > 0 ? 0 : 2 * WATERINGS[way];
}

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_PICK, [](Session& player) {
    Tree& tree = treeOf(player);
    if (tree.picked < tree.level()) {
      // Both amounts depend on picked, so it is raised only after them. From then on ripe() is 0
      // until the next level, and a repeated request adds nothing.
      player.add(RoleProperties::ROLEBASE_SILVER, 10'000 * tree.ripe());
      player.add(RoleProperties::ROLEBASE_STEEL, 2000 * tree.ripe());
      tree.picked = tree.level();
    }
    sendPanel(player);
  });
  server.sells(ConsumeType::MOUNT_TREE_WATER, priceOf, [](Session& player, const List<i32>& position) {
    Tree& tree = treeOf(player);
    const std::size_t way = static_cast<std::size_t>(std::clamp(position.at(0), 0, 2));
    // Repeats the condition under which priceOf returned 0, so a paid watering never uses up a
    // free one.
    if (way == 0 && tree.freeWaterings > 0) --tree.freeWaterings;
    // Experience stops at 500: ten waterings at 450 would make 550, and the surplus is lost.
    tree.exp = std::min(tree.exp + PER_WATERING * WATERINGS[way], 100 * LEVELS);
    sendPanel(player);
  });
}

}  // namespace realm
