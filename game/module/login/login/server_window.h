#pragma once
#include "game/component/kit.h"

namespace game {

class ServerRecently;

// The servers by group, and those that the player has used; the touched one is announced to the login screen.
class ServerWindow final : public TextureWindow {
 public:
  ServerWindow();
  static inline bool lockSelect = true;  // while the lists are being filled nobody chooses

 protected:
  void initialize() override;
  void onOpen() override;
  void onResize() override;

 private:
  void onGroup();

  GImage *banner_ = nullptr, *sides_[2] = {}, *listGround_ = nullptr, *groupGround_ = nullptr;
  GLabel* title_ = nullptr;
  GButton* close_ = nullptr;
  GList *groups_ = nullptr, *servers_ = nullptr;
  Group* legend_ = nullptr;  // what the servers' badges mean
  Group* right_ = nullptr;   // in a width of its own, scaled to what the groups leave
  ServerRecently* recently_ = nullptr;
  bool needRecently = false;
};

}  // namespace game
