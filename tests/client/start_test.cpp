/*
 * Starts the real client as a child process against a web server inside the test, and follows its
 * output through a pipe until an expected text appears. The fixture puts a service list and, on
 * request, an update with many small files on that server. The tests then compare two things:
 * which files lie complete in the user folder, and how many the server was asked for. Several
 * tests start the client twice with the same folder, because the second start has to build on what
 * the first one left there.
 */
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/wait.h>

#include <chrono>
#include <csignal>

#include "tests/engine/temp_folder.h"
#include "tests/support/web_server.h"

// Tests the start of the real client without a display, using files and servers on this machine. The start is
// complete when the login screen is open.
namespace {
using namespace engine;

constexpr const char* ARRIVED = "[ScreenNavigator]:进入场景完成:,2";

// Owns one child process and the reading end of its output. Destroying it kills the process, so a
// temporary Client lives just as long as the statement that asks it something.
class Client {
 public:
  explicit Client(std::vector<std::string> command) {
    int ends[2];
    if (::pipe(ends) != 0) return;
    // Parent and child both set the process group, since either may run first and kill() needs the
    // group to exist.
    pid_ = ::fork();
    if (pid_ == 0) {
      ::setpgid(0, 0);  // a process group, so that child processes are killed as well
      ::dup2(ends[1], 2), ::dup2(ends[1], 1);
      ::close(ends[0]), ::close(ends[1]);
      // execvp wants an array of pointers that ends with null. The texts stay owned by command.
      std::vector<char*> arguments;
      for (std::string& argument : command) arguments.push_back(argument.data());
      arguments.push_back(nullptr);
      ::execvp(arguments[0], arguments.data());
      ::_exit(127);
    }
    ::setpgid(pid_, pid_);
    ::close(ends[1]);
    // The parent has closed its writing end, so read gives 0 once no process of the client holds
    // the other one.
    log_ = ends[0];
  }
  ~Client() {
    kill();
    ::close(log_);
  }
  void kill() {
    // The negative number addresses the whole group. The test for a positive one also covers a
    // failed fork, and a second call after pid_ was set to 0.
    if (pid_ > 0) ::kill(-pid_, SIGKILL), ::waitpid(pid_, nullptr, 0);
    pid_ = 0;
  }
  // Reads the output until it contains the text. Returns false when the client ends or writes nothing for two
  // minutes.
  bool says(std::string_view text) {
    // Searches before it reads, because an earlier read may already have brought the text.
    for (char bytes[4096]; unread_.find(text) == std::string::npos;) {
      pollfd wait{log_, POLLIN, 0};
      ssize_t count = ::poll(&wait, 1, 120'000) > 0 ? ::read(log_, bytes, sizeof bytes) : 0;
      if (count <= 0) return ADD_FAILURE() << "never said " << text << " but " << unread_, false;
      unread_.append(bytes, static_cast<std::size_t>(count));
    }
    // Drops everything up to the end of the text, so that the next call finds only what was said
    // later. Calls must therefore follow the order of the output.
    unread_.erase(0, unread_.find(text) + text.size());
    return true;
  }

 private:
  pid_t pid_ = 0;
  int log_ = -1;
  std::string unread_;
};

class Start : public testing::Test {
 protected:
  void SetUp() override {
    server.put("list.xml",
               "<service><global resourceUrl='" + server.url() +
                   "' resourceVersion='1'/><appMap><app bundleID='threekingdoms.practice'/></appMap>"
                   "<servers><server id='1' url='x' serverState='1'/></servers></service>");
  }
  // Offers an update with this number of files, 1 KB each.
  void offer(int count) {
    std::string files;
    // The list of files becomes "0,1,2" for a count of 3, and each name is also the number from
    // which content() is made.
    for (int i = 0; i < count; ++i) {
      files += (i ? "," : "") + std::to_string(i);
      server.put("media/new/" + std::to_string(i), content(i));
    }
    server.put("version/1.0.0.xml", "<v resourceRoot='" + server.url() +
                                        "' langs='en_US' platforms='pc'><Updates><update vnumber='1'><paths "
                                        "root='media/new/' files='" +
                                        files + "'/></update></Updates></v>");
  }
  // The number at the end makes each file different, so that one stored under a wrong name is
  // noticed.
  static std::string content(int i) { return std::string(1000, 'x') + std::to_string(i); }
  std::vector<std::string> command(const std::string& list) const {
    return {CLIENT, "--headless", "--log", "--user-dir", home.folder.path(), "--service-list", list};
  }
  std::vector<std::string> command() const { return command(server.url() + "list.xml"); }
  int downloads() { return server.asked("media/new/", true); }
  // Compares whole contents, so a file that was cut off while it was written does not count.
  int complete(int count) const {
    int good = 0;
    for (int i = 0; i < count; ++i) {
      auto bytes = home.folder.resolve("storage/version/download/media/new/" + std::to_string(i)).readAll();
      good += bytes && textOf(*bytes) == content(i);
    }
    return good;
  }

