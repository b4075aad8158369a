// The expedition against a country of another server: the schedule, the state of the war and the player's
// contribution.
#include "game/base/country_names.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/capital_type.h"
#include "game/model/world/cross_models.h"
#include "game/net/message/crossexpedition.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrossexpeditionCGMessage;
using namespace CrossexpeditionGCMessage;

constexpr float WIDTH = 940, HEIGHT = 548;
constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};
// Provisional: what these three are called in the service list.
constexpr PaidAction DONATE_TOKEN{"CROSS_EXPEDITION_TOKEN"}, DONATE_PHANTOM{"CROSS_EXPEDITION_PHANTOM"},
    CLAIM_PRIZE{"CROSS_EXPEDITION_PRIZE"};

// Shared by the schedule window and the base of the expedition pages, so that they name the same
// textures.
ViewOptions expedition() {
  return {.textures = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION};
}
// A country of 0 or less means that none is to be named, and the server name stands alone. Callers
// pass -1 on purpose for this.
Text sideOf(const Text& server, i32 country) {
  return country > 0 ? server + " " + BattleType::getCountryName(country) : server;
}

// One pairing of the schedule. The attacker is named with server and country in the country's
// colour, the defender by server alone.
struct CsExpeditionListItem final : RowOf<CampInfoData> {
  CsExpeditionListItem() {
    setSize(436, 62);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 436, 62}, Panel::Card);
  GLabel* attacker = addLabel({10, 18, 180}, {}, CENTRED);
  GImage* swords = addImage({196, 9, 44, 44}, "kf_versus");
  GLabel* defender = addLabel({246, 18, 180}, {}, CENTRED);

  void fill(const CampInfoData& pairing) override {
    attacker->setText(sideOf(pairing.attackerServerName, pairing.attackerCountry));
    attacker->setColor(BattleType::getCountryColorUint(pairing.attackerCountry));
    defender->setText(pairing.defenderServerName);
  }
};

class CsExpeditionListWindow final : public TabWindow {
 public:
  CsExpeditionListWindow() : TabWindow(expedition()) {}

 private:
  static constexpr i32 HELP = 21;

