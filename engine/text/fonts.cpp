#include <SDL.h>

#include <set>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/text/bitmap_font.h"
#include "engine/text/outline_face.h"

namespace engine {

// The fonts installed with the client. The first is the standard font; all are fallback fonts, in this order.
constexpr struct {
  const char* name = nullptr;
  std::array<const char*, 4> files;  // regular, bold, italic, bold italic
} SHIPPED[] = {
    {"Arial",
     {"LiberationSans-Regular.ttf", "LiberationSans-Bold.ttf", "LiberationSans-Italic.ttf",
      "LiberationSans-BoldItalic.ttf"}},
    {"WenQuanYi Micro Hei", {"wqy-microhei.ttc"}},  // Chinese, Japanese, Korean, Vietnamese, symbols
    {"Loma", {"Loma.ttf", "Loma-Bold.ttf", "Loma-Oblique.ttf", "Loma-BoldOblique.ttf"}},  // Thai
};

// Characters that no installed font has, with similar ones that replace them: the Japanese wave dash.
constexpr std::pair<char32_t, char32_t> LOOKALIKES[] = {{0x301C, 0xFF5E}};

namespace {

struct Fonts {
  std::map<Text, FontFamily, std::less<>> families;
  std::map<std::pair<Text, int>, std::unique_ptr<OutlineFace>> faces;  // by file and synthesised style
  u32 version = 1;

  Fonts() {
    for (const auto& font : SHIPPED) {
      FontFamily& family = families[font.name];
      for (std::size_t i = 0; i < font.files.size(); ++i)
        if (font.files[i]) family.files[i] = font.files[i];
    }
  }
  void changed() {
    ++version;
    for (auto& [name, family] : families)
      for (auto& chain : family.chains) chain.clear();
  }
  FontFace* open(const Text& file, int madeUp) {
    auto [place, isNew] = faces.try_emplace({file, madeUp});
    if (isNew) {
      static const Text folder = [] {
        std::unique_ptr<char, decltype(&SDL_free)> base(SDL_GetBasePath(), SDL_free);
        return Text(base ? base.get() : "") + "fonts/";
      }();
      bool isPath = file.find('/') != Text::npos;
      place->second = OutlineFace::open(isPath ? file : folder + file, madeUp & 1, madeUp & 2);
    }
    return place->second.get();
  }
  // Opens the face for a style (1 bold, 2 italic), using the most similar file if it has none.
  FontFace* open(const FontFamily& family, int style) {
    for (int have : {style, style & 1, style & 2, 0, 1, 2, 3})
      if (const Text& file = family.files[static_cast<std::size_t>(have)]; !file.empty())
        return open(file, style & ~have);
    return nullptr;
  }
};

Fonts& fonts() {
  static auto* all = new Fonts;
  return *all;
}

}  // namespace

void registerFont(const Text& name, const Text& file, bool bold, bool italic) {
  fonts().families[name].files[static_cast<std::size_t>(bold + 2 * italic)] = file;
  fonts().changed();
}

void BitmapFont::add(const Text& name, const Ref<BitmapFont>& font) {
  fonts().families[name].bitmap = font;
  fonts().changed();
}
BitmapFont* BitmapFont::get(std::string_view name) {
  auto found = fonts().families.find(name);
  return found == fonts().families.end() ? nullptr : found->second.bitmap.get();
}

Signal<char32_t>& missingCharacter() {
  static auto* signal = new Signal<char32_t>;
  return *signal;
}

FontFamily& fontFamily(std::string_view name) {
  auto found = fonts().families.find(name);
  return found == fonts().families.end() ? fonts().families.find(SHIPPED[0].name)->second : found->second;
}
u32 fontsVersion() { return fonts().version; }

const List<FontFace*>& FontFamily::chain(bool bold, bool italic) {
  int style = bold + 2 * italic;
  List<FontFace*>& chain = chains[static_cast<std::size_t>(style)];
  if (!chain.empty()) return chain;
  auto add = [&](FontFace* face) {
    if (face && std::find(chain.begin(), chain.end(), face) == chain.end()) chain.push_back(face);
  };
  add(bitmap.get());
  add(fonts().open(*this, style));
  for (const auto& font : SHIPPED) add(fonts().open(fonts().families[font.name], style));
  static BitmapFont none;  // if no font file can be read, texts are invisible
  if (chain.empty()) add(&none);
  return chain;
}

FontFace& FontFamily::faceFor(char32_t& character, bool bold, bool italic) {
  const List<FontFace*>& all = chain(bold, italic);
  for (FontFace* face : all)
    if (face->has(character)) return *face;
  for (auto [missing, alike] : LOOKALIKES)
    if (character == missing) return character = alike, faceFor(character, bold, italic);
  constexpr std::size_t MOST_REPORTED = 1000;  // limited, because other players can write any character
  static std::set<char32_t> missing;
  if (missing.size() < MOST_REPORTED && missing.insert(character).second)
    runOnMain([character] { missingCharacter()(character); });
  // The last resort is an outline font, which shows an empty box; bitmap fonts have none.
  return *all[all.size() > 1 && all.front() == bitmap.get() ? 1 : 0];
}

}  // namespace engine
