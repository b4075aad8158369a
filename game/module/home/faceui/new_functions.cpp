#include "game/model/game_func_table.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/net/message/character.h"
#include "game/service/news.h"

// Newly opened functions are announced with the names from the menus. Functions without a menu entry are
// skipped.
namespace game {
namespace {

void addNames(List<Text>& names, std::span<const FaceEntry> entries, const List<i16>& functions) {
  for (const FaceEntry& entry : entries) {
    addNames(names, entry.below, functions);
    const bool isNew = entry.shownBy && std::ranges::any_of(functions, [&](i16 id) {
                         return flagOfFunction(id) == entry.shownBy;
                       });
    if (!isNew) continue;
    names.push_back(chosenText("face.", entry.name, {}));
  }
}

void announce(const Of<CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST>& reply) {
  List<Text> names;
  for (auto entries : {RIGHT_BOTTOM_ENTRIES, MAIN_ENTRIES, TOP_ENTRIES}) addNames(names, entries, reply.ids);
  tellOpened(names);
}

const AlwaysHears news{CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST, announce};

}  // namespace
}  // namespace game
