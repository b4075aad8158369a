/*
 * Shows the text styles, panels and basic controls of the kit side by side, mostly labelled with
 * the names used in code. The styles stand in columns that place their own labels, while the rest
 * is set at fixed coordinates on one large window panel. What is added later lies on top, so each
 * background comes before its content.
 */
#include "gallery/kit_page.h"

using namespace engine;
using namespace game;

namespace {

// Each label is written in the style it names. NEXT leaves the position to the column, so a new
// style needs only one more pair in the list.
void write(Group* column, std::initializer_list<std::pair<Name, const char*>> looks) {
  for (auto [style, name] : looks) column->addLabel(NEXT, Text(name), {.style = style});
}

void describeLooks(Group& page) {
  write(gallery::section(page, "Texts", {0, 0, 290, 636})->addColumn({}, {.gap = 7}),
        {{Looks::HEADLINE, "HEADLINE"},
         {Looks::TITLE, "TITLE"},
         {Looks::HEADING, "HEADING"},
         {Looks::LARGE, "LARGE"},
         {Looks::AMOUNT, "AMOUNT"},
         {Looks::NAME, "NAME"},
         {Looks::BODY, "BODY"},
         {Looks::VALUE, "VALUE"},
         {Looks::GOOD, "GOOD"},
         {Looks::WARNING, "WARNING"},
         {Looks::OVER_SCENE, "OVER_SCENE"},
         {Looks::CAPTION, "CAPTION"},
         {Looks::SMALL, "SMALL"},
         {Looks::HINT, "HINT"},
         {Looks::TINY, "TINY"}});

  // This panel is the ground for everything on the right side, so it has to be added before the
  // parts that follow.
  page.addPanel({304, 0, 746, 636}, Panel::Window);
  page.addTitle({457, 18, 440}, Text("addTitle"));
  page.addClose({990, 16});
  page.addPanel({330, 80, 250, 196}, Panel::Paper);
  write(page.addColumn({350, 98}, {.gap = 6}), {{Looks::PAPER_TITLE, "PAPER_TITLE"},
                                                {Looks::PAPER_BODY, "PAPER_BODY"},
                                                {Looks::PAPER_GOOD, "PAPER_GOOD"},
                                                {Looks::PAPER_WARNING, "PAPER_WARNING"},
                                                {Looks::PAPER_CAPTION, "PAPER_CAPTION"}});
  constexpr std::pair<Panel, const char*> PANELS[] = {{Panel::Inset, "Inset"}, {Panel::Raised, "Raised"},
                                                      {Panel::Card, "Card"},   {Panel::Lit, "Lit"},
                                                      {Panel::Glow, "Glow"},   {Panel::Plate, "Plate"}};
  // The index gives three panels to a row: Glow has i = 4, so column 1 and row 1, which puts it at
  // 742, 182. The steps of 146 and 102 leave gaps of 10 and 8 between panels of 136 by 94.
  for (int i = 0; auto [kind, name] : PANELS) {
    Rect place{596 + 146.f * (i % 3), 80 + 102.f * (i / 3), 136, 94};
    page.addPanel(place, kind);
    page.addLabel(place, Text(name), {.align = Align::Center});
    ++i;
  }

  page.addHeading({330, 288, 694}, Text("addHeading"));
  page.addButton({330, 334}, "common.confirm");
  // The nullptr fills the place of the click handler, so that the options can follow it.
  page.addButton({500, 334}, "common.cancel", nullptr, {.style = Looks::SECOND_BUTTON});
  page.addButton({670, 334}, "gallery.closed", nullptr, {.enabled = false});
  page.addStamp({870, 334}, "kit.claimed");
  page.addDivider({330, 400, 694});
  Tabs* row = page.addTabs({330, 424}, {"gallery.attack", "gallery.recruit", "gallery.help"});
  // Tabs count from 0, so the point sits on the second one.
  row->setRedPoint(1, true);
  page.addPanel({330, 472, 520, 140});
  // The three pages share one area on the panel above, and each is tied to a tab by its index. The
  // indexes have to follow the order of the names given to addTabs.
  row->setPage(0, page.addAmount({350, 490}, {.caption = "gallery.cost"}))->show(1, 200);
  row->setPage(1, page.addLabel({350, 490, 480}, "gallery.long"));
  row->setPage(2, page.addText({350, 484, 490, 116}, "gallery.story", {.style = Looks::SMALL}));
  // The same tabs as a column, without pages.
  page.addTabs({870, 460}, {"gallery.attack", "gallery.recruit", "gallery.help"}, nullptr, {.column = true});
}

const gallery::Page looks{"Kit: looks", [] { return gallery::kitPage(describeLooks); }};

}  // namespace
