/*
 * Provides two windows of the tavern: one binds a civil hero to a military one or releases him,
 * the other compares a hero before and after a promotion step and starts that step. Each receives
 * its data through an opening and keeps what the later request needs. The buttons send a request
 * or ask for confirmation and hide the window without waiting for the server's reply.
 */
#include "game/component/hero_dialogs.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/pub/pub_panels.h"

namespace game {
namespace {

using namespace HeroCGMessage;

// Assigns a civil hero to a military one.
class SelectCivilDialog final : public WearerDialog {
  void initialize() override { takes(POST_OF_CIVIL_HERO, &SelectCivilDialog::showPost); }
  void showPost(const UserCivilHeroInfoData& civil) {
    // Kept because wear() receives only the military hero and takeOff() receives nothing, while
    // both requests need the civil hero's id.
    civilID_ = civil.heroID;
    // The flag and the pointer are separate: civilHero can be set although the lookup finds no
    // such hero among the player's, and then the pointer is null.
    offer(civil.civilHero != 0, player().getUserHeroDataByHeroID(civil.civilHero),
          {.unworn = tr("CivilAwack.desc"),
           .atWearer = tr("CivilAwack.hasEquippedDesc"),
           .atOther = tr("CivilAwack.changeEquipDesc"),
           .wear = tr("CivilAwack.peizhi"),
           .takeOff = tr("CivilAwack.xiazhen")});
  }
  void wear(const UserHeroData& hero) override {
    CG_CIVIL_BIND_HERO(civilID_, hero.heroID);
    hide();
  }
  void takeOff() override {
    CG_HERO_REMOVE_TARGET(HeroCompanion::CIVIL_HERO, civilID_);
    hide();
  }
  void closeDialog() override {
    // CivilInfoPanel::post() sets this id before it opens the window. wear() and takeOff() hide
    // the window without resetting it.
    player().curPubHeroId = 0;
    hide();
  }

  i32 civilID_ = 0;
};
const ViewClass<SelectCivilDialog> selectCivilDialog{WindowType::WINDOW_CIVIL_BIND};

// A hero before or after a promotion; increased values are green.
class HeroReviewIItem final : public Group {
 public:
  HeroReviewIItem() {
    addPanel({0, 0, 480, 470}, Panel::Raised);
    picture_ = addIcon({72, 8, ResourcePath::HALF_IMAGE_WIDTH_2, ResourcePath::HALF_IMAGE_HEIGHT_2});
    when_ = addLabel({16, 12, 130}, {}, {.style = Looks::CAPTION, .shrinks = true});
    addPanel({10, 300, 460, 46}, Panel::Plate);
    name_ = addLabel({50, 305, 380}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    govern_ = addValueLine(this, {30, 356, 190}, "HeroWindow.govern");
    brave_ = addValueLine(this, {260, 356, 190}, "HeroWindow.brave");
    skill_ = addValueLine(this, {30, 392, 420}, "HeroWindow.skill");
    terrain_ = addValueLine(this, {30, 428, 420}, "HeroWindow.terrain");
  }
  // Passing the same object twice marks the view as the one before the step. The addresses are
  // compared, not the values, so an equal copy would be labelled as the state after it.
  void setData(const UserMilitaryHeroInfoData& hero, const UserMilitaryHeroInfoData& before) {
    // A modelID of 0 sets an empty source, so the picture of a previously shown hero does not
    // remain.
    picture_->setSource(hero.modelID == 0 ? PictureSource() : ResourcePath::getHeroHalfImage(hero.modelID));
    when_->setText(&hero == &before ? tr("pub.before") : tr("pub.after"));
    showName(name_, hero.name, hero.quality);
    show(govern_, std::to_string(hero.govern), std::to_string(before.govern));
    show(brave_, std::to_string(hero.brave), std::to_string(before.brave));
    show(skill_, hero.skillName + hero.skillSuffix, before.skillName + before.skillSuffix);
    show(terrain_, hero.terrainTalentName + hero.terrainTalentSuffix,
         before.terrainTalentName + before.terrainTalentSuffix);
  }

 private:
  // Compares texts, so the same function serves for numbers and for skill names. With 95 before,
  // 102 is shown in the GOOD colour and 95 in the normal one. Any difference counts, whatever its
  // direction.
  static void show(GLabel* label, const Text& value, const Text& before) {
    label->setText(value);
    label->setColor(value == before ? Ink::VALUE : Ink::GOOD);
  }
  GIcon* picture_ = nullptr;
  GLabel *when_ = nullptr, *name_ = nullptr, *govern_ = nullptr, *brave_ = nullptr, *skill_ = nullptr,
         *terrain_ = nullptr;
};

// The results and costs of a hero's next promotion.
class HeroLevelPreviewPanel final : public TextureWindow {
 public:
  HeroLevelPreviewPanel()
      : TextureWindow(
            {.textures = "general", .textureID = WindowType::GROUP_GENERAL, .closesOutside = true}) {}

