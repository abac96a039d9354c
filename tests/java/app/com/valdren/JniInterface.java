package com.valdren;

import static phone.Platform.told;

public final class JniInterface {
  public static void OnNativeProcessCrashed() { told("OnNativeProcessCrashed"); }
}
