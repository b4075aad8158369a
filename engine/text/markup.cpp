/*
 * Turns a small subset of HTML into plain text with style spans, links and pictures, and rewrites
 * markup for other uses. readTag() and readEntity() recognise one item at a position and leave the
 * position alone if there is none, so that their callers treat the character as text. walkMarkup()
 * builds the plain text and reports tags; setMarkup() turns these into spans, while stripMarkup()
 * ignores them. quotedMarkup() and foreignMarkup() prepare text for a later pass through such a
 * parser, by breaking up tags or by keeping only a few kinds.
 */
#include "engine/text/markup.h"

#include <charconv>

#include "engine/core/utf8.h"

namespace engine {
namespace {

// Skipped tags are removed from the text without any effect, whereas names missing from TAGS stay
// visible as typed.
enum class Tag : u8 { Font, Bold, Italic, Underline, Link, Paragraph, Break, Picture, Skipped };

constexpr struct {
  std::string_view name;
  Tag tag;
} TAGS[] = {
    {"font", Tag::Font},          {"b", Tag::Bold},      {"i", Tag::Italic},
    {"u", Tag::Underline},        {"a", Tag::Link},      {"p", Tag::Paragraph},
    {"br", Tag::Break},           {"img", Tag::Picture}, {"span", Tag::Skipped},
    {"textformat", Tag::Skipped}, {"div", Tag::Skipped}, {"body", Tag::Skipped},
    {"html", Tag::Skipped},       {"li", Tag::Skipped},  {"ul", Tag::Skipped},
    {"center", Tag::Skipped},
};

constexpr struct Entity {
  std::string_view name;
  char32_t character;
} ENTITIES[] = {{"lt", '<'}, {"gt", '>'}, {"amp", '&'}, {"quot", '"'}, {"apos", '\''}, {"nbsp", 0xA0}};

bool isBlank(char c) { return c == ' ' || c == '\t' || c == '\n' || c == '\r'; }
bool isLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
// `lower` must be in lower case, since only the letters of the first text are converted. Texts of
// different length are never equal.
bool isSame(std::string_view text, std::string_view lower) {
  return std::equal(text.begin(), text.end(), lower.begin(), lower.end(),
                    [](char a, char b) { return (isLetter(a) ? a | 0x20 : a) == b; });
}

// Decodes the entity at the offset and moves behind it; empty if there is none.
std::optional<char32_t> readEntity(std::string_view text, std::size_t& at) {
  // The name and its ';' must lie within ten characters after the '&', so a lone '&' costs no long
  // search.
  std::string_view name = text[at] == '&' ? text.substr(at + 1, 10) : "";
  const std::size_t end = name.find(';');
  if (end == Text::npos) return {};
  name = name.substr(0, end);
  std::optional<char32_t> character;
  if (name.starts_with('#')) {
    name.remove_prefix(1);
    bool isHex = name.starts_with('x') || name.starts_with('X');
    if (isHex) name.remove_prefix(1);
    u32 code = 0;
    auto [rest, error] = std::from_chars(name.data(), name.data() + name.size(), code, isHex ? 16 : 10);
    // Excludes control characters below the space, surrogates and values beyond Unicode; such an
    // entity stays visible as text.
    bool isCharacter = code >= ' ' && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
    if (error == std::errc{} && rest == name.data() + name.size() && isCharacter) character = code;
  } else {
    for (const auto& entity : ENTITIES)
      if (entity.name == name) character = entity.character;
  }
  if (character) at += end + 2;
  return character;
}

// Appends the next character, or the one that an entity represents. Any other '&' is text.
void appendDecoded(Text& out, std::string_view text, std::size_t& at) {
  if (std::optional<char32_t> character = readEntity(text, at))
    appendChar(out, *character);
  else
    out += text[at++];
}

Text decoded(std::string_view text) {
  Text out;
  for (std::size_t at = 0; at < text.size();) appendDecoded(out, text, at);
  return out;
}

struct Element {
  Tag tag;
  bool closes = false;
  // Points into the parsed markup and is valid only as long as that is.
  std::string_view attributes;

