#pragma once
#include "engine/core/clock.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/crosstraining.h"

namespace game {

// What the box of the training grounds says and asks.
struct TrainingMessage {
  Text message;  // with markup
  i32 buttonCount = 1;
  Text confirmLabel = {}, cancelLabel = {};  // otherwise "confirm" and "cancel"
  bool hideClose = false;
  std::function<void()> confirmCallback = {}, cancelCallback = {};
};
inline constexpr Opening<TrainingMessage> TRAINING_MESSAGE{WindowType::WINDOW_CROSS_TRAINING_MESSAGE};

// The player in the training grounds that several servers share, and which of their views he has before him.
class CrossTrainingModelLocator final : public SessionModel<CrossTrainingModelLocator> {
 public:
  i32 leftAttackCount = 0;
  Text buffDesc;
  i32 exp = 0;           // gathered
  double countDown = 0;  // milliseconds; runs by itself
  bool canRevenge = false;
  List<TrainingSeatMsgModelData> seatsInfo;  // of the page that came last
  Text cacheCharId;                          // whom the next battle is against

  static constexpr char VIEW_LOBBY[] = "view_bobby", VIEW_HOUSE[] = "view_house", VIEW_NONE[] = "view_none";
  void updateCurrentView(const Text& viewType, i32 roomId = 0, i32 page = 1);
  void leaveView(const Text& viewType);  // unless another shows already
  const Text& getCurrentView() const { return view_; }

  void enterHouse(i32 roomId, i32 page = 1);
  void enterHouse();         // the one that was shown last; the lobby when there is none
  void enterPreviousView();  // home when the lobby does not come
  static void clearCrossTrainingWindows(bool all);  // the dialogs; with all, the lobby and the house too

  void startCountDown(i32 seconds);
  // The server may begin the battle for the seat at once.
  void occupy(i32 roomId, i32 pos, const Text& charId);
  // The server has asked whether the player means to fight for a taken seat.
  void askForSeat(const Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_OCCUPY_CONFIRM>& seat);
  static void showGetRewardWindow(const Text& text);
  void askForRevenge();  // the answer offers it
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
