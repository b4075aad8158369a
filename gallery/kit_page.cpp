#include "gallery/kit_page.h"

#include "engine/core/errors.h"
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

std::optional<Xml> readXml(const char* path) {
  auto bytes = File::application().resolve(path).readAll();
  return bytes ? Xml::parse(textOf(*bytes)) : std::optional<Xml>();
}

// The realm's texts and textures, as the game loads them.
void whenLoaded(std::function<void()> call) {
  static auto* owner = new Owner;
  if (StyleManager::resource) return call();
  auto config = readXml("media/gameConfig.xml"), texts = readXml("media/en_US/config/lang.xml");
  if (!config || !texts) return note("the gallery needs the realm's media");
  GameConfig::fromXML(*config);
  ResourcePath::initialize(*config);
  LocaleManager::setLang(*texts);
  NumberFormatter::setLocale(GameConfig::language);
  ResourceManager::loadResource(
      "global", owner,
      [call = std::move(call)](double ratio) {
        if (ratio < 1) return;
        StyleManager::initialize(kitRoot());
        call();
      },
      ResourcePath::getTextureDictionary("global"), ResourcePath::getFontDictionary());
}

}  // namespace

Ref<DisplayObject> kitPage(void (*describe)(game::Group& page)) {
  auto page = make<Container>();
  whenLoaded([page, describe] {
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
