#pragma once
#include "game/component/group.h"
#include "game/net/message/expbuff.h"

namespace game {

// A tip at the left edge, on screens with menus. Each tip decides when it is visible.
class FaceTip : public Group {
 public:
  void checkAvailAble();

 protected:
  virtual bool isAvailable() const = 0;
  void addSlip(Point at, const PictureName& picture, std::function<void()> onTap);
  void follow(const bool& function);  // updates the visibility when the function opens or closes
};

// The next quest.
class QuestTip final : public FaceTip {
 public:
  QuestTip();

 private:
  bool isAvailable() const override;
  void showQuest();
  GLabel* goal_ = nullptr;
};

// An activity of the country that needs the player; replaces the quest.
class ActivityTip final : public FaceTip {
 public:
  ActivityTip();

 private:
  bool isAvailable() const override;
};

// The tasks for new lords.
class BaojianTip final : public FaceTip {
 public:
  BaojianTip();

 private:
  bool isAvailable() const override;
  void place();  // below the quest
  Group* slip_ = nullptr;
};

// A temporary bonus on experience.
class ExpTip final : public FaceTip {
 public:
  ExpTip();

 private:
  bool isAvailable() const override;
  void showBuffs(const List<ExpBuffListInfoMsgData>& buffs);
  Countdown* left_ = nullptr;
};

}  // namespace game
