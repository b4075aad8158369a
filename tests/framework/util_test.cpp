/*
 * Pins down the exact results of the helpers for numbers, texts, files and pooled objects, mostly
 * as pairs of input and output at the borders where a rule changes. The language of
 * NumberFormatter is shared by the whole process, so it is set through a guard that goes back to
 * Chinese, and the expectations without a guard rely on that.
 */
#include <gtest/gtest.h>

#include "framework/util/file_util.h"
#include "framework/util/number_formatter.h"
#include "framework/util/object_pool.h"
#include "framework/util/string_util.h"

namespace framework {
namespace {

struct Locale {
  explicit Locale(const char* code) { NumberFormatter::setLocale(code); }
  // Returns to zh_CN and not to the language set before, so guards must not be nested.
  ~Locale() { NumberFormatter::setLocale("zh_CN"); }
};

TEST(NumberFormatter, AmountsTakeTheUnitsOfTheLanguage) {
  struct Case {
    const char* locale = nullptr;
    double amount;
    const char* text = nullptr;
  };
  // Amounts are cut and not rounded: 99999 is 9.9999 units of 10000 and gives 9.9, and 999999
  // gives 999.99k. Chinese and Korean keep one decimal place, English two. Amounts below the first
  // unit and negative ones stay as they are.
  for (auto [locale, amount, text] : std::initializer_list<Case>{{"zh_CN", 9999, "9999"},
                                                                 {"zh_CN", 10000, "1万"},
                                                                 {"zh_CN", 12345, "1.2万"},
                                                                 {"zh_CN", 99999, "9.9万"},
                                                                 {"zh_CN", 100000000, "1亿"},
                                                                 {"zh_CN", 123456789, "1.2亿"},
                                                                 {"zh_CN", -50000, "-50000"},
                                                                 {"zh_CN", 123.45, "123.45"},
                                                                 {"zh_TW", 12345, "1.2萬"},
                                                                 {"ko_KR", 12345, "1.2만"},
                                                                 {"en_US", 999, "999"},
                                                                 {"en_US", 1000, "1k"},
                                                                 {"en_US", 1234, "1.23k"},
                                                                 {"en_US", 1500, "1.5k"},
                                                                 {"en_US", 999999, "999.99k"},
                                                                 {"en_US", 1234567, "1.23m"},
                                                                 {"en_US", 1234567890, "1.23b"}}) {
    Locale set(locale);
    EXPECT_EQ(NumberFormatter::formatRound(amount), text) << locale;
  }
  // This variant keeps two places in Chinese, where formatRound keeps one; a zero at the end is
  // left out, as in 1.2.
  EXPECT_EQ(NumberFormatter::formatRound2(12345), "1.23万");
  EXPECT_EQ(NumberFormatter::formatRound2(120000000), "1.2亿");
  EXPECT_EQ(NumberFormatter::formatRound("12345"), "1.2万");
  EXPECT_EQ(NumberFormatter::formatRound("many"), "NaN");
}

TEST(NumberFormatter, GroupsThousands) {
  EXPECT_EQ(NumberFormatter::format(1234567.891, 2), "1,234,567.89");
  EXPECT_EQ(NumberFormatter::format(1234567.891, 2, true), "1.234.567,89");
  // Halves are rounded upwards, so -1234.5 becomes -1234 while 2.5 becomes 3.
  EXPECT_EQ(NumberFormatter::format(-1234.5), "-1,234");
  // The minus sign is not counted as a digit; otherwise a comma would follow it.
  EXPECT_EQ(NumberFormatter::format(-123), "-123");
  EXPECT_EQ(NumberFormatter::format(2.5), "3");
  EXPECT_EQ(NumberFormatter::format(5, 2), "5.00");
}

TEST(NumberFormatter, DurationsAreClockTexts) {
  EXPECT_EQ(NumberFormatter::formatTime(3723000), "01:02:03");
  EXPECT_EQ(NumberFormatter::formatTime(45000), "00:45");
  // Rounded to whole seconds before it is split: 59.5 seconds become 60 and carry over into the
  // minute.
  EXPECT_EQ(NumberFormatter::formatTime(59500), "01:00");
  EXPECT_EQ(NumberFormatter::formatTime(499), "00:00");
  EXPECT_EQ(NumberFormatter::formatTime(360000000), "100:00:00");
  // Without seconds, an hour is shown as hours and minutes, and two minutes and five seconds as
  // the minutes alone.
  EXPECT_EQ(NumberFormatter::formatTime(3600000, false), "01:00");
  EXPECT_EQ(NumberFormatter::formatTime(125000, false), "02");
  // With milliseconds shown nothing is rounded, and they are padded to two digits, not three: 5
  // gives 05.
  EXPECT_EQ(NumberFormatter::formatTime(500, true, true), "00:00:500");
  EXPECT_EQ(NumberFormatter::formatTime(5, true, true), "00:00:05");
  EXPECT_EQ(NumberFormatter::formatTime2(1005, true, true), "00:00:01:05");
  // Unlike formatTime, this one shows the hours even when they are zero.
  EXPECT_EQ(NumberFormatter::formatTime2(45000), "00:00:45");
}

struct PathParts {
  Text lang = "zh_CN";
  Text quality = "atf-h";
  FIELDS(lang, quality)
};

TEST(StringUtil, FillsPlaceholdersInOnePass) {
  EXPECT_EQ(StringUtil::substitute("{0} and {1}", "a", 2), "a and 2");
  EXPECT_EQ(StringUtil::substitute("{0}{0}", List<Text>{"x"}), "xx");
  // Fields are found by name although the first letter is written large, and an unknown name stays
  // in the text.
  EXPECT_EQ(StringUtil::substitute("{Lang}/{quality}/{other}", PathParts{}), "zh_CN/atf-h/{other}");
  // A player's name may be {1}.
  EXPECT_EQ(StringUtil::substitute("{0} hits {1}", "{1}", "$1"), "{1} hits $1");
  // The inner braces are the placeholder and the outer ones remain. A number without a value and a
  // brace that is never closed are left alone.
  EXPECT_EQ(StringUtil::substitute("{{0}} {2} {", "a"), "{a} {2} {");
  EXPECT_EQ(StringUtil::substitute("{0}"), "{0}");
  EXPECT_EQ(StringUtil::substitute("", "a"), "");
}

TEST(StringUtil, CountsAndCutsByWidth) {
  EXPECT_EQ(StringUtil::getStringLen("a中"), 3);
  EXPECT_EQ(StringUtil::getStringLen("é😀"), 5);
  // The mark is added on top of the width: three letters remain and the result is longer than 3.
  EXPECT_EQ(StringUtil::getCutString("abcdef", 3), "abc...");
  EXPECT_EQ(StringUtil::getCutString("ab", 3), "ab");
  // A Chinese character is two wide. Two of them take 4, and a third would make 6, so one column
  // stays unused.
  EXPECT_EQ(StringUtil::getCutString("中文字", 5), "中文...");
  EXPECT_EQ(StringUtil::getCutString("中文", 4), "中文");
  EXPECT_EQ(StringUtil::getCutString("abc", 0), "...");
  EXPECT_EQ(StringUtil::getCutString("曹操😀", 10, ""), "曹操");
}

TEST(StringUtil, TextsAreCleanedAndMarkedUp) {
  EXPECT_EQ(StringUtil::createHtmlText("x", "0x00ff00", 20),
            "<font color='#00ff00' size='20' font='Arial' >x</font>");
  EXPECT_EQ(StringUtil::createTextLink("x", "hero"), "<a href='event:hero'><u>x</u></a>");
  // An empty text counts as a number, so callers that need a digit have to check for it
  // themselves.
  EXPECT_TRUE(StringUtil::isNumber(""));
  EXPECT_FALSE(StringUtil::isNumber("12a"));
  // The second text is a pattern, matched without regard to case: it finds the last word because
  // of the $.
  EXPECT_TRUE(StringUtil::existString("Cao Cao", "cao$"));
  // Here both texts are literal: the dot matches just a dot, and $& is inserted as it stands.
  EXPECT_EQ(StringUtil::replace("a.b.c", ".", "$&"), "a$&b$&c");
  EXPECT_EQ(StringUtil::replace("关羽a", "", "-"), "关-羽-a");
  // The letters come out sorted; the order of their first appearance would be "ban".
  EXPECT_EQ(StringUtil::removeDuplicates("banana"), "abn");
  EXPECT_EQ(StringUtil::stripWhitespace("  a \t b\n"), "a b");
  // Without a replacement a hit yields this message in place of the text. With one, the hits alone
  // are replaced, also inside a word and in capitals.
  EXPECT_EQ(StringUtil::strFilter("rice"), "包含非法字符!");
  EXPECT_EQ(StringUtil::strFilter("pRIce 日", "*"), "p*ce *");
  EXPECT_EQ(StringUtil::strFilter("hello"), "hello");
  EXPECT_EQ(StringUtil::getANSILength("a中"), 3);
}

TEST(FileUtil, WalksWhatBelongsToTheFolder) {
  File root(testing::TempDir() + "walk");
  // A run that was broken off may have left its files, and they would appear in the lists below.
  root.deleteTree();
  for (const char* path :
       {"a.xml", "b.png", "noextension", ".svn/x.xml", "high/h.xml", "low/l.xml", "sub/deep/d.xml"})
    FileUtil::writeFile(root.resolve(path), "x");
  // The link leads back to the folder above it. A walk that followed it would come to the same
  // files again and again.
  ASSERT_EQ(::symlink("..", root.resolve("sub/loop").path().c_str()), 0);
  auto names = [&](auto... filters) {
    Text names;
    for (const File& file : FileUtil::scanDictionary(root, filters...)) names += file.name() + " ";
    return names;
  };
  // The walk goes by name, with a folder's files at the folder's place, and leaves out .svn.
  EXPECT_EQ(names(), "a.xml b.png h.xml l.xml noextension d.xml ");
  // The list names folders that are alternatives and the last argument picks one of them: high is
  // skipped, while sub is in no list and is walked as usual.
  EXPECT_EQ(names("xml", List<Text>{"high", "low"}, "low"), "a.xml l.xml d.xml ");
  EXPECT_EQ(FileUtil::scanDictionary(root.resolve("missing")).size(), 0u);
  EXPECT_TRUE(FileUtil::deleteFile(root));
  EXPECT_FALSE(FileUtil::deleteFile(root));
  EXPECT_FALSE(FileUtil::readFile(root.resolve("a.xml")));
}

TEST(ObjectPool, HandsTheLatestOutFirst) {
  auto first = ObjectPool::getObject<Boxed<int>>(1), second = ObjectPool::getObject<Boxed<int>>(2);
  ObjectPool::disposeObject(first);
  ObjectPool::disposeObject(second);
  // Both references are still held here, so an object made anew could not have the same address:
  // equality proves that the pooled one came back.
  EXPECT_EQ(ObjectPool::getObject<Boxed<int>>(3), second);
  EXPECT_EQ(ObjectPool::getObject<Boxed<int>>(3), first);
  // The pool is empty by now, so this one is made from its argument.
  EXPECT_EQ(ObjectPool::getObject<Boxed<int>>(3)->value, 3);
}

}  // namespace
}  // namespace framework
