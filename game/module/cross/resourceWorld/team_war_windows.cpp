// The team war: today's match and the schedule.
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/resourceWorld/team_war.h"
#include "game/net/message/crossteambattle.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossteambattleCGMessage;
using namespace CrossteambattleGCMessage;
using namespace TeamWar;
using namespace TeamWarStage;

constexpr i32 NO_COUNTRY = -1, LIMIT_REACHED = 1;

// Maps a missing country to colour index 4. Without this step the cast would turn -1 into
// 4294967295.
u32 colorOfSide(i32 country) {
  constexpr u32 NOBODYS = 4;
  return ColorUtil::teamBattleGetColorByCountry(country == NO_COUNTRY ? NOBODYS : static_cast<u32>(country));
}

// ---- today's match

// One side of a match: its country, its server and its results so far.
class FightInfo final : public Group {
 public:
  // Public because FightWindow needs it to place the right side: 940 - 20 - 330 = 590, which
  // mirrors the left side at 20.
  static constexpr float WIDTH = 330;
  explicit FightInfo(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 236}, Panel::Raised);
    emblem_ = addImage({20, 20}, {});
    name_ = addLabel({114, 26, 200}, {}, {.style = Looks::TITLE, .size = 26, .shrinks = true});
    result_ = addImage({218, 60}, {});
    constexpr const char* CAPTIONS[] = {"TeamWar.teamScore", "official.rank", "TeamWar.wins"};
    for (std::size_t i = 0; i < values_.size(); ++i) {
      // The three rows lie at 122, 158 and 194.
      const float y = 122 + 36.f * i;
      addLabel({28, y, 150}, Words::key(CAPTIONS[i]), {.style = Looks::CAPTION});
      values_[i] = addLabel({178, y, 124}, Text("--"), {.style = Looks::VALUE, .align = Align::Right});
    }
  }

  // The figures have to come in the order of CAPTIONS: score, rank, wins. The emblem, name and
  // colour are shown even if the match has not been played.
  void show(const Text& server, i32 country, i32 result, std::array<i32, 3> figures, bool isPlayed) {
    showEmblem(emblem_, country);
    name_->setText(server);
    name_->setColor(colorOfSide(country));
    result_->setVisible(result == WON || result == LOST);
    // The texture is changed only for a decided match; otherwise the image is hidden and its old
    // texture does not matter.
    if (result_->visible()) result_->setTexture(texture(result == WON ? "win" : "failed"));
    // Dashes replace the figures while the match is not played, and also for a side without a
    // country, whose figures would mean nothing.
    for (std::size_t i = 0; i < values_.size(); ++i)
      values_[i]->setText(isPlayed && country != NO_COUNTRY ? std::to_string(figures[i]) : Text("--"));
  }

 private:
  GImage *emblem_ = nullptr, *result_ = nullptr;
  GLabel* name_ = nullptr;
  std::array<GLabel*, 3> values_{};
};

// The rewards of a match with their multiplier, and the number of picks. The first pick is free; further
// picks cost gold, up to a limit.
class AwardGroup final : public Group {
 public:
  explicit AwardGroup(Parts* view) : Group(view) {
    addPanel({0, 0, 560, 118}, Panel::Inset);
    title_ = addLabel({16, 8, 300}, {}, {.style = Looks::HEADING, .size = 21, .shrinks = true});
    multiple_ = addLabel({330, 8, 214}, {}, {.style = Looks::AMOUNT, .align = Align::Right});
    rewards_ = addRewards({16, 40, 528, 70});
  }
  void show(Words title, const List<BonusInfoData>& bonus, i32 multiple) {
    title_->setText(tr(title));
    rewards_->setItems(bonus);
    // A multiplier of 1 or less changes nothing for the player and is left blank; 2 or more is
    // written out.
    multiple_->setText(multiple > 1 ? tr("TeamWar.multiple", multiple) : Text());
  }

 private:
  GLabel *title_ = nullptr, *multiple_ = nullptr;
  GList* rewards_ = nullptr;
};

// Today's match with both sides, the countdown and the rewards. Data comes in two ways: a panel
// message with clientFlag 1 can open the window by itself, or the window is opened as a tab and
// requests the panel. Either way fill sets every part that depends on the state, and after a pick
// the success message updates just the rewards and the button.
class FightWindow final : public TeamWarTab {
 public:
  using Panel = Of<GC_CROSS_TODAY_BATTLE_PANEL>;

