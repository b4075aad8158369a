/*
 * Shows the fight souls that a hero wears and lets the player put them on, take them off, replace
 * them or swap them with another hero. Choosing a hero sends a panel request, and the answer comes
 * in two messages: showPanel stores the worn souls in worn_, showSpare the paged rest in spare_.
 * Both end in rebuildGrid, which merges the two lists under the suit filter and the tab. The
 * grid's selection is the state behind the offer pop-up: clearing it is what closes the offer. Two
 * smaller dialogs compare a worn soul with its replacement and pick the partner of a swap.
 */
#include "engine/display/touch.h"
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/hero_dialogs.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/ui_name_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/zhanhun/soul_parts.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

using namespace FightsoulCGMessage;
using namespace FightsoulGCMessage;
using Soul = FightSoulInfoMsgData;

// Requests carry this in place of a soul type, because the tabs filter here on the client, in
// rebuildGrid, and not on the server.
constexpr i32 ANY_TYPE = 0;

// Returns the first soul of the type, or null if there is none. The pointer leads into the given
// list, so it must not outlive that list or a change to it.
const Soul* getData(i32 type, const List<Soul>& souls) {
  const auto found = std::ranges::find(souls, type, &Soul::fightSoulType);
  return found == souls.end() ? nullptr : &*found;
}

Text inOneLine(const List<AttributeInfoMsgData>& attributes) {
  return StringUtil::replace(attributeLines(attributes), "<br>", "   ");
}

// Green if the effect is active.
Text effectText(i8 isAchieved, const Text& text) {
  return ColorUtil::addHtmlColor(isAchieved != 0 ? Ink::GOOD : Ink::HINT, text);
}

struct HeroItemZhanhun final : RowOf<UserHeroData> {
  HeroItemZhanhun() {
    setSize(100, 104);
    addChoiceGlow();
  }
  void fill(UserHeroData& hero) override { head->setDataHero(HeroFace(hero)); }
  HeroIcon* head = put({6, 8}, make<HeroIcon>(88.f, 88.f));
};

struct Suit {
  i32 id;
  Text name;
};

