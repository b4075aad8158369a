/*
 * Checks models whose fields can be bound to targets, reached by name, copied and filled from a
 * Value, and also the one-time set-up of controllers and the 64-bit Long. Changes made through
 * set(), setProperty(), inject() or an update call reach the bound targets, while a plain
 * assignment to a field does not. Label serves as the target in most model tests: it records each
 * call, so the order and number of notifications can be compared.
 */
#include "framework/core/model/model.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/core/controller.h"

using namespace framework;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Skill {
  i32 id = 0;
  Text name;
  FIELDS(id, name)
};
struct Attribute : Model {
  i16 level = 0;
  FIELDS(level)
};
struct HeroData : Model {
  Long uuid;
  Text name;
  i32 silver = 5;
  bool isWaiting = false;
  List<Skill> skills;
  List<Ref<Attribute>> attributes;
  Value extra;
  FIELDS(uuid, name, silver, isWaiting, skills, attributes, extra)
  i32 total = 0;  // not transferred, because FIELDS does not list it
};
// The fields of HeroData stay reachable by name beside trainTime, as the use of "silver" on this
// type further down shows.
struct UserHeroData : HeroData {
  double trainTime = 0;
  FIELDS_AFTER(HeroData, trainTime)
};
// With a bindSource() the named properties live in the map instead of in fields, so the set of
// names can grow at run time.
struct FlagModel : Model {
  PropertyMap flags;
  PropertyMap* bindSource() override { return &flags; }
};

struct Label : Object {
  void setText(const Text& text) { texts.push_back(text); }
  void setVisible(bool visible) { texts.emplace_back(visible ? "on" : "off"); }
  std::vector<Text> texts;
};

TEST(Model, BoundTargetsFollowEveryChange) {
  HeroData hero;
  Label label;
  std::vector<std::pair<i32, i32>> pairs;
  int changes = 0;
  // Binding a field calls the target at once with the current value, which gives the first "5"
  // here and the pair (5, 5) below.
  hero.bind(hero.silver, &label, &Label::setText);
  hero.bind(&label, [&] { ++changes; });
  Object watcher;
  hero.bind(hero.silver, &watcher, [&](i32 now, i32 before) { pairs.emplace_back(now, before); });
  // An equal value notifies nobody, unless the third argument forces it as two lines below. That
  // is how the pair (6, 6) arises.
  hero.set(hero.silver, 5);
  hero.set(hero.silver, 6);
  hero.set(hero.silver, 6, true);
  hero.set(hero.name, "Cao");  // a field without bindings
  EXPECT_EQ(hero.name, "Cao");
  EXPECT_THAT(label.texts, ElementsAre("5", "6", "6"));
  EXPECT_THAT(pairs, ElementsAre(std::pair(5, 5), std::pair(6, 5), std::pair(6, 6)));
  EXPECT_EQ(changes, 2);

  // A second binding of the same field and target does not replace the first: setText runs again,
  // and setVisible is not used for silver.
  hero.bind(hero.silver, &label, &Label::setVisible);
  EXPECT_EQ(label.texts.back(), "6") << "the first binding stays and is called again";
  hero.bind(hero.isWaiting, &label, &Label::setVisible);
  label.texts.clear();
  // Ends the binding to silver alone, so the 7 is not recorded but isWaiting still reports "on".
  hero.unbind(&label, hero.silver);
  hero.set(hero.silver, 7);
  hero.set(hero.isWaiting, true);
  EXPECT_THAT(label.texts, ElementsAre("on"));
  hero.unbind(&label);
  hero.set(hero.isWaiting, false);
  EXPECT_EQ(label.texts.size(), 1u);
}

TEST(Model, BindingsEndWithTheirTargetOrTheModel) {
  auto hero = make<HeroData>();
  auto label = make<Label>();
  Label other;
  hero->bind(hero->silver, label.get(), &Label::setText);
  hero->bind(hero->silver, &other, &Label::setText);
  // The target dies while bound. The next set() must skip it and still reach other.
  label = nullptr;
  hero->set(hero->silver, 6);
  // While isPersistant is set, dispose() leaves the bindings in place, so the 7 arrives. After the
  // second dispose() the 8 does not.
  hero->isPersistant = true;
  hero->dispose();
  hero->set(hero->silver, 7);
  hero->isPersistant = false;
  hero->dispose();
  hero->set(hero->silver, 8);
  EXPECT_THAT(other.texts, ElementsAre("5", "6", "7"));

  hero->bind(hero->silver, &other, [&](i32 now) {
    // The callback drops the last reference to the model while its set() is still running, so
    // set() must cope with losing its model halfway.
    if (now == 9) hero = nullptr;
  });
  hero->set(hero->silver, 9);
  EXPECT_EQ(hero, nullptr);
}

TEST(Model, ListsAndRecordsAreUpdatedInPlace) {
  HeroData hero;
  std::vector<std::size_t> sizes;
  hero.bind(hero.skills, &hero, [&](const List<Skill>& skills) { sizes.push_back(skills.size()); });
  // Changing the list directly notifies nobody; update() or updateProperty() has to follow. The
  // sizes are 0 on binding, 1 and 1 from the two updates, and 0 from set().
  hero.skills.push_back({1, "charge"});
  hero.update(hero.skills);
  hero.updateProperty("skills");
  hero.updateProperty("name");
  hero.updateProperty("unknown");
  hero.set(hero.skills, {});
  EXPECT_THAT(sizes, ElementsAre(0, 1, 1, 0));
}

