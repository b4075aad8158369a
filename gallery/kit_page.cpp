#include "gallery/kit_page.h"

#include "engine/store/file.h"
#include "game/common/game_config.h"
#include "game/common/managers/locale_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/resource/resource_manager.h"

using namespace engine;
using namespace game;

namespace gallery {
namespace {

constexpr const char* kTexts =
    "<lang><gallery>"
    "<attack text='出征'/><recruit text='招募'/><closed text='未开启'/><sound text='音效'/>"
    "<name text='主公姓名'/><cost text='花费'/><left text='剩余次数'/><help text='玩法说明'/>"
    "</gallery></lang>";

// Holds all kit pages: the game's theme has one root for the whole run.
Container* kitRoot() {
  static Container* root = [] {
    auto* made = make<Container>().detach();
    GameConfig::language = "zh_CN";
    LocaleManager::setLang(Xml::parse(kTexts));
    return made;
  }();
  return root;
}

void whenLoaded(std::function<void()> call) {
  static auto* owner = new Owner;
  File pictures = File::application().resolve("pictures/texture");
  List<File> folders{pictures.resolve("global")};
  for (const File& folder : pictures.list())
    if (folder.name().starts_with("font-")) folders.push_back(folder);
  ResourceManager::loadResource(
      "global", owner,
      [call = std::move(call)](double ratio) {
        if (ratio < 1) return;
        if (!StyleManager::resource) StyleManager::initialize(kitRoot());
        call();
      },
      folders);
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
