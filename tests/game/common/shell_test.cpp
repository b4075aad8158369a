/*
 * Checks what a client needs before its first scene: server settings, version numbers, texts,
 * resource addresses, the scaled stage and shared textures. The managers are reached through
 * static members, so what one test sets is still there for the next; tests therefore set a value
 * before they read it, and several put it back at the end. ResourcePathTest parses one
 * configuration before each of its tests, and StageTest starts a stage of a chosen size and
 * disposes its root afterwards. Loading a sheet and starting a stage finish later than the call,
 * so pumpUntil runs until their callback has come.
 */
#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "framework/util/xml2_object.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/resource/resource_desc_manager.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"
#include "tests/engine/screen.h"
#include "tests/engine/temp_folder.h"

namespace game {
namespace {

// The login port heads the list of ports to try. A list that already begins with it does not get
// it twice, so 443 with "443,7070,443" stays at three entries, and the later repetition is kept.
// An empty list adds nothing, not even a port 0.
TEST(GameConfigTest, TriesTheFirstPortFirstAndOnce) {
  struct Case {
    const char *port = nullptr, *others = nullptr;
    List<i32> ports;
  };
  for (const Case& c :
       {Case{"8093", "443,7070", {8093, 443, 7070}}, Case{"443", "443,7070,443", {443, 7070, 443}},
        Case{"443", "", {443}}, Case{"", "80,x", {0, 80, 0}}}) {
    GameConfig::parseServiceConfig(Xml::parse("<config><LoginPort>" + Text(c.port) +
                                              "</LoginPort><LoginPorts>" + c.others +
                                              "</LoginPorts></config>"));
    if (c.port[0]) {
      EXPECT_EQ(GameConfig::loginPorts, c.ports) << c.port << " " << c.others;
    }
  }
}

TEST(GameConfigTest, AServerCanSwitchTheLogOnButNotOff) {
  // The flag outlives a parse, so the test starts from a known state. ShowLog 1 raises it, while a
  // later 0 must leave it raised; the last line lowers it again for other tests.
  GameConfig::setShowLog(false);
  GameConfig::parseServiceConfig(Xml::parse("<config><ShowLog>1</ShowLog></config>"));
  EXPECT_TRUE(GameConfig::showLog());
  GameConfig::parseServiceConfig(Xml::parse("<config><ShowLog>0</ShowLog></config>"));
  EXPECT_TRUE(GameConfig::showLog());
  GameConfig::setShowLog(false);
}

TEST(ResourceDescManagerTest, WhoAsksTooEarlyDoesNotKeepTheSheetAway) {
  TempFolder temp;
  File::application() = temp.folder;
  temp.folder.resolve("sheet.xml").writeAll("<sheet><resource type='3' desc='Silver'/></sheet>");
  ResourcePath::initialize(Xml::parse("<c><configPath><resourceDesc url='sheet.xml'/></configPath></c>"));
  // The question comes before loadDatas and gets an empty text. That answer must not be
  // remembered, nor may it mark the sheet as loaded, because the same key 3 has to give "Silver"
  // once the callback has run.
  EXPECT_EQ(ResourceDescManager::getDesc(3), "");
  bool isLoaded = false;
  ResourceDescManager::loadDatas([&] { isLoaded = true; });
  EXPECT_TRUE(pumpUntil([&] { return isLoaded; }));
  EXPECT_EQ(ResourceDescManager::getDesc(3), "Silver");
}

TEST(ApplicationManagerTest, ReadsVersionsAndDeviceLists) {
  struct Case {
    const char* version = nullptr;
    i32 value;
  };
  // Each part is added to a hundred times the value so far: "1.2.3" gives (1 * 100 + 2) * 100 + 3
  // = 10203. Missing parts are not filled up, so "2" is 2 and ranks below "1.0.10"; only versions
  // with equally many parts compare sensibly. A part of 100 carries over, which makes "1.100" 200,
  // and a part that is no number counts as 0.
  for (auto [version, value] : {Case{"1.2.3", 10203}, Case{"1.0.10", 10010}, Case{"2", 2}, Case{"1.100", 200},
                                Case{"1.x", 100}, Case{"", 0}})
    EXPECT_EQ(ApplicationManager::getVersionValue(version), value) << version;

  // In these rows the flag is set where GT- is listed and "all" is not. A false row follows a true
  // one, so each call has to work the flag out afresh instead of only raising it.
  for (auto [list, usesFTE] :
       {std::pair{"IM-,GT-", true}, {"all,GT-", false}, {"", false}, {"IM-,", false}, {"GT-", true}}) {
    ApplicationManager::updateDevices(list);
    EXPECT_EQ(ApplicationManager::useFTE, usesFTE) << list;
  }
}

TEST(LocaleManagerTest, FindsTextsBySectionAndEntry) {
  // Two elements named b stand in the same section and are merged by attribute: the later text '4'
  // replaces '1', while the tip of the first survives because the second has none. The element c
  // lies one level deeper than section and entry, so its text is not found.
  LocaleManager::setLang(
      Xml::parse("<lang><a title='T'><b text='1' tip='2'><c text='3'/></b><b text='4'/></a>"
                 "<CountryType><WEI text='Wei'/></CountryType></lang>"));
  EXPECT_EQ(LocaleManager::getString("a.@title"), "T");
  EXPECT_EQ(LocaleManager::getString("a.b.@text"), "4");
  EXPECT_EQ(LocaleManager::getString("a.b.@tip"), "2");
  EXPECT_EQ(LocaleManager::getString("a.b.c.@text"), "");
  EXPECT_EQ(LocaleManager::getString("A.b.@text"), "");
  // A missing text is normally an empty string; the second argument turns it into an exception.
  // Names are case-sensitive, as the lookup with a capital A shows.
  EXPECT_THROW(LocaleManager::getString("a.x.@text", true), std::runtime_error);

  static constexpr LocaleManager::EnumName NAMES[] = {{"WEI", 1}, {"SHU", 2}};
  LocaleManager::EnumNames countries{"CountryType", NAMES};
  // The number is first turned into its name, 1 into "WEI", and the name is then looked up in the
  // section CountryType. A number without a name, such as 9, throws.
  EXPECT_EQ(LocaleManager::getEmumString(countries, 1), "Wei");
  EXPECT_THROW(LocaleManager::getEmumString(countries, 9), std::runtime_error);
  // Setting a language replaces the earlier texts completely, so nothing of the old one shines
  // through.
  LocaleManager::setLang(Xml::parse("<lang/>"));
  EXPECT_EQ(LocaleManager::getString("a.@title"), "");
}

TEST(XML2ObjectTest, TurnsElementsIntoTables) {
  // A repeated element becomes a list, a single one stays a table. Attributes and the element's
  // text, under "value", share that table, but an element with neither is a plain empty text, as
  // the third "two" shows.
  Value tree = XML2Object::to(Xml::parse("<r><one a='1'/><two>x</two><two b='2'>y</two><two/><empty/></r>"));
  EXPECT_EQ(tree["r"]["one"]["a"], "1");
  EXPECT_EQ(tree["r"]["one"]["value"], "");
  EXPECT_EQ(tree["r"]["two"].size(), 3u);
  EXPECT_EQ(tree["r"]["two"].at(0)["value"], "x");
  EXPECT_EQ(tree["r"]["two"].at(1)["b"], "2");
  EXPECT_EQ(tree["r"]["two"].at(2), "");
  // Whether an element occurred once or several times changes its shape, so callers that want to
  // loop go through list, which wraps a single table and makes an absent one an empty list.
  EXPECT_EQ(XML2Object::list(tree["r"]["one"]).size(), 1u);
  EXPECT_EQ(XML2Object::list(tree["r"]["none"]).size(), 0u);
  EXPECT_TRUE(XML2Object::to(Xml()).isNone());
}

class ResourcePathTest : public testing::Test {
 protected:
  // Substitutes of an earlier test would hide the paths built here, so they are cleared first. The
  // quality h becomes the folder atf-h, and {lang} and {LANG} are both filled with the language.
  // In langPath {0} is the language too, whereas in the other templates it is the caller's
  // argument.
  void SetUp() override {
    ResourcePath::setSubstituteMap({});
    GameConfig::fromXML(Xml::parse(
        "<config><Language>zh_CN</Language><Quality>h</Quality><LoginSdk>Oppo</LoginSdk><resVersion>1.0.0</"
        "resVersion>"
        "<atfPath url='media/{lang}/{quality}/{platform}/'><global url='texture/g/g.atf,texture/g/g1.atf' "
        "version='1'/>"
        "<font url='a.atf,b.atf'/><itemImage url='item/{0}.atf'/><fightsoul url='soul/{0}/{1}.atf'/>"
        "<heroHalfImage url='half/{0}.atf'/><characterHalfImage url='lord/{0}.atf'/></atfPath>"
        "<configPath><langPath url='media/{0}/config/lang.xml'/><worldConfigPath "
        "url='media/{LANG}/{0}.xml'/></configPath>"
        "<soundPath url='media/{lang}/sound/{0}.mp3' version='1'/></config>"));
  }
};

TEST_F(ResourcePathTest, FillsTheTemplatesOfTheConfiguration) {
  // One entry may name several files separated by commas; each gets the prefix of atfPath. The
  // version mark on "global" adds the resVersion as a query, which itemImage, having no mark, does
  // not get.
  EXPECT_EQ(ResourcePath::getTextureDictionary("global"),
            (List<Text>{"media/zh_CN/atf-h/pc/texture/g/g.atf?version=1.0.0",
                        "media/zh_CN/atf-h/pc/texture/g/g1.atf?version=1.0.0"}));
  EXPECT_EQ(ResourcePath::getFontDictionary().size(), 1u);
  EXPECT_EQ(ResourcePath::getItemImage(12).address, "media/zh_CN/atf-h/pc/item/12.atf");
  EXPECT_EQ(ResourcePath::getZhanhun("big", 3).address, "media/zh_CN/atf-h/pc/soul/big/3.atf");
  EXPECT_EQ(ResourcePath::getLangPath(), "media/zh_CN/config/lang.xml");
  EXPECT_EQ(ResourcePath::getWorldConfigPath("city"), "media/zh_CN/city.xml");
  EXPECT_EQ(ResourcePath::getSoundPath("music_city"), "media/zh_CN/sound/music_city.mp3");
  // An unknown configuration gives an empty path, but an unknown texture dictionary throws, so
  // callers have to treat the two differently.
  EXPECT_EQ(ResourcePath::getCardConfigPath("unknown"), "");
  EXPECT_THROW(ResourcePath::getTextureDictionary("unknown"), std::runtime_error);
  // This channel has other portraits.
  EXPECT_EQ(ResourcePath::getHeroHalfImage(20038).address, "media/zh_CN/atf-h/pc/half/20167.atf");
  // This id is answered from the characterHalfImage template, hence the folder lord instead of
  // half, and it may be given as text as well as a number.
  EXPECT_EQ(ResourcePath::getHeroHalfImage("100006").address, "media/zh_CN/atf-h/pc/lord/100007.atf");
}

// An id becomes part of a file path, so one with a slash, question mark, comma or percent sign is
// replaced as a whole by "unknown" rather than cleaned up.
TEST_F(ResourcePathTest, NeverLeavesTheResourceFolders) {
  for (const char* id :
       {"../../../../etc/passwd", "../", "a/../../b", "file:///etc/passwd", "a/b", "a?b", "a,b", "%2e"})
    EXPECT_EQ(ResourcePath::getItemImage(id).address, "media/zh_CN/atf-h/pc/item/unknown.atf") << id;
  // Two dots inside a name climb no folder, so they must pass unchanged.
  EXPECT_EQ(ResourcePath::getItemImage("a..b").address, "media/zh_CN/atf-h/pc/item/a..b.atf");
}

TEST_F(ResourcePathTest, PrefersWhatTheUpdateHasDownloaded) {
  // The key is the finished path after all templates are filled, not the id. Item 2 has no entry
  // and keeps its packaged address.
  ResourcePath::setSubstituteMap({{"media/zh_CN/atf-h/pc/item/1.atf", {"file:///new/1.atf", ""}}});
  EXPECT_EQ(ResourcePath::getItemImage(1).address, "file:///new/1.atf");
  EXPECT_EQ(ResourcePath::getItemImage(2).address, "media/zh_CN/atf-h/pc/item/2.atf");
  ResourcePath::setSubstituteMap({});
}

// A prepared stage of any size.
class StageTest : public Screen {
 protected:
  // The design size is 1280 by 720 and the smallest port 480 by 320. Startup reports back later,
  // and gpuRoot and gpuStage may be used only after that.
  void prepare(float width, float height) {
    native->setStageSize(width, height);
    StageManager::prepare(1280, 720, 480, 320);
    bool isReady = false;
    StageManager::startup(
        native, [] { return make<Container>(); }, [&] { isReady = true; });
    EXPECT_TRUE(pumpUntil([&] { return isReady; }));
  }
  void TearDown() override {
    Application::disposeRoot();
    Screen::TearDown();
  }
  Stage* native = &Application::nativeStage();
};

TEST_F(StageTest, LaysOutInDesignPixelsOnEveryScreen) {
  struct Case {
    float width, height;
    double scale;
    i32 layoutWidth, layoutHeight;
    Rect port;
    bool isWide;
  };
  // The scale is the smaller of port width / 1280 and port height / 720; the layout is the port
  // divided by it, rounded down. For 2340 by 1080 that is min(1.828, 1.5) = 1.5 and a width of
  // 1560. A 400 by 300 screen is below the minimum, so a 480 by 320 port is centred on it and
  // starts at (-40, -10). In the last row rounding turns a height of nominally 720 into 719.
  for (const Case& c : {Case{1280, 720, 1, 1280, 720, {0, 0, 1280, 720}, false},
                        Case{2340, 1080, 1.5, 1560, 720, {0, 0, 2340, 1080}, true},
                        Case{2436, 1125, 1.5625, 1559, 720, {0, 0, 2436, 1125}, true},
                        Case{2160, 1080, 1.5, 1440, 720, {0, 0, 2160, 1080}, false},
                        Case{2048, 1536, 1.6, 1280, 960, {0, 0, 2048, 1536}, false},
                        Case{400, 300, 0.375, 1280, 853, {-40, -10, 480, 320}, false},
                        Case{1366, 744, 744. / 720, 1321, 719, {0, 0, 1366, 744}, false}}) {
    prepare(c.width, c.height);
    EXPECT_DOUBLE_EQ(StageManager::scaleFactor, c.scale) << c.width;
    EXPECT_EQ(StageManager::stageLayoutWidth, c.layoutWidth) << c.width;
    EXPECT_EQ(StageManager::stageLayoutHeight, c.layoutHeight) << c.width;
    EXPECT_EQ(Application::viewPort(), c.port) << c.width;
    // The bounds must fill the port although the layout sizes are rounded down: 853 * 0.375 is
    // only 319.875, not 320.
    const Rect covered = StageManager::gpuRoot->matrix().bounds(StageManager::stageLayoutBounds);
    EXPECT_FLOAT_EQ(covered.width, c.port.width);
    EXPECT_FLOAT_EQ(covered.height, c.port.height) << "no dark line at the edge";
    EXPECT_EQ(StageManager::isIphoneX(), c.isWide) << c.width;
    EXPECT_FALSE(StageManager::isIphoneX(true));
  }
}

TEST_F(StageTest, KeepsObjectsAtTheirEdges) {
  prepare(2340, 1080);
  auto button = make<Quad>(100, 50);
  int placed = 0;
  ResizeManager::add(button, "TR", Point{-10, 20}, nullptr, true, [&] { ++placed; });
  EXPECT_EQ(placed, 0) << "it is not on the stage";
  StageManager::gpuRoot->addChild(button);
  // The layout is 1560 wide, so the right edge gives 1560 - 100 - 10 = 1450. Joining the stage is
  // what triggers this first placement and its callback.
  EXPECT_EQ((Point{button->x(), button->y()}), (Point{1450, 20}));
  EXPECT_EQ(placed, 1);

  ResizeManager::add(button, "BL");  // the first registration is kept
  std::array<Ref<Quad>, 8> signs;    // on the button, wherever they stand in the list of registrations
  for (Ref<Quad>& sign : signs) {
    StageManager::gpuRoot->addChild(sign = make<Quad>(100, 50));
    ResizeManager::add(sign, "C", {}, button);
  }
  native->setStageSize(1280, 720);
  StageManager::gpuStage->setStageSize(1280, 720);
  EXPECT_EQ((Point{button->x(), button->y()}), (Point{1170, 20}));
  // The signs have the button's size and are centred on it, so they share its position. A sign
  // placed before the button has moved would still stand at 1450 instead of 1280 - 100 - 10 =
  // 1170.
  for (const Ref<Quad>& sign : signs) EXPECT_EQ((Point{sign->x(), sign->y()}), (Point{1170, 20}));
  // With override the new rule replaces the kept one and acts at once: 1280 - 100 = 1180 and 720 -
  // 50 = 670.
  ResizeManager::addQuick({.target = button, .align = "BR", .override = true});
  EXPECT_EQ((Point{button->x(), button->y()}), (Point{1180, 670}));

  auto rival = make<Quad>(10, 10);  // removes its own and a neighbour's registration during the layout
  StageManager::gpuRoot->addChild(rival);
  // The callback shortens the list of registrations while refresh is working through it, so
  // refresh must tolerate entries vanishing, including the one being handled.
  ResizeManager::add(rival, "C", {}, nullptr, true,
                     [&] { ResizeManager::remove(button), ResizeManager::remove(rival); });
  ResizeManager::refresh();
  EXPECT_FALSE(ResizeManager::hasResize(button));
}

TEST_F(StageTest, BlocksTheWholeStage) {
  prepare(1280, 720);
  int touches = 0;
  // The blocker is made for 1280 by 720 and the stage grows afterwards. The touch at (2330, 1070)
  // lies outside the old area, so it arrives only if the blocker has grown too. The count is
  // checked before each phase, because only the end of the touch may call back.
  auto blocker = StageManager::createStageModalBlocker([&] { ++touches; }, 0, 0);
  StageManager::gpuRoot->addChild(blocker);
  native->setStageSize(2340, 1080);
  StageManager::gpuStage->setStageSize(2340, 1080);
  Stage& stage = *StageManager::gpuStage;
  for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Moved, TouchPhase::Ended}) {
    EXPECT_EQ(touches, 0);
    stage.touch(1, phase, {2330, 1070});
    stage.flushTouches();
  }
  EXPECT_EQ(touches, 1);
  blocker->removeFromParent(true);
}

