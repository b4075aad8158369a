/*
 * Shows the lord's honorary title with the benefits of each tier, and two smaller windows for
 * defeated enemies and for the salary. JueweiWindow sends the same request on opening and for a
 * touched tier, and showJueWeiData handles both replies, with isOpenIng telling them apart. The
 * smaller windows share the frame built by CourtierWindow and fill the rest from their own replies
 * or from the player model.
 */
#include "engine/display/touch.h"
#include "game/component/help_button.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/honorarytitle.h"

namespace game {
namespace {

using namespace HonorarytitleCGMessage;
using namespace HonorarytitleGCMessage;

// JueweiWindow and CourtierWindow both use these options, so all windows here name the same
// textures.
ViewOptions jueweiTextures() { return {.textures = "juewei", .textureID = 23431, .releasesTextures = true}; }

struct JueweiButtonItem final : RowOf<HonorarytitleLevelMsgData> {
  JueweiButtonItem() {
    setSize(143, 57);
    addChoiceGlow();
  }
  void fill(const HonorarytitleLevelMsgData& tier) override {
    // The tier's color selects the frame picture; showPlate uses the same number for the plate
    // below.
    frame->setTexture(texture(PictureFamily{"kuang_", "kuang_1"}[tier.color]));
    name->setText(tier.name);
  }
  GImage* frame = addImage({0, 0, 143, 57}, "kuang_1");
  GLabel* name =
      addLabel({12, 0, 119, 57}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
};

struct TequanItem final : RowOf<SegmentAttributeData> {
  TequanItem() { setSize(540, 44); }
  void fill(const SegmentAttributeData& privilege) override {
    // An onLevel other than 0 counts as granted: the tick appears and the text turns from the hint
    // colour to the good one.
    granted->setVisible(privilege.onLevel != 0);
    text->setText(privilege.deatil);
    text->setColor(privilege.onLevel != 0 ? Ink::GOOD : Ink::HINT);
  }
  GImage* plate = addPanel({0, 0, 540, 44}, Panel::Plate);
  GImage* granted = addImage({10, 7, 30, 30}, "tick");
  GLabel* text = addLabel({50, 0, 480, 44}, {}, {.shrinks = true});
};

// The lord's honorary title, the next one, and the benefits of each tier.
class JueweiWindow final : public TextureWindow {
 public:
  JueweiWindow() : TextureWindow(jueweiTextures()) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 126;
    addPanel({0, 0, 1140, 640}, Panel::Window);
    addTitle({370, 16, 400}, "Juewei.helps");
    addClose({1080, 14});

    addPanel({24, 68, 1092, 104}, Panel::Raised);
    nowSeal_ = addImage({44, 78, 84, 84}, "yin_1");
    now_ = put({136, 104}, make<JueweiLevelItem>());
    experience_ = addBar({290, 106, 560, 28});
    next_ = put({872, 104}, make<JueweiLevelItem>());
    nextSeal_ = addImage({1012, 78, 84, 84}, "yin_1");

    // Seven buttons of 143 fill the width of 1001 exactly.
    tiers_ = addList<JueweiButtonItem>({70, 186, 1001, 57},
                                       {.kind = ListLayout::Kind::Horizontal, .arrows = true});
    // Requests start from a touch, not from a change of selection, so the tier that showJueWeiData
    // selects by code sends none.
    tiers_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      // The delay of 0 puts the work after the current event, when the list has had the chance to
      // take over the touched tier as its choice. The timer is bound to the time the window is
      // open.
      if (event.getTouch(tiers_, TouchPhase::Ended)) setTimeout(whileOpen(), 0, [this] { showChange(); });
    });

