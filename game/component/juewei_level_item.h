#pragma once
#include "game/component/group.h"

namespace game {

// The badge that stands in the place of a level once that is an honorary title; 132 x 32.
//   badge_->setVisible(JueWeiModelLocator::getLevelIsOn(level));
//   badge_->setData(level);
class JueweiLevelItem final : public Group {
 public:
  JueweiLevelItem();
  void setData(i32 level);  // an ordinary level shows as its number

 private:
  GImage* plate_;
  GLabel* name_;
};

}  // namespace game
