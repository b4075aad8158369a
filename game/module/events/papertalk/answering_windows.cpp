// The windows for answering one set of the quiz, from the start to the last answer or the end of the time.
#include "game/base/timer_manager.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/module/events/papertalk/quiz.h"

namespace game {
namespace {

using namespace PapertalkCGMessage;
using namespace PapertalkGCMessage;
using namespace QuizPhase;

// Leads the player through one attempt: a start dialog, the questions, and a notice if the time
// runs out. AnswerDialog requests the set, and the reply opens SubjectWindow through begin. From
// there showSet starts the clock and answer moves on question by question until finish, unless the
// clock leads to onTimeUp first. Position, remaining time and phase come from the shared
// PaperTalkState, so it must be up to date before showSet reads it.
class AnswerDialog final : public DialogFlat {
 public:
  AnswerDialog() : DialogFlat(quizDialog("PaperTalk.answerStart", 578, 320)) { closesOutside = false; }

 private:
  void initialize() override {
    setIsShowOfClose(false);
    const LabelLook line{.align = Align::Center, .shrinks = true};
    time_ = addLabel({30, 84, 518, 32}, {}, line);
    addLabel({30, 126, 518, 32}, "PaperTalk.answerStartDetail1", line);
    addLabel({30, 168, 518, 32}, "PaperTalk.answerStartDetail2", line);
    addButton({90, 236}, "PaperTalk.begin", [this] {
      CG_PAPER_TALK_TO_ANSWER(0);
      close();
    });
    leadsOut(addButton({320, 236}, "PaperTalk.giveUp", CLOSES, {.style = Looks::SECOND_BUTTON}));
    // The time arrives in milliseconds: 90500 is shown as 90 seconds.
    takes(ANSWERING_TIME,
          [this](i32 time) { time_->setText(tr("PaperTalk.answerStartDetail", time / 1000)); });
  }
  GLabel* time_ = nullptr;
};

class SubjectWindow final : public DialogFlat {
 public:
  SubjectWindow() : DialogFlat(quizDialog("PaperTalk.papertalk", 748, 560)) { closesOutside = false; }

  // The correction has to come before showSet, which reads the same field. In a set of 10, a
  // stored position of 10 starts again at 0, while 4 is kept so that an interrupted set continues.
  void begin(const Of<GC_PAPER_TALK_TO_ANSWER>& set) {
    // The last panel may still contain the end position of the previous set.
    if (state_.answeringTopicIndex >= std::min(std::ssize(set.topicList), std::ptrdiff_t{SET_LENGTH}))
      state_.answeringTopicIndex = 0;
    showSet(set.topicList);
  }

 private:
  static constexpr std::size_t LETTERS = 4;
  static constexpr i32 SET_LENGTH = 10;

