#pragma once
// Shared parts of the country's windows.
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {

struct CooldownLook {
  Words act;
  Words reset = "CB.clearCD";
  bool showsZero = false;  // shows the time even if it is 0
};

// A button with a cooldown that each use extends. Above a limit it is replaced by a button that resets the
// cooldown for gold, or disabled if there is none. 168 x 80 points.
//   auto reset = [this] { buy(sow_->whileLocked(), ConsumeType::LIANG_CANG_BZ); };
//   sow_ = put({600, 400}, make<PaidCooldown>(CooldownLook{"LiangCang.sow"}, CG_GRANARY_SOW, reset));
//   sow_->start(ClockType::CLOCK_LIANG_CANG_BZ, sowing.countDown, sowing.cdLimit);
class PaidCooldown final : public Group {
 public:
  PaidCooldown(const CooldownLook& look, std::function<void()> act, std::function<void()> reset = {});
  void start(const ClockKey& clock, i32 seconds, i64 lockedFrom);
  // For list rows, which are refilled repeatedly: follows a clock that was started elsewhere.
  void follow(const ClockKey& clock, i64 lockedFrom);
  void stop();
  bool showsTime() const { return time_->visible(); }
  Owner* whileLocked() { return &locked_; }  // for the question whether to reset it
  GButton* action = nullptr;
  Signal<bool> lockShown;

 protected:
  void onRemovedFromStage() override;

 private:
  void show();

  GButton* reset_ = nullptr;
  GLabel* time_ = nullptr;
  Ref<TimerClock> clock_;
  Owner locked_;
  i64 lockedFrom_ = 0;
  const bool showsZero_;
};

// A currency that the country collects.
struct Donation {
  i32 currency = 0;
  Long given = {}, needed = {};  // without `needed` there is no progress bar
  i32 perTime = 0;
  std::optional<i32> cooldown = {};  // empty: the clock is already running
  i32 lockedFrom = 0;
  Text name = {};  // empty: the name of the currency
  bool endsWhenFull = true;
};

class DonationCard final : public Group {
 public:
  static constexpr float HEIGHT = 96;
  DonationCard(float width, Words donate, std::function<void()> act, std::function<void()> reset = {});
  void show(const Donation& donation, const ClockKey& clock);
  Owner* whileLocked() { return cooldown_->whileLocked(); }

 private:
  GIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  GProgressBar* bar_ = nullptr;
  Amount* perTime_ = nullptr;
  PaidCooldown* cooldown_ = nullptr;
};

// A button that leads to a city on the map; 36 points high.
class CityLink final : public Group {
 public:
  CityLink(float width, std::function<void()> follow);
  void show(const Text& markup);
  void showEntry(const Text& cityName);  // for example "Visit Wan"
  static Text linked(const Text& name);

 private:
  GLabel* label_ = nullptr;
};

// A small home map with each city in the colour of its owner.
class SituationInfo final : public Group {
 public:
  explicit SituationInfo(float side);
  void showSituation(const Text& situation, i32 cityID, List<i32> cityids = {});
  void showExperience(std::optional<i32> exp);
  // Clears the marks, and calls draw with the positions of these cities when they are known.
  void mark(List<i32> cityIds, std::function<void(const List<Point>&)> draw);
  Group* marks = nullptr;

 private:
  const float side_;
  GIcon* cities_ = nullptr;
  GLabel* experience_ = nullptr;  // shown below the map
};

Text outOf(i64 part, i64 whole);
void showPercent(GProgressBar* bar, i64 percent);
Text nameOfCity(i32 cityId);  // empty until the home map is loaded
void goToCity(i32 cityId);    // closes all windows

// True if the hero is idle, in automatic battle, or in one of the additional states.
bool isAtLeisure(const UserHeroData& hero, i32 furtherStates = 0);

}  // namespace game
