// Suits: their parts, composition and disassembly.
#include "game/net/message/godsuit.h"
#include "game/net/message/item.h"
#include "realm/features/bag/taozhuang/suits.h"
#include "realm/server/belongings.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace ItemCGMessage;
using namespace ItemGCMessage;
using namespace ItemId;

// Shows which pieces a suit needs, crafts it from a drawing in the bag and takes it apart again.
// Suits are numbered from 1, and suitNumber turns item ids into these numbers, so PIECES is read
// at the number minus one. Crafting moves the pieces into the SUIT_PARTS bag and stores their
// indexes in the suit's componentsIndex; the parts panel and the disassembly follow these indexes
// back to the pieces. pieceFor decides both for the panels and for crafting which items count, so
// the two agree.
constexpr i32 PIECES[SUITS] = {6, 2, 6, 6, 1}, SKILLS = 4, SKILL_LEVEL = 5, PARTING_COST = 100;

// Returns the number of a suit, from 1. Unknown ids are treated as the first suit.
i32 suitNumber(i32 id, i32 firstId) { return id >= firstId && id < firstId + SUITS ? id - firstId + 1 : 1; }

// Returns a piece that can be used at a position of the suit. It needs all four skills, and the first one
// must match the position.
CommonItem* pieceFor(Session& player, i32 position) {
  // The first match in the bag wins. Since the id of the first skill must equal the position, one
  // item cannot serve two positions. Items with equipLock set are passed over and so stay out of
  // suits.
  for (const auto& item : itemsIn(player, BagKind::BAG))
    if (item->templateId == equipment(position, 6) && std::ssize(item->specAttrs) == SKILLS &&
        item->specAttrs.front().extraInfo["id"].toInt() == position && !item->extraInfo["equipLock"])
      return item.get();
  return nullptr;
}

// Expects a suit number from 1 to SUITS, because PIECES is read at n - 1 without a check.
List<SuitNeedEquipmentData> needsOf(Session& player, i32 n) {
  List<SuitNeedEquipmentData> needs;
  for (i32 position = 1; position <= PIECES[n - 1]; ++position) {
    // This sample item only supplies the icon, name and rarity; it is not put into a bag here.
    const auto piece = newItem(player, equipment(position, 6));
    needs.push_back({.icon = piece->icon,
                     .name = piece->name,
                     .rarity = piece->rarity,
                     .skillName = equipmentSkill(player, position, SKILL_LEVEL).name,
                     .skillLevel = SKILL_LEVEL,
                     .skillCount = SKILLS,
                     .hasGet = pieceFor(player, position) != nullptr});
  }
  return needs;
}

// Searches all items of the player, not just the bag, but skips those in REPERCHASE. If several
// share the template, the first is returned.
CommonItem* owned(Session& player, i32 templateId) {
  for (const auto& item : player.role().items)
    if (item->templateId == templateId && item->bagId != BagKind::REPERCHASE) return item.get();
  return nullptr;
}

// Adds up the base attributes of the parts and the gains of their skills by attribute, then raises
// the suit to these sums. The larger value counts, not the total: with parts of 60 and 70, a suit
// with 100 gets 130, while parts of 20 and 30 leave it at 100.
void strengthen(CommonItem& suit, const Items& parts) {
  std::map<i32, i32> sums;
  for (const auto& part : parts) {
    for (const AttrDescBaseData& attribute : part->baseAttrs)
      sums[attribute.key] += Value(attribute.mainValue).toInt();
    for (const AttrDescSpecData& skill : part->specAttrs)
      sums[skill.extraInfo["attribute"].toInt()] += skill.extraInfo["gain"].toInt();
  }
  for (AttrDescBaseData& attribute : suit.baseAttrs) {
    // Setting the sum to zero marks the attribute as done, so the loop below does not append it a
    // second time.
    const i32 own = Value(attribute.mainValue).toInt(), ofParts = std::exchange(sums[attribute.key], 0);
    attribute.mainValue = std::to_string(std::max(own, ofParts));
  }
  // What is left are attributes that the suit itself lacks. Zero sums are those handled above or
  // without any gain.
  for (auto [key, sum] : sums)
    if (sum > 0) suit.baseAttrs.push_back({static_cast<i16>(key), std::to_string(sum)});
}

