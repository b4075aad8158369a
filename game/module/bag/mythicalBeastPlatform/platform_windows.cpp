/*
 * Shows the platforms that carry suits, lets the player lay, exchange or take down a suit, and
 * previews the suits on offer. The main window treats scrolling as selection: the platform nearest
 * the middle of the carousel is the one described below it and the one that unlocking applies to.
 * A tap travels from a carousel cell to the window as an action, and a tap on the centred platform
 * hands its position and status to the suit dialog. That dialog sends a request and closes at
 * once. Indexes inside the window start at 0, positions in requests at 1.
 */
#include "engine/display/touch.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/godmonster.h"

namespace game {
namespace {
using namespace Armoury;
using namespace GodmonsterCGMessage;
using namespace GodmonsterGCMessage;
using namespace PlatformState;
using namespace PlatformOperation;
using namespace GodMonsterItemState;

// STEP, 290, is the distance between the left edges of neighbouring cells. It is also the scroll
// distance from one platform to the next, so centre multiplies by it and onScroll divides by it.
constexpr float CELL = 258, GAP = 32, STEP = CELL + GAP;

struct Platform {
  i32 position = 0, status = 0;  // counted from 1
};
constexpr Opening<Platform> SUITS_FOR_PLATFORM{WindowType::WINDOW_MYTHICAL_BEAST_PLATFORM_SELECT};
constexpr Action<i32> PLATFORM_TAPPED{"MythicalBeastPlatformWindow_TAPPED"};  // with its index

// Returns the first suit of a platform, or null when the platform is locked, empty or comes
// without a suit record. The pointer leads into the platform passed in, so it must not be kept
// after the list of platforms is replaced.
const GodMonsterSuitModelData* suitOn(const GodMonsterModelData& platform) {
  const bool isLaid = platform.status != LOCKED && platform.status != EMPTY;
  return isLaid && !platform.suitModel.empty() ? &platform.suitModel.front() : nullptr;
}

// A platform of the carousel, or an empty item at either end, so that the first and last platform can be
// centred.
class MythicalBeastItem final : public RowOf<GodMonsterModelData> {
 public:
  MythicalBeastItem() {
    setSize(CELL, CELL);
    addEventListener(TOUCH, this, &MythicalBeastItem::followFinger);
  }

 private:
  void fill(const GodMonsterModelData& platform) override {
    const GodMonsterSuitModelData* suit = suitOn(platform);
    // Undoes the zero alpha that clear sets, in case this item was a blank end cell before.
    setAlpha(1);
    lock_->setVisible(platform.status == LOCKED);
    suit_->setSource(suit ? ResourcePath::getItemImage(suit->icon) : PictureSource());
    stars_->setVisible(suit && suit->suitType == GodMonsterSuit::STARRED);
    // Stars are read only with a suit at hand, since suit is null for a locked or empty platform.
    if (suit) showStars(stars_, suit->stars, suit->maxStars);
  }
  // The blank cell is made transparent and not removed, because it must keep its width for the end
  // platforms to reach the middle.
  void clear() override { setAlpha(0); }

  // Tells a tap from a drag of the carousel. The press is remembered in down_ and forgotten once
  // the finger is 7 or more away from it on either axis, even if it comes back later. A press at
  // (100, 100) released at (106, 103) is a tap, as the larger distance is 6; a release at (107,
  // 100) is not.
  void followFinger(TouchEvent& event) {
    constexpr float SLACK = 7;
    const Touch* touch = event.getTouch(this);
    // Blank end cells have no item, so a touch on them ends here and never becomes a tap.
    if (!touch || !item()) return;
    if (touch->phase == TouchPhase::Began) down_ = touch->global();
    // Runs before the check for the end of the touch, so the position of the release itself can
    // still rule out a tap.
    if (down_ && std::max(std::abs(touch->globalX - down_->x), std::abs(touch->globalY - down_->y)) >= SLACK)
      down_.reset();
    // The exchange empties down_ while reading it, so one press gives at most one tap. The index
    // loses 1 for the blank cell in front, which turns cell 1 into platform 0.
    if (touch->phase == TouchPhase::Ended && std::exchange(down_, {}))
      NResponder::dispatch(PLATFORM_TAPPED, index() - 1);
  }

  GImage* border_ = addImage({0, 0, CELL, CELL}, "shenshou_border");
  GIcon* suit_ = addIcon({59, 59, 140, 140});
  GImage* lock_ = addImage({0, 0, CELL, CELL}, "shenshou_lock");
  Star* stars_ = put({68, 176}, make<Star>());
  std::optional<Point> down_;  // position of the press while it can still become a tap
};

class PropertyRenderer final : public RowOf<GodMonsterBaseEffectModelData> {
 public:
  PropertyRenderer() { setSize(270, 34); }

