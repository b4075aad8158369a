#pragma once
#include "game/component/texture_window.h"
#include "game/module/battle/lineup/battle_begin_item.h"

namespace game {

class DragOrder;

// Five heroes whom the player drags into their order, beside a portrait, over the whole stage.
class LineUpEditor : public TextureWindow {
 protected:
  static constexpr std::size_t PLACES = 5;

  explicit LineUpEditor(Words title);
  void buildFrame() override;
  void fitFrame() override;

  void showHeroes(const List<BattleBeginItemNew::Record>& heroes);
  // The filled slots from the top, each with the place that its hero had in showHeroes().
  List<std::pair<BattleBeginItemNew*, std::size_t>> order() const;

  Group* board = nullptr;  // 1280 x 720, in the middle of the stage
  GLabel* heading = nullptr;
  GIcon* portrait = nullptr;
  GButton* closeButton = nullptr;
  DragOrder* column = nullptr;

 private:
  void numberSlots();

  const Text title_;
  DisplayObject* shade_ = nullptr;
  GIcon* ground_ = nullptr;
  List<BattleBeginItemNew*> filled_;
};

}  // namespace game
