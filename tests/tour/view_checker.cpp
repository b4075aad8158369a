#include "tests/tour/view_batch.h"

#include <unistd.h>

#include "engine/codec/image.h"
#include "engine/controls/list_view.h"
#include "engine/controls/tab_bar.h"
#include "game/base/locale_manager.h"
#include "game/component/g_alert.h"
#include "game/component/g_icon.h"
#include "game/component/g_image.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/tabs.h"
#include "realm/server/plain_speech.h"
#include "tests/support/views.h"
#include "tests/tour/view_checker.h"

namespace game {
namespace {

constexpr Size USUAL{1280, 720}, SMALL{960, 640}, FLAT{1900, 400};
constexpr i64 OPENING = 1600, STEP = 100;         // milliseconds
constexpr unsigned PATIENCE = 2 * HANGS.count();  // time limit for one step in real seconds
constexpr std::size_t MOST_TABS = 12;             // for each view

// Returns whether the object is the ripple animation that every touch shows.
bool isRipple(const DisplayObject& object) {
  if (!dynamic_cast<const MovieClip*>(&object)) return false;
  for (const DisplayObject* at = &object; at; at = at->parent())
    if (dynamic_cast<const Window*>(at)) return false;
  return true;
}

// A hash of the appearance of each object on the stage. Comparing two of them shows whether a tap had an
// effect.
using Appearance = std::map<const DisplayObject*, std::size_t>;
Appearance looksOfStage(const Button& pressed) {
  Appearance looks;
  for (const Container* stage : {&Application::stage(), &Application::nativeStage()})
    for (DisplayObject* object : all(*stage)) {
      auto* text = dynamic_cast<TextRenderer*>(object);
      auto* button = dynamic_cast<Button*>(object);
      if (!text && !button && object->isInside(&pressed)) continue;
      if (isRipple(*object)) continue;
      std::size_t& hash = looks[object];
      const auto add = [&]<class T>(const T& value) { hash = hash * 31 + std::hash<T>()(value); };
      if (text) add(text->text());
      if (text) add(text->format().color);
      if (button) add(button->isSelected() + 2 * button->isEnabled());
      if (object->isInside(&pressed)) continue;  // a button is enlarged while it is pressed
      if (auto* image = dynamic_cast<Image*>(object)) add(image->texture().get());
      if (auto* image = dynamic_cast<Scale9Image*>(object)) add(image->texture().get());
      const Rect place = object->bounds(stage);
      if (!dynamic_cast<Container*>(object))
        for (float number : {place.x, place.y, place.width, place.height}) add(number);
      add(object->alpha());
      add(object->hasFilter());
    }
  return looks;
}

std::set<const DisplayObject*> changes(const Appearance& before, const Appearance& after) {
  List<std::pair<const DisplayObject*, std::size_t>> different;
  std::set_symmetric_difference(before.begin(), before.end(), after.begin(), after.end(),
                                std::back_inserter(different));
  std::set<const DisplayObject*> objects;
  for (const auto& [object, hash] : different) objects.insert(object);
  return objects;
}

// A group of tabs has no title of its own, since it shows the titles of its members.
bool isTitleOfGroup(std::string_view key) {
  return std::ranges::any_of(TabGroup::all(), [&](const auto& group) {
    return key == "TabWindow.title" + std::to_string(group.first) + ".@text";
  });
}

bool isRow(const Button& button) { return dynamic_cast<const ListItemRenderer*>(&button) != nullptr; }

}  // namespace

bool isTab(const Button& button) {
  return dynamic_cast<TabBar*>(button.parent()) || dynamic_cast<Tabs*>(button.parent()->parent());
}

Text keyOf(const Button& button) {
  return isRow(button) ? typeName(typeid(button)) : Scene::describe(button);
}

ViewChecker::ViewChecker(ViewBatch& batch, const TourOptions& options, std::FILE* news)
    : ViewVisitor(
          {.language = batch.language,
           .isWatched = batch.task == ViewBatch::Task::Look && (options.paints || !options.shots.empty())}),
      batch_(batch),
      options_(options),
      news_(news) {
  // Pictures that are missing before the game are reported only by the home area.
  if (batch.visits.front().area != "home")
    std::ranges::copy(GImage::missingNames(), std::inserter(knownPictures_, knownPictures_.end()));
  LocaleManager::missed().add(this, [this](std::string_view key) {
    if (!isTitleOfGroup(key)) lack("the text " + Text(key) + " is missing");
  });
  onNote([this](std::string_view line) {
    if (line.starts_with("no such file"))
      lack("the file " + Text(line.substr(line.rfind("/media/") + 1)) + " is missing");
    else if (line.starts_with("The realm ") || line.find(" refused") != line.npos)
      lack(Text(line));
    ++deeds_;  // for example a missing browser
  });
}

void ViewChecker::tell(News kind, const Text& text, const Text& more) {
  Text line = static_cast<char>(kind) + text;
  std::ranges::replace_if(
      line, [](char letter) { return letter == '\n' || letter == '\t'; }, ' ');
  std::fprintf(news_, "%s\t%s\n", line.c_str(), more.c_str());
  std::fflush(news_);
}

void ViewChecker::doing(const Text& when) {
  ::alarm(PATIENCE);
  when_ = when;
  tell(News::Doing, when);
}

bool ViewChecker::isTolerated(const Text& fault) const {
  return std::ranges::any_of(tolerated(), [&](const Text& words) { return fault.find(words) != Text::npos; });
}

// Continues with the same view in a new client. A fault is reported only if it occurs in the first view of a
// client, because it might otherwise be caused by an earlier view.
void ViewChecker::startAnew() {
  tell(News::Anew);
  throw CheckAborted();
}

void ViewChecker::report(const Text& fault) {
  if (isTolerated(fault)) return;
  if (visit_ != &batch_.visits.front()) startAnew();
  tell(News::Fault, fault, when_);
}

void ViewChecker::lack(Text what) {
  // With a silent or faulty server, missing resources are expected.
  if (batch_.task >= ViewBatch::Task::Silence) return;
  std::lock_guard lock(mutex_);
  lacks_.insert(std::move(what));
}

void ViewChecker::reportLacks() {
  for (const Text& name : GImage::undrawnNames())
    if (knownPictures_.insert(name).second) lack("nobody has drawn the picture " + name);
  std::lock_guard lock(mutex_);
  for (const Text& name : GImage::missingNames())  // not even another stands in for it
    if (knownPictures_.insert(name).second)
      lacks_.insert("the picture " + name +
                    " is missing in the view's own, its declared and the shared textures");
  for (const Text& what : std::exchange(lacks_, {})) report(what);
}

void ViewChecker::visit(const Visit& visit) {
  visit_ = &visit;
  try {
    switch (batch_.task) {
      case ViewBatch::Task::Look: look(); break;
      case ViewBatch::Task::Tap: tapAll(); break;
      case ViewBatch::Task::Silence: checkSilence(); break;
      case ViewBatch::Task::Early: checkEarly(); break;
      case ViewBatch::Task::Haste: checkHaste(); break;
      case ViewBatch::Task::Noise: checkNoise(); break;
    }
  } catch (const std::exception& error) {
    reportLacks();
    report(error.what());
    tell(News::Done);
    throw CheckAborted();
  }
  tell(News::Done);
  batch_.tapped.clear();
  batch_.canBeLeft = false;
  try {
    leave();
  } catch (const std::exception&) {
    throw CheckAborted();
  }
  const Rect stage = Application::viewPort();
  if (Application::objectAt({stage.width / 2, stage.height / 2}) != &Application::stage())
    throw CheckAborted();
  std::lock_guard lock(mutex_);
  lacks_.clear();
}

void ViewChecker::arrive() {
  enter(*visit_);
  pass(OPENING, STEP);
  if (!view()) throw std::runtime_error("it closes by itself: give it a VISIT with what it needs");
  company_ = all<Window>();
}

void ViewChecker::resize(Size size) {
  size_ = size;
  Application::resize(size.width, size.height);
  pass(3 * STEP, STEP);
}

// The objects to inspect: a tab together with its group, or a screen together with the layers that lie above
// all screens.
Scene ViewChecker::scene() const {
  DisplayObject* root = view();
  if (!root) throw std::runtime_error("it closes by itself");
  for (DisplayObject* at = root; at; at = at->parent())
    if (dynamic_cast<Window*>(at)) root = at;
  if (!dynamic_cast<Screen*>(root)) return Scene({root});
  return Scene({root, LayerManager::getLayer(LayerManager::LAYER_NAME_UI)});
}

List<Button*> ViewChecker::ownButtons(const Scene& scene) const {
  List<Button*> buttons = scene.buttons();
  std::erase_if(buttons, [view = view()](Button* button) { return !button->isInside(view); });
  return buttons;
}

// Inspects the view. Each language opens it at a different size and tests the other sizes by resizing.
void ViewChecker::look() {
  const bool isEnglish = batch_.language == std::string_view("en_US");
  const Text language = isEnglish ? "en" : "zh";
  const Size first = isEnglish ? USUAL : SMALL;
  const Text when = language + " " + first.text(), shotName = visit_->name + "." + language;
  doing(when);
  resize(first);
  arrive();
  inspect(when, shotName);
  rest();
  if (options_.paints) return;
  // At the usual size a window may fill the stage by coincidence.
  const bool fillsStage = dynamic_cast<Screen*>(view()) || (!isEnglish && !scene().bareSpot());
  for (Size size : {isEnglish ? SMALL : USUAL, FLAT, first}) {
    doing(language + " resized to " + size.text());
    resize(size);
    const bool isWorthAShot = dynamic_cast<Screen*>(view()) && isEnglish && size.width != first.width;
    inspect(when_, isWorthAShot ? shotName + "." + size.text() : "");
    if (const auto spot = scene().bareSpot(); spot && fillsStage)
      report("it does not fill the stage: lay it out in onResize()");
  }
  lookAtTabs(when, shotName);
  if (!isEnglish) return;
  comeBack();
  const std::set<Text> offered = offers();
  pressEscape();
  checkPlainAnswers(offered);
}

// Returns the buttons that can be tapped, by their label or else their name.
std::set<Text> ViewChecker::offers() const {
  std::set<Text> offers;
  for (const Scene now = scene(); const Button* button : ownButtons(now)) {
    if (!button->isEnabled() || button->isSelected() || isRow(*button)) continue;
    Text words = button->label().empty() ? button->name() : button->label();
    std::erase_if(words, [](u8 letter) { return std::isdigit(letter); });
    offers.insert(words);
  }
  return offers;
}

// Checks that the same buttons are available with a server that omits all values whose meaning is only
// assumed.
void ViewChecker::checkPlainAnswers(const std::set<Text>& offered) {
  doing("a server without our guesses");
  const realm::PlainSpeech speech;
  comeBack();
  const std::set<Text> left = offers();
  for (const Text& offer : offered)
    if (!left.contains(offer)) report('"' + offer + "\" cannot be tapped any more");
}

void ViewChecker::inspect(const Text& when, const Text& shotName) {
  doing(when);
  reportLacks();
  // Reports only faults that persist, since moving objects may overlap for a moment.
  const List<Text> faults = scene().faults();
  if (!shotName.empty()) shoot(shotName);
  if (faults.empty()) return;
  pass(REACTION, STEP);
  for (const Text& fault : scene().faults())
    if (std::ranges::count(faults, fault)) report(fault);
}

// Checks that a view restores its contents after rest(), which releases list rows and similar resources of
// closed views.
void ViewChecker::rest() {
  const auto texts = [this] {
    List<Text> texts = scene().texts();
    // Ignores countdowns.
    for (Text& text : texts) std::erase_if(text, [](u8 letter) { return std::isdigit(letter); });
    std::ranges::sort(texts);
    return texts;
  };
  const List<Text> before = texts();
  view()->rest();
  Control::validateAll();
  const auto isWhole = [&] { return std::ranges::includes(texts(), before); };
  // Some list rows appear with an animation.
  for (i64 time = 0; time < 2 * REACTION && !isWhole(); time += STEP) pass(STEP);
  List<Text> lost;
  std::ranges::set_difference(before, texts(), std::back_inserter(lost));
  for (const Text& text : lost) report(text + " is gone once the view has rested");
}

void ViewChecker::lookAtTabs(const Text& when, const Text& shotName) {
  std::set<Text> seen;
  for (int count = 2; view() && seen.size() < MOST_TABS; ++count) {
    const Scene now = scene();
    Button* next = nullptr;
    for (Button* button : ownButtons(now)) {
      if (!isTab(*button)) continue;
      if (button->isSelected()) seen.insert(keyOf(*button));
      if (!next && !seen.contains(keyOf(*button))) next = button;
    }
    if (!next) return;
    seen.insert(keyOf(*next));
    doing(when + " tab \"" + next->label() + '"');
    tap(*now.reach(*next));
    pass(REACTION, STEP);
    if (view()) inspect(when_, shotName + ".tab" + std::to_string(count));
  }
}

// Checks the Escape key. It must close the view if the view has a button for this, and must not offer to
// leave the game while a view is open.
void ViewChecker::pressEscape() {
  constexpr int MOST = 4;  // dialogs opened by the view are closed first
  if (!view()) return;
  doing("Escape");
  Text wayOut;
  for (const Scene now = scene(); const Button* button : now.buttons())
    for (const Text& word :
         {tr("common.cancel"), tr("card.btnClose"), Text("btn_windowClose"), Text("_close")})
      if (button->label() == word || button->name().find(word) != Text::npos) wayOut = keyOf(*button);
  for (int presses = 0; presses < MOST && view(); ++presses) {
    for (Name type : {Name(KEY_DOWN), Name(KEY_UP)}) {
      KeyEvent key(type, Key::Back);
      Application::key(key);
    }
    pass(STEP, STEP);
    const Text question = tr("system.quitGame");
    const bool asks = std::ranges::any_of(all(Application::stage()), [&](DisplayObject* object) {
      auto* text = dynamic_cast<TextRenderer*>(object);
      return text && text->text() == question;
    });
    if (asks) {
      if (!wayOut.empty() || !dynamic_cast<Screen*>(view())) report("it asks whether to leave the game");
      return pass(5000);  // a second press within five seconds would end the client
    }
    agree();
    pass(REACTION, STEP);
  }
  if (view() && !wayOut.empty()) report("Escape does not close it, as " + wayOut + " does");
}

void ViewChecker::shoot(const Text& name) {
  if (!options_.paints && options_.shots.empty()) return;
  if (!options_.shots.empty()) {  // icons load their pictures when they are drawn for the first time
    Application::screenshot();
    const auto waits = [](const GIcon* icon) { return !icon->source().address.empty() && !icon->isLoaded(); };
    for (int steps = 40; steps > 0 && std::ranges::any_of(all<GIcon>(), waits); --steps) pass(STEP);
  }
  const Pixels picture = Application::screenshot();
  if (Application::drawCalls() == 0) report("nothing is drawn");
  if (options_.shots.empty()) return;
  const File file = File(options_.shots).resolve(name + ".png");
  file.writeAll(encodePng(picture));
  tell(News::Shot, file.path());
}

void ViewChecker::tapAll() {
  doing("opening it for taps");
  List<Text> idle;
  const bool isOpen = eachButton([&](const Button& button, const Text& key) {
    const bool mustReact = !isRow(button);
    if (!tryButton(key) && mustReact) idle.push_back(key);
  });
  if (!isOpen) return;
  // A button may have no effect in the current state, such as an arrow at the end of a list. It is tried
  // again after the other buttons were tapped.
  for (const Text& key : idle) {
    if (!isInFront()) comeBack();
    if (!tryButton(key)) report(key + " does nothing: give it an action, or disable it");
  }
  tryToLeave();
}

// Calls tapIt for each button. Returns false when the view does not open; this fault is reported by the
// inspection.
bool ViewChecker::eachButton(const std::function<void(const Button&, const Text& key)>& tapIt) {
  tab_.clear();
  const bool isResumed = !batch_.tapped.empty();
  try {
    arrive();
  } catch (const std::exception&) {
    if (visit_ != &batch_.visits.front()) startAnew();
    return false;
  }
  if (!isResumed) reportLacks();
  for (bool isFresh = true; batch_.tapped.size() < MOST_TAPS;) {
    if (!isInFront()) comeBack();
    const Button* button = nextButton(scene());
    if (!button && isFresh) break;
    isFresh = !button;
    if (!button) {
      comeBack();  // an earlier tap may have hidden some buttons
      continue;
    }
    const Text key = keyOf(*button);
    if (isTab(*button)) tab_ = key;
    batch_.tapped.insert(key);
    tell(News::Tapping, key);
    tapIt(*button, key);
  }
  return true;
}

// Returns the next button to tap. Tabs come last, so that a page is completed before the next one opens.
Button* ViewChecker::nextButton(const Scene& scene) const {
  List<Button*> buttons = ownButtons(scene);
  std::ranges::stable_partition(buttons, [](Button* button) { return !isTab(*button); });
  for (Button* button : buttons)
    if (!button->isSelected() && !batch_.tapped.contains(keyOf(*button))) return button;
  return nullptr;
}

// Taps the button. Returns false when the tap has no effect.
bool ViewChecker::tryButton(const Text& key) {
  const Scene now = scene();
  const List<Button*> buttons = now.buttons();
  const auto found = std::ranges::find_if(
      buttons, [&](Button* button) { return !button->isSelected() && keyOf(*button) == key; });
  if (found == buttons.end()) return true;
  doing("tap on " + key);
  const bool hasReacted = reacts(*Ref<Button>(*found), *now.reach(**found));
  if (!Application::isExiting()) acceptAlert();
  if (!view() && !std::exchange(batch_.canBeLeft, true)) tell(News::CanBeLeft);
  // Ignores missing resources of a view that the tap has opened. They are found when that view is visited.
  const auto isStranger = [this](Window* other) {
    return other->windowID != 0 && other->isOpen() && !std::ranges::count(company_, other);
  };
  if (std::ranges::any_of(all<Window>(), isStranger)) {
    std::ranges::copy(GImage::missingNames(), std::inserter(knownPictures_, knownPictures_.end()));
    std::lock_guard lock(mutex_);
    lacks_.clear();
  }
  reportLacks();
  TipManager::hideTip();
  return hasReacted;
}

bool ViewChecker::reacts(Button& button, Point pixel) {
  // Keeps references to all objects, so that no new object can have the address of a deleted one.
  const List<DisplayObject*> present = all(Application::stage());
  const List<Ref<DisplayObject>> kept(present.begin(), present.end());
  // Objects that also change without a tap, such as countdowns, are ignored.
  std::set<const DisplayObject*> restless;
  Appearance before = looksOfStage(button);
  for (i64 time = 0; time < REACTION; time += 3 * FRAME) {
    pass(3 * FRAME);
    Appearance now = looksOfStage(button);
    restless.merge(changes(before, now));
    before = std::move(now);
  }
  hasTapped_ = true;
  const int deeds = deeds_ + requests();
  try {
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Application::touch(1, phase, pixel);
      pass(FRAME);
    }
    bool hasReacted = false;
    for (i64 time = 0; time < REACTION; time += FRAME) {
      hasReacted = hasReacted || deeds_ + requests() != deeds ||
                   !std::ranges::includes(restless, changes(before, looksOfStage(button)));
      pass(FRAME);
    }
    return hasReacted;
  } catch (const std::exception&) {
    noticeEnd();
  }
}

