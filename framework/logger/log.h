#pragma once
#include <deque>
#include <initializer_list>
#include <typeinfo>

#include "engine/display/geometry.h"
#include "framework/core/model/convert.h"

namespace engine {
class Stage;
}

namespace framework {

// Names a class as the source of a log line where there is no object:
//   Log::warn(classOf<SystemManager>, "...");
template <class T>
struct ClassOf {};
template <class T>
inline constexpr ClassOf<T> classOf;

// The client's log. The first argument is the source of the line (an object, a class or nullptr); the others
// are joined to the text.
//   Log::debug(this, "chosen", id);      // D>9:5:3:7[ServerList]:chosen,12
// Until the log panel has been shown, only fatal lines are stored, and all other calls cost next to nothing.
class Log {
  enum class Level : u8 { Log, Debug, Warn, Error, Fatal };
  template <Level level>
  struct Line {
    template <class T, class... A>
    void operator()(const T& target, const A&... arguments) const {
      if (level == Level::Fatal || allLevels_) [[unlikely]]
        compose(level, target, arguments...);
    }
  };

 public:
  static constexpr Line<Level::Log> log{};
  static constexpr Line<Level::Debug> debug{};
  static constexpr Line<Level::Warn> warn{};
  static constexpr Line<Level::Error> error{};
  static constexpr Line<Level::Fatal> fatal{};

  // Also logs exceptions that no callback caught, and passes them to onError.
  static void initialize(Stage* nativeStage, bool traceLog = false,
                         std::function<void(const Text&)> onError = {});
  // From now on, prints all lines of all levels to the terminal.
  static void printAll();

  static const std::deque<Text>& getAllLogs();  // the stored lines, oldest first
  static int maxCount();
  static void setMaxCount(int count);

  static bool showLog();
  static void setShowLog(bool show);
  static void showLogAt(float scale = 1, Point position = {});

 private:
  template <class T, class... A>
  [[gnu::noinline, gnu::cold]] static void compose(Level level, const T& target, const A&... arguments) {
    write(level, typeOf(target), {toValue(arguments)...});
  }
  static const std::type_info* typeOf(std::nullptr_t) { return nullptr; }
  template <class T>
  static const std::type_info* typeOf(const ClassOf<T>&) {
    return &typeid(T);
  }
  template <class T>
  static const std::type_info* typeOf(T* object) {
    static_assert(std::is_class_v<T>,
                  "the first argument is whose line it is: an object, classOf<T> or nullptr");
    return object ? &typeid(*object) : nullptr;
  }
  static void write(Level level, const std::type_info* target, std::initializer_list<Value> arguments);
  static inline bool allLevels_ = false;
};

}  // namespace framework
