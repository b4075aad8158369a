/*
 * Shows the list of hero biographies on a screen and the stages of one biography on a map in a
 * window. The screen asks for the list, selects a suitable entry and opens the window with the id
 * of the chosen biography. The window asks for that biography, builds one item per stage and
 * selects the newest open one. A tapped item sends itself through NResponder to the window, which
 * then shows its reward and keeps its id for the challenge. Both views hide their content on
 * opening until the answer arrives, so no old data appears.
 */
#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/constant/ui_name_type.h"
#include "game/module/campaigns/biographies/openings.h"
#include "game/module/campaigns/mission/chapter_map.h"
#include "game/net/message/biography.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

using namespace BiographyCGMessage;
using namespace BiographyGCMessage;
using namespace BiographyState;

struct BiographiesItem final : RowOf<BiographyInfoData> {
  BiographiesItem() { setSize(139, 160); }
  GImage* ground = addPanel({0, 0, 139, 160}, Panel::Card);
  GIcon* head = addIcon({29, 12, 80, 80});
  GLabel* name = addLabel({6, 98, 127}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
  GLabel* state =
      addLabel({6, 126, 127}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  GImage* glow = addPanel({0, 0, 139, 160}, Panel::Glow);

  void fill(const BiographyInfoData& biography) override {
    head->setSource(ResourcePath::getHeroHeadImage(biography.icon));
    name->setText(biography.name);
    // A locked biography states the level it needs. Any state other than locked and told gets the
    // text for one in progress.
    state->setText(biography.state == LOCKED ? tr("Biographies.stateLabel3", biography.needLevel)
                   : biography.state == TOLD ? tr("Biographies.stateLabel1")
                                             : tr("Biographies.stateLabel2"));
    state->setColor(biography.state == TOLD ? Ink::GOOD : Ink::BODY);
    ColorUtil::showGray(this, biography.state == LOCKED);
    // The glow depends on the item's state as well as on the selection, so it is worked out again
    // when the row gets new data.
    setSelected(isSelected());
  }
  // A locked row does not glow even if it is selected for a moment, before onChoice moves the
  // selection back. The check for an item covers a row that is not filled yet.
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    glow->setVisible(selected && item() && item()->state != LOCKED);
  }
};

// The index of the first biography in progress, or else of the last completed one; -1: none.
int firstChoice(const List<BiographyInfoData>& biographies) {
  // For the states told, told, locked the result is 1. For told, under way, told it is also 1,
  // because the search ends at the first one in progress.
  int told = -1;
  for (int i = 0; const BiographyInfoData& biography : biographies) {
    if (biography.state == UNDER_WAY) return i;
    if (biography.state == TOLD) told = i;
    ++i;
  }
  return told;
}

class BiographiesScreen final : public Screen {
 public:
  BiographiesScreen()
      : Screen({.textures = "brographies",
                .textureID = ScreenType::BIOGRAPHIES_SCREEN,
                .releasesTextures = true}) {}

 private:
  // Six items of 139 with five gaps of 5 take 859 of the list's width of 864.
  static constexpr int A_PAGE = 6, HELP = 28;

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("bgBiographies"));
    board_ = addGroup({});
    content_ = board_->addGroup({});
    portrait_ =
        content_->addIcon({60, 52, ResourcePath::HALF_IMAGE_WIDTH_0, ResourcePath::HALF_IMAGE_HEIGHT_0});
    content_->addImage({580, 96}, "story_scroll");
    story_ = content_->addText({640, 130, 520, 290}, {}, {.html = true});
    content_->addButton({700, 452}, "Biographies.visit",
                        [] { WindowManager::showWindow(WindowType::WINDOW_VISIT); },
                        {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_LIEZHUAN});
    content_->addButton({930, 452}, "Biographies.goBtn", &BiographiesScreen::go);
    content_->addPanel({130, 522, 1020, 186}, Panel::Window);
    list_ = content_->addList<BiographiesItem>(
        {208, 535, 864, 160}, {.kind = ListLayout::Kind::Horizontal, .gap = 5, .arrows = true});
    list_->addEventListener(CHANGE, this, &BiographiesScreen::onChoice);
    board_->addLabel({40, 22}, "Biographies.des", {.style = Looks::HEADLINE});
    board_->addHelp({1160, 24}, HELP, "Biographies.des");
    leadsOut(board_->addPictureButton({1212, 20}, "close_button", &BiographiesScreen::leave))
        ->setName("btn_windowClose_13");

