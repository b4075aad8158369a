/*
 * Derives what the hero views show alike: level text, half-length picture, a name coloured by
 * quality, a default hero and a captioned value line.
 */
#include "game/module/heroes/hero/hero_looks.h"

#include "game/model/player_model_locator.h"

namespace game {

Text levelText(i32 level) { return tr("HeroWindow.level", level); }

// A heroSkinID of 0 means no skin is worn, so modelID picks the picture.
PictureSource halfImageOf(const UserHeroData& hero) {
  return ResourcePath::getHeroHalfImage(hero.heroSkinID != 0 ? hero.heroSkinID : hero.modelID);
}

void showName(GLabel* label, const Text& name, i32 quality) {
  label->setText(name);
  label->setColor(ColorUtil::getColorByQuality(quality));
}

Ref<UserHeroData> heroOrFirst(Ref<UserHeroData> hero) {
  const auto& fighting = player().heros;
  return hero || fighting.empty() ? hero : fighting.front();
}

// A width of 200 gives caption and value 100 each.
GLabel* addValueLine(Parts* view, const Rect& at, Words caption) {
  const float half = at.width / 2;
  view->addLabel({at.x, at.y + 2, half}, caption, {.style = Looks::CAPTION, .shrinks = true});
  return view->addLabel({at.x + half, at.y, half}, {},
                        {.style = Looks::VALUE, .align = Align::Right, .shrinks = true});
}

}  // namespace game
