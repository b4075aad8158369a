#pragma once
#include "engine/display/display_object.h"

// What a player sees of the client, and where a finger reaches it. Places are device pixels.
struct Sight {
  engine::DisplayObject* object;
  engine::Text name;  // that it can be found by
  engine::Text text;  // that it shows
  engine::Rect place;
  engine::Point middle() const { return {place.x + place.width / 2, place.y + place.height / 2}; }
};

engine::List<Sight> visibleTexts();
engine::List<Sight> visibleControls();  // those that a finger can do something with
std::optional<Sight> findControl(std::string_view name);

// Whether a touch there comes to the object, and not to something above it.
bool isReached(const engine::DisplayObject* object, engine::Point pixel);
