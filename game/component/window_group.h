#pragma once
#include "game/component/group_tabs.h"
#include "game/component/texture_window.h"

namespace game {

// A window whose panels are other windows. The list holds the numbers of those that are open, in tab order.
class IGWindowGroup {
 public:
  virtual ~IGWindowGroup() = default;
  virtual const Ref<ObservableList>& dataProvider() const = 0;
  virtual void setDataProvider(Ref<ObservableList> members) = 0;
};

// A framed window of fixed size with an area for content.
class SimpleWindow : public TextureWindow {
 public:
  explicit SimpleWindow(List<Text> textureSource = {}, const ResourceId& textureID = NO_TEXTURE_ID);
  i32 offsetX = 0;  // moves the content; set it in the constructor

 protected:
  void initialize() override;
  virtual void closeWindow() { hide(); }  // the close button
  Container* windowContainer = nullptr;
  Ref<DisplayObject> windowBox;  // behind the content
};

// The framed group, with tabs that show pictures.
class WindowGroup : public SimpleWindow, public IGWindowGroup {
 public:
  using SimpleWindow::SimpleWindow;
  static Ref<WindowGroup> create(Ref<ObservableList> dataProvider, List<Text> textureSource = {},
                                 const ResourceId& textureID = NO_TEXTURE_ID);

  const Ref<ObservableList>& dataProvider() const override { return members_; }
  void setDataProvider(Ref<ObservableList> members) override;
  void setData(Value data) override;
  void show(Container* container, Value vars = {}, ViewCallback onOpen = {},
            ViewCallback onClose = {}) override;
  void hide(bool dispose = false) override;

 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;

 private:
  Ref<ObservableList> members_ = make<ObservableList>();
  Ref<GroupTabs> tabs_;
};

}  // namespace game
