// The quiz. Each half lasts twenty minutes. The results are then shown for the same time, and the next day
// begins.
#include "engine/core/clock.h"
#include "game/net/message/papertalk.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/phases.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace PapertalkCGMessage;
using namespace PapertalkGCMessage;

// PHASE is in seconds; SET_TIME is in milliseconds, two minutes for a whole set of questions.
constexpr i32 PHASE = 20 * 60, SET_TIME = 120'000, AGAIN = 50;

Text dayOfQuiz(Session& player) {
  constexpr const char* MONTHS[] = {"January", "February", "March",     "April",   "May",      "June",
                                    "July",    "August",   "September", "October", "November", "December"};
  const Clock::Date date = Clock::localDate(timeOf(player));
  // The month counts from 0, which suits the array, while the Chinese text needs the number plus
  // one: month 2 gives "5 March" and 3月5日.
  return say(player, "{0} {1} | {2}月{0}日", date.day, MONTHS[date.month], date.month + 1);
}

struct Question {
  const char* text = nullptr;
  // Compared directly with the client's answer, so reordering the answers means changing this as
  // well.
  i32 right;  // index of the right answer
  List<const char*> answers;
};
const List<Question>& questions() {
  static const List<Question> all{
      {"Who swore the oath in the peach garden with Liu Bei and Guan Yu? | "
       "桃园结义中，与刘备、关羽结拜的是谁？",
       1,
       {"Zhao Yun | 赵云", "Zhang Fei | 张飞", "Ma Chao | 马超", "Huang Zhong | 黄忠"}},
      {"Where did fire destroy the fleet of Cao Cao? | 曹操的战船在哪里被火攻所毁？",
       0,
       {"Red Cliffs | 赤壁", "Guandu | 官渡", "Yiling | 夷陵", "Hanzhong | 汉中"}},
      {"How many times did Liu Bei call at the cottage of Zhuge Liang? | 刘备几次拜访诸葛亮的草庐？",
       2,
       {"Once | 一次", "Twice | 两次", "Three times | 三次"}},
      {"Who rode the Red Hare first, Lü Bu or Guan Yu? | 吕布与关羽，谁先骑乘赤兔马？",
       0,
       {"Lü Bu | 吕布", "Guan Yu | 关羽"}},
      {"Which battle broke the power of Yuan Shao? | 哪一战击溃了袁绍的势力？",
       3,
       {"Tongguan | 潼关", "Changban | 长坂", "Hefei | 合肥", "Guandu | 官渡"}},
      {"Who was the first emperor of Wei? | 魏国的第一位皇帝是谁？",
       1,
       {"Cao Cao | 曹操", "Cao Pi | 曹丕", "Cao Rui | 曹叡"}},
      {"Which city was the capital of Shu? | 蜀国的都城是哪座城？",
       2,
       {"Luoyang | 洛阳", "Jianye | 建业", "Chengdu | 成都", "Xuchang | 许昌"}},
      {"Who ruled Wu when the fleet burned? | 火烧战船时，东吴由谁执掌？",
       1,
       {"Sun Ce | 孙策", "Sun Quan | 孙权", "Sun Jian | 孙坚"}},
      {"Who died at the Wuzhang Plains? | 谁病逝于五丈原？", 0, {"Zhuge Liang | 诸葛亮", "Sima Yi | 司马懿"}},
      {"Which family united the three kingdoms? | 哪个家族最终统一了三国？",
       3,
       {"Liu | 刘氏", "Sun | 孙氏", "Cao | 曹氏", "Sima | 司马氏"}}};
  return all;
}

// One day of the quiz for one player. A set is running exactly while half is not 0; endSet turns
// it into an attempt. Replacing the whole object begins a new day.
struct Quiz {
  i32 day = 1;
  i64 begun = 0;  // start of this day, by timeOf()
  // Indexed by half - 1. A half holds at most two attempts, the regular one and the paid
  // repetition.
  std::array<List<PaperTalkAnswerResultData>, 2> attempts;
  i32 half = 0;  // the half whose set is being answered; 0: none
  i64 setBegun = 0;
  List<i32> answers;  // the answers to the current set
};

// Returns an index, not an attempt. For an empty list this is 0 as well, so callers must check for
// emptiness before using it as an index.
i32 bestOf(const List<PaperTalkAnswerResultData>& attempts) {
  const auto isWorse = [](const auto& one, const auto& other) {
    // The time is negated so that less time ranks higher among equal scores: 8 right in 50 seconds
    // beats 8 in 60, and 9 in 100 seconds beats both.
    return std::pair(one.rightCount, -one.answerTime) < std::pair(other.rightCount, -other.answerTime);
  };
  return static_cast<i32>(std::ranges::max_element(attempts, isWorse) - attempts.begin());
}
PaperTalkAnswerResultData bestOf(const Quiz& quiz) {  // without answers when there is no attempt
  List<PaperTalkAnswerResultData> all = quiz.attempts[0];
  all.insert(all.end(), quiz.attempts[1].begin(), quiz.attempts[1].end());
  return all.empty() ? PaperTalkAnswerResultData() : all[bestOf(all)];
}

