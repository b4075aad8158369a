// A hand game against three heroes in turn. The loser of a round drinks.
#include "engine/core/watching.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/net/message/drinking.h"

namespace game {
namespace {

using namespace DrinkingCGMessage;
using namespace DrinkingGCMessage;
using namespace DrinkingResult;
using namespace DrinkingGesture;

// A zero-based index, so there are LAST_HERO + 1 = 3 heroes and as many rows in the list.
constexpr i32 LAST_HERO = 2;
constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};

// Values outside the range from FIST to PALM are moved to the nearer end, so the picture lookup
// stays in range for whatever the server sends.
PictureName pictureOf(i32 gesture) {
  return PictureFamily{"drink_hand", "drink_hand1"}[std::clamp(gesture, FIST, PALM)];
}
Goods rewardOf(const DrinkingHeroData& hero) {
  return Goods({static_cast<i16>(hero.bonusType), hero.bonusCount, {}});
}

struct DrinkerRow final : RowOf<DrinkingHeroData> {
  static constexpr float WIDTH = 232, HEIGHT = 136;
  DrinkerRow() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    head = addIcon({10, 12, 84, 84});
    name = addLabel({102, 18, 124}, {}, {.style = Looks::NAME, .shrinks = true});
    reward = addAmount({102, 54, 124});
    beaten = addStamp({96, 82}, "Drink.beaten");
    setSize(WIDTH, HEIGHT);
    addChoiceGlow();
  }
  // Any value of isComplete other than zero counts as beaten and shows the stamp.
  void fill(const DrinkingHeroData& hero) override {
    head->setSource(ResourcePath::getHeroHeadImage(hero.headID));
    name->setText(hero.heroName);
    reward->show(rewardOf(hero).picture(), hero.bonusCount);
    beaten->setVisible(hero.isComplete != 0);
  }
  GIcon* head = nullptr;
  GLabel* name = nullptr;
  Amount* reward = nullptr;
  Group* beaten = nullptr;
};

class DrinkerList final : public Group {
 public:
  explicit DrinkerList(Parts* view) : Group(view) {
    addPanel({0, 0, DrinkerRow::WIDTH, 36}, Panel::Plate);
    plan_ = addLabel({0, 6, DrinkerRow::WIDTH}, {}, CENTRED);
    heroes_ = addMarkers<DrinkerRow>({0, 42}, PLACES);
  }
  // The rows are filled before the selection is set, so the index refers to the new heroes.
  void setListData(const List<DrinkingHeroData>& heroes, i32 heroIndex, i32 planCount) {
    plan_->setText(tr("Drink.round", planCount));
    heroes_->setItems(heroes);
    setSelectIndex(heroIndex);
  }
  // An index past the last hero removes the highlight: 2 marks the third row, 3 becomes -1. The
  // server's index can therefore be passed on unchecked at the upper end.
  void setSelectIndex(i32 index) { heroes_->setSelectedIndex(index <= LAST_HERO ? index : -1); }

 private:
  // One column with a step of 136 + 8 = 144, so the rows start at 42, 186 and 330 below the top of
  // the list.
  static constexpr auto PLACES = gridPlaces<LAST_HERO + 1>(1, 0, DrinkerRow::HEIGHT + 8);
  GLabel* plan_ = nullptr;
  Markers* heroes_ = nullptr;
};

struct GestureCell final : RowOf<i32> {
  static constexpr float SIDE = 78;
  GestureCell() {
    setSize(SIDE, SIDE);
    addPanel({0, 0, SIDE, SIDE});
    hand = addImage({4, 4, 70, 70}, {});
    addChoiceGlow();
  }
  GImage* hand = nullptr;
  // The item is the gesture value itself, so a cell needs no further data to find its picture.
  void fill(const i32& gesture) override { hand->setTexture(texture(pictureOf(gesture))); }
};

// The player's controls: selects a hand and pays for the round with a free turn, a token or gold.
class DrinkOperationPart final : public Group {
 public:
  static constexpr float WIDTH = 270;

