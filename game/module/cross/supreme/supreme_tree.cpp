// The tournament tree with the players at their positions, and the start time of the player's own contest.
#include "game/component/contest_stages.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientGCMessage;

// What SupremeScreen takes from the schedule message and hands to the schedule window. The players
// are not part of it, as the window reads them from the model.
struct ScheduleInfo {
  Text roundInfo;
  i32 enterTime = 0;  // seconds
  bool onBattle = false;
  Text desc;
};
constexpr Opening<ScheduleInfo> SCHEDULE{WindowType::WINDOW_SUPREME_SCHEDULE};

constexpr Rect CLOSE{1212, 20};  // position of the close button

// The place of a tree position on a 1280 x 720 screen, and the end of its line, which is the winner's next
// position.
struct SupremeLayoutData {
  Point at, next;
};
namespace SupremeType {
constexpr Point SIZE{144, 50};

// Position 0 is the champion. The players at 2 * i + 1 and 2 * i + 2 fight for position i. One half of the
// tree is on the left, the other on the right.
constexpr Point placeOf(int position) {
  // The champion's card is centred: 640 - 72 = 568.
  if (position == 0) return {640 - SIZE.x / 2, 236};
  // Walks down the rows, whose first positions are 0, 1, 3, 7 and 15. For position 5 it stops at
  // first = 3 and depth = 2, because 7 is already greater than 5.
  int depth = 0, first = 0;  // first: first position of the row
  while (2 * first + 1 <= position) first = 2 * first + 1, ++depth;
  // A row has first + 1 positions, half of them on each side. Position 5 has inHalf = 2 and index
  // = 2, which makes it the first one of the right half.
  const int inHalf = (first + 1) / 2, index = position - first;
  // COLUMN is indexed by depth. Entry 0 is not used, as the champion has returned above. The last
  // entry is depth 4, so positions up to 30 fit, and a larger POSITIONS would fail to compile in
  // SchedulePosition.
  constexpr float COLUMN[] = {0, 490, 332, 176, 20}, TOP = 130, HEIGHT = 456;
  const float step = HEIGHT / inHalf;
  // Each half shares the height evenly and centres a card in its share. For position 5 the step is
  // 456 / 2 = 228, so y = 130 + 114 - 25 = 219.
  const float y = TOP + step * (static_cast<float>(index % inHalf) + 0.5f) - SIZE.y / 2;
  const float x = COLUMN[depth];
  // The right half mirrors the left one. Position 5 gets x = 1280 - 144 - 332 = 804.
  return {index < inHalf ? x : 1280 - SIZE.x - x, y};
}

// Worked out at compile time. The winner of positions 5 and 6 moves to (5 - 1) / 2 = (6 - 1) / 2 =
// 2. The champion's next position is its own, which marks it as having no line.
constexpr auto SchedulePosition = [] {
  std::array<SupremeLayoutData, SupremeModelLocator::POSITIONS> all{};
  for (int i = 0; i < std::ssize(all); ++i) all[i] = {placeOf(i), placeOf(i == 0 ? 0 : (i - 1) / 2)};
  return all;
}();
}  // namespace SupremeType

// The card of one tree position, together with the line that leads to the next one.
class SupremeScheduleItem final : public Group {
 public:
  // Creates all children of the card, so it has to be called once, before viewNextLine and
  // setData, which use them unchecked. A second call would add a second set.
  void updateLayout(const SupremeLayoutData& layout) {
    constexpr float WIDTH = 3;
    setPosition(layout.at.x, layout.at.y);
    // The line is drawn in the card's own coordinates, so the next position is taken relative to
    // this one.
    const Point from = SupremeType::SIZE, way{layout.next.x - layout.at.x, layout.next.y - layout.at.y};
    const bool goesRight = way.x > 0;
    const float middle = from.y / 2, begin = goesRight ? from.x : 0;
    // The line ends at the facing edge of the next card and turns halfway. From position 5 at x
    // 804 to position 2 at x 646, way.x is -158, so the line runs from 0 to -158 + 144 = -14 with
    // the turn at -7.
    const float end = goesRight ? way.x : way.x + from.x, turn = (begin + end) / 2;
    const std::pair<Point, Point> strokes[] = {{{begin, middle}, {turn, middle}},
                                               {{turn, middle}, {turn, middle + way.y}},
                                               {{turn, middle + way.y}, {end, middle + way.y}}};
    Group* path = addGroup({});  // faint line; highlighted when the player advances
    line_ = addGroup({});
    // Strokes can run left or up, so the smaller coordinates give the corner and the absolute
    // differences the size. Adding WIDTH to both keeps a flat stroke 3 thick and closes the
    // corners: from {0, 25} to {-7, 25} gives a 10 x 3 quad at {-7, 25}.
    for (const auto& [one, other] : strokes)
      for (Group* lines : {path, line_})
        if (layout.at != layout.next)
          lines->put({std::min(one.x, other.x), std::min(one.y, other.y)},
                     make<Quad>(std::abs(other.x - one.x) + WIDTH, std::abs(other.y - one.y) + WIDTH,
                                lines == line_ ? Ink::AMOUNT : Ink::HINT, lines == line_ ? 1.f : 0.3f));
    card_ = addPanel({0, 0, from.x, from.y}, Panel::Card);
    own_ = addPanel({0, 0, from.x, from.y}, Panel::Lit);
    own_->setVisible(false);
    side_ = put({3, 4}, make<Quad>(4, from.y - 8));
    side_->setVisible(false);
    head_ = addIcon({9, 5, from.y - 10, from.y - 10});
    name_ = addLabel({52, 5, from.x - 62}, {}, {.style = Looks::TINY, .shrinks = true});
    server_ = addLabel({52, 25, from.x - 62}, {},
                       {.style = Looks::TINY, .color = Ink::HINT, .size = 14, .shrinks = true});
  }

