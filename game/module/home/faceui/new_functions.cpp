#include "framework/util/string_util.h"
#include "game/model/game_func_table.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/net/message/character.h"
#include "game/service/news.h"

// Newly opened functions are announced with the names from the menus. Functions without a menu entry are
// skipped.
namespace game {
namespace {

constexpr std::size_t MOST = 5;  // more would not be read

void addNames(List<Text>& names, std::span<const FaceEntry> entries, const List<i16>& functions) {
  for (const FaceEntry& entry : entries) {
    addNames(names, entry.below, functions);
    const bool isNew = entry.shownBy && std::ranges::any_of(functions, [&](i16 id) {
                         return flagOfFunction(id) == entry.shownBy;
                       });
    if (!isNew) continue;
    Text name = chosenText("face.", entry.name, {});  // several entries may have the same name
    if (std::ranges::count(names, name) == 0) names.push_back(std::move(name));
  }
}

void announce(const Of<CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST>& reply) {
  List<Text> names;
  for (auto entries : {RIGHT_BOTTOM_ENTRIES, MAIN_ENTRIES, TOP_ENTRIES}) addNames(names, entries, reply.ids);
  if (names.empty()) return;
  const bool isMore = names.size() > MOST;
  if (isMore) names.resize(MOST);
  const Text list = StringUtil::join(names, tr("common.comma"));
  tellNews(isMore ? tr("face.nowOpenAndMore", list) : tr("face.nowOpen", list));
}

const AlwaysHears news{CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST, announce};

}  // namespace
}  // namespace game
