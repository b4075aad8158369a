#pragma once
#include "game/component/group.h"

namespace game {

// Shows the results of a draw, which move from a common origin to their places one after another.
//   cards_ = put({470, 222}, make<STableList>(Point{121, 158}, Point{25, 5}));
//   cards_->landed.add(this, &TableWindow::celebrate);
//   cards_->setItems<SWeaponRender>(reply.results);  // creates one for each result
class STableList final : public Group {
 public:
  STableList(Point itemSize, Point gap) : itemSize_(itemSize), gap_(gap) {}
  template <class Card, class T>
  void setItems(const List<T>& results) {
    List<Ref<DisplayObject>> cards;
    for (const T& result : results) cards.push_back(make<Card>(result));
    fly(cards);
  }
  void hide();
  bool isRunging() const { return flying_ > 0; }
  Signal<> landed;

 private:
  void fly(const List<Ref<DisplayObject>>& cards);
  void onLanded();
  const Point itemSize_, gap_;
  int flying_ = 0;
};

}  // namespace game