  void initialize() override {
    addImage({0, 0, WIDTH, HEIGHT}, "fk_reward_bg");
    addImage({0, 14, WIDTH, 110}, "jishi-heidikuang");
    group_ = addPair({24, 20}, "Kf.group");
    day_ = addLabel({270, 18, 400}, {}, {.style = Looks::TITLE, .align = Align::Center});
    addImage({150, 56, 60, 60}, "kf_attack");
    addLabel({216, 74, 120}, "Kf.AttackName", {.style = Looks::WARNING});
    battleTime_ =
        addLabel({320, 74, 300}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    addLabel({604, 74, 120}, "Kf.DefenceName", {.style = Looks::GOOD, .align = Align::Right});
    addImage({730, 56, 60, 60}, "kf_defend");
    // The player cannot pick a row; the choice glow of the items is driven by fill(), which
    // selects the pairing marked by the server.
    pairings_ = addList<CsExpeditionListItem>(
        {26, 142, 888, 340}, {.kind = ListLayout::Kind::TiledRows, .gap = 15, .selectable = false});
    // Text and clock share a centred row, so a longer text moves the clock along instead of
    // running into it.
    auto* time = addRow({300, 500}, {.gap = 10, .align = Align::Center});
    starts_ = time->addLabel(NEXT, {});
    countdown_ = time->addCountdown(NEXT, ClockType::YZ_SAICHENGBIAO, {.style = Looks::WARNING});
    addHelp({886, 18}, HELP, "Kf.saichengbiao");
    asks(CG_CROSS_EXPEDITION_SCHEDULE, GC_CROSS_EXPEDITION_SCHEDULE, &CsExpeditionListWindow::fill);
  }

  void fill(const Of<GC_CROSS_EXPEDITION_SCHEDULE>& schedule) {
    group_->setText(std::to_string(schedule.group));
    day_->setText(tr("Kf.Dijichang", schedule.day));
    battleTime_->setText(schedule.battleTime);
    pairings_->setItems(schedule.campInfos);
    // Finds the row to highlight. With light values 0, 1, 0 the result is 1; if several rows are
    // lit the last one wins, and if none is, -1 is passed on and no row is chosen.
    int lit = -1;
    for (int i = 0; i < static_cast<int>(schedule.campInfos.size()); ++i)
      if (schedule.campInfos[i].light == 1) lit = i;
    pairings_->setSelectedIndex(lit);
    starts_->setText(tr("Kf.Dijilunjijiangkaishi", schedule.day));
    countdown_->start(schedule.countdown);
  }

  SimpleLabel* group_ = nullptr;
  GLabel *day_ = nullptr, *battleTime_ = nullptr, *starts_ = nullptr;
  GList* pairings_ = nullptr;
  Countdown* countdown_ = nullptr;
};

// Decides which half of YuanzhengTaskInfo is built: Supply gets the donation controls, Defence and
// Reward both get the prize controls.
enum class Mode { Supply, Defence, Reward };

// The state of the war: the opponent, the scores of the countries and the possible rewards.
class PrepareSituation final : public Group {
 public:
  // onEnd is handed to the countdown. ExpeditionPage passes a function that repeats the page's
  // request, so fresh data is fetched when the phase runs out.
  PrepareSituation(Parts* view, const std::function<void()>& onEnd) : Group(view) {
    addPanel({0, 0, 440, 456}, Panel::Raised);
    situation_ = addText({20, 16, 400, 70}, {}, {.style = Looks::SMALL});
    left_ = addCountdown({20, 92, 400}, "expeditionSituation",
                         {.says = "Kf.left", .hidesAtEnd = true, .style = Looks::WARNING}, onEnd);
    opponent_ = addPair({20, 124, 400}, "Kf.opponent", {}, {.shrinks = true});
    scores_ = addTable<CountryScoreData>({14, 156, 412, 164},
                                         {{"Kf.country", 1,
                                           [](const CountryScoreData& row) {
                                             return Cell(BattleType::getCountryName(row.countryType),
                                                         BattleType::getCountryColorUint(row.countryType));
                                           }},
                                          {"Kf.sorce", 1, &CountryScoreData::score}},
                                         {.rowHeight = 38});
    // Heading and rewards sit in one group, so that setData() can hide both with a single call
    // when there is nothing to win.
    prize_ = addGroup({});
    prize_->addHeading({14, 326, 412}, "Kf.toWin");
    rewards_ = prize_->addRewards({20, 362, 400, 78}, Align::Center);
  }

  void setData(const Text& situation, i32 countdown, i32 country, const List<CountryScoreData>& scores,
               const Text& server, const List<BonusInfoData>& rewards) {
    // Every part is set on each call, so nothing of the previous phase remains. A country of -1
    // shows the opponent by server name alone.
    situation_->setText(situation);
    left_->start(countdown);
    opponent_->setText(sideOf(server, country));
    scores_->setItems(scores);
    prize_->setVisible(!rewards.empty());
    rewards_->setItems(rewards);
  }

 private:
  GLabel* situation_ = nullptr;
  Countdown* left_ = nullptr;
  SimpleLabel* opponent_ = nullptr;
  Table<CountryScoreData>* scores_ = nullptr;
  Group* prize_ = nullptr;
  GList* rewards_ = nullptr;
};

// The player's contribution: donations, or the reward for the player's rank.
class YuanzhengTaskInfo final : public Group {
 public:
  YuanzhengTaskInfo(Parts* view, Mode mode) : Group(view) {
    addPanel({0, 0, 440, 456}, Panel::Raised);
    title_ = addTitle({16, 14, 408}, {});
    desc_ = addText({20, 64, 400, 92}, {}, {.style = Looks::SMALL});
    // Just one set of controls is created and the pointers of the other stay null or empty. That
    // is why setData() and setBtnVisible() belong to Supply, and setRewardData() and showPrize()
    // to the other two modes.
    mode == Mode::Supply ? addDonations() : addPrize();
  }

