/*
 * Works out which attributes of an item can be refined and supplies the views and the two-list
 * window built on that. refinableSkills and hiddenSkill split specAttrs by the item's rarity, and
 * the rows, the attribute panel and confirmWash all rely on this split. In WashListWindow the
 * chosen hero determines the pieces, and the chosen piece goes to choose. Updates pass through
 * follow, which compares a text of the piece's state and calls onChanged. A subclass must call
 * addLists before showHeroes.
 */
#include "game/module/bag/wash/wash_views.h"

#include "game/component/hero_icon.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/small_controls.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"

namespace game {
namespace {

// A rarity outside 0 to 6 gives 0 instead of reading past the table; refinableSkills then returns
// an empty span.
i32 byRarity(const std::array<i32, 7>& table, const CommonItem& item) {
  return item.rarity >= 0 && item.rarity < std::ssize(table) ? table[item.rarity] : 0;
}

class WashHeroRender final : public RowOf<UserHeroData> {
 public:
  WashHeroRender() {
    setSize(96, 96);
    addChoiceGlow();
  }

 private:
  void fill(UserHeroData& hero) override {
    icon_->setDataHero(hero);
    // The bag stands in the hero list as an entry with a reserved id, so its title and UI name are
    // set here. The name is emptied for real heroes, so a refilled row does not keep the bag's.
    const bool isBag = hero.heroID == HeroIcon::PLAYER_BAG_HEROID;
    icon_->setText(isBag ? windowTitle(WindowType::WINDOW_BAG) : hero.name);
    icon_->setName(isBag ? UINameType::BUTTON_WASH_STORAGE : "");
  }

