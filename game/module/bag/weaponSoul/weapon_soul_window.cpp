/*
 * Shows weapon souls, open and locked, in one list, with a panel for the chosen one, and lets a
 * hero wear an open one. A reply with both kinds is merged into souls_; from there showSoul fills
 * the panel, which asks for experience by the id it holds. A tap on the wearer in a row is
 * dispatched with the row number; the window selects that row and opens a dialog with the soul's
 * record. The dialog sends the choice and closes without waiting for a reply.
 */
#include <variant>

#include "game/component/hero_dialogs.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/equipsoul.h"
#include "game/net/message/hero.h"

namespace game {
namespace {
using namespace Armoury;
using namespace EquipsoulCGMessage;
using namespace EquipsoulGCMessage;

constexpr Opening<EquipSoulUnLockInfoData> WEARER_OF_SOUL{WindowType::WINDOW_WEAPONSOUL_SELECT_HERO};
constexpr Action<i32> SOUL_WEARER_TAPPED{"WeaponSoulWindow_WEARER_TAPPED"};  // its row

struct Soul {
  // The accessors below use the positions 0 and 1, so the order of the two types matters.
  std::variant<EquipSoulUnLockInfoData, EquipSoulLockInfoData> record;

  const EquipSoulUnLockInfoData* unlocked() const { return std::get_if<0>(&record); }
  // To be called when unlocked() is null; otherwise std::get throws.
  const EquipSoulLockInfoData& locked() const { return std::get<1>(record); }
  i32 id() const { return unlocked() ? unlocked()->equipSoulId : locked().equipSoulId; }
  PictureSource picture() const {
    return ResourcePath::getWeaponSoulIcon(unlocked() ? unlocked()->equipSoulIcon : locked().equipSoulIcon);
  }
  Text name() const {
    const auto* soul = unlocked();
    // A locked record gives its name in equipSoulDesc. An open one has equipSoulname, which stands
    // alone at level 0 and is joined with the level after that.
    if (!soul) return locked().equipSoulDesc;
    if (soul->equipSoulLvl == 0) return soul->equipSoulname;
    return tr("WeaponSoulWindow.nameAtLevel", soul->equipSoulLvl, soul->equipSoulname);
  }
  Text effect() const {
    return unlocked() ? unlocked()->equipSoulEffectName + unlocked()->equipSoulDesc
                      : locked().extraInfo["equipSoulEffectName"].toText();
  }
};

// An id of 0 stands for no wearer and is not looked up; the result is then null.
UserHeroData* wearerOf(const EquipSoulUnLockInfoData& soul) {
  return soul.heroTemplateId ? player().getUserHeroDataByHeroID(soul.heroTemplateId) : nullptr;
}

class WeaponSoulRender final : public ArmouryRow<Soul> {
 public:
  // The face lies at the same place as the button for the wearer, so it must let taps through.
  WeaponSoulRender() : ArmouryRow(LIST.width, 84) { face_->setTouchable(false); }

 private:
  void fill(const Soul& soul) override {
    const UserHeroData* wearer = soul.unlocked() ? wearerOf(*soul.unlocked()) : nullptr;
    show(soul.picture(), soul.name(), soul.effect(), soul.unlocked() ? Ink::TITLE : Ink::HINT);
    ColorUtil::showGray(icon_, !soul.unlocked());
    wearer_->setVisible(soul.unlocked());
    wearer_->setName("btn_soulWearer_" + std::to_string(soul.id()));
    lock_->setVisible(!soul.unlocked());
    face_->setVisible(wearer);
    if (wearer) face_->setDataHero(HeroFace(*wearer));
  }

