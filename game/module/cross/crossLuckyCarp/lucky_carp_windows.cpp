// A lottery event. In each round players buy from a shop, and a winner, the "carp", is drawn from the buyers.
// At the end a winner is drawn from all buyers.
#include "engine/tween/tween.h"
#include "game/component/contest_stages.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/reward_tier.h"
#include "game/component/shop_cell.h"
#include "game/component/simple_flat_window.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossbrocadecarp.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrossbrocadecarpCGMessage;
using namespace CrossbrocadecarpGCMessage;
using namespace CarpRound;

constexpr PaidAction BUY{"CROSS_LUCKY_CARP_BUY", 131};
// One bit for each part of the window, so that a stage can name its visible parts in a single
// mask. The same bits are given to stages_.add in initialize; a part added there under a bit
// belongs to the stages whose mask contains it.
enum : u32 { ROUND = 1, SHOP = 2, REWARDS = 4, LUCK = 8, CARP = 16, TOTAL = 32, SUPER = 64, LATER = 128 };
// Adds to the common stage data what showCarp needs to know about the winner.
struct CarpStage : ContestStage {
  bool isDecided = false;  // the message names the winner
  // The portrait runs through the candidates in this stage before the winner appears.
  bool draws = false;
};
// SOLD is used once the shop has closed: rewards replace the goods, and the player's luck stays
// visible. PAST puts the winner's heading where the round's luck was, so LUCK and CARP, which
// share a position, must not appear in the same mask. As numbers, SOLD is 1 + 4 + 8 + 32 = 45 and
// PAST is 1 + 4 + 16 = 21.
constexpr u32 SOLD = ROUND | REWARDS | LUCK | TOTAL, PAST = ROUND | REWARDS | CARP;
constexpr double PREPARED = 5;  // seconds before the end in which the server draws the winner
// One entry for each state that the window can show, found by the state in the panel message. The
// inner braces hold the state, the visible parts, the countdown's title and, for the two waiting
// stages, the lead time. After them come isDecided and draws, both false if left out.
constexpr CarpStage STAGES[] = {
    {{STATE_SALE, ROUND | SHOP | LUCK | TOTAL, "CrossLuckyCarp.saleCountdownTitle"}},
    {{STATE_WAIT_CARP, SOLD, "CrossLuckyCarp.carpCountdownTitle", PREPARED}},
    {{STATE_EXTRACT, SOLD, "CrossLuckyCarp.carpCountdownTitle"}, false, true},
    {{STATE_SHOW, PAST | LATER}, true},
    {{STATE_NEXT_ROUND, SOLD, "CrossLuckyCarp.nextCountdownTitle"}, true},
    {{STATE_SUPER_WAIT, SUPER | TOTAL, "CrossLuckyCarp.superCountdownTitle", PREPARED}},
    {{STATE_SUPER_EXTRACT, SUPER | TOTAL, "CrossLuckyCarp.superCountdownTitle"}, false, true},
    {{STATE_ENDING, SUPER | TOTAL, "CrossLuckyCarp.endingCountdownTitle"}, true},
    {{STATE_SUPER_PRE, PAST, "CrossLuckyCarp.superPreCountdownTitle"}, true},
    {{STATE_SALE_ENDING, SOLD, "CrossLuckyCarp.settleCountdownTitle"}},
};

struct CrossLuckyCarpShopItem final : ShopCell<GoodsInformationMsgData> {
  CrossLuckyCarpShopItem() : ShopCell({.buy = "CrossLuckyCarp.buy"}) {}
  Ware describe(const GoodsInformationMsgData& goods) override {
    // Goods without bonuses get an empty optional, because front() must not be called on an empty
    // list.
    return {.reward = goods.bonuses.empty() ? std::optional<BonusInfoData>() : goods.bonuses.front(),
            .currency = currencyIcon(CapitalType::GOLD),
            .price = goods.cost,
            .limit = goods.maxNum,
            .bought = goods.buyNum,
            .limitCaption = tr("CrossLuckyCarp.luck", goods.getLuckyValue),
            .status = goods.maxNum > 0 ? Text() : tr("CrossLuckyCarp.luckAlone", goods.getLuckyValue)};
  }
  // The purchase has no reply of its own, so the round is requested again.
  void buy(const GoodsInformationMsgData& goods) override {
    // The game:: prefix is needed to reach the free function, since the plain name would find this
    // member. The callback passes 0 instead of a round number, as the other refreshes in this
    // window do.
    game::buy(this, BUY, {goods.goodsId}, [] { CG_BROCADE_CARP_BASE_PANEL(0); });
  }
};

