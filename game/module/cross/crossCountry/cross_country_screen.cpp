/*
 * Lays a header over the map of the cross-server quest and keeps it up to date. The screen creates
 * the header and passes it the name and time from each quest message. Taps on the header and the
 * opening and closing of the screen work on the shared crossCountry() model, which holds the
 * quest's cities.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/model/world/cross_models.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/crossquest.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The header of the map: the quest's target, the time left, and a button that leads to the quest's cities.
class CrossCountryFace final : public MapPiece {
 public:
  CrossCountryFace() {
    viewPort = Rect{0, 0, WIDTH, 72};
    addImage({}, "map_title");
    addLabel({68, 8, WIDTH - 136}, "CrossQuest.CrossCountryTask",
             {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    addPanel({106, 46, 110, 28}, Panel::Plate);
    time_ = addCountdown({106, 48, 110}, ClockType::CLOCK_CROSS_COUNTRY_TASK,
                         {.style = Looks::SMALL, .align = Align::Center});
    Group* quests = addGroup({46, 80});
    quests->setName("cross_quest");
    quests->addPanel({0, 0, 230, 40}, Panel::Card)->setTouchable(true);
    name_ =
        quests->addLabel({12, 9, 206}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    // The handler captures nothing, because showFirstCity is static and reads only the shared
    // model.
    whenTapped(quests, this, [] { showFirstCity(); });
    addTokens(*this, {WIDTH, 0});
    ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, 38});
  }

  void setData(const Text& title, i32 lefttime) {
    name_->setText(title);
    time_->start(lefttime);
  }

 private:
  static void showFirstCity() {
    // An empty list has no front element to read, so a tap before any city is known does nothing.
    if (crossCountry().questCityIds.empty()) return;
    // Keeps the index in step with the request below, which asks for the first city.
    crossCountry().currentCityIndex = 0;
    CrossquestCGMessage::CG_CROSS_QUEST_PANEL(crossCountry().questCityIds.front());
  }

  static constexpr float WIDTH = 322;
  GLabel* name_ = nullptr;
  Countdown* time_ = nullptr;
};

// The map screen of the cross-server quest: three countries of different servers fight for cities on the home
// map.
class CrossCountryScreen final : public WorldBase {
 public:
  CrossCountryScreen() : WorldBase(MapKind::CrossCountry) {}

 private:
  void initialize() override {
    auto* face = add<CrossCountryFace>();
    // The header must exist first, as the handler captures its pointer.
    NResponder::add(GC_CROSS_QUEST_INFO, face,
                    [face](const auto& info) { face->setData(info.questName, info.leftTime); });
  }
  // Set on opening and cleared on closing, so the model shows whether this map is open.
  void onOpen() override { crossCountry().set(crossCountry().isInCrossCountryScreen, true); }
  void onClose() override { crossCountry().set(crossCountry().isInCrossCountryScreen, false); }
};

const ViewClass<CrossCountryScreen> crossCountryScreen;

}  // namespace
}  // namespace game
