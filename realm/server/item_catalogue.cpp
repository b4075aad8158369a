/*
 * Holds one table of item templates by id and turns its entries into the items and reward entries
 * that players receive. The table is filled on first use: single items come from a literal list,
 * whole families from loops over rarity, level or element with ids computed by the ItemId
 * functions. Features can add to it or replace entries later. Texts stay bilingual in the
 * templates; a new item gets its player's language at once, while a reward entry leaves the choice
 * until it is sent. Both go through the same lookup, so an undefined id throws for either.
 */
#include "realm/server/item_catalogue.h"

#include "engine/codec/json.h"
#include "game/component/goods.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace ItemId;
using namespace RoleProperties;
using Catalogue = std::map<i32, ItemTemplate>;

// Indexed directly by rarity, 1 to 6. The empty first entry only fills index 0.
constexpr const char* GRADES[] = {"",
                                  "Plain | 粗制",
                                  "Fine | 精良",
                                  "Tempered | 百炼",
                                  "Gilded | 鎏金",
                                  "Crimson | 赤焰",
                                  "Imperial | 御用"};

// Joins two bilingual texts: "Gilded | 鎏金" and "Sword | 宝剑" become "Gilded Sword | 鎏金宝剑".
Text joined(std::string_view first, std::string_view second) {
  // Each call takes the same language's half from both texts, so the languages never mix. Only
  // English needs a space between the words.
  return inAllLanguages([=](std::string_view language) {
    return inLanguage(language, first) + (language == "en_US" ? " " : "") + inLanguage(language, second);
  });
}
// Fills in the places of a bilingual text.
Text filled(std::string_view text, i32 number) {
  // The half is chosen first and the number filled in afterwards, so {0} has to stand in both
  // halves of the text.
  return inAllLanguages([=](std::string_view language) {
    return framework::StringUtil::substitute(inLanguage(language, text), number);
  });
}
// The level follows the name: "Gem | 宝石" at level 3 becomes "Gem Lv.3 | 宝石3级".
Text withLevel(std::string_view name, i32 level) { return joined(name, filled("Lv.{0} | {0}级", level)); }
// Gives icon names such as "sword_3" for the sword of rarity 3.
Text graded(const char* thing, i32 grade) { return Text(thing) + "_" + std::to_string(grade); }
// The value travels as decimal text, and the key has to fit into an i16.
AttrDescBaseData attribute(i32 key, i32 value) { return {static_cast<i16>(key), std::to_string(value)}; }

// Makes 36 templates, six pieces in each of six rarities. The order of PIECES sets the position
// and with it the id, so moving a row gives existing ids to other pieces. Example: armour is
// third, so at rarity 4 it gets id 1000 + 400 + 3 = 1403, price 400 * 4 * 4 = 6400 and defence 30
// * 4 = 120.
void addEquipment(Catalogue& all) {
  struct Piece {
    const char *name = nullptr, *icon = nullptr, *desc = nullptr;
    i16 itemType;
    i32 attribute, value;
  };
  constexpr Piece PIECES[] = {
      {"Sword | 宝剑", "sword",
       "Folded steel that keeps its edge through a long campaign. | 百折精钢，久战不钝。", 1, HERO_ATK, 40},
      {"Steed | 战马", "horse", "Bred on the northern plains and broken to the drum. | 产自北地，闻鼓不惊。",
       11, HERO_ATK, 25},
      {"Armour | 铠甲", "armour", "Lacquered plates, laced with silk cord. | 髹漆甲片，丝绦连缀。", 12,
       HERO_DEFENCE, 30},
      {"Helmet | 战盔", "helmet",
       "Its plume shows the men where their general stands. | 盔缨所在，三军所向。", 13, HERO_DEFENCE, 20},
      {"Tally | 兵符", "token", "Whoever holds this half commands the garrison. | 持此半符，可调守军。", 14,
       HERO_MATRIX_SOLIDER, 120},
      {"Seal | 将印", "seal", "Orders that bear it are obeyed without a question. | 印信所至，莫敢不从。", 15,
       HERO_MATRIX_SOLIDER, 90}};
  for (i16 rarity = 1; rarity <= 6; ++rarity) {
    i16 position = 0;
    for (const Piece& piece : PIECES) {
      // Positions count from 1, so the increment comes before the id is computed; the template
      // below uses the same value.
      const i32 id = equipment(++position, rarity);
      all[id] = {.id = id,
                 .name = joined(GRADES[rarity], piece.name),
                 .icon = graded(piece.icon, rarity),
                 .rarity = rarity,
                 .itemType = piece.itemType,
                 .desc = piece.desc,
                 .price = 400 * rarity * rarity,
                 .position = position,
                 .level = 1,
                 .baseAttrs = {attribute(piece.attribute, piece.value * rarity)}};
      // Rarities 1 to 3 get no skill, 4 gets one, 5 two and 6 three. The modulo keeps the ids
      // within 1 to EQUIPMENT_SKILLS and shifts them by position: at rarity 6 the sword (position
      // 1) gets 2, 3, 4 and the seal (position 6) gets 1, 2, 3.
      for (i32 skill = 0; skill < rarity - 3; ++skill)
        all[id].skills.push_back((position + skill) % EQUIPMENT_SKILLS + 1);
    }
  }
}

