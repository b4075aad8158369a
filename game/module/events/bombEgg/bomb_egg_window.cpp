/*
 * Runs the egg event: the main window, the dialog with the rewards of five eggs, and two listeners
 * that work without an open window. GC_EGG_INTENTION opens and fills the main window. A press on
 * an egg only sends a request; the reply starts that egg's animation and hands it a callback that
 * tells the prizes when the shell breaks. The time left comes from the panel or, if the panel has
 * none, from the activity detail that a listener recorded in BombEggModel. The model also
 * remembers whether the entrance to the fragments is open, for panels that do not say.
 */
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/game_func_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/activity_manager.h"
#include "game/model/capital_type.h"
#include "game/module/events/bombEgg/bomb_egg_model.h"
#include "game/module/events/bombEgg/egg_panel.h"
#include "game/module/events/prizes.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Returns the activity's id. The panel message may omit it. The id is then taken from the button on the map
// or from the activity hub, depending on where the player came from.
i32 activityOf(const Of<GC_EGG_INTENTION>& panel) {
  // Zero counts as not told, so the search goes on with the other two sources.
  if (const i32 told = panel.extraInfo["intentionId"].toInt(); told != 0) return told;
  const auto* running = ActivityManager::instance().getIntentionParameters(GameFuncType::QUICK_BOMB_EGG);
  return running ? running->intentionID : BombEggModel::instance().shownId;
}

inline constexpr Opening<List<BonusInfoData>> EGG_REWARDS{WindowType::WINDOW_BOMB_EGG_REWARD};

constexpr i64 BURST = 400;  // milliseconds in which the shells fly apart, before five prizes cover them

// The main window of the event: two eggs and the hammers that break them.
class BombEggWindow final : public TextureWindow {
 public:
  BombEggWindow() : TextureWindow({.textures = "bombEgg", .textureID = WindowType::WINDOW_BOMB_EGG}) {}