  // Calls visit(name, value) for each attribute. Accepts single, double and missing quotes, and missing
  // spaces between attributes.
  template <class Visit>
  void each(Visit&& visit) const {
    std::string_view rest = attributes;
    while (true) {
      while (!rest.empty() && !isLetter(rest.front())) rest.remove_prefix(1);
      if (rest.empty()) return;
      std::size_t length = 0;
      while (length < rest.size() && isLetter(rest[length])) ++length;
      std::string_view name = rest.substr(0, length);
      rest.remove_prefix(length);
      auto skipBlanks = [&] {
        while (!rest.empty() && isBlank(rest.front())) rest.remove_prefix(1);
      };
      skipBlanks();
      if (!rest.starts_with('=')) continue;
      rest.remove_prefix(1);
      skipBlanks();
      std::size_t end;
      if (rest.starts_with('\'') || rest.starts_with('"')) {
        char quote = rest.front();
        rest.remove_prefix(1);
        // Without a closing quote the value reaches to the end of the attributes.
        end = std::min(rest.find(quote), rest.size());
      } else {
        end = std::min(rest.find_first_of(" \t\r\n"), rest.size());
      }
      visit(name, rest.substr(0, end));
      rest.remove_prefix(std::min(end + 1, rest.size()));
    }
  }
};

// Reads the tag at the offset and moves behind it; empty if it is text.
std::optional<Element> readTag(std::string_view text, std::size_t& at) {
  std::size_t name = at + 1;
  Element element;
  if (name < text.size() && text[name] == '/') {
    element.closes = true;
    ++name;
  }
  std::size_t end = name;
  while (end < text.size() && isLetter(text[end])) ++end;
  auto known = std::find_if(std::begin(TAGS), std::end(TAGS),
                            [&](auto& tag) { return isSame(text.substr(name, end - name), tag.name); });
  if (known == std::end(TAGS)) return {};
  element.tag = known->tag;
  // The tag ends at the first '>' outside quotes. A quote that is not closed before the next tag is ignored.
  std::size_t close = Text::npos;
  // `close` first remembers any '>', even one inside quotes. If the quote is closed, as in the
  // value 'x>y', the later '>' outside it takes over. If it is not, the search stops at the next
  // '<' or at the end of the text, and the remembered one counts.
  char quote = 0;
  for (std::size_t i = end; i < text.size(); ++i) {
    char c = text[i];
    if (c == '<') break;
    if (c == '>' && close == Text::npos) close = i;
    if (c == '>' && !quote) {
      close = i;
      break;
    }
    // A quote opens only directly after '=', so an apostrophe elsewhere in a tag has no effect.
    if (quote ? c == quote : (c == '"' || c == '\'') && text[i - 1] == '=') quote = quote ? 0 : c;
  }
  if (close == Text::npos) return {};
  element.attributes = text.substr(end, close - end);
  if (element.attributes.ends_with('/')) element.attributes.remove_suffix(1);
  at = close + 1;
  return element;
}

// Converts CR LF and CR to LF.
void unifyLineEnds(Text& text) {
  std::size_t to = text.find('\r');
  if (to == Text::npos) return;
  for (std::size_t at = to; at < text.size(); ++at) {
    if (text[at] == '\r' && at + 1 < text.size() && text[at + 1] == '\n') continue;
    text[to++] = text[at] == '\r' ? '\n' : text[at];
  }
  text.resize(to);
}

// Parses markup, writes its plain text to `out` and calls onTag for each tag.
template <class OnTag>
void walkMarkup(std::string_view markup, Text& out, OnTag&& onTag) {
  Text unified;
  if (markup.find('\r') != Text::npos) {
    unified = markup;
    unifyLineEnds(unified);
    markup = unified;
  }
  // The line end after a closed paragraph is held back until content or another paragraph follows.
  // Two paragraphs a and b thus give two lines, with no empty line after b.
  bool isParagraphOver = false;
  for (std::size_t at = 0; at < markup.size();) {
    std::optional<Element> element;
    if (markup[at] == '<') element = readTag(markup, at);
    bool isParagraph = element && element->tag == Tag::Paragraph;
    bool isContent = !element || element->tag == Tag::Break || element->tag == Tag::Picture;
    if (isParagraphOver && (isContent || (isParagraph && !element->closes))) {
      out += '\n';
      isParagraphOver = false;
    } else if (isParagraph && !element->closes && !out.empty() && out.back() != '\n') {
      out += '\n';
    }
    if (isParagraph && element->closes) isParagraphOver = true;
    if (!element) {
      appendDecoded(out, markup, at);
    } else {
      if (element->tag == Tag::Break) out += '\n';
      // Called after the line ends are written, so that the length of `out` is the offset at which
      // the tag takes effect.
      onTag(*element);
    }
  }
}

std::optional<u32> readColor(std::string_view text) {
  for (std::string_view prefix : {"#", "0x", "0X"})
    if (text.starts_with(prefix)) {
      text.remove_prefix(prefix.size());
      u32 color = 0;
      auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), color, 16);
      // Drops the alpha part: #80FF0000 gives FF0000. Short forms are not expanded, so #F00 is
      // 000F00.
      if (error == std::errc{} && rest == text.data() + text.size()) return color & 0xFFFFFF;
    }
  return {};
}

