/*
 * Shows the stage that the league war is in: sign-up, vote, giving up a post, preparation for the
 * battle, or the season's result. Each stage message reaches CrossAllianceInfo, which shows the
 * matching panel, hides the others and passes the message on. Most panels derive from StagePanel,
 * whose countdown signals its end so that the window can ask for the next stage. The preparation
 * panel also leads to a panel for assigning posts, which is a side step and not a stage of its
 * own.
 */
#include "game/base/country_names.h"
#include "game/base/timer_manager.h"
#include "game/component/drag_order.h"
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/component/table.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/cross/crossAlliance/alliance_model.h"
#include "game/net/message/crossleague.h"

namespace game {
namespace {

using namespace CrossleagueCGMessage;
using namespace CrossleagueGCMessage;

// The frame that the panels share: titles lie above TOP, and content ends at BOTTOM, which leaves
// a height of 476.
constexpr float WIDTH = 920, TOP = 64, BOTTOM = 540;

// Column texts that all member tables share.
template <class Member>
Cell nameOf(const Member& member) {
  return {member.name, BattleType::getCountryColorUint(member.country)};
}
template <class Member>
Text levelOf(const Member& member) {
  return JueWeiModelLocator::getLevelText(member.level);
}
// Given to setItems to mark the player's own row. It works for row types with a numeric self
// field; the candidates of the vote use isOwn instead.
template <class Row>
bool isSelf(const Row& row) {
  return row.self > 0;
}

// Base class of the panels for one stage of the war: a title and a countdown to the end of the stage.
class StagePanel : public Group {
 public:
  // Raised when the countdown runs out, even if the panel is hidden at that moment, so a listener
  // has to check visibility itself.
  Signal<> ended;

 protected:
  // Each derived panel brings its own clock type, so the countdowns of different stages do not
  // share a clock.
  explicit StagePanel(i32 clock) {
    title_ = addTitle({0, 8, WIDTH, 44}, {});
    left_ = addCountdown({WIDTH - 190, 17, 176}, clock, {.style = Looks::WARNING, .align = Align::Right},
                         [this] { ended(); });
  }
  void showStage(const Text& title, i32 leftTime) {
    title_->setText(title);
    left_->start(leftTime);
  }

 private:
  GLabel* title_ = nullptr;
  Countdown* left_ = nullptr;
};

// Voting stage: the members elect a leader.
class AllianceInfo_Pre final : public StagePanel {
  using Candidate = CrossLgVoteUserMsgModelData;

 public:
  AllianceInfo_Pre() : StagePanel(ClockType::CLOCK_CROSSALLIANCE_VOTE) {
    candidates_ = addTable<Candidate>({0, TOP, WIDTH, 400},
                                      {{"CrossAlliance.severp", 1.2f, &Candidate::serverName},
                                       {"CrossAlliance.mengyuanp", 1.6f, nameOf<Candidate>},
                                       {"common.level", 0.8f, levelOf<Candidate>},
                                       {"CrossAlliance.xiangong", 1, &Candidate::prior},
                                       {"CrossAlliance.votes", 1, votesFor}},
                                      {.selectable = true});
    // Each change of the selected row updates the vote button through showChoice.
    candidates_->list()->addEventListener(CHANGE, this, &AllianceInfo_Pre::showChoice);
    tickets_ = addPair({20, 488, 300}, "CrossAlliance.tickets");
    vote_ = addButton({376, 474, 168, 56}, "CrossAlliance.vote", &AllianceInfo_Pre::vote);
    addLabel({560, 488, 350}, "CrossAlliance.voteTip",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
  }

  void showPanel(const Of<GC_CROSS_LG_VOTE_PANEL>& stage) {
    showStage(stage.title, stage.leftTime);
    tickets_->setText(std::to_string(stage.ticket));
    candidates_->setItems(stage.users, [](const Candidate& lord) { return lord.isOwn > 0; });
    // New items can change the selection, so the button is brought in line with it at once.
    showChoice();
  }

 private:
  // A candidate for whom hasVoted is set gets the vote count in another colour.
  static Cell votesFor(const Candidate& lord) {
    return {std::to_string(lord.votes), lord.hasVoted > 0 ? Ink::GOOD : Ink::BODY};
  }
  // chosen returns a pointer that is null without a selected row, so the button works only while a
  // candidate is selected.
  void showChoice() { vote_->setEnabled(candidates_->chosen()); }
  void vote() {
    if (const Candidate* lord = candidates_->chosen()) CG_CROSS_LG_VOTE(lord->charId);
  }

  Table<Candidate>* candidates_ = nullptr;
  SimpleLabel* tickets_ = nullptr;
  GButton* vote_ = nullptr;
};

// Stage after the election, in which an elected member can give up the post.
class AllianceInfo_postChange final : public StagePanel {
  using Member = CrossLgGiveupUserMsgModelData;

