#pragma once
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/rank.h"

namespace game {

class AttackCityDetailsPanel;

// Highlights the player's own row and scrolls to it. Records need the field playerName.
template <class T>
void showRanking(Table<T>& table, const List<T>& ranks) {
  auto isOwn = [](const T& row) { return row.playerName == player().name; };
  table.setItems(ranks, isOwn);
  if (auto own = std::ranges::find_if(ranks, isOwn); own != ranks.end())
    table.list()->scrollToDisplayIndex(static_cast<int>(own - ranks.begin()));
}

// A ranking of lords by a score, with the player's own rank and reward.
class CommonRankWindow : public TabWindow {
 protected:
  using Captions = std::array<Words, 4>;  // captions for rank, level, name and score
  CommonRankWindow(i16 rankType, const Captions& captions) : rankType_(rankType), captions_(captions) {}

 private:
  void initialize() override;
  void fill(const Of<RankGCMessage::GC_COMMON_RANK>& reply);
  void onClaimed(const Of<RankGCMessage::GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS>& reply);
  void takeHint(const Extra& extraInfo);

  const i16 rankType_;
  const Captions captions_;
  Table<CommonRankData>* ranks_ = nullptr;
  AttackCityDetailsPanel* details_ = nullptr;
};

}  // namespace game
