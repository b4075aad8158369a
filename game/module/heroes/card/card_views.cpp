/*
 * Turns card records and sheet rows into numbers, texts and sorted lists, and builds the controls
 * that show them: the full card, the portrait and the description panel. Fixed data comes from the
 * card sheet and the player's own progress from the card record; sheetOf joins the two, so a view
 * still works for a card without a sheet row. Constructors create the child controls once, and
 * later calls of show or setData refill them. At the end, presentDraw takes the answer to a draw,
 * picks the window for it and passes on the callback with which the caller continues.
 */
#include "game/module/heroes/card/card_views.h"

#include "engine/tween/tween.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

constexpr float CARD_WIDTH = 307, CARD_HEIGHT = 423;
// setData hides the frame for a quality outside 4 to 6, so a frame texture is chosen for this
// range alone.
constexpr i32 MOST_STARS = 5, PLAINEST_FRAME = 4, FINEST_FRAME = 6;
// The position decides the meaning: the key at index i fills values[i]. 303 stands at index 2 and
// so becomes the troops; another order would put numbers beside the wrong labels.
constexpr i32 VALUE_KEYS[] = {301, 302, 303, 307, 308};

}  // namespace

ViewOptions cardTextures() { return {.textures = "card", .textureID = WindowType::GROUP_CARD}; }

// Keys outside VALUE_KEYS are ignored and a missing key leaves 0. If a key occurs twice, the later
// entry wins.
CardValues valuesAmong(const List<KeyValuePairIntData>& properties) {
  CardValues values{};
  for (const KeyValuePairIntData& property : properties)
    for (std::size_t i = 0; i < values.size(); ++i)
      if (property.key == VALUE_KEYS[i]) values[i] = property.value;
  return values;
}

std::optional<CardValues> valuesAtStar(i32 cardId, i32 star) {
  const CardheroXmlData* sheet = CardHeroManager::getCardHeroXmlByID(cardId);
  // Stars count from 1, rows from 0. With five rows, star 1 reads index 0 and star 5 index 4,
  // while 0 and 6 give an empty result instead of reading outside the list.
  if (!sheet || star < 1 || star > std::ssize(sheet->star)) return {};
  const StarXmlData& row = sheet->star[star - 1];
  return CardValues{row.atk, row.def, row.hp, row.skillAtk, row.skillDef};
}

// Values in the record take precedence over the sheet. Without a "prop" table the sheet row for
// the card's level is used, and if that is missing too, five zeros.
CardValues currentValues(const CardHeroData& card) {
  const Value& prop = card.extraInfo["prop"];
  if (!prop.isTable()) return valuesAtStar(card.id, card.cardHeroLevel).value_or(CardValues{});
  return {prop["attack"].toInt(), prop["defence"].toInt(), prop["troops"].toInt(),
          prop["tacticAttack"].toInt(), prop["tacticDefence"].toInt()};
}

CardValueLabels addCardValues(Parts* view, const Rect& first, const CardValueNames& names) {
  CardValueLabels labels;
  // The rectangle passed on has no height, as that number is the step between lines. The panel
  // below passes y 164 and height 31, which gives lines at 164, 195, 226, 257 and 288.
  for (std::size_t i = 0; i < labels.size(); ++i)
    labels[i] = addValueLine(view, {first.x, first.y + first.height * i, first.width}, names[i]);
  return labels;
}

void showValues(const CardValueLabels& labels, const CardValues& values, const Text& sign) {
  for (std::size_t i = 0; i < labels.size(); ++i) labels[i]->setText(sign + std::to_string(values[i]));
}

bool isWorn(const CardHeroData& card) { return card.post > -1 && card.heroUuid != Long{}; }

// Returns a copy, which the caller may keep or change. For an unknown card only id, name and
// quality are filled; the other fields keep their defaults.
CardheroXmlData sheetOf(const CardHeroData& card) {
  if (const CardheroXmlData* row = CardHeroManager::getCardHeroXmlByID(card.id)) return *row;
  CardheroXmlData unknown;
  unknown.id = card.id;
  unknown.name = tr("card.unknown", i32{card.id});
  unknown.quality = card.quality;
  return unknown;
}

// Two different numbers are combined: step chooses the colour and stepExp is the figure shown.
// Step 2 with stepExp 3 gives "+3" in the colour of quality 2.
Text stageMark(const CardHeroData& card) {
  const i32 step = card.extraInfo["step"].toInt();
  if (step <= 0) return {};
  return ColorUtil::addHtmlColor(ColorUtil::getColorByQualityHtml(step),
                                 "+" + std::to_string(card.extraInfo["stepExp"].toInt()));
}

