/*
 * Turns constant tables of text, button and progress bar styles into a theme that dresses
 * controls, and finds the pictures they are drawn with. Initialization stores the shared textures
 * first, then creates the theme on the given root and registers each table row under its style
 * name. Button and bar rows become callbacks that read their row when a control is dressed; text
 * rows become finished formats at once. The functions that create labels and buttons pass their
 * arguments on to that one theme, so they need initialization to have run. Picture lookups go
 * through a single search that tries the given resource, then the shared one, then the others.
 */
#include "game/component/managers/style_manager.h"

#include "engine/controls/scroller.h"
#include "engine/controls/tab_bar.h"
#include "engine/text/markup.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/component/looks.h"
#include "game/constant/color_util.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

using S = StyleManager;
using F = FontManager;

// ---- text styles. Those without a font use the standard font of the language.
constexpr const char *STANDARD = nullptr, *LISHU30_GLOW = "lishu30_glow";
constexpr u32 WHITE = 0xFFFFFF, NORMAL = ColorUtil::LABEL_NORMAL, GOLD = 0xFFBC01;
// One row of the text table. The size is the one before the language offset: a row with 22 is
// registered with 20 for en_US and 27 for th_TH. A null font is replaced during initialization,
// because the standard font comes from a function call and cannot stand in a constexpr table.
struct TextStyle {
  Name name;
  const char* font = nullptr;
  float size;
  u32 color;
  bool bold = false;
};
constexpr TextStyle TEXTS[] = {
    {S::STYLE_ARTNUMBER_60, F::FONT_NAME_ARTNUMBER60, 60, WHITE},
    {S::STYLE_ARTNUMBER_NEW, F::FONT_NAME_ARTNUMBERNEW, 60, WHITE},
    {S::STYLE_ARTNUMBER_BATTLE, F::FONT_NAME_ARTBATTLE, 60, WHITE},
    {S::STYLE_SIMSUN_60, F::FONT_NAME_SIMSUN60, 60, WHITE},
    {S::STYLE_QQFONT_20, F::FONT_NAME_QQFONT20, 20, WHITE},
    {S::STYLE_ARTBLACK_30, F::FONT_NAME_ARTBLACK, 30, WHITE},
    {S::STYLE_BLACK_GROW_16, F::FONT_NAME_BLACK30_GLOW, 16, WHITE},
    {S::STYLE_BLACK_GROW_24, F::FONT_NAME_BLACK30_GLOW, 24, NORMAL},
    {S::STYLE_BLACK_GROW_22, F::FONT_NAME_BLACK30_GLOW, 22, NORMAL},
    {S::STYLE_BLACK_GROW_30, F::FONT_NAME_BLACK30_GLOW, 30, WHITE},
    {S::STYLE_LISHU_GROW_16, LISHU30_GLOW, 16, WHITE},
    {S::STYLE_LISHU_GROW_24, LISHU30_GLOW, 24, NORMAL},
    {S::STYLE_LISHU_GROW_30, LISHU30_GLOW, 30, WHITE},
    {S::STYLE_LISHU_GROW_40, LISHU30_GLOW, 40, WHITE},
    {S::STYLE_LISHU_GROW_50, LISHU30_GLOW, 50, WHITE},
    {S::STYLE_BLACK_16, STANDARD, 16, WHITE},
    {S::STYLE_BLACK_20, STANDARD, 20, NORMAL},
    {S::STYLE_BLACK_22, STANDARD, 22, NORMAL},
    {S::STYLE_BLACK_24, STANDARD, 24, NORMAL},
    {S::STYLE_BLACK_26, STANDARD, 26, NORMAL},
    {S::STYLE_BLACK_28, STANDARD, 28, NORMAL},
    {S::STYLE_BLACK_30, STANDARD, 30, GOLD},
    {S::STYLE_BLACK_55, STANDARD, 55, GOLD},
    {S::STYLE_BLACK_16_BF, F::FONT_NAME_BLACK30_BF, 16, WHITE},
    {S::STYLE_BLACK_20_BF, F::FONT_NAME_BLACK30_BF, 20, NORMAL},
    {S::STYLE_BLACK_22_BF, F::FONT_NAME_BLACK30_BF, 22, NORMAL},
    {S::STYLE_BLACK_24_BF, F::FONT_NAME_BLACK30_BF, 24, NORMAL},
    {S::STYLE_BLACK_26_BF, F::FONT_NAME_BLACK30_BF, 26, NORMAL},
    {S::STYLE_BLACK_30_BF, F::FONT_NAME_BLACK30_BF, 30, GOLD},
    {Looks::HEADLINE, LISHU30_GLOW, 40, Ink::TITLE},
    {Looks::TITLE, STANDARD, 30, Ink::TITLE, true},
    {Looks::HEADING, STANDARD, 24, Ink::TITLE, true},
    {Looks::AMOUNT, STANDARD, 24, Ink::AMOUNT, true},
    {Looks::NAME, STANDARD, 22, Ink::NAME, true},
    {Looks::VALUE, STANDARD, 22, Ink::VALUE},
    {Looks::GOOD, STANDARD, 22, Ink::GOOD},
    {Looks::WARNING, STANDARD, 22, Ink::WARNING},
    {Looks::OVER_SCENE, F::FONT_NAME_BLACK30_GLOW, 22, Ink::BRIGHT},
    {Looks::CAPTION, STANDARD, 20, Ink::CAPTION},
    {Looks::HINT, STANDARD, 20, Ink::HINT},
    {Looks::TINY, STANDARD, 18, WHITE},
    {Looks::PAPER_TITLE, STANDARD, 26, Ink::PAPER_TITLE},
    {Looks::PAPER_BODY, STANDARD, 22, Ink::PAPER_BODY},
    {Looks::PAPER_GOOD, STANDARD, 22, Ink::PAPER_GOOD},
    {Looks::PAPER_WARNING, STANDARD, 22, Ink::PAPER_WARNING},
    {Looks::PAPER_CAPTION, STANDARD, 20, Ink::PAPER_CAPTION},
};

