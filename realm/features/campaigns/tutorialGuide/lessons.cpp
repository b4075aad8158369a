/*
 * Leads a new player through a fixed script of lessons, each shown to the client as a quest made
 * of numbered steps. beginAsNewcomer lowers the role to its starting state and stores a Pupil
 * under "tutorial", the key that pupilOf reads. lessonOf describes the current lesson from the
 * saved position, and finishStep moves that position as the client reports steps. After the last
 * lesson, finishStep hands the saved list of functions to endLessons, which takes over the
 * unlocking. Rewards are only shown when a lesson ends; rewardLesson pays them when they are
 * claimed.
 */
#include "realm/features/campaigns/tutorialGuide/lessons.h"

#include "game/constant/game_func_type.h"
#include "game/constant/screen_type.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/character.h"
#include "game/service/tutorialGuide/tutorial_step.h"
#include "realm/features/campaigns/tutorialGuide/openings.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace NewbieCGMessage;
using namespace NewbieGCMessage;
using namespace UINameType;
using namespace NewbieType;
using NewbieType::CLOSE;  // an event has this name, too

constexpr char NEWCOMERS_SERVER[] = "/server/7";
constexpr i32 FIRST_QUEST = 101;
constexpr i32 RIGHT_OF_IT = 1, LEFT_OF_IT = 2, ABOVE_IT = 4;

Text server;  // the server requested last

// What subject means depends on kind: a button or window to point at, a screen to jump to, a
// function to open. For OPEN_FUNC it must be a number, because finishStep reads it with std::stoi.
struct Step {
  i32 kind;  // NewbieType
  Text subject;
  Text words = {};
  i32 side = 0;
  // The previous steps open the view that this step points at, so they are repeated after a reconnect.
  bool needsThoseBefore = false;
  const char* picture = "";
};

Step adviser(Text words, const char* picture = "") {
  return {TALK, std::to_string(Roster::ZHUGE_LIANG), std::move(words), 2, false, picture};
}

// The position in this table determines the quest ID: entry 0 is quest 101, entry 2 is quest 103.
// A lesson needs at least one step, and its first step must leave needsThoseBefore false, because
// lessonOf walks back until it finds such a step and checks no lower bound.
const struct Lesson {
  const char* title = nullptr;
  List<BonusInfoData> rewards;
  List<Step> steps;
} LESSONS[] = {
    {"A Second Sword | 招募武将",
     {{CapitalType::SILVER, 5000}},
     {adviser("Welcome, my lord. The empire is falling apart, and this city looks to you.\nOne captain will "
              "not hold it. Let us find another. | "
              "主公，天下大乱，全城百姓都仰仗您了。\n仅凭一员武将难以守城，我们再去招募一位。"),
      {POINT, BUTTON_GENERAL, "Open your heroes | 打开武将", ABOVE_IT},
      {POINT, std::to_string(WindowType::WINDOW_PUB), "Able men drink in the tavern | 酒馆之中多豪杰",
       RIGHT_OF_IT, true},
      {POINT, RENDER_PUB_HERO + Text("_1"), "This one looks strong | 此人看来勇武过人", RIGHT_OF_IT, true},
      {POINT, BUTTON_PUB_COLLECT, "Recruit him | 招募这位武将", LEFT_OF_IT, true},
      {CLOSE, "0"}}},
    {"Trial by Fire | 初试锋芒",
     {{CapitalType::FOOD, 5000}},
     {adviser("Rebels are at the gate! Each round, give the order that beats theirs. | "
              "黄巾贼已到城下！每回合选择克制敌军的战术。",
              "raiders"),
      {BATTLE, "1", "0"}}},
    {"The Road Ahead | 踏上征途",
     {{CapitalType::GOLD, 50}},
     {{TALK, "0", "They flee into the hills. We shall follow them. | 贼军逃入山中，我们乘胜追击。", 1},
      {OPEN_FUNC, std::to_string(GameFuncType::MISSION), "The campaign is open | 战役已开启"},
      {POINT, BUTTON_MISSION, "Look at the campaign | 查看战役", ABOVE_IT},
      adviser("Each camp that you take opens the next. But an army lives on its city. | "
              "每攻下一处营寨，便可进军下一处。不过，大军还需城池供养。"),
      {JUMP, std::to_string(ScreenType::GAMEWORLD_SCREEN)},
      {POINT, AREA_RESIDENT, "Homes bring in silver | 民居产出银币", LEFT_OF_IT},
      adviser("Upgrade these homes whenever you can. The rest is yours to discover, my lord. | "
              "记得时常升级民居。往后的路，就看主公的了。")}}};

