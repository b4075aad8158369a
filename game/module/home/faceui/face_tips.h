#pragma once
#include "game/component/group.h"
#include "game/net/message/expbuff.h"

namespace game {

// A tip at the left edge. It decides by itself when it is there, on the screens that have the menus.
class FaceTip : public Group {
 public:
  void checkAvailAble();

 protected:
  virtual bool isAvailable() const = 0;
  void addSlip(Point at, const PictureName& picture, std::function<void()> onTap);
  void follow(const bool& function);  // checks again when it opens or closes
};

// The quest that comes next.
class QuestTip final : public FaceTip {
 public:
  QuestTip();

 private:
  bool isAvailable() const override;
  void showQuest();
  GLabel* goal_;
};

// An activity of the country needs the player; it then stands in place of the quest.
class ActivityTip final : public FaceTip {
 public:
  ActivityTip();

 private:
  bool isAvailable() const override;
};

// The tasks of a new lord.
class BaojianTip final : public FaceTip {
 public:
  BaojianTip();

 private:
  bool isAvailable() const override;
};

// Experience comes faster for some time.
class ExpTip final : public FaceTip {
 public:
  ExpTip();

 private:
  bool isAvailable() const override;
  void showBuffs(const List<ExpBuffListInfoMsgData>& buffs);
  Countdown* left_;
};

}  // namespace game
