/*
 * Runs the main screen of the team tournament. It asks for the current state each time it opens,
 * and the kind of panel message that comes back selects the stage, from the rules through
 * preparation and matches to the final places. Each handler enters its stage first, which swaps
 * the visible parts, and then fills them. Most buttons only send requests, so the picture changes
 * when the reply arrives. The line-up panel belongs to the preparation stage, and a message tells
 * the screen when to darken everything behind it.
 */
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/caption.h"
#include "game/component/contest_stages.h"
#include "game/component/edge_areas.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/crossTournament/array_adjust_panel.h"
#include "game/module/cross/crossTournament/openings.h"
#include "game/module/cross/crossTournament/ranked_player.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;
using Team = CrossTournamentMsgOrganizeTeamsInfoData;

// These numbers are used on this side only. The handlers derive the stage from the kind of message
// and, during matches, from its state.
enum Stage : i32 { UNKNOWN, RULES, PREPARATION, NEXT_MATCH, MATCH_RESULT, PLACES };
// Each part of the screen has a bit of its own, so that a stage can name any combination of them.
// A part is registered with its bit through stages_.add.
enum : u32 {
  RULE = 1,
  TIME = 2,
  ENDED = 4,
  REWARDS = 8,
  TEAMS = 16,
  MATCH = 32,
  RESULT = 64,
  FINAL = 128,
  OWN = 256
};
// Lists the parts that each stage shows. NEXT_MATCH, for example, is 2 + 8 + 32 + 256 = 298.
// UNKNOWN has no bits, so the screen stays without these parts until the first message. TIME and
// ENDED share one place and must not meet in a stage.
constexpr ContestStage STAGES[] = {
    {UNKNOWN, 0},
    {RULES, RULE},
    {PREPARATION, TIME | REWARDS | TEAMS},
    {NEXT_MATCH, TIME | REWARDS | MATCH | OWN},
    {MATCH_RESULT, TIME | REWARDS | RESULT | OWN},
    {PLACES, ENDED | REWARDS | FINAL},
};

// A guess: the captain may be another player of the same name, from another server.
bool seemsOwn(const Team& team) {
  return team.captainName == player().name && team.captainLevel == player().level;
}

