// The lantern festival: all players release lanterns together. A shop sells goods for the coins that the
// lanterns earn.
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/milestone_bar.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/putiantongqing.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace PutiantongqingCGMessage;
using namespace PutiantongqingGCMessage;
using namespace WindowType;
using ApplicationCMD::CHANGE_PTTQ_SHOP_ITEM_ST;
using ApplicationCMD::CLOSE_WINDOW_PU_TIAN_TONG_QING_SHOP;

// The panel reply must have exactly these numbers of gifts and lantern kinds, or fill ignores it.
// They also size the arrays that fill walks through.
constexpr std::size_t STAGES = 5, KINDS = 3;
constexpr i32 HELP = 150;

// One of the festival's five gifts. It glows while it can be claimed.
class LanternStage final : public Group {
 public:
  static constexpr float SIZE = 72;
  // The number, from 1 to 5, gives this gift its own effect instance and button name, since all
  // five play the same effect.
  LanternStage(int number, i32 picture) : key_("pttq" + std::to_string(number)) {
    // The glow is added first so that it lies beneath the icon, and it takes no touches so that it
    // can't block the frame button.
    glow_ = addGroup({SIZE / 2, SIZE / 2});
    glow_->setTouchable(false);
    icon_ = addIcon({0, 0, SIZE, SIZE}, ResourcePath::getItemImage(picture));
    // The id is read when the button is tapped, so the request carries the one from the latest
    // show, not the 0 set at construction.
    frame_ = addPictureButton({-5, -5, SIZE + 10, SIZE + 10}, "frame",
                              [this] { CG_PTTQ_SCHEDULE_REWARD(rewardId_); }, {}, {.hidden = true});
    frame_->setName("btn_lanternStage" + std::to_string(number));
    tick_ = addImage({16, 16, 40, 40}, "gouxuan", {.hidden = true, .touchable = false});
  }

  void show(const PTTQScheduleRewardInfoMsgData& stage) {
    rewardId_ = stage.rewardId;
    TipManager::registTip(icon_, stage.itemDes);
    // With a state outside this range, the frame, tick and glow stay as they were. The id and the
    // tip have already been updated by then.
    if (stage.rewardState < RewardState::AHEAD || stage.rewardState > RewardState::CLAIMED) return;
    frame_->setVisible(stage.rewardState == RewardState::CLAIMABLE);
    tick_->setVisible(stage.rewardState == RewardState::CLAIMED);
    // show runs again with each accepted panel, so the old effect is removed first. Otherwise
    // glows would pile up, and one would remain after the gift is claimed.
    glow_->removeChildren(true);
    if (stage.rewardState == RewardState::CLAIMABLE)
      EffectManager::instance().playEffect(glow_, 0, 0, "fiefProduct3", "L",
                                           {.loopCount = 0, .instance = key_, .scale = 0.5f});
  }

 private:
  const Text key_;
  i32 rewardId_ = 0;
  GIcon* icon_ = nullptr;
  Group* glow_ = nullptr;
  GButton* frame_ = nullptr;
  GImage* tick_ = nullptr;
};

// A type of lantern: its effect, its price, and the button that releases it.
class LanternKind final : public Group {
 public:
  static constexpr float WIDTH = 232, HEIGHT = 330;
  // The kind doesn't know its own number. The caller puts that into onLight, which is handed on to
  // the button.
  LanternKind(const char* picture, Words says, std::function<void()> onLight) {
    addPanel({0, 30, WIDTH, HEIGHT - 30}, Panel::Plate);
    addImage({36, 0, 160, 160}, picture);
    gain_ = addLabel({8, 166, WIDTH - 16, 32}, {}, centredLine(Looks::GOOD));
    // The free count and the price share one rectangle, and show makes one of the two visible.
    free_ = addLabel({8, 206, WIDTH - 16, 36}, {}, centredLine(Looks::AMOUNT));
    price_ = addAmount({8, 206, WIDTH - 16, 36}, {.align = Align::Center});
    addButton({22, 256, WIDTH - 44, 58}, says, std::move(onLight));
  }

