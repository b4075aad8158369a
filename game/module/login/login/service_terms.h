#pragma once
#include "game/component/group.h"

namespace game {

// The documents that a player agrees to, on the operator's pages.
class TermsPages {
 public:
  static Text privacyAddress();
  static Text memberTermsAddress();
  // A touch on these words shows the page; onClose when the player has closed it.
  static void addLink(Parts& view, const Rect& at, Words says, Name style, Text (*address)(),
                      std::function<void()> onClose = {});
};

// The tick below the enter button. It is remembered on this device.
class ServiceTerms final : public Group {
 public:
  explicit ServiceTerms(Parts* view);
  bool checkIsAgree();  // reminds the player when it is not ticked

 private:
  void remember();
  GCheck* tick_ = nullptr;
  bool isBeingAsked_ = false;
};

// The same documents below a dialog that makes an account. On Android they came before it.
class ServiceTermsTW final : public Group {
 public:
  explicit ServiceTermsTW(Parts* view);
};

}  // namespace game
