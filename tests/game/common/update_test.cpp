/*
 * Runs the client's updater against a local web server and checks which files it fetches, keeps,
 * replaces and deletes. Each start makes a new VersionManager on the same home folder, so what
 * survives between starts is what lies on disk: the downloads and the record in
 * version/version.xml. A test offers a version file, puts the files it names on the server and
 * starts the client; it then reads a file through content and counts requests with asked. Calling
 * forget between starts limits the counts to the latest one.
 */
#include <gtest/gtest.h>

#include <unistd.h>

#include "engine/codec/encoding.h"
#include "engine/store/file.h"
#include "framework/resource/unreadable_file.h"
#include "game/base/application_manager.h"
#include "game/resource/version_manager.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/web_server.h"

namespace game {
namespace {

// An installed client that is started repeatedly.
class Update : public testing::Test {
 protected:
  using Result = VersionManager::Result;

  Text versionFile(const Text& updates, const Text& attributes = "") {
    return "<v resourceRoot='" + server.url() + "' langs='en_US' platforms='pc' " + attributes +
           "><Library><paths root='media/{lang}/{quality}/{platform}/' "
           "files='library.atf'/></Library><Updates>" +
           updates + "</Updates></v>";
  }
  static Text update(int number, const Text& files) {
    return "<update vnumber='" + std::to_string(number) + "'><paths root='media/' files='" + files +
           "'/></update>";
  }
  void offer(const Text& updates, const Text& attributes = "") {
    server.put("version/1.0.xml", versionFile(updates, attributes));
  }
  void put(const Text& path, const Text& body) { server.put(path, body); }

  // Stands for a launch of the client, with nothing carried over in memory. Calling check alone
  // instead repeats the update within the same launch.
  Result start(bool library = false) {
    manager = make<VersionManager>();
    manager->initlize(home.folder, library, {.platform = "pc", .lang = "en_US"});
    return check();
  }
  Result check() {
    std::optional<Result> result;
    progress.clear();
    // The callbacks refer to a local variable, so the function waits for completion before it
    // returns. If none comes, the expectation fails and the result counts as FAILED.
    manager->checkUpdate(server.url() + "version/1.0.xml?v=3", "3",
                         {.onProgress = [&](double share) { progress.push_back(share); },
                          .onComplete = [&](Result given) { result = given; }});
    EXPECT_TRUE(pumpUntil([&] { return result.has_value(); }));
    return result.value_or(Result::FAILED);
  }
  // The content of the file that is used for a resource path.
  Text content(const Text& path) {
    auto file = File::fromAddress(manager->hasResource(path));
    auto bytes = file ? file->readAll() : std::nullopt;
    return bytes ? Text(textOf(*bytes)) : "packaged";
  }
  // Some tests change this static value to act as a newer client, so each test begins again with
  // 1.0.
  void SetUp() override { ApplicationManager::appVersionName = "1.0"; }

