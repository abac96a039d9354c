/*
 * Implements effect nodes that stay on screen until someone stops them, and a pair of circling
 * streaks. ProtectiveCover runs through three movements: Start plays the opening, whose end begins
 * the loop and the timer, and Stop plays the closing, whose end leads to callBackAndKill. That
 * method tells the owner first and then takes the node off. MotionProtective stands apart and
 * moves its streaks in update.
 */
#include "effects/nodes/keep_nodes.h"

#include <algorithm>
#include <cmath>

#include "effects/callbacks.h"

using namespace engine;

namespace Eff {

bool EffArmNode::init(const std::string& name) {
  // On failure nothing has been added, so the node can simply be dropped.
  m_pArmature = Armature::create(name);
  if (!m_pArmature) return false;
  m_pArmature->play(size_t(0), 0);
  add(m_pArmature);
  return true;
}

// --- Nodes that are kept until they are stopped ---

bool KeepNode::init(float seconds) {
  m_fDuration = seconds;
  m_bActionOver = false;
  m_bForceStop = m_bKillOnCallBack = true;
  return true;
}

// startTime and Stop must use the same name, or cancel wouldn't find the pending call.
static const char* const timer = "timesup";

void KeepNode::startTime() {
  after(
      m_fDuration, [this] { timesup(m_fDuration); }, timer);
}

void KeepNode::callBackAndKill() {
  // The callback may release the owner's reference, and the lines after it still use this node.
  const RefPtr<KeepNode> keep(this);
  fire(m_funcEnd);
  if (!m_bKillOnCallBack) return;
  stopAllActions();
  remove();
}

RefPtr<ProtectiveCover> ProtectiveCover::createProtectiveCover(float seconds, uint8_t type) {
  auto cover = make<ProtectiveCover>();
  return cover->initProtectiveCover(seconds, type) ? cover : RefPtr<ProtectiveCover>();
}

bool ProtectiveCover::initProtectiveCover(float seconds, uint8_t type) {
  // Another type than 0 or 1 still succeeds, but without an armature: Start then does nothing and
  // Stop ends the node at once.
  if (!KeepNode::init(seconds)) return false;
  if (type == 0) protectiveCoverCase0();
  if (type == 1) protectiveCoverCase1();
  return true;
}

void ProtectiveCover::show(const std::string& name) {
  m_pArmature = Armature::create(name);
  add(m_pArmature);
}

void ProtectiveCover::protectiveCoverCase0() { show("TX_Common_Shield_1"); }
void ProtectiveCover::protectiveCoverCase1() { show("TX_BaoHuZhao"); }

void ProtectiveCover::Start() {
  if (!m_pArmature) return;
  m_pArmature->play("BaoHuZhao_Start");
  m_pArmature->onMovement([this](MovementEvent event, const std::string& name) {
    if (event == MovementEvent::Start || name != "BaoHuZhao_Start") return;
    // The time counts from the end of the opening, not from the call of Start.
    startTime();
    m_pArmature->play("BaoHuZhao", 0);
  });
}

void ProtectiveCover::Stop() {
  cancel(timer);
  if (!m_pArmature) return callBackAndKill();
  m_pArmature->play("BaoHuZhao_End");
  // Takes the place of Start's listener, so a Stop during the opening can't begin the loop or the
  // timer any more.
  m_pArmature->onMovement([this](MovementEvent event, const std::string& name) {
    if (event != MovementEvent::Start && name == "BaoHuZhao_End") callBackAndKill();
  });
}

void ProtectiveCover::SetSize(Size) {
  constexpr float shown = 50;
  const Size size = m_pArmature ? m_pArmature->getContentSize() : Size();
  const float longer = std::max(size.width, size.height);
  // Brings the longer side to 50: an armature of 200 by 100 gets the scale 0.25. The check also
  // covers a missing armature, whose size counts as zero.
  if (longer > 0) m_pArmature->setScale(shown / longer);
}

// --- Two streaks ---

RefPtr<MotionProtective> MotionProtective::createProtective(float radius, const std::string& texture) {
  auto node = make<MotionProtective>();
  return node->initProtective(radius, texture) ? node : RefPtr<MotionProtective>();
}

bool MotionProtective::initProtective(float radius, const std::string& path) {
  const RefPtr<Texture> texture = textures().load(path);
  for (RefPtr<Streak>* streak : {&m_pFirst, &m_pSecond}) {
    *streak = make<Streak>(1.f, 1.1f, 50.f, Color(), texture);
    add(*streak);
  }
  m_fRadius = radius;
  setUpdating(true);
  return true;
}

void MotionProtective::update(float) {
  // Turns by frames and not by time: at 8 degrees a frame a full circle takes 45 frames.
  m_fAngle += m_fStep;
  const float c = std::cos(radians(m_fAngle)) * m_fRadius, s = std::sin(radians(m_fAngle)) * m_fRadius;
  m_pFirst->setPosition(-c, -s);
  m_pSecond->setPosition(c, s);
}

}  // namespace Eff
