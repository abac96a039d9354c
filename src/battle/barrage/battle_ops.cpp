/*
 * Carries out battle commands on an object by passing them to the battle, its body, the scene or
 * the manager. Two checks recur: calls about the visible body need m_poCore and otherwise do
 * nothing or return a zero value, and calls about unit state cast to BarrageObjPlus and pass over
 * plain objects. Angles are in degrees and times in milliseconds on this side, converted to
 * radians and seconds where the body or the battle wants them. Summoned monsters and gold are only
 * queued with the manager here.
 */
#include "battle/barrage/battle_ops.h"

#include <cmath>

#include "battle/barrage/attr_reader.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"

// Null for an object that isn't a unit, and also for a null pointer, so callers need just one
// test.
static BarrageObjPlus* AsUnit(BarrageObj* o) { return dynamic_cast<BarrageObjPlus*>(o); }
// 0 stands for an object without a core. The object itself must not be null.
static unsigned CoreID(BarrageObj* o) { return o->m_poCore ? Battle().GetCoreID(o->m_poCore) : 0; }

void SetCanBeControlled(BarrageObj*, unsigned char on, bool force) {
  // Without force the scene is told first, and while its rush count is above 0 the hero's own
  // control stays as it is. With force the scene is neither told nor asked, and the hero's control
  // changes at once.
  if (!force) {
    Scene().SetCanBeControl(on);
    if (Scene().GetRushCount() > 0) return;
  }
  Battle().SetHeroCanBeControlled(on != 0);
}

// --- Skills and buffs ---

void DoUseSkill(BarrageObj* unit, int slot, float value) {
  if (unit && AsUnit(unit) && unit->m_poCore)
    Battle().UseSkill(CoreID(unit), static_cast<unsigned char>(slot), value);
}

void UseExtraSkill(BarrageObj* unit, unsigned short skillId, unsigned char level,
                   std::vector<std::string> actions, float value) {
  // GetUseSkill can hold this back. UseExtraSkillWithAction doesn't ask it, so calling that one
  // directly casts regardless.
  if (GetUseSkill()) UseExtraSkillWithAction(unit, skillId, level, std::move(actions), value, 0);
}

void UseExtraSkillWithAction(BarrageObj* unit, unsigned short skillId, unsigned char level,
                             std::vector<std::string> actions, float value, int extra) {
  if (unit->m_poCore)
    Battle().DoUseSkill(nullptr, CoreID(unit), -1, skillId, level, actions, {extra, value}, ~0u);
}

void TurnOffAutoSkill(BarrageObj* o) {
  if (BarrageObjPlus* unit = AsUnit(o)) unit->m_bAutoSkill = false;
}

// Calling this while the skills are already automatic resets the time as well, so another skill
// falls due.
void TurnOnAutoSkill(BarrageObj* o) {
  BarrageObjPlus* unit = AsUnit(o);
  if (!unit) return;
  unit->m_bAutoSkill = true;
  unit->m_nLastSkillTime = -100000;  // the first one is due at once
}

void DoTriggerProtectiveOnMonster(BarrageObj* unit, unsigned char level, unsigned char second) {
  if (unit->m_poCore) Battle().DoTriggerBuff(CoreID(unit), second ? 102 : 101, level);
}

// --- Layer and size ---

void LiftOff(BarrageObj* o) {
  // A unit that is already in the air is left alone.
  if (BarrageObjPlus* unit = AsUnit(o); unit && !unit->m_bAir) unit->LiftOff();
}

void SetSkyPosition(BarrageObj* o, BS_Vec2 pos) {
  if (BarrageObjPlus* unit = AsUnit(o)) unit->SetSkyPosition(pos);
}

// A unit that has lifted off from the ground flies in the whole window.
static engine::Size GetField(BarrageObj* o) {
  const BarrageObjPlus* unit = AsUnit(o);
  // Both flags are needed: a unit in the air without m_bGround, like any plain object, gets the
  // fixed 640 by 1136 field.
  return unit && unit->m_bAir && unit->m_bGround ? Battle().GetWindowSize() : engine::Size{640, 1136};
}
unsigned GetMAXHeight(BarrageObj* unit) { return unsigned(GetField(unit).height); }
unsigned GetMAXWidth(BarrageObj* unit) { return unsigned(GetField(unit).width); }

