/*
 * Lets the player look through gems, merge, refine and feed them, set them into a weapon, and read
 * how many were returned. In the main window a grid picks a gem and a sheet beside it shows the
 * gem and sends the requests; the replies come to the window, which hands them on to the sheet.
 * Whether the sheet is feeding a refined gem decides where the grid takes its gems from and what a
 * tap means. Changes of gems, rules or slots ask for a refill of the grid, and the refill chooses
 * a cell again, which in turn updates the sheet. The inlay window uses the same cells and the same
 * base sheet, but closes as soon as a request is sent.
 */
#include "engine/core/user_input.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/gem_data_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/gem/openings.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/gem.h"

namespace game {
namespace {
using namespace Armoury;
using namespace GemCGMessage;
using namespace GemGCMessage;

// Carries the tapped gem separately from the CHANGE of the grid. Feeding needs the tap itself,
// because describe() of the gem window ignores selections while gems are being fed.
constexpr Action<CommonItem*> GEMCLICK{"gemclick"};
constexpr ListLook GRID{.kind = ListLayout::Kind::TiledRows, .gap = 2, .name = "rdr_gem", .empty = {}};
constexpr i32 TALKER = 20038;

bool isRefined(const CommonItem& gem) { return gem.itemType == ItemType::REFINED_GEM; }

// A gem with its number, or a refined gem with its stars and level.
class GemIcon final : public Group {
 public:
  // Five stars of a fifth of the size fill the width exactly. At size 84 a star measures 16.8,
  // they start at 0, 16.8, 33.6, 50.4 and 67.2, and their top is at 84 - 16.8 - 3 = 64.2.
  explicit GemIcon(float size) : icon_(addItem({0, 0, size, size})) {
    icon_->setTouchable(false);
    const float star = size / 5;
    for (std::size_t i = 0; i < stars_.size(); ++i)
      stars_[i] = addImage({star * i, size - star - 3, star, star}, "ws_star", {.hidden = true});
    badge_ = addImage({3, 3, size / 3, size / 3}, {}, {.hidden = true});
  }

  // Null empties the icon and hides stars and badge, so a cell can be reused without traces of its
  // former gem. A refined gem gets the count 0, since its stars and level take the place of the
  // number.
  void show(const CommonItem* gem) {
    constexpr i32 BADGES = 10;
    const bool refined = gem && isRefined(*gem);
    gem ? icon_->setSource(ResourcePath::getItemImage(gem->icon)) : icon_->clear();
    icon_->setCount(gem && !refined ? gem->count : 0);
    i32 stars = refined ? gem->extraInfo["showStar"].toInt() : 0;
    // Counts down while walking through the stars: with 2, the tests are 2 > 0, 1 > 0, 0 > 0 and
    // so on, so the first two show. Zero or less hides them all, and more than five shows all
    // five.
    for (GImage* star : stars_) star->setVisible(stars-- > 0);
    const i32 level = refined ? gem->extraInfo["refineLevel"].toInt() : 0;
    // Levels outside 1 to 10 hide the badge, and the next line then asks for no texture, so a
    // level of 0 or 11 does not lead to a picture name outside the family.
    badge_->setVisible(level >= 1 && level <= BADGES);
    if (badge_->visible()) badge_->setTexture(texture(PictureFamily{"gemnew_", "gemnew_1"}[level]));
  }

 private:
  ItemIcon* icon_ = nullptr;
  std::array<GImage*, 5> stars_;
  GImage* badge_ = nullptr;
};

// A cell that may be empty: fill() and clear() both end in GemIcon::show(), with a gem or with
// null.
class GemRender final : public RowOf<CommonItem> {
 public:
  GemRender() {
    setSize(88, 88);
    addChoiceGlow();
    addEventListener(TRIGGERED, this, [this] {
      // An empty cell has no item and sends nothing. The reference is held in a local variable
      // while the listeners run, since they may change what the grid contains.
      if (const Ref<CommonItem> gem = item()) NResponder::dispatch(GEMCLICK, gem.get());
    });
  }
  // A cell without a gem does not take on the selected state, even if the list selects its index.
  void setSelected(bool selected) override { RowOf::setSelected(selected && item()); }

