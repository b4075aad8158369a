/*
 * Runs the chat panel: it collects incoming lines, shows those of the chosen channel and sends
 * what the player writes. Lines of all channels but the private ones are kept here in one list;
 * private talks are in the chat model, whose otherName tells which talk is open. Each change of
 * view ends in the partner list or in the lines, and both then fit the layout. A private line
 * needs its receiver's id, so it may wait while the server is asked, and the answer starts the
 * sending again. initialize has to run first, as it builds the parts and registers the handlers.
 */
#include "game/module/social/chat/emoticon_chat_window.h"

#include "engine/app/application.h"
#include "engine/text/text_field.h"
#include "engine/tween/tween.h"
#include "framework/managers/system_manager.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/layer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/consume_manager.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/social/chat/chat_rows.h"
#include "game/module/social/chat/chat_utils.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {
using namespace ChatConsts;

constexpr float WIDTH = 600, MARGIN = 20, TOP = 70, BOTTOM = 76;
constexpr int MOST_LINES = 100;  // of each channel, so that a busy one leaves the others alone
// Kept in two places: the field limits what is typed, and write() tests what an emote would add.
constexpr int LONGEST_LINE = 120;
constexpr i32 WORLD_CHAT = 10'000;  // among the paid actions
constexpr double SLIDE = 0.2;
constexpr int BEFORE_THE_FIELD = 200;  // which takes the keys at 100

// A list knows how high its rows are only once it has shown them, so its end moves while it is approached.
void scrollToEnd(GList& list) {
  // Bounds the loop in case the end moves away at each step.
  constexpr int MOST_TRIES = 8;
  for (int tries = 0; tries < MOST_TRIES; ++tries) {
    list.validate();
    // The first pass scrolls even if the list seems to be at its end, because that position was
    // worked out before the last rows were shown. Later passes stop as soon as validating no
    // longer moves the end.
    if (tries > 0 && list.verticalScrollPosition() >= list.maxVerticalScrollPosition()) return;
    list.setVerticalScrollPosition(list.maxVerticalScrollPosition());
  }
}

}  // namespace

void EmoticonChatWindow::initialize() {
  // build() sets ground_, so a second call stops here instead of registering every handler twice.
  if (ground_) return;
  build();
  NResponder::add(ApplicationCMD::GC_CHAT_MSG, this, &EmoticonChatWindow::onLine);
  NResponder::add(ApplicationCMD::CHAT_SWITCH, this, [this](bool opens) { opens ? open() : close(); });
  NResponder::add(ApplicationCMD::CHAT_PRIVATE, this, [this] {
    open();
    // If a talk is already open, open() does nothing, and with the name still set showChannel
    // would show that talk instead of the partners.
    chat_.otherName.clear();
    showChannel(CHAT_SCOPE_PRIVATE);
  });
  NResponder::add(ApplicationCMD::CHAT_RED, this,
                  [this](i32, bool isUnread) { unread_->setVisible(isUnread); });
  NResponder::add(ApplicationCMD::GC_CHAT_PLAYER_INFO_RESULT, this, &EmoticonChatWindow::onFound);
  ResizeManager::addResizeListener(this, &EmoticonChatWindow::place);
  Application::events().addEventListener(KEY_DOWN, this, &EmoticonChatWindow::onKey, BEFORE_THE_FIELD);
  // The comma closes the window and then yields true; with the window closed the result is false
  // and nothing happens.
  canBeLeft(this, [this] { return isOpen() && (close(), true); });
  canBeLeft(emotes_, [this] { emotes_->setVisible(false); });
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &EmoticonChatWindow::forgetLord);
  NResponder::add(ApplicationCMD::ON_GAME_ENTER, this, [this] { chat_.initedHandler(); });
  // The flag is touched only when the screen is the game world, so other screens do not use up the
  // one request. forgetLord resets it for the next lord.
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, [this](i32 screenID) {
    if (screenID == ScreenType::GAMEWORLD_SCREEN && !std::exchange(hasAskedForBlacklist_, true))
      ChatCGMessage::CG_REQUEST_BLACKLIST();
  });
  chat_.initedHandler();
}

