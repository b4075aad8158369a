/*
 * Builds the gallery page "Controls", with buttons, choices, bars, input fields and pictures in
 * panels of their own. The Page object at the end registers the title with makeControls, which the
 * gallery calls each time the page is opened, so the controls start afresh. Within the function,
 * controls are linked by listeners that hold copies of the pointers.
 */
#include "engine/controls/image_loader.h"
#include "engine/controls/input_field.h"
#include "engine/controls/progress_bar.h"
#include "engine/controls/tab_bar.h"
#include "engine/controls/touch_tools.h"
#include "engine/display/movie_clip.h"
#include "gallery/page.h"
#include "gallery/skins.h"

using namespace engine;
using namespace gallery;

namespace {

Ref<DisplayObject> makeControls() {
  auto page = make<Container>();
  // Positions inside a panel count from its content area, which panel places 18 right of and 46
  // below the corner given here.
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
  // The label itself holds the count. The number is read without a check, which relies on the
  // label starting as "0" and being written only here.
  auto more = [count] { count->setText(numberToText(*textToNumber(count->text()) + 1)); };
  held->addEventListener(TRIGGERED, held, more);
  // The same function serves a single press and the repeats while the button is held.
  repeatWhileHeld(held, held, more);

  auto* choices = panel(page, "Choices", 540, 0, 510, 210);
  place<CheckBox>(choices, 0, 0, "Sound")->setSelected(true);
  place<CheckBox>(choices, 0, 44, "Music");
  auto* locked = place<CheckBox>(choices, 0, 88, "Locked");
  locked->setSelected(true);
  locked->setEnabled(false);
  auto group = make<ToggleGroup>();
  float y = 0;
  for (const char* country : {"Wei 魏", "Shu 蜀", "Wu 吴"}) {
    group->add(place<RadioButton>(choices, 180, y, country));
    y += 44;
  }
  group->setSelectedIndex(1);

  auto* bars = panel(page, "Progress and sliders", 0, 230, 520, 200);
  // Takes a ProgressBar, and the slider is passed to it too. With a maximum of 100 the values read
  // as percentages.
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
  // Added before the value is set below, so that a change raised by setValue reaches the label,
  // which starts empty. The pointers are captured by value because the listener outlives this
  // function's variables.
  slider->addEventListener(CHANGE, amount, [=] {
    amount->setText(numberToText(std::round(slider->value())));
    filled->setValue(slider->value());
  });
  slider->setValue(40);
  auto* rounds = place<TabBar>(bars, 0, 100);
  rounds->setGap(4);
  // Four tabs of 86 with three gaps of 4 take 356, just within the 360 of the bars above.
  rounds->setTabFactory([] {
    auto tab = make<Button>();
    tab->setSize(86, 36);
    return tab;
  });
  rounds->setDataProvider(make<ObservableList>(std::vector{"One", "Two", "Three", "Four"}));
  rounds->setSelectedIndex(0);

  auto* writing = panel(page, "Writing", 540, 230, 510, 200);
  // Returns the editor rather than the field, so that each caller can add its own rule for the
  // input.
  auto makeField = [&](const char* prompt, float x, float y, float width, float height) {
    auto* field = place<InputField>(writing, x, y);
    // The skin is made without a size; the size is set on the field below.
    field->setBackgroundSkin(skins::box(skins::INK, skins::EDGE, 0, 0, 6));
    field->setPadding(12, 8);
    field->setSize(width, height);
    field->editor()->setFormat({.size = 20, .color = skins::CREAM});
    field->editor()->setPromptFormat({.size = 20, .color = skins::CREAM});
    field->editor()->setPrompt(prompt);
    return field->editor();
  };
  makeField("Name, 12 wide", 0, 0, 226, 42)->setMaxLength(12, true);
  makeField("Password", 0, 56, 226, 42)->setPassword(true);
  makeField("A letter of many lines", 240, 0, 234, 132)->setMultiline(true);

  auto* pictures = panel(page, "Pictures", 0, 450, 1050, 190);
  float x = 0;
  // The three icons stand 120 apart and leave x at 360, from which the remaining pictures are
  // placed: 360, 480, 600, 820 and 965.
  for (u32 color : {skins::RED, skins::GREEN, skins::BLUE}) {
    auto* icon = place<ImageLoader>(pictures, x, 10, skins::seal(color));
    icon->setSize(100, 100);
    x += 120;
  }
  // Four rows of five. Red, green and blue each become 0.3 red + 0.6 green + 0.1 blue, which makes
  // them equal and so grey. The weights add up to 1, so white stays white, and the last row keeps
  // alpha.
  static constexpr ColorMatrix GREY{0.3f, 0.6f, 0.1f, 0, 0, 0.3f, 0.6f, 0.1f, 0, 0,
                                    0.3f, 0.6f, 0.1f, 0, 0, 0,    0,    0,    1, 0};
  auto* grey = place<ImageLoader>(pictures, x, 10, skins::seal(skins::RED));
  grey->setSize(100, 100);
  grey->setFilter(GREY);
  auto* circle = place<ImageLoader>(pictures, x + 120, 10, skins::seal(skins::BLUE));
  circle->setSize(100, 100);
  circle->setCircleMask(Rect{0, 0, 100, 100});
  auto* wide = place<ImageLoader>(pictures, x + 240, 10, skins::seal(skins::GREEN));
  // Lets the picture stretch to 200 by 60 instead of keeping its proportions.
  wide->setMaintainAspectRatio(false);
  wide->setSize(200, 60);
  List<Ref<Texture>> frames;
  for (u32 color : {skins::RED, skins::GREEN, skins::BLUE}) frames.push_back(skins::seal(color, 80));
  place<MovieClip>(pictures, x + 460, 20, frames, 2.f);
  auto* turned = place<Image>(pictures, x + 605, 60, frames[0]);
  // Sets the point that the rotation below turns about.
  turned->alignPivot();
  turned->setRotation(0.5f);
  return page;
}

const Page page{"Controls", makeControls};

}  // namespace
