/*
 * Lays out a row of weapon slots above a foot that shows either the collected bonuses or the list
 * of owned weapons. The selection in the row drives the rest: choosing an open slot slides the
 * weapon list up, and dropping the selection slides it away. Buttons inside the rows and panels do
 * not call the window but dispatch commands, which it turns into requests or a change of
 * selection. Slots come with the panel message and weapons from the shared model, so the two are
 * refreshed independently of each other.
 */
#include "engine/display/stage.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/application_cmd.h"
#include "game/module/bag/superiorWeapon/superior_weapon_icon.h"
#include "game/net/message/superiorweapon.h"

namespace game {
namespace {
using namespace Armoury;
using namespace ApplicationCMD;
using namespace SuperiorweaponCGMessage;
using namespace WeaponPlace;
using Arsenal = SuperiorWeaponModelLocator;

// The action that a weapon row sends with its click; equip() picks the request by it.
constexpr i32 EQUIP = 0, UNEQUIP = 1;

class WeaponPlaceItem final : public RowOf<SuWeaponModelData> {
 public:
  WeaponPlaceItem() {
    setSize(177, 250);
    addChoiceGlow();
  }

 private:
  void fill(const SuWeaponModelData& place) override {
    // A slot counts as holding a weapon only while it is open, so an equipStatus left on a closed
    // slot shows nothing. Every part is set in both cases, and a row that is filled again keeps no
    // trace of its former slot.
    const bool isOpen = place.status == OPEN, holds = isOpen && place.equipStatus != 0;
    name_->setText(place.name);
    weapon_->setSource(holds ? ResourcePath::NewSuperiorWeaponIcon(place.icon) : PictureSource());
    awakened_->setVisible(holds && place.waked);
    lock_->setVisible(!isOpen);
    conditions_->setVisible(!isOpen);
    // A closed slot gets empty texts here because the conditions button covers the same area: it
    // spans 188 to 232, and the two labels start at 180 and 210.
    weaponName_->setText(holds ? place.weaponName : isOpen ? tr("SuperiorWeapon.vacant") : "");
    weaponName_->setColor(holds ? ColorUtil::getColorByQuality(place.rarity) : Ink::HINT);
    hero_->setText(holds ? place.heroName + "  " + std::to_string(place.stars) + "★" : "");
    hero_->setColor(place.specialEffect ? Ink::GOOD : Ink::HINT);
  }

