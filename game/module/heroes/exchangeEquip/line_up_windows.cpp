/*
 * Shows the line-up as a row of cards and offers dialogs that move equipment between two heroes. A
 * card opens a dialog with its heroID; the dialog offers the other heroes, takes the parts ticked
 * in OutfitChecks as a bit mask and sends both heroes' heroUUID with it. ChuZhanWindow also swaps
 * which of the two fights, while the OutfitExchange dialogs leave that as it is. The dialogs keep
 * only the id and look the hero up when needed. The cards are not changed by the dialogs but by
 * later messages and bound player values.
 */
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/constant/battle_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/exchangeEquip/openings.h"
#include "game/module/heroes/exchangeEquip/outfit.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/hero.h"
#include "game/net/message/item.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using ItemCGMessage::CG_QUICK_BATCH_SWAP_ITEMS_NEW;

constexpr i32 FOR_SALE = -100;  // modelID of a slot that can be bought

// A hero, an empty slot, or a slot that can be bought.
class HeroExchangeEquipItem final : public RowOf<UserHeroData> {
 public:
  HeroExchangeEquipItem() {
    setSize(249, 520);
    addPanel({0, 0, 240, 520}, Panel::Card);
    ground_ = addImage({8, 8, 224, 380}, "recruitBg");
    hero_ = addGroup({});
    auto window = make<Container>();
    // The picture is 335 wide and shifted left by 55, so the 224 wide clip shows about its middle:
    // 335 - 224 = 111, half of it on each side.
    window->setClip(Rect{0, 0, 224, 315});
    figure_ = window->add<GIcon>(PictureSource{}, 335, 315, -55, 0);
    hero_->put({8, 73}, window);
    border_ = hero_->addImage({4, 4, 232, 388}, "recd_border");
    light_ = hero_->addMovie({8, 8, 224, 380}, "flashlight_small", 12);
    name_ = hero_->addTitle({10, 16, 220}, {});
    soul_ = hero_->addIcon({14, 62, 40, 40});
    hero_->addPictureButton({184, 62}, "check_magnifier", [this] { openFor(OUTFIT_OF_HERO); })
        ->setName("btn_checkOutfit");
    level_ = hero_->addLabel({16, 408, 84}, {}, {.style = Looks::VALUE});
    fights_ = hero_->addLabel({104, 408, 120}, "Dianjiang.chuzhanState",
                              {.style = Looks::GOOD, .align = Align::Right});
    callUp_ = hero_->addButton({108, 398, 120, 44}, "Dianjiang.chuzhanBtn",
                               [this] { openFor(CALL_UP_OF_HERO); }, {.style = Looks::SECOND_BUTTON});
    hero_->addButton({36, 452}, "Dianjiang.exchangeEquipBtn", [this] { openFor(OUTFIT_EXCHANGE_OF_HERO); });
    // Shares its place with the buttons of the other two groups; fill makes just one of the three
    // visible.
    recruit_ = addButton({36, 452}, "Dianjiang.recruitBtn",
                         [] { WindowManager::setCurrentWindow(WindowType::WINDOW_PUB); });
    locked_ = addGroup({});
    locked_->addImage({100, 70}, "lockImg");
    locked_->addLabel({16, 330, 208}, "Dianjiang.wait", {.align = Align::Center});
    price_ = locked_->addAmount({16, 404, 208}, {.align = Align::Center});
    locked_->addButton({36, 452}, "Dianjiang.open", [this] { buy(this, ConsumeType::OPEN_DIANJIANG_SLOT); });
  }

