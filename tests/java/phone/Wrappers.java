package phone;

import static java.nio.charset.StandardCharsets.UTF_8;
import static phone.Platform.callsOf;
import static phone.Platform.check;
import static phone.Platform.checkEqual;

import java.lang.reflect.Method;
import java.util.List;

/** Every wrapper finds its Java method, and texts cross unchanged. */
public final class Wrappers {
  private static native void callAll(byte[] text);

  private static native boolean userIdIs(byte[] expected);

  public static void main(String[] arguments) {
    System.load(System.getProperty("game"));
    String text = "机长 😀 a\0b";
    callAll(text.getBytes(UTF_8));
    checkEqual(Platform.logged("Java:"), 0L);
    for (Class<?> type : List.of(com.valdren.qm.JniInterface.class, com.valdren.qm.wxapi.WXJniInterface.class,
             com.valdren.JniInterface.class)) {
      for (Method method : type.getDeclaredMethods())
        check(Platform.count(method.getName()) > 0, "no " + method);
    }
    checkEqual(callsOf("showShare"), List.of(List.of("1", "2", "3", "4", "5", "6", "7", "")));
    checkEqual(callsOf("onGameCheckVersionEnd"), List.of(List.of(true)));
    checkEqual(callsOf("setMultiTouchesFlagEnable"), List.of(List.of(false)));

    callAll(new byte[] {'a', (byte) 0xFF, 'b', (byte) 0xF0, (byte) 0x9F});
    checkEqual(callsOf("openURL"), List.of(List.of(text), List.of("a\uFFFDb\uFFFD")));

    Platform.answers.put("getUid", text);
    check(userIdIs(text.getBytes(UTF_8)), "a text from Java has changed");
    Platform.answers.put("getUid", "\uDE00a\uD83D");
    check(userIdIs("\uFFFDa\uFFFD".getBytes(UTF_8)), "half a surrogate pair has come through");
  }
}
