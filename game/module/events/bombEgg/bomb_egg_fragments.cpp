/*
 * Builds the two tabs of the fragment group, a box of prizes that expire and a shop that takes
 * fragments, plus the dialog that confirms breaking prizes up. Each tab requests its panel, and
 * the reply fills both its content and the head that FragmentPage provides. The requests share the
 * activity id in BombEggModel, which the exchange tab overwrites with the id from its reply.
 * Selected prizes reach the dialog through DECOMPOSING, and both claiming and breaking up are
 * followed by a new request for the box. When the time on a tab runs out, the whole group closes.
 */
#include <numeric>

#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/help_manager.h"
#include "game/constant/game_func_type.h"
#include "game/model/activity_manager.h"
#include "game/module/events/bombEgg/bomb_egg_model.h"
#include "game/module/events/offer_shop.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/jianianhua.h"

namespace game {
namespace {
using namespace FragmentexchangeCGMessage;
using namespace FragmentexchangeGCMessage;

// Ties the window to its argument type, so that showWindow() in the bag and takes() in the dialog
// agree on a list of prizes.
inline constexpr Opening<List<TemporaryPrizeData>> DECOMPOSING{WindowType::WINDOW_EGG_DECOMPOSE};

// Returns a reference because the exchange tab assigns to it. Callers read it at the moment of a
// request and so send the latest id.
i32& intentionId() { return BombEggModel::instance().intentionId; }
void closeGroup() { WindowManager::hideWindow(WindowType::GROUP_EGG_FRAG); }

// Base class of both tabs. Shows the player's fragments and the time left above the content.
class FragmentPage : public TabWindow {
 public:
  FragmentPage() : TabWindow({.textures = "bombEgg", .textureID = WindowType::GROUP_EGG_FRAG}) {}

 protected:
  // Both tabs call this first in initialize(), because showHead() and onClose() dereference the
  // two fields set here. Each tab brings its own clock key, but the end of either countdown closes
  // the group.
  void addHead(const ClockKey& clock, Words helpTitle) {
    constexpr i32 HELP = 64;
    fragments_ = addAmount({20, 8, 300}, {.caption = "BombEgg.myFrags"});
    left_ = addCountdown({560, 10, 310, 30}, clock,
                         {.says = "ExpAddTip.shengyushijian", .hidesAtEnd = true, .align = Align::Right},
                         &closeGroup);
    addHelp({884, 4}, HELP, helpTitle);
    HelpManager::setHideObject(HELP, fragments_);
  }
  void showHead(i32 fragments, i32 secondsLeft) {
    showFragments(fragments);
    // A reply with zero or negative time closes the group at once instead of starting a countdown.
    secondsLeft > 0 ? left_->start(secondsLeft) : closeGroup();
  }
  void showFragments(i32 fragments) { fragments_->show(texture("fragIcon"), fragments); }
  // The end of this countdown would close the whole group, so a tab that is closed must not leave
  // it running.
  void onClose() override { left_->stop(); }

