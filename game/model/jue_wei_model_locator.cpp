/*
 * Loads a sheet of honorary titles from XML and answers lookups by level from one shared table.
 * Until loadDatas() has succeeded, every level counts as unknown and gives an empty name and -1
 * for tier and color.
 */
#include "game/model/jue_wei_model_locator.h"

#include <cstdlib>

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "framework/logger/log.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using framework::Log;

struct Title {
  Text name;
  i32 tier = -1;
  i32 color = -1;
};

struct Sheet : Object {
  std::unordered_map<i32, Title> titles;
  std::function<void()> oncomplete;

  const Title& titleOf(i32 level) const {
    static const Title NONE;
    auto title = titles.find(level);
    return title == titles.end() ? NONE : title->second;
  }
  void onLoaded(Answer& answer) {
    // A failed load keeps the earlier titles and leaves oncomplete uncalled.
    if (!answer) return;
    const Xml root = Xml::parse(answer.text());
    if (root.name() != "honoraryTitleSheet") return Log::warn(this, "this is no sheet of honorary titles");
    titles.clear();
    for (const Xml& row : root.children("honoraryTitle")) {
      // Base 0 accepts both notations: 0xFF and 255 give the same color.
      const auto color = static_cast<i32>(std::strtol(Text(row["color"]).c_str(), nullptr, 0));
      // If a level occurs twice, its first row wins.
      titles.try_emplace(row.number("level"),
                         Title{Text(row["name"]), row.number("honoraryTitleLevel"), color});
    }
    Log::debug(this, "honorary titles:", titles.size());
    // The callback is taken out before it runs, so it can call loadDatas() again without losing
    // the new callback.
    if (auto call = std::exchange(oncomplete, {})) call();
  }
};

Sheet& sheet() {
  static auto* all = make<Sheet>().detach();
  return *all;
}

}  // namespace

void JueWeiModelLocator::loadDatas(std::function<void()> oncomplete) {
  sheet().oncomplete = std::move(oncomplete);
  const Text url = ResourcePath::getJueweiConfigPath("honoraryTitleSheet");
  Log::debug(&sheet(), "loading", url);
  load(&sheet(), {.url = url}, &Sheet::onLoaded);
}

bool JueWeiModelLocator::getLevelIsOn(i32 level) { return sheet().titles.contains(level); }
Text JueWeiModelLocator::getNameByLevel(i32 level) { return sheet().titleOf(level).name; }
Text JueWeiModelLocator::getLevelText(i32 level) {
  // Level 12 without a title is shown as "12".
  return getLevelIsOn(level) ? getNameByLevel(level) : std::to_string(level);
}
i32 JueWeiModelLocator::getKuangByLevel(i32 level) { return sheet().titleOf(level).tier; }
i32 JueWeiModelLocator::getColorByLevel(i32 level) { return sheet().titleOf(level).color; }

}  // namespace game
