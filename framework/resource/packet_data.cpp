/*
 * Turns a picture and its XML descriptions into the bytes of a packet: writePacket() joins
 * contentBytes() with the text of xmlContent(), while textureAtlas() skips the packet and uploads
 * the picture directly.
 */
#include "framework/resource/packet_data.h"

#include "engine/codec/image.h"
#include "engine/codec/json.h"
#include "framework/resource/byte_packet.h"
#include "framework/util/xml2_object.h"

namespace framework {

Bytes PacketData::contentBytes() const {
  if (auto* pixels = std::get_if<Pixels>(&sheetContent)) return encodePng(*pixels);
  return std::get<Bytes>(sheetContent);
}

Xml PacketData::xmlContent() const {
  // An atlas without other descriptions must name its picture, because image controls identify the packet by
  // this name.
  bool isNamed = sheetXML.name() != "TextureAtlas" || sheetXML.has("imagePath");
  // Exactly one of sheet and font may stand alone, and only at scale 1 without an animation. A
  // sheet at scale 2, or a sheet with a font, gets the SheetPacket element, which carries the
  // scale.
  if (scaleFactor == 1 && !animationXML && isNamed && bool(sheetXML) != bool(fontXML))
    return sheetXML ? sheetXML : fontXML;
  Xml packet = Xml::element("SheetPacket");
  packet.set("imagePath", name + ".png").set("scaleFactor", numberToText(scaleFactor));
  for (const Xml& part : {sheetXML, fontXML, animationXML})
    if (part) packet.append(part);
  return packet;
}

Bytes writePacket(const PacketData& data) {
  return BytePacket::join(data.contentBytes(), bytesOf(data.configBytes()));
}

Text PacketData::configBytes() const { return xmlContent().toText(); }

Text PacketData::configBytesForJson() const {
  return writeJson(
      XmlToObject(xmlContent(), {"SubTexture", "Font", "page", "char", "Animation", "Frame", "Part"}));
}

// Needs the GPU, unlike writePacket(), and ignores scaleFactor, fonts and animations.
Ref<TextureAtlas> PacketData::textureAtlas() const {
  auto* pixels = std::get_if<Pixels>(&sheetContent);
  auto root = make<TextureRoot>();
  pixels ? root->uploadPixels(*pixels) : void(root->uploadAtf(std::get<Bytes>(sheetContent)));
  return make<TextureAtlas>(make<Texture>(root), sheetXML);
}

}  // namespace framework
