/*
 * Shows the rules of the war and counts down to the moment when the player may enter it. The
 * notice message opens the screen, and its handler fills in the rules and starts the countdown.
 * Readiness has no flag of its own: the ready label and the enter button both ask the countdown
 * for the seconds left, and the label is refreshed when the countdown ends. Entering sends a
 * request to the server, while closing leads back to the game world.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"

namespace game {
namespace {

using namespace CrossjiudingGCMessage;

// Shown before the war: its rules, and a countdown until the map opens.
class CrossJiudingWarRuleScreen final : public Screen {
 public:
  CrossJiudingWarRuleScreen()
      : Screen({.textures = "crossJiudingWar",
                .textureID = WindowType::WINDOW_CROSS_JIUDING_REWARD,
                .releasesTextures = true}) {}

  void fill(const Of<GC_CROSS_JIUDING_NOTICE_PANEL>& notice) {
    ScreenManager::setLoadingState(false);
    Text rules;
    for (const Text& line : notice.lines) rules += line + "\n";
    rules_->setText(rules);
    left_->start(notice.countDown);
    // The countdown's end also refreshes the label, but a notice may arrive with no time left, or
    // with new time after the label was already showing.
    showReadiness();
  }

 private:
  void initialize() override {
    constexpr i32 KING_OF_WU = 20353, CHALLENGER = 30045;
    setBackground(ResourcePath::getBackgrounds("task_bg"));
    ResizeManager::add(addIcon({0, 0, 503, 473}, ResourcePath::getHeroHalfImage(KING_OF_WU)),
                       ResizeManager::BOTTOM_LEFT, Point{-90, 0});
    ResizeManager::add(addIcon({0, 0, 503, 473}, ResourcePath::getHeroHalfImage(CHALLENGER)),
                       ResizeManager::BOTTOM_RIGHT, Point{90, 0});
    // The centre of the screen is one group, so that onResize can fit it as a whole. The portraits
    // and corner buttons are anchored one by one through ResizeManager instead.
    board_ = addGroup({});
    board_->addImage({340, 10}, "jiudingTitle");
    board_->addLabel({440, 32, 400}, "CrossJiudingWar.title",
                     {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    board_->addImage({240, 110}, "ruleBg");
    board_->addLabel({278, 142, 725}, "CrossJiudingWar.ruleTitle",
                     {.style = Looks::PAPER_TITLE, .align = Align::Center});
    rules_ = board_->addText({278, 190, 725, 346}, {}, {.style = Looks::PAPER_BODY});
    board_->addImage({420, 574}, "ruleCountdownBg");
    left_ = board_->addCountdown(
        {430, 582, 420}, ClockType::CLOCK_CROSS_JIUDING_WAR_ENTER,
        {.says = "CrossJiudingWar.enterCountdownLabel", .hidesAtEnd = true, .align = Align::Center},
        &CrossJiudingWarRuleScreen::showReadiness);
    // Takes the same place as the countdown. The two don't overlap, because the countdown hides at
    // its end and this label shows only when no seconds are left.
    ready_ = board_->addLabel({430, 582, 420}, "CrossJiudingWar.warReadyLabel",
                              {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    board_->addButton({540, 632, 200, 60}, "CrossJiudingWar.enterBtn", &CrossJiudingWarRuleScreen::enter);

    auto atCorner = [](DisplayObject* button, float fromRight) {
      // The distance is counted leftwards from the right edge, hence the minus sign: 100 becomes
      // an x offset of -100.
      ResizeManager::add(button, ResizeManager::TOP_RIGHT, Point{-fromRight, 15});
    };
    atCorner(addClose({}), 30);
    atCorner(addPictureButton({}, "rewardBtn",
                              [] { WindowManager::showWindow(WindowType::WINDOW_CROSS_JIUDING_REWARD); }),
             100);
    GButton* shop =
        addPictureButton({}, "btn_jiudingShop", [] { CrossjiudingshopCGMessage::CG_CROSS_JIUDING_SHOP(); });
    atCorner(shop, 190);
    functions().bind(functions().crossJiudingShop, shop, &GButton::setVisible);
  }

  void onOpen() override { showReadiness(); }
  void onResize() override { resizeContainer(board_); }
  void closeView() override { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }

  void showReadiness() { ready_->setVisible(left_->secondsLeft() <= 0); }

  void enter() {
    // Uses the same limit as showReadiness, so the request goes out only while the ready label's
    // condition holds. Before that the player just gets a tip.
    if (left_->secondsLeft() > 0) return TipManager::bubble(tr("CrossJiudingWar.cannotTip"));
    CrossjiudingCGMessage::CG_CROSS_JIUDING_ENTER();
  }

  Group* board_ = nullptr;
  GLabel *rules_ = nullptr, *ready_ = nullptr;
  Countdown* left_ = nullptr;
};

const ViewClass<CrossJiudingWarRuleScreen> ruleScreen{
    opensOn(GC_CROSS_JIUDING_NOTICE_PANEL, &CrossJiudingWarRuleScreen::fill)};

}  // namespace
}  // namespace game
