/*
 * A tab lists the card combinations with the effects of the selected one, and four dialogs preview
 * its stages, assign its cards to a hero, compare values before and after, and show who wears the
 * cards. They share the selection through player(): refreshContent writes the combination, its
 * ticked cards and its stage, and the assigning dialog writes the hero. The preview, the
 * comparison and the list of wearers read these fields when they draw or ask the server, so a
 * selection must have been made before they open. Only the assigning dialog gets its combination
 * and cards as an argument.
 */
#include <numeric>

#include "game/base/game_config.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/view_navigator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

using namespace CardheroCGMessage;
using namespace CardheroGCMessage;
using namespace WindowType;

constexpr i32 HELP = 72, LEAST_QUALITY = 5;
// The rows of cards cannot be selected as such. Where cards can be picked, the check in the row
// does it.
constexpr ListLook CARD_ROW{.kind = ListLayout::Kind::Horizontal, .gap = 10, .selectable = false};

// An unknown skill gives an empty text, so callers can use the result without a check for null.
Text nameOfCombination(i32 skillId) {
  const CardskillXmlData* skill = CardHeroManager::getCardSkillsByCardID(skillId);
  return skill ? skill->name : Text();
}

// The name of a combination with its current stage, if it has any.
Text headingOf(i32 skillId, i32 step) {
  // A step of 0 or less means no stage and gives the bare name. Otherwise the step also serves as
  // the quality that picks the colour. The result then contains HTML, so the labels that show it
  // are created with .html = true.
  const Text name = nameOfCombination(skillId);
  if (step <= 0) return name;
  return name + "  " +
         ColorUtil::addHtmlColor(ColorUtil::getColorByQualityHtml(step),
                                 CardHeroModelLocator::stepText(step));
}

// The four effects of a combination.
class EffectLines final : public Group {
 public:
  // Lays the rows out 42 apart, at y 0, 42, 84 and 126, with the mark 3 lower than its text.
  EffectLines() {
    for (float y = 0; auto& [mark, text] : lines_) {
      mark = addImage({0, y + 3}, "biaoji");
      text = addLabel({30, y, 340}, {}, {.shrinks = true});
      y += 42;
    }
  }

  // The first lit effects are shown as active, the rest with a grey mark and in the hint colour.
  // With three effects and lit at 2, rows 0 and 1 get litColor, row 2 is grey, and row 3 loses its
  // mark and text. Effects beyond the fourth are not shown.
  void show(const List<Text>& effects, std::size_t lit, u32 litColor) {
    for (std::size_t i = 0; i < lines_.size(); ++i) {
      auto [mark, text] = lines_[i];
      mark->setVisible(i < effects.size());
      ColorUtil::showGray(mark, i >= lit);
      text->setText(i < effects.size() ? effects[i] : Text());
      text->setColor(i < lit ? litColor : Ink::HINT);
    }
  }

 private:
  std::array<std::pair<GImage*, GLabel*>, 4> lines_;
};

struct CardButtonItem final : RowOf<CardHeroPropAddData> {
  CardButtonItem() {
    setSize(380, 76);
    addChoiceGlow();
  }
  void fill(const CardHeroPropAddData& entry) override { name->setText(nameOfCombination(entry.skillId)); }
  // Members are created in the order of their declaration, so the panel is added before the name
  // and lies beneath it. Both exist before the constructor body adds the glow.
  GImage* ground = addPanel({0, 0, 380, 76}, Panel::Card);
  GLabel* name =
      addLabel({20, 23, 340}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
};

// A card in the row of the selected combination. A card for which there is no data gets no check
// and so cannot be ticked.
struct CardGroupEquipItem final : RowOf<i32> {
  CardGroupEquipItem() { setSize(114, 190); }
  void fill(const i32& cardId) override {
    const CardHeroData* card = CardHeroManager::getCardHeroDataByID(cardId);
    id = cardId;
    head->show(cardId);
    worn->setVisible(card && isWorn(*card));
    check->setVisible(card != nullptr);
    // The tick is read from player(), not kept in the row, so it survives when the rows are filled
    // again.
    check->setSelected(std::ranges::count(player().cardHeroId, cardId) > 0);
  }
  // Brings player().cardHeroId in line with the check. An id is added only if it is absent, so
  // repeated calls leave no duplicates, and unticking removes it wherever it stands in the list.
  void addOrshiftItem() {
    List<i32>& chosen = player().cardHeroId;
    if (!check->isSelected())
      std::erase(chosen, id);
    else if (std::ranges::count(chosen, id) == 0)
      chosen.push_back(id);
  }

