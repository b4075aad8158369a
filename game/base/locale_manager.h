#pragma once
#include "engine/codec/xml.h"
#include "engine/core/signal.h"
#include "engine/core/value.h"

namespace game {
using namespace engine;

// Returns texts in the player's language by key:  LocaleManager::getString("system.tipUpdate.@text"). The
// language file has sections with entries; both can have attributes: "section.entry.@attribute" and
// "section.@attribute".
class LocaleManager {
 public:
  static void setLang(const Xml& file);  // replaces all texts
  // Returns "" for a missing text. With force, a missing text is an error.
  static const Text& getString(std::string_view key, bool force = false);
  static const Text* find(std::string_view key);  // one that may be missing
  static Signal<std::string_view>& missed();      // raised with the key of each missing text

  // Maps the constants of an enumeration to the keys of their texts, for example
  //   constexpr EnumNames COUNTRY{"CountryType", {{"WEI", 1}, {"SHU", 2}, {"WU", 3}}};
  struct EnumName {
    std::string_view name;
    i64 value;
  };
  struct EnumNames {
    std::string_view className;
    std::span<const EnumName> constants;
  };
  static const Text& getEmumString(const EnumNames& enumClass, i64 value, std::string_view suffix = ".@text",
                                   bool force = true);
};

}  // namespace game
