#pragma once
#include "game/base/picture_name.h"
#include "game/component/opening.h"
#include "game/component/words.h"
#include "game/constant/window_type.h"
#include "game/service/cross_training_model_locator.h"

namespace game {

using Grounds = CrossTrainingModelLocator;
inline Grounds& grounds() { return Grounds::instance(); }

// The screen of the training grounds opens them with what the server has sent.
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_PANEL>> TRAINING_LOBBY{
    WindowType::WINDOW_CROSS_TRAINING_LOBBY};
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_ROOM_PANEL>> TRAINING_HOUSE{
    WindowType::WINDOW_CROSS_TRAINING_HOUSE};

// A house goes by its picture. One that nobody has drawn goes by its number, and looks like another.
constexpr i32 HOUSES = 8;
inline bool isDrawn(i32 icon) { return icon >= 1 && icon <= HOUSES; }
inline Text houseName(i32 icon) {
  return chosenText("CrossTraining.house", icon, tr("CrossTraining.anyHouse", icon));
}
inline PictureName housePicture(const PictureFamily& kind, i32 icon) {
  return kind[isDrawn(icon) ? icon : std::abs(icon % HOUSES) + 1];
}

}  // namespace game
