/*
 * Shows three uses of ListView on one page: a long list of heroes, a grid turned page by page, and
 * a list whose rows hold lists of their own. The data is nothing but integers from numbers(), and
 * each renderer derives its texts and pictures from the integer it is given. makeLists builds the
 * page, and the Page constant at the end registers it.
 */
#include "engine/controls/image_loader.h"
#include "engine/controls/list_view.h"
#include "gallery/page.h"
#include "gallery/skins.h"

using namespace engine;
using namespace gallery;

namespace {

struct HeroRow : ListItemRenderer {
  HeroRow() {
    setSkin(Look::Default, skins::box(0x332920, 0x4A3A2C, 330, 64));
    setSkin(Look::Down, skins::box(0x40342A, skins::EDGE, 330, 64));
    setSkin(Look::Selected, skins::box(0x5C2A20, skins::GOLD, 330, 64));
    icon->setPosition(8, 8);
    icon->setSize(48, 48);
  }
  // An item without data returns early and leaves the previous icon and texts in place.
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    if (data.isNone()) return;
    // Drawn once, on the first row with data, and then shared by all rows, so that filling a row
    // paints nothing.
    static const Ref<Texture> seals[] = {skins::seal(skins::RED), skins::seal(skins::GREEN),
                                         skins::seal(skins::BLUE)};
    icon->setSource(seals[data.toInt() % 3]);
    name->setText("Hero " + numberToText(data.toInt() + 1));
    // Levels run from 1 to 120 and start again: item 119 shows 120 and item 120 shows 1.
    level->setText("Level " + numberToText(data.toInt() % 120 + 1));
  }
  // Field initialisers run before the constructor body, so these children exist when the
  // constructor places them.
  ImageLoader* icon = add<ImageLoader>();
  Label* name = write(this, "", 70, 8, 20);
  Label* level = write(this, "", 70, 34, 16, skins::DIM);
};

struct Card : ListItemRenderer {
  Card() { setSkin(Look::Default, skins::box(0x3A2E24, skins::EDGE, 92, 92)); }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    // No data sets an empty label, so a card never keeps an old number.
    setLabel(data.isNone() ? Text() : numberToText(data.toInt() + 1));
    editLabelProperties(Look::Default).format = TextFormat{.size = 24, .color = skins::GOLD};
  }
};

// Holds 0 to count - 1. The count must not be negative, since the cast would turn it into a huge
// size.
Ref<ObservableList> numbers(int count) {
  std::vector<int> all(static_cast<std::size_t>(count));
  for (std::size_t i = 0; i < all.size(); ++i) all[i] = static_cast<int>(i);
  return make<ObservableList>(all);
}

struct StripRow : ListItemRenderer {
  // The cards are set once here and setData changes only the title, so every row shows the same
  // 20. The strip is 92 high, exactly one Card.
  StripRow() {
    setSize(284, 134);
    strip->setItemRenderer<Card>();
    strip->editItemLayout().kind = ListLayout::Kind::Horizontal;
    strip->editItemLayout().horizontalGap = 8;
    strip->setPosition(0, 30);
    strip->setSize(284, 92);
    strip->setDataProvider(numbers(20));
  }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    title->setText("Army " + numberToText(data.toInt() + 1));
  }
  Label* title = write(this, "", 0, 2, 18, skins::DIM);
  ListView* strip = add<ListView>();
};

Ref<DisplayObject> makeLists() {
  auto page = make<Container>();
  auto* heroes = place<ListView>(panel(page, "10,000 heroes", 0, 0, 370, 640), 0, 0);
  heroes->setItemRenderer<HeroRow>();
  heroes->editItemLayout().verticalGap = 6;
  heroes->setSize(334, 575);
  heroes->setDataProvider(numbers(10'000));
  heroes->setSelectedIndex(2);

  auto* cards = panel(page, "Pages", 390, 0, 320, 640);
  auto* pages = place<ListView>(cards, 0, 0);
  pages->setItemRenderer<Card>();
  auto& layout = pages->editItemLayout();
  layout.kind = ListLayout::Kind::TiledRows;
  layout.paging = ListLayout::Paging::Horizontal;
  layout.setGap(4);
  // Fits whole cards: 3 × 92 + 2 × 4 = 284 across and 5 × 92 + 4 × 4 = 476 down. That is 15 to a
  // page, so 50 cards need 4 pages, the number written out in the page text below.
  pages->setSize(284, 476);
  pages->snapToPages = true;
  pages->setScrollBarDisplayMode(ScrollBarMode::None);
  pages->setDataProvider(numbers(50));
  auto* number = write(cards, "", 126, 516, 22, skins::GOLD);
  auto tell = [=] { number->setText(numberToText(pages->horizontalPageIndex() + 1) + " / 4"); };
  pages->addEventListener(SCROLL, pages, tell);
  // Sets the text once by hand, before any scrolling has happened.
  tell();
  for (int step : {-1, 1}) {
    auto* turn = place<Button>(cards, step < 0 ? 0 : 194, 506, step < 0 ? "Back" : "Next");
    turn->setSize(90, 44);
    // The step is captured by value, so each button keeps its own direction after the loop has
    // ended.
    turn->addEventListener(TRIGGERED, pages,
                           [=] { pages->scrollToPageIndex(pages->horizontalPageIndex() + step, 0, 0.4); });
  }

  auto* strips = place<ListView>(panel(page, "Strips in a list", 730, 0, 320, 640), 0, 0);
  strips->setItemRenderer<StripRow>();
  strips->setSize(284, 575);
  strips->setSelectable(false);
  strips->setDataProvider(numbers(30));
  return page;
}

const Page page{"Lists", makeLists};

}  // namespace
