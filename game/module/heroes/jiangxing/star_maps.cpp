/*
 * Shows constellations as pages of a list, in one window for the stars of a hero and in another
 * for those won by fighting, with a panel and two dialogs for activating and resetting stars. Both
 * windows need the map configuration in the shared player model plus a finished and a next point
 * from their own answers, and pass the points to showProgress. It fills the pages and announces
 * one star through JIANGXING_CLICK_ACTION, which a click on a star sends too. Ids reach the panel
 * and the reset dialog as opening parameters, while the one-key dialog opens when its preview
 * arrives.
 */
#include "engine/app/application.h"
#include "game/component/help_button.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/attribute_name.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/purse.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/herostar.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace HerostarCGMessage;
using namespace WindowType;

constexpr i32 HELP = 5;
constexpr float PAGE_WIDTH = 785, PAGE_HEIGHT = 425;

struct StarOfHero {
  i32 heroId = 0, pointId = 0;
};
constexpr Opening<StarOfHero> STAR_OF_HERO{WINDOW_HEROSTAR_DIALOG};
constexpr Opening<i32> STAR_RESET_OF_HERO{WINDOW_HEROSTAR_SURE_DIALOG};

ViewOptions starTextures() {
  return {.textures = "jiangxing", .textureID = WINDOW_JIANGXING_CHALLENGE, .releasesTextures = true};
}
// Sends nothing once the configuration is in the player model, so the maps loaded for one window
// also serve the other.
void askForMaps() {
  if (!player().jiangxingChallengeCfg) CG_HERO_STAR_PANEL();
}
// The argument order is the contract with the listeners, of which showPoint leaves out the last.
// isAuto is true when showProgress picks the star, and the hero window opens the detail panel only
// if it is false.
void tellChoice(const HeroStarPointEachInfo& point, bool isAuto) {
  NResponder::dispatch(JIANGXING_CLICK_ACTION, point.heroStarPointInfo.id, point.state,
                       point.heroStarPointInfo.name, isAuto);
}

// A constellation in which the completed stars are lit.
class JiangXingProgressPanel final : public RowOf<HeroStarMapInfo> {
 public:
  JiangXingProgressPanel() { setSize(PAGE_WIDTH, PAGE_HEIGHT); }

 private:
  // Rebuilds the whole page, since a list may give the same page another map. The lines are added
  // before the stars so that they lie beneath them.
  void fill(const HeroStarMapInfo& map) override {
    sky_->setTexture(texture(PictureFamily{"star_map_", "star_map_1"}[map.icon]));
    name_->setText(map.name);
    stars_->removeChildren(true);
    ring_->setVisible(false);
    // Starting at 1 joins each star to its predecessor, so a single star gets no line. The later
    // star decides: with the states completed, completed, NEXT, LATER the first two lines are lit
    // and the third is dim.
    for (std::size_t i = 1; i < map.pointInfos.size(); ++i)
      addLine(placeOf(map.pointInfos[i - 1]), placeOf(map.pointInfos[i]),
              map.pointInfos[i].state != StarPoint::LATER);
    for (const HeroStarPointEachInfo& point : map.pointInfos) addStar(point);
  }

  static Point placeOf(const HeroStarPointEachInfo& point) {
    return {static_cast<float>(point.heroStarPointInfo.pointX),
            static_cast<float>(point.heroStarPointInfo.pointY)};
  }

  // Draws a strip 4 high and as long as the distance, then turns it towards the other star. From
  // (100, 100) to (130, 140) it is 50 long and turned by atan2(40, 30), about 0.93 radians.
  void addLine(Point from, Point to, bool isLit) {
    GImage* line = stars_->addImage({from.x, from.y, std::hypot(to.x - from.x, to.y - from.y), 4},
                                    "star_line", {.touchable = false});
    line->setRotation(std::atan2(to.y - from.y, to.x - from.x));
    line->setAlpha(isLit ? 1 : 0.25f);
  }

