#pragma once
#include "game/component/parts.h"

namespace game {

// A title with a colon and a value, with an optional icon beside the value. Views create it once and then
// only set the value.
//   cost_ = addPair({40, 300}, "shop.cost", "120");
//   cost_->setIcon(StyleManager::getTexture(CapitalType::getIcon(1)));
class SimpleLabel : public Container {
 public:
  explicit SimpleLabel(Text title = {}, float x = 0, float y = 0, Text value = {}, bool useBitmapFont = false,
                       i32 maxWidth = 0, bool alignLeft = true, float size = 22);

  const Text& title() const { return m_title; }
  void setTitle(Text title);
  const Text& text() const { return contentLabel->text(); }
  void setText(Text value);  // the colon is hidden if the value is empty
  Align hAlign() const { return m_hAlign; }
  void setHAlign(Align align) { m_hAlign = align; }  // takes effect at the next layout
  i32 maxWidth;  // the width in which it is aligned and the value is wrapped; 0: none

  enum class IconSide : u8 { Left, Right };  // position of the icon relative to the value
  void setIcon(PictureSource source, IconSide side = IconSide::Left, float size = 40, float offsetY = 0);
  void setIconWithNum(PictureSource source, IconSide side = IconSide::Left, float size = 40,
                      Text append = {});
  void setIconY(float y);
  void reset();  // clears the value; the title is shown again with the next value

  bool isHtml() const { return contentLabel->isHTML(); }
  void setIsHtml(bool html) { contentLabel->setIsHTML(html); }
  u32 titleColor() const { return titleLabel->color(); }
  void setTitleColor(u32 color) { titleLabel->setColor(color); }
  u32 contentColor() const { return contentLabel->color(); }
  void setContentColor(u32 color) { contentLabel->setColor(color); }
  void setUseBitmapFontForTitle(bool use);
  bool isListRenderChild() const { return titleLabel->isListRenderChild(); }
  void setIsListRenderChild(bool is);

  void updatePosition();  // updates the layout
  GLabel *titleLabel = nullptr, *contentLabel = nullptr;
  GIcon* icon() const { return icon_; }
  GLabel* numLabel() const { return numLabel_; }

 protected:
  void onAddedToStage() override { updatePosition(); }

 private:
  GLabel* makeLabel(Name style, TextColor color, Text text, float size);
  Text m_title;
  Align m_hAlign;
  IconSide iconDirection = IconSide::Left;
  bool m_useBitmapFontForTitle = true;
  Point size_;
  Container* container = nullptr;
  GIcon* icon_ = nullptr;
  GLabel* numLabel_ = nullptr;
};

// A title and value in windows that need a font with all characters.
class SimpleLabelNoBitmapFont final : public SimpleLabel {
 public:
  explicit SimpleLabelNoBitmapFont(Text title = {}, float x = 0, float y = 0, Text value = {})
      : SimpleLabel(std::move(title), x, y, std::move(value)) {}
};

}  // namespace game
