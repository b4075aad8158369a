/*
 * Shows the heroes who can be visited as a row of cards, together with the dialog for their
 * possible rewards. The panel reply fills the cards and the wine count. The wine checkbox writes
 * to a shared model, which the cards read for their price and for the visit request. The model
 * also remembers when a current panel was last on show, so that a quick return needs no new
 * request. Tapping a card asks for its rewards, and that reply opens the dialog.
 */
#include "engine/controls/touch_tools.h"
#include "framework/util/number_formatter.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/model/session_model.h"
#include "game/net/message/herovisit.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HerovisitCGMessage;
using namespace HerovisitGCMessage;

constexpr i32 HELP = 27;
constexpr i64 FRESH_FOR = 8000;

// Lives outside the window because the rows read the means of payment from it, and the time has to
// survive closing.
class HeroVisitModel final : public SessionModel<HeroVisitModel> {
 public:
  bool paysWithWine = false;
  std::optional<i64> lastSeen;  // when the window was closed with an up-to-date panel
};
HeroVisitModel& model() { return HeroVisitModel::instance(); }

struct HeroVisitRenderer final : RowOf<VisitHeroData> {
  HeroVisitRenderer() {
    setSize(250, 540);
    // The card already exists, since member initializers run before the constructor body. The
    // visit button is a child of the row and not of the card, which keeps its taps apart from
    // these.
    whenTapped(card, this, [this] {
      if (item()) CG_REQ_HEROVISIT_BONUS(item()->heroID);
    });
  }
  void fill(const VisitHeroData& hero) override {
    picture->setSource(ResourcePath::getHeroHalfImage(hero.heroIcon));
    ColorUtil::showGray(picture, hero.canVisit == 0);
    name->setText(hero.heroName);
    visits->setText(tr("Biographies.visits", hero.hasVisitCount, hero.maxVisitCount));
    free->setText(tr("Biographies.free", hero.leftFreeCount));
    // The free label and the price share one place. With 2 free visits left only the label is
    // visible, with 0 only the price.
    free->setVisible(hero.leftFreeCount > 0);
    price->setVisible(hero.leftFreeCount <= 0);
    if (model().paysWithWine)
      price->show(CapitalType::WINE, hero.wineCost);
    else
      price->show(CapitalType::GOLD, hero.goldCost);
    button->setEnabled(hero.canVisit != 0);
  }
  void visit(const VisitHeroData& hero) {
    const bool isFree = hero.leftFreeCount > 0, withWine = model().paysWithWine;
    if (isFree) lockUntil(GC_HEROVISIT_PANEL, {button});  // the next visit may cost something
    // A free visit passes a cost of 0. The hero's ID and the means of payment are copied, so the
    // request matches the moment of the tap even if the row or the checkbox changes during the
    // question.
    askIfGold(withWine ? CapitalType::WINE : CapitalType::GOLD, isFree ? 0 : hero.goldCost,
              "consume.visitHero", {this, [id = hero.heroID, withWine] { CG_HEROVISIT(id, withWine); }});
  }