  TempFolder home;
  WebServer server;
};

TEST_F(Start, FetchesALargeUpdateOnce) {
  offer(2000);
  // The first client is dead before the next line counts the files, since the temporary ends with
  // this statement.
  EXPECT_TRUE(Client(command()).says(ARRIVED));
  EXPECT_EQ(complete(2000), 2000);
  server.forget();
  EXPECT_TRUE(Client(command()).says(ARRIVED));
  EXPECT_EQ(downloads(), 0);
}

TEST_F(Start, GoesOnWithAnUpdateThatWasKilled) {
  offer(1000);
  {
    Client client(command());
    // Waits at most 12,000 times 10 ms, two minutes, for the 400th download.
    for (int i = 0; i < 12'000 && downloads() < 400; ++i) ::usleep(10'000);
    client.kill();
  }
  int before = complete(1000);
  // Up to 20 of the 400 files may have been asked for but not completely written when the client
  // was killed.
  EXPECT_GE(before, 380);
  // If all files were there, the kill came too late and the second start would prove nothing.
  EXPECT_LT(before, 1000);
  server.forget();
  EXPECT_TRUE(Client(command()).says(ARRIVED));
  EXPECT_EQ(complete(1000), 1000);
  // Files of the last batch may have been written, but not yet recorded.
  EXPECT_LE(downloads(), 1000 - before + 10);
}

TEST_F(Start, WaitsForThePlayerWhenTheListCannotBeReached) {
  Client lost(command("http://127.0.0.1:" + std::to_string(closedPort()) + "/list.xml"));
  EXPECT_TRUE(lost.says("state,1,"));
  lost.kill();
  EXPECT_TRUE(Client(command()).says(ARRIVED));
  // A list can also be a file on the disk, and one that names no servers or updates still leads to
  // the login screen.
  home.folder.resolve("list.xml").writeAll("<service/>");
  EXPECT_TRUE(Client(command(home.folder.resolve("list.xml").path())).says(ARRIVED));
}

// Serves the list over TLS, or redirects to another address. The port is written into a file.
constexpr const char* SEALED_SERVER = R"(
import http.server, ssl, sys
class Answer(http.server.BaseHTTPRequestHandler):
    def do_GET(self):
        body = b"<service><servers><server id='1' url='x' serverState='1'/></servers></service>"
        self.send_response(307 if "away" in self.path else 200)
        self.send_header("Location", sys.argv[1])
        self.send_header("Content-Length", str(len(body)))
        self.end_headers()
        if self.command == "GET": self.wfile.write(body)
    do_HEAD = do_GET
server = http.server.ThreadingHTTPServer(("127.0.0.1", 0), Answer)
tls = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
tls.load_cert_chain("certificate", "key")
server.socket = tls.wrap_socket(server.socket, server_side=True)
open("port", "w").write(str(server.server_port))
server.serve_forever()
)";

TEST_F(Start, ARedirectNeverLeavesASealedLine) {
  const std::string trusted = "/etc/ssl/certs/ca-certificates.crt", folder = home.folder.path();
  // Makes a certificate for localhost and tries whether it can be mounted over the system's list.
  // This mount disappears with its namespace, so each client below mounts it again in its own.
  const std::string prepare =
      "cd " + folder +
      " && openssl req -x509 -newkey rsa:2048 -nodes -keyout key -out certificate -subj /CN=localhost "
      "-addext subjectAltName=DNS:localhost 2>/dev/null && unshare -rm mount --bind certificate " +
      trusted + " 2>/dev/null";
  if (std::system(prepare.c_str()) != 0) GTEST_SKIP() << "needs a certificate that the client trusts";
  home.folder.resolve("server.py").writeAll(SEALED_SERVER);
  // The first path is answered directly over TLS and must lead to the login screen. The second is
  // redirected to the plain server, which the client must refuse to follow.
  for (const auto& [path, says] : {std::pair("list.xml", ARRIVED), std::pair("away.xml", "state,1,")}) {
    // Otherwise the shell would read the port of the previous server at once.
    home.folder.resolve("port").deleteTree();
    std::string call;
    // Double quotes let the shell put in $port, which is known only after the server has started.
    for (const std::string& part : command("https://localhost:$port/" + std::string(path)))
      call += " \"" + part + "\"";
    EXPECT_TRUE(
        Client({"unshare", "-rm", "sh", "-c",
                "cd " + folder + " && mount --bind certificate " + trusted + " && { python3 server.py " +
                    server.url() +
                    "list.xml 2>/dev/null & while [ ! -s port ]; do sleep 0.1; done; port=$(cat port); "
                    "exec " +
                    call + "; }"})
            .says(says));
  }
  // Nothing was asked of the plain server, not even by a client that gave up afterwards.
  EXPECT_EQ(server.asked("list.xml"), 0);
}

TEST_F(Start, ThePlayerGetsInWhereNothingCanBeStored) {
  offer(3);
  // Written by the test itself, which the limit on file sizes does not touch.
  const File script = home.folder.resolve("script");
  script.writeAll(R"(wait window 7101 60000
wait text "Your settings cannot be saved"
tap "Confirm"
tap "I have read both and agree."
tap "I agree"
wait closed 7101
tap "Change"
wait window 2812
quit
)");
  // A file size limit of 0 makes every write to a regular file fail, while the pipe still works.
  // Ignoring XFSZ turns the deadly signal into an error, and the client inherits that. The shell
  // takes the client as $0 and its arguments as $@, then reports the exit status.
  std::vector<std::string> call = {"sh", "-c", "trap '' XFSZ; ulimit -f 0; \"$0\" \"$@\"; echo ended $?"};
  for (const std::string& part : command()) call.push_back(part);
  for (const std::string& part : {"--set", "LoginSdk=Oppo", "--drive"}) call.push_back(part);
  call.push_back(script.path());
  EXPECT_TRUE(Client(call).says("ended 0"));
  EXPECT_TRUE(home.folder.resolve("storage/store").list().empty());
}

TEST_F(Start, GoesOnOnceAFullDiskHasRoom) {
  if (std::system("unshare -rm mount -t tmpfs none /tmp 2>/dev/null") != 0)
    GTEST_SKIP() << "needs a file system of its own";
  offer(1500);
  // Both runs use the same disk, from which a large file is removed in between.
  std::string call;
  for (const std::string& part : command()) call += "'" + part + "' ";
  std::string disk = home.folder.path();
  // Lies beside the folder, not in it: the disk is mounted only in the child's namespace, where a
  // file that the test writes into the folder would not be seen.
  File seen(disk + "-seen");
  // The large file leaves about 2 MB of 64. 1500 files of 1 KB would fit by their length, but each
  // takes at least a page, with pages of 4 KB about 6 MB.
  Client client({"unshare", "-rm", "sh", "-c",
                 "mount -t tmpfs -o size=64m none " + disk + " && head -c 62M /dev/zero >" + disk +
                     "/large && { " + call + " & while [ ! -e " + seen.path() +
                     " ]; do sleep 0.1; done; kill -9 $!; rm " + disk + "/large; echo more room >&2; exec " +
                     call + "; }"});
  EXPECT_TRUE(client.says("state,1,There is not enough free space"));
  // The shell asks only whether the file exists, so an empty one will do.
  seen.writeAll("");
  EXPECT_TRUE(client.says("more room"));
  seen.deleteTree();
  // The first client was killed before "more room" was written, so this is what it had asked for.
  int before = downloads();
  EXPECT_GT(before, 100);
  server.forget();
  EXPECT_TRUE(client.says(ARRIVED));
  EXPECT_LE(downloads(), 1500 - before + 20);  // the interrupted batch is downloaded again
}

}  // namespace
