#include "game/net/message/crosstraining.h"

#include "game/service/cross_training_model_locator.h"

namespace game {
namespace {

using namespace CrosstrainingGCMessage;

void keepUser(const TraingingUserInfoMsgModelData& user) {
  auto& model = CrossTrainingModelLocator::instance();
  model.set(model.leftAttackCount, user.leftAttackCount);
  model.set(model.buffDesc, user.buffDesc);
  model.set(model.exp, user.exp);
  // Provisional: seconds on the wire, like most countdowns.
  model.set(model.countDown, user.countDown * 1000.0);
  model.set(model.canRevenge, user.canRevenge == 1);
}

void onRoom(const Of<GC_CROSS_TRAINING_ROOM_PANEL>& reply) {
  keepUser(reply.user);
  auto& model = CrossTrainingModelLocator::instance();
  model.set(model.seatsInfo, reply.seats, true);
}

// A seat of another page is not shown.
void onSeats(const Of<GC_UPDATE_CROSS_TRAINING_SEAT>& reply) {
  auto& model = CrossTrainingModelLocator::instance();
  for (const TrainingSeatMsgModelData& seat : reply.seats) {
    auto shown = std::ranges::find(model.seatsInfo, seat.pos, &TrainingSeatMsgModelData::pos);
    if (shown != model.seatsInfo.end()) *shown = seat;
  }
  model.update(model.seatsInfo);
}

}  // namespace

RECEIVE(CrosstrainingGCMessage)
    .on(GC_CROSS_TRAINING_ROOM_PANEL, onRoom)
    .on(GC_UPDATE_TRAINGING_USER_INFO, [](const auto& reply) { keepUser(reply.user); })
    .on(GC_UPDATE_CROSS_TRAINING_SEAT, onSeats);

}  // namespace game
