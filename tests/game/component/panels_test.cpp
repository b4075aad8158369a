/*
 * Checks single components by what they show and how they answer to touches. The tests put a
 * component on the page, feed it through its setters, a model or a manager, and then read its
 * texts, colours or place. textsIn() joins the visible texts in the order of the children, so that
 * wording and order can both be checked. Steps that depend on layout need a frame first, through
 * player.look() or player.wait().
 */
#include "engine/tween/tween.h"
#include "game/component/capital.h"
#include "game/component/circle_list.h"
#include "game/component/help_button.h"
#include "game/component/item_descor.h"
#include "game/component/managers/help_manager.h"
#include "game/component/small_controls.h"
#include "game/component/special_city.h"
#include "game/component/swell.h"
#include "game/component/video_player.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/coupon/coupon_tips.h"
#include "game/net/message/armyshop.h"
#include "game/net/message/item.h"
#include "game/net/message/material.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// All texts inside a container.
Text textsIn(const Container* in) {
  Text all;
  for (const auto& child : in->children()) {
    // A hidden child is left out with everything inside it.
    if (!child->visible()) continue;
    // An empty label still adds its line break, so a cleared panel with two labels reads as two
    // line breaks.
    if (auto* label = dynamic_cast<Label*>(child.get())) all += label->text() + "\n";
    // Not an alternative to the line above: a child that is both a label and a container gives its
    // own text and then that of its children.
    if (auto* inner = dynamic_cast<Container*>(child.get())) all += textsIn(inner);
  }
  return all;
}

struct HelpTest : Desk {
  HelpTest() { draw({"btn_help"}, 40, 40); }
  // An empty result stands for a closed box. The frame comes first so that the box is up to date.
  Text read(HelpButton* help) {
    player.look();
    return help->helpBox()->visible() ? textsIn(help->helpBox()) : Text();
  }
  List<bool> heard;
};

TEST_F(HelpTest, OpensWithTheRulesAndClosesAtATouchElsewhere) {
  auto* shown = page->addLabel({10, 10}, Text("score"));
  auto* hidden = page->addLabel({10, 40}, Text("rank"), {.hidden = true});
  HelpManager::setHideObject(7, shown);
  // This label is hidden from the start, and closing the help must not bring it to light.
  HelpManager::setHideObject(7, hidden);
  auto* help = page->add<HelpButton>(7, "Rules", Align::Right, [this](bool open) { heard.push_back(open); });
  help->setPosition(600, 100);
  // The middle of the button, which is 40 by 40 and stands at 600, 100.
  Point button{620, 120};

  player.tap(button);
  HelpManager::onHelpInfo(7, {"Draw a card.", "The highest wins."});
  EXPECT_THAT(read(help), AllOf(HasSubstr("Rules"), HasSubstr("Draw a card.<br>The highest wins.")));
  EXPECT_LE(placeOf(help->helpBox()).right(), 600);
  EXPECT_FALSE(shown->visible());
  player.tap(help->helpBox());
  EXPECT_FALSE(read(help).empty()) << "a touch on the rules";
  player.tap(Point{30, 500});
  EXPECT_TRUE(read(help).empty());
  EXPECT_TRUE(shown->visible());
  EXPECT_FALSE(hidden->visible());

  player.tap(button);
  // This press is also a touch outside the box. If both closed and pressed, the box would open
  // again at once.
  player.tap(button);
  EXPECT_TRUE(read(help).empty()) << "a second press closes it, once";
  // Rules that arrive after the box was closed must not open it.
  HelpManager::onHelpInfo(7, {"late"});
  EXPECT_TRUE(read(help).empty());
  player.tap(button);
  // Removing the button while its box is open has to count as closing, or the score would stay
  // hidden.
  help->removeFromParent();
  EXPECT_TRUE(shown->visible());
  EXPECT_THAT(heard, ElementsAre(true, false, true, false, true, false));
}

TEST_F(HelpTest, ABoxThatItsViewHidesDoesNotComeBack) {
  auto* score = page->addLabel({10, 300}, Text("score"));
  HelpManager::setHideObject(7, score);
  auto* help = page->add<HelpButton>(7, "Rules", Align::Left);
  player.tap(Point{20, 20});
  // The view hides the box without the button's help, and the next touch elsewhere must still
  // bring back the score.
  help->helpBox()->setVisible(false);
  player.tap(Point{700, 500});
  EXPECT_TRUE(read(help).empty());
  EXPECT_TRUE(score->visible());
}

