#pragma once
#include "engine/display/display_object.h"
#include "game/model/world/world_model.h"

namespace game {

// The ground of a map: square blocks that are loaded as they come near the view and given back behind it.
// Until they are there, a small picture of the whole land shows.
class LandLayer final : public DisplayObject {
 public:
  static constexpr i32 BLOCK_WIDTH = 512, BLOCK_HEIGHT = 512;
  explicit LandLayer(const WorldModel& model);
  ~LandLayer() override;

  void load(std::function<void()> onLoaded);  // the small picture; also answers when there is none
  void unload();                              // gives its pictures back until the next load()
  const Ref<Texture>& overview() const { return overview_.texture; }
  void setView(const Rect& view);
  bool isComplete() const;  // every block in view has answered

  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds(area_); }

 private:
  struct Picture {
    Text url;
    Ref<Object> use;  // from the request on
    Ref<Texture> texture;
    bool hasAnswered = false;
  };
  struct Block : Picture {
    Rect place;
    bool isHidden = false;  // until the map's precondition is met
  };
  void request(Picture& picture, std::function<void()> onLoaded);
  void render(Painter& painter, const DrawState& state) override;
  void darken(const Block& hidden, Painter& painter, const DrawState& state) const;

  const WorldModel& model_;
  const Rect area_;
  Picture overview_;
  List<Block> blocks_;
  Rect view_;
};

}  // namespace game
