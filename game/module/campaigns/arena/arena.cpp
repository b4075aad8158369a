/*
 * Shows the arena: the two rankings, the opponents who can be challenged, the player's rank and
 * reward, and his battle reports. Two windows belong to it, one with the members of a ranking and
 * one for editing the defending team. Views send a request and redraw from the server's reply, so
 * most state here is a copy of the last reply. Screen and member window share
 * player().arenaSelect, which askForList() sets before sending and which the reply's display reads
 * to know which ranking it holds. player().arenNpcData likewise holds the member last chosen for a
 * challenge or a look at his line-up.
 */
#include "game/net/message/arena.h"
#include "game/base/country_names.h"
#include "game/base/game_config.h"
#include "game/component/drag_order.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/constant/battle_type.h"
#include "game/constant/screen_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/campaigns/arena/line_up_editor.h"
#include "game/module/campaigns/arena/openings.h"
#include "game/resource/resource_manager.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ArenaCGMessage;
using namespace ArenaGCMessage;

constexpr int HEAVEN_TAB = 0, EARTH_TAB = 1;

// Stores which list was requested, because the reply does not contain it.
void askForList(int tab) {
  player().arenaSelect = tab;
  CG_ARENA_TOP(static_cast<i8>(tab == HEAVEN_TAB ? ArenaGrade::Heaven : ArenaGrade::Earth));
}

// The tutorial finds the tabs that were named last.
void nameTabs(Tabs& tabs) {
  tabs.tab(HEAVEN_TAB)->setName(UINameType::BUTTON_TIANBANG);
  tabs.tab(EARTH_TAB)->setName(UINameType::BUTTON_DIBANG);
}

// A lord's country and level, or the badge of his honorary title.
class LordLevel final : public Group {
 public:
  LordLevel(Parts* view, float width, Align align = Align::Left) : Group(view) {
    constexpr float BADGE_WIDTH = 132;
    number_ = addLabel({0, 0, width}, {}, {.style = Looks::CAPTION, .align = align, .shrinks = true});
    badge_ = put({0, -2}, make<JueweiLevelItem>());
    // The badge is only ever shrunk: a width of 116 gives a scale of about 0.88, while 132 or more
    // leaves it at full size.
    badge_->setScale(std::min(1.f, width / BADGE_WIDTH));
  }
  void show(const ArenaMemberInfoData& member) {
    const i32 level = member.level;
    // Some levels stand for an honorary title. For these the badge replaces the number and
    // country, so exactly one of the two parts is visible.
    const bool isTitle = JueWeiModelLocator::getLevelIsOn(level);
    number_->setVisible(!isTitle);
    number_->setText(tr("Arena.origin", level, BattleType::getCountryName(member.country)));
    badge_->setVisible(isTitle);
    // The badge gets only levels that are titles.
    if (isTitle) badge_->setData(level);
  }

 private:
  GLabel* number_ = nullptr;
  JueweiLevelItem* badge_ = nullptr;
};

// A lord with his portrait.
struct MemberCard : RowOf<ArenaMemberInfoData> {
  // The contents are placed relative to the height, because the portrait is a square of height -
  // 12 and the texts start to its right. At a height of 78 the portrait is 66 wide and the name
  // begins at x = 146.
  MemberCard(float width, float height, Panel ground) {
    setSize(width, height);
    addPanel({0, 0, width, height}, ground);
    place = addLabel({6, height / 2 - 17, 60}, {},
                     {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    head = addIcon({70, 6, height - 12, height - 12});
    name = addLabel({height + 68, height / 2 - 30, 150}, {}, {.style = Looks::NAME, .shrinks = true});
    flag = addImage({height + 66, height / 2, 30, 30}, {});
    level = put({height + 100, height / 2 + 3}, make<LordLevel>(this, 116));
  }
  void fill(const ArenaMemberInfoData& member) override {
    // An empty name marks a vacant place. The card then keeps its rank and says that the place is
    // vacant, and the portrait, flag and level are hidden. Visibility is set in both cases, so a
    // card that was vacant before shows its parts again when it is filled with a lord.
    const bool isTaken = !member.name.empty();
    place->setText(std::to_string(member.rank));
    name->setText(isTaken ? member.name : tr("Arena.vacant"));
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{head, flag, level})
      part->setVisible(isTaken);
    if (!isTaken) return;
    head->setSource(ResourcePath::getCharacterHeadImage(member.hairImg));
    flag->setTexture(texture(BattleType::getCountryIcon(member.country)));
    level->show(member);
  }
  GLabel *place = nullptr, *name = nullptr;
  LordLevel* level = nullptr;
  GIcon* head = nullptr;
  GImage* flag = nullptr;
};

struct ArenaTopRenderer final : MemberCard {
  // The rank is shown by the cup, so the number that the base card prints is hidden.
  ArenaTopRenderer() : MemberCard(320, 96, Panel::Lit) { place->setVisible(false); }
  GImage* cup = addImage({6, 18, 60, 60}, {});

