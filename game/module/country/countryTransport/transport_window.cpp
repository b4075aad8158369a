/*
 * Drives the country transport window, whose main panel shows one of two views. GC_BAG_TRANS_PANEL
 * picks the view: a journey while the transport is under way, otherwise the donations that raise
 * its level. Both views are built once, hidden, and then filled by updataTransPanel. Three side
 * panels, for rankings, prizes and robbing ranks, take the place of the main panel through
 * showPanel, and their data is requested when they are opened. Widgets must exist before a message
 * handler runs, because the handlers use the member pointers without testing them.
 */
#include "engine/controls/touch_tools.h"
#include "engine/display/lines.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/component/table.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/bagtrans.h"
#include "game/service/paid_action.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BagtransCGMessage;
using Rank = BagTransRankInfoData;

// One donation card: what it costs, what it adds, and a button that doubles as the cooldown
// display. The two callbacks go through withItem, which hands the row's current entry to donate or
// clearCooldown, so the card keeps no copy of the entry itself.
struct CountryTransportJuanZengRender final : RowOf<BagTransDonateInfoData> {
  GImage* ground = addPanel({0, 0, 220, 306}, Panel::Card);
  GList* cost = addRewards({10, 14, 200, 96}, Align::Center);
  GLabel* caption = addLabel({10, 120, 200}, "CountryTransport.itemtitleLab",
                             {.style = Looks::CAPTION, .align = Align::Center});
  GLabel* gains = addLabel({10, 152, 200}, {}, {.style = Looks::GOOD, .align = Align::Center, .size = 20});
  PaidCooldown* donation =
      put({30, 216}, make<PaidCooldown>(
                         CooldownLook{"CountryTransport.juanzengBtn", "CountryTransport.cdBtn"},
                         [this] { withItem(&CountryTransportJuanZengRender::donate); },
                         [this] { withItem(&CountryTransportJuanZengRender::clearCooldown); }));
  CountryTransportJuanZengRender() { setSize(220, 306); }

  void fill(const BagTransDonateInfoData& entry) override {
    // Only the first cost is shown, so costs {A, B} give the list {A}. The empty test comes first
    // because front() on an empty list is undefined.
    cost->setItems(entry.costBonus.empty() ? entry.costBonus : List<BonusInfoData>{entry.costBonus.front()});
    gains->setText(tr("CountryTransport.addLab") + " +" + std::to_string(entry.progAdd) + "\n" +
                   tr("CountryTransport.addExpLab") + " +" + std::to_string(entry.expAdd));
    // The clock is keyed by the row's position in the list and not by entry.id, so it belongs to
    // the clocks that updataTransPanel starts for the same list.
    donation->follow({ClockType::CLOCK_COUNTRYTRANSPORT_CD, index()}, 1);
  }
  void donate(const BagTransDonateInfoData& entry) {
    // The first cost alone decides the path. If it is GOLD, the donation goes through buy with the
    // entry's id as argument; any other currency, or an entry without costs, sends the plain
    // donate message.
    const bool costsGold = !entry.costBonus.empty() && entry.costBonus.front().bonusType == CapitalType::GOLD;
    costsGold ? buy(this, ConsumeType::BAGTRANS_DONATE_GOLD_COST, {entry.id}) : CG_BAG_TRANS_DONATE(entry.id);
  }
  void clearCooldown(const BagTransDonateInfoData& entry) {
    // The purchase is bound to the cooldown's whileLocked() here, whereas donate binds it to the
    // row itself.
    buy(donation->whileLocked(), ConsumeType::BAGTRANS_DONATE_CD_COST, {entry.id});
  }
};

class CountryTransportWindow final : public TabWindow {
 public:
  CountryTransportWindow()
      : TabWindow({.textures = "countryTransport", .textureID = WindowType::WINDOW_COUNTRY_TRANSPORT}) {}

