/*
 * Shows the country's activities one page at a time, in two windows made from one class. Opening
 * loads the home map's data and binds to the activity list; checkPageAvail then picks a page, and
 * setPage requests it. The answer is a message for that kind of activity: its handler calls
 * updateActivityInfo for the common parts and then fills in what is special to the kind. If
 * GC_COUNTRY_ACTIVITY_INTRO arrives instead, the introduction takes the place of the panel.
 * ActivityManager holds the list and the flags that both windows share.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/activity_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/country/activity_panels.h"
#include "game/net/message/activitykilldz.h"
#include "game/net/message/world.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;

ActivityManager& manager() { return ActivityManager::instance(); }

// Explains when activities take place; shown while there is none.
class CountryActivityIntro final : public Group {
 public:
  explicit CountryActivityIntro(Parts* view) : Group(view) {
    addPanel({0, 0, 840, 380}, Panel::Raised);
    addIcon({490, 20, 340, 340}, ResourcePath::getWorldBlockImage("block_bg"));
    texts_ = addGroup({});
    texts_->addHeading({20, 16, 450}, "countryTask.publishTime");
    addLabel({40, 62, 180}, "countryTask.group1");
    addLabel({40, 98, 180}, "countryTask.group2");
    addLabel({40, 134, 180}, "countryTask.group3");
    // The times stand beside the three labels above, at y 62, 98 and 134: std::exchange returns
    // the old y and then moves it on by 36.
    for (float y = 62; GLabel * &time : times_)
      time = texts_->addLabel({230, std::exchange(y, y + 36), 230}, {}, {.style = Looks::GOOD});
    texts_->addHeading({20, 186, 450}, "countryTask.taskExplain");
    description_ = texts_->addText({30, 230, 430, 130}, {}, {.style = Looks::SMALL, .html = true});
    // Off the stage the texts are shown whatever the event says, because the help of the other
    // window covers nothing here.
    NResponder::add(GC_YINCANGPANEL, this,
                    [this](bool isHelpHidden) { texts_->setVisible(isHelpHidden || !stage()); });
    setVisible(false);
  }

  void showActivityInfo(const List<Text>& groups, const Text& description) {
    // Bounded by the shorter of the two, so a message with more than three groups can't write past
    // the labels.
    for (std::size_t i = 0; i < std::min(groups.size(), times_.size()); ++i) times_[i]->setText(groups[i]);
    description_->setText(description);
  }

 private:
  Group* texts_ = nullptr;
  std::array<GLabel*, 3> times_{};
  GLabel* description_ = nullptr;
};

// The result of a country in an activity.
struct Standing {
  i32 country = 0;
  Text line;
  double amount = 0, best = 0;  // a progress bar is shown if best > 0
};

// A row as wide as the list. Since a row may be filled again for another country, fill has to set
// all parts that depend on the data, including the visibility of the bar.
struct StandingRow final : RowOf<Standing> {
  GImage* ground = addPanel({0, 0, 294, 84}, Panel::Card);
  GImage* flag = addImage({8, 12, 60, 60}, {});
  GLabel* line = addLabel({74, 10, 212}, {}, {.style = Looks::SMALL, .size = 18});
  GProgressBar* bar = addBar({74, 46, 208, 24});
  StandingRow() { setSize(294, 84); }
  void fill(const Standing& standing) override {
    flag->setTexture(texture(BattleType::getCountryIcon(standing.country)));
    line->setText(standing.line);
    bar->setVisible(standing.best > 0);
    bar->show(standing.amount, standing.best);
    bar->setStateText(numberToText(standing.amount));
  }
};

// An activity with the data of its kind: the scores of the countries, their rounds or the map.
class CountryActivityPanel final : public Group {
 public:
  explicit CountryActivityPanel(Parts* view) : Group(view) {
    info = put({}, make<ActivityInfo>(this));
    addPanel({526, 0, 314, 380}, Panel::Raised);
    heading_ =
        addLabel({536, 12, 294}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    // The list and the map lie in the same place, so showStandings and showSituationInfo each hide
    // the other.
    standings_ = addList<StandingRow>({536, 50, 294, 264}, {.gap = 6, .selectable = false});
    situation_ = put({534, 48}, make<SituationInfo>(298));
    tips_ = addLabel({536, 320, 294}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    refresh_ = addCountdown({536, 346, 294}, "frontierRefresh",
                            {.says = "countryTask.nextWave",
                             .hidesAtEnd = true,
                             .style = Looks::WARNING,
                             .align = Align::Center,
                             .size = 19});
    setVisible(false);
  }

  // Fills the parts common to all kinds and leaves the country ranking on the right. It has to run
  // before showSituationInfo, showCleanBarInfo and showTribeAttackInfo, which replace that side;
  // called after them, it would cover their content. The countries are taken by value because they
  // are sorted here.
  void showPanelInfo(const ActivityDetailInfoData& detail, const CharacterRankInfoData& rank,
                     List<CountryRankInfoData> countries, i32 goalCityTime) {
    info->showPanelInfo(detail, rank, goalCityTime);
    situation_->showExperience(detail.exp);
    // The same experience also stands below the map, but that label is hidden with the map.
    // showSituationInfo clears this one, so that it isn't shown twice.
    tips_->setText(tr("countryTask.taskCountryExp", detail.exp));
    // Only showTribeAttackInfo starts this countdown. Without the stop it would run on beside the
    // next activity.
    refresh_->stop();
    // Puts the highest amount first; countries with equal amounts keep the order in which they
    // came.
    std::ranges::stable_sort(countries, std::greater{}, &CountryRankInfoData::amount);
    List<Standing> scores;
    // The first amount after sorting is the full length of the bars: with 80 and 20, the second is
    // filled to a quarter. It is raised to at least 1, because a best of 0 would hide the bars
    // when no country has scored yet. An empty list never reaches front().
    for (const CountryRankInfoData& score : countries)
      scores.push_back({score.country, BattleType::getCountryName(score.country),
                        static_cast<double>(score.amount), std::max<double>(countries.front().amount, 1)});
    showStandings(tr("countryTask.countryRank"), scores);
  }

  void showSituationInfo(const Text& situation, i32 cityID, const Text& cityName) {
    heading_->setText(cityName);
    standings_->setVisible(false);
    tips_->setText({});
    situation_->setVisible(true);
    situation_->showSituation(situation, cityID);
    info->showCityInfo(cityID, cityName);
  }

  // Standings made here have a country and a text but no best, so their rows show no bar. The
  // second line of the text names the cities that are left.
  void showCleanBarInfo(const Text& title, const List<ActivityCleanRoundInfoData>& rounds) {
    List<Standing> lines;
    for (const auto& round : rounds)
      lines.push_back({round.country, tr("countryTask.cleanRound", int{round.round}, int{round.leftRound}) +
                                          "\n" + namesOf(round.leftCitys)});
    showStandings(title, lines);
  }

  void showTribeAttackInfo(const Of<GC_SHOW_GUARDING_FRONTIER_PANEL>& panel) {
    List<Standing> lines;
    for (const auto& round : panel.guardingRounds) {
      const Text state =
          round.failed ? tr("countryTask.guardFailed") : tr("countryTask.round", int{round.round});
      // As with the clean rounds, amount and best stay 0, and the row has only its two lines of
      // text.
      lines.push_back({round.country, state + "\n" + namesOf(round.guardCityIds)});
    }
    showStandings(panel.activityRoundTitle, lines);
    tips_->setText(panel.activityTips);
    // Comes after showPanelInfo, which has stopped the countdown of the page before.
    refresh_->start(panel.refreshBarCountdown);
  }

  ActivityInfo* info = nullptr;

 private:
  // nameOfCity finds names only once the home map's data is loaded, which is why onOpen waits for
  // it before it chooses a page.
  static Text namesOf(const List<i32>& cityIds) {
    return StringUtil::join(cityIds, tr("common.comma"), nameOfCity);
  }

  void showStandings(const Text& heading, const List<Standing>& standings) {
    heading_->setText(heading);
    situation_->setVisible(false);
    standings_->setVisible(true);
    standings_->setItems(standings);
  }

  GLabel *heading_ = nullptr, *tips_ = nullptr;
  GList* standings_ = nullptr;
  SituationInfo* situation_ = nullptr;
  Countdown* refresh_ = nullptr;
};

// The country's experience, and the reward for its level.
class CountryInfo final : public Group {
 public:
  CountryInfo() {
    flag_ = addImage({0, 0, 44, 44}, {});
    bar_ = addBar({52, 10, 240, 24});
    reward_ = addLabel({302, 10, 190}, {}, {.style = Looks::CAPTION, .shrinks = true});
    wait_ = addCountdown({302, 10, 190}, ClockType::CLOCK_COUNTRY_LEVELUP,
                         {.says = "countryTask.levelUpIn", .hidesAtEnd = true, .style = Looks::CAPTION});
    setVisible(false);
  }

  void showCountryInfo(const Of<GC_SHOW_COUNTRY_INFO>& country) {
    flag_->setTexture(texture(BattleType::getCountryIcon(country.country)));
    bar_->show(country.exp, country.maxExp);
    // Set after the bar is filled, so that at the highest level this text stands in place of the
    // numbers.
    if (country.level >= country.maxLevel) bar_->setStateText(tr("CountryTechnology.lvFull"));
    // Empty while cd is above 0, since the countdown stands in the same place and the two would
    // overlap.
    reward_->setText(country.bonusReceived && country.cd <= 0 ? tr("countryTask.levelRewardTaken") : Text());
    wait_->start(country.cd);
  }

 private:
  GImage* flag_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GLabel* reward_ = nullptr;
  Countdown* wait_ = nullptr;
};

// Shows the country's activities page by page, before and during the dynasty.
class CountryWindow final : public TabWindow {
  // Stands for an activity without a subtype, so that 0 can still be used as one.
  static constexpr i32 NO_SUBTYPE = -1;

  void initialize() override {
    setTabBackground("warBg");
    emblem_ = addImage({50, 0, 64, 64}, {});
    title_ = addLabel({122, 12, 420}, {}, {.style = Looks::TITLE, .shrinks = true});
    counts_ = addRow({580, 20}, {.gap = 24});
    level_ = counts_->addLabel(NEXT, {}, {.style = Looks::AMOUNT});
    round_ = counts_->addLabel(NEXT, {}, {.style = Looks::AMOUNT});
    // The panel and the introduction share one place. updateActivityInfo shows the first and hides
    // the second, showActivityIntro does the reverse.
    panel_ = put({50, 68}, make<CountryActivityPanel>(this));
    intro_ = put({50, 68}, make<CountryActivityIntro>(this));
    previous_ = addPictureButton({2, 230}, "arrow_left", [this] { setPage(currentPage_ - 1); }, {},
                                 {.name = "activity_previous"});
    next_ = addPictureButton({894, 230}, "arrow_right", [this] { setPage(currentPage_ + 1); }, {},
                             {.name = "activity_next"});
    country_ = put({50, 456}, make<CountryInfo>());
    tip_ = addLabel({546, 466, 344}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    // On the dynasty page help_ stays null, and onClose uses that to tell the two pages apart.
    if (!isDynastyPage()) {
      help_ = put({10, 12}, make<CountryHelp>());
      hears(GC_COUNTRY_HELP_DESC,
            [this](const Of<GC_COUNTRY_HELP_DESC>& help) { help_->showDesc(help.desc); });
      hears(GC_YINCANGPANEL, [this](bool isHelpHidden) { counts_->setVisible(isHelpHidden); });
    }
    asks([] { ActivityCGMessage::CG_SHOW_COUNTRY_INFO(player().country); }, GC_SHOW_COUNTRY_INFO,
         &CountryWindow::showCountryInfo);
    hearPanels();
  }

  void hearPanels() {
    // These messages are different types that have the members detail, rank and countryRanks in
    // common. The generic lambda is compiled for each type, and the fold over the comma registers
    // one listener per message. A message joins the list only if it has all three members under
    // these names.
    auto hearRanked = [this](const auto&... panels) {
      (hears(panels,
             [this](const auto& panel) { updateActivityInfo(panel.detail, panel.rank, panel.countryRanks); }),
       ...);
    };
    hearRanked(GC_SHOW_INVADE_PANEL, GC_SHOW_KILLCOMPETITION_PANEL, GC_SHOW_EXPAND_TERRITORY_PANEL,
               GC_SHOW_INVESTMENT_PANEL, GC_SHOW_HUANGJIN_INSURRECTION_PANEL);
    hears(GC_CITY_ATK_DEF_INFOS, [this](const auto& fight) {
      updateActivityInfo(fight.detail, fight.rank);
      panel_->showSituationInfo(fight.situation, fight.cityID, fight.cityName);
    });
    hears(GC_SHOW_XIANGYANG_PANEL, [this](const auto& fight) {
      updateActivityInfo(fight.detail, fight.rank, {}, NO_SUBTYPE, fight.goalCityTime);
      panel_->showSituationInfo(fight.situation, fight.cityID, fight.cityName);
      // Has to follow updateActivityInfo, which shows the round again if it is above 0.
      round_->setVisible(false);
    });
    hears(GC_SHOW_CLEANBAR_PANEL, [this](const auto& clearing) {
      updateActivityInfo(clearing.detail, clearing.rank);
      panel_->showCleanBarInfo(clearing.title, clearing.cleanRounds);
    });
    hears(GC_SHOW_GUARDING_FRONTIER_PANEL, [this](const auto& frontier) {
      updateActivityInfo(frontier.detail, frontier.rank, {}, frontier.activitySubType);
      panel_->showTribeAttackInfo(frontier);
    });
    // This kind keeps the country ranking on the right but still has a city to visit, so only the
    // link is filled in, without the map.
    hears(GC_SHOW_KILLDZ_COUNTRY_PANEL, [this](const auto& hunt) {
      updateActivityInfo(hunt.activityDetailInfo, hunt.characterRankInfo, hunt.countryRankInfos);
      panel_->info->showCityInfo(hunt.cityId, hunt.cityName);
    });
    hears(GC_COUNTRY_ACTIVITY_INTRO, &CountryWindow::showActivityIntro);
  }

  void onOpen() override {
    if (isDynastyPage()) manager().isNewPanelData = false;
    // The rounds contain cities, whose names are in the map files.
    WorldMediator::home().model.loadConfigs(whileOpen(), [this] {
      // Bound only once the names are loaded, and only while the window is open. A change to the
      // list chooses the page anew.
      manager().bind(manager().activities, whileOpen(), [this] { checkPageAvail(); });
    });
  }

  void onClose() override {
    // The dynasty page has no help to close and has already cleared its flag in onOpen. On the
    // other page, hiding the help also dispatches the event that brings back the texts, so the
    // next opening doesn't start with hidden ones.
    if (!help_) return;
    help_->setShown(false);
    counts_->setVisible(true);
    manager().isNewPanelData = false;
  }

  bool isDynastyPage() const { return windowID == WindowType::WINDOW_TASK_BUILD_COUNTRY; }
  // The window alone does not decide: until openWangchao is set, the dynasty page shows the same
  // pictures and level as the country page.
  bool isDynasty() const { return isDynastyPage() && functions().openWangchao; }

  void checkPageAvail() {
    tip_->setVisible(!manager().needTip());
    const auto& activities = manager().activities;
    // The first decided activity with a bonus still to be claimed goes before all others. Without
    // one, the first page opens if activities are running; if not, ID 0 is requested and
    // currentPage_ stays as it is.
    const auto rewarding = std::ranges::find_if(activities, [](const ActivityInfoData& activity) {
      return activity.status == ActivityStatus::DECIDED && activity.hasBonus && !activity.bonusReceived;
    });
    if (rewarding != activities.end()) return setPage(static_cast<i32>(rewarding - activities.begin()));
    manager().isRunning() ? setPage(0) : manager().requestActivityPanel(0);
  }

  // Sets the arrows and sends the request; the content changes only when the answer arrives. The
  // page is clamped, so with three activities -1 becomes 0 and 3 becomes 2. An empty list has to
  // return early, as last would be -1, which std::clamp doesn't allow as an upper bound below 0.
  void setPage(i32 page) {
    const auto& activities = manager().activities;
    if (activities.empty()) return;
    const i32 last = static_cast<i32>(activities.size()) - 1;
    currentPage_ = std::clamp(page, 0, last);
    previous_->setVisible(manager().isRunning() && currentPage_ > 0);
    next_->setVisible(manager().isRunning() && currentPage_ < last);
    manager().requestActivityPanel(activities[currentPage_].activityID);
  }

  // Called first by each handler of an activity message. The defaults suit kinds without a
  // ranking, subtype or hold time; an empty ranking gives an empty list, which the handler then
  // replaces.
  void updateActivityInfo(const ActivityDetailInfoData& detail, const CharacterRankInfoData& rank,
                          const List<CountryRankInfoData>& countries = {}, i32 subType = NO_SUBTYPE,
                          i32 goalCityTime = -1) {
    intro_->setVisible(false);
    panel_->setVisible(true);
    panel_->showPanelInfo(detail, rank, countries, goalCityTime);
    Text key = std::to_string(detail.activityType);
    // Type 5 with subtype 2 gives the key "5_2", and without a subtype "5".
    if (subType != NO_SUBTYPE) key += "_" + std::to_string(subType);
    constexpr PictureFamily OF_COUNTRY{"activityName_", "activityName_0"},
        OF_DYNASTY{"activityName2_", "activityName_0"};
    showKind((isDynasty() ? OF_DYNASTY : OF_COUNTRY)[key],
             chosenText("countryTask.kind", detail.activityType, detail.activityName));
    // The level belongs to the country's own activities. showCountryInfo sets its text, but
    // outside the dynasty only this line decides whether it is seen.
    level_->setVisible(!isDynasty() && detail.activityType != ActivityType::NONE &&
                       detail.activityType != ActivityType::XIANGYANG_ZHAN);
    round_->setVisible(detail.round > 0);
    round_->setText(tr("countryTask.round", int{detail.round}));
    constexpr i32 HOUR = 3'600'000;  // below it, the time is written as minutes alone
    // The time is in milliseconds: 1'800'000 gets the text for minutes, while exactly one hour
    // already gets the one for hours.
    tip_->setText(NumberFormatter::formatTime(detail.nextActivityTime, false) +
                  (detail.nextActivityTime < HOUR ? tr("countryTask.publishNextTask")
                                                  : tr("countryTask.publishNextTaskInHours")));
    tip_->setVisible(!manager().needTip());
  }

  void showKind(const PictureName& picture, const Text& title) {
    emblem_->setTexture(texture(picture));
    title_->setText(title);
  }

  // What is hidden here returns in two steps: the arrows in setPage, when a page is requested, and
  // the panel, level and round in updateActivityInfo, when its data arrives.
  void showActivityIntro(const Of<GC_COUNTRY_ACTIVITY_INTRO>& intro) {
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{previous_, next_, panel_, level_, round_})
      part->setVisible(false);
    intro_->setVisible(true);
    showKind("activityName_0", tr("countryTask.kind0"));
    intro_->showActivityInfo(intro.groups, intro.description);
  }

  // The answer may come before or after that of an activity, so in the dynasty the level is hidden
  // here as well as in updateActivityInfo.
  void showCountryInfo(const Of<GC_SHOW_COUNTRY_INFO>& country) {
    country_->setVisible(!isDynasty());
    if (isDynasty()) return level_->setVisible(false);
    level_->setText(tr("countryTask.level", country.level));
    country_->showCountryInfo(country);
  }

  GImage* emblem_ = nullptr;
  GLabel *title_ = nullptr, *level_ = nullptr, *round_ = nullptr, *tip_ = nullptr;
  Group* counts_ = nullptr;
  CountryActivityPanel* panel_ = nullptr;
  CountryActivityIntro* intro_ = nullptr;
  CountryInfo* country_ = nullptr;
  CountryHelp* help_ = nullptr;
  GButton *previous_ = nullptr, *next_ = nullptr;
  i32 currentPage_ = 0;
};

// Both window types create the same class. The type ends up in windowID, by which isDynastyPage
// tells them apart, so a third type registered here would behave like the country page.
const ViewClass<CountryWindow> countryWindow{WindowType::WINDOW_COUNTRY};
const ViewClass<CountryWindow> buildCountryWindow{"BuildCountryWindow",
                                                  WindowType::WINDOW_TASK_BUILD_COUNTRY};

}  // namespace
}  // namespace game