 private:
  void fill(const GodMonsterBaseEffectModelData& effect) override {
    text_->setText(gainText(effect.key, decimalText(effect.value)));
  }

  GLabel* text_ =
      addLabel({0, 0, 270, 34}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
};

class MythicalBeastPlatformWindow final : public TabWindow {
 public:
  MythicalBeastPlatformWindow()
      : TabWindow({.textures = "godEquip", .textureID = 9005, .releasesTextures = true}) {}

 private:
  void initialize() override {
    setHelp(102, "MythicalBeast.helpName");
    addImage({8, 8, 924, 532}, "mythicalBeastBg");
    count_ = addPair({28, 24, 260}, "MythicalBeast.NumTitle");
    name_ = addTitle({310, 18, 320}, {});
    // The button just sends the request. The preview dialog opens when the reply arrives, through
    // its registration at the end.
    addButton({780, 16, 140, 46}, "MythicalBeast.previewBtn", CG_GOD_MONSTER_PREVIEW,
              {.style = Looks::SECOND_BUTTON});
    content_ = addGroup({});
    // The view is 838 wide, exactly three cells and two gaps, so at scroll position 0 the blank
    // cell is on the left and platform 0 in the middle. With 5 platforms there are 7 cells, 1998
    // wide in all, and the furthest scroll position is 1160, which is 4 steps and centres the last
    // platform.
    carousel_ = content_->addList<MythicalBeastItem>(
        {51, 70, 3 * CELL + 2 * GAP, CELL},
        {.kind = ListLayout::Kind::Horizontal, .gap = GAP, .selectable = false, .name = "rdr_beast"});
    carousel_->addEventListener(SCROLL, this, &MythicalBeastPlatformWindow::onScroll);
    // Stepping past an end needs no check here, because centre clamps the target to the scroll
    // range.
    left_ = addPictureButton({14, 172}, "arrow_left", [this] { centre(selectedIndex_ - 1); }, {},
                             {.name = "btn_beastLeft"});
    right_ = addPictureButton({878, 172}, "arrow_right", [this] { centre(selectedIndex_ + 1); }, {},
                              {.name = "btn_beastRight"});
    content_->addPanel({320, 334, 300, 40}, Panel::Plate);
    suitName_ = content_->addLabel({330, 334, 280, 40}, {}, CENTRED);
    content_->addPanel({20, 386, 900, 144});
    content_->addHeading({40, 394, 550}, "MythicalBeast.propertyTitle");
    noEffects_ = content_->addLabel({40, 432, 550, 88}, "MythicalBeast.propertyTip",
                                    {.style = Looks::HINT, .align = Align::Center});
    effects_ = content_->addList<PropertyRenderer>(
        {40, 440, 550, 80}, {.kind = ListLayout::Kind::TiledRows, .selectable = false, .empty = {}});
    hint_ = content_->addLabel({620, 394, 284, 70}, {},
                               {.style = Looks::SMALL, .align = Align::Center, .html = true});
    // Stays hidden until showPlatform meets a locked platform. The position is computed when the
    // button is pressed, so it follows the platform that is centred then.
    unlock_ =
        content_->addButton({678, 466}, "MythicalBeast.unlockBtn",
                            [this] { CG_GOD_MONSTER_OPER(UNLOCK, selectedIndex_ + 1); }, {.hidden = true});

    asks(CG_GOD_MONSTER_PANEL, GC_GOD_MONSTER_PANEL, &MythicalBeastPlatformWindow::fill);
    hears(PLATFORM_TAPPED, &MythicalBeastPlatformWindow::onTap);
  }

  void onOpen() override {
    // Makes the next reply count as the first one, which fill shows without the celebration.
    isEffect_ = false;
    selectedIndex_ = 0;
    // celebrate hides the content and leaves it to a timer to bring it back. Showing it here means
    // a reopened window doesn't depend on that timer having run.
    content_->setVisible(true);
    carousel_->reset();
  }

  // Rebuilds the carousel from a reply and redraws the centred platform. The data must be stored
  // first, because celebrate, onScroll and centred work with the current list.
  void fill(const Of<GC_GOD_MONSTER_PANEL>& panel) {
    godMonstersData_ = panel.godMonsters;
    count_->setText(outOf(panel.openNum, panel.allNum));
    List<Value> entries = toItems(godMonstersData_);
    // Puts the blank cell in front. The count passed to setItems is one more than the entries and
    // makes room for the blank cell at the end: 5 platforms give 6 entries and 7 cells.
    entries.emplace(entries.begin());
    carousel_->setItems(entries, static_cast<int>(entries.size()) + 1);
    // isEffect_ is false only for the first reply after opening, so opening the window isn't
    // celebrated.
    if (std::exchange(isEffect_, true)) celebrate();
    carousel_->validate();
    // Forces onScroll to redraw even when the same platform stays centred, since its status, suit
    // or effects may have changed with this reply.
    lastIndex_ = -1;
    onScroll();
  }

