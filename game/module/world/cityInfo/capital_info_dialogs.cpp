/*
 * Fills the dialogs of capitals and of the tribe camp. The capital variants share one base whose
 * building and opening are final; they differ through adapt, which runs after the common filling
 * and before the height is fitted. Opening a capital also sends two requests, and their answers
 * later fill the countdowns of the guards and the expedition. The tribe dialog stands apart and
 * works with the troop lists of CityDialog instead.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_dialog.h"
#include "game/net/message/guard.h"
#include "game/service/world/hangup_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace ApplicationCMD;

constexpr LabelLook PLAQUE{.style = Looks::TITLE, .align = Align::Center, .shrinks = true};

class CapitalCityInfoDialog : public CityDialog {
 public:
  CapitalCityInfoDialog() : CityDialog(HEIGHT) {}

 protected:
  void initialize() final {
    level_ = facts_->addLabel({.width = FACTS_WIDTH}, {}, {.style = Looks::NAME});
    production_ = addProduction();

    plaque_ = body_->addGroup({.width = BODY_WIDTH, .height = 50});
    nameImage_ = plaque_->addImage({}, "capital_1");
    countryName_ = plaque_->addLabel({0, 6, BODY_WIDTH}, {}, PLAQUE);
    name_ = addNote(Looks::TITLE);
    note_ = addNote();
    time_ = body_->addPair(NEXT, "World.nextSoldier");
    expedition_ = body_->addPair(NEXT, "World.nextExpeditionary");
    description_ = body_->addPair({.width = BODY_WIDTH}, "World.info", "World.capitalInfo", {.size = 20});
    cooldown_ = addNote(Looks::WARNING);

    gather_ = addGather(*buttons_, NEXT);
    enlist_ = buttons_->addButton({0, 0, 210, 52}, "World.summonGuard", &CapitalCityInfoDialog::askToEnlist);

    hears(GC_GUARDS_REFRESH_TIME, &CapitalCityInfoDialog::showGuards);
    hears(GC_WORLD_EXPEDITION_NEXT_TIME, &CapitalCityInfoDialog::showExpedition);
  }

  void onOpen() final {
    const WorldModel& model = map();
    const auto& jiuding = CrossJiudingWorldModelLocator::instance();
    // Gathering at a capital is offered on the Jiuding map alone, and there only if both checks of
    // its model agree.
    gather_->setVisible(model.isCrossJiuDing && !jiuding.checkMyCountryFalse() &&
                        jiuding.checkState(city().cityID));
    showProduction(production_);
    output_->setVisible(isAtHome());
    level_->setVisible(!model.isCrossWorld || isInFarArmy());
    // Emptied because the text comes later, from showGuards, or further down from showFarArmy.
    level_->setText({});
    if (!model.isCrossCountry) description_->setText(describe());
    showName();
    time_->setVisible(!model.isCrossWorld || isInFarArmy());  // the guards of other maps do not change
    time_->setTitle(isInFarArmy() ? tr("World.naijiu") : tr("World.nextSoldier"));
    time_->setText({});
    // Has to follow the lines above: it fills the level and time just emptied, and hides the time
    // line again if the capital is unknown.
    if (isInFarArmy()) showFarArmy();
    // Stays hidden until showExpedition has a time to put in it.
    expedition_->setVisible(false);

    WorldMessageManager::CG_GUARDS_REFRESH_TIME(isInFarArmy() ? MapFamily::Cross : model.traits().family,
                                                city().cityID);
    WorldexpeditionCGMessage::CG_WORLD_EXPEDITION_NEXT_TIME(city().cityID);
    showSummons();
    // Before the fitting, since a variant may hide lines or show notes and so change the height of
    // the body.
    adapt();
    fitToBody(leastHeight());
  }

  virtual void adapt() {}  // to another map, after all else
  // Puts the map's second description in place of four standard lines. If that description is
  // empty, the note is hidden as well.
  void describeByServer() {
    for (DisplayObject* line : std::initializer_list<DisplayObject*>{output_, level_, description_, time_})
      line->setVisible(false);
    showNote(note_, map().description2);
  }

  Group* plaque_ = nullptr;
  GLabel *name_ = nullptr, *note_ = nullptr;

 private:
  static Text describe() {
    // The far army is asked first, so its map takes description1 even when it is also a cross
    // world, which would otherwise lead to one of the texts below.
    if (isInFarArmy()) return map().description1;
    if (!map().isCrossWorld) return tr("World.capitalInfo");
    return map().isCrossJiuDing ? tr("CrossJiudingWar.CapitalInfo") : map().description2;
  }

  void showName() {
    // The last country that has a plaque of its own; beyond it the shared textures go on with currencies.
    constexpr i32 LAST = 4;
    const i32 country = city().country;
    // Country 3 keeps its own number, while 0 or 7 falls back to 4. The label below still names
    // the real country.
    nameImage_->setTexture(
        texture(PictureFamily{"capital_", "capital_4"}[country >= 1 && country <= LAST ? country : LAST]));
    // Centred after the texture is set, as the width depends on it. Truncation keeps the picture
    // on a whole pixel: 75.5 becomes 75.
    nameImage_->setX(std::trunc((BODY_WIDTH - nameImage_->width()) / 2));
    countryName_->setText(tr("World.capitalOf", BattleType::getCountryName(city().country)));
  }

  void showFarArmy() {
    const auto* capital = CrossWorldFarArmyModelLocator::instance().getFarArmyCapitalData(city().cityID);
    if (!capital) return time_->setVisible(false);
    time_->setText(std::to_string(capital->selfRemine) + "%");
    level_->setText(std::to_string(capital->countryLevel) + tr("World.level"));
    // An empty name leaves the title that openFrame took from the city data.
    if (!capital->cityName.empty()) setTitle(capital->cityName);
  }

  void showSummons() {
    // A countdown of -1 means that summoning is not offered here; 0 means that it is open at once.
    enlist_->setVisible(map().countryGuardCD != -1);
    countDown(whileOpen(), GUARD_CLOCK, map().countryGuardCD, [this](const Text& left) {
      // Button and note both go by the clock, not by the text passed in. When no time is left, the
      // button is enabled and the empty text makes showNote hide the cooldown line.
      enlist_->setEnabled(!hasTimeLeft(GUARD_CLOCK));
      showNote(cooldown_, hasTimeLeft(GUARD_CLOCK) ? tr("World.coldTime") + left : Text());
    });
  }

  void showGuards(const Of<GC_GUARDS_REFRESH_TIME>& guards) {
    // In the far army the level and time lines already hold the figures from showFarArmy, which
    // this answer must not overwrite.
    if (isInFarArmy()) return;
    countDown(whileOpen(), "guardRefresh", guards.timeLeft,
              [this](const Text& left) { time_->setText(left); });
    if (guards.extraInfo.empty()) return;
    // A country name, if sent, takes the place of the level number. Otherwise a negative level
    // hides the line, whatever text it is then given.
    if (guards.extraInfo.json().has("countryName")) {
      level_->setText(guards.extraInfo["countryName"].toText());
    } else {
      level_->setVisible(guards.countryLevel >= 0);
      level_->setText(tr("World.countryLevel", guards.countryLevel));
    }
  }

  void showExpedition(const Of<GC_WORLD_EXPEDITION_NEXT_TIME>& next) {
    if (isInFarArmy()) return;
    expedition_->setVisible(true);
    // This time is divided by 1000 where the guards' time is passed on as it is, so 90,500 becomes
    // 90. The division is of whole numbers and drops the rest.
    countDown(whileOpen(), "nextExpedition", static_cast<i64>(next.timeLeft.value) / 1000,
              [this](const Text& left) { expedition_->setText(left); });
    // The line has just become visible, so the dialog must be measured again to make room for it.
    fitToBody(leastHeight());
  }

  // The gather button holds a pointer to the base's virtual method, so a tap arrives here first.
  // mayEnter tells the player the reason itself when it refuses.
  void gather() override {
    if (mayEnter()) CityDialog::gather();
  }

  void askToEnlist() { askPlayer(tr("SummonGuard.questionEnlist"), {this, &CapitalCityInfoDialog::enlist}); }
  void enlist() {
    GuardCGMessage::CG_GUARD_SUMMON();
    close();
  }

  // Asked anew at each fitting, because the current map may have changed between openings.
  static float leastHeight() { return map().isCrossWorld ? LEAST_HEIGHT : HEIGHT; }

  static constexpr i32 HEIGHT = 410;
  static constexpr char GUARD_CLOCK[] = "guardTime";

  GImage* nameImage_ = nullptr;
  GLabel *countryName_ = nullptr, *level_ = nullptr, *cooldown_ = nullptr;
  SimpleLabel *production_ = nullptr, *time_ = nullptr, *expedition_ = nullptr, *description_ = nullptr;
  GButton* enlist_ = nullptr;
};

class DynastyCapitalInfoDialog final : public CapitalCityInfoDialog {
  void adapt() override {
    describeByServer();
    plaque_->setVisible(false);
    showNote(name_, map().description1);
  }
};

class CrossTeamBattleCapitalInfoDialog final : public CapitalCityInfoDialog {
  void adapt() override {
    // Set before the text, so that what describeByServer puts in is taken as HTML.
    note_->setIsHTML(true);
    describeByServer();
  }
};

class TribeCityInfoDialog final : public CityDialog {
 public:
  TribeCityInfoDialog() : CityDialog(HEIGHT) {}

 private:
  void initialize() override {
    Group* plaque = facts_->addGroup(NEXT);
    // The picture is added while the label's width is being worked out. It therefore gives the
    // label its width and also lies beneath it.
    plaque->addLabel({0, 6, plaque->addImage({}, "capital_4")->width()}, "World.tribeCamp", PLAQUE);
    addTroops();
    body_->addPair({.width = BODY_WIDTH}, "World.info", "World.tribeInfo", {.size = 20});
    hangup_ = buttons_->addButton(BUTTON, "Hangup.attrack",
                                  [] { HangupMediator::current().openHangupBeginPanel(true); });
  }

  void onOpen() override {
    const bool isFighting = city().fighting > 0;
    showTroops(isFighting);
    gather_->setVisible(isFighting);
    hangup_->setVisible(isFighting && functions().autoHangUp);
    // A minimum, chosen after the button's visibility is settled; fitToBody still grows the dialog
    // if the body needs more.
    fitToBody(hangup_->visible() ? HEIGHT_WITH_HANGUP : HEIGHT);
  }

  static constexpr i32 HEIGHT = 410;
  GButton* hangup_ = nullptr;
};

const ViewClass<CapitalCityInfoDialog> capitalCityInfoDialog{WindowType::WINDOW_CITY_CAPITAL};
const ViewClass<DynastyCapitalInfoDialog> dynastyCapitalInfoDialog{WindowType::WINDOW_DYNASTY_CAPITAL};
const ViewClass<CrossTeamBattleCapitalInfoDialog> crossTeamBattleCapitalInfoDialog{
    WindowType::WINDOW_CROSSTEAMBATTLE_CAPTAL};
const ViewClass<TribeCityInfoDialog> tribeCityInfoDialog{WindowType::WINDOW_CITY_TRIBE};

}  // namespace
}  // namespace game
