#pragma once
#include <atomic>
#include <mutex>

#include "tests/tour/scene.h"
#include "tests/tour/view_batch.h"
#include "tests/tour/view_visitor.h"

namespace game {

constexpr i64 REACTION = 1200;         // time in which a tap must show an effect, in milliseconds
constexpr std::size_t MOST_TAPS = 80;  // for each view

struct Size {
  int width, height;
  Text text() const { return std::to_string(width) + "x" + std::to_string(height); }
};

// Thrown when the client is in a state in which it cannot continue, without this being a fault of the current
// view.
struct CheckAborted {};

bool isTab(const Button& button);
// Identifies a button independent of the instance: the key is the same after the view was reopened, and for
// the same button in all rows of a list.
Text keyOf(const Button& button);

// Plays a batch: opens each view and inspects it, taps its buttons, or tests it with a silent or faulty
// server.
class ViewChecker : public ViewVisitor {
 public:
  ViewChecker(ViewBatch& batch, const TourOptions& options, std::FILE* news);
  void visit(const Visit& visit);

 private:
  void tell(News kind, const Text& text = {}, const Text& more = {});
  void doing(const Text& when);
  bool isTolerated(const Text& fault) const;
  [[noreturn]] void startAnew();
  void report(const Text& fault);
  void reportLacks();
  void lack(Text what);
  void arrive();
  void resize(Size size);
  Scene scene() const;
  List<Button*> ownButtons(const Scene& scene) const;

  void look();
  void inspect(const Text& when, const Text& shotName);
  void rest();
  void lookAtTabs(const Text& when, const Text& shotName);
  void pressEscape();
  void checkPlainAnswers(const std::set<Text>& offered);
  std::set<Text> offers() const;
  void shoot(const Text& name);

  void tapAll();
  bool eachButton(const std::function<void(const Button&, const Text& key)>& tapIt);
  Button* nextButton(const Scene& scene) const;
  bool reacts(Button& button, Point pixel);
  void acceptAlert();
  bool isInFront() const;
  void comeBack();
  bool tryButton(const Text& key);
  void tryToLeave();
  [[noreturn]] void noticeEnd();

  void checkSilence();
  void checkEarly();
  bool tapInSilence(const Text& key, bool namesPrices);
  void agree();
  bool expectWayOut(i64 patience, const Text& when);

  void checkHaste();
  void tapInHaste(const Text& key, bool leaves);
  void leaveInHaste();

  void checkNoise();
  void hear(const Text& frames);
  void findWayOut();

  ViewBatch& batch_;
  const TourOptions& options_;
  std::FILE* news_ = nullptr;
  const Visit* visit_ = nullptr;
  Text when_, tab_;
  Size size_{};
  List<Window*> company_;       // the windows that were open when the view had opened
  std::atomic<int> deeds_ = 0;  // effects that are not visible on the stage
  bool hasTapped_ = false;
  std::set<Text> left_;  // combinations of open views that could be left
  std::mutex mutex_;
  std::set<Text> lacks_, knownPictures_;
};

}  // namespace game
