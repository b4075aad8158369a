/*
 * Shows the wagon with its state, growth, bonuses and skill, and lets the player improve it or
 * pick another skill. Each panel message goes through WagonWindow::fill(), which passes the whole
 * wagon to the description and the skills after the first to the selection. The two panels lie in
 * the same place, and showChoice() swaps them; they reach it through callbacks given to them when
 * they are made. The first skill in a message is the one described, so the panels rely on fill()
 * to turn away a message without skills.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/wagon.h"

namespace game {
namespace {
using namespace Armoury;
using namespace WagonCGMessage;
using namespace WagonGCMessage;
using namespace WagonState;

// These two states show the level and the progress bar. A conquering wagon can be used as well but
// has neither, which is why fill() tests for it separately.
bool hasLevel(const Of<GC_WAGON_PANEL>& wagon) {
  return wagon.wagonState == BUILDING || wagon.wagonState == BUILT;
}

class WagonDescPanel final : public Group {
 public:
  explicit WagonDescPanel(std::function<void()> changeSkill) {
    addPanel({0, 0, PANEL.width, PANEL.height}, Panel::Raised);
    addHeading({20, 14, 416}, "Wagon.skill");
    icon_ = addItem({24, 56, 84, 84});
    name_ = addLabel({122, 56, 190, 40}, {}, {.style = Looks::NAME, .shrinks = true});
    change_ = addButton({320, 54, 120, 44}, "Wagon.changeSkill", std::move(changeSkill),
                        {.style = Looks::SECOND_BUTTON});
    skill_ = addText({122, 104, 316, 80}, {}, {.style = Looks::SMALL, .html = true});
    addHeading({20, 192, 416}, "Wagon.bonuses");
    addPanel({12, 230, 432, 108});
    attack_ = addPair({130, 238}, "EquipmentAttrs.a301");
    defense_ = addPair({130, 270}, "EquipmentAttrs.a302");
    hp_ = addPair({130, 302}, "EquipmentAttrs.a303");
    costs_ = put({12, 366}, make<CostLines>());
    operate_ = addButton(ACTION, "Wagon.improve", [this] {
      // Once the button has been tapped on purpose, quick repeated taps are let through until
      // comeBack() stops them again.
      operate_->takesQuickTaps = true;
      // Marks the next wagon data as the answer to this tap, so that setData() may cheer for it.
      isImproving_ = true;
      CG_WAGON_OPERATE();
    });
  }

  // After the choice of skills: a second tap on what closed it improves nothing.
  void comeBack() {
    operate_->takesQuickTaps = false;
    setVisible(true);
  }

  // Needs at least one skill, as it reads the first without a check.
  void setData(const Of<GC_WAGON_PANEL>& wagon) {
    const WagonSkillInfoData& skill = wagon.wagonSkillInfoes.front();
    icon_->setSource(ResourcePath::getWagonImage(skill.skillIcon));
    name_->setText(skill.skillName);
    skill_->setText(skill.skillDesc);
    // The first skill is the one in the description, so there is something to change to just when
    // a second one exists.
    change_->setVisible(wagon.wagonSkillInfoes.size() > 1);
    attack_->setText("+" + std::to_string(wagon.wagonExProps.attack));
    defense_->setText("+" + std::to_string(wagon.wagonExProps.defense));
    hp_->setText("+" + std::to_string(wagon.wagonExProps.hp));
    costs_->show(wagon.costs);
    // The flag is taken back on each message, even without a critical result, so an old tap cannot
    // make a later refresh cheer. A multiplier of 1 is an ordinary step; 3 is announced in the
    // colour for 3.
    if (std::exchange(isImproving_, false) && wagon.critic > 1)
      cheer(tr("WeaponWindow.crit", wagon.critic), operate_, ColorUtil::getColorByMultiple(wagon.critic));
  }

 private:
  bool isImproving_ = false;
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *skill_ = nullptr;
  SimpleLabel *attack_ = nullptr, *defense_ = nullptr, *hp_ = nullptr;
  CostLines* costs_ = nullptr;
  GButton *change_ = nullptr, *operate_ = nullptr;
};

class WagonSkillRender final : public ArmouryRow<WagonSkillInfoData> {
 public:
  WagonSkillRender() : ArmouryRow(432) {}

 private:
  void fill(const WagonSkillInfoData& skill) override {
    show(ResourcePath::getWagonImage(skill.skillIcon),
         skill.selectedSkill ? tr("Wagon.inUse", skill.skillName) : skill.skillName, skill.skillDesc,
         skill.selectedSkill ? Ink::GOOD : Ink::TITLE);
  }
};

class WagonSelectPanel final : public Group {
 public:
  explicit WagonSelectPanel(std::function<void()> back) {
    addPanel({0, 0, PANEL.width, PANEL.height}, Panel::Raised);
    addHeading({20, 14, 416}, "Wagon.chooseSkill");
    skills_ = addList<WagonSkillRender>({12, 54, 432, 398},
                                        {.gap = 4, .keepsChoice = by<&WagonSkillInfoData::skillName>});
    // Confirm and cancel each get a copy of the callback, and it is moved away in the last use
    // below. Moving it earlier would leave a button with an empty function.
    addButton({50, ACTION.y}, "common.confirm", [this, back] {
      // The choice is sent before the panel gives way to the description.
      choose();
      back();
    });
    addButton({238, ACTION.y}, "common.cancel", back, {.style = Looks::SECOND_BUTTON});
    canBeLeft(this, std::move(back));
  }
  void setData(const Text& wagonIcon, const List<WagonSkillInfoData>& skills) {
    // The picture's name is read as a number: "3" gives 3, and a text that does not begin with one
    // gives 0.
    wagonId_ = std::atoi(wagonIcon.c_str());
    skills_->setItems(skills);
  }

 private:
  // Provisional: a wagon is named by its picture, and each of its levels brings one skill, in this order.
  void choose() {
    // Without a selection nothing is sent, and confirming then just goes back. The server counts
    // from 1, so the first row sends 1; that is also the skill's index in the full list, whose
    // first entry is left out here.
    if (skills_->selectedIndex() >= 0) CG_WAGON_SKILL_SELECT(wagonId_, skills_->selectedIndex() + 1);
  }

  i32 wagonId_ = 0;
  GList* skills_ = nullptr;
};

class WagonWindow final : public TabWindow {
  void initialize() override {
    addPanel(LIST_GROUND);
    addImage({12, 12, 452, 524}, "wagon_img_bg");
    picture_ = addIcon({38, 70, 400, 300});
    plate_ = addGroup({118, 376}, {.hidden = true});
    plate_->addImage({0, 0, 240, 56}, "wagon_name_bg");
    name_ = plate_->addImage({20, 4, 200, 48}, {});
    fight_ = addPictureButton({376, 22}, "wagon_fight", CG_WAGON_ON, {},
                              {.hidden = true, .name = "btn_wagonFight"});
    onDuty_ = addLabel({356, 96, 112}, {},
                       {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18, .shrinks = true});
    remark_ = addLabel({28, 456, 420, 56}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
    growth_ = addGroup({28, 450}, {.hidden = true});
    growth_->addImage({0, 0, 72, 72}, "wagon_level");
    level_ = growth_->addLabel({8, 0, 56, 72}, {},
                               {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    steps_ = growth_->addBar({84, 24, 334, 24});
    details_ = put(PANEL, make<WagonDescPanel>([this] { showChoice(true); }));
    choice_ = put(PANEL, make<WagonSelectPanel>([this] { showChoice(false); }));
    addHelp({24, 24}, 11, "Wagon.helpTitle", Align::Left);
    conquerHelp_ = put({80, 24}, make<HelpButton>(31, tr("Wagon.helpTitleConquer"), Align::Left, nullptr,
                                                  resource.get(), "conquer_skill"));
    // The panels and the second help button have nothing to show before the first message, so they
    // stay hidden until fill() brings them out.
    for (DisplayObject* part : std::array<DisplayObject*, 3>{details_, choice_, conquerHelp_})
      part->setVisible(false);

    asks(CG_WAGON_PANEL, GC_WAGON_PANEL, &WagonWindow::fill);
  }

  void fill(const Of<GC_WAGON_PANEL>& wagon) {
    // A message without skills leaves the window as it is. The description reads the first skill,
    // and the list for the selection begins one after it.
    if (wagon.wagonSkillInfoes.empty()) return;
    const bool conquers = wagon.extraInfo["conquer"].toBool(),
               isUsable = hasLevel(wagon) || wagon.wagonState == CONQUERING;
    picture_->setSource(ResourcePath::getWagonImage(wagon.wagonIcon));
    plate_->setVisible(true);
    name_->setTexture(texture(PictureFamily{"wagon_name_", "wagon_name_unknown"}[wagon.wagonIcon]));
    fight_->setVisible(isUsable);
    fight_->setSelected(wagon.wagonOn == 1);
    onDuty_->setText(!isUsable ? "" : wagon.wagonOn == 1 ? tr("Wagon.fighting") : tr("Wagon.resting"));
    // The remark and the growth group lie in the same place. Both texts need a state in which
    // hasLevel() is false, so the two do not cover each other.
    remark_->setText(conquers && wagon.wagonState == CONQUERING ? tr("Wagon.conquerState")
                     : !conquers && !isUsable                   ? tr("Wagon.noWagonCanBeUsed")
                                                                : "");
    conquerHelp_->setVisible(conquers);
    growth_->setVisible(hasLevel(wagon));
    level_->setText(std::to_string(wagon.wagonLevel));
    // A maximum of 0 would divide by zero and counts as no progress. 45 of 200 steps make 22.5,
    // which is rounded to 23%.
    const double share = wagon.maxStep > 0 ? 100.0 * wagon.curStep / wagon.maxStep : 0;
    steps_->show(wagon.curStep, wagon.maxStep);
    // Set after show(), so that the percentage is what remains on the bar.
    steps_->setStateText(std::to_string(std::llround(share)) + "%");
    details_->setData(wagon);
    choice_->setData(wagon.wagonIcon, {wagon.wagonSkillInfoes.begin() + 1, wagon.wagonSkillInfoes.end()});
    // A message can arrive while the player is choosing a skill; the description is then filled
    // but stays hidden behind the choice.
    if (!choice_->visible()) details_->setVisible(true);
  }

  // Ends a choice left open, so the window starts with the description when it is opened again.
  void onClose() override {
    if (choice_->visible()) showChoice(false);
  }

  void showChoice(bool chooses) {
    choice_->setVisible(chooses);
    // The description is brought back through comeBack() and not just made visible, because that
    // also stops quick taps on its button.
    chooses ? details_->setVisible(false) : details_->comeBack();
  }

  GIcon* picture_ = nullptr;
  Group* plate_ = nullptr;
  GImage* name_ = nullptr;
  GButton* fight_ = nullptr;
  GLabel *onDuty_ = nullptr, *remark_ = nullptr, *level_ = nullptr;
  Group* growth_ = nullptr;
  GProgressBar* steps_ = nullptr;
  WagonDescPanel* details_ = nullptr;
  WagonSelectPanel* choice_ = nullptr;
  HelpButton* conquerHelp_ = nullptr;
};

const ViewClass<WagonWindow> wagonWindow{WindowType::WINDOW_WAGON};

}  // namespace
}  // namespace game