  void show(const PTTQScheduleInfoMsgData& kind) {
    gain_->setText(tr("pttq.tuanYuanZhiAdd", kind.scheduleCount));
    free_->setText(tr("pttq.mianFeiCiShu", kind.freeCount));
    // With freeCount 2 the label is visible and the price hidden. With 0 the price in gold takes
    // its place.
    free_->setVisible(kind.freeCount > 0);
    price_->show(CapitalType::GOLD, kind.costGold);
    price_->setVisible(kind.freeCount <= 0);
  }

 private:
  GLabel *gain_ = nullptr, *free_ = nullptr;
  Amount* price_ = nullptr;
};

// The festival's main window. Opening it leads to a panel request, and fill spreads the reply over
// the parts that initialize has built. Two countdowns divide the event: while lighting_ has time
// left, content_ is shown, and afterwards over_ takes its place until exchange_ runs out as well.
class PuTianTongQingWindow final : public TextureWindow {
 public:
  PuTianTongQingWindow()
      : TextureWindow({.textures = "puTianTongQing", .textureID = WINDOW_PU_TIAN_TONG_QING}) {}

 private:
  // BAR is the left edge of the progress bar. The marks, the gifts and the arrow are all placed
  // from BAR and BAR_WIDTH, so that they stay aligned when either changes.
  static constexpr float BAR = 242, BAR_WIDTH = 807, ARROW = 68;

  void initialize() override {
    viewPort = Rect{0, 0, 1280, 720};
    addPanel({0, 0, 1280, 720}, Panel::Window);  // visible until the picture has loaded
    addIcon({0, 0, 1280, 720}, ResourcePath::getBackgrounds("lantern_night"));
    knots_ = {addGroup({70, 20}), addGroup({1150, 20})};
    addPanel({390, 10, 500, 56}, Panel::Band);
    addLabel({400, 12, 480, 52}, "pttq.puTianTongQing", centredLine(Looks::HEADLINE));
    addHelp({900, 16}, HELP, "pttq.puTianTongQing", Align::Left);
    addClose({1218, 14});

    addImage({142, 80, 26, 26}, "zm_kuang_time");
    lighting_ = addCountdown({174, 78, 400, 30}, ClockType::CLOCK_PTTQ_HUO_DONG_DAO_JI_SHI,
                             {.says = "pttq.huoDongDaoJiShi", .style = Looks::OVER_SCENE});
    exchange_ = addCountdown({174, 108, 400, 30}, ClockType::CLOCK_PTTQ_DUI_JIANG_DAO_JI_SHI,
                             {.says = "pttq.duiJiangDaoJiShi", .style = Looks::OVER_SCENE});
    reunion_ = addPair({740, 78, 400}, "pttq.tuanYuanZhi", {}, {.align = Align::Right});
    distance_ = addPair({740, 108, 400}, "pttq.juLiXiaYiMuBiao", {}, {.align = Align::Right, .hidden = true});

    coins_ = addAmount({18, 520, 200, 36}, {.style = Looks::AMOUNT, .align = Align::Center});
    addLabel({18, 490, 200, 28}, "pttq.qingDianBi", centredLine(Looks::OVER_SCENE));
    shop_ = addPictureButton({46, 346, 144, 144}, "pttq_shangcheng", &PuTianTongQingWindow::openShop, {},
                             {.hidden = true, .name = "btn_lanternShop"});

    // Both content_ and over_ start hidden, because the window can't tell which one applies until
    // the first panel arrives.
    content_ = addGroup({}, {.hidden = true});
    addProgress();
    addLanterns();
    addSelectedReward();
    over_ = addGroup({400, 200}, {.hidden = true});
    over_->addImage({0, 0, 480, 320}, "huodong_end");
    over_->addLabel({20, 332, 440, 44}, "pttq.over", centredLine(Looks::TITLE));
    // Added last so that rising lanterns pass in front of everything else. It takes no touches, so
    // the buttons below it keep working meanwhile.
    effects_ = addGroup({});
    effects_->setTouchable(false);

    asks(CG_PTTQ_PANEL, GC_PTTQ_PANEL, &PuTianTongQingWindow::fill);
    hears(GC_PTTQ_FANG_HUA_DENG, &PuTianTongQingWindow::rise);
    // The clock also runs while this window is closed, because the shop uses it.
    TimerManager::getClock(ClockType::CLOCK_PTTQ_DUI_JIANG_DAO_JI_SHI, true)
        ->registCallBack(this, &PuTianTongQingWindow::endEvent);
  }

