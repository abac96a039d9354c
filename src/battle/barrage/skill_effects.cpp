// The effects of skill scripts. Their nodes may outlive the script, so callbacks find it by its id.
#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/skill_ops.h"

// A script that is gone, or a key that is no longer held, ends the report here, so a late callback
// from a node does no harm to the map.
static void Report(unsigned scriptId, unsigned key, EffCBType type) {
  auto* script = dynamic_cast<BarrageScript*>(BarrageMgr::Instance()->FindObject(scriptId));
  if (!script || !script->m_mapEff.contains(key)) return;
  // Called through a copy, so that a callback may register another one without replacing the
  // function that is running.
  if (const BarrageScript::EffCB callback = script->m_fnEffCB) callback(script, key, type);
  // Erased after the callback, which can therefore still reach the node by its key.
  if (type == EffCBType::Stopped) script->m_mapEff.erase(key);
}

static bool IsComposite(unsigned effId) { return effId >= 700 && effId <= 799; }

// Ids 700 to 799 are built into a plain node and get no Reported callback; other ids are created
// by the core with one.
static engine::RefPtr<engine::Node> MakeEffect(unsigned effId, unsigned scriptId, unsigned key) {
  if (!IsComposite(effId))
    return Battle().CreateEffNodeByID(
        effId, [scriptId, key](engine::Node*) { Report(scriptId, key, EffCBType::Reported); });
  auto layer = engine::make<engine::Node>();
  Battle().DoPlayCustomerizedEff(layer, static_cast<unsigned short>(effId), {}, 0);
  return layer;
}

unsigned Script_PlayEffect(BarrageScript* script, unsigned effId, bool onBattleLayer, int zorder) {
  // A key is used up even when no node can be made. It is then answered without an entry, and
  // later calls with it find nothing.
  const unsigned key = script->m_nNextEffKey++;
  const engine::RefPtr<engine::Node> node = MakeEffect(effId, GetObjID(script), key);
  if (!node) return key;
  script->m_mapEff[key] = {node, effId};
  CoreObject* owner = GetScriptOwner(script);
  const bool opponent = owner && Battle().GetCoreType(owner) == kCoreOpponent;
  engine::Node* layer = onBattleLayer ? Battle().GetEffectLayer(opponent) : Scene().GetEffectNode();
  // Without a layer the node isn't shown, but the map still holds it until it is stopped.
  if (layer) layer->add(node, zorder);
  return key;
}

void Script_StopEffect(BarrageScript* script, unsigned key) {
  const auto it = script->m_mapEff.find(key);
  if (it == script->m_mapEff.end() || it->second.m_bStopping) return;
  // Marks the entry so that a second stop, while the first is under way, does nothing.
  it->second.m_bStopping = true;
  // A copy, because Report erases the entry that the iterator points to.
  const _script_effMeta effect = it->second;
  const unsigned scriptId = GetObjID(script);
  if (!IsComposite(effect.m_nEffId))
    return Battle().StopEffNodeByID(
        effect.m_poNode, effect.m_nEffId,
        [scriptId, key](engine::Node*) { Report(scriptId, key, EffCBType::Stopped); }, true);
  // A composite stops at once: its Stopped callback has run before this function returns.
  effect.m_poNode->remove();
  Report(scriptId, key, EffCBType::Stopped);
}

void Script_RegisterEffCB(BarrageScript* script, BarrageScript::EffCB callback) {
  script->m_fnEffCB = std::move(callback);
}

engine::Node* Script_EFFNode(BarrageScript* script, unsigned key) {
  const auto it = script->m_mapEff.find(key);
  return it == script->m_mapEff.end() ? nullptr : it->second.m_poNode.get();
}

void Script_SetEffPosition(BarrageScript* script, unsigned key, BS_Vec2 pos, bool scaled) {
  if (engine::Node* node = Script_EFFNode(script, key))
    node->setPosition(pos.x, scaled ? pos.y * Battle().GetHeightFactor() : pos.y);
}

void Script_SetEffRotation(BarrageScript* script, unsigned key, float degrees) {
  if (engine::Node* node = Script_EFFNode(script, key)) node->setRotation(degrees);
}

bool Script_GetEffPosition(BarrageScript* script, unsigned key, BS_Vec2& out) {
  const engine::Node* node = Script_EFFNode(script, key);
  if (!node) return false;
  const engine::Vec2 at = node->getPosition();
  // Undoes the scaling of Script_SetEffPosition: with a factor of 1.25, y 400 set as scaled stands
  // at 500 and reads back as 400.
  out = {at.x, at.y / Battle().GetHeightFactor()};
  return true;
}

bool Script_GetEffRoation(BarrageScript* script, unsigned key, float& out) {
  const engine::Node* node = Script_EFFNode(script, key);
  if (node) out = node->getRotation();
  return node;
}
