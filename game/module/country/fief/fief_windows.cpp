/*
 * Shows a fief to its owner and to those who may help him, in two dialogs built on a common base
 * that draws the land, the actions used and the find. Each is opened by its own server message,
 * which also goes to its update. The owner chooses a product and sends the order; once the fief is
 * under way the choice is locked, and the same button later claims the reward. The helper's dialog
 * shows the owner and the helpers and sends an offer of help. A free function leads the player to
 * his own fief.
 */
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/screen_type.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/country/fief/openings.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/map_piece.h"
#include "game/net/message/fief.h"
#include "game/resource/resource_manager.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace FiefCGMessage;
using namespace FiefType;

// The part that the owner of a fief and his helpers see: the land, the remaining actions, and the find.
class FiefDialog : public DialogFlat {
 protected:
  explicit FiefDialog(i32 height)
      : DialogFlat({.width = 793,
                    .height = height,
                    .textures = "fief",
                    .textureID = WindowType::WINDOW_FIEF_INFO,
                    .releasesTextures = true,
                    .closesOutside = false}) {}

  // Creates the widgets that showLand writes to, so a derived class must call this in initialize
  // before any update arrives.
  void addLand() {
    addImage({30, 110}, "fief_reward_bg");
    terrainIcon_ = addIcon({90, 74, 30, 30});
    terrain_ = addLabel({126, 76, 170}, {}, {.style = Looks::CAPTION});
    count_ = addLabel({470, 76, 290}, {}, {.style = Looks::VALUE, .align = Align::Right});
    addLabel({40, 126, 200}, "Fief.find", {.style = Looks::OVER_SCENE, .align = Align::Center});
    find_ = addItem({86, 186, 109, 109});
    findName_ =
        addLabel({40, 306, 200}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    addPanel({260, 110, 503, 260}, Panel::Raised);
    addHelp({36, 68}, 66, "Fief.fengdiTitle", Align::Left);
  }

  // Fills the common part from either message. If the city isn't found or there are no finds, the
  // widgets concerned keep what they showed before.
  void showLand(i32 cityId, const List<BonusInfoData>& finds, const Extra& extraInfo) {
    if (const CityData* city = WorldMediator::home().getCityDataById(cityId)) showTerrain(city->terrain);
    // Only the first find has a place in the dialog; further ones are ignored.
    if (!finds.empty()) {
      find_->show(Goods(finds.front()));
      findName_->setText(Goods(finds.front()).name());
    }
    // With 3 of 5 actions used the count has its normal colour, with 5 of 5 the warning colour.
    // When extraInfo is empty the text is blank, so the colour chosen below makes no difference.
    const i32 used = extraInfo["fiefTimes"].toInt(), most = extraInfo["maxFiefTimes"].toInt();
    count_->setText(extraInfo.empty() ? Text() : tr("Fief.countInfo", used, most));
    count_->setColor(used >= most ? Ink::WARNING : Ink::VALUE);
  }

 private:
  // Uses the map's textures, which are loaded because fiefs are opened from the map.
  void showTerrain(i32 terrain) {
    terrain_->setText(getTerrainName(terrain));
    // If the map's textures can't be found, the terrain still gets its name and the icon is left
    // alone.
    if (const TextureResource* map = ResourceManager::getTextureResource(MapPiece::TEXTURES))
      terrainIcon_->setSource(StyleManager::getTexture(getTerrainTexture(terrain), map));
  }

  GIcon* terrainIcon_ = nullptr;
  GLabel *terrain_ = nullptr, *count_ = nullptr, *findName_ = nullptr;
  ItemIcon* find_ = nullptr;
};

struct FiefProductItem final : RowOf<BonusInfoData> {
  GImage* ground = addPanel({0, 0, 114, 140}, Panel::Card);
  ItemIcon* icon = addItem({18, 14, 78, 78});
  GLabel* name =
      addLabel({4, 102, 106}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  FiefProductItem() {
    setSize(114, 140);
    // The icon covers much of the card, so it gives up its touches to let a press there choose the
    // product.
    icon->setTouchable(false);
    addChoiceGlow();
  }
  void fill(const BonusInfoData& product) override {
    icon->show(Goods(product));
    name->setText(Goods(product).name());
  }
  void clear() override {
    icon->clear();
    name->setText({});
  }
};

class FiefInfoWindow final : public FiefDialog {
 public:
  FiefInfoWindow() : FiefDialog(563) {}