 private:
  void fill(CommonItem& gem) override { icon_->show(&gem); }
  void clear() override { icon_->show(nullptr); }

  // Declared before the icon because members are initialised in this order and add themselves to
  // the cell as they are, ground first.
  GImage* ground_ = addPanel({2, 2, 84, 84});
  GemIcon* icon_ = put({2, 2}, make<GemIcon>(84.f));
};

// Describes a gem; a character explains if there is none. Subclasses add buttons below 330.
class GemSheet : public Group {
 public:
  // The order matters: describe(nullptr) hides the content and the character, so the character has
  // to be shown afterwards.
  void showNpc() {
    describe(nullptr);
    npc_->setVisible(true);
  }

 protected:
  // Both groups start hidden, so the sheet is a bare panel until describe() or showNpc() is
  // called. The subclasses add their own controls after this constructor has run.
  GemSheet() {
    addPanel({0, 0, PANEL.width, PANEL.height}, Panel::Raised);
    content_ = addGroup({}, {.hidden = true});
    content_->addImage({4, 4, 448, 220}, "weaponBg");
    icon_ = content_->put({144, 12}, make<GemIcon>(168.f));
    name_ = content_->addTitle({48, 184, 360}, {});
    text_ = content_->addText({20, 230, 424, 62}, {},
                              {.style = Looks::SMALL, .align = Align::Center, .html = true});
    progress_ = content_->addGroup({24, 294});
    progress_->addLabel({0, 0, 110}, "GemNew.jinglianPro", {.style = Looks::CAPTION, .shrinks = true});
    bar_ = progress_->addBar({120, 0, 288, 24});
    npc_ = addGroup({}, {.hidden = true});
    npc_->addIcon({60, 214, 335, 315}, ResourcePath::getHeroHalfImage(TALKER));
    npc_->addPanel({40, 70, 376, 120}, Panel::Paper);
    npc_->addLabel({60, 78, 336, 104}, "WeaponWindow.weaponNpcTalk",
                   {.style = Looks::PAPER_BODY, .align = Align::Center});
  }

  // Shows the gem, or with null neither gem nor character. The progress bar is filled for ordinary
  // gems too, but stays out of sight with its group.
  void describe(const CommonItem* gem) {
    npc_->setVisible(false);
    content_->setVisible(gem);
    if (!gem) return;
    icon_->show(gem);
    showName(name_, *gem);
    // A description that comes with the gem takes precedence; the list of attributes is made up
    // only if there is none.
    text_->setText(gem->desc.empty() ? ItemModelLocator::getAttributeString(*gem) : Text(gem->desc));
    progress_->setVisible(isRefined(*gem));
    bar_->show(gem->extraInfo["currRefineLevel"].toInt(), gem->extraInfo["refineMax"].toInt());
    // Must follow show(), which sets the bar for the current numbers; the text for a full gem is
    // put on it last.
    if (isFull(*gem)) bar_->setStateText(tr("GemNew.proMax"));
  }
  static bool isFull(const CommonItem& gem) { return gem.extraInfo["isRefineGemFull"].toBool(); }

  // Controls placed in this group disappear together with the gem, while those added to the sheet
  // itself stay when the character is shown.
  Group* content_ = nullptr;

