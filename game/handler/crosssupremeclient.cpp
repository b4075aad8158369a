/*
 * Stores the schedule and one formation at a time for the supreme contest.
 */
#include "game/net/message/crosssupremeclient.h"

#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientGCMessage;

void onSchedule(const Of<GC_CROSS_SUPREME_SCHEDULE>& reply) {
  // A list of any other length is dropped, and the previous schedule stays.
  if (reply.participant.size() == SupremeModelLocator::POSITIONS)
    supreme().set(supreme().dataSchedule, reply.participant, true);
}

void onFormation(const Of<GC_CROSS_SUPREME_FORMATION>& reply) {
  supreme().formationId = reply.id;
  supreme().formationIsSelf = reply.myself == 1;
  // Emptied first, because only one of the two lists is filled below; the other would keep the
  // previous formation's entries.
  supreme().formationTop = {};
  if (supreme().formationIsSelf)
    supreme().formationTop.heroIds = reply.formation;
  else
    supreme().formationTop.roles = reply.battleRoles;
}

}  // namespace

RECEIVE(CrosssupremeclientGCMessage)
    .on(GC_CROSS_SUPREME_SCHEDULE, onSchedule)
    .on(GC_CROSS_SUPREME_FORMATION, onFormation);

}  // namespace game
