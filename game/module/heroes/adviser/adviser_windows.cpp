/*
 * Lets the player give a hero an adviser and study that adviser's books. Each adviser panel from
 * the server goes through SelectAdviserWindow::fill(), whether it opens the dialog or answers a
 * turn of the pager. Equipping, removing and giving gifts only send requests; the list changes
 * when the next panel arrives. The book dialog learns which hero is meant from
 * player().currentSelectHeroId2, which has to be set before it is shown.
 */
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/constant/hero_level.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/adviser/adviser_order.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/purse.h"
#include "game/net/message/hero_data.h"

namespace game {

// Takes the list by value, so sorting leaves the caller's message untouched.
List<IdeamanMsgModelData> sortedAdvisers(List<IdeamanMsgModelData> advisers, i32 servingId) {
  constexpr i32 UNNUMBERED = 10;
  // Compares the fields in turn, the larger first. With equal luckyHeroState the serving adviser
  // leads even if another has a higher ideaValue. The id comes last to settle ties, as this sort
  // does not keep the order of equals.
  std::ranges::sort(advisers, std::greater(), [&](const IdeamanMsgModelData& each) {
    return std::tuple(each.luckyHeroState, each.id == servingId, each.state, each.ideaValue, each.id);
  });
  // Rearranges just the first three by the server's place, smallest first. Places 2, none and 1
  // count as 2, 10 and 1, so the third goes to the front and the one without a place to the back.
  // Being stable, it leaves the order alone if none has a place. The minimum keeps the range
  // inside lists shorter than three.
  std::ranges::stable_sort(advisers.begin(),
                           advisers.begin() + std::min<std::ptrdiff_t>(3, std::ssize(advisers)), {},
                           [](const IdeamanMsgModelData& each) {
                             const Value& place = each.extraInfo["lii"];
                             return place.isNone() ? UNNUMBERED : place.toInt();
                           });
  return advisers;
}

namespace {

using namespace IdeamanCGMessage;
using namespace IdeamanGCMessage;
using namespace WindowType;
using namespace IdeamanState;
using namespace IdeamanBond;

constexpr i32 HELP = 83, GUIDE = 20031;

struct SelectAdviserItem final : RowOf<IdeamanMsgModelData> {
  SelectAdviserItem() {
    setSize(470, 112);
    addChoiceGlow();
  }
  void fill(const IdeamanMsgModelData& adviser) override {
    figure->setSource(ResourcePath::getHeroHalfImage(adviser.icon));
    ColorUtil::showGray(figure, adviser.state <= OUT_OF_REACH);
    title->setText(adviser.name);
    worth->setText(std::to_string(adviser.ideaValue));
    effect->setText(adviser.effectDesc);
    fate->setVisible(adviser.luckyHeroState > 0);
    serves->setVisible(adviser.state == SERVES);
  }
  GImage* ground = addPanel({0, 0, 470, 112}, Panel::Card);
  GIcon* figure = addIcon({6, 6, 106, 100});
  GImage* fate = addImage({6, 6, 30, 30}, "yuanfenIcon");
  GLabel* title = addLabel({124, 12, 200}, {}, {.style = Looks::NAME, .shrinks = true});
  SimpleLabel* worth = addPair({124, 44, 200}, "Adviser.moulue2", {}, {.size = 20});
  GLabel* effect = addLabel({124, 67, 334, 42}, {}, {.style = Looks::SMALL, .shrinks = true});
  Group* serves = addStamp({332, 14}, "Adviser.serves");
};

// A hero's current adviser and the available ones.
class SelectAdviserWindow final : public DialogFlat {
 public:
  SelectAdviserWindow()
      : DialogFlat({.title = "Adviser.xuanzemoulue",
                    .width = 1075,
                    .height = 638,
                    .textures = "adviser",
                    .textureID = WINDOW_ADVISER_SELECT,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_IDEAMAN_PANEL>& panel) {
    // Can be null if the player does not have the hero; the id then becomes 0 and no fates are
    // requested.
    const UserHeroData* hero = player().getUserHeroDataByHeroUUID(panel.heroId);
    // A copy, so that removing heroes below the adviser level from the pager does not remove them
    // from the player.
    List<Ref<UserHeroData>> heroes = player().herosAll;
    std::erase_if(heroes, [](const auto& each) { return each->level < HeroLevel::ADVISER; });
    const i32 heroID = hero ? hero->heroID : 0;
    // Stores the new id and compares the old one in one step. The list is reset for another hero,
    // but keeps its position when the same hero's panel comes again, as after equipping.
    if (std::exchange(heroID_, heroID) != heroID) list_->reset();
    hero_.turnTo(heroID_, {gift_, learn_, putOn_, takeOff_});
    pager_->setHeroes(heroes, heroID_);
    if (hero) CG_IDEAMAN_LUCKYDESC_LIST(heroID_);

    // servingId_ is assigned inside the call, and the search below relies on it.
    const auto advisers = sortedAdvisers(panel.ideamans, servingId_ = panel.ideamanId);
    auto serving = std::ranges::find(advisers, servingId_, &IdeamanMsgModelData::id);
    // False if no adviser serves or the id is not in the list. The dialog then shows the guide's
    // picture and prompts to choose someone.
    const bool hasOne = serving != advisers.end();
    name_->setText(hasOne ? serving->name : tr("Adviser.moushiDesc"));
    worth_->setText(std::to_string(hasOne ? panel.ideaValue : 0));
    figure_->setSource(ResourcePath::getHeroHalfImage(hasOne ? serving->icon : GUIDE));
    ColorUtil::addDisplayObjectLight(figure_, hasOne ? 1 : 0.15f);
    effects_->setText(hasOne ? tr("Adviser.basicEffect") + " " + panel.effectDesc + "\n" +
                                   tr("Adviser.yuanfenEffect") + " " + panel.luckyEffectDesc
                             : tr("Adviser.selectMoushiDesc"));
    hint_->setText(hasOne ? tr("Adviser.zhujiangDesc", panel.name) : tr("Adviser.selectMoushis", panel.name));
    gift_->setVisible(panel.luckyHeroState == AWAITS_GIFT);
    // Books belong to an adviser, so there is nothing to study without one.
    learn_->setVisible(hasOne);
    // Comes before the list is filled: if filling it raises CHANGE, the handler shows the right
    // offer, which a later call would hide again.
    showOffer(0);
    // The index is counted in the sorted list, so the same list has to go to setItems(). -1 stands
    // for no adviser.
    list_->startAt(hasOne ? static_cast<int>(serving - advisers.begin()) : -1);
    list_->setItems(advisers);
  }

 private:
  void initialize() override {
    addImage({22, 66}, "ms_bg");
    figure_ = addIcon({106, 116, 356, 335});
    name_ = addTitle({134, 78, 300}, {});
    worth_ = addPair({40, 132, 200}, "Adviser.moulue2");
    addHelp({36, 78}, HELP, "Adviser.moushiDesc", Align::Left);
    fate_ = addPictureButton({474, 76}, "yuanfenIcon");
    // Turning the pager requests the other hero's panel. heroID_ is left alone until fill()
    // receives the reply, so the buttons that act on the hero are passed along with the choice.
    pager_ = addPager({36, 270, 496},
                      [this](i32 heroID) {
                        hero_.choose(heroID, {gift_, learn_, putOn_, takeOff_});
                        CG_IDEAMAN_PANEL(heroID);
                      },
                      {.wraps = false});
    addPanel({30, 446, 508, 104}, Panel::Plate);
    effects_ = addText({44, 456, 480, 86}, {}, {.style = Looks::SMALL, .html = true});
    hint_ = addLabel({30, 578, 340}, {}, {.style = Looks::CAPTION, .shrinks = true});
    gift_ = addButton({378, 564}, "Adviser.zengyu", [this] { CG_IDEAMAN_LUCKY_ACTIVE(heroID_, servingId_); },
                      {.hidden = true});

    addPanel({558, 66, 494, 490});
    // The choice is kept by id, not by place, because equipping an adviser can move the rows.
    list_ = addList<SelectAdviserItem>(
        {570, 78, 470, 466},
        {.gap = 6, .keepsChoice = by<&IdeamanMsgModelData::id>, .empty = "Adviser.unUpDesc"});
    list_->addEventListener(CHANGE, this, [this] {
      if (!chosen()) return showOffer(0);
      adviser_.turnTo(chosen()->id, {putOn_, takeOff_});
      if (chosen()->state >= OUT_OF_REACH) showOffer(chosen()->state);
    });
    learn_ = addButton({600, 564}, "Adviser.yanxibinfa",
                       [this] {
                         // Set before the dialog is shown, which reads it when requesting the
                         // books.
                         player().currentSelectHeroId2 = heroID_;
                         WindowManager::showWindow(WINDOW_ADVISER_LEARN, Shown::OnTop);
                       },
                       {.style = Looks::SECOND_BUTTON, .hidden = true});
    state_ = addLabel({790, 578, 260}, "Adviser.jieguDesc",
                      {.style = Looks::WARNING, .align = Align::Center, .shrinks = true});
    // Shares its spot with takeOff_; showOffer() shows at most one of the two.
    putOn_ = addButton({840, 564}, "card.btnPutOn", [this] {
      if (chosen()) CG_IDEAMAN_EQUIP(heroID_, chosen()->id);
    });
    takeOff_ = addButton({840, 564}, "card.btnPutOff", [this] {
      if (chosen()) CG_IDEAMAN_UNEQUIP(1, chosen()->id);
    });
    // Gives the fate button a tip with just the heading until the first reply brings the lines.
    showFates({});
    hears(GC_IDEAMAN_LUCKYDESC_LIST, &SelectAdviserWindow::showFates);
  }
  void onClose() override { list_->reset(); }

  // Null while nothing is chosen, so callers test it before use.
  const IdeamanMsgModelData* chosen() const { return list_->chosen<IdeamanMsgModelData>(); }

  // The three parts exclude each other. Callers pass 0 to hide them when no adviser is chosen.
  void showOffer(i32 state) {
    state_->setVisible(state == OUT_OF_REACH);
    putOn_->setVisible(state == FREE);
    takeOff_->setVisible(state == SERVES);
  }

  // Builds the tip anew for each reply, so no lines of the previous hero remain.
  void showFates(const Of<GC_IDEAMAN_LUCKYDESC_LIST>& reply) {
    Text lines = tr("Adviser.yuanfenmoushi");
    for (const auto& fate : reply.luckyIdeaManList)
      lines += "\n" + fate.ideaManName + ", " + fate.activateMaterials;
    TipManager::registTip(fate_, lines);
  }

  i32 heroID_ = 0, servingId_ = 0;
  ChosenRecord hero_;
  Subject adviser_;
  GIcon* figure_ = nullptr;
  GLabel *name_ = nullptr, *effects_ = nullptr, *hint_ = nullptr, *state_ = nullptr;
  SimpleLabel* worth_ = nullptr;
  Pager* pager_ = nullptr;
  GList* list_ = nullptr;
  GButton *fate_ = nullptr, *gift_ = nullptr, *learn_ = nullptr, *putOn_ = nullptr, *takeOff_ = nullptr;
};
// A panel that arrives while WINDOW_QUICKEXCHANGE_HEROCHECK is open does not bring up this dialog.
const ViewClass<SelectAdviserWindow> selectAdviserWindow{
    WINDOW_ADVISER_SELECT,
    opensOn(GC_IDEAMAN_PANEL, &SelectAdviserWindow::fill,
            {.when = [](const auto&) { return !WindowManager::isOpen(WINDOW_QUICKEXCHANGE_HEROCHECK); },
             .shown = Shown::OnTop})};

// Pairs a book with its adviser, because a row sees just its own entry and studying needs both
// ids.
struct AdviserBook {
  i32 ideamanId;
  IdeamanBookMsgModelData book;
  FIELDS(ideamanId, book)
};

struct TacticsItem final : RowOf<AdviserBook> {
  TacticsItem() { setSize(870, 130); }
  void fill(const AdviserBook& entry) override {
    const IdeamanBookMsgModelData& book = entry.book;
    icon->setSource(ResourcePath::getItemImage(book.icon));
    title->setText(book.name);
    effect->setText(book.desc);
    progress->show(book.ideaValue, book.maxIdeaValue);
    price->showCost(CapitalType::WAKEN_TOKEN, book.prize);
    // The test for a positive maximum keeps a book at 0 of 0 from counting as mastered; 50 of 50
    // does count. A mastered book loses its price, button and condition.
    const bool isMastered = book.maxIdeaValue > 0 && book.ideaValue >= book.maxIdeaValue;
    price->setVisible(!isMastered);
    learn->setVisible(!isMastered);
    mastered->setVisible(isMastered);
    condition->setText(isMastered ? Text() : book.activeDesc);
  }
  void study(const AdviserBook& entry) { CG_IDEAMAN_BOOK_LEARN(entry.ideamanId, entry.book.id); }