// Makes two ornaments for each rarity, the plain pendant and the carved disc. At rarity 4 these
// are ids 2004 and 2104, both priced 2400.
void addAdornments(Catalogue& all) {
  for (i16 rarity = 1; rarity <= 6; ++rarity) {
    ItemTemplate kind{.id = baseAdornment(rarity),
                      .name = joined(GRADES[rarity], "Pendant | 玉佩"),
                      .icon = graded("pendant", rarity),
                      .rarity = rarity,
                      .itemType = ItemType::BASE_ADORN,
                      .desc = "Uncut jade. The workshop can make more of it. | 未琢之玉，可在工坊合成。",
                      .price = 600 * rarity,
                      .position = ItemPosition::ADORN,
                      .baseAttrs = {attribute(HERO_GOVERN, 3 * rarity), attribute(HERO_BRAVE, 2 * rarity)}};
    // Stores a copy of the pendant before the same object is reworked into the disc. Rarity, price
    // and position carry over to the disc; whatever should differ has to be set again below.
    all[kind.id] = kind;
    kind.id = adornment(rarity);
    kind.name = joined(GRADES[rarity], "Jade Disc | 玉璧");
    kind.icon = graded("disc", rarity);
    kind.itemType = ItemType::ADORN;
    kind.desc = "What is carved into it strengthens its wearer. | 雕纹越精，佩者越强。";
    kind.baseAttrs = {attribute(HERO_GOVERN, 5 * rarity), attribute(HERO_BRAVE, 4 * rarity)};
    // Set only after the pendant has been stored, so the pendant keeps an empty extraInfo.
    kind.extraInfo = writeJson(Value::table(
        {{"AdornMaxPropNum", 3},
         {"AdornProperty",
          Value::list({Value::list({HERO_ATK, "30", 2, 0}), Value::list({HERO_DEFENCE, "20", 2, 0}),
                       Value::list({HERO_MATRIX_SOLIDER, "90", 3, 0})})}}));
    all[kind.id] = kind;
  }
}

// Makes each set together with the blueprint for it. NAMES needs exactly SUITS entries, because a
// missing one would be a null pointer.
void addSuits(Catalogue& all) {
  constexpr const char* NAMES[SUITS] = {"Azure Dragon | 青龙", "White Tiger | 白虎", "Vermilion Bird | 朱雀",
                                        "Black Tortoise | 玄武", "Qilin | 麒麟"};
  for (i32 n = 1; n <= SUITS; ++n) {
    const Text name = NAMES[n - 1];
    // No price is given, so it stays 0 and the set cannot be sold. The attributes grow with n: set
    // 3 has id 2203, attack 520, defence 390 and troops 1650.
    all[suit(n)] = {.id = suit(n),
                    .name = joined(name, "Set | 套装"),
                    .icon = graded("suit", n),
                    .rarity = 6,
                    .itemType = ItemType::SUIT,
                    .desc = "Six pieces, forged into one harness. | 数件合铸，浑然一体。",
                    .position = ItemPosition::SUIT,
                    .baseAttrs = {attribute(HERO_ATK, 400 + 40 * n), attribute(HERO_DEFENCE, 300 + 30 * n),
                                  attribute(HERO_MATRIX_SOLIDER, 1200 + 150 * n)}};
    // The icons run from scroll_2 to scroll_6, since scroll_1 is the picture of the workshop plan.
    // Without a position the blueprint cannot be worn.
    all[suitDrawing(n)] = {.id = suitDrawing(n),
                           .name = joined(name, "Blueprint | 图纸"),
                           .icon = graded("scroll", n + 1),
                           .rarity = 5,
                           .itemType = ItemType::SUIT_DRAWING,
                           .desc = "Shows which pieces make the set. | 记载着套装的合成之法。",
                           .price = 5000};
  }
}

