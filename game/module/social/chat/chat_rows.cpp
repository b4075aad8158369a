/*
 * Draws the rows of the chat: a line with its speaker, a system notice, and a partner in private
 * talks. ChatUtils turns a line into one piece of markup, and fill() splits it into a head and the
 * words, then places everything by the measured height of the text. Rows are filled again with
 * other lines, so each fill() also resets what the line before may have left.
 */
#include "game/module/social/chat/chat_rows.h"

#include "engine/text/markup.h"
#include "game/module/social/chat/chat_utils.h"
#include "game/net/message/majesty.h"

namespace game {
namespace {

// TEXT_WIDTH is 552 - 78 - 24 = 450.
constexpr float PORTRAIT = 64, TEXT_X = 78, TEXT_WIDTH = CHAT_ROW_WIDTH - TEXT_X - 24, TITLE_WIDTH = 96;

}  // namespace

ChatRow::ChatRow() {
  portraitFrame_ = addImage({0, 4, PORTRAIT, PORTRAIT}, "itemBox", {.grid = Rect{3, 3, 72, 72}});
  portrait_ = addIcon({3, 7, PORTRAIT - 6, PORTRAIT - 6});
  title_ = addIcon({TEXT_X, 0, TITLE_WIDTH, TITLE_WIDTH * 0.3f});
  head_ = addLabel({TEXT_X, 2, TEXT_WIDTH}, {}, {.style = Looks::SMALL, .html = true});
  ground_ = addImage({}, "blackchat1", {.grid = Rect{14, 14, 32, 16}});
  content_ = addLabel({}, {}, {.html = true});
  ChatUtils::convertTextFieldToTLF(content_);
  for (DisplayObject* part :
       {static_cast<DisplayObject*>(portraitFrame_), static_cast<DisplayObject*>(portrait_)})
    part->addEventListener(TOUCH, this, [this, part](TouchEvent& event) {
      // sender_ is read when the tap ends, so it is that of the line shown now. A sender of 0 asks
      // for nothing.
      if (sender_ && event.getTouch(part, TouchPhase::Ended))
        MajestyCGMessage::CG_MAJESTY_PANEL(sender_.toString());
    });
}

void ChatRow::fill(const ChatLine& line) {
  sender_ = line.fromRoleUUID;
  portrait_->setName("chat_sender" + sender_.toString());
  // The icon is removed from a copy, as the original is still needed for title_ below.
  ChatLine words = line;
  words.titleIcon.clear();  // stands beside the head, which leaves no room for it then
  const Text markup = ChatUtils::formatEmotMessage(words).value_or(Text{});
  const bool hasHead = markup.starts_with(ChatUtils::HEAD_SIGN);
  // The head runs from behind the sign to the first line break, and the words follow it. With a
  // sign of 3 characters and the break at 20, the head is the 17 characters from 3 on and the
  // words start at 21.
  const std::size_t end = hasHead ? markup.find('\n') : 0;
  for (DisplayObject* part : {static_cast<DisplayObject*>(portraitFrame_),
                              static_cast<DisplayObject*>(portrait_), static_cast<DisplayObject*>(head_)})
    part->setVisible(hasHead);
  title_->setVisible(hasHead && !line.titlestr.empty() && !line.titleIcon.empty());
  // Without a title the source is emptied, so the picture of an earlier line does not remain. It
  // relies on the visibility set just before.
  title_->setSource(title_->visible() ? ResourcePath::getTitleIcon(line.titleIcon) : PictureSource{});
  portrait_->setSource(hasHead ? ResourcePath::getCharacterHeadImage(line.icon) : PictureSource{});
  if (hasHead) {  // a tap on the name begins a private talk; lords of other realms cannot be reached
    const Text head = markup.substr(ChatUtils::HEAD_SIGN.size(), end - ChatUtils::HEAD_SIGN.size());
    // A title takes 96 + 6 = 102, so the head moves from 78 to 180 and its width shrinks from 450
    // to 348.
    const float besideTitle = title_->visible() ? TITLE_WIDTH + 6 : 0;
    head_->setX(TEXT_X + besideTitle);
    head_->setMaxWidth(TEXT_WIDTH - besideTitle);
    head_->setText(line.scope == ChatConsts::CHAT_SCOPE_WORLD || line.scope == ChatConsts::CHAT_SCOPE_COUNTRY
                       ? ChatUtils::privateLink(line.fromRoleName, head)
                       : head);
  }

  const float x = hasHead ? TEXT_X : 0, y = hasHead ? 30 : 2;
  content_->setMaxWidth(hasHead ? TEXT_WIDTH : CHAT_ROW_WIDTH - 24);
  content_->setText(hasHead
                        ? markup.substr(end + 1)
                        : StringUtil::replace(markup, ChatUtils::SYSTEN_SIGN, "<img src='icon_notice'/> "));
  content_->setPosition(x + 12, y + 7);
  // Measured after the width and text are set, since wrapping decides the height. The 14 are the
  // margin of 7 above and below.
  const float height = content_->Aheight() + 14;
  ground_->setPosition(x, y);
  ground_->setSize(std::max(content_->width() + 28, 60.f), height);
  // Beside a portrait the row is at least 72 high: words of 20 give 30 + 34 = 64, which becomes
  // 72. The same words as a notice give 2 + 34 = 36.
  setSize(CHAT_ROW_WIDTH, std::max(y + height, hasHead ? PORTRAIT + 8 : 0));
}

ChatPartnerRow::ChatPartnerRow() {
  addImage({0, 0, CHAT_ROW_WIDTH, 76}, "itemHD_up", {.grid = Rect{20, 20, 60, 60}});
  name_ = addLabel({20, 10, 440}, {}, {.style = Looks::LARGE});
  last_ = addLabel({20, 42, 480}, {}, {.style = Looks::CAPTION, .html = true, .shrinks = true});
  unread_ = addImage({CHAT_ROW_WIDTH - 40, 27}, "red");
  setSize(CHAT_ROW_WIDTH, 76);
}

void ChatPartnerRow::fill(const ChatPartner& partner) {
  const auto& unread = ChatModelLocator::instance().redPoint;
  name_->setText(partner.name);
  // Tags are stripped before the cut, so it cannot split one. What is left is quoted for the html
  // label, and the emotes are put in last, or their own markup would be quoted too.
  const Text plain = ChatUtils::cut(stripMarkup(partner.lastLine), 44);
  last_->setText(ChatUtils::withEmotes(quotedMarkup(plain), 24));
  unread_->setVisible(std::ranges::find(unread, partner.name) != unread.end());
}

}  // namespace game
