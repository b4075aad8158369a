/*
 * Runs the sign-up window for a league war and the dialog that renames a league. The server's
 * panel message opens the sign-up window, and fill keeps its regions and users for display. While
 * the window is open, an interval moves through the sign-ups, and the end of the countdown hides
 * the window and sends an enter request. The dialog puts the typed name into the shared alliance
 * model, sends it and closes on the reply.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/module/cross/crossAlliance/alliance_model.h"
#include "game/net/message/crossleague.h"

namespace game {
namespace {

using namespace CrossleagueCGMessage;
using namespace CrossleagueGCMessage;

struct Region {
  const char *key = nullptr, *color = nullptr;
};
// Entry i belongs to region i + 1. The table also sets the length of levels_ and lines_, so a
// fourth entry would add a level row and a sign-up line, for which the layout in initialize needs
// room.
constexpr Region REGIONS[] = {{"CrossAlliance.superLevel", "#c98cff"},
                              {"CrossAlliance.jiajiLevel", "#ff7a6a"},
                              {"CrossAlliance.yijiLevel", "#7ab4ff"}};

// Sign-up for the next league war. Players are grouped into regions by level.
class CrossAllianceRegister final : public TextureWindow {
 public:
  CrossAllianceRegister() : TextureWindow({.textures = "crossAlliance", .textureID = 7390}) {}

  void fill(const Of<GC_CROSS_LG_SIGNUP_PANEL>& stage) {
    using namespace LeagueSignUp;
    // Must be stored before showUsers runs, because describe looks up the region names here.
    regions_ = stage.regionList;
    users_ = stage.users;
    // The old position belonged to the old list, so the new one starts from its first entry.
    first_ = 0;
    showUsers();
    for (std::size_t i = 0; i < levels_.size(); ++i)
      levels_[i]->setText(i < regions_.size()
                              ? tr(Words::key(REGIONS[i].key), regions_[i].floorLv, regions_[i].ceilLv)
                              : Text());
    // The window closes when the countdown ends, and the server's reply opens it again. Starting at 1 or more
    // limits this cycle to once a second when the server sends no time left.
    left_->start(std::max(stage.leftTime, 1));
    // Only OPEN enables the button. SIGNED_UP disables it and changes its label, and any other
    // state leaves the usual label on a disabled button.
    signUp_->setEnabled(stage.signUpState == OPEN);
    signUp_->setLabel(stage.signUpState == SIGNED_UP ? tr("CrossAreana.hadRegister")
                                                     : tr("CrossAreana.register"));
  }

 private:
  void initialize() override {
    constexpr i32 LEFT_HERO = 20000, RIGHT_HERO = 20053;
    viewPort = Rect{0, 0, 1180, 640};
    addIcon({-170, 157, 503, 473}, ResourcePath::getHeroHalfImage(LEFT_HERO));
    addIcon({847, 157, 503, 473}, ResourcePath::getHeroHalfImage(RIGHT_HERO));
    addImage({290, 50}, "reg_di");
    addImage({290, 0}, "reg_title");
    addLabel({390, 22, 400}, "CrossAlliance.lianmengbaoming",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addHelp({312, 84}, 93, "CrossAlliance.lianmengbaoming", Align::Left);
    addClose({824, 82});

    addHeading({370, 112, 440}, "CrossAlliance.zbjibie");
    // The rows start at 150, 196 and 242. The last one ends at 282, just above the hint at 294.
    for (float y = 150; GLabel * &levels : levels_) {
      addPanel({340, y, 500, 40}, Panel::Plate);
      levels = addLabel({350, y + 8, 480}, {}, {.align = Align::Center, .shrinks = true});
      y += 46;
    }
    addLabel({340, 294, 500}, "CrossAlliance.baomingDesc", {.style = Looks::HINT, .align = Align::Center});
    addImage({420, 348}, "reg_timeDi");
    left_ =
        addCountdown({430, 356, 320}, ClockType::CLOCK_CROSSALLIANCE_REGISTER,
                     {.says = "CrossAlliance.baomingOver", .style = Looks::WARNING, .align = Align::Center},
                     &CrossAllianceRegister::goOn);
    signUp_ = addButton({490, 400, 200, 60}, "CrossAreana.register", CG_CROSS_LG_SIGNUP);
    addPanel({310, 476, 560, 116}, Panel::Plate);
    for (float y = 486; GLabel * &line : lines_) {
      // The lines need html because describe puts colour tags around the country and the region.
      line = addLabel({320, y, 540}, {},
                      {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
      y += 34;
    }
  }

  void onOpen() override {
    constexpr i64 TURN = 3000;
    setViewInterval(whileOpen(), TURN, [this] {
      // Up to three sign-ups fit at once and need no turning. The test also keeps an empty list
      // away from the remainder below, which would divide by zero.
      if (users_.size() <= lines_.size()) return;
      first_ = (first_ + 1) % users_.size();
      showUsers();
    });
  }
  // A countdown left running would reach goOn after the window was closed and send an enter
  // request.
  void onClose() override { left_->stop(); }

  void goOn() {
    hide();
    CG_CROSS_LG_ENTER();
  }

  // Shows three of the latest sign-ups at a time.
  void showUsers() {
    // The index wraps round: with 5 sign-ups and first_ at 4, the lines show entries 4, 0 and 1.
    // With two sign-ups the third line is blank. The size test comes before the remainder, so an
    // empty list is never divided by.
    for (std::size_t i = 0; i < lines_.size(); ++i)
      lines_[i]->setText(i < users_.size() ? describe(users_[(first_ + i) % users_.size()]) : Text());
  }
  Text describe(const CrossLgSignupUserMsgModelData& user) const {
    const Text country = ColorUtil::addHtmlColor(BattleType::getCountryColor(user.country),
                                                 BattleType::getCountryName(user.country));
    const Text line = country + "·" + user.userName + " " + tr("CrossAlliance.bmjr");
    // Region 1 becomes index 0. Region 0 wraps to the largest size_t and fails the test below, so
    // one comparison covers both ends and the line is shown without a region.
    const auto region = static_cast<std::size_t>(user.regionId) - 1;
    if (region >= regions_.size()) return line;
    const Text name = regions_[region].name;
    // A region that the server lists beyond the colour table, such as a fourth, appears by name
    // without a colour.
    return line + (region < std::size(REGIONS) ? ColorUtil::addHtmlColor(REGIONS[region].color, name) : name);
  }

  List<CrossLgRegionMsgModelData> regions_;
  List<CrossLgSignupUserMsgModelData> users_;
  std::size_t first_ = 0;  // index of the first sign-up shown
  std::array<GLabel*, std::size(REGIONS)> levels_{}, lines_{};
  Countdown* left_ = nullptr;
  GButton* signUp_ = nullptr;
};

// The leader renames the league.
class CrossAllianceChangeName final : public DialogFlat {
 public:
  CrossAllianceChangeName()
      : DialogFlat({.title = "CrossAlliance.changNAmeTitle",
                    .width = 729,
                    .height = 480,
                    .textures = "crossAlliance",
                    .textureID = WindowType::GROUP_CROSSALLIANCE}) {}

 private:
  void initialize() override {
    addImage({20, 62}, "goalrewardbg");
    addLabel({60, 166, 609}, "CrossAlliance.changNAmeDesc", {.align = Align::Center});
    name_ = addInput({204, 250, 320}, {.maxLength = 10});
    name_->setName("input_league");
    addButton({174, 366, 176, 56}, "common.confirm", &CrossAllianceChangeName::confirm);
    addButton({378, 366, 176, 56}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    // Confirming does not close the dialog; the reply does. Until then the typed name stays in the
    // field.
    hears(GC_CROSS_LG_CHANGE_LEAGUE_NAME, &CrossAllianceChangeName::close);
  }
  void onOpen() override { name_->setText({}); }

  // An empty name only brings up a hint, and nothing is stored or sent. The length is limited by
  // the input field, not here.
  void confirm() {
    const Text& name = name_->text();
    if (name.empty()) return TipManager::bubble(tr("ChangeName.ChangeTips"));
    // Stored before the request goes out, so the model already holds the new name when the reply
    // comes.
    CrossAllianceModelLocator::instance().curAllianceName = name;
    CG_CROSS_LG_CHANGE_LEAGUE_NAME(name);
  }

  InputField* name_ = nullptr;
};

// The message bound here both opens the window and feeds fill, so the class makes no opening
// request of its own.
const ViewClass<CrossAllianceRegister> signUpWindow{
    WindowType::WINDOW_CROSSALLIANCE_REGISTER,
    opensOn(GC_CROSS_LG_SIGNUP_PANEL, &CrossAllianceRegister::fill, {.shown = Shown::OnTop})};
const ViewClass<CrossAllianceChangeName> nameDialog{WindowType::WINDOW_CROSSALLIANCE_CHANGENAME};

}  // namespace
}  // namespace game
