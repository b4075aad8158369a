/*
 * Shows the skins of one kind as a page of cards, with the bonuses and rewards that go with it. A
 * page starts in turnTo, which notes the tab and sends the request; the reply
 * GC_SKIN_SPECTRUM_PANEL comes to fill, which renews tabs, bonuses, cards, rewards and red point
 * from that one message. The index tab_ ties the two together: turnTo sets it before the request,
 * and fill selects that tab again once the list has its items. Claiming a reward likewise sends a
 * request and leaves the rows to the next page data.
 */
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/task_row.h"
#include "game/constant/application_cmd.h"
#include "game/model/attribute_name.h"
#include "game/net/message/skinspectrum.h"

namespace game {
namespace {

using namespace SkinspectrumCGMessage;
using namespace SkinspectrumGCMessage;

constexpr i32 HELP = 164;

Text bonusLine(const AttrDescBaseData& attribute) {
  return attributeName(attribute.key) + " " + ColorUtil::addHtmlColor("#48b54b", attribute.mainValue);
}

class TujianButton final : public RowOf<SkinSpectrumTypeInfoMsgData> {
 public:
  TujianButton() { setSize(185, 56); }
  // Sets the picture and the label colours for either state. fill calls it too, so a row given a
  // new type gets the look of its present state.
  void setSelected(bool selected) override {
    constexpr u32 UNSELECTED = 0xE1B075;
    RowOf::setSelected(selected);
    chosen_->setVisible(selected);
    for (GLabel* label : {name_, count_}) label->setColor(selected ? ColorUtil::WHITE : UNSELECTED);
  }

 private:
  void fill(const SkinSpectrumTypeInfoMsgData& type) override {
    name_->setText(type.typeName);
    count_->setText(outOf(type.activeCount, type.totalCount));
    redPoint_->setVisible(type.isRed != 0);
    setSelected(isSelected());
  }
  static constexpr Rect GRID{14, 14, 72, 20};
  GImage* ground_ = addImage({0, 0, 185, 56}, "pageTab_up", {.grid = GRID});
  GImage* chosen_ = addImage({0, 0, 185, 56}, "pageTab_selected", {.grid = GRID});
  GLabel* name_ = addLabel({20, 6, 145}, {}, {.align = Align::Center, .shrinks = true});
  GLabel* count_ = addLabel({20, 33, 145}, {}, {.style = Looks::TINY, .align = Align::Center});
  GImage* redPoint_ = addRedPoint({160, 4});
};

// Describes a skin.
class TujianTipRender final : public BaseTipRenderer {
 public:
  // Data that is not a skin leaves the text and the height as they were, and still goes on to the
  // base class.
  void setData(Value data) override {
    if (const auto* skin = data.as<SkinSpectrumSkinInfoMsgData>()) {
      Text lines = ColorUtil::addHtmlColor(Ink::TITLE, skin->skinName + " · " + skin->heroName) + "\n" +
                   skin->skinDesc;
      for (const AttrDescBaseData& attribute : skin->skinAttrs) lines += "\n" + bonusLine(attribute);
      text_->setText(lines);
      // The height can be read only once the text is set. The text begins 14 below the top and 28
      // leaves the same margin under it, so a text 100 high gives a ground of 128.
      ground_->setHeight(text_->Aheight() + 28);
    }
    // skin is read out of data, so data is moved away only after the last use of skin.
    BaseTipRenderer::setData(std::move(data));
  }