  // For Supply mode only, since it writes to the donation controls. It takes the full set of
  // values each time; the caller supplies the limits and prices again even if just the counts have
  // changed.
  void setData(const Text& title, const Text& desc, i32 tokens, i32 mostTokens, i32 tokenGold, i32 phantoms,
               i32 mostPhantoms, i32 phantomGold) {
    title_->setText(title);
    desc_->setText(desc);
    token_.show(tokens, mostTokens, tokenGold);
    phantom_.show(phantoms, mostPhantoms, phantomGold);
  }

  // For the modes with a prize. Texts, rank and medal are set here, and the rest is left to
  // showPrize(), which prize updates also call directly.
  void setRewardData(const Text& title, const Text& desc, i32 rank, i32 rankIcon,
                     const List<BonusInfoData>& bonus, i32 state, i32 extraClaims, i32 gold) {
    title_->setText(title);
    desc_->setText(desc);
    // A rank of 0 or less means that the player has no place yet.
    rank_->setText(rank > 0 ? std::to_string(rank) : tr("kit.unranked"));
    // Medals exist for icons 1 to 3. The flag is set first because the next line reads it back, so
    // that no picture is looked up for a number outside that range.
    medal_->setVisible(rankIcon >= 1 && rankIcon <= 3);
    if (medal_->visible()) medal_->setTexture(texture(PictureFamily{"rank", "rank1"}[rankIcon]));
    showPrize(bonus, state, extraClaims, gold);
  }
  // Takes the same values as setRewardData() and passes them on unchanged, so the defence page and
  // the reward page look alike.
  void setYingzhanData(const Text& title, const Text& desc, i32 rank, i32 rankIcon,
                       const List<BonusInfoData>& bonus, i32 state, i32 extraClaims, i32 gold) {
    setRewardData(title, desc, rank, rankIcon, bonus, state, extraClaims, gold);
  }

  // Redraws the prize alone and leaves title, description, rank and medal untouched, because prize
  // updates do not carry those.
  void showPrize(const List<BonusInfoData>& bonus, i32 state, i32 extraClaims, i32 gold) {
    using namespace ExpeditionReward;
    rewards_->setItems(bonus);
    // Everything except NOT_YET and TAKEN can be claimed, FOR_GOLD included, provided that there
    // is a prize at all. An empty list disables the button even in a claimable state.
    claim_->setEnabled(!bonus.empty() && state != NOT_YET && state != TAKEN);
    claim_->setLabel(state == FOR_GOLD ? tr("Kf.ewailingqubtn")
                     : state == TAKEN  ? tr("Kf.yijinglingqubtn")
                                       : tr("Kf.lingqubtn"));
    // A prize that can be claimed without gold needs no explanation, so the note is emptied rather
    // than left with the text of an earlier state.
    note_->setText(state == FOR_GOLD  ? tr("Kf.haikelingqujici", extraClaims)
                   : state == NOT_YET ? tr("Kf.weidadaolingqutiaojian")
                   : state == TAKEN   ? tr("Kf.jiangliyidalingqushangxian")
                                      : Text());
    // The price is filled in whatever the state is, but it is visible just while another claim
    // costs gold.
    price_->setVisible(state == FOR_GOLD);
    price_->show(CapitalType::GOLD, gold);
  }

  // The buttons are hidden while the help box covers them.
  void setBtnVisible(bool visible) {
    // Both buttons exist in Supply mode only; the supply window is the one that calls this.
    for (GButton* button : {token_.give, phantom_.give}) button->setVisible(visible);
  }

