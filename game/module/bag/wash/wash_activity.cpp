// The refining activity: so many refinings earn a special one.
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/model/activity_manager.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/wash/openings.h"
#include "game/module/bag/wash/wash_views.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// The enum's number selects the text: LevelUp is 1, Random 2, Appointed 3. Renumbering SkillWash
// would also shift the pictures and the steps in WashPresentWindow.
Text nameOf(SkillWash type) { return chosenText("WashPresent.type", static_cast<i32>(type), {}); }

// One of the special refinings.
class WashPresentWindowItem final : public Group {
 public:
  WashPresentWindowItem(Parts* view, SkillWash type) : Group(view) {
    addPanel({0, 0, 204, 250}, Panel::Card);
    addLabel({10, 10, 184}, nameOf(type), {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    emblem_ = addImage({52, 44}, PictureFamily{"washType", "washType1"}[static_cast<i32>(type)]);
    caption_ =
        addLabel({10, 150, 184}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    // Both buttons lie in the same place and open the same window, so a refining can be looked at
    // before it is earned. The type is captured by value because the handler outlives the
    // constructor.
    const auto enter = [type] { WindowManager::showWindow(WASH_OF_ACTIVITY, type); };
    use_ = addButton({27, 188, 150, 48}, "WashPresent.washBtn", enter);
    look_ = addButton({27, 188, 150, 48}, "WashPresent.washBtn", enter, {.style = Looks::SECOND_BUTTON});
    used_ = addStamp({38, 78}, "WashPresent.used");
    // Starts out as not earned, so that the card is consistent before the first panel message
    // fills it.
    upDate({}, false, 0);
  }

  // Not earned gives a gray emblem and the plain button; earned but unclaimed gives the colored
  // emblem and the shining button; earned and claimed gives gray, the plain button and the stamp.
  // The claimed state counts only once the step is earned.
  void upDate(const Text& caption, bool isEarned, i32 state) {
    caption_->setText(caption);
    const bool isReady = isEarned && state != RewardState::CLAIMED;
    ColorUtil::showGray(emblem_, !isReady);
    use_->setVisible(isReady);
    look_->setVisible(!isReady);
    used_->setVisible(isEarned && state == RewardState::CLAIMED);
  }

 private:
  GImage* emblem_ = nullptr;
  GLabel* caption_ = nullptr;
  GButton *use_ = nullptr, *look_ = nullptr;  // only what is earned shines
  Group* used_ = nullptr;
};

class WashPresentWindow final : public TextureWindow {
 public:
  WashPresentWindow() : TextureWindow({.textures = "washPresent", .textureID = 9709}) {}

  void fill(const Of<GC_WASH_GiVE_PANEL>& panel) {
    // Kept in the session model because the reset request and ActivityWashWindow take the
    // activity's id from there.
    WashActivity::instance().intentionID = panel.intentionId;
    time_->start(panel.leftTime);
    total_->setText(std::to_string(panel.washCount));
    plan_->setText(tr("WashPresent.planLabel", panel.planCount));
    bar_->show(panel.progress, panel.progressGoal);
    bar_->setStateText({});
    // A goal of 0 must not enable the button, although 0 >= 0 would hold.
    reset_->setEnabled(panel.progressGoal > 0 && panel.progress >= panel.progressGoal);
    // The order matters: step i fills entry i, which was built for the SkillWash numbered i + 1.
    // The third threshold is also the scale for the other two.
    const std::pair<i32, i32> steps[] = {{panel.firstThreshold, panel.firstState},
                                         {panel.secondThreshold, panel.secondState},
                                         {panel.thirdThreshold, panel.thirdState}};
    for (std::size_t i = 0; i < std::size(steps); ++i) {
      const auto [threshold, state] = steps[i];
      // Compares progress / goal with threshold / third threshold, multiplied out to avoid
      // division and rounding. With thresholds 50, 100, 200, a goal of 400 and progress 100, the
      // first step gives 20,000 >= 20,000 and is earned, while the second needs 40,000 and is not.
      // The products are taken in 64 bits because two i32 factors can overflow 32.
      const bool isEarned = i64{panel.progress} * panel.thirdThreshold >= i64{threshold} * panel.progressGoal;
      entries_[i]->upDate(tr("WashPresent.open", threshold), isEarned, state);
      thresholds_[i]->setText(std::to_string(threshold) + tr("WashPresent.chi"));
      marks_[i]->setVisible(panel.thirdThreshold > 0);
      // Guards the division. A threshold of 50 out of 200 lies at a quarter of the bar: 250 + 580
      // * 0.25 = 395. The clamp keeps a threshold larger than the third within the bar.
      if (panel.thirdThreshold > 0)
        marks_[i]->setX(BAR.x + BAR.width * std::clamp(static_cast<float>(threshold) /
                                                           static_cast<float>(panel.thirdThreshold),
                                                       0.f, 1.f));
    }
  }

 private:
  static constexpr Rect BAR{250, 238, 580, 24};

  void initialize() override {
    put({}, make<BackgroundCurtain>(0.f, 0.f, 1100.f, 620.f));
    addIcon({-20, 340, 293, 276}, ResourcePath::getHeroHalfImage(20167));
    // Flipped by the negative scale, the picture extends to the left of x, so 1120 is its right
    // edge and matches the -20 of the left picture in a width of 1100.
    auto* mirrored = addGroup({1120, 340});
    mirrored->addIcon({0, 0, 293, 276}, ResourcePath::getHeroHalfImage(20192));
    mirrored->setScaleX(-1);
    addPanel({216, 100, 668, 186});
    addImage({300, 8}, "tImage1");
    addLabel({330, 22, 440, 56}, "WashPresent.WashPresent",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addImage({232, 112}, "zm_kuang_time");
    time_ = addCountdown({272, 114, 300}, Text("WashPresentWindowClock"), {.says = "WashPresent.timerLabel"});
    total_ = addPair({570, 114, 296}, "WashPresent.allWashNumLabel", {}, {.align = Align::Right});
    plan_ = addLabel({236, 158, 630}, {}, {.style = Looks::CAPTION, .shrinks = true});
    bar_ = addBar(BAR);
    for (std::size_t i = 0; i < entries_.size(); ++i) {
      marks_[i] = addGroup({BAR.x, BAR.y}, {.hidden = true});
      thresholds_[i] = marks_[i]->addLabel({-50, -36, 100}, {},
                                           {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
      // The last mark gets no divider, since the third threshold always falls on the end of the
      // bar.
      if (i < 2) marks_[i]->addImage({-4, -4}, "ofc_fore_");
      // The + 1 skips SkillWash::None. Cards are 204 wide and 216 apart, which leaves gaps of 12.
      entries_[i] =
          put({232 + 216.f * i, 296}, make<WashPresentWindowItem>(this, static_cast<SkillWash>(i + 1)));
    }
    reset_ = addPictureButton({466, 554}, "resetBtn", &WashPresentWindow::reset, "WashPresent.resetBtn",
                              {.enabled = false});
    addClose({1046, 10});
    addHelp({24, 16}, 45, "WashPresent.WashPresent", Align::Left);
  }

  void reset() {
    // The id is read when the player confirms, not when the question is put.
    askPlayer(tr("WashPresent.reset"),
              {this, [] { CG_REQ_RESET_WASH_GIVE(WashActivity::instance().intentionID); }});
  }

  Countdown* time_ = nullptr;
  SimpleLabel* total_ = nullptr;
  GLabel* plan_ = nullptr;
  GProgressBar* bar_ = nullptr;
  std::array<Group*, 3> marks_{};
  std::array<GLabel*, 3> thresholds_{};
  std::array<WashPresentWindowItem*, 3> entries_{};
  GButton* reset_ = nullptr;
};

// Shows the chosen piece and sends the special refining for it. ActivityWashWindow sets the type
// on opening, the piece on each choice, and reports changes through onChanged.
class ActivityWashDescPanel final : public Group {
 public:
  ActivityWashDescPanel() {
    addPanel({0, 0, 500, 532}, Panel::Raised);
    addImage({130, 0}, "wash_anvil");
    icon_ = addItem({202, 22, 96, 96});
    lock_ = addImage({206, 26, 24, 29}, "lock_icon");
    name_ = addLabel({20, 168, 460}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    attributes_ = put({20, 216}, make<WashAttributes>(460.f));
    appointed_ = addGroup({20, 216});
    skill_ =
        appointed_->addPair({0, 0, 460}, "WashPresent.ycSkill", {}, {.align = Align::Center, .size = 20});
    appointed_->addPanel({0, 40, 460, 180});
    choices_ = addScrollingColumn(*appointed_, {12, 52, 440, 156}, 0)->addGroup(NEXT);
    rule_ = addLabel({20, 390, 460, 56}, {}, {.style = Looks::HINT, .align = Align::Center});
    // The item is tested here because confirmWash takes a reference; send tests it again, as a
    // confirmation can come later.
    wash_ = addButton({166, 458}, "WashPresent.washBtn", [this] {
      if (item_) confirmWash(this, *item_, [this] { send(); });
    });
  }

  // The appointed group and the attribute rows share one place, so exactly one of them is visible.
  // Appointed has no rule text.
  void setType(SkillWash type) {
    type_ = type;
    appointed_->setVisible(type == SkillWash::Appointed);
    attributes_->setVisible(type != SkillWash::Appointed);
    rule_->setText(type == SkillWash::LevelUp  ? tr("WashPresent.levelUpRule")
                   : type == SkillWash::Random ? tr("WashPresent.randomRule")
                                               : "");
    // Undoes the disabling in onChanged; as setType runs on each opening, the button works again
    // only when the window is opened anew.
    wash_->setEnabled(true);
  }

  void setData(CommonItem* item, Long wearer) {
    item_ = item;
    wearer_ = wearer;
    // A change seen from now on must not pass for the answer to a request made for the former
    // piece.
    isWashSent_ = false;
    attributes_->forget();
    refresh();
  }

  // Taken once in a session.
  void setSkillArray(const List<i32>& ids) {
    // Later replies are ignored once checks exist, which keeps the player's tick. An empty reply
    // creates none, so the next one can still fill the list.
    if (!checks_.empty()) return;
    for (i32 id : ids) {
      const std::size_t place = checks_.size();
      // Three to a row: place 4 gives column 1 and row 1, which is x 148 and y 50.
      const Rect at{148.f * (place % 3), 50.f * (place / 3)};
      const Text name = chosenText("WashPresent.a", id, tr("WashPresent.skill", id));
      checks_.emplace_back(id, choices_->addCheck(at, name, [this, id] { tick(id); }));
    }
    if (!ids.empty()) checks_.front().second->setSelected(true);
  }
  // A special refining is used once: the button stays off afterwards.
  void onChanged() {
    // The first change after send is taken as the result of the refining and clears the flag; any
    // other change only redraws.
    if (!std::exchange(isWashSent_, false)) return refresh();
    wash_->setEnabled(false);
    playWashEffect(this, {250, 70});
    // The new attributes appear after the effect has had its time, not beneath it.
    setTimeout(this, EFFECT_TIME, &ActivityWashDescPanel::refresh);
  }

 private:
  static constexpr i64 EFFECT_TIME = 1000;

  void refresh() {
    if (!item_) return;
    icon_->show(Goods(*item_));
    lock_->setVisible(isLocked(*item_));
    showName(name_, *item_);
    attributes_->show(*item_);
    // The last attribute is the one shown as the appointed skill; for that type accepts admits
    // only pieces with four, so it is the fourth.
    if (!item_->specAttrs.empty())
      skill_->setText(item_->specAttrs.back().name + " (" + item_->specAttrs.back().value + ")");
  }

  // Exactly one is ticked.
  void tick(i32 changed) {
    for (auto [id, check] : checks_)
      if (id == changed && check->isSelected()) skillId_ = id;
    for (auto [id, check] : checks_) {
      check->setTouchable(id != skillId_);
      if (id != skillId_) check->setSelected(false);
    }
  }

  void send() {
    // An appointed refining needs a chosen skill; until one is ticked, nothing is sent.
    if (!item_ || (type_ == SkillWash::Appointed && !skillId_)) return;
    const i32 activity = WashActivity::instance().intentionID;
    // Set before the request goes out, so that onChanged recognizes the change that follows as its
    // result.
    isWashSent_ = true;
    // Appointed carries the skill id as an extra argument; the other two requests take the same
    // arguments and differ only in the function.
    if (type_ == SkillWash::Appointed)
      return CG_APPOINT_SKILL_WASH(activity, *skillId_, item_->bagId, wearer_, item_->index);
    (type_ == SkillWash::LevelUp ? CG_LEVELUP_SKILL_WASH : CG_RANDOM_SKILL_WASH)(activity, item_->bagId,
                                                                                 wearer_, item_->index);
  }

  SkillWash type_ = SkillWash::None;
  Ref<CommonItem> item_;
  Long wearer_;
  bool isWashSent_ = false;
  // Empty until a check has been ticked, so that no id has to stand for no choice.
  std::optional<i32> skillId_;
  List<std::pair<i32, GCheck*>> checks_;
  ItemIcon* icon_ = nullptr;
  GImage* lock_ = nullptr;
  GLabel *name_ = nullptr, *rule_ = nullptr;
  WashAttributes* attributes_ = nullptr;
  Group *appointed_ = nullptr, *choices_ = nullptr;
  SimpleLabel* skill_ = nullptr;
  GButton* wash_ = nullptr;
};

// Lists the pieces that suit one special refining. The base class runs the lists and calls back:
// candidates narrows the pieces, choose hands one to the panel, and onChanged reports news of it.
class ActivityWashWindow final : public WashListWindow {
  void initialize() override {
    setTabBackground("wash_bg");
    panel_ = put(PANEL, make<ActivityWashDescPanel>());
    addLists("WashPresent.noEquip", panel_);
    takes(WASH_OF_ACTIVITY, [this](SkillWash type) { type_ = type; });
    // The id is read each time the request is made, so it follows the activity last shown.
    asks([] { CG_REQ_APPOINT_SKILL_WASH_PANEL(WashActivity::instance().intentionID); },
         GC_APPOINT_SKILL_WASH_PANEL, [this](const auto& reply) { panel_->setSkillArray(reply.skillIds); });
  }

  void onOpen() override {
    // type_ must already hold the opening's value here, because filling the lists in showHeroes
    // filters by it through accepts.
    panel_->setType(type_);
    showHeroes();
  }

  // Back to the activity's own panel, unless the session has ended.
  void onClose() override {
    WashListWindow::onClose();
    auto& activities = ActivityManager::instance();
    // 0 is the initial id and means that there is no activity to return to.
    if (const i32 id = WashActivity::instance().intentionID; id != 0)
      activities.enter({id, activities.kindOf(id)});
  }

  // With three skills, of which one is below the top level, a piece of rarity 6 suits LevelUp;
  // with all three at the top it suits Random; with four it suits Appointed. An empty list would
  // count as full, but the size tests exclude it.
  bool accepts(const CommonItem& item) const {
    const auto& skills = item.specAttrs;
    const bool isFull =
        std::ranges::all_of(skills, [](const auto& skill) { return skill.level >= TOP_WASH_LEVEL.back(); });
    switch (type_) {
      case SkillWash::LevelUp: return item.rarity == 6 && skills.size() == 3 && !isFull;
      case SkillWash::Random: return skills.size() == 3 && isFull;
      case SkillWash::Appointed: return skills.size() == 4;
      default: return false;
    }
  }
  // Called by showEquipment after sorting; an empty result makes it show the talker in place of
  // the panel.
  Items candidates(Items refinable) override {
    return itemsWith(refinable, [this](const CommonItem& item) { return accepts(item); });
  }
  // With the bag selected, hero_ is still the hero chosen before it, and that hero's id goes along
  // as the wearer.
  void choose(CommonItem* item, int) override { panel_->setData(item, uuidOf(hero_)); }
  void onChanged() override { panel_->onChanged(); }

  SkillWash type_ = SkillWash::None;
  ActivityWashDescPanel* panel_ = nullptr;
};

const ViewClass<WashPresentWindow> washPresentWindow{WindowType::WINDOW_WASH_PRESENT,
                                                     opensOn(GC_WASH_GiVE_PANEL, &WashPresentWindow::fill)};
const ViewClass<ActivityWashWindow> activityWashWindow{WindowType::WINDOW_ACTIVITY_WASH};
const TabGroup activityWashGroup{WindowType::GROUP_ACTIVITY_WASH,
                                 {WindowType::WINDOW_ACTIVITY_WASH},
                                 {.texture = "washPresent", .textureID = WindowType::WINDOW_ACTIVITY_WASH}};

}  // namespace
}  // namespace game
