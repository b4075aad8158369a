/*
 * Checks how text is broken into lines, measured and drawn, from the layout down to vertices and
 * pixels. Layout tests rely on characters like 中 being as wide as the font size, so expected
 * widths can be reckoned by hand. Drawing tests let the stage draw into a QuadPainter and read its
 * vertices, or compare screenshots. Bitmap fonts and the glyph cache are shared between tests, so
 * a font that was added is removed again, and the cache's counts are compared with earlier ones
 * instead of fixed numbers.
 */
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/utf8.h"
#include "engine/display/stage.h"
#include "engine/text/bitmap_font.h"
#include "engine/text/glyph_cache.h"
#include "engine/text/text_field.h"
#include "tests/engine/screen.h"
#include "tests/support/quad_painter.h"

using namespace engine;

namespace {

// The lines of a text, separated by '|'.
Text broken(const Text& text, float width, const TextFormat& format = {.size = 20}) {
  TextField field(text, format);
  field.setWordWrap(true);
  field.setMaxWidth(width);
  Text out;
  for (const auto& line : field.layout().lines) {
    if (!out.empty()) out += "|";
    // Cuts the line out of the text itself: spaces at a break stay with their line, while a
    // newline belongs to none.
    out += text.substr(line.textBegin, line.textEnd - line.textBegin);
    EXPECT_LE(line.width, width + 0.1f) << text;
  }
  return out;
}

TEST(TextLayout, BreaksLinesAsTheirLanguagesDo) {
  EXPECT_EQ(broken("one two three", 80), "one two |three");
  EXPECT_EQ(broken("one\ntwo\n", 80), "one|two|");
  EXPECT_EQ(broken("", 80), "");
  // At size 20 each of these is 20 wide, so a width of 80 holds four.
  EXPECT_EQ(broken("一二三四五六", 80), "一二三四|五六");
  EXPECT_EQ(broken("一二三四，五六", 80), "一二三|四，五六");   // no line begins with a comma
  EXPECT_EQ(broken("一二（三四）五", 60), "一二|（三|四）五");  // nor ends with a bracket
  EXPECT_EQ(broken("曹操Lv.20攻打", 100), "曹操Lv.20|攻打");
  EXPECT_EQ(broken("안녕하세요", 60), "안녕하|세요");
  EXPECT_EQ(broken("abcdefghijklmnop", 80), "abcdefg|hijklmno|p");  // there is no better place
  // Thai puts no spaces between words, so the place to break has to be found from the letters.
  EXPECT_EQ(broken("สวัสดีประเทศไทย", 100), "สวัสดีประ|เทศไทย");
  EXPECT_EQ(broken("ประเทศ", 40), "ประ|เทศ");  // a vowel stays with its consonant
}

// A chat line reaches all players. A special character that crashes the text library would end all their
// clients.
TEST(TextLayout, SurvivesWhateverReachesIt) {
  for (Text odd : {"\xEF\xBF\xBF", "\xEF\xBF\xBE", "\xEF\xFF\xFF", "\xFF", "\xE6\x9B", "\xF4\x90\x80\x80",
                   "\xED\xA0\x80", "\xC0\x80", "\xF0\x9F\xBF\xBF"})
    for (const Text& text :
         {odd, "good morning everybody " + odd, odd + odd + " good morning " + odd + "\n" + odd}) {
      broken(text, 60);
      EXPECT_EQ(broken(madeWhole(text), 60), madeWhole(broken(text, 60)))
          << "in the same places, once it is whole";
    }
}

TEST(TextLayout, MeasuresAndAligns) {
  TextFormat format{.size = 20};
  TextField one("中文字", format);
  EXPECT_NEAR(one.measure().x, 60, 0.01f);
  EXPECT_NEAR(one.measure().y, 22.35f, 0.1f);
  EXPECT_NEAR(TextField("", format).measure().y, one.measure().y, 0.01f) << "an empty text is one line high";
  EXPECT_NEAR(TextField("Abc", format).measure().y, one.measure().y, 0.01f) << "whatever it holds";

  format.letterSpacing = -2;
  format.leading = 5;
  TextField two("中文字\n中", format);
  // The spacing applies between characters only: 60 - 2 x 2 = 56. The leading likewise comes once
  // for two lines.
  EXPECT_NEAR(two.measure().x, 56, 0.01f);
  EXPECT_NEAR(two.measure().y, 22.35f * 2 + 5, 0.1f);

  // The text is 40 wide and the margin leaves 190 of 200: centred it begins at 10 + (190 - 40) / 2
  // = 85, to the right at 200 - 40 = 160.
  constexpr std::pair<Align, float> PLACES[] = {{Align::Left, 10}, {Align::Center, 85}, {Align::Right, 160}};
  for (auto [align, x] : PLACES) {
    TextField field("中文", {.size = 20, .align = align, .leftMargin = 10});
    field.setWidth(200);
    EXPECT_NEAR(field.layout().lines[0].x, x, 0.01f);
    EXPECT_EQ(field.width(), 200);
    EXPECT_NEAR(field.measure().x, 50, 0.01f);
  }
  TextField full("aa bb cc dd ee ff gg hh", {.size = 20, .align = Align::Justify});
  full.setWordWrap(true);
  full.setWidth(100);
  // Justified lines fill the 100, except the last of a paragraph, which keeps its own width and is
  // therefore compared with itself.
  for (const auto& line : full.layout().lines)
    EXPECT_NEAR(line.width, line.endsParagraph ? line.width : 100, 0.01f);
}

TEST(Fonts, TellEachMissingCharacterOnce) {
  List<char32_t> missing;
  Object owner;
  missingCharacter().add(&owner, [&](char32_t character) { missing.push_back(character); });
  // The zero-width space and the variation selector at the end draw nothing, so they must not be
  // told as missing.
  Text known = "Aéß 中國龍 かな〜 한글 ไทย Việt ★①⑴〈〉…—\u200B\uFE0F";
  for (const Text& text : {known, Text("\U0001F600a\U0001F600"), Text("\U0001F600")})
    TextField(text).measure();
  pumpUntil([&] { return !missing.empty(); });
  EXPECT_EQ(missing, List<char32_t>{0x1F600});
}

// The size counts without its sign: a field of size 40 doubles all these lengths.
constexpr char FONT[] = R"(<font><info face="Digits" size="-20"/><common lineHeight="24" base="20"/>
  <chars count="2"><char id="49" x="0" y="0" width="8" height="16" xoffset="1" yoffset="4" xadvance="10"/>
  <char id="50" x="8" y="0" width="8" height="16" xoffset="1" yoffset="4" xadvance="10"/></chars>
  <kernings><kerning first="49" second="50" amount="-3"/></kernings></font>)";

