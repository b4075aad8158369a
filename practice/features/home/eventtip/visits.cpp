/*
 * Gives the notice and advert windows something to show. Two visits send the message first, call
 * wait(0) and then open the window; the other two hand the content straight to WindowManager.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/home/eventtip/openings.h"
#include "game/net/message/common.h"
#include "practice/server/realm.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

// Shared by the event tip and the service notes, so both show the same notice.
static List<GameNoticeData> notices() {
  return {{.briefTitle = "Maintenance",
           .title = "The gates close at midnight",
           .content = "Peach Garden rests for an hour. Armies on the march wait where they are."}};
}

VISIT("EventTip2Window") {
  player.session().send(CommonGCMessage::GC_POP_MESSAGE, {.notices = notices()});
  player.wait(0);
  player.open();
}

VISIT("ServiceNoteWindow") { WindowManager::showWindow(SERVICE_NOTES, notices()); }

VISIT("AdvertTipWindow") {
  player.session().send(CommonGCMessage::GC_AD_MESSAGE, {.adverts = {1}});
  player.wait(0);
  player.open();
}

VISIT("AdvertTip2Window") {
  WindowManager::showWindow(CAROUSEL_AD, {.infoUrl = "10001", .windowID = WindowType::WINDOW_GUEST_RETURN});
}

}  // namespace practice
