#pragma once
#include "engine/core/value.h"
#include "game/constant/color_util.h"
#include "game/model/session_model.h"
#include "game/net/message/cardhero.h"

namespace engine {
class DisplayObject;
}

namespace game {

// The bonus of a card with a certain number of stars.
struct StarXmlData {
  i32 atk = 0, def = 0, hp = 0, skillAtk = 0, skillDef = 0;
};

struct CardheroXmlData {
  i32 id = 0;
  Text name;
  i32 quality = 0;
  i32 half = 0, icon = 0;  // ids of its pictures
  i32 price = 0, token = 0;
  // Up to three heroes with an additional bonus from this card.
  i32 heroId1 = 0, heroId2 = 0, heroId3 = 0;
  Text heroName1, heroName2, heroName3;
  Text heroSkillDesc1, heroSkillDesc2, heroSkillDesc3;
  List<StarXmlData> star;  // starting with one star
};

struct CardskilleffectXmlData {
  i32 count = 0;  // number of cards needed
  i32 type = 0;   // 2: an attribute, 3: a special effect
  Text param;     // the input of getMajorStr()
  Text desc;
};

// A combination of cards.
struct CardskillXmlData {
  i32 id = 0;
  Text name;
  Text cards;  // ids separated by commas
  List<CardskilleffectXmlData> cardskillEffect;
};

struct CardstarXmlData {
  i32 level = 0;
  i32 maxExp = 0;  // for the next star
};

// The card slots of heroes with a certain quality.
struct HeroslotXmlData {
  i32 quality = 0;
  i32 maxSize = 0;
  List<i32> slots;  // the hero's level at which each slot opens
};

// Data shared by the windows of deputy cards.
class CardHeroModelLocator final : public SessionModel<CardHeroModelLocator> {
 public:
  static CardHeroModelLocator& getInstance() { return instance(); }
  CardHeroModelLocator();
  void carryOver(CardHeroModelLocator& former);  // keeps the sheets and the views

  // Describes the effect of a combination, such as "301=130", "201=8;202=8" or "2". Empty for unknown
  // effects.
  static Text getMajorStr(std::string_view str, bool isMajar = false);
  static Text stepText(i32 step);  // "Stage 2"
  template <class Label>
  static void getCardStepStr(i32 step, Label* label) {
    if (step == 0) return;
    label->setColor(ColorUtil::getColorByQuality(step));
    label->setText(stepText(step));
  }

  // Empty until CardHeroManager has loaded the sheets.
  List<CardheroXmlData> cardHerosXml;
  List<CardskillXmlData> cardSkillsXml;
  List<HeroslotXmlData> heroSlotXml;
  List<CardstarXmlData> cardStarXml;

  List<CardHeroData> cardHeros;  // the player's cards
  Long currentHeroUuid;          // the hero whose cards are displayed
  i32 currCardSkillId = 0;
  i32 currHeroId = 0;
  i32 currentCardIndex = 0;
  Value curCopySkill;

  // The news lines of the prayer window, which pop-ups hide.
  Weak<DisplayObject> prayScrollTextSelf, prayScrollTextWorld;
  void prayPopCountReset() { popCount_ = 0; }

 private:
  void countPopUps(i32 more);

  i32 popCount_ = 0;
};

}  // namespace game