  // Every reply except the first follows an action of the player.
  void celebrate() {
    EffectManager::instance().playEffect(_tabContainer, 470, 200, "suitEquipSucceed", "suitEquipSucceed");
    content_->setVisible(false);
    // Scrolls back to the platform that was selected before the items were replaced. The movement
    // is brief and takes place while the content is hidden.
    centre(selectedIndex_, 0.05);
    setTimeout(whileOpen(), 500, [this] { content_->setVisible(true); });
  }

  // Brings a platform, counted from 0, to the middle. Index 2 gives scroll position 580; -1, from
  // the left arrow at the first platform, is clamped to 0. selectedIndex_ isn't set here but
  // follows from onScroll as the carousel moves.
  void centre(i32 index, double seconds = 0.5) {
    carousel_->scrollToPosition(std::clamp(STEP * index, 0.f, carousel_->maxHorizontalScrollPosition()), 0,
                                seconds);
  }

  // Derives the selection from the scroll position and shows or hides the arrows at the ends. It
  // is called for each scroll event and directly by fill, so the details are redrawn only when the
  // nearest platform changes.
  void onScroll() {
    const float position = carousel_->horizontalScrollPosition();
    left_->setVisible(position > 0);
    right_->setVisible(position < carousel_->maxHorizontalScrollPosition());
    // Must come before the clamp: with no platforms its upper bound would be -1, below the lower
    // bound of 0, which std::clamp doesn't allow. centred would have no element to return either.
    if (godMonstersData_.empty()) return;
    // Adding a half before the cast rounds to the nearest platform. Position 434 gives 1.99 and so
    // index 1, while 435 gives 2.0 and so index 2. The clamp also covers positions beyond either
    // end.
    selectedIndex_ = std::clamp(static_cast<i32>(position / STEP + 0.5f), 0,
                                static_cast<i32>(godMonstersData_.size()) - 1);
    if (std::exchange(lastIndex_, selectedIndex_) != selectedIndex_) showPlatform(centred());
  }

  // Needs a list that isn't empty and a selectedIndex_ within it, which onScroll sets up. The
  // reference ends with the next reply, when fill replaces the list.
  const GodMonsterModelData& centred() const { return godMonstersData_[selectedIndex_]; }

  // Fills the details below the carousel for one platform. The suit decides between the list of
  // effects and the text shown in its place, while the status alone decides the hint and the
  // unlock button.
  void showPlatform(const GodMonsterModelData& platform) {
    const GodMonsterSuitModelData* suit = suitOn(platform);
    const bool isLocked = platform.status == LOCKED;
    name_->setText(platform.name);
    suitName_->setText(suit       ? suit->name
                       : isLocked ? tr("MythicalBeast.noUnlock")
                                  : tr("MythicalBeast.noSuit"));
    suitName_->setColor(suit ? ColorUtil::getColorByQuality(GOD_QUALITY) : Ink::VALUE);
    noEffects_->setVisible(!suit);
    effects_->setVisible(suit);
    effects_->setItems(platform.effects);
    unlock_->setVisible(isLocked);
    hint_->setText(isLocked                   ? tr("MythicalBeast.unlockTip")
                   : platform.status == EMPTY ? tr("MythicalBeast.layTip")
                                              : tr("MythicalBeast.updateTip"));
  }

  // A tap on a platform at the side just scrolls to it, so a second tap is needed to open its
  // suits. A locked platform opens nothing, as it can be changed only with the unlock button.
  void onTap(i32 index) {
    if (index != selectedIndex_) return centre(index);
    // The dialog gets the position counted from 1, as the requests use it, and the status, from
    // which it tells laying from exchanging.
    if (centred().status != LOCKED)
      WindowManager::showWindow(SUITS_FOR_PLATFORM, {index + 1, centred().status}, Shown::OnTop);
  }

