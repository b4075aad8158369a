// The results of the quiz: the attempts of a half, the ranking and the rewards.
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/reward_tier.h"
#include "game/component/task_row.h"
#include "game/module/events/papertalk/quiz.h"

namespace game {
namespace {

using namespace PapertalkCGMessage;
using namespace PapertalkGCMessage;

// Formats seconds with milliseconds, for example "65.007", since players may differ only by milliseconds.
Text secondsOf(i32 milliseconds) {
  // The remainder loses its leading zeros: 65007 gives "7", which is padded with two zeros to
  // "65.007". The limit of 3 keeps the unsigned subtraction from wrapping if the remainder has
  // more than three characters, as a negative one can.
  const Text rest = std::to_string(milliseconds % 1000);
  return std::to_string(milliseconds / 1000) + "." + Text(3 - std::min<std::size_t>(rest.size(), 3), '0') +
         rest;
}

struct TopicResultItem final : RowOf<PaperTalkTopicResultModelData> {
  TopicResultItem() { setSize(650, 37); }
  GImage* mark = addImage({4, 4, 30, 30}, {});  // whether the player knew
  GLabel* question = addLabel({42, 6, 440, 26}, {}, {.style = Looks::SMALL, .shrinks = true});
  GLabel* answer =  // the right one
      addLabel({492, 6, 150, 26}, {}, {.style = Looks::SMALL, .color = Ink::GOOD, .shrinks = true});
  void fill(const PaperTalkTopicResultModelData& topic) override {
    question->setText(std::to_string(topic.topicNum) + ". " + topic.topicDesc);
    answer->setText(topic.rightResultDesc);
    mark->setTexture(texture(topic.answerRight ? "right" : "wrong"));
  }
};

// One page of the results: one attempt.
struct PerAnswerRecord final : RowOf<PaperTalkAnswerResultData> {
  // The size equals that of the list in ResultWindow, so one attempt fills exactly one page.
  // Change both together.
  PerAnswerRecord() { setSize(650, 424); }
  GLabel* round = addLabel({8, 2, 180, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* summary = addLabel({196, 4, 446, 30}, {}, {.align = Align::Right, .shrinks = true});
  GImage* line = addDivider({0, 40, 650});
  // Each page holds its own list of questions, which fill replaces when the page receives another
  // attempt.
  GList* topics = addList<TopicResultItem>({0, 48, 650, 374}, {.selectable = false});
  void fill(const PaperTalkAnswerResultData& attempt) override {
    round->setText(tr("PaperTalk.attempt", attempt.round));
    summary->setText(tr("PaperTalk.attemptResult", attempt.rightCount, attempt.answerCount,
                        secondsOf(attempt.answerTime)));
    topics->setItems(attempt.results);
  }
};

class ResultWindow final : public DialogFlat {
 public:
  ResultWindow() : DialogFlat(quizDialog("PaperTalk.answerResult", 800, 590)) {}

  // Runs for each record message and chooses the page by the origin of the request, which
  // askRecords noted in PaperTalkState before sending. The message itself is not asked where it
  // came from.
  void fill(const Of<GC_PAPER_TALK_RECORD_PANEL>& records) {
    const PaperTalkState& state = PaperTalkState::instance();
    const auto& attempts = records.bestResultList;
    attempts_->setItems(attempts);
    // Lays out the new pages before the scroll below, which otherwise could work with the pages of
    // the previous message.
    attempts_->validate();
    none_->setVisible(attempts.empty());
    // A request from the button of a half leads to the best attempt, and one from the end of a set
    // to the latest. With three attempts the latest is page 2, as pages count from 0. Without a
    // noted origin the first page is shown.
    const int page = state.isPaperTalkWindowSend ? records.bestIndex
                     : state.isSubjectWindowSend ? static_cast<int>(attempts.size()) - 1
                                                 : 0;
    // The upper bound is at least 0, because an empty list would give -1 and std::clamp requires a
    // range that is not reversed. The clamp also covers a bestIndex outside the list.
    attempts_->scrollToPageIndex(std::clamp(page, 0, std::max(static_cast<int>(attempts.size()) - 1, 0)), 0,
                                 0.5);
  }

 private:
  void initialize() override {
    setIsShowOfClose(false);
    attempts_ = addList<PerAnswerRecord>(
        {75, 70, 650, 424},
        {.kind = ListLayout::Kind::Horizontal, .pages = true, .selectable = false, .arrows = true});
    none_ = addLabel({75, 250, 650}, "PaperTalk.noAttempt", {.style = Looks::HINT, .align = Align::Center});
    // Requests the panel before closing, so that the main quiz window is filled with current
    // results when the player returns to it.
    leadsOut(addButton({316, 516}, "PaperTalk.define", [this] {
      CG_PAPER_TALK_PANEL();
      close();
    }));
  }
  GList* attempts_ = nullptr;
  GLabel* none_ = nullptr;
};

// Shows either a ranked player or an unoccupied place. Both layouts lie in the same row, and fill
// switches between them, because a row can be filled again with other data.
struct RankMemberRender final : RowOf<PaperTalkRankDataData> {
  RankMemberRender() { setSize(650, 37); }
  GImage* ground = addPanel({0, 0, 650, 37}, Panel::Plate);
  GLabel* place = addLabel({8, 5, 70}, {}, {.style = Looks::NAME, .align = Align::Center});
  GImage* country = addImage({110, 2, 33, 33}, {});
  GLabel* name = addLabel({160, 6, 260, 28}, {}, {.shrinks = true});
  GLabel* time = addLabel({430, 6, 210, 28}, {}, {.align = Align::Right, .shrinks = true});
  GLabel* nobody =
      addLabel({90, 6, 470, 28}, "PaperTalk.noRecord", {.style = Looks::HINT, .align = Align::Center});
  void fill(const PaperTalkRankDataData& rank) override {
    // An empty name marks an unoccupied place, including the entries that the window adds to reach
    // ten.
    const bool isTaken = !rank.name.empty();
    // Only rows with an even index get a background, which makes the lines easier to follow.
    ground->setVisible(index() % 2 == 0);
    // The place is not taken from the server here: PaperTalkRankWindow::fill writes it into
    // extraInfo before it sets the items.
    place->setText(rank.extraInfo);
    nobody->setVisible(!isTaken);
    country->setVisible(isTaken);
    name->setText(rank.name);
    time->setText(isTaken ? tr("PaperTalk.time", secondsOf(rank.answerTime)) : Text());
    // Looked up only for occupied places, since an added entry has no meaningful country.
    if (isTaken) country->setTexture(texture(BattleType::getCountryIcon(rank.coutry)));
  }
};

class PaperTalkRankWindow final : public DialogFlat {
 public:
  PaperTalkRankWindow() : DialogFlat(quizDialog({}, 690, 582)) {}

  void fill(const Of<GC_PAPER_TALK_RANK>& ranking) {
    constexpr std::size_t PLACES = 10;
    // A copy, because the message is constant and the list is both extended and numbered below.
    auto ranks = ranking.rankList;
    // Shorter rankings are filled up with default entries, whose names are empty. Three players
    // thus give seven rows with the text for a missing record. Longer rankings are not cut.
    if (ranks.size() < PLACES) ranks.resize(PLACES);
    // The number follows the order of the list, so the server's order decides the places. This
    // must come after the resize, or the added rows would have no number.
    for (std::size_t i = 0; i < ranks.size(); ++i) ranks[i].extraInfo = std::to_string(i + 1);
    ranks_->setItems(ranks);
    date_->setText(ranking.answerDate);
  }

 private:
  void initialize() override {
    // The dialog has no title text, so the banner is hidden and the picture below serves as the
    // heading.
    banner->setVisible(false);
    addImage({145, 14}, "ranktitle");
    addLabel({24, 104, 360, 34}, "PaperTalk.phb", {.style = Looks::HEADING, .size = 25, .shrinks = true});
    date_ = addLabel({390, 104, 276, 34}, {}, {.align = Align::Right, .size = 25, .shrinks = true});
    addLabel({24, 142, 642, 28}, "PaperTalk.rankText", {.style = Looks::HINT, .shrinks = true});
    ranks_ = addList<RankMemberRender>({20, 184, 650, 370}, {.selectable = false});
  }
  GLabel* date_ = nullptr;
  GList* ranks_ = nullptr;
};

// A reward for reaching a goal. The server sends it automatically, so there is no claim button.
struct GoalRewardItem final : TaskRow<PaperTalkGoalRewardData> {
  GoalRewardItem()
      : TaskRow({.width = 560, .rewards = 2, .claim = "PaperTalk.unreach", .claimed = "PaperTalk.reached"}) {}
  Task describe(const PaperTalkGoalRewardData& goal) override {
    // Reaching the goal exactly counts: 5 of 5 gives Taken, 4 of 5 gives NotYet. Ready is never
    // returned, as nothing is left for the player to claim.
    const bool isReached = goal.finishedCount >= goal.taskCount;
    return {.title = tr("PaperTalk.goal", goal.taskCount),
            .done = static_cast<double>(goal.finishedCount),
            .needed = static_cast<double>(goal.taskCount),
            .rewards = goal.bonusInfos,
            .state = isReached ? Claim::Taken : Claim::NotYet};
  }
  void claim(const PaperTalkGoalRewardData&) override {}
};

using RankRewardItem = RankBandRow<PaperTalkRankRewardModelData>;

// Shows the goal rewards and the rank rewards on two tabs that are filled by separate messages.
// The goal message opens the window and fills the first tab; the rank rewards are requested by the
// window itself.
class PaperTreasureWindow final : public DialogFlat {
 public:
  PaperTreasureWindow() : DialogFlat(quizDialog({}, 600, 660)) { closesOutside = true; }

  void fill(const Of<GC_PAPER_TALK_GOAL_REWARD_PANEL>& panel) { goals_->setItems(panel.goalRewards); }

 private:
  void initialize() override {
    banner->setVisible(false);
    tabs_ = addTabs({20, 18, 276, 52}, {"PaperTalk.goalRewards", "PaperTalk.rankRewards"});
    goals_ = tabs_->setPage(0, addList<GoalRewardItem>({20, 84, 560, 516}, {.gap = 5, .selectable = false}));
    ranks_ = tabs_->setPage(1, addList<RankRewardItem>({20, 84, 560, 516}, {.gap = 3, .selectable = false}));
    addLabel({20, 614, 560, 28}, "PaperTalk.attention",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // The lambda uses ranks_, so the lists are created before this request is set up.
    asks(
        CG_PAPER_TALK_RANK_REWARD_PANEL, GC_PAPER_TALK_RANK_REWARD_PANEL,
        [this](const Of<GC_PAPER_TALK_RANK_REWARD_PANEL>& panel) { ranks_->setItems(panel.rankRewardList); });
  }
  // The window is kept between openings as far as its tab is concerned, so each opening returns to
  // the goals, whose message has just opened it.
  void onOpen() override { tabs_->setSelectedIndex(0); }

  Tabs* tabs_ = nullptr;
  GList *goals_ = nullptr, *ranks_ = nullptr;
};

// The three windows are bound to their server messages here. The buttons elsewhere only send a
// request, and the reply opens the window and passes its data to fill.
constexpr auto onTop = Shown::OnTop;
const ViewClass<ResultWindow> resultWindow{
    WindowType::WINDOW_RESULT_WINDOW,
    opensOn(GC_PAPER_TALK_RECORD_PANEL, &ResultWindow::fill, {.shown = onTop})};
const ViewClass<PaperTalkRankWindow> rankWindow{
    WindowType::WINDOW_PAPER_TALK_RANK,
    opensOn(GC_PAPER_TALK_RANK, &PaperTalkRankWindow::fill, {.shown = onTop})};
const ViewClass<PaperTreasureWindow> treasureWindow{
    WindowType::WINDOW_PAPER_TREASURE_WINDOW,
    opensOn(GC_PAPER_TALK_GOAL_REWARD_PANEL, &PaperTreasureWindow::fill, {.shown = onTop})};

}  // namespace
}  // namespace game
