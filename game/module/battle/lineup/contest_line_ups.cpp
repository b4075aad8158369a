// Line-ups for battles against other players.
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/time_left.h"
#include "game/model/player_model_locator.h"
#include "game/module/battle/lineup/battle_begin_base.h"
#include "game/module/battle/lineup/battle_begin_top_icon.h"
#include "game/net/message/arena.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crossrank.h"
#include "game/net/message/crosssupremeclient.h"
#include "game/net/message/crosstraining.h"
#include "game/service/battle_type_manager.h"
#include "game/service/cross_training_model_locator.h"
#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using Costs = LineUp::Costs;
using BattleTypeManager::goBack;

// The screen is a template argument so that each instance is a plain function without parameters,
// which fits into the LineUp tables below.
template <i32 screen>
void goTo() {
  ScreenManager::setCurrentScreen(screen);
}

// The opponent is taken from cacheCharId when the fight starts, not when the window opens, so the
// id must stay set until then.
void startTraining(const List<Long>& heroes) {
  CrosstrainingCGMessage::CG_CROSS_TRAINING_START_BATTLE(battle().battleID,
                                                         static_cast<i8>(battle().battleType), heroes,
                                                         CrossTrainingModelLocator::instance().cacheCharId);
}

// The screen changes first, and the house is entered from the game world.
void leaveTraining() {
  goTo<ScreenType::GAMEWORLD_SCREEN>();
  CrossTrainingModelLocator::instance().enterHouse();
}

// The type sent here is the one that choose() stored last, so it belongs to the line-up on screen.
void startRankRace(const List<Long>& heroes) {
  CrossrankCGMessage::CG_CROSS_RANK_START_BATTLE(battle().curRankType, heroes);
}

// clang-format off
constexpr LineUp
    ARENA    {Fill::allReadyFirst, LineUp::markAndStartBattle, goTo<ScreenType::ARENA_SCREEN>},
    RESOURCE {Fill::allReadyFirst, LineUp::startBattle,        goTo<ScreenType::RESOURCE_WORLD_SCREEN>},
    TRAINING {Fill::allReadyFirst, startTraining,              leaveTraining},
    RANK_RACE{nullptr,             startRankRace,              nullptr, Costs::Never},
    TEAM_WAR {nullptr,             nullptr,                    nullptr, Costs::Never},
    TIMED    {};
// clang-format on

constexpr float PLATES = 10, NOTE = 444;
constexpr Rect HELP{786, 24};

struct BattleBeginCrossTrainingNew final : BattleBeginBaseNew {
  BattleBeginCrossTrainingNew() : BattleBeginBaseNew(TRAINING) {}
};

struct BattleBeginResourceNew final : BattleBeginBaseNew {
  BattleBeginResourceNew() : BattleBeginBaseNew(RESOURCE) {}
  void initComponents() override {
    board_->addLabel({MIDDLE, NOTE, MIDDLE_WIDTH}, "CrossResource.tipLabel", CENTRED);
  }
};

// A line-up with a plate above each side.
template <class Plate>
class PlatedLineUp : public BattleBeginBaseNew {
 protected:
  using BattleBeginBaseNew::BattleBeginBaseNew;
  // To be called from initComponents(). Until then both plates are null, and showDetails() of the
  // derived classes uses them without a check.
  void addPlates() {
    left_ = board_->put({LEFT, PLATES}, make<Plate>());
    right_ = board_->put({RIGHT, PLATES}, make<Plate>());
  }
  Plate *left_ = nullptr, *right_ = nullptr;
};

class BattleBeginArenaNew final : public PlatedLineUp<BattleBeginTopIcon> {
 public:
  BattleBeginArenaNew() : PlatedLineUp(ARENA) {}

 private:
  void initComponents() override {
    addPlates();
    help_ = board_->addPictureButton(HELP, "tips");
  }

  void showDetails() override {
    showHelp(help_);
    // A player who came only to look at the ranking sees both sides but cannot start the fight.
    setCanFight(!battle().isSeeRank);
    flyIn();
    left_->setData(player().name, battle().arenaPriorSelf, player().country, player().hairImg);
    // The opponent is known in full only if arenNpcData holds an ArenaMemberInfoData. Otherwise
    // the name of the battle stands in for his name and the other fields keep their defaults; a
    // hairImg of 0 makes the plate leave out the portrait.
    const auto* chosen = player().arenNpcData.as<ArenaMemberInfoData>();
    const ArenaMemberInfoData opponent = chosen ? *chosen : ArenaMemberInfoData{.name = battle().raidName};
    right_->setData(opponent.name, battle().arenaPriorOpp, opponent.country, opponent.hairImg);
  }

