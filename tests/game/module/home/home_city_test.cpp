/*
 * Runs a headless client with the home city on its screen and checks the layout and behaviour of
 * the interface around the city. The fixture starts the client in a chosen size and language;
 * after that the tests change models or dispatch messages, let time pass in small steps and touch
 * the stage at computed points. Elements are reached by name or id and not by their text. Two
 * recursive walkers support the checks: one gathers the visible pieces of a display tree, the
 * other follows the menu entries down to their windows and scenes.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/watching.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/g_button.h"
#include "game/component/g_label.h"
#include "game/component/g_list.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/chat_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/net/message/expbuff.h"
#include "game/net/message/hero.h"
#include "game/service/ui_face_manager.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/client_run.h"
#include "tests/support/traffic.h"

namespace game {
namespace {

using namespace UIFaceType;

// The object has to be on a stage, since the result is in stage coordinates, the ones that touches
// use.
Point middleOf(const DisplayObject& object) {
  const Rect at = object.bounds(object.stage());
  return {at.x + at.width / 2, at.y + at.height / 2};
}

// A client that shows the home city.
class AtHome : public testing::Test, public Owner {
 protected:
  // Comes first in every test, because the helpers for time and taps work on traffic, which exists
  // from here on.
  void open(int width = 1280, int height = 720, const char* language = "en_US") {
    client.emplace(Settings{.headless = true, .width = width, .height = height}, ClientOptions{language});
    ASSERT_TRUE(client->open(ScreenType::GAMEWORLD_SCREEN));
    traffic.emplace();
  }
  // Traffic is static and would outlive the fixture, so it is reset by hand, and before the client
  // that it accompanies.
  void TearDown() override {
    traffic.reset();
    client.reset();
  }
  static void openFunctions(const List<i32>& ids) {
    GameFuncModelLocator::instance().setOpenlist(ids);
    pass(0.05);
  }
  static List<i32> everyFunction() {
    List<i32> ids;
    for (i32 id = 1; id < 520; ++id) ids.push_back(id);
    return ids;
  }
  // Demands a stage and no hidden ancestor. Whether something else covers the object is not
  // examined.
  static bool sees(const DisplayObject* object) {
    if (!object || !object->stage()) return false;
    for (; object; object = object->parent())
      if (!object->visible()) return false;
    return true;
  }

  static DisplayObject* ui(const Text& name) { return UIModelLocator::instance().getUI(name); }
  // Turns seconds into milliseconds, 0.05 into 50, and advances in steps of 50.
  static void pass(double seconds) { traffic->pass(std::llround(seconds * 1000), 50); }
  // The point is computed before the wait, so the object must have come to rest by then. The last
  // pause gives the screen 0.3 seconds to react.
  static void tap(const DisplayObject* object) {
    pass(0.05);
    const Point at = middleOf(*object);
    while (!Application::acceptsTap(at)) pass(0.05);  // he looks first
    Application::touch(1, TouchPhase::Began, at);
    pass(0.1);
    Application::touch(1, TouchPhase::Ended, at);
    pass(0.3);
  }
  static bool opens(i32 window) {
    return traffic->passUntil([=] { return WindowManager::isOpen(window); }, 50);
  }
  // Enables all elements of the screen.
  static void beGreat() {
    // Fulfils the conditions under which parts of the screen appear: waiting affairs, heroes, a
    // running buff, open functions and two tokens with a count.
    auto& player = PlayerModelLocator::instance();
    player.set(player.politicsAmount, 2);
    List<Ref<UserHeroData>> heroes;
    for (int i = 0; i < 8; ++i) heroes.push_back(make<UserHeroData>());
    player.set(player.heros, heroes);
    NResponder::dispatch(ApplicationCMD::GC_EXP_BUFF_LIST,
                         Of<ApplicationCMD::GC_EXP_BUFF_LIST>{
                             .expBuffInfos = List<ExpBuffListInfoMsgData>{{.countDown = 90'000}}});
    openFunctions(everyFunction());
    auto& functions = GameFuncModelLocator::instance();
    // Pointers keep the loop on the members themselves; a list of plain bools would hand copies to
    // conditionOpen.
    for (const bool* calls : {&functions.officalToken, &functions.personalToken})
      functions.conditionOpen(*calls, true, Value::table({{"count", 3}}));
    pass(0.1);
  }

  TempFolder home;
  std::optional<ClientRun> client;
  static inline std::optional<Traffic> traffic;
};

// ---- no elements overlap

struct Piece {
  const void* part = nullptr;  // pieces of the same part may overlap
  Rect place;
  Text what;
};

// Descends until it meets something that takes room: a button, a list or a label with text. It
// stops there, so a button and its caption are one piece. A Menu on the way becomes the part of
// everything below it, which lets its own pieces overlap.
void collect(DisplayObject* object, const void* part, List<Piece>& pieces) {
  if (!object->visible()) return;
  if (dynamic_cast<Menu*>(object)) part = object;
  auto* label = dynamic_cast<Label*>(object);
  auto* button = dynamic_cast<Button*>(object);
  if (button || dynamic_cast<GList*>(object) || (label && !label->text().empty())) {
    Rect at = object->bounds(object->stage());
    Text where = " at " + std::to_string(int(at.x)) + "," + std::to_string(int(at.y));
    pieces.push_back({part, at, (label ? label->text() : object->name()) + where});
    return;
  }
  if (auto* container = dynamic_cast<Container*>(object))
    for (const auto& child : container->children()) collect(child.get(), part, pieces);
}

void expectRoomForAll(const char* when) {
  List<Piece> pieces;
  for (i32 id = HEADER; id <= BAOJINA; ++id)
    if (auto* element = UIFaceManager::getUIElement(id)) collect(element, element, pieces);
  // The city counts as a single part, because names are drawn on their buildings. Another test taps the
  // buildings.
  DisplayObject* city = UIModelLocator::instance().getUI(UINameType::AREA_PALACE)->parent();
  collect(city, city, pieces);
  // Guards against an empty screen, on which the loops would find nothing to compare and pass.
  EXPECT_GT(pieces.size(), 20u);
  const Rect stage{0, 0, static_cast<float>(StageManager::fullScreenWidth),
                   static_cast<float>(StageManager::fullScreenHeight)};
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const Piece& a = pieces[i];
    EXPECT_GE(a.place.x, -1) << when << ": " << a.what;
    EXPECT_GE(a.place.y, -1) << when << ": " << a.what;
    EXPECT_LE(a.place.right(), stage.width + 1) << when << ": " << a.what;
    EXPECT_LE(a.place.bottom(), stage.height + 1) << when << ": " << a.what;
    for (std::size_t k = i + 1; k < pieces.size(); ++k) {
      const Piece& b = pieces[k];
      if (a.part == b.part) continue;
      Rect common = a.place.intersected(b.place);
      // A common strip of up to 1 in either direction is no overlap. Pieces from 0 to 100 and from
      // 100 to 200 share a width of 0 and pass.
      EXPECT_FALSE(common.width > 1 && common.height > 1) << when << ": " << a.what << " and " << b.what;
    }
  }
}

struct Device {
  int width, height;
  const char* language = nullptr;
};
class OnDevice : public AtHome, public testing::WithParamInterface<Device> {};

TEST_P(OnDevice, NothingCoversAnything) {
  open(GetParam().width, GetParam().height, GetParam().language);
  beGreat();
  expectRoomForAll("a great lord");
  int buildings = 0;
  // Each building is touched in its middle and 8 above its lower edge, where something else could
  // lie in front. The object hit may be a child of the building, hence isInside.
  for (const auto& thing : ui(UINameType::AREA_PALACE)->parent()->children()) {
    if (!thing->name().starts_with("are_")) continue;
    ++buildings;
    const Rect at = thing->bounds(thing->stage());
    for (Point finger : {middleOf(*thing), Point{middleOf(*thing).x, at.bottom() - 8}})
      EXPECT_TRUE(Application::objectAt(finger)->isInside(thing.get())) << thing->name();
  }
  // Without this count, a changed name prefix would leave the loop with nothing to check and the
  // test would still pass.
  EXPECT_EQ(buildings, 16);
  // With four functions open instead of all, the arrangement is a different one and has to hold as
  // well.
  openFunctions({GameFuncType::MAINCITY, GameFuncType::WORLD, GameFuncType::GENERAL, GameFuncType::QUEST});
  expectRoomForAll("a new lord");
}
INSTANTIATE_TEST_SUITE_P(Sizes, OnDevice,
                         testing::Values(Device{1280, 720, "en_US"}, Device{2340, 1080, "zh_CN"},
                                         Device{2048, 1536, "en_US"}, Device{960, 640, "zh_CN"}),
                         [](const auto& device) {
                           // Gives names such as 1280_en_US. GoogleTest needs them unique and made
                           // of letters, digits and underscores, so no two devices may share both
                           // width and language.
                           return std::to_string(device.param.width) + "_" + device.param.language;
                         });

TEST_F(AtHome, AllFollowsTheSizeOfTheWindow) {
  open();
  beGreat();
  // The references are used across all three resizes, so the elements must be moved and not
  // created anew.
  const DisplayObject& button = *ui(UINameType::BUTTON_SWITCH);
  const DisplayObject& entry = *ui(UINameType::BUTTON_SETTING);  // in the list that the button opens
  tap(&button);
  const auto layer = [] { return LayerManager::getLayer(LayerManager::LAYER_NAME_UI); };
  // Measured within the layer, so the scale of the window does not enter the distance.
  const auto apart = [&] { return entry.bounds(layer()).x - button.bounds(layer()).x; };
  const float before = apart();
  // The wide size comes twice, so a shift that piles up from one resize to the next would show.
  // There the elements start 60 from the left edge, at 1024 by 768 they start at 0.
  for (const auto& [width, height, edge] :
       {std::tuple{2340, 1080, 60.f}, {1024, 768, 0.f}, {2340, 1080, 60.f}}) {
    Application::resize(width, height);
    pass(0.5);
    EXPECT_NEAR(apart(), before, 2) << width;
    for (i32 id : {QUESTTIP, BAOJINA, SOLDIER_LIST}) {
      List<Piece> pieces;
      collect(UIFaceManager::getUIElement(id), nullptr, pieces);
      ASSERT_FALSE(pieces.empty()) << id;
      // The leftmost piece stands for the whole element. Dividing its position by the scale factor
      // turns stage pixels into layout units, in which edge is given.
      const Piece& first =
          *std::ranges::min_element(pieces, {}, [](const Piece& piece) { return piece.place.x; });
      EXPECT_NEAR(first.place.x / static_cast<float>(StageManager::scaleFactor), edge, 4)
          << id << " at " << width;
    }
  }
}

// ---- every entry opens its view

void expectRoads(std::span<const FaceEntry> entries, std::set<Text>& names) {
  // Walks the entries depth first with one shared set of names, so a name has to be unique across
  // all menus and levels.
  for (const FaceEntry& entry : entries) {
    EXPECT_TRUE(names.insert(entry.name).second) << entry.name << " stands twice";
    EXPECT_FALSE(chosenText("face.", entry.name, {}).empty()) << entry.name << " has no caption";
    EXPECT_TRUE(StyleManager::resource->getTexture(entry.picture) ||
                StyleManager::resource->getTexture(Text(entry.picture) + "_up"))
        << entry.name << " has no picture";
    // Numbers from FIRST_WINDOW on are looked up as windows, smaller ones as scenes. An entry that
    // leads to neither still passes if asks is set or if it has entries below it.
    const bool isThere = entry.opens >= GameFuncModelLocator::FIRST_WINDOW
                             ? WindowManager::hasWindow(entry.opens)
                             : ScreenManager::hasScene(entry.opens);
    EXPECT_TRUE(isThere || entry.asks || !entry.below.empty()) << entry.name;
    expectRoads(entry.below, names);
  }
}

TEST_F(AtHome, EveryEntryLeadsSomewhere) {
  open();
  std::set<Text> names;
  for (auto entries : {MAIN_ENTRIES, TOP_ENTRIES, RIGHT_BOTTOM_ENTRIES, LEFT_BOTTOM_ENTRIES, KAKAO_ENTRIES})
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
  for (const auto& [screen, seen] : cases) {
    // Announces the screen without switching to it, since the elements react to the message. All
    // six ids are checked each time, so one that is missing from a set must be hidden.
    NResponder::dispatch(ApplicationCMD::SCREEN_ENTER, screen);
    for (i32 id : {HEADER, MAINMENU, SOLDIER_LIST, LEFT_BOTTOM_MENU, TOP_MENU, TRDock})
      EXPECT_EQ(UIFaceManager::getUIElement(id)->visible(), seen.contains(id))
          << id << " on screen " << screen;
  }
  // The kind of battle counts as well: the list of soldiers, visible on the battle screen before,
  // has to go in this one.
  BattleModelLocator::instance().battleType = BattleType::BATTLE_TYPE_CROSSARENA;
  NResponder::dispatch(ApplicationCMD::SCREEN_ENTER, ScreenType::BATTLE_SCREEN);
  EXPECT_FALSE(UIFaceManager::getUIElement(SOLDIER_LIST)->visible());
}

TEST_F(AtHome, TheMainMenuListsWhatIsOpenUntilTheConnectionIsLost) {
  open();
  // The menu starts closed, so even an open function stays hidden until the switch is tapped.
  // BUTTON_SLAVE remains hidden after the tap because its function is not in the list.
  openFunctions({GameFuncType::SETTING});
  EXPECT_FALSE(sees(ui(UINameType::BUTTON_SETTING)));
  tap(ui(UINameType::BUTTON_SWITCH));
  EXPECT_TRUE(sees(ui(UINameType::BUTTON_SETTING)));
  EXPECT_FALSE(sees(ui(UINameType::BUTTON_SLAVE)));
  // Plays the part of the lost connection and has to close the menu.
  UIFaceManager::reset();
  pass(0.5);
  EXPECT_FALSE(sees(ui(UINameType::BUTTON_SETTING)));
}

// These entries do not depend on the list of open functions. They are visible to players who own tokens or
// take part in the event.
TEST_F(AtHome, CallsShowWithTheirNumberAndLeadToTheirWindows) {
  open();
  openFunctions({WindowType::WINDOW_CALL_GODHERO});
  auto& functions = GameFuncModelLocator::instance();
  const struct {
    const bool& flag;
    // The field below names the menu that holds the entry. Null means that the entry stands on the
    // screen itself.
    const char *name = nullptr, *below = nullptr;
    i32 window;
  } cases[] = {
      {functions.officalToken, UINameType::BUTTON_OFFICAL, nullptr, WindowType::WINDOW_OFFICALTOKEN},
      {functions.personalToken, UINameType::BUTTON_PERSONTOKEN, nullptr, WindowType::WINDOW_PERSONTOKEN},
      {functions.crossPersonalToken, "btn_crossPersonalToken", UINameType::BUTTON_SWITCH,
       WindowType::WINDOW_PERSONTOKEN},
      {functions.callGodHero, UINameType::BUTTON_CALL_GODHERO, "btn_activities",
       WindowType::GROUP_CALL_GODHERO}};
  for (const auto& [flag, name, below, window] : cases) {
    SCOPED_TRACE(name);
    auto* entry = dynamic_cast<Menu*>(ui(name));
    EXPECT_FALSE(sees(entry));
    // The shine has to reach the menu around the entry, too, or a player would not notice an entry
    // inside a closed menu.
    functions.conditionOpen(flag, true, Value::table({{"count", 3}, {"shine", 1}}));
    if (below) {
      EXPECT_TRUE(dynamic_cast<Menu*>(ui(below))->showShine());
      tap(dynamic_cast<Menu*>(ui(below))->displayButton());
    }
    ASSERT_TRUE(sees(entry));
    EXPECT_EQ(entry->count(), 3);
    // Provides a call, because a dialog without one closes immediately.
    auto& battles = BattleModelLocator::instance();
    battles.officalTokens.resize(1);
    battles.personalTokens.resize(1);
    battles.officalTokens[0].token.tokenLeftTimeInSeconds = 60;
    battles.personalTokens[0].token.tokenLeftTimeInSeconds = 60;
    tap(entry->displayButton());
    EXPECT_TRUE(opens(window));
    // Returns to the bare screen, so that no window lies over the entry of the next case.
    WindowManager::hideAllWindow();
    functions.conditionOpen(flag, false);
    pass(1);
  }
}

TEST_F(AtHome, TheCityComesToRestAndWakesAtATouch) {
  open();
  // Draws first, because a frame left over from earlier would count as movement. Then one tick of
  // 0.1 seconds runs, with the loops only while the city is watched. If the stage needs a new
  // frame after that, something moves.
  auto moves = [] {
    Application::screenshot();  // draws the pending frame
    frameSignal()(0.1);
    if (isWatched()) runLoops(0.1);
    return Application::stage().needsFrame();
  };
  auto& functions = GameFuncModelLocator::instance();
  functions.conditionOpen(functions.quest, true, Value::table({{"shine", 1}}));
  pass(1);
  EXPECT_TRUE(moves());
  // With no touch for this long, the animations stop and nothing listens to the frame signal any
  // longer.
  Clock::advance(WATCHED_FOR);
  pass(2);
  EXPECT_FALSE(moves());
  EXPECT_TRUE(frameSignal().empty());
  tap(ui(UINameType::AREA_PALACE));  // the palace is closed
  pass(5);
  EXPECT_TRUE(moves());

  // The tap has woken the client, so a shine that ran on in the city behind this screen would ask
  // for frames.
  constexpr i32 EMPTY_SCREEN = 99;
  ScreenManager::registScreen<Screen>(EMPTY_SCREEN);
  ScreenManager::setCurrentScreen(EMPTY_SCREEN);
  pass(2);
  ASSERT_TRUE(ScreenManager::isOpen(EMPTY_SCREEN));
  EXPECT_FALSE(moves()) << "a shine that is hidden";
}

TEST_F(AtHome, TheChatLineIsShortAndATapOpensTheChat) {
  open();
  auto* line = dynamic_cast<Container*>(UIFaceManager::getUIElement(CHATTIP));
  GLabel* label = nullptr;
  for (const auto& child : line->children())
    if (!label) label = dynamic_cast<GLabel*>(child.get());
  // Tags and the character U+FFFD are removed, ten characters are shown whole and thirty are cut
  // with dots. The < at the end of the expected texts is the start of the next tag in the label,
  // so it proves that nothing follows the message.
  const struct {
    const char* content = nullptr;
    i32 scope;
    const char* shown = nullptr;
  } cases[] = {
      {"<font color='#ff0000'>hi</font>\uFFFD", ChatConsts::CHAT_SCOPE_WORLD, ": hi<"},
      {"一二三四五六七八九十", ChatConsts::CHAT_SCOPE_WORLD, ": 一二三四五六七八九十<"},
      {"一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十", ChatConsts::CHAT_SCOPE_WORLD, "...<"},
      {"four", ChatConsts::CHAT_SCOPE_CROSS, ": four<"},
      {"two", ChatConsts::CHAT_SCOPE_CROSS, ": two<"}};
  for (const auto& [content, scope, shown] : cases) {
    ChatModelLocator::instance().addChatMessage(
        {.content = content, .fromRoleName = "Sun", .fromRoleUUID = Long::of(7), .scope = scope});
    EXPECT_THAT(label->text(), testing::HasSubstr(shown));
  }
  // A long name, a country and a long message together may fill two rows, so the height has to
  // stay under three font sizes.
  ChatModelLocator::instance().addChatMessage({.content = "Whoever raided my granary",
                                               .fromRoleName = "Sun the Quick",
                                               .fromRoleUUID = Long::of(7),
                                               .scope = ChatConsts::CHAT_SCOPE_WORLD,
                                               .countryId = 3});
  EXPECT_LT(label->Aheight(), 3 * label->fontSize()) << "a third row would leave the screen";

  int openings = 0;
  NResponder::add(ApplicationCMD::CHAT_SWITCH, this, [&](bool isOpen) { openings += isOpen; });
  const Point at = middleOf(*line);
  Application::touch(1, TouchPhase::Began, at);
  pass(0.1);
  // Lifting the finger 25 further to the right makes this a drag, which must not open the chat.
  Application::touch(1, TouchPhase::Ended, {at.x + 25, at.y});
  pass(0.1);
  EXPECT_EQ(openings, 0);
  tap(line);
  EXPECT_EQ(openings, 1);
  EXPECT_FALSE(sees(label));
  NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, false, false);
  EXPECT_TRUE(sees(label));
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  EXPECT_EQ(label->text(), "");
}

TEST_F(AtHome, AsksForThePalaceWhileAffairsWait) {
  open();
  auto& player = PlayerModelLocator::instance();
  openFunctions({GameFuncType::DOCK});
  auto* dock = UIModelLocator::instance().getUI(UINameType::BUTTON_FACE_DOCK);
  // With the function of the dock open, the number of affairs decides: 2 shows the button, 0 hides
  // it and also closes the window.
  player.set(player.politicsAmount, 2);
  EXPECT_TRUE(sees(dock));
  WindowManager::showWindow(WindowType::WINDOW_GOVER);
  EXPECT_TRUE(opens(WindowType::WINDOW_GOVER));
  player.set(player.politicsAmount, 0);
  EXPECT_FALSE(sees(dock));
  pass(1);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_GOVER));
}

TEST_F(AtHome, TheSecretaryHasAHintEveryTwentySeconds) {
  open();
  openFunctions({GameFuncType::LITTLE_SECRETARY_QUICK});
  // Returns the number of the visible hint, 1 to 4, or 0 for none, by comparing the labels of the
  // menu with the hint texts of the current language.
  auto seenHint = [] {
    Application::turn(10);
    for (int number = 1; number <= 4; ++number) {
      Text hint = chosenText("Secretary.tipBubble", number, {});
      bool isSeen = false;
      // A lambda has no name for itself, so it receives itself as the first argument in order to
      // recurse.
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
  // After the fourth hint the first returns. A round takes 6000 + 14,400 = 20,400 milliseconds:
  // the hint is gone after the first part, and the rest carries the clock 400 past the twenty
  // seconds.
  for (int number : {1, 2, 3, 4, 1}) {
    EXPECT_EQ(seenHint(), number);
    Clock::advance(6000);
    EXPECT_EQ(seenHint(), 0);
    Clock::advance(14'400);  // each time a little later
  }
  NResponder::dispatch(ApplicationCMD::GC_SECRETARY_TIP, false);
  EXPECT_EQ(seenHint(), 0);
  // Switching the hints on starts the row anew: the loop ended with hint 1, so 2 would have been
  // next, but 1 is expected.
  NResponder::dispatch(ApplicationCMD::GC_SECRETARY_TIP, true);
  EXPECT_EQ(seenHint(), 1);
}

}  // namespace
}  // namespace game