  GImage* niche_ = addImage({0, 0, 177, 250}, "sw_place");
  GLabel* name_ =
      addLabel({14, 14, 149}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GIcon* weapon_ = addIcon({30, 54, 117, 117});
  GImage* awakened_ = addImage({32, 56, 32, 32}, "sw_stage_1");
  GImage* lock_ = addImage({68, 88, 40, 48}, "lock_icon");
  GLabel* weaponName_ =
      addLabel({10, 180, 157}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GLabel* hero_ =
      addLabel({10, 210, 157}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  // The command carries no slot, so the window shows the same conditions whichever closed slot was
  // pressed.
  GButton* conditions_ =
      addButton({20, 188, 137, 44}, "SuperiorWeapon.conditions",
                [] { NResponder::dispatch(CLICK_WEPONPLACEITEM_BUTTON); }, {.style = Looks::SECOND_BUTTON});
};

// The bonuses of the collection, and the progress to its next slot.
class AttPanel final : public Group {
 public:
  AttPanel() {
    addPanel({0, 0, 924, 196}, Panel::Raised);
    addImage({24, 24, 150, 150}, "stoveimage");
    stove = addGroup({99, 50});
    addHeading({200, 14, 440}, "SuperiorWeapon.total");
    effects_ = addText({220, 56, 400, 128}, {}, {.style = Looks::GOOD, .align = Align::Center, .html = true});
    cost_ = addAmount({670, 56, 230}, {.caption = "common.costLb", .align = Align::Center, .hidden = true});
    open_ = addButton({701, 104}, "SuperiorWeapon.openPlace",
                      [] { NResponder::dispatch(CLICK_ATTPANEL_BUTTON); }, {.hidden = true});
    complete_ =
        addLabel({670, 40, 230, 120}, "SuperiorWeapon.allOpen", {.align = Align::Center, .hidden = true});
  }

  void setData(const List<SuWeaponBaseEffectModelData>& effects) {
    effects_->setText(effects.empty() ? tr("SuperiorWeapon.noTotal") : gainsText(effects, "<br>"));
  }
  // Null means that no slot is left to open; the closing label then takes the place of the price
  // and the button.
  void updateButton(const SuWeaponModelData* next) {
    complete_->setVisible(!next);
    cost_->setVisible(next);
    open_->setVisible(next);
    if (!next) return;
    cost_->showCost(next->unlockCurrency, next->unlockValue);
  }

  // Public because the window plays its looping effect in this group while it is open.
  Group* stove = nullptr;

 private:
  GLabel *effects_ = nullptr, *complete_ = nullptr;
  Amount* cost_ = nullptr;
  GButton* open_ = nullptr;
};

class CollectItem final : public RowOf<SuperiorWeaponUserData> {
 public:
  CollectItem() { setSize(136, 176); }

 private:
  void fill(const SuperiorWeaponUserData& weapon) override {
    icon_->show(&weapon);
    // The sheet may lack the weapon or still be loading; showName() takes the null and writes the
    // text for an unknown weapon.
    showName(name_, weapon.configData());
    action_->setLabel(weapon.hasWeared ? tr("SuperiorWeapon.unequip") : tr("SuperiorWeapon.equip"));
  }
  void act(const SuperiorWeaponUserData& weapon) {
    // The action is the opposite of the present state and is read from the same field as the
    // button's label, so the two agree.
    NResponder::dispatch(CLICK_COLLECTITEM_BUTTON, weapon.hasWeared ? UNEQUIP : EQUIP, weapon);
  }

  GImage* card_ = addPanel({0, 0, 136, 176}, Panel::Card);
  SuperiorWeaponIcon* icon_ = put({26, 10}, make<SuperiorWeaponIcon>(84.f));
  GLabel* name_ = addLabel({6, 98, 124}, {},
                           {.style = Looks::SMALL, .align = Align::Center, .size = 18, .shrinks = true});
  GButton* action_ = addButton({12, 126, 112, 42}, {}, [this] { withItem(&CollectItem::act); });
};

// The slots in which superior weapons are displayed and give bonuses to all heroes.
class SuperiorWeaponCollectWindow final : public TabWindow {
  // Heights of the weapon list within the foot. The foot is clipped at 196, so at 200 the list
  // lies wholly out of sight.
  static constexpr float UP = 0, DOWN = 200;

  void initialize() override {
    addImage({8, 8, 924, 330}, "sw_bg_collect");
    counter_ = addPair({28, 22, 300}, "SuperiorWeapon.placeName");
    places_ = addList<WeaponPlaceItem>({62, 68, 816, 250},
                                       {.kind = ListLayout::Kind::Horizontal, .gap = 36, .arrows = true});
    places_->addEventListener(CHANGE, this, &SuperiorWeaponCollectWindow::onPlaceChosen);
    Group* foot = addGroup({8, 344});
    foot->setClip(Rect{0, 0, 924, 196});
    attributes_ = foot->put({}, make<AttPanel>());
    listPanel_ = foot->addGroup({0, DOWN}, {.hidden = true});
    listPanel_->addPanel({0, 0, 924, 196}, Panel::Raised);
    // The rows cannot be selected, since their own buttons act; the slot that they act on is the
    // one chosen in places_.
    weapons_ = listPanel_->addList<CollectItem>(
        {12, 10, 846, 176}, {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
    listPanel_->addPictureButton({870, 10, 44, 44}, "arrow_down",
                                 [] { NResponder::dispatch(CLICK_COLLECTLISTPANEL_BUTTON); });
    numLabel_ = listPanel_->addLabel({862, 156, 56}, {},
                                     {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    addHelp({878, 16}, 35, "SuperiorWeapon.helpName");
    tip_ = addGroup({240, 70}, {.hidden = true});
    tip_->addPanel({0, 0, 460, 300}, Panel::Window);
    tip_->addTitle({60, 18, 340}, "SuperiorWeapon.conditions");
    conditions_ = tip_->addText({30, 70, 400, 206}, {}, {.size = 20, .html = true});

    asks(CG_SU_WEAPON_PANEL, GC_SU_WEAPON_PANEL, &SuperiorWeaponCollectWindow::fill);
    asks(CG_SU_WEAPON_CONDITION_LIST, GC_SU_WEAPON_CONDITION_LIST,
         &SuperiorWeaponCollectWindow::showConditions);
    hears(CLICK_ATTPANEL_BUTTON, [] { CG_SU_WEAPON_OPEN(); });
    // Dropping the selection is enough to lower the list, because the change event leads to
    // onPlaceChosen().
    hears(CLICK_COLLECTLISTPANEL_BUTTON, [this] { places_->setSelectedIndex(-1); });
    hears(CLICK_COLLECTITEM_BUTTON, &SuperiorWeaponCollectWindow::equip);
    hears(CLICK_WEPONPLACEITEM_BUTTON, [this] {
      tip_->setVisible(true);
      places_->setSelectedIndex(-1);
    });
  }

  void onOpen() override {
    auto& arsenal = Arsenal::instance();
    Arsenal::loadSheet();
    // The model announces the weapons again once the sheet is parsed, so names and pictures that
    // were missing at first are filled in through this same binding.
    arsenal.bind(arsenal.weapons, whileOpen(), [this] { showWeapons(); });
    EffectManager::instance().playEffect(attributes_->stove, 0, 0, "stove", "L", {.loopCount = 0});
    stage()->addEventListener(TOUCH, whileOpen(), [this](TouchEvent& event) { onStageTouch(event); });
  }
  void onClose() override {
    EffectManager::instance().stopEffect("stove", "L");
    tip_->setVisible(false);
    places_->reset();
    // Without this the slots of the last visit would stand there until the next answer arrives.
    places_->setItems(List<SuWeaponModelData>{});
  }

  void fill(const Of<GC_SU_WEAPON_PANEL>& panel) {
    // The selection goes before the items do, so an index chosen among the old slots is never
    // applied to the new ones. Each panel answer therefore also lowers the weapon list.
    places_->setSelectedIndex(-1);
    places_->setItems(panel.suWeapons);
    counter_->setText(outOf(panel.openNum, panel.allNum));
    attributes_->setData(panel.effects);
    // A slot that is ready goes before one that is still locked, wherever they stand. With the
    // states open, locked, ready the third is offered; with open, locked, locked the second; with
    // none but open ones the panel gets null.
    auto next = std::ranges::find(panel.suWeapons, READY, &SuWeaponModelData::status);
    if (next == panel.suWeapons.end())
      next = std::ranges::find(panel.suWeapons, LOCKED, &SuWeaponModelData::status);
    // The pointer leads into the message, which is fine as updateButton() reads it during the call
    // and does not keep it.
    attributes_->updateButton(next == panel.suWeapons.end() ? nullptr : &*next);
  }

  void showWeapons() {
    const auto& weapons = Arsenal::instance().weapons;
    const auto placed = std::ranges::count(weapons, 1, &SuperiorWeaponUserData::hasWeared);
    weapons_->setItems(weapons);
    numLabel_->setText(outOf(placed, weapons.size()));
  }

  // Provisional: any state but 0 is taken for a condition that is met.
  void showConditions(const Of<GC_SU_WEAPON_CONDITION_LIST>& reply) {
    Text text;
    for (const SuWeaponConditionInfoData& condition : reply.conditions)
      text += ColorUtil::addHtmlColor(condition.status ? Ink::GOOD : Ink::HINT, condition.desc) + "<br>";
    conditions_->setText(text);
  }

  // Null when nothing is chosen or the chosen slot is not open. Callers ask anew each time,
  // because fill() replaces the slots.
  const SuWeaponModelData* openPlace() const {
    const auto* place = places_->chosen<SuWeaponModelData>();
    return place && place->status == OPEN ? place : nullptr;
  }

  void onPlaceChosen() {
    const bool isUp = openPlace();
    // A closed slot cannot stay chosen. Choosing the closed slot 3 sets the index to -1, whose
    // change event comes back here; the test for an index of at least 0 then fails, so the call
    // runs on and lowers the list instead of repeating itself.
    if (!isUp && places_->selectedIndex() >= 0) return places_->setSelectedIndex(-1);
    attributes_->setVisible(!isUp);
    // The list must be visible before it slides up, but is hidden only after it has slid down.
    if (isUp) listPanel_->setVisible(true);
    // The end of the slide asks for the open slot again instead of using isUp, since the choice
    // may have changed within the 0.3 seconds.
    tween(listPanel_, 0.3).y(isUp ? UP : DOWN).onComplete([this] { listPanel_->setVisible(openPlace()); });
  }

  void equip(i32 action, const SuperiorWeaponUserData& weapon) {
    // Nothing is sent without an open slot. Only equipping names the slot; for removal the
    // weapon's index is enough.
    if (const SuWeaponModelData* place = openPlace())
      action == EQUIP ? CG_SU_WEAPON_EQUIP(weapon.index, place->id) : CG_SU_WEAPON_UNEQUIP(weapon.index);
  }

  void onStageTouch(TouchEvent& event) {
    auto began = [&](const DisplayObject* part) {
      return event.getTouch(part, TouchPhase::Began) != nullptr;
    };
    // Moves and releases are ignored, so only the start of a touch can close anything.
    if (!began(stage())) return;
    // A touch on the weapon list or the slots keeps the selection, as the player is still working
    // with it; the tip below is judged separately.
    if (!began(listPanel_) && !began(places_)) places_->setSelectedIndex(-1);
    if (!began(tip_)) tip_->setVisible(false);
  }

  SimpleLabel* counter_ = nullptr;
  GList *places_ = nullptr, *weapons_ = nullptr;
  AttPanel* attributes_ = nullptr;
  Group *listPanel_ = nullptr, *tip_ = nullptr;
  GLabel *numLabel_ = nullptr, *conditions_ = nullptr;
};

const ViewClass<SuperiorWeaponCollectWindow> collectWindow{WindowType::WINDOW_SUPERIORWEAPON_COLLECT};
const TabGroup superiorweaponGroup{
    WindowType::GROUP_SUPERIORWEAPON,
    {WindowType::WINDOW_SUPERIORWEAPON_COLLECT, WindowType::WINDOW_SUPERIORWEAPON_BAG,
     WindowType::WINDOW_SUPERIORWEAPON_TABLE, WindowType::WINDOW_ORDNANCE},
    {.texture = "superiorWeapon"}};

}  // namespace
}  // namespace game