std::optional<float> readSize(std::string_view text) {
  float size = 0;
  auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), size);
  // The condition is written so that NaN fails too. Text after the number is ignored: "12px" is
  // 12.
  if (error != std::errc{} || !(size > 0 && size < 1000)) return {};
  return size;
}

// Rounds and limits the size, because each size needs its own glyphs in the cache.
std::optional<float> readFontSize(std::string_view text) {
  constexpr float LARGEST = 72;
  const std::optional<float> size = readSize(text);
  if (!size) return {};
  // 12.2 becomes 13 and 200 becomes 72. This holds only for sizes in markup; start() lets the size
  // of the format reach 1000.
  return std::min(std::ceil(*size), LARGEST);
}

std::optional<Align> readAlign(std::string_view text) {
  constexpr std::pair<std::string_view, Align> NAMES[] = {
      {"left", Align::Left}, {"center", Align::Center}, {"right", Align::Right}, {"justify", Align::Justify}};
  for (const auto& [name, align] : NAMES)
    if (isSame(text, name)) return align;
  return {};
}

// The style attributes that an open tag sets.
struct Change {
  Tag tag;
  std::optional<u32> color;
  std::optional<float> size;
  FontFamily* family = nullptr;
  std::optional<Align> align;
  // Index into links; -1 keeps the link of the enclosing tag.
  i16 link = -1;

  // Only sets what the tag specifies, so applying the open tags from the outermost inwards gives
  // the nested style.
  void apply(TextStyle& style) const {
    if (tag == Tag::Bold) style.bold = true;
    if (tag == Tag::Italic) style.italic = true;
    if (tag == Tag::Underline) style.underline = true;
    if (color) style.color = *color;
    if (size) style.size = *size;
    if (family) style.family = family;
    if (align) style.align = *align;
    if (link >= 0) style.link = link;
  }
};

}  // namespace

// Holds an empty function until one is assigned; readPicture() checks for that and then leaves the
// picture without a texture.
std::function<Ref<Texture>(const Text&)>& pictureSource() {
  static auto* source = new std::function<Ref<Texture>(const Text&)>;
  return *source;
}

