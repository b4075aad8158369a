/*
 * Shows one team member's heroes on the line-up board and sends the changed line-up back when its
 * owner saves. An incoming GC_HEROS_FORMATION_INFO opens the window and goes to fill, which writes
 * into the widgets made by initialize, so initialize has to run first. Editing needs two things:
 * the player is the member shown, and the lock time has not run out. The member id taken from the
 * message stays in charId_ and is sent along on saving.
 */
#include "game/component/drag_order.h"
#include "game/component/kit.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/campaigns/arena/line_up_editor.h"
#include "game/net/message/crossteambattle.h"

namespace game {
namespace {

using namespace CrossteambattleCGMessage;
using namespace CrossteambattleGCMessage;

// The line-up of one member of the war team. Only that member can change it, until the line-up is locked.
class TeamBattleBeginWindowNew final : public LineUpEditor {
 public:
  TeamBattleBeginWindowNew() : LineUpEditor("TeamWar.formation") {}

  void fill(const Of<GC_HEROS_FORMATION_INFO>& formation) {
    charId_ = formation.charId;
    showHeroes({formation.battleRoles.begin(), formation.battleRoles.end()}, formation.heroIds);
    const bool isOwn = player().roleUUID == charId_;
    save_->setEnabled(isOwn);
    // A null member means that no team member is selected; the heading then falls back to the
    // general title and the portrait is emptied.
    const auto* member = player().curSelectTeamItemData.as<TeamBattleCharInfoData>();
    heading->setText(isOwn || !member ? tr("TeamWar.formation") : tr("TeamWar.heroesOf", member->name));
    portrait->setSource(member ? PictureSource(ResourcePath::getCharacterHalfImage(member->icon))
                               : PictureSource());
    start_->start(battle().teamBattleStartBattleTime);
    lock_->start(battle().teamBattleLockTime);
    // A lock time of zero or less locks the column at once; a later one is handled by the callback
    // of lock_.
    column->setLocked(!isOwn || battle().teamBattleLockTime <= 0);
  }

 private:
  void initialize() override {
    constexpr LabelLook NOTE{.style = Looks::OVER_SCENE, .align = Align::Center};
    board->addPanel({600, 440, 580, 210}, Panel::Window);
    start_ = board->addCountdown({630, 460, 520}, "TeamBattleBeginWindowClock1",
                                 {.says = "TeamWar.startBattle", .style = NOTE.style, .align = NOTE.align});
    lock_ = board->addCountdown({630, 496, 520}, "TeamBattleBeginWindowClock",
                                {.says = "BattleBegin.timeSuo", .style = NOTE.style, .align = NOTE.align},
                                [this] { column->setLocked(true); });
    save_ = board->addButton({694, 562}, "TeamWar.saveBtn", &TeamBattleBeginWindowNew::save);
    board->addButton({918, 562}, "TeamWar.cancelBtn", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  void save() {
    List<Long> heroes;
    // Empty slots hold 0 and are skipped: 5, 0, 7 is sent as 5, 7.
    for (auto [slot, hero] : order())
      if (hero) heroes.push_back(hero);
    // Without a hero nothing is sent and the window stays open.
    if (heroes.empty()) return;
    CG_SAVE_HEROS_FORMATION(charId_, heroes);
    hide();
  }

  Long charId_;
  GButton* save_ = nullptr;
  Countdown *start_ = nullptr, *lock_ = nullptr;
};

const ViewClass<TeamBattleBeginWindowNew> formation{
    WindowType::WINDOW_TEAMWAR_FORMATION,
    opensOn(GC_HEROS_FORMATION_INFO, &TeamBattleBeginWindowNew::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
