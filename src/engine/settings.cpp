/*
 * Keeps a map of text values that is filled from a JSON file at first use and written back only by
 * flush. Numbers and flags go through the text calls, which take the mutex; it isn't recursive, so
 * the wrappers mustn't hold it. Calls that look into the map lock first, then load.
 */
#include "engine/settings.h"

#include <charconv>
#include <utility>

#include "engine/files.h"
#include "engine/value.h"

namespace engine {
namespace {
std::string path() { return Files::writablePath() + "settings.json"; }

std::map<std::string, std::string> parse(const std::string& bytes) {
  const Value file = parseJson(bytes, "settings.json", {.comments = false});
  std::map<std::string, std::string> values;
  // Entries of another kind than text are left out, so the next write drops them from the file.
  for (const auto& [key, value] : file.dictionary())
    if (value.getKind() == Value::Kind::Text) values.emplace(key, value.text());
  return values;
}
}  // namespace

// With the mutex held, as the first thing of every call.
void Settings::load() const {
  // The flag is set before reading, so a missing file gives an empty map and isn't tried again
  // until reload.
  if (std::exchange(loaded_, true)) return;
  const auto bytes = readFile(path());
  values_ = bytes ? parse(*bytes) : decltype(values_)();
}

std::string Settings::getText(const std::string& key, const std::string& otherwise) const {
  std::lock_guard lock(mutex_);
  load();
  const auto found = values_.find(key);
  return found == values_.end() ? otherwise : found->second;
}

int Settings::getInt(const std::string& key, int otherwise) const {
  const std::string text = getText(key);
  const char* const end = text.data() + text.size();
  int value = 0;
  const auto [rest, error] = std::from_chars(text.data(), end, value);
  // The whole text has to be a number: "12x" stops before the end and an empty text is an error,
  // so both give otherwise.
  return error == std::errc() && rest == end ? value : otherwise;
}
bool Settings::getBool(const std::string& key, bool otherwise) const { return getInt(key, otherwise) != 0; }

void Settings::setText(const std::string& key, const std::string& value) {
  std::lock_guard lock(mutex_);
  load();
  const auto [place, fresh] = values_.try_emplace(key, value);
  // A fresh entry already holds the value but still has to count as a change.
  if (!fresh && place->second == value) return;
  place->second = value;
  changed_ = true;
}

void Settings::setInt(const std::string& key, int value) { setText(key, std::to_string(value)); }
void Settings::setBool(const std::string& key, bool value) { setText(key, value ? "1" : "0"); }

void Settings::remove(const std::string& key) {
  std::lock_guard lock(mutex_);
  load();
  changed_ |= values_.erase(key) > 0;
}

bool Settings::has(const std::string& key) const {
  std::lock_guard lock(mutex_);
  load();
  return values_.contains(key);
}

void Settings::flush() {
  std::lock_guard lock(mutex_);
  // After a failed write the flag stays set, so the next flush tries again.
  if (changed_ && writeFile(path(), writtenJson(values_))) changed_ = false;
}

void Settings::reload() {
  std::lock_guard lock(mutex_);
  // Changes not yet flushed are lost, as the next load replaces the map.
  loaded_ = changed_ = false;
}

Settings& settings() {
  static Settings* const one = new Settings;
  return *one;
}

}  // namespace engine
