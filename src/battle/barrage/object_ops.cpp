/*
 * Builds bullets, units and the hero from attribute rows, queues pattern starts, and answers what
 * scripts ask about the hero, owners and targets. The builders share one path: read the row, apply
 * what overrides it, place the object, then fill in the rest. New bullets and units take the next
 * id and go straight to the manager, which keeps its lists in id order. Queued starts wait in the
 * manager's message list instead. The scaling functions turn a duration into a number of frames
 * and a step for each frame.
 */
#include "battle/barrage/object_ops.h"

#include <cstdlib>

#include "battle/barrage/attr_reader.h"
#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"

// Without Anchor the object keeps the position from its row and pos is ignored. Polar radius and
// angle are worked out from position and centre, so both must be final before this is called.
static void PlaceAt(BarrageObj* o, BS_Vec2 pos) {
  if (o->m_oAttr.Anchor) o->m_oAttr.Position = pos;
  if (o->m_oAttr.Actiontype == 1) o->StartPolar();
}

// Anchor and Omega_acc aren't part of the override and stay as the row gave them.
static void Override(BarrageObj* o, const ObjSubAttr& sub) {
  BarrageObj::ObjAttribute& a = o->m_oAttr;
  a.Angle = sub.Angle;
  a.Actiontype = sub.Actiontype;
  a.Speed = sub.Speed;
  a.Speed_acc = sub.Speed_acc;
  a.Ct_delta = sub.Ct_delta;
  a.Omega = sub.Omega;
  a.Delta_r = sub.Delta_r;
  a.Alpha = sub.Alpha;
  o->m_bZorderPlusOne = sub.m_bZorderPlusOne;
}

BarrageObj* InitSolution(int attrId, int body, BS_Vec2 pos, std::string spec, unsigned owner,
                         const ObjSubAttr& sub, const ExtraParam& extra, BarrageObj* parent) {
  BarrageMgr* mgr = BarrageMgr::Instance();
  BarrageObj* o = new BarrageObj;
  Barrage_Middleware::AttrReader_kestrel_v2(o->m_oAttr, attrId);
  // Must come before PlaceAt, which reads the Actiontype and centre that this may replace.
  if (sub.m_bValid) Override(o, sub);
  o->m_oAttr.ID = mgr->GetNextBarrageObjectID();
  o->m_nKind = kBulletKind;
  o->m_bNoBody = body == 0;
  o->m_nOwner = owner;
  PlaceAt(o, pos);
  // Cuts the bind name off spec, so it has to run before spec is moved away. "12(3,4):gun" leaves
  // "12(3,4)", with bind name "gun" and root id 12.
  o->m_strBindName = getBindPos(spec);
  o->m_nRootId = unsigned(getRootBulletId(spec));
  o->m_strSpec = std::move(spec);
  o->m_oExtra = extra;
  // Kept as an id, not a pointer, because the parent may be deleted first; FindObject then answers
  // null.
  o->m_nParent = parent ? parent->m_oAttr.ID : 0;
  mgr->AddBullet(o);
  return o;
}

static bool IsPickup(int monsterId) { return monsterId >= 60000 && monsterId != 60010; }

BarrageObjPlus* InitSolutionPlus(int attrId, BS_Vec2 pos, unsigned spawnScroll, int monsterId,
                                 unsigned short spawnTag, LayerType layer, int relativeZorder) {
  BarrageMgr* mgr = BarrageMgr::Instance();
  BarrageObjPlus* unit = new BarrageObjPlus;
  Barrage_Middleware::AttrReader_kestrel_plus_v2(unit->m_oAttr, attrId);
  unit->m_oAttr.ID = mgr->GetNextBarrageObjectID();
  mgr->SetLastPlusAllocatedID(unit->m_oAttr.ID);
  unit->m_nRelativeZorder = relativeZorder;
  unit->m_nKind = IsPickup(monsterId) ? kPickupKind : kUnitKind;
  // Set before PlaceAt, so that a pickup takes pos whatever its row says.
  if (IsPickup(monsterId)) unit->m_oAttr.Anchor = true;
  PlaceAt(unit, pos);
  unit->m_nRootId = unsigned(monsterId);
  unit->m_nSpawnTag = static_cast<unsigned char>(spawnTag);
  unit->m_bTurnSlow = true;
  // Default is resolved to the monster's own layer first, so the test for Air below sees the real
  // one.
  if (layer == LayerType::Default)
    layer = Barrage_Middleware::GetMonsterLayer(static_cast<unsigned short>(monsterId));
  if (layer == LayerType::Air) unit->m_bAir = true;
  unit->m_bGround = !unit->m_bAir;
  // The detour through int keeps negative scrolls: 4294967295 becomes -1, not four billion.
  if (unit->m_bGround) unit->m_fSpawnScroll = float(int(spawnScroll));
  mgr->m_oVecPlus.push_back(unit);
  return unit;
}

