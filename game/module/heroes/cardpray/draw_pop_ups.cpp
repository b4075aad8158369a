/*
 * Shows what drawing a card has brought: a new, sold or saleable card, a special card, an upgrade,
 * or the ten results of a multiple draw. The windows for one card receive their data through
 * takes(), fill widgets that initialize() has built, and turn the picture with reveal(). A
 * callback comes along with that data and runs when the window closes. The list of ten opens on a
 * server message instead and turns its cards by delays counted from the row index. Opening and
 * closing are announced by the same two notices in both kinds of window.
 */
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/application_cmd.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/hero/hero_looks.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace DrawStatus;

// Base class of result windows for single draws. Informs the prayer window and the view that has drawn.
class DrawPopUp : public TextureWindow {
 public:
  DrawPopUp() : TextureWindow(cardTextures()) {}

 protected:
  // The effect plays on the window, not on the card, so x and y are window coordinates. The
  // callers pass half of their panel's width as x: 220 of 440, 190 of 380, 240 of 480. Whoever
  // changes a panel's width or moves the picture must adapt the point too.
  void reveal(CardHeroInfo* card, int x, int y) {
    card->turnOver();
    EffectManager::instance().playEffect(this, x, y, "jiesuoEffect", "jiesuoEffect");
  }

  // Taken over from the data at each filling, so it belongs to the card shown at present. It may
  // be empty.
  std::function<void()> callback;

 private:
  void onOpen() override { NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_OPEN); }
  void onClose() override {
    NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_CLOSE);
    // The member is emptied before the call. So the callback runs at most once per filling, and a
    // new one that is stored during the call is not wiped afterwards.
    if (auto call = std::exchange(callback, {})) call();
  }
};

// A card that is new, was sold automatically, or will be.
class CardHeroInfoPopWindow final : public DrawPopUp {
  using Form = CardPopUp::Form;
  // Compared for equality in canSell(), so this is one excluded quality and not an upper limit.
  static constexpr i32 UNSALEABLE_QUALITY = 6;