struct FightSoulTypeItem final : RowOf<Suit> {
  FightSoulTypeItem() { setSize(200, 40); }
  void fill(const Suit& suit) override { name->setText(suit.name); }
  GImage* card = addPanel({0, 0, 200, 40}, Panel::Card);
  GLabel* name =
      addLabel({8, 0, 184, 40}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

// A soul with its attributes; 340 x 420 points.
class TihuanItem : public Group {
 public:
  // Accepts null, which leaves an empty card. The text is cleared before the early return, since
  // otherwise the attributes of the former soul would stay.
  void setData(const Soul* soul) {
    icon_->setVisible(soul);
    name_->setVisible(soul);
    text_->setText({});
    if (!soul) return;
    icon_->show(*soul);
    showSoulName(name_, soul->name, soul->quality);
    text_->setText(soulHeading(tr("FightSoul.baseAttr")) + attributeLines(soul->baseAttributeList) +
                   soulHeading(tr("FightSoul.randomAttr")) + attributeLines(soul->randomAttributeList) +
                   soulHeading(tr("FightSoul.suitprmary")) +
                   attributeLines(soul->primaryEffectAttributeList) +
                   soulHeading(tr("FightSoul.suitsenior")) + soul->seniorEffect);
  }

 private:
  GImage* card_ = addPanel({0, 0, 340, 420}, Panel::Raised);
  SoulIcon* icon_ = put({16, 14}, make<SoulIcon>(80.f));
  GLabel* name_ = addLabel({106, 14, 222, 80}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* text_ = addText({18, 102, 306, 306}, {}, SOUL_TEXT);
};

// The souls that a hero wears, with their three combined effects.
class ZhanhunDescPanel final : public Group {
 public:
  // The buttons copy showDetail along with their index, so the caller's function object need not
  // live on.
  ZhanhunDescPanel(Parts* view, const std::function<void(std::size_t)>& showDetail) : Group(view) {
    addImage({60, 0, 270, 270}, "zh_circle");
    for (std::size_t at = 0; at < slots_.size(); ++at) {
      // The six slots stand 60 degrees apart, clockwise from the top. Slot 0 gets {161, 0} and
      // slot 3 {161, 202}; with half an icon of 34 points added, the ring is centred on {195,
      // 135}, the middle of the circle image.
      const float angle = static_cast<float>(at) * std::numbers::pi_v<float> / 3;
      const Point place{161 + 124 * std::sin(angle), 101 - 101 * std::cos(angle)};
      slots_[at] = put({place.x, place.y}, make<SoulIcon>(68.f));
      kinds_[at] = addLabel({place.x + 4, place.y, 60, 68}, {},
                            {.style = Looks::HINT, .align = Align::Center, .size = 18, .shrinks = true});
      kinds_[at]->setTouchable(false);
    }
    // The order total, primary, senior is shared with summaries_ in setData and the requests in
    // askForDetail. The button copies the index before the increment at the end of the body; the
    // rows start at 280, 346 and 412.
    for (std::size_t at = 0; Words title : {Words("FightSoul.sxzls"), Words("FightSoul.suitprmary"),
                                            Words("FightSoul.suitsenior")}) {
      const float y = 280 + 66.f * at;
      addPanel({0, y, 390, 62}, Panel::Plate);
      addButton({6, y + 10, 128, 42}, title, [=] { showDetail(at); }, {.style = Looks::SECOND_BUTTON});
      summaries_[at++] =
          addText({142, y + 10, 242, 48}, {}, {.style = Looks::SMALL, .size = 16, .html = true});
    }
  }

  void setData(const Of<GC_FIGHT_SOUL_PANEL_ONE>& panel) {
    for (std::size_t at = 0; at < slots_.size(); ++at) {
      // Types count from 1 and slots from 0: slot 0 shows the soul of type 1, slot 5 that of type
      // 6.
      const Soul* soul = getData(static_cast<i32>(at) + 1, panel.heroFightSoulList);
      soul ? slots_[at]->show(*soul) : slots_[at]->clear();
      kinds_[at]->setVisible(!soul);
    }
    // The types come from the server, so one outside 1 to 6 is skipped; it would index past
    // kinds_.
    for (const FightSoulTypeInfoMsgData& type : panel.fightSoulTypeList)
      if (type.fightSoulType >= 1 && type.fightSoulType <= std::ssize(kinds_))
        kinds_[type.fightSoulType - 1]->setText(type.fightSoulTypeDetail);
    const auto& primary = panel.primaryEffect;
    const auto& senior = panel.seniorEffect;
    summaries_[0]->setText(inOneLine(panel.totalAttributeList));
    summaries_[1]->setText(effectText(primary.achieve, primary.achieve != 0
                                                           ? inOneLine(primary.primaryEffectAttributeList)
                                                           : Text(primary.noAchieve)));
    summaries_[2]->setText(
        effectText(senior.achieve, senior.achieve != 0 ? senior.seniorEffectDetail : senior.noAchieve));
  }

 private:
  std::array<SoulIcon*, 6> slots_;
  std::array<GLabel*, 6> kinds_;  // kinds of souls still needed for the effects
  std::array<GLabel*, 3> summaries_;
};

// Equips heroes with fight souls.
class ZhanhunBagWindow final : public TabWindow {
 public:
  ZhanhunBagWindow() : TabWindow(soulTextures()) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 127;
    addPanel({4, 8, 108, 530});
    heroes_ = addList<HeroItemZhanhun>({8, 13, 100, 520}, {.name = UINameType::RENDER_BAG_ITEM, .empty = {}});
    heroes_->addEventListener(CHANGE, this, &ZhanhunBagWindow::showHero);
    name_ = addTitle({180, 10, 270}, {});
    description_ =
        put({120, 60}, make<ZhanhunDescPanel>(this, [this](std::size_t detail) { askForDetail(detail); }));
    description_->setVisible(false);  // until the first panel says whose souls these are
    addStock();
    noSouls_ = addNoSoulPicture(*this, {548, 90});
    addPopUps();
    addHelp({120, 10}, HELP, windowTitle(WindowType::WINDOW_ZHANHUNKU), Align::Left);
    addEventListener(TOUCH, this, &ZhanhunBagWindow::closePopUpsOutside);

    hears(GC_FIGHT_SOUL_PANEL_ONE, &ZhanhunBagWindow::showPanel);
    hears(GC_FIGHT_SOUL_PANEL_TWO, &ZhanhunBagWindow::showSpare);
    hears(GC_TOTAL_ATTRIBUTE_DETAIL, &ZhanhunBagWindow::showTotals);
    hears(GC_PRIMARY_EFFECT_DETAIL, &ZhanhunBagWindow::showPrimaryEffects);
    hears(GC_SENIOR_EFFECT_DETAIL, &ZhanhunBagWindow::showSeniorEffects);
  }

  void addStock() {
    stock_ = addGroup({518, 8}, {.hidden = true});
    tabs_ = stock_->addTabs({0, 0, 68, 40}, {}, [this](int) { showFromStart(); }, {.gap = 2});
    stock_->addPanel({0, 42, 418, 432});
    grid_ = stock_->addList<SoulCell<Soul>>(
        {16, 96, 386, 372},
        {.kind = ListLayout::Kind::TiledRows, .gap = 4, .name = "zh_soul", .empty = "FightSoul.noSoul"});
    grid_->addEventListener(CHANGE, this, &ZhanhunBagWindow::offerSoul);
    filter_ = stock_->addButton({206, 48, 200, 42}, "FightSoul.suitSelect", &ZhanhunBagWindow::toggleSuits,
                                {.style = Looks::SECOND_BUTTON});
    suits_ = stock_->addList<FightSoulTypeItem>({206, 92, 200, 280}, {.empty = {}});
    suits_->addEventListener(CHANGE, this, [this] {
      if (const Suit* suit = suits_->chosen<Suit>()) filterBy(suit->id, suit->name);
    });
    actions_ = stock_->addGroup({0, 482});
    actions_->addButton({40, 0, 156, 48}, "FightSoul.onekeyXie",
                        [this] { CG_FIGHT_SOUL_UNINSTALL_ALL(heroID_, ANY_TYPE); });
    actions_->addButton({222, 0, 156, 48}, "FightSoul.jiaohuan",
                        [this] { WindowManager::showWindow(SOUL_SWAP_OF_HERO, heroID_, Shown::OnTop); });
  }

  void addPopUps() {
    offer_ = addGroup({150, 20}, {.hidden = true});
    offer_->addPanel({0, 0, 360, 500}, Panel::Window);
    offered_ = offer_->put({10, 10}, make<TihuanItem>());
    wear_ = offer_->addButton({102, 438, 156, 48}, "FightSoul.putOn", &ZhanhunBagWindow::wearOrTakeOff);

    detail_ = addGroup({518, 8}, {.hidden = true});
    detail_->addPanel({0, 0, 418, 530}, Panel::Window);
    detailTitle_ = detail_->addTitle({60, 16, 298}, {});
    detail_->addPictureButton({362, 12}, "close_button", &ZhanhunBagWindow::closePopUps);
    detailText_ = detail_->addText({28, 70, 364, 440}, {}, SOUL_TEXT);
    for (Group* popUp : {offer_, detail_}) canBeLeft(popUp, [this] { closePopUps(); });
  }

  void onOpen() override {
    // Starts with the hero marked in the player model if there is such a mark, else with the first
    // one. The result is end() if the marked hero is not in the list or the list is empty.
    const auto wanted = player().selectZHHero
                            ? std::ranges::find(player().herosAll, player().currentSelectHero)
                            : player().herosAll.begin();
    isFirstAnswer_ = true;
    filterBy(0, tr("FightSoul.suitSelect"));
    heroes_->reset();
    heroes_->setItems(player().herosAll);
    // Without a chosen hero showHero hides the no-souls picture as well, so showStock has to come
    // second to bring it back.
    if (wanted == player().herosAll.end()) return showHero(), showStock(false);
    // The selection triggers showHero through CHANGE, and with it the first panel request.
    heroes_->setSelectedIndex(static_cast<int>(wanted - player().herosAll.begin()));
    heroes_->scrollToDisplayIndex(heroes_->selectedIndex());
  }

  void onClose() override {
    closePopUps();
    player().selectZHHero = false;
  }

  // Asks for the panel of the chosen hero. heroID_ does not change here but in showPanel, so until
  // the answer comes it still matches the souls on screen.
  void showHero() {
    const auto* hero = heroes_->chosen<UserHeroData>();
    closePopUps();
    if (!hero) {
      name_->setText({});
      for (DisplayObject* part : std::initializer_list<DisplayObject*>{description_, stock_, noSouls_})
        part->setVisible(false);
      return;
    }
    wearer_.choose(hero->heroID, {stock_});  // which still offers what the last one wears
    CG_FIGHT_SOUL_PANEL(hero->heroID, ANY_TYPE);
  }

  void showStock(bool hasSouls) {
    stock_->setVisible(hasSouls);
    noSouls_->setVisible(!hasSouls);
  }

  void showPanel(const Of<GC_FIGHT_SOUL_PANEL_ONE>& panel) {
    // The panel is the reply to its request.
    if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK)) return;
    // exchange hands back the previous id. The grid starts afresh just for another hero; after a
    // change on the same hero the player keeps the place in the list.
    const i32 former = std::exchange(heroID_, wearer_.named(panel.selectHeroId));
    if (heroID_ != former) grid_->reset();
    wearer_.turnTo(heroID_, {stock_});
    if (const UserHeroData* hero = player().getUserHeroDataByHeroID(heroID_)) {
      name_->setText(hero->name);
      name_->setColor(ColorUtil::getColorByQuality(hero->quality));
    }
    worn_ = panel.heroFightSoulList;
    // Looks at the other heroes too. If this hero wears nothing and there are no spare souls, but
    // another hero wears one, showSpare still shows the stock and not the no-souls picture.
    isAnyWorn_ = !worn_.empty() ||
                 std::ranges::any_of(panel.heroList, [](const auto& hero) { return hero.equipment != 0; });
    if (const Value& suits = panel.extraInfo["suitdirectory"]; suits.isList()) {
      List<Suit> entries;
      for (const Value& suit : suits.items())
        entries.push_back({suit["suitid"].toInt(), suit["suitname"].toText()});
      suits_->setItems(entries);
    }
    // Titles and tab are set by the first answer of an opening. Doing it for later answers would
    // throw the player back to the first tab after a soul was put on.
    if (std::exchange(isFirstAnswer_, false)) {
      tabs_->setTitles(titlesOf(panel.fightSoulTypeList));
      tabs_->setSelectedIndex(0);
    }
    description_->setVisible(true);
    description_->setData(panel);
    actions_->setVisible(!worn_.empty());
    rebuildGrid();
  }

