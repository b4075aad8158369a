/*
 * Runs the tavern window, with one shelf for each of three hero types, and leads the player there
 * after a hero card is used. Pressing a tab sends a request; the reply goes to stock, which
 * ignores a type other than the open tab's, and on to Shelf::arrange, which sorts, selects and
 * scrolls. The shelf's panel then draws the chosen offer. The player model carries a wished
 * selection into stock, as heroCardId or curPubHeroId.
 */
#include "engine/core/clock.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/pub/hero_to_item_manager.h"
#include "game/module/heroes/pub/offer_order.h"
#include "game/module/heroes/pub/pub_panels.h"
#include "game/net/message/ideaman.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace HeroCGMessage;
using namespace HeroType;

constexpr i32 HELP = 136;
constexpr int TILES_A_PAGE = 8;
// The height of eight tiles: two stand side by side, so four rows of 120 with a gap of 9 make 4 *
// 129 = 516.
constexpr float PAGE = 516;

// A tab with its offers and the panel for the selected one.
template <class Offer, class InfoPanel>
struct Shelf {
  bool (*order)(const Offer&, const Offer&);
  GList* list = nullptr;
  InfoPanel* panel = nullptr;
  List<Offer> offers = {};

  void setVisible(bool shown) {
    list->setVisible(shown);
    panel->setVisible(shown);
  }
  void describe() { panel->updateView(list->chosen<Offer>()); }
  // Shows the offers in their order. If the player has chosen none, this hero is selected.
  void arrange(i32 heroID = 0) {
    std::ranges::stable_sort(offers, order);
    // Must be read before setItems, which can give the list a choice. A list that already had one
    // keeps its scroll position.
    const bool isNew = !list->chosen<Offer>();
    list->startAt(placeOf(heroID));
    list->setItems(offers);
    const Offer* chosen = list->chosen<Offer>();
    // An empty tile has heroID 0 and must not stay selected, so the choice moves to the first
    // hero, or to -1 if there is none.
    if (chosen && chosen->heroID == 0) list->setSelectedIndex(placeOf(0));
    if (isNew) scrollTo(list->selectedIndex());
  }
  // The first hero if this one is not in the list.
  int placeOf(i32 heroID) const {
    auto offer = std::ranges::find(offers, heroID, &Offer::heroID);
    // Zero would match an empty tile, so it is treated like an unknown ID. With the IDs 0, 7, 9,
    // both placeOf(0) and placeOf(5) give 1.
    if (heroID == 0 || offer == offers.end())
      offer = std::ranges::find_if(offers, [](const Offer& each) { return each.heroID != 0; });
    return offer == offers.end() ? -1 : static_cast<int>(offer - offers.begin());
  }
  void scrollTo(int index) {
    const int page = std::max(index, 0) / TILES_A_PAGE;
    // Among the last eight offers the list goes to the page itself. Elsewhere it stops 60 short,
    // so that the end of the row before stays visible: index 11 of 24 is on page 1, at position
    // 516 - 60 = 456.
    if (std::ssize(offers) - index <= TILES_A_PAGE)
      list->scrollToPageIndex(0, page);
    else
      list->scrollToPosition(0, page == 0 ? 0 : page * PAGE - 60);
    if (index > 0 && !isInView(index)) list->scrollToDisplayIndex(index);
  }
  bool isInView(int index) const {
    // The integer division gives the row. Index 11 is in row 5, whose top at position 456 is 5 *
    // 129 - 456 = 189, and 189 + 129 fits into the height of 572.
    const float top = (index / 2) * PAGE / 4 - list->verticalScrollPosition();
    return top >= 0 && top + PAGE / 4 <= list->height();
  }
  void setHired(i32 heroID, i8 hired) {
    for (Offer& offer : offers)
      if (offer.heroID == heroID && heroID != 0) offer.hired = hired;
    fillUp(offers);
    arrange();
  }
};

// The tavern, where heroes are hired, dismissed and promoted.
class PubWindow final : public TabWindow {
 public:
  PubWindow() : TabWindow({.textures = "general", .textureID = WindowType::GROUP_GENERAL}) {}

