#pragma once
#include "game/component/dialog_flat.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/hero.h"

namespace game {

class HeroIcon;

// The increases of attack, defence and troops through training.
using TrainedValues = std::array<i64, 3>;

// Their maximum; empty until the server has sent the rule.
std::optional<TrainedValues> trainingCaps(const UserHeroData& hero, const List<i32>& coeff,
                                          const List<i32>& addon);

// Base class of single and batch training: selecting the hero, his values with their maximum, and resetting
// the training.
class TrainingDialog : public DialogFlat {
 protected:
  using DialogFlat::DialogFlat;
  using PanelValues = Of<HeroGCMessage::GC_HERO_ENHANCE_PANEL>;
  static constexpr Words NAMES[] = {"HeroWindow.atttrack", "HeroWindow.defance", "HeroWindow.hp"};
  static constexpr float FIRST_ROW = 112, ROW = 46;

  void addHeroAndValues(Words heading);
  void addStartAndClear(const Rect& startAt, Words start, const Rect& clearAt, Words clear);
  void open(const Ref<UserHeroData>& hero);

  virtual void start() = 0;  // sends the request; called if the maximum is not reached
  virtual void onHeroShown() = 0;
  virtual void onPanel(const PanelValues&) {}
  virtual void onCleared() {}
  virtual void turnTo(i32 heroID) { showHero(heroID); }
  virtual bool hasResultToSave() const { return false; }

  void showHero(i32 heroID);
  void showValues(const TrainedValues& values);
  void showClear();
  void unlock();  // called when the reply has arrived
  bool isShown(Long heroUUID) const { return hero_ && hero_->heroUUID == heroUUID; }
  TrainedValues values() const;
  static TrainedValues valuesOf(const List<i32>& props);
  static u32 colorOf(i64 change);

  Ref<UserHeroData> hero_;
  Pager* pager_ = nullptr;
  GButton* start_ = nullptr;

 private:
  void onStart();
  void askToClear();
  void onClearCost(const Of<HeroGCMessage::GC_CLEAN_EXTRA_PROP>& reply);
  std::optional<TrainedValues> maxArr() const;

  std::optional<PanelValues> panel_;
  std::optional<Long> clearing_;  // the hero for whom a reset was requested
  TimerId patience_ = 0;
  HeroIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  std::array<GProgressBar*, 3> bars_{};
  GButton* clear_ = nullptr;
};

}  // namespace game
