/*
 * Shows the guards of a resource stage in a window and collects from one of them or from all at
 * once. The panel reply fills the slots and puts the guard list into the player model, where the
 * window reads its progress. Taps only send requests; a guard's status changes when updateReward
 * receives the reply, updates the list and then passes it to the slots. Once all guards are
 * collected, the stamp appears and the window hides after a message. Closing it requests the
 * chapter again, so that the map can catch up.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/net/message/cocos.h"
#include "game/net/message/scene.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

using namespace CocosCGMessage;
using namespace CocosGCMessage;
using namespace GuardState;

// A guard with the resources that can be taken from him.
class MissionResourceItem final : public Group {
 public:
  MissionResourceItem(Parts* view, int index) : Group(view) {
    setName("rdr_materialMission_" + std::to_string(index));
    UIModelLocator::instance().addUI(name(), this);
    setSize(210, 196);
    // The ids are read at the moment of the tap, so a refilled slot asks for its present guard.
    whenTapped(head_, this, [this] { CG_RESOURCE_RAID_REWARD(raidId_, npcId_); });
  }

  void setData(const RaidNPCInfo& npc, i32 raidId) {
    raidId_ = raidId;
    npcId_ = npc.id;
    // Only the first bonus is kept and shown. Without one the amount is hidden and the default
    // value stays unused.
    reward_ = npc.bonusInfos.empty() ? BonusInfoData{} : npc.bonusInfos.front();
    name_->setText(npc.name);
    head_->setSource(ResourcePath::getHeroHeadImage(npc.icon));
    head_->setTouchable(npc.status == COLLECTABLE);
    ColorUtil::showGray(head_, npc.status != COLLECTABLE);
    amount_->setVisible(!npc.bonusInfos.empty());
    if (amount_->visible()) amount_->show(reward_);
  }

  // Each slot gets every reply and picks out its own by stage and guard. Hidden slots may still
  // hold ids of an earlier panel, so they are left out.
  void updateReward(const Of<GC_RESOURCE_RAID_REWARD>& reply) {
    if (!visible() || reply.raidID != raidId_ || reply.rewardId != npcId_) return;
    // Touch changes at once, so a collected guard cannot be tapped during the effect. The grey
    // follows in the effect's callback, which reads this state back instead of the reply.
    head_->setTouchable(reply.status == COLLECTABLE);
    EffectCanMulManager::instance().playEffect(
        this, 105, 96, "heroKill", "heroKill", name(), {}, this, [this] {
          ColorUtil::showGray(head_, !head_->touchable());
          if (!amount_->visible()) return;
          TipManager::bubble({Goods(reward_).picture(), "+" + std::to_string(reward_.bonusValue)}, this,
                             {.size = 35, .color = Ink::GOOD, .offset = Point{0, 110}});
        });
  }

 private:
  i32 raidId_ = 0, npcId_ = 0;
  BonusInfoData reward_;
  GImage* ground_ = addPanel({0, 0, 210, 196}, Panel::Card);
  GLabel* name_ =
      addLabel({10, 10, 190}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GImage* frame_ = addPanel({49, 40, 112, 112}, Panel::Lit);
  GIcon* head_ = addIcon({53, 44, 104, 104});
  Amount* amount_ = addAmount({10, 157, 190}, {.align = Align::Center});
};

class MissionResourceOnekey final : public TextureWindow {
 public:
  MissionResourceOnekey()
      : TextureWindow(
            {.textures = "world", .textureID = ScreenType::WORLD_SCREEN, .releasesTextures = true}) {}

  void showResourcePanel(const Of<GC_RESOURCE_RAID_PANEL>& panel) {
    raidID = panel.raidID;
    player().resourceNpcData = Value::box(panel.raidNPCInfos);
    // With three guards the fourth slot is hidden. A guard beyond the last slot is not shown but
    // still counts for isComplete.
    for (std::size_t i = 0; i < std::size(slots_); ++i) {
      slots_[i]->setVisible(i < panel.raidNPCInfos.size());
      if (slots_[i]->visible()) slots_[i]->setData(panel.raidNPCInfos[i], raidID);
    }
    stamp_->setVisible(isComplete());
  }

 private:
  static constexpr float WIDTH = 988, HEIGHT = 360;

  void initialize() override {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
    addTitle({244, 18, 500}, "Andao.jieyingss");
    addClose({WIDTH - 62, 18});
    for (int i = 0; i < std::ssize(slots_); ++i) {
      // The slots start at 44, 274, 504 and 734. The last ends at 944, which leaves the same
      // margin of 44 on the right.
      slots_[i] = put({44 + 230.f * i, 76}, make<MissionResourceItem>(this, i));
      slots_[i]->setVisible(false);
    }
    addButton({WIDTH / 2 - 84, 286}, "MailWindow.receiveAll",
              [this] { CG_RESOURCE_RAID_TOTAL_REWARD(raidID); });
    stamp_ = addStamp({WIDTH - 190, 286}, "mission.complete");

    NResponder::add(GC_RESOURCE_RAID_REWARD, this, &MissionResourceOnekey::updateReward);
    stamp_->setVisible(false);
  }

  void onOpen() override { onResize(); }
  // Keeps the lower edge 90 above the bottom of the stage.
  void onResize() override { setY(StageManager::height() - HEIGHT - 90); }

  void onClose() override {
    SceneCGMessage::CG_REQUEST_RAID_CHAPTER_INFO(std::exchange(BattleManager::gotoChapterID, 0),
                                                 BattleManager::gotoRaidID);
  }

  static List<RaidNPCInfo>* npcs() { return player().resourceNpcData.as<List<RaidNPCInfo>>(); }
  // False while there is no list. An empty list counts as complete.
  static bool isComplete() {
    return npcs() &&
           std::ranges::all_of(*npcs(), [](const RaidNPCInfo& npc) { return npc.status == COLLECTED; });
  }

  void updateReward(const Of<GC_RESOURCE_RAID_REWARD>& reply) {
    // The list is updated even when the window is closed, and before isComplete reads it below.
    if (npcs() && reply.raidID == raidID)
      if (auto npc = std::ranges::find(*npcs(), reply.rewardId, &RaidNPCInfo::id); npc != npcs()->end())
        npc->status = reply.status;
    if (!isOpen()) return;
    for (MissionResourceItem* slot : slots_) slot->updateReward(reply);
    if (!isComplete()) return;
    stamp_->setVisible(true);
    TipManager::bubble(tr("mission.complete"), this, {.size = 40, .color = Ink::TITLE},
                       [window = Weak<Window>(this)] {
                         // By now the window may be gone, closed or filled with a new panel, so
                         // all three are checked again before hiding.
                         if (window && window->isOpen() && isComplete()) window->hide();
                       });
  }

  i32 raidID = 0;
  MissionResourceItem* slots_[4];
  Group* stamp_ = nullptr;
};

// Opened from the map. A panel that arrives after it was closed does not open it again.
const ViewClass<MissionResourceOnekey> missionResourceOnekey{
    WindowType::RES_MISSION_ONEKEY, opensOn(GC_RESOURCE_RAID_PANEL, &MissionResourceOnekey::showResourcePanel,
                                            {.when = [](const auto&) { return false; }})};

}  // namespace
}  // namespace game
