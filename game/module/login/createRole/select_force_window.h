#pragma once
#include "game/module/login/createRole/role_view.h"

namespace game {

class ForceCard;

// The choice of a country, before that of a lord.
class SelectForceWindow final : public RoleView {
 protected:
  void initialize() override;
  void onOpen() override;

 private:
  void choose(i32 country);
  void goOn();

  List<ForceCard*> cards_;
  List<InitRoleTemplateData> templates_;
  i32 country_ = 0;
};

}  // namespace game
