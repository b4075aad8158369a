/*
 * Builds the elements of which views consist. A typical method creates an element, applies the
 * rectangle and the look, and puts it into the container that partsHome() returns; a width or
 * height of 0 mostly means the element's own or a usual size. Pictures are looked for among the
 * view's own textures before the shared ones. Callbacks are registered with partsHome() as their
 * owner. Titles, headings and stamps are composed inside a Group, which offers the same methods
 * for its own content.
 */
#include "game/component/parts.h"

#include "engine/controls/scroller.h"
#include "game/base/font_manager.h"
#include "game/component/amount.h"
#include "game/component/bonus.h"
#include "game/component/countdown.h"
#include "game/component/form.h"
#include "game/component/g_check.h"
#include "game/component/group.h"
#include "game/component/help_button.h"
#include "game/component/item_icon.h"
#include "game/component/leaving.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/milestone_bar.h"
#include "game/component/pager.h"
#include "game/component/simple_label.h"
#include "game/component/state_button.h"
#include "game/component/tabs.h"
#include "game/constant/color_util.h"
#include "game/constant/ui_name_type.h"

namespace game {
namespace {

// Returns the resource that contains a button's images.
const TextureResource* resourceWith(const TextureResource* own, const Text& picture) {
  // The view's own images win even if they have only the plain picture. Among the shared ones, a
  // resource with an "_up" picture is preferred to one with the plain name.
  if (own && (own->getTexture(picture + "_up") || own->getTexture(picture))) return own;
  if (auto* found = StyleManager::searchTextureResource(picture + "_up")) return found;
  return StyleManager::searchTextureResource(picture);
}

}  // namespace

// Uses only the position; sizes are up to the methods that create the parts. A null part is
// skipped.
void Parts::attach(const Rect& at, const Ref<DisplayObject>& part) {
  if (!part) return;
  part->setPosition(at.x, at.y);
  partsHome().addChild(part);
}

Ref<Texture> Parts::texture(const PictureName& picture) {
  return StyleManager::getTexture(picture, partsTextures());
}

GLabel* Parts::addLabel(const Rect& at, Words says, const LabelLook& look) {
  auto label = StyleManager::createLabelByStyle(look.style, says.text(), at.x, at.y, look.color, look.align,
                                                at.width, look.bold, look.size);
  // Without a height the label may grow downwards freely.
  if (at.height > 0) label->setMaxHeight(at.height);
  if (look.html) label->setIsHTML(true);
  label->setShrinks(look.shrinks);
  label->setVisible(!look.hidden);
  return put(at, label);
}

// Puts a label into a vertical scroller and returns the label, through which the caller changes
// the text. The text scrolls instead of shrinking, so look.shrinks has no effect here.
GLabel* Parts::addText(const Rect& at, Words says, const LabelLook& look) {
  constexpr float BAR = 18;
  auto scroller = make<ScrollContainer>();
  scroller->setSize(at.width, at.height);
  scroller->setVerticalScrollPolicy(ScrollPolicy::On);
  scroller->setHorizontalScrollPolicy(ScrollPolicy::Off);
  scroller->setVisible(!look.hidden);
  put(at, scroller);
  // The label is 18 narrower than the place to leave room for the scroll bar. Centred text is
  // moved by half of that: in a place of 300, a label of 282 starts at 9 and is centred on the
  // whole.
  const float x = look.align == Align::Center ? BAR / 2 : 0;
  auto label = StyleManager::createLabelByStyle(look.style, says.text(), x, 0, look.color, look.align,
                                                at.width - BAR, look.bold, look.size);
  label->setIsHTML(look.html);
  scroller->addChild(label);
  return label.get();
}

SimpleLabel* Parts::addPair(const Rect& at, Words title, Words value, const PairLook& look) {
  auto pair = make<SimpleLabel>(title.text(), at.x, at.y, value.text(), false, static_cast<i32>(at.width),
                                true, look.size);
  pair->setHAlign(look.align);
  // Without a colour in the look, the pair keeps its own.
  if (look.color.value) pair->setContentColor(*look.color.value);
  if (look.titleColor.value) pair->setTitleColor(*look.titleColor.value);
  if (look.shrinks) {
    constexpr float LARGEST_TITLE = 0.7f;  // as a fraction of the width
    for (GLabel* label : {pair->titleLabel, pair->contentLabel}) label->setShrinks(true);
    // Keeps a long title from crowding out the value: in a pair of 200 it gets at most 140.
    pair->titleLabel->setMaxWidth(at.width * LARGEST_TITLE);
  }
  pair->setVisible(!look.hidden);
  return put(at, pair);
}

GButton* Parts::makeButton(const Rect& at, Words says, const ButtonLook& look) {
  auto button =
      StyleManager::createButtonByStyle(look.style, says.text(), {}, at.x, at.y, at.width, at.height);
  if (!look.enabled) button->setEnabled(false);
  if (look.name) button->setName(look.name);
  button->setVisible(!look.hidden);
  return put(at, button);
}

// Looks for the picture first under its name, then under its substitute, and styles the button
// with the resource that has it. The lettering starts from the usual button format unless the look
// brings its own.
GButton* Parts::makePictureButton(const Rect& at, const PictureName& picture, Words says,
                                  const ButtonLook& look) {
  auto button = make<GButton>(says.text());
  const Text* shown = &picture.name;
  const TextureResource* pictures = resourceWith(partsTextures(), *shown);
  if (!pictures && !picture.otherwise.empty()) {
    // Reports the picture as undrawn even if the substitute is found; the report of a missing one
    // below comes only when both fail.
    GImage::undrawn(picture.name);
    shown = &picture.otherwise;
    pictures = resourceWith(partsTextures(), *shown);
  }
  // Names the picture that was tried last, which is the substitute if there is one.
  if (!pictures && !picture.isNone()) GImage::missing(*shown);
  StyleWather::styleButton(button, pictures, *shown, {.at = {at.x, at.y}, .size = {at.width, at.height}});
  TextFormat letters = StyleManager::getButtonTextformat();
  if (look.letters) {
    // A copy of the shared style, so the changes below affect this button alone. A missing colour
    // or a size of 0 keeps the style's value, while bold is always taken from the look.
    letters = *StyleManager::getTextStyle(look.letters->style);
    letters.color = look.letters->color.value.value_or(letters.color);
    if (look.letters->size != 0) letters.size = look.letters->size;
    letters.bold = look.letters->bold;
    if (look.letters->shrinks) button->labelMargin = 8;
  }
  StyleWather::styleTextRender(button->editLabelProperties(Look::Default), letters);
  if (!look.enabled) button->setEnabled(false);
  // The same image may be used on many buttons, so its name is only set for scripts and not registered.
  look.name ? button->setName(look.name) : button->DisplayObject::setName(picture.name);
  button->setVisible(!look.hidden);
  return put(at, button);
}

GImage* Parts::addImage(const Rect& at, const PictureName& picture, const PictureLook& look) {
  // look.from takes the place of the view's own textures, for pictures that belong to another
  // resource.
  auto found = StyleManager::getTexture(picture, look.from ? look.from : partsTextures());
  auto image = make<GImage>(found, look.grid);
  // Each side is set only if given, so an image without a size keeps that of its picture.
  if (at.width > 0) image->setWidth(at.width);
  if (at.height > 0) image->setHeight(at.height);
  image->setTouchable(look.touchable);
  image->setVisible(!look.hidden);
  return put(at, image);
}

GIcon* Parts::addIcon(const Rect& at, PictureSource source) {
  return put(at, make<GIcon>(std::move(source), at.width, at.height));
}

MovieClip* Parts::addMovie(const Rect& at, std::string_view frames, float frameRate) {
  const TextureResource* own = partsTextures();
  List<Ref<Texture>> textures = own ? own->getTextures(frames) : List<Ref<Texture>>{};
  // The shared frames are used only if the view has none at all; the two sets are not mixed. The
  // shared resource may not be set yet.
  if (textures.empty() && StyleManager::resource) textures = StyleManager::resource->getTextures(frames);
  if (textures.empty()) GImage::missing(frames);
  auto movie = make<MovieClip>(std::move(textures), frameRate);
  // Effects often lie above buttons, whose touches they must not take.
  movie->setTouchable(false);
  if (at.width > 0) movie->setWidth(at.width);
  if (at.height > 0) movie->setHeight(at.height);
  return put(at, movie);
}

GProgressBar* Parts::addBar(const Rect& at, Name style) {
  return put(at, StyleManager::createComponentByStyle<GProgressBar>(style, at.width, at.height));
}

// Shown once while the player continues typing.
static void tellFull(InputField* input) {
  constexpr i64 PAUSE = 3000;
  // Shared by all input fields. After a bubble at 10000 ms nothing is shown before 13000, in
  // whichever field the player types; calls in between do not extend the pause.
  static i64 next = 0;
  if (Clock::millis() < next) return;
  next = Clock::millis() + PAUSE;
  TipManager::bubble(tr("kit.full"), input);
}

InputField* Parts::addInput(const Rect& at, const InputLook& look) {
  auto input = make<InputField>();
  TextFormat format{.font = FontManager::FONT_NAME_BLACK30(), .size = look.size, .color = look.color};
  TextEditor* editor = input->editor();
  editor->setFormat(format);
  editor->setPromptFormat(format);  // the editor shows it with reduced opacity
  editor->setPrompt(look.prompt.text());
  editor->setMaxLength(look.maxLength, true);
  // Captures the plain pointer, since a Ref kept by the field's own editor would hold the field
  // alive through itself.
  editor->addEventListener(FULL, input.get(), [input = input.get()] { tellFull(input); });
  editor->setPassword(look.secret);
  editor->setMultiline(look.multiline);
  input->setPadding(12, 8);
  input->setBackgroundSkin(StyleManager::createImage("itemBox", 0, 0, Rect{3, 3, 72, 72}));
  // Each side has its own default, so a field may set just its width and still be 48 high.
  input->setSize(at.width > 0 ? at.width : 240, at.height > 0 ? at.height : 48);
  return put(at, input);
}

GCheck* Parts::makeCheck(const Rect& at, Words says, bool selected) {
  auto check = make<GCheck>(says.text());
  check->setSelected(selected);
  return put(at, check);
}

FormField* Parts::addField(const Rect& at, Words caption, const InputLook& look) {
  return put(at, make<FormField>(&describedView(), at, caption, look));
}

Countdown* Parts::makeCountdown(const Rect& at, const ClockKey& clock, const CountdownLook& look,
                                std::function<void()> onEnd) {
  auto countdown = make<Countdown>(clock, look);
  if (at.width > 0) countdown->setMaxWidth(at.width);
  if (at.height > 0) countdown->setMaxHeight(at.height);
  // An empty std::function throws when it is called, so it is not connected at all.
  if (onEnd) countdown->ended.add(&partsHome(), std::move(onEnd));
  return put(at, countdown);
}

StateButton* Parts::makeStateButton(const Rect& at, std::span<const StateLook> states,
                                    std::function<void()> onTap, const ButtonLook& look) {
  auto group = make<StateButton>(&describedView(), states, look, at.width, at.height);
  if (onTap) group->button->addEventListener(TRIGGERED, &partsHome(), std::move(onTap));
  return put(at, group);
}

ItemIcon* Parts::addItem(const Rect& at) {
  return put(at, make<ItemIcon>(at.width > 0 ? at.width : 78, at.height > 0 ? at.height : 78));
}

HelpButton* Parts::addHelp(const Rect& at, i32 helpId, Words title, Align side) {
  return put(at, make<HelpButton>(helpId, title.text(), side));
}

// A horizontal list of square icons as high as the place, so a height of 60 gives icons of 60 by
// 60. The width limits the list, not the icons.
GList* Parts::addRewards(const Rect& at, Align align) {
  float size = at.height > 0 ? at.height : 78;
  auto list = make<GList>(at.width, size,
                          ListLook{.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
  // Captures the size by value, because the list calls the factory after this method has returned.
  list->setItemRendererFactory([size]() -> Ref<ListItemRenderer> { return make<BonusItemNew>(size, size); });
  list->editItemLayout().horizontalAlign = align;
  return put(at, list);
}

Amount* Parts::addAmount(const Rect& at, const AmountLook& look) {
  auto amount = make<Amount>(this, look);
  if (at.width > 0) amount->setWidth(at.width);
  if (at.height > 0) amount->setHeight(at.height);
  return put(at, amount);
}

// Each kind is a picture with a grid, the inner rectangle that stretches while the borders keep
// their size. A new picture needs a grid that lies within it.
GImage* Parts::addPanel(const Rect& at, Panel kind) {
  auto stretched = [&](const char* picture, Rect grid) { return addImage(at, picture, {.grid = grid}); };
  switch (kind) {
    case Panel::Window: return stretched("dialog_bg", {30, 30, 33, 33});
    case Panel::Inset: return stretched("windowBox", {10, 10, 40, 40});
    case Panel::Raised: return stretched("windowBox2", {10, 10, 40, 40});
    case Panel::Card: return stretched("itemHD_up", {20, 20, 60, 60});
    case Panel::Lit: return stretched("itemHD_selected", {20, 20, 60, 60});
    case Panel::Paper: return stretched("panel_paper", {20, 20, 60, 60});
    case Panel::Plate: return stretched("panel_plate", {11, 11, 18, 6});
    case Panel::Band: return stretched("panel_band", {60, 6, 120, 28});
    // Leaves the switch for the return below. A kind without a case would end there too and look
    // like a glow.
    case Panel::Glow: break;
  }
  return addImage(at, "itemHD_light", {.grid = Rect{20, 20, 60, 60}, .touchable = false});
}

GImage* Parts::addDivider(const Rect& at) {
  // The height of the place is not passed on, so the line keeps its picture's thickness.
  return addImage({at.x, at.y, at.width}, "dialog_line", {.touchable = false});
}

// Lays a band and a centred label into a group of their own and returns the label, so that the
// caller can change the text while the band stays.
GLabel* Parts::addTitle(const Rect& at, Words says) {
  constexpr float END = 24;
  float height = at.height > 0 ? at.height : 46;
  Group* title = addGroup({at.x, at.y, at.width, height});
  title->addPanel({0, 0, at.width, height}, Panel::Band);
  return title->addLabel(
      {END, 0, at.width - 2 * END, height}, says,
      {.style = height < 44 ? Looks::HEADING : Looks::TITLE, .align = Align::Center, .shrinks = true});
}

void Parts::addHeading(const Rect& at, Words says, Name style) {
  constexpr float GAP = 12, SHORTEST_RULE = 20;
  float height = at.height > 0 ? at.height : 32;
  Group* heading = addGroup({at.x, at.y, at.width, height});
  GLabel* label = heading->addLabel({0, 0, at.width, height}, says,
                                    {.style = style, .align = Align::Center, .shrinks = true});
  // The rules depend on the width of the text, which is known only after the layout. They are
  // drawn once and do not follow a later change of the text, and the method returns no label.
  label->validate();
  // With a place of 400 and a text of 160 each rule is 240 / 2 - 12 = 108 long.
  float rule = std::floor((at.width - label->width()) / 2) - GAP;
  // A long text stands alone: at 350 of 400 only 13 would be left, too short for a rule.
  if (rule < SHORTEST_RULE) return;
  const PictureLook look{.grid = Rect{14, 0, 106, 10}};
  // Mirrored about its left edge, the picture extends to the left. It is therefore placed at x =
  // rule and covers 0 to rule.
  heading->addImage({rule, height / 2 - 5, rule}, "heading_rule", look)->setScaleX(-1);
  heading->addImage({at.width - rule, height / 2 - 5, rule}, "heading_rule", look);
}

GButton* Parts::addClose(const Rect& at) {
  GButton* close = leadsOut(addPictureButton(at, "close_button", CLOSES));
  // Set past GButton's own setName, as makePictureButton does for pictures used on many buttons,
  // since many views have a close button.
  close->DisplayObject::setName(UINameType::BUTTON_WINDOW_CLOSE);
  return close;
}

GImage* Parts::addRedPoint(const Rect& at) {
  // Starts hidden; the owner shows it when there is something to notice. Touches go through to
  // what it marks.
  return addImage(at, "red", {.hidden = true, .touchable = false});
}

// Uses two groups: the outer one has the place and stays upright, the inner one carries the
// picture and text and is turned.
Group* Parts::addStamp(const Rect& at, Words says) {
  Group* stamp = addGroup({at.x, at.y, 128, 50});
  Group* seal = stamp->addGroup({64, 25, 128, 50});
  seal->addImage({}, "stamp");
  seal->addLabel({10, 0, 108, 50}, says,
                 {.style = Looks::WARNING, .align = Align::Center, .bold = true, .shrinks = true});
  // The pivot is the middle of the 128 by 50 seal and lies at the group's position of 64, 25. The
  // seal thus fills the stamp and turns about its centre.
  seal->setPivot(64, 25);
  seal->setRotation(-0.12f);
  stamp->setTouchable(false);
  return stamp;
}

// The rectangle gives the place and size of the first tab, not of the whole row; by default a tab
// is 150 by 48.
Tabs* Parts::makeTabs(const Rect& firstTab, std::initializer_list<Words> titles,
                      std::function<void(int)> onChoice, const TabsLook& look) {
  Point size{firstTab.width > 0 ? firstTab.width : 150, firstTab.height > 0 ? firstTab.height : 48};
  Tabs* tabs = put(firstTab, make<Tabs>(this, size, look));
  List<Text> texts;
  for (const Words& title : titles) texts.push_back(title.text());
  tabs->setTitles(texts);
  // Connected after the titles are set, so nothing that happens while the tabs are being filled
  // reaches the callback.
  if (onChoice) tabs->chosen.add(&partsHome(), std::move(onChoice));
  return tabs;
}

Pager* Parts::makePager(const Rect& at, std::function<void(i32)> onTurn, const PagerLook& look) {
  Pager* pager = put(at, make<Pager>(this, at.width, look));
  // Connected without a check for an empty function, unlike in makeTabs, so callers have to pass
  // one.
  pager->turned.add(&partsHome(), std::move(onTurn));
  return pager;
}

MilestoneBar* Parts::makeMilestones(const Rect& at, std::function<void(int)> onClaim) {
  // Only the width is passed on, since the bar sets its own height of 120.
  MilestoneBar* bar = put(at, make<MilestoneBar>(this, at.width));
  if (onClaim) bar->claimed.add(&partsHome(), std::move(onClaim));
  return bar;
}

namespace {
// The common part of addGroup, addRow and addColumn, which differ only in the direction of flow. A
// side of 0 is not set and is left to the group.
Group* addFlow(Parts& parts, const Rect& at, Group::Flow flow, const GroupLook& look) {
  auto group = make<Group>(&parts, flow, look);
  if (at.width > 0) group->setWidth(at.width);
  if (at.height > 0) group->setHeight(at.height);
  group->setVisible(!look.hidden);
  return parts.put(at, group);
}
}  // namespace
Group* Parts::addGroup(const Rect& at, const GroupLook& look) {
  return addFlow(*this, at, Group::Flow::None, look);
}
Group* Parts::addRow(const Rect& at, const GroupLook& look) {
  return addFlow(*this, at, Group::Flow::Across, look);
}
Group* Parts::addColumn(const Rect& at, const GroupLook& look) {
  return addFlow(*this, at, Group::Flow::Down, look);
}

}  // namespace game
