/*
 * Shows the legion stages in one window with four exchangeable panels: team stages, endless
 * stages, kill rankings and a shop that is paid in exploits. A GC_ARMY_RAID_PANEL message opens
 * the window and goes through fill, which stores the phase, fills the team stages and calls
 * showView. showView decides which panel, buttons and tip are visible, and requests the data of
 * the endless, ranking and shop pages whenever it shows them. The replies fill their panels
 * without changing the page. These steps share state, preState and activityState, so fill brings
 * them up to date before it calls showView.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/shop_cell.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/campaigns/legionCopy/exploits.h"
#include "game/net/message/armyraid.h"
#include "game/resource/resource_manager.h"
#include "game/service/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ArmyraidCGMessage;
using namespace ArmyraidGCMessage;
using namespace ArmyRaidPhase;

// Four cards fit into the 832 of a page: 4 × 200 + 3 × 8 = 824.
constexpr ListLook PAGES{.kind = ListLayout::Kind::Horizontal, .gap = 8, .selectable = false, .arrows = true};
// Measured inside a panel that addView puts at y 80, so the pages end at 80 + 48 + 326 = 454,
// above the tip at 466.
constexpr Rect PAGE{58, 48, 832, 326};

Ref<Texture> exploitIcon() {
  // The picture is looked up on each call and no pointer to it is kept here. The result is null
  // when the window's texture resource is not found.
  const TextureResource* pictures = ResourceManager::getTextureResource(WindowType::WINDOW_LEGION_COPY);
  return pictures ? pictures->getTexture("exploit") : nullptr;
}

// A stage with the general who defends it.
template <class Copy>
struct CopyCard : RowOf<Copy> {
  static constexpr float WIDTH = 200;
  // A smaller levelWidth makes room beside the level. PassCopyRender passes 84, so its label ends
  // at 10 + 84 = 94, just before the exploits at 96; the default of 180 centres the label across
  // the card.
  explicit CopyCard(float levelWidth = WIDTH - 20) {
    this->setSize(WIDTH, PAGE.height);
    this->addPanel({0, 0, WIDTH, PAGE.height}, Panel::Card);
    Group* window = this->addGroup({4, 4});
    // The portrait starts 24 to the left of this group and 16 above it, and the clip cuts off
    // whatever lies outside the card's border.
    window->setClip(Rect{0, 0, WIDTH - 8, 186});
    portrait =
        window->addIcon({-24, -16, ResourcePath::HALF_IMAGE_WIDTH_6, ResourcePath::HALF_IMAGE_HEIGHT_6});
    // Added after the portrait so that the band and the name lie over its lower edge: the band
    // starts at 158, while the clipped portrait reaches down to 4 + 186 = 190.
    this->addPanel({4, 158, WIDTH - 8, 34}, Panel::Band);
    name = this->addLabel({10, 162, WIDTH - 20}, {},
                          {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    level = this->addLabel({10, 197, levelWidth}, {},
                           {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  }
  void showCopy(const Copy& copy, const Text& levels) {
    portrait->setSource(ResourcePath::getHeroHalfImage(copy.iconId));
    // Also called for stages that are not locked, so that a card filled again with an open stage
    // loses its grey.
    ColorUtil::showGray(portrait, copy.state == ArmyRaidState::LOCKED);
    name->setText(copy.name);
    level->setText(levels);
  }
  GIcon* portrait = nullptr;
  GLabel *name = nullptr, *level = nullptr;
};

struct PassCopyRender final : CopyCard<ArmyRaidInfoData> {
  Amount* exploits = addAmount({96, 196, WIDTH - 106}, {.align = Align::Center});
  // Both callbacks read item() at the time of the tap, so they send the id of the stage that the
  // card holds then.
  GButton* fight =
      addButton({25, 230, 150, 42}, "LegionCopy.formTeam",
                [this] { CG_ARMY_RAID_CREATE_TEAM(item()->templateId); }, {.style = Looks::SECOND_BUTTON});
  ClaimButton* claim = addClaim({25, 276, 150, 42}, [this] { CG_ARMY_RAID_REWARD(item()->templateId); });
  PassCopyRender() : CopyCard(84) {}

  void fill(const ArmyRaidInfoData& copy) override {
    showCopy(copy, tr("LegionCopy.level", copy.level));
    exploits->show(exploitIcon(), copy.armyExploitNum);
    fight->setLabel(copy.state == ArmyRaidState::LOCKED ? tr("LegionCopy.locked")
                                                        : tr("LegionCopy.formTeam"));
    // The claim button follows the same state field that chooses the label above.
    claim->show(claimOf(copy.state, ArmyRaidState::REWARD_WAITS, ArmyRaidState::DONE), IS_GUESS);
  }
};

struct EndlessCopyRender final : CopyCard<ArmyRaidUnlimitMsgModelData> {
  GButton* bonuses =
      addButton({25, 226, 150, 42}, "LegionCopy.progressbonus",
                [this] { CG_ARMY_UNLIMIT_KILL_PANEL(templateId); }, {.style = Looks::SECOND_BUTTON});
  GButton* fight = addButton({25, 272, 150, 46}, "LegionCopy.fight",
                             [this] { CG_ARMY_RAID_UNLIMIT_BATTLE_INFO(templateId); });
  // Both buttons send this id. It is 0 until the first fill, which must therefore come before a
  // tap.
  i32 templateId = 0;

  void fill(const ArmyRaidUnlimitMsgModelData& copy) override {
    templateId = copy.templateId;
    showCopy(copy, tr("LegionCopy.levels", copy.levelFloor, copy.levelCeil));
  }
};

// A caption above pages of stages.
template <class Card>
struct CopiesPanel final : Group {
  CopiesPanel(Parts* view, Words caption) : Group(view) {
    addHeading({170, 8, 600}, caption);
    copies = addList<Card>(PAGE, PAGES);
  }
  GList* copies = nullptr;
};
using PassPanel = CopiesPanel<PassCopyRender>;
using EndlessPanel = CopiesPanel<EndlessCopyRender>;

class RankPanel final : public Group {
 public:
  using Rank = ArmyRaidUnlimitRankMsgModelData;

  explicit RankPanel(Parts* view) : Group(view) {
    // The tab number is used as an index into menus_, so the titles must have the same order and
    // length as that list.
    copies_ = addTabs({20, 8, 190, 48}, {},
                      [this](int tab) {
                        ranks_->list()->reset();
                        CG_ARMY_RAID_UNLIMIT_RANK_PANEL(menus_[tab].templateId);
                      },
                      {.column = true});
    // Sends the stage of the last reply, not that of the tapped tab. Until the reply to a tab
    // arrives, the button still belongs to the ranking that was filled before.
    addButton({30, 326, 168, 48}, "LegionCopy.rankRewards",
              [this] { CG_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL(templateId_); });
    ranks_ = addTable<Rank>({222, 6, 700, 372},
                            {{"attackCity.rank", 1, placeOf(&Rank::rank)},
                             {"LegionCopy.country", 1, &Rank::countryName},
                             {"attackCity.name", 2, &Rank::name},
                             {"attackCity.level", 1, lordLevelOf(&Rank::level)},
                             {"LegionCopy.kills", 1.5f, &Rank::killValue}},
                            {.rowHeight = 44});
    own_ =
        addLabel({222, 392, 700}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
  }

  void fill(const Of<GC_ARMY_RAID_UNLIMIT_RANK_PANEL>& panel) {
    templateId_ = panel.templateId;
    // Replaced together with the tab titles, because the tab callback looks up its stage here.
    menus_ = panel.menus;
    List<Text> names;
    for (const auto& menu : menus_) names.push_back(menu.name);
    copies_->setTitles(names);
    // Selects the tab of the ranking that the server sent, which matters when the request named no
    // stage. With the ids 11, 12, 13 and a templateId of 12 the index is 1. An id that is not in
    // the menus leaves the selection as it is.
    const auto shown = std::ranges::find(menus_, templateId_, &ArmyRaidMenuMsgModelData::templateId);
    if (shown != menus_.end()) copies_->setSelectedIndex(static_cast<int>(shown - menus_.begin()));
    // The player's own row is recognised by name, since the test compares no id.
    ranks_->setItems(panel.ranks, [](const Rank& row) { return row.name == player().name; });
    // A rank of 0 or less means unranked and is replaced by a text; the kills are shown in both
    // cases.
    own_->setText(tr("LegionCopy.ownRank",
                     panel.myRank > 0 ? std::to_string(panel.myRank) : tr("kit.unranked"),
                     panel.myKillValue));
  }

 private:
  i32 templateId_ = 0;
  List<ArmyRaidMenuMsgModelData> menus_;
  Tabs* copies_ = nullptr;
  Table<Rank>* ranks_ = nullptr;
  GLabel* own_ = nullptr;
};

struct ExploitGood final : ShopCell<ArmyExploitShopProductInfoData> {
  ExploitGood() : ShopCell(ConsumeType::LEGION_EXPLOIT_EXCHANGE ? WareLook{} : WareLook{.buy = {}}) {
    // Taller than the ware's card, because the note stands below it.
    setHeight(PAGE.height);
  }
  // The base class is constructed before this initializer runs, so card already exists when its
  // height is read.
  GLabel* note = addLabel({8, card->height() + 6, 184}, {},
                          {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18});

  Ware describe(const ArmyExploitShopProductInfoData& good) override {
    // levelAvailable serves as a flag and availableLevel as the number to show. With the flag at 0
    // the note names the required level in the warning colour; otherwise it shows the ware's tip.
    note->setText(good.levelAvailable != 0 ? good.tip : tr("LegionCopy.level", good.availableLevel));
    note->setColor(good.levelAvailable != 0 ? Ink::HINT : Ink::WARNING);
    Ware ware{.currency = exploitIcon(), .price = good.exchange};
    // Only the first reward is shown. With an empty list, ware.reward keeps its default.
    if (!good.bonuse.empty()) ware.reward = good.bonuse.front();
    return ware;
  }
  void buy(const ArmyExploitShopProductInfoData& good) override {
    // The qualification is needed: inside this class a plain buy would find the member and not the
    // free function.
    game::buy(this, ConsumeType::LEGION_EXPLOIT_EXCHANGE, {good.productId});
  }
};

// The inherited constructor takes the view, as addView requires. The balance is filled by two
// messages, the shop's own reply and the exploit update, while the goods come from the shop's
// reply alone.
struct JunGongShopPanel final : Group {
  using Group::Group;
  Amount* exploits = addAmount(
      {170, 8, 600}, {.caption = "LegionCopy.exploits", .style = Looks::AMOUNT, .align = Align::Center});
  GList* goods = addList<ExploitGood>(PAGE, PAGES);
};

class LegionCopyWindow final : public TabWindow {
 public:
  LegionCopyWindow()
      : TabWindow({.textures = "legionCopy",
                   .textureID = WindowType::WINDOW_LEGION_COPY,
                   .releasesTextures = true}) {}

  void fill(const Of<GC_ARMY_RAID_PANEL>& told) {
    // Copied because the message is const and the swap below writes to it. AT_REST counts as the
    // highest phase, so a larger number in state is taken for the time left.
    Of<GC_ARMY_RAID_PANEL> panel = told;
    // Servers may send them in either order.
    if (panel.state > AT_REST) std::swap(panel.state, panel.leftTime);
    // The exchange uses up the wish for a page, so it affects one panel message only. Later
    // messages leave state alone and thus refresh the page that the player is on.
    if (std::exchange(preState, LegionView::Overview) == LegionView::Endless) state = View::Endless;
    weekendTip->setText(panel.tips);
    activityState = panel.state;
    // Filled whichever page is shown. The team stages arrive with this message, which is why
    // showView sends no request for them.
    pass_->copies->setItems(panel.infos);
    // With no time left there is nothing to count down, so the window calls askAgain, the method
    // that the countdown also gets as its callback.
    if (panel.leftTime == 0) {
      askAgain();
    } else {
      phase_->setText(chosenText("LegionCopy.countdownLabel", activityState, {}));
      countdownLabel->setVisible(true);
      countdownLabel->start(panel.leftTime);
    }
    // Must follow the assignment of activityState, on which the team button and the tip depend.
    showView(state);
    // A teamId of 0 means that there is no team to join.
    if (panel.teamId != 0) CG_ARMY_RAID_JOIN_TEAM(panel.teamId);
  }

 private:
  // The shop has two values for one panel. They record the page it was opened from, so that
  // returnHandler can go back there.
  enum class View : u8 { Pass, Endless, Ranking, ShopOfPass, ShopOfEndless };
  static constexpr i32 HELP = 85;
  static constexpr float END = 916;  // right end of the buttons in the header

  void initialize() override {
    addImage({10, 6, 920, 498}, "legion_ground");
    addImage({10, 6, 920, 70}, "titleBg");
    auto* clock = addRow({76, 28}, {.gap = 6});
    phase_ = clock->addLabel(NEXT, {}, {.style = Looks::CAPTION, .size = 22});
    countdownLabel = clock->addCountdown(NEXT, ClockType::LEGION_COPY_COUNTDOWN, {.style = Looks::VALUE},
                                         &LegionCopyWindow::askAgain);
    countdownLabel->setVisible(false);

    // The x of 0 is provisional; showView moves the row to the right end each time the visible
    // buttons change.
    buttons_ = addRow({0, 20}, {.gap = 6});
    auto addEntry = [&](Words says, auto onTap) {
      return buttons_->addButton({.width = 126, .height = 48}, says, onTap,
                                 {.style = Looks::SECOND_BUTTON, .hidden = true});
    };
    team_ = addEntry("LegionCopy.teamBtn", [] { CG_ARMY_RAID_TEAM_PANEL(); });
    watch_ = addEntry("LegionCopy.watch", [] { CG_ARMY_RAID_ENTER_BATTLE(); });
    ranking_ = addEntry("LegionCopy.rankBtn", [this] { showView(View::Ranking); });
    toShop_ = addEntry("LegionCopy.junGongBtn",
                       [this] { showView(state == View::Endless ? View::ShopOfEndless : View::ShopOfPass); });
    // Goes through askForPass and not showView, because the team stages are renewed only by a new
    // panel message.
    toPass_ = addEntry("LegionCopy.passBtn", [this] { askForPass(); });
    toEndless_ = addEntry("LegionCopy.endlessBtn", [this] { showView(View::Endless); });
    return_ = addEntry("LegionCopy.return", [this] { returnHandler(); });

    pass_ = addView<PassPanel>(Words("LegionCopy.passTitle"));
    endless_ = addView<EndlessPanel>(Words("LegionCopy.endlessTitle"));
    ranks_ = addView<RankPanel>();
    shop_ = addView<JunGongShopPanel>();
    weekendTip = addLabel({30, 466, 880}, {},
                          {.style = Looks::WARNING, .align = Align::Center, .hidden = true, .shrinks = true});
    addHelp({24, 21}, HELP, "LegionCopy.title", Align::Left);

    // Stores the page for the next panel message, where fill reads it. Nothing is switched yet.
    takes(LEGION_COPY_AT, [this](LegionView view) { preState = view; });
    asks([] { CG_ARMY_RAID_PANEL(0); });
    hears(GC_ARMY_RAID_UNLIMIT_PANEL,
          [this](const auto& reply) { endless_->copies->setItems(reply.copies); });
    hears(GC_ARMY_RAID_UNLIMIT_RANK_PANEL, [this](const auto& reply) { ranks_->fill(reply); });
    hears(GC_ARMY_EXPLOIT_UPDATE,
          [this](const auto& reply) { shop_->exploits->show(exploitIcon(), reply.armyExploit); });
    hears(GC_ARMY_EXPLOIT_SHOP_PANEL, [this](const auto& reply) {
      shop_->exploits->show(exploitIcon(), reply.armyExploit);
      shop_->goods->setItems(reply.products);
    });
  }

  template <class P, class... Arguments>
  P* addView(Arguments... arguments) {
    // Panels start hidden, and showView makes one of them visible. The panel gets this window as
    // its view.
    P* panel = put({0, 80}, make<P>(this, arguments...));
    panel->setVisible(false);
    return panel;
  }

  // Without this, opening the same window object again would start with the page of the last
  // visit.
  void onOpen() override { state = View::Pass; }

  void onClose() override {
    shop_->setVisible(false);
    // A countdown left running could call askAgain for a closed window.
    countdownLabel->stop();
  }

  void showView(View view) {
    state = view;
    const bool isPass = view == View::Pass, isEndless = view == View::Endless,
               isRanking = view == View::Ranking;
    // The remainder covers both shop values, so a new View value would count as a shop until it is
    // handled here.
    const bool isShop = !isPass && !isEndless && !isRanking;
    pass_->setVisible(isPass);
    endless_->setVisible(isEndless);
    ranks_->setVisible(isRanking);
    shop_->setVisible(isShop);
    return_->setVisible(isRanking || isShop);
    team_->setVisible(isPass && activityState == TEAMS_FORM);
    watch_->setVisible(isPass);
    ranking_->setVisible(isEndless);
    toShop_->setVisible(isPass || isEndless);
    toPass_->setVisible(isEndless);
    toEndless_->setVisible(isPass);
    // The row must be laid out before its width is read, since the visible buttons have just
    // changed. In the team phase the first page shows four buttons: 4 × 126 + 3 × 6 = 522, so the
    // row starts at 916 - 522 = 394 if hidden buttons take no room.
    buttons_->validate();
    buttons_->setX(END - buttons_->width());
    // The first page shows the tip outside the team and fight phases, the endless page only at
    // rest, and the ranking and the shop not at all.
    weekendTip->setVisible(isPass ? activityState != TEAMS_FORM && activityState != TEAMS_FIGHT
                                  : isEndless && activityState == AT_REST);
    if (isEndless) CG_ARMY_RAID_UNLIMIT_PANEL();
    // The 0 names no particular stage. The reply carries the stage it belongs to, and
    // RankPanel::fill selects the tab from that.
    if (isRanking) CG_ARMY_RAID_UNLIMIT_RANK_PANEL(0);
    if (isShop) CG_ARMY_EXPLOIT_SHOP_PANEL();
  }

  // Keeps the present content until the reply arrives.
  void askForPass() {
    // Only the target is noted here. The switch happens when the panel message reaches fill, which
    // shows the page named by state.
    state = View::Pass;
    CG_ARMY_RAID_PANEL(0);
  }

  void returnHandler() {
    // The return button is visible on the ranking and in the shop only, so the second branch is
    // reached from ShopOfPass.
    state == View::Ranking || state == View::ShopOfEndless ? showView(View::Endless) : askForPass();
  }

  View state = View::Pass;
  LegionView preState = LegionView::Overview;  // the page that the next panel opens
  i32 activityState = TEAMS_FORM;
  Group* buttons_ = nullptr;
  PassPanel* pass_ = nullptr;
  EndlessPanel* endless_ = nullptr;
  RankPanel* ranks_ = nullptr;
  JunGongShopPanel* shop_ = nullptr;
  GButton *return_ = nullptr, *team_ = nullptr, *watch_ = nullptr, *ranking_ = nullptr, *toShop_ = nullptr,
          *toPass_ = nullptr, *toEndless_ = nullptr;
  GLabel *phase_ = nullptr, *weekendTip = nullptr;
  Countdown* countdownLabel = nullptr;
};

const ViewClass<LegionCopyWindow> legionCopyWindow{
    WindowType::WINDOW_LEGION_COPY,
    opensOn(GC_ARMY_RAID_PANEL, &LegionCopyWindow::fill, {.when = [](const auto&) {
              // A panel message that arrives during a battle does not open the window over it.
              return ScreenManager::currentScreen() != ScreenType::BATTLE_SCREEN;
            }})};
// The team dialogs check whether this group is active before they request a new panel.
const TabGroup legionCopyGroup{WindowType::GROUP_LEGION_COPY,
                               {WindowType::WINDOW_LEGION_COPY},
                               {.texture = "world", .textureID = ScreenType::WORLD_SCREEN}};

}  // namespace
}  // namespace game