  void addProgress() {
    static constexpr i32 PICTURES[STAGES] = {60010, 60010, 60011, 60011, 60012};
    content_->addPanel({BAR - 46, 144, BAR_WIDTH + 92, 190}, Panel::Plate);
    bar_ = content_->addBar({BAR, 214, BAR_WIDTH, 22});
    // Labels are 80 wide and centred on their mark. Mark 2 lies at 242 + 807 * 2 / 5 = 564.8, so
    // its label starts at 524.8. The texts 20 to 100 are provisional, as fill replaces them with
    // the real targets.
    const auto addMark = [this](int mark) {
      return content_->addLabel({BAR + BAR_WIDTH * mark / STAGES - 40, 238, 80, 24},
                                std::to_string(20 * mark), centredLine(Looks::CAPTION));
    };
    // The mark for 0 isn't kept in marks_, because its text stays the same.
    addMark(0);
    for (int i = 0; i < static_cast<int>(STAGES); ++i) {
      const float x = BAR + BAR_WIDTH * (i + 1) / STAGES;
      // The last mark is the end of the bar, so it needs no divider.
      if (i + 1 < static_cast<int>(STAGES)) content_->addImage({x - 1, 214, 3, 22}, "pttq_divider");
      marks_[i] = addMark(i + 1);
      // Subtracting half of SIZE centres the gift under its mark.
      stages_[i] = content_->put({x - LanternStage::SIZE / 2, 260}, make<LanternStage>(i + 1, PICTURES[i]));
    }
    // Half of ARROW is subtracted so that the middle of the picture points at the start of the
    // bar. fill uses the same offset when it moves the arrow.
    arrow_ = content_->addImage({BAR - ARROW / 2, 150, ARROW, 66}, "denglongjiantou");
  }

  void addLanterns() {
    struct Kind {
      const char* picture = nullptr;
      Words says;
    };
    static constexpr Kind LOOKS[KINDS] = {{"lantern_red", "pttq.fangFeiHongDeng"},
                                          {"lantern_flower", "pttq.fangFeiHuaDeng"},
                                          {"lantern_all", "pttq.puTianTongQing"}};
    // Messages number the kinds from 1, while kinds_ counts from 0. The third column has i = 2,
    // stands at x = 240 + 552 = 792 and buys kind 3. Since i is captured by value, each button
    // keeps its own number after the loop has ended.
    for (std::size_t i = 0; i < KINDS; ++i)
      kinds_[i] = content_->put(
          {240 + 276.f * i, 356}, make<LanternKind>(LOOKS[i].picture, LOOKS[i].says, [this, i] {
            buy(lighting_->whileRunning(), ConsumeType::PU_TIAN_TONG_QING, {static_cast<i32>(i) + 1});
          }));
  }

