#pragma once

// The account and store services of the phone's platform.
class SDKManager {
 public:
  static void SetTouchEnabled(bool several);  // whether several fingers count
  static void ReportADEvent(int event);
};
