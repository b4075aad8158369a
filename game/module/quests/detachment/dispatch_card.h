#pragma once
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/net/message/taskdispatch.h"

namespace game {

// The face of a task: its name in the colour of its quality, its picture, its time and its rewards. The foot
// is left free for what its holder offers.
class DispatchCard final : public Group {
 public:
  static constexpr float WIDTH = 222, HEIGHT = 400, FOOT = 338;
  explicit DispatchCard(Parts* view);
  void show(const DispatchTaskInfoData& task);
  void showTime(Text time) { time_->setText(std::move(time)); }

 private:
  GImage* frame_ = nullptr;
  GLabel *name_ = nullptr, *time_ = nullptr;
  GIcon* picture_ = nullptr;
  GList *rewards_ = nullptr, *specialRewards_ = nullptr;
};

HeroFace faceOf(const DispatchTaskHeroMsgData& hero);

}  // namespace game