struct CrossLuckyCarpRewardItem : RewardTierRow<RewardInformationMsgData> {
  CrossLuckyCarpRewardItem() : RewardTierRow({.width = 616, .height = 96}) {}
  RewardTier describe(const RewardInformationMsgData& reward) override {
    return {.name = tr("CrossLuckyCarp.pool", reward.accumulateNum),
            .note = reward.sellNum < 0 ? tr("CrossLuckyCarp.counting")
                                       : tr("CrossLuckyCarp.sold", reward.sellNum),
            .rewards = reward.bonuses};
  }
};

// A card for the final draw, with the pool and its rewards but no count of sales. The parts are
// created in the order of their declaration, so the ground has to stay first to lie behind the
// others.
struct CrossLuckyCarpSuperItem final : RowOf<RewardInformationMsgData> {
  CrossLuckyCarpSuperItem() { setSize(300, 126); }
  GImage* ground = addPanel({0, 0, 300, 126}, Panel::Card);
  GLabel* pool = addLabel({10, 10, 280}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GList* rewards = addRewards({10, 42, 280, 74}, Align::Center);
  void fill(const RewardInformationMsgData& reward) override {
    pool->setText(tr("CrossLuckyCarp.pool", reward.accumulateNum));
    rewards->setItems(reward.bonuses);
  }
};

// The portrait of the round's winner. The portraits of other candidates slide past before it appears.
class CarpPortrait final : public Group {
  // REST is the x at which the portrait stands centred in the frame: a picture 500 wide would rest
  // at (560 - 500) / 2 = 30. WAY is how far a portrait slides in or out.
  static constexpr float WIDTH = 560, HEIGHT = 560, REST = (WIDTH - ResourcePath::HALF_IMAGE_WIDTH_0) / 2,
                         WAY = 150;
  // Must equal the length of one pass in step(), 0.15 + 0.2 + 0.15 seconds. If the two differ, the
  // winner appears too early or too late for the server's remaining time.
  static constexpr i32 STEP = 500;  // milliseconds
  static constexpr Rect NAME{30, 490, WIDTH - 60};

