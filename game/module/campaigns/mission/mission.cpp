/*
 * Shows one campaign chapter as a map of stages and moves between chapters by button, swipe or
 * branch. prepareOpen, turn and changeBranch request a chapter, onChapter stores the reply, and
 * moveEnd fills the title, grounds and markers from what is stored. The slide state links them: a
 * reply finishes a running slide first and is otherwise shown at once. A tapped marker leads to a
 * battle, a paid reset or the resource window. BattleManager::gotoRaidID names a stage to point
 * at, and after a short wait a quest opens that stage by itself.
 */
#include "engine/core/user_input.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/screen.h"
#include "game/constant/screen_type.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/campaigns/mission/chapter_map.h"
#include "game/module/campaigns/mission/next_raid.h"
#include "game/net/message/cocos.h"
#include "game/service/battle_manager.h"
#include "game/service/paid_action.h"
#include "game/service/tutorial_modal.h"

namespace game {
namespace {

using SceneCGMessage::CG_REQUEST_RAID_CHAPTER_INFO;

constexpr float MAP_WIDTH = 1280, MAP_HEIGHT = 800;

// A stage on the chapter's map.
class MissionItem final : public Group {
 public:
  static constexpr float WIDTH = 150, HEIGHT = 110;

  explicit MissionItem(Parts* view) : Group(view) {
    // The name strip starts at HEIGHT - 4 and is 36 high, so it ends at 142 of these 144.
    setSize(WIDTH, HEIGHT + 34);
    head_->setCircleMask(Rect{0, 0, 60, 60});
    addEventListener(TOUCH, this, &MissionItem::onTouch);
    // The name carries the required level while the player is below it, so a new level must redraw
    // it.
    player().bind(player().level, this, &MissionItem::showName);
  }

  // Markers are reused for other chapters, so each part is set or hidden anew here.
  void setData(const RaidInfoData& raid) {
    raid_ = raid;
    subject_.turnTo(raid.raidID, {this});
    const bool isCleared = raid.finished > 0, isResource = raid.raidType == RaidType::RESOURCE;
    setVisible(true);
    setTouchable(raid.unlocked > 0);
    setPosition(raid.positionX, raid.positionY);
    picture_->setTexture(terrainOf(*this, raid.unlocked > 0, raid.raidIcon));
    flag_->setVisible(isCleared);
    showName();
    // The reset price takes the place of the name under a cleared resource stage, so just one of
    // the two is visible.
    name_->setVisible(!(isResource && isCleared));
    cost_->setVisible(isResource && isCleared);
    cost_->show(StyleManager::getTexture(CapitalType::getIcon(CapitalType::GOLD)),
                raid.extraInfo["cost"].toText());
    showYield(raid.dropHeroHeadIcon > 0 && !isCleared);
    // The flag is used up by the next data, whatever it says. The effect plays only if the stage
    // came back uncleared.
    if (std::exchange(awaitsReset_, false) && !isCleared)
      EffectManager::instance().playEffect(this, WIDTH / 2, HEIGHT / 2, "reset", "reset");
  }

  Point middle() const { return {x() + WIDTH / 2, y() + HEIGHT / 2}; }

  // Runs for a tap and for the quest timer in pointAtRaid. The stage is stored before the check,
  // so battle() names it even when canBattle refuses.
  void onAotuClick() {
    SoundModelLocator::instance().playSound(SoundType::SOUND_CLICK);
    battle().raidInfo = raid_;
    if (BattleManager::canBattle()) enter();
    // Otherwise the next showRaids would mark this stage again.
    if (_alerting) BattleManager::gotoRaidID = 0;
  }

  bool _alerting = false;  // the tutorial points at it

 private:
  // With an unlockLevel of 30, a player of level 28 sees the level text after the name, and at 30
  // the name alone. A locked stage shows just its name.
  void showName() {
    const bool isTooEarly = raid_.unlocked > 0 && player().level < raid_.unlockLevel;
    name_->setText(isTooEarly ? raid_.raidName + tr("mission.openLevel", raid_.unlockLevel) : raid_.raidName);
    name_->setColor(ColorUtil::getColorByQuality(raid_.difficulty));
  }