Text starProgress(const CardHeroData& card) {
  const i32 star = card.cardHeroLevel, needed = CardHeroManager::getMaxExpByLevel(star);
  // A needed amount of 0 means that there is no further level, so the text without experience
  // figures is taken.
  return needed ? tr("card.prayLevelupExp", star, i32{card.cardHeroExp}, needed)
                : tr("card.prayLevelupExpFull", star);
}

List<CardHeroData> sortedCards(List<CardHeroData> cards, bool wornFirst) {
  std::ranges::sort(cards, {}, [&](const CardHeroData& card) {
    const bool hasPost = card.post != -1;
    const i32 wearer = hasPost ? player().getHerIndexDataByHeroUUID(card.heroUuid) : 0;
    // Tuples compare from left to right and false comes before true. With wornFirst, a card with a
    // post yields false and moves to the front. Cards without a post all have wearer 0, so quality
    // decides among them. The minus signs turn ascending into descending order: quality 6 becomes
    // -6 and precedes -5. Level and then id break ties, the higher one first.
    return std::tuple(hasPost != wornFirst, wearer, -card.quality, -card.cardHeroLevel, -card.id);
  });
  return cards;
}

List<i32> cardsOfCombination(i32 skillId) {
  List<i32> ids;
  if (const CardskillXmlData* skill = CardHeroManager::getCardSkillsByCardID(skillId))
    for (const Text& written : StringUtil::split(skill->cards, ','))
      if (const i32 id = Value(written).toInt(); CardHeroManager::getCardHeroXmlByID(id)) ids.push_back(id);
  return ids;
}

