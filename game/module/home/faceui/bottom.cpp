/*
 * Builds the bottom bar with tabs for the city, mission and world screens and keeps the selected
 * tab and the current screen in step. Choosing a tab requests its screen, and a repeated check
 * restores the selection if that screen doesn't open. In the other direction, entering a screen
 * selects its tab. The position in PLACES identifies a tab throughout.
 */
#include "game/module/home/faceui/bottom.h"

#include "framework/core/responder/n_responder.h"
#include "game/component/g_button.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/game_func_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/service/tutorialGuide/tutorial_step.h"

namespace game {
namespace {

constexpr i64 OPENING_CHECK = 500;  // milliseconds
constexpr float SCALE = 0.6667f, HEIGHT = 150;
// Distance of its registered position from the screen's edge, where its background starts.
constexpr float INSET = 22;

// The order here is the order of the tabs, and the tab bar's data provider must hold one index for
// each entry.
constexpr struct Place {
  const char *id = nullptr, *name = nullptr;  // ids of its images, and of its tab
  i32 screen, function;
  bool GameFuncModelLocator::*shownBy;
} PLACES[] = {
    {"city", UINameType::BUTTON_MAINCITY, ScreenType::GAMEWORLD_SCREEN, GameFuncType::MAINCITY,
     &GameFuncModelLocator::city},
    {"mission", UINameType::BUTTON_MISSION, ScreenType::MISSION_SCREEN, GameFuncType::MISSION,
     &GameFuncModelLocator::mission},
    {"world", UINameType::BUTTON_WORLD, ScreenType::WORLD_SCREEN, GameFuncType::WORLD,
     &GameFuncModelLocator::world},
};

}  // namespace

Bottom::Bottom() {
  setScale(SCALE);
  background_ = addImage({-INSET, 36}, "botttomBgBar", {.grid = Rect{200, 0, 186, 114}});
  auto* corner = addImage({-INSET, 20}, "zm_di_2");
  viewPort = Rect{0, 0, corner->width(), HEIGHT};

  tabBar = put({-8, 14}, make<TabBar>());
  tabBar->setTabFactory([] { return make<GButton>(); });
  tabBar->setTabInitializer([](Button* tab, const Value& number) {
    const Place& place = PLACES[number.toInt()];
    StyleWather::styleButton(tab, StyleManager::resource, place.id);
    tab->setName(place.name);
    // A copy, so that the changes below don't reach the shared style.
    TextFormat format = *StyleManager::getTextStyle(Looks::SMALL);
    format.color = Ink::BRIGHT;
    format.size = 21;
    StyleWather::styleTextRender(tab->editLabelProperties(Look::Default), format);
    tab->editContentLayout().labelOffsetY = 42;
    tab->setLabel(chosenText("face.", place.name, {}));
    // Each tab is visible only while its function is available to the player.
    functions().bind(functions().*place.shownBy, tab, &Button::setVisible);
  });
  tabBar->setDataProvider(make<ObservableList>(std::vector<Value>{0, 1, 2}));
  tabBar->addEventListener(CHANGE, this, &Bottom::onTabChange);
  tabBar->validate();

  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, &Bottom::selectScreen);
  NResponder::add(ApplicationCMD::MAINCITY_AREA_SWITCH, this, [this](bool inArea) {
    // An area of the main city belongs to none of the tabs, so none stays selected.
    if (inArea) tabBar->setSelectedIndex(-1);
  });
  for (const Place& place : PLACES)
    OpenFuncStep::registOpenEffect(
        place.function,
        [fly = OpenFuncStep::flyingTo(place.name)](const std::function<void()>& onComplete, const Text& tip) {
          WindowManager::hideCurrentWindow();  // windows would cover the tab
          fly(onComplete, tip);
        });
  ResizeManager::addResizeListener(this, &Bottom::fit);
  fit();
}

// The bar is scaled down, so the stage width is converted into its own units. A stage of 1280
// gives about 1922, which appears as 1281 and leaves no gap at the edge.
void Bottom::fit() { background_->setWidth(StageManager::width() / SCALE + 2); }

void Bottom::onTabChange() {
  // A check for the previously chosen tab would otherwise go on beside the new one.
  clearTimer(std::exchange(opening_, 0));
  int index = tabBar->selectedIndex();
  // No tab is selected, so there is no screen to open and no valid index into PLACES.
  if (index < 0) return;
  ScreenManager::setCurrentScreen(PLACES[index].screen);
  opening_ = setInterval(this, OPENING_CHECK, &Bottom::checkOpening);
}

// If opening a screen was cancelled, selects the tab of the current screen again.
void Bottom::checkOpening() {
  const i32 wanted = PLACES[tabBar->selectedIndex()].screen;
  // Still opening, so the next check decides. Once the screen is open or no longer being
  // activated, the timer ends, and only in the second case is the selection reverted.
  if (ScreenManager::isActiving(wanted) && !ScreenManager::isOpen(wanted)) return;
  clearTimer(std::exchange(opening_, 0));
  if (!ScreenManager::isOpen(wanted)) selectScreen(ScreenManager::currentScreen());
}

void Bottom::selectScreen(i32 screenID) {
  auto at = std::ranges::find(PLACES, screenID, &Place::screen);
  // A screen without a tab gives -1, which clears the selection.
  tabBar->setSelectedIndex(at == std::end(PLACES) ? -1 : static_cast<int>(at - PLACES));
}

}  // namespace game
