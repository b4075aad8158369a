/*
 * Answers two web requests with XML. The first describes the one realm, with its address and the
 * list of paid actions; the second, asked under that address, gives the host and port for the
 * login. The server's url attribute ends in server/1, so what a client requests below it arrives
 * at the /server/ handler.
 */
#include "engine/codec/xml.h"
#include "practice/server/paid_actions.h"
#include "practice/server/realm.h"

namespace practice {

static Text paidActions() {
  Xml list = Xml::element("paidActions");
  for (auto [name, number] : kPaidActions)
    list.append("action").set("name", name).set("number", std::to_string(number));
  return list.toText();
}

ANSWERS {
  web.on("/service.xml", [&web](const WebRequest&) {
    // web.url() has to end with a slash, because "server/1" is joined to it directly.
    return "<service><global resourceVersion=\"0\" platformDomain=\"" + web.url() +
           "\" gameID=\"1\"><f><default>0</default></f></global><appMap><app "
           "bundleID=\"threekingdoms.practice\" version=\"1.0.0\" "
           "forceUpdate=\"0\"/></appMap><servers><server "
           "id=\"1\" sid=\"1\" url=\"" +
           web.url() +
           "server/1\" serverName=\"Practice Realm\" serverState=\"1\" requestClientVersion=\"1.0.0\" "
           "groupDepend=\"1\"/></servers><serverGroups><group id=\"1\" "
           "groupName=\"Practice\"/></serverGroups>" +
           paidActions() + "</service>";
  });
  // What a client asks of the server that the player has chosen.
  web.on("/server/", [&server](const WebRequest& request) -> WebAnswer {
    // The handler is registered for a path prefix, so every path below it but the configuration is
    // turned away here.
    if (!request.path.ends_with("/media/config.xml")) return WebAnswer::notFound();
    // The port is read at each request, not when the handlers are registered.
    const Text port = std::to_string(server.port());
    return "<config><LoginAddress>127.0.0.1</LoginAddress><LoginPort>" + port + "</LoginPort><LoginPorts>" +
           port + "</LoginPorts></config>";
  });
}

}  // namespace practice
