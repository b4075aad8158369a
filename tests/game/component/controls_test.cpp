/*
 * Checks single controls by placing them on a page, letting a simulated player press, drag or
 * wait, and reading positions, texts and colours back. Tests register pictures of known size with
 * draw before a control asks for them, and call player.look or player.wait after a change so that
 * the layout is done before it is measured. Expected places are worked out from text that measures
 * 10 units a letter and 20 a line. The cases without the Desk fixture check plain functions on
 * goods and colours.
 */
#include "engine/text/text_field.h"
#include "game/component/bonus.h"
#include "game/component/hero_icon.h"
#include "game/component/heros_selector.h"
#include "game/component/menu.h"
#include "game/component/small_controls.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;
using S = StyleManager;

// The pictures have to be drawn before the buttons are made, as their sizes decide where the
// buttons stand. The second button's 200, 80 equals the corner 100, 50 plus half of a 200 by 60
// box, so x and y there mean the middle and not the corner.
TEST_F(Desk, ButtonsStandInTheMiddleOfTheirPlaceWhateverTheirPicture) {
  draw({"button_brown_up", "button_brown_disabled"}, 200, 60);
  draw({"plain"}, 100, 40);
  auto before = S::createButtonByStyle(S::STYLE_BUTTON_YELLOW, "Go", {}, 100, 50);
  page->addChild(before);
  EXPECT_EQ((Point{before->x(), before->y()}), (Point{176, 75}));
  EXPECT_FLOAT_EQ(before->scaleX(), 0.9f);
  auto* after = page->addButton({100, 50}, Text("Go"), nullptr, {.style = S::STYLE_BTN_FLAT_YELLOW});
  EXPECT_EQ((Point{after->x(), after->y()}), (Point{200, 80}));

  // A pressed button is enlarged and a disabled one is grey, unless it has a picture for this state.
  auto* plain = page->addPictureButton({300, 300}, "plain");
  player.press(Player::middle(plain));
  // The change of size needs a moment, so each press and release is followed by a short wait
  // before the scale is read.
  player.wait(0.1);
  EXPECT_FLOAT_EQ(plain->scaleX(), 1.2f);
  player.release(Player::middle(plain));
  player.wait(0.1);
  EXPECT_FLOAT_EQ(plain->scaleX(), 1);
  player.press(Player::middle(plain));
  player.wait(0.1);
  // Disabling happens between press and release. The release then reaches a disabled button, which
  // must still give up its enlarged size or it would stay at 1.2.
  plain->setEnabled(false);
  before->setEnabled(false);
  player.release(Player::middle(plain));
  player.wait(0.1);
  EXPECT_FLOAT_EQ(plain->scaleX(), 1) << "disabled under the finger";
  // This button has one picture for all its states, so a filter has to show that it is disabled.
  // The other has a disabled picture and must stay unfiltered.
  EXPECT_TRUE(plain->hasFilter());
  EXPECT_FALSE(before->hasFilter());
  plain->setEnabled(true);
  EXPECT_FALSE(plain->hasFilter());
}

TEST_F(Desk, LabelsStandInTheirBoxAndWrapOnce) {
  struct Case {
    Text text;
    Align align;
    float x, width;
  };
  // The box starts at 110.7, which is cut to 110, and is 200 wide with a margin of 2 at the sides.
  // Fifteen letters take 150, so right alignment gives 110 + 200 - 150 - 2 = 158. Four letters in
  // the middle start at 110 + (200 - 40) / 2 = 190. Twenty-six letters would need 260, so they
  // wrap and the width is that of the box.
  for (const Case& c : {Case{"fifteen letters", Align::Right, 110 + 48, 150},
                        Case{"four", Align::Left, 112, 40}, Case{"four", Align::Center, 110 + 80, 40},
                        Case{"a text of twenty-six chars", Align::Left, 112, 200}}) {
    auto* label = page->addLabel({110.7f, 40, 200}, c.text, {.align = c.align});
    player.look();
    EXPECT_FLOAT_EQ(label->x(), c.x) << c.text;
    EXPECT_FLOAT_EQ(label->width(), c.width) << c.text;
  }
  // With a height the box also centres vertically: 260 units of text in 200 make two lines, 40
  // high, and the 20 left over put the label at 100 + 10.
  auto* label = page->addLabel({0, 100, 200, 60}, Text("a text of twenty-six chars"));
  player.look();
  EXPECT_FLOAT_EQ(label->height(), 40);
  EXPECT_FLOAT_EQ(label->y(), 110);
  label->setText("short");
  player.look();
  EXPECT_FLOAT_EQ(label->height(), 20);
  // An unknown style name is an error for the caller and does not fall back to a default style.
  EXPECT_THROW(S::createLabelByStyle("no such style"), std::invalid_argument);
}

