#include <sstream>

#include "base/scene_base.h"
#include "engine/log.h"
#include "features/common/shortcuts.h"
#include "home/main_ui_layer.h"
#include "host/samples/routes.h"
#include "ui/common_wnd.h"
#include "ui/scene_manager.h"

using namespace engine;

static void findTappable(Node& node, std::string name, std::vector<Tappable>& found) {
  auto* const widget = dynamic_cast<Widget*>(&node);
  if (!node.isVisible() || (widget && !widget->isEnabled())) return;
  if (!node.getName().empty() && node.getName()[0] != '_') name = node.getName();
  if (widget && widget->isTouchEnabled()) found.push_back({name, widget});
  for (const auto& child : node.getChildren()) findTappable(*child, name, found);
}

std::vector<Tappable> TappableWidgets() {
  Node* front = CommonWnd::Get()->isEnabled() ? CommonWnd::Get() : home().GetTopDialog();
  if (!front) front = home().getMainUILayer();
  std::vector<Tappable> found;
  if (front) findTappable(*front, "", found);
  return found;
}

Widget* FindTappable(const std::string& step) {
  const size_t mark = step.find('#');
  int left = mark == step.npos ? 1 : std::atoi(step.c_str() + mark + 1);
  for (const auto& [name, widget] : TappableWidgets()) {
    if (name == step.substr(0, mark) && --left == 0) return widget;
  }
  return nullptr;
}

namespace {
constexpr const char* kFollower = "route";

bool takeStep(const std::string& step) {
  if (step == "-") return true;
  if (const int dialog = std::atoi(step.c_str())) {
    OpenDialog(Dialog_Type(dialog));
    return true;
  }
  const RefPtr<Widget> widget = FindTappable(step);
  if (widget) widget->click();
  return widget != nullptr;
}

class Follower : public Node {
 public:
  explicit Follower(const Route& route) : steps_(route.steps), then_(route.then) {
    steps_ >> step_;
    every(0.5f, [this](float) { goOn(); });
  }

 private:
  void goOn() {
    constexpr int kPatience = 40;
    if (step_.empty()) {
      if (then_) then_();
      remove();
    } else if (takeStep(step_)) {
      step_.clear();
      steps_ >> step_;
    } else if (++waited_ == kPatience) {
      log("route %s: %s is missing", steps_.str().c_str(), step_.c_str());
      remove();
    }
  }

  std::istringstream steps_;
  std::string step_;
  std::function<void()> then_;
  int waited_ = 0;
};
}  // namespace

void FollowRoute(const Route& route) {
  SceneManager::GetInstance()->GetScene()->add(make<Follower>(route), 0, std::string(kFollower));
}

bool IsFollowingRoute() { return IsHome() && SceneManager::GetInstance()->GetScene()->child(kFollower); }
