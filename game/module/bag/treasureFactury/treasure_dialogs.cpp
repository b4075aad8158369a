/*
 * Holds the three dialogs that work on a single treasure: one gives it to a hero or takes it off,
 * the other two exchange its attributes or its skills. Each receives the treasure through its
 * constant in openings.h and keeps it in treasure_. The exchange dialogs share a base that asks
 * the server for the offers and swaps in the new item whenever the treasure is updated, after
 * which showTreasure() draws it again. Changing the wearer takes two moves when another hero has
 * the treasure, and the second waits until the bag shows the result of the first.
 */
#include "game/component/hero_dialogs.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/treasureFactury/openings.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/cimelia.h"
#include "game/net/message/item.h"
#include "game/service/equipping.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace CimeliaCGMessage;
using namespace CimeliaGCMessage;

// Null when no hero of the player has the wearer's id, as with a treasure that nobody wears.
UserHeroData* wearerOf(const CommonItem& treasure) {
  return player().getUserHeroDataByHeroUUID(treasure.wearerId);
}
// Side 1 has one name and every other value gets the second. The space at the end separates the
// name from the gain that callers append.
Text sideName(i32 side) { return (side == 1 ? tr("Baowu.gongfang") : tr("Baowu.shoufang")) + " "; }

class TreasureHeroList final : public WearerDialog {
  void initialize() override {
    takes(WEARER_OF_TREASURE, [this](const Ref<CommonItem>& treasure) { treasure_ = treasure; });
  }

  void onOpen() override {
    offer(isWorn(), isWorn() ? wearerOf(*treasure_) : nullptr,
          {.unworn = tr("Baowu.chooseWearer"),
           .atWearer = tr("Baowu.isWorn"),
           .atOther = tr("Baowu.giveToChosen"),
           .wear = tr("Baowu.wear"),
           .takeOff = tr("Baowu.takeOff")});
  }

  // A default Long as wearer stands for nobody. The null check comes first, since onOpen() asks
  // this before it knows that there is a treasure.
  bool isWorn() const { return treasure_ && treasure_->wearerId != Long(); }

  // A move names one hero only, so the way from one to another leads through the bag.
  void wear(const UserHeroData& hero) override {
    // An unworn treasure goes straight to the hero. A worn one goes into the bag first and
    // awaitArrival() does the rest. If the bag is full nothing has been sent, and the dialog stays
    // open for another try.
    if (!treasure_) return;
    if (!isWorn())
      putOn(*treasure_, hero.heroUUID);
    else if (moveIntoBag())
      awaitArrival(treasure_->uuid, hero.heroUUID);
    else
      return;
    hide();
  }

  void takeOff() override {
    if (moveIntoBag()) hide();
  }

  // The target slot is one less than the treasure's position, so position 5 goes to slot 4.
  static void putOn(const CommonItem& treasure, Long hero) {
    moveItem(treasure, BagKind::BAG, BagKind::WORN, static_cast<i16>(treasure.position - 1), hero);
  }

  // Returns false, after telling the player, when the bag has no room. True means that the move
  // was requested, not that it has been carried out; wear() relies on awaitArrival() for that.
  bool moveIntoBag() {
    if (!items().baghasEmpty()) {
      TipManager::bubble(tr("dialog.dialogBagFull"), this, {.size = 24});
      return false;
    }
    moveItem(*treasure_, BagKind::WORN, BagKind::BAG, static_cast<i16>(items().getSpaceBagIndex()),
             treasure_->wearerId);
    return true;
  }

  // Waits for the treasure to turn up in the bags and then puts it on the new hero. Both the timer
  // and the binding hang on handover_, so clearing it ends the wait, whether the treasure came or
  // the time ran out. A new wait replaces the one before. The uuid and the hero are copied because
  // the callback runs long after this call has returned.
  void awaitArrival(Text uuid, Long hero) {
    handover_ = make<Object>();
    setTimeout(handover_.get(), ANSWER_PATIENCE, [this] { handover_ = nullptr; });
    items().bind(items().bags, handover_.get(), [this, uuid, hero] {
      // The treasure is looked up by uuid and the item found is the one passed on, since the one
      // in treasure_ may still describe its place on the old hero. As long as it is missing, the
      // wait goes on with the next change of the bags.
      const Items arrived =
          itemsWith(items().bags, [&](const CommonItem& item) { return item.uuid == uuid; });
      if (arrived.empty()) return;
      putOn(*arrived.front(), hero);
      // This has to come last: the callback and the hero it captured hang on the object released
      // here.
      handover_ = nullptr;
    });
  }

  Ref<CommonItem> treasure_;
  Ref<Object> handover_;  // owns the wait, which outlasts the dialog
};

