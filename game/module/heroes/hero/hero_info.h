#pragma once
#include "game/module/heroes/hero/hero_looks.h"

namespace game {

// The area beside the hero's picture.
inline constexpr Rect HERO_SIDE{692, 62, 432, 586};

// A button for one way of developing a hero: a picture with its name below.
class CultivateButton final : public Group {
 public:
  CultivateButton(Parts* view, const PictureName& picture, Words name, std::function<void()> onTap);
  GImage* redPoint = nullptr;
};

// The seven equipment slots of a hero in a row.
class HeroEquipPanel final : public Group {
 public:
  HeroEquipPanel(Parts* view, std::function<void(i32 index)> onTap);
  void show(bool shown);
  void setHero(const UserHeroData* hero);

 private:
  GList* slots_ = nullptr;
};

// The picture of a hero and the pages beside it.
class HeroInfo final : public Group {
 public:
  explicit HeroInfo(Parts* view);
  void setData(Ref<UserHeroData> hero);  // null, or a slot without a hero
  void setForceInfo(DisplayObject* forceInfo) { forceInfo_ = forceInfo; }
  void onHeroPropShow(bool isCovered);  // called when another panel covers the pages
  void resetTab();

  GLabel* nameLabel = nullptr;
  HeroEquipPanel* equipPanel = nullptr;
  GIcon* iconSuit = nullptr;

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
  Group *portrait_ = nullptr, *side_ = nullptr, *vacancy_ = nullptr;
  GLabel* vacancyText_ = nullptr;
  GButton* toTavern_ = nullptr;
  Tabs* tabs_ = nullptr;

  GIcon *picture_ = nullptr, *contract_ = nullptr, *skinName_ = nullptr;
  GImage* ascension_ = nullptr;
  GLabel *level_ = nullptr, *rank_ = nullptr;
  GProgressBar* exp_ = nullptr;

  GLabel *govern_ = nullptr, *brave_ = nullptr, *atk_ = nullptr, *defence_ = nullptr, *soldiers_ = nullptr,
         *state_ = nullptr, *skill_ = nullptr, *terrain_ = nullptr, *talent_ = nullptr, *noWay_ = nullptr;
  GProgressBar* troops_ = nullptr;
  GButton *refill_ = nullptr, *hurry_ = nullptr;
  GLabel* worn_ = nullptr;
  List<CultivateButton*> ways_;
};

// Completes the refilling of a hero's troops at once, for a token if the player has one, otherwise for gold.
void hurryRefill(const UserHeroData& hero);

}  // namespace game