 private:
  GemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr;
  Group *progress_ = nullptr, *npc_ = nullptr;
  GProgressBar* bar_ = nullptr;
};

// Merges ordinary gems, refines gems of the highest level, and upgrades a refined gem with others.
class GemDescPanel final : public GemSheet {
 public:
  // Builds two groups for the same area, of which showMode() shows one: the actions for the
  // selected gem, and the five slots for feeding. Refining and feeding can share one place because
  // setData() offers the former to ordinary gems and the latter to refined ones.
  GemDescPanel() {
    plain_ = content_->addGroup({});
    rule_ = plain_->addLabel({20, 340, 416, 100}, {}, {.style = Looks::HINT, .align = Align::Center});
    merge_ = plain_->addButton({50, ACTION.y}, "GemNew.merge", [this] { merge(1); });
    mergeAll_ = plain_->addButton({238, ACTION.y}, "GemNew.mergeAll", [this] { merge(merges()); });
    refine_ = plain_->addButton(ACTION, "GemNew.refine", [this] { askToRefine(); });
    feed_ = plain_->addButton(ACTION, "GemNew.feed", &GemDescPanel::beginFeeding);
    feeding_ = content_->addGroup({}, {.hidden = true});
    canBeLeft(feeding_, [this] { resetUI(); });
    for (std::size_t i = 0; i < slots_.size(); ++i) {
      // The slots lie 82 apart, at 26, 108, 190, 272 and 354; the last one ends at 430. The icon
      // is inset by 12 on each side of the 76 wide button.
      const float x = 26 + 82.f * i;
      feeding_->addPictureButton({x, 352, 76, 76}, "wa_socket", [this, i] { giveBack(i); });
      slots_[i] = feeding_->addIcon({x + 12, 364, 52, 52});
      // The icon lies over its button and has to let taps through, or a filled slot could not be
      // emptied.
      slots_[i]->setTouchable(false);
    }
    confirm_ = feeding_->addButton({50, ACTION.y}, "GemNew.absorb", &GemDescPanel::absorb);
    feeding_->addButton({238, ACTION.y}, "common.cancel", &GemDescPanel::resetUI,
                        {.style = Looks::SECOND_BUTTON});
  }

  Signal<> refreshGem;  // the content of the grid has changed
  Signal<i32> merging;  // the level of the resulting gems

  // The visibility of the group is the mode itself, with no flag beside it. Change it through
  // showMode() so that the plain group, the slots and the grid follow.
  bool isJingLian() const { return feeding_->visible(); }
  // Does not redraw the sheet; the caller has to see that setData() runs again, since the buttons
  // depend on the rules.
  void setRules(const Of<GC_GEM_INFO>& rules) { rules_ = rules; }

  // Turns the sheet to another gem and decides which actions it offers. An ordinary gem with a
  // rule can be merged, one without a rule can be refined, and a refined gem can be fed until it
  // is full.
  void setData(CommonItem& gem) {
    // Set before anything else because merges() and owned(), which are used below, read the gem
    // from here.
    gem_ = &gem;
    subject_.turnTo(gem.templateId, {plain_});
    describe(&gem);
    const bool refined = isRefined(gem);
    const GemCompoundInfo* rule = refined ? nullptr : ruleOf(gem);
    for (GButton* button : {merge_, mergeAll_}) {
      // merge() may have locked these buttons; being told about a gem anew is what releases them,
      // as their numbers are right again.
      unlock(*button);
      button->setVisible(rule);
      button->setEnabled(merges() > 0);
    }
    // Gems can be refined if they cannot be merged further, or have the level given by the rules.
    refine_->setVisible(!refined && (!rule || gem.level == rules_.topLevel));
    // With a rule the two merge buttons take the usual row, so refining moves up by 60 to make
    // room for a gem that can do both.
    refine_->setY(rule ? ACTION.y - 60 : ACTION.y);
    feed_->setVisible(refined);
    feed_->setEnabled(!isFull(gem));
    rule_->setText(refined ? tr("GemNew.feedRule")
                   : rule  ? tr("GemNew.mergeRule", rule->needNum, owned())
                           : tr("GemNew.refineRule"));
  }

  // Empties the slots without giving the gems back to the model one by one. Outside feeding the
  // grid reads the item model instead, and beginFeeding() prepares the model's list before it is
  // shown again.
  void resetUI() {
    fed_.clear();
    showMode(false);
  }