 private:
  Amount* fragments_ = nullptr;
  Countdown* left_ = nullptr;
};

Text timesOf(const TemporaryPrizeData& prize) { return "×" + std::to_string(prize.bonusNum); }

struct BombEggFragBagRender final : SlotCell<TemporaryPrizeData> {
  BombEggFragBagRender() : SlotCell(104, 126) {
    addChoiceGlow();
    // The count lies below the slot and ends at 126 + 26 = 152, so the cell is made taller to hold
    // it.
    setSize(104, 152);
  }
  GLabel* count = addLabel({0, 126, 104, 26}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  void fill(const TemporaryPrizeData& prize) override {
    SlotCell::fill(prize);
    count->setText(timesOf(prize));
  }
};

// Stores the prizes from the eggs for a limited time. The player claims them or breaks them into fragments.
class BombEggFragBag final : public FragmentPage {
  void initialize() override {
    addHead(ClockType::CLOCK_EGG_FRAG_BAG, "BombEgg.bagHelpTitle");
    full_ = addGroup({});
    full_->addPanel({10, 50, 586, 434}, Panel::Inset);
    prizes_ = full_->addList<BombEggFragBagRender>({24, 64, 558, 408},
                                                   {.kind = ListLayout::Kind::TiledRows, .gap = 8});
    prizes_->allowMultipleSelection = true;
    prizes_->addEventListener(CHANGE, this, &BombEggFragBag::describe);
    all_ = full_->addCheck({24, 496}, "common.selectAll", [this] {
      // Ticked, the box selects every place: for five prizes iota writes 0, 1, 2, 3, 4. Cleared,
      // the vector is empty and so is the selection.
      std::vector<int> places(all_->isSelected() ? static_cast<std::size_t>(prizes_->dataProvider()->length())
                                                 : 0);
      std::iota(places.begin(), places.end(), 0);
      prizes_->setSelectedIndices(std::move(places));
    });

    full_->addPanel({608, 50, 322, 434}, Panel::Raised);
    hint_ = full_->addLabel({624, 60, 290, 410}, "BombEgg.choose",
                            {.style = Looks::HINT, .align = Align::Center});
    description_ = full_->addGroup({608, 50});
    icon_ = description_->addItem({106, 30, 110, 110});
    name_ = description_->addLabel({16, 154, 290, 34}, {},
                                   {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    text_ = description_->addLabel({20, 196, 282, 110}, {}, {.style = Looks::SMALL, .align = Align::Center});
    value_ =
        description_->addAmount({20, 320, 282}, {.caption = "BombEgg.breaksInto", .align = Align::Center});
    take_ = full_->addButton({608, 492, 156, 50}, "BombEgg.take", [this] {
      List<i32> ids;
      // The call to back() below needs at least one chosen prize. describe() ensures this by
      // disabling the button while nothing is selected.
      for (const TemporaryPrizeData& prize : chosen()) ids.push_back(prize.prizeId);
      CG_TEMPORARY_REWARD(intentionId(), ids, chosen().back().bonusNum);
      CG_TEMPORARY_BOX_PANEL(intentionId());  // requests the remaining prizes, since the reply may omit them
    });
    decompose_ = full_->addButton({774, 492, 156, 50}, "BombEgg.decompose",
                                  [this] { WindowManager::showWindow(DECOMPOSING, chosen(), Shown::OnTop); },
                                  {.style = Looks::SECOND_BUTTON});

    empty_ = addGroup({}, {.hidden = true});
    empty_->addImage({410, 170, 120, 120}, "egg_silver", {.touchable = false})->setAlpha(0.5f);
    empty_->addLabel({170, 310, 600, 40}, "BombEgg.emptyBox",
                     {.style = Looks::HEADING, .align = Align::Center});
    asks([] { CG_TEMPORARY_BOX_PANEL(intentionId()); }, GC_TEMPORARY_BOX_PANEL, &BombEggFragBag::fill);
    describe();  // nothing can be claimed before the first answer
  }
  void onOpen() override { all_->setSelected(false); }

  // Handles every reply with the box's content, including those after a claim or a decomposition.
  // The old selection is dropped before the new items are set, since its places could then belong
  // to other prizes. describe() is called directly, so that the right side and the buttons match
  // the empty selection without waiting for a CHANGE event.
  void fill(const Of<GC_TEMPORARY_BOX_PANEL>& box) {
    full_->setVisible(!box.prizes.empty());
    empty_->setVisible(box.prizes.empty());
    all_->setSelected(false);
    prizes_->setSelectedIndex(-1);
    prizes_->setItems(box.prizes);
    describe();
    showHead(box.fragment, box.leftTime);
  }

  // Copies the selected prizes in the order the list reports them. The last one matters:
  // describe() shows that prize in detail.
  List<TemporaryPrizeData> chosen() const {
    List<TemporaryPrizeData> all;
    for (const Value& item : prizes_->selectedItems()) all.push_back(*item.as<TemporaryPrizeData>());
    return all;
  }
  // Brings the right side in line with the selection. The buttons are set before the early return,
  // because an empty selection has to disable them, and the code after it relies on a last prize
  // being there.
  void describe() {
    const List<TemporaryPrizeData> prizes = chosen();
    description_->setVisible(!prizes.empty());
    hint_->setVisible(prizes.empty());
    for (GButton* button : {take_, decompose_}) button->setEnabled(!prizes.empty());
    if (prizes.empty()) return;
    const TemporaryPrizeData& last = prizes.back();
    const Goods goods(rewardOf(last));
    icon_->show(goods);
    name_->setText(goods.name() + " " + timesOf(last));
    name_->setColor(goods.color());
    text_->setText(goods.text());
    // Counts the described prize alone: 5 fragments each and a count of 3 show 15. The sum over
    // all chosen prizes appears in the confirmation dialog.
    value_->show(texture("fragIcon"), last.fragment * last.bonusNum);
  }

  Group *full_ = nullptr, *empty_ = nullptr, *description_ = nullptr;
  GList* prizes_ = nullptr;
  GCheck* all_ = nullptr;
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr, *hint_ = nullptr;
  Amount* value_ = nullptr;
  GButton *take_ = nullptr, *decompose_ = nullptr;
};

// Offers rewards for fragments, one or ten exchanges at a time. The panel reply fills the shop and
// the head, while the result of an exchange updates only the fragment count and the offer it
// concerns.
class BombEggFragExchange final : public FragmentPage {
  void initialize() override {
    addHead(ClockType::CLOCK_EGG_FRAG_EXCHANGE, "BombEgg.exchangeHelpTitle");
    offers_ = put({50, 50}, make<Offers>(texture("fragIcon"), Words("BombEgg.exchange1Time"),
                                         Words("BombEgg.exchange10Times"), [](i32 isTen, i32 id) {
                                           CG_EGG_FRAGMENT_EXCHAGE(intentionId(), isTen, id);
                                         }));
    offers_->needsLevel = true;
    asks(
        [] {
          // The shared id starts at 0, which means that no activity is known yet, and then nothing
          // is requested.
          if (intentionId() != 0) CG_EGG_FRAGMENT_EXCHANGE_PANEL(intentionId());
        },
        GC_EGG_FRAGMENT_EXCHANGE_PANEL,
        [this](const Of<GC_EGG_FRAGMENT_EXCHANGE_PANEL>& panel) {
          // Stored for the whole group, so later exchanges and the requests of the other tab use
          // this id too.
          intentionId() = panel.intentionId;
          offers_->show(panel.items, panel.fragment);
          showHead(panel.fragment, panel.leftTime);
        });
    hears(GC_EGG_FRAGMENT_EXCHANGE_RESULT, [this](const Of<GC_EGG_FRAGMENT_EXCHANGE_RESULT>& result) {
      showFragments(result.fragment);
      EggFragmentItemData changed = result.item;  // the update keeps the offer's name and reward
      changed.name.clear();
      changed.bonusInfo.clear();
      offers_->update(changed, result.fragment);
    });
  }
  void onClose() override {
    // The override has to call the base version, which stops the countdown.
    FragmentPage::onClose();
    offers_->reset();
  }

  using Offers = OfferShop<EggFragmentItemData, &EggFragmentItemData::fragmentConsume>;
  Offers* offers_ = nullptr;
};

struct DecomposeItem final : SlotCell<TemporaryPrizeData> {
  DecomposeItem() : SlotCell(164, 190) {}
  GLabel* count = addLabel({0, 192, 164, 30}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  void fill(const TemporaryPrizeData& prize) override {
    SlotCell::fill(prize);
    count->setText(timesOf(prize));
  }
};

// Asks for confirmation before prizes are broken into fragments.
class BombEggDecomposeDialog final : public DialogFlat {
 public:
  BombEggDecomposeDialog() : DialogFlat({.title = "BombEgg.decomposeConfirm", .width = 796, .height = 533}) {}

 private:
  void initialize() override {
    list_ = addList<DecomposeItem>({24, 96, 748, 230},
                                   {.kind = ListLayout::Kind::Horizontal, .gap = 18, .selectable = false});
    list_->editItemLayout().horizontalAlign = Align::Center;
    message_ =
        addLabel({40, 350, 716, 70}, {}, {.style = Looks::LARGE, .align = Align::Center, .html = true});
    addButton({214, 444}, "common.confirm", &BombEggDecomposeDialog::confirm);
    addButton({414, 444}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    takes(DECOMPOSING, [this](const List<TemporaryPrizeData>& prizes) {
      // Kept as a copy because confirm() needs the ids later, when the player presses the button.
      prizes_ = prizes;
      list_->setItems(prizes);
      // Adds up in 64 bits, and each product is widened before it is multiplied. Prizes with 10
      // fragments × 3 and 5 fragments × 2 give 30 + 10 = 40.
      i64 fragments = 0;
      for (const TemporaryPrizeData& prize : prizes) fragments += i64{prize.fragment} * prize.bonusNum;
      message_->setText(tr("BombEgg.confirmTips", fragments));
    });
  }
  void onClose() override { list_->reset(); }

  void confirm() {
    // An empty list has no last element for the call to back() below, so nothing is sent.
    if (prizes_.empty()) return;
    List<i32> ids;
    for (const TemporaryPrizeData& prize : prizes_) ids.push_back(prize.prizeId);
    CG_TEMPORARY_REWARD_DECOMPOSE(intentionId(), ids, prizes_.back().bonusNum);
    // Sent after the decomposition, so that the bag gets the prizes that remain.
    // BombEggFragBag::fill() handles the reply.
    CG_TEMPORARY_BOX_PANEL(intentionId());
    close();
  }

  List<TemporaryPrizeData> prizes_;
  GList* list_ = nullptr;
  GLabel* message_ = nullptr;
};

const ViewClass<BombEggFragBag> bombEggFragBag{WindowType::WINDOW_EGG_FRAG_BAG};
const TabGroup eggFragGroup{WindowType::GROUP_EGG_FRAG,
                            {WindowType::WINDOW_EGG_FRAG_BAG, WindowType::WINDOW_EGG_FRAG_EXCHANGE},
                            {.texture = "bombEgg"}};
// The activity that led here has a panel of its own at the server.
const AlwaysHears eggFragGroupClosed{
    ON_WINDOW_CLOSE, [](i32 windowID) {
      // The handler hears the closing of every window and therefore checks for the group. Without
      // parameters for the function there is no id to send, and the message is left out.
      const auto* saved = ActivityManager::instance().getIntentionParameters(GameFuncType::QUICK_BOMB_EGG);
      if (windowID == WindowType::GROUP_EGG_FRAG && saved)
        JianianhuaCGMessage::CG_REQ_CLOSE_INTENTION_EXTRA_PANEL(saved->intentionID);
    }};
const ViewClass<BombEggFragExchange> bombEggFragExchange{WindowType::WINDOW_EGG_FRAG_EXCHANGE};
const ViewClass<BombEggDecomposeDialog> bombEggDecomposeDialog{WindowType::WINDOW_EGG_DECOMPOSE, STAYS};

}  // namespace
}  // namespace game
