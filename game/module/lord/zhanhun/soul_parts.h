// Shared by the views of fight souls.
#pragma once
#include "game/component/kit.h"
#include "game/module/lord/zhanhun/openings.h"

namespace game {

namespace ZhanhunConst {
// Provisional: the names of the two kinds of pictures.
inline constexpr char TYPE_ICONITEM[] = "item", TYPE_ICONBIG[] = "big";
}  // namespace ZhanhunConst

inline constexpr i32 SOUL_TEXTURES = WindowType::GROUP_ZHANHUN;
inline constexpr LabelLook SOUL_TEXT{.style = Looks::SMALL, .size = 18, .html = true};

ViewOptions soulTextures();
Text attributeLines(const List<AttributeInfoMsgData>& attributes);  // markup
Text soulHeading(const Text& title);                                // markup
Text describeSuit(const SuitDetailInfoMsgData& suit);               // markup
List<Text> titlesOf(const List<FightSoulTypeInfoMsgData>& types);
void showSoulName(GLabel* label, const Text& name, i32 quality);

// Collects a list that the server sends in pages.
template <class T>
class JoinedPages {
 public:
  // Returns true when the last page has arrived.
  template <class Page>
  bool add(const Page& page) {
    if (page.currPage == 1) *this = {};
    all.insert(all.end(), page.notEquippedSoulList.begin(), page.notEquippedSoulList.end());
    return ++pages_ == page.maxPages;
  }

  List<T> all;

 private:
  i32 pages_ = 0;
};

// The souls of a tab that pass the test: worn ones first, then by quality. Ids are compared as text in
// descending order.
template <class Soul, class Test>
List<Soul> soulsOfTab(List<Soul> souls, int tab, Test passes) {
  std::erase_if(souls, [&](const Soul& soul) { return soul.fightSoulType != tab + 1 || !passes(soul); });
  std::ranges::sort(souls, std::greater(), [](const Soul& soul) {
    return std::tie(soul.equipment, soul.quality, soul.nowLevel, soul.id);
  });
  return souls;
}

// A framed soul with its level in the colour of its quality.
class SoulIcon final : public Group {
 public:
  explicit SoulIcon(float size);
  void setIcon(const Text& icon);
  void setLevel(i32 level, i32 quality);
  template <class Soul>
  void show(const Soul& soul) {
    setIcon(soul.icon);
    setLevel(soul.nowLevel, soul.quality);
  }
  void clear();

 private:
  ItemIcon* picture_ = nullptr;
  GLabel* level_ = nullptr;
};

template <class Soul>
struct SoulCell final : RowOf<Soul> {
  SoulCell() {
    this->setSize(92, 92);
    this->addChoiceGlow();
  }
  void fill(const Soul& soul) override {
    icon->show(soul);
    worn->setVisible(soul.equipment != 0);
    lock->setVisible(soul.lock != 0);
  }
  SoulIcon* icon = this->put({3, 3}, make<SoulIcon>(86.f));
  GImage* worn = this->addImage({62, 4, 26, 26}, "tick");
  GImage* lock = this->addImage({8, 8, 20, 24}, "lock_icon");
};

// A character who explains that there is no soul; 360 x 390 points, initially hidden.
Group* addNoSoulPicture(Parts& view, Point at);

// A random attribute with its level; 220 x 52 points.
class AttrProgressBar final : public Group {
 public:
  explicit AttrProgressBar(bool isLockable);
  template <class Attribute>
  void setData(const Attribute& attribute) {
    text_->setText(attribute.propertyKey + attribute.propertyValue);
    bar_->show(attribute.nowLevel, attribute.maxLevel);
  }

  GCheck* lock = nullptr;  // null if it cannot be locked

 private:
  GLabel* text_ = nullptr;
  GProgressBar* bar_ = nullptr;
};

// Attribute bars in two columns.
class AttrGroup final : public Group {
 public:
  explicit AttrGroup(bool isLockable = false) : isLockable_(isLockable) {}
  template <class Attribute>
  void setData(const List<Attribute>& attributes) {
    resize(attributes.size());
    for (std::size_t at = 0; at < attributes.size(); ++at) bars_[at]->setData(attributes[at]);
  }
  List<std::size_t> locked() const;
  void setLocked(const List<std::size_t>& places);

 private:
  void resize(std::size_t count);
  void lockGroupCheck(GCheck& lock);

  const bool isLockable_;
  List<AttrProgressBar*> bars_;
  std::size_t count_ = 0;
};

// Describes a stored soul; 480 x 420 points.
class ZhanhunAttrPanel final : public Group {
 public:
  ZhanhunAttrPanel();
  void updateData(const StoredSoul* soul);  // null hides it

 private:
  SoulIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *wearer_ = nullptr, *base_ = nullptr;
  SimpleLabel* level_ = nullptr;
  AttrGroup* random_ = nullptr;
};

}  // namespace game
