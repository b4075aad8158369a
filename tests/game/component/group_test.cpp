/*
 * Checks windows that are grouped under one parent window and switched by tabs. The fixture
 * registers members 101 to 103 and the group 100, and tests open a member, tap tabs or change
 * which functions are open, then read which panel and which tabs are visible. Opening a member
 * opens its group first, and data travels through an Opening message to the handler the panel set
 * up in initialize. WindowManager and its registrations are static, so they outlast a single test
 * and the fixture has to clear them.
 */
#include "game/component/managers/window_manager.h"
#include "game/component/tab_window.h"
#include "game/constant/application_cmd.h"
#include "game/model/ui_model_locator.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

// A member window that records the data it receives. With waits set, it also keeps the callback of
// its preparation, so that a test can decide when the answer arrives.
class Panel : public TabWindow {
 public:
  void initialize() override {
    // The message is tied to the window's own id, so data meant for another member does not arrive
    // here.
    takes(Opening<Text>{windowID}, [this](const Text& text) { given.push_back(text); });
  }
  void prepareOpen(std::function<void()> onPrepared) override {
    if (waits)
      prepared = std::move(onPrepared);
    else
      TabWindow::prepareOpen(std::move(onPrepared));
  }
  List<Text> given;
  bool waits = false;
  std::function<void()> prepared;

 protected:
  void onOpen() override {
    // Sent for both outcomes: 101 switches the help button on, and the others switch it off.
    // Without the second case the button would remain from the member shown before.
    NResponder::dispatch(ApplicationCMD::GC_SET_HELP_BUTTON, windowID == 101, 7, "help");
  }
};

struct Groups : Desk {
  Groups() : Desk(1280, 720) {
    draw({"tabHD", "btn_closeHD", "btn_helpHD", "close", "tab"}, 100, 40);
    // Titles are looked up by the window's id, as title101 for 101, so the texts must be set
    // before the windows open.
    LocaleManager::setLang(
        Xml::parse("<t><TabWindow><title101 text='One'/><title102 text='Two'/><title103 "
                   "text='Three'/></TabWindow></t>"));
    NResponder::add(ON_WINDOW_OPEN, this, [this](i32 id) { opened.push_back(id); });
  }
  ~Groups() override {
    // Windows are hidden before their registration goes, and the group is removed before its
    // members.
    WindowManager::hideAllWindow();
    for (i32 id : {100, 101, 102, 103}) WindowManager::unRegisterWindow(id);
  }
  void regist(const char* style) {
    for (i32 id : {101, 102, 103}) WindowManager::registWindow(id, [] { return Ref<Window>(make<Panel>()); });
    WindowManager::registWindow(100, List<i32>{101, 102, 103}, {.style = style});
    // Member 102 belongs to the group but is not open yet, so at the start there are tabs for 101
    // and 103.
    WindowManager::setWindowOpenList({101, 103});
  }
  static Panel* panel(i32 id) { return static_cast<Panel*>(WindowManager::getWindow(id)); }
  static DisplayObject* named(const Text& name) { return UIModelLocator::instance().getUI(name); }
  // The visible members of the group, and the order of their tabs.
  List<i32> shown() {
    List<i32> ids;
    for (i32 id : {101, 102, 103})
      if (sees(panel(id))) ids.push_back(id);
    return ids;
  }
  List<i32> tabs() {
    player.look();
    // Sorts tabs by place, with y weighing ten times as much as x, so the same code reads a column
    // and a row of tabs. The map orders its keys by itself.
    std::map<float, i32> byPlace;
    for (i32 id : {101, 102, 103})
      if (auto* tab = named(std::to_string(id)); sees(tab))
        byPlace[placeOf(tab).x + 10 * placeOf(tab).y] = id;
    List<i32> ids;
    for (auto [place, id] : byPlace) ids.push_back(id);
    return ids;
  }
  bool reads(const Text& text) { return reads(StageManager::gpuRoot, text); }
  // Searches the whole tree below a container and accepts a label only if it is visible, since
  // hidden panels may hold the same text.
  static bool reads(const Container* in, const Text& text) {
    for (const auto& child : in->children()) {
      if (auto* label = dynamic_cast<GLabel*>(child.get()); label && label->text() == text && sees(label))
        return true;
      if (auto* inner = dynamic_cast<Container*>(child.get()); inner && reads(inner, text)) return true;
    }
    return false;
  }
  List<i32> opened;
};