// The next one may be of another country, and the server tells him what was said lately.
void EmoticonChatWindow::forgetLord() {
  close();
  lines_.clear();
  unsent_.clear();
  input_->setText({});
  recalled_ = 0;
  hasAskedForBlacklist_ = false;
  partners_->setItems(List<ChatPartner>{});
  // Needed even if the window was closed and close() did nothing: it clears the partner's name,
  // and as lines_ is empty by now, it empties the rows too.
  showChannel(CHAT_SCOPE_WORLD);
  NResponder::dispatch(ApplicationCMD::CHAT_RED, 1, false);
}

void EmoticonChatWindow::build() {
  blocker_ = StageManager::createStageModalBlocker([this] { close(); }, 0, 0);
  ground_ = addImage({0, 0, WIDTH}, "windowBox3", {.grid = Rect{30, 30, 10, 10}});
  constexpr std::pair<i32, std::string_view> TABS[] = {{CHAT_SCOPE_WORLD, "Chat.tabWorld"},
                                                       {CHAT_SCOPE_COUNTRY, "Chat.tabCountry"},
                                                       {CHAT_SCOPE_CROSS, "Chat.tabCross"},
                                                       {CHAT_SCOPE_PRIVATE, "Chat.tabPrivate"},
                                                       {CHAT_SCOPE_SYSTEM, "Chat.tabSystem"}};
  // Five tabs of 92 at steps of 93 start at 20 and end at 20 + 4 * 93 + 92 = 484, just before the
  // settings button at 490. A sixth would not fit.
  float x = MARGIN;
  for (auto [scope, words] : TABS) {
    auto* tab = addPictureButton(
        {x, 14, 92, 46}, "tab", [this, scope = scope] { showChannel(scope); }, Words::key(words));
    tab->editLabelProperties(Look::Default).format->size = 20;
    tabs_.push_back({scope, tab});
    if (scope == CHAT_SCOPE_PRIVATE)
      unread_ = addImage({x + 74, 10}, "red", {.hidden = true, .touchable = false});
    x += 93;
  }
  addPictureButton({490, 16, 42, 42}, "chat_settings", &EmoticonChatWindow::showSettings);
  addPictureButton({538, 16}, "button_flat_close", &EmoticonChatWindow::close)
      ->DisplayObject::setName("chat_close");

  talk_ = addList<ChatRow>({MARGIN, TOP, CHAT_ROW_WIDTH}, {.gap = 10, .selectable = false});
  talk_->takesQuickTaps = true;  // in a busy channel, the lines move all the time
  talk_->addEventListener(LINK, this, &EmoticonChatWindow::onLink);
  // Lies on the same spot as talk_. showPartners and showLines each show one of the two and hide
  // the other.
  partners_ = addList<ChatPartnerRow>({MARGIN, TOP, CHAT_ROW_WIDTH}, {.gap = 6, .empty = {}});
  partners_->addEventListener(CHANGE, this, [this] {
    if (const auto* partner = partners_->chosen<ChatPartner>()) talkWith(Text(partner->name));
  });
  nobody_ = addLabel({MARGIN, TOP + 60, CHAT_ROW_WIDTH}, "Chat.nobody",
                     {.color = Ink::CAPTION, .align = Align::Center});

  partnerBar_ = addGroup({MARGIN, TOP}, {.hidden = true});
  partnerBar_->addPictureButton({0, 0}, "btn_leftArrow", &EmoticonChatWindow::showPartners);
  partner_ = partnerBar_->addLabel({56, 8, 176}, {}, {.style = Looks::HEADING, .shrinks = true});
  partnerBar_->addButton({238, 0, 102, 44}, "Chat.report", &EmoticonChatWindow::reportPartner,
                         {.style = Looks::SECOND_BUTTON});
  block_ = partnerBar_->addButton({344, 0, 102, 44}, "Chat.block", &EmoticonChatWindow::blockPartner,
                                  {.style = Looks::SECOND_BUTTON});
  // Ties the button's words to the blacklist, so blockPartner need not change them itself.
  chat_.bind(chat_.blackList, this, &EmoticonChatWindow::showBlocked);
  partnerBar_->addButton({450, 0, 102, 44}, "Chat.delete",
                         [this] {
                           // The name has to be used before showPartners clears it.
                           chat_.delPrivateList(chat_.otherName);
                           showPartners();
                         },
                         {.style = Looks::SECOND_BUTTON});

  writing_ = addGroup({MARGIN, 0});
  // Reads emotes_ at the tap, not now: the panel is made only further down.
  writing_->addPictureButton({0, 4, 44, 44}, "chat_emotes",
                             [this] { emotes_->setVisible(!emotes_->visible()); });
  input_ =
      writing_->addInput({52, 2, 336, 48}, {.prompt = "Chat.write", .maxLength = LONGEST_LINE, .size = 22});
  input_->addEventListener(ENTER, this, &EmoticonChatWindow::send);
  writing_->addButton({398, 0}, "Chat.send", &EmoticonChatWindow::send);
  // Comes after the lists, so that the panel lies in front of them, and before place(), which
  // moves it.
  emotes_ = addEmotes();
  place();
}

