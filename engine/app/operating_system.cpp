/*
 * Answers questions about the system through SDL and Linux calls: screen saver, heap, system name
 * and network interfaces. Both network functions walk the linked list from getifaddrs(), which
 * they must free, and return an empty result if it cannot be read.
 */
#include <SDL.h>
#include <arpa/inet.h>
#include <ifaddrs.h>
#include <malloc.h>
#include <net/if.h>
#include <netpacket/packet.h>
#include <sys/utsname.h>

#include "engine/app/application.h"

namespace engine {

void Application::keepAwake(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }
// Hands unused heap memory back to the system.
void Application::collectMemory() { malloc_trim(0); }

Text Application::osName() { return platform() == Platform::Ios ? "iPhone OS" : SDL_GetPlatform(); }
Text Application::osDescription() {
  utsname system{};
  return uname(&system) == 0 ? osName() + " " + system.release : osName();
}

List<Text> Application::networkAddresses() {
  List<Text> addresses;
  ifaddrs* interfaces = nullptr;
  if (getifaddrs(&interfaces) != 0) return addresses;
  for (ifaddrs* at = interfaces; at; at = at->ifa_next) {
    // An interface may have no address, so the null test must come before the family is read.
    if (!at->ifa_addr || !(at->ifa_flags & IFF_UP) || at->ifa_flags & IFF_LOOPBACK) continue;
    int family = at->ifa_addr->sa_family;
    // inet_ntop() wants the bare address, which lies at a different place in each structure. Other
    // families yield null and are skipped below.
    const void* address = family == AF_INET ? &reinterpret_cast<sockaddr_in*>(at->ifa_addr)->sin_addr
                          : family == AF_INET6
                              ? static_cast<void*>(&reinterpret_cast<sockaddr_in6*>(at->ifa_addr)->sin6_addr)
                              : nullptr;
    char text[INET6_ADDRSTRLEN];
    if (address && inet_ntop(family, address, text, sizeof text)) addresses.emplace_back(text);
  }
  freeifaddrs(interfaces);
  return addresses;
}

Text Application::hardwareAddress() {
  ifaddrs* interfaces = nullptr;
  if (getifaddrs(&interfaces) != 0) return {};
  Text address;
  // Stops at the first interface that fills the text.
  for (ifaddrs* at = interfaces; at && address.empty(); at = at->ifa_next) {
    if (!at->ifa_addr || at->ifa_addr->sa_family != AF_PACKET || at->ifa_flags & IFF_LOOPBACK) continue;
    const auto& link = *reinterpret_cast<sockaddr_ll*>(at->ifa_addr);
    // The stated length can exceed the array in the structure, so it is capped.
    std::span bytes(link.sll_addr, std::min<std::size_t>(link.sll_halen, sizeof link.sll_addr));
    // Also skips an address of length zero, because all_of() is true for an empty range.
    if (std::all_of(bytes.begin(), bytes.end(), [](u8 byte) { return byte == 0; })) continue;
    for (u8 byte : bytes) {
      // Room for a colon, two digits and the terminator: the bytes 2 and 26 give "02:1a".
      char digits[4];
      std::snprintf(digits, sizeof digits, "%s%02x", address.empty() ? "" : ":", byte);
      address += digits;
    }
  }
  freeifaddrs(interfaces);
  return address;
}

}  // namespace engine