 private:
  GImage* ground_ = addImage({0, 0, 320, 90}, "tip_bg", {.grid = Rect{13, 13, 74, 74}});
  GLabel* text_ = addLabel({16, 14, 288}, {}, {.style = Looks::SMALL, .html = true});
};

struct TujianItem final : RowOf<SkinSpectrumSkinInfoMsgData> {
  TujianItem() { setSize(206, 262); }
  void fill(const SkinSpectrumSkinInfoMsgData& skin) override {
    picture->setSource(ResourcePath::getHeroHalfImage(skin.skinIcon));
    // isActive is a number and anything but 0 counts as active: the card is then lit and in
    // colour, otherwise it is grey with a lock.
    ColorUtil::showGray(picture, skin.isActive == 0);
    lit->setVisible(skin.isActive != 0);
    lock->setVisible(skin.isActive == 0);
    name->setText(skin.skinName);
    hero->setText(skin.heroName);
    TipManager::registTip(this, data(), {.renderer = TipRender<TujianTipRender>()});
  }
  GImage* ground = addPanel({3, 3, 200, 256}, Panel::Card);
  GImage* lit = addPanel({3, 3, 200, 256}, Panel::Lit);
  GImage* niche = addImage({8, 8}, "tujian_niche");
  GIcon* picture = addIcon({8, 12, 190, 179});
  GImage* lock = addImage({166, 12, 27, 32}, "lockImg");
  GImage* band = addPanel({8, 186, 190, 36}, Panel::Band);
  GLabel* name =
      addLabel({16, 191, 174}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GLabel* hero =
      addLabel({16, 226, 174}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
};

struct CollectionRewardRow final : TaskRow<SkinSpectrumRewardInfoMsgData> {
  CollectionRewardRow() : TaskRow({.width = 784}) {}
  Task describe(const SkinSpectrumRewardInfoMsgData& reward) override {
    return {.title = tr("Tujian.collect", reward.activeCount),
            .rewards = reward.rewards,
            .state = claimOf(reward.rewardState)};
  }
  // Sends the reward's id and leaves the row alone; its state changes when setData gets a new
  // list.
  void claim(const SkinSpectrumRewardInfoMsgData& reward) override {
    CG_SKIN_SPECTRUM_ACTIVE_REWARD(reward.rewardId);
  }
};

// The rewards for collecting a number of skins; shown above the skins.
class TujianActiveReward final : public Group {
 public:
  TujianActiveReward() {
    addPanel({0, 0, 824, 525}, Panel::Window);
    addTitle({162, 16, 500}, "Tujian.rewards");
    rewards_ = addList<CollectionRewardRow>({20, 72, 784, 434}, {.gap = 6, .selectable = false});
    addPictureButton({766, 14}, "close_button", [this] {
      setVisible(false);
    })->setName("btn_tujianRewardsClose");
    canBeLeft(this, [this] { setVisible(false); });
    setVisible(false);
  }
  void setData(const List<SkinSpectrumRewardInfoMsgData>& rewardInfos) { rewards_->setItems(rewardInfos); }

 private:
  GList* rewards_ = nullptr;
};

// The collection of all skins by kind, and its bonuses for the player's heroes.
class TujiangWindow final : public TabWindow {
 public:
  TujiangWindow() : TabWindow({.textures = "godHero", .textureID = WindowType::GROUP_GOD_HERO_HOUSE}) {}

 private:
  void initialize() override {
    setHelp(HELP, windowTitle(WindowType::WINDOW_TUJIAN));
    _tabContainer->setScale(1);
    tabs_ = addList<TujianButton>({8, 8, 1122, 57},
                                  {.kind = ListLayout::Kind::Horizontal, .gap = 2, .pages = true});
    tabs_->addEventListener(CHANGE, this, [this] {
      // An index below 0 means that no tab is selected. The comparison with tab_ keeps fill from
      // starting a new request: when it selects tab 2 again, tab_ is already 2 and nothing is
      // sent.
      if (tabs_->selectedIndex() >= 0 && tabs_->selectedIndex() != tab_) turnTo(tabs_->selectedIndex());
    });
    addPanel({8, 66, 282, 588}, Panel::Raised);
    addHeading({16, 80, 266}, "Tujian.zengjiaShux");
    float y = 128;
    for (GLabel*& line : bonuses_) {
      line = addLabel({28, y - 6, 242, 40}, {}, {.html = true, .shrinks = true});
      y += 42;
    }
    addButton({65, 580}, "Tujian.rewards", [this] { rewards_->setVisible(true); });
    redPoint_ = addRedPoint({218, 574});

    addPanel({296, 66, 834, 535}, Panel::Inset);
    skins_ =
        addList<TujianItem>({301, 71, 824, 525}, {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    // Has the same place and size as the list of skins, which it covers while visible.
    rewards_ = put({301, 71}, make<TujianActiveReward>());
    addPanel({296, 610, 834, 44}, Panel::Plate);
    foot_ = addLabel({310, 620, 806}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    hears(GC_SKIN_SPECTRUM_PANEL, &TujiangWindow::fill);
  }
  void onOpen() override { turnTo(0); }
  void onClose() override { rewards_->setVisible(false); }

  // tab counts from 0 but the request counts from 1, so the first tab asks for page 1. The rewards
  // are hidden, so that a new tab opens on its skins.
  void turnTo(int tab) {
    tab_ = tab;
    rewards_->setVisible(false);
    skins_->reset();
    foot_->setText(tab == 0 ? tr("Tujian.descs") : tr("Tujian.descs2"));
    CG_SKIN_SPECTRUM_PANEL(tab + 1);
  }
  void fill(const Of<GC_SKIN_SPECTRUM_PANEL>& page) {
    tabs_->setItems(page.skinTypeInfos);
    // The selection follows setItems, since the index needs an item to point at. A reply with too
    // few types for tab_ leaves the selection alone.
    if (tab_ < std::ssize(page.skinTypeInfos)) tabs_->setSelectedIndex(tab_);
    // Labels without an attribute are emptied, so a page with 3 bonuses after one with 5 does not
    // keep the old fourth and fifth.
    for (std::size_t i = 0; i < bonuses_.size(); ++i)
      bonuses_[i]->setText(i < page.addAttrs.size() ? bonusLine(page.addAttrs[i]) : Text());
    skins_->setItems(page.skinInfos);
    rewards_->setData(page.rewardInfos);
    // One claimable reward is enough to light the point beside the button, whether or not the
    // rewards are open.
    redPoint_->setVisible(std::ranges::count(page.rewardInfos, RewardState::CLAIMABLE,
                                             &SkinSpectrumRewardInfoMsgData::rewardState) > 0);
  }

  int tab_ = 0;
  GList *tabs_ = nullptr, *skins_ = nullptr;
  std::array<GLabel*, 10> bonuses_;
  GImage* redPoint_ = nullptr;
  TujianActiveReward* rewards_ = nullptr;
  GLabel* foot_ = nullptr;
};
const ViewClass<TujiangWindow> tujiangWindow{WindowType::WINDOW_TUJIAN};

}  // namespace
}  // namespace game
