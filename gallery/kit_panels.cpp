/*
 * Defines two pages: one with item wheels and animated figures, the other with item descriptions,
 * a city and small controls. The wheels use the Slot row, which draws one prize and lights up when
 * selected. The other parts are filled directly with fixed sample data when the page is described.
 */
#include "engine/tween/tween.h"
#include "gallery/kit_page.h"
#include "game/component/circle_list.h"
#include "game/component/g_spine.h"
#include "game/component/help_button.h"
#include "game/component/item_descor.h"
#include "game/component/small_controls.h"
#include "game/component/special_city.h"
#include "game/net/message/common_item.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

// Each call makes a new item, so the two descriptions below don't share one.
Ref<CommonItem> armour() {
  auto item = make<CommonItem>();
  item->name = "Mountain armour";
  item->icon = "armour_4";
  item->rarity = 4;
  item->count = 1;
  item->desc = "Forged at Mount Dingjun. Whoever wears it stands like a rock.";
  item->baseAttrs = {{301, "120", {}}, {302, "340", {}}};
  item->specAttrs = {{"Steadfast", 3, "+12%", {}}};
  return item;
}

struct Slot final : RowOf<i32> {
  Slot() { setSize(64, 64); }
  ItemIcon* icon = put({}, make<ItemIcon>(64, 64));
  // Declared after the icon and so added after it, which puts the light on top. It starts hidden,
  // and setSelected shows it.
  GImage* light = addImage({0, 0, 64, 64}, "itemHD_light", {.grid = Rect{20, 20, 60, 60}, .hidden = true});
  void fill(const i32& number) override {
    icon->show(Goods(BonusInfoData{number % 2 ? i16(1) : i16(3), number, {}}));
  }
  void setSelected(bool selected) override {
    // The base method is called as well, because this override would otherwise replace what RowOf
    // does on selection.
    RowOf::setSelected(selected);
    light->setVisible(selected);
  }
};

void describeWheels(Group& page) {
  Group* wheels = gallery::section(page, "Wheels", {0, 0, 450, 636});
  // Odd and even numbers alternate, so Slot::fill gives neighbouring places different goods: 100
  // becomes type 3 and 201 type 1.
  const List<i32> prizes{100, 201, 300, 401, 500, 601, 700, 801};
  auto still = wheels->put({209, 134}, CircleList::of<Slot>());
  still->setItems(prizes);
  still->setSelectedIndex(-2);
  auto turning = wheels->put({209, 434}, CircleList::of<Slot>(true));
  turning->setItems(prizes);
  // Runs the position to 13 in 1.5 seconds: with eight prizes that is one lap of eight and five
  // places more. The tween uses the getter and the setter, so the wheel is updated at each step.
  tween(turning, 1.5).to<&CircleList::selectedPosition, &CircleList::setSelectedPosition>(13.f);

  Group* figures = gallery::section(page, "A figure that breathes, and one that talks", {464, 0, 586, 636});
  auto* lord = figures->put({170, 90}, make<GSpine>());
  lord->setScale(0.42f);
  const Text path = ResourcePath::spinePath("nanzhu2");
  lord->load(path, path + "-1", "daiji");
  figures->put({0, 314}, make<NpcTalker>())->talk(tr("gallery.really"));
}

void describePanels(Group& page) {
  // All three parts share this section, so their x positions of 0, 290 and 698 have to leave room
  // for the widths of the parts before them.
  Group* texts = gallery::section(page, "Items and cities", {0, 0, 1050, 330});
  texts->put({}, make<ItemDescor>(0.f, 0.f))->setSource(armour());
  texts->put({290, 0}, make<ItemDescorHD>(0.f, 0.f))->setSource(armour());
  auto* city = texts->put({698, 0}, make<SpecialCity>(nullptr));
  city->setCityData("Whoever holds Luoyang buys for less.", 23, "Luoyang", "All wares cost a tenth less.");
  city->setOccupy(true);

  Group* small = gallery::section(page, "Small controls", {0, 344, 606, 292});
  small->put({0, 8}, make<Star>())->setStar(3);
  small->put({200, 0}, make<GCounter>(0.f, 0.f, 10, nullptr, 10));
  small->put({0, 84}, make<CapitalCostor>(0.f, 0.f))->updateCost(1200, 300, 90000, 20);
  // The topics 1 and 2 are among those that KitPage supplies with help texts, so both buttons have
  // something to show.
  small->put({0, 160}, make<HelpButtonTwo>(1, tr("gallery.help"), 2, tr("gallery.recruit"), Align::Left))
      ->setName("help");

  Group* grounds = gallery::section(page, "Grounds", {620, 344, 430, 292});
  grounds->add<BackgroundCurtain>(0.f, 0.f, 192.f, 230.f);
}

// Each page has its own describe function, so one can change without touching the other.
const gallery::Page wheels{"Kit: figures", [] { return gallery::kitPage(describeWheels); }};
const gallery::Page panels{"Kit: panels", [] { return gallery::kitPage(describePanels); }};

}  // namespace
