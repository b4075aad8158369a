/*
 * Keeps the list of gallery pages and shows one of them beside a column of tabs. Page objects in
 * other files add themselves to the list while the program starts; Gallery then copies their
 * titles to the tabs, and a change of tab makes the page with the same index. The helpers write
 * and panel serve those pages. All pages must be registered before a Gallery is made, because the
 * tabs are not updated later.
 */
#include "gallery/gallery.h"

#include "engine/controls/scroller.h"
#include "engine/controls/tab_bar.h"
#include "engine/display/stage.h"
#include "engine/tween/tween.h"
#include "gallery/page.h"

using namespace engine;

namespace gallery {
namespace {

constexpr float WIDTH = 1280, HEIGHT = 720;

// The list is created on first use. Pages are static objects of several files, whose order of
// construction is not fixed, so a plain global might not exist yet when the first page registers.
std::vector<const Page*>& pages() {
  static std::vector<const Page*> all;
  return all;
}

class Gallery : public Container {
 public:
  explicit Gallery(std::string_view title) {
    theme_ = skins::dress(this);
    write(this, "Gallery", 30, 24, 30, skins::GOLD);
    std::vector<Text> titles;
    for (const Page* page : pages()) titles.emplace_back(page->title);
    auto* scroller = gallery::place<ScrollContainer>(this, 30, 90);
    scroller->setSize(160, HEIGHT - 110);
    auto* tabs = scroller->add<TabBar>();
    tabs->setDirection(Direction::Vertical);
    tabs->setGap(2);
    tabs->setTabFactory([] {
      auto tab = make<Button>();
      tab->setSize(150, 33);
      return tab;
    });
    tabs->setDataProvider(make<ObservableList>(titles));
    // Added before the first selection below, so that this selection can already show its page.
    // The tab index is also the index in pages(), because the titles were copied in that order.
    tabs->addEventListener(CHANGE, this, [=, this] { show(tabs->selectedIndex()); });
    auto wanted = std::find(titles.begin(), titles.end(), title);
    tabs->setSelectedIndex(wanted == titles.end() ? 0 : static_cast<int>(wanted - titles.begin()));
  }

 private:
  void onAddedToStage() override {
    stage()->addEventListener(RESIZE, this, &Gallery::fit);
    fit();
  }
  // On a stage of 1600 by 720 the scale is min(1.25, 1) = 1 and x is 160, which centres the
  // gallery. The ground is a child, so it undoes this offset and scale, here with -160 and a width
  // of 1600, to cover the whole stage.
  void fit() {
    float scale = std::min(stage()->stageWidth() / WIDTH, stage()->stageHeight() / HEIGHT);
    setScale(scale);
    setPosition((stage()->stageWidth() - WIDTH * scale) / 2, (stage()->stageHeight() - HEIGHT * scale) / 2);
    ground_->setPosition(-x() / scale, -y() / scale);
    ground_->setSize(stage()->stageWidth() / scale, stage()->stageHeight() / scale);
  }
  void show(int index) {
    if (page_) page_->removeFromParent(true);
    page_ = pages()[index]->make();
    page_->setPosition(PAGE_X, PAGE_Y);
    addChild(page_);
    // The page starts transparent and 30 to the right, then moves to the position set above.
    tween(page_, 0.25).alphaFrom(0).xFrom(PAGE_X + 30);
  }
  // This initializer runs before the constructor's body, so the ground is the first child and lies
  // behind everything else.
  Quad* ground_ = add<Quad>(WIDTH, HEIGHT, skins::INK);
  Ref<Theme> theme_;
  Ref<DisplayObject> page_;
};

}  // namespace

// Inserts the page in order of title; equal titles keep the order of registration. The list holds
// the address, so a Page must neither move nor end while the gallery is in use.
Page::Page(const char* title, Ref<DisplayObject> (*make)()) : title(title), make(make) {
  auto after = [](const Page* a, const Page* b) { return std::string_view(a->title) < b->title; };
  pages().insert(std::upper_bound(pages().begin(), pages().end(), this, after), this);
}

Label* write(Container* page, Text text, float x, float y, float size, u32 color) {
  auto* label = page->add<Label>(std::move(text));
  label->editTextRendererProperties().format = TextFormat{.size = size, .color = color};
  label->setPosition(x, y);
  return label;
}

// Returns an empty container for the content, so callers place things relative to it: a panel at
// 540, 230 has its content at 558, 276. The frame is added first and lies behind the title and
// content.
Container* panel(Container* page, Text title, float x, float y, float width, float height) {
  auto frame = skins::box(skins::PANEL, 0x4A3A2C, width, height, 10);
  frame->setPosition(x, y);
  page->addChild(frame);
  write(page, std::move(title), x + 18, y + 12, 18, skins::GOLD);
  auto* content = page->add<Container>();
  content->setPosition(x + 18, y + 46);
  return content;
}

}  // namespace gallery

Ref<DisplayObject> makeGallery(std::string_view page) { return make<gallery::Gallery>(page); }
