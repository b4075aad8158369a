/*
 * Contains three notice windows built on one board, which lists titles and shows the content of
 * the selected notice beside them. A subclass first lays out its background and calls
 * addNotices(), which creates the controls, and only then may showNotices() run. The windows
 * differ in their source: the login data, a reply to their own request, or the value they are
 * opened with. Closing empties the board, so old notices don't reappear at the next opening.
 */
#include "engine/media/other_programs.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/login_model_locator.h"
#include "game/module/home/eventtip/openings.h"
#include "game/net/message/common.h"
#include "game/service/openings.h"
#include "game/service/quest_manager.h"

// ---- notices: titles on the left, the selected one on the right

namespace game {
namespace {

struct NoticeRow final : RowOf<GameNoticeData> {
  // Rows of the large board are enlarged, because the board is scaled down.
  NoticeRow(float width, float zoom)
      : zoom(zoom),
        title(addLabel({20, 0, width - 40}, {}, {.size = 19 * zoom})),
        days(addLabel({20, 38 * zoom, width - 40}, {}, {.color = Ink::CAPTION, .size = 15 * zoom})) {
    // The middle 60 x 60 part of the picture is stretched, so the borders keep their shape at any
    // row size.
    constexpr Rect GRID{20, 20, 60, 60};
    // Rounded to whole units: zoom 1 gives 66, and 1.35 gives 89 instead of 89.1.
    const float height = std::round(66 * zoom);
    setSkin(Look::Default, StyleManager::createImage("itemHD_up", width, height, GRID));
    setSkin(Look::Selected, StyleManager::createImage("itemHD_selected", width, height, GRID));
    setSize(width, height);
  }
  void fill(const GameNoticeData& notice) override {
    const bool hasDays = !notice.startTime.empty() || !notice.endTime.empty();
    // The short title is preferred and the full one replaces it if empty. Larger letters leave
    // room for fewer characters: zoom 1 allows 24, and 1.35 allows 17.
    title->setText(StringUtil::getCutString(notice.briefTitle.empty() ? notice.title : notice.briefTitle,
                                            static_cast<int>(24 / zoom)));
    // Without a second line the title moves down towards the middle of the row.
    title->setY((hasDays ? 10 : 21) * zoom);
    const auto day = [](const Text& time) {  // removes the time of day, for which there is no space
      // "2 May 10:00" becomes "2 May", cut at the last space. A text without a colon has no time
      // of day and stays whole.
      return time.substr(0, time.find(':') == Text::npos ? Text::npos : time.rfind(' '));
    };
    days->setText(hasDays ? day(notice.startTime) + " – " + day(notice.endTime) : "");
  }
  const float zoom;
  GLabel *title = nullptr, *days = nullptr;
};

// Places and styles in which the boards differ. The width of the list is also the width of its
// rows, and that of the text sets where its lines wrap.
struct BoardLook {
  Rect list, title, text;
  Name titleStyle, textStyle;
  u32 titleColor;
  float rowZoom = 1;
};

class NoticeBoard : public TextureWindow {
 public:
  using TextureWindow::TextureWindow;

 protected:
  void addNotices(const BoardLook& look) {
    list = addList<GListItemRenderer>(look.list, {.gap = 5});
    // The look is captured by value, because the list calls the factory after addNotices() has
    // returned.
    list->setItemRendererFactory([look] { return make<NoticeRow>(look.list.width, look.rowZoom); });
    list->addEventListener(CHANGE, this, &NoticeBoard::showSelected);
    textTitle =
        addLabel(look.title, {},
                 {.style = look.titleStyle, .color = look.titleColor, .align = Align::Center, .html = true});
    scroll_ = put(look.text, make<ScrollContainer>());
    scroll_->setSize(look.text.width, look.text.height);
    // The label is 10 units narrower than its container, so the text keeps clear of the right
    // edge.
    scollLabel = StyleManager::createLabelByStyle(look.textStyle, {}, 0, 0, Ink::VALUE, Align::Left,
                                                  look.text.width - 10);
    scollLabel->setIsHTML(true);
    scroll_->addChild(scollLabel);
    // Links within the HTML text reach the container as events and open outside the game.
    scroll_->addEventListener(LINK, this, [](LinkEvent& link) { openInBrowser(link.url); });
  }
  void showNotices(const List<GameNoticeData>& notices) {
    list->setItems(notices);
    if (!notices.empty()) list->setSelectedIndex(0);
    // Called directly as well, because an empty list selects nothing and the previous title and
    // content would remain.
    showSelected();
  }
  void onClose() override {
    list->reset();
    showNotices({});
  }

 private:
  void showSelected() {
    const auto* notice = list->selectedItem().as<GameNoticeData>();
    textTitle->setText(notice ? notice->title : "");
    scollLabel->setText(notice ? notice->content : "");
    // A long notice may have been scrolled down; the next one has to start at its top.
    scroll_->scrollToPosition(0, 0);
  }