  GButton* help_ = nullptr;
};

// A contest that starts at a certain time. Until shortly before, the player can change his formation.
class TimedLineUp : public PlatedLineUp<XiangongTopItem> {
 protected:
  // The clock's id is shared by the countdown, the callback in showContest() and isFrozen(), so
  // all three look at the same remaining time. Each derived class passes an id of its own.
  explicit TimedLineUp(i32 clock) : PlatedLineUp(TIMED), clock_(clock) {}
  // Also called when the server sends the formation while the window is open.
  virtual void showFormation() = 0;
  // Called by onSave() only, with at least one hero and outside the locked period.
  virtual void save(const List<Long>& heroes) = 0;
  // Runs when the countdown ends. Derived classes leave the window here, since the formation can
  // no longer be used.
  virtual void onTimeUp() = 0;

  // Adds the contest's buttons to the column.
  Group* addContest(std::function<void()> showPairing) {
    // The plates, help button and countdown are created here because showContest() needs them all.
    // The column is returned so that a derived class can append its own buttons below the two
    // shared ones.
    addPlates();
    help_ = board_->addPictureButton(HELP, "btn_help");
    // The text turns red below 30000 / 1000 = 30 seconds, the same moment at which isFrozen()
    // begins to lock the formation.
    countdown_ = board_->addCountdown({MIDDLE, 250, MIDDLE_WIDTH}, clock_,
                                      {.says = "CrossAreana.beginBattle",
                                       .redBelow = FROZEN / 1000,
                                       .style = Looks::OVER_SCENE,
                                       .align = Align::Center,
                                       .size = 26},
                                      &TimedLineUp::onTimeUp);
    Group* buttons = board_->addColumn({MIDDLE, 330, MIDDLE_WIDTH}, {.gap = 12, .align = Align::Center});
    buttons->addButton(NEXT, "BattleBegin.saveZhen", &TimedLineUp::onSave);
    buttons->addButton(NEXT, "BattleBegin.duizhenInfo", std::move(showPairing),
                       {.style = Looks::SECOND_BUTTON});
    return buttons;
  }

  // Expects seconds, whereas FROZEN is in milliseconds. With 0 or less the countdown is hidden and
  // not started, and nothing here locks the formation.
  void showContest(i32 seconds) {
    left_->setData(battle().arenaPriorSelf);
    right_->setData(battle().arenaPriorOpp);
    showHelp(help_);
    countdown_->setVisible(seconds > 0);
    if (seconds <= 0) return;
    countdown_->start(seconds);
    // The countdown has to be started before this line, because the clock is used without a null
    // check. The callback locks the formation even if the player does nothing while the window is
    // open.
    TimerManager::getClock(clock_)->registCallBack(whileOpen(), nullptr, [this] {
      if (isFrozen()) setIsCanMove(false);
    });
  }

 private:
  static constexpr double FROZEN = 30000;  // milliseconds before the start in which the formation is locked

  // A hidden countdown means that no start is pending, so a clock still registered under the same
  // id is ignored. The limit itself is not locked yet: 30000 milliseconds still allow changes,
  // 29999 do not.
  bool isFrozen() const {
    const TimerClock* clock = TimerManager::getClock(clock_);
    return countdown_->visible() && clock && clock->leftTime() < FROZEN;
  }

  // The lock is checked again on saving, so a formation rearranged before the lock cannot be sent
  // after it. An empty formation is refused as well.
  void onSave() {
    if (isFrozen()) return TipManager::bubble(tr("CrossAreana.noChange"));
    const List<Long> heroes = fightingHeroes();
    if (heroes.empty())
      return TipManager::bubble(tr("Battle.battleBeginAlert"), this, {.size = 25, .bold = true});
    save(heroes);
  }

  // Final, so that a derived class cannot replace it and leave the countdown running after the
  // window has closed.
  void onClose() final { countdown_->stop(); }

  const i32 clock_;
  GButton* help_ = nullptr;
  Countdown* countdown_ = nullptr;
};

class BattleBeginCrossArenaNew final : public TimedLineUp {
 public:
  BattleBeginCrossArenaNew() : TimedLineUp(ClockType::CLOCK_CROSSARENA_BEGIN) {}

 private:
  static constexpr i32 GRACE = 3;  // seconds in which the server starts the fight

