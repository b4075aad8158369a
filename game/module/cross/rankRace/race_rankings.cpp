// The ranking of a season, and the rewards for places and grades.
#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/component/simple_flat_window.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/module/cross/rankRace/grades.h"
#include "game/net/message/crossrank.h"

namespace game {
namespace {

using namespace CrossrankCGMessage;
using namespace CrossrankGCMessage;

// Shows one season at a time: a podium for the first three, the table, and the player's own place
// and score. The opening request and both season buttons send the same message, so fill handles
// every reply and uses hasStepped_ to tell whether the podium must enter again. Each reply also
// brings the numbers of the neighbouring seasons, which the buttons send with the next request.
class RankRaceRank final : public SimpleFlatWindow {
  static constexpr i32 PLACES = 3, MINUTES = 5;  // MINUTES: between two updates of the ranking

  // The appearance and entry animation of a podium place.
  struct Podium {
    Words caption;
    u32 color;
    Point at;  // position of the portrait
    // The x at which the portrait starts its slide; it ends at at.x.
    float from;
    // The third place moves from 0 to 0.3 s, the second from 0.2 to 0.5 s and the first from 0.5
    // to 0.9 s, so the winner arrives last.
    double delay, seconds;
  };

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("race_bg"));
    // Static, because podium_ keeps a pointer to this table and enterPodium reads it long after
    // initialize has returned.
    static constexpr Podium PODIUM[PLACES] = {
        {"RankRace.rankFirstName", 0xDF6FF0, {20, 74}, 90, 0.5, 0.4},
        {"RankRace.rankSecondName", 0xFFC128, {326, 286}, 226, 0.2, 0.3},
        {"RankRace.rankThirdName", 0x48B54B, {20, 498}, 120, 0, 0.3},
    };
    podium_ = PODIUM;
    for (std::size_t i = 0; i < PLACES; ++i) {
      const Podium& place = PODIUM[i];
      // Portraits at x 20 have their texts to the right, from 250 on. The second place stands at
      // 326, so its texts fill 44 to 320 and are aligned right, towards the portrait.
      const bool isLeft = place.at.x < 100;
      addPanel({30, place.at.y + 116, 540, 88}, Panel::Plate);
      portraits_[i] = addIcon({place.at.x, place.at.y, 224, 206});
      const LabelLook look{
          .style = Looks::OVER_SCENE, .align = isLeft ? Align::Left : Align::Right, .shrinks = true};
      addLabel({isLeft ? 250.f : 44, place.at.y + 124, 276}, place.caption,
               {.style = Looks::TITLE, .color = place.color, .align = look.align, .bold = true});
      names_[i] = addLabel({isLeft ? 250.f : 44, place.at.y + 166, 276}, {}, look);
    }

    tip_ = addLabel({600, 84, 470}, {}, {.style = Looks::VALUE, .shrinks = true});
    addButton({1086, 72}, "RankRace.rankRewardBtn",
              [] { WindowManager::showWindow(WindowType::WINDOW_RANKRACE_RANK_REWARD, Shown::OnTop); });
    ranks_ = addTable<CrossRankInfoData>(
        {600, 136, 657, 478},
        {{"RankRace.rankRanking", 60, placeOf(&CrossRankInfoData::rank)},
         {"RankRace.rankScore", 80, &CrossRankInfoData::score},
         {"RankRace.rankGrade", 90,
          [](const auto& row) { return Cell(raceGradeName(row.levelId), raceGradeColor(row.levelId)); }},
         {"RankRace.rankServer", 110, &CrossRankInfoData::serverName},
         {"RankRace.rankCountry", 70,
          [](const auto& row) { return BattleType::getCountryName(row.countryType); }},
         {"RankRace.rankPlayer", 160, &CrossRankInfoData::name},
         {"RankRace.rankLevel", 70,
          [](const auto& row) { return JueWeiModelLocator::getLevelText(row.level); }}});
    addPanel({600, 622, 657, 40}, Panel::Inset);
    ownRank_ =
        addLabel({620, 629, 300}, {}, {.color = ColorUtil::LABEL_YELLOW, .html = true, .shrinks = true});
    ownScore_ =
        addLabel({940, 629, 300}, {}, {.color = ColorUtil::LABEL_YELLOW, .html = true, .shrinks = true});
    // The lambda reads earlierSeason_ when tapped, so it uses the value of the latest reply and
    // not the 0 set at construction.
    earlier_ = addButton({600, 668, 190, 44}, "RankRace.rankLastSeason", [this] { step(earlierSeason_); },
                         {.style = Looks::SECOND_BUTTON});
    season_ = addLabel({800, 676, 257}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    later_ = addButton({1067, 668, 190, 44}, "RankRace.rankNextSeason", [this] { step(laterSeason_); },
                       {.style = Looks::SECOND_BUTTON});
    // The opening request names season 0; the reply tells in round which season it holds.
    asks([] { CG_CROSS_RANK_TOP_LIST(0); }, GC_CROSS_RANK_TOP_LIST, &RankRaceRank::fill);
  }

