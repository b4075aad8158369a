#pragma once
#include "engine/controls/input_field.h"
#include "engine/controls/list_view.h"
#include "game/base/timer_clock.h"
#include "game/base/words.h"
#include "game/component/g_check.h"
#include "game/component/g_icon.h"
#include "game/component/looks.h"
#include "game/component/managers/style_manager.h"

namespace game {

class Amount;
class ClaimButton;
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
  TextColor color = {};       // 0: the style's colour
  Align align = Align::Left;  // within the width; wider text is wrapped
  float size = 0;             // 0: the style's size
  bool bold = false, html = false, hidden = false;
  bool shrinks = false;  // scaled down instead of wrapped
};
struct PairLook {
  Align align = Align::Left;
  float size = 22;
  TextColor color = {}, titleColor = {};
  bool hidden = false;
  bool shrinks = false;  // the value is scaled down instead of wrapped
};
struct ButtonLook {
  Name style = Looks::MAIN_BUTTON;
  bool enabled = true, hidden = false;
  const char* name = nullptr;             // a UINameType, by which the tutorial finds it
  std::optional<LabelLook> letters = {};  // text style on a picture; by default that of all buttons
};
struct PictureLook {
  std::optional<Rect> grid = {};  // the part that stretches
  const TextureResource* from = nullptr;
  bool hidden = false, touchable = true;
};
struct InputLook {
  Words prompt = {};
  int maxLength = 0;  // Chinese characters count as 2
  bool secret = false, multiline = false;
  bool required = false;  // in forms: marked with a star
  float size = 24;
  u32 color = 0xFFFFFF;
};
using Identity = Value (*)(const Value& item);
struct ListLook {
  ListLayout::Kind kind = ListLayout::Kind::Vertical;
  float gap = 0;
  bool pages = false;  // scrolls by pages, horizontally unless it is a column
  bool fixed = false;  // does not scroll
  bool selectable = true;
  ScrollBarMode bar = ScrollBarMode::None;
  const char* name = nullptr;  // a UINameType, by which the tutorial finds it
  bool arrows = false;         // scrolls by pages, also with an arrow at either end
  // The field by which the selected item is found among new ones, such as by<&CommonItem::uuid> (see GList).
  Identity keepsChoice = nullptr;
  bool startsAnew = false;  // when that item is gone, the one of startAt() follows, not its neighbour
  // The text that a scrolling column or grid shows while it is empty; {}: none.
  Words empty = "kit.empty";
};
struct AmountLook {
  Words caption = {};  // in front of the icon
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
  bool ownRow = false;  // shows the player's own row below the list
  bool selectable = false;
  Words ownCaption = "kit.ownRank", unranked = "kit.unranked", empty = "kit.empty";
};
struct CountdownLook {
  Words says = {};      // {0} is replaced by the time; without it, the text is shown in front of the time
  double redBelow = 0;  // in seconds
  bool redAtEnd = false;
  bool inWords = false;  // shows the two largest units of days, hours, minutes and seconds
  bool hidesAtEnd = false;
  Name style = Looks::BODY;
  TextColor color = {};
  Align align = Align::Left;
  float size = 0;
};
struct ClaimLook {
  Words claim = "kit.claim", claimed = "kit.claimed";
};
struct GroupLook {
  float gap = 0;
  Align align = Align::Left;  // of the parts, perpendicular to the direction of the row or column
  bool hidden = false;
};

// Places a part behind the previous one in a row or column.
inline constexpr Rect NEXT{};
// Used as a callback, it closes the window.
struct Closes {};
inline constexpr Closes CLOSES;

// The functions by which views create their parts. List them in the order in which they are seen on the
// screen, from top to bottom: position, text, callback, and by name all options that differ from the default.
//
//   void LoginDialog::initialize() {
//     addLabel({60, 90}, "login.account");
//     account_ = addInput({200, 80, 400}, {.maxLength = 20});
//     enter_ = addButton({320, 300}, "login.login", &LoginDialog::login);
//     addButton({560, 300}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
//   }
//
// A place is x, y, width and height; values that are missing depend on the content. Textures are taken from
// the view's own set, or from the shared one; if one is missing, nothing is shown, and the part is never
// null. All parts belong to the view and are destroyed with it.
class Parts {
 public:
  virtual ~Parts() = default;

