// The chapters of the expedition, and the stages of the selected chapter in the same place.
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/model/zhulu_model_locator.h"
#include "game/module/campaigns/zhulu/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ZhuluCGMessage;
using namespace ZhuluGCMessage;
using namespace RewardState;
using namespace ZhuLuBonus;
using namespace ZhuLuPanel;

constexpr i32 HELP = 47;
constexpr float WIDTH = 940, HEIGHT = 548;

struct ZhuluChapterItem final : RowOf<ZhuLuChapterModelInfoData> {
  ZhuluChapterItem() { setSize(210, 252); }
  GImage* ground = addPanel({0, 0, 210, 252}, Panel::Card);
  // The clip set in fill() leaves an edge of 8 on each side of the card, 210 - 16 = 194 by 252 -
  // 16 = 236, and cuts off the half image, which starts 46 further left.
  Group* frame = addGroup({8, 8});
  GIcon* face =
      frame->addIcon({-46, -4, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5});
  GImage* band = addImage({5, 200, 200, 44}, "chapterBand");
  GLabel* name =
      addLabel({10, 208, 190}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  Group* passed = addStamp({41, 136}, "ZhuLu.passed");

  void fill(const ZhuLuChapterModelInfoData& chapter) override {
    frame->setClip(Rect{0, 0, 194, 236});
    face->setSource(ResourcePath::getHeroHalfImage(chapter.icon));
    ColorUtil::showGray(face, chapter.state == ZhuLuChapter::LOCKED);
    name->setText(chapter.name);
    passed->setVisible(chapter.state == ZhuLuChapter::PASSED);
  }
};

struct ZhuluTeamItem final : RowOf<UserHeroData> {
  ZhuluTeamItem() { setSize(82, 82); }
  HeroIcon* icon = put({}, make<HeroIcon>());
  void fill(UserHeroData& hero) override {
    icon->setDataHero(hero);
    icon->setText(std::to_string(hero.level));
  }
};

// Lets the player pick a chapter and shows the saved team. A tap only sends a request; ZhuluWindow
// switches to the stages when the answer comes.
class ZhuluCopySelect final : public Group {
 public:
  explicit ZhuluCopySelect(Parts* view) : Group(view) {
    addImage({0, 0, WIDTH, HEIGHT}, "zhuluBg");
    addImage({0, 8, WIDTH, 46}, "jishi-heidikuang");
    addLabel({0, 14, WIDTH}, "ZhuLu.copyTitle", {.style = Looks::TITLE, .align = Align::Center});
    addHelp({890, 8}, HELP, "ZhuLu.helpTitle");
    chapters_ = addList<ZhuluChapterItem>(
        {28, 92, 884, 252}, {.kind = ListLayout::Kind::Horizontal, .gap = 14, .name = "zhulu_chapter"});
    chapters_->editItemLayout().horizontalAlign = Align::Center;
    chapters_->addEventListener(CHANGE, this, [this] {
      const auto* chapter = chapters_->chosen<ZhuLuChapterModelInfoData>();
      if (!chapter) return;
      // Read while the chapter is still the chosen one. The selection is dropped so that the same
      // chapter can be tapped again after coming back.
      const i32 id = chapter->id;
      chapters_->setSelectedIndex(-1);
      CG_REQ_ZHU_LU_STAGE_PANEL(id);
    });

    addImage({0, 392, WIDTH, 140}, "blackBg");
    addLabel({22, 416, 170}, "ZhuLu.heroNumDesc", {.align = Align::Center, .html = true});
    count_ = addLabel({22, 468, 170}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    heroes_ = addList<ZhuluTeamItem>(
        {250, 421, 426, 82},
        {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false, .arrows = true});
    addButton({742, 435}, "ZhuLu.selectBtn",
              [] { WindowManager::showWindow(WindowType::WINDOW_ZHULU_HERO_SELECT, Shown::OnTop); },
              {.name = "zhulu_team"});
  }

  // The limit is stored before showTeam() runs, which prints it next to the count.
  void showPanel(const Of<GC_ZHU_LU_CHAPTER_PANEL_INFO>& panel) {
    chapters_->setItems(panel.chapters);
    zhulu().zhuluMaxHeroNum = panel.maxHeroCount;
    zhulu().zhuluCurHeroNum = panel.currHeroCount;
    showTeam(panel.heroIDs, panel.currHeroCount);
  }

  // Also called after the team was saved. The ids go into the model first, because the list shown
  // is taken from there and the selection dialog starts from them.
  void showTeam(const List<i32>& heroIDs, i32 count) {
    zhulu().zhuluOnHero = heroIDs;
    heroes_->setItems(zhulu().zhuluHeroList());
    count_->setText("(" + outOf(count, zhulu().zhuluMaxHeroNum) + ")");
  }

  void clearData() {
    chapters_->setItems(List<ZhuLuChapterModelInfoData>{});
    heroes_->setItems(List<Ref<UserHeroData>>{});
  }

 private:
  GList *chapters_ = nullptr, *heroes_ = nullptr;
  GLabel* count_ = nullptr;
};

// The tick shows for a stage that is no longer AHEAD, so also while its reward still waits; in
// that case the red point shows too.
struct ZhuluStageItem final : RowOf<ZhuLuStageModelInfoData> {
  ZhuluStageItem() {
    setSize(290, 68);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 290, 66}, Panel::Card);
  GIcon* head = addIcon({8, 5, 56, 56});
  GLabel* name = addLabel({74, 18, 170}, {}, {.style = Looks::NAME, .shrinks = true});
  GImage* tick = addImage({250, 18, 30, 30}, "tick", {.hidden = true});
  GImage* redPoint = addRedPoint({262, 4});

