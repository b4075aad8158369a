/*
 * The two GuoYunWindow visits open the window itself, one going on to tap a task button, while the
 * RankDialog visit sends a request for the red packet details.
 */
#include "game/net/message/countrytotems.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("GuoYunWindow") { player.open(); }
VISIT("GuoYunWindow.task") {
  player.open();
  player.tap("btn_totemTask1");
}
VISIT("RankDialog") { CountrytotemsCGMessage::CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS(); }

}  // namespace practice
