#include "gallery/gallery.h"

#include "engine/controls/image_loader.h"
#include "engine/controls/input_field.h"
#include "engine/controls/list_view.h"
#include "engine/controls/progress_bar.h"
#include "engine/controls/scroll_text.h"
#include "engine/controls/tab_bar.h"
#include "engine/controls/touch_tools.h"
#include "engine/display/stage.h"
#include "engine/tween/tween.h"
#include "gallery/skins.h"

using namespace engine;

namespace {

constexpr float kWidth = 1280, kHeight = 720;

Label* write(Container* page, Text text, float x, float y, float size = 20, u32 color = skins::CREAM) {
  auto* label = page->add<Label>(std::move(text));
  label->editTextRendererProperties().format = TextFormat{.size = size, .color = color};
  label->setPosition(x, y);
  return label;
}

// A framed part of a page with its title; returns where its content goes.
Container* panel(Container* page, Text title, float x, float y, float width, float height) {
  auto frame = skins::box(skins::PANEL, 0x4A3A2C, width, height, 10);
  frame->setPosition(x, y);
  page->addChild(frame);
  write(page, std::move(title), x + 18, y + 12, 18, skins::GOLD);
  auto* content = page->add<Container>();
  content->setPosition(x + 18, y + 46);
  return content;
}

template <class T, class... Args>
T* place(Container* page, float x, float y, Args&&... args) {
  T* object = page->add<T>(std::forward<Args>(args)...);
  object->setPosition(x, y);
  return object;
}

Ref<DisplayObject> makeControls() {
  auto page = make<Container>();
  auto* buttons = panel(page, "Buttons", 0, 0, 520, 210);
  place<Button>(buttons, 0, 0, "Attack");
  auto* green = place<Button>(buttons, 150, 0, "Recruit");
  green->styleNames.add("green");
  place<Button>(buttons, 300, 0, "Closed")->setEnabled(false);
  auto* toggle = place<Button>(buttons, 0, 70, "Guard");
  toggle->isToggle = true;
  toggle->setSelected(true);
  auto* withIcon = place<Button>(buttons, 150, 70, "Horse");
  withIcon->setIcon(Look::Default, skins::disc(22, skins::BLUE, skins::GOLD));
  withIcon->editContentLayout().gap = 8;
  auto* count = write(buttons, "0", 446, 80, 22, skins::GOLD);
  auto* held = place<Button>(buttons, 300, 70, "Hold me");
  auto more = [count] { count->setText(numberToText(*textToNumber(count->text()) + 1)); };
  held->addEventListener(TRIGGERED, held, more);
  repeatWhileHeld(held, held, more);

  auto* choices = panel(page, "Choices", 540, 0, 510, 210);
  place<CheckBox>(choices, 0, 0, "Sound")->setSelected(true);
  place<CheckBox>(choices, 0, 44, "Music");
  auto* locked = place<CheckBox>(choices, 0, 88, "Locked");
  locked->setSelected(true), locked->setEnabled(false);
  auto group = make<ToggleGroup>();
  float y = 0;
  for (const char* country : {"Wei 魏", "Shu 蜀", "Wu 吴"}) {
    group->add(place<RadioButton>(choices, 180, y, country));
    y += 44;
  }
  group->setSelectedIndex(1);

  auto* bars = panel(page, "Progress and sliders", 0, 230, 520, 200);
  auto makeBar = [](ProgressBar* bar, u32 color, float height) {
    bar->setBackgroundSkin(skins::box(skins::INK, 0x4A3A2C, 360, height, 6));
    bar->setFillSkin(skins::box(color, skins::EDGE, 20, height, 6));
    bar->setMaximum(100);
  };
  auto* filled = place<ProgressBar>(bars, 0, 6);
  makeBar(filled, skins::GREEN, 20);
  filled->setValue(70);
  auto* slider = place<Slider>(bars, 0, 56);
  makeBar(slider, skins::RED, 16);
  slider->setThumbSkin(skins::disc(32, skins::GOLD, skins::EDGE));
  slider->minTouchHeight = 44;
  auto* amount = write(bars, "", 384, 50, 22, skins::GOLD);
  slider->addEventListener(CHANGE, amount, [=] {
    amount->setText(numberToText(std::round(slider->value())));
    filled->setValue(slider->value());
  });
  slider->setValue(40);
  auto* rounds = place<TabBar>(bars, 0, 100);
  rounds->setGap(4);
  rounds->setTabFactory([] {
    auto tab = make<Button>();
    tab->setSize(86, 36);
    return tab;
  });
  rounds->setDataProvider(make<ObservableList>(std::vector{"One", "Two", "Three", "Four"}));
  rounds->setSelectedIndex(0);

  auto* writing = panel(page, "Writing", 540, 230, 510, 200);
  y = 0;
  for (const char* prompt : {"Name, 12 wide at most", "Password"}) {
    auto* field = place<InputField>(writing, 0, y);
    field->setBackgroundSkin(skins::box(skins::INK, skins::EDGE, 0, 0, 6));
    field->setPadding(12, 8);
    field->setSize(300, 42);
    field->editor()->setFormat({.size = 20, .color = skins::CREAM});
    field->editor()->setPromptFormat({.size = 20, .color = 0x6F665C});
    field->editor()->setPrompt(prompt);
    field->editor()->setMaxLength(12, true);
    field->editor()->setPassword(y > 0);
    y += 56;
  }

  auto* pictures = panel(page, "Pictures", 0, 450, 1050, 190);
  float x = 0;
  for (u32 color : {skins::RED, skins::GREEN, skins::BLUE}) {
    auto* icon = place<ImageLoader>(pictures, x, 10, skins::seal(color));
    icon->setSize(100, 100);
    x += 120;
  }
  static constexpr ColorMatrix kGrey{0.3f, 0.6f, 0.1f, 0, 0, 0.3f, 0.6f, 0.1f, 0, 0,
                                     0.3f, 0.6f, 0.1f, 0, 0, 0,    0,    0,    1, 0};
  auto* grey = place<ImageLoader>(pictures, x, 10, skins::seal(skins::RED));
  grey->setSize(100, 100);
  grey->setFilter(kGrey);
  auto* circle = place<ImageLoader>(pictures, x + 120, 10, skins::seal(skins::BLUE));
  circle->setSize(100, 100);
  circle->setCircleMask(Rect{0, 0, 100, 100});
  auto* wide = place<ImageLoader>(pictures, x + 240, 10, skins::seal(skins::GREEN));
  wide->setMaintainAspectRatio(false);
  wide->setSize(200, 60);
  return page;
}

Ref<DisplayObject> makeTexts() {
  auto page = make<Container>();
  auto* styles = panel(page, "Styles", 0, 0, 520, 640);
  float y = 0;
  auto show = [&](Text text, TextFormat format, bool html = false) {
    auto* label = place<Label>(styles, 0, y, std::move(text));
    auto& properties = label->editTextRendererProperties();
    properties.format = format;
    properties.isHTML = html;
    properties.wordWrap = true;
    label->setMaxWidth(484);
    label->validate();
    y += label->height() + 12;
  };
  show("三国志 Three Kingdoms", {.size = 40, .color = skins::GOLD, .bold = true});
  show("曹操 刘备 孙权 Cao Cao, Liu Bei, Sun Quan", {.size = 24, .color = skins::CREAM});
  show("Small and quiet: 12 troops return at 10:45", {.size = 14, .color = skins::DIM});
  show("Italic, as in letters", {.size = 22, .color = skins::CREAM, .italic = true});
  show("An outline keeps it readable",
       {.size = 26, .color = 0xFFFFFF, .strokeColor = 0x5A1208, .strokeWidth = 2});
  show(
      "<font color='#E3BD76'>Zhao Yun</font> took <font color='#6FC08F'>3 cities</font> and lost "
      "<u>none</u>. "
      "<b>His troops</b> rest in <i>Chengdu</i>. <a href='event:map'>Show the map</a>",
      {.size = 22, .color = skins::CREAM}, true);
  show("ภาษาไทย  한국어  日本語  Tiếng Việt", {.size = 22, .color = skins::CREAM});
  show("Centred lines stand in the middle of the widest one, whatever their length.",
       {.size = 20, .color = skins::DIM, .align = Align::Center});

  auto* story = panel(page, "A long text", 540, 0, 510, 640);
  Text text;
  for (int i = 1; i <= 12; ++i)
    text += "<b>" + numberToText(i) +
            ".</b> 话说天下大势，分久必合，合久必分。The empire, long divided, must unite; long united, must "
            "divide. "
            "Thus it has ever been.<br><br>";
  auto* scroll = place<ScrollText>(story, 0, 0, text);
  scroll->setSize(474, 575);
  auto& properties = scroll->label()->editTextRendererProperties();
  properties.format = TextFormat{.size = 20, .color = skins::CREAM, .leading = 4};
  properties.isHTML = true;
  scroll->setScrollBarDisplayMode(ScrollBarMode::Fixed);
  return page;
}

struct HeroRow : ListItemRenderer {
  HeroRow() {
    setSkin(Look::Default, skins::box(0x332920, 0x4A3A2C, 330, 64));
    setSkin(Look::Down, skins::box(0x40342A, skins::EDGE, 330, 64));
    setSkin(Look::Selected, skins::box(0x5C2A20, skins::GOLD, 330, 64));
    icon->setPosition(8, 8), icon->setSize(48, 48);
  }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    if (data.isNone()) return;
    static const Ref<Texture> seals[] = {skins::seal(skins::RED), skins::seal(skins::GREEN),
                                         skins::seal(skins::BLUE)};
    icon->setSource(seals[data.toInt() % 3]);
    name->setText("Hero " + numberToText(data.toInt() + 1));
    level->setText("Level " + numberToText(data.toInt() % 120 + 1));
  }
  ImageLoader* icon = add<ImageLoader>();
  Label* name = write(this, "", 70, 8, 20);
  Label* level = write(this, "", 70, 34, 16, skins::DIM);
};