  // Puts a tapped gem into the next free slot. Taps are also reported outside feeding and for
  // refined gems; those are ignored here, as are taps when all five slots are taken.
  void fillData(const CommonItem& gem) {
    if (!isJingLian() || isRefined(gem) || fed_.size() == slots_.size()) return;
    // The last preview reached the maximum, so a further gem is refused with a message instead of
    // being used up.
    if (isMax_) return cheer(tr("GemNew.canNotPut"), nullptr, ColorUtil::RED);
    // The slot keeps a clone of its own, whose index is sent later. If the same stack is tapped
    // twice and still listed, its index occurs twice in the request.
    fed_.push_back(gem.clone());
    GemDataModelLocator::instance().minisCommonItem(*fed_.back());
    askForPreview();
  }

  // Drops a reply that arrives after feeding was left. The grown gem is just displayed: gem_ stays
  // the real one, so later requests still carry the index of the gem in the bag.
  void showPreview(const CommonItem& grown) {
    if (!isJingLian()) return;
    isMax_ = isFull(grown);
    describe(&grown);
  }

  // Asks before refining. The index is copied into the callback, so the answer applies to the gem
  // for which the question was put, even if another preview is asked for in the meantime.
  void offerRefining(const CommonItem& result) {
    if (!asked_) return;
    askPlayer(
        tr("GemNew.reallyRefine", asked_->name, result.name, ItemModelLocator::getAttributeString(result)),
        {this, [index = asked_->index] { CG_GEM_REFINE_CONFIRM(index); }});
  }

 private:
  // Null means that the gem cannot be merged. A rule with a needed number of zero or less counts
  // as none, which keeps merges() from dividing by zero. The pointer leads into rules_ and must
  // not be kept beyond the next setRules().
  const GemCompoundInfo* ruleOf(const CommonItem& gem) const {
    auto rule = std::ranges::find(rules_.compoundInfos, gem.templateId, &GemCompoundInfo::needTemplate);
    return rule != rules_.compoundInfos.end() && rule->needNum > 0 ? &*rule : nullptr;
  }
  i32 owned() const {  // of the same kind, in all stacks
    i32 count = 0;
    for (const auto& gem : items().getFilterGemArr())
      if (gem->templateId == gem_->templateId) count += gem->count;
    return count;
  }
  // Whole merges that the stock allows: with stacks of 4 and 3 and a rule that needs 3, 7 / 3
  // gives 2 and one gem is left over. Without a rule the result is 0, which disables both buttons.
  i32 merges() const {
    const GemCompoundInfo* rule = ruleOf(*gem_);
    return rule ? owned() / rule->needNum : 0;
  }
  void merge(i32 times) {
    // True if too few gems remain for another merge. With 7 gems and 3 needed, merging once
    // compares 1 with 2 and the selection stays at this level; merging all compares 2 with 2 and
    // the selection moves to the next level.
    const bool areLast = times == merges();
    merging(areLast ? gem_->level + 1 : gem_->level);
    if (areLast) lockAWhile({merge_, mergeAll_});  // until they are told anew: others may lie in their place
    CG_GEM_COMPOUND(gem_->index, times);
  }

  // Sends a request for the preview only; the refining itself is requested in offerRefining()
  // after the player has agreed. The lock keeps a second request from changing asked_ before the
  // reply.
  void askToRefine() {
    asked_ = gem_;
    CG_GEM_REFINE_PREVIEW(gem_->index);
    lockUntil(GC_GEM_REFINE_PREVIEW, {refine_});
  }

