/*
 * Runs the bullet engine on its own, with two sprites as hero and boss. scene() wraps create(),
 * whose init() builds the sprites and starts pattern 0 at the boss. After that each update steps
 * BarrageMgr with the hero's position and then moves both sprites. Views of bullets are kept by
 * object id in m_mapView.
 */
#include "battle/barrage/editor_scene.h"

#include <cstdlib>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/port.h"

static engine::Size Window() { return engine::director().getDesignSize(); }
// Divides by 2^31, so a 31-bit number lands from 0 up to, but not including, 1.
static double LooseUnit() { return LooseRand() / 2147483648.0; }

engine::RefPtr<engine::Scene> BarrageEditorScene::scene() {
  auto scene = engine::make<engine::Scene>();
  scene->add(create());
  return scene;
}

engine::RefPtr<BarrageEditorScene> BarrageEditorScene::create() {
  auto layer = engine::make<BarrageEditorScene>();
  return layer->init() ? layer : nullptr;
}

bool BarrageEditorScene::init() {
  std::srand(unsigned(Battle().GetServerTime()));
  // Must come before the boss's position is read below, since it creates the sprite.
  gameInit();
  setUpdating(true);
  const engine::Vec2 boss = m_poBossSprite->getPosition();
  BarrageMgr::Instance()->runSolution(0, {boss.x, boss.y}, "0(1(0,1(0,0,2)),1,1,1)", 0);
  return true;
}

void BarrageEditorScene::gameInit() {
  const engine::Size window = Window();
  m_poHeroSprite = engine::make<engine::Sprite>("barrage/Craft_Hero.png");
  m_poHeroSprite->setPosition(window.width / 2, window.height / 15);
  m_poHeroSprite->setScale(0.35f);
  add(m_poHeroSprite);
  m_nHeroDir = 1;
  m_poBossSprite = engine::make<engine::Sprite>("barrage/Craft_Boss.png");
  m_poBossSprite->setPosition(window.width / 2, window.height * 12 / 15);
  m_poBossSprite->setRotation(180);
  add(m_poBossSprite);
  DrawBossTarget();
}

void BarrageEditorScene::DrawBossTarget() {
  m_nBossTargetX = ToInt(Window().width * LooseUnit());
  m_nBossStep = ToInt(2 + 4 * LooseUnit());
}

void BarrageEditorScene::update(float) {
  const engine::Vec2 hero = m_poHeroSprite->getPosition();
  // The bullets see the hero where the last frame left it; it moves only afterwards.
  BarrageMgr::Instance()->update(ToInt(hero.x), ToInt(hero.y));
  adjustHeroBoss();
}

void BarrageEditorScene::adjustHeroBoss() {
  constexpr int step = 4;
  const int x = ToInt(m_poHeroSprite->getPosition().x);
  const float half = m_poHeroSprite->getContentSize().width / 2;
  const int next = m_nHeroDir ? x + step : x - step;
  // At an edge the hero only turns round and stands still for that update; the next one moves it 4
  // back.
  if (m_nHeroDir ? float(next) > Window().width - half : float(next) < half)
    m_nHeroDir = !m_nHeroDir;
  else
    m_poHeroSprite->setPositionX(float(next));

  const int boss = ToInt(m_poBossSprite->getPosition().x);
  m_poBossSprite->setPositionX(float(m_nBossTargetX < boss ? boss - m_nBossStep : boss + m_nBossStep));
  // Compares the position before the move. With step 4 and target 100, a boss at 96 moves to 100
  // and keeps its target; the next update carries it to 104 and draws a new one.
  if (std::abs(m_nBossTargetX - boss) < m_nBossStep) DrawBossTarget();
}

void BarrageEditorScene::newBarrage(BarrageObj* o) {
  // An id already in the map is left alone, so repeated calls add no second sprite.
  auto [view, isNew] = m_mapView.try_emplace(GetObjID(o));
  if (!isNew) return;
  const std::string picture = "barrage/bullet" + std::to_string(o->m_nRootId) + ".png";
  view->second = {engine::make<engine::Sprite>(picture), GetObjID(o)};
  // Placed before it is added, so it first appears where the object is.
  adjustBarrage(o, &view->second);
  add(view->second.m_poSprite);
}

void BarrageEditorScene::adjustBarrage(BarrageObj* o, ViewObject* view) {
  view->m_poSprite->setPosition(GetPosX(o), GetPosY(o));
  // Objects keep radians, sprites take degrees.
  view->m_poSprite->setRotation(GetAngle(o) * 180 / kPi);
  // Despite the name, 1 is fully opaque (255) and 0 invisible.
  view->m_poSprite->setOpacity(static_cast<uint8_t>(ToInt(GetTransparency(o) * 255)));
}

void BI_BossForDemo_Fight(BarrageObj* o) {
  if (o->m_poCore) Body().BossFight(o->m_poCore);
}
void BI_BossForDemo_Normal(BarrageObj* o) {
  if (o->m_poCore) Body().BossNormal(o->m_poCore);
}
void BI_BossForDemo_PlayAction1(BarrageObj*, const std::string&) {}
void BI_BossForDemo_PlayAction2(BarrageObj*, const std::string&, const std::string&) {}
void BI_BossForDemo_PlayAction3(BarrageObj*, const std::string&, const std::string&, const std::string&) {}
