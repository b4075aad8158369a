/*
 * Drives windows through opening, receiving data, waiting, closing and fading, and compares the
 * events they record and their places on the stage with what is expected. Many tests register
 * Diary windows by number through the Windows fixture and steer them with the static
 * WindowManager, while each Diary appends its events to the shared list of calls. The fixture
 * empties that list first and takes its windows out of the manager at the end, because both
 * outlive a single test. A few tests show a window directly or through a navigator of their own.
 */
#include "game/component/dialog_flat.h"
#include "game/component/edge_areas.h"
#include "game/component/managers/window_manager.h"
#include "game/component/window_loader.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

List<Text> calls;
constexpr Opening<i32> NUMBER{1};

// A window that records its events.
class Diary : public Window {
 public:
  explicit Diary(Text name) : name_(std::move(name)) {}

  std::function<void()> prepared;
  bool waits = false;
  // With waits set, the callback is kept instead of called, so a test plays the server's answer by
  // calling prepared itself. The base method is skipped then, so checkInitialize has to run here
  // for the data handler to exist.
  void prepareOpen(std::function<void()> onPrepared) override {
    if (!waits) return Window::prepareOpen(std::move(onPrepared));
    checkInitialize();
    prepared = std::move(onPrepared);
  }

 protected:
  void initialize() override {
    note("initialize");
    add<Quad>(400, 300);
    // An opening without a value can arrive here as 0, as "1 data 0" shows in the test that
    // reopens a closing window.
    takes(NUMBER, [this](i32 number) { note("data " + std::to_string(number)); });
  }
  void onOpen() override { note("open"); }
  void onClose() override { note("close"); }

 private:
  void note(const Text& what) { calls.push_back(name_ + " " + what); }
  Text name_;
};

struct Windows : Desk {
  Windows() : Desk(1280, 720) {
    calls.clear();
    draw({"dialog_closeBtn", "btn_closeHD", "tabHD"}, 60, 40);
  }
  ~Windows() override {
    // Closing comes before unregistering, so no window stays open in the static manager for the
    // next test. Close events recorded here are dropped by the next constructor.
    WindowManager::hideAllWindow();
    for (i32 id : ids_) WindowManager::unRegisterWindow(id);
  }
  // A Diary is named after its number, so window 1 records "1 open"; other types are built without
  // arguments. The factory hands out the same object each time, so the test and the manager share
  // one window.
  template <class W = Diary>
  Ref<W> regist(i32 id, const WindowOptions& options = {}) {
    Ref<W> window;
    if constexpr (std::is_same_v<W, Diary>)
      window = make<W>(std::to_string(id));
    else
      window = make<W>();
    WindowManager::registWindow(
        id, [window] { return Ref<Window>(window); }, options);
    ids_.push_back(id);
    return window;
  }
  // Numbers the destructor unregisters. A test that calls registWindow itself must add its number
  // here.
  List<i32> ids_;
};

TEST_F(Windows, OpenInAFixedOrderAndAreReused) {
  auto window = regist(1);
  WindowManager::showWindow(NUMBER, 5);
  EXPECT_TRUE(sees(window));
  WindowManager::showWindow(NUMBER, 6);  // it is already open, so it only receives the data
  WindowManager::hideWindow(1);
  EXPECT_FALSE(sees(window));
  // The second opening delivers its data before "open" again, but does not initialize again.
  WindowManager::showWindow(NUMBER, 7);
  EXPECT_THAT(calls,
              ElementsAre("1 initialize", "1 data 5", "1 open", "1 data 6", "1 close", "1 data 7", "1 open"));
}

TEST_F(Windows, StandInTheMiddleOfEveryStage) {
  auto window = regist(1);
  WindowManager::showWindow(1);
  EXPECT_EQ(Player::middle(window), (Point{640, 360}));
  resize(1560, 720);
  EXPECT_EQ(Player::middle(window), (Point{780, 360}));
}

TEST_F(Windows, InABrowserAreSmallerUnlessTheyAreTheWholeStage) {
  struct Whole final : Window {
    void onResize() override { coverStage(*this); }
  };
  auto small = regist(1);
  auto whole = regist<Whole>(2);
  WindowManager::windowNavigator()->contentScaleFactor = 0.8;
  WindowManager::showWindow(1);
  // OnTop keeps window 1 open, so both windows live through the same resizes.
  WindowManager::showWindow(2, Shown::OnTop);
  for (int width : {1280, 1560}) {
    resize(width, 720);
    EXPECT_FLOAT_EQ(small->scaleX(), 0.8f);
    EXPECT_FLOAT_EQ(whole->scaleX(), 1);
    EXPECT_EQ((Point{whole->x(), whole->y()}), Point());
  }
  // The navigator belongs to the static manager, so the factor is put back for later tests.
  WindowManager::windowNavigator()->contentScaleFactor = 1;
}