  // The flag is cleared because a maximum reached in an earlier round would refuse the first gem.
  // The model has to prepare its list before showMode(), which signals that the grid should be
  // refilled from it.
  void beginFeeding() {
    isMax_ = false;
    GemDataModelLocator::instance().beginFeeding();
    showMode(true);
  }
  void showMode(bool feeds) {
    feeding_->setVisible(feeds);
    plain_->setVisible(!feeds);
    showSlots();
  }
  // Gems fill the slots from the left without gaps, and slots beyond the list are emptied. The
  // signal at the end makes the grid follow, so a change of the slots needs no separate refill.
  void showSlots() {
    for (std::size_t i = 0; i < slots_.size(); ++i)
      slots_[i]->setSource(i < fed_.size() ? ResourcePath::getItemImage(fed_[i]->icon) : PictureSource());
    confirm_->setEnabled(!fed_.empty());
    refreshGem();
  }
  // Takes a gem out again; a tap on an empty slot gives a hint instead. Gems behind it move one
  // place to the left: removing slot 1 of four puts the gems of slots 2 and 3 into 1 and 2.
  void giveBack(std::size_t slot) {
    if (slot >= fed_.size()) return TipManager::bubble(tr("GemNew.selectTip"));
    // Has to come before the removal, after which this position holds another gem or none.
    GemDataModelLocator::instance().plusCommonItem(*fed_[slot]);
    fed_.erase(fed_.begin() + static_cast<std::ptrdiff_t>(slot));
    askForPreview();
  }
  // The slots change at once, while the description waits for the reply. This also runs when the
  // last gem is taken out; the list is then empty, and the reply describes the gem without
  // additions.
  void askForPreview() {
    showSlots();
    CG_REFINE_GEM_PREVIEW(gem_->index, getGemIndexArr());
  }
  // The slots stay filled until the window hears the result and calls resetUI(). The lock prevents
  // the same gems from being sent twice meanwhile.
  void absorb() {
    CG_REFINE_GEM_CONFIRM(gem_->index, getGemIndexArr());
    lockUntil(GC_REFINE_GEM_CONFIRM, {confirm_});
  }
  // One bag index for each filled slot, in the order of the slots, with repetitions kept.
  List<i16> getGemIndexArr() const {
    List<i16> indexes;
    for (const auto& gem : fed_) indexes.push_back(gem->index);
    return indexes;
  }

  Of<GC_GEM_INFO> rules_;
  Ref<CommonItem> gem_, asked_;  // the preview does not say which gem it is for
  Subject subject_;
  Items fed_;
  bool isMax_ = false;  // the gems in the slots are enough for the highest level
  Group *plain_ = nullptr, *feeding_ = nullptr;
  GLabel* rule_ = nullptr;
  GButton *merge_ = nullptr, *mergeAll_ = nullptr, *refine_ = nullptr, *feed_ = nullptr, *confirm_ = nullptr;
  std::array<GIcon*, 5> slots_;
};

// The bonuses of gems by level, shown over the description.
class GemHelpPanel final : public Group {
 public:
  GemHelpPanel() {
    sheet_ = addGroup({}, {.hidden = true});
    sheet_->addPanel({0, 0, PANEL.width, PANEL.height}, Panel::Window);
    sheet_->addTitle({58, 20, 340}, "GemNew.levels");
    text_ = sheet_->addText({36, 80, 384, 420}, {}, {.html = true});
    // Added to the panel and not to the sheet, so that it remains when the sheet is hidden and can
    // open it again; being added last, it also stays above the sheet.
    addPictureButton({400, 14, 44, 44}, "gem_help", [this] { show(!sheet_->visible()); });
  }

  // Asks for the texts at every opening. The sheet appears without waiting, with the text of the
  // last reply, if there was one, until updateData() replaces it.
  void show(bool isShown) {
    sheet_->setVisible(isShown);
    if (isShown) CG_GEM_DESC();
  }
  // Rebuilds the whole text, one line for each level in the order received. The level also serves
  // as the quality that gives its colour.
  void updateData(const List<GemCompoundDesc>& levels) {
    Text text;
    for (const GemCompoundDesc& level : levels)
      text += ColorUtil::addHtmlColor(ColorUtil::getColorByQuality(level.level),
                                      tr("WeaponWindow.level", level.level)) +
              "  " + level.desc + "<br>";
    text_->setText(text);
  }

 private:
  Group* sheet_ = nullptr;
  GLabel* text_ = nullptr;
};

// Connects the grid, the sheet and the server. The grid and the sheet do not know each other: taps
// and selections go through this window to the sheet, and the sheet's signals come back to it.
class GemWindow final : public TabWindow {
  static constexpr int MIN_SHOW_LENGTH = 36;

