#pragma once
#include <string>

#include "battle/barrage/pool.h"
#include "battle/core/core_object.h"

inline constexpr unsigned short kCoinPickup = 60000, kMissilePickup = 60001, kWeaponPickup = 60002,
                                kRagePickup = 60003, kEnergyPickup = 60004, kCurePickup = 60005,
                                kShieldPickup = 60006, kSpiritPickup = 60007, kTreasurePickup = 60009;

float ModelScaleOf(unsigned short id);  // of a pick-up or a monster

// What the hero collects by touching it. HitOnBody gives it all.
class CoreStub : public CoreObject {
 public:
  CoreStub(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind);
  unsigned char m_nKind;

 protected:
  void ShowTaken(unsigned effId, const char* sound) const;
};

struct CoreSpecialFactory {
  // Null for a kind that is none; adds the model and links both ways.
  static CoreObject* createSpecial(const std::string& kind, const std::string& model, BarrageObjPlus* unit);
};

class CoreCoins : public CoreStub, public Pooled<CoreCoins, 2000> {  // kinds 1 to 6
 public:
  CoreCoins(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind);
  void HitOnBody() override;
};
class CoreWeaponUp : public CoreStub {  // or a rage
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};
class CoreMPInc : public CoreStub {
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};
class CoreCure : public CoreStub {
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};
class CoreProtective : public CoreStub {
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};
class CoreGhost : public CoreStub {  // flies to the hero by itself
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};
class CoreTreasureBox : public CoreStub {
 public:
  using CoreStub::CoreStub;
  void HitOnBody() override;
};

// The incoming missile: a warning at the edge where it will appear. Kinds 1 to 6 fly straight, 7 diagonally.
class CoreMissile : public CoreStub {
 public:
  CoreMissile(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind);
  ~CoreMissile() override;
  void update() override;
  void HitOnBody() override;
  void StopAlert();

 private:
  engine::RefPtr<engine::Node> m_poWarning;
  bool m_bPlaced = false;
};
// False: it comes from no known side.
bool PlaceMissileWarning(bool diagonal, float angle, BS_Vec2 at, engine::Size window, float scale,
                         engine::Vec2& out);
