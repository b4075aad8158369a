/*
 * Lets the player look through superior weapons and their fragments, and upgrade, sell, preview or
 * compose them. The bag window has a page for weapons and one for fragments, both filled from the
 * shared Arsenal model, whose lists are bound while the window is open. The buttons for upgrading
 * and selling hand the chosen weapon to a dialog, which sends the request once the player
 * confirms. A preview works the other way round: the button sends a request and the answer opens
 * the window. The pages do not change the model themselves but redraw when its lists change.
 */
#include "framework/logger/log.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/help_manager.h"
#include "game/model/capital_type.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/superiorWeapon/superior_weapon_icon.h"
#include "game/net/message/superiorweapon.h"

namespace game {
namespace {
using namespace Armoury;
using namespace SuperiorweaponCGMessage;
using namespace SuperiorweaponGCMessage;
using Arsenal = SuperiorWeaponModelLocator;
using Weapon = SuperiorWeaponUserData;

// These two carry a weapon from showWindow on the weapon page to the handler that the matching
// dialog registers with takes, so both ends agree on its type.
constexpr Opening<Weapon> STEP_OF_WEAPON{WindowType::WINDOW_SUPERIORWEAPON_LEVELUP};
constexpr Opening<Weapon> SALE_OF_WEAPON{WindowType::WINDOW_SUPERIORWEAPON_SELL};
constexpr int CELLS = 25;

// The server updates and removes weapons and fragments by this key.
template <class Entry>
Value byKey(const Value& item) {
  const auto* entry = item.as<Entry>();
  // The slash keeps the parts apart: bag 1 with index 23 gives "1/23" and bag 12 with index 3
  // gives "12/3". A value of another type gives an empty key.
  return entry ? std::to_string(entry->bagID) + "/" + std::to_string(entry->index) : Value();
}

Text specialText(const Text& effect) {
  return ColorUtil::addHtmlColor(Ink::TITLE, tr("SuperiorWeapon.bagSpecialEffects")) + "<br>" + effect;
}

Text stageName(const Weapon& weapon) {
  // An empty text means that the weapon is in none of these stages; titleOf relies on that to fall
  // back to the stars.
  switch (weapon.suWeaponIsWeaked) {
    case WeaponStage::HALLOWED: return tr("Hald.weaponEffect");
    case WeaponStage::REINCARNATED: return tr("Zhuansheng.endEffectDesc");
    case WeaponStage::BROKEN: return tr("SuperiorWeapon.bagPreviewNameBroke");
    case WeaponStage::AWAKENED: return tr("SuperiorWeapon.bagPreviewNameAwaken");
    default: return {};
  }
}

// A weapon with its five attributes and special effect; 330 x 420 points.
class SuperiorWeaponDetails final : public Group {
 public:
  SuperiorWeaponDetails() {
    addPanel({0, 0, 330, 420}, Panel::Raised);
    icon_ = put({105, 14}, make<SuperiorWeaponIcon>(120.f));
    // The five rows start at 144, 173, 202, 231 and 260, so the last one ends above the divider at
    // 294.
    float y = 144;
    for (GLabel*& row : rows_) {
      row = addLabel(
          {16, y, 298}, {},
          {.style = Looks::CAPTION, .align = Align::Center, .size = 22, .html = true, .shrinks = true});
      y += 29;
    }
    addDivider({16, 294, 298});
    special_ = addText({20, 304, 290, 104}, {}, {.color = Ink::VALUE, .size = 20, .html = true});
  }

  // Values that are higher than those of the current weapon are green.
  void setData(const Weapon* weapon, const Weapon* dataCurrent = nullptr) {
    // Without a weapon the special text is emptied and the rows are hidden, which the upgrade
    // window uses to clear its right side.
    icon_->show(weapon);
    special_->setText(weapon ? specialText(weapon->specialEffect()) : "");
    for (std::size_t i = 0; i < rows_.size(); ++i) {
      // The size is tested here so that the index below stays in range. A weapon with three
      // attributes hides the last two rows, and attributes beyond the fifth are not shown.
      rows_[i]->setVisible(weapon && i < weapon->baseEffectList.size());
      if (!rows_[i]->visible()) continue;
      const SuWeaponBaseEffectModelData& effect = weapon->baseEffectList[i];
      // Attributes are matched by key, not by position, so the two weapons may list them in
      // different orders. Without a current weapon nothing is green.
      const bool rises =
          dataCurrent && std::ranges::any_of(dataCurrent->baseEffectList, [&](const auto& now) {
            // The fraction of the new value is dropped first: against a current 120, a new 120.7
            // stays white and 121.2 turns green.
            return now.key == effect.key && std::trunc(effect.value) > now.value;
          });
      rows_[i]->setText(
          attributeName(effect.key) + "  " +
          ColorUtil::addHtmlColor(rises ? ColorUtil::GREEN : ColorUtil::WHITE, decimalText(effect.value)));
    }
  }
  // Replaces the text written by setData, so it has to be called after it.
  void setExteaData(const Text& preSpecialDes) { special_->setText(specialText(preSpecialDes)); }

