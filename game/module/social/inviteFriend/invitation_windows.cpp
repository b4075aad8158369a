/*
 * Shows the invitation of friends: a page for the player's own code and for entering a friend's, a
 * dialog with what an invited friend can earn him, and a page with the invited friends and their
 * rewards. Three handlers put the server's messages into one model, and the windows draw from that
 * model. The invitation is asked for while the model has none and is then kept current by updates.
 * The friends' page stays hidden until its own answer has come. The dialog asks for nothing and
 * shows what the invitation brought.
 */
#include "engine/app/input.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/model/session_model.h"
#include "game/net/message/friend.h"

namespace game {
namespace {
using namespace FriendCGMessage;
using namespace FriendGCMessage;
using namespace InviteGoal;
using namespace InviteState;
using Invitation = Of<GC_FRIEND_INVITE_INIT>;

// Marks the dialog's heading row in a list of rewards, so it has to differ from LEVEL_GOAL and
// VIP_GOAL.
constexpr i8 SEPARATOR = -1;

class InviteFriendModelLocator final : public SessionModel<InviteFriendModelLocator> {
 public:
  // Empty until the first answer. The page and the dialog test for that, and friendMax() gives 0
  // then.
  std::optional<Invitation> inviteFriendData;
  i64 firstTime = 0;  // when it came
  List<InviteFriendInfoData> friendListData;
  List<GoalRewardInfoData> bonuseListData;

  i32 friendMax() const { return inviteFriendData ? inviteFriendData->friendMax : 0; }
  // Needs inviteFriendData to be set. leftTime counts from the message's arrival, so what has
  // passed since is taken off: 600 seconds left and 90,000 ms gone make 510. Once the time is
  // over, the result is negative.
  double secondsLeft() const {
    return inviteFriendData->leftTime - static_cast<double>(Clock::millis() - firstTime) / 1000;
  }
  // Null if there is no such friend. The pointer leads into friendListData and is good only until
  // onPanel replaces that list.
  const InviteFriendInfoData* getFriendInfoBycharId(const Text& charId) const {
    const auto at = std::ranges::find(friendListData, charId, &InviteFriendInfoData::charId);
    return at == friendListData.end() ? nullptr : &*at;
  }
};
InviteFriendModelLocator& model() { return InviteFriendModelLocator::instance(); }

void onInit(const Invitation& invitation) {
  // Data and time are set together, because secondsLeft() reckons the one from the other.
  model().inviteFriendData = invitation;
  model().firstTime = Clock::millis();
}
void onUpdate(const Of<GC_FRIEND_INVITE_UPDATE>& update) {
  auto& invitation = model().inviteFriendData;
  // An update carries just part of the data, so without an invitation to change it is dropped. The
  // time left is not touched, and firstTime therefore stays as it was.
  if (!invitation) return;
  invitation->state = update.state;
  invitation->bindingCode = update.bindingCode;
  invitation->bindingFriend = update.bindingFriend;
}
void onPanel(const Of<GC_FRIEND_INVITE_PANEL>& panel) {
  // With another value here, the lists keep what they had.
  if (panel.onUpdate != 1) return;
  model().friendListData = panel.inviteFriend;
  model().bonuseListData = panel.goalBonuses;
  // Brings the rewards of one friend together and orders them by kind of goal. Rewards equal in
  // both keep the order in which they came.
  std::ranges::stable_sort(model().bonuseListData, {},
                           [](const auto& goal) { return std::pair(goal.charId, goal.goal); });
}
// These stand outside the windows, so the model is filled also while none is open. The windows'
// own handlers take no message and read the model, so they depend on these having run before them.
const AlwaysHears init{GC_FRIEND_INVITE_INIT, onInit};
const AlwaysHears update{GC_FRIEND_INVITE_UPDATE, onUpdate};
const AlwaysHears panel{GC_FRIEND_INVITE_PANEL, onPanel};

const ViewOptions& pictures() {
  static const ViewOptions options{.textures = "inviteFriend", .textureID = WindowType::GROUP_INVITE_FRIEND};
  return options;
}

// Whatever is not LEVEL_GOAL reads as a VIP goal. That includes SEPARATOR, whose text the row
// hides.
Text goalOf(const GoalRewardInfoData& goal) {
  return goal.goal == LEVEL_GOAL ? tr("InviteFriend.levelReward", goal.level)
                                 : tr("InviteFriend.VIPReward", goal.level);
}

// The picture stands 4 inside the frame on each side: 84 - 2 * 4 = 76. The caller gets the icon
// alone, as the frame never changes.
GIcon* addHead(Parts& view, float x, float y) {
  view.addPanel({x, y, 84, 84}, Panel::Lit);
  return view.addIcon({x + 4, y + 4, 76, 76});
}

// The player's own code stands above; below it several sections share one area. All of them are
// built once, and showSections chooses among them by the invitation's state and the time left.
class InvitationCodeWindow final : public TabWindow {
 public:
  InvitationCodeWindow() : TabWindow(pictures()) {}

