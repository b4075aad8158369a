/*
 * Checks the rules behind the levels of a festival book without a client or a realm. pairLevels
 * sorts the ordinary and the senior rewards by level and joins them by place; featuredLevel then
 * picks one of these pairs for the player's current level.
 */
#include <gmock/gmock.h>

#include "game/module/events/very/book_levels.h"

namespace game {
namespace {

List<BaoDianRewardInfoMsgData> track(std::initializer_list<std::pair<i32, i32>> levelsAndTags) {
  List<BaoDianRewardInfoMsgData> rewards;
  for (auto [level, tag] : levelsAndTags) rewards.push_back({.level = level, .tag = tag});
  return rewards;
}

TEST(FestivalBook, FeaturesTheNextTaggedLevelAndAtTheTopTheLastOne) {
  const auto tagged = track({{4, 1}, {1, 0}, {2, 1}, {3, 0}, {5, 0}}), plain = track({{1, 0}, {2, 0}});
  const struct {
    const List<BaoDianRewardInfoMsgData>& rewards;
    // Levels 2 and 4 are tagged. From 0 the next is 2, from 2 it is 4; from 4 none is left and the
    // first level is shown. At the top, 5, the last tagged one, 4, returns. Without tags it is
    // level 1.
    i32 current, featured;
  } cases[] = {{tagged, 0, 2}, {tagged, 2, 4}, {tagged, 4, 1}, {tagged, 5, 4}, {plain, 1, 1}, {plain, 2, 1}};
  for (const auto& [rewards, current, featured] : cases)
    EXPECT_EQ(featuredLevel(pairLevels(rewards, {}), current).ordinary.level, featured) << current;
  // An empty book gives an empty level instead of reading past the end.
  EXPECT_TRUE(featuredLevel({}, 0).ordinary.bonusInfos.empty());
}

TEST(FestivalBook, PairsTheTracksByTheirOrderAlsoWhenTheSeniorOneIsShorter) {
  const auto levels = pairLevels(track({{3, 0}, {1, 0}, {2, 0}}), track({{2, 0}, {1, 0}}));
  ASSERT_EQ(levels.size(), 3u);
  EXPECT_EQ(levels[0].senior.level, 1);
  EXPECT_EQ(levels[1].senior.level, 2);
  // The senior track has two levels, so the third pair is left without a senior reward.
  EXPECT_TRUE(levels[2].senior.bonusInfos.empty());
}

}  // namespace
}  // namespace game