  void initialize() override {
    setTabBackground("shop_bg");
    // Made first because the sheet's signal is connected to it below. Updates of items, rules and
    // slots all request the refill here instead of calling showGems() themselves.
    refill_ = put({}, make<Redraw>([this] { showGems(); }));
    addPanel({8, 8, 460, 488});
    grid_ = addList<GemRender>({14, 14, 450, 476}, GRID);
    grid_->addEventListener(CHANGE, this, &GemWindow::describe);
    counter_ = addPair({20, 508, 430}, "GemNew.ownTip");
    selectTip_ = addGroup({8, 506}, {.hidden = true});
    selectTip_->addHeading({0, 0, 460}, "GemNew.selectTip", Looks::BODY);
    panel_ = put(PANEL, make<GemDescPanel>());
    panel_->refreshGem.add(refill_, &Redraw::request);
    // Remembered until the next tap on a gem or until the window closes, because the merged gems
    // arrive later with an item update.
    panel_->merging.add(this, [this](i32 level) { selectLevel_ = level; });
    help_ = put(PANEL, make<GemHelpPanel>());

    asks(CG_GEM_INFO, GC_GEM_INFO, &GemWindow::takeRules);
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this](CommonItem* item) {
      if (item->bagId == BagKind::GEMS) refill_->request();
    });
    hears(GEMCLICK, [this](CommonItem* gem) {
      // A tap is a choice of the player and ends the search for the result of a merge; otherwise
      // the next refill would move the selection away.
      selectLevel_ = 0;
      panel_->fillData(*gem);
    });
    hears(GC_GEM_DESC, [this](const Of<GC_GEM_DESC>& reply) { help_->updateData(reply.descriptions); });
    // Two similar pairs of messages: GC_GEM_REFINE_ replies concern turning an ordinary gem into a
    // refined one, GC_REFINE_GEM_ replies concern feeding a refined gem.
    hears(GC_GEM_REFINE_PREVIEW,
          [this](const Of<GC_GEM_REFINE_PREVIEW>& reply) { panel_->offerRefining(*reply.item); });
    hears(GC_GEM_REFINE_CONFIRM, [this](const Of<GC_GEM_REFINE_CONFIRM>& reply) { announce(reply.result); });
    hears(GC_REFINE_GEM_PREVIEW,
          [this](const Of<GC_REFINE_GEM_PREVIEW>& reply) { panel_->showPreview(*reply.item); });
    hears(GC_REFINE_GEM_CONFIRM, &GemWindow::onFed);
  }

  void onOpen() override {
    // Leaves a feeding mode that was still active at closing, so that the first refill lists the
    // bag and not the model's list for feeding.
    panel_->resetUI();
    items().bind(items().gems, whileOpen(), [this] { refill_->request(); });
  }
  // Forgets the selection, so the next opening starts with the first gem. The empty uuid also
  // tells describe() that the next selection replaces none.
  void onClose() override {
    help_->show(false);
    grid_->reset();
    selectLevel_ = 0;
    chosen_.clear();
  }

  // Provisional: the limit of refined gems is taken from the extra information.
  void takeRules(const Of<GC_GEM_INFO>& rules) {
    model_.refineGemMaxNum = rules.extraInfo["refineGemMaxNum"].toInt();
    // The rules must reach the sheet before the refill, which selects a gem and so makes setData()
    // read them.
    panel_->setRules(rules);
    refill_->request();
  }

  // Fills the grid and selects a gem, in this order: find the cell, deselect, set the items,
  // select. While feeding, the gems come from the model's own list, from which those in the slots
  // have been taken.
  void showGems() {
    const bool feeds = panel_->isJingLian();
    const Items gems = feeds ? model_.gemsShow : items().getFilterGemArr();
    selectTip_->setVisible(feeds);
    counter_->setVisible(!feeds && functions().getWindowTabOpen(WindowType::WINDOW_JINGSHI));
    const i32 crystals = model_.currentRefineGemNum(), most = model_.refineGemMaxNum;
    // Without a limit from the server the plain number is shown instead of a fraction.
    counter_->setText(most > 0 ? outOf(crystals, most) : std::to_string(crystals));
    const int cell = feeds ? 0 : cellToChoose(gems);
    // Selecting the same index again might not count as a change, and the sheet would then keep
    // showing the former gem.
    grid_->setSelectedIndex(-1);
    grid_->setItems(gems, MIN_SHOW_LENGTH);
    help_->setVisible(!gems.empty() || feeds);
    // While feeding, an empty grid is normal, as the gems may all lie in the slots; the sheet with
    // the slots must then stay and not give way to the character.
    if (gems.empty() && !feeds) return panel_->showNpc();
    grid_->setSelectedIndex(cell);
  }