  GButton* wearer_ =
      addPictureButton({364, 12}, "wa_socket", [this] { NResponder::dispatch(SOUL_WEARER_TAPPED, index()); });
  HeroIcon* face_ = put({364, 12}, make<HeroIcon>(72.f, 72.f));
  // Centred on the same spot as the face: 385 + 15 and 364 + 36 both give 400.
  GImage* lock_ = addImage({385, 30, 30, 36}, "lock_icon");
};

class WeaponAndSoulPanel final : public Group {
 public:
  WeaponAndSoulPanel() {
    showcase_ = put({}, make<Showcase>("weaponBg"));
    // Holds the parts for an open soul, so that one call hides them when the condition takes their
    // place.
    open_ = addGroup({});
    effects_ = open_->put({12, 232}, make<NowAndNext>());
    exp_ = open_->addBar({24, 346, 408, 24});
    costs_ = open_->put({12, 384}, make<CostLines>());
    temper_ = open_->addButton(ACTION, "WeaponSoulWindow.temper", [this] { CG_EQUIP_SOUL_ADD_EXP(id_); });
    temper_->takesQuickTaps = true;
    condition_ = addLabel({30, 270, 396, 160}, {}, {.style = Looks::LARGE, .align = Align::Center});
  }

  void setData(const Soul& entry, i32 allStarNum) {
    const auto* soul = entry.unlocked();
    id_ = entry.id();
    showcase_->show(entry.picture(), entry.name());
    open_->setVisible(soul);
    condition_->setVisible(!soul);
    if (!soul) {
      const Text needs = tr("WeaponSoulWindow.needsStars", entry.locked().needStarNum);
      // Below 0 the number of stars is unknown and the need stands alone. 0 is a real number and
      // gets its second line.
      return condition_->setText(allStarNum < 0 ? needs
                                                : needs + "\n" + tr("WeaponSoulWindow.hasStars", allStarNum));
    }
    // A need of experience or of purified steel means that there is another step; with both at 0
    // the soul is full.
    const bool grows = soul->updateNeedExp > 0 || soul->needPurifySteel > 0;
    grows ? effects_->show(entry.effect(), soul->equipSoulEffectName + soul->nextEquipSoulDesc)
          : effects_->showLast(entry.effect(), tr("CountryTechnology.lvFull"));
    exp_->show(soul->curExp, soul->updateNeedExp);
    costs_->show({{CapitalType::PURIFIED_STEEL, soul->needPurifySteel, {}}});
    // Comes after costs_->show, which makes the lines visible because their list is not empty.
    for (DisplayObject* part : std::array<DisplayObject*, 3>{exp_, costs_, temper_}) part->setVisible(grows);
  }

  // Provisional: the colour is taken for a quality.
  void updataSoulSucces(i32 exp, i32 multiple, i32 color) {
    const Text gained = tr("WeaponSoulWindow.gained", exp);
    // With a multiple of 3 the text for it precedes the gain; with 1 the gain stands alone.
    cheer(multiple > 1 ? tr("WeaponWindow.crit", multiple) + " " + gained : gained, temper_,
          ColorUtil::getColorByQuality(color));
  }

 private:
  i32 id_ = 0;
  Showcase* showcase_ = nullptr;
  Group* open_ = nullptr;
  NowAndNext* effects_ = nullptr;
  GProgressBar* exp_ = nullptr;
  CostLines* costs_ = nullptr;
  GButton* temper_ = nullptr;
  GLabel* condition_ = nullptr;
};

class WeaponSoulWindow final : public TabWindow {
  void initialize() override {
    addPanel(LIST_GROUND);
    list_ = addList<WeaponSoulRender>(
        LIST, {.gap = 8, .name = UINameType::RENDER_WEAPONSOUL_ITEM, .keepsChoice = by<&Soul::id>});
    list_->addEventListener(CHANGE, this, &WeaponSoulWindow::showSoul);
    panel_ = put(PANEL, make<WeaponAndSoulPanel>());
    help_ = addGroup(PANEL, {.hidden = true});
    help_->addPanel({0, 0, PANEL.width, PANEL.height}, Panel::Window);
    help_->addTitle({58, 20, 340}, "WeaponSoulWindow.helpTitle");
    help_->addText({36, 80, 384, 420}, "WeaponSoulWindow.help");
    addPictureButton({876, 22, 44, 44}, "gem_help", [this] { showHelp(!help_->visible()); });

    asks(CG_EQUIP_SOUL_PANEL, GC_ALL_EQUIP_SOUL, &WeaponSoulWindow::showSouls);
    hears(GC_UPDATE_EQUIP_SOUL, &WeaponSoulWindow::updateSoul);
    hears(GC_EQUIP_SOUL_ADDEXP, [this](const Of<GC_EQUIP_SOUL_ADDEXP>& gain) {
      panel_->updataSoulSucces(gain.exp, gain.multiple, gain.color);
    });
    hears(SOUL_WEARER_TAPPED, &WeaponSoulWindow::chooseWearer);
  }

