#include "platform/sdk_manager.h"

SDKManager* SDKManager::GetInstance() {
  static SDKManager manager;
  return &manager;
}

void SDKManager::SetTouchEnabled(bool) {}
void SDKManager::ReportADEvent(int) {}
