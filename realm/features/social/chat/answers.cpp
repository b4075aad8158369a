/*
 * Carries chat lines between the sessions in the game and mixes in lines from simulated lords, the
 * NEIGHBOURS. A message from a client becomes one ChatInfoData, goes to each session that its
 * scope covers, and may then get a delayed reply from a neighbour. Entering the game sends a
 * made-up history and starts two timers that re-arm themselves, one for talk and one for news.
 * Bilingual literals go through say() for the receiving player, while text typed by players is
 * passed on as it is.
 */
#include "game/net/message/chat.h"

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/constant/chat_consts.h"
#include "game/net/message/common.h"
#include "realm/features/lord/majesty/neighbours.h"
#include "realm/features/lord/majesty/worn_title.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// Simulated players. They write in the chat from time to time and answer messages.

namespace realm {
namespace {
using namespace ChatConsts;

constexpr const char* SMALL_TALK[] = {
    "Anyone for Hulao Pass tonight? [wine] | 今晚有人去虎牢关吗？[wine]",
    "Selling nothing, buying nothing, just bored. [sleep] | 不买也不卖，就是闲得慌。[sleep]",
    "Whoever raided my granary: I know where you live. [angry] | 抢我粮仓的那位，我知道你住哪。[angry]",
    "Ten draws in the tavern and not one great hero. [cry] | 酒馆十连，一个名将都没有。[cry]",
    "The joint army needs two more, please. | 集团军还差两位。",
    "Is it worth saving the meteorite iron? | 陨铁值得攒着吗？",
    "Finally! Zhao Yun has joined me. [laugh] | 终于招到赵云了！[laugh]",
    ("My scouts say that Chang'an is open. <font color='#ffc128'>Go, go, go!</font> | "
     "探子来报，长安空虚。<font color='#ffc128'>冲啊！</font>"),
    "Nine races, nine bets, not one win. [cry] | 押了九场赛马，一场没中。[cry]",
    "Does Zhang Fei ever stop shouting? | 张飞就不能小点声吗？",
    "My homes are level 10, and I still sleep in a tent. | 民居都十级了，我还睡帐篷。",
    "Who storms a gate at three in the morning? [angry] | 半夜三更攻什么城？[angry]",
    "Sent my best man for herbs. He came back with a cold. | 派头号大将去采药，结果他染了风寒。",
    "My first city! The drinks are on me. [wine] | 拿下第一座城！今晚我请客。[wine]",
    "Lost to three recruits. Three! [shock] | 输给三个新兵，才三个！[shock]"};
constexpr const char* COUNTRY_TALK[] = {
    "Hold the pass until the evening. | 守住关口到傍晚。",
    "Who has troops to lend? [think] | 谁能借点兵？[think]",
    "Taxes are in. Spend them well. [smile] | 税已入库，省着点花。[smile]",
    "Well held last night, all of you. [wine] | 昨夜守得好，诸位辛苦。[wine]",
    "Refill your troops before you march, please. | 出征前记得先募兵。"};
constexpr const char* NEWS[] = {
    ("Iron Meng has taken <font color='#ffc128'>Luoyang</font> after a siege of three days! | "
     "铁蒙围城三日，攻克<font color='#ffc128'>洛阳</font>！"),
    ("Lady Zhen has forged a weapon of the first rank. The smiths are still talking about it. | "
     "甄夫人铸成一品神兵，匠人们至今津津乐道。"),
    "The horse race begins within the hour. Place your bets! | 赛马即将开始，快来下注！"};
struct Reply {
  const char *word = nullptr, *answer = nullptr;
};
// answer() takes the first row whose word occurs in the message, so the order decides: a message
// with both "hello" and "?" gets the row of "hello".
constexpr Reply REPLIES[] = {
    {"hello | 你好", "Well met, my lord! [smile] | 幸会，主公！[smile]"},
    {"hi | 嗨", "Greetings! New here? | 幸会！新来的？"},
    {"help | 帮", "Follow your quests first; they pay for everything else. | 先跟着任务走，别的自然就有了。"},
    {"? | ？",
     "Hard to say. Ask Old Huang, he has seen it all. [think] | 不好说，问老黄吧，他见多识广。[think]"},
    {"thank | 谢", "Any time. [wine] | 不客气。[wine]"},
    {"", "Ha! Well said. [laugh] | 哈！说得好。[laugh]"}};

// Returns the lines in order, so that a line is repeated only after all others.
template <std::size_t N>
const char* oneOf(const char* const (&lines)[N]) {
  static std::size_t next = 0;
  return lines[next++ % N];
}

// Builds a line spoken by a neighbour. Its wording passes through say() for the player who will
// read it, so the result is meant for that player alone.
ChatInfoData lineOf(const Session& player, const Neighbour& lord, const Text& content, i32 scope) {
  Value more = Value::table({{"countryId", lord.country},
                             {"icon", lord.icon},
                             {"level", lord.level},
                             {"newkingstr", say(player, lord.mark)},
                             {"titlestr", say(player, lord.title)},
                             {"titleIcon", say(player, lord.titleIcon)}});
  return {.content = say(player, content),
          .fromRoleName = say(player, lord.name),
          .fromRoleUUID = Long::of(lord.id),
          .scope = scope,
          .extraInfo = writeJson(more)};
}

// Builds a line spoken by a real player, with the title worn at this moment. The one result is
// sent to every receiver.
ChatInfoData lineOf(Session& player, const Text& content, i32 scope) {
  const RoleInfoData& lord = player.role().info;
  const WornTitle title = wornTitle(player);
  Value more = Value::table({{"countryId", lord.country},
                             {"icon", lord.icon},
                             {"level", lord.level},
                             {"titlestr", title.name},
                             {"titleIcon", title.plaque}});
  return {.content = content,
          .fromRoleName = lord.name,
          .fromRoleUUID = lord.roleUUID,
          .scope = scope,
          .extraInfo = writeJson(more)};
}

void sendLine(Session& player, const ChatInfoData& line) {
  player.send(ChatGCMessage::GC_CHAT_MSG, {.content = line.content,
                                           .fromRoleName = line.fromRoleName,
                                           .fromRoleUUID = line.fromRoleUUID,
                                           .scope = line.scope,
                                           .toRoleName = line.toRoleName,
                                           .toRoleUUID = line.toRoleUUID,
                                           .extraInfo = line.extraInfo});
}

// Lets a neighbour reply. A private message to an id that is not a neighbour's ends here, because
// a real player was meant.
void answer(Session& player, const Text& content, i32 scope, Long whom) {
  const auto* lord = std::ranges::find(NEIGHBOURS, whom.value, &Neighbour::id);
  if (scope == CHAT_SCOPE_PRIVATE && lord == std::end(NEIGHBOURS)) return;
  // In the public scopes a speaker is drawn until one fits, and in the country scope he must share
  // the player's country. NEIGHBOURS therefore needs a lord of each country that a player can
  // have, or the loop would not end.
  while (lord == std::end(NEIGHBOURS) ||
         (scope == CHAT_SCOPE_COUNTRY && lord->country != player.role().info.country))
    lord = &NEIGHBOURS[randomBelow(std::size(NEIGHBOURS))];
  // Only the message is put in lower case, so the words in REPLIES must be written that way. The
  // result is used without a test for the end, so the table has to hold a row that fits any text.
  const auto* reply = std::ranges::find_if(REPLIES, [&, said = lowerCase(content)](const Reply& each) {
    return said.find(say(player, each.word)) != Text::npos;
  });
  ChatInfoData line = lineOf(player, *lord, reply->answer, scope);
  if (scope == CHAT_SCOPE_PRIVATE)
    line.toRoleName = player.role().info.name, line.toRoleUUID = player.role().info.roleUUID;
  // The delay is 1500 to 2999. The line is captured by copy because the local is gone when the
  // timer fires; the session is captured by reference and has to outlive the timer.
  setTimeout(&player, 1500 + randomBelow(1500), [&player, line] { sendLine(player, line); });
}

void chatter(Session& player) {
  const Neighbour& lord = NEIGHBOURS[randomBelow(std::size(NEIGHBOURS))];
  // A neighbour of the player's own country speaks in the country scope about half of the time.
  // Otherwise it is small talk, which goes to the cross scope once in five times, when
  // randomBelow(5) gives 0, and to the world scope in the rest.
  const bool isAmongUs = lord.country == player.role().info.country && randomBelow(2) == 0;
  sendLine(player, isAmongUs ? lineOf(player, lord, oneOf(COUNTRY_TALK), CHAT_SCOPE_COUNTRY)
                             : lineOf(player, lord, oneOf(SMALL_TALK),
                                      randomBelow(5) ? CHAT_SCOPE_WORLD : CHAT_SCOPE_CROSS));
  // Re-arms itself with a new delay of 20,000 to 59,999, so a single call keeps the talk going. A
  // second call for the same session would start a second chain.
  setTimeout(&player, 20'000 + randomBelow(40'000), [&player] { chatter(player); });
}

void announce(Session& player) {
  player.send(CommonGCMessage::GC_SYSTEM_NOTICE, {.message = say(player, oneOf(NEWS))});
  setTimeout(&player, 120'000 + randomBelow(120'000), [&player] { announce(player); });
}