 public:
  AllianceInfo_postChange() : StagePanel(ClockType::CLOCK_CROSSALLIANCE_GIVEUP) {
    members_ = addTable<Member>({0, TOP, WIDTH, 400}, {{"CrossAlliance.severp", 1.2f, &Member::serverName},
                                                       {"CrossAlliance.mengyuanp", 1.6f, nameOf<Member>},
                                                       {"CrossAlliance.votes", 1, &Member::votes},
                                                       {"CrossAlliance.zhiweip", 1, &Member::official}});
    addLabel({20, 488, 690}, "CrossAlliance.giveUpTip", {.style = Looks::HINT, .shrinks = true});
    // The request is handed over as the action of the question, so it goes out when the player
    // confirms and not at the first tap.
    addButton({732, 474, 178, 56}, "CrossAlliance.giveUp", [this] {
      askPlayer(tr("CrossAlliance.reallyGiveUp"), {this, CG_CROSS_LG_GIVEUP});
    });
  }

  void showPanel(const Of<GC_CROSS_LG_GIVEUP_PANEL>& stage) {
    showStage(stage.title, stage.leftTime);
    members_->setItems(stage.users, isSelf<Member>);
  }

 private:
  Table<Member>* members_ = nullptr;
};

// Stage before the battle: the league's members, leader and name.
class AllianceInfo_racePre final : public Group {
  using Member = CrossLgBattleUserMsgModelData;

