// Plays a bullet pattern over and over. The hero follows the finger, so that aimed shots can be tried.
#include <algorithm>
#include <map>
#include <memory>

#include "battle/barrage/registry.h"
#include "battle/scripts/recorder.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "host/openers.h"

using namespace engine;

namespace {
constexpr int restFrames = 30;

class PatternScene : public Scene {
 public:
  explicit PatternScene(int pattern) : pattern_(pattern) {}
  void onEnter() override;
  void onExit() override { run_.reset(); }
  void update(float dt) override;

 private:
  void start();
  void drawBullets();
  int pattern_, rest_ = 0;
  float time_ = 0;
  Vec2 hero_{320, 150};
  std::unique_ptr<PatternRecorder> run_;
  Drawing* bullets_ = nullptr;
};

void PatternScene::onEnter() {
  if (!bullets_) {
    const auto bullets = make<Drawing>();
    add(bullets_ = bullets.get());
    const auto title = make<Label>("pattern " + std::to_string(pattern_), TextStyle{});
    title->setAnchor(0, 1);
    title->setPosition(20, getContentSize().height - 20);
    add(title, 1);
    const auto finger = make<TouchListener>();
    finger->began = [this](const Touch& touch) {
      hero_ = touch.position;
      return true;
    };
    finger->moved = [this](const Touch& touch) { hero_ = touch.position; };
    events().listenTouch(this, finger);
  }
  start();
  setUpdating(true);
}

void PatternScene::start() {
  rest_ = restFrames;
  run_.reset();  // gives back the battle's ports before the next one takes them
  run_ = std::make_unique<PatternRecorder>(pattern_, BS_Vec2{320, 800}, "1(2,3,4,5,6,7)");
}

void PatternScene::update(float dt) {
  for (time_ = std::min(time_ + dt, 0.1f); time_ >= 1 / 60.f; time_ -= 1 / 60.f) {
    if (BarrageObj* hero = run_->mgr.m_poHero) {
      SetPosX(hero, hero_.x);
      SetPosY(hero, hero_.y);
    }
    run_->Step();
    if (run_->mgr.m_oVecBullet.empty() && --rest_ <= 0) start();
  }
  drawBullets();
}

void PatternScene::drawBullets() {
  constexpr Color colors[] = {{255, 255, 255, 255}, {255, 96, 80, 255},   {90, 200, 255, 255},
                              {255, 210, 60, 255},  {130, 240, 110, 255}, {230, 120, 255, 255},
                              {255, 160, 60, 255}};
  bullets_->clear();
  bullets_->dot(hero_, 10, {80, 255, 160, 255});
  for (const BarrageObj* o : run_->mgr.m_oVecBullet) {
    if (o->m_bDead || o->m_bNoBody) continue;
    const Vec2 at{o->m_oAttr.Position.x, o->m_oAttr.Position.y};
    const BS_Vec2 way = Normalised(o->m_oAttr.Speed);
    const Vec2 ahead{way.x * 12, way.y * 12}, aside{way.y * 6, -way.x * 6};
    Color color = colors[std::clamp<size_t>(o->m_nRootId, 1, std::size(colors)) - 1];
    color.a = uint8_t(std::clamp(o->m_oAttr.Alpha, 0.f, 1.f) * 255);
    if (way == BS_Vec2{})
      bullets_->dot(at, 7, color);
    else
      bullets_->polygon({at + ahead, at + aside, at - ahead, at - aside}, color);
  }
}
}  // namespace

void addPatternOpeners(std::vector<Opener>& all) {
  AddScripts();
  const auto& patterns = ScriptRegistry::Instance().GetPatterns();
  for (const auto& [id, pattern] : std::map<int, const Pattern*>(patterns.begin(), patterns.end()))
    all.push_back({"pattern", std::to_string(id), "a bullet pattern, over and over",
                   [id = id] { director().run(make<PatternScene>(id)); }, true});
}
