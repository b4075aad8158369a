#pragma once
#include "game/component/g_icon.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/module/cross/resourceWorld/diamond.h"
#include "game/module/cross/resourceWorld/war_piece.h"
#include "game/net/message/crossresource.h"

namespace game {

// One cell of the war map: a diamond in a box of 194 x 97 points, empty when the cell has no area. The main
// area covers two by two cells and belongs to the top one.
class ResourceBattleAreaItem final : public WarPiece {
 public:
  static constexpr float WIDTH = 194, HEIGHT = 97;
  static constexpr i32 MAIN_AREA = 101;  // icon number of the main area
  // The level labels of all cells are in a separate layer. Text between the pictures would need an extra draw
  // call for each cell.
  ResourceBattleAreaItem(i32 tileKind, Group* levels) : tileKind_(tileKind), levels_(levels) {}

  const std::optional<ResourceAreaInfoData>& data() const { return data_; }
  void setData(const ResourceAreaInfoData& area);
  bool isMain() const { return data_ && data_->icon == MAIN_AREA; }

  bool isinit() const { return picture_ != nullptr; }
  void initUi();  // called when the cell first comes into view

  void setIsSelected(bool isSelected);
  void showCanBattleIcon(bool shows);
  void showMineIcon(bool shows, const TeamMemberInfoData& member = {});

  void setVisible(bool visible) override;
  DisplayObject* hitTest(Point local) override;

 private:
  void refresh();
  void refreshMarks();
  void showFire(bool burns);
  Point middle() const { return {WIDTH / 2, isMain() ? HEIGHT : HEIGHT / 2}; }
  GImage* addMark(const PictureName& picture, Point at);
  Diamond* addDiamond(const PictureName& picture);

  const i32 tileKind_;
  Group* const levels_;
  std::optional<ResourceAreaInfoData> data_;
  bool isSelected_ = false, canBattle_ = false;
  std::optional<TeamMemberInfoData> miner_;

  Diamond *edge_ = nullptr, *target_ = nullptr;
  GImage *picture_ = nullptr, *flag_ = nullptr, *lucky_ = nullptr, *battle_ = nullptr;
  MovieClip* fire_ = nullptr;
  GLabel* level_ = nullptr;
  Group* mine_ = nullptr;
  GIcon* head_ = nullptr;
};

}  // namespace game
