/*
 * Shows the sign-up window for the country team battle: the time left, the players who have signed
 * up, the required level and the button to join. The panel message opens the window and fill()
 * copies it into the parts that initialize() created. Pressing the button just sends the request,
 * and the window changes its state when fill() receives a panel message.
 */
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Wraps a player's name in a type of its own, which the list row takes as its data.
struct Fighter {
  Text name;
};
struct CrossCTBSignupRender final : RowOf<Fighter> {
  GLabel* name = addLabel({0, 3, 400}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
  // Seven rows of 32 add up to 224, the height given to the list, and the width of 400 matches it
  // too.
  CrossCTBSignupRender() { setSize(400, 32); }
  void fill(const Fighter& user) override { name->setText(tr("crossCountyTeam.signedupPlayer", user.name)); }
};

// Sign-up for the battle of the country teams.
class CrossCTBSignupWindow final : public TextureWindow {
 public:
  CrossCTBSignupWindow()
      : TextureWindow(
            {.textures = "crossCountryTeamBattle", .textureID = WindowType::WINDOW_CROSS_CTB_SIGNUP}) {
    // The height of 580 covers the main panel, which is 560 high and starts at 20. The title
    // picture starts at 0 and so rises above the panel.
    viewPort = Rect{0, 0, 960, 580};
  }

  void fill(const Of<GC_CROSS_RW_SIGNUP_PANEL>& panel) {
    const bool isSigned = panel.signUpState == RegimentWarSignUp::SIGNED;
    level_->setText(tr("crossCountyTeam.signupLevel", panel.minLv));
    signUp_->setLabel(isSigned ? tr("crossCountyTeam.signed") : tr("crossCountyTeam.signup"));
    // Joining needs both conditions: not signed up yet, and a level of at least the minimum. With
    // a minimum of 30, level 30 may join and level 29 may not.
    signUp_->setEnabled(!isSigned && player().level >= panel.minLv);
    List<Fighter> users;
    for (const Text& name : panel.users) users.push_back({name});
    users_->setItems(users);
    // A time of zero does not start the countdown, which is then left as it was.
    if (panel.leftTime) left_->start(panel.leftTime.toNumber());
  }

 private:
  void initialize() override {
    addPanel({0, 20, 960, 560}, Panel::Window);
    addImage({230, 0}, "cctb_title");
    addLabel({270, 24, 420}, "crossCountyTeam.name",
             {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    addClose({900, 34});
    addHelp({850, 34}, RULES, "crossCountyTeam.instruction");
    constexpr float ACROSS = ResourcePath::HALF_IMAGE_WIDTH_5, TALL = ResourcePath::HALF_IMAGE_HEIGHT_5;
    // Subtracting the height from 570 puts the lower edge of both portraits at 570, whatever the
    // size of the image.
    addIcon({10, 570 - TALL, ACROSS, TALL}, ResourcePath::getHeroHalfImage(LEFT_HERO));
    // A negative scale flips the group around its own origin, so the portrait extends to the left
    // from 950. This leaves a margin of 10 at the right edge, equal to the one at the left, and
    // turns the picture to face the other way.
    Group* mirrored = addGroup({950, 570 - TALL});
    mirrored->setScaleX(-1);
    mirrored->addIcon({0, 0, ACROSS, TALL}, ResourcePath::getHeroHalfImage(RIGHT_HERO));

    addLabel({207, 96, 546}, "crossCountyTeam.signupLeftTime",
             {.style = Looks::CAPTION, .align = Align::Center});
    addImage({400, 126, 30, 30}, "zm_kuang_time");
    left_ =
        addCountdown({440, 128, 200}, ClockType::CLOCK_CROSSCOUNTRYTEAM_SIGNUP_CD, {.style = Looks::AMOUNT});
    addHeading({207, 170, 546}, "crossCountyTeam.signupPlayer");
    addPanel({270, 204, 420, 240}, Panel::Inset);
    users_ = addList<CrossCTBSignupRender>({280, 212, 400, 224}, {.selectable = false});
    level_ = addLabel({207, 456, 546}, {}, {.style = Looks::HINT, .align = Align::Center});
    // The label given here is provisional, as fill() sets both the text and the enabled state from
    // the panel message.
    signUp_ = addButton({396, 494}, "crossCountyTeam.signed", CrossregimentwarCGMessage::CG_CROSS_RW_SIGNUP);
  }

  static constexpr i32 RULES = 70, LEFT_HERO = 20000, RIGHT_HERO = 20053;
  GLabel* level_ = nullptr;
  Countdown* left_ = nullptr;
  GList* users_ = nullptr;
  GButton* signUp_ = nullptr;
};

// Shown on top, so that the window with the teams stays open behind it.
const ViewClass<CrossCTBSignupWindow> crossCTBSignupWindow{
    WindowType::WINDOW_CROSS_CTB_SIGNUP,
    opensOn(GC_CROSS_RW_SIGNUP_PANEL, &CrossCTBSignupWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
