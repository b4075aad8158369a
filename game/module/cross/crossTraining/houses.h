#pragma once
#include "game/component/opening.h"
#include "game/component/words.h"
#include "game/constant/window_type.h"
#include "game/net/message/crosstraining.h"

namespace game {

// The screen of the training grounds opens them with what the server has sent.
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_PANEL>> TRAINING_LOBBY{
    WindowType::WINDOW_CROSS_TRAINING_LOBBY};
inline constexpr Opening<Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_ROOM_PANEL>> TRAINING_HOUSE{
    WindowType::WINDOW_CROSS_TRAINING_HOUSE};

// A house goes by its picture.
inline Text houseName(i32 icon) { return tr(Words::key("CrossTraining.house" + std::to_string(icon))); }

}  // namespace game
