/*
 * Holds the fixed values for chat: scopes, kinds of system message, and text colours as markup
 * strings or numbers.
 */
#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

namespace ChatConsts {

// Who receives a chat message.
inline constexpr i32 CHAT_SCOPE_PRIVATE = 1, CHAT_SCOPE_COUNTRY = 2, CHAT_SCOPE_WORLD = 4,
                     CHAT_SCOPE_SYSTEM = 8, CHAT_SCOPE_CROSS = 16;  // cross: players of all servers
inline constexpr std::size_t MAX_CHATLINE = 20;

// Unlike the scopes, which are single bits, these are consecutive values: 1 | 2 would read as
// SYSTEM_TYPE_ERROR.
inline constexpr i32 SYSTEM_TYPE_GENERIC = 1, SYSTEM_TYPE_IMPORTANT = 2, SYSTEM_TYPE_ERROR = 3,
                     SYSTEM_TYPE_ANNOUNCE = 4, SYSTEM_TYPE_BOX = 5, SYSTEM_TYPE_MARQUEE = 6;

inline constexpr char COLOR_PRIVATE[] = "#00ff00", COLOR_COUNTRY[] = "#f0e1b6", COLOR_WORLD[] = "#00f0ff",
                      COLOR_SYSTEM[] = "#ffc000", COLOR_CROSS[] = "#cc99ff", COLOR_WHILE[] = "#ffffff",
                      COLOR_NAME[] = "#f0e1b6", COLOR_MYSELF[] = "#9de888", COLOR_SYSTEM_NEW[] = "#b3b3b3",
                      COLOR_KING[] = "#ffc128", COLOR_TITLE[] = "#d48dff", COLOR_MSG[] = "#000000";
inline constexpr u32 COLOR_ANNOUNCE = 0xF0E1B6;

// Countries other than 1 to 3 get grey. The shades are separate from ColorUtil's: country 1 is
// #4a8dfe here and #2666d1 there.
constexpr const char* getColorStringByCountry(i32 country) {
  return country == 1 ? "#4a8dfe" : country == 2 ? "#0cff00" : country == 3 ? "#ff7E00" : "#999999";
}

}  // namespace ChatConsts
}  // namespace game
