/*
 * Picks fonts by language from a fixed table, registers them, and answers which font name ordinary
 * and chat text should use. Each lookup reads GameConfig::language when it is called, so the
 * configuration must be read before initialize(). A language outside the table registers nothing
 * and gets fixed fallback names.
 */
#include "game/base/font_manager.h"

#include "engine/text/bitmap_font.h"
#include "game/base/game_config.h"

namespace game {
namespace {

struct LanguageFonts {
  std::string_view language;
  List<const char*> registered;
  const char *standard = nullptr, *chat = nullptr;
};
const LanguageFonts* fontsOf(std::string_view language) {
  static const List<LanguageFonts> ALL{
      {"zh_CN", {"LiSu_Embed", "MiSans_Embed", "SimHei_Embed"}, "SimHei_Embed", "MiSans_Embed"},
      {"zh_TW", {"LiSu_Embed", "MiSans_Embed", "SimHei_Embed"}, "SimHei_Embed", "MiSans_Embed"},
      {"ja_JP", {"LiSu_Embed", "MiSans_Embed"}, "MiSans_Embed", "MiSans_Embed"},
      {"ko_KR", {"Font_ko_KR"}, "Font_ko_KR", "Font_ko_KR"},
      {"th_TH", {"Font_th_TH"}, "Font_th_TH", "Font_th_TH"},
      {"vi_VN", {"Font_vi_VN"}, "Font_vi_VN", "Font_vi_VN"},
      {"en_US", {}, "Arial", "Arial"}};
  for (const LanguageFonts& fonts : ALL)
    if (fonts.language == language) return &fonts;
  return nullptr;
}

// Returns the file that replaces a licensed font.
const char* fileOf(std::string_view font) {
  if (font == "Font_th_TH") return "Loma.ttf";
  if (font == "Font_vi_VN") return "LiberationSans-Regular.ttf";
  // Every other name shares this file: for zh_CN, three registered names lead to the same font.
  return "wqy-microhei.ttc";
}

}  // namespace

void FontManager::initialize() {
  const LanguageFonts* fonts = fontsOf(GameConfig::language);
  // An unknown language leaves embedFont as it was.
  if (!fonts) return;
  for (const char* font : fonts->registered) registerFont(font, fileOf(font));
  // The list of en_US is empty, so embedFont becomes false there and "Arial" is used without being
  // registered here.
  embedFont = !fonts->registered.empty();
}

bool FontManager::isBitmapFont(std::string_view name) { return BitmapFont::has(name); }

Text FontManager::FONT_NAME_BLACK30() {
  const LanguageFonts* fonts = fontsOf(GameConfig::language);
  return fonts ? fonts->standard : "SimHei";
}
Text FontManager::CHAT_FONT_NAME_BLACK30() {
  const LanguageFonts* fonts = fontsOf(GameConfig::language);
  return fonts ? fonts->chat : "Arial";
}

}  // namespace game
