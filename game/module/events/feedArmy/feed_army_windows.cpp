// An event in which the player feeds heroes liquor. Each cup gives the hero experience, and each full round
// gives a chest.
#include "engine/controls/touch_tools.h"
#include "game/component/bonus.h"
#include "game/component/help_button.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace FeastState;

// The reward that was claimed last. Some servers confirm a claim by sending the same reward again, which
// would open the reward window in an endless loop.
struct Claimed {
  List<BonusInfoData> rewards;
  // Time of the claim in milliseconds, compared with ANSWER_PATIENCE.
  i64 at;
};
// Set when the reward window closes. Empty means that the next reward is shown without a
// comparison.
std::optional<Claimed> claimed;

// Tells a new reward from the echo of a claim. It is an echo only if it arrives within
// ANSWER_PATIENCE and has the same bonuses in the same order. The exchange empties claimed, so one
// claim suppresses one message at most: if the same reward arrives twice in quick succession, the
// first is dropped and the second is shown. Because of this side effect, call it once per message.
bool isNewReward(const Of<GC_FEED_ARMY_DRAW_ROUND_REWARD>& reward) {
  const auto last = std::exchange(claimed, {});
  return !last || Clock::millis() - last->at > ANSWER_PATIENCE ||
         !std::ranges::equal(reward.rewards, last->rewards,
                             [](const BonusInfoData& a, const BonusInfoData& b) {
                               // Only type and value are compared; a difference in the extra info
                               // does not make the reward new.
                               return a.bonusType == b.bonusType && a.bonusValue == b.bonusValue;
                             });
}

constexpr LabelLook CENTRED{.style = Looks::SMALL, .align = Align::Center, .shrinks = true};

// The hero being fed. A tap selects another hero.
class HeroViewer final : public Group {
 public:
  static constexpr float WIDTH = 327;

  // The empty state (shadow and prompt) and the hero state (picture and hero_ group) are built on
  // top of each other. show() makes one of them visible. The touch listener only dims the view,
  // while the tap itself is passed on through the tapped signal.
  explicit HeroViewer(Parts* view) : Group(view) {
    addImage({}, "feedArmy_bg_hero");
    shadow_ = addImage({54, 30}, "feedArmy_hero_shadow");
    half_ = addIcon({9, 30, WIDTH - 18, 291});
    addPanel({6, 236, WIDTH - 12, 88}, Panel::Plate);
    choose_ =
        addLabel({14, 264, WIDTH - 28}, "FeedArmy.chooseHero", {.align = Align::Center, .shrinks = true});
    hero_ = addGroup({});
    hero_->addPanel({12, 12, 54, 54}, Panel::Plate);
    level_ = hero_->addLabel({12, 26, 54}, {}, CENTRED);
    name_ = hero_->addLabel({14, 244, WIDTH - 28}, {},
                            {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    exp_ = hero_->addBar({20, 284, WIDTH - 40, 22});
    addEventListener(TOUCH, this, &HeroViewer::onTouch);
    whenTapped(this, this, [this] { tapped(); });
  }
  void show(const Of<GC_FEED_ARMY_PANEL>& panel) {
    const bool hasHero = panel.heroId > 0;
    shadow_->setVisible(!hasHero);
    choose_->setVisible(!hasHero);
    half_->setVisible(hasHero);
    hero_->setVisible(hasHero);
    // After the event has finished, the hero can no longer be changed.
    setTouchable(panel.state != STATE_FINISHED);
    // A press may be in progress when the view stops taking touches. Its end might then not reach
    // onTouch(), and the view would stay dimmed.
    setAlpha(1);
    // The fields below are hidden without a hero, so their old contents can stay.
    if (!hasHero) return;
    half_->setSource(ResourcePath::getHeroHalfImage(panel.headIconID));
    name_->setText(panel.name);
    level_->setText("Lv" + std::to_string(panel.level));
    exp_->show(static_cast<u32>(panel.exp), static_cast<u32>(panel.maxExp));
  }
  // Raised on a tap. The window connects it to the request for the hero list, so this view needs
  // no activity id.
  Signal<> tapped;

 private:
  void onTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(this);
    if (!touch) return;
    // Dimmed while the finger is down. A cancelled touch must restore the view just like a
    // finished one.
    setAlpha(touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled ? 1 : 0.7f);
  }

  GImage* shadow_ = nullptr;
  GIcon* half_ = nullptr;
  Group* hero_ = nullptr;
  GLabel *choose_ = nullptr, *name_ = nullptr, *level_ = nullptr;
  GProgressBar* exp_ = nullptr;
};

// The reward for a full round.
class FeedArmyChestPanel final : public Group {
 public:
  static constexpr float WIDTH = 250, HEIGHT = 330;

