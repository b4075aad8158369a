#pragma once
#include <typeindex>

#include "tests/support/realm_run.h"
#include "tests/tour/visits.h"

namespace game {

// A player in the practice realm who opens views over an empty screen, where nothing else moves or loads.
class Traveller : public RealmRun, private realm::Visitor {
 public:
  explicit Traveller(const ClientOptions& options = {});

  void enter(const Visit& visit);  // throws when the view does not open
  void beginAnew();                // in a new session, which knows nothing of the last one
  void leave();                    // closes whatever is open; throws when something stays
  Window* view() const;            // of the last visit, while it is open
  const List<Text>& tolerated() const { return tolerated_; }
  using RealmRun::tap;
  std::chrono::steady_clock::time_point lastStep;  // of the visit, in real time

 private:
  void settleIn();
  void open() override;
  void open(std::string_view otherView) override;
  void tap(std::string_view nameOrTextKey) override;
  void wait(i64 ms) override;
  realm::Session& session() override;
  void inEdition(const char* language) override { GameConfig::language = language; }
  void tolerates(std::string_view words) override { tolerated_.emplace_back(words); }

  struct Door {
    std::type_index type;
    i32 number;
    bool isScreen;
  };
  const Door& doorOf(const Text& className);
  void go(const Visit& visit);

  const Text language_ = GameConfig::language;
  const List<Visit> visits_ = everyVisit();
  std::map<Text, Door> doors_;
  const Visit* going_ = nullptr;
  std::type_index type_ = typeid(void);
  List<Text> tolerated_;
};

}  // namespace game