// Describes a gem or a crystal by what it gives.
Text ofGem(i32 attack) {
  // The number is only text. It has to equal the HERO_ATK value of the same template, so change
  // both together, also for the crystal, where 800 is written twice.
  return filled("Set into a weapon, it adds {0} to its effect. | 镶嵌于兵器，可使其效果+{0}。", attack);
}

// Adds three families: gems by level, element stones by element and level, and the treasures.
void addStonesAndTreasures(Catalogue& all) {
  for (i16 level = 1; level <= 6; ++level) {
    // Doubles with each level: 20 at level 1, 40 at level 2, up to 640 at level 6. The description
    // and the attribute both use this value.
    const i32 attack = 10 << level;
    all[gem(level)] = {.id = gem(level),
                       .name = withLevel("Gem | 宝石", level),
                       .icon = graded("gem", level),
                       .rarity = level,
                       .itemType = PlainItemType::GEM,
                       .desc = ofGem(attack),
                       .bag = BagKind::GEMS,
                       .level = level,
                       .baseAttrs = {attribute(HERO_ATK, attack)},
                       .extraInfo = R"({"isWeared":false})"};
  }
  // Runs from 0 to 4 in step with the names and is the index into STONES and GAINS, so all three
  // lists must keep the same order and length. It also enters the id and the itemType.
  i16 element = 0;
  for (const char* name : {"Metal | 金", "Wood | 木", "Water | 水", "Fire | 火", "Earth | 土"}) {
    // Chosen by element alone; the three levels of a stone share one picture.
    constexpr const char* STONES[] = {"ore_4", "ore_3", "ore_2", "ore_5", "ore_earth"};  // in its colour
    // The attribute that each element raises, with its gain at level 1. Higher levels multiply the
    // gain.
    constexpr std::pair<i32, i32> GAINS[] = {{HERO_ATK, 40},
                                             {HERO_MATRIX_SOLIDER, 120},
                                             {HERO_SKILL_DEFENCE, 30},
                                             {HERO_SKILL_ATK, 30},
                                             {HERO_DEFENCE, 30}};
    for (i16 level = 1; level <= 3; ++level) {
      const i32 id = elementStone(element, level);
      // Example: fire is element 3, so its level 2 stone gets id 2600 + 30 + 2 = 2632, rarity 4,
      // itemType 75 + 3 = 78 and tactic attack 30 * 2 = 60. The item types up to 79 are therefore
      // taken by the five elements.
      all[id] = {.id = id,
                 .name = withLevel(joined(name, "Stone | 灵石"), level),
                 .icon = STONES[element],
                 .rarity = static_cast<i16>(level + 2),
                 .itemType = static_cast<i16>(PlainItemType::ELEMENT_STONE + element),
                 .desc = "Lends its element to a set. | 为套装附加五行之力。",
                 .bag = BagKind::ELEMENTS,
                 .level = level,
                 .baseAttrs = {attribute(GAINS[element].first, GAINS[element].second * level)}};
    }
    ++element;
  }
  // Written once, because all treasures carry the same properties.
  const Text properties = writeJson(
      Value::table({{"CimeliaProperty",
                     Value::list({Value::list({HERO_ATK, 60}), Value::list({HERO_MATRIX_SOLIDER, 240})})},
                    {"CimeliaSkillInfo",
                     Value::list({Value::list({5, HERO_ATK, 80, HERO_DEFENCE, 40, 1, 1}),
                                  Value::list({20, HERO_DEFENCE, 90, HERO_MATRIX_SOLIDER, 300, 0, 2})})}}));
  i32 n = 0;
  // The first entry spells out std::pair, because the element type of the whole list is deduced
  // from it.
  for (auto [name, icon] : {std::pair{"Art of War | 孙子兵法", "book_4"},
                            {"Seven Star Blade | 七星宝刀", "sabre_5"},
                            {"Heirloom Seal | 传国玉玺", "seal_6"}}) {
    // Counts from 1, and rarity and attributes follow from it: the second treasure has id 2402,
    // rarity 5, attack 300 and defence 200.
    const i32 id = treasure(++n);
    all[id] = {.id = id,
               .name = name,
               .icon = icon,
               .rarity = static_cast<i16>(3 + n),
               .itemType = ItemType::TREASURE,
               .desc = "A treasure that all the realm has heard of. | 天下闻名的宝物。",
               .position = ItemPosition::TREASURE,
               .level = 10,
               .baseAttrs = {attribute(HERO_ATK, 150 * n), attribute(HERO_DEFENCE, 100 * n)},
               .extraInfo = properties};
  }
}