 public:
  explicit CarpPortrait(Parts* view) : Group(view) {
    setClip(Rect{0, 0, WIDTH, HEIGHT});
    portrait_ = addIcon({REST, 10, ResourcePath::HALF_IMAGE_WIDTH_0, ResourcePath::HALF_IMAGE_HEIGHT_0});
    // Holds the face and the name of a candidate, so that one tween moves and fades both.
    passing_ = addGroup({});
    passingFace_ =
        passing_->addIcon({REST, 10, ResourcePath::HALF_IMAGE_WIDTH_0, ResourcePath::HALF_IMAGE_HEIGHT_0});
    addPanel({20, 482, WIDTH - 40, 46}, Panel::Band);
    passingName_ =
        passing_->addLabel(NAME, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    name_ = addLabel(NAME, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
  }

  // Shows a portrait at rest. Any draw in progress is stopped first, as its next step would
  // otherwise cover the new portrait. An icon of 0 or less stands for an unknown player.
  void show(i32 icon, const Text& name) {
    stop();
    portrait_->setSource(icon > 0 ? PictureSource(ResourcePath::getHeroHalfImage(icon))
                                  : texture("nullPlayer"));
    name_->setText(name);
  }

  // Runs through the candidates for the time that is left and then reveals the winner. The calls
  // follow each other through the tween's completion, from step to step and at last to reveal.
  void drawLots(const RoundInformationMsgData& round) {
    candidates_ = round.randomBrocadeCarp;
    // With fewer than two candidates there is nothing to run through, and the portrait set by the
    // caller stays. This also keeps step() from dividing by zero when the list is empty.
    if (candidates_.size() < 2) return;
    // Loads the winner in advance, so that reveal() only has to make it visible. The hiding must
    // come after this call, because show() makes the portrait and name visible again.
    show(round.brocadeCarpIcon, round.brocadeCarpName);
    portrait_->setVisible(false);
    name_->setVisible(false);
    shown_ = 0;
    // The remaining time is in milliseconds: 3200 gives 6 steps, and less than 500 gives none, so
    // the winner is revealed at once. A negative time is raised to 0 before the cast, which would
    // otherwise turn it into a huge unsigned count.
    steps_ = static_cast<std::size_t>(std::max(round.leftTime, 0) / STEP);
    step();
  }

  // Ends a draw at any point. A tween may be cut off halfway, so the position, opacity and
  // visibility that it was changing are all put back.
  void stop() {
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{passing_, portrait_}) killTweensOf(part);
    passing_->setVisible(false);
    portrait_->setX(REST);
    portrait_->setAlpha(1);
    portrait_->setVisible(true);
    name_->setVisible(true);
  }

 private:
  void step() {
    if (shown_ == steps_) return reveal();
    // Starts over when the candidates run out: 3 candidates and 7 steps give the order 0, 1, 2, 0,
    // 1, 2, 0.
    const BrocadeCarpInformationMsgData& next = candidates_[shown_++ % candidates_.size()];
    passing_->setVisible(true);
    passingFace_->setSource(ResourcePath::getHeroHalfImage(next.brocadeCarpIcon));
    passingName_->setText(next.brocadeCarpName);
    // The candidate slides in from the right, rests and leaves to the left. The start values are
    // set on each pass, because the one before ended at -WAY and fully transparent.
    tween(passing_, 0.15)
        .xFrom(WAY)
        .alphaFrom(0)
        .x(0)
        .alpha(1)
        .ease(ease::quadIn)
        .then(0.2)
        .then(0.15)
        .x(-WAY)
        .alpha(0)
        .ease(ease::backOut)
        .onComplete(this, &CarpPortrait::step);
  }

  void reveal() {
    passing_->setVisible(false);
    portrait_->setVisible(true);
    tween(portrait_, 0.3)
        .xFrom(REST + WAY)
        .alphaFrom(0)
        .x(REST)
        .alpha(1)
        .ease(ease::quadIn)
        .onComplete(this, [this] { name_->setVisible(true); });
  }

  List<BrocadeCarpInformationMsgData> candidates_;
  std::size_t shown_ = 0, steps_ = 0;
  GIcon *portrait_ = nullptr, *passingFace_ = nullptr;
  Group* passing_ = nullptr;
  GLabel *passingName_ = nullptr, *name_ = nullptr;
};

// The main window of the event. Each panel message passes through updateInfo, which enters the
// stage for the round's state, arranges the shared parts and fills them. The window doesn't move
// to the next stage by itself: when the countdown ends it requests the panel again and follows the
// state in the answer.
class CrossLuckyCarpWindow final : public SimpleFlatWindow {
 public:
  CrossLuckyCarpWindow()
      : SimpleFlatWindow({.textures = "crossLuckyCarp",
                          .textureID = WindowType::WINDOW_CROSS_LUCKY_CARP,
                          .releasesTextures = true}) {}

