#pragma once
#include "game/component/small_controls.h"
#include "game/module/bag/superiorWeapon/superior_weapon_model_locator.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/resource/resource_path.h"

namespace game {

// A superior weapon with its stage and stars, and a mark if it is in the collection.
class SuperiorWeaponIcon final : public Group {
 public:
  explicit SuperiorWeaponIcon(float size)
      : icon_(addItem({0, 0, size, size})),
        stage_(addImage({4, 4, size * 0.3f, size * 0.3f}, {}, {.hidden = true})),
        worn_(addImage({size - 28, 4, 24, 24}, "suit_icon_have", {.hidden = true})),
        stars_(
            addLabel({4, size - 26, size - 10}, {},
                     {.style = Looks::OVER_SCENE, .color = Ink::AMOUNT, .align = Align::Right, .size = 18})) {
    setTouchable(false);
  }

  void show(const SuperiorWeaponUserData* weapon) {
    const SuperiorWeaponConfig* config = weapon ? weapon->configData() : nullptr;
    const i32 stage = weapon ? weapon->suWeaponIsWeaked : 0;
    // Weapons that are missing in the sheet have the default picture.
    icon_->setSource(weapon ? ResourcePath::NewSuperiorWeaponIcon(config ? config->icon : 0)
                            : PictureSource());
    stage_->setVisible(stage > WeaponStage::BASE && stage <= WeaponStage::HALLOWED);
    if (stage_->visible()) stage_->setTexture(texture(PictureFamily{"sw_stage_", "sw_stage_1"}[stage]));
    worn_->setVisible(weapon && weapon->hasWeared);
    stars_->setText(weapon && weapon->curStarLevel ? std::to_string(weapon->curStarLevel) + "★" : "");
  }

 private:
  ItemIcon* icon_ = nullptr;
  GImage *stage_ = nullptr, *worn_ = nullptr;
  GLabel* stars_ = nullptr;
};

// Its name in the colour of its quality.
inline void showName(GLabel* label, const SuperiorWeaponConfig* weapon) {
  label->setText(weapon ? weapon->name : tr("SuperiorWeapon.unknown"));
  label->setColor(ColorUtil::getColorByQuality(weapon ? weapon->quality : 0));
}

}  // namespace game
