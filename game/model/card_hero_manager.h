#pragma once
#include "game/model/card_hero_model_locator.h"

namespace game {

class UserHeroData;

// Looks up deputy cards in their sheets and among the player's cards. Pointers are null for unknown cards.
class CardHeroManager {
 public:
  // Loads the four sheets once. onComplete is called when they are available, unless its owner has ended.
  static void loadConfigs(Object* owner = nullptr, std::function<void()> onComplete = {});

  static const CardheroXmlData* getCardHeroXmlByID(i32 id);
  static const CardskillXmlData* getCardSkillsByCardID(i32 skillId);
  static i32 getMaxExpByLevel(i32 level);  // 0 at the highest star

  static const CardHeroData* getCardHeroDataByID(i32 id);
  static i32 getCardActive(i32 cardId);  // 1 if the player has the card, so that it counts for combinations
  static UserHeroData* getHeroDataByID(Long heroUuid);

  struct Slot {
    std::optional<CardHeroData> card;
    i32 openLevel = 0;  // of the hero
  };
  static List<Slot> getCardHerosByHeroID(Long heroUuid, i32 quality);

  struct Proceeds {
    i32 heroSpirit = 0, heroToken = 0;
  };
  static Proceeds sellCardHero(const CardHeroData& card);  // the proceeds of selling it
};

}  // namespace game