// The default lesson lies past the end of the table, so a role that never began the tutorial
// counts as finished.
struct Pupil {
  std::size_t lesson = std::size(LESSONS), step = 0;  // the next lesson and step
  // The role's whole list of functions from before the tutorial. It stays filled afterwards, and
  // rewardLesson recognizes a former pupil by it.
  List<i16> laterFunctions;
};

Pupil& pupilOf(Session& player) { return kept<Pupil>(player, "tutorial"); }
// After the last lesson this gives 104, one past the last lesson's quest, which rewardLesson uses
// as its upper limit.
i32 questOf(const Pupil& pupil) { return FIRST_QUEST + static_cast<i32>(pupil.lesson); }
bool isLearning(const Pupil& pupil) { return pupil.lesson < std::size(LESSONS); }

void tellFunctions(Session& player) {
  player.send(CharacterGCMessage::GC_OPEN_FUNC_LIST, {.ids = player.role().functions});
}

// Step IDs start at 1 while steps are indexed from 0, so the ID of the finished step is also the
// index of the next one: finishing step 2 leaves pupil.step at 2, the third entry. Reports for a
// quest other than the current one are ignored.
void finishStep(Session& player, i32 newbieID, i32 stepID) {
  Pupil& pupil = pupilOf(player);
  if (!isLearning(pupil) || newbieID != questOf(pupil)) return;
  const Lesson& lesson = LESSONS[pupil.lesson];
  if (stepID < 1 || stepID > std::ssize(lesson.steps)) return;
  pupil.step = static_cast<std::size_t>(stepID);
  // The function must be open before the next step is announced: in the third lesson, the step
  // after OPEN_FUNC points at the campaign's button.
  if (const Step& done = lesson.steps[pupil.step - 1]; done.kind == OPEN_FUNC) {
    player.role().functions.push_back(static_cast<i16>(std::stoi(done.subject)));
    tellFunctions(player);
  }
  if (pupil.step < lesson.steps.size())
    return player.send(GC_NEXT_NEWBIE_STEP, {.newbieID = newbieID, .stepID = stepID});

  ++pupil.lesson;
  pupil.step = 0;
  if (!isLearning(pupil)) {
    // Otherwise the first quests would be complete before the player has read them.
    forgetDeeds(player, {Deed::RecruitHero, Deed::WinBattle});
    // endLessons replaces the role's functions, so the client is sent the list afterwards. It
    // receives a copy, which leaves laterFunctions filled.
    endLessons(player, pupil.laterFunctions);
    tellFunctions(player);
  }
  player.send(QuestGCMessage::GC_QUEST_FINISH,
              {.questID = newbieID, .title = say(player, lesson.title), .bonuses = lesson.rewards});
}

// The battle itself does not advance the lesson. That still takes a report to finishStep, as for
// the other steps.
void fightFirstBattle(Session& player) {
  List<Long> heroes;
  for (const Hero* hero : fightingHeroes(player.role())) heroes.push_back(hero->uuid);
  startBattle(player,
              {.type = BattleType::BATTLE_TYPE_MORE,
               .name = say(player, "At the gate | 城门之战"),
               .enemies = troop(player, {Roster::ZHANG_JIAO}, 1, say(player, "Rebels | 黄巾贼")),
               .rewards = {{CapitalType::SILVER, 500}}},
              heroes);
}

}  // namespace

