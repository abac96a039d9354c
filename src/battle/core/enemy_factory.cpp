#include <optional>

#include "base/format.h"
#include "battle/battle_data.h"
#include "battle/core/core_boss.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "effects/models/enemies.h"
#include "effects/models/plane.h"
#include "effects/nodes/factory.h"
#include "engine/files.h"
#include "engine/skeleton.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

using engine::Node;
using engine::RefPtr;

namespace {
// A model file without its folder, and the ending that tells its kind.
struct ModelName {
  std::string name;
  bool container = false, spine = false;
  explicit ModelName(std::string file) : name(std::move(file)) {
    container = Cut(".def");
    spine = !container && Cut(".spine");
  }

 private:
  bool Cut(std::string_view ending) {
    if (!name.ends_with(ending)) return false;
    name.resize(name.size() - ending.size());
    return true;
  }
};

enum class Kind { Enemy, Elite, Boss, TowerBoss, CorpsBoss, Opponent };
std::optional<Kind> KindOf(const std::string& className) {
  static constexpr const char* names[] = {"", "elite", "boss", "towerboss", "corpsboss", "opponent"};
  for (size_t i = 0; i < std::size(names); ++i)
    if (className == names[i]) return Kind(i);
  return std::nullopt;
}
bool IsBoss(Kind kind) { return kind == Kind::Boss || kind == Kind::TowerBoss || kind == Kind::CorpsBoss; }

std::string OpponentModel() {
  const BattleData& data = *BattleData::GetInstance();
  const uint16_t plane = data.getArenaBattleMemberID(), skin = data.getArenaBattleMemberSkinID();
  const auto* worn = skin != 0 && skin != plane ? g_oTblMemberSkin.Get(skin) : nullptr;
  if (worn) return worn->MemberModel;
  const auto* row = g_oTblMember.Get(plane);
  return row ? row->MemberModel : std::string();
}

void AddOpponentPet(Node* model) {
  for (const uint16_t mount : BattleData::GetInstance()->getArenaBattleMount()) {
    const auto* row = g_oTblGuaZai.Get(mount);
    if (!row || row->Position != 1) continue;
    const RefPtr<Eff::PetNode> pet = row->Model.empty() ? nullptr : Eff::PetNode::createPet(row->Model);
    if (!pet) return;
    pet->PlayAction(22);
    return model->add(pet);
  }
}

RefPtr<Node> CreateModel(Kind kind, const ModelName& model, int grade) {
  const auto boss = [grade](const std::string& name, bool blood, bool container, bool spine) {
    return Eff::BossNode::createBossWithArmture(uint8_t(grade), name, blood, container, spine);
  };
  if (kind == Kind::Enemy) return Eff::EnemyNode::createEnemy(model.name);
  if (kind != Kind::Opponent) return boss(model.name, kind == Kind::Elite, model.container, model.spine);
  const RefPtr<Node> plane = boss(OpponentModel(), true, false, false);
  if (plane) AddOpponentPet(plane);
  return plane;
}

CoreEnemy* CreateEntity(Kind kind, const BarrageObjPlus& unit) {
  const unsigned id = unit.m_oAttr.ID;
  const auto monster = static_cast<unsigned short>(unit.m_nRootId);
  const unsigned short level = unit.m_nSpawnTag;
  switch (kind) {
    case Kind::Boss: return new CoreEnemyBoss(id, kCoreEnemy, monster, level);
    case Kind::TowerBoss: return new CoreTowerBoss(id, kCoreEnemy, monster, level);
    case Kind::CorpsBoss: return new CoreCorpsBoss(id, kCoreEnemy, monster, level);
    case Kind::Opponent: return new CoreEnemy(id, kCoreOpponent, monster, level);
    default: return new CoreEnemy(id, kCoreEnemy, monster, level);
  }
}

// Models and shadows stand on the battle field, or on the ground that scrolls below it.
void Place(CoreEnemy* enemy, const BarrageObjPlus& unit, int zorder) {
  Node* model = enemy->GetModel();
  engine::Sprite* shadow = enemy->GetShadow();
  Node* ground = enemy->m_bAir ? nullptr : Core().GetScenario()->GetMapLayer();
  const BS_Vec2 at = unit.m_oAttr.Position;
  const engine::Vec2 place =
      enemy->m_bAir ? Core().DrawnSky(unit) : engine::Vec2{at.x, at.y + unit.m_fSpawnScroll};
  Node* const parent = ground ? ground : Core().FieldOf(enemy);
  if (shadow) parent->add(shadow, ground ? -1 : 2);
  enemy->SetShadowPosition(place);
  if (!model) return;
  model->setPosition(place);
  parent->add(model, ground ? zorder : enemy->m_eType == kCoreOpponent ? 9 : zorder + 3);
}
}  // namespace