  void addStar(const HeroStarPointEachInfo& point) {
    const HeroStarPointInfo& info = point.heroStarPointInfo;
    const Point at = placeOf(point);
    // Stars with a skill and the end star are as large as the ring. The coordinates are the middle
    // of a star, so at (200, 150) size 60 puts the corner at (170, 120) and size 84 at (158, 108).
    const float size = info.hasSkill || point.isEnd ? 84 : 60;
    GButton* star =
        stars_->addPictureButton({at.x - size / 2, at.y - size / 2, size, size},
                                 PictureFamily{"star_point_", "star_point_1"}[info.icon], [this, point] {
                                   ringAt(placeOf(point));
                                   tellChoice(point, false);
                                 });
    star->setName("star" + std::to_string(info.id));
    ColorUtil::showGray(star, point.state == StarPoint::LATER || point.state == StarPoint::NEXT);
    stars_
        ->addLabel({at.x - 60, at.y + 42, 120}, info.name,
                   {.style = Looks::TINY,
                    .color = point.state == StarPoint::LATER ? Ink::HINT : Ink::TITLE,
                    .align = Align::Center})
        ->setTouchable(false);
    if (point.state == StarPoint::NEXT) ringAt(at);
  }

  void ringAt(Point at) {
    ring_->setPosition(at.x - 42, at.y - 42);
    ring_->setVisible(true);
  }

  // These initialisers run in the order of declaration and add the parts in that order, so the
  // ring lies above the sky but under the stars.
  GImage* sky_ = addImage({0, 0, PAGE_WIDTH, PAGE_HEIGHT}, "star_map_1");
  GLabel* name_ = addLabel({24, 16, 400}, {}, {.style = Looks::TITLE});
  GImage* ring_ = addImage({0, 0, 84, 84}, "star_ring", {.touchable = false});
  Group* stars_ = addGroup({});
};

