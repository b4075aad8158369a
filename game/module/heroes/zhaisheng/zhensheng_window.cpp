/*
 * Shows a hero's twelve upgrade nodes around a central level, the platform where the stars of all
 * heroes are gathered, and a dialog for one star reward. Each of the two tabs keeps the latest
 * panel message in panel_ and redraws from it in fill(). Buttons send requests, and the levels and
 * counts on view change when a new panel message comes in. In the first tab select() decides
 * whether the right-hand side describes a node or the centre. The platform passes the clicked
 * reward record to the dialog through REWARD_OF_STARS.
 */
#include "game/component/bonus.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/markers.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/zhaisheng/ascension.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HerozhuoshengCGMessage;
using namespace HerozhuoshengGCMessage;
using namespace WindowType;
using LevelNode = HeroZhenShengNodeInfoMsgData;
using StarReward = HeroZhenShengStarRewardInfoMsgData;

constexpr i32 LEVEL_HELP = 170, PLATFORM_HELP = 171;
// Stands for no node: chosen() returns null for it, and select() then shows the centre.
constexpr int AT_CENTRE = -1;
// Four branches of three, each from the centre outwards.
constexpr Point BRANCHES[] = {{206, 180}, {116, 116}, {26, 52},  {406, 180}, {496, 116}, {586, 52},
                              {206, 330}, {116, 394}, {26, 458}, {406, 330}, {496, 394}, {586, 458}};
// Seven places, 154 apart. The line that StarRewardPoint draws runs from 68 to 150 within its
// item, so it ends just before the next place.
constexpr Point TRACK[] = {{60, 0}, {214, 0}, {368, 0}, {522, 0}, {676, 0}, {830, 0}, {984, 0}};
// Ties the dialog's window to the type of record it is opened with, so sender and receiver agree
// on StarReward.
constexpr Opening<StarReward> REWARD_OF_STARS{WINDOW_XINGMANG_REWARD};

Text lv(i32 level) { return "Lv" + std::to_string(level); }
// Nodes count from 0 and pictures from 1: node 0 takes picture 1, node 11 takes picture 12.
PictureName nodePicture(int index) { return PictureFamily{"skill_1_", "skill_1_1"}[index + 1]; }

