#include "game/net/message/crosstraining.h"

#include "game/component/managers/screen_manager.h"
#include "game/model/player_model_locator.h"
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
  model.startCountDown(user.countDown);
  model.set(model.canRevenge, user.canRevenge == 1);
}

void onRoom(const Of<GC_CROSS_TRAINING_ROOM_PANEL>& reply) {
  keepUser(reply.user);
  auto& model = CrossTrainingModelLocator::instance();
  model.set(model.seatsInfo, reply.seats, true);
}

// Ignores seats on other pages.
void onSeats(const Of<GC_UPDATE_CROSS_TRAINING_SEAT>& reply) {
  auto& model = CrossTrainingModelLocator::instance();
  for (const TrainingSeatMsgModelData& seat : reply.seats) {
    auto shown = std::ranges::find(model.seatsInfo, seat.pos, &TrainingSeatMsgModelData::pos);
    if (shown != model.seatsInfo.end()) *shown = seat;
  }
  model.update(model.seatsInfo);
}

// Provisional: nothing is known that would close the search while the grounds are open.
void openSearch() { player().set(player().searchSwitch, true); }

// On other screens the notice is dropped, because the lobby shows the total when it opens.
void onExperience(const Of<GC_CROSS_TRAINING_EXP_NOTICE>& notice) {
  if (ScreenManager::isOpen(ScreenType::CROSS_TRAINING_SCREEN))
    CrossTrainingModelLocator::showGetRewardWindow(notice.text);
}

}  // namespace

RECEIVE(CrosstrainingGCMessage)
    .on(GC_CROSS_TRAINING_PANEL, openSearch)
    .on(GC_CROSS_TRAINING_ROOM_PANEL, onRoom)
    .on(GC_UPDATE_TRAINGING_USER_INFO, [](const auto& reply) { keepUser(reply.user); })
    .on(GC_UPDATE_CROSS_TRAINING_SEAT, onSeats)
    .on(GC_CROSS_TRAINING_EXP_NOTICE, onExperience)
    .on(GC_CROSS_TRAINING_OCCUPY_CONFIRM,
        [](const auto& seat) { CrossTrainingModelLocator::instance().askForSeat(seat); })
    .on(GC_CROSS_TRAINING_CLICK_NOTICE_TIPS, [](const auto& offer) {
      CrossTrainingModelLocator::instance().showRevengeWindow(offer.revengeTips, offer.charID);
    });

}  // namespace game