GList* addStarMaps(Parts* view, float x, float y) {
  return view->addList<JiangXingProgressPanel>(
      {x, y, PAGE_WIDTH, PAGE_HEIGHT},
      {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
}

// Scrolls to the page of the next star and selects it; if all are completed, the last one.
void showProgress(GList* pages, i32 finishedPoint, i32 nextPoint) {
  const List<HeroStarMapInfo>& maps = player().getJiangXingChallengeArr(finishedPoint, nextPoint);
  if (maps.empty()) return;
  // The index may lie past the end: with 5 maps an index of 5 becomes 4. An empty list has left
  // above, as the limit would be -1.
  const i32 page = std::min(player().jiangxingChallengeCfg->pageIndex, static_cast<i32>(maps.size()) - 1);
  pages->setItems(maps);
  pages->scrollToPageIndex(page, 0);
  const auto& points = maps[page].pointInfos;
  auto next = std::ranges::find(points, StarPoint::NEXT, &HeroStarPointEachInfo::state);
  // Marked as automatic, this makes the windows load or show the details of a star without a
  // click. The check for an empty map keeps points.back() valid.
  if (!points.empty()) tellChoice(next == points.end() ? points.back() : *next, true);
}

struct StarHeroItem final : RowOf<UserHeroData> {
  StarHeroItem() {
    setSize(104, 104);
    icon->setTouchable(false);
    addChoiceGlow();
  }
  void fill(UserHeroData& hero) override {
    icon->setDataHero(HeroFace(hero));
    icon->setText(hero.heroID > 0 ? levelText(hero.level) : Text());
  }
  HeroIcon* icon = put({4, 4}, make<HeroIcon>(96, 96));
};

// The star charts of the heroes.
class HeroStarImageWindow final : public TabWindow {
 public:
  HeroStarImageWindow() : TabWindow(starTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 128, 646});
    heroes_ = addList<StarHeroItem>({20, 63, 104, 536}, {.gap = 4, .arrows = true});
    heroes_->addEventListener(CHANGE, this, &HeroStarImageWindow::select);
    addPanel({144, 8, 984, 56}, Panel::Plate);
    // std::exchange hands out the old x and moves it on, which puts the amounts at 170, 390, 610
    // and 830, 20 apart at a width of 200.
    for (float x = 170; Amount * &purse : purses_) purse = addAmount({std::exchange(x, x + 220), 21, 200});
    put({1070, 13},
        make<HelpButton>(HELP, tr("HeroStarImage.heroStarImage"), Align::Right, [](bool) { hidePanel(); }));
    noHero_ = addImage({244, 92}, "star_map_1");
    pages_ = addStarMaps(this, 244, 92);
    pages_->addEventListener(SCROLL, this, [] { hidePanel(); });
    foot_ = addGroup({144, 544});
    foot_->addPanel({0, 0, 984, 110}, Panel::Raised);
    name_ = foot_->addLabel({28, 16, 400}, {}, {.style = Looks::TITLE});
    skills_ = foot_->addPair({28, 52, 740}, "HeroStarImage.heroSatrJi");
    reset_ = foot_->addButton({790, 28}, "Chat.btnReset",
                              [this] {
                                hidePanel();
                                WindowManager::showWindow(STAR_RESET_OF_HERO, heroid, Shown::OnTop);
                              },
                              {.style = Looks::SECOND_BUTTON, .hidden = true});

    // The maps and the hero's progress come in separate answers, and either may be first. Both end
    // in layOut, which does nothing without the maps, while the points stored by fill wait for
    // them.
    asks(askForMaps, GC_HERO_STAR_PANEL, &HeroStarImageWindow::layOut);
    hears(GC_HERO_STAR_MAP_RATE, &HeroStarImageWindow::fill);
    hears(GC_ACTIVATE_STAR_SUCC, [this] { CG_HERO_STAR_MAP_RATE(heroid); });
    // A star picked by showProgress just requests its info. A clicked one opens the panel, which
    // sends the request itself once it has taken the ids.
    hears(JIANGXING_CLICK_ACTION, [this](i32 id, i32, const Text&, bool isAuto) {
      if (isAuto) return CG_REQUEST_STAR_INFO(heroid, id);
      WindowManager::showWindow(STAR_OF_HERO, {heroid, id}, Shown::OnTop);
    });
  }

  void onOpen() override {
    // With no hero remembered, the first selection counts as a change in select() and requests his
    // progress, even if he was the last one shown before closing. This comes before the bindings
    // because listHeroes reads heroid.
    heroid = _nextPoint = 0;
    pages_->setVisible(false);
    player().bind(player().heros, whileOpen(), [this] { listHeroes(); });
    player().bind(player().heroCountMax, whileOpen(), [this] { listHeroes(); });
    followPurse(this, purses_[0], CapitalType::STAR_LUCK, &PlayerModelLocator::star_luck);
    followPurse(this, purses_[1], CapitalType::SPIRIT, &PlayerModelLocator::spirit);
    followPurse(this, purses_[2], CapitalType::METEORITE, &PlayerModelLocator::yuntie);
    followPurse(this, purses_[3], CapitalType::SOUL_CRYSTAL, &PlayerModelLocator::soulCrystal);
  }

  void onClose() override { hidePanel(); }
  static void hidePanel() { WindowManager::hideWindow(WINDOW_HEROSTAR_DIALOG); }

  // Keeps the selected hero without requesting his data again.
  void listHeroes() {
    const bool isheros = !player().herosAll.empty();
    const auto shown = player().getShowHeros();
    auto chosen = std::ranges::find_if(shown, [this](const auto& hero) { return hero->heroID == heroid; });
    // Falls back to the first row if nobody is chosen or the chosen hero has gone. Zero is tested
    // on its own, because an empty slot could have that id as well.
    if (heroid == 0 || chosen == shown.end()) chosen = shown.begin();
    heroes_->reset();
    heroes_->setItems(shown);
    noHero_->setVisible(!isheros);
    foot_->setVisible(isheros);
    if (isheros) return heroes_->setSelectedIndex(static_cast<int>(chosen - shown.begin()));
    heroid = 0;
    pages_->setVisible(false);
  }

  void select() {
    const UserHeroData* hero = heroes_->chosen<UserHeroData>();
    if (!hero || hero->heroID <= 0) return;
    showName(name_, hero->name, hero->quality);
    // Stores the new id and compares the old one with it in a single step: from 0 to 7 sends a
    // request, from 7 to 7 doesn't. This is why listHeroes can select the same hero again without
    // a request.
    if (std::exchange(heroid, hero->heroID) != hero->heroID) CG_HERO_STAR_MAP_RATE(heroid);
  }

  void fill(const Of<GC_HERO_STAR_MAP_RATE>& rate) {
    // While that window is open the answer is dropped completely, so points, skills and pages keep
    // their former state.
    if (WindowManager::isOpen(WINDOW_QUICKEXCHANGE_HEROCHECK)) return;
    _finishedPoint = rate.currActPointId;
    _nextPoint = rate.nextActPointId;
    reset_->setVisible(rate.currActPointId > 0);
    skills_->setText(rate.skills.empty() ? tr("HeroStarImage.weiJihuo") : rate.skills);
    layOut();
  }

  void layOut() {
    if (!player().jiangxingChallengeCfg || player().herosAll.empty()) return;
    hidePanel();
    pages_->setVisible(true);
    showProgress(pages_, _finishedPoint, _nextPoint);
  }

  i32 heroid = 0, _finishedPoint = 0, _nextPoint = 0;
  GList *heroes_ = nullptr, *pages_ = nullptr;
  std::array<Amount*, 4> purses_;
  GImage* noHero_ = nullptr;
  Group* foot_ = nullptr;
  GLabel* name_ = nullptr;
  SimpleLabel* skills_ = nullptr;
  GButton* reset_ = nullptr;
};
const ViewClass<HeroStarImageWindow> heroStarImageWindow{WINDOW_HERO_STAR_IMAGE};