  void fill(const ZhuLuStageModelInfoData& stage) override {
    head->setSource(ResourcePath::getHeroHeadImage(stage.icon));
    name->setText(stage.name);
    tick->setVisible(stage.bonusState != AHEAD);
    redPoint->setVisible(stage.bonusState == CLAIMABLE);
  }
};

struct RewardSlot final : RowOf<BonusInfoData> {
  // Five slots with gaps of 4 fill the reward list of ZhuluReward exactly: 5 * 62 + 4 * 4 = 326.
  static constexpr float SIZE = 62;
  RewardSlot() { setSize(SIZE, SIZE); }
  ItemIcon* icon = addItem({0, 0, SIZE, SIZE});
  void fill(const BonusInfoData& reward) override { icon->show(Goods(reward)); }
  void clear() override { icon->clear(); }
};

// Shows the stages of one chapter on the left and the details of the selected stage on the right.
// showPanel() stores the answer of the server and sets what concerns the chapter; select() then
// derives the details from the stored state and the list selection.
class ZhuluReward final : public Group {
 public:
  explicit ZhuluReward(Parts* view) : Group(view) {
    addImage({0, 0, WIDTH, HEIGHT}, "mineBG");
    addImage({220, 6, 500, 48}, "wujiangTitle");
    title_ = addLabel({220, 14, 500}, "ZhuLu.guanQiaTitle",
                      {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    back_ = addPictureButton({16, 8}, "backBtn", [] { CG_REQ_ZHU_LU_CHAPTER_PANEL(); });
    first_ = addGroup({});
    shine_ = first_->addMovie({-14, -14, 80, 80}, "effect_shine", 12);
    shine_->setTouchable(false);
    // Shared by both reward buttons: a reward already taken can still be looked at.
    auto openRewards = [this] {
      WindowManager::showWindow(ZHULU_FIRST_REWARDS, firstBonuses_, Shown::OnTop);
    };
    reward_ = first_->addPictureButton({0, 0}, "zhulu_reward", openRewards);
    taken_ = first_->addPictureButton({0, 0}, "zhulu_HaveReward", openRewards);
    // This button and the two resets lie in the same place. showPanel() makes at most one of them
    // visible: this one while the chapter is CLOSED, a reset while it is OPEN.
    open_ = addButton({756, 8, 168, 48}, "ZhuLu.openBattle", [this] { confirmOpening(); });
    freeReset_ = addButton({756, 8, 168, 48}, "Expedition.btnFreeReset", [this] {
      askPlayer(tr("ZhuLu.resetAlet"), {this, &ZhuluReward::reset});
    });
    goldReset_ = addButton({756, 8, 168, 48}, "Expedition.btnGoldReset", [this] { reset(); });
    resets_ = addPair({756, 62}, "Expedition.resetCount");

    list_ = addList<ZhuluStageItem>({16, 110, 290, 340}, {.name = "zhulu_stage", .arrows = true});
    list_->addEventListener(CHANGE, this, [this] {
      if (list_->selectedIndex() >= 0) select();
    });
    enemy_ = addIcon({306, 92, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5});
    addImage({320, 368, 256, 44}, "gq_Title");
    name_ = addLabel({326, 376, 244}, "ZhuLu.guanQiaTitle",
                     {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    addImage({586, 100, 342, 268}, "npcBg");
    notPicked_ = addImage({697, 116, 120, 110}, "bx_unPick");
    picked_ = addImage({697, 116, 120, 110}, "bx_Pcik");
    addImage({594, 240, 326, 34}, "jishi-heidikuang");
    addLabel({594, 244, 326}, "ZhuLu.stageReward", {.style = Looks::CAPTION, .align = Align::Center});
    rewards_ = addList<RewardSlot>({594, 288, 326, RewardSlot::SIZE},
                                   {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false});
    // Only passes the stage on; the battle is requested after the heroes are confirmed. The claim
    // button lies in the same place, and select() never shows both, since they need different
    // bonus states.
    challenge_ = addButton({673, 418}, "JiangXingChallenge.challengeBtn", [this] {
      if (const auto* stage = selected())
        WindowManager::showWindow(ZHULU_TEAM_FOR_STAGE, stage->id, Shown::OnTop);
    });
    claim_ = addButton({673, 418}, "NewHand.pitchReward", [] { CG_ZHULU_GET_BONUS(OF_STAGE); });
    desc_ = addLabel({586, 428, 342}, {}, {.align = Align::Center});
  }

  void showPanel(const Of<GC_ZHU_LU_STAGE_PANEL_INFO>& panel) {
    chapterId_ = panel.chapterId;
    panelState_ = panel.panelState;
    firstBonuses_ = panel.firstBonuses;
    stages_ = panel.stages;
    // Keeps the index inside the list: with 10 stages a value of 10 becomes 9. For an empty list
    // the inner max turns the upper bound -1 into 0, since clamp needs a range that isn't
    // reversed. curMaxLevel keeps the value as sent.
    maxLevelIndex_ = std::clamp(panel.maxLevelIndex, 0, std::max(static_cast<i32>(stages_.size()) - 1, 0));
    zhulu().curMaxLevel = panel.maxLevelIndex;
    title_->setText(panel.nameStr);
    open_->setVisible(panelState_ == CLOSED);
    const bool isOpen = panelState_ == OPEN;
    // At most one reset shows. With no times left it stays visible but disabled.
    freeReset_->setVisible(isOpen && panel.canFreeReset > 0);
    goldReset_->setVisible(isOpen && panel.canFreeReset <= 0);
    for (GButton* button : {freeReset_, goldReset_}) button->setEnabled(panel.canResetTimes > 0);
    resets_->setVisible(isOpen);
    resets_->setText(std::to_string(panel.canResetTimes));
    showFirstReward(panel.firstBonusesState);

    list_->setItems(stages_);
    list_->setSelectedIndex(stages_.empty() ? -1 : maxLevelIndex_);
    // A page holds five rows of 68, the 340 of the list's height. Index 7 gives 7 / 5 = page 1,
    // the second one.
    list_->scrollToPageIndex(0, maxLevelIndex_ / STAGES_A_PAGE, 0.5);
    // Called directly because the index may be the same as before, and then no CHANGE need come
    // although the stage data is new.
    select();
  }

  // Runs with each stage panel and again when the first reward was claimed. It leaves the state in
  // the model, where ZhuluFirstPassReward reads it. While the chapter is OPEN the back button is
  // hidden, so the chest moves from x = 86 to 16, the place of that button.
  void showFirstReward(i32 state) {
    zhulu().firstBonusesState = state;
    reward_->setVisible(state != CLAIMED);
    taken_->setVisible(state == CLAIMED);
    shine_->setVisible(state == CLAIMABLE);
    state == CLAIMABLE ? shine_->play() : shine_->stop();
    back_->setVisible(panelState_ != OPEN);
    first_->setPosition(panelState_ == OPEN ? 16 : 86, 4);
  }

 private:
  static constexpr i32 STAGES_A_PAGE = 5;

  const ZhuLuStageModelInfoData* selected() const { return list_->chosen<ZhuLuStageModelInfoData>(); }

  void select() {
    const auto* stage = selected();
    if (!stage) return;
    if (stage->extraInfo.json().has("npcName")) name_->setText(stage->extraInfo["npcName"].toText());
    enemy_->setSource(ResourcePath::getHeroHalfImage(stage->icon));
    rewards_->setItems(stage->bonus, STAGES_A_PAGE);
    notPicked_->setVisible(stage->bonusState == AHEAD);
    picked_->setVisible(stage->bonusState != AHEAD);
    const i32 index = list_->selectedIndex();
    claim_->setVisible(stage->bonusState == CLAIMABLE);
    // Only the furthest stage can be fought, and only in an open chapter while it is still AHEAD.
    // If the clamped index points to a last stage already passed, its state keeps the button
    // hidden.
    challenge_->setVisible(index == maxLevelIndex_ && panelState_ == OPEN && stage->bonusState == AHEAD);
    // In an open chapter with maxLevelIndex_ 3, index 5 gets openDesc2, index 2 an empty text, and
    // index 3 hides the label in favour of the buttons. In a closed chapter openDesc1 stands for
    // each stage.
    desc_->setVisible(panelState_ == CLOSED || index != maxLevelIndex_);
    desc_->setText(panelState_ == CLOSED    ? tr("ZhuLu.openDesc1")
                   : index > maxLevelIndex_ ? tr("ZhuLu.openDesc2")
                                            : Text());
  }

  void confirmOpening() {
    // The id is copied when the question is asked, so the answer refers to that chapter even if
    // another panel has come in meanwhile.
    askPlayer(tr("ZhuLu.openAlet"), {this, [id = chapterId_] { CG_ZHULU_START_CHPATER_RAID(id); }});
  }
  void reset() { buy(this, ConsumeType::ZHULU_GOLD_RESET); }

  i32 chapterId_ = 0, panelState_ = 0, maxLevelIndex_ = 0;
  List<BonusInfoData> firstBonuses_;
  List<ZhuLuStageModelInfoData> stages_;
  GLabel *title_ = nullptr, *name_ = nullptr, *desc_ = nullptr;
  GButton *back_ = nullptr, *reward_ = nullptr, *taken_ = nullptr, *open_ = nullptr, *freeReset_ = nullptr,
          *goldReset_ = nullptr, *challenge_ = nullptr, *claim_ = nullptr;
  Group* first_ = nullptr;
  MovieClip* shine_ = nullptr;
  SimpleLabel* resets_ = nullptr;
  GList *list_ = nullptr, *rewards_ = nullptr;
  GIcon* enemy_ = nullptr;
  GImage *notPicked_ = nullptr, *picked_ = nullptr;
};

// Holds both views in one place and lets the answers of the server decide which is seen: a chapter
// panel shows the chapters, a stage panel the stages. Requests come from the views too, and the
// back button of the stages works by asking for the chapters again.
class ZhuluWindow final : public TabWindow {
 public:
  ZhuluWindow() : TabWindow({.textures = "zhulu", .textureID = WindowType::WINDOW_ZHULU}) {}

 private:
  void initialize() override {
    chapters_ = put({}, make<ZhuluCopySelect>(this));
    stages_ = put({}, make<ZhuluReward>(this));
    stages_->setVisible(false);
    asks(CG_REQ_ZHU_LU_CHAPTER_PANEL, GC_ZHU_LU_CHAPTER_PANEL_INFO, [this](const auto& panel) {
      showStages(false);
      chapters_->showPanel(panel);
    });
    hears(GC_ZHU_LU_STAGE_PANEL_INFO, [this](const auto& panel) {
      showStages(true);
      stages_->showPanel(panel);
    });
    hears(GC_ZHULU_SAVE_HERO_SUCC, [this](const auto& team) {
      chapters_->showTeam(team.heroIDs, static_cast<i32>(team.heroIDs.size()));
    });
    hears(GC_ZHULU_FIRST_BONUS_SUCC,
          [this](const auto& reply) { stages_->showFirstReward(reply.firstBonusesState); });
  }

  void onOpen() override { zhulu().curTabIndex = ZhuluModelLocator::TAB_ZHULU; }
  void onClose() override { chapters_->clearData(); }

  void showStages(bool shown) {
    chapters_->setVisible(!shown);
    stages_->setVisible(shown);
  }

  ZhuluCopySelect* chapters_ = nullptr;
  ZhuluReward* stages_ = nullptr;
};

class ZhuluFirstPassReward final : public DialogFlat {
 public:
  ZhuluFirstPassReward() : DialogFlat({.title = "ZhuLu.firstVictory", .width = 534, .height = 300}) {}

 private:
  void initialize() override {
    addPanel({24, 68, 486, 140});
    rewards_ = addRewards({34, 92, 466, 92}, Align::Center);
    take_ = addButton({183, 224}, "Expedition.btnGetAward", &ZhuluFirstPassReward::take);
    // Opens for viewing too: the button works only while the state is CLAIMABLE and there is
    // something to take, and its label changes once the reward is claimed.
    takes(ZHULU_FIRST_REWARDS, [this](const List<BonusInfoData>& rewards) {
      const i32 state = zhulu().firstBonusesState;
      rewards_->setItems(rewards);
      take_->setEnabled(!rewards.empty() && state == CLAIMABLE);
      take_->setLabel(state == CLAIMED ? tr("playerKilling.hadReceive") : tr("Expedition.btnGetAward"));
    });
  }

  void take() {
    // Blocks a second request from another tap. The new state reaches
    // ZhuluReward::showFirstReward() with GC_ZHULU_FIRST_BONUS_SUCC.
    take_->setEnabled(false);
    CG_ZHULU_GET_BONUS(OF_CHAPTER);
    hide();
  }

  GList* rewards_ = nullptr;
  GButton* take_ = nullptr;
};

const ViewClass<ZhuluWindow> zhuluWindow{WindowType::WINDOW_ZHULU};
const ViewClass<ZhuluFirstPassReward> zhuluFirstPassReward{WindowType::WINDOW_ZHULU_FIRST_REWARD};

}  // namespace
}  // namespace game
