#pragma once
#include "game/component/group.h"

namespace game {

// Two arrows for switching between heroes or other ids.
//   pager_ = addPager({20, 240, 420}, &DestinyWindow::showHero);  // showHero(i32 heroID)
//   pager_->setHeroes(player.herosAll(), heroID);
// Or from page to page, which are counted from 0:
//   pager_ = addPager({14, 200, 552}, &SkillDialog::showPage, {.wraps = false});
//   pager_->setPages(levels_.size(), 0);
class Pager final : public Group {
 public:
  Pager(Parts* view, float width, const PagerLook& look);
  void setIds(List<i32> ids, i32 current);
  template <class Heroes>
  void setHeroes(const Heroes& heroes, i32 current) {
    List<i32> ids;
    for (const auto& hero : heroes) ids.push_back(hero->heroID);
    setIds(std::move(ids), current);
  }
  void setPages(std::size_t count, i32 current);  // the nearest that there is
  i32 current() const { return current_; }
  void setCurrent(i32 id);  // does not call the callback
  Signal<i32> turned;

 private:
  std::optional<i32> neighbour(int step) const;
  void turn(int step);
  void show(GButton* arrow, int step);
  const bool wraps_, hidesArrow_;
  GButton *previous_ = nullptr, *next_ = nullptr;
  List<i32> ids_;
  i32 current_ = 0;
};

}  // namespace game
