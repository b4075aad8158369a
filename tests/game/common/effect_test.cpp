/*
 * Checks how effects are started, stopped and replaced by name in the windows of a stage, and how
 * UIFaceManager shows and hides its elements. The effect fixture writes a small packet into a
 * temporary folder and points ResourcePath at it. A test then calls play(), lets arrive() step
 * time until a player is in one of the windows, and compares the children of the windows with the
 * number of reported ends. The managers are shared by the tests, which is why the fixture makes up
 * a new effect name for each.
 */
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "framework/core/responder/n_responder.h"
#include "framework/resource/packet_data.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/resize_manager.h"
#include "game/constant/application_cmd.h"
#include "game/resource/resource_path.h"
#include "game/service/ui_face_manager.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/loads.h"
#include "tests/support/player.h"

namespace game {
namespace {

// A stage with two windows, and an effect "glow" of half a second.
struct EffectTest : testing::Test, Object {
  EffectTest() {
    PacketData glow(
        "glow", Pixels{8, 8, Bytes(8 * 8 * 4, 200)},
        Xml::parse("<TextureAtlas><SubTexture name='a' x='0' y='0' width='8' height='8'/></TextureAtlas>"));
    // One frame at two frames a second gives the half second, so a wait of 0.6 seconds outlasts
    // one play.
    glow.animationXML = Xml::parse(
        "<AnimationQuene><Animation name='L' fps='2'><Frame texture='a'/></Animation></AnimationQuene>");
    file = temp.folder.resolve("glow" + std::to_string(Clock::now() + serial++) + ".eft");
    file.writeAll(framework::writePacket(glow));
    // Cuts off the four characters of ".eft", which the url pattern below adds again.
    name = file.name().substr(0, file.name().size() - 4);
    ResourcePath::initialize(
        Xml::parse("<config><resRoot>" + temp.folder.url() +
                   "/</resRoot><atfPath url=''><effect url='{0}.eft'/></atfPath></config>"));
  }
  // The windows hold nothing but players, so their children can simply be counted.
  static int playersIn(Container* window) { return window->numChildren(); }
  void play(Container* window, const EffectOptions& options = {}) {
    effects.playEffect(window, 3, 4, name, "L", options, this, [this] { ++ended; });
  }
  void arrive() {  // packets are loaded one after another, with a pause
    // Gives up after 100 steps, so tests in which no player is expected to appear end as well.
    for (int step = 0; step < 100 && playersIn(first) + playersIn(second) == 0; ++step) {
      Clock::advance(10);
      ASSERT_TRUE(pumpUntil(hasAllArrived));
    }
  }

