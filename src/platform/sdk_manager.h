#pragma once

enum SDKEvent { kSDKLevelUp = 8 };

// The account and store services of the phone's platform.
class SDKManager {
 public:
  static SDKManager* GetInstance();
  void setRoleLevel(const char* /*level*/) {}
  void ReportSDKEvent(SDKEvent) {}
  static void SetTouchEnabled(bool several);  // whether several fingers count
  static void ReportADEvent(int event);
};
