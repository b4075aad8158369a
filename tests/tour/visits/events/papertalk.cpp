/*
 * Shows the quiz from its panel to the questions, results, ranking and treasure. The phases and
 * the questions come from messages built here, while ranking and treasure are asked for with
 * client requests. Sets are kept between visits, so the views of the main window first end any
 * open set.
 */
#include "game/net/message/papertalk.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// Ends the set of an earlier visit. Otherwise its question would open on top of the view.
void leaveSet() { PapertalkCGMessage::CG_PAPER_TALK_ANSWER_END(); }

// first and second are numbers rather than plain flags: the views pass 2 and 8, 1 and 6, or 3 and
// 9. The date is given just for phase 2, and canPay is false just for answeredTwice.
void showPhase(Visitor& player, i32 phase, i32 first, i32 second, const Text& date, bool canPay = true) {
  leaveSet();
  player.open();
  player.wait(200);
  player.session().send(
      PapertalkGCMessage::GC_PAPER_TALK_PANEL,
      {.state = phase,
       .countDown = 900,
       .firstIsAnswered = first,
       .secondIsAnswered = second,
       .goldAnswerCost = 50,
       .totalTime = 120'000,
       .answerDate = date,
       .bestResultList = {{.session = 1, .rightCount = 8, .wrongCount = 2, .totalTime = 61'250},
                          {.session = 2, .rightCount = 10, .wrongCount = 0, .totalTime = 48'000}},
       .canGoldAnswer = canPay});
}

}  // namespace

VISIT("PaperTalkWindow.answered") { showPhase(player, 2, 2, 8, "24.8."); }
VISIT("PaperTalkWindow.answeredTwice") { showPhase(player, 2, 2, 8, "24.8.", false); }
VISIT("PaperTalkWindow.begins") { showPhase(player, 1, 1, 6, {}); }
VISIT("PaperTalkWindow") {
  leaveSet();
  player.open();
}
VISIT("PaperTalkWindow.waiting") { showPhase(player, 0, 3, 9, {}); }
// Builds on the view in phase 1, where the start button is tapped.
VISIT("AnswerDialog") {
  player.open("PaperTalkWindow.begins");
  player.tap("PaperTalk.startAnswer");
}
// The panel message contains the time for the answers.
VISIT("SubjectWindow") {
  // Opening this view also ends an earlier set, so the question sent below is the one that shows.
  player.open("PaperTalkWindow");
  player.wait(300);
  Session& lord = player.session();
  // A set of one question. Each answer repeats the question's id as topicId, and the answer ids
  // count from 0 to 3.
  lord.send(
      PapertalkGCMessage::GC_PAPER_TALK_TO_ANSWER,
      {.topicList = {
           {.id = 1,
            .topicDesc = say(lord,
                             "Who swore the oath in the peach garden with Liu Bei and Guan Yu? | "
                             "桃园结义中，与刘备、关羽结拜的是谁？"),
            .answers = {{.topicId = 1, .answerId = 0, .answerDesc = say(lord, "Zhao Yun | 赵云")},
                        {.topicId = 1, .answerId = 1, .answerDesc = say(lord, "Zhang Fei | 张飞")},
                        {.topicId = 1, .answerId = 2, .answerDesc = say(lord, "Ma Chao | 马超")},
                        {.topicId = 1, .answerId = 3, .answerDesc = say(lord, "Huang Zhong | 黄忠")}}}}});
}
VISIT("ResultWindow") {
  Session& lord = player.session();
  List<PaperTalkTopicResultModelData> results;
  // Questions 3, 6 and 9 are marked wrong, which leaves 7 of 10 right. The rightCount and
  // answerCount of both rounds below state the same numbers and have to change along with this
  // loop.
  for (i32 number = 1; number <= 10; ++number)
    results.push_back({.topicNum = number,
                       .topicDesc = say(lord,
                                        "How many times did Liu Bei call at the cottage of Zhuge Liang? | "
                                        "刘备几次拜访诸葛亮的草庐？"),
                       .rightResultDesc = say(lord, "Three times | 三次"),
                       .answerRight = number % 3 != 0});
  // Both rounds show the same ten results and differ just in their number and answerTime.
  const PaperTalkAnswerResultData first{
      .round = 1, .time = 0, .answerCount = 10, .rightCount = 7, .answerTime = 65'007, .results = results},
      second{
          .round = 2, .time = 0, .answerCount = 10, .rightCount = 7, .answerTime = 9120, .results = results};
  lord.send(PapertalkGCMessage::GC_PAPER_TALK_RECORD_PANEL, {.bestResultList = {first, second}});
}
VISIT("PaperTalkRankWindow") { PapertalkCGMessage::CG_PAPER_TALK_RANK(); }
VISIT("PaperTreasureWindow") { PapertalkCGMessage::CG_PAPER_TALK_GOAL_REWARD_PANEL(); }

}  // namespace realm
