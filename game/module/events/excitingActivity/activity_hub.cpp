// The activity hub: lists the running timed activities, shows their rewards and opens their windows.
#include "engine/app/input.h"
#include "engine/codec/json.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/component/small_controls.h"
#include "game/component/task_row.h"
#include "game/constant/application_cmd.h"
#include "game/model/activity_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/service_manager.h"
#include "game/module/events/excitingActivity/activity_rows.h"
#include "game/net/message/intention.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using Detail = Of<GC_INTENTIONB_DETAIL>;

constexpr i32 SHARING = 20037;  // type of the activity that rewards sharing the game

// Base class of the panels for one activity: its description and the time left. Subclasses add the controls
// below.
class ActivityPanel : public Group {
 public:
  // BODY is the y at which subclasses place their content: the texts above end at 70 + 30 = 100,
  // which leaves a gap of 6.
  static constexpr float WIDTH = 770, HEIGHT = 494, BODY = 106;

  // Keeps a copy of the detail, because act() needs its id and type long after the message was
  // handled, then shows the panel. The time row is hidden when no time is left, and an empty
  // button name falls back to a general caption.
  virtual void initData(const Detail& detail) {
    setVisible(true);
    detail_ = detail;
    text_->setText(detail.desc);
    achievement_->setText(detail.achievement);
    timerTitle_->setText(detail.timerTitle);
    time_->setVisible(detail.leftTime > 0);
    left_->start(detail.leftTime);
    action_->setLabel(detail.buttonName.empty() ? tr("kit.go") : detail.buttonName);
  }
  // Counterpart of initData(). The screen calls it on all its panels before it fills one. Stopping
  // the countdown keeps a hidden panel from running on and sending its request.
  void free() {
    setVisible(false);
    left_->stop();
  }

 protected:
  // The subclass chooses the clock key and the place of the button. The panel starts hidden and
  // appears with the first initData().
  ActivityPanel(const ClockKey& clock, const Rect& action) {
    text_ = addText({10, 0, WIDTH - 20, 60}, {}, {.html = true});
    achievement_ = addLabel({10, 70, 420, 30}, {}, {.style = Looks::GOOD, .html = true, .shrinks = true});
    auto* right = addColumn({440, 70, WIDTH - 450}, {.align = Align::Right});
    time_ = right->addRow(NEXT, {.gap = 10});
    timerTitle_ = time_->addLabel(NEXT, {}, {.style = Looks::CAPTION});
    // The callback requests the activities again. The reply reaches showList() of the screen, so
    // the list is rebuilt from what the server then reports.
    left_ =
        time_->addCountdown(NEXT, clock, {.redBelow = 3600, .inWords = true}, [] { CG_INTENTION_PANEL(); });
    // The lambda calls act() at the time of the tap, so the override of a subclass runs although
    // the button is made in the base constructor.
    action_ = addButton(action, {}, [this] { act(); });
    setVisible(false);
  }
  virtual void act() { ActivityManager::instance().enter({detail_.intentionId, detail_.intentionType}); }

  Detail detail_;
  GButton* action_ = nullptr;

 private:
  GLabel *text_ = nullptr, *achievement_ = nullptr, *timerTitle_ = nullptr;
  Group* time_ = nullptr;
  Countdown* left_ = nullptr;
};

// A reward together with the type and id of its activity. The claim request needs all three
// numbers, but a row gets only its own item.
struct ActivityReward : IntentionRewardInfoData {
  i32 intentionType = 0, intentionId = 0;

  // Translates a prize into the bonus format of the reward icons. A material carries its bonus
  // type in iconId: iconId 5 with amount 100 becomes type 5, value 100. A hero or other prize gets
  // the type HERO or ITEM, and its iconId moves into the extra JSON as "icon". The type must fit
  // in 16 bits.
  static BonusInfoData bonusOf(const IntentionRewardDetailData& prize) {
    if (prize.prizeType == PrizeType::TYPE_MATERIAL)
      return {static_cast<i16>(Value(prize.iconId).toInt()), prize.amount, prize.extraInfo};
    // The clone keeps the added icon out of the prize's own table. Extra info that is not a table
    // is replaced by an empty one, so that the icon can still be stored.
    Value extra = prize.extraInfo.json().isTable() ? prize.extraInfo.json().clone() : Value::table();
    return {static_cast<i16>(prize.prizeType == PrizeType::TYPE_HERO ? Goods::HERO : Goods::ITEM),
            prize.amount, writeJson(extra.set("icon", prize.iconId))};
  }
};

