#pragma once
// What the windows of weapons, suits and treasures are made of.
#include "game/component/kit.h"
#include "game/net/message/hero_data.h"

namespace game {

class GHerosSelector;
class Star;

// Most of these tabs are a list at the left and a panel for its chosen row at the right.
namespace Armoury {
inline constexpr Rect LIST_GROUND{8, 8, 460, 532}, LIST{14, 14, 448, 520}, PANEL{476, 8, 456, 532};
inline constexpr Rect ACTION{144, 464};  // the main button of a panel
inline constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};
inline constexpr i32 GOD_QUALITY = 11;
}  // namespace Armoury

// A picture, a name and a line below it. The room at its right end is left to the row.
template <class T>
class ArmouryRow : public RowOf<T> {
 protected:
  explicit ArmouryRow(float width = Armoury::LIST.width, float room = 0) {
    constexpr float HEIGHT = 96;
    this->setSize(width, HEIGHT);
    this->addPanel({0, 0, width, HEIGHT}, Panel::Card);
    icon_ = this->addItem({9, 9, 78, 78});
    icon_->setTouchable(false);
    name_ = this->addLabel({100, 16, width - 112 - room}, {}, {.style = Looks::NAME, .shrinks = true});
    line_ = this->addLabel({100, 41, width - 112 - room, 46}, {},
                           {.style = Looks::CAPTION, .html = true, .shrinks = true});
    this->addChoiceGlow();
  }
  void show(PictureSource picture, Text name, Text line, u32 color = Ink::TITLE) {
    icon_->setSource(std::move(picture));
    name_->setText(std::move(name));
    name_->setColor(color);
    line_->setText(std::move(line));
  }

  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *line_ = nullptr;
};

// The ground and the head of a panel: a large picture in a pool of light, and its name. 228 high.
class Showcase final : public Group {
 public:
  explicit Showcase(const PictureName& backdrop);
  void show(PictureSource picture, Text name, u32 color = Ink::TITLE);

 private:
  GIcon* picture_ = nullptr;
  GLabel* name_ = nullptr;
};

// What something does now, beside what it will do after the next step. 432 x 100.
class NowAndNext final : public Group {
 public:
  explicit NowAndNext(Words now = "WeaponSoulWindow.currAttr", Words next = "WeaponSoulWindow.nextAttr");
  void show(Text now, Text next);
  void showLast(Text now, Text remark);  // there is no next step

 private:
  GLabel *now_ = nullptr, *next_ = nullptr, *nextCaption_ = nullptr;
};

// What the player owns above what a step costs, for one or two currencies. It follows his purse. 432 x 68.
class CostLines final : public Group {
 public:
  explicit CostLines(Words owned = "common.ownLb", Words cost = "common.costLb");
  void show(List<BonusInfoData> costs);

 private:
  void refresh();

  List<BonusInfoData> costs_;
  std::array<Amount*, 2> owned_, needed_;
};

Text decimalText(float value);                    // "12", "12.5"
Text gainText(i32 attribute, const Text& value);  // "Attack +12"
template <class Effect>
Text gainsText(const List<Effect>& effects, std::string_view between) {
  return StringUtil::join(
      effects, between, [](const Effect& effect) { return gainText(effect.key, decimalText(effect.value)); });
}
void showStars(Star* star, i32 lit, i32 maximum);
void cheer(Text text, DisplayObject* over, u32 color = ColorUtil::GREEN);  // a bold bubble

}  // namespace game
