#pragma once
#include "game/component/view_navigator.h"

namespace game {

// The turning wheel in the middle of the stage; while it shows nothing can be touched.
class WindowLoader final : public IGLoading {
 public:
  explicit WindowLoader(bool hasBlock = true, Container* container = nullptr);
  void show(Container* container, ShowVars vars = {}, ViewCallback onOpen = {},
            ViewCallback onClose = {}) override;
  static bool isInTheWay();  // one shows, wherever it was made

 protected:
  void initialize() override;

 private:
  void centre();
  bool hasBlock_;
  Weak<Container> container_;  // none: the layer "top"
};

}  // namespace game