  void initComponents() override {
    // The formation may arrive after the window has opened. Only the slots are then filled again,
    // and the countdown goes on undisturbed.
    hears(ApplicationCMD::GC_CROSS_ARENA_FORMATION, [this] { showFormation(); });
    Group* buttons = addContest(CrossarenaclientCGMessage::CG_CONTEST_INFO);
    buttons->addButton(NEXT, "CrossAreana.ranking", CrossarenaclientCGMessage::CG_CROSS_ARENA_ROUND_RANK,
                       {.style = Looks::SECOND_BUTTON});
    leadsOut(buttons->addButton(NEXT, "pub.returnBtn",
                                [this] {
                                  goBack();
                                  leave();
                                },
                                {.style = Looks::SECOND_BUTTON}));
  }

  void showDetails() override {
    showFormation();
    // The extra seconds are added only to a running countdown: 40 becomes 43, but 0 stays 0, so
    // that an expired time hides the countdown instead of starting one of 3 seconds.
    showContest(battle().leftTime > 0 ? battle().leftTime + GRACE : 0);
  }
  void showFormation() override {
    // As long as crossArenaHeros is unset, the slots keep what they show. A list that is set but
    // empty is still passed on and counts as a formation without heroes.
    if (const auto& heroes = battle().crossArenaHeros) showOwn(Fill::ownOf(*heroes));
  }

  void save(const List<Long>& heroes) override { CrossarenaclientCGMessage::CG_SAVE_FORMATION(heroes); }

  // Unlike the return button this does not call goBack(); the request to the server comes before
  // the windows close.
  void onTimeUp() override {
    CrossarenaclientCGMessage::CG_CROSS_ARENA(0);
    leave();
  }

  // Both ways out, the button and the end of the countdown, pass through here, so the information
  // window never stays behind without the line-up below it.
  void leave() {
    WindowManager::hideWindow(WindowType::WINDOW_CROSSARENA_INFORMATION);
    hide();
  }
};

class BattleBeginSupremeNew final : public TimedLineUp {
 public:
  BattleBeginSupremeNew() : TimedLineUp(ClockType::CLOCK_CROSSSUPREME_BATTLEBEGIN) {}

 private:
  void initComponents() override {
    hears(ApplicationCMD::GC_CROSS_SUPREME_FORMATION, [this] { showFormation(); });
    Group* buttons =
        addContest([] { CrosssupremeclientCGMessage::CG_CROSS_SUPREME_CONTEST_INFO(supreme().formationId); });
    leadsOut(buttons->addButton(NEXT, "TabWindow.title8701",
                                CrosssupremeclientCGMessage::CG_CROSS_SUPREME_SCHEDULE,
                                {.style = Looks::SECOND_BUTTON}));
  }

  void showDetails() override {
    showFormation();
    showContest(battle().leftTime);
  }
  // The player's own formation comes as ids and is turned into his heroes, while another's comes
  // as finished roles. The first slot then decides whether anything can be moved: if hero() is
  // null there, the line-up is only for viewing.
  void showFormation() override {
    if (supreme().formationIsSelf)
      showOwn(Fill::ownOf(supreme().formationTop.heroIds));
    else
      showOwn(supreme().formationTop.roles);
    setIsCanMove(slotAt(0).hero());
  }

  void save(const List<Long>& heroes) override {
    CrosssupremeclientCGMessage::CG_SAVE_CROSS_SUPREME_FORMATION(heroes);
  }

  // The formation's id is read again after clearSupremeWindows(), so that call must leave it
  // unchanged.
  void onTimeUp() override {
    hide();
    supreme().clearSupremeWindows();
    supreme().enterPortal(supreme().formationId);
  }
};

// The server prepares two line-ups, one of which the player selects and reorders.
class BattleBeginRankRaceNew final : public PlatedLineUp<BattleBeginTopIcon> {
 public:
  BattleBeginRankRaceNew() : PlatedLineUp(RANK_RACE) {}

 private:
  // These numbers are both the index into choices_ and the type sent to the server through
  // curRankType, so they cannot be renumbered freely.
  static constexpr i32 CURRENT = 0, SAVED = 1;

  void initComponents() override {
    addPlates();
    countdown_ = board_->addCountdown({MIDDLE, 150, MIDDLE_WIDTH}, "rankRaceBegin",
                                      {.says = "RankRace.rankBeginTip",
                                       .hidesAtEnd = true,
                                       .style = Looks::OVER_SCENE,
                                       .align = Align::Center});
    choices_[SAVED] = board_->addButton({BUTTON, 458}, "RankRace.chuzhan", [this] { choose(SAVED); });
    choices_[CURRENT] =
        board_->addButton({BUTTON, 524}, "DeathArmy.curzhenrong", [this] { choose(CURRENT); });
    leadsOut(board_->addPictureButton(HELP, "close", [this] {
      hide();
      goTo<ScreenType::GAMEWORLD_SCREEN>();
    }));
  }

