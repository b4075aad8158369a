/*
 * Builds the banner at the top centre of a map, with its name and a countdown, and the token
 * buttons that open their windows. Name and seconds enter through setData, which the title for the
 * cross-country team calls when the bound time in its model changes. That title also counts the
 * official tokens itself, while addTokens only binds the buttons to their functions.
 */
#include "game/module/world/screen/map_title.h"

#include "game/component/kit.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/menu.h"
#include "game/constant/application_cmd.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/cross.h"

namespace game {
namespace {

constexpr float WIDTH = 322, HEIGHT = 72, TOP = 38;
constexpr double LAST_MINUTES = 600;

Menu* addToken(MapPiece& title, Point at, const PictureName& picture, i32 window) {
  Menu* menu = title.put({at.x, at.y}, make<Menu>(title.addPictureButton(
                                           {}, picture, [window] { WindowManager::showWindow(window); })));
  menu->setShineArgs(true, true);
  return menu;
}
Menu* addOfficial(MapPiece& title, Point at) {
  return addToken(title, at, "btn_officalToken", WindowType::WINDOW_OFFICALTOKEN);
}
Menu* addPersonal(MapPiece& title, Point at) {
  // Set 80 further right to clear the official token: from 322 it moves to 402.
  return addToken(title, {at.x + 80, at.y}, "btn_personalToken", WindowType::WINDOW_PERSONTOKEN);
}

}  // namespace

void addTokens(MapPiece& title, Point at) {
  functions().bind(functions().officalToken, addOfficial(title, at));
  functions().bind(functions().crossPersonalToken, addPersonal(title, at));
}

MapTitle::MapTitle(const ClockKey& clock, double redBelow) {
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  addImage({}, "map_title");  // close below the resources, so that no city's name shows between them
  name_ =
      addLabel({68, 8, WIDTH - 136}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  addPanel({106, 46, 110, 28}, Panel::Plate);
  time_ = addCountdown({106, 48, 110}, clock,
                       {.redBelow = redBelow, .style = Looks::SMALL, .align = Align::Center}, [this] {
                         // The time can run out while the title is off the stage, and then the
                         // windows of another screen must stay open.
                         if (!stage()) return;
                         WindowManager::hideAllWindow();
                         TipManager::onStageModalTouch();
                       });
  ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, TOP});
}

void MapTitle::setData(const Text& name, i32 seconds) {
  name_->setText(name);
  // Zero or less changes the name alone and leaves a running countdown as it is.
  if (seconds > 0) time_->start(seconds);
}

CrossCountryTeamWorldTitle::CrossCountryTeamWorldTitle(bool isAlliance)
    : MapTitle(ClockType::CLOCK_CROSSCOUNTRYTEAM_CD, isAlliance ? LAST_MINUTES : 0) {
  auto& cross = CrossWorldModelLocator::getInstance();
  // Both values are captured by copy, because the handler lives on after the constructor and its
  // parameter are gone.
  cross.bind(cross.crossCountryTeamMapTime, this, [=, this](i32 seconds) {
    setData((isAlliance ? tr("CrossAlliance.TitleName") : tr("crossCountyTeam.name")), seconds);
  });
  // Here the calls are counted as they come, whatever the menus say.
  constexpr Point CALLS{WIDTH, 0};
  Menu* official = addOfficial(*this, CALLS);
  functions().bind(functions().officalToken, official, &Menu::setVisible);
  auto showCount = [official] { official->setCount(static_cast<i32>(battle().crossOfficalTokens.size())); };
  // Counts once now, for the tokens that were there before any news arrives.
  showCount();
  using namespace ApplicationCMD;
  // Expands to one registration for each event it is given, all with the same counting function.
  auto hear = [&](const auto&... news) { (NResponder::add(news, official, showCount), ...); };
  hear(GC_CROSS_OFFICIAL_TOKEN_LIST, GC_NEW_CROSS_OFFICIAL_TOKEN, GC_CROSS_OFFICIAL_TOKEN_EXPIRED,
       CROSS_LM_OFFICAL_TOKEN_COUNT);
  // The personal token is offered only outside the alliance war.
  if (!isAlliance)
    functions().bind(functions().crossPersonalToken, addPersonal(*this, CALLS), &Menu::setVisible);
}

}  // namespace game