// The four currencies for stars; two of them are only shown if an amount is set.
class StarAmounts final : public Group {
 public:
  // The order spirit, luck, iron, crystal must match that of show(), as both find a line by its
  // index. The lines stay hidden until show() has amounts for them.
  StarAmounts(Words spirit, Words luck, Words iron, Words crystal) : Group(nullptr, Flow::Down, {.gap = 6}) {
    for (std::size_t i = 0; Words caption : {spirit, luck, iron, crystal})
      lines_[i++] = addAmount({.width = 320}, {.caption = caption, .hidden = true});
  }
  StarAmounts()
      : StarAmounts("CapitalType.TYPE_HERO_SPIRIT", "CapitalType.TYPE_XINGYUN", "CapitalType.TYPE_YUNTIE",
                    "CapitalType.TYPE_SOULSTONE") {}

  // Spirit and luck come as plain numbers, so their lines appear even for 0, whereas a Value
  // without content hides its line. Called with 0, 30, none and 5, it displays spirit 0, luck 30
  // and crystal 5 and leaves out iron.
  void show(i32 spirit, i32 luck, const Value& iron, const Value& crystal) {
    constexpr i32 TYPES[] = {CapitalType::SPIRIT, CapitalType::STAR_LUCK, CapitalType::METEORITE,
                             CapitalType::SOUL_CRYSTAL};
    for (std::size_t i = 0; const Value& amount : {Value(spirit), Value(luck), iron, crystal}) {
      lines_[i]->setVisible(!amount.isNone());
      lines_[i]->show(TYPES[i], amount.toNumber());
      ++i;
    }
  }

 private:
  std::array<Amount*, 4> lines_;
};

// The bonus and costs of a star.
class HeroStarPanel final : public TextureWindow {
  void initialize() override {
    addPanel({0, 0, 400, 430}, Panel::Window);
    title_ = addTitle({50, 16, 300}, {});
    addClose({348, 10});
    addHeading({20, 70, 360}, "HeroStarImage.jihuoShuxing");
    gain_ = addPair({24, 110, 352}, {}, {}, {.align = Align::Center});
    addHeading({20, 156, 360}, "HeroStarImage.jihuoXiaohao");
    costs_ = put({70, 196}, make<StarAmounts>());
    state_ = addLabel({20, 368, 360}, {}, {.style = Looks::HEADING, .align = Align::Center});
    oneKey_ = addButton({100, 354, 200, 54}, "HeroStar.oneKeyActive",
                        [this] { send(CG_STAR_ONE_KEY_PREVIEW); }, {.hidden = true});
    activate_ =
        addButton({116, 354}, "HeroStarImage.jihuo", [this] { send(CG_ACTIVATE_STAR); }, {.hidden = true});
    // The new ids count at once, but the answer for them comes later. Hiding the buttons in
    // between keeps the player from pressing one that was shown for the previous star, as send()
    // uses star_.
    takes(STAR_OF_HERO, [this](const StarOfHero& star) {
      star_ = star;
      hideState();
      if (star.pointId) CG_REQUEST_STAR_INFO(star.heroId, star.pointId);
    });
    hears(GC_REQUEST_STAR_INFO, &HeroStarPanel::fill);
  }

  void onOpen() override {
    Application::stage().addEventListener(TOUCH, whileOpen(), [this](TouchEvent& event) {
      const Touch* touch = event.getTouch(&Application::stage(), TouchPhase::Ended);
      if (!touch) return;
      // A touch on a button has its own effect. Pages are buttons, too, but count as background.
      for (DisplayObject* part = touch->target.get(); part; part = part->parent())
        if (dynamic_cast<Button*>(part) && !dynamic_cast<ListItemRenderer*>(part)) return;
      close();
    });
  }

  void hideState() {
    state_->setText({});
    oneKey_->setVisible(false);
    activate_->setVisible(false);
  }

