/*
 * Handles the teams for a legion stage: finding or creating one, ordering its members, viewing
 * their heroes and arranging a line-up. The buttons send requests, and each dialog opens or is
 * refilled when its own message arrives. The team dialog is built from three MemberItem slots
 * inside a DragOrder, and the order of the slots is what it saves. Disbanding goes from a slot to
 * the dialog through a local command. Closing the team list or the team dialog renews the legion
 * window beneath, except after a battle was started.
 */
#include "game/component/drag_order.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/campaigns/arena/line_up_editor.h"
#include "game/net/message/armyraid.h"

namespace game {
namespace {

using namespace ArmyraidCGMessage;
using namespace ArmyraidGCMessage;

// The count label in LegionTeamInfoDialog writes the 3 out, so the two must change together.
constexpr std::size_t TEAM_SIZE = 3;

// Compares as text, since the team messages carry the ids as text while the player model holds a
// roleUUID object.
bool isPlayer(const Text& charId) { return charId == player().roleUUID.toString(); }

// Requests an update only if the window stays open, because the reply would open it again.
void refreshWindowBeneath() {
  // The zero delay moves the check out of the closing call. If the legion window is closed along
  // with the dialog, the check then finds it closed and sends nothing. The timer is bound to
  // whileLoggedIn() and not to the dialog, which is just closing.
  setTimeout(whileLoggedIn(), 0, [] {
    if (WindowManager::isActiving(WindowType::GROUP_LEGION_COPY)) CG_ARMY_RAID_PANEL(0);
  });
}

struct LegionTeamListRender final : RowOf<ArmyRaidTeamData> {
  LegionTeamListRender() { setSize(652, 84); }
  GImage* ground = addPanel({0, 0, 652, 84}, Panel::Card);
  GLabel* copy = addLabel({20, 12, 360}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* captain = addLabel({20, 46, 360}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* members = addLabel({390, 27, 90}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  GButton* join =
      addButton({492, 17, 144, 50}, "LegionCopy.join", [this] { CG_ARMY_RAID_JOIN_TEAM(item()->teamId); });

  void fill(const ArmyRaidTeamData& team) override {
    copy->setText(team.templateName + "  " + tr("LegionCopy.level", team.templateLevel));
    captain->setText(tr("LegionCopy.captainIs", team.charName));
    members->setText(outOf(team.curNum, team.maxNum));
  }
};

class LegionTeamListDialog final : public Dialog {
 public:
  LegionTeamListDialog() : Dialog({.title = "LegionCopy.teamListTitle", .width = 700, .height = 600}) {}

  void fill(const Of<GC_ARMY_RAID_TEAM_PANEL>& panel) {
    teams_->setItems(panel.infos);
    // The list and the notice exclude each other, and both are set on each fill because a refresh
    // may change an empty list into a filled one or the reverse.
    teams_->setVisible(!panel.infos.empty());
    none_->setVisible(panel.infos.empty());
  }

 private:
  void initialize() override {
    constexpr i32 HERALD = 20128;
    addPanel({16, 62, 668, 412});
    // The list gets no empty text of its own, because none_ takes its place.
    teams_ = addList<LegionTeamListRender>({24, 70, 652, 396}, {.gap = 6, .selectable = false, .empty = {}});
    none_ = addGroup({}, {.hidden = true});
    none_->addIcon({24, 156, ResourcePath::HALF_IMAGE_WIDTH_2, ResourcePath::HALF_IMAGE_HEIGHT_2},
                   ResourcePath::getHeroHalfImage(HERALD));
    none_->addLabel({360, 230, 300}, "LegionCopy.noTeamTip", {.style = Looks::LARGE});
    addLabel({24, 484, 652}, "LegionCopy.teamTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addButton({120, 524, 200, 54}, "LegionCopy.refreshBtn", [] { CG_ARMY_RAID_TEAM_PANEL(); },
              {.style = Looks::SECOND_BUTTON});
    // Does not open the next dialog itself; LegionCreateTeamDialog opens when GC_ARMY_RAIDS_INFOS
    // arrives.
    addButton({380, 524, 200, 54}, "LegionCopy.createTeam", [] { CG_ARMY_RAID_GET_RAIDS(); });
  }

  void onClose() override { refreshWindowBeneath(); }

  GList* teams_ = nullptr;
  Group* none_ = nullptr;
};

struct CopySelectRender final : RowOf<ArmyRaidMenuMsgModelData> {
  CopySelectRender() { setSize(320, 44); }
  GImage* ground = addPanel({0, 0, 320, 44}, Panel::Card);
  GLabel* name = addLabel({10, 9, 300}, {}, {.align = Align::Center, .shrinks = true});
  void fill(const ArmyRaidMenuMsgModelData& copy) override { name->setText(copy.name); }
};

// Builds a drop-down from a button, an arrow and a hidden list. dropDown is the one place that
// brings them in line with the selection.
class LegionCreateTeamDialog final : public Dialog {
 public:
  LegionCreateTeamDialog()
      : Dialog({.title = "LegionCopy.createTeamTitle", .width = 600, .height = 400, .closesOutside = false}) {
  }

  void fill(const Of<GC_ARMY_RAIDS_INFOS>& reply) {
    copies_->reset();
    copies_->setItems(reply.menus);
    // Preselects the first stage, or nothing when there are none. dropDown must come afterwards,
    // since it takes the field's label and the state of the create button from the selection.
    copies_->setSelectedIndex(reply.menus.empty() ? -1 : 0);
    dropDown(false);
  }

 private:
  void initialize() override {
    addLabel({30, 98, 114}, "LegionCopy.selectCopy", {.align = Align::Right, .shrinks = true});
    field_ = addButton({160, 86, 320, 50}, {}, [this] { dropDown(!choices_->visible()); },
                       {.style = Looks::SECOND_BUTTON, .name = "copySelect"});
    arrow_ = addImage({510, 111, 32, 32}, "arrow_right_up", {.touchable = false});
    // Lets the arrow turn on the spot. Its y is therefore that of its centre, level with the
    // middle of the field: 86 + 50 / 2 = 111.
    arrow_->alignPivot();
    addLabel({60, 190, 480}, "LegionCopy.createCopyTip", {.style = Looks::HINT, .align = Align::Center});
    // The callback dereferences the chosen stage without a test. It relies on dropDown, which
    // enables the button only while something is chosen.
    create_ = addButton(
        {216, 322}, "LegionCopy.createBtn",
        [this] { CG_ARMY_RAID_CREATE_TEAM(copies_->chosen<ArmyRaidMenuMsgModelData>()->templateId); },
        {.enabled = false});
    // Added last so that the open list covers the tip: it spans 138 to 138 + 176 = 314, and the
    // tip stands at 190.
    choices_ = addGroup({160, 138}, {.hidden = true});
    choices_->addPanel({0, 0, 320, 176});
    // Four rows are visible at a time: 4 × 44 = 176.
    copies_ = choices_->addList<CopySelectRender>({0, 0, 320, 176});
    // Reacts to the end of a touch and not to a changed selection, so tapping the row that is
    // already chosen closes the list too. dropDown then reads the selection, so the list must have
    // updated it by that time.
    copies_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(copies_, TouchPhase::Ended)) dropDown(false);
    });
  }