// A dialog in which gold changes something about one treasure.
class TreasureExchange : public DialogFlat {
 protected:
  TreasureExchange(Words title, i32 height)
      : DialogFlat(
            {.title = title, .width = 860, .height = height, .textures = "treasureFac", .textureID = 1501}) {}

  template <class Request>
  void follows(const Opening<Ref<CommonItem>>& opening, const Request& askForPanel) {
    // A missing treasure is replaced by an empty one, so the methods of these dialogs can use
    // treasure_ without checking it.
    takes(opening,
          [this](const Ref<CommonItem>& treasure) { treasure_ = treasure ? treasure : make<CommonItem>(); });
    // The request is held by reference and has to outlive the dialog, as the message constants
    // passed by both subclasses do. Index and wearer are read when the request is sent, so they
    // belong to the current treasure.
    asks([this, &askForPanel] { askForPanel(treasure_->index, treasure_->wearerId); });
    // Updates arrive for all kinds of items; those with another uuid are passed over. The new item
    // replaces the old before showTreasure() reads it.
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this](CommonItem* item) {
      if (item->uuid != treasure_->uuid) return;
      treasure_ = item;
      showTreasure();
    });
  }
  virtual void showTreasure() = 0;

  // 0 when nobody wears the treasure; the purchases send it in that form.
  i32 heroID() const { return wearerOf(*treasure_) ? wearerOf(*treasure_)->heroID : 0; }
  u32 color() const { return ColorUtil::getColorByQuality(treasure_->rarity); }

  Ref<CommonItem> treasure_;
};

class TreasureExchangeAtrrbutePanel final : public TreasureExchange {
 public:
  TreasureExchangeAtrrbutePanel() : TreasureExchange("Baowu.fuExchange", 500) {}