TEST_F(Windows, TakeTheirPlaceFromEachOther) {
  regist(1);
  regist(2);
  regist(3, {.hideCurrentAble = false});
  regist(4, {.singleShow = true});
  regist(5);
  WindowManager::showWindow(1);
  WindowManager::showWindow(2);
  EXPECT_FALSE(WindowManager::isOpen(1));
  WindowManager::showWindow(3, Shown::OnTop);  // opens above the other window
  EXPECT_TRUE(WindowManager::isOpen(2));
  WindowManager::showWindow(1);  // window 3 is not hidden when another one opens
  EXPECT_TRUE(WindowManager::isOpen(3));
  EXPECT_EQ(WindowManager::currentWindow(), 1);
  // The singleShow option of window 4 does not close window 1 as 4 opens; it takes effect at the
  // next opening, even one with OnTop.
  WindowManager::showWindow(4, Shown::OnTop);
  EXPECT_TRUE(WindowManager::isOpen(1));
  WindowManager::showWindow(5, Shown::OnTop);  // window 4 allows no other window, so all are closed
  EXPECT_THAT(WindowManager::windowNavigator()->activeViews(), ElementsAre(5));
}

TEST_F(Windows, CloseAtATouchBesideThemWhenTheyMay) {
  auto lower = regist(1), upper = regist(2, {.modalAutoHide = false});
  WindowManager::showWindow(1);
  WindowManager::showWindow(2, Shown::OnTop);
  // The window is 400 x 300 in the middle of 1280 x 720, so it spans x 440 to 840 and y 210 to
  // 510, and this point lies beside it.
  player.tap({5, 5});
  EXPECT_TRUE(sees(upper));
  WindowManager::hideWindow(2);
  player.tap(lower);
  EXPECT_TRUE(sees(lower));
  player.tap({5, 5});
  EXPECT_FALSE(sees(lower));
}

TEST_F(Windows, ThatWaitForTheServerOpenOnceWithTheLatestData) {
  auto window = regist(1);
  window->waits = true;
  WindowManager::showWindow(NUMBER, 1);
  WindowManager::showWindow(NUMBER, 2);
  EXPECT_FALSE(WindowManager::isOpen(1));
  EXPECT_TRUE(WindowManager::isActiving(1));
  player.wait(2);  // without a connection there is no timeout
  window->prepared();
  // A repeated answer must not open the window twice. The value 1 never reaches the window, since
  // 2 replaced it during the wait.
  window->prepared();
  EXPECT_THAT(calls, ElementsAre("1 initialize", "1 data 2", "1 open"));
}

TEST_F(Windows, PreparedAfterTheirNavigatorHasGoneStayClosed) {
  auto window = make<Diary>("late");
  window->waits = true;
  auto layer = StageManager::gpuRoot->add<Container>();
  {
    auto navigator = make<ViewNavigator>(layer);
    navigator->registView(1, Ref<Window>(window));
    navigator->showView(1);
  }
  // The callback outlives the navigator that created it, so calling it now must do nothing.
  window->prepared();
  EXPECT_FALSE(sees(window));
}

TEST_F(Windows, MayBeOpenedAgainWhileTheyClose) {
  auto window = regist(1);
  WindowManager::showWindow(1);
  // One reply is enough: a lasting listener would open the window again when the fixture closes
  // all windows.
  framework::NResponder::add(ON_WINDOW_CLOSE, window.get(), [] { WindowManager::showWindow(1); },
                             {.replies = 1});
  calls.clear();
  WindowManager::hideWindow(1);
  EXPECT_THAT(calls, ElementsAre("1 close", "1 data 0", "1 open"));
  EXPECT_TRUE(sees(window));
}

