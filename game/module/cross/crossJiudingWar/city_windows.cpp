/*
 * Two windows of the war that open on a message from the server and are filled from that same
 * message. The city window shows the level, output and progress of one city, and its buttons send
 * a donation for the city that was filled in last. The state in the message decides whether it
 * offers the donation or explains why the city cannot grow further. The other window only shows a
 * line of news beside a portrait.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossjiuding.h"

namespace game {
namespace {

using namespace CrossjiudingGCMessage;

// Both windows below pass this same id for their textures, although it is the type of the reward
// window.
constexpr i32 TEXTURES = WindowType::WINDOW_CROSS_JIUDING_REWARD;

// The player donates material to develop a city of the own country.
class CrossJiudingWarCityWindow final : public DialogFlat {
 public:
  CrossJiudingWarCityWindow()
      : DialogFlat({.title = "CrossJiudingWar.cityTitle",
                    .width = 940,
                    .height = 500,
                    .textures = "crossJiudingWar",
                    .textureID = TEXTURES,
                    .releasesTextures = true}) {}

  // Every message rewrites the whole window, so nothing of a previously shown city remains. The id
  // is kept because donate needs it later.
  void fill(const Of<GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL>& city) {
    using namespace JiuDingCityGrowth;
    cityId_ = city.cityId;
    level_->setText(std::to_string(city.originalLevel));
    nextLevel_->setText(std::to_string(city.goleLevel));
    showOutput(output_, city, 0);
    showOutput(nextOutput_, city, 1);
    material_->setText(std::to_string(city.jianCaiTotal));
    materialTip_->setText(tr("CrossJiudingWar.materialTip", city.killsForJianCai));
    TipManager::registTip(maxLevel_, tr("CrossJiudingWar.levelDailyMax", city.maxLevel));

    // Relies on the order of the constants: each state above OPEN counts as full. A state below
    // OPEN is not full either, but then both the donation group and the limit text stay hidden.
    const bool isFull = city.state > OPEN;
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{levelArrow_, nextLevel_, outputArrow_, nextOutput_})
      part->setVisible(!isFull);
    // A full city shows a complete bar of 1 out of 1, whatever its experience. Otherwise 30 of 120
    // gives a bar of 30 with a maximum of 120. The lower bound of 1 keeps the maximum above zero
    // if the server sends 0.
    progress_->setMaximum(isFull ? 1 : std::max(city.maxExp, 1));
    progress_->setValue(static_cast<float>(isFull ? 1 : city.exp));
    count_->setText(isFull ? tr("CrossJiudingWar.cityProgressFull") : outOf(city.exp, city.maxExp));
    build_->setVisible(city.state == OPEN);
    donateTip_->setText(tr("CrossJiudingWar.donateTip", city.jianCaiCost, city.cityExpAdd));
    gain_->show(CapitalType::EXP, city.charExpAdd);
    limit_->setVisible(isFull);
    // Any state other than DAY_LIMIT gets the text about the level, even OPEN, but the label is
    // visible only when the city is full.
    limit_->setText(city.state == DAY_LIMIT ? tr("CrossJiudingWar.dayMaxTip")
                                            : tr("CrossJiudingWar.levelMaxTip"));
  }

 private:
  void initialize() override {
    addImage({20, 60}, "cityBg");
    // Level, arrow and next level are added in reading order, because NEXT leaves their positions
    // to the row. The arrow and the next level are kept as fields so that fill can hide them for a
    // full city.
    auto* level = addRow({350, 70, 0, 40}, {.gap = 12, .align = Align::Center});
    level_ = level->addPair(NEXT, "CrossJiudingWar.cityLevel", {}, {.size = 26, .color = Ink::AMOUNT});
    levelArrow_ = level->addImage(NEXT, "jiantouBig");
    nextLevel_ = level->addLabel(NEXT, {}, {.style = Looks::AMOUNT, .size = 26});
    maxLevel_ = addPictureButton({866, 68, 44, 44}, "maxLevelBtn");

    addImage({350, 118}, "cityBar");
    auto* output = addRow({364, 122, 0, 40}, {.gap = 10, .align = Align::Center});
    output->addLabel(NEXT, "CrossJiudingWar.cityOutput", {.style = Looks::CAPTION});
    output_ = output->addAmount(NEXT);
    outputArrow_ = output->addImage(NEXT, "jiantouBig");
    nextOutput_ = output->addAmount(NEXT);
    addLabel({350, 170, 560}, "CrossJiudingWar.supplyTip", {.style = Looks::HINT, .shrinks = true});

    addLabel({350, 208, 260}, "CrossJiudingWar.levelupProgress", {.style = Looks::CAPTION});
    count_ = addLabel({610, 208, 300}, {}, {.style = Looks::VALUE, .align = Align::Right});
    progress_ = addBar({350, 242, 560, 14});

    addImage({350, 270}, "cityBg2");
    // Positions inside the group count from its corner, so the buttons at y 52 are at 322 in the
    // window. That is also where limit_ stands, which replaces them when the city is full.
    build_ = addGroup({350, 270});
    donateTip_ = build_->addLabel({20, 14, 520}, {}, {.style = Looks::SMALL, .align = Align::Center});
    build_->addButton({60, 52, 200, 54}, "CrossJiudingWar.donateBtn", [this] { donate(0); });
    build_->addButton({300, 52, 200, 54}, "CrossJiudingWar.donateTenBtn", [this] { donate(10); });
    gain_ = build_->addAmount({20, 112, 520},
                              {.caption = "CrossJiudingWar.donateExp", .align = Align::Center, .icon = 28});
    limit_ = addLabel({370, 322, 520}, {}, {.style = Looks::LARGE, .align = Align::Center});

    material_ = addPair({20, 434, 320}, "CrossJiudingWar.buildingMaterial", {}, {.align = Align::Center});
    materialTip_ = addLabel({350, 436, 560}, {}, {.style = Looks::HINT, .align = Align::Center});
    addHelp({24, 8}, 162, "CrossJiudingWar.cityTitle", Align::Left);
  }

  // Entry 0 of the outputs belongs to the current level and entry 1 to the next one. If the entry
  // is absent, picture and text are emptied, as the widget could still show the last city.
  static void showOutput(Amount* output, const Of<GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL>& city,
                         std::size_t level) {
    if (level >= city.outputs.size()) return output->show(PictureSource(), Text());
    const BonusInfoData& yield = city.outputs[level];
    output->show(currencyIcon(yield.bonusType),
                 tr("CrossJiudingWar.outputLabel", yield.bonusValue, city.outputTime));
  }

  // The number goes to the server as it is: 0 from the button for a single donation, 10 from the
  // one for ten. It is therefore not a plain count of donations.
  void donate(i32 tenTimes) { CrossjiudingCGMessage::CG_CROSS_JIUDING_CONSTRUCT_CITY(cityId_, tenTimes); }

  // Set by fill, which has to run before a donation is sent.
  i32 cityId_ = 0;
  SimpleLabel *level_ = nullptr, *material_ = nullptr;
  GLabel *nextLevel_ = nullptr, *count_ = nullptr, *donateTip_ = nullptr, *limit_ = nullptr,
         *materialTip_ = nullptr;
  GImage *levelArrow_ = nullptr, *outputArrow_ = nullptr;
  Amount *output_ = nullptr, *nextOutput_ = nullptr, *gain_ = nullptr;
  GProgressBar* progress_ = nullptr;
  GButton* maxLevel_ = nullptr;
  Group* build_ = nullptr;
};

// News about a capital, shown with the portrait of the country's minister.
class CrossJiudingWarTipWindow final : public TextureWindow {
 public:
  CrossJiudingWarTipWindow()
      : TextureWindow({.textures = "crossJiudingWar", .textureID = TEXTURES, .releasesTextures = true}) {}

  void fill(const Of<GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE>& news) { notice_->setText(news.notice); }

 private:
  void initialize() override {
    // The area reaches far above the background, which starts only at y 196, because the portrait
    // begins at 0 and rises over the panel.
    viewPort = Rect{0, 0, 1000, 568};
    addImage({60, 196}, "destroyStageBg");
    // Added after the background and before the text, so it covers the first and is covered by the
    // second.
    minister_ = addIcon({0, 0, 565, 531});  // down to the lower edge of the panel
    notice_ = addLabel({470, 270, 460, 150}, {}, {.style = Looks::LARGE, .align = Align::Center});
    addButton({610, 446, 180, 56}, "common.confirm", CLOSES);
    addClose({930, 208});
  }
  // The portrait depends on the country, so it is looked up at each opening and not once during
  // the layout.
  void onOpen() override {
    minister_->setSource(ResourcePath::getHeroHalfImage(ResourcePath::getCrossJiudingIconByCountry()));
  }

  GIcon* minister_ = nullptr;
  GLabel* notice_ = nullptr;
};

const ViewClass<CrossJiudingWarCityWindow> cityWindow{
    WindowType::WINDOW_CROSS_JIUDING_CITY,
    opensOn(GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL, &CrossJiudingWarCityWindow::fill)};
const ViewClass<CrossJiudingWarTipWindow> tipWindow{
    WindowType::WINDOW_CROSS_JIUDING_TIP,
    opensOn(GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE, &CrossJiudingWarTipWindow::fill)};

}  // namespace
}  // namespace game
