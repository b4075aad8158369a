// The window for composing a suit, and the animation of its arrival.
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/bag/openings.h"
#include "game/net/message/godsuit.h"

namespace game {
namespace {

// SuitComposition carries no quality of its own, so the suit's name and the notice take their
// colour from this constant.
constexpr i32 SUIT_QUALITY = 11;

class SuitCompositionRender final : public RowOf<SuitNeedEquipmentData> {
 public:
  SuitCompositionRender() { setSize(420, 78); }

 private:
  void fill(const SuitNeedEquipmentData& piece) override {
    icon_->setSource(ResourcePath::getItemImage(piece.icon));
    name_->setText(piece.name);
    name_->setColor(ColorUtil::getColorByQuality(piece.rarity));
    // A piece without a skill gets an empty line instead of a sentence with gaps.
    skill_->setText(piece.skillName.empty() ? Text()
                                            : tr("EquipmentAttrs.SkillDesc", piece.skillName,
                                                 piece.skillLevel, piece.skillCount));
    // Only the value 1 counts as owned. The count in the window's title uses the same test, so
    // marks and title agree.
    mark_->setTexture(texture(piece.hasGet == 1 ? "suit_icon_have" : "suit_icon_nohave"));
  }

  GImage* card_ = addPanel({0, 0, 420, 78}, Panel::Card);
  ItemIcon* icon_ = addItem({10, 8, 62, 62});
  GLabel* name_ = addLabel({84, 8, 280}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* skill_ = addLabel({84, 40, 280}, {}, {.style = Looks::SMALL, .shrinks = true});
  GImage* mark_ = addImage({372, 22, 34, 34}, {});
};

// Two routes lead here: a GC_SUIT_INFO message through showDrawing(), or another view that opens
// COMPOSITION_OF_SUIT. Both end in fill(), which keeps the data that compose() needs later.
class SuitCompositionWindow final : public Window {
 public:
  void showDrawing(const Of<ItemGCMessage::GC_SUIT_INFO>& suit) {
    // isGoodSuit stays true and curtid stays unset, so the button is shown and compose() sends the
    // index of the drawing.
    fill({.name = suit.name,
          .icon = suit.icon,
          .baseAttrs = suit.baseAttrs,
          .needEquipments = suit.needEquipments,
          .itemIndex = suit.itemIndex});
  }

 private:
  void initialize() override {
    addPanel({0, 0, 900, 570}, Panel::Window);
    icon_ = addIcon({108, 30, 220, 220});
    auto* effects = addScrollingColumn(*this, {30, 258, 390, 210}, 8);
    name_ = effects->addGroup({0, 0, 376, 32})
                ->addLabel({.width = 376}, {},
                           {.style = Looks::HEADING,
                            .color = ColorUtil::getColorByQuality(SUIT_QUALITY),
                            .align = Align::Center,
                            .shrinks = true});
    effects->addGroup({0, 0, 376, 34})
        ->addHeading({0, 0, 376}, "EquipmentWindow.bagLabelSuitEffects", Looks::CAPTION);
    auto* columns = effects->addGroup(NEXT);
    columns_ = {columns->addLabel({16, 0, 176}, {}, {.style = Looks::SMALL, .html = true}),
                columns->addLabel({200, 0, 176}, {}, {.style = Looks::SMALL, .html = true})};
    compose_ = addButton({134, 486}, "EquipmentWindow.btnLabelCompound", &SuitCompositionWindow::compose);
    notice_ = addLabel({30, 486, 376, 54}, "godequip.labelNoDec3",
                       {.color = ColorUtil::getColorByQuality(SUIT_QUALITY), .align = Align::Center});
    addPanel({432, 44, 440, 502});
    pieces_ = addList<SuitCompositionRender>({442, 52, 420, 488}, {.gap = 4, .selectable = false});
    addClose({846, 6})->setName("btn_suitClose");
    takes(COMPOSITION_OF_SUIT, &SuitCompositionWindow::fill);
  }

  void fill(const SuitComposition& suit) {
    // Kept as a whole because compose() reads curtid and itemIndex only when the button is
    // pressed.
    suit_ = suit;
    icon_->setSource(suit.icon.empty() ? PictureSource() : ResourcePath::getSuitLargeIcon(suit.icon));
    const auto owned = std::ranges::count(suit.needEquipments, 1, &SuitNeedEquipmentData::hasGet);
    name_->setText(suit.name + " (" + outOf(owned, suit.needEquipments.size()) + ")");
    Text lines[2];
    // Attributes alternate between the columns: of five, numbers 0, 2 and 4 go left, 1 and 3 go
    // right. Both texts start empty, so setting them also removes those of the previous suit.
    for (std::size_t i = 0; i < suit.baseAttrs.size(); ++i)
      lines[i % 2] += attributeName(suit.baseAttrs[i].key) + " " +
                      ColorUtil::addHtmlColor(Ink::GOOD, suit.baseAttrs[i].mainValue) + "<br>";
    columns_[0]->setText(lines[0]);
    columns_[1]->setText(lines[1]);
    pieces_->setItems(suit.needEquipments);
    // The button and the notice share one place, so exactly one of them is visible. The button
    // also needs an itemIndex of 0 or more, even for a suit with curtid, where compose() does not
    // send the index.
    compose_->setVisible(suit.isGoodSuit);
    compose_->setEnabled(suit.itemIndex >= 0);
    notice_->setVisible(!suit.isGoodSuit);
  }

