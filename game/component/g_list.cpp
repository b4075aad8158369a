#include "game/component/g_list.h"

#include "framework/core/model/model.h"

namespace game {

GList::GList(float width, float height, const ListLook& look) {
  setSize(width, height);
  ListLayout& layout = editItemLayout();
  layout.kind = look.kind;
  layout.setGap(look.gap);
  if (look.pages) {
    snapToPages = true;
    if (layout.isTiled()) layout.paging = ListLayout::Paging::Horizontal;
  }
  if (look.fixed) setHorizontalScrollPolicy(ScrollPolicy::Off), setVerticalScrollPolicy(ScrollPolicy::Off);
  setScrollBarDisplayMode(look.bar);
  setSelectable(look.selectable);
  if (look.name) setName(look.name);
  setDataProvider(make<ObservableList>());
}

void GList::setValues(std::vector<Value> values) {
  if (!dataProvider()) setDataProvider(make<ObservableList>());
  dataProvider()->setData(std::move(values));
}

void GList::reset() {
  stopScrolling();
  setSelectedIndex(-1);
  scrollToPosition(0, 0);
}

void GList::scrollToIndex(GList* list, std::string_view fieldName, const Value& value) {
  list->scrollToFirst([&](const Value& item) {
    auto* model = item.as<framework::Model>();
    return (model ? model->getProperty(fieldName) : item[fieldName]) == value;
  });
}

void GList::scrollToFirst(const std::function<bool(const Value&)>& fits) {
  if (!dataProvider()) return;
  const auto& items = dataProvider()->data();
  auto found = std::ranges::find_if(items, fits);
  if (found != items.end()) scrollToDisplayIndex(static_cast<int>(found - items.begin()));
}

}  // namespace game
