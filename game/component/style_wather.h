#pragma once
#include "engine/controls/theme.h"
#include "game/base/picture_name.h"
#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/g_progress_bar.h"
#include "game/resource/texture_resource.h"

namespace game {

// An optional colour: 0 uses the style's colour. For black, write ColorUtil::BLACK.
struct TextColor {
  TextColor() = default;
  template <std::integral T>
  constexpr TextColor(T color) {
    if (color != 0) value = static_cast<u32>(color);
  }
  TextColor(const char* markup);  // "#ff0000", "0xff0000", "16711680"
  std::optional<u32> value;
};

// Options for a button's images.
struct SkinOptions {
  Point at = {}, size = {};  // 0: unchanged
  std::optional<Rect> grid = {};
  std::function<void()> onClick = {};
};

// A theme that styles controls by their style names when they are added, stores text styles, and creates
// images by texture name.
class StyleWather final : public Theme {
 public:
  using Theme::Theme;
  template <class T, class F>
  void setStyle(F dress, Name styleName = {}) {
    setInitializer<T>(std::move(dress), styleName);
  }
  void setTextStyle(Name styleName, TextFormat format) { textStyleMap_[styleName] = std::move(format); }
  const TextFormat* getTextStyle(Name styleName) const;  // null for an unknown name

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

  // Null if the resource does not contain the texture; width and height 0 keep those of the texture.
  static Ref<GImage> createImage(const TextureResource* resource, const Text& textureName, float width = 0,
                                 float height = 0, std::optional<Rect> grid = {});
  static void styleLabel(Label* label, const TextFormat& format);
  // Returns true if the format uses a bitmap font.
  static bool styleTextRender(TextProperties& properties, const TextFormat& format);
  // Uses the images whose names end with "_up" (or have no ending), "_down", "_selected" and "_disabled".
  static void styleButton(Button* button, const TextureResource* resource, const Text& textureName,
                          const SkinOptions& options = {});
  // Uses the images whose names end with "_back" and "_fill".
  static void styleProgressBar(ProgressBar* bar, const TextureResource* resource, const Text& textureName,
                               const Rect& grid, float x = 0, float y = 0, float width = 0, float height = 0);

 private:
  std::unordered_map<Name, TextFormat> textStyleMap_;
};

}  // namespace game