 private:
  void initialize() override {
    page_ = addGroup({});
    addOwnCode();
    page_->addPanel({10, 262, 920, 250}, Panel::Raised);
    addEntry();
    addReward();
    addBound();
    // Once the invitation is there, nothing is sent and onOpen draws from the model. Otherwise the
    // page is drawn when the answer comes.
    asks([] {
      if (model().inviteFriendData) return;
      CG_FRIEND_INVITE_INIT();
      busyUntil(GC_FRIEND_INVITE_INIT);
    });
    hears(GC_FRIEND_INVITE_INIT, &InvitationCodeWindow::showInvitation);
    hears(GC_FRIEND_INVITE_UPDATE, &InvitationCodeWindow::showInvitation);
  }
  void addOwnCode() {
    page_->addImage({10, 8, 920, 244}, "invite_bottom");
    page_->addPanel({26, 26, 350, 208}, Panel::Plate);
    head_ = addHead(*page_, 44, 42);
    page_->addLabel({144, 42, 220, 84}, "InviteFriend.myCode", {.style = Looks::HEADING});
    code_ = page_->addButton({44, 136, 314}, {}, &InvitationCodeWindow::copyCode,
                             {.style = Looks::SECOND_BUTTON, .name = "btn_invite_code"});
    page_->addLabel({44, 198, 314}, "InviteFriend.copyCode", {.style = Looks::HINT, .align = Align::Center});
    page_->addPanel({392, 26, 522, 208}, Panel::Plate);
    firstGoal_ = page_->addLabel({412, 42, 484}, {}, {.shrinks = true});
    preview_ = page_->addRewards({412, 82, 240, 78});
    page_->addLabel({412, 172, 484}, "InviteFriend.inviteTip2", {.style = Looks::SMALL});
    page_->addButton({712, 94, 184}, "InviteFriend.rewardBtn", [] {
      WindowManager::showWindow(WindowType::WINDOW_INVITE_FRIEND_REWARD, Shown::OnTop);
    });
  }
  void addEntry() {
    entry_ = page_->addGroup({30, 280});
    entry_->addLabel({0, 0, 280, 52}, "InviteFriend.inputCode", {.align = Align::Right});
    typed_ = entry_->addInput({296, 0, 280, 52}, {.maxLength = 8});
    typed_->editor()->setAllowedCharacters("a-zA-Z0-9");
    typed_->setName("input_invite_code");
    typed_->addEventListener(ENTER, this, &InvitationCodeWindow::submit);
    entry_->addButton({596, 0}, "InviteFriend.submitCodeBtn", &InvitationCodeWindow::submit);
    // Fills the same area as the entry and reward sections and is shown when both are hidden.
    tooLate_ = page_->addLabel({10, 262, 920, 250}, "InviteFriend.tooLate",
                               {.style = Looks::HINT, .align = Align::Center});
  }
  void addReward() {
    reward_ = page_->addGroup({30, 346});
    reward_->addDivider({0, 0, 880});
    reward_->addLabel({0, 12, 880}, "InviteFriend.inputCodeTip",
                      {.style = Looks::SMALL, .align = Align::Center});
    bonuses_ = reward_->addRewards({260, 56, 360, 85}, Align::Center);
    // The tap just sends the request. The page changes when a message brings the new state.
    receive_ = reward_->addButton({680, 72}, "InviteFriend.receiveBtn", CG_FRIEND_INVITE_BINDING_REWARD);
    time_ = reward_->addGroup({20, 66});
    time_->addLabel({0, 0, 220}, "InviteFriend.countdown", {.style = Looks::CAPTION});
    time_->addImage({0, 32, 28, 28}, "icon_time");
    countdown_ = time_->addCountdown({36, 33}, "invitationTime", {.style = Looks::WARNING},
                                     &InvitationCodeWindow::onTimeUp);
  }
  void addBound() {
    bound_ = page_->addGroup({30, 278});
    boundCode_ =
        bound_->addLabel({0, 0, 880}, {}, {.style = Looks::LARGE, .align = Align::Center, .html = true});
    bound_->addLabel({0, 34, 880}, "InviteFriend.binding", {.style = Looks::GOOD, .align = Align::Center});
    // Overlaps the reward section. The two do not meet, because reward_ shows up to BOUND and
    // card_ from REWARDED on.
    card_ = page_->addGroup({260, 368});
    card_->addPanel({0, 0, 420, 116}, Panel::Card);
    friendHead_ = addHead(*card_, 16, 16);
    friendHome_ = card_->addLabel({116, 22, 290}, {}, {.html = true, .shrinks = true});
    friendName_ = card_->addLabel({116, 62, 290}, {}, {.html = true, .shrinks = true});
  }

