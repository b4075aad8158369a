/*
 * Draws a portrait in layers: the empty slot, the head, the frame, the strip with the caption and
 * the badge. Setting a hero stores his record and chooses frame and head by his ID, since some IDs
 * mean a slot or the bag. The caption is set separately, and the animated highlight is not created
 * until it is first needed.
 */
#include "game/component/hero_icon.h"

#include "game/resource/resource_path.h"

namespace game {

constexpr Rect GRID{6, 6, 96, 96};

HeroIcon::HeroIcon(float width, float height) : width_(width), height_(height) {
  addImage({0, 0, width, height}, "hero_icon_empty");
  icon_ = addIcon({4, 4, width - 8, height - 8});
  bgKuang_ = addImage({0, 0, width, height}, "hero_head_border_1", {.grid = GRID});
  bgText_ = addImage({2, height - 28, width - 4}, "head_level_bg", {.hidden = true});
  labelText_ = addLabel({2, height - 23, width - 2}, {},
                        {.style = StyleManager::STYLE_BLACK_20,
                         .color = 0xFFFFFF,
                         .align = Align::Center,
                         .size = 18,
                         .hidden = true,
                         .shrinks = true});
  // A height of 41 gives a scale of 0.5 and puts the badge at -2.5, 22.5; from 82 upwards it keeps
  // its full size.
  const float badge = std::min(height / 82, 1.f);  // smaller portraits must not disappear behind it
  soulIcon_ = addIcon({-5 * badge, height - 37 * badge});
  soulIcon_->setScale(badge);
  soulIcon_->setVisible(false);
}

void HeroIcon::showFrame(const PictureName& picture, const Rect& grid) {
  bgKuang_->setTexture(texture(picture), grid);
  bgKuang_->setVisible(true);
}

void HeroIcon::showHead(PictureSource head) {
  // Must be read before the source is moved away in the next line.
  icon_->setVisible(!head.isNone());
  icon_->setSource(std::move(head));
}

void HeroIcon::setDataHero(std::optional<HeroFace> hero) {
  dataHero_ = std::move(hero);
  // No hero counts as a default record with ID 0. It is drawn as a free slot, and a former
  // highlight and badge disappear.
  const HeroFace face = dataHero_.value_or(HeroFace());
  setSoulborder(face.soulFlash);
  setSoulIconSource(face.soulQueueIcon);
  if (face.heroID == PLAYER_BAG_HEROID) {
    bgKuang_->setVisible(false);
    showHead(texture("xl_cangku"));
    // The other branches show the frame again but leave the caption alone, so after the bag it
    // takes a call of setText to bring it back.
    bgText_->setVisible(false);
    labelText_->setVisible(false);
  } else if (face.heroID <= -3 && face.heroID >= -5) {
    showFrame("hero_head_null_1", {0, 0, 82, 82});
    showHead(nullptr);
  } else if (face.heroID == 0) {
    showFrame("hero_head_border_1", GRID);
    showHead(nullptr);
  } else {
    showFrame(PictureFamily{"hero_head_border_", "hero_head_border_1"}[face.quality], GRID);
    showHead(ResourcePath::getHeroHeadImage(face.headIconID));
  }
}

void HeroIcon::setText(Text caption) {
  text_ = std::move(caption);
  labelText_->setText(text_);
  bgText_->setVisible(!text_.empty());
  labelText_->setVisible(!text_.empty());
}

void HeroIcon::setSoulIconSource(const Text& icon) {
  soulIcon_->setSource(icon.empty() ? PictureSource() : ResourcePath::getSoulContractsImage(icon));
  soulIcon_->setVisible(!icon.empty());
}

void HeroIcon::setSoulborder(bool flashes) {
  // Returns if nothing changes. Otherwise the movie is created at the first highlight, and later
  // changes only show or hide it.
  if (std::exchange(soulborder_, flashes) == flashes) return;
  if (flashes && !headflash_) headflash_ = addMovie({0, 0, width_, height_}, "flashlight_small");
  if (headflash_) headflash_->setVisible(flashes);
}

}  // namespace game
