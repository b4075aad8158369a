#pragma once
#include "engine/core/event.h"
#include "engine/text/text_layout.h"
#include "engine/text/text_renderer.h"

namespace engine {

// Raised when a link in a text is tapped. Bubbles.
struct LinkEvent : Event {
  explicit LinkEvent(std::string_view address);
  Text name;  // of <a href='event:name'>
  Text url;   // of any other link
};
inline constexpr EventType<LinkEvent> LINK{"link"};

// Displays text, plain or with markup, in an outline or bitmap font. Glyphs are rendered in the size that
// they have on the screen. An empty text has the height of one line.
//   auto* title = add<TextField>("曹操 <font color='#ff0000'>7</font>", TextFormat{.size = 22});
//   title->setHtml(true);
class TextField : public TextRenderer {
 public:
  explicit TextField(Text text = {}, TextFormat format = {});

  void setText(Text text) override;
  const TextFormat& format() const override { return format_; }
  void setFormat(const TextFormat& format) override;
  bool isHtml() const { return isHtml_; }
  void setHtml(bool html) override;
  void setBorder(bool border) override;
  void setWordWrap(bool wrap) override;
  void setMaxWidth(float width) override;

  // The width for alignment and wrapping; 0: as wide as the text. The height always follows the text.
  void setWidth(float width) override;
  void setHeight(float) override {}

  Point measure() override { return layout().size; }
  float baseline() override { return layout().lines.front().baseline; }
  int lineCount() override { return static_cast<int>(layout().lines.size()); }
  const TextLayout& layout() const;
  Rect contentBounds(const Matrix& matrix) const override;
  void rest() override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  struct Lines {
    u32 begin = 0, end = 0;
  };
  void invalidate();
  template <class T>
  void assign(T& field, T value);
  float chooseScale(float wanted, float stageScale);
  Lines visibleLines(const Matrix& matrix) const;
  void rasterise(Lines lines);
  void addGlyphs(Lines lines, float stroke);
  void addUnderlines(Lines lines);
  void drawPictures(Painter& painter, const DrawState& state) const;
  void drawBorder(Painter& painter, const DrawState& state) const;
  void onTouch(TouchEvent& event);
  int linkAt(Point point) const;

  TextFormat format_;
  TextLayout::Box box_;
  bool isHtml_ = false;
  bool hasBorder_ = false;

  // created when needed
  mutable RichText rich_;
  mutable TextLayout layout_;
  mutable u32 fontsVersion_ = 0;  // 0: the layout is outdated
  mutable Lines drawn_;           // lines for which there are quads

  List<GlyphQuad> quads_;  // in device pixels, relative to the text's origin
  u32 cacheVersion_ = 0;
  float scale_ = 0, wantedScale_ = 0;  // device pixels for each point

  int pressedLink_ = -1;
  Point pressedAt_;
};

}  // namespace engine
