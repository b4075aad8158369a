/*
 * Shows the court as a scrolling board of posts beneath a fixed head and opens a panel beside a
 * tapped post. The list of posts arrives by message and is dealt out to the items in the order of
 * TIERS. A tap goes from touchHandler to showDetails, which keeps the name and the player's
 * position, places the panel and asks the server; updateShowOffice joins the answer with these
 * kept values. Hiding the panel leaves touched_ set, so a resize can still place it.
 */
#include "game/module/home/area/palace_screen_new.h"

#include "engine/core/clock.h"
#include "engine/display/image.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/net/message/official.h"
#include "game/net/message/vipbirthdaygift.h"

namespace game {
namespace {

const ViewClass<PalaceScreenNew> palaceScreenNew;

constexpr float WIDTH = 1280, TOP = 70, FLOOR = 1330;

struct Tier {
  i32 type, count;
  Point first;
  float step;
};
// The counts add up to 27. A post lies at first.x + step * i: the third of type 2 at 12 + 2 * 157
// = 326. The order decides which entry of the server's list a place shows, and the king must come
// first, because addPosts hangs the salary button on item 0.
constexpr Tier TIERS[] = {{0, 1, {490, 20}, 0},    {1, 2, {20, 100}, 235}, {1, 2, {800, 100}, 235},
                          {2, 8, {12, 420}, 157},  {3, 8, {12, 640}, 157}, {4, 4, {330, 860}, 157},
                          {5, 2, {490, 1080}, 157}};

// Turns the global position of a touch into the units of the layout: at a scale factor of 2, 300
// becomes 150.
Point stagePoint(const Touch& touch) {
  const auto scale = static_cast<float>(StageManager::scaleFactor);
  return {touch.globalX / scale, touch.globalY / scale};
}

}  // namespace

PalaceScreenNew::PalaceScreenNew()
    : Screen({.textures = "palace", .textureID = 41, .releasesTextures = true}) {}

void PalaceScreenNew::initialize() {
  setBackground(ResourcePath::getBackgrounds("palaceBg"));
  addPosts();
  addHead();
  // Added after the posts and the head, so it lies above both and catches their taps; the panel
  // follows and lies above it.
  backdrop_ = put({}, make<Quad>(WIDTH, 720, 0, 0.2f));
  canBeLeft(backdrop_, [this] { hideDetails(); });
  backdrop_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
    if (event.getTouch(backdrop_, TouchPhase::Ended)) hideDetails();
  });
  details_ = put({}, make<PalaceDetails>(this));
  details_->done.add(this, &PalaceScreenNew::hideDetails);

  asks(OfficialCGMessage::CG_ENTER_PALACES_NEW, ApplicationCMD::GC_ENTER_PALACES_NEW,
       &PalaceScreenNew::updatePalaceListNew);
  hears(ApplicationCMD::GC_SHOW_OFFICIAL, &PalaceScreenNew::updateShowOffice);
  NResponder::add(ApplicationCMD::PALACE_BUILDING_TOCENTER, this, &PalaceScreenNew::buildtoCenter);
}

void PalaceScreenNew::addPosts() {
  scroller_ = put({}, make<ScrollContainer>());
  scroller_->setHorizontalScrollPolicy(ScrollPolicy::Off);
  scroller_->setScrollBarDisplayMode(ScrollBarMode::None);
  layer_ = scroller_->add<Container>();
  // A transparent point that marks the lower end of the content. In onResize it goes to FLOOR,
  // below the last tier, which starts at 1080, so that this tier can be scrolled clear of the
  // edge.
  floor_ = layer_->add<Quad>(1.f, 1.f, 0, 0.f);
  for (const Tier& tier : TIERS)
    for (i32 i = 0; i < tier.count; ++i) {
      auto* item = layer_->add<PalacesItemNew>(this, tier.type);
      item->setPosition(tier.first.x + tier.step * i, tier.first.y);
      item->addEventListener(TOUCH, this, [this, item](TouchEvent& event) { touchHandler(item, event); });
      officialArr_.push_back(item);
    }
  // As a child of the king's item it scrolls along, but its touches also reach the item's
  // listener, where touchHandler has to sort them out.
  salary_ = officialArr_[0]->addButton({66, 339, 160, 46}, "PalaceScreen.btnSalary",
                                       OfficialCGMessage::CG_OFFICIAL_SALARIES_PANEL);
}

