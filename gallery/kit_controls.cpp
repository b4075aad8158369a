/*
 * Registers three pages that show the game's styled components: buttons, other controls, and text
 * styles. Each page passes a describe function to kitPage, which calls it with the group to fill.
 * The functions lay out their rows by hand, advancing y after each row, and read skins and formats
 * from StyleManager, so its styles must be available when a page is made.
 */
#include "engine/controls/tab_bar.h"
#include "gallery/kit_page.h"
#include "game/component/g_tab_bar_flat_button.h"
#include "game/component/help_button.h"
#include "game/component/level_bar.h"
#include "game/component/small_controls.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

// Gives each style one row with five variants. Eleven rows of 53 take 583 of the section's height
// of 636.
void describeButtons(Group& page) {
  Group* buttons = gallery::section(
      page, "Buttons: free, pressed, closed, with a long text, in a size of their own", {0, 0, 1050, 636});
  constexpr Name BUTTONS[] = {S::STYLE_BUTTON_YELLOW,  S::STYLE_BUTTON_YELLOWNEW, S::STYLE_BUTTON_GREEN,
                              S::STYLE_BUTTON_PURPLE,  S::STYLE_BUTTON_RED,       S::STYLE_BTN_FLAT_YELLOW,
                              S::STYLE_BTN_FLAT_GREEN, S::STYLE_BTN_NEW_WHITE,    S::STYLE_BTN_NEW_BROWN,
                              S::STYLE_BTN_NEW_PURPLE, S::STYLE_BTN_NEW_PUB};
  float y = 0;
  for (Name style : BUTTONS) {
    buttons->addLabel({0, y + 10}, std::string_view(style.text()), {.color = 0xFFFFFF, .size = 15});
    buttons->addButton({180, y}, "gallery.attack", nullptr, {.style = style});
    auto* pressed = buttons->addButton({345, y}, "gallery.recruit", nullptr, {.style = style});
    // Uses the skin for the pressed state as the default one, so the button looks pressed without
    // a touch. A style without such a skin keeps its usual look.
    if (auto* down = pressed->skin(Look::Down)) pressed->setSkin(Look::Default, down);
    buttons->addButton({510, y}, "gallery.closed", nullptr, {.style = style, .enabled = false});
    buttons->addButton({675, y}, "gallery.long", nullptr, {.style = style});
    buttons->addButton({840, y, 190, 40}, "gallery.attack", nullptr, {.style = style});
    y += 53;
  }
}

void describeControls(Group& page) {
  Group* bars = gallery::section(page, "Bars: empty, begun, full", {0, 0, 620, 380});
  // Pairs each style with the height at which it is shown.
  struct Bar {
    Name style;
    float height;
  };
  float y = 0;
  for (Bar bar : {Bar{S::STYLE_PROGRESSBAR_EXP, 16}, Bar{S::STYLE_PROGRESSBAR_NORMAL, 30},
                  Bar{S::STYLE_PROGRESSBAR_VERY, 20}, Bar{S::STYLE_PROGRESSBAR_FLAT, 20},
                  Bar{S::STYLE_PROGRESSBAR_FLAT_YELLOW, 20}, Bar{S::STYLE_PROGRESSBAR_HD, 20},
                  Bar{S::STYLE_PROGRESSBAR_BLUE, 20}}) {
    // The parts 0, 1 and 2 give 0, 150 and 300 of 300. Bars 188 wide at steps of 200 leave gaps of
    // 12.
    for (int part : {0, 1, 2})
      bars->addBar({200.f * part, y, 188, bar.height}, bar.style)->show(150 * part, 300);
    y += bar.height + 14;
  }
  // The seven rows above end at y = 244. These bars start 16 lower, which leaves room for the
  // labels above them.
  for (auto [x, place] :
       {std::pair(0.f, GProgressBar::LabelPos::TopLeft), {300.f, GProgressBar::LabelPos::TopRight}}) {
    auto* bar = bars->addBar({x, y + 16, 288, 14}, S::STYLE_PROGRESSBAR_FLAT);
    bar->setLabelPos(place);
    bar->show(4, 10);
  }
  // 64 lies between 50 and 80, so the bar is shown partway through a step.
  bars->put({0, y + 44}, make<LevelBar>(588.f, 16.f))->show({20, 50, 80, 100}, 64);

  Group* tabs = gallery::section(page, "Tabs and plain buttons", {0, 392, 620, 244});
  y = 0;
  for (Name style : {TAB_BAR_TAB, S::STYLE_TABBAR_FLAT}) {
    auto bar = make<TabBar>();
    // The style is captured by value, because the bar keeps the factory beyond this pass of the
    // loop.
    bar->setTabFactory([style] {
      // Tabs in the TAB_BAR_TAB style are given the button text format here; those in the flat
      // style keep what the style sets.
      auto tab = S::createComponentByStyle<Button>(style);
      if (style == TAB_BAR_TAB)
        StyleWather::styleTextRender(tab->editLabelProperties(Look::Default), S::getButtonTextformat());
      return tab;
    });
    bar->setDataProvider(make<ObservableList>(List<Text>{tr("gallery.attack"), tr("gallery.recruit")}));
    bar->setSelectedIndex(0);
    tabs->put({0, y}, bar);
    y += 64;
  }
  tabs->put({0, 146}, make<Button>());
  tabs->put({100, 136}, S::createComponentByStyle<Button>(PICKER_LIST_BUTTON))->isToggle = true;
  Group* column = tabs->addGroup({446, 10});
  // The tabs start at x = -98, so the clip hides their left 98 and shows the next 142. Two tabs at
  // steps of 70 fill its height of 140.
  column->setClip(Rect{0, 0, 142, 140});
  for (int i : {0, 1}) {
    auto* tab = column->put({-98, 70.f * i}, make<GTabBarFlatButton>());
    tab->setLabel(i == 0 ? tr("gallery.attack") : tr("gallery.recruit"));
    tab->setSelected(i == 0);
    tab->setRedPoint(i == 1);
  }

  Group* choices = gallery::section(page, "Choices, inputs and forms", {634, 0, 416, 636});
  choices->addCheck({0, 0}, "gallery.sound", nullptr, true);
  choices->addCheck({190, 0}, "gallery.sound");
  auto radios = make<ToggleGroup>();
  radios->add(choices->put({0, 46}, make<RadioButton>(tr("gallery.attack"))));
  radios->add(choices->put({190, 46}, make<RadioButton>(tr("gallery.recruit"))));
  radios->setSelectedIndex(1);
  choices->addInput({0, 100, 384}, {.prompt = "gallery.name", .maxLength = 12});
  // This field and the next show both states of the mark, true here and false on the password.
  auto* name = choices->addField({-30, 158, 414, 48}, "gallery.name", {.required = true});
  name->setText("Cao Cao");
  name->setMark(true);
  auto* word = choices->addField({-30, 214, 414, 48}, "gallery.password", {.secret = true});
  word->setText("abc");
  word->setMark(false);
  // The three pairs show the default, centred and right alignment, the last with a number on its
  // icon.
  choices->addPair({0, 286}, "gallery.cost", std::string_view("1200"))->setIcon(S::getTexture("capital_1"));
  choices->addPair({0, 324, 384}, "gallery.left", std::string_view("3/10"), {.align = Align::Center});
  choices->addPair({0, 362, 384}, "gallery.cost", tr("gallery.recruit"), {.align = Align::Right})
      ->setIconWithNum(S::getTexture("capital_3"), SimpleLabel::IconSide::Right, 40, "5");
  // The long text has a width of only 180 here, to show how it shrinks.
  choices->addLabel({0, 404, 180}, "gallery.long", {.shrinks = true});
  choices->addHelp({344, 398}, 1, "gallery.help");
  choices->addText({0, 452, 384, 108}, "gallery.story");
}

