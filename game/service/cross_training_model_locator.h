#pragma once
#include "game/model/session_model.h"
#include "game/net/message/crosstraining.h"

namespace game {

// The player in the training grounds that several servers share, and which of their views he has before him.
class CrossTrainingModelLocator final : public SessionModel<CrossTrainingModelLocator> {
 public:
  i32 leftAttackCount = 0;
  Text buffDesc;
  i32 exp = 0;           // gathered
  double countDown = 0;  // milliseconds
  bool canRevenge = false;
  List<TrainingSeatMsgModelData> seatsInfo;  // of the page that came last
  Text cacheCharId;                          // whom the next battle is against

  static constexpr char VIEW_LOBBY[] = "view_bobby", VIEW_HOUSE[] = "view_house", VIEW_NONE[] = "view_none";
  void updateCurrentView(const Text& viewType, i32 roomId = 0, i32 page = 1);
  const Text& getCurrentView() const { return view_; }

  void enterHouse(i32 roomId, i32 page = 1);
  void enterHouse();  // the one that was shown last; the lobby when there is none
  void enterPreviousView();
  static void clearCrossTrainingWindows(bool all);  // the dialogs; with all, the lobby and the house too

 private:
  Text view_ = VIEW_NONE;
  std::optional<i32> roomId_;
  i32 page_ = 1;
};

}  // namespace game
