#include "gallery/kit_page.h"

#include "engine/store/file.h"
#include "game/common/game_config.h"
#include "game/common/managers/locale_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;

namespace gallery {
namespace {

constexpr const char* kTexts =
    "<lang><gallery>"
    "<attack text='出征'/><recruit text='招募'/><closed text='未开启'/><sound text='音效'/>"
    "<name text='主公姓名'/><cost text='花费'/><left text='剩余次数'/><help text='玩法说明'/>"
    "<story "
    "text='建安五年，曹操与袁绍相持于官渡。袁绍兵多粮足，曹操夜袭乌巢，尽烧其粮，袁军大溃。'/></gallery>"
    "<GuestReturn><tips text='充得越多，返得越多'/><tips2 text='每月重新计算，奖励由邮件发放'/><helps "
    "text='月度返利'/>"
    "<charges text='本月充值：'/><chargenum text='累计充值'/></GuestReturn>"
    "<common><confirm text='确定'/><cancel text='取消'/><notShowTip text='不再提示'/></common>"
    "<TabWindow><title1101 text='武将'/><title1102 text='酒馆招募'/><title1103 "
    "text='宴会厅'/></TabWindow></lang>";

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
  LocaleManager::setLang(Xml::parse(kTexts));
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
