#include "gallery/kit_page.h"

#include "engine/codec/image.h"
#include "engine/store/file.h"
#include "engine/text/bitmap_font.h"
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
    "<story text='建安五年，曹操与袁绍相持于官渡。袁绍兵多粮足，曹操夜袭乌巢，尽烧其粮，袁军大溃。'/></gallery>"
    "<common><confirm text='确定'/><cancel text='取消'/><notShowTip text='不再提示'/></common>"
    "<TabWindow><title1101 text='武将'/><title1102 text='酒馆招募'/><title1103 text='宴会厅'/></TabWindow></lang>";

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

// Reads the drawn pictures as they lie beside the program, before they are packets.
void loadFolder(const File& folder, TextureResource& into) {
  constexpr float kScale = 1.5f;  // pixels to the point
  for (const File& file : folder.list()) {
    if (file.extension() != "png") continue;
    Text name = file.name().substr(0, file.name().size() - 4);
    auto description = folder.resolve(name + ".xml").readAll();
    auto picture = file.readAll();
    if (!description || !picture) continue;
    Xml xml = Xml::parse(textOf(*description));
    auto texture = Texture::fromPixels(decodeImage(*picture), kScale, xml.name() == "Font");
    if (xml.name() == "TextureAtlas")
      into.addTextureAtlas(name, make<TextureAtlas>(texture, xml));
    else if (auto font = BitmapFont::read(xml, texture))
      BitmapFont::add(font->face(), font);
  }
}

void loadTextures() {
  if (StyleManager::resource) return;
  auto shared = make<TextureResource>("global");
  for (const File& folder : File::application().resolve("pictures/texture").list())
    if (folder.name() == "global" || folder.name().starts_with("font-")) loadFolder(folder, *shared);
  StyleManager::initialize(kitRoot());
}

}  // namespace

Ref<DisplayObject> kitPage(void (*describe)(game::Group& page)) {
  loadTextures();
  auto page = make<Container>();
  Container* root = kitRoot();
  root->removeChildren(true);
  page->addChild(root);
  describe(*root->add<game::Group>());
  return page;
}

game::Group* section(game::Group& page, const Text& title, const Rect& at) {
  page.addImage(at, "windowBox", {.grid = Rect{10, 10, 40, 40}});
  page.addLabel({at.x + 16, at.y + 10}, title, {.color = game::ColorUtil::LABEL_TITLE, .size = 18});
  return page.addGroup({at.x + 16, at.y + 44});
}

}  // namespace gallery