// Differences between languages: the letter size of texts, and the size and font of buttons.
struct LanguageStyle {
  std::string_view language;
  float textOffset, buttonSize;
  // Drawn on buttons only; labels take their font from the text table.
  const char* buttonFont = nullptr;
};
constexpr LanguageStyle LANGUAGES[] = {{"en_US", -2, 24, LISHU30_GLOW},
                                       {"vi_VN", -2, 24, F::FONT_NAME_BLACK30_BF},
                                       {"ko_KR", -1, 26, LISHU30_GLOW},
                                       {"th_TH", +5, 32, F::FONT_NAME_BLACK30_BF}};
// Used for a language that is not listed. Its button size of 30 is the only one that writeLabel()
// limits to the largest size of a style.
constexpr LanguageStyle OTHER_LANGUAGE{"", 0, 30, LISHU30_GLOW};
// Compares the whole language code, so a code that differs in its region gets the fallback. The
// result refers to a constant with static lifetime and may be kept.
const LanguageStyle& languageStyle() {
  auto at = std::ranges::find(LANGUAGES, GameConfig::language, &LanguageStyle::language);
  return at == std::end(LANGUAGES) ? OTHER_LANGUAGE : *at;
}

// ---- buttons. The label is slightly above the centre, except for languages that need it lower.
constexpr u32 BROWN = Ink::PAPER_BODY, AS_ENABLED = 0xFF000000;
struct ButtonStyle {
  Name name;
  const char* skin = nullptr;
  float scale;
  u32 color;
  // The marker has bits above the 24 bits of an RGB colour, so it cannot be mistaken for a real
  // one, not even for black. With it, no separate label style is written for the disabled state.
  u32 disabledColor = AS_ENABLED;
  float labelY = -6, labelYVietnamese = -2;
  // An upper limit that takes effect only where the language's button size is exactly 30. A row
  // with 26 gives 26 there, while 24 for en_US and 32 for th_TH stay as they are.
  float largestLabel = 30;
};
constexpr ButtonStyle BUTTONS[] = {
    {S::STYLE_BUTTON_YELLOW, "button_brown", 0.9f, WHITE},
    {S::STYLE_BUTTON_YELLOWNEW, "baodianBtn", 0.9f, BROWN},
    {S::STYLE_BUTTON_GREEN, "button_white", 0.9f, BROWN, WHITE},
    {S::STYLE_BUTTON_PURPLE, "button_flat_purple", 0.85f, WHITE, AS_ENABLED, -6, -6},
    {S::STYLE_BUTTON_RED, "button_flat_red", 0.85f, WHITE, AS_ENABLED, -6, -6},
    {S::STYLE_BTN_FLAT_YELLOW, "button_brown", 0.9f, WHITE},
    {S::STYLE_BTN_FLAT_GREEN, "button_white", 0.9f, BROWN, WHITE},
    {S::STYLE_BTN_NEW_WHITE, "button_white", 0.9f, BROWN, WHITE},
    {S::STYLE_BTN_NEW_BROWN, "button_brown", 0.9f, WHITE},
    {S::STYLE_BTN_NEW_PURPLE, "button_purple", 0.9f, WHITE},
    {S::STYLE_BTN_NEW_PUB, "pubBtn", 1, WHITE, AS_ENABLED, -4, -4, 26},
};

