/*
 * Runs a lottery in which the server decides the slot and the screen only acts out the draw.
 * draw() sends the request and lets a light wander over the slots still open, while the answer
 * arrives in fill() and is stored in panel_. If the light is still moving, fill() leaves the
 * result to the callback at its end, otherwise it shows the result directly. Collecting is a
 * second request, and the panel that follows redraws the slots and the buttons.
 */
#include "engine/core/random.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/component/screen.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/intention_lottery.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// LARGE is a scale and not a size: 150 / 118 is about 1.27.
constexpr float SLOT = 118, LARGE = 150.f / SLOT;
// The position in this table is the index of the reward in the server's list and of the light.
// Indices 4 and 5 form the middle row, which is spaced for the large slots, so they must stay
// there as long as initialize() enlarges these two.
constexpr Point SLOTS[] = {{58, 104},  {194, 104}, {330, 104}, {466, 104}, {160, 242},
                           {332, 242}, {58, 412},  {194, 412}, {330, 412}, {466, 412}};

// A reward counts as gone only if alreadyHave is exactly 1. draw() uses the same test to choose
// the slots for the light.
struct LottoBonusItem final : SlotCell<LuckyLotteryRewardInfoData> {
  LottoBonusItem() : SlotCell(SLOT, SLOT) {}
  bool isGone(const LuckyLotteryRewardInfoData& reward) const override { return reward.alreadyHave == 1; }
};

// Details of the hero that is the main prize.
class HeroInfoPanel final : public Group {
 public:
  HeroInfoPanel() {
    addPanel({0, 0, 250, 320}, Panel::Plate);
    constexpr std::array<const char*, 5> CAPTIONS{"HeroWindow.govern", "HeroWindow.brave", "pub.arm",
                                                  "HeroWindow.skill", "HeroWindow.terrain"};
    // Five lines at steps of 44 start at 16, so the last begins at 192, above the talent text at
    // 238.
    for (std::size_t i = 0; i < lines_.size(); ++i)
      lines_[i] = addPair({14, 16 + 44.f * i, 226}, Words::key(CAPTIONS[i]), {}, {.size = 20});
    talent_ = addLabel({14, 238, 224, 74}, {}, {.style = Looks::HINT});
  }
  void show(const MilitaryHeroInfoData& hero) {
    // The order has to match CAPTIONS in the constructor, since captions and values are paired by
    // index alone.
    const Text values[] = {std::to_string(hero.govern), std::to_string(hero.brave), hero.soldierName,
                           hero.skillName + hero.skillSuffix,
                           hero.terrainTalentName + hero.terrainTalentSuffix};
    for (std::size_t i = 0; i < lines_.size(); ++i) lines_[i]->setText(values[i]);
    talent_->setText(hero.heroTalent);
  }

 private:
  std::array<SimpleLabel*, 5> lines_{};
  GLabel* talent_ = nullptr;
};

// A lottery with ten slots, each of which can be won once, and a main prize.
class LuckyLottoScreen final : public Screen {
 public:
  LuckyLottoScreen()
      : Screen({.textures = "luckyLotto", .textureID = "luckyLotto", .releasesTextures = true}) {}

