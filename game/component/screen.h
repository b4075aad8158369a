#pragma once
#include "game/component/texture_window.h"
#include "game/component/view_navigator.h"

namespace game {

// Fills the stage; one is open at a time. It has views of its own inside, each with a small number.
class Screen : public TextureWindow {
 public:
  explicit Screen(List<Text> textureSource = {}, const ResourceId& textureID = NO_TEXTURE_ID,
                  Text align = "C", bool autoDisposeTexture = false);
  ~Screen() override;

  template <class V>
  void registView(i32 viewID) {
    viewNavigator->registView<V>(viewID, ResizeDescriptor{.align = align});
  }
  void registView(i32 viewID, Ref<Window> view) {
    viewNavigator->registView(viewID, std::move(view), ResizeDescriptor{.align = align});
  }
  void unRegisterView(i32 viewID) { viewNavigator->unRegisterView(viewID); }
  bool hasView(i32 viewID) const { return viewNavigator->hasView(viewID); }
  Window* getView(i32 viewID) { return viewNavigator->getView(viewID); }
  i32 currentView() const { return viewNavigator->currentView(); }
  void setCurrentView(i32 viewID) { viewNavigator->setCurrentView(viewID); }
  virtual void showView(i32 viewID, Value data = {}) { viewNavigator->showView(viewID, std::move(data)); }

  i32 screenID() const { return windowID; }
  void setScreenID(i32 id) { windowID = id; }

 protected:
  void onClose() override;
  void onValidated() override { onResize(); }
  void onResize() override;  // the background covers the stage
  // Fits a container of this size into the stage and centres it.
  virtual void resizeContainer(DisplayObject* container, float width = 1280, float height = 720);

  Ref<ViewNavigator> viewNavigator;
  Text align;
};

}  // namespace game
