/*
 * Shows which features still hold rewards and leads the player to them. Opening the window sends
 * one request, and its single answer fills both the tags on the left and the activities on the
 * right. Each activity row can close the window and jump to its feature, while the button below
 * asks the server to claim everything at once. The rows keep no state of their own beyond the item
 * they were filled with.
 */
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/assistant.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {

using namespace AssistantCGMessage;
using namespace AssistantGCMessage;

struct ZhushouBtttonRender final : RowOf<AssistantTagMsgInfoData> {
  ZhushouBtttonRender() {
    setSize(216, 60);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 216, 60}, Panel::Card);
  GLabel* title = addLabel({10, 0, 196, 60}, {}, centredLine(Looks::NAME));
  GImage* redPoint = addRedPoint({190, 4});

  void fill(const AssistantTagMsgInfoData& tag) override {
    title->setText(tag.tagName);
    redPoint->setVisible(tag.isShow != 0);  // Provisional: it says that something waits under the tag.
  }
};

struct ZhushouRender final : RowOf<RewardAssistantMsgInfoData> {
  ZhushouRender() { setSize(724, 92); }
  GImage* ground = addPanel({0, 0, 724, 92}, Panel::Card);
  GImage* parcel = addImage({12, 8, 76, 76}, "gift_parcel");
  GLabel* title = addLabel({104, 12, 420, 34}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* count = addLabel({104, 50, 420, 28}, {}, {.style = Looks::GOOD, .shrinks = true});
  // withItem hands visit the activity that the row holds at the click, so a reused row leads to
  // the feature it shows.
  GButton* go = addButton({560, 20, 144, 52}, "kit.go", [this] { withItem(&ZhushouRender::visit); },
                          {.style = Looks::SECOND_BUTTON});

  // Hides this window before the jump, so that it does not remain over the feature that opens.
  void visit(const RewardAssistantMsgInfoData& activity) {
    WindowManager::hideWindow(WindowType::WINDOW_REWARD_ZHUSHOU);
    JumpManager::jumpToInterface(activity.interfaceId);
  }

  void fill(const RewardAssistantMsgInfoData& activity) override {
    title->setText(activity.activityName);
    count->setText(tr("Zhushou.waiting", activity.rewardCount));
    // An activity whose interfaceId leads nowhere stays in the list with its count but offers no
    // button.
    go->setVisible(JumpManager::leadsSomewhere(activity.interfaceId));
  }
};

// Lists all features with unclaimed rewards. One button claims them all.
class ZhushuRewardWindow final : public DialogFlat {
 public:
  ZhushuRewardWindow()
      : DialogFlat({.title = "Zhushou.titles",
                    .width = 1044,
                    .height = 640,
                    .textures = "zhushou",
                    .textureID = 21902}) {}

 private:
  void initialize() override {
    addImage({20, 64, 240, 556}, "left_bg");
    addIcon({24, 398, 232, 218}, ResourcePath::getHeroHalfImage(20023))->setTouchable(false);
    tags_ = addList<ZhushouBtttonRender>({32, 76, 216, 320}, {.gap = 6, .empty = {}});
    addPanel({270, 64, 754, 484});
    activities_ = addList<ZhushouRender>(
        {280, 74, 738, 464},
        {.gap = 5, .selectable = false, .bar = ScrollBarMode::Fixed, .empty = "Zhushou.nothing"});
    addButton({547, 562, 200, 56}, "zhanling.onekey", CG_HOTKEY_REWARD);
    asks(CG_REQUEST_REWARD_ASSISTANT_FACTORY, GC_REWARD_ASSISTANT_FACTORY,
         [this](const Of<GC_REWARD_ASSISTANT_FACTORY>& panel) {
           tags_->setItems(panel.tagInfoList);
           // Selects the first tag. With no tags, index 0 would name an entry that does not exist,
           // so -1 clears the selection.
           tags_->setSelectedIndex(panel.tagInfoList.empty() ? -1 : 0);
           activities_->setItems(panel.rewardInfoList);
         });
  }

  GList *tags_ = nullptr, *activities_ = nullptr;
};

const ViewClass<ZhushuRewardWindow> zhushuRewardWindow{WindowType::WINDOW_REWARD_ZHUSHOU, STAYS};

}  // namespace
}  // namespace game