  void fill(const ArenaMemberInfoData& member) override {
    MemberCard::fill(member);
    // The picture depends on the rank alone, so vacant places need a rank too; showRanking()
    // numbers the three champions before it hands them over.
    cup->setTexture(texture(PictureFamily{"arena_place", "arena_place1"}[member.rank]));
  }
};

struct ArenaBattleRankRenderer final : MemberCard {
  ArenaBattleRankRenderer() : MemberCard(440, 78, Panel::Card) { addImage({364, 9, 60, 60}, "arena_fight"); }
};

// A line of either list.
struct ArenaRankRenderer final : RowOf<ArenaMemberInfoData> {
  ArenaRankRenderer() { setSize(400, 46); }
  // The fields add their parts in the order of declaration: first the ground, then the highlight,
  // then the contents. Moving a field changes what covers what.
  GImage* ground = addPanel({0, 0, 400, 46}, Panel::Card);
  GImage* own = addPanel({0, 0, 400, 46}, Panel::Lit);
  GLabel* place = addLabel({6, 9, 60}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
  GImage* flag = addImage({72, 8, 30, 30}, {});
  GLabel* name = addLabel({112, 10, 170}, {}, {.shrinks = true});
  LordLevel* level = put({284, 11}, make<LordLevel>(this, 104, Align::Right));

  void fill(const ArenaMemberInfoData& member) override {
    // Only the player's own line is highlighted, recognised by its character ID and not by name or
    // rank.
    own->setVisible(member.charId == player().roleUUID);
    place->setText(std::to_string(member.rank));
    flag->setTexture(texture(BattleType::getCountryIcon(member.country)));
    name->setText(member.name);
    level->show(member);
  }
};

struct ArenaReportRenderer final : RowOf<Text> {
  ArenaReportRenderer() { setSize(560, 34); }
  GLabel* message = addLabel({0, 4, 560}, {}, {.style = Looks::SMALL, .html = true, .shrinks = true});
  void fill(const Text& record) override {
    setLabel({});  // the text would otherwise also be shown as the row's own label
    message->setText(record);
  }
};

class ArenaScreenNew final : public Screen {
 public:
  ArenaScreenNew()
      : Screen({.textures = "arena", .textureID = ScreenType::ARENA_SCREEN, .releasesTextures = true}) {}

 private:
  static constexpr std::size_t CHAMPIONS = 3;

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("arenaBgs"));
    board_ = addGroup({});
    auto* heading = board_->addRow({36, 18}, {.gap = 16, .align = Align::Center});
    heading->addLabel(NEXT, "majesty.arena", {.style = Looks::HEADLINE});
    help_ = heading->addPictureButton(NEXT, "btn_help");
    leadsOut(board_->addPictureButton({1212, 20}, "close_button", &ArenaScreenNew::leave))
        ->setName("btn_windowClose_8");

    champions_ = board_->addList<ArenaTopRenderer>({30, 90, 320, 304}, {.gap = 8, .fixed = true});
    // The champions come from the Heaven ranking whichever tab is open, so the grade is fixed
    // here, unlike in the list below the tabs.
    champions_->addEventListener(CHANGE, this, [this] { showMembers(*champions_, ArenaGrade::Heaven); });
    portrait_ =
        board_->addIcon({16, 405, ResourcePath::HALF_IMAGE_WIDTH_2, ResourcePath::HALF_IMAGE_HEIGHT_2});
    addRankings();
    addOpponents();
    addStanding();
    addReports();

    // Each request is paired with the handler of its reply. The second one asks for the Heaven
    // list, matching the tab that onOpen() selects.
    asks(CG_ARENA, GC_ARENA_PANEL, &ArenaScreenNew::fill);
    asks([] { askForList(HEAVEN_TAB); }, GC_ARENA_TOP, &ArenaScreenNew::showRanking);
  }

