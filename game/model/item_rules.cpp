// Rules of the item model: kinds, texts, the best equipment, and the skills of treasures.
#include "game/base/words.h"
#include "game/constant/hero_level.h"
#include "game/model/attribute_name.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

// Compares two items for the same slot; the greater one is better.
auto worthOf(const CommonItem& item) {
  // The tuple is compared from left to right, so rarity 5 with one skill beats rarity 4 with four.
  // The last two parts are 0 for everything except adornments, which means that other items with
  // equal rarity, skills and specAllLv() count as equal.
  const bool isAdornment = item.position == ItemPosition::ADORN;
  i64 baseTotal = 0;
  if (isAdornment)
    for (const AttrDescBaseData& attribute : item.baseAttrs) baseTotal += Value(attribute.mainValue).toInt();
  return std::tuple(item.rarity, item.specAttrs.size(), item.specAllLv(), isAdornment ? item.itemType : 0,
                    baseTotal);
}

constexpr std::size_t NEEDED_LEVEL = 0, SKILL_TYPE = 6;  // columns of a treasure's skill table

}  // namespace

ItemKind ItemModelLocator::getItemType(i32 itemType) {
  using enum ItemKind;
  // clang-format off
  switch (itemType) {
    case 1: case 11: case 12: case 13: case 14: case 15: return TYPE_EQUIP;
    case 16: case 59: return TYPE_ADORN;
    case 17: return TYPE_SUIT;
    case 18: return TYPE_TREASURE;
    case 50: case 51: case 52: case 53: case 54: case 55: case 56: case 57: case 58: case 72: case 74: case 82:
    case 85: case 87: case 89: case 91: case 92: case 93: case 101: case 104: case 105: return TYPE_GENERAL;
    case 103: return TYPE_GENERAL_HEROCARD;
    case 70: return TYPE_SUWEAPON_FRAGMENT;
    case 73: case 83: case 84: case 86: case 88: case 102: case 107: case 108: return TYPE_CHEST;
    case 80: return TYPE_CAPACITY;
    case 90: return TYPE_NEWCHEST;
    case 94: return TYPE_NEWCHEST_BATCH;
    case 109: return TYPE_FULL_LEVEL_OPTIONAL_CHEST;
    // Callers must expect NONE for any type that is not listed.
    default: return NONE;
  }
  // clang-format on
}

// Types 57 and 58 count here although getItemType() puts them under TYPE_GENERAL, so the two tests
// are not interchangeable.
bool ItemModelLocator::isAdorn(i32 itemType) { return itemType == 16 || (itemType >= 57 && itemType <= 59); }

Text ItemModelLocator::getAttributeString(const CommonItem& item) {
  Text text;
  // Every entry ends with a space. A name like Attack with the value 120 gives "Attack 120 ",
  // while a name in Chinese characters is followed directly by its value.
  for (const AttrDescBaseData& attribute : item.baseAttrs) {
    text += attributeName(attribute.key);
    // Names in Latin letters need a space.
    if (!text.empty() && text.back() >= 'a' && text.back() <= 'z') text += ' ';
    text += attribute.mainValue + " ";
  }
  return text;
}

ItemModelLocator::AttributeText ItemModelLocator::getSingleAttributeString(const CommonItem& item, i32 key) {
  auto at = std::ranges::find(item.baseAttrs, key, &AttrDescBaseData::key);
  // An attribute that the item lacks gives two empty texts.
  if (at == item.baseAttrs.end()) return {};
  return {attributeName(key), at->mainValue};
}

Text ItemModelLocator::getSuitSkillString(const CommonItem& hiddenPart) {
  if (hiddenPart.specAttrs.empty()) return {};
  // Only the first skill supplies the name and level; the others show up just in the number of
  // skills.
  const AttrDescSpecData& skill = hiddenPart.specAttrs.front();
  return tr("EquipmentAttrs.SkillDesc", skill.name, skill.level, hiddenPart.specAttrs.size());
}

Items ItemModelLocator::getOptimalEquip(Long heroUuid) const {
  using namespace ItemPosition;
  const UserHeroData* hero = player().getUserHeroDataByHeroUUID(heroUuid);
  if (!hero) return {};
  const bool isAdorned = hero->adornState || hero->level >= HeroLevel::ADORNMENT;
  // A hero who wears a suit keeps it, so the loop below starts at the adornment and skips the
  // equipment slots. Without access to adornments the loop ends at LAST_EQUIP.
  const bool keepsSuit = isAdorned && !getEquipByPosition(heroUuid, SUIT).empty();
  Items better;
  for (i32 position = keepsSuit ? ADORN : 1; position <= (isAdorned ? ADORN : LAST_EQUIP); ++position) {
    const Items worn = getEquipByPosition(heroUuid, position);
    Ref<CommonItem> best = worn.empty() ? nullptr : worn.front();
    // The comparison is strict, so a tie keeps the worn item, or the earlier one of the bag. The
    // position must match exactly, which is why a suit from the bag is not proposed for an
    // equipment slot.
    for (const auto& item : bags)
      if (item->position == position && (!best || worthOf(*item) > worthOf(*best))) best = item;
    // A slot adds nothing if the worn item is still the best or if there is no item for it.
    if (best && (worn.empty() || best != worn.front())) better.push_back(best);
  }
  return better;
}

