#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/scene.h"

namespace game {

// A page of the carousel.
struct CarouselAd {
  Text infoUrl;  // determines its picture
  std::optional<i32> closeBtnX, closeBtnY;
  std::optional<i32> windowID;  // the window that it opens
};
inline constexpr Opening<CarouselAd> CAROUSEL_AD{WindowType::WINDOW_ADVERT_TIP2};

inline constexpr Opening<List<GameNoticeData>> SERVICE_NOTES{WindowType::WINDOW_SERVICE_NOTE};

}  // namespace game
