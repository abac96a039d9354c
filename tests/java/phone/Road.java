package phone;

import static phone.Platform.callsOf;
import static phone.Platform.check;
import static phone.Platform.checkEqual;
import static phone.Platform.count;

import com.valdren.qm.Door;
import com.valdren.qm.NativeInterface;
import java.nio.file.Path;
import java.util.Arrays;
import java.util.List;
import java.util.Map;
import java.util.function.BooleanSupplier;
import java.util.stream.IntStream;

/**
 * A whole session as an app has it, through the native methods alone. It waits for what the game and the
 * server tell, never for a time. Its pictures stay in its folder; stuck.png shows where it failed.
 */
public final class Road {
  private static final int WIDTH = 320, HEIGHT = 568;
  private static final String NAME = "机长😀Ann", TICKET = "dGlja2V0LW9mLWFubg==";

  /** Of a sample layout's button, in a picture 640 wide. */
  private record Place(int x, int y) {}

  private static final Place TERMS = new Place(440, 873), PRIVACY = new Place(66, 971), LOGIN = new Place(320, 829),
      CLOSE_NEWS = new Place(564, 432), ENTER = new Place(320, 870), NAME_FIELD = new Place(280, 909),
      CREATE = new Place(320, 1040), CAMPAIGN = new Place(470, 1090), STAGE = new Place(380, 613),
      FIGHT = new Place(505, 836), GIVE_UP = new Place(205, 667);

  private static Path folder;
  private static Server server;
  private static final short[] sound = new short[2 * Door.SOUND_RATE / 60];

  public static void main(String[] arguments) throws Exception {
    folder = Packages.freshFolder();
    server = new Server(folder);
    Packages.write(folder.resolve("app.zip"), Packages.read(server.assets));
    Surface.useProxy(
        server.webAddress);  // the library's address is fixed in its build, the server's port is not
    Platform.answers.putAll(Map.of("getOpId", "1000", "getPhoneId", "phone", "CompareVersionCode", true,
        "getLogoutWithLoginFlag", true));
    System.load(System.getProperty("game"));
    check(Surface.create(WIDTH, HEIGHT), "no graphics");
    check(Door.start(folder + "/app.zip", folder + "/home", WIDTH, HEIGHT), "no start");
    try {
      logIn();
      createRole();
      atHome();
      playStage();
      leave();
    } catch (AssertionError failure) {
      Surface.save(folder + "/stuck.png");
      throw failure;
    }
    Door.end();
    Surface.destroy();
    server.end();
    for (String never : List.of("Java:", "door:", "GAME_CIPHER_KEY", TICKET))
      checkEqual(Platform.logged(never), 0L);
  }

  private static void logIn() throws Exception {
    tapUntil("the terms are accepted", () -> count("BeforeCheckVersion") > 0, TERMS);
    until("the platform is started", () -> count("Init") > 0);
    fromPlatform(() -> {
      NativeInterface.InitFinished(1);
      NativeInterface.IsPlatformYYB(false);
      NativeInterface.InitedCallback2("1");
      NativeInterface.InitedCallback(true);
    });
    for (String line : List.of("InitFinished", "setPlatformTypeCallback false", "setInitedCallback false",
             "setInitedCallback true"))
      checkEqual(Platform.logged(line), 1L);
    tap(PRIVACY);
    tapUntil("the platform's login shows", () -> count("Login") == 1, LOGIN);
    fromPlatform(NativeInterface::LoginFailed);
    checkEqual(Platform.logged("LoginFailed"), 1L);
    tapUntil("it shows again", () -> count("Login") == 2, LOGIN);
    Platform.answers.putAll(Map.of("getUid", "ann", "getTrelTicket", TICKET));
    fromPlatform(() -> {
      NativeInterface.SetIsLogining(false);
      NativeInterface.LoginSuccess();
    });
    tapUntil("a server is entered", () -> count("setGameDataServerId") > 0, CLOSE_NEWS, ENTER);
    until("a role is asked for", () -> count("onRegisterFinish") > 0);
  }

  private static void createRole() throws Exception {
    tapUntil("the edit box opens", () -> count("openAndroidEditText") > 0, NAME_FIELD);
    fromPlatform(() -> NativeInterface.InputDone(NAME));
    tapUntil("the role is sent", () -> server.count("GMPKG_CREATE_ROLE_REQ") > 0, CREATE);
    checkEqual(server.roleName, NAME);
    until("the home screen shows", () -> count("onOpenMainPage") > 0);
    check(callsOf("setGameDataRoleName").contains(List.of(NAME)), "the name has changed on its way back");
  }

