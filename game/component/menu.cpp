/*
 * Implements menu entries with a button, a shine effect, a flag and a count, which can hold a
 * submenu shown as a tip. An entry reports changes through a single callback, set by the parent
 * entry or the group that it was added to. A parent derives its own activity and shine from its
 * children and reports in turn, so a change travels upwards until a group arranges its entries
 * anew.
 */
#include "game/component/menu.h"

#include "game/component/managers/tip_manager.h"
#include "game/component/tip_renderer.h"
#include "game/model/sound_model_locator.h"

namespace game {
namespace {

// Rounds down to whole pixels, also below zero: 5.7 gives 2 and -5.7 gives -3.
float half(float difference) { return std::floor(std::trunc(difference) / 2); }

// Shows the submenu in up to four rows. Its entries can be pressed.
class MenuTipRenderer final : public BaseTipRenderer {
 public:
  MenuTipRenderer() { setTouchable(true); }
  void setData(Value data) override {
    constexpr float CELL = 90, EDGE = 12, MARGIN = 6;  // the size of an entry is smaller than its cell
    // The tip shows the entries themselves, not copies. Those of the last time must go first,
    // because some may no longer be available.
    entries_->removeChildren();
    const auto count = static_cast<int>(std::ranges::count_if(data.items(), [](const Value& item) {
      auto* entry = item.as<Menu>();
      return entry && entry->showAvailable();
    }));
    // At least four columns, and more only when four rows are not enough: 6 entries take 4 columns
    // and 2 rows, 17 take 5 columns and 4 rows.
    const int columns = std::max(4, (count + 3) / 4);
    int shown = 0;
    for (const Value& item : data.items()) {
      auto* entry = item.as<Menu>();
      if (!entry || !entry->showAvailable()) continue;
      entries_->addChild(entry);
      entry->setPosition(EDGE + MARGIN + CELL * (shown % columns), EDGE + MARGIN + CELL * (shown / columns));
      ++shown;
    }
    // For 6 entries this gives 24 + 90 * 4 = 384 by 24 + 90 * 2 = 204. Fewer than four narrow the
    // background: 3 give a width of 294.
    const float width = 2 * EDGE + CELL * std::min(shown, columns);
    const float height = 2 * EDGE + CELL * ((shown + columns - 1) / columns);
    background_->setSize(width, height);
    viewPort = Rect{0, 0, width, height};  // the highlight of an entry may extend beyond it
    BaseTipRenderer::setData(std::move(data));
  }

