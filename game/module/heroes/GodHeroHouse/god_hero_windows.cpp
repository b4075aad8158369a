/*
 * Runs a shop that exchanges awakening tokens for offers, and a table of hero groups with the
 * bonuses they give. The shop requests its panel and requests it again after each exchange result.
 * In the table, choosing a group looks for its heroes in HeroTableModelLocator and asks the server
 * if they are not there; the reply names the group, which is then looked up again. The hero cards
 * and calculAllProperty() both take a hero's bonus from mainBenefit(), so the cards and the total
 * agree.
 */
#include "game/component/kit.h"
#include "game/component/tip_renderer.h"
#include "game/model/capital_type.h"
#include "game/model/hero_table_model_locator.h"
#include "game/module/heroes/GodHeroHouse/spectrum_sum.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/purse.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace HerospectrumCGMessage;

constexpr i32 HOUSE_HELP = 12, TABLE_HELP = 44;
constexpr i32 PerNums[] = {304, 305, 306, 309, 310, 311, 312, 313, 314};  // attributes in per cent

ViewOptions houseTextures() { return {.textures = "godHero", .textureID = WindowType::GROUP_GOD_HERO_HOUSE}; }

// The stage is the prefix of both keys: "rein" reads "reinBenefitType" and "reinBenefitValue". The
// soul bonuses follow the same pattern.
PropertyIconData benefitIn(const Extra& extra, const Text& stage) {
  return {extra[stage + "BenefitType"].toInt(), extra[stage + "BenefitValue"].toNumber()};
}

// Yields one bonus, not a sum. The first flag that is set wins, so a hero with both isReincarnated
// and isBroke gets the "rein" bonus; the order of the pairs is therefore part of the rule.
PropertyIconData mainBenefit(const HeroSpectrumDetailData& hero) {
  for (auto [flag, stage] :
       {std::pair("isHald", "hald"), std::pair("isReincarnated", "rein"), std::pair("isBroke", "broke")})
    if (hero.extraInfo[flag].toBool()) return benefitIn(hero.extraInfo, stage);
  // Without any of the flags, an awakened hero has the wake bonus and any other the basic one.
  return hero.wake > 0 ? PropertyIconData{hero.wakeBenefitType, hero.wakeBenefitValue}
                       : PropertyIconData{hero.benefitType, hero.benefitValue};
}

