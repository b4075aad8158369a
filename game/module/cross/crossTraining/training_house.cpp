// One page of a training house: the players in its seats, and the player's own training.
#include "engine/tween/tween.h"
#include "framework/util/number_formatter.h"
#include "game/base/game_config.h"
#include "game/component/edge_areas.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/module/cross/crossTraining/houses.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;

// The ways to turn pages. The direction is the value that the event carries.
struct PageTurn {
  const char* direction = nullptr;
  // Signed: negative turns back, positive turns forward. The arrows and the slide take their side
  // from this sign.
  i32 pages;
};
constexpr PageTurn BACK{"turn_page_left", -1}, FORTH{"turn_page_right", 1},
    TEN_BACK{"turn_page_left_10", -10}, TEN_FORTH{"turn_page_right_10", 10};
// turnToPage() looks up the event's direction here, so a turn that is missing from this list would
// be ignored.
constexpr PageTurn TURNS[] = {BACK, FORTH, TEN_BACK, TEN_FORTH};

// Seat positions on a page, in the server's order. Super seats come first and stand on the dais. More than
// SEATS seats are placed in a denser grid.
constexpr std::size_t SEATS = 10, MOST_SEATS = 24;
// Eight columns with the same steps as the normal grid, so 24 seats fill three rows. The places
// are unscaled; updateSeatsInfo() shrinks the whole group.
constexpr auto CROWD = gridPlaces<MOST_SEATS>(8, 186, 206);
// Eight columns at this scale are as wide as five at full size: 8 * 186 * 5 / 8 = 930 = 5 * 186.
constexpr float CROWDED = 5 / 8.f;
struct SeatLayout {
  std::array<Point, SEATS> places;
  // How many seats at the start of the list count as super seats. It must agree with the places,
  // which are taken in the same order.
  std::size_t onDais = 0;
};
// Indexed by showModel - 1. The first layout is a plain grid without a dais and also serves
// unknown values. In the second, places 0 to 2 form the dais.
constexpr SeatLayout LAYOUTS[] = {
    {gridPlaces<SEATS>(5, 186, 206)},
    {{{{186, 0},
       {372, 0},
       {558, 0},
       {0, 44},
       {744, 44},
       {0, 246},
       {186, 206},
       {372, 206},
       {558, 206},
       {744, 246}}},
     3},
};

struct TrainingSeat {
  TrainingSeatMsgModelData lord;
  bool isSuper = false;
  FIELDS(lord, isSuper)
};

