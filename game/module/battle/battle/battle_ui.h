#pragma once
#include "game/module/battle/battle/terrain_badge.h"
#include "game/net/message/battle.h"

namespace game {

// The title of the battle and the player's commands, except those for his hero.
class BattleUI final : public BattlePart {
 public:
  BattleUI();
  void init();  // called when a battlefield was entered
  void clear();
  void keepWayOut();  // shows the button to leave if the commands are hidden
  void fitStage();

 private:
  struct Command {
    Group* all = nullptr;
    GButton* button = nullptr;
    GLabel* caption = nullptr;
    std::function<bool()> isOffered;
  };
  Command& addCommand(const char* name, Words says, std::function<bool()> isOffered,
                      std::function<void()> onTap);
  void addPlayCommands();
  void addCityCommands();
  Countdown* addCooldown(Command& command, const char* clock);
  void listen();
  void showCommands();
  void showDetails(const Of<BattleGCMessage::GC_HEROBATTLE_DETAILTIPS>& details);

  void duel();
  void summonPhantom(bool isMany);
  void march();
  void ask(const Text& question, std::function<void()> onYes);
  void withdrawQuestion();

  Group *title_ = nullptr, *row_ = nullptr;
  TerrainBadge* terrain_ = nullptr;
  GLabel* name_ = nullptr;
  std::deque<Command> commands_;
  GButton* duel_ = nullptr;
  std::array<GButton*, 3> phantoms_{};
  Countdown *duelCooldown_ = nullptr, *helpCooldown_ = nullptr;
  bool canConquer_ = false;
  Text question_;  // the last one
};

}  // namespace game
