/*
 * Shows the line-up of one team member in an editor window that opens when the server sends it,
 * and sends a changed order back. The message decides whether the window can be edited: myPanel
 * equal to 1 unlocks the column and both buttons. Saving reads the slots as they stand at that
 * moment, so no copy of the order is kept here.
 */
#include "game/component/drag_order.h"
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/campaigns/arena/line_up_editor.h"
#include "game/net/message/crosstournament.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;

// The line-up of one team member. Only the player's own line-up can be changed.
class AdjustmentOrderDialogNew final : public LineUpEditor {
 public:
  AdjustmentOrderDialogNew() : LineUpEditor("crossTournament.lineUp") {}

  void fill(const Of<GC_CROSS_TOURNAMENT_LINEUP_PLAYER>& lineUp) {
    const bool isOwn = lineUp.myPanel == 1;
    const i32 icon = player().teamItemIcon;
    const List<BattleRoleInfoData>& heroes = lineUp.crossTournamentOutboundLineup;
    List<Long> ids;
    // One id is added per hero, so both lists have the same length and order when they reach
    // showHeroes.
    for (const BattleRoleInfoData& hero : heroes) ids.push_back(Long::of(hero.extraInfo["heroId"].toLong()));
    showHeroes({heroes.begin(), heroes.end()}, ids);
    column->setLocked(!isOwn);
    update_->setEnabled(isOwn);
    save_->setEnabled(isOwn);
    // The portrait does not come from this message. The member's card in the team dialog sets
    // teamItemIcon just before it requests the line-up.
    portrait->setSource(icon > 0 ? PictureSource(ResourcePath::getHeroHalfImage(icon)) : PictureSource());
  }

 private:
  void initialize() override {
    board->addPanel({614, 452, 552, 112}, Panel::Window);
    update_ = board->addButton({674, 479, 200, 58}, "RankRace.updateTeam",
                               [this] {
                                 column->reset();
                                 CG_CROSS_TOURNAMENT_LINEUP_UPDATE(LineUpEditorKind::BY_WINDOW);
                               },
                               {.style = Looks::SECOND_BUTTON});
    save_ = board->addButton({906, 479, 200, 58}, "LegionCopy.teamSave", &AdjustmentOrderDialogNew::save);
  }

  void save() {
    List<CrossTournamentPlace> heroes;
    // The index of the slot is sent, not a running number: heroes in slots 0 and 2 keep the places
    // 0 and 2.
    for (const auto& [slot, id] : order())
      if (const auto* hero = std::get_if<BattleRoleInfoData>(&slot->data());
          hero && hero->extraInfo.json().has("heroId"))
        heroes.push_back({hero->extraInfo["heroId"].toText(), slot->index()});
    if (!heroes.empty()) CG_CROSS_TOURNAMENT_LINEUP_SAVE(LineUpEditorKind::BY_WINDOW, heroes);
  }

  GButton *update_ = nullptr, *save_ = nullptr;
};

const ViewClass<AdjustmentOrderDialogNew> lineUpOrder{
    WindowType::WINDOW_TOURNAMENT_ADJUSTMENT_ORDER,
    opensOn(GC_CROSS_TOURNAMENT_LINEUP_PLAYER, &AdjustmentOrderDialogNew::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