 private:
  void initialize() override {
    addPanel({0, 0, 1216, 657}, Panel::Window);
    before_ = put({60, 26}, make<HeroReviewIItem>());
    addImage({558, 220}, "jiantouBig");
    after_ = put({676, 26}, make<HeroReviewIItem>());
    addClose({1162, 12});
    addPanel({308, 504, 600, 72}, Panel::Plate);
    condition_ =
        addLabel({318, 508, 580}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    auto* cost = addRow({}, {.gap = 4, .align = Align::Center});
    cost_ = cost->addLabel(NEXT, {}, {.style = Looks::VALUE});
    token_ = cost->addImage({0, 0, 30, 30}, CapitalType::getIcon(CapitalType::WAKEN_TOKEN));
    costRow_ = cost;
    button_ = addButton({524, 586}, "MythicalBeast.exchangeBtn", &HeroLevelPreviewPanel::grow);
    takes(PREVIEW_OF_GROWTH, &HeroLevelPreviewPanel::showStep);
  }

  // Stores the preview first, because the views are filled from the stored copy and grow() reads
  // it when the button is pressed. Both views get value1 for comparison, so the left one has no
  // highlighted values.
  void showStep(const GrowthPreview& preview) {
    preview_ = preview;
    const UserMilitaryHeroInfoData& next = preview_.value2;
    before_->setData(preview_.value1, preview_.value1);
    after_->setData(next, preview_.value1);
    // The name is empty for a type that is none of the four steps, such as 0. The costs are then
    // hidden, the condition is empty and the button keeps its former label.
    const bool isStep = !growthStepName(preview.type).empty();
    if (isStep) button_->setLabel(growthStepName(preview.type));
    condition_->setText(conditionOf(preview.type, next));
    // Awakening costs only the item, the other steps also tokens. The visibility set here decides
    // on the next text, so it must come first.
    token_->setVisible(preview.type != GrowthStep::AWAKEN);
    cost_->setText(token_->visible()
                       ? next.itemName + " " + tr("Tupo.descCost") + " " + std::to_string(next.wakeToken)
                       : next.itemName);
    costRow_->setVisible(isStep);
    // The width depends on the text just set, so the layout is brought up to date before it is
    // read. The row is then centred on 608, half the panel's width of 1216: a row 200 wide starts
    // at 508.
    costRow_->validate();
    costRow_->setPosition(608 - costRow_->width() / 2, 540);
  }
  // Only reincarnation puts a number into its text, the level taken from the state after the step.
  // An unknown step gives an empty text.
  static Text conditionOf(i32 step, const UserMilitaryHeroInfoData& next) {
    switch (step) {
      case GrowthStep::AWAKEN: return tr("SuperiorWeapon.bagCostOfAwaken");
      case GrowthStep::BREAK_THROUGH: return tr("Tupo.cost");
      case GrowthStep::REINCARNATE: return tr("Zhuansheng.zhuanshengCost", next.recdLevel);
      case GrowthStep::HALLOW: return tr("Hald.huashengCost");
      default: return {};
    }
  }
  // Awakening and breaking through are requested at once, while the other two steps ask the player
  // first. An unknown type sends nothing and just hides the window.
  void grow() {
    const i32 heroID = preview_.value1.heroID;
    switch (preview_.type) {
      case GrowthStep::AWAKEN:
        (preview_.windowType == GrowthPreview::OF_SPECIAL_HERO ? CG_WAKE_HERO : CG_WAKE_COMMON_HERO)(heroID);
        break;
      case GrowthStep::BREAK_THROUGH: CG_BROKE_HERO(heroID); break;
      case GrowthStep::REINCARNATE:
        // The lambda holds its own copy of heroID, so the answer applies to the hero of this
        // question even if another preview has been stored since.
        askPlayer(tr("Zhuansheng.ronglianDesc", preview_.value2.recdLevel),
                  {this, [heroID] { CG_REINCARNATE_HERO(heroID); }});
        break;
      case GrowthStep::HALLOW:
        askPlayer(tr("Hald.huashengConfirm", preview_.value2.level),
                  {this, [heroID] { CG_HALLOWED_HERO(heroID); }});
        break;
    }
    hide();
  }

  GrowthPreview preview_;
  HeroReviewIItem *before_ = nullptr, *after_ = nullptr;
  GLabel *condition_ = nullptr, *cost_ = nullptr;
  GImage* token_ = nullptr;
  Group* costRow_ = nullptr;
  GButton* button_ = nullptr;
};
const ViewClass<HeroLevelPreviewPanel> heroLevelPreviewPanel{WindowType::WINDOW_HERO_PREVIEW};

}  // namespace
}  // namespace game