  void dropDown(bool isDown) {
    const auto* chosen = copies_->chosen<ArmyRaidMenuMsgModelData>();
    choices_->setVisible(isDown);
    // The angles are in radians, a quarter turn up or down.
    arrow_->setRotation(isDown ? -QUARTER_TURN : QUARTER_TURN);
    field_->setLabel(chosen ? chosen->name : Text());
    create_->setEnabled(chosen != nullptr);
  }

  static constexpr float QUARTER_TURN = 1.5708f;
  GButton *field_ = nullptr, *create_ = nullptr;
  GImage* arrow_ = nullptr;
  Group* choices_ = nullptr;
  GList* copies_ = nullptr;
};

// A position in a team.
class MemberItem final : public Group {
 public:
  static constexpr float WIDTH = 600, HEIGHT = 122;

  explicit MemberItem(Parts* view) : Group(view) {
    constexpr Rect BUTTON{.width = 132, .height = 46};
    const ButtonLook second{.style = Looks::SECOND_BUTTON};
    setSize(WIDTH, HEIGHT);
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    vacancy_ = addGroup({});
    vacancy_->addLabel({30, 47, 380}, "LegionCopy.vacant", {.style = Looks::HINT, .size = 22});
    invite_ = vacancy_->addButton({452, 38, BUTTON.width, BUTTON.height}, "LegionCopy.invite",
                                  [this] { CG_ARMY_RAID_TEAM_INVITE(teamId); });
    lord_ = addGroup({});
    head_ = lord_->addIcon({12, 11, 100, 100});
    name_ = lord_->addLabel({126, 24, 180}, {}, {.style = Looks::NAME, .shrinks = true});
    level_ = lord_->addLabel({126, 66, 180}, {}, {.style = Looks::CAPTION, .shrinks = true});
    lord_->addButton(
        {312, 12, BUTTON.width, BUTTON.height}, "LegionCopy.heroes",
        [this] { CG_ARMY_RAID_TEAM_MEMBER_HEROS(charId); }, second);
    lord_->addButton(
        {312, 64, BUTTON.width, BUTTON.height}, "LegionCopy.arrange", [this] { arrange(); }, second);
    remove_ = lord_->addButton(
        {452, 38, BUTTON.width, BUTTON.height}, {}, [this] { remove(); }, second);
  }