// --- Animations and bones ---

bool QueryAnimationExist(BarrageObj* o, const std::string& name) {
  return o->m_poCore && Body().QueryAnimationExist(o->m_poCore, name);
}
// The armature name is accepted in these overloads but has no effect; the core alone decides whose
// animation plays.
void PlayAction(BarrageObj* o, const std::string& armature, const std::string& names) {
  PlayAction(o, armature, names, "");
}
void PlayAction(BarrageObj* o, const std::string&, const std::string& names, const std::string& next) {
  if (o->m_poCore) Body().PlayAction(o->m_poCore, names, next);
}
void PlayAction(BarrageObj* o, const std::string& armature, int index) { PlayAction(o, armature, index, 0); }
void PlayAction(BarrageObj* o, const std::string&, int index, int param) {
  if (o->m_poCore) Body().PlayAction(o->m_poCore, index, param);
}
void PlayActionCustom(BarrageObj* o, const std::string& name, unsigned short count, const std::string& next) {
  if (o->m_poCore) Body().PlayActionCustom(o->m_poCore, name, count, next);
}
void HeroPlayAction(BarrageObj* hero, const std::string& armature, const std::string& names,
                    const std::string& next) {
  // The hero's actions can be switched off as a whole by the battle; PlayAction on the hero goes
  // round that switch.
  if (Battle().ShowsHeroActions()) PlayAction(hero, armature, names, next);
}

float GetBoneRotation(BarrageObj* o, const std::string&, const std::string& bone) {
  // Relative to the object, in degrees; the body works in radians. RotateBone is the way back,
  // with the same meaning of the angle.
  return o->m_poCore ? Body().GetBoneRotation(o->m_poCore, bone) * 180 / kPi : 0;
}
float GetBoneABRotation(BarrageObj* o, const std::string& armature, const std::string& bone) {
  // Adds the object's own angle to the bone's: a bone at 300 on an object turned by 90 gives 390,
  // wrapped to 30.
  return WrapDegrees(GetBoneRotation(o, armature, bone) + GetAngle(o) * 180 / kPi);
}
void RotateBone(BarrageObj* o, const std::string&, const std::string& bone, float degrees) {
  if (o->m_poCore) Body().RotateBone(o->m_poCore, bone, degrees / 180 * kPi);
}

// Only plans the turn. The bone, its absolute start angle, the number of frames and the step per
// frame are stored in the unit, and nothing rotates during this call.
void RotateBoneToAngle(BarrageObj* o, const std::string& armature, const std::string& bone, float degrees,
                       float ms) {
  BarrageObjPlus* unit = AsUnit(o);
  if (!unit) return;
  unit->m_strRotBone = bone;
  unit->m_fBoneAngle = GetBoneABRotation(o, armature, bone);
  // The difference of two wrapped angles can be as large as 360 either way, so it is brought to
  // the shorter side. From 10 to 350 it is 340, which becomes -20.
  float way = WrapDegrees(degrees) - unit->m_fBoneAngle;
  // Less than 2 degrees isn't worth a turn: the frames and the step keep their earlier values.
  if (std::fabs(way) < 2) return;
  if (way >= 180)
    way -= 360;
  else if (way <= -180)
    way += 360;
  unit->m_nBoneFrames = FramesDouble(ms);
  // A time too short for a single frame gives step 0 instead of a division by zero. A way of -20
  // over 10 frames is a step of -2.
  unit->m_fBoneAngleStep = unit->m_nBoneFrames ? way / float(unit->m_nBoneFrames) : 0;
}

