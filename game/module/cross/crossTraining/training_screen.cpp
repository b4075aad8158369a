/*
 * Presents the lobby of the training grounds: a screen that the server's panel messages open, and
 * a window on it with a grid of houses. A lobby panel goes through showLobby and enter to
 * CrossTrainingLobbyWindow::fill, and a room panel takes the same way under the TRAINING_HOUSE
 * opening. The current view is kept in grounds(): enter compares with it, and the lobby window
 * updates it in onOpen. A tap on a house or on the close button only calls grounds(), so no window
 * is switched directly from here.
 */
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/screen.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/crossTraining/houses.h"

namespace game {
namespace {

using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;

// Shows the lobby or a house, depending on the last message from the server.
class CrossTrainingScreen final : public Screen {
 public:
  CrossTrainingScreen()
      : Screen({.textures = "crossTraining",
                .textureID = ScreenType::CROSS_TRAINING_SCREEN,
                .releasesTextures = true}) {}
  void showLobby(const Of<GC_CROSS_TRAINING_PANEL>& lobby) {
    enter(Grounds::VIEW_LOBBY, TRAINING_LOBBY, lobby);
  }
  void showHouse(const Of<GC_CROSS_TRAINING_ROOM_PANEL>& house) {
    enter(Grounds::VIEW_HOUSE, TRAINING_HOUSE, house);
  }

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("background_crossTraining"));
    leadsOut(areas_.add(*this, {1226, 10}, EdgeAreas::TOP_RIGHT)->addPictureButton({}, "close_button", [] {
      grounds().enterPreviousView();
    }))->setName("btn_windowClose_15");
  }

  template <class T>
  void enter(const char* view, const Opening<T>& opening, const T& panel) {
    // The comparison comes before showWindow because the lobby window sets the current view in its
    // onOpen. Made afterwards, it could find both views equal and pass false even on the way from
    // a house to the lobby. A second lobby panel while the lobby is current passes false.
    Grounds::clearCrossTrainingWindows(grounds().getCurrentView() != view);
    WindowManager::showWindow(opening, panel);
  }

  void onResize() override { areas_.place(); }
  // Passes true without a comparison, since no new view follows here.
  void onClose() override { Grounds::clearCrossTrainingWindows(true); }
  EdgeAreas areas_;
};

struct CrossTrainingLobbyRender final : RowOf<TrainingRoomMsgModelData> {
  static constexpr float WIDTH = 280, HEIGHT = 232;
  CrossTrainingLobbyRender() {
    setSize(WIDTH, HEIGHT);
    addEventListener(TRIGGERED, this, [this] {
      // A tile without data ignores the tap. The house is entered by templateId, whereas icon
      // selects only the picture and the name.
      if (item()) grounds().enterHouse(item()->templateId);
    });
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      const Touch* touch = event.getTouch(this);
      if (touch && touch->phase == TouchPhase::Began) setAlpha(0.6f);
      // Relies on the order of the touch phases: Ended and those ranked after it restore full
      // opacity. Without a touch on this tile the opacity stays as it is.
      if (touch && touch->phase >= TouchPhase::Ended) setAlpha(1);
    });
  }
  GImage* house = addImage({0, 0, WIDTH, HEIGHT}, {});
  GLabel* name =
      addLabel({14, 176, WIDTH - 28}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  GLabel* seats = addLabel({14, 204, WIDTH - 28}, {}, {.style = Looks::VALUE, .align = Align::Center});
  GImage* own = addImage({WIDTH - 66, 8, 58, 58}, "icon_self");

  void fill(const TrainingRoomMsgModelData& room) override {
    house->setTexture(texture(housePicture(PictureFamily{"render_house_", "render_house_1"}, room.icon)));
    name->setText(houseName(room.icon));
    // A maxSeats of 0 leaves the line blank instead of showing a count out of 0.
    seats->setText(room.maxSeats == 0 ? Text() : outOf(room.seats, room.maxSeats));
    own->setVisible(room.selfFlag == 1);
  }
};