TEST_F(Desk, AWordThatNoBoxHoldsComesToRest) {
  // Counts the layout passes and then does the real one, so a label that keeps invalidating itself
  // shows up as a growing number.
  struct Counted final : GLabel {
    void layout() override { ++layouts, GLabel::layout(); }
    int layouts = 0;
  };
  // The factory is replaced before the label exists, so that its text is measured by a TextField.
  defaultTextRendererFactory = []() -> Ref<TextRenderer> { return make<TextField>(); };
  auto* label = page->add<Counted>();
  label->setText("WWW");
  label->setFontSize(40);
  // Five units are narrower than a W at size 40, so no way of breaking the text can satisfy the
  // limit. The label has to accept that instead of trying again in each frame.
  label->setMaxWidth(5);
  player.wait(0.1);
  int settled = label->layouts;
  player.wait(0.5);
  EXPECT_EQ(label->layouts, settled);
  float tall = label->height();
  label->setMaxWidth(300);
  // Aheight is read straight after the width was set, without a frame in between, so it must
  // already answer for the new width.
  EXPECT_LT(label->Aheight(), tall / 2) << "a box that grows is used";
}

TEST_F(Desk, LongTextsOfButtonsAndShrinkingLabelsStayInside) {
  draw({"button_white_up"}, 168, 54);
  // Forty letters would take 400 units on a picture 168 wide, so the text has to be reduced to
  // stay between the button's edges. The text is the button's last child.
  auto* button = page->addButton({100, 100}, Text(40, 'a'));
  // Fourteen letters take 140 in a box of 100. The shrunken label must fill the box up to about a
  // unit at both sides and stay in the middle of its height, 200 + 24 / 2 = 212.
  auto* label = page->addLabel({100, 200, 100, 24}, Text(14, 'a'), {.align = Align::Center, .shrinks = true});
  player.look();
  Rect text = placeOf(button->childAt(button->numChildren() - 1));
  EXPECT_GT(text.x, placeOf(button).x);
  EXPECT_LT(text.right(), placeOf(button).right());
  EXPECT_NEAR(placeOf(label).x, 101, 1);
  EXPECT_NEAR(placeOf(label).right(), 199, 1);
  EXPECT_NEAR(Player::middle(label).y, 212, 1);
  label->setText("a");
  player.look();
  // One letter is 10 wide at full size, so the earlier shrinking must not stick to the label.
  EXPECT_EQ(placeOf(label).width, 10);

  Text sentence;
  // Eight groups of five make 40 characters, or 400 units. On one line they would need a scale of
  // 100 / 400 = 0.25, so the label has to wrap before it shrinks further.
  for (int i = 0; i < 8; ++i) sentence += "aaaa ";
  label->setText(sentence);
  player.look();
  EXPECT_GT(label->scaleX(), 0.35f) << "on one line its letters would be a quarter as large";
  Rect lines = placeOf(label->textRenderer());
  EXPECT_LE(lines.width, 100);
  EXPECT_LE(lines.height, 24.1f);
  EXPECT_GE(label->scaleX() * label->fontSize(), 10.9f) << "nobody reads smaller letters";
  // When the smallest size is still too large, the renderer gets a shortened text ending in an
  // ellipsis. The label itself keeps the full sentence, which later layouts need as their source.
  EXPECT_TRUE(label->textRenderer()->text().ends_with("…"));
  EXPECT_EQ(label->text(), sentence);
  label->setText("aaaa aaaa aa");
  player.look();
  EXPECT_EQ(label->textRenderer()->text(), label->text()) << "what fits is whole again";
}

