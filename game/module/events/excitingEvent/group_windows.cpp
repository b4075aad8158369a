// An older version of the activity hub: a list of activity groups, and a window for the events of one group.
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/module/events/excitingActivity/activity_rows.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/intention.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

struct ExcitingIntroRender final : RowOf<IntentionGroupInfoData> {
  ExcitingIntroRender() {
    setSize(CurtainWindow::CONTENT, 104);
    addFrame(CurtainWindow::CONTENT, 104);
  }
  GIcon* picture = addIcon({12, 12, 120, 80});
  GLabel* text = addLabel({148, 12, CurtainWindow::CONTENT - 168, 80}, {}, {.html = true});

  void fill(const IntentionGroupInfoData& group) override {
    picture->setSource(ResourcePath::getExcitingEventImage(group.iconId));
    text->setText(group.desc);
  }
};

// Lists the groups from the GC_INTENTION_PANEL reply. Choosing one requests its events and closes
// this window; the event window below opens by itself when the server sends the group.
class ExcitingIntroWindow final : public CurtainWindow {
 public:
  ExcitingIntroWindow() : CurtainWindow("ExcitingEventWindow.groups", 20023, 20032) {}

 private:
  void initialize() override {
    groups_ = addList<ExcitingIntroRender>({LEFT, 104, CONTENT, 342}, {.gap = 18});
    groups_->addEventListener(CHANGE, this, &ExcitingIntroWindow::enter);
    asks(CG_INTENTION_PANEL, GC_INTENTION_PANEL,
         [this](const Of<GC_INTENTION_PANEL>& panel) { groups_->setItems(panel.groups); });
  }
  void onClose() override { groups_->reset(); }

  void enter() {
    const auto* group = groups_->chosen<IntentionGroupInfoData>();
    // The selection can change to nothing, and then there is no group to request.
    if (!group) return;
    CG_INTENTION_GROUP(group->groupId);
    close();
  }

  GList* groups_ = nullptr;
};

// The right side of the event window: title, description and claim button of one event.
class OpenServerEventContent final : public Group {
 public:
  static constexpr float WIDTH = 590, HEIGHT = 440;
  OpenServerEventContent() {
    addPanel({0, 0, WIDTH, HEIGHT});
    name_ = addTitle({16, 16, WIDTH - 32, 46}, {});
    text_ = addText({28, 80, WIDTH - 56, HEIGHT - 170}, {}, {.html = true});
    // Reads type_ at the time of the tap, so the claim is for the event set last by setData().
    claim_ = addClaim({WIDTH / 2 - 84, HEIGHT - 70}, [this] { CG_INTENTION_REWARD(type_); });
    claim_->setVisible(false);
  }
  // Fills all fields in one call. Empty texts with type 0 give the blank state, which also hides
  // the claim button.
  void setData(i32 intentionType, const Text& name, const Text& desc, i32 rewardState) {
    type_ = intentionType;
    name_->setText(name);
    text_->setText(desc);
    claim_->setVisible(!name.empty());  // visible only while an event is selected
    claim_->show(claimOf(rewardState, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED), IS_GUESS);
  }

 private:
  i32 type_ = 0;
  GLabel *name_ = nullptr, *text_ = nullptr;
  ClaimButton* claim_ = nullptr;
};

// The group message opens the window and fills the list. A selected event requests its detail by
// type, and the reply fills the content on the right.
class OpenServerEventWindow final : public DialogFlat {
 public:
  OpenServerEventWindow()
      : DialogFlat({.title = "ExcitingEventWindow.eventList", .width = 960, .height = 540}) {}

  void fill(const Of<GC_INTENTION_GROUP_OPEN_SERVER>& group) {
    events_->setItems(group.briefs);
    // A group without events must clear the content, or the event shown before would remain with
    // its claim button.
    if (group.briefs.empty()) return content_->setData(0, {}, {}, 0);
    // Selects the first event, so that the CHANGE listener requests its detail and the content
    // does not wait for a tap.
    events_->setSelectedIndex(0);
  }

 private:
  using Row = OpenServerEventRender<IntentionBriefInfoData>;

  void initialize() override {
    events_ = addList<Row>({24, 76, Row::WIDTH, OpenServerEventContent::HEIGHT}, {.gap = 4});
    events_->addEventListener(CHANGE, this, [this] {
      const auto* event = events_->chosen<IntentionBriefInfoData>();
      if (!event) return;
      // Events are told apart by type here, not by id. The awaited type is noted before the
      // request, and the detail handler passes the type that arrived to turnTo().
      event_.choose(event->intentionType, {content_});
      CG_INTENTION_OPEN_SERVER_DETAIL(event->intentionType);
    });
    // The list ends at 24 + 309 = 333. The content covers 346 to 936, which leaves the same margin
    // of 24 on the right of the 960 wide window.
    content_ = put({346, 76}, make<OpenServerEventContent>());
    hears(GC_INTENTION_DETAIL, [this](const Of<GC_INTENTION_DETAIL>& event) {
      event_.turnTo(event.intentionType, {});
      content_->setData(event.intentionType, event.name, event.desc, event.rewardState);
    });
  }
  void onClose() override { events_->reset(); }

  ChosenRecord event_;
  GList* events_ = nullptr;
  OpenServerEventContent* content_ = nullptr;
};

const ViewClass<ExcitingIntroWindow> excitingIntroWindow{WindowType::WINDOW_EXCITING_INTRO};
// The server's message opens this window and is passed to fill(), so no code here has to open it
// after a group is chosen.
const ViewClass<OpenServerEventWindow> openServerEventWindow{
    WindowType::WINDOW_OPEN_SERVER, opensOn(GC_INTENTION_GROUP_OPEN_SERVER, &OpenServerEventWindow::fill)};

}  // namespace
}  // namespace game