// ---- progress bars. The grid is the part that stretches.
struct BarStyle {
  Name name;
  const char* skin = nullptr;
  // Left, top, width and height in pixels of the texture. {19, 4, 175, 8} stretches columns 19 to
  // 194 and rows 4 to 12, and keeps the ends in shape.
  Rect grid;
  bool hasText = true;
};
constexpr BarStyle BARS[] = {
    {S::STYLE_PROGRESSBAR_EXP, "progress1", {19, 4, 175, 8}, false},
    {S::STYLE_PROGRESSBAR_NORMAL, "progress4", {3, 6, 181, 18}},
    {S::STYLE_PROGRESSBAR_VERY, "progressBarVery", {4, 4, 42, 1}},
    {S::STYLE_PROGRESSBAR_FLAT, "progressFlat", {2, 2, 227, 6}},
    {S::STYLE_PROGRESSBAR_FLAT_YELLOW, "progressFlatYellow", {2, 2, 227, 6}},
    {S::STYLE_PROGRESSBAR_HD, "progressbar_hero", {2, 2, 123, 3}},
    {S::STYLE_PROGRESSBAR_BLUE, "problue", {0, 4, 335, 8}},
};

// Holds null until initialize() fills it. The holder is allocated and not deleted, so the theme is
// not destroyed by static destructors while controls may still refer to it at exit.
Ref<StyleWather>& theme() {
  static auto* watcher = new Ref<StyleWather>;
  return *watcher;
}

// Sets the text style of a button for one state.
void writeLabel(Button* button, Look look, u32 color, float largest = 30, float larger = 0) {
  TextFormat format = StyleManager::getButtonTextformat();
  format.color = color;
  // The limit comes before the addition below, so the extra size goes on top of it: a flat tab
  // gets 30 + 6 = 36 in the fallback language and 24 + 6 = 30 for en_US.
  if (format.size == 30) format.size = largest;
  format.size += larger;
  StyleWather::styleTextRender(button->editLabelProperties(look), format);
}

// The nine-slice grid of a button's image.
std::optional<Rect> buttonGrid(const Text& skin) {
  // Both ends keep 44 pixels and only the middle stretches: a texture 200 wide gives a grid from
  // 44 with width 112. At 88 or less nothing would be left for the middle, so such a button gets
  // no grid, as does one whose texture is not in the shared resource.
  constexpr float END = 44;
  auto texture = StyleManager::resource ? StyleManager::resource->getTexture(skin + "_up") : nullptr;
  if (!texture || texture->width() <= 2 * END) return {};
  return Rect{END, 0, texture->width() - 2 * END, texture->height()};
}

// Applies one row of the button table. Skin and grid come first, then the label is placed in
// proportion to the button's height, and the scale is set last.
void dressButton(GButton* button, const ButtonStyle& style) {
  StyleWather::styleButton(button, StyleManager::resource, style.skin, {.grid = buttonGrid(style.skin)});
  ButtonLayout& layout = button->editContentLayout();
  constexpr float USUAL = 54;  // the offsets are defined for this height
  // Between 0 and 1: lower buttons shrink the offsets, higher ones do not enlarge them. A height
  // of 0 counts as the usual height, which also avoids offsets of zero.
  const float share = button->height() > 0 ? std::min(button->height() / USUAL, 1.f) : 1;
  layout.labelOffsetX = -4 * share;
  // The share is squared, so the vertical shift fades faster than the horizontal one. At a height
  // of 27 the share is 0.5: -6 becomes -1.5, while the horizontal -4 becomes -2 and the margin of
  // 18 becomes 9.
  layout.labelOffsetY =
      (GameConfig::language == "vi_VN" ? style.labelYVietnamese : style.labelY) * share * share;
  writeLabel(button, Look::Default, style.color, style.largestLabel);
  if (style.disabledColor != AS_ENABLED) writeLabel(button, Look::Disabled, style.disabledColor);
  button->labelMargin = 18 * share;
  button->setScale(style.scale);
  button->initScale = style.scale;  // restored after it was pressed
}

