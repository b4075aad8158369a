#pragma once
#include "game/component/window_flat.h"

namespace game {

// The full-screen group: a column of texts as tabs, the selected member beside it. Members may put a help
// button into the title bar with setHelp().
class WindowFlatGroup : public WindowFlat {
 public:
  using WindowFlat::WindowFlat;

  void setDataProvider(Ref<ObservableList> members) override;
  void setData(Value data) override;
  void loadTexture(ViewCallback onComplete, Progress onProgress = {}) override;
  void hide(bool dispose = false) override;

 protected:
  void buildFrame() override;
  void openFrame() override;
  void closeFrame() override;
  void onStageResized() override;

 private:
  void addHelpBtnHandler(bool hasHelp, i32 helpId, const Text& helpTitle,
                         const std::function<void(bool)>& showFunc);
  void placeTabs();
  void placeHelp(i32 gap);
  Window* nextMember() const;
  Ref<GroupTabs> tabs_;
  Container* btnHelpSp_ = nullptr;
};

// The same group with its members under the title bar and the column.
class WindowFlatGroupNew final : public WindowFlatGroup {
 public:
  using WindowFlatGroup::WindowFlatGroup;

 protected:
  void buildFrame() override;
};

}  // namespace game