// Returns what a suit would give that is crafted from the pieces in the bag, and from new ones in place of
// those that are missing.
List<AttrDescBaseData> previewOf(Session& player, i32 n) {
  const auto harness = newItem(player, suit(n));
  Items parts;
  for (i32 position = 1; position <= PIECES[n - 1]; ++position) {
    Ref<CommonItem> piece = pieceFor(player, position);
    if (!piece) {
      piece = newItem(player, equipment(position, 6));
      // A missing piece counts as one with the position's skill in all four places, at
      // SKILL_LEVEL.
      piece->specAttrs.assign(SKILLS, equipmentSkill(player, position, SKILL_LEVEL));
    }
    parts.push_back(piece);
  }
  strengthen(*harness, parts);
  return harness->baseAttrs;
}

// A suit that the player owns shows its stored attributes; otherwise previewOf works out what
// crafting would give. The client learns of the ownership through hasSuit.
SuitShowInfoMsgData infoOf(Session& player, i32 n) {
  const auto harness = newItem(player, suit(n)), drawing = newItem(player, suitDrawing(n));
  const CommonItem* own = owned(player, suit(n));
  return {
      .suitId = suit(n),
      .suitIcon = harness->icon,
      .suitName = harness->name,
      .drawingId = suitDrawing(n),
      .drawingIcon = drawing->icon,
      .drawingName = drawing->name,
      .hasDrawing = owned(player, suitDrawing(n)) != nullptr,
      .panelType = 1,
      .contentA = say(player, "Worn in place of all six pieces, it gives: | 穿戴后代替六件装备，并获得："),
      .contentB = say(player, "Use its blueprint in the bag to craft it. | 在背包中使用图纸即可合成。"),
      .needEquipments = needsOf(player, n),
      .baseAttrs = own ? own->baseAttrs : previewOf(player, n),
      .extraInfo = own ? R"({"hasSuit":true})" : ""};
}

// Sends a short entry for each suit, but the full details of just one. A drawing id outside the
// range opens the first suit.
void showSets(Session& player, i32 drawingId) {
  List<SuitShowTabInfoMsgData> all;
  for (i32 n = 1; n <= SUITS; ++n)
    all.push_back({.drawingId = suitDrawing(n),
                   .suitIcon = itemTemplate(suit(n)).icon,
                   .suitName = say(player, itemTemplate(suit(n)).name)});
  const i32 n = suitNumber(drawingId, suitDrawing(1));
  player.send(GC_SUIT_SHOW_PANEL,
              {.suitDrawingId = suitDrawing(n), .suitDrawingIdList = all, .suitShowInfo = infoOf(player, n)});
}

bool isComplete(const List<SuitNeedEquipmentData>& needs) {
  return std::ranges::all_of(needs, &SuitNeedEquipmentData::hasGet);
}

// The index of the drawing is sent only if the player has it and no piece is missing; otherwise it
// is -1. The attributes are those of a newly crafted suit, even if the player already owns one.
void showDrawing(Session& player, i32 templateId) {
  const i32 n = suitNumber(templateId, suitDrawing(1));
  const SuitShowInfoMsgData info = infoOf(player, n);
  const CommonItem* drawing = owned(player, templateId);
  player.send(GC_SUIT_INFO, {.icon = info.suitIcon,
                             .name = info.suitName,
                             .baseAttrs = previewOf(player, n),
                             .needEquipments = info.needEquipments,
                             .itemIndex = drawing && isComplete(info.needEquipments) ? drawing->index : -1});
}

void compose(Session& player, i16 bagId, i16 index) {
  CommonItem* drawing = itemAt(player, bagId, index);
  if (!drawing || drawing->itemType != ItemType::SUIT_DRAWING) return;
  // The number is taken before useUp, after which the drawing should no longer be read.
  const i32 n = suitNumber(drawing->templateId, suitDrawing(1));
  // This check comes before anything is spent. It also guarantees that pieceFor finds a piece for
  // each position in the loop below.
  if (!isComplete(needsOf(player, n))) return tell(player, "Some pieces are missing. | 部件不足。");
  useUp(player, *drawing);
  Items parts;
  for (i32 position = 1; position <= PIECES[n - 1]; ++position) {
    parts.push_back(pieceFor(player, position));
    moveItem(player, *parts.back(), BagKind::SUIT_PARTS);
  }
  auto harness = newItem(player, suit(n));
  // Must follow the moves, because describeSuit records the index of each part and partsOf looks
  // it up in SUIT_PARTS.
  describeSuit(*harness, parts);
  addItem(player, harness);
}

