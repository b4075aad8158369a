#pragma once
#include "engine/controls/label.h"
#include "gallery/skins.h"

namespace gallery {

// Registers a page of the gallery. To add a page, define one of these in a new file:
//   const gallery::Page page{"Lists", makeLists};
struct Page {
  Page(const char* title, engine::Ref<engine::DisplayObject> (*make)());
  const char* title = nullptr;
  engine::Ref<engine::DisplayObject> (*make)();
};
constexpr float PAGE_X = 200, PAGE_Y = 50, PAGE_WIDTH = 1050, PAGE_HEIGHT = 640;

engine::Label* write(engine::Container* page, engine::Text text, float x, float y, float size = 20,
                     engine::u32 color = skins::CREAM);
// Adds a framed panel with a title to the page. Returns the container for its content.
engine::Container* panel(engine::Container* page, engine::Text title, float x, float y, float width,
                         float height);

template <class T, class... Args>
T* place(engine::Container* page, float x, float y, Args&&... args) {
  T* object = page->add<T>(std::forward<Args>(args)...);
  object->setPosition(x, y);
  return object;
}

}  // namespace gallery
