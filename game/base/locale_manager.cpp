/*
 * Flattens a language file into one table of texts and answers lookups by key. setLang() fills the
 * table, and until then every key counts as missing. find() only looks, while getString() also
 * raises missed() and then returns an empty text or throws.
 */
#include "game/base/locale_manager.h"

#include <stdexcept>

namespace game {
namespace {

// Lets the table be searched with a string_view, without building a Text for each lookup.
struct KeyHash {
  using is_transparent = void;
  std::size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
};
using Texts = std::unordered_map<Text, Text, KeyHash, std::equal_to<>>;
std::optional<Texts>& texts() {
  static auto* all = new std::optional<Texts>;
  return *all;
}

void keep(Texts& texts, const Text& path, const Xml& element) {
  for (auto [name, value] : element.attributes()) texts[Text(path + ".@").append(name)] = value;
}

}  // namespace

void LocaleManager::setLang(const Xml& file) {
  Texts read;
  for (const Xml& section : file.children()) {
    Text path(section.name());
    keep(read, path, section);
    for (const Xml& entry : section.children()) keep(read, Text(path + ".").append(entry.name()), entry);
  }
  // Swaps the table only after the whole file has been read. Pointers and references from earlier
  // lookups become invalid here.
  texts() = std::move(read);
}

const Text* LocaleManager::find(std::string_view key) {
  const auto& all = texts();
  if (!all) return nullptr;
  auto at = all->find(key);
  return at == all->end() ? nullptr : &at->second;
}

const Text& LocaleManager::getString(std::string_view key, bool force) {
  static const Text none;
  if (const Text* text = find(key)) return *text;
  missed()(key);
  if (!force) return none;
  throw std::runtime_error(texts() ? Text("unknow locale definition for key:: ").append(key)
                                   : "Locale hasn't been initialized!");
}

Signal<std::string_view>& LocaleManager::missed() {
  static auto* signal = new Signal<std::string_view>;
  return *signal;
}

const Text& LocaleManager::getEmumString(const EnumNames& enumClass, i64 value, std::string_view suffix,
                                         bool force) {
  // A value without a constant leads to a key such as "CountryType.undefined.@text". If several
  // constants share a value, the last one wins.
  std::string_view name = "undefined";
  for (const EnumName& constant : enumClass.constants)
    if (constant.value == value) name = constant.name;
  return getString(Text(enumClass.className).append(".").append(name).append(suffix), force);
}

}  // namespace game
