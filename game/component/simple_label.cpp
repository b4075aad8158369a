/*
 * Keeps title, value, icon and number in one inner container, so that a single shift aligns them
 * together. The setters for title, value and icon end in updatePosition, which measures the parts,
 * places them and moves the container. The constructor does no layout; the first one follows when
 * a setter runs or the label is added to the stage. A changed size is passed on to a parent Group.
 */
#include "game/component/simple_label.h"

#include "game/component/group.h"

namespace game {

constexpr u32 TITLE_COLOR = 0xEAC99F;

SimpleLabel::SimpleLabel(Text title, float x, float y, Text value, bool, i32 maxWidth, bool alignLeft,
                         float size)
    : maxWidth(maxWidth),
      m_title(std::move(title)),
      m_hAlign(alignLeft ? Align::Left : Align::Right),
      container(add<Container>()) {
  setPosition(x, y);
  titleLabel =
      makeLabel(StyleManager::STYLE_BLACK_22, TITLE_COLOR, m_title.empty() ? Text() : m_title + ":", size);
  contentLabel = makeLabel(StyleManager::STYLE_BLACK_22, 0xFFFFFF, std::move(value), size);
}

GLabel* SimpleLabel::makeLabel(Name style, TextColor color, Text text, float size) {
  auto label =
      StyleManager::createLabelByStyle(style, std::move(text), 0, 0, color, Align::Left, 0, false, size);
  container->addChild(label);
  return label;
}

void SimpleLabel::setTitle(Text title) {
  m_title = std::move(title);
  titleLabel->setText(m_title.empty() ? Text() : m_title + ":");
  updatePosition();
}

void SimpleLabel::setText(Text value) {
  titleLabel->setText(value.empty() || m_title.empty() ? m_title : m_title + ":");
  contentLabel->setText(std::move(value));
  updatePosition();
}

void SimpleLabel::setIcon(PictureSource source, IconSide side, float size, float offsetY) {
  if (source.isNone()) {
    if (icon_) icon_->removeFromParent(true);
    icon_ = nullptr;
    return updatePosition();
  }
  if (!icon_) icon_ = container->add<GIcon>(PictureSource(), size, size);
  icon_->setSource(std::move(source));
  // Centres the icon on a text line of 22 points: a height of 40 gives y = -9 before the offset.
  icon_->setY((22 - icon_->height()) * 0.5f + offsetY);
  iconDirection = side;
  container->addChild(icon_);
  updatePosition();
}

void SimpleLabel::setIconWithNum(PictureSource source, IconSide side, float size, Text append) {
  if (!append.empty()) {
    if (!numLabel_) numLabel_ = makeLabel(StyleManager::STYLE_BLACK_22, 0xFFFFFF, {}, 0);
    numLabel_->setText(std::move(append));
  }
  setIcon(std::move(source), side, size);
}

void SimpleLabel::setIconY(float y) {
  if (icon_) icon_->setY(y);
}

void SimpleLabel::reset() {
  titleLabel->setText({});
  contentLabel->setText({});
  // This also updates the layout, so the cleared texts need no call of their own.
  setIcon(nullptr);
}

void SimpleLabel::setUseBitmapFontForTitle(bool use) {
  if (std::exchange(m_useBitmapFontForTitle, use) == use) return;
  Text text = titleLabel->text();
  titleLabel->removeFromParent(true);
  titleLabel =
      makeLabel(use ? StyleManager::STYLE_BLACK_22_BF : StyleManager::STYLE_BLACK_22, {}, std::move(text), 0);
  updatePosition();
}

void SimpleLabel::setIsListRenderChild(bool is) {
  titleLabel->setIsListRenderChild(is);
  contentLabel->setIsListRenderChild(is);
}

void SimpleLabel::updatePosition() {
  auto widthOf = [](Control* part) {
    if (!part) return 0.f;
    // The width may still be that of the former text, so the part is validated before it is
    // measured.
    part->validate();
    return std::trunc(part->width() * part->scaleX());
  };
  constexpr float GAP = 10;
  float icon = widthOf(icon_), title = widthOf(titleLabel), number = widthOf(numLabel_);
  if (maxWidth != 0) contentLabel->setMaxWidth(static_cast<float>(maxWidth) - title - icon - number - GAP);
  // With title 60, left icon 40 and value 50, the icon goes to 70, the value to 110, and end is
  // 160. A right icon would put the value at 70 and itself at 130.
  float value = widthOf(contentLabel), end = title + GAP;
  if (icon_ && iconDirection == IconSide::Left) {
    icon_->setX(end);
    end += icon;
  }
  contentLabel->setX(end);
  end += value;
  if (icon_ && iconDirection == IconSide::Right) {
    icon_->setX(end += GAP);
    end += icon;
  }
  if (numLabel_) {
    float at = icon_ ? icon_->x() + icon : end;
    numLabel_->setX(at + GAP);
    end = std::max(end, at + GAP + number);
  }
  // With maxWidth 200 and end 160, room is 40: right alignment shifts by 40 and centring by 20.
  // With maxWidth 0, right alignment shifts by -160, so the pair ends at the label's own x.
  float room = static_cast<float>(maxWidth) - end;
  container->setX(m_hAlign == Align::Right    ? room
                  : m_hAlign == Align::Center ? std::floor(std::trunc(room) / 2)
                                              : 0);
  // Updates the size, so that a surrounding row or column adapts.
  Point size{end, std::max(titleLabel->height(), contentLabel->height())};
  // An unchanged size stops here, so the parent is not invalidated without need.
  if (std::exchange(size_, size) == size) return;
  if (auto* group = dynamic_cast<Group*>(parent())) group->invalidate(INVALID_SIZE);
}

}  // namespace game
