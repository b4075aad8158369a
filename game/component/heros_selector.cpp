/*
 * Shows heroes in horizontal rows and manages which of them are selected. A row gets its heroes by
 * the name of their kind, and a predicate decides who can be picked; a cell asks its row for this
 * while it is filled, so a new predicate requires a refresh. One class adds a check box that
 * selects everyone who fits. Another joins two rows into a single choice, where a selection in one
 * row clears the other.
 */
#include "game/component/heros_selector.h"

#include "game/component/hero_icon.h"
#include "game/constant/color_util.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

constexpr float CELL = 96, CELL_HEIGHT = 124;

List<Ref<UserHeroData>> herosOf(std::string_view kind) {
  if (kind == "hero_waiting") return player().herosWaiting;
  if (kind == "hero_fighting_man") return player().herosOnbattleMan();
  if (kind == "hero_fighting_assist") return player().herosAssist();
  if (kind == "hero_in_city") return player().herosInBattle;
  // Every other kind ends here, including "hero_fighting", which GHerosSelectorGroup passes for
  // its first row.
  return player().heros;
}

class HeroCell final : public RowOf<UserHeroData> {
 public:
  HeroCell() { setSize(CELL, CELL_HEIGHT); }
  void fill(UserHeroData& hero) override {
    icon_->setDataHero(hero);
    icon_->setText(std::to_string(hero.level));
    name_->setText(hero.name);
    // The selector is the direct parent of the list. A cell that is not inside one has no
    // predicate to ask and stays enabled.
    auto* selector = owner() ? dynamic_cast<GHerosSelector*>(owner()->parent()) : nullptr;
    setEnabled(!selector || selector->isValid(hero));
    ColorUtil::showGray(this, !isEnabled());
  }
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    mark_->setVisible(selected);
  }

 private:
  HeroIcon* icon_ = put({7, 4}, make<HeroIcon>());
  GLabel* name_ = addLabel({0, 90, CELL, 30}, {}, {.align = Align::Center, .size = 17, .shrinks = true});
  GImage* mark_ = addImage({62, 2, 30, 30}, "check_selected", {.hidden = true});
};

}  // namespace

GHerosSelector::GHerosSelector(Text kind, Predicate validPredicate, bool several, float width)
    : listHeros(nullptr), kind_(std::move(kind)), valid_(std::move(validPredicate)) {
  auto list = GList::of<HeroCell>(width, CELL_HEIGHT, {.kind = ListLayout::Kind::Horizontal, .gap = 4});
  list->allowMultipleSelection = several;
  addChild(list);
  // The child list holds the reference, so this plain pointer is valid as long as the list stays a
  // child. It must be set before updateList, which uses it.
  listHeros = list.get();
  updateList();
}

void GHerosSelector::updateList() { listHeros->setItems(herosOf(kind_)); }

List<UserHeroData*> GHerosSelector::selectedItems() const {
  List<UserHeroData*> heros;
  for (const Value& item : listHeros->selectedItems())
    if (auto* hero = item.as<UserHeroData>()) heros.push_back(hero);
  return heros;
}

// Skips heroes whom the predicate rejects: if the second of three does not fit, the indices are 0
// and 2.
void GHerosSelector::selectAll() {
  List<int> indices;
  for (int i = 0; i < getHeroCount(); ++i)
    if (auto* hero = listHeros->dataProvider()->getItemAt(i).as<UserHeroData>(); hero && isValid(*hero))
      indices.push_back(i);
  listHeros->setSelectedIndices(std::move(indices));
}

void GHerosSelector::setValidPredicate(Predicate predicate) {
  valid_ = std::move(predicate);
  // The old selection may contain heroes whom the new predicate rejects, so it is dropped. The
  // refresh then fills the cells again, which enables or greys them by the predicate stored above.
  selectNone();
  listHeros->refresh();
}

HeroPicker::HeroPicker(GHerosSelector::Predicate fits, float width, Text kind)
    : all(addCheck({6, 0}, "common.selectAll")),
      selector(put({0, 46}, make<GHerosSelector>(std::move(kind), std::move(fits), true, width))) {
  all->addEventListener(TRIGGERED, this, [this] {
    all->isSelected() ? selector->selectAll() : selector->selectNone();
    // Corrects the box after the tap: if no hero fits, selecting all selects nobody, and the tick
    // is removed again.
    showAll();
  });
  selector->listHeros->addEventListener(CHANGE, this, &HeroPicker::showAll);
}