  List<GodMonsterModelData> godMonstersData_;
  // lastIndex_ is the platform whose details are on display, and -1 asks for a redraw at the next
  // onScroll.
  i32 selectedIndex_ = 0, lastIndex_ = -1;
  bool isEffect_ = false;
  SimpleLabel* count_ = nullptr;
  GLabel *name_ = nullptr, *suitName_ = nullptr, *noEffects_ = nullptr, *hint_ = nullptr;
  Group* content_ = nullptr;
  GList *carousel_ = nullptr, *effects_ = nullptr;
  GButton *left_ = nullptr, *right_ = nullptr, *unlock_ = nullptr;
};

class SuitListRenderer final : public ArmouryRow<GodMonsterItemData> {
 public:
  SuitListRenderer() : ArmouryRow(620, 130) {}

 private:
  void fill(const GodMonsterItemData& suit) override {
    show(ResourcePath::getItemImage(suit.icon), suit.name, gainsText(suit.baseEffectList, "   "),
         ColorUtil::getColorByQuality(GOD_QUALITY));
    // Compares by order and not by equality, so the greying depends on how the state constants are
    // numbered.
    ColorUtil::showGray(icon_, suit.state < LAID);
    stars_->setVisible(suit.suitType == GodMonsterSuit::STARRED);
    showStars(stars_, suit.curStarLevel, suit.maxStarLevel);
    // A suit in use names the platform it lies on, a free one needs no remark, and any other state
    // is marked as unfit.
    state_->setText(suit.state == LAID   ? tr("MythicalBeast.liesOn", suit.position)
                    : suit.state == FREE ? ""
                                         : tr("MythicalBeast.unfit"));
  }

  Star* stars_ = put({480, 16}, make<Star>());
  GLabel* state_ =
      addLabel({482, 54, 126}, {}, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
};

class SelectMythicalBeastDialog final : public DialogFlat {
 public:
  SelectMythicalBeastDialog()
      : DialogFlat({.title = "MythicalBeast.selectTitle", .width = 680, .height = 560}) {}

