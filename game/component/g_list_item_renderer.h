#pragma once
#include "engine/controls/list_view.h"
#include "framework/core/model/convert.h"
#include "game/component/parts.h"

namespace game {

// The base of all rows and cells. It is used again for other items, so everything that an item changes is
// set for every item. In a list with a name the tutorial finds it as the list's name, "_" and its index.
class GListItemRenderer : public ListItemRenderer, public Parts {
 public:
  void setData(Value data) override;  // a model that leaves forgets its bindings
  void setX(float x) override;
  void dispose() override;

 protected:
  Container& partsHome() override { return *this; }
  void addFrame(float width, float height);  // the standard one, which also shows the selection
};

// One that shows items of a single type.
//   struct RankRow final : RowOf<RankData> {
//     GLabel* name = addLabel({20, 10, 200});
//     void fill(const RankData& rank) override { name->setText(rank.playerName); }
//   };
template <class T>
class RowOf : public GListItemRenderer {
  static constexpr bool kIsPlain = std::is_arithmetic_v<T> || std::is_same_v<T, Text>;

 public:
  void setData(Value data) final {
    GListItemRenderer::setData(std::move(data));
    if constexpr (kIsPlain) {
      if (!this->data().isNone()) fill(fromValue<T>(this->data()));
    } else if (T* shown = item()) {
      fill(*shown);
    }
  }
  T* item() const { return data().template as<T>(); }  // none while the row is out of use

 protected:
  virtual void fill(std::conditional_t<std::derived_from<T, Object>, T, const T>& item) = 0;
};

// Has the standard frame.
class SimpleListItem : public GListItemRenderer {
 public:
  explicit SimpleListItem(float width = 0, float height = 0);
};

}  // namespace game