 private:
  // Must be declared before the entries, since children are added in this order and the background
  // belongs below.
  GImage* background_ = addImage({}, "tip_bg", {.grid = Rect{13, 13, 74, 74}});
  Container* entries_ = add<Container>();
};

}  // namespace

Menu::Menu(Ref<Button> button) {
  addEventListener(TOUCH, this, &Menu::onTouch);
  setDisplayButton(std::move(button));
}

void Menu::stateChanged() {
  // Calls a copy, so that the function survives if the call replaces the callback.
  if (auto call = m_onStateChange) call();
}

void Menu::setDisplayButton(Ref<Button> button) {
  if (m_displayButton) m_displayButton->removeFromParent();
  m_displayButton = std::move(button);
  if (!m_displayButton) return stateChanged();
  addChild(m_displayButton);
  if (m_shineMovie && m_shineMovie->stage())
    m_shineMovie->setPosition(half(m_displayButton->width() - m_shineMovie->width()),
                              half(m_displayButton->height() - m_shineMovie->height()));
}

void Menu::setShowShine(bool shine) {
  m_showShine = shine;
  if (shine) {
    // Created when first needed and then kept; switching the shine off only removes it from the
    // display.
    if (!m_shineMovie) m_shineMovie = addMovie({}, "effect_shine", 10);
    // Scaled before it is measured, otherwise it jumps when it is placed again.
    m_shineMovie->setScale(m_scale);
    if (m_displayButton) {
      // The button must be laid out before its size is read.
      m_displayButton->validate();
      m_shineMovie->setPosition(
          (m_displayButton->width() - m_shineMovie->width()) / 2 + static_cast<float>(m_offX),
          (m_displayButton->height() - m_shineMovie->height()) / 2 + static_cast<float>(m_offY));
    }
    addChildAt(m_shineMovie, m_shineAtBottom ? 0 : ON_TOP);
  } else if (m_shineMovie) {
    m_shineMovie->removeFromParent();
  }
  // Reports even if nothing has changed, so a callback must not switch the shine of the same
  // entry.
  stateChanged();
}

void Menu::setShineArgs(bool shineAtBottom, bool hideShineOnClick) {
  m_shineAtBottom = shineAtBottom;
  m_hideShineOnClick = hideShineOnClick;
}

void Menu::setMvOffset(i32 offX, i32 offY, float scale) {
  m_offX = offX;
  m_offY = offY;
  m_scale = scale;
  // Applies the new values by setting the present state again, which also reports a change.
  setShowShine(m_showShine);
}

void Menu::setShowtip(bool show) {
  m_showtip = show;
  if (show && !m_tipImg) {
    // Placed once, at 70% of the width that the button has now: 70 for a width of 100, and 0
    // without a button.
    m_tipImg = addImage({m_displayButton ? std::trunc(m_displayButton->width() * 0.7f) : 0, 0}, "gy-tipflag");
    m_tipImg->setTouchable(false);
  }
  if (!m_tipImg) return;
  m_tipImg->setVisible(show);
  setChildIndex(m_tipImg, ON_TOP);
}

void Menu::setCount(i32 count) {
  m_count = count;
  // Picture and label are created together, so checking the picture is enough for both.
  // m_showCountNum chooses the picture only here; a later change affects just the text.
  if (count > 0 && !m_countImg) {
    m_countImg = m_showCountNum ? addImage({50, 0}, "gy-shuzi") : addImage({33, -8}, "gy_red_dot");
    m_countImg->setTouchable(false);
    m_label = addLabel({52, 0, 22, 26}, {},
                       {.style = StyleManager::STYLE_BLACK_20_BF,
                        .color = 0xFFFFFF,
                        .align = Align::Center,
                        .shrinks = true});
    m_label->setTouchable(false);
  }
  if (!m_countImg) return;
  m_countImg->setVisible(count > 0);
  m_label->setVisible(count > 0);
  if (count <= 0) return;
  setChildIndex(m_label, ON_TOP);
  m_label->setText(m_showCountNum ? std::to_string(count) : Text());
}

void Menu::add(const Ref<Menu>& childMenu) {
  m_children.push_back(childMenu);
  // Replaces any callback the entry had. The weak reference matters because the entry may outlive
  // this parent.
  childMenu->setOnStateChange([self = Weak(this)] {
    if (self) self->onChildChange();
  });
  // Collects the children when the tip asks for its data, so that later additions and removals are
  // included.
  auto children = [this] {
    Value list = Value::list();
    for (const auto& child : m_children) list.append(child);
    return list;
  };
  TipManager::registTip(this, children,
                        {.align = "TC",
                         .offset = {0, 75},
                         // Relative to the button, because a highlight changes the size of the entry.
                         .beside = m_displayButton.get(),
                         .renderer = TipRender<MenuTipRenderer>()});
}

void Menu::remove(Menu* childMenu) {
  std::erase_if(m_children, [&](const auto& child) { return child.get() == childMenu; });
}

i32 Menu::childShowCount() const {
  return static_cast<i32>(
      std::ranges::count_if(m_children, [](const auto& child) { return child->showAvailable(); }));
}
i32 Menu::childShineCount() const {
  return static_cast<i32>(std::ranges::count_if(
      m_children, [](const auto& child) { return child->visible() && child->showShine(); }));
}

// One available child keeps the parent active, and one visible child with a shine makes it shine.
void Menu::onChildChange() {
  setIsActive(childShowCount() != 0);
  setShowShine(childShineCount() != 0);
}

void Menu::reset() {
  setIsOpen(false);
  setVisible(false);
  setIsActive(true);
}

void Menu::setVisible(bool visible) {
  Container::setVisible(visible);
  setTouchable(visible);
  if (m_isOpen && visible)
    setIsOpen(false);
  else
    stateChanged();
}

void Menu::onTouch(TouchEvent& event) {
  // The tip with its entries takes the touch before the button, which would have clicked.
  if (touchGroup && event.getTouch(this, TouchPhase::Began))
    SoundModelLocator::instance().playSound(SoundType::SOUND_CLICK);
  if (!event.getTouch(this, TouchPhase::Ended)) return;
  if (m_hideShineOnClick) setShowShine(false);
  if (m_hideTipOnClick) setShowtip(false);
}

MenuGroup::MenuGroup(float spacing, Direction direction, std::function<void()> onLayout)
    : spacing_(spacing), direction_(direction), onLayout_(std::move(onLayout)) {}

// Inserts the menu behind those with the same or a smaller index: among {1, 3, 3}, a 2 goes to
// place 1 and another 3 to place 3. Its callback is replaced, so that the row closes or opens up
// when it changes.
void MenuGroup::addMenu(i32 index, const Ref<Menu>& menu) {
  menu->index = index;
  int at = 0;
  while (at < numChildren() && static_cast<Menu*>(childAt(at))->index <= index) ++at;
  addChildAt(menu, at);
  menu->setOnStateChange([self = Weak(this)] {
    if (self) self->layout();
  });
  layout();
}

List<Menu*> MenuGroup::getIndexMenus() const {
  List<Menu*> menus;
  // The cast is unchecked, so addMenu() must remain the only way to add children.
  for (const auto& child : children()) menus.push_back(static_cast<Menu*>(child.get()));
  return menus;
}

// An unavailable menu keeps its place in the order but takes no room: with a spacing of 80 and the
// second of three unavailable, the others stand at 0 and 80.
void MenuGroup::layout() {
  float along = 0;
  for (Menu* menu : getIndexMenus()) {
    if (!menu->showAvailable()) continue;
    if (direction_ == Direction::Horizontal)
      menu->setPosition(along, 0);
    else
      menu->setPosition(0, along);
    along += spacing_;
  }
  if (onLayout_) onLayout_();
}

}  // namespace game