    asks(CG_REQUEST_BIOGRAPHY_PANEL, GC_BIOGRAPHY_LIST, &BiographiesScreen::fill);
    // Raised after a battle while the screen is still loading.
    NResponder::add(ApplicationCMD::OPEN_BIOGRAPHIES_WINDOW, this,
                    [this] { isOpen() && content_->visible() ? go() : void(goesOn_ = true); });
  }

  // Besides hiding old data, this tells the handler of OPEN_BIOGRAPHIES_WINDOW that the list has
  // not arrived yet, so that it sets goesOn_ instead of calling go.
  void onOpen() override { content_->setVisible(false); }
  void onResize() override { resizeContainer(board_); }

  // Restores the player's last choice if there is one, or else selects by progress.
  void fill(const Of<GC_BIOGRAPHY_LIST>& reply) {
    // The new list may be shorter than the one the index was taken from.
    const bool remembers = remembered_ >= 0 && remembered_ < std::ssize(reply.biographies);
    const int index = remembers ? remembered_ : firstChoice(reply.biographies);
    content_->setVisible(true);
    // No index of the previous list may be used as a fallback. It also makes the portrait fade in,
    // since any valid selection now differs from it.
    selectable_ = -1;
    list_->setItems(reply.biographies);
    list_->setSelectedIndex(index);
    // Called directly, so that the picture and text are renewed whether or not the list raises
    // CHANGE.
    onChoice();
    // Index 8 lies on page 1. Without a selection, -1 is raised to 0 and the first page is shown.
    list_->scrollToPageIndex(std::max(index, 0) / A_PAGE, 0, 0.5);
    // Comes last, because go reads the selection made above. The exchange makes the wish count
    // once.
    if (std::exchange(goesOn_, false)) go();
  }

  // Shows the selected biography, or rejects the selection if it is locked.
  void onChoice() {
    const auto* chosen = list_->chosen<BiographyInfoData>();
    if (chosen && chosen->state == LOCKED) {
      TipManager::bubble(tr("Biographies.notOpenLabel"));
      // Returns to the last entry that was allowed. A locked index never gets into selectable_, so
      // this cannot lead back into this branch.
      return list_->setSelectedIndex(selectable_);
    }
    portrait_->setVisible(chosen);
    if (!chosen) return story_->setText({});
    // Stores the new index and compares it with the old one, so the portrait fades in for a new
    // choice but not when the same one is shown again.
    if (std::exchange(selectable_, list_->selectedIndex()) != list_->selectedIndex())
      tween(portrait_, 0.3).alphaFrom(0).alpha(1);
    portrait_->setSource(ResourcePath::getHeroHalfImage(chosen->npcIcon));
    const Text progress = outOf(chosen->currBarrier, chosen->countBarrier);
    story_->setText(ColorUtil::addHtmlColor(Ink::TITLE, chosen->heroName) + "\n\n" +
                    ColorUtil::addHtmlColor(Ink::VALUE, chosen->desc) + "\n\n" + tr("Biographies.jdLabel") +
                    ColorUtil::addHtmlColor(
                        chosen->currBarrier == chosen->countBarrier ? Ink::GOOD : Ink::WARNING, progress));
  }

  void go() {
    const auto* chosen = list_->chosen<BiographyInfoData>();
    if (!chosen) return;
    // Kept for the time when the list is loaded again, so that the player finds the same biography
    // selected.
    remembered_ = list_->selectedIndex();
    WindowManager::showWindow(BIOGRAPHY_BY_ID, chosen->id);
  }

  // Leaving by the close button forgets the choice and the pending wish. The next visit then
  // selects by progress.
  void leave() {
    remembered_ = -1;
    goesOn_ = false;
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  }

  // selectable_ is the last index that was not locked, remembered_ the one whose window was opened
  // last. In both, -1 means none.
  int selectable_ = -1, remembered_ = -1;
  bool goesOn_ = false;  // opens the selected biography when the list arrives
  Group *board_ = nullptr, *content_ = nullptr;
  GIcon* portrait_ = nullptr;
  GLabel* story_ = nullptr;
  GList* list_ = nullptr;
};

