/*
 * Shows what one hero wears in all categories, a row for each, with a panel for the details of one
 * row. showHero empties the page, fills the rows that the local models can answer, and sends
 * requests for the rest. Replies about one hero go straight into rows_ and details_, while lists
 * covering all heroes are kept and searched again by showShared for each hero shown. takeDetails
 * writes only the texts of the panel, so a row and its details can come from different replies. A
 * locked row has no magnifier, which keeps its details out of reach.
 */
#include "game/component/kit.h"
#include "game/constant/game_func_type.h"
#include "game/constant/hero_level.h"
#include "game/model/attribute_name.h"
#include "game/model/card_hero_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/exchangeEquip/openings.h"
#include "game/module/heroes/exchangeEquip/outfit.h"
#include "game/net/message/destiny.h"
#include "game/net/message/equipsoul.h"
#include "game/net/message/fightsoul.h"
#include "game/net/message/hero.h"
#include "game/net/message/herostar.h"
#include "game/net/message/horse.h"
#include "game/net/message/ideaman.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace GameFuncType;
using namespace Outfit;

constexpr i32 STAR_LEVEL = 105, SUIT_QUALITY = 6;
constexpr u32 GREY = 0x8E8E8E;
constexpr float LINE = 42, TITLE_WIDTH = 170, VALUES_WIDTH = 912;

// Here cells counts the whole row and not one line, so cells / lines is the number of columns.
struct RowShape {
  int cells = 1, lines = 1;
};
// Indexed by category, in the same order as NAMES. An empty entry is one cell on one line; {4, 2}
// gives two columns on two lines and {6, 2} three columns.
constexpr RowShape titleConst[COUNT] = {{6}, {}, {6}, {}, {}, {}, {}, {}, {4, 2}, {}, {6, 2}};

bool hasFunction(i32 function) { return functions().isOpen(function); }

// The following functions return markup.
Text inked(u32 color, const Text& text) { return ColorUtil::addHtmlColor(color, text); }
Text subtitle(Words words) { return inked(ColorUtil::LABEL_SUBTITLE, tr(words)); }
Text nothingWorn() { return inked(GREY, tr("EquipCheck.noequip")); }
// Only the substitute is translated and inked; a text that is present keeps its own markup.
// Callers rely on a missing value being truly empty, without tags or line breaks.
Text orElse(const Text& text, Words otherwise) { return text.empty() ? inked(GREY, tr(otherwise)) : text; }
Text atLevel(i32 level, const Text& name) { return "Lv" + std::to_string(level) + " " + name; }
// The key is a number written as text. A key that does not begin with a number is looked up as 0.
Text gainText(const Text& key, const Text& value) {
  return attributeName(std::atoi(key.c_str())) + "+" + value;
}

// Here the keys are already readable names, unlike in the overload below, whose numeric keys must
// be looked up. Both end each line with a line break and return an empty text for an empty list,
// which orElse can then replace.
Text linesOf(const List<AttributeInfoMsgData>& attributes) {
  Text lines;
  for (const AttributeInfoMsgData& each : attributes)
    lines += each.propertyKey + " " + each.propertyValue + "\n";
  return lines;
}

Text linesOf(std::span<const KeyValuePairIntData> attributes) {
  Text lines;
  for (const KeyValuePairIntData& each : attributes)
    lines += attributeText(each.key, "+" + std::to_string(each.value)) + "\n";
  return lines;
}