  void showSpare(const Of<GC_FIGHT_SOUL_PANEL_TWO>& page) {
    // add returns false while pages are outstanding, so the grid is not rebuilt from half a list.
    if (!pages_.add(page)) return;
    spare_ = pages_.all;
    showStock(!spare_.empty() || isAnyWorn_);
    rebuildGrid();
  }

  // Puts the worn souls first and exempts them from the suit filter. With suitId_ 3, a spare soul
  // of suit 3 stays, one of suit 4 is dropped, and one without extraInfo stays because its suit is
  // unknown.
  void rebuildGrid() {
    List<Soul> souls = worn_;
    for (const Soul& soul : spare_)
      if (suitId_ <= 0 || soul.extraInfo.empty() || soul.extraInfo["suitid"].toInt() == suitId_)
        souls.push_back(soul);
    // An index kept over the exchange of items could point to another soul. Clearing it also
    // closes the offer by way of offerSoul.
    grid_->setSelectedIndex(-1);
    grid_->setItems(soulsOfTab(std::move(souls), tabs_->selectedIndex(), [](const Soul&) { return true; }));
  }

  void showFromStart() {
    grid_->reset();
    rebuildGrid();
  }

  // The first press opens the list and relabels the button to the choice of all suits; the second
  // press is that choice and drops the filter.
  void toggleSuits() {
    if (suits_->visible()) return filterBy(0, tr("FightSoul.suitSelect"));
    suits_->reset();
    suits_->setVisible(true);
    filter_->setLabel(tr("FightSoul.allSuits"));
  }

