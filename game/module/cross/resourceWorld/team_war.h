/*
 * Gives the tabs of the team war a common base with one texture group, and a single wording and
 * colour for match results.
 */
#pragma once
#include "game/component/kit.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/net/message/crossteambattle.h"

// Definitions shared by the tabs of the team war.
namespace game::TeamWar {

inline constexpr i32 TEXTURES = WindowType::GROUP_TEAMWAR;
using namespace TeamWarResult;
inline constexpr float WIDTH = 940;

struct TeamWarTab : TabWindow {
  TeamWarTab() : TabWindow({.textures = "teamWar", .textureID = TEXTURES}) {}
};

void showEmblem(GImage* image, i32 country);
inline Text resultText(i32 result) {
  // A value that is neither WON nor LOST gives "--", which resultColor matches with the hint
  // colour.
  return result == WON ? tr("TeamWar.won") : result == LOST ? tr("TeamWar.lost") : Text("--");
}
inline u32 resultColor(i32 result) {
  return result == WON ? Ink::GOOD : result == LOST ? Ink::WARNING : Ink::HINT;
}

}  // namespace game::TeamWar
