/*
 * Runs the event tab in which the player makes wishes. Opening the tab requests the panel message,
 * and fill writes its contents into the widgets that initialize created. A wish sends a request,
 * and the reply goes to showResult, which updates the holdings at once but shows the new star,
 * candle and chest state only in the callback of its effect. The requests read the event id from
 * the player model, where fill stores it, so a wish or a chest claim depends on an earlier fill.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/component/managers/effect_manager.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/sevenstarswish.h"

namespace game {
namespace {
using namespace SevenstarswishCGMessage;
using namespace SevenstarswishGCMessage;

constexpr std::size_t STARS = 7;
// The seven stars of the Big Dipper, above the candles.
constexpr Point PLACES[STARS] = {{86, 74},   {160, 122}, {236, 130}, {316, 168},
                                 {330, 240}, {452, 236}, {470, 150}};

// The seven stars event: each wish lights a star and its candle.
class QixingqiyuanWindow final : public TabWindow {
 public:
  QixingqiyuanWindow()
      : TabWindow({.textures = "qixingqiyuan", .textureID = WindowType::GROUP_QI_XING_QI_YUAN}) {}

  void fill(const Of<GC_SEVEN_STARS_WISH_PANEL>& panel) {
    left_->start(panel.countDown);
    wish_->setEnabled(true);
    player().set(player().sevenStarsId, panel.intentionId);
    price_->show(CapitalType::ALL_GOLD, panel.consumeGold);
    points_->setText(std::to_string(panel.wishSpot));
    showHoldings(panel.wishSigil, panel.fate);
    prompt_->setText(panel.prompt);
    showChest(panel.rewardState == RewardState::CLAIMABLE);
    // The two lists run in parallel: entry i of sigils is the caption for entry i of levels, so
    // both grow in the same pass.
    List<double> levels;
    List<Text> sigils;
    for (const WishSpotLevelData& level : panel.wishSpotLevels) {
      levels.push_back(level.wishSpot);
      sigils.push_back(tr("QixingqiyuanWindow.sigils", level.wishSigil));
    }
    levels_->show(levels, panel.wishSpot, sigils);
    // The candles show the whole progress, one for each star already lit. The sky marks just the
    // last star, because lightStar dims the other six.
    for (const SevenStarData& star : panel.sevenStars) lightCandle(star.id, star.isLight == 1);
    lightStar(panel.lastStarId);
  }

 private:
  static constexpr float CANDLE = 84, CANDLES = 332;

  void initialize() override {
    prompt_ = addLabel({16, 8, 620, 32}, tr("QixingqiyuanWindow.lblQiyuanHuafei", 10, 1),
                       {.align = Align::Center, .html = true, .shrinks = true});
    field_ = addGroup({10, 46});
    field_->addImage({0, 0, 632, 394}, "qixingbeijing");
    luck_ = field_->addPair({16, 12, 240}, "QixingqiyuanWindow.lblQiyun");
    for (std::size_t i = 0; i < STARS; ++i) {
      stars_[i] = field_->addImage({PLACES[i].x, PLACES[i].y, 56, 56}, "xingxing_weidianliang");
      candles_[i] = field_->addImage({candleX(i), CANDLES, 60, 60}, "deng_weidianran");
      // The flame is 36 wide and the candle 60, so an offset of 12 on each side centres it. It
      // starts 9 above the top of the candle.
      flames_[i] = field_->addMovie({candleX(i) + 12, CANDLES - 9, 36, 36}, "flame", 12);
      flames_[i]->setVisible(false);
    }

    addPanel({652, 8, 280, 432}, Panel::Raised);
    left_ = addCountdown({662, 18, 216, 30}, ClockType::CLOCK_QI_XING_QI_YUAN,
                         {.says = "ExpAddTip.shengyushijian"});
    addHelp({884, 14}, 60, "QixingqiyuanWindow.btnHelp");
    addImage({712, 58, 160, 130}, "baoxiangdiban");
    chest_ =
        addPictureButton({742, 66, 100, 100}, "baoxiang",
                         [] { CG_SEVEN_STARS_WISH_REWARD(player().sevenStarsId); }, {}, {.enabled = false});
    chestPoint_ = addRedPoint({830, 62});
    addLabel({662, 188, 260, 28}, "QixingqiyuanWindow.baoxiangdiban",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    points_ = addPair({672, 232, 250}, "QixingqiyuanWindow.qiyuandian1");
    sigils_ = addAmount({672, 268, 250}, {.caption = "QixingqiyuanWindow.lblqiyuanfu"});
    price_ = addAmount({672, 306, 250}, {.caption = "QixingqiyuanWindow.lbljisihuafeil"});
    wish_ = addButton({698, 368, 188, 58}, "QixingqiyuanWindow.btnQiyuan", [this] {
      // Holds the button until the result message arrives, so that a second tap can't send another
      // wish in the meantime. After that, showResult keeps it disabled for the length of the
      // effect.
      lockUntil(GC_SEVEN_STARS_WISH_RESULT, {wish_});
      CG_SEVEN_STARS_WISH(player().sevenStarsId);
    });
    levels_ = put({60, 482}, make<LevelBar>(840.f));

    // Names no reply handler here: the answer reaches fill through the opensOn registration below
    // the class.
    asks([] { CG_SEVEN_STARS_WISH_PANEL(player().sevenStarsId); });
    hears(GC_SEVEN_STARS_WISH_RESULT, &QixingqiyuanWindow::showResult);
  }
  // Enables the button again on opening, in case the window was closed while a wish or its effect
  // still kept it disabled.
  void onOpen() override { wish_->setEnabled(true); }

  static float candleX(std::size_t i) { return 24 + CANDLE * i; }

  void showChest(bool isOpen) {
    chest_->setEnabled(isOpen);
    chestPoint_->setVisible(isOpen);
  }
  void showHoldings(i32 sigils, i32 fate) {
    sigils_->show(texture("qy_qiyuanfu"), sigils);
    luck_->setText(std::to_string(fate));
    // The fate total also goes into the player model, because the exchange tab reads and spends
    // the same points.
    player().set(player().fate, fate);
  }

  void showResult(const Of<GC_SEVEN_STARS_WISH_RESULT>& result) {
    showHoldings(result.wishSigil, result.fate);
    // Star ids start at 1, so 0 matches none and dims all seven while the effect plays.
    lightStar(0);
    wish_->setEnabled(false);  // disabled until the animation ends
    // The callback runs after showResult has returned, so it captures the result by value; a
    // reference to the message could be dangling by then.
    EffectManager::instance().playEffect(field_, 300, 170, "stars", "stars", {.loopCount = 2, .scale = 1.6f},
                                         this, [this, result] {
                                           wish_->setEnabled(true);
                                           lightStar(result.starId);
                                           lightCandle(result.starId, true);
                                           blinkAt(result.starId);
                                           showChest(result.rewardState == RewardState::CLAIMABLE);
                                         });
  }

  // Accepts 1 to 7. Callers subtract 1 for the array index, so an id of 0 or 8 must stop here or
  // it would reach outside the arrays.
  static bool isStar(i32 id) { return id >= 1 && id <= std::ssize(PLACES); }
  void lightStar(i32 id) {
    // Rewrites all seven textures, which also clears the previous star. For id 3, the image at
    // index 2 turns bright and the others turn dim.
    for (std::size_t i = 0; i < STARS; ++i)
      stars_[i]->setTexture(
          texture(static_cast<i32>(i) + 1 == id ? "xingxing_liang" : "xingxing_weidianliang"));
  }
  void lightCandle(i32 id, bool isLit) {
    if (!isStar(id)) return;
    const auto i = static_cast<std::size_t>(id - 1);
    candles_[i]->setTexture(texture(isLit ? "deng_dianran" : "deng_weidianran"));
    flames_[i]->setVisible(isLit);
  }
  void blinkAt(i32 id) {
    if (!isStar(id)) return;
    const auto x = static_cast<int>(candleX(static_cast<std::size_t>(id - 1)) + 30);
    // Stops the previous blink before it starts the new one, so that an older candle doesn't go on
    // blinking. For star 3, x is 24 + 84 * 2 + 30 = 222, the middle of that candle.
    EffectManager::instance().stopEffect("blink", "L");
    EffectManager::instance().playEffect(field_, x, static_cast<int>(CANDLES), "blink", "L");
  }

  GLabel* prompt_ = nullptr;
  Group* field_ = nullptr;
  SimpleLabel *luck_ = nullptr, *points_ = nullptr;
  std::array<GImage*, STARS> stars_{}, candles_{};
  std::array<MovieClip*, STARS> flames_{};
  Countdown* left_ = nullptr;
  GImage* chestPoint_ = nullptr;
  GButton *chest_ = nullptr, *wish_ = nullptr;
  Amount *sigils_ = nullptr, *price_ = nullptr;
  LevelBar* levels_ = nullptr;
};

// The panel message both opens the window and fills it, but answersEntry must accept it first. A
// panel that the server sends by itself therefore doesn't open the window over other work.
const ViewClass<QixingqiyuanWindow> qixingqiyuanWindow{
    WindowType::WINDOW_QI_XING_QI_YUAN,
    opensOn(GC_SEVEN_STARS_WISH_PANEL, &QixingqiyuanWindow::fill, {.when = answersEntry})};
const TabGroup qiXingQiYuanGroup{WindowType::GROUP_QI_XING_QI_YUAN,
                                 {WindowType::WINDOW_QI_XING_QI_YUAN, WindowType::WINDOW_QI_YUAN_DIAN},
                                 {.texture = "qixingqiyuan"}};

}  // namespace
}  // namespace game
