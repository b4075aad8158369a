/*
 * Reaches the star windows in three ways: by tapping through the image window, by a preview
 * request for Zhao Yun, and by sending a finished list of three results to the session.
 */
#include "game/net/message/herostar.h"
#include "practice/server/heroes.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("HeroStarPanel") {
  player.open("HeroStarImageWindow");
  player.tap("star101");
}
VISIT("OneKeyActiveStarsDialog") { HerostarCGMessage::CG_STAR_ONE_KEY_PREVIEW(Roster::ZHAO_YUN, 103); }
VISIT("OneKeyZhanxing") {
  player.session().send(HerostarGCMessage::GC_HEROSTAR_GUESS_RESULT_LIST,
                        {{{1, "Yaoguang", 20}, {4, "Tianquan", 80}, {7, "Tianshu", 140}}, 0, 3, 240});
}

}  // namespace practice
