/*
 * Lays out rewards, costs, state buttons, countdowns, the player's holdings and a menu bar on one
 * page. The reward list feeds both the Bonus row and the larger icons below it, so the two can be
 * compared. The holdings come from the shared player model, which this page fills with sample
 * numbers before it creates the views. Those numbers stay in the model after the page is left.
 */
#include "gallery/kit_page.h"
#include "game/component/bonus.h"
#include "game/component/capital.h"
#include "game/component/menu.h"
#include "game/model/player_model_locator.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

// The look is picked by its state number, not by its place in the array. The loop in describeGoods
// sets 1, 2 and 3 in turn, so a state added here needs a button there too.
constexpr StateLook STATES[] = {{.state = 1, .says = "gallery.closed", .enabled = false},
                                {.state = 2, .says = "gallery.recruit"},
                                {.state = 3, .stamp = "check_selected"}};

// An entry holds a type, a number and a text. The first two leave the text empty; the others carry
// their name and icon in it as JSON, and the last one has type and number 0, so its text alone
// describes it.
List<BonusInfoData> rewards() {
  return {{1, 500, Text()},
          {7, 123456, Text()},
          {200, 3, Text(R"({"name":"Iron sword","icon":"armour_1","itemType":1})")},
          {200, 1, Text(R"({"name":"Fragment","icon":"armour_2","itemType":70})")},
          {111, 1, Text(R"({"name":"Guan Yu","icon":20001})")},
          {0, 0, Text(R"({"isBuffBonus":true,"name":"Swift march","icon":1,"buffBonusTime":3600000})")}};
}

Ref<Menu> entry(const char* picture) {
  auto button = S::resource->createButton(picture);
  button->setName(picture);
  return make<Menu>(button);
}

void describeGoods(Group& page) {
  Group* goods = gallery::section(page, "Rewards and costs", {0, 0, 1050, 430});
  goods->put({}, Bonus::of(0, 0, 600))->setData(rewards());
  goods->put({620, 0}, Bonus::of<BonusQuestItem>(0, 0, 200, false))
      ->setData({{3, 0, Text()}, {4, 1200, Text()}});
  goods->put({820, 0}, Bonus::of<BonusItemNormalColor>(0, 0, 200, false))->setData({{5, 80, Text()}});
  float x = 0;
  // Each reward moves x on by 100, so the six icons start at 0 to 500 and end before the large
  // icon at 620.
  for (const auto& reward : rewards()) {
    goods->put({x, 168}, make<BonusItemNew>())->fill(reward);
    x += 100;
  }
  auto* large = goods->put({620, 168}, make<ItemIcon>(111.f, 111.f));
  large->setSource(ResourcePath::getItemImage("halberd_5"));
  large->setCount(1, true);
  goods->addItem({880, 168});
  x = 0;
  for (i32 state : {1, 2, 3}) {
    goods->addStateButton({x, 304}, STATES)->setState(state);
    x += 170;
  }
  // One pair falls short, 3000 of 12000, and the other has more than enough, 9 of 5, so both
  // results are seen.
  goods->addLabel({520, 316}, ownedOfNeeded(3000, 12000), {.html = true});
  goods->addLabel({640, 316}, ownedOfNeeded(9, 5), {.html = true});
  // The first countdown starts at 95 and gets below 30 only after a while; the second starts at 25
  // and is below it at once. Each has a name of its own.
  goods->addCountdown({740, 300, 280}, "gallery", {.says = "gallery.back", .redBelow = 30})->start(95);
  goods->addCountdown({740, 332, 280}, "gallery2", {.says = "gallery.back", .redBelow = 30})->start(25);

  Group* strips = gallery::section(page, "Holdings and menus", {0, 442, 1050, 194});
  // The amounts cover different cases: silver has ten digits, food is exactly at its maximum and
  // wood is well below it.
  player().set(player().goldOfCharge, 1250);
  player().set(player().silver, 1234567890.);
  player().set(player().silverMax, 2000000000);
  player().set(player().food, 50000.);
  player().set(player().foodMax, 50000);
  player().set(player().wood, 8200.);
  player().set(player().woodMax, 50000);
  player().set(player().steelMax, 50000);
  strips->put({0, 6}, make<Capital>());
  auto* menus = strips->put({0, 54}, make<MenuGroup>(100.f, Direction::Horizontal));
  auto add = [&](const char* picture) {
    Ref<Menu> menu = entry(picture);
    // The number of children is the index after the last one, so each menu is appended and the bar
    // keeps the order of the calls.
    menus->addMenu(menus->numChildren(), menu);
    return menu;
  };
  add("btn_tech")->setShowShine(true);
  add("btn_quest")->setCount(7);
  add("btn_email")->setCount(120);
  Ref<Menu> dotted = add("btn_country");
  // The count is still 1, but its number is switched off.
  dotted->setShowCountNum(false);
  dotted->setCount(1);
  add("btn_strategy")->setShowtip(true);
  // The three entries below are added to this menu and not to the bar. It is renamed after add has
  // named it after its picture.
  Ref<Menu> parent = add("btn_realm");
  parent->setName("entries");
  for (const char* picture : {"btn_tasks", "btn_invite", "btn_secretary"}) parent->add(entry(picture));
}

const gallery::Page goods{"Kit: goods", [] { return gallery::kitPage(describeGoods); }};

}  // namespace
