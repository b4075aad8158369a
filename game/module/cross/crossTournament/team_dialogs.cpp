// Dialogs that create, rename and manage a tournament team of three players.
#include "game/component/drag_order.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/crossTournament/openings.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;
using Member = CrossTournamentMsgTeamsInfoData;

// Base class of the dialogs that ask for a team name. The dialog closes when the server has accepted the
// name.
class NameDialog : public Dialog {
 protected:
  explicit NameDialog(Words title) : Dialog({.title = title, .width = 600, .height = 320}) {}

  // Builds the whole form. It has to run in initialize, before suggest, which writes to the input
  // field. The text is passed to send as it stands in the field.
  void addForm(Words tip, Words does, std::function<void(const Text&)> send) {
    input_ = addInput({70, 96, 460, 54}, {.maxLength = LONGEST, .size = 24});
    // Empties the field only while it still holds the suggestion, so a name that the player has
    // typed survives a second click.
    input_->addEventListener(FOCUS_IN, this, [this] {
      if (input_->text() == suggested_) input_->setText({});
    });
    // Puts the suggestion back when the player leaves the field without typing anything.
    input_->addEventListener(FOCUS_OUT, this, [this] {
      if (input_->text().empty()) input_->setText(suggested_);
    });
    addLabel({40, 168, 520}, tip, {.style = Looks::HINT, .align = Align::Center});
    addButton({86, 238, 190, 56}, does, [this, send = std::move(send)] {
      // Set before the request goes out, so that the reply finds it set.
      isSent_ = true;
      send(input_->text());
    });
    addButton({324, 238, 190, 56}, "crossTournament.btnCancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    // The same message also arrives when the player merely looks at the team. The flag keeps the
    // dialog open unless a name was sent from here. After a refusal no such message closes it, and
    // the player can try again.
    hears(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, [this] {
      if (isSent_) close();
    });
  }
  // Forgets a request of the last opening. A derived class that overrides this has to call it, or
  // the next team message could close the dialog at once.
  void onOpen() override { isSent_ = false; }

  // Keeps the name as well as showing it, because the focus handlers compare the field with it and
  // restore it.
  void suggest(const Text& name) {
    suggested_ = name;
    input_->setText(name);
  }

 private:
  static constexpr int LONGEST = 20;  // a Chinese character counts as 2

  Text suggested_;
  bool isSent_ = false;
  InputField* input_ = nullptr;
};

class CreateTeamDialog final : public NameDialog {
 public:
  CreateTeamDialog() : NameDialog("crossTournament.createTeamTitle") { closesOutside = false; }

 private:
  void initialize() override {
    addForm("crossTournament.createTipLabel", "crossTournament.btnCreate", CG_CROSS_TOURNAMENT_CREATE_TEAM);
  }
  // Suggests a new name on each opening, built from the player's own name.
  void onOpen() override {
    NameDialog::onOpen();
    suggest(tr("crossTournament.createTeamLabel", player().name));
  }
};

class ChangeTeamNameDialog final : public NameDialog {
 public:
  ChangeTeamNameDialog() : NameDialog("crossTournament.changeTeamName") {}

 private:
  void initialize() override {
    addForm("crossTournament.changeNameTipLabel", "crossTournament.btnConfirm",
            CG_CROSS_TOURNAMENT_UPDATE_TEAM_NAME);
    // The current team name arrives with the opening and becomes the suggestion. onOpen is
    // inherited unchanged and only resets the flag.
    takes(NEW_NAME_OF_TEAM, [this](const Text& name) { suggest(name); });
  }
};

// One of the three places in the team.
class TournamentMemberItem final : public Group {
 public:
  static constexpr float WIDTH = 292, HEIGHT = 418;
  static constexpr i32 NOBODY = -1;  // portrait number of a free place

