/*
 * Opens the task window; the personal variant waits before it taps the tab.
 */
#include "practice/server/visit.h"

namespace practice {

VISIT("CsExpeditionTaskWindow") { player.open(); }
VISIT("CsExpeditionTaskWindow.personal") {
  player.open();
  player.wait(400);
  player.tap("Kf.personalTasks");
}

}  // namespace practice
