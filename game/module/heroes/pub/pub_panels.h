#pragma once
#include "game/component/hero_icon.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/pub/openings.h"

// The tiles of the tavern's lists, and the panels for the selected offer.
namespace game {

template <class Offer>
bool isLocked(const Offer& offer) {
  return !offer.hired && offer.extraInfo["locked"].toBool();
}

template <class Offer>
class OfferTile : public RowOf<Offer> {
 protected:
  OfferTile() {
    icon_->setTouchable(false);
    this->setSize(300, 120);
    this->addChoiceGlow();
  }
  void show(const Offer& offer, const Text& about) {
    this->setTouchable(offer.heroID != 0);
    ground_->setAlpha(offer.heroID != 0 ? 1 : 0.4f);
    content_->setVisible(offer.heroID != 0);
    if (offer.heroID == 0) return;
    icon_->setDataHero(offer);
    ColorUtil::showGray(icon_, isLocked(offer));
    showName(name_, offer.name, offer.quality);
    about_->setText(about);
    hired_->setVisible(offer.hired != 0);
    locked_->setVisible(isLocked(offer));
    price_->setVisible(offer.hired == 0 && !isLocked(offer));
    price_->show(offer.hireCurrencyType, offer.hireCost);
  }

  GImage* ground_ = this->addPanel({0, 0, 300, 120}, Panel::Card);
  Group* content_ = this->addGroup({});
  HeroIcon* icon_ = content_->put({10, 10}, make<HeroIcon>(100, 100));
  GLabel* name_ = content_->addLabel({120, 12, 168}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* about_ = content_->addLabel({120, 46, 168}, {}, {.style = Looks::SMALL, .shrinks = true});
  Amount* price_ = content_->addAmount({120, 78, 168});
  GLabel* hired_ = content_->addLabel({120, 80, 168}, "pub.hired", {.style = Looks::GOOD, .shrinks = true});
  GLabel* locked_ = content_->addLabel({120, 80, 168}, "pub.locked", {.style = Looks::HINT, .shrinks = true});
};

struct PubWjItem final : OfferTile<UserMilitaryHeroInfoData> {
  void fill(const UserMilitaryHeroInfoData& offer) override { show(offer, offer.soldierName); }
};
struct PubTsHeroItem final : OfferTile<UserMilitaryHeroInfoData> {
  void fill(const UserMilitaryHeroInfoData& offer) override { show(offer, offer.skillName); }
};
struct PubWgItem final : OfferTile<UserCivilHeroInfoData> {
  void fill(const UserCivilHeroInfoData& offer) override;
  GImage* redPoint = content_->addRedPoint({92, 6});
};

// The picture, the name and the price of an offer, and the buttons that hire and dismiss. Not every server
// says who is locked: whoever could not be had by the one request, hiring or unlocking, is offered the other
// beside it, except when the offer says that he is not locked.
class OfferPanel : public Group {
 public:
  void showHelp(bool isOpen) { content_->setTouchable(!isOpen); }  // its text covers the panel

 protected:
  OfferPanel(Parts* view, i8 heroType, const char* hireName, const Rect& button);
  template <class Offer>
  bool show(const Offer* offer, i32 Offer::*picture);

  static constexpr float LEFT = 28, INNER = 434;
  const i8 heroType_;
  i32 heroID_ = 0;
  Group *content_ = nullptr, *buttons_ = nullptr;

 private:
  void hire(bool isUnlocking);
  void fire();
  bool isLocked_ = false, isKnownFree_ = false;
  i32 currency_ = 0, cost_ = 0;
  i32 triedID_ = 0;  // the hero whose last request had no effect
  GIcon* picture_ = nullptr;
  GLabel *name_ = nullptr, *lockedHint_ = nullptr;
  Amount* price_ = nullptr;
  GButton *hire_ = nullptr, *otherWay_ = nullptr, *fire_ = nullptr;
};

class MilitaryInfoPanel : public OfferPanel {
 public:
  explicit MilitaryInfoPanel(Parts* view, i8 heroType = HeroType::MILITARY);
  void updateView(const UserMilitaryHeroInfoData* offer);
  void showGrowth();                                    // the next promotion of this hero
  void showNextForm(const MilitaryHeroInfoData& next);  // ignored unless this panel has requested it

 private:
  void askForNextForm();
  UserMilitaryHeroInfoData offer_;
  bool hasAsked_ = false;
  GLabel *govern_ = nullptr, *brave_ = nullptr, *soldiers_ = nullptr, *skill_ = nullptr, *terrain_ = nullptr;
  GButton* grow_ = nullptr;
};

struct TsHeroInfoPanel final : MilitaryInfoPanel {
  explicit TsHeroInfoPanel(Parts* view) : MilitaryInfoPanel(view, HeroType::SPECIAL) {}
};

class CivilInfoPanel final : public OfferPanel {
 public:
  explicit CivilInfoPanel(Parts* view);
  void updateView(const UserCivilHeroInfoData* offer);
  // The sheet does not contain this server's officials, so the client cannot tell whether he can be awakened.
  bool hasUnknownCards = false;

 private:
  void post();
  UserCivilHeroInfoData offer_;
  GLabel *strategy_ = nullptr, *serves_ = nullptr, *about_ = nullptr;
  GButton *post_ = nullptr, *wake_ = nullptr;
};

Text growthStepName(i32 step);  // empty for an unknown step

}  // namespace game
