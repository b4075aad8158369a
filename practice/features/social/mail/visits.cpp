/*
 * Both visits open the same window; the second goes on to tap its write button.
 */
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("MailWindowPlayer") { player.open(); }
VISIT("MailWindowPlayer.writing") {
  player.open();
  player.tap("MailWindow.write");
}

}  // namespace practice
