/*
 * Lets the player pick a type of troops, look through its pieces of equipment and upgrade them.
 * Picking a type highlights its button and sends a request; the pieces, the skill and kind_ change
 * when the panel reply reaches fill. Selecting a row makes the list's change listener describe
 * that piece in the panel on the right. forge sends the upgrade of the chosen piece, and the reply
 * replaces that one record in pieces_ before the list is filled again, with the choice kept by
 * type.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/caption.h"
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/ordnance.h"

namespace game {
namespace {
using namespace Armoury;
using namespace OrdnanceCGMessage;
using namespace OrdnanceGCMessage;

// Types of troops, counted from 1.
constexpr struct {
  // The order of the entries matters, because index + 1 is sent as the type: gongbing, at index 1,
  // is type 2.
  const char *skin = nullptr, *name = nullptr;
} KINDS[] = {{"bubing", nullptr},
             {"gongbing", "btn_teshu"},
             {"qibing", "btn_civilian"},
             {"jixie", "btn_teshu"},
             {"tongyong", "btn_teshu"}};

// Gives the price of one upgrade. A piece whose extraInfo has uoc equal to 1 carries its own list
// of costs in ocj; any other piece costs ordnance and steel in the amounts of its two fields. Both
// the display and canPay use this, so they agree on the price.
List<BonusInfoData> costsOf(const OrdnanceInfoData& piece) {
  if (piece.extraInfo["uoc"].toInt() != 1)
    return {{CapitalType::ORDNANCE, piece.ordnanceCost, {}}, {CapitalType::STEEL, piece.stillCost, {}}};
  List<BonusInfoData> costs;
  for (const Value& cost : piece.extraInfo["ocj"].items())
    costs.push_back({static_cast<i16>(cost["type"].toInt()), cost["value"].toInt(), {}});
  return costs;
}

class OrdnanceRender final : public ArmouryRow<OrdnanceInfoData> {
 public:
  OrdnanceRender() : ArmouryRow(LIST.width, 80) {}

 private:
  void fill(const OrdnanceInfoData& piece) override {
    show(ResourcePath::getOrdnanceImage(piece.icon), piece.name, piece.effectDesc);
    level_->setText(tr("WeaponWindow.level", piece.level));
  }

  GLabel* level_ =
      addLabel({352, 34, 80}, {}, {.style = Looks::AMOUNT, .align = Align::Right, .shrinks = true});
};

// Upgrades the equipment of each type of troops.
class OrdnanceWindow final : public TabWindow {
 public:
  OrdnanceWindow() : TabWindow({.textures = "ordnence", .textureID = 9523}) {}

 private:
  void initialize() override {
    for (std::size_t i = 0; i < kinds_.size(); ++i) {
      // Each button takes a column of 92, so the fifth starts at 378. The captions are 88 wide,
      // which leaves 4 between them.
      const float x = 10 + 92.f * i;
      kinds_[i] =
          addPictureButton({x + 8, 8}, KINDS[i].skin, [this, i] { showKind(static_cast<i32>(i) + 1); }, {},
                           {.name = KINDS[i].name});
      addCaption(*this, kinds_[i], {x, 80, 88}, chosenText("Ordnance.kind", i + 1, {}),
                 {.style = Looks::SMALL, .align = Align::Center, .size = 18, .shrinks = true});
    }
    addPanel({8, 110, 460, 112}, Panel::Lit);
    skillIcon_ = addItem({22, 124, 84, 84});
    skillName_ = addLabel({120, 120, 250}, {},
                          {.style = Looks::NAME, .color = ColorUtil::LABEL_SUBTITLE, .shrinks = true});
    skillLevel_ =
        addLabel({372, 120, 80}, {}, {.style = Looks::AMOUNT, .align = Align::Right, .shrinks = true});
    skillText_ = addText({120, 154, 334, 58}, {}, {.style = Looks::SMALL, .size = 18});
    addPanel({8, 228, 460, 312});
    // Rows are recognised by their type when the items are replaced, so the choice survives the
    // new records that follow an upgrade.
    list_ =
        addList<OrdnanceRender>({14, 234, 448, 300}, {.gap = 4, .keepsChoice = by<&OrdnanceInfoData::type>});
    list_->addEventListener(CHANGE, this, [this] {
      // The change may also leave no row chosen, and then the panel keeps what it shows.
      if (const auto* piece = list_->chosen<OrdnanceInfoData>()) showPiece(*piece);
    });

    panel_ = addGroup(PANEL);
    showcase_ = panel_->put({}, make<Showcase>("ordnanceBg"));
    showcase_->show({}, tr("Ordnance.ordnanceName"));
    about_ = panel_->addLabel({16, 220, 424, 34}, {},
                              {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    effects_ = panel_->put({12, 254}, make<NowAndNext>());
    costs_ = panel_->put({12, 360}, make<CostLines>(tr("godequip.currentHava"), tr("Ordnance.makePrice")));
    progress_ = panel_->addBar({24, 434, 408, 24});
    forge_ = panel_->addButton({ACTION.x, 468}, "Ordnance.make", &OrdnanceWindow::forge);
    // While the button is held, requests stop as soon as the shown price can't be paid. A single
    // press skips this test and goes straight to forge.
    repeatWhileHeld(forge_, this, [this] {
      if (canPay()) forge();
    });
    put({878, 20}, make<HelpButtonTwo>(48, tr("Ordnance.junxie"), 51, tr("Adorn.adornTeJi"), Align::Right));

    asks([this] { showKind(1); });
    hears(GC_ORDNANCE_PANEL, &OrdnanceWindow::fill);
    hears(GC_ORDNANCE_UPDATE, &OrdnanceWindow::onForged);
  }

  // The list is reset here because fill resets it only when the kind changes, which needn't be so
  // after reopening.
  void onClose() override {
    pieces_.clear();
    list_->reset();
    list_->setItems(pieces_);
  }

  // kind_ is deliberately not set here. Until the reply comes the old pieces are still listed, and
  // forge must send the kind they belong to.
  void showKind(i32 kind) {
    for (std::size_t i = 0; i < kinds_.size(); ++i) kinds_[i]->setSelected(static_cast<i32>(i) + 1 == kind);
    subject_.choose(kind, {panel_});
    CG_ORDNANCE_PANEL(kind);
  }

  void fill(const Of<GC_ORDNANCE_PANEL>& panel) {
    const i32 kind = subject_.named(panel.soldierType);
    // The reset comes before the new pieces, because the choice is kept by type and pieces of two
    // kinds may share a type. A repeated reply for the same kind keeps the choice.
    if (std::exchange(kind_, kind) != kind) list_->reset();
    subject_.turnTo(kind_, {panel_});
    pieces_ = panel.ordnanceInfo;
    list_->setItems(pieces_);
    showSkill(panel.ordnanceEffectInfo);
  }

  void showSkill(const OrdnanceEffectInfoData& skill) {
    skillIcon_->setSource(ResourcePath::getOrdnanceImage(skill.icon));
    // Level 0 is shown in grey, as a skill not yet gained.
    ColorUtil::showGray(skillIcon_, skill.level == 0);
    skillName_->setText(skill.name);
    skillLevel_->setText(tr("WeaponWindow.level", skill.level));
    skillText_->setText(skill.desc);
  }

  void showPiece(const OrdnanceInfoData& piece) {
    showcase_->show(ResourcePath::getOrdnanceImage(piece.icon), piece.name);
    about_->setText(piece.desc);
    // A piece at its full level has no next effect to show, so a text takes its place; the button
    // is disabled and relabelled for the same reason.
    effects_->show(piece.currEffectInfo, piece.full ? tr("CountryTechnology.lvFull") : piece.nextEffectInfo);
    costs_->show(costsOf(piece));
    progress_->show(piece.rate, piece.maxRate);
    if (piece.full) progress_->setStateText("Max");
    forge_->setEnabled(!piece.full);
    forge_->setLabel(piece.full ? tr("CountryTechnology.lvFull") : tr("Ordnance.make"));
  }

  // Does nothing without a choice or for a full piece. The test is needed besides the disabled
  // button, because holding the button also calls this.
  void forge() {
    const auto* piece = list_->chosen<OrdnanceInfoData>();
    if (piece && !piece->full) CG_ORDNANCE_FORGE(kind_, piece->type);
  }

  // True when the player holds enough of every currency in the price. With costs of 100 and 50,
  // holdings of 100 and 49 give false. Without a chosen piece it is false too.
  bool canPay() const {
    const auto* piece = list_->chosen<OrdnanceInfoData>();
    return piece && std::ranges::all_of(costsOf(*piece), [](const BonusInfoData& cost) {
             return CapitalType::getCount(cost.bonusType) >= cost.bonusValue;
           });
  }

  // The player may have selected another item since the request.
  void onForged(const Of<GC_ORDNANCE_UPDATE>& reply) {
    constexpr u32 GREAT_CRIT = 0xFF5400, CRIT = 0xFFCC00;
    const i32 times = reply.forgeRate;
    // The message appears even if the piece is no longer on display. A rate of 1 or less reads as
    // a plain +1, 2 uses the CRIT colour, and 3 or more uses GREAT_CRIT.
    times > 1 ? cheer(tr("Ordnance.baoji", times, times), forge_, times > 2 ? GREAT_CRIT : CRIT)
              : cheer(tr("Ordnance.makeSucess") + " +1", forge_, ColorUtil::WHITE);
    auto piece = std::ranges::find(pieces_, reply.ordnanceType, &OrdnanceInfoData::type);
    // A reply with soldierType 0 is taken to belong to the kind on display. For another kind the
    // record must not be stored, since a piece of this kind could have the same type.
    const bool isOther = reply.soldierType != 0 && reply.soldierType != kind_;
    if (isOther || piece == pieces_.end()) return;
    *piece = reply.ordnanceInfo;
    // The type is set again from the reply because the whole record was just overwritten, and both
    // the search above and the kept choice depend on it.
    piece->type = reply.ordnanceType;
    showSkill(reply.ordnanceEffectInfo);
    list_->setItems(pieces_);
  }

  ChosenRecord subject_;
  i32 kind_ = 1;  // of the pieces that are shown
  List<OrdnanceInfoData> pieces_;
  std::array<GButton*, std::size(KINDS)> kinds_{};
  ItemIcon* skillIcon_ = nullptr;
  GLabel *skillName_ = nullptr, *skillLevel_ = nullptr, *skillText_ = nullptr, *about_ = nullptr;
  GList* list_ = nullptr;
  Group* panel_ = nullptr;
  Showcase* showcase_ = nullptr;
  NowAndNext* effects_ = nullptr;
  CostLines* costs_ = nullptr;
  GProgressBar* progress_ = nullptr;
  GButton* forge_ = nullptr;
};

const ViewClass<OrdnanceWindow> ordnanceWindow{WindowType::WINDOW_ORDNANCE};

}  // namespace
}  // namespace game
