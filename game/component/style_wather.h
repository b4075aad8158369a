#pragma once
#include "engine/controls/theme.h"
#include "game/base/picture_name.h"
#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/g_progress_bar.h"
#include "game/resource/texture_resource.h"

namespace game {

// A colour that may be left to the style: 0 does that, black is written ColorUtil::BLACK.
struct TextColor {
  TextColor() = default;
  template <std::integral T>
  constexpr TextColor(T color) {
    if (color != 0) value = static_cast<u32>(color);
  }
  TextColor(const char* markup);  // "#ff0000", "0xff0000", "16711680"
  std::optional<u32> value;
};

// How a button gets its pictures.
struct SkinOptions {
  Point at = {}, size = {};  // 0: as it is
  std::optional<Rect> grid = {};
  std::function<void()> onClick = {};
};

// Dresses every control by its style name when it first comes below the root, keeps the text styles, and
// makes controls out of names: of styles, and of the textures in a resource.
class StyleWather final : public Theme {
 public:
  using Theme::Theme;
  template <class T, class F>
  void setStyle(F dress, Name styleName = {}) {
    setInitializer<T>(std::move(dress), styleName);
  }
  void setTextStyle(Name styleName, TextFormat format) { textStyleMap_[styleName] = std::move(format); }
  const TextFormat* getTextStyle(Name styleName) const;  // none for an unknown name

  Ref<GLabel> createLabelByStyle(Name styleName, Text text = {}, float x = 0, float y = 0,
                                 TextColor color = {}, Align align = Align::Left, float maxWidth = 0,
                                 bool bold = false, float fontSize = 0);
  Ref<GButton> createButtonByStyle(Name styleName, Text label = {}, std::function<void()> onClick = {},
                                   float x = 0, float y = 0, float width = 0, float height = 0);
  template <std::derived_from<Control> T>
  Ref<T> createComponentByStyle(Name styleName = {}, float width = 0, float height = 0, float x = 0,
                                float y = 0) {
    auto control = make<T>();
    if (width != 0) control->setWidth(width);
    if (height != 0) control->setHeight(height);
    control->setPosition(x, y);
    if (!styleName.empty()) control->styleNames.add(styleName);
    return control;
  }

  // None when the resource lacks the texture; 0 keeps the texture's own width or height.
  static Ref<GImage> createImage(const TextureResource* resource, const Text& textureName, float width = 0,
                                 float height = 0, std::optional<Rect> grid = {});
  static void styleLabel(Label* label, const TextFormat& format);
  static bool styleTextRender(TextProperties& properties, const TextFormat& format);  // true: a bitmap font
  // Pictures by the endings of their names: "_up" or none, "_down", "_selected", "_disabled".
  static void styleButton(Button* button, const TextureResource* resource, const Text& textureName,
                          const SkinOptions& options = {});
  // "_back" and "_fill".
  static void styleProgressBar(ProgressBar* bar, const TextureResource* resource, const Text& textureName,
                               const Rect& grid, float x = 0, float y = 0, float width = 0, float height = 0);

 private:
  std::unordered_map<Name, TextFormat> textStyleMap_;
};

}  // namespace game
