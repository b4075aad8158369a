/*
 * Runs the ascension of heroes: a chart of nodes activated with points, the steps from star to
 * star, and a bag of cards. The message GC_HERO_ZHUOSHENG_PANEL drives the chart:
 * ZhaishengWindow::fill keeps it in chart_, writes the hero and his points to the player model,
 * and renews the view. Taps pass a node or the whole chart to a dialog, which takes the hero from
 * the player model and sends the request; the next chart closes the dialog and shows the result.
 * The dialogs therefore depend on fill having run first.
 */
#include <numbers>

#include "framework/util/number_formatter.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/zhaisheng/ascension.h"
#include "game/module/heroes/zhaisheng/ascension_tips.h"
#include "game/net/message/hero_data.h"
#include "game/service/paid_action.h"

namespace game {

ViewOptions ascensionTextures() {
  return {.textures = "zhaisheng", .textureID = WindowType::GROUP_ZHAISHENG};
}

// Just enough counts as enough: 3 needed with 3 owned is GOOD, 5 needed with 3 owned is WARNING.
// The colour covers the first number alone.
Text neededOfOwned(double needed, double owned) {
  return ColorUtil::addHtmlColor(needed > owned ? Ink::WARNING : Ink::GOOD,
                                 NumberFormatter::formatRound(needed)) +
         "/" + NumberFormatter::formatRound(owned);
}

void AscensionTab::buildFrame() {
  TabWindow::buildFrame();
  _tabContainer->setScale(1);
}

i32 AscensionTab::offerHeroes(Pager* pager) {
  // A copy, so that removing heroes here leaves the player's own list whole.
  List<Ref<UserHeroData>> heroes = player().herosAll;
  std::erase_if(heroes, [](const auto& hero) { return !hero->isOpenzhuosheng; });
  // The hero selected elsewhere is preferred, then the first who can ascend, then 0 for none. With
  // heroes 5 and 8 open, a selected 8 gives 8 and no selection gives 5.
  const bool hasChosen = player().currentSelectHero && player().currentSelectHero->heroID > 0;
  pager->setHeroes(heroes, hasChosen        ? player().currentSelectHero->heroID
                           : heroes.empty() ? 0
                                            : heroes.front()->heroID);
  // Takes the pager's word instead of repeating the pick, so that the chart asked for belongs to
  // the hero the pager holds.
  return pager->current();
}

Text AscensionTab::titleFor(i32 heroId, Words what) {
  const UserHeroData* hero = player().getHeroDataByHeroID(heroId);
  return (hero ? hero->name + " · " : Text()) + tr(what);
}

namespace {

using namespace HerozhuoshengCGMessage;
using namespace HerozhuoshengGCMessage;
using namespace WindowType;
using namespace ZhuoShengNode;
using Node = HeroZhuoShengNodeInfoMsgData;
using Chart = Of<GC_HERO_ZHUOSHENG_PANEL>;

// ACTIVE pictures an active node or an unfinished group, READY an unlocked node that is not yet
// active, COMPLETE a group with all its nodes active.
constexpr PictureFamily ACTIVE{"jiedian_", "jiedian_2"}, READY{"jiedianCan_", "jiedianCan_2"},
    COMPLETE{"jiedian_light_", "jiedian_light_2"};
constexpr i32 HELP = 168, HIGHEST_STAR = 7;
constexpr Opening<Node> KEY_NODE_DIALOG{WINDOW_ZHAISHENG_DIALOG}, NODE_DIALOG{WINDOW_ZHAISHENG_DIALOG2};
constexpr Opening<Chart> ASCENSION_STEP{WINDOW_ZHAISHENG_DIALOG3};

struct Ring {
  int first, count;
  float radius, turn;  // of the first node, in steps
};
// The rings follow each other without gaps in nodeInfos: 0 to 2, 3 to 8, 9 to 16 and 17 to 24,
// which makes 25 nodes. first must stay the sum of the counts before it, since nodePlaces goes by
// order and fill by first.
constexpr Ring RINGS[] = {{0, 3, 70, 0}, {3, 6, 140, 0.5f}, {9, 8, 210, 0}, {17, 8, 280, 0.5f}};
constexpr Point CENTRE{350, 330};
constexpr float NODE_SIZE = 64;

List<Point> nodePlaces() {
  List<Point> places;
  for (const Ring& ring : RINGS)
    for (int i = 0; i < ring.count; ++i) {
      // The angle starts at the top and grows clockwise, as x adds the sine and y subtracts the
      // cosine. In the second ring, with 6 nodes and half a step of turn, the first node stands at
      // 0.5 / 6 of a circle, which is 30 degrees.
      const float angle = 2 * std::numbers::pi_v<float> * (static_cast<float>(i) + ring.turn) /
                          static_cast<float>(ring.count);
      // Places are the top left corners of the nodes, hence the half size taken off: the first
      // node of the inner ring gets 350 - 32 = 318 and 330 - 70 - 32 = 228.
      places.push_back({CENTRE.x + ring.radius * std::sin(angle) - NODE_SIZE / 2,
                        CENTRE.y - ring.radius * std::cos(angle) - NODE_SIZE / 2});
    }
  return places;
}

struct AscensionNode final : RowOf<Node> {
  AscensionNode() { setSize(NODE_SIZE, NODE_SIZE); }
  void fill(const Node& node) override {
    setName("node" + std::to_string(index()));
    orb->setTexture(texture(!node.unlock  ? "jiedian_0"
                            : node.active ? ACTIVE[node.nodeQuality]
                                          : READY[node.nodeQuality]));
    // Glows under the same condition on which ZhuoSheng2Dialog offers its buttons.
    glow->setVisible(node.unlock && !node.active);
    key->setVisible(node.nodeType == KEY_NODE);
  }
  GImage* glow = addImage({}, "jiedian_Light");
  GImage* key = addImage({}, "jiedian_guanjian");
  GImage* orb = addImage({0, 0, NODE_SIZE, NODE_SIZE}, "jiedian_0");
};

// The nodes of one quality, and how many of them are active.
class QualityGroup final : public Group {
 public:
  void show(const HeroZhuoShengQualityInfoMsgData& group, const List<Node>& nodes) {
    // Both counts come from the nodes of this quality. When they are equal the group is complete,
    // which decides its picture and the colour of the condition in its tip.
    const auto total = std::ranges::count(nodes, group.qualityId, &Node::nodeQuality);
    const auto done = std::ranges::count_if(
        nodes, [&](const Node& node) { return node.nodeQuality == group.qualityId && node.active; });
    icon_->setTexture(texture((done == total ? COMPLETE : ACTIVE)[group.qualityId]));
    name_->setText(group.activeName);
    bar_->show(static_cast<double>(done), static_cast<double>(total));
    // Registered again with each chart, since isActive is a fixed value in the table.
    TipManager::registTip(
        this, Value::table({{"datas", Value::box(group)}, {"isActive", done == total}}),
        {.align = "BC", .offset = {0, -51}, .beside = icon_, .renderer = TipRender<ZhuoShengTipRender>()});
  }

