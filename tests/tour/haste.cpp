#include "tests/tour/haste.h"

#include "engine/core/deed.h"
#include "framework/net/socket/sent_messages.h"
#include "game/component/late_answer.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/net/message/battle.h"
#include "game/net/message/cardhero.h"
#include "game/net/message/common.h"
#include "game/net/message/crossrank.h"
#include "game/net/message/hero.h"
#include "game/net/message/world.h"
#include "game/net/message_name.h"

namespace game {
namespace {

constexpr std::size_t MOST_KEPT = 200;  // requests

// A battle brings its line-up a moment after its announcement.
constexpr i32 LINE_UPS[] = {WindowType::WINDOW_BATTLE_BEGIN, WindowType::WINDOW_BATTLE_BEGIN_ARENA,
                            WindowType::WINDOW_BATTLE_BEGIN_SUPREME, WindowType::WINDOW_BATTLE_BEGIN_TOWER,
                            WindowType::WINDOW_BATTLE_BEGIN_CROSS_TRAINING};

// Whether this opens something wherever he is: a battle, a new hero, cards that he has drawn, the assistants
// whom he has sent out, or what its view lets in at any time.
bool reachesHim(i32 reply, i32 request) {
  return reply == BattleGCMessage::GC_ENTER_BATTLEFIELD.id ||
         reply == CrossrankGCMessage::GC_CROSS_RANK_BATTLE_INFO_EXT.id ||
         reply == HeroGCMessage::GC_HERO_ADD_POP.id || reply == CardheroGCMessage::GC_CARD_HERO_GET.id ||
         reply == CardheroGCMessage::GC_CARD_HERO_TEN_GET_RESULT.id ||
         request == WorldCGMessage::CG_START_AUTO_HANGUP.id ||
         isNeverLate(Name::lookUp("Reply_" + Text(messageName(reply))));
}

i32 goldOf(const realm::Session& session) {
  return session.number(RoleProperties::ROLEBASE_GOLDOFGIFT) +
         session.number(RoleProperties::ROLEBASE_GOLDOFCHARGE);
}

}  // namespace

HasteWatch::HasteWatch(realm::GameServer& server) {
  server.said.add(this, [this](i32 reply, i32 request) {
    if (reply != CommonGCMessage::GC_PING.id) answers_.push_back({reply, request ? requests_ + 1 : 0});
  });
  server.heard.add(this, &HasteWatch::onRequest);
  Receiver::arriving().add(this, &HasteWatch::onReply);
  NResponder::add(ON_WINDOW_OPEN, this, [this](i32 window) { openedAt_[window] = Clock::millis(); });
  NResponder::add(ON_WINDOW_CLOSE, this, [this](i32 window) { closedIn_[window] = Deed::current(); });
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, [this] { movedIn_ = Deed::current(); });
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] { answers_.clear(); });
}

HasteWatch::Place HasteWatch::place() {
  const auto* windows = WindowManager::windowNavigator();
  return {ScreenManager::currentScreen(), windows ? windows->activeViews() : List<i32>()};
}
// A window that has opened under his finger is not the one in which he has tapped.
HasteWatch::Place HasteWatch::placeOfDeed() const {
  constexpr i64 LONGEST_PRESS = 200;  // milliseconds
  Place place = HasteWatch::place();
  std::erase_if(place.windows, [this](i32 window) {
    const auto opened = openedAt_.find(window);
    return opened != openedAt_.end() && Clock::millis() - opened->second <= LONGEST_PRESS;
  });
  return place;
}
Text HasteWatch::Place::text() const {
  Text text = "screen " + std::to_string(screen);
  for (const i32 window : windows) text += ", " + std::to_string(window);
  return text;
}

const HasteWatch::Asked* HasteWatch::askedFor(const Answer& answer) const {
  const i64 index = answer.request - (requests_ - std::ssize(asked_)) - 1;
  const bool isKept = answer.request != 0 && index >= 0 && index < std::ssize(asked_);
  return isKept ? &asked_[static_cast<std::size_t>(index)] : nullptr;
}

void HasteWatch::onRequest(realm::Session& session, i32 id, ByteView body) {
  if (id == CommonCGMessage::CG_PING.id) return;
  ++requests_;
  const auto& sent = framework::openRequests();
  const auto own = std::find_if(sent.rbegin(), sent.rend(), [id](const auto& each) { return each.id == id; });
  const bool isForItself = own != sent.rend() && own->reader;
  asked_.push_back({id, Text(body.begin(), body.end()), isForItself, own != sent.rend() ? own->deed : 0,
                    isForItself ? place() : placeOfDeed()});
  if (asked_.size() > MOST_KEPT) asked_.pop_front();
  const i32 gold = session.isInGame() ? goldOf(session) : 0;
  const bool isPaid = gold < std::exchange(gold_, gold);
  const auto isSame = [&](const Answer& answer) {
    const Asked* asked = answer.request < requests_ ? askedFor(answer) : nullptr;
    // One deed may buy several of a kind.
    const bool isOneDeed = asked && asked->deed != 0 && asked->deed == asked_.back().deed;
    return asked && !isOneDeed && asked->id == id && asked->body == asked_.back().body;
  };
  if (isPaid && std::ranges::any_of(answers_, isSame))
    report(Text(messageName(id)) + " was paid for before the first answer was there");
}

// The realm speaks in order, but not all that it says is heard.
void HasteWatch::onReply(i32 id) {
  finishReply();
  if (id == CommonGCMessage::GC_PING.id) return;
  const auto at = std::ranges::find(answers_, id, &Answer::reply);
  if (at == answers_.end()) return;
  inHand_ = *at;
  answers_.erase(answers_.begin(), at + 1);
  before_ = place();
  setTimeout(this, 0, &HasteWatch::finishReply);
}

void HasteWatch::finishReply() {
  const Answer answer = std::exchange(inHand_, {});
  const Asked* asked = askedFor(answer);
  if (!asked || reachesHim(answer.reply, asked->id) || !hasLeft(*asked)) return;
  const Place now = place();
  const auto isNew = [&](i32 window) {
    const bool isLineUp = now.screen == ScreenType::BATTLE_SCREEN && std::ranges::count(LINE_UPS, window) > 0;
    return !isLineUp && std::ranges::count(before_.windows, window) == 0;
  };
  if (now.screen == before_.screen && std::ranges::none_of(now.windows, isNew)) return;
  report(Text(messageName(answer.reply)) + ", the late answer to " + Text(messageName(asked->id)) +
         ", calls back: asked at " + asked->place.text() + ", left for " + before_.text() + ", now " +
         now.text());
}

// What he has asked for since then may open anything.
bool HasteWatch::hasLeft(const Asked& asked) const {
  const i32 window = asked.place.windows.empty() ? -1 : asked.place.windows.back();
  const bool isThere =
      window == -1 ? before_.screen == asked.place.screen : std::ranges::count(before_.windows, window) > 0;
  const auto closed = closedIn_.find(window);
  const u32 leftIn = window == -1 ? movedIn_ : closed == closedIn_.end() ? 0 : closed->second;
  return !isThere && leftIn > asked.deed && std::ranges::none_of(asked_, [&](const Asked& other) {
    return !other.isForItself && other.deed >= leftIn;
  });
}

void HasteWatch::report(const Text& what) {
  if (fault_.empty()) fault_ = what;
}

}  // namespace game
