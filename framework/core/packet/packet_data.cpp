/*
 * Produces the picture bytes and the description of a packet, and a preview atlas. The XML and
 * JSON descriptions both start from xmlContent().
 */
#include "framework/core/packet/packet_data.h"

#include "engine/codec/image.h"
#include "engine/codec/json.h"
#include "framework/util/xml_to_object.h"

namespace framework {

Bytes PacketData::contentBytes() const {
  if (auto* pixels = std::get_if<Pixels>(&sheetContent)) return encodePng(*pixels);
  return std::get<Bytes>(sheetContent);
}

Xml PacketData::xmlContent() const {
  // A lone sheet or font at scale 1 is returned as it is. At scale 2 the same sheet is wrapped,
  // because the wrapper carries the scale. Without any part, a SheetPacket with just its
  // attributes results.
  if (scaleFactor == 1 && !animationXML && !(sheetXML && fontXML)) {
    if (sheetXML) return sheetXML;
    if (fontXML) return fontXML;
  }
  Xml packet = Xml::element("SheetPacket");
  packet.set("imagePath", name + ".png").set("scaleFactor", numberToText(scaleFactor));
  for (const Xml& part : {sheetXML, fontXML, animationXML})
    if (part) packet.append(part);
  return packet;
}

Text PacketData::configBytes() const { return xmlContent().toText(); }

Text PacketData::configBytesForJson() const {
  return writeJson(
      XmlToObject(xmlContent(), {"SubTexture", "Font", "page", "char", "Animation", "Frame", "Part"}));
}

Ref<TextureAtlas> PacketData::textureAtlas() const {
  auto* pixels = std::get_if<Pixels>(&sheetContent);
  auto root = make<TextureRoot>();
  pixels ? root->uploadPixels(*pixels) : void(root->uploadAtf(std::get<Bytes>(sheetContent)));
  return make<TextureAtlas>(make<Texture>(root), sheetXML);
}

}  // namespace framework