  void fill(const Of<GC_REQUEST_STAR_INFO>& star) {
    title_->setText(star.starName);
    // An answer without attributes is treated as a skill even if its name is empty, which also
    // keeps attrs.front() from being called on an empty list.
    const bool isSkill = !star.starSkillName.empty() || star.attrs.empty();
    gain_->setTitle(isSkill ? tr("HeroStarImage.heroSatrJi") : attributeName(star.attrs.front().key));
    gain_->setText(isSkill ? star.starSkillName : star.attrs.front().mainValue);
    costs_->show(star.costHeroSpirit, star.costStarLuck, star.extraInfo["meteorolite"],
                 star.extraInfo["soulToken"]);
    hideState();
    switch (star.starPointState) {
      case StarActivation::LOCKED: return state_->setText(tr("HeroStarImage.noStart"));
      case StarActivation::WITH_ONE_KEY: return oneKey_->setVisible(true);
      case StarActivation::REACHED: return activate_->setVisible(true);
      default: state_->setText(tr("HeroStarImage.yiJihuo"));
    }
  }

  template <class Request>
  void send(const Request& request) {
    request(star_.heroId, star_.pointId);
    close();
  }

  StarOfHero star_;
  GLabel *title_ = nullptr, *state_ = nullptr;
  SimpleLabel* gain_ = nullptr;
  StarAmounts* costs_ = nullptr;
  GButton *oneKey_ = nullptr, *activate_ = nullptr;
};
// Not modal, so the stars behind stay clickable and a click on another one passes new ids to the
// panel.
const ViewClass<HeroStarPanel> heroStarPanel{WINDOW_HEROSTAR_DIALOG, NOT_MODAL};

// Base class of dialogs about amounts of these currencies.
class StarQuestion : public DialogFlat {
 protected:
  explicit StarQuestion(Words title) : DialogFlat({.title = title, .width = 520, .height = 400}) {}
  // Subclasses call this from initialize, before they use question or amounts, which are null
  // until then. The lines come from the caller because their captions differ.
  void addQuestion(const Ref<StarAmounts>& lines, std::function<void()> onConfirm) {
    question = addLabel({36, 78, 448}, {}, {.align = Align::Center});
    amounts = put({120, 156}, lines);
    addButton({72, 320}, "common.confirm", [this, onConfirm] {
      onConfirm();
      close();
    });
    addButton({280, 320}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  GLabel* question = nullptr;
  StarAmounts* amounts = nullptr;
};

// Resets the stars of a hero after showing what is given back. The hero id arrives with the
// opening, serves to ask for the amounts and, on confirmation, to clear the map.
class HeroStarSureDialog final : public StarQuestion {
 public:
  HeroStarSureDialog() : StarQuestion("Chat.btnReset") {}

 private:
  void initialize() override {
    addQuestion(make<StarAmounts>(Words("HeroStarImage.backHeroHun"), Words("HeroStarImage.backLuckly"),
                                  Words("HeroStarImage.backYuntie"), Words("HeroStarImage.backHunjing")),
                [this] { CG_CLEAR_STAR_MAP(heroId_); });
    question->setText(tr("HeroStarImage.backRest"));
    takes(STAR_RESET_OF_HERO, [this](i32 heroId) { heroId_ = heroId; });
    asks([this] { CG_GET_STAR_MAP_COST(heroId_); }, GC_GET_STAR_MAP_COST,
         [this](const auto& back) {
           amounts->show(back.backHeroSpirit, back.backStarLuck, back.extraInfo["meteorolite"],
                         back.extraInfo["soulToken"]);
         });
  }

  i32 heroId_ = 0;
};
const ViewClass<HeroStarSureDialog> heroStarSureDialog{WINDOW_HEROSTAR_SURE_DIALOG};

// Asks for confirmation of a one-key activation. The preview requested by HeroStarPanel brings the
// costs as well as the ids that are sent on confirmation, so nothing depends on the panel, which
// closes right after its request.
class OneKeyActiveStarsDialog final : public StarQuestion {
 public:
  OneKeyActiveStarsDialog() : StarQuestion("HeroStar.oneKeyActive") {}

  void fill(const Of<GC_STAR_ONE_KEY_PREVIEW>& preview) {
    constexpr i32 OTHER_SPIRIT = 22;
    star_ = {preview.heroTemplateId, preview.starPointId};
    question->setText(tr("HeroStar.oneKeyCost", preview.name));
    // Turns the list into a lookup by type, with OTHER_SPIRIT counted as SPIRIT: an entry of type
    // 22 and value 500 ends up as spirit 500. Indexing a type that isn't in the list adds a
    // default Value instead of failing.
    std::map<i32, Value> costs;
    for (const BonusInfoData& cost : preview.costs)
      costs[cost.bonusType == OTHER_SPIRIT ? CapitalType::SPIRIT : cost.bonusType] = cost.bonusValue;
    amounts->show(costs[CapitalType::SPIRIT].toInt(), costs[CapitalType::STAR_LUCK].toInt(),
                  costs[CapitalType::METEORITE], costs[CapitalType::SOUL_CRYSTAL]);
  }

 private:
  void initialize() override {
    addQuestion(make<StarAmounts>(), [this] { CG_ONE_KEY_ACTIVATE_STAR(star_.heroId, star_.pointId); });
  }

  StarOfHero star_;
};
const ViewClass<OneKeyActiveStarsDialog> oneKeyActiveStarsDialog{
    WINDOW_ONEKEYACTIVE_DIALOG,
    opensOn(GC_STAR_ONE_KEY_PREVIEW, &OneKeyActiveStarsDialog::fill, {.shown = Shown::OnTop})};

// The player completes the stars by fighting.
class JiangXingChallengeWindow final : public TabWindow {
 public:
  JiangXingChallengeWindow() : TabWindow(starTextures()) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 1120, 56}, Panel::Plate);
    addLabel({28, 24, 860}, "JiangXingChallenge.challengeDesc", {.shrinks = true});
    luck_ = addAmount({908, 21, 200}, {.align = Align::Right});
    pages_ = addStarMaps(this, 175, 92);
    addPanel({8, 544, 1120, 110}, Panel::Raised);
    point_ = addPair({180, 564, 500}, "JiangXingChallenge.curChallengeDesc");
    reward_ = addAmount({180, 604, 500}, {.caption = "JiangXingChallenge.challengeRewardDesc"});
    state_ = addLabel({700, 586, 350}, {}, {.style = Looks::HEADING, .align = Align::Center});
    challenge_ = addButton({790, 572}, "JiangXingChallenge.challengeBtn",
                           [] { BattleManager::checkSoliderFull([] { CG_HERO_STAR_CHALLENGE(); }); },
                           {.name = "btn_starChallenge"});

