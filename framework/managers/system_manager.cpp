/*
 * Ties application events to one shared State, which holds the callbacks, the stored models and
 * the stores not yet written. Activation loads the models and then calls onActive; deactivation
 * saves them and then calls onDeactivate. Each save passes through keep(), which flushes the store
 * and, on failure, lists it for the retries by timer or by the next saveAll(). The events arrive
 * once initialize() has run, while models can be added before that.
 */
#include "framework/managers/system_manager.h"

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/store/local_store.h"
#include "framework/logger/log.h"

namespace framework {
namespace {

class State : public Owner {
 public:
  void initialize(Stage* nativeStage, SystemManager::Callback onInitialized, bool isPortrait);

  Weak<Stage> stage;
  // initialize() replaces 60 by the application's own rate, which onActivate() restores later. The
  // rate 0.01 means one frame in 100 seconds.
  double frameRate = 60, deactivateFrameRate = 0.01;
  SystemManager::Callback onDeactivate, onBack, onActive, onSuspend;
  // Not owned. A model has to be removed before its destruction, or the next pass would use a
  // dangling pointer.
  std::vector<IStoreable*> models;

  void keep(const Ref<LocalStore>& store);
  void keepSoon(const Ref<LocalStore>& store);
  void saveAll() {
    eachModel(&SystemManager::saveModel);
    // Also writes what keepSoon() has listed, without waiting for its timer.
    tryAgain();
  }

  // Calls act for each model. An exception in one of them does not prevent the others from being loaded or
  // saved.
  void eachModel(void (*act)(IStoreable&)) {
    // Runs over a copy, because loading or saving a model may add or remove others. The search
    // skips a model that was removed during the pass. One that was added is not visited, but
    // addStoreable() has already loaded it.
    for (IStoreable* model : std::vector(models))
      if (std::find(models.begin(), models.end(), model) != models.end()) guarded([&] { act(*model); });
  }

