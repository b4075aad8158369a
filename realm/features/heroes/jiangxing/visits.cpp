/*
 * Scripted visits bring up the star windows: one opens the map and taps a star, one asks for the
 * preview of lighting several stars, and one sends a prepared divination result.
 */
#include "game/net/message/herostar.h"
#include "realm/server/heroes.h"
#include "realm/server/visit.h"
#include "realm/server/words.h"

namespace realm {

VISIT("HeroStarPanel") {
  player.open("HeroStarImageWindow");
  player.tap("star101");
}
VISIT("OneKeyActiveStarsDialog") { HerostarCGMessage::CG_STAR_ONE_KEY_PREVIEW(Roster::ZHAO_YUN, 103); }
VISIT("OneKeyZhanxing") {
  Session& lord = player.session();
  // The numbers agree with what guessAll would send: 20 luck per star number, three results, and
  // 20 + 80 + 140 = 240 in total.
  lord.send(HerostarGCMessage::GC_HEROSTAR_GUESS_RESULT_LIST, {{{1, say(lord, "Yaoguang | 摇光"), 20},
                                                                {4, say(lord, "Tianquan | 天权"), 80},
                                                                {7, say(lord, "Tianshu | 天枢"), 140}},
                                                               0,
                                                               3,
                                                               240});
}

}  // namespace realm
