/*
 * Seats the player's heroes at five places with their troops and lets the player start a banquet.
 * The window asks for the banquet counts, and fill stores the reply in the player model, starts
 * the recovery countdown and calls seatHeroes. Since seatHeroes also runs on changes of the hero
 * list and on hero and property messages, it takes the counts from the model and not from a reply.
 * A banquet's result shows the gains at the seats and asks for the counts again.
 */
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/constant/battle_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

using namespace HeroCGMessage;
using namespace HeroGCMessage;

constexpr i32 BANQUET_MODE = 10000;
// The first seat is in the middle: 458 + 220 / 2 = 568, the centre of the 1120 wide background
// that begins at 8. The others follow in pairs farther out.
constexpr Point SEATS[] = {{458, 110}, {240, 150}, {676, 150}, {894, 220}, {22, 220}};

struct DinnerItem final : RowOf<UserHeroData> {
  DinnerItem() { setSize(220, 290); }
  void fill(UserHeroData& hero) override {
    figure->setSource(halfImageOf(hero));
    showName(name, hero.name, hero.quality);
    troops->show(static_cast<i32>(hero.hp), hero.hpMax);
  }
  GIcon* figure = addIcon({0, 0, 220, 207});
  GImage* table = addImage({0, 168}, "yh_table");
  GLabel* name =
      addLabel({20, 222, 180}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
  GProgressBar* troops = addBar({20, 262, 180, 22});
};

// Banquets restore the heroes' troops.
class DinnerWindow final : public TabWindow {
 public:
  DinnerWindow() : TabWindow({.textures = "general", .textureID = WindowType::GROUP_GENERAL}) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addIcon({8, 8, 1120, 540}, ResourcePath::getBackgrounds("bgDinner"));
    seats_ = addMarkers<DinnerItem>({}, SEATS);
    seats_->setTouchable(false);
    addPanel({8, 554, 1120, 100}, Panel::Raised);
    addPair({32, 568, 860}, "dinner.lblTip", "dinner.txtTip");
    count_ = addPair({32, 610, 300}, "dinner.lblKaiYan");
    recovery_ = addCountdown({340, 610, 400}, ClockType::CLK_DINNER_OPEN_TIME,
                             {.says = "dinner.lblTime", .hidesAtEnd = true}, &DinnerWindow::askAgain);
    start_ = addButton({930, 577}, "dinner.btnStart", &DinnerWindow::start,
                       {.enabled = false, .name = "btn_dinnerStart"});
    asks(CG_REQUEST_BANQUET_INFO, GC_BANQUET_INFO, &DinnerWindow::fill);
    hears(GC_BANQUET_RESULT, &DinnerWindow::showGains);
    hears(GC_HERO_UPDATE, &DinnerWindow::seatHeroes);
    hears(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER, &DinnerWindow::seatHeroes);
  }

  void onOpen() override {
    player().bind(player().heros, whileOpen(), [this] { seatHeroes(); });
  }
  // The countdown has askAgain as its action, so it must not run on after the window is closed.
  void onClose() override { recovery_->stop(); }

  void seatHeroes() {
    seats_->setItems(player().heros);
    start_->setEnabled(player().dinnerLeftTime != 0 && !player().heros.empty());
  }

  void fill(const Of<GC_BANQUET_INFO>& info) {
    // Both counts must be stored before seatHeroes runs, because it enables the start button from
    // dinnerLeftTime.
    player().set(player().dinnerMaxTime, i32{info.maxTimes});
    player().set(player().dinnerLeftTime, i32{info.leftTimes});
    count_->setText(outOf(info.leftTimes, info.maxTimes));
    // With all banquets available, as in 5 of 5, nothing recovers and the countdown gets 0; with 3
    // of 5 it gets the time sent.
    recovery_->start(info.leftTimes == info.maxTimes ? 0 : info.banquetRecoveryLeftTime);
    seatHeroes();
  }

  void start() {
    constexpr BubbleArgs LOUD{.size = 25, .bold = true};
    // Works on a list of its own, so that leaving out the heroes in battle does not unseat them.
    List<Ref<UserHeroData>> guests = player().heros;
    std::erase_if(guests, [](const auto& hero) {
      return PlayerModelLocator::haveHeroState(*hero, BattleType::SOLDIER_STATE_BATTLE);
    });
    if (guests.empty()) return TipManager::bubble(tr("dinner.tipCntJi"), nullptr, LOUD);
    // This test must follow the one for an empty list: all_of is true for no heroes and would
    // report full troops.
    if (std::ranges::all_of(guests, [](const auto& hero) { return hero->hp == hero->hpMax; }))
      return TipManager::bubble(tr("dinner.tipSFull"), nullptr, LOUD);
    CG_START_BANQUET(BANQUET_MODE);
  }

  void showGains(const Of<GC_BANQUET_RESULT>& result) {
    // The inner loop ends at the first index without a marker. Seats without a hero are skipped,
    // and a change for a hero who has no seat shows nothing.
    for (const HeroHPChangeInfoData& change : result.changedHeroHPs)
      for (int i = 0; auto* seat = static_cast<DinnerItem*>(seats_->markerAt(i)); ++i)
        if (seat->item() && seat->item()->heroID == change.heroID)
          TipManager::bubble("+" + std::to_string(change.hpChange), seat, {.size = 30, .color = Ink::GOOD});
    askAgain();  // the number of remaining banquets has changed
  }

  Markers* seats_ = nullptr;
  SimpleLabel* count_ = nullptr;
  Countdown* recovery_ = nullptr;
  GButton* start_ = nullptr;
};
const ViewClass<DinnerWindow> dinnerWindow{WindowType::WINDOW_DINNER};

}  // namespace
}  // namespace game
