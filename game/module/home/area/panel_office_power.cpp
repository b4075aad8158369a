/*
 * Builds a dialog with two tabbed lists, one of applicants for a post and one of officials who can
 * be dismissed. Rows don't change the lists themselves: their buttons send the decision and then
 * request the list again. The reply replaces the rows and also turns to its page, so the visible
 * page follows the last reply and not the last click.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/net/message/official.h"

namespace game {
namespace {

constexpr float WIDTH = 443, ROW = 64;
// The rows and the headings of both pages share these columns, so a change here moves the captions
// together with the cells below them.
constexpr Rect LEVEL{10, 0, 70, ROW}, NAME{76, 0, 150, ROW};
constexpr LabelLook CELL{.align = Align::Center};

// The line fills the lowest 3 units of a row, from 61 to 64, and leaves 10 units free on either
// side. It takes no touches, so it can't intercept those meant for the row.
void addRule(Parts& row) { row.addImage({10, ROW - 3, WIDTH - 20, 3}, "fenge", {.touchable = false}); }

class ApplyItem final : public RowOf<ApplyInfoData> {
 public:
  ApplyItem() {
    setSize(WIDTH, ROW);
    addRule(*this);
    // The next list contains the result.
    addButton({233, 10, 104, 44}, "AreaCity.agree", [this] {
      OfficialCGMessage::CG_AGREE_APPLY(item()->uuid);
      OfficialCGMessage::CG_APPLY_LIST();
    });
    addButton(
        {333, 10, 104, 44}, "AreaCity.refuse",
        [this] { OfficialCGMessage::CG_REFUSE_APPLY(item()->uuid), OfficialCGMessage::CG_APPLY_LIST(); },
        {.style = Looks::SECOND_BUTTON});
  }

 protected:
  void fill(const ApplyInfoData& applicant) override {
    level_->setText(JueWeiModelLocator::getLevelText(applicant.level));
    name_->setText(applicant.name);
  }

 private:
  GLabel *level_ = addLabel(LEVEL, {}, CELL), *name_ = addLabel(NAME, {}, CELL);
};

class ManagerItem final : public RowOf<OfficialData> {
 public:
  ManagerItem() {
    setSize(WIDTH, ROW);
    addRule(*this);
    addButton({285, 10, 130, 44}, "AreaCity.dismiss", [this] { ask(); }, {.style = Looks::SECOND_BUTTON});
  }

 protected:
  void fill(const OfficialData& official) override {
    level_->setText(JueWeiModelLocator::getLevelText(official.level));
    name_->setText(official.name);
  }

 private:
  // A dismissal must be confirmed first. The uuid is copied when the question is asked, so the
  // answer concerns the official named in it even if the row has received another item by then.
  void ask() {
    askPlayer(tr("AreaCity.dialogDismiss", item()->name), {this, [uuid = item()->uuid] {
                                                             OfficialCGMessage::CG_DELETE_OFFICIAL(uuid);
                                                             OfficialCGMessage::CG_OFFICIAL_LIST();
                                                           }});
  }
  GLabel *level_ = addLabel(LEVEL, {}, CELL), *name_ = addLabel(NAME, {}, CELL);
};

// For the holder of a post: accepts applicants and dismisses deputies.
class PanelOfficePower final : public DialogFlat {
 public:
  PanelOfficePower() : DialogFlat({.title = "AreaCity.officialPower", .width = 460, .height = 476}) {}

  void showApplications(const Of<ApplicationCMD::GC_APPLY_LIST>& reply) {
    turnTo(applications_);
    applications_.list->setItems(reply.applyInfos);
  }
  void showOfficials(const Of<ApplicationCMD::GC_OFFICIAL_LIST>& reply) {
    turnTo(officials_);
    officials_.list->setItems(reply.officialInfos);
  }

 protected:
  void initialize() override {
    // The page and the selected tab change when the reply arrives.
    applications_.tab = addTab(20, "AreaCity.apply", OfficialCGMessage::CG_APPLY_LIST);
    officials_.tab = addTab(186, "AreaCity.manage", OfficialCGMessage::CG_OFFICIAL_LIST);
    applications_.tab->setSelected(true);
    addDivider({8, 97, 444});
    // The assignment replaces the whole Page, so the tab is passed in and handed back; otherwise
    // the pointer stored above would be lost.
    applications_ =
        addPage<ApplyItem>(applications_.tab, {{"AreaCity.level", LEVEL}, {"AreaCity.applicant", NAME}});
    officials_ = addPage<ManagerItem>(
        officials_.tab,
        {{"AreaCity.level", LEVEL}, {"AreaCity.member", NAME}, {"AreaCity.action", {285, 0, 130, ROW}}});
    asks(OfficialCGMessage::CG_APPLY_LIST);
  }

 private:
  struct Page {
    GButton* tab = nullptr;
    Group* page = nullptr;
    GList* list = nullptr;
  };
  struct Heading {
    const char* says = nullptr;
    Rect at;
  };
  GButton* addTab(float x, Words says, const Request<void()>& ask) {
    return addPictureButton({x, 58, 160, 42}, "tab_btn", ask, says,
                            {.letters = LabelLook{.style = Looks::LARGE}});
  }
  template <class Row>
  Page addPage(GButton* tab, std::initializer_list<Heading> headings) {
    // Both pages start hidden, and turnTo() reveals one when its list arrives.
    auto* page = addGroup({8, 106}, {.hidden = true});
    // Only x and width of a heading's rectangle count here; its height and y belong to the cells.
    for (const Heading& heading : headings)
      page->addLabel({heading.at.x, 4, heading.at.width}, Words::key(heading.says),
                     {.style = Looks::CAPTION, .align = Align::Center});
    return {tab, page, page->addList<Row>({0, 36, WIDTH, 320}, {.selectable = false})};
  }
  // Pages are compared by address, so the argument must be applications_ or officials_ itself. A
  // copy would match neither and hide both.
  void turnTo(const Page& shown) {
    for (const Page* each : {&applications_, &officials_}) {
      each->page->setVisible(each == &shown);
      each->tab->setSelected(each == &shown);
    }
  }
  Page applications_, officials_;
};
const ViewClass<PanelOfficePower> panelOfficePower{
    WindowType::WINDOW_OFFICE_POWER,
    opensOn(ApplicationCMD::GC_APPLY_LIST, &PanelOfficePower::showApplications),
    opensOn(ApplicationCMD::GC_OFFICIAL_LIST, &PanelOfficePower::showOfficials)};

}  // namespace
}  // namespace game