  void fill(const Of<GC_EGG_INTENTION>& panel) {
    auto& eggs = BombEggModel::instance();
    // Stored first, because showTimeOfHub() and the request at the end of this method compare it
    // with the activity shown last.
    eggs.intentionId = activityOf(panel);
    title_->setText(panel.title);
    rules_->setText(panel.detail);
    notice_->setText(panel.notice);
    showHammers(panel.hammerLeft, panel.hammerDraw);
    // Exactly one of the two pictures is visible for an item or a hero. Any other prize type
    // leaves the previous picture as it was, and the statistic below treats unknown types in the
    // same way.
    if (panel.prizeType == PrizeType::TYPE_ITEM || panel.prizeType == PrizeType::TYPE_HERO) {
      item_->setVisible(panel.prizeType == PrizeType::TYPE_ITEM);
      hero_->setVisible(panel.prizeType == PrizeType::TYPE_HERO);
    }
    if (panel.prizeType == PrizeType::TYPE_ITEM) {
      item_->setSource(ResourcePath::getItemImage(panel.prizeIcon));
      item_->setIsFragment(panel.extraInfo["isFragment"].toBool());
    } else if (panel.prizeType == PrizeType::TYPE_HERO) {
      hero_->setSource(ResourcePath::getHeroHalfImage(panel.prizeIcon));
    }
    if (panel.statType == StatType::RECHARGED || panel.statType == StatType::SPENT) {
      counted_->setText(panel.statType == StatType::RECHARGED ? tr("BombEgg.addCoin")
                                                              : tr("BombEgg.spendCoin"));
      statistic_->show(CapitalType::GOLD, panel.statis);
    }
    golden_->setPrice(panel.seniorCost);
    silver_->setPrice(panel.juniorCost);
    // A flag in the panel takes precedence. Without one, the state from the last
    // GC_FRAGMENT_OPEN_STATE applies, which counts as open until such a message arrives.
    fragments_->setVisible(panel.extraInfo.json().has("fragmentRoll")
                               ? panel.extraInfo["fragmentRoll"].toBool()
                               : eggs.hasFragments);
    // The presence of the field decides, not its value: even with 0 the time belongs to this
    // panel, and its end closes the window.
    endsWithTime_ = panel.extraInfo.json().has("leftTime");
    if (endsWithTime_) return left_->start(panel.extraInfo["leftTime"].toInt());
    showTimeOfHub();
    const auto* running = ActivityManager::instance().getIntentionParameters(GameFuncType::QUICK_BOMB_EGG);
    // The recorded end belongs to another activity or to none, so the details are requested. The
    // reply reaches lastDetail, which records the end, and the window's own handler, which
    // displays it.
    if (eggs.intentionId != eggs.shownId && running)
      CG_INTENTIONB_DETAIL(running->intentionType, running->intentionID);
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1120, 680};
    addImage({0, 0, 1120, 680}, "egg_bg");
    title_ =
        addLabel({380, 96, 440, 52}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addClose({1056, 18});

    hero_ = addIcon({10, 278, 419, 394});
    hero_->setTouchable(false);
    item_ = addIcon({108, 300, 220, 220});
    addTitle({60, 150, 316, 42}, "BombEgg.heroTitle");
    // Both eggs report to smash(), which looks at the check box at the moment of the press to
    // request one blow or five.
    golden_ = put({390, 176}, make<EggPanel>(this, EggType::GOLDEN, [this](i8 type) { smash(type); }));
    silver_ = put({606, 176}, make<EggPanel>(this, EggType::SILVER, [this](i8 type) { smash(type); }));

    addPanel({834, 150, 256, 372}, Panel::Inset);
    counted_ = addLabel({848, 160, 228, 28}, {}, {.style = Looks::CAPTION, .shrinks = true});
    statistic_ = addAmount({848, 190, 228});
    addDivider({842, 232, 240});
    rules_ = addText({848, 242, 236, 272}, {}, {.style = Looks::SMALL, .html = true});
    left_ =
        addCountdown({470, 150, 260, 30}, ClockType::CLOCK_BOMB_EGG,
                     {.says = "BombEgg.countdownLabel", .hidesAtEnd = true, .align = Align::Center}, [this] {
                       // The time from the hub is 0 when it is unknown, and that countdown must
                       // not close a window that has just opened. Only a time sent with the panel
                       // may do so.
                       if (endsWithTime_) close();
                     });

    addPanel({440, 528, 650, 62}, Panel::Plate);
    Group* claimable = addRow({456, 542}, {.gap = 8});
    canGet_ = claimable->addAmount(NEXT, {.caption = "BombEgg.canGet"});
    claim_ = addButton({622, 534, 130, 50}, "BombEgg.btnGet", [] { CG_DRAW_HAMMER(); },
                       {.name = UINameType::BUTTON_QQVIP_GETAWARD});
    held_ = addAmount({766, 542, 160}, {.caption = "BombEgg.leftTimes"});
    five_ = addCheck({930, 538}, "BombEgg.fiveci", &BombEggWindow::showNums);
    // Opens the whole tab group, so that both tabs are available even when the player lacks the function and
    // came from the hub.
    fragments_ = addPictureButton({24, 24, 76, 76}, "btn_frag_entrance",
                                  [] { WindowManager::showWindow(WindowType::GROUP_EGG_FRAG); });
    notice_ = addLabel({440, 616, 650, 36}, {}, {.align = Align::Center, .html = true, .shrinks = true});

    // The message brings both hammer counts, so showHammers() can take it directly and also
    // updates the claim button.
    hears(ApplicationCMD::GC_BOMBEGG_GETAWARD, &BombEggWindow::showHammers);
    hears(GC_INTENTIONB_DETAIL, [this] {
      if (!endsWithTime_) showTimeOfHub();
    });
    // Changes the button while the window exists. The listener fragmentBox stores the same state
    // for later panels.
    hears(FragmentexchangeGCMessage::GC_FRAGMENT_OPEN_STATE,
          [this](const auto& box) { fragments_->setVisible(box.openState != 0); });
    hears(GC_SMASH_EGG, [this](const Of<GC_SMASH_EGG>& result) {
      // The closure runs after this handler has returned, so it holds its own copy of the text.
      showSmash(result.eggType, result.hammerLeft, result.notice, [detail = result.detail] { tell(detail); });
    });
    hears(GC_SMASH_EGG_FIVE, [this](const Of<GC_SMASH_EGG_FIVE>& reply) {
      showSmash(reply.eggType, reply.hammerLeft, noticeOf(reply), [this, results = reply.results] {
        // This delay starts when the shell breaks, about 170 ms after the reply, so the rewards
        // appear at about 170 + 400 = 570 ms.
        setTimeout(this, BURST, [results] { showPrizes(results); });
      });
    });
  }
  void onOpen() override {
    five_->setSelected(false);
    // Called directly so that both prices return to a single blow along with the check box.
    showNums();
  }
  void onClose() override { rules_->setText({}); }

