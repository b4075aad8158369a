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
  using TextureWindow::TextureWindow;
  i32 offsetX = 0;  // moves the content; set it in the constructor

 protected:
  void buildFrame() override;
  virtual void closeWindow() { hide(); }  // the close button
  Container* windowContainer = nullptr;
  Ref<DisplayObject> windowBox;  // behind the content
};

// The framed group, with tabs that show pictures.
class WindowGroup : public SimpleWindow, public IGWindowGroup {
 public:
  using SimpleWindow::SimpleWindow;

  const Ref<ObservableList>& dataProvider() const override { return members_; }
  void setDataProvider(Ref<ObservableList> members) override;
  void setData(Value data) override;
  void show(Container* container, ShowVars vars = {}, ViewCallback onOpen = {},
            ViewCallback onClose = {}) override;
  void hide(bool dispose = false) override;

 protected:
  void buildFrame() override;
  void openFrame() override;
  void closeFrame() override;

 private:
  Ref<ObservableList> members_ = make<ObservableList>();
  Ref<GroupTabs> tabs_;
};

}  // namespace game
