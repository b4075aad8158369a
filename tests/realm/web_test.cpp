/*
 * Requests pages from a realm's web side and checks the answers, partly against the realm object
 * in the same process. get() starts a load and runs the loop until the answer is there, so a test
 * reads as a series of questions. Within a test the accounts carry over from one request to the
 * next, so the order of requests matters.
 */
#include <gtest/gtest.h>

#include "engine/codec/json.h"
#include "engine/codec/xml.h"
#include "engine/core/loop.h"
#include "engine/net/load.h"
#include "framework/util/string_util.h"
#include "realm/server/realm.h"
#include "tests/engine/test_server.h"

namespace realm {
namespace {

struct WebSide : testing::Test, Owner {
  Realm realm;
  // If no answer comes, the expectation fails, but the test goes on with an empty text.
  Text get(const Text& page) {
    std::optional<Text> text;
    load(this, {.url = realm.web.url() + page}, [&](Answer& answer) { text = answer.text(); });
    EXPECT_TRUE(pumpUntil([&] { return text.has_value(); })) << page;
    return text.value_or("");
  }
};

TEST_F(WebSide, OffersServersThatLeadToTheGame) {
  Xml list = Xml::parse(get("en_US/service.xml"));
  std::set<Text> groups, states;
  for (Xml group : list.first("serverGroups").children()) groups.emplace(group["id"]);
  for (Xml server : list.first("servers").children()) {
    states.emplace(server["serverState"]);
    for (const Text& group : StringUtil::split(server["groupDepend"], ','))
      EXPECT_TRUE(groups.contains(group));
    ASSERT_TRUE(server["url"].starts_with(realm.web.url()));
  }
  // A set drops duplicates, so this counts the distinct states, not the servers.
  EXPECT_EQ(states.size(), 6u);
  Xml config = Xml::parse(get("server/3/media/config.xml"));
  EXPECT_EQ(config.first("LoginPort").text(), std::to_string(realm.server.port()));
  EXPECT_FALSE(parseJson(get("zh_CN/notices.json"))->items().empty());
}

TEST_F(WebSide, KeepsAccounts) {
  ASSERT_EQ(get("client.userverify.php?username=liubei"), "ok");
  // Unescaped, the password is a&b=c#d, whose signs would otherwise cut the value short. substr(3)
  // removes "ok:" and leaves the account's id.
  const Text id = get("client.reg.php?username=liubei&password=a%26b%3Dc%23d").substr(3);
  ASSERT_EQ(id, std::to_string(realm.accounts.find("liubei")->id));
  // The order counts: the successful password change needs the first password intact, so it also
  // shows that neither the second registration nor the failed change replaced it.
  const std::pair<Text, Text> talk[] = {
      {"client.userverify.php?username=liubei", "fail:2"},
      {"client.reg.php?username=liubei&password=another", "fail:2"},
      {"client.reg.php?username=liu:bei&password=another", "fail:1"},
      {"client.modpwd.php?username=liubei&password=wrong&newpassword=secret", "fail:-2"},
      {"client.modpwd.php?username=liubei&password=a%26b%3Dc%23d&newpassword=secret", "ok"},
      {"client.thirdcheckbind.php?userid=" + id, "ok:0:"},
      {"client.thirdcheckbind.php?userid=99", "fail:2"},
      {"local.changeuserstatus.php?userid=" + id + "&action=disable&sign=guessed", "fail:1"},
  };
  for (const auto& [question, answer] : talk) EXPECT_EQ(get(question), answer) << question;
  EXPECT_EQ(realm.accounts.find("liubei")->password, "secret");

  List<Text> guest = StringUtil::split(get("client.quickreg.php?deviceudid=abc"), ':');
  ASSERT_EQ(guest.size(), 5u);
  EXPECT_EQ(realm.accounts.find(guest[3])->password, guest[4]);
  // The same device must get its first account back, not a second guest.
  EXPECT_TRUE(get("client.quickreg.php?deviceudid=abc").starts_with("ok:2:" + guest[2] + ":" + guest[3]));

  List<Text> vouched = StringUtil::split(get("client.fbreg.php?fbid=7"), ':');
  ASSERT_GE(vouched.size(), 4u);
  EXPECT_EQ(realm.accounts.findToken(vouched[3])->name, "fb_7");
}

TEST_F(WebSide, ServesWhatIsNewerThanTheClient) {
  Xml version = Xml::parse(get("update/version/1.0.0.xml?v=1"));
  Xml paths = version.first("Updates").first("update").first("paths");
  const Text file = Text(paths["root"]) + Text(paths["files"]);
  EXPECT_EQ(Text(version["resourceRoot"]) + "x", realm.web.url() + "update/x");
  EXPECT_TRUE(Xml::parse(get("update/" + file)));
  Xml sum = Xml::parse(get("update/media/en_US/atf-h/pc/Md5List.xml")).first("path");
  EXPECT_EQ(sum["url"], file);
  EXPECT_EQ(sum["md5"].size(), 32u);
  // %2F is an escaped slash, so this path leads out of update/. An answer must still arrive, but
  // an empty one.
  EXPECT_EQ(get("update/..%2Fmedia/gameConfig.xml"), "");
}

}  // namespace
}  // namespace realm