TEST_F(Desk, WrappedTextsStayInBoxesThatHaveAHeight) {
  Text sentence;
  // Sixteen groups of 50 units fill four lines of 200, which is 80 high at full size and too much
  // for 60. The label must shrink, but staying above 40 shows that it did not shrink more than
  // needed.
  for (int i = 0; i < 16; ++i) sentence += "aaaa ";
  auto* label = page->addLabel({100, 200, 200, 60}, sentence);
  player.look();
  Rect lines = placeOf(label->textRenderer());
  EXPECT_LE(lines.width, 200);
  EXPECT_LE(lines.height, 60.1f);
  EXPECT_GT(lines.height, 40) << "no smaller than it has to be";
  label->setText("aaaa");
  player.look();
  EXPECT_EQ(label->scaleX(), 1);
  // At full size again, the single line returns to the middle of the box, 200 + 60 / 2.
  EXPECT_NEAR(Player::middle(label).y, 230, 1);
}

TEST_F(Desk, TextStylesFollowTheLanguageAndNotTheLastLabel) {
  // The alignment given here belongs to this label. If it were written into the shared style,
  // later labels of that style would be aligned right as well.
  page->addLabel({}, Text("a"), {.align = Align::Right});
  EXPECT_EQ(S::getTextStyle(S::STYLE_BLACK_22)->align, Align::Left);
  struct Case {
    const char* language = nullptr;
    float text, button;
    const char* buttonFont = nullptr;
  };
  for (const Case& c : {Case{"zh_TW", 22, 30, "lishu30_glow"}, Case{"en_US", 20, 24, "lishu30_glow"},
                        Case{"vi_VN", 20, 24, "black30"}, Case{"ko_KR", 21, 26, "lishu30_glow"},
                        Case{"th_TH", 27, 32, "black30"}}) {
    // The language has to be set before initialize, which builds the sizes and fonts from it.
    GameConfig::language = c.language;
    S::initialize(StageManager::gpuRoot);
    EXPECT_EQ(S::getTextStyle(S::STYLE_BLACK_22)->size, c.text) << c.language;
    EXPECT_EQ(S::getButtonTextformat().size, c.button) << c.language;
    EXPECT_EQ(S::getButtonTextformat().font, c.buttonFont) << c.language;
  }
}

TEST_F(Desk, ColoursOfLabelsMayBeLeftToTheStyle) {
  // A colour of 0 means that the style decides, so real black cannot be asked for by number.
  // ColorUtil::BLACK is the way to get it, and a text with a hexadecimal number works too.
  EXPECT_EQ(page->addLabel({}, Text("a"), {.color = 0})->color(), ColorUtil::LABEL_NORMAL);
  EXPECT_EQ(page->addLabel({}, Text("a"), {.color = ColorUtil::BLACK})->color(), 0u);
  EXPECT_EQ(page->addLabel({}, Text("a"), {.color = "0xF0E1B6"})->color(), 0xF0E1B6u);
}

TEST_F(Desk, BarsWriteTheirStateWhenTheStyleAllowsIt) {
  draw({"progress4_back", "progress4_fill"}, 190, 30);
  auto bar = S::createComponentByStyle<GProgressBar>(S::STYLE_PROGRESSBAR_NORMAL, 200, 30);
  // The state text is set before the bar is on the page and must survive until the label is made
  // during layout.
  bar->setStateText("1/2");
  page->addChild(bar);
  player.look();
  ASSERT_TRUE(bar->stateLabel());
  EXPECT_EQ(bar->stateLabel()->text(), "1/2");
  EXPECT_FLOAT_EQ(bar->stateLabel()->y(), 5);
  EXPECT_FALSE(page->addBar({0, 0, 100, 10}, S::STYLE_PROGRESSBAR_EXP)->stateLabel());
}

// A row 40 high, so a list of 80 shows two at a time. It keeps the value it was filled with, which
// tells the tests whose data it carries.
struct Row final : RowOf<BonusInfoData> {
  Row() { setSize(100, 40); }
  void fill(const BonusInfoData& bonus) override { amount = bonus.bonusValue; }
  i32 amount = 0;
};