  // winner is the player at the next position. A player who is not there after the contest is eliminated.
  void setData(const ParticipantInfoData& lord, const ParticipantInfoData& winner) {
    // An empty name means that nobody holds the position. As long as the next position is empty
    // the contest is undecided, and the player is shown neither as eliminated nor as advanced.
    const bool isTaken = !lord.name.empty(), isDecided = isTaken && !winner.name.empty();
    // If A stands here and B at the next position, A is out: greyed, with the highlighted line
    // off. If A stands there too, the line is switched on.
    const bool isOut = isDecided && winner.characterId != lord.characterId;
    own_->setVisible(isTaken && lord.characterId == player().roleUUID);
    side_->setColor(lord.group == SupremeSide::RED ? Ink::WARNING : ColorUtil::getColorByQuality(2));
    side_->setVisible(isTaken);
    head_->setSource(isTaken ? PictureSource(ResourcePath::getHeroHeadImage(lord.icon)) : PictureSource());
    name_->setText(isTaken ? lord.name : Text());
    name_->setColor(isOut ? Ink::HINT : Ink::VALUE);
    server_->setText(isTaken ? lord.serverName : Text());  // the contest dialog also shows the country
    ColorUtil::showGray(head_, isOut);
    // The item reports its line by id instead of switching it itself. The window looks the id up
    // and calls viewNextLine on the item found.
    NResponder::dispatch(ApplicationCMD::SUPREME_UPDATE_SCHEDULE_LINE, lord.id, isDecided && !isOut);
  }

  // Only the highlighted line is switched, the faint one stays visible.
  void viewNextLine(bool isShown) { line_->setVisible(isShown); }

 private:
  Group* line_ = nullptr;
  GImage *card_ = nullptr, *own_ = nullptr;
  Quad* side_ = nullptr;
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *server_ = nullptr;
};

// Draws the tree from the model's dataSchedule and takes the round, the time and the help text
// from ScheduleInfo.
class SupremeScheduleWindow final : public StageWindow {
 public:
  SupremeScheduleWindow() : StageWindow({.textureID = ScreenType::SUPREME_SCREEN}) {}

