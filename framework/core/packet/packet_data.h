#pragma once
#include <variant>

#include "engine/codec/xml.h"
#include "engine/display/texture.h"
#include "engine/display/texture_atlas.h"

namespace framework {
using namespace engine;

// What a packet is written from. Needs no GPU.
//   make<TexturePacket>()->compress(PacketData("global1", atf, atlas)).content()
struct PacketData {
  PacketData(Text name, std::variant<Bytes, Pixels> sheetContent, Xml sheetXML = {}, double scaleFactor = 1,
             Text extension = "atf")
      : name(std::move(name)),
        sheetContent(std::move(sheetContent)),
        sheetXML(std::move(sheetXML)),
        scaleFactor(scaleFactor),
        extension(std::move(extension)) {}

  Text name;
  std::variant<Bytes, Pixels> sheetContent;  // texture or picture bytes, taken as they are, or pixels
  Xml sheetXML;                              // a TextureAtlas
  Xml fontXML;                               // a Font, or Fonts
  Xml animationXML;                          // an AnimationQuene
  double scaleFactor;
  Text extension;

  Bytes contentBytes() const;
  Text configBytes() const;  // a description that stands alone goes unwrapped
  Text configBytesForJson() const;
  Ref<TextureAtlas> textureAtlas() const;  // a preview

 private:
  Xml xmlContent() const;
};

}  // namespace framework
