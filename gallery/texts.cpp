/*
 * Shows what the text rendering can do: a column of labels in different styles and scripts, and
 * beside it a long HTML text that scrolls. In the column each label is measured before the next is
 * placed, so the order of the show calls is the order on the page. The Page constant at the end
 * registers makeTexts.
 */
#include "engine/controls/scroll_text.h"
#include "gallery/page.h"
#include "gallery/skins.h"

using namespace engine;
using namespace gallery;

namespace {

Ref<DisplayObject> makeTexts() {
  auto page = make<Container>();
  auto* styles = panel(page, "Styles", 0, 0, 520, 640);
  float y = 0;
  // Adds a label at y and moves y down by its height plus 12. Both y and styles are captured by
  // reference, which is fine because show is used only inside this function.
  auto show = [&](Text text, TextFormat format, bool html = false) {
    auto* label = place<Label>(styles, 0, y, std::move(text));
    auto& properties = label->editTextRendererProperties();
    properties.format = format;
    properties.isHTML = html;
    properties.wordWrap = true;
    label->setMaxWidth(484);
    // Applies format, wrapping and maximum width now. The height read next would otherwise not yet
    // reflect them.
    label->validate();
    y += label->height() + 12;
  };
  show("三国志 Three Kingdoms", {.size = 40, .color = skins::GOLD, .bold = true});
  show("曹操 刘备 孙权 Cao Cao, Liu Bei, Sun Quan", {.size = 24, .color = skins::CREAM});
  show("Small and quiet: 12 troops return at 10:45", {.size = 14, .color = skins::DIM});
  show("Italic, as in letters", {.size = 22, .color = skins::CREAM, .italic = true});
  show("An outline keeps it readable",
       {.size = 26, .color = 0xFFFFFF, .strokeColor = 0x5A1208, .strokeWidth = 2});
  // The final true turns on HTML. Without it the tags would appear as ordinary text.
  show(
      "<font color='#E3BD76'>Zhao Yun</font> took <font color='#6FC08F'>3 cities</font> and lost "
      "<u>none</u>. "
      "<b>His troops</b> rest in <i>Chengdu</i>. <u><a href='event:map'>Show the map</a></u>",
      {.size = 22, .color = skins::CREAM}, true);
  // Puts several scripts into one label, so a font that lacks one of them is noticed here.
  show("ภาษาไทย  한국어  日本語  Tiếng Việt", {.size = 22, .color = skins::CREAM});
  show("Centred lines stand in the middle of the widest one, whatever their length.",
       {.size = 20, .color = skins::DIM, .align = Align::Center});

  auto* story = panel(page, "A long text", 540, 0, 510, 640);
  // Joins twelve numbered paragraphs into one text, long enough to need scrolling in a height of
  // 575.
  Text text;
  for (int i = 1; i <= 12; ++i)
    text += "<b>" + numberToText(i) +
            ".</b> 话说天下大势，分久必合，合久必分。The empire, long divided, must unite; long united, must "
            "divide. "
            "Thus it has ever been.<br><br>";
  auto* scroll = place<ScrollText>(story, 0, 0, text);
  scroll->setSize(474, 575);
  auto& properties = scroll->label()->editTextRendererProperties();
  properties.format = TextFormat{.size = 20, .color = skins::CREAM, .leading = 4};
  properties.isHTML = true;
  scroll->setScrollBarDisplayMode(ScrollBarMode::Fixed);
  return page;
}

const Page page{"Texts", makeTexts};

}  // namespace
