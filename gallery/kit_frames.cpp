/*
 * Opens samples of the game's windows, window groups, screens, alerts and tips from four columns
 * of buttons. The window samples are registered with WindowManager under an id just before they
 * are shown, while the tips pass boxed data to a renderer type. Where a window or a loading state
 * depends on the server, a handler or a timer on this page plays its part. The describe function
 * builds only the buttons; the rest happens on a click.
 */
#include "gallery/kit_page.h"
#include "game/component/dialog_flat.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/screen.h"
#include "game/component/small_controls.h"
#include "game/component/tab_window.h"
#include "game/component/window_flat_group.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/module/heroes/zhaisheng/ascension_tips.h"
#include "game/module/shops/coupon/coupon_tips.h"
#include "game/net/message/armyshop.h"
#include "game/net/message/herozhuosheng.h"
#include "game/net/message/material.h"
#include "game/net/message/viprebate.h"
#include "game/resource/resource_path.h"

using namespace engine;
using namespace game;

namespace {

class SmallDialog : public DialogFlat {
 public:
  SmallDialog() : DialogFlat({.title = "gallery.long"}) {}

 protected:
  void initialize() override {
    addLabel({40, 90, 460}, "gallery.story", {.align = Align::Center});
    addButton({90, 290}, "gallery.attack", CLOSES);
    addButton({300, 290}, "common.cancel", CLOSES, {.style = StyleManager::STYLE_BUTTON_YELLOW});
  }
};

class LargeDialog : public DialogFlat {
 public:
  LargeDialog() : DialogFlat({.title = "gallery.help", .width = 900, .height = 600}) {}

 protected:
  void initialize() override {
    addLabel({60, 90, 780}, "gallery.story");
    // The box keeps no flag of its own: it reads whether the close button is enabled and passes on
    // the opposite, so every click flips the state.
    addCheck({60, 500}, "gallery.closed", [this] { setIsEnabledOfClose(!closeBtn->isEnabled()); });
  }
};

// Puts a story label into any frame class, so that one template serves all the plain frames. The
// frame's own initialize runs first, and the label is then added over what it has built. Frame is
// a template parameter, so addLabel is found only through "this->".
template <class Frame>
struct Filled final : Frame {
  void initialize() override {
    Frame::initialize();
    this->addLabel({200, 140, 700}, "gallery.story");
  }
};

// Stands in for each member window of the groups that openGroup builds, so all their tabs show the
// same content.
class SamplePanel : public TabWindow {
 protected:
  void initialize() override {
    setHelp(1, "gallery.help");
    addImage({0, 0, 940, 526}, "windowBox", {.grid = Rect{10, 10, 40, 40}});
    addLabel({60, 60, 800}, "gallery.story");
    addButton({400, 420}, "gallery.attack");
  }
};

class SampleScreen : public Screen {
  struct Inside final : Window {
    void initialize() override {
      addImage({0, 0, 500, 260}, "windowBox3", {.grid = Rect{30, 30, 10, 10}});
      addLabel({30, 30, 440}, "gallery.story");
      // The cast is not checked at run time. It holds only while this view is a direct child of
      // the screen.
      addButton({174, 185}, "common.cancel", [this] { static_cast<Screen*>(parent())->hide(); });
    }
  };
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("palaceBg"));
    // The id has to match the one that onOpen passes to showView.
    registView<Inside>(1);
  }
  void onOpen() override { showView(1); }
};

// Registers the window under the id of one of the game's windows, so that it has a title.
template <class W, i32 id>
void open() {
  // The window class and the id are template arguments, so open<SmallDialog, 1> is a plain
  // function without parameters and fits Sample::show as it is. The factory is registered again on
  // every click.
  WindowManager::registWindow(id, [] { return Ref<Window>(make<W>()); });
  WindowManager::showWindow(id);
}

