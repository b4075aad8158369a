/*
 * Keeps the store of souls and the dialogs that dismantle, strengthen or refine one of them. The
 * window gathers the paged store in soulAllData and shows the part under the selected tab on a
 * SoulShelf, which the dismantling dialog uses as well. Strengthening and refining start from the
 * record of the chosen soul and then request a panel of their own. Refining runs through two
 * dialogs: the first sends the request and becomes invisible, the second opens on the result, and
 * a local command sent at its opening and closing hides and shows the first.
 */
#include "engine/display/touch.h"
#include "framework/util/string_util.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/zhanhun/soul_parts.h"

namespace game {
namespace {

using namespace FightsoulCGMessage;
using namespace FightsoulGCMessage;

Text fraction(i32 part, i32 whole) { return StringUtil::substitute("{0}/{1}", part, whole); }

// The stored souls of a type, with the attributes of the selected one; 920 x 470 points.
struct SoulShelf final : Group {
  explicit SoulShelf(Parts* view) : Group(view) {
    grid->editItemLayout().paging = ListLayout::Paging::Vertical;
    // The parts below are built by their default initialisers before this body runs, so grid and
    // panel exist here.
    grid->addEventListener(CHANGE, this, [this] { panel->updateData(chosen()); });
  }

  const StoredSoul* chosen() const { return grid->chosen<StoredSoul>(); }

  // The grid keeps its choice by id over new items, so the chosen soul may get another index.
  // Example: it stood at 5 and a soul before it is gone, now it is at 4 and is scrolled to. With
  // the index unchanged the scroll position is left alone.
  void show(const List<StoredSoul>& souls) {
    const int former = grid->selectedIndex();
    none->setVisible(souls.empty());
    grid->setItems(souls);
    if (chosen() && grid->selectedIndex() != former) grid->scrollToDisplayIndex(grid->selectedIndex());
  }

