/*
 * Moves time on in steps and checks which news lines are on the screen, how several reports merge
 * into one line, and when the note gives up its place to something else. The tests call the tell
 * functions, let time run with pass() and read the notes through lines(), so an expectation
 * depends on the sum of the steps before it.
 */
#include "game/service/news.h"

#include <gmock/gmock.h>

#include "game/component/g_label.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/note.h"
#include "game/model/capital_type.h"
#include "game/module/world/map/map_piece.h"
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
  // What comes where the note stands.
  bool leavesItsPlaceTo(const Ref<DisplayObject>& part) {
    tellNews("The walls stand.");
    pass(1000);
    const Note* note = all<Note>().at(0);
    LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW)->addChild(part);
    // The part gets the note's own coordinates, so the two overlap unless the note moves in the
    // time that follows.
    part->setPosition(note->x(), note->y());
    pass(200);
    const auto placeOf = [](const DisplayObject* shown) { return shown->bounds(&Application::stage()); };
    // Both bounds are taken relative to the stage, so they can be compared whatever the parents
    // are.
    return placeOf(note).intersected(placeOf(part.get())).isEmpty();
  }
};

TEST_F(NewsTest, QuestsHaveOneLineAndTheLordsRiseHasTheOther) {
  const auto gold = [](i32 amount) { return List<BonusInfoData>{{CapitalType::GOLD, amount}}; };
  Application::resize(1280, 960);  // there is room for both above the city
  tellQuest(1, "First Blood", gold(5));
  tellOpened({"Offerings", "Research", "Offerings"});
  pass(1000);
  tellLevel(7, {{CapitalType::SILVER, 300}});
  // Quest 2 is told twice but counts once. Quest 3 has the title of quest 1 and still adds its
  // reward: 5 + 15 + 5 gives Gold +25, with First Blood written once.
  tellQuest(2, "Firm Foundations", gold(15));
  tellQuest(2, "Firm Foundations", gold(15));
  tellQuest(3, "First Blood", gold(5));
  pass(1000);
  EXPECT_THAT(
      lines(),
      ElementsAre(AllOf(HasSubstr("Quest complete: First Blood, Firm Foundations<"), HasSubstr("Gold +25")),
                  AllOf(HasSubstr("You have reached level 7. Now open: Offerings, Research<"),
                        HasSubstr("Silver +300"))));
  // The same news told twice gives one line, and it replaces the quest line at once while the
  // level line stays.
  tellNews("The walls stand.");
  tellNews("The walls stand.");
  EXPECT_THAT(lines(), ElementsAre(HasSubstr("level 7"), "The walls stand."));
  pass(3400);
  EXPECT_THAT(lines(), ElementsAre("The walls stand."));
  tellLevel(8, {});
  pass(200);
  EXPECT_THAT(lines(), ElementsAre("The walls stand.", "You have reached level 8."));

  MessageManager::instance().logout();
  EXPECT_THAT(lines(), ElementsAre()) << "the next lord has not done this";
}

TEST_F(NewsTest, WhereBothFindNoRoomTheLinesStandOneAfterTheOther) {
  Application::resize(1280, 720);
  Container* window = LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW);
  for (float y = 0; y < 720; y += 60) {  // between two of these is room for one
    auto* text = window->add<GLabel>();
    text->setText(Text(150, 'M'));
    text->setY(y);
  }
  tellQuest(1, "Firm Foundations", {{CapitalType::SILVER, 10'000}, {CapitalType::FOOD, 5'000}});
  tellLevel(7, {});
  tellOpened({"Offerings", "Research"});
  // The quest line is still up at 3800 and has given way by 4400. The level line, told at the
  // start too, is still up at 7800 and gone by 8400, so waiting does not use up its time.
  pass(3800);
  EXPECT_THAT(lines(), ElementsAre(HasSubstr("Firm Foundations")));
  pass(600);
  EXPECT_THAT(lines(), ElementsAre(HasSubstr("level 7")));
  pass(3400);
  EXPECT_THAT(lines(), ElementsAre(HasSubstr("level 7"))) << "its time begins when it is seen";
  pass(600);
  EXPECT_THAT(lines(), ElementsAre());
}

TEST_F(NewsTest, TheNoteMakesWayWhileTheMouseRests) {
  Application::touch(0, TouchPhase::Hover, {640, 360});
  auto title = make<GLabel>();
  title->setText("The Yellow Turbans");
  EXPECT_TRUE(leavesItsPlaceTo(title));
}

TEST_F(NewsTest, TheNoteMakesWayForWhatIsTappedOnAMap) {
  auto piece = make<MapPiece>();
  piece->add<Quad>(60.f, 60.f);
  // The note may cover a piece that has no onTap; once the same piece can be tapped, the note has
  // to move.
  EXPECT_FALSE(leavesItsPlaceTo(piece));
  piece->onTap = [] {};
  EXPECT_TRUE(leavesItsPlaceTo(piece));
}

}  // namespace
}  // namespace game