    addPanel({24, 256, 500, 360}, Panel::Raised);
    seal_ = addImage({169, 264, 210, 210}, "yin_1");
    unreached_ = addStamp({380, 274}, "Juewei.unreached");
    unreached_->setVisible(false);
    plate_ = addImage({134, 478, 280, 48}, "di_1");
    name_ =
        addLabel({154, 478, 240, 48}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    detail_ = addLabel({44, 538, 460}, {}, {.style = Looks::SMALL, .align = Align::Center});

    addPanel({536, 256, 580, 360});
    addHeading({556, 268, 540}, "Juewei.privileges");
    privileges_ = addList<TequanItem>({556, 312, 540, 236}, {.gap = 4, .selectable = false});
    kills_ = addButton({742, 554}, "Juewei.shadi",
                       [] { WindowManager::showWindow(WindowType::WINDOW_JUEWEI_EXP, Shown::OnTop); },
                       {.style = Looks::SECOND_BUTTON});
    addHelp({24, 14}, HELP, "Juewei.helps", Align::Left);
    // On opening, 0 is sent in place of a tier's levelId, and honoraryTitleLevelId in the reply
    // decides which tier is selected.
    asks([] { CG_HONORARY_TITLE_PANEL(0); }, GC_HONORARY_TITLE_PANEL, &JueweiWindow::showJueWeiData);
  }

  void onOpen() override {
    // Set at each opening, so that the next reply fills the tier list again and not only the
    // details.
    isOpenIng = true;
    kills_->setVisible(functions().jueweiShadi);
  }

  void showJueWeiData(const Of<GC_HONORARY_TITLE_PANEL>& panel) {
    constexpr i32 TIERS_ON_A_PAGE = 7;
    // Reads and clears the flag in one step. Later replies, caused by a touched tier, skip this
    // block, so the list keeps its items, choice and position while the details below change.
    if (std::exchange(isOpenIng, false)) {
      now_->setData(panel.nowLevel);
      next_->setData(panel.nextLevel);
      tiers_->setItems(panel.levelList);
      // Tier ids count from 1 and rows from 0, so id 3 selects row 2.
      tiers_->setSelectedIndex(panel.honoraryTitleLevelId - 1);
      tiers_->validate();
      tiers_->scrollToPageIndex(panel.honoraryTitleLevelId / TIERS_ON_A_PAGE, 0);
      showPlate();
    }
    // Experience comes from the player model, not from the reply, and so does not depend on the
    // tier being viewed.
    experience_->show(player().currentExp, player().expMax);
    privileges_->setItems(panel.segmentAttributeList);
    name_->setText(panel.honoraryTitleLevlName);
    detail_->setText(panel.honoraryTitleLevlDetail);
    unreached_->setVisible(panel.achieve == 0);
    showSeal(nowSeal_, panel.nowLevelIcon);
    showSeal(nextSeal_, panel.nextLevelIcon);
    // The large seal belongs to the viewed tier, the two small ones above to the present and the
    // next title.
    showSeal(seal_, panel.honoraryTitleLevelId);
  }

  // Hidden for levels below the first title.
  void showSeal(GImage* seal, i32 number) {
    seal->setVisible(number > 0);
    if (number > 0) seal->setTexture(texture(PictureFamily{"yin_", "yin_1"}[number]));
  }

  void showPlate() {
    // Needs a chosen tier, so it runs after the selection is set; without one the plate keeps its
    // picture.
    if (const auto* tier = tiers_->chosen<HonorarytitleLevelMsgData>())
      plate_->setTexture(texture(PictureFamily{"di_", "di_1"}[tier->color]));
  }

  void showChange() {
    if (const auto* tier = tiers_->chosen<HonorarytitleLevelMsgData>())
      CG_HONORARY_TITLE_PANEL(tier->levelId);
    // The tier's colour is already in the list, so the plate changes at once while the other
    // details wait for the reply.
    showPlate();
  }

  bool isOpenIng = false;  // true until the first reply
  GImage *nowSeal_ = nullptr, *nextSeal_ = nullptr, *seal_ = nullptr, *plate_ = nullptr;
  JueweiLevelItem *now_ = nullptr, *next_ = nullptr;
  GProgressBar* experience_ = nullptr;
  GList *tiers_ = nullptr, *privileges_ = nullptr;
  Group* unreached_ = nullptr;
  GLabel *name_ = nullptr, *detail_ = nullptr;
  GButton* kills_ = nullptr;
};
const ViewClass<JueweiWindow> jueweiWindow{WindowType::WINDOW_JUEWEI};

// Base class of small windows with a talking courtier.
class CourtierWindow : public TextureWindow {
 public:
  CourtierWindow() : TextureWindow(jueweiTextures()) {}

