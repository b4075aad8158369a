/*
 * Lists server groups on the left and the servers of the chosen group on the right, and announces
 * the server that is touched. initialize prepares the group data and builds the parts, and onOpen
 * fills the group list and selects its first entry. A change of group goes to onGroup, which fills
 * the server lists under lockSelect and then calls onResize, since the recent servers take room
 * only in one group. Both server lists share announceChoice, which dispatches SELECT_SERVER and
 * hides the window.
 */
#include "game/module/login/login/server_window.h"

#include "game/component/edge_areas.h"
#include "game/component/leaving.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/module/login/login/login_screen.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

const ViewClass<ServerWindow> serverWindow{WindowType::WINDOW_SERVERS};

constexpr float BAR = 56, GROUPS = 236, TOP = 194;    // of the stage
constexpr float WIDTH = 1026, RECENT = 223, GAP = 8;  // of the part on the right
// Three tiles fit in a row: 3 * 331 plus two gaps of 8 make 1009 of the 1010 units.
constexpr float LIST_WIDTH = 1010, TILE_WIDTH = 331, TILE_HEIGHT = 84;
constexpr ListLook TILES{.kind = ListLayout::Kind::TiledRows, .gap = GAP};

// A row that is drawn from the login screen's textures.
class LoginRow : public GListItemRenderer {
 protected:
  // The rows take their pictures from the same resource number that the window itself names in its
  // constructor.
  const TextureResource* partsTextures() override { return ResourceManager::getTextureResource(2); }
};

class ServerGroupRender final : public LoginRow {
 public:
  ServerGroupRender() {
    StyleWather::styleButton(this, partsTextures(), "server_selector_btn_group", {.size = {GROUPS, 68}});
    name_ = addLabel({16, 0, GROUPS - 32, 68}, {},
                     {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
  }
  void setData(Value data) override {
    const Text name = data["groupName"].toText();  // the client's own groups have English ones
    name_->setText(name == "Recommend" ? tr("login.groupRecommend")
                   : name == "Default" ? tr("login.groupDefault")
                                       : name);
    // The base class gets the data last, because the move gives it away and the name has to be
    // read before that.
    GListItemRenderer::setData(std::move(data));
  }

 private:
  GLabel* name_ = nullptr;
};

// From SERVER_STATE_RECOMMEND on.
constexpr const char* STATES[] = {"recommend", "new", "normal", "busy", "maintain"};
PictureName iconOf(const char* state) {
  return PictureFamily{"server_selector_icon_", "server_selector_icon_normal"}[state];
}

PictureName stateIcon(const Value& server) {
  // State 0 means no badge, even during maintenance. Otherwise maintenance replaces the server's
  // own state, and the numbers count from 1: state 2 gives STATES[1], "new", while 6 or a negative
  // number gives no picture.
  i32 state = server["serverState"].toInt();
  if (state == 0) return {};
  if (services().isMaintenance) state = ServiceModelLocator::SERVER_STATE_MAINTAIN;
  return state > 0 && state <= std::ssize(STATES) ? iconOf(STATES[state - 1]) : PictureName();
}

class ServerRender final : public LoginRow {
 public:
  ServerRender() {
    StyleWather::styleButton(this, partsTextures(), "server_selector_btn_server",
                             {.size = {TILE_WIDTH, TILE_HEIGHT}});
    icon_ = addImage({12, 18, 48, 48}, {}, {.touchable = false});
    name_ = addLabel({70, 0, TILE_WIDTH - 84, TILE_HEIGHT}, {}, {.style = Looks::LARGE, .shrinks = true});
  }
  void setData(Value data) override {
    const PictureName icon = stateIcon(data);
    // Visibility is set both ways, so that a row which is given another server does not keep the
    // badge of the one before.
    icon_->setVisible(!icon.isNone());
    if (!icon.isNone()) icon_->setTexture(texture(icon));
    name_->setText(data["serverName"].toText());
    GListItemRenderer::setData(std::move(data));
  }

 private:
  GImage* icon_ = nullptr;
  GLabel* name_ = nullptr;
};

// What a touch on a server of either list means.
void announceChoice(GList* list) {
  list->addEventListener(CHANGE, list, [list] {
    // A change can also mean that the selection was cleared, which gives an index below 0 and is
    // no choice.
    if (ServerWindow::lockSelect || list->selectedIndex() < 0) return;
    NResponder::dispatch(ApplicationCMD::SELECT_SERVER, Value(list->selectedItem()));
    WindowManager::hideWindow(WindowType::WINDOW_SERVERS);
  });
}

}  // namespace

class ServerRecently final : public Group {
 public:
  explicit ServerRecently(Parts* view) : Group(view) {
    addImage({0, 0, WIDTH, RECENT}, "server_selector_recent_bg", {.grid = Rect{20, 50, 20, 40}});
    addLabel({0, 0, WIDTH, 40}, "login.latestServices", {.style = Looks::NAME, .align = Align::Center});
    // The height of 176 holds two rows of tiles, 2 * 84 + 8, and ends exactly at the lower edge of
    // the background: 47 + 176 = 223.
    list_ = addList<ServerRender>({GAP, 47, LIST_WIDTH, 176},
                                  {.kind = TILES.kind, .gap = TILES.gap, .empty = "login.noLatestServices"});
    announceChoice(list_);
  }
  void setData(const List<Value>& servers) { list_->setItems(servers); }

