/*
 * Tests what appears above the page for a while: tips, alerts that wait in a queue, and bubbles
 * that rise and vanish. The fixture reads the tip and window layers directly, and the tests move
 * time forward to see what has opened, closed or made room. Tips replace one another, alerts come
 * one at a time, and bubbles share the layer without covering each other. Waiting times are part
 * of the expectations, because a touch or a timer must affect just the object it was meant for.
 */
#include "engine/codec/json.h"
#include "engine/controls/scroller.h"
#include "engine/text/text_field.h"
#include "game/base/locale_manager.h"
#include "game/base/timer_manager.h"
#include "game/component/g_alert.h"
#include "game/component/g_bubble.h"
#include "game/component/leaving.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/window_manager.h"
#include "game/component/tip_renderer.h"
#include "game/constant/application_cmd.h"
#include "game/model/alert_model_locator.h"
#include "game/service/network_manager.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

// The tips need the stage before the first touch. touches counts the touches that are announced to
// the rest of the game.
struct TipsTest : Desk {
  TipsTest() {
    TipManager::initialize(player.stage);
    NResponder::add(ApplicationCMD::ONSTAGETOUCH_BEGIN, this, [this] { ++touches; });
  }
  static Container* layer(std::string_view name) { return LayerManager::getLayer(name); }
  // The visible texts on a layer.
  List<Text> texts(std::string_view name) {
    player.look();
    List<Text> all;
    collect(layer(name), all);
    return all;
  }
  // Collects the labels in drawing order and skips everything inside a hidden object. Texts that
  // are not in a GLabel do not appear.
  static void collect(const Container* in, List<Text>& all) {
    for (const auto& child : in->children()) {
      if (!child->visible()) continue;
      if (auto* label = dynamic_cast<GLabel*>(child.get()); label && !label->text().empty())
        all.push_back(label->text());
      if (auto* inner = dynamic_cast<Container*>(child.get())) collect(inner, all);
    }
  }
  List<Text> tips() { return texts(LayerManager::LAYER_NAME_TIP); }
  // Waits before it searches, since an alert ignores a tap that comes too soon after it appeared.
  // The index counts the visible buttons, with 0 as the confirming one. Null means that there is
  // no such button, which also ends the loop over a flood of alerts.
  GButton* alertButton(std::size_t index, double reads = 0.5) {  // seconds
    player.wait(reads);
    List<GButton*> buttons;
    for (const auto& child : layer(LayerManager::LAYER_NAME_WINDOW)->children())
      if (auto* alert = dynamic_cast<GAlert*>(child.get()))
        for (const auto& part : alert->children())
          if (auto* button = dynamic_cast<GButton*>(part.get()); button && button->visible())
            buttons.push_back(button);
    return index < buttons.size() ? buttons[index] : nullptr;
  }
  int touches = 0;
};

TEST_F(TipsTest, ATouchShowsTheTipAndTheNextOneHidesIt) {
  auto* first = page->addGroup({100, 100});
  first->add<Quad>(50.f, 50.f);
  auto* second = page->addGroup({740, 540});
  second->add<Quad>(50.f, 50.f);
  TipManager::registTip(first, "one");
  TipManager::registTip(second, [] { return "a long text"; });
  player.tap(first);
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre("one"));
  player.tap(first);
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre());
  // Of the two taps only one was announced: the tap that closes a tip is used up by that.
  EXPECT_EQ(touches, 1);
  player.tap(first);
  player.wait(0.5);
  player.tap(second);
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre("a long text"));
  // The object stands at (740, 540), close to the corner, so the tip has to move inwards to stay
  // within 800 by 600.
  Rect place = placeOf(layer(LayerManager::LAYER_NAME_TIP)->childAt(0));
  EXPECT_LE(place.right(), 800);
  EXPECT_LE(place.bottom(), 600);
  player.tap(Point{10, 10});
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre());

  first->removeFromParent();  // its tip is removed, too
}

