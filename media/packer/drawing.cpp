/*
 * Turns SVG text into RGBA pixels with librsvg and Cairo, and pixels into a JPEG with GdkPixbuf.
 * render parses the text twice: once for its size, then wrapped in a larger SVG whose margin
 * catches what filters need beyond the edge. The middle of that canvas is copied out. Smart
 * pointers hold the C objects, so that they are also released when an error is thrown.
 */
#include "media/packer/drawing.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <cstring>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace packer {
using namespace engine;

namespace {

struct Release {
  void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
  void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
  void operator()(cairo_t* context) const { cairo_destroy(context); }
};
template <class T>
using Held = std::unique_ptr<T, Release>;

Held<cairo_surface_t> canvas(int width, int height) {
  return Held<cairo_surface_t>(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
}

// Converts between RGBA and Cairo's format, which has blue first and padded rows. The conversion is the same
// in both directions.
void copySwapped(const u8* from, std::size_t fromStride, u8* to, std::size_t toStride, int width,
                 int height) {
  // Only the order of the bytes changes: colours stay multiplied by alpha, as Cairo stores them.
  for (int y = 0; y < height; ++y, from += fromStride, to += toStride)
    for (int x = 0; x < width * 4; x += 4)
      to[x] = from[x + 2], to[x + 1] = from[x + 1], to[x + 2] = from[x], to[x + 3] = from[x + 3];
}

}  // namespace

Pixels render(const Text& svg, double scale) {
  GError* error = nullptr;
  const auto fail = [&error] {
    // The size query can fail without setting an error. The message is copied before g_clear_error
    // frees it.
    const Text message = error ? error->message : "no size";
    g_clear_error(&error);
    throw std::runtime_error(message);
  };
  const auto open = [&](const Text& text) {
    Held<RsvgHandle> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
    // fail always throws; the nullptr only gives the expression a type.
    return handle ? std::move(handle) : (fail(), nullptr);
  };
  gdouble width = 0, height = 0;
  if (!rsvg_handle_get_intrinsic_size_in_pixels(open(svg).get(), &width, &height)) fail();

  // A margin around the drawing, which is cut off afterwards. Filters such as blur also read pixels beyond
  // the edge.
  constexpr int ROOM = 32;
  std::ostringstream framed;
  // The margin in SVG units. With scale 2 it is 16 units, so a drawing 100 wide gets a viewBox 132
  // wide, drawn on 264 pixels.
  const double room = ROOM / scale;
  // Whatever precedes the svg tag is dropped, because an XML declaration may not stand inside
  // another element.
  framed << "<svg xmlns='http://www.w3.org/2000/svg' viewBox='" << -room << ' ' << -room << ' '
         << width + 2 * room << ' ' << height + 2 * room << "'><svg overflow='visible'"
         << svg.substr(svg.find("<svg") + 4) << "</svg>";
  const auto handle = open(framed.str());
  width *= scale;
  height *= scale;

  // A part of a pixel counts as a whole one, but a rounding error does not: 30.2 gives 31,
  // 30.0000000001 gives 30.
  Pixels pixels{int(std::ceil(width - 1e-6)), int(std::ceil(height - 1e-6)), {}};
  pixels.rgba.resize(std::size_t(pixels.width) * pixels.height * 4);
  const auto surface = canvas(pixels.width + 2 * ROOM, pixels.height + 2 * ROOM);
  const Held<cairo_t> context(cairo_create(surface.get()));
  // Uses the exact size instead of the rounded one, so that the scale is not distorted.
  const RsvgRectangle viewport{0, 0, width + 2 * ROOM, height + 2 * ROOM};
  if (!rsvg_handle_render_document(handle.get(), context.get(), &viewport, &error)) fail();
  // Cairo requires this before the surface's memory is read directly.
  cairo_surface_flush(surface.get());
  const auto stride = std::size_t(cairo_image_surface_get_stride(surface.get()));
  // Skips ROOM rows of stride bytes and ROOM pixels of 4 bytes.
  copySwapped(cairo_image_surface_get_data(surface.get()) + ROOM * (stride + 4), stride, pixels.rgba.data(),
              std::size_t(pixels.width) * 4, pixels.width, pixels.height);
  return pixels;
}

Bytes encodeJpeg(const Pixels& pixels) {
  // The pixbuf refers to the pixels without copying them, so they must outlive it.
  const std::unique_ptr<GdkPixbuf, void (*)(gpointer)> picture(
      gdk_pixbuf_new_from_data(pixels.rgba.data(), GDK_COLORSPACE_RGB, true, 8, pixels.width, pixels.height,
                               pixels.width * 4, nullptr, nullptr),
      &g_object_unref);
  gchar* bytes = nullptr;
  gsize size = 0;
  if (!gdk_pixbuf_save_to_buffer(picture.get(), &bytes, &size, "jpeg", nullptr, "quality", "95", nullptr))
    throw std::runtime_error("no JPEG encoder");
  // GLib has allocated the buffer, so g_free releases it once the bytes are copied.
  const std::unique_ptr<gchar, void (*)(gpointer)> held(bytes, &g_free);
  return Bytes(bytes, bytes + size);
}

}  // namespace packer

// Used by builds with sanitizers: fontconfig never frees its configuration.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\n"; }
