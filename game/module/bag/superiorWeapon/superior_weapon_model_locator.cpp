/*
 * Keeps the lord's superior weapons, fragments and draw table in step with the server and joins
 * each weapon to its entry in a sheet by ID. The listeners stand at file scope, so the model is
 * filled without any window taking part. They store through small helpers that end in update() for
 * the changed field, which is how bound views learn of it. The sheet is loaded on demand, once for
 * a given url unless loading fails, and its arrival announces the weapons again. Pointers to its
 * entries hold only until another sheet replaces the list.
 */
#include "game/module/bag/superiorWeapon/superior_weapon_model_locator.h"

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "framework/logger/log.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {
using namespace SuweaponbagGCMessage;
using namespace WeaponStage;
using Arsenal = SuperiorWeaponModelLocator;

SuperiorWeaponConfig configOf(const Xml& row) {
  // The four flags and the five hero texts are listed in the order of WeaponStage, because the
  // stage is used as their index. A flag is set by exactly 1; any other number leaves it false.
  SuperiorWeaponConfig weapon{
      .weaponId = row.number("weaponId"),
      .quality = row.number("quality"),
      .icon = row.number("icon"),
      .name = Text(row["name"]),
      .canLeave = {row.number("canAwake") == 1, row.number("canBroke") == 1, row.number("canRecd") == 1,
                   row.number("canHald") == 1},
      .compoundCostFragmentId = row.number("compoundCostFragmentId"),
      .compoundCostFragmentNum = row.number("compoundCostFragmentNum"),
      .compoundCostMaterialType = row.number("compoundCostMaterialType"),
      .compoundCostMaterialNum = row.number("compoundCostMaterialNum"),
      .relationshipHeroId = row.number("relationshipHeroId"),
      .relationshipHeroQuality = row.number("relationshipHeroQuality"),
      .relationshipHeroName = Text(row["relationshipHeroName"]),
      .heroDescs = {Text(row["relationshipHeroDesc"]), Text(row["relationshipAwakeHeroDesc"]),
                    Text(row["relationshipBrokeHeroDesc"]), Text(row["relationshipReincarnatedHeroDesc"]),
                    Text(row["relationshipHallowedHeroDesc"])},
      .effects = {}};
  for (const Xml& effect : row.children("effect"))
    weapon.effects.push_back({effect.number("effectKey"), static_cast<float>(effect.real("effectVal")), {}});
  return weapon;
}

struct WeaponSheet : Object {
  Text url;  // of the one that is there or on its way
  List<SuperiorWeaponConfig> weapons;

  void onLoaded(Answer& answer) {
    // Forgetting the url lets the next loadSheet() try again after a failure.
    if (!answer) return url.clear();
    const Xml root = Xml::parse(answer.text());
    if (root.name() != "superiorWeaponSheet") return Log::warn(this, "this is no sheet of superior weapons");
    // Entries handed out before this point are gone now, so nobody may keep a pointer from
    // getWeaponConfigById() across a load.
    weapons.clear();
    for (const Xml& row : root.children("weapon")) weapons.push_back(configOf(row));
    // The weapons themselves are unchanged; this only tells the views to draw them again with the
    // new names and icons.
    Arsenal::instance().update(Arsenal::instance().weapons);
  }
  // Returns the first entry whose given field has the value, or null, which is also the answer
  // while no sheet is there. The field is a parameter so that one search serves weapon and
  // fragment IDs.
  const SuperiorWeaponConfig* with(i32 SuperiorWeaponConfig::*field, i32 value) const {
    auto weapon = std::ranges::find(weapons, value, field);
    return weapon == weapons.end() ? nullptr : &*weapon;
  }
};

WeaponSheet& sheet() { return SingletonFactory<WeaponSheet>(); }

// An entry is known by bagID and index together. Views are told only if something was erased, so a
// key that this bag lacks causes no redraw.
template <class Entry>
void removeFrom(List<Entry>& bag, i32 bagID, i32 index) {
  if (std::erase_if(bag, [=](const Entry& entry) { return entry.bagID == bagID && entry.index == index; }))
    Arsenal::instance().update(bag);
}

// Overwrites the entry with the same bagID and index, or appends one. If (1, 3) is held, a new (1,
// 3) replaces it and (1, 4) is added at the end.
template <class Entry>
void putInto(List<Entry>& bag, const Entry& entry) {
  auto held = std::ranges::find_if(
      bag, [&](const Entry& other) { return other.bagID == entry.bagID && other.index == entry.index; });
  (held == bag.end() ? bag.emplace_back() : *held) = entry;
  Arsenal::instance().update(bag);
}

template <class Field>
void replace(Field& field, Field value) {
  // The field is assigned in place, so a reference to it that a window holds stays valid and sees
  // the new value.
  field = std::move(value);
  Arsenal::instance().update(field);
}