 private:
  GImage* icon_ = addImage({0, 0, NODE_SIZE, NODE_SIZE}, "jiedian_0");
  GLabel* name_ = addLabel({72, 4, 260}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GProgressBar* bar_ = addBar({72, 32, 260, 22});
};

// The stars of one hero's ascension, and the chart on which he spends their points.
class ZhaishengWindow final : public AscensionTab {
 public:
  ZhaishengWindow() : AscensionTab("zhuoshengBg", HELP, WINDOW_ZHAISHENG) {}

 private:
  void initialize() override {
    addImage({CENTRE.x - 320, CENTRE.y - 320}, "zhuosheng_chart");
    for (std::size_t i = 0; i < rings_.size(); ++i) {
      const float reach = RINGS[i].radius + 10;
      rings_[i] = addIcon({CENTRE.x - reach, CENTRE.y - reach, 2 * reach, 2 * reach},
                          ResourcePath::getZhaisheng(PictureFamily{"huan_", "huan_1"}[i + 1]));
      rings_[i]->setVisible(false);
    }
    // A marker's index is used as an index into nodeInfos, so nodePlaces must keep the order of
    // the message. The handler looks the node up in chart_ at the tap and so gets its latest
    // state.
    nodes_ = addMarkers<AscensionNode>({}, nodePlaces(), [this](int index) {
      const Node& node = chart_.nodeInfos.at(index);
      WindowManager::showWindow(node.nodeType == KEY_NODE ? KEY_NODE_DIALOG : NODE_DIALOG, node,
                                Shown::OnTop);
    });

    addPanel({706, 12, 420, 636}, Panel::Plate);
    title_ = addTitle({766, 28, 300}, {});
    // reset_ and ascend_ are made below, and the handler reads them when it is called. It records
    // the hero and asks for his chart; fill then calls turnTo with the same buttons.
    pager_ = addPager({714, 24, 404}, [this](i32 heroId) {
      hero_.choose(heroId, {reset_, ascend_});
      CG_HERO_ZHUOSHENG_PANEL(heroId);
    });
    for (float x = 748; GImage * &star : stars_)
      star = addImage({std::exchange(x, x + 48), 92, 46, 46}, "levelIcon_lock");
    points_ = addPair({748, 160, 270}, "Zhuosheng.leftNum");
    look_ = addPictureButton({1040, 150}, "check_magnifier");
    for (float y = 210; QualityGroup * &group : groups_)
      group = put({744, std::exchange(y, y + 70)}, make<QualityGroup>());
    reset_ = addButton({734, 578}, "Chat.btnReset",
                       [this] { buy(&hero_, ConsumeType::HERO_ZHUOSHENG_RESET, {chart_.heroId}); },
                       {.style = Looks::SECOND_BUTTON});
    ascend_ = addButton({930, 578}, "Zhuosheng.zhuoBtn",
                        [this] { WindowManager::showWindow(ASCENSION_STEP, chart_, Shown::OnTop); },
                        {.name = "btn_ascend"});
    asks([this] { CG_HERO_ZHUOSHENG_PANEL(offerHeroes(pager_)); }, GC_HERO_ZHUOSHENG_PANEL,
         &ZhaishengWindow::fill);
  }