// Fills columns from top to bottom, with the name of each style as a small caption above its
// sample.
void describeTexts(Group& page) {
  Group* texts = gallery::section(page, "Text styles", {0, 0, 1050, 636});
  constexpr Name TEXTS[] = {
      S::STYLE_BLACK_16,      S::STYLE_BLACK_20,         S::STYLE_BLACK_22,      S::STYLE_BLACK_24,
      S::STYLE_BLACK_26,      S::STYLE_BLACK_28,         S::STYLE_BLACK_30,      S::STYLE_BLACK_16_BF,
      S::STYLE_BLACK_20_BF,   S::STYLE_BLACK_22_BF,      S::STYLE_BLACK_24_BF,   S::STYLE_BLACK_26_BF,
      S::STYLE_BLACK_30_BF,   S::STYLE_BLACK_GROW_16,    S::STYLE_BLACK_GROW_22, S::STYLE_BLACK_GROW_24,
      S::STYLE_BLACK_GROW_30, S::STYLE_LISHU_GROW_16,    S::STYLE_LISHU_GROW_24, S::STYLE_LISHU_GROW_30,
      S::STYLE_LISHU_GROW_40, S::STYLE_LISHU_GROW_50,    S::STYLE_BLACK_55,      S::STYLE_ARTNUMBER_60,
      S::STYLE_ARTNUMBER_NEW, S::STYLE_ARTNUMBER_BATTLE, S::STYLE_SIMSUN_60,     S::STYLE_QQFONT_20,
      S::STYLE_ARTBLACK_30};
  constexpr float COLUMN = 340;
  float x = 0, y = 0;
  for (Name style : TEXTS) {
    // Styles named "artNumber..." get digits only. Sizes above 38 get a shorter sample, because a
    // column is 340 wide.
    bool isNumber = style.text().starts_with("artNumber");
    bool isLarge = S::getTextStyle(style)->size > 38;
    std::string_view sample = isNumber ? "0123456789" : isLarge ? "Cao 曹操 12" : "Cao Cao 曹操 12";
    auto* label = texts->addLabel({x, y + 16}, sample, {.style = style});
    // Lays out the label now, because its height is needed on the next line.
    label->validate();
    float height = 16 + label->height() + 4;
    // The height counts 16 for the caption and 4 for the gap. A row at y = 560 with height 50
    // would end at 610, past 580, so it moves to the top of the next column. The label is already
    // placed and has to be moved as well.
    if (y + height > 580) {
      x += COLUMN;
      y = 0;
      label->setPosition(x, 16);
    }
    // Added after the check above, because x and y may have changed there.
    texts->addLabel({x, y}, std::string_view(style.text()),
                    {.style = S::STYLE_BLACK_16, .color = 0x9C8B70, .size = 13});
    y += height;
  }
}

// The shared start "Kit: " keeps these pages together in the gallery, which sorts by title.
const gallery::Page buttons{"Kit: buttons", [] { return gallery::kitPage(describeButtons); }};
const gallery::Page controls{"Kit: controls", [] { return gallery::kitPage(describeControls); }};
const gallery::Page texts{"Kit: texts", [] { return gallery::kitPage(describeTexts); }};

}  // namespace
