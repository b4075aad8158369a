#pragma once
#include "game/component/kit.h"
#include "game/model/battle_model_locator.h"
#include "game/module/battle/battle/terrain_badge.h"
#include "game/module/battle/lineup/battle_begin_item.h"
#include "game/module/battle/lineup/line_up_rules.h"

namespace game {

// The differences between line-ups.
struct LineUp {
  enum class Costs : u8 { IfAny, Never, Always };
  Heroes (*fill)() = nullptr;                  // null: the window fills the player's side itself
  void (*start)(const List<Long>&) = nullptr;  // null: no button to fight
  void (*retreat)() = nullptr;                 // null: no button to retreat
  Costs costs = Costs::IfAny;
  bool greysOutsiders = false;  // heroes who are not permitted are shown in grey

  static void startBattle(const List<Long>& heroes);
  static void markAndStartBattle(const List<Long>& heroes);
};

// The line-up before a battle: the player's five positions on the left, the enemy's on the right, and the
// options in between. The player reorders his heroes by dragging.
class BattleBeginBaseNew : public TextureWindow {
 public:
  explicit BattleBeginBaseNew(const LineUp& lineUp);
  void rest() override;  // once closed, also releases the positions; the next opening adds them

 protected:
  static constexpr i32 PLACES = 5;
  static constexpr float LEFT = 24, RIGHT = 856, MIDDLE = 440, MIDDLE_WIDTH = 400, BUTTON = 556;
  static inline const LabelLook CENTRED{.style = Looks::OVER_SCENE, .align = Align::Center, .html = true};

  virtual void initComponents() {}  // adds parts that only this line-up has
  virtual void showDetails() {}     // fills these parts; called last
  virtual void onbattleHandler();

  template <class T>
  void showOwn(const List<T>& records) {
    for (i32 index = 0; index < PLACES; ++index)
      slotAt(index).setData(index < std::ssize(records) ? BattleBeginItemNew::Record(records[index])
                                                        : std::monostate());
  }
  void fillAll();
  BattleBeginItemNew& slotAt(i32 index) { return *own_[index]; }
  List<Long> fightingHeroes();
  void setIsCanMove(bool canMove);
  void setCanFight(bool canFight);
  void flyIn();                    // animates the button to fight
  void showHelp(GButton* button);  // shows the help text of the battle, if there is one

  Group* board_ = nullptr;  // 1280 x 720, centred on the stage
  GLabel *title_ = nullptr, *info_ = nullptr;
  std::array<BattleBeginItemNew*, PLACES> own_{}, enemies_{};  // by position
  Signal<BattleBeginItemNew&> tapped;
  Signal<> teamChanged;

 private:
  void initialize() final;
  void onOpen() final;
  void onResize() final;
  void addSlots();
  void addButtons();
  void showCosts();
  void onMoveComplete();

  void touchHandler(BattleBeginItemNew& slot, TouchEvent& event);
  void drag(BattleBeginItemNew& slot, float y);
  void endDrag();
  void exchange(i32 index, i32 otherIndex);
  void onHeldBack(BattleBeginItemNew& slot);

  const LineUp lineUp_;
  i32 slotLayer_ = 0;  // the index of the first position on the board
  GIcon* background_ = nullptr;
  TerrainBadge* terrain_ = nullptr;
  GImage* versus_ = nullptr;
  Group *costs_ = nullptr, *costList_ = nullptr, *light_ = nullptr;
  GButton* fight_ = nullptr;
  GLabel* fightWord_ = nullptr;

  bool isCanMove_ = true, isReordered_ = false;
  BattleBeginItemNew* dragged_ = nullptr;
  Point touchedAt_;
  float lastY_ = 0, strayed_ = 0;
};

// The default line-up. If the battle permits it, troops can be refilled for gold.
class BattleBeginNormalNew : public BattleBeginBaseNew {
 public:
  static const LineUp NORMAL;
  explicit BattleBeginNormalNew(const LineUp& lineUp = NORMAL) : BattleBeginBaseNew(lineUp) {}

 protected:
  void initComponents() override;
  void showDetails() override;

 private:
  void recruit();
  void showRecruited(const List<Text>& heroIDs);
  GButton* recruit_ = nullptr;
  TimerId unlock_ = 0;  // allows the fight when no reply to the refill comes
};

}  // namespace game
