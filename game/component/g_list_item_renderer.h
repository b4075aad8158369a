#pragma once
#include "engine/controls/list_view.h"
#include "framework/core/model/convert.h"
#include "game/component/parts.h"

namespace game {

// Two records tell of the same item when all their ids, names and titles are equal, those of the records
// inside them included; if they have none of these, when they are equal altogether.
bool isSameItem(const Value& record, const Value& other);

// The base of all rows and cells. It is used again for other items, so everything that an item changes is
// set for every item. In a list with a name the tutorial finds it as the list's name, "_" and its index.
class GListItemRenderer : public ListItemRenderer, public Parts {
 public:
  void setData(Value data) override;  // a model that leaves forgets its bindings
  void setX(float x) override;
  void setSelected(bool selected) override;
  void dispose() override;

 protected:
  Container& partsHome() override { return *this; }
  void addFrame(float width, float height);  // the standard one, which also shows the selection
  void addChoiceGlow();  // over all of the row while it is chosen; after its size and its parts

 private:
  GImage* glow_ = nullptr;
};

// One that shows items of a single type.
//   struct RankRow final : RowOf<RankData> {
//     GLabel* name = addLabel({20, 10, 200});
//     void fill(const RankData& rank) override { name->setText(rank.playerName); }
//   };
template <class T>
class RowOf : public GListItemRenderer {
  static constexpr bool IS_PLAIN = std::is_arithmetic_v<T> || std::is_same_v<T, Text>;

 public:
  void setData(Value data) final {
    GListItemRenderer::setData(std::move(data));
    if constexpr (IS_PLAIN) {
      if (!this->data().isNone()) fill(fromValue<T>(this->data()));
    } else if (T* shown = item()) {
      fill(*shown);
    }
    if (this->data().isNone() && index() >= 0) clear();
  }
  bool shows(const Value& other) const final {
    if (GListItemRenderer::shows(other)) return true;
    if constexpr (framework::Record<T> || std::derived_from<T, framework::Model>) {
      const T *held = item(), *next = other.as<T>();
      return held && next && isSameItem(toValue(*held), toValue(*next));
    }
    return false;
  }
  T* item() const { return data().template as<T>(); }  // none while the row is out of use, never in a tap

 protected:
  using Item = std::conditional_t<std::derived_from<T, Object>, T, const T>;
  virtual void fill(Item& item) = 0;
  virtual void clear() {}  // it stands for an empty cell

  // Calls a method with the item, which stays alive even if the call fills the list anew.
  template <class Row>
  void withItem(void (Row::*method)(const T&)) {
    Value held = data();
    if (T* shown = held.as<T>()) (static_cast<Row*>(this)->*method)(*shown);
  }
};

// Has the standard frame.
class SimpleListItem : public GListItemRenderer {
 public:
  explicit SimpleListItem(float width = 0, float height = 0);
};

}  // namespace game
