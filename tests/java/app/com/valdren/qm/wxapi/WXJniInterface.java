package com.valdren.qm.wxapi;

import static phone.Platform.told;

public final class WXJniInterface {
  public static void sendWechatToFriend(String s) { told("sendWechatToFriend", s); }
  public static void sendWechatToTimeline(String s) { told("sendWechatToTimeline", s); }
}
