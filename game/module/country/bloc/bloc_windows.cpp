/*
 * Builds the bloc screens: a tab window with the player's own bloc, the others and the chosen
 * one's members, a dialog for sending heroes into a bloc, a dialog for setting out to battle, and
 * a banner for when an expedition starts. Requests go out through the CG_ calls, and the GC_
 * messages the windows subscribe to redraw them, so a tap on join, kick or dismiss doesn't alter
 * the bloc data here by itself. The list window and the join dialog share battle().blocVo, which
 * has to be set before that dialog opens.
 */
#include "engine/controls/touch_tools.h"
#include "framework/util/number_formatter.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/shop_cell.h"
#include "game/model/battle_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/bloc.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BlocCGMessage;
using namespace WindowType;
using namespace BlocExpedition;

// Own means founded by the player. A bloc that merely holds some of the player's heroes counts as
// one of the others.
bool isOwn(const BlocInfoData& bloc) { return bloc.creatorUUID == player().roleUUID; }

// A bloc with its founder and the button to join.
class BlocCard final : public Group {
 public:
  // BlocRender and BlocWindow size their panels, glow and list by these, but the children below
  // sit at fixed places: the join button ends at 380 + 148 = 528, so a narrower card needs new
  // positions too.
  static constexpr float WIDTH = 540, HEIGHT = 100;
  BlocCard() {
    head_ = addIcon({12, 12, 76, 76});
    name_ = addLabel({98, 8, 270}, {}, {.style = Looks::NAME, .shrinks = true});
    places_ = addLabel({98, 38, 150}, {}, {.style = Looks::CAPTION, .shrinks = true});
    food_ = addAmount({250, 36, 116}, {.align = Align::Right, .icon = 26});
    soldiers_ = addBar({98, 68, 268, 22});
    join_ = addButton({380, 23, 148}, "bloc.join", [this] {
      // Must come before the window opens, because AddBlocPanel reads the reward from blocVo in
      // onOpen and the id in join.
      battle().blocVo = bloc_;
      WindowManager::showWindow(WINDOW_BLOC_JOIN);
    });
  }

  // Keeps its own copy of the bloc, since a later tap on the join button needs it after this call
  // has ended.
  void show(const BlocInfoData& bloc) {
    bloc_ = bloc;
    head_->setSource(ResourcePath::getCharacterHeadImage(bloc.creatorImage));
    name_->setText(tr("bloc.named", bloc.name, bloc.creatorLevel));
    places_->setText(tr("bloc.countName") + " " + outOf(bloc.curHeroSize, bloc.maxHeroSize));
    food_->show(currencyIcon(CapitalType::FOOD), "+" + NumberFormatter::formatRound(bloc.rewardFood));
    soldiers_->show(bloc.curHp, bloc.totalHp);
    // A full bloc can still be looked at but not joined: 4 of 5 heroes leaves the button enabled,
    // 5 of 5 disables it.
    join_->setEnabled(bloc.curHeroSize < bloc.maxHeroSize);
  }

 private:
  BlocInfoData bloc_;
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *places_ = nullptr;
  Amount* food_ = nullptr;
  GProgressBar* soldiers_ = nullptr;
  GButton* join_ = nullptr;
};

// The ground and the card are added by the member initialisers, in the order they are declared,
// and the glow only afterwards in the constructor body. Moving the fields changes that order.
struct BlocRender final : RowOf<BlocInfoData> {
  GImage* ground = addPanel({0, 0, BlocCard::WIDTH, BlocCard::HEIGHT}, Panel::Card);
  BlocCard* card = put({}, make<BlocCard>());
  BlocRender() {
    setSize(BlocCard::WIDTH, BlocCard::HEIGHT);
    addChoiceGlow();
  }
  void fill(const BlocInfoData& bloc) override { card->show(bloc); }
};

// Joins the hero from the message with what the row needs to choose its button: the bloc the hero
// is in, whether the hero is the player's, and whether the player founded that bloc.
struct Member {
  BlocMemberData hero;
  i32 blocId = 0;
  bool isOwnHero = false, isInOwnBloc = false;
  FIELDS(hero, blocId, isOwnHero, isInOwnBloc)
};