BS_Vec2 GetBonePosition(BarrageObj* o, const std::string&, const std::string& bone) {
  BS_Vec2 at;
  // An empty bone name searches for "0". The position is used only if the search succeeds, so
  // anything that a failed one left in at is dropped.
  const bool found =
      o->m_poCore && Battle().FindBodyBind(nullptr, o->m_poCore, bone.empty() ? "0" : bone, at);
  return found ? at : BS_Vec2{};
}

// --- Hit boxes and blood ---

void OpenAllBox(BarrageObj* o, unsigned char form) {
  if (o->m_poCore) Body().OpenAllBoxOfForm(o->m_poCore, form);
}
void CloseAllBox(BarrageObj* o) {
  if (o->m_poCore) Body().CloseAllBox(o->m_poCore);
}
void OpenBoxById(BarrageObj* o, unsigned char id) {
  if (o->m_poCore) Body().OpenBoxById(o->m_poCore, id);
}
void CloseBoxById(BarrageObj* o, unsigned char id) {
  if (o->m_poCore) Body().CloseBoxById(o->m_poCore, id);
}
int GetTotalBoxCount(BarrageObj* o) { return o->m_poCore ? Body().GetTotalBoxCount(o->m_poCore) : 0; }
void SetBoxInfo(BarrageObj* o, const std::vector<std::vector<int>>& boxes) {
  if (o->m_poCore) Body().SetBoxInfo(o->m_poCore, boxes);
}
void SetBoxDamageInfo(BarrageObj* o, int form, int box, int value) {
  if (!o->m_poCore) return;
  // The form and the box are cut to eight bits for the body.
  Body().SetBoxDamageInfo(o->m_poCore, static_cast<unsigned char>(form), static_cast<unsigned char>(box),
                          unsigned(value));
}
void SetBloodCount(BarrageObj* o, unsigned char count) {
  if (o->m_poCore) Body().SetBloodCount(o->m_poCore, count);
}
unsigned char GetCurrentForm(BarrageObj* o) { return o->m_poCore ? Body().GetCurrentForm(o->m_poCore) : 0; }
// A share, not a percentage: full blood gives 1. A maximum of 0 gives 0 instead of a division by
// zero.
float GetBloodPercent(BarrageObj* o) {
  if (!o->m_poCore) return 0;
  const auto [blood, most] = Battle().GetBlood(o->m_poCore);
  return most != 0 ? blood / most : 0;
}
void SetOnDeadHandler(BarrageObj* o, void (*handler)(BarrageObj*)) {
  // On an object that isn't a unit the handler is dropped without notice.
  if (BarrageObjPlus* unit = AsUnit(o)) unit->m_fnOnDead = handler;
}

// --- Effects and sounds ---

void PlayGlobalEffect(BarrageObj* o, unsigned effId) {
  // The object's own position is the starting value. With a core the battle is asked for the place
  // on the screen; without one the effect goes out with these coordinates. The effect id is cut to
  // 16 bits.
  EffMgr_MsgHead msg{.m_oPos = {GetPosX(o), GetPosY(o)}, .m_nEffID = static_cast<unsigned short>(effId)};
  if (o->m_poCore) Battle().GetScreenPosition(o->m_poCore, msg.m_oPos);
  Battle().DeliverMessage(msg);
}
// The result is the handle that StopBoneEff takes; 0 means that there was no core to play on.
unsigned PlayEffOnBone(BarrageObj* o, unsigned effId, const std::string& bone) {
  return o->m_poCore ? Body().PlayEffOnBone(o->m_poCore, effId, bone) : 0;
}
void StopBoneEff(BarrageObj* o, unsigned handle) {
  if (o->m_poCore) Body().StopBoneEff(o->m_poCore, handle);
}
unsigned PlayEffOnPos(BarrageObj* o, unsigned effId, engine::Vec2 pos) {
  return o->m_poCore ? Body().PlayEffOnPos(o->m_poCore, effId, pos) : 0;
}
void StopPosEff(BarrageObj* o, unsigned handle) {
  if (o->m_poCore) Body().StopPosEff(o->m_poCore, handle);
}
void StopAlertEff(BarrageObj* o) {
  if (o->m_poCore) Body().StopAlert(o->m_poCore);
}
void PlayAudioEffect(const std::string& path) { Battle().PlaySound(path); }
void ShowEnemyPopMessage(BarrageObjPlus* unit, const std::string& text, float ms, engine::Vec2 offset) {
  if (unit && unit->m_poCore) Body().ShowPopMessage(unit->m_poCore, text, offset, ms / 1000);
}

