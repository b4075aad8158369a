#pragma once
#include "game/component/group.h"
#include "game/net/message/charge.h"
#include "game/net/message/player.h"

namespace game {

// The player's VIP level and the progress to the next level. It uses only shared textures, as do the panels
// below, so any view can contain it.
class VipPanel final : public Group {
 public:
  VipPanel();

 private:
  void show();

  List<VipInfoData> levels_;
  GLabel *level_ = nullptr, *next_ = nullptr;
  GProgressBar* bar_ = nullptr;
};

// The privileges of the VIP levels, one page per level.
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
  bool isTurning_ = false;  // the pages are turning to selectedVip; pages passed on the way are ignored
  GLabel *heading_ = nullptr, *total_ = nullptr;
  GList* pages_ = nullptr;
  Group* dots_ = nullptr;
};

// Announces the reward for the first recharge while it is available. Afterwards it shows another text, or is
// hidden.
class FirstBubble final : public Group {
 public:
  explicit FirstBubble(Words afterwards = {});
};

// The list of gold amounts for sale. Its size is 580 x 520.
class ChargePanel final : public Group {
 public:
  enum class Kind : u8 {
    Platform,   // the channel's own list
    Ysdk,       // paid from a balance on the platform
    QQ,         // web build
    Istar,      // paid on a separate web page
    Store,      // the app store of the device
    Publisher,  // the Korean publisher's store on iOS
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
  GList* grid_ = nullptr;
};

}  // namespace game
