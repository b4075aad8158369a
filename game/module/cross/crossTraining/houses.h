#pragma once
#include "game/base/picture_name.h"
#include "game/base/words.h"
#include "game/component/caption.h"
#include "game/component/group.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/service/cross_training_model_locator.h"

namespace game {

using Grounds = CrossTrainingModelLocator;
inline Grounds& grounds() { return Grounds::instance(); }

// Openings of the lobby and the house window, with the server's message as data.
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_PANEL>> TRAINING_LOBBY{
    WindowType::WINDOW_CROSS_TRAINING_LOBBY};
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_ROOM_PANEL>> TRAINING_HOUSE{
    WindowType::WINDOW_CROSS_TRAINING_HOUSE};

// There are eight house pictures. A house with another icon number is named by that number and uses one of
// the eight pictures.
constexpr i32 HOUSES = 8;
inline bool isDrawn(i32 icon) { return icon >= 1 && icon <= HOUSES; }
inline Text houseName(i32 icon) {
  return chosenText("CrossTraining.house", icon, tr("CrossTraining.anyHouse", icon));
}
inline PictureName housePicture(const PictureFamily& kind, i32 icon) {
  return kind[isDrawn(icon) ? icon : std::abs(icon % HOUSES) + 1];
}

// A round button with its name below, which hide together.
template <class F>
Group* addTool(Parts& home, const Rect& at, const char* picture, Words says, F onTap) {
  Group* tool = home.addGroup({at.x, at.y, 64, 84});
  addCaption(*tool, tool->addPictureButton({2, 0, 60, 60}, picture, std::move(onTap)), {-4, 60, 72}, says,
             {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true});
  return tool;
}

}  // namespace game