void HeroPicker::offerAll() {
  // The list must be current before the selection, which is made by index.
  selector->updateList();
  selector->selectAll();
  showAll();
}

List<i32> HeroPicker::chosenIds() const {
  List<i32> ids;
  for (const UserHeroData* hero : selector->selectedItems()) ids.push_back(hero->heroID);
  return ids;
}

// The box is ticked only if everyone who fits is selected. With three heroes of whom two fit, two
// selected heroes tick it and one does not. Without the test for 0, a list in which nobody fits
// would count as fully selected.
void HeroPicker::showAll() {
  auto fitting = std::ranges::count_if(
      selector->listHeros->dataProvider()->data(),
      [this](const Value& item) { return selector->isValid(*item.as<UserHeroData>()); });
  all->setSelected(fitting > 0 && fitting == std::ssize(selector->getSelectedIndices()));
}

// Members are initialised in the order of their declaration, so reserve_ has to be declared before
// waiting_, which is created inside it.
GHerosSelectorGroup::GHerosSelectorGroup(float width)
    : fighting_(addRowOf(this, "common.fightingHeros", "hero_fighting", width)),
      reserve_(addGroup({0, ROW})),
      waiting_(addRowOf(reserve_, "common.waitingHeros", "hero_waiting", width)) {
  reserve_->setVisible(waiting_->getHeroCount() > 0);
  for (auto [one, other] : {std::pair(fighting_, waiting_), std::pair(waiting_, fighting_)})
    one->listHeros->addEventListener(CHANGE, this, [this, one = one, other = other] {
      // Clearing the other row makes that row report a change too, now with index -1. Returning
      // here keeps it from clearing the new selection in turn and from sending a second CHANGE.
      if (one->selectedIndex() < 0) return;
      other->selectNone();
      dispatchEventWith(CHANGE);
    });
}

// The heading gets what ROW leaves after the cell height of 124 and a space of 4. Heading, cells
// and space thus add up to ROW, where the reserve group begins.
GHerosSelector* GHerosSelectorGroup::addRowOf(Group* home, Words caption, const char* kind, float width) {
  home->addHeading({0, 0, width, ROW - 4 - CELL_HEIGHT}, caption, Looks::CAPTION);
  return home->put({0, ROW - 4 - CELL_HEIGHT},
                   make<GHerosSelector>(kind, GHerosSelector::Predicate(), false, width));
}

void GHerosSelectorGroup::offer(const GHerosSelector::Predicate& fits) {
  for (GHerosSelector* row : {fighting_, waiting_}) {
    row->updateList();
    // Also clears the selection of the row, so offering heroes starts without a choice.
    row->setValidPredicate(fits);
  }
  reserve_->setVisible(waiting_->getHeroCount() > 0);
}

// The handlers of the constructor clear the other row when a hero is selected here. An ID that is
// in neither row, such as the 0 that WearerDialog passes for no wearer, leaves the selection as it
// is.
void GHerosSelectorGroup::pick(i32 heroID) {
  for (GHerosSelector* row : {fighting_, waiting_})
    for (int i = 0; i < row->getHeroCount(); ++i)
      if (row->listHeros->dataProvider()->getItemAt(i).as<UserHeroData>()->heroID == heroID) {
        row->setSelectedIndex(i);
        row->listHeros->scrollToDisplayIndex(i);
      }
}

void GHerosSelectorGroup::pickFirst() {
  (fighting_->getHeroCount() > 0 ? fighting_ : waiting_)->setSelectedIndex(0);
}

void GHerosSelectorGroup::clear() { fighting_->selectNone(), waiting_->selectNone(); }

// The handlers leave at most one row with a selection, so asking the fighting heroes first does
// not favour them. The result is null if neither row has one.
UserHeroData* GHerosSelectorGroup::heroSelected() const {
  UserHeroData* hero = fighting_->selectedItem();
  return hero ? hero : waiting_->selectedItem();
}

}  // namespace game