  // The card of the last fill, remembered because the callback of the check gets no item.
  i32 id = 0;
  CardHead* head = put({}, make<CardHead>());
  GImage* worn = addImage({80, 56}, "equip_cur");
  GCheck* check = addCheck({38, 146}, {}, [this] { addOrshiftItem(); });
};

struct CardSet {
  i32 skillId = 0;
  List<i32> cardIds;  // the ticked ones
};
// Opens the assigning dialog together with a CardSet. The set has a list of its own, so it does
// not follow later changes to player().cardHeroId.
constexpr Opening<CardSet> SET_TO_ASSIGN{WINDOW_CARD_GROUP_EXCHANGE};

// The combinations of cards, and the effects of the selected one.
class NewCardGroupWindow final : public TabWindow {
 public:
  NewCardGroupWindow()
      : TabWindow({.textures = "cardGroup", .textureID = WINDOW_CARD_GROUP, .releasesTextures = true}) {}

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    addPanel({8, 8, 404, 646});
    addTitle({20, 20, 380}, "CardGroupEquip.zuhe");
    // The choice is tied to the skillId rather than to the position, because a new panel message
    // may bring the entries in another order.
    list_ = addList<CardButtonItem>({20, 72, 380, 508},
                                    {.gap = 10, .keepsChoice = by<&CardHeroPropAddData::skillId>});
    list_->addEventListener(CHANGE, this, &NewCardGroupWindow::refreshContent);
    addLabel({24, 590, 372}, "CardGroupEquip.tip", {.style = Looks::HINT, .align = Align::Center});

    addPanel({420, 8, 708, 646}, Panel::Raised);
    addHelp({1066, 18}, HELP, "CardGroupEquip.zuhe");
    details_ = addGroup({420, 8}, {.hidden = true});
    // Only sends the request. The preview opens by itself when GC_CARD_HERO_SKILL_VIEW arrives.
    details_
        ->addPictureButton({18, 14}, "check_magnifier",
                           [] { CG_CARD_HERO_SKILL_VIEW(player().selectCardSkillId); })
        ->setName("btn_cardStages");
    name_ =
        details_->addLabel({90, 20, 528}, {}, {.style = Looks::TITLE, .align = Align::Center, .html = true});
    cards_ = details_->addList<CardGroupEquipItem>({49, 78, 610, 190}, CARD_ROW);
    details_->addPanel({14, 284, 272, 270});
    details_->addHeading({20, 298, 260}, "CardGroupEquip.values");
    values_ = addCardValues(details_, {34, 346, 232, 39});
    details_->addPanel({294, 284, 400, 270});
    active_ = details_->addPair({312, 300, 364}, "CardGroupEquip.active", {}, {.align = Align::Center});
    effects_ = details_->put({312, 356}, make<EffectLines>());
    equip_ = details_->addButton({160, 572}, "CardGroupEquip.equip", &NewCardGroupWindow::equipDesc);
    details_->addButton({380, 572}, "card.cardInfoss",
                        [] { WindowManager::showWindow(WINDOW_CARD_INFO, Shown::OnTop); },
                        {.style = Looks::SECOND_BUTTON});

    // The configs are loaded before the request goes out, because cardSkillHandler drops the
    // entries whose skill they do not contain.
    asks([this] { CardHeroManager::loadConfigs(this, [] { CG_CARD_HERO_SKILLS_PANNEL(); }); },
         GC_CARD_HERO_SKILLS_PANNEL, &NewCardGroupWindow::cardSkillHandler);
  }
  void onClose() override { list_->reset(); }

  void cardSkillHandler(const Of<GC_CARD_HERO_SKILLS_PANNEL>& panel) {
    List<CardHeroPropAddData> known = panel.skills;
    // refreshContent uses the skill of the chosen entry without a check for null, so entries
    // without one must not get into the list.
    std::erase_if(known,
                  [](const auto& entry) { return !CardHeroManager::getCardSkillsByCardID(entry.skillId); });
    list_->setItems(known);
  }

