/*
 * Runs the game as a cycle led by the server: each panel message carries a state, and fill() plays
 * the animation that belongs to it. The buttons are locked while an animation or a request is
 * under way. The shuffle alone is started locally by begin(), which sets the state itself when it
 * ends. After the cards are turned, the window asks for a new turn, and the next panel starts the
 * cycle again.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/component/managers/help_manager.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/module/events/luckyCard/lucky_card_animation.h"
#include "game/net/message/intention_gold.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace IntentionGCMessage;
using namespace CardState;
using namespace CardOperation;

// A card game: three cards are dealt face up and shuffled. The player turns one card, or pays to turn all.
class LuckyCardWindow final : public TabWindow {
 public:
  LuckyCardWindow() : TabWindow({.textures = "luckyCard", .textureID = WindowType::GROUP_LUCKY_CARD}) {}

  void fill(const Of<GC_CARD_PANEL>& panel) {
    panel_ = panel;
    state_ = panel.panelType;
    // No time left means that the event is over, so the whole group closes before anything is
    // drawn.
    if (panel.leftTime <= 0) return WindowManager::hideWindow(WindowType::GROUP_LUCKY_CARD);
    left_->start(panel.leftTime);
    // Only the first panel sets the scales, and the loop below registers their labels with the
    // help just once. It starts at 2, so the first two levels are left out.
    const bool isFirst = scales_.empty();
    if (isFirst) scales_ = panel.scales;
    showLuck();
    for (std::size_t level = 2; isFirst && level < scales_.size(); ++level)
      for (GLabel* text : luck_->textsAt(level)) HelpManager::setHideObject(HELP, text);
    // With fewer than three rewards the cards keep their old faces.
    if (panel.cards.size() >= cards_.size())
      for (std::size_t i = 0; i < cards_.size(); ++i) cards_[i]->show(panel.cards[i]);
    showCount();
    price_->show(CapitalType::GOLD, panel.gold);

    // Locks the buttons until the branch for the state releases them. The two branches for turned
    // cards never do, since the panel of the next turn follows.
    enable(false);
    // Kept in the other states, because ONE_TURNED may need it to know which card to turn.
    if (state_ == DEALT || state_ == WASHED) picked_.reset();
    switch (state_) {
      case DEALT:
        // The flag is read and cleared in one step, so a purchase skips a single deal and the next
        // turn is dealt as usual.
        if (!std::exchange(skipsDeal_, false)) return motion_->deal([this] { enable(true); });
        motion_->lie(true);
        return enable(true);
      case WASHED:
        // After a purchase made once the cards are shuffled, the flag would otherwise survive and
        // suppress the deal of the next turn.
        skipsDeal_ = false;
        motion_->lie(false);
        return enable(true);
      case ONE_TURNED:
        // The reply may omit the number of the selected card.
        return motion_->turnOne(
            panel.extraInfo.json().has("keyCard") ? panel.extraInfo["keyCard"].toInt() : picked_.value_or(0),
            [this] { operate(NEW_TURN, 0); });
      case ALL_TURNED: return motion_->turnAll([this] { operate(NEW_TURN, 0); });
      default: break;
    }
  }

 private:
  static constexpr i32 HELP = 10;
  static constexpr std::array<Point, 3> PLACES{{{250, 278}, {470, 278}, {690, 278}}};

  void initialize() override {
    addImage({0, 0, 940, 540}, "card_bg");
    addAmount({14, 44, 60}, {.icon = 44})->show(texture(CapitalType::getIcon(CapitalType::LUCK)), Text());
    luck_ = put({76, 60}, make<LevelBar>(766.f, 30.f));
    left_ =
        addCountdown({14, 8, 300}, ClockType::CLOCK_LUCKY_CARD_TIMER, {.says = "ExpAddTip.shengyushijian"},
                     [] { WindowManager::hideWindow(WindowType::GROUP_LUCKY_CARD); });
    addHelp({890, 8}, HELP, "LuckyCard.helpTitle");

    for (std::size_t i = 0; i < cards_.size(); ++i) {
      cards_[i] = put({PLACES[i].x, PLACES[i].y}, make<LuckyCardRender>(this));
      whenTapped(cards_[i], this, [this, i] {
        // During the shuffle the state is still DEALT, so taps count only once the cards have come
        // to rest.
        if (state_ != WASHED) return;
        if (!picked_) picked_ = static_cast<i32>(i);  // the server turns the first card selected
        operate(PICK, static_cast<i32>(i));
      });
    }
    HelpManager::setHideObject(HELP, cards_.back());
    // Built here and not in the constructor, because it copies the pointers to the cards, which
    // exist only now.
    motion_.emplace(*this, cards_, PLACES);

    addPanel({10, 420, 920, 116}, Panel::Plate);
    count_ = addLabel({30, 432, 250, 34}, {}, {.style = Looks::HEADING, .shrinks = true});
    plus_ = addButton({30, 474, 120, 50}, "LuckyCard.buyOne", [this] { buyPlays(1); },
                      {.style = Looks::SECOND_BUTTON});
    plusTen_ = addButton({160, 474, 120, 50}, "LuckyCard.buyTen", [this] { buyPlays(10); },
                         {.style = Looks::SECOND_BUTTON});
    begin_ = addButton({380, 462, 180, 56}, "LuckyCard.btnBeginToOpenCard", &LuckyCardWindow::begin);
    price_ = addAmount({700, 432, 180}, {.align = Align::Center});
    // The buttons stay locked from the press on. One callback goes on to wait for the panel, the
    // other unlocks the buttons again.
    all_ = addButton({700, 470, 180, 56}, "LuckyCard.btnOpenAllCards", [this] {
      enable(false);
      const auto await = [this] { awaitPanel(); };
      buy(whileOpen(), ConsumeType::INTENTION_CARD_OPEN, {}, await, [this] { enable(true); });
    });
  }
  // Cancels the pending callbacks as well, so that a closed window does not ask for a new turn.
  void onClose() override { motion_->clear(); }

  void showLuck() {
    List<double> levels;
    List<Text> multiples;
    // The value of a scale is the luck it needs, and its key is the text shown as the caption.
    for (const KeyIntValueInfoData& scale : scales_) {
      levels.push_back(scale.value);
      multiples.push_back(scale.key);
    }
    luck_->show(levels, panel_.luckyValue, multiples);
  }
  void showCount() { count_->setText(tr("LuckyCard.playTimes") + ": " + std::to_string(panel_.count)); }

  // Enables the buttons. Plays can be bought before and after the shuffle; all other actions need the cards
  // face up.
  void enable(bool isEnabled) {
    const bool mayPlay = isEnabled && state_ == DEALT && panel_.count > 0;
    plus_->setEnabled(isEnabled);
    plusTen_->setEnabled(isEnabled && panel_.batchBuy);
    begin_->setEnabled(mayPlay);
    all_->setEnabled(mayPlay);
  }

  void operate(i32 operation, i32 position) {
    IntentionCGMessage::CG_CARD_OPERATE(panel_.intentionId, operation, position);
  }
  // Takes the play off the count at once, without waiting for the server. The next panel
  // overwrites the number. The state changes only after the shuffle, which unlocks the cards for
  // tapping.
  void begin() {
    enable(false);
    operate(BEGIN, 0);
    --panel_.count;
    showCount();
    motion_->wash([this] {
      state_ = WASHED;
      enable(true);
    });
  }
  void buyPlays(i32 plays) {
    enable(false);
    const auto await = [this] {
      // Set only when the purchase gets as far as waiting for a panel. If it were set on the
      // press, an abandoned purchase would suppress a later deal.
      skipsDeal_ = true;
      awaitPanel();
    };
    buy(whileOpen(), ConsumeType::INTENTION_CARD, {plays}, await, [this] { enable(true); });
  }
  void awaitPanel() {
    untilAnswer(whileOpen(), GC_CARD_PANEL, [this] { enable(true); });
  }

  // A copy of the last panel, whose count begin() changes.
  Of<GC_CARD_PANEL> panel_;
  i32 state_ = 0;
  std::optional<i32> picked_;  // the card selected after the shuffle
  bool skipsDeal_ = false;     // set after a purchase of plays, when the server sends the same cards again
  List<KeyIntValueInfoData> scales_;  // from the first panel
  std::array<LuckyCardRender*, 3> cards_{};
  // Empty until initialize() has made the cards.
  std::optional<LuckyCardAnimation> motion_;
  LevelBar* luck_ = nullptr;
  Countdown* left_ = nullptr;
  GLabel* count_ = nullptr;
  Amount* price_ = nullptr;
  GButton *plus_ = nullptr, *plusTen_ = nullptr, *begin_ = nullptr, *all_ = nullptr;
};

const ViewClass<LuckyCardWindow> luckyCardWindow{WindowType::WINDOW_LUCKY_CARD,
                                                 opensOn(GC_CARD_PANEL, &LuckyCardWindow::fill)};
const TabGroup luckyCardGroup{
    WindowType::GROUP_LUCKY_CARD, {WindowType::WINDOW_LUCKY_CARD}, {.texture = "luckyCard"}};

}  // namespace
}  // namespace game
