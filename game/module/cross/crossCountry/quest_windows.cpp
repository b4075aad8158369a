/*
 * Builds the client windows for a quest fought between countries of different servers: one window
 * that follows the quest through its stages, and a score table that shares a tab group with it.
 * The server's messages drive the quest window: each of four messages goes to its own show method,
 * which makes a subset of the shared parts visible and fills them. The selected city lives in the
 * shared crossCountry() model rather than in the window, so the arrows, the title and the
 * open-city test all read the same index. A detail message must therefore update that model before
 * anything is drawn from it.
 */
#include "game/base/country_names.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/table.h"
#include "game/constant/activity_type.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/country/country/activity_panels.h"
#include "game/net/message/crossquest.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossquestCGMessage;

// The possible rewards, shown before the countries are matched.
class ForeRewardPanel final : public Group {
 public:
  ForeRewardPanel() {
    addPanel({0, 0, 900, 330}, Panel::Raised);
    server_ = addLabel({0, 24, 900}, {}, {.style = Looks::TITLE, .align = Align::Center});
    addLabel({0, 76, 900}, "CrossQuest.prizes", {.style = Looks::CAPTION, .align = Align::Center});
    rewards_ = addRewards({150, 112, 600, 90}, Align::Center);
    score_ = addLabel({0, 226, 900}, {}, {.style = Looks::HEADING, .align = Align::Center});
    // The countdown is given the same request that the window sends for itself, whose answer
    // arrives as one of the messages that open the window.
    start_ = addCountdown({0, 272, 900}, "crossCountryStart",
                          {.says = "CrossQuest.startsIn", .style = Looks::GOOD, .align = Align::Center},
                          CG_OPEN_CROSS_QUEST_PANEL);
  }

  void setData(const Of<GC_TRAILER_PANEL_INFO>& preview) {
    server_->setText(preview.serverName);
    rewards_->setItems(preview.showBonus);
    score_->setText(tr("CrossQuest.totalScore", preview.totalScore));
    start_->start(preview.leftStartTime);
  }

 private:
  GLabel *server_ = nullptr, *score_ = nullptr;
  GList* rewards_ = nullptr;
  Countdown* start_ = nullptr;
};

// One camp's slot in the match list: its picture and name are fixed at construction, while the
// country holding it and its score are replaced with each message.
class ForeCampItem final : public Group {
 public:
  ForeCampItem(const char* camp, Words name) {
    addPanel({0, 0, 500, 96}, Panel::Card);
    // Added straight after the card and with the same rectangle, so the highlight covers the card
    // but stays beneath the picture and texts added later.
    own_ = addPanel({0, 0, 500, 96}, Panel::Lit);
    addImage({14, 12, 72, 72}, camp);
    addLabel({104, 16, 150}, name, {.style = Looks::HEADING});
    country_ = addLabel({104, 54, 230}, {}, {.style = Looks::SMALL, .shrinks = true});
    score_ = addLabel({330, 34, 156}, {}, {.style = Looks::VALUE, .align = Align::Right, .shrinks = true});
  }
  // A null side means that no country holds this camp: the highlight is hidden, a placeholder
  // replaces the country name and the score is emptied. All three parts are set on both paths, so
  // nothing remains from an earlier message.
  void setData(const CrossQuestMatchCountryModelData* side, i32 selfNewCountryIndex) {
    own_->setVisible(side && side->newCountryIndex == selfNewCountryIndex);
    country_->setText(side ? side->oldName : tr("CrossQuest.noCountry"));
    score_->setText(side ? tr("CrossQuest.points", side->score) : Text());
  }

 private:
  GImage* own_ = nullptr;
  GLabel *country_ = nullptr, *score_ = nullptr;
};

// The three countries that have been matched.
class ForeCampPanel final : public Group {
 public:
  ForeCampPanel() {
    // The order here matters, because setData pairs camp i with entry i of the message's list.
    camps_ = {put({0, 0}, make<ForeCampItem>("camp_jiangdong", Words("common.countryJiangdong"))),
              put({0, 104}, make<ForeCampItem>("camp_shudi", Words("common.countryShudi"))),
              put({0, 208}, make<ForeCampItem>("camp_hebei", Words("common.countryHebei")))};
    addImage({160, 322, 30, 30}, "zm_kuang_time");
    left_ = addCountdown({198, 324, 240}, "crossCountryCamps", {.style = Looks::AMOUNT},
                         CG_OPEN_CROSS_QUEST_PANEL);
  }
  void setData(const Of<GC_MATCH_PANEL_INFO>& match) {
    // The loop runs over the slots, not over the message, so a short list is padded with null and
    // entries past the third are ignored. With two countries in the list, slots 0 and 1 are filled
    // and slot 2 shows that it has no country.
    for (std::size_t i = 0; i < camps_.size(); ++i)
      camps_[i]->setData(i < match.matchCountryInfos.size() ? &match.matchCountryInfos[i] : nullptr,
                         match.selfNewCountryIndex);
    left_->start(match.leftTime);
  }

