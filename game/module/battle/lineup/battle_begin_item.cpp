/*
 * Draws one position of a line-up from whichever kind of record it holds. The parts are created
 * once and reused: setData first brings them back to a neutral state, then lets the function for
 * the record's kind fill them, and draws the position number last. Heroes of the player and heroes
 * from the server share showFighter; team members have no troops or tactics and hide that group.
 * Whether someone can fight depends on haveEnoughSoldier and isBattling, which must be set before
 * the check box and the number are drawn.
 */
#include "game/module/battle/lineup/battle_begin_item.h"

#include "game/component/kit.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/battle/lineup/line_up_rules.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"

namespace game {
namespace {

using namespace BattleTypeManager;

constexpr i32 KINDS_OF_SOLDIERS = 4, FORCES = 5, RANK_BREAKTHROUGH = 3, RANK_REBIRTH = 4;
const PictureLook STRETCHED{.grid = Rect{16, 16, 64, 32}};

// The reason why a hero cannot fight; empty if he can.
Text occupationOf(const UserHeroData& hero) {
  // The state is a set of bits, and several may be set at once. The first match from the top gives
  // the text, so a hero who is both enslaved and in battle is shown as enslaved.
  const i32 state = hero.heroState;
  if (state & SOLDIER_STATE_SLAVE) return tr("Slave.slaving");
  if (state & SOLDIER_STATE_BATTLE)
    return getHeroBattleTypeName(state, BattleManager::getHeroBattleType(hero.heroUUID));
  if (state & SOLDIER_STATE_BLOC) return tr("Battle.btnGroup");
  if (state & SOLDIER_STATE_AUTO_ATK) return tr("Hangup.attracking");
  return state & SOLDIER_STATE_AUTO_DEF ? tr("Hangup.defancing") : Text();
}

}  // namespace

BattleBeginItemNew::BattleBeginItemNew(bool isDefender) : isDefender_(isDefender) {
  ground_ = addImage({0, 0, WIDTH, HEIGHT}, "blue_putong");
  // The ground stays outside this group, so an empty position still shows its faded background.
  content_ = addGroup({}, {.hidden = true});
  portrait_ = content_->addIcon({4, 3, 132, 98});
  light_ = content_->addMovie({21, 3, 98, 98}, "flashlight_small", 12);
  dead_ = content_->addImage({38, 20}, "zd_yizhenwang");
  top_ = content_->addImage({0, 0, WIDTH, HEIGHT}, {});
  side_ = content_->addImage({WIDTH - 16, 0}, {});
  position_ = content_->addImage({-10, -5}, {});
  stars_ = content_->addImage({106, 4}, {});
  soul_ = content_->addIcon({6, 68, 30, 30});
  name_ = content_->addLabel({146, 8, 184}, {}, {.style = Looks::NAME, .shrinks = true});
  level_ = content_->addLabel({146, 39, 86}, {}, {.style = Looks::CAPTION, .shrinks = true});

  // Holds what only heroes have, so that a team member can hide it in one step.
  fighter_ = content_->addGroup({});
  force_ = fighter_->addImage({204, 38}, {});
  forceName_ =
      fighter_->addLabel({206, 41, 52}, {}, {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
  tactics_ = fighter_->addRow({266, 35}, {.gap = 5});
  kind_ = fighter_->addImage({144, 66}, {});
  troops_ = fighter_->addLabel({180, 70, 72}, {}, {.style = Looks::VALUE, .shrinks = true});
  destiny_ =
      fighter_->addLabel({256, 74, 120}, {}, {.style = Looks::TINY, .color = Ink::HINT, .shrinks = true});

  state_ = content_->addGroup({4, 70});
  state_->addImage({0, 0, 132, 32}, "battle_row", STRETCHED);
  stateText_ = state_->addLabel(
      {4, 5, 124}, {}, {.style = Looks::WARNING, .align = Align::Center, .size = 18, .shrinks = true});
  battles_ = content_->addGroup({326, 8});
  battles_->addImage({}, "zhuluNumBg");
  battlesText_ = battles_->addLabel({0, 4, 60}, {}, {.style = Looks::TINY, .align = Align::Center});
  toggle_ = content_->addPictureButton({334, 16}, "zhangzhen", [this] {
    // The button has already switched when this runs. The portrait is dimmed before the signal,
    // whose listener may move the position.
    portrait_->setAlpha(selected() ? 0.4f : 1);
    selectItem();
  });
  toggle_->isToggle = true;
}

UserHeroData* BattleBeginItemNew::hero() const {
  const auto* hero = std::get_if<Ref<UserHeroData>>(&data_);
  return hero ? hero->get() : nullptr;
}

void BattleBeginItemNew::setData(Record record) {
  // Stored first, because isEmpty and hero, used below, read it.
  data_ = std::move(record);
  content_->setVisible(!isEmpty());
  ground_->setAlpha(isEmpty() ? 0.45f : 1);
  portrait_->setAlpha(1);
  toggle_->setSelected(false);
  // A position is reused for other records, and not every kind sets these parts again. The check
  // box is cleared as well, so a hero held back before is no longer so.
  for (DisplayObject* part : std::initializer_list<DisplayObject*>{battles_, state_, dead_, toggle_, side_})
    part->setVisible(false);
  level_->setColor(Ink::CAPTION);
  showFrame(Frame::Plain);
  showMarks(0, {}, false);

  if (const UserHeroData* own = hero()) showHero(*own);
  if (const auto* role = std::get_if<BattleRoleInfoData>(&data_)) showRole(*role);
  if (const auto* member = std::get_if<TeamBattleCharInfoData>(&data_)) showMember(*member);
  if (isEmpty()) portrait_->setSource({});
  // Comes last, because the number depends on the flags that the calls above may have changed.
  showPosition();
}

// The part that is equal for the player's and other heroes.
template <class Hero>
void BattleBeginItemNew::showFighter(const Hero& fighter, i32 troops) {
  // A team member shown here earlier may have hidden the group.
  fighter_->setVisible(true);
  portrait_->setSource(ResourcePath::getHeroBattleImage(fighter.headIconID));
  name_->setText(fighter.name);
  name_->setColor(ColorUtil::getColorByQuality(fighter.quality));
  level_->setText(tr("Battle.level", fighter.level));
  troops_->setText(std::to_string(troops));
  troops_->setColor(Ink::VALUE);
  // Only the kinds 1 to 4 are accepted; 0 or 7, for example, falls back to 1.
  const i32 kind =
      fighter.soldierType >= 1 && fighter.soldierType <= KINDS_OF_SOLDIERS ? fighter.soldierType : 1;
  showPicture(kind_, true, PictureFamily{"zdb_bz_", "zdb_bz_1"}[kind]);

  const Extra& extra = fighter.extraInfo;
  const i32 force = extra["situationType"].toInt();
  showPicture(force_, force > 0, PictureFamily{"shili_", "shili_1"}[force]);
  // Names exist for the forces 1 to 5. A higher number still shows the picture, but without a
  // name.
  forceName_->setText(force > 0 && force <= FORCES ? chosenText("HeroWindow.force", force, {}) : Text());
  showPicture(side_, extra["hssi"].toInt() > 0,
              PictureFamily{"barrier_100", "barrier_1001_bg", "_bg"}[extra["hssi"].toText()]);
  const Value& destiny = extra["hdtl"];  // may be an empty text instead of an object
  // An empty text leaves the label blank, while a value that is none still gets the normal
  // wording.
  destiny_->setText(
      destiny.toText().empty() && !destiny.isNone() ? Text() : tr("BattleBegin.destiny", destiny.toInt()));
  tactics_->removeChildren(true);
  // Tactics that do not suit the terrain of the current battle are left out, so the row can be
  // shorter than the hero's list.
  for (const auto& tactic : fighter.tacticInfos)
    if (suitsTerrain(tactic.icon, battle().terrain))
      tactics_->addImage({.width = 30, .height = 30}, PictureFamily{"tactic_", "tactic_1004"}[tactic.icon]);
}

void BattleBeginItemNew::showHero(const UserHeroData& hero) {
  const bool isCopy = check(CopyHeroBattle);
  // In a copy battle the hero's real condition does not matter: he is never occupied, always has
  // enough troops, is shown with hpMax and cannot be held back.
  const Text occupation = isCopy ? Text() : occupationOf(hero);
  templateID_ = hero.heroID;
  haveEnoughSoldier = isCopy || hasEnoughTroops(hero);
  isBattling = !occupation.empty();

  showFighter(hero, isCopy ? hero.hpMax : static_cast<i32>(hero.hp));
  // Rebirth wins over breakthrough when both apply.
  showFrame(hero.hald || hero.recd ? Frame::Rebirth : hero.broke ? Frame::Breakthrough : Frame::Plain);
  showMarks(hero.zhuoshengLevel, hero.soulQueueIcon, hero.soulFlash);
  // Must follow showFighter, which sets the normal colour.
  if (!haveEnoughSoldier) troops_->setColor(Ink::WARNING);
  state_->setVisible(isBattling);
  stateText_->setText(occupation);
  // Holding back is offered only to a hero who could fight and is not greyed, and only from the
  // player level that the battle sets.
  setCanSelected(!isCopy && canBattle() && isEnabled_ && player().level >= battle().recallButtonLevel);
}

void BattleBeginItemNew::showRole(const BattleRoleInfoData& role) {
  const Extra& extra = role.extraInfo;
  const i32 rank = extra["hqt"].toInt();
  templateID_ = extra["tmpId"].toInt();
  showFighter(role, role.currentHp);
  showFrame(rank == RANK_REBIRTH        ? Frame::Rebirth
            : rank == RANK_BREAKTHROUGH ? Frame::Breakthrough
                                        : Frame::Plain);
  showMarks(extra["zsStar"].toInt(), extra["soulQueueIcon"].toText(), extra["soulFlash"].toBool());
  // A hero with 0 troops or fewer is marked as fallen; setData has hidden the mark for the others.
  dead_->setVisible(role.currentHp <= 0);
}

void BattleBeginItemNew::showMember(const TeamBattleCharInfoData& member) {
  // There are no troops to check for a member, so he counts as able to fight. That shows his
  // number and lets him be dragged.
  haveEnoughSoldier = true;
  isBattling = false;
  fighter_->setVisible(false);
  portrait_->setSource(member.isNpc == 1 ? ResourcePath::getHeroBattleImage(member.icon)
                                         : ResourcePath::getCharacterBattleImage(member.icon));
  name_->setText(member.name);
  name_->setColor(Ink::BRIGHT);
  // Levels that are on in this model are shown by name and in their own colour. Others use the
  // plain level text and keep the colour set by setData.
  const bool isPeer = JueWeiModelLocator::getLevelIsOn(member.level);
  level_->setText(isPeer ? JueWeiModelLocator::getNameByLevel(member.level)
                         : tr("Battle.level", member.level));
  if (isPeer) level_->setColor(static_cast<u32>(JueWeiModelLocator::getColorByLevel(member.level)));
  showMarks(member.extraInfo["zsStar"].toInt(), {}, false);
}

void BattleBeginItemNew::showFrame(Frame frame) {
  showPicture(ground_, true,
              frame == Frame::Rebirth        ? "blue_zhuansheng"
              : frame == Frame::Breakthrough ? "blue_tupo"
                                             : "blue_putong");
  // The plain frame has no upper ornament, so the image is only hidden and keeps its old texture.
  showPicture(top_, frame != Frame::Plain, frame == Frame::Rebirth ? "zhuansheng_top" : "tupo_top");
}

void BattleBeginItemNew::showMarks(i32 stars, const Text& soulIcon, bool flashes) {
  showPicture(stars_, stars > 0, PictureFamily{"zhuosheng_", "zhuosheng_10"}[stars]);
  soul_->setSource(soulIcon.empty() ? PictureSource()
                                    : PictureSource(ResourcePath::getSoulContractsImage(soulIcon)));
  light_->setVisible(flashes);
  // Stopped as well as hidden, so that the movie does not run on unseen.
  flashes ? light_->play() : light_->stop();
}

void BattleBeginItemNew::showPicture(GImage* image, bool isShown, const PictureName& picture) {
  image->setVisible(isShown);
  if (isShown) image->setTexture(texture(picture));
}

void BattleBeginItemNew::setIndex(i32 position) {
  index_ = position;
  // Only a hero of the player stores his place. setData does not do this, so a newly set hero
  // keeps his former order until the next call here.
  if (UserHeroData* own = hero()) own->order = static_cast<i8>(position);
  showPosition();
}

// In an arena the positions of the defenders are hidden.
void BattleBeginItemNew::showPosition() {
  // Also used until setIndex has been called, while the index is still -1.
  if (index_ < 0 || (isDefender_ && check(Arena))) return showPicture(position_, true, "wenhao");
  // Places count from 0 but pictures from 1, so place 0 asks for picture 1. On the player's side
  // the number disappears when the hero cannot fight.
  showPicture(position_, isDefender_ || canBattle(), PictureFamily{"index_", "index_1"}[index_ + 1]);
}

void BattleBeginItemNew::setIsEnabled(bool enabled) {
  isEnabled_ = enabled;
  ColorUtil::showGray(this, !enabled);
  // Enabling does not bring the check box back; that happens when a hero is set again.
  if (!enabled) setCanSelected(false);
}

// Call it after setData, which hides this counter.
void BattleBeginItemNew::setBattleNum(i32 current, i32 total) {
  battlesText_->setText(outOf(current, total));
  battles_->setVisible(true);
}

}  // namespace game