Text benefitText(const PropertyIconData& benefit) {
  const bool isShare = std::ranges::count(PerNums, benefit.type) > 0;
  // Rounds to two decimals. The types in PerNums hold fractions: 0.1234567 becomes 1234.567, then
  // 1235, then 12.35 with a per cent sign. For other types 15.678 becomes 15.68.
  return attributeText(
      benefit.type,
      "+" + numberToText(std::round(benefit.value * (isShare ? 10'000 : 100)) / 100) + (isShare ? "%" : ""));
}

struct HeroHouseRender final : RowOf<HeroHouseItemInfoData> {
  HeroHouseRender() { setSize(249, 500); }
  void fill(const HeroHouseItemInfoData& offer) override {
    const PictureSource picture = ResourcePath::getItemImage(offer.itemIcon);
    icon->setSource(picture);
    // Registered on each fill, because the tip has to describe the offer that the row shows now.
    TipManager::registTip(icon, Value::box(Description{picture, offer.itemName, offer.tips}),
                          {.renderer = TipRender<GoodsTipRenderer>()});
    title->setText(offer.itemName);
    tips->setText(offer.tips);
    const bool isTooLow = player().level < offer.needLevel;
    // No hint is due once the offer has been exchanged, can be exchanged, or its required hero is
    // there. With all three at 0 and a sufficient level, the row says that the hero is missing.
    const bool isSettled = offer.exchanged != 0 || offer.canExchange != 0 || offer.hasPreHero != 0;
    need->setText(isTooLow    ? tr("GodHeroWindow.needLevel", offer.needLevel)
                  : isSettled ? Text()
                              : tr("GodHeroWindow.needHero"));
    price->showCost(CapitalType::WAKEN_TOKEN, offer.costToken);
    // The button and the "exchanged" stamp occupy the same spot, so both tests use the same field
    // and exactly one of them is visible.
    exchange->setVisible(!offer.exchanged);
    exchange->setEnabled(offer.canExchange != 0);
    done->setVisible(offer.exchanged != 0);
  }
  // Changes nothing in the row itself. The result message makes the window ask for the panel
  // again, and that refills the offers.
  void take(const HeroHouseItemInfoData& offer) { HeroCGMessage::CG_EXCHANGE_HERO_HOUSE_ITEM(offer.itemID); }

  GImage* ground = addPanel({0, 0, 240, 500}, Panel::Card);
  GImage* shrine = addImage({8, 8}, "god_shrine");
  ItemIcon* icon = addItem({60, 92, 120, 120});
  GLabel* title = addTitle({10, 16, 220}, {});
  GLabel* tips = addText({8, 264, 224, 92}, {}, {.style = Looks::SMALL, .align = Align::Center});
  GLabel* need =
      addLabel({12, 358, 216}, {}, {.style = Looks::WARNING, .align = Align::Center, .shrinks = true});
  Amount* price = addAmount({20, 392, 200}, {.align = Align::Center});
  GButton* exchange = addButton({36, 432}, "kit.exchange", [this] { withItem(&HeroHouseRender::take); });
  Group* done = addStamp({56, 434}, "GodHeroWindow.exchanged");
};

// The shop for awakening tokens.
class GodHeroWindow final : public TabWindow {
 public:
  GodHeroWindow() : TabWindow(houseTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 1120, 56}, Panel::Plate);
    tokens_ = addAmount({28, 21, 400}, {.caption = "GodHeroWindow.mysuipian"});
    left_ = addCountdown({600, 24, 450}, "GodHeroWindowcardReturn",
                         {.says = "GodHeroWindow.discount", .hidesAtEnd = true, .align = Align::Right}, [] {
                           // Runs when the countdown ends: with the time over, all windows are
                           // hidden, not just this one.
                           WindowManager::hideAllWindow();
                           TipManager::onStageModalTouch();
                         });
    addHelp({1070, 13}, HOUSE_HELP, "GodHeroWindow.GodHero");
    addPanel({8, 72, 1120, 582});
    offers_ = addList<HeroHouseRender>(
        {74, 112, 996, 500}, {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    asks(HeroCGMessage::CG_REQUEST_HERO_HOUSE, GC_HERO_HOUSE_PANEL, [this](const auto& panel) {
      offers_->setItems(panel.items);
      left_->start(panel.extraInfo["countdown"].toInt());
    });
    // Requests the whole panel instead of editing one row, so the flags of the other offers are
    // brought up to date as well.
    hears(GC_EXCHANGE_HERO_HOUSE_RESULT, &GodHeroWindow::askAgain);
  }

  void onOpen() override {
    offers_->reset();
    followPurse(this, tokens_, CapitalType::WAKEN_TOKEN, &PlayerModelLocator::wakenToken);
  }
  // The end of the countdown hides all windows, which must not happen once the player has left the
  // shop.
  void onClose() override { left_->stop(); }

  Amount* tokens_ = nullptr;
  Countdown* left_ = nullptr;
  GList* offers_ = nullptr;
};
const ViewClass<GodHeroWindow> godHeroWindow{WindowType::WINDOW_GOD_HERO_HOUSE};
const TabGroup godHeroHouseGroup{
    WindowType::GROUP_GOD_HERO_HOUSE,
    {WindowType::WINDOW_GOD_HERO_HOUSE, WindowType::WINDOW_GOD_TABLE_HOUSE, WindowType::WINDOW_TUJIAN},
    {.texture = "godHero"}};

struct GodHeroGroupRender final : RowOf<HeroSpectrumData> {
  GodHeroGroupRender() {
    setSize(220, 86);
    addChoiceGlow();
  }
  void fill(const HeroSpectrumData& group) override {
    title->setText(group.name);
    count->setText(outOf(group.gotCount, group.totalCount));
  }
  GImage* ground = addPanel({0, 0, 220, 86}, Panel::Card);
  GLabel* title = addLabel({10, 14, 200}, {}, {.align = Align::Center, .shrinks = true});
  GLabel* count = addLabel({10, 48, 200}, {}, {.style = Looks::CAPTION, .align = Align::Center});
};

struct GodSingeHeroRender final : RowOf<HeroSpectrumDetailData> {
  GodSingeHeroRender() { setSize(255, 400); }
  void fill(const HeroSpectrumDetailData& hero) override {
    const Extra& extra = hero.extraInfo;
    const bool isBroke = extra["isBroke"].toBool(), isAwake = hero.wake > 0;
    // A picture or quality of 0 counts as not given. A broken-through hero with brokeIcon 0 thus
    // falls back to hero.icon, not to wakeIcon.
    auto either = [](i32 grown, i32 plain) { return grown ? grown : plain; };
    figure->setSource(ResourcePath::getHeroHalfImage(either(isBroke   ? extra["brokeIcon"].toInt()
                                                            : isAwake ? hero.wakeIcon
                                                                      : 0,
                                                            hero.icon)));
    showName(title, hero.name,
             either(isBroke   ? extra["brokeQuality"].toInt()
                    : isAwake ? extra["wakeQuality"].toInt()
                              : 0,
                    hero.quality));
    // An effect of 0 or less marks an inactive hero. calculAllProperty() skips heroes by the same
    // test, so a grey card adds nothing to the total.
    ColorUtil::showGray(figure, hero.effect <= 0);
    benefit->setText(benefitText(mainBenefit(hero)));
    benefit->setColor(hero.effect > 0 ? Ink::GOOD : Ink::HINT);
  }
  GImage* ground = addPanel({0, 0, 246, 400}, Panel::Card);
  GImage* shrine = addImage({8, 8, 230, 282}, "god_shrine");
  GIcon* figure = addIcon({8, 74, 230, 216});
  GLabel* title = addTitle({10, 292, 226}, {});
  GLabel* benefit = addLabel({10, 352, 226}, {}, {.align = Align::Center, .shrinks = true});
};

struct HeroTableProperty final : RowOf<PropertyIconData> {
  HeroTableProperty() { setSize(270, 36); }
  void fill(const PropertyIconData& sum) override { label->setText(benefitText(sum)); }
  GLabel* label = addLabel({0, 5, 270}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
};

// Groups of famous heroes, and the bonuses for owning them.
class GodHeroTableWindow final : public TabWindow {
 public:
  GodHeroTableWindow() : TabWindow(houseTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 244, 646});
    addTitle({20, 20, 220}, "HeroSpectrum.groups");
    groups_ = addList<GodHeroGroupRender>({20, 118, 220, 470}, {.gap = 10, .arrows = true});
    groups_->addEventListener(CHANGE, this, [this] {
      // showGroup() is tried first, so the server is asked just for groups whose heroes are not
      // held yet.
      if (const auto* group = groups_->chosen<HeroSpectrumData>(); group && !showGroup(group->id))
        CG_HERO_SPECTRUM_DETAIL_LIST(group->id);
    });
    addPanel({260, 8, 868, 190}, Panel::Raised);
    addTitle({444, 20, 500}, "HeroSpectrum.property");
    addHelp({1070, 16}, TABLE_HELP, "HeroSpectrum.title");
    sums_ = addList<HeroTableProperty>({289, 76, 810, 112},
                                       {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    addPanel({260, 206, 868, 448});
    heroes_ = addList<GodSingeHeroRender>(
        {316, 230, 765, 400}, {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    // The first group is chosen at once so that the CHANGE handler brings up its heroes. An empty
    // list is left without a choice.
    asks(CG_HERO_SPECTRUM_LIST, GC_GOD_HERO_TABLE_ALLGROUP, [this](const List<HeroSpectrumData>& groups) {
      groups_->reset();
      groups_->setItems(groups);
      if (!groups.empty()) groups_->setSelectedIndex(0);
    });
    // The message hands over just an id; the heroes themselves have to be in HeroTableModelLocator
    // by then.
    hears(GC_GOD_HERO_TABLE_GROUP, [this](i32 id) { showGroup(id); });
  }

  // Drops the held groups, so the next visit requests them afresh and picks up changes in the
  // player's heroes.
  void onClose() override { HeroTableModelLocator::instance().clear(); }

  // Returns false and leaves the lists as they are if the group's heroes are not held; the CHANGE
  // handler takes that as its cue to request them.
  bool showGroup(i32 id) {
    const auto* heroes = HeroTableModelLocator::instance().getGroupData(id);
    if (!heroes) return false;
    heroes_->reset();
    heroes_->setItems(*heroes);
    sums_->setItems(calculAllProperty(*heroes));
    return true;
  }

  GList *groups_ = nullptr, *sums_ = nullptr, *heroes_ = nullptr;
};
const ViewClass<GodHeroTableWindow> godHeroTableWindow{WindowType::WINDOW_GOD_TABLE_HOUSE};

}  // namespace

// Stands outside the unnamed namespace because the header declares it for other files. Values are
// added unrounded and rounded in benefitText(), so rounding errors do not pile up.
List<PropertyIconData> calculAllProperty(const List<HeroSpectrumDetailData>& heroes) {
  List<PropertyIconData> sums;
  // Adds to the entry of the same type or opens a new one. Two heroes with type 304 and values
  // 0.05 and 0.03 leave a single entry of 0.08, shown as 8%.
  auto add = [&](const PropertyIconData& benefit) {
    if (auto sum = std::ranges::find(sums, benefit.type, &PropertyIconData::type); sum != sums.end())
      sum->value += benefit.value;
    else
      sums.push_back(benefit);
  };
  for (const HeroSpectrumDetailData& hero : heroes) {
    // Skips the soul bonuses of an inactive hero too.
    if (hero.effect <= 0) continue;
    add(mainBenefit(hero));
    // Soul bonuses come on top of the main one, whatever the hero's stage. The loop variable is a
    // Text because + could not join two plain character pointers.
    for (const Text soul : {"soulA", "soulB", "soulC"})
      if (hero.extraInfo[soul + "Open"].toBool()) add(benefitIn(hero.extraInfo, soul));
  }
  return sums;
}

}  // namespace game
