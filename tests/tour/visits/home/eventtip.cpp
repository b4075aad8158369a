/*
 * Visits notices and adverts. Some windows get their content from a message sent before they open,
 * others take it directly as they are shown. The text and the pictures follow the language of the
 * session's account.
 */
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/module/home/eventtip/openings.h"
#include "game/net/message/common.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

// Builds a list of one notice, used both as a message and as window data.
static List<GameNoticeData> notices(const Session& lord) {
  return {{.briefTitle = say(lord, "Maintenance | 停服维护"),
           .title = say(lord, "The gates close at midnight | 午夜停服公告"),
           .content = say(lord,
                          "Peach Garden rests for an hour. Armies on the march wait where they are. | "
                          "桃园结义将停服维护一小时，行军中的部队原地待命。")}};
}

// Tests the prefix alone, so that regional forms such as zh_TW count as Chinese too.
static bool isChinese(Visitor& player) { return player.session().account->language.starts_with("zh"); }

VISIT("EventTip2Window") {
  player.session().send(CommonGCMessage::GC_POP_MESSAGE, {.notices = notices(player.session())});
  // Stands between message and open, since the open passes no notices itself.
  player.wait(0);
  player.open();
}

VISIT("ServiceNoteWindow") { WindowManager::showWindow(SERVICE_NOTES, notices(player.session())); }

VISIT("AdvertTipWindow") {
  // The advert is 11 for Chinese and 1 for other languages.
  player.session().send(CommonGCMessage::GC_AD_MESSAGE, {.adverts = {isChinese(player) ? 11 : 1}});
  player.wait(0);
  player.open();
}

VISIT("AdvertTip2Window") {
  WindowManager::showWindow(CAROUSEL_AD, {.infoUrl = isChinese(player) ? "10011" : "10001",
                                          .closeBtnX = 995,
                                          .closeBtnY = 105,
                                          .windowID = WindowType::WINDOW_GUEST_RETURN});
}

}  // namespace realm