  // Fills the slot for a member, or as a vacancy when member is null. isCaptain is about the
  // player at the screen, not about the member in this slot.
  void show(const ArmyRaidMemberData* member, const Of<GC_ARMY_RAID_TEAM_INFO>& team) {
    const bool isCaptain = isPlayer(team.leaderId);
    teamId = team.teamId;
    // Must be cleared for a vacancy: an empty id keeps the slot from being dragged and leaves it
    // out when the order is saved.
    charId = member ? member->charId : Text();
    vacancy_->setVisible(!member);
    lord_->setVisible(member);
    invite_->setVisible(isCaptain);
    remove_->setVisible(isCaptain);
    // A vacancy keeps the old name and picture, but they lie in lord_, which is hidden.
    if (!member) return;
    icon_ = member->charIconId;
    head_->setSource(ResourcePath::getCharacterHeadImage(icon_));
    name_->setText(member->charName);
    const Text level = lordLevel(member->level);
    // Here the member in the slot is compared with the leader, so all players see who the captain
    // is.
    level_->setText(charId == team.leaderId ? tr("LegionCopy.captain", level) : level);
    // The button is visible to the captain only, so the player's own row is always the captain's,
    // and removing it means disbanding the team.
    remove_->setLabel(isPlayer(charId) ? tr("LegionCopy.disband") : tr("LegionCopy.kickOut"));
  }

  Text charId;  // empty: no member

 private:
  void arrange() {
    // The arrange panel's message brings no icon that its fill uses; it reads the portrait from
    // the player model, so the icon has to be stored before the request.
    player().teamItemIcon = icon_;
    CG_ARMY_RAID_NEW_TEAM_MEMBER_HEROS(charId);
  }

  void remove() {
    // Kicking out another member is sent at once. Only disbanding asks first, and then dispatches
    // a local command that LegionTeamInfoDialog hears, so the slot needs no pointer to the dialog.
    if (!isPlayer(charId)) return CG_ARMY_RAID_TEAM_KICK_OUT_MEMBER(teamId, charId);
    askPlayer(tr("LegionCopy.disbandTip"),
              {this, [] { NResponder::dispatch(ApplicationCMD::GC_LEGION_DISBAND_TEAM); }});
  }

  i32 teamId = 0, icon_ = 0;
  Group *vacancy_ = nullptr, *lord_ = nullptr;
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr;
  GButton *invite_ = nullptr, *remove_ = nullptr;
};

class LegionTeamInfoDialog final : public Dialog {
 public:
  LegionTeamInfoDialog() : Dialog({.title = "LegionCopy.teamInfoTitle", .width = 700, .height = 600}) {}

  void fill(const Of<GC_ARMY_RAID_TEAM_INFO>& team) {
    const bool isCaptain = isPlayer(team.leaderId);
    teamId = team.teamId;
    templateId = team.templateId;
    // Only the captain may reorder, and with fewer than two members there is nothing to reorder.
    members_->setLocked(!isCaptain || team.infos.size() < 2);
    // The slots are filled in the order that members_ gives for the ids, not directly in that of
    // the message.
    const List<ArmyRaidMemberData> members = members_->inOrder(team.infos, &ArmyRaidMemberData::charId);
    // Visits every slot, including those beyond the last member. With two members, slots 0 and 1
    // are filled and slot 2 gets null, which shows it as vacant.
    for (std::size_t i = 0; MemberItem * slot : members_->slots<MemberItem>()) {
      slot->show(i < members.size() ? &members[i] : nullptr, team);
      ++i;
    }
    count_->setText("(" + std::to_string(team.infos.size()) + "/3)");
    captains_->setVisible(isCaptain);
    quit_->setVisible(!isCaptain);
  }

