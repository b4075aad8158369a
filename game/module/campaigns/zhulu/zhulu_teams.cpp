// Selects the heroes for the expedition, and those for its next battle.
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/zhulu_model_locator.h"
#include "game/module/campaigns/zhulu/openings.h"
#include "game/module/heroes/exchangeEquip/openings.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ZhuluCGMessage;

// A hero with his name and a check box.
class HeroChoice final : public Group {
 public:
  HeroChoice() {
    name_ = addLabel({0, 86, 100}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  }
  void show(const UserHeroData& hero) {
    icon_->setDataHero(hero);
    icon_->setText(std::to_string(hero.level));
    name_->setText(hero.name);
    name_->setColor(ColorUtil::getColorByQuality(hero.quality));
  }
  // A hero who can't be chosen turns gray and loses the box, so isChosen shows only together with
  // canChoose.
  void showChoice(bool canChoose, bool isChosen) {
    box_->setVisible(canChoose);
    box_->setTexture(texture(isChosen ? "check_selected" : "check_up"));
    ColorUtil::showGray(this, !canChoose);
  }

 private:
  HeroIcon* icon_ = put({9, 0}, make<HeroIcon>());
  GLabel* name_ = nullptr;
  GImage* box_ = addImage({66, -2, 30, 30}, "check_up", {.touchable = false});
};

class ZhuluHeroSelectDaloge final : public DialogFlat {
 public:
  ZhuluHeroSelectDaloge() : DialogFlat({.title = "ZhuLu.heroSetTitle", .width = 640, .height = 404}) {}

 private:
  struct Candidate final : RowOf<UserHeroData> {
    Candidate() { setSize(100, 112); }
    HeroChoice* choice = put({}, make<HeroChoice>());
    void fill(UserHeroData& hero) override {
      choice->show(hero);
      // The team lives in the dialog, which the row reaches through its list. This holds only
      // while the list is a direct child of the dialog.
      const auto& team = static_cast<ZhuluHeroSelectDaloge*>(owner()->parent())->curSelectOnData;
      const bool isChosen = std::ranges::count(team, hero.heroID) > 0;
      // Members stay available in a full team so that they can be taken out: with a limit of 5 and
      // 5 chosen, those 5 keep their boxes and the others turn gray.
      choice->showChoice(isChosen || std::ssize(team) < zhulu().zhuluMaxHeroNum, isChosen);
    }
  };

