#include "gallery/kit_page.h"

#include "engine/store/file.h"
#include "framework/util/number_formatter.h"
#include "game/common/game_config.h"
#include "game/common/managers/locale_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;

namespace gallery {
namespace {

// Holds all kit pages: the game's theme has one root for the whole run.
Container* kitRoot() {
  static Container* root = make<Container>().detach();
  return root;
}

// The textures that all views of the client share.
void whenLoaded(Owner* owner, std::function<void()> call) {
  if (StyleManager::resource) return call();
  auto configuration = File::application().resolve("media/gameConfig.xml").readAll();
  if (!configuration) return;
  GameConfig::fromXML(Xml::parse(textOf(*configuration)));
  if (auto texts =
          File::application().resolve("media/" + GameConfig::language + "/config/lang.xml").readAll())
    LocaleManager::setLang(Xml::parse(textOf(*texts)));
  NumberFormatter::setLocale(GameConfig::language);
  List<Text> packets = ResourcePath::getFontDictionary();
  for (auto name : {"global", "globalHD"})
    for (const Text& packet : ResourcePath::getTextureDictionary(name)) packets.push_back(packet);
  ResourceManager::loadResource(
      "global", owner,
      [call = std::move(call)](double ratio) {
        if (ratio < 1) return;
        StyleManager::initialize(kitRoot());
        call();
      },
      packets);
}

}  // namespace

Ref<DisplayObject> kitPage(void (*describe)(game::Group& page)) {
  auto page = make<Container>();
  whenLoaded(page, [page = page.get(), describe] {
    Container* root = kitRoot();
    root->removeChildren(true);
    page->addChild(root);
    describe(*root->add<game::Group>());
  });
  return page;
}

game::Group* section(game::Group& page, const Text& title, const Rect& at) {
  page.addImage(at, "windowBox", {.grid = Rect{10, 10, 40, 40}});
  page.addLabel({at.x + 16, at.y + 10}, title, {.color = game::ColorUtil::LABEL_TITLE, .size = 18});
  return page.addGroup({at.x + 16, at.y + 44});
}

}  // namespace gallery
