package com.valdren.qm;

/** An app that lacks nearly all methods, and fails in the rest. */
public final class JniInterface {
  public static void KXLog(String line) { phone.Platform.told("KXLog", line); }
  public static String getUid() { return null; }
  public static String getTrelTicket() { throw new IllegalStateException("the ticket is secret"); }
}
