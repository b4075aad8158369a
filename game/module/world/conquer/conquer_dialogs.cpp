/*
 * Shows two lists that the server sends about conquered cities: the ruins that can still be
 * visited, with their time running down, and the conquerors of one city, with a free seat if the
 * player may join. The message opens the dialog and goes to its fill(), which wraps the entries in
 * rows of its own and hands them to the list; the row types then draw them. A tap on the free seat
 * goes back through an event to the dialog, since the row does not know the city.
 */
#include "game/component/caption.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/module/world/map/map_piece.h"
#include "game/service/battle_manager.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// leftTime is a span in seconds that starts with the message, so the moment of wrapping is kept
// beside it. Without it the time left could not be worked out later.
struct Ruin {
  RuinInfoOfMsgData info;
  i64 told = Clock::millis();
  FIELDS(info, told)
};

struct BootyItemRenderer final : RowOf<Ruin> {
  static constexpr float WIDTH = 480, HEIGHT = 300;
  BootyItemRenderer() {
    setSize(WIDTH, HEIGHT);
    // Runs once a second beside the call in fill(), so a row's time moves on without a new
    // message.
    setViewInterval(this, 1000, &BootyItemRenderer::showTime);
  }
  GImage* scene = addImage({30, 4}, "booty_scene");
  GLabel* city = addLabel({44, 14, 392}, {}, {.style = Looks::TITLE, .shrinks = true});
  GLabel* time = addLabel({44, 118, 392}, {}, {.style = Looks::OVER_SCENE});
  GImage* frame = addPanel({36, 160, 76, 76});
  GIcon* head = addIcon({40, 164, 68, 68});
  GLabel* caption = addLabel({124, 164, 300}, "World.conqueror", {.style = Looks::CAPTION});
  GLabel* conqueror = addLabel({124, 196, 300}, {}, {.style = Looks::NAME, .shrinks = true});
  GButton* lead = addButton({156, 244}, "World.toRuins", &BootyItemRenderer::go);

  void fill(const Ruin& ruin) override {
    city->setText(ruin.info.cityName);
    head->setSource(ResourcePath::getCharacterHeadImage(ruin.info.conquerHairImg));
    conqueror->setText(ruin.info.conquerName);
    showTime();
  }
  void showTime() {
    // The timer also runs while the row has no ruin to show.
    if (!item()) return;
    // The clock gives milliseconds and leftTime seconds. With 600 seconds told 90,500 ms ago, 90
    // have passed and 510 are left. Once the time is over the difference turns negative, and the
    // text stays at zero.
    const i64 left = item()->info.leftTime - (Clock::millis() - item()->told) / 1000;
    time->setText(
        tr("World.mournTimer", BattleManager::getTimeString(static_cast<i32>(std::max<i64>(left, 0)))));
  }
  void go() {
    // The dialog closes only if the map could go to the city; otherwise it stays open for another
    // choice.
    if (item() && WorldMediator::current().gotoWorldCityPlace(item()->info.cityId))
      WindowManager::hideWindow(WindowType::WINDOW_CONQUER_BOOTY);
  }
};

