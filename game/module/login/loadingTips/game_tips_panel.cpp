/*
 * Loads a list of tips and shows them in turn, one every four seconds. play() requests the file,
 * onFile() fills the list and starts the timer, and destroy() stops it and empties the list.
 * valid_ links the three: it is true from play() to destroy().
 */
#include "game/module/login/loadingTips/game_tips_panel.h"

#include "engine/core/random.h"
#include "framework/logger/log.h"
#include "game/base/font_manager.h"
#include "game/resource/resource_path.h"
#include "game/resource/version_manager.h"

namespace game {

GameTipsPanel::GameTipsPanel()
    : updateMsg_txt_(add<TextField>(Text(), TextFormat{.font = FontManager::FONT_NAME_BLACK30(),
                                                       .size = 22,
                                                       .color = Ink::BRIGHT,
                                                       .align = Align::Center,
                                                       .strokeColor = Ink::OUTLINE,
                                                       .strokeWidth = 2.5f})) {}

void GameTipsPanel::play() {
  // Sets the flag and reads its old value in one step. A second play() while the first is on would
  // load the file again and add a second timer.
  if (std::exchange(valid_, true)) return;
  currentImageIndex_ = -1;
  load(this, {.url = ResourcePath::getLoadingTipsResource("gameTips.xml")}, &GameTipsPanel::onFile);
}

void GameTipsPanel::onFile(Answer& answer) {
  if (!valid_) return;
  Xml tips = answer ? Xml::parse(answer.text()) : Xml();
  for (const Xml& item : tips ? tips.children("item") : std::vector<Xml>())
    dataArray_.emplace_back(item.text());
  // A failed download and a file without items both end here, before a timer is started.
  if (dataArray_.empty()) return framework::Log::error(this, "no tips:", answer.problem);
  showNext();
  gameTipTimeid_ = setInterval(this, 4000, [this] {
    if (!VersionManager::instance().controlRender) showNext();  // else the update sets the pace
  });
}

void GameTipsPanel::showNext() {
  if (dataArray_.empty()) return;
  int count = static_cast<int>(dataArray_.size());
  // The first tip is random, the rest follow in order and wrap around: of five tips, a start at 3
  // goes on with 4, 0 and 1.
  currentImageIndex_ = currentImageIndex_ < 0 ? randomBelow(count) : (currentImageIndex_ + 1) % count;
  LoadingProgressBarSetMessage(dataArray_[currentImageIndex_]);
}

void GameTipsPanel::destroy() {
  valid_ = false;
  clearTimer(gameTipTimeid_);
  dataArray_.clear();
}

}  // namespace game