  void fill(const Chart& chart) {
    // Kept because the taps, the reset and the ascension dialog read it after fill has returned.
    chart_ = chart;
    hero_.turnTo(chart.heroId, {reset_, ascend_});
    // The node dialogs read the points and the hero from here, and the ascension dialog the hero.
    player().leftZSL = chart.currPoints;
    player().zhuoShengHeroId = chart.heroId;
    // A dialog that is still open shows a node or a price of the former chart.
    for (i32 dialog : {WINDOW_ZHAISHENG_DIALOG2, WINDOW_ZHAISHENG_DIALOG, WINDOW_ZHAISHENG_DIALOG3})
      WindowManager::hideWindow(dialog);
    pager_->setCurrent(chart.heroId);
    title_->setText(titleFor(chart.heroId, "ZhenSheng.zhuoshengName"));
    points_->setText(std::to_string(chart.currPoints));
    // i counts up with the stars: at currStar 3 the stars 0, 1 and 2 are lit and the other four
    // are locked.
    for (i32 i = 0; GImage * star : stars_)
      star->setTexture(texture(chart.currStar > i++ ? "levelIcon" : "levelIcon_lock"));
    nodes_->setItems(chart.nodeInfos);
    for (std::size_t i = 0; i < rings_.size(); ++i) {
      const Ring& ring = RINGS[i];
      // The size is tested first, because the span would run past the end of a shorter chart: the
      // third ring needs 9 + 8 = 17 nodes. A ring's picture shows once its nodes are all active.
      rings_[i]->setVisible(ring.first + ring.count <= std::ssize(chart.nodeInfos) &&
                            std::ranges::all_of(std::span(chart.nodeInfos.begin() + ring.first,
                                                          static_cast<std::size_t>(ring.count)),
                                                &Node::active));
    }
    for (std::size_t i = 0; i < groups_.size(); ++i) {
      // Groups without an entry in qualityInfos are hidden, and the test of visible() below keeps
      // i within that list.
      groups_[i]->setVisible(i < chart.qualityInfos.size());
      if (groups_[i]->visible()) groups_[i]->show(chart.qualityInfos[i], chart.nodeInfos);
    }
    // Decides which key nodes the tip names and whether there is anything to reset.
    auto shines = [](const Node& node) { return node.unlock && node.active; };
    List<Text> keyNames;
    for (const Node& node : chart.nodeInfos)
      if (shines(node) && node.nodeType == KEY_NODE) keyNames.push_back(node.nodeName);
    TipManager::registTip(look_,
                          Value::table({{"activeName", StringUtil::join(keyNames, tr("common.comma"))},
                                        {"propertyInfos", Value::list(toItems(chart.propertyInfos))}}),
                          {.align = "TR", .offset = {-19, 52}, .renderer = TipRender<ZhuoShengAttrTip>()});
    reset_->setEnabled(std::ranges::any_of(chart.nodeInfos, shines));
    // At star 6 one more step is open, at 7 none.
    ascend_->setEnabled(chart.currStar < HIGHEST_STAR);
  }

