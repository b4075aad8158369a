/*
 * Shows what a finished quest gives and claims it when the window closes. REWARD_OF_QUEST delivers
 * the bonus to fill(), which keeps it until onClose() needs the quest's id. The button itself only
 * closes, so every way of closing leads through the same claim.
 */
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/sound_type.h"
#include "game/model/sound_model_locator.h"
#include "game/module/quests/quest/openings.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

// The rewards of a finished quest; closing it claims them.
class QuestBonusWindow final : public DialogFlat {
 public:
  QuestBonusWindow() : DialogFlat({.title = "Quest.rewards", .width = 812, .height = 495}) {}

 private:
  void initialize() override {
    setIsShowOfClose(false);
    name_ = addPair({50, 80, 712}, "Quest.name");
    addLabel({50, 135}, tr("Quest.rewards") + ":");
    addImage({0, 176, 812, 200}, "quest_rewrdBg");
    rewards_ = put({0, 194}, Bonus::of<BonusQuestItem>(0, 0, 812, false, 125));
    leadsOut(addButton({322, 405}, "Quest.getRewards", CLOSES));
    takes(REWARD_OF_QUEST, &QuestBonusWindow::fill);
  }
  void fill(const QuestBonusData& bonus) {
    bonus_ = bonus;
    name_->setText(bonus.title);
    rewards_->setData(bonus.bonuses);
    SoundModelLocator::instance().playSound(SoundType::SOUND_TASKCOMPLETE);
  }
  void onClose() override {
    // The bonus is emptied before claim() runs, so the same quest is not claimed twice. An id of 0
    // means that nothing is waiting.
    if (bonus_.questID != 0) QuestManager::instance().claim(std::exchange(bonus_, {}).questID);
  }

  QuestBonusData bonus_;
  SimpleLabel* name_ = nullptr;
  Bonus* rewards_ = nullptr;
};

const ViewClass<QuestBonusWindow> questBonusWindow{WindowType::WINDOW_QUEST_REWARD};

}  // namespace
}  // namespace game
