/*
 * Shows the player's stock as a scrolling list fed from a fixed table of kinds. Opening the window
 * resets the list and hands it the same rows again. A filled row follows its own kinds, so amounts
 * can change on screen without the list being set anew. Descriptions reach the player in two ways:
 * by touch for the first two places of a row, by a registered tip for the third.
 */
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/resource/resource_desc_manager.h"

namespace game {
namespace {

constexpr float WIDTH = 1025, HEIGHT = 55;

using Kinds = List<i32>;  // up to three of CapitalType
// No row may hold more than three kinds, since showAmounts uses the place in this list as an index
// into the three labels.
const List<Kinds> ROWS = {{2, 3, 4},    {5, 6, 7},    {8, 9, 11},   {13, 16, 17}, {26, 28, 35},
                          {36, 38, 41}, {42, 46, 47}, {49, 50, 51}, {52}};

class MyResourceItem final : public RowOf<Kinds> {
 public:
  MyResourceItem() {
    setSize(WIDTH, HEIGHT);
    addImage({0, 0, WIDTH, HEIGHT}, "bgs_sangong", {.grid = Rect{60, 0, 80, 55}});
    for (std::size_t i = 0; i < labels_.size(); ++i) {
      // The columns begin at 0, 345 and 690, each with its text 24 further in; the first has no
      // dividing line before it.
      const float x = 345.f * i;
      if (i > 0) addImage({x, 9}, "lines");
      labels_[i] = addPair({x + 24, 16}, {});
    }
    labels_[0]->addEventListener(TOUCH, this, &MyResourceItem::onTouch);
    labels_[1]->addEventListener(TOUCH, this, &MyResourceItem::onTouch);
  }

 protected:
  void fill(const Kinds& kinds) override {
    // Rows are filled again with other kinds, so the former bindings go before new ones are made;
    // otherwise they would pile up with each fill.
    player().unbind(this);
    for (std::size_t i = 0; i < labels_.size(); ++i) {
      // The last row has the single kind 52, so its second and third labels are hidden.
      labels_[i]->setVisible(i < kinds.size());
      if (i >= kinds.size()) continue;
      labels_[i]->setTitle(CapitalType::getName(kinds[i]));
      labels_[i]->setIcon(StyleManager::getTexture(CapitalType::getIcon(kinds[i])));
      CapitalType::follow(kinds[i], this, [this] { showAmounts(); });
    }
    // The tip of a former third kind must not stay on a reused row. A new one is registered only
    // for a full row, as kinds[2] exists only there.
    TipManager::unRegistTip(labels_[2]);
    if (kinds.size() == labels_.size())
      TipManager::registTip(labels_[2], ResourceDescManager::getDesc(kinds[2]),
                            {.align = "CR", .offset = {0, -10}, .beside = this});
  }

 private:
  // A row that the list keeps in reserve has none.
  void showAmounts() {
    // A change of one kind writes the amounts of the whole row again.
    for (std::size_t i = 0; item() && i < item()->size(); ++i)
      labels_[i]->setText(NumberFormatter::format(CapitalType::getCount((*item())[i])));
  }
  void onTouch(TouchEvent& event) {
    // The bound is 0 for a row without an item, 1 for the row with only 52, and 2 otherwise, so no
    // missing kind is looked up.
    for (std::size_t i = 0; i < std::min<std::size_t>(item() ? item()->size() : 0, 2); ++i)
      if (event.getTouch(labels_[i], TouchPhase::Ended))
        TipManager::tip(ResourceDescManager::getDesc((*item())[i]), 0, "");
  }
  std::array<SimpleLabel*, 3> labels_;
};

// All that the player owns, three kinds to a row. A touch on one tells what it is for.
class MyallResourceWindow final : public TabWindow {
 protected:
  void initialize() override {
    _tabContainer->setScale(1);  // this one is laid out at its full width
    addIcon({0, 0, 1135, 662}, ResourcePath::getBackgrounds("shop_bg"));
    addLabel({55, 26, WIDTH}, "PersonalTask.iconDescTip", {.align = Align::Center});
    list_ = addList<MyResourceItem>({55, 72, WIDTH, 527},
                                    {.gap = 12, .selectable = false, .bar = ScrollBarMode::Right});
  }
  void onOpen() override {
    list_->reset();
    list_->setItems(ROWS);
  }

 private:
  GList* list_ = nullptr;
};
const ViewClass<MyallResourceWindow> myallResourceWindow{WindowType::WINDOW_RESOURCE_All};

}  // namespace
}  // namespace game
