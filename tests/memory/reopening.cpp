#include "tests/memory/reopening.h"

#include <set>
#include <typeindex>

#include "engine/core/census.h"
#include "framework/logger/log.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/missing_view.h"
#include "game/net/message/official.h"
#include "tests/memory/heap.h"

namespace game {
namespace {

constexpr int kWarmUp = 2, kRounds = 4;
// Pictures load one after the other. Mostly the player leaves while they do; now and then he sees them all.
constexpr int kLongLookEvery = 20;
constexpr i64 kLook = 400, kLongLook = 5000, kPicture = 50, kRest = 6000;  // milliseconds
constexpr i32 kEmptyScreen = 99, kSpareNumbers = 32'000;

// Windows that an answer of the server opens, with what it says. Any other opens by its number.
const std::map<i32, void (*)()> kOpenedByAnswer = {
    {WindowType::WINDOW_PALACES_OFFICES_INFO, [] { OfficialCGMessage::CG_SHOW_PALACE(10); }},
    {WindowType::WINDOW_OFFICIAL_SALARY, [] { OfficialCGMessage::CG_OFFICIAL_SALARIES_PANEL(); }}};

// Drawing in software then keeps no queue of frames, whose memory would come and go.
[[maybe_unused]] const int isInOneThread = ::setenv("LP_NUM_THREADS", "0", 1);

std::type_index classOf(const Window& view) { return typeid(view); }

Visit inEdition(const char* language, Visit visit) {
  visit.open = [language, open = visit.open] { GameConfig::language = language, open(); };
  visit.close = [own = GameConfig::language, close = visit.close] { close(), GameConfig::language = own; };
  return visit;
}

}  // namespace

Reopening::Reopening() {
  // Small talk in the chat and the life of the city would count against whatever is open.
  realm.server.speaksUnasked = false;
  // A dialog that asks for a guest's account stays open only on a device that has none yet.
  realm.web.on("/client.quickreg.php",
               [](const practice::WebRequest&) { return "ok:1:77:guest77:secret77"; });
  ScreenManager::registScreen<Screen>(kEmptyScreen);
  screen(kEmptyScreen).open();
  passUntil(screen(kEmptyScreen).isOpen, "the home screen does not close");
  pass(60'000, 1000);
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
  if (!MessageManager::instance().isReady()) throw std::runtime_error(visit.name + " ends the session");
}

}  // namespace game