  void updateInfo(const Of<GC_BROCADE_CARP_BASE_PANEL>& panel) {
    const RoundInformationMsgData& round = panel.round;
    // The message gives milliseconds and the countdown takes seconds. Dividing by 1000. keeps the
    // fraction, so 2500 becomes 2.5. If no stage is returned, nothing below is updated.
    const CarpStage* stage = stages_.enter(round.state, left_, round.leftTime / 1000.);
    if (!stage) return;
    currentRound = round.round;
    // Depends on the round and not on the stage, so this arrow is not among the parts in stages_:
    // round 1 has none before it.
    earlier_->setVisible(currentRound > 1);
    place((stage->shows & SUPER) != 0);

    round_->setText(tr("CrossLuckyCarp.roundNum", currentRound));
    roundLuck_->setText(std::to_string(round.luckyValue));
    roundCarp_->setText(tr("CrossLuckyCarp.roundNumCarp", currentRound));
    totalLuck_->setText(std::to_string(round.totalLuckyValue));
    heading_->setText(round.state == STATE_SALE ? tr("CrossLuckyCarp.roundShopTitle")
                                                : tr("CrossLuckyCarp.roundCarpRewardTitle"));
    tip_->setText((stage->shows & SUPER) != 0 ? tr("CrossLuckyCarp.superRewardTip", round.percentage)
                                              : tr("CrossLuckyCarp.normalRewardTip", round.percentage));
    // Must be set before showBox, which reads it. It is kept as a member because the answer about
    // the free box arrives without the round's state.
    isOnSale_ = round.state == STATE_SALE;
    showBox(round.freeReward != 0);
    showRewards(round);
    showCarp(round, *stage);
  }

 private:
  static constexpr ScrollBarMode SCROLL_BAR = ScrollBarMode::Right;

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("luckyCarp"));
    plate_ = addPanel({}, Panel::Plate);
    portrait_ = put({}, make<CarpPortrait>(this));
    Group* superRewards = stages_.add(SUPER, addGroup({}));
    // The two columns leave the middle free for the portrait in its final place: the left one ends
    // at 16 + 330 = 346, the portrait covers 360 to 920, and the right one starts at 934.
    for (std::size_t side = 0; side < 2; ++side) {
      const float x = side == 0 ? 16 : 934;
      superRewards->addPanel({x, 84, 330, 620}, Panel::Raised);
      superRewards->addTitle({x + 10, 94, 310}, "CrossLuckyCarp.superLuckyTitle");
      superLists_[side] = superRewards->addList<CrossLuckyCarpSuperItem>(
          {x + 15, 148, 300, 4 * 132}, {.gap = 6, .pages = true, .selectable = false});
    }

    Group* normal = stages_.add(ROUND, addGroup({}));
    round_ = normal->addLabel({612, 80, 300}, {}, {.style = Looks::TITLE, .html = true});
    normal->addPanel({600, 186, 660, 482}, Panel::Raised);
    heading_ = normal->addTitle({680, 190, 500}, {});
    roundLuck_ = stages_.add(LUCK, addPair({612, 152, 300}, "CrossLuckyCarp.roundLuckyTitle"));
    roundCarp_ = stages_.add(CARP, addLabel({612, 152, 500}, {}, {.style = Looks::HEADING, .html = true}));
    totalLuck_ = stages_.add(TOTAL, addPair({}, "CrossLuckyCarp.totalLuckyTitle"));
    left_ = put({}, make<StageTime>(ClockType::CLOCK_LUCKYCARP_PREPARE, PairLook{}, 560));
    left_->setIcon(texture("icon_time"), SimpleLabel::IconSide::Left, 28);
    left_->ended.add(this, [] { CG_BROCADE_CARP_BASE_PANEL(0); });
    ListLook pages{
        .kind = ListLayout::Kind::TiledRows, .gap = 4, .pages = true, .selectable = false, .bar = SCROLL_BAR};
    shop_ = stages_.add(SHOP, addList<CrossLuckyCarpShopItem>({614, 242, 826, 530}, pages));
    shop_->setScale(0.77f);  // so that two rows of four fit on a page
    shop_->editItemLayout().paging = ListLayout::Paging::Vertical;
    // The shop above uses this look as tiles. From here on it describes the rewards, a single
    // column of rows 96 high with a gap of 6, four to a page.
    pages.kind = ListLayout::Kind::Vertical;
    pages.gap = 6;
    rewards_ = stages_.add(REWARDS, addList<CrossLuckyCarpRewardItem>({622, 234, 620, 4 * 102}, pages));
    tip_ = addLabel({}, {}, {.style = Looks::OVER_SCENE, .size = 19, .html = true, .shrinks = true});

