/*
 * Checks how markup becomes styled text, how text is quoted so that it is not taken for markup,
 * and what remains of markup written by others. described() parses a string and writes the spans
 * back as plain text with their looks in braces, so tables can hold whole results as strings.
 * Quoted and foreign text runs through the same parser and is unquoted afterwards. The last test
 * feeds random fragments to the parser and to the layout.
 */
#include <gtest/gtest.h>

#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "engine/text/text_field.h"

using namespace engine;

namespace {

// Returns the text with a description of each change of format: {colour size b i u link}
Text described(const Text& markup) {
  RichText rich;
  rich.setMarkup(markup, {.size = 10});
  Text out;
  for (std::size_t i = 0; i < rich.spans.size(); ++i) {
    const TextStyle& style = rich.spans[i].style;
    std::size_t begin = rich.spans[i].begin;
    // A span stores only its begin; it ends where the next one begins, the last at the end of the
    // text.
    std::size_t end = i + 1 < rich.spans.size() ? rich.spans[i + 1].begin : rich.text.size();
    if (begin == end) continue;
    Text look;
    // Only what differs from the base format is written, with the colour in decimal: #0000ff
    // becomes #255, while black looks like no colour at all.
    if (style.color) look += "#" + std::to_string(style.color);
    if (style.size != 10) look += "s" + numberToText(style.size);
    if (style.bold) look += "b";
    if (style.italic) look += "i";
    if (style.underline) look += "u";
    if (style.align == Align::Center) look += "c";
    if (style.link >= 0) look += "@" + rich.links[static_cast<std::size_t>(style.link)];
    if (!look.empty()) out += "{" + look + "}";
    out += rich.text.substr(begin, end - begin);
    if (!look.empty()) out += "{}";
  }
  return out;
}

TEST(Markup, GivesTheTextAndItsLooks) {
  // The expected strings fix some rules: a size of 999 stops at 72, 12.01 becomes 13 and -3 is
  // ignored. A closing tag ends its own format only, so when bold closes inside italic, the c
  // after it is still italic. An empty paragraph adds a line of its own, and a quote left open
  // ends at the bracket.
  constexpr std::pair<const char*, const char*> CASES[] = {
      {"a<b>b</b>c", "a{b}b{}c"},
      {"<font color='#0000ff'size='18'>x</font>y", "{#255s18}x{}y"},
      {"<FONT COLOR=\"0x0000FF\" SIZE=18 face='Arial' >x</FONT>", "{#255s18}x{}"},
      {"<font color=#0000ff>x<font size='12'>y</font>z</font>", "{#255}x{}{#255s12}y{}{#255}z{}"},
      {"<a href='event:chat%7C曹操'><u>曹操</u></a>!", "{u@event:chat%7C曹操}曹操{}!"},
      {"<a href=http://x.cn/?a=1&amp;b=2>x</a>", "{@http://x.cn/?a=1&b=2}x{}"},
      {"a<br>b<br/>c<br />d\r\ne\rf", "a\nb\nc\nd\ne\nf"},
      {"<p align='center'>a</p><p>b</p>c<p></p>d", "{c}a{}\nb\nc\n\nd"},
      {"&lt;b&gt; &amp; &#65;&#x4e2d;&quot;&apos;", "<b> & A中\"'"},
      {"              two  blanks ", "              two  blanks "},
      // Tags closed in a different order.
      {"<b>a<i>b</b>c</i>d</u>", "{b}a{}{bi}b{}{i}c{}d"},
      // Other tags are removed; text that is not a tag remains.
      {"<span class='x'>a</span><textformat leading=\"2\">b</textformat>", "ab"},
      {"1 < 2 & 3 > 2 <3 <曹操> <Lord> a<", "1 < 2 & 3 > 2 <3 <曹操> <Lord> a<"},
      {"&unknown; &; &#xD800; &#0; &#99999999999; &lt", "&unknown; &; &#xD800; &#0; &#99999999999; &lt"},
      // Damaged tags.
      {"<font color='#0000ff>x</font>y", "{#255}x{}y"},
      {"<font size='999'>x</font><font size='12.01'>y</font>", "{s72}x{}{s13}y{}"},
      {"<font color='nonsense' size='-3'>x</font>", "x"},
      {"<b>bold to the end", "{b}bold to the end{}"},
      {"text <font color='#fff", "text <font color='#fff"},
  };
  for (auto [markup, expected] : CASES) EXPECT_EQ(described(markup), expected) << markup;
}

TEST(Markup, ThatIsQuotedShowsAsItWasWrittenWhateverStandsAroundIt) {
  for (const char* text :
       {"<b>&amp;</b>", "曹操 <font color='#ff0000'>", "a&b\"c'd\n e", "<a href='event:x", "<", ""}) {
    const Text quoted = quotedMarkup(text);
    EXPECT_EQ(unquotedMarkup(quoted), text);
    // The quoted text stands right after a tag, and again after a loose bracket and quote. A
    // single pair of braces in the result means that nothing inside was taken for a tag.
    EXPECT_EQ(unquotedMarkup(described("<i>" + quoted + "b>'>" + quoted + "</i>")),
              "{i}" + Text(text) + "b>'>" + text + "{}");
  }
  // The whole JSON is quoted before it is parsed. Brackets written as JSON escapes must be caught
  // too, or parsing would turn them back into tags.
  const Text inJson = quotedMarkup(R"({"name":"\u003Cb\u003e<\/b>"})");
  EXPECT_EQ(stripMarkup(parseJson(inJson).value()["name"].toText()), quotedMarkup("<b></b>"));
  EXPECT_EQ(quotedMarkup("http://x.cn/?a=1&b=2"), "http://x.cn/?a=1&b=2");
}

TEST(Markup, OfOthersMayColourUnderlineAndLinkToEvents) {
  // Colour, underline and event links stay; size and web links go, but their text is kept. In the
  // image row, removing the inner bold tag joins the brackets around it into another one, which
  // must show as text and not take effect. Line breaks turn into spaces.
  constexpr std::pair<const char*, const char*> CASES[] = {
      {"a < b & c", "a < b & c"},
      {"<u>a</u>", "{u}a{}"},
      {"<FONT size='90' color=\"#0000FF\">a", "{#255}a{}"},
      {"<font color='red'>a</font>", "a"},
      {"</font>a", "a"},
      {"<a href='event:x&apos;y'>a</a>", "{@event:x'y}a{}"},
      {"<a href='http://x.org'>a</a>", "a"},
      {"<img src='x'/><<b>b>a</b> <3 <grin>", "<b>a <3 <grin>"},
      {"a<br>b\nc\rd<p>e", "a b c d e"}};
  for (auto [written, shown] : CASES)
    EXPECT_EQ(unquotedMarkup(described(foreignMarkup(written))), shown) << written;
}

TEST(Markup, NeverLosesWordsOrFailsOnDamage) {
  constexpr const char* PIECES[] = {"<b>",
                                    "</b>",
                                    "<font color='",
                                    "<font size=20 color=\"#12>",
                                    "<",
                                    "</",
                                    "<a href='event:x'",
                                    "<a href=event:y>",
                                    "</a>",
                                    "<p align=",
                                    "<p>",
                                    "</p>",
                                    "&",
                                    "&lt;",
                                    "&#",
                                    "<img src='none'/>",
                                    "'",
                                    "</font></i>",
                                    "\xE6\x9B",
                                    "\xFF",
                                    "\n",
                                    "<br><br/><i>",
                                    "<u",
                                    "\t"};
  seedRandom(7);
  for (int round = 0; round < 500; ++round) {
    Text markup;
    List<Text> words;
    for (int i = 0; i < 30; ++i) {
      markup += PIECES[randomBelow(std::size(PIECES))];
      // The number makes each word unique within a round, and the semicolon keeps W1; from being
      // found inside W12;.
      if (randomBelow(2)) markup += words.emplace_back("W" + std::to_string(i) + ";");
    }
    Text bare = stripMarkup(markup);
    std::size_t at = 0;
    for (const Text& word : words) {
      // Searching on from the last word checks the order as well as the presence.
      at = bare.find(word, at);
      ASSERT_NE(at, Text::npos) << word << " of " << markup;
    }
    TextField field(markup);
    field.setHtml(true);
    field.setWordWrap(true);
    // Widths run from 0 to 199, so lines narrower than a single letter are laid out too.
    field.setMaxWidth(static_cast<float>(randomBelow(200)));
    EXPECT_GE(field.lineCount(), 1);
  }
}

}  // namespace
