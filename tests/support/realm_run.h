#pragma once
#include "engine/controls/button.h"
#include "engine/core/random.h"
#include "engine/text/text_renderer.h"
#include "game/component/g_alert.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/net/message_name.h"
#include "realm/server/realm.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/client_run.h"
#include "tests/support/traffic.h"

namespace game {

// Thrown when the awaited state does not occur, or the control to tap does not exist. All other exceptions
// are faults of the client.
struct InVain : std::runtime_error {
  using runtime_error::runtime_error;
};

// A player who is logged in to the practice realm and sees his home city. The client and the realm run in the
// same process with a manual clock, so that a test can send messages from the realm and can check that
// something does not happen. All errors are thrown as exceptions.
class RealmRun : public Owner {
 public:
  static constexpr i64 FRAME = 200;  // milliseconds

  explicit RealmRun(ClientOptions options = {}) {
    realm.entersAtOnce = true;
    options.serviceList = realm.serviceList(options.language);
    client_.emplace(Settings{.headless = true, .platform = options.platform}, options);
    traffic_.emplace();
    pass(1000);
    tap("btn_login_terms");
    login();
  }

  // Logs out and in again.
  void loginAgain() {
    MessageManager::instance().logout();
    const auto isAtLogin = [] {
      TipManager::onStageModalTouch();  // closes remaining messages
      return ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN);
    };
    passUntil(isAtLogin, "the player does not get back to the login");
    pass(1000);
    login();
  }
  void login() {
    // Guests have a button of their own.
    tap(find("btn_login_enter") ? "btn_login_enter" : "btn_login_quick");
    passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); },
              "the player does not get into the game");
  }

  // From now on the realm's answers travel for a while.
  void moveAway(unsigned seed) {
    realm.server.latency = std::make_unique<realm::Latency>(seed);
    realm.server.latency->arrived.add(this, [this] { expectNews(); });
  }
  // One tap of a finger that stays down for so long.
  void press(Point pixel, i64 ms, i64 step = 50) {
    Application::touch(1, TouchPhase::Began, pixel);
    pass(ms, step);
    Application::touch(1, TouchPhase::Ended, pixel);
    pass(0);
  }

  void pass(i64 ms, i64 step = FRAME) {
    traffic_->pass(ms, step);
    if (Application::isExiting()) throw std::runtime_error("the client was told to end");
  }
  void passUntil(const std::function<bool()>& holds, const Text& failure) {
    if (!traffic_->passUntil(holds, FRAME)) throw InVain(failure);
    pass(0);
  }

  // Sends a message from the realm and waits until the client has processed it.
  template <class R>
  void tell(const Reply<R>& reply, const std::type_identity_t<R>& record) {
    session().send(reply, record);
    traffic_->expectNews();
    pass(FRAME);
  }
  void tell(i32 property, i32 value) {
    session().set(property, value);
    traffic_->expectNews();
    pass(FRAME);
  }

  // Three ways to replace the realm's handler for a request: by a counter, by nothing, or by a record of all
  // requests with their values, which asked() returns and clears.
  template <class Request>
  const int& count(const Request& request) {
    int& times = counts_[request.id];
    realm.server.on(request, [&times](realm::Session&) { ++times; });
    return times;
  }
  template <class Request>
  void ignore(const Request& request) {
    realm.server.on(request, [] {});
  }
  template <class... Requests>
  void overhear(const Requests&... each) {
    (overhearOne(each), ...);
  }
  List<Text> asked() { return std::exchange(asked_, {}); }
  // A value as it stands there.
  static Text wordOf(i32 number) { return " " + std::to_string(number); }
  static Text wordOf(Long id) { return " " + std::to_string(id.value); }
  static Text wordOf(const Text& text) { return " " + text; }
  template <class T>
  static Text wordOf(const List<T>& values) {
    Text words;
    for (const T& value : values) words += wordOf(value);
    return words;
  }

  // Opens a window as WindowManager::showWindow() does, and looks at it.
  template <class Window, class... More>
  void open(const Window& window, const More&... more) {
    WindowManager::showWindow(window, more...);
    if constexpr (requires { window.viewID; })
      awaitOpen(window.viewID);
    else
      awaitOpen(window);
  }
  void awaitOpen(i32 window) {
    passUntil([=] { return WindowManager::isOpen(window); }, "the window does not open");
    pass(1000);
  }

  // Returns the topmost visible object with this name or text (including its markup), or null.
  static DisplayObject* find(std::string_view what, DisplayObject& root = Application::stage()) {
    if (!root.visible()) return nullptr;
    if (auto* container = dynamic_cast<Container*>(&root))
      for (int i = container->numChildren(); i-- > 0;)
        if (DisplayObject* found = find(what, *container->childAt(i))) return found;
    auto* text = dynamic_cast<TextRenderer*>(&root);
    return root.name() == what || (text && text->text() == what) ? &root : nullptr;
  }
  static bool sees(std::string_view what) { return find(what) != nullptr; }
  // Returns whether the button with this name or text can be tapped.
  static bool isEnabled(std::string_view what) {
    for (DisplayObject* part = find(what); part; part = part->parent())
      if (auto* button = dynamic_cast<Button*>(part)) return button->isEnabled();
    throw InVain("there is no button " + Text(what));
  }
  // Taps the object and looks at what comes of it.
  void press(std::string_view what) {
    tap(what);
    pass(1000);
  }
  // Taps the object. meanwhile() is called between touch and release.
  void tap(std::string_view what, const std::function<void()>& meanwhile = {}) {
    DisplayObject* object = find(what);
    if (!object) throw InVain("there is no " + Text(what) + " to tap");
    for (const DisplayObject* at = object; at; at = at->parent())
      if (dynamic_cast<const GAlert*>(at) && !at->touchable()) pass(2 * FRAME);  // he reads it first
    const Rect place = Application::toDevice(object->bounds(object->stage()));
    const Point middle{place.x + place.width / 2, place.y + place.height / 2};
    tap(middle, meanwhile);
  }
  void tap(Point pixel, const std::function<void()>& meanwhile = {}) {
    while (!Application::acceptsTap(pixel)) pass(FRAME);  // he looks first
    Application::touch(1, TouchPhase::Began, pixel), pass(FRAME);
    if (meanwhile) meanwhile();
    Application::touch(1, TouchPhase::Ended, pixel), pass(FRAME);
  }

 private:
  struct SameDay {  // sets the same date for every run, before the realm is created
    SameDay() {
      Clock::useManual();
      seedRandom(1);
    }
  } sameDay_;

 public:
  TempFolder home;
  realm::Realm realm;

 protected:
  realm::Session& session() { return *realm.server.sessions().at(0); }
  void expectNews() { traffic_->expectNews(); }
  int requests() const { return traffic_->requests(); }

 private:
  template <class... Fields>
  void overhearOne(const Request<void(Fields...)>& request) {
    realm.server.on(request, [this, id = request.id](realm::Session&, const Fields&... values) {
      asked_.push_back((Text(messageName(id)) + ... + wordOf(values)));
    });
  }
  std::map<i32, int> counts_;
  List<Text> asked_;
  std::optional<ClientRun> client_;
  std::optional<Traffic> traffic_;
};

}  // namespace game
