#pragma once
#include "framework/core/model/model.h"
#include "game/constant/game_func_type.h"

namespace game {
using namespace framework;

struct ConditionCharFuncInfoData;

// A flag for each function that has an entry of its own. Each must also stand in the list of properties() in
// game_func_table.cpp.
struct GameFlags {
  bool material{}, general{}, country{}, equip{}, tech{}, rank{}, weapons{}, slave{}, quest{}, strategy{},
      setting{}, take{}, city{}, mission{}, world{}, area_resident{}, area_mill{}, area_farm{},
      area_barracks{}, area_steel{}, area_palace{}, area_priororder{}, list_general{}, list_building{},
      earnMode{}, autoBuilding{}, autoBattle{}, quickRecruit{}, quickBattle{}, optimalEquip{}, funcOpenTips{},
      quickLuckyRotary{}, quickBombEgg{}, quickChargeGift{}, quickFestival{}, quickWishPond{}, adorn{},
      situation{}, tricks{}, fire{}, shopRefresh{}, civilian{}, building1{}, building2{}, building3{},
      building4{}, resident1{}, buildingGold{}, dock{}, dockVisible{}, tribeWarTab{}, activity{},
      activityShow{}, kakaoInvate{}, kakaoReward{}, crossBattle{}, dayReward{}, quickNote{}, salary{},
      quickSacrifice{}, quickMarket{}, timeReward{}, shijieReward{}, officalToken{}, personalToken{},
      crossPersonalToken{}, quickWash{}, quickJunzi{}, tribeWar{}, tribeWarisOpen{}, quickDinner{},
      giftPacket{}, quickGuoguan{}, arena{}, jituan{}, vipWash{}, tenSacrifice{}, arenaTip{}, firstVery{},
      firstDouble{}, worldChat{}, tower{}, expedition{}, horse{}, openCardHero{}, openCountryPrize{},
      openYanwu{}, openYanwuShine{}, openJiaoChang{}, openEmail{}, openAims{}, cardhero{}, cardheroShine{},
      gameActivity{}, shiliantaShine{}, tipSlave{}, very{}, tribeToken{}, openWeaponGradeUp{},
      quickOpenDaily{}, openCrossArena{}, openCrossSupreme{}, openHeroTrain{}, dragonTreasure{}, eventTip{},
      heroHouse{}, medalOpen{}, openCountryAward{}, newHandTask{}, hasNewActivity{}, countryTribeTrain{},
      countryTribeDiplomat{}, crossCountryTask{}, lvGiftPacket{}, quickmanzu{}, open_commerce{}, autoHangUp{},
      openTuntian{}, crossWorldFarArmy{}, quickZhanxing{}, quickOnekeySlave{}, quickPeddler{},
      quickDailyDiscount{}, quickDrink{}, personalTokenEnable{}, dailySignVisible{}, quickCountryCopy{},
      countryCopyConstant{}, tabRewardFenpei{}, coutryFenpei{}, taofaLing{}, heroVisit{}, biographies{},
      countryTechonlogy{}, countryResearch{}, booty{}, mourning{}, weaponTech{}, sharpReward{},
      resourceBattle{}, resourceTeamWar{}, quickYueXiangHaoli{}, newQuickYueXiangHaoli{}, quickWeeklyCard{},
      countyrTransport{}, guoyun{}, quickPlayerReturned{}, nationalTreasure{}, crossTraining{}, quickKillDZ{},
      quickKillChest{}, horseRace{}, callGodHero{}, countryBuilding{}, openSysEmail{}, wangchaoJunzi{},
      junziTab{}, fubenBtn{}, buildTaskTab{}, openWangchao{}, fengDiReward{}, zhuanjing{}, autoAssist{},
      famousHero{}, postOfficeShine{}, crossTeam{}, randomEvent{}, quickBaijiang{}, junlingshop{},
      crossTeamTodayTab{}, crossTeamResultTab{}, elementOpen{}, fiveElementsArray{}, heroSkin{}, onlineGift{},
      offLineOpen{}, quickPrayForBlessin{}, quickRankRace{}, inviteFriend{}, rankRace{}, elementShine{},
      summonGuard{}, isPassWordSet{}, hallofhonor{}, legionCopy{}, papertalk{}, liangcang{},
      guowangfangliang{}, shien{}, hanTreasure{}, tianmingOpen{}, imperialWay{}, shilihejiOpen{},
      junzhuhejiOpen{}, crossAllianceOpen{}, worldTaskOpen{}, vip_birthday_open{}, guestReturn{}, zhanling{},
      godMonster{}, area_yanwu{}, luckyCarp{}, littleSecretary{}, quickSecretary{}, quickOpenMail{},
      worldBoss{}, premiumDiamond{}, keepLoginReward{}, levelfund{}, goldshop{}, goldshop_top{}, dreamland{},
      baowu_Open{}, adorn_open{}, crossTournamentOpen{}, crossTournamentShow{}, deathArmyOpen{},
      qingdian_activity{}, countryWar{}, countryWarRank{}, dispatchTask{}, weekTask{}, juewei{},
      jueweiReward{}, jueweiShadi{}, jieliangdao{}, zhanhun{}, zhushou_open{}, tehuiShop{}, zhuantiOpen{},
      andaoOpen{}, xiangongOpen{}, putiantongqing{}, taskGeren{}, crossJiuding{}, crossJiudingShop{},
      dongyuanOpen{}, baojianOpen{}, zhigouOpen{}, zhuoshengOpen{}, lanxingOpen{}, baodianOpen{},
      grandCeremonyOpen{}, countyrTransportJieliang{};
};

// Stores which functions of the game are available to the player, by flag and by number, and which tabs the
// window groups have. Views bind to the flags:
//   functions().bind(functions().shopRefresh, refreshButton, &GButton::setVisible);
//   functions().bind(functions().openAims, menu);
class GameFuncModelLocator final : public Model, public GameFlags {
 public:
  static GameFuncModelLocator& instance();
  std::span<const Property> properties() const override;
  static constexpr i32 FIRST_WINDOW = 1000;  // ids from here on are windows, lower ones are functions

