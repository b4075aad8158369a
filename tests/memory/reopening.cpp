#include "tests/memory/reopening.h"

#include <chrono>
#include <set>
#include <typeindex>

#include "engine/core/background.h"
#include "engine/core/census.h"
#include "engine/core/errors.h"
#include "engine/net/load.h"
#include "framework/logger/log.h"
#include "game/common/managers/layer_manager.h"
#include "game/common/managers/tip_manager.h"
#include "game/common/managers/window_manager.h"
#include "game/component/missing_view.h"
#include "game/net/message/common.h"
#include "game/net/message/official.h"
#include "game/net/message_manager.h"
#include "tests/memory/heap.h"

namespace game {
namespace {

constexpr int kWarmUp = 2, kRounds = 4;
// Pictures load one after the other. Mostly the player leaves while they do; now and then he sees them all.
constexpr int kLongLookEvery = 20;
constexpr i64 kLook = 400, kLongLook = 5000, kPicture = 50, kRest = 6000, kPatience = 30'000;  // milliseconds
constexpr i32 kEmptyScreen = 99, kSpareNumbers = 32'000;

// Windows that an answer of the server opens, with what it says. Any other opens by its number.
const std::map<i32, void (*)()> kOpenedByAnswer = {
    {WindowType::WINDOW_PALACES_OFFICES_INFO, [] { OfficialCGMessage::CG_SHOW_PALACE(10); }},
    {WindowType::WINDOW_OFFICIAL_SALARY, [] { OfficialCGMessage::CG_OFFICIAL_SALARIES_PANEL(); }}};

std::type_index classOf(const Window& view) { return typeid(view); }

Visit inEdition(const char* language, Visit visit) {
  visit.open = [language, open = visit.open] { GameConfig::language = language, open(); };
  visit.close = [own = GameConfig::language, close = visit.close] { close(), GameConfig::language = own; };
  return visit;
}

DisplayObject* named(std::string_view name, DisplayObject& root) {
  if (root.name() == name) return &root;
  if (auto* container = dynamic_cast<Container*>(&root))
    for (const auto& child : container->children())
      if (DisplayObject* found = named(name, *child)) return found;
  return nullptr;
}

}  // namespace

Reopening::Reopening() {
  ::setenv("LP_NUM_THREADS", "0", 1);  // drawing in software queues no frames then
  realm_.entersAtOnce = true;
  client_.emplace(Settings{.headless = true}, "en_US", realm_.serviceList());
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
  enter();
  // Small talk in the chat and the life of the city would count against whatever is open.
  realm_.server.speaksUnasked = false;
  // A dialog that asks for a guest's account stays open only on a device that has none yet.
  realm_.web.on("/client.quickreg.php",
                [](const practice::WebRequest&) { return "ok:1:77:guest77:secret77"; });
  ScreenManager::registScreen<Screen>(kEmptyScreen);
  screen(kEmptyScreen).open();
  passUntil(screen(kEmptyScreen).isOpen, "the home screen does not close");
  pass(60'000, 1000);
}

Reopening::~Reopening() {
  GameSocket::agentOutput = {};
  Application::switches().fillsPixels = true;
  Clock::useSystem();
}

void Reopening::enter() {
  pass(kLook);
  for (const char* name : {"btn_login_terms", "btn_login_enter"}) {
    DisplayObject* button = named(name, Application::stage());
    if (!button) throw std::runtime_error(Text("the login screen has no ") + name);
    const Rect place = Application::toDevice(button->bounds(button->stage()));
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Application::touch(1, phase, {place.x + place.width / 2, place.y + place.height / 2});
      pass(kFrame);
    }
  }
  passUntil(screen(ScreenType::GAMEWORLD_SCREEN).isOpen, "the player does not get into the game");
}

Visit Reopening::window(i32 windowID) {
  auto byAnswer = kOpenedByAnswer.find(windowID);
  Visit visit{"window " + std::to_string(windowID), [=] { WindowManager::showWindow(windowID); },
              WindowManager::hideAllWindow, [=] { return WindowManager::isOpen(windowID); }};
  if (byAnswer != kOpenedByAnswer.end()) visit.open = byAnswer->second;
  return visit;
}

Visit Reopening::screen(i32 screenID) {
  return {"screen " + std::to_string(screenID), [=] { ScreenManager::setCurrentScreen(screenID); },
          [] { WindowManager::hideAllWindow(), ScreenManager::setCurrentScreen(kEmptyScreen); },
          [=] { return ScreenManager::isOpen(screenID); }};
}

List<Visit> Reopening::everyView(int share, int shares) {
  std::map<std::type_index, std::string_view> names;
  for (std::string_view name : viewClassNames()) names[classOf(*ViewClassEntry::create(name))] = name;

  List<Visit> visits;
  std::set<std::type_index> reached;
  const auto add = [&](const Window& view, Visit visit) {
    auto name = names.find(classOf(view));
    if (name == names.end()) return;  // a group, or what stands in for a class that is not there yet
    reached.insert(name->first);
    if (name->second == "LoadingScreen") return;  // its one opening starts the client
    visit.name += ", " + Text(name->second);
    if (name->second.find("TW") != Text::npos) visit = inEdition("zh_TW", std::move(visit));
    visits.push_back(std::move(visit));
  };
  for (const auto& [id, record] : WindowManager::windowNavigator()->map())
    add(*WindowManager::getWindow(id), window(id));
  for (i32 id = 0; id < kEmptyScreen; ++id)
    if (ScreenManager::hasScene(id)) add(*ScreenManager::getScene(id), screen(id));

  // The classes of other editions have no number in this one.
  i32 spare = kSpareNumbers;
  for (const auto& [type, name] : names) {
    if (reached.contains(type)) continue;
    const Ref<Window> view = ViewClassEntry::create(name);
    const bool isScreen = dynamic_cast<Screen*>(view.get());
    if (isScreen)
      ScreenManager::registScreen(++spare, [view] { return view; });
    else
      WindowManager::registWindow(++spare, [view] { return view; });
    add(*view, isScreen ? screen(spare) : window(spare));
  }

  visits.push_back(
      {"alert", [] { TipManager::alert(-1, "Really?"); }, TipManager::onStageModalTouch,
       [] { return LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW)->numChildren() > 0; }});
  auto bubbles = std::make_shared<int>();
  visits.push_back({"bubble",
                    [=] { ++*bubbles, TipManager::bubble("Done.", nullptr, {}, [=] { --*bubbles; }); }, [] {},
                    [=] { return *bubbles > 0; }});
  List<Visit> own;
  for (int i = share; i < std::ssize(visits); i += shares) own.push_back(visits[static_cast<std::size_t>(i)]);
  return own;
}

