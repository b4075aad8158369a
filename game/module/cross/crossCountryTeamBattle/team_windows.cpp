/*
 * Two tab pages for a battle between teams of three countries, and the tab group that holds them.
 * Each page creates its widgets in initialize, where it also pairs a request with a reply and a
 * fill method, and fill then writes the reply into the widgets. The first page hands each entry to
 * a TeamColumn, which draws it. The second page puts the teams at fixed places on a picture and
 * switches between a countdown and a button to the map. That switch depends on the countdown and
 * on a state in the world model, so it is worked out both on opening and after a reply.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/screen_type.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BattleType;
using namespace CrossregimentwarCGMessage;

// The index is the result of placeOf, so the order must stay Wei, Shu, Wu.
constexpr std::array FLAGS{"flag_wei", "flag_shu", "flag_wu"};
// Returns the column of a country. Unknown countries are shown in the column of Wu.
std::size_t placeOf(i32 country) { return country == COUNTRY_WEI ? 0 : country == COUNTRY_SHU ? 1 : 2; }

// The constructor lays out the column with empty labels and a provisional flag. All content comes
// from show, which overwrites every field it sets, so it can be called again with other data.
class TeamColumn final : public Group {
 public:
  static constexpr float WIDTH = 290;
  explicit TeamColumn(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 424}, Panel::Raised);
    flag_ = addImage({70, 16, 150, 190}, FLAGS[0]);
    name_ =
        addLabel({10, 216, WIDTH - 20}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    addDivider({20, 266, WIDTH - 40});
    // The loop variable is a reference to the pointer, so the assignment fills lines_ itself. The
    // labels stand at y 284, 326 and 368.
    for (float y = 284; GLabel * &line : lines_) {
      line = addLabel({24, y, WIDTH - 40}, {}, {.html = true, .shrinks = true});
      y += 42;
    }
  }
  void show(const RWCountryDetailModelData& team) {
    // Flag and country name both derive from the place, not from the raw number, so they cannot
    // disagree. An unknown country such as 9 gets place 2, and with it the third flag and the name
    // of country 3.
    const std::size_t place = placeOf(team.country);
    flag_->setTexture(texture(FLAGS[place]));
    name_->setText(team.shortName);
    lines_[0]->setText(tr("crossCountyTeam.teamServer", team.serverName));
    lines_[1]->setText(tr("crossCountyTeam.teamCountry", getCountryName(static_cast<i32>(place) + 1)));
    lines_[2]->setText(tr("crossCountyTeam.teamKing", team.king));
  }

 private:
  GImage* flag_ = nullptr;
  GLabel* name_ = nullptr;
  std::array<GLabel*, 3> lines_{};
};

// The teams of the three countries, with a button to take part.
class CrossCTBTeamWindow final : public TabWindow {
 public:
  CrossCTBTeamWindow()
      : TabWindow({.textures = "crossCountryTeamBattle", .textureID = WindowType::WINDOW_CROSS_CTB_SIGNUP}) {}

 private:
  void initialize() override {
    addTitle({230, 6, 480, 48}, "crossCountyTeam.name");
    // The server replies with the sign-up panel, or opens the map when the battle is running.
    addButton({762, 4, 158, 50}, "crossCountyTeam.takePart", CG_CROSS_RW_ENTER);
    // The columns start at x 20, 325 and 630: each step is the width of 290 plus a gap of 15.
    for (float x = 20; TeamColumn * &column : columns_) {
      column = put({x, 70}, make<TeamColumn>(this));
      x += TeamColumn::WIDTH + 15;
    }
    // Draws all columns from an empty reply first, so that flags and country names are there
    // before the server answers.
    fill({});
    asks(CG_CROSS_RW_TEAM_DETAIL, GC_CROSS_RW_TEAM_DETAIL, &CrossCTBTeamWindow::fill);
  }

  // Columns follow the order of the list, and each takes its flag from the entry's own country.
  // Where the list is too short, a team with only a country number stands in: column 0 uses
  // country 1, the reverse of the place + 1 in TeamColumn::show. Entries after the third are
  // ignored.
  void fill(const Of<GC_CROSS_RW_TEAM_DETAIL>& teams) {
    for (std::size_t i = 0; i < columns_.size(); ++i)
      columns_[i]->show(i < teams.countryList.size()
                            ? teams.countryList[i]
                            : RWCountryDetailModelData{.country = static_cast<i32>(i) + 1});
  }

  std::array<TeamColumn*, 3> columns_{};
};

// Today's match and its start time. Once the battle runs, a button opens the map.
class CrossCTBTodayBattleWindow final : public TabWindow {
 public:
  CrossCTBTodayBattleWindow()
      : TabWindow({.textures = "crossCountryTeamBattle", .textureID = WindowType::WINDOW_CROSS_CTB_SIGNUP}) {}

 private:
  // The labels of one team. The index in sides_ is also the index in PLACES and in the sorted list
  // of teams.
  struct Side {
    GLabel *name = nullptr, *score = nullptr;
  };

  void initialize() override {
    title_ = addTitle({230, 6, 480, 48}, {});
    addHelp({886, 8}, RULES, "crossCountyTeam.instruction2");
    addPanel({151, 64, 638, 428});
    addIcon({155, 68, 630, 420}, ResourcePath::getCrossCountryTeamWorldBlockImage("block_bg"));
    addImage({155, 68}, "cctb_battle");
    // x is the centre of a team and y the top of its picture. The first team, at 470, has its
    // picture from 434 to 506 and its plate from 350 to 590.
    constexpr Point PLACES[] = {{470, 74}, {272, 348}, {668, 348}};
    for (std::size_t i = 0; i < sides_.size(); ++i) {
      const auto [x, y] = PLACES[i];
      // The picture is fixed here by position, counted from 1, and is not changed by a reply. With
      // all three countries listed, the sorting in fill puts each name under its own picture.
      addImage({x - 36, y, 72, 72}, PictureFamily{"countryType_2", "countryType_21"}[i + 1]);
      addPanel({x - 120, y + 72, 240, 62}, Panel::Plate);
      sides_[i].name = addLabel({x - 114, y + 76, 228}, {},
                                {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
      sides_[i].score = addLabel({x - 114, y + 104, 228}, {},
                                 {.style = Looks::SMALL, .align = Align::Center, .html = true});
    }
    // The left plate ends at 272 + 120 = 392 and the right one starts at 668 - 120 = 548. A width
    // of 148 from 396 ends at 544, which leaves 4 on either side.
    constexpr float BETWEEN = 396, GAP = 148;  // the space between the two lower teams
    // This group and the button below take the same spot, so showState must keep exactly one of
    // them visible.
    waiting_ = addGroup({BETWEEN, 370});
    waiting_->addPanel({0, 0, GAP, 72}, Panel::Plate);
    waiting_->addLabel({4, 4, GAP - 8}, "crossCountyTeam.startIn",
                       {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    waiting_->addImage({8, 36, 26, 26}, "zm_kuang_time");
    left_ = waiting_->addCountdown({38, 37, GAP - 42}, ClockType::CLOCK_CROSSCOUNTRYTEAM_TODAY_CD,
                                   {.style = Looks::AMOUNT}, &CrossCTBTodayBattleWindow::askAgain);
    enter_ = addButton({BETWEEN, 372, GAP, 54}, "crossCountyTeam.enterMap", [] {
      WindowManager::hideAllWindow();
      ScreenManager::setCurrentScreen(ScreenType::CROSSTEAM_SCREEN);
    });
    asks(CG_CROSS_RW_VS_DETAIL, GC_CROSS_RW_VS_DETAIL, &CrossCTBTodayBattleWindow::fill);
  }

  // The state in the world model can change while the page is closed, so the choice is made again
  // without waiting for a reply.
  void onOpen() override { showState(); }

  void fill(const Of<GC_CROSS_RW_VS_DETAIL>& today) {
    title_->setText(tr("crossCountyTeam.todayRound", today.round));
    // A copy, because the message is const and sorting changes the list.
    List<RWTeamVsInfoData> teams = today.vsList;
    std::ranges::stable_sort(teams, {}, &RWTeamVsInfoData::country);
    for (std::size_t i = 0; i < sides_.size(); ++i) {
      const bool isKnown = i < teams.size();
      sides_[i].name->setText(isKnown ? teams[i].teamName : Text());
      sides_[i].score->setText(isKnown ? tr("crossCountyTeam.totalScoreIs", teams[i].score) : Text());
    }
    // The countdown must start before showState, which reads the seconds left. In the other order
    // the previous time would decide what is shown.
    left_->start(today.leftTime.toNumber());
    showState();
  }

  // Either condition is enough for the button. With 30 seconds left it appears only if the map is
  // reported open, and with 0 left it appears whatever the state says.
  void showState() {
    const bool isRunning =
        left_->secondsLeft() <= 0 ||
        CrossWorldModelLocator::getInstance().crossCountryTeamState == RegimentWarState::MAP_IS_OPEN;
    enter_->setVisible(isRunning);
    waiting_->setVisible(!isRunning);
  }

  static constexpr i32 RULES = 71;
  GLabel* title_ = nullptr;
  std::array<Side, 3> sides_{};
  Group* waiting_ = nullptr;
  Countdown* left_ = nullptr;
  GButton* enter_ = nullptr;
};

const ViewClass<CrossCTBTeamWindow> crossCTBTeamWindow{WindowType::WINDOW_CROSS_CTB_TEAM};
const TabGroup crossCtbGroup{
    WindowType::GROUP_CROSS_CTB,
    {WindowType::WINDOW_CROSS_CTB_TEAM, WindowType::WINDOW_CROSS_CTB_TODAY_BATTLE,
     WindowType::WINDOW_CROSS_CTB_RESULT_SHOW, WindowType::WINDOW_CROSS_CTB_COUNTRY_RANK,
     WindowType::WINDOW_CROSS_CTB_PLAYER_RANK}};
const ViewClass<CrossCTBTodayBattleWindow> crossCTBTodayBattleWindow{
    WindowType::WINDOW_CROSS_CTB_TODAY_BATTLE};

}  // namespace
}  // namespace game
