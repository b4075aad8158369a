#pragma once
#include "game/net/message/common_item.h"

namespace realm {
using namespace game;

class Session;

// Further values of itemType. The client does not tell them apart one by one; it sorts the bag by them.
namespace PlainItemType {
inline constexpr i16 ORDINARY = 50, EXP_BOOK = 51, REFINING_STONE = 52, WORKSHOP_PLAN = 57,
                     CARVING_KNIFE = 58, GEM = 60, WEAPON_FRAGMENT = 70, CHEST = 73, ELEMENT_STONE = 75,
                     CHOICE_CHEST = 90, MASTER_CHEST = 109;
}

// A type of item. Its name and description contain both languages.
struct ItemTemplate {
  i32 id = 0;
  Text name;
  Text icon;
  i16 rarity = 1;  // 1 to 6
  i16 itemType = PlainItemType::ORDINARY;
  Text desc;
  i32 price = 0;  // in silver; 0: the item cannot be sold
  i16 bag = BagKind::BAG;
  i16 position = 0;  // where it is worn; wearable items do not stack
  i16 level = 0;
  List<AttrDescBaseData> baseAttrs;
  List<i32> skills;  // the skills of a new item
  Text extraInfo;
};

// Templates that several features use. A feature defines its own templates in ANSWERS, with ids of the form
// 100 * window number + n.
namespace ItemId {
// Both from 1 to 6.
constexpr i32 equipment(i32 position, i32 rarity) { return 1000 + 100 * rarity + position; }
constexpr i32 baseAdornment(i32 rarity) { return 2000 + rarity; }  // 1 to 6
constexpr i32 adornment(i32 rarity) { return 2100 + rarity; }      // 1 to 6; carved
constexpr i32 suit(i32 n) { return 2200 + n; }                     // 1 to 5
constexpr i32 suitDrawing(i32 n) { return 2300 + n; }
constexpr i32 treasure(i32 n) { return 2400 + n; }     // 1 to 3
constexpr i32 gem(i32 level) { return 2500 + level; }  // 1 to 6
// Element 0 to 4, level 1 to 3.
constexpr i32 elementStone(i32 element, i32 level) { return 2600 + 10 * element + level; }
inline constexpr i32 SUITS = 5;
inline constexpr i32 REFINED_GEM = 2550, REFINING_STONE = 2801, MASTER_REFINING_STONE = 2802,
                     CARVING_KNIFE = 2803, WORKSHOP_PLAN = 2804, SILVER_POUCH = 2805, BAG_EXTENSION = 2806,
                     HERO_TOKEN = 2807, HERO_CARD = 2808, PETITION = 2809, WEAPON_FRAGMENT = 2810,
                     CHEST = 2901, CHOICE_CHEST = 2902, SUPPLY_CHEST = 2903, MASTER_CHEST = 2904,
                     // The client accepts only these books for heroes.
    EXP_BOOK = 30000, GREAT_EXP_BOOK = 30009;
constexpr i32 expOf(i32 book) { return book == GREAT_EXP_BOOK ? 320'000 : 32'000; }
}  // namespace ItemId

void defineItem(ItemTemplate kind);
const ItemTemplate& itemTemplate(i32 id);  // throws for an undefined id

Ref<CommonItem> newItem(const Session& player, i32 templateId, i32 count = 1);  // an item without an owner
// skillId from 1 to EQUIPMENT_SKILLS.
AttrDescSpecData equipmentSkill(const Session& player, i32 skillId, i32 level);
// An entry for rewards or costs. Its texts are in the language of each player who receives it.
BonusInfoData itemBonus(i32 templateId, i32 count = 1);
inline constexpr i32 EQUIPMENT_SKILLS = 6;
void setExtra(CommonItem& item, std::string_view key, Value value);  // sets one key of its extraInfo

}  // namespace realm