 protected:
  // Call this before adding other parts, as the background and plate must lie beneath them. The
  // negative scale mirrors the portrait.
  void addCourtier(i32 heroImage, Words title) {
    addPanel({0, 0, 946, 448}, Panel::Window);
    addIcon({12, 12, 922, 424}, ResourcePath::getBackgrounds("shiyi_bg"));
    addIcon({425, 48, 412, 388}, ResourcePath::getHeroHalfImage(heroImage))->setScaleX(-1);
    addLabel({420, 30, 460}, title, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addPanel({410, 100, 500, 320}, Panel::Plate);
    addClose({886, 16});
  }
};

// The number of defeated enemies required for the next title.
class JueweiShadiWindow final : public CourtierWindow {
  void initialize() override {
    addCourtier(20172, "Juewei.shadiTitle");
    addLabel({434, 122, 452}, "Juewei.shadiDesc2", {.align = Align::Center});
    kills_ = addBar({450, 204, 420, 28});
    addLabel({434, 250, 452}, "Juewei.shadiDesc", {.style = Looks::HINT, .align = Align::Center});
    auto* detail = addLabel({434, 336, 452}, {}, {.style = Looks::GOOD, .align = Align::Center});
    // The label is captured as a pointer by value, as the local variable is gone when the reply
    // arrives.
    asks(CG_ENEMY_KILLING_EXP, GC_ENEMY_KILLING_EXP,
         [=](const auto& reply) { detail->setText(reply.detail); });
  }

  void onOpen() override {
    // The bar needs both numbers, so a change of either one redraws it from both. The bindings
    // last only while the window is open and are made anew in onOpen.
    player().bind(player().honorCurkill, whileOpen(), [this] { showKills(); });
    player().bind(player().honorMaxkill, whileOpen(), [this] { showKills(); });
  }

  void showKills() {
    // The model holds both counts as text. atof gives 0 for text that does not start with a
    // number, such as an empty one.
    kills_->show(std::atof(player().honorCurkill.c_str()), std::atof(player().honorMaxkill.c_str()));
  }

  GProgressBar* kills_ = nullptr;
};
const ViewClass<JueweiShadiWindow> jueweiShadiWindow{WindowType::WINDOW_JUEWEI_EXP};

// The salary that belongs to the title.
class JueWeiRewardWindow final : public CourtierWindow {
  void initialize() override {
    addCourtier(20124, "Juewei.stipend");
    text_ = addLabel({434, 122, 452}, {}, {.align = Align::Center});
    rewards_ = addRewards({450, 220, 420, 86}, Align::Center);
    claim_ = addButton({576, 344}, "MailWindow.receiveRewards", &JueWeiRewardWindow::claim);
    asks(CG_KNIGHTLY_FOOD_TOWN, GC_KNIGHTLY_FOOD_TOWN, &JueWeiRewardWindow::fill);
  }

  void onOpen() override {
    text_->setText(tr("Juewei.jueweiRewards", JueWeiModelLocator::getNameByLevel(player().level)));
    // Disabled until fill has learned the state, so a salary cannot be claimed on the strength of
    // an earlier opening.
    claim_->setEnabled(false);
  }

  // Three cases result: claimable enables the button, claimed disables it and changes its label,
  // and another state disables it with the usual label. The label is set each time so that an
  // earlier "claimed" does not remain.
  void fill(const Of<GC_KNIGHTLY_FOOD_TOWN>& stipend) {
    rewards_->setItems(stipend.bonusInfos);
    claim_->setEnabled(stipend.rewardState == RewardState::CLAIMABLE);
    claim_->setLabel(stipend.rewardState == RewardState::CLAIMED ? tr("MailWindow.Claimed")
                                                                 : tr("MailWindow.receiveRewards"));
  }

  void claim() {
    // The window closes right after the request and does not wait for the result.
    CG_KNIGHTLY_FOOD_TOWN_GET();
    hide();
  }

  GLabel* text_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* claim_ = nullptr;
};
const ViewClass<JueWeiRewardWindow> jueWeiRewardWindow{WindowType::WINDOW_JUEWEI_REWARD};

}  // namespace

}  // namespace game