  Chart chart_;
  ChosenRecord hero_;
  std::array<GIcon*, std::size(RINGS)> rings_;
  Markers* nodes_ = nullptr;
  GLabel* title_ = nullptr;
  Pager* pager_ = nullptr;
  std::array<GImage*, HIGHEST_STAR> stars_;
  SimpleLabel* points_ = nullptr;
  std::array<QualityGroup*, 5> groups_;
  GButton *look_ = nullptr, *reset_ = nullptr, *ascend_ = nullptr;
};
const ViewClass<ZhaishengWindow> zhaishengWindow{WINDOW_ZHAISHENG};
const TabGroup zhaishengGroup{GROUP_ZHAISHENG,
                              {WINDOW_ZHAISHENG, WINDOW_ZHAISHENG_LING, WINDOW_ZHENSHENG},
                              {.texture = "zhaisheng", .style = "flatNew"}};

// One node. It stays open after its confirmation: the next chart closes it.
class ZhuoSheng2Dialog : public DialogFlat {
 public:
  ZhuoSheng2Dialog()
      : DialogFlat({.title = "Zhuosheng.texing", .width = 600, .height = 360, .closesOutside = false}) {}

 private:
  void initialize() override {
    name_ = addLabel({40, 76, 520}, {}, {.style = Looks::HEADING, .align = Align::Center});
    addPanel({40, 114, 520, 106});
    desc_ = addText({54, 124, 492, 88}, {}, {.align = Align::Center});
    cost_ = addLabel({40, 234, 520}, {}, {.align = Align::Center, .html = true});
    state_ = addLabel({40, 292, 520}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    buttons_ = addRow({112, 280}, {.gap = 40});
    // nodeId_ comes from fill, the hero from what ZhaishengWindow::fill stored; the button reads
    // both when pressed.
    buttons_->addButton(NEXT, "common.confirm",
                        [this] { CG_ZHUO_SHENG_ACTIVE_NODE(player().zhuoShengHeroId, nodeId_); });
    buttons_->addButton(NEXT, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    takes(NODE_DIALOG, &ZhuoSheng2Dialog::fill);
  }

  void fill(const Node& node) {
    nodeId_ = node.nodeId;
    if (node.nodeType == KEY_NODE) setTitle(node.nodeTitle);
    name_->setText(node.nodeName);
    desc_->setText(node.nodeDesc);
    cost_->setText(ColorUtil::addHtmlColor(Ink::CAPTION, tr("Zhuosheng.costNum")) + " " +
                   neededOfOwned(node.activePoints, player().leftZSL));
    // State and buttons share a place and take turns: a locked node tells its condition, an active
    // one that it is done, and one that can be activated leaves the text empty for the buttons.
    state_->setText(!node.unlock ? node.unlockDesc : node.active ? tr("Zhuosheng.activeComs") : Text());
    buttons_->setVisible(node.unlock && !node.active);
  }

  i32 nodeId_ = 0;
  GLabel *name_ = nullptr, *desc_ = nullptr, *cost_ = nullptr, *state_ = nullptr;
  Group* buttons_ = nullptr;
};
const ViewClass<ZhuoSheng2Dialog> zhuoSheng2Dialog{WINDOW_ZHAISHENG_DIALOG2};
// The same dialog for a key node, under its own title.
const ViewClass<ZhuoSheng2Dialog> zhuoShengDialog{"ZhuoShengDialog", WINDOW_ZHAISHENG_DIALOG};

// The next star and what it costs.
class ZhuoSheng3Dialog final : public DialogFlat {
 public:
  ZhuoSheng3Dialog()
      : DialogFlat({.width = 560,
                    .height = 450,
                    .textures = "zhaisheng",
                    .textureID = GROUP_ZHAISHENG,
                    .closesOutside = false}) {}

 private:
  void initialize() override {
    addImage({130, 80}, "levelIcon");
    from_ = addLabel({200, 92, 50}, {}, {.style = Looks::HEADLINE});
    addImage({256, 98}, "jiantouBig");
    addImage({330, 80}, "levelIcon");
    to_ = addLabel({400, 92, 50}, {}, {.style = Looks::HEADLINE});
    addHeading({40, 172, 480}, "Zhuosheng.activeCosts");
    for (Cost& cost : costs_) {
      cost.box = addGroup({290, 218});
      cost.icon = cost.box->addItem({30, 0, 90, 90});
      cost.count = cost.box->addLabel({0, 98, 150}, {}, {.align = Align::Center, .html = true});
    }
    confirm_ = addButton({92, 370}, "common.confirm", [this] {
      lockUntil(GC_HERO_ZHUOSHENG_PANEL, {confirm_});  // the next star has its own price
      CG_ZHUO_SHENG(player().zhuoShengHeroId);
    });
    addButton({300, 370}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    takes(ASCENSION_STEP, &ZhuoSheng3Dialog::fill);
  }

  void fill(const Chart& step) {
    auto& [card, currency] = costs_;
    const double price = Value(step.zsCurrencyCount).toNumber();
    setTitle(tr("Zhuosheng.getNums") + " " + std::to_string(step.zsPoints));
    from_->setText(std::to_string(step.currStar));
    to_->setText(std::to_string(step.zsNextStar));
    card.icon->setSource(ResourcePath::getItemImage(step.zsCardIcon));
    card.count->setText(neededOfOwned(step.zsCards, step.zsCurrCards));
    // With a price the two boxes run from 120 to 440, centred in the width of 560. Without one the
    // card stands alone at (560 - 150) / 2 = 205.
    card.box->setX(price > 0 ? 120 : 205);
    currency.box->setVisible(price > 0);
    if (price > 0) currency.icon->setSource(CapitalType::getLargeIcon(step.zsCurrencyId));
    currency.count->setText(neededOfOwned(price, player().wenshuNum));
  }

  struct Cost {
    Group* box = nullptr;
    ItemIcon* icon = nullptr;
    GLabel* count = nullptr;
  };
  std::array<Cost, 2> costs_;
  GButton* confirm_ = nullptr;
  GLabel *from_ = nullptr, *to_ = nullptr;
};
const ViewClass<ZhuoSheng3Dialog> zhuoSheng3Dialog{WINDOW_ZHAISHENG_DIALOG3};

struct ZhuoshenglingIItem final : RowOf<HeroZhuoShengItemMsgData> {
  ZhuoshenglingIItem() {
    setSize(94, 84);
    // Leaves the tap to the cell, which is what gets chosen.
    icon->setTouchable(false);
    addChoiceGlow();
  }
  void fill(const HeroZhuoShengItemMsgData& card) override {
    icon->setSource(ResourcePath::getItemImage(card.cardIcon));
    icon->setCount(card.cardCount, true);
  }
  void clear() override { icon->clear(); }
  ItemIcon* icon = addItem({8, 3, 78, 78});
};

// The cards that ascensions use up.
class ZhaishengLingWindow final : public AscensionTab {
 public:
  ZhaishengLingWindow() : AscensionTab("zhuoshengLingBg", HELP, WINDOW_ZHAISHENG_LING) {}

 private:
  // Five columns of 94 with gaps of 6 are 494 wide and seven rows of 84 are 624 high, the exact
  // size of the list, so 35 cells fill it.
  static constexpr int CELLS = 35;

  void initialize() override {
    figure_ = addIcon({50, 30, HALF_WIDTH, HALF_HEIGHT});
    addPanel({20, 510, 564, 136}, Panel::Plate);
    name_ = addLabel({40, 526, 524}, {}, {.style = Looks::TITLE, .align = Align::Center});
    desc_ = addLabel({40, 578, 524}, {}, {.align = Align::Center});
    addPanel({600, 12, 526, 640});
    cards_ =
        addList<ZhuoshenglingIItem>({616, 20, 494, 624}, {.kind = ListLayout::Kind::TiledRows, .gap = 6});
    cards_->addEventListener(CHANGE, this, &ZhaishengLingWindow::describe);
    asks(CG_ZHUO_SHENG_BAG, GC_ZHUO_SHENG_BAG, [this](const auto& bag) {
      cards_->reset();
      cards_->setItems(bag.zhuoShengCardItems, CELLS);
      // The first card is selected after the items are in, so that describe finds it on CHANGE.
      cards_->setSelectedIndex(0);
    });
  }

  // Cleared so that the next opening does not start with the former card before the bag has come.
  void onClose() override {
    figure_->setSource({});
    for (GLabel* label : {name_, desc_}) label->setText({});
  }

  void describe() {
    const auto* card = cards_->chosen<HeroZhuoShengItemMsgData>();
    // A cell without a card, or a card without a name, takes the figure away and ends here.
    if (!card || card->cardName.empty()) return figure_->setSource({});
    figure_->setSource(ResourcePath::getHeroHalfImage(card->heroId));
    name_->setText(card->cardName);
    desc_->setText(tr("Zhuosheng.lingDesc", card->heroName));
  }

  GIcon* figure_ = nullptr;
  GLabel *name_ = nullptr, *desc_ = nullptr;
  GList* cards_ = nullptr;
};
const ViewClass<ZhaishengLingWindow> zhaishengLingWindow{WINDOW_ZHAISHENG_LING};

}  // namespace
}  // namespace game