// The first list decides whether there is anything to tell: without it the cave attributes and
// skills are left out too.
Text adornmentText(const Of<GC_SHOW_WAITING_HERO_INFO>& info) {
  if (info.adornAttrs.empty()) return {};
  Text text = StringUtil::join(info.adornAttrs, ",", [](const AttributeInfoMsgData& each) {
    return each.propertyKey + " " + each.propertyValue;
  });
  for (int n = 0; const AttributeInfoMsgData& each : info.adornCaveAttrs)
    text += "\n" + subtitle(chosenText("EquipCheck.attr", ++n, tr("kit.otherKind", n))) + " " +
            each.propertyKey + each.propertyValue +
            (each.extraInfo["fullState"].toInt() == 1 ? tr("EquipCheck.full") : Text());
  for (int n = 0; const Text& skill : info.adornSkill)
    text += "\n" + subtitle(chosenText("EquipCheck.skill", ++n, tr("kit.otherKind", n))) + " " + skill;
  return text;
}

// A skill has the form "[key, value, key, value, kind]".
Text treasureSkill(const List<Text>& skills, std::size_t index, i32 opensAt) {
  Text written = index < skills.size() ? skills[index] : Text();
  std::erase_if(written, [](char sign) { return sign == '[' || sign == ']'; });
  const List<Text> parts = StringUtil::split(written, ',');
  if (parts.size() < 5) return tr("Baowu.aitives", opensAt);
  // The kind is trimmed because it is compared as text. The keys need no trimming, since atoi
  // skips leading blanks.
  return (StringUtil::trim(parts[4]) == "1" ? tr("Baowu.gongfang") : tr("Baowu.shoufang")) + " " +
         gainText(parts[0], parts[1]) + ", " + gainText(parts[2], parts[3]);
}

Text treasureText(const Of<GC_SHOW_WAITING_HERO_INFO>& info) {
  if (info.cimeliaAttrs.empty()) return {};
  return subtitle("EquipCheck.mainAttr") + "\n" + linesOf(info.cimeliaAttrs) +
         subtitle("EquipCheck.secondAttr") + "\n" + linesOf(info.cimeliaExtraAttrs) +
         subtitle("EquipCheck.skill1") + "\n" + treasureSkill(info.cimeliaSkill, 0, 10) + "\n" +
         subtitle("EquipCheck.skill2") + "\n" + treasureSkill(info.cimeliaSkill, 1, 20);
}

// A part of the equipment: its name with a button for details, and its cells or a text.
class CheckRow final : public Group {
 public:
  CheckRow(Words title, RowShape shape, std::function<void()> onLook) {
    // The row is 2 lower than its lines, which leaves a gap to the next row.
    const float height = LINE * shape.lines - 2, middle = height / 2;
    addPanel({0, 0, TITLE_WIDTH - 4, height}, Panel::Card);
    addLabel({12, middle - 12, 112}, title, {.style = Looks::CAPTION, .shrinks = true});
    magnifier = addPictureButton({128, middle - 17, 34, 34}, "check_magnifier", std::move(onLook));
    addPanel({TITLE_WIDTH, 0, VALUES_WIDTH, height});
    constexpr LabelLook CELL{.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true};
    // This label lies over the same area as the cells, so show and showCells each empty the
    // other's labels.
    whole_ = addLabel({TITLE_WIDTH + 8, middle - 12, VALUES_WIDTH - 16}, {}, CELL);
    const int across = shape.cells / shape.lines;
    const float width = VALUES_WIDTH / across;
    for (int i = 0; i < shape.cells; ++i)
      cells_.push_back(
          addLabel({TITLE_WIDTH + 4 + width * (i % across), 8 + LINE * (i / across), width - 8}, {}, CELL));
  }

  // The cells must be emptied first, because showCells also clears the label that is set here.
  void show(const Text& markup) {
    showCells({});
    whole_->setText(markup);
  }
  // Cells without a text become empty, and texts beyond the last cell are dropped.
  void showCells(const List<Text>& markup) {
    whole_->setText({});
    for (std::size_t i = 0; i < cells_.size(); ++i)
      cells_[i]->setText(i < markup.size() ? markup[i] : Text());
  }
  // Nothing in this class brings the magnifier back. The dialog's showHero does so for all rows
  // before it decides anew which ones to lock.
  void lock(const Text& why) {
    show(inked(GREY, why));
    magnifier->setVisible(false);
  }