TEST_F(TipsTest, TheWheelThatTurnsThePageHidesTheTip) {
  auto* rows = page->add<ScrollContainer>();
  rows->setSize(200, 100);
  auto item = make<Container>();
  rows->addChild(item);
  item->add<Quad>(50.f, 300.f);
  TipManager::registTip(item.get(), "one");
  constexpr int MOUSE = 0;
  const Point at{20, 20};
  // The stage collects input first, so the wheel takes effect only with flushTouches.
  const auto turn = [&](float steps) {
    player.stage->wheel(at, {0, steps});
    player.stage->flushTouches();
    player.wait(0.5);
    return tips();
  };
  player.touch(TouchPhase::Hover, at, MOUSE);
  player.press(at, MOUSE), player.release(at, MOUSE);
  player.wait(0.5);
  // The content is 300 high in a view of 100. Turning upwards at the top moves nothing and leaves
  // the tip, while turning downwards moves the item away from under it.
  EXPECT_THAT(turn(-1), ElementsAre("one")) << "the page is at its top already";
  EXPECT_THAT(turn(1), ElementsAre());
}

TEST_F(TipsTest, ATipStandsWhereItIsAskedFor) {
  auto* target = page->addGroup({300, 300});
  target->add<Quad>(50.f, 50.f);
  const auto place = [&] { return placeOf(layer(LayerManager::LAYER_NAME_TIP)->childAt(0)); };
  TipManager::registTip(target, "beside it", {.align = "TR", .offset = {60, 40}});
  player.tap(target), player.wait(0.5);
  // The object reaches from 300 to 350. Its right edge plus 60 gives 410, and its top plus 40
  // gives 340.
  EXPECT_NEAR(place().right(), 410, 1);
  EXPECT_NEAR(place().y, 340, 1);

  player.tap(Point{10, 20}), player.wait(0.5);
  TipManager::tip("in the middle");
  player.wait(3);
  // Without an alignment and a time the tip stands at the last touch, (10, 20). The tip before it
  // stood in the middle, and nothing of that place may remain.
  TipManager::tip("at the finger", 0, "");  // reuses the same tip
  player.wait(0.5);
  EXPECT_NEAR(place().x, 10, 1);
  EXPECT_NEAR(place().y, 20, 1);
}

TEST_F(TipsTest, ATipForAMomentStaysItsFullTime) {
  TipManager::tip("one");
  player.wait(1.5);
  TipManager::tip("two");
  // 3.3 seconds after "one" and 1.8 after "two", the second tip is still there, so the timer of
  // the first did not close it. After 0.6 more its own time is over.
  player.wait(1.8);
  EXPECT_THAT(tips(), ElementsAre("two"));
  player.wait(0.6);
  EXPECT_THAT(tips(), ElementsAre());
  TipManager::tip("three", 0, "");
  // A time of 0 sets no timer, so this tip waits for a touch.
  player.wait(10);
  EXPECT_THAT(tips(), ElementsAre("three"));
}

// Otherwise the first tip would stay open, because touches and timers close only the current one.
TEST_F(TipsTest, ATipTakesThePlaceOfTheOneBefore) {
  auto* target = page->addGroup({100, 100});
  target->add<Quad>(50.f, 50.f);
  TipManager::registTip(target, "touched");
  player.tap(target);
  player.wait(0.5);
  TipManager::tip("for a moment");
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre("for a moment"));
  // When the short tip ends, the one it replaced must not come back.
  player.wait(2.5);
  EXPECT_THAT(tips(), ElementsAre());
  player.tap(target), player.wait(0.5);  // counts as a first tap, because another tip is visible
  EXPECT_THAT(tips(), ElementsAre("touched"));

  TipManager::tip("for a moment");
  player.wait(0.5);
  // Also counts as a first tap, because the visible tip belongs to another object.
  player.tap(target), player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre("touched"));
}

