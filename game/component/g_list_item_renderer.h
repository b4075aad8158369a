#pragma once
#include "engine/controls/list_view.h"
#include "framework/core/model/convert.h"
#include "game/component/parts.h"

namespace game {

// True if both records describe the same item: all their ids, names and titles are equal, including those of
// nested records. Records without any are compared as a whole.
bool isSameItem(const Value& record, const Value& other);

// Base class of all rows and cells. Renderers are reused, so fill() must set everything that depends on the
// item. In a list with a name, the tutorial finds a row by that name, "_" and its index.
class GListItemRenderer : public ListItemRenderer, public Parts {
 public:
  void setData(Value data) override;  // disposes the former model, which ends its bindings
  void setX(float x) override;
  void setSelected(bool selected) override;
  void dispose() override;

 protected:
  Container& partsHome() override { return *this; }
  void addFrame(float width, float height);  // the standard frame, which also shows the selection
  void addChoiceGlow();  // highlights the selected row; call it after all parts were added

 private:
  GImage* glow_ = nullptr;
};

// A row for items of type T.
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
  T* item() const { return data().template as<T>(); }  // null while the row is unused, never during a tap

 protected:
  using Item = std::conditional_t<std::derived_from<T, Object>, T, const T>;
  virtual void fill(Item& item) = 0;
  virtual void clear() {}  // called for empty cells

  // Calls a method with the item. The item stays alive even if the call refills the list.
  template <class Row>
  void withItem(void (Row::*method)(const T&)) {
    Value held = data();
    if (T* shown = held.as<T>()) (static_cast<Row*>(this)->*method)(*shown);
  }
};

// A row with the standard frame.
class SimpleListItem : public GListItemRenderer {
 public:
  explicit SimpleListItem(float width = 0, float height = 0);
};

}  // namespace game
