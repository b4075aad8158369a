#include "game/component/caption.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"

namespace game {
namespace {

using namespace WindowType;

// The map's header: the name of the war, the time left and the tokens.
class CrossJiuDingWorldTitle final : public MapTitle {
 public:
  CrossJiuDingWorldTitle() : MapTitle(ClockType::CLOCK_CROSSJIUDING_CD) {
    auto& war = CrossJiudingWorldModelLocator::instance();
    war.bind(war.crossJiudingMapTime, this,
             [this](i32 seconds) { setData(tr("CrossJiudingWar.title"), seconds); });
    addTokens(*this, {82, 86});  // the menu takes the space on the right
  }
};

// The menu of the war's windows. The server sends which entries are available and which are highlighted.
class WarMenu final : public Group {
  static constexpr int COLUMNS = 4;
  static constexpr float CELL = 100;

 public:
  // Updates the entries in the list and keeps all others.
  void merge(const List<JiuDingFuncModelData>& told) {
    for (const JiuDingFuncModelData& entry : told)
      if (entry.index > 0) entries_[entry.index] = entry;
    build();
  }
  void expectNewList() { entries_.clear(); }  // until it arrives, the buttons stay

 private:
  void build() {
    removeChildren(true);
    std::optional<Point> rules;  // added last, because its help box opens over the other entries
    for (int place = 0; auto& [index, entry] : entries_) {
      if (entry.funcState != 1) continue;
      const Point at{(COLUMNS - 1 - place % COLUMNS) * CELL, (place / COLUMNS) * CELL};
      ++place;
      MovieClip* shine = nullptr;
      if (entry.funcShineState == 1) {
        shine = addMovie({at.x - 21, at.y - 21, 120, 120}, "effect_shine", 10);
        shine->setTouchable(false);
      }
      if (index == JiuDingFunc::RULES) {
        rules = at;
        continue;
      }
      const PictureName picture = pictureOf(index);
      GButton* button = addPictureButton({at.x, at.y}, picture, [this, index, shine = Weak(shine)] {
        if (shine) shine->removeFromParent();
        entries_[index].funcShineState = 0;
        open(index);
      });
      button->setName(picture.name);
      addCaption(*this, button, captionOf(at), nameOf(index), MENU_CAPTION);
    }
    if (!rules) return;
    put({rules->x, rules->y}, make<HelpButton>(156, tr("CrossJiudingWar.title"), Align::Right, nullptr,
                                               StyleManager::resource, pictureOf(JiuDingFunc::RULES).name));
    addLabel(captionOf(*rules), nameOf(JiuDingFunc::RULES), MENU_CAPTION)->setTouchable(false);
  }

  static PictureName pictureOf(i32 index) { return PictureFamily{"jiudingMenu", "jiudingMenu1"}[index]; }
  static Rect captionOf(Point at) { return {at.x - 8, at.y + 58, 94}; }
  static Text nameOf(i32 index) {
    return chosenText("CrossJiudingWar.menu", index, tr("kit.otherKind", index));
  }

  static void open(i32 index) {
    if (index == JiuDingFunc::REWARDS) WindowManager::showWindow(WINDOW_CROSS_JIUDING_REWARD);
    if (index == JiuDingFunc::SHOP) CrossjiudingshopCGMessage::CG_CROSS_JIUDING_SHOP();
    if (index == JiuDingFunc::TASKS) WindowManager::showWindow(WINDOW_CROSS_JIUDING_DAILY_MASK);
    if (index == JiuDingFunc::SUPPLY) WindowManager::showWindow(WINDOW_CROSS_JIUDING_SUPPLY);
  }

  std::map<i32, JiuDingFuncModelData> entries_;
};

// The map screen of the war in which three countries of different servers fight for nine provinces.
class CrossJiuDingScreen final : public WorldBase {
 public:
  CrossJiuDingScreen() : WorldBase(MapKind::Jiuding) {}

 private:
  void initialize() override {
    add<CrossJiuDingWorldTitle>();
    menu_ = put({}, make<WarMenu>());
    menu_->setScale(0.9f);
    // The list can arrive before the screen has opened.
    NResponder::add(ApplicationCMD::GC_CROSS_JIUDING_UPDATE_FUNC_LIST, this,
                    [this](const auto& told) { menu_->merge(told.funcs); });
  }
  void onResize() override { menu_->setPosition(StageManager::width() - 60 - 4 * 90, 60); }
  void onClose() override {
    menu_->expectNewList();
    model.crossJiudingRandomEventData.clear();
  }

  WarMenu* menu_ = nullptr;
};

const ViewClass<CrossJiuDingScreen> jiudingScreen;

}  // namespace
}  // namespace game
