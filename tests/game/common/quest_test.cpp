/*
 * Checks that the windows shown after a login follow one another, and that the tutorial waits
 * until the last of them is closed. The fixture registers three windows by their class names and
 * supplies the pictures and paths they need. Closing each one through its button is what brings up
 * the next.
 */
#include "game/component/managers/window_manager.h"
#include "game/component/view_class.h"
#include "game/constant/window_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/common.h"
#include "game/service/quest_manager.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using namespace WindowType;

struct Prompts : Desk {
  Prompts() : Desk(1280, 720) {
    constexpr std::pair<i32, const char*> WINDOWS[] = {{WINDOW_ACTIVITY, "ActivityWindow"},
                                                       {WINDOW_EVENTTIP, "EventTip2Window"},
                                                       {WINDOW_ADVERT_TIP, "AdvertTipWindow"}};
    for (auto [id, name] : WINDOWS)
      WindowManager::registWindow(id, [name = name] { return ViewClassEntry::create(name); },
                                  {.modalAutoHide = false});
    draw({"eventtip_close_up", "close_up", "act_btn_up"}, 40, 40);
    ResourcePath::initialize(Xml::parse(
        "<game><atfPath url='art/'><adverttip url='{0}'/><backgrounds url='{0}'/></atfPath></game>"));
  }
  // The children are copied with references to them, because a pressed button may close the window
  // and change the list during the loop.
  void close(i32 id, const char* button) {
    auto* window = WindowManager::getWindow(id);
    for (const auto& child : List<Ref<DisplayObject>>(window->children()))
      if (child->name() == button) child->dispatchEventWith(TRIGGERED);
    player.wait(1);
  }
  QuestManager& quests = QuestManager::instance();
  static i32 runningStep() { return PlayerModelLocator::instance().tackid; }
};

TEST_F(Prompts, FollowOneAnotherAndThenTheTutorialBegins) {
  LoginModelLocator& login = LoginModelLocator::instance();
  // Each of the three windows has its own cause: this flag for the activity window, the notice
  // below for the news, and the list of two entries for two adverts in a row.
  PlayerModelLocator::instance().outActivity_OpenEbale = true;
  login.dataEventtip = toValue(List<GameNoticeData>{{.title = "News"}});
  login.dataAdvertisement = Value::list({1, 2});
  const QuestInfoData quest{.questID = 12,
                            .isNewbie = 1,
                            .newbieID = 5,
                            .newbieSteps = {{.stepID = 3, .newbieType = NewbieType::POINT},
                                            {.stepID = 4, .newbieType = NewbieType::POINT}}};
  quests.startTutorial(quest);
  // Starting the same quest twice must not queue it twice or skip a step.
  quests.startTutorial(quest);
  player.wait(1);
  EXPECT_EQ(WindowManager::currentWindow(), WINDOW_ACTIVITY);
  close(WINDOW_ACTIVITY, "close");
  EXPECT_EQ(WindowManager::currentWindow(), WINDOW_EVENTTIP);
  close(WINDOW_EVENTTIP, "eventtip_close");
  EXPECT_TRUE(login.dataEventtip.isNone());
  EXPECT_EQ(WindowManager::currentWindow(), WINDOW_ADVERT_TIP);
  close(WINDOW_ADVERT_TIP, "eventtip_close");
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_ADVERT_TIP)) << "the second advert";
  // The step is still 0 while the second advert is open, and it becomes 3, the first step's id,
  // when that is closed.
  EXPECT_EQ(runningStep(), 0);
  close(WINDOW_ADVERT_TIP, "eventtip_close");
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_ADVERT_TIP));
  EXPECT_EQ(runningStep(), 3);

  quests.completeStep(12, 4);  // not the current quest
  quests.runNextStep();
  EXPECT_EQ(runningStep(), 4);
  // An ended quest is not started again. A restart would set the step back to 3, but it stays at
  // 4.
  quests.endQuest(12, "", {});
  quests.startTutorial(quest);
  quests.runNextStep();
  EXPECT_EQ(runningStep(), 4);
  quests.reset();
  EXPECT_TRUE(quests.canShowAutoWindow());
}

}  // namespace
}  // namespace game