// Confirms the question that the tap has opened. The action behind it must work, too.
void ViewChecker::acceptAlert() {
  const List<GAlert*> alerts = all<GAlert>();
  if (alerts.empty()) return;
  const Scene alert({alerts.back()});
  for (Button* button : alert.buttons())
    if (!button->isToggle) {
      reacts(*Ref<Button>(button), *alert.reach(*button));
      return;
    }
}

bool ViewChecker::isInFront() const {
  return view() && MessageManager::instance().isReady() &&
         std::ranges::all_of(all<Window>(), [this](Window* other) {
           return std::ranges::count(company_, other) || other->isInside(view());
         });
}

void ViewChecker::comeBack() {
  try {
    leave();
    arrive();
  } catch (const std::exception&) {
    if (!hasTapped_) throw;
    // The tap has ended the session, or changed the state so that the view cannot open any more.
    throw CheckAborted();
  }
  if (!tab_.empty()) tryButton(tab_);
  if (!view()) {
    tab_.clear();
    comeBack();
  }
}

// Handles an exception after a tap. It is a fault of the client, unless the tap has ended the client, which
// also counts as leaving the view.
void ViewChecker::noticeEnd() {
  if (!Application::isExiting()) throw;
  tell(News::CanBeLeft);
  throw CheckAborted();
}