  explicit DrinkOperationPart(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 476}, Panel::Raised);
    addTitle({8, 10, WIDTH - 16, 42}, "Drink.hands");
    // Converts a zero-based cell index into a gesture. This holds because clearSelect lists the
    // gestures in ascending order starting with FIST; a different order there would send the wrong
    // hand.
    gestures_ = addMarkers<GestureCell>({10, 66}, PLACES, [this](int index) {
      gesture_ = index + FIST;
      gestures_->setSelectedIndex(index);
    });
    addLabel({12, 152, WIDTH - 24, 50}, "Drink.rule", {.style = Looks::HINT, .align = Align::Center});
    free_ = addPair({20, 214}, "Drink.freeNum");
    tokens_ = addPair({20, 244}, "Drink.tokens");
    prize_ = addAmount({20, 276, WIDTH - 40}, {.caption = "Drink.prize"});
    play_ = addStateButton({35, 318, 200, 56}, PAYMENTS, [this] { play(); });
    fresh_ = addButton({35, 380, 200, 46}, "Drink.fresh", [] { CG_DRINKING_HERO_FRESH(); },
                       {.style = Looks::SECOND_BUTTON});
    // The choice is stored in the login model, outside this window, and onOpen reads it back from
    // there.
    playeMovieCheck =
        addCheck({24, 436}, "Drink.skip", [this] { login().isMovieClear = playeMovieCheck->isSelected(); });
  }
  // Chooses the payment in a fixed order: free turns, then tokens, then gold. With 2 free turns
  // and 5 tokens the state is FREE, with 0 and 5 it is TOKEN, with 0 and 0 it is GOLD. The gold
  // price is kept for the question that play asks later.
  void setOperateData(i32 leftCount, i32 tokenCount, const Text& goldCost, const DrinkingHeroData& hero) {
    goldCost_ = goldCost;
    free_->setText(std::to_string(leftCount));
    tokens_->setText(std::to_string(tokenCount));
    play_->setState(leftCount > 0 ? FREE : tokenCount > 0 ? TOKEN : GOLD);
    setIcon(hero);
  }
  // Separate from setOperateData, so that the window can show the next hero's prize after a claim,
  // when no new counts have arrived.
  void setIcon(const DrinkingHeroData& hero) { prize_->show(rewardOf(hero).picture(), hero.bonusCount); }
  // Also creates the content of the three cells, so it has to run before the player can choose a
  // hand. A gesture_ of 0 stands for no choice and makes play refuse.
  void clearSelect() {
    gesture_ = 0;
    gestures_->setItems(List<i32>{FIST, SCISSORS, PALM});
    gestures_->setSelectedIndex(-1);
  }
  // Locks both buttons, since new heroes must not be requested in the middle of a round either.
  void setIsPlaying(bool isPlaying) {
    play_->button->setEnabled(!isPlaying);
    fresh_->setEnabled(!isPlaying);
  }
  GCheck* playeMovieCheck = nullptr;

 private:
  // The values start at 1 and link setOperateData, the captions in PAYMENTS and the test for gold
  // in play.
  enum Payment : i32 { FREE = 1, TOKEN, GOLD };
  static constexpr StateLook PAYMENTS[] = {
      {FREE, "Drink.free"}, {TOKEN, "Drink.token"}, {GOLD, "Drink.gold"}};
  static constexpr auto PLACES = gridPlaces<PALM>(PALM, GestureCell::SIDE + 8, 0);

  // Refuses to start without a chosen hand. A free turn or a token is spent at once, while gold
  // first needs the player's consent.
  void play() {
    if (gesture_ == 0) return TipManager::bubble(tr("Drink.chooseFirst"));
    // Captures this and not the gesture, so the hand sent is the one selected when the request
    // goes out, even if the question about gold was open in between.
    const auto game = [this] { CG_DRINKING_GAME(gesture_); };
    if (play_->state() != GOLD) {
      // The lock is set before the request and lasts until the result arrives, so a double press
      // cannot spend two turns.
      lockUntil(GC_DRINKING_GAME_RESULT, {play_->button});
      return game();
    }
    askPlayer(tr("Drink.payGold", goldCost_), {this, game});
  }

  i32 gesture_ = 0;
  Text goldCost_;
  Markers* gestures_ = nullptr;
  SimpleLabel *free_ = nullptr, *tokens_ = nullptr;
  Amount* prize_ = nullptr;
  StateButton* play_ = nullptr;
  GButton* fresh_ = nullptr;
};

