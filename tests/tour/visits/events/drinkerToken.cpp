/*
 * Shows the drinking game, once freshly opened and once with a hero already beaten. The second
 * view is built here and sent as a panel message after the window has opened.
 */
#include "game/model/capital_type.h"
#include "game/net/message/drinking.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("DrinkerTokenWindow") {
  player.open();
  player.wait(7000);  // until a speech bubble appears
}
VISIT("DrinkerTokenWindow.won") {
  player.open();
  player.wait(600);
  List<DrinkingHeroData> heroes;
  // Zhang Fei alone is marked complete. The single hero id also serves as head and half-body
  // picture, so the three can't disagree.
  for (i32 id : {Roster::ZHANG_FEI, Roster::GUAN_YU, Roster::LU_BU})
    heroes.push_back({.heroID = id,
                      .bonusType = CapitalType::SILVER,
                      .bonusCount = 4000,
                      .heroName = say(player.session(), findFigure(id)->name),
                      .headID = id,
                      .halfBodyID = id,
                      .isComplete = id == Roster::ZHANG_FEI});
  // The bonus of 4000 silver equals the bonusCount of the one completed hero.
  player.session().send(DrinkingGCMessage::GC_DRINKING_GAME_PANEL_INFO,
                        {.planCount = 1,
                         .heroIndex = 1,
                         .leftCount = 1,
                         .leftDinkingTokenCount = 2,
                         .goldCost = "10",
                         .drinkingHeros = heroes,
                         .bonuses = {{CapitalType::SILVER, 4000}},
                         .playerGesture = 1,
                         .heroGesture = 2});
  player.wait(1000);
}

}  // namespace realm
