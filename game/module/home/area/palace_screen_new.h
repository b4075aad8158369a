#pragma once
#include "engine/controls/scroller.h"
#include "game/component/menu.h"
#include "game/component/screen.h"
#include "game/module/home/area/palace_details.h"
#include "game/module/home/area/palaces_item_new.h"

namespace game {

// The court of the player's country: the king and 26 posts in five tiers below him.
class PalaceScreenNew final : public Screen {
 public:
  PalaceScreenNew();
  // For the tutorial: scrolls to a post and calls tryexeute afterwards. Returns the position to point at, or
  // nothing if the target is no post.
  std::optional<Point> buildtoCenter(DisplayObject* target, const std::function<void()>& tryexeute);

 protected:
  void initialize() override;
  void onOpen() override;
  void onResize() override;

 private:
  void addPosts();
  void addHead();
  template <class F>
  Menu* addMenu(const Text& menuName, Words caption, F onTap);
  void updatePalaceListNew(const Of<ApplicationCMD::GC_ENTER_PALACES_NEW>& court);
  void updateShowOffice(const Of<ApplicationCMD::GC_SHOW_OFFICIAL>& post);
  void touchHandler(PalacesItemNew* item, TouchEvent& event);
  void showDetails(const PalacesItemNew& item, float touchY);
  void placeDetails();
  void hideDetails();

  List<PalacesItemNew*> officialArr_;
  ScrollContainer* scroller_ = nullptr;
  Container* layer_ = nullptr;  // contains the posts, 1280 points wide
  Quad *floor_ = nullptr, *backdrop_ = nullptr;
  GImage* beam_ = nullptr;  // the bar at the top, below which the posts scroll
  MenuGroup* head_ = nullptr;
  GButton* salary_ = nullptr;
  PalaceDetails* details_ = nullptr;
  const PalacesItemNew* touched_ = nullptr;  // the post of the details
  float touchY_ = 0;
  Text touchOfficialName_;
  i32 curPlayerPosition_ = 0;
  Point old_;               // position of the press
  bool isDraging_ = false;  // the touch still counts as a tap
  i32 officeOffset_ = 0;    // the web edition places the posts lower
};

}  // namespace game
