package phone;

import static phone.Platform.check;
import static phone.Platform.checkEqual;

import com.valdren.qm.Door;
import com.valdren.qm.NativeInterface;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Arrays;
import java.util.List;
import java.util.Map;

/** Wrong use gets one line in the log each, and does no harm. */
public final class WrongUse {
  private static void logsOnly(String part, Runnable call) {
    int before = Platform.log().size();
    call.run();
    List<String> lines = Platform.log().subList(before, Platform.log().size());
    check(lines.size() == 1 && lines.get(0).contains(part), lines + " in place of one line with " + part);
  }

  private static void refused(String part, String assets, String writable, int width) {
    logsOnly(part, () -> check(!Door.start(assets, writable, width, 96), "started without " + part));
  }

  private static void nothingWorks(String when) {
    logsOnly(when, () -> check(!Door.frame(0.02f), "a frame " + when));
    List<Runnable> calls = List.of(()
                                       -> Door.touch(0, Door.BEGAN, 5, 5, 0),
        ()
            -> Door.key(Door.KEY_BACK),
        ()
            -> Door.text("a"),
        () -> Door.resize(64, 96), Door::contextLost, Door::background, Door::foreground, Door::end);
    for (Runnable call : calls) logsOnly(when, call);
    short[] sound = {1, 2, 3, 4};
    Door.sound(sound);
    check(Arrays.equals(sound, new short[4]), "sound " + when);
  }

  private static void frames(int count) {
    for (; count > 0; --count) check(Door.frame(0.02f) && Surface.present(), "a frame has failed");
  }

  public static void main(String[] arguments) throws Exception {
    System.load(System.getProperty("game"));
    Path folder = Packages.freshFolder();
    String home = folder + "/home", whole = folder + "/app.zip", cut = folder + "/cut.zip";
    Packages.write(Path.of(whole), Map.of("a.txt", new byte[100]));
    byte[] bytes = Files.readAllBytes(Path.of(whole));
    Files.write(Path.of(cut), Arrays.copyOf(bytes, bytes.length - 30));
    check(Surface.create(64, 96), "no graphics");

    nothingWorks("before the start");
    refused("null", null, home, 64);
    refused("null", whole, null, 64);
    refused("no assets", folder + "/none.zip", home, 64);
    refused("no assets", cut, home, 64);
    refused("no writable folder", whole, whole + "/home", 64);
    refused("no size", whole, home, 0);

    check(Door.start(whole, home, 64, 96), "no start after the failed ones");
    checkEqual(Platform.logged("GAME_CIPHER_KEY"), Boolean.getBoolean("keyless") ? 1L : 0L);
    frames(10);
    refused("second start", whole, home, 64);
    logsOnly("null", () -> Door.text(null));
    logsOnly("null", () -> Door.sound(null));
    logsOnly("null", () -> NativeInterface.InputDone(null));
    logsOnly("null", () -> NativeInterface.InitedCallback2(null));
    logsOnly("no size", () -> Door.resize(-1, 96));
    logsOnly("no phase", () -> Door.touch(0, 7, 5, 5, 0));
    logsOnly("no key", () -> Door.key(-1));
    Door.frame(Float.NaN);

    for (int twice = 0; twice < 2; ++twice) {
      NativeInterface.LoginSuccess();
      frames(10);
    }
    checkEqual(Platform.logged("getUid has answered null"), 1L);
    checkEqual(Platform.logged("getTrelTicket has thrown"), 1L);
    checkEqual(Platform.logged("getLogoutWithLoginFlag is missing"), 1L);
    checkEqual(Platform.logged("secret"), 0L);

    Surface.destroy();
    Door.end();
    nothingWorks("after the end");
    refused("second start", whole, home, 64);
    NativeInterface.OnKeyDown();
  }
}