  explicit FeedArmyChestPanel(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Raised);
    addTitle({8, 8, WIDTH - 16, 42}, "FeedArmy.chest");
    addImage({45, 58}, "feedArmy_large_chest");
    count_ = addLabel({10, 206, WIDTH - 20}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    text_ = addLabel({12, 234, WIDTH - 24, 28}, {}, CENTRED);
    open_ = addButton({45, 268, 160, 52}, "FeedArmy.open", [this] {
      // The player asks for a new reward here, and it may equal the last one, for example when two
      // chests have the same contents. Forgetting the last claim keeps isNewReward() from dropping
      // it.
      claimed.reset();
      CG_FEED_ARMY_OPEN_CHEST(intentionID);
    });
  }
  void show(const Of<GC_FEED_ARMY_PANEL>& panel) {
    intentionID = panel.intentionID;
    count_->setText("x" + std::to_string(panel.chestCount));
    text_->setText(panel.chestDesc);
  }
  // Stored by show() for the button; 0 until the first panel message.
  i32 intentionID = 0;

 private:
  GLabel *count_ = nullptr, *text_ = nullptr;
  GButton* open_ = nullptr;
};

// The main window. A GC_FEED_ARMY_PANEL message opens it and carries its whole state, so feeding,
// choosing a hero and opening a chest only send requests, and fill() shows the result.
class FeedArmyWindow final : public TabWindow {
 public:
  FeedArmyWindow()
      : TabWindow(
            {.textures = "feedArmy", .textureID = WindowType::GROUP_FEED_ARMY, .releasesTextures = true}) {}

  // Refreshes everything from one message. It also stores the id and the gold price, which feed()
  // uses at the next tap.
  void fill(const Of<GC_FEED_ARMY_PANEL>& panel) {
    intentionID = panel.intentionID;
    feedGold = panel.gold;
    round_->setText(tr("FeedArmy.roundsTimes", panel.round));
    feeds_->show(panel.feedTimes, panel.maxFeedTimes);
    hero_->show(panel);
    chest_->show(panel);
    const bool isFinished = panel.state == STATE_FINISHED;
    round_->setVisible(!isFinished);
    feeding_->setVisible(!isFinished);
    // The closing text lies on the same panel as the feeding controls, so exactly one of the two
    // is visible.
    ends_->setVisible(isFinished);
    item_->setText(panel.itemName + ": " + std::to_string(panel.itemCount));
    cost_->show(ResourcePath::getFestivalIcon(panel.itemIcon), "x" + std::to_string(panel.price));
    // The free label and the gold price overlap (y 250 and 246). A price of 0 or less counts as
    // free, and the two conditions never hold together.
    free_->setVisible(panel.gold <= 0);
    gold_->setVisible(panel.gold > 0);
    gold_->show(CapitalType::GOLD, panel.gold);
    // A negative time is raised to 0, so -5 starts the countdown at 0.
    left_->start(std::max(panel.leftTime, 0));
    // The new state is the answer to a feed, so the button that feed() locked is released.
    feed_->setEnabled(true);
  }

