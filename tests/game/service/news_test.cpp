#include "game/service/news.h"

#include <gmock/gmock.h>

#include "game/component/g_label.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/note.h"
#include "game/model/capital_type.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct NewsTest : testing::Test, RealmRun {
  NewsTest() : RealmRun({.language = "en_US"}) { pass(5000); }
  // The lines of the note, from top to bottom.
  static List<Text> lines() {
    List<Text> lines;
    for (Note* note : all<Note>())
      for (GLabel* label : all<GLabel>(*note))
        if (!label->text().empty()) lines.push_back(label->text());
    return lines;
  }
};

TEST_F(NewsTest, QuestsHaveOneLineAndTheLordsRiseHasTheOther) {
  const auto gold = [](i32 amount) { return List<BonusInfoData>{{CapitalType::GOLD, amount}}; };
  tellQuest("First Blood", gold(5));
  tellOpened({"Offerings", "Research", "Offerings"});
  pass(1000);
  tellLevel(7, {{CapitalType::SILVER, 300}});
  tellQuest("Firm Foundations", gold(15));
  pass(1000);
  EXPECT_THAT(
      lines(),
      ElementsAre(AllOf(HasSubstr("Quest complete: Firm Foundations, First Blood<"), HasSubstr("Gold +20")),
                  AllOf(HasSubstr("You have reached level 7. Now open: Offerings, Research<"),
                        HasSubstr("Silver +300"))));
  tellNews("The walls stand.");
  tellNews("The walls stand.");
  EXPECT_THAT(lines(), ElementsAre(HasSubstr("level 7"), "The walls stand."));
  pass(3200);
  EXPECT_THAT(lines(), ElementsAre("The walls stand."));
  tellLevel(8, {});
  pass(200);
  EXPECT_THAT(lines(), ElementsAre("The walls stand.", "You have reached level 8."));

  MessageManager::instance().logout();
  EXPECT_THAT(lines(), ElementsAre()) << "the next lord has not done this";
}

}  // namespace
}  // namespace game