Holdings Reopening::leftBy(const Visit& visit, int openings) {
  const auto after = [&](int times) {
    for (int i = 0; i < times; ++i) openAndClose(visit, i % kLongLookEvery == 0);
    pass(kRest, 1000);
    Log::initialize(&Application::nativeStage(), false, {});  // forgets its last lines
    for (int i = 0; i < 2; ++i) Application::screenshot();  // the graphics driver holds on to its last frames
    return Holdings{.objects = Heap::objects(),
                    .bytes = Heap::objectBytes(),
                    .libraryBytes = Heap::libraryBytes(),
                    .listeners = Census::registrations() - Census::timers(),
                    .timers = Census::timers(),
                    .textures = Census::textures()};
  };
  int done = std::max(kWarmUp, openings / 10);
  Holdings before = after(done), least;
  for (int round = 0; round < kRounds; ++round) {
    const Holdings now = after(openings);
    bool grows = false;
    for (const Figure& figure : FIGURES) {
      const i64 more = now.*figure.field - before.*figure.field;
      least.*figure.field = round == 0 ? more : std::min(least.*figure.field, more);
      grows |= least.*figure.field > figure.noise;
    }
    if (!grows) break;
    before = now;
    openings = done += openings;  // twice as many in all: a list that grows has to move once more
  }
  return least;
}

void Reopening::openAndClose(const Visit& visit, bool isLongLook) {
  visit.open();
  passUntil(visit.isOpen, visit.name + " does not open");
  isLongLook ? pass(kLongLook, kPicture) : pass(kLook);
  visit.close();
  passUntil([&] { return !visit.isOpen(); }, visit.name + " does not close");
  pass(kFrame);
  if (!error_.empty()) throw std::runtime_error(visit.name + " throws " + std::exchange(error_, {}));
}

void Reopening::pass(i64 ms, i64 step) {
  for (settle(); ms > 0; ms -= step) Clock::advance(step), settle();
}

void Reopening::passUntil(const std::function<bool()>& holds, const Text& failure) {
  settle();
  for (i64 waited = 0; !holds(); waited += kFrame) {
    if (waited > kPatience) throw std::runtime_error(failure);
    pass(kFrame);
  }
}

// Time stands still until nothing is on its way. The realm answers in order, so a ping that has come back has
// all earlier answers before it.
void Reopening::settle() {
  const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(kPatience);
  const MessageManager& connection = MessageManager::instance();
  for (Application::turn();; Application::turn(1)) {
    if (connection.isReady() && std::exchange(hasAsked_, false))
      CommonCGMessage::CG_PING(static_cast<i32>(Clock::millis()));
    const bool isConnecting = TCPService::isConnecting() || (connection.connected() && !connection.isReady());
    if (!isConnecting && pings_ == 0 && !isLoading() && !isBusyInBackground()) return;
    if (std::chrono::steady_clock::now() > end) throw std::runtime_error("the client never comes to rest");
  }
}

}  // namespace game