TEST_F(TipsTest, TheWarningOfASlowLineClosesNothing) {
  LocaleManager::setLang(Xml::parse("<texts><system><tipping text='slow'/></system></texts>"));
  auto* entry = page->addGroup({100, 100});
  entry->add<Quad>(50.f, 50.f);
  TipManager::registTip(entry, "one");
  player.tap(entry);
  player.wait(0.5);
  // The network manager is a shared instance, so it is stopped again at the end of the test.
  NetworkManager::instance().start();
  // Answers a ping that seems to have been sent two seconds ago, which is late enough for the
  // warning.
  const auto answerLate = [] {
    NResponder::dispatch(ApplicationCMD::PING, static_cast<i32>(Clock::millis() - 2000), 0);
  };
  // The player is reading a tip, so the warning stays away. Once his tap has closed it, the same
  // late answer does show the warning.
  answerLate();
  EXPECT_THAT(tips(), ElementsAre("one"));
  player.tap(entry), player.wait(0.5);
  answerLate();
  EXPECT_THAT(tips(), ElementsAre("slow"));
  NetworkManager::instance().stop();
}

TEST_F(TipsTest, AFingerThatScrollsLeavesNoTip) {
  struct Named final : RowOf<Text> {
    Named() {
      setSize(100, 100);
      TipManager::registTip(this, "an item");
    }
    void fill(const Text&) override {}
    // The row draws nothing else, so this area gives the finger something to touch.
    Quad* ground = add<Quad>(100.f, 100.f);
  };
  auto* list = page->addList<Named>({100, 100, 100, 300}, {.selectable = false});
  list->setItems(List<Text>(9));
  player.look();
  // The finger goes down on a row that has a tip, but it scrolls the list by 200. Only the later
  // tap, which stays in place, may show the tip.
  player.drag({150, 350}, {150, 150});
  player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre());
  player.tap({150, 250}), player.wait(0.5);
  EXPECT_THAT(tips(), ElementsAre("an item"));
}

TEST_F(TipsTest, AlertsWaitForEachOther) {
  List<Text> answers;
  // Adds the message that is visible when the action runs. The answers thus show that the next
  // alert is already open by then: "yes to first, now second".
  auto answer = [&](const char* what) {
    return AlertAction(
        this, [&, what] { answers.push_back(what + texts(LayerManager::LAYER_NAME_WINDOW).front()); });
  };
  TipManager::alert(-1, "first", answer("yes to first, now "), answer("no to first"));
  TipManager::alert(-1, "second", {}, answer("no to second, now "));
  TipManager::alert(-1, "second");  // the same message is shown only once
  TipManager::alert(-1, "third");
  EXPECT_EQ(texts(LayerManager::LAYER_NAME_WINDOW).front(), "first");
  player.tap(alertButton(0));
  // A double tap is no answer to what nobody has read.
  player.tapQuickly(Player::middle(alertButton(0, 0.2)));
  player.tap(alertButton(1));
  EXPECT_THAT(answers, ElementsAre("yes to first, now second", "no to second, now third"));
  TipManager::alert(-1, "fourth", answer("never"));
  // A touch beside the alert closes "third" and lets "fourth" appear. The next one closes that
  // too, without running its action, and the layer keeps no empty remains.
  TipManager::onStageModalTouch();
  EXPECT_EQ(texts(LayerManager::LAYER_NAME_WINDOW).front(), "fourth");
  TipManager::onStageModalTouch();
  EXPECT_THAT(texts(LayerManager::LAYER_NAME_WINDOW), ElementsAre());
  EXPECT_EQ(layer(LayerManager::LAYER_NAME_WINDOW)->numChildren(), 0);
  EXPECT_EQ(answers.size(), 2u);

  // Alerts with a number can be switched off. Then no alert is created and the result is empty,
  // unlike with -1, which the other alerts here use.
  AlertModelLocator::instance().changeState(77, false);
  EXPECT_FALSE(TipManager::alert(77, "unwanted"));
}

