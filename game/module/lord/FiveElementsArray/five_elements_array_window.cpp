/*
 * Runs the five elements battle: an overview of the elements, a scrolling stage map with a list of
 * difficulties, and the dialogs for a first challenge, a sweep and a reward. Requests go out as CG
 * messages, and the GC replies fill the views or open the dialogs; tapping a stage asks first, and
 * the dialog's button confirms. battle() and player() carry the difficulty, the element and
 * isWuxingMain between windows. That flag decides whether the window opens on the overview or on
 * the stages kept in LastStages, so it has to be set before the window opens.
 */
#include "engine/core/watching.h"
#include "framework/util/string_util.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/screen_type.h"
#include "game/constant/sound_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/net/message/fiveelementsbattle.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

using namespace FiveelementsbattleCGMessage;
using namespace FiveelementsbattleGCMessage;
using namespace FebStage;
using namespace FebQuestion;

constexpr i32 TEXTURES = WindowType::WINDOW_FIVE_ELEMENTS_ARRAY;

// Reads the element from player(), so elementId has to be set before the call. The answer arrives
// as GC_FEB_STAGE_PANEL.
void askForStages(i32 difficulty) { CG_FEB_STAGE_PANEL(player().elementId, difficulty); }

// Stores the stages, because after a battle they may arrive while the window is still loading.
class LastStages final : public SessionModel<LastStages> {
 public:
  std::optional<Of<GC_FEB_STAGE_PANEL>> panel;
};
// Each reply replaces the one before, so onOpen() finds the latest stages here.
const AlwaysHears stages{GC_FEB_STAGE_PANEL, [](const auto& panel) { LastStages::instance().panel = panel; }};

// Parses a decimal number, or a hexadecimal one after "0x". Invalid text is black, an empty text is the
// default.
u32 colorOf(const Text& number) {
  if (number.empty()) return Ink::BRIGHT;
  char* end = nullptr;
  // "0xFFCC00" and "16763904" give the same colour.
  const auto color = std::strtoul(number.c_str(), &end, number.starts_with("0x") ? 16 : 10);
  // A leftover character, as in "12ab", rejects the whole text instead of using 12. The mask keeps
  // the lower 24 bits.
  return *end == '\0' ? static_cast<u32>(color) & 0xFFFFFF : 0;
}

// Shows the selected difficulty; a tap opens the list of all.
class SelectList final : public Group {
 public:
  explicit SelectList(Parts* view) : Group(view) {
    collapsed_ = addSelectlistItem(*this, [this] { unfold(true); });
    collapsed_.button->setName("array_difficulty");
    column_ = addColumn({}, {.gap = 2, .hidden = true});
    for (std::size_t at = 0; at < rows_.size(); ++at) {
      // The row remembers its index, not an entry, since entries_ is still empty here and is
      // replaced with each reply.
      rows_[at] = addSelectlistItem(*column_, [this, at] { choose(entries_[at]); });
      rows_[at].button->setName("array_difficulty" + std::to_string(at + 1));
    }
    arrow_ = addImage({146, 10, 24, 20}, "eleArr_down", {.touchable = false});
  }

  // Fills the list from a reply and folds it. An unknown difficulty leaves the collapsed row as it
  // was. Rows without an entry are hidden, and entries past the seventh have no row.
  void dataSource(const List<FebDifficultyModelData>& difficulties, i32 difficulty) {
    entries_ = difficulties;
    const auto played = std::ranges::find(entries_, difficulty, &FebDifficultyModelData::difficultyId);
    if (played != entries_.end()) collapsed_.show(*played);
    // Locks are drawn only if the selected difficulty is itself known and open. With 1 selected
    // and open, a locked 2 shows its lock; with a locked 2 selected, no row shows one.
    const bool tellsLocks = played != entries_.end() && played->state != FebDifficulty::LOCKED;
    for (std::size_t at = 0; at < rows_.size(); ++at) {
      rows_[at].group->setVisible(at < entries_.size());
      if (at >= entries_.size()) continue;
      rows_[at].show(entries_[at]);
      rows_[at].lock->setVisible(tellsLocks && entries_[at].state == FebDifficulty::LOCKED);
    }
    // Kept for ElementArrayReward, which asks for the same difficulty again when it closes.
    battle().curDifficult = difficulty;
    unfold(false);
  }

