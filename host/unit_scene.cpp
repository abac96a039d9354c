// Plays a unit's script over and over and says what it does. The hero follows the finger.
#include <algorithm>
#include <map>
#include <memory>

#include "battle/scripts/unit_recorder.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "host/openers.h"

using namespace engine;

namespace {
// Touches only change hero_; step() passes it to the run, and update() draws once the due steps
// are done. run_ is null before the first step and again after onExit().
class UnitScene : public Scene {
 public:
  explicit UnitScene(int unit) : unit_(unit) {}
  void onEnter() override;
  void onExit() override { run_.reset(); }
  void update(float dt) override;

 private:
  void step();
  void drawShapes();
  void say();
  static constexpr size_t kLines = 12;
  int unit_;
  // Seconds not yet played; less than one step remains after update().
  float time_ = 0;
  Vec2 hero_{320, 150};
  std::unique_ptr<UnitRecorder> run_;
  // Both are added to the scene in the first onEnter() and kept here as plain pointers for
  // redrawing.
  Drawing* drawing_ = nullptr;
  Label* lines_ = nullptr;
};

void UnitScene::onEnter() {
  // The scene can be entered again, and must not get a second set of children and listeners.
  if (!drawing_) {
    const auto drawing = make<Drawing>();
    add(drawing_ = drawing.get());
    const auto lines = make<Label>("", TextStyle{});
    lines->setAnchor(0, 0);
    lines->setPosition(20, 20);
    add(lines_ = lines.get(), 1);
    const auto finger = make<TouchListener>();
    finger->began = [this](const Touch& touch) {
      hero_ = touch.position;
      return true;
    };
    finger->moved = [this](const Touch& touch) { hero_ = touch.position; };
    events().listenTouch(this, finger);
  }
  setUpdating(true);
}

void UnitScene::step() {
  // Covers the first step, the return after onExit() and a unit that is gone: each starts the
  // script from its beginning.
  if (!run_ || !run_->IsAlive()) {
    run_.reset();  // gives back the battle's ports before the next one takes them
    run_ = std::make_unique<UnitRecorder>(unit_);
  }
  // The hero is placed before the step, so that the script runs against the finger's latest
  // position. It is looked up each time because a new run has its own manager.
  if (BarrageObj* hero = run_->mgr.m_poHero) {
    SetPosX(hero, hero_.x);
    SetPosY(hero, hero_.y);
  }
  run_->Step();
}

void UnitScene::update(float dt) {
  // Plays fixed steps of 1/60 s whatever the frame rate: 0.04 s gives two steps and leaves about
  // 0.007 s. The cap drops the rest of a long stall rather than catching up on it.
  for (time_ = std::min(time_ + dt, 0.1f); time_ >= 1 / 60.f; time_ -= 1 / 60.f) step();
  // A first frame shorter than one step has not created a run yet.
  if (!run_) return;
  drawShapes();
  say();
}

// Red while it can be hit.
void UnitScene::drawShapes() {
  drawing_->clear();
  drawing_->dot(hero_, 10, {80, 255, 160, 255});
  BarrageObjPlus* unit = run_->GetUnit();
  if (!unit) return;
  const BS_Vec2 at = unit->ConvertToSky();
  const float angle = unit->GetAngle(), size = 30 * unit->m_fScaleX;
  // A triangle with its tip along the angle and its base through the unit's position. At scale 1
  // and angle 0 the tip is 30 ahead in y and the base is 42 wide.
  const BS_Vec2 ahead{size * Sine(angle), size * Cosine(angle)}, aside{-ahead.y * 0.7f, ahead.x * 0.7f};
  // Clamped first, since a float outside the byte's range has no defined conversion.
  const auto alpha = uint8_t(std::clamp(unit->m_oAttr.Alpha, 0.f, 1.f) * 255);
  const Color color = run_->m_bCanBeHit ? Color{255, 96, 80, alpha} : Color{130, 130, 150, alpha};
  drawing_->polygon(
      {{at.x + ahead.x, at.y + ahead.y}, {at.x + aside.x, at.y + aside.y}, {at.x - aside.x, at.y - aside.y}},
      color);
}

void UnitScene::say() {
  const auto& events = run_->m_oEvents;
  std::string text = "unit " + std::to_string(unit_);
  // Shows the last kLines events. Subtracting the smaller number keeps the unsigned start from
  // wrapping: 30 events start at 18, 5 at 0.
  for (size_t i = events.size() - std::min(events.size(), kLines); i < events.size(); ++i)
    text += "\n" + events[i].m_strWhat;
  lines_->setText(text);
}
}  // namespace

void addUnitOpeners(std::vector<Opener>& all) {
  // The registry has to be filled before its units are read.
  AddScripts();
  const auto& units = ScriptRegistry::Instance().GetUnits();
  // The copy into a map lists the units by ascending number.
  for (const auto& [id, entry] : std::map<int, UnitEntry>(units.begin(), units.end()))
    if (entry.m_poScript->row != UnitScript::kNoUnit)
      all.push_back({"unit", std::to_string(id), "a unit's script, over and over",
                     [id = id] { director().run(make<UnitScene>(id)); }, true});
}