TEST_F(TipsTest, AQuestionClosesWhenWhatItIsAboutHasEnded) {
  int hurried = 0;
  // Binds the question to a delivery that runs for 5 seconds. The action runs only on a
  // confirmation, not when the delivery ends.
  const auto ask = [&](const char* question) {
    const Ref<TimerClock> delivery = TimerManager::addClock("delivery", 5);
    askPlayer(question, {delivery->whileRunning(), [&] { ++hurried; }});
  };
  ask("one");
  askPlayer("two", {this, [] {}});
  ask("three");
  player.wait(3);
  // After 3 seconds the rest is set to 4, so the end moves from 5 to 7. At 6 the question is still
  // open, and at 8 it has closed and "two" takes its place.
  TimerManager::addClock("delivery", 4);  // its time is told anew
  player.wait(3);
  EXPECT_EQ(texts(LayerManager::LAYER_NAME_WINDOW).front(), "one");
  player.wait(2);
  EXPECT_EQ(texts(LayerManager::LAYER_NAME_WINDOW).front(), "two");
  player.tap(alertButton(0));
  // "three" was waiting in the queue when the delivery ended, so it was dropped there and does not
  // follow "two".
  EXPECT_THAT(texts(LayerManager::LAYER_NAME_WINDOW), ElementsAre());
  ask("four");
  player.tap(alertButton(0));
  EXPECT_EQ(hurried, 1);

  ask("five");
  // The place is taken while the alert is open, because the button cannot be found once the
  // question has closed.
  const Point yes = Player::middle(alertButton(0));
  TimerManager::stop("delivery");
  EXPECT_TRUE(layer(LayerManager::LAYER_NAME_WINDOW)->hitTest(yes)) << "the tap would hit what lies below";
  player.wait(0.5);
  EXPECT_FALSE(layer(LayerManager::LAYER_NAME_WINDOW)->hitTest(yes));
}

TEST_F(TipsTest, EscapeRefusesButNeverChoosesAndLeavesATipThatWaits) {
  Text answers;
  auto answer = [&](const char* what) { return AlertAction(this, [&, what] { answers += what; }); };
  TipManager::alert(-1, "question", answer("yes "), answer("no "));
  // Leaving a question counts as a refusal. News has nothing to refuse and is confirmed instead.
  // Of two equal choices neither is taken, so "choice" adds nothing to the answers.
  EXPECT_TRUE(leaveTopmost());
  TipManager::alert(-1, "news", answer("noted "), {}, false);
  EXPECT_TRUE(leaveTopmost());
  alertWithChoice("choice", answer("first "), answer("second "));
  EXPECT_TRUE(leaveTopmost());
  EXPECT_EQ(answers, "no noted ");
  EXPECT_THAT(texts(LayerManager::LAYER_NAME_WINDOW), ElementsAre());

  TipManager::tip("until the next touch", 0, "");
  // A tip that waits for a touch is closed and counts as a step back. A tip with a timer is left
  // alone, and false tells the caller that there was nothing to leave.
  EXPECT_TRUE(leaveTopmost());
  player.wait(0.5);
  TipManager::tip("for a moment");
  EXPECT_FALSE(leaveTopmost());
  EXPECT_THAT(tips(), ElementsAre("for a moment"));
}

TEST_F(TipsTest, AnAlertStaysAboveAWindowThatOpensLater) {
  int answers = 0;
  TipManager::alert(-1, "question", {this, [&] { ++answers; }});
  // Acts as a window that is added later and covers the whole layer. The alert has to come to the
  // front when the opening is announced, or the tap would hit this area.
  layer(LayerManager::LAYER_NAME_WINDOW)->add<Quad>(1280.f, 720.f);
  NResponder::dispatch(ON_WINDOW_OPEN, 1);
  player.tap(alertButton(0));
  EXPECT_EQ(answers, 1);
}

TEST_F(TipsTest, OfAFloodOfAlertsTheFirstAndTheLatestAreShown) {
  // The first alert is open at once, and the queue behind it holds five, so 1000 alerts leave "0"
  // and then "995" to "999".
  for (int i = 0; i < 1000; ++i) TipManager::alert(-1, std::to_string(i), {}, {}, false);
  List<Text> read;
  while (GButton* confirm = alertButton(0)) {
    read.push_back(texts(LayerManager::LAYER_NAME_WINDOW).front());
    player.tap(confirm);
  }
  EXPECT_THAT(read, ElementsAre("0", "995", "996", "997", "998", "999"));
}