  // Applies the list of open functions and windows from the server; a complete list closes all others.
  void setOpenlist(List<i32> funcTypeList, bool update = false);
  void closeList(const List<i32>& funcTypeList);
  void conditionOpenList(const List<ConditionCharFuncInfoData>& funcs);
  // Also updates the menu entry bound to the flag, or the next one that will be: "count" sets its badge,
  // "shine" 1 its highlight, "alert" its mark. Values that are missing do not change.
  void conditionOpen(const bool& flag, bool open, const Value& arg = {});
  void forgetMarks();  // clears the marks at the end of a session

  using Model::bind;
  template <class M>  // M: Menu, or a class with the same marks; visible while the function is open
  void bind(const bool& flag, M* menu) {
    bind(flag, menu, &M::setVisible);
    setMenu(flag, {menu, [menu](const Value& arg) {
                     if (arg.has("count")) menu->setCount(arg["count"].toInt());
                     if (arg.has("shine")) menu->setShowShine(arg["shine"].toInt() == 1);
                     if (arg.has("alert")) menu->setShowtip(arg["alert"].toInt() != 0);
                   }});
  }

  void open(i32 funcID) { setOpen(funcID, true); }
  void close(i32 funcID) { setOpen(funcID, false); }
  bool isOpen(i32 id) const;  // for functions and windows
  bool getWindowTabOpen(i32 windowId) const;
  void openclientSystemList(i32 openId, bool showTabNow = false);
  void closeclientSystemList(i32 openId);

 private:
  struct MenuEntry {
    Weak<Object> menu;
    std::function<void(const Value& arg)> dress;
  };
  struct Marks {
    Value arg;                     // all values received so far
    std::vector<MenuEntry> menus;  // some functions have an entry at home and another in the palace
  };
  void setMenu(const bool& flag, MenuEntry entry);
  bool* getPropertyByID(i32 id) const;
  void setOpen(i32 funcID, bool open);
  void reset();
  void openWindow(i32 id);
  void openFunction(i32 id);

  List<i32> windowOpenList_;
  std::unordered_map<const bool*, Marks> marks_;
};

inline GameFuncModelLocator& functions() { return GameFuncModelLocator::instance(); }

}  // namespace game