struct BlocMemberRow final : RowOf<Member> {
  GImage* ground = addPanel({0, 0, 340, 68}, Panel::Card);
  GLabel* hero = addLabel({14, 8, 196}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* lord = addLabel({14, 38, 196}, {}, {.style = Looks::HINT, .shrinks = true});
  GButton* remove = addButton({216, 11, 116, 46}, "bloc.quit", [this] { withItem(&BlocMemberRow::takeOut); },
                              {.style = Looks::SECOND_BUTTON});
  BlocMemberRow() { setSize(340, 68); }

  // The button appears on the player's own heroes in whichever bloc is shown, and on everybody's
  // heroes in the player's own bloc. Where both hold, quitting wins over kicking, and takeOut has
  // to test in the same order so that label and request agree.
  void fill(const Member& member) override {
    hero->setText(tr("bloc.named", member.hero.heroName, member.hero.heroLevel));
    lord->setText(member.hero.playerName);
    remove->setVisible(member.isOwnHero || member.isInOwnBloc);
    remove->setLabel(member.isOwnHero ? tr("bloc.quit") : tr("bloc.kick"));
  }
  void takeOut(const Member& member) {
    member.isOwnHero ? CG_QUIT_BLOC(member.blocId, member.hero.heroUUID) : CG_KICK_HERO(member.hero.heroUUID);
  }
};

// Three fields drive the whole window: own_, others_ and chosenId_. Handlers change these first
// and then call showOwn and showOthers, which redraw from them alone. The own bloc is kept out of
// others_, so each lookup has to consider both places.
class BlocWindow final : public TabWindow {
  void initialize() override {
    setTabBackground("warBg");
    Group* own = addGroup({20, 10});
    // The whole group reacts to taps, including while it shows the offer to create a bloc;
    // chooseOwn then does nothing because own_ is empty.
    whenTapped(own, this, &BlocWindow::chooseOwn);
    own->addPanel({0, 0, BlocCard::WIDTH, BlocCard::HEIGHT}, Panel::Lit);
    ownCard_ = own->put({}, make<BlocCard>());
    ownGlow_ = own->addPanel({0, 0, BlocCard::WIDTH, BlocCard::HEIGHT}, Panel::Glow);
    offer_ = own->addGroup({});
    offer_->addImage({14, 14, 72, 72}, "jt-ling");
    offer_->addLabel({98, 16, 270}, "bloc.offer", {.style = Looks::SMALL});
    offer_->addButton({380, 23, 148}, "bloc.create", CG_CREATE_BLOC);
    addPanel({10, 118, 560, 382});
    // Lies in the same area as the list and is shown by showOthers when there are no rows.
    none_ = addGroup({10, 118});
    none_->addImage({180, 46}, "jt-ditu");
    none_->addLabel({20, 252, 520}, "bloc.noOthers", {.style = Looks::HINT, .align = Align::Center});
    list_ = addList<BlocRender>({20, 128, BlocCard::WIDTH, 362}, {.gap = 5, .empty = {}});
    list_->addEventListener(CHANGE, this, &BlocWindow::chooseListed);

    addPanel({576, 10, 356, 490}, Panel::Raised);
    addHeading({590, 22, 328}, "bloc.members");
    members_ = addList<BlocMemberRow>({584, 64, 340, 364}, {.gap = 4, .selectable = false});
    dismiss_ =
        addButton({670, 436}, "bloc.dismiss", &BlocWindow::askToDismiss, {.style = Looks::SECOND_BUTTON});

    asks(CG_REQUEST_PANEL);
    asks(CG_REQUEST_BLOC, GC_ALL_BLOC, &BlocWindow::takeAll);
    hears(GC_UPDATE_BLOC, &BlocWindow::takeChange);
    hears(GC_DISMISS_BLOC, &BlocWindow::takeDismissal);
    hears(GC_BLOC_MEMBERS, &BlocWindow::showMembers);
    // Brings the controls into the state for no own bloc until answers arrive: offer visible,
    // card, glow and dismiss button hidden.
    showOwn();
  }

  // Ends a wait that is still open, then empties the fields before redrawing, as the redraw reads
  // them. The next opening therefore starts without old blocs or members.
  void onClose() override {
    endWait();
    own_.reset();
    others_.reset();
    chosenId_ = 0;
    showOwn();
    showOthers();
    members_->setItems(List<Member>{});
  }

  void takeAll(const Of<GC_ALL_BLOC>& all) {
    // Even an empty answer gives others_ a value, and from then on takeChange accepts news about
    // other blocs.
    others_.emplace();
    for (const BlocInfoData& bloc : all.blocs) {
      if (isOwn(bloc))
        own_ = bloc;
      else
        others_->push_back(bloc);
    }
    showOwn();
    showOthers();
    own_ ? chooseOwn() : chooseFirst();
  }