// A stage on the map of a biography.
class BiographiesMissionItem final : public Group {
 public:
  static constexpr float WIDTH = 150, HEIGHT = 110;
  // Carries the tapped item itself, from which the window reads the stage and its position.
  static constexpr Action<BiographiesMissionItem*> CLICK_ITEM{"BiographiesMissionItem_CLICK_ITEM"};

  BiographiesMissionItem(Parts* view, const BiographyBarrierInfoData& barrier) : Group(view), date(barrier) {
    setPosition(static_cast<float>(barrier.pointX), static_cast<float>(barrier.pointY));
    addImage({0, 0, WIDTH, HEIGHT}, {})->setTexture(terrainOf(*this, barrier.isopen != 0, barrier.inIcon));
    if (barrier.finished == 1) addImage({WIDTH - 36, -4}, "flag");
    // The hero's picture marks a special stage until it is finished. After that the flag alone
    // remains.
    if (barrier.specialIcon > 0 && barrier.finished != 1) {
      addImage({WIDTH / 2 - 36, -52}, "mw_di");
      addIcon({WIDTH / 2 - 30, -47, 60, 60}, ResourcePath::getHeroHeadImage(barrier.specialIcon))
          ->setCircleMask(Rect{0, 0, 60, 60});
    }
    addImage({-25, HEIGHT - 4, WIDTH + 50, 36}, "namebg");
    addLabel({-10, HEIGHT + 1, WIDTH + 20}, barrier.barrierName,
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    whenTapped(this, this, [this] { NResponder::dispatch(CLICK_ITEM, this); });
  }

  // In the coordinates of the map, where the arrow and the marker lie too. A stage at 100, 200 has
  // its middle at 175, 255.
  Point middle() const { return {x() + WIDTH / 2, y() + HEIGHT / 2}; }

  const BiographyBarrierInfoData date;
};

class BiographiesWindow final : public TabWindow {
 public:
  BiographiesWindow()
      : TabWindow({.textures = "world", .textureID = ScreenType::WORLD_SCREEN, .releasesTextures = true}) {}

 private:
  void initialize() override {
    content_ = addGroup({});
    Group* view = content_->addGroup({11, 6});
    view->setClip(Rect{0, 0, 918, 444});
    Group* map = view->addGroup({});
    // The scale applies to the whole group, so stages, arrow and marker all use the unscaled
    // points of the 1280 x 800 background.
    map->setScale(0.9f);
    background_ = map->addIcon({0, 0, 1280, 800});
    // The arrow and the marker are added before the stages, so they lie beneath them.
    arrow_ = map->addImage({}, "arrow", {.hidden = true, .touchable = false});
    marker_ = map->addImage({0, 0, 220, 170}, "expedition_glow", {.hidden = true, .touchable = false});
    // With the pivot in its centre, the glow can be placed directly on the middle of a stage.
    marker_->alignPivot();
    items_ = map->addGroup({});

    progress_ = content_->addPair({24, 468, 366}, {}, {}, {.color = Ink::VALUE, .shrinks = true});
    reward_ = content_->addRow({400, 466}, {.gap = 8, .align = Align::Center});
    rewardTitle_ = reward_->addLabel(NEXT, {}, {.style = Looks::CAPTION});
    amount_ = reward_->addAmount(NEXT);
    challenge_ = content_->addButton({756, 456, 168, 48}, "Biographies.tzBtn", &BiographiesWindow::challenge);
    closed_ = content_->addLabel({740, 468, 190}, "Biographies.notOpenLabel",
                                 {.style = Looks::HINT, .align = Align::Center});

    takes(BIOGRAPHY_BY_ID, [this](i32 biography) { id = biography; });
    // The id is read when the request is sent, so it is the one the window was last opened with.
    asks([this] { CG_INTO_BIOGRAPHY_RAID(id); }, GC_INTO_BIOGRAPHY_RAID, &BiographiesWindow::fill);
    hears(BiographiesMissionItem::CLICK_ITEM, &BiographiesWindow::select);
  }

