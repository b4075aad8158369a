/*
 * Shows one post in a dialog: its building, two offices with holder and yields, a third with its
 * holder only, and two buttons to attack or apply. The server's message drives everything: fill()
 * stores the post's id for the buttons, writes the lines and derives both button states from one
 * offer. Offices or yields that the message lacks leave their texts empty.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/home/area/palace_details.h"
#include "game/net/message/official.h"

namespace game {
namespace {

constexpr StateLook ATTACK[] = {{PostAttack::CAN_ATTACK, "AreaCity.btnAttack"},
                                {PostAttack::CAN_JOIN, "AreaCity.btnJoin"}};
// One button serves both for applying and for giving up, so its click handler passes the current
// state along with the post.
constexpr StateLook APPLY[] = {{PostApplication::CAN_APPLY, "AreaCity.btnApply"},
                               {PostApplication::HAS_APPLIED, "AreaCity.btnGiveup"}};

// Indices of the stores for what an office yields.
constexpr std::size_t MATERIAL = 0, STEEL = 3, SALARY = 4;

// An office of the post with its holder and what it yields.
struct OfficeLines {
  // Each pair takes the next place in the column, and members are initialized in the order of
  // their declaration. Reordering the declarations would therefore reorder the lines on the
  // screen.
  explicit OfficeLines(Group& column)
      : holder(column.addPair(NEXT, {}, {}, {.titleColor = Ink::TITLE})),
        material(column.addPair(NEXT, "AreaCity.labelMaterial")),
        steel(column.addPair(NEXT, "AreaCity.labelSteel")),
        salary(column.addPair(NEXT, "official.labelSalary")) {}

  // Null stands for a vacant place in the message: the texts of the holder line are emptied and
  // the three yield lines are hidden.
  void show(const OfficialInfoData* office) {
    holder->setTitle(office ? office->officialName : Text());
    holder->setText(office ? office->playerName : Text());
    // A list of yields may be shorter than expected. With four entries, index 3 still gives the
    // steel, while index 4 gives null and the salary stays without number and icon.
    const auto property = [&](std::size_t index) {
      return office && index < office->properties.size() ? &office->properties[index] : nullptr;
    };
    const auto write = [&](SimpleLabel* line, const KeyValuePairIntData* value) {
      line->setVisible(office != nullptr);
      line->setText(value ? std::to_string(value->value) : Text());
    };
    write(material, property(MATERIAL));
    write(steel, property(STEEL));
    const KeyValuePairIntData* paid = property(SALARY);
    write(salary, paid);
    // The key of the salary entry tells in which capital it is paid and so selects the icon; null
    // removes the icon of the post shown before.
    salary->setIcon(paid ? PictureSource(StyleManager::getTexture(CapitalType::getIcon(paid->key))) : nullptr,
                    SimpleLabel::IconSide::Right, 32);
  }
  SimpleLabel *holder = nullptr, *material = nullptr, *steel = nullptr, *salary = nullptr;
};

// A post with its three offices.
class PanelOfficesInfo final : public Dialog {
 public:
  PanelOfficesInfo() : DialogFlat({.title = "AreaCity.officialInfo", .width = 460, .height = 556}) {}

  void fill(const Of<ApplicationCMD::GC_SHOW_PALACE>& post) {
    palaceId_ = post.palaceId;
    const auto office = [&](std::size_t index) {
      return index < post.palaces.size() ? &post.palaces[index] : nullptr;
    };
    building_->setText(post.palaceName);
    chief_->show(office(0));
    aide_->show(office(1));
    const OfficialInfoData* second = office(2);
    second_->setTitle(second ? second->officialName : Text());
    second_->setText(second ? second->playerName : Text());
    const PostOffer offer = offerOf(post.palaceId, {post.attack, post.apply});
    attack_->setState(offer.attack);
    apply_->setState(offer.apply);
  }

 protected:
  void initialize() override {
    auto* lines = addColumn({40, 68}, {.gap = 12});
    building_ = lines->addPair(NEXT, "AreaCity.labelOfficialBuilding", {}, {.size = 24});
    chief_.emplace(*lines);
    lines->addImage({0, 0, 380, 8}, "dialog_line");
    aide_.emplace(*lines);
    second_ = lines->addPair(NEXT, {}, {}, {.titleColor = Ink::TITLE});
    attack_ = addStateButton({46, 484}, ATTACK, [this] { attackPost(palaceId_), hide(); });
    apply_ = addStateButton({246, 484}, APPLY, [this] { applyForPost(palaceId_, apply_->state()), hide(); },
                            {.style = Looks::SECOND_BUTTON});
  }

 private:
  i32 palaceId_ = 0;
  SimpleLabel *building_ = nullptr, *second_ = nullptr;
  // Optional because the lines can only be created in initialize(), once their column exists.
  std::optional<OfficeLines> chief_, aide_;
  StateButton *attack_ = nullptr, *apply_ = nullptr;
};
const ViewClass<PanelOfficesInfo> panelOfficesInfo{
    WindowType::WINDOW_PALACES_OFFICES_INFO,
    opensOn(ApplicationCMD::GC_SHOW_PALACE, &PanelOfficesInfo::fill)};

}  // namespace
}  // namespace game