 private:
  struct SelectlistItem {
    void show(const FebDifficultyModelData& entry) {
      name->setText(entry.name);
      name->setColor(colorOf(entry.rgb));
    }
    Group* group = nullptr;
    GButton* button = nullptr;
    GLabel* name = nullptr;
    GImage* lock = nullptr;
  };

  static SelectlistItem addSelectlistItem(Group& home, std::function<void()> onTap) {
    auto* row = home.addGroup({0, 0, 180, 40});
    // The braces build from left to right, so the name and the lock lie over the button. Both are
    // untouchable, so that taps reach it.
    SelectlistItem item{row, row->addPictureButton({}, "eleArr_row", std::move(onTap)),
                        row->addLabel({34, 0, 112, 40}, {}, {.align = Align::Center, .shrinks = true}),
                        row->addImage({12, 8, 20, 24}, "lock_icon", {.hidden = true, .touchable = false})};
    item.name->setTouchable(false);
    return item;
  }

  // The column and the collapsed row swap places, so exactly one of them is visible after the
  // call.
  void unfold(bool isOpen) {
    column_->setVisible(isOpen);
    collapsed_.group->setVisible(!isOpen);
    arrow_->setTexture(texture(isOpen ? "eleArr_up" : "eleArr_down"));
  }

  void choose(const FebDifficultyModelData& entry) {
    // Shows the choice at once; the reply then runs dataSource() and settles it.
    collapsed_.show(entry);
    unfold(false);
    askForStages(battle().curDifficult = entry.difficultyId);
  }

  List<FebDifficultyModelData> entries_;
  SelectlistItem collapsed_;
  Group* column_ = nullptr;
  std::array<SelectlistItem, 7> rows_;
  GImage* arrow_ = nullptr;
};

// The children are placed around the origin, so putting the item at the stage's coordinates
// centres it there. The halo is added first to lie behind the terrain.
struct ElementTerrainItem final : Group {
  ElementTerrainItem(Parts* view, const FebStageMenuModelData& stage, int number, bool tellsStates)
      : Group(view) {
    if (stage.stageState == NEXT_STAGE) addImage({-80, -80, 160, 160}, "eleArr_halo", {.touchable = false});
    // The id is copied into the handler because stage refers to the reply, which the button
    // outlives. ASK leads to a dialog, whose own button sends CONFIRMED.
    auto* terrain =
        addPictureButton({-52, -52}, PictureFamily{"eleArr_terrain", "eleArr_terrain1"}[stage.terrainId],
                         [id = stage.stageId] { CG_FEB_BATTLE_INFO(id, ASK); });
    terrain->setName("array_stage" + std::to_string(number));
    ColorUtil::showGray(terrain, tellsStates && stage.stageState == TO_COME);
    addPanel({-56, 54, 112, 28}, Panel::Plate);
    addLabel({-56, 54, 112, 28}, tr("fiveElementsArray.stage", number),
             {.style = Looks::SMALL, .align = Align::Center});
    // The comparison relies on the finished states having higher numbers than NEXT_STAGE.
    if (stage.stageState > NEXT_STAGE) addImage({22, -54, 36, 36}, "tick", {.touchable = false});
  }
};

// The five elements, and the stages of the selected one.
class FiveElementsArrayWindow final : public TabWindow {
 public:
  FiveElementsArrayWindow()
      : TabWindow({.textures = "elementArray", .textureID = TEXTURES, .releasesTextures = true}) {}

 private:
  static constexpr float VIEW_WIDTH = 930, MAP_WIDTH = 2000, MAP_HEIGHT = 424;

  void initialize() override {
    constexpr i32 HELP = 73;
    addOverview();
    addStageMap();
    auto* line = addRow({14, 500}, {.gap = 6, .align = Align::Center});
    line->addLabel(NEXT, "fiveElementsArray.leftVitality", {.style = Looks::CAPTION});
    energy_ = line->addLabel(NEXT, {}, {.style = Looks::VALUE});
    maxEnergy_ = line->addLabel(NEXT, {}, {.style = Looks::VALUE});
    line->addPictureButton(NEXT, "charge", [] { CG_FEB_ADD_ENERGY(ASK); }, {}, {.name = "array_charge"});
    reward_ = addGroup({530, 492}, {.hidden = true});
    reward_->addImage({0, 0, 45, 45}, "medalBox_4");
    reward_->addButton({52, 0, 150, 46}, "MailWindow.receiveRewards", CG_FEB_REWARD);
    addHelp({10, 10}, HELP, "fiveElementsArray.wuxing", Align::Left);

    // With the flag off, onOpen() shows the stored stages instead, and a main panel arriving later
    // would replace them with the overview.
    asks([] {
      if (battle().isWuxingMain) CG_FEB_MAIN_PANEL();
    });
    hears(GC_FEB_MAIN_PANEL, &FiveElementsArrayWindow::showMain);
    hears(GC_FEB_STAGE_PANEL, &FiveElementsArrayWindow::showInfo);
    hears(GC_FEB_ADD_ENERGY, &FiveElementsArrayWindow::addVitalityTip);
    hears(GC_FEB_ENERGY_UPDATE, [this](const auto& reply) { updateEnergy(reply.energy, reply.maxEnergy); });
  }

