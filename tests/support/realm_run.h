#pragma once
#include <chrono>

#include "engine/core/background.h"
#include "engine/core/errors.h"
#include "engine/net/load.h"
#include "engine/text/text_renderer.h"
#include "game/net/message/common.h"
#include "game/net/message_manager.h"
#include "practice/server/realm.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/client_run.h"

namespace game {

// A player who has entered the practice realm and stands in his home city. Client and realm share the process
// and a clock that is moved by hand, so a test can speak for the realm, and sees what does not happen.
// Whatever goes wrong is thrown, also what a callback of the main loop throws.
class RealmRun : public Owner {
 public:
  static constexpr i64 kFrame = 200, kPatience = 30'000;  // milliseconds

  RealmRun() {
    realm.entersAtOnce = true;
    client_.emplace(Settings{.headless = true}, "en_US", realm.serviceList());
    Clock::useManual(Clock::now());
    Application::switches().fillsPixels = false;
    uncaughtError().add(this, [this](const UncaughtError& error) { error_ = error.message; });
    GameSocket::agentOutput = [this](std::string_view what, i32 id) {
      if (id == CommonCGMessage::CG_PING.id)
        ++pings_;
      else if (id == CommonGCMessage::GC_PING.id)
        --pings_;
      else
        hasAsked_ |= what == "Send";
    };
    pass(1000);
    tap("btn_login_terms"), tap("btn_login_enter");
    passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); },
              "the player does not get into the game");
  }
  ~RealmRun() override {
    GameSocket::agentOutput = {};
    Application::switches().fillsPixels = true;
    Clock::useSystem();
  }

  void pass(i64 ms, i64 step = kFrame) {
    for (settle(); ms > 0; ms -= step) Clock::advance(step), settle();
  }
  void passUntil(const std::function<bool()>& holds, const Text& failure) {
    settle();
    for (i64 waited = 0; !holds(); waited += kFrame) {
      if (waited > kPatience) throw std::runtime_error(failure);
      pass(kFrame);
    }
  }

  // The realm says this, and the client has shown it.
  template <class... Fields>
  void tell(const Reply<void(Fields...)>& reply, const std::type_identity_t<Fields>&... values) {
    session().send(reply, values...);
    hasAsked_ = true, pass(kFrame);
  }
  void tell(i32 property, i32 value) {
    session().set(property, value);
    hasAsked_ = true, pass(kFrame);
  }

  // The topmost that shows and has this name or, markup included, this text; or none.
  static DisplayObject* find(std::string_view what, DisplayObject& root = Application::stage()) {
    if (!root.visible()) return nullptr;
    if (auto* container = dynamic_cast<Container*>(&root))
      for (int i = container->numChildren(); i-- > 0;)
        if (DisplayObject* found = find(what, *container->childAt(i))) return found;
    auto* text = dynamic_cast<TextRenderer*>(&root);
    return root.name() == what || (text && text->text() == what) ? &root : nullptr;
  }
  void tap(std::string_view what) {
    DisplayObject* object = find(what);
    if (!object) throw std::runtime_error("there is no " + Text(what) + " to tap");
    const Rect place = Application::toDevice(object->bounds(object->stage()));
    tap(Point{place.x + place.width / 2, place.y + place.height / 2});
  }
  void tap(Point pixel) {
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
      Application::touch(1, phase, pixel), pass(kFrame);
  }

  TempFolder home;
  practice::Realm realm;

 private:
  practice::Session& session() { return *realm.server.sessions().at(0); }

  // Time stands still until nothing is on its way. The realm answers in order, so a ping that has come back
  // has all earlier answers before it.
  void settle() {
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(kPatience);
    const MessageManager& line = MessageManager::instance();
    for (Application::turn();; Application::turn(1)) {
      if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
      if (Application::isExiting()) throw std::runtime_error("the client was told to end");
      if (line.isReady() && std::exchange(hasAsked_, false))
        CommonCGMessage::CG_PING(static_cast<i32>(Clock::millis()));
      const bool isConnecting = TCPService::isConnecting() || (line.connected() && !line.isReady());
      if (!isConnecting && pings_ == 0 && !isLoading() && !isBusyInBackground()) return;
      if (std::chrono::steady_clock::now() > end) throw std::runtime_error("the client never comes to rest");
    }
  }

  std::optional<ClientRun> client_;
  int pings_ = 0;          // that are on their way
  bool hasAsked_ = false;  // anything, since the last of them
  Text error_;
};

}  // namespace game