 private:
  void initialize() override {
    title_ = addTitle({170, 10, 600, 46}, "FeedArmy.completeToGetTheReward");
    // Hides the title while the help is open and brings it back afterwards.
    put({884, 12}, make<HelpButton>(52, tr("FeedArmy.helpTitle"), Align::Right,
                                    [this](bool isOpen) { title_->parent()->setVisible(!isOpen); }));
    round_ = addLabel({16, 80, 140, 34}, {}, {.style = Looks::HEADING, .shrinks = true});
    feeds_ = addBar({160, 84, 520, 26});
    addImage({660, 68}, "feedArmy_progress_chest", {.touchable = false});
    addLabel({740, 72, 190, 26}, "FeedArmy.activityCountdown",
             {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left_ = addCountdown({740, 98, 190}, ClockType::CLOCK_FEED_ARMY,
                         {.style = Looks::VALUE, .align = Align::Right});

    hero_ = put({16, 152}, make<HeroViewer>(this));
    // Reads the id at the time of the tap, because it is still 0 while the window is being built.
    hero_->tapped.add(this, [this] { CG_FEED_ARMY_HERO_LIST(intentionID); });
    chest_ = put({356, 152}, make<FeedArmyChestPanel>(this));

    addPanel({620, 152, 306, 330}, Panel::Raised);
    feeding_ = addGroup({620, 152});
    feeding_->addImage({98, 14}, "feedArmy_zhuyeqing");
    item_ = feeding_->addLabel({12, 130, 282}, {}, {.align = Align::Center, .size = 22, .shrinks = true});
    feeding_->addLabel({14, 164, 278, 56}, "FeedArmy.howToGetLiquor",
                       {.style = Looks::HINT, .align = Align::Center});
    cost_ = feeding_->addAmount({12, 222, 282}, {.align = Align::Center});
    free_ =
        feeding_->addLabel({12, 250, 282}, "FeedArmy.free", {.style = Looks::GOOD, .align = Align::Center});
    gold_ = feeding_->addAmount({12, 246, 282}, {.align = Align::Center, .hidden = true});
    feed_ = feeding_->addButton({63, 274, 180, 54}, "FeedArmy.feed", &FeedArmyWindow::feed);
    ends_ = addLabel({634, 290, 278, 60}, "FeedArmy.activityEnds", {.align = Align::Center, .hidden = true});

    hears(GC_FEED_ARMY_FEED_NOTICE, [this](const Of<GC_FEED_ARMY_FEED_NOTICE>& fed) {
      TipManager::bubble("EXP+" + std::to_string(fed.exp), feed_, {.color = Ink::GOOD});
      // Adds a second bubble with a picture for the multiples 2, 4, 5 and 10. A multiple of 4
      // shows the experience and then the picture for 4; a multiple of 1 or 3 shows the experience
      // alone.
      for (i32 multiple : {2, 4, 5, 10})
        if (fed.multiple == multiple)
          TipManager::bubble({texture(PictureFamily{"js-crit-", "js-crit-any"}[multiple]), {}}, feed_);
    });
  }
  void onClose() override { left_->stop(); }

  // Feeds one cup, either free or for gold. The button is locked first, so that a second tap
  // cannot send another feed while the answer is awaited.
  void feed() {
    if (intentionID == 0) return;
    // A reward that follows this cup must be shown even if it equals the one claimed last.
    claimed.reset();
    feed_->setEnabled(false);
    const auto unlock = [this] { feed_->setEnabled(true); };
    // Waits for the next panel message. The unlock callback goes along with it, so the button does
    // not depend on fill() alone to be released.
    const auto await = [this, unlock] { untilAnswer(this, GC_FEED_ARMY_PANEL, unlock); };
    // With a price, the purchase goes through buy(), which gets the callbacks for waiting and for
    // unlocking. A free cup is requested directly and then waits in the same way.
    if (feedGold > 0) return buy(this, ConsumeType::FEED_ARMY_FEED, {intentionID}, await, unlock);
    CG_FEED_ARMY_FEED(intentionID);
    await();
  }

  // Both come from the last panel message. An id of 0 means that none has arrived, and feed() then
  // does nothing.
  i32 intentionID = 0, feedGold = 0;
  GLabel *title_ = nullptr, *round_ = nullptr, *item_ = nullptr, *free_ = nullptr, *ends_ = nullptr;
  GProgressBar* feeds_ = nullptr;
  Countdown* left_ = nullptr;
  HeroViewer* hero_ = nullptr;
  FeedArmyChestPanel* chest_ = nullptr;
  Group* feeding_ = nullptr;
  Amount *cost_ = nullptr, *gold_ = nullptr;
  GButton* feed_ = nullptr;
};

struct FeedArmyHeroRender final : RowOf<FeedArmyHeroInfoData> {
  FeedArmyHeroRender() {
    setSize(120, 150);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 120, 150}, Panel::Card);
  HeroIcon* icon = put({19, 10}, make<HeroIcon>());
  GLabel* name = addLabel({10, 94, 100, 26}, {}, CENTRED);
  GLabel* level =
      addLabel({4, 120, 112, 24}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});