  // The result of a merge, otherwise the selected gem, otherwise the first one.
  int cellToChoose(const Items& gems) const {
    // After the last merge of level 3 gems, selectLevel_ is 4 and the first ordinary gem of level
    // 4 matches; a refined gem of that level is passed over. If the result has not arrived, the
    // first cell is taken, and the next refill searches again because the level is kept.
    auto gem = std::ranges::find_if(gems, [this](const Ref<CommonItem>& gem) {
      return selectLevel_ > 0 ? gem->level == selectLevel_ && !isRefined(*gem) : gem->uuid == chosen_;
    });
    return gem == gems.end() ? 0 : static_cast<int>(gem - gems.begin());
  }

  // Runs at each change of the selection, by a tap or by a refill. While feeding it does nothing,
  // so selections in the grid do not replace the gem that is being fed.
  void describe() {
    auto* gem = grid_->chosen<CommonItem>();
    if (!gem || panel_->isJingLian()) return;
    // If others have taken the place of gems that ran out, a tap that was meant for those does not use them up.
    const Text before = std::exchange(chosen_, gem->uuid);
    // An empty uuid is the first selection after opening, and a current input means that the
    // player made the choice; in both cases the sheet stays responsive.
    if (!before.empty() && before != chosen_ && !UserInput::current() && stage()) stage()->quieten(*panel_);
    panel_->setData(*gem);
  }

  // Provisional: 1 is taken for success, and the value for the gems that were too many.
  void announce(i8 result) {
    result == 1 ? cheer(tr("GemNew.refined"), panel_) : cheer(tr("GemNew.failed"), panel_, ColorUtil::RED);
  }
  // Feeding ends whatever the result was. A positive value opens the box on top, with that value
  // as the number of gems returned.
  void onFed(const Of<GC_REFINE_GEM_CONFIRM>& reply) {
    announce(reply.result);
    panel_->resetUI();
    if (reply.value > 0) WindowManager::showWindow(RETURN_OF_GEMS, reply.value, Shown::OnTop);
  }

  GemDataModelLocator& model_ = GemDataModelLocator::instance();
  // Zero means that the uuid in chosen_ decides which gem is selected after a refill.
  i32 selectLevel_ = 0;
  Text chosen_;  // uuid of the selected gem
  Redraw* refill_ = nullptr;
  GList* grid_ = nullptr;
  SimpleLabel* counter_ = nullptr;
  Group* selectTip_ = nullptr;
  GemDescPanel* panel_ = nullptr;
  GemHelpPanel* help_ = nullptr;
};

class WeaponInlayDesc final : public GemSheet {
 public:
  WeaponInlayDesc() {
    content_->addLabel({20, 350, 416, 90}, "WeaponWindow.weaponDescTip",
                       {.style = Looks::HINT, .align = Align::Center});
    inlay_ = content_->addButton(ACTION, "WeaponWindow.btnInlay", &WeaponInlayDesc::inlay);
    // Belongs to the sheet and not to its content, so gems can be taken out of a weapon even when
    // there is none to set and the character is shown.
    remove_ = addButton({50, ACTION.y}, "WeaponWindow.removeGem", &WeaponInlayDesc::teardown,
                        {.style = Looks::SECOND_BUTTON});
  }
  void setData(CommonItem* gem) {
    gem_ = gem;
    describe(gem);
  }
  // The server sends whether gems are inlaid, but not in which weapon.
  void offerRemoval(bool areAnySet) {
    remove_->setVisible(areAnySet);
    // Moves to the right half if removal is offered on the left, otherwise to the usual place.
    inlay_->setX(areAnySet ? 238 : ACTION.x);
  }

