#pragma once
#include "game/component/tab_window.h"
#include "game/module/bag/bag/item_views.h"
#include "game/net/message/hero_data.h"

// What the windows of refining share.
namespace game {

class NpcTalker;

// By rarity: how many skills of a piece can be refined, and at which level one is full.
inline constexpr std::array<i32, 7> TOP_WASH_NUM{0, 0, 0, 0, 1, 2, 3}, TOP_WASH_LEVEL{0, 0, 0, 0, 2, 3, 5};
// What a refining of each kind costs in gold, once its stones have run out. The first is free.
inline constexpr std::array<i32, 3> WASH_GOLD{0, 5, 50};
std::span<const AttrDescSpecData> refinableSkills(const CommonItem& item);
const AttrDescSpecData* hiddenSkill(const CommonItem& item);  // none for most

// Calls the action, after a warning if it could cost the item its hidden skill.
void confirmWash(Object* owner, const CommonItem& item, std::function<void()> wash);
void playWashEffect(Container* over, Point middle);  // with its sound
void playWashSound();

// The hidden skill of a piece, or how one is found.
class WashSecretSkill final : public Group {
 public:
  explicit WashSecretSkill(float width);
  void setData(const CommonItem& item);

 private:
  GImage* lit_ = nullptr;
  GLabel* text_ = nullptr;
};

// The three skills that can be refined, with a mark at those that have just risen, and the hidden one. 160
// high.
class WashAttributes final : public Group {
 public:
  explicit WashAttributes(float width);
  void show(const CommonItem& item);
  void forget();  // what comes next is another item

 private:
  struct Row {
    GLabel *name = nullptr, *value = nullptr;
    GImage* risen = nullptr;
  };
  std::array<Row, 3> rows_;
  WashSecretSkill* secret_ = nullptr;
  List<i16> levels_;  // as last shown
};

// Heroes and the bag at the left, the pieces of the chosen one beside them, and at the right either the panel
// of the chosen piece or somebody who says that there is none.
class WashListWindow : public TabWindow {
 protected:
  static constexpr Rect PANEL{432, 8, 500, 532};
  void addLists(Words whenEmpty, DisplayObject* panel);
  void showHeroes();
  void onClose() override;

  virtual Items candidates(Items refinable) = 0;  // which of them are listed; they come in order
  virtual void choose(CommonItem* item, int position) = 0;
  virtual void onTold() {}       // the server has told of any piece
  virtual void onChanged() = 0;  // of the chosen one
  Ref<UserHeroData> hero_;       // stays while the bag is chosen

 private:
  void showEquipment();
  void follow(const CommonItem* told = nullptr);

  Text shown_;  // the skills and the lock of the chosen piece
  GList *heroes_ = nullptr, *equipment_ = nullptr;
  ScrollArrows* arrows_ = nullptr;
  DisplayObject* panel_ = nullptr;
  NpcTalker* talker_ = nullptr;
};

inline Long uuidOf(const Ref<UserHeroData>& hero) { return hero ? hero->heroUUID : Long(); }

}  // namespace game
