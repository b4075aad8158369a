#pragma once
#include "game/component/group.h"
#include "game/net/message/rank.h"

namespace game {

// The player's own standing among the officials, his salary and his post.
class OfficialDetailsPanel final : public Group {
 public:
  explicit OfficialDetailsPanel(Parts* view);
  void updateView(const Of<RankGCMessage::GC_SELF_OFFICIAL_RANK_INFO>& own);
  void setBtnSalarySt(bool enabled);

 private:
  void resign();
  GIcon* head_ = nullptr;
  SimpleLabel *rank_ = nullptr, *grade_ = nullptr, *post_ = nullptr, *material_ = nullptr, *steel_ = nullptr,
              *salary_ = nullptr;
  GButton *btnSalary_ = nullptr, *btnResign_ = nullptr;
};

}  // namespace game
