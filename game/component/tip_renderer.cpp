/*
 * Fills and sizes the different tips. Each setData() puts the value into the parts and passes it
 * on to BaseTipRenderer last, because the value is moved away there. TipRender() shares one
 * instance between many targets, so setData() must also clear or replace what the previous value
 * left behind. Frames are added before the texts and pictures, which puts them at the back.
 */
#include "game/component/tip_renderer.h"

#include "game/component/goods.h"
#include "game/component/group.h"
#include "game/component/item_icon.h"
#include "game/constant/color_util.h"
#include "game/net/message/item.h"

namespace game {
namespace {
constexpr Rect TIP_GRID{13, 13, 74, 74};
constexpr Point MARGIN{14, 10};  // around the text
}  // namespace

BaseTipRenderer::BaseTipRenderer() {
  effect = make<FadeEffect>();
  setTouchable(false);
}

// The text is 28 narrower than the frame: 372 for the default width of 400. Members are
// initialised in the order of the header, so background_ must stay declared before message_ to lie
// behind it.
SimpleTipRenderer::SimpleTipRenderer(float width, float height, float offsetX, float offsetY, Align align)
    : maxWidth(static_cast<i32>(width)),
      background_(addImage({offsetX, offsetY, width, height}, "tip_bg", {.grid = TIP_GRID})),
      message_(addLabel(
          {MARGIN.x + offsetX - 2, MARGIN.y + offsetY, width - 2 * MARGIN.x}, {},
          {.style = StyleManager::STYLE_BLACK_20, .color = 0xFFFFFF, .align = align, .html = true})) {}

void SimpleTipRenderer::setData(Value data) {
  message_->setText(data.toText());
  BaseTipRenderer::setData(std::move(data));
}

// Updates the frame first, because the tip's position depends on its size.
void SimpleTipRenderer::validate() {
  // The label must be measured before its size is read. A text of 200 by 24 gets a frame of 228 by
  // 44.
  message_->validate();
  background_->setX(message_->x() - MARGIN.x);
  background_->setSize(message_->width() + 2 * MARGIN.x, message_->height() + 2 * MARGIN.y);
  BaseTipRenderer::validate();
}

// margin_ is used by the later initialisers, so it must stay the first member in the header. With
// width 300 the name gets 300 - 101 - 15 = 184.
GoodsTipRenderer::GoodsTipRenderer(float width, float height, float offsetX, float offsetY)
    : margin_(15),
      background_(addImage({offsetX, offsetY, width, height}, "tip_bg", {.grid = TIP_GRID})),
      icon_(addIcon({18, 18, 70, 70})),
      name_(addLabel({101, 18, width - 101 - margin_}, {})),
      text_(addLabel({margin_, 104, width - 29}, {}, {.style = StyleManager::STYLE_BLACK_20, .html = true})) {
}

void GoodsTipRenderer::setData(Value data) {
  Description shown = describe(data);
  icon_->setSource(shown.picture);
  name_->setText(shown.name);
  text_->setText(shown.text);
  name_->setColor(shown.color.value.value_or(ColorUtil::LABEL_NORMAL));
  // The text starts at 104, so one that is 40 high gives a frame of 164. Without text it ends at
  // 106, just below the icon.
  background_->setHeight(text_->y() + (shown.text.empty() ? 2 : text_->Aheight() + 20));
  BaseTipRenderer::setData(std::move(data));
}

// A Description is shown as it is, and rewards and items go through Goods. Other data gives an
// empty Description, which clears the tip.
Description GoodsTipRenderer::describe(const Value& data) const {
  if (auto* shown = data.as<Description>()) return *shown;
  auto* reward = data.as<BonusInfoData>();
  auto* item = data.as<CommonItem>();
  if (!reward && !item) return {};
  Goods goods = reward ? Goods(*reward) : Goods(*item);
  return {goods.picture(true), goods.name(), goods.text(), goods.color()};
}

RewardsTipRenderer::RewardsTipRenderer()
    : background_(addImage({}, "tip_bg", {.grid = TIP_GRID})),
      title_(addLabel({MARGIN.x, MARGIN.y}, "HallOfHonor.treasurePreview", {.style = Looks::HEADING})),
      cells_(addGroup({MARGIN.x, 46})) {}

void RewardsTipRenderer::setData(Value data) {
  constexpr float ICON = 64, TEXT = 200, COLUMN = ICON + TEXT + 24, GAP = 8;
  constexpr std::size_t COLUMN_LENGTH = 5;
  cells_->removeChildren(true);
  float y = 0, height = 0;
  const auto* rewards = data.as<List<BonusInfoData>>();
  const std::size_t count = rewards ? rewards->size() : 0;
  for (std::size_t i = 0; i < count; ++i) {
    // Columns fill from top to bottom. The sixth reward, i = 5, starts again at y = 0 with x =
    // 288.
    if (i % COLUMN_LENGTH == 0) y = 0;
    const float x = COLUMN * (i / COLUMN_LENGTH);
    const Goods goods((*rewards)[i]);
    cells_->addItem({x, y, ICON, ICON})->show(goods);
    auto* words = cells_->addColumn({x + ICON + 10, y, TEXT}, {.gap = 2});
    words->addLabel({0, 0, TEXT}, goods.name(), {.style = Looks::NAME, .color = goods.color()});
    words->addLabel({0, 0, TEXT}, goods.text(), {.style = Looks::SMALL, .html = true});
    // The texts must be laid out now, because their height decides where the next reward goes.
    words->validate();
    y += std::max(ICON, words->height()) + GAP;
    // Keeps the longest column. It includes the gap after the last reward, which is taken off
    // again in the frame's height: two rows of 64 give 144, and 46 + 144 + 10 - 8 = 192.
    height = std::max(height, y);
  }
  title_->validate();
  // Rounds up: 6 rewards need (6 + 4) / 5 = 2 columns. Without rewards this is 0 and the title
  // alone sets the width.
  const float columns = static_cast<float>((count + COLUMN_LENGTH - 1) / COLUMN_LENGTH);
  background_->setSize(2 * MARGIN.x + std::max(COLUMN * columns, title_->width()),
                       cells_->y() + height + MARGIN.y - GAP);
  BaseTipRenderer::setData(std::move(data));
}

ImageTipRenderer::ImageTipRenderer()
    : background_(addImage({}, "tip_bg", {.grid = TIP_GRID})),
      image_(addImage({MARGIN.x, MARGIN.y}, {})),
      text_(addLabel({MARGIN.x, 0}, {}, {.style = StyleManager::STYLE_BLACK_20, .align = Align::Center})) {}

// The picture comes first, since its width limits the text and its height places it. Data other
// than a Description clears both.
void ImageTipRenderer::setData(Value data) {
  const auto* shown = data.as<Description>();
  image_->setTexture(shown ? shown->picture.texture : nullptr);
  text_->setMaxWidth(image_->width());
  text_->setText(shown ? shown->text : Text());
  text_->setY(image_->y() + image_->height() + MARGIN.y);
  background_->setSize(image_->width() + 2 * MARGIN.x, text_->y() + text_->Aheight() + MARGIN.y);
  BaseTipRenderer::setData(std::move(data));
}

}  // namespace game
