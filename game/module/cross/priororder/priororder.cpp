// The cross-server ranking of players by prior value: podium, ranking, achievements and line-ups.
#include "game/net/message/priororder.h"
#include "game/base/country_names.h"
#include "game/component/caption.h"
#include "game/component/drag_order.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/component/task_row.h"
#include "game/constant/screen_type.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/battle/lineup/battle_begin_top_icon.h"
#include "game/module/campaigns/arena/line_up_editor.h"

namespace game {
namespace {

using namespace PriororderCGMessage;
using namespace PriororderGCMessage;

constexpr i32 TEXTURES = ScreenType::PRIOR_ORDER_SCREEN;

// Requests a player's line-up. The line-up window shows the player stored here.
void lookAt(const RankInfoData& lord) {
  // The record has to be stored before the reply arrives. The request carries only the charId,
  // while the line-up window takes name, prior value, country and head icon from this record.
  player().priororderData = Value::box(lord);
  CG_PRIOR_HERO_INFO(lord.charId);
}

// ---- the podium

// The plate below a portrait.
class PriororderItem final : public Group {
 public:
  static constexpr float WIDTH = 184, HEIGHT = 112;
  PriororderItem(Parts* view, i32 place) : Group(view) {
    addImage({0, 0, WIDTH, HEIGHT}, "prior_plate");
    // Places 1 to 3 get a numbered medal picture. From place 4 on, the same neutral picture is
    // used and the label below writes the number on it, so place 5 shows "5" on putong_pr.
    addImage({WIDTH / 2 - 22, -26},
             place <= 3 ? PictureFamily{"paihangsz_", "paihangsz_1"}[place] : PictureName("putong_pr"));
    if (place > 3)
      addLabel({WIDTH / 2 - 22, -18, 44}, std::to_string(place),
               {.style = Looks::VALUE, .align = Align::Center, .size = 20});
    name_ =
        addLabel({8, 18, WIDTH - 16}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    prior_ = addLabel({8, 44, WIDTH - 16}, {},
                      {.style = Looks::AMOUNT, .align = Align::Center, .size = 18, .shrinks = true});
    // This button and the look button read lord_ when they are pressed, not when they are built,
    // so they act on the record of the last setData call. The screen keeps the plate hidden until
    // showPlace has a record for it.
    addPictureButton({12, 70}, "prior_like", [this] {
      CG_PRIOR_LIKE(lord_.charId);
    })->setName("like" + std::to_string(place));
    likes_ = addLabel({48, 74, 60}, {}, {.style = Looks::VALUE, .size = 19, .shrinks = true});
    addPictureButton({WIDTH - 76, 68, 64, 34}, "prior_look", [this] {
      // Converts the podium record to the type that lookAt and the line-up window work with.
      // Fields that are not named here, such as country and level, keep their default values.
      lookAt({.rank = static_cast<i16>(lord_.rank),
              .headIcon = lord_.image,
              .charId = lord_.charId,
              .playerName = lord_.name,
              .priorValue = lord_.historyPrior});
    })->setName("lineUp" + std::to_string(place));
  }
  // The whole record is copied because the buttons need its charId and values long after the reply
  // has been handled.
  void setData(const FivePlayerPriorInfoData& lord) {
    lord_ = lord;
    name_->setText(lord.name);
    prior_->setText(tr("Priororder.prior", lord.historyPrior));
    likes_->setText(std::to_string(lord.likeNum));
  }

 private:
  FivePlayerPriorInfoData lord_;
  GLabel *name_ = nullptr, *prior_ = nullptr, *likes_ = nullptr;
};

// The podium screen. One GC_PRIOR_ORDER reply fills the places, the like counter and the glow. The
// two entry buttons merely send requests; their windows open when the replies arrive, through the
// ViewClass objects at the end.
class PriororderScreen final : public Screen {
 public:
  PriororderScreen() : Screen({.textures = "priororder", .textureID = TEXTURES, .releasesTextures = true}) {}

 private:
  static constexpr std::size_t PLACES = 5;
  struct Place {
    Point size, portrait, item;  // relative to the centre
  };
  // Indexed by place minus 1: the winner stands in the middle, indices 1 and 3 to the left, 2 and
  // 4 to the right. Portrait and item are centres, so the corner is found by subtracting half the
  // size: the winner's portrait starts at x = 640 + 0 - 503 / 2 = 388.5 and y = 360 - 40 - 473 / 2
  // = 83.5.
  static constexpr Place PODIUM[PLACES] = {{{503, 473}, {0, -40}, {-10, 210}},
                                           {{377, 355}, {-270, -80}, {-280, 160}},
                                           {{377, 355}, {270, -80}, {250, 160}},
                                           {{335, 315}, {-510, -160}, {-470, 80}},
                                           {{335, 315}, {510, -160}, {470, 80}}};

