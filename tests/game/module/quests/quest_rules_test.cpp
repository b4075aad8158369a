/*
 * Checks the rules for quests: when rewards are claimed, how a tutorial step blocks the stage, and
 * how tasks, progress and heroes for dispatch are ordered or shown. The reward and tutorial tests
 * use a logged-in client and read its raw packets from a test server. The remaining ones call the
 * models and functions directly, without a connection.
 */
#include "game/model/baojian_quest_manager.h"
#include "game/model/player_model_locator.h"
#include "game/model/quest_bonus_queue.h"
#include "game/module/quests/detachment/dispatch_hero_model_locators.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/service/quest_manager.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ScreenType;
using testing::ElementsAre;

struct QuestRewards : NetTest, Owner {
  void SetUp() override {
    NetTest::SetUp();
    ScreenManager::registScreen<Screen>(BATTLE_SCREEN);
    // Records the screens for which this command is sent after a reward, as a sign that waiting
    // steps may go on.
    NResponder::add(ApplicationCMD::SCREEN_ENTER_START_NEW_HERO, this,
                    [this](i32 screen) { wakeUps.push_back(screen); });
  }
  void play(u32 lord) {
    login(server);
    PlayerModelLocator::instance().roleUUID = Long(0, lord);
  }
  void loseConnection() {
    manager.logout();
    enter(QUICK_LOGIN_SCREEN);
  }
  // Returns the quests claimed since the last call. Sends another request and waits for it, so that all
  // claims have arrived.
  List<i32> claims() {
    quests.requestQuestes();
    List<i32> ids;
    // A claim has ten bytes: the four compared here, then six that begin with the quest's id.
    while (server.receive(4) == hex("000A 0CE5"))
      ids.push_back(ByteReader(bytesOf(server.receive(6))).readI32());
    // The loop ended on the first half of the request sent above. Its other four bytes are taken
    // too, so that the next call starts at the beginning of a packet.
    server.receive(4);
    return ids;
  }

  GameServer server;
  QuestManager& quests = QuestManager::instance();
  List<i32> wakeUps;
};

TEST_F(QuestRewards, AreClaimedAtOnceButWaitInTheirOrderWhileABattleShows) {
  play(1);
  quests.endQuest(3, "", {});
  EXPECT_THAT(claims(), ElementsAre(3));
  EXPECT_THAT(wakeUps, ElementsAre(GAMEWORLD_SCREEN));

  enter(BATTLE_SCREEN);
  for (i32 quest : {4, 5}) quests.endQuest(quest, "", {});
  // Entering the battle screen once more must not release the rewards; that happens on the way
  // back to the world.
  enter(BATTLE_SCREEN);
  EXPECT_THAT(claims(), ElementsAre());
  enter(GAMEWORLD_SCREEN);
  EXPECT_THAT(claims(), ElementsAre(4, 5));
  EXPECT_FALSE(QuestBonusQueue::instance().catchBonusData());
}

TEST_F(QuestRewards, OutlastALostConnectionForTheirOwnLordAlone) {
  play(1);
  enter(BATTLE_SCREEN);
  quests.endQuest(4, "", {});
  loseConnection();
  // The waiting reward belongs to lord 1, so lord 2 must not claim it, and his visit must not
  // delete it either.
  play(2);
  enter(GAMEWORLD_SCREEN);
  EXPECT_THAT(claims(), ElementsAre());
  loseConnection();
  play(1);
  enter(GAMEWORLD_SCREEN);
  EXPECT_THAT(claims(), ElementsAre(4));
}

struct TutorialRunner : QuestRewards {
  static int overlays() { return LayerManager::getLayer(LayerManager::LAYER_NAME_TIP)->numChildren(); }
};

TEST_F(TutorialRunner, UnlocksTheStageWhenTheServerDoesNotAnswerAStep) {
  play(1);
  quests.startTutorial({.questID = 12, .isNewbie = 1, .newbieSteps = {{.stepID = 3, .newbieType = 3}}});
  // Counted before the step is completed, because the test is about the one overlay that
  // completing it adds.
  const int unlocked = overlays();
  quests.completeStep(12, 3);
  // One tick before the patience ends the stage is still blocked, and the next tick frees it.
  Clock::advance(QuestManager::STEP_PATIENCE - 1);
  EXPECT_EQ(overlays(), unlocked + 1);
  Clock::advance(1);
  EXPECT_EQ(overlays(), unlocked);
}

TEST(NoviceTasks, ThatAreOpenStandFirstEachGroupByItsIds) {
  auto novice = make<BaojianQuestManager>();
  for (auto [id, state] : {std::pair{5, 3}, {9, 1}, {1, 0}, {7, 2}})
    novice->baojiangData.push_back({.taskId = id, .taskState = state});
  List<i32> ids;
  for (const auto& task : novice->tasksInOrder()) ids.push_back(task.taskId);
  // States 1 and 2 count as open, which puts 7 and 9 first. Tasks 1 and 5, with states 0 and 3,
  // follow, again by ascending id.
  EXPECT_THAT(ids, ElementsAre(7, 9, 1, 5));
}

TEST(TaskProgress, MakesABarOfNumbersAndShowsWords) {
  const Task counted = withProgress({}, "3", "5000000000");
  EXPECT_EQ(counted.done, 3);
  // Five billion does not fit into 32 bits, so the amounts need a wider type.
  EXPECT_EQ(counted.needed, 5e9);
  const Task told = withProgress({.text = "Win"}, "3/5", "five");
  // Words give no bar, which a needed amount of 0 expresses. They are appended to the text
  // instead, with the goal before the progress.
  EXPECT_EQ(told.needed, 0);
  EXPECT_EQ(told.text, "Win  five  3/5");
}

TEST(DispatchChoice, StandsFirstEndsAtTheTasksCountAndIsForgottenUnlessChecked) {
  auto choice = make<DispatchHeroModelLocators>();
  auto order = [&] {
    List<i32> ids;
    for (const auto& hero : choice->chosenFirst({{1}, {2}, {3}, {4}})) ids.push_back(hero.heroId);
    return ids;
  };
  choice->show({.taskHeroCount = 3, .taskHeros = {{9}, {3}}});
  EXPECT_TRUE(choice->toggle({2}));
  // Hero 9 is missing from the list in order() but still takes a place: 9, 3 and 2 make three, so
  // hero 1 is refused.
  EXPECT_FALSE(choice->toggle({1}));
  EXPECT_THAT(order(), ElementsAre(3, 2, 1, 4));
  EXPECT_TRUE(choice->toggle({3}));
  EXPECT_THAT(order(), ElementsAre(2, 1, 3, 4));
  choice->resetSelectHero();
  // Resetting returns to the heroes the task was shown with, so 3 leads again and 2 loses its
  // place.
  EXPECT_THAT(order(), ElementsAre(3, 1, 2, 4));
}

}  // namespace
}  // namespace game