// The message does not mark the player's own team, so showTeams works it out and stores it beside
// the team for the row.
struct ListedTeam {
  Team team;
  bool isOwn = false;
  FIELDS(team, isOwn)
};
struct TournamentTeamItem final : RowOf<ListedTeam> {
  static constexpr float WIDTH = 436, HEIGHT = 124;
  TournamentTeamItem() { setSize(WIDTH, HEIGHT); }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GIcon* captain = addIcon({12, 14, 96, 96});
  GLabel* name = addLabel({116, 10, 310}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* lord = addLabel({116, 42, 310}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* members = addLabel({116, 82, 50}, {}, {.style = Looks::AMOUNT, .shrinks = true});
  GLabel* prior = addLabel({170, 85, 134}, {}, {.style = Looks::SMALL, .shrinks = true});
  // One button serves two purposes: it opens the player's own team or asks to join another. It
  // looks at the row's data when clicked, so it follows every new fill.
  GButton* join = addButton({308, 72, 120, 42}, "crossTournament.join", [this] {
    item()->isOwn ? CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM()
                  : CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM(item()->team.teamId);
  });

  void fill(const ListedTeam& listed) override {
    const Team& team = listed.team;
    captain->setSource(ResourcePath::getHeroHeadImage(team.captainIcon));
    name->setText(team.teamName);
    lord->setText(team.captainName + "  " + lordLevel(team.captainLevel));
    members->setText(outOf(team.num, team.allNum));
    prior->setText(tr("RankRace.xiangongLb") + " " + std::to_string(team.priorOrder));
    // A limit of 0 counts as unknown and not as full. With num 3 and allNum 3 the team is full;
    // with 0 and 0 it is not.
    const bool isFull = team.allNum > 0 && team.num >= team.allNum;
    join->setLabel(listed.isOwn ? tr("crossTournament.ownTeam")
                   : isFull     ? tr("crossTournament.fullTeam")
                                : tr("crossTournament.join"));
    // The player's own team can be opened even when it is full.
    join->setEnabled(listed.isOwn || !isFull);
  }
};

// The server may send the page, the number of pages and the time left in another order. When the page exceeds
// the number of pages, the three are sorted: page, number of pages, time left.
Of<GC_CROSS_TOURNAMENT_PREPARE_PANEL> inOrder(Of<GC_CROSS_TOURNAMENT_PREPARE_PANEL> panel) {
  // The 1 covers an empty list: page 1 of 0 pages is in order and must not be sorted.
  if (panel.page <= std::max(panel.totalPage, 1)) return panel;
  // Works because a page does not exceed the number of pages, and the time in milliseconds is
  // normally far larger than both. The values 90000, 1 and 4 become page 1, 4 pages and 90000
  // left. They are copied first, so no field is overwritten before it is read.
  std::array numbers{panel.page, panel.totalPage, panel.leftTime};
  std::ranges::sort(numbers);
  std::tie(panel.page, panel.totalPage, panel.leftTime) = std::tuple_cat(numbers);
  return panel;
}

// The team tournament. Shows the stage that the server sent last.
class CrossTournamentScreen final : public Screen {
 public:
  CrossTournamentScreen()
      : Screen({.textures = "crossTournament",
                .textureID = ScreenType::CROSS_TOURNAMENT_SCREEN,
                .releasesTextures = true}) {}

 private:
  static constexpr i64 BUSY = 2000;  // milliseconds to wait for a reply
  static constexpr LabelLook CAPTION{
      .style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true};

  // Builds the parts of all stages once; later only their visibility and contents change. The
  // order matters, since what is added later lies on top: the dimmer has to cover the stages and
  // the top bar, but not the line-up panel, which follows it.
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("crossTournamentBg"));
    // Both groups are laid out for a stage of 1280 by 720 and scaled by fit. This one is centred
    // vertically, while foot_ stands on the bottom edge.
    middle_ = addGroup({});
    foot_ = addGroup({});
    addRules();
    addTeams();
    addMatch();
    addPlaces();
    addTop();
    // For the match stages only. The preparation stage has its own button, myTeam_, beside the
    // list.
    myTeam2_ = stages_.add(OWN, areas_.add(*this, {1060, 636}, EdgeAreas::BOTTOM_RIGHT));
    myTeam2_->addButton({0, 0, 200, 58}, "crossTournament.myTeam", &CrossTournamentScreen::showMyTeam);

    // A single black pixel that onResize stretches over the whole stage.
    dimmer_ = put({}, make<Quad>(1, 1, 0x000000));
    dimmer_->setAlpha(0.5f);
    dimmer_->setVisible(false);
    // Starts at the right edge of the 1280 wide layout. Registered under TEAMS, the panel is
    // visible in the preparation stage only, and other methods use its visibility to recognise
    // that stage.
    lineUp_ = stages_.add(
        TEAMS, areas_.add(*this, {1280, 100}, EdgeAreas::RIGHT)->put({}, make<ArrayAdjustPanel>(this)));

    // Comes after the parts have been registered, so that none of them shows before the server has
    // named a stage.
    stages_.enter(UNKNOWN);
    hears(ApplicationCMD::GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL, &CrossTournamentScreen::setMiddleSp);
    hears(GC_CROSS_TOURNAMENT_RULE_PANEL, &CrossTournamentScreen::showRules);
    hears(GC_CROSS_TOURNAMENT_PREPARE_PANEL, &CrossTournamentScreen::showTeams);
    hears(GC_CROSS_TOURNAMENT_PLAYING_PANEL, &CrossTournamentScreen::showMatch);
    hears(GC_CROSS_TOURNAMENT_END_PANEL, &CrossTournamentScreen::showPlaces);
    hears(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM,
          [this](const Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM>& own) {
            // From now on the team is recognised by its id and no longer by the captain's name.
            // The page is then requested again, so that the list marks the right team, but only in
            // the preparation stage, where there is a list.
            ownTeam_ = own.teamId;
            // The list also contains the player's own team.
            if (lineUp_->visible()) CG_CROSS_TOURNAMENT_PANEL_PAGE(curPage);
          });
    // Requested each time the screen opens, since the stage may have changed during a battle.
    asks(CG_CROSS_TOURNAMENT_PANEL);
  }