 private:
  // The controls of one kind of donation. The order of the fields matters, because addDonation()
  // fills them by position.
  struct Donation {
    SimpleLabel* count = nullptr;
    GProgressBar* bar = nullptr;
    GButton* give = nullptr;
    Amount* price = nullptr;

    void show(i32 given, i32 most, i32 gold) const {
      count->setText(outOf(given, most));
      // For example, 3 of 10 gives 0.3 and leaves the button enabled, while 10 of 10 gives 1 and
      // disables it. With a limit of 0 the bar is empty and the button disabled, since 0 < 0 is
      // false.
      bar->setValue(most > 0 ? static_cast<float>(given) / static_cast<float>(most) : 0);
      give->setEnabled(given < most);
      price->show(CapitalType::GOLD, gold);
    }
  };

  // The blocks start 140 apart, and each one ends with its button 124 below its start, which
  // leaves room for the divider 6 above the next block.
  void addDonations() {
    token_ = addDonation(170, "Kf.tokens", DONATE_TOKEN, "expedition_token");
    phantom_ = addDonation(310, "Kf.phantoms", DONATE_PHANTOM, "expedition_phantom");
  }
  Donation addDonation(float y, Words caption, const PaidAction& action, const char* name) {
    addDivider({16, y - 6, 408});
    // The braces follow the field order of Donation: count, bar, give, price. The click handler
    // captures action by value, so it does not depend on the reference parameter, which is gone
    // once this method returns.
    return {
        addPair({24, y + 8}, caption), addBar({24, y + 44, 392, 20}),
        addButton({24, y + 76, 168, 48}, "Kf.donate", [this, action] { buy(this, action); }, {.name = name}),
        addAmount({210, y + 84})};
  }

  void addPrize() {
    addDivider({16, 164, 408});
    rank_ = addPair({24, 184}, "Kf.myRank");
    // Starts hidden with the first medal as its picture; setRewardData() shows it and sets the
    // right one if the rank has a medal.
    medal_ = addImage({300, 168, 54, 56}, "rank1", {.hidden = true});
    addHeading({14, 228, 412}, "Kf.prize");
    rewards_ = addRewards({20, 266, 400, 78}, Align::Center);
    note_ = addLabel({20, 352, 400}, {}, {.style = Looks::HINT, .align = Align::Center});
    // One button serves the free claim and the repeat for gold. The handler sends the same action
    // for both, and showPrize() keeps the label in step with the state.
    claim_ = addButton({136, 388}, "Kf.lingqubtn", [this] { buy(this, CLAIM_PRIZE); },
                       {.name = "expedition_prize"});
    price_ = addAmount({316, 402});
  }

  GLabel *title_ = nullptr, *desc_ = nullptr, *note_ = nullptr;
  // Their pointers stay null outside Supply mode.
  Donation token_, phantom_;
  SimpleLabel* rank_ = nullptr;
  GImage* medal_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* claim_ = nullptr;
  Amount* price_ = nullptr;
};

// Common base of the three pages: the state of the war on the left, the player's part on the
// right. A page calls addPanels() in its initialize(), then says what to request and how replies
// fill the two panels.
class ExpeditionPage : public TabWindow {
 protected:
  explicit ExpeditionPage(Mode mode) : TabWindow(expedition()), mode_(mode) {}

  // Must come first in initialize(): it creates situation_ and task_, which are null before and
  // which the message handlers use without a check.
  void addPanels(const char* picture, Words title) {
    addImage({0, 0, WIDTH, HEIGHT}, "fk_reward_bg");
    addImage({0, 10, WIDTH, 56}, "jishi-heidikuang");
    addImage({270, 10, 400, 56}, picture);
    addLabel({270, 18, 400}, title, {.style = Looks::HEADLINE, .align = Align::Center, .size = 32});
    // When the countdown ends the page asks again, which brings the texts, scores and countdown of
    // the next phase.
    situation_ = put({20, 80}, make<PrepareSituation>(this, [this] { askAgain(); }));
    task_ = put({480, 80}, make<YuanzhengTaskInfo>(this, mode_));
  }