  // Draws the details of the chosen entry and publishes the choice in player() for the dialogs.
  // Runs when the list reports a change and hides the details if nothing is chosen.
  void refreshContent() {
    const auto* entry = list_->chosen<CardHeroPropAddData>();
    details_->setVisible(entry);
    // Without a choice the remembered id becomes 0, so the next combination counts as new, even if
    // it is the same one as before.
    const i32 former = std::exchange(shownId_, entry ? entry->skillId : 0);
    if (!entry) return;
    player().selectCardSkillId = entry->skillId;  // stays after closing, for dialogs that open late
    const List<i32> ids = cardsOfCombination(entry->skillId);
    List<i32> owned;
    i32 active = 0;
    for (i32 id : ids) {
      active += CardHeroManager::getCardActive(id);
      if (CardHeroManager::getCardHeroDataByID(id)) owned.push_back(id);
    }
    // A newly chosen combination starts with all owned cards ticked. If the same one is drawn
    // again, the ticks of the player are kept. This has to happen before the rows are filled, as
    // they read their ticks from this list.
    if (entry->skillId != former) player().cardHeroId = owned;
    // Depends on owned cards, not on ticked ones, so equipDesc still has to deal with an empty
    // selection.
    equip_->setEnabled(!owned.empty());
    cards_->setItems(ids);
    // The rows show ticks and worn marks that are not part of their items, so they are refreshed
    // even if the ids have not changed.
    cards_->refresh();

    // The current stage, followed by the effects at this stage.
    const Value& told = entry->extraInfo["skills"];
    List<Text> effects;
    for (const CardskilleffectXmlData& effect :
         CardHeroManager::getCardSkillsByCardID(entry->skillId)->cardskillEffect) {
      // Entry 0 of told is the stage, so the effect at index i is told at i + 1. With three
      // entries in told, the first two effects come from the server and the others fall back to
      // the description in the config.
      const std::size_t at = effects.size() + 1;
      effects.push_back(at < told.size() ? CardHeroModelLocator::getMajorStr(told.at(at)["param"].toText())
                                         : effect.desc);
    }
    // One less than the sum of active cards, kept between 0 and the number of effects. With four
    // effects a sum of 0 or 1 lights none, 3 lights two, and 7 lights all four.
    const std::size_t lit = std::min(static_cast<std::size_t>(std::max(active - 1, 0)), effects.size());
    player().curStepPre = told.at(0)["step"].toInt();  // the preview opens with this stage
    name_->setText(headingOf(entry->skillId, player().curStepPre));
    active_->setText(outOf(lit, effects.size()));
    effects_->show(effects, lit, Ink::AMOUNT);
    showValues(values_, valuesIn(*entry));
  }

  // The button stays enabled when the player has unticked everything, so this case ends here with
  // a hint instead of an empty set in the dialog.
  void equipDesc() {
    if (player().cardHeroId.empty()) return TipManager::bubble(tr("RankRace.heroTips"));
    WindowManager::showWindow(SET_TO_ASSIGN, {player().selectCardSkillId, player().cardHeroId}, Shown::OnTop);
  }

  i32 shownId_ = 0;  // of the set whose cards are ticked
  GList *list_ = nullptr, *cards_ = nullptr;
  Group* details_ = nullptr;
  GLabel* name_ = nullptr;
  SimpleLabel* active_ = nullptr;
  CardValueLabels values_;
  EffectLines* effects_ = nullptr;
  GButton* equip_ = nullptr;
};
const ViewClass<NewCardGroupWindow> newCardGroupWindow{WINDOW_CARD_GROUP};

// A card of the preview. showStage gives the same step to the whole row.
struct StagedCard {
  i32 cardId, step;
};
struct CardEquipPreItem final : RowOf<StagedCard> {
  CardEquipPreItem() { setSize(114, 143); }
  void fill(const StagedCard& card) override {
    // The mark reads "+ 1" at any step above 0, and only its colour tells the steps apart. In
    // Korean, and at step 0, there is no mark.
    const i32 step = card.step;
    head->show(card.cardId);
    head->setMark(step > 0 && GameConfig::language != "ko_KR"
                      ? ColorUtil::addHtmlColor(ColorUtil::getColorByQualityHtml(step), "+ 1")
                      : Text());
  }
  CardHead* head = put({}, make<CardHead>());
};

// Shows a combination at each of its stages.
class NewCardGroupPreview final : public DialogFlat {
 public:
  NewCardGroupPreview()
      : DialogFlat({.title = "login.cardPreTitle",
                    .width = 748,
                    .height = 600,
                    .textures = "cardGroup",
                    .textureID = WINDOW_CARD_GROUP,
                    .releasesTextures = true}) {}