  // The entry animation starts here without waiting for the reply. Clearing the flag keeps that
  // reply from starting it a second time, even if the window was closed during a step.
  void onOpen() override {
    hasStepped_ = false;
    enterPodium();
  }

  void enterPodium() {
    for (std::size_t i = 0; i < PLACES; ++i) {
      const Podium& place = podium_[i];
      portraits_[i]->setX(place.from);
      // A place that has to wait starts invisible, or it would stand at its starting point until
      // its delay is over. The third place has no delay and starts faintly visible.
      portraits_[i]->setAlpha(place.delay > 0 ? 0 : 0.3f);
      tween(portraits_[i], place.seconds).delay(place.delay).x(place.at.x).alpha(1);
    }
  }

  // The flag is set before sending, so that the podium enters again together with the new season's
  // portraits.
  void step(i32 season) {
    hasStepped_ = true;
    CG_CROSS_RANK_TOP_LIST(season);
  }

  void fill(const Of<GC_CROSS_RANK_TOP_LIST>& list) {
    // Reads and clears the flag in one go, so one step replays the animation once.
    if (std::exchange(hasStepped_, false)) enterPodium();
    tip_->setText(tr("RankRace.rankTip", MINUTES));
    for (std::size_t i = 0; i < PLACES; ++i) {
      // Places follow the order of the reply; the rank inside a row is not looked at. With fewer
      // than three entries the remaining places are emptied, so nobody from the season shown
      // before stays on the podium.
      const CrossRankInfoData* lord = i < list.ranks.size() ? &list.ranks[i] : nullptr;
      portraits_[i]->setSource(lord ? PictureSource(ResourcePath::getHeroHalfImage(lord->icon))
                                    : PictureSource());
      names_[i]->setText(lord ? lord->serverName + " " + lord->name : Text());
    }
    // The player's own row is found by its rank, as the comparison uses no player id.
    ranks_->setItems(list.ranks, [&](const CrossRankInfoData& row) { return row.rank == list.myRank; });
    // A value of 0 is replaced by a text: for the rank it reads as no rank, and the score has a
    // text of its own.
    auto white = [](i32 value, Words none) {
      return ColorUtil::addHtmlColor(Ink::VALUE, value == 0 ? tr(none) : std::to_string(value));
    };
    ownRank_->setText(tr("RankRace.rankMyRanking") + " " + white(list.myRank, "crossCountyTeam.noRank"));
    ownScore_->setText(tr("RankRace.rankMyScore") + " " + white(list.myScore, "common.countryNo"));
    season_->setText(tr("RankRace.rankSeason", list.round));
    // Kept for the next tap on a season button. A number of 0 or less means there is no such
    // season, and the button is hidden.
    earlierSeason_ = list.preRound;
    laterSeason_ = list.nextRound;
    earlier_->setVisible(list.preRound > 0);
    later_->setVisible(list.nextRound > 0);
  }

  const Podium* podium_ = nullptr;
  i32 earlierSeason_ = 0, laterSeason_ = 0;
  bool hasStepped_ = false;  // the next reply belongs to another season
  GIcon* portraits_[PLACES]{};
  GLabel *names_[PLACES]{}, *tip_ = nullptr, *ownRank_ = nullptr, *ownScore_ = nullptr, *season_ = nullptr;
  Table<CrossRankInfoData>* ranks_ = nullptr;
  GButton *earlier_ = nullptr, *later_ = nullptr;
};

// The rows appear in the order of the reply, while SeasonRewardDialog sorts its list first.
class RankRewardDialog final : public Dialog {
 public:
  RankRewardDialog() : Dialog({.title = "RankRace.rankRewardTitle", .width = 600, .height = 700}) {}

