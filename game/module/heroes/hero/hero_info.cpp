/*
 * Shows one hero with his portrait, a side panel with four tabs and a strip of equipment slots,
 * and sends the requests for his troops and equipment. setData is the way in: it stores the hero,
 * chooses between the portrait and a notice for a vacant place, refills the parts and ends in
 * showPage. showPage derives what is visible from the hero, the selected tab and isCovered_, so
 * whatever changes one of these has to call it. The buttons read hero_ when tapped, not when
 * built. hurryRefill stands apart from the view and keeps its own state for each hero.
 */
#include "game/module/heroes/hero/hero_info.h"

#include "game/component/caption.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/hero_level.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/equip_slot.h"
#include "game/module/heroes/hero/openings.h"
#include "game/module/heroes/soulContract/openings.h"
#include "game/net/message/cross.h"
#include "game/net/message/destiny.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/hero.h"
#include "game/net/message/ideaman.h"
#include "game/resource/resource_path.h"
#include "game/service/battle_manager.h"
#include "game/service/equipping.h"
#include "game/service/hero_dismissal.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HeroCGMessage;
using Hero = const Ref<UserHeroData>&;

// The values are tab indexes and must follow the order of the tab names in the constructor. FORCE
// gets no page there; showPage shows forceInfo_ for it instead.
enum Page { OVERVIEW, EQUIPMENT, GROWTH, FORCE };
constexpr float WIDTH = HERO_SIDE.width, MARGIN = 20, INNER = WIDTH - 2 * MARGIN;
constexpr i32 LEAST_TRAINABLE_QUALITY = 5;

bool isRefilling(const UserHeroData& hero) {
  return PlayerModelLocator::haveHeroState(hero, BattleType::SOLDIER_STATE_RECRUIT);
}

// Heroes have separate troops on each map, with separate messages for refilling them.
struct RefillRequests {
  // References to the senders themselves, so refillHere only chooses and its caller sends. The
  // type is taken from CG_START_RECRUIT, so a message for another map must have the same
  // signature.
  const decltype(CG_START_RECRUIT)&start, &stop, &hurry;
};
// Chosen anew for each request and not kept, because the current map can change between two taps.
RefillRequests refillHere() {
  using namespace CrossCGMessage;
  using namespace DynastyCGMessage;
  switch (currentHeroWorld()) {
    case MapFamily::Cross: return {CG_CROSS_RECRUIT, CG_CROSS_STOP_RECRUIT, CG_CROSS_SPEED_RECRUIT};
    case MapFamily::Dynasty: return {CG_DYNASTY_RECRUIT, CG_DYNASTY_STOP_RECRUIT, CG_DYNASTY_SPEED_RECRUIT};
    default: return {CG_START_RECRUIT, CG_STOP_RECRUIT, CG_SPEED_RECRUIT};
  }
}

// One entry of the growth page. isOffered decides whether its button is visible, and open handles
// the tap. A null isUrgent means that the red point is never shown. The functions are plain
// pointers and capture nothing, so they work from the hero they are given and from global models.
struct GrowthWay {
  const char* picture = nullptr;
  Words name;
  bool (*isOffered)(Hero);
  void (*open)(Hero);
  bool (*isUrgent)(Hero) = nullptr;
};