 private:
  SuperiorWeaponIcon* icon_ = nullptr;
  std::array<GLabel*, 5> rows_;
  GLabel* special_ = nullptr;
};

// A weapon before and after its next upgrade.
class SuperiorWeaponLevelupWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 780, 540}, Panel::Window);
    now_ = put({24, 24}, make<SuperiorWeaponDetails>());
    addImage({364, 210, 52, 48}, "hechengjiantou");
    next_ = put({426, 24}, make<SuperiorWeaponDetails>());
    addButton({190, 462}, "common.confirm", &SuperiorWeaponLevelupWindow::confirm);
    leadsOut(addButton({422, 462}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
    takes(STEP_OF_WEAPON, &SuperiorWeaponLevelupWindow::showWeapon);
    hears(GC_SU_WEAPON_ENHANCE_NOTICE, &SuperiorWeaponLevelupWindow::showNext);
  }

  void showWeapon(const Weapon& weapon) {
    // The window keeps its own copy, so confirm acts on the weapon it was opened with, whatever is
    // selected in the bag by then.
    weapon_ = weapon;
    now_->setData(&weapon_);
    // Emptied until the answer comes; otherwise the result for the weapon shown before would stand
    // beside the new one.
    next_->setData(nullptr);
    // A weapon without an item id is treated as none, and nothing is requested for it.
    if (weapon.suWeaponItemID) CG_SU_WEAPON_ENHANCE_NOTICE(weapon.nextStep(), weapon.index);
  }

  void showNext(const Of<GC_SU_WEAPON_ENHANCE_NOTICE>& reply) {
    // A next weapon without a configuration is not drawn, and the right side stays empty. Passing
    // weapon_ as the current one turns the improved values green.
    if (const Weapon next{reply.notice}; next.configData()) next_->setData(&next, &weapon_);
    // Independent of the test above. The text goes to the left side, over the effect that
    // showWeapon wrote there.
    if (const Text special = serverMarkup(reply.extraInfo["preSpecialDes"]); !special.empty())
      now_->setExteaData(special);
  }

  void confirm() {
    if (!weapon_.suWeaponItemID) return;
    // The order must follow the numbering of WeaponStep from STAR_STEP on, because the step less
    // STAR_STEP is the index. The step two above STAR_STEP therefore sends CG_SU_WEAPON_BROKEN. A
    // new step needs its request at the same place here.
    const std::array steps{&CG_SU_WEAPON_UPSTAR, &CG_SU_WEAPON_WAKEUP, &CG_SU_WEAPON_BROKEN,
                           &CG_SU_WEAPON_REINCARNATE, &CG_SU_WEAPON_HALLOWED};
    // NO_STEP has no entry in the array and must not reach the subtraction; the window then closes
    // without a request.
    if (const i32 step = weapon_.nextStep(); step != WeaponStep::NO_STEP)
      (*steps[step - WeaponStep::STAR_STEP])(weapon_.index);
    hide();
  }

  Weapon weapon_;
  SuperiorWeaponDetails *now_ = nullptr, *next_ = nullptr;
};

class SuperiorWeaponSellWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 460, 410}, Panel::Window);
    addTitle({60, 20, 340}, "SuperiorWeapon.reallySell");
    icon_ = put({165, 82}, make<SuperiorWeaponIcon>(130.f));
    name_ = addLabel({30, 226, 400}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    price_ = addAmount({30, 268, 400},
                       {.caption = "SuperiorWeapon.bagSellPriceOfTheSoul", .align = Align::Center});
    addButton({46, 328}, "common.confirm", &SuperiorWeaponSellWindow::sell);
    leadsOut(addButton({246, 328}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
    takes(SALE_OF_WEAPON, &SuperiorWeaponSellWindow::showWeapon);
  }

  void showWeapon(const Weapon& weapon) {
    if (!weapon.suWeaponItemID) return;
    const SuperiorWeaponConfig* config = weapon.configData();
    index_ = weapon.index;
    icon_->show(&weapon);
    // A weapon without a configuration can still be sold; it gets a general name and the colour of
    // quality 0.
    name_->setText(config ? config->relationshipHeroName : tr("SuperiorWeapon.unknown"));
    name_->setColor(ColorUtil::getColorByQuality(config ? config->relationshipHeroQuality : 0));
    price_->show(CapitalType::WEAPON_SOUL, weapon.sellValue);
  }

  void sell() {
    constexpr i32 WHOLE_WEAPON = 1;
    // Nothing is sent unless a weapon has been taken over.
    if (index_) CG_REQ_SELL_SUWEAPON(WHOLE_WEAPON, *index_, 1);
    hide();
  }

  // Optional rather than a plain number, so that index 0 can be told from no weapon at all.
  std::optional<i32> index_;
  SuperiorWeaponIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  Amount* price_ = nullptr;
};

// Shows the stars and stages of a weapon page by page.
class SuperiorWeaponPreviewWindow final : public DialogFlat {
 public:
  SuperiorWeaponPreviewWindow()
      : DialogFlat({.title = "SuperiorWeapon.bagPreviewTitle", .width = 520, .height = 556}) {}

  void fill(const Of<GC_SU_WEAPON_PREVIEW_PANEL>& reply) {
    // Refuses an empty list as well, since even index 0 is not below a size of 0. That matters
    // because turn takes a remainder by the number of pages. After a refusal the earlier pages
    // remain.
    if (reply.currentIndex < 0 || reply.currentIndex >= std::ssize(reply.notice))
      return Log::error(this, "Found some Error in the Superior weapon preview data !!!");
    weaponPreview_ = Arsenal::transformWeaponPreview(reply.notice);
    currentIndex_ = static_cast<std::size_t>(reply.currentIndex);
    arrows_->setVisible(weaponPreview_.size() > 1);
    // Moves by no page and so draws the one the server chose.
    turn(0);
  }

 private:
  void initialize() override {
    name_ = addLabel({60, 70, 400}, {}, {.color = Ink::TITLE, .align = Align::Center, .shrinks = true});
    details_ = put({95, 110}, make<SuperiorWeaponDetails>());
    arrows_ = addGroup({}, {.hidden = true});
    // Going back is done by going forward by one page less than there are, which avoids a negative
    // unsigned index. The size is read when the button is pressed, so it fits the pages loaded by
    // then.
    arrows_->addPictureButton({26, 290}, "arrow_left", [this] { turn(weaponPreview_.size() - 1); });
    arrows_->addPictureButton({444, 290}, "arrow_right", [this] { turn(1); });
  }

  void turn(std::size_t pages) {
    // With four pages, left from page 0 gives (0 + 3) % 4 = 3 and right from page 3 gives (3 + 1)
    // % 4 = 0.
    currentIndex_ = (currentIndex_ + pages) % weaponPreview_.size();
    const Weapon& weapon = weaponPreview_[currentIndex_];
    details_->setData(&weapon);
    name_->setText(titleOf(weapon));
  }

  static Text titleOf(const Weapon& weapon) {
    const Text stage = stageName(weapon);
    // A stage takes precedence over the stars, so a broken weapon with three stars is named by its
    // stage. The base name is left for a weapon with neither.
    return !stage.empty()        ? stage
           : weapon.curStarLevel ? tr("SuperiorWeapon.bagPreviewNameStar", weapon.curStarLevel)
                                 : tr("SuperiorWeapon.bagPreviewNameBase");
  }

  List<Weapon> weaponPreview_;
  std::size_t currentIndex_ = 0;
  GLabel* name_ = nullptr;
  SuperiorWeaponDetails* details_ = nullptr;
  Group* arrows_ = nullptr;
};

class WeaponCell final : public RowOf<Weapon> {
 public:
  WeaponCell() {
    setSize(88, 88);
    addChoiceGlow();
  }

 private:
  void fill(const Weapon& weapon) override { icon_->show(&weapon); }
  // Empties the icon, so that a cell without a weapon does not go on showing the last one.
  void clear() override { icon_->show(nullptr); }

  // Declared before the icon, and so added before it, because members are initialised in this
  // order.
  GImage* ground_ = addPanel({2, 2, 84, 84});
  SuperiorWeaponIcon* icon_ = put({2, 2}, make<SuperiorWeaponIcon>(84.f));
};

class FragmentCell final : public RowOf<SuWeaponFrgmentItemData> {
 public:
  FragmentCell() {
    setSize(88, 88);
    addChoiceGlow();
  }

 private:
  void fill(const SuWeaponFrgmentItemData& stack) override {
    icon_->setSource(ResourcePath::NewSuperiorWeaponIcon(stack.frgmentIcon));
    icon_->setIsFragment(true);
    icon_->setCount(stack.count, true);
  }
  void clear() override { icon_->clear(); }

  ItemIcon* icon_ = addItem({2, 2, 84, 84});
};

// A grid with the selected item beside it and the costs of its upgrade.
class ArsenalPage : public Group {
 protected:
  template <class Cell>
  GList* addGridAndSheet(Identity identity, Words whenEmpty) {
    // Builds what both pages share and stores it in the fields below, but returns the grid, which
    // each page keeps under its own name. Pages add their own controls to sheet_ afterwards, so
    // their positions count from the corner of the sheet.
    addPanel({8, 0, 460, 480});
    GList* grid =
        addList<Cell>({14, 6, 450, 468},
                      {.kind = ListLayout::Kind::TiledRows, .gap = 2, .keepsChoice = identity, .empty = {}});
    addPanel({476, 0, 456, 480}, Panel::Raised);
    empty_ = addLabel({506, 0, 396, 480}, whenEmpty, {.style = Looks::HINT, .align = Align::Center});
    sheet_ = addGroup({476, 0}, {.hidden = true});
    name_ = sheet_->addLabel({160, 22, 280}, {}, {.style = Looks::HEADING, .shrinks = true});
    hero_ = sheet_->addLabel({160, 62, 280}, {}, {.style = Looks::CAPTION, .shrinks = true});
    sheet_->addDivider({16, 154, 424});
    text_ = sheet_->addText({24, 166, 408, 160}, {}, {.style = Looks::SMALL, .html = true});
    costs_ = sheet_->put({12, 334}, make<CostLines>());
    return grid;
  }
  bool showsSheet(bool isChosen) {
    // Exactly one of hint and sheet is visible. The argument is returned so that a caller can
    // switch them and leave in one statement when nothing is chosen.
    empty_->setVisible(!isChosen);
    sheet_->setVisible(isChosen);
    return isChosen;
  }

  Group* sheet_ = nullptr;
  GLabel *empty_ = nullptr, *name_ = nullptr, *hero_ = nullptr, *text_ = nullptr;
  CostLines* costs_ = nullptr;
};

class SuperiorWeaponWeaponPanel final : public ArsenalPage {
 public:
  // The grid can be built in the initialiser because the base class is complete by then: its
  // fields already have their null values, and those set by the helper are not overwritten. The
  // body may therefore use sheet_ at once.
  SuperiorWeaponWeaponPanel()
      : grid_(addGridAndSheet<WeaponCell>(byKey<Weapon>, "SuperiorWeapon.noWeapons")) {
    grid_->addEventListener(CHANGE, this, &SuperiorWeaponWeaponPanel::describe);
    icon_ = sheet_->put({20, 18}, make<SuperiorWeaponIcon>(124.f));
    stars_ = sheet_->put({160, 102}, make<Star>());
    stage_ = sheet_->addLabel({290, 104, 150}, {},
                              {.style = Looks::AMOUNT, .align = Align::Right, .size = 20, .shrinks = true});
    // The chosen weapon is looked up when the button is pressed, not when it is built. The same
    // holds for the two buttons after it.
    sheet_->addButton({14, 416, 136, 50}, "SuperiorWeapon.preview",
                      [this] { CG_SU_WEAPON_PREVIEW(chosen().index); }, {.style = Looks::SECOND_BUTTON});
    sell_ = sheet_->addButton({160, 416, 136, 50}, "SuperiorWeapon.sell",
                              [this] { WindowManager::showWindow(SALE_OF_WEAPON, chosen(), Shown::OnTop); },
                              {.style = Looks::SECOND_BUTTON});
    step_ = sheet_->addButton({306, 416, 136, 50}, {},
                              [this] { WindowManager::showWindow(STEP_OF_WEAPON, chosen(), Shown::OnTop); });
  }

  void syncData() { grid_->setItems(Arsenal::instance().weapons, CELLS); }

 private:
  // Needs a selection, as the pointer is not tested. The buttons that call it sit on the sheet,
  // which describe hides when nothing is chosen.
  const Weapon& chosen() const { return *grid_->chosen<Weapon>(); }

  void describe() {
    // Has to come before chosen(), which may not be called without a selection.
    if (!showsSheet(grid_->chosen<Weapon>())) return;
    const Weapon& weapon = chosen();
    const SuperiorWeaponConfig* config = weapon.configData();
    const i32 step = weapon.nextStep();
    // A further star is possible whenever it is the next step, and NO_STEP never is. Any other
    // step depends on the configuration's entry for the current stage; for a weapon without a
    // configuration it stays open.
    const bool grows =
        step == WeaponStep::STAR_STEP ||
        (step != WeaponStep::NO_STEP && (!config || config->canLeave[weapon.suWeaponIsWeaked]));
    icon_->show(&weapon);
    showName(name_, config);
    hero_->setText(config ? tr("SuperiorWeapon.belongsTo", config->relationshipHeroName) : "");
    showStars(stars_, weapon.curStarLevel, weapon.maxStarLevel);
    stage_->setText(stageName(weapon));
    text_->setText(gainsText(weapon.baseEffectList, "<br>") + "<br>" + specialText(weapon.specialEffect()));
    // Stars and stages have separate cost lists. If no step can be taken, an empty list clears the
    // costs of the weapon selected before.
    costs_->show(!grows                          ? List<BonusInfoData>{}
                 : step == WeaponStep::STAR_STEP ? weapon.upStarCostBonus
                                                 : weapon.wakeCostBonus);
    // Only the value 1 allows a sale; any other number disables the button.
    sell_->setEnabled(weapon.canSell == 1);
    step_->setEnabled(grows);
    step_->setLabel(grows ? chosenText("SuperiorWeapon.step", step, "SuperiorWeapon.anyStep")
                          : tr("CountryTechnology.lvFull"));
  }

  GList* grid_ = nullptr;
  SuperiorWeaponIcon* icon_ = nullptr;
  Star* stars_ = nullptr;
  GLabel* stage_ = nullptr;
  GButton *sell_ = nullptr, *step_ = nullptr;
};

class SuperiorWeaponFragmentPanel final : public ArsenalPage {
 public:
  SuperiorWeaponFragmentPanel()
      : grid_(addGridAndSheet<FragmentCell>(byKey<SuWeaponFrgmentItemData>, "SuperiorWeapon.noFragments")) {
    grid_->addEventListener(CHANGE, this, &SuperiorWeaponFragmentPanel::describe);
    icon_ = sheet_->addItem({20, 18, 124, 124});
    count_ = sheet_->addLabel({160, 102, 280}, {}, {.html = true});
    compose_ =
        sheet_->addButton({144, 414}, "SuperiorWeapon.compose", [this] { CG_SU_WEAPON_COMPOSE(weaponId_); });
  }

  void syncData() { grid_->setItems(Arsenal::instance().fragments, CELLS); }

 private:
  void describe() {
    const auto* stack = grid_->chosen<SuWeaponFrgmentItemData>();
    // The sheet is switched before the pointer is used, so an empty selection ends here.
    if (!showsSheet(stack)) return;
    // May be null for a fragment that the sheet does not know; the lines below handle both cases.
    const SuperiorWeaponConfig* whole = Arsenal::configOfFragment(stack->frgmentItemID);
    icon_->setSource(ResourcePath::NewSuperiorWeaponIcon(stack->frgmentIcon));
    icon_->setIsFragment(true);
    name_->setText(stack->name);
    name_->setColor(ColorUtil::getColorByQuality(stack->quality));
    hero_->setText(tr("SuperiorWeapon.belongsTo", stack->relationHeroName));
    text_->setText(stack->dsc + (whole ? "<br>" + gainsText(whole->effects, "<br>") : Text()));
    // Fragments of one kind can be spread over several cells. Stacks of 30 and 45 count as 75,
    // which is enough for a weapon that needs 50 although neither stack is.
    i32 owned = 0;  // in all stacks
    for (const SuWeaponFrgmentItemData& each : Arsenal::instance().fragments)
      if (each.frgmentItemID == stack->frgmentItemID) owned += each.count;
    // Without a configuration the number needed is unknown, so the button stays enabled.
    compose_->setEnabled(!whole || owned >= whole->compoundCostFragmentNum);
    count_->setVisible(whole);
    // Fragment 44007 without a configuration gives weapon 44007 - 3000 = 41007. The button sends
    // this id, so it must be set anew for each selection.
    weaponId_ = whole ? whole->weaponId : stack->frgmentItemID - FROM_WEAPON_TO_FRAGMENT;
    subject_.turnTo(weaponId_, {compose_});
    // The number needed and the material come from the configuration, so without one the costs are
    // cleared and the count stays hidden.
    if (!whole) return costs_->show({});
    count_->setText(tr("SuperiorWeapon.fragmentCount", ownedOfNeeded(owned, whole->compoundCostFragmentNum)));
    costs_->show({{static_cast<i16>(whole->compoundCostMaterialType), whole->compoundCostMaterialNum, {}}});
  }

  // Provisional: weapons count from 41001 and their fragments from 44001, also those that our sheet lacks.
  static constexpr i32 FROM_WEAPON_TO_FRAGMENT = 3000;
  i32 weaponId_ = 0;
  Subject subject_;
  GList* grid_ = nullptr;
  ItemIcon* icon_ = nullptr;
  GLabel* count_ = nullptr;
  GButton* compose_ = nullptr;
};

class SuperiorWeaponBagWindow final : public TabWindow {
  static constexpr i32 HELP = 37;

  void initialize() override {
    tabs_ = addTabs({10, 12, 190, 46}, {"SuperiorWeapon.weapons", "SuperiorWeapon.fragments"});
    weapons_ = tabs_->setPage(0, put({0, 60}, make<SuperiorWeaponWeaponPanel>()));
    fragments_ = tabs_->setPage(1, put({0, 60}, make<SuperiorWeaponFragmentPanel>()));
    const Text souls = CapitalType::getName(CapitalType::WEAPON_SOUL);
    auto* owned = addAmount({560, 18, 300}, {.caption = souls, .align = Align::Right});
    owned->follow(CapitalType::WEAPON_SOUL);
    HelpManager::setHideObject(HELP, owned);
    addHelp({884, 10}, HELP, "SuperiorWeapon.bagHelpTitle");
  }

  void onOpen() override {
    auto& arsenal = Arsenal::instance();
    // Loaded before the lists are bound, so that the pages can find the configurations when they
    // are first filled.
    Arsenal::loadSheet();
    // Every opening starts with the weapons, whichever page was left open.
    tabs_->setSelectedIndex(0);
    arsenal.bind(arsenal.weapons, whileOpen(), [this] {
      weapons_->syncData();
      fragments_->syncData();  // fragments are also described by the sheet
    });
    // A change of the fragments does not touch the weapon page, so only one page is filled again.
    arsenal.bind(arsenal.fragments, whileOpen(), [this] { fragments_->syncData(); });
  }

  Tabs* tabs_ = nullptr;
  SuperiorWeaponWeaponPanel* weapons_ = nullptr;
  SuperiorWeaponFragmentPanel* fragments_ = nullptr;
};

const ViewClass<SuperiorWeaponBagWindow> bagWindow{WindowType::WINDOW_SUPERIORWEAPON_BAG};
const ViewClass<SuperiorWeaponLevelupWindow> levelupWindow{WindowType::WINDOW_SUPERIORWEAPON_LEVELUP, STAYS};
const ViewClass<SuperiorWeaponSellWindow> sellWindow{WindowType::WINDOW_SUPERIORWEAPON_SELL, STAYS};
// Opened by the server's answer to the preview button on the weapon page, which is passed to fill;
// no code here shows this window directly.
const ViewClass<SuperiorWeaponPreviewWindow> previewWindow{
    WindowType::WINDOW_SUPERIORWEAPON_PREVIEW, STAYS,
    opensOn(GC_SU_WEAPON_PREVIEW_PANEL, &SuperiorWeaponPreviewWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