TEST_F(TipsTest, AlertsGrowSoThatTheCheckBoxStandsBelowTheMessage) {
  draw({"check_up"}, 34, 34);
  auto boxes = [&](int characters) {
    TipManager::alert(55, Text(static_cast<std::size_t>(characters), 'a'));
    player.look();
    // Child 1 of the layer is the alert itself. Within it, child 0 is the frame and child 1 the
    // scrolling message.
    auto* alert = static_cast<Container*>(layer(LayerManager::LAYER_NAME_WINDOW)->childAt(1));
    std::pair<Rect, Rect> places;
    for (const auto& part : alert->children()) {
      if (dynamic_cast<ScrollContainer*>(part.get())) places.first = placeOf(part);
      if (dynamic_cast<GCheck*>(part.get())) places.second = placeOf(part);
    }
    float height = placeOf(alert->childAt(0)).height;
    auto* message = static_cast<ScrollContainer*>(alert->childAt(1));
    EXPECT_EQ(message->verticalScrollPosition(), 0) << "whatever the player did with the last one";
    // Leaves the message scrolled on purpose. The next call checks that it starts at 0 again.
    message->setVerticalScrollPosition(100);
    player.tap(alertButton(0));
    return std::tuple(places.first.bottom() <= places.second.y + 5, height);
  };
  // 307 is the height for a short message. Between 400 and 401 characters the height must not
  // jump, and both need more room than 307.
  EXPECT_EQ(boxes(20), std::tuple(true, 307));
  EXPECT_EQ(boxes(400), boxes(401));
  EXPECT_GT(std::get<float>(boxes(400)), 307);
  EXPECT_TRUE(std::get<bool>(boxes(400)));
}

TEST_F(TipsTest, ALongAlertShowsWholeLines) {
  // The heights below depend on lines, so the texts are drawn by a real text field.
  defaultTextRendererFactory = []() -> Ref<TextRenderer> { return make<TextField>(); };
  auto heightOf = [&](int lines) {
    Text message = "line";
    while (--lines > 0) message += "<br>line";
    TipManager::alert(-1, message);
    player.look();
    float height =
        static_cast<Container*>(layer(LayerManager::LAYER_NAME_WINDOW)->childAt(1))->childAt(1)->height();
    player.tap(alertButton(0));
    return height;
  };
  // Twenty lines do not fit and have to be scrolled. The visible part must be as high as four or
  // five whole lines, since any height in between would cut a line in two.
  EXPECT_THAT(heightOf(20),
              testing::AnyOf(testing::FloatNear(heightOf(4), 1), testing::FloatNear(heightOf(5), 1)));
}

TEST_F(TipsTest, BubblesOverOneTargetStandBelowEachOther) {
  auto* target = page->add<Quad>(100.f, 100.f);
  target->setPosition(300, 300);
  int done = 0;
  TipManager::bubble("one", target, {.isCrit = false}, [&] { ++done; });
  auto* first = layer(LayerManager::LAYER_NAME_TIP)->childAt(0);
  // The bubble is centred over the object: 300 + 100 / 2 = 350.
  EXPECT_FLOAT_EQ(first->x(), 350);
  EXPECT_FLOAT_EQ(first->y(), 330);
  player.wait(0.5);
  TipManager::bubble("two", target, {.isCrit = false});
  auto* second = layer(LayerManager::LAYER_NAME_TIP)->childAt(1);
  // The first bubble has risen for half a second, so the second needs to start only a little
  // lower, at about 333.7 instead of 330.
  EXPECT_NEAR(second->y(), 330 + 37 - 33.3, 1);
  player.wait(0.9);
  EXPECT_LE(placeOf(first).bottom(), placeOf(second).y) << "when the first is almost gone";
  // 1.6 seconds after its start the first bubble is gone and has called back once. The second
  // began half a second later and is still visible.
  player.wait(0.2);
  EXPECT_EQ(done, 1);
  EXPECT_THAT(tips(), ElementsAre("two"));
  player.wait(1);
  EXPECT_THAT(tips(), ElementsAre());

  // This object is not on the stage, so there is no place for a bubble and none is created.
  auto gone = make<Quad>(1.f, 1.f);
  TipManager::bubble("nobody sees it", gone);
  EXPECT_THAT(tips(), ElementsAre());
  TipManager::bubble("a text over the edge of the stage", page);
  player.wait(0.1);
  EXPECT_GE(placeOf(layer(LayerManager::LAYER_NAME_TIP)->childAt(0)).x, 0);
}

