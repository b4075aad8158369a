// Equipment sets: what each is made of, and what the player has of it.
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/module/bag/bag/item_views.h"
#include "game/net/message/item.h"

namespace game {
namespace {
using namespace ItemGCMessage;

// A piece of a set, or its drawing.
class TaozhuangItem final : public Group {
 public:
  void showDrawing(const SuitShowInfoMsgData& set, bool hasSuit) {
    show(set.drawingIcon, set.drawingName, Ink::TITLE, set.hasDrawing != 0, hasSuit);
    // showPiece() restores neither the hidden stars nor the lowered name, so an item that has
    // shown a drawing must not show a piece later. The chart keeps one item for the drawing and
    // separate ones for the pieces.
    stars_->setVisible(false);
    name_->setY(30);
  }
  void showPiece(const SuitNeedEquipmentData& piece, bool hasSuit) {
    show(piece.icon, piece.name, ColorUtil::getColorByQuality(piece.rarity), piece.hasGet != 0, hasSuit);
    const bool hasSkill = !piece.skillName.empty();
    skill_->setText(hasSkill
                        ? tr("EquipmentAttrs.SkillDesc", piece.skillName, piece.skillLevel, piece.skillCount)
                        : Text());
    // Maximum and value are set alike, so a piece has either four full stars or none. A skill is
    // enough for them; without one the showStar entry decides.
    const i32 stars = hasSkill || piece.extraInfo["showStar"] ? 4 : 0;
    stars_->setMaxStar(stars);
    stars_->setStar(stars);
  }

 private:
  void show(const Text& icon, const Text& name, u32 color, bool isOwned, bool hasSuit) {
    icon_->setSource(icon.empty() ? PictureSource() : ResourcePath::getItemImage(icon));
    name_->setText(name);
    name_->setColor(color);
    mark_->setTexture(texture(isOwned ? "suit_icon_have" : "suit_icon_nohave"));
    // Once the whole set is owned, the marks of the single pieces say nothing more and are hidden,
    // whatever isOwned is.
    mark_->setVisible(!hasSuit);
  }

  GImage* card_ = addPanel({0, 0, 236, 84}, Panel::Card);
  ItemIcon* icon_ = addItem({9, 10, 64, 64});
  GImage* mark_ = addImage({54, 54, 26, 26}, {});
  GLabel* name_ = addLabel({82, 6, 146}, {}, {.style = Looks::SMALL, .size = 19, .shrinks = true});
  GLabel* skill_ = addLabel({82, 31, 146}, {}, {.style = Looks::SMALL, .size = 16, .shrinks = true});
  Star* stars_ = put({82, 52}, make<Star>());
};

// The set in the middle, its drawing below it and its pieces at the sides, joined by lines.
class SuitChart final : public Group {
 public:
  static constexpr float WIDTH = 764, HEIGHT = 532;