TEST(BitmapFont, DrawsItsPicturesAndLeavesTheRestToOutlines) {
  auto page = Texture::fromColor(0xFFFFFF, 64, 64);
  auto font = BitmapFont::read(Xml::parse(FONT), page->region({16, 32, 16, 16}));
  ASSERT_TRUE(font);
  EXPECT_EQ(font->face(), "Digits");
  Stage stage;
  auto* field = stage.add<TextField>("12", TextFormat{.font = "Digits", .size = 40, .color = 0xFFFFFF});
  EXPECT_NE(field->measure().x, 34);
  BitmapFont::add("Digits", font);
  // The advances 10 and 10 less the kerning 3 give 17, doubled 34; the line height 24 gives 48.
  EXPECT_EQ(field->measure(), (Point{34, 48})) << "texts follow a font that comes later";

  QuadPainter painter;
  stage.drawFrame(painter);
  ASSERT_EQ(painter.vertices().size(), 8u);
  const Vertex& second = painter.vertices()[4];
  // Advance 10, kerning -3 and offset 1 make 8, doubled 16. In the texture the picture starts at
  // column 16 + 8 = 24 of 64 and at row 32, which is 0.5.
  EXPECT_EQ(second.x, 16);
  EXPECT_EQ(second.y, 8);
  EXPECT_EQ(second.u, 24 / 64.f);
  EXPECT_EQ(second.v, 0.5f);
  EXPECT_EQ(painter.vertices()[7].x - second.x, 16);

  field->setText("1中");
  // The 1 comes from the pictures and takes 2 x 10, 中 from an outline font and takes 40.
  EXPECT_NEAR(field->measure().x, 60, 0.01f);
  BitmapFont::add("Digits", nullptr);
  EXPECT_FALSE(BitmapFont::has("Digits"));
  font = nullptr;
  // The field still names the font that was just removed and released here, and must draw without
  // it.
  stage.drawFrame(painter);
  EXPECT_FALSE(BitmapFont::read(Xml::parse("<font/>"), page));
}

