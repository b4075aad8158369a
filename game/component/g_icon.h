#pragma once
#include "engine/controls/image_loader.h"

namespace game {
using namespace engine;

class GImage;

// Displays a picture by its address, scaled to the icon's size. Packets (".atf") are shared through
// ResourceManager. The picture is released after the icon has left the stage, and loaded again when needed.
//   icon->setSource(ResourcePath::getItemImage(item->icon));
class GIcon : public ImageLoader {
 public:
  explicit GIcon(PictureSource source = {}, float width = 0, float height = 0, float x = 0, float y = 0,
                 bool autoDispose = true);
  ~GIcon() override { cleanupTexture(); }

  void setSource(PictureSource source) override;
  // onLoadComplete is called when the picture is displayed, or at once if it is already; onLayout after every
  // layout from then on. Adding the same method again has no effect.
  template <class O, class F>
  void registCallBack(O* owner, F onLoadComplete) {
    if (isLoaded())
      ownedCallable<void>(owner, std::move(onLoadComplete))();
    else
      completed_->add(owner, std::move(onLoadComplete));
  }
  template <class O, class F>
  void registLayoutCallBack(O* owner, F onLayout) {
    if (isLoaded())
      ownedCallable<void>(owner, std::move(onLayout))();
    else
      laidOut_.add(owner, std::move(onLayout));
  }
  template <class O, class F>
  void removeCallBack(O* owner, F onLoadComplete) {
    completed_->remove(owner, onLoadComplete);
  }

  bool isFragment() const { return isFragment_; }  // true for a badge in the corner
  void setIsFragment(bool fragment);
  bool autoDispose;
  bool delayCommit = true;  // false: starts loading at once, not in the next frame

  void dispose() override;

 protected:
  void commitData() override;
  void showTexture() override;
  void layout() override;
  void releaseTexture(const Ref<Texture>& texture) override;
  void onLoadError(const Text& problem) override;
  void onRemovedFromStage() override;
  void render(Painter& painter, const DrawState& state) override;

 private:
  void loadPacket(const Text& url);
  void complete();
  PictureSource cached_;  // while the picture is given back
  std::unique_ptr<Signal<>> completed_ = std::make_unique<Signal<>>();
  Signal<> laidOut_;
  Ref<Object> request_;  // for the packet of the current source
  bool isFragment_ = false;
  Ref<GImage> badge_;
};

}  // namespace game
