#include "platform/share_manager.h"

#include "platform/jni_helper.h"

ShareManager* ShareManager::GetInstance() {
  static ShareManager manager;
  return &manager;
}

void ShareManager::showShare(const std::string& a, const std::string& b, const std::string& c,
                             const std::string& d, const std::string& e, const std::string& f,
                             const std::string& g, const std::string& h) {
  KXJniHelper::showShare(a, b, c, d, e, f, g, h);
}
