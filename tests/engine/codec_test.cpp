/*
 * Checks the engine's encoders and decoders for bytes, JSON, XML, Base64, MD5, URLs and patterns.
 * Well-formed input has to come back unchanged after writing and reading. Broken, very deep or
 * damaged input has to be refused or repaired, without a crash or an endless run. Refusals are
 * written to the log, and the tests that expect them catch and count the lines with a shared
 * helper.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <random>

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/codec/xml.h"
#include "engine/core/bytes.h"
#include "engine/core/errors.h"

using namespace engine;

namespace {

TEST(Bytes, EveryKindIsBigEndianAndComesBack) {
  ByteBuffer buffer;
  buffer.writeI16(-2);
  buffer.writeI32(0x01020304);
  buffer.writeI32(-2);
  buffer.writeI8(-1);
  buffer.writeU64(0x0000000100000002);
  buffer.writeF32(1.5f);
  buffer.writeText("曹操");
  // Covers the whole numbers up to the U64. The float and the text behind them are checked only by
  // reading them back.
  const u8 start[] = {0xff, 0xfe, 1, 2, 3, 4, 0xff, 0xff, 0xff, 0xfe, 0xff, 0, 0, 0, 1, 0, 0, 0, 2};
  ASSERT_TRUE(std::equal(std::begin(start), std::end(start), buffer.view().begin()));

  ByteReader in(buffer);
  EXPECT_EQ(in.readI16(), -2);
  EXPECT_EQ(in.readI32(), 0x01020304);
  // The -2 that was written signed; the same four bytes give 0xfffffffe without a sign.
  EXPECT_EQ(in.readU32(), 0xfffffffe);
  EXPECT_EQ(in.readI8(), -1);
  EXPECT_EQ(in.readU64(), 0x0000000100000002u);
  EXPECT_EQ(in.readF32(), 1.5f);
  EXPECT_EQ(in.readText(), "曹操");
  EXPECT_EQ(in.bytesAvailable(), 0u);
}

TEST(Bytes, WritingReplacesExtendsAndCopiesFromItself) {
  ByteBuffer buffer;
  buffer.writeRaw("abcdef");
  buffer.setPosition(2);
  buffer.writeRaw("XY");
  EXPECT_EQ(textOf(buffer), "abXYef");
  buffer.setPosition(6);
  // Each round appends the whole buffer to itself, so its length doubles: 6 times 2 to the 8th is
  // 1536.
  for (int i = 0; i < 8; ++i) buffer.writeBytes(buffer);  // the buffer is reallocated while it is the source
  EXPECT_EQ(buffer.length(), 6u << 8);
  EXPECT_TRUE(textOf(buffer).ends_with("abXYefabXYef"));
  // Cutting the buffer also moves the position back from its old end, so the "!" lands at 3.
  buffer.setLength(3);
  buffer.writeRaw("!");
  EXPECT_EQ(textOf(buffer), "abX!");
  const u8* memory = buffer.view().data();
  buffer.clear();
  buffer.writeRaw("again");
  // clear() keeps the memory for the next use, so the address is the same.
  EXPECT_EQ(buffer.view().data(), memory);
  // The length is stored in two bytes, which hold at most 65535. The text is refused before
  // anything is written, so the buffer still holds "again".
  EXPECT_THROW(buffer.writeText(Text(65536, 'x')), std::length_error);
  EXPECT_EQ(textOf(buffer), "again");
}

TEST(Bytes, AReaderThatFailedOnceStaysFailed) {
  const u8 message[] = {0, 9, 'a', 'b', 'c'};
  ByteReader in(message);
  EXPECT_EQ(in.readText(), "");  // the length is 9, but only 3 bytes follow
  EXPECT_TRUE(in.failed());
  EXPECT_EQ(in.readI8(), 0);
  EXPECT_EQ(in.readBytes(0).size(), 0u);
  // Three bytes are left in the message, but a failed reader no longer offers them, so a loop over
  // the available bytes ends.
  EXPECT_EQ(in.bytesAvailable(), 0u);
  ByteReader empty{ByteView()};
  // Reading nothing from nothing is no failure, unlike reading more than there is.
  EXPECT_EQ(empty.readBytes(0).size(), 0u);
  EXPECT_FALSE(empty.failed());
}

TEST(Json, KeepsOrderKindsAndBigNumbers) {
  Text text =
      R"({"z":1,"a":[true,null,"1",0.5],"id":18446744073709551615,"n":-9223372036854775808,"q":"\"中\n"})";
  auto value = parseJson(text);
  ASSERT_TRUE(value);
  EXPECT_EQ(value->entries()[0].first, "z");
  EXPECT_TRUE((*value)["a"].at(2).isText());
  // The largest 64-bit number would lose its last digits as a double, so this shows that it was
  // kept whole.
  EXPECT_EQ((*value)["id"].toLong(), UINT64_MAX);
  EXPECT_EQ((*value)["n"].toInt64(), INT64_MIN);
  EXPECT_EQ(writeJson(*value), text);
  // What JSON cannot express is replaced: NaN and a boxed object by null, a byte that is not UTF-8
  // by U+FFFD.
  EXPECT_EQ(writeJson(Value::list({0.1, std::nan(""), "\xff", Value::box(0)})),
            "[0.1,null,\"\xef\xbf\xbd\",null]");
}

TEST(Json, FindsKeysAmongManyAtOnce) {
  Text json = "{";
  // The keys 0 to 9999 come twice. Key 5 first has the value 5 and later 290,005, and 290,000
  // different keys remain.
  for (int key = 0; key < 300'000; ++key)
    json += "\"" + std::to_string(key % 290'000) + "\":" + std::to_string(key) + ",";
  // Turns the last comma into the closing bracket.
  json.back() = '}';
  const auto begin = std::chrono::steady_clock::now();
  Value table = parseJson(json)->clone();
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(20))
      << "one after another it takes minutes";
  EXPECT_EQ(table.size(), 290'000u);
  EXPECT_EQ(table["5"].toInt(), 290'005) << "the last one counts, in the place of the first";
  EXPECT_EQ(table.entries()[5].first, "5");
  EXPECT_TRUE(table.erase("7"));
  EXPECT_FALSE(table.has("7"));
  // Keys behind the erased one must still be found where they are now.
  EXPECT_EQ(table["100000"].toInt(), 100'000);
  EXPECT_TRUE(table["none"].isNone());
}

TEST(Json, RefusesWhatIsBrokenTooDeepOrHoldsItself) {
  for (const char* text : {"", "{", "[1,]", "{'a':1}", "[1] x", "nul", "\"\xff\"", "{\"a\"}", "[1e999]"})
    EXPECT_FALSE(parseJson(text)) << text;
  EXPECT_TRUE(parseJson(Text(200, '[') + Text(200, ']')));
  // Must be refused by its depth, since a parser that calls itself a million times would run out
  // of stack.
  EXPECT_FALSE(parseJson(Text(1'000'000, '[')));
  Value self = Value::list();
  self.append(self);
  EXPECT_THROW(writeJson(self), std::invalid_argument);
  self.setAt(0, {});  // breaks the reference cycle
}

TEST(Xml, ReadsElementsInOrderWithNamespacesAndSimpleText) {
  Xml root = Xml::parse(
      "\xef\xbb\xbf<?xml version='1.0'?><!-- c --><s:app xmlns:s='urn:s' xmlns='urn:d'> <name>A &amp; "
      "B</name><item id='7' rate='0.5'/>x<item/><s:item/><t><![CDATA[<b>]]></t></s:app>");
  ASSERT_TRUE(root);
  EXPECT_EQ(root.name(), "app");
  EXPECT_EQ(root.first("name").text(), "A & B");
  EXPECT_EQ(root.first("t").text(), "<b>");
  // The element has children, so the loose "x" between them is not given as its text.
  EXPECT_EQ(root.text(), "");
  // Names are compared without their prefix, so s:item is the third.
  EXPECT_EQ(root.children("item").size(), 3u);
  EXPECT_EQ(root.children().size(), 5u);
  Xml item = root.first("item");
  EXPECT_EQ(item.number("id"), 7);
  EXPECT_EQ(item.real("rate"), 0.5);
  EXPECT_EQ(item["none"], "");
  EXPECT_FALSE(item.has("none"));
  EXPECT_EQ(item.attributes().size(), 2u);
  // A missing element can be asked like any other and gives empty results, so a chain of calls
  // needs no checks in between.
  Xml none = root.first("missing").first("deeper");
  EXPECT_FALSE(none);
  EXPECT_EQ(none["x"], "");
  EXPECT_EQ(none.children().size(), 0u);
  EXPECT_EQ(none.toText(), "");
}

TEST(Xml, IsChangedAndWrittenAndOutlivesItsRoot) {
  Xml kept;
  {
    Xml root = Xml::element("Version");
    // Setting n again replaces its value in the same place, before q.
    root.set("n", "1").set("n", "2").set("q", "a\"<&>\n");
    root.append("Downloading");
    kept = root.append(Xml::parse("<x><y z='1'>a&lt;b</y></x>"));
    EXPECT_EQ(
        root.toText(),
        "<Version n=\"2\" q=\"a&quot;&lt;&amp;>&#10;\"><Downloading/><x><y z=\"1\">a&lt;b</y></x></Version>");
  }
  // The root is gone here; kept alone must hold on to what it needs.
  EXPECT_EQ(kept.first("y")["z"], "1");
}

struct Quiet {  // ignores log lines, which damaged input causes
  Quiet() {
    onNote([this](std::string_view) { ++lines; });
  }
  // The handler uses this object, so it has to be removed before the object goes.
  ~Quiet() { onNote({}); }
  int lines = 0;
};

TEST(Xml, FailsCleanlyOnBrokenText) {
  Quiet quiet;
  for (const char* text : {"", "  ", "text", "<a>", "<a></b>", "<a b></a>", "<!-- -->", "<a b='1' <c/></a>"})
    EXPECT_FALSE(Xml::parse(text)) << text;
  // One line for each of the eight texts.
  EXPECT_EQ(quiet.lines, 8);
  Text deep;
  for (int i = 0; i < 100'000; ++i) deep += "<a>";
  for (int i = 0; i < 100'000; ++i) deep += "</a>";
  EXPECT_FALSE(Xml::parse(deep));
}

TEST(Codecs, GiveWholeTexts) {
  // U+FFFF and U+FFFE are not characters, so both are read as U+FFFD, in keys as well as in
  // values.
  EXPECT_EQ(parseJson(R"({"\uffff":"a\ufffe"})")->entries()[0], Value::Entry("\uFFFD", "a\uFFFD"));
  const Xml xml = Xml::parse("<a b='&#xFFFF;'><c>\xE6\x9B!</c></a>");
  EXPECT_EQ(xml["b"], "\uFFFD");
  // The two bytes begin a character of three that never ends. Each is replaced on its own, and the
  // "!" behind them is kept.
  EXPECT_EQ(xml.first().text(), "\uFFFD\uFFFD!");
}

// Damaged input must be rejected or decoded. Anything that was decoded must survive encoding and decoding
// again.
TEST(Codecs, SurviveDamagedInput) {
  Quiet quiet;
  // A fixed seed gives the same damage in every run, so a failure can be repeated.
  std::mt19937 chance(7);
  const Text json = R"({"a":[1,2.5,{"b":"\u4e2d\"x"}],"c":{"d":null,"e":18446744073709551615},"f":"曹"})";
  const Text xml = "<a b='1' xmlns:c='u'><c:d e='&lt;'>t</c:d><![CDATA[x]]><f/></a>";
  int read = 0;
  for (int round = 0; round < 20'000; ++round) {
    Text damaged = round % 2 ? json : xml;
    // Between 0 and 3 changes, so some rounds also read the undamaged text.
    for (u32 i = chance() % 4; i-- > 0;) {
      std::size_t at = chance() % damaged.size();
      if (chance() % 2)
        damaged[at] = static_cast<char>(chance());
      else
        damaged.erase(at, chance() % 5);
      // The next change takes a remainder by the size, which must not be 0.
      if (damaged.empty()) damaged = " ";
    }
    if (auto value = parseJson(damaged)) {
      ++read;
      // Compares the written texts, not the values: what was written once must be written the same
      // way after it was read.
      ASSERT_EQ(writeJson(*parseJson(writeJson(*value))), writeJson(*value));
    }
    if (Xml element = Xml::parse(damaged)) {
      ++read;
      ASSERT_TRUE(Xml::parse(element.toText())) << damaged;
    }
    ByteReader in(bytesOf(damaged));
    // Ends for any input, because each round takes at least ten bytes or makes the reader fail.
    while (!in.failed()) {
      in.readText();
      in.readU64();
    }
  }
  // Without this the test would also pass if everything were refused.
  EXPECT_GT(read, 5000);
}

TEST(Encoding, FollowsItsStandards) {
  EXPECT_EQ(toBase64(bytesOf("any carnal pleas")), "YW55IGNhcm5hbCBwbGVhcw==");
  EXPECT_EQ(textOf(fromBase64("YW55IGNh\r\ncm5hbCBwbGVhcw==\n").value()), "any carnal pleas");
  EXPECT_TRUE(fromBase64("")->empty());
  EXPECT_FALSE(fromBase64("YW5*"));
  EXPECT_EQ(md5({}), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(md5(bytesOf("曹操")), "e37a86d1a1dbed0cd53c95582977f075");
  EXPECT_EQ(urlEncode("a b&=中/"), "a%20b%26%3D%E4%B8%AD%2F");
  // The "%2" at the end lacks a digit and stays as it is.
  EXPECT_EQ(urlDecode("a%20b%26%3D%E4%B8%AD%2f%2"), "a b&=中/%2");
  // One byte for each Latin letter and two for each Chinese character: 1 + 2 + 1 + 2.
  EXPECT_EQ(gb2312Length("a中b文"), 6u);
}

TEST(Encoding, PatternsFromOutsideMatchOrAreRefusedInTime) {
  Quiet quiet;
  EXPECT_TRUE(matches("the SVN folder", "svn", true));
  EXPECT_FALSE(matches("the SVN folder", "svn"));
  EXPECT_TRUE(matches("Cao1234", "^(?=.*\\d)(?=.*[a-z]).{6,12}$"));
  EXPECT_TRUE(matches("姓名", "^[\\u4e00-\\u9fa5]{2}$"));
  EXPECT_EQ(quiet.lines, 0);
  EXPECT_FALSE(matches("x", "("));
  // Nested repetition can take exponential time on a text that fails only at its last character,
  // so the attempt has to be given up.
  EXPECT_FALSE(matches(Text(5000, 'a') + "!", "^(a+)+$"));
  // One line for the pattern that cannot be read and one for the pattern that was given up.
  EXPECT_EQ(quiet.lines, 2);
}

}  // namespace
