/*
 * Slides hero portraits across the screen until the server names an opponent, then shows that
 * opponent and counts down to the fight. A timer chain through advance and slideIn changes the
 * portrait, while takeAnswer handles the reply without touching the picture on screen. The two
 * meet in portraits_ and shown_: takeAnswer appends the opponent and rewrites the count, and
 * advance ends the search when the count reaches the end of the list. onOpen must reset this state
 * before it calls advance, or values of an earlier opening would remain.
 */
#include "engine/tween/tween.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/module/cross/rankRace/grades.h"
#include "game/net/message/crossrank.h"

namespace game {
namespace {

using namespace CrossrankGCMessage;

// The search for an opponent. Random portraits slide past until the server's reply; the last portrait is the
// opponent.
class MatchPlayerWindow final : public StageWindow {
  static constexpr float WIDTH = 1280, PORTRAIT_TOP = 100, GAP = 9, DOTS = 40;
  static constexpr float PORTRAIT_X = (WIDTH - ResourcePath::HALF_IMAGE_WIDTH_1) / 2;
  static constexpr i32 MOST_PORTRAITS = 10;  // portraits shown before the search gives up

  void initialize() override {
    shade_ = put({}, make<Quad>(1, 1, ColorUtil::GREY));
    board_ = areas.add(*this, {}, EdgeAreas::CENTER);
    board_->addPanel({340, PORTRAIT_TOP + ResourcePath::HALF_IMAGE_HEIGHT_1 - 6, 600, 12}, Panel::Band);
    portrait_ = board_->addIcon(
        {PORTRAIT_X, PORTRAIT_TOP, ResourcePath::HALF_IMAGE_WIDTH_1, ResourcePath::HALF_IMAGE_HEIGHT_1});
    says_ = board_->addLabel({0, 34, WIDTH}, {}, {.style = Looks::TITLE, .align = Align::Center});
    // The dots have their own label, so their changing number does not shift the centred text.
    dots_ = board_->addLabel({0, 34, DOTS}, {}, {.style = Looks::TITLE});
    opponent_ = board_->addGroup({140, 520});
    name_ = opponent_->addLabel({0, 0, 1000}, {},
                                {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    details_ = opponent_->addLabel({0, 48, 1000}, {}, {.align = Align::Center, .shrinks = true});
    countdown_ =
        opponent_->addLabel({0, 96, 1000}, {}, {.style = Looks::LARGE, .align = Align::Center, .html = true});
    asks(CrossrankCGMessage::CG_CROSS_RANK_RANDOM, GC_CROSS_RANK_RANDOM, &MatchPlayerWindow::takeAnswer);
  }

  void onResize() override { shade_->setSize(StageManager::width(), StageManager::height()); }

  void onOpen() override {
    portraits_ = {100001, 100002, 100003, 100004, 100005};
    shown_ = 0;
    isAnswered_ = false;
    waiting_ = setViewInterval(whileOpen(), 500, &MatchPlayerWindow::showDots);
    advance();
  }

  // After 7 portraits the count becomes (7 - 1) % 5 + 1 = 2, so portraits 3 to 5 still pass and
  // the opponent follows as the sixth. After exactly 5 it stays 5 and the opponent is next; a
  // plain 5 % 5 would give 0 and replay the whole round.
  void takeAnswer(const Of<GC_CROSS_RANK_RANDOM>& reply) {
    // A second reply is dropped, as it would append another portrait and move the count again.
    if (std::exchange(isAnswered_, true)) return;
    // The portraits start again after the last one. The opponent is appended to the current round.
    shown_ = (shown_ - 1) % std::ssize(portraits_) + 1;
    name_->setText({});
    details_->setText({});
    if (reply.randomEnemy.empty()) return;
    const CrossRankCharInfoData& enemy = reply.randomEnemy.front();
    name_->setText(enemy.serverName + " " + enemy.charName + " " + raceGradeName(enemy.levelId));
    auto line = [](Words caption, const Text& value) { return tr(caption) + " " + value; };
    details_->setText(line("RankRace.levelLb2", JueWeiModelLocator::getLevelText(enemy.charLevel)) + "   " +
                      line("RankRace.scoreLb", std::to_string(enemy.score)) + "   " +
                      line("RankRace.xiangongLb", std::to_string(enemy.priorValue)));
    portraits_.push_back(enemy.icon);
  }

  void advance() {
    opponent_->setVisible(false);
    say("RankRace.random");
    if (isAnswered_ && shown_ == std::ssize(portraits_)) return showOpponent();
    // Ten portraits are two rounds of the five. Once a reply is in, this limit no longer applies.
    if (!isAnswered_ && shown_ == MOST_PORTRAITS) {
      close();
      return ScreenManager::setCurrentScreen(ScreenType::RANKRACE_SCREEN);
    }
    portrait_->setSource(ResourcePath::getHeroHalfImage(portraits_[shown_++ % std::ssize(portraits_)]));
    portrait_->registCallBack(whileOpen(), &MatchPlayerWindow::slideIn);
    advanceIn(2000);  // skips a portrait that does not load
  }

  void slideIn() {
    tween(portrait_, 0.3).xFrom(150).x(PORTRAIT_X);
    advanceIn(600);
  }

  // Keeps one step pending at a time: the 600 ms of slideIn replace the 2000 ms set by advance. If
  // both timers ran, the next portrait would be cut short.
  void advanceIn(i64 ms) {
    clearTimer(next_);
    next_ = setTimeout(whileOpen(), ms, &MatchPlayerWindow::advance);
  }

  void showOpponent() {
    // Without this, showDots would fill the dots again within half a second.
    clearTimer(waiting_);
    dots_->setText({});
    say("RankRace.yourAmery");
    opponent_->setVisible(true);
    secondsLeft_ = 3;
    countDown();
    setInterval(whileOpen(), 1000, &MatchPlayerWindow::countDown);
  }

  void countDown() {
    // Runs at once and then every second: it shows 3, 2 and 1, and the call after three seconds
    // closes the window and asks for the fight.
    if (secondsLeft_ > 0) return countdown_->setText(tr("RankRace.enterBattle", secondsLeft_--));
    close();
    CrossrankCGMessage::CG_ENTER_CROSS_RANK();
  }

  void say(Words text) {
    says_->setText(text.text());
    // The text is centred, so its right edge depends on its length and is read after the new text
    // is validated.
    says_->validate();
    dots_->setX(says_->bounds(board_).right() + GAP);
  }

  void showDots() {
    // The clock gives 0, 1 or 2, so no counter is needed: 1700 / 500 is 3, 3 % 3 is 0, and one dot
    // is shown.
    const auto dots = static_cast<std::size_t>(Clock::millis() / 500 % 3);
    dots_->setText(Text(dots + 1, '.'));
  }

  List<i32> portraits_;
  i64 shown_ = 0;  // number of portraits shown; after the reply counted within the last round
  bool isAnswered_ = false;
  i32 secondsLeft_ = 0;
  TimerId waiting_ = 0, next_ = 0;
  Quad* shade_ = nullptr;
  Group *board_ = nullptr, *opponent_ = nullptr;
  GIcon* portrait_ = nullptr;
  GLabel *says_ = nullptr, *dots_ = nullptr, *name_ = nullptr, *details_ = nullptr, *countdown_ = nullptr;
};

const ViewClass<MatchPlayerWindow> matchPlayerWindow{WindowType::WINDOW_MATHPLAYER};

}  // namespace
}  // namespace game