  // Takes over the news of a fief and redraws everything. The order matters: the old choice is
  // read first, then fief_ is replaced, and the button and the end notice come last because they
  // depend on the countdown.
  void update(const Of<GC_FIEF_INFO>& told) {
    // While the affairs wait, news of the same fief must not replace what the player has chosen.
    const auto* choice = told.fief.cityId == fief_.cityId ? products_->chosen<BonusInfoData>() : nullptr;
    // Copied as a number before fief_ and the list change, since choice points to a product of the
    // old list. Zero stands for no choice, or for news of another fief.
    const i32 chosenType = choice ? choice->bonusType : 0;
    fief_ = told.fief;
    if (fief_.fiefType == GONE) TipManager::bubble(tr("Fief.fengdiDispear"));
    // A fief that isn't under way has nothing left to offer when its time is up, so a countDown of
    // 0 closes the window. One that is under way stays open at 0, because its reward may still be
    // claimed.
    if (fief_.fiefType == GONE || (fief_.fiefType != UNDER_WAY && fief_.countDown <= 0)) return close();
    const bool isUnderWay = fief_.fiefType == UNDER_WAY;
    setTitle(fief_.cityName);
    showLand(fief_.cityId, fief_.randomBonus, fief_.extraInfo);
    duration_->setText(tr("Fief.descReward", fief_.totalTime));
    rate_->setText(tr("Fief.descReward2", fief_.unitTime));
    products_->setItems(fief_.basicBonus, 4);
    // Under way the server's output decides which product is marked; before that, the player's
    // earlier choice does. If the products have types 4, 7 and 9 and the wanted type is 7, index 1
    // is selected; a type that isn't found gives index 0.
    const auto chosen = std::ranges::find(fief_.basicBonus, isUnderWay ? fief_.output : chosenType,
                                          &BonusInfoData::bonusType);
    products_->setSelectedIndex(
        chosen == fief_.basicBonus.end() ? 0 : static_cast<int>(chosen - fief_.basicBonus.begin()));
    // Once the affairs have begun, the mark only shows what is being produced and can't be moved.
    products_->setTouchable(!isUnderWay);
    isUnderWay ? link_->showEntry(fief_.cityName) : link_->show({});
    left_->start(fief_.countDown);
    showReward();
  }

