/*
 * Builds four hints for the main view and decides when they show. checkAvailAble() joins the rule
 * of the current screen with the tip's own isAvailable(). The quest and activity tips take
 * opposite answers from needsPlayer(), so they can share one place. The quest text follows a bound
 * model value, while the experience tip lives on a server message and its own countdown.
 */
#include "game/module/gameWorld/faceui/face_tips.h"

#include "game/common/managers/quest_manager.h"
#include "game/common/managers/screen_faces.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/model/game_func_model_locator.h"
#include "game/common/model/player_model_locator.h"
#include "game/common/model/ui_model_locator.h"
#include "game/common/pending.h"
#include "game/component/g_button.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/module/gameWorld/faceui/face_menu.h"

namespace game {
namespace {

const GameFuncModelLocator& functions() { return GameFuncModelLocator::instance(); }
bool needsPlayer() { return pending("ActivityManager.needTip").toBool(); }

}  // namespace

// Visibility is computed at the call and not watched, so this must run again after the screen or
// an unlocked function changes.
void FaceTip::checkAvailAble() {
  const ScreenFaces faces = facesOf(ScreenManager::currentScreen());
  setVisible(faces.header && faces.shared && isAvailable());
}

QuestTip::QuestTip() {
  auto* plate = addPictureButton({}, "quest_tip", [] { openFace(WindowType::GROUP_QUEST); });
  plate->scaleMode = false;
  title_ = addLabel({62, 6, 180, 22}, "face.quest",
                    {.style = StyleManager::STYLE_BLACK_16, .color = ColorUtil::LABEL_YELLOW});
  goal_ = addLabel({62, 26, 180, 24}, {}, {.style = StyleManager::STYLE_BLACK_16});
  // The labels lie over the button and would otherwise catch its taps.
  title_->setTouchable(false), goal_->setTouchable(false);
  UIModelLocator::instance().addUI(UINameType::TIP_QUEST, this);
  auto& quests = QuestManager::instance();
  quests.bind(quests.mainQuests, this, &QuestTip::showQuest);
}

bool QuestTip::isAvailable() const { return functions().quest && !needsPlayer(); }

void QuestTip::showQuest() {
  const auto& quests = QuestManager::instance().mainQuests;
  // Without a main quest the text is cleared, so that the last title does not linger.
  goal_->setText(quests.empty() ? Text() : quests.front().title);
}

ActivityTip::ActivityTip() {
  viewPort = Rect{0, 0, 252, 56};
  constexpr float QUEST = -25;  // it stands in the place of the quest
  addPictureButton({0, QUEST}, "activity_tip", [] {
    openFace(WindowType::WINDOW_TASK_BUILD_COUNTRY);
  })->scaleMode = false;
  addLabel({62, QUEST, 178, 56}, "face.activity", {.style = StyleManager::STYLE_BLACK_16})
      ->setTouchable(false);
  UIModelLocator::instance().addUI(UINameType::TIP_ACTIVITY, this);
}
bool ActivityTip::isAvailable() const { return functions().activity && needsPlayer(); }

BaojianTip::BaojianTip() {
  viewPort = Rect{0, 0, 66, 60};
  addPictureButton({0, 45}, "baojian_tip", [] {
    // The tab is set before the page opens, so that the choice is already in the model by then.
    auto& player = PlayerModelLocator::instance();
    player.set(player.curBaojianTab, 1);
    openFace(WindowType::GROUP_QUEST);
  });
  UIModelLocator::instance().addUI(UINameType::TIP_BAOJIAN, this);
}
bool BaojianTip::isAvailable() const { return functions().baojianOpen; }

ExpTip::ExpTip() {
  viewPort = Rect{0, 0, 222, 292};  // stands above the heroes
  addImage({0, -2, 26, 26}, "exp_tip");
  // When the time runs out the callback checks visibility again, so the tip can go without another
  // message.
  left_ = addCountdown({30, 0, 190, 24}, "experience",
                       {.says = "face.experience", .style = StyleManager::STYLE_BLACK_16, .color = 0x9CFF7A},
                       &ExpTip::checkAvailAble);
  NResponder::add(ApplicationCMD::GC_EXP_BUFF_LIST, this, &ExpTip::showBuffs);
}
bool ExpTip::isAvailable() const { return left_->secondsLeft() > 0; }

void ExpTip::showBuffs(const List<ExpBuffListInfoMsgData>& buffs) {
  // The tip lasts as long as its longest buff: 300, 1200 and 60 seconds give 1200. For an empty
  // list max_element returns end(), which must not be dereferenced, so the countdown gets 0.
  auto longest = std::ranges::max_element(buffs, {}, &ExpBuffListInfoMsgData::countDown);
  left_->start(longest == buffs.end() ? 0 : longest->countDown);
  Text all;
  for (const auto& buff : buffs) all += (all.empty() ? "" : "\n") + buff.desc;
  TipManager::registTip(this, all);
  // This comes after start(), because isAvailable() reads the seconds left.
  checkAvailAble();
}

}  // namespace game
