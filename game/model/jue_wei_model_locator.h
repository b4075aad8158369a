#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// The highest levels of a lord are honorary titles, shown by name. No level is one until their sheet has
// come.
class JueWeiModelLocator {
 public:
  static void loadDatas(std::function<void()> oncomplete = {});  // a sheet that fails changes nothing

  static bool getLevelIsOn(i32 level);
  static Text getNameByLevel(i32 level);  // empty for an ordinary level
  static Text getLevelText(i32 level);    // the name, or the number of an ordinary level
  static i32 getKuangByLevel(i32 level);  // the tier, from 1; else -1
  static i32 getColorByLevel(i32 level);  // of the tier; else -1
};

}  // namespace game
