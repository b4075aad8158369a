/*
 * Provides the windows for deputy hero cards: a tab with all cards of the player, a pop-up with
 * the details of one card, and a shop that trades tokens for goods. The tab works on its own
 * sorted copy of the cards and keeps it up to date through the events for changed and deleted
 * cards. The pop-up listens to the first of these events as well. The shop keeps its page in a
 * state number, asks the server when a shelf is picked, and switches the page when the reply
 * arrives.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/cardherostore.h"
#include "game/net/message/hero_data.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using CardherostoreCGMessage::CG_CARD_HERO_TOKEN_PANEL;

constexpr i32 LIST_HELP = 107, SHOP_HELP = 97, GUIDE = 20038;

// One row of the card list, with the hero who uses the card, its star progress and its three
// current values.
struct DeputyHeroItem final : RowOf<CardHeroData> {
  DeputyHeroItem() {
    setSize(652, 155);
    addChoiceGlow();
  }
  void fill(const CardHeroData& card) override {
    head->show(card.id);
    // The card stores just the id of its hero. A null result means that no hero uses it, which
    // selects the text and colour for an idle card.
    const UserHeroData* hero = CardHeroManager::getHeroDataByID(card.heroUuid);
    wearer->setText(hero ? tr("card.serves", hero->name) : tr("card.idle"));
    wearer->setColor(hero ? Ink::GOOD : Ink::HINT);
    progress->setText(starProgress(card));
    const CardValues now = currentValues(card);
    // Label, name and value are matched by index, so CARD_VALUE_NAMES and currentValues() have to
    // keep the same order.
    for (std::size_t i = 0; i < values.size(); ++i)
      values[i]->setText(tr(CARD_VALUE_NAMES[i]) + " +" + std::to_string(now[i]));
  }
  // Members are initialised in the order of their declaration. The ground is therefore created
  // first and lies behind the others; moving it down would cover them.
  GImage* ground = addPanel({0, 0, 652, 155}, Panel::Card);
  CardHead* head = put({12, 8}, make<CardHead>());
  GLabel* wearer = addLabel({146, 20, 250}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* progress =
      addLabel({400, 22, 236}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  // The columns are 166 apart and each label is 160 wide, which leaves a gap of 6.
  std::array<GLabel*, 3> values{valueAt(146), valueAt(312), valueAt(478)};

 private:
  GLabel* valueAt(float x) { return addLabel({x, 88, 160}, {}, {.style = Looks::SMALL, .shrinks = true}); }
};

// All cards of the player.
class DeputyHeroTabWindow final : public TabWindow {
 public:
  DeputyHeroTabWindow() : TabWindow(cardTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    // Two groups share the tab: an invitation to get a first card, and the list with its details.
    // Both start hidden, and showCards() makes exactly one of them visible.
    noCard_ = addGroup({}, {.hidden = true});
    noCard_->addIcon({90, 130, HALF_WIDTH, HALF_HEIGHT}, ResourcePath::getHeroHalfImage(GUIDE));
    noCard_->addPanel({600, 200, 420, 150}, Panel::Paper);
    noCard_->addLabel({626, 230, 368}, "card.lblBuyCardHero", {.style = Looks::PAPER_BODY});
    noCard_->addButton({726, 390}, "card.btnBuyCardHero",
                       [] { WindowManager::showWindow(WindowType::WINDOW_CARD_GET); });

    owned_ = addGroup({}, {.hidden = true});
    owned_->addPanel({8, 8, 684, 646});
    title_ = owned_->addTitle({110, 20, 480}, {});
    // The choice is tied to the card's id and not to the row, since showCards() hands over the
    // whole list again after each change.
    list_ = owned_->addList<DeputyHeroItem>(
        {24, 74, 652, 568},
        {.gap = 7, .bar = ScrollBarMode::Float, .name = "rdr_pubHero", .keepsChoice = by<&CardHeroData::id>});
    list_->addEventListener(CHANGE, this, &DeputyHeroTabWindow::showChosen);
    owned_->addPanel({700, 8, 428, 646}, Panel::Raised);
    panel_ = owned_->put({714, 70}, make<DeputyHeroInfoPanel>());
    owned_->addHelp({1066, 18}, LIST_HELP, windowTitle(WindowType::WINDOW_CARD_SECOND));

    hears(UPDATE_CARD_HERO, &DeputyHeroTabWindow::replace);
    hears(CARD_HERO_DELETE, &DeputyHeroTabWindow::removeCard);
  }

  void onOpen() override {
    player().isFujiangWindow = true;
    // The configurations must be there before the cards are shown, because the title counts the
    // entries of cardHerosXml. The list is filled in the callback for that reason.
    CardHeroManager::loadConfigs(this, [this] {
      cards_ = sortedCards(CardHeroModelLocator::instance().cardHeros, true);
      // Done on opening but not in showCards(), so a changed card does not reset the list while
      // the player is using it.
      list_->reset();
      showCards();
    });
  }

  void onClose() override { player().isFujiangWindow = false; }

  void showCards() {
    noCard_->setVisible(cards_.empty());
    owned_->setVisible(!cards_.empty());
    // Sets the cards owned against all that exist, such as 12 out of 80.
    title_->setText(tr("card.lblDeputyHeroTitle2") + " " +
                    outOf(cards_.size(), CardHeroModelLocator::instance().cardHerosXml.size()));
    list_->setItems(cards_);
  }

  void showChosen() { panel_->show(list_->chosen<CardHeroData>()); }

  // Overwrites the card in its place without sorting again, so the row does not jump; the order is
  // renewed at the next opening. A card that is not in the list is ignored, not added.
  void replace(const CardHeroData& card) {
    auto row = std::ranges::find(cards_, card.id, &CardHeroData::id);
    if (row == cards_.end()) return;
    *row = card;
    showCards();
  }

  void removeCard(i32 cardId) {
    auto row = std::ranges::find(cards_, cardId, &CardHeroData::id);
    if (row == cards_.end()) return;
    // Position and choice are noted before the erasure, which invalidates the iterator, and before
    // showCards(), which sets new items in the list.
    const int place = static_cast<int>(row - cards_.begin());
    const bool wasChosen = place == list_->selectedIndex();
    cards_.erase(row);
    showCards();
    // Moves the choice to the row above: if the chosen row 3 is removed, row 2 is chosen. Removing
    // another card leaves the choice to the list.
    if (wasChosen) list_->setSelectedIndex(place - 1);
  }

  // A sorted copy taken on opening. Changes to the player's cards reach it through replace() and
  // removeCard().
  List<CardHeroData> cards_;
  Group *noCard_ = nullptr, *owned_ = nullptr;
  GLabel* title_ = nullptr;
  GList* list_ = nullptr;
  DeputyHeroInfoPanel* panel_ = nullptr;
};
const ViewClass<DeputyHeroTabWindow> deputyHeroTabWindow{WindowType::WINDOW_CARD_SECOND};

// Remembers the id of the card it was opened with, because the event for changed cards is sent for
// all cards and the others must not replace the one shown.
class DeputyHeroInfoPopWindow final : public TextureWindow {
  void initialize() override {
    addPanel({0, 0, 440, 562}, Panel::Window);
    panel_ = put({20, 20}, make<DeputyHeroInfoPanel>(true));
    addClose({386, 10});
    takes(DETAILS_OF_CARD, [this](const CardHeroData& card) {
      cardId_ = card.id;
      panel_->show(&card);
    });
    hears(UPDATE_CARD_HERO, [this](const CardHeroData& card) {
      if (card.id == cardId_) panel_->show(&card);
    });
  }

  i32 cardId_ = 0;
  DeputyHeroInfoPanel* panel_ = nullptr;
};
const ViewClass<DeputyHeroInfoPopWindow> deputyHeroInfoPopWindow{WindowType::WINDOW_DEPUTY_HERO_INFO_POP};

// There is no message for exchanging goods in this shop, so they only have a button if the service list
// defines this paid action. Its parameter is the product id.
constexpr PaidAction EXCHANGE{"CARD_HERO_EXCHANGE"};

struct DeputyHeroShopItem final : RowOf<CardHeroStoreProductInfoData> {
  DeputyHeroShopItem() { setSize(346, 176); }
  void fill(const CardHeroStoreProductInfoData& product) override {
    // Provisional: a product that is a card is taken to have that card's id.
    const bool isCard = CardHeroManager::getCardHeroXmlByID(product.productId) != nullptr;
    // Goods that are cards show the card's picture, the others a card back in the same place.
    picture->setVisible(isCard);
    picture->setData(CardHeroData{.id = static_cast<i16>(product.productId), .cardHeroLevel = 1});
    back->setVisible(!isCard);
    showName(name, product.name, product.rarity);
    title->setText(product.title);
    // A limit above 0 means a limited stock. With limit 5 and nothing left, the line turns to the
    // warning colour and the button is disabled. With limit 0 the line is hidden and the button
    // stays enabled.
    left->setVisible(product.limit > 0);
    left->setText(tr("card.leftOf", product.leftCount, product.limit));
    left->setColor(product.leftCount > 0 ? Ink::BODY : Ink::WARNING);
    price->show(texture("deputyHeroToken"), product.exchange);
    exchange->setEnabled(product.leftCount > 0 || product.limit <= 0);  // limit 0: unlimited
  }
  // The qualification is needed, since inside this struct the plain name would find this method
  // and not the function of the namespace.
  void buy(const CardHeroStoreProductInfoData& product) { game::buy(this, EXCHANGE, {product.productId}); }
  GImage* ground = addPanel({0, 0, 346, 176}, Panel::Card);
  GImage* back = addImage({12, 12, 110, 152}, "card_back");
  CardHeroInfo* picture = put({12, 12}, make<CardHeroInfo>(0.36f));
  GLabel* name = addLabel({138, 14, 196}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* title = addLabel({138, 48, 196}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* left = addLabel({138, 78, 196}, {}, {.style = Looks::SMALL, .shrinks = true});
  Amount* price = addAmount({138, 124, 84});
  // The button is made once with the row, while the row's product changes with each filling. So
  // the handler names no product and lets withItem() supply it.
  GButton* exchange =
      addButton({224, 114, 112, 48}, "kit.exchange", [this] { withItem(&DeputyHeroShopItem::buy); });
};

// Three groups of cards for tokens.
class DeputyHeroShopWindow final : public TabWindow {
 public:
  DeputyHeroShopWindow()
      : TabWindow({.textures = "card", .textureID = WindowType::WINDOW_CARD_SHOP, .releasesTextures = true}) {
  }

 private:
  // Lies outside the indices of SHELVES, so one number can say either that the overview is shown
  // or which shelf is open.
  static constexpr int CHOOSER = -1;
  struct Shelf {
    const char* picture = nullptr;
    Words caption;
    i32 quality;
  };
  // The index in this table becomes curPanalState and picks the product list in fill(). Both have
  // to keep the order yellow, red, purple. The last number is the quality that showName()
  // receives.
  static constexpr Shelf SHELVES[] = {{"yellowDeputyHero", "card.yellowDeputyHero", 4},
                                      {"redDeputyHero", "card.redDeputyHero", 5},
                                      {"purpleDeputyHero", "card.purpleDeputyHero", 6}};

  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 1120, 56}, Panel::Plate);
    tokens_ = addAmount({28, 21, 300}, {.caption = "card.deputyHeroToken"});
    addLabel({340, 25, 700}, "card.deputyHeroShopTip",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    addImage({8, 70}, "deputyHeroShopBg");
    chooser_ = addGroup({});
    for (int index = 0; const Shelf& shelf : SHELVES) {
      // Puts the three pictures at 118, 438 and 758.
      const float x = 118 + 320.f * index;
      chooser_
          ->addPictureButton({x, 150}, shelf.picture,
                             [this, index] {
                               // Only notes the wish and asks the server. The page changes in
                               // fill(), when the products have arrived, so the shelf does not
                               // open with those of another one.
                               curPanalState = index;
                               CG_CARD_HERO_TOKEN_PANEL();
                             })
          ->setName(Text("btn_") + shelf.picture);
      showName(chooser_->addTitle({x - 10, 530, 280}, {}), tr(shelf.caption), shelf.quality);
      ++index;
    }
    chooser_->addHelp({1070, 13}, SHOP_HELP, windowTitle(WindowType::WINDOW_CARD_SHOP));
    shelf_ = addGroup({});
    shelf_->addPictureButton({1068, 18}, "arrow_left", &DeputyHeroShopWindow::showChooser)
        ->setName("btn_allShelves");
    products_ = shelf_->addList<DeputyHeroShopItem>({34, 84, 1069, 558}, {.kind = ListLayout::Kind::TiledRows,
                                                                          .gap = 15,
                                                                          .pages = true,
                                                                          .selectable = false,
                                                                          .bar = ScrollBarMode::Right});
    products_->editItemLayout().paging = ListLayout::Paging::Vertical;
    // Opening the window sends the same request as picking a shelf, and fill() handles both
    // replies. The configurations are loaded first, because the rows look up in them whether a
    // product is a card.
    asks([this] { CardHeroManager::loadConfigs(this, [] { CG_CARD_HERO_TOKEN_PANEL(); }); },
         GC_CARD_HERO_TOKEN_PANEL, &DeputyHeroShopWindow::fill);
  }

  void onOpen() override {
    // Forgets the shelf of the last visit, so that the first one picked now starts with a reset
    // list.
    lastPanalState = CHOOSER;
    showChooser();
  }

  // Goes back without asking the server and leaves lastPanalState alone. If the player opens the
  // same shelf again and no reply came in between, the list is not reset.
  void showChooser() {
    curPanalState = CHOOSER;
    showState();
  }

  void showState() {
    chooser_->setVisible(curPanalState == CHOOSER);
    shelf_->setVisible(curPanalState != CHOOSER);
  }

  void fill(const Of<GC_CARD_HERO_TOKEN_PANEL>& panel) {
    tokens_->show(texture("deputyHeroToken"), panel.tokenCounts);
    // Stores the current state and compares it with the one at the previous reply. Going from
    // shelf 1 to shelf 2 resets the list; a fresh reply for shelf 2 does not.
    if (std::exchange(lastPanalState, curPanalState) != curPanalState) products_->reset();
    const std::array shelves{&panel.yellowProducts, &panel.redProducts, &panel.purpleProducts};
    // The check must come first: -1 would turn into a huge index and at() would throw.
    if (curPanalState != CHOOSER) products_->setItems(*shelves.at(curPanalState));
    showState();
  }

  // The first is the page the player wants, the second the page at the time of the last reply.
  // They differ while a reply is awaited.
  int curPanalState = CHOOSER, lastPanalState = CHOOSER;
  Amount* tokens_ = nullptr;
  Group *chooser_ = nullptr, *shelf_ = nullptr;
  GList* products_ = nullptr;
};
const ViewClass<DeputyHeroShopWindow> deputyHeroShopWindow{WindowType::WINDOW_CARD_SHOP};

}  // namespace
}  // namespace game
