/*
 * Builds three gallery pages that try out the kit's ready-made parts with sample data: tasks,
 * tables and a shop. Each describe function receives an empty Group and places its parts at fixed
 * coordinates, while the Page constants at the end connect those functions to the gallery. The
 * rewards come from one small set of samples, and the texts from HEROES and literals. Claims,
 * exchanges and milestone taps change no data and answer with a TipManager bubble.
 */
#include "gallery/kit_page.h"
#include "game/component/bonus.h"
#include "game/component/drag_order.h"
#include "game/component/exchange_dialog.h"
#include "game/component/goods_cell.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/markers.h"
#include "game/component/milestone_bar.h"
#include "game/component/reward_tier.h"
#include "game/component/table.h"
#include "game/component/task_row.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;

namespace {

constexpr const char* HEROES[] = {"Zhao Yun", "Xiahou Dun", "Sun Shangxiang", "Diao Chan"};

// Cycles through the five samples with the remainder, so 6 gives the same sample as 1. The number
// must not be negative, because the remainder would then be a negative index.
BonusInfoData reward(int number) {
  const BonusInfoData all[] = {
      {200, 3, Text(R"({"name":"Iron armour","icon":"armour_2","rarity":2,"desc":"Turns arrows aside."})")},
      {1, 500, Text()},
      {200, 1, Text(R"({"name":"Sky-piercing halberd","icon":"halberd_5","rarity":5})")},
      {7, 123456, Text()},
      {0, 0, Text(R"({"isBuffBonus":true,"name":"Swift march","icon":1,"buffBonusTime":3600000})")}};
  return all[number % 5];
}

// Returns the first count samples in order. Five covers each kind once, more than five starts to
// repeat, and zero gives an empty list.
List<BonusInfoData> rewards(int count) {
  List<BonusInfoData> all;
  for (int number = 0; number < count; ++number) all.push_back(reward(number));
  return all;
}

struct Ranked {
  i32 place = 0;
  Text name;
  i32 kills = 0;
};

// The list items are already of type Task, so describe hands them on unchanged. A row for another
// type would do its conversion there.
struct SampleTask final : TaskRow<Task> {
  SampleTask() : TaskRow({.width = 720, .rewards = 2}) {}
  Task describe(const Task& task) override { return task; }
  void claim(const Task& task) override { TipManager::bubble(task.title); }
  void go(const Task&) override { TipManager::bubble(tr("kit.go")); }
};

void describeTasks(Group& page) {
  // The samples differ on purpose: one is already taken, one is ready with 5 done of 3 needed, one
  // has an extra text and canGo, and the last carries four rewards.
  List<Task> tasks{
      {.title = "Sign in", .rewards = rewards(1), .state = Claim::Taken},
      {.title = "Win three battles", .done = 5, .needed = 3, .rewards = rewards(2), .state = Claim::Ready},
      {.title = "A full granary",
       .text = "Harvest in the fields",
       .done = 1200,
       .needed = 5000,
       .rewards = rewards(2),
       .canGo = true},
      {.title = "Reach level 40", .done = 31, .needed = 40, .rewards = rewards(4)}};
  page.addPanel({0, 0, 744, 636}, Panel::Raised);
  // The test given to finishedLast matches only "Sign in", the single task whose state is Taken.
  page.addList<SampleTask>({12, 12, 720, 430}, {.gap = 6})
      ->setItems(finishedLast(tasks, [](const Task& task) { return task.state == Claim::Taken; }));
  // The tap callback indexes HEROES, which has four names for the four milestones, so a fifth
  // milestone needs a fifth name. The score of 65 lies between 50 and 100, which is why the first
  // two entries are Taken or Ready and the others NotYet.
  page.addMilestones({24, 484, 700}, [](int index) { TipManager::bubble(HEROES[index]); })
      ->show(65, {{20, Claim::Taken, rewards(3)},
                  {50, Claim::Ready, rewards(3)},
                  {100, Claim::NotYet, rewards(1)},
                  {400, Claim::NotYet, rewards(5)}});

  // The section starts at 758, which leaves 14 beside the panel of 744, and ends at 758 + 292 =
  // 1050, the page width. The 84 in the Point is the card height of 78 plus a gap of 6.
  auto* order = gallery::section(page, "Ordered by dragging", {758, 0, 292, 400})
                    ->put({}, make<DragOrder>(Point{0, 84}));
  for (const char* name : HEROES) {
    Group* slot = order->addSlot(make<Group>());
    slot->addPanel({0, 0, 260, 78}, Panel::Card);
    slot->addLabel({0, 0, 260, 78}, Text(name), {.style = Looks::NAME, .align = Align::Center});
  }
  Group* paging = gallery::section(page, "From hero to hero", {758, 412, 292, 224});
  GIcon* head = paging->addIcon({70, 20, 120, 120}, ResourcePath::getHeroHeadImage(20001));
  // The icon above was created with hero 20001, the id also selected here, so picture and pager
  // agree before the first turn.
  paging->addPager({0, 58, 260}, [head](i32 id) { head->setSource(ResourcePath::getHeroHeadImage(id)); })
      ->setIds({20001, 20002, 20003}, 20001);
}

struct StageMarker final : RowOf<Text> {
  StageMarker() {
    addFrame(96, 56);
    name = addLabel({0, 0, 96, 56}, {}, {.style = Looks::SMALL, .align = Align::Center});
  }
  void fill(const Text& stage) override { name->setText(stage); }
  GLabel* name = nullptr;
};

void describeTables(Group& page) {
  // Place 1 gives head 20001 and place 10 gives 20010, so the portrait follows the place and not
  // the name beside it.
  auto lord = [](const Ranked& one) {
    return Cell::pictured(ResourcePath::getHeroHeadImage(20000 + one.place), one.name);
  };
  // A column takes its content from a field pointer, from placeOf around one, or from a function
  // that returns a Cell or a list of rewards.
  auto* ranks = page.addTable<Ranked>({0, 0, 640, 440},
                                      {{Text("Rank"), 1, placeOf(&Ranked::place)},
                                       {Text("Lord"), 2.4f, lord},
                                       {Text("Kills"), 1, &Ranked::kills},
                                       {Text("Reward"), 1.4f, [](const Ranked&) { return rewards(2); }}},
                                      {.rowHeight = 58, .ownRow = true});
  List<Ranked> all;
  // Places start at 1, which keeps the division valid. Place 4 gets HEROES[0] and 90000 / 4 =
  // 22500 kills.
  for (i32 place = 1; place <= 10; ++place) all.push_back({place, HEROES[place % 4], 90000 / place});
  // The test marks place 5, and all[4] below is that same entry because places start at 1. Change
  // both together.
  ranks->setItems(all, [](const Ranked& one) { return one.place == 5; });
  ranks->setOwn(all[4]);

  // Shows how a table looks with no rows and no own entry, although it was created with ownRow.
  auto* empty = page.addTable<Ranked>(
      {0, 450, 640, 186}, {{Text("Rank"), 1, placeOf(&Ranked::place)}, {Text("Lord"), 2, &Ranked::name}},
      {.rowHeight = 40, .ownRow = true});
  empty->setItems({});
  empty->clearOwn();

  // The 5 in wholePages repeats the number of rewards, so the two must change together.
  gallery::section(page, "A grid that keeps its choice", {654, 0, 396, 336})
      ->addList<GoodsCell<BonusInfoData>>(
          {0, 0, 364, 272}, {.kind = ListLayout::Kind::TiledRows, .gap = 4, .keepsChoice = byPlace})
      ->setItems(rewards(5), wholePages(5, 12));
  // Four points for the four names set below, in the same order.
  constexpr Point STAGES[] = {{0, 150}, {70, 70}, {200, 0}, {260, 130}};
  auto* stages = gallery::section(page, "Markers", {654, 348, 396, 288})->addMarkers<StageMarker>({}, STAGES);
  stages->setItems(List<Text>{"Guandu", "Wuchao", "Ye", "Chibi"});
  // Feeds the tap back into the same object, so touching a marker also selects it.
  stages->tapped.add(stages, &Markers::setSelectedIndex);
}

// Makes offer public so that SampleWare, which is no subclass of the dialog, can call it.
class SampleExchange final : public ExchangeDialog {
 public:
  using ExchangeDialog::offer;

