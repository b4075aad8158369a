#pragma once
#include "game/component/kit.h"
#include "game/net/message/treasureraider.h"

namespace game {

// Shows the time left in the themed event, or the time left to claim its rewards.
class EventClock final : public Group {
 public:
  EventClock(Parts* view, i32 clock, std::function<void()> onEnd);
  void start(i32 secondsLeft) { left_->start(secondsLeft); }
  void tell(const Extra& extraInfo);  // reads the activity's state from a panel message
  i32 activityState() const { return state_; }
  bool onlyClaims() const { return state_ == ThemedEventState::ONLY_CLAIMS; }

 private:
  i32 state_ = 0;
  GLabel* title_ = nullptr;
  Countdown* left_ = nullptr;
};

// Base class of the themed event's pages. They share one set of textures, which is not released.
class ThemedPage : public TextureWindow {
 public:
  ThemedPage(float width, float height, const char* picture);

 protected:
  void buildFrame() override;
  EventClock* addEventClock(const Rect& at, i32 clock, std::function<void()> onEnd = {});
  void addPageTitle(Words says);  // also adds the close button

 private:
  const float width_, height_;
  const char* const picture_;
};

// Which tabs of the gear page have something to claim: log-ins, gold, kills.
inline constexpr Action<bool, bool, bool> UPDATE_DANGWEI{"UpdateDangwei"};
// Sent when the result list of several throws has been closed.
inline constexpr Action<> FIVE_RESULT_CLOSE{"FiveResultClose"};
inline constexpr Opening<List<TreasureRaiderDiceResultMsgData>> RESULTS_OF_DICE{
    WindowType::WINDOW_ZHUANTI_LIST_ZHANSHI};

}  // namespace game