 private:
  void initialize() override {
    addLabel({20, 62, 560}, "RankRace.rankRewardTip",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    bands_ = addList<RankBandRow<CrossRankRankRewardModelData>>({20, 96, 560, 584},
                                                                {.gap = 4, .selectable = false});
    asks(CG_CROSS_RANK_RANK_REWARD_LIST, GC_CROSS_RANK_RANK_REWARD_LIST,
         [this](const Of<GC_CROSS_RANK_RANK_REWARD_LIST>& reply) { bands_->setItems(reply.rewardList); });
  }

  GList* bands_ = nullptr;
};

// A grade and its rewards. A score limit of -1 means no limit.
struct SeasonRewardRender final : RewardTierRow<CrossRankLevelRewardModelData> {
  SeasonRewardRender() : RewardTierRow({.height = 100, .isPictured = true}) {}
  // Expects the limits as SeasonRewardDialog::fill leaves them. A grade of 1000 to -1 reads as
  // from 1000, one of -1 to 999 as up to 999, and one with two real limits as a band. If both are
  // -1, the first case applies and max turns the lower limit into 0. The title sent by the server
  // wins over the built-in grade name.
  RewardTier describe(const CrossRankLevelRewardModelData& grade) override {
    return {.name = grade.title.empty() ? raceGradeName(grade.levelId) : grade.title,
            .note = grade.scoreCeil < 0    ? tr("RankRace.scoreFrom", std::max(grade.scoreFloor, 0))
                    : grade.scoreFloor < 0 ? tr("RankRace.scoreUpTo", grade.scoreCeil)
                                           : tr("RankRace.scoreBand", grade.scoreFloor, grade.scoreCeil),
            .rewards = grade.rewards,
            .color = raceGradeColor(grade.levelId),
            .picture = texture(PictureFamily{"level", "level1"}[grade.levelId])};
  }
};

// Uses the same texture set and ID as RankRaceScreen, since its rows show the grade pictures as
// well.
class SeasonRewardDialog final : public DialogFlat {
 public:
  SeasonRewardDialog()
      : DialogFlat({.title = "RankRace.seasonRewardTitle",
                    .width = 600,
                    .height = 600,
                    .textures = "rankRace",
                    .textureID = ScreenType::RANKRACE_SCREEN,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    addLabel({20, 62, 560}, "RankRace.seasonRewardTip",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    grades_ = addList<SeasonRewardRender>({20, 96, 560, 484}, {.gap = 4, .selectable = false});
    asks(CG_CROSS_RANK_LEVEL_REWARD_LIST, GC_CROSS_RANK_LEVEL_REWARD_LIST, &SeasonRewardDialog::fill);
  }

  void fill(const Of<GC_CROSS_RANK_LEVEL_REWARD_LIST>& reply) {
    // A copy, because the reply is const and both the order and the limits are changed below.
    List<CrossRankLevelRewardModelData> grades = reply.rewardList;
    // The highest grade comes first.
    std::ranges::sort(grades, std::ranges::greater(), &CrossRankLevelRewardModelData::levelId);
    for (CrossRankLevelRewardModelData& grade : grades) {
      // Limits that reach the ends of the score range become -1. With a range of 0 to 3000, a
      // grade of 2500 to 9999 loses its upper limit and one of 0 to 999 its lower one. An upper
      // limit of exactly 3000 stays, while a lower limit of exactly 0 is removed.
      if (grade.scoreCeil > reply.scoreMax) grade.scoreCeil = -1;
      if (grade.scoreFloor <= reply.scoreMin) grade.scoreFloor = -1;
    }
    grades_->setItems(grades);
  }

  GList* grades_ = nullptr;
};

const ViewClass<RankRaceRank> rankRaceRank{WindowType::WINDOW_RANKRACE_RANK};
const ViewClass<RankRewardDialog> rankRewardDialog{WindowType::WINDOW_RANKRACE_RANK_REWARD};
const ViewClass<SeasonRewardDialog> seasonRewardDialog{WindowType::WINDOW_RANKRACE_SEASON_REWARD};

}  // namespace
}  // namespace game