// clang-format off
constexpr GrowthWay WAYS[] = {
    {"way_train", "HeroWindow.trainTitle",
     [](Hero hero) { return functions().openHeroTrain && hero->quality >= LEAST_TRAINABLE_QUALITY; },
     [](Hero hero) { WindowManager::showWindow(TRAINING_OF_HERO, hero, Shown::OnTop); }},
    {"way_mastery", "HeroWindow.mastery",
     [](Hero) { return functions().zhuanjing; },
     [](Hero) { NResponder::dispatch(ApplicationCMD::HEROWINDOW_SHOW_ZHUANJING); }},
    {"way_skin", "HeroSkin.heroskin",
     [](Hero) { return functions().heroSkin; },
     [](Hero hero) { WindowManager::showWindow(SKINS_OF_HERO, hero, Shown::OnTop); }},
    {"way_contract", "SoulContract.title",
     [](Hero hero) { return hero->soulContracts; },
     [](Hero hero) { WindowManager::showWindow(CONTRACTS_OF_HERO, hero->heroID, Shown::OnTop); }},
    {"way_marry", "HeroWindow.marry",
     [](Hero hero) { return hero->marryId > 0; },
     [](Hero hero) { WindowManager::showWindow(MARRIAGE_OF_HERO, {hero->heroID, hero->marryId}, Shown::OnTop); }},
    {"way_assist", "HeroWindow.huatuoAssist",
     [](Hero hero) { return hero->assistId > 0; },
     [](Hero hero) { WindowManager::showWindow(ASSISTANCE_OF_HERO, {hero->heroID, hero->assistId}, Shown::OnTop); }},
    {"way_cards", "HeroWindow.cards",
     [](Hero hero) { return functions().openCardHero && hero->quality >= LEAST_TRAINABLE_QUALITY; },
     [](Hero hero) {
       // The window is opened by its type alone, without a hero, so the id has to be in the player
       // model before it opens.
       player().curselectcaardHeroID = hero->heroID;
       WindowManager::showWindow(WindowType::WINDOW_CARD_MAJOR);
     }},
    {"way_destiny", "HeroWindow.destiny",
     [](Hero) { return functions().tianmingOpen; },
     [](Hero hero) { DestinyCGMessage::CG_DESTINY_PANEL(hero->heroID, 0); }},
    {"way_adviser", "HeroWindow.adviser",
     [](Hero hero) { return hero->level >= HeroLevel::ADVISER; },
     [](Hero hero) { IdeamanCGMessage::CG_IDEAMAN_PANEL(hero->heroID); }},
    {"btn_zhanhun", "face.btn_zhanhun",
     [](Hero) { return functions().zhanhun; },
     [](Hero) {
       player().selectZHHero = true;
       WindowManager::showWindow(WindowType::WINDOW_ZHANHUNKU);
     }},
    {"way_ascension", "HeroWindow.ascension",
     [](Hero hero) { return functions().zhuoshengOpen && hero->isOpenzhuosheng; },
     [](Hero hero) {
       player().zhuoShengHeroId = hero->heroID;
       WindowManager::showWindow(WindowType::WINDOW_ZHAISHENG);
     },
     [](Hero hero) { return hero->isCanzhuosheng; }},
};
// clang-format on

Text stateOf(const UserHeroData& hero) {
  // The order matters: being in reserve hides all other states. A hero who is idle and refilling
  // is shown as refilling, while one who refills during another state is shown by that other
  // state.
  if (hero.isWaiting) return tr("HeroWindow.inReserve");
  const bool isIdle = PlayerModelLocator::haveHeroState(hero, BattleType::SOLDIER_STATE_IDLE);
  return isIdle && isRefilling(hero) ? tr("World.soldierRecruit") : BattleType::getHeroTypeName(hero);
}

// The first flag that is set wins, so a hero who is both waked and recd is shown as reborn.
// Without a flag the text is empty.
Text rankOf(const UserHeroData& hero) {
  if (hero.hald) return tr("HeroWindow.hallowed");
  if (hero.recd) return tr("HeroWindow.reborn");
  if (hero.broke) return tr("HeroWindow.brokenThrough");
  return hero.waked ? tr("HeroWindow.awakened") : Text();
}

}  // namespace