CardHeroInfo::CardHeroInfo(float scale) {
  leaf_ = addGroup({CARD_WIDTH / 2, 0});
  // Pivot and position are both half the width, so the scaling in turnOver narrows the card
  // towards its middle and not towards its left edge.
  leaf_->setPivotX(CARD_WIDTH / 2);
  // Holds the whole front, so that turnOver can hide it in one step. The back lies beside it on
  // the leaf and shares its scaling.
  face_ = leaf_->addGroup({});
  frame_ = face_->addImage({0, 0, CARD_WIDTH, CARD_HEIGHT}, "card_bg_4");
  auto window = make<Container>();
  // The visible part of the portrait measures 295 x 387 points. The "card_case" image is added
  // afterwards and therefore lies above the portrait.
  window->setClip(Rect{6, 0, CARD_WIDTH - 12, CARD_HEIGHT - 36});
  figure_ = window->add<GIcon>(PictureSource{}, 419, 394, -56, 0);
  face_->put({0, 30}, window);
  face_->addImage({0, 0, CARD_WIDTH, CARD_HEIGHT}, "card_case");
  title_ =
      face_->addLabel({30, 50, 247}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
  thing_ = face_->addIcon({88, 130, 130, 130});
  stars_ = face_->put({22, 18}, make<Star>());
  stars_->setMaxStar(MOST_STARS);
  name_ = face_->addLabel(
      {20, 366, 267}, {},
      {.style = Looks::TITLE, .color = Ink::VALUE, .align = Align::Center, .html = true, .shrinks = true});
  back_ = leaf_->addImage({0, 0, CARD_WIDTH, CARD_HEIGHT}, "card_back", {.hidden = true});
  setScale(scale);
  setTouchable(false);
}

// Both versions of setData start here, because one view can show a card first and a special card
// later. Otherwise title and icon, or portrait and stars, would remain from the earlier content.
void CardHeroInfo::clear() {
  frame_->setVisible(false);
  stars_->setVisible(false);
  for (GIcon* picture : {figure_, thing_}) picture->setSource({});
  for (GLabel* label : {title_, name_}) label->setText({});
}

void CardHeroInfo::setData(const CardHeroData& card) {
  clear();
  const CardheroXmlData sheet = sheetOf(card);
  frame_->setVisible(sheet.quality >= PLAINEST_FRAME && sheet.quality <= FINEST_FRAME);
  if (frame_->visible()) frame_->setTexture(texture(PictureFamily{"card_bg_", "card_bg_4"}[sheet.quality]));
  figure_->setSource(ResourcePath::getHeroHalfImage(sheet.half));
  stars_->setVisible(true);
  stars_->setStar(card.cardHeroLevel);
  name_->setText(sheet.name + stageMark(card));
}

void CardHeroInfo::setData(const SpecialCard& card) {
  clear();
  frame_->setVisible(true);
  frame_->setTexture(texture("bg_cardpray_material"));
  name_->setText(card.name);
  if (card.specialCardType == SpecialCard::CARD_TYPE_MATERIAL) {
    title_->setText(tr("card.materialCard"));
    // For a material, the icon text holds a number that has to be parsed; for an item it is passed
    // on as text.
    thing_->setSource(CapitalType::getLargeIcon(Value(card.icon).toInt()));
  } else if (card.specialCardType == SpecialCard::CARD_TYPE_ITEM) {
    title_->setText(tr("card.itemCard"));
    thing_->setSource(ResourcePath::getItemImage(card.icon));
  }
}

void CardHeroInfo::turnOver(double delay) {
  auto turnTo = [this](float turned) {
    // Over the turn, 0, 0.25, 0.5, 0.75 and 1 give the widths 1, 0.5, 0, 0.5 and 1. The lower
    // limit of 0.01 keeps the scale from reaching zero at the middle, where back and front are
    // exchanged.
    leaf_->setScaleX(std::max(std::abs(1 - 2 * turned), 0.01f));
    back_->setVisible(turned < 0.5f);
    face_->setVisible(turned >= 0.5f);
    // Hidden during the animation, because text is rendered again for every size.
    for (GLabel* label : {title_, name_}) label->setVisible(turned >= 1);
  };
  // Applies the start position at once. Without it the front would be visible until the delay is
  // over.
  turnTo(0);
  tween(leaf_, TURNING).delay(delay).value(0, 1, turnTo);
}

CardHead::CardHead() {
  icon_ = put({}, make<HeroIcon>(113, 113));
  stars_ = put({8, 88}, make<Star>(0, 0, 0));
  stars_->setMaxStar(MOST_STARS);
  // The width is read in the next line, so the layout for five stars has to be finished first. The
  // scale then makes the row 97 points wide; a row of 194 would get 0.5.
  stars_->validate();
  stars_->setScale(97 / stars_->width());
  mark_ = addLabel({8, 4, 60}, {}, {.style = Looks::OVER_SCENE, .html = true});
  name_ = addLabel({0, 116, 114}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  setTouchable(false);
}

void CardHead::show(i32 cardId) {
  const CardheroXmlData* row = CardHeroManager::getCardHeroXmlByID(cardId);
  const CardHeroData* card = CardHeroManager::getCardHeroDataByID(cardId);
  if (!row && !card) return showEmpty({});
  // Without a row the record exists, since the case with neither has already returned.
  const CardheroXmlData sheet = row ? *row : sheetOf(*card);
  HeroFace face;
  face.heroID = cardId;
  face.quality = sheet.quality;
  face.headIconID = sheet.icon;
  icon_->setDataHero(face);
  // Having no record means that the player does not own the card: it turns grey, with zero stars
  // and no mark.
  ColorUtil::showGray(icon_, !card);
  stars_->setVisible(true);
  stars_->setStar(card ? card->cardHeroLevel : 0);
  mark_->setText(card ? stageMark(*card) : Text());
  showName(name_, sheet.name, sheet.quality);
}

void CardHead::showEmpty(const Text& caption) {
  icon_->setDataHero(HeroFace());
  ColorUtil::showGray(icon_, false);
  stars_->setVisible(false);
  mark_->setText({});
  name_->setColor(Ink::HINT);
  name_->setText(caption);
}

// Call this after show or showEmpty, since both overwrite the mark and show brings the stars back.
void CardHead::setMark(const Text& markup) {
  stars_->setVisible(false);
  mark_->setText(markup);
}

DeputyHeroInfoPanel::DeputyHeroInfoPanel(bool isPopUp) : isPopUp_(isPopUp) {
  head_ = put({10, 6}, make<CardHead>());
  wearer_ = addLabel({140, 34, 250}, {}, {.style = Looks::NAME, .shrinks = true});
  progress_ = addLabel({140, 74, 250}, {}, {.style = Looks::SMALL, .shrinks = true});
  addPanel({0, 156, 400, 166});
  values_ = addCardValues(this, {24, 164, 352, 31});
  addHeading({0, 330, 400}, "card.ties");
  ties_ = addText({16, 366, 368, 86}, {}, {.style = Looks::SMALL});
  // In a pop-up the two other buttons stay hidden, so this one moves from x 20 to 116. The action
  // reads card_ when clicked and so uses the card shown last.
  addButton({isPopUp ? 116.f : 20.f, 462}, "CardUpdate.open",
            [this] { WindowManager::showWindow(UPGRADE_OF_CARD, card_, Shown::OnTop); });
  sell_ =
      addButton({212, 462}, "card.btnSell",
                [this] {
                  WindowManager::showWindow(POP_UP_OF_CARD, {CardPopUp::Form::Selling, card_}, Shown::OnTop);
                },
                {.style = Looks::SECOND_BUTTON});
  // Has the same place as the sell button. This works because show never makes both visible: one
  // needs a worn card, the other a card that is not worn.
  takeOff_ = addButton({212, 462}, "card.btnPutOff",
                       [this] { CardheroCGMessage::CG_UNLEAD_CARD_HERO(card_.heroUuid, card_.id); },
                       {.style = Looks::SECOND_BUTTON});
}

void DeputyHeroInfoPanel::show(const CardHeroData* card) {
  setVisible(card);
  if (!card) return;
  // The button actions run later, when the caller's pointer may no longer be valid, so they work
  // on this copy.
  card_ = *card;
  const CardheroXmlData sheet = sheetOf(*card);
  head_->show(card->id);
  const UserHeroData* wearer = CardHeroManager::getHeroDataByID(card->heroUuid);
  wearer_->setText(wearer ? tr("card.serves", wearer->name) : tr("card.idle"));
  progress_->setText(starProgress(*card));
  showValues(values_, currentValues(*card), "+");
  List<Text> ties;
  for (const auto& [hero, gain] :
       {std::pair(sheet.heroName1, sheet.heroSkillDesc1), std::pair(sheet.heroName2, sheet.heroSkillDesc2),
        std::pair(sheet.heroName3, sheet.heroSkillDesc3)})
    if (!hero.empty()) ties.push_back(hero + " · " + gain);
  ties_->setText(StringUtil::join(ties, "\n"));
  takeOff_->setVisible(!isPopUp_ && isWorn(*card));
  sell_->setVisible(!isPopUp_ && !isWorn(*card) && player().isFujiangWindow);
}

std::optional<SpecialCard> specialCardIn(const Extra& extraInfo) {
  if (extraInfo["specialCardType"].isNone()) return {};
  return SpecialCard{extraInfo["specialCardType"].toInt(), extraInfo["icon"].toText(),
                     serverMarkup(extraInfo["name"])};
}

void presentDraw(const Of<CardheroGCMessage::GC_CARD_HERO_GET>& draw, std::function<void()> onEnd) {
  using namespace DrawStatus;
  // Has to come before the card lookup, because a special result is no card and would otherwise be
  // judged by its card id.
  if (auto special = specialCardIn(draw.extraInfo)) {
    special->callback = onEnd;
    return WindowManager::showWindow(POP_UP_OF_SPECIAL_CARD, *special, Shown::OnTop);
  }
  const CardHeroData* card = CardHeroManager::getCardHeroDataByID(draw.cardHeroID);
  if (!card || draw.status == RESULT_STATUS_ERROR) {
    Log::error(nullptr, card ? "RESULT_STATUS_ERROR" : "can't find CardHeroData");
    // No window will open that could call onEnd later, so it is called here to let the caller
    // continue. It may be empty, as it is by default.
    if (onEnd) onEnd();
    return;
  }
  // Holds a copy of the card, so the level set below for a sold copy does not change the player's
  // record.
  CardPopUp popUp{CardPopUp::Form::New, *card, draw.extraGet == 1, onEnd};
  switch (draw.status) {
    case RESULT_STATUS_NEW: return WindowManager::showWindow(POP_UP_OF_CARD, popUp, Shown::OnTop);
    case RESULT_STATUS_LEVELUP: return WindowManager::showWindow(GROWTH_OF_CARD, popUp, Shown::OnTop);
    case RESULT_STATUS_AUTOSOLD:
      popUp.type = CardPopUp::Form::Sold;
      popUp.cardHeroData.cardHeroLevel = 1;  // the new copy was sold
      return WindowManager::showWindow(POP_UP_OF_CARD, popUp, Shown::OnTop);
  }
}

}  // namespace game
