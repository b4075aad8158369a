/*
 * Lists the guides for the client and serves each of them as a small web page. Both sides read
 * GUIDES, so a new entry appears in the list and on the web together.
 */
#include "game/net/message/strategy.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

struct Guide {
  // The page name is also the id, the url and part of the web path, so it must be unique. Title
  // and text hold both languages.
  const char *page = nullptr, *title = nullptr, *text = nullptr;
};
constexpr Guide GUIDES[] = {
    {"start", "The first day | 新手入门",
     "Follow the quest at the left edge of your city: its button leads to where it is done. | "
     "跟随主城左侧的任务，点击前往即可到达。"},
    {"city", "A thriving city | 城池发展",
     "Farms feed your army, and homes pay for it. Upgrade them first. | "
     "农田供给粮草，民居提供银币，应优先升级。"},
    {"heroes", "Heroes | 武将培养",
     "A few well-armed heroes are worth more than many bare ones. | 兵贵精而不贵多，集中培养主力武将。"},
    {"war", "War between kingdoms | 国战指南",
     "March with your kingdom: cities fall to many armies at once. | 与国人同进退，众军合力方能破城。"}};

}  // namespace

ANSWERS {
  server.on(StrategyCGMessage::CG_STRATEGY_LIST, [](Session& player) {
    List<StrategyInfoData> guides;
    for (const Guide& guide : GUIDES)
      guides.push_back({.id = guide.page, .type = 1, .title = say(player, guide.title), .url = guide.page});
    player.send(StrategyGCMessage::GC_STRATEGY_LIST, {.strategies = guides});
  });
  for (const Text language : {"en_US", "zh_CN", "zh_TW"})
    for (const Guide& guide : GUIDES)
      web.on("/guide/" + language + "/" + guide.page + ".html", [=](const WebRequest&) {
        // The handler outlives the loops, so it captures copies of language and guide. Four guides
        // in three languages make twelve pages, each with its own handler.
        return "<!doctype html><meta charset='utf-8'><h1>" + inLanguage(language, guide.title) + "</h1><p>" +
               inLanguage(language, guide.text);
      });
}

}  // namespace realm
