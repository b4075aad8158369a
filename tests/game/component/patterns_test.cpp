/*
 * Drives the game's reusable controls with a simulated finger and checks what they show and what
 * they report. A test puts a control on the page, fills it with records, taps, presses or drags at
 * stage coordinates, lets time pass, and then reads back the visible texts and buttons or the
 * numbers that were reported. Several tests replace the records between a press and its release,
 * since new data may arrive just then and the control must not act on something else. Later steps
 * of a test often build on the selection or position that earlier steps left behind.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/bonus.h"
#include "game/component/chosen_record.h"
#include "game/component/drag_order.h"
#include "game/component/exchange_dialog.h"
#include "game/component/goods_cell.h"
#include "game/component/heros_selector.h"
#include "game/component/markers.h"
#include "game/component/milestone_bar.h"
#include "game/component/refusal.h"
#include "game/component/table.h"
#include "game/component/task_row.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/common.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct PatternTest : Desk {
  PatternTest() {
    // The tests find buttons by these captions, such as Max and Confirm in the exchange, and
    // compare visible texts with them. A caption changed here has to be changed in the
    // expectations as well.
    LocaleManager::setLang(Xml::parse(
        "<lang><kit><empty text='Empty'/><claim text='Claim'/><go text='Go'/><claimed text='Claimed'/>"
        "<ownRank text='Mine'/><unranked text='Unranked'/><most text='Max'/></kit>"
        "<common><confirm text='Confirm'/></common></lang>"));
    draw({"arrow_left_up", "arrow_right_up", "pageTab_up", "button_white_up", "button_brown_up", "check_up",
          "btn_less_up", "btn_more_up", "itemBox", "capital_1"},
         46, 46);
  }

  // The visible objects of a type inside a part, in drawing order.
  template <class T>
  List<T*> shown(DisplayObject* root) {
    player.look();
    List<T*> all;
    collect(root, all);
    return all;
  }
  // Walks depth first and puts a parent before its children, which gives the drawing order. A
  // hidden object ends the descent, so its children are left out even if they are visible
  // themselves. A match is still searched for further matches inside it.
  template <class T>
  static void collect(DisplayObject* object, List<T*>& all) {
    if (!object->visible()) return;
    if (auto* found = dynamic_cast<T*>(object)) all.push_back(found);
    if (auto* container = dynamic_cast<Container*>(object))
      for (const auto& child : container->children()) collect(child.get(), all);
  }
  // Reads the renderers rather than the labels, so captions of buttons count as well. Empty texts
  // are left out, which lets a test see that a cell was cleared although its renderer is still
  // there.
  List<Text> texts(DisplayObject* root) {
    List<Text> all;
    for (TextRenderer* renderer : shown<TextRenderer>(root))
      if (!renderer->text().empty()) all.push_back(renderer->text());
    return all;
  }
  // Searches the whole stage and returns the first match in drawing order, so two controls with
  // equally named buttons must not be visible at once. A hidden button gives null, which is how
  // the tests check that an arrow has disappeared.
  Button* button(std::string_view nameOrLabel) {
    for (Button* one : shown<Button>(player.stage.get()))
      if (one->name() == nameOrLabel || one->label() == nameOrLabel) return one;
    return nullptr;
  }
  void tap(std::string_view nameOrLabel) {
    Button* found = button(nameOrLabel);
    // A failed assertion leaves only this helper; the test that called it goes on.
    ASSERT_TRUE(found) << nameOrLabel;
    player.tap(found);
    // Tests read results such as a list's scroll position right after this call, so the time for
    // the movement has to pass here.
    player.wait(0.6);
  }
  // The amounts run from 1 to count, so an amount tells which record it is, and 0 remains free to
  // mean that nothing is chosen. A count of 0 gives an empty list.
  static List<BonusInfoData> gold(int count) {
    List<BonusInfoData> all;
    for (i32 amount = 1; amount <= count; ++amount) all.push_back({1, amount, Text()});
    return all;
  }
  // Keeps the reported numbers in order. The tests compare the whole list, so one report too many
  // fails just like a missing one.
  List<int> heard;
  std::function<void(int)> hear = [this](int value) { heard.push_back(value); };
};

// Two of these are the same item when charId is equal, whatever count says: {7, 1} and {7, 2} are
// one applicant with newer data.
struct Applicant {
  i32 charId = 0, count = 0;
  FIELDS(charId, count)
};
// Has no id of its own, so a row can recognise it only by comparing the contents.
struct Ware {
  BonusInfoData bonus;
  i32 price = 0;
  FIELDS(bonus, price)
};
// A row whose button records its item on a tap, and again and again while it is held. The lists
// are static, so a test can read them without finding the row, and each T has its own pair.
// Nothing empties them: the expected sizes hold because each T is used by one test.
template <class T>
struct PressedRow : RowOf<T> {
  PressedRow() {
    this->setSize(300, 50);
    // The item is read when the action runs, not when the finger goes down. A record that was
    // replaced during the press is therefore recorded in its new form.
    auto* accept =
        this->addButton({0, 0, 100, 50}, Text("Accept"), [this] { tapped.push_back(*this->item()); });
    repeatWhileHeld(accept, this, [this] { held.push_back(*this->item()); });
  }
  void fill(const T&) override {}
  static inline List<T> tapped, held;
};

TEST_F(PatternTest, ARowKeepsAPressWhileItShowsTheSameItem) {
  using Row = PressedRow<Applicant>;
  auto* list = page->addList<Row>({0, 0, 300, 200}, {.selectable = false});
  // The point (50, 20) lies on the Accept button of the first row. The list changes while the
  // finger is down, so what the first row shows at the release decides whether this was a tap.
  const auto press = [&](const List<Applicant>& next) {
    list->setItems(List<Applicant>{{7, 1}, {8, 1}});
    player.press({50, 20});
    list->setItems(next);
    player.wait(0.1);
    player.release({50, 20});
  };
  press({{7, 2}, {9, 1}});  // a new record with the same id
  ASSERT_EQ(Row::tapped.size(), 1u);
  EXPECT_EQ(Row::tapped[0].count, 2);
  // Applicant 8 moves up into the pressed row, and then the row loses its item altogether. Neither
  // release may count, so the size stays at 1.
  press({{8, 1}});
  press({});
  EXPECT_EQ(Row::tapped.size(), 1u);

  // A button repeats its action while it is held, but only for its own item.
  list->setItems(List<Applicant>{{7, 1}});
  // Holding starts the repetition with {7, 1}. After the exchange for {7, 5} it has to go on
  // without a new press, and the latest entry must carry the new count of 5.
  player.press({50, 20});
  player.wait(0.75);
  list->setItems(List<Applicant>{{7, 5}});
  player.wait(0.2);
  const std::size_t repeats = Row::held.size();
  EXPECT_GT(repeats, 2u);
  EXPECT_EQ(Row::held.back().count, 5);
  // Another applicant under the finger ends the repetition: a whole second adds nothing to held,
  // and the release that follows is no tap either.
  list->setItems(List<Applicant>{{8, 1}});
  player.wait(1);
  EXPECT_EQ(Row::held.size(), repeats);
  player.release({50, 20});
  EXPECT_EQ(Row::tapped.size(), 1u);
}

TEST_F(PatternTest, ItemsWithoutAnIdAreTheSameWhenTheyAreEqual) {
  using Row = PressedRow<Ware>;
  auto* list = page->addList<Row>({0, 0, 300, 200}, {.selectable = false});
  // With a price of 20 the new record equals the pressed one and the tap counts. With 180 only the
  // price differs, yet that makes it another item, so one tap remains out of two.
  for (i32 price : {20, 180}) {
    list->setItems(List<Ware>{{{1, 5, Text()}, 20}});
    player.press({50, 20});
    list->setItems(List<Ware>{{{1, 5, Text()}, price}});
    player.release({50, 20});
  }
  EXPECT_EQ(Row::tapped.size(), 1u);
}

TEST_F(PatternTest, AButtonActsOnTheSubjectOnWhichItWasPressed) {
  Subject subject;
  int upgrades = 0;
  auto* upgrade = page->addButton({0, 0, 100, 50}, Text("Upgrade"), [&] { ++upgrades; });
  subject.turnTo(7, {upgrade});
  // Each inner list is what the subject turns to during one press. Staying at 7 counts, and so
  // does 7 after a moment without a value. Turning to 8 does not, nor does going from 8 through
  // nothing to 9. That makes 2 upgrades out of 4 presses.
  for (const auto& next : List<List<Value>>{{7}, {Value(), 7}, {8}, {Value(), 9}}) {
    player.press({50, 20});
    for (const Value& id : next) subject.turnTo(id, {upgrade});
    player.release({50, 20});
  }
  EXPECT_EQ(upgrades, 2);
}

TEST_F(PatternTest, AButtonRestsUntilTheChosenRecordIsThere) {
  ChosenRecord subject;
  auto* upgrade = page->addButton({0, 0, 100, 50}, Text("Upgrade"), [] {});
  const auto isReadyAfter = [&](const Value& shown) {
    subject.turnTo(shown, {upgrade});
    return upgrade->touchable();
  };
  EXPECT_TRUE(isReadyAfter(7));
  // Choosing 8 puts the button to rest until record 8 is shown. Record 7 arriving afterwards does
  // not wake it, while named already gives 8, so that a request goes to the new choice.
  subject.choose(8, {upgrade});
  EXPECT_FALSE(isReadyAfter(7)) << "the answer to what he did before";
  EXPECT_EQ(subject.named(0), 8);
  EXPECT_TRUE(isReadyAfter(8));
  // The button must not rest forever: once ANSWER_PATIENCE has passed it can be touched again even
  // though 9 never came.
  subject.choose(9, {upgrade});
  Clock::advance(ANSWER_PATIENCE);
  EXPECT_TRUE(upgrade->touchable()) << "no answer";
  subject.turnTo(8, {upgrade});
  subject.choose(9, {upgrade});
  // A system message may be a refusal, but the record may still follow it. The button therefore
  // rests for the full REFUSAL_DELAY, checked one step before its end and at its end. After that,
  // named falls back from 9 to 8, the record that is shown.
  NResponder::dispatch(CommonGCMessage::GC_SYSTEM_MESSAGE, Of<CommonGCMessage::GC_SYSTEM_MESSAGE>{});
  Clock::advance(REFUSAL_DELAY - 1);
  EXPECT_FALSE(upgrade->touchable()) << "the answer may follow";
  Clock::advance(1);
  EXPECT_TRUE(upgrade->touchable()) << "refused";
  EXPECT_EQ(subject.named(0), 8);

  int asked = 0;
  constexpr Action<> ANSWERED{"PatternTest_ANSWERED"};
  // The listener is bound to the subject. Turning to 8, which is shown already, keeps it and the
  // first answer is heard. Turning to 9 removes it, so the second dispatch reaches nobody.
  NResponder::add(ANSWERED, &subject, [&] { ++asked; });
  for (i32 shown : {8, 9}) {
    subject.turnTo(shown, {upgrade});
    NResponder::dispatch(ANSWERED);
  }
  EXPECT_EQ(asked, 1) << "a question about one does not outlast it";
}

TEST_F(PatternTest, TabsShowTheirPagesAndTellOnlyThePlayersChoice) {
  Tabs* tabs = page->addTabs({}, {Text("a"), Text("b"), Text("c")}, hear);
  // The middle tab gets no page, so pages may be missing for some of the titles.
  Group* first = tabs->setPage(0, page->addGroup({}));
  Group* third = tabs->setPage(2, page->addGroup({}));
  tap("c");
  // A second tap on the selected tab reports nothing, and neither does a tap while the tabs are
  // disabled. This is why heard holds a single 2 at the end.
  tap("c");
  tabs->setEnabled(false);  // while an answer is on its way
  tap("b");
  EXPECT_TRUE(sees(third) && !sees(first));
  // Place 2 no longer exists with two titles, so the selection falls back to the first tab and its
  // page. The program caused this change, not the player, and it is not reported.
  tabs->setTitles({"x", "y"});  // the selected tab was removed
  EXPECT_TRUE(sees(first) && tabs->tab(0)->isSelected());
  EXPECT_THAT(texts(tabs), ElementsAre("x", "y"));
  EXPECT_THAT(heard, ElementsAre(2));
}

TEST_F(PatternTest, APagerWrapsOrEnds) {
  Pager* round = page->addPager({0, 0, 300}, hear);
  // With three ids the pager goes round: left from 7 gives 9, and right from there gives 7 again.
  round->setIds({7, 8, 9}, 7);
  tap("arrow_left");
  tap("arrow_right");
  for (const char* arrow : {"arrow_right", "arrow_left"}) {
    // An unknown id works as if it stood at place -1. One step right is place 0, the 7. One step
    // left is -2, which wraps round three ids to place 1, the 8.
    round->setCurrent(99);  // the hero was dismissed in the meantime
    tap(arrow);
  }
  // With a single id there is nowhere to go and both arrows disappear. The next pager relies on
  // this, because its arrows have the same names and button searches the whole stage.
  round->setIds({7}, 7);
  EXPECT_THAT(shown<Button>(round), IsEmpty());

  page->addPager({0, 100, 300}, hear, {.wraps = false})->setIds({1, 2}, 1);
  EXPECT_FALSE(button("arrow_left"));
  tap("arrow_right");
  EXPECT_FALSE(button("arrow_right"));
  EXPECT_THAT(heard, ElementsAre(9, 7, 7, 8, 2));

  Pager* pages = page->addPager(
      {0, 200, 300}, hear, {.wraps = false, .hidesArrow = false, .previous = "btn_less", .next = "btn_more"});
  // Pages count from 0, so the current page 9 is cut to 2, the last of three. The tap on btn_more
  // reports nothing there, and btn_less reports 1. The arrows stay visible and are disabled
  // instead, as hidesArrow is false.
  pages->setPages(3, 9);
  tap("btn_more");  // there is none behind the last
  EXPECT_FALSE(button("btn_more")->isEnabled());
  tap("btn_less");
  EXPECT_TRUE(button("btn_more")->isEnabled());
  EXPECT_THAT(heard, ElementsAre(9, 7, 7, 8, 2, 1));
}

TEST_F(PatternTest, ArrowsShowWhereThereIsMore) {
  GList* list = page->addList<BonusItemforCross>({100, 100, 156, 78},
                                                 {.kind = ListLayout::Kind::Horizontal, .arrows = true});
  list->setItems(gold(5));
  EXPECT_FALSE(button("arrow_left"));
  // One tap moves the list by its own width of 156. The second reaches the end, where the right
  // arrow goes.
  tap("arrow_right");
  EXPECT_EQ(list->horizontalScrollPosition(), 156);
  tap("arrow_right");
  EXPECT_FALSE(button("arrow_right"));
  tap("arrow_left");
  EXPECT_EQ(list->horizontalScrollPosition(), 156);
  // Two items leave nothing to scroll, so the position reached before must not keep the left arrow
  // alive.
  list->setItems(gold(2));
  player.wait(1);
  EXPECT_FALSE(button("arrow_left") || button("arrow_right"));
}

TEST_F(PatternTest, APaddedGridKeepsItsChoiceAndClearsItsCells) {
  GList* grid = page->addList<GoodsCell<BonusInfoData>>(
      {0, 0, 344, 172}, {.kind = ListLayout::Kind::TiledRows, .keepsChoice = byPlace});
  auto chosen = [&] { return grid->chosen<BonusInfoData>() ? grid->chosen<BonusInfoData>()->bonusValue : 0; };
  // Five records in pages of four are padded to 8 places, and a cell is drawn for the empty ones
  // too. The first record is selected without a tap.
  grid->setItems(gold(5), wholePages(5, 4));
  EXPECT_EQ(shown<ItemIcon>(grid).size(), 8u);
  EXPECT_EQ(chosen(), 1);
  player.tap(grid->rendererAt(3));
  // Place 7 is empty, so nothing is chosen after this tap. The next fill returns to place 3 with
  // its amount of 4, the last choice that held a record.
  player.tap(grid->rendererAt(7));
  EXPECT_EQ(chosen(), 0);
  grid->setItems(gold(5), 8);
  EXPECT_EQ(chosen(), 4);
  // Place 3 is empty now, and the choice moves to the last record there is. The cells behind it
  // must also lose the numbers they showed before.
  grid->setItems(gold(2), 8);
  EXPECT_EQ(chosen(), 2);
  EXPECT_THAT(texts(grid), testing::UnorderedElementsAre("1", "2"));
  grid->setItems(gold(0), 8);
  grid->setItems(gold(1), 8);
  EXPECT_EQ(chosen(), 1) << "what comes into an empty grid is selected";
}

TEST_F(PatternTest, AListKeepsTheChosenRecordWhileItIsThere) {
  List<int> shownNext, sold;
  GList* list = page->addList<GoodsCell<BonusInfoData>>({0, 0, 344, 400},
                                                        {.keepsChoice = by<&BonusInfoData::bonusValue>});
  const auto chosen = [&] {
    return list->chosen<BonusInfoData>() ? list->chosen<BonusInfoData>()->bonusValue : 0;
  };
  // Hears of replaced lists as well as of taps: 2 from the first fill at place 1, 3 from the tap,
  // and 3 again for both later fills, in which the chosen record merely moves or stays.
  list->addEventListener(CHANGE, list, [&] { shownNext.push_back(chosen()); });
  auto* sell = page->addButton({400, 0, 100, 50}, Text("Sell"), [&] { sold.push_back(chosen()); });
  GCheck* all = page->addCheck({400, 100}, Text("All"));
  const auto answer = [&](List<int> values) {
    List<BonusInfoData> goods;
    for (int value : values) goods.push_back({CapitalType::GOLD, value, {}});
    list->setItems(goods);
    player.look();
  };
  list->startAt(1);
  answer({1, 2, 3, 4});
  player.tap(list->rendererAt(2));
  answer({5, 4, 3, 2, 1});
  answer({3, 2, 1});
  EXPECT_THAT(shownNext, ElementsAre(2, 3, 3, 3));

  answer({2, 3, 1});
  // The previous answer has just exchanged 3 and 2, so the player may have aimed at the row that
  // stood here before. The press chooses nothing, and it also takes away the old choice.
  player.press(player.middle(list->rendererAt(0)));
  player.wait(0.5);
  player.release(player.middle(list->rendererAt(0)));
  answer({2, 3, 1});
  EXPECT_EQ(chosen(), 0) << "another one has moved under his finger, and he may mean either";
  player.tap(list->rendererAt(1));

  // The chosen 3 disappears while the finger is on Sell. Neither this release nor a quick tap
  // right after it may sell the record that was selected in its place.
  player.press(player.middle(sell));
  answer({2, 1});
  player.release(player.middle(sell));
  player.tapQuickly(player.middle(sell));
  EXPECT_THAT(sold, IsEmpty()) << "another one has taken its place under his finger";
  player.tapQuickly(player.middle(all));
  EXPECT_TRUE(all->isSelected()) << "otherwise he would sell one where he means all";
  // Amount 2 was in the first row before and after the last answer, so this row needs no pause
  // before it can be chosen.
  player.tapQuickly(player.middle(list->rendererAt(0)));
  player.tap(sell);
  EXPECT_THAT(sold, ElementsAre(2)) << "rows that have not moved can be chosen at once";

  answer({1, 2});
  player.press(player.middle(list->rendererAt(0)));
  // The list leaves its parent during a press, and this reference keeps it alive until it is added
  // again. The release then happens without the list on the stage, and the steps below show that
  // it still works normally.
  const Ref<GList> kept = list;
  list->removeFromParent();  // under his finger
  player.release({50, 50});
  page->addChild(kept);

  list->reset();
  // With -1 the first fill selects nothing. When the chosen 2 disappears later, nothing takes its
  // place, unlike in the steps above.
  list->startAt(-1);
  answer({1, 2});
  EXPECT_EQ(chosen(), 0);
  player.tap(list->rendererAt(1));
  answer({1});
  EXPECT_EQ(chosen(), 0) << "nothing is chosen in its place where nothing was chosen at first";
}

TEST_F(PatternTest, ATableTellsEmptinessOnlyOnceItKnows) {
  struct Rank {
    i32 place;
    Text name;
  };
  auto* table = page->addTable<Rank>(
      {0, 0, 600, 400}, {{Text("#"), 1, game::placeOf(&Rank::place)}, {Text("Name"), 2, &Rank::name}},
      {.ownRow = true});
  EXPECT_THAT(texts(table), ElementsAre("#", "Name", "Mine"));
  // Until this call the table shows neither Empty nor Unranked, since no data is not yet an empty
  // result. The same holds for the own row and setOwn.
  table->setItems({});
  table->setOwn(List<Rank>{});
  EXPECT_THAT(texts(table), ElementsAre("#", "Name", "Empty", "Mine", "Unranked"));
  // The text for an empty table stands in the middle of its width: 600 / 2 = 300.
  EXPECT_NEAR(Player::middle(shown<GLabel>(table->list()).at(0)).x, 300, 1);
  // Place 3 is drawn as a medal, so no text "3" appears, while place 4 appears as a number. An own
  // place of 0 means unranked, yet the name is still shown.
  table->setItems({{3, "medal"}, {4, "number"}});
  table->setOwn(Rank{0, "me"});
  EXPECT_THAT(texts(table),
              testing::UnorderedElementsAre("#", "Name", "medal", "4", "number", "Mine", "Unranked", "me"));
}

TEST_F(PatternTest, ATaskRowOffersWhatItsStateAllows) {
  // Static because the methods of a local struct cannot use the ordinary local variables of the
  // function around it.
  static Text done;
  struct Row final : TaskRow<Task> {
    Row() : TaskRow({.width = 700}) {}
    Task describe(const Task& task) override { return task; }
    void claim(const Task&) override { done = "claimed"; }
    void go(const Task&) override { done = "went"; }
  };
  GList* list = page->addList<Row>({0, 0, 700, 300});
  // says is the caption of the button and does is what a tap on it causes, where an empty text
  // means nothing. The default progress of 9 exceeds the needed 3 and is shown as 3/3.
  struct Case {
    Claim state;
    bool canGo;
    const char *says = nullptr, *does = nullptr;
    bool isGuess = false;  // the server decides in any state, whatever the progress says
    double done = 9;
  };
  // Go appears only for a task that is not yet done and can be gone to. Without a way to go, Claim
  // is shown but a tap does nothing. When the state is a guess, a tap claims in all three states,
  // even under the caption Claimed.
  for (Case one : {Case{Claim::NotYet, true, "Go", "went"}, Case{Claim::NotYet, false, "Claim", ""},
                   Case{Claim::Ready, true, "Claim", "claimed"}, Case{Claim::Taken, true, "Claimed", ""},
                   Case{Claim::NotYet, false, "Claim", "claimed", true, 1},
                   Case{Claim::Ready, false, "Claim", "claimed", true, 1},
                   Case{Claim::Taken, false, "Claimed", "claimed", true}}) {
    done.clear();
    list->setItems(List<Task>{{.title = "t",
                               .done = one.done,
                               .needed = 3,
                               .state = one.state,
                               .canGo = one.canGo,
                               .isGuess = one.isGuess}});
    EXPECT_THAT(texts(list), ElementsAre("t", one.done > 3 ? "3/3" : "1/3", one.says));
    player.tap({620, 50});
    EXPECT_EQ(done, one.does) << one.says;
  }
}

TEST_F(PatternTest, AnExchangeEndsAtThePurseAndTheLimit) {
  struct Exchange final : ExchangeDialog {
    using ExchangeDialog::offer;
    // Stands in for the purchase and keeps the number, so that the loop can compare it after
    // Confirm.
    void exchange(i32 count) override { bought = count; }
    i32 bought = 0;
  };
  auto dialog = make<Exchange>();
  struct Case {
    i32 holdings, price, limit, bought, most;
  };
  // The last number is what Max must give. 250 / 100 pays for 2. An empty purse still gives 1.
  // 1000 would pay for 10, but a limit of 5 with 2 bought leaves 3. Without a price the limit of 4
  // decides, and a limit of 0 means none, which leaves 1.
  for (Case one : {Case{250, 100, 0, 0, 2}, Case{0, 100, 0, 0, 1}, Case{1000, 100, 5, 2, 3},
                   Case{0, 0, 4, 0, 4}, Case{9, 0, 0, 0, 1}})
    for (bool takesMost : {true, false}) {
      dialog->show(page);
      dialog->offer({.price = one.price, .limit = one.limit, .bought = one.bought}, one.holdings);
      player.wait(0.6);
      if (takesMost) tap("Max");
      tap("Confirm");
      // Resets the number while comparing it, so a Confirm that did nothing shows up as 0 in the
      // next round instead of repeating the old value.
      EXPECT_EQ(std::exchange(dialog->bought, 0), takesMost ? one.most : 1) << one.holdings;
      EXPECT_FALSE(dialog->isOpen());
    }
}

TEST_F(PatternTest, MilestonesShareTheBarEquallyAndOnlyReadyOnesAreClaimed) {
  MilestoneBar* bar = page->addMilestones({0, 100, 700}, hear);
  List<Milestone> steps{{10, Claim::Taken}, {30, Claim::Ready, {}, {}, 7}, {60}, {100}, {150}};
  // Five milestones take a fifth of the bar each, however far apart their values are. 5 is half of
  // the first 10, so 0.1. 45 lies halfway between 30 and 60, so 0.4 + 0.1 = 0.5. Larger values
  // stop at 1.
  for (auto [value, share] : {std::pair(0, 0.f), {5, 0.1f}, {30, 0.4f}, {45, 0.5f}, {999, 1.f}}) {
    bar->show(value, steps);
    EXPECT_FLOAT_EQ(bar->filled(), share) << value;
  }
  // The first is taken and the third is not ready, so only the second answers, with the 7 it was
  // given.
  for (const char* box : {"milestone_0", "milestone_1", "milestone_2"}) tap(box);
  EXPECT_THAT(heard, ElementsAre(7));
  bar->show(5, {});
  EXPECT_EQ(bar->filled(), 0);
  EXPECT_THAT(shown<Button>(bar), IsEmpty());
}

TEST_F(PatternTest, MilestonesAtAFixedStepLeaveATailAndCloseUpWhenTheyAreTooMany) {
  MilestoneBar* bar = page->addMilestones({0, 100, 903 + MilestoneBar::OVERHANG});
  bar->setStep(120);
  List<Milestone> steps{{100}, {200}, {400}, {700}, {1000}};
  // With steps of 120, the value 50 fills half a step, 60. 300 lies halfway between 240 and 360.
  // The last milestone stands at 5 * 120 = 600, and a value beyond it fills the tail up to 903.
  for (auto [value, length] : {std::pair(50, 60), {300, 300}, {1000, 600}, {1200, 903}}) {
    bar->show(value, steps);
    EXPECT_NEAR(bar->filled() * 903, length, 0.1) << value;
  }
  // Nine steps of 120 would need 1080, more than the 903 there are. They close up to 903 / 9,
  // about 100.3 each, and the third milestone stands at 301.
  steps.insert(steps.end(), {{1100}, {1200}, {1300}, {1400}});
  bar->show(400, steps);
  EXPECT_NEAR(bar->filled() * 903, 301, 0.1);
}

TEST_F(PatternTest, DraggingReordersUpToASlotThatCannotMove) {
  auto* order = page->put({}, make<DragOrder>(Point{0, 100}));
  for (const char* name : {"a", "b", "c", "empty"}) {
    auto* slot = order->addSlot(make<Button>(name));
    slot->setSize(200, 90);
    // A tap would put -1 into heard and a new order puts 1, so the final list proves both that two
    // drags counted and that no drag ended as a tap.
    slot->addEventListener(TRIGGERED, this, [this] { hear(-1); });
  }
  order->canMove = [](DisplayObject* slot) { return static_cast<Button*>(slot)->label() != "empty"; };
  order->reordered.add(this, [this] { hear(1); });
  auto drag = [&](float from, float to) {
    player.drag({50, from}, {50, to});
    player.wait(0.5);
    Text names;
    // Checks that the slots stand exactly 100 apart from 0 on, without gaps after the drag, and
    // collects their first letters.
    for (float y = 0; Button * slot : order->slots<Button>()) {
      EXPECT_EQ(slot->y(), std::exchange(y, y + 100));
      names += slot->label()[0];
    }
    return names;
  };
  // Moving by 40 is not enough to change places. A drag to 500 takes a past b and c but stops
  // before the slot that cannot move. That slot cannot be dragged itself, and a locked order
  // ignores the finger.
  EXPECT_EQ(drag(50, 90), "abce");
  EXPECT_EQ(drag(50, 500), "bcae");
  EXPECT_EQ(drag(350, 50), "bcae");
  EXPECT_EQ(drag(250, 140), "bace");
  order->setLocked(true);
  EXPECT_EQ(drag(50, 250), "bace");
  EXPECT_THAT(heard, ElementsAre(1, 1));  // the drag was not counted as a tap
}

TEST_F(PatternTest, AnOrderThatWasDraggedStaysForThoseWhoAreStillThere) {
  struct Hero {
    i32 id;
  };
  auto* order = page->put({}, make<DragOrder>(Point{0, 100}));
  for (int i = 0; i < 3; ++i) order->addSlot(make<Button>())->setSize(200, 90);
  auto shown = [&](const List<Hero>& told) {
    List<i32> ids;
    for (const Hero& hero : order->inOrder(told, &Hero::id)) ids.push_back(hero.id);
    return ids;
  };
  EXPECT_THAT(shown({{1}, {2}, {3}}), ElementsAre(1, 2, 3));
  player.drag({50, 50}, {50, 250});
  EXPECT_THAT(shown({{1}, {2}, {3}}), ElementsAre(2, 3, 1));
  // Hero 2 has gone and 4 is new: those who remain keep the dragged order 3, 1, and the newcomer
  // goes to the end.
  EXPECT_THAT(shown({{1}, {3}, {4}}), ElementsAre(3, 1, 4));
  EXPECT_THAT(shown({{3}, {1}, {4}}), ElementsAre(3, 1, 4));  // the server has his order
  // The list before this one already came in the dragged order, which settled the matter. From
  // then on the order that is told counts again.
  EXPECT_THAT(shown({{4}, {1}, {3}}), ElementsAre(4, 1, 3));
  player.drag({50, 50}, {50, 250});
  order->reset();
  EXPECT_THAT(shown({{4}, {1}, {3}}), ElementsAre(4, 1, 3));
  // The result is not needed, but the call tells the order who stands in the slots before the
  // drag. Equal ids of 0 must not be merged or lost when 4 moves between them.
  shown({{4}, {0}, {0}});
  player.drag({50, 50}, {50, 150});
  EXPECT_THAT(shown({{4}, {0}, {0}}), ElementsAre(0, 4, 0)) << "two places are vacant";
}

TEST_F(PatternTest, SelectAllFollowsTheHeroesWhoFit) {
  auto& heroes = PlayerModelLocator::instance().heros;
  // The heroes belong to a shared instance that outlives this test, so they are cleared before and
  // after it.
  heroes.clear();
  for (i32 id : {1, 2, 3}) heroes.emplace_back(make<UserHeroData>())->heroID = id;
  auto* picker = page->put({}, make<HeroPicker>([](const UserHeroData& hero) { return hero.heroID != 2; }));
  picker->offerAll();
  player.look();
  EXPECT_THAT(picker->chosenIds(), ElementsAre(1, 3));
  // Takes hero 1 out of the choice. The box for all then completes the choice first, and only its
  // next tap empties it. Hero 2 is never included, since the filter refuses it.
  player.tap(picker->selector->listHeros->rendererAt(0));
  EXPECT_THAT(picker->chosenIds(), ElementsAre(3));
  player.tap(picker->all);
  EXPECT_THAT(picker->chosenIds(), ElementsAre(1, 3));
  player.tap(picker->all);
  EXPECT_THAT(picker->chosenIds(), IsEmpty());
  heroes.clear();
}

TEST_F(PatternTest, MarkersShowAsManyItemsAsThereArePlaces) {
  constexpr Point PLACES[] = {{300, 0}, {0, 200}};
  Markers* markers = page->addMarkers<BonusItemforCross>({}, PLACES, hear);
  markers->setItems(gold(3));
  EXPECT_THAT(texts(markers), ElementsAre("1", "2"));
  // Lies on the second marker, which reports its place, 1, and not its amount, 2. With one item
  // left the same spot reports nothing.
  player.tap({30, 230});
  markers->setItems(gold(1));
  player.tap({30, 230});
  EXPECT_THAT(heard, ElementsAre(1));
}

TEST_F(PatternTest, TheStripOfARewardAlwaysSaysHowMuch) {
  // For picture, null means that the icon has no source, an empty text means the picture of the
  // currency, and anything else must occur in the address.
  struct Case {
    const char *extra = nullptr, *says = nullptr, *picture = nullptr;
    bool isFragment = false;
  };
  auto* cell = page->put({}, make<BonusItemforCross>());
  // Times are in milliseconds: 3600000 is one hour, and 90000 is 01:30 because the hours are left
  // out when there are none. Extra data that is empty or unreadable falls back to the amount and
  // the currency, while an item without an icon gets no picture.
  for (Case one : {Case{R"({"icon":"bow","itemType":70})", "1", "item/bow", true},
                   Case{R"({"icon":"bow","itemType":1})", "1", "item/bow"},
                   Case{R"({"isBuffBonus":true,"buffBonusTime":3600000})", "01:00:00", nullptr},
                   Case{R"({"isBuffBonus":true,"buffBonusTime":90000})", "01:30", nullptr},
                   Case{R"({"itemType":1})", "1", nullptr}, Case{"", "1", ""}, Case{"{}", "1", ""},
                   Case{"not JSON", "1", ""}}) {
    SCOPED_TRACE(one.extra);
    cell->fill({1, 1, Text(one.extra)});
    EXPECT_THAT(texts(cell), ElementsAre(one.says));
    const ItemIcon* icon = shown<ItemIcon>(cell).at(0);
    EXPECT_EQ(icon->isFragment(), one.isFragment);
    if (!one.picture)
      EXPECT_TRUE(icon->source().isNone());
    else if (*one.picture)
      EXPECT_THAT(icon->source().address, testing::HasSubstr(one.picture));
    else
      EXPECT_EQ(icon->source().texture, shared->getTexture("capital_1"));
  }
}

TEST_F(PatternTest, AButtonIsLitOnlyWhileThePointerIsAboveIt) {
  GButton* go = page->addButton({100, 100, 100, 40}, "kit.go");
  auto isLitFrom = [&](Point pointer) {
    player.touch(TouchPhase::Hover, pointer, 0);
    return go->skin(Look::Default)->hasFilter();
  };
  EXPECT_TRUE(isLitFrom({150, 120}));
  EXPECT_FALSE(isLitFrom({400, 400}));
  EXPECT_TRUE(isLitFrom({150, 120}));
  // The pointer moves by one pixel and is still above the button, so only the disabling can have
  // put out the light.
  go->setEnabled(false);
  EXPECT_FALSE(isLitFrom({151, 120}));
}

}  // namespace
}  // namespace game
