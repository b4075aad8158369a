/*
 * Ties window ids to the type of data that the card windows receive, so that a caller of
 * WindowManager::showWindow passes a matching record.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/cardhero.h"

namespace game {

inline constexpr Opening<CardHeroData> DETAILS_OF_CARD{WindowType::WINDOW_DEPUTY_HERO_INFO_POP};
inline constexpr Opening<CardHeroData> UPGRADE_OF_CARD{WindowType::WINDOW_CARD_UPDATE};

// Carries its own copy of the card, which may be altered for display. presentDraw uses the same
// type for the pop-up and for the growth window.
struct CardPopUp {
  enum class Form : u8 { Sold, New, Selling };
  Form type = Form::New;
  CardHeroData cardHeroData;
  bool extraGet = false;
  std::function<void()> callback = {};  // called after it has closed
};
inline constexpr Opening<CardPopUp> POP_UP_OF_CARD{WindowType::CardHeroInfoPopWindow};
inline constexpr Opening<CardPopUp> GROWTH_OF_CARD{WindowType::WINDOW_CARD_LEVELUP};

// A result of a draw that is no card.
struct SpecialCard {
  static constexpr i32 CARD_TYPE_MATERIAL = 1, CARD_TYPE_ITEM = 2;
  i32 specialCardType = 0;
  Text icon, name;
  std::function<void()> callback = {};
};
inline constexpr Opening<SpecialCard> POP_UP_OF_SPECIAL_CARD{WindowType::WINDOW_CARD_ITEM_MATERIAL};

}  // namespace game