  void addRankings() {
    board_->addPanel({364, 84, 420, 478}, Panel::Window);
    tabs_ = board_->addTabs({380, 98, 192, 44}, {"Arena.tianRank", "Arena.diRank"}, askForList);
    ranks_ = board_->addList<ArenaRankRenderer>({374, 150, 400, 398}, {.gap = 4});
    // The grade is worked out when a line is tapped and not when the listener is added, because
    // the tabs change arenaSelect in between.
    ranks_->addEventListener(CHANGE, this, [this] {
      showMembers(*ranks_, player().arenaSelect == HEAVEN_TAB ? ArenaGrade::Heaven : ArenaGrade::Earth);
    });
  }

  void addOpponents() {
    board_->addPanel({794, 84, 464, 478}, Panel::Window);
    board_->addHeading({814, 102, 424}, "Arena.opponents");
    targets_ =
        board_->addList<ArenaBattleRankRenderer>({806, 142, 440, 328}, {.gap = 5, .name = "rdr_arenaTarget"});
    targets_->addEventListener(CHANGE, this, &ArenaScreenNew::challenge);
    count_ = board_->addLabel({820, 480, 412}, {}, {.html = true, .shrinks = true});
    cooldownRow_ = board_->addRow({820, 512}, {.gap = 8, .align = Align::Center, .hidden = true});
    const Text waits = tr("Arena.cdArena") + " ";
    // The row holds both the countdown and the button that buys the waiting time off, so both
    // vanish together when the time is over.
    cooldown_ = cooldownRow_->addCountdown(NEXT, "arenaChallenge", {.says = waits},
                                           [this] { cooldownRow_->setVisible(false); });
    cooldownRow_->addPictureButton(NEXT, "cdClear",
                                   [this] { buy(cooldown_->whileRunning(), ConsumeType::ARENA_CD); });
  }

  void addStanding() {
    board_->addPanel({364, 572, 894, 134}, Panel::Window);
    shine_ = board_->addMovie({378, 583, 112, 112}, "effect_shine", 10);
    // Both chests lie at the same position and send the same request. showReward() keeps exactly
    // one of them visible, and in the same way swaps the rewards with the countdown beside them.
    chest_ = board_->addPictureButton({390, 595}, "rewardBtn", [] { CG_DRAW_ARENA_RANK_PRIZE(); });
    emptyChest_ = board_->addPictureButton({390, 595}, "rewardBtn2", [] { CG_DRAW_ARENA_RANK_PRIZE(); });
    rank_ = board_->addPair({502, 602}, {}, {}, {.size = 24, .color = Ink::AMOUNT});
    rewards_ = board_->addRow({502, 646}, {.gap = 18});
    // When the countdown ends, the reward is shown without a new reply from the server. This works
    // because fill() has already put the amounts into rewards_, even while the row was hidden.
    settlement_ = board_->addCountdown({502, 648}, "rewardTime", {.says = "Arena.rewardTime"},
                                       [this] { showReward(true); });
    reportButton_ = board_->addButton({886, 612}, "Arena.reports", &ArenaScreenNew::openReports,
                                      {.style = Looks::SECOND_BUTTON});
    unread_ = board_->addRedPoint({1036, 606});
    board_->addButton({1068, 612}, "Zhuanti.zrtzBtn", [] { CG_ARENA_BATTLE_FORMATION(); });
  }