// With a special token the request goes out at once. Otherwise hurrying is a purchase, and its
// kind depends on the map.
void hurryRefill(const UserHeroData& hero) {
  if (player().specialToken > 0) return refillHere().hurry(hero.heroUUID);
  // Until the hero has all his troops, for the question whether to hurry.
  static auto& refills = *new std::map<Long, Owner>;
  // Each hero has one owner, created on first use. A std::map never moves its elements, so the
  // reference captured below stays valid while other heroes are added. Ending the owner first
  // drops what an earlier call tied to it, so that repeated taps do not pile up listeners.
  Owner& refill = refills[hero.heroUUID];
  refill.endAll();
  NResponder::add(ApplicationCMD::ON_HERO_STATE_CHANGE, &refill,
                  [&refill, uuid = hero.heroUUID](const UserHeroData* changed) {
                    // The event arrives for other heroes too, and also for changes that leave this
                    // one refilling; neither may end the purchase.
                    if (changed->heroUUID == uuid && !isRefilling(*changed)) refill.endAll();
                  });
  // Both values go with RECRUIT_CD and tell the two maps apart, while the dynasty map has a
  // purchase type of its own and needs no such value.
  constexpr i32 AT_HOME = 1, ABROAD = 2;
  if (currentHeroWorld() == MapFamily::Cross)
    return buy(&refill, ConsumeType::RECRUIT_CD, {hero.heroID, ABROAD});
  if (currentHeroWorld() == MapFamily::Dynasty)
    return buy(&refill, ConsumeType::RECRUIT_CD_DYNASTY, {hero.heroID});
  // The action may run long after this function has returned, so it holds a copy of the uuid and
  // not the reference to the hero.
  buyOrAsk(&refill, ConsumeType::RECRUIT_CD, {hero.heroID, AT_HOME}, "HeroWindow.hurryForGold",
           [uuid = hero.heroUUID] { CG_USEGOLD_SPEED_RECRUIT(uuid); });
}