  PrepareSituation* situation_ = nullptr;
  YuanzhengTaskInfo* task_ = nullptr;

 private:
  // Kept from the constructor because the panel that needs it is built later, in addPanels().
  const Mode mode_;
};

// The page for donations. It keeps the whole panel message, since later updates have to be
// combined with the limits, prices and texts that came with it.
class PrepareSupplyWindow final : public ExpeditionPage {
 public:
  PrepareSupplyWindow() : ExpeditionPage(Mode::Supply) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 18;
    addPanels("kf_supply_title", "Kf.rewardSupply");
    // A hand-made help button instead of addHelp(), because this page has to know when the box
    // opens and closes: open hides the donation buttons, closed shows them again.
    put({886, 16}, make<HelpButton>(HELP, tr("Kf.rewardSupply"), Align::Right,
                                    [this](bool isOpen) { task_->setBtnVisible(!isOpen); }));
    asks(CG_CROSS_EXPEDITION_DONATE_PANEL, GC_CROSS_EXPEDITION_DONATE_PANEL, &PrepareSupplyWindow::fill);
    hears(GC_CROSS_EXPEDITION_DONATE_UPDATE,
          [this](const auto& given) { showDonations(given.donateTokenNum, given.donatePhantomNum); });
  }

  void fill(const Of<GC_CROSS_EXPEDITION_DONATE_PANEL>& panel) {
    // Stored before showDonations() runs, which reads the limits, prices and texts from here.
    panel_ = panel;
    // No country is named for the opponent, hence -1.
    situation_->setData(panel.situation, panel.countdown, -1, panel.scores, panel.defenceServer, panel.bonus);
    showDonations(panel.donateTokenNum, panel.donatePhantomNum);
  }

  // Used for the full panel and for updates alike, so both take the same path to the screen; the
  // counts come from the caller and everything else from panel_.
  void showDonations(i32 tokens, i32 phantoms) {
    task_->setData(panel_.taskTitle, panel_.taskDesc, tokens, panel_.donateTokenCeiling,
                   panel_.donateTokenGold, phantoms, panel_.donatePhantomCeiling, panel_.donatePhantomGold);
  }

  Of<GC_CROSS_EXPEDITION_DONATE_PANEL> panel_;  // update messages contain only the two counts
};

// The defender's page. The reply names the attacking server together with its country.
class ExpeditionDefenceWindow final : public ExpeditionPage {
 public:
  ExpeditionDefenceWindow() : ExpeditionPage(Mode::Defence) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 19;
    addPanels("kf_gaoji_title", "Kf.expeditionDefence");
    addHelp({886, 16}, HELP, "Kf.expeditionDefence");
    asks(CG_CROSS_EXPEDITION_DEFENCE_PANEL, GC_CROSS_EXPEDITION_DEFENCE_PANEL, [this](const auto& panel) {
      // The same bonus list goes to both sides: here as what can be won, and below as the prize to
      // be claimed. A later prize update changes just the right side.
      situation_->setData(panel.situation, panel.countdown, panel.attackCountry, panel.scores,
                          panel.attackServer, panel.bonus);
      task_->setYingzhanData(panel.taskTitle, panel.taskDesc, panel.rank, panel.rankIcon, panel.bonus,
                             panel.bonusState, panel.bonusCanDoubleTimes, panel.bonusDoubleGold);
    });
    hears(GC_CROSS_EXPEDITION_PRIZE_UPDATE, [this](const auto& prize) {
      task_->showPrize(prize.bonus, prize.bonusState, prize.bonusCanDoubleTimes, prize.bonusDoubleGold);
    });
  }
};

