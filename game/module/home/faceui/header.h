#pragma once
#include "framework/net/socket/wire.h"
#include "game/component/group.h"

namespace game {

class GProgressBar;

// Shows the lord's portrait and resources.
class Header final : public Group {
 public:
  Header();
  void onRefresh();  // reads the player model

 private:
  void showPortrait();
  void showName();
  void showExperience();
  void showSeason();
  static void explainSeason(const List<Markup>& texts);

  GIcon* portrait_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr, *vip_ = nullptr;
  GProgressBar* experience_ = nullptr;
  GImage* season_ = nullptr;
};

}  // namespace game
