#pragma once
#include "game/component/kit.h"
#include "game/net/message/countrytotems.h"

namespace game {

class Star;

inline constexpr i32 MOST_TOTEM_STARS = 5;
PictureSource totemTaskPicture(i32 icon);

// One task of the totem in detail: what it asks and gives, and who has done most for it.
class TabSprite final : public Group {
 public:
  TabSprite(Parts* view, std::function<void()> onBack);
  void setData(const CountryTotemsTaskInfoData& task);  // asks for the rest
  void showDetails(const Of<CountrytotemsGCMessage::GC_COUNTRY_TOTEMS_TASK_DETAILS>& details);
  void showRanking(const Of<CountrytotemsGCMessage::GC_COUNTRY_TOTEMS_TASK_RANK>& ranking);

 private:
  struct Place {
    i32 rank;
    CountryTotemsTaskRankCharData lord;
    List<BonusInfoData> prizes;
  };
  void ask(int page);
  void raiseStars();

  i32 taskId_ = 0, brushCost_ = 0;
  Tabs* tabs_ = nullptr;
  Group* details_ = nullptr;
  GIcon* picture_ = nullptr;
  Star* stars_ = nullptr;
  GLabel *name_ = nullptr, *description_ = nullptr, *ownRank_ = nullptr;
  SimpleLabel *country_ = nullptr, *own_ = nullptr;
  GProgressBar *countryBar_ = nullptr, *ownBar_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* raise_ = nullptr;
  ClaimButton* claim_ = nullptr;
  Table<Place>* ranks_ = nullptr;
};

}  // namespace game
