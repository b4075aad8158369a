/*
 * Shows the four destinies of a hero on a wheel and lets the player activate, strengthen, change,
 * reset or exchange them. Almost everything hangs on the panel message: a choice sends a request,
 * and DestinyWindow::fill() stores the reply and shows either an overview or the details of one
 * destiny. The buttons take hero and destiny from that stored panel. Resetting and exchanging have
 * dialogs of their own, which keep the ids they were opened with. The next panel message also
 * closes the exchange dialog.
 */
#include <charconv>

#include "engine/controls/touch_tools.h"
#include "game/component/chosen_record.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/markers.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/purse.h"
#include "game/net/message/destiny.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace DestinyCGMessage;
using namespace DestinyGCMessage;
using namespace WindowType;
using namespace DestinyState;

constexpr i32 HELP = 89;
// Places of the slots on the wheel: top, left, right, bottom. They are filled in the order of the
// panel's menu.
constexpr Point DIAMOND[] = {{186, 20}, {44, 170}, {328, 170}, {186, 320}};

// Names one destiny of one hero, both for opening the exchange dialog and for remembering what a
// dialog is about.
struct DestinyOfHero {
  i32 heroId = 0, destinyId = 0;
};
constexpr Opening<DestinyOfHero> EXCHANGE_OF_DESTINY{PANEL_EXCHANGE_DES};

// A destiny that is neither inactive nor merely active can rise no further and gets the addition
// "(max)". Level 0 is shown in words instead of a number.
Text levelOf(const DestinySimpleMsgModelData& destiny) {
  const Text level = destiny.level == 0 ? tr("Destiny.noActive") : levelText(destiny.level);
  return destiny.state == NOT_ACTIVE || destiny.state == ACTIVE ? level : level + "(max)";
}

void showNameOf(const DestinySimpleMsgModelData& destiny, GLabel* label) {
  // Stays in use if the colour text is empty or does not parse, because from_chars leaves its
  // target unchanged when it finds no digits.
  u32 color = Ink::BODY;
  // Leaves out a prefix "0x" or "#".
  const std::size_t digits = std::min<std::size_t>(destiny.color.size(), 6);
  // Reads the last six characters: of "0xFF8800" the digits FF8800 remain. A shorter text is read
  // as a whole, which keeps the start from lying before the text.
  const char* end = destiny.color.data() + destiny.color.size();
  std::from_chars(end - digits, end, color, 16);
  label->setColor(color);
  label->setText(destiny.name);
}

struct DestinySlot final : RowOf<DestinySimpleMsgModelData> {
  DestinySlot() { setSize(150, 170); }
  void fill(const DestinySimpleMsgModelData& destiny) override {
    setName("destiny" + std::to_string(index()));
    // Rows count from 0 but the pictures from 1, so the first slot shows "destiny1".
    disc->setTexture(texture(PictureFamily{"destiny", "destiny1"}[index() + 1]));
    ColorUtil::showGray(disc, destiny.state == NOT_ACTIVE);
    showNameOf(destiny, title);
    level->setText(levelOf(destiny));
  }
  // The base class has to learn of the selection too; this adds the ring around the disc.
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    mark->setVisible(selected);
  }
  GImage* disc = addImage({15, 5, 120, 120}, "destiny1");
  GImage* mark = addImage({5, -5, 140, 140}, "destinyselected", {.hidden = true});
  GLabel* title =
      addLabel({0, 124, 150}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
  GLabel* level = addLabel({0, 150, 150}, {}, {.style = Looks::TINY, .align = Align::Center});
};