// Sends the whole list, also after each change. The features table maps id to name, so adding an
// id again only replaces its name.
void tellBlacklist(Session& player) {
  constexpr i32 MOST = 50;
  List<BlackListInfoData> players;
  for (const auto& [id, name] : player.role().features["blacklist"].entries())
    players.push_back({id, name.toText()});
  player.send(ChatGCMessage::GC_BLACKLIST, {.most = MOST, .players = players});
}

}  // namespace

ANSWERS {
  using namespace ChatCGMessage;
  // The sender is taken from the session. The sender in the client's message is ignored.
  server.on(CG_CHAT_MSG, [&server](Session& player, i8, const Text& content, const Text& toName, Long to,
                                   const Text&, Long, i32 scope) {
    reportDeed(player, Deed::Chat);
    ChatInfoData line = lineOf(player, content, scope);
    if (scope == CHAT_SCOPE_PRIVATE) {
      line.toRoleName = toName;
      line.toRoleUUID = to;
    }
    for (const Ref<Session>& each : server.sessions()) {
      if (!each->isInGame()) continue;
      const RoleInfoData& who = each->role().info;
      // A private line reaches its receiver and also its sender, who sees his own words that way.
      // An unknown scope reaches nobody.
      const bool isMeant = scope == CHAT_SCOPE_PRIVATE ? who.roleUUID == to || each.get() == &player
                           : scope == CHAT_SCOPE_COUNTRY
                               ? who.country == player.role().info.country
                               : scope == CHAT_SCOPE_WORLD || scope == CHAT_SCOPE_CROSS;
      if (isMeant) sendLine(*each, line);
    }
    answer(player, content, scope, to);
  });
  server.on(CG_REQUEST_CHAT_PLAYER_INFO, [&server](Session& player, const Text& name) {
    // Real players are searched after the simulated lords, so a player in the game wins over a
    // neighbour of the same name. Without a match the default id is sent.
    Long id;
    for (const Neighbour& lord : NEIGHBOURS)
      if (name == say(player, lord.name)) id = Long::of(lord.id);
    for (const Ref<Session>& each : server.sessions())
      if (each->isInGame() && each->role().info.name == name) id = each->role().info.roleUUID;
    player.send(ChatGCMessage::GC_CHAT_PLAYER_INFO_RESULT, {.roleUUID = id, .roleName = name});
  });
  server.on(CG_USER_TIP_OFFS,
            [](Session& player) { tell(player, "The magistrate will look into it. | 已收到您的举报。"); });
  server.on(CG_REQUEST_BLACKLIST, tellBlacklist);
  server.on(CG_BLACKLIST_ADD, [](Session& player, const Text& id, const Text& name) {
    player.role().features["blacklist"].set(id, name);
    tellBlacklist(player);
  });
  server.on(CG_BLACKLIST_REMOVE, [](Session& player, const Text& id) {
    player.role().features["blacklist"].erase(id);
    tellBlacklist(player);
  });

  server.entered.add(&server, [](Session& player) {
    List<ChatInfoData> lately;
    // The modulo starts over when there are fewer than six neighbours. The lines come from the
    // same counter as later small talk, so chatter() goes on after them and does not repeat them
    // at once.
    for (int i = 0; i < 6; ++i)
      lately.push_back(
          lineOf(player, NEIGHBOURS[i % std::size(NEIGHBOURS)], oneOf(SMALL_TALK), CHAT_SCOPE_WORLD));
    lately.push_back(lineOf(player, NEIGHBOURS[1], oneOf(COUNTRY_TALK), CHAT_SCOPE_COUNTRY));
    player.send(ChatGCMessage::GC_CHAT_HISTORY, {.lines = lately});
    setTimeout(&player, 8000, [&player] { chatter(player); });
    setTimeout(&player, 25'000, [&player] { announce(player); });
  });
}

}  // namespace realm
