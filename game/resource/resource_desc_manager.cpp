/*
 * Loads the descriptions from one data file and then serves them from memory. Callers that arrive
 * during the load wait in a list and are all called when it ends, even if it failed; the next
 * loadDatas() then tries again, because the map is still empty.
 */
#include "game/resource/resource_desc_manager.h"

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

struct Sheet : Object {
  std::unordered_map<i32, Text> descriptions;
  List<std::function<void()>> waiting;
  bool isLoading = false;

  void load() {
    isLoading = true;
    engine::load(this, {.url = ResourcePath::getResourceDescConfigPath("resourceDesc")}, &Sheet::onLoaded);
  }
  void onLoaded(Answer& answer) {
    isLoading = false;
    if (answer)
      for (Xml entry : Xml::parse(answer.text()).children("resource"))
        descriptions[entry.number("type")] = entry["desc"];
    // The list is emptied before the calls run, since one of them may call loadDatas() and add to
    // it.
    for (auto& call : std::exchange(waiting, {})) call();
  }
};
Sheet& sheet() {
  static auto* all = make<Sheet>().detach();
  return *all;
}

}  // namespace

void ResourceDescManager::loadDatas(std::function<void()> onLoaded) {
  Sheet& all = sheet();
  if (!all.descriptions.empty()) {
    if (onLoaded) onLoaded();
    return;
  }
  if (onLoaded) all.waiting.push_back(std::move(onLoaded));
  if (!all.isLoading) all.load();
}

const Text& ResourceDescManager::getDesc(i32 capitalType) {
  // Static, because the result is a reference that must outlive the call.
  static const Text none;
  const auto& all = sheet().descriptions;
  auto at = all.find(capitalType);
  return at == all.end() ? none : at->second;
}

}  // namespace game
