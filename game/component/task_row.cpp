/*
 * Lays out a card once from a TaskLook and refills the same parts on each show(), so one card can
 * display task after task. The claim button raises the signal claimed. The go button gets no
 * handler here, so the owner has to listen to it, as TaskRow does. What show() changes for one
 * task, it has to set back for the next.
 */
#include "game/component/task_row.h"

#include "framework/util/number_formatter.h"

namespace game {

constexpr float BUTTON_TOP = 25, LINE = 26;

TaskCard::TaskCard(const TaskLook& look) {
  constexpr float BUTTON = 156, REWARD = 78, MARGIN = 18;
  constexpr float PEEK = 24;  // the visible part of a hidden reward, as a hint that the row scrolls
  addPanel({0, 0, look.width, HEIGHT}, Panel::Card);
  lit_ = addPanel({0, 0, look.width, HEIGHT}, Panel::Lit);
  // Buttons and rewards take their space first and the text gets the rest. With width 880 and 3
  // rewards: buttonX 718, rewardsWidth 258, textWidth 718 - 258 - 36 = 424.
  float buttonX = look.width - BUTTON - 6;
  float rewardsWidth = REWARD * look.rewards + PEEK;
  float textWidth = buttonX - rewardsWidth - 2 * MARGIN;

  Group* lines = addRow({MARGIN, 0, 0, HEIGHT}, {.align = Align::Center})->addColumn(NEXT, {.gap = 2});
  title_ = lines->addGroup({0, 0, textWidth, 30})
               ->addLabel({0, 0, textWidth, 30}, {}, {.style = Looks::NAME, .shrinks = true});
  text_ = lines->addGroup({0, 0, textWidth, LINE})
              ->addLabel({0, 0, textWidth, LINE}, {}, {.style = Looks::SMALL, .html = true, .shrinks = true});
  progress_ = lines->addGroup({0, 0, textWidth, 24});
  float barWidth = std::min(textWidth * 0.55f, 260.f);
  bar_ = progress_->addBar({2, 6, barWidth, 12}, StyleManager::STYLE_PROGRESSBAR_FLAT);
  count_ = progress_->addLabel({barWidth + 10, 0, textWidth - barWidth - 10, 24}, {},
                               {.style = Looks::SMALL, .shrinks = true});

  rewards_ = addRewards({buttonX - rewardsWidth - 4, 14, rewardsWidth, 72}, Align::Right);
  Rect button{buttonX, BUTTON_TOP, BUTTON, 54};
  claim = addClaim(button, [this] { claimed(); }, {look.claim, look.claimed});
  Group* go = addGroup(button);
  goButton =
      go->addButton({0, 0, button.width, button.height}, look.go, nullptr, {.style = Looks::SECOND_BUTTON});
  // Moving x by the same 78 as the pivot leaves a full-size button in its place. At scale 0.75 it
  // is 117 wide, with 19.5 free on both sides.
  for (Group* each : std::initializer_list<Group*>{claim, go}) {  // they shrink towards their middle
    each->setPivotX(BUTTON / 2);
    each->setX(buttonX + BUTTON / 2);
  }
}

void TaskCard::show(const Task& task) {
  // The progress may add to a guess about the state, but not overrule what can be claimed.
  const bool isDone = task.needed > 0 && task.done >= task.needed;
  // A guessed NotYet with 5 of 5 done becomes Ready. Without isGuess it stays NotYet, and other
  // states pass unchanged.
  const Claim state = task.isGuess && isDone && task.state == Claim::NotYet ? Claim::Ready : task.state;
  lit_->setVisible(state == Claim::Ready);
  title_->setText(task.title);
  text_->setText(task.text);
  text_->parent()->setVisible(!task.text.empty());
  const auto giveText = [&](float height) {
    text_->setWordWrap(false);  // measures the new text in one line
    text_->setMaxHeight(height);
    text_->parent()->setHeight(height);
    text_->validate();
  };
  giveText(LINE);
  // The scale left by the one-line attempt decides this, so that attempt must come first. It also
  // takes a reused card back from two lines to one.
  if (task.needed <= 0 && text_->scaleX() < 0.85f) giveText(2 * LINE);  // uses the space of the progress bar
  // Progress beyond the goal is cut: 7 of 5 shows as 5/5 and a full bar.
  double done = std::min(task.done, task.needed);
  progress_->setVisible(task.needed > 0);
  bar_->setValue(task.needed > 0 ? static_cast<float>(done / task.needed) : 0);
  count_->setText(NumberFormatter::formatRound(done) + "/" + NumberFormatter::formatRound(task.needed));
  count_->setColor(done < task.needed ? Ink::BODY : Ink::GOOD);
  rewards_->setItems(task.rewards);

  const bool leads = state == Claim::NotYet && task.canGo;
  goButton->setVisible(leads);
  // A certain state shows one button. A guessed one keeps claim beside go, since the guess may be
  // wrong.
  claim->setVisible(!leads || task.isGuess);
  claim->show(state, task.isGuess);
  const bool areBoth = leads && task.isGuess;  // two buttons, one above the other
  DisplayObject* go = goButton->parent();
  claim->setScale(areBoth ? 0.75f : 1);
  go->setScale(areBoth ? 0.75f : 1);
  // At scale 0.75 the 54 high go button measures 40.5, so it ends at 92.5, inside the card's 100.
  claim->setY(areBoth ? 8 : BUTTON_TOP);
  go->setY(areBoth ? 52 : BUTTON_TOP);
}

}  // namespace game