// The style of buttons without a style name. A button that already has a skin for its default or
// up state keeps it, and its size too.
void dressPlainButton(Button* button) {
  if (button->skin(Look::Default) || button->skin(Look::Up)) return;
  StyleWather::styleButton(button, StyleManager::resource, "dfbutton");
  button->setSize(80, 30);
}

void dressFlatTab(Button* tab) {
  StyleWather::styleButton(tab, StyleManager::resource, "flatTab");
  writeLabel(tab, Look::Default, WHITE, 30, 6);
  tab->editContentLayout().labelOffsetY = -4;
}

// The grid leaves the top 1.5 pixels and what lies below 3 pixels unstretched, so the rounded or
// shaded ends survive when the thumb grows. Without the texture the thumb gets no skin and the
// name is reported.
void dressScrollThumb(Button* thumb) {
  auto texture = StyleManager::getTexture("scrollBar");
  if (!texture) return GImage::missing("scrollBar");
  auto skin = make<GImage>(texture, Rect{0, 1.5f, texture->width(), 1.5f});
  skin->setHeight(50);
  thumb->setSkin(Look::Default, skin);
}

void dressPicker(Button* button) {
  button->setSkin(Look::Default, StyleManager::createScale9Image("itemBox", 245, 48, {3, 3, 72, 72}));
  button->setIcon(Look::Default, StyleManager::createImage("picker_up"));
  button->setIcon(Look::Selected, StyleManager::createImage("picker_selected"));
  ButtonLayout& layout = button->editContentLayout();
  // Manual placement is needed for the two icon offsets to count as positions. 235 puts the arrow
  // near the right edge of the background, which is 245 wide, and the label moves left to leave
  // room for it.
  layout.iconPosition = IconPosition::Manual;
  layout.iconOffsetX = 235;
  layout.iconOffsetY = 4;
  layout.labelOffsetX = -22;
}

}  // namespace

// The order matters: the shared textures must be known before a style callback can run, since the
// callbacks read them from the static member.
void StyleManager::initialize(Container* root) {
  resource = ResourceManager::getTextureResource("global");
  // Missing pictures are not logged, because the markup may come from outside.
  pictureSource() = [](const Text& name) {
    // Searches by name across resources, the shared one first, and yields null if none has the
    // picture.
    const TextureResource* pictures = searchTextureResource(name);
    return pictures ? pictures->getTexture(name) : nullptr;
  };
  theme() = make<StyleWather>(root);
  // The language offset is added here once, so the sizes of texts are fixed from now on. The
  // button callbacks ask for the language each time they run.
  for (const TextStyle& style : TEXTS)
    theme()->setTextStyle(style.name, {.font = style.font ? style.font : FontManager::FONT_NAME_BLACK30(),
                                       .size = style.size + languageStyle().textOffset,
                                       .color = style.color,
                                       .bold = style.bold,
                                       .leading = 5});
  theme()->setStyle<Button>(&dressPlainButton);
  theme()->setStyle<CheckBox>(&dressCheck);
  theme()->setStyle<RadioButton>(&dressCheck);
  // The callback keeps a reference to the row, not to a local copy. That holds only because the
  // table has static lifetime; a table local to this function would leave it dangling.
  for (const ButtonStyle& style : BUTTONS)
    theme()->setStyle<GButton>([&style](GButton* button) { dressButton(button, style); }, style.name);
  theme()->setStyle<Button>([](Button* tab) { StyleWather::styleButton(tab, resource, "tab"); }, TAB_BAR_TAB);
  theme()->setStyle<Button>(&dressFlatTab, STYLE_TABBAR_FLAT);
  theme()->setStyle<Button>(&dressScrollThumb, SCROLL_BAR_THUMB);
  theme()->setStyle<Button>(&dressPicker, PICKER_LIST_BUTTON);
  for (const BarStyle& style : BARS)
    theme()->setStyle<GProgressBar>(
        [&style](GProgressBar* bar) {
          StyleWather::styleProgressBar(bar, resource, style.skin, style.grid);
          // Bars without text keep the format they have; the experience bar is the only such row.
          if (style.hasText)
            bar->setStateTextFormat(
                {.font = FontManager::FONT_NAME_BLACK30_GLOW, .size = 16, .color = WHITE});
        },
        style.name);
}

