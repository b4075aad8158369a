#pragma once
#include "game/model/session_model.h"
#include "game/net/message/crosssupremeclient.h"

namespace game {

// The supreme contest: a knockout between the best of several servers.
class SupremeModelLocator final : public SessionModel<SupremeModelLocator> {
 public:
  static constexpr std::size_t POSITIONS = 31;
  List<ParticipantInfoData> dataSchedule;  // all positions, or none yet
  const ParticipantInfoData* getParticipantInfoDataById(i32 id) const;

  // The line-up that the server told last: the player's own heroes, or the roles of somebody else.
  struct Formation {
    List<Long> heroIds;
    List<BattleRoleInfoData> roles;
  };
  i32 formationId = 0;  // of its contest
  bool formationIsSelf = false;
  Formation formationTop;

  bool isCanFitchCountryReward = false;

  // Goes on with the contest: into the battle of that id, or to whatever comes next.
  static void enterPortal(std::optional<i32> id = {});
  static void closeSupremeScreen();
  static void clearSupremeWindows();
};

}  // namespace game
