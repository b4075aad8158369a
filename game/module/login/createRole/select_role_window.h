#pragma once
#include "game/module/login/createRole/role_view.h"

namespace game {

// The choice between the lords of an account.
class SelectRoleWindow final : public RoleView {
 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;

 private:
  void fill(const List<RoleInfoData>& lords);
  void choose(int index, double seconds = 0.2);  // and bring him into view
  void enter();

  Group* title_ = nullptr;
  GButton *left_ = nullptr, *right_ = nullptr;
  GList* lords_ = nullptr;
  GButton* enter_ = nullptr;
};

}  // namespace game
