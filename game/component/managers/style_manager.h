#pragma once
#include "game/component/style_wather.h"

namespace game {

// The theme: the styles of texts, buttons and bars by name, and the shared textures. Views usually use Parts,
// which is built on it.
class StyleManager {
 public:
  // clang-format off
  static constexpr Name
      STYLE_ARTNUMBER_60{"artNumber-60"}, STYLE_ARTNUMBER_NEW{"artNumber-new"},
      STYLE_ARTNUMBER_BATTLE{"artNumber-battle"}, STYLE_SIMSUN_60{"artSimsun-60"}, STYLE_QQFONT_20{"qqFont-20"},
      STYLE_ARTBLACK_30{"artBlack-30"},
      STYLE_BLACK_GROW_16{"blackgrow-16"}, STYLE_BLACK_GROW_22{"blackgrow-22"}, STYLE_BLACK_GROW_24{"blackgrow-24"},
      STYLE_BLACK_GROW_30{"blackgrow-30"},
      STYLE_LISHU_GROW_16{"lishugrow-16"}, STYLE_LISHU_GROW_24{"lishugrow-24"}, STYLE_LISHU_GROW_30{"lishugrow-30"},
      STYLE_LISHU_GROW_40{"lishugrow-40"}, STYLE_LISHU_GROW_50{"lishugrow-50"},
      STYLE_BLACK_16{"black-16"}, STYLE_BLACK_20{"black-20"}, STYLE_BLACK_22{"black-22"}, STYLE_BLACK_24{"black-24"},
      STYLE_BLACK_26{"black-26"}, STYLE_BLACK_28{"black-28"}, STYLE_BLACK_30{"black-30"}, STYLE_BLACK_55{"black-55"},
      STYLE_BLACK_16_BF{"black-bf-16"}, STYLE_BLACK_20_BF{"black-bf-20"}, STYLE_BLACK_22_BF{"black-bf-22"},
      STYLE_BLACK_24_BF{"black-bf-24"}, STYLE_BLACK_26_BF{"black-bf-26"}, STYLE_BLACK_30_BF{"black-bf-30"};
  static constexpr Name
      STYLE_BUTTON_YELLOW{"style_button_yellow"}, STYLE_BUTTON_YELLOWNEW{"style_button_yellownew"},
      STYLE_BUTTON_GREEN{"style_button_green"}, STYLE_BUTTON_PURPLE{"style_button_purple"},
      STYLE_BUTTON_RED{"style_button_red"},
      STYLE_BTN_FLAT_YELLOW{"style_btn_flat_yellow"}, STYLE_BTN_FLAT_GREEN{"style_btn_flat_green"},
      STYLE_BTN_NEW_WHITE{"style_btn_new_white"}, STYLE_BTN_NEW_BROWN{"style_btn_new_brown"},
      STYLE_BTN_NEW_PURPLE{"style_btn_new_purple"}, STYLE_BTN_NEW_PUB{"style_btn_new_pub"},
      STYLE_TABBAR_FLAT{"style_tabbar_flat"};
  static constexpr Name
      STYLE_PROGRESSBAR_EXP{"style_progressBar_exp"}, STYLE_PROGRESSBAR_NORMAL{"style_progressBar_normal"},
      STYLE_PROGRESSBAR_VERY{"style_progressBar_very"}, STYLE_PROGRESSBAR_FLAT{"style_progressBar_flat"},
      STYLE_PROGRESSBAR_FLAT_YELLOW{"style_progressBar_flat_yellow"}, STYLE_PROGRESSBAR_HD{"style_progressBar_hd"},
      STYLE_PROGRESSBAR_BLUE{"style_progressBar_blue"};
  // clang-format on

  // Called once with the root of all layers, after the shared textures were loaded. Uses the language that is
  // set at that time.
  static void initialize(Container* root);
  static inline TextureResource* resource = nullptr;  // the shared textures

  static Ref<GLabel> createLabelByStyle(Name styleName, Text text = {}, float x = 0, float y = 0,
                                        TextColor color = {}, Align align = Align::Left, float maxWidth = 0,
                                        bool bold = false, float fontSize = 0);
  static Ref<GLabel> createTextFieldByStyle(Name styleName, float width = 100, float height = 24,
                                            Text text = {}, float x = 0, float y = 0,
                                            Align align = Align::Left, TextColor color = {},
                                            bool bold = false, float size = 0);
  static Ref<GLabel> createTextField(Text text, float width = 50, float height = 15, float fontSize = 12,
                                     TextColor color = 0xFFFFFF, bool bold = false, Text font = {},
                                     Align align = Align::Left);
  static Ref<GButton> createButtonByStyle(Name styleName, Text label = {}, std::function<void()> onClick = {},
                                          float x = 0, float y = 0, float width = 0, float height = 0);
  template <std::derived_from<Control> T>
  static Ref<T> createComponentByStyle(Name styleName = {}, float width = 0, float height = 0, float x = 0,
                                       float y = 0) {
    return watcher().createComponentByStyle<T>(styleName, width, height, x, y);
  }

  // From the given resource, else from the first that has the picture, the shared one before all others. What
  // stands in for it is looked for when nobody has it. None when that is missing, too.
  static Ref<Texture> getTexture(const PictureName& picture, const TextureResource* from = nullptr);
  static Ref<GImage> createImage(const PictureName& picture, float width = 0, float height = 0,
                                 std::optional<Rect> grid = {}, const TextureResource* from = nullptr);
  static Ref<GImage> createScale9Image(const PictureName& picture, float width, float height,
                                       const Rect& grid, const TextureResource* from = nullptr) {
    return createImage(picture, width, height, grid, from);
  }
  static TextureResource* searchTextureResource(const Text& textureName);

  static const TextFormat* getTextStyle(Name styleName);  // shared: clone it before changing it
  static TextFormat cloneTextFormat(const TextFormat& format);
  static TextFormat getButtonTextformat();
  static void dressCheck(Button* box);  // styles check boxes and radio buttons

 private:
  static StyleWather& watcher();
};

}  // namespace game