void ItemModelLocator::upDateDatabyPos(i32 position, const CommonItem& item, bool isOn) {
  for (GodEquipChoice& choice : selectArr_)
    if (choice.position == position) choice.uid = isOn ? item.uuid : Text();
}

void ItemModelLocator::clearSel() {
  i32 position = 0;
  // Slots are numbered from 1 to LAST_EQUIP, in the order of the array.
  for (GodEquipChoice& choice : selectArr_) choice = {++position, {}};
}

void ItemModelLocator::updateEquipWithSkillOnWear(bool isOn, Ref<CommonItem> item) {
  // Removing the old piece first keeps at most one for each position, whether the new one is added
  // or not. getGodEquipItemList() relies on this when it takes the number of pieces as proof of a
  // full set.
  std::erase_if(chosenPieces_, [&](const auto& piece) { return piece->position == item->position; });
  if (isOn) chosenPieces_.push_back(std::move(item));
}

Items ItemModelLocator::getGodEquipItemList() {
  // A full set is left as it is and the result is empty. A partial choice is dropped below and all
  // slots are filled anew.
  if (chosenPieces_.size() >= selectArr_.size()) return {};
  chosenPieces_.clear();
  for (GodEquipChoice& choice : selectArr_) {
    // A composed suit also fits every slot but must not be consumed.
    const Items candidates = itemsWith(getByPositionBags(choice.position, true), [&](const CommonItem& item) {
      return item.position == choice.position;
    });
    if (candidates.empty()) continue;
    // The candidates keep the order of the bag, so the first one has the lowest template.
    Ref<CommonItem> piece = candidates.front()->clone();
    choice.uid = piece->uuid;
    chosenPieces_.push_back(piece);
    NResponder::dispatch(ApplicationCMD::GC_GOD_EQUIP_ARR, choice, piece.get(), true);
  }
  // The copy stays the same even if a listener changes chosenPieces_ during the dispatch. The
  // event for the whole set is raised only if every slot has found a piece.
  const Items chosen = chosenPieces_;
  if (chosen.size() == selectArr_.size()) NResponder::dispatch(ApplicationCMD::GC_GOD_EQUIP_ALL_ARR, chosen);
  return chosen;
}

bool ItemModelLocator::getBaoWuIsActiveo(const CommonItem& treasure) {
  // The flag is inverted: a treasure is active as long as CimeliaState is not set.
  return !treasure.extraInfo["CimeliaState"];
}

std::array<bool, 2> ItemModelLocator::activeSkillRows(const CommonItem& treasure) const {
  const Value& floor = treasure.extraInfo["CimeliaFloorLevel"];
  // A treasure without a floor level needs level 1. With a floor level of 3 and baowuFacLevel 2,
  // both rows are inactive whatever the treasure's own level is.
  if (!getBaoWuIsActiveo(treasure) || baowuFacLevel < (floor.isNone() ? 1 : floor.toInt())) return {};
  auto isReached = [&](const Value& row) {
    // A row that is no list counts as not reached, so its columns are not read.
    return row.isList() && treasure.level >= row.at(NEEDED_LEVEL).toInt();
  };
  const Value& rows = treasure.extraInfo["CimeliaSkillInfo"];
  return {isReached(rows.at(0)), isReached(rows.at(1))};
}

i32 ItemModelLocator::getBaoWuActiveSkillNum(const CommonItem& treasure) const {
  const auto [first, second] = activeSkillRows(treasure);
  // The second row alone decides for 2, which presumes that it needs no lower level than the
  // first.
  return second ? 2 : first ? 1 : 0;
}

List<i32> ItemModelLocator::getBaoWuActiveSkill(const CommonItem& treasure) const {
  const auto active = activeSkillRows(treasure);
  List<i32> types;
  // The types come in the order of the rows, and an inactive row leaves no gap.
  for (std::size_t row = 0; row < active.size(); ++row)
    if (active[row]) types.push_back(treasure.extraInfo["CimeliaSkillInfo"].at(row).at(SKILL_TYPE).toInt());
  return types;
}

}  // namespace game
