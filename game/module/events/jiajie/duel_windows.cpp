// The duel game of the festival book: selection of hero and tactic, the duel, and the final result.
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/jiajie/mini_game_window.h"
#include "game/module/events/jiajie/openings.h"
#include "game/module/rewards/common/reward_parts.h"

namespace game {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;
using namespace DuelResult;

// Runs the duel game in three windows that share the book's textures. The server's pass info fills
// the selection window and starts its countdown; the button or the end of the time sends the
// chosen hero and tactic. The server's result then fills the duel window, which plays the
// animation and at its end shows one of two buttons. Before the last pass that button starts the
// next one; after it, the button hands the stored result to the settlement window through
// SETTLEMENT_OF_DUELS.
constexpr i32 TEXTURES = WindowType::WINDOW_BAODIAN;

constexpr PictureFamily SOLDIERS{"soldierType_", "kuang_di"}, TACTICS{"zd-gsb-100", "kuang_di"};

struct CaiquanHeroItem final : RowOf<BaoDianMiniGameOptionInfoMsgData> {
  // The field initialisers run before this body, so ground, head and soldiers are added in the
  // order of their declaration, and the glow after them. Reordering the fields reorders the
  // children.
  CaiquanHeroItem() {
    setSize(104, 148);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 104, 148}, Panel::Card);
  GIcon* head = addIcon({8, 8, 88, 88});
  GImage* soldiers = addImage({30, 98, 44, 44}, {});

  void fill(const BaoDianMiniGameOptionInfoMsgData& option) override {
    head->setSource(ResourcePath::getHeroHeadImage(option.heroIcon));
    soldiers->setTexture(texture(SOLDIERS[option.soldierType]));
  }
};

struct ZhanshuItem final : RowOf<i32> {
  ZhanshuItem() {
    setSize(140, 118);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 140, 118}, Panel::Card);
  GImage* picture = addImage({36, 8, 68, 68}, {});
  GLabel* name = addLabel({4, 80, 132, 30}, {}, centredLine(Looks::NAME));

  void fill(const i32& tactic) override {
    picture->setTexture(texture(TACTICS[tactic]));
    name->setText(chosenText("Jiajie.tactic", tactic, tr("kit.otherKind", tactic)));
  }
};

class CaiquanWindow final : public MiniGameWindow {
 public:
  CaiquanWindow() : MiniGameWindow("baodian", TEXTURES, "miniGame_bg") {}

  void fill(const Of<GC_MINI_GAME_PASS_INFO>& pass) {
    showPass(pass.currPassId, pass.totalNum);
    // The enemy is shown with the same kind of card as the player's heroes, so its data is packed
    // into an option record. The id 0 and the empty last field are fillers that the card's fill
    // does not read.
    enemy_->setData(
        Value::box(BaoDianMiniGameOptionInfoMsgData{0, pass.enemyHeroIcon, pass.enemySoldierType, {}}));
    heroes_->setItems(pass.optionInfos);
    // Both lists start with their first entry selected, so that a choice exists even if the time
    // runs out before the player touches anything.
    heroes_->setSelectedIndex(0);
    tactics_->setSelectedIndex(0);
    timer_->start();
  }

 private:
  void initialize() override {
    constexpr i32 SECONDS = 10;
    // RIGHT is 1280 - 40 - 478 = 762, which mirrors the left side. addSide repeats SIDE and TOP as
    // the plain numbers 478 and 84, so they have to change together.
    constexpr float SIDE = 478, LEFT = 40, RIGHT = WIDTH - LEFT - SIDE, TOP = 84;
    addPanel({530, 14, 220, 40}, Panel::Plate);
    addTimer({440, 20, 400}, ClockType::CLOCK_JIAJIE_MINIGAME_CD, SECONDS, "Jiajie.daojishu",
             [this] { submit(); });
    addClose({WIDTH - 62, 16});

    Group* mine = addSide(LEFT, "battle_red", "Jiajie.wofangH", "Jiajie.wofangZ");
    heroes_ = mine->addList<CaiquanHeroItem>({16, 54, SIDE - 32, 148},
                                             {.kind = ListLayout::Kind::Horizontal, .gap = 10});
    tactics_ = mine->addList<ZhanshuItem>({16, 254, SIDE - 32, 118},
                                          {.kind = ListLayout::Kind::Horizontal, .gap = 13});
    // The tactics are numbered from 1 without gaps, because submit derives the number from the
    // position: index 1 is sent as tactic 2.
    tactics_->setItems(List<i32>{1, 2, 3});

    addImage({570, TOP - 2, 140, 92}, "VS");
    addImage({532, 182, 216, 148}, "kezhi_bingzhong");
    addImage({532, 334, 216, 148}, "kezhi_zhanfa");

    Group* enemy = addSide(RIGHT, "battle_blue", "Jiajie.difangH", "Jiajie.difangZ");
    enemy_ = enemy->put({(SIDE - 104) / 2, 54}, make<CaiquanHeroItem>());
    enemy_->setTouchable(false);
    enemy->addImage({(SIDE - 118) / 2, 254, 118, 118}, "kuang_di");

    addLabel({240, 494, 800, 30}, "Jiajie.timeDescss", centredLine(Looks::OVER_SCENE));
    addButton({546, 528, 188, 56}, "common.confirm", &CaiquanWindow::submit);
  }

