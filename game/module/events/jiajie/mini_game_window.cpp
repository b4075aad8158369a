/*
 * Supplies the frame, countdown and pass requests shared by the mini games, and the settlement
 * board that ends them. A derived window calls addTimer while it is built and starts the timer
 * once a pass is ready; closing the window stops it. Requests take the running game and pass from
 * the player model, so the windows keep no copy of them.
 */
#include "game/module/events/jiajie/mini_game_window.h"

#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/huanqingbaodian.h"

namespace game {

using namespace HuanqingbaodianCGMessage;

PassTimer::PassTimer(i32 clock, i32 seconds, Words says, float width, std::function<void()> onTimeUp)
    : clock_(clock),
      seconds_(seconds),
      says_(says.text()),
      onTimeUp_(std::move(onTimeUp)),
      label_(addLabel({0, 0, width, 40}, {},
                      {.style = Looks::HEADING, .align = Align::Center, .html = true, .shrinks = true})) {}

// The clock of an earlier run is removed first, so each pass begins with the full time and start()
// can be called repeatedly.
void PassTimer::start() {
  stop();
  TimerManager::addClock(clock_, seconds_)
      ->registCallBack(
          this, [this] { onTimeUp_(); }, &PassTimer::show);
}

void PassTimer::stop() { TimerManager::removeClock(clock_); }

void PassTimer::show() {
  const auto* clock = TimerManager::getClock(clock_);
  // The time left is in milliseconds: 3000 gives 3. A missing clock counts as 0, which the lower
  // bound below turns into 1.
  const double left = clock ? std::ceil(clock->leftTime() / 1000) : 0;
  label_->setText(StringUtil::substitute(says_, std::max(static_cast<i32>(left), 1)));
}

void MiniGameWindow::buildFrame() {
  TextureWindow::buildFrame();
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);  // visible until the picture has loaded
  addIcon({0, 0, WIDTH, HEIGHT}, ResourcePath::getBackgrounds(picture_));
  pass_ = addPair({48, 24, 260}, "Jiajie.guanqias", {}, {.hidden = true});
}

void MiniGameWindow::closeFrame() {
  // Windows that never call addTimer have no timer.
  if (timer_) timer_->stop();
  TextureWindow::closeFrame();
}

// Only creates the timer; the caller must start it. timer_ holds a single one, so a window can
// have one countdown.
void MiniGameWindow::addTimer(const Rect& at, i32 clock, i32 seconds, Words says,
                              std::function<void()> onTimeUp) {
  timer_ = put(at, make<PassTimer>(clock, seconds, says, at.width, std::move(onTimeUp)));
}

void MiniGameWindow::showPass(i32 number, i32 total) {
  pass_->setVisible(true);
  pass_->setText(outOf(number, total));
}

void MiniGameWindow::startPass(i32 passId) { CG_MINI_GAME_START_GAME(player().miniGameId, passId); }

void MiniGameWindow::startNextPass() { startPass(player().passId + 1); }

void SettlementWindow::buildFrame() {
  MiniGameWindow::buildFrame();
  constexpr float BOARD_LEFT = 320, BOARD_WIDTH = 640;
  addImage({BOARD_LEFT, 60, BOARD_WIDTH, 500}, "jiesuan_bg");
  addImage({BOARD_LEFT + 110, 30, 420, 84}, "jiesuan_title");
  addLabel({BOARD_LEFT + 150, 44, 340, 50}, "Jiajie.result", centredLine(Looks::HEADLINE));
  addClose({BOARD_LEFT + BOARD_WIDTH - 30, 44});
  counts_ = addRow({BOARD_LEFT, 140, BOARD_WIDTH, 190}, {.gap = 20});
  // The three lines start at 340, 376 and 412. The last ends at 446, above the buttons at 480.
  float y = 340;
  for (GLabel*& reward : rewards_) {
    reward = addLabel({BOARD_LEFT + 60, y, BOARD_WIDTH - 120, 34}, {},
                      {.align = Align::Center, .html = true, .shrinks = true});
    y += 36;
  }
  addButton({BOARD_LEFT + 110, 480, 190, 58}, "Jiajie.zailai",
            [this] {
              close();
              startPass(0);
            },
            {.style = Looks::SECOND_BUTTON});
  addButton({BOARD_LEFT + 340, 480, 190, 58}, "Jiajie.jiesuan", [this] {
    close();
    CG_MINI_GAME_CAI_QUAN_REWARD(player().miniGameId);
  });
}

void SettlementWindow::showResult(std::initializer_list<Count> counts, const List<BonusInfoData>& rewards,
                                  const Extra& extraInfo) {
  constexpr float COUNT = 170;
  while (counts_->numChildren() > 0) counts_->removeChild(counts_->childAt(0), true);
  for (const Count& count : counts) {
    Group* column = counts_->addGroup({0, 0, COUNT, 190});
    column->addImage({35, 0, 100, 100}, count.picture);
    column->addLabel({0, 104, COUNT, 32}, count.says, centredLine(Looks::NAME));
    column->addLabel({0, 138, COUNT, 40}, "x" + std::to_string(count.passes), centredLine(Looks::AMOUNT));
  }
  // Converted before the subtraction below, because size() is unsigned and 0 - 1 would wrap
  // around.
  const float all = static_cast<float>(counts.size());
  // Centres the columns: three take 3 * 170 + 2 * 20 = 550, so x is (1280 - 550) / 2 = 365. The 20
  // must match the gap given to addRow in buildFrame.
  counts_->setX((WIDTH - all * COUNT - (all - 1) * 20) / 2);
  const Text suffix = extraInfo["isMaxReward"].toBool() ? tr("Jiajie.manle") : Text();
  // Walks the labels, not the rewards: those beyond the third are not shown, and unused labels are
  // cleared of an earlier result.
  for (std::size_t i = 0; i < rewards_.size(); ++i)
    rewards_[i]->setText(
        i < rewards.size()
            ? ColorUtil::addHtmlColor(Ink::CAPTION, Goods(rewards[i]).name() + ": ") +
                  ColorUtil::addHtmlColor(Ink::VALUE, std::to_string(rewards[i].bonusValue) + suffix)
            : "");
}

}  // namespace game
