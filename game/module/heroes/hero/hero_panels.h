#pragma once
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/mastery.h"

// Panels that replace the pages of the hero window. Passing null clears a panel.
namespace game {

// All attributes of a hero.
class HeroAttributes final : public Group {
 public:
  explicit HeroAttributes(Parts* view);
  void setData(const UserHeroData* hero);
  void show(bool shown) { setVisible(shown); }

 private:
  GLabel* heroNameLabel_ = nullptr;
  List<GLabel*> values_;
};

// A hero's country, and the skills that several heroes have together.
class ForcesInfo final : public Group {
 public:
  explicit ForcesInfo(Parts* view);
  void setData(const UserHeroData* hero);

 private:
  GImage* emblem_ = nullptr;
  GLabel *name_ = nullptr, *companions_ = nullptr;
  GButton *forceSkills_ = nullptr, *monarchSkills_ = nullptr;
};

// The masteries of a hero.
class ZhuanjingInfo final : public Group {
 public:
  explicit ZhuanjingInfo(Parts* view);
  void show(i32 heroID);
  void fill(const Of<MasteryGCMessage::GC_MASTERY_PANEL>& panel);

 private:
  i32 heroID_ = 0;
  GList* masteries_ = nullptr;
};

// A captured hero with the remaining time of his imprisonment.
class HeroSlave final : public Group {
 public:
  explicit HeroSlave(Parts* view);
  void setHeroData(Ref<UserHeroData> hero);

 private:
  void showTime();
  Ref<UserHeroData> hero_;
  TimerId ticks_ = 0;
  GIcon* picture_ = nullptr;
  GLabel *name_ = nullptr, *state_ = nullptr;
  GButton* escape_ = nullptr;
};

}  // namespace game
