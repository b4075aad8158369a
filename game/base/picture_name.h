#pragma once
#include "game/base/resource_id.h"

namespace game {

// The name of a picture among a view's textures: a literal, or one of a family. One that is put together by
// hand does not compile, because a server may name what nobody has drawn.
class PictureName {
 public:
  PictureName() = default;  // none
  PictureName(const char* name) : name(name) {}
  bool isNone() const { return name.empty(); }
  bool operator==(const PictureName&) const = default;

  Text name;
  Text otherwise;  // the name of what stands in for it
 private:
  friend class PictureFamily;
  PictureName(Text name, const char* otherwise) : name(std::move(name)), otherwise(otherwise) {}
};

// Pictures that are chosen by a number or a name, and the one that stands in for those that nobody has drawn.
//   constexpr PictureFamily STAR_POINT{"star_point_", "star_point_1"};
//   addImage({0, 0}, STAR_POINT[star.icon]);
// Their names may go on after the number. The test Pictures reads these lines and finds every stand-in.
class PictureFamily {
 public:
  explicit consteval PictureFamily(const char* kind, const char* otherwise, const char* ending = "")
      : kind_(kind), otherwise_(otherwise), ending_(ending) {}
  PictureName operator[](const ResourceId& which) const { return {kind_ + which + ending_, otherwise_}; }

 private:
  const char *kind_ = nullptr, *otherwise_ = nullptr, *ending_ = nullptr;
};

}  // namespace game
