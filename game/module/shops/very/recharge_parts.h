#pragma once
#include "game/component/group.h"
#include "game/net/message/charge.h"
#include "game/net/message/player.h"

namespace game {

// The lord's VIP level and the way to the next. Like the pages below it, it draws from the shared textures
// alone, so that any view can show it.
class VipPanel final : public Group {
 public:
  VipPanel();

 private:
  void show();

  List<VipInfoData> levels_;
  GLabel *level_, *next_;
  GProgressBar* bar_;
};

// What each VIP level brings, a page for each.
class VipPanel2 final : public Group {
 public:
  VipPanel2();
  void updateView(const List<VipInfoData>& source);
  void getVipLevelPanel(i32 vip);

 protected:
  void onAddedToStage() override;

 private:
  void chooseFirstPage();
  void onPageMoved();
  void select(i32 vip);

  List<VipInfoData> levels_;
  i32 selectedVip = -1;
  bool isTurning_ = false;  // towards selectedVip: the pages on the way do not count
  GLabel *heading_, *total_;
  GList* pages_;
  Group* dots_;
};

// Tells of the reward for a first recharge while that is to be had; afterwards it says something else, or is
// gone.
class FirstBubble final : public Group {
 public:
  explicit FirstBubble(Words afterwards = {});
};

// The amounts of gold that can be bought, 580 x 520.
class ChargePanel final : public Group {
 public:
  enum class Kind : u8 {
    Platform,   // the channel's list
    Ysdk,       // paid from a balance with the platform
    QQ,         // of the web build
    Istar,      // paid on a page of its own
    Store,      // the device's
    Publisher,  // the Korean publisher's, on iOS
  };
  explicit ChargePanel(Kind kind);
  void onOpen();

 private:
  void addBalance();
  void onList(const Of<ChargeGCMessage::GC_CHARGE_LIST>& list);
  void askCharged();
  void onCharged(const Of<ChargeGCMessage::GC_CHARGED_LIST>& list);
  void showProducts();

  const Kind kind_;
  std::optional<List<ChargeInfoData>> charges_;
  GList* grid_;
};

}  // namespace game