  void addSelectedReward() {
    // A child of content_, so it disappears together with the lanterns when the lighting ends. The
    // positions below are relative to this group's corner.
    Group* selected = content_->addGroup({1064, 386});
    selected->addPanel({0, 0, 200, 300}, Panel::Plate);
    selected->addLabel({8, 10, 184, 56}, "pttq.ziXuanJiangLi",
                       {.style = Looks::NAME, .align = Align::Center});
    reward_ = selected->addItem({52, 74, 96, 96});
    // A picture to start with, until fill shows the reward that is really selected.
    reward_->setSource(ResourcePath::getItemImage(60010));
    // Just sends the request. The reward on display changes when a new panel reaches fill.
    selected->addPictureButton({74, 180, 52, 52}, "shuaxin_anniu", [] { CG_PTTQ_CHANGE_REWARD(); }, {},
                               {.name = "btn_lanternReward"});
    selected->addLabel({8, 238, 184, 56}, "pttq.keQieHuanJiangLiLeiXing",
                       {.style = Looks::HINT, .align = Align::Center});
  }

  void onOpen() override {
    int side = 0;
    // Both knots play the same effect, so side gives them the separate instance names 0 and 1.
    for (Group* knot : knots_)
      EffectManager::instance().playEffect(
          knot, 30, 70, "zhongguojie", "zhongguojie",
          {.loopCount = 0, .instance = std::to_string(side++), .scale = 0.62f});
  }

  void fill(const Of<GC_PTTQ_PANEL>& panel) {
    // No time left for exchanges means the whole event is over. The lighting countdown is stopped
    // and the window closes before anything is redrawn.
    if (panel.rewardleftTime == 0) {
      lighting_->stop();
      return close();
    }
    // The loops and front() below rely on these sizes. A reply that doesn't match leaves the
    // window as it was, which for a first reply means that both content_ and over_ stay hidden.
    if (panel.scheduleRewardInfos.size() != STAGES || panel.selectedBonus.size() != 1 ||
        panel.scheduleInfos.size() != KINDS)
      return;
    // When leftTime is 0 and rewardleftTime is not, the lighting has ended but coins can still be
    // exchanged. over_ then replaces content_, while the shop button depends on shopOpen alone.
    const bool isLighting = panel.leftTime > 0;
    content_->setVisible(isLighting);
    over_->setVisible(!isLighting);
    shop_->setVisible(panel.shopOpen > 0);
    lighting_->start(panel.leftTime);
    exchange_->start(panel.rewardleftTime);
    reward_->show(Goods(panel.selectedBonus.front()));
    TipManager::registTip(reward_, namesOf(panel.selectedBonus));
    reunion_->setText(std::to_string(panel.currSchedule));
    distance_->setText(std::to_string(panel.nextDifference));
    // A difference of 0 leaves no distance to show, so the whole line is hidden.
    distance_->setVisible(panel.nextDifference != 0);
    coins_->show(texture("qingdianbi"), panel.score);
    for (std::size_t i = 0; i < STAGES; ++i) {
      marks_[i]->setText(std::to_string(panel.scheduleRewardInfos[i].targetSchedule));
      stages_[i]->show(panel.scheduleRewardInfos[i]);
    }
    for (std::size_t i = 0; i < KINDS; ++i) kinds_[i]->show(panel.scheduleInfos[i]);
    // percent is a share of the bar's length, not a number of points. At 40, filled is 0.4 and the
    // arrow's left edge moves to 208 + 322.8 = 530.8, which puts its middle at 564.8, exactly on
    // the second mark.
    const float filled = static_cast<float>(panel.percent) / 100;
    bar_->setValue(filled);
    arrow_->setX(BAR - ARROW / 2 + filled * BAR_WIDTH);
  }

  // Plays the rising lantern when the server announces one, not when the button is pressed. The
  // bar and the numbers aren't touched here, because fill alone updates them.
  void rise(const Of<GC_PTTQ_FANG_HUA_DENG>& lit) {
    struct Rise {
      const char* effect = nullptr;
      int x;
    };
    static constexpr Rise RISES[KINDS] = {{"putian_hong", 345}, {"putian_hua", 600}, {"putian_suoyou", 390}};
    // The type is used as an index right after this, so values outside 1 to 3 are dropped. Type 1
    // picks the first entry.
    if (lit.scheduleType < 1 || lit.scheduleType > static_cast<i32>(KINDS)) return;
    const Rise& rise = RISES[lit.scheduleType - 1];
    EffectManager::instance().playEffect(effects_, rise.x, 275, rise.effect, "gost_rightTop");
  }