  void filterBy(i32 suitId, const Text& label) {
    suitId_ = suitId;
    suits_->setVisible(false);
    filter_->setLabel(label);
    showFromStart();
  }

  // Runs when the grid's selection changes, including when closePopUps clears it; then soul is
  // null and the offer disappears.
  void offerSoul() {
    const Soul* soul = grid_->chosen<Soul>();
    offer_->setVisible(soul);
    if (!soul) return;
    // A spare soul whose type is already worn goes to the comparison dialog, which needs both.
    // Example: a spare soul of type 2 while worn_ holds a type 2. A worn soul skips this and is
    // offered for taking off.
    if (soul->equipment == 0 && getData(soul->fightSoulType, worn_)) {
      WindowManager::showWindow(REPLACEMENT_OF_SOUL, {worn_, heroID_, *soul}, Shown::OnTop);
      return closePopUps();
    }
    offered_->setData(soul);
    wear_->setLabel(soul->equipment != 0 ? tr("FightSoul.takeOff") : tr("FightSoul.putOn"));
  }

  // Needs a chosen soul, which the visible offer implies. The request must go out before
  // closePopUps, which clears the selection that soul comes from.
  void wearOrTakeOff() {
    const Soul& soul = *grid_->chosen<Soul>();
    if (soul.equipment != 0)
      CG_FIGHT_SOUL_UNINSTALL(heroID_, ANY_TYPE, soul.id);
    else
      CG_FIGHT_SOUL_EQUIPMENT(heroID_, ANY_TYPE, soul.id);
    closePopUps();
  }