  // Opens the preview at the stage that the list window has stored in curStepPre. If the stages
  // are 1, 2 and 3 and the stored one is 2, the pager starts at index 1. If the stage is not among
  // them, it starts at the first.
  void fill(const Of<GC_CARD_HERO_SKILL_VIEW>& view) {
    stages_ = view.stepSkills;
    List<i32> indices(stages_.size());
    // The pager works with positions in stages_, not with step numbers, so its ids run from 0 to
    // one less than the size.
    std::iota(indices.begin(), indices.end(), 0);
    auto present = std::ranges::find(stages_, player().curStepPre, &CardHeroStepSkillInfoData::step);
    pager_->setIds(indices, present == stages_.end() ? 0 : static_cast<i32>(present - stages_.begin()));
    // An empty message must not be indexed. A default stage then clears the effects and leaves the
    // name without a stage.
    showStage(stages_.empty() ? CardHeroStepSkillInfoData{} : stages_[pager_->current()]);
  }

 private:
  void initialize() override {
    name_ = addLabel({60, 76, 628}, {}, {.style = Looks::TITLE, .align = Align::Center, .html = true});
    cards_ = addList<CardEquipPreItem>({69, 132, 610, 143}, CARD_ROW);
    addPanel({130, 300, 488, 210});
    effects_ = put({190, 328}, make<EffectLines>());
    // Indexes without a check, which holds as long as the ids of the pager are made from the size
    // of the same stages_, as fill does.
    pager_ = addPager({50, 380, 648}, [this](i32 index) { showStage(stages_[index]); });
    addLabel({40, 532, 668}, "login.cardTips", {.style = Looks::HINT, .align = Align::Center});
  }

  // The message supplies only the step and the effects. The cards and the name come from the
  // combination selected in player(). Since a stage is previewed as reached, all its effects are
  // lit.
  void showStage(const CardHeroStepSkillInfoData& stage) {
    List<StagedCard> cards;
    for (i32 id : cardsOfCombination(player().selectCardSkillId)) cards.push_back({id, stage.step});
    cards_->setItems(cards);
    name_->setText(headingOf(player().selectCardSkillId, stage.step));
    List<Text> effects;
    for (const CardHeroSkillInfoData& effect : stage.skillDetails)
      effects.push_back(CardHeroModelLocator::getMajorStr(effect.param));
    effects_->show(effects, effects.size(), Ink::BODY);
  }

  List<CardHeroStepSkillInfoData> stages_;
  GLabel* name_ = nullptr;
  GList* cards_ = nullptr;
  EffectLines* effects_ = nullptr;
  Pager* pager_ = nullptr;
};
const ViewClass<NewCardGroupPreview> newCardGroupPreview{
    WINDOW_RDGROUP_PREWIEW, STAYS,
    opensOn(GC_CARD_HERO_SKILL_VIEW, &NewCardGroupPreview::fill, {.shown = Shown::OnTop})};

// Selects the hero who gets the checked cards of a combination.
class CardGroupExchange final : public DialogFlat {
 public:
  CardGroupExchange() : DialogFlat({.title = "CardGroupEquip.zuhe", .width = 681, .height = 541}) {}

 private:
  void initialize() override {
    heroes_ = put({40, 72}, make<GHerosSelectorGroup>(600));
    heroes_->addEventListener(CHANGE, this, &CardGroupExchange::showChoice);
    addLabel({40, 402, 601}, "CardGroupEquip.equipDesc", {.style = Looks::HINT, .align = Align::Center});
    equip_ = addButton({150, 460}, "CardGroupEquip.putOn", &CardGroupExchange::equip);
    // The comparison gets no argument. It reads the hero that showChoice has stored and the
    // combination selected in the list window.
    compare_ = addButton({363, 460}, "card.cardDuibi",
                         [this] {
                           close();
                           WindowManager::showWindow(WINDOW_CARD_INFO_DUIBI, Shown::OnTop);
                         },
                         {.style = Looks::SECOND_BUTTON});
    takes(SET_TO_ASSIGN, [this](const CardSet& set) { set_ = set; });
  }

  // showChoice is also called directly, so the buttons are set correctly when there is no hero to
  // pick.
  void onOpen() override {
    heroes_->offer();
    heroes_->pickFirst();
    showChoice();
  }

  // Without a hero both buttons are disabled and the hero stored last stays in player(). The
  // comparison also needs a quality of at least 5, so a hero of quality 4 can get the cards but
  // not be compared.
  void showChoice() {
    const UserHeroData* hero = heroes_->heroSelected();
    equip_->setEnabled(hero != nullptr);
    compare_->setEnabled(hero && hero->quality >= LEAST_QUALITY);
    if (hero) player().selectCardHeroIDss = hero->heroUUID;
  }

