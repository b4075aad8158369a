#include "practice/server/visit.h"

namespace practice {

VISIT("EmbedWebPage") {
  player.tolerates("stage");  // it keeps the size that the stage had when it was made
  player.tolerates("is cut off");
  player.open();
}

}  // namespace practice