 private:
  void initialize() override {
    auto lay = [this] { send(CG_GOD_MONSTER_EQUIP); };
    addLabel({30, 68, 620}, "MythicalBeast.selectTip",
             {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
    suits_ = addList<SuitListRenderer>({30, 106, 620, 360}, {.gap = 4});
    suits_->addEventListener(CHANGE, this, &SelectMythicalBeastDialog::showButtons);
    // Laying and exchanging send the same request. The two buttons differ only in their label and
    // in when showButtons lets them appear, and all three buttons share one place.
    lay_ = addButton({256, 480}, "MythicalBeast.layBtn", lay);
    exchange_ = addButton({256, 480}, "MythicalBeast.exchangeBtn", lay);
    takeDown_ = addButton({256, 480}, "MythicalBeast.takedownBtn", [this] { send(CG_GOD_MONSTER_UNEQUIP); },
                          {.style = Looks::SECOND_BUTTON});

    takes(SUITS_FOR_PLATFORM, [this](const Platform& platform) { platform_ = platform; });
    // The request is wrapped in a function so that platform_ is read when it is sent, not while
    // the dialog is being built.
    asks([this] { CG_GOD_MONSTER_OPER(LIST_SUITS, platform_.position); }, GC_GOD_MONSTER_OPER,
         [this](const Of<GC_GOD_MONSTER_OPER>& reply) {
           suits_->setItems(reply.godMonsterItems);
           showButtons();
         });
  }

  void onOpen() override {
    suits_->reset();
    // The chosen suit and the platform may differ from the last opening, so the buttons are set
    // before the new list arrives.
    showButtons();
  }

  // Leaves exactly one of the three buttons visible. A suit in use offers taking down, enabled
  // only if it lies on this platform: opened for platform 2, a suit on platform 3 shows the button
  // disabled. A free suit offers an exchange on an occupied platform and laying on an empty one.
  // In all other cases the lay button is shown disabled.
  void showButtons() {
    const auto* suit = suits_->chosen<GodMonsterItemData>();
    // Having no choice counts as state 0. LAID must differ from 0, because suit is dereferenced
    // below whenever the state is LAID.
    const i32 state = suit ? suit->state : 0;
    takeDown_->setVisible(state == LAID);
    takeDown_->setEnabled(state == LAID && suit->position == platform_.position);
    exchange_->setVisible(state == FREE && platform_.status != EMPTY);
    lay_->setVisible(!takeDown_->visible() && !exchange_->visible());
    lay_->setEnabled(state == FREE);
  }

  // Needs a chosen suit, as the result of chosen is dereferenced without a check. showButtons
  // keeps to this by offering a usable button only for a suit that is laid or free. It is a
  // template so that both kinds of request can share it.
  template <class Request>
  void send(const Request& request) {
    request(suits_->chosen<GodMonsterItemData>()->bagID, platform_.position);
    hide();
  }

  Platform platform_;
  GList* suits_ = nullptr;
  GButton *lay_ = nullptr, *exchange_ = nullptr, *takeDown_ = nullptr;
};

class PreviewSuitListRenderer final : public RowOf<GodMonsterSuitInfoMsgData> {
 public:
  PreviewSuitListRenderer() { setSize(428, 126); }

 private:
  void fill(const GodMonsterSuitInfoMsgData& suit) override {
    icon_->setSource(ResourcePath::getItemImage(suit.suitIcon));
    name_->setText(suit.suitName);
    // The same number serves as the current and the greatest count, so the row shows its stars as
    // fully reached.
    showStars(stars_, suit.previewStar, suit.previewStar);
    constexpr std::size_t LINES = 3;
    // Up to three properties get a line each. From four on they are joined with commas and flow as
    // running text, since separate lines wouldn't fit the height of the label.
    properties_->setText(StringUtil::join(suit.suitProps, suit.suitProps.size() > LINES ? ",  " : "\n"));
  }

  GImage* card_ = addPanel({0, 0, 428, 126}, Panel::Card);
  ItemIcon* icon_ = addItem({14, 20, 86, 86});
  GLabel* name_ = addLabel({114, 10, 170}, {}, {.style = Looks::NAME, .shrinks = true});
  Star* stars_ = put({290, 10}, make<Star>());
  GLabel* properties_ = addLabel({114, 42, 300, 78}, {}, {.style = Looks::CAPTION, .size = 20});
};

// The bonuses of each kind of suit on a platform, by stars.
class PreviewSuitDescDialog final : public DialogFlat {
 public:
  PreviewSuitDescDialog()
      : DialogFlat({.title = "MythicalBeast.previewTitle",
                    .width = 900,
                    .height = 620,
                    .textures = "godEquip",
                    .textureID = 9005,
                    .releasesTextures = true}) {}

  // Keeps the whole reply, so that turning pages needs no further request, and starts again at the
  // first group.
  void fill(const Of<GC_GOD_MONSTER_PREVIEW>& reply) {
    previewInfos_ = reply.previewInfos;
    page_ = 0;
    turn(0);
  }

 private:
  void initialize() override {
    addImage({24, 70, 410, 526}, "previewBg");
    picture_ = addIcon({69, 120, 320, 320});
    addImage({79, 480, 300, 56}, "starBg");
    name_ = addLabel({109, 480, 240, 56}, {},
                     {.style = Looks::HEADING,
                      .color = ColorUtil::getColorByQuality(GOD_QUALITY),
                      .align = Align::Center,
                      .shrinks = true});
    // Pages are unsigned, so going back is done by going forward by one less than the number of
    // groups. With 4 groups, page 0 becomes (0 + 3) % 4 = 3. For an empty list the subtraction
    // wraps around, but turn returns before using it.
    addPictureButton({30, 480}, "arrow_left", [this] { turn(previewInfos_.size() - 1); });
    addPictureButton({380, 480}, "arrow_right", [this] { turn(1); });
    suits_ = addList<PreviewSuitListRenderer>(
        {446, 72, 432, 522}, {.kind = ListLayout::Kind::TiledRows, .gap = 4, .selectable = false});
  }

  // Moves forward by the given number of pages, wrapping at the end, and redraws; 0 redraws the
  // current page. The check for an empty list also prevents a remainder by zero.
  void turn(std::size_t pages) {
    if (previewInfos_.empty()) return;
    page_ = (page_ + pages) % previewInfos_.size();
    const GodMonsterPreviewInfoMsgData& group = previewInfos_[page_];
    picture_->setSource(ResourcePath::getSuitLargeIcon(group.previewIcon));
    name_->setText(group.previewName);
    suits_->reset();
    suits_->setItems(group.suitInfos);
  }

  List<GodMonsterPreviewInfoMsgData> previewInfos_;
  std::size_t page_ = 0;
  GIcon* picture_ = nullptr;
  GLabel* name_ = nullptr;
  GList* suits_ = nullptr;
};

const ViewClass<MythicalBeastPlatformWindow> platformWindow{WindowType::WINDOW_MYTHICAL_BEAST_PLATFORM};
const ViewClass<SelectMythicalBeastDialog> selectDialog{WindowType::WINDOW_MYTHICAL_BEAST_PLATFORM_SELECT};
// Ties the dialog to the preview reply: its arrival opens the dialog on top and passes the reply
// to fill.
const ViewClass<PreviewSuitDescDialog> previewDialog{
    WindowType::WINDOW_MYTHICAL_BEAST_PLATFORM_DESC,
    opensOn(GC_GOD_MONSTER_PREVIEW, &PreviewSuitDescDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
