/*
 * Shows a city's random event with its two rewards and turns the player's tap into a request to
 * the server. The data arrives through RANDOM_EVENT_AT_CITY; fill() keeps a copy and picks the
 * matching row of PANELS, and act() later reads that copy to decide what to send. A cityId of 0
 * marks data without an event: the same window then reports how many events there are and leads to
 * the map.
 */
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/quests/randomEvent/audience_window.h"
#include "game/module/quests/randomEvent/openings.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {

using namespace RandomeventCGMessage;
using namespace EventType;

// What differs between the kinds of events. An option without a button is only told: the price of a donation.
struct EventPanel {
  i32 type;  // EventType
  Words story;
  Words firstCaption, secondCaption;
  Words action;  // {}: each of the two rewards has its own button
};
// fill() searches this table by type and hides the content for a type without a row, so a new kind
// of event needs its row here.
constexpr EventPanel PANELS[] = {
    {CHOICE, "RandomEvent.choiceStory", "RandomEvent.first", "RandomEvent.second", {}},
    {DONATION, "RandomEvent.donateStory", "RandomEvent.gift", "RandomEvent.reward", "RandomEvent.donate"},
    {AWARD, "RandomEvent.awardStory", "RandomEvent.reward", "RandomEvent.extra", "RandomEvent.accept"},
    {BATTLE, "RandomEvent.battleStory", "RandomEvent.spoils", "RandomEvent.extra", "RandomEvent.fight"}};

// Provisional: a reward's description has {0}, {1} and so on for its parameters.
Text describe(const Text& name, const List<i32>& parameters) {
  Text text = name;
  for (std::size_t i = 0; i < parameters.size(); ++i) {
    const Text place = "{" + std::to_string(i) + "}";
    // Only the first occurrence of a placeholder is replaced, and a parameter without one is
    // skipped. "{0} x{1}" with the parameters 5 and 20 becomes "5 x20".
    if (auto at = text.find(place); at != Text::npos)
      text.replace(at, place.size(), std::to_string(parameters[i]));
  }
  return text;
}

// One of an event's two rewards, 380 x 84.
class Offer final : public Group {
 public:
  Offer(Parts* view, std::function<void()> onChoice) : Group(view) {
    addPanel({0, 0, 380, 84}, Panel::Card);
    caption_ = addLabel({14, 8, 220, 28}, {}, {.style = Looks::CAPTION, .shrinks = true});
    text_ = addLabel({14, 40, 352, 32}, {}, {.style = Looks::VALUE, .shrinks = true});
    choose_ = addButton({248, 17, 124, 50}, "RandomEvent.choose", std::move(onChoice));
  }
  void show(Words caption, const Text& text, bool canBeChosen) {
    // An empty text hides the whole card, so an event with a single reward shows a single card.
    setVisible(!text.empty());
    caption_->setText(caption.text());
    // Beside the button the text has to end before x = 248: 14 + 228 = 242. Without it the text
    // may use the full 352.
    text_->setMaxWidth(canBeChosen ? 228 : 352);
    text_->setText(text);
    choose_->setVisible(canBeChosen);
  }

 private:
  GLabel *caption_ = nullptr, *text_ = nullptr;
  GButton* choose_ = nullptr;
};

// What happens at a city, and what the lord may do about it.
class RandomEventWindow final : public AudienceWindow {
  void initialize() override {
    content_ = sheet->addGroup({});
    story_ = content_->addLabel({26, 72, 368, 100}, {}, {.style = Looks::PAPER_BODY});
    first_ = content_->put({20, 180}, make<Offer>(this, [this] { act(1); }));
    second_ = content_->put({20, 272}, make<Offer>(this, [this] { act(2); }));
    // The shared button passes option 1. When it serves as the way to the map, act() ignores the
    // option.
    action_ = content_->addButton({126, 368}, {}, [this] { act(1); });
    takes(RANDOM_EVENT_AT_CITY, &RandomEventWindow::fill);
  }
  void fill(const EventInfoData& event) {
    // Stored before the early returns, because act() tells an event from the way to the map by
    // event_.cityId.
    event_ = event;
    portrait->setSource(ResourcePath::getCharacterHalfImage(player().icon));
    if (event.cityId == 0) return showWayToEvents();
    title->setText(tr("RandomEvent.title", event.eventName, event.eventLvl));
    const EventPanel* panel = std::ranges::find(PANELS, event.eventType, &EventPanel::type);
    // Set in both directions, so that a known event shows the content again after an unknown type
    // has hidden it.
    content_->setVisible(panel != std::end(PANELS));
    if (panel == std::end(PANELS)) return;
    const bool isChoice = panel->action.isEmpty();
    story_->setText(panel->story.text());
    first_->show(panel->firstCaption, describe(event.bonusAName, event.bonusAParms), isChoice);
    second_->show(panel->secondCaption, describe(event.bonusBName, event.bonusBParms), isChoice);
    action_->setVisible(!isChoice);
    action_->setLabel(panel->action.text());
  }
  // The home screen's entry names no event.
  void showWayToEvents() {
    title->setText(tr("RandomEvent.events"));
    content_->setVisible(true);
    story_->setText(tr("RandomEvent.count", WorldModelLocator::getInstance().randomEventCount));
    first_->setVisible(false);
    second_->setVisible(false);
    action_->setVisible(true);
    action_->setLabel(tr("RandomEvent.toMap"));
  }
  void act(i32 option) {
    hide();
    // This case has to come first: without an event there are no ids to send.
    if (event_.cityId == 0)
      goToEvents();
    else if (event_.eventType == BATTLE)
      CG_BATTLE_EVENT(event_.eventId, event_.cityId);
    else
      CG_DO_EVENT(event_.eventId, event_.cityId, option);
  }
  // Leads to the city of the first known event. With an empty list front() would be undefined, so
  // the world screen is opened instead.
  static void goToEvents() {
    const auto& events = WorldModelLocator::getInstance().randomEventData;
    if (events.empty())
      JumpManager::jump(JumpManager::SCREEN, ScreenType::WORLD_SCREEN);
    else
      JumpManager::jump(JumpManager::CITY, events.front().cityId);
  }

  EventInfoData event_;
  Group* content_ = nullptr;
  GLabel* story_ = nullptr;
  Offer *first_ = nullptr, *second_ = nullptr;
  GButton* action_ = nullptr;
};

const ViewClass<RandomEventWindow> randomEventWindow{WindowType::WINDOW_RANDOM_EVENT};

}  // namespace
}  // namespace game
