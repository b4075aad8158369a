/*
 * Shows the drills of the day beside a panel with the field's level, morale and instructor.
 * GC_YAN_WU_PANEL carries the state: fill spreads it over the controls, leaves the drills and the
 * instructor to showDrills and showTeacher, and keeps just the level for askToUpgrade. Drills,
 * upgrade and choice of instructor go out as purchases or requests, and the shown numbers wait for
 * the next panel message. GC_YAN_WU_BOUNS is apart from this and raises bubbles. The squad is
 * mustered on opening and dismissed on closing.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/hero_dialogs.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/newTrain/drill_squad.h"
#include "game/net/message/yanwu.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace YanwuCGMessage;
using namespace YanwuGCMessage;
using namespace YanwuMap;

// The picture, the help and the groups below take their left edge from here. The field ends at 597
// and 406, just short of the side panel at 610 and the drill group at 412, whose numbers are
// fixed.
constexpr Rect FIELD{16, 16, 581, 390};

// The rules of the drills, and the bonuses by level.
class YanWuHelp final : public Group {
 public:
  YanWuHelp() {
    addPanel({0, 0, FIELD.width, FIELD.height}, Panel::Plate);
    // The text ends at 16 + 24 + 491 = 531 in the window, which keeps it clear of the help button
    // at 548.
    text_ = addText({24, 20, FIELD.width - 90, FIELD.height - 40}, {}, {.style = Looks::SMALL, .html = true});
    setVisible(false);
  }
  // Builds one markup text: the rules, an empty line, then the level bonuses in the caption
  // colour. It replaces the former text, so it can be called for each panel.
  void setTexts(const List<Markup>& rules, const List<Markup>& levels) {
    Text all;
    for (const Text& line : rules) all += line + "\n";
    all += "\n";
    for (const Text& line : levels) all += ColorUtil::addHtmlColor(Ink::CAPTION, line) + "\n";
    text_->setText(all);
  }

 private:
  GLabel* text_ = nullptr;
};

// The drills of the day, which give experience to the lord and to the instructing hero.
class YanWuWindow final : public TabWindow {
 public:
  YanWuWindow()
      : TabWindow({.textures = "yanwu", .textureID = WindowType::WINDOW_YANWU, .releasesTextures = true}) {}

 private:
  void initialize() override {
    field_ = addIcon(FIELD, ResourcePath::getBackgrounds("bgYanwu"));
    squad_ = put({FIELD.x + 15, FIELD.y + 15}, make<DrillSquad>());
    help_ = put({FIELD.x, FIELD.y}, make<YanWuHelp>());
    addPictureButton({548, 24}, "btn_help", [this] {
      showHelp(!help_->visible());
    })->setName("btn_yanwuHelp");

    drills_ = addGroup({FIELD.x, 412}, {.hidden = true});
    baseExp_ = drills_->addPair({0, 8, 290}, "YanWuWindow.slAddExp", {}, {.align = Align::Center});
    price_ = drills_->addAmount({290, 6, 290}, {.align = Align::Center});
    // Both drills are the same kind of purchase; the 0 here and the 1 below tell them apart.
    normal_ = drills_->addButton({61, 52}, "YanWuWindow.btnNormalYanwu",
                                 [this] { buy(this, ConsumeType::YAN_WU, {0}); });
    great_ = drills_->addButton({351, 52}, "YanWuWindow.btnSjYanwu",
                                [this] { buy(this, ConsumeType::YAN_WU, {1}); });
    done_ = addGroup({FIELD.x, 448}, {.hidden = true});
    done_->addTitle({0, 0, FIELD.width}, "YanWuWindow.lblTodayUsedAll");

    auto* side = addGroup({610, 16});
    side->addPanel({0, 0, 316, 516}, Panel::Window);
    level_ = side->addLabel({20, 28, 200}, {},
                            {.style = Looks::HEADING, .color = ColorUtil::YELLOW, .shrinks = true});
    // Shares its place with drawing_. fill shows one or the other by updateMap, and neither for
    // other values.
    upgrade_ =
        side->addPictureButton({236, 14}, "yanwu_update", &YanWuWindow::askToUpgrade, {}, {.hidden = true});
    upgrade_->setName("btn_yanwuUpgrade");
    drawing_ = side->addPictureButton({236, 14}, "yanwu_tuzhi",
                                      [] { WindowManager::showWindow(WindowType::WINDOW_COUPON); }, {},
                                      {.hidden = true});
    extraExp_ = side->addLabel({20, 80, 276}, {}, {.style = Looks::SMALL, .shrinks = true});
    today_ = side->addPair({20, 122}, "YanWuWindow.slJrcs", {}, {.size = 20});
    free_ = side->addPair({20, 156}, "YanWuWindow.slZscs", {}, {.size = 20});
    side->addLabel({20, 190}, "YanWuWindow.slDqsq", {.style = Looks::CAPTION});
    morale_ = side->addBar({20, 222, 276, 24});
    // An empty bar until the first panel; the 1 keeps it from being 0 out of 0.
    morale_->show(0, 1);

    side->addHeading({14, 270, 288}, "YanWuWindow.slYwjt");
    teacher_ = side->put({95, 316}, make<HeroIcon>(126, 126));
    teacher_->setName("btn_yanwuTeacher");
    whenTapped(teacher_, this,
               [] { WindowManager::showWindow(WindowType::WINDOW_YANWU_SELECT_HERO, Shown::OnTop); });
    lock_ = side->addImage({95, 316, 126, 126}, "yanwu_unlock");
    hint_ = side->addLabel({20, 456, 276}, {}, {.style = Looks::HINT, .align = Align::Center});

    asks(CG_OPEN_YAN_WU, GC_YAN_WU_PANEL, &YanWuWindow::fill);
    hears(GC_YAN_WU_BOUNS, &YanWuWindow::showBonus);
  }
  void onOpen() override { squad_->muster(); }
  // Undoes onOpen and turns the help off, so that the next opening begins with the squad in view.
  void onClose() override {
    squad_->dismiss();
    showHelp(false);
  }
  // Help and squad share the field, so exactly one of them is made visible.
  void showHelp(bool shown) {
    help_->setVisible(shown);
    squad_->setVisible(!shown);
  }

  void fill(const Of<GC_YAN_WU_PANEL>& panel) {
    _currYanwuLv = panel.lvl;
    level_->setText(chosenText("YanWuWindow.lblLv", panel.lvl, levelText(panel.lvl)));
    upgrade_->setVisible(panel.updateMap == CAN_BE_BUILT);
    drawing_->setVisible(panel.updateMap == NEEDS_DRAWING);
    extraExp_->setText(panel.extraExp == 0
                           ? tr("YanWuWindow.lblExpAddNone")
                           : tr("YanWuWindow.lblExpAddHave", "+" + std::to_string(panel.extraExp)));
    morale_->show(panel.morale, panel.needMorale);
    help_->setTexts(panel.ywHelps, panel.ywUpdateHelps);
    showDrills(panel);
    showTeacher(panel);
  }
  void showDrills(const Of<GC_YAN_WU_PANEL>& panel) {
    const bool isDone = panel.todayYanWuNum == panel.maxYanTimes;
    today_->setText(outOf(panel.todayYanWuNum, panel.maxYanTimes));
    today_->setContentColor(isDone ? ColorUtil::RED : ColorUtil::WHITE);
    free_->setTitle(panel.freeYanWuNum != 0 ? tr("YanWuWindow.slZscs") : tr("YanWuWindow.ManslZscs"));
    free_->setText(panel.freeYanWuNum != 0 ? tr("YanWuWindow.freeYanWuNum", panel.freeYanWuNum) : Text());
    baseExp_->setText(std::to_string(panel.ywBaseExp));
    price_->show(CapitalType::GOLD, panel.cost);
    for (GButton* button : {normal_, great_})
      button->setEnabled(i64{panel.todayYanWuNum} + panel.freeYanWuNum != 0);
    // Exactly one of the two groups is visible after a panel: at 3 of 3 drills the buttons give
    // way to the notice, at 2 of 3 they stay.
    drills_->setVisible(!isDone);
    done_->setVisible(isDone);
  }
  // There are three cases. A closed post shows the lock and the level that opens it. An open one
  // without a hero shows an empty icon and the prompt to choose. With a hero, his face and level
  // are shown and the hint is hidden.
  void showTeacher(const Of<GC_YAN_WU_PANEL>& panel) {
    const bool isOpen = panel.openTeacher != 0;
    const UserHeroData* hero = isOpen ? player().getUserHeroDataByHeroID(panel.teacherHeroId) : nullptr;
    teacher_->setDataHero(hero ? std::optional<HeroFace>(*hero) : std::nullopt);
    teacher_->setText(hero ? levelText(hero->level) : Text());
    lock_->setVisible(!isOpen);
    hint_->setText(isOpen ? tr("YanWuWindow.lblSelectHero")
                          : tr("YanWuWindow.lblUnlook", panel.openTeacherLvl));
    hint_->setVisible(!isOpen || panel.teacherHeroId == 0);
  }
  // A part that is zero or empty is left out, so one message raises from none to four bubbles.
  void showBonus(const Of<GC_YAN_WU_BOUNS>& bonus) {
    if (bonus.characterExp != 0)
      TipManager::bubble(tr("YanWuWindow.characterExp", bonus.characterExp), field_,
                         {.size = 24, .color = ColorUtil::YELLOW});
    if (bonus.teacherExp != 0)
      TipManager::bubble(tr("YanWuWindow.teacherExp", bonus.teacherExp), field_,
                         {.size = 24, .color = ColorUtil::GREEN});
    // Just these multiples have a bubble; 1 or 3, for instance, raises none.
    if (bonus.multiple == 2 || bonus.multiple == 4 || bonus.multiple == 10)
      TipManager::bubble({texture(PictureFamily{"js-crit-", "js-crit-any"}[bonus.multiple]), {}}, field_);
    if (!bonus.buffNotice.empty())
      TipManager::bubble(bonus.buffNotice, field_, {.size = 24, .color = ColorUtil::RED});
  }
  void askToUpgrade() {
    // Widened to 64 bits before adding, so that the largest i32 level cannot overflow. Level 3
    // asks about level 4.
    const i64 next = i64{_currYanwuLv} + 1;
    askPlayer(tr("YanWuWindow.updateAlertStr", next, next), {this, [] { CG_UPDATE_YANWU_FIELD(); }});
  }

  i32 _currYanwuLv = 1;
  GIcon* field_ = nullptr;
  DrillSquad* squad_ = nullptr;
  YanWuHelp* help_ = nullptr;
  Group *drills_ = nullptr, *done_ = nullptr;
  SimpleLabel *baseExp_ = nullptr, *today_ = nullptr, *free_ = nullptr;
  Amount* price_ = nullptr;
  GButton *normal_ = nullptr, *great_ = nullptr, *upgrade_ = nullptr, *drawing_ = nullptr;
  GLabel *level_ = nullptr, *extraExp_ = nullptr, *hint_ = nullptr;
  GProgressBar* morale_ = nullptr;
  HeroIcon* teacher_ = nullptr;
  GImage* lock_ = nullptr;
};
const ViewClass<YanWuWindow> yanWuWindow{WindowType::WINDOW_YANWU};

// Selects the instructor.
class YanwuSelectHeroDialog2 final : public HeroChoiceDialog {
 public:
  YanwuSelectHeroDialog2() : HeroChoiceDialog("YanWuWindow.yanwuSelectHeroDialog", 592, 466) {}

 private:
  void onOpen() override { offer(isBelowHisLord, "YanWuWindow.infoLabel", "YanWuWindow.sureButton"); }
  // A null hero means that none was chosen: the dialog then closes without a request. The window's
  // icon is not touched here; it changes in showTeacher with the next panel.
  void confirm(const UserHeroData* hero) override {
    if (hero) CG_SELECT_TEACHER(hero->heroID);
    hide();
  }
};
const ViewClass<YanwuSelectHeroDialog2> yanwuSelectHeroDialog2{WindowType::WINDOW_YANWU_SELECT_HERO};

}  // namespace
}  // namespace game
