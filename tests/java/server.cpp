// The sample server in a process of its own, for Server.java. It writes the sample tables as files into the
// folder that it is given, and prints its web address and the folders of the assets. Then it serves once for
// each line that it reads, and answers with the requests that came and the role's name.
#include <iostream>

#include "engine/files.h"
#include "host/samples/pack.h"
#include "host/samples/services.h"
#include "net/dispatch.h"
#include "net/packets/ids.h"
#include "platform/settings/build_settings.h"

int main(int count, char** arguments) {
  if (count != 2) return 2;
  const std::string folder = arguments[1];
  engine::Files::setWritablePath(folder + "/server");
  net::settings().cipherKey = {0x01, 0x23, 0x45, 0x67, 0x89, 0xAB, 0xCD, 0xEF, 1, 2, 3, 4, 5, 6, 7, 8};
  for (const auto& [path, bytes] : sampleTableFiles())
    if (!engine::writeFile(folder + "/tables/" + path, bytes)) return 1;

  useSamplePack();
  InitACK2REQMap();
  SampleServices services;
  services.server->Alone();
  services.server->onRequest = [](Word id) { std::cout << (PacketName(id) ? PacketName(id) : "?") << ' '; };
  std::cout << services.web.url("") << '\n';
  for (const std::string& assets : sampleFolders()) std::cout << assets << '\t';
  std::cout << folder << "/tables" << std::endl;
  for (std::string line; std::getline(std::cin, line);) {
    services.server->Pump();
    std::cout << '\t' << services.server->account.m_strRoleName << std::endl;
  }
}
