#pragma once
#include "game/component/group.h"

namespace game {

// The player's own standing among the officials, his salary and his post.
class OfficialDetailsPanel final : public Group {
 public:
  explicit OfficialDetailsPanel(Parts* view);
  void updateView(i16 selfRank, i32 salary, i8 salaryReceived, i32 normalResourceAddition, i32 steelAddition,
                  i32 officialType, i16 grade);
  void setBtnSalarySt(bool enabled);

 private:
  void resign();
  GIcon* head_;
  SimpleLabel *rank_, *grade_, *post_, *material_, *steel_, *salary_;
  GButton *btnSalary_, *btnResign_;
};

}  // namespace game
