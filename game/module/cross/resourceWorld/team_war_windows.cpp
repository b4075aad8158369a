// The team war: today's match, the programme, the ranking of the countries, rewards and records.
#include "framework/util/number_formatter.h"
#include "game/component/dialog_flat.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/managers/window_manager.h"
#include "game/component/tab_window.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/constant/clock_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/net/message/crossteambattle.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossteambattleCGMessage;
using namespace CrossteambattleGCMessage;

constexpr i32 TEXTURES = WindowType::GROUP_TEAMWAR;
constexpr i32 BEFORE = 0, WAITING = 1, AFTER = 2;  // of a match or a round
constexpr i32 WON = 1, LOST = 2, NO_COUNTRY = -1, LIMIT_REACHED = 1;
constexpr float WIDTH = 940;

ResourceBattleModelLocator& war() { return ResourceBattleModelLocator::instance(); }

struct TeamWarTab : TabWindow {
  TeamWarTab() : TabWindow({.textures = "teamWar", .textureID = TEXTURES}) {}
};

u32 colorOfSide(i32 country) {
  constexpr u32 NOBODYS = 4;
  return ColorUtil::teamBattleGetColorByCountry(country == NO_COUNTRY ? NOBODYS : static_cast<u32>(country));
}
// Its textures are those of the countries' numbers.
void showEmblem(GImage* image, i32 country) {
  const auto* pictures = ResourceManager::getTextureResource(TEXTURES);
  const Ref<Texture> emblem =
      pictures && country > 0 ? pictures->getTexture(std::to_string(country)) : Ref<Texture>();
  image->setVisible(emblem != nullptr);
  if (emblem) image->setTexture(emblem);
}
Text resultText(i32 result) {
  return result == WON ? tr("TeamWar.won") : result == LOST ? tr("TeamWar.lost") : Text("--");
}
u32 resultColor(i32 result) { return result == WON ? Ink::GOOD : result == LOST ? Ink::WARNING : Ink::HINT; }

// ---- today's match

// One side: its country, its server, and how it has done so far.
class FightInfo final : public Group {
 public:
  static constexpr float WIDTH = 330;
  explicit FightInfo(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 236}, Panel::Raised);
    emblem_ = addImage({20, 20}, {});
    name_ = addLabel({114, 26, 200}, {}, {.style = Looks::TITLE, .size = 26, .shrinks = true});
    result_ = addImage({218, 60}, {});
    constexpr const char* CAPTIONS[] = {"TeamWar.teamScore", "official.rank", "TeamWar.wins"};
    for (std::size_t i = 0; i < values_.size(); ++i) {
      const float y = 122 + 36 * static_cast<float>(i);
      addLabel({28, y, 150}, Words::key(CAPTIONS[i]), {.style = Looks::CAPTION});
      values_[i] = addLabel({178, y, 124}, Text("--"), {.style = Looks::VALUE, .align = Align::Right});
    }
  }

  void show(const Text& server, i32 country, i32 result, std::array<i32, 3> figures, bool isPlayed) {
    showEmblem(emblem_, country);
    name_->setText(server);
    name_->setColor(colorOfSide(country));
    result_->setVisible(result == WON || result == LOST);
    if (result_->visible()) result_->setTexture(texture(result == WON ? "win" : "failed"));
    for (std::size_t i = 0; i < values_.size(); ++i)
      values_[i]->setText(isPlayed && country != NO_COUNTRY ? std::to_string(figures[i]) : Text("--"));
  }

 private:
  GImage *emblem_, *result_;
  GLabel* name_;
  std::array<GLabel*, 3> values_{};
};

// What a match brings, how often, and its picks: the first is free, the next cost gold until the limit.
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
    multiple_->setText(multiple > 1 ? tr("TeamWar.multiple", multiple) : Text());
  }

 private:
  GLabel *title_, *multiple_;
  GList* rewards_;
};

class FightWindow final : public TeamWarTab {
 public:
  using Panel = Of<GC_CROSS_TODAY_BATTLE_PANEL>;

