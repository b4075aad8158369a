// Shows the hero or skin that is exclusive to a VIP level. The level is the one selected in the VIP overview.
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/vip.h"

namespace game {
namespace {

using namespace VipCGMessage;
using namespace VipGCMessage;

// Read anew for each request and not stored, so the panel, the claim and the detail window all
// follow the current selection.
i32 chosenLevel() { return player().vipSelectedIndex; }

Text inRed(const Text& text) { return ColorUtil::addHtmlColor(Ink::WARNING, text); }

// One layout serves a hero, a skin or neither. initialize creates the controls for all cases, and
// fill shows, moves or empties them according to the reward type in the message.
class ZsWjWindow final : public DialogFlat {
 public:
  ZsWjWindow() : DialogFlat({.width = 686, .height = 638}) {}

 private:
  // The description of the skin and the three values of a hero share one plate. For a hero the
  // description moves down by 29, from 470 to 499, to leave the plate to the values.
  static constexpr float SKIN_LINE = 470, BELOW_VALUES = 499;

  void initialize() override {
    // AHEAD has no entry in this table. For that state fill can show hint_, which lies at the same
    // height as the button.
    static const StateLook STATES[] = {{RewardState::CLAIMABLE, "playerKilling.receive"},
                                       {RewardState::CLAIMED, "playerKilling.hadReceive", false}};
    constexpr LabelLook LINE{.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true};
    addIcon({10, 56, 666, 470}, ResourcePath::getBackgrounds("zswjBg"));
    portrait_ = addIcon({143, 60, 400, 376});
    details_ = addButton({510, 76, 150, 48}, "HeroWindow.detailProp",
                         [] { WindowManager::showWindow(WindowType::WINDOW_ZHUANSHU_WJXIANG, Shown::OnTop); },
                         {.style = Looks::SECOND_BUTTON, .hidden = true});
    addPanel({90, 404, 506, 58}, Panel::Band);
    name_ = addLabel({110, 404, 466, 58}, {}, centredLine(Looks::HEADLINE));
    addPanel({40, 470, 606, 44}, Panel::Plate);
    skin_ = addLabel({50, SKIN_LINE, 586, 44}, {}, centredLine(Looks::GOOD));
    values_ = addGroup({70, 478}, {.hidden = true});
    brave_ = values_->addPair({0, 0}, "EquipmentAttrs.brave");
    govern_ = values_->addPair({190, 0}, "EquipmentAttrs.govern");
    strategy_ = values_->addPair({390, 0}, "Adviser.moulue2");
    hint_ = addLabel({30, 534, 626, 52}, {}, LINE);
    claim_ = addStateButton({259, 534}, STATES, [] { CG_CHONGZHI_EXTRA_REQ_REWARD(chosenLevel()); });
    message_ = addLabel({30, 594, 626, 28}, {}, LINE);
    // The request is wrapped in a function so that the selected level is read when the request is
    // sent and not when the window is built.
    asks([] { CG_CHONGZHI_EXTRA_PANEL(chosenLevel()); }, GC_CHONGZHI_EXTRA_PANEL, &ZsWjWindow::fill,
         Opens::WithAnswer);
  }

  // A default message takes the same path as a real one and clears the picture and texts of the
  // last level. Any control that fill sets is therefore reset too, with no second list to
  // maintain.
  void onClose() override { fill({}); }

  void fill(const Of<GC_CHONGZHI_EXTRA_PANEL>& panel) {
    const bool isHero = panel.rewardType == VipRewardType::HERO,
               isSkin = panel.rewardType == VipRewardType::SKIN;
    setTitle(isHero ? tr("SuperiorWeapon.bagRelationshipHero") : isSkin ? tr("Very.zhuanshupifu") : "");
    // An image id of 0 means that there is no picture, and an empty source then removes the
    // previous one.
    portrait_->setSource(panel.imageId ? ResourcePath::getHeroHalfImage(panel.imageId) : PictureSource());
    name_->setText(panel.name);
    skin_->setText(panel.skinDesc);
    brave_->setText(std::to_string(panel.commanderValue));
    govern_->setText(std::to_string(panel.forceValue));
    strategy_->setText(std::to_string(panel.strategy));
    values_->setVisible(isHero);
    skin_->setY(isHero ? BELOW_VALUES : SKIN_LINE);
    details_->setVisible(isHero);
    // The text for a hero also names the replacement reward, in the warning colour. The text for a
    // skin is fixed, and without either type the line is empty.
    message_->setText(isHero   ? tr("Very.zhuanshujiangli", inRed(panel.replaceReward))
                      : isSkin ? tr("Very.zhuanshujiangli2")
                               : "");
    claim_->setState(panel.rewardState);
    // The hint needs a reward that is still ahead and a level above 0. With level 6 it is visible
    // and shows the 6 in the warning colour; with level 0 it stays hidden, although its text is
    // set all the same.
    hint_->setVisible(panel.rewardState == RewardState::AHEAD && panel.activateLevel > 0);
    hint_->setText(tr("Very.canlingqudengji", inRed(std::to_string(panel.activateLevel))));
  }

  GIcon* portrait_ = nullptr;
  GButton* details_ = nullptr;
  GLabel *name_ = nullptr, *skin_ = nullptr, *hint_ = nullptr, *message_ = nullptr;
  Group* values_ = nullptr;
  SimpleLabel *brave_ = nullptr, *govern_ = nullptr, *strategy_ = nullptr;
  StateButton* claim_ = nullptr;
};

// The detail button of the window above opens this one. It sends its own request for the same
// selected level and joins the parts of the answer into a single text.
class ZsWjXiangxiWindow final : public DialogFlat {
 public:
  ZsWjXiangxiWindow() : DialogFlat({.title = "HeroWindow.detailProp", .width = 469, .height = 586}) {}

 private:
  void initialize() override {
    addPanel({20, 64, 429, 502});
    // The label must accept HTML because fill puts colour markup around the headings.
    text_ = addText({38, 78, 393, 474}, {}, {.style = Looks::VALUE, .html = true});
    asks([] { CG_CHONGZHI_EXTRA_HERO_DESC(chosenLevel()); }, GC_CHONGZHI_EXTRA_HERO_DESC,
         &ZsWjXiangxiWindow::fill);
  }

  // Emptied so that the description of one hero is not shown while the answer for the next is
  // awaited.
  void onClose() override { text_->setText({}); }

  void fill(const Of<GC_CHONGZHI_EXTRA_HERO_DESC>& hero) {
    Text all;
    // Adds a coloured heading, the text on the next line and a blank line. An empty text adds
    // nothing, so no heading stands alone: if only the army type and the tactics are given, the
    // result has just two sections. The order of the calls below is the order on screen.
    const auto add = [&all](Words heading, const Text& text) {
      if (!text.empty()) all += ColorUtil::addHtmlColor(Ink::TITLE, tr(heading)) + "\n" + text + "\n\n";
    };
    add("pub.HeroBz", hero.armyType);
    add("pub.HeroDxzc", hero.terrainTactical);
    add("pub.HeroDxtf", hero.terrainTalent);
    add("pub.HeroZf", hero.tactics);
    add("pub.HeroWjtf", hero.heroTalent);
    text_->setText(all);
  }

  GLabel* text_ = nullptr;
};

const ViewClass<ZsWjWindow> zsWjWindow{WindowType::WINDOW_ZHUANSHU_WJ, STAYS};
const ViewClass<ZsWjXiangxiWindow> zsWjXiangxiWindow{WindowType::WINDOW_ZHUANSHU_WJXIANG, STAYS};

}  // namespace
}  // namespace game