  void addReports() {
    reports_ = board_->addGroup({650, 286}, {.hidden = true});
    canBeLeft(reports_, [this] { reports_->setVisible(false); });
    reports_->addPanel({0, 0, 608, 310}, Panel::Window);
    reports_->addImage({22, 20, 40, 40}, "arena_fight");
    latest_ = reports_->addLabel({70, 27, 514}, {}, {.html = true, .shrinks = true});
    reports_->addDivider({24, 70, 560});
    earlier_ = reports_->addList<ArenaReportRenderer>({24, 80, 560, 210}, {.selectable = false, .empty = {}});
    noReports_ = reports_->addLabel({24, 166, 560}, "Arena.noReports",
                                    {.style = Looks::HINT, .align = Align::Center, .size = 20});
    // A touch that ends outside the reports closes them. The report button is excepted, because
    // the same touch that opens the reports would otherwise close them again.
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(this, TouchPhase::Ended) && !event.getTouch(reports_) &&
          !event.getTouch(reportButton_))
        reports_->setVisible(false);
    });
  }

  void onOpen() override {
    constexpr i64 PATIENCE = 4000;
    // The board stays hidden until fill() has the first panel, so that no empty labels or old
    // values are seen. fill() also ends the loading state that is started here.
    board_->setVisible(false);
    reports_->setVisible(false);
    ScreenManager::setLoadingState(true);
    // Done on each opening, because the member window gives its own tabs the same names and would
    // otherwise keep them.
    nameTabs(*tabs_);
    tabs_->setSelectedIndex(HEAVEN_TAB);
    // Gives up after 4 seconds without a panel and returns to the world. A visible board means
    // that the reply has come. The current screen is checked as well, so that a player who has
    // already gone elsewhere is not pulled away from there.
    setTimeout(whileOpen(), PATIENCE, [this] {
      if (board_->visible() || ScreenManager::currentScreen() != ScreenType::ARENA_SCREEN) return;
      ScreenManager::setLoadingState(false);
      leave();
    });
  }

  void onResize() override {
    constexpr float WIDTH = 1280, HEIGHT = 720, ON_THE_WEB = 0.9f;
    resizeContainer(board_, WIDTH, HEIGHT);
    if (!GameConfig::isOnWeb()) return;
    // On the web the board is made a tenth smaller than the fitted size and centred again. If the
    // fitted scale is 1 on a stage of 1280 x 720, the board becomes 1152 x 648 and starts at (64,
    // 36).
    const float scale = board_->scaleX() * ON_THE_WEB;
    board_->setScale(scale);
    board_->setPosition((StageManager::width() - WIDTH * scale) / 2,
                        (StageManager::height() - HEIGHT * scale) / 2);
  }

  void leave() { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }

  void fill(const Of<GC_ARENA_PANEL>& panel) {
    ScreenManager::setLoadingState(false);
    board_->setVisible(true);
    TipManager::registTip(help_, panel.desc);
    portrait_->setSource(ResourcePath::getCharacterHalfImage(player().icon));
    // A reply without this entry says nothing about unread reports, so the red point keeps its
    // state.
    if (panel.extraInfo.json().has("reportTips"))
      unread_->setVisible(panel.extraInfo["reportTips"].toInt() > 0);
    showRecords(panel.battleRecords);

    // With a reward waiting there is nothing to count down to: the title changes, the countdown
    // gets 0 and the chest is offered. Otherwise the remaining time runs until the next
    // settlement.
    const bool rewardWaits = panel.rewardPrefer == 1;
    rank_->setTitle(rewardWaits ? tr("Arena.rewardPre") : tr("Arena.rewardCurrent"));
    rank_->setText(std::to_string(panel.rank));
    settlement_->start(rewardWaits ? 0 : panel.settleTimeLeft);
    // The amounts of an earlier reply must go first, or each new panel would add its own behind
    // them. At most three are shown.
    rewards_->removeChildren(true);
    for (std::size_t i = 0; i < std::min<std::size_t>(panel.bonuses.size(), 3); ++i)
      rewards_->addAmount(NEXT)->show(panel.bonuses[i]);
    showReward(rewardWaits);

    // The list shows the targets in the reverse of the order in which the server sends them.
    targets_->setItems(List<ArenaMemberInfoData>(panel.targets.rbegin(), panel.targets.rend()));
    // challenge() decides by these two values, so they must be taken from the same reply as the
    // text that tells the player about them.
    challengeLeft = panel.challengeLeft;
    freeChallenge = panel.freeChallenge != 0;
    const Text left = ColorUtil::addHtmlColor(Ink::WARNING, std::to_string(challengeLeft));
    count_->setText(freeChallenge ? tr("Arena.countArena", left) : tr("Arena.countBuy", left));
    cooldown_->start(panel.challengeTimeLeft);
    cooldownRow_->setVisible(panel.challengeTimeLeft > 0);
  }

  // Takes a copy, because the list is cut up here. The first record becomes the headline and the
  // others fill the list without the empty ones: {"A", "", "B"} shows A above and B below. The
  // hint for no reports depends on the list as received, so a single record leaves the lower list
  // empty but shows no hint.
  void showRecords(List<Markup> records) {
    noReports_->setVisible(records.empty());
    latest_->setText(records.empty() ? Markup() : records.front());
    if (!records.empty()) records.erase(records.begin());
    std::erase(records, Text());
    earlier_->setItems(records);
  }

  void showReward(bool waits) {
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{shine_, chest_, rewards_})
      part->setVisible(waits);
    emptyChest_->setVisible(!waits);
    settlement_->setVisible(!waits);
    waits ? shine_->play() : shine_->stop();
  }

  void showRanking(const Of<GC_ARENA_TOP>& reply) {
    List<ArenaMemberInfoData> members = reply.members;
    // The member window's tabs change arenaSelect too, so the tab is brought into line with it
    // before the members are shown.
    tabs_->setSelectedIndex(player().arenaSelect == HEAVEN_TAB ? HEAVEN_TAB : EARTH_TAB);
    if (player().arenaSelect == HEAVEN_TAB) {
      // Filling up to three members keeps the cuts below within the list. With two members the
      // third champion is blank and appears as a vacant place, and the list below is empty; with
      // ten, three are champions and seven go into the list. The Earth ranking has no champions
      // and leaves those on display alone.
      members.resize(std::max(members.size(), CHAMPIONS));
      List<ArenaMemberInfoData> champions(members.begin(), members.begin() + CHAMPIONS);
      members.erase(members.begin(), members.begin() + CHAMPIONS);
      // Sets the ranks again from 1 to 3, because the blank members added above have none of their
      // own.
      for (i32 place = 0; ArenaMemberInfoData & champion : champions) champion.rank = ++place;
      champions_->setItems(champions);
    }
    ranks_->reset();
    ranks_->setItems(members);
  }

  static void showMembers(GList& tapped, ArenaGrade grade) {
    // Clearing the selection below leaves the index at -1, so a CHANGE caused by that ends here
    // instead of opening a window. Clearing it also allows the same line to be tapped again later.
    if (tapped.selectedIndex() < 0) return;
    tapped.setSelectedIndex(-1);
    WindowManager::showWindow(ARENA_TOP_OF, grade);
  }

  void challenge() {
    const auto* chosen = targets_->chosen<ArenaMemberInfoData>();
    if (!chosen) return;
    // Copied before the selection is cleared, because the pointer leads into the list's own data
    // and is used up to the end of the method.
    const ArenaMemberInfoData opponent = *chosen;
    targets_->setSelectedIndex(-1);
    // The order of the cases matters. With no challenges left the player is only told so, whatever
    // freeChallenge says. With some left but not free, one is offered for sale, and the fight is
    // not started by this tap. Only a free challenge goes to the server.
    if (challengeLeft == 0) {
      tellPlayer(tr("Arena.countTip"));
    } else if (!freeChallenge) {
      buy(this, ConsumeType::ARENA_COUNT);
    } else {
      // The opponent is stored before the request is sent, so he is already in place when the
      // answer arrives.
      player().arenNpcData = Value::box(opponent);
      CG_SELECT_ARENA_TARGET(opponent.charId);
    }
  }

  void openReports() {
    unread_->setVisible(false);
    reports_->setVisible(true);
    CG_ARENA_CLICK_REPORT();
  }

  // Both values date from the last panel reply and are not counted down here; a new reply has to
  // bring the new state.
  i32 challengeLeft = 0;
  bool freeChallenge = false;
  // These pointers are set while initialize() runs and lead to parts that belong to the board's
  // display tree, so nothing here deletes them.
  Group *board_ = nullptr, *rewards_ = nullptr, *cooldownRow_ = nullptr, *reports_ = nullptr;
  GButton *help_ = nullptr, *chest_ = nullptr, *emptyChest_ = nullptr, *reportButton_ = nullptr;
  GList *champions_ = nullptr, *ranks_ = nullptr, *targets_ = nullptr, *earlier_ = nullptr;
  Tabs* tabs_ = nullptr;
  GIcon* portrait_ = nullptr;
  GLabel *count_ = nullptr, *latest_ = nullptr, *noReports_ = nullptr;
  Countdown *cooldown_ = nullptr, *settlement_ = nullptr;
  MovieClip* shine_ = nullptr;
  SimpleLabel* rank_ = nullptr;
  GImage* unread_ = nullptr;
};

