/*
 * Runs the window of the underground passages and the dialog that sends heroes to the entrance of
 * an open one. The window has two parts, and the last answer of the server decides which is
 * visible: the choice of a passage to open, or the state of the opened one. Each answer refills
 * its part along with the map shared by both. The inlet of the open passage is kept in
 * player().opencityId, where the city link and the gathering dialog find it.
 */
#include "engine/codec/encoding.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/undergroundpassage.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace UndergroundpassageCGMessage;
using Passage = UndergroundPassageInfoMsgData;

struct AndaoItem final : RowOf<Passage> {
  GImage* ground = addPanel({0, 0, 470, 62}, Panel::Card);
  GImage* pin = addImage({14, 13}, "ad_mark");
  GLabel* number = addLabel({14, 18, 36}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
  GLabel* ends = addLabel({66, 18, 390}, {}, {.style = Looks::NAME, .shrinks = true});
  AndaoItem() {
    setSize(470, 62);
    addChoiceGlow();
  }
  void fill(const Passage& passage) override {
    // Rows count from 1, the same numbers that markPassages() puts on the map.
    number->setText(std::to_string(index() + 1));
    ends->setText(tr("Andao.ends", nameOfCity(passage.inletCityId), nameOfCity(passage.outletCityId)));
  }
};

struct DiggingRow final : RowOf<DonateInfoMsgData> {
  // Kept from the last fill() because the button of the card reads it only when tapped.
  BonusInfoData cost;
  DonationCard* card = put({}, make<DonationCard>(490, Words("CB.donate"), [this] {
                             CG_UNDERGROUND_PASSAGE_QUICKEN(cost.bonusType);
                           }));
  DiggingRow() { setSize(490, DonationCard::HEIGHT); }
  void fill(const DonateInfoMsgData& slot) override {
    // A slot without a price gets a default cost, as front() must not be called on an empty list.
    cost = slot.bonusInfo.empty() ? BonusInfoData{} : slot.bonusInfo.front();
    // Each row follows the clock of its own index, counted from CLOCK_ANDAO1; showOpen() starts
    // them from the same list.
    card->show({.currency = cost.bonusType,
                .perTime = cost.bonusValue,
                .lockedFrom = slot.maxCd,
                .endsWhenFull = false},
               {ClockType::CLOCK_ANDAO1, index()});
  }
};

class AndaoWindow final : public TabWindow {
  void initialize() override {
    state_ = addImage({10, 4, 48, 48}, {});
    addLabel({64, 14, 150}, "Andao.szwz", {.style = Looks::HEADING, .shrinks = true});
    map_ = put({10, 56}, make<SituationInfo>(410));
    footnote_ = addLabel({10, 476, 920}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addChoice();
    addOpenPart();
    addHelp({886, 8}, 147, "Andao.helpTitle");
    // Passages are identified by their cities.
    asks(
        [this] {
          // The request waits for the configs, so the answer cannot come before the city data it
          // needs.
          WorldMediator::home().model.loadConfigs(whileOpen(),
                                                  [] { CG_REQUEST_UNDERGROUND_PASSAGE_PANEL(); });
        },
        GC_UNDERGROUND_PASSAGE_MAIN_PANEL, &AndaoWindow::showChoice);
    hears(GC_UNDERGROUND_PASSAGE_OPEN_PANEL, &AndaoWindow::showOpen);
    hears(GC_UNDERGROUND_PASSAGE_CLOSE_PANEL, [] { WindowManager::hideWindow(WindowType::GROUP_ANDAO); });
  }

  void addChoice() {
    choice_ = addGroup({440, 0}, {.hidden = true});
    // When the time is up, the button is enabled without a new answer, provided there is a passage
    // to open.
    untilOpening_ = choice_->addCountdown({0, 16, 430}, ClockType::CLOCK_ANDAO_OPEN,
                                          {.says = "Andao.qyTimes", .hidesAtEnd = true},
                                          [this] { open_->setEnabled(!inlets_.empty()); });
    choice_->addPanel({0, 56, 490, 410}, Panel::Raised);
    choice_->addHeading({16, 66, 458}, "Andao.szwzjm");
    // Keeps the chosen passage by its number when a new answer replaces the list, even if its row
    // has moved.
    passages_ =
        choice_->addList<AndaoItem>({10, 106, 470, 200}, {.gap = 6, .keepsChoice = by<&Passage::number>});
    passages_->addEventListener(CHANGE, this, &AndaoWindow::markPassages);
    preparation_ = choice_->addLabel({20, 318, 450}, {}, {.style = Looks::SMALL});
    openings_ = choice_->addPair({20, 412}, "Andao.andaoNums");
    open_ = choice_->addButton({306, 398}, "Andao.openBtn", &AndaoWindow::askToOpen);
  }

  void addOpenPart() {
    digging_ = addGroup({}, {.hidden = true});
    inlet_ = digging_->put({220, 10}, make<CityLink>(200, [] { goToCity(player().opencityId); }));
    untilAttack_ = digging_->addCountdown({440, 16, 230}, ClockType::CLOCK_ANDAO_TOUXI,
                                          {.says = "Andao.ings", .style = Looks::GOOD});
    opened_ = digging_->addPair({670, 16}, "Andao.andaoNums");
    slots_ = digging_->addList<DiggingRow>({440, 56, 490, 196}, {.gap = 4, .selectable = false});
    effect_ = digging_->addLabel({440, 256, 490}, {},
                                 {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    using Queued = HeroQueueInfoMsgData;
    queue_ = digging_->addTable<Queued>({440, 284, 310, 182},
                                        {{"Andao.place", 1, &Queued::number},
                                         {"Andao.hero", 2, &Queued::heroName},
                                         {"CountryWar.name", 2, &Queued::characterName}},
                                        {.rowHeight = 36});
    queued_ = digging_->addLabel({760, 296, 168}, {},
                                 {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
    digging_->addButton({760, 344}, "Andao.gather",
                        [] { WindowManager::showWindow(WindowType::WINDOW_ANDAO_COLLECT, Shown::OnTop); },
                        {.style = Looks::SECOND_BUTTON});
    attack_ = digging_->addButton({760, 408}, "Andao.sneakAttack", CG_UNDERGROUND_PASSAGE_SNEAK_ATTACK);
  }

  void onClose() override {
    untilOpening_->stop();
    untilAttack_->stop();
  }

  void showPart(bool isOpen) {
    choice_->setVisible(!isOpen);
    digging_->setVisible(isOpen);
    state_->setTexture(texture(isOpen ? "ad_zhunbei" : "ad_buju"));
    footnote_->setText(isOpen ? tr("Andao.duilieDesc") : tr("Andao.officialDesc"));
  }

  // Collects two lists: inlets_ has one city per passage in the order of the rows, ends has both
  // cities of each. Two passages give 2 inlets and 4 ends.
  void showChoice(const Of<GC_UNDERGROUND_PASSAGE_MAIN_PANEL>& panel) {
    showPart(false);
    List<i32> ends;
    inlets_.clear();
    for (const Passage& passage : panel.undergroundPassageInfos) {
      ends.insert(ends.end(), {passage.inletCityId, passage.outletCityId});
      inlets_.push_back(passage.inletCityId);
    }
    map_->showSituation(panel.situation, 0, ends);
    openings_->setText(outOf(panel.openCount, panel.openMaxCount));
    untilOpening_->start(panel.countDown);
    // Opening needs both an elapsed countdown and at least one passage.
    open_->setEnabled(panel.countDown <= 0 && !inlets_.empty());
    preparation_->setText(tr("Andao.jiansheDesc", panel.preparationTime, panel.heroCount));
    passages_->setItems(panel.undergroundPassageInfos);
    // Called directly, since a selection kept by the list need not raise a CHANGE.
    markPassages();
  }

  // Draws a numbered pin at each inlet and lights that of the selected row. This relies on the
  // places coming in the order of inlets_, which is that of the rows. The selection is read when
  // the places are delivered.
  void markPassages() {
    map_->mark(inlets_, [this](const List<Point>& places) {
      for (int i = 0; const Point& at : places) {
        map_->marks->addImage({at.x - 18, at.y - 40}, {})
            ->setTexture(texture(i == passages_->selectedIndex() ? "ad_mark_lit" : "ad_mark"));
        // The counter moves on only here, after the comparison with the selected row: the first
        // place is compared as 0 and labelled 1. The label is 36 wide, so -18 centres it on the
        // place.
        map_->marks->addLabel({at.x - 18, at.y - 35, 36}, std::to_string(++i),
                              {.style = Looks::OVER_SCENE, .align = Align::Center});
      }
    });
  }

  // Does nothing without a chosen passage. The number is copied into the callback, so a list
  // replaced while the question is open does not change which passage is opened.
  void askToOpen() {
    const Passage* passage = passages_->chosen<Passage>();
    if (!passage) return;
    askPlayer(tr("Andao.qiyongAlet", nameOfCity(passage->inletCityId), nameOfCity(passage->outletCityId)),
              {this, [number = passage->number] { CG_OPEN_UNDERGROUND_PASSAGE(number); }});
  }

  void showOpen(const Of<GC_UNDERGROUND_PASSAGE_OPEN_PANEL>& panel) {
    showPart(true);
    // The city link and AndaoCollectPanel::gather() take the inlet from here.
    player().opencityId = panel.inletCityId;
    map_->showSituation(panel.situation, panel.inletCityId, {panel.outletCityId});
    map_->mark({panel.inletCityId}, [this](const List<Point>& places) {
      for (const Point& at : places)
        map_->marks->addImage({at.x - 22, at.y - 46}, {})->setTexture(texture("ad_icon"));
    });
    inlet_->show(CityLink::linked(nameOfCity(panel.inletCityId)));
    untilAttack_->start(panel.countDown);
    // The countdown gives way once the attack is possible; the same flag enables attack_ below.
    untilAttack_->setVisible(!panel.canSneakAttack);
    opened_->setText(outOf(panel.openCount, panel.openMaxCount));
    // Started before the rows are filled, since each row refers to its clock by index.
    startClocks(ClockType::CLOCK_ANDAO1, panel.donateInfos, &DonateInfoMsgData::leftTime);
    slots_->setItems(panel.donateInfos);
    effect_->setVisible(!panel.donateInfos.empty());
    const Goods bonus(panel.donateBonusInfos);
    // The name of a currency is put in lower case inside the sentence; other goods keep their name
    // as it is.
    effect_->setText(tr("Andao.donation", panel.donateReduceTime, panel.donateBonusInfos.bonusValue,
                        bonus.kind == Goods::Kind::Currency ? lowerCase(bonus.name()) : bonus.name()));
    queue_->setItems(panel.heroQueueInfos);
    queued_->setText(tr("Andao.queue", panel.queueCount, panel.queueMaxCount));
    attack_->setEnabled(panel.canSneakAttack == 1);
  }

  GImage* state_ = nullptr;
  SituationInfo* map_ = nullptr;
  Group *choice_ = nullptr, *digging_ = nullptr;
  Countdown *untilOpening_ = nullptr, *untilAttack_ = nullptr;
  GList *passages_ = nullptr, *slots_ = nullptr;
  GLabel *footnote_ = nullptr, *preparation_ = nullptr, *effect_ = nullptr, *queued_ = nullptr;
  SimpleLabel *openings_ = nullptr, *opened_ = nullptr;
  GButton *open_ = nullptr, *attack_ = nullptr;
  CityLink* inlet_ = nullptr;
  Table<HeroQueueInfoMsgData>* queue_ = nullptr;
  List<i32> inlets_;
};

// Sends heroes to the entrance of the passage.
class AndaoCollectPanel final : public DialogFlat {
 public:
  AndaoCollectPanel() : DialogFlat({.title = "Battle.collectSoldier", .width = 800, .height = 416}) {}

 private:
  void initialize() override {
    // A hero with no hp left or busy with something else cannot be sent.
    auto canMarch = [](const UserHeroData& hero) {
      return hero.hp > 0 && isAtLeisure(hero, BattleType::SOLDIER_STATE_MOVE);
    };
    picker_ = put({130, 110}, make<HeroPicker>(canMarch));
    addButton({316, 326}, "common.confirm", &AndaoCollectPanel::gather);
  }

  // Offers the heroes anew at each opening, as their state may have changed.
  void onOpen() override { picker_->offerAll(); }

  void gather() {
    // Without an open passage the dialog just closes.
    if (const i32 inlet = player().opencityId; inlet > 0) {
      const List<UserHeroData*> heroes = picker_->selector->selectedItems();
      if (heroes.empty()) TipManager::bubble(tr("Battle.notSelectHero"));
      WorldMediator::home().gather(heroes, inlet);
    }
    close();
  }

  HeroPicker* picker_ = nullptr;
};

// Belongs to no window object, so the passages of the world can reach the player's model while
// neither window is open.
const AlwaysHears passagesOfTheWorld{GC_UNDERGROUND_PASSAGE_WORLD_SITUATION, [](const auto& world) {
                                       player().andaoData = toValue(world.undergroundPassageInfos);
                                     }};
const ViewClass<AndaoWindow> andaoWindow{WindowType::WINDOW_ANDAO};
const TabGroup andaoGroup{WindowType::GROUP_ANDAO, {WindowType::WINDOW_ANDAO}, {.texture = "andao"}};
const ViewClass<AndaoCollectPanel> collectPanel{WindowType::WINDOW_ANDAO_COLLECT};

}  // namespace
}  // namespace game
