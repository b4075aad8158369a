#include "gallery/kit_page.h"
#include "game/common/managers/layer_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/model/player_model_locator.h"
#include "game/component/bonus.h"
#include "game/component/capital.h"
#include "game/component/hero_icon.h"
#include "game/component/menu.h"
#include "game/constant/capital_type.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

constexpr StateLook kStates[] = {{.state = 1, .says = "gallery.closed", .enabled = false},
                                 {.state = 2, .says = "gallery.recruit"},
                                 {.state = 3, .stamp = "check_selected"}};

List<BonusInfoData> rewards() {
  return {{1, 500, Text()},
          {7, 123456, Text()},
          {200, 3, Text(R"({"name":"Iron sword","icon":"armour_1","itemType":1})")},
          {200, 1, Text(R"({"name":"Fragment","icon":"armour_2","itemType":70})")},
          {111, 1, Text(R"({"name":"Guan Yu","icon":20001})")}};
}

struct HeroRow final : RowOf<i32> {
  HeroRow() {
    StyleWather::styleButton(this, S::resource, "itemHD", {.size = {300, 92}, .grid = Rect{20, 20, 60, 60}});
  }
  HeroIcon* icon = put({6, 5}, make<HeroIcon>());
  GLabel* name = addLabel({100, 14}, {}, {.style = S::STYLE_BLACK_24});
  SimpleLabel* level = addPair({100, 50}, "gallery.left");
  void fill(const i32& number) override {
    HeroFace face;
    face.heroID = number, face.quality = number % 6 + 1, face.headIconID = 20000 + number;
    icon->setDataHero(face);
    icon->setText("Lv " + std::to_string(number * 7));
    name->setText("Hero " + std::to_string(number));
    level->setText(std::to_string(number) + "/10");
  }
};

void describeGoods(Group& page) {
  Group* heroes = gallery::section(page, "Heroes", {0, 0, 330, 636});
  HeroFace face;
  float x = 0;
  for (i32 id : {0, -3, HeroIcon::PLAYER_BAG_HEROID}) {
    face.heroID = id;
    heroes->put({x, 0}, make<HeroIcon>())->setDataHero(face);
    x += 92;
  }
  auto* rows = heroes->addList<HeroRow>({0, 94, 300, 480}, {.gap = 6, .bar = ScrollBarMode::Float});
  rows->setItems(List<i32>{1, 2, 3, 4, 5, 6, 7, 8, 9, 10});
  rows->setSelectedIndex(1);

  Group* goods = gallery::section(page, "Rewards and costs", {344, 0, 706, 330});
  auto strip = goods->put({}, Bonus::of(0, 0, 500));
  strip->setData(rewards());
  x = 0;
  for (const auto& reward : rewards()) {
    goods->addItem({x, 176, 91, 91})->show(Goods(reward));
    x += 100;
  }
  goods->addLabel({520, 40}, neededOf(12000, 3000), {.html = true});
  goods->addLabel({520, 70}, neededOf(5, 9), {.html = true});
  float y = 110;
  for (i32 state : {1, 2, 3}) {
    goods->addStateButton({520, y}, kStates)->setState(state);
    y += 54;
  }

  Group* strips = gallery::section(page, "Holdings and menus", {344, 344, 706, 292});
  auto& player = PlayerModelLocator::instance();
  player.set(player.goldOfCharge, 1250);
  player.set(player.silver, 48000.), player.set(player.silverMax, 50000);
  player.set(player.food, 50000.), player.set(player.foodMax, 50000);
  strips->put({0, 10}, make<Capital>());
  x = 0;
  for (const char* mark : {"shine", "count", "dot", "flag"}) {
    auto button = S::resource->createButton("btn_help");
    button->setSize(66, 66);
    auto menu = strips->put({x, 66}, make<Menu>(button));
    std::string_view kind = mark;
    menu->setShowCountNum(kind != "dot");
    if (kind == "shine") menu->setShowShine(true);
    if (kind == "count" || kind == "dot") menu->setCount(7);
    if (kind == "flag") menu->setShowtip(true);
    x += 110;
  }
  strips->addCountdown({0, 160, 400}, "gallery", {.says = "gallery.back", .redBelow = 30})->start(95);
  strips->addButton({0, 196}, "gallery.attack",
                    [] { TipManager::alert(-1, tr("gallery.really"), {tr("gallery.attack")}); });
  strips->addButton({170, 196}, "gallery.recruit", [] { TipManager::bubble("EXP +120"); });
}

const gallery::Page goods{"Kit: goods", [] { return gallery::kitPage(describeGoods); }};

}  // namespace
