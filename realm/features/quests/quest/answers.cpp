/*
 * Builds the notices, adverts and offer pages and sends them on request or when the player enters.
 * Both kinds of pop-up and the greeting take their texts from notices, so a change there reaches
 * all three. The greeting depends on a flag in the role's features, whereas requests are answered
 * whenever they come.
 */
#include "game/net/message/common.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// Notices and adverts that a player receives when entering the game.

namespace realm {
namespace {

// The highlighted sentence depends on whether the realm keeps its lords. Its font tags stand
// outside say, so they are the same in both languages.
List<GameNoticeData> notices(const Session& player, const Realm& realm) {
  const Text welcome = say(player, "Welcome to Peach Garden | 欢迎来到桃园结义");
  const char* const fate =
      realm.keepsLords ? "Your lands will wait for you whenever you leave. | 您离开时，封地会静候您归来。"
                       : "Nothing that you do here outlasts the day on which the realm closes. | "
                         "演练场关闭后，一切都不会保留。";
  return {
      {.briefTitle = welcome,
       .title = welcome,
       .content =
           say(player,
               "My lord,\n\nThis realm is small, and it is yours to try everything in. Build, march and lose "
               "without a care. | 主公：\n\n此地虽小，万事皆可一试。尽管建造、出征，莫问胜负。") +
           "\n\n<font color='#ffc128'>" + say(player, fate) + "</font>\n\n" +
           say(player, "The heralds | 传令官"),
       .orderNum = 1},
      {.briefTitle = say(player, "Siege season | 攻城季"),
       .title = say(player, "The season of sieges begins | 攻城季开启"),
       .startTime = say(player, "1 March | 3月1日"),
       .endTime = say(player, "31 March | 3月31日"),
       .content = say(
           player,
           "Until the end of the month each city taken yields <font color='#9de888'>twice the silver</font>. "
           "Kingdom commanders announce their targets in the kingdom chat. | "
           "月底之前，每攻下一城可得<font color='#9de888'>双倍银币</font>。各国统帅将在国家频道公布目标。"),
       .orderNum = 2},
      {.briefTitle = say(player, "Fair play | 公平游戏"),
       .title = say(player, "On fair play | 关于公平游戏"),
       .content =
           say(player,
               "One lord, one army. Whoever lets machines do the fighting will find the gates closed. | "
               "一位主公，一支大军。使用外挂者将被封禁。"),
       .orderNum = 3}};
}

// The adverts' texts are part of the pictures, so each language has its own.
List<i32> adverts(const Session& player) {
  return player.account->language.starts_with("zh") ? List<i32>{11, 12} : List<i32>{1, 2};
}

// Returns the pages of the offers card in the city. New players see only gifts.
List<i32> offers(Session& player) {
  // CHINESE is the distance between the two editions of a page: the gifts are page 10003, or 10013
  // in Chinese.
  constexpr i32 FIRST_PURCHASES = 10, GIFTS = 10003, CHINESE = 10;
  const i32 edition = player.account->language.starts_with("zh") ? CHINESE : 0;
  // Both conditions must hold. A newcomer who has reached level 10 sees all three pages, and so
  // does a lord below that level who is no longer a newcomer.
  if (isNewcomer(player) && player.number(RoleProperties::ROLEBASE_LEVEL) < FIRST_PURCHASES)
    return {GIFTS + edition};
  return {10001 + edition, GIFTS + edition, 10004 + edition};
}

}  // namespace

// The handlers hold realm and web by reference, so both must live for as long as the handlers can
// be called.
ANSWERS {
  using namespace CommonGCMessage;
  server.on(CommonCGMessage::CG_POP_MESSAGE, [&realm](Session& player) {
    player.send(GC_POP_MESSAGE, {.notices = notices(player, realm), .isPop = 1});
  });
  server.on(CommonCGMessage::CG_POP_MESSAGE_NEW, [&realm](Session& player) {
    player.send(GC_POP_MESSAGE_NEW, {.notices = notices(player, realm), .isPop = 1});
  });
  server.on(CommonCGMessage::CG_AD_MESSAGE_NEW,
            [](Session& player) { player.send(GC_AD_MESSAGE_NEW, {.adverts = offers(player)}); });
  // Shows the notices on the player's first day. The account "veteran" receives all kinds of notices, the
  // account "practice" none.
  server.entered.add(&server, [&realm, &web](Session& player) {
    // This is a reference into the role, so setting it below is what stops the greeting at the
    // next entrance. The practice account returns before that and never gets the flag here.
    Value& greeted = player.role().features["greeted"];
    if (player.account->name == "practice" || greeted.toBool()) return;
    greeted = true;
    player.send(GC_POP_MESSAGE, {.notices = notices(player, realm), .isPop = 1});
    // The flag tested above covers the rest too, so even this account gets the alert and the
    // adverts only along with its first greeting.
    if (player.account->name != "veteran") return;
    player.send(GC_ALERT_BOX, {.alertType = 4,
                               .message = say(player,
                                              "The lords of Peach Garden meet in the forum. Will you "
                                              "join them? | 桃园结义的主公们正在论坛相聚，要去看看吗？"),
                               .buttonLabel = say(player, "Join them | 前往"),
                               .url = web.url() + "forum.html"});
    player.send(GC_AD_MESSAGE, {.adverts = adverts(player)});
  });
}

}  // namespace realm