 private:
  void initialize() override {
    addLand();
    shine_ = addGroup({140, 240});
    // The glow lies over the find and must not catch the touches meant for it.
    shine_->setTouchable(false);
    shine_->setAlpha(0.5f);  // keeps the find visible
    addHeading({276, 122, 471}, "Fief.choose");
    products_ =
        addList<FiefProductItem>({274, 166, 476, 140}, {.kind = ListLayout::Kind::Horizontal, .gap = 6});
    duration_ =
        addLabel({274, 324, 476}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    rate_ = addLabel({30, 386, 733}, {}, {.style = Looks::HINT, .align = Align::Center});
    // The end of the time has two meanings. Under way, the notice and perhaps the glow appear;
    // otherwise the chance has passed and the window closes.
    left_ = addCountdown(
        {30, 428, 733}, ClockType::CLOCK_FIEF_INFO,
        {.says = "Fief.left", .hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center},
        [this] { fief_.fiefType == UNDER_WAY ? showEnd() : close(); });
    // Has the same place as the countdown, which hides itself at its end, so the notice takes over
    // that line.
    over_ = addLabel({30, 428, 733}, "Fief.descOver", {.style = Looks::GOOD, .align = Align::Center});
    action_ = addButton({312, 476}, "Fief.zhixing", &FiefInfoWindow::act);
    link_ = put({520, 486}, make<CityLink>(240, [this] { goToCity(fief_.cityId); }));
    // The message may concern another fief, so the city is compared first. Only the reward state
    // changes, which leaves the choice and the countdown untouched.
    hears(GC_FIEF_REWARD_STATE, [this](const auto& told) {
      if (told.cityId != fief_.cityId) return;
      fief_.rewardState = told.rewardState;
      showReward();
    });
  }

  // The button has three faces: give the order while the fief isn't under way, claim when the
  // reward is ready, and a disabled one that merely says the work goes on.
  void showReward() {
    const bool isUnderWay = fief_.fiefType == UNDER_WAY,
               canClaim = fief_.rewardState == RewardState::CLAIMABLE;
    action_->setLabel(!isUnderWay ? tr("Fief.zhixing")
                      : canClaim  ? tr("Medal.fitchBtn")
                                  : tr("Fief.zhixingIng"));
    action_->setEnabled(!isUnderWay || canClaim);
    showEnd();
  }

  // Also called when the countdown ends, so it reads the seconds left and not fief_.countDown,
  // which still holds the value from the message.
  void showEnd() {
    over_->setVisible(left_->secondsLeft() <= 0);
    // Clears the old glow before a new one may be added; without this, repeated calls would pile
    // up effects.
    shine_->removeChildren(true);
    if (over_->visible() && fief_.rewardState == RewardState::CLAIMABLE)
      EffectManager::instance().playEffect(shine_, 0, 0, "fiefProduct2", "L",
                                           {.loopCount = 0, .instance = "fief", .scale = 0.68f});
  }

  // Under way, showReward enables the button only for a claimable reward, so a press means
  // claiming. Otherwise an order goes out if the fief is WAITING and a product is chosen, and the
  // window stays open for the news that follows.
  void act() {
    if (fief_.fiefType == UNDER_WAY) {
      CG_FIEF_REWARD(fief_.cityId);
      close();
    } else if (const auto* product = products_->chosen<BonusInfoData>();
               product && fief_.fiefType == WAITING) {
      CG_FIEF_EXECUTE_AFFAIRS(fief_.cityId, product->bonusType);
    }
  }

  // The last message about the fief. The callbacks for the countdown, the button and the city link
  // read it, so it must be replaced before any of them is refreshed.
  FiefInfoData fief_;
  Group* shine_ = nullptr;
  GList* products_ = nullptr;
  GLabel *duration_ = nullptr, *rate_ = nullptr, *over_ = nullptr;
  Countdown* left_ = nullptr;
  GButton* action_ = nullptr;
  CityLink* link_ = nullptr;
};

struct FiefAssistItem final : RowOf<FiefAssistorData> {
  GImage* ground = addPanel({0, 0, 154, 150}, Panel::Card);
  GIcon* head = addIcon({30, 12, 94, 94});
  GLabel* name =
      addLabel({4, 114, 146}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  FiefAssistItem() { setSize(154, 150); }
  void fill(const FiefAssistorData& helper) override {
    head->setSource(ResourcePath::getCharacterHeadImage(helper.icon));
    name->setText(helper.name);
  }
  // A place with no helper says that it is vacant, and the empty source takes away the head of
  // whoever was there before.
  void clear() override {
    head->setSource({});
    name->setText(tr("Fief.vacant"));
  }
};

class FiefAssistWindow final : public FiefDialog {
 public:
  FiefAssistWindow() : FiefDialog(542) {}

  void update(const Of<GC_FIEF_ASSIST_INFO>& fief) {
    cityId_ = fief.cityId;
    // If the city has no known name, the title stays as it was and isn't blanked.
    if (const Text city = nameOfCity(cityId_); !city.empty()) setTitle(city);
    showLand(cityId_, fief.bonusInfo, fief.extraInfo);
    owner_->setText(fief.ownerInfo);
    helpers_->setItems(fief.assistor, 3);
    reward_->setText(fief.rewardInfo);
  }

 private:
  void initialize() override {
    addLand();
    owner_ = addLabel({274, 134, 476}, {}, {.align = Align::Center, .html = true});
    helpers_ = addList<FiefAssistItem>({274, 190, 476, 150},
                                       {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
    reward_ = addLabel({40, 390, 713}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
    addButton({312, 456}, "Fief.assistBtn", [this] { CG_FIEF_ASSIST(cityId_); });
  }

  GLabel *owner_ = nullptr, *reward_ = nullptr;
  GList* helpers_ = nullptr;
  i32 cityId_ = 0;
};

const ViewClass<FiefInfoWindow> infoWindow{WindowType::WINDOW_FIEF_INFO,
                                           opensOn(GC_FIEF_INFO, &FiefInfoWindow::update)};
const ViewClass<FiefAssistWindow> assistWindow{WindowType::WINDOW_FIEF_ASSIST,
                                               opensOn(GC_FIEF_ASSIST_INFO, &FiefAssistWindow::update)};

}  // namespace

// Looks for the first fief whose charId is the player's roleUUID. If there is none, he gets the
// plain world screen.
void showOwnFief() {
  const auto& fiefs = WorldMediator::home().model.fiefEventDatas;
  const auto own = std::ranges::find(fiefs, player().roleUUID, &FiefDataData::charId);
  own == fiefs.end() ? ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN) : goToCity(own->cityId);
}

}  // namespace game