  void initialize() override {
    addPanel({0, 0, 440, 610}, Panel::Window);
    picture_ = put({66, 24}, make<CardHeroInfo>());
    extra_ = addStamp({290, 40}, "card.extra");
    message_ = addLabel({24, 462, 392}, {},
                        {.style = Looks::GOOD, .align = Align::Center, .size = 20, .html = true});
    buttons_ = addRow({0, 532}, {.gap = 24});
    // The first two buttons carry the same caption but differ in effect: sell_ sends the request,
    // keep_ just closes. fill() never shows both.
    sell_ = buttons_->addButton(NEXT, "common.confirm", &CardHeroInfoPopWindow::sell);
    keep_ = leadsOut(buttons_->addButton(NEXT, "common.confirm", CLOSES));
    cancel_ = leadsOut(buttons_->addButton(NEXT, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
    close_ =
        leadsOut(buttons_->addButton(NEXT, "card.btnClose", CLOSES, {.name = "btn_fj_button_infoclose"}));
    details_ = buttons_->addButton(
        NEXT, "card.btnDetail", [this] { WindowManager::showWindow(DETAILS_OF_CARD, card_, Shown::OnTop); },
        {.style = Looks::SECOND_BUTTON});
    takes(POP_UP_OF_CARD, &CardHeroInfoPopWindow::fill);
  }

  bool canSell() const { return card_.quality != UNSALEABLE_QUALITY; }

  // Serves three forms with one set of widgets, so every widget that depends on the form is set on
  // each call. Otherwise it would keep the state of the card before.
  void fill(const CardPopUp& popUp) {
    callback = popUp.callback;
    card_ = popUp.cardHeroData;
    const CardheroXmlData sheet = sheetOf(card_);
    const bool isSelling = popUp.type == Form::Selling;
    // Worked out for all forms, though just the texts for selling and for an automatic sale use
    // the two amounts. The request to sell goes out in sell().
    const auto [spirit, tokens] = CardHeroManager::sellCardHero(card_);
    picture_->setData(card_);
    extra_->setVisible(popUp.extraGet && !isSelling);
    if (isSelling)
      message_->setText(canSell() ? tr("card.sellCardHeroTip", spirit, tokens) : tr("card.cannotSellTip"));
    else if (popUp.type == Form::Sold)
      message_->setText(tr("card.prayAutoSoldTip", spirit, tokens));
    else
      message_->setText(
          tr("card.prayNewCardTip", ColorUtil::getColorByQualityHtml(sheet.quality), sheet.name));
    // The flags give these sets: sell_ and cancel_ for a saleable card, keep_ alone for one of
    // quality 6, close_ and details_ for a new card, close_ alone for one already sold.
    sell_->setVisible(isSelling && canSell());
    keep_->setVisible(isSelling && !canSell());
    cancel_->setVisible(isSelling && canSell());
    close_->setVisible(!isSelling);
    details_->setVisible(popUp.type == Form::New);
    // Centres the row by hand: two buttons start at 40, a single one at 136. It reads the
    // visibility set just above and therefore has to come after it.
    buttons_->setX(cancel_->visible() || details_->visible() ? 40 : 136);
    // A fade from an earlier filling may still be running. It is stopped and the text made opaque,
    // because the form for selling returns below without starting a fade of its own.
    killTweensOf(message_);
    message_->setAlpha(1);
    if (isSelling) return;
    reveal(picture_, 220, 235);
    // The text stays hidden until the card has lain face down and finished its turn, so it does
    // not tell the result early.
    tween(message_, 0.15).delay(CardHeroInfo::FACE_DOWN + CardHeroInfo::TURNING).alphaFrom(0).alpha(1);
  }

  // The callback is dropped before close(), as onClose() would run it. It therefore runs when the
  // window is left without selling, but not after a sale.
  void sell() {
    CardheroCGMessage::CG_SELL_CARD_HERO(card_.id);
    callback = {};
    close();
  }

  CardHeroData card_;
  CardHeroInfo* picture_ = nullptr;
  Group *extra_ = nullptr, *buttons_ = nullptr;
  GLabel* message_ = nullptr;
  GButton *sell_ = nullptr, *keep_ = nullptr, *cancel_ = nullptr, *close_ = nullptr, *details_ = nullptr;
};
const ViewClass<CardHeroInfoPopWindow> cardHeroInfoPopWindow{WindowType::CardHeroInfoPopWindow};

// Shows a special card, which needs just the picture and a button to close. The callback is part
// of the card's data here, not of a CardPopUp.
class ItemMaterialPopWindow final : public DrawPopUp {
  void initialize() override {
    addPanel({0, 0, 380, 544}, Panel::Window);
    picture_ = put({36, 24}, make<CardHeroInfo>());
    leadsOut(addButton({106, 466}, "card.btnClose", CLOSES));
    takes(POP_UP_OF_SPECIAL_CARD, [this](const SpecialCard& card) {
      callback = card.callback;
      picture_->setData(card);
      reveal(picture_, 190, 235);
    });
  }

  CardHeroInfo* picture_ = nullptr;
};
const ViewClass<ItemMaterialPopWindow> itemMaterialPopWindow{WindowType::WINDOW_CARD_ITEM_MATERIAL};

// The draw has upgraded a card that the player already had.
class CardPrayLevelupWindow final : public DrawPopUp {
  void initialize() override {
    addPanel({0, 0, 480, 610}, Panel::Window);
    picture_ = put({148, 22}, make<CardHeroInfo>(0.6f));
    extra_ = addStamp({320, 200}, "card.extra");
    addPanel({18, 288, 444, 250});
    progress_ = addLabel({32, 300, 300}, {}, {.style = Looks::CAPTION, .shrinks = true});
    addLabel({340, 300, 110}, "card.prayNextAttribute",
             {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    current_ = addCardValues(this, {32, 342, 270, 39});
    // Starts at the same y as the current values and moves down by the same 39, so that the arrows
    // and next values stand beside their rows: 342, 381 and so on. Both numbers have to change
    // together with those passed to addCardValues().
    for (float y = 342; GLabel * &next : next_) {
      addImage({320, y}, "level_arrow");
      next = addLabel({364, y, 86}, {}, {.style = Looks::GOOD, .align = Align::Right});
      y += 39;
    }
    description_ = addLabel({24, 554, 432}, {},
                            {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
    addClose({426, 10});
    takes(GROWTH_OF_CARD, &CardPrayLevelupWindow::fill);
  }

  void fill(const CardPopUp& popUp) {
    callback = popUp.callback;
    const CardHeroData& card = popUp.cardHeroData;
    const CardheroXmlData sheet = sheetOf(card);
    picture_->setData(card);
    extra_->setVisible(popUp.extraGet);
    progress_->setText(tr("card.prayCurrentProgress") + " " + starProgress(card));
    // Compares the card's star with the one above it, for example 3 with 4. If there are no values
    // for the current star, default values are shown. If there are none for the next, the card is
    // at its highest and each label says so.
    showValues(current_, valuesAtStar(card.id, card.cardHeroLevel).value_or(CardValues{}));
    if (const auto next = valuesAtStar(card.id, card.cardHeroLevel + 1))
      showValues(next_, *next);
    else
      for (GLabel* label : next_) label->setText(tr("card.full"));
    description_->setText(
        tr("card.prayCompoundTip",
           ColorUtil::addHtmlColor(ColorUtil::getColorByQualityHtml(sheet.quality), sheet.name)));
    reveal(picture_, 240, 150);
  }

  CardHeroInfo* picture_ = nullptr;
  Group* extra_ = nullptr;
  GLabel *progress_ = nullptr, *description_ = nullptr;
  CardValueLabels current_, next_;
};
const ViewClass<CardPrayLevelupWindow> cardPrayLevelupWindow{WindowType::WINDOW_CARD_LEVELUP};

// The cards are turned one after another.
struct CardHeroGetTenItem final : RowOf<CardHeroGetResultData> {
  CardHeroGetTenItem() { setSize(172, 236); }
  void fill(const CardHeroGetResultData& result) override {
    const auto special = specialCardIn(result.extraInfo);
    if (special)
      picture->setData(*special);
    else if (result.cardHeros.empty())
      picture->setData(CardHeroData{.id = static_cast<i16>(result.cardHeroID), .cardHeroLevel = 1});
    else
      picture->setData(result.cardHeros.front());
    // The status words describe ordinary cards, so a special card gets none of them.
    const Text fate = special ? Text() : wordFor(result.status);
    status->setText(result.extraGet == 1 ? fate + " " + tr("card.extra") : fate);
    status->setColor(result.status == RESULT_STATUS_NEW ? Ink::GOOD : Ink::CAPTION);
    // The first card turns after 0.2 seconds and the tenth, with index 9, after 0.2 + 1.26 = 1.46.
    // Its text follows 0.3 seconds later.
    const double delay = 0.2 + 0.14 * index();
    picture->turnOver(delay);
    // Must be set at once, because the tween waits for its delay and the text would be readable
    // until then.
    status->setAlpha(0);
    tween(status, 0.2).delay(delay + 0.3).alpha(1);
  }
  static Text wordFor(i32 status) {
    switch (status) {
      case RESULT_STATUS_NEW: return tr("card.drawnNew");
      case RESULT_STATUS_LEVELUP: return tr("card.drawnMerged");
      case RESULT_STATUS_AUTOSOLD: return tr("card.drawnSold");
      default: return {};
    }
  }
  CardHeroInfo* picture = put({11, 0}, make<CardHeroInfo>(0.49f));
  GLabel* status =
      addLabel({0, 210, 172}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

// Derives from DialogFlat and not from DrawPopUp, so it sends the two notices itself. It has no
// callback.
class CardHeroGetTenPopWindow final : public DialogFlat {
 public:
  CardHeroGetTenPopWindow()
      : DialogFlat({.title = "card.pray10Title",
                    .width = 940,
                    .height = 630,
                    .textures = "card",
                    .textureID = WindowType::GROUP_CARD}) {}
  void fill(const Of<GC_CARD_HERO_TEN_GET_RESULT>& reply) { results_->setItems(reply.results); }

 private:
  void initialize() override {
    results_ = addList<CardHeroGetTenItem>(
        {28, 70, 886, 480},
        {.kind = ListLayout::Kind::TiledRows, .gap = 6, .selectable = false, .empty = {}});
    leadsOut(addButton({386, 556}, "common.confirm", CLOSES));
  }
  void onOpen() override { NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_OPEN); }
  void onClose() override {
    NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_CLOSE);
    // Gives up the ten rows on closing, so the next opening does not begin with the old cards.
    results_->setItems(List<CardHeroGetResultData>());
  }

  GList* results_ = nullptr;
};
const ViewClass<CardHeroGetTenPopWindow> cardHeroGetTenPopWindow{
    WindowType::WINDOW_CARD_GET_TEN,
    opensOn(GC_CARD_HERO_TEN_GET_RESULT, &CardHeroGetTenPopWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
