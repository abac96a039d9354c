// The first thing that a newcomer sees: a small battle and a window, made of all that the platform layer
// does.
#include <vector>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/particles.h"
#include "engine/sound.h"
#include "engine/sprite.h"
#include "host/openers.h"

using namespace engine;

namespace {
constexpr float windowTop = 372, shieldRadius = 66;

class SampleScene : public Scene {
 public:
  void onEnter() override;
  void onExit() override;
  void update(float dt) override;

 private:
  struct Bullet {
    RefPtr<Sprite> sprite;
    Vec2 speed;
    bool ours = false;
  };

  void addSky();
  void addTitle();
  void addFleet();
  void addHero();
  void addWindow();
  void fillList(ListView* list);
  void listenToTouches();

  void shoot(const char* frame, Vec2 from, Vec2 speed, bool ours);
  void spiral();
  bool hits(const Bullet& bullet);
  void moveHero(float dt);
  void destroy(Node* enemy);
  void blast(Vec2 place, float scale = 1);

  std::vector<Bullet> bullets_;
  std::vector<RefPtr<Sprite>> fleet_;
  RefPtr<Sprite> hero_, flagship_;
  RefPtr<Material> shield_;
  TextAtlas* score_ = nullptr;
  LoadingBar* power_ = nullptr;
  float time_ = 0, angle_ = 0, flash_ = 0, goal_ = -1;
  int destroyed_ = 0;
};

RefPtr<Material> shader(const std::string& path) {
  const auto program = loadProgram(path);
  return program ? make<Material>(program) : nullptr;
}

RefPtr<Sprite> filled(const std::string& shaderPath, Size size) {
  const auto sprite = make<Sprite>("particle/spark.png");  // only its corners matter
  sprite->setMaterial(shader(shaderPath));
  sprite->setContentSize(size);
  return sprite;
}

void SampleScene::onEnter() {
  if (hero_) return;
  textures().loadSheet("picture/bullets.plist");
  addSky();
  addTitle();
  addFleet();
  addHero();
  addWindow();
  listenToTouches();
  every(0.09f, [this](float) { spiral(); });
  every(0.16f, [this](float) {
    for (const float side : {-22.f, 22.f})
      shoot("bolt", hero_->getPosition() + Vec2{side, 40}, {0, 900}, true);
  });
  setUpdating(true);
  sound().playMusic("audio/music.mp3");
}

void SampleScene::onExit() { sound().stopMusic(); }

void SampleScene::addSky() {
  const Size size = getContentSize();
  const auto sky = filled("shader/space.fsh", size);
  if (Material* material = sky->getMaterial()) material->setFloat("u_shape", size.height / size.width);
  sky->setPosition(getCenter());
  add(sky, -10);
}

void SampleScene::addTitle() {
  const auto line = [&](const char* text, TextStyle style, float fromTop, Color color) {
    const auto label = make<Label>(text, style);
    label->setAnchor(0.5f, 0.5f);
    label->setPosition(getContentSize().width / 2, getContentSize().height - fromTop);
    label->setColor(color);
    add(label, 20);
    return label;
  };
  TextStyle large, small;
  large.size = 50;
  small.size = 21;
  large.outline = {10, 42, 110, 255};
  large.outlineWidth = 3;
  large.shadow = {0, 0, 0, 160};
  large.shadowOffset = {3, -4};
  small.outlineWidth = 1;
  const auto title = line("星空弹幕 Starfire", large, 52, {255, 232, 150, 255});
  line("点击天空，战机就会飞过去  ·  Tap the sky to fly there", small, 98, {200, 228, 255, 255});
  title->setScale(0.2f);
  title->run(ease(Ease::BackOut, scaleTo(0.6f, 1)));
}

void SampleScene::addFleet() {
  const float top = getContentSize().height;
  const auto enemy = [&](const char* picture, Vec2 place, float delay) {
    const auto sprite = make<Sprite>(picture);
    sprite->setPosition(place);
    const auto sway = [](float x) { return ease(Ease::SineInOut, moveBy(1.6f, {x, 0})); };
    sprite->run(sequence({wait(delay), repeat(sequence({sway(46), sway(-46)}))}));
    add(sprite, 5);
    fleet_.push_back(sprite);
    return sprite;
  };
  const Vec2 places[] = {{70, top - 190}, {165, top - 245}, {430, top - 245}, {525, top - 190}};
  for (size_t i = 0; i < std::size(places); ++i) enemy("picture/enemy.png", places[i], float(i) * 0.2f);
  flagship_ = enemy("picture/enemy_heavy.png", {297, top - 205}, 0.3f);
  flagship_->setScale(1.5f);
}

void SampleScene::addHero() {
  hero_ = make<Sprite>("picture/hero.png");
  hero_->setPosition(320, windowTop + 110);
  add(hero_, 6);
  for (const float side : {-11.f, 11.f})
    if (const auto jet = Particles::load("particle/exhaust.plist")) {
      jet->setPosition(64 + side, 12);
      hero_->add(jet, -1);
    }
  const auto bubble = filled("shader/shield.fsh", {shieldRadius * 2.2f, shieldRadius * 2.2f});
  shield_ = bubble->getMaterial();
  bubble->setBlend(additiveBlend);
  bubble->setPosition(hero_->getCenter());
  hero_->add(bubble, 1);
}

void SampleScene::addWindow() {
  const auto window = loadLayout("layout/sample_window.json");
  if (!window) return;
  window->setPosition(0, -windowTop);
  window->run(ease(Ease::BackOut, moveTo(0.7f, {0, 0})));
  add(window, 30);
  score_ = window->find<TextAtlas>("Atlas_Score");
  power_ = window->find<LoadingBar>("Bar_Power");
  if (auto* list = window->find<ListView>("List_Open")) fillList(list);
  if (auto* button = window->find<Button>("Button_Blast"))
    button->onTap([this] {
      for (const auto& enemy : fleet_) destroy(enemy);
    });
  if (auto* music = window->find<CheckBox>("CheckBox_Music"))
    music->onChange([](CheckBox*, bool on) {
      if (on) {
        sound().resumeMusic();
      } else {
        sound().pauseMusic();
      }
    });
  if (auto* volume = window->find<Slider>("Slider_Volume"))
    volume->onChange([](Slider*, int percent) {
      sound().setMusicVolume(float(percent) / 100);
      sound().setEffectVolume(float(percent) / 100);
    });
}

// One row for all that the host can open.
void SampleScene::fillList(ListView* list) {
  for (const Opener& opener : openers()) {
    if (opener.crowd) continue;
    Widget* const fresh = list->pushModel();
    if (!fresh) return;
    if (auto* name = fresh->find<Text>("Label_Name")) name->setString(opener.kind + " " + opener.name);
    if (auto* help = fresh->find<Text>("Label_Help")) help->setString(opener.help);
    fresh->onTap([&opener] {
      sound().playEffect("audio/tap.wav");
      opener.open();
    });
  }
}

void SampleScene::listenToTouches() {
  const auto listener = make<TouchListener>();
  listener->began = [this](const Touch& touch) {
    if (touch.position.y < windowTop) return false;
    goal_ = touch.position.x;
    blast(touch.position, 0.6f);
    return true;
  };
  listener->moved = [this](const Touch& touch) { goal_ = touch.position.x; };
  listener->ended = [this](const Touch&) { goal_ = -1; };
  listener->cancelled = listener->ended;
  events().listenTouch(this, listener);
}

void SampleScene::shoot(const char* frame, Vec2 from, Vec2 speed, bool ours) {
  const auto sprite = make<Sprite>(frame);
  sprite->setPosition(from);
  add(sprite, ours ? 4 : 8);
  bullets_.push_back({sprite, speed, ours});
}

void SampleScene::spiral() {
  if (!flagship_->isVisible()) return;
  const char* const colors[] = {"bullet_round", "bullet_gold", "bullet_blue", "bullet_green"};
  angle_ += 7.5f;
  for (int arm = 0; arm < 8; ++arm) {
    const float turn = radians(angle_ * (arm % 2 ? 1.f : -1.f) + float(arm) * 45);
    shoot(colors[arm % 4], flagship_->getPosition(), Vec2{std::cos(turn), std::sin(turn)} * 125, false);
  }
}

bool SampleScene::hits(const Bullet& bullet) {
  const Vec2 place = bullet.sprite->getPosition();
  if (!bullet.ours) {
    if ((place - hero_->getPosition()).length() > shieldRadius) return false;
    flash_ = 1;
    return true;
  }
  for (const auto& enemy : fleet_)
    if (enemy->isVisible() && (place - enemy->getPosition()).length() < 34 * enemy->getScale()) {
      if (enemy != flagship_) destroy(enemy);
      return true;
    }
  return false;
}

void SampleScene::destroy(Node* enemy) {
  if (!enemy->isVisible()) return;
  blast(enemy->getPosition(), enemy->getScale());
  enemy->setVisible(false);
  enemy->setOpacity(0);
  enemy->run(sequence({wait(2), show(true), fadeIn(0.5f)}));
  if (score_) score_->setString(int64_t(++destroyed_) * 100);
}

void SampleScene::blast(Vec2 place, float scale) {
  sound().playEffect("audio/explosion.wav", false, 1.4f - 0.3f * scale, (place.x - 320) / 400, 0.5f);
  const auto sparks = Particles::load("particle/explosion.plist");
  if (!sparks) return;
  sparks->setPosition(place);
  sparks->setScale(scale);
  sparks->setAutoRemove(true);
  add(sparks, 10);
}

void SampleScene::moveHero(float dt) {
  const float goal = goal_ >= 0 ? goal_ : 320 + 170 * std::sin(time_ * 0.8f), x = hero_->getPosition().x;
  const float step = (goal - x) * std::min(1.f, dt * 5);
  hero_->setPositionX(x + step);
  hero_->setRotation(std::clamp(step / std::max(dt, 0.001f) * 0.05f, -20.f, 20.f));
}

void SampleScene::update(float dt) {
  time_ += dt;
  moveHero(dt);
  flash_ = std::max(0.f, flash_ - dt * 3);
  if (shield_) shield_->setFloat("u_strength", 0.45f + 0.9f * flash_);
  if (power_) power_->setPercent(55 + 45 * std::sin(time_));
  const Rect field{-20, windowTop - 10, getContentSize().width + 40,
                   getContentSize().height - windowTop + 30};
  std::erase_if(bullets_, [&](const Bullet& bullet) {
    const Vec2 place = bullet.sprite->getPosition() + bullet.speed * dt;
    bullet.sprite->setPosition(place);
    if (field.contains(place) && !hits(bullet)) return false;
    bullet.sprite->remove();
    return true;
  });
}
}  // namespace

void addSampleOpeners(std::vector<Opener>& all) {
  all.push_back(
      {"scene", "sample", "a small battle and a window", [] { director().run(make<SampleScene>()); }});
}
