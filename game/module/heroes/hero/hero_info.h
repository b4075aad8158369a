#pragma once
#include "game/module/heroes/hero/hero_looks.h"

namespace game {

// Where the hero window tells about its hero, beside his picture.
inline constexpr Rect HERO_SIDE{692, 62, 432, 586};

// A way in which a hero grows: a picture over its name.
class CultivateButton final : public Group {
 public:
  CultivateButton(Parts* view, const PictureName& picture, Words name, std::function<void()> onTap);
  GImage* redPoint;
};

// The seven things that a hero wears, in a row.
class HeroEquipPanel final : public Group {
 public:
  HeroEquipPanel(Parts* view, std::function<void(i32 index)> onTap);
  void show(bool shown);
  void setHero(const UserHeroData* hero);

 private:
  GList* slots_;
};

// The picture of a hero and the pages beside it.
class HeroInfo final : public Group {
 public:
  explicit HeroInfo(Parts* view);
  void setData(Ref<UserHeroData> hero);  // none, or a slot without a hero
  void setForceInfo(DisplayObject* forceInfo) { forceInfo_ = forceInfo; }
  void onHeroPropShow(bool isCovered);  // another panel lies over the pages
  void resetTab();

  GLabel* nameLabel;
  HeroEquipPanel* equipPanel;
  GIcon* iconSuit;

 private:
  void addPortrait();
  void addOverview(Group* page);
  void addEquipment(Group* page);
  void addGrowth(Group* page);
  void showPage();
  void showPortrait(const UserHeroData& hero);
  void showOverview(const UserHeroData& hero);
  void showEquipment(const UserHeroData& hero);
  void showGrowth();
  void changeEquipment(i32 index);
  void refill();
  bool hasHero() const { return hero_ && hero_->heroID > 0; }

  Ref<UserHeroData> hero_;
  bool isCovered_ = false;
  DisplayObject* forceInfo_ = nullptr;
  Group *portrait_, *side_, *vacancy_;
  GLabel* vacancyText_;
  GButton* toTavern_;
  Tabs* tabs_;

  GIcon *picture_, *contract_, *skinName_;
  GImage* ascension_;
  GLabel *level_, *rank_;
  GProgressBar* exp_;

  GLabel *govern_, *brave_, *atk_, *defence_, *soldiers_, *state_, *skill_, *terrain_, *talent_;
  GProgressBar* troops_;
  GButton *refill_, *hurry_;
  GLabel* worn_;
  List<CultivateButton*> ways_;
};

// Ends the refilling of a hero's troops at once: for a token when the player has one, else for gold.
void hurryRefill(const UserHeroData& hero);

}  // namespace game