 private:
  void initialize() override {
    setHelp(HELP, windowTitle(WindowType::WINDOW_PUB), [self = Weak(this)](bool isOpen) {
      if (self) self->showHelp(isOpen);
    });
    setTabBackground("pub_bg");
    _tabContainer->setScale(1);
    tabs_ = addTabs({14, 18, 197, 50}, {"pub.MilitaryHero", "pub.CivilHero", "pub.tsMilitaryHero"}, [] {});
    for (i8 heroType : {MILITARY, CIVIL, SPECIAL})  // the open tab also requests its list again
      tabOf(heroType)->addEventListener(TRIGGERED, this, [this, heroType] { press(heroType); });
    tabOf(CIVIL)->setName(UINameType::BUTTON_CIVILIAN);
    tabOf(SPECIAL)->setName(UINameType::BUTTON_TESHU);
    addShelf<PubWjItem>(military_, UINameType::RENDER_PUB_HERO);
    addShelf<PubWgItem>(civil_, UINameType::RENDER_PUB_CIVILIAN);
    addShelf<PubTsHeroItem>(special_, UINameType::RENDER_PUB_HERO);

    takes(TAVERN_AT_TAB, &PubWindow::openAt);
    hears(GC_TAVERN_MILITARY_HERO_LIST,
          [this](const auto& reply) { stock(MILITARY, military_, reply.offers); });
    hears(GC_TAVERN_MILITARY_HERO_LIST_NEW,
          [this](const auto& reply) { stock(MILITARY, military_, reply.offers); });
    hears(GC_TAVERN_CIVIL_HERO_LIST, [this](const auto& reply) {
      // Set before stock, whose selection can make the panel draw itself. An empty list also gives
      // true.
      civil_.panel->hasUnknownCards = std::ranges::none_of(
          reply.offers, [](const auto& offer) { return HeroToItemManager::knows(offer.heroID); });
      stock(CIVIL, civil_, reply.offers);
    });
    hears(GC_TAVERN_SPECIAL_HERO_LIST, [this](const auto& reply) { stock(SPECIAL, special_, reply.offers); });
    hears(GC_TAVERN_SPECIAL_HERO_LIST_NEW,
          [this](const auto& reply) { stock(SPECIAL, special_, reply.offers); });
    hears(GC_TAVERN_HERO_UPDATE, &PubWindow::onHired);
    hears(GC_SHOW_TAVERN_MILITARY_HERO, &PubWindow::onNextForm);
    hears(GC_HERO_UPDATE, &PubWindow::showGrowth);
    hears(GC_HERO_UNLOCK, &PubWindow::askAgain);
    hears(GC_IDEAMAN_STATE_UPDATE, &PubWindow::askAgain);
    // Heard all the time, because the reply may arrive after the tavern has closed.
    NResponder::add(GC_HERO_REINCARNATED_SUCCESS_PANEL, this,
                    [this](const auto& reply) { onGrown(reply.desc); });
    NResponder::add(GC_HERO_HALLOWED_SUCCESS_PANEL, this, [this](const auto& reply) { onGrown(reply.desc); });
  }
  // The tabs were added in the order of the hero types, which must stay consecutive: the type less
  // MILITARY is the index, and openTab reverses this.
  GButton* tabOf(i8 heroType) const { return tabs_->tab(heroType - MILITARY); }
  template <class Tile, class Offer, class InfoPanel>
  void addShelf(Shelf<Offer, InfoPanel>& shelf, const char* name) {
    // The list recognises the chosen offer by its heroID, so the choice survives sorting and new
    // replies, where its index can change.
    const Identity heroOf = [](const Value& item) {
      const auto* offer = item.as<Offer>();
      return offer ? Value(offer->heroID) : Value();
    };
    shelf.list =
        addList<Tile>({14, 76, 609, 572},
                      {.kind = ListLayout::Kind::TiledRows, .gap = 9, .name = name, .keepsChoice = heroOf});
    shelf.list->addEventListener(CHANGE, this, [&shelf] { shelf.describe(); });
    shelf.panel = put({636, 12}, make<InfoPanel>(this));
    // The shelves lie in the same place. stock shows one when its offers arrive, and takes a
    // hidden list as a sign that the tab was just entered.
    shelf.setVisible(false);
  }

  void openAt(i32 heroType) {
    if (heroType >= 0 && heroType <= SPECIAL) press(heroType == 0 ? MILITARY : static_cast<i8>(heroType));
  }
  void onOpen() override {
    WorldMediator::home().closeSmallMap();
    functions().bind(functions().civilian, whileOpen(),
                     [this](bool isOpen) { tabOf(CIVIL)->parent()->setVisible(isOpen); });
    player().bind(player().heros, whileOpen(), [this] { showGrowth(); });
  }
  void onClose() override {
    player().curPubHeroId = 0;
    showHelp(false);
    for (GList* list : {military_.list, civil_.list, special_.list})
      list->reset();  // the next visit begins with the first hero
  }
  void showGrowth() {
    military_.panel->showGrowth();
    special_.panel->showGrowth();
  }
  void showHelp(bool isOpen) {
    military_.panel->showHelp(isOpen);
    special_.panel->showHelp(isOpen);
  }

