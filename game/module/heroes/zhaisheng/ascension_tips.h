#pragma once
#include "game/component/tip_renderer.h"

namespace game {

// The bonuses of a group of nodes, {"datas": the group, "isActive"}.
class ZhuoShengTipRender final : public SimpleTipRenderer {
 public:
  void setData(Value data) override;
};
// The bonuses that the hero has so far, {"activeName", "propertyInfos"}.
class ZhuoShengAttrTip final : public SimpleTipRenderer {
 public:
  void setData(Value data) override;
};

}  // namespace game