TEST_F(Windows, RestAMinuteAfterTheyWereClosed) {
  auto window = regist(1);
  auto* label = window->add<Label>("Sow");
  for (int visits = 0; visits < 2; ++visits) {
    WindowManager::showWindow(1);
    EXPECT_TRUE(sees(label->textRenderer()));
    WindowManager::hideWindow(1);
    // After the second round 60 seconds have passed since the first closing but only 1 since the
    // second, so the label must still have its renderer. The full minute that follows removes it,
    // and the next opening brings it back.
    Clock::advance(visits == 0 ? 59'000 : 1000);  // every opening restarts the minute
    EXPECT_TRUE(label->textRenderer());
  }
  Clock::advance(60'000);
  EXPECT_FALSE(label->textRenderer());
  WindowManager::showWindow(1);
  EXPECT_TRUE(sees(label->textRenderer()));
}

TEST_F(Windows, FadeInAndOut) {
  auto window = make<Diary>("tip");
  window->effect = make<FadeEffect>();
  window->show(StageManager::gpuRoot);
  EXPECT_EQ(window->alpha(), 0);
  player.wait(0.3);
  EXPECT_EQ(window->alpha(), 1);
  window->hide();
  player.wait(0.1);
  EXPECT_TRUE(sees(window));
  window->show(StageManager::gpuRoot);  // a rotation effect
  player.wait(0.3);
  EXPECT_EQ(window->alpha(), 1);
  window->hide();
  player.wait(0.3);
  EXPECT_FALSE(sees(window));
  // Two hides leave one entry, because the first fade-out was cut short by showing the window
  // again.
  EXPECT_EQ(std::count(calls.begin(), calls.end(), "tip close"), 1);
}

TEST_F(Windows, UnknownNumbersAreErrorsOnlyWhenShown) {
  EXPECT_THROW(WindowManager::showWindow(7), std::invalid_argument);
  EXPECT_THROW(WindowManager::setCurrentWindow(7), std::invalid_argument);
  // Hiding an unknown number is silently ignored, and looking one up gives null.
  WindowManager::hideWindow(7);
  EXPECT_EQ(WindowManager::getWindow(7), nullptr);
}

TEST_F(Windows, DialogsCloseWithTheirButtonOrBesideThem) {
  auto small = regist<DialogFlat>(1, {.modalAutoHide = false});
  WindowManager::showWindow(1);
  EXPECT_EQ(Player::middle(small), (Point{640, 360}));
  DisplayObject* close = small->getChildByName("btn_windowClose_1");
  EXPECT_FALSE(sees(close));
  // The touch closes this dialog although it was registered with modalAutoHide off, while the
  // large one below stays open under default options. The dialog's own kind decides here, not the
  // registration.
  player.tap({5, 5});
  EXPECT_FALSE(sees(small));

  auto large = make<DialogFlat>(DialogOptions{.title = Text("Large"), .width = 900, .height = 600});
  WindowManager::registWindow(2, [=] { return Ref<Window>(large); });
  ids_.push_back(2);
  WindowManager::showWindow(2);
  player.tap({5, 5});
  EXPECT_TRUE(sees(large));
  EXPECT_NEAR(Player::middle(large->getTitleLabel()).x, 640, 1);
  player.tap(large->getChildByName("btn_windowClose_2"));
  EXPECT_FALSE(sees(large));
}

TEST_F(Windows, ThatAreClosedAsTheyOpenStayClosed) {
  auto window = regist(1);
  // The listener runs before the data and onOpen, so hiding the window there leaves neither of
  // them in the record.
  NResponder::add(ON_WINDOW_OPEN, this, [] { WindowManager::hideWindow(1); });
  WindowManager::showWindow(1);
  EXPECT_THAT(calls, ElementsAre("1 initialize", "1 close"));
}

TEST_F(Windows, LeaveNoWatchdogBehind) {
  auto window = regist(1);
  window->waits = true;
  WindowManager::showWindow(1);
  EXPECT_TRUE(WindowManager::windowNavigator()->isWaiting());
  window->prepared();
  EXPECT_FALSE(WindowManager::windowNavigator()->isWaiting());
}

TEST_F(Windows, ErrorsOfCallbacksAreNotSwallowed) {
  auto window = make<Diary>("plain");
  Window* closed = nullptr;
  EXPECT_THROW(window->show(
                   StageManager::gpuRoot, {}, [] { throw std::runtime_error("broken"); },
                   [&](Window* view) { closed = view; }),
               std::runtime_error);
  // The error left show early, yet the close callback must already be in place and receive the
  // window.
  window->hide();
  EXPECT_EQ(closed, window.get());
}

TEST_F(Windows, ScreensCoverTheStageAndMayLayOutWhileTheyResize) {
  struct Restless : Screen {
    void onResize() override { ++resized, validate(); }
    int resized = 0;
  };
  resize(1560, 720);
  auto screen = make<Restless>();
  screen->setBackground(Texture::fromColor(0, 1280, 720));
  screen->show(StageManager::gpuRoot);
  player.look();
  // The background is scaled by 1560 / 1280 = 1.21875 to cover the width, which makes it 877.5
  // high. The surplus of 157.5 is split evenly, and -78.75 is rounded to -79.
  EXPECT_EQ(placeOf(screen->backGroundContent()), (Rect{0, -79, 1560, 877.5f}));
  // Calling validate inside onResize could start another layout each time; the bound catches an
  // endless cycle.
  EXPECT_LT(screen->resized, 10);
}

TEST_F(Windows, TheIndicatorStaysInTheMiddle) {
  draw({"loadingMovieBg", "Loading00"}, 100, 100);
  auto loader = make<WindowLoader>();
  loader->show(nullptr);
  resize(1560, 720);
  EXPECT_EQ(Player::middle(loader->childAt(1)), (Point{780, 360}));
}

TEST_F(Windows, ALongTitleKeepsClearOfTheCloseButton) {
  auto dialog = make<DialogFlat>(DialogOptions{.title = Text(100, 'a'), .width = 800, .height = 300});
  dialog->show(StageManager::gpuRoot);
  player.look();
  EXPECT_NEAR(Player::middle(dialog->getTitleLabel()).x, 640, 1);
  // The dialog's right edge is at 640 + 400 = 1040, and 50 pixels are kept free for the button. As
  // the title stays centred, it may be at most about 700 wide.
  EXPECT_LE(placeOf(dialog->getTitleLabel()).right(), 640 + 400 - 50);
}

}  // namespace
}  // namespace game
