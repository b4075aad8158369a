/*
 * Guides the player through a march of the country's phantom army: first the choice of a target
 * city, then donations of troops and the launch. The two steps are groups in the same place, and
 * the server's message decides which is visible: the target panel shows the first, the army panel
 * the second. Heroes are chosen in a picker that lies over both. Donations are paid with gold or
 * with an item, and the chosen payment sets the prices shown and the request sent. Three clocks
 * govern the waiting time, the end of the current march and the departure.
 */
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/official.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace DeadcorpsCGMessage;
using namespace DeadcorpsGCMessage;

// Check boxes of which exactly one is checked.
struct OneOf {
  List<GCheck*> checks;
  // Starts at the first box, so the box with index 0 has to be created checked.
  std::size_t chosen = 0;

  // Sets every box, so that a box changed by a tap is brought back into line.
  void choose(std::size_t index) {
    chosen = index;
    for (std::size_t i = 0; i < checks.size(); ++i) checks[i]->setSelected(i == index);
  }
  // Called after a tap on the box with this index.
  void follow(std::size_t index) {
    // A tap on another box checks it and moves the choice. A tap on the chosen box unchecks it,
    // and choose checks it again, so the group is never left without a choice. An unchecked box
    // that is not the chosen one changes nothing.
    if (checks[index]->isSelected() || index == chosen) choose(index);
  }
};

struct DeathHeroItem final : RowOf<UserHeroData> {
  DeathHeroItem() { setSize(112, 132); }
  GImage* ground = addPanel({0, 0, 112, 132}, Panel::Card);
  GIcon* head = addIcon({12, 8, 88, 88});
  GLabel* name =
      addLabel({4, 101, 104}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});

  void fill(UserHeroData& hero) override {
    head->setSource(ResourcePath::getHeroHeadImage(hero.headIconID));
    name->setText(hero.name);
    name->setColor(ColorUtil::getColorByQuality(hero.quality));
  }
};

// Selects the target of the country's phantom army, adds troops and starts the march.
class DeathArmyWindow final : public DialogFlat {
 public:
  DeathArmyWindow()
      : DialogFlat({.title = "DeathArmy.titles",
                    .width = WIDTH,
                    .height = HEIGHT,
                    .textures = "deathArmy",
                    .textureID = WindowType::WINDOW_DEATH_ARMY,
                    .releasesTextures = true}) {}

 private:
  static constexpr int WIDTH = 954, HEIGHT = 557;
  // WITH_GOLD is the index of the gold box in payments_. The other box stands for payment with the
  // item.
  static constexpr std::size_t TARGETS = 4, WITH_GOLD = 0;
  // MANY is the number of troops in a large donation and serves both for the price shown and for
  // the purchase.
  static constexpr i32 HELP = 120, TALLY_ITEM = 30002, MANY = 5;
  static constexpr Rect FOOTNOTE{20, 516, WIDTH - 40};

  // The picker is added last, so that it covers everything else. The hooks and setMoren come after
  // the views, because they use labels and boxes created there.
  void initialize() override {
    addImage({8, 49, WIDTH - 16, HEIGHT - 57}, "death_bg");
    addTargetView();
    addLaunchView();
    launches_ = addPair({640, 64, 236}, "DeathArmy.leftTims", outOf(1, 3), {.align = Align::Right});
    addHelp({892, 58}, HELP, "DeathArmy.titles");
    addPicker();

    asks(CG_REQUEST_DEADCORPS_ATTACKTARGET_PANEL, GC_DEADCORPS_ATTACKTARGET_PANEL,
         &DeathArmyWindow::discountTaskData);
    hears(GC_DEADCORPS_PANEL, &DeathArmyWindow::attackData);
    // The gold box shows the player's amount, so it has to follow every change of it.
    CapitalType::follow(CapitalType::GOLD, this, [this] { changeNum(); });
    setMoren();
  }