TEST_F(HelpTest, TellsOfTwoTopicsInTheirOrder) {
  auto* help = page->add<HelpButtonTwo>(8, "Wheel", 9, "Prizes", Align::Left);
  player.tap(Point{20, 20});
  // The second topic is answered first, so the order of the text cannot come from the order of
  // arrival.
  HelpManager::onHelpInfo(9, {"Gold"});
  HelpManager::onHelpInfo(8, {"Turn it."});
  Text all = read(help);
  EXPECT_LT(all.find("Wheel"), all.find("Turn it."));
  EXPECT_LT(all.find("Turn it."), all.find("Prizes"));
  EXPECT_LT(all.find("Prizes"), all.find("Gold"));
}

TEST_F(Desk, HoldingsAreRedAtTheirLimit) {
  // Hides the stage's player of the same name; in this test it is the model.
  auto& player = PlayerModelLocator::instance();
  player.set(player.goldOfCharge, 100);
  player.set(player.goldOfGift, 25);
  player.set(player.silver, 1234567.);
  player.set(player.silverMax, 1234568);
  player.set(player.wood, 50.);
  player.set(player.woodMax, 60);
  auto* strip = page->add<Capital>();
  // Charged and given gold are shown as one sum: 100 + 25.
  EXPECT_EQ(strip->gold_txt->text(), "125");
  EXPECT_EQ(strip->silver_txt->text(), "1234567");
  EXPECT_EQ(strip->silver_txt->color(), 0xFFFFFFu);
  // One more reaches the limit of 1234568 exactly, and that is enough for red.
  player.set(player.silver, 1234568.);
  EXPECT_EQ(strip->silver_txt->color(), 0xFF0000u);
  player.set(player.woodMax, 50);  // only the limit has changed
  EXPECT_EQ(strip->wood_txt->color(), 0xFF0000u);
}

// A slot that keeps its number, so that a test can tell which one is lit.
struct Prize final : RowOf<i32> {
  Prize() { setSize(40, 40); }
  void fill(const i32& number) override { value = number; }
  i32 value = 0;
};

