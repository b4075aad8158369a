#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Loads the fonts of the configured language and provides their names for text styles.
class FontManager {
 public:
  static constexpr const char* FONT_NAME_BLACK30_BF = "black30";
  static constexpr const char* FONT_NAME_BLACK30_GLOW = "black30_glow";
  static constexpr const char* FONT_NAME_ARTNUMBER60 = "ArtNumber";
  static constexpr const char* FONT_NAME_ARTNUMBERNEW = "ArtNumberNew";
  static constexpr const char* FONT_NAME_ARTBATTLE = "ArtNumberBattle";
  static constexpr const char* FONT_NAME_SIMSUN60 = "SimSun";
  static constexpr const char* FONT_NAME_QQFONT20 = "QQFont";
  static constexpr const char* FONT_NAME_ARTBLACK = "ArtBlack";

  static inline bool embedFont = false;
  static void initialize();
  static bool isBitmapFont(std::string_view name);

  // These names depend on the language.
  static Text FONT_NAME_BLACK30();       // the standard font
  static Text CHAT_FONT_NAME_BLACK30();  // the font of the chat
  static Text FONT_NAME_LISHU30_GLOW() { return "lishu30_glow"; }
  static bool lishu30Embed() { return FONT_NAME_LISHU30_GLOW() != "lishu30_glow"; }
};

}  // namespace game