  void takeChange(const Of<GC_UPDATE_BLOC>& change) {
    if (isOwn(change.bloc)) {
      const bool isNew = !own_;
      own_ = change.bloc;
      showOwn();
      // Choosing again fetches the members anew. A change to the own bloc while another one is
      // being viewed only redraws the card, so the player's choice is kept.
      if (isNew || chosenId_ == own_->blocId) chooseOwn();
      return;
    }
    // Without a first complete list there is nothing to change, so the message is dropped.
    if (!others_) return;
    const auto held = std::ranges::find(*others_, change.bloc.blocId, &BlocInfoData::blocId);
    // An update for an id that isn't listed is ignored, as is any operation other than create and
    // update.
    if (change.operate == BlocOperation::UPDATE_OPERATION_CREATE)
      others_->push_back(change.bloc);
    else if (change.operate == BlocOperation::UPDATE_OPERATION_UPDATE && held != others_->end())
      *held = change.bloc;
    else
      return;
    showOthers();
    if (chosenId_ == change.bloc.blocId) choose(chosenId_);
  }

  void takeDismissal(const Of<GC_DISMISS_BLOC>& dismissed) {
    // Has to be worked out before own_ is reset, because the choice at the end still depends on
    // it.
    const bool wasOwn = own_ && own_->blocId == dismissed.blocId;
    if (wasOwn) own_.reset();
    if (others_)
      std::erase_if(*others_, [&](const BlocInfoData& bloc) { return bloc.blocId == dismissed.blocId; });
    showOwn();
    showOthers();
    if (wasOwn || chosenId_ == dismissed.blocId) chooseFirst();
  }

  void showOwn() {
    offer_->setVisible(!own_);
    ownCard_->setVisible(own_.has_value());
    if (own_) ownCard_->show(*own_);
    ownGlow_->setVisible(isOwnChosen());
    dismiss_->setVisible(isOwnChosen());
  }

  // Finds the selection again by id, as positions shift when blocs come and go. With ids 3, 7, 9
  // and chosenId_ 7 the index is 1; when the own bloc is chosen no row matches and -1 clears the
  // selection. A list that hasn't arrived is drawn like an empty one.
  void showOthers() {
    const List<BlocInfoData> others = others_.value_or(List<BlocInfoData>{});
    const auto chosen = std::ranges::find(others, chosenId_, &BlocInfoData::blocId);
    list_->setItems(others);
    list_->setSelectedIndex(chosen == others.end() ? -1 : static_cast<int>(chosen - others.begin()));
    none_->setVisible(others.empty());
  }

  bool isOwnChosen() const { return own_ && own_->blocId == chosenId_; }

  void chooseOwn() {
    if (own_) choose(own_->blocId);
  }

  void chooseFirst() {
    // Cleared first, so that no members of the previous bloc stay on screen when there is no other
    // bloc to choose.
    members_->setItems(List<Member>{});
    if (others_ && !others_->empty()) choose(others_->front().blocId);
  }

  void chooseListed() {
    const auto* bloc = list_->chosen<BlocInfoData>();
    // Ignoring the bloc already chosen keeps a selection that showOthers sets from requesting the
    // members again; choose stores the id before it redraws for this reason.
    if (bloc && bloc->blocId != chosenId_) choose(bloc->blocId);
  }

  // The path for every selection. The id is stored before the redraw, which marks the chosen bloc
  // by it, and the wait is set up before the request goes out. The answer reaches both endWait and
  // showMembers.
  void choose(i32 blocId) {
    // Zero is the value chosenId_ has when nothing is chosen.
    if (blocId == 0) return;
    chosenId_ = blocId;
    showOwn();
    showOthers();
    isWaiting_ = true;
    ScreenManager::setLoadingState(true);
    untilAnswer(whileOpen(), GC_BLOC_MEMBERS, [this] { endWait(); });
    CG_BLOC_MEMBERS(blocId);
  }

  void endWait() {
    // The exchange lets each wait switch the loading state off once. Closing the window after the
    // answer came thus leaves a loading state set elsewhere alone.
    if (std::exchange(isWaiting_, false)) ScreenManager::setLoadingState(false);
  }

  void showMembers(const Of<GC_BLOC_MEMBERS>& told) {
    List<Member> members;
    for (const BlocMemberData& hero : told.members)
      members.push_back(
          {hero, chosenId_, player().getUserHeroDataByHeroUUID(hero.heroUUID) != nullptr, isOwnChosen()});
    members_->setItems(members);
  }

  void askToDismiss() {
    // The id is captured when the question is asked, so choosing another bloc meanwhile doesn't
    // change which one is dismissed.
    askPlayer(tr("bloc.reallyDismiss"), {this, [blocId = chosenId_] { CG_DISMISS_BLOC(blocId); }});
  }

