#pragma once
#include "game/net/message/common_item.h"

namespace realm {
using namespace game;

// A kind of item. Its name and description are written in both languages.
struct ItemTemplate {
  i32 id = 0;
  Text name;
  Text icon;
  i16 rarity = 1;     // 1 to 6
  i16 itemType = 50;  // a plain thing that is only counted
  Text desc;
  i32 price = 0;  // in silver; 0: it cannot be sold
  i16 bag = BagKind::BAG;
  i16 position = 0;  // what can be worn does not stack
  i16 level = 0;
  List<AttrDescBaseData> baseAttrs;
  List<i32> skills;  // with which a new piece begins
  Text extraInfo;
};

// The templates that many features hand out. A feature defines its own in its ANSWERS, with ids of the form
// 100 * the number of its window + n.
namespace ItemId {
constexpr i32 equipment(i32 position, i32 rarity) { return 1000 + 100 * rarity + position; }  // both 1 to 6
constexpr i32 baseAdornment(i32 rarity) { return 2000 + rarity; }                             // 1 to 6
constexpr i32 adornment(i32 rarity) { return 2100 + rarity; }  // 1 to 6, carved
constexpr i32 suit(i32 n) { return 2200 + n; }                 // 1 to 5
constexpr i32 suitDrawing(i32 n) { return 2300 + n; }
constexpr i32 treasure(i32 n) { return 2400 + n; }                                          // 1 to 3
constexpr i32 gem(i32 level) { return 2500 + level; }                                       // 1 to 6
constexpr i32 elementStone(i32 element, i32 level) { return 2600 + 10 * element + level; }  // 0 to 4; 1 to 3
inline constexpr i32 SUITS = 5;
inline constexpr i32 REFINED_GEM = 2550, REFINING_STONE = 2801, MASTER_REFINING_STONE = 2802,
                     CARVING_KNIFE = 2803, WORKSHOP_PLAN = 2804, SILVER_POUCH = 2805, BAG_EXTENSION = 2806,
                     HERO_TOKEN = 2807, HERO_CARD = 2808, PETITION = 2809, WEAPON_FRAGMENT = 2810,
                     CHEST = 2901, CHOICE_CHEST = 2902, SUPPLY_CHEST = 2903, MASTER_CHEST = 2904,
                     EXP_BOOK = 30000, GREAT_EXP_BOOK = 30009;  // a client feeds its heroes with no others
constexpr i32 expOf(i32 book) { return book == GREAT_EXP_BOOK ? 320'000 : 32'000; }
}  // namespace ItemId

void defineItem(ItemTemplate kind);
const ItemTemplate& itemTemplate(i32 id);  // throws for one that nobody has defined

Ref<CommonItem> newItem(i32 templateId, i32 count = 1);   // that nobody owns yet
BonusInfoData itemBonus(i32 templateId, i32 count = 1);   // as a reward or a cost
AttrDescSpecData equipmentSkill(i32 skillId, i32 level);  // 1 to EQUIPMENT_SKILLS
inline constexpr i32 EQUIPMENT_SKILLS = 6;
void setExtra(CommonItem& item, std::string_view key, Value value);  // one key of its extraInfo

}  // namespace realm