struct Card : ListItemRenderer {
  Card() { setSkin(Look::Default, skins::box(0x3A2E24, skins::EDGE, 92, 92)); }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    setLabel(data.isNone() ? Text() : numberToText(data.toInt() + 1));
    editLabelProperties(Look::Default).format = TextFormat{.size = 24, .color = skins::GOLD};
  }
};

Ref<ObservableList> numbers(int count) {
  std::vector<int> all(static_cast<std::size_t>(count));
  for (std::size_t i = 0; i < all.size(); ++i) all[i] = static_cast<int>(i);
  return make<ObservableList>(all);
}

struct StripRow : ListItemRenderer {
  StripRow() {
    setSize(284, 134);
    strip->setItemRenderer<Card>();
    strip->editItemLayout().kind = ListLayout::Kind::Horizontal;
    strip->editItemLayout().horizontalGap = 8;
    strip->setPosition(0, 30), strip->setSize(284, 92);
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
  pages->setSize(284, 476);
  pages->snapToPages = true;
  pages->setScrollBarDisplayMode(ScrollBarMode::None);
  pages->setDataProvider(numbers(50));
  auto* number = write(cards, "", 126, 516, 22, skins::GOLD);
  auto tell = [=] { number->setText(numberToText(pages->horizontalPageIndex() + 1) + " / 4"); };
  pages->addEventListener(SCROLL, pages, tell);
  tell();
  for (int step : {-1, 1}) {
    auto* turn = place<Button>(cards, step < 0 ? 0 : 194, 506, step < 0 ? "Back" : "Next");
    turn->setSize(90, 44);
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

Ref<DisplayObject> makeMotion() {
  auto page = make<Container>();
  auto* ways = panel(page, "Ways to move", 0, 0, 520, 300);
  struct Way {
    const char* name;
    Ease ease;
  };
  float y = 0;
  for (Way way : {Way{"linear", ease::linear},
                  {"quadOut", ease::quadOut},
                  {"quadInOut", ease::quadInOut},
                  {"backOut", ease::backOut}}) {
    write(ways, way.name, 0, y + 8, 18, skins::DIM);
    auto runner = make<Image>(skins::seal(skins::RED, 40));
    runner->setPosition(110, y);
    ways->addChild(runner);
    auto go = [runner = runner.get(), way] {
      if (!runner->stage()) return;
      tween(runner, 1.2).x(420).ease(way.ease).then(0.4).then(1.2).x(110).ease(way.ease);
    };
    runner->addEventListener(ADDED_TO_STAGE, runner.get(), go);
    setInterval(runner.get(), 3200, go);
    y += 58;
  }

  auto* steps = panel(page, "Steps", 540, 0, 510, 300);
  auto* pop = place<Button>(steps, 0, 190, "Pop");
  pop->addEventListener(TRIGGERED, steps, [steps] {
    auto* bubble = write(steps, "EXP +120", 240, 150, 28, 0x99FF00);
    bubble->setTouchable(false);
    bubble->validate();
    bubble->alignPivot();
    tween(bubble, 0.2).scale(1.3).then(0.1).scale(1.1).y(140).then(1.5).y(50).alpha(0).onComplete([bubble] {
      bubble->removeFromParent(true);
    });
  });

  auto* carry = panel(page, "Carry a seal to another place", 0, 320, 1050, 320);
  u32 colors[] = {skins::RED, skins::GREEN, skins::BLUE};
  for (int i = 0; i < 5; ++i) {
    auto* slot = place<Container>(carry, 40 + 200 * static_cast<float>(i), 60);
    slot->addChild(skins::box(skins::INK, skins::EDGE, 120, 120));
    slot->touchGroup = true;
    auto* seal = place<Image>(slot, 20, 20, i < 3 ? skins::seal(colors[i], 80) : nullptr);
    slot->addEventListener(TOUCH, slot, [=](TouchEvent& event) {
      const Touch* touch = event.getTouch(slot, TouchPhase::Began);
      if (!touch || !seal->texture()) return;
      auto picture = make<Image>(seal->texture());
      picture->setPosition(-40, -40);
      seal->setAlpha(0.3f);
      startDrag(slot, *touch, seal, picture);
    });
    slot->addEventListener(DROP, slot, [=](DragEvent& event) {
      auto* other = event.data.as<Image>();
      Ref<Texture> mine = seal->texture();
      seal->setTexture(other->texture());
      other->setTexture(mine);
      event.accepted = true;
    });
    slot->addEventListener(DRAG_END, slot, [=] { seal->setAlpha(1); });
  }
  return page;
}

class Gallery : public Container {
 public:
  Gallery() {
    theme_ = skins::dress(this);
    add<Quad>(kWidth, kHeight, skins::INK);
    write(this, "Gallery", 30, 24, 30, skins::GOLD);
    auto* tabs = ::place<TabBar>(this, 30, 90);
    tabs->setDirection(Direction::Vertical);
    tabs->setGap(8);
    tabs->setDataProvider(make<ObservableList>(std::vector{"Controls", "Texts", "Lists", "Motion"}));
    tabs->addEventListener(CHANGE, this, [=, this] { show(tabs->selectedIndex()); });
    tabs->setSelectedIndex(0);
  }

 private:
  void onAddedToStage() override {
    stage()->addEventListener(RESIZE, this, &Gallery::fit);
    fit();
  }
  void fit() {
    float scale = std::min(stage()->stageWidth() / kWidth, stage()->stageHeight() / kHeight);
    setScale(scale);
    setPosition((stage()->stageWidth() - kWidth * scale) / 2, (stage()->stageHeight() - kHeight * scale) / 2);
  }
  void show(int index) {
    static constexpr Ref<DisplayObject> (*kPages[])() = {makeControls, makeTexts, makeLists, makeMotion};
    if (page_) page_->removeFromParent(true);
    page_ = kPages[index]();
    page_->setPosition(200, 50);
    addChild(page_);
    tween(page_, 0.25).alphaFrom(0).xFrom(230);
  }
  Ref<Theme> theme_;
  Ref<DisplayObject> page_;
};

}  // namespace

Ref<DisplayObject> makeGallery() { return make<Gallery>(); }