  // No handler is given here, since the two owners react differently and add their own to chosen.
  Tabs* tabs = addTabs({0, 0, 70, 40}, {}, nullptr, {.gap = 2});
  GImage* ground = addPanel({0, 42, 430, 424});
  GList* grid = addList<SoulCell<StoredSoul>>({22, 56, 386, 396}, {.kind = ListLayout::Kind::TiledRows,
                                                                   .gap = 4,
                                                                   .pages = true,
                                                                   .name = "zh_stored",
                                                                   .keepsChoice = by<&StoredSoul::id>,
                                                                   .empty = {}});
  Group* none = addNoSoulPicture(*this, {35, 74});
  ZhanhunAttrPanel* panel = put({440, 44}, make<ZhanhunAttrPanel>());
};

// The storage of all souls, with the functions for a single soul.
class ZhanhunStrengthenWindow final : public TabWindow {
 public:
  ZhanhunStrengthenWindow() : TabWindow(soulTextures()) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 129;
    constexpr Rect BUTTON{0, 0, 150, 48};
    shelf_ = put({10, 8}, make<SoulShelf>(this));
    shelf_->tabs->chosen.add(this, [this] {
      shelf_->grid->reset();
      setBagIndex();
    });
    shelf_->grid->addEventListener(CHANGE, this, &ZhanhunStrengthenWindow::layoutBtn);
    lock_ = shelf_->panel->addButton({368, 16, 100, 42}, "FightSoul.lock", [this] { toggleLock(); },
                                     {.style = Looks::SECOND_BUTTON});
    shelf_->panel->addButton({368, 68, 100, 42}, "FightSoul.suit",
                             [this] { CG_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL(chosen()->id); },
                             {.style = Looks::SECOND_BUTTON});
    fragments_ = addAmount({20, 496, 400}, {.caption = "FightSoul.myfragmentcount"});
    buttons_ = addRow({455, 486}, {.gap = 10});
    buttons_->addButton(BUTTON, "FightSoul.Decompose", &ZhanhunStrengthenWindow::decompose,
                        {.style = Looks::SECOND_BUTTON});
    buttons_->addButton(BUTTON, "FightSoul.Wash", [this] { workOn(REFINING_OF_SOUL); });
    strengthen_ = buttons_->addButton(BUTTON, "FightSoul.Strengthen",
                                      [this] { workOn(STRENGTHENING_OF_SOUL); }, {.name = "zh_strengthen"});
    suit_ = addGroup({30, 60}, {.hidden = true});
    suit_->addPanel({0, 0, 390, 400}, Panel::Window);
    suitText_ = suit_->addText({26, 24, 340, 354}, {}, SOUL_TEXT);
    addHelp({886, 4}, HELP, "FightSoul.zhkHelp");
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(this, TouchPhase::Ended) && !event.getTouch(suit_)) suit_->setVisible(false);
    });

    asks([] { CG_FIGHT_SOUL_WAREHOUSE(0); }, GC_FIGHT_SOUL_WAREHOUSE_ONE,
         &ZhanhunStrengthenWindow::updateGeneralData);
    hears(GC_FIGHT_SOUL_WAREHOUSE_TWO, &ZhanhunStrengthenWindow::updateData);
    // A changed soul is sent alone and replaced in place, without loading the store again.
    hears(GC_FIGHT_SOUL_WAREHOUSE_ONE_DETAIL,
          [this](const auto& reply) { updateOnItem(reply.equippedSoulDetail); });
    hears(GC_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL, &ZhanhunStrengthenWindow::showSuitData);
    hears(GC_FIGHT_SOUL_LOCK, [this](const auto& reply) {
      TipManager::bubble(reply.lock != 0 ? tr("FightSoul.locked") : tr("FightSoul.unlocked"), lock_,
                         {.color = Ink::GOOD});
      // The answer carries the new lock but no id, so the soul is found by the id that toggleLock
      // has noted. It may be gone from the store by now.
      const auto soul = std::ranges::find(soulAllData, lockedId_, &StoredSoul::id);
      if (soul == soulAllData.end()) return;
      soul->lock = reply.lock;  // the complete record may not be sent
      setBagIndex();
    });
  }

  void onOpen() override { suit_->setVisible(false); }

  const StoredSoul* chosen() const { return shelf_->chosen(); }

  void updateGeneralData(const Of<GC_FIGHT_SOUL_WAREHOUSE_ONE>& head) {
    // The former list is empty for the first answer; later answers leave the player's tab as it
    // is.
    const bool isFirst = std::exchange(fightSoulTypeList, head.fightSoulTypeList).empty();
    shelf_->tabs->setTitles(titlesOf(fightSoulTypeList));
    // Titles come first, because the tab must exist before it can be selected; a number without a
    // tab is ignored.
    if (isFirst && shelf_->tabs->tab(head.selectFightSoulType))
      shelf_->tabs->setSelectedIndex(head.selectFightSoulType);
    fragments_->show(texture(CapitalType::getIcon(head.fragmentIcon)), std::to_string(head.fragmentNum));
    setBagIndex();
  }

  void updateData(const Of<GC_FIGHT_SOUL_WAREHOUSE_TWO>& page) {
    if (!pages_.add(page)) return;
    soulAllData = pages_.all;
    setBagIndex();
    // An open dismantling dialog works on its own copy and needs the new store. Tab and wanted id
    // are left out, so it stays on its current tab.
    if (WindowManager::isOpen(WindowType::WINDOW_ZH_DECOMPOSE))
      WindowManager::showWindow(DECOMPOSITION_AMONG, {fightSoulTypeList, soulAllData}, Shown::OnTop);
  }

  void setBagIndex() {
    // Worn and locked souls are shown here too, unlike in the dismantling dialog.
    shelf_->show(
        soulsOfTab(soulAllData, shelf_->tabs->selectedIndex(), [](const StoredSoul&) { return true; }));
  }

  void updateOnItem(const StoredSoul& soul) {
    const auto known = std::ranges::find(soulAllData, soul.id, &StoredSoul::id);
    // A soul that is not in the store is ignored, not added.
    if (known == soulAllData.end()) return;
    *known = soul;
    setBagIndex();
  }

  void layoutBtn() {
    if (!chosen()) return;
    subject_.turnTo(chosen()->id, {lock_, buttons_});
    lock_->setLabel(chosen()->lock != 0 ? tr("FightSoul.unlock") : tr("FightSoul.lock"));
    strengthen_->setVisible(chosen()->nowLevel != chosen()->maxLevel);
    // Without one button of 150 and a gap of 10 the row is 160 shorter; moving it by half of that,
    // from 455 to 535, keeps its centre.
    buttons_->setX(strengthen_->visible() ? 455 : 535);
  }

  // The button is blocked until the answer, so one request is pending at a time and lockedId_
  // still names the soul it was meant for.
  void toggleLock() {
    lockUntil(GC_FIGHT_SOUL_LOCK, {lock_});  // the reply does not name the soul
    CG_FIGHT_SOUL_LOCK(lockedId_ = chosen()->id, chosen()->fightSoulType);
  }

  void showSuitData(const Of<GC_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL>& reply) {
    // The selection may have been cleared while the answer was on its way, and the names below
    // take their colour from the chosen soul's quality.
    if (!chosen()) return;
    Text text;
    for (const SuitDetailInfoMsgData& suit : reply.suitDetailList)
      text += ColorUtil::addHtmltext(
                  "#ffe377",
                  ColorUtil::addHtmlColor(ColorUtil::getColorByZhanhun(chosen()->quality), suit.name), 24) +
              "<br>" + describeSuit(suit) + "<br>";
    suitText_->setText(text);
    suit_->setVisible(true);
  }

  // Hands over the whole store with the current tab and soul, so that the dialog opens at the same
  // place.
  void decompose() {
    if (chosen())
      WindowManager::showWindow(DECOMPOSITION_AMONG,
                                {fightSoulTypeList, soulAllData, shelf_->tabs->selectedIndex(), chosen()->id},
                                Shown::OnTop);
  }

  void workOn(const Opening<StoredSoul>& dialog) {
    if (chosen()) WindowManager::showWindow(dialog, *chosen(), Shown::OnTop);
  }

  // Empty until the first answer, which updateGeneralData recognises by this.
  List<FightSoulTypeInfoMsgData> fightSoulTypeList;
  // The complete store, unfiltered. Changes are made here and then shown by setBagIndex.
  List<StoredSoul> soulAllData;
  Subject subject_;
  JoinedPages<StoredSoul> pages_;
  Text lockedId_;  // the soul whose lock was changed by the last request
  SoulShelf* shelf_ = nullptr;
  Amount* fragments_ = nullptr;
  Group *buttons_ = nullptr, *suit_ = nullptr;
  GButton *lock_ = nullptr, *strengthen_ = nullptr;
  GLabel* suitText_ = nullptr;
};
const ViewClass<ZhanhunStrengthenWindow> zhanhunStrengthenWindow{WindowType::WINDOW_ZH_STRENGTHEN};