void PlayMissileAlert(unsigned char edge, int pos, unsigned ms) {
  PlayAudioEffect("audio/battle/effect/missile_come.mp3");
  const engine::Size window = Battle().GetWindowSize();
  // pos runs along x for edges 0 and 2 and along y for 1 and 3. Only the y use is scaled to the
  // window's height, then cut to a whole number: 500 at a factor of 1.5 becomes 750.
  const float along = float(pos), height = float(ToInt(along * Battle().GetHeightFactor()));
  MissileAlert alert{.m_fSeconds = float(ms) / 1000};
  switch (edge) {
    case 0: alert.m_oPosition = {along, window.height - 70}; break;
    case 1: alert.m_oPosition = {window.width - 70, height}; break;
    case 2: alert.m_oPosition = {along, 70}; break;
    case 3: alert.m_oPosition = {70, height}; break;
  }
  // A quarter turn for each edge, so edge 3 is rotated by 270. An edge above 3 keeps the alert's
  // default place and rotation, but the sound and the alert still go out.
  if (edge < 4) alert.m_fRotation = 90.f * edge;
  Battle().ShowMissileAlert(alert);
}

void ShowParticleEffect(BarrageObj* o, const std::string& plist, BS_Vec2 offset, float delayMs, float lifeMs,
                        unsigned short z, float scale, float rotation, bool fixed) {
  if (!o->m_poCore) return;
  // Kept on the object rather than with the particles, so the latest call decides for the object.
  o->m_bParticleFixed = fixed;
  Body().ShowParticles(o->m_poCore,
                       {plist, {offset.x, offset.y}, delayMs / 1000, lifeMs / 1000, z, scale, rotation});
}

// --- Summons and drops ---

static void QueueSpawn(BS_Vec2 pos, float scroll, unsigned monsterId, int tag) {
  // Appends a request to the manager's list. The id is cut to 16 bits and the tag to 8.
  BarrageMgr::Instance()->m_oVecSummonMsg.push_back({pos, scroll, static_cast<unsigned short>(monsterId),
                                                     static_cast<unsigned char>(tag), LayerType::Default});
}

static BS_Vec2 SkyPositionOf(BarrageObj* o) {
  const BarrageObjPlus* unit = AsUnit(o);
  // Spawns and drops are placed in sky coordinates, so a unit's position is converted first; a
  // plain object's is taken as it stands.
  return unit ? unit->ConvertToSky() : GetPos(o);
}

void SummonMonster(BS_Vec2 pos, unsigned index) {
  const auto [monsterId, tag] = Scene().GetSummonMonsterByIndex(index);
  // A negative id means that there is nothing to summon for this index. The scroll offset is
  // passed negated: 300 is queued as -300.
  if (monsterId >= 0) QueueSpawn(pos, -Scene().GetScrollOffset(), unsigned(monsterId), tag);
}

// So that the spawn finds its model loaded.
static void LoadModel(const std::string& model) {
  const size_t dot = model.rfind('.');
  // Only a name ending in ".spine" is a skeleton: "boss.spine" loads
  // battlemodel/monster_spine/boss.json and boss.atlas. A name such as "tank", with no dot at all,
  // loads tank.png, tank.plist and tank.xml from battlemodel/monster.
  if (dot != model.npos && model.compare(dot, model.npos, ".spine") == 0) {
    const std::string skeleton = "battlemodel/monster_spine/" + model.substr(0, dot);
    Battle().LoadSkeleton(skeleton + ".json", skeleton + ".atlas");
  } else {
    const std::string base = "battlemodel/monster/" + model;
    Battle().LoadArmature(base + ".png", base + ".plist", base + ".xml");
  }
}

