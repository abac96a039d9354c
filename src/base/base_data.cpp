#include "base/base_data.h"

#include "engine/log.h"
#include "net/notification.h"

namespace client_base {

BaseData::~BaseData() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

void BaseData::Disconnect(const Notice& notice) {
  engine::log("BaseData::Disconnect %s", notice.name.c_str());
}
void BaseData::Connect(const Notice& notice) { engine::log("BaseData::Connect %s", notice.name.c_str()); }

}  // namespace client_base
