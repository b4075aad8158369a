/*
 * Creates one hidden marker per position at the start and later only fills, shows or selects them;
 * a tap reports the index of the position.
 */
#include "game/component/markers.h"

namespace game {

Markers::Markers(Parts* view, std::span<const Point> places,
                 const std::function<Ref<ListItemRenderer>()>& makeMarker)
    : Group(view) {
  for (const Point& place : places) {
    int index = static_cast<int>(markers_.size());
    ListItemRenderer* marker = markers_.emplace_back(put({place.x, place.y}, makeMarker()));
    marker->setIndex(index);
    marker->setVisible(false);
    marker->addEventListener(TRIGGERED, this, [this, index] { tapped(index); });
  }
}

void Markers::setValues(const List<Value>& values) {
  for (std::size_t i = 0; i < markers_.size(); ++i) {
    // With three markers and two values, marker 2 is hidden and gets an empty value, so it does
    // not keep its former item.
    markers_[i]->setVisible(i < values.size());
    markers_[i]->setData(i < values.size() ? values[i] : Value());
  }
}

ListItemRenderer* Markers::markerAt(int index) const {
  return index >= 0 && index < std::ssize(markers_) ? markers_[index] : nullptr;
}

// Indices start at 0, so -1 deselects all markers.
void Markers::setSelectedIndex(int index) {
  for (ListItemRenderer* marker : markers_) marker->setSelected(marker->index() == index);
}

}  // namespace game
