#include "engine/tween/tween.h"
#include "gallery/kit_page.h"
#include "game/component/circle_list.h"
#include "game/component/help_button.h"
#include "game/component/item_descor.h"
#include "game/component/small_controls.h"
#include "game/component/special_city.h"
#include "game/net/message/item.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

Ref<CommonItem> armour() {
  auto item = make<CommonItem>();
  item->name = "Mountain armour", item->icon = "armour_4", item->rarity = 4, item->count = 1;
  item->desc = "Forged at Mount Dingjun. Whoever wears it stands like a rock.";
  item->baseAttrs = {{301, "120", {}}, {302, "340", {}}};
  item->specAttrs = {{"Steadfast", 3, "+12%", {}}};
  return item;
}

struct Slot final : RowOf<i32> {
  Slot() { setSize(64, 64); }
  ItemIcon* icon = put({}, make<ItemIcon>(64, 64));
  GImage* light = addImage({0, 0, 64, 64}, "itemHD_light", {.grid = Rect{20, 20, 60, 60}, .hidden = true});
  void fill(const i32& number) override {
    icon->show(Goods(BonusInfoData{number % 2 ? i16(1) : i16(3), number, {}}));
  }
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    light->setVisible(selected);
  }
};

void describePanels(Group& page) {
  Group* wheels = gallery::section(page, "Wheels", {0, 0, 430, 636});
  const List<i32> prizes{100, 201, 300, 401, 500, 601, 700, 801, 900, 1001};
  auto still = wheels->put({200, 132}, CircleList::of<Slot>());
  still->setItems(prizes);
  still->setSelectedIndex(-2);
  auto turning = wheels->put({200, 434}, CircleList::of<Slot>(true));
  turning->setBackground(S::createImage("loadingMovieBg"), 330, 330);
  turning->setItems(prizes);
  tween(turning, 1.5).to<&CircleList::selectedPosition, &CircleList::setSelectedPosition>(13.f);

  Group* texts = gallery::section(page, "Items and cities", {444, 0, 606, 330});
  texts->put({}, make<ItemDescor>(0.f, 0.f))->setSource(armour());
  auto* tip = texts->put({290, 0}, make<GoodsTipRenderer>(290.f));
  tip->setData(Value(armour()));

  Group* small = gallery::section(page, "Small controls", {444, 344, 606, 292});
  small->put({0, 4}, make<Star>())->setStar(3);
  small->put({200, 0}, make<GCounter>(0.f, 0.f, 5, nullptr, 10));
  small->put({0, 70}, make<CapitalCostor>(0.f, 0.f))->updateCost(1200, 300, 90000, 20);
  auto* segments = small->put({0, 116}, make<GSeparateProgressBar>(560.f, 20.f));
  segments->updateSeparate({20, 50, 80}, 100);
  segments->setValue(64);
  auto buttons = small->put({560, 150}, make<LayoutButtons>(LayoutButtons::RIGHT_TO_LEFT, 60.f));
  for (const char* picture : {"btn_help", "close", "arrow_right", "arrow_left"})
    buttons->add(S::resource->createButton(picture));
  buttons->setPosition(520, 160);
  buttons->layout();
  small->put({0, 160}, make<HelpButtonTwo>(1, tr("gallery.help"), 2, tr("gallery.recruit"), Align::Left));
}

const gallery::Page panels{"Kit: panels", [] { return gallery::kitPage(describePanels); }};

}  // namespace