TEST(Model, PropertiesAreReachedByTheirNames) {
  UserHeroData hero;
  Label label;
  hero.bindProperty("silver", &label, &Label::setText);
  hero.bindProperty("isWaiting", &label, &Label::setVisible);
  hero.bindProperty("unknown", &label, &Label::setText);
  // Values are converted to the type of the field: "12" becomes 12, and 3 becomes true. Unknown
  // names are ignored.
  hero.setProperty("silver", "12");
  hero.setProperty("isWaiting", 3);
  hero.setProperty("trainTime", 0.5);
  hero.setProperty("unknown", 1);
  EXPECT_THAT(label.texts, ElementsAre("5", "off", "12", "on"));
  EXPECT_EQ(hero.silver, 12);
  EXPECT_EQ(hero.getProperty("trainTime").toNumber(), 0.5);
  EXPECT_TRUE(hero.getProperty("unknown").isNone());
  EXPECT_FALSE(hero.hasProperty("total"));
  // Without this, the injected silver would add a fifth text to the label.
  hero.unbind(&label, hero.silver);
  hero.inject(
      Value::table({{"silver", 1}, {"unknown", 2}, {"skills", Value::list({Value::table({{"id", 4}})})}}));
  EXPECT_EQ(hero.silver, 1);
  EXPECT_EQ(hero.skills.at(0).id, 4);
  EXPECT_EQ(label.texts.size(), 4u);
}

TEST(Model, CopiesShareNothing) {
  HeroData hero;
  hero.uuid = Long(1, 2);
  hero.total = 9;
  hero.attributes.push_back(make<Attribute>());
  hero.extra = Value::table({{"count", 3}});
  Label label;
  hero.bind(hero.silver, &label, &Label::setText);

  Ref<HeroData> copy = hero.clone();
  Value source = hero.source();
  copy->set(copy->silver, 8);
  // Changes the original after copying. The clone and the Value must both keep level 0 and count
  // 3, so nested models and tables have to be copied too.
  hero.attributes[0]->level = 7;
  hero.extra.set("count", 4);
  EXPECT_EQ(copy->uuid, hero.uuid);
  // total is missing from FIELDS, yet clone() carries it over.
  EXPECT_EQ(copy->total, 9);
  EXPECT_EQ(copy->attributes.at(0)->level, 0);
  EXPECT_EQ(copy->extra["count"].toInt(), 3);
  EXPECT_EQ(label.texts.size(), 1u);
  EXPECT_EQ(source["uuid"].kind(), Value::Kind::Long);
  EXPECT_EQ(source["attributes"].at(0)["level"].toInt(), 0);
  EXPECT_EQ(source["extra"]["count"].toInt(), 3);
  EXPECT_EQ(fromValue<Ref<HeroData>>(source)->uuid, hero.uuid);
}

TEST(Model, APlainMapMayHoldTheProperties) {
  FlagModel model;
  Label label;
  // The map has no key "10" yet, so there is no value to call the label with.
  model.bindProperty("10", &label, &Label::setVisible);
  EXPECT_THAT(label.texts, IsEmpty());
  model.setProperty("10", true);
  model.bindProperty("10", &label, &Label::setVisible);
  model.setProperty("10", false);
  // inject() updates "10" but does not add "11", whereas setProperty() did create its key. The
  // source therefore has one entry.
  model.inject(Value::table({{"10", true}, {"11", true}}));
  EXPECT_THAT(label.texts, ElementsAre("on", "off", "on"));
  EXPECT_EQ(model.source().size(), 1u);
}

struct Registry : Controller {
  void initController() override {
    // A failed first fill must not count as done: the second initialize() tries again, and the
    // third finds the work finished, which makes two fills.
    if (++fills == 1) throw std::runtime_error("not yet");
    EXPECT_EQ(&SingletonFactory<Registry>(), this);
  }
  static inline int fills = 0;
};

TEST(Singleton, IsMadeOnceAndItsRegistryFilledOnce) {
  EXPECT_THROW(Controller::initialize<Registry>(), std::runtime_error);
  Controller::initialize<Registry>();
  Controller::initialize<Registry>();
  EXPECT_EQ(Registry::fills, 2);
}

TEST(Long, HoldsEveryUnsignedNumberOfItsSize) {
  EXPECT_EQ(Long(1, 2).toString(), "4294967298");
  EXPECT_EQ(Long(~0u, ~0u).toString(), "18446744073709551615");
  EXPECT_EQ(Long(~0u, ~0u).toHex(), "ffffffffffffffff");
  // A double has too few digits for 2^64 - 1, so it rounds up to 2^64.
  EXPECT_EQ(Long(~0u, ~0u).toNumber(), 18446744073709551616.0);
  EXPECT_EQ(Long(1, 0).toString(2), "1" + Text(32, '0'));
  EXPECT_EQ(Long().toString(), "0");
  // The radix is checked even for zero; 1 and 37 lie just outside the range of 2 to 36.
  EXPECT_THROW(Long().toString(1), std::invalid_argument);
  EXPECT_THROW(Long().toString(37), std::invalid_argument);
  EXPECT_EQ(Long::fromNumber(4294967298.0), Long(1, 2));
  EXPECT_EQ(Long::fromNumber(-1), Long(~0u, ~0u));
  EXPECT_EQ(Long::fromNumber(NAN), Long());
}

}  // namespace
