/*
 * Shows three tab windows about the league war: which leagues met on the battlefields of a season,
 * how a season ended in a region, and what the war pays out there. Each window builds its controls
 * in initialize, where asks pairs the opening request with the reply that goes to fill. Picking a
 * season, battlefield or region sends the same kind of request with other arguments, and the data
 * on screen changes when fill gets the answer. The schedule keeps its season in the player data,
 * while the result window keeps its own in a field.
 */
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/constant/battle_type.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossleague.h"

namespace game {
namespace {

using namespace CrossleagueCGMessage;
using namespace CrossleagueGCMessage;
using namespace LeagueBattlefield;

// Adds the tabs for the level regions. The server numbers regions from 1.
Tabs* addRegions(Parts& view, const Rect& first, std::function<void(int)> choose) {
  // The tabs count from 0, so a caller has to add 1 to the index before it goes into a request.
  // The last tab has index 2 and stands for region 3.
  return view.addTabs(first, {"CrossAlliance.chaojiL", "CrossAlliance.jiajiL", "CrossAlliance.yijiL"},
                      std::move(choose));
}

struct AllianceScheduleBtn final : RowOf<CrossLgSeasonOutlineMsgModelData> {
  AllianceScheduleBtn() {
    setSize(178, 56);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 178, 56}, Panel::Card);
  GLabel* title = addLabel({8, 15, 162}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  void fill(const CrossLgSeasonOutlineMsgModelData& season) override { title->setText(season.title); }
};

// One league on the battlefield of the schedule.
class AllianceScheduleTips final : public Group {
 public:
  static constexpr float WIDTH = 230, HEIGHT = 118;
  AllianceScheduleTips() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Raised);
    own_ = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
    flag_ = addImage({10, 10, 40, 40}, {});
    name_ = addLabel({56, 14, WIDTH - 66}, {}, {.style = Looks::HEADING, .shrinks = true});
    leader_ = addLabel({14, 54, WIDTH - 28}, {}, {.style = Looks::SMALL, .shrinks = true});
    score_ = addPair({14, 82}, "CrossAlliance.score", {}, {.size = 20});
    won_ = addImage({WIDTH - 54, 68, 44, 44}, "alliance_crown", {.touchable = false});
    // Hidden from the start, because the cards are built before a reply tells how many leagues
    // there are.
    setVisible(false);
  }
  // The glow and the crown are switched both ways on each call. The card is used again for the
  // next battlefield and would otherwise keep the marks of the league shown before.
  void setData(const CrossLgLeagueSeasonRecordMsgModelData& league) {
    own_->setVisible(league.self > 0);
    flag_->setTexture(texture(PictureFamily{"alliance_camp", "alliance_camp1"}[league.camp]));
    name_->setText(league.name);
    leader_->setText(tr("CrossAlliance.megnzhuL2") + league.kingName);
    score_->setText(std::to_string(league.score));
    won_->setVisible(league.winner > 0);
  }

 private:
  GImage *own_ = nullptr, *flag_ = nullptr, *won_ = nullptr;
  GLabel *name_ = nullptr, *leader_ = nullptr;
  SimpleLabel* score_ = nullptr;
};