  void onOpen() override { content_->setVisible(false); }

  // Builds the map anew for each answer, including the one for another biography in the same
  // window.
  void fill(const Of<GC_INTO_BIOGRAPHY_RAID>& raid) {
    content_->setVisible(true);
    count_ = raid.countBarrier;
    progress_->setTitle(raid.raidName);
    background_->setSource(ResourcePath::getMissionBackgroundImage(raid.backgroundId));
    // Every answer discards the old items. For this reason the window keeps the chosen stage as an
    // id and not as a pointer.
    items_->removeChildren(true);
    // Hidden first because a biography without stages returns early. Otherwise select shows again
    // the parts that apply.
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{arrow_, marker_, reward_, challenge_, closed_})
      part->setVisible(false);
    if (raid.barriers.empty()) return progress_->setText({});

    List<BiographyBarrierInfoData> barriers = raid.barriers;
    // The route below looks up stages by their place in this order, where position 1 is expected
    // at index 0.
    std::ranges::stable_sort(barriers, {}, &BiographyBarrierInfoData::position);
    List<BiographiesMissionItem*> items;
    BiographiesMissionItem* newest = nullptr;
    for (const auto& barrier : barriers) {
      items.push_back(items_->add<BiographiesMissionItem>(items_, barrier));
      // Ends as the last open stage in order, or as the first stage if none is open. With the open
      // marks 1, 1, 0 it is the second.
      if (!newest || barrier.isopen == 1) newest = items.back();
    }
    select(newest);
    const i32 position = newest->date.position;
    // Leads from the stage before to the newest one: for position 3 it starts at index 1. The
    // first stage has no predecessor, and the upper limit keeps the index inside the list if
    // positions are missing.
    if (newest->date.finished != 1 && position > 1 && position - 1 <= std::ssize(items))
      drawRoute(*arrow_, items[position - 2]->middle(), newest->middle());
  }

  // Runs for the stage chosen by fill as well as for a tapped one. Closed stages can be selected
  // too, but show a note in place of the button.
  void select(BiographiesMissionItem* item) {
    const BiographyBarrierInfoData& barrier = item->date;
    const bool isFinished = barrier.finished == 1;
    chosen_ = barrier.barrierId;
    progress_->setText(outOf(barrier.position, count_));
    challenge_->setVisible(barrier.isopen != 0);
    closed_->setVisible(barrier.isopen == 0);
    marker_->setVisible(true);
    marker_->setPosition(item->middle().x, item->middle().y);
    // A stage already finished shows the reward for passing it again, otherwise the one for the
    // first time.
    const List<BonusInfoData>& rewards = isFinished ? barrier.passedBonus : barrier.firstBonus;
    reward_->setVisible(!rewards.empty());
    rewardTitle_->setText(isFinished ? tr("Biographies.ptLabel") : tr("Biographies.stLabel"));
    // Of several rewards the first is shown.
    if (!rewards.empty()) amount_->show(rewards.front());
  }

  void challenge() {
    // The request is handed over as a callback, so it is sent when the check of the troops lets it
    // go on.
    BattleManager::checkSoliderFull([this] { CG_INTO_BIOGRAPHY_BARRIER(0, chosen_); });
  }

  i32 id = 0, count_ = 0, chosen_ = 0;
  Group *content_ = nullptr, *items_ = nullptr, *reward_ = nullptr;
  GIcon* background_ = nullptr;
  GImage *arrow_ = nullptr, *marker_ = nullptr;
  SimpleLabel* progress_ = nullptr;
  GLabel *rewardTitle_ = nullptr, *closed_ = nullptr;
  Amount* amount_ = nullptr;
  GButton* challenge_ = nullptr;
};

const ViewClass<BiographiesScreen> biographiesScreen;
const ViewClass<BiographiesWindow> biographiesWindow{WindowType::WINDOW_BIOGRAPHIES};
const TabGroup biographiesGroup{WindowType::GROUP_BIOGRAPHIES, {WindowType::WINDOW_BIOGRAPHIES}};

}  // namespace
}  // namespace game
