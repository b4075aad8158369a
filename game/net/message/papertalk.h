// The quiz. Answering times are milliseconds.
#pragma once
#include "game/net/family.h"

namespace game {

struct PaperTalkBestResultData {
  i32 session = 0;  // the first or second half of the day
  i32 rightCount = 0;
  i32 wrongCount = 0;
  i32 totalTime = 0;
  Extra extraInfo;
  FIELDS(session, rightCount, wrongCount, totalTime, extraInfo)
};

struct PaperTalkTopicAnswerData {
  i32 topicId = 0;
  i32 answerId = 0;
  Text answerDesc;
  Extra extraInfo;
  FIELDS(topicId, answerId, answerDesc, extraInfo)
};

struct PaperTalkTopicData {
  i32 id = 0;
  Text topicDesc;
  List<PaperTalkTopicAnswerData> answers;
  Extra extraInfo;
  FIELDS(id, topicDesc, answers, extraInfo)
};

struct PaperTalkTopicResultModelData {
  i32 topicNum = 0;
  Text topicDesc;
  Text rightResultDesc;
  i32 answerRight = 0;
  Extra extraInfo;
  FIELDS(topicNum, topicDesc, rightResultDesc, answerRight, extraInfo)
};

// One attempt at a half.
struct PaperTalkAnswerResultData {
  i32 round = 0;
  i32 time = 0;
  i32 answerCount = 0;
  i32 rightCount = 0;
  i32 answerTime = 0;
  List<PaperTalkTopicResultModelData> results;
  Extra extraInfo;
  FIELDS(round, time, answerCount, rightCount, answerTime, results, extraInfo)
};

struct PaperTalkGoalRewardData {
  i32 prizeId = 0;
  List<BonusInfoData> bonusInfos;
  i32 rewardState = 0;
  i32 taskCount = 0;
  i32 finishedCount = 0;
  Extra extraInfo;
  FIELDS(prizeId, bonusInfos, rewardState, taskCount, finishedCount, extraInfo)
};

struct PaperTalkRankRewardModelData {
  i32 rankFloor = 0;
  i32 rankCeil = 0;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(rankFloor, rankCeil, rewards, extraInfo)
};

struct PaperTalkRankDataData {
  i16 coutry = 0;
  Text name;
  i32 answerTime = 0;
  Extra extraInfo;
  FIELDS(coutry, name, answerTime, extraInfo)
};

namespace QuizPhase {
inline constexpr i32 QUIZ_WAITING = 0, QUIZ_FIRST_HALF = 1, QUIZ_SECOND_HALF = 2;
}

// The state of a half. The codes of the second half start at SECOND.
namespace HalfCode {
inline constexpr i32 NOT_OPEN = 0, OPEN = 1, ANSWERED = 2, MISSED = 3, SECOND = 6;
}

namespace PapertalkCGMessage {
REQUEST(17096, CG_PAPER_TALK_PANEL);
REQUEST(17100, CG_PAPER_TALK_ANSWER_END);
REQUEST(17101, CG_PAPER_TALK_GOAL_REWARD_PANEL);
REQUEST(17102, CG_PAPER_TALK_RANK_REWARD_PANEL);
REQUEST(17103, CG_PAPER_TALK_RANK);
// Provisional: the widths of these three, as the answers carry the same values.
REQUEST(17097, CG_PAPER_TALK_TO_ANSWER, i32 option);  // always 0
REQUEST(17098, CG_PAPER_TALK_ANSWER, i32 topicNum, i32 answerId);
REQUEST(17099, CG_PAPER_TALK_RECORD_PANEL, i32 session);
}  // namespace PapertalkCGMessage

namespace PapertalkGCMessage {
// state: QuizPhase.
// Provisional: which of the ten numbers is which, and which of the three texts is the date.
REPLY(17106, GC_PAPER_TALK_PANEL, i8 isAnswering, i32 state, i32 countDown, i32 firstIsAnswered,
      i32 secondIsAnswered, i32 goldAnswerCost, i32 totalTime, Text answerDate, Text firstPeriod,
      Text secondPeriod, i32 answeringTopicIndex, i32 answeringLeftTime,
      List<PaperTalkBestResultData> bestResultList, List<PaperTalkTopicData> topicList, i8 canGoldAnswer,
      Extra extraInfo);
REPLY(17108, GC_PAPER_TALK_TO_ANSWER, List<PaperTalkTopicData> topicList, Extra extraInfo);
REPLY(17107, GC_PAPER_TALK_RECORD_PANEL, i32 bestIndex, List<PaperTalkAnswerResultData> bestResultList,
      Extra extraInfo);
REPLY(17105, GC_PAPER_TALK_GOAL_REWARD_PANEL, List<PaperTalkGoalRewardData> goalRewards, Extra extraInfo);
REPLY(17104, GC_PAPER_TALK_RANK_REWARD_PANEL, List<PaperTalkRankRewardModelData> rankRewardList,
      Extra extraInfo);
REPLY(17109, GC_PAPER_TALK_RANK, Text answerDate, List<PaperTalkRankDataData> rankList, Extra extraInfo);
}  // namespace PapertalkGCMessage

namespace ApplicationCMD {
using namespace PapertalkGCMessage;
}
}  // namespace game