 private:
  std::array<ForeCampItem*, 3> camps_;
  Countdown* left_ = nullptr;
};

// The quest window. It shows the preview, the match, or the state of each contested city.
class CrossCountryWindow final : public TabWindow {
 public:
  void showPreview(const Of<GC_TRAILER_PANEL_INFO>& preview) {
    showOnly({preview_, rules_});
    preview_->setData(preview);
    setBottom("CrossQuest.RuleTitle", tr("CrossQuest.RuleInfo"));
  }

  void showMatch(const Of<GC_MATCH_PANEL_INFO>& match) {
    showOnly({camps_, situation_, rules_});
    camps_->setData(match);
    // This stage has no selected city, so 0 is passed in its place, and the contested cities come
    // from the message together with the situation.
    situation_->showSituation(match.situations, 0, match.cityIds);
    // Removes the numbered city marks that showDetail may have added for an earlier message, since
    // the situation map is shared by both stages.
    situation_->marks->removeChildren(true);
    setBottom("CrossQuest.TaskCity", match.goalCitys);
  }

  // Handles the detail message that carries no winner. goToCity has to come first, because
  // showDetail reads the current index for the state, the title and the arrows.
  void showCity(const Of<GC_CROSS_QUEST_ONE_DETAILINFOS>& city) {
    goToCity(city);
    showDetail(city, -1);
    setBottom("CrossQuest.GetCity", tr("CrossQuest.GetCountryReward"));
  }

  void showCityAndWinner(const Of<GC_CROSS_QUEST_TWO_DETAILINFOS>& city) {
    goToCity(city);
    // The result counts as final when there is no battle or when this city is no longer open.
    // isOpenCity() looks at the current index, so this line must stay below goToCity.
    const bool isDecided = !crossCountry().isInBattle || !isOpenCity();
    showDetail(city, isDecided ? 0 : city.leftTime);
    // Has to follow showDetail, whose call to showOnly hides the winner label along with the other
    // parts that are not listed.
    winner_->setVisible(isDecided);
    winner_->setText(
        tr("CrossQuest.winner", BattleType::getCountryName(city.winCountryTypeId), city.winCountryFullName));
    winner_->setColor(BattleType::getCountryColorUint(city.winCountryTypeId));
    setBottom("CrossQuest.SelfCountry", BattleType::getCountryName(city.selfCountryTypeId));
  }