 private:
  void initialize() override {
    constexpr float TOP = 66, STEP = 130;
    members_ = put({76, TOP}, make<DragOrder>(Point{0, STEP}));
    // Only slots with a member can be dragged. The cast holds because initialize adds nothing but
    // MemberItem slots.
    members_->canMove = [](DisplayObject* slot) { return !static_cast<MemberItem*>(slot)->charId.empty(); };
    for (std::size_t i = 0; i < TEAM_SIZE; ++i) {
      // The numbers belong to the dialog and not to the slots, so they stay in place while the
      // members are moved past them.
      addLabel({16, TOP + 36 + STEP * i, 56}, std::to_string(i + 1),
               {.style = Looks::HEADLINE, .align = Align::Center});
      members_->addSlot(make<MemberItem>(this));
    }
    count_ = addLabel({596, 468, 80}, {}, {.style = Looks::AMOUNT, .align = Align::Right});
    captains_ = addGroup({}, {.hidden = true});
    captains_->addLabel({30, 471, 560}, "LegionCopy.teamInfoTip", {.style = Looks::HINT, .shrinks = true});
    captains_->addButton({120, 520, 200, 58}, "LegionCopy.teamSave", &LegionTeamInfoDialog::save,
                         {.style = Looks::SECOND_BUTTON});
    captains_->addButton({380, 520, 200, 58}, "LegionCopy.copyStart", &LegionTeamInfoDialog::start);
    quit_ = addButton({250, 520, 200, 58}, "LegionCopy.teamQuit", [this] {
      askPlayer(tr("LegionCopy.quitTip"), {this, &LegionTeamInfoDialog::quit});
    });
    // Sent by MemberItem::remove after the captain has confirmed.
    hears(ApplicationCMD::GC_LEGION_DISBAND_TEAM, &LegionTeamInfoDialog::disband);
  }

  // Reset on opening, otherwise an earlier battle would suppress the refresh when the dialog
  // closes again.
  void onOpen() override { isBattle = false; }

  void onClose() override {
    // After the start of a battle no panel is requested, because its reply could open the legion
    // window.
    if (!isBattle) refreshWindowBeneath();
  }

  void save() {
    List<Text> charIds;
    // Takes the ids from the first slot to the last and skips vacancies, so the position in the
    // list stands for the order in the team.
    for (const MemberItem* slot : members_->slots<MemberItem>())
      if (!slot->charId.empty()) charIds.push_back(slot->charId);
    CG_ARMY_RAID_TEAM_SAVE(charIds);
  }

  void start() {
    // Set before the request so that onClose already sees it, whatever closes the dialog.
    isBattle = true;
    CG_ARMY_RAID_NORMAL_BATTLE_START(templateId);
  }

  void quit() {
    // Sent before hide(), because closing requests the panel again and that request should follow
    // the departure. disband keeps the same order.
    CG_ARMY_RAID_TEAM_LEAVE(teamId);
    hide();
  }

  void disband() {
    CG_ARMY_RAID_TEAM_DISMISS(teamId);
    hide();
  }

  i32 teamId = 0, templateId = 0;
  bool isBattle = false;
  DragOrder* members_ = nullptr;
  GLabel* count_ = nullptr;
  Group* captains_ = nullptr;
  GButton* quit_ = nullptr;
};

struct LegionMemberHeroRender final : RowOf<ArmyRaidMemberHeroData> {
  LegionMemberHeroRender() { setSize(114, 152); }
  GImage* ground = addPanel({0, 0, 114, 152}, Panel::Card);
  GIcon* head = addIcon({13, 8, 88, 88});
  GLabel* name = addLabel({4, 99, 106}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GLabel* level = addLabel({4, 126, 106}, {}, {.style = Looks::TINY, .align = Align::Center});

  void fill(const ArmyRaidMemberHeroData& hero) override {
    head->setSource(ResourcePath::getHeroHeadImage(hero.heroIconId));
    name->setText(hero.heroName);
    level->setText(tr("LegionCopy.level", hero.herolevel));
  }
};

class LegionMemberHeroDialog final : public Dialog {
 public:
  LegionMemberHeroDialog() : Dialog({.width = 650, .height = 230}) {}

