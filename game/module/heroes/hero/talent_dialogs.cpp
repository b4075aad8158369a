/*
 * Binds a hero to a partner by one of two talents, or releases him again. One dialog class does
 * the work for both, and a constant table per talent supplies its texts, the filter for
 * candidates, the opening and the two requests. The opening delivers a pair of owner and partner,
 * which the dialog stores, marks in the picker and uses to decide between the bind and the release
 * button. Both requests read the stored pair, so it must have arrived before a button is used.
 */
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

using namespace HeroCGMessage;

// A hero can only be bound by one of the two talents. He is marked, and grey in the list of the other one.
constexpr i32 ASSISTED = -14042, MARRIED = -14026;

struct Talent {
  Words title, intro, note, bind, release;
  const char* candidates = nullptr;
  // A plain function pointer: the lambdas below capture nothing and therefore convert to it, which
  // keeps the tables constexpr.
  bool (*canBeChosen)(const UserHeroData&);
  const Opening<TalentPair>& opening;
  const decltype(CG_TALENT_MARRY)&bindRequest, &releaseRequest;
};

// The filter tests the field of the other talent: assistId here, marryId in the table below.
// Swapping them would block the heroes of the dialog's own talent.
constexpr Talent MARRIAGE{"HeroWindowMarry.selecthero",
                          "HeroWindowMarry.selecthero2",
                          "HeroWindowMarry.waitingconcal",
                          "HeroWindow.marry",
                          "HeroWindowMarry.concal",
                          "hero_fighting_man",
                          [](const UserHeroData& hero) { return hero.assistId != ASSISTED; },
                          MARRIAGE_OF_HERO,
                          CG_TALENT_MARRY,
                          CG_TALENT_DIVORCE};
constexpr Talent ASSISTANCE{"HeroWindowAssist.selectHero",
                            "HeroWindowAssist.selectHero2",
                            "HeroWindowAssist.waitingCancel",
                            "HeroWindow.huatuoAssist",
                            "HeroWindowAssist.cancel",
                            "hero_fighting_assist",
                            [](const UserHeroData& hero) { return hero.marryId != MARRIED; },
                            ASSISTANCE_OF_HERO,
                            CG_TALENT_ASSIST,
                            CG_TALENT_ASSIST_CANCEL};

// Selects the partner of a hero with this talent, or removes him.
class TalentDialog : public DialogFlat {
 protected:
  explicit TalentDialog(const Talent& talent)
      : DialogFlat({.title = talent.title, .width = 544, .height = 395}), talent_(talent) {}

 private:
  void initialize() override {
    addLabel({30, 66, 484}, talent_.intro, {.align = Align::Center});
    picker_ = put({22, 136}, make<GHerosSelector>(talent_.candidates, talent_.canBeChosen, false, 500));
    addLabel({30, 262, 484}, talent_.note, {.style = Looks::HINT, .align = Align::Center});
    bind_ = addButton({188, 320}, talent_.bind, &TalentDialog::bindPartner);
    // Stands at the same place as the bind button, so showState must never show both.
    release_ = addButton({188, 320}, talent_.release, &TalentDialog::releasePartner,
                         {.style = Looks::SECOND_BUTTON});
    takes(talent_.opening, &TalentDialog::showPair);
  }
  void showPair(const TalentPair& pair) {
    pair_ = pair;
    // The list is rebuilt before the search, since the indexes belong to its new order. Clearing
    // the choice first means that a partner who is not listed leaves nothing selected.
    picker_->updateList();
    picker_->selectNone();
    for (int index = 0; index < picker_->getHeroCount(); ++index)
      if (picker_->listHeros->dataProvider()->getItemAt(index).as<UserHeroData>()->heroID == pair.partner)
        picker_->setSelectedIndex(index);
    // A hero paired with himself has no partner: owner 7 with partner 7 offers binding, owner 7
    // with partner 9 offers release.
    showState(pair.partner != pair.owner);
  }
  void showState(bool hasPartner) {
    const bool hasCandidates = picker_->getHeroCount() > 0;
    picker_->setTouchable(!hasPartner);
    bind_->setVisible(hasCandidates && !hasPartner);
    release_->setVisible(hasCandidates && hasPartner);
  }
  void bindPartner() {
    // Fetched before the dialog closes, and the reference keeps the data alive for the request.
    // With nothing selected the dialog closes without sending.
    Ref<UserHeroData> partner = picker_->selectedItem();
    hide();
    if (partner) talent_.bindRequest(pair_.owner, partner->heroID);
  }
  void releasePartner() {
    // The dialog stays open and offers binding at once, without waiting for an answer.
    talent_.releaseRequest(pair_.owner, pair_.partner);
    picker_->selectNone();
    showState(false);
  }

  // Only a reference, so the table must outlive the dialog, as the namespace constants do.
  const Talent& talent_;
  TalentPair pair_;
  GHerosSelector* picker_ = nullptr;
  GButton *bind_ = nullptr, *release_ = nullptr;
};

struct MarrytoSunDialog final : TalentDialog {
  MarrytoSunDialog() : TalentDialog(MARRIAGE) {}
};
const ViewClass<MarrytoSunDialog> marrytoSunDialog{WindowType::WINDOW_HERO_MARRYTOSSX_DIALOG};

struct HuatuoAssistDialog final : TalentDialog {
  HuatuoAssistDialog() : TalentDialog(ASSISTANCE) {}
};
const ViewClass<HuatuoAssistDialog> huatuoAssistDialog{WindowType::WINDOW_HERO_ASSIST_DIALOG};

}  // namespace
}  // namespace game