// Keeps what precedes "/media/": "/server/7/media/a.png" becomes "/server/7". A path without that
// part is kept whole, since substr then runs to the end.
void noteServerAskedFor(std::string_view path) { server = path.substr(0, path.find("/media/")); }
const Text& serverAskedFor() { return server; }
bool comesToNewcomersServer() { return server == NEWCOMERS_SERVER; }

void beginAsNewcomer(Role& role) {
  using namespace GameFuncType;
  using namespace RoleProperties;
  role.features["newcomer"] = true;
  // The level is held both here and in role.numbers, so both are set to 1.
  role.info.level = 1;
  for (auto [key, value] : {std::pair{ROLEBASE_LEVEL, 1},
                            {ROLEBASE_CURRENT_EXP, 0},
                            {ROLEBASE_EXP_MAX, experienceFor(1)},
                            {ROLEBASE_VIP_LEVEL, 0},
                            {ROLEBASE_GOLDOFGIFT, 200},
                            {ROLEBASE_GOLDOFCHARGE, 0},
                            {ROLEBASE_SILVER, 40'000},
                            {ROLEBASE_WOOD, 20'000},
                            {ROLEBASE_FOOD, 30'000},
                            {ROLEBASE_STEEL, 5'000}})
    role.numbers[key] = value;
  // Keeps the first hero and drops the others.
  role.heroes.resize(1);
  role.heroes.front().level = 1;
  role.features["greeted"] = true;
  // This must come before the next assignment. Otherwise the full list would be lost, and only the
  // few functions of the tutorial could ever be unlocked.
  role.features["tutorial"] = Value::box(Pupil{.lesson = 0, .laterFunctions = role.functions});
  role.functions = {
      GENERAL,      QUEST,    SETTING, MAINCITY, GameFuncType::AREA_RESIDENT, GameFuncType::AREA_PALACE,
      LIST_GENERAL, RESIDENT1};
}

std::optional<QuestInfoData> lessonOf(Session& player) {
  const Pupil& pupil = pupilOf(player);
  if (!isLearning(pupil)) return {};
  const Lesson& lesson = LESSONS[pupil.lesson];
  QuestInfoData quest{.questID = questOf(pupil),
                      .title = say(player, lesson.title),
                      .bonuses = lesson.rewards,
                      .isNewbie = 1,
                      .newbieID = questOf(pupil)};
  // Example: a player who left at step index 4 of the first lesson, "Recruit him", goes back over
  // 3 and 2 to 1, "Open your heroes". Only the steps sent are affected; pupil.step keeps its
  // value.
  std::size_t first = pupil.step;
  while (lesson.steps[first].needsThoseBefore) --first;
  for (std::size_t i = first; i < lesson.steps.size(); ++i) {
    const Step& step = lesson.steps[i];
    quest.newbieSteps.push_back({.stepID = static_cast<i32>(i) + 1,
                                 .newbieType = step.kind,
                                 .newbieParameters = {step.subject, say(player, step.words),
                                                      std::to_string(step.side), "0", "1", step.picture}});
  }
  return quest;
}

bool rewardLesson(Session& player, i32 questID) {
  // Roles that skipped the tutorial also have a lesson number past the end, so their lessons would
  // look complete. Their empty laterFunctions rules them out.
  if (questID < FIRST_QUEST || questID >= questOf(pupilOf(player)) || pupilOf(player).laterFunctions.empty())
    return false;
  // A repeated claim pays nothing but still returns true, because the quest is a lesson all the
  // same.
  if (!isClaimed(player, "lesson", questID)) {
    claimOnce(player, "lesson", questID, {});
    give(player, LESSONS[questID - FIRST_QUEST].rewards);  // the client tells what a main quest brings
  }
  return true;
}

ANSWERS {
  server.on(CG_FINISH_NEWBIE_STEP, finishStep);
  server.on(CG_REQUEST_NEWBIE_BATTLE, fightFirstBattle);
}

}  // namespace realm