// Dismantles souls that are neither worn nor locked.
class ZhanhunDeComposeDialog final : public DialogFlat {
 public:
  ZhanhunDeComposeDialog()
      : DialogFlat(
            {.title = "FightSoul.decomposeTitle", .width = 970, .height = 620, .closesOutside = true}) {}

 private:
  void initialize() override {
    setIsShowOfClose(true);
    shelf_ = put({25, 66}, make<SoulShelf>(this));
    shelf_->tabs->chosen.add(this, [this] {
      shelf_->grid->reset();
      rebuild();
    });
    addButton({621, 546}, "FightSoul.Decompose", &ZhanhunDeComposeDialog::decompose,
              {.name = "zh_decompose"});
    takes(DECOMPOSITION_AMONG, &ZhanhunDeComposeDialog::fill);
    // Second step of dismantling: the answer to decompose brings the question to ask, and agreeing
    // sends the final request.
    hears(GC_FIGHT_SOUL_DESTROY_PANEL, [this](const auto& question) {
      static constexpr i32 CONFIRMED = 1;
      // question is copied, because the player answers after the message handler has returned.
      askPlayer(question.destroyDetail, {this, [question] {
                                           CG_FIGHT_SOUL_DESTROY_SAVE(question.fightSoulid, CONFIRMED,
                                                                      question.fightSoulType);
                                         }});
    });
  }

  // Called on opening from the store, with tab and wanted soul, and again when a new store
  // arrives, without them. Titles are set before the tab is selected.
  void fill(const SoulStock& stock) {
    souls_ = stock.souls;
    shelf_->tabs->setTitles(titlesOf(stock.types));
    if (stock.tab) {
      shelf_->tabs->setSelectedIndex(*stock.tab);
      shelf_->grid->reset();
    }
    rebuild(stock.wantedId);
  }

  void rebuild(const Text& wantedId = {}) {
    // Takes the extract from souls_ anew, so a tab change needs no request.
    const auto spare = soulsOfTab(souls_, shelf_->tabs->selectedIndex(), [](const StoredSoul& soul) {
      return soul.lock == 0 && soul.equipment == 0;
    });
    const auto wanted = std::ranges::find(spare, wantedId, &StoredSoul::id);
    // The position is prepared before show fills the grid. If the wanted soul is third in the
    // extract it is 2; if that soul is worn, locked or not under this tab, it is 0.
    shelf_->grid->startAt(wanted == spare.end() ? 0 : static_cast<int>(wanted - spare.begin()));
    shelf_->show(spare);
  }

