#include "gallery/kit_page.h"
#include "game/component/g_progress_bar.h"
#include "game/component/help_button.h"

using namespace engine;
using namespace game;
using S = StyleManager;

namespace {

void describeControls(Group& page) {
  Group* buttons = gallery::section(page, "Buttons: free, pressed, closed", {0, 0, 700, 636});
  constexpr Name kButtons[] = {S::STYLE_BUTTON_YELLOW,  S::STYLE_BUTTON_YELLOWNEW, S::STYLE_BUTTON_GREEN,
                               S::STYLE_BUTTON_PURPLE,  S::STYLE_BUTTON_RED,       S::STYLE_BTN_FLAT_YELLOW,
                               S::STYLE_BTN_FLAT_GREEN, S::STYLE_BTN_NEW_WHITE,    S::STYLE_BTN_NEW_BROWN,
                               S::STYLE_BTN_NEW_PURPLE, S::STYLE_BTN_NEW_PUB};
  float y = 0;
  for (Name style : kButtons) {
    buttons->addLabel({0, y + 10}, std::string_view(style.text()), {.color = 0xFFFFFF, .size = 15});
    buttons->addButton({180, y}, "gallery.attack", nullptr, {.style = style});
    auto* pressed = buttons->addButton({345, y}, "gallery.recruit", nullptr, {.style = style});
    if (auto* down = pressed->skin(Look::Down)) pressed->setSkin(Look::Default, down);
    buttons->addButton({510, y}, "gallery.closed", nullptr, {.style = style, .enabled = false});
    y += 53;
  }

  Group* bars = gallery::section(page, "Bars", {714, 0, 336, 330});
  struct Bar {
    Name style;
    float height;
  };
  y = 10;
  for (Bar bar : {Bar{S::STYLE_PROGRESSBAR_EXP, 16}, Bar{S::STYLE_PROGRESSBAR_NORMAL, 30},
                  Bar{S::STYLE_PROGRESSBAR_VERY, 20}, Bar{S::STYLE_PROGRESSBAR_FLAT, 20},
                  Bar{S::STYLE_PROGRESSBAR_FLAT_YELLOW, 20}, Bar{S::STYLE_PROGRESSBAR_HD, 20},
                  Bar{S::STYLE_PROGRESSBAR_BLUE, 20}}) {
    bars->addBar({0, y, 300, bar.height}, bar.style)->show(120, 300);
    y += 38;
  }

  Group* choices = gallery::section(page, "Choices and input", {714, 340, 336, 296});
  choices->addCheck({0, 0}, "gallery.sound", nullptr, true);
  choices->addCheck({150, 0}, "gallery.sound");
  choices->addInput({0, 50, 300}, {.prompt = "gallery.name", .maxLength = 12});
  choices->addInput({0, 108, 300}, {.prompt = "gallery.name", .secret = true})->setText("abcdef");
  choices->addPair({0, 170}, "gallery.cost", std::string_view("1200"))->setIcon(S::getTexture("capital_1"));
  choices->addPair({0, 204}, "gallery.left", std::string_view("3/10"));
  choices->addHelp({250, 190}, 1, "gallery.help");
}

void describeTexts(Group& page) {
  Group* texts = gallery::section(page, "Text styles", {0, 0, 1050, 636});
  constexpr Name kTexts[] = {
      S::STYLE_BLACK_16,      S::STYLE_BLACK_20,         S::STYLE_BLACK_22,      S::STYLE_BLACK_24,
      S::STYLE_BLACK_26,      S::STYLE_BLACK_28,         S::STYLE_BLACK_30,      S::STYLE_BLACK_16_BF,
      S::STYLE_BLACK_20_BF,   S::STYLE_BLACK_22_BF,      S::STYLE_BLACK_24_BF,   S::STYLE_BLACK_26_BF,
      S::STYLE_BLACK_30_BF,   S::STYLE_BLACK_GROW_16,    S::STYLE_BLACK_GROW_22, S::STYLE_BLACK_GROW_24,
      S::STYLE_BLACK_GROW_30, S::STYLE_LISHU_GROW_16,    S::STYLE_LISHU_GROW_24, S::STYLE_LISHU_GROW_30,
      S::STYLE_LISHU_GROW_40, S::STYLE_LISHU_GROW_50,    S::STYLE_BLACK_55,      S::STYLE_ARTNUMBER_60,
      S::STYLE_ARTNUMBER_NEW, S::STYLE_ARTNUMBER_BATTLE, S::STYLE_SIMSUN_60,     S::STYLE_QQFONT_20,
      S::STYLE_ARTBLACK_30};
  constexpr float kColumn = 340;
  float x = 0, y = 0;
  for (Name style : kTexts) {
    bool isNumber = style.text().starts_with("artNumber");
    bool isLarge = S::getTextStyle(style)->size > 38;
    std::string_view sample = isNumber ? "0123456789" : isLarge ? "Cao 曹操 12" : "Cao Cao 曹操 12";
    auto* label = texts->addLabel({x, y + 16}, sample, {.style = style});
    label->validate();
    float height = 16 + label->height() + 4;
    if (y + height > 580) {
      x += kColumn, y = 0;
      label->setPosition(x, 16);
    }
    texts->addLabel({x, y}, std::string_view(style.text()),
                    {.style = S::STYLE_BLACK_16, .color = 0x9C8B70, .size = 13});
    y += height;
  }
}

const gallery::Page controls{"Kit: controls", [] { return gallery::kitPage(describeControls); }};
const gallery::Page texts{"Kit: texts", [] { return gallery::kitPage(describeTexts); }};

}  // namespace