 private:
  // Creates the parts once and leaves their content to the show methods. The loop over stages()
  // dereferences all eight parts, so it must stay below the lines that create them.
  void initialize() override {
    title_ = addTitle({230, 0, 480, 44}, {});
    left_ = addPictureButton({180, 0}, "arrow_left", [this] { turn(-1); });
    left_->setName("quest_city_left");
    right_ = addPictureButton({716, 0}, "arrow_right", [this] { turn(1); });
    right_->setName("quest_city_right");
    preview_ = put({20, 60}, make<ForeRewardPanel>());
    situation_ = put({10, 56}, make<SituationInfo>(380));
    winner_ =
        addLabel({14, 400, 372}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    camps_ = put({410, 60}, make<ForeCampPanel>());
    city_ = put({404, 56}, make<ActivityInfo>(this));
    city_->isCrossCountry = true;
    addPanel({10, 444, 920, 56}, Panel::Band);
    bottom_ = addLabel({30, 460, 880}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    // The button has three outcomes: an open help box is closed, missing lines are requested from
    // the server, and lines received earlier are shown again without a request.
    rules_ = addPictureButton({886, 0}, "btn_help", [this] {
      help_->visible() ? help_->setVisible(false)
      : lines_.empty() ? CG_GET_HELP_DESC(RULES)
                       : showHelp(lines_);
    });
    rules_->setName("quest_help");
    help_ = put({600, 46}, make<HelpBox>());
    help_->setVisible(false);

    // Hidden until the server has sent the quest's stage.
    for (DisplayObject* part : stages()) part->setVisible(false);

    // The answer to the help request arrives here, and showHelp both stores the lines and opens
    // the box.
    hears(GC_GET_HELP_DESC, [this](const auto& help) { showHelp(help.descs); });
    hears(GC_CROSS_QUEST_START, [this] {  // a new quest has started: replace the old result
      if (winner_->visible()) CG_OPEN_CROSS_QUEST_PANEL();
    });
    // When the window is opened from a menu, it requests the quest's stage. When a server message opens it,
    // that message already contains the stage.
    asks([this] {
      if (!isFilled_) CG_OPEN_CROSS_QUEST_PANEL();
    });
  }

  // Clearing isFilled_ makes the next opening from a menu request the stage again. The help lines
  // are kept, because they can be reused.
  void onClose() override {
    help_->setVisible(false);
    isFilled_ = false;
  }

  // The parts whose visibility depends on the stage. A part left out of this list would not be
  // switched by showOnly and would stay on screen from one stage to the next.
  std::array<DisplayObject*, 8> stages() const {
    return {preview_, rules_, camps_, situation_, city_, winner_, left_, right_};
  }
  // Shows exactly the listed stage parts and hides the rest. It also resets the title to the
  // general one, so a caller that wants another title, as showDetail does, must set it afterwards.
  void showOnly(std::initializer_list<DisplayObject*> shown) {
    isFilled_ = true;
    for (DisplayObject* part : stages()) part->setVisible(std::ranges::count(shown, part) > 0);
    title_->setText(tr("CrossQuest.CrossCountryTask"));
  }
  void setBottom(Words says, const Text& what) { bottom_->setText(tr(says) + what); }

  // Status 0 means open. The cast turns a negative index into a huge one, so a single comparison
  // rejects both ends, and a city without a status counts as not open.
  static bool isOpenCity() {
    const auto index = static_cast<std::size_t>(crossCountry().currentCityIndex);
    return index < crossCountry().questCityStatus.size() && crossCountry().questCityStatus[index] == 0;
  }

  // An answer need not be about the city that was asked for last.
  template <class City>
  static void goToCity(const City& city) {
    // The list is stored in the model first and then searched there, because turn() later steps
    // through the stored copy.
    const List<i32>& cities = crossCountry().questCityIds = city.cityIds;
    // Searches from the back, so a repeated id resolves to its last place, and an unknown id falls
    // back to index 0. For ids {5, 9, 7} and city 9, the distance from the match to rend() is 2,
    // which gives index 1.
    const auto last = std::ranges::find(cities.rbegin(), cities.rend(), city.cityId);
    crossCountry().currentCityIndex = last == cities.rend() ? 0 : static_cast<i32>(cities.rend() - last) - 1;
  }

  // Shared by both detail messages, which is why it is a template: it needs just the fields that
  // the two have in common. goToCity must have run before it.
  template <class City>
  void showDetail(const City& city, i32 leftTime) {
    using namespace ActivityState;
    showOnly({situation_, city_});
    CharacterRankInfoData rank = city.characterRankInfo;
    // Without kills there is no rank or title to show, so both are cleared in the local copy and
    // the received message stays untouched.
    if (city.killCount == 0) {
      rank.rankIndex.clear();
      rank.title = 0;
    }
    city_->showPanelInfo({.activityType = ActivityType::CITY_ATK_DEF,
                          .activityName = city.questDesc,
                          .leftTime = leftTime,
                          .activityDesc = city.questExtDesc,
                          .activityState = isOpenCity()   ? OPEN
                                           : city.win > 0 ? WON
                                                          : LOST},
                         rank);
    // The live situation is taken from the world model only while the cross-country screen is the
    // current one. On another screen the situation map keeps what it had.
    if (ScreenManager::currentScreen() == ScreenType::CROSS_COUNTRY_SCREEN)
      situation_->showSituation(WorldMediator::of(CrossWorldModelLocator::getInstance()).getSituation(),
                                city.cityId);
    // City names are available only once the map is loaded.
    situation_->mark(city.cityIds, [this, cityId = city.cityId](const List<Point>& places) {
      // Marks are numbered from 1 in the order of the places received. Each label is 28 wide and
      // starts 14 to the left of its place, which centres the number on it.
      for (int number = 1; const Point& place : places) {
        situation_->marks->addImage({place.x - 14, place.y - 26}, "quest_city");
        situation_->marks->addLabel({place.x - 14, place.y - 25, 28}, std::to_string(number++),
                                    {.style = Looks::TINY, .color = Ink::VALUE, .align = Align::Center});
      }
      // The city id was copied into the callback, because the reference to the message may no
      // longer be valid when the callback runs.
      const Text name = nameOfCity(cityId);
      if (crossCountry().isInBattle && !name.empty()) city_->showCityInfo(cityId, name);
    });
    title_->setText(tr("CrossQuest.cityNumber", crossCountry().currentCityIndex + 1));
    // The arrows appear where there is a neighbour to go to. With three cities and index 2, the
    // left arrow shows and the right one does not. For an empty list std::ssize gives 0, so the
    // comparison is 0 < -1 and the right arrow stays hidden.
    left_->setVisible(crossCountry().currentCityIndex > 0);
    right_->setVisible(crossCountry().currentCityIndex < std::ssize(city.cityIds) - 1);
    ScreenManager::hideLoading();
    WindowManager::setLoadingState(false);
  }

  void turn(i32 step) {
    // Stepping left from index 0 gives -1, which the cast turns into a huge value, so the one
    // check below stops the player at both ends of the list.
    const auto next = static_cast<std::size_t>(crossCountry().currentCityIndex + step);
    if (next >= crossCountry().questCityIds.size()) return;
    // The index moves before the answer arrives, so a quick second press continues from the new
    // city. goToCity then sets the index again from the city that the answer names.
    crossCountry().currentCityIndex += step;
    CG_CROSS_QUEST_PANEL(crossCountry().questCityIds[next]);
  }

  void showHelp(const List<Markup>& lines) {
    lines_ = lines;
    help_->setVisible(true);
    help_->showDesc({{RULES, tr("CrossQuest.CrossCountryTask"), lines_}});
  }

  static constexpr i16 RULES = 1;
  GLabel *title_ = nullptr, *winner_ = nullptr, *bottom_ = nullptr;
  GButton *left_ = nullptr, *right_ = nullptr, *rules_ = nullptr;
  ForeRewardPanel* preview_ = nullptr;
  ForeCampPanel* camps_ = nullptr;
  SituationInfo* situation_ = nullptr;
  ActivityInfo* city_ = nullptr;
  HelpBox* help_ = nullptr;
  List<Markup> lines_;
  // True once a message has filled the window since it was last closed.
  bool isFilled_ = false;
};

// Ranking of the countries of all servers by points.
class CrossCountryScoreWindow final : public TabWindow {
  using Row = CrossQuestScoreRankMessageModelData;

  // Sends two independent requests, one for the table rows and one for the rules under the table,
  // so either part can be filled first.
  void initialize() override {
    ranks_ = addTable<Row>({10, 6, 920, 430}, {{"CrossCountryScoreWindow.rank", 1, placeOf(&Row::rank)},
                                               {"CrossCountryScoreWindow.country", 2, &Row::countryName},
                                               {"CrossCountryScoreWindow.countryLv", 1.4f, &Row::level},
                                               {"CrossCountryScoreWindow.server", 2, &Row::serverName},
                                               {"CrossCountryScoreWindow.score", 1.4f, &Row::score}});
    addPanel({10, 444, 920, 56}, Panel::Band);
    rules_ = addLabel({30, 460, 880}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    asks(CG_CROSS_SCROCE_RANK_PANEL, GC_CROSS_SCROCE_RANK_PANEL,
         [this](const auto& reply) { ranks_->setItems(reply.models); });
    asks([this] { HelpManager::callHelpMessage(RULES, this, &CrossCountryScoreWindow::showRules); });
  }

  // The label shows one text, so the lines are joined without a separator, and any line break has
  // to be in the lines themselves.
  void showRules(const List<Markup>& lines) {
    Text all;
    for (const Text& line : lines) all += line;
    rules_->setText(all);
  }

  static constexpr i32 RULES = 7;
  Table<Row>* ranks_ = nullptr;
  GLabel* rules_ = nullptr;
};

// Binds each of the four stage messages to the method that displays it, so a message can open the
// window as well as update it.
const ViewClass<CrossCountryWindow> crossCountryWindow{
    WindowType::WINDOW_CROSS_COUNTRY_TASK, opensOn(GC_TRAILER_PANEL_INFO, &CrossCountryWindow::showPreview),
    opensOn(GC_MATCH_PANEL_INFO, &CrossCountryWindow::showMatch),
    opensOn(GC_CROSS_QUEST_ONE_DETAILINFOS, &CrossCountryWindow::showCity),
    opensOn(GC_CROSS_QUEST_TWO_DETAILINFOS, &CrossCountryWindow::showCityAndWinner)};
const TabGroup crossCountryTaskGroup{
    WindowType::GROUP_CROSS_COUNTRY_TASK,
    {WindowType::WINDOW_CROSS_COUNTRY_TASK, WindowType::WINDOW_CROSS_COUNTRY_SCORE},
    {.texture = "country", .textureID = WindowType::GROUP_COUNTRY}};
const ViewClass<CrossCountryScoreWindow> crossCountryScoreWindow{WindowType::WINDOW_CROSS_COUNTRY_SCORE};

}  // namespace
}  // namespace game
