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
  Group *texts_ = nullptr, *received_ = nullptr;
  GLabel *rank_ = nullptr, *extraState_ = nullptr, *nothing_ = nullptr;
  GImage* title_ = nullptr;
  GList *rewards_ = nullptr, *extra_ = nullptr;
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
  GLabel *caption_ = nullptr, *name_ = nullptr, *time_ = nullptr, *description_ = nullptr;
  GImage* state_ = nullptr;
  CityLink* link_ = nullptr;
  CountryCharacterRank* rank_ = nullptr;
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
  Group* sheet_ = nullptr;
  GLabel* text_ = nullptr;
};

}  // namespace game
