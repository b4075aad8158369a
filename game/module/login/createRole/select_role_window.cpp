/*
 * Lets the player pick one of his lords and enter the game with him. fill() receives the lords,
 * fits the list and its arrows to their number and selects the one remembered in the login model;
 * onClose() writes the selection back there. Arrows and preselection both go through choose(),
 * which keeps the index in range, and enter() sends the id of whichever lord is selected at that
 * moment.
 */
#include "game/module/login/createRole/select_role_window.h"
#include "game/base/country_names.h"

#include "game/component/juewei_level_item.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/login_model_locator.h"
#include "game/module/login/login/login_screen.h"
#include "game/net/message/player.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"
#include "game/service/entry_wait.h"

namespace game {
namespace {

constexpr float ITEM_WIDTH = 241, ITEM_HEIGHT = 420;

class SelectRoleItem final : public RowOf<RoleInfoData> {
 public:
  SelectRoleItem() {
    auto textures = ResourceManager::getTextureResource(2);
    const PictureLook OWN{.from = textures, .touchable = false};
    addImage({6, 6, 229, 408}, "role_card", OWN);
    auto* window = addGroup({16, 16});  // shows the head and the shoulders
    // The portrait is larger than this window and starts to the left of and above it. The clip
    // leaves 209 x 270 of it, from 88, 22 of the picture on; without it the portrait would spill
    // over the card.
    window->setClip(Rect{0, 0, 209, 270});
    portrait_ = window->addIcon({-88, -22, 385, 362});
    addImage({16, 186, 209, 100}, "role_shade", OWN);
    country_ = addImage({85, 232, 70, 70}, {}, {.touchable = false});
    name_ = addLabel({18, 306, 205}, {},
                     {.style = StyleManager::STYLE_BLACK_26, .align = Align::Center, .shrinks = true});
    level_ = addLabel({10, 346, 221}, {}, {.color = Ink::AMOUNT, .align = Align::Center});
    chosen_ =
        addImage({0, 0, ITEM_WIDTH, ITEM_HEIGHT}, "force_chosen",
                 {.grid = Rect{30, 30, 268, 408}, .from = textures, .hidden = true, .touchable = false});
    setSize(ITEM_WIDTH, ITEM_HEIGHT);
  }
  void setSelected(bool isSelected) override {
    // The base class has to hear of the selection too; the frame is only this row's own sign of
    // it.
    RowOf::setSelected(isSelected);
    chosen_->setVisible(isSelected);
  }

 protected:
  void fill(const RoleInfoData& lord) override {
    portrait_->setSource(ResourcePath::getCharacterHalfImage(lord.hairImg));
    country_->setTexture(texture(BattleType::getCountryIcon(lord.country)));
    name_->setText(lord.name);
    level_->setText(lordLevel(lord.level));
  }

 private:
  GIcon* portrait_ = nullptr;
  GImage *country_ = nullptr, *chosen_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr;
};

}  // namespace

void SelectRoleWindow::initialize() {
  RoleView::initialize();
  title_ = addTitle(*this, {0, 0, 420, 64}, "img_select_role", "SelectRole.title");
  left_ = middle_->addPictureButton({}, "arrow_left", [this] { choose(lords_->selectedIndex() - 1); });
  right_ = middle_->addPictureButton({}, "arrow_right", [this] { choose(lords_->selectedIndex() + 1); });
  lords_ = middle_->addList<SelectRoleItem>({0, HEIGHT / 2 - 210, 3 * ITEM_WIDTH, ITEM_HEIGHT},
                                            {.kind = ListLayout::Kind::Horizontal});
  enter_ = addPictureButton({}, "dl_kaishiyouxi", &SelectRoleWindow::enter, "SelectRole.start",
                            {.name = "btn_role_enter", .letters = ENTRANCE_LETTERS});
  enter_->setScale(enter_->initScale = 0.8f);
  takes(CHOICE_OF_ROLE, &SelectRoleWindow::fill);
}

void SelectRoleWindow::fill(const List<RoleInfoData>& lords) {
  const auto count = static_cast<int>(lords.size());
  const bool scrolls = count > 3;
  // Two lords make the list 482 wide and start it at x = 399, so they stand centred. From four on
  // it stays at three cards, 723 wide, and scrolls.
  const float width = ITEM_WIDTH * std::min(count, 3), centre = WIDTH / 2;
  lords_->setWidth(width);
  lords_->setX(centre - width / 2);
  lords_->setHorizontalScrollPolicy(scrolls ? ScrollPolicy::On : ScrollPolicy::Off);
  lords_->setItems(lords);
  const int last = login().selectedRoleIndex;
  // The remembered index may be negative or belong to a longer list; the first lord is taken then.
  // The items must be set before this, because choose() checks against their number. With 0
  // seconds the list jumps there instead of gliding.
  choose(last >= 0 && last < count ? last : 0, 0);
  left_->setVisible(scrolls);
  right_->setVisible(scrolls);
  left_->setPosition(centre - width / 2 - 20 - left_->width(), HEIGHT / 2 - 36);
  right_->setPosition(centre + width / 2 + 20, HEIGHT / 2 - 36);
}

void SelectRoleWindow::onOpen() {
  // Title and button are children of the view and not of middle_, so they follow the edges of the
  // stage. What is added here has to be removed in onClose().
  ResizeManager::add(title_, ResizeManager::TOP_CENTER, Point{0, 40});
  ResizeManager::add(enter_, ResizeManager::BOTTOM_CENTER, Point{-33, -40});  // less what it has shrunk
}

void SelectRoleWindow::onClose() {
  // Without a selection the index is negative; 0 is stored instead.
  login().selectedRoleIndex = std::max(0, lords_->selectedIndex());
  ResizeManager::remove(title_);
  ResizeManager::remove(enter_);
  ScreenManager::setLoadingState(false);
}

void SelectRoleWindow::choose(int index, double seconds) {
  // The arrows do not know the ends of the list: at the first lord the left one asks for -1, at
  // the last the right one asks for the length. Both are ignored and the selection stays.
  if (index < 0 || index >= lords_->dataProvider()->length()) return;
  lords_->setSelectedIndex(index);
  lords_->scrollToDisplayIndex(index, seconds);
}

void SelectRoleWindow::enter() {
  auto* lord = lords_->selectedItem().as<RoleInfoData>();
  // Without a selected lord, or with one whose id is zero, nothing is sent and no waiting begins.
  if (!lord || lord->roleUUID.value == 0) return;
  PlayerCGMessage::CG_ROLE_ENTER(lord->roleUUID);
  waitForEntry();
}

}  // namespace game
