/*
 * Shows the tips at the left edge: quest, country activity, tasks and experience bonus. Each
 * constructor builds its elements and then binds checkAvailAble to the model values that its
 * isAvailable reads. checkAvailAble combines that answer with what the current screen allows. The
 * quest and the activity share one place and exclude each other through needsPlayer.
 */
#include "game/module/home/faceui/face_tips.h"

#include "game/component/g_button.h"
#include "game/component/kit.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/activity_manager.h"
#include "game/model/baojian_quest_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/service/quest_manager.h"
#include "game/service/screen_faces.h"

namespace game {
namespace {

const LabelLook LINE{.style = Looks::TINY};

bool needsPlayer() { return ActivityManager::instance().needTip(); }

// Both tips that depend on needsPlayer must call this; otherwise one could stay visible after the
// other has taken its place.
void followActivities(FaceTip* tip) {
  auto& manager = ActivityManager::instance();
  manager.bind(manager.activities, tip, &FaceTip::checkAvailAble);
}

}  // namespace

// The screen must show both the header and the shared elements; only then does the tip's own
// condition count.
void FaceTip::checkAvailAble() {
  const ScreenFaces faces = facesOf(ScreenManager::currentScreen());
  setVisible(faces.header && faces.shared && isAvailable());
}

void FaceTip::addSlip(Point at, const PictureName& picture, std::function<void()> onTap) {
  darkenWhenPressed(addPictureButton({at.x, at.y}, picture, std::move(onTap)), texture(picture));
}

void FaceTip::follow(const bool& function) { functions().bind(function, this, &FaceTip::checkAvailAble); }

QuestTip::QuestTip() {
  addSlip({}, "quest_tip", [] { openFace(WindowType::GROUP_QUEST); });
  addLabel({64, 7, 156, 20}, "face.quest", {.style = LINE.style, .color = Ink::AMOUNT})->setTouchable(false);
  goal_ = addLabel({64, 27, 160, 22}, {}, LINE);
  goal_->setTouchable(false);
  UIModelLocator::instance().addUI(UINameType::TIP_QUEST, this);
  auto& quests = QuestManager::instance();
  // showQuest writes to goal_, so the label is created before this binding.
  quests.bind(quests.mainQuests, this, &QuestTip::showQuest);
  follow(functions().quest);
  followActivities(this);
}

bool QuestTip::isAvailable() const { return functions().quest && !needsPlayer(); }

void QuestTip::showQuest() {
  constexpr int ROOM = 18;  // in letters; a Chinese character counts as two
  const auto& quests = QuestManager::instance().mainQuests;
  goal_->setText(quests.empty() ? tr("face.noQuest") : StringUtil::getCutString(quests.front().title, ROOM));
}

ActivityTip::ActivityTip() {
  viewPort = Rect{0, 0, 236, 56};
  // The tip is registered at y = 185 and the quest at 160, so -25 puts the slip at exactly the
  // same height.
  constexpr float QUEST = -25;  // at the position of the quest
  addSlip({0, QUEST}, "activity_tip", showCountryActivities);
  addLabel({64, QUEST, 156, 56}, "face.activity", LINE)->setTouchable(false);
  UIModelLocator::instance().addUI(UINameType::TIP_ACTIVITY, this);
  follow(functions().activityShow);
  followActivities(this);
}
bool ActivityTip::isAvailable() const { return functions().activityShow && needsPlayer(); }

BaojianTip::BaojianTip() {
  viewPort = Rect{0, 0, 190, 44};
  slip_ = addGroup({0, 43});
  GButton* slip = slip_->addPictureButton({}, "baojian_tip", [] {
    // The tab is stored before the window opens, so it is already set when the window is created.
    player().set(player().curBaojianTab, 1);
    openFace(WindowType::GROUP_QUEST);
  });
  darkenWhenPressed(slip, texture("baojian_tip"));
  slip_->addLabel({54, 0, 124, 44}, "face.baojian", LINE)->setTouchable(false);
  GImage* redPoint = slip_->addRedPoint({34, -2});
  place();
  ResizeManager::addResizeListener(this, &BaojianTip::place);
  NResponder::add(ApplicationCMD::GC_BAOJIAN_TASK_PANEL, this,
                  [redPoint] { redPoint->setVisible(BaojianQuestManager::instance().getIsCanReward()); });
  UIModelLocator::instance().addUI(UINameType::TIP_BAOJIAN, this);
  follow(functions().baojianOpen);
}
bool BaojianTip::isAvailable() const { return functions().baojianOpen; }
// With a notch, the registered inset of 39 plus 21 gives 60, the inset of the quest tip, so both
// line up. The slip alone is moved, not the tip itself.
void BaojianTip::place() { slip_->setX(StageManager::isIphoneX() ? 21 : 0); }

ExpTip::ExpTip() {
  viewPort = Rect{0, 0, 190, 310};  // above the heroes
  addImage({-3, 0}, "exp_tip");
  // The countdown also calls checkAvailAble, which hides the tip once no seconds are left.
  left_ = addCountdown({36, 6, 138}, "experience",
                       {.says = "face.experience", .inWords = true, .style = LINE.style, .color = Ink::GOOD},
                       &ExpTip::checkAvailAble);
  left_->setShrinks(true);
  NResponder::add(ApplicationCMD::GC_EXP_BUFF_LIST, this,
                  [this](const auto& reply) { showBuffs(reply.expBuffInfos); });
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] { showBuffs({}); });
  // The bonuses are requested again on each return to the home screen; the reply arrives in the
  // listener for GC_EXP_BUFF_LIST above.
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, [](i32 screenID) {
    if (screenID == ScreenType::GAMEWORLD_SCREEN) ExpbuffCGMessage::CG_REQUEST_EXP_BUFF_LIST();
  });
}
bool ExpTip::isAvailable() const { return left_->secondsLeft() > 0; }

// The countdown follows the bonus that lasts longest, while the tip's text lists all of them: with
// 600 and 1800 left it starts at 1800. An empty list, as on logout, starts it at 0 and so hides
// the tip.
void ExpTip::showBuffs(const List<ExpBuffListInfoMsgData>& buffs) {
  auto longest = std::ranges::max_element(buffs, {}, &ExpBuffListInfoMsgData::countDown);
  left_->start(longest == buffs.end() ? 0 : longest->countDown);
  TipManager::registTip(this, StringUtil::join(buffs, "\n", &ExpBuffListInfoMsgData::desc));
  checkAvailAble();
}

}  // namespace game
