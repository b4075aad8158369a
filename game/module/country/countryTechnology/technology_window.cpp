/*
 * Shows the technologies of a country on three pages: research with contributions, effects to
 * exchange, and goods. The window asks the server for the page in view, and a separate handler for
 * each answer fills that page. The research panel keeps its own copy of the technologies, so the
 * answer to a contribution can replace a single one. Contributions and effects both use
 * CLOCK_COUNTRY_TECH, the effects with their position in the list added to the key. Spending gold
 * on either goes through askToSpend first.
 */
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/countrytechnology.h"
#include "game/net/message/countrytechnologyshop.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CountrytechnologyCGMessage;
using namespace TechnologyPayment;
using namespace TechnologyState;
using Technology = CountryTecnologyInfoData;

constexpr PaidAction COOLDOWN{"COUNTRY_TECHNOLOGY_CD"};

PictureSource iconOf(i32 icon) { return ResourcePath::getTechIcon(icon); }

// Gold is only spent after confirmation.
void askToSpend(Object* owner, i32 gold, std::function<void()> spend) {
  askPlayer(tr("CountryTechnology.spendGold", gold), {owner, std::move(spend)});
}

// One technology in the list, with its progress to the next level.
struct TechnologyRow final : RowOf<Technology> {
  GImage* ground = addPanel({0, 0, 440, 92}, Panel::Card);
  GIcon* icon = addIcon({10, 10, 72, 72});
  GLabel* name = addLabel({94, 14, 334}, {}, {.style = Looks::NAME, .shrinks = true});
  GProgressBar* bar = addBar({94, 52, 330, 24});
  TechnologyRow() {
    setSize(440, 92);
    addChoiceGlow();
  }
  void fill(const Technology& technology) override {
    icon->setSource(iconOf(technology.technologyIcon));
    name->setText(tr("bloc.named", technology.technologyName, technology.technologyLevel));
    bar->show(technology.currTechnologyExp, technology.needTotalTechnologyExp);
    // The full level is tested first, so a technology that is both full and resting is shown as
    // full.
    if (technology.technologyIsFullLevel)
      bar->setStateText(tr("CountryTechnology.lvFull"));
    else if (technology.technologyState == RESTING)
      bar->setStateText(tr("CountryTechnology.resting"));
  }
};

