#pragma once
#include "game/component/group.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/texture_window.h"

namespace game {

// For views that cover the whole stage. In a browser other views are scaled down.
inline void coverStage(Window& view) {
  view.viewPort = Rect{0, 0, StageManager::width(), StageManager::height()};
  view.setPosition(0, 0);
  view.setScale(1);
}

// Areas of a view that covers the stage. Their positions are given for 1280 x 720; on a larger stage each
// area keeps its distance to its edge or corner.
//   Group* close = areas_.add(*this, {1180, 20}, EdgeAreas::TOP_RIGHT);
//   void onResize() override { areas_.place(); }
class EdgeAreas {
 public:
  // The fraction of the additional space that is left of the area and above it.
  static constexpr Point TOP_LEFT{0, 0}, TOP{0.5f, 0}, TOP_RIGHT{1, 0}, LEFT{0, 0.5f}, CENTER{0.5f, 0.5f},
      RIGHT{1, 0.5f}, BOTTOM_LEFT{0, 1}, BOTTOM{0.5f, 1}, BOTTOM_RIGHT{1, 1};

  Group* add(Parts& view, const Rect& at, Point edge) {
    Group* group = view.addGroup(at);
    areas_.push_back({group, {at.x, at.y}, edge});
    return group;
  }
  void place() {
    const Point more{StageManager::width() - 1280, StageManager::height() - 720};
    for (const Area& area : areas_)
      area.group->setPosition(area.at.x + more.x * area.edge.x, area.at.y + more.y * area.edge.y);
  }

 private:
  struct Area {
    Group* group = nullptr;
    Point at, edge;
  };
  List<Area> areas_;
};

// A window without a frame that covers the stage.
class StageWindow : public TextureWindow {
 public:
  using TextureWindow::TextureWindow;

 protected:
  void fitFrame() override {
    coverStage(*this);
    areas.place();
  }
  EdgeAreas areas;
};

}  // namespace game