struct ActivityRewardRow final : TaskRow<ActivityReward> {
  ActivityRewardRow() : TaskRow({.width = ActivityPanel::WIDTH}) {}
  Task describe(const ActivityReward& reward) override {
    List<BonusInfoData> prizes;
    for (const auto& prize : reward.rewardDetails) prizes.push_back(ActivityReward::bonusOf(prize));
    return {.title = reward.title,
            .rewards = prizes,
            .state = claimOf(reward.state, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED),
            .isGuess = true};
  }
  // The base class fills the row first, so the caption set here is the one that remains.
  void fill(Item& reward) override {
    TaskRow::fill(reward);
    card->claim->setClaimText(reward.buttonName.empty() ? tr("kit.claim") : reward.buttonName);
  }
  // Only sends the request. The row does not mark itself as claimed; its state comes from the
  // reward data it is given.
  void claim(const ActivityReward& reward) override {
    CG_INTENTIONB_REWARD(reward.intentionType, reward.intentionId, reward.rewardId);
  }
};

// Lists rewards that can be claimed here. A button leads to the place where the player earns them.
class AwardActivityPanel : public ActivityPanel {
 public:
  // The activity whose rewards are shown; kept after the panel is destroyed.
  static inline i32 intentionId = 0;

  // The button is centred at the bottom: x = 770 / 2 - 100 = 285, y = 494 - 58 = 436.
  explicit AwardActivityPanel(i32 clock = ClockType::CLOCK_ACTIVITY_NEWTIP)
      : ActivityPanel(clock, {WIDTH / 2 - 100, HEIGHT - 58, 200, 56}) {
    rewards_ = addList<ActivityRewardRow>({0, BODY, WIDTH, HEIGHT - BODY}, {.gap = 8, .selectable = false});
  }

  void initData(const Detail& detail) override {
    // Must run before the base method, which overwrites detail_ and with it the old type. After
    // opening, the stored id is 0, so a detail with id 7 counts as another activity. A second
    // detail with id 7 and the same type counts as a refresh, and the list is then not reset.
    const bool isAnother = std::exchange(intentionId, detail.intentionId) != detail.intentionId ||
                           detail_.intentionType != detail.intentionType;
    ActivityPanel::initData(detail);
    action_->setVisible(!detail.buttonName.empty());
    // With a button the list is 494 - 106 - 70 = 318 high and ends at y 424, above the button at
    // 436. Without one it uses the full 388.
    rewards_->setHeight(HEIGHT - BODY - (action_->visible() ? 70 : 0));
    List<ActivityReward> rewards;
    for (const auto& reward : detail.rewards)
      rewards.push_back({reward, detail.intentionType, detail.intentionId});
    if (isAnother) rewards_->reset();
    rewards_->setItems(rewards);
  }

 private:
  GList* rewards_ = nullptr;
};

// The entrance to an activity that has its own window.
class RedirectActivityPanel final : public ActivityPanel {
 public:
  // The scene is inserted at index 0, behind the texts and the button that the base constructor
  // has already added.
  RedirectActivityPanel() : ActivityPanel("activityEntrance", {60, 388, 240, 64}) {
    addChildAt(makeScene(), 0);
  }

 private:
  static constexpr i32 ADVISER = 20012;  // the hero shown at all entrances

  // Builds the picture behind the controls. The hero is as high as its distance from the bottom
  // edge, so it stands on that edge, and it starts at x 340, clear of the button that ends at 300.
  // The group ignores touches because it is only decoration.
  Ref<Group> makeScene() {
    auto scene = make<Group>(this);
    scene->addIcon({0, BODY, WIDTH, HEIGHT - BODY}, ResourcePath::getBackgrounds("na_scene"));
    scene->addIcon({340, HEIGHT - 394, 419, 394}, ResourcePath::getHeroHalfImage(ADVISER));
    scene->setTouchable(false);
    return scene;
  }
};

// Copies an invitation to the clipboard, because the device has no share function. The player pastes it into
// another app.
class FenxiangActivityPanel final : public AwardActivityPanel {
 public:
  // Uses a clock key of its own, since this panel exists side by side with the plain reward panel.
  FenxiangActivityPanel() : AwardActivityPanel(ClockType::CLOCK_ACTIVITY_FENXIANG) {}

 private:
  // Runs when the action button is tapped: it puts the share address into the invitation text,
  // copies it, confirms with a bubble and then enters the activity as the base class does.
  void act() override {
    Clipboard::setText(
        tr("NewActivity.invitation", ServiceManager::getValueFromAppOrGlobal("shareurl").toText()));
    TipManager::bubble(tr("NewActivity.copied"), nullptr, {.color = Ink::GOOD});
    AwardActivityPanel::act();
  }
};

