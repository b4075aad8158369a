/*
 * Turns SVG text into RGBA pixels with librsvg and Cairo, and such pixels into a JPEG with
 * GdkPixbuf. Rendering measures the picture, draws it on a Cairo surface and copies that into rows
 * without padding, the layout that the encoder expects. Library objects sit in smart pointers, so
 * an exception on the way still releases them.
 */
#include "practice/packer/drawing.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <cstring>
#include <memory>
#include <stdexcept>

namespace practice {
using namespace engine;

namespace {

// One deleter for three C types; the overload picks the matching release call.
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

// Cairo keeps blue first and pads its rows; both ways the change is the same.
void copySwapped(const u8* from, std::size_t fromStride, u8* to, std::size_t toStride, int width,
                 int height) {
  // Offsets count bytes: 10, 20, 30, 255 becomes 30, 20, 10, 255.
  for (int y = 0; y < height; ++y, from += fromStride, to += toStride)
    for (int x = 0; x < width * 4; x += 4)
      to[x] = from[x + 2], to[x + 1] = from[x + 1], to[x + 2] = from[x], to[x + 3] = from[x + 3];
}

}  // namespace

Pixels render(const Text& svg, double scale) {
  GError* error = nullptr;
  // The message is copied before g_clear_error() frees it. A failed size query sets no error,
  // hence the fallback text.
  const auto fail = [&error] {
    const Text message = error ? error->message : "no size";
    g_clear_error(&error);
    throw std::runtime_error(message);
  };
  const Held<RsvgHandle> handle(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error));
  gdouble width = 0, height = 0;
  if (!handle || !rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &width, &height)) fail();
  width *= scale, height *= scale;

  // The small subtraction absorbs rounding noise: 100.0000001 gives 100 pixels, while 100.2 gives
  // 101.
  Pixels pixels{int(std::ceil(width - 1e-6)), int(std::ceil(height - 1e-6)), {}};
  pixels.rgba.resize(std::size_t(pixels.width) * pixels.height * 4);
  const auto surface = canvas(pixels.width, pixels.height);
  const Held<cairo_t> context(cairo_create(surface.get()));
  const RsvgRectangle viewport{0, 0, width, height};
  if (!rsvg_handle_render_document(handle.get(), context.get(), &viewport, &error)) fail();
  // Cairo must finish pending drawing before its memory is read directly.
  cairo_surface_flush(surface.get());
  copySwapped(cairo_image_surface_get_data(surface.get()), cairo_image_surface_get_stride(surface.get()),
              pixels.rgba.data(), std::size_t(pixels.width) * 4, pixels.width, pixels.height);
  return pixels;
}

Bytes encodeJpeg(const Pixels& pixels) {
  // The pixbuf borrows the pixels without copying them, so they must outlive it.
  const std::unique_ptr<GdkPixbuf, void (*)(gpointer)> picture(
      gdk_pixbuf_new_from_data(pixels.rgba.data(), GDK_COLORSPACE_RGB, true, 8, pixels.width, pixels.height,
                               pixels.width * 4, nullptr, nullptr),
      &g_object_unref);
  gchar* bytes = nullptr;
  gsize size = 0;
  if (!gdk_pixbuf_save_to_buffer(picture.get(), &bytes, &size, "jpeg", nullptr, "quality", "95", nullptr))
    throw std::runtime_error("no JPEG encoder");
  // GLib allocated this buffer, so g_free() has to release it.
  const std::unique_ptr<gchar, void (*)(gpointer)> held(bytes, &g_free);
  return Bytes(bytes, bytes + size);
}

}  // namespace practice
