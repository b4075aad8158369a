/*
 * Shows the dialog in which players donate resources towards a guard and, once it is ready, launch
 * an attack. GC_GUARD_PANEL opens the window and fills it; the stage in that message picks the
 * texts and the attack button, or closes the dialog when it is neither GATHERING nor READY. Each
 * resource in the message becomes a row with a donation card, whose callbacks send a donation or
 * pay to end the wait.
 */
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/guard.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace GuardCGMessage;

// The card is built once with the row, while currency changes with every fill. Both callbacks
// capture this and read currency at the tap, so a reused row donates the resource it shows now.
struct SummonGuardRender final : RowOf<GuardResourceModelData> {
  i32 currency = 0;
  DonationCard* card =
      put({}, make<DonationCard>(
                  530, Words("CB.donate"), [this] { CG_GUARD_DONATE(currency); },
                  [this] { buy(card->whileLocked(), ConsumeType::COUNTRY_GUARD_CLEARCD, {currency}); }));
  SummonGuardRender() { setSize(530, DonationCard::HEIGHT); }
  void fill(const GuardResourceModelData& track) override {
    currency = track.currencyType;
    // The clock is named by its type and the row's index. This must match the numbering that
    // startClocks gives to guards.resources, so the rows have to keep the order of that list.
    card->show({.currency = currency,
                .given = track.currencyValue,
                .needed = track.maxValue,
                .perTime = track.valuePerTime,
                .lockedFrom = track.cdLimit},
               {ClockType::CLOCK_COUNTRYGUARD_DONATE, index()});
  }
};

class SummonGuardDialog final : public DialogFlat {
 public:
  SummonGuardDialog()
      : DialogFlat({.width = 871, .height = 577, .textures = "countrytechnology", .releasesTextures = true}) {
  }

  void fill(const Of<GC_GUARD_PANEL>& guards) {
    using namespace GuardStage;
    if (guards.stage != GATHERING && guards.stage != READY) return close();
    const bool isReady = guards.stage == READY;
    setTitle(isReady ? tr("SummonGuard.title2") : tr("SummonGuard.title1"));
    instruction_->setText(isReady ? tr("SummonGuard.tip2") : tr("SummonGuard.tip1"));
    attack_->setVisible(isReady);
    contribution_->show(CapitalType::EXP, guards.exp);
    attacks_->setText(tr("SummonGuard.todayTimes", guards.currAttackTime, guards.maxAttackTime));
    // Starts the clocks from each resource's countDown before the rows that refer to them are
    // filled.
    startClocks(ClockType::CLOCK_COUNTRYGUARD_DONATE, guards.resources, &GuardResourceModelData::countDown);
    tracks_->setItems(guards.resources);
  }

 private:
  void initialize() override {
    addIcon({28, 74, 276, 476}, ResourcePath::getBackgrounds("guard_bg"));
    attack_ = addPictureButton({106, 300}, "guardBtn", &SummonGuardDialog::askToAttack, {},
                               {.name = "guard_attack"});
    instruction_ = addLabel({320, 80, 470}, {}, {.style = Looks::SMALL});
    tracks_ = addList<SummonGuardRender>({314, 164, 530, 320}, {.gap = 8, .selectable = false});
    contribution_ = addAmount({320, 506, 280}, {.caption = "SummonGuard.contribute"});
    attacks_ = addLabel({600, 510, 240}, {}, {.style = Looks::CAPTION, .align = Align::Right});
    addHelp({802, 76}, 81, "SummonGuard.name");
  }

  void askToAttack() {
    // The attack is sent once the player agrees; the dialog then closes without waiting for an
    // answer.
    askPlayer(tr("SummonGuard.questionLaunch"), {this, [this] {
                                                   CG_GUARD_ATTACK();
                                                   close();
                                                 }});
  }

  GButton* attack_ = nullptr;
  GLabel *instruction_ = nullptr, *attacks_ = nullptr;
  GList* tracks_ = nullptr;
  Amount* contribution_ = nullptr;
};

const ViewClass<SummonGuardDialog> guardDialog{WindowType::WINDOW_SUMMON_GUARD,
                                               opensOn(GC_GUARD_PANEL, &SummonGuardDialog::fill)};

}  // namespace
}  // namespace game