CultivateButton::CultivateButton(Parts* view, const PictureName& picture, Words name,
                                 std::function<void()> onTap)
    : Group(view) {
  GButton* button = addPictureButton({20, 0, 88, 88}, picture, std::move(onTap));
  // Derived from the picture, so another picture in WAYS also gives the button another name.
  button->setName("btn_" + picture.name);
  addCaption(*this, button, {0, 94, 128}, name,
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  redPoint = addRedPoint({88, 0});
}

HeroEquipPanel::HeroEquipPanel(Parts* view, std::function<void(i32)> onTap) : Group(view) {
  addPanel({0, 0, 668, 128}, Panel::Plate);
  slots_ =
      addList<EquipTabItem>({14, 10, 644, EquipTabItem::HEIGHT}, {.kind = ListLayout::Kind::Horizontal,
                                                                  .gap = 2,
                                                                  .fixed = true,
                                                                  .name = UINameType::RENDER_GENERAL_EQUIP});
  // The slots act as buttons. The selection is taken back at once, so that tapping the same slot
  // again is a change again. Should taking it back raise CHANGE too, the index is -1 and the
  // handler stops there.
  slots_->addEventListener(CHANGE, this, [this, onTap = std::move(onTap)] {
    const int index = slots_->selectedIndex();
    if (index < 0) return;
    slots_->setSelectedIndex(-1);
    onTap(index);
  });
  // Hidden from the start, so a first show(false) changes nothing and sends no event.
  setVisible(false);
}

void HeroEquipPanel::show(bool shown) {
  // showPage calls this on every refresh, so the event goes out only when the visibility really
  // changes.
  if (shown == visible()) return;
  setVisible(shown);
  NResponder::dispatch(ApplicationCMD::HEROWINDOW_SHOW_EQUIP, shown);
}

void HeroEquipPanel::setHero(const UserHeroData* hero) { slots_->setItems(equipSlotsOf(hero)); }

HeroInfo::HeroInfo(Parts* view) : Group(view) {
  addPortrait();
  equipPanel = put({12, 522}, make<HeroEquipPanel>(this, [this](i32 index) { changeEquipment(index); }));

  side_ = addGroup({HERO_SIDE.x, HERO_SIDE.y});
  side_->addPanel({0, 0, WIDTH, HERO_SIDE.height}, Panel::Window);
  tabs_ =
      side_->addTabs({0, -48, 105, 48},
                     {"HeroWindow.overview", "HeroWindow.equipment", "HeroWindow.growth", "HeroWindow.force"},
                     [this] { showPage(); });
  addOverview(tabs_->setPage(OVERVIEW, side_->addGroup({MARGIN, MARGIN})));
  addEquipment(tabs_->setPage(EQUIPMENT, side_->addGroup({MARGIN, MARGIN})));
  addGrowth(tabs_->setPage(GROWTH, side_->addGroup({MARGIN, MARGIN})));

  vacancy_ = addGroup({318, 190}, {.hidden = true});
  vacancy_->addPanel({0, 0, 500, 190}, Panel::Window);
  vacancyText_ = vacancy_->addLabel({30, 34, 440}, {}, {.style = Looks::LARGE, .align = Align::Center});
  toTavern_ = vacancy_->addButton({166, 110}, "HeroWindow.toTavern",
                                  [] { WindowManager::setCurrentWindow(WindowType::WINDOW_PUB); });
}

void HeroInfo::addPortrait() {
  portrait_ = addGroup({});
  picture_ = portrait_->addIcon({130, 44, HALF_WIDTH, HALF_HEIGHT});
  picture_->setTouchable(false);
  portrait_->addImage({12, 14}, "hero_namePlate");
  nameLabel = portrait_->addLabel({30, 22, 228}, {}, {.style = Looks::TITLE, .shrinks = true});
  level_ = portrait_->addLabel({30, 62, 90}, {}, {.style = Looks::VALUE});
  rank_ =
      portrait_->addLabel({120, 62, 138}, {}, {.style = Looks::GOOD, .align = Align::Right, .shrinks = true});
  ascension_ = portrait_->addImage({24, 108}, {});
  contract_ = portrait_->addIcon({24, 176, 72, 72});
  iconSuit = portrait_->addIcon({24, 256, 72, 72});
  skinName_ = portrait_->addIcon({616, 16, 56, 160});
  portrait_->addPanel({90, 486, 580, 32}, Panel::Plate);
  portrait_->addLabel({104, 490, 116}, "HeroWindow.exp", {.style = Looks::CAPTION, .shrinks = true});
  exp_ = portrait_->addBar({224, 490, 434, 24});
}

void HeroInfo::addOverview(Group* page) {
  constexpr float HALF = 184, RIGHT = INNER - HALF;
  govern_ = addValueLine(page, {0, 4, HALF}, "HeroWindow.govern");
  brave_ = addValueLine(page, {RIGHT, 4, HALF}, "HeroWindow.brave");
  atk_ = addValueLine(page, {0, 40, HALF}, "HeroWindow.atttrack");
  defence_ = addValueLine(page, {RIGHT, 40, HALF}, "HeroWindow.defance");

  page->addHeading({0, 84, INNER}, "HeroWindow.hp");
  soldiers_ = page->addLabel({0, 122, HALF}, {}, {.shrinks = true});
  state_ =
      page->addLabel({RIGHT, 122, HALF}, {}, {.style = Looks::GOOD, .align = Align::Right, .shrinks = true});
  troops_ = page->addBar({0, 156, INNER, 26});
  // It has no text yet, because showOverview sets it to start or stop according to the hero's
  // state.
  refill_ = page->addButton({16, 194}, {}, [this] { refill(); },
                            {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_GENERAL_COLLECT});
  // The handlers on the side panel use hero_ without a check. They rely on showPage hiding the
  // panel while there is no hero.
  hurry_ = page->addButton({208, 194}, "HeroWindow.hurry", [this] { hurryRefill(*hero_); },
                           {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_GENERAL_COLLECT_CD});

  page->addHeading({0, 264, INNER}, "HeroWindow.abilities");
  skill_ = addValueLine(page, {0, 304, INNER}, "HeroWindow.skill");
  terrain_ = addValueLine(page, {0, 340, INNER}, "HeroWindow.terrain");
  talent_ = page->addText({0, 378, INNER, 100}, {}, {.style = Looks::HINT});

  page->addButton({16, 492}, "HeroWindow.details",
                  [] { NResponder::dispatch(ApplicationCMD::HEROWINDOW_SHOW_DETAIL); });
  page->addButton({208, 492}, "HeroWindow.fire",
                  [this] { fireHero(HeroType::MILITARY, hero_->heroID, hero_->name); },
                  {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_GENERAL_FIRE});
}

void HeroInfo::addEquipment(Group* page) {
  page->addHeading({0, 4, INNER}, "HeroWindow.worn");
  // Needs html, because showEquipment colours the item names with markup.
  worn_ = page->addText({0, 44, INNER, 390}, {}, {.style = Looks::SMALL, .html = true});
  page->addLabel({0, 448, INNER}, "HeroWindow.equipHint",
                 {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  auto putOnBest = [this] {
    NResponder::dispatch(ApplicationCMD::OPTIMAL_EQUIP);
    putOnOptimalEquip(hero_->heroUUID);
  };
  page->addButton({112, 492}, "HeroWindow.optimal", putOnBest, {.name = UINameType::BUTTON_UPDATE_EQUIP});
}

void HeroInfo::addGrowth(Group* page) {
  noWay_ =
      page->addLabel({0, 4, INNER}, "HeroWindow.noGrowth", {.style = Looks::HINT, .align = Align::Center});
  // Makes one button for each entry in the same order, so that ways_[i] belongs to WAYS[i], which
  // showGrowth relies on. Capturing the entry by reference is possible because WAYS lives as long
  // as the program.
  for (const GrowthWay& way : WAYS)
    ways_.push_back(
        page->put({}, make<CultivateButton>(this, way.picture, way.name, [this, &way] { way.open(hero_); })));
}

// A null hero hides both the portrait and the notice. A hero for whom hasHero() is false brings up
// the notice: a negative heroID such as -1 stands for a locked slot, without the button to the
// tavern, and other ids for an empty one.
void HeroInfo::setData(Ref<UserHeroData> hero) {
  hero_ = std::move(hero);
  const bool isLocked = hero_ && hero_->heroID < 0;
  portrait_->setVisible(hasHero());
  vacancy_->setVisible(hero_ && !hasHero());
  vacancyText_->setText(isLocked ? tr("HeroWindow.lockedSlot") : tr("HeroWindow.emptySlot"));
  toTavern_->setVisible(!isLocked);
  if (hasHero()) {
    showPortrait(*hero_);
    showOverview(*hero_);
    showEquipment(*hero_);
    showGrowth();
  }
  // Also needed without a hero, to hide the side panel and the equipment strip of the former one.
  showPage();
}

void HeroInfo::onHeroPropShow(bool isCovered) {
  isCovered_ = isCovered;
  showPage();
}

void HeroInfo::resetTab() {
  tabs_->setSelectedIndex(OVERVIEW);
  // Called directly, so that the view is brought up to date even if the overview was already
  // selected.
  showPage();
}

// Covering hides the side panel but not the equipment strip, which depends only on the hero and
// the tab. The side panel is set first, because forceInfo_ follows its visibility.
void HeroInfo::showPage() {
  side_->setVisible(hasHero() && !isCovered_);
  equipPanel->show(hasHero() && tabs_->selectedIndex() == EQUIPMENT);
  if (forceInfo_) forceInfo_->setVisible(side_->visible() && tabs_->selectedIndex() == FORCE);
}

void HeroInfo::showPortrait(const UserHeroData& hero) {
  picture_->setSource(halfImageOf(hero));
  showName(nameLabel, hero.name, hero.quality);
  level_->setText(levelText(hero.level));
  rank_->setText(rankOf(hero));
  exp_->show(hero.currentExp, hero.expMax);
  ascension_->setVisible(hero.zhuoshengLevel > 0);
  // The picture is looked up only for levels above 0, the only ones for which it is shown.
  if (ascension_->visible())
    ascension_->setTexture(texture(PictureFamily{"zhuosheng_", "zhuosheng_7"}[hero.zhuoshengLevel]));
  // An empty name, like the 0 for the skin below, empties the source, so that nothing of the
  // previous hero remains.
  contract_->setSource(hero.soulQueueIcon.empty()
                           ? PictureSource()
                           : ResourcePath::getSoulContractsImage("big_" + hero.soulQueueIcon));
  skinName_->setSource(hero.skinNameIcon == 0 ? PictureSource()
                                              : ResourcePath::heroSkinNameIcon(hero.skinNameIcon));
}

void HeroInfo::showOverview(const UserHeroData& hero) {
  govern_->setText(std::to_string(hero.govern));
  brave_->setText(std::to_string(hero.brave));
  atk_->setText(std::to_string(hero.atk));
  defence_->setText(std::to_string(hero.defence));
  soldiers_->setText(hero.soldierName);
  state_->setText(stateOf(hero));
  troops_->show(hero.hp, hero.hpMax);
  // One button starts and stops the refilling, and refill() makes the same test when it is tapped.
  // With 320 of 500 troops it can start; with 500 of 500 it is disabled, unless a refill is
  // running that can be stopped.
  refill_->setLabel(isRefilling(hero) ? tr("HeroWindow.stopRefill") : tr("HeroWindow.refill"));
  refill_->setEnabled(isRefilling(hero) || hero.hp < hero.hpMax);
  hurry_->setEnabled(isRefilling(hero));
  skill_->setText(hero.skillName + hero.skillSuffix);
  terrain_->setText(hero.terrainTalentName + hero.terrainTalentSuffix);
  talent_->setText(hero.terrainTalentDesc + "\n" + hero.heroTalent);
}

void HeroInfo::showEquipment(const UserHeroData& hero) {
  equipPanel->setHero(&hero);
  // Hidden first and shown again only if a suit turns up below, so that the icon of another hero's
  // suit does not stay.
  iconSuit->setVisible(false);
  Items worn = items().getItems(BagKind::WORN, hero.heroUUID);
  // The suit gets the key 0 and so comes before the slots, which count from 1: positions 3, SUIT,
  // 1 become SUIT, 1, 3. Items with equal keys keep their order.
  std::ranges::stable_sort(worn, {}, [](const Ref<CommonItem>& item) {
    return item->position == ItemPosition::SUIT ? 0 : item->position;
  });
  Text lines;
  for (const Ref<CommonItem>& item : worn) {
    lines += ColorUtil::addHtmlColor(ColorUtil::getColorByQuality(item->rarity), item->name) + "\n";
    for (const AttrDescBaseData& attribute : item->baseAttrs)
      lines += "    " + attributeText(attribute.key, attribute.mainValue);
    lines += "\n";
    if (item->position != ItemPosition::SUIT) continue;
    iconSuit->setSource(ResourcePath::getItemImage(item->icon));
    iconSuit->setVisible(true);
  }
  worn_->setText(lines.empty() ? tr("HeroWindow.wearsNothing") : lines);
}

void HeroInfo::showGrowth() {
  constexpr int COLUMNS = 3;
  int place = 0;
  for (std::size_t i = 0; i < ways_.size(); ++i) {
    ways_[i]->setVisible(WAYS[i].isOffered(hero_));
    if (!ways_[i]->visible()) continue;
    // place counts only the offered ways, so hidden ones leave no gap. Place 4 is column 1 of row
    // 1, at x = 132 and y = 138 + 6 = 144.
    ways_[i]->setPosition(132.f * (place % COLUMNS), 138.f * (place / COLUMNS) + 6);
    // The pointer is tested before the call, because most ways have no isUrgent.
    ways_[i]->redPoint->setVisible(WAYS[i].isUrgent && WAYS[i].isUrgent(hero_));
    ++place;
  }
  noWay_->setVisible(place == 0);
}

void HeroInfo::changeEquipment(i32 index) {
  // The equipment window calls this when it closes, and this view may be gone by then, hence the
  // weak reference. It redraws the hero shown at that moment, who need not be the one the window
  // was opened for.
  auto redraw = [alive = Weak<HeroInfo>(this)] {
    if (alive && alive->hasHero()) alive->showEquipment(*alive->hero_);
  };
  WindowManager::showWindow(EQUIP_OF_HERO, {hero_, redraw, index}, Shown::OnTop);
}

// Decides by the hero's state at the time of the tap, not by the label, which may be older.
void HeroInfo::refill() {
  if (isRefilling(*hero_))
    refillHere().stop(hero_->heroUUID);
  else
    refillHere().start(hero_->heroUUID);
}

}  // namespace game