// The list reply fills the rows on the left. A tap on a row, or the first row after opening,
// requests a detail, and its reply selects one of three panels through showDetail(). The panels
// lie in the same place, so showPanel() hides them all before one is filled. Red points are
// cleared through an application event, which this screen both sends and hears.
class NewExcitingActivityScreen final : public Screen {
 public:
  NewExcitingActivityScreen()
      : Screen({.textures = "newActivity",
                .textureID = WindowType::WINDOW_EXCITINGACTIVITY,
                .releasesTextures = true}) {}

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("na_bg"));
    board_ = addGroup({});
    board_->addImage({340, 14}, "na_title");
    board_->addLabel({340, 12, 600, 56}, "NewActivity.title",
                     {.style = Looks::HEADLINE, .align = Align::Center});
    // Hidden until a GC_INTENTION_PANEL message arrives that contains groups.
    groups_ = board_->addButton({972, 16, 218, 50}, "NewActivity.groups",
                                [] { WindowManager::showWindow(WindowType::WINDOW_EXCITING_INTRO); },
                                {.style = Looks::SECOND_BUTTON, .hidden = true});
    board_->addPanel({76, 78, 1128, 592}, Panel::Window);
    listGround_ = board_->addPanel({92, 95, 315, 558});
    list_ = board_->addList<OpenServerEventRender<IntentionCaptionInfoData>>(
        {95, 98, 309, 551}, {.gap = 1, .pages = true, .arrows = true, .empty = {}});
    // Listens for the end of a touch and not for a change of selection, so a tap on the row
    // already selected requests its detail again.
    list_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(list_, TouchPhase::Ended)) choose();
    });
    heading_ = board_->addTitle({420, 95, 770, 46}, {});
    const Rect place{420, 156, 770, 494};
    award_ = board_->put(place, make<AwardActivityPanel>());
    redirect_ = board_->put(place, make<RedirectActivityPanel>());
    share_ = board_->put(place, make<FenxiangActivityPanel>());
    host_ = board_->put({300, 235}, make<NpcTalker>());
    host_->setScale(1.55f);  // the picture fills the frame
    host_->talk(tr("NewActivity.NpcTalk"));
    // The close button belongs to the screen and not to board_, so it can be tied to the top right
    // corner while board_ is resized separately.
    ResizeManager::add(
        leadsOut(addPictureButton({}, "btn_close",
                                  [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }, {},
                                  {.name = "btn_close"})),
        ResizeManager::TOP_RIGHT, Point{-14, 14});

    // The request is paired with the list reply. The older GC_INTENTION_PANEL reply is heard as
    // well, but here it only decides whether the groups button is shown.
    asks(CG_INTENTION_PANEL, GC_INTENTIONB_LIST, &NewExcitingActivityScreen::showList);
    hears(GC_INTENTION_PANEL,
          [this](const Of<GC_INTENTION_PANEL>& older) { groups_->setVisible(!older.groups.empty()); });
    hears(GC_INTENTIONB_DETAIL, &NewExcitingActivityScreen::showDetail);
    hears(ApplicationCMD::GC_DELETE_RED_POINT, &NewExcitingActivityScreen::clearRedPoint);
  }

  // Returns to the first row and hides the host and the list ground. Which of the two belongs on
  // the screen is known only when showList() gets the reply, so neither appears too early.
  void onOpen() override {
    curSe_ = 0;
    showPanel(nullptr);
    host_->setVisible(false);
    listGround_->setVisible(false);
    // Both sides play the same effect, so each gets an instance name to tell them apart.
    for (const auto& [x, side] : {std::pair{38, "left"}, std::pair{1242, "right"}})
      EffectManager::instance().playEffect(board_, x, 214, "zhongguojie", "zhongguojie",
                                           {.loopCount = 0, .instance = side});
  }
  void onResize() override { resizeContainer(board_); }

  // Setting the shared id to 0 makes the first detail after the next opening count as another
  // activity. The panels are freed here too, which stops their countdowns.
  void onClose() override {
    AwardActivityPanel::intentionId = 0;
    showPanel(nullptr);
    functions().set(functions().hasNewActivity, false);
    list_->setItems(List<IntentionCaptionInfoData>());
    list_->setSelectedIndex(-1);
    QuestManager::instance().executeTutorial();
  }

  // Shows the activities, or the host when there are none. It works on a copy because the reply is
  // const and the rows must be sorted.
  void showList(const Of<GC_INTENTIONB_LIST>& reply) {
    List<IntentionCaptionInfoData> activities = reply.captions;
    // Highest weight first. The sort is stable, so activities of equal weight keep the order of
    // the server: weights 1, 5, 5 become 5, 5, 1 with the two fives in their old order.
    std::ranges::stable_sort(activities, std::greater(), &IntentionCaptionInfoData::weight);
    list_->setItems(activities);
    list_->setSelectedIndex(activities.empty() ? -1 : curSe_);
    listGround_->setVisible(!activities.empty());
    host_->setVisible(activities.empty());
    if (activities.empty()) return showPanel(nullptr);
    // After opening, curSe_ is 0 and no tap has requested a detail yet, so the first activity is
    // requested here. With another row selected, the panel on show is left as it is.
    if (curSe_ == 0) CG_INTENTIONB_DETAIL(activities.front().intentionType, activities.front().intentionId);
  }

  // Handles a tap on the list; without a chosen row it does nothing. The awaited id is noted in
  // activity_ before the request goes out, and showDetail() later passes it the id that arrived.
  void choose() {
    const auto* activity = list_->chosen<IntentionCaptionInfoData>();
    if (!activity) return;
    curSe_ = list_->selectedIndex();
    activity_.choose(activity->intentionId, {award_, redirect_, share_});
    CG_INTENTIONB_DETAIL(activity->intentionType, activity->intentionId);
  }

  void showDetail(const Detail& detail) {
    activity_.turnTo(detail.intentionId, {});
    const bool hasRewards = std::ranges::count(ActivityPage::WITH_REWARDS, detail.showType) > 0;
    const bool leadsOn = std::ranges::count(ActivityPage::WITH_ENTRANCE, detail.showType) > 0;
    // An entrance takes precedence over rewards, and a show type with neither leaves the place
    // empty. The sharing panel is used only for a type that has rewards. The cast is needed
    // because the panel classes share only the base ActivityPanel, and the conditional operator
    // does not look for it.
    ActivityPanel* panel = leadsOn                           ? redirect_
                           : !hasRewards                     ? nullptr
                           : detail.intentionType == SHARING ? static_cast<ActivityPanel*>(share_)
                                                             : award_;
    // Must come before the heading and initData() are set, because it empties the heading and
    // hides all panels, including this one.
    showPanel(panel);
    if (!panel) return;
    const IntentionCaptionInfoData* uppermost = nullptr;  // the first activity of this type in the list
    // The heading comes from the list row, so it stays empty if the activity is no longer in the
    // list.
    for (const Value& row : list_->dataProvider()->data()) {
      const auto* activity = row.as<IntentionCaptionInfoData>();
      if (activity->intentionType != detail.intentionType) continue;
      if (!uppermost) uppermost = activity;
      if (activity->intentionId == detail.intentionId) heading_->setText(activity->name);
    }
    panel->initData(detail);
    const auto isReady = [](const IntentionRewardInfoData& reward) {
      return reward.state == RewardStateFrom1::CLAIMABLE;
    };
    // Clears the red point once nothing is left to claim. The event carries only the type, and
    // clearRedPoint() changes the first row of that type. If ids 7 and 8 share a type and 7 is
    // higher in the list, opening 8 must therefore send nothing, or the point of 7 would go out.
    // An entrance panel shows no rewards and is left out.
    if (panel != redirect_ && uppermost && uppermost->intentionId == detail.intentionId &&
        std::ranges::none_of(detail.rewards, isReady))
      NResponder::dispatch(ApplicationCMD::GC_DELETE_RED_POINT, detail.intentionType);
  }

  // Hides all panels, even the one passed in; the caller makes it visible with initData(). The
  // argument itself only decides whether the heading is shown, and hiding the parent removes the
  // title as a whole, not just its text.
  void showPanel(ActivityPanel* shown) {
    for (ActivityPanel* panel : std::initializer_list<ActivityPanel*>{award_, redirect_, share_})
      panel->free();
    heading_->setText({});
    heading_->parent()->setVisible(shown);
  }

  // Clears the red point of an activity type. The event contains only the type, so the first activity of that
  // type in the list is used.
  void clearRedPoint(i32 intentionType) {
    const auto& rows = list_->dataProvider();
    for (int i = 0; i < rows->length(); ++i) {
      // Works on a copy of the record. The changed copy is put back with setItemAt(), so that the
      // row is filled from the new extra info.
      auto activity = *rows->getItemAt(i).as<IntentionCaptionInfoData>();
      if (activity.intentionType != intentionType) continue;
      // Without a table there is no red point to clear. The search ends here because only the
      // first row of the type counts.
      if (!activity.extraInfo.json().isTable()) return;
      activity.extraInfo = writeJson(activity.extraInfo.json().clone().set("redPoint", false));
      return rows->setItemAt(Value::box(activity), i);
    }
  }

  int curSe_ = 0;  // row of the last tap
  ChosenRecord activity_;
  Group* board_ = nullptr;
  GButton* groups_ = nullptr;
  GImage* listGround_ = nullptr;
  GList* list_ = nullptr;
  GLabel* heading_ = nullptr;
  AwardActivityPanel* award_ = nullptr;
  RedirectActivityPanel* redirect_ = nullptr;
  FenxiangActivityPanel* share_ = nullptr;
  NpcTalker* host_ = nullptr;
};

const ViewClass<NewExcitingActivityScreen> hub;

}  // namespace
}  // namespace game
