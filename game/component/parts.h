#pragma once
#include "engine/controls/input_field.h"
#include "engine/controls/list_view.h"
#include "game/base/timer_clock.h"
#include "game/component/g_check.h"
#include "game/component/g_icon.h"
#include "game/component/looks.h"
#include "game/component/managers/style_manager.h"
#include "game/component/words.h"

namespace game {

class Amount;
class Countdown;
class FormField;
class GList;
class Group;
class HelpButton;
class ItemIcon;
class Markers;
class MilestoneBar;
class Pager;
class SimpleLabel;
class StateButton;
class Tabs;
template <class T>
class Table;
template <class T>
struct Column;
struct StateLook;

struct LabelLook {
  Name style = Looks::BODY;
  TextColor color = {};       // the style's
  Align align = Align::Left;  // within the place's width; a text that is wider wraps
  float size = 0;             // the style's
  bool bold = false, html = false, hidden = false;
  bool shrinks = false;  // to fit the place, instead of wrapping
};
struct PairLook {
  Align align = Align::Left;
  float size = 22;
  TextColor color = {}, titleColor = {};
  bool hidden = false;
  bool shrinks = false;  // to fit the place, instead of wrapping its value
};
struct ButtonLook {
  Name style = Looks::MAIN_BUTTON;
  bool enabled = true, hidden = false;
  const char* name = nullptr;             // for the tutorial: one of UINameType
  std::optional<LabelLook> letters = {};  // on a picture; else those of every button
};
struct PictureLook {
  std::optional<Rect> grid = {};  // stretches only its middle
  const TextureResource* from = nullptr;
  bool hidden = false, touchable = true;
};
struct InputLook {
  Words prompt = {};
  int maxLength = 0;  // a Chinese character counts 2
  bool secret = false, multiline = false;
  bool required = false;  // a line of a form: with a star
  float size = 24;
  u32 color = 0xFFFFFF;
};
struct ListLook {
  ListLayout::Kind kind = ListLayout::Kind::Vertical;
  float gap = 0;
  bool pages = false;  // turns page by page, across the screen unless it is a column
  bool fixed = false;  // shows all it has and never scrolls
  bool selectable = true;
  ScrollBarMode bar = ScrollBarMode::None;
  const char* name = nullptr;  // for the tutorial: one of UINameType
  bool arrows = false;         // turns page by page, also with an arrow outside either end
  bool keepsChoice = false;    // new items keep the chosen position; at first the first one is chosen
  // What a column or grid that scrolls says when it was given no items; {} says nothing.
  Words empty = "kit.empty";
};
struct AmountLook {
  Words caption = {};  // before the icon
  Name style = Looks::VALUE, captionStyle = Looks::CAPTION;
  Align align = Align::Left;
  float icon = 30;
  bool hidden = false;
};
struct TabsLook {
  bool column = false;
  float gap = 4;
};
struct PagerLook {
  bool wraps = true;       // after the last comes the first
  bool hidesArrow = true;  // that leads nowhere; otherwise it is disabled
  // The pictures of the arrows.
  const char* previous = "arrow_left";
  const char* next = "arrow_right";
};
struct TableLook {
  float rowHeight = 48;
  bool ownRow = false;  // the player's own, below the list
  bool selectable = false;
  Words ownCaption = "kit.ownRank", unranked = "kit.unranked", empty = "kit.empty";
};
struct CountdownLook {
  Words says = {};       // {0} is the time; without it, it stands before the time
  double redBelow = 0;   // seconds
  bool inWords = false;  // the two largest of days, hours, minutes and seconds
  bool hidesAtEnd = false;
  Name style = Looks::BODY;
  TextColor color = {};
  Align align = Align::Left;
  float size = 0;
};
struct GroupLook {
  float gap = 0;
  Align align = Align::Left;  // of the parts across the direction of the row or column
  bool hidden = false;
};

// The next place of a row or column.
inline constexpr Rect NEXT{};
// As what a tap does: closes the window.
struct Closes {};
inline constexpr Closes CLOSES;

// How a view is described. Its parts stand in the code as they stand on the screen, from top to bottom: the
// place, what it says, what a tap does, and by name whatever differs from the usual.
//
//   void LoginDialog::initialize() {
//     addLabel({60, 90}, "login.account");
//     account_ = addInput({200, 80, 400}, {.maxLength = 20});
//     enter_ = addButton({320, 300}, "login.login", &LoginDialog::login);
//     addButton({560, 300}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
//   }
//
// A place is x, y, width, height; what is left out follows from the content. Pictures come from the view's
// own textures, else from the shared ones; one that is missing shows nothing and is never null. All parts
// belong to the view and end with it.
class Parts {
 public:
  virtual ~Parts() = default;