  // Hides offer_ indirectly: the cleared selection makes offerSoul run without a soul.
  void closePopUps() {
    grid_->setSelectedIndex(-1);
    detail_->setVisible(false);
  }

  // Touches on the grid are exempt, because they choose a soul; closing here would clear that
  // choice at once.
  void closePopUpsOutside(TouchEvent& event) {
    auto endsOn = [&](DisplayObject* part) { return event.getTouch(part, TouchPhase::Ended) != nullptr; };
    if (endsOn(this) && !endsOn(offer_) && !endsOn(detail_) && !endsOn(grid_)) closePopUps();
  }

  // detail is the row index from ZhanhunDescPanel, 0 to 2, and picks the request at that position.
  // The answers arrive in showTotals, showPrimaryEffects or showSeniorEffects.
  void askForDetail(std::size_t detail) {
    const std::array requests{&CG_TOTAL_ATTRIBUTE_DETAIL, &CG_PRIMARY_EFFECT_DETAIL,
                              &CG_SENIOR_EFFECT_DETAIL};
    (*requests[detail])(heroID_);
  }

  // Common end of the three detail answers. An effect list with no entries yields empty markup and
  // thus the general text for emptiness.
  void showDetail(Words title, const Text& markup) {
    detailTitle_->setText(tr(title));
    detailText_->setText(markup.empty() ? tr("kit.empty") : markup);
    detail_->setVisible(true);
  }

  void showTotals(const Of<GC_TOTAL_ATTRIBUTE_DETAIL>& totals) {
    showDetail("FightSoul.sxzls",
               soulHeading(tr("FightSoul.baseAttr")) + attributeLines(totals.baseAttributeList) + "<br>" +
                   soulHeading(tr("FightSoul.randomAttr")) + attributeLines(totals.randomAttributeList));
  }

  void showPrimaryEffects(const Of<GC_PRIMARY_EFFECT_DETAIL>& reply) {
    Text text;
    for (const PrimaryEffectInfoMsgData& effect : reply.primaryEffectList) {
      text += soulHeading(effect.name);
      for (const StratumInfoMsgData& stratum : effect.stratumList)
        text += effectText(stratum.achieve, stratum.name + " " + stratum.detail + "<br>" +
                                                attributeLines(stratum.primaryEffectAttributeList));
      text += "<br>";
    }
    showDetail("FightSoul.suitprmary", text);
  }

