/*
 * Adds a column of tabs to the full-screen window and leaves the choice of the shown member to
 * GroupTabs. The list of members and the window's data are passed on to tabs_, the data when the
 * frame opens or at once if the window is open already. setDataProvider() and hide() can run
 * before buildFrame() has made tabs_, so they test it. Help buttons arrive as an event and are
 * removed when the title changes or the frame closes.
 */
#include "game/component/window_flat_group.h"

#include "framework/core/responder/n_responder.h"
#include "game/component/capital.h"
#include "game/component/g_tab_bar_flat_button.h"
#include "game/component/help_button.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"

namespace game {

void WindowFlatGroup::buildFrame() {
  WindowFlat::buildFrame();
  tabs_ = make<GroupTabs>(windowContainer, Direction::Vertical, [this](i32 memberID) {
    // A help button belongs to the member shown before, so it goes first. The number -1 stands for
    // no member and empties the title.
    btnHelpSp_->removeChildren();
    labelTitle->setText(memberID == -1 ? Text() : windowTitle(memberID));
  });
  tabs_->bar->setTabFactory([] { return make<GTabBarFlatButton>(); });
  tabs_->bar->setTabInitializer([](Button* tab, const Value& member) {
    tab->setName(member.toText());  // a game button registers itself among the UI's parts
    tab->setLabel(windowTitle(member.toInt()));
  });
  // Takes the index of captial, which moves up by one, so the tabs come before the strip in the
  // order of the children.
  addChildAt(tabs_->scroller, getChildIndex(captial));
  btnHelpSp_ = add<Container>();
  placeTabs();
  placeHead(280);
  placeHelp(110);

  // Given only when btnHelpSp_ exists, because the callback of tabs_ dereferences it.
  tabs_->setDataProvider(dataProvider());
  NResponder::add(ApplicationCMD::GC_SET_HELP_BUTTON, this, &WindowFlatGroup::addHelpBtnHandler);
}

void WindowFlatGroup::onStageResized() {
  WindowFlat::onStageResized();
  placeTabs();
  placeHelp(124);
}

void WindowFlatGroup::placeTabs() {
  tabs_->scroller->setPosition(static_cast<float>(offsetX), 58);
  // The view ends at offsetY + viewHeight and the tabs start at 58: a view 800 high gives -40 +
  // 800 - 58 = 702.
  tabs_->scroller->setHeight(static_cast<float>(offsetY + viewHeight - 58));
}

// Measured from captial, so it has to run after placeHead() has moved the strip.
void WindowFlatGroup::placeHelp(i32 gap) {
  btnHelpSp_->setPosition(captial->x() + Capital::WIDTH + static_cast<float>(gap), captial->y() - 1);
}

void WindowFlatGroup::addHelpBtnHandler(bool hasHelp, i32 helpId, const Text& helpTitle,
                                        const std::function<void(bool)>& showFunc) {
  // Removing first lets a second event replace the button instead of adding another one. With
  // hasHelp false or the window closed, none is made.
  btnHelpSp_->removeChildren();
  if (hasHelp && isOpen())
    btnHelpSp_->add<HelpButton>(helpId, helpTitle, Align::Right, showFunc, StyleManager::resource,
                                "btn_helpHD");
}

void WindowFlatGroup::setDataProvider(Ref<ObservableList> members) {
  // Null gets past this test but is ignored by the base, so that tabs_ then receives the current
  // list again.
  if (members == dataProvider()) return;
  WindowFlat::setDataProvider(std::move(members));
  if (tabs_) tabs_->setDataProvider(dataProvider());
}

void WindowFlatGroup::setData(Value data) {
  WindowFlat::setData(std::move(data));
  if (isOpen()) tabs_->open(this->data());
}

// Also the pictures of the member that will be shown, so that no empty frame opens.
void WindowFlatGroup::loadTexture(ViewCallback onComplete, Progress onProgress) {
  // The weak reference covers a window that is destroyed while the member's pictures load;
  // onComplete is then not called.
  const auto loadOwn = [self = Weak(this), onComplete, onProgress](Window*) {
    if (self) self->WindowFlat::loadTexture(onComplete, onProgress);
  };
  // Null when there is no next member or when it is not a TextureWindow; the window's own pictures
  // are then loaded at once.
  auto* member = dynamic_cast<TextureWindow*>(nextMember());
  member ? member->loadTexture(loadOwn, onProgress) : loadOwn(nullptr);
}

Window* WindowFlatGroup::nextMember() const {
  const ObservableList& members = *dataProvider();
  // Data 0 stands for the first member. An index outside the list, as with an empty list, gives
  // null below.
  const int index = data().toInt() != 0 ? members.getItemIndex(data()) : 0;
  return index >= 0 && index < members.length() ? WindowManager::getWindow(members.getItemAt(index).toInt())
                                                : nullptr;
}

void WindowFlatGroup::openFrame() {
  WindowFlat::openFrame();
  tabs_->open(data());
}

void WindowFlatGroup::closeFrame() {
  WindowFlat::closeFrame();
  btnHelpSp_->removeChildren();
  tabs_->hideMember();
}

void WindowFlatGroup::hide(bool dispose) {
  if (tabs_) tabs_->clearSelection();
  WindowFlat::hide(dispose);
}

// putUnderTitle() comes second, because the base makes windowContainer.
void WindowFlatGroupNew::buildFrame() {
  WindowFlatGroup::buildFrame();
  putUnderTitle(windowContainer);
}

}  // namespace game
