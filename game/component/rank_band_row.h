#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/component/looks.h"

namespace game {

// The rewards of a band of places, from rankFloor to rankCeil. The first bands of a list have a colour each.
template <class Band>
struct RankBandRow final : RowOf<Band> {
  RankBandRow() { this->setSize(560, 100); }
  GImage* ground = this->addPanel({0, 0, 560, 100}, Panel::Card);
  GLabel* places = this->addLabel(
      {8, 32, 176}, {}, {.style = Looks::TITLE, .align = Align::Center, .bold = true, .shrinks = true});
  GList* rewards = this->addRewards({195, 8, 355, 85});

  void fill(const Band& band) override {
    constexpr u32 BY_POSITION[] = {0xDF6FF0, 0xFF4242, 0xFFC128, 0x48B54B, 0x4FC9F1};
    const int position = this->index();
    const Text last = band.rankCeil == band.rankFloor ? Text() : "-" + std::to_string(band.rankCeil);
    places->setText(tr("LuckyRotary.rewardsRanking", std::to_string(band.rankFloor) + last));
    places->setColor(position >= 0 && position < std::ssize(BY_POSITION) ? BY_POSITION[position]
                                                                         : Ink::VALUE);
    rewards->setItems(band.rewards);
  }
};

}  // namespace game