  void showYield(bool hasHero) {
    yield_->setVisible(hasHero || raid_.outputIcon > 0);
    head_->setVisible(hasHero);
    output_->setVisible(raid_.outputIcon > 0);
    if (hasHero) head_->setSource(ResourcePath::getHeroHeadImage(raid_.dropHeroHeadIcon));
    if (raid_.outputIcon > 0)
      output_->setTexture(StyleManager::getTexture(CapitalType::getIcon(raid_.outputIcon)));
    // Beside a hero the icon overlaps the lower right of the head. Alone it is centred where the
    // head would be: 16 + 20 = 36 = 6 + 30.
    output_->setPosition(hasHero ? 42 : 16, hasHero ? 32 : 15);
  }

  void onTouch(TouchEvent& event) {
    constexpr float LONGEST_TAP = 20;
    const Touch* touch = event.getTouch(this);
    if (!touch) return;
    // Measured on the root, because the map follows the finger: inside the marker a swipe would
    // seem to stand still.
    const Point finger = touch->location(StageManager::gpuRoot);
    if (touch->phase == TouchPhase::Began) pressed_ = finger;
    setAlpha(touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled ? 1 : 0.7f);
    // Tells a tap from a swipe: 12 across and 9 down make 15 and count as a tap, while 16 and 12
    // make 20 and do not.
    if (touch->phase == TouchPhase::Ended &&
        std::hypot(finger.x - pressed_.x, finger.y - pressed_.y) < LONGEST_TAP)
      onAotuClick();
  }

  void enter() {
    ++UserInput::choices;  // the stage opens later, and a price for another one may still be due
    if (player().level < raid_.unlockLevel) {
      tellPlayer(tr("mission.tipLevel"));
    } else if (raid_.raidType != RaidType::RESOURCE) {
      BattleManager::requestRaidInfo(raid_.raidID);
    } else if (raid_.finished > 0) {
      // Remembered until setData brings the stage's new state, which decides whether the reset
      // effect plays.
      awaitsReset_ = true;
      buy(this, ConsumeType::BRANCH_RAID_RESET, {raid_.raidID});
    } else {
      // The window has to be opened here, because the panel that answers the request does not open
      // it.
      WindowManager::showWindow(WindowType::RES_MISSION_ONEKEY);
      CocosCGMessage::CG_RESOURCE_RAID_PANEL(raid_.raidID);
    }
  }

  RaidInfoData raid_;
  Subject subject_;
  Point pressed_;
  bool awaitsReset_ = false;