// Builds the starting table. The ids of the single items lie outside the generated ranges; the
// crystal's 2550, for instance, falls between the last gem, 2506, and the first element stone,
// 2601. Keep this so for new items, since a family added later would silently replace an entry
// with the same id.
Catalogue firstCatalogue() {
  // Fields that are left out keep the defaults of ItemTemplate: without a price an item cannot be
  // sold, and without a bag it goes to BagKind::BAG. Designated fields must follow the order of
  // their declaration.
  const ItemTemplate things[] = {
      {.id = EXP_BOOK,
       .name = "Book of War | 经验书",
       .icon = "book_4",
       .rarity = 4,
       .itemType = PlainItemType::EXP_BOOK,
       .desc = "A hero on the drill ground gains experience from it. | 可在训练营中为武将增加经验。",
       .price = 500},
      {.id = GREAT_EXP_BOOK,
       .name = "Great Book of War | 超级经验书",
       .icon = "book_6",
       .rarity = 6,
       .itemType = PlainItemType::EXP_BOOK,
       .desc =
           "A hero on the drill ground gains a lot of experience from it. | 可在训练营中为武将增加大量经验。",
       .price = 2000},
      {.id = REFINING_STONE,
       .name = "Refining Stone | 洗炼石",
       .icon = "ore_3",
       .rarity = 3,
       .itemType = PlainItemType::REFINING_STONE,
       .desc = "Pays for one fine refinement. | 可精致洗炼一次。",
       .price = 200},
      {.id = MASTER_REFINING_STONE,
       .name = "Master's Whetstone | 至尊洗炼石",
       .icon = "ore_6",
       .rarity = 6,
       .itemType = PlainItemType::REFINING_STONE,
       .desc = "Pays for one supreme refinement. | 可至尊洗炼一次。",
       .price = 2000},
      {.id = CARVING_KNIFE,
       .name = "Heavenly Graver | 天工刻刀",
       .icon = "spear_6",
       .rarity = 6,
       .itemType = PlainItemType::CARVING_KNIFE,
       .desc = "Carves one attribute of an ornament to perfection. | 可将饰品的一条属性雕至极品。",
       .price = 3000},
      {.id = WORKSHOP_PLAN,
       .name = "Workshop Plan | 工坊图纸",
       .icon = "scroll_1",
       .rarity = 4,
       .itemType = PlainItemType::WORKSHOP_PLAN,
       .desc = "Raises the ornament workshop by one level. | 可将饰品工坊提升一级。",
       .price = 1000},
      {.id = SILVER_POUCH,
       .name = "Bill of Exchange | 银票",
       .icon = "ticket_2",
       .rarity = 2,
       .itemType = ItemType::USABLE,
       .desc = "Any money house pays 10,000 silver for it. | 可兑换一万银币。",
       .price = 100},
      {.id = BAG_EXTENSION,
       .name = "Porter's Contract | 背包扩充券",
       .icon = "ticket_4",
       .rarity = 4,
       .itemType = ItemType::CAPACITY,
       .desc = "Adds six slots to the bag. | 背包增加六格。",
       .price = 500},
      {.id = HERO_TOKEN,
       .name = "Hero's Keepsake | 武将信物",
       .icon = "soul_5",
       .rarity = 5,
       .itemType = ItemType::LOCKABLE,
       .desc = "Collectors pay a good price for it. | 某位武将的心爱之物，可高价出售。",
       .price = 4000},
      {.id = HERO_CARD,
       .name = "Letter of Introduction | 举荐信",
       .icon = "scroll_4",
       .rarity = 4,
       .itemType = ItemType::HERO_CARD,
       .desc = "A hero waits for you in the tavern. | 有位武将正在酒馆等候。"},
      {.id = PETITION,
       .name = "People's Petition | 万民书",
       .icon = "scroll_3",
       .rarity = 3,
       .itemType = ItemType::PEOPLE_SENTIMENT,
       .desc = "The people ask to be heard. | 百姓有事相求。",
       .price = 100},
      {.id = WEAPON_FRAGMENT,
       .name = "Halberd Shard | 画戟碎片",
       .icon = "halberd_5",
       .rarity = 5,
       .itemType = PlainItemType::WEAPON_FRAGMENT,
       .desc = "Lü Bu's halberd is made whole in the arsenal. | 吕布兵器的碎片，可在神兵背包中合成。"},
      {.id = CHEST,
       .name = "War Chest | 军资宝箱",
       .icon = "chest_3",
       .rarity = 3,
       .itemType = PlainItemType::CHEST,
       .desc = "Holds silver, and sometimes more. | 内有银币，或有意外之喜。"},
      {.id = CHOICE_CHEST,
       .name = "Armourer's Chest | 装备自选箱",
       .icon = "chest_5",
       .rarity = 5,
       .itemType = PlainItemType::CHOICE_CHEST,
       .desc = "Choose one piece of crimson gear. | 任选一件赤焰装备。"},
      {.id = SUPPLY_CHEST,
       .name = "Supply Chest | 物资自选箱",
       .icon = "chest_2",
       .rarity = 2,
       .itemType = ItemType::BATCH_CHEST,
       .desc = "Choose the supplies that you need. | 任选一种物资。"},
      {.id = MASTER_CHEST,
       .name = "Master's Chest | 满级装备箱",
       .icon = "chest_6",
       .rarity = 6,
       .itemType = PlainItemType::MASTER_CHEST,
       .desc = "Choose one fully refined imperial piece. | 任意挑选一件满级御用装备。"},
      {.id = REFINED_GEM,
       .name = "Crystal | 晶石",
       .icon = "gem_6",
       .rarity = 6,
       .itemType = ItemType::REFINED_GEM,
       .desc = ofGem(800),
       .bag = BagKind::GEMS,
       .level = 6,
       .baseAttrs = {attribute(HERO_ATK, 800)},
       .extraInfo = R"({"isWeared":false,"showStar":1,"refineLevel":1,"currRefineLevel":0,"refineMax":10})"}};
  Catalogue all;
  for (const ItemTemplate& thing : things) all[thing.id] = thing;
  addEquipment(all);
  addAdornments(all);
  addSuits(all);
  addStonesAndTreasures(all);
  return all;
}