  // Builds both looks of a place at once, the label for a free place and the group lord_ for a
  // member. setData then shows one of the two.
  explicit TournamentMemberItem(Parts* view) : Group(view) {
    constexpr LabelLook CENTRED{.style = Looks::CAPTION, .align = Align::Center, .shrinks = true};
    setSize(WIDTH, HEIGHT);
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    vacant_ = addLabel({20, 190, WIDTH - 40}, "crossTournament.vacant",
                       {.style = Looks::HINT, .align = Align::Center, .size = 22});
    lord_ = addGroup({});
    portrait_ = lord_->addIcon({6, 16, WIDTH - 12, 262});
    role_ = lord_->addLabel({14, 12, 150}, {}, {.style = Looks::AMOUNT, .size = 20});
    lord_->addPanel({4, 256, WIDTH - 8, 98}, Panel::Plate);
    name_ = lord_->addLabel({10, 262, WIDTH - 20}, {},
                            {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    level_ = lord_->addLabel({10, 292, WIDTH - 20}, {}, CENTRED);
    ready_ = lord_->addLabel({10, 322, WIDTH - 20}, {}, CENTRED);
    lineUp_ = lord_->addButton({0, 362, 132, 46}, "crossTournament.lineUp", [this] { showLineUp(); },
                               {.style = Looks::SECOND_BUTTON});
    remove_ = lord_->addButton({152, 362, 132, 46}, "crossTournament.remove",
                               [this] { CG_CROSS_TOURNAMENT_OUT_PLAYER(data_.characterId); },
                               {.style = Looks::SECOND_BUTTON});
  }

  const Member& data() const { return data_; }
  // The portrait number alone decides. data_ starts with NOBODY, so a new card is free until it is
  // filled.
  bool isVacant() const { return data_.characterIcon == NOBODY; }

  // Expects captain as showMembers has packed it, not as the server sends it: 1 is added if this
  // member is the captain and 2 if the player looking at the card is. The captain's own card
  // therefore shows 3 to the captain and 1 to the others.
  void setData(Member member) {
    constexpr i8 SEEN_BY_CAPTAIN = 2;
    struct Readiness {
      Words says;
      u32 color;
    };
    // Indexed by the ready value, so the order matters: 1 picks the second entry. The value is
    // clamped first, so one beyond the range takes the nearest entry.
    static constexpr Readiness READINESS[] = {{"crossTournament.notReady", Ink::HINT},
                                              {"crossTournament.isReady", Ink::GOOD},
                                              {"crossTournament.signupLabel", Ink::TITLE}};
    data_ = std::move(member);
    vacant_->setVisible(isVacant());
    lord_->setVisible(!isVacant());
    // The texts of the last member may stay, since the group that holds them is hidden. Only the
    // portrait is cleared.
    if (isVacant()) return portrait_->setSource({});
    portrait_->setSource(ResourcePath::getHeroHalfImage(data_.characterIcon));
    // Odd values, 1 and 3, mark the captain, whoever is looking.
    role_->setText(data_.captain % 2 == 1 ? tr("crossTournament.captain") : Text());
    name_->setText(data_.characterName);
    level_->setText(lordLevel(data_.characterLevel) + "   " + tr("RankRace.xiangongLb") + " " +
                    std::to_string(data_.priorOrder));
    const Readiness& readiness =
        READINESS[std::clamp(data_.ready, MemberReadiness::NOT_READY, MemberReadiness::SIGNED_UP)];
    ready_->setText(tr(readiness.says));
    ready_->setColor(readiness.color);
    // Exactly 2 means that the captain is looking at somebody else. On the captain's own card the
    // value is 3, so captains cannot remove themselves. Nobody can be removed after the sign-up.
    const bool isRemovable = data_.captain == SEEN_BY_CAPTAIN && data_.ready != MemberReadiness::SIGNED_UP;
    remove_->setVisible(isRemovable);
    // Beside the remove button the line-up button moves to the left. Alone it is centred: (292 -
    // 132) / 2 = 80.
    lineUp_->setX(isRemovable ? 8 : 80);
  }

 private:
  // The icon has to be stored before the request, because the line-up window takes its portrait
  // from there when the reply opens it.
  void showLineUp() {
    player().teamItemIcon = data_.characterIcon;
    CG_CROSS_TOURNAMENT_LINEUP_PLAYER(data_.characterId);
  }

  Member data_{.characterIcon = NOBODY};
  GLabel *vacant_ = nullptr, *role_ = nullptr, *name_ = nullptr, *level_ = nullptr, *ready_ = nullptr;
  Group* lord_ = nullptr;
  GIcon* portrait_ = nullptr;
  GButton *lineUp_ = nullptr, *remove_ = nullptr;
};

// The server may send the three flags in another order. The captain and ready flags are then taken from the
// player's own entry in the list of members. The sign-up flag cannot be recovered and is set to 0, so the
// server decides.
Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM> inOrder(Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM> team) {
  const List<Member>& members = team.crossTournamentTeamsInfo;
  // The player's own entry serves as the check. If it agrees with the captain flag of the message,
  // or the player is not in the list, the message is kept as it is. If the entry says 1 and the
  // message 0, the flags are replaced.
  const auto own = std::ranges::find(members, player().roleUUID, &Member::characterId);
  if (own == members.end() || own->captain == team.captain) return team;
  team.captain = own->captain;
  team.ready = own->ready;
  team.signUp = 0;
  return team;
}

// Opens with the message about the player's team and is filled from it. The buttons only send
// requests. A captain can also drag the members into another order, which is sent at once; the
// replies are counted so that an older one does not undo a newer drag.
class TeamInfoDialog final : public Dialog {
 public:
  using Team = Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM>;
  TeamInfoDialog()
      : Dialog({.width = 930,
                .height = 640,
                .textures = "crossTournament",
                .textureID = ScreenType::CROSS_TOURNAMENT_SCREEN,
                .releasesTextures = true,
                .closesOutside = true}) {}

  // Chooses the controls from two questions: is the player the captain, and is the team still
  // open? An open team offers the captain disbanding and signing up, and the others leaving and
  // changing their readiness. After the sign-up a label takes the place of these buttons.
  void fill(const Team& told) {
    const Team team = inOrder(told);
    const bool isCaptain = team.captain == 1, isOpen = team.signUp == 0;
    const List<Member>& members = team.crossTournamentTeamsInfo;
    // Kept for the rename button, which passes the name on later, when this message is gone.
    teamName = team.teamName;
    setTitle(teamName);
    rename_->setVisible(isCaptain && team.signUp != 1);
    tip_->setVisible(isCaptain);
    disband_->setVisible(isCaptain && isOpen);
    signUp_->setVisible(isCaptain && isOpen);
    // The size must be checked first, because begin() + PLACES would pass the end of a shorter
    // list. With two members the test stops there and the button stays disabled. The captain must
    // be ready, too.
    signUp_->setEnabled(members.size() >= PLACES &&
                        std::all_of(members.begin(), members.begin() + PLACES,
                                    [](const Member& member) { return member.ready == 1; }));
    quit_->setVisible(!isCaptain && isOpen);
    prepare_->setVisible(!isCaptain && isOpen && team.ready == 0);
    unprepare_->setVisible(!isCaptain && isOpen && team.ready == 1);
    isSignedUp_->setVisible(team.signUp == 1);
    showMembers(team);
  }

 private:
  static constexpr std::size_t PLACES = 3;
  // A slot that is released after a way of 34 or less counts as not moved, and no request is sent.
  static constexpr float REAL_DRAG = 34;

  void initialize() override {
    // Several buttons share each place. Their conditions in fill exclude one another, so at most
    // one of them is visible there.
    constexpr Rect LEFT{220, 564, 200, 58}, RIGHT{510, 564, 200, 58};
    rename_ = addPictureButton({862, 6}, "changeNameBtn", [this] {
      WindowManager::showWindow(NEW_NAME_OF_TEAM, teamName, Shown::OnTop);
    });
    // A step of 305 leaves a gap of 13 between cards that are 292 wide.
    members_ = put({13, 66}, make<DragOrder>(Point{305, 0}));
    for (std::size_t place = 0; place < PLACES; ++place) members_->addSlot(make<TournamentMemberItem>(this));
    // The captain can drag members but not free places.
    members_->canMove = [](DisplayObject* slot) {
      return !static_cast<TournamentMemberItem*>(slot)->isVacant();
    };
    members_->released.add(this, [this](float way) {
      if (way > REAL_DRAG) sendOrder();
    });
    tip_ = addLabel({30, 500, 870}, "crossTournament.teamTipLabel",
                    {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    disband_ = addAction(LEFT, "crossTournament.btnDisband", "crossTournament.disbandTip",
                         CG_CROSS_TOURNAMENT_UPDATE_TEAM_DISSOLUTION, Looks::SECOND_BUTTON, true);
    quit_ = addAction(LEFT, "crossTournament.btnQuit", "crossTournament.quitTip",
                      CG_CROSS_TOURNAMENT_PLAYER_LEAVE, Looks::SECOND_BUTTON, true);
    signUp_ = addAction(RIGHT, "crossTournament.btnSignup", "crossTournament.signupTip",
                        CG_CROSS_TOURNAMENT_UPDATE_SUER_SIGN_UP, Looks::MAIN_BUTTON);
    prepare_ = addAction(RIGHT, "crossTournament.btnPrepare", "crossTournament.prepareTip",
                         CG_CROSS_TOURNAMENT_PLAYER_PREPARE, Looks::MAIN_BUTTON);
    unprepare_ = addButton(RIGHT, "crossTournament.btnDisPrepare", CG_CROSS_TOURNAMENT_PLAYER_PREPARE_CANCEL,
                           {.style = Looks::SECOND_BUTTON});
    isSignedUp_ = addLabel({30, 576, 870}, "crossTournament.signupLabel",
                           {.style = Looks::HEADING, .align = Align::Center});
    // Closes the dialog after the player has left or disbanded the team.
    hears(GC_CROSS_TOURNAMENT_PREPARE_PANEL, [this](const Of<GC_CROSS_TOURNAMENT_PREPARE_PANEL>& panel) {
      // This message also arrives for other reasons, such as turning a page of the team list. Both
      // conditions are needed: the player has confirmed leaving, and the server reports that there
      // is no team any more.
      if (isLeaving_ && panel.haveTeam == 0) close();
    });
  }
  void onOpen() override { isLeaving_ = false; }

  // Adds a button that asks for confirmation before it sends the request.
  template <class Request>
  GButton* addAction(const Rect& at, Words does, Words question, const Request& request, Name style,
                     bool leaves = false) {
    // The request is held by reference and must outlive the button. Every confirmed action sets
    // the flag anew, so signing up after an attempt to leave clears it.
    auto act = [this, &request, leaves] {
      isLeaving_ = leaves;
      request();
    };
    // The text of the question is taken once, when the button is built. The flag is set only after
    // the player has agreed, not by the first click.
    return addButton(at, does,
                     [this, asked = question.text(), act] {
                       askPlayer(asked, {this, act});
                     },
                     {.style = style});
  }

  // Fills the three cards from the message, unless the player is dragging or a newer order is
  // still on its way.
  void showMembers(const Team& team) {
    constexpr i64 PAUSE = 200;
    // Filling the slots now would change the card in the player's hand, so this tries again every
    // 200 milliseconds until it is released. The team is captured by value because the original
    // may be gone by then.
    if (members_->isHeld()) {
      setTimeout(this, PAUSE, [this, team] { showMembers(team); });
      return;
    }
    // After two quick drags waitingNum is 2. The first reply lowers it to 1 and is skipped, since
    // it still holds the older order. The second finds 1 and is shown.
    if (waitingNum > 1) {  // the player has changed the order again since this request
      --waitingNum;
      return;
    }
    waitingNum = 0;
    members_->setLocked(team.captain != 1);
    const List<Member>& members = team.crossTournamentTeamsInfo;
    std::size_t place = 0;
    for (TournamentMemberItem* slot : members_->slots<TournamentMemberItem>()) {
      // Places beyond the number of members keep this entry and are shown as free.
      Member member{.characterIcon = TournamentMemberItem::NOBODY};
      if (place < members.size()) {
        member = members[place];
        // Packs two facts into one number for setData. For a captain who looks at another member
        // this gives 0 + 2 = 2, and for the captain's own card 1 + 2 = 3.
        member.captain = static_cast<i8>((member.captain == 1) + (team.captain == 1 ? 2 : 0));
        // Once the team has signed up, every member is shown as signed up, whatever the single
        // flag says.
        if (team.signUp == 1) member.ready = 2;
      }
      slot->setData(member);
      ++place;
    }
  }

  // Sends each member with the place of the slot. Free slots are left out but still counted:
  // members in the first and third slot are sent with the places 0 and 2.
  void sendOrder() {
    List<CrossTournamentPlace> order;
    i32 place = 0;
    for (const TournamentMemberItem* slot : members_->slots<TournamentMemberItem>()) {
      if (!slot->isVacant()) order.push_back({slot->data().characterId.toString(), place});
      ++place;
    }
    // The count below may rise only when a request is sent. A count without a reply would make
    // showMembers skip a later message.
    if (order.empty()) return;
    ++waitingNum;
    CG_CROSS_TOURNAMENT_UPDATE_PLAYER_SORT(order);
  }

  Text teamName;
  bool isLeaving_ = false;  // the player has requested to leave or disband the team
  i32 waitingNum = 0;       // change requests without a reply so far
  DragOrder* members_ = nullptr;
  GLabel *tip_ = nullptr, *isSignedUp_ = nullptr;
  GButton *rename_ = nullptr, *disband_ = nullptr, *quit_ = nullptr, *signUp_ = nullptr, *prepare_ = nullptr,
          *unprepare_ = nullptr;
};

struct TournamentMessageItem final : RowOf<TournamentMessage> {
  TournamentMessageItem() { setSize(840, 96); }
  GImage* ground = addPanel({0, 0, 840, 96}, Panel::Card);
  GIcon* head = addIcon({10, 8, 80, 80});
  GLabel* name = addLabel({106, 12, 700}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* text = addLabel({106, 46, 716}, {}, {.style = Looks::SMALL, .shrinks = true});

  void fill(const TournamentMessage& message) override {
    head->setSource(ResourcePath::getHeroHeadImage(message.heroIcon));
    name->setText(message.name);
    text->setText(message.message);
  }
};

// Shows the team's messages. There is no input field, because the protocol has no request that sends a
// message.
class TournamentMessageDialog final : public Dialog {
 public:
  TournamentMessageDialog() : Dialog({.width = 900, .height = 530, .closesOutside = true}) {}

 private:
  void initialize() override {
    banner->setVisible(false);
    addHeading({30, 24, 840}, "crossTournament.messages");
    messages_ = addList<TournamentMessageItem>(
        {30, 70, 840, 436}, {.gap = 10, .selectable = false, .empty = "crossTournament.noMessages"});
    // The messages come with the opening and not from the server, so the list is replaced each
    // time the window is opened with new ones.
    takes(MESSAGES_OF_TEAM,
          [this](const List<TournamentMessage>& messages) { messages_->setItems(messages); });
  }

  GList* messages_ = nullptr;
};

const ViewClass<CreateTeamDialog> createTeam{WindowType::WINDOW_TOURNAMENT_CREATE_TEAM};
const ViewClass<ChangeTeamNameDialog> changeTeamName{WindowType::WINDOW_TOURNAMENT_CHANGE_NAME};
// Unlike the other three windows, this one needs no call that shows it, because the message itself
// opens it. A request for the player's team is enough.
const ViewClass<TeamInfoDialog> teamInfo{
    WindowType::WINDOW_TOURNAMENT_TEAM_INFO,
    opensOn(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, &TeamInfoDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<TournamentMessageDialog> messages{WindowType::WINDOW_TOURNAMENT_MESSAGE};

}  // namespace
}  // namespace game
