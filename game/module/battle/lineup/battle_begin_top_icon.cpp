/*
 * Builds and fills the plates that stand above a side of a line-up. The constructors create the
 * children once at fixed places, and the setters only change their contents, so they can be called
 * again whenever the data changes. Both plates write the initiative through priorText().
 */
#include "game/module/battle/lineup/battle_begin_top_icon.h"

#include "game/component/kit.h"
#include "game/constant/battle_type.h"

namespace game {
namespace {

const PictureLook STRETCHED{.grid = Rect{16, 16, 64, 32}};

Text priorText(i32 prior) {
  return tr("majesty.prior") + " " + ColorUtil::addHtmlColor(Ink::AMOUNT, std::to_string(prior));
}

}  // namespace

BattleBeginTopIcon::BattleBeginTopIcon() {
  addImage({0, 0, 400, 76}, "battle_plate", STRETCHED);
  head_ = addIcon({10, 7, 62, 62});
  head_->setCircleMask(Rect{0, 0, 62, 62});
  name_ = addLabel({84, 10, 250}, {}, {.style = Looks::NAME, .html = true, .shrinks = true});
  prior_ = addLabel({84, 42, 250}, {}, {.style = Looks::CAPTION, .html = true, .shrinks = true});
  camp_ = addImage({344, 16}, {}, {.hidden = true});
}

void BattleBeginTopIcon::setData(const Text& markup, i32 prior, i32 countryId, i32 headIcon) {
  head_->setSource(headIcon == 0 ? PictureSource()
                                 : PictureSource(ResourcePath::getCharacterHeadImage(headIcon)));
  // Without a portrait the texts move left from 84 to 24 and take its place.
  for (GLabel* line : {name_, prior_}) line->setX(headIcon == 0 ? 24 : 84);
  name_->setText(markup);
  setXaingong(prior);
  // The emblem's texture is looked up only for the countries from WEI to WU; with another id, such
  // as that of a neutral side, it stays hidden.
  camp_->setVisible(countryId >= BattleType::COUNTRY_WEI && countryId <= BattleType::COUNTRY_WU);
  if (camp_->visible()) camp_->setTexture(texture(PictureFamily{"", "1"}[countryId]));
}

void BattleBeginTopIcon::setXaingong(i32 prior) { prior_->setText(priorText(prior)); }

XiangongTopItem::XiangongTopItem() {
  addImage({60, 24, 280, 48}, "battle_plate", STRETCHED);
  prior_ = addLabel({70, 35, 260}, {}, {.align = Align::Center, .html = true, .shrinks = true});
}

void XiangongTopItem::setData(i32 prior) { prior_->setText(priorText(prior)); }

}  // namespace game