// A marker can be filled again with another seat, so fill() sets each part for free and taken
// seats alike and leaves nothing of the previous player behind.
struct SeatMarker final : RowOf<TrainingSeat> {
  static constexpr float WIDTH = 170, HEIGHT = 196;
  SeatMarker() { setSize(WIDTH, HEIGHT); }
  GImage* mat = addImage({0, 76, WIDTH, 74}, {});
  GImage* light = addPanel({37, 2, 96, 96}, Panel::Glow);
  GIcon* head = addIcon({43, 8, 84, 84});
  GImage* plate = addPanel({4, 122, WIDTH - 8, 58}, Panel::Plate);
  GLabel* name = addLabel({10, 126, WIDTH - 20}, {},
                          {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
  GLabel* home =
      addLabel({10, 154, WIDTH - 20}, {},
               {.style = Looks::TINY, .color = Ink::CAPTION, .align = Align::Center, .shrinks = true});

  void fill(const TrainingSeat& seat) override {
    const TrainingSeatMsgModelData& lord = seat.lord;
    const bool isFree = lord.free == 1, isOwn = lord.isSelf == 1;
    mat->setTexture(texture(seat.isSuper ? "seat_super" : "seat"));
    // A free seat gets an empty source, which takes away a head set by an earlier fill.
    head->setSource(isFree ? PictureSource() : PictureSource(ResourcePath::getHeroHeadImage(lord.icon)));
    light->setVisible(isOwn);
    plate->setVisible(!isFree);
    name->setText(isFree ? tr("CrossTraining.free") : lord.userName);
    // A free seat has no plate, so its text moves up from 126 to 98.
    name->setY(isFree ? 98 : 126);
    // Free is tested first, so the colour for the player's own seat applies only to a taken one.
    name->setColor(isFree ? Ink::GOOD : isOwn ? Ink::AMOUNT : Ink::BRIGHT);
    home->setText(isFree ? Text() : lord.serverName + " " + lordLevel(lord.userLevel));
  }
};

// Shows the seats of one page and turns taps and swipes into requests. The window sets dataHouse
// and the layout first, then passes the seats. It also drives the two halves of a page turn,
// turnPage() and comeBack().
class CrossTrainingSeatsContainer final : public Group {
 public:
  static constexpr float WIDTH = 960, HEIGHT = 640;
  CrossTrainingSeatsContainer() {
    // The marker's index is also the index into shown_, because both follow the order of the
    // server's list.
    seats_ = addMarkers<SeatMarker>({SEATS_X, SEATS_Y}, CROWD,
                                    [this](int index) { take(static_cast<std::size_t>(index)); });
    addEventListener(TOUCH, this, &CrossTrainingSeatsContainer::onTouch);
  }

  // Set by the window with each panel. take() needs its templateId to say which house the seat
  // belongs to.
  TrainingRoomMsgModelData dataHouse;

  // Counts from 1: 2 selects LAYOUTS[1], while 0 or 3 falls back to the first. Only the pointer
  // changes here; the seats move at the next updateSeatsInfo().
  void updateLayout(i32 showModel) {
    const i32 known = static_cast<i32>(std::size(LAYOUTS));
    layout_ = &LAYOUTS[showModel >= 1 && showModel <= known ? showModel - 1 : 0];
  }

  void updateSeatsInfo(const List<TrainingSeatMsgModelData>& seatsInfo) {
    shown_.clear();
    // The size before the push is the index of the seat being added, so with onDais at 3 the seats
    // 0, 1 and 2 become super seats.
    for (const TrainingSeatMsgModelData& lord : seatsInfo)
      shown_.push_back({lord, shown_.size() < layout_->onDais});
    // Ten seats still use the chosen layout; the eleventh switches the whole page to the denser
    // grid, dais places included.
    const bool isCrowded = shown_.size() > SEATS;
    seats_->setScale(isCrowded ? CROWDED : 1);
    // The limit keeps i inside CROWD. When the page is not crowded there are at most SEATS
    // entries, so i also stays inside the layout's places.
    for (std::size_t i = 0; i < std::min(shown_.size(), MOST_SEATS); ++i) {
      const Point place = isCrowded ? CROWD[i] : layout_->places[i];
      seats_->markerAt(static_cast<int>(i))->setPosition(place.x, place.y);
    }
    seats_->setItems(shown_);
  }

  // Slides the current page out. comeBack() slides the new page in from the other side once its data has
  // arrived.
  void turnPage(bool toRight, std::function<void()> onDone) {
    // Kept until comeBack(), which needs to know on which side the new page enters.
    side_ = toRight ? 1.f : -1.f;
    // Turning right moves the seats left, from 23 to 23 - 220 = -197, while they fade. onDone runs
    // only after that, so the old page is gone before the next one is requested.
    tween(seats_, 0.18).x(SEATS_X - SLIDE * side_).alpha(0).onComplete(this, std::move(onDone));
  }
  void comeBack() {
    // Without a page turn there is nothing to slide, so a panel that arrives for another reason is
    // shown in place.
    if (side_ == 0) return;
    // After a turn to the right the seats start at 23 + 220 = 243 and move left to 23.
    tween(seats_, 0.18).xFrom(SEATS_X + SLIDE * side_).x(SEATS_X).alpha(1);
    // A second call then does nothing, which matters because both fill() and endTurn() end a turn
    // here.
    side_ = 0;
  }

  void clearCharacters() { seats_->setItems(List<TrainingSeat>()); }

  DisplayObject* hitTest(Point local) override {  // swipes also start between the seats
    DisplayObject* hit = Group::hitTest(local);
    // A child that was hit comes first. The container offers itself only while visible and for
    // points within its 960 by 640 area.
    return hit || !visible() || !Rect{0, 0, WIDTH, HEIGHT}.contains(local) ? hit : this;
  }

 private:
  static constexpr float SEATS_X = 23, SEATS_Y = 128, SLIDE = 220;

  void take(std::size_t index) {
    // A copy, so the values stay the same even if shown_ is rebuilt while occupy() runs.
    const TrainingSeatMsgModelData lord = shown_[index].lord;
    // A tap on the player's own seat does nothing. Free and taken seats go through the same call,
    // told apart by the charId passed along.
    if (lord.isSelf != 1) grounds().occupy(dataHouse.templateId, lord.pos, lord.charId);
  }

  void onTouch(TouchEvent& event) {
    constexpr float WIPE = 60;
    if (const Touch* touch = event.getTouch(this, TouchPhase::Began)) begin_ = touch->global();
    const Touch* touch = event.getTouch(this, TouchPhase::Moved);
    // begin_ is empty once a swipe has counted, so the rest of that movement cannot turn another
    // page before a new touch begins.
    if (!touch || !begin_) return;
    // Negative when the finger moves left, which turns forward: from x 500 to 430 is -70, past the
    // 60 needed.
    const float way = touch->globalX - begin_->x;
    if (std::abs(way) < WIPE) return;
    begin_.reset();
    stage()->takeTouch(touch->id, this);  // a swipe is not a tap on the seat below
    // Sent as a notice, so the container need not know its window. The window hears it with
    // turnToPage(), the method the arrows call too.
    NResponder::dispatch(ApplicationCMD::CROSS_TRAINING_TURN_PAGE_NOTICE,
                         Text(way < 0 ? FORTH.direction : BACK.direction));
  }

  const SeatLayout* layout_ = &LAYOUTS[0];
  List<TrainingSeat> shown_;
  Markers* seats_ = nullptr;
  float side_ = 0;  // direction of the page turn; 0 while no page turns
  std::optional<Point> begin_;
};

// Shows the last panel the server sent, kept in house_. A page turn runs from turnToPage() through
// the slide out to enterHouse(); then fill() brings in the new page, or endTurn() the old one.
// isTurning_ blocks further turns in between.
class CrossTrainingHouseWindow final : public StageWindow {
 public:
  CrossTrainingHouseWindow() : StageWindow({.textureID = ScreenType::CROSS_TRAINING_SCREEN}) {}

  bool enabledPage() const { return m_enabledPage; }
  // Reads house_, so the new house must be stored before the call. It also ends a running page
  // turn, which both fill() and endTurn() rely on.
  void setEnabledPage(bool enabled) {
    m_enabledPage = enabled;
    for (auto [arrow, pages] : arrows_) {
      arrow->setVisible(enabled);
      // On page 1 of 3 the back arrows are disabled and the forward ones enabled. The arrows for
      // ten pages follow the same test, as turnToPage() clamps the target.
      arrow->setEnabled(pages < 0 ? house_.currPage > 1 : house_.currPage < house_.maxPage);
    }
    pages_->setVisible(enabled);
    isTurning_ = false;
  }
  bool enabledSuper() const { return m_enabledSuper; }
  // The super seat rate and the training button exclude each other: a house shows one or the
  // other.
  void setEnabledSuper(bool enabled) {
    m_enabledSuper = enabled;
    super_->setVisible(enabled);
    train_->setVisible(!enabled);
  }

 private:
  void initialize() override {
    seats_ = areas.add(*this, {160, 40}, EdgeAreas::CENTER)->put({}, make<CrossTrainingSeatsContainer>());
    addOwn();
    addHeading();
    addSeatKinds();
    addArrow(areas.add(*this, {16, 330}, EdgeAreas::LEFT), {}, "arrow_left", BACK);
    addArrow(areas.add(*this, {1204, 330}, EdgeAreas::RIGHT), {}, "arrow_right", FORTH);
    addFoot();
    takes(TRAINING_HOUSE, &CrossTrainingHouseWindow::fill);
    hears(ApplicationCMD::CROSS_TRAINING_TURN_PAGE_NOTICE, &CrossTrainingHouseWindow::turnToPage);
  }

  void addOwn() {
    Group* own = areas.add(*this, {14, 12}, EdgeAreas::TOP_LEFT);
    own->addPanel({0, 0, 350, 136}, Panel::Plate);
    attacks_ = own->addPair({14, 14}, "CrossTraining.leftBattleCount", {}, {.color = Ink::WARNING});
    buff_ = own->addPair({12, 54, 292}, "CrossTraining.expBuff", {}, {.shrinks = true});
    pool_ = own->addPair({14, 94}, "CrossTraining.expPool");
    buyCount_ = own->addPictureButton({304, 8}, "btn_buy_count",
                                      [this] { buy(this, ConsumeType::CROSS_TRAINING_BUY_ATTACK); });
    own->addPictureButton({304, 48}, "btn_buy_exp", CG_CROSS_TRAINING_BUFF_LIST);
  }

  void addHeading() {
    Group* heading = areas.add(*this, {390, 12}, EdgeAreas::TOP);
    title_ = heading->addImage({0, 0, 500, 64}, {});
    name_ = heading->addLabel({90, 12, 320}, {},
                              {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    heading->addPanel({40, 70, 420, 40}, Panel::Plate);
    players_ = heading->addPair({60, 78}, "CrossTraining.totalNumOfPlayer");
    heading->addImage({320, 75, 30, 30}, "zm_kuang_time");
    time_ = heading->addLabel({356, 78, 100}, {}, {.style = Looks::VALUE});
  }

  void addSeatKinds() {
    Group* kinds = areas.add(*this, {908, 12}, EdgeAreas::TOP_RIGHT);
    // Returns the group with its value label, because the super kind has to be hidden as a whole.
    // Of the normal kind only the label is kept.
    auto addKind = [kinds](float x, Words title) {
      Group* kind = kinds->addGroup({x, 0});
      kind->addPanel({0, 0, 150, 70}, Panel::Plate);
      kind->addLabel({6, 8, 138}, title, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
      GLabel* value =
          kind->addLabel({6, 36, 138}, {}, {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
      return std::pair(kind, value);
    };
    std::tie(super_, superExp_) = addKind(0, "CrossTraining.trainingSeatSuper");
    normalExp_ = addKind(156, "CrossTraining.trainingSeatNormal").second;
    Group* tools = areas.add(*this, {1134, 92}, EdgeAreas::TOP_RIGHT);
    // Keeps the group rather than the button, so the caption hides together with it when there is
    // no revenge to take.
    notice_ =
        addTool(*tools, {-4, 0}, "btn_notice", "CrossTraining.revenge", [] { grounds().askForRevenge(); });
    addTool(*tools, {70, 0}, "res_battleResult", "CrossResource.report", CG_CROSS_TRAINING_REQ_BATTLE_INFO);
  }

  void addFoot() {
    foot_ = addGroup({});
    train_ =
        foot_->addButton({FOOT / 2 - 84, 0}, "CrossTraining.btnTraining", &CrossTrainingHouseWindow::train);
    addArrow(foot_, {0, 58}, "btn_turnLeft", TEN_BACK);
    addArrow(foot_, {FOOT - 44, 58}, "btn_turnRight", TEN_FORTH);
    pages_ = foot_->addGroup({60, 60});
    pages_->addPanel({0, 0, FOOT - 120, 40}, Panel::Plate);
    page_ = pages_->addLabel({0, 8, FOOT - 120}, {}, {.style = Looks::VALUE, .align = Align::Center});
  }

  void addArrow(Group* group, const Rect& at, const char* picture, const PageTurn& turn) {
    // The turn is captured by value, so the handler does not depend on the caller's reference.
    GButton* arrow = group->addPictureButton(at, picture, [this, turn] { turnToPage(turn.direction); });
    arrow->setName(turn.direction);
    arrows_.emplace_back(arrow, turn.pages);
  }

  // In the web build the footer is placed below the seats, as far as the stage has room for it.
  void onResize() override {
    const bool isWeb = GameConfig::isOnWeb();
    // On a stage 1100 high, lowest is 990 and belowSeats is (1100 + 640) / 2 + 90 = 960, so the
    // web footer goes to 960. At 800 the values are 690 and 810, and lowest wins to keep it on the
    // stage.
    const float lowest = StageManager::height() - FOOT_HEIGHT - 8,
                belowSeats = (StageManager::height() + CrossTrainingSeatsContainer::HEIGHT) / 2 + 90;
    train_->setY(isWeb ? -40 : 0);
    foot_->setPosition((StageManager::width() - FOOT) / 2 + (isWeb ? 24 : 0),
                       isWeb ? std::min(belowSeats, lowest) : lowest);
  }

  void onOpen() override {
    // The bindings below are tied to this opening of the window, so each opening sets them up
    // anew.
    auto* open = whileOpen();
    grounds().bind(grounds().leftAttackCount, open, [this](i32 count) {
      attacks_->setText(std::to_string(count));
      // More attacks can be bought only when none are left: a count of 1 disables the button, 0
      // enables it.
      buyCount_->setEnabled(count <= 0);
    });
    grounds().bind(grounds().buffDesc, open, [this](const Text& desc) { buff_->setText(desc); });
    grounds().bind(grounds().exp, open,
                   [this](i32 exp) { pool_->setText(NumberFormatter::formatRound(exp)); });
    grounds().bind(grounds().countDown, open, [this](double left) {
      // The cast drops the fraction, so 59.9 is shown as 59.
      time_->setText(NumberFormatter::formatTime(static_cast<i64>(left)));
    });
    grounds().bind(grounds().canRevenge, open, [this](bool can) { notice_->setVisible(can); });
    // Uses the layout set last. fill() places the seats again after it has changed the layout.
    grounds().bind(grounds().seatsInfo, open, [this] { seats_->updateSeatsInfo(grounds().seatsInfo); });
  }

  void onClose() override {
    seats_->clearCharacters();
    // The counterpart of updateCurrentView() in fill().
    grounds().leaveView(Grounds::VIEW_HOUSE);
  }

  void fill(const Of<GC_CROSS_TRAINING_ROOM_PANEL>& panel) {
    // Stored first, because setEnabledPage() and showPage() read the page numbers from house_.
    house_ = panel.roomDetail;
    hasHouse_ = true;
    title_->setTexture(texture(housePicture(PictureFamily{"title_house_", "title_house_1"}, house_.icon)));
    name_->setText(houseName(house_.icon));
    // A limit of zero or less stands for a house without one.
    players_->setText(house_.maxSeats <= 0 ? tr("CrossTraining.infinite")
                                           : outOf(house_.seats, house_.maxSeats));
    normalExp_->setText(perHour(house_.exp));
    setEnabledSuper(house_.superExp > 0);
    if (house_.superExp > 0) superExp_->setText(perHour(house_.superExp));
    setEnabledPage(house_.maxPage > 1);
    // Replaces the number that turnToPage() showed in advance with the page the server actually
    // sent.
    showPage(house_.currPage);
    seats_->dataHouse = house_;
    // Must come before updateSeatsInfo(), which takes both the places and the number of super
    // seats from the layout.
    seats_->updateLayout(panel.showModel);
    seats_->updateSeatsInfo(grounds().seatsInfo);
    seats_->comeBack();
    grounds().updateCurrentView(Grounds::VIEW_HOUSE, house_.templateId, house_.currPage);
  }

  static Text perHour(i32 exp) { return tr("CrossTraining.expPerHour", NumberFormatter::formatRound(exp)); }
  void showPage(i32 page) { page_->setText(outOf(page, house_.maxPage)); }

  void train() {
    // Asks for the house without naming a seat: -1 and "0" stand where take() passes a seat's
    // position and charId.
    if (hasHouse_) grounds().occupy(house_.templateId, -1, "0");
  }

  void turnToPage(const Text& direction) {
    const auto* turn = std::ranges::find(TURNS, direction, &PageTurn::direction);
    if (turn == std::end(TURNS) || !hasHouse_ || isTurning_) return;
    // Ten pages forward from 95 of 100 gives 100, and ten back from 3 gives 1. The inner max keeps
    // the upper bound at 1 or more, as std::clamp requires bounds in order.
    const i32 page = std::clamp(house_.currPage + turn->pages, 1, std::max(house_.maxPage, 1));
    // Nothing to do at either end. The second test refuses a clamped target on the wrong side: on
    // page 5 with a maxPage of 3, forward would land on 3.
    if (page == house_.currPage || (page > house_.currPage) != (turn->pages > 0)) return;
    // Set before the slide starts, so taps and swipes during the slide and the wait are ignored.
    isTurning_ = true;
    showPage(page);
    seats_->turnPage(turn->pages > 0, [this, page] {
      // The window may have been closed during the slide; then no page is requested.
      if (!isOpen()) return;
      // Set up before the request goes out, so that the wait already covers its answer.
      untilAnswer(whileOpen(), GC_CROSS_TRAINING_ROOM_PANEL, [this] { endTurn(); });
      grounds().enterHouse(house_.templateId, page);
    });
  }

  // When the server does not reply, the old page slides back in.
  void endTurn() {
    // When a panel has arrived, fill() has already cleared the flag through setEnabledPage(), and
    // the new page must not be touched.
    if (!isTurning_) return;
    // The value stays the same; the call is for its side effects, which clear isTurning_ and set
    // the arrows for the old page.
    setEnabledPage(m_enabledPage);
    showPage(house_.currPage);
    seats_->comeBack();
  }

  static constexpr float FOOT = 300, FOOT_HEIGHT = 102;
  TrainingRoomMsgModelData house_;
  // hasHouse_ stays false until the first panel arrives. Before that, house_ holds no real house,
  // so train() and turnToPage() do nothing.
  bool hasHouse_ = false, isTurning_ = false, m_enabledPage = false, m_enabledSuper = false;
  CrossTrainingSeatsContainer* seats_ = nullptr;
  SimpleLabel *attacks_ = nullptr, *buff_ = nullptr, *pool_ = nullptr, *players_ = nullptr;
  GLabel *name_ = nullptr, *time_ = nullptr, *normalExp_ = nullptr, *superExp_ = nullptr, *page_ = nullptr;
  GImage* title_ = nullptr;
  Group *super_ = nullptr, *foot_ = nullptr, *pages_ = nullptr, *notice_ = nullptr;
  GButton *buyCount_ = nullptr, *train_ = nullptr;
  List<std::pair<GButton*, i32>> arrows_;  // each with the number of pages it turns
};

const ViewClass<CrossTrainingHouseWindow> crossTrainingHouseWindow{WindowType::WINDOW_CROSS_TRAINING_HOUSE,
                                                                   NOT_MODAL};

}  // namespace
}  // namespace game
