#pragma once
#include <map>
#include <mutex>
#include <string>

namespace engine {

// The player's persistent settings, a small file in the writable folder.
class Settings {
 public:
  int getInt(const std::string& key, int otherwise = 0) const;
  bool getBool(const std::string& key, bool otherwise = false) const;
  std::string getText(const std::string& key, const std::string& otherwise = {}) const;
  void setInt(const std::string& key, int value);
  void setBool(const std::string& key, bool value);
  void setText(const std::string& key, const std::string& value);
  void remove(const std::string& key);
  bool has(const std::string& key) const;
  void flush();   // writes what has changed; the host also does so when the app rests
  void reload();  // from the writable folder

 private:
  void load() const;
  mutable std::mutex mutex_;
  mutable std::map<std::string, std::string> values_;
  mutable bool loaded_ = false;
  bool changed_ = false;
};

Settings& settings();

}  // namespace engine