TEST(TextField, RendersEachGlyphOnceAndOnWholePixels) {
  Stage stage;
  List<TextField*> fields;
  for (int i = 0; i < 200; ++i) fields.push_back(stage.add<TextField>("", TextFormat{.size = 18}));
  QuadPainter painter;
  painter.pixelScale = 1.5f;
  GlyphCache& cache = GlyphCache::instance();
  u64 rendered = 0;
  for (int frame = 0; frame < 20; ++frame) {
    for (int i = 0; i < 200; ++i) {
      // These steps give broken pixel positions at a scale of 1.5, so the drawing has to round
      // them.
      fields[static_cast<std::size_t>(i)]->setPosition(static_cast<float>(frame) * 1.37f,
                                                       static_cast<float>(i) * 0.7f);
      fields[static_cast<std::size_t>(i)]->setText("曹操兵力" + std::to_string(frame % 10 * 11111 + i % 10));
    }
    painter.clear();
    stage.drawFrame(painter);
    // Frames 10 to 19 repeat the texts of frames 0 to 9 at other places, so from here on no new
    // glyph may be rendered.
    if (frame == 9) rendered = cache.rendered;
    EXPECT_EQ(painter.textures(), 1) << "all texts in one draw call";
    for (const Vertex& vertex : painter.vertices())
      ASSERT_NEAR(vertex.y * 1.5f, std::round(vertex.y * 1.5f), 0.001f);
  }
  EXPECT_EQ(cache.rendered, rendered);
}

TEST(TextField, KeepsItsGlyphsWhileOthersMakeRoom) {
  Stage stage;
  stage.add<TextField>("永", TextFormat{.size = 30});
  auto* changing = stage.add<TextField>("", TextFormat{.size = 250});
  changing->setY(100);
  QuadPainter painter;
  stage.drawFrame(painter);
  Vertex first = painter.vertices()[0];
  GlyphCache& cache = GlyphCache::instance();
  u32 version = cache.version();
  int pages = 0;
  for (int i = 0; i < 600; ++i) {
    Text text;
    // Each frame brings two new characters, from U+4E00 up to U+52AF. 永 is U+6C38, so the changing
    // field never asks for it.
    for (u32 c : {0x4E00 + i * 2, 0x4E01 + i * 2}) text += stripMarkup("&#" + std::to_string(c) + ";");
    changing->setText(text);
    painter.clear();
    stage.drawFrame(painter);
    // The pages must have reached their limit by now; later glyphs have to reuse room, so the
    // number may not grow.
    if (i == 300) pages = cache.pages();
  }
  EXPECT_GT(cache.version(), version) << "the pages never filled up";
  EXPECT_EQ(cache.pages(), pages);
  EXPECT_EQ(painter.vertices()[0].u, first.u);
  EXPECT_EQ(painter.vertices()[0].v, first.v);
}

TEST(GlyphCache, CutsWhatIsTallerThanAPage) {
  const Bytes ink(3000, 255);
  EXPECT_NE(GlyphCache::instance().add(~u64{0}, 1, 3000, 0, 0, ink.data(), 1).page, nullptr);
}

TEST(TextField, ATapOnALinkBubblesItsName) {
  Stage stage;
  auto* field = stage.add<TextField>("go <a href='event:city|7'>洛阳</a> <a href='http://x.cn'>网站</a>",
                                     TextFormat{.size = 20});
  field->setHtml(true);
  Text seen;
  // The event prefix leads to a name without a url, the web link to a url without a name. Of the
  // four touches, only the first two begin and end on the same link.
  stage.addEventListener(LINK, &stage, [&](LinkEvent& event) { seen += event.name + "," + event.url + ";"; });
  auto tap = [&](Point from, Point to) {
    stage.touch(1, TouchPhase::Began, from);
    stage.touch(1, TouchPhase::Ended, to);
    stage.flushTouches();
  };
  tap({40, 10}, {42, 10});
  tap({95, 10}, {95, 10});
  tap({10, 10}, {10, 10});  // beside the links
  tap({40, 10}, {95, 10});  // a drag
  EXPECT_EQ(seen, "city|7,;,http://x.cn;");
}

struct DrawnText : Screen {};
TEST_F(DrawnText, ShowsAgainAfterALostContext) {
  Application::stage().add<TextField>("曹操", TextFormat{.size = 40, .color = 0xFF0000});
  Bytes before = Application::screenshot().rgba;
  int red = 0;
  for (std::size_t i = 0; i < before.size(); i += 4) red += before[i] > 200 && before[i + 1] < 50;
  // Shows that the text is in the first picture; two empty ones would compare equal too.
  EXPECT_GT(red, 300);
  Application::loseContext();
  for (int i = 0; i < 3; ++i) Application::turn();
  EXPECT_EQ(Application::screenshot().rgba, before);
}

}  // namespace
