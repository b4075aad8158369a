#include "game/net/message/crosssupremeclient.h"

#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientGCMessage;

void onSchedule(const Of<GC_CROSS_SUPREME_SCHEDULE>& reply) {
  auto& model = SupremeModelLocator::instance();
  if (reply.participant.size() == SupremeModelLocator::POSITIONS)
    model.set(model.dataSchedule, reply.participant, true);
}

void onFormation(const Of<GC_CROSS_SUPREME_FORMATION>& reply) {
  auto& model = SupremeModelLocator::instance();
  model.formationId = reply.id;
  model.formationIsSelf = reply.myself == 1;
  model.formationTop = {};
  if (model.formationIsSelf)
    model.formationTop.heroIds = reply.formation;
  else
    model.formationTop.roles = reply.battleRoles;
}

}  // namespace

RECEIVE(CrosssupremeclientGCMessage)
    .on(GC_CROSS_SUPREME_SCHEDULE, onSchedule)
    .on(GC_CROSS_SUPREME_FORMATION, onFormation);

}  // namespace game