  GImage* picture_ = addImage({0, 0, WIDTH, HEIGHT}, {});
  GImage* flag_ = addImage({WIDTH - 36, -4}, "flag");
  GImage* strip_ = addImage({-35, HEIGHT - 4, WIDTH + 70, 36}, "namebg");
  GLabel* name_ = addLabel({-20, HEIGHT + 1, WIDTH + 40}, {},
                           {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  Amount* cost_ = addAmount({0, HEIGHT - 1, WIDTH}, {.align = Align::Center});
  Group* yield_ = addGroup({WIDTH / 2 - 36, -52});
  GImage* yieldGround_ = yield_->addImage({}, "mw_di");
  GIcon* head_ = yield_->addIcon({6, 5, 60, 60});
  GImage* output_ = yield_->addImage({0, 0, 40, 40}, {});
};

// The campaign screen. Shows one chapter at a time, with small previews of its neighbours on both sides.
class Mission final : public Screen {
 public:
  Mission()
      : Screen({.textures = "world", .textureID = ScreenType::WORLD_SCREEN, .releasesTextures = true}) {}

  void prepareOpen(std::function<void()> onPrepared) override {
    checkInitialize();
    // Closing kills the tween that would have ended a slide. Without this reset, turn and
    // onMapTouch would go on refusing input.
    slide_ = Slide::None;
    // A false needRefresh skips the request for one opening only, since it is set back to true
    // here. It also needs a chapter kept from before.
    if (!std::exchange(BattleManager::needRefresh, true) && chapter_) {
      moveEnd();
      return onPrepared();
    }
    onLaidOut_ = std::move(onPrepared);
    // The chapter number is used up by this request, but the stage number stays, because showRaids
    // needs it to find the marker.
    CG_REQUEST_RAID_CHAPTER_INFO(std::exchange(BattleManager::gotoChapterID, 0), BattleManager::gotoRaidID);
  }

 private:
  // The values are factors for slidX: going to the next chapter moves the map one width to the
  // left, hence -1.
  enum class Slide : i8 { ToNext = -1, None = 0, ToPrevious = 1 };
  static constexpr double SLIDE_SECONDS = 0.3;

  void initialize() override {
    map_ = addGroup({});
    map_->put({}, make<Quad>(MAP_WIDTH, MAP_HEIGHT, Ink::OUTLINE));
    preview_ = addGround(0);
    background_ = addGround(0);
    previous_ = addGround(-MAP_WIDTH);
    next_ = addGround(MAP_WIDTH);
    // Added before any marker, so the arrow lies beneath the stages it connects.
    arrow_ = map_->addImage({}, "arrow", {.hidden = true, .touchable = false});
    map_->addEventListener(TOUCH, this, &Mission::onMapTouch);

    title_ = addGroup({});
    title_->addImage({-200, 0, 400, 56}, "fb-ditu");
    name_ = title_->addLabel({-140, 10, 280}, {},
                             {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    back_ = title_->addPictureButton({-214, 0}, "zdb_button_2", [this] { turn(Slide::ToPrevious); });
    forth_ = title_->addPictureButton({158, 0}, "zdb_button_1", [this] { turn(Slide::ToNext); });
    back_->takesQuickTaps = forth_->takesQuickTaps = true;

    branch_ = addGroup({}, {.hidden = true});
    flash_ = branch_->addGroup({});
    flash_->setTouchable(false);
    branch_->addPictureButton({}, "branch", &Mission::changeBranch, {},
                              {.name = UINameType::BUTTON_BRANCH_MISSION});
    branch_->addImage({-36, 84, 160, 28}, "namebg", {.touchable = false});
    branchName_ = branch_->addLabel(
        {-26, 88, 140}, {}, {.style = StyleManager::STYLE_BLACK_16, .align = Align::Center, .shrinks = true});

    // Replies to requests made elsewhere arrive here too, such as the one sent when the resource
    // window closes.
    NResponder::add(SceneGCMessage::GC_RAID_CHAPTER_INFO, this, &Mission::onChapter);
  }

  GIcon* addGround(float x) {
    GIcon* ground = map_->addIcon({x, 0, MAP_WIDTH, MAP_HEIGHT});
    ground->setBlendMode(BlendMode::None);
    return ground;
  }

  // moveEnd may have run before the screen was open, when it neither flashes the branch nor points
  // at a stage, so both are done now.
  void onOpen() override {
    SoundModelLocator::instance().playMusic(SoundType::MUSIC_RAIDFACE);
    showBranch();
    pointAtRaid();
  }

  void onClose() override {
    // onChapter takes a waiting callback as a sign that the screen is about to open, so none may
    // be left behind.
    onLaidOut_ = nullptr;
    grip_.reset();
    killTweensOf(map_);
    // The flag tells whether the quest timer still owes the unlock.
    if (std::exchange(isVeiled_, false)) TutorialModal::instance().unlockStageBlack();
  }

  void onResize() override {
    const float width = StageManager::width(), height = StageManager::height();
    // The larger ratio makes the map cover the whole window. At 1280 x 1000 the scale is 1.25, the
    // map is 1600 wide and homeX_ becomes -160.
    const float scale = std::max(width / MAP_WIDTH, height / MAP_HEIGHT);
    const float barScale = StageManager::isIphoneX(true) ? 1.4f : 1;
    homeX_ = (width - MAP_WIDTH * scale) / 2;
    map_->setScale(scale);
    const float below = StageManager::isIphoneX() ? 25 : 0;  // else a mark lies below the title
    map_->setPosition(homeX_, (height - MAP_HEIGHT * scale) / 2 + below);
    title_->setScale(barScale);
    title_->setPosition(width / 2, 70);
    branch_->setScale(barScale);
    branch_->setPosition(width - 140 * barScale, 110);
  }

  void onChapter(const Of<SceneGCMessage::GC_RAID_CHAPTER_INFO>& reply) {
    // Stored even while the screen is closed, so that a later opening without a request can show
    // it.
    chapter_ = reply.chapterInfo;
    if (!isOpen() && !onLaidOut_) return;  // its textures were released
    if (slide_ == Slide::None)
      moveEnd();
    else
      tween(map_, SLIDE_SECONDS).x(slidX()).onComplete(this, &Mission::moveEnd);
    // prepareOpen reset the slide, so the map is already laid out here. Emptying the callback
    // keeps later chapters from calling it again.
    if (onLaidOut_) std::exchange(onLaidOut_, nullptr)();
  }

  // Needs a stored chapter. If the slow tween of turn ends before a reply, this puts the old
  // chapter back in place and allows another turn.
  void moveEnd() {
    const RaidChapterInfoData& chapter = *chapter_;
    name_->setText(chapter.chapterName);
    // Inside a branch the only way out is the branch button.
    back_->setVisible(chapter.previousChapterID != 0 && !isInBranch());
    forth_->setVisible(chapter.nextChapterID != 0 && !isInBranch());
    forth_->setEnabled(chapter.finished != 0);
    showBranch();

    // Shows the preview while the large picture is loading.
    auto small = [](i32 image) {
      return image == 0 ? PictureSource() : PictureSource(ResourcePath::getMissionSmallBGImage(image));
    };
    preview_->setSource(small(chapter.backgroundImage));
    background_->setSource(ResourcePath::getMissionBackgroundImage(chapter.backgroundImage));
    previous_->setSource(small(chapter.previousBackgroundImage));
    next_->setSource(small(chapter.nextBackgroundImage));
    killTweensOf(map_);
    // The map jumps back by one width just as the centre ground takes over the neighbour's
    // chapter, so the slide seems to end where it stopped.
    map_->setX(homeX_);

    showRaids();
    slide_ = Slide::None;
    if (isOpen()) pointAtRaid();
  }

  void showRaids() {
    const List<RaidInfoData>& raids = chapter_->raids;
    // Markers are added but not removed: with 8 markers and 6 stages, the last two are hidden.
    while (markers_.size() < raids.size()) {
      MissionItem* marker = map_->put({}, make<MissionItem>(map_));
      marker->setName("rdr_mission_" + std::to_string(markers_.size()));
      UIModelLocator::instance().addUI(marker->name(), marker);
      markers_.push_back(marker);
    }
    for (std::size_t i = 0; i < markers_.size(); ++i) {
      i < raids.size() ? markers_[i]->setData(raids[i]) : markers_[i]->setVisible(false);
      markers_[i]->_alerting =
          i < raids.size() && BattleManager::gotoRaidID > 0 && raids[i].raidID == BattleManager::gotoRaidID;
    }
    arrow_->setVisible(false);
    // The indices refer to raids and fit markers_ because both share one order. The markers must
    // have their positions by now, as middle reads them.
    if (const auto way = wayToNextRaid(*chapter_))
      drawRoute(*arrow_, markers_[way->first]->middle(), markers_[way->second]->middle());
  }

  // A quest that leads here also opens the stage.
  void pointAtRaid() {
    constexpr i32 FROM_ABOVE = 4;
    const auto found = std::ranges::find(markers_, true, &MissionItem::_alerting);
    if (found == markers_.end()) return;
    TutorialModal::instance().pointTarget(*found, {.direction = FROM_ABOVE});
    // This can run again while the timer is pending. The flag keeps a second lock and a second
    // timer from starting.
    if (!player().isQuestIn || std::exchange(isVeiled_, true)) return;
    TutorialModal::instance().lockStageBlack();
    setTimeout(whileOpen(), 500, [this, marker = *found] {
      isVeiled_ = false;
      TutorialModal::instance().unlockStageBlack();
      BattleManager::gotoRaidID = 0;
      player().isQuestIn = false;  // must be cleared here, because not every stage starts a battle
      marker->onAotuClick();
    });
  }

  // Reads chapter_ unchecked, so a chapter must have been stored before.
  bool isInBranch() const { return chapter_->branchChapterID <= 0 && chapter_->isBranch > 0; }

  // One button serves both directions: in a branch it bears the name of the chapter to return to,
  // elsewhere that of the branch.
  void showBranch() {
    if (!chapter_) return;
    const bool hasBranch = chapter_->branchChapterID > 0 && chapter_->branchChapterUnlocked > 0;
    branch_->setVisible(hasBranch || isInBranch());
    branchName_->setText(isInBranch() ? chapter_->previousChapterName : chapter_->branchChapterName);
    if (hasBranch && chapter_->branchChapterChallenged == 0 && isOpen())
      EffectManager::instance().playEffect(flash_, 44, 44, "missionflash", "R", {.loopCount = 0});
    else
      EffectManager::instance().stopEffect("missionflash", "R");
  }

  void changeBranch() {
    CG_REQUEST_RAID_CHAPTER_INFO(isInBranch() ? chapter_->previousChapterID : chapter_->branchChapterID, 0);
  }

  // The map moves slowly until the chapter has arrived. Swiping also works where a button is disabled.
  void turn(Slide to) {
    constexpr double CREEP_SECONDS = 10;
    if (slide_ != Slide::None) return;
    const bool isBack = to == Slide::ToPrevious;
    // A hidden button means that this way is closed, so a map dragged by a swipe has to return.
    if (!chapter_ || !(isBack ? back_ : forth_)->visible()) return springBack();
    // Must be set before the tween, because slidX reads it.
    slide_ = to;
    tween(map_, CREEP_SECONDS).x(slidX()).onComplete(this, &Mission::moveEnd);
    CG_REQUEST_RAID_CHAPTER_INFO(isBack ? chapter_->previousChapterID : chapter_->nextChapterID, 0);
  }

  // With homeX_ at 0 and a scale of 1.25, ToNext gives -1600 and ToPrevious 1600.
  float slidX() const { return homeX_ + static_cast<float>(slide_) * MAP_WIDTH * map_->scaleX(); }
  void springBack() { tween(map_, SLIDE_SECONDS).x(homeX_); }

  void onMapTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(map_);
    if (!touch || slide_ != Slide::None) return;
    const float finger = touch->location(this).x;
    if (touch->phase == TouchPhase::Began) {
      grip_ = finger;
      // Stops a map that is still springing back, which would pull against the finger.
      killTweensOf(map_);
    }
    // A touch that began during a slide has no grip and is ignored until the finger goes down
    // again.
    if (!grip_) return;
    const float moved = finger - *grip_;
    if (touch->phase == TouchPhase::Moved) map_->setX(homeX_ + moved);
    if (touch->phase != TouchPhase::Ended && touch->phase != TouchPhase::Cancelled) return;
    grip_.reset();
    // On a width of 1280 the map has to be dragged more than 320 to turn. A plain tap ends here as
    // well.
    if (touch->phase == TouchPhase::Cancelled || std::abs(moved) <= StageManager::width() / 4)
      return springBack();
    turn(moved > 0 ? Slide::ToPrevious : Slide::ToNext);
  }

  // Empty until the first reply, then kept while the screen is closed.
  std::optional<RaidChapterInfoData> chapter_;
  std::function<void()> onLaidOut_;
  Slide slide_ = Slide::None;
  std::optional<float> grip_;  // position where the finger went down
  float homeX_ = 0;
  bool isVeiled_ = false;

  Group *map_ = nullptr, *title_ = nullptr, *branch_ = nullptr, *flash_ = nullptr;
  GIcon *preview_ = nullptr, *background_ = nullptr, *previous_ = nullptr, *next_ = nullptr;
  GImage* arrow_ = nullptr;
  List<MissionItem*> markers_;
  GLabel *name_ = nullptr, *branchName_ = nullptr;
  GButton *back_ = nullptr, *forth_ = nullptr;
};

const ViewClass<Mission> mission;

}  // namespace
}  // namespace game
