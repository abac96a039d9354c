#pragma once
#include <functional>
#include <string>

namespace engine {

// One line to the developer log, made as printf does. Never a ticket, token, key or password.
void log(const char* format, ...) __attribute__((format(printf, 1, 2)));

// Takes the place of standard error; an empty function gives it back. Tests and the Java side use it.
using LogSink = std::function<void(const std::string& line)>;
void setLogSink(LogSink sink);

}  // namespace engine
