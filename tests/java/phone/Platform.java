package phone;

import java.util.ArrayList;
import java.util.Arrays;
import java.util.List;
import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;

/** Behind the methods that the game calls: writes the calls down, and answers what a test has laid ready. */
public final class Platform {
  private record Call(String name, List<Object> arguments) {}

  private static final List<Call> calls = new ArrayList<>();
  static final Map<String, Object> answers = new ConcurrentHashMap<>();

  public static synchronized void told(String name, Object... arguments) {
    calls.add(new Call(name, Arrays.asList(arguments)));
  }

  public static boolean flag(String name, Object... arguments) {
    told(name, arguments);
    return (Boolean) answers.getOrDefault(name, false);
  }

  public static String text(String name) {
    told(name);
    return (String) answers.getOrDefault(name, "");
  }

  /** The arguments of each call so far. */
  static synchronized List<List<Object>> callsOf(String name) {
    return calls.stream().filter(call -> call.name.equals(name)).map(Call::arguments).toList();
  }

  static int count(String name) { return callsOf(name).size(); }

  static List<String> log() {
    return callsOf("KXLog").stream().map(arguments -> (String) arguments.get(0)).toList();
  }

  static long logged(String part) { return log().stream().filter(line -> line.contains(part)).count(); }

  static void check(boolean good, String what) {
    if (!good) throw new AssertionError(what + "\nThe log:\n" + String.join("\n", log()));
  }

  static void checkEqual(Object found, Object expected) {
    check(expected.equals(found), "found " + found + " in place of " + expected);
  }
}
