/*
 * Draws the daily bonus on three reels. The panel message sets the background and the titles, and
 * the try button asks for a draw. The draw message sets all three reels rolling with staggered
 * stop times, and a reel that stops dispatches a command which the window hears. The window counts
 * these commands down and shows the result and the confirm button after the last one.
 */
#include "engine/codec/encoding.h"
#include "engine/tween/tween.h"
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/bonus.h"

namespace game {
namespace {

using namespace BonusGCMessage;

// A slot machine reel. It runs through the possible rewards and stops on the drawn one.
class DailyrewardRender final : public Group {
 public:
  static constexpr float WIDTH = 180;
  explicit DailyrewardRender(Parts* view) : Group(view) {}

  void rest() {
    spin_.endAll();
    icon_->setSource(texture("slot_unknown"));
    amount_->setText({});
  }

  void roll(i64 ms, PictureSource picture, Text amount, i32 iconId) {
    static constexpr i32 PASSING[] = {CapitalType::GOLD, CapitalType::SILVER, CapitalType::WOOD,
                                      CapitalType::FOOD, CapitalType::STEEL};
    constexpr i64 STEP = 90;
    // Ends the timers of an earlier roll first, as two intervals on spin_ would otherwise change
    // the same icon.
    rest();
    // turns_ is raised before it is used and is not reset between rolls. The first roll therefore
    // starts with SILVER at index 1, and a later roll goes on from where the last one ended.
    setInterval(&spin_, STEP, [this] {
      icon_->setSource(
          StyleManager::getTexture(CapitalType::getIcon(PASSING[++turns_ % std::size(PASSING)])));
      // Each step puts the icon at 30 and lets it slide down to 52 within 0.09 seconds, the length
      // of one step.
      icon_->setY(TOP - 22);
      tween(icon_, STEP / 1000.).y(TOP);
    });
    setTimeout(&spin_, ms, [=, this] {
      icon_->setSource(picture);
      amount_->setText(amount);
      // Built before endAll, which also ends the timeout that is running this lambda. After that
      // call only the local text is used, not the captured values.
      const Text stop = std::to_string(iconId);
      spin_.endAll();
      NResponder::dispatch(ApplicationCMD::DAILY_BONUS_ROLL_COMMPLETE, stop);
    });
  }

 private:
  static constexpr float TOP = 52;
  GImage* frame_ = addImage({0, 0, WIDTH, 240}, "slot_bg");
  GIcon* icon_ = addIcon({40, TOP, 100, 100});
  GLabel* amount_ = addLabel({14, 176, WIDTH - 28, 40}, {}, centredLine(Looks::PAPER_TITLE));
  Lifetime spin_{*this};
  std::size_t turns_ = 0;
};

// The daily draw: two rewards and their multiplier.
class DailyrewardWindow final : public TextureWindow {
 public:
  DailyrewardWindow() : TextureWindow({.textures = "dailyReward", .textureID = 3301}) {}

  void fill(const Of<GC_DAILY_BONUS_PANEL>& panel) {
    hasPanel_ = true;
    player().dailyType = panel.dailyType;
    const bool isHoliday = panel.dailyType != 0;
    bgIcon_->setSource(
        ResourcePath::getBackgrounds(isHoliday ? "dailyreward_festival" : "dailyreward_daily"));
    title_->setText(isHoliday ? tr("Bonus.holidayTitle") : tr("Bonus.dailyTitle"));
    doubled_->setText(panel.content.empty() ? "" : tr("CrossAreana.awardTwo") + ": " + panel.content);
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 900, 560};
    bgIcon_ = addIcon({0, 0, 900, 560});
    addPanel({170, 36, 560, 64}, Panel::Band);
    title_ = addLabel({200, 36, 500, 64}, {}, centredLine(Looks::HEADLINE));
    addClose({838, 18});
    float x = 150;
    for (auto& slot : slots_) {
      slot = put({x, 140}, make<DailyrewardRender>(this));
      x += DailyrewardRender::WIDTH + 30;
    }
    doubled_ = addLabel({60, 394, 780, 52}, {}, centredLine(Looks::OVER_SCENE));
    try_ = addButton({366, 462}, "Bonus.btnTry", [this] {
      BonusCGMessage::CG_ASK_DAILY_BONUS_NEW();
      lockUntil(GC_ASK_DAILY_BONUS_NEW, {try_});
    });
    confirm_ = addButton({366, 462}, "common.confirm", CLOSES);
    asks([this] {
      // The window was opened by its number, without a panel message.
      if (!hasPanel_) BonusCGMessage::CG_DAILY_BONUS_PANEL();
    });
    hears(GC_ASK_DAILY_BONUS, &DailyrewardWindow::draw);
    hears(ApplicationCMD::DAILY_BONUS_ROLL_COMMPLETE, &DailyrewardWindow::onSlotStopped);
  }

  void onOpen() override {
    for (auto* slot : slots_) slot->rest();
    try_->setVisible(true);
    confirm_->setVisible(false);
  }

  void onClose() override {
    hasPanel_ = false;
    for (auto* slot : slots_) slot->rest();
  }

  void draw(const Of<GC_ASK_DAILY_BONUS>& drawn) {
    constexpr i64 FIRST_STOP = 900, BETWEEN_STOPS = 500;
    List<DailyBonusInfoData> won = drawn.dailyBonusList;
    // The code below reads won[0] and won[1] and has two reels for rewards, so a shorter list is
    // filled up and a longer one is cut.
    won.resize(2);
    // Widened to 64 bits before multiplying, so 1500000000 times 2 gives 3000000000 and does not
    // overflow. The reels get the amounts without the multiplier.
    bubble_ = tr("Bonus.DailyBubble2", i64{won[0].bonusValue} * drawn.multiple,
                 i64{won[1].bonusValue} * drawn.multiple, lowerCase(CapitalType::getName(won[0].bonusType)),
                 lowerCase(CapitalType::getName(won[1].bonusType)));
    running_ = std::ssize(slots_);
    try_->setVisible(false);
    // The rewards stop after 900 and 1400 ms. The loop leaves stop at 1900 for the multiplier, so
    // that comes last.
    i64 stop = FIRST_STOP;
    for (std::size_t i = 0; i < won.size(); ++i, stop += BETWEEN_STOPS)
      slots_[i]->roll(stop, StyleManager::getTexture(CapitalType::getIcon(won[i].bonusType)),
                      NumberFormatter::formatRound(won[i].bonusValue), won[i].iconId);
    slots_.back()->roll(stop, texture("slot_times"), "×" + std::to_string(drawn.multiple), drawn.multIconId);
  }

  void onSlotStopped() {
    // The count goes 3, 2, 1, 0, and only the third stop gets past this line. The check for 0
    // ignores a stop when no draw is running and keeps the count from going negative.
    if (running_ == 0 || --running_ > 0) return;
    TipManager::bubble(bubble_, this, {.size = 24, .color = Ink::GOOD});
    confirm_->setVisible(true);
  }

  GIcon* bgIcon_ = nullptr;
  GLabel *title_ = nullptr, *doubled_ = nullptr;
  std::array<DailyrewardRender*, 3> slots_{};
  GButton *try_ = nullptr, *confirm_ = nullptr;
  Text bubble_;
  bool hasPanel_ = false;
  std::ptrdiff_t running_ = 0;
};

const ViewClass<DailyrewardWindow> dailyrewardWindow{WindowType::WINDOW_DAILYREWARD,
                                                     opensOn(GC_DAILY_BONUS_PANEL, &DailyrewardWindow::fill)};

}  // namespace
}  // namespace game
