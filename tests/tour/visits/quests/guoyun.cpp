/*
 * Visits the totem window, one of its tasks by a tap, and a ranking by request.
 */
#include "game/net/message/countrytotems.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("GuoYunWindow") { player.open(); }
VISIT("GuoYunWindow.task") {
  player.open();
  player.tap("btn_totemTask1");
}
VISIT("RankDialog") { CountrytotemsCGMessage::CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS(); }

}  // namespace realm