  void fill(const Panel& panel) {
    // Tells the request step in initialize that the data has already arrived.
    isFilled_ = true;
    // Names and countries of both sides go to the shared player model as well, apart from what
    // this window displays.
    player().leftCountryName = panel.ownserver;
    player().rightCountryName = panel.defServer;
    player().ownCountry = panel.ownCountry;
    player().defenceCountry = panel.defCountry;

    // True in every state except FIGHTING, so the sides show their figures before the match too.
    const bool isPlayed = panel.battleState != FIGHTING;
    title_->setText(tr("TeamWar.session", panel.battleTimes));
    own_->show(panel.ownserver, panel.ownCountry, panel.ownBattleResult,
               {panel.ownScore, panel.ownRank, panel.ownWinNumber}, isPlayed);
    other_->show(panel.defServer, panel.defCountry, panel.defBattleResult,
                 {panel.defScore, panel.defRank, panel.defWinNumber}, isPlayed);
    waits_->setVisible(!isPlayed);
    // The time is divided by 1000 for the countdown, so 90000 becomes 90. While the match is being
    // fought the countdown gets 0 and waits_ is shown in its area.
    time_->start(isPlayed ? panel.openTime.toNumber() / 1000 : 0);
    timeTitle_->setText(panel.battleState == AFTER ? tr("TeamWar.rewardTime") : tr("TeamWar.startTime"));
    // Has to follow start, because it asks the countdown how much time is left. When the time runs
    // out later, the countdown's callback hides the title.
    timeTitle_->setVisible(time_->secondsLeft() > 0);
    rules_->setVisible(panel.battleState == BEFORE);
    formation_->setVisible(panel.battleState == BEFORE);
    // Has to be set before showPick, which shows the price only if this button is visible.
    pick_->setVisible(panel.battleState != BEFORE);
    awards_->show(panel.battleState == AFTER ? Words("TeamWar.currentReward") : Words("TeamWar.winReward"),
                  panel.bonus, panel.mutiple);
    // In a state without a known meaning, the player can try.
    showPick(panel.bonusCost, panel.isMaxGetBonus,
             panel.battleState != BEFORE && panel.battleState != FIGHTING);
  }

