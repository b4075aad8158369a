/*
 * Styles the tree that exists below the root, then whatever is added later, by listening for
 * ADDED.
 */
#include "engine/controls/theme.h"

namespace engine {

Theme::Theme(Container* root) {
  root->addEventListener(ADDED, this,
                         [this](Event& event) { visit(static_cast<DisplayObject*>(event.target)); });
  visit(root);
}

void Theme::visit(DisplayObject* object) {
  Ref<DisplayObject> keep(object);
  initializeObject(object);
  // Styling may add children, which are styled by their own ADDED events.
  if (auto* container = dynamic_cast<Container*>(object))
    for (auto children = container->children(); auto& child : children) visit(child);
}

void Theme::initializeObject(DisplayObject* object) {
  auto* control = dynamic_cast<Control*>(object);
  if (!control || control->styled_) return;
  // Set before the initializer runs, so a control that is added again, even during its styling, is
  // not styled twice.
  control->styled_ = true;
  std::type_index type = typeid(*control);
  auto found = initializers_.end();
  // The first style name with an initializer wins; the plain class is the fallback.
  for (Name style : control->styleNames)
    if (found = initializers_.find({type, style}); found != initializers_.end()) break;
  if (found == initializers_.end()) found = initializers_.find({type, Name()});
  if (found != initializers_.end()) found->second(control);
}

}  // namespace engine
