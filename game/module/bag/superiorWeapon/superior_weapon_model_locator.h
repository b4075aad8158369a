#pragma once
#include "game/model/session_model.h"
#include "game/net/message/suweaponbag.h"
#include "game/net/message/suweaponspec.h"

namespace game {

// A weapon's entry of the sheet.
struct SuperiorWeaponConfig {
  i32 weaponId = 0, quality = 0, icon = 0;
  Text name;
  std::array<bool, WeaponStage::HALLOWED> canLeave{};  // each stage for the next
  i32 compoundCostFragmentId = 0, compoundCostFragmentNum = 0;
  i32 compoundCostMaterialType = 0, compoundCostMaterialNum = 0;
  i32 relationshipHeroId = 0, relationshipHeroQuality = 0;
  Text relationshipHeroName;
  std::array<Text, WeaponStage::HALLOWED + 1> heroDescs;  // by the hero's stage
  List<SuWeaponBaseEffectModelData> effects;
};

struct SuperiorWeaponUserData : SuWeaponItemData {
  const SuperiorWeaponConfig* configData() const;  // none for a weapon that the sheet lacks
  i32 nextStep() const;
  Text specialEffect() const;  // as it is at the present stage of its hero
};

// The lord's superior weapons and their fragments, and what the table asks for a draw.
class SuperiorWeaponModelLocator final : public SessionModel<SuperiorWeaponModelLocator> {
 public:
  List<SuperiorWeaponUserData> weapons;  // also told when the sheet has arrived
  List<SuWeaponFrgmentItemData> fragments;
  Of<SuweaponspecGCMessage::GC_WEAPON_SPECTRUM_PANEL> tableData;
  bool autoSell = false;

  static void loadSheet();  // unless that of this edition is there
  static const SuperiorWeaponConfig* getWeaponConfigById(i32 weaponId);
  static const SuperiorWeaponConfig* configOfFragment(i32 fragmentId);
  static i32 checkHeroHasHiredAndState(i32 heroID);  // his stage; that of the base when he does not serve
  static List<SuperiorWeaponUserData> transformWeaponPreview(const List<SuWeaponItemData>& items);
};

}  // namespace game
