/*
 * Collects screenshot files under sheet names and prints each sheet as numbered PNG pages of
 * captioned thumbnails. The caller first builds the list with addShot and then hands it to
 * writeContactSheets. That function opens a headless application whose stage is exactly one page
 * large, refills the stage for each page, and closes the application at the end.
 */
#include "tests/tour/contact_sheets.h"

#include "engine/app/application.h"
#include "engine/codec/image.h"
#include "engine/display/image.h"
#include "engine/store/file.h"
#include "engine/text/text_field.h"

namespace game {
namespace {

constexpr std::size_t COLUMNS = 3, ON_PAGE = 9;
constexpr float WIDTH = 640, HEIGHT = 360, CAPTION = 26, GAP = 6;

void addCell(Container& page, std::size_t index, const File& shot) {
  const float x = static_cast<float>(index % COLUMNS) * (WIDTH + GAP);
  const float y = static_cast<float>(index / COLUMNS) * (HEIGHT + CAPTION);
  page.add<TextField>(shot.name(), TextFormat{.size = 18, .color = 0xFFFFFF})->setPosition(x + 4, y + 2);
  auto* picture = page.add<Image>(Texture::fromPixels(decodeImage(shot.readAll().value_or(Bytes()))));
  // The smaller ratio keeps the proportions within the cell: 1280 x 960 gives min(0.5, 0.375), so
  // the picture becomes 480 x 360.
  picture->setScale(std::min(WIDTH / picture->width(), HEIGHT / picture->height()));
  picture->setPosition(x, y + CAPTION);
}

}  // namespace

void addShot(List<ContactSheet>& sheets, const Text& sheetName, const Text& file) {
  auto sheet = std::ranges::find(sheets, sheetName, &ContactSheet::name);
  if (sheet == sheets.end())
    sheets.push_back({sheetName, {file}});
  else if (!std::ranges::count(sheet->shots, file))
    sheet->shots.push_back(file);
}

void writeContactSheets(const List<ContactSheet>& sheets, const Text& folder) {
  constexpr int PAGE_WIDTH = COLUMNS * (WIDTH + GAP), PAGE_HEIGHT = ON_PAGE / COLUMNS * (HEIGHT + CAPTION);
  if (!Application::open({.headless = true, .width = PAGE_WIDTH, .height = PAGE_HEIGHT}))
    throw std::runtime_error("the contact sheets cannot be drawn");
  for (const auto& [name, shots] : sheets)
    for (std::size_t first = 0; first < shots.size(); first += ON_PAGE) {
      // The stage is reused, so the cells of the page before would otherwise remain on it.
      Application::stage().removeChildren(true);
      for (std::size_t i = first; i < std::min(first + ON_PAGE, shots.size()); ++i)
        addCell(Application::stage(), i - first, File(shots[i]));
      // With 20 shots, first is 0, 9 and 18, which gives pages 1 to 3, the last with two cells.
      const File file =
          File(folder).resolve("sheet." + name + "." + std::to_string(first / ON_PAGE + 1) + ".png");
      file.writeAll(encodePng(Application::screenshot()));
      std::printf("%s\n", file.path().c_str());
    }
  Application::stage().removeChildren(true);
  Application::close();
}

}  // namespace game
