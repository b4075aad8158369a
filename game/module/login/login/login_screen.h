#pragma once
#include "game/component/kit.h"
#include "game/component/screen.h"
#include "game/net/message/scene.h"

namespace game {

namespace ApplicationCMD {
inline constexpr Action<Value> SELECT_SERVER{"ApplicationCMD_SELECT_SERVER"};  // an entry of the service list
}

// The large words on the way into the game: its great buttons and its titles.
inline const LabelLook ENTRANCE_LETTERS{
    .style = StyleManager::STYLE_LISHU_GROW_40, .color = Ink::TITLE, .align = Align::Center};

// What the login screens of all editions share: the picture, the way from the service list to a chosen
// server, the offer of a newer client, the notices of the operator.
class LoginScreen : public Screen {
 public:
  static constexpr const char* LoginBg = "media/boot/login.atf";
  // Texture resource 2. The picture is part of it, so that no screen before the game opens without it.
  static List<Text> textures();
  static Ref<Texture> picture();

 protected:
  LoginScreen();
  void initialize() override;
  void onOpen() override;
  void onResize() override;

  virtual void addControls(Group& all) = 0;
  virtual void place(float width, float height) = 0;  // the controls, within the stage in design pixels
  virtual void start() = 0;  // once in a run, when the build's setting file has been read

  // The steps of start().
  void chooseServer();
  bool checkVersion();  // offers a newer client; false when this one is too old to go on
  void startChannel();  // reports the start and starts the channel's SDK

  // A box that is one button; it pales under the finger.
  template <class V>
  Group* addBox(Group& all, void (V::*onTap)()) {
    Group* box = all.addGroup({});
    listen(*box, ownedCallable<void>(static_cast<V*>(this), onTap));
    return box;
  }
  void openServers();
  virtual void showServer();
  void askForNotices();
  void addStars();
  MovieClip* addEffect(std::string_view frames, float rate, const Rect& at, float scale);

  Group* controls_ = nullptr;
  GLabel* serverName_ = nullptr;
  float noticeInset = 20;  // from the corner

 private:
  void listen(Group& box, std::function<void()> onTap);
  void onSetting(Answer& answer);
  void onServerChosen(const Value& server);
  void onNotices(const Text& reply);
  void showNotices();
  void fit();

  GButton* noticeButton_ = nullptr;
  GImage* shade_ = nullptr;  // along the foot of the stage, so that small texts can be read there
  List<GameNoticeData> notices_;
  Container* sky_ = nullptr;  // what moves over the picture, in its own 1920 x 1080
};

}  // namespace game
