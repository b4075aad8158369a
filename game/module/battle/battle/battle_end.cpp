/*
 * Shows how a battle ended, with its rewards, the losses on both sides and a closing prompt.
 * initialize builds a ground for victory and one for defeat, and each opening fills the window
 * from the battle model and then plays the landing. showInfo has to run before land, which picks
 * the ground to animate by its visibility. Confirming hides the window and hands over to
 * BattleTypeManager for what follows.
 */
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/battle_model_locator.h"
#include "game/model/capital_type.h"
#include "game/model/sound_model_locator.h"
#include "game/module/battle/battle/battle_part.h"
#include "game/service/battle_type_manager.h"
#include "game/service/talker.h"

namespace game {
namespace {

constexpr float WIDTH = 1280, HEIGHT = 563, KEPT_FREE = 48;
// Left edge of the reward rows. With text beside them they move from 570 to 430, so that 200 wide
// they end at 630 at most, where their right end is seldom filled, and the text starts at 600.
constexpr float ROWS_ALONE = 570, ROWS_BESIDE_TEXT = 430;

// What was won besides the currencies, a line each.
Text rewardText(const BattleModelLocator& battle) {
  List<Text> lines;
  for (const BonusInfoData& bonus : battle.resultExtraBonus) {
    // A name sent with the bonus goes before the general one of its type. Bonuses with no name or
    // a value of 0 or less get no line; one called Grain worth 50 ends in "Grain +50".
    const Text name = bonus.extraInfo.json().has("name") ? bonus.extraInfo["name"].toText()
                                                         : CapitalType::getName(bonus.bonusType);
    if (!name.empty() && bonus.bonusValue > 0)
      lines.push_back(tr("Battle.extraAward") + " " + name + " +" + std::to_string(bonus.bonusValue));
  }
  for (const auto& item : battle.resultItems)
    lines.push_back(tr("Battle.extraTool", item->count, item->name));
  if (!battle.resultRewardName.empty())
    lines.push_back(tr("Battle.extraOfficial") + " " + battle.resultRewardName);
  if (battle.baizhanAnger > 0) lines.push_back(tr("BaiZhan.angerValueDesc", battle.baizhanAnger));
  if (!battle.curRankRaceScore.empty()) lines.push_back(battle.curRankRaceScore);
  // Stays empty when nothing was added, which showInfo uses to choose its layout.
  return StringUtil::join(lines, "\n");
}

// Who has won, and what it has brought and cost.
class BattleEnd final : public TextureWindow {
 public:
  BattleEnd() : TextureWindow(battleView()) {}

