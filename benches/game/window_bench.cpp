/*
 * Measures how long a window with 300 controls takes to show and how much heap memory repeated
 * openings leave behind. Client sets up a stage and the static managers without starting the whole
 * application. The window has to be registered before open(); open() and close() each draw a frame
 * into a painter, so the drawing is part of what is measured.
 */
#include <malloc.h>

#include <chrono>

#include "benches/support/goal.h"
#include "game/component/dialog_flat.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/resource/resource_manager.h"
#include "tests/support/quad_painter.h"

using namespace game;

namespace {

// A window with all controls that windows of the game typically contain.
class FullWindow : public DialogFlat {
 public:
  FullWindow() : DialogFlat({.title = Text("曹操"), .width = 1200, .height = 700}) {}

 protected:
  void initialize() override {
    // Fills 20 columns and 15 rows, starting 60 below the top. Control 47 is a bar at (420, 140).
    // Of every five controls, two are labels.
    for (int i = 0; i < 300; ++i) {
      float x = static_cast<float>(i % 20 * 60), y = static_cast<float>(60 + i / 20 * 40);
      Text says = "武将 " + std::to_string(i);
      if (i % 5 == 0)
        addButton({x, y}, says, CLOSES);
      else if (i % 5 == 1)
        addImage({x, y, 50, 30}, "button_up", {.grid = Rect{8, 8, 48, 48}});
      else if (i % 5 == 2)
        addBar({x, y, 50, 16});
      else
        addLabel({x, y}, says);
    }
  }
};

struct Client {
  Client() {
    stage.setStageSize(1280, 720);
    auto* root = stage.add<Container>();
    // These static fields point into this client, so a second one would take its place in them.
    StageManager::gpuStage = &stage;
    StageManager::gpuRoot = root;
    StageManager::scaleFactor = 1;
    StageManager::stageLayoutWidth = 1280;
    StageManager::stageLayoutHeight = 720;
    ResizeManager::initialize(&stage, false);
    LayerManager::initialize(root);
    if (!ResourceManager::getTextureResource("global")) {
      auto shared = make<TextureResource>("global");
      for (const char* name : {"dialog_bg", "dialog_topbar", "dialog_closeBtn", "button_up", "progress_back"})
        shared->addTexture(name, Texture::fromColor(0x808080, 64, 64));
    }
    StyleManager::initialize(root);
  }
  // Runs before the members are destroyed, so the window is unregistered while the stage still
  // exists.
  ~Client() { WindowManager::unRegisterWindow(WINDOW); }
  void regist() {
    WindowManager::registWindow(WINDOW, [] { return Ref<Window>(make<FullWindow>()); });
  }
  void open() {
    WindowManager::showWindow(WINDOW);
    draw();
  }
  void close() {
    WindowManager::hideWindow(WINDOW);
    draw();
  }
  void draw() {
    painter.clear();
    stage.drawFrame(painter);
  }
  static constexpr i32 WINDOW = 1;
  Stage stage;
  QuadPainter painter;
};

const Goal FIRST{"window: milliseconds until one of 300 controls shows", 16.7, [] {
                   Client client;
                   // The least of 20 times counts, because other work on the machine can only
                   // lengthen an opening. The start value lies far above the limit.
                   double best = 1000;
                   for (int i = 0; i < 20; ++i) {
                     // Registered anew in each round, so that no window from an earlier round is
                     // shown again.
                     client.regist();
                     auto begin = std::chrono::steady_clock::now();
                     client.open();
                     std::chrono::duration<double, std::milli> passed =
                         std::chrono::steady_clock::now() - begin;
                     best = std::min(best, passed.count());
                     client.close();
                     WindowManager::unRegisterWindow(Client::WINDOW);
                   }
                   return best;
                 }};
const Goal KEPT{"window: bytes that 200 openings leave behind", 0, [] {
                  Client client;
                  client.regist();
                  auto openings = [&](int count) {
                    for (int i = 0; i < count; ++i) {
                      client.open();
                      client.close();
                    }
                    // The bytes that the C library's allocator has handed out and not got back.
                    return mallinfo2().uordblks;
                  };
                  // The first 20 openings fill caches that stay, which would otherwise look like a
                  // leak.
                  auto before = openings(20);
                  // Converted before subtracting, because the unsigned difference would wrap to a
                  // huge number if memory had shrunk.
                  return static_cast<double>(openings(200)) - static_cast<double>(before);
                }};

}  // namespace
