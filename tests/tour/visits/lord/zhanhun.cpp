/*
 * Visits the dialogs for fighting souls. Most are shown directly with made-up data, so the role
 * need not own the soul in question; one is reached by a tap, and the wash result by a real
 * request.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/lord/zhanhun/openings.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace FightsoulCGMessage;

VISIT("TihuanWindow") {
  // One soul plays both parts below: it is the sole entry of the list and the item to be replaced.
  const FightSoulInfoMsgData soul{.id = "7",
                                  .fightSoulType = 1,
                                  .quality = 2,
                                  .icon = "31",
                                  .name = say(player.session(), "Tiger·Sky | 白虎·天"),
                                  .nowLevel = 1,
                                  .baseAttributeList = {{say(player.session(), "Attack | 攻击"), " +50"}}};
  WindowManager::showWindow(REPLACEMENT_OF_SOUL,
                            {.fSourList = {soul}, .heroID = Roster::GUAN_YU, .dataItem = soul});
}
VISIT("ZhanhunSelectHero") { WindowManager::showWindow(SOUL_SWAP_OF_HERO, Roster::GUAN_YU); }
VISIT("ZhanhunDeComposeDialog") {
  player.open("ZhanhunStrengthenWindow");
  player.tap("FightSoul.Decompose");
}
VISIT("ZhanhunStrengthenDialog") {
  // Just the id and the icon are given; the other fields keep their defaults.
  WindowManager::showWindow(STRENGTHENING_OF_SOUL, {.id = "1", .icon = "11"});
}
VISIT("ZhanhunRefineDialog") { WindowManager::showWindow(REFINING_OF_SOUL, {.id = "1"}); }
VISIT("ZhanhunWashResultDialog") {
  // The gold is given before the wash is requested, so that the role holds it by then.
  giveCurrency(player.session(), CapitalType::GOLD, 20);
  CG_FIGHT_SOUL_WASH("1", {}, 1);
}
VISIT("DuihuanAlet") { WindowManager::showWindow(EXCHANGE_FOR_SOUL, {.id = 11, .needNum = 40}); }

}  // namespace realm