  // A hero at the maximum is greyed out and shows a text in place of the level.
  void fill(const FeedArmyHeroInfoData& hero) override {
    icon->setDataHero(hero);
    name->setText(hero.name);
    name->setColor(ColorUtil::getColorByQuality(hero.quality));
    level->setText(hero.isMax ? tr("FeedArmy.isMax") : "Lv" + std::to_string(hero.level));
    ColorUtil::showGray(this, hero.isMax != 0);
  }
};

// Lets the player choose the hero to feed. The server's hero list opens it, the tabs switch
// between two lists, and confirming sends the choice and closes the window.
class FeedArmyHerosWindow final : public DialogFlat {
 public:
  FeedArmyHerosWindow()
      : DialogFlat({.title = "FeedArmy.selectorTitle",
                    .width = 790,
                    .height = 535,
                    .textures = "feedArmy",
                    .textureID = WindowType::GROUP_FEED_ARMY}) {}

  void fill(const Of<GC_FEED_ARMY_HERO_LIST>& heroes) {
    intentionID_ = heroes.intentionID;
    // The order must match the tabs, because showHeroes() uses the tab index as the index into
    // this array: 0 is firstHeros, 1 is secondHeros.
    dataHeros_ = {heroes.firstHeros, heroes.secondHeros};
    List<Text> titles{tr("FeedArmy.generals")};
    // The second tab exists only when it has heroes, so it cannot lead to an empty list.
    if (!heroes.secondHeros.empty()) titles.push_back(tr("FeedArmy.others"));
    tabs_->setTitles(titles);
    showHeroes();
  }

