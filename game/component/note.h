#pragma once
#include "game/component/parts.h"

namespace game {

// Up to two lines above all views, each of which leaves by itself. The note takes no touches, and it stands
// where it covers nothing that the player reads, taps or looks at. Where there is no room for both lines, they
// stand there one after the other, wrapped if necessary.
class Note final : public Container, public Parts {
 public:
  Note();
  // The newest line is the lowest. It takes the place of one about the same subject, otherwise that of the
  // oldest if there are too many.
  void tell(const Text& subject, const Text& markup);
  bool tells(const Text& subject) const;  // its line still stands
  void clear();

 protected:
  Container& partsHome() override { return *this; }

 private:
  static constexpr std::size_t MOST = 2;
  struct Line {
    Text subject, markup;
    i64 until = 0;  // 0: not seen yet
  };
  struct Form {
    std::size_t lines;  // that stand there at once, from the first on
    float width;        // at which they are wrapped
  };
  static constexpr Form FORMS[] = {{MOST, 900}, {1, 900}, {1, 450}, {1, 300}, {1, 225}};
  void refresh();
  void makeWay(Point top);          // the middle of its upper edge, if there is room
  Point arrange(const Form& form);  // returns the size

  List<Line> lines_;
  const Form* form_ = FORMS;
  TimerId glance_ = 0;
  GImage* ground_ = nullptr;
  std::array<GLabel*, MOST> labels_{};
};

}  // namespace game