  void onOpen() override {
    typed_->setText({});
    showInvitation();
  }
  void showInvitation() {
    // Without an invitation the page is hidden, so its empty labels are not seen, and the rest is
    // skipped.
    page_->setVisible(model().inviteFriendData.has_value());
    if (!model().inviteFriendData) return;
    const Invitation& invitation = *model().inviteFriendData;
    head_->setSource(ResourcePath::getCharacterHeadImage(player().hairImg));
    code_->setLabel(invitation.code);
    // A copy, because it is cut to two rewards for the preview while the model keeps them all for
    // the dialog.
    GoalRewardInfoData first =
        invitation.levelBonuses.empty() ? GoalRewardInfoData() : invitation.levelBonuses.front();
    if (first.bonuses.size() > 2) first.bonuses.resize(2);
    firstGoal_->setText(invitation.levelBonuses.empty() ? Text()
                                                        : tr("InviteFriend.inviteTip1", first.level));
    preview_->setItems(first.bonuses);
    bonuses_->setItems(invitation.bindingBonuses);
    boundCode_->setText(tr("InviteFriend.yourCode", invitation.bindingCode));
    if (!invitation.bindingFriend.empty()) {
      const InviteFriendInfoData& host = invitation.bindingFriend.front();
      friendHead_->setSource(ResourcePath::getCharacterHeadImage(host.icon));
      friendHome_->setText(tr("InviteFriend.ServerCountry", host.server, host.country));
      friendName_->setText(tr("InviteFriend.nameInfo", host.name));
    }
    const double left = model().secondsLeft();
    // From REWARDED on the countdown is not started again. A time that has run out counts as 0.
    if (invitation.state < REWARDED) countdown_->start(std::max(left, 0.0));
    showSections(left > 0);
  }
  void onTimeUp() {
    // showSections reads the invitation without testing for it, so the test has to be made here.
    if (model().inviteFriendData) showSections(false);
  }
  // Not bound and in time: the entry, and the reward with its button disabled. Not bound and too
  // late: just the hint. BOUND: the friend's code, and the reward with its button enabled. From
  // REWARDED on: the code and, if the friend is known, his card.
  void showSections(bool hasTime) {
    const Invitation& invitation = *model().inviteFriendData;
    const bool isBound = invitation.state >= BOUND;
    entry_->setVisible(!isBound && hasTime);
    tooLate_->setVisible(!isBound && !hasTime);
    bound_->setVisible(isBound);
    // Reads what was set for entry_ above, so the order of these lines matters.
    reward_->setVisible(entry_->visible() || invitation.state == BOUND);
    receive_->setEnabled(invitation.state == BOUND);
    // The countdown is part of reward_, so it is seen only while that section is shown as well.
    time_->setVisible(hasTime);
    card_->setVisible(invitation.state >= REWARDED && !invitation.bindingFriend.empty());
  }
  void copyCode() {
    // The button's label is the code itself, as showInvitation put it there. Any decoration of the
    // label would be copied too.
    Clipboard::setText(code_->label());
    TipManager::bubble(tr("InviteFriend.pasta"), nullptr, {.color = Ink::VALUE});
  }
  void submit() {
    // The field already limits length and characters, so being empty is the one thing left to
    // test.
    if (typed_->text().empty())
      return TipManager::bubble(tr("InviteFriend.codeEmpty"), nullptr, {.color = Ink::WARNING});
    CG_FRIEND_INVITE_BINDING(typed_->text());
  }

