/*
 * Builds the card's widgets once in the constructor and refills them in show, so one card can
 * present one task after another; faceOf turns the hero of a message into the data a hero icon
 * takes.
 */
#include "game/module/quests/detachment/dispatch_card.h"

namespace game {

DispatchCard::DispatchCard(Parts* view) : Group(view) {
  const LabelLook caption{.style = Looks::HINT, .shrinks = true};
  setSize(WIDTH, HEIGHT);
  frame_ = addImage({0, 0, WIDTH, HEIGHT}, {});
  name_ =
      addLabel({10, 8, WIDTH - 20, 34}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  picture_ = addIcon({69, 56, 84, 84});
  addPanel({16, 150, WIDTH - 32, 32}, Panel::Plate);
  addImage({24, 154, 24, 24}, "zm_kuang_time");
  time_ = addLabel({50, 151, WIDTH - 74, 30}, {},
                   {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
  addLabel({12, 210, 70, 26}, "DispachtTask.reward", caption);
  rewards_ = addRewards({84, 192, 130, 62});
  addLabel({12, 282, 70, 26}, "DispachtTask.specialReward", caption);
  specialRewards_ = addRewards({84, 264, 130, 62});
}

void DispatchCard::show(const DispatchTaskInfoData& task) {
  // Quality is held within 1 to 6 for the frame, so 0 takes frame 1 and 9 takes frame 6. The
  // colour of the name gets the raw value.
  frame_->setTexture(
      texture(PictureFamily{"dispatch_card_", "dispatch_card_1"}[std::clamp(task.taskQuality, 1, 6)]));
  name_->setText(task.taskName);
  name_->setColor(ColorUtil::getColorByQuality(task.taskQuality));
  picture_->setSource(ResourcePath::getItemImage(task.taskIcon));
  // Seconds round up to whole minutes: 60 gives 119 / 60 = 1, and 61 gives 120 / 60 = 2.
  showTime(tr("DispachtTask.minutes", (static_cast<i64>(task.dispatchTime) + 59) / 60));
  rewards_->setItems(task.ordinaryReward);
  specialRewards_->setItems(task.specialReward);
}

HeroFace faceOf(const DispatchTaskHeroMsgData& hero) {
  HeroFace face;
  face.heroID = hero.heroId;
  face.quality = hero.heroQuality;
  face.headIconID = hero.heroIcon;
  return face;
}

}  // namespace game
