/*
 * Runs the home screen and the interface elements that lie above all screens. initialize creates
 * the elements from the FACES table, registers them with UIFaceManager and then adds the city.
 * From then on, screen and area changes lead to checkFaceList, which decides what is visible from
 * facesOf and the state of the far army's war. onOpen requests the player's data and starts the
 * city; logging out hides the whole interface layer, and the next screen change shows it again.
 */
#include "game/module/home/faceui/game_world_new.h"

#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/activity_manager.h"
#include "game/model/baojian_quest_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/model/card_hero_manager.h"
#include "game/model/consume_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/module/heroes/pub/hero_to_item_manager.h"
#include "game/module/home/faceui/announce.h"
#include "game/module/home/faceui/bottom.h"
#include "game/module/home/faceui/carousel_ads_menu.h"
#include "game/module/home/faceui/chat_tip.h"
#include "game/module/home/faceui/face_tips.h"
#include "game/module/home/faceui/header.h"
#include "game/module/home/faceui/left_upper_bottom_menu.h"
#include "game/module/home/faceui/main_city_new.h"
#include "game/module/home/faceui/main_menu.h"
#include "game/module/home/faceui/marquee.h"
#include "game/module/home/faceui/right_top_menu.h"
#include "game/module/home/faceui/soldier_list.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"
#include "game/resource/resource_desc_manager.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/quest_manager.h"
#include "game/service/screen_faces.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

using namespace UIFaceType;
const ViewClass<GameWorldNew> gameWorldNew;

using Make = Ref<DisplayObject> (*)();
// Gives every element class a factory of the same plain function type, so that FACES can be a
// constexpr table.
template <class T>
Ref<DisplayObject> made() {
  return make<T>();
}

// The permanent elements above the screens in drawing order: alignment, offset, and whether they control
// their visibility themselves. On screens whose left edge may be covered, some are moved inwards.
constexpr bool SEPARATE = true;
// One row of the table. `inset` is the extra distance from the left edge on an iPhone X; 0 means
// that the element stays where it is and is skipped when the window is resized.
struct Face {
  i32 id;
  Make make;
  const char* align = nullptr;
  Point offset;
  bool isSeparate = false;
  float inset = 0;

  const char* side() const { return id == SOLDIER_LIST && GameConfig::isOnWeb() ? "CL" : align; }
  // The quest tip, with offset {0, 160} and inset 60, is placed at {60, 160} on an iPhone X and at
  // {0, 160} elsewhere.
  Point place() const { return {offset.x + (StageManager::isIphoneX() ? inset : 0), offset.y}; }
};
// The order is the drawing order, so moving a row changes what covers what. Each row marked
// SEPARATE is also handled by its id in checkFaceList; a new one needs a line there, or nothing
// here will update it on a screen change.
constexpr Face FACES[] = {
    {LOADING_AD, made<CarouselAdsMenu>, "TR", {-149, 135}, SEPARATE},
    {TOP_CONTAINER, made<Container>, "TL", {}},
    {TRDock, made<RightTopMenu>, "TR", {-12, 60}, SEPARATE},
    {BOTTOM, made<Bottom>, "BL", {22, 0}},
    {CHATTIP, made<ChatTip>, "BL", {378, 0}},
    {MAINMENU, made<MainMenu>, "BR", {7, -50}},
    {TOP_MENU, made<TopMenu>, "TR", {-149, 60}, SEPARATE},
    {RIGHT_BOTTOM_MENU, made<RightBottomMenu>, "BR", {-10, 20}},
    {LEFT_UPPER_BOTTOM_MENU, made<LeftUpperBottomMenu>, "BL", {10, -200}, SEPARATE},
    {LEFT_BOTTOM_MENU, made<LeftBottomMenu>, "BL", {10, -100}, SEPARATE},
    {QUESTTIP, made<QuestTip>, "TL", {0, 160}, SEPARATE, 60},
    {BAOJINA, made<BaojianTip>, "TL", {0, 175}, SEPARATE, 39},
    {ACTIVITY_TIP, made<ActivityTip>, "TL", {0, 185}, SEPARATE, 60},
    {SHADI_TIP, made<ExpTip>, "CL2", {3, 60}, SEPARATE, 60},
    {SOLDIER_LIST, made<SoldierList>, "CL2", {3, 80}, SEPARATE, 60},
    {ANNOUNCE, made<Announce>, "TC", {0, 130}},
    {ANNOUNCE_MARQUEE, made<Marquee>, "TC", {0, 115}},
    {AUTO_ASSIST, made<AutoAssistTip>, "TC", {0, 130}},
    {HEADER, made<Header>, "TL", {}, SEPARATE},
};