// Uses menuName both for the look and as the name of the button, and appends the menu to head_,
// which must therefore exist before the first call.
template <class F>
Menu* PalaceScreenNew::addMenu(const Text& menuName, Words caption, F onTap) {
  auto button = make<GButton>();
  StyleWather::styleButton(button, resource, menuName);
  button->setName(menuName);
  button->addEventListener(TRIGGERED, this, std::move(onTap));
  auto menu = make<Menu>(button);
  menu->addLabel({-8, 53, 94, 18}, caption, MENU_CAPTION)->setTouchable(false);
  menu->setShineArgs(true);  // behind the picture, so that it stays visible
  head_->addMenu(head_->numChildren(), menu);
  return menu.get();
}

// The title and, from right to left, the buttons for the functions of the court.
void PalaceScreenNew::addHead() {
  beam_ = addImage({}, "topBeam", {.grid = Rect{2, 0, 4, 90}});
  auto* title = addGroup({});
  title->addImage({}, "titleBg");
  title->addImage({20, 12}, "titleImg");
  title->addLabel({92, 0, 0, 84}, "PalaceScreen.title",
                  {.style = StyleManager::STYLE_LISHU_GROW_40, .color = ColorUtil::TITLE_YELLOW, .size = 40});
  title->setTouchable(false);
  ResizeManager::add(title, ResizeManager::TOP_LEFT);
  auto* close = leadsOut(addPictureButton(
      {}, "btn_closeHD", [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }));
  ResizeManager::add(close, ResizeManager::TOP_RIGHT, Point{-10, 0});

  head_ = put({}, make<MenuGroup>(-95, Direction::Horizontal, [this] {
                // A highlight around a button must not change the layout.
                head_->viewPort = head_->getIndexMenus().front()->displayButton()->bounds(head_);
                ResizeManager::refresh(head_);
              }));
  // The window number is copied into the inner function, which is called long after addHead has
  // returned.
  auto opens = [](i32 window) { return [window] { WindowManager::showWindow(window); }; };
  addMenu("btn_changeName", "PalaceScreen.menuNames", opens(WindowType::WINDOW_QUNXIONGLU));
  auto* power =
      addMenu("btn_officialPositon", "PalaceScreen.menuOfficials", opens(WindowType::WINDOW_OFFICE_POWER));
  functions().bind(functions().openCountryPrize, addMenu("btn_kingPrize", "PalaceScreen.menuRewards",
                                                         opens(WindowType::WINDOW_COUNTRY_PRIZE)));
  functions().bind(functions().vip_birthday_open, addMenu("btn_birthday", "PalaceScreen.menuBirthday", [] {
                     VipbirthdaygiftCGMessage::CG_VIP_BIRTHDAY_INFO();
                   }));
  auto* tournament = addMenu("btn_crossTournamentShow", "PalaceScreen.menuChampions",
                             opens(WindowType::WINDOW_TOURNAMENT_TOPEIGHT));
  tournament->setShineArgs(true, true);
  tournament->setTipArgs(true);
  functions().bind(functions().crossTournamentShow, tournament);
  player().bind(player().officialLevel, power,
                [power](i32 level) { power->setVisible(level == OfficialLevel::HOLDER); });
  ResizeManager::add(head_, ResizeManager::TOP_RIGHT, Point{-140, 12});
}

void PalaceScreenNew::onOpen() {
  hideDetails();
  scroller_->setVerticalScrollPosition(0);

  NResponder::dispatch(ApplicationCMD::MAINCITY_AREA_SWITCH, true);
  SoundModelLocator::instance().playMusic(SoundType::MUSIC_CITY);
}

void PalaceScreenNew::onResize() {
  // Until initialize has run, there is nothing to lay out.
  if (!scroller_) return;
  float height = StageManager::height();
  if (GameConfig::isOnWeb()) {
    const float ratio = static_cast<float>(StageManager::fullScreenWidth) /
                        static_cast<float>(StageManager::fullScreenHeight);
    // Wide web windows push the posts down: 1920 by 1080 has a ratio of 1.78 and gives an offset
    // of 27. Up to 1.5 it is 0.
    officeOffset_ = ratio > 1.5f ? static_cast<i32>((ratio - 1.5f) * 100) : 0;
    // At the same ratio the factor is (0.9 + 1) / 2 = 0.95. It affects only the backdrop and,
    // through its height, the lowest place of the panel; the scroller keeps the full height.
    if (ratio > 1.6f) height *= (1.6f / ratio + 1) / 2;
  }
  scroller_->setSize(StageManager::width(), StageManager::height());
  // Centres the board: a stage 1480 wide gives x = 100. On a narrower stage than 1280, x is
  // negative and both sides are cut equally.
  layer_->setPosition((StageManager::width() - WIDTH) / 2, TOP + static_cast<float>(officeOffset_));
  floor_->setY(FLOOR + static_cast<float>(officeOffset_));
  scroller_->contentResized(layer_);
  beam_->setWidth(StageManager::width());
  backdrop_->setSize(StageManager::width(), height);
  // Comes after the layer and the backdrop, whose new position and height it reads.
  placeDetails();
  ResizeManager::refresh(head_);
}

