#pragma once
#include "game/module/login/createRole/role_view.h"
#include "game/net/message/player.h"

namespace game {

class LordTile;

// The making of a lord: his looks and his name.
class CreateRoleWindow final : public RoleView {
 public:
  CreateRoleWindow();

 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;
  void onResize() override;

 private:
  void fill(const Newcomer& newcomer);
  void suggestName(const Of<PlayerGCMessage::GC_LOGIN_GET_NAME>& suggestion);
  void showCountry(i32 country);
  void changeCountry();
  void clearLords();
  void showLords(const List<InitRoleTemplateData>& lords);
  void buildTiles();
  void enterTile(std::size_t number);
  void chooseForThePlayer();
  void select(LordTile* tile);
  void showFigure(i32 hairImg);
  void askForName();
  void askForAnotherName();
  bool cutName();  // true when it was too long
  void onTyped();
  void onNameTouched(TouchEvent& event);
  void create();
  void onCreated(const Of<PlayerGCMessage::GC_CREATE_ROLE_RESULT>& result);

  Group* title_ = nullptr;
  GImage *backdrop_ = nullptr, *flag_ = nullptr;
  GLabel* countryName_ = nullptr;
  Group* shelf_ = nullptr;  // the row on its backdrop, shrunk to the room that it has
  Group *row_ = nullptr, *form_ = nullptr;
  Container *effects_ = nullptr, *stand_ = nullptr;  // of the figure
  InputField* name_ = nullptr;
  Text replaceable_;          // the name that a suggestion may replace
  bool isSuggested_ = false;  // the name, and nobody has touched it
  bool knowsLimit_ = false;
  GButton* create_ = nullptr;
  List<InitRoleTemplateData> lords_;
  List<LordTile*> tiles_;
  LordTile* selected_ = nullptr;
  i32 country_ = 0;
  TimerId entry_ = 0, change_ = 0;
};

}  // namespace game