  void addOverview() {
    constexpr Point CENTRE{470, 272};
    constexpr float RADIUS = 190;
    constexpr const char* ELEMENTS[] = {"jin", "mu", "shui", "huo", "tu"};
    overview_ = addGroup({}, {.hidden = true});
    overview_->addIcon({5, 6, 930, 484}, ResourcePath::getBackgrounds("eleArr_bg"));
    rings_ = {overview_->addImage({CENTRE.x, CENTRE.y}, "eleArr_wai"),
              overview_->addImage({CENTRE.x, CENTRE.y}, "eleArr_nei")};
    // A ring turns about its pivot, so the pivot has to be its middle; that also centres the
    // picture on CENTRE.
    for (GImage* ring : rings_) ring->alignPivot();
    overview_->addImage({CENTRE.x - 200, CENTRE.y - 200, 400, 400}, "eleArr_line");
    for (std::size_t at = 0; at < progress_.size(); ++at) {
      // Steps of 72 degrees clockwise from the top: index 0 lies at (470, 82), index 1 near (651,
      // 213) and index 4 across from it near (289, 213).
      const float angle = 2.f * at * std::numbers::pi_v<float> / 5;
      const Point corner{CENTRE.x + RADIUS * std::sin(angle), CENTRE.y - RADIUS * std::cos(angle)};
      // The margin of 1 keeps the top corner from counting as left through rounding. Left labels
      // end 60 before their corner, the others begin 60 after it.
      const bool isLeft = corner.x < CENTRE.x - 1;
      // The index also selects the entry in menus, so the main panel has to list the elements in
      // this order.
      overview_
          ->addPictureButton({corner.x - 54, corner.y - 54},
                             PictureFamily{"eleArrButton_", "eleArrButton_jin"}[ELEMENTS[at]],
                             [this, at] { levelSelect(at); })
          ->setName(Text("array_") + ELEMENTS[at]);
      progress_[at] = overview_->addLabel(
          {isLeft ? corner.x - 260 : corner.x + 60, corner.y - 14, 200}, {},
          {.style = Looks::OVER_SCENE, .align = isLeft ? Align::Right : Align::Left, .shrinks = true});
    }
  }

