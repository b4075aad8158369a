/*
 * Shows one item of the bag in detail, with the actions it allows. setData hides the parts and
 * buttons, then shows those that suit the kind of item, its lock and its data. A treasure is
 * described from its own data, while the pieces of a suit are requested from the server and reach
 * the suit part through NResponder. The buttons send requests or open windows for item_ and change
 * nothing in the panel themselves.
 */
#include "game/module/bag/bag/bag_desc_panel.h"

#include "game/component/help_button.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/sound_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/bag/bag/treasure_atrribute_part.h"
#include "game/module/heroes/pub/openings.h"
#include "game/net/message/godsuit.h"
#include "game/net/message/hero.h"
#include "game/net/message/item.h"
#include "game/net/message/peoplesentiment.h"
#include "game/resource/resource_path.h"
#include "game/service/paid_action.h"

namespace game {
using namespace ItemCGMessage;

namespace {

enum class Sale : u8 { Never, IfSellable, Always };
// Shares the field opens with the window types, where 0 means that the item is not a chest to
// open.
constexpr i32 AT_ONCE = -1;

// The actions that the panel offers for a kind of item.
struct Offers {
  ItemKind kind;
  Sale sale;
  i32 opens = 0;  // for chests: opens at once, or in the window for selecting the content
};
constexpr Offers OFFERS[] = {
    {ItemKind::NONE, Sale::IfSellable},
    {ItemKind::TYPE_EQUIP, Sale::Always},
    {ItemKind::TYPE_ADORN, Sale::Always},
    {ItemKind::TYPE_SUIT, Sale::IfSellable},
    {ItemKind::TYPE_TREASURE, Sale::Never},
    {ItemKind::TYPE_GENERAL, Sale::IfSellable},
    {ItemKind::TYPE_GENERAL_HEROCARD, Sale::Never},
    {ItemKind::TYPE_SUWEAPON_FRAGMENT, Sale::IfSellable},
    {ItemKind::TYPE_CAPACITY, Sale::IfSellable},
    {ItemKind::TYPE_CHEST, Sale::Never, AT_ONCE},
    {ItemKind::TYPE_NEWCHEST, Sale::Never, WindowType::WINDOW_OPTIONAL_BOX},
    {ItemKind::TYPE_NEWCHEST_BATCH, Sale::Never, WindowType::WINDOW_OPTIONAL_BOX_BATCH},
    {ItemKind::TYPE_FULL_LEVEL_OPTIONAL_CHEST, Sale::Never, WindowType::WINDOW_FULL_LEVEL_OPTIONAL_BOX},
};

// The result of the search is used without a check for the end, so OFFERS needs a row for each
// kind that getItemType can return.
const Offers& offersFor(const CommonItem& item) {
  return *std::ranges::find(OFFERS, ItemModelLocator::getItemType(item), &Offers::kind);
}

// The items that can be used in the bag, with the action for each.
struct Use {
  i16 itemType;
  void (*send)(const CommonItem& item);
};
constexpr Use USES[] = {
    {ItemType::SUIT_DRAWING, [](const CommonItem& item) { CG_SUIT_INFO(item.templateId); }},
    {ItemType::USABLE, [](const CommonItem& item) { CG_USE_ITEM(item.bagId, item.index, {}); }},
    {ItemType::CAPACITY, [](const CommonItem& item) { CG_USE_CAPACITY_PROP(item.bagId, item.index); }},
    {ItemType::PEOPLE_SENTIMENT,
     [](const CommonItem& item) {
       PeoplesentimentCGMessage::CG_PEOPLE_SENTIMENT_USE_ITEM(item.bagId, item.index);
     }},
    {ItemType::HERO_CARD, [](const CommonItem& item) { useHeroCard(item.templateId); }},
};

// Null for an item without a use; setData hides the button by it.
const Use* useOf(const CommonItem& item) {
  const Use* use = std::ranges::find(USES, item.itemType, &Use::itemType);
  return use == std::end(USES) ? nullptr : use;
}

// A finished adornment counts at any rarity, a base only from rarity 4 on. The result also decides
// which lock request is sent.
bool isPreciousAdornment(const CommonItem& item) {
  return item.itemType == ItemType::ADORN || (item.itemType == ItemType::BASE_ADORN && item.rarity > 3);
}

// Only the kinds that can always be sold, equipment and adornments, get this far. Equipment needs
// exactly four special attributes; a precious adornment needs none.
bool isLockablePiece(const CommonItem& item) {
  return offersFor(item).sale == Sale::Always && (item.specAttrs.size() == 4 || isPreciousAdornment(item));
}

bool ishaveElement(const CommonItem& suit) {
  return functions().elementOpen && suit.extraInfo["suitSlots"].size() > 0;
}

}  // namespace

TreasureAtrributePart::TreasureAtrributePart(float width)
    : text_(addLabel({.width = width}, {}, {.style = Looks::SMALL, .size = 18, .html = true})) {}

void TreasureAtrributePart::setData(const CommonItem& treasure) {
  auto gain = [](const Value& row, std::size_t at) {
    // An attribute takes two neighbouring places in a row, its number and then its value.
    return attributeName(row.at(at).toInt()) + " +" + row.at(at + 1).toText();
  };
  Text text = ColorUtil::addHtmlColor(Ink::TITLE, tr("BagDescPanel.treasureLevel", treasure.level));
  const Value& deputies = treasure.extraInfo["CimeliaProperty"];
  // The attributes come as a list or as a table with the keys "0" and "1". A key that is absent
  // gives no list and is skipped.
  for (const Value& deputy :
       deputies.isList() ? deputies.items() : Value::ListItems{deputies["0"], deputies["1"]})
    if (deputy.isList()) text += "<br>" + gain(deputy, 0);
  i32 active = items().getBaoWuActiveSkillNum(treasure);
  for (const Value& skill : treasure.extraInfo["CimeliaSkillInfo"].items()) {
    // Counts down, so the first skills are the active ones. With 1 active skill out of 3, the
    // first is shown as good, and the other two as hints with the level from which they work.
    // Below zero the rest stay inactive.
    const bool isActive = active-- > 0;
    Text line = skill.at(5).toInt() == 1 ? tr("Baowu.gongfang") : tr("Baowu.shoufang");
    // A skill is a row of six: the level it needs, two attributes with their values, and its type
    // in place 5.
    line += " " + gain(skill, 1) + tr("common.comma") + gain(skill, 3);
    if (!isActive) line += " " + tr("BagDescPanel.fromLevel", skill.at(0).toInt());
    text += "<br>" + ColorUtil::addHtmlColor(isActive ? Ink::GOOD : Ink::HINT, line);
  }
  text_->setText(text);
}

// The element slots of a suit, and the pieces of which it is made.
class BagSuitDescPanel final : public Group {
 public:
  BagSuitDescPanel() : Group(nullptr, Flow::Down, {.gap = 6}) {
    // The reply comes from the server at its own time, so the part listens for it itself and does
    // not wait for setData of the panel.
    NResponder::add(ApplicationCMD::GC_SUITEQUIP_GROUP_PANEL_TO_BAG, this,
                    [this](const auto& reply) { setData(reply.pieces); });
  }