  Group* addSide(float x, const char* banner, Words heroes, Words tactics) {
    Group* side = addGroup({x, 84});
    side->addPanel({0, 0, 478, 390});
    side->addImage({6, 6, 466, 42}, banner);
    side->addLabel({16, 6, 446, 42}, heroes, centredLine(Looks::HEADING));
    side->addHeading({16, 212, 446, 34}, tactics);
    return side;
  }

  // Reached from the button and from the timer. Closing comes first, as it stops the timer and so
  // prevents a second request for the same pass. The selection is read afterwards, so closing must
  // leave the lists untouched. The hero is sent as its position in optionInfos counted from 1, not
  // as an id.
  void submit() {
    close();
    CG_MINI_GAME_PK(player().miniGameId, player().passId, heroes_->selectedIndex() + 1,
                    tactics_->selectedIndex() + 1);
  }

  GList *heroes_ = nullptr, *tactics_ = nullptr;
  CaiquanHeroItem* enemy_ = nullptr;
};
const ViewClass<CaiquanWindow> caiquanWindow{WindowType::WINDOW_CAIQUAN,
                                             opensOn(GC_MINI_GAME_PASS_INFO, &CaiquanWindow::fill)};

// One of the two opponents: portrait, hero, tactic and result.
class Duellist final : public Group {
 public:
  static constexpr float WIDTH = 440, HEIGHT = 430;
  Duellist(Parts* view, const char* plate, bool isMirrored) : Group(view) {
    setSize(WIDTH, HEIGHT);
    // A scale of -1 flips the portrait about its left edge. Placed at x = 440, the mirrored
    // picture therefore extends back to 0 and covers the same area as an unmirrored one.
    portrait_ = addIcon({isMirrored ? WIDTH : 0, 0, WIDTH, 414});
    if (isMirrored) portrait_->setScaleX(-1);
    addImage({20, 340, 400, 76}, plate);
    soldiers_ = addImage({116, 346, 64, 64}, {});
    tactic_ = addImage({260, 346, 64, 64}, {});
    // A group of its own, so that the duel window can fade in the verdict apart from the portrait.
    fate_ = addGroup({120, 242});
    verdict_ = fate_->addImage({0, 0, 200, 120}, {});
    says_ = fate_->addLabel({10, 34, 180, 50}, {}, centredLine(Looks::HEADLINE));
  }

  void show(const Text& hero, i32 soldierType, i32 tactic) {
    portrait_->setSource(ResourcePath::getHeroHalfImage(hero));
    soldiers_->setTexture(texture(SOLDIERS[soldierType]));
    tactic_->setTexture(texture(TACTICS[tactic]));
  }
  void setFate(i32 result) {
    struct Look {
      const char* picture = nullptr;
      Words says;
    };
    // Indexed by result - LOST, so the order must be lost, drawn, won, and WON must be LOST + 2.
    static constexpr Look LOOKS[] = {
        {"shibai", "Jiajie.lost"}, {"pingju", "Jiajie.drawn"}, {"shengli", "Jiajie.won"}};
    // For a result outside the table, the picture and text set before remain.
    if (result < LOST || result > WON) return;
    const Look& look = LOOKS[result - LOST];
    verdict_->setTexture(texture(look.picture));
    says_->setText(tr(look.says));
  }
  Group* fate() const { return fate_; }

 private:
  GIcon* portrait_ = nullptr;
  GImage *soldiers_ = nullptr, *tactic_ = nullptr, *verdict_ = nullptr;
  GLabel* says_ = nullptr;
  Group* fate_ = nullptr;
};

// The animated duel: both opponents rush in, a badge drops between them, and the result appears.
class CaiquanContentPanel final : public MiniGameWindow {
 public:
  CaiquanContentPanel() : MiniGameWindow("baodian", TEXTURES, "miniGame_bg") {}

  void fill(const Of<GC_MINI_GAME_PK_RESULT>& duel) {
    duel_ = duel;
    showPass(duel.currNum, duel.totalNum);
    mine_->show(duel.heroImg, duel.soldierType, duel.tacticalId);
    enemy_->show(duel.enemyHeroImg, duel.enemySoldierType, duel.enemyTacticalId);
    mine_->setFate(duel.pkResult);
    // The enemy's result mirrors the player's: LOST becomes WON, WON becomes LOST, and a draw,
    // lying midway, maps to itself.
    enemy_->setFate(LOST + WON - duel.pkResult);
    // A new duel replaces the one on screen, because only its end shows the buttons that lead on.
    if (isOpen()) onOpen();
  }

