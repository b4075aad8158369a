/*
 * Builds the panels beside the lists of the workshop and fills them with what the window passes
 * in. The compose panel shows two ingredients, a jade price and the product, and sends its request
 * once the player has agreed. The batch panel reports its ticks through NResponder and is emptied
 * by a command from there. The panel for a single adornment holds the batch panel in one of two
 * groups that take turns, and its decompose button only dispatches a command, so that the window
 * decides what is dismantled.
 */
#include "game/module/bag/adorn/adorn_panels.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/adorn/utils_adorn.h"
#include "game/net/message/adorn.h"
#include "game/net/message/hero_data.h"

namespace game {

constexpr float PANEL_WIDTH = 440, PANEL_HEIGHT = 474;

AdornComposePanel::AdornComposePanel() {
  addPanel({0, 0, PANEL_WIDTH, PANEL_HEIGHT}, Panel::Raised);
  addImage({196, 50}, "orna_lines");
  first_ = addIngredient(14);
  second_ = addIngredient(128);
  jade_ = addIngredient(242);
  product_ = {
      addItem({292, 112, 112, 112}),
      addLabel({262, 230, 172}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true})};
  compose_ = addButton({274, 286, 148, 48}, "Adorn.adornCompose", &AdornComposePanel::compose,
                       {.name = "btn_adornCompose"});
  addDivider({16, 366, PANEL_WIDTH - 32});
  addLabel({20, 380, PANEL_WIDTH - 40}, "Adorn.adornComposeDesc", {.style = Looks::HINT, .size = 18});
}

AdornComposePanel::Slot AdornComposePanel::addIngredient(float y) {
  return {addItem({116, y, 78, 78}),
          addLabel({52, y + 80, 206}, {},
                   {.style = Looks::SMALL, .align = Align::Center, .size = 18, .shrinks = true})};
}

// Empties the slot first, so a null item leaves neither picture nor text of the former one; the
// suffix is dropped with it.
void AdornComposePanel::Slot::show(const CommonItem* item, const Text& suffix) const {
  icon->clear();
  label->setText(item ? item->name + suffix : "");
  if (!item) return;
  icon->setSource(Goods(*item).picture());
  label->setColor(ColorUtil::getColorByQuality(item->rarity));
}

void AdornComposePanel::setData(const CommonItem* item0, const CommonItem* item1,
                                const CommonItem* commonItemLarge, i32 needJadeNum) {
  const i32 held = item0 ? items().getItemNumberByTemplateIdAndBagId(item0->templateId, BagKind::ADORN) : 0;
  first_.show(item0, item0 ? " (" + outOf(held, item0->count) + ")" : "");
  second_.show(item1);
  product_.show(commonItemLarge);
  jade_.show(nullptr);
  // The slot was just emptied, so a formula without a jade price shows nothing there. A price of
  // 20 gives the item name followed by " (20)".
  if (needJadeNum == 0) return;
  jade_.icon->setSource(CapitalType::getLargeIcon(CapitalType::JADE));
  jade_.label->setText(tr("Adorn.YuShiItemName") + " (" + std::to_string(needJadeNum) + ")");
}

void AdornComposePanel::compose() {
  // Nothing is composed while no base is chosen. The question keeps its own reference to the item,
  // so a later choice in the list does not change what is composed; the index is read when the
  // player agrees.
  if (!composeItem_) return;
  askPlayer(tr("Adorn.useLeftToCompose", composeItem_->name),
            {this, [item = composeItem_] { AdornCGMessage::CG_COMPILE_ADORN(item->index); }});
}

AdornBatchPanel::AdornBatchPanel() {
  addLabel({0, 0, 400}, "Adorn.batch", {.style = Looks::CAPTION, .shrinks = true});
  // Box 0 stands for rarity 1 and box 2 for rarity 3, so getSelectType has to add 1 again. The
  // boxes lie at x = 0, 134 and 268.
  for (std::size_t i = 0; i < checks_.size(); ++i)
    checks_[i] = addCheck({134.f * i, 30}, chosenText("Adorn.rarity", i + 1, {}), &AdornBatchPanel::tell);
  NResponder::add(ApplicationCMD::BAT_COMPOSE_PANEL_RESET, this, &AdornBatchPanel::reset);
}

