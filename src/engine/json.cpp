#include <nlohmann/json.hpp>

#include "engine/log.h"
#include "engine/utf8.h"
#include "engine/value.h"

namespace engine {
namespace {

// Takes the parts of a text as the parser meets them. Lists and objects under way wait in a stack: a text may
// nest them without end.
class Builder {
 public:
  explicit Builder(size_t deepest) : deepest_(deepest) {}
  Value take() { return std::move(top_); }
  size_t brokenAt() const { return brokenAt_; }

  bool null() { return add({}); }
  bool boolean(bool flag) { return add(Value(flag)); }
  bool number_integer(int64_t number) { return add(Value(double(number))); }
  bool number_unsigned(uint64_t number) { return add(Value(double(number))); }
  bool number_float(double number, const std::string&) { return add(Value(number)); }
  bool string(std::string& text) { return add(Value(std::move(text))); }
  bool binary(std::vector<uint8_t>&) { return false; }
  bool start_object(size_t) { return open(true); }
  bool start_array(size_t) { return open(false); }
  bool end_object() { return close(); }
  bool end_array() { return close(); }
  bool key(std::string& name) {
    if (tooDeep_ == 0) open_.back().key = std::move(name);
    return true;
  }
  // The error's own text quotes the input, which may be a ticket.
  template <class Error>
  bool parse_error(size_t at, const std::string&, const Error&) {
    brokenAt_ = at;
    return false;
  }

 private:
  struct Open {
    bool isObject;
    std::string key;
    Value::List list;
    Value::Dictionary map;
  };

  bool add(Value value) {
    if (tooDeep_ > 0) return true;
    if (open_.size() > deepest_) value = {};
    if (open_.empty())
      top_ = std::move(value);
    else if (Open& around = open_.back(); around.isObject)
      around.map.try_emplace(std::move(around.key),
                             std::move(value));  // of two with one name the first counts
    else
      around.list.push_back(std::move(value));
    return true;
  }
  bool open(bool isObject) {
    if (tooDeep_ > 0 || open_.size() > deepest_)
      ++tooDeep_;
    else
      open_.push_back({isObject, {}, {}, {}});
    return true;
  }
  bool close() {
    if (tooDeep_ > 0) return --tooDeep_ > 0 || add({});
    Open done = std::move(open_.back());
    open_.pop_back();
    return add(done.isObject ? Value(std::move(done.map)) : Value(std::move(done.list)));
  }

  const size_t deepest_;
  size_t tooDeep_ = 0;  // lists and objects under way that are left out
  size_t brokenAt_ = 0;
  std::vector<Open> open_;
  Value top_;
};

}  // namespace

Value parseJson(std::string_view json, std::string_view name, JsonRules rules) {
  const std::string text = encodeUtf8(decodeUtf8(json));  // a broken letter spoils itself, not the whole file
  Builder builder(rules.deepest);
  constexpr auto format = nlohmann::json::input_format_t::json;
  if (nlohmann::json::sax_parse(text, &builder, format, true, rules.comments)) return builder.take();
  log("%.*s: broken at byte %zu", int(name.size()), name.data(), builder.brokenAt());
  return {};
}

std::string writtenJson(const std::map<std::string, std::string>& texts) {
  return nlohmann::json(texts).dump(4, ' ', false, nlohmann::json::error_handler_t::replace);
}

}  // namespace engine
