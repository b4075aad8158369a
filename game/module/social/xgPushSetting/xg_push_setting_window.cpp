/*
 * Loads the push settings into a tiled list of check boxes and gathers them again for the server.
 * Ticking a box writes straight into the row's item, so the list's data provider holds the edited
 * state and closing merely reads it out.
 */
#include "game/component/kit.h"
#include "game/net/message/xingpush.h"

namespace game {
namespace {

struct XgSettingItemRender final : RowOf<XinGePushConfigInfoData> {
  XgSettingItemRender() {
    setSize(268, 56);
    box->addEventListener(CHANGE, this, [this] {
      // A row that holds no item at the moment lets the change pass.
      if (item()) item()->isNotice = box->isSelected();
    });
  }
  void fill(const XinGePushConfigInfoData& kind) override {
    box->setLabel(kind.noticeName);
    box->setSelected(kind.isNotice != 0);
  }
  GCheck* box = addCheck({8, 6}, {});
};

// Of what the player's phone tells him while he is away. The server hears the switches when it closes.
class XgPushSettingWindow final : public Dialog {
 public:
  XgPushSettingWindow() : Dialog({.title = "SettingWindow.pushSetting", .width = 597, .height = 324}) {}

 private:
  void initialize() override {
    addPanel({20, 64, 557, 238});
    kinds_ = addList<XgSettingItemRender>({30, 72, 537, 224},
                                          {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    asks(XingpushCGMessage::CG_REQUEST_PUSH_CONFIG, XingpushGCMessage::GC_PLAYER_PUSH_CONFIG,
         [this](const auto& reply) {
           kinds_->setItems(reply.configs);
           hasList_ = true;
         });
  }
  void onClose() override {
    // Closing before an answer has come sends nothing, as an empty list would otherwise go out as
    // the player's choice. The exchange also clears the flag, so the next opening has to receive
    // its own answer first.
    if (!std::exchange(hasList_, false)) return;
    List<XinGePushConfigInfoData> edited;
    for (const Value& kind : kinds_->dataProvider()->data())
      edited.push_back(*kind.as<XinGePushConfigInfoData>());
    XingpushCGMessage::CG_PLAYER_PUSH_CONFIG_UPDATE(edited);
    kinds_->dataProvider()->removeAll();
  }
  GList* kinds_ = nullptr;
  bool hasList_ = false;  // of this opening
};
const ViewClass<XgPushSettingWindow> xgPushSettingWindow{WindowType::WINDOW_XG_PUSH_SETTING};

}  // namespace
}  // namespace game
