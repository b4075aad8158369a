/*
 * Draws one post with its portrait, title, name and, except for type 5, two deputies. The
 * constructor chooses pictures and layout once by type: 0 and 1 have frames of their own, while
 * the types from 2 up share the layout with a round portrait. After that, setData may be called
 * repeatedly with an entry or null; it keeps a copy in palaceInfoData and refreshes the parts from
 * it.
 */
#include "game/module/home/area/palaces_item_new.h"

#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/ui_model_locator.h"

namespace game {
namespace {

constexpr u32 OWN = Ink::AMOUNT;

// The layout of the posts of a tier.
struct PostLook {
  Rect portrait;
  // These areas are given without a height, only with position and width.
  Rect title, name;
  Name titleStyle, nameStyle;
  Point deputies[2];
};
const PostLook KING{{8, 12, 283, 265}, {62, 281, 176}, {62, 310, 176},
                    Looks::LARGE,      Looks::BODY,    {{240, 270}, {240, 315}}};
const PostLook MINISTER{{2, 8, 221, 208}, {4, 160, 217}, {4, 190, 217},
                        Looks::LARGE,     Looks::BODY,   {{60, 225}, {115, 225}}};
const PostLook OFFICER{
    {20, -4, 120, 120},           {8, 113, 145},         {8, 132, 145}, StyleManager::STYLE_BLACK_16,
    StyleManager::STYLE_BLACK_16, {{30, 155}, {85, 155}}};

}  // namespace

deputyItem::deputyItem(Parts* view) : Group(view) {
  addImage({0, 0}, "deputyHead");
  head_ = addIcon({4, 4, 38, 38});
  // The mask is measured within the icon, so it starts at 0 although the icon lies at 4, 4. The
  // border added next covers the cut edge.
  head_->setCircleMask(Rect{0, 0, 38, 38});
  addImage({0, 0}, "deputyHeadBorder");
  light_ = addImage({0, 0}, "deputyHeadLight", {.hidden = true});
}

void deputyItem::setDeputyHead(const Text& iconId, bool isLight) {
  isEmpty = iconId.empty();
  // Without an icon the head is hidden and keeps its old source, so no path is built from an empty
  // name.
  head_->setVisible(!isEmpty);
  if (!isEmpty) head_->setSource(ResourcePath::getHeroHeadImage(iconId));
  light_->setVisible(isLight);
}

PalacesItemNew::PalacesItemNew(Parts* view, i32 type) : Group(view), type_(type) {
  const PostLook& look = type == 0 ? KING : type == 1 ? MINISTER : OFFICER;
  if (type <= 1) {
    addImage({}, type == 0 ? "kingBg" : "firstLevelBg");
    portrait_ = addIcon(look.portrait);
    addImage({}, type == 0 ? "offcialBg0" : "offcialBg1");
  } else {
    // Type 5 asks for the same picture as type 4, but is 162 high instead of 208, as it needs no
    // room for deputies.
    addImage({6, 0, 149, type == 5 ? 162.f : 208.f},
             PictureFamily{"offcialBg", "offcialBg0"}[std::min(type, 4)], {.grid = Rect{20, 40, 109, 150}});
    addImage({look.portrait.x, look.portrait.y}, "officialHead");
    portrait_ = addIcon(look.portrait);
    portrait_->setCircleMask(Rect{0, 0, 120, 120});
    addImage({look.portrait.x - 4, look.portrait.y - 4}, "officialHeadBorder");
    addImage({8, 111}, type == 2 ? "officialTitleBg2" : "officialTitleBg3");
  }
  title_ = addLabel(look.title, {},
                    {.style = look.titleStyle, .color = Ink::BODY, .align = Align::Center, .shrinks = true});
  name_ = addLabel(look.name, {}, {.style = look.nameStyle, .align = Align::Center, .shrinks = true});
  // Leaves type 5 without deputies; setData has to test for them.
  if (type == 5) return;
  for (std::size_t i = 0; i < deputies_.size(); ++i)
    deputies_[i] = put({look.deputies[i].x, look.deputies[i].y}, make<deputyItem>(this));
  if (type >= 2) addImage({0, 8}, PictureFamily{"officialIcon", "officialIcon2"}[type]);
}

void PalacesItemNew::setData(const PalaceCityNewInfoMsgData* post) {
  palaceInfoData = post ? std::optional(*post) : std::nullopt;
  // Null is shown as a default entry, so the statements below also clear what an earlier post has
  // left behind.
  const PalaceCityNewInfoMsgData shown = palaceInfoData.value_or(PalaceCityNewInfoMsgData{});
  // The two upper types have room for a half-length picture, the others show only the head. An
  // empty name removes the picture.
  portrait_->setSource(shown.playerIcon.empty() ? PictureSource()
                       : type_ <= 1             ? ResourcePath::getHeroHalfImage(shown.playerIcon)
                                                : ResourcePath::getHeroHeadImage(shown.playerIcon));
  title_->setText(shown.officialName);
  name_->setText(shown.playerName);
  name_->setColor(shown.position == PostPosition::HOLDER ? OWN : Ink::VALUE);
  // Both deputies are created together, so testing the first is enough.
  if (deputies_[0]) {
    deputies_[0]->setDeputyHead(shown.deputyOfficerAIcon, shown.position == PostPosition::FIRST_DEPUTY);
    deputies_[1]->setDeputyHead(shown.deputyOfficerBIcon, shown.position == PostPosition::SECOND_DEPUTY);
  }
  // The name is formed from officialIndex, which only a real entry provides, so null registers
  // nothing.
  if (post) UIModelLocator::instance().addUI(UINameType::getAreaNameByType(6, shown.officialIndex), this);
}

}  // namespace game
