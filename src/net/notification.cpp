#include "net/notification.h"

#include <algorithm>
#include <memory>

namespace {
std::unique_ptr<KXNotification> instance;
}

KXNotification* KXNotification::GetInstance() {
  if (!instance) instance = std::make_unique<KXNotification>();
  return instance.get();
}

void KXNotification::DestroyInstance() {
  if (!instance) return;
  for (const auto& [target, nodes] : instance->m_mapTarget)
    for (const NotiNode& node : nodes) engine::events().unlisten(node.listener);
  instance.reset();
}

void KXNotification::Bind(engine::Ref* target, const std::string& name,
                          std::function<void(const Notice&)> handler) {
  const auto listener = engine::events().listen(
      name, engine::guarded(target, [name, handler = std::move(handler)](void* data, int32_t value) {
        handler({name, data, value});
      }));
  m_mapTarget[target].push_back({name, listener});
}

void KXNotification::PostNotification(const std::string& name, void* data, int value) {
  engine::events().post(name, data, value);
}

void KXNotification::RemoveNotification(engine::Ref* target, const std::string& name) {
  const auto entry = m_mapTarget.find(target);
  if (entry == m_mapTarget.end()) return;
  auto& nodes = entry->second;
  const auto node = std::ranges::find(nodes, name, &NotiNode::name);
  if (node == nodes.end()) return;
  engine::events().unlisten(node->listener);
  nodes.erase(node);
  if (nodes.empty()) m_mapTarget.erase(entry);
}

void KXNotification::RemoveAllNotifications(engine::Ref* target) {
  const auto entry = m_mapTarget.find(target);
  if (entry == m_mapTarget.end()) return;
  for (const NotiNode& node : entry->second) engine::events().unlisten(node.listener);
  m_mapTarget.erase(entry);
}