void PalaceScreenNew::updatePalaceListNew(const Of<ApplicationCMD::GC_ENTER_PALACES_NEW>& court) {
  // The panel belongs to data that the loop below replaces.
  hideDetails();
  // Places without an entry are cleared: with 20 entries, the last 7. Entries beyond the 27th are
  // not shown.
  for (std::size_t i = 0; i < officialArr_.size(); ++i)
    officialArr_[i]->setData(i < court.posts.size() ? &court.posts[i] : nullptr);
}

void PalaceScreenNew::updateShowOffice(const Of<ApplicationCMD::GC_SHOW_OFFICIAL>& post) {
  backdrop_->setVisible(true);  // a tap on it closes the panel; the player may have removed it while waiting
  details_->show(post.palaceId, post.attack, post.apply, post.authority, post.deputyOfficialName,
                 touchOfficialName_, curPlayerPosition_);
}

// A touch that has moved is scrolling and opens nothing, even if it returns.
void PalaceScreenNew::touchHandler(PalacesItemNew* item, TouchEvent& event) {
  constexpr float STILL = 5;
  const Touch* touch = event.getTouch(item);
  if (!touch) return;
  // An empty post has nothing to open, and the salary button handles its own tap. The alpha is
  // restored in case the post was dimmed.
  if (!item->getData() || (touch->target && touch->target->isInside(salary_))) return item->setAlpha(1);
  const Point at = stagePoint(*touch);
  if (touch->phase == TouchPhase::Began) {
    old_ = at;
    isDraging_ = true;
    return item->setAlpha(0.6f);
  }
  if (!isDraging_) return;
  const bool isStill = std::abs(at.x - old_.x) <= STILL && std::abs(at.y - old_.y) <= STILL;
  const bool isOver = touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled;
  // A resting finger changes nothing. Otherwise the touch is decided: pressed at 100 and moved to
  // 106, it loses isDraging_, so a release back at 104 already ends at the check above.
  if (isStill && !isOver) return;
  isDraging_ = false;
  item->setAlpha(1);
  // A cancelled touch restores the look of the post but opens nothing.
  if (isStill && touch->phase == TouchPhase::Ended) showDetails(*item, at.y);
}

void PalaceScreenNew::showDetails(const PalacesItemNew& item, float touchY) {
  // Covers the posts at once, so a second tap during the wait meets the backdrop and not another
  // post.
  backdrop_->setVisible(true);
  touchOfficialName_ = item.getData()->officialName;
  curPlayerPosition_ = item.getData()->position;
  OfficialCGMessage::CG_SHOW_PALACE_NEW(item.getData()->palaceId);
  touched_ = &item;
  touchY_ = touchY;
  placeDetails();
}

// Beside the post.
void PalaceScreenNew::placeDetails() {
  // A resize may come before the first tap.
  if (!touched_) return;
  const float left = layer_->x() + touched_->x(), right = left + touched_->width();
  // The panel goes to the right of the post if it fits, otherwise to the left: on a stage 1280
  // wide, a post from 12 to 167 puts it at 167, one from 1111 to 1266 at 811. Its top follows the
  // tap but stays within the backdrop, at most 420 for a height of 720. The inner max keeps the
  // upper limit from falling below 0, which clamp does not allow.
  details_->setPosition(
      right + PalaceDetails::SIZE > StageManager::width() ? left - PalaceDetails::SIZE : right,
      std::clamp(touchY_, 0.f, std::max(backdrop_->height() - PalaceDetails::SIZE, 0.f)));
}

void PalaceScreenNew::hideDetails() {
  details_->setVisible(false);
  backdrop_->setVisible(false);
}

std::optional<Point> PalaceScreenNew::buildtoCenter(DisplayObject* target,
                                                    const std::function<void()>& tryexeute) {
  // Other targets are declined before anything scrolls.
  if (!dynamic_cast<PalacesItemNew*>(target)) return {};
  scroller_->scrollToPosition(0, GameConfig::isOnWeb() ? 610 + 2.f * officeOffset_ : 685, 0.2);
  // Waits a little longer than the scrolling takes, so that the posts are at rest when tryexeute
  // runs.
  setTimeout(this, 300, tryexeute);
  // The same point for each post: at 1280 by 720 it is 645, 500.
  return Point{layer_->x() + 645, StageManager::height() - 220};
}

}  // namespace game