TEST_F(StageTest, NamesBelongToTheFirstResource) {
  auto texture = Texture::fromColor(0xFF0000);
  ResourceManager::addTexture("red", texture);
  ResourceManager::addTexture("red", Texture::fromColor(0));
  EXPECT_EQ(ResourceManager::getTexture("red"), texture);
  // A set created by an earlier run of this code would still be registered, so it is looked up
  // before a new one is made; making it also registers it under its name.
  Ref<TextureResource> set = ResourceManager::getTextureResource("global");
  if (!set) set = make<TextureResource>("global");
  EXPECT_EQ(ResourceManager::getTextureResource(4), set.get());
  EXPECT_EQ(ResourceManager::getTextureResource("4"), set.get());
  // Asking for 4 yields the set "global" although there is no resource 4, so a result alone does
  // not prove that the id has its own; hasResource does.
  EXPECT_FALSE(ResourceManager::hasResource(4));
  set->addTexture("blue0", Texture::fromColor(0xFF));
  EXPECT_EQ(ResourceManager::getTextures("blue").size(), 1u);
  EXPECT_FALSE(set->createImage("missing"));
  EXPECT_FALSE(set->createFrameAnimation("missing"));

  // "blue" is a prefix that collects frames such as blue0. The clip plays only while it is on the
  // stage, so taking it off is enough to stop it.
  auto clip = set->createFrameAnimation("blue");
  EXPECT_FALSE(clip->isPlaying());
  stage().addChild(clip);
  EXPECT_TRUE(clip->isPlaying());
  clip->removeFromParent();
  EXPECT_FALSE(clip->isPlaying());
  ResourceManager::removeTexture("red");
  set->removeTexture("blue0");
}

}  // namespace
}  // namespace game