 public:
  // Not a StagePanel, because the end of its clock closes the whole tab group instead of asking
  // for the next stage. adjustPosts comes from the window, as this panel cannot switch to its
  // neighbour itself.
  explicit AllianceInfo_racePre(std::function<void()> adjustPosts) : adjustPosts_(std::move(adjustPosts)) {
    title_ = addTitle({0, 8, WIDTH, 44}, {});
    left_ = addCountdown({WIDTH - 190, 17, 176}, ClockType::CLOCK_CROSSALLIANCE_RACEPRE,
                         {.style = Looks::WARNING, .align = Align::Right});

    addPanel({0, TOP, 260, BOTTOM - TOP}, Panel::Raised);
    Group* window = addGroup({4, TOP + 4});
    // Cuts off the portraits, which are wider than the frame of 252. Both are centred in it: -47 +
    // 346 / 2 and -70 + 392 / 2 both give 126.
    window->setClip(Rect{0, 0, 252, 338});
    role_ = window->addIcon({-47, 44, 346, 325});
    hero_ = window->addIcon({-70, 20, 392, 369}, ResourcePath::getHeroHalfImage(20000));
    addPanel({4, TOP + 4, 252, 40}, Panel::Band);
    name_ =
        addLabel({12, TOP + 9, 236}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    addPanel({4, 346, 252, 62}, Panel::Plate);
    addLabel({10, 350, 240}, "CrossAlliance.megnzhuL", {.style = Looks::CAPTION, .align = Align::Center});
    leader_ = addLabel({10, 376, 240}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    addButton({30, 418, 200, 52}, "CrossAlliance.tequanBtn",
              [] { WindowManager::showWindow(WindowType::WINDOW_CROSSALLIANCE_HELP, Shown::OnTop); },
              {.style = Looks::SECOND_BUTTON});
    addButton({30, 476, 200, 52}, "CrossAlliance.zhiweiAdjuest", &AllianceInfo_racePre::adjust);

    Group* right = addColumn({270, TOP}, {.gap = 6});
    election_ = right->addGroup({0, 0, 650, 58});
    election_->addPanel({0, 0, 650, 58}, Panel::Raised);
    election_->addLabel({16, 16, 450}, "CrossAlliance.firstRaceTip",
                        {.style = Looks::SMALL, .shrinks = true});
    rename_ = election_->addButton({476, 4, 166, 50}, "fiveElementsArray.change", [this] { rename(); });
    members_ = right->addTable<Member>({0, 0, 650, 412}, {{"CrossAlliance.severp", 1.2f, &Member::serverName},
                                                          {"CrossAlliance.xiangong", 1, &Member::prior},
                                                          {"common.level", 0.9f, levelOf<Member>},
                                                          {"CrossAlliance.mengyuanp", 1.6f, nameOf<Member>},
                                                          {"CrossAlliance.zhiweip", 1, &Member::official}});
    addHelp({10, 10}, 94, "CrossAlliance.HelpTipp", Align::Left);
  }

  void showPanel(const Of<GC_CROSS_LG_BATTLE_SEASON_PANEL>& stage) {
    title_->setText(stage.title);
    left_->start(stage.leftTime);
    // The callback on the clock starts the war even while this panel is hidden.
    if (stage.leftTime > 0)
      TimerManager::getClock(ClockType::CLOCK_CROSSALLIANCE_RACEPRE)
          ->registCallBack(this, &AllianceInfo_racePre::onWarBegins);
    name_->setText(stage.leagueName);
    leader_->setText(stage.kingName);
    // Six digits: a player's portrait, not a hero's.
    const bool isLord = std::to_string(stage.kingIcon).size() == 6;
    (isLord ? role_ : hero_)->setSource(ResourcePath::getHeroHalfImage(stage.kingIcon));
    // Exactly one of the two portraits is visible, since they lie in the same frame. An icon of
    // 100003 has six digits and shows role_, while 20000 has five and shows hero_.
    role_->setVisible(isLord);
    hero_->setVisible(!isLord);
    members_->setItems(stage.users, isSelf<Member>);
    // The name can be changed while changeName is 0; from 1 on the button is off.
    rename_->setEnabled(stage.changeName < 1);
    // Kept for rename and adjust, which run later, when the message is gone.
    isLeader_ = stage.leader > 0;
    election_->setVisible(stage.firstSeason > 0);
  }

  // Called when the server confirms the new name, which is read from the shared model. The button
  // goes off here because no new stage message has to follow that would do it.
  void showNewName() {
    name_->setText(CrossAllianceModelLocator::instance().curAllianceName);
    rename_->setEnabled(false);
  }

 private:
  // Closes the tab group with all its tabs, whichever of them is open, and tells the player that
  // the war has started.
  void onWarBegins() {
    WindowManager::hideWindow(WindowType::GROUP_CROSSALLIANCE);
    TipManager::bubble(tr("CrossAlliance.startUpDesc"), nullptr, {.color = Ink::BRIGHT});
  }

  // The button also reacts for members who are not the leader, so that they learn why they cannot
  // rename the league.
  void rename() {
    if (!isLeader_) return TipManager::bubble(tr("CrossAlliance.changNameTip"));
    WindowManager::showWindow(WindowType::WINDOW_CROSSALLIANCE_CHANGENAME, Shown::OnTop);
  }

  void adjust() {
    if (!isLeader_) return TipManager::bubble(tr("CrossAlliance.changOffTip"));
    // The request goes out first, then the window switches to the posts panel, which stays empty
    // until the answer fills it.
    CG_CROSS_LG_ADJUST_OFFICIAL_PANEL();
    adjustPosts_();
  }

  const std::function<void()> adjustPosts_;
  GLabel *title_ = nullptr, *name_ = nullptr, *leader_ = nullptr;
  Countdown* left_ = nullptr;
  GIcon *hero_ = nullptr, *role_ = nullptr;
  Group* election_ = nullptr;
  GButton* rename_ = nullptr;
  Table<Member>* members_ = nullptr;
  bool isLeader_ = false;
};

// The leader assigns members to posts by drag and drop. The posts are fixed; only the members move.
class AllianceInfo_officialSet final : public StagePanel {
  using Official = CrossLgAdjustOfficialModelData;

 public:
  // goBack is called by both buttons and returns to the preparation panel. The confirm button
  // keeps its own copy of it.
  explicit AllianceInfo_officialSet(std::function<void()> goBack)
      : StagePanel(ClockType::CLOCK_CROSSALLIANCE_CHANGEOFFICAIL) {
    addPanel({110, TOP, 700, 400}, Panel::Inset);
    posts_ = addGroup({130, TOP + 12});
    // Makes the first, empty order_, so the pointer is valid before any message arrives. It needs
    // posts_, which therefore has to be created above.
    clear();
    addLabel({20, 488, 400}, "CrossAlliance.adjustTip", {.style = Looks::HINT, .shrinks = true});
    addButton({550, 474, 176, 56}, "common.confirm", [this, goBack] {
      if (names_.empty()) return goBack();  // no posts received yet
      List<Text> charIds;
      // The position in the list is the assignment: the first id gets the first post, the second
      // id the second post, and so on.
      for (const Slot* slot : order_->slots<Slot>()) charIds.push_back(slot->charId);
      CG_CROSS_LG_ADJUST_OFFICIAL(charIds);
      goBack();
    });
    addButton({734, 474, 176, 56}, "CrossAlliance.back", goBack, {.style = Looks::SECOND_BUTTON});
  }

  // With no posts left, names_ is empty. The confirm button then sends nothing, and the next
  // message with members builds the rows anew.
  void clear() { addPosts(0); }
  void showPanel(const Of<GC_CROSS_LG_ADJUST_OFFICIAL_PANEL>& stage) {
    showStage(tr("CrossAlliance.zhiweiAdjuest"), stage.leftTime);
    // The rows are rebuilt only when their number differs; otherwise the existing slots and their
    // arrangement are reused.
    if (names_.size() != stage.members.size()) addPosts(stage.members.size());
    // The members are matched by charId and put in the order that order_ holds, while the names of
    // the posts below come straight from the message.
    const List<Official> members = order_->inOrder(stage.members, &Official::charId);
    // post counts along with the slots and is raised in the last statement, so the name and the
    // member of one row use the same number. addPosts made as many names and slots as there are
    // members, so the index stays in range.
    for (std::size_t post = 0; Slot * slot : order_->slots<Slot>()) {
      names_[post]->setText(stage.members[post].official);
      slot->show(members[post++]);
    }
  }

 private:
  static constexpr float STEP = 76;

  // One member's card, which can be dragged to another post. charId travels with the card, and
  // confirming reads it from there.
  struct Slot final : Group {
    // The member initializers have run by now, so ground exists. As the first child it lies
    // beneath the picture and the name, and being touchable it lets the whole card take the drag.
    Slot() { ground->setTouchable(true); }
    void show(const Official& member) {
      charId = member.charId;
      head->setSource(ResourcePath::getHeroHeadImage(member.skinId));
      name->setText(member.name);
    }
    Text charId;
    GImage* ground = addPanel({0, 0, 450, STEP - 6}, Panel::Card);
    GIcon* head = addIcon({12, 6, 58, 58});
    GLabel* name = addLabel({86, 20, 350}, {}, {.style = Looks::NAME, .shrinks = true});
  };

  // Rebuilds the rows for the given number of posts. Removing the children also discards the old
  // labels and the old order_, so names_ is cleared and order_ replaced before anything can use
  // them.
  void addPosts(std::size_t posts) {
    posts_->removeChildren(true);
    names_.clear();
    // Rows shrink when they would not fit into 376: 4 posts keep 76, 5 get 75.2 and 8 get 47. For
    // no posts the divisor is 1, which avoids a division by zero.
    const float step = std::min(STEP, 376 / static_cast<float>(std::max<std::size_t>(posts, 1)));
    order_ = posts_->put({210, 0}, make<DragOrder>(Point{0, step}));
    for (std::size_t post = 0; post < posts; ++post) {
      // Centres a label 28 high in its row; with a step of 76 it starts 24 below the top of the
      // row.
      names_.push_back(posts_->addLabel({0, (step - 28) / 2 + step * post, 200}, {},
                                        {.style = Looks::HEADING, .align = Align::Center, .shrinks = true}));
      // The card is laid out for a step of 76 and scaled as a whole, so at a step of 47 its height
      // of 70 becomes about 43.
      order_->addSlot(make<Slot>())->setScale(step / STEP);
    }
  }

  Group* posts_ = nullptr;
  List<GLabel*> names_;
  DragOrder* order_ = nullptr;
};

// Only translates a bonus into the form that the shared reward row draws.
struct AllianceSeasonRewardItem final : RewardTierRow<CrossLgRewardBonusModelData> {
  AllianceSeasonRewardItem() : RewardTierRow({.width = 600, .height = 88}) {}
  RewardTier describe(const CrossLgRewardBonusModelData& reward) override {
    return {.name = reward.multi, .rewards = reward.bonuses};
  }
};

// The result of the season.
class AllianceInfo_AfterInfo final : public StagePanel {
  using League = CrossLgScoreInfoMsgModelData;
  using Holder = CrossLgCityOccupiedInfoMsgModelData;
  using Points = CrossLgCityScoreDetailMsgModelData;

 public:
  // Three tables lie side by side at the top: the leagues' scores, the holders of the cities and
  // the points for each city. The league's own result stands below on the left, with the rewards
  // beside it.
  AllianceInfo_AfterInfo() : StagePanel(ClockType::CLOCK_CROSSALLIANCE_AFTER) {
    leagues_ = addTable<League>(
        {0, TOP, 290, 210},
        {{"CrossAlliance.league", 1.6f, &League::leagueName}, {"CrossAlliance.score", 1, &League::score}},
        {.rowHeight = 40});
    holders_ = addTable<Holder>(
        {300, TOP, 290, 210},
        {{"CrossAlliance.city", 1, &Holder::cityName}, {"CrossAlliance.heldBy", 1.4f, &Holder::leagueName}},
        {.rowHeight = 40});
    points_ = addTable<Points>({600, TOP, 320, 210},
                               {{"CrossAlliance.city", 1.2f, &Points::cityName},
                                {"CrossAlliance.heldFor", 1, timeOf},
                                {"CrossAlliance.score", 1, pointsOf}},
                               {.rowHeight = 40});

    addPanel({0, 284, 290, 256}, Panel::Raised);
    won_ = addStamp({81, 288}, "CrossAlliance.won");
    Group* own = addColumn({20, 344}, {.gap = 8});
    score_ = own->addPair({.width = 250}, "CrossAlliance.cityScore");
    functions_ = own->addPair({.width = 250}, "CrossAlliance.funcScore");
    total_ = own->addPair({.width = 250}, "CrossAlliance.totalScore", {}, {.color = Ink::AMOUNT});
    rank_ = own->addPair({.width = 250}, "KillDZ.myRank");
    kills_ = own->addPair({.width = 250}, "CrossBattle.killedEnemyLabel");
    rewards_ = addList<AllianceSeasonRewardItem>({310, 284, 600, 220}, {.gap = 4, .selectable = false});
    note_ = addLabel({310, 512, 600}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }

  // Everything comes from this one message, so a new one replaces the whole panel. The totals are
  // shown as received and not added up from the tables.
  void showPanel(const Of<GC_CROSS_LG_SEASON_REWARD>& season) {
    showStage(season.title, season.leftTime);
    leagues_->setItems(season.lgScores, isSelf<League>);
    holders_->setItems(season.citys);
    points_->setItems(season.cityScores);
    won_->setVisible(season.winer > 0);
    score_->setText(std::to_string(season.score));
    functions_->setText(std::to_string(season.funcCityScore));
    total_->setText(std::to_string(season.totalScore));
    rank_->setText(season.killRank);
    kills_->setText(season.killCount);
    rewards_->setItems(season.bonuses);
    note_->setText(season.rewardDesc);
  }

 private:
  // The factor is a double, so a long time cannot overflow an integer in the multiplication; 90
  // becomes 90000.
  static Text timeOf(const Points& city) { return NumberFormatter::formatTime(city.time * 1000.); }
  // Widened before the addition: two values of 2,000,000,000 make 4,000,000,000, which does not
  // fit into 32 signed bits.
  static i64 pointsOf(const Points& city) { return i64{city.score} + city.occuptIedScore; }

  Table<League>* leagues_ = nullptr;
  Table<Holder>* holders_ = nullptr;
  Table<Points>* points_ = nullptr;
  Group* won_ = nullptr;
  SimpleLabel *score_ = nullptr, *functions_ = nullptr, *total_ = nullptr, *rank_ = nullptr,
              *kills_ = nullptr;
  GList* rewards_ = nullptr;
  GLabel* note_ = nullptr;
};

// Shows the panel of the war's current stage. The tab group requests the stage; when the server sends a stage
// unrequested, the tab group opens on this tab.
class CrossAllianceInfo final : public TabWindow {
 public:
  // The common path of the four stage messages. Setting isShown_ keeps the window from requesting
  // a stage that it has just received. The panel type must offer a showPanel that takes the
  // message.
  template <class Panel, class Stage>
  void showStage(Panel* panel, const Stage& stage) {
    isShown_ = true;
    showOnly(panel);
    panel->showPanel(stage);
  }
  void showVote(const Of<GC_CROSS_LG_VOTE_PANEL>& stage) { showStage(vote_, stage); }
  void showGiveUp(const Of<GC_CROSS_LG_GIVEUP_PANEL>& stage) { showStage(giveUp_, stage); }
  void showRace(const Of<GC_CROSS_LG_BATTLE_SEASON_PANEL>& stage) { showStage(race_, stage); }
  void showResult(const Of<GC_CROSS_LG_SEASON_REWARD>& stage) { showStage(result_, stage); }

 private:
  void initialize() override {
    vote_ = addStage(make<AllianceInfo_Pre>());
    giveUp_ = addStage(make<AllianceInfo_postChange>());
    // The callback uses posts_, which is assigned only further down. That works because it runs
    // when the player taps, after initialize has finished.
    race_ = addStage(make<AllianceInfo_racePre>([this] {
      posts_->clear();  // until the answer tells them
      showOnly(posts_);
    }));
    // Returning shows race_ again without a request, so it still has the contents of its last
    // message.
    posts_ = addStage(make<AllianceInfo_officialSet>([this] { showOnly(race_); }));
    result_ = addStage(make<AllianceInfo_AfterInfo>());
    signUp_ = addStage(make<Group>());
    signUp_->addTitle({0, 8, WIDTH, 44}, "CrossAlliance.lianmengbaoming");
    signUp_->addLabel({110, 200, 700}, "CrossAlliance.signUpTip",
                      {.style = Looks::LARGE, .align = Align::Center});
    signUp_->addButton({366, 270, 188, 58}, "CrossAlliance.toSignUp", [] { CG_CROSS_LG_ENTER(); });

    // race_ is left out because it is not a StagePanel and handles the end of its clock itself.
    for (StagePanel* panel : std::initializer_list<StagePanel*>{vote_, giveUp_, posts_, result_})
      panel->ended.add(this, [this, panel] {
        // The clock of a hidden panel can run out too, and that must not disturb the stage on
        // screen. For the visible panel the flag is cleared first, since the request below is
        // skipped while it is set.
        if (!panel->visible()) return;
        isShown_ = false;
        askAgain();
      });
    // When a stage message has opened the window, its contents are already there and no request is
    // needed. If the player opened the tab, the flag is still false and the request goes out.
    asks([this] {
      if (!isShown_) CG_CROSS_LG_ENTER();
    });
    hears(GC_CROSS_LG_SIGNUP_PANEL, [this] { showOnly(signUp_); });  // the sign-up window opens on top
    // Fills the panel without showing it, as the adjust button has already done that. It bypasses
    // showStage because assigning posts is not a stage of the war.
    hears(GC_CROSS_LG_ADJUST_OFFICIAL_PANEL, [this](const auto& stage) { posts_->showPanel(stage); });
    hears(GC_CROSS_LG_CHANGE_LEAGUE_NAME, [this] { race_->showNewName(); });
  }
  // Without this the next opening would keep the old stage and send no request.
  void onClose() override { isShown_ = false; }

  // Adds a panel hidden, so nothing shows until a message selects one. The typed pointer is
  // returned so that the caller can reach the panel's own methods.
  template <class P>
  P* addStage(const Ref<P>& panel) {
    panel->setVisible(false);
    return put({10, 0}, panel);
  }
  // Compares pointers, so exactly the given panel stays visible. A new panel has to be added to
  // this list, or it would remain on screen beneath the others.
  void showOnly(Group* shown) {
    for (Group* panel : std::initializer_list<Group*>{signUp_, vote_, giveUp_, race_, posts_, result_})
      panel->setVisible(panel == shown);
  }

  Group* signUp_ = nullptr;
  AllianceInfo_Pre* vote_ = nullptr;
  AllianceInfo_postChange* giveUp_ = nullptr;
  AllianceInfo_racePre* race_ = nullptr;
  AllianceInfo_officialSet* posts_ = nullptr;
  AllianceInfo_AfterInfo* result_ = nullptr;
  // The request in initialize depends on it: set by showStage, cleared when a visible countdown
  // ends and when the tab closes.
  bool isShown_ = false;  // whether a stage has been shown since the tab was opened
};

// While the tab group is already open, a new stage does not switch tabs.
constexpr auto isClosed = [](const auto&) {
  return !WindowManager::isActiving(WindowType::GROUP_CROSSALLIANCE);
};
// Registers the window together with the four stage messages that can open it. Each one leads to
// the method that shows its panel, so the window opens with its contents.
const ViewClass<CrossAllianceInfo> infoWindow{
    WindowType::WINDOW_CROSSALLIANCE_INFO,
    opensOn(GC_CROSS_LG_VOTE_PANEL, &CrossAllianceInfo::showVote, {.when = isClosed}),
    opensOn(GC_CROSS_LG_GIVEUP_PANEL, &CrossAllianceInfo::showGiveUp, {.when = isClosed}),
    opensOn(GC_CROSS_LG_BATTLE_SEASON_PANEL, &CrossAllianceInfo::showRace, {.when = isClosed}),
    opensOn(GC_CROSS_LG_SEASON_REWARD, &CrossAllianceInfo::showResult, {.when = isClosed})};
const TabGroup crossallianceGroup{
    WindowType::GROUP_CROSSALLIANCE,
    {WindowType::WINDOW_CROSSALLIANCE_INFO, WindowType::WINDOW_CROSSALLIANCE_SCHEDULE,
     WindowType::WINDOW_CROSSALLIANCE_SITUATION, WindowType::WINDOW_CROSSALLIANCE_REWARD},
    {.texture = "crossAlliance"}};

}  // namespace
}  // namespace game