  void fill(const Of<GC_LUCKY_LOTTERY_PANEL>& panel) {
    // Stored before the early return below, because the callback in draw() reads the drawn slot
    // from here when the light stops.
    panel_ = panel;
    tickets_->show(CapitalType::LOTTERY_TICKET, panel.playerLottery);
    countActivity(*left_, panel.leftTime);
    // The result is shown when the light stops.
    if (panel.state == DrawPhase::STATE_RECEIVE_ANIMATE && lights_->isRunning()) return;

    // When the event is not running, the slots and the prize give way to a notice, and the items
    // and lights are not updated.
    const bool isOn = panel.intentionState == 1;
    for (Group* part : {slots_, prize_}) part->setVisible(isOn);
    over_->setVisible(!isOn);
    showPrize();
    if (isOn) {
      prizes_->setItems(panel.rewardList);
      // Follows setItems(), so that the lights are laid over the slots as they are now filled.
      lights_->cover(*prizes_);
      showResult();
    }
    replace_->setText(serverMarkup(panel.extraInfo["replaceInfo"]));
  }

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("tabbg"));
    board_ = addGroup({});
    board_->addImage({30, 14, 1220, 692}, "lotto_bg");
    leadsOut(board_->addPictureButton({1180, 28}, "btn_close", &LuckyLottoScreen::leave));
    board_->put({1120, 28}, make<HelpButton>(117, tr("LuckyLotto.helptitle"), Align::Right));
    left_ = board_->addCountdown({60, 32, 250}, ClockKey{"luckyLotto"}, {.says = "ExpAddTip.shengyushijian"},
                                 &LuckyLottoScreen::leave);
    tickets_ = board_->addAmount({330, 32, 150});
    board_->addAmount({490, 32, 150})->follow(CapitalType::GOLD);

    hero_ = board_->addIcon({580, 266, 460, 433});
    hero_->setTouchable(false);
    prize_ = board_->addGroup({});
    name_ = prize_->addTitle({700, 96, 400, 46}, {});
    details_ = prize_->put({968, 160}, make<HeroInfoPanel>());
    // Takes the same place as the hero details. showPrize() leaves this text empty for a hero and
    // hides the details for other prizes.
    text_ = prize_->addText({968, 160, 256, 320}, {}, {.style = Looks::SMALL});

    slots_ = board_->addGroup({});
    prizes_ = slots_->addMarkers<LottoBonusItem>({}, SLOTS);
    for (int large : {4, 5}) prizes_->markerAt(large)->setScale(LARGE);
    lights_ = slots_->put({}, make<PrizeLights>());
    slots_->addLabel({40, 544, 570, 30}, "LuckyLotto.infotext",
                     {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    cost_ = slots_->addAmount({170, 600, 120}, {.align = Align::Right});
    draw_ = slots_->addButton({310, 588, 180, 56}, "LuckyLotto.btndraw", &LuckyLottoScreen::draw);
    // Operation 2 collects the prize, while draw() sends the same request with 1.
    collect_ = slots_->addButton({236, 588, 180, 56}, "LuckyLotto.btnGet",
                                 [this] { CG_LUCKY_LOTTERY(panel_.intentionId, 2); });
    replace_ =
        slots_->addLabel({40, 656, 570, 30}, {},
                         {.style = Looks::HINT, .align = Align::Center, .html = true, .shrinks = true});
    over_ = board_->addLabel({60, 320, 560, 60}, "LuckyLotto.over",
                             {.style = Looks::HEADLINE, .align = Align::Center});
  }
  void onResize() override { resizeContainer(board_); }
  void onClose() override { lights_->setLightIndex(-1); }
  void leave() { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }

  void showPrize() {
    const LuckyLotteryPreciousRewardData& prize = panel_.preciousReward;
    name_->setText(prize.rewardName);
    hero_->setSource(ResourcePath::getHeroHalfImage(prize.rewardIconId));
    // A hero can come without details. The panel is then hidden, and front() is not called on an
    // empty list.
    details_->setVisible(prize.rewardType == PreciousReward::HERO && !prize.heroDetail.empty());
    if (details_->visible()) details_->show(prize.heroDetail.front());
    // A hero gets no text, even if its details are missing. A strategist shows the skill from the
    // extra data, and other prizes show their plain description.
    text_->setText(prize.rewardType == PreciousReward::HERO ? Text()
                   : prize.rewardType == PreciousReward::STRATEGIST
                       ? prize.extraInfo["civilSkillDes"].toText()
                       : prize.rewardDetail);
  }

  // Highlights the drawn slot and shows the available buttons.
  void showResult() {
    // Every state other than STATE_BEGIN is treated as a draw waiting to be collected: the light
    // stands on the drawn slot and the collect button replaces the draw button and its cost.
    const bool isReady = panel_.state == DrawPhase::STATE_BEGIN;
    lights_->setLightIndex(isReady ? -1 : panel_.post);
    showButtons(isReady);
  }
  void showButtons(bool isReady) {
    draw_->setVisible(isReady);
    cost_->setVisible(isReady);
    cost_->show(texture(CapitalType::getIcon(CapitalType::LOTTERY_TICKET)),
                "×" + std::to_string(panel_.lotteryCost));
    cost_->setLacking(panel_.lotteryCost > panel_.playerLottery);
    collect_->setVisible(!isReady);
  }

  // The request goes out even if the tickets are too few. In that case the screen stays as it is,
  // without animation and with its buttons.
  void draw() {
    CG_LUCKY_LOTTERY(panel_.intentionId, 1);
    if (panel_.lotteryCost > panel_.playerLottery) return;
    // Hidden at once, so that a second draw cannot be started while the light moves.
    draw_->setVisible(false);
    cost_->setVisible(false);
    List<i32> open;
    for (std::size_t i = 0; i < panel_.rewardList.size(); ++i)
      if (panel_.rewardList[i].alreadyHave != 1) open.push_back(static_cast<i32>(i));
    // The buttons stay hidden here until the next panel brings them back through showResult().
    if (open.size() < 2) return;  // with one slot left there is nothing to animate
    // Holds its own copy of the list, because it is still called after draw() has returned. With
    // the open slots 1, 4 and 8, a random 2 gives slot 8.
    auto next = [open] { return open[randomBelow(static_cast<int>(open.size()))]; };
    // Runs when the light stops. A slot number of zero or more is lit and flashed, and the collect
    // button appears. A negative one means that there is no result to show, so the draw button
    // returns.
    lights_->wander({.seconds = 2, .next = next}, [this] {
      if (panel_.post >= 0) {
        lights_->setLightIndex(panel_.post);
        lights_->flash();
      }
      showButtons(panel_.post < 0);
    });
  }

  // The last panel in full. The requests take the event id from it, and the callback of the light
  // takes the result.
  Of<GC_LUCKY_LOTTERY_PANEL> panel_;
  Group *board_ = nullptr, *slots_ = nullptr, *prize_ = nullptr;
  Markers* prizes_ = nullptr;
  PrizeLights* lights_ = nullptr;
  GIcon* hero_ = nullptr;
  HeroInfoPanel* details_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr, *replace_ = nullptr, *over_ = nullptr;
  Countdown* left_ = nullptr;
  Amount *tickets_ = nullptr, *cost_ = nullptr;
  GButton *draw_ = nullptr, *collect_ = nullptr;
};

const ViewClass<LuckyLottoScreen> luckyLottoScreen{opensOn(GC_LUCKY_LOTTERY_PANEL, &LuckyLottoScreen::fill)};

}  // namespace
}  // namespace game