 private:
  void onActivate();
  void onDeactivated();
  void onSuspended() { call(onSuspend); }
  void tryAgain();
  void onKeyDown(KeyEvent& event);
  static void call(const SystemManager::Callback& callback) {
    if (auto present = callback) present();  // a copy, because the callback may replace the callbacks
  }
  TimerId wait_ = 0, nextTry_ = 0, soon_ = 0;
  List<Ref<LocalStore>> unkept_;
  bool hasTold_ = false;  // the failure to store something has been reported
};

// The instance is never deleted, so models that are destroyed while the program ends can still
// call removeStoreable().
State& state() {
  static auto* instance = new State;
  return *instance;
}

void State::initialize(Stage* nativeStage, SystemManager::Callback onInitialized, bool isPortrait) {
  stage = nativeStage;
  frameRate = Application::frameRate();
  // A second call replaces the wait of the first, so that two polls do not run side by side.
  clearTimer(wait_);
  wait_ = setInterval(this, 100, [this, isPortrait, onInitialized = std::move(onInitialized)] {
    float width = stage ? stage->stageWidth() : 0, height = stage ? stage->stageHeight() : 0;
    const bool mayTurn = !SystemManager::isPC();  // a window keeps the shape that its user has chosen
    // For landscape, 1080 x 1920 keeps waiting and 1920 x 1080 goes on. Equal sides count as not
    // turned, and so does a missing stage, which gives 0 x 0. On a PC the first tick is enough.
    if (mayTurn && (isPortrait ? width >= height : width <= height)) return;
    clearTimer(wait_);
    call(onInitialized);
  });
  Application::keepAwake(true);
  EventDispatcher& events = Application::events();
  // Higher priority, so that it runs before all other listeners.
  events.addEventListener(ACTIVATE, this, &State::onActivate, 1);
  events.addEventListener(DEACTIVATE, this, &State::onDeactivated, 1);
  events.addEventListener(KEY_DOWN, this, &State::onKeyDown);
  if (SystemManager::isIOS()) events.addEventListener(SUSPEND, this, &State::onSuspended);
}

void State::onActivate() {
  Application::start();
  // Loaded before onActive is called, so that the callback finds the stored values.
  eachModel(&SystemManager::loadModel);
  Application::setFrameRate(frameRate);
  Application::keepAwake(true);
  Application::runInBackground(false);
  call(onActive);
}

void State::onDeactivated() {
  Application::stop();
  // Saved before onDeactivate is called; what that callback changes in a model is not part of this
  // save.
  saveAll();
  Application::setFrameRate(deactivateFrameRate);
  Application::keepAwake(false);
  Application::runInBackground(true);
  call(onDeactivate);
}

void State::keep(const Ref<LocalStore>& store) {
  constexpr i64 UNTIL_NEXT_TRY = 60'000;
  const bool isKept = store->flush();
  // Removed first and added again on failure, so that a store is listed once at most.
  std::erase(unkept_, store);
  if (isKept) return;
  unkept_.push_back(store);
  // Failures share one timer: each new one starts the minute again.
  clearTimer(nextTry_);
  nextTry_ = setTimeout(this, UNTIL_NEXT_TRY, &State::tryAgain);
  if (!std::exchange(hasTold_, true)) SystemManager::unkept()();
}

void State::keepSoon(const Ref<LocalStore>& store) {
  if (std::ranges::find(unkept_, store) == unkept_.end()) unkept_.push_back(store);
  // A running timer is not restarted. Calls at 0 and 900 ms are both served by the flush at 1000
  // ms.
  if (soon_ == 0)
    soon_ = setTimeout(this, 1000, [this] {
      // Reset before the flush, so that a keepSoon() during it starts a new timer.
      soon_ = 0;
      tryAgain();
    });
}

void State::tryAgain() {
  // Iterates over a copy, because keep() changes the list while it holds a reference to the store.
  for (const Ref<LocalStore>& store : std::vector(unkept_)) keep(store);
}

void State::onKeyDown(KeyEvent& event) {
  if (event.key != Key::Back && event.key != Key::Search && event.key != Key::Menu) return;
  event.preventDefault();
  if (event.key != Key::Back) return;
  event.stopImmediatePropagation();
  // A key that is held down counts as one press.
  if (!event.repeated) call(onBack);
}

}  // namespace

void SystemManager::initialize(Stage* nativeStage, Callback onInitialized, bool isPortrait) {
  state().initialize(nativeStage, std::move(onInitialized), isPortrait);
}

void SystemManager::registDiviceState(Callback onDeactivate, Callback onBack, Callback onActive,
                                      Callback onSuspend) {
  state().onDeactivate = std::move(onDeactivate);
  state().onBack = std::move(onBack);
  state().onActive = std::move(onActive);
  state().onSuspend = std::move(onSuspend);
}

Stage* SystemManager::nativeStage() { return state().stage.get(); }
int SystemManager::fullScreenWidth() {
  return nativeStage() ? static_cast<int>(nativeStage()->stageWidth()) : 0;
}
int SystemManager::fullScreenHeight() {
  return nativeStage() ? static_cast<int>(nativeStage()->stageHeight()) : 0;
}
double SystemManager::deactivateFrameRate() { return state().deactivateFrameRate; }
void SystemManager::setDeactivateFrameRate(double perSecond) { state().deactivateFrameRate = perSecond; }

int SystemManager::platform() { return static_cast<int>(Application::platform()); }
bool SystemManager::isMac() { return Application::osName().find("Mac") != Text::npos; }

void SystemManager::addStoreable(IStoreable* model) {
  state().models.push_back(model);
  loadModel(*model);
  // What the model writes right after loading, into an empty table, becomes the defaults of its
  // store.
  Value untouched = Value::table();
  model->save(untouched);
  LocalStore::open(model->path())->setDefaults(untouched);
}
void SystemManager::removeStoreable(IStoreable* model) {
  auto& models = state().models;
  auto at = std::find(models.begin(), models.end(), model);
  // An unknown model is ignored, so ModelStoreable can call this from both dispose() and its
  // destructor.
  if (at != models.end()) models.erase(at);
}
void SystemManager::loadModel(IStoreable& model) { model.load(LocalStore::open(model.path())->data); }
void SystemManager::saveModel(IStoreable& model) {
  auto store = LocalStore::open(model.path());
  model.save(store->data);
  keep(store);
}
void SystemManager::keep(const Ref<LocalStore>& store) { state().keep(store); }
void SystemManager::keepSoon(const Ref<LocalStore>& store) { state().keepSoon(store); }
Signal<>& SystemManager::unkept() {
  static auto* signal = new Signal<>;
  return *signal;
}

void SystemManager::exit() {
  state().saveAll();
  Application::exit();
}

Text SystemManager::getClientIP() {
  if (!isPC()) return "127.0.0.1";
  auto addresses = Application::networkAddresses();
  return addresses.empty() ? "0.0.0.0" : addresses.front();
}

void SystemManager::gc() {
  Log::log(classOf<SystemManager>, "gc");
  Application::collectMemory();
}

}  // namespace framework
