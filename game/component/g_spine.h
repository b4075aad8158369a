#pragma once
#include "engine/codec/xml.h"
#include "engine/display/container.h"

namespace game {
using namespace engine;

// An animated figure: images on bones, each of which may rotate, scale and move. The skeleton is described in
// a file:
//   <skeleton>
//     <bone name="body" x="160" y="395"/>
//     <bone name="head" parent="body" y="-255" picture="head" px="-300" py="-314"/>
//     <animation name="daiji" seconds="4"><bone name="head" angle="0 1.2" y="0 3"/></animation>
//   </skeleton>
// Animated values are added to the bone's own values. They are keyframes at equal distances, and the last one
// leads back to the first.
class GSpine : public Container {
 public:
  explicit GSpine(float width = 1280, float height = 1080) : width_(width), height_(height) {}
  ~GSpine() override { clear(); }
  // Replaces the former figure. Both addresses are without extension: that of the skeleton, and that of its
  // images.
  void load(const Text& path, const Text& secondPath, const Text& animationName);
  void setpos(float x, float y) { setPosition(x, y); }
  float width() const override { return width_; }
  float height() const override { return height_; }
  void dispose() override;

 protected:
  void onAddedToStage() override;
  void onRemovedFromStage() override;

 private:
  struct Track {
    std::vector<float> values;
    void (*add)(DisplayObject& bone, float value);
    float at(float turn) const;
  };
  struct Bone {
    Container* object = nullptr;
    Point place;
    std::vector<Track> tracks;
  };
  void clear();
  void build(const Xml& skeleton);
  void advance(double seconds);
  void pose();

  float width_, height_;
  Text pictures_, animation_;
  Ref<Object> loading_;  // owner of the running load
  std::vector<Bone> bones_;
  double time_ = 0, duration_ = 1;
};

}  // namespace game
