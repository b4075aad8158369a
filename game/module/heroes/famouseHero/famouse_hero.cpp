/*
 * Builds what the tabs for the famous heroes have in common: a frame at normal scale with its own
 * background, the page with the keeper for when there is no hero to show, and the help button. A
 * tab shows or hides that page itself.
 */
#include "game/module/heroes/famouseHero/famouse_hero.h"

#include "game/module/heroes/hero/hero_looks.h"

namespace game {

constexpr i32 KEEPER = 20117, HELP = 68;

FamouseHeroTab::FamouseHeroTab()
    : TabWindow({.textures = "famouseHero", .textureID = WindowType::GROUP_FAMOUSE_HERO}) {}

void FamouseHeroTab::buildFrame() {
  TabWindow::buildFrame();
  _tabContainer->setScale(1);
  addIcon({0, 0, 1136, 662}, ResourcePath::getBackgrounds("famouseHeroBg"));
}

Group* FamouseHeroTab::addEmptyHouse(Words says) {
  auto* house = addGroup({}, {.hidden = true});
  house->addIcon({316, 90, HALF_WIDTH, HALF_HEIGHT}, ResourcePath::getHeroHalfImage(KEEPER));
  house->addPanel({118, 548, 900, 70}, Panel::Band);
  house->addLabel({218, 568, 700}, says, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
  return house;
}

void FamouseHeroTab::addRules() { addHelp({1080, 14}, HELP, "famouseHero.helpTitle"); }

}  // namespace game
