/*
 * Tests the tour itself by running it on two small views defined here: a sound dialog and a screen
 * that ignores a new stage size. Most tests store a function in Plot::plant that adds objects to
 * the dialog, run the tour, and compare the reported faults with what was planted. The clients are
 * forked from the test process and so inherit this function.
 */
#include "tests/tour/tour.h"

#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/tabs.h"
#include "game/net/message/common.h"

namespace game {
namespace {

using testing::HasSubstr;

const Text LONG = "A line that is much longer than the room that it was given";
constexpr Request<void()> UNKNOWN_REQUEST{31'000};

// A correct dialog to which the tests add faults.
struct Plot final : Window {
  // Must be set before the dialog opens: initialize() calls it unchecked, and an empty
  // std::function throws std::bad_function_call.
  static inline std::function<void(Plot&)> plant;
  GButton* way = nullptr;
  void initialize() override {
    addImage({0, 0, 600, 400}, "windowBox", {.grid = Rect{10, 10, 40, 40}});
    addLabel({40, 30}, "common.confirm");
    way = leadsOut(addButton({220, 320}, "common.cancel", CLOSES));
    // Comes last, because some planted code needs the way out to exist.
    plant(*this);
  }
};
const ViewClass<Plot> plot;

struct StiffScreen final : Screen {
  void initialize() override {
    // Takes the stage's size once. Nothing here adapts the quad afterwards, so it no longer fits
    // when the stage grows.
    add<Quad>(StageManager::width(), StageManager::height());
    leadsOut(addButton({600, 300}, "common.cancel",
                       [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }));
  }
};
const ViewClass<StiffScreen> stiffScreen;

List<Text> faultsOf(const Text& view, const TourOptions& options = {}) {
  List<Text> faults;
  for (const Fault& fault : tour(visitsNamed({view}), options)) faults.push_back(fault.what);
  return faults;
}

TEST(Planted, NothingIsFoundInASoundView) {
  Plot::plant = [](Plot& view) {
    view.addText({40, 80, 200, 60}, LONG + LONG);
    auto* count = view.addLabel({300, 80}, Text("1"));
    // The tap has to change something that can be seen or send a request, or the button would
    // count as idle.
    view.addButton({300, 200}, Text("More"), [count] { count->setText(count->text() + "1"); });
  };
  EXPECT_THAT(faultsOf("Plot"), testing::IsEmpty());
}

TEST(Planted, EachFaultOfAWindowIsFound) {
  Plot::plant = [](Plot& view) {
    view.addImage({}, "never_drawn");
    view.addIcon({0, 0, 10, 10}, ResourcePath::getBackgrounds("never_painted"));
    view.addLabel({}, Words::key(std::string_view("never.written")));
    view.addLabel({500, 70}, LONG);
    auto* box = view.addGroup({40, 100});
    box->setClip(Rect{0, 0, 100, 40});
    box->addLabel({}, Text("Half of this is hidden"));
    view.addLabel({44, 34}, Text("On top"));
    view.addLabel({300, 100, 40}, Text("Unbreakable"));
    view.addButton({40, 160}, Text("Below"), [] { CommonCGMessage::CG_GET_HELP_INFO(1000); });
    // Starts 120 pixels to the right of the button before it and overlaps it, and also sends the
    // request that gets no answer.
    view.addButton({160, 160}, Text("A"), [] { UNKNOWN_REQUEST(); });
    view.addButton({380, 160}, Text("Idle"), [] {});
    auto* locked = view.addButton({380, 320}, Text("Locked"));
    locked->addEventListener(TRIGGERED, &view, [locked] {
      locked->setEnabled(false);
      CommonCGMessage::CG_GET_HELP_INFO(1000);
    });
    // Must not be taken for an effect of the button without an action.
    auto* clock = view.addLabel({40, 240});
    setInterval(&view, 1000, [clock] { clock->setText(std::to_string(Clock::millis())); });
    auto* tabs = view.addTabs({200, 220}, {"common.confirm", "common.cancel"});
    // Lies on the second page, so the missing value is found only if the tour opens the tabs.
    tabs->setPage(1, view.addGroup({40, 280}))->addLabel({}, Text("Level {0}"));
    // Takes away the dialog's own way out, for the last of the expected faults.
    view.way->setEnabled(false);
  };
  const auto says = [](const char* subject, const char* fault) {
    return testing::AllOf(HasSubstr(subject), HasSubstr(fault));
  };
  // A superset is enough, because the planted objects may cause further faults.
  EXPECT_THAT(faultsOf("Plot"),
              testing::IsSupersetOf(
                  {says("picture never_drawn", "missing"), says("never_painted", "missing"),
                   says("text never.written", "missing"), says("A line that", "leaves its frame"),
                   says("Half of this", "is cut"), says("On top", "covers the text"),
                   says("Unbreakable", "breaks a word"), says("button \"A\"", "covers the button \"Below\""),
                   says("realm", "no answer"), says("Idle", "does nothing"), says("Locked", "stays locked"),
                   says("Level {0}", "lacks a value"), says("it", "cannot be left")}));
}

TEST(Planted, AScreenThatIgnoresAResizeIsFound) {
  // Exactly one entry is expected even if the fault shows at several sizes, since the tour merges
  // equal descriptions for a view.
  EXPECT_THAT(faultsOf("StiffScreen"), testing::ElementsAre(HasSubstr("does not fill the stage")));
}

TEST(Planted, NonsenseThatLocksAViewIsFound) {
  Plot::plant = [](Plot& view) {
    // The dialog locks itself when this message arrives. With noise = 1 the tour plays just the
    // random messages of seed 1.
    NResponder::add(CommonGCMessage::GC_GET_HELP_INFO, &view, [&view] { view.way->setEnabled(false); });
  };
  EXPECT_THAT(faultsOf("Plot", {.noise = 1}),
              testing::ElementsAre(HasSubstr("cannot be left after the noise")));
}

TEST(Planted, ACrashIsNamedWithItsTap) {
  // abort() kills only the client's process, so the test goes on and can examine the result.
  Plot::plant = [](Plot& view) { view.addButton({40, 160}, Text("Fatal"), [] { std::abort(); }); };
  // Calls tour() directly, because faultsOf() drops the steps.
  const List<Fault> faults = tour(visitsNamed({"Plot"}));
  ASSERT_EQ(faults.size(), 1u);
  EXPECT_THAT(faults[0].what, HasSubstr("crashes"));
  EXPECT_THAT(faults[0].when[0], HasSubstr("Fatal"));
}

}  // namespace
}  // namespace game