 private:
  // The order must match the labels given to addTabs in addSidePanels, because the selected tab
  // index is compared directly with these values.
  enum RankTab { DONATIONS, KILLS, OVERALL, RECORDS };

  void initialize() override {
    setHelp(174, windowTitle(windowID));
    setTabBackground("countryTransport_bg");
    main_ = addGroup({});
    // Both views are added before the robbing button and its tip, so those later children of main_
    // lie above whichever view is visible.
    addDonations();
    addJourney();
    main_->addButton({10, 450}, "CountryTransport.rankBtn",
                     [this] {
                       // The selected tab is read at the moment of the click, so reopening the
                       // rankings requests fresh data for the tab that was left selected.
                       showPanel(rankPanel_);
                       askRanks(rankTabs_->selectedIndex());
                     },
                     {.style = Looks::SECOND_BUTTON});
    main_->addButton({186, 450}, "CountryTransport.awardBtn",
                     [this] {
                       showPanel(awardPanel_);
                       CG_BAG_TRANS_PRIZE();
                     },
                     {.style = Looks::SECOND_BUTTON});
    addRobbing();
    addSidePanels();
    // Registered last, when all the widgets that updataTransPanel writes to have been created.
    asks(CG_BAG_TRANS_PANEL, GC_BAG_TRANS_PANEL, &CountryTransportWindow::updataTransPanel);
  }

  void addDonations() {
    // Hidden until the first panel message tells whether donations or the journey should be seen.
    donating_ = main_->addGroup({}, {.hidden = true});
    donating_->addLabel({14, 6, 900}, "CountryTransport.titleLab", {.style = Looks::TITLE});
    donating_->addLabel({14, 48, 910}, "CountryTransport.desc", {.style = Looks::HINT, .shrinks = true});
    entries_ = donating_->addList<CountryTransportJuanZengRender>(
        {10, 84, 680, 306}, {.kind = ListLayout::Kind::Horizontal, .gap = 10, .selectable = false});
    // Lies in the middle of the strip used by entries_, which covers y 84 to 390. The two do not
    // collide because updataTransPanel empties the list whenever it shows this label.
    highest_ = donating_->addLabel({10, 220, 680}, "CountryTransport.maxLvLab",
                                   {.style = Looks::HEADING, .align = Align::Center});
    donating_->addImage({706, 100}, "zzys_cb");
    start_ = donating_->addButton({732, 330}, "CountryTransport.start", CG_BAG_TRANS_START);
    level_ = donating_->addLabel({14, 406, 230}, {}, {.style = Looks::AMOUNT, .shrinks = true});
    levelBar_ = donating_->addBar({250, 408, 676, 26});
  }

