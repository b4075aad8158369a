// Data shared by the windows of the quiz.
#pragma once
#include "game/component/dialog_flat.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/papertalk.h"

namespace game {

class PaperTalkState final : public SessionModel<PaperTalkState> {
 public:
  i32 state = QuizPhase::QUIZ_WAITING;         // phase in the last panel message
  i32 answeredHalf = QuizPhase::QUIZ_WAITING;  // the half to which the current set belongs
  i32 answeringTopicIndex = 0;                 // the next question of the set
  i32 paperTalkAnswerLeftTime = 0;             // milliseconds left for the set
  bool openAnswerOverDialog = false;           // the quiz is open, so the end of the time is shown
  // Where the request for the attempts came from: the button of a half, or the end of a set.
  bool isPaperTalkWindowSend = false, isSubjectWindowSend = false;

  void askRecords(i32 half, bool isSetOver) {
    isSubjectWindowSend = isSetOver;
    isPaperTalkWindowSend = !isSetOver;
    PapertalkCGMessage::CG_PAPER_TALK_RECORD_PANEL(half);
  }
};

inline constexpr Opening<i32> ANSWERING_TIME{WindowType::WINDOW_ANSWER_WINDOW};  // in milliseconds
inline constexpr Opening<List<PaperTalkTopicData>> QUIZ_SET{WindowType::WINDOW_SUBJECT_WINDOW};

// Returns the options that all quiz dialogs share.
inline DialogOptions quizDialog(Words title, i32 width, i32 height) {
  return {.title = title,
          .width = width,
          .height = height,
          .textures = "papertalk",
          .textureID = WindowType::GROUP_PAPER_TALK,
          .releasesTextures = true};
}

}  // namespace game
