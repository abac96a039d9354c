/*
 * Builds three sorts of opponents on the shared model: a still picture, a boss of whichever model
 * kind, and a monster with smoke and a death scene. Each factory returns null when init fails, so
 * later methods can count on a bound model. Hit flashes swap the model's material, and death ends
 * in IsDead, which runs the stored callback: at once for a boss, after the bursts for a monster.
 */
#include "effects/models/enemies.h"

#include <algorithm>

#include "effects/nodes/animation.h"
#include "effects/nodes/container.h"
#include "effects/port.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "engine/particles.h"
#include "engine/sprite.h"

using namespace engine;

namespace Eff {

// Under the model.
static RefPtr<BloodNode> addBlood(Node* model, float height) {
  auto blood = make<BloodNode>();
  blood->initWithJason("Monster_Lifebar.json");
  // Half the height below the origin: 180 puts the bar at -90.
  blood->setPosition(0, -height / 2);
  model->add(blood, 1);
  return blood;
}

// --- Plain enemies ---

RefPtr<EnemyNode> EnemyNode::createEnemy(const std::string& picture) {
  auto enemy = make<EnemyNode>();
  return enemy->init(picture) ? enemy : RefPtr<EnemyNode>();
}

bool EnemyNode::init(const std::string& picture) {
  auto sprite = make<Sprite>(picture);
  if (!InitBaseModelNode() || !sprite->isLoaded()) return false;
  show(sprite);
  m_pBlood = addBlood(this, sprite->getContentSize().height);
  m_pFlash = port().shader("Shaders2D/shader_breathlighting.fsh", true);
  return true;
}

Size EnemyNode::getContentSize() const { return m_pBindModel ? m_pBindModel->getContentSize() : Size(); }
void EnemyNode::setBlood(float percent) { m_pBlood->SetBloodPercent(percent); }

void EnemyNode::RED() {
  if (m_pFlash) m_pFlash->setFloat("u_opacity", 3);
  // Without the shader this sets a null material, and the picture stays as it is.
  m_pBindModel->setMaterial(m_pFlash);
}

void EnemyNode::UNRED() { m_pBindModel->setMaterial(nullptr); }

// --- Bosses ---

RefPtr<BossNode> BossNode::createBossWithArmture(uint8_t kind, const std::string& name, bool blood,
                                                 bool container, bool spine) {
  auto boss = make<BossNode>();
  return boss->init(kind, name, blood, container, spine) ? boss : RefPtr<BossNode>();
}

bool BossNode::init(uint8_t kind, const std::string& name, bool blood, bool container, bool spine) {
  constexpr float heights[] = {90, 90, 180, 250, 350}, least = 10;  // by kind, for models that have none
  if (!initWithArmature(name, container, spine, false)) return false;
  if (blood) {
    const float height = GetBindModelContentSize().height;
    // A model 4 high of kind 2 counts as 180; a kind past the end of the table, such as 7, takes
    // the last height, 350.
    m_pBlood =
        addBlood(this, height < least ? heights[std::min<size_t>(kind, std::size(heights) - 1)] : height);
  }
  // Asked first, because the container's item could also pass as one of the kinds below.
  if (m_pContainer) {
    m_pContainer->PlayActionByName("start");
  } else if (spiner()) {
    spiner()->play("start", 0);
  } else if (display()) {
    display()->play("bianxing_1", 1);
  } else if (armature() && !armature()->getAnimations().empty()) {
    // Index 0 needs at least one animation, hence the check for an empty list.
    armature()->play(size_t(0), 0);
  }
  return true;
}

void BossNode::OnDead(std::function<void()> callback) {
  // The callback may drop the last other reference, so this one holds the boss until IsDead has
  // returned.
  const RefPtr<BossNode> keep(this);
  BonesNode::OnDead(std::move(callback));
  IsDead();
}

void BossNode::setBlood(float percent) {
  if (m_pBlood) m_pBlood->SetBloodPercent(percent);
}

void BossNode::RED() {
  // The flag lets repeated hits pass without touching the material until UNRED clears it.
  if (!std::exchange(m_bRed, true)) flash(1.7f);
}
void BossNode::UNRED() {
  if (std::exchange(m_bRed, false)) flash(1);
}

// --- Monsters ---

RefPtr<MonsterNode> MonsterNode::createMonsterWithArmture(const std::string& name) {
  auto monster = make<MonsterNode>();
  return monster->init(name) ? monster : RefPtr<MonsterNode>();
}

bool MonsterNode::init(const std::string& name) {
  constexpr int puffs = 10;
  if (!initWithArmature(name, false, false, false)) return false;
  const auto [width, height] = GetBindModelContentSize();
  // At a width of 90, smoke of size 30 goes to x -30 and of size 20 to x 30, both at the lower
  // edge.
  for (const auto& [size, side] : {std::pair{30.f, -1.f}, {20.f, 1.f}}) {
    const auto smoke = Particles::smoke(puffs, size, 100);
    smoke->setPosition(side * width / 3, -height / 2);
    add(smoke);
  }
  return true;
}

void MonsterNode::onFight() {
  if (armature()) PlayAnimationMixWithNames1(armature(), "DaiJi", "GongJi", {}, true);
}
void MonsterNode::toNormal() {
  if (armature()) PlayAnimationOnceWithName(armature(), "DaiJi", {}, true);
}

void MonsterNode::OnDead(std::function<void()> callback) {
  BonesNode::OnDead(std::move(callback));
  // Puts a piece where the model is, under a name by which the final step finds it again. A piece
  // that could not be loaded is left out.
  const auto place = [this](Node* node, const char* name) {
    if (!node) return;
    node->setPosition(GetBindModelPosition());
    add(node, 1, std::string(name));
  };
  float longest = 0;
  const char* const bursts[][2] = {
      {"b1", "demo/Bong.plist"}, {"b2", "demo/bang.plist"}, {"b3", "battleparticle/ring2.plist"}};
  for (const auto& [name, path] : bursts) {
    const RefPtr<Particles> burst = Particles::load(path);
    if (burst) longest = std::max(longest, burst->getDuration());
    place(burst, name);
  }
  const RefPtr<Armature> blast = Armature::create("baozha");
  if (blast) blast->play(size_t(0));
  place(blast, "d4");
  // With bursts of 0.5 and 1.2 seconds the model fades over 1.2, and the pieces go after 2.2. With
  // no burst loaded, the wait is 1 second.
  m_pBindModel->run(fadeOut(longest));
  run(sequence({wait(longest + 1), call([this] {
                  for (const char* const name : {"d4", "b1", "b2", "b3"})
                    if (Node* const piece = child(name)) piece->remove();
                  // Comes last because the callback may drop this monster; nothing here touches it
                  // afterwards.
                  IsDead();
                })}));
}

}  // namespace Eff
