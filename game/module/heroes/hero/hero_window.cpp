/*
 * Shows the player's heroes in a strip at the foot and the selected one above it. A choice in the
 * strip goes through select(), which decides between the captivity panel and the normal panels,
 * then through showHero(), which stores hero_, and redraw(), which hands it to the panels.
 * Messages about heroes, properties and items enter at redraw(); a change in the set of heroes
 * goes through refill(), which gives the strip new items. Details and masteries lie over the
 * hero's pages, and tellCover() passes their combined state on to HeroInfo.
 */
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_info.h"
#include "game/module/heroes/hero/hero_panels.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

using namespace ApplicationCMD;

constexpr int IN_VIEW = 5;
// STEP is a cell and its gap of 6. Five cells in view take 5 * 123 - 6 = 609, as no gap follows
// the last.
constexpr float CELL = 117, STEP = 123, AT_AN_END = 20;

// A hero in the list, or an empty slot.
class HeroHeadItemFlat final : public RowOf<UserHeroData> {
 public:
  HeroHeadItemFlat() {
    icon_ = put({9, 3}, make<HeroIcon>(99, 99));
    icon_->setTouchable(false);
    name_ =
        addLabel({2, 102, CELL - 4}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    reserve_ = addGroup({12, 6});
    reserve_->addPanel({0, 0, 66, 22}, Panel::Plate);
    reserve_->addLabel({4, 1, 58}, "HeroWindow.reserve",
                       {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
    hurry_ =
        addPictureButton({72, 4, 34, 34}, "zm_kuang_time", [this] { withItem(&HeroHeadItemFlat::hurry); });
    setSize(CELL, 130);
    addChoiceGlow();
  }

 private:
  // A negative heroID marks a slot without a hero and gets the locked face, whichever negative
  // number it is. The level is shown only for a positive one, so a heroID of 0 has neither.
  void fill(UserHeroData& hero) override {
    constexpr i32 LOCKED = -3;
    HeroFace face(hero);
    if (hero.heroID < 0) face.heroID = LOCKED;
    icon_->setDataHero(face);
    icon_->setText(hero.heroID > 0 ? levelText(hero.level) : Text());
    showName(name_, hero.name, hero.quality);
    reserve_->setVisible(hero.isWaiting);
    hurry_->setVisible(PlayerModelLocator::haveHeroState(hero, BattleType::SOLDIER_STATE_RECRUIT));
    // Only a visible button carries the name, so a lookup by name doesn't find a hidden one in
    // another row.
    if (hurry_->visible()) hurry_->setName(UINameType::BUTTON_GENERALLIST_CD);
  }
  void hurry(const UserHeroData& hero) { hurryRefill(hero); }

  HeroIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  Group* reserve_ = nullptr;
  GButton* hurry_ = nullptr;
};

// Lists all heroes of the player and shows the selected one above the list.
class HeroWindow final : public TabWindow {
 public:
  HeroWindow() : TabWindow({.textures = "general", .textureID = WindowType::GROUP_GENERAL}) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    panels_ = addGroup({});
    info_ = panels_->put({}, make<HeroInfo>(this));
    forces_ = panels_->put({HERO_SIDE.x, HERO_SIDE.y}, make<ForcesInfo>(this));
    attributes_ = panels_->put({HERO_SIDE.x, HERO_SIDE.y}, make<HeroAttributes>(this));
    mastery_ = panels_->put({HERO_SIDE.x, HERO_SIDE.y}, make<ZhuanjingInfo>(this));
    info_->setForceInfo(forces_);
    // Added outside panels_, because select() hides panels_ while a captured hero is shown.
    captive_ = put({}, make<HeroSlave>(this));

    foot_ = addGroup({0, 522});
    foot_->addPanel({30, 0, 629, 136}, Panel::Plate);
    strip_ = foot_->addList<HeroHeadItemFlat>({40, 3, IN_VIEW * STEP - (STEP - CELL), 130},
                                              {.kind = ListLayout::Kind::Horizontal,
                                               .gap = STEP - CELL,
                                               .name = UINameType::RENDER_GENERAL_HERO,
                                               .keepsChoice = by<&UserHeroData::heroUUID>});
    strip_->addEventListener(CHANGE, this, &HeroWindow::select);
    strip_->addEventListener(SCROLL, this, &HeroWindow::showArrows);
    left_ = foot_->addPictureButton({2, 44, 36, 36}, "arrow_left",
                                    [this] { strip_->scrollToPosition(0, 0, 0.2); });
    right_ = foot_->addPictureButton({651, 44, 36, 36}, "arrow_right",
                                     [this] { strip_->scrollToPosition(outOfView() * STEP, 0, 0.2); });
    left_->setName("btn_firstHeroes");
    right_->setName("btn_lastHeroes");

    // The wish is kept in wanted_ as well as tried at once, so that onOpen() can choose the hero
    // again.
    takes(WINDOW_OF_HERO, [this](Long heroUUID) {
      wanted_ = heroUUID;
      chooseWanted();
    });
    hears(SLAVE_LIST_CHANGE, &HeroWindow::select);
    hears(HEROWINDOW_SHOW_DETAIL, &HeroWindow::toggleDetails);
    hears(ONSTAGETOUCH_BEGIN, &HeroWindow::onTouch);
    for (Group* cover : {static_cast<Group*>(attributes_), static_cast<Group*>(mastery_)})
      canBeLeft(cover, [this] { uncover(); });
    hears(HEROWINDOW_SHOW_EQUIP, [this](bool shown) { foot_->setVisible(!shown); });
    hears(OPTIMAL_EQUIP, [this] { mastery_->setVisible(false); });
    hears(HEROWINDOW_SHOW_ZHUANJING, &HeroWindow::showMasteries);
    hears(CLEAR_HERO_ITEM, [this] { showHero(nullptr); });
    hears(GC_MASTERY_PANEL, [this](const auto& panel) { mastery_->fill(panel); });
    hears(GC_HERO_UPDATE, &HeroWindow::redraw);
    hears(GC_PROPERTY_CHANGED_NUMBER, &HeroWindow::redraw);
    hears(GC_PROPERTY_CHANGED_STRING, &HeroWindow::redraw);
    hears(GC_ITEM_UPDATE, &HeroWindow::redraw);
  }
  void onOpen() override {
    setTabBackground("heroBg");
    // HEROWINDOW_SHOW_EQUIP may have hidden the foot during an earlier opening.
    foot_->setVisible(true);
    // The bindings are tied to whileOpen(). Changes to the heroes or their maximum number rebuild
    // the strip, while a change of equipment only needs the panels redrawn.
    player().bind(player().heros, whileOpen(), [this] { refill(); });
    player().bind(player().heroCountMax, whileOpen(), [this] { refill(); });
    items().bind(items().equipMap, whileOpen(), [this] { redraw(); });
    info_->resetTab();
    chooseWanted();
  }
  void onClose() override {
    mastery_->setVisible(false);
    strip_->reset();
  }

  void refill() {
    // Has to be read before setItems(), which can change the choice and through select() also
    // hero_. Comparing the two afterwards shows whether the selected hero has gone.
    const Long former = hero_ ? hero_->heroUUID : Long();
    strip_->setItems(player().getShowHeros());
    // Where the selected hero has left, his neighbour follows, but no empty place.
    const int last = std::max(static_cast<int>(player().herosAll.size()) - 1, 0);
    // If herosAll shrinks from 6 to 5, last is 4: a choice at index 5 moves back to 4, one at
    // index 2 stays and now means the neighbour. With no heroes left, last is 0 instead of -1.
    if (hero_ && hero_->heroUUID != former && strip_->selectedIndex() > last) strip_->setSelectedIndex(last);
    showArrows();
  }
  // The index is counted in a fresh getShowHeros(), so it fits the strip only while that holds the
  // same list, as refill() arranges. An empty wish or a hero that isn't found leaves the choice as
  // it is.
  void chooseWanted() {
    const auto heroes = player().getShowHeros();
    const auto wanted = std::ranges::find(heroes, wanted_, [](const auto& hero) { return hero->heroUUID; });
    if (wanted_ == Long() || wanted == heroes.end()) return;
    strip_->setSelectedIndex(static_cast<int>(wanted - heroes.begin()));
    GList::scrollToIndex(strip_, &UserHeroData::heroUUID, wanted_);
  }
  // Runs on a new choice and also when the list of captives changes, since the selected hero may
  // have been captured or freed. showHero() comes last because it reports the masteries'
  // visibility, which is settled just before.
  void select() {
    Ref<UserHeroData> hero = strip_->chosen<UserHeroData>();
    if (!hero) {
      captive_->setHeroData(nullptr);
      return showHero(nullptr);
    }
    // This slot has no hero to show, so the previous one stays in the panels and in
    // currentSelectHero.
    if (hero->heroID == -1) return;
    player().set(player().currentSelectHero, hero);
    const bool isCaptive = PlayerModelLocator::haveHeroState(*hero, BattleType::SOLDIER_STATE_SLAVE);
    if (isCaptive) info_->resetTab();  // a captured hero has no pages
    captive_->setHeroData(isCaptive ? hero : nullptr);
    panels_->setVisible(!isCaptive);
    setTabBackground(isCaptive ? "slaveBg" : "heroBg");
    // Open masteries follow the choice: they close for a slot without a hero, otherwise they are
    // requested for the new one.
    if (hero->heroID <= 0) mastery_->setVisible(false);
    if (mastery_->visible()) mastery_->show(hero->heroID);
    showHero(hero);
  }
  // Details close with each call, while the masteries keep the state that the caller gave them.
  // Null is allowed and clears the panels through redraw().
  void showHero(Ref<UserHeroData> hero) {
    hero_ = std::move(hero);
    attributes_->show(false);
    tellCover();
    redraw();
  }
  void redraw() {
    info_->setData(hero_);
    forces_->setData(hero_.get());
    attributes_->setData(hero_.get());
    strip_->refresh();
  }
  // Number of places beyond the five in view, empty slots included. It is negative for fewer than
  // five, so showArrows() tests for more than 0.
  float outOfView() const { return static_cast<float>(strip_->dataProvider()->length() - IN_VIEW); }
  // Each arrow jumps to the far end, so the right one shows near the start and the left one near
  // the end, with neither in between. With 7 places, 2 are out of view: the right arrow shows up
  // to position 20, the left one from 2 * 117 - 20 = 214, and the end is at 2 * 123 = 246.
  void showArrows() {
    const float at = strip_->horizontalScrollPosition();
    right_->setVisible(outOfView() > 0 && at <= AT_AN_END);
    left_->setVisible(outOfView() > 0 && !right_->visible() && at >= outOfView() * CELL - AT_AN_END);
  }

  // Puts the masteries away whether the details open or close, so the two are not seen together
  // after it.
  void toggleDetails() {
    attributes_->show(!attributes_->visible());
    mastery_->setVisible(false);
    tellCover();
  }
  void showMasteries() {
    // While the masteries are open, a repeated event sends no second request; without a hero there
    // is no heroID to ask for.
    if (mastery_->visible() || !hero_) return;
    mastery_->show(hero_->heroID);
    tellCover();
  }
  // Either panel alone covers the pages. Call this after both have their final visibility, as it
  // reads them at that moment.
  void tellCover() { info_->onHeroPropShow(attributes_->visible() || mastery_->visible()); }

  void uncover() {
    attributes_->show(false);
    mastery_->setVisible(false);
    tellCover();
  }
  // A touch beside the details or the masteries puts them away. Most of what lies there is the ground of the
  // group. A dialog that lies over them leaves them.
  void onTouch(const DisplayObject* touched) {
    const bool isCovered = attributes_->visible() || mastery_->visible();
    if (isCovered && !touched->isInside(attributes_) && !touched->isInside(mastery_) &&
        touched->isInside(WindowManager::getWindow(WindowType::GROUP_GENERAL)))
      uncover();
  }

  Ref<UserHeroData> hero_;
  Long wanted_;  // the heroUUID that the window was opened for
  Group *panels_ = nullptr, *foot_ = nullptr;
  HeroInfo* info_ = nullptr;
  ForcesInfo* forces_ = nullptr;
  HeroAttributes* attributes_ = nullptr;
  ZhuanjingInfo* mastery_ = nullptr;
  HeroSlave* captive_ = nullptr;
  GList* strip_ = nullptr;
  GButton *left_ = nullptr, *right_ = nullptr;
};
const ViewClass<HeroWindow> heroWindow{WindowType::WINDOW_HERO};
const TabGroup generalGroup{WindowType::GROUP_GENERAL,
                            {WindowType::WINDOW_HERO, WindowType::WINDOW_PUB, WindowType::WINDOW_DINNER,
                             WindowType::WINDOW_TRAIN_HERO},
                            {.texture = "general"}};

}  // namespace
}  // namespace game
