#pragma once
#include <string_view>

#include "engine/core/types.h"

namespace realm {
using namespace engine;

class Session;

// Opens a view the way a player does. The tour and the memory test open every view by its number. A view that
// needs other steps defines them in tests/tour/visits/AREA/FEATURE.cpp. A visit runs many times, each time
// from an empty stage.
//   VISIT("PanelOfficesInfo") { OfficialCGMessage::CG_SHOW_PALACE(10); }  // the answer opens it
//   VISIT("HeroSkinDialog") {
//     player.open("HeroWindow");
//     player.tap("hero.skins");
//   }
//   VISIT("BagWindow.full") { ... }  // after a dot: one of several states of the view
class Visitor {
 public:
  virtual ~Visitor() = default;
  virtual void open() = 0;                            // opens the visit's own view by its number
  virtual void open(std::string_view otherView) = 0;  // runs the visit of the other view
  virtual void tap(std::string_view nameOrTextKey) = 0;
  virtual void wait(i64 ms) = 0;
  virtual Session& session() = 0;                    // the server side: changes its state or sends messages
  virtual void inEdition(const char* language) = 0;  // uses this language edition until the view closes
  // Accepts an intended fault. words is a part of the tour's message. State the reason in a comment.
  virtual void tolerates(std::string_view words) = 0;
};

struct VisitEntry {
  VisitEntry(std::string_view name, void (*steps)(Visitor&));
  static const List<VisitEntry>& all();
  std::string_view name;
  void (*steps)(Visitor&);
};

#define VISIT(name) VISIT_AT_LINE(name, __LINE__)
#define VISIT_AT_LINE(name, line) VISIT_NUMBERED(name, line)
#define VISIT_NUMBERED(name, number)                                       \
  static void visit##number(realm::Visitor&);                              \
  static const realm::VisitEntry visitEntry##number{name, &visit##number}; \
  static void visit##number([[maybe_unused]] realm::Visitor& player)

}  // namespace realm