  explicit SuitChart(Parts* view) : Group(view) {
    addImage({0, 0, WIDTH, HEIGHT}, "taozhuang_bg");
    title_ = addTitle({132, 10, 500}, {});
    // The lines are added before the circle, the drawing and the pieces, which therefore cover
    // their ends. Having them in one group lets show() hide them together.
    lines_ = addGroup({});
    lines_->addImage({379, 220, 6, 52}, "line_shu");
    sides_ = {lines_->addImage({248, 187, 56, 6}, "line_heng"),
              lines_->addImage({460, 187, 56, 6}, "line_heng")};
    forks_ = {lines_->addImage({248, 95, 28, 190}, "line_shuang"),
              lines_->addImage({516, 95, 28, 190}, "line_shuang")};
    // The same picture serves both sides; negating the present scale mirrors it without changing
    // its size.
    forks_[1]->setScaleX(-forks_[1]->scaleX());
    addImage({296, 74, 172, 172}, "quan_bg");
    icon_ = addIcon({328, 106, 108, 108});
    drawing_ = put({264, 272}, make<TaozhuangItem>());
    // Slots 0 to 2 run down the left side and 3 to 5 down the right, at the heights 56, 148 and
    // 240. placePieces() counts on this numbering.
    for (std::size_t slot = 0; slot < slots_.size(); ++slot)
      slots_[slot] = put({slot < 3 ? 12.f : 516.f, 56 + 92.f * (slot % 3)}, make<TaozhuangItem>());
    addImage({12, 364, 740, 158}, "shop_bottom_bg");
    contentA_ =
        addLabel({28, 370, 708}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    auto* attributes = addScrollingColumn(*this, {160, 398, 480, 90}, 0)->addGroup(NEXT);
    attributes_ = {attributes->addLabel({0, 0, 230}, {}, {.style = Looks::GOOD}),
                   attributes->addLabel({240, 0, 230}, {}, {.style = Looks::GOOD})};
    contentB_ = addLabel({28, 488, 708}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // Puts the chart into its empty state before any answer comes. It has to be last, since show()
    // touches all the parts created above.
    show({}, false);
  }

  void show(const SuitShowInfoMsgData& set, bool hasSuit) {
    const auto& pieces = set.needEquipments;
    // A preview has no drawing, no lines and no count of owned pieces; the pieces themselves are
    // still shown.
    const bool isPreview = set.panelType == 0;
    const auto owned = std::ranges::count_if(pieces, [](const auto& piece) { return piece.hasGet != 0; });
    const Text count = " (" + outOf(owned, pieces.size()) + ")";
    // Owning the set goes before everything else; a preview then adds nothing, and only otherwise
    // does the count follow the name, such as 2 of 4 pieces.
    title_->setText(set.suitName + (hasSuit ? " " + tr("HuiGui.taozhuangTips") : isPreview ? "" : count));
    icon_->setSource(set.suitIcon.empty() ? PictureSource() : ResourcePath::getItemImage(set.suitIcon));
    drawing_->showDrawing(set, hasSuit);
    drawing_->setVisible(!isPreview);
    lines_->setVisible(!isPreview);
    placePieces(pieces, hasSuit);
    contentA_->setText(set.contentA);
    contentB_->setText(set.contentB);
    Text columns[2];
    // Attributes go alternately left and right, and those after the seventh are dropped. Seven of
    // them put 0, 2, 4 and 6 on the left and 1, 3 and 5 on the right; the first of each column has
    // no line break before it.
    for (std::size_t i = 0; i < std::min(set.baseAttrs.size(), MOST_ATTRIBUTES); ++i)
      columns[i % 2] += (i < 2 ? "" : "\n") + attributeText(set.baseAttrs[i].key, set.baseAttrs[i].mainValue);
    attributes_[0]->setText(columns[0]);
    attributes_[1]->setText(columns[1]);
  }

 private:
  static constexpr std::size_t MOST_ATTRIBUTES = 7;

  // One or two pieces stand in the middle of the sides; more fill them from the top.
  void placePieces(const List<SuitNeedEquipmentData>& pieces, bool hasSuit) {
    // All are hidden first, because the set shown before may have had more pieces.
    for (TaozhuangItem* slot : slots_) slot->setVisible(false);
    for (std::size_t i = 0; i < std::min(pieces.size(), slots_.size()); ++i) {
      // With one or two pieces the index becomes 1 and then 4, the middle slots of the two sides.
      // Three pieces take 0, 1 and 2 and so fill the left side alone. Pieces after the sixth have
      // no slot and are left out.
      TaozhuangItem* slot = slots_[pieces.size() <= 2 ? 1 + 3 * i : i];
      slot->showPiece(pieces[i], hasSuit);
      slot->setVisible(true);
    }
    // Runs after the pieces are placed, as it reads which slots are visible. The middle slot of a
    // side calls for the straight line and the bottom one for the fork: two pieces give two
    // straight lines and no fork, six give all four.
    for (std::size_t side : {0u, 1u}) {
      sides_[side]->setVisible(slots_[3 * side + 1]->visible());
      forks_[side]->setVisible(slots_[3 * side + 2]->visible());
    }
  }

  GLabel *title_ = nullptr, *contentA_ = nullptr, *contentB_ = nullptr;
  Group* lines_ = nullptr;
  std::array<GImage*, 2> sides_, forks_;
  GIcon* icon_ = nullptr;
  TaozhuangItem* drawing_ = nullptr;
  std::array<TaozhuangItem*, 6> slots_;
  std::array<GLabel*, 2> attributes_;
};

class TaozhuangButton final : public RowOf<SuitShowTabInfoMsgData> {
 public:
  TaozhuangButton() {
    setSize(148, 156);
    // A press only sends the request. The chart changes when the answer reaches the window's
    // fill().
    addEventListener(TRIGGERED, this, [this] { withItem(&TaozhuangButton::ask); });
    addChoiceGlow();
  }

 private:
  void ask(const SuitShowTabInfoMsgData& set) { ItemCGMessage::CG_SUIT_SHOW_PANEL(set.drawingId); }
  void fill(const SuitShowTabInfoMsgData& set) override {
    icon_->setSource(ResourcePath::getSuitLargeIcon(set.suitIcon));
    name_->setText(set.suitName);
  }

  GImage* card_ = addPanel({0, 0, 148, 156}, Panel::Card);
  GIcon* icon_ = addIcon({18, 8, 112, 112});
  GLabel* name_ =
      addLabel({8, 122, 132}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

class TaozhuangWindow final : public TabWindow {
 public:
  TaozhuangWindow() : TabWindow({.textures = "taozhuang", .textureID = 25201, .releasesTextures = true}) {}

 private:
  void initialize() override {
    setTabBackground("shop_bg");
    addPanel({8, 8, 156, 532});
    sets_ = addList<TaozhuangButton>({12, 12, 148, 524}, {.gap = 2, .empty = {}});
    // Takes the list it scrolls, so the list has to exist first.
    arrows_ = put({12, 12}, make<ScrollArrows>(sets_, 20.f, false));
    chart_ = put({170, 8}, make<SuitChart>(this));
    // The opening request passes 0 instead of a set's drawingId; the answer names the set to mark
    // in suitDrawingId.
    asks([] { ItemCGMessage::CG_SUIT_SHOW_PANEL(0); }, GC_SUIT_SHOW_PANEL, &TaozhuangWindow::fill);
  }

  void onOpen() override { isFirstAnswer_ = true; }

  void fill(const Of<GC_SUIT_SHOW_PANEL>& panel) {
    // Only the first answer after opening fills the list of sets. Later ones, which follow a press
    // on a set, change the chart alone, so the list keeps its selection and its place. If no entry
    // matches the ID, none is selected.
    if (std::exchange(isFirstAnswer_, false)) {
      const auto& all = panel.suitDrawingIdList;
      sets_->setItems(all);
      for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i].drawingId == panel.suitDrawingId) sets_->setSelectedIndex(static_cast<int>(i));
      // Comes after the items are set, since the arrows depend on what the list holds.
      arrows_->update();
    }
    chart_->show(panel.suitShowInfo, panel.suitShowInfo.extraInfo["hasSuit"].toBool());
  }

  bool isFirstAnswer_ = false;
  GList* sets_ = nullptr;
  ScrollArrows* arrows_ = nullptr;
  SuitChart* chart_ = nullptr;
};

// The one set that a product of a shop stands for.
class TaozhuangPanel final : public TextureWindow {
 public:
  TaozhuangPanel()
      : TextureWindow(
            {.textures = "taozhuang", .textureID = 25201, .releasesTextures = true, .closesOutside = true}) {}
  // The set always counts as not owned here, so the marks on its pieces stay visible. The chart
  // must have been created by initialize() before this runs.
  void fill(const Of<GC_SHOP_SUIT_SHOW_PANEL>& reply) { chart_->show(reply.info, false); }

 private:
  void initialize() override {
    // The extra 40 leaves a margin of 20 on every side of the chart, which is placed at 20, 20.
    addPanel({0, 0, SuitChart::WIDTH + 40, SuitChart::HEIGHT + 40}, Panel::Window);
    chart_ = put({20, 20}, make<SuitChart>(this));
  }

  SuitChart* chart_ = nullptr;
};

const ViewClass<TaozhuangWindow> taozhuangWindow{WindowType::WINDOW_TAOZHUANG_PANEL};
// The shop's reply itself opens this window, and the same message is handed to fill().
const ViewClass<TaozhuangPanel> taozhuangPanel{
    WindowType::WINDOW_TAOZHUANG_VIEW,
    opensOn(GC_SHOP_SUIT_SHOW_PANEL, &TaozhuangPanel::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