  BlocCard* ownCard_ = nullptr;
  Group *offer_ = nullptr, *none_ = nullptr;
  GImage* ownGlow_ = nullptr;
  GList *list_ = nullptr, *members_ = nullptr;
  GButton* dismiss_ = nullptr;
  std::optional<BlocInfoData> own_;
  std::optional<List<BlocInfoData>> others_;  // empty before the first complete list has arrived
  i32 chosenId_ = 0;
  bool isWaiting_ = false;
};

class AddBlocPanel final : public DialogFlat {
 public:
  AddBlocPanel() : DialogFlat({.title = "bloc.addBloc", .width = 592, .height = 422}) {}

 private:
  void initialize() override {
    addLabel({30, 68, 532}, "bloc.addInfo", {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    picker_ = put({26, 104}, make<HeroPicker>([](const UserHeroData& hero) { return isAtLeisure(hero); }));
    reward_ = addAmount({40, 292, 250}, {.caption = "bloc.riceName"});
    addLabel({300, 296, 250}, "bloc.everyHero", {.style = Looks::HINT});
    addButton({100, 342}, "common.confirm", &AddBlocPanel::join);
    addButton({324, 342}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  // The picker has to be filled before its choice is read. If it then holds no chosen hero, the
  // dialog tells the player and closes at once.
  void onOpen() override {
    picker_->offerAll();
    reward_->show(CapitalType::FOOD, battle().blocVo.rewardFood);
    if (!picker_->chosenIds().empty()) return;
    TipManager::bubble(tr("Battle.tipNoAddHero"));
    close();
  }

  void onClose() override {
    // Called later, because a battle may open another screen.
    setTimeout(whileLoggedIn(), 0, [screen = ScreenManager::currentScreen()] {
      // Cancelling, joining and the early close in onOpen all lead here. The bloc list returns
      // only if the screen is still the one that was current at closing.
      if (screen == ScreenManager::currentScreen()) WindowManager::showWindow(WINDOW_BLOC);
    });
  }

  void join() {
    const List<Long> heroes = picker_->selector->getSelectedItemsProperties(&UserHeroData::heroUUID);
    if (heroes.empty())
      TipManager::bubble(tr("bloc.noBlocHero"));
    else
      CG_JOIN_BLOC(battle().blocVo.blocId, heroes);
    close();
  }

  HeroPicker* picker_ = nullptr;
  Amount* reward_ = nullptr;
};

class BlocBattleDialog final : public DialogFlat {
 public:
  BlocBattleDialog()
      : DialogFlat({.title = "bloc.title",
                    .width = 615,
                    .height = 470,
                    .textures = "country",
                    .textureID = GROUP_COUNTRY}) {}

 private:
  // Shared by the two buttons and the advice arrow, which stands 30 to the left of the recommended
  // one.
  static constexpr float QUICK_X = 100, DEFENCE_X = 346;

  void initialize() override {
    experience_ = addAmount({40, 72, 260}, {.caption = "bloc.expName"});
    price_ = addAmount({320, 72, 260}, {.caption = "bloc.mountName"});
    addLabel({40, 118, 120}, "bloc.countName", {.style = Looks::CAPTION});
    places_ = addBar({160, 118, 414, 24});
    // The price is read from detail_ at the tap, not when the button is built, because the details
    // arrive only later.
    inspiring_ = addOffer(156, "bloc.shiqiName", "jt-gu", "bloc.shiqiBtn", [this] {
      pay(detail_.inspireGold, ConsumeType::BLOC_INSPIRE, [] { CG_REQUEST_INSPIRE(); });
    });
    refilling_ = addOffer(236, "bloc.soldierName", "jt-ling", "bloc.soldierBtn", [this] {
      pay(detail_.addHpGold, ConsumeType::BLOC_ADD, [] { CG_REQUEST_ADDHP(); });
    });
    addLabel({40, 322, 534}, "bloc.info", {.style = Looks::HINT, .align = Align::Center});
    addButton({QUICK_X, 388}, "bloc.quickBtn", [this] { setOut(QUICK); });
    addButton({DEFENCE_X, 388}, "bloc.defanceBtn", [this] { setOut(DEFENCE); });
    advice_ = addImage({QUICK_X - 30, 376}, "jt-jian", {.touchable = false});
    asks(CG_DETAIL_BLOC, GC_DETAIL_BLOC, &BlocBattleDialog::fill);
  }

  // The parts of an offer that fill changes after each answer; the panel, picture and caption stay
  // as built.
  struct Offer {
    GLabel* state = nullptr;
    Group* purchase = nullptr;
    Amount* cost = nullptr;
  };

  Offer addOffer(float y, Words caption, const PictureName& picture, Words button,
                 std::function<void()> onTap) {
    addPanel({30, y, 555, 74}, Panel::Card);
    addImage({38, y + 9, 56, 56}, picture);
    addLabel({104, y + 8, 220}, caption, {.style = Looks::CAPTION});
    GLabel* state = addLabel({104, y + 29, 236, 42}, {}, {.style = Looks::VALUE, .shrinks = true});
    // Hidden until fill knows whether the purchase is still open, so no button shows without its
    // price.
    Group* purchase = addGroup({340, y + 10}, {.hidden = true});
    purchase->addButton({96, 0, 140}, button, std::move(onTap), {.style = Looks::SECOND_BUTTON});
    return {state, purchase, purchase->addAmount({0, 12, 90}, {.align = Align::Right})};
  }

  void fill(const Of<GC_DETAIL_BLOC>& told) {
    detail_ = told.detail;
    const BlocInfoData& bloc = told.bloc;
    experience_->show(CapitalType::EXP, bloc.rewardExp);
    price_->show(CapitalType::GOLD, detail_.startGold);
    places_->show(bloc.curHeroSize, bloc.maxHeroSize);
    inspiring_.state->setText(detail_.inspireDesc);
    inspiring_.purchase->setVisible(detail_.inspire <= 0);
    inspiring_.cost->show(CapitalType::GOLD, detail_.inspireGold);
    refilling_.state->setText(outOf(bloc.curHp, bloc.totalHp) +
                              (detail_.addHp > 0 ? tr("bloc.haoling") : Text()));
    // A refill needs both an unused purchase and missing soldiers: 800 of 1000 with addHp 0 shows
    // the button, 1000 of 1000 hides it.
    refilling_.purchase->setVisible(detail_.addHp <= 0 && bloc.curHp < bloc.totalHp);
    refilling_.cost->show(CapitalType::GOLD, detail_.addHpGold);
    // Any recommendation other than DEFENCE points at the quick button: x is 346 - 30 = 316 or 100
    // - 30 = 70.
    advice_->setX((told.recommend == DEFENCE ? DEFENCE_X : QUICK_X) - 30);
  }

  // A price of zero or less runs the action at once, without going through a purchase; otherwise
  // the action is handed to buyFor.
  void pay(i32 gold, const PaidAction& action, const std::function<void()>& then) {
    gold > 0 ? buyFor(*whileOpen(), action, {}, then, {}) : then();
  }

  // Sending and closing both sit in the callback, so the dialog stays open for as long as the
  // purchase hasn't led to it. The chosen way is captured by value because the callback can
  // outlive this call.
  void setOut(i8 how) {
    pay(detail_.startGold, ConsumeType::BLOC_START, [this, how] {
      CG_EXPEDITION_BATTLE(battle().countryBattleCityID, how);
      close();
    });
  }

  Amount *experience_ = nullptr, *price_ = nullptr;
  GProgressBar* places_ = nullptr;
  Offer inspiring_{}, refilling_{};
  GImage* advice_ = nullptr;
  BlocDetailData detail_;
};

// Announces that a bloc has entered the battle.
class BlocAlertWindow final : public TextureWindow {
 public:
  // The content of the message isn't needed; its arrival opens the banner and hides the bloc
  // button.
  void announce(const Of<GC_EXPEDITION_BATTLE>&) { NResponder::dispatch(HIDE_BLOC_BUTTON); }

 private:
  void initialize() override {
    addIcon({0, 0, 900, 380}, ResourcePath::getWarBigSkillBGImage("zd_tx_5"));
    // between the flags of the picture
    addLabel({146, 150, 608}, "bloc.arrives",
             {.style = Looks::HEADLINE, .align = Align::Center, .size = 56, .shrinks = true});
    setTouchable(false);
  }
  // The banner has no button and takes no touches, so it closes itself by this timer.
  void onOpen() override { setTimeout(whileOpen(), 5000, &BlocAlertWindow::close); }
};

const ViewClass<BlocWindow> blocWindow{WINDOW_BLOC};
const ViewClass<AddBlocPanel> addBlocPanel{WINDOW_BLOC_JOIN};
const ViewClass<BlocBattleDialog> blocBattleDialog{WINDOW_BLOC_BATTLE};
const ViewClass<BlocAlertWindow> blocAlertWindow{
    WINDOW_BLOC_ALERT, NOT_MODAL,
    opensOn(GC_EXPEDITION_BATTLE, &BlocAlertWindow::announce, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