  void decompose() {
    if (const StoredSoul* soul = shelf_->chosen()) CG_FIGHT_SOUL_DESTROY_PANEL(soul->id, soul->fightSoulType);
  }

  List<StoredSoul> souls_;
  SoulShelf* shelf_ = nullptr;
};
const ViewClass<ZhanhunDeComposeDialog> zhanhunDeComposeDialog{WindowType::WINDOW_ZH_DECOMPOSE, STAYS};

// Strengthens a soul with tokens, one or five times per press.
class ZhanhunStrengthenDialog final : public DialogFlat {
 public:
  ZhanhunStrengthenDialog()
      : DialogFlat(
            {.title = "FightSoul.fightsoulStrengthen", .width = 512, .height = 600, .closesOutside = true}) {}

 private:
  void initialize() override {
    icon_ = put({30, 68}, make<SoulIcon>(100.f));
    name_ = addLabel({146, 68, 336}, {}, {.style = Looks::HEADING, .shrinks = true});
    progress_ = addBar({146, 140, 336, 24});
    addHeading({24, 180, 464}, "FightSoul.baseAttr");
    base_ = {addLabel({34, 218, 216, 34}, {}, SOUL_TEXT), addLabel({262, 218, 216, 34}, {}, SOUL_TEXT)};
    addHeading({24, 256, 464}, "FightSoul.randomAttr");
    random_ = put({34, 298}, make<AttrGroup>());

    // active_ and full_ hold what differs before and at the level limit; fill shows exactly one of
    // them.
    active_ = addGroup({});
    level_ = active_->addPair({146, 104, 336}, "FightSoul.leveltitle", {}, {.size = 20});
    active_->addDivider({24, 418, 464});
    promote_ = active_->addLabel({24, 432, 464}, {},
                                 {.style = Looks::GOOD, .align = Align::Center, .size = 19, .shrinks = true});
    tokens_ = active_->addPair({34, 476, 240}, "FightSoul.myfightSoultoken", {}, {.size = 20});
    cost_ = active_->addPair({290, 476, 190}, "FightSoul.StrengthCost", {}, {.size = 20});
    fiveTimes_ =
        active_->addCheck({34, 532}, "FightSoul.Strengthfivetimes", &ZhanhunStrengthenDialog::showCost);
    strengthen_ = active_->addButton(
        {290, 524}, "FightSoul.Strengthen",
        [this] { CG_FIGHT_SOUL_STRENGTHEN(soul_.id, soul_.fightSoulType, times()); }, {.name = "zh_raise"});
    full_ = addGroup({}, {.hidden = true});
    full_->addLabel({146, 104, 336}, "FightSoul.fulledlevel", {.style = Looks::GOOD});
    full_->addLabel({24, 484, 464}, "FightSoul.StrengthLevelMax",
                    {.style = Looks::LARGE, .align = Align::Center});

    // Shows the known record at once; cost, tokens and progress follow with the answer to the
    // request below.
    takes(STRENGTHENING_OF_SOUL, [this](const StoredSoul& soul) { showSoul(soul_ = soul); });
    asks([this] { CG_FIGHT_SOUL_STRENGTHEN_PANEL(soul_.id); }, GC_FIGHT_SOUL_STRENGTHEN_PANEL,
         &ZhanhunStrengthenDialog::fill);
  }

  // A template, because the stored soul and the panel message are different types that share these
  // field names.
  template <class Soul>
  void showSoul(const Soul& soul) {
    icon_->setIcon(soul.icon);
    showSoulName(name_, soul.name, soul.quality);
    level_->setText(fraction(soul.nowLevel, soul.maxLevel));
    random_->setData(soul.randomAttributeList);
    const auto& base = soul.baseAttributeList;
    // Goes by the two labels, not the attributes: a missing second attribute clears its label, a
    // third one is not shown.
    for (std::size_t at = 0; at < base_.size(); ++at)
      base_[at]->setText(at < base.size() ? base[at].propertyKey + base[at].propertyValue : Text());
  }

  void fill(const Of<GC_FIGHT_SOUL_STRENGTHEN_PANEL>& panel) {
    const bool isFull = panel.nowLevel >= panel.maxLevel;
    useFightSoulToken = panel.useFightSoulToken;
    showSoul(panel);
    promote_->setText(panel.promote);
    tokens_->setText(std::to_string(panel.myFightSoulToken));
    showCost();
    strengthen_->setEnabled(panel.myFightSoulToken >= useFightSoulToken);
    active_->setVisible(!isFull);
    full_->setVisible(isFull);
    // At the limit there is no next goal, so the bar is filled as 1 of 1 and its text is emptied.
    progress_->show(isFull ? 1 : panel.nowStrengthen, isFull ? 1 : panel.maxStrengthen);
    if (isFull) progress_->setStateText({});
  }