  TempFolder home;
  WebServer server;
  Ref<VersionManager> manager;
  std::vector<double> progress;
};

TEST_F(Update, TakesEachFileOnceAndOnlyWhatIsNew) {
  offer(update(5, "a.xml,b.xml") + update(4, "b.xml,c.xml"));
  for (const char* name : {"a", "b", "c", "d"}) put(Text("media/") + name + ".xml", name);
  put("media/en_US/atf-h/pc/library.atf", "ATF library");

  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/b.xml"), "b");
  EXPECT_EQ(content("media/other.xml"), "packaged");
  // Both updates name b.xml, yet it must be fetched only once.
  EXPECT_EQ(server.asked("media/b.xml"), 1);
  EXPECT_EQ(server.asked("media/en_US", true), 0) << "the library is for clients that want it";

  server.forget();
  offer(update(5, "a.xml,b.xml") + update(4, "b.xml,c.xml") + update(6, "d.xml"));
  EXPECT_EQ(start(), Result::DONE);
  // The highest number in the list was 4, so 5 is a new update.
  EXPECT_EQ(server.asked("media/c.xml"), 0);
  EXPECT_EQ(content("media/d.xml"), "d");
  EXPECT_EQ(content("media/c.xml"), "c");

  server.forget();
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(server.asked("media/", true), 0);

  ApplicationManager::appVersionName = "1.1";  // a new version of the client loads all updates again
  // This start also asks for the library, whose path has its placeholders filled as en_US, atf-h
  // and pc.
  EXPECT_EQ(start(true), Result::DONE);
  EXPECT_EQ(content("media/en_US/atf-h/pc/library.atf"), "ATF library");
  EXPECT_EQ(server.asked("media/c.xml"), 1);
}

TEST_F(Update, CopiesNoFileOfThePlayer) {
  home.folder.resolve("media/secret").writeAll("secret");
  // The resource root is a file address in the player's own folder. Such a root must be refused,
  // or local files would be copied into the downloads.
  server.put("version/1.0.xml", "<v resourceRoot='" + home.folder.url() +
                                    "/' langs='en_US' platforms='pc'><Updates>" + update(1, "secret") +
                                    "</Updates></v>");
  EXPECT_EQ(start(), Result::FAILED);
  EXPECT_EQ(content("media/secret"), "packaged");
}

TEST_F(Update, FetchesAgainWhatWasNoSuchFile) {
  offer(update(1, "a.atf,b.xml"));
  // Some networks answer every request with a login page and report success. The body lacks the
  // ATF beginning, so it is rejected; "ATF damaged" below has it and is accepted, although it
  // could not be decoded.
  put("media/a.atf", "Please log in to the hotel's network");
  put("media/b.xml", "<b/>");
  EXPECT_EQ(start(), Result::FAILED);
  put("media/a.atf", "ATF damaged");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a.atf"), "ATF damaged");

  // Damage found only when a file is used is reported through this signal, and the next start
  // fetches the file again although its update was already done.
  framework::unreadableFile()(manager->hasResource("media/a.atf"));
  put("media/a.atf", "ATF sound");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a.atf"), "ATF sound");

  offer(update(2, "b.xml"));
  // A web page in place of XML is rejected as well, and the good copy from update 1 must survive
  // the failed attempt.
  put("media/b.xml", "\n<!DOCTYPE HTML><html/>");
  EXPECT_EQ(start(), Result::FAILED);
  EXPECT_EQ(content("media/b.xml"), "<b/>");
}

// A truncated file must not be stored under the final name, because it would never be downloaded again.
TEST_F(Update, KeepsNoFileThatDiffersFromItsChecksum) {
  const auto sums = [&](const Text& a) {
    put("media/en_US/atf-h/pc/Md5List.xml",
        "<l><path url='media/a.xml' md5='" + a + "'/><path url='media/b.xml' md5='b, the 2nd'/></l>");
  };
  const Text whole = "<a>1</a>";
  Text sum = md5(bytesOf(whole));
  // The list may give checksums in capitals, so the comparison must ignore case.
  std::ranges::transform(sum, sum.begin(), [](char c) { return static_cast<char>(std::toupper(c)); });
  sums(sum);
  offer(update(1, "a.xml,b.xml"), "checkMd5='1' skipFailed='1'");
  put("media/a.xml", "<a>1</");
  put("media/b.xml", "<b/>");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a.xml"), "packaged");
  // A mismatch is tried once more before skipFailed lets the update finish without the file.
  EXPECT_EQ(server.asked("media/a.xml"), 2);
  EXPECT_EQ(content("media/b.xml"), "<b/>") << "what is no checksum is compared with none";

  // The skipped file is still owed: the next start fetches it along with the new update, this time
  // with the complete body.
  offer(update(1, "a.xml,b.xml") + update(2, "c.xml"), "checkMd5='1' skipFailed='1'");
  put("media/a.xml", whole);
  put("media/c.xml", "<c/>");
  server.forget();
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a.xml"), whole);
  EXPECT_EQ(server.asked("media/a.xml"), 1);
  EXPECT_EQ(content("media/c.xml"), "<c/>");
}

TEST_F(Update, OnlyTheLeftoversOfDeadWritersAreRemoved) {
  // A temporary name ends in ~ and the number of the process writing it. This process is alive, so
  // its file stays; so do the plain name and the one that goes on after the number. Of four files
  // three remain.
  const Text living = "a/b~" + std::to_string(::getpid());
  for (const Text& name : {Text("a/b~99999999"), Text("a/b"), Text("a/b~1.json"), living})
    home.folder.resolve(name).writeAll("x");
  removeLeftovers(home.folder);
  EXPECT_FALSE(home.folder.resolve("a/b~99999999").exists());
  EXPECT_EQ(home.folder.resolve("a").list().size(), 3u);
}

// Also when the server allows failed files to be skipped, and when a newer update exists by then.
TEST_F(Update, GoesOnWhereItWasBrokenOff) {
  Text files;
  for (int i = 0; i < 25; ++i) {
    files += (i ? "," : "") + std::to_string(i);
    put("media/" + std::to_string(i), "file " + std::to_string(i));
  }
  put("media/new", "new");
  for (const char* attributes : {"", "skipFailed='1'"}) {
    SCOPED_TRACE(attributes);
    // Without the record and the downloads, the second round starts as a fresh client too.
    home.folder.resolve("version").deleteTree();
    // The last name is not on the server and is missing from the next version file. The
    // interrupted list must not bring it back, so it is not asked for after the restart.
    offer(update(1, files + ",withdrawn"), attributes);
    server.forget();
    server.breaksAfter = 14;  // the version file and 13 others
    EXPECT_EQ(start(), *attributes ? Result::DONE : Result::FAILED);
    int before = server.asked("media/", true);
    EXPECT_GT(before, 9);

    server.breaksAfter = -1;
    server.forget();
    offer(update(1, files) + update(2, "new"), attributes);
    EXPECT_EQ(start(), Result::DONE);
    // Of 25 files 13 were answered, which leaves 12; up to 10 answers may be lost in transit, and
    // one file is new, so 23 requests are the limit.
    EXPECT_LE(server.asked("media/", true), 25 - 13 + 10 + 1)
        << "of the 13, up to 10 may still be on their way";
    EXPECT_EQ(server.asked("media/withdrawn"), 0);
    for (int i = 0; i < 25; ++i)
      EXPECT_EQ(content("media/" + std::to_string(i)), "file " + std::to_string(i));
    EXPECT_EQ(content("media/new"), "new");
  }
}

TEST_F(Update, FetchesAgainWhatAPowerCutHasEmptied) {
  put("media/a.xml", "<a/>");
  put("media/b.xml", "<b/>");
  const Text sum = md5(bytesOf("<a/>"));
  put("media/en_US/atf-h/pc/Md5List.xml", "<l><path url='media/a.xml' md5='" + sum + "'/></l>");
  const File list = home.folder.resolve("version/version.xml");
  for (const char* attributes : {"", "checkMd5='1'"})
    for (bool knowsSizes : {true, false}) {
      SCOPED_TRACE(testing::Message() << attributes << knowsSizes);
      home.folder.resolve("version").deleteTree();
      offer(update(1, "a.xml,b.xml"), attributes);
      EXPECT_EQ(start(), Result::DONE);
      // The record still says the file is complete. Without checksums it is emptied, which must be
      // noticed even when no sizes are recorded; with them it is cut to "<a", which the checksum
      // reveals. The undamaged b.xml must not be fetched again.
      home.folder.resolve("version/download/media/a.xml").writeAll(*attributes ? "<a" : "");
      Xml state = Xml::parse(textOf(*list.readAll()));
      if (!knowsSizes) state.first("Downloaded").set("sizes", "");  // the format of earlier versions
      list.writeAll(state.toText());
      server.forget();
      EXPECT_EQ(start(), Result::DONE);
      EXPECT_EQ(content("media/a.xml"), "<a/>");
      EXPECT_EQ(server.asked("media/b.xml"), 0);
    }
}

TEST_F(Update, PrefersWhatCameWithANewerClient) {
  const File before = std::exchange(File::application(), home.folder.resolve("app"));
  put("media/a", "downloaded");
  put("media/b", "downloaded");
  offer(update(1, "a,b"));
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "downloaded");

