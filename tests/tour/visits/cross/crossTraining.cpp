/*
 * Shows the training's screen, its houses and the windows above them. Windows that depend on the
 * screen open it first and are then reached by a tap, by a request or by a message sent in the
 * server's place.
 */
#include "game/net/message/crosstraining.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;

namespace {

// The number of the house decides which kind is shown: 4 is an ordinary one and 7 the super one.
void enter(Visitor& player, i32 house) {
  player.tolerates("cannot be left");  // the exit button belongs to the screen
  CG_CROSS_TRAINING_ROOM_PANEL(house, 1);
}

}  // namespace

VISIT("CrossTrainingScreen") { CG_CROSS_TRAINING_PANEL(true); }
VISIT("CrossTrainingLobbyWindow") {
  player.tolerates("cannot be left");  // the exit button belongs to the screen
  // The same request as for CrossTrainingScreen, because the lobby comes with the screen; here the
  // lobby is the view to be judged.
  CG_CROSS_TRAINING_PANEL(true);
}
VISIT("CrossTrainingHouseWindow") { enter(player, 4); }
VISIT("CrossTrainingHouseWindow.super") { enter(player, 7); }
VISIT("CrossTrainingExpBuffWindow") {
  player.open("CrossTrainingHouseWindow");
  player.tap("btn_buy_exp");
}
VISIT("CrossTrainingMessageWindow") {
  player.open("CrossTrainingScreen");
  // Sent in the server's place, since otherwise another lord would first have to take the player's
  // seat. The text holds both languages, divided by the bar.
  player.session().send(GC_CROSS_TRAINING_CLICK_NOTICE_TIPS,
                        {.revengeTips = say(player.session(),
                                            "Han Yun has driven you from your seat. Take revenge? | "
                                            "席位被韩云夺走，是否复仇？"),
                         .charID = "1"});
}
VISIT("CrossTrainingReportWindow") {
  player.open("CrossTrainingScreen");
  player.tap("res_battleResult");
}
VISIT("ChaxunWindow") {
  player.open("CrossTrainingScreen");
  player.tap("btn_xundi");
}
VISIT("ChaxunListWindow") {
  player.open("CrossTrainingScreen");
  CG_CROSS_TRAINING_CHARACTER_NAME_LIST(1);
}
VISIT("ChaxunListWindow.nobody") {
  player.open("CrossTrainingScreen");
  // Asks for 5, which yields nobody, while the 1 of the visit above yields names.
  CG_CROSS_TRAINING_CHARACTER_NAME_LIST(5);
}
VISIT("ChaxunResoultWindow") {
  player.open("CrossTrainingScreen");
  CG_CROSS_TRAINING_CHARACTER_SEAT_INFO("3");
}

}  // namespace realm