 private:
  void initialize() override {
    // The window counts as 563 + 48 = 611 high, so a strip below the picture belongs to it as
    // well.
    viewPort = Rect{0, 0, WIDTH, HEIGHT + KEPT_FREE};
    victory_ = addGround("battle_shengli", "shengli_bg", "BattleEnd.victory", Ink::TITLE);
    // The streak hangs in the victory ground and so disappears with it after a defeat.
    victory_->addImage({912, 112}, "liansha");
    victory_->addLabel({966, 100, 160}, "BattleEnd.streak", {.style = Looks::CAPTION, .shrinks = true});
    streak_ = victory_->addLabel({966, 120}, {}, {.style = StyleManager::STYLE_ARTNUMBER_BATTLE, .size = 44});
    defeat_ = addGround("battle_shibai", "shibai_bg", "BattleEnd.defeat", Ink::VALUE);
    defeat_->addImage({WIDTH / 2 - 24, 12}, "zhanbai");

    addLabel({0, 152, WIDTH}, "BattleEnd.jiangli", {.style = Looks::HEADING, .align = Align::Center});
    rows_ = addColumn({ROWS_ALONE, 196, 200}, {.gap = 3});
    // Taken by reference, so that the loop fills the array itself; its size sets how many rows
    // there are.
    for (Amount*& row : rewards_)
      row = rows_->addAmount({.width = 200, .height = 42}, {.style = Looks::TITLE, .icon = 44});
    besideRows_ = addText({600, 204, 370, 124}, {}, {.html = true});
    inPlaceOfRows_ = addText({340, 198, 600, 128}, {}, {.align = Align::Center, .html = true});

    addLabel({0, 346, WIDTH}, "BattleEnd.bingli", {.style = Looks::HEADING, .align = Align::Center});
    enemyLoss_ =
        addPair({340, 394, 290}, "BattleEnd.jianmie", {}, {.align = Align::Center, .color = Ink::VALUE});
    ownLoss_ =
        addPair({650, 394, 290}, "BattleEnd.lossNum", {}, {.align = Align::Center, .color = Ink::WARNING});
    prompt_ = addLabel({140, 446, WIDTH - 280}, {},
                       {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    confirm_ = leadsOut(addButton({WIDTH / 2 - 110, 484, 220, 62}, "common.confirm", &BattleEnd::confirm));
  }

  Group* addGround(const PictureName& picture, const PictureName& panel, Words title, u32 color) {
    constexpr Point RIBBON{WIDTH / 2, 94};
    Group* ground = addGroup({RIBBON.x, RIBBON.y});
    // With position and pivot on the same point, children keep plain window coordinates, while
    // scaling in land grows and shrinks around the ribbon at (640, 94) instead of the corner.
    ground->setPivot(RIBBON.x, RIBBON.y);
    ground->addImage({0, 0, WIDTH, HEIGHT}, picture);
    ground->addLabel(
        {490, 66, 300}, title,
        {.style = Looks::HEADLINE, .color = color, .align = Align::Center, .size = 46, .shrinks = true});
    ground->addImage({260, 188, 760, 148}, panel);
    ground->addImage({260, 382, 760, 52}, panel);
    return ground;
  }

  void onOpen() override {
    showInfo();
    land();
  }

  // The ribbon lands, then the rewards appear on it.
  void land() {
    constexpr double LANDING = 0.25;
    // The ground shrinks from double size, and backOut carries it slightly past its final size
    // before it settles.
    tween<DisplayObject>(victory_->visible() ? victory_ : defeat_, LANDING)
        .scaleFrom(2)
        .scale(1)
        .alphaFrom(0)
        .alpha(1)
        .ease(ease::backOut);
    for (const auto& part : children())
      if (part != victory_ && part != defeat_ && part != confirm_)
        tween(part.get(), 0.2).delay(LANDING).alphaFrom(0).alpha(1);
  }

  void showInfo() {
    Log::fatal(this, "----------isInAttrackSide:" + std::to_string(battle().isInAttrackSide) +
                         ", resultWin:" + std::to_string(battle().resultWin));
    // Both grounds are set on each opening, so exactly one shows whatever the last battle left
    // behind.
    victory_->setVisible(battle().isVictory());
    defeat_->setVisible(!battle().isVictory());
    SoundModelLocator::instance().playMusic(SoundType::MUSIC_CITY);
    if (battle().isVictory()) SoundModelLocator::instance().playSound(SoundType::SOUND_BATTLEWIN);
    streak_->setText(std::to_string(battle().resultHighKill));
    enemyLoss_->setText(std::to_string(battle().resultEnemyLossTotalHp));
    ownLoss_->setText(std::to_string(battle().resultFriendFossTotalHp));
    prompt_->setText(battle().resultExtraPrompt);

    const Text text = rewardText(battle());
    for (std::size_t i = 0; i < rewards_.size(); ++i) {
      // Rows without a reward are hidden, and rewards beyond the third get no row.
      rewards_[i]->setVisible(i < battle().rewards.size());
      if (i < battle().rewards.size()) rewards_[i]->show(battle().rewards[i]);
    }
    // Three layouts come out of this. Rewards with text put the rows at 430 and the text beside
    // them; rewards alone leave the rows at 570; without rewards the text takes their place, or a
    // line saying there was nothing.
    rows_->setX(text.empty() ? ROWS_ALONE : ROWS_BESIDE_TEXT);
    besideRows_->setText(battle().rewards.empty() ? Text() : text);
    inPlaceOfRows_->setText(!battle().rewards.empty() ? Text()
                            : text.empty()            ? tr("BattleEnd.nothing")
                                                      : text);
  }

  void confirm() {
    hide();
    BattleTypeManager::battleEndConfirm(Talker::play);
  }

  Group *victory_ = nullptr, *defeat_ = nullptr, *rows_ = nullptr;
  std::array<Amount*, 3> rewards_{};
  GButton* confirm_ = nullptr;
  GLabel *streak_ = nullptr, *besideRows_ = nullptr, *inPlaceOfRows_ = nullptr, *prompt_ = nullptr;
  SimpleLabel *enemyLoss_ = nullptr, *ownLoss_ = nullptr;
};

const ViewClass<BattleEnd> battleEnd{WindowType::WINDOW_BATTLE_END, STAYS};

}  // namespace
}  // namespace game
