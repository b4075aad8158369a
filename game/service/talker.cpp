/*
 * Shows a dialogue as a portrait beside a text box above a veil. play chains several lines: it
 * hands each line to talk together with a continuation that shows the next one. Taps walk through
 * the sentences of a line and then run that continuation, skip runs the remaining ones at once,
 * and hide drops it without running it.
 */
#include "game/service/talker.h"

#include "engine/codec/json.h"
#include "framework/core/model/convert.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/layer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

constexpr float BOX_WIDTH = 760, BOX_HEIGHT = 170;
constexpr float PORTRAIT_WIDTH = ResourcePath::HALF_IMAGE_WIDTH_1,
                PORTRAIT_HEIGHT = ResourcePath::HALF_IMAGE_HEIGHT_1;

// The closure holds its own copy of the remaining lines, so the list shrinks by one per call until
// the empty list hides the talker.
void playFrom(Talker* talker, List<DialogueStepInfoData> lines) {
  if (lines.empty()) return talker->hide();
  const DialogueStepInfoData line = lines.front();
  lines.erase(lines.begin());
  talker->talk(
      line, [=] { playFrom(talker, lines); }, true, line.position);
}

}  // namespace

void Talker::play(const List<DialogueStepInfoData>& lines) {
  static Weak<Talker> latest;
  static Text latestLines;
  Text told = writeJson(toValue(lines));
  // Ignored only while the earlier dialogue is on the stage; once it has closed, the same lines
  // play again.
  if (latest && latest->parent() && told == latestLines) return;  // the same answer again
  const auto talker = make<Talker>();
  latest = talker.get();
  latestLines = std::move(told);
  playFrom(talker.get(), lines);
}

Talker::Talker() {
  setName("talker");
  // The size of 1 by 1 is provisional; fitStage stretches the veil over the stage.
  veil_ = put({}, make<Quad>(1, 1, 0x000000));
  portrait_ = addIcon({0, 0, PORTRAIT_WIDTH, PORTRAIT_HEIGHT});
  box_ = addGroup({});
  box_->addPanel({0, 0, BOX_WIDTH, BOX_HEIGHT}, Panel::Window);
  words_ = box_->addLabel({36, 28, BOX_WIDTH - 72}, {}, {.style = Looks::LARGE, .html = true});
  box_->addLabel({36, BOX_HEIGHT - 44, BOX_WIDTH - 72}, "Talker.goOn",
                 {.style = Looks::HINT, .align = Align::Right});
  addEventListener(TOUCH, this, [this](TouchEvent& event) {
    if (event.getTouch(this, TouchPhase::Ended)) onTap();
  });
  canBeLeft(this, [this] { skip(); });
  NResponder::add(ResizeManager::RESIZED, this, &Talker::fitStage);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Talker::hide);
}

void Talker::talk(const DialogueStepInfoData& line, std::function<void()> next, bool darkens, i32 position) {
  if (!parent()) takesQuickTaps = false;  // a second tap on what has opened it skips no sentence unread
  line_ = line;
  sentence_ = 0;
  position_ = position;
  next_ = std::move(next);
  veil_->setAlpha(darkens ? 0.45f : 0);
  portrait_->setSource(ResourcePath::getCharacterHalfImage(
      line.halfBodyType == HalfBodyType::THE_PLAYER ? player().icon : line.halfBodyID));
  words_->setText(line.contents.empty() ? Markup() : line.contents[0]);
  fitStage();
  LayerManager::addToLayer(this, LayerManager::LAYER_NAME_TIP);
}

void Talker::hide() {
  next_ = nullptr;
  removeFromParent();
}

// Whoever waits for the end of the dialogue goes on, as if it had been read.
void Talker::skip() {
  // A continuation may call talk, which sets next_ anew, so the loop repeats until none is left.
  // The reference keeps this object alive if a continuation removes it from the stage.
  const Ref<Talker> alive = this;
  while (const auto next = std::exchange(next_, nullptr)) next();
  hide();
}

void Talker::fitStage() {
  const float width = StageManager::width(), height = StageManager::height();
  // Centres portrait and box as one block. With a stage 1280 wide and a portrait of 300, left is
  // 110: the box starts at 410, or for RIGHT the box at 110 and the portrait at 870.
  const float left = (width - PORTRAIT_WIDTH - BOX_WIDTH) / 2;
  veil_->setSize(width, height);
  portrait_->setPosition(position_ == RIGHT ? left + BOX_WIDTH : left, height - PORTRAIT_HEIGHT);
  box_->setPosition(position_ == RIGHT ? left : left + PORTRAIT_WIDTH, height - BOX_HEIGHT - 30);
}

void Talker::onTap() {
  const Ref<Talker> alive = this;
  takesQuickTaps = true;
  if (++sentence_ < line_.contents.size()) return words_->setText(line_.contents[sentence_]);
  // next_ is emptied before the call, because next may set a new one through talk, and clearing it
  // afterwards would lose that.
  if (auto next = std::exchange(next_, nullptr)) next();
}

}  // namespace game
