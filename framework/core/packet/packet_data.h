#pragma once
#include <variant>

#include "engine/codec/xml.h"
#include "engine/display/texture.h"
#include "engine/display/texture_atlas.h"

namespace framework {
using namespace engine;

// What a packet is written from.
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
  Text configBytes() const;  // a description that says all by itself goes unwrapped
  Text configBytesForJson() const;
  Ref<TextureAtlas> textureAtlas() const;  // a preview

 private:
  Xml xmlContent() const;
};

// The bytes of a packet's file. From any thread, without a GPU.
//   file.writeAll(writePacket({"global1", Atf::write(page), Xml::parse(atlas), 2}));
// The queues of texture resources take packets of Atf pictures only; the packet manager takes PNG as well.
Bytes writePacket(const PacketData& data);

}  // namespace framework
