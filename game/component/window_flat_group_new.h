#pragma once
#include "game/component/window_flat_group.h"

namespace game {

// The same group with its members under the title bar and the column.
class WindowFlatGroupNew final : public WindowFlatGroup {
 public:
  using WindowFlatGroup::WindowFlatGroup;
  static Ref<WindowFlatGroupNew> create(Ref<ObservableList> dataProvider, List<Text> textureSource = {},
                                        TextureID textureID = {});

 protected:
  void initialize() override;
};

}  // namespace game
