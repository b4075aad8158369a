#pragma once
#include "game/module/bag/bag/item_views.h"

namespace game {

class BagSuitDescPanel;
class TreasureAtrributePart;

// The chosen item of the bag and what can be done with it. Each action is one request; the panel shows its
// result when it is given the changed item.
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
  Text piecesOf_;  // the suit whose pieces were asked for
  GButton *use_, *open_, *sell_, *disassemble_, *lock_, *unlock_;
};

}  // namespace game
