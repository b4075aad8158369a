/*
 * Lists the player's weapons and shows the chosen one in one of three panels: to make it, to raise
 * its level or to raise its grade. Replies from the server go into dataWeapons_, whose order is
 * that of the rows; showPanel takes the weapon at the selected row, picks the panel by level and
 * currType_, and gives it a copy. The panels send requests for that copy without altering it, and
 * the new state comes back as a reply. Their switches reach the window by a dispatched message,
 * not by a call.
 */
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/attribute_name.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/bag/gem/openings.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/gem.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {
using namespace Armoury;
using namespace WeaponCGMessage;
using namespace WeaponGCMessage;

// Values of currType_, carried by GC_WEAPON_CHANGE_TYPE from the switches to the window.
constexpr i32 LVUPPANEL = 0, GRADEUPPANEL = 1;

i32 gradeOf(const WeaponInfoData& weapon) { return weapon.extraInfo["starNum"].toInt(); }

// A grade for which there is no word shows the bare name.
Text nameOf(const WeaponInfoData& weapon) {
  const i32 grade = gradeOf(weapon);
  return grade ? tr(chosenText("WeaponWindow.Grade", grade, weapon.name), weapon.name) : weapon.name;
}

// The word for the property is looked up by its type; the general attribute name is handed along
// as the fallback.
Text bonusOf(const WeaponInfoData& weapon, i32 value) {
  const i32 type = weapon.effectPropertyType;
  return tr("WeaponWindow.gain", chosenText("WeaponWindow.weaponEffectProperty", type, attributeName(type)),
            value);
}

// A row has three states, tested in this order: a locked weapon shows the raid that opens it, one
// at level 0 says that it is not made, and the rest show their bonus. A locked one may be at level
// 0 too, so its test comes first.
class WeaponRender final : public ArmouryRow<WeaponInfoData> {
 public:
  WeaponRender() : ArmouryRow(LIST.width, 80) {}

 private:
  void fill(const WeaponInfoData& weapon) override {
    show(ResourcePath::getWeaponIcon(weapon.icon), nameOf(weapon),
         !weapon.unlocked    ? tr("WeaponWindow.unlockedBy", weapon.unlockRaidName)
         : weapon.level == 0 ? tr("WeaponWindow.notMade")
                             : bonusOf(weapon, weapon.effectPropertyValue),
         weapon.unlocked ? Ink::TITLE : Ink::HINT);
    level_->setText(weapon.level ? tr("WeaponWindow.level", weapon.level) : "");
    ColorUtil::showGray(icon_, weapon.level == 0);
    setEnabled(weapon.unlocked != 0);  // what is locked cannot be chosen
  }

  GLabel* level_ =
      addLabel({352, 34, 80}, {}, {.style = Looks::AMOUNT, .align = Align::Right, .shrinks = true});
};

// The weapon in its showcase; what can be done with it stands below.
class WeaponPanel : public Group {
 public:
  // The copy is stored before fill is called, because fill gets no argument and reads dataItem_.
  void setData(const WeaponInfoData& weapon) {
    dataItem_ = weapon;
    subject_.turnTo(weapon.weaponID, {this});
    showcase_->show(ResourcePath::getWeaponIcon(weapon.icon), nameOf(weapon));
    fill();
  }

 protected:
  virtual void fill() = 0;

  // Returns the group that holds both the button and its caption, so a panel can hide the two with
  // one call.
  Group* addSwitch(Words caption, i32 type) {
    Group* corner = addGroup({340, 18});
    GButton* button = corner->addPictureButton(
        {16, 0}, "wa_metalBtn", [=] { NResponder::dispatch(ApplicationCMD::GC_WEAPON_CHANGE_TYPE, type); },
        {}, {.name = "btn_weaponSwitch"});
    addCaption(*corner, button, {0, 74, 104}, caption,
               {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18, .shrinks = true});
    return corner;
  }

  WeaponInfoData dataItem_;

 private:
  Subject subject_;
  // Made with the base, before the constructor of a derived panel adds its parts, so they come
  // after it in the group.
  Showcase* showcase_ = put({}, make<Showcase>("weaponBg"));
};

class WeaponMakePanel final : public WeaponPanel {
 public:
  WeaponMakePanel() {
    addPanel({12, 232, 432, 140});
    bonus_ = addLabel({24, 240, 408}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    blueprints_ = addLabel({24, 274, 200, 40}, {}, {.html = true, .shrinks = true});
    price_ = addAmount({226, 279});
    addButton({326, 272, 108, 44}, "WeaponWindow.buy", &WeaponMakePanel::buyBlueprint);
    source_ = addLabel({24, 322, 294, 40}, {}, {.style = Looks::HINT, .shrinks = true});
    addButton({326, 320, 108, 44}, "WeaponWindow.go", &WeaponMakePanel::goToRaid,
              {.style = Looks::SECOND_BUTTON});
    costs_ = put({12, 384}, make<CostLines>());
    addButton(ACTION, "WeaponWindow.make", [this] { CG_START_MAKE_WEAPON(dataItem_.weaponID); });
  }

  // Must be set before the button to the raid is used, since calling an empty function throws. The
  // window sets it right after making the panel.
  std::function<void()> functionHideCallBack;

 private:
  // Provisional: the count is taken for the blueprints that it needs, so it bars neither button.
  void fill() override {
    const i32 owned = items().getItemNumberByTemplateIdAndBagId(dataItem_.blueprintItemID);
    bonus_->setText(bonusOf(dataItem_, dataItem_.nextLevelPropertyValue));
    // A blueprint count of 0 is shown as 1, so two owned are set against 1 and not against 0.
    blueprints_->setText(
        tr("WeaponWindow.blueprints", ownedOfNeeded(owned, std::max(dataItem_.blueprintCount, 1))));
    price_->show(CapitalType::GOLD, dataItem_.blueprintItemGoldCost);
    source_->setText(tr("WeaponWindow.foundAt", dataItem_.blueprintDropRaidName));
    costs_->show({{CapitalType::SILVER, dataItem_.makeSilverCost, {}},
                  {CapitalType::STEEL, dataItem_.makeSteelCost, {}}});
  }

  void buyBlueprint() {
    // The id is captured when the question is put, so a yes buys for that weapon even if the panel
    // has turned to another.
    askPlayer(tr("WeaponWindow.reallyBuy", dataItem_.blueprintItemGoldCost),
              {this, [id = dataItem_.weaponID] { CG_BUY_WEAPON_BLUEPRINT(id); }});
  }

  void goToRaid() {
    functionHideCallBack();
    JumpManager::jump(JumpManager::RAID, dataItem_.blueprintDropRaidID);
  }

  GLabel *bonus_ = nullptr, *blueprints_ = nullptr, *source_ = nullptr;
  Amount* price_ = nullptr;
  CostLines* costs_ = nullptr;
};

class WeaponLevelupPanel final : public WeaponPanel {
 public:
  WeaponLevelupPanel() {
    GButton* button =
        addPictureButton({28, 18}, "wa_socket",
                         [this] { WindowManager::showWindow(INLAY_OF_WEAPON, dataItem_, Shown::OnTop); }, {},
                         {.name = "btn_weaponSocket"});
    addCaption(*this, button, {12, 92, 104}, "WeaponWindow.gem",
               {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18, .shrinks = true});
    toGrades_ = addSwitch("WeaponWindow.clickGradeup", GRADEUPPANEL);
    bonuses_ = put({12, 232}, make<NowAndNext>());
    step_ = addLabel({12, 344, 432}, {}, CENTRED);
    costs_ = put({12, 384}, make<CostLines>());
    mold_ = addButton(ACTION, "WeaponWindow.mold", &WeaponLevelupPanel::mold,
                      {.name = UINameType::BUTTON_WEAPON_LEVELUP0});
    mold_->takesQuickTaps = true;
  }

  // A multiple of 1 is an ordinary result and stays silent; from 2 on a bubble over the button
  // tells of it.
  void setMultiple(i32 multiple) {
    if (multiple > 1)
      cheer(tr("WeaponWindow.crit", multiple), mold_, ColorUtil::getColorByMultiple(multiple));
  }

 private:
  void fill() override {
    // Either sign is enough: a step that costs steel counts as growth even if the bonus stays the
    // same. With a bonus of 120 now, 120 next and a cost of 0, the weapon is full.
    const bool grows =
        dataItem_.nextLevelPropertyValue != dataItem_.effectPropertyValue || dataItem_.moldCost > 0;
    const Text now = bonusOf(dataItem_, dataItem_.effectPropertyValue);
    toGrades_->setVisible(functions().openWeaponGradeUp);
    grows ? bonuses_->show(now, bonusOf(dataItem_, dataItem_.nextLevelPropertyValue))
          : bonuses_->showLast(now, tr("CountryTechnology.lvFull"));
    step_->setText(tr("WeaponWindow.moldStep", dataItem_.level, dataItem_.moldStep));
    costs_->show({{CapitalType::STEEL, dataItem_.moldCost, {}}});
    // Comes after show, which makes the lines visible because their list is not empty.
    costs_->setVisible(grows);
    mold_->setVisible(grows);
  }

  // The sound and the sparks answer the tap itself; the new level and a possible multiple arrive
  // later through updateWeapon.
  void mold() {
    CG_START_MOLD(dataItem_.weaponID);
    SoundModelLocator::instance().playSound(SoundType::SOUND_WEAPON);
    // 228, 96 is the middle of the picture in the showcase: 144 + 84 and 12 + 84.
    EffectManager::instance().playEffect(this, 228, 96, "weaponSparks", "L");
  }

  GLabel* step_ = nullptr;
  Group* toGrades_ = nullptr;
  NowAndNext* bonuses_ = nullptr;
  CostLines* costs_ = nullptr;
  GButton* mold_ = nullptr;
};

class WeaponGradeupPanel final : public WeaponPanel {
 public:
  WeaponGradeupPanel() {
    addSwitch("WeaponWindow.clickLevelup", LVUPPANEL);
    bonuses_ =
        put({12, 232}, make<NowAndNext>(tr("WeaponWindow.currGradeAttr"), tr("WeaponWindow.nextGradeAttr")));
    costs_ = put({12, 366}, make<CostLines>());
    gradeUp_ = addButton(ACTION, "WeaponWindow.weaponGradeUp", &WeaponGradeupPanel::gradeUp);
  }

 private:
  // The figures of a grade are read by name from extraInfo, as the grade itself is.
  i32 extra(std::string_view key) const { return dataItem_.extraInfo[key].toInt(); }
  BonusInfoData steel() const { return {CapitalType::STEEL, extra("updateSteelCost"), {}}; }
  BonusInfoData purified() const { return {CapitalType::PURIFIED_STEEL, extra("updatePurifySteelCost"), {}}; }

  void fill() override {
    // Taking the record empties it, so a request is cheered once at most. Success is told by the
    // grade: the same weapon is now at 2 where the record says 1. Another weapon or an unchanged
    // grade stays silent.
    const auto before = std::exchange(lastDataItem_, {});
    if (before && before->weaponID == dataItem_.weaponID && gradeOf(*before) < gradeOf(dataItem_))
      cheer(tr("dialog.weaponGrageSuccess"), gradeUp_);
    const i32 now = extra("effectPropertyValues"), next = extra("nextEffectPropertyValues");
    // Equal values now and next stand for the highest grade; the costs and the button are then
    // hidden below.
    next == now ? bonuses_->showLast(bonusOf(dataItem_, now), tr("WeaponWindow.highestGradeLv"))
                : bonuses_->show(bonusOf(dataItem_, now), bonusOf(dataItem_, next));
    costs_->show({purified(), steel()});
    costs_->setVisible(next != now);
    gradeUp_->setVisible(next != now);
  }

  void gradeUp() {
    // The purse is checked here, before anything is sent. With too little of both, the bubble
    // names steel and purified steel, joined by a comma, and no request goes out.
    List<Text> missing;
    for (const BonusInfoData& cost : {steel(), purified()})
      if (CapitalType::getCount(cost.bonusType) < cost.bonusValue)
        missing.push_back(CapitalType::getName(cost.bonusType));
    if (!missing.empty())
      return cheer(StringUtil::join(missing, ",") + tr("dialog.weaponGrageFail"), gradeUp_, ColorUtil::RED);
    // Kept before the request, so that fill can compare it with the weapon that comes back.
    lastDataItem_ = dataItem_;
    CG_WEAPON_INTENSIFY_UPDATE(dataItem_.weaponID);
    SoundModelLocator::instance().playSound(SoundType::SOUND_WEAPON);
  }

  std::optional<WeaponInfoData> lastDataItem_;  // as it was when its next grade was asked for
  NowAndNext* bonuses_ = nullptr;
  CostLines* costs_ = nullptr;
  GButton* gradeUp_ = nullptr;
};

// The lord's weapons: each is made once, then raised in level and in grade.
class WeaponWindow final : public TabWindow {
 public:
  WeaponWindow() { offsetX = 10; }

 private:
  void initialize() override {
    setTabBackground("shop_bg");
    addPanel(LIST_GROUND);
    list_ = addList<WeaponRender>(
        LIST,
        {.gap = 4, .name = UINameType::RENDER_WEAPON_ITEM, .keepsChoice = by<&WeaponInfoData::weaponID>});
    list_->addEventListener(CHANGE, this, &WeaponWindow::showPanel);
    make_ = put(PANEL, make<WeaponMakePanel>());
    make_->functionHideCallBack = [] { WindowManager::hideWindow(WindowType::GROUP_WEAPONS); };
    levelUp_ = put(PANEL, make<WeaponLevelupPanel>());
    gradeUp_ = put(PANEL, make<WeaponGradeupPanel>());
    // The panels stay hidden until a weapon is chosen, as they have no data yet.
    showOnly(nullptr);

    asks(CG_REQUEST_WEAPON_LIST, GC_WEAPON_LIST, &WeaponWindow::showWeapons);
    hears(GC_WEAPON_INFO_UPDATE, &WeaponWindow::updateWeapon);
    hears(GC_MOLD_STEP_CHANGE, &WeaponWindow::updateStep);
    // An item update brings no new weapon data; the panel is filled again for the count of
    // blueprints owned.
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this] { showPanel(); });
    hears(ApplicationCMD::GC_WEAPON_CHANGE_TYPE, [this](i32 type) {
      currType_ = type;
      showPanel();
    });
  }

  void onOpen() override {
    // A reopened window starts with the levels, whichever panel was shown last.
    currType_ = LVUPPANEL;
    items().bind(items().bags, whileOpen(), [this] { showPanel(); });
  }
  void onClose() override {
    list_->reset();
    list_->setItems(dataWeapons_);  // the next opening begins with the first one
  }

  void showWeapons(const Of<GC_WEAPON_LIST>& reply) {
    dataWeapons_ = reply.weapons;
    // Sorted before the search, since the place found is used as a row. If the first two are
    // locked and the third is open, the list is told to start at 2; if none is open, at -1.
    std::ranges::sort(dataWeapons_, {}, &WeaponInfoData::weaponID);
    const auto first = std::ranges::find(dataWeapons_, 1, &WeaponInfoData::unlocked);
    list_->startAt(first == dataWeapons_.end() ? -1 : static_cast<int>(first - dataWeapons_.begin()));
    list_->setItems(dataWeapons_);
  }

  void updateWeapon(const Of<GC_WEAPON_INFO_UPDATE>& reply) {
    levelUp_->setMultiple(reply.multiple);
    auto weapon = std::ranges::find(dataWeapons_, reply.weapon.weaponID, &WeaponInfoData::weaponID);
    if (weapon == dataWeapons_.end()) return;
    *weapon = reply.weapon;
    list_->setItems(dataWeapons_);
  }

  void updateStep(const Of<GC_MOLD_STEP_CHANGE>& reply) {
    auto weapon = std::ranges::find(dataWeapons_, reply.weaponID, &WeaponInfoData::weaponID);
    if (weapon == dataWeapons_.end()) return;
    weapon->moldStep = reply.moldStep;
    // The rows do not show the step, so the list is left alone and just the panel is filled again.
    showPanel();
  }

  void showPanel() {
    const int row = list_->selectedIndex();
    // The index is below 0 when no row is selected, and it must not reach past the end of the
    // weapons.
    if (row < 0 || row >= std::ssize(dataWeapons_)) return;
    const WeaponInfoData& weapon = dataWeapons_[row];
    if (!weapon.unlocked) return;
    // The later tests win: level 0 leads to the making panel whatever currType_ says, since there
    // is nothing to raise yet.
    WeaponPanel* panel = gradeUp_;
    if (currType_ == LVUPPANEL) panel = levelUp_;
    if (weapon.level == 0) panel = make_;
    showOnly(panel);
    panel->setData(weapon);
  }

  // Null matches none of the panels and so hides the three.
  void showOnly(const WeaponPanel* shown) {
    for (WeaponPanel* panel : std::array<WeaponPanel*, 3>{make_, levelUp_, gradeUp_})
      panel->setVisible(panel == shown);
  }

  // Sorted by weaponID and in the order of the rows. showPanel indexes it with the selected row,
  // so a change of order here must also reach the list.
  List<WeaponInfoData> dataWeapons_;
  i32 currType_ = LVUPPANEL;
  GList* list_ = nullptr;
  WeaponMakePanel* make_ = nullptr;
  WeaponLevelupPanel* levelUp_ = nullptr;
  WeaponGradeupPanel* gradeUp_ = nullptr;
};

const ViewClass<WeaponWindow> weaponWindow{WindowType::WINDOW_WEAPON};
const TabGroup weaponsGroup{WindowType::GROUP_WEAPONS,
                            {WindowType::WINDOW_WEAPON, WindowType::WINDOW_GEM, WindowType::WINDOW_WEAPONSOUL,
                             WindowType::WINDOW_WAGON},
                            {.texture = "weapon"}};

}  // namespace
}  // namespace game
