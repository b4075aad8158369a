/*
 * Reaches the egg windows by entering the activity and tapping on from there. The visits build on
 * one another: decomposing starts from the reward panel, which starts from the egg window, so a
 * change to an earlier one carries through to the later ones.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("BombEggWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_BOMB_EGG, 1); }
VISIT("EggRewardPanel") {
  player.open("BombEggWindow");
  player.tap("BombEgg.btnGet");
  player.tap("BombEgg.fiveci");
  player.tap("egg_silver");
}
VISIT("BombEggFragExchange") {
  player.open("BombEggWindow");
  player.open();
}
VISIT("BombEggDecomposeDialog") {
  player.open("EggRewardPanel");
  player.tap("common.confirm");
  player.tap("btn_frag_entrance");
  player.wait(300);
  player.tap("common.selectAll");
  player.tap("BombEgg.decompose");
}

}  // namespace practice