// With the first and third box ticked the result is {1, 3}. An empty list means that no batch is
// selected.
List<i32> AdornBatchPanel::getSelectType() const {
  List<i32> rarities;
  for (std::size_t i = 0; i < checks_.size(); ++i)
    if (checks_[i]->isSelected()) rarities.push_back(static_cast<i32>(i + 1));
  return rarities;
}

void AdornBatchPanel::reset() {
  // Silences tell() while the boxes are emptied. Otherwise a box that reports its change would
  // make the window select a batch again, just when it returns to a single choice.
  isResetting_ = true;
  for (GCheck* check : checks_) check->setSelected(false);
  isResetting_ = false;
}

void AdornBatchPanel::tell() {
  if (!isResetting_)
    NResponder::dispatch(ApplicationCMD::BAT_COMPOSE_PANEL, checks_[0]->isSelected(),
                         checks_[1]->isSelected(), checks_[2]->isSelected());
}

AdornDeComposePanel::AdornDeComposePanel() : ItemSheet(PANEL_HEIGHT, 140, PANEL_WIDTH) {
  carved_ =
      details_->addLabel({.width = PANEL_WIDTH - 36}, {}, {.style = Looks::SMALL, .size = 18, .html = true});
  carving_ = addGroup({16, 376});
  wearer_ = carving_->addLabel({0, 0, PANEL_WIDTH - 32}, {},
                               {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  carve_ = carving_->addButton({130, 36, 148, 48}, "Adorn.adornCarveTitle",
                               [this] { WindowManager::showWindow(CARVING_OF_ADORN, data_, Shown::OnTop); },
                               {.hidden = true});
  decomposing_ = addGroup({16, 338}, {.hidden = true});
  batComposePanel = decomposing_->put({4, 0}, make<AdornBatchPanel>());
  decomposing_->addButton({130, 74, 148, 48}, "Adorn.decompose",
                          [] { NResponder::dispatch(ApplicationCMD::BTN_DECOMPOSE); });
}

void AdornDeComposePanel::setData(const AdornToCarve& data) {
  using namespace UtilsAdorn;
  // Kept for the carve button, which passes on the data of the latest call when it is tapped.
  data_ = data;
  CommonItem* item = data.dataItem.get();
  describe(item);
  // An adornment with a maximum of 0 attributes still shows the carve button, but disabled, and
  // the line above it says that it must be composed first.
  const bool hasSlots = item && item->extraInfo["AdornMaxPropNum"].toInt() > 0;
  carve_->setVisible(item);
  carve_->setEnabled(hasSlots);
  const UserHeroData* wearer = item ? player().getUserHeroDataByHeroUUID(item->wearerId) : nullptr;
  // A wearer takes precedence over the hint about composing.
  wearer_->setText(wearer              ? tr("Adorn.wornBy", wearer->name)
                   : item && !hasSlots ? tr("Adorn.composeFirst")
                                       : "");
  Text text;
  // Slots without an attribute are skipped and leave no blank line. Each attribute ends with a
  // break, so the skills begin on a line of their own.
  for (std::size_t slot = 0; hasSlots && slot < SLOTS; ++slot)
    if (auto carved = attributeAt(item->extraInfo["AdornProperty"], slot))
      text += ColorUtil::addHtmlColor(carved->color, carved->name + " +" + carved->value) + "<br>";
  carved_->setText(hasSlots ? text + markupOf(skillsOf(*item).lines) : "");
}

void AdornDeComposePanel::showDeCompose(bool decomposes) {
  carving_->setVisible(!decomposes);
  decomposing_->setVisible(decomposes);
}

}  // namespace game