  void addJourney() {
    travelling_ = main_->addGroup({}, {.hidden = true});
    map_ = travelling_->put({10, 10}, make<SituationInfo>(430));
    travelling_->addPanel({450, 10, 480, 430}, Panel::Raised);
    travelling_->addTitle({470, 18, 440, 44}, "CountryTransport.transportInfoLab");
    travelling_->addImage({464, 62, 150, 136}, "zzys_cb");
    carriage_ = travelling_->addLabel({626, 76, 290}, {}, {.style = Looks::AMOUNT});
    travelling_->addLabel({626, 112, 290}, "CountryTransport.transportLab", {.style = Looks::HINT});
    const Words captions[] = {"CountryTransport.now", "CountryTransport.next", "CountryTransport.goal"};
    // Places three cards at x 464, 624 and 784. Each is 132 wide, which leaves a gap of 28 for the
    // arrow: the second card's arrow starts at 598, just after the first card ends at 596. The
    // captions must stay in the order of the cityType values, since showJourney uses cityType as
    // the index into keyCities_.
    for (std::size_t i = 0; i < keyCities_.size(); ++i) {
      const float x = 464 + 160.f * i;
      travelling_->addPanel({x, 204, 132, 72}, Panel::Card);
      travelling_->addLabel({x, 210, 132}, captions[i], {.style = Looks::CAPTION, .align = Align::Center});
      keyCities_[i] = travelling_->addLabel({x + 4, 240, 124}, {},
                                            {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
      if (i > 0) travelling_->addImage({x - 26, 228}, "zzys_jt");
    }
    routeBar_ = travelling_->addBar({464, 292, 452, 26});
    left_ = travelling_->addCountdown(
        {464, 332, 452}, ClockType::CLOCK_COUNTRYTRANSPORT,
        {.says = "CountryTransport.cdLab", .style = Looks::WARNING, .align = Align::Center});
    travelling_->addButton({506, 374}, "CountryTransport.luxianBtn", &CountryTransportWindow::tellRoute,
                           {.style = Looks::SECOND_BUTTON});
    travelling_->addButton({706, 374}, "CountryTransport.husongBtn", &CountryTransportWindow::escort);
  }

  void addRobbing() {
    Group* robbing = main_->addGroup({858, 442});
    // The shine reaches 14 beyond the group's origin and is decoration only, so it takes no
    // touches.
    robbing->addMovie({-14, -14, 92, 92}, "effect_shine", 10)->setTouchable(false);
    GButton* button = robbing->addPictureButton({}, "zzys_jie", [this] { robTip_->setVisible(true); }, {},
                                                {.name = "transport_rob"});
    addCaption(*robbing, button, {-18, 46, 100}, "CountryTransport.jieBtn", MENU_CAPTION);
    // Ties the visibility of the whole group, shine and caption included, to this function's
    // state.
    functions().bind(functions().countyrTransportJieliang, robbing, &Group::setVisible);
    robTip_ = main_->addGroup({}, {.hidden = true});
    // Covers the whole area behind the tip so that a tap beside it closes it. It has to be
    // touchable for whenTapped to receive anything.
    GImage* outside = robTip_->addPanel({0, 0, 940, 510}, Panel::Plate);
    outside->setTouchable(true);
    whenTapped(outside, this, [this] { robTip_->setVisible(false); });
    robTip_->addPanel({448, 180, 482, 260}, Panel::Window);
    robTip_->addLabel({484, 214, 410}, "CountryTransport.jieTips", {.html = true});
    // The tip needs no closing here, because showPanel hides it on each switch.
    robTip_->addButton({605, 358}, "CountryTransport.jieRankBtn", [this] {
      showPanel(robPanel_);
      CG_BAG_TRANS_ROB_RANK();
    });
  }

  // Creates a hidden panel with a button back to main_. A panel made here must also be listed in
  // showPanel, or it would not be hidden when another one is shown.
  Group* addSidePanel() {
    Group* panel = addGroup({}, {.hidden = true});
    panel->addButton({762, 4}, "WangChao.back", [this] { showPanel(main_); },
                     {.style = Looks::SECOND_BUTTON});
    return panel;
  }

  // Builds one ranking table and lets any number of messages fill it. Each message type passed in
  // must have the members ranks and self, as the generic handler reads both.
  Table<Rank>* addRanks(Group* panel, const auto&... answers) {
    auto* ranks = panel->addTable<Rank>(
        {10, 64, 920, 436},
        {{"CountryWar.rank", 1, placeOf(&Rank::rank)},
         {"CountryWar.name", 2, &Rank::roleName},
         {"CountryTransport.points", 2, [](const Rank& rank) { return rank.pt.toString(); }}},
        {.ownRow = true});
    // The table pointer is captured by value because the handler outlives this call and its local
    // variables.
    auto fill = [ranks](const auto& told) {
      ranks->setItems(told.ranks);
      ranks->setOwn(told.self);
    };
    (hears(answers, fill), ...);
    return ranks;
  }

  void addSidePanels() {
    rankPanel_ = addSidePanel();
    rankTabs_ = rankPanel_->addTabs({10, 10},
                                    {"CountryTransport.donations", "CountryWar.mykill",
                                     "CountryTransport.overall", "CountryTransport.records"},
                                    [this](int tab) { askRanks(tab); });
    ranks_ = addRanks(rankPanel_, GC_BAG_TRANS_DONATE_RANK, GC_BAG_TRANS_KILL_RANK, GC_BAG_TRANS_SYNTH_RANK);
    // Records are plain lines of text without rank or points, so this tab gets a table of its own
    // as its page. The other three tabs share ranks_.
    auto* records = rankTabs_->setPage(
        RECORDS, rankPanel_->addTable<Text>({10, 64, 920, 436}, {{"CountryTransport.records", 1,
                                                                  [](const Text& line) { return line; }}}));
    hears(GC_BAG_TRANS_DONATE_REC, [records](const auto& told) { records->setItems(told.records); });

    awardPanel_ = addSidePanel();
    awardPanel_->addLabel({14, 14, 600}, "CountryTransport.awardBtn", {.style = Looks::TITLE});
    auto* prizes = awardPanel_->addTable<BonusListData>({10, 64, 920, 436},
                                                        {{"CountryWar.rank", 1, &BonusListData::listDesc},
                                                         {"KillDZ.rankWhips", 2, &BonusListData::bonusInfos}},
                                                        {.rowHeight = 76});
    hears(GC_BAG_TRANS_PRIZE, [prizes](const auto& told) { prizes->setItems(told.prizes); });

    robPanel_ = addSidePanel();
    robPanel_->addLabel({14, 14, 600}, "CountryTransport.jieRankBtn", {.style = Looks::TITLE});
    // The returned table is not kept, since askRanks only switches and resets the one in the
    // ranking panel.
    addRanks(robPanel_, GC_BAG_TRANS_ROB_RANK);
  }

  // The window starts on the main panel each time, even if it was closed while a side panel was
  // open.
  void onOpen() override { showPanel(main_); }

  // Keeps exactly one of the four top panels visible by comparing each with the one wanted, and
  // closes the robbing tip, which would otherwise still be open on returning to main_.
  void showPanel(Group* shown) {
    robTip_->setVisible(false);
    for (Group* panel : {main_, rankPanel_, awardPanel_, robPanel_}) panel->setVisible(panel == shown);
  }

  void askRanks(int tab) {
    // The records tab has its own page in the same place, so the shared table must make way for
    // it.
    ranks_->setVisible(tab != RECORDS);
    // Three rankings share this list, so it is reset before another one is requested.
    ranks_->list()->reset();
    // Only sends the request; the table is filled later by the handler registered for the matching
    // answer. The default branch serves RECORDS.
    switch (tab) {
      case DONATIONS: return CG_BAG_TRANS_DONATE_RANK();
      case KILLS: return CG_BAG_TRANS_KILL_RANK();
      case OVERALL: return CG_BAG_TRANS_SYNTH_RANK();
      default: return CG_BAG_TRANS_DONATE_REC();
    }
  }

  void updataTransPanel(const Of<GC_BAG_TRANS_PANEL>& panel) {
    // Stored before the branch below because showJourney draws and measures route_, and tellRoute
    // reads it later on a click.
    route_ = panel.transPath;
    travelling_->setVisible(panel.bagTransState == BagTransState::UNDER_WAY);
    donating_->setVisible(panel.bagTransState != BagTransState::UNDER_WAY);
    // Leaves early during a journey, so the donation widgets, now hidden, keep their previous
    // contents.
    if (panel.bagTransState == BagTransState::UNDER_WAY) return showJourney(panel);
    const bool isHighest = panel.progLevelTop == 1;
    level_->setText(tr("CountryTransport.gongxian", "LV" + std::to_string(panel.progLevel)));
    levelBar_->show(panel.progCur, panel.progMax);
    if (isHighest) levelBar_->setStateText("MAX");
    // Started before setItems, so that the rows find their clocks running when they are filled. An
    // entry counts only if it is on cooldown: onCd 1 with leftTime 30 gives 30, while onCd 0 with
    // leftTime 30 gives 0.
    startClocks(ClockType::CLOCK_COUNTRYTRANSPORT_CD, panel.donateList,
                [](const auto& entry) { return entry.onCd == 1 ? entry.leftTime : 0; });
    // At the highest level there is nothing left to donate for, so the cards give way to the
    // label.
    entries_->setItems(isHighest ? List<BagTransDonateInfoData>{} : panel.donateList);
    highest_->setVisible(isHighest);
    ColorUtil::showGray(start_, panel.transStartAvailable != 1);
  }

  void showJourney(const Of<GC_BAG_TRANS_PANEL>& panel) {
    static constexpr u32 ROUTE_COLOR = 0xBB0000;
    map_->showSituation(panel.situation, 0);
    // The route is drawn on top of the situation set just before. The marker goes to the last
    // point, moved 8 left and 32 up: a goal at (100, 200) puts it at (92, 168). With no points
    // there is no back() to read, hence the test.
    map_->mark(route_, [this](const List<Point>& places) {
      map_->marks->add<Lines>(3, ROUTE_COLOR)->polyline(places);
      if (!places.empty())
        map_->marks->addImage({places.back().x - 8, places.back().y - 32}, {})
            ->setTexture(texture("zzys_mdd"));
    });
    left_->start(panel.transLeftTime);
    carriage_->setText(tr("CountryTransport.levelLab", panel.progLevel));
    // curCityOrder counts from 0 while the player sees a count from 1: order 2 on a route of 5
    // cities shows 3 of 5.
    routeBar_->show(panel.curCityOrder + 1, static_cast<double>(route_.size()));
    routeBar_->setStateText(
        tr("CountryTransport.transportProgressLab", outOf(panel.curCityOrder + 1, std::ssize(route_))));
    for (const BagTransCityInfoData& city : panel.keyCities) {
      // Remembered for escort, which needs the id after this message is gone.
      if (city.cityType == BagTransCity::CURRENT) curCityId_ = city.cityId;
      // The type comes from the server and is used as an index, so only 0, 1 and 2 are accepted;
      // other types have no label and are skipped.
      if (city.cityType >= 0 && city.cityType < std::ssize(keyCities_))
        keyCities_[city.cityType]->setText(city.cityName);
    }
  }

  // Lists the cities in travel order, joined by dashes. A city without a name is left out, so
  // names A, empty and C read "A-C".
  void tellRoute() {
    List<Text> names;
    for (i32 cityId : route_)
      if (const Text name = nameOfCity(cityId); !name.empty()) names.push_back(name);
    askPlayer(tr("CountryTransport.xxlx") + ": " + StringUtil::join(names, "-"), {});
  }

  void escort() {
    // 0 means that no message has named a current city yet, so there is nowhere to go.
    if (curCityId_ == 0) return;
    WorldMediator::home().gotoWorldCityPlaceNoArrow(curCityId_);
    WindowManager::hideAllWindow();
  }

  Group *main_ = nullptr, *donating_ = nullptr, *travelling_ = nullptr, *robTip_ = nullptr,
        *rankPanel_ = nullptr, *awardPanel_ = nullptr, *robPanel_ = nullptr;
  GList* entries_ = nullptr;
  GLabel *highest_ = nullptr, *level_ = nullptr, *carriage_ = nullptr;
  GButton* start_ = nullptr;
  GProgressBar *levelBar_ = nullptr, *routeBar_ = nullptr;
  SituationInfo* map_ = nullptr;
  std::array<GLabel*, 3> keyCities_{};  // by cityType
  Countdown* left_ = nullptr;
  Tabs* rankTabs_ = nullptr;
  Table<Rank>* ranks_ = nullptr;
  // City ids in travel order; the last one is the destination marked on the map.
  List<i32> route_;
  i32 curCityId_ = 0;
};

const ViewClass<CountryTransportWindow> transportWindow{WindowType::WINDOW_COUNTRY_TRANSPORT};

}  // namespace
}  // namespace game