TEST_F(TipsTest, AHighBubbleCoversNoneOfItsNeighbours) {
  TipManager::bubble("first", nullptr, {.isCrit = false});
  // A picture 90 high stands between two single lines. Distances have to follow the real height of
  // each bubble, not that of a line.
  TipManager::bubble({Texture::fromColor(0xFFFFFF, 150, 90), {}}, nullptr, {.isCrit = false});
  TipManager::bubble("last", nullptr, {.isCrit = false});
  const auto place = [&](int i) { return placeOf(layer(LayerManager::LAYER_NAME_TIP)->childAt(i)); };
  EXPECT_LE(place(0).bottom(), place(1).y);
  EXPECT_LE(place(1).bottom(), place(2).y);
}

TEST_F(TipsTest, AQuickBubbleNeitherCoversNorOvertakesTheLinesAboveIt) {
  // Three lines that take twice the usual time rise slowly. The refusal below them is faster and
  // would catch up, so the distance is checked four times on the way.
  TipManager::bubble("a new level<br>silver<br>gold", nullptr, {.durationRate = 2});
  player.wait(0.4);
  TipManager::bubble("a refusal");
  for (int i = 0; i < 4; ++i) {
    player.wait(0.4);
    const auto place = [&](int i) { return placeOf(layer(LayerManager::LAYER_NAME_TIP)->childAt(i)); };
    EXPECT_LE(place(0).bottom(), place(1).y + 1);
  }
}

TEST_F(TipsTest, ManyGainsStayInTheirPlaceAndNoLongerThanUsualEvenAfterALongMessage) {
  TipManager::bubble("a long message", nullptr, {.durationRate = 2, .isMessage = true});
  // Ten seconds of gains follow the slow message. At most four may be left, so they do not take
  // over its longer time, and they must not be pushed further and further down.
  for (int i = 0; i < 20; ++i) TipManager::bubble("Gold +5"), player.wait(0.5);
  const Container* bubbles = layer(LayerManager::LAYER_NAME_TIP);
  EXPECT_LE(bubbles->numChildren(), 4);
  EXPECT_LT(placeOf(bubbles->childAt(bubbles->numChildren() - 1)).bottom(), 420);

  auto* low = page->add<Quad>(100.f, 50.f);
  // Starts 60 above the lower edge, where each new bubble has little room below the last one and
  // still has to stay on the stage.
  low->setPosition(300, StageManager::height() - 60);
  for (int i = 0; i < 10; ++i) {
    TipManager::bubble("EXP +5", low);
    EXPECT_LE(placeOf(bubbles->childAt(bubbles->numChildren() - 1)).bottom(), StageManager::height());
    player.wait(0.5);
  }
}

TEST_F(TipsTest, OfManyMessagesTheLastFiveStandBelowEachOther) {
  const auto stack = [this] {
    List<Rect> places;
    for (const auto& child : layer(LayerManager::LAYER_NAME_TIP)->children())
      places.push_back(placeOf(child.get()));
    return places;
  };
  TipManager::bubble("Gold +5");  // has no part in the limit
  // The pauses cover messages that come all at once, during the rise of the last one, and after
  // much of it. The numbers start again each time, so what the round before left behind has to
  // make way as well.
  for (const double pause : {0., 0.2, 0.7}) {
    for (int i = 1; i <= 14; ++i) {
      TipManager::bubble("Received " + std::to_string(i), nullptr, {.durationRate = 2, .isMessage = true});
      player.wait(pause);
      const List<Rect> places = stack();
      // Neighbours may overlap by up to 6, which is less than a line of text.
      for (std::size_t at = 1; at < places.size(); ++at) EXPECT_LE(places[at - 1].bottom(), places[at].y + 6);
      EXPECT_LT(places.back().bottom(), 420) << "after " << pause;
    }
    const List<Text> left = tips();
    EXPECT_THAT(List<Text>(left.end() - 4, left.end()),
                ElementsAre("Received 11", "Received 12", "Received 13", "Received 14"));
    // With the limit of five, "Received 9" has to be gone. Whether "Received 10" is still there is
    // left open, as its time may have run out.
    EXPECT_EQ(std::ranges::count(left, "Received 9"), 0);
  }
}

