#pragma once
#include "game/component/texture_window.h"
#include "game/module/battle/lineup/battle_begin_item.h"

namespace game {

class DragOrder;

// A full-screen view for ordering five heroes by dragging, with a portrait beside them.
class LineUpEditor : public TextureWindow {
 protected:
  static constexpr std::size_t PLACES = 5;

  explicit LineUpEditor(Words title);
  void buildFrame() override;
  void fitFrame() override;

  // The ids are those of the heroes, in the same order. By them, the order that the player has dragged stays.
  void showHeroes(const List<BattleBeginItemNew::Record>& heroes, const List<Long>& ids = {});
  // The occupied slots from top to bottom, each with the id of its hero: 0 if none was given.
  List<std::pair<BattleBeginItemNew*, Long>> order() const;

  Group* board = nullptr;  // 1280 x 720, centred on the stage
  GLabel* heading = nullptr;
  GIcon* portrait = nullptr;
  GButton* closeButton = nullptr;
  DragOrder* column = nullptr;

 private:
  void numberSlots();

  const Text title_;
  DisplayObject* shade_ = nullptr;
  GIcon* ground_ = nullptr;
  List<std::pair<BattleBeginItemNew*, Long>> filled_;
};

}  // namespace game