Group* EmoticonChatWindow::addEmotes() {
  constexpr int ACROSS = 8;
  constexpr float STEP = 66;
  Group* panel = addGroup({MARGIN, 0}, {.hidden = true});
  const auto names = ChatUtils::emotes();
  // Sixteen emotes by eight make 2 rows, and a panel 2 * 66 + 20 = 152 high.
  const float rows = std::ceil(static_cast<float>(names.size()) / ACROSS);
  panel->addPanel({0, 0, CHAT_ROW_WIDTH, rows * STEP + 20});
  float x = 16, y = 14;
  for (std::string_view name : names) {
    auto* emote = panel->put({x, y, 52, 52}, make<GButton>());
    emote->setSkin(Look::Default,
                   StyleManager::createImage(PictureFamily{"emote_", "emote_smile"}[Text(name)], 52, 52));
    emote->addEventListener(TRIGGERED, this, [this, code = "[" + Text(name) + "]"] {
      write(code);
      emotes_->setVisible(false);
    });
    x += STEP;
    // The wrap goes by width, while the number of rows was counted with ACROSS, so the two must
    // agree. After the seventh emote x is 478 and must not wrap, after the eighth it is 544 and
    // must: that holds while CHAT_ROW_WIDTH is at least 534 and below 600.
    if (x + STEP > CHAT_ROW_WIDTH + 10) {
      x = 16;
      y += STEP;
    }
  }
  return panel;
}

// Where the cursor stands, as if it was typed.
void EmoticonChatWindow::write(const Text& emote) {
  TextEditor* editor = input_->editor();
  // Without a selection both ends are equal, and the replacement below takes nothing out and just
  // inserts.
  const u32 begin = editor->selectionBegin(), end = editor->selectionEnd();
  Text line = input_->text();
  line.replace(begin, end - begin, emote);
  // The length is tested after the replacement, so an emote in place of selected words can still
  // fit into a full line. If it does not fit, the field keeps its text.
  if (StringUtil::getStringLen(line) > LONGEST_LINE) return editor->dispatchEventWith(FULL);
  input_->setText(line);
  // Puts the cursor behind the emote: with "[wink]" inserted at 3, it stands at 9.
  editor->select(begin + static_cast<u32>(emote.size()), begin + static_cast<u32>(emote.size()));
  if (SystemManager::isPC()) editor->setFocus();  // elsewhere it would bring up the keyboard
}

void EmoticonChatWindow::place() {
  const float bottom = StageManager::height() - BOTTOM;
  ground_->setHeight(StageManager::height());
  // The layout goes by the bar's visibility and by scope_, so callers set both before they call
  // this.
  const bool isTalk = partnerBar_->visible();
  const bool isSilent = scope_ == CHAT_SCOPE_SYSTEM || (scope_ == CHAT_SCOPE_PRIVATE && !isTalk);
  talk_->setY(TOP + (isTalk ? 54 : 0));
  // Without a writing row the lines get its room. At a stage height of 1000, the world's list is
  // 924 - 70 = 854 high and the system's 976 - 70 = 906.
  talk_->setHeight((isSilent ? StageManager::height() - 24 : bottom) - talk_->y());
  partners_->setHeight(StageManager::height() - 24 - TOP);
  writing_->setVisible(!isSilent);
  writing_->setY(bottom + 10);
  // Brings the panel's height up to date, since its place is reckoned upwards from its lower edge.
  emotes_->validate();
  emotes_->setY(bottom - emotes_->height());
}