  Group *page_ = nullptr, *entry_ = nullptr, *reward_ = nullptr, *time_ = nullptr, *bound_ = nullptr,
        *card_ = nullptr;
  GIcon *head_ = nullptr, *friendHead_ = nullptr;
  GButton *code_ = nullptr, *receive_ = nullptr;
  GLabel *firstGoal_ = nullptr, *tooLate_ = nullptr, *boundCode_ = nullptr, *friendHome_ = nullptr,
         *friendName_ = nullptr;
  GList *preview_ = nullptr, *bonuses_ = nullptr;
  InputField* typed_ = nullptr;
  Countdown* countdown_ = nullptr;
};
const ViewClass<InvitationCodeWindow> invitationCodeWindow{WindowType::WINDOW_INVITATION_CODE};
const TabGroup inviteFriendGroup{WindowType::GROUP_INVITE_FRIEND,
                                 {WindowType::WINDOW_INVITATION_CODE, WindowType::WINDOW_INVITE_FRIEND_LIST},
                                 {.texture = "inviteFriend"}};

// One row class serves both the heading and the rewards. A row can be filled again with an item of
// the other kind, so fill sets visibility and size in both cases.
struct InviteRewardRender final : RowOf<GoalRewardInfoData> {
  void fill(const GoalRewardInfoData& goal) override {
    const bool isHeader = goal.goal == SEPARATOR;
    header->setVisible(isHeader);
    // The type is spelled out because the three pointers differ in type, and a plain braced list
    // would not compile.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{card, target, bonuses})
      part->setVisible(!isHeader);
    target->setText(goalOf(goal));
    bonuses->setItems(goal.bonuses);
    setSize(490, isHeader ? 40 : 96);
  }
  GLabel* header =
      addLabel({0, 4, 490}, "InviteFriend.vipGoal", {.style = Looks::AMOUNT, .align = Align::Center});
  // Declared before the text and the rewards, so it is added first and lies behind them.
  GImage* card = addPanel({0, 0, 490, 96}, Panel::Card);
  GLabel* target = addLabel({16, 0, 200, 96});
  GList* bonuses = addRewards({224, 9, 254, 78}, Align::Right);
};

// All that an invited friend can earn for the player.
class InviteRewardDialog final : public DialogFlat {
 public:
  InviteRewardDialog()
      : DialogFlat({.title = "InviteFriend.friendRewardTitle", .width = 550, .height = 680}) {}

 private:
  void initialize() override {
    addLabel({30, 62, 490}, "InviteFriend.friendRewardTip", {.style = Looks::SMALL, .align = Align::Center});
    // This heading stands still above the list, while the one for the VIP goals is a row in it and
    // scrolls along.
    addLabel({30, 120, 490}, "InviteFriend.levelGoal", {.style = Looks::AMOUNT, .align = Align::Center});
    goals_ = addList<InviteRewardRender>({30, 156, 490, 500}, {.gap = 6, .selectable = false});
  }
  void onOpen() override {
    // Without an invitation an empty one is used, and the dialog then shows just the VIP heading.
    const Invitation invitation = model().inviteFriendData.value_or(Invitation());
    List<GoalRewardInfoData> rows;
    // The list that a reward comes from decides its kind. It is written into the copy, as goalOf
    // later chooses the words by it.
    const auto add = [&rows](const List<GoalRewardInfoData>& goals, i8 kind) {
      for (const GoalRewardInfoData& goal : goals) rows.emplace_back(goal).goal = kind;
    };
    add(invitation.levelBonuses, LEVEL_GOAL);
    rows.push_back({.goal = SEPARATOR});
    add(invitation.vipBonuses, VIP_GOAL);
    goals_->setItems(rows);
  }
  GList* goals_ = nullptr;
};
const ViewClass<InviteRewardDialog> inviteRewardDialog{WindowType::WINDOW_INVITE_FRIEND_REWARD};

class FriendCard final : public Group {
 public:
  explicit FriendCard(Parts* view) : Group(view) {}
  // Null hides the card, so a reward whose friend is not in the list still gets its row.
  void show(const InviteFriendInfoData* lord) {
    setVisible(lord);
    if (!lord) return;
    head_->setSource(ResourcePath::getCharacterHeadImage(lord->icon));
    name_->setText(lord->name);
    rank_->setText(tr("InviteFriend.standing", lordLevel(lord->level), lord->vip));
    home_->setText(lord->server + " " + lord->country);
  }