// The simulated players answer every question correctly, so a player with all right answers is ranked by
// time.
constexpr std::pair<const char*, i32> RIVALS[] = {{"Quiet Scholar | 静斋先生", 41'007},
                                                  {"Lady of the Lake | 湖心居士", 52'310},
                                                  {"Ten Thousand Books | 万卷书", 65'120}};
i32 placeOf(const Quiz& quiz) {  // from 1; 0 without an attempt
  const auto best = bestOf(quiz);
  // An attempt that ended without a single answer is treated like no attempt.
  if (best.answerCount == 0) return 0;
  const bool isPerfect = best.rightCount == static_cast<i32>(questions().size());
  // Counts the rivals ahead. A perfect set in 50,000 ms has one faster rival and takes place 2;
  // equal times favour the rival. With any mistake all three are ahead, which gives place 4.
  return 1 + static_cast<i32>(std::ranges::count_if(
                 RIVALS, [&](const auto& rival) { return !isPerfect || rival.second <= best.answerTime; }));
}

struct Band {
  i32 floor, ceil, worth;
  List<BonusInfoData> rewards() const { return {richPrize(worth), plainPrize(worth)}; }
};
// Since placeOf returns at most 4, the rewards paid come from the first three bands; the other two
// appear in the reward panel. Place 0 fits no band and earns nothing.
constexpr Band BANDS[] = {{1, 1, 5}, {2, 3, 4}, {4, 10, 3}, {11, 50, 2}, {51, 100, 1}};

// Like a day's clock, this must be called before the state is used. When the day is over, it pays
// the reward for the rank and begins the next one.
Quiz& quizOf(Session& player) {
  Quiz& quiz = kept<Quiz>(player, "quiz");
  const i64 now = timeOf(player);
  if (quiz.begun == 0) quiz.begun = now;
  // Three phases, two halves and the results, make an hour in milliseconds.
  if (now - quiz.begun < 3000 * PHASE) return quiz;
  // Must be taken before the reset below, which deletes the attempts the rank is based on.
  const i32 place = placeOf(quiz);
  // The new day starts at this access rather than at the planned end, so a player who was away for
  // hours moves on by one day and finds its first half just begun.
  quiz = {.day = quiz.day + 1, .begun = now};
  for (const Band& band : BANDS)
    if (place >= band.floor && place <= band.ceil) {
      give(player, band.rewards());
      tell(player, "Your rank in the last quiz: {0} | 上次答题荣获第{0}名，奖励已发放。", place);
    }
  return quiz;
}

// After 25 minutes 1500 / 1200 gives 1, which is the second half. quizOf has replaced any day
// older than three phases, so the quotient is at most 2.
i32 phaseOf(Session& player) {  // 1 or 2 during a half, 0 after both
  const i64 phase = (timeOf(player) - quizOf(player).begun) / 1000 / PHASE;
  return phase < 2 ? static_cast<i32>(phase) + 1 : 0;
}
bool canRepeat(Session& player) {  // one repetition in each half
  const Quiz& quiz = quizOf(player);
  const i32 half = phaseOf(player);
  // Exactly one attempt: without any, the regular one is still open, and after two the repetition
  // is used up.
  return half != 0 && quiz.half == 0 && quiz.attempts[half - 1].size() == 1;
}

// Must be in ascending order, because endSet stops at the first goal that is not reached. Rewards
// and claim ids use the position from 1, not these numbers.
constexpr i32 GOALS[] = {1, 4, 7, 10};  // numbers of right answers
List<BonusInfoData> goalRewards(i32 goal) { return {plainPrize(goal), richPrize(goal)}; }

// Questions go out in the order of questions(), which endSet relies on when it matches answers by
// position. The right answers are not included.
List<PaperTalkTopicData> topicsFor(Session& player) {
  List<PaperTalkTopicData> topics;
  for (const Question& question : questions()) {
    // The sizes before insertion serve as counters: topics are numbered from 100 and answers from
    // 0, the same numbering as Question::right.
    const i32 id = 100 + static_cast<i32>(topics.size());
    PaperTalkTopicData topic{
        .id = id, .topicDesc = say(player, question.text), .answers = {}, .extraInfo = {}};
    for (const char* answer : question.answers)
      topic.answers.push_back({.topicId = id,
                               .answerId = static_cast<i32>(topic.answers.size()),
                               .answerDesc = say(player, answer)});
    topics.push_back(topic);
  }
  return topics;
}

// Capped at the limit, so a set ended late is recorded with 120,000 ms, and reaching the cap marks
// it as expired.
i64 answeringTime(Session& player) {
  return std::min<i64>(timeOf(player) - quizOf(player).setBegun, SET_TIME);
}

// Scores the running set, stores it as an attempt and pays the goals newly reached. It does
// nothing when no set is running, so a second end message adds no attempt.
void endSet(Session& player, Quiz& quiz) {
  if (quiz.half == 0) return;
  // Chosen by the half in which the set was begun, even if the phase has changed since.
  auto& attempts = quiz.attempts[quiz.half - 1];
  PaperTalkAnswerResultData attempt{.round = static_cast<i32>(attempts.size()) + 1,
                                    .time = static_cast<i32>(quiz.setBegun / 1000),
                                    .answerCount = static_cast<i32>(quiz.answers.size()),
                                    .rightCount = 0,
                                    .answerTime = static_cast<i32>(answeringTime(player)),
                                    .results = {},
                                    .extraInfo = {}};
  // Questions without an answer are left out of the results. They lower the score but do not count
  // as wrong in the panel.
  for (std::size_t i = 0; i < quiz.answers.size(); ++i) {
    const Question& question = questions()[i];
    const bool isRight = quiz.answers[i] == question.right;
    attempt.rightCount += isRight;
    attempt.results.push_back({.topicNum = static_cast<i32>(i) + 1,
                               .topicDesc = say(player, question.text),
                               .rightResultDesc = say(player, question.answers[question.right]),
                               .answerRight = isRight});
  }
  attempts.push_back(attempt);
  quiz.half = 0;
  // Taken after the new attempt is stored and over both halves, so a weaker repetition never
  // lowers it.
  const i32 best = bestOf(quiz).rightCount;
  // The id joins day and goal: goal 2 on day 3 is 32. With 8 right answers, goals 1 to 3 are
  // reached, and those already claimed that day are skipped.
  for (i32 goal = 1; goal <= std::ssize(GOALS) && GOALS[goal - 1] <= best; ++goal)
    if (const i32 id = 10 * quiz.day + goal; !isClaimed(player, "quizGoals", id))
      claimOnce(player, "quizGoals", id, goalRewards(goal));
}

// Begins a regular set or a repetition. Callers must have made sure that a half is in progress,
// since a phase of 0 would leave the set marked as not running.
void beginSet(Session& player) {
  Quiz& quiz = quizOf(player);
  quiz.half = phaseOf(player);
  quiz.setBegun = timeOf(player);
  quiz.answers.clear();
  player.send(GC_PAPER_TALK_TO_ANSWER, {.topicList = topicsFor(player)});
}

// Returns 0 for not open, 1 for open, 2 for answered, 3 for missed. The codes of the second half start at 6.
i32 codeOf(Session& player, i32 half) {
  const i32 phase = phaseOf(player);
  // Comes first, so a finished half stays answered in later phases. A set still running is no
  // attempt yet, and its half remains open.
  if (!quizOf(player).attempts[half - 1].empty()) return HalfCode::ANSWERED;
  // Without an attempt, the first half is missed as soon as the second begins; the second is not
  // open during the first and missed while results are shown.
  return phase == half                                      ? HalfCode::OPEN
         : phase == QuizPhase::QUIZ_WAITING || phase > half ? HalfCode::MISSED
                                                            : HalfCode::NOT_OPEN;
}

void sendPanel(Session& player) {
  Quiz& quiz = quizOf(player);
  // An expired set is closed when the panel is requested, before the codes and best results are
  // read, so that its attempt is already included.
  if (quiz.half != 0 && answeringTime(player) >= SET_TIME) endSet(player, quiz);
  const i32 phase = phaseOf(player);
  List<PaperTalkBestResultData> best;
  for (i32 half = 1; half <= 2; ++half)
    if (const auto& attempts = quiz.attempts[half - 1]; !attempts.empty()) {
      const auto& attempt = attempts[bestOf(attempts)];
      best.push_back({.session = half,
                      .rightCount = attempt.rightCount,
                      .wrongCount = attempt.answerCount - attempt.rightCount,
                      .totalTime = attempt.answerTime});
    }
  const bool isAnswering = quiz.half != 0;
  // The remainder is the time spent in the present phase: 1500 seconds into the day it is 300,
  // which leaves 900 on the countdown.
  const i64 inPhase = (timeOf(player) - quiz.begun) / 1000 % PHASE;
  player.send(GC_PAPER_TALK_PANEL,
              {.isAnswering = isAnswering,
               .state = phase,
               .countDown = PHASE - static_cast<i32>(inPhase),
               .firstIsAnswered = codeOf(player, 1),
               .secondIsAnswered = HalfCode::SECOND + codeOf(player, 2),
               .goldAnswerCost = AGAIN,
               .totalTime = SET_TIME,
               .answerDate = dayOfQuiz(player),
               .answeringTopicIndex = isAnswering ? static_cast<i32>(quiz.answers.size()) : 0,
               .answeringLeftTime = isAnswering ? SET_TIME - static_cast<i32>(answeringTime(player)) : 0,
               .bestResultList = best,
               .topicList = isAnswering ? topicsFor(player) : List<PaperTalkTopicData>{},
               .canGoldAnswer = canRepeat(player)});
}

}  // namespace

ANSWERS {
  server.on(CG_PAPER_TALK_PANEL, sendPanel);
  server.on(CG_PAPER_TALK_TO_ANSWER, [](Session& player) {
    // The order matters: codeOf uses half - 1 as an index, so the phase must be known not to be 0
    // first.
    if (quizOf(player).half == 0 && phaseOf(player) != 0 && codeOf(player, phaseOf(player)) == 1)
      beginSet(player);
  });
  server.sells(
      ConsumeType::PAPER_TALK_REANSWER,
      [](Session& player) {
        if (canRepeat(player)) return AGAIN;
        // The refused client gets a current panel, which no longer offers the repetition.
        sendPanel(player);
        return refuse(player, "You cannot answer again now. | 现在不能再次作答。");
      },
      beginSet);
  server.on(CG_PAPER_TALK_ANSWER, [](Session& player, i32 number, i32 answer) {
    Quiz& quiz = quizOf(player);
    // Accepts just the next question in order, so duplicates and skipped numbers are ignored and
    // position i in answers always belongs to question i. The number from the client counts from
    // 1.
    if (quiz.half != 0 && number == static_cast<i32>(quiz.answers.size()) + 1 &&
        number <= static_cast<i32>(questions().size()))
      quiz.answers.push_back(answer);
  });
  server.on(CG_PAPER_TALK_ANSWER_END, [](Session& player) { endSet(player, quizOf(player)); });
  server.on(CG_PAPER_TALK_RECORD_PANEL, [](Session& player, i32 half) {
    // The value comes from the client and becomes an array index on the next line.
    if (half != 1 && half != 2) return;
    const auto& attempts = quizOf(player).attempts[half - 1];
    player.send(GC_PAPER_TALK_RECORD_PANEL, {.bestIndex = bestOf(attempts), .bestResultList = attempts});
  });
  server.on(CG_PAPER_TALK_GOAL_REWARD_PANEL, [](Session& player) {
    // Goals are paid in endSet as soon as they are reached, so the panel knows just two states: 2
    // for reached and 0 for not yet.
    const i32 best = bestOf(quizOf(player)).rightCount;
    List<PaperTalkGoalRewardData> goals;
    for (i32 goal = 1; i32 needed : GOALS) {
      goals.push_back({.prizeId = goal,
                       .bonusInfos = goalRewards(goal),
                       .rewardState = best >= needed ? 2 : 0,
                       .taskCount = needed,
                       .finishedCount = std::min(best, needed)});
      ++goal;
    }
    player.send(GC_PAPER_TALK_GOAL_REWARD_PANEL, {.goalRewards = goals});
  });
  server.on(CG_PAPER_TALK_RANK_REWARD_PANEL, [](Session& player) {
    List<PaperTalkRankRewardModelData> rewards;
    for (const Band& band : BANDS)
      rewards.push_back({.rankFloor = band.floor, .rankCeil = band.ceil, .rewards = band.rewards()});
    player.send(GC_PAPER_TALK_RANK_REWARD_PANEL, {.rankRewardList = rewards});
  });
  server.on(CG_PAPER_TALK_RANK, [](Session& player) {
    List<PaperTalkRankDataData> ranks;
    // The rivals are listed from fastest to slowest, which makes their position their rank.
    for (i16 country = 1; const auto& [name, time] : RIVALS)
      ranks.push_back({.coutry = country++, .name = say(player, name), .answerTime = time});
    const Quiz& quiz = quizOf(player);
    // Place 2 inserts the player before the second rival, and place 4 appends at the end. With
    // place 0 the list shows the rivals alone.
    if (const i32 place = placeOf(quiz); place > 0)
      ranks.insert(ranks.begin() + place - 1, {.coutry = player.role().info.country,
                                               .name = player.role().info.name,
                                               .answerTime = bestOf(quiz).answerTime});
    player.send(GC_PAPER_TALK_RANK, {.answerDate = dayOfQuiz(player), .rankList = ranks});
  });
  server.helps[86] = {
      "Each half of the day has ten questions, to be answered against the clock. | "
      "每日分上下两场，每场限时回答十题。",
      "Equal scores are ranked by the time taken. | 得分相同时，用时短者名次靠前。",
      "A half can be answered once more for gold; the best result counts. | "
      "每场可花费金币重答一次，取最佳成绩。"};
}

}  // namespace realm
