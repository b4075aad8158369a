/*
 * Shows the player's heroes as a small grid of faces with troop bars, and lets a tap lead to a
 * hero's battle, place or window. SoldierList binds the hero list, the state messages, the
 * entering of screens and the selection and marches of three maps to one method, showHeroes. That
 * hands the heroes to the list again, and each HeroCell then reads the state of its hero from the
 * current map in fill. The cells keep no state of the march or battle themselves.
 */
#include "game/module/home/faceui/soldier_list.h"

#include "engine/controls/touch_tools.h"
#include "engine/display/lines.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/g_progress_bar.h"
#include "game/component/hero_icon.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/hero_data.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

constexpr float FACE = 44, CELL = 46, ROW = 62, WIDTH = 5 * CELL, HEIGHT = 2 * ROW;  // five heroes per row

// The visible map, if the player's heroes march on it.
WorldMediator* shownMap() {
  WorldMediator& map = WorldMediator::current();
  return map.isOnScreen() && !map.model.isDreamLand ? &map : nullptr;
}

struct HeroCell final : RowOf<UserHeroData> {
  HeroCell() {
    setSize(CELL, ROW);
    chosen->polyline(std::array<Point, 5>{{{2, 1}, {44, 1}, {44, 43}, {2, 43}, {2, 1}}});
    whenTapped(this, this, [this] { withItem(&HeroCell::follow); });
  }
  // A tap on a hero: on a battlefield opens his own battle; on a map selects him for the next march, or shows
  // his battle; anywhere else opens the heroes' window.
  void follow(const UserHeroData& hero) {
    const bool isWatching = ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN;
    // Stored before the branches below, because both ways into a battle, from another battlefield
    // and from the map, pass here.
    if (isFighting(hero)) battle().countryBattleCityID = player().currentWorldModel().cityOf(hero);
    if (isWatching && isFighting(hero))
      return NResponder::dispatch(ApplicationCMD::BATTLE_FIELD_CHANGE, hero.heroUUID);
    WorldMediator* map = shownMap();
    // Without a map there is nothing to select on. This also catches a fighting hero on other
    // screens, whose window opens instead of his battle.
    if (!map) return WindowManager::showWindow(WINDOW_OF_HERO, hero.heroUUID);
    if (isFighting(hero)) return WorldMessageManager::CG_ENTER_BATTLEFIELD(hero.heroUUID);
    // The map goes to the hero's city first; then he is selected there.
    map->resetMapPlaceByID(map->model.cityOf(hero));
    map->selectHero(hero.heroID, map->model.cityOf(hero));
  }
  static bool isFighting(const UserHeroData& hero) {
    // The state is a set of bits, so a hero can be in battle and have other bits set as well. Test
    // the bit, not equality.
    return WorldMediator::current().model.stateOf(hero) & BattleType::SOLDIER_STATE_BATTLE;
  }
  HeroIcon* face = put({1, 0}, make<HeroIcon>(FACE, FACE));
  GProgressBar* troops = addBar({2, 46, 42, 8}, StyleManager::STYLE_PROGRESSBAR_HD);
  Lines* chosen = add<Lines>(3, Ink::VALUE);
  GImage* doing = addImage({23, 23, 22, 22}, {}, {.hidden = true});
  void fill(UserHeroData& hero) override {
    const WorldMediator* map = shownMap();
    setName("soldier" + std::to_string(index()));
    chosen->setVisible(map && map->model.currentSelectedHeroID == hero.heroID);
    // Fighting is known from the model on any screen, but marching only while the map is shown. If
    // both hold, the sign for the fight wins.
    const bool fights = isFighting(hero), marches = map && map->isMoving(hero.heroID);
    doing->setVisible(fights || marches);
    const char* sign = fights ? "hero_fights" : "hero_marches";
    doing->setTexture(texture(sign));
    doing->setName(sign);
    face->setDataHero(hero);
    // Keeps the range of the bar above zero when hpMax is 0.
    troops->setMaximum(std::max<double>(1, hero.hpMax));
    troops->setValue(hero.hp);
  }
};

}  // namespace

SoldierList::SoldierList()
    : heroes_(addList<HeroCell>({0, 0, WIDTH, HEIGHT},
                                {.kind = ListLayout::Kind::TiledRows, .selectable = false, .empty = {}})) {
  // Independent of its content, because it is aligned with the middle of the edge.
  viewPort = Rect{0, 0, WIDTH, 272};
  UIModelLocator::instance().addUI(UINameType::TIP_GENERAL, this);
  player().bind(player().heros, this, &SoldierList::showHeroes);
  functions().bind(functions().list_general, heroes_, &GList::setVisible);
  NResponder::add(ApplicationCMD::ON_HERO_STATE_CHANGE, this, &SoldierList::showHeroes);
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, &SoldierList::showHeroes);
  // All three families are bound once, so the list follows whichever map is current without
  // binding again when the player changes maps.
  for (MapFamily family : {MapFamily::Home, MapFamily::Cross, MapFamily::Dynasty}) {
    WorldMediator& map = WorldMediator::of(modelOf(family));
    map.model.bind(map.model.currentSelectedHeroID, this, &SoldierList::showHeroes);
    map.bind(map.marches, this, &SoldierList::showHeroes);
  }
}

// The list is only as large as its content, because touches beside it belong to the map.
void SoldierList::showHeroes() {
  const auto& heroes = player().heros;
  const auto count = static_cast<float>(heroes.size());
  // Three heroes give 138 x 62. Seven would need 322, so the width stops at 230 and the height
  // becomes 124 for a second row; more than ten stay within these two rows. Without heroes the
  // size of one cell remains.
  heroes_->setSize(std::clamp(count * CELL, CELL, WIDTH), count * CELL > WIDTH ? HEIGHT : ROW);
  heroes_->setItems(heroes);
}

}  // namespace game