  void addTop() {
    Group* top = areas_.add(*this, {390, 12}, EdgeAreas::TOP);
    title_ = top->addImage({0, 0, 500, 76}, {});
    name_ =
        top->addLabel({90, 18, 320}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    Group* time = stages_.add(TIME, top->addGroup({}));
    time->addPanel({50, 82, 400, 40}, Panel::Plate);
    left_ = time->put({50, 88}, make<StageTime>(ClockType::CLOCK_CROSS_TOURNAMENT,
                                                PairLook{.align = Align::Center, .color = Ink::AMOUNT}, 400));
    left_->setIsHtml(true);
    left_->titleLabel->setIsHTML(true);
    // When the time has run out the next stage is probably due, so the state is requested again.
    left_->ended.add(this, &CrossTournamentScreen::refresh);
    // Takes the place of the countdown once the tournament is over, with the same plate position.
    Group* ended = stages_.add(ENDED, top->addGroup({}));
    ended->addPanel({50, 82, 400, 40}, Panel::Plate);
    ended->addLabel({50, 88, 400}, "crossTournament.endLabel",
                    {.style = Looks::AMOUNT, .align = Align::Center});

    areas_.add(*this, {24, 22}, EdgeAreas::TOP_LEFT)
        ->addHelp({}, 118, "crossTournament.instruction", Align::Left);
    Group* corner = areas_.add(*this, {1110, 20}, EdgeAreas::TOP_RIGHT);
    Group* rewards = stages_.add(REWARDS, corner->addGroup({}));
    GButton* toRewards = rewards->addPictureButton({0, 0}, "rewardBtn", [this] {
      // The group is read when the button is clicked, so the window opens with the group of the
      // latest stage.
      WindowManager::showWindow(REWARDS_OF_TOURNAMENT, static_cast<TournamentGroup>(groupIndex),
                                Shown::OnTop);
    });
    addCaption(*rewards, toRewards, {-14, 72, 100}, "crossTournament.rewardTitle", CAPTION);
    leadsOut(corner->addPictureButton({100, 4}, "btn_close", &CrossTournamentScreen::leave))
        ->setName("btn_windowClose_29");
  }

  void addRules() {
    constexpr i32 LEFT[] = {20318, 20303}, RIGHT[] = {20300, 20302};
    Group* left = stages_.add(RULE, areas_.add(*this, {-130, 247}, EdgeAreas::BOTTOM_LEFT));
    Group* right = stages_.add(RULE, areas_.add(*this, {910, 247}, EdgeAreas::BOTTOM_RIGHT));
    // The two sides mirror each other. The first figure of each side stands 90 nearer to the
    // middle; the second stands further out, 40 lower, and is added later, so it lies in front.
    for (std::size_t i = 0; i < 2; ++i) {
      const auto step = static_cast<float>(i);
      left->addIcon({90 - 90 * step, 40 * step, 503, 473}, ResourcePath::getHeroHalfImage(LEFT[i]));
      right->addIcon({-90 + 90 * step, 40 * step, 503, 473}, ResourcePath::getHeroHalfImage(RIGHT[i]));
    }
    Group* rules = stages_.add(RULE, middle_->addGroup({340, 130}));
    rules->addPanel({0, 0, 600, 440}, Panel::Paper);
    rules->addLabel({20, 22, 560}, "crossTournament.ruleTitle",
                    {.style = Looks::PAPER_TITLE, .align = Align::Center});
    rules_ = rules->addText({36, 70, 528, 346}, {}, {.style = Looks::PAPER_BODY, .html = true});
    // There is no separate request to start. The state is simply requested again, and the reply
    // decides whether the rules stay or another stage follows.
    rules->addPictureButton({170, 462}, "startBtn", &CrossTournamentScreen::refresh,
                            "crossTournament.startBtn",
                            {.letters = LabelLook{.style = Looks::TITLE, .bold = true}});
  }

  void addTeams() {
    Group* teams = stages_.add(TEAMS, foot_->addGroup({}));
    portrait_ = teams->addIcon({-116, 247, 503, 473}, ResourcePath::getHeroHalfImage(20000));
    teams->addPanel({14, 548, 246, 76}, Panel::Plate);
    detail_ = teams->addLabel({22, 556, 230, 60}, {},
                              {.style = Looks::SMALL, .align = Align::Center, .html = true});
    // Shares its place with myTeam_. showTeams decides which of them is visible and moves myTeam_
    // up when both are.
    create_ = teams->addButton({36, 640, 200, 58}, "crossTournament.createTeam", [] {
      WindowManager::showWindow(WindowType::WINDOW_TOURNAMENT_CREATE_TEAM, Shown::OnTop);
    });
    myTeam_ = teams->addGroup({36, 640});
    myTeam_->addButton({0, 0, 200, 58}, "crossTournament.myTeam", &CrossTournamentScreen::showMyTeam);

    teams->addPanel({272, 144, 916, 486}, Panel::Window);
    teams->addHeading({292, 162, 876}, "crossTournament.teamTitle");
    // Two rows fit side by side: 2 * 436 + 10 = 882 of 884. The text for an empty list is left out
    // here because noTeam_ shows it.
    teams_ = teams->addList<TournamentTeamItem>(
        {288, 206, 884, 400},
        {.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false, .empty = {}});
    noTeam_ = teams->addLabel({288, 380, 884}, "crossTournament.noTeamTip",
                              {.style = Looks::LARGE, .align = Align::Center});
    previous_ = teams->addPictureButton({600, 642}, "arrow_left", [this] { turnPage(-1); });
    teams->addPanel({660, 644, 140, 44}, Panel::Plate);
    page_ = teams->addLabel({660, 653, 140}, {}, {.style = Looks::VALUE, .align = Align::Center});
    next_ = teams->addPictureButton({816, 642}, "arrow_right", [this] { turnPage(1); });
    GButton* again = teams->addPictureButton({1112, 632}, "refreshBtn", &CrossTournamentScreen::refresh);
    addCaption(*teams, again, {1092, 690, 100}, "LegionCopy.refreshBtn", CAPTION);
  }

  // Builds two stages with the same figure and window: the announcement of the next match and the
  // result of the last one. Only one of them is visible at a time.
  void addMatch() {
    constexpr i32 HOST = 20064;
    Group* match = stages_.add(MATCH, foot_->addGroup({}));
    match->addIcon({60, 247, 503, 473}, ResourcePath::getHeroHalfImage(HOST));
    match->addPanel({480, 250, 640, 250}, Panel::Window);
    match_ = match->addLabel({510, 282, 580, 120}, {},
                             {.style = Looks::LARGE, .align = Align::Center, .html = true});
    match->addDivider({520, 420, 560});
    deadline_ = match->addLabel({510, 440, 580}, {},
                                {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});

    Group* result = stages_.add(RESULT, foot_->addGroup({}));
    result->addIcon({60, 247, 503, 473}, ResourcePath::getHeroHalfImage(HOST));
    result->addPanel({480, 250, 640, 250}, Panel::Window);
    // Both logos lie in the same place, and showMatch shows one of them at most.
    win_ = result->addImage({504, 285, 180, 180}, "winLogo");
    lose_ = result->addImage({504, 285, 180, 180}, "loseLogo");
    result_ = result->addLabel({704, 300, 390, 150}, {}, {.style = Looks::LARGE, .html = true});
  }

  void addPlaces() {
    constexpr float PLAYERS = 3, STEP = TournamentResultPlayerItem::WIDTH + 10;
    Group* places = stages_.add(FINAL, middle_->addGroup({}));
    heading_ = places->addImage({390, 146, 500, 64}, {});
    place_ = places->addLabel({480, 160, 320}, {},
                              {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    winners_ = places->addLabel({390, 218, 500}, {},
                                {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    // Three cards with a step of 282 take 846, so the list starts at 640 - 423 = 217 and is
    // centred in the layout.
    players_ = places->addList<TournamentResultPlayerItem>(
        {640 - PLAYERS * STEP / 2, 260, PLAYERS * STEP, TournamentResultPlayerItem::HEIGHT},
        {.kind = ListLayout::Kind::Horizontal, .gap = 10, .selectable = false});
    // The arrows are hidden at the two ends, which keeps the page passed to setRankInfo within its
    // range.
    better_ = places->addPictureButton({150, 400}, "arrow_left", [this] { setRankInfo(curRankPage - 1); });
    worse_ = places->addPictureButton({1086, 400}, "arrow_right", [this] { setRankInfo(curRankPage + 1); });
  }

  void onClose() override {
    lineUp_->reset();
    setMiddleSp(true);  // a closed view does not hear that the line-up has gone
  }
  void leave() { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }

  // Everything that depends on the size of the stage is placed here. The scaled groups and the
  // dimmer are not part of areas_ and have to be handled one by one.
  void onResize() override {
    areas_.place();
    fit(middle_, 0.5f);
    fit(foot_, 1);
    dimmer_->setSize(StageManager::width(), StageManager::height());
  }

  // In the web build the stage is surrounded by a window frame, so the panels are shown smaller.
  static void fit(Group* area, float down) {
    const float width = StageManager::width(), height = StageManager::height();
    // The smaller ratio keeps the whole layout visible. On a stage of 1920 by 1200 it is 1.5, so
    // the area is 1080 high and 120 are left over: with down 0.5 it starts at y = 60, with down 1
    // at y = 120.
    const float scale = std::min(width / 1280, height / 720) * (GameConfig::isOnWeb() ? 0.8f : 1);
    area->setScale(scale);
    area->setPosition((width - 1280 * scale) / 2, (height - 720 * scale) * down);
  }

  // The argument says whether the screen can be touched, so the dimmer shows in the opposite case.
  void setMiddleSp(bool isTouchable) { dimmer_->setVisible(!isTouchable); }

  // Used for requests that several kinds of message can answer, so there is no single one to wait
  // for. enter ends the loading state when a reply arrives; otherwise the timer does after two
  // seconds.
  static void beBusy() {
    ScreenManager::setLoadingState(true);
    setTimeout(whileLoggedIn(), BUSY, [] { ScreenManager::setLoadingState(false); });
  }
  void refresh() {
    beBusy();
    CG_CROSS_TOURNAMENT_PANEL();
  }
  void showMyTeam() {
    busyUntil(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, BUSY);
    CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM();
  }
  // curPage is not changed here but in showTeams, when the reply arrives. If there is no reply,
  // the page number still matches the list. The arrows are hidden at the first and last page.
  void turnPage(i32 step) {
    busyUntil(GC_CROSS_TOURNAMENT_PREPARE_PANEL, BUSY);
    CG_CROSS_TOURNAMENT_PANEL_PAGE(curPage + step);
  }

  // Every handler calls this first. It ends the loading state, switches the parts and sets the
  // title for the group.
  void enter(Stage stage, i32 group) {
    ScreenManager::setLoadingState(false);
    // The panel must be asked for its visibility before stages_.enter, which hides it.
    if (stage != PREPARATION && lineUp_->visible()) lineUp_->reset();  // otherwise the screen stays darkened
    stages_.enter(stage);
    // The rules are entered with group 0, which is not a real group. The last real one is kept for
    // the rewards button.
    if (stage != RULES) groupIndex = group;
    title_->setTexture(texture(PictureFamily{"title", "title0"}[group]));
    name_->setText(stage == RULES ? tr("crossTournament.name") : tournamentGroupName(group));
  }

  void showRules(const Of<GC_CROSS_TOURNAMENT_RULE_PANEL>& panel) {
    enter(RULES, 0);
    rules_->setText(panel.ruleDetail);
  }

  void showTeams(const Of<GC_CROSS_TOURNAMENT_PREPARE_PANEL>& told) {
    // From here on only the sorted copy may be used, since page, number of pages and time may be
    // swapped in the original.
    const auto panel = inOrder(told);
    enter(PREPARATION, panel.group);
    // The time comes in milliseconds. The decimal point keeps the fraction: 1500 gives 1.5 and not
    // 1.
    left_->start(panel.leftTime / 1000., tr("crossTournament.countdownLabel"));
    curPage = panel.page;
    // An empty list may report 0 pages, which is shown as 1.
    page_->setText(outOf(panel.page, std::max(panel.totalPage, 1)));
    previous_->setVisible(panel.page != 1);
    next_->setVisible(panel.page < panel.totalPage);
    noTeam_->setVisible(panel.crossTournamentOrganizeTeamsInfo.empty());
    teams_->reset();
    // Forgets the id after the player has left the team. Otherwise a later team would be compared
    // with the old id instead of the captain's name.
    if (panel.haveTeam == 0) ownTeam_.reset();
    List<ListedTeam> teams;
    // Without a team no row is marked. With one, the id decides if it is known; until then the
    // name and level of the captain do.
    for (const Team& team : panel.crossTournamentOrganizeTeamsInfo)
      teams.push_back({team, panel.haveTeam != 0 && (ownTeam_ ? team.teamId == *ownTeam_ : seemsOwn(team))});
    teams_->setItems(teams);
    detail_->setText(panel.detail);
    portrait_->setSource(ResourcePath::getHeroHalfImage(player().icon));
    // Provisional: the flag may be another field. If a team seems to be the player's own, it can be opened,
    // too.
    const bool mayCreate = panel.haveTeam == 0;
    create_->setVisible(mayCreate);
    myTeam_->setVisible(!mayCreate || std::ranges::any_of(panel.crossTournamentOrganizeTeamsInfo, seemsOwn));
    // Both buttons can be visible at once, so this one moves from y = 640 to 482, clear of the
    // plate that begins at 548.
    myTeam_->setY(mayCreate ? 482 : 640);  // above the other button
  }

  // Serves both match stages. The first entry of panelList feeds the countdown at the top, the
  // second and third the text in the window. The labels of both stages are filled, though only the
  // entered one is visible.
  void showMatch(const Of<GC_CROSS_TOURNAMENT_PLAYING_PANEL>& panel) {
    using namespace TournamentResult;
    // Returns a line with its time or number inserted, or an empty text when the server has not sent that
    // line.
    auto line = [&](std::size_t i) {
      if (i >= panel.panelList.size()) return Text();
      return StringUtil::substitute(panel.panelList[i].detail, panel.panelList[i].leftTime);
    };
    enter(panel.state == TournamentMatch::BEFORE_MATCH ? NEXT_MATCH : MATCH_RESULT, panel.group);
    // Without an entry the clock is set to 0 with no text, so that the countdown of an earlier
    // message does not remain.
    if (panel.panelList.empty())
      left_->start(0, {});
    else
      left_->start(panel.panelList[0].leftTime, panel.panelList[0].detail);
    match_->setText(line(1) + " " + line(2));
    // Above 0 the number of days is inserted into the text; from 0 down the text for the last day
    // is used.
    deadline_->setText(panel.leftDay > 0 ? tr("crossTournament.deadlineLabel", panel.leftDay) : lastDay());

    // Other results have no logo. The text then starts at 520 instead of 704 and may be 560 wide
    // instead of 390, to use the free space.
    const bool hasLogo = panel.battleResult == WON || panel.battleResult == LOST;
    win_->setVisible(panel.battleResult == WON);
    lose_->setVisible(panel.battleResult == LOST);
    result_->setX(hasLogo ? 704 : 520);
    result_->setMaxWidth(hasLogo ? 390 : 560);
    result_->setText(line(1));
  }

  // This text exists under two keys, depending on the language file.
  static Text lastDay() {
    // The longer key is tried first, and an empty text is taken as a sign that the language file
    // lacks it.
    const Text text = tr("crossTournament.crossTournament.deadlineZeroLabel");
    return text.empty() ? tr("crossTournament.deadlineZeroLabel") : text;
  }

  void showPlaces(const Of<GC_CROSS_TOURNAMENT_END_PANEL>& panel) {
    enter(PLACES, panel.group);
    // Stored because the message holds all places at once while the screen shows one at a time. It
    // has to be replaced before setRankInfo reads it.
    resultListData = panel.crossTournamentTeamList;
    setRankInfo(0);
  }

  // Shows one of the first three places, counted from 0. The page is used as an index of PODIUM
  // without a check, so it must be 0, 1 or 2; the first call passes 0.
  void setRankInfo(i32 page) {
    struct Place {
      const char* picture = nullptr;
      Words name;
    };
    static constexpr Place PODIUM[] = {{"firstTitle", "crossTournament.rank1"},
                                       {"secondTitle", "crossTournament.rank2"},
                                       {"thirdTitle", "crossTournament.rank3"}};
    curRankPage = page;
    better_->setVisible(page > 0);
    worse_->setVisible(page + 1 < std::ssize(PODIUM));
    heading_->setTexture(texture(PODIUM[page].picture));
    place_->setText(tr(PODIUM[page].name));
    const auto place = static_cast<std::size_t>(page);
    // With fewer than three teams a page may have none. The empty team then clears the name and
    // the cards, so the previous page does not show through.
    const auto team =
        place < resultListData.size() ? resultListData[place] : CrossTournamentSimpleRankTeamData();
    winners_->setText(team.teamName);
    players_->setItems(team.crossTournamentOutboundLineup);
  }

  // groupIndex starts at 1, a valid group, and is replaced by the first stage other than the
  // rules. curPage counts from 1 like the server's pages, while curRankPage counts from 0.
  i32 groupIndex = 1, curPage = 1, curRankPage = 0;
  std::optional<i32> ownTeam_;  // its id, once the server has sent the player's team
  List<CrossTournamentSimpleRankTeamData> resultListData;

  EdgeAreas areas_;
  ContestStages<> stages_{STAGES};
  Group *middle_ = nullptr, *foot_ = nullptr, *myTeam_ = nullptr, *myTeam2_ = nullptr;
  StageTime* left_ = nullptr;
  Quad* dimmer_ = nullptr;
  ArrayAdjustPanel* lineUp_ = nullptr;
  GImage *title_ = nullptr, *win_ = nullptr, *lose_ = nullptr, *heading_ = nullptr;
  GIcon* portrait_ = nullptr;
  GLabel *name_ = nullptr, *rules_ = nullptr, *detail_ = nullptr, *noTeam_ = nullptr, *page_ = nullptr,
         *match_ = nullptr, *deadline_ = nullptr, *result_ = nullptr, *place_ = nullptr, *winners_ = nullptr;
  GButton *create_ = nullptr, *previous_ = nullptr, *next_ = nullptr, *better_ = nullptr, *worse_ = nullptr;
  GList *teams_ = nullptr, *players_ = nullptr;
};

const ViewClass<CrossTournamentScreen> tournamentScreen;

}  // namespace
}  // namespace game
