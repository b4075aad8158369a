/*
 * Loads a table from XML that maps a hero and a status to a card, and answers lookups in both
 * directions. Until loadDatas() has succeeded, the table is empty and lookups return 0 or false.
 */
#include "game/module/heroes/pub/hero_to_item_manager.h"

#include <map>

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

struct Sheet : Object {
  std::map<std::pair<i32, i32>, i32> cards;  // by hero and status
};
Sheet& sheet() {
  static auto* all = make<Sheet>().detach();
  return *all;
}

}  // namespace

void HeroToItemManager::loadDatas(std::function<void()> callback) {
  load(&sheet(), {.url = ResourcePath::getheroToItemConfigPath("heroToItem")}, [callback](Answer& answer) {
    // After a failed load the callback is not called.
    if (!answer) return;
    for (const Xml& section : Xml::parse(answer.text()).children())
      for (const Xml& row : section.children("heros"))
        sheet().cards[{row.number("heroId"), row.number("status")}] = row.number("nextcardid");
    if (callback) callback();
  });
}

i32 HeroToItemManager::getWenguan(i32 heroID, i32 status) {
  auto card = sheet().cards.find({heroID, status});
  return card == sheet().cards.end() ? 0 : card->second;
}

bool HeroToItemManager::knows(i32 heroID) {
  // Keys are sorted by hero, then by status. With the keys (5, 1) and (7, 0), hero 5 finds its own
  // entry, while hero 6 lands on that of 7 and is unknown.
  auto next = sheet().cards.lower_bound({heroID, 0});
  return next != sheet().cards.end() && next->first.first == heroID;
}

// Searches the whole table. If several heroes share a card, the one with the lowest id is
// returned.
i32 HeroToItemManager::heroOf(i32 card) {
  for (const auto& [step, needed] : sheet().cards)
    if (needed == card) return step.first;
  return 0;
}

}  // namespace game