 private:
  void initialize() override {
    tabs_ = addTabs({20, 62, 140, 46}, {"FeedArmy.generals", "FeedArmy.others"}, [this] {
      // The other tab has different heroes, so the list is reset before it gets them.
      list_->reset();
      showHeroes();
    });
    addPanel({14, 112, 762, 340});
    // The choice is tied to heroID and not to the row, since a hero may be in another row when the
    // list is filled again.
    list_ = addList<FeedArmyHeroRender>(
        {20, 120, 750, 324},
        {.kind = ListLayout::Kind::TiledRows, .gap = 6, .keepsChoice = by<&FeedArmyHeroInfoData::heroID>});
    addButton({206, 464}, "common.confirm", &FeedArmyHerosWindow::confirm);
    addButton({416, 464}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }
  void onClose() override {
    // Back to the first tab, because the next hero list may have no second one.
    tabs_->setSelectedIndex(0);
    list_->reset();
  }

  void showHeroes() {
    const List<FeedArmyHeroInfoData>& heroes = dataHeros_[tabs_->selectedIndex()];
    // Finds the first hero that can still gain levels, so the list starts there. With isMax values
    // 1, 1, 0 it starts at row 2; if all are at the maximum or the list is empty, it gets -1. The
    // start is set before the items are.
    const auto first = std::ranges::find_if(heroes, [](const auto& hero) { return hero.isMax != 1; });
    list_->startAt(first == heroes.end() ? -1 : static_cast<int>(first - heroes.begin()));
    list_->setItems(heroes);
  }
  void confirm() {
    const auto* hero = list_->chosen<FeedArmyHeroInfoData>();
    // Sends nothing without an activity, a chosen row or a valid hero id. The window then stays
    // open, so the player can still choose.
    if (intentionID_ == 0 || !hero || hero->heroID == 0) return;
    CG_FEED_ARMY_HERO_SET(intentionID_, hero->heroID);
    close();
  }

  i32 intentionID_ = 0;
  std::array<List<FeedArmyHeroInfoData>, 2> dataHeros_;
  Tabs* tabs_ = nullptr;
  GList* list_ = nullptr;
};

// The reward of a round. Closing the window claims it.
class FeedArmyRewardsWindow final : public TextureWindow {
 public:
  // A tap outside also closes the window, and so it claims the reward like the button does.
  FeedArmyRewardsWindow()
      : TextureWindow(
            {.textures = "feedArmy", .textureID = WindowType::GROUP_FEED_ARMY, .closesOutside = true}) {}

  void fill(const Of<GC_FEED_ARMY_DRAW_ROUND_REWARD>& reward) {
    // Kept for onClose(), which needs the id for the claim and the bonuses to recognise the echo.
    reward_ = reward;
    rewards_->setData(reward.rewards);
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 620, 290};
    addPanel({0, 0, 620, 290}, Panel::Window);
    addTitle({110, 12, 400, 46}, "FeedArmy.chest");
    addImage({16, 74}, "feedArmy_large_chest", {.touchable = false});
    rewards_ = put({190, 72}, Bonus::of<BonusItemNormalColor>(0, 0, 400, false, 94));
    // Only closes the window. The request is sent in onClose(), so the button and a tap outside
    // share one path.
    addButton({306, 216}, "FeedArmy.getReward", CLOSES);
  }
  void onClose() override {
    CG_FEED_ARMY_DRAW_ROUND_REWARD(reward_.intentionID);
    // Remembers what was claimed and when. isNewReward() compares the next reward message with it,
    // and the patience is counted from this moment.
    claimed = {reward_.rewards, Clock::millis()};
  }

  Of<GC_FEED_ARMY_DRAW_ROUND_REWARD> reward_;
  Bonus* rewards_ = nullptr;
};

const ViewClass<FeedArmyWindow> feedArmyWindow{WindowType::WINDOW_FEED_ARMY,
                                               opensOn(GC_FEED_ARMY_PANEL, &FeedArmyWindow::fill)};
const TabGroup feedArmyGroup{
    WindowType::GROUP_FEED_ARMY, {WindowType::WINDOW_FEED_ARMY}, {.texture = "feedArmy"}};
// Opens above the feeding window when the server sends the hero list.
const ViewClass<FeedArmyHerosWindow> feedArmyHerosWindow{
    WindowType::WINDOW_FEED_ARMY_HEROS_SELECTOR, STAYS,
    opensOn(GC_FEED_ARMY_HERO_LIST, &FeedArmyHerosWindow::fill, {.shown = Shown::OnTop})};
// isNewReward() decides for a reward message whether the window opens. Without this condition, the
// echo of a claim would open it again, and closing it would claim again.
const ViewClass<FeedArmyRewardsWindow> feedArmyRewardsWindow{
    WindowType::WINDOW_FEED_ARMY_REWARDS, STAYS,
    opensOn(GC_FEED_ARMY_DRAW_ROUND_REWARD, &FeedArmyRewardsWindow::fill,
            {.when = isNewReward, .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