 private:
  void initialize() override {
    Group* tree = areas.add(*this, {}, EdgeAreas::CENTER);
    for (const SupremeLayoutData& layout : SupremeType::SchedulePosition) {
      auto item = make<SupremeScheduleItem>();
      // Each item goes in at index 0, so the children end up in reverse order with the champion
      // last. items_ keeps the order of the positions.
      tree->addChildAt(item, 0);
      // Has to come before viewNextLine, because it creates the line.
      item->updateLayout(layout);
      item->viewNextLine(false);
      items_.push_back(item.get());
    }

    help_ = areas.add(*this, {24, 20}, EdgeAreas::TOP_LEFT)
                ->addPictureButton({}, "btn_help", nullptr, {}, {.hidden = true});
    Group* heading = areas.add(*this, {390, 12}, EdgeAreas::TOP);
    heading->addImage({0, 0, 500, 64}, "supreme_title_schedule");
    heading->addLabel({90, 12, 320}, "Supreme.name", {.style = Looks::TITLE, .align = Align::Center});
    round_ = heading->addLabel({100, 66, 300}, {},
                               {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    time_ =
        heading->put({100, 96}, make<StageTime>(ClockType::CLOCK_CROSSSUPREME_SCHEDULE,
                                                PairLook{.align = Align::Center, .color = Ink::AMOUNT}, 300));
    // When the time runs out, the supreme screen is closed first and then the portal is entered.
    time_->ended.add(this, [] {
      SupremeModelLocator::closeSupremeScreen();
      SupremeModelLocator::enterPortal();
    });
    leadsOut(areas.add(*this, CLOSE, EdgeAreas::TOP_RIGHT)
                 ->addPictureButton({}, "btn_close", SupremeModelLocator::closeSupremeScreen))
        ->setName("btn_windowClose_7375");
    Group* rewards = areas.add(*this, {520, 596}, EdgeAreas::BOTTOM);
    rewards->addLabel({0, 0, 240}, "Supreme.getRewardTop16",
                      {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    rewards->addButton({30, 34, 180, 56}, "Supreme.btnViewReward",
                       CrosssupremeclientCGMessage::CG_CROSS_SUPREME_REWARDS_PANEL);

    takes(SCHEDULE, &SupremeScheduleWindow::showInfo);
    hears(ApplicationCMD::SUPREME_UPDATE_SCHEDULE_LINE, &SupremeScheduleWindow::updateChildViewLine);
  }

  // The binding lasts while the window is open, so changes of the schedule in the model redraw the
  // tree during that time.
  void onOpen() override {
    supreme().bind(supreme().dataSchedule, whileOpen(), &SupremeScheduleWindow::updateTrees);
  }

  void showInfo(const ScheduleInfo& info) {
    // Without a description the help button is left as it is, which is hidden until the first one
    // arrives.
    if (!info.desc.empty()) {
      help_->setVisible(true);
      TipManager::registTip(help_, info.desc);
    }
    round_->setText(info.roundInfo);
    // A running battle takes precedence over the start time. Otherwise a positive enterTime starts
    // the clock, and 0 or less stops it.
    if (info.onBattle)
      time_->say(tr("Supreme.inBattle"));
    else if (info.enterTime > 0)
      time_->start(info.enterTime, {});
    else
      time_->stop();
  }

  // When two positions have the same id, the lower position is used.
  void updateTrees() {
    const auto& positions = supreme().dataSchedule;
    itemMaps_.clear();
    // Stops at the shorter of the two lists. The decrement happens inside the condition, so i runs
    // from the last index down to 0, and an empty schedule skips the loop without wrapping around.
    for (std::size_t i = std::min(positions.size(), items_.size()); i-- > 0;) {
      // Entered before setData, because that dispatches this id and updateChildViewLine searches
      // for it here.
      itemMaps_[positions[i].id] = items_[i];
      // The parent (i - 1) / 2 is where the winner goes. Position 0 has no parent and gets an
      // empty participant, so the champion's contest counts as undecided and the card is not
      // greyed.
      items_[i]->setData(positions[i], i > 0 ? positions[(i - 1) / 2] : ParticipantInfoData());
    }
  }

  // Ids without a card in the current tree are ignored.
  void updateChildViewLine(i32 id, bool isShown) {
    if (auto item = itemMaps_.find(id); item != itemMaps_.end()) item->second->viewNextLine(isShown);
  }

  List<SupremeScheduleItem*> items_;
  std::unordered_map<i32, SupremeScheduleItem*> itemMaps_;
  GButton* help_ = nullptr;
  GLabel* round_ = nullptr;
  StageTime* time_ = nullptr;
};

// The background screen of the tournament. It opens on a schedule message with pop 1 and passes
// the details on to the schedule window.
class SupremeScreen final : public Screen {
 public:
  SupremeScreen()
      : Screen({.textures = "supreme", .textureID = ScreenType::SUPREME_SCREEN, .releasesTextures = true}) {}

  void fill(const Of<GC_CROSS_SUPREME_SCHEDULE>& schedule) {
    if (schedule.pop != 1) return;  // the tree updates from the model without this window
    WindowManager::showWindow(SCHEDULE, {.roundInfo = schedule.roundInfo,
                                         .enterTime = schedule.enterTime,
                                         .onBattle = schedule.onBattle == 1,
                                         .desc = serverMarkup(schedule.extraInfo["desc"])});
  }

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("supreme_bg_schedule"));
    leadsOut(areas_.add(*this, CLOSE, EdgeAreas::TOP_RIGHT)
                 ->addPictureButton({}, "btn_close", SupremeModelLocator::closeSupremeScreen));
  }
  void onResize() override { areas_.place(); }
  // Leaving the screen also clears the tournament's windows.
  void onClose() override { SupremeModelLocator::clearSupremeWindows(); }
  EdgeAreas areas_;
};

// Has no message of its own to open it: SupremeScreen::fill shows it through SCHEDULE.
const ViewClass<SupremeScheduleWindow> supremeScheduleWindow{WindowType::WINDOW_SUPREME_SCHEDULE, NOT_MODAL};
const ViewClass<SupremeScreen> supremeScreen{
    opensOn(GC_CROSS_SUPREME_SCHEDULE, &SupremeScreen::fill,
            {.when = [](const Of<GC_CROSS_SUPREME_SCHEDULE>& schedule) { return schedule.pop == 1; }})};

}  // namespace
}  // namespace game
