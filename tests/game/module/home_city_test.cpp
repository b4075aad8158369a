/*
 * Opens a whole client on the home screen and checks the menus that lie over it. One group of
 * tests walks the display tree and compares rectangles on four screen sizes; another follows the
 * tables of menu entries to the windows and scenes they open. The rest send screen, player and
 * clock changes and read back what is visible. Each test calls open first, since everything after
 * it looks at the running client.
 */
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "framework/core/responder/n_responder.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/managers/ui_face_manager.h"
#include "game/common/managers/window_manager.h"
#include "game/common/model/player_model_locator.h"
#include "game/common/model/ui_model_locator.h"
#include "game/common/pending.h"
#include "game/component/g_button.h"
#include "game/component/g_label.h"
#include "game/constant/application_cmd.h"
#include "game/constant/game_func_type.h"
#include "game/module/gameWorld/faceui/face_entries.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/client_run.h"

namespace game {
namespace {

using namespace UIFaceType;

// A client whose player has come home.
class AtHome : public testing::Test, public Owner {
 protected:
  // The handler looks into answers at the moment of a call, so a test may change the set after the
  // client is open. A name outside the set gets an empty Value, not false.
  void open(int width = 1280, int height = 720, const char* language = "en_US") {
    answerPending([this](std::string_view call, const Value::ListItems&) {
      return answers.contains(Text(call)) ? Value(true) : Value();
    });
    client.emplace(Settings{.headless = true, .width = width, .height = height}, language);
    ASSERT_TRUE(client->open(ScreenType::GAMEWORLD_SCREEN));
  }
  // The handler holds a pointer to this fixture, so it is taken out first and the client closes
  // without it.
  void TearDown() override {
    answerPending(nullptr);
    client.reset();
  }
  static void openFunctions(const List<i32>& ids) {
    GameFuncModelLocator::instance().setOpenlist(ids);
    Application::turn(10);
  }
  static List<i32> everyFunction() {
    List<i32> ids;
    for (i32 id = 1; id < 520; ++id) ids.push_back(id);
    return ids;
  }
  // A visible button in a hidden menu does not show, so the walk goes up through all parents. Null
  // and an object off the stage count as unseen, so callers may pass the result of a lookup as it
  // is.
  static bool sees(const DisplayObject* object) {
    if (!object || !object->stage()) return false;
    for (; object; object = object->parent())
      if (!object->visible()) return false;
    return true;
  }

