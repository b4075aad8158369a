#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"

namespace game {

// Displays items at given positions instead of in a line: stages on a map, cells of a board, slots around a
// hero. Markers are rows, as in any list. Positions without an item stay empty; items without a position are
// not shown.
//   constexpr Point STAGES[] = {{40, 300}, {210, 180}, {420, 260}};
//   stages_ = addMarkers<StageMarker>({0, 60}, STAGES, &ChapterWindow::enter);  // enter(int index)
//   stages_->setItems(reply.stages);
class Markers final : public Group {
 public:
  Markers(Parts* view, std::span<const Point> places,
          const std::function<Ref<ListItemRenderer>()>& makeMarker);
  template <class T>
  void setItems(const List<T>& items) {
    setValues(toItems(items));
  }
  ListItemRenderer* markerAt(int index) const;  // null if there is no such position
  void setSelectedIndex(int index);             // -1: none
  Signal<int> tapped;

 private:
  void setValues(const List<Value>& values);
  List<ListItemRenderer*> markers_;
};

// The positions of a grid, row by row.
template <std::size_t count>
constexpr std::array<Point, count> gridPlaces(std::size_t columns, float stepX, float stepY) {
  std::array<Point, count> places;
  for (std::size_t i = 0; i < count; ++i) places[i] = {(i % columns) * stepX, (i / columns) * stepY};
  return places;
}

template <class Marker, class F>
Markers* Parts::addMarkers(const Rect& at, std::span<const Point> places, F onTap) {
  auto markers = make<Markers>(this, places, []() -> Ref<ListItemRenderer> { return make<Marker>(); });
  if (auto call = actionOf<int>(std::move(onTap))) markers->tapped.add(&partsHome(), std::move(call));
  return put(at, markers);
}

}  // namespace game