  // Set by the window when it is opened for a weapon; without it neither button sends anything.
  std::optional<WeaponInfoData> dataWeapon;
  // Must be set before a button is used, since both actions call it without a check.
  std::function<void()> closeHandler;

 private:
  // Closes right after sending, without waiting for a reply, so a second tap cannot send the
  // request again.
  void inlay() {
    if (!gem_ || !dataWeapon) return;
    CG_GEM_INLAY_EXT(dataWeapon->weaponID, gem_->index);
    closeHandler();
  }
  // The request names the weapon alone, not a single gem, hence the question beforehand.
  void teardown() {
    if (!dataWeapon) return;
    askPlayer(tr("WeaponWindow.reallyRemoveGem"), {this, [this] {
                                                     CG_GEM_TEARDOWN(dataWeapon->weaponID);
                                                     closeHandler();
                                                   }});
  }

  Ref<CommonItem> gem_;
  GButton *inlay_ = nullptr, *remove_ = nullptr;
};

class WeaponInlayWindow final : public DialogFlat {
 public:
  WeaponInlayWindow()
      : DialogFlat({.title = "WeaponWindow.setGem",
                    .width = 880,
                    .height = 620,
                    .textures = "weapon",
                    .textureID = 1600}) {}

 private:
  static constexpr int MIN_SHOW_LENGTH = 12;

  void initialize() override {
    addPanel({20, 68, 372, 532});
    grid_ = addList<GemRender>({27, 74, 360, 520}, GRID);
    grid_->addEventListener(CHANGE, this, [this] { panel_->setData(grid_->chosen<CommonItem>()); });
    panel_ = put({404, 68}, make<WeaponInlayDesc>());
    panel_->closeHandler = [this] { hide(); };
    takes(INLAY_OF_WEAPON, [this](const WeaponInfoData& weapon) {
      // A weapon without an id is not taken over, so the sheet does not send requests for weapon
      // 0.
      if (weapon.weaponID) panel_->dataWeapon = weapon;
    });
  }

  // Reads the gems once at opening and does not follow later changes; both actions close the
  // window anyway. Whether removal is offered depends on the whole gem bag, not on the filtered
  // list in the grid.
  void onOpen() override {
    const Items gems = items().getFilterGemArr();
    panel_->offerRemoval(std::ranges::any_of(
        items().gems, [](const auto& gem) { return gem->extraInfo["isWeared"].toBool(); }));
    grid_->setItems(gems, MIN_SHOW_LENGTH);
    gems.empty() ? panel_->showNpc() : grid_->setSelectedIndex(0);
  }
  void onClose() override { grid_->reset(); }

  GList* grid_ = nullptr;
  WeaponInlayDesc* panel_ = nullptr;
};

// Lists the gems that were returned because a refined gem had reached its maximum.
class GemReturnBox final : public DialogFlat {
 public:
  GemReturnBox() : DialogFlat({.width = 495, .height = 303, .closesOutside = false}) {}

 private:
  void initialize() override {
    ItemIcon* gem = addItem({44, 92, 90, 90});
    gem->setSource(ResourcePath::getItemImage("20044"));
    addLabel({154, 76, 300, 122}, "GemNew.returnTip");
    addButton({163, 220}, "common.confirm", CLOSES);
    // The number is the argument with which GemWindow::onFed() opens this box; it is set anew at
    // each opening.
    takes(RETURN_OF_GEMS, [gem](i32 num) { gem->setCount(num, true); });
  }
};

const ViewClass<GemWindow> gemWindow{WindowType::WINDOW_GEM};
const ViewClass<WeaponInlayWindow> weaponInlayWindow{WindowType::WINDOW_WEAPON_INLAY};
const ViewClass<GemReturnBox> gemReturnBox{WindowType::WINDOW_JINGSHIRETURN};

}  // namespace
}  // namespace game