 private:
  void initialize() override {
    setHelp(43, "TeamWar.help");
    title_ = addTitle({270, 2, 400, 44}, {});
    addPictureButton({868, 0}, "dzjls", CG_TEAM_BATTLE_REQ_BATTLE_RECORD);
    own_ = put({20, 60}, make<FightInfo>(this));
    // Mirrors own_ at the right edge of the tab.
    other_ = put({WIDTH - 20 - FightInfo::WIDTH, 60}, make<FightInfo>(this));
    addImage({405, 96}, "VS");
    timeTitle_ =
        addLabel({352, 226, 236}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    time_ = addCountdown({352, 252, 236}, "FightWindowSjClock",
                         {.hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center, .size = 26},
                         [this] { timeTitle_->setVisible(false); });
    // Visible depending on the state of the match.
    waits_ = addLabel({352, 240, 236}, "TeamWar.title9",
                      {.style = Looks::HEADING, .align = Align::Center, .hidden = true});

    awards_ = put({20, 316}, make<AwardGroup>(this));
    rules_ = addLabel({20, 446, 560}, "TeamWar.describle1", {.style = Looks::HINT, .hidden = true});
    // This button and pick_ occupy the same place. Both start hidden, and fill shows exactly one:
    // this one before the match, pick_ in any other state. A change to one condition needs the
    // opposite change to the other.
    formation_ = addButton({674, 342}, "TeamWar.bzBtn", CG_TROOPS_FORMATION_INFO, {.hidden = true});
    pick_ = addButton({674, 342}, "kit.claim", &FightWindow::pick, {.hidden = true});
    price_ = addAmount({600, 406, 320}, {.align = Align::Center});
    limit_ = addLabel(
        {600, 408, 320}, "TeamWar.rewardMax",
        {.style = Looks::WARNING, .align = Align::Center, .size = 19, .hidden = true, .shrinks = true});

    // When a server message opened the window, the data is already there and is not requested.
    asks([this] {
      if (!isFilled_) CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL(0);
    });
    // Passes true for canPick without looking at the match state, since a pick has just succeeded.
    // The message also brings the cost and limit for the next pick.
    hears(GC_GET_SINGLE_BONUS_SUCCESS, [this](const Of<GC_GET_SINGLE_BONUS_SUCCESS>& picked) {
      showPick(picked.bonusCost, picked.isMaxGetBonus, true);
      awards_->show("TeamWar.currentReward", picked.bonus, picked.mutiple);
    });
  }

  // Clears the mark of the previous opening, so that a window opened as a tab requests fresh data.
  // This has to happen before a message that opens the window reaches fill, or the mark set there
  // would be lost.
  void onOpen() override { isFilled_ = false; }

  // Sets the button, the price and the limit note together. cost is the price of the next pick,
  // with 0 for a free one; canPick says whether the match state allows picking at all.
  void showPick(i32 cost, i32 limit, bool canPick) {
    cost_ = cost;
    const bool isAtLimit = canPick && limit == LIMIT_REACHED;
    // Only a limit of exactly 0 enables the button. A value other than 0 and LIMIT_REACHED
    // disables it without showing the limit note.
    pick_->setEnabled(canPick && limit == 0);
    // The limit takes precedence over the cost: with a cost of 50 at the limit, the button gives
    // the limit text and not the offer to pick again.
    pick_->setLabel(isAtLimit  ? tr("TeamWar.pitchMax")
                    : cost > 0 ? tr("TeamWar.pickAgain")
                               : tr("kit.claim"));
    limit_->setVisible(isAtLimit);
    // The price shares its place with the limit note, so it is hidden at the limit. It is also
    // hidden for a free pick and while the pick button itself is hidden.
    price_->setVisible(cost > 0 && !isAtLimit && pick_->visible());
    price_->show(CapitalType::GOLD, cost);
  }

  // The cost from the last showPick decides the way: above 0 the pick goes through buy, otherwise
  // it is requested directly and the button stays locked until the success message.
  void pick() {
    if (cost_ > 0) return buy(this, ConsumeType::CROSS_TEAMBATTLE_SINELG_BONUS);
    lockUntil(GC_GET_SINGLE_BONUS_SUCCESS, {pick_});
    CG_TEAM_BATTLE_REQ_SINGLE_BONUS();
  }

  bool isFilled_ = false;
  i32 cost_ = 0;
  GLabel *title_ = nullptr, *timeTitle_ = nullptr, *waits_ = nullptr, *rules_ = nullptr, *limit_ = nullptr;
  FightInfo *own_ = nullptr, *other_ = nullptr;
  Countdown* time_ = nullptr;
  AwardGroup* awards_ = nullptr;
  GButton *formation_ = nullptr, *pick_ = nullptr;
  Amount* price_ = nullptr;
};

// ---- the programme

struct TeamWarRaceCardItem final : RowOf<ProgramItemData> {
  static constexpr float WIDTH = 448, HEIGHT = 92;
  TeamWarRaceCardItem() {
    setSize(WIDTH, HEIGHT);
    // The picture is positioned by the middle of the row, 224 and 46, and not by a top left
    // corner.
    versus->alignPivot();
  }
  struct Side {
    GImage* emblem = nullptr;
    GLabel *name = nullptr, *result = nullptr;
  };
  // Builds a side as a mirror image of the other. On the left the emblem spans 10 to 58 and the
  // texts 66 to 196; on the right the texts span 252 to 382 and the emblem 390 to 438.
  Side addSide(bool isLeft) {
    const Align align = isLeft ? Align::Left : Align::Right;
    const float x = isLeft ? 66 : WIDTH - 66 - 130;
    return {addImage({isLeft ? 10 : WIDTH - 58, 22, 48, 48}, "1"),
            addLabel({x, 20, 130}, {}, {.style = Looks::NAME, .align = align, .size = 18, .shrinks = true}),
            addLabel({x, 50, 130}, {}, {.style = Looks::SMALL, .align = align, .size = 18, .shrinks = true})};
  }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* own = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GImage* versus = addImage({WIDTH / 2, HEIGHT / 2, 56, 40}, "VS");
  Side left = addSide(true), right = addSide(false);

  void fill(const ProgramItemData& pairing) override {
    own->setVisible(pairing.isSelf != 0);
    show(left, pairing.name1, pairing.country1, pairing.battleResult1, pairing.conWinTimes1);
    show(right, pairing.name2, pairing.country2, pairing.battleResult2, pairing.conWinTimes2);
  }
  void show(Side& side, const Text& name, i32 country, i32 result, i32 wins) {
    showEmblem(side.emblem, country);
    side.name->setText(name);
    side.name->setColor(colorOfSide(country));
    // A row of wins is shown from two upwards, unless this match was lost. With 3 wins an
    // undecided match shows the row of wins in the hint colour, while a lost one shows the defeat.
    side.result->setText(wins > 1 && result != LOST ? tr("TeamWar.winsInARow", wins) : resultText(result));
    side.result->setColor(resultColor(result));
  }
};

// The schedule of a round, divided into winners and losers. fill keeps both lists, so changing the
// tab shows the other one without a new request.
class TeamWarRaceCardWindow final : public TeamWarTab {
 private:
  // The values index lists_ and the tabs alike, so they have to match the order of the tab
  // captions and of the lists stored in fill.
  enum { WINNERS, LOSERS };