  void addStageMap() {
    stageMap_ = addGroup({}, {.hidden = true});
    title_ = stageMap_->addLabel({300, 8, 340}, {},
                                 {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    stagesPassed_ = stageMap_->addPair({66, 20, 230}, "fiveElementsArray.currentProgress", {}, {.size = 20});
    scroller_ = stageMap_->put({5, 62}, make<ScrollContainer>());
    scroller_->setSize(VIEW_WIDTH, MAP_HEIGHT);
    scroller_->setVerticalScrollPolicy(ScrollPolicy::Off);
    scroller_->setScrollBarDisplayMode(ScrollBarMode::None);
    scroller_->setElasticEdges(false);
    auto* map = scroller_->add<Group>(this);
    map->setSize(MAP_WIDTH, MAP_HEIGHT);
    map->addIcon({0, 0, MAP_WIDTH, MAP_HEIGHT}, ResourcePath::getBackgrounds("wuxingzhenbg"));
    // The stages have a group of their own, so that showInfo() can remove them and leave the map
    // picture in place.
    stages_ = map->addGroup({});
    stageMap_->addButton({784, 492, 150, 46}, "MailWindow.return",
                         [this] {
                           // The overview appears at once with its former texts; the reply brings
                           // them up to date.
                           CG_FEB_MAIN_PANEL();
                           showView(overview_);
                         },
                         {.style = Looks::SECOND_BUTTON});
    selectList = stageMap_->put({752, 12}, make<SelectList>(this));
  }

  void onOpen() override {
    // Neither view is shown until there is something to fill it: the reply with the main panel, or
    // the stored stages below.
    showView(nullptr);
    loopSignal().add(this, &FiveElementsArrayWindow::turnRings);
    if (const auto& last = LastStages::instance().panel; last && !battle().isWuxingMain) showInfo(*last);
  }

  void onClose() override {
    // Undoes the add in onOpen(), so that the rings do not go on turning while the window is
    // closed.
    loopSignal().remove(this, &FiveElementsArrayWindow::turnRings);
    // The next opening starts with the overview, unless the flag is cleared before it, as
    // ElementArrayReward does.
    battle().isWuxingMain = true;
  }

  void turnRings(double seconds) {
    constexpr double TURN = 2 * std::numbers::pi, RADIANS_A_SECOND = 0.2;
    if (!overview_->visible()) return;
    // At 0.2 radians a second a full turn takes about 31 seconds. The remainder keeps the angle
    // small however long the window stays open, and the second ring gets the opposite sign.
    angle_ = std::fmod(angle_ + RADIANS_A_SECOND * seconds, TURN);
    rings_[0]->setRotation(static_cast<float>(angle_));
    rings_[1]->setRotation(static_cast<float>(-angle_));
  }

  // At most one view is visible; nullptr hides both.
  void showView(Group* view) {
    overview_->setVisible(view == overview_);
    stageMap_->setVisible(view == stageMap_);
  }

  void updateEnergy(i32 energy, i32 maximum) {
    energy_->setText(std::to_string(energy));
    // Turns red once the energy reaches the maximum: 100 of 100 is red, 99 is not.
    energy_->setColor(energy < maximum ? Ink::VALUE : ColorUtil::RED);
    maxEnergy_->setText("/" + std::to_string(maximum));
  }

  void showMain(const Of<GC_FEB_MAIN_PANEL>& panel) {
    showView(overview_);
    menus = panel.menus;
    updateEnergy(panel.energy, panel.maxEnergy);
    // The smaller count keeps the index inside both lists; a label without a menu keeps its text.
    for (std::size_t at = 0; at < std::min(menus.size(), progress_.size()); ++at) {
      progress_[at]->setText(menus[at].pass == 0 ? menus[at].desc : tr("fiveElementsArray.allPass"));
      progress_[at]->setColor(menus[at].pass == 0 ? colorOf(menus[at].rgb) : ColorUtil::PURE_YELLOW);
    }
  }

  void levelSelect(std::size_t at) {
    // Until the first main panel arrives menus is empty, so a tap does nothing.
    if (at >= menus.size()) return;
    // Set first, because askForStages() sends it. The reply names the difficulty that the list
    // then shows as selected.
    player().elementId = menus[at].elementId;
    askForStages(0);
  }

  void showInfo(const Of<GC_FEB_STAGE_PANEL>& panel) {
    showView(stageMap_);
    reward_->setVisible(panel.hasReward != 0);
    updateEnergy(panel.energy, panel.maxEnergy);
    selectList->dataSource(panel.difficultys, panel.difficulty);
    title_->setText(panel.title);
    title_->setColor(colorOf(panel.titleRgb));
    stagesPassed_->setText(StringUtil::substitute("({0}/{1})", panel.currStageIndex, panel.maxStageCount));
    stages_->removeChildren(true);
    // With all stages still to come, none is greyed; a single stage in another state is enough to
    // grey those that are to come.
    const bool tellsStates = std::ranges::any_of(
        panel.stages, [](const FebStageMenuModelData& stage) { return stage.stageState != TO_COME; });
    for (int number = 0; const FebStageMenuModelData& stage : panel.stages) {
      const Point place{static_cast<float>(stage.x), static_cast<float>(stage.y)};
      stages_->put({place.x, place.y}, make<ElementTerrainItem>(this, stage, ++number, tellsStates));
      // The last call wins: with a currStageIndex of 3, stages 1 to 4 each move the map, and it
      // ends on the fourth. A shorter list ends on its last stage.
      if (number <= panel.currStageIndex + 1) updateMapPosition(place.x);
    }
  }

  void updateMapPosition(float x) {
    // Brings the scroller's layout up to date before the position is set, as stages were just
    // added.
    scroller_->validate();
    // Centres x in the view, within 0 and 1070: 300 gives 0, 1000 gives 535 and 1800 gives 1070.
    scroller_->setHorizontalScrollPosition(std::clamp(x - VIEW_WIDTH / 2, 0.f, MAP_WIDTH - VIEW_WIDTH));
  }

  // The second step of adding energy: the charge button sends ASK, this shows the offer that comes
  // back, and accepting it sends CONFIRMED.
  void addVitalityTip(const Of<GC_FEB_ADD_ENERGY>& offer) {
    const Text accept =
        offer.addType == FebEnergy::FOR_FREE ? tr("fiveElementsArray.receive") : tr("common.confirm");
    askPlayer(offer.desc, {this, [] { CG_FEB_ADD_ENERGY(CONFIRMED); }, accept});
  }

  List<FebElementsMenuModelData> menus;
  Group *overview_ = nullptr, *stageMap_ = nullptr, *stages_ = nullptr, *reward_ = nullptr;
  std::array<GImage*, 2> rings_;
  double angle_ = 0;  // of the first ring, in radians
  std::array<GLabel*, 5> progress_;
  GLabel *title_ = nullptr, *energy_ = nullptr, *maxEnergy_ = nullptr;
  SimpleLabel* stagesPassed_ = nullptr;
  ScrollContainer* scroller_ = nullptr;
  SelectList* selectList = nullptr;
};
const ViewClass<FiveElementsArrayWindow> fiveElementsArrayWindow{WindowType::WINDOW_FIVE_ELEMENTS_ARRAY};
const TabGroup fiveElementsGroup{WindowType::GROUP_FIVE_ELEMENTS,
                                 {WindowType::WINDOW_FIVE_ELEMENTS_ARRAY},
                                 {.texture = "world", .textureID = ScreenType::WORLD_SCREEN}};

// The rewards and costs of a stage.
class StageDialog : public DialogFlat {
 public:
  StageDialog()
      : DialogFlat({.width = 798, .height = 586, .textures = "elementArray", .textureID = TEXTURES}) {}

 protected:
  // To be called from the subclass's initialize(), because showStage() writes to the labels and
  // lists made here.
  void addStage(Words rewardsTitle, const Rect& challengeButton) {
    setIsShowOfClose(true);
    addHeading({30, 72, 738}, rewardsTitle);
    rewards_ = addRewards({60, 120, 678, 92}, Align::Center);
    addHeading({30, 232, 738}, "fiveElementsArray.extraBonus");
    extra_ = addGroup({});
    extraLine_ = extra_->addLabel({40, 276, 718}, {}, {.style = Looks::SMALL, .align = Align::Center});
    extraRewards_ = extra_->addRewards({60, 314, 678, 92}, Align::Center);
    // Takes the same area as extra_; showStage() shows one of the two, depending on whether there
    // are extra rewards.
    noExtra_ = addGroup({}, {.hidden = true});
    noExtra_->addImage({329, 272, 140, 140}, "eleArr_nei")->setAlpha(0.1f);
    noExtra_->addLabel({40, 328, 718}, "fiveElementsArray.null",
                       {.style = Looks::HINT, .align = Align::Center});
    addDivider({30, 428, 738});
    cost_ = addLabel({40, 448, 718}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    addButton(challengeButton, "JiangXingChallenge.challengeBtn", [this] {
      // Copied first, so that nothing of this dialog is needed once the windows are hidden.
      const i32 stage = stateId;
      WindowManager::hideAllWindow();
      CG_FEB_BATTLE_INFO(stage, CONFIRMED);
    });
  }

  // A template because the two replies are separate types that share these field names. extraLine
  // and cost are text keys, filled with the sweep count and the energy.
  template <class Stage>
  void showStage(const Stage& stage, Words extraLine, Words cost) {
    stateId = stage.stateId;
    setTitle(stage.title);
    rewards_->setItems(stage.sweepBonuses);
    extra_->setVisible(!stage.extraBonuses.empty());
    noExtra_->setVisible(stage.extraBonuses.empty());
    extraLine_->setText(tr(extraLine, stage.sweepCount));
    extraRewards_->setItems(stage.extraBonuses);
    cost_->setText(tr(cost, stage.energy));
  }

  i32 stateId = 0;

 private:
  GList *rewards_ = nullptr, *extraRewards_ = nullptr;
  Group *extra_ = nullptr, *noExtra_ = nullptr;
  GLabel *extraLine_ = nullptr, *cost_ = nullptr;
};

class ElementChallengeWindow final : public StageDialog {
 public:
  void fill(const Of<GC_FEB_FIRST_BATTLE_CONFIRMED>& stage) {
    showStage(stage, "fiveElementsArray.firstChallengeDesc", "Elements.costNew");
  }

 private:
  void initialize() override { addStage("Biographies.stLabel", {315, 504}); }
};
const ViewClass<ElementChallengeWindow> elementChallengeWindow{
    WindowType::WINDOW_FIVE_ELEMENTS_CHALLENGE,
    opensOn(GC_FEB_FIRST_BATTLE_CONFIRMED, &ElementChallengeWindow::fill, {.shown = Shown::OnTop})};

class ElementSweepWindow final : public StageDialog {
 public:
  void fill(const Of<GC_FEB_BATTLE_CONFIRMED>& stage) {
    showStage(stage, "fiveElementsArray.toReceive", "fiveElementsArray.consumeVitality");
    several_->setLabel(tr("fiveElementsArray.times", stage.multiSweepCount));
  }

 private:
  void initialize() override {
    addStage("fiveElementsArray.passBonus", {190, 504});
    // The tick is read at the tap, so several_ may be created after the button.
    addButton({400, 504}, "fiveElementsArray.sweepBtn",
              [this] { CG_FEB_BATTLE_SWEEP(stateId, several_->isSelected()); });
    several_ = addCheck({586, 512}, {});
  }

  // A tick from an earlier visit must not turn a single sweep into several.
  void onOpen() override { several_->setSelected(false); }

  GCheck* several_ = nullptr;
};
const ViewClass<ElementSweepWindow> elementSweepWindow{
    WindowType::WINDOW_FIVE_ELEMENTS_SWEEP,
    opensOn(GC_FEB_BATTLE_CONFIRMED, &ElementSweepWindow::fill, {.shown = Shown::OnTop})};

// A reward to claim. However the dialog closes, the stages are shown again.
class ElementArrayReward final : public DialogFlat {
 public:
  ElementArrayReward() : DialogFlat({.title = "Quest.rewards", .width = 812, .height = 495}) {}

  void fill(const Of<GC_FEB_REWARD_PANEL>& reward) {
    setTitle(reward.rewardType == FebReward::OF_STAGE ? tr("fiveElementsArray.guanqiaReward")
                                                      : tr("Biographies.stLabel"));
    name_->setText(reward.desc);
    extra_->setVisible(reward.extraReward == 1);
    rewards_->setItems(reward.bonuses);
    SoundModelLocator::instance().playSound(SoundType::SOUND_TASKCOMPLETE);
  }

 private:
  void initialize() override {
    // Without a close button the player leaves through the claim button, which sends CG_FEB_REWARD
    // before it hides the dialog.
    setIsShowOfClose(false);
    name_ = addPair({50, 90, 712}, "World.info");
    addPanel({36, 146, 740, 236});
    auto* caption = addRow({56, 164}, {.gap = 16});
    caption->addLabel(NEXT, tr("fiveElementsArray.guanqiaReward") + ":", {.style = Looks::HEADING});
    extra_ = caption->addLabel(NEXT, "fiveElementsArray.extraReward", {.style = Looks::GOOD});
    rewards_ = addRewards({56, 230, 700, 110}, Align::Center);
    leadsOut(addButton({322, 408}, "Quest.getRewards", [this] {
      CG_FEB_REWARD();
      hide();
    }));
  }

  void onClose() override {
    // The player is leaving or has to fight.
    if (!MessageManager::instance().isReady() || battle().isBattling) return;
    // The flag goes first, because the opening window reads it to choose the stored stages over
    // the main panel. The request at the end then replaces these with the current ones.
    battle().isWuxingMain = false;
    WindowManager::setCurrentWindow(WindowType::WINDOW_FIVE_ELEMENTS_ARRAY);
    askForStages(battle().curDifficult);
  }

  SimpleLabel* name_ = nullptr;
  GLabel* extra_ = nullptr;
  GList* rewards_ = nullptr;
};
const ViewClass<ElementArrayReward> elementArrayReward{
    WindowType::WINDOW_FIVE_ELEMENTS_REWARD, opensOn(GC_FEB_REWARD_PANEL, &ElementArrayReward::fill)};

}  // namespace

}  // namespace game