  i32 times() const { return fiveTimes_->isSelected() ? 5 : 1; }
  // Widened before the multiplication: five times 500,000,000 is 2,500,000,000, which does not fit
  // into 32 bits signed.
  void showCost() { cost_->setText(std::to_string(i64{useFightSoulToken} * times())); }

  StoredSoul soul_;
  i32 useFightSoulToken = 0;
  SoulIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *promote_ = nullptr;
  GProgressBar* progress_ = nullptr;
  std::array<GLabel*, 2> base_;
  AttrGroup* random_ = nullptr;
  Group *active_ = nullptr, *full_ = nullptr;
  SimpleLabel *level_ = nullptr, *tokens_ = nullptr, *cost_ = nullptr;
  GCheck* fiveTimes_ = nullptr;
  GButton* strengthen_ = nullptr;
};
const ViewClass<ZhanhunStrengthenDialog> zhanhunStrengthenDialog{WindowType::WINDOW_ZH_STRENGTHEN_DIALOG};

// Draws new random attributes, except for those that the player has locked.
class ZhanhunRefineDialog final : public DialogFlat {
 public:
  ZhanhunRefineDialog() : DialogFlat({.title = "FightSoul.fightsoulwash", .width = 512, .height = 540}) {}

 private:
  void initialize() override {
    icon_ = put({30, 68}, make<SoulIcon>(100.f));
    name_ = addLabel({146, 78, 336}, {}, {.style = Looks::HEADING, .shrinks = true});
    level_ = addPair({146, 122, 336}, "FightSoul.leveltitle", {}, {.size = 20});
    addHeading({24, 182, 464}, "FightSoul.randomAttr");
    bars_ = put({32, 226}, make<AttrGroup>(true));
    addLabel({30, 356, 452}, "FightSoul.washintro", {.style = Looks::HINT, .align = Align::Center});
    cost_ = addAmount({30, 420, 452}, {.align = Align::Center});
    addButton({172, 464}, "FightSoul.Wash", &ZhanhunRefineDialog::confirm, {.name = "zh_refine"});

    // Just stores the soul. The dialog opens with the answer, so that it does not show old
    // attributes.
    takes(REFINING_OF_SOUL, [this](const StoredSoul& soul) { soulData = soul; });
    asks([this] { CG_FIGHT_SOUL_WASH_PANEL(soulData.id, soulData.fightSoulType); }, GC_FIGHT_SOUL_WASH_PANEL,
         &ZhanhunRefineDialog::updateInfo, Opens::WithAnswer);
    // Sent by the result dialog: true when it shows a result, false when it closes.
    hears(ApplicationCMD::GC_FIGHT_SOUL_WASH_CLOSE, [this](bool showsResult) { setVisible(!showsResult); });
    hears(ApplicationCMD::GC_FIGHT_SOUL_RANDOM_ATTR_LOCK, &ZhanhunRefineDialog::changeCost);
  }

  void updateInfo(const Of<GC_FIGHT_SOUL_WASH_PANEL>& panel) {
    // The dialog may have been hidden by refineFunction, and a new panel has to be seen.
    setVisible(true);
    panel_ = panel;
    icon_->setIcon(panel.icon);
    showSoulName(name_, panel.name, panel.quality);
    level_->setText(std::to_string(panel.nowLevel));
    bars_->setData(panel.randomAttributeList);
    List<std::size_t> locked;
    // Locks are restored by attribute id, not by position, because a refinement can change what
    // stands at a position.
    for (std::size_t at = 0; at < panel.randomAttributeList.size(); ++at)
      if (std::ranges::count(lockstate, panel.randomAttributeList[at].randomAttributeId) > 0)
        locked.push_back(at);
    bars_->setLocked(locked);
    // Comes after setLocked, since the cost counts the locked bars.
    changeCost();
  }

  // Example: a base cost of 100 and 20 per lock make 140 with two locks.
  i64 cost() const { return panel_.washCostNum + std::ssize(bars_->locked()) * panel_.lockWashCostNum; }
  void changeCost() {
    cost_->show(texture(CapitalType::getIcon(CapitalType::GOLD)), std::to_string(cost()));
    cost_->setLacking(cost() > player().gold());
  }