class CrossTrainingLobbyWindow final : public StageWindow {
 public:
  CrossTrainingLobbyWindow() : StageWindow({.textureID = ScreenType::CROSS_TRAINING_SCREEN}) {}

 private:
  void initialize() override {
    // The area holds exactly four by two tiles: 4 * 280 + 3 * 20 = 1180 wide and 2 * 232 + 20 =
    // 484 high. It follows from the tile size and GAP, so change those and not the area. The list
    // needs no selection, as each tile handles its own tap.
    houses_ = areas.add(*this, {50, 132}, EdgeAreas::CENTER)
                  ->addList<CrossTrainingLobbyRender>(
                      {0, 0, 4 * CrossTrainingLobbyRender::WIDTH + 3 * GAP,
                       2 * CrossTrainingLobbyRender::HEIGHT + GAP},
                      {.kind = ListLayout::Kind::TiledRows, .gap = GAP, .fixed = true, .selectable = false});
    areas.add(*this, {24, 20}, EdgeAreas::TOP_LEFT)->addHelp({}, 59, "CrossTraining.helpTitle", Align::Left);
    Group* heading = areas.add(*this, {390, 16}, EdgeAreas::TOP);
    heading->addImage({0, 0, 500, 64}, "title_lobby");
    heading->addLabel({90, 12, 320}, "CrossTraining.lobby", {.style = Looks::TITLE, .align = Align::Center});

    Group* tools = areas.add(*this, {940, 10}, EdgeAreas::TOP_RIGHT)->addRow({}, {.gap = 10});
    search_ = addTool(*tools, NEXT, "btn_xundi", "CrossTraining.search", CG_CROSS_TRAINING_SERVER_NAME_LIST);
    notice_ = addTool(*tools, NEXT, "btn_notice", "CrossTraining.revenge", [] { grounds().askForRevenge(); });
    addTool(*tools, NEXT, "res_battleResult", "CrossResource.report", CG_CROSS_TRAINING_REQ_BATTLE_INFO);
    // This is the opening that enter passes to showWindow, so the two must stay the same for the
    // panel to arrive in fill.
    takes(TRAINING_LOBBY, &CrossTrainingLobbyWindow::fill);
  }

  void onOpen() override {
    grounds().updateCurrentView(Grounds::VIEW_LOBBY);
    // Both bindings are tied to the time the window is open and are made anew at each opening.
    // They use notice_ and search_, which initialize has to set first.
    grounds().bind(grounds().canRevenge, whileOpen(), [this](bool can) { notice_->setVisible(can); });
    player().bind(player().searchSwitch, whileOpen(), [this](bool open) { search_->setVisible(open); });
  }
  void onClose() override { grounds().leaveView(Grounds::VIEW_LOBBY); }

  void fill(const Of<GC_CROSS_TRAINING_PANEL>& lobby) {
    houses_->setItems(lobby.rooms);
    // Depends only on the panel at hand, so each lobby panel with expFlag 1 brings up the reward
    // window, even if the lobby is already open.
    if (lobby.expFlag == 1) Grounds::showGetRewardWindow(lobby.expDesc);
  }

  static constexpr float GAP = 20;
  GList* houses_ = nullptr;
  Group *search_ = nullptr, *notice_ = nullptr;
};

const ViewClass<CrossTrainingScreen> crossTrainingScreen{
    opensOn(GC_CROSS_TRAINING_PANEL, &CrossTrainingScreen::showLobby),
    opensOn(GC_CROSS_TRAINING_ROOM_PANEL, &CrossTrainingScreen::showHouse)};
const ViewClass<CrossTrainingLobbyWindow> crossTrainingLobbyWindow{WindowType::WINDOW_CROSS_TRAINING_LOBBY,
                                                                   NOT_MODAL};

}  // namespace
}  // namespace game
