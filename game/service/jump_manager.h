#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Leads the player to where something is done: behind every "go" button.
//   JumpManager::jump(JumpManager::CITY, panel.cityId);
//   JumpManager::jump(quest.guideParameters);
class JumpManager {
 public:
  // Provisional: only CITY is known from callers; the others are what quests need.
  enum Kind : i32 { WINDOW = 1, SCREEN = 2, RAID = 3, CITY = 6 };

  static void jump(i32 kind, i32 id);                   // nothing for a kind or id that leads nowhere
  static void jump(const List<Text>& guideParameters);  // the kind, then the id

  // Tasks name their place by one number: a window above 1000, else a screen.
  static bool leadsSomewhere(const Text& interfaceId);
  static void jumpToInterface(const Text& interfaceId);

  // A window that only the server opens is asked for.
  static void askFor(i32 window, void (*asks)());
};

}  // namespace game