// The page for the player's reward, for attackers and defenders alike. The side decides which
// request is sent, and each kind of reply has its own handler.
class ExpeditionRewardWindow final : public ExpeditionPage {
 public:
  ExpeditionRewardWindow() : ExpeditionPage(Mode::Reward) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 20;
    addPanels("kf_yuanzheng_title", "Kf.expeditionCross");
    addHelp({886, 16}, HELP, "Kf.expeditionCross");
    // The side is read each time the function runs, not once when the window is built, so a
    // repeated request follows a change of side. The replies are handled below, since their type
    // depends on the side.
    asks([] {
      CrossWorldFarArmyModelLocator::instance().isAttrack ? CG_CROSS_EXPEDITION_ATTACK_PRIZE()
                                                          : CG_CROSS_EXPEDITION_DEFENCE_PANEL();
    });
    // Attackers see the defending server without a country, and the top bonus as what can be won.
    hears(GC_CROSS_EXPEDITION_ATTACK_PRIZE,
          [this](const auto& prize) { fill(prize, -1, prize.defenceServer, prize.topBonus); });
    // Defenders see the attacking server with its country. The empty list hides the group with the
    // possible rewards.
    hears(GC_CROSS_EXPEDITION_DEFENCE_PANEL,
          [this](const auto& panel) { fill(panel, panel.attackCountry, panel.attackServer, {}); });
    hears(GC_CROSS_EXPEDITION_PRIZE_UPDATE, [this](const auto& prize) {
      task_->showPrize(prize.bonus, prize.bonusState, prize.bonusCanDoubleTimes, prize.bonusDoubleGold);
    });
  }

  template <class Reply>
  void fill(const Reply& panel, i32 country, const Text& server, const List<BonusInfoData>& toWin) {
    // The two replies are different types with the same field names for the common part, which is
    // why this is a template. What differs between them comes in as arguments.
    situation_->setData(panel.situation, panel.countdown, country, panel.scores, server, toWin);
    task_->setRewardData(panel.taskTitle, panel.taskDesc, panel.rank, panel.rankIcon, panel.bonus,
                         panel.bonusState, panel.bonusCanDoubleTimes, panel.bonusDoubleGold);
  }
};

// The ranking of the countries. It shows either one table at full height or a shorter one with the
// player's own rows beneath it.
class CsExpeditionRankWindow final : public TabWindow {
  using Rank = CountryRankData;