  // The plates have no field for a score, so the coloured score is passed in place of the name.
  // This works because the name's label accepts markup.
  static Text scoreText(i32 score) {
    return tr("BattleBegin.tiantijifen") + " " + ColorUtil::addHtmlColor(Ink::WARNING, std::to_string(score));
  }

  void showDetails() override {
    if (battle().raidName.empty()) title_->setText(tr("RankRace.rankNameTip"));
    // The 0 is only a placeholder for the initiative. choose() at the end writes the value of the
    // selected line-up, so it has to come after this call.
    left_->setData(scoreText(battle().attackScore), 0, player().country, player().hairImg);
    right_->setData(scoreText(battle().defenceScore), battle().defencePrioVal, battle().enemyCountry,
                    battle().enemyHeroIcon);
    countdown_->start(battle().rankRaceCountdown);
    choose(SAVED);
  }

  // Keeps the model, the plate, the slots and the buttons in step. For SAVED, the type becomes 1,
  // rankAttackList2 and attackerPrioVal1 are shown, and the SAVED button is disabled while CURRENT
  // can be pressed.
  void choose(i32 type) {
    battle().curRankType = type;
    battle().curRnkList = type == SAVED ? battle().rankAttackList2 : battle().rankAttackList;
    left_->setXaingong(type == SAVED ? battle().attackerPrioVal1 : battle().attackerPrioVal0);
    // Set before the slots are filled, so that no role from the server's lists is treated as short
    // of troops.
    for (BattleBeginItemNew* slot : own_) slot->haveEnoughSoldier = true;
    showOwn(battle().curRnkList);
    for (i32 choice : {CURRENT, SAVED}) choices_[choice]->setEnabled(choice != type);
  }

  // The slots hold roles from the server instead of the player's heroes, so the ids are taken from
  // each role's extraInfo. They are sent in slot order, which carries the player's rearrangement;
  // slots without a role or a heroId are skipped.
  void onbattleHandler() override {
    List<Long> heroes;
    for (const BattleBeginItemNew* slot : own_)
      if (const auto* role = std::get_if<BattleRoleInfoData>(&slot->data());
          role && role->extraInfo.json().has("heroId"))
        heroes.push_back(fromValue<Long>(role->extraInfo["heroId"]));
    startRankRace(heroes);
  }

  Countdown* countdown_ = nullptr;
  std::array<GButton*, 2> choices_{};
};

// The members of two teams. The leader can reorder his team until the formation is locked.
class BattleBeginTeamWarNew final : public PlatedLineUp<BattleBeginTopIcon> {
 public:
  BattleBeginTeamWarNew() : PlatedLineUp(TEAM_WAR) {}

 private:
  // Two names, because both clocks run at the same time. count() finds each clock by the name that
  // its countdown was created with.
  static constexpr char START_CLOCK[] = "BattleBeginTeamWarNewclock1",
                        LOCK_CLOCK[] = "BattleBeginTeamWarNewclock2";

  void initComponents() override {
    addPlates();
    start_ = board_->addCountdown({MIDDLE, 250, MIDDLE_WIDTH}, START_CLOCK,
                                  {.says = "TeamWar.startBattle",
                                   .style = Looks::OVER_SCENE,
                                   .color = Ink::WARNING,
                                   .align = Align::Center,
                                   .size = 26});
    lock_ = board_->addCountdown({MIDDLE, 296, MIDDLE_WIDTH}, LOCK_CLOCK,
                                 {.says = "TeamWar.describle2",
                                  .style = Looks::OVER_SCENE,
                                  .color = Ink::WARNING,
                                  .align = Align::Center},
                                 [this] { setIsCanMove(false); });
    board_->addButton({BUTTON, 524}, "Zhuanti.bczr", &BattleBeginTeamWarNew::save);
    leadsOut(board_->addButton({BUTTON, 590}, "TeamWar.title2",
                               [this] {
                                 CrossteambattleCGMessage::CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL(1);
                                 goBack();
                                 hide();
                               },
                               {.style = Looks::SECOND_BUTTON}));
    tapped.add(this, &BattleBeginTeamWarNew::showMember);
  }

  // Decides both whether members can be moved and whether the order can be saved.
  static bool isLeader() { return battle().leaderId == player().roleUUID; }

