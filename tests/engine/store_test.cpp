/*
 * Tests files, the local store built on them and sealed secrets, above all when something goes
 * wrong: a full disk, a damaged file, a killed process or two clients at once. Each test begins
 * with a TempFolder, and most then work in File::storage(). FullDisk limits what can be written
 * while it is in scope, so its blocks show the failure and the lines after them the recovery.
 * Other clients are forked processes that open the same store.
 */
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/codec/json.h"
#include "engine/core/errors.h"
#include "engine/store/local_store.h"
#include "engine/store/secrets.h"
#include "tests/engine/full_disk.h"
#include "tests/engine/temp_folder.h"

using namespace engine;

namespace {

// A missing file also reads as empty text.
Text content(const File& file) { return Text(textOf(file.readAll().value_or(Bytes()))); }

TEST(Files, AreWrittenWholeWithTheirFoldersAndFound) {
  TempFolder temp;
  File file = File::storage().resolve("version/download/media/三国 1.PNG");
  EXPECT_FALSE(file.readAll());
  // Neither the file nor its folders exist yet, and the free space must still be found.
  EXPECT_GT(file.freeSpace(), 0);
  file.writeAll("one");
  file.writeAll("two!");
  EXPECT_EQ(content(file), "two!");
  EXPECT_EQ(file.size(), 4);
  EXPECT_EQ(file.extension(), "PNG");
  EXPECT_EQ(file.parent().list(), std::vector{file});  // no temporary file is left
  // The name has a space and Chinese characters, so the address must encode them and decode them
  // again.
  EXPECT_EQ(File::fromAddress(file.url()), file);
  EXPECT_EQ(File::fromAddress(file.url() + "?version=3"), file);
  // An address without a scheme is a path in the application's folder.
  EXPECT_EQ(File::fromAddress("media/a.xml?version=3"), File::application().resolve("media/a.xml"));
  EXPECT_FALSE(File::fromAddress("http://host/a"));
  EXPECT_TRUE(File("/proc/self/status").readAll()->size() > 100);  // a file that reports a size of 0
  // A folder has no content to read, which gives nothing rather than an error.
  EXPECT_FALSE(file.parent().readAll());
}

TEST(Files, KnowWhatLeavesAFolder) {
  TempFolder temp;
  File folder = temp.folder.resolve("in");
  folder.resolve("sub/x").writeAll("x");
  // Begins with the same letters as the folder "in", so comparing the paths as plain text would
  // wrongly count it as inside.
  temp.folder.resolve("inside").makeFolder();
  // One link leads out of the folder and the other stays within it. Links must be followed before
  // the decision.
  std::filesystem::create_symlink(temp.folder.path(), folder.resolve("up").path());
  std::filesystem::create_symlink("sub", folder.resolve("same").path());
  // Some of these do not exist, as a path is also checked before something is created there.
  for (const char* good : {"a", "sub/x", "sub/../a", "same/new", "a/b/c"})
    EXPECT_TRUE(folder.resolve(good).isInside(folder)) << good;
  // The empty name and the dot mean the folder itself, which does not count as inside.
  for (const char* bad : {"..", "../a", "sub/../../a", "/etc/passwd", "up/a", "../inside", "", "."})
    EXPECT_FALSE(folder.resolve(bad).isInside(folder)) << bad;
}

TEST(Files, DeletingATreeLeavesWhatItsLinksPointTo) {
  TempFolder temp;
  File kept = temp.folder.resolve("kept/file"), tree = temp.folder.resolve("tree");
  kept.writeAll("x");
  tree.resolve("a/b").writeAll("x");
  std::filesystem::create_symlink(kept.parent().path(), tree.resolve("link").path());
  EXPECT_TRUE(tree.deleteTree());
  // False when there is nothing to delete.
  EXPECT_FALSE(tree.deleteTree());
  EXPECT_TRUE(kept.exists());
}

TEST(Files, AFailedWriteKeepsTheOldFileAndIsReported) {
  TempFolder temp;
  File file = temp.folder.resolve("file");
  file.writeAll("old");
  {
    // Leaves less room than the 5000 bytes need, so the write fails on the way.
    FullDisk full(1000);
    EXPECT_THROW(file.writeAll(Text(5000, 'x')), FileError);
  }
  EXPECT_EQ(content(file), "old");
  // The failed attempt must not leave a temporary file behind.
  EXPECT_EQ(temp.folder.list().size(), 1u);
  // The parent is a plain file here, so no folder can be made of it.
  EXPECT_THROW(file.resolve("below").writeAll("x"), FileError);
}

TEST(LocalStore, KeepsEveryKindAndWhatNobodyWrote) {
  TempFolder temp;
  auto store = LocalStore::open("chatconfig/曹_12");
  EXPECT_TRUE(store->data.isTable());
  // Neither number fits into a signed 32-bit integer, and the largest unsigned 64-bit one cannot
  // be held exactly by a double.
  store->data.set("id", Value::Long{5'000'000'000}).set("big", Value::Long{UINT64_MAX}).set("on", true);
  store->data.set("list", Value::list({1, "1", 0.5, Value::table({{"id", Value::Long{7}}})}));
  ASSERT_TRUE(store->flush());
  // Opening a name that is already open returns the same store, not a second copy.
  EXPECT_EQ(store, LocalStore::open("chatconfig/曹_12"));

  File file = File::storage().resolve("store").list().at(0);
  // A long is stored in two halves of 32 bits: 1 * 4294967296 + 705032704 = 5000000000.
  EXPECT_NE(content(file).find("\"cn.net.long\":{\"high\":1,\"low\":705032704}"), Text::npos);
  // Under its old name the store would come from memory. A copy under a new name has to be read
  // from the disk.
  file.parent().resolve("copy.json").writeAll(*file.readAll());
  Value data = LocalStore::open("copy")->data;  // reads the file again
  EXPECT_EQ(data["id"], Value(Value::Long{5'000'000'000}));
  EXPECT_EQ(data["big"], Value(Value::Long{UINT64_MAX}));
  EXPECT_EQ(data["on"], Value(true));
  EXPECT_EQ(data["list"].at(0), Value(1));
  EXPECT_EQ(data["list"].at(1), Value("1"));
  EXPECT_EQ(data["list"].at(3)["id"], Value(Value::Long{7}));
}

TEST(LocalStore, NoNameLeavesTheFolderOrMeetsAnother) {
  TempFolder temp;
  // Pairs such as a/b and a%2Fb would meet if only the slash were escaped, and the two long names
  // exceed the usual limit of 255 bytes and differ only in length.
  std::vector<Text> names = {"../../evil", "/etc/evil", "a/b", "a%2Fb",         "a.b",
                             ".",          "..",        "",    Text(1000, 'x'), Text(999, 'x')};
  for (const Text& name : names) {
    auto store = LocalStore::open(name);
    store->data.set("name", name);
    ASSERT_TRUE(store->flush());
  }
  // As many files as names, so no two names share one.
  EXPECT_EQ(File::storage().resolve("store").list().size(), names.size());
  // Nothing has been written beside the storage in the temporary folder.
  EXPECT_EQ(temp.folder.list().size(), 1u);
  for (const Text& name : names) EXPECT_EQ(LocalStore::open(name)->data["name"].toText(), name);
}

TEST(LocalStore, ADamagedOneIsKeptAsideAndBegunAnew) {
  TempFolder temp;
  Text noted;
  onNote([&](std::string_view line) { noted = line; });
  int number = 0;
  // Cut off, empty, and valid JSON that is not a table: all three count as damaged.
  for (const char* damaged : {"{\"user\":\"ca", "", "[1]"}) {
    Text name = "login" + std::to_string(number++);
    File file = File::storage().resolve("store/" + name + ".json");
    file.writeAll(damaged);
    EXPECT_EQ(LocalStore::open(name)->data.size(), 0u);
    EXPECT_NE(noted.find(name), Text::npos);
    EXPECT_TRUE(LocalStore::open(name)->flush());
    // An empty table is written although nothing was set, so the next start finds a sound file.
    EXPECT_EQ(content(file), "{}");
    // The damaged bytes survive unchanged next to the new file.
    EXPECT_EQ(content(File(file.path() + ".damaged")), damaged);
  }
  onNote({});
}

TEST(LocalStore, AFullDiskIsReportedAndKeepsWhatWasStored) {
  TempFolder temp;
  auto store = LocalStore::open("login");
  store->data.set("user", "cao");
  ASSERT_TRUE(store->flush());
  Text stored = content(File::storage().resolve("store/login.json"));
  {
    FullDisk full(1000);
    store->data.set("history", Text(5000, 'x'));
    // A store reports the failure by its result, whereas File::writeAll throws.
    EXPECT_FALSE(store->flush());
  }
  EXPECT_EQ(content(File::storage().resolve("store/login.json")), stored);
  // The change stayed in memory and still counts as unsaved, so flushing again is enough.
  EXPECT_TRUE(store->flush());  // when there is free space again
  EXPECT_GT(File::storage().resolve("store/login.json").size(), 5000);
}

// Runs act in another client process that uses the same folder.
void inAnotherClient(const std::function<void(LocalStore&)>& act) {
  const pid_t child = ::fork();
  // The child leaves through _exit, so it neither continues with the tests nor runs destructors,
  // which could clean up things that the parent still uses.
  if (child == 0) {
    auto store = LocalStore::open("login");
    act(*store);
    ::_exit(store->flush() ? 0 : 1);
  }
  int status = -1;
  ::waitpid(child, &status, 0);
  // Zero only if the child ended normally and its flush succeeded. The initial -1 keeps a failed
  // wait from looking like success.
  EXPECT_EQ(status, 0);
}

TEST(LocalStore, TwoClientsKeepWhatEachHasChanged) {
  TempFolder temp;
  const File file = File::storage().resolve("store/login.json");
  file.writeAll(R"({"user":"","server":"1","old":true,"id":{"cn.net.long":{"high":1,"low":2}}})");
  // Reads the file before the other client changes it, so its picture is out of date at the flush.
  auto idle = LocalStore::open("login");
  inAnotherClient([](LocalStore& other) {
    other.data.set("user", "cao").set("password", "sealed").set("server", "2").erase("old");
  });
  idle->data.set("user", "");  // a model writes all its values, even unchanged ones
  idle->data.set("server", "3");
  // Only what this client has really changed is merged into the file. The user is set to the value
  // it had, so the other client's cao stays, while the server, changed by both, takes the later 3.
  ASSERT_TRUE(idle->flush());
  EXPECT_EQ(content(file),
            R"({"password":"sealed","user":"cao","server":"3","id":{"cn.net.long":{"high":1,"low":2}}})");
  EXPECT_EQ(idle->data["user"], Value("")) << "what another client does changes nothing in this one";
  idle->data.set("user", "");
  // An erased key counts as a change as well and disappears from the file.
  idle->data.erase("id");
  ASSERT_TRUE(idle->flush());
  EXPECT_EQ(content(file), R"({"password":"sealed","user":"cao","server":"3"})");

  file.deleteTree();  // deleted by the user; restoring only a part of the account would be useless
  idle->data.set("user", "liu");
  ASSERT_TRUE(idle->flush());
  // With the file gone there is nothing to merge with, so this client writes all it holds. The old
  // entry returns, but the password that it never knew does not.
  EXPECT_EQ(content(file), R"({"user":"liu","server":"3","old":true})");
}

TEST(LocalStore, SurvivesBeingKilledWhileSaving) {
  TempFolder temp;
  File file = File::storage().resolve("store/model.json");
  // The delay before the kill grows from 1000 to 4973 microseconds, so it strikes at different
  // moments of a save. From the second round on, the file of an earlier round is already there and
  // must survive as well.
  for (int round = 0; round < 30; ++round) {
    pid_t child = ::fork();
    if (child == 0) {
      auto store = LocalStore::open("model");
      for (int i = 0;; ++i) {
        // The same number stands before and after a long filling, so a mixture of two saves would
        // show as a difference.
        store->data.set("first", i).set("filling", Text(200'000, 'x')).set("last", i);
        if (!store->flush()) ::_exit(1);
      }
    }
    while (!file.exists()) ::usleep(100);
    ::usleep(static_cast<useconds_t>(1000 + 137 * round));
    ::kill(child, SIGKILL);
    ::waitpid(child, nullptr, 0);
    auto stored = parseJson(content(file));
    ASSERT_TRUE(stored);
    EXPECT_EQ((*stored)["first"], (*stored)["last"]);
    EXPECT_EQ((*stored)["filling"].text()->size(), 200'000u);
  }
}

TEST(Secrets, OpenOnlyWithTheKeyOfThisDeviceAndUnchanged) {
  TempFolder temp;
  Text sealed = Secrets::seal("password");
  // Sealing the same text twice gives different results, so equal passwords cannot be recognized.
  EXPECT_NE(sealed, Secrets::seal("password"));
  EXPECT_EQ(sealed.find("password"), Text::npos);
  EXPECT_EQ(Secrets::open(sealed), "password");
  EXPECT_EQ(Secrets::open(Secrets::seal("")), "");
  Text changed = sealed;
  // Picks a letter that differs from the present one, so the text is certain to change.
  changed[40] = changed[40] == 'A' ? 'B' : 'A';
  for (const Text& bad : {changed, Text(), Text("x"), Text("cGFzc3dvcmQ="), sealed.substr(0, 44)})
    EXPECT_FALSE(Secrets::open(bad));
  File key = File::storage().resolve("device.key");
  struct stat status {};
  ASSERT_EQ(::stat(key.path().c_str(), &status), 0);
  // Only the owner may read the key or enter its folder.
  EXPECT_EQ(status.st_mode & 0777, 0600u);
  ASSERT_EQ(::stat(key.parent().path().c_str(), &status), 0);
  EXPECT_EQ(status.st_mode & 0777, 0700u);
  key.deleteTree();
  // A secret sealed with the lost key stays closed, and the result is empty rather than an error.
  EXPECT_FALSE(Secrets::open(sealed));
  // The attempt to open may have created a new key, and the next part has to begin without one.
  key.deleteTree();
  {
    FullDisk full(0);
    // The new key cannot be stored, so it is held in memory and works from there.
    sealed = Secrets::seal("kept in the memory");
    EXPECT_EQ(Secrets::open(sealed), "kept in the memory");
    EXPECT_FALSE(key.exists());
  }
  // With space again, the same key goes on working and has now reached the disk with its 32 bytes.
  EXPECT_EQ(Secrets::open(sealed), "kept in the memory");
  EXPECT_EQ(key.size(), 32);
}

}  // namespace
