#pragma once
#include "engine/core/clock.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/crosstraining.h"

namespace game {

// The content of the training grounds' message box.
struct TrainingMessage {
  Text message;  // markup
  i32 buttonCount = 1;
  Text confirmLabel = {}, cancelLabel = {};  // default: "confirm" and "cancel"
  bool hideClose = false;
  std::function<void()> confirmCallback = {}, cancelCallback = {};
};
inline constexpr Opening<TrainingMessage> TRAINING_MESSAGE{WindowType::WINDOW_CROSS_TRAINING_MESSAGE};

// The player's state in the cross-server training grounds, and which of their views is open.
class CrossTrainingModelLocator final : public SessionModel<CrossTrainingModelLocator> {
 public:
  i32 leftAttackCount = 0;
  Text buffDesc;
  i32 exp = 0;           // total experience
  double countDown = 0;  // milliseconds; counts down automatically
  bool canRevenge = false;
  List<TrainingSeatMsgModelData> seatsInfo;  // of the current page
  Text cacheCharId;                          // the opponent of the next battle

  static constexpr char VIEW_LOBBY[] = "view_bobby", VIEW_HOUSE[] = "view_house", VIEW_NONE[] = "view_none";
  void updateCurrentView(const Text& viewType, i32 roomId = 0, i32 page = 1);
  void leaveView(const Text& viewType);  // unless another view is already open
  const Text& getCurrentView() const { return view_; }

  void enterHouse(i32 roomId, i32 page = 1);
  void enterHouse();         // opens the last house, or the lobby if there is none
  void enterPreviousView();  // opens the home screen if the lobby does not open
  // Closes the dialogs, and if `all` is true also the lobby and the house.
  static void clearCrossTrainingWindows(bool all);

  void startCountDown(i32 seconds);
  // Occupies a seat; the server may start a battle for it at once.
  void occupy(i32 roomId, i32 pos, const Text& charId);
  // Asks the player whether to fight for an occupied seat.
  void askForSeat(const Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_OCCUPY_CONFIRM>& seat);
  static void showGetRewardWindow(const Text& text);
  void askForRevenge();  // requests the opponent; the reply offers a battle
  void showRevengeWindow(const Text& revengeTips, const Text& charID);
  void challenge(const Text& charID);

 private:
  void followClock();
  Text view_ = VIEW_NONE;
  std::optional<i32> roomId_;
  i32 page_ = 1;
  TimerId leaving_ = 0;
};

}  // namespace game
