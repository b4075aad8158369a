#pragma once
#include "game/model/battle_step.h"
#include "game/module/battle/battle/battle_part.h"
#include "game/module/battle/playback/field_army.h"
#include "game/module/battle/playback/flashes.h"

namespace game {

class HeroPlate;
class SkillBanner;

// Plays the steps of the battle one after another, faster if many are waiting.
class BattleLayer final : public BattlePart {
 public:
  BattleLayer();

  void layoutBattleField();  // called when a battlefield was entered
  void clearBattleField();
  void dispatchLeaveMessage();
  void fitStage();

  Signal<const BattleStep::Entrance&> entered;
  Signal<const BattleStep::Choice&> asked;  // the player can choose an action
  Signal<i32> skillUsed;                    // by the hero on this side
  Signal<> fought;                          // a round has begun, so the choice is no longer valid

 private:
  struct Side {
    FieldArmy* army = nullptr;
    HeroPlate* plate = nullptr;
    GImage* stance = nullptr;
    Group* counters = nullptr;
    std::array<GLabel*, 5> lines;  // three for the hero, two for his souls
    std::optional<HeroBattleInfoData> hero;
    Ref<Reel> skill;
  };
  using Phase = void (BattleLayer::*)();

  void addSide(i32 location);
  void listen();
  Side* sideOf(Long heroUUID);
  void setHero(i32 location, std::optional<HeroBattleInfoData> hero);
  void dress(Side& side);
  void showCounter(bool isLeft, std::size_t line, const Text& text, u32 color);

  void onFrame(double seconds);
  bool playNext();
  void then(float seconds, Phase next = nullptr);
  void catchUp(std::size_t stepsLeft);

  void soldierOnbattleHandler(const BattleStep::Entrance& entrance);
  void showTips(const BattleStep::Tips& tips);
  void awaitChoice(const BattleStep::Choice& choice);
  void battleRoundRewardHandler(const BattleStep::Spoils& spoils);
  void showExit(const BattleStep::Exit& exit);
  void battleFinishMessage();
  void showResult();

  // ---- the phases of a round, in order
  void battleResult(BattleStep::Round round);
  void announceSkill();
  void castSkill();
  void answerSkill();
  void charge();
  void strike();
  void showLosses();
  void closeRanks();
  const List<BattleActionResultData>& actionsOn(i32 location) const;
  bool usesSkill(i32 location) const;
  void showStances();
  void showLossesOf(i32 location);
  void showLoss(i32 location, const BattleActionResultData& action);

  Group* field_ = nullptr;
  std::array<Side, 2> sides_;
  Flashes* flashes_ = nullptr;
  RisingTexts *numbers_ = nullptr, *words_ = nullptr;
  SkillBanner* banner_ = nullptr;
  BattlePacketManager packets_;
  Ref<Reel> clash_, aura_;

  BattleStep::Round round_;
  i32 caster_ = 0;          // the side that uses the next skill
  bool hasStruck_ = false;  // the defenders' losses have been shown
  Phase next_ = nullptr;
  float wait_ = 0, speed_ = 1;
  bool isHurrying_ = false, isOnField_ = false;
};

}  // namespace game
