#include "game/module/cross/crossTournament/array_adjust_panel.h"

#include "engine/tween/tween.h"
#include "game/component/drag_order.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using Hero = CrossTournamentOutboundLineupData;

constexpr i8 BY_PANEL = 1;
constexpr int PLACES = 5;
constexpr float FIRST = 38, STEP = 168;

// A hero at his place, or a free place.
class ArrayAdjustItem final : public Group {
 public:
  static constexpr float WIDTH = 152, HEIGHT = 208;
  ArrayAdjustItem() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    addPanel({11, 10, WIDTH - 22, WIDTH - 22}, Panel::Inset);
    head_ = addIcon({15, 14, WIDTH - 30, WIDTH - 30});
    name_ =
        addLabel({6, 146, WIDTH - 12}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    level_ = addLabel({6, 176, WIDTH - 12}, {}, {.style = Looks::CAPTION, .align = Align::Center});
  }
  const std::optional<Hero>& data() const { return data_; }
  void setData(std::optional<Hero> hero) {
    data_ = std::move(hero);
    head_->setSource(data_ ? PictureSource(ResourcePath::getHeroHeadImage(data_->heroIcon))
                           : PictureSource());
    name_->setText(data_ ? data_->heroName : Text());
    if (data_) name_->setColor(ColorUtil::getColorByQuality(data_->quality));
    level_->setText(data_ ? tr("Arena.level", data_->heroLevel) : Text());
  }

 private:
  std::optional<Hero> data_;
  GIcon* head_;
  GLabel *name_, *level_;
};

}  // namespace

ArrayAdjustPanel::ArrayAdjustPanel(Parts* view) : Group(view) {
  slide_ = addGroup({});
  open_ = slide_->addPictureButton({-88, 210}, "arrayAdjustBtn", CG_CROSS_TOURNAMENT_LINEUP_PANEL);
  close_ = slide_->addPictureButton({-74, 224}, "close", [this] { reset(); }, {}, {.hidden = true});
  close_->setName("btn_closeLineUp");

  body_ = slide_->addGroup({}, {.hidden = true});
  body_->addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
  body_->addTitle({200, 14, 500}, "RankRace.ownTeam");
  body_->addLabel({FIRST, 76}, "RankRace.chuzhan", {.style = Looks::HEADING});
  prior_ = body_->addLabel({FIRST + 200, 78, 400}, {}, {.style = Looks::AMOUNT, .size = 22});
  order_ = body_->put({FIRST, 112}, make<DragOrder>(Point{STEP, 0}));
  for (int place = 0; place < PLACES; ++place) {
    order_->addSlot(make<ArrayAdjustItem>());
    body_->addLabel({FIRST + STEP * static_cast<float>(place), 324, ArrayAdjustItem::WIDTH},
                    std::to_string(place + 1), {.style = Looks::VALUE, .align = Align::Center});
  }
  order_->canMove = [](DisplayObject* slot) {
    return static_cast<ArrayAdjustItem*>(slot)->data().has_value();
  };
  body_->addLabel({FIRST, 360}, "World.info", {.style = Looks::HEADING});
  body_->addLabel({FIRST + 110, 362, 704}, "crossTournament.arrayDesc",
                  {.style = Looks::SMALL, .html = true});
  body_->addButton({236, 438, 200, 58}, "RankRace.updateTeam",
                   [] { CG_CROSS_TOURNAMENT_LINEUP_UPDATE(BY_PANEL); }, {.style = Looks::SECOND_BUTTON});
  body_->addButton({464, 438, 200, 58}, "LegionCopy.teamSave", [this] { save(); });
  NResponder::add(ApplicationCMD::GC_CROSS_TOURNAMENT_LINEUP_PANEL, this, &ArrayAdjustPanel::fill);
}

void ArrayAdjustPanel::fill(const Of<CrosstournamentGCMessage::GC_CROSS_TOURNAMENT_LINEUP_PANEL>& lineUp) {
  if (!visible() || !stage()) return;  // teams are no longer formed, or the player has left
  NResponder::dispatch(ApplicationCMD::GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL, false);
  const List<Hero>& heroes = lineUp.crossTournamentOutboundLineup;
  std::size_t place = 0;
  for (ArrayAdjustItem* slot : order_->slots<ArrayAdjustItem>()) {
    slot->setData(place < heroes.size() ? std::optional(heroes[place]) : std::nullopt);
    ++place;
  }
  prior_->setText("(" + tr("RankRace.xiangongLb") + " " + std::to_string(lineUp.priorOrder) + ")");
  if (!isOpen_) slide(true);
}

void ArrayAdjustPanel::reset() {
  NResponder::dispatch(ApplicationCMD::GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL, true);
  slide(false);
}

void ArrayAdjustPanel::slide(bool isOpen) {
  isOpen_ = isOpen;
  open_->setVisible(!isOpen);
  close_->setVisible(isOpen);
  if (isOpen) body_->setVisible(true);
  tween(slide_, 0.25).x(isOpen ? -WIDTH : 0).onComplete(this, [this] { body_->setVisible(isOpen_); });
}

void ArrayAdjustPanel::save() {
  List<CrossTournamentPlace> heroes;
  i32 place = 0;
  for (const ArrayAdjustItem* slot : order_->slots<ArrayAdjustItem>()) {
    if (slot->data()) heroes.push_back({slot->data()->heroId.toString(), place});
    ++place;
  }
  CG_CROSS_TOURNAMENT_LINEUP_SAVE(BY_PANEL, heroes);
}

}  // namespace game
