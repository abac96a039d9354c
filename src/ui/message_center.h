#pragma once
#include <cstdint>
#include <functional>
#include <unordered_map>

// Tells the one window that listens that something has come for it. By number; at once.
class MessageCenter {
 public:
  using Type = uint16_t;
  using Handler = std::function<void(void* data)>;
  static MessageCenter* GetInstance();
  static void DestroyInstance();

  void Add(Type type, Handler handler) {
    m_mapHandler[type] = std::move(handler);
  }  // in place of the last one
  void Remove(Type type) { m_mapHandler.erase(type); }
  void PostMessage(Type type, void* data = nullptr);

 private:
  std::unordered_map<Type, Handler> m_mapHandler;
};
