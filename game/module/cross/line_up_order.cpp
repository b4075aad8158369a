/*
 * Shows heroes in a row of five places and lets the player drag them into another order. The
 * places are slots of a DragOrder, while the numbers below them belong to the outer group and stay
 * put. show fills the slots and order reads the ids back from them.
 */
#include "game/module/cross/line_up_order.h"

#include "game/component/drag_order.h"
#include "game/component/kit.h"

namespace game {
namespace {

constexpr int PLACES = 5;

class HeroPlace final : public Group {
 public:
  explicit HeroPlace(bool hasName) {
    constexpr float SIZE = LineUpOrder::PLACE, NAME = 146;
    addPanel({0, 0, SIZE, height(hasName)}, Panel::Card);
    addPanel({11, 10, SIZE - 22, SIZE - 22}, Panel::Inset);
    head_ = addIcon({15, 14, SIZE - 30, SIZE - 30});
    name_ =
        addLabel({6, NAME, SIZE - 12}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    // Without names the level moves up by 30 into their line, and the card is 30 shorter.
    level_ = addLabel({6, hasName ? NAME + 30 : NAME, SIZE - 12}, {},
                      {.style = Looks::CAPTION, .align = Align::Center});
  }
  static float height(bool hasName) { return hasName ? 208 : 178; }

  void show(const PlacedHero& hero) {
    id = hero.id;
    head_->setSource(id ? PictureSource(ResourcePath::getHeroHeadImage(hero.icon)) : PictureSource());
    name_->setText(hero.name);
    name_->setColor(ColorUtil::getColorByQuality(hero.quality));
    level_->setText(id ? tr("Arena.level", hero.level) : Text());
  }
  Long id;

 private:
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr;
};

}  // namespace

LineUpOrder::LineUpOrder(float step, bool hasNames) : order_(put({}, make<DragOrder>(Point{step, 0}))) {
  for (int place = 0; place < PLACES; ++place) {
    order_->addSlot(make<HeroPlace>(hasNames));
    addLabel({step * place, HeroPlace::height(hasNames) + 3, PLACE}, std::to_string(place + 1),
             {.style = Looks::SMALL, .align = Align::Center});
  }
  // An empty place cannot be dragged.
  order_->canMove = [](DisplayObject* place) { return bool(static_cast<HeroPlace*>(place)->id); };
}

void LineUpOrder::show(const List<PlacedHero>& told) {
  // Sorted by id into the order held by the DragOrder. Three heroes leave the last two places
  // empty, and heroes beyond the fifth are not shown.
  const List<PlacedHero> heroes = order_->inOrder(told, &PlacedHero::id);
  for (std::size_t i = 0; HeroPlace * place : order_->slots<HeroPlace>()) {
    place->show(i < heroes.size() ? heroes[i] : PlacedHero{});
    ++i;
  }
}

void LineUpOrder::reset() { order_->reset(); }

List<Long> LineUpOrder::order() const {
  List<Long> ids;
  // Empty places are included, so an id's index is its position.
  for (const HeroPlace* place : order_->slots<HeroPlace>()) ids.push_back(place->id);
  return ids;
}

}  // namespace game
