/*
 * Shows the skills that heroes share in three dialogs, each with one list that is filled from a
 * single server reply. A common row base lays out condition, state and effect, and the row types
 * turn their own message records into these three values. The opensOn entry of a registration ties
 * the dialog to its reply, and fill then hands the skills to the list made by initialize, so
 * initialize has to run before the first fill.
 */
#include "game/component/kit.h"
#include "game/net/message/reincarnatedking.h"
#include "game/net/message/situation.h"

// ---- skills that several heroes have together
namespace game {
namespace {

using namespace SituationGCMessage;
using ReincarnatedkingGCMessage::GC_KING_UNION_SKILL;

template <class Skill>
class SkillRow : public RowOf<Skill> {
 protected:
  // The base class depends on the template parameter, so its members are found only through
  // this->. Without it the call does not compile.
  SkillRow() { this->setSize(360, 100); }
  void show(const Text& condition, const Text& effect, bool isActive) {
    condition_->setText(condition);
    effect_->setText(effect);
    state_->setText(isActive ? tr("HeroWindow.skillActive") : tr("HeroWindow.skillInactive"));
    state_->setColor(isActive ? Ink::GOOD : Ink::HINT);
  }

  // Member initializers run in the order of declaration and before the constructor body, so the
  // panel is added before the labels that lie on it.
  GImage* ground_ = this->addPanel({0, 0, 360, 100}, Panel::Card);
  GLabel* condition_ = this->addLabel({14, 10, 240}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* state_ =
      this->addLabel({256, 12, 90}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  // Takes markup, because the emperor row passes its skill name wrapped in a colour.
  GLabel* effect_ = this->addLabel({14, 42, 332}, {}, {.style = Looks::SMALL, .html = true});
};

template <class Skill>
struct ForceSkillRow final : SkillRow<Skill> {
  // The number of heroes needed becomes the condition text. Every skillState other than 0 counts
  // as active.
  void fill(const Skill& skill) override {
    this->show(tr("HeroWindow.sameForce", skill.needSameSituationHeroNum), skill.effectDesc,
               skill.skillState != 0);
  }
};
using SituationInfoItem = ForceSkillRow<SituationCurrentSkillData>;
using SituationInfoAllItem = ForceSkillRow<SituationSkillEffectInstructioinData>;

// The base is a concrete type here, so show needs no this->, unlike in the template above.
struct EmperorSkillRender final : SkillRow<ReKingsSkillMsgModelData> {
  void fill(const ReKingsSkillMsgModelData& skill) override {
    show(tr("HeroWindow.monarchs", skill.reKingsNum),
         ColorUtil::addHtmlColor(skill.skillColor, skill.skillName), skill.active != 0);
  }
};

class SituationSkillDescDialog final : public DialogFlat {
 public:
  SituationSkillDescDialog()
      : DialogFlat({.title = "HeroWindow.forcehejiTitleCurr", .width = 400, .height = 430}) {}
  void fill(const Of<GC_SITUATION_CURRENT_SKILL>& reply) { skills_->setItems(reply.skills); }

 private:
  void initialize() override {
    addPictureButton({10, 4}, "btn_help", SituationCGMessage::CG_SITUATION_ALL_DESC)
        ->setName("btn_allForceSkills");
    // Rows are 100 high with a gap of 6, so three take 312 of the 344 points and the top of a
    // fourth shows that the list goes on.
    skills_ = addList<SituationInfoItem>({20, 66, 360, 344}, {.gap = 6, .selectable = false});
  }
  GList* skills_ = nullptr;
};
const ViewClass<SituationSkillDescDialog> situationSkillDescDialog{
    WindowType::WINDOW_HERO_FORCE,
    opensOn(GC_SITUATION_CURRENT_SKILL, &SituationSkillDescDialog::fill, {.shown = Shown::OnTop})};

class SituationAllDescDialog final : public DialogFlat {
 public:
  SituationAllDescDialog()
      : DialogFlat({.title = "HeroWindow.forcehejiTitle", .width = 400, .height = 470}) {}
  void fill(const Of<GC_SITUATION_ALL_DESC>& reply) { skills_->setItems(reply.skills); }

 private:
  void initialize() override {
    // The same row layout in a taller list: after three rows and their gaps, 318 of 384 points, 66
    // remain for the fourth.
    skills_ = addList<SituationInfoAllItem>({20, 66, 360, 384}, {.gap = 6, .selectable = false});
  }
  GList* skills_ = nullptr;
};
const ViewClass<SituationAllDescDialog> situationAllDescDialog{
    WindowType::WINDOW_HERO_FORCE_ALL,
    opensOn(GC_SITUATION_ALL_DESC, &SituationAllDescDialog::fill, {.shown = Shown::OnTop})};

class EmperorSkillDialog final : public Dialog {
 public:
  EmperorSkillDialog() : Dialog({.title = "HeroWindow.junzhuhejiTitle", .width = 400, .height = 410}) {}
  void fill(const Of<GC_KING_UNION_SKILL>& reply) { skills_->setItems(reply.skills); }

 private:
  void initialize() override {
    skills_ = addList<EmperorSkillRender>({20, 66, 360, 324}, {.gap = 6, .selectable = false});
  }
  GList* skills_ = nullptr;
};
const ViewClass<EmperorSkillDialog> emperorSkillDialog{
    WindowType::WINDOW_EMPEROR_SKILL,
    opensOn(GC_KING_UNION_SKILL, &EmperorSkillDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
