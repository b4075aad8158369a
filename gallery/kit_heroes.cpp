/*
 * Makes ten sample heroes and shows them as a list, as single faces with special states and in two
 * selectors. The list and the player model share the same hero objects, while the faces are
 * altered copies. The model is filled before the selectors are created.
 */
#include "gallery/kit_page.h"
#include "game/component/hero_icon.h"
#include "game/component/heros_selector.h"
#include "game/component/small_controls.h"
#include "game/model/player_model_locator.h"

using namespace engine;
using namespace game;

namespace {

// All values follow from the number: 7 gives the icon 20007, quality 7 % 6 + 1 = 2, level 49 and
// the name at index 3, Diao Chan. The quality stays within 1 to 6, and the names repeat after four
// heroes.
Ref<UserHeroData> hero(i16 number) {
  constexpr const char* NAMES[] = {"Zhao Yun", "Xiahou Dun", "Sun Shangxiang", "Diao Chan"};
  auto made = make<UserHeroData>();
  made->heroID = number;
  made->headIconID = 20000 + number;
  made->quality = static_cast<i16>(number % 6 + 1), made->level = static_cast<i16>(number * 7);
  made->name = NAMES[number % 4];
  return made;
}

struct HeroRow final : RowOf<UserHeroData> {
  HeroRow() { addFrame(298, 92); }
  HeroIcon* icon = put({6, 5}, make<HeroIcon>());
  GLabel* name = addLabel({100, 14}, {}, {.style = StyleManager::STYLE_BLACK_24});
  SimpleLabel* left = addPair({100, 50}, "gallery.left");
  void fill(UserHeroData& hero) override {
    icon->setDataHero(hero);
    icon->setText("Lv " + std::to_string(hero.level));
    name->setText(hero.name);
    // The 10 is fixed text that matches the number of heroes made below.
    left->setText(std::to_string(hero.heroID) + "/10");
  }
};

void describeHeroes(Group& page) {
  List<Ref<UserHeroData>> all;
  for (i16 number = 1; number <= 10; ++number) all.push_back(hero(number));
  auto* rows = gallery::section(page, "A list", {0, 0, 330, 654})
                   ->addList<HeroRow>({0, 0, 298, 580}, {.gap = 6, .bar = ScrollBarMode::Float});
  rows->setItems(all);
  rows->setSelectedIndex(1);

  Group* faces = gallery::section(page, "Free, locked, the bag, a contract, a flash", {344, 0, 706, 138});
  float x = 0;
  for (i32 id : {0, -3, HeroIcon::PLAYER_BAG_HEROID, 1, 2}) {
    // The face is a copy of the fourth hero, so the changed id and marks don't reach the list. The
    // id picks the case: 1 gets a queue icon, 2 gets the flash, and the others get neither.
    HeroFace face = *all[3];
    face.heroID = id, face.soulFlash = id == 2, face.soulQueueIcon = id == 1 ? "1" : "";
    faces->put({x, 0}, make<HeroIcon>())->setDataHero(face);
    x += 100;
  }

  // Heroes 1 to 5 go to the first row and 6 to 8 to the waiting one; the last two are left out of
  // both.
  player().heros.assign(all.begin(), all.begin() + 5);
  player().herosWaiting.assign(all.begin() + 5, all.end() - 2);
  gallery::section(page, "Several of those who fit", {344, 146, 706, 204})
      ->put({0, -10}, make<HeroPicker>([](const UserHeroData& hero) { return hero.level < 25; }))
      ->offerAll();
  gallery::section(page, "One of both rows", {344, 358, 706, 296})
      ->put({0, -8}, make<GHerosSelectorGroup>())
      ->setScale(0.84f);
}

const gallery::Page heroes{"Kit: heroes", [] { return gallery::kitPage(describeHeroes); }};

}  // namespace
