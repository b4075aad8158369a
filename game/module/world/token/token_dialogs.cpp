/*
 * Four dialogs, one for each kind of call to arms, in which the player picks heroes and sends them
 * off. TokenDialog builds the frame and runs the course: onOpen takes a Call from oldest and shows
 * it, and fight checks the time and the heroes before it hands them to answer. The subclasses
 * supply the list, the wording and the request. Official and personal calls have one list for the
 * cross world and one for elsewhere, and are dropped from it as soon as they are answered.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/model/battle_model_locator.h"
#include "game/model/capital_type.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

// Read anew at each use, so that the list and the request follow the world the player is in at
// that moment.
bool isAbroad() { return currentHeroWorld() == MapFamily::Cross; }
Text inGreen(const Text& name) { return ColorUtil::addHtmlColor("#00ff00", name); }

// Any one of the three flags rules a hero out; other bits in heroState do not matter.
bool canAnswer(const UserHeroData& hero) {
  using namespace BattleType;
  return !(hero.heroState & (SOLDIER_STATE_SLAVE | SOLDIER_STATE_BATTLE | SOLDIER_STATE_BLOC));
}

// The oldest call to arms of one kind, and the heroes who are to answer it.
class TokenDialog : public DialogFlat {
 protected:
  // The common shape into which each subclass turns its token, so that the frame need not know the
  // token types. It is a copy and does not depend on the list afterwards.
  struct Call {
    i32 tokenID, bonus;
    double secondsLeft;
    Text info;  // markup
  };
  TokenDialog(Words title, const char* picture, Words noneLeft)
      : DialogFlat({.title = title,
                    .width = 600,
                    .height = 484,
                    .textures = "token",
                    .textureID = "token",
                    .releasesTextures = true}),
        picture_(picture),
        noneLeft_(noneLeft.text()) {}

  // Empty when no call is waiting; the dialog then says so and closes at once.
  virtual std::optional<Call> oldest() = 0;
  // Called by fight only while there is time left and with at least one hero. The dialog closes
  // right after it.
  virtual void answer(i32 tokenID, const List<i32>& heroIds) = 0;
  // Called when the time ran out before the player tapped to fight. By default the list is left as
  // it is.
  virtual void onTooLate(i32 /*tokenID*/) {}
  // Open to subclasses, as TaoFaTokenDialog makes it tappable in its initialize. The frame must
  // therefore be built before initialize runs.
  GLabel* info_ = nullptr;

 private:
  void buildFrame() override {
    DialogFlat::buildFrame();
    addPanel({24, 60, 552, 120}, Panel::Raised);
    addImage({32, 62}, picture_);
    info_ = addLabel({156, 74, 404}, {}, {.html = true});
    time_ = addCountdown({400, 144, 160}, picture_,
                         {.hidesAtEnd = true, .style = Looks::AMOUNT, .align = Align::Right});
    heroes_ = put({50, 190}, make<HeroPicker>(canAnswer, 500));
    Group* reward = addRow({56, 368}, {.gap = 8});
    reward->addLabel(NEXT, "Battle.troopAward", {.style = Looks::CAPTION, .size = 22});
    bonus_ = reward->addLabel(NEXT, {}, {.style = Looks::VALUE});
    reward->addImage({0, 0, 30, 30}, CapitalType::getIcon(CapitalType::FOOD));
    reward->addLabel(NEXT, "Battle.everyHero", {.style = Looks::CAPTION, .size = 22});
    addButton({116, 412}, "Battle.fight", &TokenDialog::fight);
    addButton({316, 412}, "Battle.drop", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  void onOpen() final {
    const std::optional<Call> call = oldest();
    if (!call) {
      TipManager::bubble(noneLeft_);
      return close();
    }
    // Kept so that fight answers the call that was shown, even if another has come to the front of
    // the list by then.
    tokenID_ = call->tokenID;
    info_->setText(call->info);
    time_->start(call->secondsLeft);
    heroes_->offerAll();
    bonus_->setText(std::to_string(call->bonus));
  }

  // Time is checked before the heroes, so a late tap reports the lateness even if nobody was
  // chosen. An empty choice is the one case that returns early and leaves the dialog open for
  // another try; the other two end in close.
  void fight() {
    const List<i32> heroIds = heroes_->chosenIds();
    if (time_->secondsLeft() <= 0) {
      TipManager::bubble(noneLeft_);
      onTooLate(tokenID_);
    } else if (heroIds.empty()) {
      return TipManager::bubble(tr("CrossBattle.nocard"), this);
    } else {
      answer(tokenID_, heroIds);
    }
    close();
  }

  const char* const picture_;
  // Said both when there is no call at the opening and when the shown one has run out.
  const Text noneLeft_;
  Countdown* time_ = nullptr;
  HeroPicker* heroes_ = nullptr;
  GLabel* bonus_ = nullptr;
  i32 tokenID_ = 0;
};

class OfficalTokenDialog final : public TokenDialog {
 public:
  OfficalTokenDialog() : TokenDialog("Battle.officalTitle", "token_official", "Battle.officialFinish") {}

 private:
  // Gives a reference, so that drop changes the model's own list.
  static auto& tokens() { return isAbroad() ? battle().crossOfficalTokens : battle().officalTokens; }

  std::optional<Call> oldest() override {
    if (tokens().empty()) return {};
    const OfficialTokenData& token = tokens().front().token;
    // The title names the sender, so it is set at each opening in place of the general one from
    // the constructor.
    setTitle(tr("Battle.sendOfficial", token.publisherOfficialName, token.publisherPlayerName));
    return Call{token.tokenID, token.bonus, static_cast<double>(tokens().front().secondsLeft()),
                tr("Battle.officialCollect", token.cityName)};
  }
  void answer(i32 tokenID, const List<i32>& heroIds) override {
    WorldMessageManager::CG_RECEIVE_OFFICIAL_TOKEN(tokenID, heroIds);
    // The call goes at once, without waiting for a reply, so it cannot be offered again. The model
    // is told after that, when its list is already shorter.
    tokens().drop(tokenID);
    battle().fixOfficalTokenChange();
  }
};

class PersonalTokenDialog final : public TokenDialog {
 public:
  PersonalTokenDialog() : TokenDialog("Battle.personalTitle", "token_personal", "Battle.personalFinish") {}

 private:
  static auto& tokens() { return isAbroad() ? battle().crossPersonalTokens : battle().personalTokens; }

  std::optional<Call> oldest() override {
    if (tokens().empty()) return {};
    const PersonalTokenData& token = tokens().front().token;
    // The text is markup: the sender's name in green, a phrase, the city in green and a closing
    // phrase.
    return Call{token.tokenID, token.bonus, static_cast<double>(tokens().front().secondsLeft()),
                inGreen(token.publisherPlayerName) + tr("Battle.personalInfo1") + inGreen(token.cityName) +
                    tr("Battle.personalInfo2")};
  }
  void answer(i32 tokenID, const List<i32>& heroIds) override {
    // One request serves both worlds and carries a flag for which is meant.
    PersonaltokenCGMessage::CG_RECEIVE_PERSONAL_TOKEN(tokenID, heroIds, isAbroad());
    tokens().drop(tokenID);
    battle().fixPersonalTokenChange();
  }
  // Otherwise the same expired call would be in front again at the next opening.
  void onTooLate(i32 tokenID) override { tokens().drop(tokenID); }
};

// The calls of events run on clocks of their own, and only the server takes them away.
class EventTokenDialog : public TokenDialog {
 protected:
  using TokenDialog::TokenDialog;
  // Both event dialogs share this, as their tokens have one type. The seconds are worked out from
  // the clock beside the token at the moment of the opening.
  static std::optional<Call> oldestOf(const List<ClockedToken>& tokens, Words info) {
    if (tokens.empty()) return {};
    const auto& [token, clock] = tokens.front();
    return Call{token.tokenID, token.bonus, secondsLeft(clock), tr(info, token.cityName)};
  }
};

class BarBarianKingTokenDialog final : public EventTokenDialog {
 public:
  BarBarianKingTokenDialog() : EventTokenDialog("Battle.tribeTitle", "token_tribe", "Battle.barbarFinish") {}

 private:
  std::optional<Call> oldest() override {
    return oldestOf(battle().barBarianKingTokens, "Battle.tribeAttack");
  }
  void answer(i32 tokenID, const List<i32>& heroIds) override {
    ActivityCGMessage::CG_RECEIVE_BARBARIAN_KING_TOKEN(tokenID, heroIds);
  }
};

class TaoFaTokenDialog final : public EventTokenDialog {
 public:
  TaoFaTokenDialog() : EventTokenDialog("Huangjin.taofa", "token_rising", "Battle.taofaFinish") {}

 private:
  void initialize() override {
    // cityId_ is read when the text is tapped, not when this is set up, so one handler serves
    // every call shown later.
    whenTapped(info_, this, [this] {
      WorldMediator::home().gotoWorldCityPlace(cityId_);
      close();
    });
  }

  std::optional<Call> oldest() override {
    const List<ClockedToken>& tokens = battle().taofalingTokens;
    // Call has no field for the city, so its id is kept here for the tap. With an empty list the
    // old id stays, but the dialog closes then.
    if (!tokens.empty()) cityId_ = tokens.front().content.cityID;
    return oldestOf(tokens, "Huangjin.gotoCity");
  }
  void answer(i32 tokenID, const List<i32>& heroIds) override {
    ActivityCGMessage::CG_RECEIVE_HUANGJIN_INSURRECTION_TOKEN(tokenID, heroIds);
  }

  i32 cityId_ = -1;
};

const ViewClass<OfficalTokenDialog> officalTokenDialog{WindowType::WINDOW_OFFICALTOKEN};
const ViewClass<PersonalTokenDialog> personalTokenDialog{WindowType::WINDOW_PERSONTOKEN};
const ViewClass<BarBarianKingTokenDialog> barBarianKingTokenDialog{WindowType::WINDOW_BARBARIANKINGTOKEN};
const ViewClass<TaoFaTokenDialog> taoFaTokenDialog{WindowType::WINDOW_TAOFALING};

}  // namespace
}  // namespace game