TEST_F(Groups, OpenAtTheMemberThatWasAskedForAndSwitchByTheirTabs) {
  for (const char* style : {"flat", "flatNew", "normal"}) {
    SCOPED_TRACE(style);
    opened.clear();
    regist(style);
    WindowManager::showWindow(Opening<Text>{103}, "gift");
    // The group is announced as opened, but the member inside it is not.
    EXPECT_THAT(opened, ElementsAre(100));
    EXPECT_THAT(tabs(), ElementsAre(101, 103));
    EXPECT_THAT(shown(), ElementsAre(103));
    EXPECT_THAT(panel(103)->given, ElementsAre("gift"));

    player.tap(named("101"));
    EXPECT_THAT(shown(), ElementsAre(101));
    // A tap on a tab carries no data, yet the panel's handler still runs and gets an empty text.
    EXPECT_THAT(panel(101)->given, ElementsAre(""));
    EXPECT_TRUE(Text(style) == "normal" || reads("One"));

    // It is already open, so it only receives the data.
    WindowManager::showWindow(Opening<Text>{101}, "more");
    WindowManager::showWindow(Opening<Text>{103}, "again");
    EXPECT_THAT(shown(), ElementsAre(103));
    EXPECT_THAT(panel(101)->given, ElementsAre("", "more"));
    EXPECT_THAT(panel(103)->given, ElementsAre("gift", "again"));
    EXPECT_THAT(opened, ElementsAre(100));

    player.tap(named("btn_windowClose_100"));
    EXPECT_THAT(shown(), ElementsAre());
    EXPECT_FALSE(WindowManager::isOpen(100));
    // Opening the group without naming a member shows the first one, not the one that was visible
    // when it closed.
    WindowManager::showWindow(100);
    EXPECT_THAT(shown(), ElementsAre(101));
    WindowManager::hideWindow(100);
    // The next style registers the same ids, so they have to be free again.
    for (i32 id : {100, 101, 102, 103}) WindowManager::unRegisterWindow(id);
  }
}

TEST_F(Groups, FollowTheFunctionsThatOpenAndClose) {
  regist("flat");
  WindowManager::showWindow(103);
  WindowManager::setWindowOpen(102, true);
  EXPECT_THAT(tabs(), ElementsAre(101, 102, 103));
  EXPECT_THAT(shown(), ElementsAre(103)) << "a new tab does not take the player away";
  // The visible member 103 loses its function while others remain, so the group must move on to
  // one that is still open.
  WindowManager::setWindowOpenList({101, 102});
  EXPECT_THAT(shown(), ElementsAre(101)) << "whose tab was the last is taken to the first";
  player.tap(named("102"));
  WindowManager::setWindowOpenList({102, 103});
  // The list around the visible member changed, but 102 is still in it, so the view stays.
  EXPECT_THAT(shown(), ElementsAre(102));
  WindowManager::setWindowOpenList({101, 103});
  WindowManager::showWindow(103);
  // Closing a member that is not visible just takes its tab away. Closing the visible one, as
  // below, closes the whole group.
  WindowManager::closeOpenWindows({101});
  EXPECT_THAT(tabs(), ElementsAre(103));
  WindowManager::closeOpenWindows({103});
  EXPECT_FALSE(WindowManager::isOpen(100)) << "it showed the member that closed";
  WindowManager::showWindow(102);  // opening a window directly also works when its tab is disabled
  EXPECT_THAT(shown(), ElementsAre(102));
}