  void initialize() override {
    constexpr i32 HELP = 99;
    constexpr Point MIDDLE{640, 360};
    setBackground(ResourcePath::getBackgrounds("xzrw_bj2"));
    board_ = addGroup({});
    // Runs from index 4 down to 0. The comparison happens before the decrement, so the unsigned
    // index does not wrap inside the body. Portraits overlap, and the winner's is added last to
    // lie in front of the others.
    for (std::size_t place = PLACES; place-- > 0;) {
      const Place& at = PODIUM[place];
      seats_[place] = board_->addGroup({MIDDLE.x + at.portrait.x - at.size.x / 2,
                                        MIDDLE.y + at.portrait.y - at.size.y / 2, at.size.x, at.size.y});
      // Portraits are large and overlap their neighbours, so they must not take touches. They stay
      // hidden until showPlace finds a player for the place.
      seats_[place]->setTouchable(false);
      seats_[place]->setVisible(false);
      portraits_[place] = seats_[place]->addIcon({0, 0, at.size.x, at.size.y});
      // The rail starts at 85% of the height and is 20% high, so it reaches 5% below the portrait:
      // for a height of 473 it spans about 402 to 497.
      seats_[place]->addImage({0, 0.85f * at.size.y, at.size.x, 0.2f * at.size.y}, "prior_rail");
    }
    // The plates get a loop of their own, after all portraits, so that no portrait covers a plate
    // or its buttons. A plate takes the place number counted from 1, hence the + 1.
    for (std::size_t place : {3, 4, 2, 1, 0}) {
      const Place& at = PODIUM[place];
      items_[place] = board_->put({MIDDLE.x + at.item.x - PriororderItem::WIDTH / 2,
                                   MIDDLE.y + at.item.y - PriororderItem::HEIGHT / 2},
                                  make<PriororderItem>(board_, static_cast<i32>(place) + 1));
      items_[place]->setVisible(false);
    }
    // Shows 0 until the first reply sets the real number.
    likes_ = board_->addLabel({340, 672, 600, 30}, tr("Priororder.lblDianzhan", 0),
                              {.align = Align::Center, .html = true});

    Group* title = addGroup({0, 0, 460, 84});
    title->addImage({}, "xg_title_bg");
    title->addLabel({60, 14, 340}, "Priororder.title",
                    {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    ResizeManager::add(title, ResizeManager::TOP_CENTER);
    Group* entries = addGroup({0, 0, 220, 100});
    // The request function itself is the button's action. The group is kept because showShine
    // later adds the glow to it; the ranking entry needs no such handle.
    achievements_ = addEntry(entries, 0, "chengjiu", "Priororder.chengjiu", CG_PRIOR_ACHIEVEMENT);
    addEntry(entries, 118, "quanbupaiming", "Priororder.ranktitle", CG_PRIOR_ALL_RANK);
    ResizeManager::add(entries, ResizeManager::TOP_LEFT, Point{20, 12});
    Group* corner = addGroup({0, 0, 106, 44});
    corner->addHelp({8, 4}, HELP, "Priororder.helpBtn1");
    leadsOut(corner->addPictureButton({62, 0}, "close_button", [] {
      ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    }))->setName("btn_windowClose_25");
    ResizeManager::add(corner, ResizeManager::TOP_RIGHT, Point{-24, 20});

    // Walks through all places even if the reply holds fewer players, so that a place which is no
    // longer taken is hidden again.
    asks(CG_PRIOR_ORDER, GC_PRIOR_ORDER, [this](const Of<GC_PRIOR_ORDER>& order) {
      for (std::size_t place = 0; place < PLACES; ++place) showPlace(place, order.fivePlayerPriorInfo);
      likes_->setText(tr("Priororder.lblDianzhan", order.leftLikeNum));
      showShine(order.extraInfo);
    });
    // The same message also opens the achievement window. Listening here as well keeps the glow in
    // step with the newest state of the achievements.
    hears(GC_PRIOR_ACHIEVEMENT,
          [this](const Of<GC_PRIOR_ACHIEVEMENT>& reply) { showShine(reply.extraInfo); });
  }

  // Builds a picture button with a caption on a plate below it. Ask is a template parameter so
  // that a request function can be passed straight on as the button's action. Returns the group,
  // not the button, so that effects can be laid over both.
  template <class Ask>
  static Group* addEntry(Group* entries, float x, const PictureName& picture, Words caption, const Ask& ask) {
    Group* entry = entries->addGroup({x, 0, 84, 100});
    GButton* button = entry->addPictureButton({}, picture, ask);
    entry->addPanel({-10, 74, 104, 28}, Panel::Plate);
    addCaption(*entry, button, {-6, 76, 96}, caption,
               {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18, .shrinks = true});
    return entry;
  }

  // The podium is laid out around the point 640, 360, the middle of a 1280 by 720 area; the size
  // given here has to match that.
  void onResize() override { resizeContainer(board_, 1280, 720); }

  // The position in the list decides the place, not the rank inside the record, so the list must
  // come in podium order. For a free place the portrait's source is emptied and the plate, though
  // hidden, keeps its former record.
  void showPlace(std::size_t place, const List<FivePlayerPriorInfoData>& lords) {
    const bool isTaken = place < lords.size();
    items_[place]->setVisible(isTaken);
    seats_[place]->setVisible(isTaken);
    portraits_[place]->setSource(isTaken ? PictureSource(ResourcePath::getHeroHalfImage(lords[place].image))
                                         : PictureSource());
    if (isTaken) items_[place]->setData(lords[place]);
  }

  // Shows or hides the glow that marks a claimable achievement.
  void showShine(const Extra& extra) {
    const bool shines = extra["priorsign"].toBool();
    // The movie is created the first time it is needed and reused afterwards, so repeated replies
    // do not stack several glows on the button.
    if (shines && !shine_) {
      shine_ = achievements_->addMovie({-5, -9}, "effect_shine", 12);
      // The glow lies over the entry button and would otherwise catch its touches.
      shine_->setTouchable(false);
    }
    // Nothing has shone so far and nothing should now, so there is no movie to hide or stop.
    if (!shine_) return;
    shine_->setVisible(shines);
    shines ? shine_->play() : shine_->stop();
  }

  Group *board_ = nullptr, *achievements_ = nullptr;
  std::array<Group*, PLACES> seats_{};
  std::array<GIcon*, PLACES> portraits_{};
  std::array<PriororderItem*, PLACES> items_{};
  GLabel* likes_ = nullptr;
  MovieClip* shine_ = nullptr;
};

// ---- the ranking

// One player in the ranking. Used for the rows of the list and for the player's own line.
class RankLine final : public Group {
 public:
  static constexpr float WIDTH = 700, HEIGHT = 64;
  explicit RankLine(Parts* view) : Group(view) {
    // Medal, plate and place label share one spot. The show method decides which of them are seen,
    // depending on the rank.
    medal_ = addImage({48, 10, 44, 44}, "paihangsz_1");
    plate_ = addImage({48, 10}, "putong_pr");
    place_ = addLabel({10, 18, 120}, {}, {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
    head_ = addIcon({146, 4, 56, 56});
    head_->setTouchable(false);
    flag_ = addImage({210, 11, 42, 42}, "wu");
    country_ = addLabel({217, 21, 26}, {},
                        {.style = Looks::TINY, .align = Align::Center, .size = 14, .shrinks = true});
    name_ = addLabel({260, 18, 160}, {}, {.style = Looks::NAME, .shrinks = true});
    level_ = addLabel({424, 18, 132}, {}, {.style = Looks::VALUE, .align = Align::Center});
    // Starts at the same x as the level label. Only one of the two is visible at a time.
    title_ = put({424, 16}, make<JueweiLevelItem>());
    prior_ = addLabel({560, 18, 90}, {},
                      {.style = Looks::AMOUNT, .align = Align::Center, .size = 20, .shrinks = true});
  }
  // Sets up the line anew for any player, since the line may have shown another one before. Rank 2
  // gives the medal without text, rank 7 the plate with "7", and rank 0 neither picture but the
  // text for an unranked player.
  void show(const RankInfoData& lord) {
    constexpr const char* FLAGS[] = {"wei", "shu", "wu"};
    const bool hasMedal = lord.rank >= 1 && lord.rank <= 3;
    medal_->setVisible(hasMedal);
    if (hasMedal) medal_->setTexture(texture(PictureFamily{"paihangsz_", "paihangsz_1"}[lord.rank]));
    plate_->setVisible(lord.rank > 3);
    place_->setText(hasMedal         ? Text()
                    : lord.rank == 0 ? tr("Priororder.weishangbang")
                                     : std::to_string(lord.rank));
    // Countries count from 1 and the array from 0, so country 2 takes FLAGS[1], "shu". The check
    // keeps the index inside the array.
    if (lord.country >= 1 && lord.country <= 3) {
      flag_->setTexture(texture(FLAGS[lord.country - 1]));
      country_->setText(BattleType::getCountryName(lord.country));
    }
    head_->setSource(ResourcePath::getCharacterHeadImage(lord.headIcon));
    name_->setText(lord.playerName);
    // Some levels are shown as a title instead of a number; JueWeiModelLocator decides which. The
    // title item gets its data only in that case.
    const bool isTitle = JueWeiModelLocator::getLevelIsOn(lord.level);
    level_->setVisible(!isTitle);
    level_->setText(std::to_string(lord.level));
    title_->setVisible(isTitle);
    if (isTitle) title_->setData(lord.level);
    prior_->setText(std::to_string(lord.priorValue));
  }

 private:
  GImage *medal_ = nullptr, *plate_ = nullptr, *flag_ = nullptr;
  GLabel *place_ = nullptr, *country_ = nullptr, *name_ = nullptr, *level_ = nullptr, *prior_ = nullptr;
  GIcon* head_ = nullptr;
  JueweiLevelItem* title_ = nullptr;
};

// The members build the row as they are initialized, in the order of their declaration: ground
// first, then the line on it, then the button on top. Reordering them would change what covers
// what.
struct PriororderRankItem final : RowOf<RankInfoData> {
  PriororderRankItem() { setSize(RankLine::WIDTH, RankLine::HEIGHT); }
  GImage* ground = addPanel({0, 0, RankLine::WIDTH, RankLine::HEIGHT - 2}, Panel::Card);
  RankLine* line = put({}, make<RankLine>(this));
  // Looks up the row's item at the moment of the press, so a row that has been filled again opens
  // the line-up of the player it shows now.
  GButton* look =
      addPictureButton({654, 17}, "chakannew", [this] { withItem(&PriororderRankItem::lookAtLord); });
  void fill(const RankInfoData& lord) override { line->show(lord); }
  void lookAtLord(const RankInfoData& lord) { lookAt(lord); }
};

// Base class of the two list windows. A touch outside the frame closes the window.
class PriororderFrame : public TextureWindow {
 protected:
  PriororderFrame(Words title, Point size)
      : TextureWindow({.textures = "priororder", .textureID = TEXTURES, .closesOutside = true}),
        title_(title.text()),
        size_(size) {}
  // The base class builds its part first; the background panel comes next so that the title band
  // and the heading lie on it. Title and size were stored by the constructor because they are
  // needed only here.
  void buildFrame() override {
    TextureWindow::buildFrame();
    viewPort = Rect{0, 0, size_.x, size_.y};
    addPanel({0, 0, size_.x, size_.y}, Panel::Window);
    addImage({4, 4, size_.x - 8, 48}, "xg_title_bg2", {.grid = Rect{60, 6, 120, 36}});
    addLabel({0, 14, size_.x}, title_, {.style = Looks::HEADING, .align = Align::Center});
  }

 private:
  const Text title_;
  const Point size_;
};

class PriororderRank final : public PriororderFrame {
 public:
  PriororderRank() : PriororderFrame("Priororder.ranktitle", {738, 574}) {}
  // The player's own line is separate from the list and stays in view while the list scrolls. It
  // also works for a player without a rank, whose rank is 0.
  void fill(const Of<GC_PRIOR_ALL_RANK>& reply) {
    ranks_->setItems(reply.ranks);
    own_->show(reply.curPlayer);
  }

 private:
  void initialize() override {
    struct Caption {
      float x, width;
      Words says;
    };
    addPanel({19, 58, RankLine::WIDTH, 36}, Panel::Band);
    // The x values are relative to the left edge of the rows at 19 and follow the columns of
    // RankLine. The level caption, for example, starts at 19 + 424 = 443, exactly above the level
    // labels. Move both together.
    for (const Caption& caption :
         {Caption{10, 120, "Priororder.lblNo"}, Caption{146, 270, "Priororder.lblName"},
          Caption{424, 132, "Priororder.lblLevel"}, Caption{550, 110, "Priororder.lblXiangong"}})
      addLabel({19 + caption.x, 64, caption.width}, caption.says,
               {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    // The height of 384 shows six rows of 64. Rows cannot be selected; their button is what opens
    // a line-up.
    ranks_ = addList<PriororderRankItem>({19, 100, RankLine::WIDTH, 384}, {.selectable = false});
    addPanel({19, 492, RankLine::WIDTH, RankLine::HEIGHT}, Panel::Lit);
    own_ = put({19, 492}, make<RankLine>(this));
  }

  GList* ranks_ = nullptr;
  RankLine* own_ = nullptr;
};

// ---- the achievements

struct PriororderChengjiuItem final : TaskRow<AchievementData> {
  PriororderChengjiuItem() : TaskRow({.width = 630, .rewards = 3}) {}
  // Translates the server's record into the general form that TaskRow draws. The state goes
  // through claimOf, so the row itself needs no knowledge of the server's values.
  Task describe(const AchievementData& goal) override {
    return {
        .title = goal.bonusTarget, .rewards = goal.bonuses, .state = claimOf(goal.state), .isGuess = true};
  }
  // Sends the request and changes nothing locally. The list changes when fill receives another
  // GC_PRIOR_ACHIEVEMENT reply.
  void claim(const AchievementData& goal) override { CG_PRIOR_GET_ACHIEVEMENT(goal.achievementId); }
};

class PriororderChengjiu final : public PriororderFrame {
 public:
  PriororderChengjiu() : PriororderFrame("Priororder.chengjiu", {666, 574}) {}
  void fill(const Of<GC_PRIOR_ACHIEVEMENT>& reply) { goals_->setItems(reply.achievements); }

 private:
  void initialize() override {
    addLabel({10, 64, 646}, "Priororder.chengjiutishi",
             {.style = Looks::VALUE, .align = Align::Center, .size = 20, .shrinks = true});
    goals_ = addList<PriororderChengjiuItem>({18, 104, 630, 452}, {.gap = 4, .selectable = false});
  }
  GList* goals_ = nullptr;
};

// ---- a line-up

class PriororderZhenrongNew final : public LineUpEditor {
 public:
  PriororderZhenrongNew() : LineUpEditor("Priororder.lineUp") {}

  void fill(const Of<GC_PRIOR_HERO_INFO>& reply) {
    const List<BattleRoleInfoData>& heroes = reply.heros;
    // Passes on at most PLACES heroes. Taking the smaller of the two numbers keeps the end
    // iterator inside a shorter list, and an empty reply gives an empty line-up.
    showHeroes({heroes.begin(), heroes.begin() + std::min<std::ptrdiff_t>(std::ssize(heroes), PLACES)});
    // This is the record stored by lookAt, since the heroes here are all that is taken from the
    // reply. Without a stored record the plate is hidden and the portrait emptied.
    const auto* lord = player().priororderData.as<RankInfoData>();
    plate_->setVisible(lord);
    portrait->setSource(lord ? PictureSource(ResourcePath::getCharacterHalfImage(lord->headIcon))
                             : PictureSource());
    if (lord) plate_->setData(lord->playerName, lord->priorValue, lord->country, lord->headIcon);
  }

 private:
  void initialize() override {
    column->setLocked(true);
    plate_ = board->put({690, 486}, make<BattleBeginTopIcon>());
    board->addButton({806, 600}, "card.btnClose", CLOSES);
  }
  BattleBeginTopIcon* plate_ = nullptr;
};

const ViewClass<PriororderScreen> priororderScreen;
// The windows open on the server's reply, not on the button press, so fill has its data from the
// start. If no reply comes, no window appears.
const ViewClass<PriororderRank> priororderRank{
    WindowType::WINDOW_PRIORORDER_RANK, STAYS,
    opensOn(GC_PRIOR_ALL_RANK, &PriororderRank::fill, {.shown = Shown::OnTop})};
const ViewClass<PriororderChengjiu> priororderChengjiu{
    WindowType::WINDOW_PRIORORDER_CHENGJIU, STAYS,
    opensOn(GC_PRIOR_ACHIEVEMENT, &PriororderChengjiu::fill, {.shown = Shown::OnTop})};
const ViewClass<PriororderZhenrongNew> priororderZhenrong{
    WindowType::WINDOW_PRIORORDER_ZHENGRONG, STAYS,
    opensOn(GC_PRIOR_HERO_INFO, &PriororderZhenrongNew::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