 private:
  GList* list_ = nullptr;
};

ServerWindow::ServerWindow() : TextureWindow({.textureID = 2}) {
  outlivesSession = true;  // the servers are put into their groups once in a run
}

void ServerWindow::initialize() {
  // Without groups from the service the client makes its own, so the list on the left has
  // something to select.
  if (services().groupData.items().empty())
    services().createDefaultGroupData();
  else
    services().updateGroupData();

  sides_[0] = addImage({0, BAR}, "server_selector_bg_left");
  sides_[1] = addImage({0, BAR}, "server_selector_bg_right");
  listGround_ = addImage({0, TOP}, "server_selector_list_bg");
  groupGround_ = addImage({0, TOP}, "server_selector_group_bg");
  banner_ = addImage({0, 0}, "server_selector_title_bg");
  title_ = addLabel({0, 0, 0, BAR}, "login.serviceTitle", {.style = Looks::TITLE, .align = Align::Center});
  legend_ = addRow({0, TOP - 50}, {.gap = 28});
  // The legend walks the same table that stateIcon uses, so a new state gets its badge and its
  // explanation together.
  for (const char* state : STATES) {
    auto* entry = legend_->addRow(NEXT, {.gap = 6, .align = Align::Center});
    entry->addImage({0, 0, 34, 34}, iconOf(state));
    entry->addLabel(NEXT, chosenText("ServerState.", state, {}));
  }
  groups_ = addList<ServerGroupRender>({0, TOP, GROUPS, 0}, {.gap = 2});
  groups_->addEventListener(CHANGE, this, &ServerWindow::onGroup);
  close_ = leadsOut(addPictureButton({}, "dialog_closeBtn", CLOSES));

  right_ = addGroup({GROUPS, TOP});
  recently_ = right_->put({}, make<ServerRecently>(right_));
  servers_ = right_->addList<ServerRender>({GAP, GAP, LIST_WIDTH, 264}, TILES);
  announceChoice(servers_);
}

void ServerWindow::onOpen() {
  needRecently = false;
  // This has to be known before the lists are filled, because stateIcon reads it while each row
  // takes its data.
  services().isMaintenance = ServiceManager::checkValueForApp("isMaintenance");
  groups_->setItems(services().groupData.items());
  groups_->setSelectedIndex(0);
}

void ServerWindow::onGroup() {
  // Filling a list can change its selection. Without the lock announceChoice could take that for a
  // touch, pick a server and close the window.
  lockSelect = true;
  const Value& group = groups_->selectedItem();
  if (!group["servers"].isList()) return;
  // The test uses the group's id and not its name, which is translated for display.
  needRecently = group["id"] == "recommend";
  if (needRecently) recently_->setData(ServiceManager::getHaveLoginedServers());
  servers_->setItems(group["servers"].items());
  lockSelect = false;
  // needRecently may have changed, and the place and height of the server list depend on it.
  onResize();
}

void ServerWindow::onResize() {
  // The parts are null until initialize has run, so an earlier resize must not touch them.
  if (!isInitialized()) return;
  auto width = StageManager::width();
  auto height = StageManager::height();
  // The right part is laid out 1026 wide and then scaled. At a stage of 1280 by 720, room is 1044,
  // scale about 1.018 and down 526.
  const float half = std::floor(width / 2), room = width - GROUPS, down = height - TOP, scale = room / WIDTH;
  coverStage(*this);
  banner_->setWidth(width);
  title_->setMaxWidth(width);
  close_->setPosition(width - close_->width() - 10, 6);
  for (GImage* side : sides_) side->setWidth(half);
  sides_[1]->setX(half);
  // The row must be laid out before its width can be used to centre it.
  legend_->validate();
  legend_->setX((width - legend_->width()) / 2);
  listGround_->setWidth(width);
  listGround_->setHeight(down);
  groupGround_->setHeight(down);
  groups_->setHeight(down);
  right_->setScale(scale);
  recently_->setVisible(needRecently);
  servers_->setY(needRecently ? RECENT + GAP : GAP);
  // The height is divided by the scale because the list lies inside the scaled group. In the
  // example above that gives about 517, less 8 for an ordinary group, or less 231 when the recent
  // servers are shown.
  servers_->setHeight(down / scale - servers_->y());  // no row may lie beyond the stage, whatever its shape
}

}  // namespace game
