/*
 * Lets a band with portrait, hero name and skill name sweep across the stage when a skill is used.
 * Each side's parts are built once and hidden; the hero's location picks the side. A call to
 * prepare can load the portrait early, but play sets it again and so works without it.
 */
#include "game/module/battle/battle/skill_banner.h"

#include "engine/tween/tween.h"
#include "game/component/kit.h"

namespace game {

SkillBanner::SkillBanner() {
  constexpr float WIDTH = ResourcePath::HALF_IMAGE_WIDTH_2, HEIGHT = ResourcePath::HALF_IMAGE_HEIGHT_2;
  setTouchable(false);
  for (Side& side : sides_) {
    const bool isLeft = &side == &sides_[0];
    const float words = isLeft ? -70 : -390;
    side.all = addGroup({}, {.hidden = true});
    side.all->addImage({-760, -80, 1520, 160}, isLeft ? "skill_band_red" : "skill_band_blue");
    // Portraits look to the left: the left one is mirrored, so that the heroes face each other.
    side.portrait = side.all->addIcon({isLeft ? WIDTH - 420 : 420 - WIDTH, 78 - HEIGHT, WIDTH, HEIGHT});
    if (isLeft) side.portrait->setScaleX(-1);
    side.portrait->delayCommit = false;
    side.hero = side.all->addLabel({words, -56, 460}, {}, {.style = Looks::HEADING, .align = Align::Center});
    side.skill =
        side.all->addLabel({words, -18, 460}, {},
                           {.style = Looks::HEADLINE, .align = Align::Center, .size = 54, .shrinks = true});
  }
}

void SkillBanner::prepare(const HeroBattleInfoData& hero) {
  if (hero.skill)
    sides_[hero.location].portrait->setSource(ResourcePath::getHeroHalfImage(hero.heroHairIcon));
}

void SkillBanner::play(const HeroBattleInfoData& hero, float speed) {
  // Stops both sides, so a new skill replaces a banner that is still moving.
  hide();
  Side& side = sides_[hero.location];
  side.portrait->setSource(ResourcePath::getHeroHalfImage(hero.heroHairIcon));
  side.hero->setText(hero.heroName);
  side.skill->setText(hero.skillName);
  side.all->setVisible(true);
  // Speed must be above zero: at 2 the banner takes 0.475 seconds, split 18, 67 and 15 percent
  // into entry, slow drift and exit. Side 0 moves to the right, the other to the left.
  const float ahead = hero.location == 0 ? 1 : -1, seconds = SECONDS / speed;
  tween(side.all, 0.18 * seconds)
      .xFrom(-700 * ahead)
      .x(-20 * ahead)
      .alphaFrom(0)
      .alpha(1)
      .then(0.67 * seconds)
      .x(20 * ahead)
      .ease(ease::linear)
      .then(0.15 * seconds)
      .x(500 * ahead)
      .alpha(0)
      .onComplete(this, &SkillBanner::hide);
}

void SkillBanner::hide() {
  for (Side& side : sides_) {
    // Without this, the end of an old tween would hide a banner that has just started.
    killTweensOf(side.all);
    side.all->setVisible(false);
  }
}

void SkillBanner::clear() {
  hide();
  for (Side& side : sides_) side.portrait->setSource({});
}

}  // namespace game