TEST_F(TipsTest, ABubbleWithAPictureStartsOnce) {
  int done = 0;
  TipManager::bubble({Texture::fromColor(0xFFFFFF, 40, 40), "+5"}, nullptr, {.isCrit = false},
                     [&] { ++done; });
  player.wait(1);
  auto* bubble = static_cast<Container*>(layer(LayerManager::LAYER_NAME_TIP)->childAt(0));
  // Makes the parts lay themselves out again in the middle of the movement. If that started the
  // bubble anew, it would still be visible at 1.6 seconds or call back twice.
  for (const auto& part : bubble->children()) static_cast<Control*>(part.get())->invalidate();
  player.wait(0.6);
  EXPECT_EQ(done, 1);
  EXPECT_THAT(tips(), ElementsAre());
}

TEST_F(TipsTest, ATipKeepsTheSameMarginOnBothSides) {
  for (Align align : {Align::Left, Align::Center})
    for (std::size_t length : {3, 200}) {
      auto tip = make<SimpleTipRenderer>(400.f, 50.f, 0.f, 0.f, align);
      tip->show(page, {.data = Text(length, 'a')});
      Rect frame = placeOf(tip->childAt(0)), text = placeOf(tip->childAt(1));
      EXPECT_LE(frame.width, 400);
      EXPECT_GE(text.x - frame.x, 10);
      EXPECT_EQ(text.x - frame.x, frame.right() - text.right());
    }
}

// Returns the text after it was transmitted in a message.
Text arrived(const Text& sent) {
  ByteBuffer body;
  wire::write(body, sent);
  ByteReader reader(body);
  Text text;
  wire::read(reader, text);
  return text;
}

TEST_F(TipsTest, NobodysNameIsMarkupHoweverItIsPutIntoAText) {
  // Returns the text after parsing its markup, or none when it contains colours, links or pictures.
  const auto read = [](const Text& text) {
    RichText rich;
    rich.setMarkup(text, {});
    // Plain text gives exactly one span. The quoting is undone for the comparison, so the result
    // must equal what was sent, letter by letter.
    const bool isPlain = rich.spans.size() == 1 && rich.links.empty() && rich.pictures.empty();
    return isPlain ? unquotedMarkup(rich.text) : "";
  };
  // Shows the text as a label, an alert, a tip and a bubble in turn. Each has to be closed or run
  // out before the next, because the first text on the layer is the one that is read.
  const auto expectEverywhere = [&](const Text& text, const Text& words) {
    EXPECT_EQ(read(page->addLabel({}, text, {.html = true})->text()), words);
    TipManager::alert(-1, text);
    EXPECT_EQ(read(texts(LayerManager::LAYER_NAME_WINDOW).front()), words);
    player.tap(alertButton(0));
    TipManager::tip(text);
    player.wait(0.5);
    EXPECT_EQ(read(tips().front()), words);
    player.wait(3);
    TipManager::bubble(text);
    EXPECT_EQ(read(tips().front()), words);
    player.wait(3);
  };
  for (const Text sent :
       {"<font color=\"#ff0000\">x</font>", "<a href='event:buy'>x</a>", "<img src='coin'/>&lt;"}) {
    // The cut after nine characters leaves half a tag on each side, such as "<font col". Joined
    // again, the halves must not turn into a tag.
    const Text name = arrived(sent), begin = arrived(sent.substr(0, 9)), end = arrived(sent.substr(9));
    // The name is packed inside JSON here, so it has to be treated when it is taken out of the
    // extra data as well.
    const Extra more = arrived(writeJson(Value::table({{"name", sent}})));
    expectEverywhere(name, sent);
    // The name goes to {0} and the 7 to {1}, so the number comes first in the result: "7, ", the
    // name and "!".
    expectEverywhere(tr(Text("{1}, {0}!"), name, 7), "7, " + sent + "!");
    expectEverywhere(begin + end, sent);
    expectEverywhere(more["name"].toText(), sent);
  }
}

}  // namespace
}  // namespace game