CoreEnemy* CoreEnemyFactory::createEnemy(const std::string& className, std::string modelFile,
                                         BarrageObjPlus* unit, int zorder) {
  const std::optional<Kind> kind = KindOf(className);
  if (!kind) return nullptr;
  if (*kind == Kind::Elite || IsBoss(*kind)) modelFile.erase(0, modelFile.rfind('/') + 1);
  const ModelName name(modelFile);
  const int grade = BattleMonsterCtrl::GetMonsterType(static_cast<unsigned short>(unit->m_nRootId));
  const RefPtr<Node> model = CreateModel(*kind, name, grade);
  CoreEnemy* const enemy = CreateEntity(*kind, *unit);
  enemy->m_bBoss = IsBoss(*kind);
  enemy->m_bAir = unit->m_bAir;
  enemy->SetModel(model);
  enemy->Link(unit);
  const float degrees = ToDegrees(unit->GetAngle());
  auto shadow = engine::make<engine::Sprite>(CoreManager::GetShadowFile(name.name));
  shadow->setRotation(degrees);
  enemy->SetShadow(shadow);
  if (model) {
    model->setRotation(degrees);
    model->setOpacity(uint8_t(unit->m_oAttr.Alpha * 255));
  }
  Place(enemy, *unit, zorder);
  enemy->CreateBox(name.name);
  enemy->ProcPopMessage();
  return enemy;
}

void CoreEnemyFactory::LoadResource(unsigned short monsterId, unsigned char level) {
  const std::string model = BattleMonsterCtrl::GetModelFile(monsterId, level);
  const std::optional<Kind> kind = KindOf(BattleMonsterCtrl::GetClassName(monsterId, level));
  if (!kind || !(*kind == Kind::Elite || IsBoss(*kind)) || model.find("spine") != model.npos) return;
  if (model.find("def") != model.npos)
    return loadEffContainerResByID(model.substr(0, model.rfind('.')), nullptr);
  const std::string path = "battlemodel/monster/" + model;
  if (engine::files().exists(path + ".xml"))
    engine::Armature::addFiles(path + ".png", path + ".plist", path + ".xml");
  else
    engine::Armature::addFiles(path + "0.png", path + "0.plist", path + ".ExportJson");
}

std::vector<std::string> CoreEnemyFactory::GetBindNames(unsigned short monsterId, unsigned char level) {
  std::vector<std::string> names;
  const std::string className = BattleMonsterCtrl::GetClassName(monsterId, level);
  if (className != "boss" && className != "elite") return names;
  const std::string file = BattleMonsterCtrl::GetModelFile(monsterId, level);
  const ModelName name(file.substr(file.rfind('/') + 1));
  const auto boss =
      Eff::BossNode::createBossWithArmture(uint8_t(BattleMonsterCtrl::GetMonsterType(monsterId)), name.name,
                                           className == "elite", name.container, false);
  for (int i = 1; boss && i < 100; ++i) {
    names.push_back(Format("bd_fire_%d", i));
    if (!boss->IsBoneExist(names.back())) break;
  }
  if (boss) names.pop_back();
  return names;
}