const AlwaysHears weaponBag{GC_SUPERIOR_WEPON_BAG_UPDATE, [](const Of<GC_SUPERIOR_WEPON_BAG_UPDATE>& bag) {
                              // Asked for on every full bag, as the records name their weapons
                              // only by ID; with the url unchanged the call does nothing.
                              Arsenal::loadSheet();
                              replace(Arsenal::instance().weapons,
                                      Arsenal::transformWeaponPreview(bag.weapons));
                            }};
const AlwaysHears oneWeapon{GC_SUPERIOR_WEPON_ITEM_UPDATE,
                            [](const Of<GC_SUPERIOR_WEPON_ITEM_UPDATE>& reply) {
                              putInto(Arsenal::instance().weapons, SuperiorWeaponUserData{reply.weapon});
                            }};
const AlwaysHears fragmentBag{GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE,
                              [](const Of<GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE>& bag) {
                                replace(Arsenal::instance().fragments, bag.fragments);
                              }};
const AlwaysHears oneFragment{GC_SUPERIOR_WEPON_FRGMENT_ITEM_UPDATE,
                              [](const Of<GC_SUPERIOR_WEPON_FRGMENT_ITEM_UPDATE>& reply) {
                                putInto(Arsenal::instance().fragments, reply.fragment);
                              }};
// The message gives a key but not the kind of item, so both lists are tried.
const AlwaysHears removal{GC_REMOVE_SUPERIOR_WEPON_ITEM, [](const Of<GC_REMOVE_SUPERIOR_WEPON_ITEM>& gone) {
                            removeFrom(Arsenal::instance().weapons, gone.bagID, gone.index);
                            removeFrom(Arsenal::instance().fragments, gone.bagID, gone.index);
                          }};
const AlwaysHears table{SuweaponspecGCMessage::GC_WEAPON_SPECTRUM_PANEL,
                        [](const auto& panel) { replace(Arsenal::instance().tableData, panel); }};

}  // namespace

const SuperiorWeaponConfig* SuperiorWeaponUserData::configData() const {
  return Arsenal::getWeaponConfigById(suWeaponItemID);
}

// Stars come first, and only a weapon with all its stars moves on to a stage. At stage 2 the
// result is STAR_STEP + 3; at HALLOWED, or outside the range, it is NO_STEP. The sheet's canLeave
// is not consulted here.
i32 SuperiorWeaponUserData::nextStep() const {
  if (curStarLevel < maxStarLevel) return WeaponStep::STAR_STEP;
  return suWeaponIsWeaked >= BASE && suWeaponIsWeaked < HALLOWED
             ? WeaponStep::STAR_STEP + 1 + suWeaponIsWeaked
             : WeaponStep::NO_STEP;
}

// The record words the first two stages itself; the later ones stand in the sheet.
Text SuperiorWeaponUserData::specialEffect() const {
  const SuperiorWeaponConfig* config = configData();
  // A weapon that the sheet lacks counts as BASE, which returns on the next line, so config is
  // never null where heroDescs is read.
  const i32 stage = config ? Arsenal::checkHeroHasHiredAndState(config->relationshipHeroId) : BASE;
  if (stage == BASE) return relationHeroAddDscUnWeaked;
  return stage == AWAKENED ? relationHeroAddDscWeaked : config->heroDescs[stage];
}

void SuperiorWeaponModelLocator::loadSheet() {
  const Text url = ResourcePath::getSuperiorWeaponConfigPath("superiorWeaponSheet");
  // The new url is stored before the load starts, so a second call while the sheet is on its way
  // finds it equal and does not load twice.
  if (std::exchange(sheet().url, url) != url) load(&sheet(), {.url = url}, &WeaponSheet::onLoaded);
}

const SuperiorWeaponConfig* SuperiorWeaponModelLocator::getWeaponConfigById(i32 weaponId) {
  return sheet().with(&SuperiorWeaponConfig::weaponId, weaponId);
}

const SuperiorWeaponConfig* SuperiorWeaponModelLocator::configOfFragment(i32 fragmentId) {
  return sheet().with(&SuperiorWeaponConfig::compoundCostFragmentId, fragmentId);
}

i32 SuperiorWeaponModelLocator::checkHeroHasHiredAndState(i32 heroID) {
  const UserHeroData* hero = player().getUserHeroDataByHeroID(heroID);
  if (!hero) return BASE;
  // Tested from the highest stage down, so a hero with both waked and broke set counts as BROKEN.
  return hero->hald    ? HALLOWED
         : hero->recd  ? REINCARNATED
         : hero->broke ? BROKEN
         : hero->waked ? AWAKENED
                       : BASE;
}

List<SuperiorWeaponUserData> SuperiorWeaponModelLocator::transformWeaponPreview(
    const List<SuWeaponItemData>& items) {
  List<SuperiorWeaponUserData> weapons;
  for (const SuWeaponItemData& item : items) weapons.push_back({item});
  return weapons;
}

}  // namespace game
