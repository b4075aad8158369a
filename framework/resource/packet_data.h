#pragma once
#include <variant>

#include "engine/codec/xml.h"
#include "engine/display/texture.h"
#include "engine/display/texture_atlas.h"

namespace framework {
using namespace engine;

// The content from which writePacket() creates a packet.
struct PacketData {
  PacketData(Text name, std::variant<Bytes, Pixels> sheetContent, Xml sheetXML = {}, double scaleFactor = 1,
             Text extension = "atf")
      : name(std::move(name)),
        sheetContent(std::move(sheetContent)),
        sheetXML(std::move(sheetXML)),
        scaleFactor(scaleFactor),
        extension(std::move(extension)) {}

  Text name;
  std::variant<Bytes, Pixels> sheetContent;  // texture or picture bytes, written unchanged, or pixels
  Xml sheetXML;                              // a TextureAtlas
  Xml fontXML;                               // a Font, or Fonts
  Xml animationXML;                          // an AnimationQuene
  double scaleFactor;
  Text extension;

  Bytes contentBytes() const;
  Text configBytes() const;  // a single description is written without an enclosing SheetPacket
  Text configBytesForJson() const;
  Ref<TextureAtlas> textureAtlas() const;  // for previews

 private:
  Xml xmlContent() const;
};

// Creates the bytes of a packet file. Can run on any thread and needs no GPU.
//   file.writeAll(writePacket({"global1", Atf::write(page), Xml::parse(atlas), 2}));
// The queues of texture resources accept only packets with ATF pictures; PacketManager also accepts PNG.
Bytes writePacket(const PacketData& data);

}  // namespace framework
