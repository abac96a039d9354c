package phone;

import java.io.File;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Comparator;
import java.util.Map;
import java.util.TreeMap;
import java.util.zip.ZipEntry;
import java.util.zip.ZipOutputStream;

/** An app's files. */
final class Packages {
  /** The test's own, emptied; what it leaves there is for looking at. */
  static Path freshFolder() throws IOException {
    Path folder = Path.of(System.getProperty("folder"));
    if (Files.exists(folder))
      Files.walk(folder).sorted(Comparator.reverseOrder()).map(Path::toFile).forEach(File::delete);
    return Files.createDirectories(folder);
  }

  /** The files below these folders, by name; of two with one name the first counts. */
  static Map<String, byte[]> read(Iterable<Path> folders) throws IOException {
    Map<String, byte[]> files = new TreeMap<>();
    for (Path folder : folders) {
      for (Path file : Files.walk(folder).filter(Files::isRegularFile).toList())
        files.putIfAbsent(folder.relativize(file).toString(), Files.readAllBytes(file));
    }
    return files;
  }

  static void write(Path zip, Map<String, byte[]> assets) throws IOException {
    try (ZipOutputStream out = new ZipOutputStream(Files.newOutputStream(zip))) {
      for (Map.Entry<String, byte[]> asset : assets.entrySet()) {
        out.putNextEntry(new ZipEntry("assets/" + asset.getKey()));
        out.write(asset.getValue());
      }
    }
  }
}