 private:
  void initialize() override {
    addPanel({24, 70, 390, 330}, Panel::Raised);
    icon_ = addItem({159, 86, 120, 120});
    name_ = addLabel({40, 214, 358}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    addHeading({44, 262, 350}, "Baowu.curfu");
    for (std::size_t i = 0; i < current_.size(); ++i)
      current_[i] = addLabel({40, 308 + 38.f * i, 358}, {}, Armoury::CENTRED);
    addPanel({426, 70, 410, 330});
    addHeading({446, 86, 370}, "Baowu.tipShu");
    for (std::size_t i = 0; i < offers_.size(); ++i)
      offers_[i] =
          addLabel({446, 140 + 50.f * i, 370}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    cost_ = addAmount({170, 432, 160}, {.align = Align::Right});
    // This price stands until the server's reply puts the real one in its place in fill().
    cost_->show(CapitalType::GOLD, 200);
    addButton({346, 420}, "Adorn.convertAdorn", [this] {
      buy(this, ConsumeType::BAOWU_ATRRIBUTE, {treasure_->bagId, treasure_->index, heroID()});
    });
    follows(ATTRIBUTES_OF_TREASURE, CG_CIMELIA_CHANGE_DEPUTY_PROP_PANEL);
    hears(GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL, &TreasureExchangeAtrrbutePanel::fill);
  }

  void onOpen() override { showTreasure(); }

  void fill(const Of<GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL>& panel) {
    cost_->show(CapitalType::GOLD, panel.cost);
    // There are five lines whatever the reply holds. With three offers the last two are emptied,
    // so nothing remains of a longer list, and offers beyond the fifth are not shown.
    for (std::size_t i = 0; i < offers_.size(); ++i)
      offers_[i]->setText(i < panel.propInfos.size() ? textOf(panel.propInfos[i]) : "");
  }

  // An offer at its limit is marked as such, and another one names the limit: a value of 30 with a
  // maximum of 50 ends in "(Max=50)".
  Text textOf(const CimeliaDeputyPropModelData& offer) const {
    return ColorUtil::addHtmltext(ColorUtil::getColorByQualityHtml(treasure_->rarity),
                                  gainText(offer.type, std::to_string(offer.value)), 24) +
           (offer.max ? " (Max) " : " (Max=" + std::to_string(offer.maxValue) + ")");
  }

  void showTreasure() override {
    const Value& deputies = treasure_->extraInfo["CimeliaProperty"];
    icon_->show(Goods(*treasure_));
    showName(name_, *treasure_);
    for (std::size_t i = 0; i < current_.size(); ++i) {
      // The properties come either as a list or as a map with the keys "0" and "1", and both forms
      // are read. Each entry is itself a list of type and value; anything else leaves its line
      // empty.
      const Value& deputy = deputies.isList() ? deputies.at(i) : deputies[std::to_string(i)];
      current_[i]->setText(deputy.isList() ? gainText(deputy.at(0).toInt(), deputy.at(1).toText()) : "");
      current_[i]->setColor(color());
    }
  }

  ItemIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  std::array<GLabel*, 2> current_{};
  std::array<GLabel*, 5> offers_{};
  Amount* cost_ = nullptr;
};

class SkillExchangeItem final : public Group {
 public:
  explicit SkillExchangeItem(std::function<void()> onChange) {
    addPanel({0, 0, 400, 70}, Panel::Card);
    check = addCheck({12, 16}, {}, std::move(onChange));
    icon_ = addImage({60, 7, 56, 56}, {}, {.hidden = true});
    text_ = addLabel({128, 4, 264, 62}, {}, {.style = Looks::VALUE, .size = 20});
    setVisible(false);
  }

  // Null hides the row and sets its skill type back to 0. tickCurrentSkills() passes over hidden
  // rows, so an empty row cannot be chosen there.
  void setData(const CimeliaSkillModelData* skill) {
    skillType = skill ? skill->skilltype : 0;
    setVisible(skill);
    if (!skill) return;
    icon_->setTexture(texture(PictureFamily{"bw_", "bw_1"}[skillType]));
    icon_->setVisible(true);
    text_->setText(sideName(skill->pos) + gainText(skill->propAType, skill->propAValue) + "\n" +
                   sideName(skill->pos) + gainText(skill->propBType, skill->propBValue));
  }
  void setIsSelect(bool isSelected) {
    check->setSelected(isSelected);
    text_->setColor(isSelected ? ColorUtil::GREEN : ColorUtil::WHITE);
  }

  GCheck* check = nullptr;
  i32 skillType = 0;

 private:
  GImage* icon_ = nullptr;
  GLabel* text_ = nullptr;
};

class TreasureSkillExchange final : public TreasureExchange {
 public:
  TreasureSkillExchange() : TreasureExchange("Baowu.skillExchange", 630) {}

 private:
  // The values of a slot in the treasure's extra information.
  enum Column : std::size_t { FROM_LEVEL, TYPE_A, VALUE_A, TYPE_B, VALUE_B, SIDE, SKILL_TYPE };

  void initialize() override {
    name_ = addLabel({30, 64, 500}, {}, {.style = Looks::HEADING, .shrinks = true});
    addLabel({540, 68, 290}, "Baowu.curjn", {.style = Looks::CAPTION, .align = Align::Right});
    addPanel({24, 100, 812, 100});
    addLabel({40, 106, 90, 42}, "Baowu.ji1", {.style = Looks::CAPTION, .shrinks = true});
    addLabel({40, 152, 90, 42}, "Baowu.ji2", {.style = Looks::CAPTION, .shrinks = true});
    for (std::size_t i = 0; i < slots_.size(); ++i) {
      const float y = 106 + 46.f * i;
      slots_[i] = {addImage({136, y, 42, 42}, {}, {.hidden = true}),
                   addLabel({190, y, 630, 42}, {}, {.style = Looks::VALUE, .shrinks = true})};
    }
    rule_ = addLabel({30, 208, 800}, {}, Armoury::CENTRED);
    for (std::size_t p = 0; p < rows_.size(); ++p) {
      // Two columns of four rows, filled from left to right: row 3 stands at 434, 320.
      rows_[p] = put({26 + 408.f * (p % 2), 246 + 74.f * (p / 2)},
                     make<SkillExchangeItem>([this, p] { onTick(p); }));
      rows_[p]->check->setName("btn_treasureSkill_" + std::to_string(p));
    }
    free_ = addLabel({30, 566, 300}, {}, {.style = Looks::CAPTION, .shrinks = true});
    exchange_ = addButton({346, 554}, "Adorn.convertAdorn", &TreasureSkillExchange::exchange);
    price_ = addAmount({534, 566}, {.hidden = true});
    follows(SKILLS_OF_TREASURE, CG_CIMELIA_CHANGE_SKILL_PANEL);
    hears(GC_CIMELIA_CHANGE_SKILL_PANEL, &TreasureSkillExchange::fill);
  }

  // The skills on offer for the last treasure are not to be bought for this one.
  void onOpen() override {
    for (SkillExchangeItem* row : rows_) row->setData(nullptr);
    exchange_->setEnabled(false);
    showTreasure();
  }

  void fill(const Of<GC_CIMELIA_CHANGE_SKILL_PANEL>& panel) {
    // The button was disabled in onOpen() and comes back with the offers, when the rows, the price
    // and isGold_ belong to this treasure.
    exchange_->setEnabled(true);
    // With no free exchange left the next one costs gold. The price is shown in that case alone,
    // and exchange() sends the same flag.
    isGold_ = panel.free == 0;
    free_->setText(tr("Baowu.exchangeTips", i32{panel.free}));
    price_->show(CapitalType::GOLD, panel.cost);
    price_->setVisible(isGold_);
    for (std::size_t p = 0; p < rows_.size(); ++p)
      rows_[p]->setData(p < panel.skillInfos.size() ? &panel.skillInfos[p] : nullptr);
    // The rows have to be filled before this, because the ticks are worked out from their
    // visibility and skill types.
    showTreasure();
  }

  void showTreasure() override {
    constexpr u32 LOCKED = 0xA1A09E;
    name_->setText("Lv" + std::to_string(treasure_->level) + " " + treasure_->name);
    name_->setColor(color());
    i32 unlocked = 1;
    for (std::size_t i = 0; i < slots_.size(); ++i) {
      const Value& row = treasure_->extraInfo["CimeliaSkillInfo"].at(i);
      // A slot opens at the level in its first column: with 40 there, a treasure of level 39 shows
      // the notice about the level and one of level 40 shows the skill.
      const bool isOpen = row.isList() && treasure_->level >= row.at(FROM_LEVEL).toInt();
      auto gain = [&](Column type, Column value) {
        return gainText(row.at(type).toInt(), row.at(value).toText());
      };
      slots_[i].icon->setVisible(isOpen);
      if (isOpen)
        slots_[i].icon->setTexture(texture(PictureFamily{"bw_", "bw_1"}[row.at(SKILL_TYPE).toText()]));
      slots_[i].text->setText(isOpen ? sideName(row.at(SIDE).toInt()) + gain(TYPE_A, VALUE_A) +
                                           tr("common.comma") + gain(TYPE_B, VALUE_B)
                                     : tr("Baowu.aitives", row.at(FROM_LEVEL).toInt()));
      slots_[i].text->setColor(isOpen || i == 0 ? ColorUtil::WHITE : LOCKED);
      // The count starts at 1 and reaches 2 once the second slot is open; the rule below uses it
      // for both of its numbers.
      if (isOpen && i == 1) unlocked = 2;
    }
    rule_->setText(tr("Baowu.skillActiveTip", unlocked, unlocked));
    tickCurrentSkills();
  }

  // Starts the choice again from the skills that the treasure has now. An update of the treasure
  // comes through here too, so ticks that were set but not yet used for an exchange give way to
  // the active skills.
  void tickCurrentSkills() {
    const List<i32> active = items().getBaoWuActiveSkill(*treasure_);
    chosen_.clear();
    for (std::size_t p = 0; p < rows_.size(); ++p)
      if (rows_[p]->visible() && std::ranges::count(active, rows_[p]->skillType) > 0) chosen_.push_back(p);
    showTicks();
  }

  void onTick(std::size_t p) {
    const bool wasChosen = std::ranges::count(chosen_, p) > 0;
    // showTicks() sets the checks to match chosen_, and should that report a change as well, check
    // and choice already agree and the call ends here. Without this test such a report would turn
    // the choice round again.
    if (rows_[p]->check->isSelected() == wasChosen) return;
    // Erasing nothing means that the row was not chosen yet, so it is added at the end; otherwise
    // the tap has just removed it.
    if (std::erase(chosen_, p) == 0) chosen_.push_back(p);
    // Too many choices push out the oldest. With one skill allowed and row 2 chosen, a tick on row
    // 5 makes the list 2, 5 and then 5, and showTicks() clears row 2.
    if (std::ssize(chosen_) > items().getBaoWuActiveSkillNum(*treasure_)) chosen_.erase(chosen_.begin());
    showTicks();
  }

  void showTicks() {
    for (std::size_t p = 0; p < rows_.size(); ++p) rows_[p]->setIsSelect(std::ranges::count(chosen_, p) > 0);
  }

  void exchange() {
    // The purchase has room for two skills, and a place without a choice is sent as 0.
    auto skill = [this](std::size_t n) { return n < chosen_.size() ? rows_[chosen_[n]]->skillType : 0; };
    buy(this, ConsumeType::BAOWU_SKILL,
        {treasure_->bagId, treasure_->index, isGold_, skill(0), skill(1), heroID()});
  }

  struct Slot {
    GImage* icon = nullptr;
    GLabel* text = nullptr;
  };

  List<std::size_t> chosen_;  // rows, the oldest choice first
  // Set by fill() from the number of free exchanges, and sent along with the purchase.
  bool isGold_ = false;
  GLabel *name_ = nullptr, *rule_ = nullptr, *free_ = nullptr;
  std::array<Slot, 2> slots_{};
  std::array<SkillExchangeItem*, 8> rows_{};
  GButton* exchange_ = nullptr;
  Amount* price_ = nullptr;
};

const ViewClass<TreasureHeroList> treasureHeroList{WindowType::WINDOW_TREASURE_HEROLIST};
const ViewClass<TreasureExchangeAtrrbutePanel> attributeExchange{WindowType::WINDOW_ATTRIBUTE_EXCHANGE};
const ViewClass<TreasureSkillExchange> skillExchange{WindowType::WINDOW_SKILL_EXCHANGE};

}  // namespace
}  // namespace game
