#pragma once
#include <concepts>
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/events.h"
#include "engine/ref.h"

// One post, as its handlers see it. The data lives only during the call.
struct Notice {
  const std::string& name;
  void* data;
  int value;
  template <class T>
  T& As() const {
    return *static_cast<T*>(data);
  }
};

// Named broadcasts between packet handlers, models and windows. A target drops its bindings in one call, at
// the latest in its destructor.
class KXNotification {
 public:
  struct NotiNode {
    std::string name;
    engine::Events::Handle listener;
  };

  static KXNotification* GetInstance();
  static void DestroyInstance();

  // Binding the same name twice makes the handler run twice.
  template <std::derived_from<engine::Ref> T, class Base>
  void BindNotification(T* target, const std::string& name, void (Base::*handler)(const Notice&)) {
    Bind(target, name, [target, handler](const Notice& notice) { (target->*handler)(notice); });
  }
  void BindNotification(engine::Ref* target, const std::string& name,
                        std::function<void(const Notice&)> handler) {
    Bind(target, name, std::move(handler));
  }
  void PostNotification(const std::string& name, void* data = nullptr, int value = 0);
  void RemoveNotification(engine::Ref* target, const std::string& name);  // the first of that name
  void RemoveAllNotifications(engine::Ref* target);

 private:
  void Bind(engine::Ref* target, const std::string& name, std::function<void(const Notice&)> handler);
  std::map<engine::Ref*, std::vector<NotiNode>> m_mapTarget;
};
