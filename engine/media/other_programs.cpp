/*
 * Hands work that the engine does not do itself to other programs: web pages to xdg-open, the
 * choice of a file to zenity or kdialog. runProgram() blocks until the program ends, so
 * openOutside() and saveDialog() reach it through inBackground() and act on the result in a second
 * callback. Addresses pass a check before openOutside() gets them. Video merely reports its end,
 * and extensions come from a table of factories that provide() fills and open() reads.
 */
#include "engine/media/other_programs.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <map>

#include "engine/codec/encoding.h"
#include "engine/core/background.h"
#include "engine/core/errors.h"
#include "engine/store/file.h"

extern char** environ;

namespace engine {
namespace {

constexpr int NOT_FOUND = 127;

// Runs a program and waits until it ends; call it on a background thread. `output` receives its standard
// output.
int runProgram(std::initializer_list<Text> words, Text* output = nullptr) {
  std::vector<char*> arguments;
  // The pointers lead into `words`, which outlives the call. The null pointer after them marks the
  // end of the list.
  for (const Text& word : words) arguments.push_back(const_cast<char*>(word.c_str()));
  arguments.push_back(nullptr);
  int ends[2] = {-1, -1};
  posix_spawn_file_actions_t actions;
  ::posix_spawn_file_actions_init(&actions);
  // Both ends close on exec, so the child keeps only the copy that becomes its standard output.
  // Without `output` the ends stay at -1 and the child writes to the same place as this program.
  if (output && ::pipe2(ends, O_CLOEXEC) == 0) ::posix_spawn_file_actions_adddup2(&actions, ends[1], 1);
  pid_t child = 0;
  int error = ::posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ);
  ::posix_spawn_file_actions_destroy(&actions);
  // The parent must drop its own writing end before it reads: read() reports the end of the output
  // only when no writer is left.
  if (ends[1] >= 0) ::close(ends[1]);
  char part[256];
  for (ssize_t count; ends[0] >= 0 && (count = ::read(ends[0], part, sizeof part)) > 0;)
    output->append(part, static_cast<std::size_t>(count));
  if (ends[0] >= 0) ::close(ends[0]);
  // The same value as the status of a child that could not execute its program, so callers need to
  // test only one.
  if (error) return NOT_FOUND;
  int status = 0;
  while (::waitpid(child, &status, 0) < 0 && errno == EINTR) {
  }
  // An exit with status 3 gives 3; a program killed by a signal gives 1.
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

// Asks the user where to save a file of this name. Empty if he cancels; the home folder if no dialog is
// available.
std::optional<File> askForPlace(const File& proposed) {
  int status = NOT_FOUND;
  Text place;
  if (std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY")) {
    status = runProgram(
        {"zenity", "--file-selection", "--save", "--confirm-overwrite", "--filename=" + proposed.path()},
        &place);
    // Only a missing zenity leads to kdialog. A cancelled dialog ends with another status, so the
    // user is not asked twice.
    if (status == NOT_FOUND) status = runProgram({"kdialog", "--getsavefilename", proposed.path()}, &place);
  }
  if (status == NOT_FOUND) return proposed;
  while (place.ends_with('\n')) place.pop_back();
  if (status != 0 || place.empty()) return {};
  return File(place);
}

// Never destroyed, so it stays usable while the program exits. std::less<> lets find() take a
// string_view without building a Text.
auto& extensions() {
  static auto* all = new std::map<Text, std::function<Ref<Extension>()>, std::less<>>;
  return *all;
}

}  // namespace

// Runs without a shell. Callers have validated the address.
static void openOutside(std::string_view address, std::function<void(bool isOpen)> done) {
  static Owner always;
  inBackground(
      &always,
      [url = urlEncode(address, "%:/?#[]@!$&'()*+,;=")] {
        return runProgram({"xdg-open", url});
      },
      [done = std::move(done)](int status) {
        if (status != 0) note("no browser opened: status " + std::to_string(status));
        done(status == 0);
      },
      Lane::Program);
}

// A refused address drops `done` uncalled; the returned false is then the only sign.
static bool openIf(bool isAllowed, std::string_view address, std::function<void(bool isOpen)> done) {
  isAllowed ? openOutside(address, std::move(done)) : note("not opened in the browser: no web address");
  return isAllowed;
}
Signal<Text>& pageUnopened() {
  static auto* signal = new Signal<Text>;
  return *signal;
}
bool openInBrowser(std::string_view address) {
  return openIf(isWebAddress(address), address, [url = Text(address)](bool isOpen) {
    if (!isOpen) pageUnopened()(url);
  });
}
bool isStoreAddress(std::string_view address) {
  return isWebAddress(address) || matches(address, "^(market|itms|itms-apps)://[^/]", true);
}
bool openInStore(std::string_view address, std::function<void(bool isOpen)> done) {
  return openIf(isStoreAddress(address), address, std::move(done));
}

void saveDialog(std::string_view name, Text text) {
  static Owner always;
  // The dialog yields only a place; the text waits in the second callback and is written there, or
  // dropped if the place is empty.
  inBackground(
      &always, [proposed = File::home().resolve(name)] { return askForPlace(proposed); },
      [text = std::move(text)](std::optional<File>& place) {
        try {
          if (place) place->writeAll(text);
        } catch (const FileError& error) {
          note(error.what());
        }
      },
      Lane::Program);
}

void WebView::loadURL(std::string_view address) {
  if (!isWebAddress(address)) {
    note("not opened in the browser: no web address");
    return failed();
  }
  // The browser may answer after the view is gone, hence the weak reference.
  openOutside(address, [view = Weak<WebView>(this)](bool isOpen) {
    if (!isOpen && view) view->failed();
  });
  setTimeout(this, 0, [this, url = Text(address)] { locationChanged(url); });
}

void Video::play(std::string_view address) {
  note("no film player, passed over: " + Text(address));
  // Completes from a timeout and not inside play(), so a caller can still connect to the signal
  // after the call.
  setTimeout(this, 0, [this] { completed(); });
}

Ref<Extension> Extension::open(std::string_view id) {
  auto at = extensions().find(id);
  return at == extensions().end() ? Ref<Extension>() : at->second();
}

// A second factory for the same id replaces the first.
void Extension::provide(std::string_view id, std::function<Ref<Extension>()> make) {
  extensions()[Text(id)] = std::move(make);
}

}  // namespace engine