  GList* list = nullptr;
  GLabel* textTitle = nullptr;
  Ref<GLabel> scollLabel;
  ScrollContainer* scroll_ = nullptr;
};

class GameNoticeBoard : public NoticeBoard {
 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 880, 515};
    addImage({0, 15, 880, 500}, "eventtip_bg2", {.grid = Rect{15, 15, 70, 70}});
    addIcon({6, 21, 868, 118}, ResourcePath::getBackgrounds("notice"));
    addImage({230, 0}, "eventtiptitlebg");
    addImage({330, 14}, "eventtiptitle");
    addLabel({330, 14, 220, 44}, "ServiceNote.title",
             {.style = Looks::TITLE, .align = Align::Center, .bold = true});
    addImage({8, 145, 308, 360}, "eventtipnoticebg", {.grid = Rect{15, 15, 70, 70}});
    addImage({304, 145}, "noticetitlebg");
    addNotices({.list = {12, 150, 300, 350},
                .title = {304, 153, 580},
                .text = {340, 206, 522, 292},
                .titleStyle = Looks::LARGE,
                .textStyle = Looks::SMALL,
                .titleColor = Ink::VALUE});
    leadsOut(addPictureButton({836, 6}, "eventtip_close", CLOSES));
  }
};

// Notices that are waiting since the login; one of several windows that open one after another.
class EventTip2Window final : public GameNoticeBoard {
  void initialize() override {
    GameNoticeBoard::initialize();
    takes(NOTICES_IN_TURN, [this](bool isInTurn) { isInTurn_ = isInTurn; });
  }
  void onOpen() override {
    // Converted into a list of its own, so the board doesn't depend on the login data, which
    // onClose() clears.
    const Value& waiting = login().dataEventtip;
    if (!waiting.isNone()) dataEventtip = fromValue<List<GameNoticeData>>(waiting);
    showNotices(dataEventtip);
  }
  void onClose() override {
    GameNoticeBoard::onClose();
    // Cleared so that the same notices aren't shown again at another opening.
    login().dataEventtip = {};
    // Reading the flag also resets it, so a later opening outside the sequence doesn't start the
    // tutorial step again.
    if (std::exchange(isInTurn_, false)) QuestManager::instance().executeTutorial();
  }
  List<GameNoticeData> dataEventtip;
  bool isInTurn_ = false;
};

// New notices from the server.
class EventTip3Window final : public GameNoticeBoard {
  void initialize() override {
    GameNoticeBoard::initialize();
    // The request and its reply are registered together; the rows are filled when the reply
    // arrives.
    asks(CommonCGMessage::CG_POP_MESSAGE_NEW, ApplicationCMD::GC_POP_MESSAGE_NEW, &EventTip3Window::fill);
  }
  void fill(const Of<ApplicationCMD::GC_POP_MESSAGE_NEW>& reply) { showNotices(reply.notices); }
};

// The operator's notices on the login screen.
class ServiceNoteWindow final : public NoticeBoard {
 public:
  ServiceNoteWindow()
      : NoticeBoard({.textures = "serviceNote", .textureID = 3106, .releasesTextures = true}) {}

 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 1627, 800};
    addImage({0, 0, 1627, 800}, "dadiban_bg", {.grid = Rect{60, 60, 180, 180}});
    addImage({433, 20}, "huodongbiaoti");
    addLabel(
        {433, 42, 760}, "ServiceNote.title",
        {.style = StyleManager::STYLE_BLACK_30, .color = Ink::AMOUNT, .align = Align::Center, .size = 40});
    // The left panel lies behind the titles, the right one behind the selected notice.
    for (const Rect& panel : {Rect{78, 118, 336, 654}, Rect{440, 118, 1110, 654}})
      addImage(panel, "eventtipnoticebg", {.grid = Rect{15, 15, 70, 70}});
    addNotices({.list = {90, 128, 312, 636},
                .title = {709, 142, 580},
                .text = {470, 202, 1058, 557},
                .titleStyle = StyleManager::STYLE_BLACK_30,
                .textStyle = StyleManager::STYLE_BLACK_30,
                .titleColor = Ink::CAPTION,
                .rowZoom = 1.35f});
    leadsOut(addPictureButton({1546, 20}, "dialog_closeBtnHD", CLOSES));
    takes(SERVICE_NOTES, &ServiceNoteWindow::showNotices);
  }
  void onOpen() override {  // scaled, because it is larger than most screens
    onResize();
  }
  void onResize() override {
    const float width = static_cast<float>(StageManager::stageLayoutWidth),
                height = static_cast<float>(StageManager::stageLayoutHeight);
    // Keeps 10 units free on each side and never enlarges. A stage of 1280 x 720 gives min(1, 1260
    // / 1627, 700 / 800), about 0.774.
    setScale(std::min({1.f, (width - 20) / viewPort->width, (height - 20) / viewPort->height}));
    // Centres the board by its scaled size, so the scale must be set first. In the same example it
    // lies at about (10, 50).
    setPosition((width - viewPort->width * scaleX()) / 2, (height - viewPort->height * scaleY()) / 2);
  }
};

const ViewClass<EventTip2Window> eventTip2Window{WindowType::WINDOW_EVENTTIP, ALONE};
const ViewClass<EventTip3Window> eventTip3Window{WindowType::WINDOW_EVENTTIP_NO_AD, ALONE};
const ViewClass<ServiceNoteWindow> serviceNoteWindow{WindowType::WINDOW_SERVICE_NOTE, ALONE};

}  // namespace
}  // namespace game
