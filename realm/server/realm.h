#pragma once
#include "realm/server/game_server.h"
#include "realm/web/web_server.h"

namespace realm {

// The complete server side for a client: a game server and a web server, on free local ports.
//
// Each feature has its handlers in its own folder below realm/features/. They register themselves, so no
// other file refers to them.
//   ANSWERS {
//     server.on(PoliticsCGMessage::CG_ADOPT_EVENT, [](Session& player, i32 id) {
//       player.add(RoleProperties::ROLEBASE_SILVER, 500);  // the client hears of it at once
//       player.send(PoliticsGCMessage::GC_ADOPT_EVENT, {.bonuses = bonusesOf(id)});
//     });
//     server.entered.add(&server, [](Session& player) { ... });  // what a role hears when it enters the game
//     server.sells(ConsumeType::BLOC_INSPIRE, 20, [](Session& player) { ... });  // what gold buys
//     server.helps[148] = {"What the help box says.", "Its second line."};
//     web.on("/notices.json", [](const WebRequest&) { return "[]"; });
//   }
class Realm : public Object {
 public:
  Realm();
  Text serviceList(const Text& language = "en_US") const { return web.url() + language + "/service.xml"; }

  bool entersAtOnce = false;      // skips the selection of a role
  bool teachesNewcomers = false;  // starts the tutorial for each new role
  bool keepsLords = false;        // roles are stored between starts
  bool hasLostLords = false;      // roles from earlier starts could not be restored
  const Text requestKey;  // signs requests to the account service; the client is started with the same key
  Accounts accounts;
  GameServer server;
  WebServer web;
};

using Answers = void (*)(Realm& realm, GameServer& server, WebServer& web);
bool addAnswers(Answers answers);

#define ANSWERS                                                                                     \
  static void answersOfThisFile(Realm&, GameServer&, WebServer&);                                   \
  [[maybe_unused]] static const bool answersAreKnown = realm::addAnswers(&answersOfThisFile);       \
  static void answersOfThisFile([[maybe_unused]] Realm& realm, [[maybe_unused]] GameServer& server, \
                                [[maybe_unused]] WebServer& web)

}  // namespace realm
