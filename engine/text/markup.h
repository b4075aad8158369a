#pragma once
#include "engine/text/font.h"
#include "engine/text/text_format.h"

namespace engine {

// The style of a part of a text.
struct TextStyle {
  FontFamily* family = nullptr;
  float size = 12;
  u32 color = 0;
  Align align = Align::Left;
  bool bold = false, italic = false, underline = false;
  i16 link = -1;  // index into the text's links
};

// A styled text. Lines end with '\n', and an image is represented by kPictureSign.
struct RichText {
  struct Span {
    u32 begin;  // the span ends where the next one begins
    TextStyle style;
  };
  struct Picture {
    u32 offset;
    Ref<Texture> texture;  // null if the image is missing
    Point size;
  };
  Text text;
  List<Span> spans;  // never empty
  List<Text> links;
  List<Picture> pictures;

  void setPlain(std::string_view plain, const TextFormat& format);
  // Understands <font color size face>, <b>, <i>, <u>, <a href>, <p align>, <br>, <img src width height> and
  // entities. Other HTML tags are skipped; anything that is no tag is shown as it is.
  void setMarkup(std::string_view markup, const TextFormat& format);

 private:
  void start(const TextFormat& format);
};
constexpr char32_t PICTURE_SIGN = 0xFFFC;

// Returns the texture for <img src='name'>; set by the application.
std::function<Ref<Texture>(const Text& name)>& pictureSource();

// Protects text from outside against being read as markup, even when it is later combined with markup: an
// invisible character is inserted behind each '<' and '&'. Call it where a text arrives, and unquotedMarkup()
// where a text leaves the client.
Text quotedMarkup(Text text);
Text unquotedMarkup(Text text);
// For markup written by others: keeps colours, underlining and event links, and leaves out all other tags. Its
// tags cannot affect the text around it, and its line breaks become spaces, so that it cannot look like several
// texts.
Text foreignMarkup(std::string_view markup);
Text stripMarkup(std::string_view markup);  // returns the plain text with its line breaks

}  // namespace engine