struct TopMemberRender final : RowOf<ArenaMemberInfoData> {
  static constexpr float WIDTH = 226;
  TopMemberRender() {
    setSize(WIDTH, 400);
    // The portrait starts 28 to the left of the card. Cutting off its first 34 makes the visible
    // part begin at x = 6 and end at 220, in line with the name plate. A change of the portrait's
    // position needs a matching change here.
    portrait->setClip(Rect{34, 0, WIDTH - 12, 276});
    // The portrait is larger than its visible part and reaches beyond the card, so it must not
    // take touches meant for other things.
    portrait->setTouchable(false);
  }
  GImage* ground = addPanel({0, 0, WIDTH, 400}, Panel::Card);
  GIcon* portrait = addIcon({-28, 6, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5});
  GImage* band = addPanel({4, 6, WIDTH - 8, 34}, Panel::Band);
  GLabel* place =
      addLabel({10, 10, WIDTH - 20}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GImage* plate = addPanel({6, 238, WIDTH - 12, 62}, Panel::Plate);
  GImage* flag = addImage({12, 245, 48, 48}, {});
  GLabel* name = addLabel({66, 242, 150}, {}, {.style = Looks::NAME, .shrinks = true});
  LordLevel* level = put({66, 270}, make<LordLevel>(this, 120));
  SimpleLabel* prior =
      addPair({8, 308, WIDTH - 16}, "GuestReturn.maxXiangong", {}, {.align = Align::Center, .size = 19});
  // The button and the hint below share one place on the card; fill() shows one or the other.
  GButton* lineUp = addButton({38, 342, 150, 48}, "GuestReturn.zhenrong",
                              [this] { withItem(&TopMemberRender::askForLineUp); });
  GLabel* secret = addLabel({8, 354, WIDTH - 16}, "GuestReturn.chakan",
                            {.style = Looks::HINT, .align = Align::Center, .shrinks = true});

  void fill(const ArenaMemberInfoData& member) override {
    // The title follows arenaSelect and not the member, so the cards must be filled while it still
    // names the list that was requested.
    place->setText(player().arenaSelect == HEAVEN_TAB ? tr("GuestReturn.tianbang", member.rank)
                                                      : tr("GuestReturn.dibang", member.rank));
    portrait->setSource(ResourcePath::getCharacterHalfImage(member.hairImg));
    flag->setTexture(texture(BattleType::getCountryIcon(member.country)));
    name->setText(member.name);
    level->show(member);
    // The icon belongs to the arena screen's textures. If these are not loaded, the value is shown
    // without a new icon.
    if (const TextureResource* arena = ResourceManager::getTextureResource(ScreenType::ARENA_SCREEN))
      prior->setIcon(arena->getTexture("ride_atk"), SimpleLabel::IconSide::Left, 28);
    prior->setText(member.extraInfo["maxPrior"].toText());
    // Members with rankType 1 do not show their line-up: the hint takes the place of the button.
    // The next line reads the visibility set here, so the order must stay.
    secret->setVisible(member.extraInfo["rankType"].toInt() == 1);
    lineUp->setVisible(!secret->visible());
  }
  void askForLineUp(const ArenaMemberInfoData& member) {
    // Uses the same storage as a challenge does, so the member chosen last replaces whoever was
    // there.
    player().arenNpcData = Value::box(member);
    CG_ARENA_TOP_SELECT(member.charId);
  }
};

class ArenaTopMember final : public DialogFlat {
 public:
  ArenaTopMember() : DialogFlat({.title = "majesty.arena", .width = 1042, .height = 537}) {}

