/*
 * Presents a new hero until the player touches the dialog or its time runs out. announce fills in
 * the hero and starts the timer, and onOpen plays the effect behind the picture. Closing is more
 * than hiding: onClose reports the tutorial step if one is running, continues the tutorial and
 * requests the dialogue that follows.
 */
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/hero.h"
#include "game/net/message/newbie.h"
#include "game/service/new_hero.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

constexpr i64 SHOWN_FOR = 10'000;
// The tutorial steps during which the first hero arrives; the first one is used for all.
constexpr i32 HERO_TUTORIAL = 1045, FIRST_STEP = 123, LAST_STEP = 125;

// Presents a new hero.
class HaveHeroDialog final : public TextureWindow {
 public:
  HaveHeroDialog()
      : TextureWindow({.textures = "newhero",
                       .textureID = WindowType::WINDOW_HAVE_HERO,
                       .releasesTextures = true,
                       .closesOutside = true}) {}

 private:
  void initialize() override {
    addImage({0, 0}, "newhero_bg");
    burst_ = addGroup({});  // behind his face
    picture_ = addIcon({20, 10, HALF_WIDTH, HALF_HEIGHT});
    addLabel({510, 132, 340}, "HaveHeroDialog.title", {.style = Looks::HEADING, .align = Align::Center});
    name_ =
        addLabel({510, 176, 340}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    military_ = addGroup({590, 256});
    command_ = addValueLine(military_, {0, 0, 180}, "HaveHeroDialog.tongShuai");
    force_ = addValueLine(military_, {0, 40, 180}, "HaveHeroDialog.wuLi");
    stratagem_ = addLabel({510, 270, 340}, {}, {.style = Looks::LARGE, .align = Align::Center});
    addLabel({510, 366, 340}, "HaveHeroDialog.canGOjiu", {.style = Looks::HINT, .align = Align::Center});
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(this, TouchPhase::Ended)) hide();
    });
    takes(NEW_HERO, &HaveHeroDialog::announce);
  }
  void announce(const NewHero& hero) {
    // An id of 0 stands for no picture; the source is then emptied, so that the picture of an
    // earlier hero does not remain.
    picture_->setSource(hero.halfBodyID == 0 ? PictureSource()
                                             : ResourcePath::getHeroHalfImage(hero.halfBodyID));
    name_->setText(hero.heroName);
    military_->setVisible(hero.heroType == HeroType::MILITARY);
    command_->setText(std::to_string(hero.command));
    force_->setText(std::to_string(hero.force));
    // The stratagem takes the place of the two military values, so exactly one of the two is
    // visible.
    stratagem_->setVisible(!military_->visible());
    stratagem_->setText(hero.stratagem);
    // If a second hero is announced while the dialog is open, the timer of the first would close
    // it too early.
    clearTimer(closing_);
    closing_ = setTimeout(whileOpen(), SHOWN_FOR, [this] { hide(); });
  }
  void onOpen() override {
    EffectManager::instance().playEffect(burst_, 270, 220, "jiesuoEffect", "jiesuoEffect", {.scale = 1.6f});
  }
  // The flag is set to true in every case, and the old value decides: if it was true already,
  // nothing below runs.
  void onClose() override {
    // Does not continue if the session has ended.
    if (std::exchange(NewHeroModel::instance().ISHERONEW, true)) return;
    // Both ends belong to the range: at step 125 the request still goes out, naming step 123, and
    // at 126 it does not.
    if (player().tackid >= FIRST_STEP && player().tackid <= LAST_STEP)
      NewbieCGMessage::CG_FINISH_NEWBIE_STEP(HERO_TUTORIAL, FIRST_STEP);
    QuestManager::instance().executeTutorial();
    // Read after executeTutorial, so changes which that call makes to the player model are seen
    // here. A value of none means that no dialogue is requested.
    const Value& dialogue = player().talkArr.at(0)["newbieSteps"].at(0)["newbieParameters"].at(0);
    if (!dialogue.isNone()) DialogueCGMessage::CG_REQUEST_DIALOGUE(dialogue.toInt());
  }

  TimerId closing_ = 0;
  GIcon* picture_ = nullptr;
  Group *burst_ = nullptr, *military_ = nullptr;
  GLabel *name_ = nullptr, *command_ = nullptr, *force_ = nullptr, *stratagem_ = nullptr;
};
const ViewClass<HaveHeroDialog> haveHeroDialog{WindowType::WINDOW_HAVE_HERO};

}  // namespace
}  // namespace game
