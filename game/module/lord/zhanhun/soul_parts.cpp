/*
 * Turns the messages about fight souls into texts and controls for the views that show them. The
 * text functions return markup in which every line brings its own break, so that their results can
 * simply be joined; labels need html switched on to show them. The attribute group keeps its bars
 * and reuses them for each new list, and reports a changed lock by a local command, after which
 * listeners can read the locked places.
 */
#include "game/module/lord/zhanhun/soul_parts.h"
#include "framework/util/string_util.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"

namespace game {

ViewOptions soulTextures() {
  return {.textures = "zhanhun", .textureID = SOUL_TEXTURES, .releasesTextures = true};
}

Text attributeLines(const List<AttributeInfoMsgData>& attributes) {
  Text lines;
  // Key and value are joined without a separator. An empty list gives an empty text.
  for (const AttributeInfoMsgData& attribute : attributes)
    lines += attribute.propertyKey + attribute.propertyValue + "<br>";
  return lines;
}

Text soulHeading(const Text& title) { return ColorUtil::addHtmlColor(Ink::TITLE, title) + "<br>"; }

Text describeSuit(const SuitDetailInfoMsgData& suit) {
  auto condition = [](const Text& text) { return ColorUtil::addHtmlColor(Ink::HINT, text) + "<br>"; };
  return soulHeading(tr("FightSoul.suitprmary")) + condition(suit.primaryEffectCondition) +
         attributeLines(suit.primaryEffectAttributeList) + soulHeading(tr("FightSoul.suitsenior")) +
         condition(suit.seniorEffectCondition) + suit.seniorEffect + "<br>";
}

List<Text> titlesOf(const List<FightSoulTypeInfoMsgData>& types) {
  List<Text> titles;
  for (const FightSoulTypeInfoMsgData& type : types) titles.push_back(type.fightSoulTypeDetail);
  return titles;
}

void showSoulName(GLabel* label, const Text& name, i32 quality) {
  label->setText(name);
  label->setColor(ColorUtil::getColorByZhanhun(quality));
}

// The level covers the lowest 24 points of the picture: at size 86 it starts at 62.
SoulIcon::SoulIcon(float size)
    : picture_(addItem({0, 0, size, size})),
      level_(addLabel({0, size - 24, size}, {},
                      {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 16})) {}

void SoulIcon::setIcon(const Text& icon) {
  picture_->setSource(ResourcePath::getZhanhun(ZhanhunConst::TYPE_ICONITEM, icon));
}
void SoulIcon::setLevel(i32 level, i32 quality) {
  showSoulName(level_, StringUtil::substitute("LV.{0}", level), quality);
}

void SoulIcon::clear() {
  picture_->clear();
  level_->setText({});
}

Group* addNoSoulPicture(Parts& view, Point at) {
  auto* picture = view.addGroup({at.x, at.y}, {.hidden = true});
  picture->addIcon({12, 70, 335, 315}, ResourcePath::getHeroHalfImage(30001));
  picture->addTitle({0, 14, 360}, "FightSoul.noSoul");
  // Lets touches pass to whatever lies beneath the picture.
  picture->setTouchable(false);
  return picture;
}

AttrProgressBar::AttrProgressBar(bool isLockable) {
  const float width = isLockable ? 170 : 210;
  text_ = addLabel({0, 0, width}, {}, {.style = Looks::SMALL, .size = 18, .shrinks = true});
  bar_ = addBar({0, 26, width, 20});
  if (isLockable) lock = addCheck({176, 8}, {});
}

void AttrGroup::resize(std::size_t count) {
  count_ = count;
  // Bars are only ever added, never removed, so the pointers captured by the listeners stay valid.
  // They fill two columns: index 3 goes to column 1 of row 1, at 228, 56.
  while (bars_.size() < count) {
    const std::size_t at = bars_.size();
    auto* bar = put({228.f * (at % 2), 56.f * (at / 2)}, make<AttrProgressBar>(isLockable_));
    bars_.push_back(bar);
    if (!isLockable_) continue;
    bar->lock->setName("soul_lock" + std::to_string(at));
    bar->lock->addEventListener(CHANGE, this, [this, bar] { lockGroupCheck(*bar->lock); });
  }
  // A place may now hold a different attribute, so old locks are dropped. Locks that should
  // survive have to be set again after setData.
  setLocked({});
  for (std::size_t at = 0; at < bars_.size(); ++at) bars_[at]->setVisible(at < count);
}

// Only for a lockable group, because the bars of other groups have a null lock. Hidden surplus
// bars are left out.
List<std::size_t> AttrGroup::locked() const {
  List<std::size_t> places;
  for (std::size_t at = 0; at < count_; ++at)
    if (bars_[at]->lock->isSelected()) places.push_back(at);
  return places;
}

void AttrGroup::setLocked(const List<std::size_t>& places) {
  if (!isLockable_) return;
  for (std::size_t at = 0; at < bars_.size(); ++at)
    bars_[at]->lock->setSelected(std::ranges::count(places, at) > 0);
}

// At least one attribute must stay unlocked, because otherwise nothing could change.
void AttrGroup::lockGroupCheck(GCheck& lock) {
  // The new tick is already included in the count: with three attributes, ticking the last open
  // one gives 3 of 3 and is undone. A single attribute can therefore never be locked.
  if (lock.isSelected() && locked().size() == count_) {
    lock.setSelected(false);
    TipManager::bubble(tr("FightSoul.cantlockall"));
  }
  // Sent last, so that listeners find the corrected state, and also when the tick was undone.
  NResponder::dispatch(ApplicationCMD::GC_FIGHT_SOUL_RANDOM_ATTR_LOCK);
}

ZhanhunAttrPanel::ZhanhunAttrPanel() {
  addPanel({0, 0, 480, 420}, Panel::Raised);
  icon_ = put({18, 16}, make<SoulIcon>(104.f));
  name_ = addLabel({136, 18, 226}, {}, {.style = Looks::HEADING, .shrinks = true});
  level_ = addPair({136, 56, 226}, "FightSoul.leveltitle", {}, {.size = 20});
  wearer_ = addLabel({136, 90, 226}, {}, {.style = Looks::GOOD, .size = 18, .shrinks = true});
  addHeading({14, 132, 452}, "FightSoul.baseAttr");
  base_ = addLabel({22, 172, 436}, {}, SOUL_TEXT);
  addHeading({14, 244, 452}, "FightSoul.randomAttr");
  random_ = put({22, 288}, make<AttrGroup>());
  setVisible(false);
}

void ZhanhunAttrPanel::updateData(const StoredSoul* soul) {
  setVisible(soul);
  // The old contents stay in the hidden panel, and the next soul overwrites all of them.
  if (!soul) return;
  icon_->setIcon(soul->icon);
  showSoulName(name_, soul->name, soul->quality);
  level_->setText(StringUtil::substitute("{0}/{1}", soul->nowLevel, soul->maxLevel));
  wearer_->setText(soul->equipment != 0 ? tr("FightSoul.wornBy", soul->equipmentHero) : Text());
  base_->setText(attributeLines(soul->baseAttributeList));
  random_->setData(soul->randomAttributeList);
}

}  // namespace game