    closedBox_ =
        addPictureButton({1140, 82}, "boxClose", [] { CG_BROCADE_CARP_FREE_REWARD(); }, {}, {.hidden = true});
    shine_ = addGroup({1185, 124});
    // The group only carries the shining effect and lies over the closed box, so touches have to
    // pass through it to the button.
    shine_->setTouchable(false);
    openBox_ = addImage({1140, 82}, "boxOpen", {.hidden = true});
    help_ = addHelp({}, 103, "CrossLuckyCarp.title", Align::Left);
    earlier_ = addPictureButton({}, "btn_leftArrow", [this] { turn(-1); });
    later_ = stages_.add(LATER, addPictureButton({}, "btn_rightArrow", [this] { turn(1); }));
    hears(ApplicationCMD::GC_CROSS_LUCKY_CARP_FREEBOX, [this](const Value& answer) {
      // A result of 1 opens the box at once, without asking for the whole panel again. Other
      // results leave it as it is.
      if (answer["result"].toInt() == 1) showBox(true);
    });
  }

  // Ends a running draw, whose steps would otherwise go on calling each other while the window is
  // closed.
  void onClose() override { portrait_->stop(); }

  // Places the portrait beside the shop, or in the middle of the rewards for the final draw.
  void place(bool isSuper) {
    const float x = isSuper ? 360 : 20;
    portrait_->setPosition(x, isSuper ? 140 : 100);
    help_->setPosition(x + 8, 84);
    earlier_->setPosition(x + 4, 330);
    later_->setPosition(x + 500, 330);
    plate_->setPosition(isSuper ? 360 : 600, 74);
    plate_->setSize(isSuper ? 560 : 660, isSuper ? 66 : 110);
    const Align align = isSuper ? Align::Center : Align::Left;
    // The cast gives both entries the same type, which the braced list in the loop needs.
    for (SimpleLabel* line : {static_cast<SimpleLabel*>(left_), totalLuck_}) line->setHAlign(align);
    left_->setPosition(isSuper ? 360 : 612, isSuper ? 78 : 118);
    totalLuck_->maxWidth = isSuper ? 560 : 300;
    totalLuck_->setPosition(isSuper ? 360 : 880, isSuper ? 110 : 152);
    // Comes last, because the alignment, width and position of both lines have to be set by then.
    for (SimpleLabel* line : {static_cast<SimpleLabel*>(left_), totalLuck_}) line->updatePosition();
    tip_->setHAlign(align);
    tip_->setMaxWidth(isSuper ? 560 : 640);
    tip_->setPosition(isSuper ? 360 : 612, isSuper ? 690 : 676);
  }

  // Shows the free box as closed or open during the sale, and neither of them in other stages. The
  // shine belongs to a closed box that can still be opened, so it stops in all other cases.
  void showBox(bool isOpen) {
    closedBox_->setVisible(isOnSale_ && !isOpen);
    openBox_->setVisible(isOnSale_ && isOpen);
    if (isOnSale_ && !isOpen)
      EffectManager::instance().playEffect(shine_, 0, 0, "superiorweaponTable_2", "L",
                                           {.loopCount = 0, .scale = 0.5f});
    else
      EffectManager::instance().stopEffect("superiorweaponTable_2", "L");
  }

  void showRewards(const RoundInformationMsgData& round) {
    List<RewardInformationMsgData> rewards = round.rewardInformation;
    // During the sale the goods are shown instead, and the reward lists keep their former
    // contents.
    if (round.state == STATE_SALE) return shop_->setItems(round.goodsInformation);
    if (round.state == STATE_SALE_ENDING)
      for (RewardInformationMsgData& reward : rewards) reward.sellNum = -1;
    rewards_->setItems(rewards);
    // Divides the rewards between the two side columns. With an odd number the right one gets the
    // extra card: 5 rewards become 2 and 3. An empty list gives two empty columns.
    const auto half = rewards.begin() + std::ssize(rewards) / 2;
    superLists_[0]->setItems(List<RewardInformationMsgData>(rewards.begin(), half));
    superLists_[1]->setItems(List<RewardInformationMsgData>(half, rewards.end()));
  }

