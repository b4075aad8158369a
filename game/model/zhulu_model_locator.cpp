/*
 * Builds the list of heroes offered for a battle, by joining the team's entries with the player's
 * heroes and setting their ticks, and afterwards gathers the entries that are still ticked as the
 * chosen team.
 */
#include "game/model/zhulu_model_locator.h"

#include "game/model/player_model_locator.h"

namespace game {

List<Ref<UserHeroData>> ZhuluModelLocator::zhuluHeroList() const {
  List<Ref<UserHeroData>> heroes;
  for (i32 heroID : zhuluOnHero)
    if (UserHeroData* hero = player().getUserHeroDataByHeroID(heroID)) heroes.emplace_back(hero);
  return heroes;
}

// Those who can still fight come first. The last battle's team comes ticked; before the first battle, the
// first five.
void ZhuluModelLocator::offerForBattle(const List<ZhuluHeroMsgInfoData>& team) {
  currentCanBattleHeros = team;
  battleHerosArray.clear();
  for (const ZhuluHeroMsgInfoData& member : team) {
    UserHeroData* hero = player().getUserHeroDataByHeroUUID(member.heroUUID);
    if (!hero) continue;
    auto entry = make<ZhuluBattleHero>();
    entry->userHeroData = hero;
    entry->zhuluHeroMsgInfoData = member;
    battleHerosArray.push_back(entry);
  }
  // The stable form keeps the team's order within both groups.
  std::ranges::stable_partition(battleHerosArray, [](const auto& entry) { return entry->canBattle(); });
  // This takes the first five even if some are worn out; the tick below also asks canBattle. With
  // three fit heroes among seven, five are stored but only three come ticked.
  if (zhuluHeros.empty())
    for (const auto& entry : battleHerosArray)
      if (zhuluHeros.size() < MOST_IN_BATTLE) zhuluHeros.push_back(entry->zhuluHeroMsgInfoData);
  for (const auto& entry : battleHerosArray)
    entry->isSelected = entry->canBattle() && std::ranges::count(zhuluHeros, entry->userHeroData->heroUUID,
                                                                 &ZhuluHeroMsgInfoData::heroUUID) > 0;
}

List<ZhuluHeroMsgInfoData> ZhuluModelLocator::getbattleArray() const {
  List<ZhuluHeroMsgInfoData> team;
  for (const auto& entry : battleHerosArray)
    if (entry->isSelected) team.push_back(entry->zhuluHeroMsgInfoData);
  return team;
}

}  // namespace game