// Tries to leave a view that none of its own buttons has closed: by the buttons around it, the topmost first,
// and by taps beside it.
void ViewChecker::tryToLeave() {
  const Text fault = "it cannot be left: no button closes it, nor a tap beside it";
  if (batch_.canBeLeft || isTolerated(fault)) return;
  doing("leaving it");
  tab_.clear();
  comeBack();
  List<Text> keys;
  const bool isScreen = dynamic_cast<Screen*>(view());  // the tabs around a screen lead to other screens
  for (Button* button : scene().buttons())
    if (!button->isInside(view()) && (isScreen || !isTab(*button))) keys.push_back(keyOf(*button));
  std::ranges::stable_partition(keys, [](const Text& key) { return key.find("lose") != Text::npos; });
  for (const Text& key : keys) {
    if (!isInFront()) comeBack();
    if (batch_.tapped.insert(key).second) {
      tell(News::Tapping, key);
      tryButton(key);
    }
    if (batch_.canBeLeft) return;
  }
  const Rect stage = Application::viewPort();
  for (Point pixel : {Point{2, stage.height / 2}, Point{stage.width / 2, stage.height / 2}}) {
    if (!isInFront()) comeBack();
    tap(pixel);
    pass(REACTION);
    if (!view()) return;
  }
  doing("leaving it");
  report(fault);
}

void play(ViewBatch batch, const TourOptions& options, std::FILE* news) {
  ::alarm(PATIENCE);
  auto* checker = new ViewChecker(batch, options, news);  // destroyed when the process ends
  try {
    for (const Visit& visit : batch.visits) checker->visit(visit);
  } catch (const CheckAborted&) {
  }
  checker->home.folder.deleteTree();
}

}  // namespace game