TEST_F(Desk, RowsOfNamedListsAreFoundByTheTutorial) {
  auto* list = page->addList<Row>({0, 0, 100, 80}, {.name = "rdr_bagItem"});
  list->setItems(List<BonusInfoData>{{3, 10}, {3, 20}, {3, 30}, {3, 40}});
  player.look();
  // Rows register under the list's name, an underscore and their index from 0. A missing name
  // gives a null pointer, which the assertions catch before it is used.
  auto row = [](const char* name) { return dynamic_cast<Row*>(UIModelLocator::instance().getUI(name)); };
  ASSERT_TRUE(row("rdr_bagItem_1"));
  EXPECT_EQ(row("rdr_bagItem_1")->amount, 20);
  // The target is found by a field's value and not by position: the entry with value 40 has index
  // 3. Scrolled to the end, its lower edge meets the list's at 80.
  GList::scrollToIndex(list, &BonusInfoData::bonusValue, 40);
  player.look();
  ASSERT_TRUE(row("rdr_bagItem_3"));
  EXPECT_EQ(row("rdr_bagItem_3")->amount, 40);
  EXPECT_FLOAT_EQ(placeOf(row("rdr_bagItem_3")).bottom(), 80);
  list->setSelectedIndex(2);
  list->reset();
  EXPECT_EQ(list->selectedIndex(), -1);
  EXPECT_EQ(list->verticalScrollPosition(), 0);
}

TEST_F(Desk, PairsPlaceTitleIconValueAndNumber) {
  auto* pair = page->addPair({100, 100}, Text("Cost"), Text("120"));
  player.look();
  EXPECT_EQ(pair->titleLabel->text(), "Cost:");
  // The value follows the title's five letters, colon included, and a gap of 10: 50 + 10 = 60.
  EXPECT_FLOAT_EQ(pair->contentLabel->x(), 60);
  // The colon belongs to a title with a value after it, so it goes when the value is emptied and
  // returns with the next one.
  pair->setText("");
  EXPECT_EQ(pair->titleLabel->text(), "Cost");
  pair->setText("7");
  pair->setIconWithNum(Texture::fromColor(0xFFFFFF, 40, 40), SimpleLabel::IconSide::Right, 40, "5");
  EXPECT_EQ(pair->titleLabel->text(), "Cost:");
  // The icon follows the one-digit value, 10 wide, after a gap of 10, so it stands at 80. Its
  // number comes after the icon's 40 and another gap, at 130.
  EXPECT_FLOAT_EQ(pair->icon()->x(), 60 + 10 + 10);
  EXPECT_FLOAT_EQ(pair->icon()->y(), -9);
  EXPECT_FLOAT_EQ(pair->numLabel()->x(), 80 + 40 + 10);

  auto* right = page->addPair({0, 0, 300}, Text("Cost"), Text("120"), {.align = Align::Right});
  player.look();
  EXPECT_NEAR(placeOf(right).right(), 300, 2);
}

TEST_F(Desk, RewardsStandInTheMiddleOfTheirStrip) {
  auto strip = Bonus::of();
  page->addChild(strip);
  strip->setData(List<BonusInfoData>(3, {3, 10}));
  // Three rewards of 85 are 255 wide, and (500 + 85 - 78 - 255) / 2 gives 126. An empty strip uses
  // the same sum with a width of 0, 507 / 2, rounded down to 253.
  EXPECT_FLOAT_EQ(strip->rewardList->x(), 126);
  EXPECT_FLOAT_EQ(strip->rewardList->width(), 255);
  strip->setData({});
  EXPECT_FLOAT_EQ(strip->rewardList->x(), std::floor((500 + 85 - 78) / 2.f));
}

