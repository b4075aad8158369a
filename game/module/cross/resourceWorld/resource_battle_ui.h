#pragma once
#include "game/module/cross/resourceWorld/war_piece.h"
#include "game/net/message/crossresource.h"

namespace game {

class Countdown;

// The controls over the map: the stage of the war, the player's remaining battles and the daily reward.
// Hidden until the server has sent these values.
class ResourceBattleUI final : public WarPiece {
 public:
  ResourceBattleUI();
  void addEvents();
  void removeEvents();

 private:
  using Info = Of<CrossresourceGCMessage::GC_CROSS_RESOURCE_EXTRACT_INFO>;
  void addState();
  void addEntries();
  void addReward();
  Group* addLine(Group* column);
  Group* addEntry();
  Group* addEntry(Words caption, const PictureName& picture, std::function<void()> onTap);
  void placeEntries();

  void showExtract(const Info& info);
  void showState();
  void onState(const Of<CrossresourceGCMessage::GC_SYNC_CROSS_RESOURCE_STATE>& next);
  void onReward(const Of<CrossresourceGCMessage::GC_SYNC_CROSS_RESOURCE_DAILY_REWARD>& reward);
  void startReward(Long countdown, bool canReceive);

  std::optional<Info> info_;
  bool isCanDailyBonus_ = false;
  GLabel *state_ = nullptr, *battles_ = nullptr, *scale_ = nullptr;
  Countdown *stateTime_ = nullptr, *protection_ = nullptr, *rewardTime_ = nullptr;
  Group *battlesLine_ = nullptr, *scaleLine_ = nullptr, *protectionLine_ = nullptr, *report_ = nullptr;
  List<Group*> entries_;  // ordered from right to left
  GButton *add_ = nullptr, *claim_ = nullptr;
};

}  // namespace game
