/*
 * Reaches three views from TreasureFacturyWindow, each with one tap, so none depends on another
 * visit's steps.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("TreasureExchangeAtrrbutePanel") {
  player.open("TreasureFacturyWindow");
  player.tap("Baowu.attributes");
}
VISIT("TreasureSkillExchange") {
  player.open("TreasureFacturyWindow");
  player.tap("Baowu.skills");
}
VISIT("TreasureHeroList") {
  player.open("TreasureFacturyWindow");
  player.tap("Baowu.wearer");
}

}  // namespace realm
