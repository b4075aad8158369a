#pragma once
#include "game/component/group.h"
#include "game/model/jue_wei_model_locator.h"

namespace game {

Text lordLevel(i32 level);  // "Lv.58", or the honorary title for the highest levels

// A column of a table with such levels: {"rank.level", 1, lordLevelOf(&RankData::level)}.
template <class T, class N>
auto lordLevelOf(N T::*level) {
  return [level](const T& lord) { return JueWeiModelLocator::getLevelText(lord.*level); };
}

// A badge that replaces the level if it is an honorary title; 132 x 32 points.
//   badge_->setVisible(JueWeiModelLocator::getLevelIsOn(level));
//   badge_->setData(level);
class JueweiLevelItem final : public Group {
 public:
  JueweiLevelItem();
  void setData(i32 level);  // an ordinary level is shown as a number

 private:
  GImage* plate_ = nullptr;
  GLabel* name_ = nullptr;
};

}  // namespace game