  home.folder.resolve("app/media/a").writeAll("newer");
  ApplicationManager::appVersionName = "1.1";
  // No connection is possible, so the choice between packaged and downloaded files must be made
  // from local data alone.
  server.breaksAfter = 0;
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "newer");
  EXPECT_EQ(content("media/b"), "downloaded") << "nothing newer came in its place";
  server.breaksAfter = -1;
  offer("");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "newer");
  File::application() = before;
}

TEST_F(Update, TellsHowFarItIs) {
  Text files;
  for (int i = 0; i < 25; ++i)
    files += (i ? "," : "") + std::to_string(i), put("media/" + std::to_string(i), "x");
  offer(update(1, files));
  EXPECT_EQ(start(), Result::DONE);
  // The same share may be reported repeatedly, so neighbouring duplicates go first. The three
  // equal steps fit 25 files taken in groups of up to ten: 10, 10 and 5.
  progress.erase(std::unique(progress.begin(), progress.end()), progress.end());
  EXPECT_EQ(progress, (std::vector<double>{0, 1. / 3, 2. / 3, 1}));
}

TEST_F(Update, ReplacesWhatTheChecksumsSayHasChanged) {
  const auto checksums = [&](const Text& a, const Text& b) {
    put("media/en_US/atf-h/pc/Md5List.xml",
        "<list><path url='media/a' md5='" + a + "'/><path url='media/b' md5='" + b + "'/></list>");
  };
  put("media/a", "old a");
  put("media/b", "old b");
  // "1" is no real checksum, so it is not compared with the body. It is still remembered, and its
  // change to "2" is enough to fetch a again, while b, with an unchanged entry, is left alone.
  checksums("1", "1");
  offer(update(1, "a,b"), "checkMd5='1'");
  EXPECT_EQ(start(), Result::DONE);

  put("media/a", "new a");
  checksums("2", "1");
  server.forget();
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "new a");
  EXPECT_EQ(content("media/b"), "old b");
  EXPECT_EQ(server.asked("media/b"), 0);
}

