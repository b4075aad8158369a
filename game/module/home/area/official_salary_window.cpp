/*
 * Lists the salaries with one row per grade, the grade and its posts on the left as the title and
 * the salary as the amount. The window is registered for GC_OFFICIAL_SALARIES_PANEL, and its fill
 * hands the salaries of that message to the list, which shows them through OfficialSalaryItem.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/net/message/official.h"

namespace game {
namespace {

constexpr float WIDTH = 750;

class OfficialSalaryItem final : public RowOf<OfficialSalariesInfoMsgData> {
 public:
  OfficialSalaryItem() { setSize(WIDTH, 28); }

 protected:
  void fill(const OfficialSalariesInfoMsgData& grade) override {
    Text title = grade.officialsGrade + " ";
    // The address tells the first name, which uses the blank already in the title; each later one
    // brings its own.
    for (const Text& name : grade.officialsName)
      title += (&name == &grade.officialsName.front() ? "" : " ") + name;
    salary_->setTitle(title);
    salary_->setText(std::to_string(grade.officialsSalaries));
    // Back to full size before measuring, so that the scale of an earlier fill does not count. A
    // width of 1000 then gives 0.75, and a narrower row stays at 1.
    salary_->setScale(1);
    salary_->setScale(std::min(1.f, WIDTH / salary_->width()));  // a grade may include many posts
  }

 private:
  SimpleLabel* salary_ = addPair({}, {}, {}, {.size = 20, .color = Ink::AMOUNT, .titleColor = Ink::BODY});
};

// The salaries of all official grades. It loads the palace's textures, because it can also be opened
// elsewhere.
class OfficialSalaryWindow final : public Dialog {
 public:
  OfficialSalaryWindow()
      : DialogFlat({.title = "PalaceScreen.btnSalary",
                    .width = 800,
                    .height = 500,
                    .textures = "palace",
                    .textureID = 41,
                    .releasesTextures = true}) {}

  // Needs the list from initialize, as list_ is null before.
  void fill(const Of<ApplicationCMD::GC_OFFICIAL_SALARIES_PANEL>& panel) { list_->setItems(panel.salaries); }

 protected:
  void initialize() override {
    auto* head = addRow({20, 58}, {.gap = 10, .align = Align::Center});
    head->addImage({0, 0, 40, 40}, CapitalType::getIcon(CapitalType::OFFICIAL_SILVER));
    head->addLabel(NEXT, "PalaceScreen.officalSilver", {.color = Ink::AMOUNT});
    addImage({50, 102, 700}, "tip_line");
    list_ = addList<OfficialSalaryItem>({20, 114, 766, 370}, {.gap = 10, .selectable = false});
  }

 private:
  GList* list_ = nullptr;
};
const ViewClass<OfficialSalaryWindow> officialSalaryWindow{
    WindowType::WINDOW_OFFICIAL_SALARY,
    opensOn(ApplicationCMD::GC_OFFICIAL_SALARIES_PANEL, &OfficialSalaryWindow::fill)};

}  // namespace
}  // namespace game