  void initialize() override {
    setHelp(40, "Kf.saichengbiao");
    tabs_ = addTabs({10, 4, 168, 46}, {"TeamWar.winners", "TeamWar.losers"}, [this] {
      list_->reset();
      showList();
    });
    // Lies in the same place as the tabs; fill shows one or the other.
    final_ = addGroup({10, 4});
    final_->addTitle({0, 0, 344, 44}, "TeamWar.final");
    final_->setVisible(false);
    round_ = addLabel({366, 14, 250}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    Group* right = addRow({626, 14, 304}, {.gap = 10});
    timeTitle_ = right->addLabel(NEXT, {}, {.style = Looks::CAPTION});
    time_ = right->addCountdown(NEXT, ClockType::CLOCK_TEAMWAR_PROGREM, {.style = Looks::WARNING});
    state_ = right->addLabel(NEXT, {}, {.style = Looks::HEADING});
    list_ = addList<TeamWarRaceCardItem>(
        {16, 62, 908, 436},
        {.kind = ListLayout::Kind::TiledRows, .gap = 8, .selectable = false, .empty = "TeamWar.noMatches"});
    asks(CG_TEAM_BATTLE_PROGRAM, GC_TEAM_BATTLE_PROGRAM, &TeamWarRaceCardWindow::fill);
  }

  void fill(const Of<GC_TEAM_BATTLE_PROGRAM>& program) {
    // Has to come first: the red points, the choice of tab and showList all read lists_.
    lists_ = {program.winnerList, program.loserList};
    war().teamWarState = program.battleState;
    round_->setText(tr("TeamWar.round", program.round));
    // A round without a loser list is presented as the final, with a title in place of the tabs.
    const bool hasLosers = !program.loserList.empty();
    tabs_->setVisible(hasLosers);
    final_->setVisible(!hasLosers);
    for (int list : {WINNERS, LOSERS}) tabs_->setRedPoint(list, holdsOwn(list));
    // Opens on the list with the player's own match. Without one in the losers' list it is the
    // winners' tab, which is also right for the final, where the tabs are hidden.
    tabs_->setSelectedIndex(holdsOwn(LOSERS) ? LOSERS : WINNERS);
    // Called directly so that new data is shown even if the selected tab stays the same.
    showList();
    showState(program.battleState, hasLosers);
    time_->start(program.time.low());
  }

  void showState(i32 state, bool hasLosers) {
    // An unknown state leaves the texts and their visibility untouched. The check relies on BEFORE
    // being the smallest and AFTER the largest of the stage values.
    if (state < BEFORE || state > AFTER) return;
    timeTitle_->setText(hasLosers ? tr("TeamWar.timeStart") : tr("TeamWar.time"));
    timeTitle_->setVisible(state == BEFORE);
    time_->setVisible(state == BEFORE);
    // The state text and the countdown with its title exclude each other: before the match the
    // time is shown, afterwards the text.
    state_->setVisible(state != BEFORE);
    state_->setText(state == FIGHTING ? tr("TeamWar.waitBattle") : tr("TeamWar.timeOver"));
  }

  // Whether the list contains the player's own match.
  bool holdsOwn(int list) const {
    // An empty list gives false, so a missing losers' list gets no red point and is not selected.
    return std::ranges::any_of(lists_[list],
                               [](const ProgramItemData& pairing) { return pairing.isSelf != 0; });
  }
  // The index is used without a range check; the tabs must have a valid selection, 0 or 1, when
  // this runs.
  void showList() { list_->setItems(lists_[tabs_->selectedIndex()]); }

  std::array<List<ProgramItemData>, 2> lists_;
  Tabs* tabs_ = nullptr;
  Group* final_ = nullptr;
  GLabel *round_ = nullptr, *timeTitle_ = nullptr, *state_ = nullptr;
  Countdown* time_ = nullptr;
  GList* list_ = nullptr;
};

// The condition limits this to panels with a clientFlag of 1, so other panel messages do not bring
// up the window by themselves.
const ViewClass<FightWindow> fightWindow{
    WindowType::WINDOW_TEAMWAR_FIGHT,
    opensOn(GC_CROSS_TODAY_BATTLE_PANEL, &FightWindow::fill,
            {.when = [](const Of<GC_CROSS_TODAY_BATTLE_PANEL>& panel) { return panel.clientFlag == 1; }})};
// Sets the order of the tabs: today's match, schedule, ranking, rewards. The last two are
// registered next to their classes, and the id of the group is the same value that TEXTURES uses
// for the shared textures.
const TabGroup teamwarGroup{
    WindowType::GROUP_TEAMWAR,
    {WindowType::WINDOW_TEAMWAR_FIGHT, WindowType::WINDOW_RESOURCEBATTLE_CSEXPEDITION_LIST,
     WindowType::WINDOW_TEAMWAR_RANK, WindowType::WINDOW_RESOURCE_TEAMWAR_REWARD},
    {.texture = "teamWar"}};
const ViewClass<TeamWarRaceCardWindow> raceCard{WindowType::WINDOW_RESOURCEBATTLE_CSEXPEDITION_LIST};

}  // namespace
}  // namespace game