struct LevelNodeItem final : RowOf<LevelNode> {
  LevelNodeItem() { setSize(80, 104); }
  void fill(const LevelNode& node) override {
    // This name uses the index as it is, so the first node is levelNode0 although its picture has
    // number 1.
    setName("levelNode" + std::to_string(index()));
    picture->setTexture(texture(nodePicture(index())));
    level->setText(lv(node.currLevel));
    title->setText(node.nodeName);
  }
  void setSelected(bool selected) override {
    // The base must still handle the selection; the ring is only added to it.
    RowOf::setSelected(selected);
    ring->setVisible(selected);
  }
  GImage* picture = addImage({4, 4, 72, 72}, "skill_1_1");
  GImage* ring = addImage({-8, -8, 96, 96}, "guangquan", {.hidden = true});
  GLabel* level = addLabel({0, 76, 80}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 19});
  GLabel* title =
      addLabel({-12, 98, 104}, {}, {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
};

// A cost: the node's own item with what the player has of it, or any other.
struct LevelCost {
  PictureSource picture;
  // The count may carry colour markup, so the label that shows it has html switched on.
  Text tip, count;
};

struct BonusitemZS final : RowOf<LevelCost> {
  BonusitemZS() { setSize(93, 108); }
  void fill(const LevelCost& cost) override {
    icon->setSource(cost.picture);
    TipManager::registTip(icon, cost.tip);
    count->setText(cost.count);
  }
  ItemIcon* icon = addItem({8, 0, 78, 78});
  GLabel* count = addLabel({0, 82, 93}, {},
                           {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
};

// Builds the cost row of a node. Its own item comes first and is left out once levelCap is set;
// the entries of costCurrencyList are listed in either case.
List<LevelCost> costsOf(const LevelNode& node) {
  auto tipOf = [](const Text& name, const Extra& extra) {
    // With a description the tip reads "name(description)", without one it is the bare name.
    return extra["itemDes"].isNone() ? name : name + "(" + extra["itemDes"].toText() + ")";
  };
  List<LevelCost> costs;
  if (!node.levelCap)
    costs.push_back({ResourcePath::getItemImage(node.zsItemIcon),
                     tipOf(node.extraInfo["name"].toText(), node.extraInfo),
                     neededOfOwned(node.zsItemNeedCount, node.zsItemCurrCount)});
  for (const BonusInfoData& entry : node.costCurrencyList) {
    const Goods goods(entry);
    // Only currencies are compared with what the player owns. A price of 500 with 300 owned is
    // short, with exactly 500 it is not; goods of another kind keep the good colour.
    const bool isShort =
        goods.kind == Goods::Kind::Currency && CapitalType::getCount(entry.bonusType) < entry.bonusValue;
    costs.push_back({goods.picture(true), tipOf(goods.name(), entry.extraInfo),
                     ColorUtil::addHtmlColor(isShort ? Ink::WARNING : Ink::GOOD, goods.amountText())});
  }
  return costs;
}

// Twelve nodes around the level that they add up to.
class ZhenshengWindow final : public AscensionTab {
 public:
  ZhenshengWindow() : AscensionTab("zhensheng_bg", LEVEL_HELP, WINDOW_ZHENSHENG) {}

 private:
  void initialize() override {
    addImage({}, "xians");
    title_ = addTitle({196, 20, 300}, {});
    pager_ = addPager({140, 16, 412}, [this](i32 heroId) {
      // node_ is still null while the pager is being built. The callback reads it through this
      // when it runs, so it must not run before the group below exists.
      hero_.choose(heroId, {node_});
      CG_HERO_ZHENSHENG_PANEL(heroId);
    });
    nodes_ = addMarkers<LevelNodeItem>({}, BRANCHES, &ZhenshengWindow::select);
    addPictureButton({296, 245, 100, 100}, "icon_zhensheng", [this] {
      select(AT_CENTRE);
    })->setName("btn_levelCentre");
    // The ring covers the whole centre button, so it must let touches through or the button could
    // not be pressed.
    ring_ = addImage({283, 232, 126, 126}, "guangquan", {.touchable = false});
    centreLevel_ = addLabel({296, 354, 100}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
    reset_ = addButton({262, 548}, "Chat.btnReset",
                       [this] { buy(&hero_, ConsumeType::HERO_ZHENSHENG_RESET, {panel_.heroId}); },
                       {.style = Looks::SECOND_BUTTON});
    addLabel({60, 612, 572}, "ZhenSheng.resetDescs",
             {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 19});

    addPanel({706, 12, 420, 636}, Panel::Plate);
    picture_ = addImage({876, 24, 80, 80}, "icon_zhensheng");
    name_ = addTitle({746, 110, 340}, {});
    // Shares its position with centre_; select() shows exactly one of the two.
    node_ = addGroup({726, 166}, {.hidden = true});
    node_->addHeading({0, 0, 380}, "SuperiorWeapon.tipDes1");
    levels_ = node_->addLabel({0, 40, 380}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    gain_ =
        node_->addLabel({0, 78, 380}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    // The rows lie at 124, 158 and 192, which leaves room for highest_ at 230. Each pair is bound
    // by reference, so the new controls are stored in conditions_.
    for (float y = 124; auto& [mark, text] : conditions_) {
      mark = node_->addImage({10, y, 26, 26}, "dacheng");
      text = node_->addLabel({46, y + 1, 330}, {}, {.style = Looks::SMALL, .shrinks = true});
      y += 34;
    }
    highest_ = node_->addLabel({0, 230, 380}, "BaiZhan.maxangerLevelDesc",
                               {.style = Looks::HEADING, .align = Align::Center});
    costs_ = node_->addList<BonusitemZS>({4, 276, 372, 108},
                                         {.kind = ListLayout::Kind::Horizontal, .selectable = false});
    costs_->editItemLayout().horizontalAlign = Align::Center;
    // chosen() is used here without a null check because the button lies in node_, which select()
    // shows only while a node is chosen. Moving the button out of that group would need a check.
    node_->addButton({106, 410}, "ZhenSheng.levelNodeUp",
                     [this] { CG_HERO_ZHENSHENG_NODE_LEVEL_UP(panel_.heroId, chosen()->positionId); },
                     {.name = "btn_levelNodeUp"});

    centre_ = addGroup({726, 166});
    centre_->addHeading({0, 0, 380}, "ZhenSheng.qianghua");
    level_ = centre_->addLabel({0, 44, 380}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    exp_ = centre_->addBar({20, 90, 340, 24});
    centre_->addHeading({0, 150, 380}, "ZhenSheng.rexings");
    traitLevel_ = centre_->addLabel({100, 208, 180}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    traits_ = centre_->addPager({70, 196, 240}, &ZhenshengWindow::showTrait, {.wraps = false});
    trait_ = centre_->addText({16, 274, 348, 180}, {}, {.align = Align::Center, .html = true});

    // offerHeroes() runs with each request, not once here, and it needs pager_, so the pager has
    // to exist by then. The reply handler likewise uses nearly every control built above.
    asks([this] { CG_HERO_ZHENSHENG_PANEL(offerHeroes(pager_)); }, GC_HERO_ZHENSHENG_PANEL,
         &ZhenshengWindow::fill);
  }

  // Each opening starts at the centre, whatever node was chosen last time. It works before the
  // first reply too, since chosen() copes with an empty list.
  void onOpen() override { select(AT_CENTRE); }

  // Returns a pointer into panel_.nodeInfos, or null for the centre and for an index past the end
  // of the list. The pointer must not be kept across fill(), which replaces that list.
  const LevelNode* chosen() const {
    return curIndex >= 0 && curIndex < std::ssize(panel_.nodeInfos) ? &panel_.nodeInfos[curIndex] : nullptr;
  }

  void fill(const Of<GC_HERO_ZHENSHENG_PANEL>& panel) {
    // Must come first: chosen(), showTrait() and select() read the member, not the argument.
    panel_ = panel;
    hero_.turnTo(panel.heroId, {node_, reset_});
    pager_->setCurrent(panel.heroId);
    title_->setText(titleFor(panel.heroId, "ZhenSheng.zhenshengName"));
    nodes_->setItems(panel.nodeInfos);
    for (GLabel* label : {centreLevel_, level_}) label->setText(lv(panel.currLevel));
    // A levelUpExp of 0 marks the highest level. The bar then gets 1 of 1, because 0 as its limit
    // would give no meaningful share, and its text becomes "Max".
    const bool isHighest = panel.levelUpExp == 0;
    exp_->show(isHighest ? 1 : panel.currExp, isHighest ? 1 : panel.levelUpExp);
    if (isHighest) exp_->setStateText("Max");
    // There is something to reset as soon as any level or experience has been gained; a hero at
    // level 0 with 0 experience leaves the button disabled.
    reset_->setEnabled(isHighest || panel.currLevel > 0 || panel.currExp > 0);

    // The trait that comes next, or the last one.
    List<i32> levels;
    for (const HeroZhenShengLevelInfoMsgData& each : panel.levelInfos) levels.push_back(each.level);
    // The search below takes the first level above the current one, which is the nearest only in a
    // sorted list.
    std::ranges::sort(levels);
    auto next = std::ranges::find_if(levels, [&](i32 level) { return level > panel.currLevel; });
    // With traits at 5, 10 and 15, level 7 shows 10, level 10 shows 15, and level 15 stays at 15,
    // the last one. Without any traits the hero's own level is used.
    traits_->setIds(levels, next != levels.end() ? *next : levels.empty() ? panel.currLevel : levels.back());
    // Called directly because the descriptions may have changed even if the pager stays on the
    // same level.
    showTrait(traits_->current());
    // Runs the selection again so that the chosen node stays open and shows its new values, for
    // instance after a level-up.
    select(curIndex);
  }

  // A level that has no trait in the panel still shows its number, but with an empty description.
  void showTrait(i32 level) {
    auto trait = std::ranges::find(panel_.levelInfos, level, &HeroZhenShengLevelInfoMsgData::level);
    traitLevel_->setText(lv(level));
    trait_->setText(trait == panel_.levelInfos.end() ? Markup() : trait->desc);
  }

  // The one place that changes curIndex and everything that depends on it: the markers, the centre
  // ring, the two groups, and the picture and name above them.
  void select(int index) {
    curIndex = index;
    const LevelNode* node = chosen();
    // The markers get -1, meaning no selection, also when the index lies outside the current list.
    nodes_->setSelectedIndex(node ? index : -1);
    ring_->setVisible(!node);
    centre_->setVisible(!node);
    node_->setVisible(node != nullptr);
    picture_->setTexture(texture(node ? nodePicture(index) : "icon_zhensheng"));
    name_->setText(node ? node->nodeName : tr("ZhenSheng.zhenshengTitle"));
    // The rest reads the node. For the centre, node_ is hidden and may keep its old contents.
    if (!node) return;
    place_.turnTo(node->positionId, {node_});
    levels_->setText(lv(node->currLevel) + " → " + lv(node->nextLevel));
    gain_->setText(node->beforeProp + " → " + node->afterProp);
    // Fills the three fixed rows. With two conditions the third mark is hidden and its text
    // emptied; conditions beyond the third are not shown.
    for (std::size_t i = 0; i < conditions_.size(); ++i) {
      auto [mark, text] = conditions_[i];
      mark->setVisible(i < node->conditionInfos.size());
      // The flag set just above doubles as the bounds check, so conditionInfos is read only where
      // entry i exists.
      text->setText(mark->visible() ? node->conditionInfos[i].condition : Text());
      if (mark->visible())
        mark->setTexture(texture(node->conditionInfos[i].completed ? "dacheng" : "weidacheng"));
    }
    // The same field makes costsOf() leave out the node's own item, so this note and that gap
    // appear together.
    highest_->setVisible(node->levelCap != 0);
    costs_->setItems(costsOf(*node));
  }

  // The latest reply. It is the source for chosen() and showTrait(), and supplies the hero id to
  // the reset and level-up buttons.
  Of<GC_HERO_ZHENSHENG_PANEL> panel_;
  ChosenRecord hero_;
  Subject place_;
  // Survives a new panel message, unlike the nodes it points at, so it is checked against the list
  // whenever it is used.
  int curIndex = AT_CENTRE;
  GLabel *title_ = nullptr, *centreLevel_ = nullptr, *name_ = nullptr, *levels_ = nullptr, *gain_ = nullptr,
         *highest_ = nullptr, *level_ = nullptr, *traitLevel_ = nullptr, *trait_ = nullptr;
  Pager *pager_ = nullptr, *traits_ = nullptr;
  Markers* nodes_ = nullptr;
  GImage *ring_ = nullptr, *picture_ = nullptr;
  GButton* reset_ = nullptr;
  Group *node_ = nullptr, *centre_ = nullptr;
  // The size sets how many conditions can be displayed; the loops in initialize() and select()
  // follow it.
  std::array<std::pair<GImage*, GLabel*>, 3> conditions_;
  GList* costs_ = nullptr;
  GProgressBar* exp_ = nullptr;
};
const ViewClass<ZhenshengWindow> zhenshengWindow{WINDOW_ZHENSHENG};

// A hero on the platform. With 0 stars the head is grey and a single note replaces the star and
// level lines.
struct XingTaiItem final : RowOf<HeroZhenShengZSInfoMsgData> {
  XingTaiItem() { setSize(358, 112); }
  void fill(const HeroZhenShengZSInfoMsgData& hero) override {
    const bool hasAscended = hero.zhuoShengStar != 0;
    head->setSource(ResourcePath::getItemImage(hero.headIcon));
    ColorUtil::showGray(head, !hasAscended);
    title->setText(hero.heroName);
    stars->setText(std::to_string(hero.zhuoShengStar) + tr("ZhenSheng.xing"));
    level->setText(lv(hero.zhenShengLevel));
    stars->setVisible(hasAscended);
    level->setVisible(hasAscended);
    // The note lies across the space of the two lines above, so it may only be visible when they
    // are not.
    notYet->setVisible(!hasAscended);
  }
  GImage* ground = addPanel({0, 0, 358, 112}, Panel::Card);
  ItemIcon* head = addItem({12, 12, 88, 88});
  GLabel* title = addLabel({116, 12, 230}, {}, {.style = Looks::NAME, .shrinks = true});
  SimpleLabel* stars = addPair({116, 46, 230}, "ZhenSheng.zhuoshengName", {}, {.size = 20});
  SimpleLabel* level = addPair({116, 76, 230}, "ZhenSheng.zhenshengName", {}, {.size = 20});
  GLabel* notYet = addLabel({116, 60, 230}, "ZhenSheng.notYet", {.style = Looks::HINT});
};

struct StarRewardPoint final : RowOf<StarReward> {
  StarRewardPoint() { setSize(64, 90); }
  void fill(const StarReward& reward) override {
    setName("starReward" + std::to_string(index()));
    // Index 6 is the last place and has nothing to lead to, so it draws no line. These tests rely
    // on the numeric order of the states: AHEAD lies below the ones that count as reached.
    segment->setVisible(index() + 1 < std::ssize(TRACK) && reward.rewardState >= RewardStateFrom1::AHEAD);
    segment->setAlpha(reward.rewardState > RewardStateFrom1::AHEAD ? 1 : 0.25f);
    point->setTexture(texture(reward.rewardState > RewardStateFrom1::AHEAD ? "levelIcon" : "levelIcon_lock"));
    // Only a reward that can be claimed now has the ring; one already claimed stays bright without
    // it.
    ring->setVisible(reward.rewardState == RewardStateFrom1::CLAIMABLE);
    stars->setText(std::to_string(reward.star));
  }
  GImage* segment = addImage({68, 30, 82, 4}, "xian", {.touchable = false});
  GImage* point = addImage({0, 0, 64, 64}, "levelIcon");
  GImage* ring = addImage({-8, -8, 80, 80}, "guangquan");
  GLabel* stars = addLabel({0, 66, 64}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
};

// The stars that all ascensions have earned, and their rewards.
class XingtaiWindow final : public AscensionTab {
 public:
  XingtaiWindow() : AscensionTab("zhensheng_bg", PLATFORM_HELP, WINDOW_LANXING) { autoDisposeTexture = true; }

 private:
  void initialize() override {
    total_ = addAmount({368, 14, 400}, {.caption = "ZhenSheng.keshouji", .align = Align::Center});
    track_ = addMarkers<StarRewardPoint>({14, 60}, TRACK, [this](int index) {
      // The index fits because fill() gives the markers this same list in the same order; at()
      // throws should the two ever differ.
      WindowManager::showWindow(REWARD_OF_STARS, panel_.starRewardInfos.at(index), Shown::OnTop);
    });
    // A hero's tag is the number of his tab.
    filter_ = addTabs({16, 162, 130, 44},
                      {"TeHuiShop.alllxs", "common.countryWei", "common.countryShu", "common.countryWu",
                       "common.countryQun", "common.countryHan"},
                      [this](int tag) {
                        // Only a change of tab resets the list. fill() calls listHeroes() without
                        // this, so a new panel message does not reset it.
                        heroes_->reset();
                        listHeroes(tag);
                      });
    addPanel({8, 206, 1120, 376});
    heroes_ = addList<XingTaiItem>({24, 218, 1088, 352},
                                   {.kind = ListLayout::Kind::TiledRows, .gap = 7, .selectable = false});
    waiting_ = addAmount({200, 606, 400}, {.caption = "ZhenSheng.canshouji", .align = Align::Right});
    collect_ = addButton({630, 594}, "ZhenSheng.lanxingBtn",
                         [this] {
                           // The effect plays at the click without waiting for an answer. The
                           // totals and the button's state change when the next panel message
                           // reaches fill().
                           CG_RECEIVE_LAN_XING_STAR();
                           EffectManager::instance().playEffect(_tabContainer, 568, 110, "lanxing", "L",
                                                                {.scale = 2});
                         },
                         {.enabled = false});
    asks(CG_LAN_XING_TAI_PANEL, GC_LAN_XING_TAI_PANEL, &XingtaiWindow::fill);
  }

  // Puts the filter back to its first tab, so the next opening lists all heroes.
  void onClose() override { filter_->setSelectedIndex(0); }

  void fill(const Of<GC_LAN_XING_TAI_PANEL>& panel) {
    panel_ = panel;
    // The total is also kept in the player model, where code outside this window can read it.
    player().currStar = panel.currStar;
    total_->show(texture("levelIcon"), panel.currStar);
    waiting_->show(texture("levelIcon"), panel.unclaimedStar);
    collect_->setEnabled(panel.unclaimedStar > 0);
    track_->setItems(panel.starRewardInfos);
    // Uses the tab that is selected now, so a new message keeps the player's filter.
    listHeroes(filter_->selectedIndex());
  }

  // Filters a copy, because panel_ must keep every hero for the next tab. Tag 0 keeps all of them;
  // tag 2 keeps only heroes whose tag is 2.
  void listHeroes(int tag) {
    List<HeroZhenShengZSInfoMsgData> heroes = panel_.zsInfos;
    std::erase_if(heroes, [tag](const auto& hero) { return tag != 0 && hero.tag != tag; });
    heroes_->setItems(heroes);
  }

  Of<GC_LAN_XING_TAI_PANEL> panel_;
  Amount *total_ = nullptr, *waiting_ = nullptr;
  Markers* track_ = nullptr;
  Tabs* filter_ = nullptr;
  GList* heroes_ = nullptr;
  GButton* collect_ = nullptr;
};
const ViewClass<XingtaiWindow> xingtaiWindow{WINDOW_LANXING};

// Shows one reward from the star track. The record arrives when the window is opened, and the
// dialog itself asks for no data.
class XingtaiRewardPanel final : public DialogFlat {
 public:
  XingtaiRewardPanel() : DialogFlat({.title = "ZhenSheng.xingMangTitle", .width = 578, .height = 360}) {}

 private:
  void initialize() override {
    rewards_ = addList<BonusitemLarge>(
        {54, 88, 470, 169}, {.kind = ListLayout::Kind::Horizontal, .gap = 10, .selectable = false});
    rewards_->editItemLayout().horizontalAlign = Align::Center;
    state_ = addLabel({30, 292, 518}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    claim_ = addButton({205, 278}, "HallOfHonor.receive", [this] {
      // Only the id is sent, and the dialog closes at once without waiting for the result.
      CG_RECEIVE_LAN_XING_REWARDS(rewardId_);
      close();
    });
    takes(REWARD_OF_STARS, [this](const StarReward& reward) {
      // Stored because the claim button is pressed later, when the record passed to this callback
      // may be gone.
      rewardId_ = reward.rewardId;
      rewards_->setItems(reward.rewards);
      claim_->setVisible(reward.rewardState == RewardStateFrom1::CLAIMABLE);
      // The text and the button share the same area, so the text is empty while the button shows.
      // Otherwise it tells whether the reward is still ahead or already received.
      state_->setText(claim_->visible()                               ? Text()
                      : reward.rewardState == RewardStateFrom1::AHEAD ? tr("ZhenSheng.xingMangTips")
                                                                      : tr("HallOfHonor.alreadyReceive"));
    });
  }

  i32 rewardId_ = 0;
  GList* rewards_ = nullptr;
  GLabel* state_ = nullptr;
  GButton* claim_ = nullptr;
};
const ViewClass<XingtaiRewardPanel> xingtaiRewardPanel{WINDOW_XINGMANG_REWARD};

}  // namespace
}  // namespace game
