package phone;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.io.BufferedReader;
import java.io.IOException;
import java.io.Writer;
import java.nio.file.Path;
import java.util.ArrayList;
import java.util.Arrays;
import java.util.Collections;
import java.util.List;

/** The process of server.cpp. It serves in step with the game's frames, so no load makes it seem dead. */
final class Server {
  final String webAddress;
  final List<Path> assets;
  String roleName = "";
  private final List<String> requests = new ArrayList<>();
  private final Process process;
  private final BufferedReader from;
  private final Writer to;

  Server(Path folder) throws IOException {
    process = new ProcessBuilder(System.getProperty("server"), folder.toString())
                  .redirectError(ProcessBuilder.Redirect.INHERIT)
                  .start();
    from = process.inputReader(UTF_8);
    to = process.outputWriter(UTF_8);
    webAddress = line();
    assets = Arrays.stream(line().split("\t")).map(Path::of).toList();
  }

  private String line() throws IOException {
    String line = from.readLine();
    Platform.check(line != null, "the server has ended");
    return line;
  }

  void serve() throws IOException {
    to.write('\n');
    to.flush();
    String[] parts = line().split("\t", 2);
    if (!parts[0].isEmpty()) Collections.addAll(requests, parts[0].split(" "));
    roleName = parts[1];
  }

  int count(String request) { return Collections.frequency(requests, request); }

  void end() throws IOException, InterruptedException {
    to.close();
    Platform.checkEqual(process.waitFor(), 0);
  }
}
