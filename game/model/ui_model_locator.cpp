/*
 * Holds named elements through weak references, so being listed here does not keep an element
 * alive. A name is dispatched after its element is stored, so listeners can already find it.
 */
#include "game/model/ui_model_locator.h"

#include "framework/core/responder/n_responder.h"

namespace game {

void UIModelLocator::addUI(const Text& name, DisplayObject* element) {
  uiMap_[name] = element;
  NResponder::dispatch(ON_CHANGE, name);
}

void UIModelLocator::removeUI(std::string_view name) {
  if (auto at = uiMap_.find(name); at != uiMap_.end()) uiMap_.erase(at);
}

DisplayObject* UIModelLocator::getUI(std::string_view name) const {
  auto at = uiMap_.find(name);
  return at == uiMap_.end() ? nullptr : at->second.get();
}

}  // namespace game
