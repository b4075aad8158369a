#pragma once
#include "engine/text/font.h"
#include "engine/text/text_format.h"

namespace engine {

// How a part of a text looks.
struct TextStyle {
  FontFamily* family = nullptr;
  float size = 12;
  u32 color = 0;
  Align align = Align::Left;
  bool bold = false, italic = false, underline = false;
  i16 link = -1;  // which of the text's links
};

// A text with its looks. Lines end with '\n', a picture stands as kPictureSign.
struct RichText {
  struct Span {
    u32 begin;  // up to the next span
    TextStyle style;
  };
  struct Picture {
    u32 offset;
    Ref<Texture> texture;  // may be missing
    Point size;
  };
  Text text;
  List<Span> spans;  // never empty
  List<Text> links;
  List<Picture> pictures;

  void setPlain(std::string_view plain, const TextFormat& format);
  // <font color size face>, <b>, <i>, <u>, <a href>, <p align>, <br>, <img src width height> and entities.
  // Other tags of HTML are skipped; whatever is no tag at all shows as it was written.
  void setMarkup(std::string_view markup, const TextFormat& format);

 private:
  void start(const TextFormat& format);
};
constexpr char32_t PICTURE_SIGN = 0xFFFC;

// Where <img src='name'> finds its picture; the application sets it.
std::function<Ref<Texture>(const Text& name)>& pictureSource();

// What somebody else wrote is no markup, whatever it is put together with: an invisible sign behind its '<'
// and '&' keeps them from being read. Texts are quoted where they arrive and unquoted where they leave again.
Text quotedMarkup(Text text);
Text unquotedMarkup(Text text);
// For what somebody else may write as markup: colours, underlining and links to events stay as they are, any
// other tag is quoted. Whatever stands around it keeps its own look.
Text foreignMarkup(std::string_view markup);
Text stripMarkup(std::string_view markup);  // the bare text, with its line breaks

}  // namespace engine