void RichText::start(const TextFormat& format) {
  text.clear();
  links.clear();
  pictures.clear();
  if (!format.url.empty()) links.push_back(format.url);
  TextStyle style{.family = &fontFamily(format.font),
                  .size = std::clamp(format.size, 1.f, 1000.f),
                  .color = format.color,
                  .align = format.align,
                  .bold = format.bold,
                  .italic = format.italic,
                  .underline = format.underline,
                  .link = static_cast<i16>(format.url.empty() ? -1 : 0)};
  // There is at least one span from here on, which setMarkup() relies on when it reads the last
  // one.
  spans.assign(1, {0, style});
}

void RichText::setPlain(std::string_view plain, const TextFormat& format) {
  start(format);
  text = plain;
  unifyLineEnds(text);
}

static RichText::Picture readPicture(const Element& element, u32 offset) {
  RichText::Picture picture{offset, nullptr, {}};
  element.each([&](std::string_view name, std::string_view value) {
    if (isSame(name, "src") && pictureSource()) picture.texture = pictureSource()(decoded(value));
    if (isSame(name, "width")) picture.size.x = readSize(value).value_or(0);
    if (isSame(name, "height")) picture.size.y = readSize(value).value_or(0);
  });
  // A missing or invalid size takes that of the texture, each direction on its own: width 20 on a
  // texture of 40 by 30 gives 20 by 30. Without a texture it stays 0.
  if (picture.texture && picture.size.x == 0) picture.size.x = picture.texture->width();
  if (picture.texture && picture.size.y == 0) picture.size.y = picture.texture->height();
  return picture;
}

void RichText::setMarkup(std::string_view markup, const TextFormat& format) {
  start(format);
  const TextStyle base = spans.front().style;
  std::array<Change, 64> open;  // tags nested deeper have no effect
  std::size_t depth = 0;
  auto use = [&](const TextStyle& style) {
    u32 begin = static_cast<u32>(text.size());
    // Tags without text between them begin at the same offset; only the last style is kept, so
    // that each offset has one span. The style passed in must not refer into spans, because its
    // element may be removed here.
    if (spans.back().begin == begin) spans.pop_back();
    spans.push_back({begin, style});
  };
  walkMarkup(markup, text, [&](const Element& element) {
    if (element.tag == Tag::Break || element.tag == Tag::Skipped) return;
    if (element.tag == Tag::Picture) {
      if (element.closes) return;
      // The offset is taken before the sign is appended, so that it points at the sign.
      pictures.push_back(readPicture(element, static_cast<u32>(text.size())));
      appendChar(text, PICTURE_SIGN);
      return;
    }
    if (element.closes) {
      // Tags may be closed in any order; each restores only what it has changed.
      std::size_t last = depth;
      while (last > 0 && open[last - 1].tag != element.tag) --last;
      if (last == 0) return;
      // Removes the entry at last - 1 by moving the later ones down. If b and i are open and b is
      // closed first, i moves to index 0, and the style is built anew from the base with italic
      // alone.
      std::move(open.begin() + last, open.begin() + depth--, open.begin() + last - 1);
      TextStyle style = base;
      for (std::size_t i = 0; i < depth; ++i) open[i].apply(style);
      return use(style);
    }
    if (depth == open.size()) return;
    Change change{.tag = element.tag};
    element.each([&](std::string_view name, std::string_view value) {
      bool isFont = element.tag == Tag::Font;
      if (isFont && isSame(name, "color")) change.color = readColor(value);
      if (isFont && isSame(name, "size")) change.size = readFontSize(value);
      if (isFont && isSame(name, "face")) change.family = &fontFamily(value);
      if (element.tag == Tag::Paragraph && isSame(name, "align")) change.align = readAlign(value);
      // The index must fit into an i16. Links beyond the limit are not recorded and keep -1.
      if (element.tag == Tag::Link && isSame(name, "href") && links.size() < 0x7FFF) {
        change.link = static_cast<i16>(links.size());
        links.push_back(decoded(value));
      }
    });
    open[depth++] = change;
    TextStyle style = spans.back().style;
    change.apply(style);
    use(style);
  });
}

