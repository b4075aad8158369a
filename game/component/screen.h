#pragma once
#include "game/component/texture_window.h"
#include "game/component/view_navigator.h"

namespace game {

// A view that fills the stage. Only one screen is open at a time. It contains views with their own small
// numbers.
class Screen : public TextureWindow {
 public:
  explicit Screen(ViewOptions options = {});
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
  void showView(i32 viewID) { viewNavigator->showView(viewID); }
  template <class T>
  void showView(const Opening<T>& opening, std::type_identity_t<T> argument) {
    viewNavigator->showView(opening.viewID, Shown::Instead, make<Boxed<T>>(std::move(argument)));
  }

  i32 screenID() const { return windowID; }
  void setScreenID(i32 id) { windowID = id; }

 protected:
  void buildFrame() override;
  void closeFrame() override;
  void onValidated() override { refit(); }
  void fitFrame() override;  // scales the background to cover the stage
  // Scales a container of this size to fit the stage and centres it.
  virtual void resizeContainer(DisplayObject* container, float width = 1280, float height = 720);

  Ref<ViewNavigator> viewNavigator;
  Text align = "C";  // alignment of its views
};

}  // namespace game