 private:
  void fill(UserHeroData& hero) override {
    constexpr i16 PLAINEST = 2, FINEST = 9;
    // The slot for sale is recognised first by its modelID. Of the rest, heroID 0 means an empty
    // slot, as in the blank cards that refill adds.
    const bool isLocked = hero.modelID == FOR_SALE, isHero = !isLocked && hero.heroID != 0;
    hero_->setVisible(isHero);
    locked_->setVisible(isLocked);
    recruit_->setVisible(!isHero && !isLocked);
    price_->show(CapitalType::GOLD, player().openHeroSlotCost);
    ground_->setTexture(texture(
        isHero ? PictureFamily{"heroQulity_", "heroQulity_2"}[std::clamp(hero.quality, PLAINEST, FINEST)]
               : "recruitBg"));
    // The parts below belong to hero_, which is hidden here, so they may keep the values of an
    // earlier hero.
    if (!isHero) return;
    figure_->setSource(halfImageOf(hero));
    border_->setVisible(hero.hald || hero.recd || hero.broke);
    // Where several marks are set, hald goes before recd and recd before broke. The last texture
    // is also set when there is no mark, but the border is hidden then.
    border_->setTexture(texture(hero.hald   ? "equip_haldBorder"
                                : hero.recd ? "recd_border"
                                            : "jiexing_border"));
    light_->setVisible(hero.soulFlash);
    soul_->setSource(hero.soulQueueIcon.empty()
                         ? PictureSource()
                         : ResourcePath::getSoulContractsImage("big_" + hero.soulQueueIcon));
    showName(name_, hero.name, hero.quality);
    level_->setText(levelText(hero.level));
    fights_->setVisible(!hero.isWaiting);
    callUp_->setVisible(hero.isWaiting);
  }

  void openFor(const Opening<i32>& opening) {
    // The card may have no item, and the id is read at the click so that it belongs to the hero
    // shown then.
    if (item()) WindowManager::showWindow(opening, item()->heroID, Shown::OnTop);
  }

  Group *hero_ = nullptr, *locked_ = nullptr;
  GImage *ground_ = nullptr, *border_ = nullptr;
  GIcon *figure_ = nullptr, *soul_ = nullptr;
  MovieClip* light_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr, *fights_ = nullptr;
  GButton *callUp_ = nullptr, *recruit_ = nullptr;
  Amount* price_ = nullptr;
};

// The fighting heroes and the reserve.
class HeroExchangeEquipWindow final : public TabWindow {
 public:
  HeroExchangeEquipWindow()
      : TabWindow(
            {.textures = "dianjiang", .textureID = WindowType::WINDOW_DIANJIANG, .releasesTextures = true}) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 16, 1120, 570});
    places_ = addList<HeroExchangeEquipItem>(
        {74, 41, 996, 520}, {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    fighting_ = addPair({240, 610, 300}, "Dianjiang.chuzhanHero", {}, {.align = Align::Center});
    all_ = addPair({596, 610, 300}, "Dianjiang.recruitMax", {}, {.align = Align::Center});
    // These messages change values within the heroes, so redrawing the cards is enough. The number
    // of cards changes only through refill.
    hears(HeroGCMessage::GC_HERO_UPDATE, [this] { places_->refresh(); });
    hears(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER, [this] { places_->refresh(); });
  }

  void onOpen() override {
    places_->reset();
    player().bind(player().heros, whileOpen(), [this] { refill(); });
    // These three numbers decide how many cards there are and whether one is for sale, so the list
    // is rebuilt for each of them.
    for (i32* count : {&player().heroCountMax, &player().heroCountWaiting, &player().openHeroSlotCost})
      player().bind(*count, whileOpen(), [this] { refill(); });
  }

  // With 5 places to fight, 4 to wait and 7 heroes, two blank cards make up the 9 places. A price
  // above 0 adds a tenth card for sale.
  void refill() {
    List<Ref<UserHeroData>> cards = player().herosAll;
    const i32 places = player().heroCountMax + player().heroCountWaiting;
    fighting_->setText(outOf(player().heros.size(), player().heroCountMax));
    // Must be set before the list is padded, otherwise the blank cards would count as heroes.
    all_->setText(outOf(cards.size(), places));
    while (std::ssize(cards) < places) cards.push_back(make<UserHeroData>());
    if (player().openHeroSlotCost > 0) cards.emplace_back(make<UserHeroData>())->modelID = FOR_SALE;
    places_->setItems(cards);
  }

  GList* places_ = nullptr;
  SimpleLabel *fighting_ = nullptr, *all_ = nullptr;
};
const ViewClass<HeroExchangeEquipWindow> heroExchangeEquipWindow{WindowType::WINDOW_DIANJIANG};

