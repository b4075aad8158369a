#pragma once
#include "game/module/world/map/map_piece.h"
#include "game/service/world/world_mediator.h"

namespace game {

// The entries at the right edge of a map, the panel that one of them has opened beside them, and the notice
// of the stratagem that is being placed.
class MapBar final : public MapPiece {
 public:
  explicit MapBar(WorldMediator& mediator);
  // One more below the others: a picture of 78 x 78, which also names it, and its caption.
  Group* addEntry(const PictureName& picture, Words caption, std::function<void()> onTap);
  void setSmallMap(const Ref<DisplayObject>& smallMap);

  void refresh();
  void layOut();
  void closeBar() { open(nullptr); }

 private:
  Group* addEntry(Parts& home, const PictureName& picture, Words caption, std::function<void()> onTap);
  void open(DisplayObject* panel);
  void toggle(DisplayObject* panel) { open(panel->visible() ? nullptr : panel); }
  void showStratagems();
  void showHangup();

  WorldMediator& mediator_;
  Group* entries_ = nullptr;
  Group *hangup_ = nullptr, *hangupEntry_ = nullptr, *assistantEntry_ = nullptr;
  Countdown* hangupTime_ = nullptr;
  GLabel* hangupStopped_ = nullptr;
  Group* strategyBtn_ = nullptr;
  GLabel* strategyName_ = nullptr;
  Group* stratagems_ = nullptr;
  GList* officials_ = nullptr;
  DisplayObject* smallMap_ = nullptr;
};

}  // namespace game
