/*
 * Shows notices one at a time, with a title and a text above a horizontal row of tabs. The notices
 * come in as a list through the MAINTENANCE_NOTES opening; its handler fills the tabs, selects the
 * first and shows it. From then on a CHANGE of the tabs looks up the chosen notice and writes it
 * into the same two labels.
 */
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/module/social/maintenanceTip/openings.h"

namespace game {
namespace {

class MaintenanceTipRender final : public RowOf<GameNoticeData> {
 public:
  MaintenanceTipRender() { setSize(190, 56); }
  void setSelected(bool isChosen) override {
    RowOf::setSelected(isChosen);
    // The colour follows the selection alone, since fill() sets just the text. The label is
    // created in OTHER, which suits a row that has not been chosen yet.
    title_->setColor(isChosen ? CHOSEN : OTHER);
  }

 private:
  static constexpr u32 CHOSEN = 0xFFF662, OTHER = 0xBE9656;
  void fill(const GameNoticeData& notice) override { title_->setText(notice.briefTitle); }
  GImage* card_ = addPanel({0, 0, 190, 56}, Panel::Card);
  GLabel* title_ =
      addLabel({8, 0, 174, 56}, {}, {.color = OTHER, .align = Align::Center, .html = true, .shrinks = true});
};

// The operator's notices before the login, a tab for each.
class MaintenanceTipWindow final : public TextureWindow {
 public:
  MaintenanceTipWindow()
      : TextureWindow({.textures = "quickLogin", .textureID = 2, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({0, 0, 760, 520}, Panel::Window);
    addTitle({180, 16, 400}, "ServiceNote.title");
    leadsOut(addPictureButton({704, 12}, "eventtip_close", CLOSES));
    addPanel({26, 70, 708, 356});
    title_ = addLabel({46, 82, 668}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    text_ = addText({46, 124, 668, 290}, {}, {.style = Looks::SMALL, .html = true});
    addImage({22, 448, 40, 40}, "arrow_left_up");
    tabs_ =
        addList<MaintenanceTipRender>({66, 440, 628, 56}, {.kind = ListLayout::Kind::Horizontal, .gap = 6});
    tabs_->addEventListener(CHANGE, this, [this] {
      // chosen() can give null when no tab is selected; the notice on show then stays.
      if (const auto* notice = tabs_->chosen<GameNoticeData>()) showNotice(*notice);
    });
    addImage({698, 448, 40, 40}, "arrow_right_up");
    takes(MAINTENANCE_NOTES, [this](const List<GameNoticeData>& notices) {
      tabs_->setItems(notices);
      if (!notices.empty()) tabs_->setSelectedIndex(0);
      // The first notice is shown directly, without relying on setSelectedIndex() to send a
      // CHANGE. An empty list has no front(), so a default notice takes its place and overwrites
      // the previous texts.
      showNotice(notices.empty() ? GameNoticeData() : notices.front());
    });
  }
  void onClose() override { tabs_->reset(); }
  void showNotice(const GameNoticeData& notice) {
    title_->setText(notice.title);
    text_->setText(notice.content);
  }
  GLabel *title_ = nullptr, *text_ = nullptr;
  GList* tabs_ = nullptr;
};
const ViewClass<MaintenanceTipWindow> maintenanceTipWindow{WindowType::WINDOW_MAINTENANCE_TIP};

}  // namespace
}  // namespace game