 private:
  void exchange(i32 count) override { TipManager::bubble("×" + std::to_string(count)); }
};

struct SampleWare final : ShopCell<Ware> {
  Ware describe(const Ware& ware) override { return ware; }
  // Puts the dialog on its layer first and then fills it with the ware. The local reference ends
  // with this method, so afterwards the dialog lives only as long as something else holds it.
  void buy(const Ware& ware) override {
    auto dialog = make<SampleExchange>();
    dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_BG));
    dialog->offer(ware, 1000);
  }
};

void describeShop(Group& page) {
  List<Ware> wares;
  // Seven wares pass the end of the five samples, so the last two repeat the first rewards. Number
  // 1 shows a reduced price, 240 instead of 400, and has a limit of 0. For the others bought grows
  // by 2 and reaches the limit of 6 at number 3.
  for (i32 i = 0; i < 7; ++i)
    wares.push_back({.reward = reward(i),
                     .currency = currencyIcon(1),
                     .price = 120 * (i + 1),
                     .formerPrice = i == 1 ? 400 : 0,
                     .limit = i == 1 ? 0 : 6,
                     .bought = i * 2});
  page.addPanel({0, 0, 1050, 310}, Panel::Raised);
  // The list is 840 wide and starts at 105, which leaves 105 free on both sides of the panel.
  page.addList<SampleWare>({105, 24, 840, 262},
                           {.kind = ListLayout::Kind::Horizontal, .gap = 10, .arrows = true})
      ->setItems(wares);
  Group* cells = gallery::section(page, "Reward cells", {0, 322, 1050, 314});
  // Both lists get the same five rewards, so the two cell types can be compared directly.
  cells->addList<BonusitemLarge>({0, 0, 620, 165}, {.kind = ListLayout::Kind::Horizontal, .gap = 10})
      ->setItems(rewards(5));
  cells->addList<BonusItemforCross>({0, 176, 620, 78}, {.kind = ListLayout::Kind::Horizontal, .gap = 6})
      ->setItems(rewards(5));
  // Both cards share this look. The second stands at 88, the height of 82 plus a gap of 6.
  const RewardTierLook tier{.width = 392, .height = 82};
  cells->put({634, 0}, make<RewardTierCard>(tier))
      ->show(tierOfPlaces("LuckyRotary.rewardsRanking", 1, 1, rewards(3)));
  cells->put({634, 88}, make<RewardTierCard>(tier))
      ->show({.name = "Last four", .note = "Your own", .rewards = rewards(2), .isOwn = true});
}

// Page takes a plain function pointer, so these lambdas must not capture anything. The describe
// function runs when the page is made, not at start-up.
const gallery::Page tasks{"Kit: tasks", [] { return gallery::kitPage(describeTasks); }};
const gallery::Page tables{"Kit: tables", [] { return gallery::kitPage(describeTables); }};
const gallery::Page shop{"Kit: shop", [] { return gallery::kitPage(describeShop); }};

}  // namespace
