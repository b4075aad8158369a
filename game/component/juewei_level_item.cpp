/*
 * Presents a lord's level as an honorary title or as a number, whichever JueWeiModelLocator
 * decides. lordLevel() returns mere text; the badge sets plate, wording and colour anew with each
 * setData(), so it can be reused for another level.
 */
#include "game/component/juewei_level_item.h"

namespace game {

Text lordLevel(i32 level) {
  return JueWeiModelLocator::getLevelIsOn(level) ? JueWeiModelLocator::getNameByLevel(level)
                                                 : tr("Arena.level", level);
}

JueweiLevelItem::JueweiLevelItem()
    : plate_(addImage({0, 0, 132, 32}, "juewei_badge0")),
      name_(
          addLabel({12, 0, 108, 32}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true})) {}

void JueweiLevelItem::setData(i32 level) {
  constexpr i32 FINEST_PLATE = 5;
  const bool isTitle = JueWeiModelLocator::getLevelIsOn(level);
  // Keeps the picture index within 0 to 5: a tier of 7 gets plate 5, a negative one plate 0.
  const i32 tier = std::clamp(JueWeiModelLocator::getKuangByLevel(level), 0, FINEST_PLATE);
  plate_->setTexture(texture(PictureFamily{"juewei_badge", "juewei_badge0"}[tier]));
  name_->setText(isTitle ? JueWeiModelLocator::getNameByLevel(level)
                         : StringUtil::substitute("Lv.{0}", level));
  name_->setColor(isTitle ? static_cast<u32>(JueWeiModelLocator::getColorByLevel(level)) : Ink::BRIGHT);
}

}  // namespace game