  void showDetails() override {
    const auto& opponents = battle().tearmOpponents;
    showOwn(battle().tearmBattleArray);
    // Opponents beyond the number of slots are left out, and slots beyond the number of opponents
    // are not touched.
    for (std::size_t i = 0; i < std::min(opponents.size(), enemies_.size()); ++i)
      enemies_[i]->setData(opponents[i]);
    // The last opponent that fits decides whether the team consists of computer players: with 3
    // opponents and 5 slots, that is index 2. The check for an empty list must come first, as 0 -
    // 1 would wrap round to a huge index.
    showPlates(!opponents.empty() && opponents[std::min(opponents.size(), enemies_.size()) - 1].isNpc > 0);
    count(start_, START_CLOCK, battle().teamBattleStartBattleTime);
    count(lock_, LOCK_CLOCK, battle().teamBattleLockTime);
    // Anyone but the leader only watches. For him the lock depends on the time left in the model,
    // so it still holds when the window is opened again after the lock.
    setIsCanMove(isLeader() && battle().teamBattleLockTime > 0);
  }

  void showPlates(bool isAgainstNpcs) {
    // The model orders the countries by left and right, but the player's own side has to stand on
    // the left here. Name and country are compared together, and the swap affects only these local
    // copies.
    std::pair own{player().leftCountryName, player().ownCountry},
        other{player().rightCountryName, player().defenceCountry};
    if (own != std::pair(battle().ownServerIdNew, battle().ownCountryNew)) std::swap(own, other);
    left_->setData(own.first, battle().arenaPriorSelf, own.second, 0);
    right_->setData(isAgainstNpcs ? tr("TeamWar.npcTeam") : other.first, battle().arenaPriorOpp, other.second,
                    0);
  }

  // Also updates the model, so that the countdown continues when the window is opened again.
  void count(Countdown* line, const char* clock, i32& seconds) {
    // The reference must point into the battle model, never to a local variable, because the
    // callback keeps writing through it after this function returns.
    line->start(seconds);
    if (TimerClock* running = TimerManager::getClock(clock)) {
      // The callback belongs to the model and not to the window, so it is not tied to the window's
      // life. Removing the former one first keeps a reopened window from adding a second.
      running->removeCallBack(&battle());
      running->registCallBack(&battle(), nullptr,
                              [running, &seconds] { seconds = static_cast<i32>(secondsLeft(running)); });
    }
  }

  // The member is stored before the request goes out, so that it is in place when the answer
  // arrives. Taps on slots without a team member are ignored.
  void showMember(BattleBeginItemNew& slot) {
    const auto* member = std::get_if<TeamBattleCharInfoData>(&slot.data());
    if (!member) return;
    player().curSelectTeamItemData = Value::box(*member);
    CrossteambattleCGMessage::CG_HEROS_FORMATION_INFO(member->charId, static_cast<i8>(member->isNpc));
  }

  // Sends the members' ids in the order of the slots, so the position in the list is the new
  // position in the team.
  void save() {
    if (!isLeader()) return TipManager::bubble(tr("TeamWar.describle3"));
    List<Long> order;
    for (const BattleBeginItemNew* slot : own_)
      if (const auto* member = std::get_if<TeamBattleCharInfoData>(&slot->data()))
        order.push_back(member->charId);
    CrossteambattleCGMessage::CG_SAVE_TROOPS_FORMATION(order);
  }

  Countdown *start_ = nullptr, *lock_ = nullptr;
};

// They stay whatever else opens, because the battlefield behind them is empty.
const ViewClass<BattleBeginCrossTrainingNew> training{WindowType::WINDOW_BATTLE_BEGIN_CROSS_TRAINING, STAYS};
const ViewClass<BattleBeginResourceNew> resource{WindowType::WINDOW_RESOURCE_BATTLE_BEGIN, STAYS};
const ViewClass<BattleBeginArenaNew> arena{WindowType::WINDOW_BATTLE_BEGIN_ARENA, STAYS};
const ViewClass<BattleBeginCrossArenaNew> crossArena{WindowType::WINDOW_CROSSARENA_BEGIN, STAYS};
const ViewClass<BattleBeginSupremeNew> crossSupreme{WindowType::WINDOW_BATTLE_BEGIN_SUPREME, STAYS};
const ViewClass<BattleBeginRankRaceNew> rankRace{WindowType::WINDOW_RANKRACE_BEGIN, STAYS};
const ViewClass<BattleBeginTeamWarNew> teamWar{WindowType::WINDOW_TEAMWAR_BATTLE_BEGIN, STAYS};

}  // namespace
}  // namespace game
