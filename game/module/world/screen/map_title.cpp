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

}  // namespace

void addTokens(MapPiece& title, Point at, bool hasPersonal) {
  auto addToken = [&](const bool& isOpen, const Text& picture, i32 window) {
    Menu* menu = title.put({at.x, at.y}, make<Menu>(title.addPictureButton(
                                             {}, picture, [window] { WindowManager::showWindow(window); })));
    menu->setShineArgs(false, true);
    at.x += 80;
    GameFuncModelLocator::instance().bind(isOpen, menu, &Menu::setVisible);
    return menu;
  };
  const auto& open = GameFuncModelLocator::instance();
  Menu* official = addToken(open.officalToken, "btn_officalToken", WindowType::WINDOW_OFFICALTOKEN);
  auto showCount = [official] {
    official->setCount(static_cast<i32>(BattleModelLocator::instance().crossOfficalTokens.size()));
  };
  showCount();
  using namespace ApplicationCMD;
  auto hear = [&](const auto&... news) { (NResponder::add(news, official, showCount), ...); };
  hear(GC_CROSS_OFFICIAL_TOKEN_LIST, GC_NEW_CROSS_OFFICIAL_TOKEN, GC_CROSS_OFFICIAL_TOKEN_EXPIRED,
       CROSS_LM_OFFICAL_TOKEN_COUNT);
  if (hasPersonal) addToken(open.crossPersonalToken, "btn_personalToken", WindowType::WINDOW_PERSONTOKEN);
}

MapTitle::MapTitle(const ClockKey& clock, double redBelow) {
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  addImage({0, 10}, "map_title");
  name_ =
      addLabel({62, 18, WIDTH - 124}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  addPanel({106, 56, 110, 28}, Panel::Plate);
  time_ = addCountdown({106, 58, 110}, clock,
                       {.redBelow = redBelow, .style = Looks::SMALL, .align = Align::Center}, [this] {
                         if (!stage()) return;
                         WindowManager::hideAllWindow();
                         TipManager::onStageModalTouch();
                       });
  ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, TOP});
}

void MapTitle::setData(const Text& name, i32 seconds) {
  name_->setText(name);
  if (seconds > 0) time_->start(seconds);
}

CrossCountryTeamWorldTitle::CrossCountryTeamWorldTitle(bool isAlliance)
    : MapTitle(ClockType::CLOCK_CROSSCOUNTRYTEAM_CD, isAlliance ? LAST_MINUTES : 0) {
  auto& cross = CrossWorldModelLocator::getInstance();
  cross.bind(cross.crossCountryTeamMapTime, this, [=, this](i32 seconds) {
    setData((isAlliance ? tr("CrossAlliance.TitleName") : tr("crossCountyTeam.name")), seconds);
  });
  addTokens(*this, {WIDTH, 10}, !isAlliance);
}

}  // namespace game
