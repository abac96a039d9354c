#include "host/options.h"

#include <algorithm>
#include <cstdio>
#include <set>

#include "host/app.h"
#include "host/openers.h"

namespace {
struct Row {
  const char *name, *argument, *help;
  bool (*read)(Options& options, const char* text);
};

bool readTouch(Options& options, const char* text) {
  ScriptedTouch touch;
  auto& [from, to, frame] = touch;
  const bool drag = std::sscanf(text, "%f,%f:%f,%f@%d", &from.x, &from.y, &to.x, &to.y, &frame) == 5;
  if (!drag && std::sscanf(text, "%f,%f@%d", &from.x, &from.y, &frame) != 3) return false;
  if (!drag) to = from;
  options.touches.push_back(touch);
  return true;
}

const Row rows[] = {
    {"size", "WxH", "size of the window or picture in pixels",
     [](Options& o, const char* text) {
       return std::sscanf(text, "%dx%d", &o.width, &o.height) == 2 && std::min(o.width, o.height) >= 16 &&
              std::max(o.width, o.height) <= 8192;
     }},
    {"headless", nullptr, "draw into memory, without a window or sound",
     [](Options& o, const char*) { return o.headless = true; }},
    {"frames", "N", "stop after N frames",
     [](Options& o, const char* text) { return std::sscanf(text, "%d", &o.frames) == 1 && o.frames > 0; }},
    {"picture", "FILE.png", "save the last frame",
     [](Options& o, const char* text) {
       o.picture = text;
       return true;
     }},
    {"sheet", nullptr, "save six moments side by side instead of the last frame",
     [](Options& o, const char*) { return o.sheet = true; }},
    {"tap", "X,Y@FRAME", "touch there at that frame; X,Y:X,Y@FRAME drags", readTouch},
    {"stand-ins", nullptr, "make up missing layouts and pictures",
     [](Options& o, const char*) { return o.standIns = true; }},
    {"statistics", nullptr, "show the frame statistics",
     [](Options& o, const char*) { return o.statistics = true; }},
    {"assets", "FOLDER|ZIP", "look there for files before samples/",
     [](Options& o, const char* text) {
       o.assets.emplace_back(text);
       return true;
     }},
    {"font", "FILE", "the font of texts that name none",
     [](Options& o, const char* text) {
       o.font = text;
       return true;
     }},
};

void printOption(const std::string& name, const std::string& help) {
  std::printf("  --%-22s  %s\n", name.c_str(), help.c_str());
}

// The kinds of what can be opened, each with its first name and how many there are.
void printKinds() {
  std::set<std::string> told;
  for (const Opener& first : openers()) {
    if (!told.insert(first.kind).second) continue;
    const auto count = std::ranges::count(openers(), first.kind, &Opener::kind);
    printOption(first.kind + " NAME",
                "such as " + first.name + "; --" + first.kind + " '?' lists all " + std::to_string(count));
  }
}

void printHelp() {
  std::printf(
      "Opens the game in a window, or draws it into memory where there is no display.\n"
      "The mouse is a finger: click to tap, and drag to steer the plane, which fires by itself.\n"
      "Escape is the phone's back key.\n\n");
  for (const Row& row : rows)
    printOption(row.name + (row.argument ? std::string(" ") + row.argument : ""), row.help);
  std::printf("\nWhat can be opened, several on top of each other:\n\n");
  printKinds();
}

int wrong(const std::string& text) {
  std::fprintf(stderr, "%s\n", text.c_str());
  return 2;
}

bool isKind(const std::string& kind) {
  return std::any_of(openers().begin(), openers().end(), [&](const Opener& one) { return one.kind == kind; });
}
}  // namespace

std::optional<Options> parseOptions(int count, char** arguments, int& result) {
  Options options;
  std::vector<std::pair<std::string, std::string>> open;
  const auto stop = [&](int code) {
    result = code;
    return std::nullopt;
  };
  bool wantsHelp = false;
  for (int i = 1; i < count; ++i) {
    const std::string text = arguments[i], name = text.starts_with("--") ? text.substr(2) : "";
    const Row* row =
        std::find_if(std::begin(rows), std::end(rows), [&](const Row& one) { return name == one.name; });
    if (name == "help" || text == "-h")
      wantsHelp = true;
    else if (name.empty())
      return stop(wrong("What is " + text + "? --help lists the options."));
    else if (row != std::end(rows) && !row->argument)
      row->read(options, nullptr);
    else if (++i == count)
      return stop(wrong(text + " needs something after it, or is unknown; see --help."));
    else if (row == std::end(rows))
      open.emplace_back(name, arguments[i]);
    else if (!row->read(options, arguments[i]))
      return stop(wrong(text + " takes " + row->argument + ": " + row->help));
  }
  if (!findHostFiles(options)) return stop(2);
  if (wantsHelp) {
    printHelp();
    return stop(0);
  }
  for (const auto& [kind, name] : open) {
    if (!isKind(kind)) return stop(wrong("There is no option --" + kind + "; --help lists them."));
    if (name == "?") {
      std::fputs(listOpeners(kind).c_str(), stdout);
      return stop(0);
    }
    const Opener* opener = findOpener(kind, name);
    if (!opener) return stop(wrong("There is no " + kind + " " + name + "; --" + kind + " '?' lists them."));
    options.open.push_back(opener);
  }
  return options;
}
