#include "game/net/message/crosssupremeclient.h"

#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientGCMessage;

void onSchedule(const Of<GC_CROSS_SUPREME_SCHEDULE>& reply) {
  if (reply.participant.size() == SupremeModelLocator::POSITIONS)
    contest().set(contest().dataSchedule, reply.participant, true);
}

void onFormation(const Of<GC_CROSS_SUPREME_FORMATION>& reply) {
  contest().formationId = reply.id;
  contest().formationIsSelf = reply.myself == 1;
  contest().formationTop = {};
  if (contest().formationIsSelf)
    contest().formationTop.heroIds = reply.formation;
  else
    contest().formationTop.roles = reply.battleRoles;
}

}  // namespace

RECEIVE(CrosssupremeclientGCMessage)
    .on(GC_CROSS_SUPREME_SCHEDULE, onSchedule)
    .on(GC_CROSS_SUPREME_FORMATION, onFormation);

}  // namespace game
