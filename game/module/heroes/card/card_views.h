#pragma once
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/model/card_hero_manager.h"
#include "game/module/heroes/card/openings.h"

namespace game {

ViewOptions cardTextures();

// Attack, defence, troops, tactic attack and tactic defence, in this order.
using CardValues = std::array<i32, 5>;
using CardValueLabels = std::array<GLabel*, 5>;
using CardValueNames = std::array<Words, 5>;
inline constexpr CardValueNames CARD_VALUE_NAMES{"card.attrAtk", "card.attrDef", "card.attrHP",
                                                 "card.attrSkillAtk", "card.attrSkillDef"};
template <class Record>
CardValues valuesIn(const Record& record) {
  return {record.attack, record.defence, record.troops, record.tacticAttack, record.tacticDefence};
}
CardValues valuesAmong(const List<KeyValuePairIntData>& properties);
std::optional<CardValues> valuesAtStar(i32 cardId, i32 star);
CardValues currentValues(const CardHeroData& card);
// Adds five lines, starting at the first place; its height is the line distance.
CardValueLabels addCardValues(Parts* view, const Rect& first, const CardValueNames& names = CARD_VALUE_NAMES);
void showValues(const CardValueLabels& labels, const CardValues& values, const Text& sign = {});

bool isWorn(const CardHeroData& card);
// The card's entry in the sheet. For unknown cards it is created from the record.
CardheroXmlData sheetOf(const CardHeroData& card);
Text stageMark(const CardHeroData& card);  // "+3" as markup; empty before the first stage
Text starProgress(const CardHeroData& card);
// Sorts by quality; worn cards are sorted by the positions of their heroes, before or after the others.
List<CardHeroData> sortedCards(List<CardHeroData> cards, bool wornFirst);
List<i32> cardsOfCombination(i32 skillId);  // only cards that are in the sheet

// A complete card, 307 x 423 points before scaling.
class CardHeroInfo final : public Group {
 public:
  explicit CardHeroInfo(float scale = 1);
  void setData(const CardHeroData& card);
  void setData(const SpecialCard& card);
  static constexpr double FACE_DOWN = 0.2, TURNING = 0.45;  // seconds
  void turnOver(double delay = FACE_DOWN);                  // turns from the back to the front

 private:
  void clear();

  Group *leaf_ = nullptr, *face_ = nullptr;
  GImage *frame_ = nullptr, *back_ = nullptr;
  GIcon *figure_ = nullptr, *thing_ = nullptr;
  Star* stars_ = nullptr;
  GLabel *title_ = nullptr, *name_ = nullptr;
};

// The portrait of a card with stars and name, 114 x 143 points; grey if the player does not have it.
class CardHead final : public Group {
 public:
  CardHead();
  void show(i32 cardId);
  void showEmpty(const Text& caption);
  void setMark(const Text& markup);

 private:
  HeroIcon* icon_ = nullptr;
  Star* stars_ = nullptr;
  GLabel *mark_ = nullptr, *name_ = nullptr;
};

// Describes a card and offers actions for it, 400 x 520 points.
class DeputyHeroInfoPanel final : public Group {
 public:
  explicit DeputyHeroInfoPanel(bool isPopUp = false);
  void show(const CardHeroData* card);  // null hides it

 private:
  const bool isPopUp_;
  CardHeroData card_;
  CardHead* head_ = nullptr;
  GLabel *wearer_ = nullptr, *progress_ = nullptr, *ties_ = nullptr;
  CardValueLabels values_;
  GButton *sell_ = nullptr, *takeOff_ = nullptr;
};

std::optional<SpecialCard> specialCardIn(const Extra& extraInfo);
// Shows the result of a single draw from any view. onEnd is called when the player has closed it, or at once
// if there is nothing to show.
void presentDraw(const Of<CardheroGCMessage::GC_CARD_HERO_GET>& draw, std::function<void()> onEnd = {});

}  // namespace game