 private:
  static constexpr Point MINE{60, 100}, ENEMY{780, 100};
  static constexpr float BADGE_WIDTH = 220, BADGE_HEIGHT = 145;

  void initialize() override {
    mine_ = put({MINE.x, MINE.y}, make<Duellist>(this, "red_ban", true));
    enemy_ = put({ENEMY.x, ENEMY.y}, make<Duellist>(this, "lan_ban", false));
    // The picture is shifted by half its size, which puts the group's origin at its centre. The
    // badge thus shrinks around its middle and is positioned by it.
    badge_ = addGroup({});
    badge_->addImage({-BADGE_WIDTH / 2, -BADGE_HEIGHT / 2, BADGE_WIDTH, BADGE_HEIGHT}, "VS");
    // This button and the next occupy the same place, so at most one may be visible.
    next_ = addButton({546, 516, 188, 58}, "Jiajie.xiayiguan", [this] {
      close();
      startNextPass();
    });
    confirm_ = addButton({546, 516, 188, 58}, "common.confirm", [this] {
      close();
      WindowManager::showWindow(SETTLEMENT_OF_DUELS, duel_, Shown::OnTop);
    });
  }

  void onOpen() override {
    const float half = StageManager::width() / 2 + 100;
    // Puts the badge's top at a third of the free stage height, adds half its height to get the
    // centre, and subtracts y() to convert to window coordinates. With a stage height of 720 and
    // y() = 61: 575 / 3 + 72.5 - 61, about 203.
    const float restY = (StageManager::height() - BADGE_HEIGHT) / 3 + BADGE_HEIGHT / 2 - y();
    // Resets the scene first. fill also calls onOpen while a duel is playing, and tweens still
    // running would overwrite the start positions set below.
    onClose();
    mine_->setPosition(MINE.x - half - Duellist::WIDTH, MINE.y - Duellist::HEIGHT / 2);
    enemy_->setPosition(ENEMY.x + half, ENEMY.y - Duellist::HEIGHT / 2);
    badge_->setPosition(WIDTH / 2, HEIGHT / 2);
    badge_->setScale(5);
    tween(enemy_, 0.5).x(ENEMY.x).y(ENEMY.y);
    // The badge and then both verdicts are chained to this tween, not to the enemy's, which runs
    // alongside with the same duration. The whole takes 0.5 + 0.7 + 0.8 = 2.0. Only then does a
    // button appear: pass 2 of 3 shows next_, pass 3 of 3 shows confirm_.
    tween(mine_, 0.5)
        .x(MINE.x)
        .y(MINE.y)
        .then(badge_, 0.7)
        .ease(ease::backOut)
        .scale(1)
        .alpha(1)
        .y(restY)
        .then(enemy_->fate(), 0.8)
        .alpha(1)
        .with(mine_->fate(), 0.8)
        .alpha(1)
        .onComplete(this, [this] { (duel_.currNum == duel_.totalNum ? confirm_ : next_)->setVisible(true); });
  }
  void onClose() override {
    // Tweens are killed before the alpha is reset, or they would raise it again. This also keeps
    // the final callback from showing a button after closing. Anything newly animated in onOpen
    // belongs in this list.
    for (DisplayObject* moving :
         std::initializer_list<DisplayObject*>{mine_, enemy_, badge_, mine_->fate(), enemy_->fate()})
      killTweensOf(moving);
    for (Group* hidden : {badge_, mine_->fate(), enemy_->fate()}) hidden->setAlpha(0);
    next_->setVisible(false);
    confirm_->setVisible(false);
  }

  // Kept after fill, because the end of the animation and the confirm button still need it.
  Of<GC_MINI_GAME_PK_RESULT> duel_;
  Duellist *mine_ = nullptr, *enemy_ = nullptr;
  Group* badge_ = nullptr;
  GButton *next_ = nullptr, *confirm_ = nullptr;
};
const ViewClass<CaiquanContentPanel> caiquanContentPanel{
    WindowType::WINDOW_CAIQUAN_2, opensOn(GC_MINI_GAME_PK_RESULT, &CaiquanContentPanel::fill)};

class CaiquanContentResult final : public SettlementWindow {
 public:
  CaiquanContentResult() : SettlementWindow("baodian", TEXTURES, "miniGame_bg") {}

 private:
  void initialize() override {
    // Receives the result of the last duel, which already carries the totals, so nothing is added
    // up here.
    takes(SETTLEMENT_OF_DUELS, [this](const Of<GC_MINI_GAME_PK_RESULT>& duel) {
      showResult({{"js_shengli", "Jiajie.won", duel.winNum},
                  {"js_pingju", "Jiajie.drawn", duel.pingNum},
                  {"js_shibai", "Jiajie.lost", duel.loseNum}},
                 duel.bonusInfo, duel.extraInfo);
    });
  }
};
const ViewClass<CaiquanContentResult> caiquanContentResult{WindowType::WINDOW_CAIQUAN_3};

}  // namespace
}  // namespace game