BarrageObjHero* InitSolutionHero(int attrId, BS_Vec2 pos, int id) {
  BarrageMgr* mgr = BarrageMgr::Instance();
  // One hero object is reused, and keeps its id, for as long as the manager holds it. That is why
  // the death and entry flags are cleared by hand below.
  if (!mgr->m_poHero) {
    mgr->m_poHero = new BarrageObjHero;
    mgr->m_poHero->m_oAttr.ID = mgr->GetNextBarrageObjectID();
  }
  BarrageObjHero* hero = mgr->m_poHero;
  Barrage_Middleware::AttrReader_kestrel_plus_v2(hero->m_oAttr, attrId);
  PlaceAt(hero, pos);
  hero->m_nRootId = unsigned(id);
  hero->m_nKind = kHeroKind;
  hero->m_bFakeDead = hero->m_bDead = hero->m_bEntered = false;
  hero->m_bMovable = hero->m_bAir = true;
  hero->ResetState();
  return hero;
}

bool GetSubAttr(unsigned attrId, ObjSubAttr& sub) {
  BarrageObj::ObjAttribute a;
  const bool found = Barrage_Middleware::AttrReader_kestrel_v2(a, int(attrId));
  // The values stand in the order of ObjSubAttr's members. sub is marked valid even if the row
  // wasn't found, so callers have to look at the answer.
  sub = {true, a.Angle, a.Actiontype, a.Speed, a.Speed_acc, a.Ct_delta, a.Omega, a.Delta_r, a.Alpha, false};
  return found;
}

void CallSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, const ObjSubAttr& sub,
                  const ExtraParam& extra, float) {
  BarrageMgr::Instance()->m_oVecSolutionMsg.push_back(
      {id, {pos, std::move(spec), owner, sub, extra, 0, nullptr}});
}

std::string getBindPos(std::string& spec) {
  // The first colon counts: "5:a:b" gives the bind name "a:b". Without a colon spec stays whole
  // and the name is empty.
  const size_t colon = spec.find(':');
  if (colon == std::string::npos) return {};
  std::string bind = spec.substr(colon + 1);
  spec.resize(colon);
  return bind;
}

int getRootBulletId(const std::string& spec) { return std::atoi(spec.c_str()); }

// --- Others ---

BS_Vec2 GetHeroPosition() {
  const BarrageMgr* mgr = BarrageMgr::Instance();
  // A hero that is fake dead counts as none. The substitute point lies so far off that range tests
  // against it fail.
  return mgr->m_poHero && !mgr->m_poHero->m_bFakeDead ? mgr->m_oHeroPos : BS_Vec2{320, -10000};
}

bool GetHeroSide(BarrageObj* o) {
  const BS_Vec2 speed = GetSpeed(o), way = GetHeroPosition() - GetPos(o);
  // The sign of the cross product tells the side. Flying (0, 1) with the hero at (-5, 0) from the
  // object gives 0 * 0 - 1 * -5 = 5, so true. Straight ahead, straight behind or at rest gives 0,
  // so false.
  return speed.x * way.y - speed.y * way.x > 0;
}

static CoreObject* FindOwner(BarrageObj* o) {
  return Battle().FindObject(Battle().CoreIDFromSkillID(o->m_nOwner));
}

BarrageObj* GetOwnerObj(BarrageObj* o) {
  CoreObject* owner = FindOwner(o);
  return owner ? Battle().GetBarrageObj(owner) : nullptr;
}

