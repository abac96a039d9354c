#pragma once
#include <sys/socket.h>

#include <string>

// What has come by now.
inline std::string receivedFrom(int socket) {
  std::string all;
  char bytes[4096];
  for (ssize_t count; (count = ::recv(socket, bytes, sizeof bytes, MSG_DONTWAIT)) > 0;)
    all.append(bytes, size_t(count));
  return all;
}
