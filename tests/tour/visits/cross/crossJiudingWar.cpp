/*
 * Prepares the session's record of the war where a view depends on it, then requests or opens that
 * view. The record outlasts a visit, so the first two visits replace it as a whole: an empty one
 * leads to the rules, one with knowsRules to the screen itself.
 */
#include "game/net/message/crossjdre.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"
#include "realm/features/cross/crossJiudingWar/war.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace CrossjiudingCGMessage;

constexpr i32 JI = 8001;

VISIT("CrossJiudingWarRuleScreen") {
  warOf(player.session()) = {};
  CG_CROSS_JIUDING_ENTER();
}
VISIT("CrossJiuDingScreen") {
  warOf(player.session()) = {.knowsRules = true};
  player.open();
}
VISIT("CrossJiudingWarRewardWindow.season") {
  player.open();
  player.tap("CrossJiudingWar.seasonRewardBtn");
}
VISIT("CrossJiudingWarDailyMaskWindow") {
  warOf(player.session()).deeds = {1, 2, 3, 2};
  player.open();
}
VISIT("CrossJiudingWarCityWindow") { CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL(JI); }
VISIT("CrossJiudingWarCityWindow.full") {
  JiudingWar& war = warOf(player.session());
  // The war is asked for its highest level, so the city stays fully built when that limit changes.
  war.cities[JI].level = war.highestLevel();
  CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL(JI);
}
VISIT("CrossJiudingWarTipWindow") { CG_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE(2); }
VISIT("CrossJiudingRandomEventWindow") {
  warOf(player.session()).gifts = 5;
  CrossjdreCGMessage::CG_CROSS_JDRE_PANEL(JI);
}
VISIT("CrossJiudingWarShopWindow") { CrossjiudingshopCGMessage::CG_CROSS_JIUDING_SHOP(); }

}  // namespace realm
