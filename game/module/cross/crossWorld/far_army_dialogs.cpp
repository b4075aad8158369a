/*
 * Handles the sending of the far army in two windows that share no state. The first fills its
 * labels from the battle model, a server reply and the help texts, and on confirmation sends the
 * selected city and closes without waiting for the result. The second is opened by the server's
 * success message and closes itself.
 */
#include "game/component/kit.h"
#include "game/component/managers/help_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/cross.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossCGMessage;

// Sends the far army to the battle that the player selected last on the map.
class FarArmyStartDialog final : public DialogFlat {
 public:
  FarArmyStartDialog() : DialogFlat({.title = "CrossBattle.callExpedition", .width = 560, .height = 440}) {}

 private:
  void initialize() override {
    addLabel({30, 66, 500}, "CrossBattle.callDesc", {.align = Align::Center});
    addPanel({30, 128, 500, 150}, Panel::Inset);
    rules_ = addText({44, 136, 472, 134}, {}, {.style = Looks::SMALL, .html = true});
    addImage({60, 292, 36, 36}, "order_2");
    calls_ = addPair({104, 296}, Text());
    addLabel({30, 334, 500}, "CrossBattle.callLimit", {.style = Looks::HINT, .align = Align::Center});
    addButton({96, 370}, "CrossBattle.call", &FarArmyStartDialog::call);
    addButton({296, 370}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});

    // The pair is filled from two sources: its text follows the army count in the battle model and
    // its title comes from the period reply. Neither part waits for the other.
    battle().bind(battle().farArmyCount, this,
                  [this](i32 count) { calls_->setText(tr("CrossBattle.callTime", count)); });
    asks(CG_CROSS_REQUEST_PERIOD, GC_CROSS_REQUEST_PERIOD,
         [this](const auto& reply) { calls_->setTitle(tr("CrossBattle.crossPioried", reply.Period)); });
    asks([this] { HelpManager::callHelpMessage(RULES, this, &FarArmyStartDialog::showRules); });
  }

  void showRules(const List<Markup>& lines) {
    Text all;
    // The label was created with html on, so the breaks become new lines. The lines "a" and "b"
    // give "a<br>b<br>", and an empty list clears the label.
    for (const Text& line : lines) all += line + "<br>";
    rules_->setText(all);
  }

  void call() {
    // The city is read at the moment of the click, so a selection that changed while the dialog
    // was open counts.
    CG_CROSS_OPEN_EXPEDITION_TOKENS(battle().countryBattleCityID);
    close();
  }

  static constexpr i32 RULES = 6;
  GLabel* rules_ = nullptr;
  SimpleLabel* calls_ = nullptr;
};

// Shows for a short time that the far army has set out.
class FarArmyStartAletDialog final : public TextureWindow {
 public:
  FarArmyStartAletDialog() { viewPort = Rect{0, 0, 900, 380}; }
  // The window shows fixed content and takes nothing from the reply. The handler is there for the
  // registration below, which names one.
  void announce(const Of<GC_CROSS_EXPEDITION_SUCCESS>&) {}

 private:
  void initialize() override {
    addIcon({0, 0, 900, 380}, ResourcePath::getWarBigSkillBGImage("zd_tx_5"));
    addImage({130, 135}, "yz-wz");
    addLabel({150, 166, 600}, "CrossBattle.setsOut", {.style = Looks::HEADLINE, .align = Align::Center});
  }
  void onOpen() override { setTimeout(whileOpen(), 2000, &FarArmyStartAletDialog::close); }
};

const ViewClass<FarArmyStartDialog> farArmyStartDialog{WindowType::WINDOW_FAR_ARMY_INFO};
const ViewClass<FarArmyStartAletDialog> farArmyStartAletDialog{
    WindowType::WINDOW_FAR_ARMY_START, NOT_MODAL,
    opensOn(GC_CROSS_EXPEDITION_SUCCESS, &FarArmyStartAletDialog::announce,
            {.when = [](const auto& reply) { return reply.isSuccess != 0; }, .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
