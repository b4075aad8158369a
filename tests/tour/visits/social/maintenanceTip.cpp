/*
 * Shows the maintenance window with two notices handed over directly as its argument, so no
 * message has to be sent first. Each text holds an English and a Chinese half divided by a bar. A
 * new text needs both halves, including any font tags, as in the first notice's content.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/social/maintenanceTip/openings.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("MaintenanceTipWindow") {
  const Session& session = player.session();
  WindowManager::showWindow(MAINTENANCE_NOTES,
                            {{.briefTitle = say(session, "Maintenance | 维护"),
                              .title = say(session, "The gates close at midnight | 今夜零时停服维护"),
                              .content = say(session,
                                             "Peach Garden rests for <font color='#ffc128'>one hour</font>. "
                                             "| 桃园结义服维护<font color='#ffc128'>一小时</font>。")},
                             {.briefTitle = say(session, "Compensation | 补偿"),
                              .title = say(session, "Gold for every lord | 全服金币补偿"),
                              .content = say(session, "Check your mail. | 请查收邮件。")}});
}

}  // namespace realm