  // Must stay the first member: the initializers below add their parts to it, in the order of
  // declaration.
  Group* card = addGroup({});
  GImage* ground = card->addPanel({0, 0, 250, 540}, Panel::Card);
  GImage* scene = card->addImage({8, 8}, "visit_cottage");
  GIcon* picture = card->addIcon({-4, 66, 258, 242});
  GImage* band = card->addPanel({8, 304, 234, 42}, Panel::Band);
  GLabel* name =
      card->addLabel({20, 310, 210}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  GLabel* visits =
      card->addLabel({12, 366, 226}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GLabel* free =
      card->addLabel({12, 418, 226}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
  Amount* price = card->addAmount({12, 416, 226}, {.align = Align::Center});
  GButton* button =
      addButton({41, 464}, "Biographies.visit", [this] { withItem(&HeroVisitRenderer::visit); });
};

// Heroes who can be visited for free, for gold or for wine.
class HeroVisitWindow final : public TabWindow {
 public:
  HeroVisitWindow() : TabWindow({.textures = "brographies", .textureID = ScreenType::BIOGRAPHIES_SCREEN}) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({14, 10, 1108, 74}, Panel::Raised);
    wine_ = addCheck({34, 30}, "Biographies.useWine", [this] { payWithWine(wine_->isSelected()); });
    cellar_ = addAmount({250, 32, 210}, {.caption = "Biographies.myWine"});
    addLabel({470, 36, 390}, "Biographies.costfree",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    auto* quick = addButton({876, 20}, "Biographies.quickvisit", CG_REQ_ALL_HEROVISIT_FREE);
    // Cards are 250 wide with a gap of 7, so four take 1021 of the 1028 points. More can be
    // reached with the arrows.
    heroes_ = addList<HeroVisitRenderer>(
        {57, 102, 1028, 540},
        {.kind = ListLayout::Kind::Horizontal, .gap = 7, .selectable = false, .arrows = true});
    // The quick button makes room while the help is open and returns when it closes.
    put({1064, 27}, make<HelpButton>(HELP, tr("Biographies.btnHelpTitle"), Align::Right,
                                     [quick](bool isOpen) { quick->setVisible(!isOpen); }));

    asks([this] {
      // Closed at 10000 and opened again at 17000, the panel is 7000 milliseconds old and is kept.
      // At 19000 it is requested again. An empty list always leads to a request.
      const bool isFresh = model().lastSeen && Clock::millis() - *model().lastSeen <= FRESH_FOR;
      if (!isFresh || heroes_->dataProvider()->length() == 0) CG_REQ_HEROVISIT_PANEL();
    });
    NResponder::add(GC_HEROVISIT_PANEL, this, &HeroVisitWindow::updateList);
  }
  void onClose() override {
    // The time is stamped only if a panel has arrived since the last closing. Reused data keep
    // their old time, so repeated opening cannot prolong them.
    if (std::exchange(hasNewPanel_, false)) model().lastSeen = Clock::millis();
    wine_->setSelected(false);
  }
  void updateList(const Of<GC_HEROVISIT_PANEL>& panel) {
    hasNewPanel_ = true;
    cellar_->show(CapitalType::WINE, panel.leftwineCount);
    heroes_->setItems(panel.visitHeros);
  }
  void payWithWine(bool withWine) {
    // Stored before the refresh, because the rows read it while they are filled again.
    model().paysWithWine = withWine;
    heroes_->refresh();
  }

  bool hasNewPanel_ = false;
  GCheck* wine_ = nullptr;
  Amount* cellar_ = nullptr;
  GList* heroes_ = nullptr;
};
const ViewClass<HeroVisitWindow> heroVisitWindow{WindowType::WINDOW_VISIT};
const TabGroup visitGroup{WindowType::GROUP_VISIT,
                          {WindowType::WINDOW_VISIT},
                          {.texture = "brographies", .textureID = ScreenType::BIOGRAPHIES_SCREEN}};

struct VisitBonusItemRenderer final : RowOf<BonusInfoData> {
  VisitBonusItemRenderer() { setSize(78, 102); }
  void fill(const BonusInfoData& bonus) override {
    const Goods goods(bonus);
    icon->show(goods);
    // The amount has its own label below the icon, so the icon itself shows none.
    icon->setCount(0);
    // Only currencies carry their name across the icon.
    strip->setVisible(goods.kind == Goods::Kind::Currency);
    name->setText(goods.name());
    // The order matters: the text decides the height of the label, this the plate, and the plate
    // the position. A label 34 high gives a plate of 36 and a strip at 42, so its lower edge stays
    // at 78.
    plate->setHeight(name->Aheight() + 2);
    strip->setY(78 - plate->height());
    count->setText(NumberFormatter::formatRound(bonus.bonusValue));
  }
  ItemIcon* icon = addItem({0, 0, 78, 78});
  Group* strip = addGroup({0, 56});
  GImage* plate = strip->addPanel({0, 0, 78, 22}, Panel::Plate);
  GLabel* name = strip->addLabel({2, 1, 74}, {}, {.style = Looks::TINY, .align = Align::Center, .size = 14});
  GLabel* count = addLabel({0, 79, 78}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

// The possible rewards of a visit.
class VisitBonusDialog final : public Dialog {
 public:
  VisitBonusDialog() : Dialog({.title = "Biographies.visitBonus", .width = 520, .height = 340}) {}
  void fill(const Of<GC_HEROVISIT_BONUS_PANEL_INFO>& reply) { bonuses_->setItems(reply.bonuses); }

 private:
  void initialize() override {
    // Five tiles of 78 with gaps of 15 fill the width of 450 exactly, and two rows of 102 need 219
    // of the 222 points.
    bonuses_ = addList<VisitBonusItemRenderer>(
        {35, 84, 450, 222}, {.kind = ListLayout::Kind::TiledRows, .gap = 15, .selectable = false});
  }
  GList* bonuses_ = nullptr;
};
const ViewClass<VisitBonusDialog> visitBonusDialog{
    WindowType::WINDOW_VISIT_BONUS,
    opensOn(GC_HEROVISIT_BONUS_PANEL_INFO, &VisitBonusDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