BS_Vec2 GetBindPosition(BarrageObj* o) {
  BarrageObj* owner = GetOwnerObj(o);
  return owner ? GetBonePosition(owner, "", o->m_strBindName) : BS_Vec2{};
}

// What a shot at a unit measures, by who asks: the air measures exactly from a given point, the rest
// approximately.
static float DistanceTo(BarrageObjPlus* unit, BarrageObj* self, BarrageObjPlus* selfUnit,
                        const BS_Vec2* from) {
  const BS_Vec2 at = unit->ConvertToSky();
  // A unit on the ground ignores from and measures between both sky positions.
  if (selfUnit && !selfUnit->m_bAir) return ApproxLength(selfUnit->ConvertToSky() - at);
  return selfUnit && from ? ExactLength(*from - at) : self->CalcDistance(at);
}

std::vector<BarrageObjPlus*> RandEnemy(BarrageObj* self, int range, int count, const BS_Vec2* from) {
  BarrageObjPlus* selfUnit = dynamic_cast<BarrageObjPlus*>(self);
  std::vector<BarrageObjPlus*> found;
  for (BarrageObjPlus* unit : BarrageMgr::Instance()->m_oVecPlus) {
    if (unit->m_bDead || !unit->m_poCore || !unit->m_bEntered || unit->m_nKind == kPickupKind || unit == self)
      continue;
    // Applies when a unit asks; a bullet or emitter also finds units without an active box.
    if (selfUnit && Body().GetActiveBoxCount(unit->m_poCore) == 0) continue;
    if (DistanceTo(unit, self, selfUnit, from) <= float(range)) found.push_back(unit);
  }
  const size_t all = found.size();
  // Clamping count at 0 matters: as size_t, -1 would be huge and nothing would be dropped. With 5
  // found and count 2 there are three draws, and a draw that hits an empty place drops nothing.
  for (size_t surplus = all; surplus > size_t(std::max(count, 0)); --surplus)
    found[RandValue(unsigned(all))] = nullptr;  // may hit one twice: then more than count stay
  std::erase(found, nullptr);
  return found;
}

// --- Switches ---

void StartAutoRotation(BarrageObj* o, float radPerSecond, unsigned ms) {
  o->m_bAutoRotation = true;
  o->m_fAutoRotationRate = radPerSecond;
  o->m_nAutoRotationFrames = FramesDouble(ms);
}

static int StartScaling(BarrageObj* o, unsigned short ms) {
  // Both axes share this frame count, so the latest scaling call sets it for both. A time that
  // comes to 0 frames leaves the scale as it is.
  o->m_nScaleFrames = FramesSingle(ms);
  o->m_bScaling = o->m_nScaleFrames != 0;
  return o->m_nScaleFrames;
}
static float StepTo(float scale, float now, int frames) { return frames ? (scale - now) / float(frames) : 0; }

void BarrageScaleTo(BarrageObj* o, float scale, unsigned short ms) {
  // Both axes get the step of the smaller one, so an uneven shape stays uneven: (1, 2) scaled to 3
  // in 10 frames steps by 0.2 and ends at (3, 4).
  o->m_fScaleStepX = o->m_fScaleStepY = StepTo(scale, GetScale(o), StartScaling(o, ms));
}

void BarrageScaleToX(BarrageObj* o, float scale, unsigned short ms) {
  o->m_fScaleStepX = StepTo(scale, o->m_fScaleX, StartScaling(o, ms));
}

void BarrageScaleToY(BarrageObj* o, float scale, unsigned short ms) {
  o->m_fScaleStepY = StepTo(scale, o->m_fScaleY, StartScaling(o, ms));
}

void SetSelfMurder(BarrageObj* o, bool effect) {
  o->SetDead();
  // The effect is for bullets with a body; emitters, units and the hero are marked dead without
  // one.
  if (!effect || o->m_bNoBody || o->m_nKind != kBulletKind) return;
  Battle().DeliverMessage({.m_oPos = {GetPosX(o), GetPosY(o) * Battle().GetHeightFactor()}, .m_nEffID = 505});
}
