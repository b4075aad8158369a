/*
 * Reaches the reject window by way of TechWindow, which must be open before its inject button can
 * be tapped.
 */
#include "practice/server/visit.h"

namespace practice {

VISIT("TechRejectWindow") {
  player.open("TechWindow");
  player.tap("TechWindow.btnInject");
}

}  // namespace practice
