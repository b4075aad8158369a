#pragma once
#include "game/component/tab_window.h"
#include "game/net/message/rank.h"

namespace game {

class AttackCityDetailsPanel;

// The lords by their count of some success, beside the player's own standing and its reward.
class CommonRankWindow : public TabWindow {
 protected:
  CommonRankWindow(i16 rankType, Words countCaption)
      : rankType_(rankType), countCaption_(countCaption.text()) {}

 private:
  void initialize() override;
  void fill(const Of<RankGCMessage::GC_COMMON_RANK>& reply);
  void onClaimed(const Of<RankGCMessage::GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS>& reply);
  void takeHint(const Extra& extraInfo);

  const i16 rankType_;
  const Text countCaption_;
  Table<CommonRankData>* ranks_ = nullptr;
  AttackCityDetailsPanel* details_ = nullptr;
};

}  // namespace game
