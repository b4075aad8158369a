// The quiz: two sets of ten questions per day. Players are ranked by speed.
#include "game/component/caption.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/model/capital_type.h"
#include "game/module/events/papertalk/quiz.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace PapertalkCGMessage;
using namespace PapertalkGCMessage;
using namespace QuizPhase;
using namespace HalfCode;

// Builds the main quiz tab, with the current phase and its countdown, the results of both halves,
// and the buttons that start or repeat a set. Each panel message goes through fill, which stores
// the phase in PaperTalkState, opens the questions when a set is running, and hands the best
// results to the half lines. It then chooses texts and buttons for a quiz day or for the wait
// between days. The results must reach the half lines before the codes, because an answered half
// displays the text stored earlier.
struct HalfTexts {
  Words result, notOpen, unanswered;
};
constexpr HalfTexts HALVES[] = {
    {"PaperTalk.fistHalf", "PaperTalk.fistHalf1", "PaperTalk.fistHalf3"},
    {"PaperTalk.secondHalf", "PaperTalk.secondHalf1", "PaperTalk.secondHalf3"},
};
constexpr Words PHASES[] = {"PaperTalk.waitDay", "PaperTalk.fistHalf2", "PaperTalk.secondHalf2"};

// The player's result in a half, with a button that shows the attempts.
class HalfLine final : public Group {
 public:
  // The half counts from 1, as in the request for the attempts, so half 2 reads HALVES[1]. Other
  // values would read outside the table.
  HalfLine(Parts* view, i32 half) : Group(view), texts_(HALVES[half - 1]) {
    addPanel({0, 0, 500, 64}, Panel::Card);
    line_ = addLabel({18, 18, 406, 32}, {}, {.shrinks = true});
    record_ = addGroup({424, 0});
    GButton* button = record_->addPictureButton(
        {12, 1, 48, 48}, "recordbutton", [half] { PaperTalkState::instance().askRecords(half, false); });
    button->setName("btn_record" + std::to_string(half));
    addCaption(*record_, button, {0, 42, 72}, "PaperTalk.record", MENU_CAPTION);
  }
  void take(const PaperTalkBestResultData& best) {
    // Only stores the text; showCode decides whether it is displayed. The time arrives in
    // milliseconds, so 65007 is passed on as 65.007 seconds.
    result_ = tr(texts_.result, best.rightCount, best.wrongCount, best.totalTime / 1000.);
  }
  void showCode(i32 code) {
    // Only ANSWERED and NOT_OPEN are told apart, so a half that is open but not yet answered gets
    // the same text as a missed one.
    line_->setText(code == ANSWERED ? result_ : tr(code == NOT_OPEN ? texts_.notOpen : texts_.unanswered));
  }
  void showRecord(bool shown) { record_->setVisible(shown); }

 private:
  const HalfTexts texts_;
  Text result_;
  GLabel* line_ = nullptr;
  Group* record_ = nullptr;
};

