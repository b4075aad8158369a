/*
 * Lets a test open one dialog by its view class name and use it through touches and text entry.
 * SetUp adds language texts, resource paths, window registrations and validation patterns to the
 * setup of LoginTest. The helpers for fields and buttons search the dialog that open has shown, so
 * open comes first; TearDown hides it before the base fixture is torn down.
 */
#pragma once
#include "engine/controls/input_field.h"
#include "game/component/g_label.h"
#include "game/component/view_class.h"
#include "game/constant/window_type.h"
#include "game/resource/resource_path.h"
#include "tests/game/module/login/login_test.h"

namespace game {

// A player who reads dialogs, taps and types.
struct DialogTest : LoginTest {
  Ref<Window> dialog;

  void SetUp() override {
    LoginTest::SetUp();
    auto texts = File::application().resolve("media/en_US/config/lang.xml").readAll();
    ASSERT_TRUE(texts);
    LocaleManager::setLang(Xml::parse(textOf(*texts)));
    ResourcePath::initialize(
        Xml::parse("<game><atfPath url='art/'><quickLogin url='set.atf'/></atfPath></game>"));
    // An id that already has a window keeps its registration; the others get a plain one.
    for (i32 id : {WindowType::DIALOG_BIND_MAIL, WindowType::DIALOG_BIND_MAIL_FINISH,
                   WindowType::DIALOG_ANTI_ADDICTION})
      if (!WindowManager::hasWindow(id)) WindowManager::registWindow(id, [] { return make<Window>(); });
    auto& values = ServiceModelLocator::getInstance().globalData;
    values.set("userNameRegex", "^[a-z0-9]{4,12}$");
    values.set("userNameInfo", "4 to 12 letters");
    values.set("mailRegex", "^[^@]+@[^@]+$");
    values.set("passWordRegex", "^[a-zA-Z0-9]+$");
    answer("client.userverify.php", "ok");
    answer("client.reg.php", "ok:42");
  }
  void TearDown() override {
    if (dialog) dialog->hide(true);
    dialog = nullptr;
    LoginTest::TearDown();
  }
  void open(std::string_view name) {
    dialog = ViewClassEntry::create(name);
    dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
    Application::turn();
  }
  // Touches the middle of the bounds in stage coordinates: x 100 and width 40 give 120. A null
  // object, as button returns for an unknown label, fails the test here.
  static void tap(const DisplayObject* object) {
    ASSERT_TRUE(object);
    Application::turn();
    Rect place = object->bounds(&Application::stage());
    const Point middle{place.x + place.width / 2, place.y + place.height / 2};
    if (!Application::acceptsTap(middle)) Clock::advance(500);  // he looks first
    Application::touch(1, TouchPhase::Began, middle);
    Application::turn();
    Application::touch(1, TouchPhase::Ended, middle);
    Application::turn();
  }
  InputField* field(std::size_t number) const { return all<InputField>(*dialog).at(number); }
  void write(std::size_t number, const Text& text) const {
    tap(field(number));
    auto* editor = field(number)->editor();
    // With the whole old text selected, what is entered replaces it.
    editor->select(0, static_cast<u32>(editor->text().size()));
    if (text.empty())
      editor->setText("");
    else
      TextInput::entered()(text);
  }
  GButton* button(Words label) const {
    for (GButton* each : all<GButton>(*dialog))
      if (each->label() == label.text()) return each;
    return nullptr;
  }
  void press(Words label) const { tap(button(label)); }
  // After collecting, plays up to 60 frames of 0.1 until the tip layer is empty, so that the next
  // call does not return the same messages again.
  static List<Text> told() {  // messages since the last call
    auto* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);
    List<Text> texts;
    for (GLabel* label : all<GLabel>(*layer)) texts.push_back(label->text());
    for (int i = 0; i < 60 && layer->numChildren(); ++i) frameSignal()(0.1);
    return texts;
  }
  void connect() {
    manager.close();
    // Read before initialize, so that a different number shows the new session.
    const u32 before = manager.session();
    manager.initialize("127.0.0.1", {realm.port()}, {});
    ASSERT_TRUE(pumpUntil([&] { return manager.session() != before; }));
  }
  // Each poll uses up the messages it reads, so others told along with the expected one are lost
  // to later calls.
  static bool hears(const Text& what) {
    return pumpUntil([&] {
      const List<Text> now = told();
      return std::find(now.begin(), now.end(), what) != now.end();
    });
  }
};

}  // namespace game
