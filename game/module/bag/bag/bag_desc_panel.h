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

  DisplayObject *shade_, *lockMark_, *help_;
  TreasureAtrributePart* treasure_;
  BagSuitDescPanel* suit_;
  Amount *price_, *disassembleCost_;
  Text piecesOf_;  // the suit whose pieces were requested
  GButton *use_, *open_, *sell_, *disassemble_, *lock_, *unlock_;
};

}  // namespace game