 private:
  void initialize() override {
    tabs_ = addTabs({58, 62, 180, 44}, {"Arena.tianRank", "Arena.diRank"}, askForList);
    members_ = addList<TopMemberRender>(
        {57, 114, 928, 400},
        {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false, .arrows = true});
    // The grade given by the opener selects the tab, and the request below reads its list from
    // that tab. The grade therefore has to arrive before the request is sent.
    takes(ARENA_TOP_OF, [this](ArenaGrade grade) {
      tabs_->setSelectedIndex(grade == ArenaGrade::Earth ? EARTH_TAB : HEAVEN_TAB);
    });
    asks([this] { askForList(tabs_->selectedIndex()); }, GC_ARENA_TOP,
         [this](const auto& reply) {
           members_->reset();
           // Here the ranking stays whole, with the champions at its head, unlike on the screen,
           // which splits them off.
           members_->setItems(reply.members);
         });
  }

  void onOpen() override { nameTabs(*tabs_); }

  Tabs* tabs_ = nullptr;
  GList* members_ = nullptr;
};

// The heroes who defend the player's position while he is offline.
class SaveArenaTeamDialogNew final : public LineUpEditor {
 public:
  SaveArenaTeamDialogNew() : LineUpEditor("Zhuanti.yingzhanDesc") {}

