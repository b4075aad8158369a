#pragma once
#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// Text colours, colours by quality and country, and colour filters for pictures. Colours are numbers for
// labels and strings for markup.
class ColorUtil {
 public:
  static constexpr u32 LABEL_TITLE = 0xFFE377, LABEL_SUBTITLE = 0xF1D771, LABEL_NORMAL = 0xF0E1B6,
                       LABEL_YELLOW = 0xFFC412;
  static constexpr u32 WHITE = 0xFFFFFF, RED = 0xFF0000, GREEN = 0x04E100, GREEN2 = 0x18BB0A, BLUE = 0x0000FF,
                       GREY = 0x000000, PURPLE = 0xD48DFF, YELLOW = 0xFECB00, PURE_YELLOW = 0xFFFF00,
                       LIGHT_YELLOW = 0xF4E896, REMAIN_YELLOW = 0xFED06D, TINGE_GREY = 0x666666,
                       GREYTEXT = 0x37312F, GREYTEXT1 = 0x8E8E8E;
  static constexpr u32 TITLE_YELLOW = 0xECE1C7, TITLE_UNSELECTED = 0x817570;  // of tabs
  static constexpr u32 INFO_LABEL_YELLOW = 0xEAC99F, INFO_LABEL_BROWN = 0x7A5940,
                       TITLE_LABEL_BROWN = 0x382B29;

  static constexpr char BLACK[] = "#000000", LABEL_TITLE_STRING[] = "#ffe377",
                        LABEL_SUBTITLE_STRING[] = "#f1d771", LABEL_NORMAL_STRING[] = "#f0e1b6",
                        WHITE_STRING[] = "#ffffff", RED_STRING[] = "#ff0000", GREEN_STRING[] = "#04e100",
                        BLUE_STRING[] = "#0000ff", GRAY_STRING[] = "#808080", GREY_STRING[] = "#000000",
                        YELLOW_STRING[] = "#FECB00", PURE_YELLOW_STRING[] = "#FFFF00",
                        TINGE_GREY_STRING[] = "#666666", GREYTEXT_STRING[] = "#37312f";

  static constexpr i32 QUALITY_COLOR_NUMBER = 6;
  static u32 getColorByQuality(i32 quality);  // of items, heroes, missions
  static Text getColorByQualityHtml(i32 quality);
  static u32 getBaowuColorByQuality(u32 quality);  // of treasures
  static u32 getColorByZhanhun(i32 quality);       // of fight souls
  static u32 getColorByMultiple(i32 multiple);     // of a sacrifice's multiplier
  static u32 getColorByCountry(u32 country);
  static Text getColorStringByCountry(u32 country);
  static u32 teamBattleGetColorByCountry(u32 country);
  static u32 getRandomColor();  // a bright colour, different from the previous one

  static Text addHtmlColor(std::string_view color, std::string_view text);
  static Text addHtmlColor(u32 color, std::string_view text);
  static Text addHtmltext(std::string_view color, std::string_view text, i32 size = 18);

  // An object has only one filter: each of these functions replaces the previous filter.
  static void addDisplayObjectGrayFilter(DisplayObject* object);
  static void removeDisplayObjectGrayFilter(DisplayObject* object);
  static void showGray(DisplayObject* object, bool isGray) {
    isGray ? addDisplayObjectGrayFilter(object) : removeDisplayObjectGrayFilter(object);
  }
  static void addDisplayObjectHigtLightFilter(DisplayObject* object) { addDisplayObjectLight(object, 1.2f); }
  static void addDisplayObjectLowLightFilter(DisplayObject* object) { addDisplayObjectLight(object, 0.8f); }
  static void addDisplayObjectLight(DisplayObject* object, float light = 1);  // 1 removes the filter
};

}  // namespace game