void EmoticonChatWindow::open() {
  if (isOpen()) return;
  // The blocker goes in first so that it lies behind the panel. Its parent is also what isOpen()
  // looks at.
  LayerManager::addToLayer(blocker_, LayerManager::LAYER_NAME_WINDOW);
  LayerManager::addToLayer(this, LayerManager::LAYER_NAME_WINDOW);
  // Returns to the last channel. close() has cleared the partner's name, so the private tab comes
  // back with its list, unless talkWith has set a name since.
  showChannel(scope_);
  tween(this, SLIDE).xFrom(-WIDTH).x(0);
}

void EmoticonChatWindow::close() {
  if (!isOpen()) return;
  if (settings_) settings_->hide();
  chat_.otherName.clear();
  // From here on the window counts as closed, but it keeps its parent until the slide ends, and
  // onLine goes on filling it meanwhile.
  blocker_->removeFromParent();
  tween(this, SLIDE).x(-WIDTH).onComplete([this] { removeFromParent(); });
  if (IChatTip* line = UIFaceManager::chatTip()) line->show();
}

void EmoticonChatWindow::showChannel(i32 scope) {
  scope_ = scope;
  for (const Tab& tab : tabs_) tab.button->setSelected(tab.scope == scope);
  emotes_->setVisible(false);
  if (scope != CHAT_SCOPE_PRIVATE) chat_.otherName.clear();  // what he writes now is unread
  // The private tab needs a partner before it can show lines; without one it shows the list to
  // choose from.
  if (scope == CHAT_SCOPE_PRIVATE && chat_.otherName.empty()) return showPartners();
  showLines();
}

void EmoticonChatWindow::showPartners() {
  // The back button and the delete button come here directly, with the name still set.
  chat_.otherName.clear();
  List<ChatPartner> partners;
  for (const ChatLine& line : chat_.getAllPrivateList()) partners.push_back({line.partner(), line.content});
  partners_->setItems(partners);
  partners_->setVisible(true);
  nobody_->setVisible(partners.empty());
  talk_->setVisible(false);
  partnerBar_->setVisible(false);
  place();
}

void EmoticonChatWindow::showLines() {
  const bool isPrivate = scope_ == CHAT_SCOPE_PRIVATE;
  List<ChatLine> lines;
  if (isPrivate)
    lines = chat_.getOnePrivateList(chat_.otherName);
  else
    std::ranges::copy_if(lines_, std::back_inserter(lines),
                         [this](auto& line) { return line.scope == scope_; });
  partners_->setVisible(false);
  nobody_->setVisible(false);
  partnerBar_->setVisible(isPrivate);
  partner_->setText(chat_.otherName);
  showBlocked();
  talk_->setVisible(true);
  // Has to follow the bar's visibility, which it reads, and to precede the scrolling, which needs
  // the list's final height.
  place();
  talk_->setItems(lines);
  scrollToEnd(*talk_);
}

void EmoticonChatWindow::onLine(ChatLine line) {
  // No talk holds what the system says to him alone.
  if (line.scope == CHAT_SCOPE_PRIVATE && !line.fromRoleUUID) line.scope = CHAT_SCOPE_SYSTEM;
  if (line.scope != CHAT_SCOPE_PRIVATE) {
    lines_.push_back(line);
    // Each new line pushes out at most one, the oldest of its own channel: the 101st world line
    // removes the first world line, wherever that stands among the others.
    if (std::ranges::count(lines_, line.scope, &ChatLine::scope) > MOST_LINES)
      lines_.erase(std::ranges::find(lines_, line.scope, &ChatLine::scope));
  }
  // Stands before the returns below, so that the red dot appears also while the window is closed
  // or shows another channel.
  if (!chat_.redPoint.empty()) NResponder::dispatch(ApplicationCMD::CHAT_RED, 1, true);
  // A line of another channel needs nothing more: showLines picks it up when its tab is chosen.
  if (!parent() || line.scope != scope_) return;
  if (scope_ == CHAT_SCOPE_PRIVATE && chat_.otherName.empty()) return showPartners();
  if (scope_ == CHAT_SCOPE_PRIVATE && line.partner() != chat_.otherName) return;
  // A player who reads older lines is left there.
  const bool isAtEnd = talk_->verticalScrollPosition() > talk_->maxVerticalScrollPosition() - 40;
  // isAtEnd had to be worked out before this, because the new row moves the end.
  talk_->dataProvider()->addItem(Value::box(line));
  // Trimming gives the rows other lines, which would end a tap that has begun.
  const bool isTooLong = talk_->dataProvider()->length() > 2 * MOST_LINES;
  // The rows may grow to 200. The 201st has them filled anew from lines_, which holds at most 100
  // of this channel, or from the model in a talk. While the player touches the list or reads
  // further up, this waits for a later line.
  if (isAtEnd && isTooLong && !stage()->isTouched(*talk_)) return showLines();
  if (isAtEnd) scrollToEnd(*talk_);
}