// A control character that is invisible in layouts, cannot be typed, and is valid in JSON.
constexpr char QUOTE = '\x7F';

// Puts QUOTE behind each '<', behind its JSON escape and behind the '&' of an entity, so that
// readTag() and readEntity() find no name there. unquotedMarkup() removes the signs again.
Text quotedMarkup(Text text) {
  constexpr std::string_view IN_JSON = "\\u003c";  // JSON's escape sequence for '<'
  for (std::size_t at = 0; at < text.size(); ++at) {
    std::size_t end = at;
    if (text[at] == '<')
      end = at + 1;
    else if (text[at] == '\\' && isSame(std::string_view(text).substr(at, IN_JSON.size()), IN_JSON))
      end = at + IN_JSON.size();
    else if (text[at] == '&' && readEntity(text, end))
      end = at + 1;
    if (end > at) text.insert(at = end, 1, QUOTE);
  }
  return text;
}

Text unquotedMarkup(Text text) {
  std::erase(text, QUOTE);
  return text;
}

// Escapes an attribute value.
static Text escaped(std::string_view text) {
  Text out;
  for (char c : text) {
    const auto* entity = std::ranges::find(ENTITIES, static_cast<u8>(c), &Entity::character);
    if (entity == std::end(ENTITIES))
      out += c;
    else
      out.append("&").append(entity->name).append(";");
  }
  return out;
}

// Returns the tag with only the permitted attributes, or an empty text.
static Text harmlessTag(const Element& element) {
  if (element.tag == Tag::Underline) return "<u>";
  Text kept;
  element.each([&](std::string_view name, std::string_view value) {
    // readColor() accepts just a prefix and hexadecimal digits, so the value cannot contain a
    // quote and needs no escaping.
    if (element.tag == Tag::Font && isSame(name, "color") && readColor(value))
      kept = "<font color='" + Text(value) + "'>";
    // The address is decoded before the check, because its beginning may be written with entities.
    if (element.tag == Tag::Link && isSame(name, "href"))
      if (Text address = decoded(value); address.starts_with("event:"))
        kept = "<a href='" + escaped(address) + "'>";
  });
  return kept;
}

// Rebuilds markup with only underlines, font colours and event links. Line ends, breaks and
// paragraphs become spaces, and the text inside dropped tags remains.
Text foreignMarkup(std::string_view markup) {
  constexpr std::size_t DEEPEST = 16;
  auto closing = [](Tag tag) { return tag == Tag::Font ? "</font>" : tag == Tag::Link ? "</a>" : "</u>"; };
  Text out;
  List<Tag> open;
  for (std::size_t at = 0; at < markup.size();) {
    auto element = markup[at] == '<' ? readTag(markup, at) : std::nullopt;
    if (!element) {
      out += isBlank(markup[at]) ? ' ' : markup[at];
      // An unfinished tag could otherwise be completed by text that is appended later.
      if (markup[at++] == '<') out += QUOTE;
    } else if (auto opened = std::ranges::find(open, element->tag); element->closes && opened != open.end()) {
      open.erase(opened);
      out += closing(element->tag);
    } else if (Text kept = element->closes || open.size() == DEEPEST ? Text{} : harmlessTag(*element);
               !kept.empty()) {
      open.push_back(element->tag);
      out += kept;
    } else if (element->tag == Tag::Break || element->tag == Tag::Paragraph) {
      out += ' ';
    }
  }
  // Closes what is still open, so that its style does not reach text appended to the result.
  while (!open.empty()) {
    out += closing(open.back());
    open.pop_back();
  }
  return out;
}

// Pictures leave nothing behind, because the sign for them is appended only by setMarkup().
Text stripMarkup(std::string_view markup) {
  Text out;
  walkMarkup(markup, out, [](const Element&) {});
  return out;
}

}  // namespace engine