  void compose() {
    // Tests whether an id is present, not its value, so an id of 0 also takes this branch.
    if (suit_.curtid)
      GodsuitCGMessage::CG_REQ_COMPOSE_SUIT(*suit_.curtid);
    else
      ItemCGMessage::CG_COMPILE_SUIT(BagKind::BAG, static_cast<i16>(suit_.itemIndex));
    // Kept in the session model because this window closes now, while the suit arrives later in an
    // item update that checkSuitAnimation() examines.
    SuitCompositionModel::instance().needAnimation = true;
    hide();
  }

  SuitComposition suit_;
  GIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *notice_ = nullptr;
  std::array<GLabel*, 2> columns_{};
  GButton* compose_ = nullptr;
  GList* pieces_ = nullptr;
};

// Shows a flash and then the suit, until the player taps.
class SuitCompositionAnimation final : public Window {
 public:
  SuitCompositionAnimation() { closesOutside = true; }
  using Update = Of<ItemGCMessage::GC_ITEM_UPDATE>;
  static bool checkSuitAnimation(const Update& update) {
    // The type is tested first, so updates of other items leave the flag set. The exchange then
    // clears it, so one composition gives one animation. Because of this side effect, a second
    // call for the same update returns false.
    return update.item->itemType == ItemType::SUIT &&
           std::exchange(SuitCompositionModel::instance().needAnimation, false);
  }

  void celebrate(const Update& update) {
    // While suit_ is set an animation is running, and further updates must not replace its suit.
    if (suit_ || update.item->itemType != ItemType::SUIT) return;
    suit_ = update.item;
    icon_->setSource(ResourcePath::getSuitLargeIcon(suit_->icon));
    text_->setText(tr("EquipmentWindow.bagSuitAnimation", suit_->name));
    // Both the end of the flash and the timeout call reveal(); the earlier one shows the suit and
    // the later one returns at once.
    play("suitEquipSucceed", 1);
    // Continues even if the effect is missing.
    setTimeout(whileOpen(), LONGEST_FLASH, &SuitCompositionAnimation::reveal);
  }

 private:
  static constexpr i64 LONGEST_FLASH = 1500;

  void initialize() override {
    put({}, make<Quad>(560.f, 480.f, 0, 0.f));
    // The effects are placed at the centre of the icon added below: 160 + 240 / 2 = 280 and 80 +
    // 240 / 2 = 200.
    light_ = addGroup({280, 200});
    shown_ = addGroup({}, {.hidden = true});
    icon_ = shown_->addIcon({160, 80, 240, 240});
    shown_->addPanel({0, 400, 560, 48}, Panel::Band);
    text_ = shown_->addLabel({20, 400, 520, 48}, {}, {.align = Align::Center, .shrinks = true});
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      // Taps during the flash are ignored, so the window cannot be tapped away before the suit is
      // shown.
      if (shown_->visible() && event.getTouch(this, TouchPhase::Ended)) hide();
    });
  }

  void play(const Text& name, i32 loopCount) {
    EffectManager::instance().playEffect(light_, 0, 0, name, name, {.loopCount = loopCount}, whileOpen(),
                                         [this] { reveal(); });
  }

  void reveal() {
    // suit_ is null once the window has closed, and shown_ is visible once the suit has been
    // revealed; in both cases a late callback has nothing to do.
    if (!suit_ || shown_->visible()) return;
    // Has to precede play(), which passes reveal() as callback again. With shown_ already visible
    // that call returns instead of starting the effect anew.
    shown_->setVisible(true);
    play(suit_->extraInfo["isGodSuit"] ? "suitEquipLightGod" : "suitEquipLight", 0);
  }

  void onClose() override {
    // Clearing suit_ lets celebrate() accept the next suit, and hiding shown_ lets reveal() run
    // again. Without either, a second composition would not be shown.
    suit_ = nullptr;
    shown_->setVisible(false);
    icon_->setSource(nullptr);
    light_->removeChildren(true);
  }

  Ref<CommonItem> suit_;
  Group *light_ = nullptr, *shown_ = nullptr;
  GIcon* icon_ = nullptr;
  GLabel* text_ = nullptr;
};

const ViewClass<SuitCompositionWindow> suitCompositionWindow{
    WindowType::WINDOW_SUIT_COMPOSITION,
    opensOn(ItemGCMessage::GC_SUIT_INFO, &SuitCompositionWindow::showDrawing, {.shown = Shown::OnTop})};
// The condition uses up the needAnimation flag, so ordinary item updates do not open this window.
const ViewClass<SuitCompositionAnimation> suitCompositionAnimation{
    WindowType::WINDOW_SUIT_COM_ANIMATION,
    opensOn(ItemGCMessage::GC_ITEM_UPDATE, &SuitCompositionAnimation::celebrate,
            {.when = SuitCompositionAnimation::checkSuitAnimation, .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
