#pragma once
#include "game/component/kit.h"
#include "game/component/texture_window.h"

namespace game {

// The seconds that the player has for a pass: the last one that shows is 1, and then the time is up.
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
  GLabel* label_;
};

// A mini game of the festival book, on its picture.
class MiniGameWindow : public TextureWindow {
 public:
  static constexpr float WIDTH = 1280, HEIGHT = 598;
  MiniGameWindow(const char* textures, i32 textureID, const char* picture)
      : TextureWindow({.textures = textures, .textureID = textureID}), picture_(picture) {}

 protected:
  void buildFrame() override;
  void closeFrame() override;  // stops the timer: nothing is sent for a pass that was left
  void addTimer(const Rect& at, i32 clock, i32 seconds, Words says, std::function<void()> onTimeUp);
  void showPass(i32 number, i32 total);
  static void startPass(i32 passId);  // of the running game
  static void startNextPass();        // after the last one its result comes
  PassTimer* timer_ = nullptr;

 private:
  const char* const picture_;
  SimpleLabel* pass_ = nullptr;
};

// What a game has come to: the passes won and lost, and up to three rewards. The player settles or plays
// again.
class SettlementWindow : public MiniGameWindow {
 public:
  using MiniGameWindow::MiniGameWindow;

 protected:
  struct Count {
    const char* picture;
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