  void fill(const Panel& panel) {
    isFilled_ = true;
    auto& player = PlayerModelLocator::instance();
    player.leftCountryName = panel.ownserver;
    player.rightCountryName = panel.defServer;
    player.ownCountry = panel.ownCountry;
    player.defenceCountry = panel.defCountry;

    const bool isPlayed = panel.battleState != WAITING;
    title_->setText(tr("TeamWar.session", panel.battleTimes));
    own_->show(panel.ownserver, panel.ownCountry, panel.ownBattleResult,
               {panel.ownScore, panel.ownRank, panel.ownWinNumber}, isPlayed);
    other_->show(panel.defServer, panel.defCountry, panel.defBattleResult,
                 {panel.defScore, panel.defRank, panel.defWinNumber}, isPlayed);
    waits_->setVisible(!isPlayed);
    time_->start(isPlayed ? panel.openTime.toNumber() / 1000 : 0);
    timeTitle_->setText(panel.battleState == AFTER ? tr("TeamWar.rewardTime") : tr("TeamWar.startTime"));
    timeTitle_->setVisible(time_->visible());
    rules_->setVisible(panel.battleState == BEFORE);
    formation_->setVisible(panel.battleState == BEFORE);
    pick_->setVisible(panel.battleState != BEFORE);
    awards_->show(panel.battleState == AFTER ? Words("TeamWar.currentReward") : Words("TeamWar.winReward"),
                  panel.bonus, panel.mutiple);
    showPick(panel.bonusCost, panel.isMaxGetBonus, panel.battleState == AFTER);
  }