  std::set<Text> answers;  // the pending calls that are true
  TempFolder home;
  std::optional<ClientRun> client;
};

// ---- nothing covers anything

struct Piece {
  const void* part;  // pieces of one part may touch each other
  Rect place;
  Text what;
};

void collect(DisplayObject* object, const void* part, List<Piece>& pieces) {
  if (!object->visible()) return;
  // Each Menu starts a part of its own, so two menus inside one element are still held against
  // each other.
  if (dynamic_cast<Menu*>(object)) part = object;
  auto* label = dynamic_cast<Label*>(object);
  auto* button = dynamic_cast<Button*>(object);
  // A button is one piece and ends the descent, or its caption would become a piece of its own. A
  // label without text takes up no room.
  if (button || (label && !label->text().empty())) {
    Rect at = object->bounds(object->stage());
    Text where = " at " + std::to_string(int(at.x)) + "," + std::to_string(int(at.y));
    pieces.push_back({part, at, (button ? object->name() : label->text()) + where});
    return;
  }
  if (auto* container = dynamic_cast<Container*>(object))
    for (const auto& child : container->children()) collect(child.get(), part, pieces);
}

void expectRoomForAll(const char* when) {
  List<Piece> pieces;
  for (i32 id = HEADER; id <= BAOJINA; ++id)
    if (auto* element = UIFaceManager::getUIElement(id)) collect(element, element, pieces);
  // Without this count the checks below would pass on an empty screen.
  EXPECT_GT(pieces.size(), 10u);
  const Rect stage{0, 0, static_cast<float>(StageManager::fullScreenWidth),
                   static_cast<float>(StageManager::fullScreenHeight)};
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const Piece& a = pieces[i];
    // One unit of tolerance at each edge: on a stage 1280 wide a piece may reach from -1 to 1281.
    EXPECT_GE(a.place.x, -1) << when << ": " << a.what;
    EXPECT_GE(a.place.y, -1) << when << ": " << a.what;
    EXPECT_LE(a.place.right(), stage.width + 1) << when << ": " << a.what;
    EXPECT_LE(a.place.bottom(), stage.height + 1) << when << ": " << a.what;
    for (std::size_t k = i + 1; k < pieces.size(); ++k) {
      const Piece& b = pieces[k];
      if (a.part == b.part) continue;
      Rect common = a.place.intersected(b.place);
      // Both sides of the common area must exceed 1: an overlap of 1 by 40 passes, one of 2 by 2
      // does not.
      EXPECT_FALSE(common.width > 1 && common.height > 1) << when << ": " << a.what << " and " << b.what;
    }
  }
}

struct Device {
  int width, height;
  const char* language;
};
class OnDevice : public AtHome, public testing::WithParamInterface<Device> {};

TEST_P(OnDevice, NothingCoversAnything) {
  open(GetParam().width, GetParam().height, GetParam().language);
  auto& player = PlayerModelLocator::instance();
  player.set(player.politicsAmount, 2);
  openFunctions(everyFunction());
  expectRoomForAll("a great lord");
  openFunctions({GameFuncType::MAINCITY, GameFuncType::WORLD, GameFuncType::GENERAL, GameFuncType::QUEST});
  expectRoomForAll("a new lord");
}
INSTANTIATE_TEST_SUITE_P(Sizes, OnDevice,
                         testing::Values(Device{1280, 720, "en_US"}, Device{2340, 1080, "zh_CN"},
                                         Device{2048, 1536, "en_US"}, Device{960, 640, "zh_CN"}),
                         [](const auto& device) {
                           return std::to_string(device.param.width) + "_" + device.param.language;
                         });

// ---- everything leads somewhere

void expectRoads(std::span<const FaceEntry> entries, std::set<Text>& names) {
  // Goes down the tree of entries. The set is shared by all levels and by the four tables of the
  // caller, so a name used twice in different menus is found too.
  for (const FaceEntry& entry : entries) {
    EXPECT_TRUE(names.insert(entry.name).second) << entry.name << " stands twice";
    EXPECT_FALSE(tr(Words::key("face." + Text(entry.name))).empty()) << entry.name << " has no caption";
    EXPECT_TRUE(StyleManager::resource->getTexture(entry.picture) ||
                StyleManager::resource->getTexture(Text(entry.picture) + "_up"))
        << entry.name << " has no picture";
    // One number serves two tables: from FIRST_WINDOW on it is a window, below that a scene.
    const bool isThere = entry.opens >= GameFuncModelLocator::FIRST_WINDOW
                             ? WindowManager::hasWindow(entry.opens)
                             : ScreenManager::hasScene(entry.opens);
    EXPECT_TRUE(isThere || !entry.below.empty()) << entry.name;
    expectRoads(entry.below, names);
  }
}

TEST_F(AtHome, EveryEntryLeadsSomewhere) {
  open();
  std::set<Text> names;
  for (auto entries : {MAIN_ENTRIES, TOP_ENTRIES, RIGHT_BOTTOM_ENTRIES, LEFT_BOTTOM_ENTRIES})
    expectRoads(entries, names);
}

TEST_F(AtHome, ShowsOnEachScreenWhatBelongsThere) {
  open();
  openFunctions(everyFunction());
  struct {
    i32 screen;
    std::set<i32> seen;
  } cases[] = {
      {ScreenType::GAMEWORLD_SCREEN, {HEADER, MAINMENU, SOLDIER_LIST, LEFT_BOTTOM_MENU, TOP_MENU, TRDock}},
      {ScreenType::WORLD_SCREEN, {HEADER, MAINMENU, SOLDIER_LIST, TOP_MENU}},
      {ScreenType::MISSION_SCREEN, {HEADER, MAINMENU, SOLDIER_LIST}},
      {ScreenType::CROSS_WORLD_SCREEN, {MAINMENU, SOLDIER_LIST}},
      {ScreenType::BATTLE_SCREEN, {SOLDIER_LIST}},
      {ScreenType::GAMEWORLD_SCREEN_PALACE, {}},
      {ScreenType::QUICK_LOGIN_SCREEN, {}},
  };
  // The cases share one client, so each also checks that elements of the screen before have gone:
  // after the game world, WORLD_SCREEN must hide LEFT_BOTTOM_MENU and TRDock.
  for (const auto& [screen, seen] : cases) {
    NResponder::dispatch(ApplicationCMD::SCREEN_ENTER, screen);
    for (i32 id : {HEADER, MAINMENU, SOLDIER_LIST, LEFT_BOTTOM_MENU, TOP_MENU, TRDock})
      EXPECT_EQ(UIFaceManager::getUIElement(id)->visible(), seen.contains(id))
          << id << " on screen " << screen;
  }
  // The table expects the soldier list on this same screen; only the answer to this call differs
  // now.
  answers = {"BattleTypeManager.isCrossServer"};
  NResponder::dispatch(ApplicationCMD::SCREEN_ENTER, ScreenType::BATTLE_SCREEN);
  EXPECT_FALSE(UIFaceManager::getUIElement(SOLDIER_LIST)->visible());
}

TEST_F(AtHome, FoldsTheMainMenuAndAsksForThePalaceWhileAffairsWait) {
  open();
  openFunctions({GameFuncType::GENERAL});
  auto* heroes = UIModelLocator::instance().getUI(UINameType::BUTTON_GENERAL);
  auto* fold = dynamic_cast<Menu*>(UIModelLocator::instance().getUI(UINameType::BUTTON_SWITCH));
  EXPECT_TRUE(sees(heroes));
  // Triggers the fold button directly. The heroes button must then be out of sight until reset
  // unfolds the menu.
  fold->displayButton()->dispatchEventWith(TRIGGERED);
  EXPECT_FALSE(sees(heroes));
  UIFaceManager::mainMenu()->reset();
  EXPECT_TRUE(sees(heroes));
  EXPECT_FALSE(sees(UIModelLocator::instance().getUI(UINameType::BUTTON_EQUIP)));

  auto& player = PlayerModelLocator::instance();
  openFunctions({GameFuncType::DOCK});
  auto* dock = UIModelLocator::instance().getUI(UINameType::BUTTON_FACE_DOCK);
  player.set(player.politicsAmount, 2);
  EXPECT_TRUE(sees(dock));
  WindowManager::showWindow(WindowType::WINDOW_GOVER);
  auto isOpen = [] { return WindowManager::isOpen(WindowType::WINDOW_GOVER); };
  // The window need not open at once, so the application gets up to 500 turns; the check
  // afterwards fails if they were not enough.
  for (int i = 0; i < 500 && !isOpen(); ++i) Application::turn(10);
  EXPECT_TRUE(isOpen());
  player.set(player.politicsAmount, 0);
  EXPECT_FALSE(sees(dock));
  for (int i = 0; i < 100 && isOpen(); ++i) Application::turn(10);
  EXPECT_FALSE(isOpen());
}

TEST_F(AtHome, TheSecretaryHasAHintEveryTwentySeconds) {
  open();
  openFunctions({GameFuncType::LITTLE_SECRETARY_QUICK});
  // Yields the number of the hint on show, 1 to 4, or 0 if none of their texts is visible.
  auto seenHint = [] {
    Application::turn(10);
    for (int number = 1; number <= 4; ++number) {
      Text hint = tr(Words::key("Secretary.tipBubble" + std::to_string(number)));
      bool isSeen = false;
      auto look = [&](auto& self, DisplayObject* object) -> void {
        auto* label = dynamic_cast<Label*>(object);
        if (label && label->text() == hint && sees(label)) isSeen = true;
        if (auto* container = dynamic_cast<Container*>(object))
          for (const auto& child : container->children()) self(self, child.get());
      };
      look(look, UIFaceManager::getUIElement(LEFT_UPPER_BOTTOM_MENU));
      if (isSeen) return number;
    }
    return 0;
  };
  // The fifth round expects hint 1 again, so the four go in a circle. A round advances the clock
  // by 6000 and 14'400, together 20'400: the hint must be gone after the first step and the next
  // one there after the second.
  for (int number : {1, 2, 3, 4, 1}) {
    EXPECT_EQ(seenHint(), number);
    Clock::advance(6000);
    EXPECT_EQ(seenHint(), 0);
    Clock::advance(14'400);  // a little later every time
  }
  // The loop ends where hint 2 would be due. Switching the tips off hides it, and switching them
  // on starts again at 1.
  NResponder::dispatch(ApplicationCMD::GC_SECRETARY_TIP, false);
  EXPECT_EQ(seenHint(), 0);
  NResponder::dispatch(ApplicationCMD::GC_SECRETARY_TIP, true);
  EXPECT_EQ(seenHint(), 1);
}

}  // namespace
}  // namespace game
