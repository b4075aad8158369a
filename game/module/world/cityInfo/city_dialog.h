#pragma once
#include "game/component/dialog_flat.h"
#include "game/model/world/world_model.h"

namespace game {

// What the dialogs of cities, capitals and tribes share. They show the current city of the player's map: its
// picture and flag beside a few facts, below them a body that grows, and at the foot a row of buttons.
class CityDialog : public DialogFlat {
 protected:
  static constexpr float WIDTH = 544, BODY_WIDTH = 496, FACTS_WIDTH = 290;
  static constexpr float HEIGHT_WITH_HANGUP = 460, LEAST_HEIGHT = 300;
  static constexpr Rect BUTTON{0, 0, 160, 52};
  explicit CityDialog(i32 height);

  static WorldModel& map();
  static const WorldCityInfoData& city() { return map().currentCityInfoData; }
  static bool isInFarArmy();
  static bool isAtHome() { return !map().isCrossWorld && !isInFarArmy(); }
  static bool mayEnter();  // or the player is told what bars the city

  GLabel* addNote(Name style = Looks::SMALL);  // a centred line of the body
  static void showNote(GLabel* note, const Text& text);
  void showTerrain(i32 terrain);

  SimpleLabel* addProduction();  // of a city in the Jiuding war
  static void showProduction(SimpleLabel* line);

  // Whether the city fights and who does, with the buttons to watch and to gather.
  void addTroops();
  void showTroops(bool isFighting);
  Group* addGather(Group& home, const Rect& at);

  void fitToBody(float leastHeight);

  Group *facts_ = nullptr, *body_ = nullptr, *buttons_ = nullptr, *gather_ = nullptr;
  SimpleLabel* output_ = nullptr;
  virtual void gather();

 private:
  void buildFrame() override;
  void openFrame() override;
  Group* addAction(Group& home, const Rect& at, const PictureName& picture, Words caption,
                   void (CityDialog::*act)());
  void watch();

  GImage *picture_ = nullptr, *flag_ = nullptr, *versus_ = nullptr;
  SimpleLabel *terrain_ = nullptr, *troopState_ = nullptr;
  Group *watch_ = nullptr, *left_ = nullptr, *right_ = nullptr;
};

}  // namespace game