  void initialize() override {
    setIsEnabledOfClose(true);
    addImage({24, 68}, "answerbg");
    number_ = addLabel({46, 80, 260, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
    time_ =
        addLabel({306, 80, 396, 32}, {}, {.style = Looks::WARNING, .align = Align::Right, .shrinks = true});
    question_ = addLabel({54, TOP, 640}, {}, {.style = Looks::LARGE, .align = Align::Center});
    addPanel({24, 456, 700, 88}, Panel::Inset);
    constexpr const char* PICTURES[] = {"A", "b", "c", "d"};
    for (std::size_t i = 0; i < LETTERS; ++i) {
      choices_[i] = addLabel({60, 268 + 44.f * i, 628, 34}, {}, {.shrinks = true});
      letters_[i] = addPictureButton({0, 466, 150, 68}, PICTURES[i], [this, i] { answer(i); });
    }
    takes(QUIZ_SET, &SubjectWindow::showSet);
  }
  // Closing the question also closes the quiz. The time of the set continues to run.
  void closeDialog() override {
    close();
    WindowManager::hideWindow(WindowType::GROUP_PAPER_TALK);
  }

  // An empty list is ignored and the current question stays. The old clock is removed before the
  // new set can start or end, and a position at the end goes straight to finish.
  void showSet(const List<PaperTalkTopicData>& topics) {
    if (topics.empty()) return;
    topics_ = topics;
    index_ = std::max(state_.answeringTopicIndex, 0);
    const i32 seconds = state_.paperTalkAnswerLeftTime / 1000;
    TimerManager::removeClock(ClockType::CLOCK_PAPER_TALK_SUBJECT_WINDOW);
    if (index_ >= count()) return finish();
    showTopic();
    // Whole seconds are counted, so 999 ms left means the time is up. The question has been drawn
    // by then and stays behind the notice.
    if (seconds < 1) return onTimeUp();
    TimerManager::addClock(ClockType::CLOCK_PAPER_TALK_SUBJECT_WINDOW, seconds)
        ->registCallBack(this, &SubjectWindow::onTimeUp, &SubjectWindow::showTime);
  }
  // Limits a longer list: 12 topics give 10 questions, 7 give 7.
  i32 count() const { return std::min(static_cast<i32>(topics_.size()), SET_LENGTH); }

  void showTopic() {
    // With fewer choices the gaps are wider.
    constexpr float PLACES[][LETTERS] = {{299}, {299}, {140, 458}, {90, 299, 508}, {38, 212, 386, 560}};
    const PaperTalkTopicData& topic = topics_[index_];
    subject_.turnTo(topic.topicDesc, {this});
    number_->setText(tr("PaperTalk.numTitle", index_ + 1));
    question_->setText(topic.topicDesc);
    // Lays out the new text now, because the height read next would otherwise belong to the former
    // question. A height of 40 puts it at 130 + 30 = 160; one above 100 leaves it at 130.
    question_->validate();
    question_->setY(TOP + std::max(0.f, (100 - question_->height()) / 2));
    const std::size_t shown = std::min(topic.answers.size(), LETTERS);
    for (std::size_t i = 0; i < LETTERS; ++i) {
      const bool has = i < shown;
      choices_[i]->setVisible(has);
      letters_[i]->setVisible(has);
      if (!has) continue;
      choices_[i]->setText(std::string("ABCD").substr(i, 1) + "  " + topic.answers[i].answerDesc);
      letters_[i]->setX(PLACES[shown][i]);
    }
  }

  // Moves on without waiting for a reply. The first check stops a click after the last question,
  // the second a letter without an answer.
  void answer(std::size_t choice) {
    if (index_ >= count()) return;
    const PaperTalkTopicData& topic = topics_[index_];
    if (choice >= topic.answers.size()) return;
    // topic was bound with the old index, so the answer belongs to the question shown, while the
    // number sent counts from 1: the first question sends 1 and leaves index_ at 1.
    CG_PAPER_TALK_ANSWER(++index_, topic.answers[choice].answerId);
    index_ < count() ? showTopic() : finish();
  }
  // The clock goes first, so that running out cannot send the end of the answers a second time.
  void finish() {
    TimerManager::removeClock(ClockType::CLOCK_PAPER_TALK_SUBJECT_WINDOW);
    CG_PAPER_TALK_ANSWER_END();
    state_.askRecords(state_.answeredHalf, true);
    close();
  }

  void showTime() {
    constexpr Words LINES[] = {{}, "PaperTalk.titleRaised", "PaperTalk.titleRaised1"};
    const TimerClock* clock = TimerManager::getClock(ClockType::CLOCK_PAPER_TALK_SUBJECT_WINDOW);
    // LINES has text only for the two halves, so the phase is tested before it serves as an index.
    if (clock && (state_.state == QUIZ_FIRST_HALF || state_.state == QUIZ_SECOND_HALF))
      time_->setText(tr(LINES[state_.state], clock->leftTimeSecond()));
  }
  // Unlike finish, this neither closes the window nor asks for the records; both are left to the
  // button of AnswerOverDialog.
  void onTimeUp() {
    TimerManager::removeClock(ClockType::CLOCK_PAPER_TALK_SUBJECT_WINDOW);
    CG_PAPER_TALK_ANSWER_END();
    if (state_.openAnswerOverDialog)
      WindowManager::showWindow(WindowType::WINDOW_PAPER_ANSWER_OVER_WINDOW, Shown::OnTop);
  }

  static constexpr float TOP = 130;  // y position of the question
  PaperTalkState& state_ = PaperTalkState::instance();
  List<PaperTalkTopicData> topics_;
  i32 index_ = 0;  // of the question shown
  Subject subject_;
  GLabel *number_ = nullptr, *time_ = nullptr, *question_ = nullptr;
  std::array<GLabel*, LETTERS> choices_{};
  std::array<GButton*, LETTERS> letters_{};
};

class AnswerOverDialog final : public DialogFlat {
 public:
  AnswerOverDialog() : DialogFlat(quizDialog({}, 300, 250)) { closesOutside = false; }

 private:
  void initialize() override {
    setIsShowOfClose(false);
    banner->setVisible(false);
    addLabel({20, 70, 260}, "PaperTalk.endTime", {.align = Align::Center, .size = 25});
    // The close button is hidden, so this button is the way out. It has to hide the question
    // window too, which is still open beneath the notice.
    leadsOut(addButton({66, 170}, "PaperTalk.define", [this] {
      CG_PAPER_TALK_RECORD_PANEL(PaperTalkState::instance().answeredHalf);
      WindowManager::hideWindow(WindowType::WINDOW_SUBJECT_WINDOW);
      close();
    }));
  }
};

// Explains that only the best attempt counts. Currently unused.
class ReAnswerDialog final : public DialogFlat {
 public:
  ReAnswerDialog() : DialogFlat(quizDialog("PaperTalk.reAnswerTitle", 578, 320)) { closesOutside = false; }

 private:
  void initialize() override {
    setIsShowOfClose(false);
    addLabel({30, 126, 518}, "PaperTalk.onlyRecord", {.align = Align::Center});
    addButton({90, 236}, "PaperTalk.begin", CLOSES);
    leadsOut(addButton({320, 236}, "PaperTalk.giveUp", CLOSES, {.style = Looks::SECOND_BUTTON}));
  }
};

const ViewClass<AnswerDialog> answerDialog{WindowType::WINDOW_ANSWER_WINDOW};
const ViewClass<SubjectWindow> subjectWindow{
    WindowType::WINDOW_SUBJECT_WINDOW,
    opensOn(GC_PAPER_TALK_TO_ANSWER, &SubjectWindow::begin, {.shown = Shown::OnTop})};
const ViewClass<AnswerOverDialog> answerOverDialog{WindowType::WINDOW_PAPER_ANSWER_OVER_WINDOW};
const ViewClass<ReAnswerDialog> reAnswerDialog{WindowType::WINDOW_REANSWER_WINDOW};

}  // namespace
}  // namespace game