 private:
  GIcon* head_ = addHead(*this, 12, 16);
  GLabel* name_ = addLabel({104, 14, 150}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* rank_ = addLabel({104, 44, 150}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* home_ = addLabel({104, 72, 150}, {}, {.style = Looks::HINT, .shrinks = true});
};

struct FriendRewardRender final : RowOf<GoalRewardInfoData> {
  FriendRewardRender() {
    setSize(584, 116);
    // The button is made once, while the row's item changes, so the item is looked up at the tap.
    // The members below are made before this body runs, which puts the button in front of the
    // card.
    addButton({458, 44, 116}, "InviteFriend.receiveBtn", [this] { withItem(&FriendRewardRender::receive); });
  }
  void fill(const GoalRewardInfoData& goal) override {
    // A reward carries just the friend's id; his name and picture come from the other list of the
    // same message.
    lord->show(model().getFriendInfoBycharId(goal.charId));
    target->setText(goalOf(goal));
    bonuses->setItems(goal.bonuses);
  }
  // Names the reward by friend and kind of goal, the two values by which onPanel sorts.
  void receive(const GoalRewardInfoData& goal) { CG_FRIEND_INVITE_STEP_REWARD(goal.charId, goal.goal); }
  GImage* card = addPanel({0, 0, 584, 116}, Panel::Card);
  FriendCard* lord = put({}, make<FriendCard>(this));
  GLabel* target = addLabel({266, 8, 306}, {}, {.style = Looks::GOOD, .shrinks = true});
  GList* bonuses = addRewards({266, 38, 186, 70});
};

struct FriendInfoRender final : RowOf<InviteFriendInfoData> {
  FriendInfoRender() { setSize(290, 116); }
  void fill(const InviteFriendInfoData& invited) override { lord->show(&invited); }
  GImage* card = addPanel({0, 0, 290, 116}, Panel::Card);
  FriendCard* lord = put({}, make<FriendCard>(this));
};

class InviteFriendWindow final : public TabWindow {
 public:
  InviteFriendWindow() : TabWindow(pictures()) {}

 private:
  void initialize() override {
    constexpr i32 WAITING_LADY = 20192;
    page_ = addGroup({});
    page_->addPanel({10, 8, 604, 504});
    page_->addTitle({10, 14, 604}, "InviteFriend.friendReward");
    goals_ =
        page_->addList<FriendRewardRender>({20, 64, 584, 440}, {.gap = 12, .selectable = false, .empty = {}});
    // Takes the place of the goals' list when that is empty. Both stay built, and showFriends
    // switches this one on or off.
    noGoals_ = page_->addGroup({20, 90});
    noGoals_->addIcon({122, 0, 340, 320}, ResourcePath::getHeroHalfImage(WAITING_LADY));
    noGoals_->addLabel({0, 340, 584}, "InviteFriend.emptyReward", {.align = Align::Center});

    page_->addPanel({622, 8, 308, 504});
    page_->addTitle({622, 14, 308}, "InviteFriend.friendList");
    count_ = page_->addLabel({622, 60, 308}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    friends_ =
        page_->addList<FriendInfoRender>({631, 92, 290, 412}, {.gap = 12, .selectable = false, .empty = {}});
    // The column stacks its labels itself, so they are given a width but no position.
    noFriends_ = page_->addColumn({642, 220, 268}, {.gap = 10});
    noFriends_->addLabel({.width = 268}, "InviteFriend.emptyFriend1", {.align = Align::Center});
    noFriends_->addLabel({.width = 268}, "InviteFriend.emptyFriend2",
                         {.style = Looks::HINT, .align = Align::Center});
    // Unlike the code page, this one sends its request without looking whether the model already
    // has data.
    asks(CG_FRIEND_INVITE_PANEL, GC_FRIEND_INVITE_PANEL, &InviteFriendWindow::showFriends);
  }
  void onOpen() override {
    // Keeps an earlier visit's lists out of sight until the new answer is there.
    page_->setVisible(false);
    busyUntil(GC_FRIEND_INVITE_PANEL);
  }
  // Draws from the model, so if onPanel has passed over the message, the earlier lists appear
  // again.
  void showFriends() {
    page_->setVisible(true);
    goals_->setItems(model().bonuseListData);
    noGoals_->setVisible(model().bonuseListData.empty());
    const auto friends = model().friendListData.size();  // how many there may be comes with the code
    // friendMax() is 0 until the invitation has come. Three friends then read as a bare "3",
    // without a limit.
    count_->setText(model().friendMax() > 0 ? tr("InviteFriend.friendNum", friends, model().friendMax())
                                            : std::to_string(friends));
    friends_->setItems(model().friendListData);
    noFriends_->setVisible(model().friendListData.empty());
  }
  Group *page_ = nullptr, *noGoals_ = nullptr, *noFriends_ = nullptr;
  GList *goals_ = nullptr, *friends_ = nullptr;
  GLabel* count_ = nullptr;
};
const ViewClass<InviteFriendWindow> inviteFriendWindow{WindowType::WINDOW_INVITE_FRIEND_LIST};

}  // namespace
}  // namespace game