// Resolves componentsIndex into items. Without a suit the result is empty, and indexes where no
// item is found are skipped.
Items partsOf(Session& player, const CommonItem* harness) {
  Items parts;
  if (!harness) return parts;
  for (const Value& index : harness->extraInfo["componentsIndex"].items())
    if (CommonItem* part = itemAt(player, BagKind::SUIT_PARTS, index.toInt())) parts.push_back(part);
  return parts;
}

// The place is a bag id and an index, exactly two values. Only suits that describeSuit has marked
// with canDecompose are accepted.
Ref<CommonItem> suitAt(Session& player, const List<i32>& place) {
  CommonItem* harness = place.size() == 2 ? itemAt(player, place[0], place[1]) : nullptr;
  return harness && harness->extraInfo["canDecompose"] ? harness : nullptr;
}

i32 costOfParting(Session& player, const List<i32>& place) {
  return suitAt(player, place) ? PARTING_COST
                               : refuse(player, "This cannot be taken apart. | 该物品无法拆解。");
}

// Returns everything that the suit consists of: its pieces, the element stones set into it, and its drawing.
void takeApart(Session& player, const List<i32>& place) {
  // The suit is used without a null check, so the place must be one that costOfParting accepts.
  // Holding a Ref keeps the item alive after its removal, since its parts, stones and template are
  // still read below.
  const Ref<CommonItem> harness = suitAt(player, place);
  removeItem(player, *harness);
  for (const auto& part : partsOf(player, harness.get())) moveItem(player, *part, BagKind::BAG);
  // A stone id of 0 means an empty slot, which gives nothing back.
  for (const Value& slot : harness->extraInfo["suitSlots"].items())
    if (const i32 stone = slot["stone"].toInt()) giveItem(player, stone);
  giveItem(player, suitDrawing(suitNumber(harness->templateId, suit(1))));
}

void showParts(Session& player, i32 templateId) {
  List<SuitGroupItemsData> pieces;
  // Each part is listed with its first skill. The span holds one skill at most, so a part without
  // skills adds no row instead of being read out of bounds.
  for (const auto& part : partsOf(player, owned(player, templateId)))
    for (const AttrDescSpecData& skill :
         std::span(part->specAttrs).first(std::min<std::size_t>(part->specAttrs.size(), 1)))
      pieces.push_back(
          {.name = part->name, .skillName = skill.name, .skillLevel = std::to_string(skill.level)});
  player.send(GodsuitGCMessage::GC_SUITEQUIP_GROUP_PANEL_TO_BAG, {.pieces = pieces, .id = templateId});
}

}  // namespace

void describeSuit(CommonItem& suit, const Items& parts) {
  Value indexes = Value::list();
  for (const auto& part : parts) indexes.append(part->index);
  setExtra(suit, "componentsIndex", indexes);
  strengthen(suit, parts);
  setExtra(suit, "canDecompose", true);
  // The same constant is charged by costOfParting, so the cost written on the suit matches the
  // price.
  setExtra(suit, "disassembleCost", PARTING_COST);
  // Both slots start as empty tables; takeApart later reads the stone of each.
  setExtra(suit, "suitSlots", Value::list({Value::table(), Value::table()}));
}

ANSWERS {
  server.on(CG_SUIT_SHOW_PANEL, showSets);
  server.on(CG_SHOP_SUIT_SHOW_PANEL, [](Session& player, i32, i32 productId) {
    // Product ids are read as drawing ids, so one outside their range shows the first suit.
    player.send(GC_SHOP_SUIT_SHOW_PANEL, {.info = infoOf(player, suitNumber(productId, suitDrawing(1)))});
  });
  server.on(CG_SUIT_INFO, showDrawing);
  server.on(CG_COMPILE_SUIT, compose);
  server.on(GodsuitCGMessage::CG_REQ_SUITEQUIP_GROUP_FROM_BAG, showParts);
  server.sells(ConsumeType::SUIT_DISASSEMBLE, costOfParting, takeApart);
}

}  // namespace realm