  void fill(const Of<GC_ARMY_RAID_TEAM_MEMBER_HEROS>& member) {
    setTitle(tr("LegionCopy.memberHeroTitle", member.charName));
    heroes_->setItems(member.infos);
  }

 private:
  void initialize() override {
    // Five heroes fit side by side: 5 × 114 + 4 × 8 = 602.
    heroes_ = addList<LegionMemberHeroRender>(
        {24, 62, 602, 152}, {.kind = ListLayout::Kind::Horizontal, .gap = 8, .selectable = false});
  }

  GList* heroes_ = nullptr;
};

// Changes the order in which a member's heroes fight.
class LegionCopyTeamArrangePanelNew final : public LineUpEditor {
 public:
  LegionCopyTeamArrangePanelNew() : LineUpEditor("LegionCopy.arrange") {}

  void fill(const Of<GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS>& member) {
    const bool isCanMove = member.charId == player().roleUUID;
    // A message without isSelf counts as the player's own. Only a value that is present and
    // differs from 1 locks the column.
    const bool isSelf = !member.extraInfo.json().has("isSelf") || member.extraInfo["isSelf"].toInt() == 1;
    charId_ = member.charId;
    showHeroes({member.roles.begin(), member.roles.end()}, member.heroUUIDs);
    column->setLocked(!isSelf);
    save_->setEnabled(isCanMove);
    cancel_->setEnabled(isCanMove);
    name_->setText(member.charName);
    // MemberItem::arrange stores this icon just before its request. A value of 0 or less gives an
    // empty picture.
    portrait->setSource(player().teamItemIcon > 0 ? ResourcePath::getCharacterHalfImage(player().teamItemIcon)
                                                  : PictureSource());
  }

 private:
  void initialize() override {
    board->addPanel({650, 464, 480, 160}, Panel::Window);
    name_ = board->addLabel({680, 486, 420}, {},
                            {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    save_ = board->addButton({700, 544}, "TeamWar.saveBtn", &LegionCopyTeamArrangePanelNew::save);
    cancel_ = board->addButton({912, 544}, "TeamWar.cancelBtn", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  void save() {
    List<Long> heroes;
    // A hero of 0 marks an empty slot. The slot numbers are not sent, so gaps close up: 5, 0, 7
    // becomes 5, 7.
    for (auto [slot, hero] : order())
      if (hero) heroes.push_back(hero);
    // An empty line-up is not sent at all.
    if (!heroes.empty()) CG_ARMY_RAID_CHANGE_HEROS_ORDER(charId_.toString(), heroes);
  }

  Long charId_;
  GLabel* name_ = nullptr;
  GButton *save_ = nullptr, *cancel_ = nullptr;
};

// Each view below is tied to the message that fills it, so the same message that opens a closed
// dialog also refreshes an open one.
const ViewClass<LegionTeamListDialog> legionTeamListDialog{
    WindowType::WINDOW_LEGION_TEAM_LIST,
    opensOn(GC_ARMY_RAID_TEAM_PANEL, &LegionTeamListDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<LegionCreateTeamDialog> legionCreateTeamDialog{
    WindowType::WINDOW_LEGION_CREATE_TEAM,
    opensOn(GC_ARMY_RAIDS_INFOS, &LegionCreateTeamDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<LegionTeamInfoDialog> legionTeamInfoDialog{
    WindowType::WINDOW_LEGION_TEAM_INFO,
    opensOn(GC_ARMY_RAID_TEAM_INFO, &LegionTeamInfoDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<LegionMemberHeroDialog> legionMemberHeroDialog{
    WindowType::WINDOW_LEGION_MEMBER_HERO,
    opensOn(GC_ARMY_RAID_TEAM_MEMBER_HEROS, &LegionMemberHeroDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<LegionCopyTeamArrangePanelNew> legionCopyTeamArrangePanelNew{
    WindowType::WINDOW_LEGION_TEAM_ARRANGE, STAYS,
    opensOn(GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS, &LegionCopyTeamArrangePanelNew::fill,
            {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
