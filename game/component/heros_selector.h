#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/message/hero_data.h"

namespace game {

// Lets the player pick among his heroes; those that do not fit are grey.
//   auto isYoung = [](const UserHeroData& hero) { return hero.level < 30; };
//   picker_ = put({30, 80}, make<GHerosSelector>("hero_fighting", isYoung));
class GHerosSelector : public Container {
 public:
  using Predicate = std::function<bool(const UserHeroData&)>;
  // hero_fighting, hero_waiting, hero_fighting_man, hero_fighting_assist, hero_in_city, hero_qxzl
  explicit GHerosSelector(Text kind, Predicate validPredicate = {}, bool several = false, float width = 540);
  void updateList();  // from the player model
  GList* listHeros;   // raises CHANGE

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
  void selectAll();  // who can be picked
  void selectNone() { listHeros->setSelectedIndex(-1); }
  void setValidPredicate(Predicate predicate);
  bool isValid(const UserHeroData& hero) const { return !valid_ || valid_(hero); }
  int getHeroCount() const { return listHeros->dataProvider()->length(); }

 private:
  const Text kind_;
  Predicate valid_;
};

// Several heroes for one request, under a box that ticks all who fit; 170 high.
//   picker_ = put({30, 120}, make<HeroPicker>([](const UserHeroData& hero) { return hero.level >= 30; }));
//   picker_->offerAll();                                                    // at every opening
//   if (auto ids = picker_->chosenIds(); !ids.empty()) WorldCGMessage::CG_MARCH(city, ids);
class HeroPicker final : public Group {
 public:
  explicit HeroPicker(GHerosSelector::Predicate fits = {}, float width = 540, Text kind = "hero_fighting");
  void offerAll();              // the heroes as they are now, with all who fit chosen
  List<i32> chosenIds() const;  // in the order of choosing
  GCheck* const all;
  GHerosSelector* const selector;

 private:
  void showAll();
};

// The fighting heroes above those in reserve, each row under its caption; one of them all can be picked,
// which raises CHANGE. Without a reserve only the upper row shows.
//   heroes_ = put({40, 60}, make<GHerosSelectorGroup>());
//   heroes_->offer([](const UserHeroData& hero) { return hero.level < 30; });  // at every opening
class GHerosSelectorGroup final : public Group {
 public:
  static constexpr float ROW = 154;  // high, with the gap below it
  explicit GHerosSelectorGroup(float width = 540);
  void offer(const GHerosSelector::Predicate& fits = {});  // the heroes as they are now, with nobody picked
  void pick(i32 heroID);
  void pickFirst();
  void clear();
  UserHeroData* heroSelected() const;
  bool isOpenWaitings() const { return reserve_->visible(); }

 private:
  GHerosSelector* addRowOf(Group* home, Words caption, const char* kind, float width);

  GHerosSelector* fighting_;
  Group* reserve_;
  GHerosSelector* waiting_;
};

}  // namespace game
