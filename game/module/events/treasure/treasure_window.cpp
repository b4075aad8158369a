/*
 * Runs a card game in which the player turns a face-down card and then claims the reward on it.
 * The window keeps the latest costs, rules and result from the server, and hands them to the board
 * and to the strip of daily progress. Pressing the button sends one request, and the reply is
 * either a drawn card or a finished claim. After a draw, the chosen card turns first, the others
 * follow 900 ms later, and then the button offers the claim. A successful claim turns the cards
 * face down for the next draw.
 */
#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/model/capital_type.h"
#include "game/module/events/luckyCard/lucky_card_animation.h"
#include "game/module/events/prizes.h"
#include "game/net/message/dragontreasure.h"

namespace game {
namespace {
using namespace DragontreasureCGMessage;
using namespace DragontreasureGCMessage;

// A result without an iconId means that no drawn reward is waiting. An empty result, {}, therefore
// puts the board back into its drawing state.
bool isPrize(const DragonTreasureRewardInfoData& result) { return !result.iconId.empty(); }

// A face-down card for each reward. The same request first turns a card and then claims its reward; the
// server decides which.
class TreasurePanel final : public Group {
 public:
  explicit TreasurePanel(Parts* view) : Group(view), table_(addGroup({4, 1})) {
    // Creates the first ten cards before any message arrives, so the board isn't empty while the
    // panel request is under way.
    layOut(10);
    // Not touchable, because the glow overlaps a card and would otherwise catch the taps meant for
    // it.
    glow_ = addImage({0, 0, 160, 200}, "prize_light",
                     {.grid = Rect{30, 30, 40, 40}, .hidden = true, .touchable = false});
    price_ = addAmount({770, 30, 160}, {.align = Align::Center});
    // Lies in the same place as the price. setCostState shows at most one of the two, and neither
    // while a reward waits.
    free_ = addLabel({770, 30, 160, 32}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    draw_ = addButton({766, 70}, "DragonTreasure.draw", [this] { press(); });
    addPanel({758, 140, 180, 236}, Panel::Inset);
    rules_ = addText({768, 148, 168, 220}, {}, {.style = Looks::HINT});
  }

  void showBackIcon() {
    glow_->setVisible(false);
    for (LuckyCardRender* card : cards_) card->flip(false);
  }
  void iconData(const List<DragonTreasureRewardInfoData>& rewards) {
    layOut(rewards.size());
    // Cards are reused and never removed, so there can be more of them than rewards. With 8
    // rewards and 10 cards, the last two are hidden.
    for (std::size_t i = 0; i < cards_.size(); ++i) {
      cards_[i]->setVisible(i < rewards.size());
      if (i < rewards.size()) cards_[i]->show(rewardOf(rewards[i]));
    }
  }
  // Puts the controls into one of two states. With a waiting result, the button takes the reward
  // and no cost shows. Without one, the button draws, and either the free draws or the price
  // shows: 2 free draws show the first, 0 the second. It also enables the button again, so call it
  // when the turning has ended.
  void setCostState(i32 freeTimes, i32 gold, const List<Text>& desc,
                    const DragonTreasureRewardInfoData& result) {
    pending_ = isPrize(result);
    free_->setText(tr("DragonTreasure.free", freeTimes));
    free_->setVisible(!pending_ && freeTimes > 0);
    price_->showCost(CapitalType::GOLD, gold);
    price_->setVisible(!pending_ && freeTimes <= 0);
    draw_->setLabel(pending_ ? tr("DragonTreasure.take") : tr("DragonTreasure.draw"));
    draw_->setEnabled(true);
    rules_->setText(StringUtil::join(desc, "\n"));
  }
  void palyTreasureEffecf(bool isShown, i32 index) {
    const LuckyCardRender* card = cardAt(index);
    glow_->setVisible(isShown && card);
    if (!card) return;
    glow_->setScale(scale_);
    // A card's position is its centre, while the glow's is its top left corner, so half of its 160
    // by 200 size is subtracted. At scale 1 the first card is at (74, 93) in a table at (4, 1),
    // which puts the glow at (-2, -6).
    glow_->setPosition(table_->x() + card->x() - 80 * scale_, table_->y() + card->y() - 100 * scale_);
    tween(glow_, 0.5).alphaFrom(0).alpha(1);
  }
  void showClickIcon(i32 index, const DragonTreasureRewardInfoData& result) {
    LuckyCardRender* card = cardAt(index);
    if (!card) return;
    // The reward goes onto the card before it turns, so that the face shows what was really drawn.
    card->show(rewardOf(result));
    card->flip(true);
    draw_->setEnabled(false);  // disabled until the other cards have turned
  }
  // Shows a reward that was drawn on an earlier visit but not claimed.
  void showWaiting(const List<DragonTreasureRewardInfoData>& rewards,
                   const DragonTreasureRewardInfoData& result) {
    // The panel message gives no index for the waiting reward, so it is found by icon and amount.
    // If two rewards are equal in both, the first one gets the glow. The cards must already show
    // this same list, because the position in it serves as the card index.
    const auto drawn = std::ranges::find_if(rewards, [&](const DragonTreasureRewardInfoData& reward) {
      return reward.iconId == result.iconId && reward.amount == result.amount;
    });
    palyTreasureEffecf(true, static_cast<i32>(drawn - rewards.begin()));
    refreshIconData();
  }
  // Turns the other cards to show their rewards.
  void refreshIconData() {
    for (LuckyCardRender* card : cards_) card->flip(true);
  }

 private:
  // Arranges the cards in two rows of five. With more cards there are more rows, and the cards are smaller.
  void layOut(std::size_t count) {
    constexpr float CARD = 0.74f, STEP_X = 148, STEP_Y = 186;
    // Columns grow with the rows, at five for every two rows, rounded down. For 12 rewards, 2 by 5
    // is too small, so it becomes 3 rows of 7.
    std::size_t rows = 2, columns = 5;
    while (rows * columns < count) columns = 5 * ++rows / 2;
    // Keeps the height constant: 2 rows of 186 and 3 rows of 124 both take 372.
    scale_ = 2.f / rows;
    while (cards_.size() < count) {
      auto* card = cards_.emplace_back(table_->put({}, make<LuckyCardRender>(this)));
      card->turn(false);
      // A tap on any card draws just as the button does, but it never claims. While a reward
      // waits, only the button works.
      whenTapped(card, this, [this] {
        if (!pending_) press();
      });
    }
    for (std::size_t i = 0; i < cards_.size(); ++i) {
      // initialScale holds the scale last set here, so another layout with the same number of rows
      // leaves the card's scale alone.
      if (cards_[i]->initialScale != CARD * scale_) cards_[i]->setScale(CARD * scale_);
      cards_[i]->initialScale = CARD * scale_;
      // Adding 0.5 gives the centre of the cell. With five columns at scale 1, card 7 falls in
      // column 2 and row 1, at (370, 279).
      cards_[i]->setPosition(STEP_X * scale_ * (static_cast<float>(i % columns) + 0.5f),
                             STEP_Y * scale_ * (static_cast<float>(i / columns) + 0.5f));
    }
  }
  // Returns null for an index outside the cards, and the callers test for it. The index can come
  // straight from a server message.
  LuckyCardRender* cardAt(i32 index) const {
    return index >= 0 && index < std::ssize(cards_) ? cards_[index] : nullptr;
  }
  void press() {
    // Taps on cards also come through here, so the disabled button blocks them too while a reply
    // is awaited or cards are turning.
    if (!draw_->isEnabled()) return;
    // The request is the same in both cases, but the reply differs. The lock must wait for the one
    // that fits pending_, or the button would stay locked.
    pending_ ? lockUntil(GC_DRAGON_TREASURE_GET, {draw_}) : lockUntil(GC_DRAGON_TREASURE_RANDOM, {draw_});
    CG_DRAGON_TREASURE_GET();
  }

  bool pending_ = false;
  Group* table_ = nullptr;
  List<LuckyCardRender*> cards_;
  float scale_ = 1;
  GImage* glow_ = nullptr;
  Amount* price_ = nullptr;
  GLabel *free_ = nullptr, *rules_ = nullptr;
  GButton* draw_ = nullptr;
};

// The number of draws today, and the extra rewards for reaching certain numbers.
class TreasureProgressDesc final : public Group {
 public:
  TreasureProgressDesc() {
    addPanel({0, 0, 928, 138}, Panel::Raised);
    today_ = addLabel({20, 10, 500, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
    levels_ = put({24, 74}, make<LevelBar>(690.f));
    waiting_ =
        addLabel({736, 14, 176, 30}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    claim_ = addButton({740, 56}, "kit.claim", [] { CG_GET_DRAGON_TREASURE_EXTRA_REWARD(); });
  }
  void upDateValue(i32 todayCount, const List<DragonTreasureExtraRewardData>& steps) {
    // Keeps the steps, because the reply to a draw brings only a new count and the bar must be
    // rebuilt from both.
    steps_ = steps;
    refreshTodayTreasureTime(todayCount);
  }
  void refreshTodayTreasureTime(i32 todayCount) {
    today_->setText(tr("DragonTreasure.today", todayCount));
    List<double> levels;
    List<Text> rewards;
    for (const DragonTreasureExtraRewardData& step : steps_) {
      levels.push_back(step.levelNeed);
      rewards.push_back(tr("DragonTreasure.reward", step.levelReward));
    }
    levels_->show(levels, todayCount, rewards);
  }
  // Takes the number of extra rewards still to be claimed. At 0 the button is disabled and the
  // text is cleared.
  void isCanFitch(i32 count) {
    claim_->setEnabled(count > 0);
    waiting_->setText(count > 0 ? tr("DragonTreasure.waiting", count) : Text());
  }

 private:
  List<DragonTreasureExtraRewardData> steps_;
  GLabel *today_ = nullptr, *waiting_ = nullptr;
  LevelBar* levels_ = nullptr;
  GButton* claim_ = nullptr;
};

class TreasureWindow final : public TabWindow {
 public:
  TreasureWindow() : TabWindow({.textureID = 4}) { offsetX = 3; }

 private:
  void initialize() override {
    board_ = put({0, 6}, make<TreasurePanel>(this));
    strip_ = put({6, 400}, make<TreasureProgressDesc>());
    asks([] { CG_DRAGON_TREASURE(); }, GC_DRAGON_TREASURE,
         [this](const Of<GC_DRAGON_TREASURE>& panel) {
           desc_ = panel.desc;
           curFreeTime_ = panel.freeTimes;
           curGold_ = panel.gold;
           curResult_ = panel.result;
           // The order matters: iconData lays out the cards, showWaiting then marks and turns
           // them, and showCost sets the button last.
           board_->iconData(panel.rewardDetails);
           if (isPrize(panel.result)) board_->showWaiting(panel.rewardDetails, panel.result);
           showCost();
           strip_->upDateValue(panel.todayCount, panel.extraReward);
           strip_->isCanFitch(panel.remainExtraReward);
         });
    hears(GC_DRAGON_TREASURE_RANDOM, [this](const Of<GC_DRAGON_TREASURE_RANDOM>& drawn) {
      curFreeTime_ = drawn.freeTimes;
      curGold_ = drawn.gold;
      curResult_ = drawn.result;
      strip_->refreshTodayTreasureTime(drawn.todayCount);
      board_->palyTreasureEffecf(true, drawn.index);
      board_->showClickIcon(drawn.index, drawn.result);
      // By now the drawn card has had 900 ms to itself. showCost then enables the button that
      // showClickIcon disabled, now with the label for taking the reward.
      setTimeout(whileOpen(), 900, [this] {
        board_->refreshIconData();
        showCost();
      });
      strip_->isCanFitch(drawn.remainExtraReward);
    });
    hears(GC_GET_DRAGON_TREASURE_EXTRA_REWARD, [this](const Of<GC_GET_DRAGON_TREASURE_EXTRA_REWARD>& reply) {
      strip_->isCanFitch(reply.canGetNum);
    });
    hears(GC_DRAGON_TREASURE_GET, [this](const Of<GC_DRAGON_TREASURE_GET>& reply) {
      // Any value but 0 means that the claim failed. The stored result is shown again, so the
      // reward stays waiting and the button works for another try.
      if (reply.canGet != 0) return showCost();
      // The empty result clears pending_, so the next press draws a new card.
      board_->setCostState(curFreeTime_, curGold_, desc_, {});
      board_->showBackIcon();
    });
  }
  // Turns the cards face down at each opening. If a reward is still waiting, the panel reply turns
  // them up again.
  void onOpen() override { board_->showBackIcon(); }
  void showCost() { board_->setCostState(curFreeTime_, curGold_, desc_, curResult_); }

  TreasurePanel* board_ = nullptr;
  TreasureProgressDesc* strip_ = nullptr;
  // Copies of the last message, kept because showCost also runs from the timer and from a failed
  // claim, which bring no costs of their own.
  i32 curFreeTime_ = 0, curGold_ = 0;
  DragonTreasureRewardInfoData curResult_;
  List<Text> desc_;
};

const ViewClass<TreasureWindow> treasureWindow{WindowType::WINDOW_TREASURE};
const TabGroup treasureGroup{WindowType::GROUP_TREASURE, {WindowType::WINDOW_TREASURE}};

}  // namespace
}  // namespace game