  private static void atHome() throws Exception {
    frames(60);
    closeWindows(() -> fromPlatform(NativeInterface::OnKeyDown));
    Surface.save(folder + "/home.png");
    restAndLoseContext();
    fromPlatform(() -> {
      NativeInterface.UnbindFailed();
      NativeInterface.UnbindSuccess();
      NativeInterface.UpgradeGuestCallback(true);
      NativeInterface.WechatSendCallback(0);
      NativeInterface.ZheDieChangeCallback(WIDTH, HEIGHT);
      NativeInterface.NetworkChange();
    });
    checkEqual(Platform.logged("KX_SIZE_" + WIDTH + "_" + HEIGHT), 1L);
    until("the game has reconnected", () -> server.count("GMPKG_BIG_LOGIN_REQ") > 1);
  }

  private static void closeWindows(Step back) throws Exception {
    int asked = count("showQuitConfirmDialog");
    repeatUntil("the back key has closed all windows", () -> count("showQuitConfirmDialog") > asked, () -> {
      back.run();
      frames(30);
    });
  }

  // By more than the sky's shader does, which swells with the time of day.
  private static boolean differ(int one, int other) {
    for (int shift = 0; shift < 32; shift += 8) {
      int a = one >> shift & 255, b = other >> shift & 255;
      if (Math.abs(a - b) > Math.max(a, b) / 4 + 2) return true;
    }
    return false;
  }

  // At rest nothing moves, so the new context has to show what the old one did.
  private static void restAndLoseContext() throws Exception {
    Door.background();
    frames(1);
    int[] before = Surface.pixels();
    check(Arrays.stream(before).distinct().count() > 500, "the home screen is blank");
    Surface.destroy();
    check(Surface.create(WIDTH, HEIGHT), "no second context");
    Door.contextLost();
    Door.resize(WIDTH, HEIGHT);
    frames(1);
    int[] after = Surface.pixels();
    long changed = IntStream.range(0, before.length).filter(at -> differ(before[at], after[at])).count();
    check(changed < before.length / 10, changed + " pixels were lost with the context");
    Door.foreground();
  }

  private static void playStage() throws Exception {
    repeatUntil("a stage begins", () -> server.count("GMPKG_CAMP_BEGIN_REQ") > 0, () -> {
      closeWindows(() -> Door.key(Door.KEY_BACK));
      for (Place place : List.of(CAMPAIGN, STAGE, FIGHT)) {
        tap(place);
        frames(60);
      }
    });
    repeatUntil("the stage ends", () -> server.count("GMPKG_CAMP_RESULT_REQ") > 0, () -> {
      frames(60);
      tap(GIVE_UP);  // nobody steers, so the plane falls
    });
    frames(180);
    Surface.save(folder + "/result.png");
  }

  private static void leave() throws Exception {
    fromPlatform(NativeInterface::LogoutFailed);
    until("the login shows again", () -> count("onEnterLoginView") > 1);
    fromPlatform(NativeInterface::LogoutSuccess);
    checkEqual(Platform.logged("LogoutSuccess"), 1L);
    onOtherThread(NativeInterface::QuickGame);
    check(!Door.frame(1 / 60f), "the game goes on after QuickGame");
  }

  // --- The phone ---

  private interface Step {
    void run() throws Exception;
  }

  private static void onOtherThread(Runnable calls) throws InterruptedException {
    Thread thread = new Thread(calls);
    thread.start();
    thread.join();
  }

  private static void fromPlatform(Runnable calls) throws Exception {
    onOtherThread(calls);
    frames(3);
  }

  private static void frames(int count) throws Exception {
    for (; count > 0; --count) {
      check(Door.frame(1 / 60f) && Surface.present(), "a frame has failed");
      Door.sound(sound);
      server.serve();
      Thread.sleep(1);  // the game's own threads get their turn
    }
  }

  private static void tap(Place place) throws Exception {
    for (int phase : new int[] {Door.BEGAN, Door.ENDED}) {
      Door.touch(0, phase, place.x * WIDTH / 640f, place.y * WIDTH / 640f, 0);
      frames(2);
    }
  }

  // The limit only ends a run that has failed.
  private static void repeatUntil(String what, BooleanSupplier done, Step step) throws Exception {
    long limit = System.nanoTime() + 400_000_000_000L;
    while (!done.getAsBoolean()) {
      check(System.nanoTime() < limit, "waited in vain until " + what);
      step.run();
    }
  }

  private static void until(String what, BooleanSupplier done) throws Exception {
    repeatUntil(what, done, () -> frames(1));
  }

  private static void tapUntil(String what, BooleanSupplier done, Place... places) throws Exception {
    repeatUntil(what, done, () -> {
      for (Place place : places) {
        frames(20);
        if (!done.getAsBoolean()) tap(place);
      }
    });
  }
}