TEST(Goods, AreCurrenciesItemsHeroesOrBuffs) {
  struct Case {
    BonusInfoData entry;
    Goods::Kind kind;
    Text name, amount;
  };
  // The number in front decides the kind, except for a buff, which is marked in the JSON text.
  // Currency amounts are shortened to ten-thousands, 12345 to 1.2万, and a buff shows its time
  // instead of a count: 90000 milliseconds are 90 seconds, or 01:30.
  for (const Case& c :
       {Case{{3, 12345, Text("{}")}, Goods::Kind::Currency, "", "1.2万"},
        Case{{200, 2, Text(R"({"name":"Sword","icon":1001})")}, Goods::Kind::Item, "Sword", "2"},
        Case{{111, 1, Text(R"({"name":"Cao","icon":7})")}, Goods::Kind::Hero, "Cao", "1"},
        Case{{0, 0, Text(R"({"isBuffBonus":true,"name":"Haste","buffBonusTime":90000})")},
             Goods::Kind::Buff,
             "Haste",
             "01:30"}}) {
    Goods goods(c.entry);
    EXPECT_EQ(goods.kind, c.kind);
    EXPECT_EQ(goods.name(), c.name);
    EXPECT_EQ(goods.amountText(), c.amount);
  }
}

TEST_F(Desk, MenusFollowTheEntriesBelowThem) {
  draw({"entry"}, 60, 60);
  auto entry = [&] { return make<Menu>(shared->createButton("entry")); };
  auto root = entry(), first = entry(), second = entry();
  int changes = 0;
  root->setOnStateChange([&] { ++changes; });
  root->add(first);
  root->add(second);
  // One entry is taken out in both ways, hidden and inactive, so the root's state now rests on the
  // second entry alone.
  first->setVisible(false);
  first->setIsActive(false);
  second->setShowShine(true);
  EXPECT_TRUE(root->isActive());
  EXPECT_TRUE(root->showShine());
  // The set-up above may have reported changes too, so counting starts anew for the one step that
  // matters.
  changes = 0;
  second->setVisible(false);
  EXPECT_FALSE(root->isActive());
  EXPECT_FALSE(root->showShine());
  EXPECT_GT(changes, 0);
  // From here on the first entry has no parent. The calls below would fail if it still reported
  // its state to the destroyed root.
  root = nullptr;  // its children may live longer

  page->addChild(first);
  first->reset();
  first->setVisible(true);
  // With these arguments a tap on the entry puts out its shine.
  first->setShineArgs(false, true);
  first->setShowShine(true);
  player.tap(first->displayButton());
  EXPECT_FALSE(first->showShine());
  first->setCount(3);
  EXPECT_EQ(static_cast<GLabel*>(first->childAt(first->numChildren() - 1))->text(), "3");
}

TEST_F(Desk, AMenuOpensBelowItsButton) {
  // The opened list is placed in the tip layer, so the tips have to be set up first.
  TipManager::initialize(player.stage);
  draw({"entry"}, 60, 60);
  auto entry = [&] { return make<Menu>(shared->createButton("entry")); };
  auto root = entry();
  page->addChild(root);
  root->setPosition(370, 100);
  // Entries are added to the same root, so the list grows from one to six. Its middle must stay at
  // 400, the button's 370 plus half of its 60. The second tap closes the list before the next
  // entry is added.
  for (int count = 1; count <= 6; ++count) {
    root->add(entry());
    player.tap(root->displayButton());
    player.wait(0.5);
    const auto* list = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP)->childAt(0);
    EXPECT_NEAR(list->x() + list->viewPort->width / 2, 400, 1) << count;
    player.tap(root->displayButton());
    player.wait(0.5);
  }
}

TEST_F(Desk, HeroesWearTheColourOfTheirQuality) {
  draw({"hero_head_border_1", "hero_head_border_3", "hero_head_null_1"}, 108, 108);
  auto icon = make<HeroIcon>();
  page->addChild(icon);
  auto frame = [&] { return static_cast<GImage*>(icon->childAt(2)); };
  HeroFace hero;
  hero.heroID = 7;
  hero.quality = 3;
  // The quality stays 3 throughout, so the id alone causes the differences: 7 takes the frame of
  // its quality, 0 the one of quality 1, and -4 the empty one.
  for (auto [id, texture] :
       {std::pair(7, "hero_head_border_3"), {0, "hero_head_border_1"}, {-4, "hero_head_null_1"}}) {
    hero.heroID = id;
    icon->setDataHero(hero);
    EXPECT_EQ(frame()->texture(), shared->getTexture(texture)) << id;
    EXPECT_TRUE(frame()->visible());
  }
  hero.heroID = HeroIcon::PLAYER_BAG_HEROID;
  icon->setDataHero(hero);
  EXPECT_FALSE(frame()->visible());
}