// The line whose sender was tapped tells who he is. An older talk may have been with another lord of that name.
void EmoticonChatWindow::onLink(LinkEvent& link) {
  const auto name = ChatUtils::privatePartner(link.name);
  if (!name) return;
  // The search does not stop at the first match, so the newest row with that name decides. Without
  // a match the id stays 0 and partnerID() turns to the stored talk.
  Long id;
  for (const Value& item : talk_->dataProvider()->data())
    if (const auto* line = item.as<ChatLine>(); line->fromRoleName == *name) id = line->fromRoleUUID;
  talkWith(*name, id);
}

// Does not open the window. Called before open(), it still works, because open() shows the scope
// and the partner that are set here.
void EmoticonChatWindow::talkWith(const Text& name, Long id) {
  chat_.otherName = name;
  // Overwritten even with 0, or the last partner's id would be used for the new one.
  otherID_ = id;
  // A line that still waits for the last partner's id must not go to the new partner.
  unsent_.clear();
  chat_.delredpoint(name);
  showChannel(CHAT_SCOPE_PRIVATE);
}

void EmoticonChatWindow::send() {
  const Text text = StringUtil::stripWhitespace(input_->text());
  if (text.empty()) return;
  if (scope_ == CHAT_SCOPE_PRIVATE && isBlocked()) return TipManager::bubble(tr("Chat.blocked"));
  if (chat_.checkInvalid(text)) return TipManager::bubble(tr("Chat.masked"));
  const i32 price = player().chatWorldCost;
  // Only a world line that costs something, from a player who still wants to be asked, goes
  // through the question below.
  if (scope_ != CHAT_SCOPE_WORLD || price == 0 || !ConsumeManager::checkNeedAlert(WORLD_CHAT))
    return say(text);
  TipManager::alert(ConsumeManager::alertOf(WORLD_CHAT), tr("consume.type10000", price),
                    {this, [this, text] { say(text); }});
}

void EmoticonChatWindow::say(const Text& text) {
  const bool isPrivate = scope_ == CHAT_SCOPE_PRIVATE;
  const Long receiver = isPrivate ? partnerID() : Long();
  // The text stays in the field and a copy waits in unsent_. onFound continues when the server has
  // answered.
  if (isPrivate && !receiver) {
    unsent_ = text;
    return ChatCGMessage::CG_REQUEST_CHAT_PLAYER_INFO(chat_.otherName);
  }
  input_->setText({});
  if (SystemManager::isPC()) input_->editor()->setFocus();
  // Otherwise the next press of Up would go on from the old place in the history.
  recalled_ = 0;
  chat_.addChatSendMessage(text);
  ChatCGMessage::CG_CHAT_MSG(0, text, isPrivate ? chat_.otherName : Text(), receiver, player().name,
                             player().roleUUID, scope_);
}

// The answer may be about another lord, whom the player wants to block. For nobody it may come without a name.
void EmoticonChatWindow::onFound(const Of<ApplicationCMD::GC_CHAT_PLAYER_INFO_RESULT>& lord) {
  const bool isNameless = !lord.roleUUID && lord.roleName.empty();
  // Passes over answers that no line waits for, and those that name someone other than the present
  // partner.
  if (unsent_.empty() || (lord.roleName != chat_.otherName && !isNameless)) return;
  // Emptied before anything is sent, so that a second answer cannot send the line again.
  const Text text = std::exchange(unsent_, {});
  if (!lord.roleUUID) return TipManager::bubble(tr("Chat.userIsNotExist"));
  // Must be set before send(), whose say() would otherwise find no id and ask the server once
  // more.
  otherID_ = lord.roleUUID;
  showBlocked();
  // Goes through send() rather than say(), because whether the partner is blocked can be told only
  // now that his id is known.
  if (StringUtil::stripWhitespace(input_->text()) == text) send();  // else he has gone on writing
}

