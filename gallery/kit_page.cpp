/*
 * Gives the kit pages a small version of the client to run in. When a page gets onto the stage,
 * the configuration, language and shared textures are loaded once, then the layers and managers
 * are set up and the page's describe function fills its group. A resize only runs fit again. When
 * the page leaves the stage, its windows are hidden and the layers are removed, so the next page
 * builds its own.
 */
#include "gallery/kit_page.h"

#include "engine/display/stage.h"
#include "engine/store/file.h"
#include "framework/util/number_formatter.h"
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/layer_manager.h"
#include "game/resource/resource_manager.h"

using namespace engine;
using namespace game;

namespace gallery {
namespace {

// Loads the textures that are shared by all views, then calls the function.
void whenLoaded(Owner* owner, std::function<void()> call) {
  // Shared by all pages: after the first load, later calls run the function at once, before
  // whenLoaded returns.
  static bool isLoaded = false;
  if (isLoaded) return call();
  auto configuration = File::application().resolve("media/gameConfig.xml").readAll();
  // Without the configuration the function is never called and the page stays empty. A missing
  // language file below is tolerated, and loading goes on.
  if (!configuration) return;
  // Has to come before the language file, whose path contains GameConfig::language.
  GameConfig::fromXML(Xml::parse(textOf(*configuration)));
  if (auto texts =
          File::application().resolve("media/" + GameConfig::language + "/config/lang.xml").readAll())
    LocaleManager::setLang(Xml::parse(textOf(*texts)));
  NumberFormatter::setLocale(GameConfig::language);
  List<Text> packets = ResourcePath::getFontDictionary();
  for (auto name : {"global", "globalHD", "faceUI-mobile"})
    for (const Text& packet : ResourcePath::getTextureDictionary(name)) packets.push_back(packet);
  ResourceManager::loadResource(
      "global", owner,
      [call = std::move(call)](double ratio) {
        // The callback also reports progress, so values below 1 are passed over until loading is
        // complete.
        if (ratio < 1) return;
        isLoaded = true;
        call();
      },
      packets);
}

// Creates the client's layers on the stage, so that windows, tips and alerts are placed as in the game.
class KitPage : public Container {
 public:
  explicit KitPage(void (*describe)(Group&)) : describe_(describe) {}

 private:
  void onAddedToStage() override {
    whenLoaded(this, [this] { build(); });
  }
  void onRemovedFromStage() override {
    WindowManager::hideAllWindow();
    // The pointer is still null if the page is removed before loading ends. Otherwise it is
    // cleared before the layers are removed.
    if (layers_) std::exchange(layers_, nullptr)->removeFromParent(true);
  }
  void build() {
    // The order matters: the managers receive the layers, the content group needs the background
    // layer that LayerManager sets up, and fit uses both layers_ and content_. The page is
    // described last, when all of these exist.
    layers_ = stage()->add<Container>();
    StageManager::gpuStage = stage();
    StageManager::gpuRoot = layers_;
    LayerManager::initialize(layers_);
    ResizeManager::initialize(stage(), false);
    StyleManager::initialize(layers_);
    content_ = LayerManager::getLayer(LayerManager::LAYER_NAME_BG)->add<Group>();
    stage()->addEventListener(RESIZE, this, &KitPage::fit);
    fit();
    TipManager::initialize(stage());
    // Sends the same two texts for topics 1, 2 and 98 five times a second, so a help button that
    // asks at any moment soon has an answer.
    setInterval(this, 200, [] {  // simulates the server
      for (i32 topic : {1, 2, 98})
        HelpManager::onHelpInfo(topic, {tr("gallery.story"), tr("gallery.really")});
    });
    describe_(*content_);
  }
  void fit() {
    float width = stage()->stageWidth(), height = stage()->stageHeight();
    // The smaller ratio keeps the whole 1280 by 720 area visible. A stage of 1920 by 1200 gives
    // min(1.5, 1.67) = 1.5 and a layout of 1280 by 800, so the content moves down by 40 in
    // addition to PAGE_Y.
    float scale = std::min(width / 1280, height / 720);
    layers_->setScale(scale);
    StageManager::scaleFactor = scale;
    StageManager::fullScreenWidth = static_cast<i32>(width);
    StageManager::fullScreenHeight = static_cast<i32>(height);
    StageManager::stageLayoutWidth = static_cast<i32>(width / scale);
    StageManager::stageLayoutHeight = static_cast<i32>(height / scale);
    StageManager::stageLayoutBounds = {0, 0, width / scale, height / scale};
    content_->setPosition((width / scale - 1280) / 2 + PAGE_X, (height / scale - 720) / 2 + PAGE_Y);
    ResizeManager::refresh();
  }
  void (*describe_)(Group&);
  Container* layers_ = nullptr;
  Group* content_ = nullptr;
};

}  // namespace

Ref<DisplayObject> kitPage(void (*describe)(game::Group& page)) { return make<KitPage>(describe); }

game::Group* section(game::Group& page, const Text& title, const Rect& at) {
  page.addImage(at, "windowBox", {.grid = Rect{10, 10, 40, 40}});
  page.addLabel({at.x + 16, at.y + 10}, title, {.color = game::ColorUtil::LABEL_TITLE, .size = 18});
  // The contents start 16 to the right and 44 below the corner of the frame, under the title. Only
  // this position is passed on, so the caller has to keep the contents within the frame.
  return page.addGroup({at.x + 16, at.y + 44});
}

}  // namespace gallery