// A row of the overview. For an inactive destiny, the condition for activating it follows the
// level, and a set phrase replaces the effect.
struct DestinyRow final : RowOf<DestinySimpleMsgModelData> {
  DestinyRow() { setSize(480, 92); }
  void fill(const DestinySimpleMsgModelData& destiny) override {
    const bool isActive = destiny.state != NOT_ACTIVE;
    showNameOf(destiny, title);
    level->setText(levelOf(destiny) + (isActive ? Text() : " (" + destiny.activeDesc + ")"));
    effect->setText(tr("Destiny.tmtj", isActive ? destiny.effectDesc : tr("Destiny.singleNone")));
  }
  GImage* ground = addPanel({0, 0, 480, 92}, Panel::Card);
  GLabel* title = addLabel({16, 14, 160}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* level =
      addLabel({180, 16, 284}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
  GLabel* effect = addLabel({16, 52, 448}, {}, {.style = Looks::SMALL, .shrinks = true});
};

struct DestinyCostItem final : RowOf<BonusInfoData> {
  DestinyCostItem() { setSize(130, 34); }
  void fill(const BonusInfoData& entry) override {
    const Goods cost(entry);
    amount->show(cost.picture(), cost.amountText());
  }
  Amount* amount = addAmount({0, 2, 130});
};

// The four destinies of a hero.
class DestinyWindow final : public DialogFlat {
 public:
  DestinyWindow()
      : DialogFlat({.width = 1090,
                    .height = 640,
                    .textures = "destiny",
                    .textureID = WINDOW_DESTINY,
                    .releasesTextures = true}) {}

  // The single place where a panel is taken over. The order matters: the old hero is compared
  // before panel_ is overwritten, and detail() is asked after it, since it reads panel_.
  void fill(const Of<GC_DESTINY_PANEL>& panel) {
    WindowManager::hideWindow(PANEL_EXCHANGE_DES);
    // Another hero's effects would stay in the tip until the new list arrives, so it is emptied
    // first. For the same hero the old tip remains.
    if (panel.heroId != panel_.heroId) showGodEffects({});
    panel_ = panel;
    // Uses the same form of id as choose(), so that the reply can be matched with what the player
    // picked last.
    subject_.turnTo(idOf(panel.heroId, panel.destinyId), {single_});
    setTitle(tr("Destiny.winTitle", panel.heroName));
    pager_->setHeroes(player().herosAll, panel.heroId);
    // The effects are not part of the panel. Their reply comes separately and is handled where
    // initialize() listens for it.
    CG_DESTINY_GOD_EFFECT_LIST(panel.heroId);
    // Gives each attribute the same place whatever order the server uses.
    std::ranges::sort(panel_.attributes, {}, &DestinyAttributeData::propKey);
    // Shows the values when their number fits the three labels; otherwise the labels keep their
    // former content. Values are rounded to two decimals: 12.3456 becomes 1234.56, then 1235, and
    // is shown as +12.35.
    if (panel.attributes.size() == attributes_.size())
      for (std::size_t i = 0; i < attributes_.size(); ++i)
        attributes_[i]->show(texture(PictureFamily{"d", "d1"}[i + 1]),
                             "+" + numberToText(std::round(panel_.attributes[i].propValue * 100.0) / 100));
    slots_->setItems(panel.menu);
    // Without a match in the menu the index is -1, which leaves the slots without a selection.
    auto chosen = std::ranges::find(panel.menu, panel.destinyId, &DestinySimpleMsgModelData::id);
    slots_->setSelectedIndex(chosen == panel.menu.end() ? -1 : static_cast<int>(chosen - panel.menu.begin()));

    overview_->setVisible(!detail());
    single_->setVisible(detail() != nullptr);
    heading_->setText(detail() ? detail()->name : tr("Destiny.detailsTitle"));
    if (detail()) return showDetail(*detail());
    // Sorts a copy, because the slots keep the order of the menu and a tap looks up its destiny in
    // panel_.menu by that position.
    List<DestinySimpleMsgModelData> byId = panel.menu;
    std::ranges::sort(byId, {}, &DestinySimpleMsgModelData::id);
    overview_->setItems(byId);
  }

 private:
  void initialize() override {
    addWheel();
    addPanel({556, 66, 512, 552});
    heading_ = addTitle({640, 78, 344}, {});
    godEffects_ = addPictureButton({996, 72}, "shenji");
    addLabel({574, 140, 130}, "Destiny.attrTitleLb", {.style = Looks::CAPTION, .shrinks = true});
    // std::exchange returns the old x and stores the next, so the amounts stand at 712, 828 and
    // 944.
    for (float x = 712; Amount * &attribute : attributes_)
      attribute = addAmount({std::exchange(x, x + 116), 137, 112});
    overview_ = addList<DestinyRow>({572, 196, 480, 404}, {.gap = 10, .selectable = false});
    addDetails();

    hears(GC_DESTINY_ADD_EXP, [this](const auto& gain) { cheer(tr("Destiny.jinduDes", gain.addExp)); });
    // A tenfold infusion can bring gains of different multiples. Each of the three with experience
    // above 0 gets a message of its own.
    hears(GC_DESTINY_ADD_EXP10_TIMES, [this](const auto& gains) {
      for (auto [multiple, exp] :
           {std::pair(1, gains.exp_1), std::pair(2, gains.exp_2), std::pair(4, gains.exp_4)})
        if (exp > 0) cheer(tr("Destiny.jinduDes2", multiple, exp));
    });
    hears(GC_DESTINY_GOD_EFFECT_LIST, [this](const auto& list) {
      // The player may have moved on to another hero before the reply came; such a list is
      // dropped.
      if (list.heroId == panel_.heroId) showGodEffects(list.effects);
    });
  }

  void addWheel() {
    // Destiny 0 stands for none, so a tap on the wheel leads back to the overview. The image is
    // added before the slots, which lie over it.
    whenTapped(addImage({22, 66}, "destiny_wheel"), this, [this] { choose(panel_.heroId, 0); });
    slots_ = addMarkers<DestinySlot>({22, 66}, DIAMOND,
                                     [this](int slot) { choose(panel_.heroId, panel_.menu.at(slot).id); });
    // A new hero starts with the overview and with single infusion, so a tenfold setting is not
    // carried over unnoticed.
    pager_ = addPager({40, 490, 486}, [this](i32 heroId) {
      ckMode3->setSelected(false);
      choose(heroId, 0);
    });
    addHelp({36, 80}, HELP, "Destiny.helpDestinyBtn", Align::Left);
    souls_ = addAmount({40, 586, 290}, {.caption = "Destiny.currentlyOwn"});
    tokens_ = addAmount({350, 586, 180});
  }

  // Details of the selected destiny, which replace the overview.
  void addDetails() {
    constexpr ListLook COSTS{.kind = ListLayout::Kind::Horizontal, .selectable = false};
    // Everything about a single destiny is in this group, so fill() can swap it for the overview
    // with one call.
    single_ = addGroup({572, 184}, {.hidden = true});
    single_->addHeading({0, 0, 480}, "Destiny.singleTitleLb");
    effect_ =
        single_->addLabel({0, 42, 480}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    secondLine_ = single_->addLabel({0, 90, 480}, "Destiny.singleDesc2Lb",
                                    {.style = Looks::HINT, .align = Align::Center});
    active_ = single_->addGroup({});
    // This line and the list of costs below take up the same place. showDetail() shows one or the
    // other.
    free_ = active_->addLabel({20, 100, 260}, "Destiny.firstLb", {.style = Looks::GOOD});
    changeCosts_ = active_->addList<DestinyCostItem>({20, 94, 260, 34}, COSTS);
    active_->addButton({300, 84}, "Destiny.btnConvert", &DestinyWindow::changeEffect,
                       {.style = Looks::SECOND_BUTTON});
    active_->addLabel({0, 148, 480}, "Destiny.convertDesc",
                      {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    active_->addButton(
        {0, 366, 130, 46}, "Destiny.btnExc",
        [this] {
          WindowManager::showWindow(EXCHANGE_OF_DESTINY, {panel_.heroId, panel_.destinyId}, Shown::OnTop);
        },
        {.style = Looks::SECOND_BUTTON});
    // A reset takes two steps: this sends the request, and DestinyResettingDialog opens on
    // GC_DESTINY_RESET_CONFIRM and sends the final consent.
    active_->addButton({350, 366, 130, 46}, "Chat.btnReset", [this] { send(CG_DESTINY_RESET_REQ); },
                       {.style = Looks::SECOND_BUTTON});
    single_->addDivider({0, 188, 480});
    level_ = single_->addLabel({0, 212, 480}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    exp_ = single_->addBar({30, 254, 420, 24});
    costs_ = single_->addList<DestinyCostItem>({30, 306, 260, 34}, COSTS);
    ckMode3 = single_->addCheck({310, 302}, "Destiny.ten", &DestinyWindow::showCosts);
    // The two buttons lie on the same spot, as a destiny is either to be activated or to be
    // strengthened. At the highest level both give way to highest_.
    activate_ = single_->addButton({156, 362}, "Destiny.btnActive", &DestinyWindow::activate);
    infuse_ = single_->addButton({156, 362}, "Destiny.btnZhuhun", [this] {
      ckMode3->isSelected() ? send(CG_DESTINY_ADD_EXP10_TIMES) : send(CG_DESTINY_ADD_EXP);
    });
    highest_ =
        single_->addLabel({0, 310, 480}, "Destiny.maxLb", {.style = Looks::HEADING, .align = Align::Center});
  }

  void onOpen() override {
    followPurse(this, souls_, CapitalType::GENERAL_SOUL, &PlayerModelLocator::jiangHun);
    followPurse(this, tokens_, CapitalType::WAKEN_TOKEN, &PlayerModelLocator::wakenToken);
    ckMode3->setSelected(false);
  }

  // Null means that the overview is shown. The pointer leads into panel_ and must not be kept
  // beyond the next panel. activate() and changeEffect() use it without a check, relying on their
  // buttons being visible only with details.
  const DestinyDetailMsgModelData* detail() const {
    return panel_.destinyId == 0 || panel_.detailInfo.empty() ? nullptr : &panel_.detailInfo.front();
  }
  // Joins both numbers, for example "12/3", since the same destiny can be chosen for different
  // heroes.
  static Text idOf(i32 heroId, i32 destinyId) {
    return std::to_string(heroId) + "/" + std::to_string(destinyId);
  }
  // Notes the choice before the request goes out. panel_ still holds the former destiny until
  // fill() receives the reply.
  void choose(i32 heroId, i32 destinyId) {
    subject_.choose(idOf(heroId, destinyId), {single_});
    CG_DESTINY_PANEL(heroId, destinyId);
  }
  void cheer(const Text& text) { TipManager::bubble(text, infuse_, {.color = Ink::GOOD}); }
  // Works for the requests that take a hero and a destiny. The ids come from the panel on display,
  // not from a choice whose reply is still awaited.
  template <class Request>
  void send(const Request& request) {
    request(panel_.heroId, panel_.destinyId);
  }

  void showDetail(const DestinyDetailMsgModelData& destiny) {
    // Exactly one of the three flags is true, and they decide which widgets share the space. Any
    // state other than the two named counts as the highest.
    const bool isDormant = destiny.state == NOT_ACTIVE, grows = destiny.state == ACTIVE,
               isHighest = !isDormant && !grows;
    effect_->setText(isDormant ? tr("Destiny.singleNone") : destiny.effectDesc);
    secondLine_->setVisible(isDormant);
    active_->setVisible(!isDormant);
    free_->setVisible(destiny.hasFreeChangeTime != 0);
    // Reads the visibility set one line above, so the order of the two must stay.
    changeCosts_->setVisible(!free_->visible());
    changeCosts_->setItems(destiny.effectChangeCostBonuses);
    const Text level =
        isDormant ? tr("Destiny.noActive") : std::to_string(destiny.level) + (isHighest ? "(Max)" : "");
    level_->setText(
        tr("Destiny.destinyLv", ColorUtil::addHtmlColor(Ink::VALUE, level)) +
        (isDormant ? ColorUtil::addHtmlColor(Ink::HINT, " (" + destiny.activeDesc + ")") : Text()));
    exp_->show(destiny.exp, destiny.maxExp);
    // Has to follow show(), which sets the bar anew; at the highest level no text remains on it.
    if (isHighest) exp_->setStateText({});
    activate_->setVisible(isDormant);
    infuse_->setVisible(grows);
    ckMode3->setVisible(grows);
    highest_->setVisible(isHighest);
    costs_->setVisible(!isHighest);
    showCosts();
  }

  // Also runs when the check box changes, and then there may be no details. Activation has a fixed
  // price, so the tenfold setting affects just the costs of strengthening.
  void showCosts() {
    if (!detail()) return;
    if (detail()->state == NOT_ACTIVE) return costs_->setItems(detail()->activeCostBonuses);
    // Multiplies a copy: a cost of 30 becomes 300 with the box checked. Working on panel_ itself
    // would multiply again at each call.
    List<BonusInfoData> costs = detail()->levelUpCostBonuses;
    for (BonusInfoData& cost : costs) cost.bonusValue *= ckMode3->isSelected() ? 10 : 1;
    costs_->setItems(costs);
  }

  // Replaces the whole tip. An empty list leaves just the title, which is how fill() clears it for
  // a new hero.
  void showGodEffects(const List<DestinyGodEffectMsgModelData>& effects) {
    Text lines = ColorUtil::addHtmlColor(Ink::TITLE, tr("Destiny.godEffects"));
    for (const auto& each : effects)
      lines += "\n" + ColorUtil::addHtmlColor(each.state ? Ink::GOOD : Ink::HINT,
                                              tr("Destiny.godEffect", each.name, each.levelSum, each.desc));
    TipManager::registTip(godEffects_, lines);
  }

  // If any part of the price is gold, of either type compared here, the activation goes through
  // buy(). Otherwise the request is sent directly.
  void activate() {
    constexpr i16 BOUGHT_GOLD = 2;
    const bool costsGold = std::ranges::any_of(detail()->activeCostBonuses, [](const auto& cost) {
      return cost.bonusType == CapitalType::GOLD || cost.bonusType == BOUGHT_GOLD;
    });
    if (!costsGold) return send(CG_DESTINY_ACTIVE);
    buy(&subject_, ConsumeType::TIAN_MING, {panel_.heroId, panel_.destinyId});
  }

  void changeEffect() {
    // The ids are copied into the answer, because another panel may replace panel_ while the
    // question is open. The change then still concerns the destiny the player was asked about.
    askPlayer(tr("Destiny.ConvertConfirm", detail()->effectDesc),
              {this, [hero = panel_.heroId, destiny = panel_.destinyId] {
                 CG_DESTINY_EFFECT_CHANGE(hero, destiny);
               }});
  }

  // The last panel received, and the source for the buttons, the slots and the details. It is
  // replaced as a whole in fill(), so changes made to it elsewhere would be lost.
  Of<GC_DESTINY_PANEL> panel_;
  ChosenRecord subject_;
  Markers* slots_ = nullptr;
  Pager* pager_ = nullptr;
  Amount *souls_ = nullptr, *tokens_ = nullptr;
  std::array<Amount*, 3> attributes_;
  GList *overview_ = nullptr, *costs_ = nullptr, *changeCosts_ = nullptr;
  Group *single_ = nullptr, *active_ = nullptr;
  GLabel *heading_ = nullptr, *effect_ = nullptr, *secondLine_ = nullptr, *free_ = nullptr, *level_ = nullptr,
         *highest_ = nullptr;
  GProgressBar* exp_ = nullptr;
  GCheck* ckMode3 = nullptr;
  GButton *godEffects_ = nullptr, *activate_ = nullptr, *infuse_ = nullptr;
};
// Outside the hero window, the panel answers the request of the equipment check.
const ViewClass<DestinyWindow> destinyWindow{
    WINDOW_DESTINY, opensOn(GC_DESTINY_PANEL, &DestinyWindow::fill,
                            {.when = [](const auto&) { return WindowManager::isOpen(GROUP_GENERAL); },
                             .shown = Shown::OnTop})};

// Asks for the final consent to a reset and shows what is given back. It opens on the server's
// offer and keeps the ids from it, so it does not depend on what DestinyWindow shows meanwhile.
class DestinyResettingDialog final : public DialogFlat {
 public:
  DestinyResettingDialog()
      : DialogFlat(
            {.title = "Destiny.ResettingConfirm", .width = 520, .height = 380, .closesOutside = false}) {}
  void fill(const Of<GC_DESTINY_RESET_CONFIRM>& offer) {
    destiny_ = {offer.heroId, offer.destinyId};
    question_->setText(tr("Destiny.ResettingTitle", offer.destinyName));
    refund_->setItems(offer.bonuses);
  }

 private:
  void initialize() override {
    // Together with closesOutside = false this leaves the two buttons as the way out, so the
    // player has to decide.
    setIsShowOfClose(false);
    question_ = addLabel({30, 84, 460}, {}, {.align = Align::Center});
    addLabel({30, 150, 460}, tr("Destiny.ResettingTip") + " " + tr("Destiny.ResettingTip2"),
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    refund_ = addRewards({30, 194, 460, 78}, Align::Center);
    // Sends the consent and closes without waiting for the reply. Cancelling sends nothing.
    addButton({72, 300}, "common.confirm", [this] {
      CG_DESTINY_RESET_CONFIRM(destiny_.heroId, destiny_.destinyId);
      close();
    });
    leadsOut(addButton({280, 300}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
  }

  DestinyOfHero destiny_;
  GLabel* question_ = nullptr;
  GList* refund_ = nullptr;
};
const ViewClass<DestinyResettingDialog> destinyResettingDialog{
    WINDOW_DESTINY_RESETTING,
    opensOn(GC_DESTINY_RESET_CONFIRM, &DestinyResettingDialog::fill, {.shown = Shown::OnTop})};

// Exchanges destinies between two heroes. The next panel closes the dialog.
class PanelExchangeDes final : public DialogFlat {
 public:
  PanelExchangeDes() : DialogFlat({.title = "Destiny.excTitle", .width = 680, .height = 530}) {}

 private:
  void initialize() override {
    heroes_ = put({40, 72}, make<GHerosSelectorGroup>(600));
    // The button is disabled at each opening and becomes usable once a partner has been picked.
    heroes_->addEventListener(CHANGE, this, [this] { exchange_->setEnabled(true); });
    addLabel({40, 404, 600}, "Destiny.excDesc",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // The lock ends with the same panel message on which DestinyWindow::fill() hides this dialog.
    exchange_ = addButton({256, 450}, "Destiny.btnExc", [this] {
      if (!heroes_->heroSelected()) return;
      lockUntil(GC_DESTINY_PANEL, {exchange_});  // a second exchange would undo the first
      CG_DESTINY_EXCHANGE_REQ(destiny_.heroId, heroes_->heroSelected()->heroID, destiny_.destinyId);
    });
    takes(EXCHANGE_OF_DESTINY, [this](const DestinyOfHero& destiny) {
      destiny_ = destiny;
      // Leaves out the hero who owns the destiny, as no one can exchange with himself. The filter
      // holds its own copy of the ids, so it stays valid after the handler's parameter is gone.
      heroes_->offer([destiny](const UserHeroData& hero) { return hero.heroID != destiny.heroId; });
      exchange_->setEnabled(false);
    });
  }

  DestinyOfHero destiny_;
  GHerosSelectorGroup* heroes_ = nullptr;
  GButton* exchange_ = nullptr;
};
const ViewClass<PanelExchangeDes> panelExchangeDes{PANEL_EXCHANGE_DES};

}  // namespace
}  // namespace game
