/*
 * Visits the star views by a tap, by a client request and by a result message sent from the
 * session.
 */
#include "game/net/message/herostar.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("HeroStarPanel") {
  player.open("HeroStarImageWindow");
  player.tap("star101");
}
VISIT("OneKeyActiveStarsDialog") { HerostarCGMessage::CG_STAR_ONE_KEY_PREVIEW(Roster::ZHAO_YUN, 103); }
VISIT("OneKeyZhanxing") {
  Session& lord = player.session();
  // The totals agree with the list: three results for guessTimes 3, and 20 + 80 + 140 = 240 for
  // totalStar.
  lord.send(HerostarGCMessage::GC_HEROSTAR_GUESS_RESULT_LIST,
            {.resultList = {{.id = 1, .name = say(lord, "Yaoguang | 摇光"), .star = 20},
                            {.id = 4, .name = say(lord, "Tianquan | 天权"), .star = 80},
                            {.id = 7, .name = say(lord, "Tianshu | 天枢"), .star = 140}},
             .guessType = 0,
             .guessTimes = 3,
             .totalStar = 240});
}

}  // namespace realm