  void showNums() {
    for (EggPanel* egg : {golden_, silver_}) egg->setNums(five_->isSelected());
  }
  // Shows the time left from the activity's page in the hub. It is unknown when the player used the button on
  // the home map.
  void showTimeOfHub() {
    const auto& eggs = BombEggModel::instance();
    // The end is kept in milliseconds, and the division drops the remainder: 90,500 ms left give
    // 90 seconds. If the hub last showed a different activity, its end says nothing about this
    // one, and 0 is used.
    const i64 seconds = eggs.intentionId == eggs.shownId ? (eggs.shownEnd - Clock::millis()) / 1000 : 0;
    left_->start(static_cast<double>(seconds));
  }
  void showHammers(i32 held, i32 claimable) {
    const PictureSource hammer = texture("hammerIcon");
    held_->show(hammer, held);
    canGet_->show(hammer, claimable);
    // With nothing to claim the button is disabled, so CG_DRAW_HAMMER is sent only when the last
    // known count was above zero.
    claim_->setEnabled(claimable > 0);
  }
  // Static like showPrizes(), so the delayed callbacks can call it without holding the window.
  static void tell(const Text& detail) {
    TipManager::bubble(detail, nullptr, {.size = 25, .color = Ink::TITLE, .bold = true});
  }
  // The dialog gets only the first reward of each result and skips results that have none, but
  // each result's text is told in a bubble. Five results of which one has no reward give four
  // rewards and five bubbles.
  static void showPrizes(const List<SmashEggBonusInfoData>& results) {
    List<BonusInfoData> rewards;
    for (const SmashEggBonusInfoData& result : results) {
      if (!result.bonusInfos.empty()) rewards.push_back(result.bonusInfos.front());
      tell(result.detail);
    }
    WindowManager::showWindow(EGG_REWARDS, rewards, Shown::OnTop);
  }
  // What was won is told when the shell breaks.
  void showSmash(i8 eggType, i32 hammers, const Text& notice, std::function<void()> tellPrizes) {
    // The hammer count changes at once, while the news of the prize waits for the shell to break.
    held_->show(texture("hammerIcon"), hammers);
    // An empty notice keeps the text that is already shown.
    if (!notice.empty()) notice_->setText(notice);
    (eggType == EggType::SILVER ? silver_ : golden_)->changeState(std::move(tellPrizes));
  }
  void smash(i8 eggType) { five_->isSelected() ? CG_SMASH_EGG_FIVE(eggType) : CG_SMASH_EGG(eggType); }

  GLabel *title_ = nullptr, *rules_ = nullptr, *notice_ = nullptr, *counted_ = nullptr;
  GIcon *hero_ = nullptr, *item_ = nullptr;
  EggPanel *golden_ = nullptr, *silver_ = nullptr;
  Amount *statistic_ = nullptr, *canGet_ = nullptr, *held_ = nullptr;
  Countdown* left_ = nullptr;
  bool endsWithTime_ = false;  // false: the time comes from the hub and is only displayed
  GButton *claim_ = nullptr, *fragments_ = nullptr;
  GCheck* five_ = nullptr;
};

// The rewards of five eggs.
class EggRewardPanel final : public DialogFlat {
 public:
  EggRewardPanel() : DialogFlat({.title = "Kf.zhengzhanjiangli", .width = 470, .height = 260}) {}

 private:
  void initialize() override {
    auto* rewards = addRewards({15, 76, 440, 82}, Align::Center);
    addButton({151, 186}, "common.confirm", CLOSES);
    takes(EGG_REWARDS, [rewards](const List<BonusInfoData>& won) { rewards->setItems(won); });
  }
};

const AlwaysHears lastDetail{GC_INTENTIONB_DETAIL, [](const auto& detail) {
                               auto& eggs = BombEggModel::instance();
                               // Together with the end below, this lets the window recognise
                               // whether the recorded time is its own. The remaining seconds
                               // become a point in time, so they keep running down until the
                               // window reads them: 60 seconds are stored as now plus 60,000 ms.
                               eggs.shownId = detail.intentionId;
                               eggs.shownEnd = Clock::millis() + i64{detail.leftTime} * 1000;
                             }};
const AlwaysHears fragmentBox{FragmentexchangeGCMessage::GC_FRAGMENT_OPEN_STATE, [](const auto& box) {
                                // Recorded even without a window, since a panel that opens one
                                // later may lack the field fragmentRoll.
                                BombEggModel::instance().hasFragments = box.openState != 0;
                              }};

const ViewClass<BombEggWindow> bombEggWindow{WindowType::WINDOW_BOMB_EGG,
                                             opensOn(GC_EGG_INTENTION, &BombEggWindow::fill)};
const ViewClass<EggRewardPanel> eggRewardPanel{WindowType::WINDOW_BOMB_EGG_REWARD};

}  // namespace
}  // namespace game