  void initialize() override {
    // All three tables are built at once and fill() switches between them. The full one runs from
    // 8 to 504; the upper one ends at 326 and the own one takes 332 to 504, so both layouts cover
    // the same area.
    whole_ = makeTable({8, 8, 924, 496});
    upper_ = makeTable({8, 8, 924, 318});
    own_ = makeTable({8, 332, 924, 172});
    addLabel({8, 514, 924}, "Kf.rankDec", {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    asks(CG_CROSS_EXPEDITION_RANK_PANEL, GC_CROSS_EXPEDITION_RANK_PANEL, &CsExpeditionRankWindow::fill);
  }

  // One set of columns for all tables, so that those of the upper and the lower table line up.
  Table<Rank>* makeTable(const Rect& place) {
    return addTable<Rank>(place,
                          {{"Kf.rank", 2, placeOf(&Rank::rank)},
                           {"Kf.server", 3, &Rank::serverName},
                           {"Kf.country", 2, &Rank::countryName},
                           {"Kf.naiJiu", 3, &Rank::damage},
                           {"Kf.mineNaijiu", 3, &Rank::alive},
                           {"Kf.sorce", 2, &Rank::score}},
                          {.rowHeight = 40});
  }

  // The player's own countries are listed in a second table below, if there are any.
  void fill(const Of<GC_CROSS_EXPEDITION_RANK_PANEL>& reply) {
    // Rows marked by the server with light equal to 1 are treated as the player's own, in the main
    // tables as well as in the separate one.
    auto isOwn = [](const Rank& row) { return row.light == 1; };
    const bool hasOwn = !reply.myRanks.empty();
    // Both get the full ranking, though just one of them is visible, so changing the layout is a
    // matter of visibility.
    for (Table<Rank>* table : {whole_, upper_}) table->setItems(reply.ranks, isOwn);
    own_->setItems(reply.myRanks, isOwn);
    whole_->setVisible(!hasOwn);
    upper_->setVisible(hasOwn);
    own_->setVisible(hasOwn);
  }

  Table<Rank>*whole_ = nullptr, *upper_ = nullptr, *own_ = nullptr;
};

const ViewClass<CsExpeditionListWindow> listWindow{WindowType::WINDOW_CSEXPEDITION_LIST};
// The groups for defenders and attackers differ in their second tab: PREPARE, the defence page,
// for one side and MILITARY, the donation page, for the other. The groups with RANK in their name
// add the ranking as last tab.
const TabGroup crossExpeditionState1DefGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_1_DEF,
    {WindowType::WINDOW_CSEXPEDITION_LIST, WindowType::WINDOW_CSEXPEDITION_PREPARE,
     WindowType::WINDOW_CSEXPEDITION_TASK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const TabGroup crossExpeditionState1AttGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_1_ATT,
    {WindowType::WINDOW_CSEXPEDITION_LIST, WindowType::WINDOW_CSEXPEDITION_MILITARY,
     WindowType::WINDOW_CSEXPEDITION_TASK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const TabGroup crossExpeditionState1DefRankGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_1_DEF_RANK,
    {WindowType::WINDOW_CSEXPEDITION_LIST, WindowType::WINDOW_CSEXPEDITION_PREPARE,
     WindowType::WINDOW_CSEXPEDITION_TASK, WindowType::WINDOW_CSEXPEDITION_RANK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const TabGroup crossExpeditionState1AttRankGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_1_ATT_RANK,
    {WindowType::WINDOW_CSEXPEDITION_LIST, WindowType::WINDOW_CSEXPEDITION_MILITARY,
     WindowType::WINDOW_CSEXPEDITION_TASK, WindowType::WINDOW_CSEXPEDITION_RANK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const ViewClass<PrepareSupplyWindow> supplyWindow{WindowType::WINDOW_CSEXPEDITION_MILITARY};
// The other expedition groups and the windows name this group as their textureID.
const TabGroup crossExpeditionGroup{
    WindowType::GROUP_CROSS_EXPEDITION,
    {WindowType::WINDOW_CSEXPEDITION_MILITARY, WindowType::WINDOW_CSEXPEDITION_PREPARE,
     WindowType::WINDOW_CSEXPEDITION},
    {.texture = "yuanzheng"}};
const ViewClass<ExpeditionDefenceWindow> defenceWindow{WindowType::WINDOW_CSEXPEDITION_PREPARE};
const ViewClass<ExpeditionRewardWindow> rewardWindow{WindowType::WINDOW_CSEXPEDITION};
// From this state on, the groups replace the schedule and the preparation page with the reward
// page.
const TabGroup crossExpeditionState3DefGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_3_DEF,
    {WindowType::WINDOW_CSEXPEDITION, WindowType::WINDOW_CSEXPEDITION_TASK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const TabGroup crossExpeditionState4Group{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_4,
    {WindowType::WINDOW_CSEXPEDITION, WindowType::WINDOW_CSEXPEDITION_TASK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
// Like the group for state 4, with the ranking added.
const TabGroup crossExpeditionStateFinishGroup{
    WindowType::GROUP_CROSS_EXPEDITION_STATE_FINISH,
    {WindowType::WINDOW_CSEXPEDITION, WindowType::WINDOW_CSEXPEDITION_TASK,
     WindowType::WINDOW_CSEXPEDITION_RANK},
    {.texture = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}};
const ViewClass<CsExpeditionRankWindow> rankWindow{WindowType::WINDOW_CSEXPEDITION_RANK};

}  // namespace
}  // namespace game