// A check box for each part of the equipment, and one for all.
class OutfitChecks final : public Group {
 public:
  explicit OutfitChecks(float column = 164) {
    auto placeOf = [column](int i) { return Rect{(i % 4) * column, 42.f * (i / 4)}; };
    for (int i = 0; i < Outfit::COUNT; ++i)
      boxes_.push_back(addCheck(placeOf(i), Outfit::NAMES[i], [this] {
        // The box for all is ticked exactly when each part is, so clearing one part clears it too.
        follow([this] { allCheck_->setSelected(getSelectNumber() == EVERYTHING); });
      }));
    allCheck_ =
        addCheck(placeOf(Outfit::COUNT), "Dianjiang.quanxuan", [this] { tickAll(allCheck_->isSelected()); });
  }

  // Runs for a click on the box for all and also when a dialog opens. In both cases the parts and
  // that box end up in the same state.
  void tickAll(bool ticked) {
    follow([&] {
      allCheck_->setSelected(ticked);
      for (GCheck* box : boxes_) box->setSelected(ticked);
    });
  }

  // Bit i stands for part i, so parts 0 and 2 alone give 1 + 4 = 5, and nothing ticked gives 0.
  i32 getSelectNumber() const {
    i32 mask = 0;
    for (std::size_t i = 0; i < boxes_.size(); ++i) mask |= boxes_[i]->isSelected() << i;
    return mask;
  }

 private:
  // The lowest COUNT bits set, which is the mask with all parts ticked; three parts would give 7.
  static constexpr i32 EVERYTHING = (1 << Outfit::COUNT) - 1;

  // Ignores the change events caused by updating the boxes here.
  void follow(const std::function<void()>& change) {
    // exchange sets the flag and returns its old value. A call from within change therefore
    // returns at once, and the flag is cleared only by the outer call.
    if (std::exchange(isFollowing_, true)) return;
    change();
    isFollowing_ = false;
  }

  List<GCheck*> boxes_;
  GCheck* allCheck_ = nullptr;
  bool isFollowing_ = false;
};

// One busy state is enough to refuse. Automatic attack and defence are looked up on the three
// maps, whose states are joined so that one map suffices.
bool canBeRelieved(const UserHeroData& hero) {
  using namespace BattleType;
  constexpr i32 BUSY = SOLDIER_STATE_BATTLE | SOLDIER_STATE_SLAVE | SOLDIER_STATE_BLOC | SOLDIER_STATE_MOVE;
  const i32 anywhere = hero.heroState.at(MapFamily::Home) | hero.heroState.at(MapFamily::Cross) |
                       hero.heroState.at(MapFamily::Dynasty);
  return !(hero.heroState & BUSY) && !(anywhere & (SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF));
}

// Replaces a fighting hero by one of the reserve.
class ChuZhanWindow final : public DialogFlat {
 public:
  ChuZhanWindow() : DialogFlat({.title = "Dianjiang.chuzhanTitle", .width = 720, .height = 490}) {}

 private:
  void initialize() override {
    heroes_ = put({110, 72}, make<GHerosSelector>("hero_fighting"));
    checks_ = put({36, 210}, make<OutfitChecks>());
    addDivider({30, 346, 660});
    addLabel({30, 364, 660}, "Dianjiang.chuzhanDesc",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addButton({276, 410}, "Dianjiang.chuzhanBtn", &ChuZhanWindow::confirm, {.name = "btn_relieve"});
    takes(CALL_UP_OF_HERO, [this](i32 heroID) {
      heroID_ = heroID;
      heroes_->updateList();
      // The hero who is called up must not be offered, as he cannot replace himself.
      heroes_->setValidPredicate(
          [heroID](const UserHeroData& hero) { return hero.heroID != heroID && canBeRelieved(hero); });
      heroes_->selectNone();
      checks_->tickAll(true);
    });
  }

  void confirm() {
    const UserHeroData *fighting = heroes_->selectedItem(),
                       *waiting = player().getUserHeroDataByHeroID(heroID_);
    // Covers both a missing choice and a hero who has left the player since the dialog opened. The
    // dialog stays open in either case.
    if (!fighting || !waiting) return TipManager::bubble(tr("Dianjiang.noHeroTips"));
    // The states are swapped by heroID but the equipment by heroUUID. Both calls use the same two
    // heroes, so the equipment ticked changes sides along with the places.
    HeroCGMessage::CG_SWAP_HEROS_STATE(fighting->heroID, heroID_);
    CG_QUICK_BATCH_SWAP_ITEMS_NEW(waiting->heroUUID, fighting->heroUUID, checks_->getSelectNumber());
    // The dialog for exchanging equipment may still be open for a hero whose equipment has just
    // been swapped.
    WindowManager::hideWindow(WindowType::WINDOW_QUICKEXCHANGE);
    close();
  }

  i32 heroID_ = 0;
  GHerosSelector* heroes_ = nullptr;
  OutfitChecks* checks_ = nullptr;
};
const ViewClass<ChuZhanWindow> chuZhanWindow{WindowType::WINDOW_CHUZHAN};

// Exchanges the equipment of two heroes, who keep their positions.
class OutfitExchange : public DialogFlat {
 protected:
  OutfitExchange(const Opening<i32>& opening, i32 width, i32 height)
      : DialogFlat({.title = "Dianjiang.exchangeEquipTitle", .width = width, .height = height}),
        opening_(opening) {}