class PaperTalkWindow final : public TabWindow {
 public:
  PaperTalkWindow()
      : TabWindow(
            {.textures = "papertalk", .textureID = WindowType::GROUP_PAPER_TALK, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addImage({2, 0}, "bg");
    for (i32 side = 0; side < 2; ++side) portraits_[side] = addIcon({side ? 634.f : -10.f, 242, 320, 302});
    addImage({14, 10}, "papertalk");
    addImage({220, 8}, "title");
    addLabel({220, 14, 500, 50}, "PaperTalk.papertalk",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addHelp({886, 10}, 86, "PaperTalk.papertalk", Align::Left);

    addPanel({220, 84, 500, 44}, Panel::Plate);
    auto* phase = addColumn({220, 84, 500}, {.align = Align::Center})
                      ->addRow({.height = 44}, {.gap = 8, .align = Align::Center});
    phase_ = phase->addLabel(NEXT, {}, {.style = Looks::LARGE});
    // When the countdown ends, the panel is requested again, so the next phase appears without any
    // input from the player.
    left_ = phase->addCountdown(NEXT, ClockType::CLOCK_PAPER_TALK_WINDOW, {.style = Looks::AMOUNT},
                                &PaperTalkWindow::askAgain);

    results_ = addGroup({220, 146});
    results_->addLabel({4, 0, 250, 32}, "PaperTalk.answerResult", {.style = Looks::HEADING, .shrinks = true});
    date_ = results_->addLabel({254, 2, 242, 30}, {}, {.style = Looks::CAPTION, .align = Align::Right});
    // Half 1 lands at y 186 and half 2 at y 260, which leaves 10 between lines that are 64 high.
    for (i32 half = 1; half <= 2; ++half)
      halves_[half - 1] = put({220, 112.f + 74.f * half}, make<HalfLine>(this, half));

    price_ = addAmount({220, 370, 500, 36}, {.align = Align::Center, .icon = 36});
    done_ = addLabel({220, 374, 500}, "PaperTalk.done", {.style = Looks::HINT, .align = Align::Center});
    // Enabled until the server has sent the state of the half.
    start_ = addButton({370, 414, 200, 58}, "PaperTalk.startAnswer", &PaperTalkWindow::startAnswering);
    // Occupies the same place as the start button; showAction makes one of the two visible and
    // hides the other. The half is noted before the purchase, because fill sets it only while it
    // is still QUIZ_WAITING.
    again_ = addButton({370, 414, 200, 58}, "PaperTalk.reAnswer", [this] {
      state_.answeredHalf = state_.state;
      buy(left_->whileRunning(), ConsumeType::PAPER_TALK_REANSWER);
    });
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{price_, done_, again_})
      part->setVisible(false);
    constexpr LabelLook CAPTION{
        .style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true};
    GButton* ranking = addPictureButton({742, 84, 88, 88}, "rankbutton", [] { CG_PAPER_TALK_RANK(); });
    addCaption(*this, ranking, {740, 172, 92}, "PaperTalk.phb", CAPTION);
    GButton* goals =
        addPictureButton({838, 84, 88, 88}, "treasure", [] { CG_PAPER_TALK_GOAL_REWARD_PANEL(); });
    addCaption(*this, goals, {836, 172, 92}, "PaperTalk.goalRewards", CAPTION);

    asks(CG_PAPER_TALK_PANEL, GC_PAPER_TALK_PANEL, &PaperTalkWindow::fill);
  }
  void onOpen() override { state_.openAnswerOverDialog = true; }
  void onClose() override { state_.openAnswerOverDialog = false; }

  // Notes the half first, then requests the panel: a reply with isAnswering set makes fill open
  // the questions. The time shown meanwhile is the total from the last panel.
  void startAnswering() {
    state_.answeredHalf = state_.state;
    CG_PAPER_TALK_PANEL();
    WindowManager::showWindow(ANSWERING_TIME, answerTotalTime_, Shown::OnTop);
  }

  void fill(const Of<GC_PAPER_TALK_PANEL>& panel) {
    portraits_[0]->setSource(ResourcePath::getHeroHalfImage(20104));
    portraits_[1]->setSource(ResourcePath::getHeroHalfImage(20106));
    state_.state = panel.state;
    state_.answeringTopicIndex = panel.answeringTopicIndex;
    // A running set continues with its remaining time. Otherwise the full time is stored, ready
    // for the next set.
    state_.paperTalkAnswerLeftTime = panel.isAnswering ? panel.answeringLeftTime : panel.totalTime;
    answerTotalTime_ = panel.totalTime;
    if (panel.isAnswering) {
      // After a restart of the client the half is unknown. The set then belongs to the current half.
      if (state_.answeredHalf == QUIZ_WAITING) state_.answeredHalf = panel.state;
      WindowManager::showWindow(QUIZ_SET, panel.topicList, Shown::OnTop);
    }

    // Two results are taken in list order, while a single one names its half in session. One entry
    // with session 2 therefore goes to halves_[1]. Other session values are skipped, since they
    // would index outside the array.
    const auto& best = panel.bestResultList;
    if (best.size() == 2)
      for (std::size_t half = 0; half < 2; ++half) halves_[half]->take(best[half]);
    else if (best.size() == 1 && (best[0].session == 1 || best[0].session == 2))
      halves_[best[0].session - 1]->take(best[0]);

    date_->setText(panel.answerDate);
    results_->setVisible(!panel.answerDate.empty());
    price_->show(CapitalType::GOLD, panel.goldAnswerCost);
    panel.state == QUIZ_WAITING ? showWaiting(panel) : showHalves(panel);
    // The phase indexes the table of texts, so it is clamped in case the server sends a value
    // outside the known phases.
    phase_->setText(tr(PHASES[std::clamp<i32>(panel.state, QUIZ_WAITING, QUIZ_SECOND_HALF)]));
    left_->setVisible(panel.state != QUIZ_WAITING);
    // Must be read before start replaces the countdown. If the server reports 0 while 3 seconds
    // are still left here, the phase has ended earlier than the local countdown expected.
    const bool isOverEarly = panel.countDown == 0 && left_->secondsLeft() > 0;
    // A negative value leaves the countdown as it is.
    if (panel.countDown >= 0) left_->start(panel.countDown);
    if (isOverEarly) askAgain();  // requests the next phase
  }

  // Between two quiz days the results of the last day stay visible.
  void showWaiting(const Of<GC_PAPER_TALK_PANEL>& panel) {
    const bool hasDate = !panel.answerDate.empty();
    for (HalfLine* half : halves_) half->setVisible(hasDate), half->showRecord(hasDate);
    const auto& best = panel.bestResultList;
    for (i32 half = 1; half <= 2; ++half) {
      // The codes are derived from the results here: two entries mean that both halves were
      // answered, while a single entry with session 1 makes half 1 ANSWERED and half 2 MISSED.
      const bool isAnswered = best.size() > 1 || (best.size() == 1 && best[0].session == half);
      halves_[half - 1]->showCode(isAnswered ? ANSWERED : MISSED);
    }
    // Nothing can be answered between quiz days, so the start button stays visible but disabled.
    showAction(NOT_OPEN, false);
  }
  void showHalves(const Of<GC_PAPER_TALK_PANEL>& panel) {
    // The codes of the second half arrive shifted by SECOND. Subtracting it lets both halves use
    // the same codes and checks.
    const i32 first = panel.firstIsAnswered, second = panel.secondIsAnswered - SECOND;
    for (HalfLine* half : halves_) half->setVisible(true), half->showRecord(true);
    // Codes outside this range lead to the return below, before the texts and buttons are touched,
    // so these keep their previous state.
    const bool isKnown = first >= NOT_OPEN && first <= MISSED && second >= NOT_OPEN && second <= MISSED;
    // The second half can only be open after the first has ended.
    if (!isKnown || (second != NOT_OPEN && first < ANSWERED)) return;
    halves_[0]->showCode(first);
    halves_[1]->showCode(second);
    // The buttons belong to the first half until the second is no longer NOT_OPEN. An answered
    // first half can thus still be repeated while the second has not opened.
    showAction(second == NOT_OPEN ? first : second, panel.canGoldAnswer != 0);
  }
  // The first attempt is free; further attempts cost gold.
  void showAction(i32 code, bool canPay) {
    const bool isAnswered = code == ANSWERED;
    start_->setVisible(!isAnswered);
    start_->setEnabled(code == OPEN);
    again_->setVisible(isAnswered);
    // Without the right to pay, the button stays visible but disabled, and the hint in done_
    // replaces the price.
    again_->setEnabled(canPay);
    price_->setVisible(isAnswered && canPay);
    done_->setVisible(isAnswered && !canPay);
  }

  PaperTalkState& state_ = PaperTalkState::instance();
  i32 answerTotalTime_ = 0;
  std::array<GIcon*, 2> portraits_{};
  std::array<HalfLine*, 2> halves_{};
  GLabel *phase_ = nullptr, *date_ = nullptr, *done_ = nullptr;
  Countdown* left_ = nullptr;
  Group* results_ = nullptr;
  Amount* price_ = nullptr;
  GButton *start_ = nullptr, *again_ = nullptr;
};

const ViewClass<PaperTalkWindow> paperTalkWindow{WindowType::WINDOW_PAPER_TALK};
const TabGroup paperTalkGroup{
    WindowType::GROUP_PAPER_TALK, {WindowType::WINDOW_PAPER_TALK}, {.texture = "papertalk"}};

}  // namespace
}  // namespace game