TEST_F(Groups, ShowTheHelpOfTheMemberAlone) {
  regist("flat");
  auto hasHelp = [this] {
    player.look();
    auto* close = named("btn_windowClose_100");
    // Looks 30 units left of the close button, where the help button stands. Its picture was drawn
    // 100 wide, which tells it from whatever else may be hit there.
    DisplayObject* hit = player.stage->hitTest({placeOf(close).x - 30, 30});
    return hit && hit->width() == 100;
  };
  WindowManager::showWindow(101);
  EXPECT_TRUE(hasHelp());
  player.tap(named("103"));
  EXPECT_FALSE(hasHelp());
}

TEST_F(Groups, KeepTheirBarAtTheEdgesOfEveryStage) {
  regist("flat");
  WindowManager::showWindow(101);
  auto* close = named("btn_windowClose_100");
  player.look();
  // The close button keeps 124 units from the right edge: 1280 - 124 = 1156, and on the wider
  // stage 1680 - 124 = 1556.
  EXPECT_EQ(placeOf(close).x, 1156);
  resize(1680, 720);
  player.look();
  EXPECT_EQ(placeOf(close).x, 1556);
  EXPECT_EQ(placeOf(named("101")).x, 0);
  resize(1280, 960);
  player.look();
  EXPECT_EQ(placeOf(close).y, 0);
  EXPECT_EQ(placeOf(named("101")).y, 178);
}

TEST_F(Groups, ForgetAMemberThatWasLeftBeforeItsAnswerCame) {
  regist("flat");
  panel(103)->waits = true;
  WindowManager::showWindow(103);
  player.look();
  player.tap(named("101"));
  // The answer comes after the player has moved to 101. It must not bring 103 back to the front.
  panel(103)->prepared();
  EXPECT_THAT(shown(), ElementsAre(101));

  player.tap(named("103"));
  player.tap(named("btn_windowClose_100"));
  // The same late answer, this time for a group that has been closed. It must leave no trace, or
  // the next opening would take 103 for open already.
  panel(103)->prepared();
  panel(103)->waits = false;
  WindowManager::showWindow(103);
  EXPECT_THAT(shown(), ElementsAre(103))
      << "had it opened in the closed group, it would only have got its data";
}

TEST_F(Groups, ScrollToTabsThatHaveNoRoom) {
  // Both kinds of bar are tried, since the flat style stacks its tabs in a column and the normal
  // one sets them in a row.
  for (auto [id, style] : {std::pair(200, "flat"), {300, "normal"}}) {
    SCOPED_TRACE(style);
    List<i32> members;
    for (i32 member = id + 1; member <= id + 20; ++member) {
      members.push_back(member);
      WindowManager::registWindow(member, [] { return Ref<Window>(make<Panel>()); });
    }
    WindowManager::registWindow(id, members, {.style = style});
    WindowManager::setWindowOpenList(members);
    // Opening the last of twenty members must scroll the bar to its end, otherwise the tab next to
    // it could not be tapped.
    WindowManager::showWindow(id + 20);
    player.look();
    player.tap(named(std::to_string(id + 19)));
    EXPECT_TRUE(WindowManager::isOpen(id + 19));
    // The drag starts on a tab near the end and goes right for the row and down for the column.
    // Three drags, each with time to come to rest, bring the first tab back into view.
    Point from = Player::middle(named(std::to_string(id + 12)));
    for (int i = 0; i < 3; ++i)
      player.drag(from, {from.x + (id == 300 ? 500 : 0), from.y + (id == 200 ? 300 : 0)}), player.wait(2);
    EXPECT_TRUE(WindowManager::isOpen(id + 19)) << "a drag is no tap";
    player.tap(named(std::to_string(id + 1)));
    EXPECT_TRUE(WindowManager::isOpen(id + 1));
  }
}

}  // namespace
}  // namespace game
