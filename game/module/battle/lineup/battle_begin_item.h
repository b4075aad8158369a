#pragma once
#include <variant>

#include "game/module/battle/battle/battle_part.h"
#include "game/net/message/battle.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/hero_data.h"

namespace game {

// A position in a line-up: a hero of the player, a hero described by the server, or a member of a team.
class BattleBeginItemNew : public BattlePart {
 public:
  static constexpr float WIDTH = 400, HEIGHT = 104, PITCH = 111;
  using Record = std::variant<std::monostate, Ref<UserHeroData>, BattleRoleInfoData, TeamBattleCharInfoData>;
  explicit BattleBeginItemNew(bool isDefender = false);

  const Record& data() const { return data_; }
  void setData(Record record);
  bool isEmpty() const { return data_.index() == 0; }
  UserHeroData* hero() const;  // null for the other kinds
  i32 getTeplateID() const { return templateID_; }

  i32 index() const { return index_; }
  void setIndex(i32 position);  // stored in the player's hero for the next line-up
  void showPosition();          // call it again when the hero's ability to fight has changed

  bool haveEnoughSoldier = false, isBattling = false;
  bool canBattle() const { return haveEnoughSoldier && !isBattling; }
  // True: the hero is held back.
  bool selected() const { return toggle_->visible() && toggle_->isSelected(); }
  void setCanSelected(bool offersToggle) { toggle_->setVisible(offersToggle); }
  bool isEnabled() const { return isEnabled_; }
  void setIsEnabled(bool enabled);
  bool fights() const { return !isEmpty() && canBattle() && !selected() && isEnabled(); }
  void setBattleNum(i32 current, i32 total);

  Signal<> selectItem;  // emitted when the check box was pressed
  bool isToggle(const DisplayObject* touched) const { return toggle_->contains(touched); }

 private:
  enum class Frame : u8 { Plain, Breakthrough, Rebirth };
  void showHero(const UserHeroData& hero);
  void showRole(const BattleRoleInfoData& role);
  void showMember(const TeamBattleCharInfoData& member);
  template <class Hero>
  void showFighter(const Hero& fighter, i32 troops);
  void showFrame(Frame frame);
  void showMarks(i32 stars, const Text& soulIcon, bool flashes);
  void showPicture(GImage* image, bool isShown, const PictureName& picture);

  const bool isDefender_;
  Record data_;
  i32 index_ = -1, templateID_ = 0;
  bool isEnabled_ = true;

  GImage *ground_ = nullptr, *top_ = nullptr, *side_ = nullptr, *position_ = nullptr, *stars_ = nullptr,
         *force_ = nullptr, *kind_ = nullptr, *dead_ = nullptr;
  Group *content_ = nullptr, *fighter_ = nullptr, *tactics_ = nullptr, *state_ = nullptr, *battles_ = nullptr;
  GIcon *portrait_ = nullptr, *soul_ = nullptr;
  MovieClip* light_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr, *troops_ = nullptr, *destiny_ = nullptr, *forceName_ = nullptr,
         *stateText_ = nullptr, *battlesText_ = nullptr;
  GButton* toggle_ = nullptr;
};

struct BattleBeginItemDefence final : BattleBeginItemNew {
  BattleBeginItemDefence() : BattleBeginItemNew(true) {}
};

}  // namespace game
