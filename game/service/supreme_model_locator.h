#pragma once
#include "game/model/session_model.h"
#include "game/net/message/crosssupremeclient.h"

namespace game {

// The supreme contest, a knockout tournament between the best players of several servers.
class SupremeModelLocator final : public SessionModel<SupremeModelLocator> {
 public:
  static constexpr std::size_t POSITIONS = 31;
  List<ParticipantInfoData> dataSchedule;  // all positions; empty until received
  const ParticipantInfoData* getParticipantInfoDataById(i32 id) const;

  // The last line-up from the server: the player's heroes, or another player's roles.
  struct Formation {
    List<Long> heroIds;
    List<BattleRoleInfoData> roles;
  };
  i32 formationId = 0;  // number in its contest
  bool formationIsSelf = false;
  Formation formationTop;

  bool isCanFitchCountryReward = false;

  // Continues with the contest: opens the battle with this id, or the next view.
  static void enterPortal(std::optional<i32> id = {});
  static void closeSupremeScreen();
  static void clearSupremeWindows();
};

inline SupremeModelLocator& supreme() { return SupremeModelLocator::instance(); }

}  // namespace game
