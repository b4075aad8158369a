#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/message/hero_data.h"

namespace game {

// A list for selecting heroes; those that do not meet the condition are grey.
//   auto isYoung = [](const UserHeroData& hero) { return hero.level < 30; };
//   picker_ = put({30, 80}, make<GHerosSelector>("hero_fighting", isYoung));
class GHerosSelector : public Container {
 public:
  using Predicate = std::function<bool(const UserHeroData&)>;
  // hero_fighting, hero_waiting, hero_fighting_man, hero_fighting_assist, hero_in_city, hero_qxzl
  explicit GHerosSelector(Text kind, Predicate validPredicate = {}, bool several = false, float width = 540);
  void updateList();           // reads the heroes from the player model
  GList* listHeros = nullptr;  // raises CHANGE

  int selectedIndex() const { return listHeros->selectedIndex(); }
  void setSelectedIndex(int index) { listHeros->setSelectedIndex(index); }
  UserHeroData* selectedItem() const { return listHeros->selectedItem().as<UserHeroData>(); }
  List<UserHeroData*> selectedItems() const;
  List<int> getSelectedIndices() const { return listHeros->selectedIndices(); }
  void setSelectedIndices(const List<int>& indices) { listHeros->setSelectedIndices(indices); }
  template <class Owner, class Field>
  List<Field> getSelectedItemsProperties(Field Owner::*property) const {
    List<Field> values;
    for (UserHeroData* hero : selectedItems()) values.push_back(hero->*property);
    return values;
  }
  void selectAll();  // all that meet the condition
  void selectNone() { listHeros->setSelectedIndex(-1); }
  void setValidPredicate(Predicate predicate);
  bool isValid(const UserHeroData& hero) const { return !valid_ || valid_(hero); }
  int getHeroCount() const { return listHeros->dataProvider()->length(); }

 private:
  const Text kind_;
  Predicate valid_;
};

// Selects several heroes for a request, with a check box for all that meet the condition. 170 points high.
//   picker_ = put({30, 120}, make<HeroPicker>([](const UserHeroData& hero) { return hero.level >= 30; }));
//   picker_->offerAll();                                                    // at every opening
//   if (auto ids = picker_->chosenIds(); !ids.empty()) WorldCGMessage::CG_MARCH(city, ids);
class HeroPicker final : public Group {
 public:
  explicit HeroPicker(GHerosSelector::Predicate fits = {}, float width = 540, Text kind = "hero_fighting");
  void offerAll();              // shows the current heroes and selects all that meet the condition
  List<i32> chosenIds() const;  // in the order of selection
  GCheck* const all;
  GHerosSelector* const selector;

 private:
  void showAll();
};

// Two rows, the fighting heroes and the reserve, each with a caption. One hero can be selected, which raises
// CHANGE. Without reserve heroes there is only the upper row.
//   heroes_ = put({40, 60}, make<GHerosSelectorGroup>());
//   heroes_->offer([](const UserHeroData& hero) { return hero.level < 30; });  // at every opening
class GHerosSelectorGroup final : public Group {
 public:
  static constexpr float ROW = 154;  // height including the gap
  explicit GHerosSelectorGroup(float width = 540);
  void offer(const GHerosSelector::Predicate& fits = {});  // shows the current heroes without a selection
  void pick(i32 heroID);
  void pickFirst();
  void clear();
  UserHeroData* heroSelected() const;
  bool isOpenWaitings() const { return reserve_->visible(); }

 private:
  GHerosSelector* addRowOf(Group* home, Words caption, const char* kind, float width);

  GHerosSelector* fighting_ = nullptr;
  Group* reserve_ = nullptr;
  GHerosSelector* waiting_ = nullptr;
};

}  // namespace game