  void openShop() {
    // The two windows take turns: this one closes before the shop opens, and closeDialog in the
    // shop does the same in reverse.
    close();
    WindowManager::showWindow(WINDOW_PU_TIAN_TONG_QING_SHOP);
  }

  // Runs when the exchange countdown ends, whichever of the two windows is open. The dispatched
  // command reaches the shop's closeDialog, which shows this window again.
  void endEvent() {
    close();
    NResponder::dispatch(CLOSE_WINDOW_PU_TIAN_TONG_QING_SHOP);
  }

  // The pointers below are null until initialize has run. They refer to display objects that
  // belong to the window's tree.
  std::array<Group*, 2> knots_{};
  Countdown *lighting_ = nullptr, *exchange_ = nullptr;
  SimpleLabel *reunion_ = nullptr, *distance_ = nullptr;
  Amount* coins_ = nullptr;
  GButton* shop_ = nullptr;
  Group *content_ = nullptr, *over_ = nullptr, *effects_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GImage* arrow_ = nullptr;
  std::array<GLabel*, STAGES> marks_{};
  std::array<LanternStage*, STAGES> stages_{};
  std::array<LanternKind*, KINDS> kinds_{};
  ItemIcon* reward_ = nullptr;
};
const ViewClass<PuTianTongQingWindow> puTianTongQingWindow{WINDOW_PU_TIAN_TONG_QING, STAYS};

// ---- the shop

i32 exchangesLeft(const PTTQShopRewardsMsgData& ware) {
  // exchangeCount is set against whichever limit applies. A daily limit of 5 with 3 exchanges
  // leaves 2. Without a limit the result is the largest i32, so the test for 0 in showChoice can't
  // disable the button.
  switch (ware.exchangeLimitType) {
    case ExchangeLimit::DAILY: return ware.dayExchangeQuantityLimit - ware.exchangeCount;
    case ExchangeLimit::EVENT: return ware.exchangeQuantityLimit - ware.exchangeCount;
    default: return std::numeric_limits<i32>::max();
  }
}

struct PuTianTongQingShopItem final : ShopCell<PTTQShopRewardsMsgData> {
  PuTianTongQingShopItem() : ShopCell({.buy = {}}) {}
  Ware describe(const PTTQShopRewardsMsgData& ware) override {
    const bool isDaily = ware.exchangeLimitType == ExchangeLimit::DAILY,
               isLimited = isDaily || ware.exchangeLimitType == ExchangeLimit::EVENT;
    // The selected ware may have new counts or a new text when its cell is filled again, so the
    // dialog is told to refresh its description and button.
    if (isSelected()) NResponder::dispatch(CHANGE_PTTQ_SHOP_ITEM_ST);
    // A ware without bonus entries gives no reward, since front() on an empty list would be
    // undefined. Further down, a limit of 0 stands for a ware without one.
    return {.reward = ware.bonusInfos.empty() ? std::nullopt : std::optional(ware.bonusInfos.front()),
            .name = ware.name,
            .currency = texture("qingdianbi"),
            .price = ware.price,
            .limit = !isLimited ? 0
                     : isDaily  ? ware.dayExchangeQuantityLimit
                                : ware.exchangeQuantityLimit,
            .bought = ware.exchangeCount,
            .limitCaption = isDaily ? tr("pttq.today") : Text()};
  }
};

// Exchanges festival coins for wares. The selected ware drives the description and the button
// through showChoice, which is reached from the list's CHANGE event, from a refreshed cell and
// from fill.
class PuTianTongQingShopDialog final : public DialogFlat {
 public:
  PuTianTongQingShopDialog()
      : DialogFlat({.title = "pttq.shangCheng",
                    .width = 1000,
                    .height = 640,
                    .textures = "puTianTongQing",
                    .textureID = WINDOW_PU_TIAN_TONG_QING}) {}