void SummonMonsterMaunal(BS_Vec2 pos, unsigned monsterId) {
  std::string model;
  // An id without a row in the monster table ends here, with nothing loaded or queued.
  if (!Barrage_Middleware::GetMonsterModel(monsterId, model)) return;
  // Must come before the request is queued, since the spawn counts on the model.
  LoadModel(model);
  QueueSpawn(pos, -Scene().GetScrollOffset(), monsterId, 0);
}

void DropProtectiveItem(BarrageObj* unit) {
  BarrageMgr::Instance()->runSolutionPlus(6, SkyPositionOf(unit), 60006, 1);
}
void DropCureItem(BarrageObj* unit) {
  BarrageMgr::Instance()->runSolutionPlus(6, SkyPositionOf(unit), 60005, 1);
}

void DropGoldItem(BarrageObj* unit, int count) {
  for (int i = 0; i < count; ++i) {
    const int draw = LooseRand() % 100;
    // Draws up to 49 give tag 1, 50 to 79 give 2 and the rest 3, so about 50, 30 and 20 in a
    // hundred. The scroll value is 0 here, unlike for summoned monsters. A count of 0 or less
    // drops nothing.
    QueueSpawn(SkyPositionOf(unit), 0, 60000, draw <= 49 ? 1 : draw <= 79 ? 2 : 3);
  }
}

void DropTreasureBox(BarrageObj* unit) {
  const int kind = Battle().GetEndlessBoxKind();
  // With no kind of box on offer, the count of boxes left isn't touched either.
  if (kind < 0) return;
  Battle().DropTreasureBox(SkyPositionOf(unit), static_cast<unsigned char>(kind));
  // Lowered only while above 0; an unsigned short would otherwise wrap round to 65535.
  if (const unsigned short left = Battle().GetInfiniteTreasureBox())
    Battle().SetInfiniteTreasureBox(static_cast<unsigned short>(left - 1));
}

void EliminateAllBullets() { BarrageMgr::Instance()->eliminateAllBullets(); }
void EliminateAllBulletsOnce() { BarrageMgr::Instance()->eliminateAllBulletsOnce(); }

// --- Motion of units ---

void HoverLikeBreathe(BarrageObj* o, unsigned short amplitude, unsigned short ms) {
  BarrageObjPlus* unit = AsUnit(o);
  // Small amplitudes are ignored, and a time of 0 would divide by zero below.
  if (!unit || amplitude < 5 || ms == 0) return;
  // Chosen so that, with the acceleration below, the unit sinks by exactly the amplitude and is
  // back after half a period. For amplitude 10 and 2000 ms the speed is 40 and the acceleration
  // 80: it stops after 0.5 s, 10 lower, and returns at 1 s. Changing one of the two formulas
  // without the other breaks this.
  const float period = float(ms) / 1000, speed = 8 * float(amplitude) / period;
  unit->m_nHoverTime = ms;
  unit->m_nHoverPhase = 1;
  unit->m_nHoverAmplitude = amplitude;
  // Half a period in frames. ToInt truncates, so the added 0.5 rounds to the nearest frame.
  unit->m_nHoverFrames = ToInt(period * 0.5f * 1000 / (1000 / kFrequency) + 0.5f);
  SetSpeed(unit, BS_Vec2{0, -speed});
  SetSpeedAcc(unit, BS_Vec2{0, 4 * speed / period});
}
void HoverStop(BarrageObj* o) {
  // Only the phase is cleared; the speed and acceleration that HoverLikeBreathe set aren't touched
  // here.
  if (BarrageObjPlus* unit = AsUnit(o)) unit->m_nHoverPhase = 0;
}
void StartMuzzleAim(BarrageObj* o, const std::string& bone, float range) {
  if (BarrageObjPlus* unit = AsUnit(o)) unit->StartMuzzleAim(bone, range);
}
void StopMuzzleAim(BarrageObj* o) {
  if (BarrageObjPlus* unit = AsUnit(o)) unit->StopMuzzleAim();
}
