#include "framework/util/string_util.h"
#include "game/model/game_func_table.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/net/message/character.h"
#include "game/service/news.h"

// Whatever opens is named as the menus name it. What has no entry of its own goes without a word.
namespace game {
namespace {

constexpr std::size_t MOST = 5;  // are read in passing

void addNames(List<Text>& names, std::span<const FaceEntry> entries, const List<i16>& functions) {
  for (const FaceEntry& entry : entries) {
    addNames(names, entry.below, functions);
    const bool isNew = entry.shownBy && std::ranges::any_of(functions, [&](i16 id) {
                         return flagOfFunction(id) == entry.shownBy;
                       });
    if (!isNew) continue;
    Text name = chosenText("face.", entry.name, {});  // two entries may share it
    if (std::ranges::count(names, name) == 0) names.push_back(std::move(name));
  }
}

void announce(const Of<CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST>& reply) {
  List<Text> names;
  for (auto entries : {RIGHT_BOTTOM_ENTRIES, MAIN_ENTRIES, TOP_ENTRIES}) addNames(names, entries, reply.ids);
  if (names.empty()) return;
  const bool isMore = names.size() > MOST;
  if (isMore) names.resize(MOST);
  const Text list = StringUtil::join(names, ", ");
  tellNews(isMore ? tr("face.nowOpenAndMore", list) : tr("face.nowOpen", list));
}

const AlwaysHears news{CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST, announce};

}  // namespace
}  // namespace game