TEST_F(Desk, AnAmountThatRisesSwellsAndReturnsToItsPlace) {
  // The first box has a place but no size, the second has both, so centred text is tried either
  // way.
  for (const Rect& box : {Rect{40, 30}, Rect{40, 30, 86, 30}}) {
    auto* label = page->addLabel(box, {}, {.align = Align::Center});
    // Gets the same texts but never swells, and so tells where the other label has to end up.
    auto* resting = page->addLabel(box, {}, {.align = Align::Center});
    RiseSign rise(label);
    float largest = 0;
    // The amounts gain digits, so the width of the text changes while the label is still swelling.
    for (double amount : {9, 1000, 99'999, 1'000'000}) {
      for (GLabel* each : {label, resting}) each->setText(std::to_string(static_cast<i64>(amount)));
      rise.show(amount);
      player.wait(0.1);
      if (amount == 9) EXPECT_EQ(label->scaleX(), 1) << "the first one that is known is no rise";
      largest = std::max(largest, label->scaleX());
    }
    // Lets the last swelling run out before the places are compared.
    player.wait(0.3);
    EXPECT_GT(largest, 1.1f);
    EXPECT_EQ(label->bounds(page), resting->bounds(page));
  }
}

TEST_F(Desk, WheelsCountOnBeyondTheirLastSlot) {
  // Collects the numbers of the selected slots, which also shows if more than one is lit.
  auto lit = [](CircleList* wheel) {
    List<i32> values;
    for (const auto& child : wheel->children())
      if (auto* slot = dynamic_cast<Prize*>(child.get()); slot && slot->isSelected())
        values.push_back(slot->value);
    return values;
  };
  auto still = page->put({300, 300}, CircleList::of<Prize>());
  still->setItems(List<i32>{10, 20, 30, 40});
  // Positions wrap round the four slots: 6 leaves 2 and lights 30, and -1 is the last slot with
  // 40. The index itself is kept as it was set.
  for (auto [index, value] : {std::pair(0, 10), {6, 30}, {-1, 40}}) {
    still->setSelectedIndex(index);
    EXPECT_EQ(still->selectedIndex(), index);
    EXPECT_THAT(lit(still), ElementsAre(value));
  }
  auto turning = page->put({300, 300}, CircleList::of<Prize>(true));
  turning->setItems(List<i32>{10, 20, 30, 40});
  // Turns on to position 9, which is two full rounds of four and one more, so the slot with 20 is
  // lit.
  tween(turning, 1).to<&CircleList::selectedPosition, &CircleList::setSelectedPosition>(9);
  player.wait(1.2);
  EXPECT_THAT(lit(turning), ElementsAre(20));
  // The lit slot must have come to the top: centred on the wheel's x of 300 and above its y.
  Rect top = placeOf(turning->childAt(1));
  EXPECT_NEAR(top.x + top.width / 2, 300, 0.1) << "under the arrow";
  EXPECT_LT(top.y, 300);
  turning->setItems(List<i32>{});
  EXPECT_THAT(lit(turning), ElementsAre());
}

TEST_F(Desk, ItemsAndProductsAreDescribed) {
  auto item = make<CommonItem>();
  item->name = "Armour";
  item->desc = "Heavy.";
  item->rarity = 5;
  item->position = 8;
  item->specAttrs = {{"Steadfast", 1, "+12%", {}}};
  auto panel = page->put({}, make<ItemDescor>(0.f, 0.f));
  panel->setSource(item);
  EXPECT_THAT(textsIn(panel), AllOf(HasSubstr("Armour"), HasSubstr("Heavy."), Not(HasSubstr("Steadfast"))));
  // The extra attribute belongs to the item from the start but is told only after this switch.
  panel->setShowSuitAdditionAttr(true);
  EXPECT_THAT(textsIn(panel), HasSubstr("Steadfast Lv.1  +12%"));
  panel->setSource(nullptr);
  EXPECT_EQ(textsIn(panel), "\n\n");

  auto tells = [](BaseTipRenderer* tip, Value data) {
    tip->setData(std::move(data));
    return textsIn(tip);
  };
  ArmyShopProductInfoData army;
  // The name in the tip comes from the text of the first bonus, while the coupon below brings its
  // own title.
  army.tip = "For brave men", army.bonuse = {{200, 1, Text(R"({"name":"Sword","icon":1})")}};
  EXPECT_EQ(tells(TipRender<ArmyshopTipRender>(), Value::box(army)), "Sword\nFor brave men\n");
  CouponProductInfoData coupon;
  coupon.title = "Wood";
  coupon.iconId = "4";
  coupon.tip = "Burns well";
  EXPECT_EQ(tells(TipRender<CouponTipRender>(), Value::box(coupon)), "Wood\nBurns well\n");
  EXPECT_EQ(tells(TipRender<GoodsTipRenderer>(), Value(item)), "Armour\nHeavy.\n");
  // Data of another kind leaves both labels of the tip empty.
  EXPECT_EQ(tells(TipRender<GoodsTipRenderer>(), "anything else"), "\n\n");
}

TEST_F(Desk, ACityIsLeftThroughItsButton) {
  draw({"button_brown_up"}, 168, 54);
  bool closed = false;
  auto city = page->put({100, 100}, make<SpecialCity>([&] { closed = true; }));
  city->setCityData("Take Luoyang", 23, "Luoyang");
  city->setOccupy(true);
  EXPECT_THAT(textsIn(city), HasSubstr("Take Luoyang"));
  player.look();
  // The city stands at 100, 100, and the rest leads to its button: the point is 334, 240.
  player.tap(Point{100 + 320 - 162 + 76, 100 + 116 + 24});
  EXPECT_TRUE(closed);
}

TEST_F(Desk, AFilmThatCannotBePlayedIsOver) {
  auto film = make<VideoPlayer>(player.stage.get(), 1920, 1080, 1.);
  int ends = 0;
  film->play("opening.mp4", [&] { ++ends; });
  // Clearing before the film has reported its end drops the callback, so the count stays at zero.
  film->clear();
  player.wait(0.1);
  EXPECT_EQ(ends, 0);
  film->play("opening.mp4", [&] { ++ends; });
  player.wait(0.1);
  EXPECT_EQ(ends, 1);
}

}  // namespace
}  // namespace game
