/*
 * A tab where cards are put into the slots of a hero, and a dialog that upgrades a single card. In
 * the tab the pager chooses a hero and showHero stores his uuid in cards().currentHeroUuid, which
 * the rows, the requests and the filters for replies all read. The rows only send requests; the
 * tab is redrawn when the server's messages arrive. The dialog gets its card on opening, asks for
 * a preview of the next step and drops previews that belong to another card.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

using namespace CardheroCGMessage;
using namespace CardheroGCMessage;
using CardSlot = CardHeroManager::Slot;

constexpr i32 LEAST_QUALITY = 5;
// Two columns of three, counted from left to right and then down, so index 3 is the middle slot on
// the right. The index is also the post of a card: showSlot receives it and ChangeCardItem sends
// it to the server, so the order must not change.
constexpr Point SLOTS[] = {{22, 24}, {556, 24}, {22, 176}, {556, 176}, {22, 328}, {556, 328}};

CardHeroModelLocator& cards() { return CardHeroModelLocator::instance(); }
// Null if no hero has the stored uuid, so callers check the result before use.
UserHeroData* shownHero() { return CardHeroManager::getHeroDataByID(cards().currentHeroUuid); }

struct CardHeroHeadItem final : RowOf<CardSlot> {
  CardHeroHeadItem() {
    setSize(122, 148);
    addChoiceGlow();
  }
  // An empty slot is locked while the level of the hero is below openLevel: with an openLevel of
  // 30, a hero at level 29 sees when it opens, and one at 30 sees an empty slot. Without a hero
  // the slot counts as empty, not as locked.
  void fill(const CardSlot& slot) override {
    setName("card_slot" + std::to_string(index()));
    if (slot.card) return head->show(slot.card->id);
    const bool isLocked = shownHero() && shownHero()->level < slot.openLevel;
    head->showEmpty(isLocked ? tr("card.opensAt", slot.openLevel) : tr("card.emptySlot"));
  }
  GImage* ground = addPanel({0, 0, 122, 148}, Panel::Plate);
  CardHead* head = put({4, 4}, make<CardHead>());
};

// A card together with the slot the player is filling. The row needs both to decide between
// putting on and taking off.
struct CardChange {
  CardHeroData card;
  i32 to;  // index of the slot
  FIELDS(card, to)
};

struct ChangeCardItem final : RowOf<CardChange> {
  ChangeCardItem() { setSize(400, 155); }
  void fill(const CardChange& change) override {
    head->show(change.card.id);
    const UserHeroData* hero = CardHeroManager::getHeroDataByID(change.card.heroUuid);
    wearer->setText(hero ? tr("card.serves", hero->name) : tr("card.idle"));
    // Hero and slot must both match. A card that the same hero wears in another slot can therefore
    // still be put on here. The two buttons share one position, so exactly one of them may be
    // visible.
    const bool isHere = change.card.heroUuid == cards().currentHeroUuid && change.card.post == change.to;
    putOn->setVisible(!isHere);
    takeOff->setVisible(isHere);
  }
  // Putting on names the hero on view, whoever wears the card now, while unlead names the wearer
  // of the card. The slot index is at most 5, so it fits into an i8.
  void lead(const CardChange& change) {
    CG_LEAD_CARD_HERO(cards().currentHeroUuid, change.card.id, static_cast<i8>(change.to));
  }
  void unlead(const CardChange& change) { CG_UNLEAD_CARD_HERO(change.card.heroUuid, change.card.id); }

  GImage* ground = addPanel({0, 0, 400, 155}, Panel::Card);
  CardHead* head = put({12, 8}, make<CardHead>());
  GLabel* wearer = addLabel({140, 30, 244}, {}, {.align = Align::Center, .shrinks = true});
  GButton* putOn = addButton({178, 78}, "card.btnPutOn", [this] { withItem(&ChangeCardItem::lead); });
  GButton* takeOff = addButton({178, 78}, "card.btnPutOff", [this] { withItem(&ChangeCardItem::unlead); },
                               {.style = Looks::SECOND_BUTTON});
};

// The card in a slot, or all cards for selection.
class CardInfoBox final : public Group {
 public:
  // details_ and choice_ cover the same area. showChoice keeps one visible and the other hidden.
  CardInfoBox() {
    details_ = addGroup({});
    panel_ = details_->put({0, 10}, make<DeputyHeroInfoPanel>());
    details_->addButton({116, 548}, "card.btnChangeCard", [this] { showChoice(true); });
    choice_ = addGroup({});
    count_ = choice_->addTitle({0, 0, 400}, {});
    list_ = choice_->addList<ChangeCardItem>({0, 52, 400, 562},
                                             {.gap = 5, .selectable = false, .name = "btn_ChangeCardItem"});
  }

  // The card in the slot comes first, then the others in the order of sortedCards without that
  // card, so it is not listed twice. With card 7 in the slot and cards 3, 7 and 9 owned, the list
  // begins with 7 and the count is 3.
  void show(const CardSlot& slot, i32 post) {
    List<CardChange> rows;
    if (slot.card) rows.push_back({*slot.card, post});
    for (const CardHeroData& card : sortedCards(cards().cardHeros, false))
      if (!slot.card || card.id != slot.card->id) rows.push_back({card, post});
    list_->reset();
    list_->setItems(rows);
    count_->setText(tr("card.cardCount") + " " + std::to_string(rows.size()));
    panel_->show(slot.card ? &*slot.card : nullptr);
    // An empty slot has no details to show, so it leads straight to the choice. For a filled one
    // the player gets there with the change button.
    showChoice(!slot.card);
    setVisible(true);
  }

 private:
  void showChoice(bool shown) {
    choice_->setVisible(shown);
    details_->setVisible(!shown);
  }

  Group *details_ = nullptr, *choice_ = nullptr;
  DeputyHeroInfoPanel* panel_ = nullptr;
  GLabel* count_ = nullptr;
  GList* list_ = nullptr;
};

struct CombineSkillItem final : RowOf<CardskillXmlData> {
  CombineSkillItem() { setSize(400, 182); }
  void fill(const CardskillXmlData& skill) override {
    name->setText(skill.name);
    effects->setText(StringUtil::join(skill.cardskillEffect, "\n", [](const CardskilleffectXmlData& effect) {
      return tr("card.effectAt", effect.count, effect.desc);
    }));
    // Worked out from the hero at each fill, so a refresh() of the list is enough to move the
    // stamp after the choice has changed.
    const bool isChosen = shownHero() && shownHero()->cardSkillID == skill.id;
    inUse->setVisible(isChosen);
    use->setVisible(!isChosen);
  }
  // Changes nothing on view. The stamp moves when the reply has set the cardSkillID of the hero.
  void choose(const CardskillXmlData& skill) {
    CG_CHOOSE_CARD_HERO_SKILLS(cards().currentHeroUuid, skill.id);
  }

  GImage* ground = addPanel({0, 0, 400, 182}, Panel::Card);
  GLabel* name = addLabel({18, 20, 230}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* effects = addLabel({18, 64, 366}, {}, {.style = Looks::SMALL});
  GButton* use =
      addButton({264, 12, 120, 44}, "card.btnUse", [this] { withItem(&CombineSkillItem::choose); });
  Group* inUse = addStamp({258, 8}, "card.inUse");
};

// A hero with his card slots.
class CardMajorWindow final : public TabWindow {
 public:
  CardMajorWindow() : TabWindow(cardTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addImage({8, 8}, "card_hall");
    figure_ = addIcon({140, 88, 419, 394});
    // Tapping the hero leaves the slot and returns to the combinations. Without cards or slots
    // there is nothing to return to, so the tap is ignored.
    whenTapped(figure_, this, [this] {
      if (takesTaps_) showCombinations();
    });
    name_ = addTitle({210, 26, 280}, {});
    pager_ = addPager({160, 24, 380}, &CardMajorWindow::showHero);
    slots_ = addMarkers<CardHeroHeadItem>({}, SLOTS, &CardMajorWindow::showSlot);
    UIModelLocator::instance().addUI(UINameType::FJ_CARDHEROHEADITEMLEFT_0, slots_->markerAt(0));
    props_ = addGroup({8, 490}, {.hidden = true});
    props_->addPanel({0, 0, 684, 164}, Panel::Raised);
    props_->addLabel({30, 64, 250}, "card.cardProps", {.style = Looks::HEADING, .align = Align::Center});
    values_ = addCardValues(props_, {320, 10, 320, 29});

    addPanel({700, 8, 428, 646});
    combinations_ = addGroup({714, 24});
    combinations_->addTitle({0, 0, 400}, "card.combinations");
    skills_ = combinations_->addList<CombineSkillItem>(
        {0, 52, 400, 562}, {.gap = 5, .selectable = false, .empty = "card.noCombination"});
    infoBox_ = put({714, 24}, make<CardInfoBox>());
    noCard_ = addGroup({714, 230});
    noCard_->addLabel({20, 0, 360}, "card.lblBuyCardHero", {.align = Align::Center});
    noCard_->addButton({116, 120}, "card.btnBuyCardHero",
                       [] { WindowManager::showWindow(WindowType::WINDOW_CARD_GET); });

    // A changed card can affect the slots, the totals and the combinations, so the whole hero is
    // drawn again, which also repeats both requests.
    hears(GC_CARD_HERO, [this] { showHero(pager_->current()); });
    // The totals are shown only for the hero on view, and only while he has slots and the player
    // owns cards. After quick paging a reply may still belong to an earlier hero.
    hears(GC_CARDS_TOTAL_PROPS, [this](const auto& reply) {
      props_->setVisible(reply.heroUuid == cards().currentHeroUuid && takesTaps_);
      showValues(values_, valuesAmong(reply.properties), "+");
    });
    hears(GC_CARD_HERO_SKILLS, &CardMajorWindow::fillCombinations);
    hears(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER, [this] { skills_->refresh(); });
    hears(GC_CHOOSE_CARD_HERO_SKILLS, [this](const auto& reply) {
      // The reply names its hero, who need not be the one on view. His data is updated in any
      // case, and the rows then compare against the hero on view.
      if (UserHeroData* hero = CardHeroManager::getHeroDataByID(reply.heroUuid))
        hero->set(hero->cardSkillID, reply.skillId);
      skills_->refresh();
    });
  }

  void onOpen() override {
    player().isFujiangWindow = false;
    // Taking the wish also clears it to -1, so it affects this opening only.
    const i32 wanted = std::exchange(player().curselectcaardHeroID, -1);
    List<i32> ids;
    for (const auto& hero : player().herosAll)
      if (hero->quality >= LEAST_QUALITY) ids.push_back(hero->heroID);
    // Later candidates win: the first of the list, then the hero shown last, then the wanted one,
    // each only if he is in the list. With ids 4, 8 and 9, hero 8 shown last and 9 wanted, the
    // pager opens at 9. With -1 as the wish it opens at 8.
    i32 first = ids.empty() ? 0 : ids.front();
    for (i32 id : {shownHero() ? shownHero()->heroID : 0, wanted})
      if (std::ranges::count(ids, id) > 0) first = id;
    pager_->setIds(ids, first);
    // 0 stands for no hero here, as in the fallback for an empty list. It clears the view until
    // the configs are loaded.
    showHero(0);
    CardHeroManager::loadConfigs(this, [this] {
      // Loading may end after the player has closed the window, and then nothing must be drawn or
      // requested.
      if (isOpen()) showHero(pager_->current());
    });
  }

  // Redraws everything that depends on the hero and asks for his totals and combinations. The uuid
  // is stored first, because the slots read shownHero() while they are filled and the replies are
  // compared with it. If there is no hero, the stored uuid stays, which lets onOpen return to him
  // later.
  void showHero(i32 heroID) {
    const UserHeroData* hero = player().getUserHeroDataByHeroID(heroID);
    if (hero) cards().currentHeroUuid = hero->heroUUID;
    figure_->setSource(hero ? ResourcePath::getHeroHalfImage(hero->modelID) : PictureSource());
    showName(name_, hero ? hero->name : Text(), hero ? hero->quality : 1);
    shownSlots_ =
        hero ? CardHeroManager::getCardHerosByHeroID(hero->heroUUID, hero->quality) : List<CardSlot>();
    slots_->setItems(shownSlots_);
    // Slots react only if the hero has some and the player owns at least one card. The note with
    // the button to the card shop page appears in one case alone: there are slots but no cards.
    takesTaps_ = !shownSlots_.empty() && !cards().cardHeros.empty();
    noCard_->setVisible(!shownSlots_.empty() && !takesTaps_);
    if (!takesTaps_) props_->setVisible(false);
    showCombinations();
    // An absent hero has no slots either, so hero is not null in the requests below.
    if (shownSlots_.empty()) return;
    CG_CARDS_TOTAL_PROPS(hero->heroUUID);
    CG_CARD_HERO_SKILLS(hero->heroUUID);
  }

  // The default state of the right column: no slot selected, no card details, and the combinations
  // if there is anything to combine.
  void showCombinations() {
    slots_->setSelectedIndex(-1);
    infoBox_->setVisible(false);
    combinations_->setVisible(takesTaps_);
  }

  // Replies for a hero the player has paged away from are dropped. Ids without a config are
  // skipped, as a row has nothing to show for them.
  void fillCombinations(const Of<GC_CARD_HERO_SKILLS>& reply) {
    if (reply.heroUuid != cards().currentHeroUuid) return;
    List<CardskillXmlData> skills;
    for (i32 id : reply.skillIds)
      if (const CardskillXmlData* skill = CardHeroManager::getCardSkillsByCardID(id))
        skills.push_back(*skill);
    skills_->setItems(skills);
  }

  // When taps do not count, the selection is taken back with -1 and the column stays as it is.
  void showSlot(int post) {
    slots_->setSelectedIndex(takesTaps_ ? post : -1);
    if (!takesTaps_) return;
    combinations_->setVisible(false);
    infoBox_->show(shownSlots_.at(post), post);
  }

  // The slots of the hero on view, by post: the same index leads to the marker, its place in SLOTS
  // and its entry here.
  List<CardSlot> shownSlots_;
  bool takesTaps_ = false;
  GIcon* figure_ = nullptr;
  GLabel* name_ = nullptr;
  Pager* pager_ = nullptr;
  Markers* slots_ = nullptr;
  Group *props_ = nullptr, *combinations_ = nullptr, *noCard_ = nullptr;
  CardValueLabels values_;
  GList* skills_ = nullptr;
  CardInfoBox* infoBox_ = nullptr;
};
const ViewClass<CardMajorWindow> cardMajorWindow{WindowType::WINDOW_CARD_MAJOR};
const TabGroup cardGroup{
    WindowType::GROUP_CARD,
    {WindowType::WINDOW_CARD_MAJOR, WindowType::WINDOW_CARD_SECOND, WindowType::WINDOW_CARD_GET,
     WindowType::WINDOW_CARD_GROUP, WindowType::WINDOW_CARD_SHOP},
    {.texture = "card"}};

// The results and costs of the next upgrade of a card.
class CardUpdateWindow final : public DialogFlat {
 public:
  CardUpdateWindow()
      : DialogFlat({.title = "CardUpdate.title",
                    .width = 700,
                    .height = 470,
                    .textures = "card",
                    .textureID = WindowType::GROUP_CARD}) {}

 private:
  static constexpr i64 PAUSE = 800;
  static constexpr CardValueNames NAMES{"card.lblAttack", "card.lblDefence", "card.lblSolider",
                                        "card.lblCommander", "card.lblForce"};

  void initialize() override {
    picture_ = put({28, 70}, make<CardHeroInfo>(0.6f));
    addPanel({224, 70, 448, 254});
    stage_ = addValueLine(this, {238, 84, 270}, "CardUpdate.jieji");
    values_ = addCardValues(this, {238, 123, 270, 39}, NAMES);
    preview_ = addGroup({518, 84});
    nextStage_ = preview_->addLabel({0, 0, 146}, {}, {.style = Looks::GOOD, .shrinks = true});
    // y grows before it is used, so the first label is at 39. Within preview_, which starts at 84,
    // that is 123, the height of the first value on the left. nextStage_ at 0 stands level with
    // stage_ in the same way.
    for (float y = 0; GLabel * &next : next_)
      next = preview_->addLabel({0, y += 39, 146}, {}, {.style = Looks::GOOD});
    // The costs meet around the middle of the dialog: the first begins at 365, the second is
    // aligned right and ends at 335. A single cost uses the first place.
    costs_ = {addAmount({365, 340, 300}), addAmount({35, 340, 300}, {.align = Align::Right})};
    maximum_ = addLabel({50, 400, 600}, "CardUpdate.manji", {.style = Looks::LARGE, .align = Align::Center});
    // The two buttons share a position and a handler. showPreview shows at most one of them.
    upgrade_ = addButton({266, 388}, "WeaponWindow.weaponGradeUp", &CardUpdateWindow::confirm,
                         {.name = "btn_cardUpgrade"});
    advance_ = addButton({266, 388}, "CardUpdate.jinjieLb", &CardUpdateWindow::confirm);

    takes(UPGRADE_OF_CARD, &CardUpdateWindow::takeCard);
    hears(GC_CARD_HERO_STEP_EXP_UP, &CardUpdateWindow::showPreview);
    hears(GC_CARD_HERO, [this](const auto& reply) {
      if (reply.cardHero.id == card_.id) showCard(reply.cardHero);
    });
  }

  // The timer that ends the pause in confirm is bound to the open window. If the player closes it
  // during the pause, the buttons would still be disabled at the next opening.
  void onOpen() override { enableButtons(true); }

  // Reads card_, so the card has to be stored before a request uses the state.
  i32 state() const { return card_.extraInfo["state"].toInt(); }

  // The order matters: showCard stores the card, and showPreview ignores a preview for any other
  // id. The preview made here has no steps and so removes the costs and values of the card before.
  // A card with id 0 is shown but not asked about.
  void takeCard(const CardHeroData& card) {
    showCard(card);
    showPreview({.cardId = card.id});
    upgrade_->setVisible(false);  // hidden until the costs are received
    if (card.id) CG_CARD_HERO_STEP_EXP_UP(state(), card.id);
  }

  void showCard(const CardHeroData& card) {
    card_ = card;
    picture_->setData(card);
    const Value &step = card.extraInfo["step"], &level = card.extraInfo["stepExp"];
    // A card without a step or without experience in it gets the text for stage zero instead of
    // numbers.
    if (step.isNone() || level.isNone())
      stage_->setText(tr("CardUpdate.zero"));
    else
      stage_->setText(tr("CardUpdate.jiejiNum", step.toInt(), level.toInt()) +
                      (state() == CardUpgrade::AT_MAXIMUM ? "(" + tr("CardUpdate.manji") + ")" : Text()));
    showValues(values_, currentValues(card));
  }

  // Applies the server's preview of the next step. The type decides between the maximum label, the
  // advance button and the upgrade button, which serves any type other than the two named.
  void showPreview(const Of<GC_CARD_HERO_STEP_EXP_UP>& preview) {
    if (preview.cardId != card_.id) return;
    maximum_->setVisible(preview.upType == CardUpgrade::AT_MAXIMUM);
    advance_->setVisible(preview.upType == CardUpgrade::ADVANCE);
    upgrade_->setVisible(preview.upType != CardUpgrade::ADVANCE && preview.upType != CardUpgrade::AT_MAXIMUM);
    preview_->setVisible(!preview.steps.empty());
    // At most two costs are shown. A place without a cost is hidden and skipped, so the list is
    // not read past its end.
    for (std::size_t i = 0; i < costs_.size(); ++i) {
      costs_[i]->setVisible(!preview.steps.empty() && i < preview.costs.size());
      if (!costs_[i]->visible()) continue;
      const Goods cost(preview.costs[i]);
      costs_[i]->show(cost.picture(), cost.kind == Goods::Kind::Currency ? cost.amountText() : cost.name());
    }
    // Nothing follows, for example before the server has answered, so the hidden labels keep their
    // old text.
    if (preview.steps.empty()) return;
    const CardHeroPropStepData& next = preview.steps.front();
    nextStage_->setText("→ " + tr("CardUpdate.jiejiNum", next.step, next.exp));
    showValues(next_, valuesIn(next), "→ ");
    // If a preview arrives during the pause after a confirmation, the upgrade button is released
    // at once, before the timer runs out.
    upgrade_->setEnabled(true);
  }

  // Serves both buttons. They are disabled for the length of PAUSE, so a quick second tap does not
  // send the request twice.
  void confirm() {
    CG_CARD_HERO_STEP_EXP_UP_CONFIRM(state(), card_.id);
    enableButtons(false);
    setTimeout(whileOpen(), PAUSE, [this] { enableButtons(true); });
  }

  void enableButtons(bool enabled) {
    for (GButton* button : {upgrade_, advance_}) button->setEnabled(enabled);
  }

  // The card being upgraded. Its id is the filter for incoming previews and card messages, and its
  // state goes into both requests.
  CardHeroData card_;
  CardHeroInfo* picture_ = nullptr;
  GLabel *stage_ = nullptr, *nextStage_ = nullptr, *maximum_ = nullptr;
  CardValueLabels values_, next_;
  Group* preview_ = nullptr;
  std::array<Amount*, 2> costs_;
  GButton *upgrade_ = nullptr, *advance_ = nullptr;
};
const ViewClass<CardUpdateWindow> cardUpdateWindow{WindowType::WINDOW_CARD_UPDATE};

}  // namespace
}  // namespace game