// Creates the window from its class name at run time, so no header of that class is needed here. A
// misspelt name is not noticed by the compiler.
void openNamed(i32 id, const char* className) {
  WindowManager::registWindow(id, [=] { return ViewClassEntry::create(className); });
  WindowManager::showWindow(id);
}

void openGroup(i32 id, const char* style, const List<i32>& members) {
  // Every member id needs a factory of its own before the group is shown. The same panel class
  // serves them all.
  for (i32 member : members)
    WindowManager::registWindow(member, [] { return Ref<Window>(make<SamplePanel>()); });
  // The members are registered anew on each click, but the group only once, as a later click finds
  // its id already present. A changed style or member list for the same id would therefore have no
  // effect until the next start.
  if (!WindowManager::hasWindow(id)) WindowManager::registWindow(id, members, {.style = style});
  WindowManager::setWindowOpenList(members);
  WindowManager::showWindow(id);
}

void openScreen() {
  // The screen is made on the first click and kept in a static pointer, so later clicks show the
  // same object with the state it had.
  static Window* screen = make<SampleScreen>().detach();
  screen->show(LayerManager::getLayer(LayerManager::LAYER_NAME_SCREEN));
}

void showLoading(Group& page) {
  // Creates the window navigator, which does not exist before the first call.
  WindowManager::setWindowOpenList({});
  WindowManager::setLoadingState(true);
  // Nothing else here ends the loading state, so the timer takes it back after three seconds.
  setTimeout(&page, 3000, [] { WindowManager::setLoadingState(false); });
}

void openRebate(Group& page) {
  // The handler is added before the window is opened, because it answers the event of that
  // opening. It sends the message from inside the handler, when the window is there to receive it.
  NResponder::add(
      ON_WINDOW_OPEN, &page,
      [] {  // simulates the server's messages
        // Each tier takes its rewards from its amount: 100 gives 100 of type 1, 2000 of type 3 and
        // 9000 of type 7. Only the tier of 500 has its flag set. The recharge of 640 lies between
        // the second and the third tier, so both reached and unreached tiers are seen.
        List<VipRebateInfoData> tiers;
        for (i32 amount : {100, 500, 2000, 10000})
          tiers.push_back(
              {amount, amount == 500, {{1, amount, {}}, {3, amount * 20, {}}, {7, 9000, {}}}, {}});
        NResponder::dispatch(
            ApplicationCMD::GC_VIP_REBATE_INFO,
            Of<ApplicationCMD::GC_VIP_REBATE_INFO>{.monthRecharge = 640, .rewards = tiers, .leftTime = 3600});
      },
      {.replies = 1});
  openNamed(WindowType::WINDOW_GUEST_RETURN, "GuestReturnWindow");
}

void showBubbles() {
  TipManager::bubble("EXP +120");
  TipManager::bubble({StyleManager::getTexture("capital_1"), "+500"}, nullptr, {.color = ColorUtil::GREEN});
}

template <class Renderer>
void showTip(Value data) {
  // The data travels as a Value, so the compiler can't check that it holds what Renderer reads.
  // The caller has to pair the two correctly.
  TipManager::tip(std::move(data), 0, "C", {}, TipRender<Renderer>());
}

struct Sample {
  const char* name = nullptr;
  std::function<void()> show;
};

void addSamples(Group& page, const Text& title, const Rect& at, std::initializer_list<Sample> samples) {
  // The column places the buttons itself, which is why they all give 0, 0 as their position and
  // only a width of 250.
  Group* column = gallery::section(page, title, at)->addColumn({}, {.gap = 10});
  for (const Sample& sample : samples)
    column->addButton({0, 0, 250}, std::string_view(sample.name), sample.show,
                      {.style = StyleManager::STYLE_BTN_NEW_BROWN});
}

