#pragma once
#include "game/module/bag/bag/item_views.h"

namespace game {

class BagSuitDescPanel;
class TreasureAtrributePart;

// Describes the selected item and offers its actions. Each action sends a request; the panel shows the result
// when it receives the updated item.
class BagDescPanel final : public ItemSheet {
 public:
  BagDescPanel();
  void setData(CommonItem* item);

 private:
  void showSuit(const CommonItem& suit);
  void use();
  void open();
  void sendLock(i8 operation);

  DisplayObject *shade_ = nullptr, *lockMark_ = nullptr, *help_ = nullptr;
  TreasureAtrributePart* treasure_ = nullptr;
  BagSuitDescPanel* suit_ = nullptr;
  Amount *price_ = nullptr, *disassembleCost_ = nullptr;
  Text piecesOf_;  // the suit whose pieces were requested
  GButton *use_ = nullptr, *open_ = nullptr, *sell_ = nullptr, *disassemble_ = nullptr, *lock_ = nullptr,
          *unlock_ = nullptr;
};

}  // namespace game