    asks(askForMaps, GC_HERO_STAR_PANEL, &JiangXingChallengeWindow::layOut);
    // The window opens with this answer. The flag tells layOut that there is progress, since the
    // maps may arrive earlier and mustn't be drawn with an empty one.
    asks(
        CG_HERO_STAR_PERSONAL, GC_HERO_STAR_PERSONAL,
        [this](const auto& progress) {
          progress_ = progress;
          hasProgress_ = true;
          layOut();
        },
        Opens::WithAnswer);
    hears(JIANGXING_CLICK_ACTION, &JiangXingChallengeWindow::showPoint);
  }

  void onOpen() override { followPurse(this, luck_, CapitalType::STAR_LUCK, &PlayerModelLocator::star_luck); }

  void layOut() {
    if (hasProgress_) showProgress(pages_, progress_.finishedPoint, progress_.nextPoint);
  }

  void showPoint(i32 id, i32 state, const Text& name) {
    challenge_->setVisible(state == StarPoint::NEXT);
    state_->setVisible(state != StarPoint::NEXT);
    state_->setText(state == StarPoint::LATER ? tr("JiangXingChallenge.cannotChallengeDesc")
                                              : tr("JiangXingChallenge.hasChallengeDesc"));
    point_->setText(name);
    auto rewards = std::ranges::find(progress_.rewards, id, &HeroStarPointBonusInfo::id);
    // The order of the tests matters, as the end iterator must not be dereferenced. Passing both
    // also guarantees that the front() used below exists.
    reward_->setVisible(rewards != progress_.rewards.end() && !rewards->pointBonusList.empty());
    if (!reward_->visible()) return;
    const auto& list = rewards->pointBonusList;
    auto luck = std::ranges::find(list, CapitalType::STAR_LUCK, &BonusInfoData::bonusType);
    reward_->show(CapitalType::STAR_LUCK, (luck == list.end() ? list.front() : *luck).bonusValue);
  }

  Of<GC_HERO_STAR_PERSONAL> progress_;
  bool hasProgress_ = false;  // needed because there may be no next point
  Amount *luck_ = nullptr, *reward_ = nullptr;
  GList* pages_ = nullptr;
  SimpleLabel* point_ = nullptr;
  GLabel* state_ = nullptr;
  GButton* challenge_ = nullptr;
};
const ViewClass<JiangXingChallengeWindow> jiangXingChallengeWindow{WINDOW_JIANGXING_CHALLENGE};

}  // namespace
}  // namespace game