  void confirm() {
    askPlayer(tr("FightSoul.tipconsume", cost()),
              {this, &ZhanhunRefineDialog::refineFunction, tr("FightSoul.tipconsumesure")});
  }

  // Runs after the player agreed. lockstate is rebuilt from the bars and stays for updateInfo,
  // which puts the same locks back.
  void refineFunction() {
    lockstate.clear();
    for (std::size_t at : bars_->locked())
      lockstate.push_back(panel_.randomAttributeList[at].randomAttributeId);
    CG_FIGHT_SOUL_WASH(soulData.id, lockstate, soulData.fightSoulType);
    // With too little gold the dialog stays in sight; the request has gone out by then.
    if (cost() > player().gold()) return;
    // Invisible, not closed: soulData, panel_ and the locks are kept for the next round.
    setVisible(false);
    // Hidden while a result is displayed.
    untilAnswer(this, GC_FIGHT_SOUL_WASH_RESULT_PANEL, [this] { setVisible(true); });
  }

  StoredSoul soulData;
  Of<GC_FIGHT_SOUL_WASH_PANEL> panel_;
  List<i32> lockstate;  // locks of the last refinement, also used for another soul with the same attributes
  SoulIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  SimpleLabel* level_ = nullptr;
  AttrGroup* bars_ = nullptr;
  Amount* cost_ = nullptr;
};
const ViewClass<ZhanhunRefineDialog> zhanhunRefineDialog{WindowType::WINDOW_ZH_REFINED, STAYS};

// The player must choose between the old and the new attributes.
class ZhanhunWashResultDialog final : public TextureWindow {
 public:
  ZhanhunWashResultDialog() : TextureWindow({.textures = "zhanhun", .textureID = SOUL_TEXTURES}) {}

  // Called by the message itself through opensOn below. Id and type are noted for decide, and the
  // dispatch hides the refining dialog.
  void fill(const Of<GC_FIGHT_SOUL_WASH_RESULT_PANEL>& result) {
    id_ = result.id;
    type_ = result.fightSoulType;
    icon_->show(result);
    showSoulName(name_, result.name, result.quality);
    before_->setData(result.beforeAttributeList);
    after_->setData(result.afterAttributeList);
    NResponder::dispatch(ApplicationCMD::GC_FIGHT_SOUL_WASH_CLOSE, true);
  }

 private:
  void initialize() override {
    // These values are sent to the server, so they cannot be renumbered here alone.
    constexpr i32 KEEP_OLD = 0, TAKE_NEW = 1;
    addPanel({0, 0, 1080, 480}, Panel::Window);
    icon_ = put({490, 24}, make<SoulIcon>(100.f));
    name_ = addLabel({340, 130, 400}, {}, {.style = Looks::HEADING, .align = Align::Center});
    before_ = addSide(24, "FightSoul.washbefore");
    addImage({504, 252, 72, 50}, "jiantouBig");
    after_ = addSide(582, "FightSoul.washafter");
    addButton({177, 400}, "FightSoul.washcancel", [this] { decide(KEEP_OLD); },
              {.style = Looks::SECOND_BUTTON});
    addButton({735, 400}, "FightSoul.washsure", [this] { decide(TAKE_NEW); });
  }

  // Builds one half. With x 24 and 582 the panels reach to 498 and 1056, leaving margins of 24 in
  // the 1080 points and a gap of 84 for the arrow.
  AttrGroup* addSide(float x, Words title) {
    addPanel({x, 176, 474, 204});
    addHeading({x + 10, 186, 454}, title);
    return put({x + 18, 240}, make<AttrGroup>());
  }

  // Brings the refining dialog back, whichever button closed this one.
  void onClose() override { NResponder::dispatch(ApplicationCMD::GC_FIGHT_SOUL_WASH_CLOSE, false); }

  void decide(i32 takesNew) {
    hide();
    CG_FIGHT_SOUL_WASH_SAVE(id_, takesNew, type_);
  }

  Text id_;
  i32 type_ = 0;
  SoulIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  AttrGroup *before_ = nullptr, *after_ = nullptr;
};
const ViewClass<ZhanhunWashResultDialog> zhanhunWashResultDialog{
    WindowType::WINDOW_ZH_REFINED_RESULT_PANEL, STAYS,
    opensOn(GC_FIGHT_SOUL_WASH_RESULT_PANEL, &ZhanhunWashResultDialog::fill, {.shown = Shown::OnTop})};

}  // namespace

}  // namespace game
