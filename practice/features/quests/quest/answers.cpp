#include "game/net/message/quest.h"

#include "game/net/message/common.h"
#include "practice/server/realm.h"

// What a lord has to do, and what he is told when he comes.

namespace practice {
namespace {

List<QuestInfoData> questsOf(const Role& role) {
  List<QuestInfoData> quests = {
      {1,
       "The First Harvest",
       "Bring in what your farms have grown.",
       {{7, 20'000, ""}, {20, 500, ""}},
       {},
       0,
       0,
       {},
       ""},
      {2, "A Captain for the Gate", "Recruit a general in the tavern.", {{3, 50'000, ""}}, {}, 0, 0, {}, ""},
      {3, "Beyond the Walls", "Take a city on the world map.", {{1, 50, ""}}, {}, 0, 0, {}, ""}};
  std::erase_if(quests, [done = role.features.find("quests"), &role](const QuestInfoData& quest) {
    return done != role.features.end() && done->second.has(std::to_string(quest.questID));
  });
  return quests;
}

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
  server.on(QuestCGMessage::CG_REQUEST_QUEST_LIST, [](Session& player, i16 type) {
    player.send(QuestGCMessage::GC_QUEST_LIST,
                {.questType = type, .quests = type == 1 ? questsOf(player.role()) : List<QuestInfoData>()});
  });
  server.on(QuestCGMessage::CG_RECEIVE_QUEST_BONUS, [](Session& player, i32 quest) {
    player.role().features["quests"].set(std::to_string(quest), true);
    player.send(QuestGCMessage::GC_QUEST_BONUS_RECEIVE_SUCCESS, {});
    player.send(QuestGCMessage::GC_QUEST_LIST, {.questType = 1, .quests = questsOf(player.role())});
  });

  server.on(CommonCGMessage::CG_POP_MESSAGE,
            [](Session& player) { player.send(GC_POP_MESSAGE, {.notices = NOTICES, .isPop = 1}); });
  server.on(CommonCGMessage::CG_POP_MESSAGE_NEW,
            [](Session& player) { player.send(GC_POP_MESSAGE_NEW, {.notices = NOTICES, .isPop = 1}); });
  server.on(CommonCGMessage::CG_AD_MESSAGE_NEW, [](Session& player) {
    player.send(GC_AD_MESSAGE_NEW, {.adverts = {1, 2}});
  });
  // The account that stands in the README plays in peace; all others are greeted on their first day.
  server.entered.add(&server, [&web](Session& player) {
    Value& greeted = player.role().features["greeted"];
    if (player.account->name == "practice" || greeted.toBool()) return;
    greeted = true;
    player.send(GC_ALERT_BOX, {.alertType = 4,
                               .message = "The lords of Peach Garden meet in the forum. Will you join them?",
                               .buttonLabel = "Join them",
                               .url = web.url() + "forum.html"});
    player.send(GC_POP_MESSAGE, {.notices = NOTICES, .isPop = 1});
    player.send(GC_AD_MESSAGE, {.adverts = {1, 2}});
  });
}

}  // namespace practice
