/*
 * One fixed list of notices serves both the requests for pop messages and the greeting sent on
 * entering. The greeting is remembered by a flag in the role's features, so it comes once for a
 * role, and it sends unasked what the client could also request.
 */
#include "game/net/message/common.h"
#include "practice/server/realm.h"

// What a lord is told when he comes.

namespace practice {
namespace {

// Shared by three senders below, so a change here shows in both pop message answers and in the
// greeting.
const List<GameNoticeData> NOTICES = {
    {"Welcome to Peach Garden", "Welcome to Peach Garden", "", "",
     "My lord,\n\nthis realm is small, and it is yours to try everything in. Build, march, lose and begin "
     "again: "
     "<font color='#ffc128'>nothing here is ever lost for good</font>.\n\nThe heralds",
     0, 0, 1, ""},
    {"Siege season", "The season of sieges begins", "1 March", "31 March",
     "Until the end of the month each city taken yields <font color='#9de888'>twice the silver</font>. "
     "Country "
     "commanders announce their targets in the country chat.",
     0, 0, 2, ""},
    {"Fair play", "On fair play", "", "",
     "One lord, one army. Who lets machines fight for him will find his gates closed.", 0, 0, 3, ""}};

}  // namespace

ANSWERS {
  using namespace CommonGCMessage;
  server.on(CommonCGMessage::CG_POP_MESSAGE,
            [](Session& player) { player.send(GC_POP_MESSAGE, {.notices = NOTICES, .isPop = 1}); });
  server.on(CommonCGMessage::CG_POP_MESSAGE_NEW,
            [](Session& player) { player.send(GC_POP_MESSAGE_NEW, {.notices = NOTICES, .isPop = 1}); });
  server.on(CommonCGMessage::CG_AD_MESSAGE_NEW, [](Session& player) {
    player.send(GC_AD_MESSAGE_NEW, {.adverts = {1, 2}});
  });
  // The account that stands in the README plays in peace; all others are greeted on their first day.
  server.entered.add(&server, [&web](Session& player) {
    // The flag belongs to the role and not to the account, so a second role of the same account is
    // greeted too. It is a reference, and the assignment below is what makes the greeting happen
    // once.
    Value& greeted = player.role().features["greeted"];
    if (player.account->name == "practice" || greeted.toBool()) return;
    greeted = true;
    // The page name is joined straight to the address, so web.url() has to end with a slash.
    player.send(GC_ALERT_BOX, {.alertType = 4,
                               .message = "The lords of Peach Garden meet in the forum. Will you join them?",
                               .buttonLabel = "Join them",
                               .url = web.url() + "forum.html"});
    player.send(GC_POP_MESSAGE, {.notices = NOTICES, .isPop = 1});
    player.send(GC_AD_MESSAGE, {.adverts = {1, 2}});
  });
}

}  // namespace practice
