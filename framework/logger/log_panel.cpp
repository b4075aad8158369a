/*
 * Draws the log as a switch button and a box that is attached to the panel only while open. The
 * box's parent is therefore the open state, which toggle changes and append checks. The lines stay
 * with the log: list rebuilds the text fields from them, while append adds a single new one. Both
 * stack fields through addLine, which moves bottom_ down.
 */
#include "framework/logger/log_panel.h"

#include "engine/display/image.h"
#include "engine/text/text_field.h"

namespace framework {
namespace {

constexpr Point BOX{403, 320}, AREA{400, 300};
constexpr float SWITCH_HEIGHT = 18;
constexpr u32 BLUE = 0x0000FF;

struct LevelStyle {
  char tag;
  const char* label = nullptr;
  u32 color;
};
// The tags equal the first letters written by Log::write. Tag 0 stands for no filter in list.
constexpr LevelStyle LEVELS[] = {{'L', "[Log]", 0xFFFFFF},   {'D', "[Debug]", 0x65FF00},
                                 {'W', "[Warn]", 0xFFFF00},  {'E', "[Error]", 0xCC32FF},
                                 {'F', "[Fatal]", 0xFF0000}, {0, "[All]", BLUE}};

u32 colorOf(const Text& line) {
  for (const LevelStyle& level : LEVELS)
    if (line.starts_with(level.tag)) return level.color;
  return BLUE;
}

void addFrame(Container& box, Point size, u32 color) {
  // The edges lie inside the given size: for 55 x 18, the bottom one is at y 17 and the right one
  // at x 54.
  for (Rect edge : {Rect{0, 0, size.x, 1}, Rect{0, size.y - 1, size.x, 1}, Rect{0, 0, 1, size.y},
                    Rect{size.x - 1, 0, 1, size.y}})
    box.add<Quad>(edge.width, edge.height, color)->setPosition(edge.x, edge.y);
}

}  // namespace

LogPanel::LogPanel(std::function<const std::deque<Text>&()> lines, std::function<void()> clear)
    : lines_(std::move(lines)), clear_(std::move(clear)), box_(make<Container>()) {
  add<Quad>(55, SWITCH_HEIGHT, 0x000000, 0.8f);
  addFrame(*this, {55, SWITCH_HEIGHT}, 0xFFFFFF);
  switch_ = addButton(*this, "查看LOG", 0xFFFFFF, 2, 1);
  switch_->addEventListener(TRIGGERED, this, &LogPanel::toggle);

  box_->setY(SWITCH_HEIGHT);
  box_->add<Quad>(BOX.x, BOX.y, 0x000000, 0.8f);
  addFrame(*box_, BOX, 0x000000);
  area_ = box_->add<ScrollContainer>();
  area_->setSize(AREA.x, AREA.y);
  addFrame(*box_, AREA, 0xFFFFFF);
  float x = 2;
  for (const LevelStyle& level : LEVELS) {
    Button* button = addButton(*box_, level.label, level.color, x, AREA.y + 2);
    button->addEventListener(TRIGGERED, this, [this, tag = level.tag] { list(tag); });
    // Each button starts 8 after the previous one: a width of 30 at x 2 puts the next at 40.
    x += button->width() + 8;
  }
  addButton(*box_, "[Clear]", 0x00FFFF, x, AREA.y + 2)
      ->addEventListener(TRIGGERED, this, &LogPanel::clearLines);
}

Button* LogPanel::addButton(Container& parent, const char* label, u32 color, float x, float y) {
  auto* button = parent.add<Button>();
  button->setIcon(Look::Default, make<TextField>(label, TextFormat{.color = color}));
  button->setPosition(x, y);
  // The constructor reads the width right after this call, so the layout must be done by then.
  button->validate();
  return button;
}

void LogPanel::toggle() {
  bool opens = !box_->parent();
  if (opens)
    addChild(box_);
  else
    box_->removeFromParent();
  switch_->setIcon(Look::Default,
                   make<TextField>(opens ? "关闭LOG" : "查看LOG", TextFormat{.color = 0xFFFFFF}));
  // Lines that arrived while the box was closed were skipped by append, so opening lists again,
  // starting with the fatal ones.
  if (opens) list('F');
}

void LogPanel::list(char level) {
  area_->removeChildren(true);
  level_ = level;
  bottom_ = 0;
  for (const Text& line : lines_())
    if (!level || line.starts_with(level)) addLine(line);
  scrollToEnd();
}

// The line must already be in the queue, since listing again shows it from there without addLine.
// With 200 stored lines this happens above 500 fields.
void LogPanel::append(const Text& line) {
  if (!box_->parent()) return;
  // Lines that the log has already discarded are removed from the panel in batches, by listing the others
  // again.
  if (area_->numChildren() > 2 * static_cast<int>(lines_().size()) + 100) return list(level_);
  addLine(line);
  scrollToEnd();
}

void LogPanel::addLine(const Text& line) {
  auto* field = area_->add<TextField>(line, TextFormat{.color = colorOf(line)});
  field->setWordWrap(true);
  // Wrapping and width must be set before measure, whose height places the next line: heights of
  // 14 and 28 put the third line at 42.
  field->setMaxWidth(AREA.x - 4);
  field->setPosition(2, bottom_);
  bottom_ += field->measure().y;
}

void LogPanel::scrollToEnd() { area_->setVerticalScrollPosition(area_->maxVerticalScrollPosition()); }

void LogPanel::clearLines() {
  clear_();
  list(0);
}

}  // namespace framework
