/*
 * Plays short effects over the battlefield from two fixed sets of slots: animated clips, and texts
 * that pop up, rise and fade. add() fills a slot, and advance() moves its clock and retires it
 * when its time is over. A delay is stored as a negative starting time, so nothing shows before
 * the clock reaches zero.
 */
#include "game/module/battle/playback/flashes.h"

#include "engine/tween/tween.h"
#include "game/component/managers/style_manager.h"

namespace game {
namespace {
constexpr float POPS = 0.14f, LASTS = 0.7f, FADES = 0.3f, RISE = 56, WIDTH = 400;
}

void Flashes::add(const Ref<Reel>& reel, Point place, float delay) {
  // The slot filled longest ago is overwritten even if its flash is still playing: with 32 slots,
  // the 33rd flash lands in slot 0.
  flashes_[next_++ % flashes_.size()] = {reel, place, -delay};
}

void Flashes::advance(float seconds) {
  for (Flash& flash : flashes_) {
    if (!flash.reel) continue;
    if ((flash.time += seconds) > flash.reel->effect().seconds) flash.reel = nullptr;
    changed();
  }
}

void Flashes::clear() {
  flashes_.fill({});
  changed();
}

void Flashes::render(Painter& painter, const DrawState& state) {
  for (const Flash& flash : flashes_)
    if (flash.reel && flash.time >= 0)
      flash.reel->effect().draw(painter, state.matrix * Matrix{1, 0, 0, 1, flash.place.x, flash.place.y},
                                state.alpha, flash.time, false);
}

RisingTexts::RisingTexts(Name style, float size) {
  for (Rising& text : texts_) {
    // The label is centred on the holder's origin, so scaling the holder grows the text from its
    // middle.
    const auto label = StyleManager::createLabelByStyle(style, {}, -WIDTH / 2, -size / 2, {}, Align::Center,
                                                        WIDTH, false, size);
    text.label = label.get();
    text.holder = Container::add<Container>();
    text.holder->addChild(label);
    text.holder->setVisible(false);
  }
}

void RisingTexts::add(Text words, Point place, u32 color, float scale, float delay) {
  Rising& text = texts_[next_++ % texts_.size()];
  text = {text.holder, text.label, place, scale, -delay, true};
  text.label->setText(std::move(words));
  text.label->setColor(color);
  // The slot may still show its previous text at the old position, so it stays hidden until
  // advance() has placed it.
  text.holder->setVisible(false);
}

void RisingTexts::advance(float seconds) {
  for (Rising& text : texts_) {
    if (!text.isAlive) continue;
    text.time += seconds;
    text.isAlive = text.time < LASTS + FADES;
    text.holder->setVisible(text.isAlive && text.time >= 0);
    text.holder->setPosition(text.start.x, text.start.y - RISE * text.time);
    text.holder->setScale(text.scale * ease::backOut(std::clamp(text.time / POPS, 0.2f, 1.f)));
    // Opaque up to 0.7 s, then fading: alpha is 0.5 at 0.85 s and 0 at 1 s.
    text.holder->setAlpha(std::clamp((LASTS + FADES - text.time) / FADES, 0.f, 1.f));
  }
}

void RisingTexts::clear() {
  // Jumps far past the 1 s lifetime, so advance() itself retires and hides the texts, including
  // those still waiting for a short delay.
  advance(1000);
  next_ = 0;
}

}  // namespace game