  GLabel* addLabel(const Rect& at, Words says = {}, const LabelLook& look = {});
  GLabel* addText(const Rect& at, Words says = {}, const LabelLook& look = {});  // scrolls within its place
  SimpleLabel* addPair(const Rect& at, Words title, Words value = {},
                       const PairLook& look = {});  // "Cost: 5"
  template <class F = std::nullptr_t>
  GButton* addButton(const Rect& at, Words says, F onTap = {}, const ButtonLook& look = {}) {
    return tapped(makeButton(at, says, look), std::move(onTap));
  }
  // One that is a picture, with the endings of its states.
  template <class F = std::nullptr_t>
  GButton* addPictureButton(const Rect& at, const PictureName& picture, F onTap = {}, Words says = {},
                            const ButtonLook& look = {}) {
    return tapped(makePictureButton(at, picture, says, look), std::move(onTap));
  }
  GImage* addImage(const Rect& at, const PictureName& picture, const PictureLook& look = {});
  GIcon* addIcon(const Rect& at, PictureSource source = {});  // loads it: portraits, items, backgrounds
  MovieClip* addMovie(const Rect& at, std::string_view frames, float frameRate = 24);
  GProgressBar* addBar(const Rect& at, Name style = StyleManager::STYLE_PROGRESSBAR_NORMAL);
  InputField* addInput(const Rect& at, const InputLook& look = {});
  template <class F = std::nullptr_t>
  GCheck* addCheck(const Rect& at, Words says, F onChange = {}, bool selected = false) {
    return tapped(makeCheck(at, says, selected), std::move(onChange), CHANGE);
  }
  FormField* addField(const Rect& at, Words caption, const InputLook& look = {});  // game/component/form.h
  // The time that a clock has left, and what is called at its end.
  template <class F = std::nullptr_t>
  Countdown* addCountdown(const Rect& at, const ClockKey& clock, const CountdownLook& look = {},
                          F onEnd = {}) {
    return makeCountdown(at, clock, look, actionOf(std::move(onEnd)));
  }
  // A button that follows a state by a table.
  template <class F = std::nullptr_t>
  StateButton* addStateButton(const Rect& at, std::span<const StateLook> states, F onTap = {},
                              const ButtonLook& look = {}) {
    return makeStateButton(at, states, actionOf(std::move(onTap)), look);
  }
  ItemIcon* addItem(const Rect& at);  // shows a reward, a cost or an item
  HelpButton* addHelp(const Rect& at, i32 helpId, Words title, Align side = Align::Right);
  template <class Renderer>
  GList* addList(const Rect& at, const ListLook& look = {});  // game/component/g_list.h

  GList* addRewards(const Rect& at,
                    Align align = Align::Left);  // BonusInfoData in a row, as high as its place
  Amount* addAmount(const Rect& at, const AmountLook& look = {});

  // Grounds and marks out of the shared textures.
  GImage* addPanel(const Rect& at, Panel kind = Panel::Inset);
  GImage* addDivider(const Rect& at);
  GLabel* addTitle(const Rect& at, Words says);                              // on a band
  void addHeading(const Rect& at, Words says, Name style = Looks::HEADING);  // between two rules
  GButton* addClose(const Rect& at);                                         // 44 x 44
  GImage* addRedPoint(const Rect& at);                                       // 22 x 22; hidden at first
  Group* addStamp(const Rect& at, Words says);  // 128 x 50: "Claimed", "Sold out"