  static inline int serial = 0;
  // Members are built in this order: the windows below need the stage of the player, and the file
  // is placed in the temporary folder.
  Player player;
  TempFolder temp;
  File file;
  Text name;
  Container *first = player.stage->add<Container>(), *second = player.stage->add<Container>();
  EffectManager& effects = EffectManager::instance();
  int ended = 0;
};

TEST_F(EffectTest, PlaysOnceAndGivesItsNameFree) {
  // The second round shows that the name is free again once the effect has ended.
  for (int round = 1; round <= 2; ++round) {
    play(first);
    arrive();
    ASSERT_EQ(playersIn(first), 1);
    EXPECT_EQ(first->childAt(0)->x(), 3);
    // The name is in use by the first window, so this request is refused and does not count as an
    // end either.
    play(second);
    EXPECT_EQ(playersIn(second), 0);
    player.wait(0.6);
    EXPECT_EQ(playersIn(first), 0);
    EXPECT_EQ(ended, round);
  }
}

TEST_F(EffectTest, CopiesUnderSeveralKeysPlayAndStopEachOnItsOwn) {
  EffectCanMulManager& copies = EffectCanMulManager::instance();
  // A loopCount of 0 plays until it is stopped, so the copies cannot end during the test.
  copies.playEffect(first, 0, 0, name, "L", "one", {.loopCount = 0});
  arrive();
  copies.playEffect(second, 0, 0, name, "L", "one", {.loopCount = 0});
  EXPECT_EQ(playersIn(second), 0);
  // Another key makes it a separate copy. The packet is loaded by now, so the player appears
  // without a wait.
  copies.playEffect(second, 0, 0, name, "L", "two", {.loopCount = 0, .scale = 2});
  ASSERT_EQ(playersIn(second), 1);
  EXPECT_EQ(second->childAt(0)->scaleX(), 2);
  copies.stopEffect(name, "L", "one");
  EXPECT_EQ(playersIn(first), 0);
  EXPECT_EQ(playersIn(second), 1);
}

TEST_F(EffectTest, AnOldPlayerLeavesItsSuccessorsPlaceAlone) {
  play(first, {.loopCount = 0});
  arrive();
  // With mastplay the request takes over the name although the first player still holds it.
  play(second, {.loopCount = 0, .mastplay = true});
  ASSERT_EQ(playersIn(second), 1);
  // The reference keeps the window alive after its removal, so that its children can still be
  // counted.
  Ref<Container> window = first;
  window->removeFromParent();  // it closes
  EXPECT_EQ(playersIn(first), 0);
  // Refused, because closing the old window must not free the name that now belongs to the player
  // in the second one.
  play(second);
  EXPECT_EQ(playersIn(second), 1);
  effects.stopEffect(name, "L");
  EXPECT_EQ(playersIn(second), 0);
  play(second);
  EXPECT_EQ(playersIn(second), 1);
  // Neither closing a window nor stopping an effect is reported as an end.
  EXPECT_EQ(ended, 0);
}

TEST_F(EffectTest, KeepsTheNameOfAnUnwatchedPlayer) {
  play(first, {.loopCount = 0, .autoRemove = false});
  arrive();
  effects.stopEffect(name, "L");
  EXPECT_EQ(playersIn(first), 0);
  // Without autoRemove the stopped player leaves the window but keeps its name, so a plain request
  // is refused and one with mastplay gets through.
  play(first);
  EXPECT_EQ(playersIn(first), 0);
  play(first, {.mastplay = true});
  EXPECT_EQ(playersIn(first), 1);
  // Stopping an effect that was not started must do nothing.
  effects.stopEffect("never", "heard");
}

TEST_F(EffectTest, ForgetsAContainerThatIsGone) {
  auto window = make<Container>();
  play(window);
  // The window goes while the packet is still on its way, so the arrival finds no place for a
  // player and reports no end.
  window = nullptr;
  arrive();
  EXPECT_EQ(ended, 0);
  window = make<Container>();
  play(window);  // the window is never added to the stage
  // arrive() looks at the two windows of the fixture alone, so this one is waited for here.
  EXPECT_TRUE(pumpUntil([&] { return Clock::advance(10), playersIn(window) == 1; }));
  window = nullptr;
  // Works because the destroyed window has given the name free.
  play(first);
  EXPECT_EQ(playersIn(first), 1);
}

// A minimal chat element that turns show and hide into visibility, which the test can read.
struct ChatLine : Container, IChatTip {
  void show() override { setVisible(true); }
  void hide() override { setVisible(false); }
};

TEST(UIFace, ShowsAndHidesTheElementsOfTheStage) {
  Player player;
  LayerManager::initialize(player.stage);
  ResizeManager::initialize(player.stage);
  Object listener;
  int switches = 0;
  NResponder::add(ApplicationCMD::CHAT_SWITCH, &listener, [&] { ++switches; });
  UIFaceManager::setChatAvailable(false);
  // Chat is unavailable from the start, so this is no change and sends no command.
  EXPECT_EQ(switches, 0);

  auto header = make<Container>(), menu = make<Container>();
  auto chat = make<ChatLine>();
  // With the last argument set, show() does not bring back a header that was hidden, unlike the
  // menu.
  UIFaceManager::addUIElement(UIFaceType::HEADER, header, "TL", {}, true);
  UIFaceManager::addUIElement(UIFaceType::MAINMENU, menu, "BR");
  UIFaceManager::addUIElement(UIFaceType::CHATTIP, chat, "BL", {30, 0});
  // The type is taken, so this element is refused: the layer keeps three children and the first
  // menu stays registered.
  UIFaceManager::addUIElement(UIFaceType::MAINMENU, make<Container>());
  Container* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_UI);
  EXPECT_EQ(layer->numChildren(), 3);
  EXPECT_EQ(UIFaceManager::getUIElement(UIFaceType::MAINMENU), menu);
  EXPECT_EQ(menu->x(), static_cast<float>(player.stage->stageWidth()));

  menu->setVisible(false);
  header->setVisible(false);
  UIFaceManager::show();
  EXPECT_TRUE(menu->visible() && !header->visible());
  UIFaceManager::hide();
  EXPECT_FALSE(menu->visible() || UIFaceManager::isOpen());

  UIFaceManager::setChatAvailable(true);
  EXPECT_TRUE(chat->visible());
  UIFaceManager::chatOpening = false;
  UIFaceManager::reset();
  EXPECT_FALSE(chat->visible() || UIFaceManager::chatAvailable());
  EXPECT_TRUE(UIFaceManager::chatOpening);
  // Switching chat on and the reset together have sent a single command.
  EXPECT_EQ(switches, 1);
  EXPECT_TRUE(UIFaceManager::showFaceByScreen(7));
  EXPECT_FALSE(UIFaceManager::showFaceByScreen(5));
}

TEST_F(EffectTest, ThatIsMissingStillEnds) {
  name = "nowhere";
  play(first);
  arrive();
  // A packet that cannot be loaded gives no player, yet the end is reported once, so callers that
  // wait for it can go on.
  EXPECT_EQ(std::pair(playersIn(first), ended), std::pair(0, 1));
}

}  // namespace
}  // namespace game
