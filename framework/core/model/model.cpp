/*
 * Keeps the setters that are bound to a model's fields and calls them when a value changes. A
 * binding is filed under the address of its field, so access by name first turns the name into an
 * address with find() and then takes the same path as a typed access. notify() runs the setters of
 * one field and then the model's change callback. Setters may bind, unbind or dispose while they
 * run, so the loops here look at the binder again after a call.
 */
#include "framework/core/model/model.h"

namespace framework {

struct Model::Binder {
  struct Binding final : SlotList::Slot {
    Binding(const MethodKey& key, Fire fire) : Slot(key, 0), fire(std::move(fire)) {}
    Fire fire;
  };
  struct Bound {
    const void* field = nullptr;
    // Held by pointer, so that a list stays where it is when a setter binds another field and the
    // vector grows during a walk.
    std::unique_ptr<SlotList> targets;
  };
  SlotList* find(const void* field) const {
    for (const Bound& bound : fields)
      if (bound.field == field) return bound.targets.get();
    return nullptr;
  }
  std::vector<Bound> fields;
  Signal<> changed;
};

namespace {
MethodKey keyOf(const Owner* target) { return {target, {}}; }  // one binding for each target and field
}  // namespace

Model::Model() = default;
Model::Model(const Model& other) : Object(other) {}
Model::~Model() = default;

void Model::dispose() {
  if (!isPersistant) binder_ = nullptr;
}

bool Model::isBound(const void* field) const {
  SlotList* targets = binder_ ? binder_->find(field) : nullptr;
  return targets && !targets->empty();
}

void Model::bindAddress(const void* field, Owner& target, Fire fire) {
  if (!binder_) binder_ = std::make_unique<Binder>();
  SlotList* targets = binder_->find(field);
  if (!targets)
    targets = binder_->fields.emplace_back(Binder::Bound{field, std::make_unique<SlotList>()}).targets.get();
  // When the target already has a binding for this field, the new setter is dropped and the
  // existing one fires below.
  auto* binding = static_cast<Binder::Binding*>(targets->find(keyOf(&target)));
  if (!binding) targets->add(target, binding = new Binder::Binding(keyOf(&target), std::move(fire)));
  SlotList::Walk keeps(*targets);  // keeps the binding alive: the setter may unbind itself
  // Nothing has changed yet, so the current value also stands in for the previous one.
  binding->fire(field, field);
}

void Model::bindChange(Owner& owner, std::function<void()> onChange) {
  if (!binder_) binder_ = std::make_unique<Binder>();
  binder_->changed.clear();
  binder_->changed.add(&owner, std::move(onChange));
}

void Model::unbind(const Owner* target) {
  if (!binder_) return;
  for (std::size_t i = 0; i < binder_->fields.size(); ++i) binder_->fields[i].targets->remove(keyOf(target));
}

void Model::unbindAddress(const Owner* target, const void* field) {
  if (SlotList* targets = binder_ ? binder_->find(field) : nullptr) targets->remove(keyOf(target));
}

// Callers check isBound() first, because the binder and the list are dereferenced here without a
// test.
void Model::notify(const void* field, const void* before) {
  Ref<Model> self(this);  // a setter may release the last reference to this model
  for (SlotList::Walk walk(*binder_->find(field));
       auto* binding = static_cast<Binder::Binding*>(walk.next());)
    binding->fire(field, before);
  onPropertyChange();
}

void Model::updateAll() {
  Ref<Model> self(this);
  // The binder is tested in each round because a setter may have disposed of the model in the
  // previous one.
  for (std::size_t i = 0; binder_ && i < binder_->fields.size(); ++i)
    if (const void* field = binder_->fields[i].field; isBound(field)) notify(field, field);
}

void Model::onPropertyChange() {
  if (binder_) binder_->changed();
}

Model::Found Model::find(std::string_view name) const {
  auto& self = const_cast<Model&>(*this);
  if (PropertyMap* map = self.bindSource()) {
    auto at = map->find(name);
    // The address can identify a binding, since std::map does not move its values when other
    // entries are added.
    return at == map->end() ? Found{} : Found{&at->second, &PROPERTY_TYPE<Value>};
  }
  for (const Property& property : properties())
    if (property.name == name) return {reinterpret_cast<char*>(&self) + property.offset, property.type};
  return {};
}

bool Model::hasProperty(std::string_view name) const { return find(name).field; }

Value Model::getProperty(std::string_view name) const {
  Found found = find(name);
  return found.field ? found.type->get(found.field) : Value{};
}

void Model::setProperty(std::string_view name, const Value& value, bool forceRefresh) {
  // A model with a map creates the missing entry first, so that find() succeeds below.
  if (PropertyMap* map = bindSource()) map->try_emplace(Text(name));
  if (Found found = find(name); found.field) found.type->set(*this, found.field, value, forceRefresh);
}

void Model::updateProperty(std::string_view name) {
  // An unknown name gives a null field, which has no bindings, so nothing is called.
  if (Found found = find(name); isBound(found.field)) notify(found.field, found.field);
}

void Model::inject(const Value& data) {
  // The test also keeps a model with a map from gaining new entries, which setProperty() alone
  // would create.
  for (const auto& [name, value] : data.entries())
    if (hasProperty(name)) setProperty(name, value);
}

Value Model::source() const {
  Value table = Value::table();
  if (PropertyMap* map = const_cast<Model*>(this)->bindSource())
    for (const auto& [name, value] : *map) table.set(name, value.clone());
  else
    for (const Property& property : properties())
      table.set(property.name, property.type->get(reinterpret_cast<const char*>(this) + property.offset));
  return table;
}

}  // namespace framework
