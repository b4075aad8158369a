#pragma once
#include "game/component/kit.h"

namespace game {

// The countdown for one pass of a mini game. The last number shown is 1.
class PassTimer final : public Group {
 public:
  PassTimer(i32 clock, i32 seconds, Words says, float width, std::function<void()> onTimeUp);
  void start();
  void stop();

 private:
  void show();
  const i32 clock_, seconds_;
  const Text says_;
  const std::function<void()> onTimeUp_;
  GLabel* label_ = nullptr;
};

// Base class of the festival book's mini games, with a background picture.
class MiniGameWindow : public TextureWindow {
 public:
  static constexpr float WIDTH = 1280, HEIGHT = 598;
  MiniGameWindow(const char* textures, i32 textureID, const char* picture)
      : TextureWindow({.textures = textures, .textureID = textureID}), picture_(picture) {}

 protected:
  void buildFrame() override;
  void closeFrame() override;  // stops the timer, so that nothing is sent for an abandoned pass
  void addTimer(const Rect& at, i32 clock, i32 seconds, Words says, std::function<void()> onTimeUp);
  void showPass(i32 number, i32 total);
  static void startPass(i32 passId);  // passId: a pass of the running game
  static void startNextPass();        // after the last pass the server sends the result
  PassTimer* timer_ = nullptr;

 private:
  const char* const picture_;
  SimpleLabel* pass_ = nullptr;
};

// The result of a mini game: the passes won and lost, and up to three rewards. The player claims the rewards
// or plays again.
class SettlementWindow : public MiniGameWindow {
 public:
  using MiniGameWindow::MiniGameWindow;

 protected:
  struct Count {
    const char* picture = nullptr;
    Words says;
    i32 passes;
  };
  void buildFrame() override;
  void showResult(std::initializer_list<Count> counts, const List<BonusInfoData>& rewards,
                  const Extra& extraInfo);

 private:
  Group* counts_ = nullptr;
  std::array<GLabel*, 3> rewards_{};
};

}  // namespace game