  void addTargetView() {
    selectSp = addGroup({});
    selectSp->addIcon({8, 112, ResourcePath::HALF_IMAGE_WIDTH_1, ResourcePath::HALF_IMAGE_HEIGHT_1},
                      ResourcePath::getHeroHalfImage(GameConfig::language == "zh_TW" ? 20054 : 20058));
    selectSp->addPanel({420, 108, 510, 286}, Panel::Plate);
    selectSp->addLabel({440, 120, 470}, "DeathArmy.openDescs", {.style = Looks::SMALL});
    // Box i stands for entry i of cityArr. The boxes lie 45 apart, at the heights 206, 251, 296
    // and 341.
    for (std::size_t i = 0; i < TARGETS; ++i)
      targets_.checks.push_back(selectSp->addCheck(
          {470, 206 + 45.f * i}, "DeathArmy.noTarget", [this, i] { targets_.follow(i); }, i == 0));
    const Text coolsDown = tr("DeathArmy.lengque") + " ", endsIn = tr("DeathArmy.xiaoshi") + " ";
    // When either clock ends, showWaits decides anew which line is visible and whether a target
    // may be confirmed.
    cooldown_ = selectSp->addCountdown({420, 406, 510}, ClockType::CLOCK_DEATH_START_CD,
                                       {.says = coolsDown, .style = Looks::WARNING, .align = Align::Center},
                                       &DeathArmyWindow::showWaits);
    over_ = selectSp->addCountdown({420, 406, 510}, ClockType::CLOCK_DEATH_OVER_CD,
                                   {.says = endsIn, .style = Looks::OVER_SCENE, .align = Align::Center},
                                   &DeathArmyWindow::showWaits);
    confirm_ = selectSp->addButton({591, 446}, "common.confirm", &DeathArmyWindow::confirmTarget);
    selectSp->addLabel(FOOTNOTE, "DeathArmy.chufaDesc",
                       {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }

  void addLaunchView() {
    startUpSp = addGroup({}, {.hidden = true});
    goal_ = startUpSp->addLabel({28, 64, 600}, {}, {.style = Looks::HEADING, .shrinks = true});
    startUpSp->addPanel({24, 104, 232, 250}, Panel::Plate);
    nobody_ = startUpSp->addImage({50, 124}, "hero_bg_null");
    Group* slot = startUpSp->addGroup({26, 106});
    slot->setClip(Rect{0, 0, 228, 246});
    portrait_ =
        slot->addIcon({-26, -14, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5});
    startUpSp->addButton({56, 364}, "DeathArmy.selectHero", [this] { modes->setVisible(true); },
                         {.style = Looks::SECOND_BUTTON, .name = "selectHero"});

    startUpSp->addPanel({266, 104, 310, 398}, Panel::Plate);
    donations_ = startUpSp->addLabel({282, 116, 280}, {}, {.shrinks = true});
    // The choice is updated first, because setMoren reads it to show the matching prices.
    for (std::size_t i = 0; i < 2; ++i)
      payments_.checks.push_back(startUpSp->addCheck(
          {282, 160 + 46.f * i}, {},
          [this, i] {
            payments_.follow(i);
            setMoren();
          },
          i == WITH_GOLD));
    startUpSp->addDivider({282, 262, 278});
    // Lies in the same area as the donation buttons. It is visible as long as no hero is selected.
    hint_ = startUpSp->addLabel({286, 320, 270}, "DeathArmy.juanxianDesc",
                                {.style = Looks::HINT, .align = Align::Center});
    curYing = startUpSp->addGroup({266, 280});
    heroName_ = curYing->addLabel({10, 6, 290}, {},
                                  {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    curYing->addButton({18, 60}, "RandomEvent.btnDonate", [this] { donate(false); });
    costOfOne_ = curYing->addAmount({200, 72});
    curYing->addButton({18, 132}, "DeathArmy.juanxianTimes", [this] { donate(true); });
    costOfMany_ = curYing->addAmount({200, 144});

    using Record = DeadCorpsDonateRecordsData;
    startUpSp->addPanel({586, 104, 344, 290}, Panel::Plate);
    records_ = startUpSp->addTable<Record>(
        {592, 108, 332, 280},
        {{"DeathArmy.juxianren", 1, &Record::memberName}, {"CapitalType.TYPE_HERO", 1, &Record::phantomName}},
        {.rowHeight = 40, .empty = "DeathArmy.noRecords"});
    phantoms_ = startUpSp->addLabel({586, 404, 344}, {},
                                    {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    startUpSp->addButton({674, 446}, "DeathArmy.fadongs", &DeathArmyWindow::confirmLaunch);
    const Text leaves = tr("DeathArmy.TimesDown") + " ";
    // The end of this clock closes the window, so it must not run on when the army view is left.
    departure_ = startUpSp->addCountdown(
        {24, 444, 232}, ClockType::CLOCK_DEATH_ARMY_CD,
        {.says = leaves, .hidesAtEnd = true, .style = Looks::OVER_SCENE, .align = Align::Center}, CLOSES);
    startUpSp->addLabel(FOOTNOTE, "DeathArmy.xianlu",
                        {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }

  void addPicker() {
    modes = addGroup({}, {.hidden = true});
    Quad* blocker = modes->put({}, make<Quad>(WIDTH, HEIGHT, 0x000000));
    blocker->setAlpha(0.4f);
    // The dark area takes the touches meant for the views below, and a tap on it closes the picker
    // without changing the hero.
    blocker->addEventListener(TOUCH, this, [=, this](TouchEvent& event) {
      if (event.getTouch(blocker, TouchPhase::Ended)) modes->setVisible(false);
    });
    Group* curZhen = modes->addGroup({160, 170});
    curZhen->addPanel({0, 0, 634, 220}, Panel::Window);
    curZhen->addHeading({24, 20, 586}, "DeathArmy.curzhenrong");
    heroes_ = curZhen->addList<DeathHeroItem>(
        {25, 64, 584, 132}, {.kind = ListLayout::Kind::Horizontal, .gap = 6, .name = "death_hero"});
    // Reacts to the end of a touch and not to a change of selection, so tapping the hero who is
    // already selected closes the picker too.
    heroes_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(heroes_, TouchPhase::Ended)) setSelect(heroes_->chosen<UserHeroData>());
    });
  }

  // The heroes may have changed since the last opening, so the list is set again and the choice
  // starts empty.
  void onOpen() override {
    heroes_->setItems(player().heros);
    setSelect(nullptr);
    showWaits();
  }

  // Gives up the list's hold on the hero data. The two clocks of the target view are not stopped,
  // and onOpen reads what is left of them.
  void onClose() override {
    heroes_->reset();
    heroes_->setItems(List<Ref<UserHeroData>>{});
    departure_->stop();
  }

  // Answers the window's request and shows the target view, even if the army view was visible
  // before.
  void discountTaskData(const Of<GC_DEADCORPS_ATTACKTARGET_PANEL>& panel) {
    cityArr = panel.targetCityInfos;
    cooldown_->start(panel.countDown);
    over_->start(panel.disCountDown);
    showWaits();
    // Boxes beyond the number of cities say that there is no target. With two cities, the boxes 2
    // and 3 do.
    for (std::size_t i = 0; i < TARGETS; ++i)
      targets_.checks[i]->setLabel(i < cityArr.size() ? cityArr[i].countryName + "-" + cityArr[i].cityName +
                                                            tr("DeathArmy.fangxiangs")
                                                      : tr("DeathArmy.noTarget"));
    showLaunches(panel, false);
  }

  // Both lines use the same place: the end of the current march has precedence over the waiting time.
  void showWaits() {
    const bool isOut = over_->secondsLeft() > 0, coolsDown = cooldown_->secondsLeft() > 0;
    over_->setVisible(isOut);
    cooldown_->setVisible(coolsDown && !isOut);
    // Depends on the waiting time alone: if the march still has 20 seconds but the waiting time is
    // over, the line shows the march and the button is active.
    confirm_->setEnabled(!coolsDown);
  }

  void confirmTarget() {
    // A box without a city can be checked, but confirming it then sends nothing.
    if (targets_.chosen < cityArr.size())
      CG_SET_DEADCORPS_ATTACKTARGET(cityArr[targets_.chosen].countryId, cityArr[targets_.chosen].cityId);
  }

  // Arrives when the army has a target and switches to the launch view. It keeps the price and the
  // names, which are needed later for donations and for the question before the launch.
  void attackData(const Of<GC_DEADCORPS_PANEL>& panel) {
    departure_->start(panel.countDown);
    phantoms_->setText(tr("DeathArmy.huanyingUp") + outOf(panel.phantomCount, panel.phantomCountMax));
    donations_->setText(tr("DeathArmy.juanxianUps") + outOf(panel.donateCount, panel.donateCountMax));
    goldCost = panel.donateGoldCost;
    records_->setItems(panel.records);
    countryName = panel.countryName;
    cityName = panel.cityName;
    goal_->setText(tr("DeathArmy.goals") + countryName + "-" + cityName);
    // Follows the new goldCost, since the prices shown are worked out from it.
    setMoren();
    changeNum();
    showLaunches(panel, true);
  }

  // Both panel messages carry the two numbers of launches, so one template serves them.
  template <class Reply>
  void showLaunches(const Reply& panel, bool hasTarget) {
    // Shows the launches that are left: with 1 of 3 used, 2 of 3. The subtraction is done in 64
    // bits.
    launches_->setText(outOf(i64{panel.launchesCountMax} - panel.launchesCount, panel.launchesCountMax));
    selectSp->setVisible(!hasTarget);
    startUpSp->setVisible(hasTarget);
    if (hasTarget) return;
    // On return to the target view, an open picker would cover it, and a running departure clock
    // would close the window.
    modes->setVisible(false);
    departure_->stop();
  }

  // A null hero clears the choice. The pointer is used during this call alone, and what stays is
  // the id.
  void setSelect(const UserHeroData* hero) {
    heroID_ = hero ? hero->heroID : 0;
    modes->setVisible(false);
    nobody_->setVisible(!hero);
    hint_->setVisible(!hero);
    // The donation buttons are inside this group, so without a hero they cannot be tapped and
    // donate does not run with the id 0.
    curYing->setVisible(hero);
    portrait_->setSource(hero ? PictureSource(ResourcePath::getHeroHalfImage(hero->headIconID))
                              : PictureSource());
    if (hero) heroName_->setText(hero->name);
  }

  // Shows the prices for the chosen payment. One troop costs goldCost in gold or one item: at 20
  // gold the large donation shows 100, with the item 5.
  void setMoren() {
    const bool withGold = payments_.chosen == WITH_GOLD;
    const i32 capital = withGold ? CapitalType::GOLD : CapitalType::DEATH_ARMY_TALLY,
              price = withGold ? goldCost : 1;
    costOfOne_->show(capital, price);
    // Multiplied as double, so a high price from the server cannot overflow 32 bits.
    costOfMany_->show(capital, static_cast<double>(price) * MANY);
  }

  // The order of the labels must match WITH_GOLD: box 0 is gold, box 1 the item. The number of
  // items is read again with each change of gold and each army panel.
  void changeNum() {
    payments_.checks[0]->setLabel(tr("DeathArmy.golds") +
                                  numberToText(CapitalType::getCount(CapitalType::GOLD)));
    payments_.checks[1]->setLabel(tr("DeathArmy.jiebings") +
                                  std::to_string(items().getItemNumberByTemplateIdAndBagId(TALLY_ITEM)));
  }

  // The item is paid for by a direct request with a flag for the large donation. Gold goes through
  // buy, where the list holds the hero's id and, for the large one, the number 5.
  void donate(bool isMany) {
    if (payments_.chosen != WITH_GOLD) return CG_DONATE_PHANTOM(heroID_, isMany ? 1 : 0);
    buy(whileOpen(), ConsumeType::GOLD_JUANXIAN, isMany ? List<i32>{heroID_, MANY} : List<i32>{heroID_});
  }

  void confirmLaunch() {
    // Asks first, with the names from the last army panel. The launch follows from the player's
    // consent.
    askPlayer(tr("DeathArmy.fawangs", countryName, cityName), {whileOpen(), [this] { launch(); }});
  }

  void launch() {
    CG_DEADCORPS_ATTACK();
    // For a player with the official level HOLDER the window closes at once. For others it stays
    // open.
    if (player().officialLevel == OfficialLevel::HOLDER) hide();
  }

  // In the order of the boxes, so the chosen index leads straight to the city. It can be shorter
  // than the row of boxes.
  List<DeadCorpsAtkTargetInfoData> cityArr;
  Text countryName, cityName;
  // The price of 20 applies until the first army panel brings the server's. A heroID_ of 0 means
  // that no hero is selected.
  i32 goldCost = 20, heroID_ = 0;
  OneOf targets_, payments_;
  Group *selectSp = nullptr, *startUpSp = nullptr, *curYing = nullptr, *modes = nullptr;
  SimpleLabel* launches_ = nullptr;
  Countdown *cooldown_ = nullptr, *over_ = nullptr, *departure_ = nullptr;
  GButton* confirm_ = nullptr;
  GLabel *goal_ = nullptr, *donations_ = nullptr, *phantoms_ = nullptr, *hint_ = nullptr,
         *heroName_ = nullptr;
  GImage* nobody_ = nullptr;
  GIcon* portrait_ = nullptr;
  Amount *costOfOne_ = nullptr, *costOfMany_ = nullptr;
  Table<DeadCorpsDonateRecordsData>* records_ = nullptr;
  GList* heroes_ = nullptr;
};

const ViewClass<DeathArmyWindow> deathArmyWindow{WindowType::WINDOW_DEATH_ARMY};

}  // namespace
}  // namespace game
