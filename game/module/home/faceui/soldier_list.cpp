#include "game/module/home/faceui/soldier_list.h"

#include "framework/core/responder/n_responder.h"
#include "game/component/g_progress_bar.h"
#include "game/component/hero_icon.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_menu.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

constexpr float CELL = 54, ROW = 68, WIDTH = 4 * CELL, HEIGHT = 2 * ROW;

struct HeroCell final : RowOf<UserHeroData> {
  HeroCell() {
    setSize(CELL, ROW);
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(this, TouchPhase::Ended)) onTap();
    });
  }
  // From one battlefield he leads to his own.
  void onTap() {
    const bool isWatching = ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN;
    if (isWatching && isFighting) return NResponder::dispatch(ApplicationCMD::BATTLE_FIELD_CHANGE, uuid);
    openFace(WindowType::GROUP_GENERAL);
  }
  Long uuid;
  bool isFighting = false;
  HeroIcon* face = put({1, 0}, make<HeroIcon>(52, 52));
  GProgressBar* troops = addBar({2, 54, 50, 8}, StyleManager::STYLE_PROGRESSBAR_HD);
  void fill(UserHeroData& hero) override {
    uuid = hero.heroUUID;
    isFighting = BattleType::checkSoldierState(hero.heroState, BattleType::SOLDIER_STATE_BATTLE);
    face->setDataHero(hero);
    troops->setMaximum(std::max<double>(1, hero.hpMax));
    troops->setValue(hero.hp);
  }
};

}  // namespace

SoldierList::SoldierList()
    : heroes_(addList<HeroCell>({0, 0, WIDTH, HEIGHT},
                                {.kind = ListLayout::Kind::TiledRows, .selectable = false})) {
  viewPort = Rect{0, 0, WIDTH, 2 * HEIGHT};  // stands above the middle of the edge
  UIModelLocator::instance().addUI(UINameType::TIP_GENERAL, this);
  auto& player = PlayerModelLocator::instance();
  auto& functions = GameFuncModelLocator::instance();
  player.bind(player.heros, this, &SoldierList::showHeroes);
  functions.bind(functions.list_general, heroes_, &GList::setVisible);
  NResponder::add(ApplicationCMD::ON_HERO_STATE_CHANGE, this, &SoldierList::showHeroes);
}

void SoldierList::showHeroes() { heroes_->setItems(PlayerModelLocator::instance().heros); }

}  // namespace game