// The schedule: all seasons, and which leagues met on each battlefield.
class CrossAllianceSchedule final : public TabWindow {
  void initialize() override {
    seasons_ = addList<AllianceScheduleBtn>({10, 12, 178, 520}, {.gap = 6});
    // The listener must tell a pick by the user from a selection made by onOpen. While isWaiting_
    // is set it sends nothing, so opening the window causes no second request. An index below 0
    // means that no row is selected.
    seasons_->addEventListener(CHANGE, this, [this] {
      if (!isWaiting_ && seasons_->selectedIndex() >= 0) ask(LEFT_TO_SERVER);
    });
    title_ = addTitle({200, 8, 730, 44}, {});
    addImage({200, 58}, "sch_ditu");
    addImage({425, 68}, "reg_timeDi");
    season_ = addLabel({435, 76, 260}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    addPanel({385, 116, 360, 35}, Panel::Plate);
    time_ = addLabel({395, 121, 340}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    // One index walks both PLACES and leagues_, so they need the same length. A fourth card
    // without a fourth point would read past the end.
    constexpr Point PLACES[] = {{670, 170}, {230, 240}, {670, 340}};
    for (std::size_t i = 0; i < leagues_.size(); ++i)
      leagues_[i] = put({PLACES[i].x, PLACES[i].y}, make<AllianceScheduleTips>());
    // The request carries only a direction and the selected season. The window keeps no number for
    // the battlefield it shows.
    before_ = addButton({216, 470, 200, 54}, "CrossAlliance.shanchang1", [this] { ask(BEFORE); },
                        {.style = Looks::SECOND_BUTTON, .hidden = true});
    behind_ = addButton({714, 470, 200, 54}, "CrossAlliance.shanchang2", [this] { ask(BEHIND); },
                        {.style = Looks::SECOND_BUTTON, .hidden = true});
    addHelp({208, 10}, 95, "TabWindow.title20902", Align::Left);
    // No season or battlefield is known yet, so both are left to the server. The season list stays
    // quiet until fill clears the flag.
    asks(
        [this] {
          isWaiting_ = true;
          CG_CROSS_LG_SEASON_LIST(LEFT_TO_SERVER, LEFT_TO_SERVER);
        },
        GC_CROSS_LG_SEASON_LIST, &CrossAllianceSchedule::fill);
  }

  void onOpen() override {
    // Has to be set before the selection below, which the listener would otherwise take for a pick
    // by the user.
    isWaiting_ = true;
    seasons_->setSelectedIndex(player().curSeasonIndex);
    seasons_->scrollToPosition(0, 0);
  }

  // Reads the season from the list, so the right row must be selected before this runs.
  void ask(i32 battlefield) { CG_CROSS_LG_SEASON_LIST(seasons_->selectedIndex(), battlefield); }

  void fill(const Of<GC_CROSS_LG_SEASON_LIST>& schedule) {
    // This is a reference: the assignment below writes to the player data, from which onOpen
    // selects the row next time.
    i32& current = player().curSeasonIndex;
    isWaiting_ = false;
    // The list is refilled only when the number of seasons or the current index differs. count_
    // starts at 0, so the first reply with seasons fills the list even if the index already
    // matches. Stepping between battlefields, say with 5 seasons and index 4 both times, leaves
    // the rows and the selection alone.
    if (count_ != schedule.seasons.size() || current != schedule.currSeasonIndex) {
      current = schedule.currSeasonIndex;
      count_ = schedule.seasons.size();
      // The rows go in before the selection, because the index refers to the new rows.
      seasons_->setItems(schedule.seasons);
      seasons_->setSelectedIndex(current);
    }
    title_->setText(schedule.title);
    season_->setText(schedule.seasonTitle);
    time_->setText(schedule.time);
    for (std::size_t i = 0; i < leagues_.size(); ++i) {
      // With two leagues, cards 0 and 1 are filled and card 2 is hidden. Leagues after the third
      // are not shown.
      leagues_[i]->setVisible(i < schedule.leagues.size());
      if (i < schedule.leagues.size()) leagues_[i]->setData(schedule.leagues[i]);
    }
    // Battlefield 0 counts as present, so only a value of -1 or less hides a button.
    before_->setVisible(schedule.lastBattlefield > -1);
    behind_->setVisible(schedule.nextBattlefield > -1);
  }

  GList* seasons_ = nullptr;
  std::size_t count_ = 0;
  bool isWaiting_ = false;  // until the first reply, which selects the season
  GLabel *title_ = nullptr, *season_ = nullptr, *time_ = nullptr;
  std::array<AllianceScheduleTips*, 3> leagues_{};
  GButton *before_ = nullptr, *behind_ = nullptr;
};

struct AllianceSitItem final : RowOf<CrossLgWarInfoModelData> {
  // The list in the result window takes its width from here, so row and list stay equally wide.
  static constexpr float WIDTH = 600, HEIGHT = 100;
  AllianceSitItem() { setSize(WIDTH, HEIGHT); }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* lit = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GImage* medal = addImage({16, 28, 44, 44}, {});
  GLabel* place = addLabel({10, 34, 56}, {}, {.style = Looks::TITLE, .align = Align::Center});
  GLabel* name = addLabel({76, 10, 220}, {}, {.style = Looks::HEADING, .shrinks = true});
  SimpleLabel* score = addPair({306, 12}, "CrossAlliance.score", {}, {.size = 20});
  SimpleLabel* members = addPair({456, 12}, "CrossAlliance.members", {}, {.size = 20});
  GLabel* officials = addLabel({76, 44, 512, 52}, {}, {.style = Looks::SMALL, .size = 18});

  void fill(const CrossLgWarInfoModelData& league) override {
    constexpr i32 MEDALS = 3;
    // The highlight has its own flag in the data and is not derived from the rank.
    lit->setVisible(league.chamption > 0);
    // Ranks 1 to 3 get a medal and ranks from 4 up get a number. A rank of 0 or less gets neither,
    // and the space stays blank.
    medal->setVisible(league.rank >= 1 && league.rank <= MEDALS);
    place->setVisible(league.rank > MEDALS);
    place->setText(std::to_string(league.rank));
    // The rank picks the picture, so the lookup runs only for ranks that passed the test above.
    // Rank 12 asks for no texture.
    if (medal->visible()) medal->setTexture(texture(PictureFamily{"paihangsz_", "paihangsz_1"}[league.rank]));
    name->setText(league.leagueName);
    score->setText(std::to_string(league.totalScore));
    members->setText(std::to_string(league.memberCount));
    // All officials share one label. The three spaces between people set them apart from the
    // single space between a post and its holder.
    officials->setText(StringUtil::join(league.officialMembers, "   ", [](const OfficialMemberData& member) {
      return member.official + " " + member.name;
    }));
  }
};

// The result of a season in one region.
class CrossAllianceSituationInfo final : public TabWindow {
  void initialize() override {
    title_ = addTitle({10, 8, 920, 44}, {});
    addPanel({10, 60, 290, 416}, Panel::Raised);
    Group* window = addGroup({14, 64});
    // The portrait is larger than its frame and is cut to it. It sits centred, as -72 + 426 / 2 =
    // 141 is half of the width 282. Its lower edge at 30 + 401 = 431 lies 23 below the clip height
    // of 408.
    window->setClip(Rect{0, 0, 282, 408});
    king_ = window->addIcon({-72, 30, 426, 401}, ResourcePath::getHeroHalfImage(UNKNOWN_KING));
    addPanel({14, 64, 282, 40}, Panel::Band);
    caption_ =
        addLabel({22, 71, 266}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    addPanel({14, 400, 282, 72}, Panel::Plate);
    league_ = addLabel({22, 406, 266}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    leader_ = addLabel({22, 438, 266}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    addPanel({310, 60, 620, 416}, Panel::Inset);
    leagues_ =
        addList<AllianceSitItem>({320, 68, AllianceSitItem::WIDTH, 400}, {.gap = 4, .selectable = false});
    // The season is read at the click and not when the button is built, so the step starts from
    // the season of the latest reply.
    before_ = addButton({10, 486, 160, 52}, "CrossAlliance.leftSj", [this] { ask(season_ - 1); },
                        {.style = Looks::SECOND_BUTTON, .hidden = true});
    // The callback can ignore its index because ask reads the selected tab itself. The season is
    // passed on, so a change of region stays in the same season.
    regions_ = addRegions(*this, {206, 488, 170, 48}, [this](int) { ask(season_); });
    behind_ = addButton({770, 486, 160, 52}, "CrossAlliance.nextSj", [this] { ask(season_ + 1); },
                        {.style = Looks::SECOND_BUTTON, .hidden = true});
    // Region 1 matches the tab that onOpen selects. Season 0 stands in while no season is known,
    // and the reply supplies the real number.
    asks([] { CG_CROSS_LG_SEASON_SITUATION(1, 0); }, GC_CROSS_LG_SEASON_SITUATION,
         &CrossAllianceSituationInfo::fill);
  }

  void onOpen() override {
    regions_->setSelectedIndex(0);
    // Set at each opening, so that the first reply may again move to the player's region.
    isFirst_ = true;
  }

  void ask(i32 season) { CG_CROSS_LG_SEASON_SITUATION(regions_->selectedIndex() + 1, season); }

  void fill(const Of<GC_CROSS_LG_SEASON_SITUATION>& outcome) {
    // The first request is always for region 1. Its reply names the player's own region, which is then
    // requested.
    if (std::exchange(isFirst_, false) && outcome.currRegion > 1) {
      // Region 3 selects tab 2, which ask turns back into 3. The first reply clears the flag even
      // when it names region 1, so later replies leave the user's tab alone. The method then runs
      // on and shows the data for region 1 until the second reply arrives.
      regions_->setSelectedIndex(outcome.currRegion - 1);
      ask(season_);
    }
    title_->setText(outcome.title);
    season_ = outcome.curSeason;
    // Seasons count from 1 to seasonTotal. In season 3 of 3 only the way back is shown, and with a
    // single season neither button is.
    before_->setVisible(season_ > 1);
    behind_->setVisible(outcome.seasonTotal > season_);
    caption_->setText(outcome.iconTitle);
    league_->setText(outcome.leagueName);
    leader_->setText(tr("CrossAlliance.megnzhuL2") + outcome.kingName);
    // An icon number of 0 or less means there is no king to show, so the picture from initialize
    // is used again.
    king_->setSource(ResourcePath::getHeroHalfImage(outcome.kingIcon > 0 ? outcome.kingIcon : UNKNOWN_KING));
    leagues_->setItems(outcome.warInfos);
  }

  static constexpr i32 UNKNOWN_KING = 20304;
  GLabel *title_ = nullptr, *caption_ = nullptr, *league_ = nullptr, *leader_ = nullptr;
  GIcon* king_ = nullptr;
  GList* leagues_ = nullptr;
  Tabs* regions_ = nullptr;
  GButton *before_ = nullptr, *behind_ = nullptr;
  i32 season_ = 0;
  bool isFirst_ = false;
};

// The rewards of the war in one region.
class CrossAllianceReward final : public TabWindow {
  using Champions = CrossLgChampionBonusModelData;
  using Place = CrossLgRankBonusModelData;
  // The position is relative to the group that holds the titles, not to the window.
  struct Post {
    const char* key = nullptr;
    u32 color;
    Point at;
  };
  // The order must match the titles in the reply, since fill pairs them by index. Swapping two
  // entries would show a holder under the wrong post. The columns start at 0 and 216, which leaves
  // a gap of 6 after a label 210 wide.
  static constexpr Post POSTS[] = {{"CrossAlliance.megnzhuL", 0xFF6A50, {130, 0}},
                                   {"CrossAlliance.fumengzhu", 0xDBAF1D, {0, 34}},
                                   {"CrossAlliance.qianbuxf", 0x30BDE0, {216, 34}},
                                   {"CrossAlliance.zjjj", 0x63E41F, {0, 68}},
                                   {"CrossAlliance.yjjj", 0x63E41F, {216, 68}}};

  void initialize() override {
    addPanel({10, 8, 480, 472}, Panel::Raised);
    addTitle({14, 12, 472, 44}, "CrossAlliance.champions");
    addHeading({90, 62, 320}, "playerKilling.labelNick");
    Group* titles = addGroup({26, 94});
    for (std::size_t i = 0; i < titles_.size(); ++i)
      titles_[i] = titles->addPair(
          {POSTS[i].at.x, POSTS[i].at.y, i == 0 ? 300.f : 210.f}, Words::key(POSTS[i].key), {},
          {.size = 18, .color = POSTS[i].color, .titleColor = Ink::CAPTION, .shrinks = true});
    addHeading({90, 204, 320}, "playerKilling.labelReward");
    champions_ = addTable<Champions>(
        {20, 236, 460, 238},
        {{"CrossAlliance.post", 1, &Champions::name}, {"CrossAlliance.reward", 2, &Champions::cbonuse}},
        {.rowHeight = 76});
    addPanel({500, 8, 430, 472}, Panel::Raised);
    addTitle({504, 12, 422, 44}, "CrossAlliance.byRank");
    places_ = addTable<Place>(
        {510, 62, 410, 380},
        {{"CrossAlliance.rank", 1, placeOf(&Place::rank)}, {"CrossAlliance.reward", 3, &Place::rbonuse}},
        {.rowHeight = 76});
    addLabel({510, 450, 410}, "CrossAlliance.rewardDesc",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    regions_ = addRegions(*this, {206, 488, 170, 48}, [](int region) { CG_CROSS_LG_BONUS(region + 1); });
    // The region here and the tab selected in onOpen belong together: tab 0 is region 1.
    asks([] { CG_CROSS_LG_BONUS(1); }, GC_CROSS_LG_BONUS, &CrossAllianceReward::fill);
  }

  void onOpen() override { regions_->setSelectedIndex(0); }

  void fill(const Of<GC_CROSS_LG_BONUS>& rewards) {
    champions_->setItems(rewards.championBonus);
    places_->setItems(rewards.rankBonus);
    // Labels without a title in the reply are emptied, or they would keep the holders from the
    // region shown before. With two titles, labels 2 to 4 go blank.
    for (std::size_t i = 0; i < titles_.size(); ++i)
      titles_[i]->setText(i < rewards.titles.size() ? rewards.titles[i] : Text());
  }

  std::array<SimpleLabel*, std::size(POSTS)> titles_{};
  Table<Champions>* champions_ = nullptr;
  Table<Place>* places_ = nullptr;
  Tabs* regions_ = nullptr;
};

// The window classes are in an unnamed namespace and cannot be named from other files. These
// objects tie them to their window types.
const ViewClass<CrossAllianceSchedule> scheduleWindow{WindowType::WINDOW_CROSSALLIANCE_SCHEDULE};
const ViewClass<CrossAllianceSituationInfo> situationWindow{WindowType::WINDOW_CROSSALLIANCE_SITUATION};
const ViewClass<CrossAllianceReward> rewardWindow{WindowType::WINDOW_CROSSALLIANCE_REWARD};

}  // namespace
}  // namespace game