  void fill(const Of<GC_ARENA_BATTLE_FORMATION>& team) {
    isOn_ = team.offon != 0;
    switch_->setLabel(isOn_ ? tr("Zhuanti.jinyong") : tr("Zhuanti.qiyong"));
    tip_->setText(isOn_ ? tr("Zhuanti.saveDesc") : tr("Zhuanti.saveDesc2"));
    portrait->setSource(ResourcePath::getCharacterHalfImage(player().icon));
    // The saved team is shown unless it is empty or the player has asked for his present heroes.
    // Without the check of isRefreshed_, a reply that arrives after refresh(), such as one that
    // follows the switch, would put the saved team back.
    isRefreshed_ || team.heros.empty() ? showTeam(player().heros, false) : showTeam(team.heros, true);
  }

 private:
  void initialize() override {
    closeButton->setName("btn_windowClose_8");  // the tutorial uses the number of the arena's screen
    board->addPanel({600, 464, 580, 186}, Panel::Window);
    tip_ = board->addLabel({630, 488, 520}, {}, {.align = Align::Center});
    board->addButton({622, 572}, "Zhuanti.sxzr", &SaveArenaTeamDialogNew::refresh,
                     {.style = Looks::SECOND_BUTTON});
    switch_ = board->addButton({806, 572}, "Zhuanti.qiyong",
                               [this] { CG_ARENA_BATTLE_FORMATION_OFFON(isOn_ ? 0 : 1); },
                               {.style = Looks::SECOND_BUTTON});
    board->addButton({990, 572}, "Zhuanti.bczr", &SaveArenaTeamDialogNew::save);
  }

  // A refresh counts for one opening only; otherwise the saved team would stay hidden the next
  // time.
  void onOpen() override { isRefreshed_ = false; }

  void refresh() {
    isRefreshed_ = true;
    // showHeroes() sorts by the order kept in the column, so that order is dropped first and the
    // heroes appear as the player's model lists them.
    column->reset();
    showTeam(player().heros, false);
  }

  template <class Hero>
  void showTeam(const List<Hero>& heroes, bool isSaved) {
    // Remembered for save(), which tells the server whether the IDs come from the saved team or
    // from the present heroes.
    showsSaved_ = isSaved;
    battle().battleType = BattleType::BATTLE_TYPE_ARENA;
    List<Long> ids;
    // The IDs are collected in the order of the heroes, because showHeroes() matches the two lists
    // by position. The two idOf() overloads hide that a saved hero keeps his ID in extraInfo.
    for (const Hero& hero : heroes) ids.push_back(idOf(hero));
    showHeroes({heroes.begin(), heroes.end()}, ids);
  }
  static Long idOf(const Ref<UserHeroData>& hero) { return Long::of(hero->heroID); }
  static Long idOf(const BattleRoleInfoData& hero) { return Long::of(hero.extraInfo["tmpId"].toLong()); }

  void save() {
    List<i32> heroIDs;
    // order() gives the filled slots from first to last as the player has arranged them, so the
    // position in this list is the hero's place. The IDs paired with the slots serve only for
    // sorting and are not sent.
    for (auto [slot, given] : order()) heroIDs.push_back(slot->getTeplateID());
    CG_ARENA_UPDATE_BATTLE_FORMATION(heroIDs, showsSaved_ ? 1 : 0);
    hide();
  }

  bool isOn_ = false, showsSaved_ = false;
  bool isRefreshed_ = false;  // the player has chosen his present heroes since the window opened
  GLabel* tip_ = nullptr;
  GButton* switch_ = nullptr;
};

const ViewClass<ArenaScreenNew> arenaScreenNew;
const ViewClass<ArenaTopMember> arenaTopMember{WindowType::WINDOW_TOPMEMBER};
// The arena screen's button only sends a request; this window opens when the formation arrives,
// and fill() receives it.
const ViewClass<SaveArenaTeamDialogNew> saveArenaTeamDialogNew{
    WindowType::WINDOW_BATTLE_TEAM_SAVE, STAYS,
    opensOn(GC_ARENA_BATTLE_FORMATION, &SaveArenaTeamDialogNew::fill)};

}  // namespace
}  // namespace game
