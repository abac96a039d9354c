package phone;

/** What a phone's system gives an app, played by surface.cpp. */
final class Surface {
  static { System.load(System.getProperty("surface")); }

  /** With an OpenGL ES context that is current on this thread. */
  static native boolean create(int width, int height);

  static native void destroy();

  /** False after an OpenGL error. */
  static native boolean present();

  static native int[] pixels();

  static native boolean save(String png);

  /** Where the process's web requests go, whatever host they name. */
  static native void useProxy(String address);
}
