/*
 * Runs the shop that exchanges fragments for souls, sorted by quality. The request on opening
 * brings the qualities and the one to select; that first answer names the tabs and asks again for
 * the selected quality, while later answers just refresh the wares. A chosen ware goes to the
 * confirmation dialog, which requests a preview and buys under the goods id found there. The
 * current quality lives in the player model, where the suit window reads it to list the suits that
 * belong to it.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/zhanhun/soul_parts.h"

namespace game {
namespace {

using namespace FightsoulCGMessage;
using namespace FightsoulGCMessage;
using Ware = SimpleFightSoulInfoMsgData;

// Returns a reference into the player model, so assigning to the call changes the shared quality.
i32& curQuility() { return player().curQuility; }

struct ZhanhunShopItem final : RowOf<Ware> {
  ZhanhunShopItem() {
    setSize(222, 184);
    addChoiceGlow();
  }
  void fill(const Ware& ware) override {
    showSoulName(name, ware.name, ware.quality);
    icon->setIcon(ware.icon);
    price->show(ware.fragmentIcon, ware.needNum);
  }
  GImage* card = addPanel({0, 0, 222, 184}, Panel::Card);
  GLabel* name = addLabel({8, 12, 206}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  SoulIcon* icon = put({65, 44}, make<SoulIcon>(92.f));
  Amount* price = addAmount({8, 144, 206}, {.align = Align::Center});
};

// Exchanges fragments for souls.
class ZhanhunShopWindow final : public TabWindow {
 public:
  ZhanhunShopWindow() : TabWindow(soulTextures()) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 128;
    fragments_ = addAmount({16, 12, 320}, {.caption = "FightSoul.zhanhunsp"});
    addLabel({350, 16, 524}, "FightSoul.sphd",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    tabs_ = addTabs({12, 50, 140, 40}, {}, &ZhanhunShopWindow::askForQuality);
    addPanel({8, 92, 924, 388});
    // Choices are matched by id, so a refreshed list can keep the chosen ware even if it moved.
    wares_ = addList<ZhanhunShopItem>({18, 100, 906, 374}, {.kind = ListLayout::Kind::TiledRows,
                                                            .gap = 4,
                                                            .pages = true,
                                                            .name = UINameType::RENDER_BAG_ITEM,
                                                            .keepsChoice = by<&Ware::id>});
    wares_->editItemLayout().paging = ListLayout::Paging::Vertical;
    addButton({12, 488, 170, 48}, "FightSoul.spxqL",
              [] { WindowManager::showWindow(WindowType::WINDOW_ZH_TZ_DETAL, Shown::OnTop); },
              {.style = Looks::SECOND_BUTTON});
    addButton({758, 488, 170, 48}, "MaterialWindow.btnLabelExchange", [this] {
      // Without a choice the button does nothing.
      if (const Ware* ware = wares_->chosen<Ware>())
        WindowManager::showWindow(EXCHANGE_FOR_SOUL, *ware, Shown::OnTop);
    });
    addHelp({886, 6}, HELP, "FightSoul.spshopHelp");
    // The quality is not known yet; the answer names it in selectQuality.
    asks([] { CG_FIGHT_SOUL_SHOP_PANEL(0); }, GC_FIGHT_SOUL_SHOP_PANEL, &ZhanhunShopWindow::showShopData);
  }

  void onOpen() override {
    isFirstAnswer_ = true;
    wares_->reset();
  }

  void showShopData(const Of<GC_FIGHT_SOUL_SHOP_PANEL>& shop) {
    qualities_ = shop.qualityList;
    wares_->setItems(shop.fightSoulList);
    fragments_->show(texture(CapitalType::getIcon(CapitalType::FIGHT_SOUL_FRAGMENT)),
                     std::to_string(shop.fragmentNum));
    curQuility() = shop.selectQuality;
    // Ends here for later answers. askForQuality below sends another request, so without this flag
    // answer and request would follow each other endlessly.
    if (!std::exchange(isFirstAnswer_, false)) return;
    List<Text> titles;
    int selected = 0;
    for (const QualityInfoMsgData& quality : qualities_) {
      // The number of titles so far is the index of this tab. With qualities 2, 3, 4 and
      // selectQuality 3, one title is present at the match and tab 1 is selected; without a match
      // it is tab 0.
      if (quality.quality == shop.selectQuality) selected = static_cast<int>(titles.size());
      titles.push_back(quality.detail);
    }
    tabs_->setTitles(titles);
    tabs_->setSelectedIndex(selected);
    askForQuality(selected);
  }

  void askForQuality(int tab) {
    // qualities_ runs parallel to the tabs. The check also covers an empty list, where tab 0 has
    // no quality to ask for.
    if (tab >= std::ssize(qualities_)) return;
    curQuility() = qualities_[tab].quality;
    CG_FIGHT_SOUL_SHOP_PANEL(curQuility());
    wares_->reset();
  }

  List<QualityInfoMsgData> qualities_;
  bool isFirstAnswer_ = false;
  Amount* fragments_ = nullptr;
  Tabs* tabs_ = nullptr;
  GList* wares_ = nullptr;
};
const ViewClass<ZhanhunShopWindow> zhanhunShopWindow{WindowType::WINDOW_ZH_SHOP};

// Confirms an exchange.
class DuihuanAlet final : public Window {
  void initialize() override {
    constexpr LabelLook CENTRED{.style = Looks::SMALL, .align = Align::Center, .shrinks = true};
    addPanel({0, 0, 540, 470}, Panel::Window);
    icon_ = put({40, 32}, make<SoulIcon>(104.f));
    name_ = addLabel({164, 42, 340}, {}, {.style = Looks::TITLE, .shrinks = true});
    level_ = addLabel({164, 94, 340});
    addHeading({30, 152, 480}, "FightSoul.baseAttr");
    base_ = addLabel({30, 196, 480}, {}, CENTRED);
    addHeading({30, 238, 480}, "FightSoul.randomAttr");
    addLabel({30, 282, 480}, "FightSoul.duihuandesc", CENTRED);
    question_ =
        addLabel({30, 336, 480}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
    confirm_ = addButton({80, 390}, "common.confirm", [this] {
      // Buys the goods id of the preview, not the id of the ware.
      CG_FIGHT_SOUL_BUY_REAL(goodsId_);
      hide();
    });
    leadsOut(addButton({292, 390}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
    takes(EXCHANGE_FOR_SOUL, [this](const Ware& ware) { curGoods = ware; });
    asks([this] { CG_FIGHT_SOUL_BUY(curGoods.id); }, GC_FIGHT_SOUL_BUY, &DuihuanAlet::fill);
  }

  // Until fill has run, goodsId_ still belongs to the previous ware, so confirming must wait.
  void onOpen() override { confirm_->setEnabled(false); }

  void fill(const Of<GC_FIGHT_SOUL_BUY>& preview) {
    goodsId_ = preview.goodsId;
    icon_->setIcon(preview.icon);
    showSoulName(name_, preview.name, preview.quality);
    level_->setText(tr("FightSoul.leveltitle") + ":" + std::to_string(preview.level));
    const auto& base = preview.baseAttributeList;
    // Two attributes share the line, three or more leave it empty.
    base_->setText(base.size() > 2  // longer texts would not fit in one line
                       ? Text()
                       : StringUtil::join(base, "        ", [](const AttributeInfoMsgData& attribute) {
                           return attribute.propertyKey + attribute.propertyValue;
                         }));
    // The price comes from the ware handed over at opening; the preview supplies the rest.
    question_->setText(tr("FightSoul.duihuandConsifm", curGoods.needNum));
    confirm_->setEnabled(true);
  }

  Ware curGoods;
  i32 goodsId_ = 0;
  SoulIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr, *base_ = nullptr, *question_ = nullptr;
  GButton* confirm_ = nullptr;
};
const ViewClass<DuihuanAlet> duihuanAlet{WindowType::WINDOW_ZH_SHOP_ALET};

// The suits of the shop's quality, one per page.
class ZhDetalWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 540, 620}, Panel::Window);
    addTitle({100, 16, 340}, "FightSoul.spxqTitle");
    addClose({480, 14});
    icon_ = addIcon({170, 66, 200, 200});
    pager_ = addPager({40, 144, 462}, &ZhDetalWindow::turnTo, {.wraps = false, .hidesArrow = false});
    name_ = addLabel({30, 270, 480}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    addPanel({26, 318, 488, 278});
    text_ = addText({44, 332, 454, 252}, {}, {.style = Looks::SMALL, .html = true});
    // Reads the quality when the request goes out, so it follows the tab chosen in the shop.
    asks([] { CG_FIGHT_SOUL_QUALITY_SUIT(curQuility()); }, GC_FIGHT_SOUL_QUALITY_SUIT,
         [this](const auto& reply) {
           suits_ = reply.suitDetailList;
           turnTo(0);
         });
  }

  // Serves the pager and, with page 0, a new answer. The pager is set before the early return, so
  // that an empty answer is reflected there too; past that point page must be below the number of
  // suits.
  void turnTo(i32 page) {
    pager_->setPages(suits_.size(), page);
    if (suits_.empty()) return;
    const SuitDetailInfoMsgData& suit = suits_[page];
    icon_->setSource(ResourcePath::getZhanhun(ZhanhunConst::TYPE_ICONBIG, suit.icon));
    showSoulName(name_, suit.name, suit.quality);
    text_->setText(describeSuit(suit));
  }

  List<SuitDetailInfoMsgData> suits_;
  Pager* pager_ = nullptr;
  GIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr;
};
const ViewClass<ZhDetalWindow> zhDetalWindow{WindowType::WINDOW_ZH_TZ_DETAL};

}  // namespace

}  // namespace game
