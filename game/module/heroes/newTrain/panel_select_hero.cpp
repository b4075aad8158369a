/*
 * Lets the player select a hero and sends the request that fits the target. Opening the window
 * calls aimAt(), which stores the target and sets the filter and the words; confirm() later reads
 * the same target to choose between the two requests.
 */
#include "game/component/hero_dialogs.h"
#include "game/component/kit.h"
#include "game/module/heroes/newTrain/openings.h"
#include "game/net/message/drill.h"
#include "game/net/message/equipsoul.h"

namespace game {
namespace {

// Selects a hero for a slot on the drill field or for a weapon soul.
class PanelSelectHero final : public HeroChoiceDialog {
 public:
  PanelSelectHero() : HeroChoiceDialog("NewTrainWindow.lblTitle", 592, 466) {}

 private:
  void initialize() override { takes(HERO_FOR_TARGET, &PanelSelectHero::aimAt); }
  void aimAt(const HeroTarget& target) {
    target_ = target;
    // A weapon soul gets no predicate, whereas a drill slot accepts heroes below the player's
    // level. Any other kind is treated as a drill slot, here and in confirm().
    if (target.kind == HeroTarget::WEAPONSOULSELECT)
      offer({}, "WeaponSoulWindow.choiceHeroToWear", "WeaponSoulWindow.wearSoul");
    else
      offer(isBelowHisLord, "NewTrainWindow.cannotExceedPlayerLevel", "NewTrainWindow.btnST");
  }
  void confirm(const UserHeroData* hero) override {
    // The dialog stays open, so the player can still pick a hero.
    if (!hero) return TipManager::bubble(tr("NewTrainWindow.newTBubble2"), this);
    if (target_.kind == HeroTarget::WEAPONSOULSELECT)
      EquipsoulCGMessage::CG_MOVE_EQUIP_SOUL(target_.id, hero->heroID);
    else
      DrillCGMessage::CG_MOVE_DRILL(target_.id, hero->heroID);
    hide();
  }

  HeroTarget target_;
};
const ViewClass<PanelSelectHero> panelSelectHero{WindowType::WINDOW_SELECT_HERO};

}  // namespace
}  // namespace game
