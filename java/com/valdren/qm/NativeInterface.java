package com.valdren.qm;

/** What the platform tells the game, from any thread. The effect follows with the next frame. */
public final class NativeInterface {
  private NativeInterface() {}

  public static native void InitFinished(int state);
  public static native void InitedCallback(boolean good);  // answers Init
  public static native void InitedCallback2(String result);  // the same; only "0" is good
  public static native void IsPlatformYYB(boolean is);
  public static native void LoginSuccess();  // or the next: answers Login
  public static native void LoginFailed();
  public static native void LogoutSuccess();  // or the next: answers logout
  public static native void LogoutFailed();
  public static native void UnbindSuccess();  // or the next: answers UnBind
  public static native void UnbindFailed();
  public static native void UpgradeGuestCallback(boolean good);  // answers upgradeGuest
  public static native void SetIsLogining(boolean is);  // the platform's login is under way
  public static native void WechatSendCallback(int result);
  public static native void ZheDieChangeCallback(int width, int height);  // a folding screen's new size
  public static native void OnKeyDown();  // the back key
  public static native void InputDone(String typed);  // answers openAndroidEditText, also when cancelled
  public static native void NetworkChange();
  public static native void QuickGame();  // the next Door.frame answers false
}
