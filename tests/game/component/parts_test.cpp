/*
 * Checks the helpers from which windows are built: rows, state buttons, requests, countdowns and
 * input fields. Shop puts several of them together in initialize() and keeps in plain fields what
 * its callbacks did, so that tests can tap or dispatch and then read the numbers. ViewTest loads
 * the texts and draws the pictures beforehand, which lets keys such as shop.buy turn into words.
 */
#include "engine/core/watching.h"
#include "game/component/tab_window.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr Action<i32> PANEL{"panel"};
// Each entry tells how the button looks in one state. A state without an entry, such as 9, hides
// it altogether.
constexpr StateLook REWARD[] = {{.state = 1, .says = "reward.notYet", .enabled = false},
                                {.state = 2, .says = "reward.take"},
                                {.state = 3, .stamp = "received"}};

struct Shop final : Window {
  void initialize() override {
    auto* row = addRow({100, 100}, {.gap = 10});
    buy = row->addButton({0, 0, 100, 40}, "shop.buy", &Shop::onBuy);
    // Adds ten where the other button adds one, so that the sum tells which of the two was tapped.
    more = row->addButton({0, 0, 100, 40}, "shop.buy", [this] { bought += 10; });
    close = row->addButton({0, 0, 100, 40}, "shop.close", CLOSES);
    missing = addImage({500, 0}, "nobody drew this");
    take = addStateButton({100, 300, 100, 40}, REWARD, &Shop::onBuy);
    // The opening mode is read here, so it has to be set before the window is shown or prepared.
    asks([this] { ++asked; }, PANEL, &Shop::fill, opens);
  }
  void onBuy() { ++bought; }
  void fill(i32 value) { shown = value; }
  GButton *buy = nullptr, *more = nullptr, *close = nullptr;
  GImage* missing = nullptr;
  StateButton* take = nullptr;
  using Window::Opens;
  Opens opens = Opens::AtOnce;
  int bought = 0, asked = 0, shown = 0;
};

struct ViewTest : Desk {
  ViewTest() {
    LocaleManager::setLang(
        Xml::parse("<lang><shop><buy text='Buy'/><close text='Close'/><left text='{0} left'/></shop>"
                   "<reward><notYet text='Not yet'/><take text='Take'/></reward></lang>"));
    draw({"button_white_up", "itemBox"}, 100, 40);
    draw({"received"}, 60, 60);
  }
  Container* windows = LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW);
};

TEST_F(ViewTest, ReadsLikeTheWindow) {
  auto shop = make<Shop>();
  shop->show(windows);
  player.look();
  EXPECT_EQ(shop->buy->label(), "Buy");
  EXPECT_EQ(tr("shop.left", 3), "3 left");
  float second = placeOf(shop->more).x;
  shop->buy->setVisible(false);
  player.look();
  EXPECT_LT(placeOf(shop->more).x, second);  // the gap in the row closes
  shop->buy->setVisible(true);
  player.tap(shop->buy);
  player.tap(shop->more);
  EXPECT_EQ(shop->bought, 11);
  // An image without a picture must still take a position, and its name is kept in a list.
  shop->missing->setPosition(1, 1);
  EXPECT_THAT(GImage::missingNames(), testing::Contains("nobody drew this"));

  shop->take->setState(1);
  // The button is disabled in this state, so the tap adds nothing and the count goes from 11 to 12
  // only with the next one.
  player.tap(shop->take->button);
  shop->take->setState(2);
  EXPECT_EQ(shop->take->button->label(), "Take");
  player.tap(shop->take->button);
  EXPECT_EQ(shop->bought, 12);
  shop->take->setState(3);
  EXPECT_FALSE(shop->take->button->visible());
  shop->take->setState(9);
  EXPECT_FALSE(shop->take->visible());
  player.tap(shop->close);
  EXPECT_FALSE(shop->isOpen());
}

TEST_F(ViewTest, RowsMakeRoomForWhatGrowsOrComesLater) {
  auto* row = page->addRow({}, {.gap = 10});
  auto* pair = row->addPair(NEXT, "shop.buy", Text("1"));
  player.look();
  // Added after the row was laid out once, so the row has to make room again.
  auto* after = row->addLabel(NEXT, "shop.close");
  for (const char* value : {"1", "1234567"}) {
    pair->setText(value);
    player.look();
    // The label follows the gap of 10 behind the pair, for the short text and for the long one.
    EXPECT_EQ(placeOf(after).x, placeOf(pair).right() + 10) << value;
  }
}

TEST_F(ViewTest, AsksTheServerWheneverItOpens) {
  auto shop = make<Shop>();
  shop->show(windows);
  NResponder::dispatch(PANEL, 5);
  EXPECT_EQ(shop->asked, 1);
  EXPECT_EQ(shop->shown, 5);
  shop->hide();
  shop->show(windows);
  EXPECT_EQ(shop->asked, 2);

  auto patient = make<Shop>();
  patient->opens = Shop::Opens::WithAnswer;
  int prepared = 0;
  // Prepared but not shown: the window asks at once and reports that it is ready only when the
  // answer comes. A second answer does not report again.
  patient->prepareOpen([&] { ++prepared; });
  EXPECT_EQ(std::pair(patient->asked, prepared), std::pair(1, 0));
  NResponder::dispatch(PANEL, 6);
  NResponder::dispatch(PANEL, 7);
  EXPECT_EQ(prepared, 1);
}

TEST_F(ViewTest, CountsDown) {
  int ended = 0;
  auto* left = page->addCountdown({0, 0, 300}, "shop",
                                  {.says = "shop.left", .redBelow = 10, .color = 0xFFFFFF}, [&] { ++ended; });
  left->start(70);
  EXPECT_EQ(left->text(), "01:10 left");
  left->setVisible(false);
  player.wait(30);
  watch();  // as a touch does: at rest, the seconds change in another beat
  // With the 30 seconds before, 61.5 of 70 have passed. The 8.5 that remain are shown as 9, which
  // is below 10 and therefore red.
  player.wait(31.5);
  EXPECT_FALSE(left->visible()) << "as its view wants it";
  EXPECT_EQ(left->text(), "00:09 left");
  EXPECT_EQ(left->color(), ColorUtil::RED);
  player.wait(10);
  EXPECT_EQ(left->text(), "00:00:00 left");
  EXPECT_EQ(ended, 1);
  // A start with nothing left does not count as another end.
  left->start(0);
  EXPECT_EQ(ended, 1);
}

TEST_F(ViewTest, AFormTellsTheFirstThingThatIsWrong) {
  TipManager::initialize(player.stage);
  draw({"name_error", "name_available"}, 32, 32);
  auto* name = page->addField({0, 0, 400}, "shop.buy");
  auto* word = page->addField({0, 60, 400}, "shop.buy", {.secret = true});
  auto sent = [&] {
    // The checks run in order, and the first that fails gives its field the focus.
    return passes(page, {{!name->text().empty(), "shop.buy", name, true},
                         {word->typed().size() > 2, "shop.close", word}});
  };
  // Blanks alone count as empty, because text() leaves out those at the ends.
  name->setText("  ");
  EXPECT_FALSE(sent());
  EXPECT_TRUE(name->input->editor()->hasFocus());
  name->setText(" Cao ");
  EXPECT_EQ(name->text(), "Cao");
  EXPECT_FALSE(sent());
  EXPECT_TRUE(word->input->editor()->hasFocus());
  // Three characters are just enough for the check on more than two.
  word->setText("abc");
  EXPECT_TRUE(sent());
}

}  // namespace
}  // namespace game
