#pragma once
#include "game/module/country/country/country_parts.h"
#include "game/net/message/activity.h"

namespace game {

// The player's rank in an activity and its reward; 500 x 150 points.
class CountryCharacterRank final : public Group {
 public:
  // With a heading above the rewards it is 36 points higher.
  explicit CountryCharacterRank(Parts* view, Words rewards = {});
  void showRankInfo(const CharacterRankInfoData& rank);
  void setShowScrollText(bool shown) { texts_->setVisible(shown); }

 private:
  Group *texts_, *received_;
  GLabel *rank_, *extraState_, *nothing_;
  GImage* title_;
  GList *rewards_, *extra_;
};

// An activity with its name, time, description, a link to its city, and the player's rank; 520 x 380 points.
class ActivityInfo final : public Group {
 public:
  explicit ActivityInfo(Parts* view, bool isWangchao = false);
  void showPanelInfo(const ActivityDetailInfoData& detail, const CharacterRankInfoData& rank,
                     i32 goalCityTime = -1);
  void showCityInfo(i32 cityID, const Text& cityName);
  void setShowScrollText(bool shown);
  bool isCrossCountry = false, isInXiangyang = false;

 private:
  void enterCity();

  const bool isWangchao_;
  GLabel *caption_, *name_, *time_, *description_;
  GImage* state_;
  CityLink* link_;
  CountryCharacterRank* rank_;
  std::optional<ClockKey> clock_;
  i32 cityID_ = 0;
};

// The help text about the country, with the button that opens it.
class CountryHelp final : public Group {
 public:
  CountryHelp();
  void showDesc(const List<Markup>& desc);
  void setShown(bool shown);

 private:
  Group* sheet_;
  GLabel* text_;
};

}  // namespace game
