/*
 * Chooses colours by quality, country or multiplier, wraps text in font markup and sets colour
 * filters on display objects. The quality and country functions read one table each, so the
 * numeric and markup colours of an entry stand side by side. Numbers outside a table or range get
 * a fallback colour instead of an error. The filter functions accept a null object and do nothing
 * with it.
 */
#include "game/constant/color_util.h"

#include "engine/core/random.h"

namespace game {
namespace {

struct Grade {
  i32 quality;
  u32 color;
  // Each entry has to fill this in, because getColorByQualityHtml builds a Text from the pointer.
  const char* html = nullptr;
};
// Entries are found by their quality field, not by position: 10 has no entry, so 11 sits at index
// 9.
constexpr Grade GRADES[] = {{1, 0xFFFFFF, "#ffffff"},  {2, 0x4FC9F1, "#4fc9f1"},  {3, 0x48B54B, "#48b54b"},
                            {4, 0xFFC128, "#ffc128"},  {5, 0xFF4242, "#ff4242"},  {6, 0xDF6FF0, "#df6ff0"},
                            {7, 0xB9B9B9, "#b9b9b9"},  {8, 0x7A83FF, "#7a83ff"},  {9, 0xFB850D, "#fb850d"},
                            {11, 0xD48DFF, "#d48dff"}, {12, 0xFFFFFF, "#f9dd72"}, {13, 0xFFFFFF, "#04e100"}};
constexpr Grade PLAIN = GRADES[0];

// The result refers to a table entry or to PLAIN, which both live as long as the program, so
// callers may keep the reference.
const Grade& gradeOf(i32 quality) {
  auto at = std::ranges::find(GRADES, quality, &Grade::quality);
  return at == std::end(GRADES) ? PLAIN : *at;
}

struct Country {
  u32 color;
  const char* html = nullptr;
  // Entries that leave this out, such as the blue side, appear grey in team battles although their
  // normal colour is not grey.
  u32 team = 0x999999;  // the colour in team battles
};
constexpr Country NOBODY{0x999999, "#999999"};
// The index is the country number from BattleType, so a new entry belongs at the end and none can
// be removed from the middle.
constexpr Country COUNTRIES[] = {
    NOBODY,
    {0x2666D1, "#2666d1", 0x45A3E6},  // Wei
    {0x0CFF00, "#0cff00", 0x0CFF00},  // Shu
    {0xFF7E00, "#ff7E00", 0xFF7E00},  // Wu
    {0xDD54FF, "#dd54ff", 0xDD54FF},  // the southern tribes
    {0x2666D1, "#2666d1"},            // the blue side
    {0xFF7E00, "#ff7E00"},            // the red side
    {0x2666D1, "#2666d1"},            // Hebei
    {0x0CFF00, "#0cff00"},            // Shudi
    {0xFF7E00, "#ff7E00"},            // Jiangdong
    {0xFFFF00, "#FFFF00"},            // the Yellow Turbans
    {0xFFFF00, "#FFFF00"},            // armies from afar
    NOBODY,                           // copies
    {0xFFFF00, "#FFFF00"},            // the Yellow Turbans' war
    {0xDD54FF, "#dd54ff"},            // Dong Zhuo
    {0xDD54FF, "#dd54ff"},            // Yi
    {0x808080, "#808080"},            // hidden troops
    {0xF3B364, "#f3b364"},            // Liu Biao
    {0xF3B364, "#f3b364"},            // Yuan Shu
    {0xF3B364, "#f3b364"},            // Ma Teng
};
// The id is unsigned, so a negative number converted to it becomes huge and also ends at NOBODY.
const Country& countryOf(u32 id) { return id < std::size(COUNTRIES) ? COUNTRIES[id] : NOBODY; }

}  // namespace

u32 ColorUtil::getColorByQuality(i32 quality) { return gradeOf(quality).color; }
Text ColorUtil::getColorByQualityHtml(i32 quality) { return gradeOf(quality).html; }

u32 ColorUtil::getBaowuColorByQuality(u32 quality) {
  constexpr u32 COLORS[] = {0xFFC128, 0xFF4242, 0xDF6FF0};
  return quality >= 1 && quality <= 3 ? COLORS[quality - 1] : 0xD48DFF;
}

// The range is checked here first, because getBaowuColorByQuality would return purple, not white,
// for other values.
u32 ColorUtil::getColorByZhanhun(i32 quality) {
  return quality >= 1 && quality <= 3 ? getBaowuColorByQuality(static_cast<u32>(quality)) : WHITE;
}

// The steps are 1, 2, 3 to 4, and 5 to 10; other multiples are grey.
u32 ColorUtil::getColorByMultiple(i32 multiple) {
  if (multiple < 1 || multiple > 10) return 0x999999;
  return multiple == 1 ? 0xFFFFFF : multiple == 2 ? 0xFFCC00 : multiple <= 4 ? 0xFF5400 : 0xFF5EF9;
}

u32 ColorUtil::getColorByCountry(u32 country) { return countryOf(country).color; }
Text ColorUtil::getColorStringByCountry(u32 country) { return countryOf(country).html; }
u32 ColorUtil::teamBattleGetColorByCountry(u32 country) { return countryOf(country).team; }

u32 ColorUtil::getRandomColor() {
  constexpr u32 COLORS[] = {0xFFFFFF, 0xFF7F00, 0xFFFF00, 0x00FF00, 0x00FFFF, 0x0000FF, 0x8B00FF,
                            0x7A83FF, 0xFB850D, 0xD48DFF, 0xF9DD72, 0x04E100, 0xFF0000};
  // Starts at 0, which no draw can equal, so the first colour is never shifted.
  static int previous = 0;  // index + 1 of the previous colour
  // Rounding a unit value times 12 gives 0 to 12, so next is 1 to 13. The two end values each
  // cover only half as wide a range as the others.
  int next = static_cast<int>(std::floor(randomUnit() * 12 + 0.5)) + 1;
  // A repeat moves on by one: 5 after 5 becomes 6, and 12 after 12 becomes 13 and wraps to 1.
  if (next == previous && ++next >= 13) next = 1;
  previous = next;
  return COLORS[next - 1];
}

Text ColorUtil::addHtmlColor(std::string_view color, std::string_view text) {
  return Text("<font color='").append(color).append("'>").append(text).append("</font>");
}

Text ColorUtil::addHtmlColor(u32 color, std::string_view text) {
  // Room for '#', six digits and the final null. The mask below keeps the number to six digits,
  // and the padding turns 0x04E100 into #04e100.
  char code[8];
  std::snprintf(code, sizeof code, "#%06x", color & 0xFFFFFF);
  return addHtmlColor(code, text);
}
Text ColorUtil::addHtmltext(std::string_view color, std::string_view text, i32 size) {
  return Text("<font color='")
      .append(color)
      .append("'size='")
      .append(std::to_string(size))
      .append("'>")
      .append(text)
      .append("</font>");
}

void ColorUtil::addDisplayObjectGrayFilter(DisplayObject* object) {
  // Red, green and blue all become 0.3 red + 0.6 green, which makes them equal and so grey. The
  // last row keeps alpha.
  static constexpr ColorMatrix GREY{0.3f, 0.6f, 0, 0, 0, 0.3f, 0.6f, 0, 0, 0,
                                    0.3f, 0.6f, 0, 0, 0, 0,    0,    0, 1, 0};
  if (object) object->setFilter(GREY);
}

void ColorUtil::removeDisplayObjectGrayFilter(DisplayObject* object) {
  // This clears whatever filter is set, so a light set by addDisplayObjectLight goes too.
  if (object) object->setFilter({});
}

void ColorUtil::addDisplayObjectLight(DisplayObject* object, float light) {
  if (!object) return;
  if (light == 1) return object->setFilter({});
  // Scales the three colours and leaves alpha alone: with light 0.8 a channel of 200 becomes 160.
  object->setFilter(ColorMatrix{light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, 1, 0});
}

}  // namespace game
