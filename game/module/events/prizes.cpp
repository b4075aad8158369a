/*
 * Turns prizes from several kinds of server record into BonusInfoData and puts them on screen. The
 * two conversion functions settle on a type number and, where the client needs it, add a JSON
 * description with an icon and a name. PrizeFace draws one such reward, and RewardsDialog lists
 * several above a button. The dialog's list is created in buildFrame, so showRewards has to come
 * after that.
 */
#include "game/module/events/prizes.h"

#include "engine/codec/json.h"
#include "game/component/bonus.h"
#include "game/model/capital_type.h"
#include "game/net/states.h"

namespace game {
namespace {

Extra describing(const Text& icon, const Text& name) {
  return Extra(writeJson(Value::table({{"icon", icon}, {"name", name}})));
}

// Whether the client has a name for this currency. Any other currency is shown as an item with the name sent
// by the server.
bool isKnownCurrency(i32 type) { return CapitalType::getName(type) != tr("CapitalType.other"); }

}  // namespace

BonusInfoData rewardOfKind(i32 prizeType, const Text& iconId, const Text& name, i32 amount) {
  // For a material, iconId is itself the currency's number, so it becomes the type. A material
  // that has a name but no known currency falls through to the item branch, where the sent icon
  // and name are kept.
  if (const i32 type = Value(iconId).toInt();
      prizeType == PrizeType::TYPE_MATERIAL && (name.empty() || isKnownCurrency(type)))
    return {static_cast<i16>(type), amount, {}};
  return {static_cast<i16>(prizeType == PrizeType::TYPE_HERO ? Goods::HERO : Goods::ITEM), amount,
          describing(iconId, name)};
}

BonusInfoData rewardOfType(i32 bonusType, i32 iconId, const Text& name, i32 amount, const Extra& extraInfo) {
  // With these two types, iconId says which currency or item it is.
  const bool isKind =
      iconId > 0 && (bonusType == PrizeType::TYPE_MATERIAL || bonusType == PrizeType::TYPE_ITEM);
  // With TYPE_MATERIAL and iconId 3 the type becomes 3. With TYPE_ITEM and iconId 3 it becomes
  // Goods::ITEM, and the 3 survives in the description. An iconId of 0 or less leaves bonusType as
  // the type.
  const auto type = static_cast<i16>(!isKind                                 ? bonusType
                                     : bonusType == PrizeType::TYPE_MATERIAL ? iconId
                                                                             : Goods::ITEM);
  // A description that already has an icon wins over iconId and name.
  if (!extraInfo["icon"].isNone()) return {type, amount, extraInfo};
  if (type != Goods::ITEM && type != Goods::HERO && (name.empty() || isKnownCurrency(type)))
    return {type, amount, {}};
  return {type, amount, describing(std::to_string(iconId), name)};
}

PrizeFace::PrizeFace(float width, float height) {
  constexpr float RIM = 8, LINE = 28, SMALLEST = 60, NARROW = 130;
  // A height of 92 leaves 92 - 28 - 16 = 48, below 60, so there is no label and the icon may use
  // the full height. A height of 130 leaves 86, so the name fits.
  const bool isNamed = height - LINE - 2 * RIM >= SMALLEST;
  const float size = std::min(width, isNamed ? height - LINE : height) - 2 * RIM;
  setSize(width, height);
  addPanel({0, 0, width, height}, Panel::Card);
  icon = addItem({(width - size) / 2, RIM, size, size});
  if (isNamed)
    name_ = addLabel({8, size + RIM, width - 16, height - size - RIM - 2}, {},
                     {.style = Looks::SMALL,
                      .align = Align::Center,
                      // Small enough that most names fit without shrinking.
                      .size = width < NARROW ? 15.f : 18.f,
                      .shrinks = true});
  tick_ = addImage({(width + size) / 2 - 34, size + RIM - 34, 36, 36}, "tick",
                   {.hidden = true, .touchable = false});
}

void PrizeFace::show(const BonusInfoData& reward) {
  const Goods goods(reward);
  icon->show(goods);
  if (!name_) return;
  name_->setText(goods.name());
  name_->setColor(goods.color());
}

void PrizeFace::clear() {
  icon->clear();
  if (name_) name_->setText({});
  // Without this, an emptied cell would keep the faded icon and tick of its last prize.
  setGone(false);
}

void PrizeFace::setGone(bool isGone) {
  icon->setAlpha(isGone ? 0.35f : 1);
  tick_->setVisible(isGone);
}

RewardsDialog::RewardsDialog(Words title, i32 width, i32 height, Words button)
    : DialogFlat({.title = title, .width = width, .height = height}), button_(button.text()) {}

void RewardsDialog::buildFrame() {
  DialogFlat::buildFrame();
  constexpr float CELL_HEIGHT = 165, GAP = 14;
  const auto width = static_cast<float>(m_width), height = static_cast<float>(m_height);
  const float room = height - 152;  // height between the title and the button
  // A dialog 482 high has room for 330, just enough for two rows. At 400 the room is 248, so a
  // single row of 165 is centred in it.
  const bool isGrid = room >= 2 * CELL_HEIGHT;
  const float used = isGrid ? room : std::min(room, CELL_HEIGHT);
  rewards_ =
      addList<BonusitemLarge>({24, 64 + (room - used) / 2, width - 48, used},
                              {.kind = isGrid ? ListLayout::Kind::TiledRows : ListLayout::Kind::Horizontal,
                               .gap = GAP,
                               .selectable = false});
  rewards_->editItemLayout().horizontalAlign = Align::Center;
  addButton({(width - 168) / 2, height - 76}, button_, &RewardsDialog::confirm);
}

void RewardsDialog::showRewards(const List<BonusInfoData>& rewards) { rewards_->setItems(rewards); }

}  // namespace game