TEST_F(Desk, HeroesThatDoNotFitCannotBePicked) {
  List<Ref<UserHeroData>> heros;
  for (i16 level : {10, 50, 20}) {
    heros.push_back(make<UserHeroData>());
    heros.back()->level = level;
  }
  // The heroes must be in the model before the selector is made, since it is not handed a list of
  // its own.
  PlayerModelLocator::instance().heros = heros;
  auto picker = make<GHerosSelector>(
      "hero_fighting", [](const UserHeroData& hero) { return hero.level < 30; }, true);
  page->addChild(picker);
  player.look();
  // The hero of level 50 fails the condition, so the tap on it has no effect. Selecting all must
  // skip it in the same way, leaving indices 0 and 2.
  for (int i = 0; i < 3; ++i) player.tap(picker->listHeros->rendererAt(i));
  EXPECT_THAT(picker->getSelectedItemsProperties(&HeroData::level), ElementsAre(10, 20));
  picker->selectNone();
  picker->selectAll();
  EXPECT_THAT(picker->getSelectedIndices(), ElementsAre(0, 2));
}

TEST_F(Desk, CountersStayBetweenTheirEnds) {
  draw({"btn_less_up", "btn_more_up"}, 46, 46);
  List<i32> heard;
  auto counter = make<GCounter>(
      100, 100, 1, [&](i32 value) { heard.push_back(value); }, 3);
  page->addChild(counter);
  player.look();
  // Four taps from 1 report 2 and 3 and then nothing, because a tap at the upper end changes no
  // value. Child 2 counts up and child 0 down.
  for (int i = 0; i < 4; ++i) player.tap(counter->childAt(2));
  player.tap(counter->childAt(0));
  EXPECT_THAT(heard, ElementsAre(2, 3, 2));

  // The place is taken while the counter shows one digit, so that it can be compared after the
  // value has grown to three.
  Rect more = placeOf(counter->childAt(2));
  counter->setValues(95, 200, 1, nullptr);
  // Holding the button repeats the step. Passing 100 from 95 takes more than the single step of a
  // tap.
  player.press(Player::middle(counter->childAt(2)));
  player.wait(1.5);
  player.release(Player::middle(counter->childAt(2)));
  player.wait(0.1);
  EXPECT_GT(counter->currentValue(), 100) << "held";
  EXPECT_EQ(placeOf(counter->childAt(2)), more) << "a digit more does not push it from under the finger";
}

TEST(ColorUtil, KnowsGradesAndCountries) {
  using C = ColorUtil;
  EXPECT_EQ(C::getColorByQuality(10), 0xFFFFFFu);
  EXPECT_EQ(C::getColorByQualityHtml(12), "#f9dd72");
  // Numbers without a colour of their own fall back to the grey 0x999999, as the multiples 0 and
  // 11 do below.
  EXPECT_THAT(
      (std::array{C::getColorByCountry(12), C::getColorByCountry(14), C::teamBattleGetColorByCountry(1)}),
      ElementsAre(0x999999u, 0xDD54FFu, 0x45A3E6u));
  EXPECT_EQ(C::getColorStringByCountry(3), "#ff7E00");
  EXPECT_THAT((std::array{C::getColorByMultiple(0), C::getColorByMultiple(4), C::getColorByMultiple(11)}),
              ElementsAre(0x999999u, 0xFF5400u, 0x999999u));
  EXPECT_EQ(C::addHtmltext("#ff0000", "abc"), "<font color='#ff0000'size='18'>abc</font>");
  // Two random colours in a row must differ, so the function has to remember its last result.
  // Chance alone would repeat one sooner or later.
  for (u32 last = C::getRandomColor(), i = 0; i < 200; ++i) {
    u32 next = C::getRandomColor();
    EXPECT_NE(next, last);
    last = next;
  }
}

}  // namespace
}  // namespace game
