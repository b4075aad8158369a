/*
 * Keeps the war's model in step with the server. The listeners copy each message they hear into
 * the shared war() object, and the member functions answer questions from it or change its area
 * table. The full map has to come first: setAreas creates the table and fixes the size of the
 * grid, and updateAreas does nothing until then.
 */
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"

#include <cmath>

#include "framework/core/responder/n_responder.h"

namespace game {
namespace {

using namespace CrossresourceGCMessage;

constexpr i32 MOST_CELLS_A_SIDE = 64;

const AlwaysHears mapInfo{GC_CROSS_RESOURCE_MAP_INFO, [](const Of<GC_CROSS_RESOURCE_MAP_INFO>& map) {
                            war().setAreas(map.areaNum, map.areas);
                          }};
const AlwaysHears changedAreas{
    GC_SYNC_CROSS_RESOURCE_AREAS_INFO,
    [](const Of<GC_SYNC_CROSS_RESOURCE_AREAS_INFO>& change) { war().updateAreas(change.areas); }};
const AlwaysHears extract{
    GC_CROSS_RESOURCE_EXTRACT_INFO, [](const Of<GC_CROSS_RESOURCE_EXTRACT_INFO>& info) {
      war().battleNums = info.members;
      war().country = info.country;
      // Provisional: of the numbers at the end, the stage is the first that can be one.
      std::array numbers{info.state, info.headerIndex, info.serverId};
      const auto stage = std::ranges::find_if(numbers, [](i32 number) {
        return number == ResourceWarState::PREPARATION || number == ResourceWarState::WAR;
      });
      // A stage found in a later field trades places with the first number: if headerIndex holds
      // it, those two are swapped and serverId stays. Without a match all three keep their order.
      if (stage != numbers.end()) std::swap(*stage, numbers.front());
      std::tie(war().state, war().headerIndex, war().serverId) = std::tuple_cat(numbers);
      if (war().state == ResourceWarState::WAR) war().isOpen = true;
    }};
const AlwaysHears stage{GC_SYNC_CROSS_RESOURCE_STATE,
                        [](const Of<GC_SYNC_CROSS_RESOURCE_STATE>& next) { war().state = next.state; }};
const AlwaysHears team{GC_SYNC_TEAM_MEMBER_INFO,
                       [](const Of<GC_SYNC_TEAM_MEMBER_INFO>& change) { war().battleNums = change.members; }};
const AlwaysHears fighters{GC_SYNC_ALL_TEAM_MEMBER_INFO, [](const Of<GC_SYNC_ALL_TEAM_MEMBER_INFO>& all) {
                             war().battleRights = all.members;
                           }};
const AlwaysHears office{GC_CROSS_ADJUEST_TEAM_PANEL, [](const Of<GC_CROSS_ADJUEST_TEAM_PANEL>& panel) {
                           war().battleCount = panel.battleCount;
                           war().battleNums = panel.members;
                           war().officeArrs = panel.officials;
                         }};

}  // namespace

// The pointer leads into the table itself. updateAreas overwrites entries in place, but setAreas
// replaces the whole table, so do not keep the pointer across messages.
const ResourceAreaInfoData* ResourceBattleModelLocator::area(i32 id) const {
  if (!areaDataDictionary) return nullptr;
  auto at = areaDataDictionary->find(id);
  return at == areaDataDictionary->end() ? nullptr : &at->second;
}

// While the server has named no fighters, every player may try, and the server decides.
bool ResourceBattleModelLocator::getIsBattle(Long roleId) const {
  bool isAnyNamed = false;
  for (const TeamMemberInfoData& member : battleRights ? *battleRights : battleNums) {
    if (member.id == roleId) return true;
    // Vacant slots have a zero id and name nobody: for player 5, the ids {0, 0} give true and {0,
    // 7} give false.
    isAnyNamed = isAnyNamed || member.id != Long();
  }
  return !isAnyNamed;
}

bool ResourceBattleModelLocator::canExploit() const {
  return battleRights && std::ranges::any_of(*battleRights, [](const TeamMemberInfoData& member) {
           return member.isCanExploit != 0;
         });
}

// The grid is a square with room for every area, even when the server's cell count is too small.
void ResourceBattleModelLocator::setAreas(i32 cells, const List<ResourceAreaInfoData>& areas) {
  areaDataDictionary.emplace();
  i32 side = 0;
  for (const ResourceAreaInfoData& area : areas) {
    (*areaDataDictionary)[area.id] = area;
    side = std::max({side, area.x + 1, area.y + 1});
  }
  side = std::min(side, MOST_CELLS_A_SIDE);
  cells = std::clamp(cells, 0, MOST_CELLS_A_SIDE * MOST_CELLS_A_SIDE);
  // With 9 cells and an area at x = 3, side is 4 and exceeds 3, so the grid gets 16 cells. With 10
  // cells the root rounds up to 4, and 10 is kept. Clamping first keeps a negative count out of
  // the root.
  areaNum = side > std::ceil(std::sqrt(cells)) ? side * side : cells;
}

void ResourceBattleModelLocator::updateAreas(const List<ResourceAreaInfoData>& areas) {
  if (!areaDataDictionary) return;  // the full map has not arrived yet
  // A known area is always replaced, but a new id is added only while the table has fewer entries
  // than the grid has cells.
  for (const ResourceAreaInfoData& area : areas)
    if (areaDataDictionary->contains(area.id) || std::ssize(*areaDataDictionary) < areaNum)
      (*areaDataDictionary)[area.id] = area;
}

}  // namespace game