class BootyDialog final : public DialogFlat {
 public:
  BootyDialog()
      : DialogFlat({.title = "World.bootyTitle",
                    .width = 521,
                    .height = 375,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_CONQUER_BOOTY_PANEL>& panel) {
    List<Ruin> ruins;
    for (const RuinInfoOfMsgData& ruin : panel.ruins) ruins.push_back({ruin});
    ruins_->setItems(ruins);
  }

 private:
  void initialize() override {
    ruins_ = addList<BootyItemRenderer>(
        {20, 58, BootyItemRenderer::WIDTH, BootyItemRenderer::HEIGHT},
        {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
  }
  // Drops the rows on closing, so an old list with old times is not kept for the next opening.
  void onClose() override { ruins_->setItems(List<Ruin>()); }

  GList* ruins_ = nullptr;
};

// A conqueror, or the free place that the player may take.
struct Seat {
  std::optional<ConquerRoleInfoOfMsgData> role;
  i32 place = 0;
};

struct ConquerHeroRenderer final : RowOf<Seat> {
  static constexpr float WIDTH = 94, HEIGHT = 111;
  static constexpr LabelLook NAME{.style = Looks::TINY, .align = Align::Center, .shrinks = true};
  ConquerHeroRenderer() {
    setSize(WIDTH, HEIGHT);
    // The button is declared further down but exists already, since members are initialised before
    // the constructor's body runs.
    join->setName("conquer_join");
  }
  GImage* card = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GIcon* head = addIcon({15, 6, 64, 64});
  // The event carries no city. ConquerHeroDialog hears it and sends the request with the id it
  // kept.
  GButton* join =
      addPictureButton({15, 6}, "conquer_join", [] { NResponder::dispatch(CG_CONQUER_JOINHERO); });
  GLabel* place = addLabel({9, 5}, {}, {.style = Looks::TINY, .color = Ink::TITLE});
  GLabel* invitation = addCaption(*this, join, {3, 69, WIDTH - 6}, "ConquerHero.join", NAME);
  GLabel* name = addLabel({3, 69, WIDTH - 6}, {}, NAME);
  GLabel* level =
      addLabel({3, 87, WIDTH - 6}, {}, {.style = Looks::TINY, .color = Ink::CAPTION, .align = Align::Center});

  // A row can be filled first with a conqueror and later with a free seat, so both cases set the
  // same widgets, and the empty values clear what was there. The button and its caption show
  // together, where a conqueror would have his name.
  void fill(const Seat& seat) override {
    const auto& role = seat.role;
    head->setSource(role ? PictureSource(ResourcePath::getCharacterHeadImage(role->hairImg))
                         : PictureSource());
    join->setVisible(!role);
    invitation->setVisible(!role);
    place->setText(std::to_string(seat.place));
    name->setText(role ? role->name : Text());
    level->setText(role ? lordLevel(role->level) : Text());
  }
};

class ConquerHeroDialog final : public DialogFlat {
 public:
  ConquerHeroDialog()
      : DialogFlat({.title = "World.conquerHero",
                    .width = 523,
                    .height = 305,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_CONQUER_ROLE_LIST>& list) {
    // Kept for the request to join, which comes later, when the message is gone.
    cityId_ = list.cityId;
    List<Seat> seats;
    for (const ConquerRoleInfoOfMsgData& role : list.conquerors)
      seats.push_back({role, static_cast<i32>(seats.size()) + 1});
    // The places are numbered from 1 in the order of the message, by the size of the list before
    // the row is added. After three conquerors the free seat comes last, as place 4.
    if (list.canConquer) seats.push_back({{}, static_cast<i32>(seats.size()) + 1});
    seats_->setItems(seats);
  }

 private:
  void initialize() override {
    seats_ = addList<ConquerHeroRenderer>(
        {10, 60, 502, 230}, {.kind = ListLayout::Kind::TiledRows, .gap = 8, .selectable = false});
    addHelp({8, 4}, HELP, "ConquerHero.helpTitle", Align::Left);
    hears(CG_CONQUER_JOINHERO, [this] { ConquercityCGMessage::CG_CONQUER_TOGETHER(cityId_); });
  }

  static constexpr i32 HELP = 34;
  GList* seats_ = nullptr;
  i32 cityId_ = 0;
};

// A panel without ruins is not worth a window, so it does not open one. The list of conquerors
// below has no such condition, as it may hold nothing but the free seat.
const ViewClass<BootyDialog> bootyDialog{
    WindowType::WINDOW_CONQUER_BOOTY,
    opensOn(GC_CONQUER_BOOTY_PANEL, &BootyDialog::fill,
            {.when = [](const auto& panel) { return !panel.ruins.empty(); }, .shown = Shown::OnTop})};
const ViewClass<ConquerHeroDialog> conquerHeroDialog{
    WindowType::WINDOW_CONQUER_HERO,
    opensOn(GC_CONQUER_ROLE_LIST, &ConquerHeroDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