// Up and down go through what the player has said. What he is writing follows the newest line.
void EmoticonChatWindow::onKey(KeyEvent& event) {
  const TextEditor& editor = *input_->editor();
  // While an input method composes a word, the arrows belong to its list of candidates.
  if (!parent() || !editor.hasFocus() || editor.isComposing()) return;
  if (event.key != Key::Up && event.key != Key::Down) return;
  event.stopImmediatePropagation();  // the field would move its cursor
  event.preventDefault();
  recall(event.key == Key::Up ? 1 : -1);
}

void EmoticonChatWindow::recall(int steps) {
  const Text line = input_->text();
  // If the field no longer holds the recalled line, the player has changed it. The changed text
  // then counts as the newest one, and the counting starts again from there.
  if (recalled_ == 0 || line != chat_.getChatSendMessage(-recalled_)) {
    written_ = line;
    recalled_ = 0;
  }
  // With 3 lines sent, Up goes through 1, 2 and 3 and then stays; Down goes back to 0, which
  // stands for the player's own unsent text.
  const i32 back = std::clamp(recalled_ + steps, 0, static_cast<i32>(chat_.chatSendList.size()));
  if (back == recalled_) return;
  recalled_ = back;
  input_->setText(back == 0 ? written_ : chat_.getChatSendMessage(-back));
  const u32 end = static_cast<u32>(input_->text().size());
  input_->editor()->select(end, end);
}

Long EmoticonChatWindow::partnerID() const {
  if (otherID_) return otherID_;
  // Without a known id, the last line of the talk tells it. An empty talk gives 0, on which say()
  // asks the server.
  const List<ChatLine> talk = chat_.getOnePrivateList(chat_.otherName);
  if (talk.empty()) return {};
  // If the partner spoke last, he is the sender; if the player did, the partner is the receiver.
  return talk.back().fromRoleName == chat_.otherName ? talk.back().fromRoleUUID : talk.back().toRoleUUID;
}

// With the last thing that he has said.
void EmoticonChatWindow::reportPartner() {
  const List<ChatLine> talk = chat_.getOnePrivateList(chat_.otherName);
  // Searches backwards for the partner's newest line. In a talk where the player alone has spoken,
  // there is nothing to report.
  const auto last = std::ranges::find(talk.rbegin(), talk.rend(), chat_.otherName, &ChatLine::fromRoleName);
  if (last == talk.rend()) return TipManager::bubble(tr("Chat.nothingSaid"));
  // Holds a copy of the line, because the list it comes from is gone when the player answers.
  askPlayer(tr("Chat.reallyReport", chat_.otherName), {this, [line = *last] {
                                                         ChatCGMessage::CG_USER_TIP_OFFS(
                                                             line.fromRoleUUID.toString(), line.content, "");
                                                       }});
}

bool EmoticonChatWindow::isBlocked() const { return chat_.isInBlackListNew(partnerID().toString()); }

void EmoticonChatWindow::showBlocked() {
  block_->setLabel(isBlocked() ? tr("Chat.btnRemove") : tr("Chat.block"));
}

void EmoticonChatWindow::blockPartner() {
  // Taken once and kept with the name for the question, so that the answer concerns the same lord
  // even if another talk is opened meanwhile.
  const Long id = partnerID();
  if (!id) return TipManager::bubble(tr("Chat.nothingSaid"));
  if (isBlocked()) return ChatCGMessage::CG_BLACKLIST_REMOVE(id.toString());
  askPlayer(tr("Chat.reallyBlock", chat_.otherName),
            {this, [this, id, name = chat_.otherName] { chat_.addBlackListNew(id.toString(), name); }});
}

void EmoticonChatWindow::showSettings() {
  if (!settings_) settings_ = make<ChatSettingDialog>();
  // Set at each opening, since the dialog is kept and the setting may have changed in the
  // meantime.
  settings_->popSelected(login().showChatBubble);
  settings_->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
}

}  // namespace game
