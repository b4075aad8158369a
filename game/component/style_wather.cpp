/*
 * Creates and dresses labels, buttons, images and progress bars from stored text styles and named
 * textures. Text styles come out of textStyleMap_ and pass through styleLabel() to
 * styleTextRender(), which adjusts them to the font. Pictures go through createImage(), whose null
 * result means that the texture does not exist. In most parameters 0 stands for "not given", so
 * the value of the style, the texture or the control remains.
 */
#include "game/component/style_wather.h"

#include <charconv>
#include <stdexcept>

#include "engine/text/bitmap_font.h"

namespace game {

TextColor::TextColor(const char* markup) {
  std::string_view digits = markup;
  if (digits.empty()) return;
  std::size_t prefix = digits.starts_with('#') ? 1 : digits.starts_with("0x") ? 2 : 0;
  // from_chars does not accept a prefix itself, so it is cut off here and only selects base 16.
  // "#ff0000" and "16711680" both give 0xff0000.
  digits.remove_prefix(prefix);
  u32 color = 0;
  std::from_chars(digits.data(), digits.data() + digits.size(), color, prefix ? 16 : 10);
  value = color;
}

// The pointer leads into the map: it stays valid when other styles are added, but setTextStyle()
// with the same name changes what it shows.
const TextFormat* StyleWather::getTextStyle(Name styleName) const {
  auto at = textStyleMap_.find(styleName);
  return at == textStyleMap_.end() ? nullptr : &at->second;
}

Ref<GLabel> StyleWather::createLabelByStyle(Name styleName, Text text, float x, float y, TextColor color,
                                            Align align, float maxWidth, bool bold, float fontSize) {
  const TextFormat* style = getTextStyle(styleName);
  if (!style) throw std::invalid_argument("createLabelByStyle未找到对应的样式: " + Text(styleName.text()));
  auto label = make<GLabel>(std::move(text));
  label->setPosition(x, y);
  label->setHAlign(align);
  // A copy, because the alignment of one label must not change the stored style for the others.
  TextFormat format = *style;
  format.align = align;
  styleLabel(label, format);
  // These follow styleLabel(), so that the caller's arguments win over the style.
  if (maxWidth > 0) label->setMaxWidth(maxWidth);
  if (color.value) label->setColor(*color.value);
  if (fontSize != 0) label->setFontSize(fontSize);
  if (bold) label->setBold(true);
  return label;
}

Ref<GButton> StyleWather::createButtonByStyle(Name styleName, Text label, std::function<void()> onClick,
                                              float x, float y, float width, float height) {
  auto button = make<GButton>(std::move(label));
  button->styleNames.add(styleName);
  // Without a resource, styleButton() leaves the skins alone and only adds the listener, the
  // position and the size.
  styleButton(button, nullptr, {}, {.at = {x, y}, .size = {width, height}, .onClick = std::move(onClick)});
  return button;
}

Ref<GImage> StyleWather::createImage(const TextureResource* resource, const Text& textureName, float width,
                                     float height, std::optional<Rect> grid) {
  auto texture = resource ? resource->getTexture(textureName) : nullptr;
  if (!texture) return nullptr;
  auto image = make<GImage>(texture, grid);
  if (width != 0) image->setWidth(width);
  if (height != 0) image->setHeight(height);
  return image;
}

void StyleWather::styleLabel(Label* label, const TextFormat& format) {
  styleTextRender(label->editTextRendererProperties(), format);
}

bool StyleWather::styleTextRender(TextProperties& properties, const TextFormat& format) {
  properties.format = format;
  bool isBitmapFont = BitmapFont::has(format.font);
  // A spacing of 0 counts as not set, so a bitmap font cannot be given exactly 0 here.
  if (isBitmapFont && format.letterSpacing == 0) properties.format->letterSpacing = -1;
  // Green alone decides: 0xFFE0A0 has 224 and is bright, 0x803010 has 48 and is not.
  bool isBright = (format.color >> 8 & 255) > 128;
  // An outline also for characters that the bitmap font does not have.
  if (format.font.ends_with("_glow") && isBright) {
    properties.format->strokeColor = 0x1A0C08;
    // A size of 30 gives an outline of 2; sizes below 15 still get 1.
    properties.format->strokeWidth = std::max(1.f, format.size / 15);
  }
  return isBitmapFont;
}

void StyleWather::styleButton(Button* button, const TextureResource* resource, const Text& textureName,
                              const SkinOptions& options) {
  if (options.onClick) button->addEventListener(TRIGGERED, button, options.onClick);
  if (resource) {
    auto skin = [&](const char* ending) {
      // The size comes from the options, else from the button if it has its own, else it is 0 and
      // the texture's size remains.
      float width = options.size.x != 0     ? options.size.x
                    : button->hasOwnWidth() ? button->width()
                                            : 0,
            height = options.size.y != 0      ? options.size.y
                     : button->hasOwnHeight() ? button->height()
                                              : 0;
      return createImage(resource, textureName + ending, width, height, options.grid);
    };
    auto plain = skin("_up");
    // The bare name is the fallback for the normal look only; the other looks get null if their
    // picture does not exist.
    if (!plain) plain = skin("");
    if (!plain) GImage::missing(textureName, "styleButton not found resource:");
    button->setSkin(Look::Default, plain);
    button->setSkin(Look::Down, skin("_down"));
    button->setSkin(Look::Selected, skin("_selected"));
    button->setSkin(Look::Disabled, skin("_disabled"));
  }
  if (options.at.x != 0) button->setX(options.at.x);
  if (options.at.y != 0) button->setY(options.at.y);
  if (options.size.x != 0) button->setWidth(options.size.x);
  if (options.size.y != 0) button->setHeight(options.size.y);
  button->validate();
}

void StyleWather::styleProgressBar(ProgressBar* bar, const TextureResource* resource, const Text& textureName,
                                   const Rect& grid, float x, float y, float width, float height) {
  auto fill = createImage(resource, textureName + "_fill", width, height, grid);
  // The fill starts as wide as two left margins of the grid: 14 gives 28. Its background keeps the
  // full width.
  if (fill) fill->setWidth(grid.x * 2);
  bar->setBackgroundSkin(createImage(resource, textureName + "_back", width, height, grid));
  bar->setFillSkin(fill);
  if (x != 0) bar->setX(x);
  if (y != 0) bar->setY(y);
}

}  // namespace game
