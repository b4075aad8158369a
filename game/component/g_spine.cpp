/*
 * Loads a skeleton and its images, builds a tree of containers from them and moves these in a loop
 * while the figure is on the stage. Loading fetches the texture packet first and the skeleton
 * second, since building needs both. Each tick advances the time, and the pose is then computed
 * afresh from the bones' own places and their tracks, so no frame depends on the one before.
 */
#include "game/component/g_spine.h"

#include <charconv>
#include <cmath>
#include <numbers>

#include "engine/core/watching.h"
#include "engine/display/image.h"
#include "engine/net/load.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

constexpr float DEGREES = std::numbers::pi_v<float> / 180;

// The x and y entries add to the position that pose() has just restored. Angle and scale overwrite
// the old value, so they need no reset.
struct Property {
  std::string_view name;
  void (*add)(DisplayObject& bone, float value);
};
constexpr Property PROPERTIES[] = {
    {"x", [](DisplayObject& bone, float value) { bone.setX(bone.x() + value); }},
    {"y", [](DisplayObject& bone, float value) { bone.setY(bone.y() + value); }},
    {"angle", [](DisplayObject& bone, float value) { bone.setRotation(value * DEGREES); }},
    {"scaleX", [](DisplayObject& bone, float value) { bone.setScaleX(1 + value); }},
    {"scaleY", [](DisplayObject& bone, float value) { bone.setScaleY(1 + value); }}};

// Reads numbers separated by spaces, so "0 1.2" gives 0 and 1.2. Reading ends at the first part
// that is not a number, and what was read until then is kept.
std::vector<float> numbersOf(std::string_view text) {
  std::vector<float> numbers;
  const char *at = text.data(), *end = at + text.size();
  for (float number; at < end;) {
    while (at < end && *at == ' ') ++at;
    auto [next, error] = std::from_chars(at, end, number);
    if (error != std::errc()) break;
    numbers.push_back(number);
    at = next;
  }
  return numbers;
}

Text fileOf(std::string_view path, std::string_view ending) {  // an address in the application's folder
  return Text(path.substr(path.starts_with('/') ? 1 : 0)).append(ending);
}

}  // namespace

void GSpine::load(const Text& path, const Text& secondPath, const Text& animationName) {
  // Must run before pictures_ is assigned, because it releases the packet under the former name.
  clear();
  animation_ = animationName;
  pictures_ = fileOf(secondPath, ".atf");
  loading_ = make<Object>();
  ResourceManager::usePacket(pictures_);
  ResourceManager::loadPacket(pictures_, loading_.get(), [this, path](TexturePacket* packet) {
    if (!packet || !packet->textureAtlas()) return;
    engine::load(loading_.get(), {.url = fileOf(path, ".xml")}, [this](Answer& answer) {
      if (answer) build(Xml::parse(answer.text()));
    });
  });
}

void GSpine::clear() {
  loading_ = nullptr;
  bones_.clear();
  removeChildren(true);
  // The exchange empties the name, so a second call, as from dispose() and then the destructor,
  // does not release the packet twice.
  if (!pictures_.empty()) ResourceManager::removePacket(std::exchange(pictures_, {}));
}

void GSpine::build(const Xml& skeleton) {
  TexturePacket* packet = ResourceManager::getPacket(pictures_);
  if (!skeleton || !packet) return;
  std::map<std::string_view, std::size_t> known;
  for (const Xml& bone : skeleton.children("bone")) {
    // A parent must precede its children in the skeleton. A bone whose parent is not yet known is
    // attached to the figure itself.
    auto parent = known.find(bone["parent"]);
    Container* object = (parent == known.end() ? *this : *bones_[parent->second].object).add<Container>();
    Point place{static_cast<float>(bone.real("x")), static_cast<float>(bone.real("y"))};
    if (auto picture = packet->textureAtlas()->getTexture(Text(bone["picture"])))
      object->add<Image>(picture)->setPosition(static_cast<float>(bone.real("px")),
                                               static_cast<float>(bone.real("py")));
    // An index is stored, not a pointer, because bones_ may move its elements as it grows.
    known[bone["name"]] = bones_.size();
    bones_.push_back({object, place, {}});
  }
  for (const Xml& animation : skeleton.children("animation")) {
    if (animation["name"] != animation_) continue;
    // The lower limit keeps the duration above zero, as pose() and advance() divide by it.
    duration_ = std::max(0.1, animation.real("seconds", 1));
    for (const Xml& bone : animation.children("bone"))
      if (auto moved = known.find(bone["name"]); moved != known.end())
        for (const Property& property : PROPERTIES)
          if (auto values = numbersOf(bone[property.name]); !values.empty())
            bones_[moved->second].tracks.push_back({std::move(values), property.add});
  }
  pose();
}

float GSpine::Track::at(float turn) const {
  float place = turn * static_cast<float>(values.size());
  auto from = static_cast<std::size_t>(place) % values.size();
  float share = (1 - std::cos((place - std::floor(place)) * std::numbers::pi_v<float>)) / 2;
  return std::lerp(values[from], values[(from + 1) % values.size()], share);
}

void GSpine::pose() {
  auto turn = static_cast<float>(time_ / duration_);
  for (const Bone& bone : bones_) {
    // Without this reset the x and y tracks would add up from frame to frame.
    bone.object->setPosition(bone.place.x, bone.place.y);
    for (const Track& track : bone.tracks) track.add(*bone.object, track.at(turn));
  }
}

void GSpine::advance(double seconds) {
  time_ = std::fmod(time_ + seconds, duration_);
  pose();
}

void GSpine::onAddedToStage() { loopSignal().add(this, &GSpine::advance); }
void GSpine::onRemovedFromStage() { loopSignal().remove(this, &GSpine::advance); }

void GSpine::dispose() {
  clear();
  Container::dispose();
}

}  // namespace game
