#pragma once
#include "engine/controls/tab_bar.h"
#include "game/component/parts.h"

namespace game {

// An entry of the home screen's menus: a button with a highlight, a counter badge and a small flag. Entries
// form trees: one with a submenu shows it as a tip, is active while any entry of the submenu is available,
// and is highlighted while any of them is.
class Menu : public Container, public Parts {
 public:
  explicit Menu(Ref<Button> button);
  void setOnStateChange(std::function<void()> call) { m_onStateChange = std::move(call); }

  Button* displayButton() const { return m_displayButton.get(); }
  void setDisplayButton(Ref<Button> button);

  bool showShine() const { return m_showShine; }
  void setShowShine(bool shine);
  void setShineArgs(bool shineAtBottom = false, bool hideShineOnClick = false);
  void setMvOffset(i32 offX, i32 offY, float scale = 1);  // position of the highlight
  bool showtip() const { return m_showtip; }
  void setShowtip(bool show);  // shows or hides the flag
  void setTipArgs(bool hideTipOnClick = false) { m_hideTipOnClick = hideTipOnClick; }
  i32 count() const { return m_count; }
  void setCount(i32 count);  // 0 removes the badge
  // False, before the first count: shows a red dot instead of the number.
  void setShowCountNum(bool show) { m_showCountNum = show; }

  void add(const Ref<Menu>& childMenu);
  void remove(Menu* childMenu);
  const List<Ref<Menu>>& childrenMenus() const { return m_children; }
  i32 childShowCount() const;
  i32 childShineCount() const;

  void reset();  // closed, hidden and active
  bool isOpen() const { return m_isOpen; }
  void setIsOpen(bool open) { m_isOpen = open, stateChanged(); }
  void setVisible(bool visible) override;
  bool isActive() const { return m_isActive; }
  void setIsActive(bool active) { m_isActive = active, stateChanged(); }
  bool showAvailable() const { return m_isActive && (visible() || m_isOpen); }
  i32 index = 0;  // position in its group

 protected:
  Container& partsHome() override { return *this; }

 private:
  void stateChanged();
  void onTouch(TouchEvent& event);
  void onChildChange();

  Ref<Button> m_displayButton;
  List<Ref<Menu>> m_children;
  std::function<void()> m_onStateChange;
  Ref<MovieClip> m_shineMovie;
  GImage *m_countImg = nullptr, *m_tipImg = nullptr;
  GLabel* m_label = nullptr;
  i32 m_count = 0, m_offX = 0, m_offY = 0;
  float m_scale = 1;
  bool m_isOpen = false, m_isActive = true, m_showtip = false, m_showShine = false, m_showCountNum = true,
       m_hideTipOnClick = false, m_hideShineOnClick = false, m_shineAtBottom = false;
};

// Arranges menu entries; hidden ones take no space.
class MenuGroup : public Container {
 public:
  MenuGroup(float spacing, Direction direction, std::function<void()> onLayout = {});
  void addMenu(i32 index, const Ref<Menu>& menu);
  List<Menu*> getIndexMenus() const;  // sorted by index

 private:
  void layout();
  const float spacing_;
  const Direction direction_;
  std::function<void()> onLayout_;
};

// The caption below an entry.
inline const LabelLook MENU_CAPTION{
    .style = Looks::TINY, .color = 0xFFF3CF, .align = Align::Center, .size = 17, .shrinks = true};

}  // namespace game