  GButton* magnifier = nullptr;

 private:
  GLabel* whole_ = nullptr;
  List<GLabel*> cells_;
};

// A hero's complete equipment on one page. Replies do not contain the hero, so they are assigned to the
// visible one.
class HeroEquipCheckDialog final : public DialogFlat {
 public:
  HeroEquipCheckDialog() : DialogFlat({.width = 1134, .height = 660}) {}

 private:
  // The panel writes main above more. For several categories main is set with the row and more
  // comes from takeDetails; for others takeDetails sets both.
  struct Detail {
    Text main, more;
  };

  void initialize() override {
    addLabel({100, 62, 934}, "EquipCheck.intro", {.style = Looks::HINT, .align = Align::Center});
    pager_ = addPager({300, 4, 534}, &HeroEquipCheckDialog::showHero, {.wraps = false});
    float y = 94;
    for (i32 id = 0; id < COUNT; ++id) {
      // The magnifier of the row whose details are shown closes the panel, and any other one
      // switches to its own row.
      rows_[id] = put({26, y}, make<CheckRow>(NAMES[id], titleConst[id],
                                              [this, id] { showDetail(shownDetail_ == id ? COUNT : id); }));
      rows_[id]->magnifier->setName("btn_outfit" + std::to_string(id));
      y += LINE * titleConst[id].lines;
    }
    panel_ = addGroup({196, 94});
    panel_->addPanel({0, 0, 560, 544}, Panel::Window);
    panelTitle_ = panel_->addTitle({40, 16, 480}, {});
    panelText_ = panel_->addText({30, 72, 500, 450}, {}, {.html = true});
    // A touch that ends elsewhere closes the panel. Touches on a magnifier are left out, since its
    // own handler decides whether to open, switch or close, and closing here as well would
    // interfere with that.
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      const Touch* touch = event.getTouch(this, TouchPhase::Ended);
      auto isOnMagnifier = [&](CheckRow* row) { return event.getTouch(row->magnifier) != nullptr; };
      if (touch && std::ranges::none_of(rows_, isOnMagnifier)) showDetail(COUNT);
    });

    // The hero is shown directly after the pager gets its list, so the page does not depend on the
    // pager reporting a change.
    takes(OUTFIT_OF_HERO, [this](i32 heroID) {
      pager_->setHeroes(player().herosAll, heroID);
      showHero(heroID);
    });
    // These requests name no hero, so they are not repeated when the pager moves on, unlike those
    // in showHero.
    asks([] {
      if (hasFunction(OPEN_WEAPON_GRADEUP)) EquipsoulCGMessage::CG_EQUIP_SOUL_PANEL();
      if (hasFunction(OPEN_HORSE)) HorseCGMessage::CG_HORSE_PANEL();
      HeroCGMessage::CG_REQUEST_TAVERN_HERO_LIST(HeroType::CIVIL);
    });
    hears(GC_SHOW_WAITING_HERO_INFO, &HeroEquipCheckDialog::takeDetails);
    hears(GC_DESTINY_PANEL, &HeroEquipCheckDialog::showDestinies);
    hears(GC_FIGHT_SOUL_PANEL_ONE, &HeroEquipCheckDialog::showFightSouls);
    hears(GC_HERO_STAR_MAP_RATE,
          [this](const auto& rate) { showOne(JIANG_XING, orElse(rate.skills, "EquipCheck.noequip")); });
    // The reply lists several advisers, and ideamanId tells which one belongs to the hero. An id
    // that is not in the list counts as no adviser.
    hears(GC_IDEAMAN_PANEL, [this](const auto& panel) {
      auto adviser = std::ranges::find(panel.ideamans, panel.ideamanId, &IdeamanMsgModelData::id);
      showOne(MOU_SHI, adviser == panel.ideamans.end() ? nothingWorn() : adviser->name);
    });
    hears(GC_ALL_EQUIP_SOUL, [this](const auto& reply) {
      equipSoulUnLocks = reply.equipSoulUnLocks;
      showShared();
    });
    hears(GC_UPDATE_HORSE_INFO, [this](const auto& reply) {
      horses_ = reply;
      showShared();
    });
    hears(GC_CHECKPANEL_CIVIL, [this](const List<UserCivilHeroInfoData>& officials) {
      showHeros = officials;
      showShared();
      // A hero missing from the list holds no office, so the details must say so as well. For the
      // others the text from takeDetails stays.
      if (heroData && std::ranges::count(officials, heroData->heroID, &UserCivilHeroInfoData::civilHero) == 0)
        details_[WEN_GUAN].main = nothingWorn();
    });
  }

  // The lists are dropped so that the next opening does not show them before new replies arrive.
  // Until then showShared finds nothing in them and reports nothing worn.
  void onClose() override {
    equipSoulUnLocks.clear();
    horses_ = {};
    showHeros.clear();
  }

  // The order matters. The panel closes while the old hero is still set, then rows and details are
  // emptied, and only then are they filled: showCards appends to its details and would otherwise
  // add to those of the previous hero. Requests for locked rows are not sent.
  void showHero(i32 heroID) {
    showDetail(COUNT);
    heroData = player().getUserHeroDataByHeroID(heroID);
    // Without a hero the rows stay as they are, but showDetail no longer opens the panel and
    // showShared does nothing.
    if (!heroData) return;
    setTitle(tr("EquipCheck.title", heroData->name));
    titleLabel->setColor(ColorUtil::getColorByQuality(heroData->quality));
    details_ = {};
    // Undoes the locks of the previous hero, who may have had a lower level or no card slots.
    for (CheckRow* row : rows_) {
      row->show({});
      row->magnifier->setVisible(true);
    }
    showItems();
    showCards();
    showShared();
    // This one is sent whatever is open, because its reply carries details for many categories at
    // once.
    HeroCGMessage::CG_SHOW_WAITING_HERO_INFO(heroID);
    if (isOpenRow(TIAN_MING, hasFunction(OPEN_TIANMING), "EquipCheck.open_tianming"))
      DestinyCGMessage::CG_DESTINY_PANEL(heroID, 0);
    if (isOpenRow(JIANG_XING, player().level >= STAR_LEVEL, "EquipCheck.open_jiangxing"))
      HerostarCGMessage::CG_HERO_STAR_MAP_RATE(heroID);
    if (isOpenRow(ZHAN_HUN, hasFunction(OPEN_ZHANHUN), "EquipCheck.open_zhanhun"))
      FightsoulCGMessage::CG_FIGHT_SOUL_PANEL(heroID, 0);
    if (isOpenRow(MOU_SHI, heroData->level >= HeroLevel::ADVISER, "EquipCheck.open_moushi"))
      IdeamanCGMessage::CG_IDEAMAN_PANEL(heroID);
  }

  // Besides answering, this locks a closed row with the reason. It never unlocks one, so the rows
  // must have been reset by showHero before.
  bool isOpenRow(Category id, bool isOpen, Words otherwise) {
    if (!isOpen) rows_[id]->lock(tr(otherwise));
    return isOpen;
  }

  // For rows whose text also serves as the main part of the details. Rows with several cells write
  // their details separately.
  void showOne(Category id, const Text& markup) {
    rows_[id]->show(markup);
    details_[id].main = markup;
  }

  // Needs heroData to be set. An empty position gives an empty reference, and where several items
  // are found the first one counts.
  Ref<CommonItem> wornAt(i32 position) const {
    const Items worn = items().getEquipByPosition(heroData->heroUUID, position);
    return worn.empty() ? Ref<CommonItem>() : worn.front();
  }

  void showItems() {
    // Only the treasure shows its level before the name. An empty position gives the grey text, so
    // the result is never empty.
    auto nameAt = [this](i32 position) {
      const auto item = wornAt(position);
      if (!item) return nothingWorn();
      return inked(ColorUtil::getColorByQuality(item->rarity),
                   position == ItemPosition::TREASURE ? atLevel(item->level, item->name) : item->name);
    };
    // A suit takes the place of the six single pieces: its name fills the whole row, and positions
    // 1 to 6 are not looked at.
    if (const auto suit = wornAt(ItemPosition::SUIT)) {
      // The suit's colour comes from the fixed SUIT_QUALITY and not from the item's rarity as in
      // nameAt.
      showOne(EQUIPMENT, inked(ColorUtil::getColorByQuality(SUIT_QUALITY), suit->name));
    } else {
      const List<Text> names{nameAt(1), nameAt(2), nameAt(3), nameAt(4), nameAt(5), nameAt(6)};
      rows_[EQUIPMENT]->showCells(names);
      details_[EQUIPMENT].main =
          tr("EquipCheck.equip6", names[0], names[1], names[2], names[3], names[4], names[5]);
    }
    if (isOpenRow(SHI_PIN, heroData->level >= HeroLevel::ADORNMENT, "EquipCheck.open_shipin"))
      showOne(SHI_PIN, nameAt(ItemPosition::ADORN));
    if (isOpenRow(BAO_WU, hasFunction(OPEN_BAOWU), "EquipCheck.open_baowu"))
      showOne(BAO_WU, nameAt(ItemPosition::TREASURE));
  }

  void showCards() {
    constexpr char NO_SLOT[] = "----";
    List<Text> names;
    // A slot without a card still counts and shows as nothing worn. That differs from a slot the
    // hero does not have, which shows dashes.
    for (const auto& slot : CardHeroManager::getCardHerosByHeroID(heroData->heroUUID, heroData->quality)) {
      names.push_back(slot.card
                          ? inked(ColorUtil::getColorByQuality(slot.card->quality), sheetOf(*slot.card).name)
                          : nothingWorn());
      // The name has already been added, so the size is its position from 1. The separators give
      // "A, B, C", a line break and "D, E, F".
      details_[FU_JIANG].main += (names.size() == 1 ? "" : names.size() == 4 ? "\n" : ", ") + names.back();
    }
    // A hero without any slot gets a locked row, since there are no details to look at.
    if (names.empty()) return rows_[FU_JIANG]->lock(NO_SLOT);
    // Four slots, for example, leave the last two cells with grey dashes. The padding comes after
    // the details are written, so the dashes do not appear there.
    names.resize(6, inked(GREY, NO_SLOT));
    rows_[FU_JIANG]->showCells(names);
  }

  // Updates the rows whose lists contain all heroes.
  void showShared() {
    // The lists can arrive before a hero is chosen. They are stored by then, and showHero calls
    // this again.
    if (!heroData) return;
    // Each list identifies the hero differently: the souls by name, the officials by heroID and
    // the horses by the head icon.
    auto soul = std::ranges::find(equipSoulUnLocks, heroData->name, &EquipSoulUnLockInfoData::heroName);
    if (isOpenRow(QI_LING, hasFunction(OPEN_WEAPON_GRADEUP), "EquipCheck.open_qiling"))
      rows_[QI_LING]->show(soul == equipSoulUnLocks.end() ? nothingWorn()
                                                          : atLevel(soul->equipSoulLvl, soul->equipSoulname));
    auto official = std::ranges::find(showHeros, heroData->heroID, &UserCivilHeroInfoData::civilHero);
    rows_[WEN_GUAN]->show(official == showHeros.end() ? nothingWorn() : official->name);
    if (!isOpenRow(ZUO_QI, hasFunction(OPEN_HORSE), "EquipCheck.open_zuoqi")) return;
    auto ridden =
        std::ranges::find(horses_.extendInfo, heroData->headIconID, &HorseExtendInfoMsgModelData::heroIconId);
    // The horse is found in two steps, from the hero's icon to a horseId and from that to the
    // horse's properties. If the first step fails, the end of the second list is passed on, so
    // ridden is not dereferenced and one test below covers both failures.
    auto horse = ridden == horses_.extendInfo.end()
                     ? horses_.baseProperty.end()
                     : std::ranges::find(horses_.baseProperty, ridden->horseId,
                                         &HorseBasePropertyMsgModelData::horseId);
    rows_[ZUO_QI]->show(horse == horses_.baseProperty.end()
                            ? nothingWorn()
                            : tr("EquipCheck.star", horse->star) + " " + atLevel(horse->level, horse->name));
  }

  void showDestinies(const Of<GC_DESTINY_PANEL>& panel) {
    List<Text> cells;
    // The text is built by appending, so a second reply for the same hero would double it without
    // this.
    details_[TIAN_MING].main.clear();
    for (const DestinySimpleMsgModelData& each : panel.menu) {
      // State 0 greys the whole entry and replaces level and effect by the inactive text.
      cells.push_back(each.state == 0 ? inked(GREY, each.name + ": " + tr("EquipCheck.noactive"))
                                      : subtitle(each.name + ": ") + atLevel(each.level, each.effectDesc));
      details_[TIAN_MING].main += cells.back() + "\n";
    }
    rows_[TIAN_MING]->showCells(cells);
  }

  void showFightSouls(const Of<GC_FIGHT_SOUL_PANEL_ONE>& panel) {
    List<Text> cells(6, nothingWorn());
    // The soul's type, not its place in the list, picks the cell: type 3 goes to cells[2]. Types
    // outside 1 to 6 are ignored, and of two souls with the same type the later one is shown.
    for (const FightSoulInfoMsgData& soul : panel.heroFightSoulList)
      if (soul.fightSoulType >= 1 && soul.fightSoulType <= std::ssize(cells))
        cells[soul.fightSoulType - 1] =
            inked(ColorUtil::getColorByZhanhun(soul.quality), atLevel(soul.nowLevel, soul.name));
    rows_[ZHAN_HUN]->showCells(cells);
  }

  // Writes only details_, never a row. It also fills the details of locked rows, which stay unseen
  // because their magnifier is hidden.
  void takeDetails(const Of<GC_SHOW_WAITING_HERO_INFO>& info) {
    // Begins with a line break, which leaves an empty line between the block and a text before it
    // that ends with one.
    auto block = [](Words title, const Text& text) { return "\n" + subtitle(title) + "\n" + text; };
    const List<Text> strength = StringUtil::split(info.suitStrengthInfo, ',');
    // The line about strength needs exactly two numbers, at least one of them not zero: "3,0"
    // shows it, while "0,0" or a single number does not. The test of heroData must come before
    // wornAt, which uses it.
    const bool isStrengthened = heroData && wornAt(ItemPosition::SUIT) && strength.size() == 2 &&
                                (Value(strength[0]).toInt() || Value(strength[1]).toInt());
    details_[EQUIPMENT].more =
        (isStrengthened ? tr("EquipCheck.equipsuitLevel", strength[0], strength[1]) + "\n" : Text()) +
        block("EquipCheck.jiachengshuxing", orElse(linesOf(info.equipAttrs), "EquipCheck.grayno"));
    details_[SHI_PIN].more = adornmentText(info);

    // At most the first five values count. The minimum is needed because first must not be asked
    // for more elements than the span has.
    const auto cardValues =
        std::span(info.cardHeroAttrs).first(std::min<std::size_t>(5, info.cardHeroAttrs.size()));
    // One value other than zero is enough to list all of them, including the zeros; if all are
    // zero the list is left out.
    const bool hasCards = std::ranges::any_of(cardValues, [](const auto& each) { return each.value != 0; });
    // An empty text must not be inked, since the tags would make it look present and orElse could
    // not replace it. The effects below are added only to an existing combination.
    Text combination = info.viceSkillInfo.empty() ? Text() : inked(Ink::AMOUNT, info.viceSkillInfo);
    if (!combination.empty())
      for (const Text& effect : info.viceSkills)
        combination += "\n" + CardHeroModelLocator::getMajorStr(effect);
    details_[FU_JIANG].more = (hasCards ? linesOf(cardValues) : Text()) +
                              block("EquipCheck.fujiangheji", orElse(combination, "EquipCheck.noactive"));

    // The row itself shows a short name and level from showShared, and this longer text is for the
    // panel alone.
    details_[QI_LING].main = orElse(info.equipSoulInfo, "EquipCheck.noequip");
    details_[WEN_GUAN].main = orElse(info.civilOfficialInfo, "EquipCheck.noequip");
    constexpr std::string_view SEMICOLON = "；";
    Text traits = info.horseTips;
    // The full-width semicolon takes several bytes in UTF-8, so its whole size is replaced and not
    // one char. Only the first one becomes a line break.
    if (const std::size_t at = traits.find(SEMICOLON); at != Text::npos)
      traits.replace(at, SEMICOLON.size(), "\n");
    details_[ZUO_QI] = {
        orElse(info.horseInfo, "EquipCheck.noequip"),
        linesOf(info.horseAttrs) + block("EquipCheck.texing", orElse(traits, "EquipCheck.grayno"))};
    details_[MOU_SHI].more =
        info.ideamanBaseInfo.empty()
            ? Text()
            : block("EquipCheck.baseeffect", info.ideamanBaseInfo) +
                  block("EquipCheck.yuanfeneffect", orElse(info.ideamanLuckyInfo, "EquipCheck.grayno"));
    details_[TIAN_MING].more =
        block("EquipCheck.tianmingshenji", orElse(info.destinyInfo, "EquipCheck.noactive"));
    details_[BAO_WU].more = treasureText(info);
    // Sets both parts, because showFightSouls fills only the cells of the row.
    details_[ZHAN_HUN] = {info.fightSoulAttrs.empty()
                              ? nothingWorn()
                              : subtitle("EquipCheck.baseproperty") + "\n" + linesOf(info.fightSoulAttrs),
                          block("EquipCheck.zhanhunchuji", linesOf(info.fightSoulPrimaryEffect)) +
                              block("EquipCheck.zhanhungaoji", info.fightSoulSeniorEffect)};
  }

  // COUNT closes the panel, and so does any id while there is no hero. The early return also keeps
  // COUNT from being used as an index, as it lies one past the end of details_.
  void showDetail(i32 id) {
    shownDetail_ = heroData ? id : COUNT;
    panel_->setVisible(shownDetail_ != COUNT);
    if (!panel_->visible()) return;
    const Detail& detail = details_[id];
    panelTitle_->setText(heroData->name + " · " + tr(NAMES[id]));
    panelText_->setText(detail.main + "\n" + detail.more);
  }

  Ref<UserHeroData> heroData;
  // This list and the next two cover all heroes and outlive a change of hero; onClose empties
  // them.
  List<EquipSoulUnLockInfoData> equipSoulUnLocks;
  Of<GC_UPDATE_HORSE_INFO> horses_;
  List<UserCivilHeroInfoData> showHeros;
  std::array<Detail, COUNT> details_;
  i32 shownDetail_ = COUNT;  // COUNT: none
  Pager* pager_ = nullptr;
  CheckRow* rows_[COUNT];
  Group* panel_ = nullptr;
  GLabel *panelTitle_ = nullptr, *panelText_ = nullptr;
};
const ViewClass<HeroEquipCheckDialog> heroEquipCheckDialog{WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK};

}  // namespace
}  // namespace game
