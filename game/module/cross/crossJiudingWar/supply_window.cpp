/*
 * Shows the supplies that a player can collect once a countdown has ended, together with the king,
 * the city count and a map of the situation. The window asks for its panel, and fill sets all
 * changing parts from the answer. The remaining time in that answer chooses between two states: a
 * running countdown, or visible rewards with an enabled button. When the countdown ends the panel
 * is asked for again, so the server's answer and not the local clock unlocks the rewards.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossjiuding.h"

namespace game {
namespace {

using namespace CrossjiudingCGMessage;
using namespace CrossjiudingGCMessage;

// The supplies that the king sends to the players in the war. They depend on the number of cities that the
// country holds at home.
class CrossJiudingSupplyWindow final : public TabWindow {
  static constexpr i32 HELP = 161;

  void initialize() override {
    setHelp(HELP, "CrossJiudingWar.supplyHelpTitle");
    setTabBackground("crossTournamentBg");
    addPanel({10, 10, 300, 530}, Panel::Raised);
    Group* window = addGroup({14, 14});
    // The portrait is 503 wide and starts at -106, so this frame shows its columns 106 to 398 and
    // hides the rest.
    window->setClip(Rect{0, 0, 292, 522});
    king_ = window->addIcon({-106, 60, 503, 473});
    addImage({14, 440}, "kingNameBg");
    flag_ = addImage({24, 450, 48, 48}, {});
    name_ = addPair({82, 456, 220}, "CrossJiudingWar.kingLabel", {}, {.size = 24, .color = Ink::TITLE});

    addImage({330, 10}, "timeBg");
    section_ = addLabel({340, 20, 580}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    addHeading({330, 64, 300}, "CrossJiudingWar.supplyTitle");
    map_ = put({330, 98}, make<SituationInfo>(300.f));
    addPanel({646, 98, 288, 300}, Panel::Inset);
    note_ = addLabel({662, 116, 256, 264}, {}, {.style = Looks::SMALL, .html = true});

    addPanel({330, 410, 604, 130}, Panel::Raised);
    // The rewards and the countdown lie over each other. That works because fill hides the rewards
    // while time is left, and the countdown hides itself at its end.
    rewards_ = addRewards({342, 422, 420, 78}, Align::Center);
    left_ =
        addCountdown({342, 446, 420}, ClockType::CLOCK_CROSSJIUDING_SUPPLY_CD,
                     {.says = "CrossJiudingWar.supplyCountdown", .hidesAtEnd = true, .align = Align::Center},
                     &CrossJiudingSupplyWindow::askAgain);
    receive_ =
        addButton({772, 436, 150, 54}, "CrossJiudingWar.receiveBtn", CG_CROSS_JIUDING_PROVISION_REWARD);
    addLabel({342, 508, 580}, "CrossJiudingWar.finishTipLabel",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    asks(CG_CROSS_JIUDING_PROVISION_PANEL, GC_CROSS_JIUDING_PROVISION_PANEL, &CrossJiudingSupplyWindow::fill);
  }

  void fill(const Of<GC_CROSS_JIUDING_PROVISION_PANEL>& panel) {
    const JiuDingProvisionInfoData& supply = panel.provision;
    king_->setSource(
        ResourcePath::getHeroHalfImage(ResourcePath::getCrossJiudingKingByCountry(supply.countryId)));
    flag_->setTexture(texture(BattleType::getCountryIcon(supply.countryId)));
    name_->setText(chosenText("CrossJiudingWar.kingName", supply.countryId,
                              BattleType::getCountryName(supply.countryId)));
    section_->setText(supply.section);
    note_->setText(tr("CrossJiudingWar.supplyTipLabel", supply.cityCount));
    // std::exchange stores the new situation and returns the old one, so the map is drawn again
    // only when the text differs. The member is already up to date when showSituation receives it.
    // An empty first situation equals the initial value and draws nothing.
    if (std::exchange(situation_, supply.situation) != supply.situation) map_->showSituation(situation_, 0);

    // With 90 left, the countdown runs, the rewards are hidden and the button is disabled. With 0
    // or less, the rewards show and the button can be pressed.
    const bool isReady = supply.leftGetBonusTime <= 0;
    left_->start(supply.leftGetBonusTime);
    rewards_->setVisible(isReady);
    rewards_->setItems(supply.bonuses);
    receive_->setEnabled(isReady);
  }

  GIcon* king_ = nullptr;
  GImage* flag_ = nullptr;
  SimpleLabel* name_ = nullptr;
  GLabel *section_ = nullptr, *note_ = nullptr;
  SituationInfo* map_ = nullptr;
  Text situation_;
  GList* rewards_ = nullptr;
  Countdown* left_ = nullptr;
  GButton* receive_ = nullptr;
};

const ViewClass<CrossJiudingSupplyWindow> supplyWindow{WindowType::WINDOW_CROSS_JIUDING_SUPPLY};
const TabGroup crossJiudingSupplyGroup{WindowType::GROUP_CROSS_JIUDING_SUPPLY,
                                       {WindowType::WINDOW_CROSS_JIUDING_SUPPLY},
                                       {.texture = "crossJiudingWar"}};

}  // namespace
}  // namespace game