 private:
  void initialize() override {
    coins_ = addAmount({34, 62, 360, 36}, {.caption = "pttq.qingDianBi"});
    about_ = addLabel({400, 62, 566, 36}, {}, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    addPanel({10, 102, 980, 450});
    // The width allows four columns of 200 with 5 for each gap, 820 in all.
    wares_ = addList<PuTianTongQingShopItem>({92, 112, 4 * 200 + 4 * 5, 430},
                                             {.kind = ListLayout::Kind::TiledRows, .gap = 5});
    wares_->addEventListener(CHANGE, this, &PuTianTongQingShopDialog::showChoice);
    exchange_ = addButton({406, 564, 188, 58}, "pttq.duiHuan", [this] {
      // The button stays enabled while nothing is chosen, so a tap has to handle the missing ware
      // and asks the player to choose. Otherwise only the id is sent, and new coins and counts
      // arrive with a panel.
      const auto* ware = wares_->chosen<PTTQShopRewardsMsgData>();
      if (!ware) return TipManager::bubble(tr("pttq.choose"), this);
      CG_PTTQ_SHOP_EXCHANGE(ware->id);
    });
    asks(CG_PTTQ_SHOP_PANEL, GC_PTTQ_SHOP_PANEL, &PuTianTongQingShopDialog::fill);
    hears(CLOSE_WINDOW_PU_TIAN_TONG_QING_SHOP, &PuTianTongQingShopDialog::closeDialog);
    hears(CHANGE_PTTQ_SHOP_ITEM_ST, &PuTianTongQingShopDialog::showChoice);
  }
  // With the list emptied there is no old choice for fill to carry over at the next opening.
  void onClose() override { wares_->setItems(List<PTTQShopRewardsMsgData>()); }

  // Returns to the festival's window when the player closes the shop or the event ends. Not called when
  // another window replaces the shop.
  void closeDialog() override {
    close();
    WindowManager::showWindow(WINDOW_PU_TIAN_TONG_QING);
  }

  void fill(const Of<GC_PTTQ_SHOP_PANEL>& panel) {
    coins_->show(texture("qingdianbi"), panel.score);
    // The choice has to be read before setItems replaces the wares. It is found again by id,
    // because positions may differ: a ware that moves from index 2 to 4 stays selected at 4.
    const auto* chosen = wares_->chosen<PTTQShopRewardsMsgData>();
    const auto again = chosen ? std::ranges::find(panel.rewards, chosen->id, &PTTQShopRewardsMsgData::id)
                              : panel.rewards.end();
    // Both a ware that has gone from the list and the lack of an earlier choice end up as -1,
    // which selects nothing.
    const int index = again == panel.rewards.end() ? -1 : static_cast<int>(again - panel.rewards.begin());
    wares_->setItems(panel.rewards);
    wares_->setSelectedIndex(index);
    // Called directly so that the text and the button are right even if setting the index raises
    // no CHANGE.
    showChoice();
  }

  void showChoice() {
    const auto* ware = wares_->chosen<PTTQShopRewardsMsgData>();
    // With nothing chosen the text is emptied and the button below stays enabled, so that a tap
    // can show the hint.
    about_->setText(ware ? ware->itemDes : Markup());
    // Below 0 means that the limit was lowered after the exchanges. The button then stays enabled, and the
    // server decides.
    exchange_->setEnabled(!ware || exchangesLeft(*ware) != 0);
  }

  Amount* coins_ = nullptr;
  GLabel* about_ = nullptr;
  GList* wares_ = nullptr;
  GButton* exchange_ = nullptr;
};
const ViewClass<PuTianTongQingShopDialog> puTianTongQingShopDialog{WINDOW_PU_TIAN_TONG_QING_SHOP};

}  // namespace
}  // namespace game
