/*
 * Shows up to three ways to gain experience and leads the player to the one he picks. The server's
 * reply decides which entrances are visible, and fill() centres those in a row. The reply is kept,
 * because enter() looks up the destination only when a button is pressed.
 */
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/net/message/cocos.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {

using namespace CocosGCMessage;
using namespace LevelUpGuide;

constexpr i32 WHOLE_MAP = 1;  // in place of a city

struct Entrance {
  i32 guideType;
  const char* picture = nullptr;
  Words caption;
};
// The order here is the order on screen. initialize() makes one group per entry, so an index into
// this table is also an index into entrances_.
constexpr Entrance ENTRANCES[] = {
    {MISSION, "levelup_tips_btnMission", "cocos.levelupTipsMission"},
    {FOG_BATTLE, "levelup_tips_btnFogBattle", "cocos.levelupTipsFogBattle"},
    {COUNTRY_BATTLE, "levelup_tips_btnCountryBattle", "cocos.levelupTipsCountryBattle"}};

// Where the experience for the next level is to be had.
class LevelupTipsPanel final : public TextureWindow {
 public:
  LevelupTipsPanel()
      : TextureWindow({.textures = "quest", .textureID = WindowType::GROUP_QUEST, .releasesTextures = true}) {
  }

  void fill(const Of<GC_LEVEL_UP_GUIDE>& reply) {
    constexpr float MIDDLE = 560, STEP = 130;
    guides_ = reply.guides;
    List<Group*> offered;
    for (std::size_t i = 0; i < entrances_.size(); ++i) {
      entrances_[i]->setVisible(guideOf(ENTRANCES[i].guideType) != nullptr);
      if (entrances_[i]->visible()) offered.push_back(entrances_[i]);
    }
    // Spreads the visible entrances evenly around MIDDLE: three stand at 430, 560 and 690, two at
    // 495 and 625, a single one at 560.
    float x = MIDDLE - STEP * (static_cast<float>(offered.size()) - 1) / 2;
    for (Group* entrance : offered) entrance->setX(std::exchange(x, x + STEP));
  }

 private:
  void initialize() override {
    constexpr i32 ADVISER = 20023;
    viewPort = Rect{0, 0, 960, 394};
    addImage({0, 70, 960, 324}, "levelup_tips_background");
    addIcon({0, 0, 415, 390}, ResourcePath::getHeroHalfImage(ADVISER))->setTouchable(false);
    addLabel({340, 100, 540}, "cocos.levelupTipsDesc1", {.style = Looks::HEADING, .align = Align::Center});
    addLabel({360, 146, 500}, "cocos.levelupTipsDesc2", {.align = Align::Center, .html = true});
    for (const Entrance& entrance : ENTRANCES) {
      Group* place = entrances_.emplace_back(addGroup({0, 226}, {.hidden = true}));
      GButton* button =
          place->addPictureButton({}, entrance.picture, [this, type = entrance.guideType] { enter(type); });
      addCaption(*place, button, {-12, 104, 124, 28}, entrance.caption,
                 {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    }
    addClose({904, 82});
  }
  // Gives null when the reply has no guide of this type. The pointer leads into guides_ and holds
  // only until the next fill() replaces that list.
  const LevelUpGuideData* guideOf(i32 type) const {
    auto guide = std::ranges::find(guides_, type, &LevelUpGuideData::guideType);
    return guide == guides_.end() ? nullptr : &*guide;
  }
  void enter(i32 type) {
    // The guide exists here because fill() shows an entrance only when guideOf() finds one. For a
    // mission the id is a raid's, otherwise it is a city's or WHOLE_MAP.
    const i32 place = guideOf(type)->guideId;
    hide();
    if (type == MISSION)
      JumpManager::jump(JumpManager::RAID, place);
    else if (place == WHOLE_MAP)
      JumpManager::jump(JumpManager::SCREEN, ScreenType::WORLD_SCREEN);
    else
      JumpManager::jump(JumpManager::CITY, place);
  }

  List<LevelUpGuideData> guides_;
  List<Group*> entrances_;
};

// A reply without guides does not open the panel, which would have no entrance to show.
const ViewClass<LevelupTipsPanel> levelupTipsPanel{
    WindowType::WINDOW_LEVELUP_TIPS_PANEL,
    opensOn(GC_LEVEL_UP_GUIDE, &LevelupTipsPanel::fill,
            {.when = [](const auto& reply) { return !reply.guides.empty(); }})};

}  // namespace
}  // namespace game
