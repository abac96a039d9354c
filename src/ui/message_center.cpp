#include "ui/message_center.h"

#include <memory>

static std::unique_ptr<MessageCenter>& instance() {
  static std::unique_ptr<MessageCenter> center;
  return center;
}

MessageCenter* MessageCenter::GetInstance() {
  if (!instance()) instance() = std::make_unique<MessageCenter>();
  return instance().get();
}

void MessageCenter::DestroyInstance() { instance().reset(); }

void MessageCenter::PostMessage(Type type, void* data) {
  const auto found = m_mapHandler.find(type);
  if (found == m_mapHandler.end()) return;
  if (const Handler handler = found->second) handler(data);  // a copy: it may replace itself
}
