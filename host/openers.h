#pragma once
#include <functional>
#include <string>
#include <vector>

// Something that the command line opens by --kind name, as in --scene sample or --dialog 12.
struct Opener {
  std::string kind, name, help;
  std::function<void()> open;  // on top of what is open already
  bool crowd = false;          // one of thousands: not in the sample scene's menu
};

// All there is. A folder offers its own in one function, which openers.cpp calls.
const std::vector<Opener>& openers();
const Opener* findOpener(const std::string& kind, const std::string& name);
std::string listOpeners(const std::string& kind);

void addSampleOpeners(std::vector<Opener>& all);
void addStartOpeners(std::vector<Opener>& all);
void addFileOpeners(std::vector<Opener>& all);
void addPatternOpeners(std::vector<Opener>& all);
void addUnitOpeners(std::vector<Opener>& all);
void addBattleOpeners(std::vector<Opener>& all);
void addEffectOpeners(std::vector<Opener>& all);
void addGameOpeners(std::vector<Opener>& all);
void addListOpeners(std::vector<Opener>& all);
void addHomeOpeners(std::vector<Opener>& all);
void addWidgetOpeners(std::vector<Opener>& all);

void enterSamples();  // with the sample account, without a login
void endServices();   // the sample server and what else an opener has started

// Windows need a scene to stand in: the home scene, unless another one runs.
void openOnScene(const std::function<void()>& open);
void openRoute(const struct Route& route);  // from the home screen
