/*
 * Describes a group of places with its rewards and draws it as a card. The free functions turn
 * place numbers into a colour and a tier; the card creates its parts once, and show() then
 * overwrites what depends on the tier, so one card can display different tiers in turn.
 */
#include "game/component/reward_tier.h"

namespace game {

u32 colorOfPlace(i32 place) {
  constexpr u32 FIRST_PLACES[] = {0xDF6FF0, 0xFF4242, 0xFFC128, 0x48B54B, 0x4FC9F1};
  // Places 1 to 5 take the table's entries; anything else gets Ink::VALUE.
  return place >= 1 && place <= std::ssize(FIRST_PLACES) ? FIRST_PLACES[place - 1] : Ink::VALUE;
}

RewardTier tierOfPlaces(Words says, i32 first, i32 last, const List<BonusInfoData>& rewards) {
  const Text places = std::to_string(first) + (last == first ? Text() : "-" + std::to_string(last));
  return {.name = tr(says, places), .rewards = rewards, .color = colorOfPlace(first)};
}

RewardTierCard::RewardTierCard(const RewardTierLook& look) {
  constexpr float MARGIN = 12, PICTURE = 64;
  const float names = std::floor(look.width * (look.isPictured ? 0.42f : 0.34f));
  // With a width of 560 and no picture, names is 190, the text is 178 wide and the rewards start
  // at 202.
  const float left = look.isPictured ? MARGIN + PICTURE + 10 : MARGIN, width = names - left;
  const LabelLook line{
      .style = Looks::HEADING, .align = look.isPictured ? Align::Left : Align::Center, .shrinks = true};
  addPanel({0, 0, look.width, look.height}, Panel::Card);
  own_ = addPanel({0, 0, look.width, look.height}, Panel::Lit);
  picture_ = addImage({MARGIN, (look.height - PICTURE) / 2, PICTURE, PICTURE}, {});
  Group* lines = addRow({left, 0, 0, look.height}, {.align = Align::Center})->addColumn(NEXT, {.gap = 2});
  name_ = lines->addGroup({0, 0, width, 32})->addLabel({0, 0, width, 32}, {}, line);
  LabelLook small = line;
  small.style = Looks::CAPTION;
  note_ = lines->addGroup({0, 0, width, 26})->addLabel({0, 0, width, 26}, {}, small);
  const float size = std::min(look.height - 20, 78.f), rewards = names + MARGIN;
  rewards_ = addRewards({rewards, (look.height - size) / 2, look.width - rewards - 8, size});
}

void RewardTierCard::show(const RewardTier& tier) {
  own_->setVisible(tier.isOwn);
  picture_->setVisible(tier.picture != nullptr);
  if (tier.picture) picture_->setTexture(tier.picture);
  name_->setText(tier.name);
  name_->setColor(tier.color);
  note_->setText(tier.note);
  note_->setColor(tier.noteColor);
  // Hides the surrounding group, since that is the column's part; an empty note then takes no
  // space and the name is centred.
  note_->parent()->setVisible(!tier.note.empty());
  rewards_->setItems(tier.rewards);
}

}  // namespace game
