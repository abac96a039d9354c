package com.valdren.qm;

/**
 * The calls into libgame.so. All but {@link #sound} come from the thread on which the OpenGL ES context is
 * current. docs/app.md tells their order.
 */
public final class Door {
  private Door() {}

  public static final int BEGAN = 0, MOVED = 1, ENDED = 2, CANCELLED = 3;
  public static final int KEY_BACK = 0, KEY_ENTER = 1, KEY_ERASE = 2;
  public static final int SOUND_RATE = 44100;

  /** Once in a process. The assets are a folder, or the app's package. False: the log tells why not. */
  public static native boolean start(String assets, String writableFolder, int width, int height);

  public static native void end();

  public static native void resize(int width, int height);

  /** The context is gone with all that was in it, and a new one is current. */
  public static native void contextLost();

  /** Steps by that time and draws. False when the game wants to end. */
  public static native boolean frame(float seconds);

  /** In pixels from the upper left. */
  public static native void touch(int finger, int phase, float x, float y, float force);

  public static native void key(int key);

  /** Typed into the field that has the focus. */
  public static native void text(String typed);

  public static native void background();

  public static native void foreground();

  /** Fills the array, left and right by turns. From any thread, at any time. */
  public static native void sound(short[] stereo);
}
