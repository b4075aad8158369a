/*
 * Builds a full-stage window in which heroes are arranged by dragging them within a column of
 * slots. buildFrame() creates the parts, and fitFrame() lays them out for the current stage size.
 * A derived window calls showHeroes() to fill the column and later order() to read the
 * arrangement. filled_ links the two: it remembers which slot got which hero's ID.
 */
#include "game/module/campaigns/arena/line_up_editor.h"

#include "game/component/drag_order.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"

namespace game {

LineUpEditor::LineUpEditor(Words title) : TextureWindow(battleView()), title_(title.text()) {}

void LineUpEditor::buildFrame() {
  TextureWindow::buildFrame();
  shade_ = put({}, make<Quad>(1, 1, Ink::OUTLINE));
  ground_ = addIcon({}, ResourcePath::getBackgrounds("battle_BG"));
  board = addGroup({});
  heading = board->addTitle({390, 24, 500}, title_);
  portrait = board->addIcon({680, 70, ResourcePath::HALF_IMAGE_WIDTH_1, ResourcePath::HALF_IMAGE_HEIGHT_1});
  column = board->put({150, 100}, make<DragOrder>(Point{0, BattleBeginItemNew::PITCH}));
  for (std::size_t i = 0; i < PLACES; ++i) column->addSlot(make<BattleBeginItemNew>());
  // The cast holds because the loop above adds only slots of this type.
  column->canMove = [](DisplayObject* slot) { return static_cast<BattleBeginItemNew*>(slot)->fights(); };
  column->reordered.add(this, &LineUpEditor::numberSlots);
  closeButton = addClose({});
  closeButton->setName("btn_windowClose_" + std::to_string(windowID));
  fitFrame();
}

void LineUpEditor::fitFrame() {
  // There is nothing to lay out until buildFrame() has created the board.
  if (!board) return;
  const float width = StageManager::width(), height = StageManager::height();
  coverStage(*this);
  shade_->setSize(width, height);
  ground_->setSize(width, height);
  // The board is centred but not scaled: a stage of 1600 x 900 puts it at (160, 90). The close
  // button is placed by the stage's right edge instead.
  board->setPosition((width - 1280) / 2, (height - 720) / 2);
  closeButton->setPosition(width - 68, 24);
}

void LineUpEditor::showHeroes(const List<BattleBeginItemNew::Record>& heroes, const List<Long>& ids) {
  using Hero = std::pair<BattleBeginItemNew::Record, Long>;
  List<Hero> ordered;
  for (const BattleBeginItemNew::Record& hero : heroes)
    ordered.emplace_back(hero, ordered.size() < ids.size() ? ids[ordered.size()] : Long());
  // Sorting goes by ID, so an arrangement made by dragging can survive a new call. Heroes beyond
  // the given IDs have an empty one.
  ordered = column->inOrder(ordered, &Hero::second);
  filled_.clear();
  // Numbers the slots while they are empty, because setting an index changes the order stored in the hero.
  for (BattleBeginItemNew* slot : column->slots<BattleBeginItemNew>()) slot->setData({});
  numberSlots();
  for (BattleBeginItemNew* slot : column->slots<BattleBeginItemNew>()) {
    // The size of filled_ is also the index of the next hero. With three heroes the first three
    // slots are filled and the others get an empty record; heroes beyond the last slot are left
    // out.
    const bool isFilled = filled_.size() < ordered.size();
    const Hero hero = isFilled ? ordered[filled_.size()] : Hero();
    slot->setData(hero.first);
    slot->setCanSelected(false);
    slot->haveEnoughSoldier = isFilled;
    slot->isBattling = false;
    slot->showPosition();
    if (isFilled) filled_.emplace_back(slot, hero.second);
  }
}

void LineUpEditor::numberSlots() {
  for (i32 position = 0; BattleBeginItemNew * slot : column->slots<BattleBeginItemNew>())
    slot->setIndex(position++);
}

// Follows the column and not filled_, which keeps the order of filling. If A, B and C were filled
// in and C is dragged to the top, the result is C, A, B. Empty slots are skipped.
List<std::pair<BattleBeginItemNew*, Long>> LineUpEditor::order() const {
  List<std::pair<BattleBeginItemNew*, Long>> slots;
  for (const BattleBeginItemNew* slot : column->slots<BattleBeginItemNew>())
    if (auto hero = std::ranges::find(filled_, slot, &std::pair<BattleBeginItemNew*, Long>::first);
        hero != filled_.end())
      slots.push_back(*hero);
  return slots;
}

}  // namespace game
