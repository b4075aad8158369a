/*
 * Keeps a list row in step with the item it holds, and decides whether two records mean the same
 * item. A row receives its data, its position and its selected state through separate calls; the
 * position call also registers a row of a named list in the UI model, and disposal withdraws that
 * entry. The comparison prefers identifying fields and falls back to whole records.
 */
#include "game/component/g_list_item_renderer.h"

#include "engine/codec/json.h"
#include "framework/core/model/model.h"
#include "game/component/managers/style_manager.h"
#include "game/model/ui_model_locator.h"

namespace game {
namespace {

// Case matters in the endings: "playerId" counts, while "paid", which ends in a lower-case "id",
// does not.
bool isIdentity(std::string_view field) {
  for (std::string_view whole : {"id", "uuid", "name", "title"})
    if (field == whole) return true;
  for (std::string_view end : {"Id", "ID", "Uuid", "Name", "Title"})
    if (field.ends_with(end)) return true;
  return false;
}

void collectIdentity(const Value& record, Value& identity) {
  for (const auto& [name, value] : record.entries())
    if (value.isTable())
      collectIdentity(value, identity);
    else if (isIdentity(name))
      identity.append(value);
}

}  // namespace

bool isSameItem(const Value& record, const Value& other) {
  Value identity = Value::list(), otherIdentity = Value::list();
  collectIdentity(record, identity);
  collectIdentity(other, otherIdentity);
  const bool hasIdentity = identity.size() > 0;
  // For {id: 7, score: 5} and {id: 7, score: 9} both lists are [7], so a changed score leaves the
  // item the same.
  return writeJson(hasIdentity ? identity : record) == writeJson(hasIdentity ? otherIdentity : other);
}

void GListItemRenderer::setData(Value data) {
  // Setting the same model again must not dispose it, because the row goes on showing it.
  if (auto* former = this->data().as<framework::Model>(); former && former != data.object())
    former->dispose();
  ListItemRenderer::setData(std::move(data));
}

void GListItemRenderer::setX(float x) {
  ListItemRenderer::setX(x);
  if (!owner() || owner()->name().empty()) return;
  setName(owner()->name() + "_" + std::to_string(index()));
  UIModelLocator::instance().addUI(name(), this);
}

void GListItemRenderer::dispose() {
  if (isDisposed()) return;
  // Another row may have registered under this name since, and its entry must stay.
  if (auto& elements = UIModelLocator::instance(); elements.getUI(name()) == this) elements.removeUI(name());
  ListItemRenderer::dispose();
}

void GListItemRenderer::addFrame(float width, float height) {
  StyleWather::styleButton(this, StyleManager::resource, "itemHD",
                           {.size = {width, height}, .grid = Rect{20, 20, 60, 60}});
}

void GListItemRenderer::addChoiceGlow() {
  glow_ = addPanel({0, 0, width(), height()}, Panel::Glow);
  glow_->setVisible(isSelected());
}

void GListItemRenderer::setSelected(bool selected) {
  ListItemRenderer::setSelected(selected);
  if (glow_) glow_->setVisible(selected);
}

SimpleListItem::SimpleListItem(float width, float height) { addFrame(width, height); }

}  // namespace game
