/*
 * Gives nodes a shader as their material and fills in its values. setLook returns null when there
 * is no node or no material, and setFloats accepts that null, so most effects chain the two
 * without a check. The flowing light also runs an action under a fixed tag, which moves the band
 * and by which it can be found and stopped; the other effects set their values once.
 */
#include "ui/shader_effects.h"

#include "engine/action.h"
#include "engine/shader.h"
#include "model/loading_data.h"

using namespace engine;

static constexpr int kLiuGuangTag = 100000;

// The look for this node alone; null while effects are switched off.
static RefPtr<Material> setLook(Node* node, const std::string& shader) {
  const auto look = LoadingData::GetInstance()->GetFshFromCache(shader, false);
  if (node && look) node->setMaterial(look);
  return node ? look : nullptr;
}

static void setFloats(const RefPtr<Material>& look,
                      std::initializer_list<std::pair<const char*, float>> values) {
  if (!look) return;
  for (const auto& [name, value] : values) look->setFloat(name, value);
}

// --- Flowing light: a band that sweeps across ---

namespace {
struct Sweep {
  float factor, width, angle, seconds, pause;
  bool repeat, reverse;
};
}  // namespace

static void runSweep(Node* node, const Sweep& sweep) {
  if (!node) return;
  // Ends an earlier sweep, so that a node never has two of them under the tag.
  node->stopByTag(kLiuGuangTag);
  const auto look = setLook(node, "Shaders2D/shader_liuguang.fsh");
  setFloats(look, {{"factor", sweep.factor}, {"width", sweep.width}, {"offset", 0}, {"jiaodu", sweep.angle}});
  // The offset runs from 0 to 2, or back from 2 to 0 in reverse. The action holds the material by
  // reference count, and without one it runs with no effect.
  RefPtr<Action> action =
      floatOver(sweep.seconds, sweep.reverse ? 2 : 0, sweep.reverse ? 0 : 2, [look](float offset) {
        setFloats(look, {{"offset", offset}});
      });
  // The pause follows each pass: 1 second and a pause of 2 start a sweep every 3 seconds. A single
  // sweep ignores the pause.
  if (sweep.repeat) action = repeat(sequence({action, wait(sweep.pause)}));
  node->run(action, kLiuGuangTag);
}

void RunLiuGuangEffect(const Ui& widget, float angle, float seconds, float pause, bool repeat, bool reverse) {
  runSweep(widget.Get(), {1.8f, 0.5f, angle, seconds, pause, repeat, reverse});
}

void RunNodeLiuGuangEffect(Node* node, float angle, float seconds, float pause, bool repeat) {
  // Nodes get a lower factor and a greater width than widgets do, and can't sweep in reverse.
  runSweep(node, {0.8f, 1.2f, angle, seconds, pause, repeat, false});
}

void StopLiuGuangEffect(const Ui& widget) {
  if (!widget) return;
  // This alone would leave the band standing at its last offset, since the material stays on the
  // node.
  widget.Get()->stopByTag(kLiuGuangTag);
  widget.Gray(false);
}

// --- The others ---

void RunNRoundEffect(Node* node, float rate, float speed) {
  setFloats(setLook(node, "Shaders2D/liuguang_round.fsh"), {{"u_rate", rate}, {"u_speed", speed}});
}
void RunRoundEffect(const Ui& widget, float rate, float speed) { RunNRoundEffect(widget.Get(), rate, speed); }
void RunSignalEffect(const Ui& widget) { setLook(widget.Get(), "Shaders2D/signal.fsh"); }
void RunBreathEffect(const Ui& widget) { setLook(widget.Get(), "Shaders2D/breath.fsh"); }
void RunPartBoomEffect(const Ui& widget, float percent) {
  setFloats(setLook(widget.Get(), "Shaders2D/login_boom.fsh"), {{"percent", percent}});
}
void RunStarEffect(const Ui& widget, float width, float height) {
  // The size is a vector, which setFloats can't pass, hence the separate check for null.
  if (const auto look = setLook(widget.Get(), "Shaders2D/xingkongr2l.fsh"))
    look->setVec2("resolution", {width, height});
}