constexpr i32 LEVEL_TO_BIND_ACCOUNT = 74;

List<Text> sources() {
  List<Text> all = ResourcePath::getTextureDictionary("mainCity");
  all.push_back(ResourcePath::getBackgrounds("homeland").address);
  return all;
}

// Does nothing if no element is registered under the id.
void setFace(i32 id, bool isVisible) {
  if (auto* element = UIFaceManager::getUIElement(id)) element->setVisible(isVisible);
}

}  // namespace

GameWorldNew::GameWorldNew()
    : Screen({.textures = sources(), .textureID = ScreenType::MAIN_CITY, .releasesTextures = true}) {
  outlivesSession = true;  // together with the elements above the screens
}

// The managers come first because the tips made in initUIFace bind to them. The first visibility
// check needs the elements, so it follows initUIFace; it doesn't touch the city, which is still
// null at that point.
void GameWorldNew::initialize() {
  ActivityManager::instance().initialize();
  QuestManager::instance().initialize();
  initUIFace();
  onAreaSwitch();
  CardHeroManager::loadConfigs();
  auto city = make<MainCityNew>(resource.get());
  _mainCity = city.get();
  // Index 0 puts the city beneath any other child of the screen.
  addChildAt(city, 0);
}

void GameWorldNew::initUIFace() {
  UIFaceManager::show();
  for (const Face& face : FACES)
    UIFaceManager::addUIElement(face.id, face.make(), face.side(), face.place(), face.isSeparate);
  // The place depends on the device check, so it is worked out anew before each resize instead of
  // being kept from the start. Only rows with an inset can change.
  NResponder::add(ResizeManager::BEFORE_RESIZED, this, [] {
    for (const Face& face : FACES)
      if (face.inset != 0)
        ResizeManager::addQuick({.target = UIFaceManager::getUIElement(face.id),
                                 .align = face.side(),
                                 .offset = face.place(),
                                 .override = true});
  });
  NResponder::add(ApplicationCMD::MAINCITY_AREA_SWITCH, this, &GameWorldNew::onAreaSwitch);
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this, &GameWorldNew::onScreenSwitch);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &GameWorldNew::onLogout);
  // `*abroad` refers to the field in the player model, not to the loop variable, so the binding
  // stays valid after the loop.
  for (const bool* abroad : {&player().inCrossWorld, &player().inCrossTeam, &player().inCrossAlliance})
    player().bind(*abroad, this, &GameWorldNew::onCrossWorldChanged);
}

// Runs on each opening, unlike initialize, so the requests here fetch fresh data each time. The
// account switch is dealt with first, before anything else is requested for the new account.
void GameWorldNew::onOpen() {
  if (player().isSwitchAccount) greetOtherAccount();
  if (functions().openTuntian) ActivityManager::instance().requestColonies();
  ActivityManager::instance().requestActivities();
  QuestManager::instance().requestQuestes();
  BaojianQuestManager::instance().initialize();
  // The level itself counts: a lord of level 74 is already checked.
  if (player().level >= LEVEL_TO_BIND_ACCOUNT) LoginManager::checkQuickUser(tr("login.quickUserTipTwo"));
  SDKManager::reportKaoInfo();
  if (BindMailManager::needBindAfterLogin) WindowManager::setCurrentWindow(WindowType::DIALOG_BIND_MAIL);
  LoginManager::doCertificate();
  ConsumeManager::loadDatas();
  ResourceDescManager::loadDatas();
  HeroToItemManager::loadDatas();
  _mainCity->onOpen();
  SoundModelLocator::instance().playMusic(SoundType::MUSIC_CITY);  // replaces the music of a battle
  SDKManager::openGameWorldNew();
}

