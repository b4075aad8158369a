/*
 * Lets the player tick people seen in chat to block them, tick blocked ones to release them, or
 * block somebody by name. Both lists are rebuilt from the chat model whenever one of its two lists
 * changes. Taps mark the entries themselves, and a CHANGE event from the row then brings the
 * buttons up to date. Adding and removing go out through the model or a request, and the lists on
 * screen follow when the model changes.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/chat_model_locator.h"

namespace game {
namespace {

// One entry is shared by the window's list and the row that shows it. The tick therefore lives
// here and not in the row, and addSelected() and removeSelected() can read it without asking the
// rows.
struct Listed : Object {
  Listed(Text name, Text id) : name(std::move(name)), LongStr(std::move(id)) {}
  Text name, LongStr;
  bool isSelected = false;
};

class ChatBlackRender final : public RowOf<Listed> {
 public:
  ChatBlackRender() {
    setSize(230, 60);
    box_->setTouchable(false);  // a touch anywhere counts
    addEventListener(TRIGGERED, this, [this] {
      // The entry is changed first and the box is then drawn from it, so the two cannot differ.
      item()->isSelected = !item()->isSelected;
      fill(*item());
      // The event bubbles, which is how it reaches the listener that the window has put on the
      // list.
      dispatchEventWith(CHANGE, true);
    });
  }

 protected:
  void fill(Listed& entry) override {
    name_->setText(entry.name);
    box_->setSelected(entry.isSelected);
  }

 private:
  GCheck* box_ = addCheck({8, 12}, {});
  GLabel* name_ = addLabel({54, 12, 172, 38}, {}, {.style = Looks::LARGE});
};

// Players seen in chat beside those on the blacklist. The server keeps it and tells about every change.
class ChatBlackListWindow final : public Dialog {
 public:
  ChatBlackListWindow() : DialogFlat({.title = "Chat.blackListTitle", .width = 825, .height = 554}) {}

 protected:
  void initialize() override {
    constexpr Rect GRID{14, 14, 32, 16};
    name_ = addInput({40, 76, 420, 46}, {.prompt = "Chat.inputBlackListName", .maxLength = 10, .size = 24});
    auto* find = addButton({482, 72}, "common.confirm", &ChatBlackListWindow::findPlayer, {.enabled = false});
    auto* reset = addButton({642, 72}, "Chat.btnReset", [this] { name_->setText({}); },
                            {.style = Looks::SECOND_BUTTON, .enabled = false});
    // The two buttons are captured as copies of their pointers, because the local variables are
    // gone when the event comes.
    name_->addEventListener(CHANGE, this, [=, this] {
      for (GButton* button : {find, reset}) button->setEnabled(!name_->text().empty());
    });

    const LabelLook header{.style = Looks::HEADING, .align = Align::Center};
    addImage({36, 138, 250, 330}, "blackchat1", {.grid = GRID});
    addLabel({36, 148, 250}, "Chat.playerRecently", header);
    recent_ = addList<ChatBlackRender>({46, 186, 230, 240}, {.selectable = false});
    add_ = addButton({78, 476}, "Chat.btnAdd", &ChatBlackListWindow::addSelected);

    addImage({302, 138, 488, 330}, "blackchat1", {.grid = GRID});
    addLabel({302, 148, 488}, "Chat.playerBlackList", header);
    blocked_ = addList<ChatBlackRender>({316, 186, 460, 240},
                                        {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    remove_ = addButton({462, 476}, "Chat.btnRemove", &ChatBlackListWindow::removeSelected);
    for (GList* list : {recent_, blocked_})
      list->addEventListener(CHANGE, this, &ChatBlackListWindow::showButtons);
  }

  void onOpen() override {
    chat_.bind(chat_.chatPlayerListNew, this, [this] { refresh(); });
    chat_.bind(chat_.blackList, this, [this] { refresh(); });
  }
  // Emptying the lists lets go of the rows' entries, and removing onPlayer() means that a reply
  // still on its way no longer blocks anybody. CHAT_SWITCH with true answers the false that the
  // chat settings send when they open this window.
  void onClose() override {
    chat_.unbind(this);
    recent_->setItems(List<Ref<Listed>>());
    blocked_->setItems(List<Ref<Listed>>());
    NResponder::remove(this, &ChatBlackListWindow::onPlayer);
    NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, true);
  }

 private:
  // Makes new entries each time, so ticks in both lists are lost whenever either model list
  // changes. showButtons() comes last, as it has to judge the new entries.
  void refresh() {
    players_.clear();
    blockedPlayers_.clear();
    for (const auto& player : chat_.chatPlayerListNew)
      players_.push_back(make<Listed>(player.name, player.LongStr));
    for (const auto& player : chat_.blackList)
      blockedPlayers_.push_back(make<Listed>(player.name, player.charId));
    recent_->setItems(players_);
    blocked_->setItems(blockedPlayers_);
    showButtons();
  }
  void showButtons() {
    const auto isSelected = [](const Ref<Listed>& player) { return player->isSelected; };
    // An empty list has no ticked entry, so its button is disabled.
    add_->setEnabled(std::ranges::any_of(players_, isSelected));
    remove_->setEnabled(std::ranges::any_of(blockedPlayers_, isSelected));
  }
  void findPlayer() {
    if (name_->text().empty()) return;
    // The listener is in place before the request goes out, and it is meant for one reply. The
    // name is cleared only after it has been sent.
    NResponder::add(ApplicationCMD::GC_CHAT_PLAYER_INFO_RESULT, this, &ChatBlackListWindow::onPlayer,
                    {.replies = 1});
    ChatCGMessage::CG_REQUEST_CHAT_PLAYER_INFO(name_->text());
    name_->setText({});
  }
  void onPlayer(const Of<ApplicationCMD::GC_CHAT_PLAYER_INFO_RESULT>& player) {
    // A role id of 0 means that no player has this name. Otherwise the one found is blocked at
    // once, without passing through the list of recent players.
    if (!player.roleUUID) return TipManager::bubble(tr("Chat.userIsNotExist"));
    chat_.addBlackListNew(player.roleUUID.toString(), player.roleName);
  }
  void addSelected() {
    for (const Ref<Listed>& player : players_)
      if (player->isSelected) chat_.addBlackListNew(player->LongStr, player->name);
  }
  void removeSelected() {
    // Sends one request for each ticked player. The rows stay until the model's blacklist changes
    // and refresh() runs.
    for (const Ref<Listed>& player : blockedPlayers_)
      if (player->isSelected) ChatCGMessage::CG_BLACKLIST_REMOVE(player->LongStr);
  }

  ChatModelLocator& chat_ = ChatModelLocator::instance();
  List<Ref<Listed>> players_, blockedPlayers_;
  InputField* name_ = nullptr;
  GList *recent_ = nullptr, *blocked_ = nullptr;
  GButton *add_ = nullptr, *remove_ = nullptr;
};

const ViewClass<ChatBlackListWindow> chatBlackListWindow{WindowType::WINDOW_CHATBLACKLIST};

}  // namespace
}  // namespace game
