#include "platform/sdk_manager.h"

void SDKManager::SetTouchEnabled(bool) {}
void SDKManager::ReportADEvent(int) {}