  void press(i8 heroType) {
    // The tab is selected before the request, because stock compares the reply with the open tab.
    tabs_->setSelectedIndex(heroType - MILITARY);
    player().curPubHeroId = 0;
    if (heroType == CIVIL)
      CG_REQUEST_TAVERN_HERO_LIST(CIVIL);
    else
      CG_REQUEST_TAVERN_HERO_LIST_NEW(heroType);
  }
  void askAgain() {
    if (openTab() != CIVIL) CG_REQUEST_TAVERN_HERO_LIST_NEW(openTab());
  }
  i8 openTab() const { return static_cast<i8>(MILITARY + tabs_->selectedIndex()); }

  template <class Offer, class InfoPanel, class Told>
  void stock(i8 heroType, Shelf<Offer, InfoPanel>& shelf, const List<Told>& offers) {
    if (heroType != openTab()) return;  // the player has turned to another tab
    // Taken only after the check above, so that a list for another tab does not use up the card's
    // hero.
    const i32 ofCard = std::exchange(player().heroCardId, 0);
    const i32 ofPost = heroType == CIVIL ? std::exchange(player().curPubHeroId, 0) : 0;
    // arrange selects the given hero only if none is chosen, so a card's hero needs the old choice
    // cleared first. A hero from curPubHeroId does not displace a choice in a list already on
    // view.
    if (!shelf.list->visible() || ofCard != 0) shelf.list->reset();
    military_.setVisible(heroType == MILITARY);
    civil_.setVisible(heroType == CIVIL);
    special_.setVisible(heroType == SPECIAL);
    shelf.offers = List<Offer>(offers.begin(), offers.end());
    if (heroType != SPECIAL) fillUp(shelf.offers);
    shelf.arrange(ofCard != 0 ? ofCard : ofPost);
  }
  void onHired(const Of<GC_TAVERN_HERO_UPDATE>& update) {
    if (update.herotype == MILITARY) military_.setHired(update.heroID, update.hired);
    if (update.herotype == CIVIL) civil_.setHired(update.heroID, update.hired);
    if (update.herotype == SPECIAL) special_.setHired(update.heroID, update.hired);
  }
  void onNextForm(const Of<GC_SHOW_TAVERN_MILITARY_HERO>& reply) {
    if (reply.offers.empty()) return;
    military_.panel->showNextForm(reply.offers.back());
    special_.panel->showNextForm(reply.offers.back());
  }
  void onGrown(const Text& desc) {
    tellPlayer(desc, tr("common.confirm"));
    if (openTab() == MILITARY)
      military_.arrange();
    else
      special_.arrange();
  }

  Tabs* tabs_ = nullptr;
  Shelf<UserMilitaryHeroInfoData, MilitaryInfoPanel> military_{sortMilFunc};
  Shelf<UserCivilHeroInfoData, CivilInfoPanel> civil_{sortDpCivil};
  Shelf<UserMilitaryHeroInfoData, TsHeroInfoPanel> special_{sortFunc};
};
const ViewClass<PubWindow> pubWindow{WindowType::WINDOW_PUB};

// The last used card, to which the next list belongs.
struct UsedCard {
  i32 templateId = 0;
  i64 at = 0;
} usedCard;

// Provisional: the list may name the hero in its extraInfo; otherwise the sheet of the cards does.
auto leadingToCardsHero(i8 heroType) {
  return [heroType](const auto& list) {
    const UsedCard card = std::exchange(usedCard, {});
    i32 heroID = list.extraInfo["heroCardId"].toInt();
    // A hero named by the list comes first, then the sheet. A card used too long ago counts as
    // none, and then a list that names no hero is an ordinary one and opens nothing.
    if (card.templateId != 0 && Clock::millis() - card.at <= ANSWER_PATIENCE) {
      if (heroID == 0) heroID = HeroToItemManager::heroOf(card.templateId);
    } else if (heroID == 0) {
      return;
    }
    player().heroCardId = heroID;
    WindowManager::showWindow(TAVERN_AT_TAB, heroType);
  };
}
// These listen outside the window, so a card's list can open the tavern while it is closed.
const AlwaysHears militaryCard{GC_TAVERN_MILITARY_HERO_LIST_NEW, leadingToCardsHero(MILITARY)};
const AlwaysHears civilCard{GC_TAVERN_CIVIL_HERO_LIST, leadingToCardsHero(CIVIL)};
const AlwaysHears specialCard{GC_TAVERN_SPECIAL_HERO_LIST_NEW, leadingToCardsHero(SPECIAL)};

}  // namespace

void useHeroCard(i32 templateId) {
  // Noted before the request, so that the reply finds it. A second card used before the reply
  // replaces the first.
  usedCard = {templateId, Clock::millis()};
  CG_REQUEST_TAVERN_HERO_LIST_BY_ITEM(templateId);
}

}  // namespace game
