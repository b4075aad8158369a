#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Opens the view where something is done; used by all "go" buttons.
//   JumpManager::jump(JumpManager::CITY, panel.cityId);
//   JumpManager::jump(quest.guideParameters);
class JumpManager {
 public:
  // Provisional: only CITY is known from callers; the others are what quests need.
  enum Kind : i32 { WINDOW = 1, SCREEN = 2, RAID = 3, CITY = 6 };

  static void jump(i32 kind, i32 id);                   // ignores unknown kinds and ids
  static void jump(const List<Text>& guideParameters);  // kind and id

  // Tasks identify their view by a single number: above 1000 a window, otherwise a screen.
  static bool leadsSomewhere(const Text& interfaceId);
  static void jumpToInterface(const Text& interfaceId);

  // For windows that only open with a reply: sends the request.
  static void askFor(i32 window, void (*asks)());
};

}  // namespace game
