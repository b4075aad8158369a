#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// The highest levels of a lord are honorary titles, which are shown by name. Until their sheet is loaded, all
// levels count as ordinary.
class JueWeiModelLocator {
 public:
  static void loadDatas(std::function<void()> oncomplete = {});  // if loading fails, nothing changes

  static bool getLevelIsOn(i32 level);
  static Text getNameByLevel(i32 level);  // empty for an ordinary level
  static Text getLevelText(i32 level);    // the title's name, or the number of an ordinary level
  static i32 getKuangByLevel(i32 level);  // the tier, starting with 1; -1 for an ordinary level
  static i32 getColorByLevel(i32 level);  // the tier's colour; -1 for an ordinary level
};

}  // namespace game