  void setData(const List<SuitGroupItemsData>& pieces) {
    pieces_->setText(StringUtil::join(pieces, "<br>", [](const SuitGroupItemsData& piece) {
      return piece.name + "  " +
             ColorUtil::addHtmlColor(Ink::GOOD, piece.skillName + " Lv." + piece.skillLevel);
    }));
  }

  // Provisional: a slot is a table with the "icon" of its stone, if it has one, and slots count from 1.
  void updateWuxing(const Value& slots) {
    slots_->removeChildren(true);
    slots_->setVisible(slots.size() > 0);
    i32 posId = 0;
    for (const Value& slot : slots.items()) {
      auto* place = slots_->addGroup({0, 0, 54, 54});
      // Each button captures its own number, 1 for the first slot, and stores it in the model
      // before the window opens. A reference to the counter would not outlive this method.
      place->addPictureButton({}, "suit_slot", [posId = ++posId] {
        items().posId = posId;
        WindowManager::showWindow(WindowType::WINDOW_ELEMENTS_EQUIP, Shown::OnTop);
      });
      if (slot["icon"])
        place->addIcon({3, 3, 48, 48}, ResourcePath::getItemImage(slot["icon"].toText()))
            ->setTouchable(false);
    }
  }

 private:
  Group* slots_ = addRow(NEXT, {.gap = 4});
  GLabel* pieces_ =
      addLabel({.width = ItemSheet::INNER}, {}, {.style = Looks::SMALL, .size = 18, .html = true});
};

BagDescPanel::BagDescPanel() : ItemSheet(532, 104) {
  constexpr Rect BUTTON{0, 0, 144, 48};
  shade_ = put({16, 14}, make<Quad>(84.f, 84.f, 0, 0.5f));
  lockMark_ = addImage({20, 18, 24, 29}, "lock_icon");
  treasure_ = details_->put(NEXT, make<TreasureAtrributePart>(INNER));
  suit_ = details_->put(NEXT, make<BagSuitDescPanel>());
  auto* prices = addColumn({16, 430});
  price_ = prices->addAmount(NEXT, {.caption = "EquipmentWindow.bagSellPrice"});
  disassembleCost_ = prices->addAmount(NEXT, {.caption = "EquipmentWindow.bagDisassemblePrice"});
  // "Sell" has a place of its own: whoever sells one thing after another does not use the next one, and a second
  // tap on "unlock" sells nothing.
  sell_ = addRow({16, 470})->addButton(BUTTON, "EquipmentWindow.btnLabelSell",
                                       [this] { CG_SELL_ITEM(item_->bagId, item_->index); });
  auto* others = addRow({168, 470});
  use_ = others->addButton(BUTTON, "EquipmentWindow.btnLabelUse", &BagDescPanel::use);
  open_ = others->addButton(BUTTON, "EquipmentWindow.btnOpenChest", &BagDescPanel::open);
  disassemble_ = others->addButton(BUTTON, "EquipmentWindow.btnLabelDisassemble", [this] {
    buy(this, ConsumeType::SUIT_DISASSEMBLE, {BagKind::BAG, item_->index});
  });
  lock_ = others->addButton(BUTTON, "BagDescPanel.LockBtn1", [this] { sendLock(LockOperation::LOCK_ITEM); });
  unlock_ =
      others->addButton(BUTTON, "BagDescPanel.unLockBtn1", [this] { sendLock(LockOperation::UNLOCK_ITEM); });
  help_ = addHelp({274, 424}, 24, "BagDescPanel.helpBtn1");
  // Forgets the suit, so its pieces are requested again when the panel is next shown.
  addEventListener(REMOVED_FROM_STAGE, this, [this] { piecesOf_.clear(); });
  setData(nullptr);
}

void BagDescPanel::setData(CommonItem* item) {
  describe(item);
  // The code below mostly shows what applies and relies on the rest being hidden here. For a null
  // item this is also the final state.
  for (DisplayObject* part : std::initializer_list<DisplayObject*>{shade_, lockMark_, help_, treasure_, suit_,
                                                                   price_, disassembleCost_, use_, open_,
                                                                   sell_, disassemble_, lock_, unlock_})
    part->setVisible(false);
  if (!item) return;

  const Offers& offers = offersFor(*item);
  const bool isTreasure = offers.kind == ItemKind::TYPE_TREASURE;
  const bool isLockable = isTreasure || item->itemType == ItemType::LOCKABLE || isLockablePiece(*item);
  const bool isKept = isLockable && isLocked(*item);
  // A lock rules out a sale even for kinds that can always be sold. An unlocked item of the kind
  // IfSellable also needs canSell above 0.
  const bool isForSale =
      !isKept && (offers.sale == Sale::Always || (offers.sale == Sale::IfSellable && item->canSell > 0));
  const i32 currency = item->extraInfo["itemSellShowKey"].toInt();
  // An item that names no currency is priced in silver.
  price_->show(currency != 0 ? currency : CapitalType::SILVER, item->price);
  price_->setVisible(isForSale);
  sell_->setVisible(isForSale);
  use_->setVisible(useOf(*item));
  open_->setVisible(offers.opens != 0);
  // A treasure can be locked as well but gets no help button, because isLockablePiece is false for
  // kinds that are never sold.
  help_->setVisible(isLockablePiece(*item));
  lockMark_->setVisible(isKept);
  unlock_->setVisible(isKept);
  lock_->setVisible(isLockable && !isKept);
  if (isTreasure) {
    const bool isActive = ItemModelLocator::getBaoWuIsActiveo(*item);
    // An inactive treasure has its icon shaded, and its attributes stay hidden although they are
    // filled in.
    shade_->setVisible(!isActive);
    treasure_->setVisible(isActive);
    treasure_->setData(*item);
  }
  // Comes before the prices are placed, because showSuit decides whether there is a second one.
  // Any other item forgets the suit, so returning to it requests its pieces again.
  if (offers.kind == ItemKind::TYPE_SUIT)
    showSuit(*item);
  else
    piecesOf_.clear();
  // With two prices, the first one moves up.
  price_->parent()->setY(isForSale && disassembleCost_->visible() ? 404.f : 430.f);
}

void BagDescPanel::showSuit(const CommonItem& suit) {
  // Set before the early return, so the model names the chosen suit even if it carries no further
  // data.
  items().suitId = suit.templateId;
  items().dataItemUuid = suit.uuid;
  if (suit.extraInfo.empty()) return;
  disassembleCost_->show(CapitalType::GOLD, suit.extraInfo["disassembleCost"].toNumber());
  disassembleCost_->setVisible(suit.extraInfo["canDecompose"].toBool());
  // The button follows the price: neither is shown for a suit that cannot be taken apart.
  disassemble_->setVisible(disassembleCost_->visible());
  // Requested once for each item, because the reply may include the whole bag, which would trigger the next
  // request.
  if (const Text shown = suit.uuid + Text(suit.extraInfo); std::exchange(piecesOf_, shown) != shown) {
    // Removes the pieces of the former suit until the reply arrives. The comparison includes
    // extraInfo, so the same suit is requested again once its data has changed.
    suit_->setData({});
    if (suit.extraInfo["componentsIndex"].isList())
      GodsuitCGMessage::CG_REQ_SUITEQUIP_GROUP_FROM_BAG(suit.templateId);
  }
  // Without open elements an empty value is passed, which removes the old slots and hides their
  // row.
  suit_->updateWuxing(ishaveElement(suit) ? suit.extraInfo["suitSlots"] : Value());
  suit_->setVisible(true);
}

void BagDescPanel::use() {
  const Use* use = useOf(*item_);
  if (!use) return;
  SoundModelLocator::instance().playSound(SoundType::SOUND_USEITEM);
  use->send(*item_);
}

void BagDescPanel::open() {
  const i32 window = offersFor(*item_).opens;
  // These chests are opened by the server without a window, and the bag is not checked for room
  // here.
  if (window == AT_ONCE) return CG_OPEN_TERASURE_BOX(BagKind::BAG, item_->index);
  if (!items().baghasEmpty()) return TipManager::bubble(tr("common.spacenotenoph"));
  // The window that opens next receives only its type, so the chest is handed over through the
  // player model.
  player().bagOptionalItem = item_;
  WindowManager::showWindow(window, Shown::OnTop);
}

void BagDescPanel::sendLock(i8 operation) {
  // Adornments, treasures and the remaining items each have their own request. The three must keep
  // the same signature, because one reference stands for whichever is chosen.
  const auto& request = isPreciousAdornment(*item_)             ? CG_ADORN_LOCK_OPERATE
                        : item_->itemType == ItemType::TREASURE ? CG_CIMELIA_LOCK_OPERATE
                                                                : CG_EQUIP_LOCK_OPERATE;
  request(item_->bagId, item_->index, operation);
}

}  // namespace game