// Filled on the first call, so no caller has to set it up. Everyone gets a reference to the same
// table, and defineItem() changes it for all.
Catalogue& catalogue() {
  static Catalogue all = firstCatalogue();
  return all;
}

}  // namespace

// An id that exists already is overwritten without notice. References from itemTemplate() stay
// valid, as a map does not move its entries, but they then show the new content.
void defineItem(ItemTemplate kind) { catalogue()[kind.id] = kind; }

// Searches with find() because operator[] would add an empty template for an unknown id.
const ItemTemplate& itemTemplate(i32 id) {
  auto at = catalogue().find(id);
  if (at == catalogue().end()) throw std::out_of_range("the realm knows no item " + std::to_string(id));
  return at->second;
}

Ref<CommonItem> newItem(const Session& player, i32 templateId, i32 count) {
  // Shared by all players, so each uuid is unique within one run of the program.
  static u64 made = 0;
  // Comes before anything is made: an undefined id throws here and uses up no number.
  const ItemTemplate& kind = itemTemplate(templateId);
  auto item = make<CommonItem>();
  item->bagId = item->templateBagId = kind.bag;
  item->currency = CapitalType::SILVER;
  item->price = kind.price;
  // Follows from the template's price, so an item is made unsellable by giving it no price.
  item->canSell = kind.price > 0;
  // Only an item with skills can be enhanced. Of the generated equipment, that is rarity 4 and
  // above.
  item->canEnhance = !kind.skills.empty();
  item->uuid = "item" + std::to_string(++made);
  // Name and description are fixed in this player's language from here on; the item does not keep
  // the bilingual text.
  item->name = say(player, kind.name);
  item->desc = say(player, kind.desc);
  item->icon = kind.icon;
  item->templateId = kind.id;
  // The count must fit into an i16, so at most 32,767.
  item->count = static_cast<i16>(count);
  item->rarity = kind.rarity;
  item->position = kind.position;
  item->level = kind.level;
  item->itemType = kind.itemType;
  item->baseAttrs = kind.baseAttrs;
  // The template lists only skill ids; each skill of a new item starts at level 1.
  for (i32 skill : kind.skills) item->specAttrs.push_back(equipmentSkill(player, skill, 1));
  item->extraInfo = kind.extraInfo;
  return item;
}