  // The patterns of many windows. Each is told in the header of its class.
  template <class F = std::nullptr_t>
  Tabs* addTabs(const Rect& firstTab, std::initializer_list<Words> titles, F onChoice = {},
                const TabsLook& look = {}) {
    return makeTabs(firstTab, titles, actionOf<int>(std::move(onChoice)), look);
  }
  template <class F>
  Pager* addPager(const Rect& at, F onTurn, const PagerLook& look = {}) {
    return makePager(at, actionOf<i32>(std::move(onTurn)), look);
  }
  template <class F = std::nullptr_t>
  MilestoneBar* addMilestones(const Rect& at, F onClaim = {}) {
    return makeMilestones(at, actionOf<int>(std::move(onClaim)));
  }
  template <class T>
  Table<T>* addTable(const Rect& at, std::initializer_list<Column<T>> columns, const TableLook& look = {});
  template <class Marker, class F = std::nullptr_t>
  Markers* addMarkers(const Rect& at, std::span<const Point> places, F onTap = {});

  // Parts that belong together, or that stand one after another and close up when one is hidden.
  Group* addGroup(const Rect& at, const GroupLook& look = {});
  Group* addRow(const Rect& at, const GroupLook& look = {});
  Group* addColumn(const Rect& at, const GroupLook& look = {});

  // Puts any other part at its place; adding none does nothing.
  template <class T>
  T* put(const Rect& at, const Ref<T>& part) {
    attach(at, part);
    return part.get();
  }

  // The texture that a picture's name stands for in this view, or none.
  Ref<Texture> texture(const PictureName& picture);

 protected:
  virtual Container& partsHome() = 0;                                 // where the parts go
  virtual const TextureResource* partsTextures() { return nullptr; }  // the view's own
  virtual Parts& describedView() { return *this; }                    // whose methods the taps call
  virtual void closeView() {}

 private:
  friend class Group;
  GButton* makeButton(const Rect& at, Words says, const ButtonLook& look);
  GButton* makePictureButton(const Rect& at, const PictureName& picture, Words says, const ButtonLook& look);
  Countdown* makeCountdown(const Rect& at, const ClockKey& clock, const CountdownLook& look,
                           std::function<void()> onEnd);
  StateButton* makeStateButton(const Rect& at, std::span<const StateLook> states, std::function<void()> onTap,
                               const ButtonLook& look);
  GCheck* makeCheck(const Rect& at, Words says, bool selected);
  Tabs* makeTabs(const Rect& firstTab, std::initializer_list<Words> titles, std::function<void(int)> onChoice,
                 const TabsLook& look);
  Pager* makePager(const Rect& at, std::function<void(i32)> onTurn, const PagerLook& look);
  MilestoneBar* makeMilestones(const Rect& at, std::function<void(int)> onClaim);
  void attach(const Rect& at, const Ref<DisplayObject>& part);

  template <class T, class F>
  T* tapped(T* part, F call, const EventType<>& event = TRIGGERED) {
    if constexpr (std::is_member_function_pointer_v<F>)
      part->addEventListener(event, &viewOf(call), call);
    else if constexpr (std::is_same_v<F, Closes>)
      part->addEventListener(event, &partsHome(), [this] { describedView().closeView(); });
    else if constexpr (!std::is_same_v<F, std::nullptr_t>)
      part->addEventListener(event, &partsHome(), std::move(call));
    return part;
  }
  template <class... Args, class F>
  std::function<void(Args...)> actionOf(F call) {
    if constexpr (std::is_member_function_pointer_v<F>)
      return ownedCallable<void, Args...>(&viewOf(call), call);
    else if constexpr (std::is_same_v<F, Closes>)
      return [this] { describedView().closeView(); };
    else if constexpr (std::is_same_v<F, std::nullptr_t>)
      return {};
    else
      return adaptCallable<void, Args...>(std::move(call));
  }
  template <class V, class Method>
  V& viewOf(Method V::*) {
    return dynamic_cast<V&>(describedView());
  }
};

}  // namespace game
