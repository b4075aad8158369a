/*
 * Lists the paid actions with a check box each and one more box for all of them. The choices live
 * in ConsumeManager: a row writes its own through setSelect(), and refresh() reads the list back
 * into the rows when the window opens and after the box for all was used.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/model/consume_manager.h"

namespace game {
namespace {

struct CheckItemRender final : RowOf<ConsumeManager::Notice> {
  CheckItemRender() {
    setSize(225, 41);
    box->addEventListener(CHANGE, this, [this] {
      // A row without data has no type to store a choice for, so a change is then ignored.
      if (item()) ConsumeManager::setSelect(item()->type, box->isSelected());
    });
  }
  void fill(const ConsumeManager::Notice& notice) override {
    box->setLabel(notice.name);
    box->setSelected(notice.isSelected());
  }
  GCheck* box = addCheck({0, 2}, {});
};

// Before which paid actions the player is asked.
class ConsumeWindow final : public Dialog {
 public:
  ConsumeWindow() : DialogFlat({.title = "SettingWindow.consumeSetting", .width = 760, .height = 470}) {}

 protected:
  void initialize() override {
    addHelp({700, 56}, 1000, "SettingWindow.consumeSetting");
    addLabel({40, 66, 640}, "SettingWindow.consumeDesc", {.style = Looks::SMALL});
    groups_ = addList<CheckItemRender>({48, 106, 680, 288},
                                       {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    addImage({40, 398, 680, 4}, "fenge");
    all_ = addCheck({48, 410}, "SettingWindow.selectAll");
    all_->addEventListener(TRIGGERED, this, [this] {
      // The 0 stands where a row passes the type of its notice, and here addresses them all. The
      // rows don't notice that the manager has changed, so refresh() has to follow.
      ConsumeManager::setSelect(0, all_->isSelected());
      refresh();
    });
  }
  void onOpen() override { refresh(); }

 private:
  void refresh() {
    const auto& notices = ConsumeManager::noticeList;
    groups_->setItems(notices);
    if (std::ranges::all_of(notices, &ConsumeManager::Notice::isSelected)) all_->setSelected(true);
  }
  GList* groups_ = nullptr;
  GCheck* all_ = nullptr;
};

const ViewClass<ConsumeWindow> consumeWindow{WindowType::WINDOW_CONSUME};

}  // namespace
}  // namespace game