TEST_F(Update, KeepsDownloadsUnlessTheServerTakesThemBack) {
  put("media/a", "a");
  offer(update(1, "a"));
  EXPECT_EQ(start(), Result::DONE);

  server.breaksAfter = 0;  // the connection fails, so the game starts with the existing files
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "a");
  EXPECT_EQ(start(true), Result::FAILED) << "a client with a library cannot do without";

  server.breaksAfter = -1;
  // A missing version file is an answer, unlike a broken connection: it withdraws the updates, and
  // the downloads are deleted from disk as well.
  server.remove("version/1.0.xml");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "packaged");
  EXPECT_FALSE(home.folder.resolve("version/download/media/a").exists());
}

TEST_F(Update, WritesAndDeletesNothingOutsideItsFolder) {
  File outside = home.folder.resolve("precious");
  outside.writeAll("mine");
  put("precious", "theirs");
  put("media/a", "a");
  server.put("version/1.0.xml",
             versionFile("<update vnumber='1'><paths root='../../' files='precious'/>"
                         "<paths root='/tmp/' files='x'/><paths root='media/' files='a'/></update>"));
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "a");
  EXPECT_EQ(textOf(*outside.readAll()), "mine");

  // The record on disk is checked in the same way: when the server withdraws the updates, the
  // paths listed here are up for deletion, and one of them leads outside.
  home.folder.resolve("version/version.xml")
      .writeAll(
          "<Version libraryVersion='1.0'><Downloading paths='../../x'/>"
          "<Downloaded paths='../../precious,media/a'/></Version>");
  server.remove("version/1.0.xml");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_TRUE(outside.exists());
}

TEST_F(Update, SurvivesADamagedListAndDamagedAnswers) {
  put("media/a", "a");
  offer(update(1, "a"));
  EXPECT_EQ(start(), Result::DONE);
  // An unreadable record costs no more than a new download; the start must still succeed.
  home.folder.resolve("version/version.xml").writeAll("<Version libraryV");
  EXPECT_EQ(start(), Result::DONE);
  EXPECT_EQ(content("media/a"), "a");

  // An answer that is no version file must not count as a withdrawal, so the start fails but the
  // downloads stay.
  server.put("version/1.0.xml", "sorry!");
  EXPECT_EQ(start(), Result::FAILED);
  EXPECT_EQ(content("media/a"), "a");
}

TEST_F(Update, PassesOverMissingFilesWhenTheServerSaysSo) {
  put("media/a", "a");
  offer(update(1, "a,gone"));
  EXPECT_EQ(start(), Result::FAILED);
  offer(update(1, "a,gone"), "skipFailed='1'");
  // The same manager tries again, so a failed attempt must leave it usable.
  EXPECT_EQ(check(), Result::DONE);
  EXPECT_EQ(content("media/a"), "a");
  server.forget();
  EXPECT_EQ(start(), Result::DONE);
  // The skipped file counts as settled after an answer that it does not exist, so later starts do
  // not ask for it again.
  EXPECT_EQ(server.asked("media/gone"), 0);
}

}  // namespace
}  // namespace game