  void initialize() override {
    heroes_ = addList<Candidate>({44, 62, 552, 236},
                                 {.kind = ListLayout::Kind::TiledRows, .gap = 10, .name = "zhulu_hero"});
    heroes_->addEventListener(CHANGE, this, &ZhuluHeroSelectDaloge::toggle);
    addDivider({24, 300, 592});
    most_ = addLabel({24, 314, 592}, {}, {.style = Looks::HINT, .align = Align::Center});
    addButton({126, 342}, "common.confirm", &ZhuluHeroSelectDaloge::save);
    addButton({346, 342}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  void onOpen() override {
    // Works on a copy, so cancelling leaves the saved team as it was. It must be ready before
    // setItems, because the rows look up their check marks in it.
    curSelectOnData = zhulu().zhuluOnHero;
    // Without those who have left.
    std::erase_if(curSelectOnData, [&](i32 id) { return !player().getUserHeroDataByHeroID(id); });
    zhulu().zhuluCurHeroNum = static_cast<i32>(curSelectOnData.size());
    heroes_->reset();
    heroes_->setItems(player().herosAll);
    most_->setText(tr("ZhuLu.heroMaxDesc", zhulu().zhuluMaxHeroNum));
  }

  // Removes the tapped hero if he is in the team; otherwise appends him, so the order is that of
  // choosing. When the team is full, the text with the limit is repeated as a bubble.
  void toggle() {
    const auto* hero = heroes_->chosen<UserHeroData>();
    if (!hero) return;
    if (std::erase(curSelectOnData, hero->heroID) == 0) {
      if (std::ssize(curSelectOnData) < zhulu().zhuluMaxHeroNum)
        curSelectOnData.push_back(hero->heroID);
      else
        TipManager::bubble(most_->text(), heroes_);
    }
    // Lets the same hero be tapped again. The refresh covers the other rows too, because reaching
    // or leaving the limit changes who can be chosen.
    heroes_->setSelectedIndex(-1);
    heroes_->refresh();
  }

  // Sends the team, even an empty one. The model is updated later, when GC_ZHULU_SAVE_HERO_SUCC
  // reaches ZhuluCopySelect::showTeam().
  void save() {
    CG_REQ_SAVE_ZHU_LU_HERO_INFO(curSelectOnData);
    close();
  }

  List<i32> curSelectOnData;  // the team in its current order
  GList* heroes_ = nullptr;
  GLabel* most_ = nullptr;
};

struct ZhuluHeroBattleItem final : RowOf<ZhuluBattleHero> {
  ZhuluHeroBattleItem() {
    setSize(116, 184);
    choice->setTouchable(false);
    face->setSize(116, 112);
    face->addEventListener(TRIGGERED, this, &ZhuluHeroBattleItem::toggle);
  }
  HeroChoice* choice = put({8, 4}, make<HeroChoice>());
  GButton* face = put({}, make<GButton>());  // receives taps for the hero only, not for the whole row
  GLabel* count = addLabel({0, 118, 116}, {}, {.style = Looks::VALUE, .align = Align::Center});
  GButton* equip = addButton(
      {2, 144, 112, 38}, "HeroWindow.changeEquip",
      [this] { WindowManager::showWindow(ZHULU_OUTFIT_OF_HERO, item()->userHeroData->heroID, Shown::OnTop); },
      {.style = Looks::SECOND_BUTTON});

  // A hero already selected stays choosable in a full line-up so that he can be taken out again.
  static bool canChoose(const ZhuluBattleHero& hero) {
    return hero.canBattle() &&
           (hero.isSelected || zhulu().getbattleArray().size() < ZhuluModelLocator::MOST_IN_BATTLE);
  }
  void toggle() {
    if (!item() || !canChoose(*item())) return;
    item()->isSelected = !item()->isSelected;
    // The dialog answers by refreshing its rows, since this choice can free or block the choice of
    // other heroes.
    NResponder::dispatch(CLICK_ZHULU_HERO_BATTLE_ITEM);
  }

  void fill(ZhuluBattleHero& hero) override {
    const ZhuluHeroMsgInfoData& battles = hero.zhuluHeroMsgInfoData;
    choice->show(*hero.userHeroData);
    choice->showChoice(canChoose(hero), hero.isSelected);
    face->setTouchable(canChoose(hero));
    count->setText(outOf(battles.count, battles.maxCount));
    // Tells the two reasons for being blocked apart: WARNING for a hero who cannot battle, HINT
    // for one who only finds the line-up full.
    count->setColor(!hero.canBattle() ? Ink::WARNING : canChoose(hero) ? Ink::GOOD : Ink::HINT);
  }
};

class ZhuluHeroBattleSelectDialog final : public DialogFlat {
 public:
  ZhuluHeroBattleSelectDialog()
      : DialogFlat({.title = "ZhuLu.zhuluHeroBattleSelectDialog",
                    .width = 640,
                    .height = 520,
                    .closesOutside = false}) {}

 private:
  void initialize() override {
    // With the close button hidden and taps outside ignored, the player leaves through the two
    // buttons below.
    setIsShowOfClose(false);
    heroes_ = addList<ZhuluHeroBattleItem>(
        {18, 60, 604, 360},
        {.kind = ListLayout::Kind::TiledRows, .gap = 6, .selectable = false, .name = "zhulu_fighter"});
    addDivider({24, 420, 592});
    addLabel({24, 434, 592}, "ZhuLu.copyTitle1",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addButton({126, 460, 168, 48}, "ZhuLu.queding", &ZhuluHeroBattleSelectDialog::confirm);
    leadsOut(addButton({346, 460, 168, 48}, "ZhuLu.quxiao",
                       [this] {
                         // Reports the line-up still kept in the model, so listeners get a team
                         // after cancelling as well.
                         close();
                         NResponder::dispatch(ZHULU_BATTLE_HEROS_OK, zhulu().zhuluHeros);
                       },
                       {.style = Looks::SECOND_BUTTON}));
    takes(ZHULU_TEAM_FOR_STAGE, [this](i32 stage) { stageId_ = stage; });
    asks(
        CG_ZHULU_CHANGE_HERO_INFO, GC_ZHULU_CHANGE_HERO_INFO,
        [this](const auto& team) {
          // Comes before setItems, which shows the heroes offered here.
          zhulu().offerForBattle(team.heros);
          heroes_->setItems(zhulu().battleHerosArray);
          isAnswered_ = true;
        },
        Opens::WithAnswer);
    hears(CLICK_ZHULU_HERO_BATTLE_ITEM, [this] { heroes_->refresh(); });
  }

  // If preparing has taken too long, there are no heroes to select.
  void onOpen() override {
    // Reads the flag and clears it, so each opening needs an answer of its own. Closing waits for
    // a timeout of 0 instead of happening in the middle of opening.
    if (!std::exchange(isAnswered_, false)) setTimeout(whileOpen(), 0, [this] { close(); });
  }

  // Closes first in either case. An empty line-up then only gives a hint and leaves zhuluHeros
  // unchanged; otherwise the team is stored, the battle is requested if there is a stage, and
  // listeners are told.
  void confirm() {
    close();
    const List<ZhuluHeroMsgInfoData> team = zhulu().getbattleArray();
    if (team.empty()) return TipManager::bubble(tr("ZhuLu.herotip"));
    zhulu().zhuluHeros = team;
    if (stageId_ > 0) CG_ZHULU_BATTLE_INFO(stageId_);
    NResponder::dispatch(ZHULU_BATTLE_HEROS_OK, team);
  }

  i32 stageId_ = 0;
  bool isAnswered_ = false;
  GList* heroes_ = nullptr;
};

const ViewClass<ZhuluHeroSelectDaloge> zhuluHeroSelectDaloge{WindowType::WINDOW_ZHULU_HERO_SELECT, STAYS};
const ViewClass<ZhuluHeroBattleSelectDialog> zhuluHeroBattleSelectDialog{
    WindowType::WINDOW_ZHULU_HERO_BATTLE_SELECT, STAYS};

}  // namespace
}  // namespace game