// The speech bubble of the player or the hero.
class DrinkText final : public Group {
 public:
  // The bubble lies over the table and takes no touches, so it does not block what is below it.
  explicit DrinkText(Parts* view) : Group(view) {
    setTouchable(false);
    setVisible(false);
    addPanel({0, 0, 270, 74}, Panel::Paper);
    text_ = addLabel({14, 10, 242, 56}, {}, {.style = Looks::PAPER_CAPTION, .align = Align::Center});
  }
  // Puts the player's text on the lower right and the hero's on the upper left. It fades in for
  // 0.3 s, holds for 3.5 s and fades out for 0.4 s. These 4.2 s fit into the 6 s between two
  // sayings, so one bubble is gone before the next appears.
  void show(const Text& desc, bool right) {
    setVisible(true);
    text_->setText(desc);
    setPosition(right ? 386.f : 260.f, right ? 456.f : 66.f);
    setAlpha(0);
    tween(this, 0.3).alpha(1).then(3.5).alpha(1).then(0.4).alpha(0);
  }

 private:
  GLabel* text_ = nullptr;
};

// Shows both hands and then the result. After a win it stays open until the reward is claimed.
class DrinkAinimal final : public Group {
 public:
  explicit DrinkAinimal(Parts* view) : Group(view) {
    setVisible(false);
    addPanel({0, 0, WIDTH, 300}, Panel::Window);
    names_[0] = addLabel({16, 24, 176}, "Drink.you", CENTRED);
    names_[1] = addLabel({WIDTH - 192, 24, 176}, {}, CENTRED);
    for (GImage*& hand : hands_) hand = addImage({0, 56, 140, 140}, {});
    result_ = addLabel({16, 190, WIDTH - 32, 50}, {},
                       {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    claim_ = addButton({WIDTH / 2 - 90, 244, 180, 50}, "Quest.getRewards", [] { CG_CLAIM_DRINKING_BONUS(); });
  }
  // Plays one round. onBegin runs immediately and onEnd after the last tween, so the caller can
  // lock its controls for exactly that time. The claim button is hidden first, because it may
  // still be visible from an earlier win.
  void setResultData(i32 gameResult, bool isFromPanel, const DrinkingHeroData& hero, i32 playerGesture,
                     i32 heroGesture, std::function<void()> onBegin, std::function<void()> onEnd,
                     bool isPlayMovie) {
    setVisible(true);
    names_[1]->setText(hero.heroName);
    hands_[0]->setTexture(texture(pictureOf(playerGesture)));
    hands_[1]->setTexture(texture(pictureOf(heroGesture)));
    result_->setText(gameResult == WON     ? tr("Drink.won")
                     : gameResult == DRAWN ? tr("Drink.drawn")
                                           : tr("Drink.lost"));
    result_->setAlpha(0);
    claim_->setVisible(false);
    onBegin();
    // isPlayMovie is true when the player has chosen to skip, so both conditions shorten the
    // movement to 0.05 s. A win restored from the panel has been played before and needs no slow
    // reveal.
    const double seconds = isFromPanel || isPlayMovie ? 0.05 : 0.6;
    // Both hands are 140 wide and start just outside the window, at -140 and 396. They stop at 34
    // and 222, which leaves a margin of 34 on either side.
    tween(hands_[0], seconds).xFrom(-140).x(34);
    tween(hands_[1], seconds).xFrom(WIDTH).x(WIDTH - 174);
    // A win keeps the window open and offers the reward; a draw or a defeat closes it. onEnd is
    // called in both cases.
    const auto settle = [this, gameResult, onEnd = std::move(onEnd)] {
      claim_->setVisible(gameResult == WON);
      if (gameResult != WON) setVisible(false);
      onEnd();
    };
    // The first step keeps the text invisible while the hands move, then it fades in for 0.2 s and
    // stays. A defeat at normal speed takes 0.6 + 0.2 + 1.3 = 2.1 s, a win 1.0 s, as the claim
    // button should not be delayed.
    tween(result_, seconds)
        .alpha(0)
        .then(0.2)
        .alpha(1)
        .then(gameResult == WON ? 0.2 : 1.3)
        .alpha(1)
        .onComplete(this, settle);
  }

 private:
  static constexpr float WIDTH = 396;
  std::array<GLabel*, 2> names_{};
  std::array<GImage*, 2> hands_{};
  GLabel* result_ = nullptr;
  GButton* claim_ = nullptr;
};

// Registered outside the window class, so the message about the reward does not depend on the
// window's own handler, which only moves the table on.
const AlwaysHears claims{GC_CLAIM_DRINKING_BONUS_SUCCESS, [](const auto& claimed) {
                           TipManager::bubble(claimed.extraInfo, nullptr, {.color = Ink::GOOD});
                         }};

class DrinkerTokenWindow final : public TabWindow {
 public:
  DrinkerTokenWindow() : TabWindow({.textures = "xingjiu", .textureID = WindowType::GROUP_DRINK_TOKEN}) {}

 private:
  void initialize() override {
    addImage({2, 0}, "xingjiu_bg");
    half_ = addIcon({262, 130, 390, 366});
    addImage({2, 374}, "drink_table");
    addTitle({270, 6, 400, 46}, "Drink.titleDesc");
    list_ = put({12, 20}, make<DrinkerList>(this));
    name_ = addLabel({262, 500, 390}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    operation_ = put({658, 60}, make<DrinkOperationPart>(this));
    text_ = put({}, make<DrinkText>(this));
    // Added after the table and its controls but before the animation, so it darkens the former
    // and leaves the result and its claim button clear.
    mask_ = put({0, 0}, make<Quad>(940, 570, 0, 0.7f));
    mask_->setVisible(false);
    animation_ = put({254, 130}, make<DrinkAinimal>(this));
    addHelp({890, 10}, 15, "Drink.titleDesc", Align::Center);

    asks(CG_REQUEST_DRINKING_GAME_PANEL_INFO, GC_DRINKING_GAME_PANEL_INFO, &DrinkerTokenWindow::fill);
    hears(GC_DRINKING_GAME_RESULT, &DrinkerTokenWindow::onResult);
    hears(GC_CLAIM_DRINKING_BONUS_SUCCESS, &DrinkerTokenWindow::onClaimed);
    // Receives the sayings that chat sends out, so other code can let the hero or the player speak
    // with the same command.
    hears(ApplicationCMD::DRINK_TEXT_UPDATE,
          [this](const Text& desc, bool right) { text_->show(desc, right); });
  }
  // Returns the window to a neutral state, because the view may still show the last round from its
  // previous opening.
  void onOpen() override {
    operation_->clearSelect();
    operation_->playeMovieCheck->setSelected(login().isMovieClear);
    endGame();
    animation_->setVisible(false);
    setViewInterval(whileOpen(), 6000, &DrinkerTokenWindow::chat);
  }

  // Stores the heroes and the gold price first, since showTable reads both. Bonuses in the panel
  // mean a win that has not been claimed, so the result window is restored as a win with its claim
  // button.
  void fill(const Of<GC_DRINKING_GAME_PANEL_INFO>& panel) {
    heroes_ = panel.drinkingHeros;
    goldCost_ = panel.goldCost;
    list_->setListData(heroes_, panel.heroIndex, panel.planCount);
    showTable(panel.heroIndex, panel.leftCount, panel.leftDinkingTokenCount);
    if (panel.bonuses.empty()) {
      animation_->setVisible(false);
      endGame();
    } else {
      showGame(WON, true, panel.playerGesture, panel.heroGesture);
    }
  }
  void onResult(const Of<GC_DRINKING_GAME_RESULT>& game) {
    // Without the heroes from the panel there is nobody to show, so a result that comes before
    // them is ignored.
    if (heroes_.empty()) return;
    showTable(game.heroIndex, game.leftCount, game.leftDinkingTokenCount);
    showGame(game.gameResult, false, game.playerGesture, game.heroGesture);
  }
  // Moves on to the next hero without waiting for a new panel: with curIndex_ 0 the second hero
  // appears. curIndex_ itself changes at the next showTable. After the third hero the table stays
  // as it is.
  void onClaimed() {
    animation_->setVisible(false);
    endGame();
    if (curIndex_ >= LAST_HERO) return;
    list_->setSelectIndex(curIndex_ + 1);
    if (const auto* next = heroAt(curIndex_ + 1)) {
      operation_->setIcon(*next);
      portray(*next);
    }
  }

  // Returns null for an index outside the list. The pointer leads into heroes_ and must not be
  // kept once fill has replaced that list.
  const DrinkingHeroData* heroAt(i32 index) const {
    return index >= 0 && index < std::ssize(heroes_) ? &heroes_[index] : nullptr;
  }
  void showTable(i32 heroIndex, i32 freeNum, i32 tokens) {
    curIndex_ = std::min(heroIndex, LAST_HERO);  // after the last victory the last hero stays at the table
    const auto* hero = heroAt(curIndex_);
    if (!hero) return;
    operation_->setOperateData(freeNum, tokens, goldCost_, *hero);
    portray(*hero);
  }
  void portray(const DrinkingHeroData& hero) {
    half_->setSource(ResourcePath::getHeroHalfImage(hero.halfBodyID));
    name_->setText(hero.heroName);
  }
  // Uses the hero chosen by showTable, which therefore has to run first.
  void showGame(i32 result, bool isFromPanel, i32 playerGesture, i32 heroGesture) {
    const auto* hero = heroAt(curIndex_);
    if (!hero) return;
    const bool isPlayMovie = operation_->playeMovieCheck->isSelected();
    const auto begin = [this, isPlayMovie] {
      mask_->setVisible(!isPlayMovie);
      operation_->setIsPlaying(true);
    };
    // After a win the buttons stay locked although the mask goes, so no new round can start before
    // the reward is claimed. endGame unlocks them then.
    const auto end = [this, result] {
      mask_->setVisible(false);
      if (result != WON) operation_->setIsPlaying(false);
    };
    animation_->setResultData(result, isFromPanel, *hero, playerGesture, heroGesture, begin, end,
                              isPlayMovie);
  }
  void endGame() {
    mask_->setVisible(false);
    operation_->setIsPlaying(false);
  }

  // The turn advances whenever the window is watched, even if no saying appears because a result
  // is on show. Turn 0 gives the first saying to the hero, turn 1 the second to the player, and
  // turn 4 starts again with the first.
  void chat() {
    if (!isWatched()) return;
    static constexpr Words SAYINGS[] = {"Drink.talk1", "Drink.talk2", "Drink.talk3", "Drink.talk4"};
    const std::size_t turn = turn_++ % std::size(SAYINGS);
    if (!heroes_.empty() && !animation_->visible())
      NResponder::dispatch(ApplicationCMD::DRINK_TEXT_UPDATE, tr(SAYINGS[turn]), turn % 2 == 1);
  }

  List<DrinkingHeroData> heroes_;
  Text goldCost_;
  i32 curIndex_ = 0;
  std::size_t turn_ = 0;
  DrinkerList* list_ = nullptr;
  GIcon* half_ = nullptr;
  GLabel* name_ = nullptr;
  DrinkOperationPart* operation_ = nullptr;
  DrinkText* text_ = nullptr;
  Quad* mask_ = nullptr;
  DrinkAinimal* animation_ = nullptr;
};

const ViewClass<DrinkerTokenWindow> drinkerTokenWindow{WindowType::WINDOW_DRINK};
const TabGroup drinkTokenGroup{
    WindowType::GROUP_DRINK_TOKEN, {WindowType::WINDOW_DRINK}, {.texture = "xingjiu"}};

}  // namespace
}  // namespace game