// Carries a description of the item as JSON rather than an item with a uuid. The texts go in
// through sayWhenSent(), since one entry may reach players with different languages.
BonusInfoData itemBonus(i32 templateId, i32 count) {
  const ItemTemplate& kind = itemTemplate(templateId);
  return {Goods::ITEM, count,
          writeJson(Value::table({{"templateId", kind.id},
                                  {"name", sayWhenSent(kind.name)},
                                  {"desc", sayWhenSent(kind.desc)},
                                  {"icon", kind.icon},
                                  {"rarity", kind.rarity},
                                  {"itemType", kind.itemType}}))};
}

// Describes one skill at a given level, both as text for the player and as numbers in extraInfo.
// Skill 3 at level 4 gains 60 * 4 = 240 and reads "Troops +240" in English.
AttrDescSpecData equipmentSkill(const Session& player, i32 skillId, i32 level) {
  struct Skill {
    const char *name = nullptr, *raises = nullptr;
    i32 perLevel, attribute;
  };
  // The skill id is the place in this list, counted from 1. Reordering the rows changes the skills
  // of all equipment that refers to them by id.
  constexpr Skill SKILLS[EQUIPMENT_SKILLS] = {
      {"Onslaught | 强攻", "Attack | 攻击", 20, HERO_ATK},
      {"Bulwark | 坚守", "Defence | 防御", 15, HERO_DEFENCE},
      {"Muster | 统兵", "Troops | 兵力", 60, HERO_MATRIX_SOLIDER},
      {"Stratagem | 奇谋", "Tactic attack | 战法攻击", 18, HERO_SKILL_ATK},
      {"Foresight | 洞察", "Tactic defence | 战法防御", 14, HERO_SKILL_DEFENCE},
      {"Daring | 骁勇", "Valour | 武力", 1, HERO_BRAVE}};
  // Ids below 1 select the first skill and ids above EQUIPMENT_SKILLS the last, so the index stays
  // within the array.
  const Skill& skill = SKILLS[std::clamp(skillId, 1, EQUIPMENT_SKILLS) - 1];
  const i32 gain = skill.perLevel * level;
  return {.name = say(player, skill.name),
          .level = static_cast<i16>(level),
          .value = say(player, skill.raises) + " +" + std::to_string(gain),
          .extraInfo =
              writeJson(Value::table({{"id", skillId}, {"attribute", skill.attribute}, {"gain", gain}}))};
}

void setExtra(CommonItem& item, std::string_view key, Value value) {
  // Parses the stored text, sets the key on a clone and writes the whole object back, so the other
  // keys keep their values.
  item.extraInfo = writeJson(item.extraInfo.json().clone().set(key, std::move(value)));
}

}  // namespace realm