  void onOpen() override { showHelp(false); }
  void onClose() override { list_->reset(); }

  void showSouls(const Of<GC_ALL_EQUIP_SOUL>& reply) {
    // While the hero check is open the whole reply is dropped, so the souls and the number of
    // stars keep their last state.
    if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK)) return;
    const Value& stars = reply.extraInfo["allStarNum"];
    // A missing number becomes -1, to be told apart from 0 stars.
    allStarNum_ = stars.isNone() ? -1 : stars.toInt();
    souls_.clear();
    for (const auto& soul : reply.equipSoulUnLocks) souls_.push_back({soul});
    for (const auto& soul : reply.drillLocks) souls_.push_back({soul});
    // The two kinds arrive in separate lists; sorting by id mixes them, so the place of a soul
    // does not depend on whether it is open.
    std::ranges::sort(souls_, {}, &Soul::id);
    list_->setItems(souls_);
  }

  void updateSoul(const Of<GC_UPDATE_EQUIP_SOUL>& reply) {
    auto soul = std::ranges::find(souls_, reply.soul.equipSoulId, &Soul::id);
    if (soul == souls_.end()) return;
    // The id is what the list is sorted by, so replacing the record in place keeps the order.
    soul->record = reply.soul;
    list_->setItems(souls_);
  }

  void showSoul() {
    const Soul* soul = list_->chosen<Soul>();
    // The panel is filled below even while the help hides it, so it is up to date when the help
    // closes.
    panel_->setVisible(soul && !help_->visible());
    if (soul) panel_->setData(*soul, allStarNum_);
  }

  void showHelp(bool isShown) {
    // Set before showSoul, which reads the visibility of the help.
    help_->setVisible(isShown);
    showSoul();
  }

  void chooseWearer(i32 row) {
    // Selecting first makes chosen return the row that was tapped. A locked soul opens no dialog.
    list_->setSelectedIndex(row);
    if (const Soul* soul = list_->chosen<Soul>(); soul && soul->unlocked())
      WindowManager::showWindow(WEARER_OF_SOUL, *soul->unlocked(), Shown::OnTop);
  }

  List<Soul> souls_;
  i32 allStarNum_ = -1;
  GList* list_ = nullptr;
  WeaponAndSoulPanel* panel_ = nullptr;
  Group* help_ = nullptr;
};

class WeaponSoulSelectHero final : public WearerDialog {
  void initialize() override {
    takes(WEARER_OF_SOUL, [this](const EquipSoulUnLockInfoData& soul) { soul_ = soul; });
  }
  void onOpen() override {
    // Whether the soul is worn is told by the id, apart from the hero found for it, who may be
    // null.
    offer(soul_.heroTemplateId != 0, wearerOf(soul_),
          {.unworn = tr("WeaponSoulWindow.choiceHeroToWear"),
           .atWearer = tr("WeaponSoulWindow.hasEquippedDesc"),
           .atOther = tr("WeaponSoulWindow.changeEquipDesc"),
           .wear = tr("WeaponSoulWindow.wearSoul"),
           .takeOff = tr("WeaponSoulWindow.xiexia")});
  }
  void wear(const UserHeroData& hero) override {
    CG_MOVE_EQUIP_SOUL(soul_.equipSoulId, hero.heroID);
    hide();
  }
  void takeOff() override {
    // Taking off names the soul and not its wearer.
    HeroCGMessage::CG_HERO_REMOVE_TARGET(HeroCompanion::WEAPON_SOUL, soul_.equipSoulId);
    hide();
  }

  // A copy from the opening of the dialog; a later change of the window's list does not reach it.
  EquipSoulUnLockInfoData soul_;
};

const ViewClass<WeaponSoulWindow> weaponSoulWindow{WindowType::WINDOW_WEAPONSOUL};
const ViewClass<WeaponSoulSelectHero> weaponSoulSelectHero{WindowType::WINDOW_WEAPONSOUL_SELECT_HERO};

}  // namespace
}  // namespace game
