#pragma once
#include <typeindex>

#include "tests/support/realm_run.h"
#include "tests/tour/visits.h"

namespace game {

// A player in the practice realm who opens single views over an empty screen, without other animations or
// downloads.
class ViewVisitor : public RealmRun, private realm::Visitor {
 public:
  explicit ViewVisitor(const ClientOptions& options = {});

  void enter(const Visit& visit);  // throws when the view does not open
  void beginAnew();                // starts a new session with a reset state
  void leave();                    // closes all views; throws when one stays open
  Window* view() const;            // the visited view; null when it is closed
  const List<Text>& tolerated() const { return tolerated_; }
  using RealmRun::tap;
  std::chrono::steady_clock::time_point lastStep;  // real time of the last step of the visit

 private:
  void settleIn();
  void open() override;
  void open(std::string_view otherView) override;
  void tap(std::string_view nameOrTextKey) override;
  void wait(i64 ms) override;
  realm::Session& session() override;
  void inEdition(const char* language) override { GameConfig::language = language; }
  void tolerates(std::string_view words) override { tolerated_.emplace_back(words); }

  struct ViewNumber {
    std::type_index type;
    i32 number;
    bool isScreen;
  };
  const ViewNumber& numberOf(const Text& className);
  void go(const Visit& visit);

  const Text language_ = GameConfig::language;
  const List<Visit> visits_ = everyVisit();
  std::map<Text, ViewNumber> numbers_;
  const Visit* going_ = nullptr;
  std::type_index type_ = typeid(void);
  List<Text> tolerated_;
};

}  // namespace game