  GImage* ground = addPanel({0, 0, 870, 130}, Panel::Card);
  ItemIcon* icon = addItem({18, 18, 94, 94});
  GLabel* title = addLabel({130, 14, 220}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* condition =
      addLabel({356, 18, 290}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
  GLabel* effect = addLabel({130, 42, 516, 44}, {}, {.style = Looks::SMALL, .shrinks = true});
  GProgressBar* progress = addBar({130, 88, 440, 24});
  Amount* price = addAmount({670, 18, 168}, {.align = Align::Center});
  GButton* learn = addButton({670, 60}, "Adviser.study", [this] { withItem(&TacticsItem::study); });
  GLabel* mastered = addLabel({660, 52, 196}, "Adviser.mastered",
                              {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
};

class LearnTactics final : public DialogFlat {
 public:
  LearnTactics() : DialogFlat({.title = "Adviser.yanxibinfa", .width = 929, .height = 570}) {}

 private:
  void initialize() override {
    tokens_ = addAmount({36, 72, 400}, {.caption = "GodHeroWindow.mysuipian"});
    list_ = addList<TacticsItem>({30, 120, 870, 420}, {.gap = 13, .selectable = false});
    // The hero is read when the request is sent, not when the dialog is built, so a later visit
    // can be for another hero.
    asks([] { CG_IDEAMAN_BOOK_LEARN_PANEL(player().currentSelectHeroId2); }, GC_IDEAMAN_BOOK_LEARN_PANEL,
         &LearnTactics::fill);
  }

  void onOpen() override {
    followPurse(this, tokens_, CapitalType::WAKEN_TOKEN, &PlayerModelLocator::wakenToken);
  }

  // Keeps the rows if the books belong to the same adviser.
  void fill(const Of<GC_IDEAMAN_BOOK_LEARN_PANEL>& panel) {
    // Rows are replaced as a whole, so they share one adviser and looking at the first is enough.
    if (books_.empty() || books_.front().ideamanId != panel.ideamanId) {
      books_.clear();
      list_->reset();
      for (const IdeamanBookMsgModelData& book : panel.books) books_.push_back({panel.ideamanId, book});
    }
    // Updates the rows in place by book id, so studying a book does not shuffle them. If the panel
    // brings book 2 with a new value, row 2 changes and the others stay where they are. Right
    // after a rebuild this merely copies the same data again.
    for (AdviserBook& row : books_)
      if (auto told = std::ranges::find(panel.books, row.book.id, &IdeamanBookMsgModelData::id);
          told != panel.books.end())
        row.book = *told;
    list_->setItems(books_);
  }

  List<AdviserBook> books_;
  Amount* tokens_ = nullptr;
  GList* list_ = nullptr;
};
const ViewClass<LearnTactics> learnTactics{WINDOW_ADVISER_LEARN};

}  // namespace
}  // namespace game
