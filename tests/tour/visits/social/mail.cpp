/*
 * Visits the mail window as it opens and again after tapping its write button.
 */
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("MailWindowPlayer") { player.open(); }
VISIT("MailWindowPlayer.writing") {
  player.open();
  player.tap("MailWindow.write");
}

}  // namespace realm
