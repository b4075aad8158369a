#pragma once
#include "game/module/heroes/hero/hero_looks.h"

namespace game {

// The area beside the hero's picture.
inline constexpr Rect HERO_SIDE{692, 62, 432, 586};

// A button for one way of developing a hero: a picture with its name below.
class CultivateButton final : public Group {
 public:
  CultivateButton(Parts* view, const PictureName& picture, Words name, std::function<void()> onTap);
  GImage* redPoint;
};

// The seven equipment slots of a hero in a row.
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
  void setData(Ref<UserHeroData> hero);  // null, or a slot without a hero
  void setForceInfo(DisplayObject* forceInfo) { forceInfo_ = forceInfo; }
  void onHeroPropShow(bool isCovered);  // called when another panel covers the pages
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

// Completes the refilling of a hero's troops at once, for a token if the player has one, otherwise for gold.
void hurryRefill(const UserHeroData& hero);

}  // namespace game