  // Sends the set received at opening, not the current ticks in player(), and closes without
  // waiting for a reply.
  void equip() {
    if (!heroes_->heroSelected()) return;
    CG_CARD_HERO_SKILLS_EQUIP_AFTER_TEN_VERSION(heroes_->heroSelected()->heroUUID, set_.skillId,
                                                set_.cardIds);
    close();
  }

  CardSet set_;
  GHerosSelectorGroup* heroes_ = nullptr;
  GButton *equip_ = nullptr, *compare_ = nullptr;
};
const ViewClass<CardGroupExchange> cardGroupExchange{WINDOW_CARD_GROUP_EXCHANGE};

// One side of the comparison. The panel below creates it twice, once for the values before and
// once for those after.
class CardCompareItem final : public Group {
 public:
  explicit CardCompareItem(Words title) {
    addPanel({0, 0, 420, 580}, Panel::Window);
    addTitle({40, 18, 340}, title);
    addHeading({20, 74, 380}, "card.combinations");
    main_ = addText({30, 110, 360, 100}, {}, {.style = Looks::SMALL});
    addHeading({20, 216, 380}, "card.ties");
    vice_ = addText({30, 252, 360, 100}, {}, {.style = Looks::SMALL});
    addHeading({20, 358, 380}, "card.cardProps");
    values_ = addCardValues(this, {40, 398, 340, 32});
  }

  void setDatas(const List<Text>& mainSkills, const List<Text>& viceSkills,
                const List<KeyValuePairIntData>& properties) {
    // The lists are paired by address, so they are not copied for the loop. An empty list shows
    // the word for none instead of a blank area.
    for (auto [label, skills] : {std::pair(main_, &mainSkills), std::pair(vice_, &viceSkills)})
      label->setText(skills->empty() ? tr("card.none") : StringUtil::join(*skills, "\n"));
    showValues(values_, valuesAmong(properties), "+");
  }

 private:
  GLabel *main_ = nullptr, *vice_ = nullptr;
  CardValueLabels values_;
};

class CardCompareInfoPanel final : public TextureWindow {
 public:
  CardCompareInfoPanel() : TextureWindow(cardTextures()) { closesOutside = true; }

 private:
  void initialize() override {
    before_ = put({}, make<CardCompareItem>(Words("card.before")));
    addImage({432, 270}, "level_arrow");
    after_ = put({480, 0}, make<CardCompareItem>(Words("card.after")));
    // One reply carries both sides, so the two columns are filled together and belong to the same
    // hero and combination.
    asks([] { CG_CARD_HERO_PROP_COMPARE(player().selectCardHeroIDss, player().selectCardSkillId); },
         GC_CARD_HERO_PROP_COMPARE,
         [this](const auto& reply) {
           before_->setDatas(reply.mainSkillsBefore, reply.viceSkillsBefore, reply.propertiesBefore);
           after_->setDatas(reply.mainSkillsAfter, reply.viceSkillsAfter, reply.propertiesAfter);
         });
  }

  CardCompareItem *before_ = nullptr, *after_ = nullptr;
};
const ViewClass<CardCompareInfoPanel> cardCompareInfoPanel{WINDOW_CARD_INFO_DUIBI};

struct CardInfoItem final : RowOf<CardHeroEquipData> {
  CardInfoItem() { setSize(114, 180); }
  void fill(const CardHeroEquipData& card) override {
    head->show(card.cardHeroId);
    wearer->setText(card.equipWith);
  }
  CardHead* head = put({}, make<CardHead>());
  GLabel* wearer =
      addLabel({0, 150, 114}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
};

// The heroes who wear the cards of a combination.
class CardInfoPanel final : public DialogFlat {
 public:
  CardInfoPanel() : DialogFlat({.title = "card.cardInfoTitle", .width = 690, .height = 310}) {}

 private:
  void initialize() override {
    addPanel({24, 70, 642, 212});
    cards_ = addList<CardInfoItem>({40, 88, 610, 180}, CARD_ROW);
    // Asks about the combination selected in the list window, since this dialog gets no argument
    // of its own.
    asks([] { CG_CARD_HERO_EQUIP_INFO(player().selectCardSkillId); }, GC_CARD_HERO_EQUIP_INFO,
         [this](const auto& reply) { cards_->setItems(reply.cards); });
  }

  GList* cards_ = nullptr;
};
const ViewClass<CardInfoPanel> cardInfoPanel{WINDOW_CARD_INFO};

}  // namespace
}  // namespace game