  HeroIcon* icon_ = put({4, 4}, make<HeroIcon>(88.f, 88.f));
};

class WashEquipRender final : public RowOf<CommonItem> {
 public:
  WashEquipRender() {
    setSize(296, 84);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 private:
  void fill(CommonItem& item) override {
    icon_->show(Goods(item));
    showName(name_, item);
    // Levels 3, 5 and 2 become "Lv.3 / 5 / 2"; without refinable skills the text stays empty.
    Text levels;
    for (const AttrDescSpecData& skill : refinableSkills(item))
      levels += (levels.empty() ? "Lv." : " / ") + std::to_string(skill.level);
    levels_->setText(levels);
    secret_->setVisible(hiddenSkill(item));
  }

  GImage* card_ = addPanel({0, 0, 296, 84}, Panel::Card);
  ItemIcon* icon_ = addItem({9, 9, 66, 66});
  GLabel* name_ = addLabel({86, 12, 200}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* levels_ = addLabel({86, 44, 160}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GImage* secret_ = addImage({256, 44}, "wash_secret");
};

// A snapshot as text, because an item changed in place could not be compared with its former self.
// Only what is put in here counts as a change: the id, the lock and the attributes. No item gives
// an empty text.
Text stateOf(const CommonItem* item) {
  if (!item) return {};
  Text state = item->uuid + (isLocked(*item) ? "+" : "-");
  for (const AttrDescSpecData& skill : item->specAttrs)
    state += skill.name + std::to_string(skill.level) + "/" + skill.value + ";";
  return state;
}

}  // namespace

// The limit is cut to the attributes present, since first must not ask for more than the span
// holds. The result points into the item and is valid only while its specAttrs stays unchanged.
std::span<const AttrDescSpecData> refinableSkills(const CommonItem& item) {
  return std::span(item.specAttrs)
      .first(std::min(item.specAttrs.size(), static_cast<std::size_t>(byRarity(TOP_WASH_NUM, item))));
}

// The hidden skill is the first attribute beyond the refinable ones: with a limit of 3 and four
// attributes, it is the one at index 3. Other rarities than 5 and 6 have none, whatever their
// number of attributes.
const AttrDescSpecData* hiddenSkill(const CommonItem& item) {
  const std::size_t refinable = refinableSkills(item).size();
  return (item.rarity == 5 || item.rarity == 6) && item.specAttrs.size() > refinable
             ? &item.specAttrs[refinable]
             : nullptr;
}

// Without a hidden skill the refining runs at once, within this call; otherwise it waits for the
// player's answer.
void confirmWash(Object* owner, const CommonItem& item, std::function<void()> wash) {
  if (!hiddenSkill(item)) return wash();
  askPlayer(tr("EquipmentWindow.dialogHideSkill"), {owner, std::move(wash)});
}

void playWashSound() { SoundModelLocator::instance().playSound(SoundType::SOUND_EQUIPWASH); }

void playWashEffect(Container* over, Point middle) {
  EffectManager::instance().playEffect(over, static_cast<int>(middle.x), static_cast<int>(middle.y),
                                       "washEffect", "washEffect");
  playWashSound();
}

WashSecretSkill::WashSecretSkill(float width) {
  addPanel({0, 0, width, 40}, Panel::Plate);
  lit_ = addImage({8, 6}, "wash_secret");
  text_ = addLabel({44, 0, width - 54, 40}, {}, {.style = Looks::SMALL, .shrinks = true});
}

void WashSecretSkill::setData(const CommonItem& item) {
  const AttrDescSpecData* skill = hiddenSkill(item);
  // The plate itself depends on rarity alone, so a piece that could have a hidden skill but has
  // none still shows the gray sign and its text.
  setVisible(item.rarity == 5 || item.rarity == 6);
  ColorUtil::showGray(lit_, !skill);
  text_->setText(skill ? tr("EquipmentWindow.hiddenSkill", skill->name, skill->value)
                       : tr("EquipmentWindow.noHiddenSkill"));
  text_->setColor(skill ? Ink::AMOUNT : Ink::HINT);
}

// Rows are 36 high and 40 apart, with the hidden skill below the last. At a width of 460 the name
// ends at 230, the value at 422, and the arrow starts at 428.
WashAttributes::WashAttributes(float width) {
  float y = 0;
  for (Row& row : rows_) {
    addPanel({0, y, width, 36}, Panel::Plate);
    row = {addLabel({12, y, width * 0.5f - 12, 36}, {}, {.style = Looks::SMALL, .shrinks = true}),
           addLabel({width * 0.5f, y, width * 0.5f - 38, 36}, {},
                    {.style = Looks::GOOD, .align = Align::Right, .size = 20, .shrinks = true}),
           addImage({width - 32, y + 6}, "wash_up", {.hidden = true})};
    y += 40;
  }
  secret_ = put({0, y}, make<WashSecretSkill>(width));
}

void WashAttributes::show(const CommonItem& item) {
  const auto skills = refinableSkills(item);
  for (std::size_t i = 0; i < rows_.size(); ++i) {
    const AttrDescSpecData* skill = i < skills.size() ? &skills[i] : nullptr;
    const bool isFull = skill && skill->level >= byRarity(TOP_WASH_LEVEL, item);
    rows_[i].name->setText(skill ? skill->name + " Lv." + std::to_string(skill->level) +
                                       (isFull ? " " + tr("EquipmentWindow.washFull") : "")
                                 : "");
    rows_[i].value->setText(skill ? skill->value : "");
    // An arrow marks a level above the one remembered for the same row: after 2 and 3, levels 2
    // and 4 mark only the second. With nothing remembered, as after forget, there are no arrows,
    // and a full skill shows its text instead.
    rows_[i].risen->setVisible(skill && !isFull && i < levels_.size() && skill->level > levels_[i]);
  }
  secret_->setData(item);
  // Remembered only after the rows have been compared; done earlier, no level could ever appear to
  // have risen.
  levels_.clear();
  for (const AttrDescSpecData& skill : skills) levels_.push_back(skill.level);
}

void WashAttributes::forget() { levels_.clear(); }

void WashListWindow::addLists(Words whenEmpty, DisplayObject* panel) {
  panel_ = panel;
  addPanel({8, 8, 104, 532});
  heroes_ = addList<WashHeroRender>({12, 18, 96, 512},
                                    {.gap = 2, .name = UINameType::RENDER_WASH_HERO, .empty = {}});
  heroes_->addEventListener(CHANGE, this, &WashListWindow::showEquipment);
  arrows_ = put({12, 18}, make<ScrollArrows>(heroes_, 1.f, true));
  addPanel({118, 8, 308, 532});
  equipment_ =
      addList<WashEquipRender>({124, 14, 296, 520}, {.gap = 3, .name = UINameType::RENDER_WASH_EQUIP});
  equipment_->addEventListener(CHANGE, this, [this] {
    auto* item = equipment_->chosen<CommonItem>();
    // Taken before choose, so that the next follow compares with this piece and not with the one
    // chosen before.
    shown_ = stateOf(item);
    choose(item, equipment_->selectedIndex());
  });
  talker_ = put({420, 240}, make<NpcTalker>());
  talker_->talk(whenEmpty.text());
  hears(ApplicationCMD::GC_ITEM_UPDATE, [this](CommonItem* item) { follow(item); });
}

void WashListWindow::showHeroes() {
  heroes_->setItems(player().getShowHeros(false, true, true));
  heroes_->reset();
  heroes_->setSelectedIndex(0);
  arrows_->update();
  // Replacing the bags or the worn equipment names no single piece, so follow is called without
  // one and relies on the snapshot.
  items().bind(items().bags, whileOpen(), [this] { follow(); });
  items().bind(items().equipMap, whileOpen(), [this] { follow(); });
}

// The server may tell of one piece, which counts even when refining has changed nothing, or send all anew.
void WashListWindow::follow(const CommonItem* told) {
  equipment_->refresh();
  onTold();
  const auto* chosen = equipment_->chosen<CommonItem>();
  const Text now = stateOf(chosen);
  // The exchange stands first, so the new snapshot is stored whichever condition decides. If the
  // chosen piece is gone, its text is empty and differs from the stored one.
  if (std::exchange(shown_, now) != now || (chosen && chosen == told)) onChanged();
}

void WashListWindow::onClose() {
  heroes_->setItems(Items{});
  hero_ = nullptr;
}

void WashListWindow::showEquipment() {
  auto* entry = heroes_->chosen<UserHeroData>();
  const bool isBag = entry && entry->heroID == HeroIcon::PLAYER_BAG_HEROID;
  // Choosing the bag leaves hero_ as it was, so subclasses still know for whom a piece from the
  // bag is refined.
  if (entry && !isBag) hero_ = entry;
  Items pieces;
  // An entry without a heroUUID has no equipment to fetch and leaves the list empty.
  if (isBag || (entry && entry->heroUUID))
    pieces = itemsWith(isBag ? items().bags : items().getItems(BagKind::WORN, entry->heroUUID),
                       [](const CommonItem& item) { return item.canEnhance != 0; });
  // Templates are compared as texts: 99 comes before 100.
  std::ranges::stable_sort(pieces, std::greater{}, [](const Ref<CommonItem>& item) {
    // The order is descending, so the negated level puts lower levels first within one template:
    // -4 is greater than -7, and level 4 precedes level 7.
    return std::pair(std::to_string(item->templateId), -item->specAllLv());
  });
  // Narrowed before visibility is decided, so that the talker also appears when pieces exist but
  // none suits the window.
  pieces = candidates(std::move(pieces));
  panel_->setVisible(!pieces.empty());
  talker_->setVisible(pieces.empty());
  equipment_->setItems(pieces);
  equipment_->reset();
  equipment_->setSelectedIndex(0);
}

}  // namespace game
