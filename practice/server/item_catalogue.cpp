/*
 * Holds the templates of all items by id and makes items from them. The catalogue is filled on
 * first use from a table of single things and from loops that derive whole families by rarity or
 * level; defineItem() can add to it or replace an entry later. Items and bonuses look up their
 * template here and copy what they need, so an unknown id throws before anything is made.
 */
#include "practice/server/item_catalogue.h"

#include "engine/codec/json.h"
#include "game/constant/role_properties.h"

namespace practice {
namespace {
using namespace ItemId;
using namespace RoleProperties;
using Catalogue = std::map<i32, ItemTemplate>;

constexpr i16 kSilver = 3, kItemBonus = 200;
// The empty entry lets rarities 1 to 6 serve as indexes directly: 4 is Gilded.
constexpr const char* kGrades[] = {"", "Plain", "Fine", "Tempered", "Gilded", "Crimson", "Imperial"};

// Builds the name of a picture: "sword" and 3 give "sword_3".
Text graded(const char* thing, i32 grade) { return Text(thing) + "_" + std::to_string(grade); }
AttrDescBaseData attribute(i32 key, i32 value) { return {static_cast<i16>(key), std::to_string(value), {}}; }

// Makes six pieces in six rarities, 36 templates.
void addEquipment(Catalogue& all) {
  struct Piece {
    const char *name, *icon, *desc;
    i16 itemType;
    i32 attribute, value;
  };
  // A row's place becomes the piece's position and goes into its id, so moving a row changes both.
  // The itemType is a separate number and does not follow the position.
  constexpr Piece kPieces[] = {
      {"Sword", "sword", "Folded steel that keeps its edge through a long campaign.", 1, HERO_ATK, 40},
      {"Steed", "horse", "Bred on the northern plains and broken to the drum.", 11, HERO_ATK, 25},
      {"Armour", "armour", "Lacquered plates, laced with silk cord.", 12, HERO_DEFENCE, 30},
      {"Helmet", "helmet", "Its plume shows the men where their general stands.", 13, HERO_DEFENCE, 20},
      {"Tally", "token", "Whoever holds this half commands the garrison.", 14, HERO_MATRIX_SOLIDER, 120},
      {"Seal", "seal", "Orders that bear it are obeyed without a question.", 15, HERO_MATRIX_SOLIDER, 90}};
  for (i16 rarity = 1; rarity <= 6; ++rarity) {
    i16 position = 0;
    for (const Piece& piece : kPieces) {
      // The position is raised before it is used, so the Sword has 1 and the Seal 6.
      const i32 id = equipment(++position, rarity);
      // The price grows with the square of the rarity and the attribute in proportion to it: a
      // crimson Sword, rarity 5, costs 10,000 and gives 200 attack.
      all[id] = {.id = id,
                 .name = Text(kGrades[rarity]) + " " + piece.name,
                 .icon = graded(piece.icon, rarity),
                 .rarity = rarity,
                 .itemType = piece.itemType,
                 .desc = piece.desc,
                 .price = 400 * rarity * rarity,
                 .position = position,
                 .level = 1,
                 .baseAttrs = {attribute(piece.attribute, piece.value * rarity)}};
      // Skills begin at rarity 4 with one, and rarity 6 has three; below that the loop does not
      // run. The remainder wraps the choice around: with six skills, the Seal at rarity 6 gets 1,
      // 2 and 3. newItem() lets an item be enhanced only if it has such skills.
      for (i32 skill = 0; skill < rarity - 3; ++skill)
        all[id].specAttrs.push_back(equipmentSkill((position + skill) % EQUIPMENT_SKILLS + 1, 1));
    }
  }
}

void addAdornments(Catalogue& all) {
  for (i16 rarity = 1; rarity <= 6; ++rarity) {
    ItemTemplate kind{.id = baseAdornment(rarity),
                      .name = Text(kGrades[rarity]) + " Pendant",
                      .icon = graded("pendant", rarity),
                      .rarity = rarity,
                      .itemType = ItemType::BASE_ADORN,
                      .desc = "Uncut jade. The workshop can make more of it.",
                      .price = 600 * rarity,
                      .position = ItemPosition::ADORN,
                      .baseAttrs = {attribute(HERO_GOVERN, 3 * rarity), attribute(HERO_BRAVE, 2 * rarity)}};
    // The pendant is stored as a copy before the same variable is turned into the disc. Whatever
    // is not set again below, such as rarity, price and position, is shared by both.
    all[kind.id] = kind;
    kind.id = adornment(rarity);
    kind.name = Text(kGrades[rarity]) + " Jade Disc";
    kind.icon = graded("orb", rarity);
    kind.itemType = ItemType::ADORN;
    kind.desc = "What is carved into it strengthens its wearer.";
    kind.baseAttrs = {attribute(HERO_GOVERN, 5 * rarity), attribute(HERO_BRAVE, 4 * rarity)};
    // Set after the pendant was stored, so that only the disc carries these properties.
    kind.extraInfo =
        R"({"AdornMaxPropNum":3,"AdornProperty":[[301,"30",2,0],[302,"20",2,0],[303,"90",3,0]]})";
    all[kind.id] = kind;
  }
}

void addSuits(Catalogue& all) {
  constexpr const char* kNames[SUITS] = {"Azure Dragon", "White Tiger", "Vermilion Bird", "Black Tortoise",
                                         "Qilin"};
  // Suits are numbered from 1, names from 0. The fifth suit, Qilin, gets the picture armour_6, 600
  // attack, 450 defence and 1,950 troops.
  for (i32 n = 1; n <= SUITS; ++n) {
    const Text name = kNames[n - 1];
    all[suit(n)] = {.id = suit(n),
                    .name = name + " Suit",
                    .icon = graded("armour", n + 1),
                    .rarity = 6,
                    .itemType = ItemType::SUIT,
                    .desc = "Six pieces, forged into one harness.",
                    .position = ItemPosition::SUIT,
                    .baseAttrs = {attribute(HERO_ATK, 400 + 40 * n), attribute(HERO_DEFENCE, 300 + 30 * n),
                                  attribute(HERO_MATRIX_SOLIDER, 1200 + 150 * n)}};
    // Uses the number of its suit, so the two ids can be derived from each other's n.
    all[suitDrawing(n)] = {.id = suitDrawing(n),
                           .name = name + " Drawing",
                           .icon = graded("scroll", n + 1),
                           .rarity = 5,
                           .itemType = ItemType::SUIT_DRAWING,
                           .desc = "Shows how six pieces become the " + name + " Suit.",
                           .price = 5000};
  }
}

void addStonesAndTreasures(Catalogue& all) {
  // The shift doubles the attack with each level: 20 at level 1, 640 at level 6.
  for (i16 level = 1; level <= 6; ++level)
    all[gem(level)] = {.id = gem(level),
                       .name = "Gem, level " + std::to_string(level),
                       .icon = graded("gem", level),
                       .rarity = level,
                       .itemType = 60,
                       .desc = "Set into a weapon, it adds to its power.",
                       .bag = BagKind::GEMS,
                       .level = level,
                       .baseAttrs = {attribute(HERO_ATK, 10 << level)},
                       .extraInfo = R"({"isWeared":false})"};
  // Counts from 0, unlike the other numbers here, because it also indexes the colours and is added
  // to the first item type: Metal is 75, Earth 79.
  i16 element = 0;
  for (const char* name : {"Metal", "Wood", "Water", "Fire", "Earth"}) {
    // Picks the ore picture for each element in the order of the names, so Metal shows ore_4. A
    // new element needs an entry in both lists.
    constexpr i32 kColours[] = {4, 3, 2, 5, 1};
    for (i16 level = 1; level <= 3; ++level) {
      const i32 id = elementStone(element, level);
      all[id] = {.id = id,
                 .name = Text(name) + " Stone, level " + std::to_string(level),
                 .icon = graded("ore", kColours[element]),
                 .rarity = static_cast<i16>(level + 2),
                 .itemType = static_cast<i16>(75 + element),
                 .desc = "Lends its element to a suit.",
                 .bag = BagKind::ELEMENTS,
                 .level = level};
    }
    ++element;
  }
  // Raised before its first use, so the treasures are 1 to 3, with rarities 4 to 6 and 150, 300
  // and 450 attack.
  i32 n = 0;
  for (auto [name, icon] :
       {std::pair{"Art of War", "book_4"}, {"Seven Star Blade", "glaive_5"}, {"Heirloom Seal", "seal_6"}}) {
    const i32 id = treasure(++n);
    all[id] = {.id = id,
               .name = name,
               .icon = icon,
               .rarity = static_cast<i16>(3 + n),
               .itemType = ItemType::TREASURE,
               .desc = "A treasure that all the realm has heard of.",
               .position = ItemPosition::TREASURE,
               .level = 10,
               .baseAttrs = {attribute(HERO_ATK, 150 * n), attribute(HERO_DEFENCE, 100 * n)},
               .extraInfo = R"({"CimeliaProperty":[[301,60],[303,240]],)"
                            R"("CimeliaSkillInfo":[[5,301,80,302,40,1,1],[20,302,90,303,300,0,2]]})"};
  }
}

// The short rows fill the template's fields in their declared order and may stop early; the fields
// left out keep their defaults. A thing that needs a later field, like the Crystal, names its
// fields instead.
Catalogue firstCatalogue() {
  const ItemTemplate things[] = {
      {expBook(1), "Drill Notes", "book_2", 2, 51, "A hero who reads them gains some experience.", 100},
      {expBook(2), "Drill Manual", "book_3", 3, 51, "A hero who reads it gains much experience.", 500},
      {expBook(3), "Master's Treatise", "book_5", 5, 51, "A hero who reads it gains great experience.", 2000},
      {REFINING_STONE, "Refining Stone", "ore_3", 3, 52, "Pays for one fine refining.", 200},
      {MASTER_REFINING_STONE, "Master's Whetstone", "ore_6", 6, 52, "Pays for one supreme refining.", 2000},
      {CARVING_KNIFE, "Heavenly Graver", "spear_6", 6, 58,
       "Carves one attribute of an adornment to perfection.", 3000},
      {WORKSHOP_PLAN, "Workshop Plan", "scroll_1", 4, 57, "Raises the adornment workshop by one level.",
       1000},
      {SILVER_POUCH, "Bill of Exchange", "ticket_2", 2, ItemType::USABLE,
       "Any money house pays 10,000 silver for it.", 100},
      {BAG_EXTENSION, "Porter's Contract", "ticket_4", 4, ItemType::CAPACITY, "Adds six places to the bag.",
       500},
      {HERO_TOKEN, "Hero's Keepsake", "soul_5", 5, ItemType::LOCKABLE, "A hero would go far to have it back.",
       4000},
      {HERO_CARD, "Letter of Introduction", "scroll_4", 4, ItemType::HERO_CARD,
       "A hero waits for you in the tavern."},
      {PETITION, "People's Petition", "scroll_3", 3, ItemType::PEOPLE_SENTIMENT,
       "The people ask to be heard.", 100},
      {WEAPON_FRAGMENT, "Halberd Shard", "halberd_5", 5, 70, "Part of a superior weapon."},
      {CHEST, "War Chest", "chest_3", 3, 73, "Holds silver, and sometimes more."},
      {CHOICE_CHEST, "Armourer's Chest", "chest_5", 5, 90, "Choose one piece of crimson equipment."},
      {SUPPLY_CHEST, "Supply Chest", "chest_2", 2, ItemType::BATCH_CHEST,
       "Choose the supplies that you need."},
      {MASTER_CHEST, "Master's Chest", "chest_6", 6, 109, "Choose one imperial piece, refined to the full."},
      {.id = REFINED_GEM,
       .name = "Crystal",
       .icon = "gem_6",
       .rarity = 6,
       .itemType = ItemType::REFINED_GEM,
       .desc = "Grows with the gems that it is fed.",
       .bag = BagKind::GEMS,
       .level = 6,
       .baseAttrs = {attribute(HERO_ATK, 800)},
       .extraInfo = R"({"isWeared":false,"showStar":1,"refineLevel":1,"currRefineLevel":0,"refineMax":10})"}};
  Catalogue all;
  // Assigning by id means that a later entry silently replaces an earlier one, so ids must differ
  // between this table and the families added below.
  for (const ItemTemplate& thing : things) all[thing.id] = thing;
  addEquipment(all);
  addAdornments(all);
  addSuits(all);
  addStonesAndTreasures(all);
  return all;
}

// Built on the first call, so defineItem() works even while other files are still initialising
// their globals.
Catalogue& catalogue() {
  static Catalogue all = firstCatalogue();
  return all;
}

}  // namespace

// Replaces an entry with the same id. Items made earlier keep the values that they copied.
void defineItem(ItemTemplate kind) { catalogue()[kind.id] = kind; }

// The reference leads into the map: adding other items leaves it valid, while redefining this id
// changes what it shows.
const ItemTemplate& itemTemplate(i32 id) {
  auto at = catalogue().find(id);
  if (at == catalogue().end()) throw std::out_of_range("the realm knows no item " + std::to_string(id));
  return at->second;
}

// The uuid comes from a counter for the whole process, which gives "item1", "item2" and so on,
// whatever the template. A stack stays one item, and its count must fit into 16 bits.
Ref<CommonItem> newItem(i32 templateId, i32 count) {
  static u64 made = 0;
  const ItemTemplate& kind = itemTemplate(templateId);
  auto item = make<CommonItem>();
  item->bagId = item->templateBagId = kind.bag;
  item->currency = kSilver;
  item->price = kind.price;
  // A template priced at 0 makes an item that cannot be sold.
  item->canSell = kind.price > 0;
  item->canEnhance = !kind.specAttrs.empty();
  item->uuid = "item" + std::to_string(++made);
  item->name = kind.name;
  item->desc = kind.desc;
  item->icon = kind.icon;
  item->templateId = kind.id;
  item->count = static_cast<i16>(count);
  item->rarity = kind.rarity;
  item->position = kind.position;
  item->level = kind.level;
  item->itemType = kind.itemType;
  item->baseAttrs = kind.baseAttrs;
  item->specAttrs = kind.specAttrs;
  item->extraInfo = kind.extraInfo;
  return item;
}

// Describes an item for a reward without making one: no uuid is used up, and the details travel as
// JSON text.
BonusInfoData itemBonus(i32 templateId, i32 count) {
  const ItemTemplate& kind = itemTemplate(templateId);
  return {kItemBonus, count,
          writeJson(Value::table({{"templateId", kind.id},
                                  {"name", kind.name},
                                  {"desc", kind.desc},
                                  {"icon", kind.icon},
                                  {"rarity", kind.rarity},
                                  {"itemType", kind.itemType}}))};
}

AttrDescSpecData equipmentSkill(i32 skillId, i32 level) {
  struct Skill {
    const char *name, *raises;
    i32 perLevel;
  };
  constexpr Skill kSkills[EQUIPMENT_SKILLS] = {
      {"Onslaught", "Attack", 20},        {"Bulwark", "Defence", 15},          {"Muster", "Troops", 60},
      {"Stratagem", "Tactic attack", 18}, {"Foresight", "Tactic defence", 14}, {"Evasion", "Dodge", 5}};
  // An id out of range takes the nearest skill, so 0 gives Onslaught, while the JSON below keeps
  // the id as it was passed. Skill 3 at level 2 reads "Troops +120".
  const Skill& skill = kSkills[std::clamp(skillId, 1, EQUIPMENT_SKILLS) - 1];
  return {skill.name, static_cast<i16>(level),
          Text(skill.raises) + " +" + std::to_string(skill.perLevel * level),
          writeJson(Value::table({{"id", skillId}}))};
}

void setExtra(CommonItem& item, std::string_view key, Value value) {
  // Works on a clone of the parsed JSON and writes all of it back, so the other keys survive and
  // an existing value under this key is replaced.
  item.extraInfo = writeJson(item.extraInfo.json().clone().set(key, std::move(value)));
}

}  // namespace practice