  // While lots are drawn, the portrait is first set to the unknown player. drawLots then takes
  // over if there are enough candidates, and otherwise this neutral portrait remains. The winner's
  // name, or the text for no winner, appears only in stages that count as decided.
  void showCarp(const RoundInformationMsgData& round, const CarpStage& stage) {
    const Text name = round.brocadeCarpName.empty() ? tr("CrossLuckyCarp.nullCarp") : round.brocadeCarpName;
    portrait_->show(stage.draws ? 0 : round.brocadeCarpIcon,
                    stage.isDecided ? name : tr("CrossLuckyCarp.nullPlayer"));
    if (stage.draws) portrait_->drawLots(round);
  }

  // Stops the countdown first, since its end would request panel 0 while the player is turning to
  // another round. The round changes before the answer arrives, so two quick steps back from round
  // 5 ask for 4 and then 3. The answer sets currentRound again.
  void turn(i32 step) {
    left_->stop();
    CG_BROCADE_CARP_BASE_PANEL(currentRound += step);
  }

  i32 currentRound = 0;
  bool isOnSale_ = false;
  ContestStages<CarpStage> stages_{STAGES};
  CarpPortrait* portrait_ = nullptr;
  GLabel *round_ = nullptr, *heading_ = nullptr, *roundCarp_ = nullptr, *tip_ = nullptr;
  SimpleLabel *roundLuck_ = nullptr, *totalLuck_ = nullptr;
  StageTime* left_ = nullptr;
  GList *shop_ = nullptr, *rewards_ = nullptr, *superLists_[2]{};
  GButton *closedBox_ = nullptr, *earlier_ = nullptr, *later_ = nullptr;
  GImage *openBox_ = nullptr, *plate_ = nullptr;
  Group* shine_ = nullptr;
  HelpButton* help_ = nullptr;
};

// Shown before the event begins, with its rules and the time until the start. When that time is
// up, the window closes and requests the panel, whose arrival opens the main window.
class CrossLuckyCarpPrepareWindow final : public DialogFlat {
 public:
  CrossLuckyCarpPrepareWindow()
      : DialogFlat({.title = "CrossLuckyCarp.title",
                    .width = 820,
                    .height = 520,
                    .textures = "crossLuckyCarp",
                    .textureID = WindowType::WINDOW_CROSS_LUCKY_CARP,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL>& panel) {
    rules_->setText(panel.desc);
    // Milliseconds again become seconds for the countdown.
    left_->start(panel.distanceStartTime / 1000., tr("CrossLuckyCarp.firstCountdown"));
  }

 private:
  void initialize() override {
    addImage({10, 56, 800, 454}, "prepareBg");
    addPanel({130, 76, 560, 56}, Panel::Plate);
    left_ = put({130, 90}, make<StageTime>(ClockType::CLOCK_LUCKYCARP_PREPARE,
                                           PairLook{.align = Align::Center, .size = 24}, 560));
    left_->setIcon(texture("icon_time"), SimpleLabel::IconSide::Left, 28);
    left_->ended.add(this, [this] {
      close();
      CG_BROCADE_CARP_BASE_PANEL(0);
    });
    addPanel({130, 250, 560, 230}, Panel::Plate);
    rules_ = addText({150, 264, 530, 202}, {}, {.html = true});
  }

  StageTime* left_ = nullptr;
  GLabel* rules_ = nullptr;
};

const ViewClass<CrossLuckyCarpWindow> crossLuckyCarpWindow{
    WindowType::WINDOW_CROSS_LUCKY_CARP,
    opensOn(GC_BROCADE_CARP_BASE_PANEL, &CrossLuckyCarpWindow::updateInfo)};
const ViewClass<CrossLuckyCarpPrepareWindow> crossLuckyCarpPrepareWindow{
    WindowType::WINDOW_CROSS_LUCKY_CARP_PREPARE,
    opensOn(GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL, &CrossLuckyCarpPrepareWindow::fill)};

}  // namespace
}  // namespace game