 private:
  void initialize() override {
    title_ = addTitle({270, 2, 400, 44}, {});
    addPictureButton({868, 0}, "dzjls", CG_TEAM_BATTLE_REQ_BATTLE_RECORD);
    own_ = put({20, 60}, make<FightInfo>(this));
    other_ = put({WIDTH - 20 - FightInfo::WIDTH, 60}, make<FightInfo>(this));
    addImage({405, 96}, "VS");
    timeTitle_ =
        addLabel({352, 226, 236}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    time_ = addCountdown({352, 252, 236}, "FightWindowSjClock",
                         {.hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center, .size = 26},
                         [this] { timeTitle_->setVisible(false); });
    waits_ = addLabel({352, 240, 236}, "TeamWar.title9", {.style = Looks::HEADING, .align = Align::Center});

    awards_ = put({20, 316}, make<AwardGroup>(this));
    rules_ = addLabel({20, 446, 560}, "TeamWar.describle1", {.style = Looks::HINT});
    formation_ = addButton({674, 342}, "TeamWar.bzBtn", CG_TROOPS_FORMATION_INFO);
    pick_ = addButton({674, 342}, "kit.claim", &FightWindow::pick);
    price_ = addAmount({600, 406, 320}, {.align = Align::Center});
    limit_ = addLabel({600, 408, 320}, "TeamWar.rewardMax",
                      {.style = Looks::WARNING, .align = Align::Center, .size = 19, .shrinks = true});

    // Opened by an answer, it has what it needs.
    asks([this] {
      if (!isFilled_) CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL(0);
    });
    hears(GC_GET_SINGLE_BONUS_SUCCESS, [this](const Of<GC_GET_SINGLE_BONUS_SUCCESS>& picked) {
      showPick(picked.bonusCost, picked.isMaxGetBonus, true);
      awards_->show("TeamWar.currentReward", picked.bonus, picked.mutiple);
    });
  }

  void onOpen() override {
    constexpr i32 HELP = 43;
    isFilled_ = false;
    NResponder::dispatch(GC_SET_HELP_BUTTON, true, HELP, tr("TeamWar.help"));
  }

  void showPick(i32 cost, i32 limit, bool canPick) {
    cost_ = cost;
    const bool isAtLimit = canPick && limit == LIMIT_REACHED;
    pick_->setEnabled(canPick && limit == 0);
    pick_->setLabel(isAtLimit  ? tr("TeamWar.pitchMax")
                    : cost > 0 ? tr("TeamWar.pickAgain")
                               : tr("kit.claim"));
    limit_->setVisible(isAtLimit);
    price_->setVisible(cost > 0 && !isAtLimit && pick_->visible());
    price_->show(CapitalType::GOLD, cost);
  }

  void pick() {
    cost_ > 0 ? buy(this, ConsumeType::CROSS_TEAMBATTLE_SINELG_BONUS) : CG_TEAM_BATTLE_REQ_SINGLE_BONUS();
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
    versus->alignPivot();
  }
  struct Side {
    GImage* emblem;
    GLabel *name, *result;
  };
  Side addSide(bool isLeft) {
    const Align align = isLeft ? Align::Left : Align::Right;
    const float x = isLeft ? 66 : WIDTH - 66 - 130;
    return {addImage({isLeft ? 10 : WIDTH - 58, 22, 48, 48}, "1"),
            addLabel({x, 18, 130}, {}, {.style = Looks::NAME, .align = align, .shrinks = true}),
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
    side.result->setText(wins > 1 && result != LOST ? tr("TeamWar.winsInARow", wins) : resultText(result));
    side.result->setColor(resultColor(result));
  }
};

class TeamWarRaceCardWindow final : public TeamWarTab {
 private:
  enum { WINNERS, LOSERS };

  void initialize() override {
    tabs_ = addTabs({10, 4, 168, 46}, {"TeamWar.winners", "TeamWar.losers"}, [this](int) { showList(); });
    final_ = addGroup({10, 4});
    final_->addTitle({0, 0, 344, 44}, "TeamWar.final");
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

  void onOpen() override {
    constexpr i32 HELP = 40;
    NResponder::dispatch(GC_SET_HELP_BUTTON, true, HELP, tr("Kf.saichengbiao"));
  }

  void fill(const Of<GC_TEAM_BATTLE_PROGRAM>& program) {
    lists_ = {program.winnerList, program.loserList};
    war().teamWarState = program.battleState;
    round_->setText(tr("TeamWar.round", program.round));
    const bool hasLosers = !program.loserList.empty();
    tabs_->setVisible(hasLosers);
    final_->setVisible(!hasLosers);
    for (int list : {WINNERS, LOSERS}) tabs_->setRedPoint(list, holdsOwn(list));
    tabs_->setSelectedIndex(holdsOwn(LOSERS) ? LOSERS : WINNERS);
    showList();
    showState(program.battleState, hasLosers);
    time_->start(program.time.low());
  }

  void showState(i32 state, bool hasLosers) {
    if (state < BEFORE || state > AFTER) return;
    timeTitle_->setText(hasLosers ? tr("TeamWar.timeStart") : tr("TeamWar.time"));
    timeTitle_->setVisible(state == BEFORE);
    time_->setVisible(state == BEFORE);
    state_->setVisible(state != BEFORE);
    state_->setText(state == WAITING ? tr("TeamWar.waitBattle") : tr("TeamWar.timeOver"));
  }

  // The player's own pairing is among them.
  bool holdsOwn(int list) const {
    return std::ranges::any_of(lists_[static_cast<std::size_t>(list)],
                               [](const ProgramItemData& pairing) { return pairing.isSelf != 0; });
  }
  void showList() { list_->setItems(lists_[static_cast<std::size_t>(tabs_->selectedIndex())]); }

  std::array<List<ProgramItemData>, 2> lists_;
  Tabs* tabs_ = nullptr;
  Group* final_ = nullptr;
  GLabel *round_ = nullptr, *timeTitle_ = nullptr, *state_ = nullptr;
  Countdown* time_ = nullptr;
  GList* list_ = nullptr;
};

// ---- the ranking

struct TeamRankItem final : RowOf<TeamRankInfoData> {
  static constexpr float WIDTH = 916, HEIGHT = 74, NAME = 150, SCORE = 390, MEMBERS = 530, HEAD = 54;
  static constexpr std::size_t MOST_MEMBERS = 6;
  TeamRankItem() {
    setSize(WIDTH, HEIGHT);
    for (std::size_t i = 0; i < MOST_MEMBERS; ++i) {
      const float x = MEMBERS + (HEAD + 8) * static_cast<float>(i);
      heads[i] = addIcon({x, 10, HEAD, HEAD});
      leaders[i] = addImage({x + 34, 6, 26, 26}, "leader");
    }
  }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* own = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GImage* medal = addImage({52, 15, 44, 44}, "paihangsz_1");
  GLabel* place = addLabel({20, 22, 108}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  GImage* emblem = addImage({NAME, 15, 44, 44}, "1");
  GLabel* name = addLabel({NAME + 54, 24, 180}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* score = addLabel({SCORE, 24, 120}, {}, {.style = Looks::VALUE, .align = Align::Center});
  std::array<GIcon*, MOST_MEMBERS> heads{};
  std::array<GImage*, MOST_MEMBERS> leaders{};

  void fill(const TeamRankInfoData& country) override {
    const bool hasMedal = country.rank >= 1 && country.rank <= 3;
    own->setVisible(country.rank == war().ownCountryRank);
    medal->setVisible(hasMedal);
    if (hasMedal) medal->setTexture(texture("paihangsz_" + std::to_string(country.rank)));
    place->setText(hasMedal ? Text() : std::to_string(country.rank));
    showEmblem(emblem, country.country);
    name->setText(country.countryName);
    score->setText(std::to_string(country.score));
    const auto& members = country.teamBattleMemberInfo;
    for (std::size_t i = 0; i < MOST_MEMBERS; ++i) {
      const bool isThere = i < members.size();
      heads[i]->setSource(isThere ? PictureSource(ResourcePath::getCharacterHeadImage(members[i].icon))
                                  : PictureSource());
      leaders[i]->setVisible(isThere && members[i].isLeader != 0);
      TipManager::registTip(heads[i],
                            isThere ? members[i].name + " Lv" + std::to_string(members[i].level) : Text());
    }
  }
};

class TeamRankWindow final : public TeamWarTab {
 private:
  void initialize() override {
    struct Caption {
      float x, width;
      Words text;
    };
    addPanel({12, 2, 916, 36}, Panel::Band);
    for (const Caption& caption :
         {Caption{20, 108, "official.rank"}, Caption{TeamRankItem::NAME, 230, "Chat.webScopeCountry"},
          Caption{TeamRankItem::SCORE, 120, "TeamWar.teamScore"},
          Caption{TeamRankItem::MEMBERS, 370, "TeamWar.teamMember"}})
      addLabel({12 + caption.x, 8, caption.width}, caption.text,
               {.style = Looks::CAPTION, .align = Align::Center});
    ranks_ = addList<TeamRankItem>({12, 44, 916, 356}, {.gap = 5, .selectable = false});

    addPanel({12, 408, 916, 92}, Panel::Raised);
    rank_ = addPair({36, 420}, "TeamWar.ownRank", Text("1"));
    rewardBox_ = addRow({36, 456, 420, 34}, {.gap = 16, .align = Align::Center});
    rewardBox_->addLabel(NEXT, "countryTask.rankReward", {.style = Looks::CAPTION});
    for (Amount*& reward : rewards_) reward = rewardBox_->addAmount(NEXT);
    pick_ = addButton({738, 432}, "MailWindow.receiveRewards", &TeamRankWindow::pick, {.hidden = true});
    description_ = addLabel({470, 442, 440}, "TeamWar.rankRewardDesc",
                            {.style = Looks::HINT, .align = Align::Right, .hidden = true});
    price_ = addAmount({560, 444, 160}, {.align = Align::Right, .hidden = true});
    limit_ = addLabel(
        {470, 446, 250}, "TeamWar.rewardMax",
        {.style = Looks::WARNING, .align = Align::Right, .size = 19, .hidden = true, .shrinks = true});

    asks(CG_TEAM_BATTLE_REQ_RANK_INFO, GC_CROSS_RANK_INFO, [this](const Of<GC_CROSS_RANK_INFO>& info) {
      war().ownCountryRank = info.ownCountryRank;
      state_ = info.teamBattleState;
      rank_->setText(std::to_string(info.ownCountryRank));
      ranks_->setItems(info.teamRankInfo);
      showReward(info.rankBonus, info.costMount, info.isMaxGetRankBonus);
    });
    hears(GC_GET_RANK_BONUS_SUCCESS, [this](const Of<GC_GET_RANK_BONUS_SUCCESS>& picked) {
      showReward(picked.rankBonus, picked.costMount, picked.isMaxGetRankBonus);
    });
  }

  void onOpen() override {
    constexpr i32 HELP = 42;
    NResponder::dispatch(GC_SET_HELP_BUTTON, true, HELP, tr("TeamWar.rankDesc"));
  }

  void showReward(const List<BonusInfoData>& bonus, i32 cost, i32 limit) {
    constexpr i32 NOT_YET = 1;
    cost_ = cost;
    const bool isDue = state_ != NOT_YET;
    rewardBox_->setVisible(isDue);
    for (std::size_t i = 0; i < rewards_.size(); ++i) {
      const bool isShown = i < bonus.size() && (i == 0 || bonus.size() == rewards_.size());
      rewards_[i]->setVisible(isShown);
      if (isShown)
        rewards_[i]->show(StyleManager::getTexture(CapitalType::getIcon(bonus[i].bonusType)),
                          NumberFormatter::formatRound(bonus[i].bonusValue));
    }
    pick_->setVisible(isDue);
    description_->setVisible(!isDue);
    if (isDue && cost < 0) return;
    pick_->setEnabled(limit <= 0);
    pick_->setLabel(cost == 0 && limit <= 0 ? tr("MailWindow.receiveRewards") : tr("TeamWar.pickAgain"));
    limit_->setVisible(isDue && limit > 0);
    price_->setVisible(isDue && limit <= 0 && cost > 0);
    price_->show(CapitalType::GOLD, cost);
  }

  void pick() {
    cost_ > 0 ? buy(this, ConsumeType::RESOURCE_BATTLE_RANK_REWARD) : CG_TEAM_BATTLE_REQ_RANK_BONUS();
  }

  i32 state_ = 0, cost_ = 0;
  GList* ranks_ = nullptr;
  SimpleLabel* rank_ = nullptr;
  Group* rewardBox_ = nullptr;
  std::array<Amount*, 2> rewards_{};
  GButton* pick_ = nullptr;
  GLabel *description_ = nullptr, *limit_ = nullptr;
  Amount* price_ = nullptr;
};

// ---- rewards by place

struct TeamWarRewardItem final : RowOf<ValuableBonusInfoData> {
  static constexpr float WIDTH = 500, HEIGHT = 92;
  TeamWarRewardItem() { setSize(WIDTH, HEIGHT); }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* own = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GLabel* name = addLabel({14, 32, 130}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GList* rewards = addRewards({156, 10, 334, 72});
  void fill(const ValuableBonusInfoData& tier) override {
    own->setVisible(tier.level == war().ownCountryReward);
    name->setText(tier.levelName);
    rewards->setItems(tier.bonus);
  }
};

class TeamWarRewardWindow final : public TeamWarTab {
 private:
  void initialize() override {
    constexpr i32 LEFT_HERO = 20023, RIGHT_HERO = 20032;
    constexpr float ACROSS = ResourcePath::HALF_IMAGE_WIDTH_6, TALL = ResourcePath::HALF_IMAGE_HEIGHT_6;
    addIcon({0, 140, ACROSS, TALL}, ResourcePath::getHeroHalfImage(LEFT_HERO))->setTouchable(false);
    addIcon({WIDTH - ACROSS, 140, ACROSS, TALL}, ResourcePath::getHeroHalfImage(RIGHT_HERO))
        ->setTouchable(false);
    addPanel({204, 2, 532, 412}, Panel::Window);
    tiers_ = addList<TeamWarRewardItem>({220, 14, 500, 389}, {.gap = 7, .selectable = false});
    addLabel({204, 418, 532}, "TeamWar.rewardDesc", {.style = Looks::HINT, .align = Align::Center});
    claim_ = addButton({386, 448}, "Supreme.getReward", CG_TEAM_BATTLE_VALUABLE_BONUS, {.enabled = false});
    asks(CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL, GC_CROSS_VALUABLE_BONUS_PANEL,
         [this](const Of<GC_CROSS_VALUABLE_BONUS_PANEL>& panel) {
           war().ownCountryReward = panel.rank;
           claim_->setEnabled(panel.isCanGetBonus == 1);
           tiers_->setItems(panel.valuableBonusInfo);
         });
  }

  void onOpen() override {
    constexpr i32 HELP = 41;
    NResponder::dispatch(GC_SET_HELP_BUTTON, true, HELP, tr("Supreme.getRewardTop16"));
  }

  GList* tiers_ = nullptr;
  GButton* claim_ = nullptr;
};

// ---- past matches

class RecordWindow final : public DialogFlat {
 public:
  RecordWindow()
      : DialogFlat({.title = "TeamWar.title3",
                    .width = 673,
                    .height = 422,
                    .textures = "teamWar",
                    .textureID = TEXTURES}) {}
  void fill(const Of<GC_CROSS_BATTLE_RECORD>& reply) { records_->setItems(reply.countryBattleRecord); }

 private:
  using Record = CountryBattleRecordData;
  void initialize() override {
    records_ =
        addTable<Record>({24, 62, 625, 336},
                         {{"TeamWar.title4", 2, &Record::battleTimes},
                          {"TeamWar.title5", 4,
                           [this](const Record& match) {
                             return Cell::pictured(texture(std::to_string(match.country)), match.deffencer);
                           }},
                          {"TeamWar.title6", 2,
                           [](const Record& match) {
                             return Cell(resultText(match.battleResult), resultColor(match.battleResult));
                           }},
                          {"TeamWar.title7", 2, &Record::score},
                          {"TeamWar.title8", 2, &Record::rank}},
                         {.empty = "TeamWar.noRecords"});
  }
  Table<Record>* records_ = nullptr;
};

const ViewClass<FightWindow> fightWindow{
    "FightWindow",
    opensOn(GC_CROSS_TODAY_BATTLE_PANEL, &FightWindow::fill,
            {.when = [](const Of<GC_CROSS_TODAY_BATTLE_PANEL>& panel) { return panel.clientFlag == 1; }})};
const ViewClass<TeamWarRaceCardWindow> raceCard{"TeamWarRaceCardWindow"};
const ViewClass<TeamRankWindow> teamRank{"TeamRankWindow"};
const ViewClass<TeamWarRewardWindow> teamWarReward{"TeamWarRewardWindow"};
const ViewClass<RecordWindow> recordWindow{
    "RecordWindow", opensOn(GC_CROSS_BATTLE_RECORD, &RecordWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