void StyleManager::dressCheck(Button* box) {
  box->setIcon(Look::Default, createImage("check_up"));
  box->setIcon(Look::Selected, createImage("check_selected"));
  ButtonLayout& layout = box->editContentLayout();
  layout.labelOffsetX = 10, layout.labelOffsetY = layout.iconOffsetY = 5;  // keeps the box beside its label
  // Null if the style is not registered; the label then keeps its own format. The size found here
  // already includes the language offset.
  if (const TextFormat* format = getTextStyle(STYLE_BLACK_22))
    StyleWather::styleTextRender(box->editLabelProperties(Look::Default), *format);
}

// Dereferences the theme without a check, so whatever creates a styled label, button or component
// must come after initialize().
StyleWather& StyleManager::watcher() { return *theme(); }

Ref<GLabel> StyleManager::createLabelByStyle(Name styleName, Text text, float x, float y, TextColor color,
                                             Align align, float maxWidth, bool bold, float fontSize) {
  return watcher().createLabelByStyle(styleName, std::move(text), x, y, color, align, maxWidth, bold,
                                      fontSize);
}
// The height is accepted but ignored; the width becomes the maximum width of the label.
Ref<GLabel> StyleManager::createTextFieldByStyle(Name styleName, float width, float, Text text, float x,
                                                 float y, Align align, TextColor color, bool bold,
                                                 float size) {
  return createLabelByStyle(styleName, std::move(text), x, y, color, align, width, bold, size);
}
// Ignores the height and the font name. The font comes from the black-30 style, while colour, size
// and boldness are passed on to override it; the default colour is white, not the gold of that
// style.
Ref<GLabel> StyleManager::createTextField(Text text, float width, float, float fontSize, TextColor color,
                                          bool bold, Text, Align align) {
  return createLabelByStyle(STYLE_BLACK_30, std::move(text), 0, 0, color, align, width, bold, fontSize);
}
Ref<GButton> StyleManager::createButtonByStyle(Name styleName, Text label, std::function<void()> onClick,
                                               float x, float y, float width, float height) {
  return watcher().createButtonByStyle(styleName, std::move(label), std::move(onClick), x, y, width, height);
}

// Returns the resource that holds the texture, not the texture, so callers look the name up again
// in the result.
TextureResource* StyleManager::searchTextureResource(const Text& textureName) {
  if (resource && resource->getTexture(textureName)) return resource;
  return ResourceManager::searchTextureResource(textureName);
}
Ref<Texture> StyleManager::getTexture(const PictureName& picture, const TextureResource* from) {
  const auto find = [from](const Text& name) -> Ref<Texture> {
    if (auto found = from ? from->getTexture(name) : nullptr) return found;
    const TextureResource* other = searchTextureResource(name);
    return other ? other->getTexture(name) : nullptr;
  };
  if (picture.isNone()) return nullptr;
  if (auto found = find(picture.name)) return found;
  if (!picture.otherwise.empty()) {
    GImage::undrawn(picture.name);
    if (auto found = find(picture.otherwise)) return found;
  }
  GImage::missing(picture.otherwise.empty() ? picture.name : picture.otherwise);
  return nullptr;
}
// A width or height of 0 means that this dimension is not set. Returns null without a texture, so
// callers that use the image directly must check it.
Ref<GImage> StyleManager::createImage(const PictureName& picture, float width, float height,
                                      std::optional<Rect> grid, const TextureResource* from) {
  auto texture = getTexture(picture, from);
  if (!texture) return nullptr;
  auto image = make<GImage>(texture, grid);
  if (width != 0) image->setWidth(width);
  if (height != 0) image->setHeight(height);
  return image;
}

const TextFormat* StyleManager::getTextStyle(Name styleName) { return watcher().getTextStyle(styleName); }

// Not an exact copy: letter spacing and outline are reset, while the other fields are kept.
// Changing the result leaves the shared style as it is.
TextFormat StyleManager::cloneTextFormat(const TextFormat& format) {
  TextFormat clone = format;
  clone.letterSpacing = clone.strokeWidth = 0;
  clone.strokeColor = 0;
  return clone;
}

// Built anew for each call from the current language, so callers may change it freely, as
// writeLabel() does with colour and size.
TextFormat StyleManager::getButtonTextformat() {
  const LanguageStyle& language = languageStyle();
  return {.font = language.buttonFont, .size = language.buttonSize, .color = WHITE, .letterSpacing = -2};
}

}  // namespace game
