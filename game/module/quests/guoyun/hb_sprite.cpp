/*
 * Draws the red packet pool and the dialog that lists who grabbed how much. Each country panel is
 * turned into one state of the packet: inactive, ready to grab, already grabbed by the player, or
 * empty. The buttons only send requests; the pool changes when the next panel reaches setData, and
 * the dialog opens when its own message arrives. Both parts use the same helpers for the gold
 * figure and the seal-like marks.
 */
#include "game/module/quests/guoyun/hb_sprite.h"

#include "game/component/managers/effect_manager.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"

namespace game {
namespace {

using namespace CountrytotemsCGMessage;
using namespace CountrytotemsGCMessage;

// The details button shows only for an active pool. Without it, the count moves down from 428 to
// 468 and takes the button's place.
constexpr float COUNT_Y = 428, DETAILS_Y = 468;

// A word on a picture, as on a seal.
Group* addMark(Parts& view, Point at, const PictureName& picture, Words says) {
  // Marks start hidden, and whoever adds one decides when it shows.
  Group* mark = view.addGroup({at.x, at.y}, {.hidden = true});
  mark->addImage({0, 0, 170, 50}, picture);
  mark->addLabel({12, 8, 146, 34}, says, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  mark->setTouchable(false);
  return mark;
}

// The player's gold as a large figure on an ingot, 160 x 110.
GLabel* addShare(Group& share) {
  // The figure lies over the packet picture, so it must not take touches.
  share.setTouchable(false);
  share.addIcon({45, 0, 70, 70}, currencyIcon(CapitalType::GOLD));
  return share.addLabel({0, 62, 160, 46}, {},
                        {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
}

}  // namespace

HbSprite::HbSprite(Parts* view) : Group(view) {
  addPanel({0, 0, 272, 532});
  addTitle({6, 10, 260, 40}, "Guoyun.HbSpritelabel1");
  pool_ =
      addAmount({10, 60, 252}, {.caption = "Guoyun.gong", .style = Looks::AMOUNT, .align = Align::Center});
  packet_ = addImage({36, 106, 200, 290}, "hbC");
  // Centred across the packet, as 36 + 200 / 2 is 136, and added before the button so that the
  // effect lies beneath it.
  glow_ = addGroup({136, 236});
  // A button with the same position and size as the packet picture makes the whole packet
  // tappable.
  grab_ = put({36, 106}, make<GButton>());
  grab_->setSize(200, 290);
  grab_->setName("btn_redPacket");
  grab_->addEventListener(TRIGGERED, this, CG_COUNTRY_TOTEMS_REWARD_REDPACKET);
  share_ = addGroup({56, 250});
  ownGold_ = addShare(*share_);
  inactive_ = addMark(*this, {51, 316}, "wjh", "Guoyun.inactive");
  allGrabbed_ = addMark(*this, {51, 290}, "yqg", "Guoyun.allGrabbed");
  waiting_ =
      addLabel({12, 404, 248, 60}, "Guoyun.HbSpritelabel2", {.style = Looks::HINT, .align = Align::Center});
  count_ = addPair({12, COUNT_Y, 248}, "Guoyun.HbSpritelabel4", {}, {.align = Align::Center});
  details_ = addButton({52, DETAILS_Y}, "Guoyun.HbSpritebtn", CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS,
                       {.style = Looks::SECOND_BUTTON});
}

void HbSprite::setData(const Of<GC_COUNTRY_TOTEMS_PANEL>& panel) {
  const bool isActive = panel.isActivate == 1;
  const bool hasShare = isActive && panel.goldNum > 0;
  const bool isEmpty = isActive && panel.redPacketLeftNum < 1;
  // The player's own share outranks an empty pool. With 0 gold and 3 packets left the packet can
  // be grabbed; with 50 gold the share shows, even if none are left; with 0 gold and none left the
  // "all grabbed" mark shows.
  const bool canGrab = isActive && !hasShare && !isEmpty;
  pool_->show(CapitalType::GOLD, panel.goldCount);
  packet_->setTexture(texture(hasShare || isEmpty ? "hbO" : "hbC"));
  grab_->setVisible(canGrab);
  share_->setVisible(hasShare);
  ownGold_->setText(std::to_string(panel.goldNum));
  // Compared with 0 rather than negating isActive, so a value other than 0 or 1 shows neither this
  // mark nor the grab button.
  inactive_->setVisible(panel.isActivate == 0);
  allGrabbed_->setVisible(isEmpty && !hasShare);
  waiting_->setVisible(panel.tasking == 0);
  count_->setVisible(panel.tasking != 0);
  count_->setText(outOf(panel.redPacketLeftNum, panel.redPacketNum));
  count_->setY(isActive ? COUNT_Y : DETAILS_Y);
  details_->setVisible(isActive);
  // Stopping first ends the glow when the packet can no longer be grabbed, and keeps a refresh
  // from starting a second one over it.
  onClose();
  if (canGrab) EffectManager::instance().playEffect(glow_, 0, 0, "guoyun", "Guoyun1", {.loopCount = 0});
}

// The window calls this on closing, and setData calls it before each refresh.
void HbSprite::onClose() { EffectManager::instance().stopEffect("guoyun", "Guoyun1"); }

namespace {

struct Grab {
  RedPacketDetailData detail;
  // The same flag goes to every row of one message, as it depends on the packets left and not on
  // the row.
  bool canShowImage;  // the best luck is known once all packets are gone
};

struct HbItem final : RowOf<Grab> {
  HbItem() { setSize(274, 56); }
  GLabel* name = addLabel({6, 2, 150, 28}, {}, {.style = Looks::SMALL, .shrinks = true});
  GLabel* time = addLabel({6, 30, 130, 22}, {}, {.style = Looks::TINY, .color = Ink::HINT, .shrinks = true});
  Amount* gold = addAmount({160, 2, 108}, {.align = Align::Right, .icon = 26});
  GLabel* best = addLabel({140, 30, 128, 22}, "Guoyun.bestLuck",
                          {.style = Looks::TINY, .color = Ink::TITLE, .align = Align::Right});
  GImage* rule = addDivider({0, 53, 274});

  void fill(const Grab& grab) override {
    name->setText(grab.detail.charName);
    time->setText(grab.detail.time);
    gold->show(CapitalType::GOLD, grab.detail.getGoldNum);
    best->setVisible(grab.canShowImage && grab.detail.bestLuck);
  }
};

// Who has grabbed how much.
class RankDialog final : public DialogFlat {
 public:
  RankDialog()
      : DialogFlat({.title = "Guoyun.HbSpritebtn",
                    .width = 310,
                    .height = 466,
                    .textures = "quest",
                    .textureID = WindowType::GROUP_QUEST}) {}

  void fill(const Of<GC_COUNTRY_TOTEMS_RED_PACKET_DETAILS>& details) {
    count_->setText(outOf(details.redPacketLeftNum, details.redPacketNum));
    List<Grab> grabs;
    for (const RedPacketDetailData& grab : details.grabs)
      grabs.push_back({grab, details.redPacketLeftNum < 1});
    grabs_->setItems(grabs);
    // Exactly one of the share and the "not obtained" mark is visible, split at zero gold.
    share_->setVisible(details.goldNum > 0);
    ownGold_->setText(std::to_string(details.goldNum));
    nothing_->setVisible(details.goldNum <= 0);
  }

 private:
  void initialize() override {
    setIsShowOfClose(true);
    share_ = addGroup({75, 54});
    ownGold_ = addShare(*share_);
    nothing_ = addMark(*this, {70, 84}, "whd", "Guoyun.notObtained");
    count_ = addPair({18, 168, 274}, "Guoyun.HbSpritelabel4", {}, {.align = Align::Center});
    addPanel({12, 204, 286, 250});
    grabs_ = addList<HbItem>({18, 210, 274, 238}, {.selectable = false});
  }

  Group *share_ = nullptr, *nothing_ = nullptr;
  GLabel* ownGold_ = nullptr;
  SimpleLabel* count_ = nullptr;
  GList* grabs_ = nullptr;
};

// The message itself opens the dialog and fills it, so the details button in the pool only has to
// send the request.
const ViewClass<RankDialog> rankDialog{
    WindowType::WINDOW_GUOYUN_RANK,
    opensOn(GC_COUNTRY_TOTEMS_RED_PACKET_DETAILS, &RankDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
