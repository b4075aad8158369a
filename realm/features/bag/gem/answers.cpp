// Gems: merging, refining, and upgrading a crystal with other gems.
#include "engine/codec/json.h"
#include "game/net/message/gem.h"
#include "realm/server/belongings.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace GemCGMessage;
using namespace GemGCMessage;

// A crystal is full at TOP_REFINING * PER_LEVEL = 50 points. CRYSTALS is the number of refined
// gems at which refine stops making more.
constexpr i32 TOP_LEVEL = 6, PER_MERGE = 2, CRYSTALS = 4, PER_LEVEL = 10, TOP_REFINING = 5;

void showRules(Session& player) {
  List<GemCompoundInfo> rules;
  // The loop stops below TOP_LEVEL because merge turns down gems of that level.
  for (i32 level = 1; level < TOP_LEVEL; ++level)
    rules.push_back({.needTemplate = ItemId::gem(level), .needNum = PER_MERGE, .compoundNum = 1});
  player.send(GC_GEM_INFO, {.topLevel = TOP_LEVEL,
                            .compoundInfos = rules,
                            .extraInfo = writeJson(Value::table({{"refineGemMaxNum", CRYSTALS}}))});
}

void showLevels(Session& player) {
  List<GemCompoundDesc> levels;
  for (i32 level = 1; level <= TOP_LEVEL; ++level)
    levels.push_back({level, say(player, "Attack +{0} | 攻击+{0}",
                                 newItem(player, ItemId::gem(level))->baseAttrs.front().mainValue)});
  player.send(GC_GEM_DESC, {.descriptions = levels});
}

// Ignores a bad request without a reply. The limit on times is a whole division, so 5 gems allow 2
// merges and one gem stays over. Dividing the count instead of multiplying times also keeps a huge
// times from overflowing.
void merge(Session& player, i16 index, i32 times) {
  CommonItem* stack = itemAt(player, BagKind::GEMS, index);
  if (!stack || stack->level >= TOP_LEVEL || times < 1 || times > stack->count / PER_MERGE) return;
  // Worked out before useUp, so nothing has to read the stack after its gems are taken.
  const i32 next = ItemId::gem(stack->level + 1);
  useUp(player, *stack, times * PER_MERGE);
  giveItem(player, next, times);
  tell(player, "Gems merged: {0} | 合成宝石{0}颗", times);
}

// Answers in every case; the result tells the client whether a top-level gem became a crystal.
void refine(Session& player, i16 index) {
  CommonItem* stack = itemAt(player, BagKind::GEMS, index);
  const bool succeeds = stack && stack->templateId == ItemId::gem(TOP_LEVEL) &&
                        itemCount(player, ItemId::REFINED_GEM) < CRYSTALS;
  if (succeeds) {
    useUp(player, *stack);
    addItem(player, newItem(player, ItemId::REFINED_GEM));
  }
  player.send(GC_GEM_REFINE_CONFIRM, {.result = succeeds});
}

// Adds gems to a crystal. Each gem gives points equal to its level. Returns the points that exceed the
// maximum.
i32 feed(Session& player, CommonItem& crystal, const List<i16>& indexes) {
  constexpr i32 FULL = TOP_REFINING * PER_LEVEL;
  // Levels start at 1, so level 3 with 4 points is (3 - 1) * 10 + 4 = 24 points in total. Empty
  // bag places add nothing below.
  i32 points = (crystal.extraInfo["refineLevel"].toInt() - 1) * PER_LEVEL +
               crystal.extraInfo["currRefineLevel"].toInt();
  for (i16 index : indexes)
    if (const CommonItem* gem = itemAt(player, BagKind::GEMS, index)) points += gem->level;
  // 47 points give level 1 + 4 = 5. The full 50 would give 6, hence the second cap.
  const i32 held = std::min(points, FULL), level = std::min(1 + held / PER_LEVEL, TOP_REFINING);
  setExtra(crystal, "refineLevel", level);
  setExtra(crystal, "showStar", level);
  // At 50 points this stores 50 - 40 = 10, a full last level instead of an empty one.
  setExtra(crystal, "currRefineLevel", held - (level - 1) * PER_LEVEL);
  setExtra(crystal, "isRefineGemFull", held == FULL);
  // 24 points give an attack of 1040. It is text because the exchange below hands back the
  // previous value as the string to look for in the description, so both must show the number in
  // the same form.
  const Text attack = std::to_string(800 + 10 * held);
  // The description contains the value, too.
  crystal.desc =
      StringUtil::replace(crystal.desc, std::exchange(crystal.baseAttrs.front().mainValue, attack), attack);
  return points - held;
}

CommonItem* crystalAt(Session& player, i16 index) {
  CommonItem* gem = itemAt(player, BagKind::GEMS, index);
  return gem && gem->itemType == ItemType::REFINED_GEM ? gem : nullptr;
}

void showFeeding(Session& player, i16 index, const List<i16>& indexes) {
  if (!crystalAt(player, index)) return;
  // feed runs on a new item built from the crystal, and no gem is used up here.
  auto grown = make<ShortItem>(*crystalAt(player, index));
  feed(player, *grown, indexes);
  player.send(GC_REFINE_GEM_PREVIEW, {.item = grown});
}

void confirmFeeding(Session& player, i16 index, const List<i16>& indexes) {
  CommonItem* crystal = crystalAt(player, index);
  if (!crystal) return player.send(GC_REFINE_GEM_CONFIRM, {});
  // Must run before the gems are used up, because feed reads their levels from the bag.
  const i32 spare = feed(player, *crystal, indexes);
  tellItem(player, *crystal);
  for (i16 fed : indexes)
    if (CommonItem* gem = itemAt(player, BagKind::GEMS, fed)) useUp(player, *gem);
  // A level 1 gem is worth one point, so 53 points come back as three such gems.
  if (spare > 0) giveItem(player, ItemId::gem(1), spare);
  player.send(GC_REFINE_GEM_CONFIRM, {.result = 1, .value = spare});
}

}  // namespace

ANSWERS {
  server.on(CG_GEM_INFO, showRules);
  server.on(CG_GEM_DESC, showLevels);
  server.on(CG_GEM_COMPOUND, merge);
  server.on(CG_GEM_REFINE_PREVIEW, [](Session& player) {
    player.send(GC_GEM_REFINE_PREVIEW, {.item = make<ShortItem>(*newItem(player, ItemId::REFINED_GEM))});
  });
  server.on(CG_GEM_REFINE_CONFIRM, refine);
  server.on(CG_REFINE_GEM_PREVIEW, showFeeding);
  server.on(CG_REFINE_GEM_CONFIRM, confirmFeeding);
}

}  // namespace realm