// Clearing isSwitchAccount makes this run once per switch. The elements outlive the session, so
// data of the previous account has to be replaced by hand: andaoData is emptied and the header
// reads the player model again.
void GameWorldNew::greetOtherAccount() {
  PlayerCGMessage::CG_LOGIN_BRAND_NEW();
  CommonCGMessage::CG_POP_MESSAGE();
  player().isSwitchAccount = false;
  player().andaoData = Value::list();
  if (auto* header = dynamic_cast<Header*>(UIFaceManager::getUIElement(HEADER))) header->onRefresh();
  ActivityManager::instance().changeWangchaoTabByFunc();
}

void GameWorldNew::onClose() { _mainCity->onClose(); }

// A resize can arrive before initialize has created the city.
void GameWorldNew::onResize() {
  if (_mainCity) _mainCity->onResize();
}

void GameWorldNew::onAreaSwitch() { checkFaceList(ScreenManager::currentScreen()); }

// lastScreenID still holds the screen that was left until it is set below, so the order matters.
// Coming from a battle, the march window is kept; on any other change it is hidden.
void GameWorldNew::onScreenSwitch(i32 screenID) {
  // Undoes the hiding of the layer by onLogout.
  LayerManager::showLayer(LayerManager::LAYER_NAME_UI);
  if (lastScreenID != ScreenType::BATTLE_SCREEN) WindowManager::hideWindow(WindowType::WINDOW_MARCH_BATTLE);
  checkFaceList(screenID);
  QuestManager::instance().restartTutorial();
  lastScreenID = screenID;
  if (screenID == ScreenType::GAMEWORLD_SCREEN) CommonCGMessage::CG_AD_MESSAGE_NEW();
}

// The city stays visible behind the alert about the end of the session, but without the interface, which has
// no data any more.
void GameWorldNew::onLogout() { LayerManager::hideLayer(LayerManager::LAYER_NAME_UI); }

// Runs on every screen or area change and sets everything anew, so it doesn't depend on the
// earlier state. The shared elements are switched together by UIFaceManager; the separate ones are
// then set one by one.
void GameWorldNew::checkFaceList(i32 screenID) {
  const ScreenFaces faces = facesOf(screenID);
  // During the war of the far army, the world map button leads to its map.
  const auto& farArmy = CrossWorldFarArmyModelLocator::instance();
  const bool isFarArmy = farArmy.checkIsInWorldAndCrossFarArmy(screenID);
  const bool isCountdown = farArmy.checkIsInCountdownFarArmy(screenID);
  const bool isForeignBattle = screenID == ScreenType::BATTLE_SCREEN && BattleTypeManager::isCrossServer();

  setFace(HEADER, faces.header && !isFarArmy);
  const bool hasShared = UIFaceManager::showFaceByScreen(screenID);
  UIFaceManager::setChatAvailable(hasShared);
  hasShared ? UIFaceManager::show() : UIFaceManager::hide();
  // The soldiers are hidden during the far army's countdown and in battles across servers, even if
  // the screen would allow them.
  setFace(SOLDIER_LIST, faces.soldiers && !isCountdown && !isForeignBattle);
  for (i32 id : {LEFT_BOTTOM_MENU, LEFT_UPPER_BOTTOM_MENU, LOADING_AD, TRDock}) setFace(id, faces.home);
  // The far army's war only removes this menu on the world map itself, whereas the header
  // disappears on every screen for which isFarArmy holds.
  setFace(TOP_MENU, faces.top && !(isFarArmy && screenID == ScreenType::WORLD_SCREEN));
  // The tips have conditions of their own, so they are asked to check again instead of being set.
  // They take the screen from ScreenManager, not from screenID.
  for (i32 id : {QUESTTIP, ACTIVITY_TIP, SHADI_TIP, BAOJINA})
    if (auto* tip = dynamic_cast<FaceTip*>(UIFaceManager::getUIElement(id))) tip->checkAvailAble();
}

// The dinner is closed while the player is abroad and opened again on return, but only if its
// function is open at all.
void GameWorldNew::onCrossWorldChanged(bool isAbroad) {
  battle().fixOfficalTokenChange(isAbroad);
  battle().fixPersonalTokenChange();
  if (functions().getWindowTabOpen(WindowType::WINDOW_DINNER))
    WindowManager::setWindowOpen(WindowType::WINDOW_DINNER, !isAbroad);
}

}  // namespace game
