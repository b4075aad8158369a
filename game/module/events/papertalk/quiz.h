// What the windows of the quiz share.
#pragma once
#include "game/component/dialog_flat.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/papertalk.h"

namespace game {

enum QuizPhase : i32 { QUIZ_WAITING, QUIZ_FIRST_HALF, QUIZ_SECOND_HALF };

class PaperTalkState final : public SessionModel<PaperTalkState> {
 public:
  i32 state = QUIZ_WAITING;           // the phase of the last panel
  i32 answeredHalf = QUIZ_WAITING;    // to which the set belongs that is being answered
  i32 answeringTopicIndex = 0;        // at which the set goes on
  i32 paperTalkAnswerLeftTime = 0;    // milliseconds for the rest of the set
  bool openAnswerOverDialog = false;  // the quiz is open, so that the end of the time is announced
  // Who asked for the attempts: a half's own button, or the end of a set.
  bool isPaperTalkWindowSend = false, isSubjectWindowSend = false;

  void askRecords(i32 half, bool isSetOver) {
    isSubjectWindowSend = isSetOver;
    isPaperTalkWindowSend = !isSetOver;
    PapertalkCGMessage::CG_PAPER_TALK_RECORD_PANEL(half);
  }
};

inline constexpr Opening<i32> ANSWERING_TIME{WindowType::WINDOW_ANSWER_WINDOW};  // milliseconds
inline constexpr Opening<List<PaperTalkTopicData>> QUIZ_SET{WindowType::WINDOW_SUBJECT_WINDOW};

// They all draw from the pictures of the quiz.
inline DialogOptions quizDialog(Words title, i32 width, i32 height) {
  return {.title = title,
          .width = width,
          .height = height,
          .textures = "papertalk",
          .textureID = WindowType::GROUP_PAPER_TALK,
          .releasesTextures = true};
}

}  // namespace game