// The technologies, and the contributions to the selected one.
class CountryPanel final : public Group {
 public:
  // Builds the list on the left and the details on the right. The list reports a change of choice
  // to showChosen, which fills the details.
  CountryPanel() {
    level_ = addLabel({14, 4, 200}, {}, {.style = Looks::HEADING, .shrinks = true});
    workshop_ = addBar({220, 6, 230, 24});
    // The choice is kept by technology id, so it stays with the same technology when a new answer
    // replaces the items.
    list_ =
        addList<TechnologyRow>({10, 44, 440, 394}, {.gap = 6, .keepsChoice = by<&Technology::technologyID>});
    list_->addEventListener(CHANGE, this, &CountryPanel::showChosen);
    addPanel({460, 0, 470, 438}, Panel::Raised);
    name_ = addTitle({480, 10, 430, 44}, {});
    effects_ = addText({484, 66, 422, 116}, {}, {.style = Looks::SMALL, .html = true});
    // This group and giving_ stay hidden until showChosen finds a chosen technology that can still
    // grow.
    resting_ = addGroup({484, 190}, {.hidden = true});
    conditions_ = resting_->addText({0, 0, 240, 80}, {}, {.style = Looks::CAPTION});
    develop_ = resting_->addButton({238, 8}, "CountryTechnology.develop",
                                   [this] { CG_REQ_START_DEVELOPE(chosenId()); });
    giving_ = addGroup({500, 280}, {.hidden = true});
    bookGain_ = giving_->addLabel({-16, 0, 200}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    goldGain_ = giving_->addLabel({206, 0, 200}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    // The first function contributes books, the second offers to end the waiting time. The chosen
    // id is read at the click, not when the button is built.
    give_ = giving_->put({0, 64},
                         make<PaidCooldown>(
                             CooldownLook{"CountryTechnology.giveBooks"},
                             [this] { CG_REQ_CONTRIBUTE(chosenId(), BY_BOOKS); }, [this] { askToReset(); }));
    GButton* gold = giving_->addButton({222, 64}, "CountryTechnology.giveGold", [this] {
      // The id is copied when the question opens, so the gold goes to that technology even if
      // another is chosen before the player confirms.
      askToSpend(this, cost_, [id = chosenId()] { CG_REQ_CONTRIBUTE(id, BY_GOLD); });
    });
    // Books and gold share one waiting time. Only give_ has the clock, so it passes its lock on to
    // the gold button.
    give_->lockShown.add(gold, [gold](bool isLocked) { gold->setEnabled(!isLocked); });
  }

  // Takes either of two messages that name the workshop's fields alike. The list is a separate
  // argument because the answer to a contribution carries just one technology. It is passed by
  // value, so showContribution can hand in technologies_ itself without moving the member into
  // itself.
  template <class Workshop>
  void show(const Workshop& workshop, List<Technology> technologies) {
    technologies_ = std::move(technologies);
    workshopLevel_ = workshop.workShopLevel;
    // Set before showChosen runs, which writes this cost into both contribution labels.
    cost_ = workshop.contributeCostCount;
    level_->setText(tr("CountryTechnology.workshop", workshopLevel_));
    workshop_->show(workshop.curWorkShopExp, workshop.totalWorkShopExp);
    give_->start(ClockType::CLOCK_COUNTRY_TECH, workshop.CD, workshop.maxCD);
    list_->setItems(technologies_);
    // Called directly because the same technology may stay chosen while its numbers have changed,
    // and the details must be renewed in that case too.
    showChosen();
  }

  // Puts the returned technology in place of the held one with the same id, then shows everything
  // again with the new workshop values. If the id is not held, the list stays as it was.
  void showContribution(const Of<GC_CONTRIBUTE_SUCCESS_PANEL>& result) {
    for (Technology& held : technologies_)
      if (held.technologyID == result.technology.technologyID) held = result.technology;
    show(result, technologies_);
  }

 private:
  // Gives 0 when nothing is chosen.
  i32 chosenId() const { return list_->chosen<Technology>() ? list_->chosen<Technology>()->technologyID : 0; }

  void askToReset() {
    buyOrAsk(give_->whileLocked(), COOLDOWN, {}, "CountryTechnology.reallyReset",
             [] { CG_REQ_RESET_CONTRIBUTE_CD(); });
  }

  // Fills the details from the chosen row. Developing and contributing are offered only for a
  // technology below its full level; without a choice both groups are hidden before the early
  // return.
  void showChosen() {
    const Technology* chosen = list_->chosen<Technology>();
    const bool canGrow = chosen && !chosen->technologyIsFullLevel;
    resting_->setVisible(canGrow);
    giving_->setVisible(canGrow);
    if (!chosen) return;
    subject_.turnTo(chosen->technologyID, {resting_, giving_});
    name_->setText(chosen->technologyName);
    // The effect of the next level is added only while there is one; at the full level the text
    // ends with the current effect.
    effects_->setText(
        tr("CountryTechnology.effect", chosen->curLevelEffect) +
        (canGrow ? "\n\n" + tr("CountryTechnology.nextEffect", chosen->nextLevelEffect) : Text()));
    conditions_->setText(
        tr("CountryTechnology.conditions", chosen->developeCondition, chosen->officialCondition));
    // The same cost_ counts books in this line and gold in the next, while the experience gained
    // differs.
    bookGain_->setText(tr("CountryTechnology.forBooks", cost_, chosen->expOfBook));
    goldGain_->setText(tr("CountryTechnology.forGold", cost_, chosen->expOfGold));
  }

  GLabel *level_ = nullptr, *name_ = nullptr, *effects_ = nullptr, *conditions_ = nullptr,
         *bookGain_ = nullptr, *goldGain_ = nullptr;
  GProgressBar* workshop_ = nullptr;
  GList* list_ = nullptr;
  Group *resting_ = nullptr, *giving_ = nullptr;
  GButton* develop_ = nullptr;
  PaidCooldown* give_ = nullptr;
  List<Technology> technologies_;
  Subject subject_;
  i32 workshopLevel_ = 0, cost_ = 0;
};

// One effect that can be exchanged for books or gold. The right side holds either the button or
// the reason why it is absent; both lie in the same place, and fill leaves one of them empty or
// hidden.
struct TechnologyBuffRow final : RowOf<TechnologyBuffInfoData> {
  GImage* ground = addPanel({0, 0, 920, 100}, Panel::Card);
  GIcon* icon = addIcon({12, 12, 76, 76});
  GLabel* name = addLabel({100, 16, 420}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* effect = addLabel({100, 54, 420}, {}, {.style = Looks::SMALL, .shrinks = true});
  GLabel* count =
      addLabel({530, 20, 190}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  GLabel* price =
      addLabel({530, 54, 190}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
  PaidCooldown* take = put({736, 14}, make<PaidCooldown>(CooldownLook{"kit.exchange"},
                                                         [this] { withItem(&TechnologyBuffRow::exchange); }));
  GLabel* condition =
      addLabel({726, 26, 186}, {}, {.style = Looks::WARNING, .align = Align::Center, .size = 19});
  TechnologyBuffRow() { setSize(920, 100); }

  void fill(const TechnologyBuffInfoData& buff) override {
    icon->setSource(iconOf(buff.buffIcon));
    ColorUtil::showGray(icon, !buff.hasOpen);
    name->setText(buff.buffName);
    effect->setText(buff.buffEffect);
    count->setText(tr("CountryTechnology.taken", buff.hasExchangeCount, buff.canExchangeCount));
    price->setText(costsGold(buff) ? tr("CountryTechnology.gold", buff.needGold)
                                   : tr("CountryTechnology.books", buff.needBook));
    // An effect that is waiting still counts as offered, so that its button stays and can show the
    // time. With hasOpen set, canExchange false and CD 30 it is visible; with CD 0 it gives way to
    // the condition.
    const bool isOffered = buff.hasOpen && (buff.canExchange || buff.CD > 0);
    take->setVisible(isOffered);
    // The key is the row's position, and the window starts the clocks from the same list. Sorting
    // or filtering the rows alone would make them follow the wrong clocks.
    take->follow({ClockType::CLOCK_COUNTRY_TECH, index()}, 1);
    // Taken 3 of 3 is sold out. This matters only if the effect is not offered; otherwise the
    // condition text is empty, and an effect neither offered nor sold out shows its own condition.
    const bool isSoldOut = buff.hasOpen && buff.hasExchangeCount >= buff.canExchangeCount;
    condition->setText(isOffered ? Text() : isSoldOut ? tr("kit.soldOut") : buff.exchangeCondition);
  }

  // Decides between the currencies for both the price label and exchange, so the price shown and
  // the question asked agree. Gold 50 with books 0 costs gold; gold 50 with books 20 costs gold
  // only if exchangeType is BY_GOLD; without a gold price it is books.
  static bool costsGold(const TechnologyBuffInfoData& buff) {
    return buff.needGold > 0 && (buff.needBook <= 0 || buff.exchangeType == BY_GOLD);
  }
  // Books are spent at once, gold after a confirmation. The id and type are copied, so the pending
  // question does not depend on what the row holds later.
  void exchange(const TechnologyBuffInfoData& buff) {
    auto send = [id = buff.technologyID, type = buff.exchangeType] { CG_REQ_EXCHANGE_BUFF(id, type); };
    costsGold(buff) ? askToSpend(this, buff.needGold, send) : send();
  }
};

// There is no message for exchanging goods in this shop, so they only have a button if the service list
// defines this paid action. Its parameter is the product id.
constexpr PaidAction EXCHANGE{"COUNTRY_TECHNOLOGY_EXCHANGE"};

// One product of the goods page, priced in books, with the number already taken.
struct TechnologyProductCell final : RowOf<CountryTechnologyShopProductInfoData> {
  GImage* ground = addPanel({0, 0, 456, 120}, Panel::Card);
  GList* goods = addRewards({16, 21, 90, 78});
  GLabel* tip = addLabel({112, 12, 330}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* price = addLabel({112, 46, 166}, {}, {.style = Looks::AMOUNT, .shrinks = true});
  GLabel* count = addLabel({112, 82, 166}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GButton* take =
      addButton({284, 52}, "kit.exchange", [this] { withItem(&TechnologyProductCell::exchange); });
  TechnologyProductCell() { setSize(456, 120); }
  void fill(const CountryTechnologyShopProductInfoData& product) override {
    goods->setItems(product.bonuse);
    tip->setText(product.tip);
    price->setText(tr("CountryTechnology.books", product.exchange));
    count->setText(tr("CountryTechnology.taken", product.currTimes, product.maxTimes));
    take->setVisible(EXCHANGE);
    // Open while the limit is not reached: 2 of 3 can be exchanged, 3 of 3 cannot.
    take->setEnabled(product.currTimes < product.maxTimes);
  }
  void exchange(const CountryTechnologyShopProductInfoData& product) {
    buy(this, EXCHANGE, {product.productId});
  }
};

// Holds the three pages and the number of books above them. Which request goes out depends on the
// selected tab, so the tab has to be set before sendCG is called.
class CountryTechnologyWindow final : public TabWindow {
 public:
  CountryTechnologyWindow()
      : TabWindow({.textures = "countrytechnology",
                   .textureID = WindowType::WINDOW_COUNTRY_TECHNOLOGY,
                   .releasesTextures = true}) {}

 private:
  // The values are the positions of the tabs, so their order must match the labels in initialize.
  // The range check there also relies on RESEARCH being first and RESOURCES last.
  enum Page { RESEARCH, BUFFS, RESOURCES };

  void initialize() override {
    // A click only dispatches the event; the handler below turns the page and sends the request. A
    // dispatch from elsewhere therefore has the same effect as a click.
    tabs_ = addTabs({10, 6},
                    {"CountryTechnology.research", "CountryTechnology.buffs", "CountryTechnology.resources"},
                    [](int page) { NResponder::dispatch(COUNTRY_TECHNOLOGY_CLICK_BTN, page); });
    // Like the other page widgets, kept as a local pointer that the handlers capture by value.
    // Capturing these locals by reference would leave them dangling once initialize returns.
    Amount* books = addAmount({690, 14, 236}, {.style = Looks::AMOUNT, .align = Align::Right, .icon = 36});
    auto* research = tabs_->setPage(RESEARCH, put({0, 64}, make<CountryPanel>()));
    GList* buffs = tabs_->setPage(
        BUFFS, addList<TechnologyBuffRow>({10, 64, 920, 438}, {.gap = 6, .selectable = false}));
    Group* resources = tabs_->setPage(RESOURCES, addGroup({10, 64}));
    GList* products = resources->addList<TechnologyProductCell>(
        {0, 0, 920, 396}, {.kind = ListLayout::Kind::TiledRows, .gap = 6, .selectable = false});
    Countdown* renewal = resources->addCountdown(
        {0, 406, 920}, "countryTechnologyShop",
        {.says = "NationalTreasury.nextTime", .style = Looks::CAPTION, .align = Align::Center},
        &CountryTechnologyWindow::askAgain);

    // Passes a function instead of a fixed message, because the request depends on the page in
    // view.
    asks([this] { sendCG(); });
    hears(COUNTRY_TECHNOLOGY_CLICK_BTN, [this](i32 page) {
      // Numbers outside the three pages, such as -1 or 3, are ignored, and nothing is sent for
      // them.
      if (page < RESEARCH || page > RESOURCES) return;
      tabs_->setSelectedIndex(page);
      sendCG();
    });
    auto showBooks = [this, books](i32 count) { books->show(texture("technology_book"), count); };
    hears(GC_COUNTRY_TECHNOLOGY_PANEL, [=](const auto& workshop) {
      showBooks(workshop.bookCount);
      research->show(workshop, workshop.technologyList);
    });
    // The answer to a contribution updates the books and the one technology without asking for the
    // whole panel again.
    hears(GC_CONTRIBUTE_SUCCESS_PANEL, [=](const auto& result) {
      showBooks(result.bookCount);
      research->showContribution(result);
    });
    hears(GC_EXCHANGE_SHOP_PANEL, [=](const auto& shop) {
      showBooks(shop.bookCount);
      // Runs before the rows are filled, since each of them follows the clock that belongs to its
      // position.
      startClocks(ClockType::CLOCK_COUNTRY_TECH, shop.buffList, &TechnologyBuffInfoData::CD);
      buffs->setItems(shop.buffList);
    });
    // This answer is shown without a number of books, so the amount above the pages stays as the
    // last other answer left it.
    hears(GC_COUNTRY_TECHNOLOGY_SHOP_PANEL, [=](const auto& shop) {
      products->setItems(shop.products);
      renewal->start(shop.countDown);
    });
  }

  // Each opening begins with the research page, whichever page was in view before.
  void onOpen() override { tabs_->setSelectedIndex(RESEARCH); }

  // Asks for the page in view. The goods page is the default case, so any index other than the
  // first two would also ask for the goods.
  void sendCG() {
    switch (tabs_->selectedIndex()) {
      case RESEARCH: return CG_REQ_COUNTRY_TECHNOLOGY_PANEL();
      case BUFFS: return CG_REQ_EXCHANGE_SHOP_PANEL();
      default: return CountrytechnologyshopCGMessage::CG_COUNTRY_TECHNOLOGY_SHOP_PANEL();
    }
  }

  Tabs* tabs_ = nullptr;
};

const ViewClass<CountryTechnologyWindow> technologyWindow{WindowType::WINDOW_COUNTRY_TECHNOLOGY};

}  // namespace
}  // namespace game