  void initialize() override {
    const auto middle = static_cast<float>(m_width) / 2, foot = static_cast<float>(m_height);
    // The selectors are 600 wide, so starting 300 left of the middle centres them.
    heroes_ = put({middle - 300, 74}, make<GHerosSelectorGroup>(600));
    heroes_->addEventListener(CHANGE, this, [this] { start_->setEnabled(true); });
    // A width of 720 gives (720 - 64) / 4 = 164 for each column and 680 gives 154, so four boxes
    // fit in both dialogs.
    checks_ = put({36, 402}, make<OutfitChecks>((static_cast<float>(m_width) - 64) / 4));
    start_ = addButton({middle - 84, foot - 75}, "Dianjiang.startExchange", &OutfitExchange::exchange);
    takes(opening_, [this](i32 heroID) {
      heroID_ = heroID;
      heroes_->offer([heroID](const UserHeroData& hero) { return hero.heroID != heroID; });
      checks_->tickAll(true);
      // Comes after offer, since a CHANGE raised while the heroes are being offered would enable
      // the button again.
      start_->setEnabled(false);
    });
  }
  // Looked up on each call and null once the player no longer has the hero, so callers must test
  // it.
  const UserHeroData* hero() const { return player().getUserHeroDataByHeroID(heroID_); }
  GButton* start_ = nullptr;

 private:
  void exchange() {
    if (!hero()) return;
    // The button can be enabled without a choice, as in ZhuluHeroEquipDialog, so the choice is
    // tested here as well.
    if (!heroes_->heroSelected()) return TipManager::bubble(tr("Dianjiang.noHeroTips"));
    CG_QUICK_BATCH_SWAP_ITEMS_NEW(hero()->heroUUID, heroes_->heroSelected()->heroUUID,
                                  checks_->getSelectNumber());
    close();
  }

  // Set by the constructor because initialize already needs it to register for the right opening.
  const Opening<i32> opening_;
  i32 heroID_ = 0;
  GHerosSelectorGroup* heroes_ = nullptr;
  OutfitChecks* checks_ = nullptr;
};

struct HeroQuickExchangeEquip final : OutfitExchange {
  HeroQuickExchangeEquip() : OutfitExchange(OUTFIT_EXCHANGE_OF_HERO, 720, 613) {}
};
// The same for a line-up, with a text about the hero who gives the equipment.
class ZhuluHeroEquipDialog final : public OutfitExchange {
 public:
  ZhuluHeroEquipDialog() : OutfitExchange(ZHULU_OUTFIT_OF_HERO, 680, 652) {}

 private:
  void initialize() override {
    // Must come first: it creates start_ and the other controls that onOpen and the exchange use.
    OutfitExchange::initialize();
    tip_ = addLabel({20, 536, 640}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }
  void onOpen() override {
    // Without a hero the text is emptied, so it does not name the hero of an earlier opening.
    tip_->setText(hero() ? tr("ZhuLu.exchangeEquipTip", hero()->name) : Text());
    // The button does not wait for a choice here; pressing it with nobody selected shows the
    // message from exchange.
    start_->setEnabled(true);
  }
  GLabel* tip_ = nullptr;
};
const ViewClass<ZhuluHeroEquipDialog> zhuluHeroEquipDialog{WindowType::WINDOW_ZHULU_HERO_EQUIP, STAYS};
const ViewClass<HeroQuickExchangeEquip> heroQuickExchangeEquip{WindowType::WINDOW_QUICKEXCHANGE};

}  // namespace
}  // namespace game