  void showSeniorEffects(const Of<GC_SENIOR_EFFECT_DETAIL>& reply) {
    Text text;
    for (const SeniorEffectInfoMsgData& effect : reply.seniorEffectList)
      text += soulHeading(effect.name) +
              effectText(effect.achieve, effect.detail + "<br>" + effect.seniorEffectDetail) + "<br><br>";
    showDetail("FightSoul.suitsenior", text);
  }

  i32 heroID_ = 0, suitId_ = 0;  // the hero whose souls are shown
  ChosenRecord wearer_;
  bool isFirstAnswer_ = false, isAnyWorn_ = false;
  List<Soul> worn_, spare_;
  JoinedPages<Soul> pages_;
  GList *heroes_ = nullptr, *grid_ = nullptr, *suits_ = nullptr;
  GLabel *name_ = nullptr, *detailTitle_ = nullptr, *detailText_ = nullptr;
  ZhanhunDescPanel* description_ = nullptr;
  Group *stock_ = nullptr, *actions_ = nullptr, *noSouls_ = nullptr, *offer_ = nullptr, *detail_ = nullptr;
  Tabs* tabs_ = nullptr;
  GButton *filter_ = nullptr, *wear_ = nullptr;
  TihuanItem* offered_ = nullptr;
};
const ViewClass<ZhanhunBagWindow> zhanhunBagWindow{WindowType::WINDOW_ZHANHUNKU};
const TabGroup zhanhunGroup{
    WindowType::GROUP_ZHANHUN,
    {WindowType::WINDOW_ZHANHUNKU, WindowType::WINDOW_ZH_STRENGTHEN, WindowType::WINDOW_ZH_SHOP},
    {.texture = "zhanhun"}};

// Compares the worn soul with its replacement.
class TihuanWindow final : public DialogFlat {
 public:
  TihuanWindow()
      : DialogFlat({.title = "FightSoul.replace",
                    .width = 840,
                    .height = 580,
                    .textures = "zhanhun",
                    .textureID = SOUL_TEXTURES,
                    .closesOutside = true}) {}

 private:
  void initialize() override {
    auto* worn = put({24, 68}, make<TihuanItem>());
    addImage({380, 250, 80, 56}, "jiantouBig");
    auto* spare = put({476, 68}, make<TihuanItem>());
    addButton({336, 504}, "MythicalBeast.exchangeBtn",
              [this] {
                CG_FIGHT_SOUL_EQUIPMENT(choice_.heroID, ANY_TYPE, choice_.dataItem.id);
                hide();
              },
              {.name = "zh_replace"});
    takes(REPLACEMENT_OF_SOUL, [=, this](const SoulReplacement& choice) {
      choice_ = choice;
      // The dialog gets the list of worn souls and finds the one of the same type itself; null
      // would leave the left card empty.
      worn->setData(getData(choice.dataItem.fightSoulType, choice.fSourList));
      spare->setData(&choice.dataItem);
    });
  }

  SoulReplacement choice_;
};
const ViewClass<TihuanWindow> tihuanWindow{WindowType::WINDOW_ZH_TIHUAN};

// Selects the hero with whom all souls are exchanged.
class ZhanhunSelectHero final : public HeroChoiceDialog {
 public:
  ZhanhunSelectHero() { closesOutside = false; }

 private:
  void initialize() override {
    // Together with onOpen this keeps the button disabled until a hero is chosen, so that confirm
    // has one to work with.
    heroes_->addEventListener(CHANGE, this, [this] { button_->setEnabled(true); });
    takes(SOUL_SWAP_OF_HERO, [this](i32 heroID) { heroID_ = heroID; });
  }

  void onOpen() override {
    // A hero cannot swap with himself, so the one handed over at opening is left out.
    offer([this](const UserHeroData& hero) { return hero.heroID != heroID_; }, "FightSoul.jxHeroDesc",
          "FightSoul.jiaohuan");
    button_->setEnabled(false);
  }
  void confirm(const UserHeroData* hero) override {
    CG_FIGHT_SOUL_EXCHANGE(heroID_, hero->heroID, ANY_TYPE);
    hide();
  }

  i32 heroID_ = 0;
};
const ViewClass<ZhanhunSelectHero> zhanhunSelectHero{WindowType::WINDOW_ZH_HEROSELECT};

}  // namespace

}  // namespace game
