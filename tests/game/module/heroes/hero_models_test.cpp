/*
 * Feeds server messages to the client's models and checks the state they keep. In HeroModelsTest,
 * receive encodes a record, sends it through a real connection to the logged-in client and returns
 * once the message has been dispatched, so the models can be read right after it. The last two
 * tests need no connection: one calls a text function directly, the other dispatches events by
 * hand. The models are shared singletons, so the fixture empties the hero list before each test.
 */
#include "engine/display/container.h"
#include "game/base/locale_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/card_hero_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero.h"
#include "game/service/supreme_model_locator.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The hit points are ten times the level, so a test can tell from hp which message was applied
// last.
Ref<HeroData> told(u32 id, i16 level, const char* extraInfo = "") {
  auto hero = make<HeroData>();
  hero->heroUUID = Long(1, id);
  hero->heroID = static_cast<i32>(id);
  hero->level = level;
  hero->hp = level * 10;
  hero->extraInfo = extraInfo;
  return hero;
}

struct HeroModelsTest : NetTest {
  template <class R>
  void receive(const Reply<R>& reply, const std::type_identity_t<R>& record) {
    ByteBuffer body, frame;
    const void* const address = &record;
    wire::write(body, wire::FIELD_KINDS<R>, &address);
    // The length in the header counts the header too: two 16-bit numbers make the 4 bytes added to
    // the body.
    frame.writeI16(static_cast<i32>(body.length()) + 4);
    frame.writeI16(reply.id);
    bool hasCome = false;
    auto listener = make<Object>();
    // The listener is added before the frame is sent, so the arrival cannot be missed. It has to
    // live until the wait is over.
    NResponder::add(reply, listener.get(), [&] { hasCome = true; });
    server.send(Text(textOf(frame)).append(textOf(body)));
    ASSERT_TRUE(pumpUntil([&] { return hasCome; }));
  }
  void SetUp() override {
    NetTest::SetUp();
    login(server);
    player.setHeros({});
  }
  static List<i32> idsOf(const List<Ref<UserHeroData>>& heroes) {
    List<i32> ids;
    for (const auto& hero : heroes) ids.push_back(hero->heroID);
    return ids;
  }
  GameServer server;
  PlayerModelLocator& player = PlayerModelLocator::instance();
};

TEST_F(HeroModelsTest, EachListReplacesItsOwnLineAndKnownHeroesStayTheSame) {
  receive(GC_HERO_LIST, {.heros = {told(1, 10), told(2, 30)}});
  receive(GC_WAITING_HERO_LIST, {.heros = {told(3, 50), told(4, 40)}});
  // Holding a reference keeps the object alive, so an equal address later proves that hero 3 moved
  // between the lists without being created anew.
  Ref<UserHeroData> third = player.getUserHeroDataByHeroID(3);
  receive(GC_HERO_LIST, {.heros = {told(3, 50), told(1, 10)}});
  EXPECT_EQ(idsOf(player.heros), (List<i32>{3, 1}));
  EXPECT_EQ(idsOf(player.herosWaiting), List<i32>{4});
  EXPECT_EQ(player.getUserHeroDataByHeroID(3), third.get());

  receive(GC_HERO_UPDATE, {.hero = told(4, 41)});
  // Hero 9 is unknown, and an update does not add him; the final list holds only 3 and 4.
  receive(GC_HERO_UPDATE, {.hero = told(9, 1)});
  receive(GC_HERO_DELETE, {.heroID = 1});
  EXPECT_EQ(idsOf(player.herosAll), (List<i32>{3, 4}));
  EXPECT_TRUE(player.herosAll.back()->isWaiting);
  EXPECT_EQ(player.herosAll.back()->level, 41);
}

TEST_F(HeroModelsTest, AMessageSpeaksOfOneMapAndBrokenExtrasChangeNothing) {
  receive(GC_HERO_ADD, {.hero = told(1, 10, R"({"marId":7,"waked":"yes"})")});
  Ref<UserHeroData> hero = player.heros.at(0);
  player.inWangchao = true;
  // The message arrives while inWangchao is set, so level 20 gives 200 hit points there and leaves
  // the 100 of the other map alone. Its extras cannot be parsed, so marryId and waked keep their
  // values.
  receive(GC_HERO_LIST, {.heros = {told(1, 20, "{broken")}});
  EXPECT_EQ(hero->hp, 200);
  player.inWangchao = false;
  EXPECT_EQ(hero->hp, 100);
  EXPECT_EQ(hero->marryId, 7);
  EXPECT_TRUE(hero->waked);
  // Extras that parse but lack a key do reset it: "{}" brings marryId back to 0.
  receive(GC_HERO_UPDATE, {.hero = told(1, 20, "{}")});
  EXPECT_EQ(hero->marryId, 0);
}

TEST_F(HeroModelsTest, TheSupremeScheduleIsOnlyReplacedByAWholeOne) {
  auto& model = SupremeModelLocator::instance();
  receive(GC_CROSS_SUPREME_SCHEDULE, {.participant = List<ParticipantInfoData>(31, {.id = 5})});
  // One entry short of 31, this list is dropped whole and the participants with id 5 stay.
  receive(GC_CROSS_SUPREME_SCHEDULE, {.participant = List<ParticipantInfoData>(30, {.id = 6})});
  EXPECT_TRUE(model.getParticipantInfoDataById(5));
  EXPECT_FALSE(model.getParticipantInfoDataById(6));
}

TEST(CardHeroModelTest, PutsEffectsIntoWords) {
  LocaleManager::setLang(
      Xml::parse("<t><CardUpdate><wulis text='force {0}, command {1}'/><jichu text='base '/><hunluan "
                 "text='calm'/></CardUpdate>"
                 "<EquipmentAttrs><a316 text='atk'/><a318 text='troops'/><a306 text='block'/><a311 "
                 "text='final'/></EquipmentAttrs></t>"));
  // The two numbers of the sentence are placed by code, not by their order in the text. As a base
  // value, 130 is divided by 100 and becomes 1.3%. The case 0.29 guards the rounding: 0.29 * 100
  // is slightly below 29 in floating point, so cutting off the fraction would show 28%.
  const std::tuple<const char*, bool, const char*> cases[] = {
      {"201=3;202=5", false, "force 5, command 3"},
      {"202=5;201=3", false, "force 5, command 3"},
      {"301=130", false, "atk+130"},
      {"301=130", true, "base atk+1.3%"},
      {"303=1", true, "base troops+0.01%"},
      {"306=0.15", false, "block+15%"},
      {"306=0.29", false, "block+29%"},
      {"311=0.50", false, "final+0.50"},
      {"2", false, "calm"},
      {"999=1", false, ""},
      {"", false, ""},
  };
  for (auto [code, isBase, words] : cases)
    EXPECT_EQ(CardHeroModelLocator::getMajorStr(code, isBase), words) << code;
}

TEST(CardHeroModelTest, HidesThePrayerNewsWhileAnyPopUpIsOpen) {
  auto news = make<Container>();
  CardHeroModelLocator::getInstance().prayScrollTextSelf = news.get();
  // If this early close were counted, the count would go -1, 0, 1, 0 and the news would reappear
  // while one pop-up is still open. Ignored, it goes 0, 1, 2, 1 and reaches 0 only at the last
  // close.
  NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_CLOSE);  // closed without having been opened
  NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_OPEN);
  NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_OPEN);
  NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_CLOSE);
  EXPECT_FALSE(news->visible());
  NResponder::dispatch(CARD_HERO_PRAY_POP_WINDOW_CLOSE);
  EXPECT_TRUE(news->visible());
}

}  // namespace
}  // namespace game
