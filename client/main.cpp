#include "client/options.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/store/file.h"
#include "gallery/gallery.h"

using namespace engine;

int main(int count, char** arguments) {
  Options options;
  if (auto status = readOptions(count, arguments, options)) return *status;
  File::setFolders("three-kingdoms", options.userFolder);
  if (!Application::open(options.window)) return 1;
  Application::createRoot([&] { return makeGallery(options.page); });
  if (!options.screenshot.empty())
    setTimeout(&Application::stage(), 1000, [&] {
      Application::exit();
      Pixels picture = Application::screenshot();
      if (Application::drawCalls() == 0) return;  // nothing came up
      File(options.screenshot).writeAll(encodePng(picture));
      options.screenshot.clear();
    });
  Application::run();
  Application::close();
  return options.screenshot.empty() ? 0 : 1;
}