void describeFrames(Group& page) {
  // The lambdas with [&] in these lists use only page, which refers to the group that holds the
  // buttons. They must not use a local variable of this function, as they run after it has
  // returned.
  addSamples(page, "Windows", {0, 0, 256, 636},
             {{"Dialog", open<SmallDialog, 1>},
              {"Large dialog", open<LargeDialog, 2>},
              {"Framed window", open<Filled<SimpleWindow>, 3>},
              {"Flat frame", open<Filled<SimpleFlatWindow>, 1301>},
              {"New flat frame", open<Filled<SimpleFlatWindowNew>, 1302>},
              {"Flat window", open<Filled<WindowFlat>, 1003>},
              {"Web page", [] { openNamed(WindowType::WINDOW_WEB_PAGE, "EmbedWebPage"); }},
              {"Rebate", [&] { openRebate(page); }}});
  addSamples(
      page, "Groups and screens", {265, 0, 256, 636},
      {{"Flat group",
        [] {
          openGroup(1200, "flat", {1213, 1201, 1210, 1207, 1211, 1204, 1214, 1203, 2413, 1205, 2271, 1220});
        }},
       {"New flat group",
        [] {
          openGroup(1100, "flatNew", {1101, 1102, 1103});
        }},
       {"Framed group",
        [] {
          openGroup(2600, "normal", {2607, 2604, 2601, 3002, 2608, 2606, 2612, 2602, 2603});
        }},
       {"Screen", openScreen},
       {"Loading", [&] { showLoading(page); }}});
  addSamples(page, "Alerts and bubbles", {530, 0, 256, 636},
             {{"Notice", [] { tellPlayer(tr("gallery.long")); }},
              {"Question", [] { askPlayer(tr("gallery.really"), {tr("gallery.attack")}); }},
              {"Long question", [] { TipManager::alert(9999, tr("gallery.story") + tr("gallery.story")); }},
              {"Bubbles", showBubbles},
              {"Long bubble", [] { TipManager::bubble(tr("gallery.story")); }}});
  // These samples are locals, but the buttons read them long after this function has returned. The
  // lambdas below therefore capture with [=] and carry copies.
  const HeroZhuoShengQualityInfoMsgData nodes{4, 1, "Rising star", "Attack +5%", "All nodes are lit", {}};
  const HeroZhuoShengPropertyInfoMsgData gain{0, 301, "+120", {}};
  const ArmyShopProductInfoData product{.bonuse = {{3, 500, {}}}, .tip = tr("gallery.really")};
  CouponProductInfoData coupon;
  coupon.productType = CouponProductType::PRODUCT_TYPE_ITEM;
  coupon.iconId = "bow_6";
  coupon.title = "Horn bow";
  coupon.tip = tr("gallery.really");
  addSamples(
      page, "Tips", {794, 0, 256, 636},
      {{"Short tip", [] { TipManager::tip(tr("gallery.recruit"), 0); }},
       {"Long tip", [] { TipManager::tip(tr("gallery.story"), 0); }},
       {"Product", [=] { showTip<ArmyshopTipRender>(Value::box(product)); }},
       {"Coupon", [=] { showTip<CouponTipRender>(Value::box(coupon)); }},
       {"Reward",
        [] {
          showTip<GoodsTipRenderer>(Value::box(BonusInfoData{1, 20, {}}));
        }},
       {"Nodes",
        [=] {
          showTip<ZhuoShengTipRender>(Value::table({{"datas", Value::box(nodes)}, {"isActive", true}}));
        }},
       {"Gains", [=] {
          // This tip reads a table, not a single boxed message: the name is a plain entry and the
          // gains are a list with one box for each message. The keys are strings, so a changed key
          // shows up only at run time.
          Value gains = Value::list();
          gains.append(Value::box(gain));
          showTip<ZhuoShengAttrTip>(
              Value::table({{"activeName", nodes.activeName}, {"propertyInfos", gains}}));
        }}});
}

const gallery::Page frames{"Kit: frames", [] { return gallery::kitPage(describeFrames); }};

}  // namespace