  GLabel* addLabel(const Rect& at, Words says = {}, const LabelLook& look = {});
  GLabel* addText(const Rect& at, Words says = {}, const LabelLook& look = {});  // scrolls if it is too long
  // For example "Cost: 5".
  SimpleLabel* addPair(const Rect& at, Words title, Words value = {}, const PairLook& look = {});
  template <class F = std::nullptr_t>
  GButton* addButton(const Rect& at, Words says, F onTap = {}, const ButtonLook& look = {}) {
    return tapped(makeButton(at, says, look), std::move(onTap));
  }
  // A button with its own images, whose names end with the state.
  template <class F = std::nullptr_t>
  GButton* addPictureButton(const Rect& at, const PictureName& picture, F onTap = {}, Words says = {},
                            const ButtonLook& look = {}) {
    return tapped(makePictureButton(at, picture, says, look), std::move(onTap));
  }
  GImage* addImage(const Rect& at, const PictureName& picture, const PictureLook& look = {});
  // Loads portraits, items and backgrounds by address.
  GIcon* addIcon(const Rect& at, PictureSource source = {});
  MovieClip* addMovie(const Rect& at, std::string_view frames, float frameRate = 24);
  GProgressBar* addBar(const Rect& at, Name style = StyleManager::STYLE_PROGRESSBAR_NORMAL);
  InputField* addInput(const Rect& at, const InputLook& look = {});
  template <class F = std::nullptr_t>
  GCheck* addCheck(const Rect& at, Words says, F onChange = {}, bool selected = false) {
    return tapped(makeCheck(at, says, selected), std::move(onChange), CHANGE);
  }
  // See game/component/form.h.
  FormField* addField(const Rect& at, Words caption, const InputLook& look = {});
  // The remaining time of a clock, with a callback for its end.
  template <class F = std::nullptr_t>
  Countdown* addCountdown(const Rect& at, const ClockKey& clock, const CountdownLook& look = {},
                          F onEnd = {}) {
    return makeCountdown(at, clock, look, actionOf(std::move(onEnd)));
  }
  // A button whose appearance for each state is given by a table.
  template <class F = std::nullptr_t>
  StateButton* addStateButton(const Rect& at, std::span<const StateLook> states, F onTap = {},
                              const ButtonLook& look = {}) {
    return makeStateButton(at, states, actionOf(std::move(onTap)), look);
  }
  template <class F = std::nullptr_t>
  ClaimButton* addClaim(const Rect& at, F onClaim = {}, const ClaimLook& look = {});  // 168 x 54
  ItemIcon* addItem(const Rect& at);  // displays a reward, a cost or an item
  HelpButton* addHelp(const Rect& at, i32 helpId, Words title, Align side = Align::Right);
  template <class Renderer>
  GList* addList(const Rect& at, const ListLook& look = {});  // see game/component/g_list.h

  // A row of BonusInfoData with the height of its place.
  GList* addRewards(const Rect& at, Align align = Align::Left);
  Amount* addAmount(const Rect& at, const AmountLook& look = {});

  // Backgrounds and marks from the shared textures.
  GImage* addPanel(const Rect& at, Panel kind = Panel::Inset);
  GImage* addDivider(const Rect& at);
  GLabel* addTitle(const Rect& at, Words says);                              // on a band
  void addHeading(const Rect& at, Words says, Name style = Looks::HEADING);  // between two lines
  GButton* addClose(const Rect& at);                                         // 44 x 44
  GImage* addRedPoint(const Rect& at);                                       // 22 x 22; initially hidden
  Group* addStamp(const Rect& at, Words says);  // 128 x 50, for example "Claimed" or "Sold out"

  // Parts for common patterns, described in the headers of their classes.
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

  // A container for parts, or a row or column in which hidden parts take no space.
  Group* addGroup(const Rect& at, const GroupLook& look = {});
  Group* addRow(const Rect& at, const GroupLook& look = {});
  Group* addColumn(const Rect& at, const GroupLook& look = {});

  // Adds any other display object; null is ignored.
  template <class T>
  T* put(const Rect& at, const Ref<T>& part) {
    attach(at, part);
    return part.get();
  }

  // Returns the texture with this name as seen from this view, or null.
  Ref<Texture> texture(const PictureName& picture);

 protected:
  virtual Container& partsHome() = 0;  // the container to which parts are added
  virtual const TextureResource* partsTextures() { return nullptr; }  // the view's own textures
  virtual Parts& describedView() { return *this; }  // the object whose methods are used as callbacks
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
