// The files of each thing that a battle shows.
#include <cstdlib>
#include <set>

#include "battle/battle_data.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/battle_loading.h"
#include "effects/nodes/container.h"
#include "effects/primitives/spiner.h"
#include "engine/files.h"
#include "model/player.h"
#include "tables/battle_tables.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

namespace {
struct Row {
  int type;
  const char *file, *companion = "";
};
enum : int {
  kImage = RES_LOAD_IMAGE,
  kArmature = RES_LOAD_ARMATURE,
  kBones = RES_LOAD_ARMATURE_ALT,
  kContainer = -1  // an effect container by its name
};

// clang-format off
constexpr Row kSkillScript[] = {
    {kArmature, "battleeffect/guiying.png", "battleeffect/guiying.xml"},
    {kArmature, "battleeffect/gui2.png", "battleeffect/gui2.xml"},
    {kArmature, "battleeffect/M_M_SB_01_blueV.png", "battleeffect/M_M_SB_01_blueV.xml"},
    {kArmature, "battleeffect/jiguang.png", "battleeffect/jiguang.xml"},
};
constexpr Row kEveryBattle[] = {
    {kBones, "battleeffect/Tx_Fangyu0.png", "battleeffect/Tx_Fangyu.ExportJson"},
    {kArmature, "battlemodel/hero/zhanji_shoujidian_1.png", "battlemodel/hero/zhanji_shoujidian_1.xml"},
    {kArmature, "battlemodel/hero/z_zisexiaofeiji0.png", "battlemodel/hero/z_zisexiaofeiji.ExportJson"},
    {kArmature, "battleeffect/tx_zidan_xiaoshi_1.png", "battleeffect/tx_zidan_xiaoshi_1.xml"},
    {kArmature, "battleeffect/yujingquan.png", "battleeffect/yujingquan.xml"},
    {kBones, "battleeffect/Tx_Mz0.png", "battleeffect/Tx_Mz.ExportJson"},
    {kBones, "battleeffect/TX_DDSJ0.png", "battleeffect/TX_DDSJ.ExportJson"},
    {kImage, "battlescene/ui/ren_zi.png"},
    {kArmature, "battleeffect/tx_dj_suoding_1.png", "battleeffect/tx_dj_suoding_1.xml"},
    {kArmature, "battleeffect/M_R_B_03_tx_1.png", "battleeffect/M_R_B_03_tx_1.xml"},
    {kBones, "battleeffect/Tx_Zj_Bomb0.png", "battleeffect/Tx_Zj_Bomb.ExportJson"},
    {kArmature, "battleeffect/tx_jnchongzhi_1.png", "battleeffect/tx_jnchongzhi_1.xml"},
    {kArmature, "battleeffect/feixiu_S2.png", "battleeffect/feixiu_S2.xml"},
    {kArmature, "battleeffect/lvdai2.png", "battleeffect/lvdai2.xml"},
    {kArmature, "battlemodel/monster/Terran_New/M_R_S_16.png", "battlemodel/monster/Terran_New/M_R_S_16.xml"},
    {kContainer, "feixiu_S"},
    {kContainer, "feixiu_B"},
    {kBones, "battleeffect/Tx_Bug_Bomb0.png", "battleeffect/Tx_Bug_Bomb.ExportJson"},
    {kBones, "battleeffect/Tx_Ml_Bomb0.png", "battleeffect/Tx_Ml_Bomb.ExportJson"},
    {kBones, "battleeffect/chi0.png", "battleeffect/chi.ExportJson"},
    {kBones, "battleeffect/Tx_GetBuff0.png", "battleeffect/Tx_GetBuff.ExportJson"},
    {kArmature, "battleeffect/feixiu_B2.png", "battleeffect/feixiu_B2.xml"},
    {kArmature, "battleeffect/mubiao.png", "battleeffect/mubiao.xml"},
    {kBones, "battleeffect/gaoneng.png", "battleeffect/gaoneng.xml"},
    {kBones, "battleeffect/l_bomb0.png", "battleeffect/l_bomb.ExportJson"},
    {kBones, "battleeffect/bbomb0.png", "battleeffect/bbomb.ExportJson"},
    {kBones, "battleeffect/bbomb1.png", "battleeffect/bbomb.ExportJson"},
    {kBones, "battleeffect/jingjichangzitiguang010.png", "battleeffect/jingjichangzitiguang01.ExportJson"},
    {kBones, "battleeffect/zitiguang0.png", "battleeffect/zitiguang.ExportJson"},
    {kImage, "battlescene/ui/speedline.png"},
    {kBones, "battleeffect/aoyishanguang0.png", "battleeffect/aoyishanguang.ExportJson"},
    {kBones, "battleeffect/aoyishanguang10.png", "battleeffect/aoyishanguang1.ExportJson"},
    {kBones, "battleeffect/Tx_JsKill0.png", "battleeffect/Tx_JsKill.ExportJson"},
};
constexpr Row kTower[] = {
    {kBones, "battleeffect/Boss_xuli0.png", "battleeffect/Boss_xuli.ExportJson"},
    {kBones, "battleeffect/eff_siwangdaji10.png", "battleeffect/eff_siwangdaji1.ExportJson"},
    {kBones, "battleeffect/eff_siwangdaji20.png", "battleeffect/eff_siwangdaji2.ExportJson"},
    {kArmature, "battleeffect/daji.png", "battleeffect/daji.xml"},
    {kBones, "battleeffect/Tx_Diyu0.png", "battleeffect/Tx_Diyu.ExportJson"},
};
constexpr Row kEndless[] = {
    {kBones, "battleeffect/zuigao0.png", "battleeffect/zuigao.ExportJson"},
    {kBones, "battleeffect/chongfengtexiao10.png", "battleeffect/chongfengtexiao1.ExportJson"},
    {kBones, "battleeffect/chongfengtexiao20.png", "battleeffect/chongfengtexiao2.ExportJson"},
};
constexpr Row kNuclear[] = {
    {kArmature, "battleeffect/quanpin.png", "battleeffect/quanpin.xml"},
    {kBones, "battleeffect/baopo0.png", "battleeffect/baopo.ExportJson"},
    {kBones, "battleeffect/baopo1.png", "battleeffect/baopo.ExportJson"},
};
constexpr Row kDark[] = {
    {kBones, "uieffect/all_level_up_effect/zhuangbeishengji0.png", "uieffect/all_level_up_effect/zhuangbeishengji.ExportJson"},
};
constexpr Row kWorldBoss[] = {
    {kBones, "battlemodel/monster/fullboss/eff_cinengzhanjian0.png", "battlemodel/monster/fullboss/eff_cinengzhanjian.ExportJson"},
    {kBones, "battlemodel/monster/fullboss/eff_cilibaozha0.png", "battlemodel/monster/fullboss/eff_cilibaozha.ExportJson"},
    {kBones, "battlemodel/monster/fullboss/eff_jiqirenguanghuan0.png", "battlemodel/monster/fullboss/eff_jiqirenguanghuan.ExportJson"},
};
// clang-format on

std::string EndingOf(const std::string& name) {
  const size_t dot = name.rfind('.');
  return dot == name.npos ? name : name.substr(dot + 1);
}
std::string StemOf(const std::string& name) { return name.substr(0, name.rfind('.')); }
}  // namespace

// --- The words ---

void BattleLoading::Add(int type, std::string file, std::string companion) {
  if (type == kContainer) return EffContainer::TellResInAdvanceByID(file, m_oVecRes);
  m_oVecRes.push_back({type, std::move(file), std::move(companion)});
}
void BattleLoading::AddArmature(const std::string& path) { Add(kArmature, path + ".png", path + ".xml"); }
void BattleLoading::AddBones(const std::string& path) { Add(kBones, path + "0.png", path + ".ExportJson"); }

// --- All of a battle ---

void BattleLoading::LoadResources() {
  LoadMapResources();
  LoadMonsterResources();
  LoadBaoBaoResources();
  LoadTempResources();
  LoadSpecifiedResources();
  LoadBulletResources();
  if (!IsEditingBattle()) LoadMemberAllRes(CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane);
  LoadMountResources();
}

void BattleLoading::LoadMapResources() {
  for (const std::string& image : m_oBattleMap.bgImages) Add(kImage, image);
  for (const TemplateMap& tile : m_oBattleMap.templates) Add(kImage, tile.bgFile);
  for (const TemplateMap& tile : m_oBattleMap.templates)
    for (const TemplateMapItemDef& item : tile.items)
      if (EndingOf(item.image) == "def")
        Add(kContainer, StemOf(item.image));
      else
        Add(kImage, "battlescene/Maps/Textures/" + item.image);
  for (const TransitionDef& transition : m_oBattleMap.transitions) Add(kImage, transition.effect);
  for (const MapLoop& loop : m_oBattleMap.loops)
    for (const SceneEffDef& effect : loop.sceneEffs) EffContainer::LoadResInAdvanceByID(effect.effectName);
}

// --- Monsters and bullets ---

void BattleLoading::LoadMonsterResources() {
  for (const IDandLevel& monster : m_oVecMonster) {
    const auto* row = g_oTblBattleMonster.Get(static_cast<uint16_t>(monster.id));
    if (!row) continue;
    for (const std::string& model : row->Model) _loadModelBox(LoadModel(model));
    for (const uint32_t script : row->SkillScript) LoadSkillScriptResource(script);
  }
}

// Answers the name that its hit boxes go by.
std::string BattleLoading::LoadModel(const std::string& model) {
  const std::string ending = EndingOf(model);
  if (ending == "png") {
    Add(kImage, model);
  } else if (ending == "def") {
    Add(kContainer, StemOf(model));
    return StemOf(model);
  } else if (ending == "spine") {
    const std::string path = "battlemodel/monster_spine/" + StemOf(model);
    Spiner::createWithFile(path + ".json", path + ".atlas", 1);
    return StemOf(model);
  } else {
    AddArmature("battlemodel/monster/" + model);
  }
  return model;
}

void BattleLoading::LoadSkillScriptResource(unsigned script) {
  for (const Row& row : kSkillScript) Add(row.type, row.file, row.companion);
  Add(script == 10 ? kBones : kArmature, "battleeffect/hui0.png", "battleeffect/hui.ExportJson");
}

void BattleLoading::LoadBulletResources() {
  for (const unsigned bullet : m_oVecBullet) {
    const auto* row = g_oTblBattleBlt.Get(static_cast<uint16_t>(bullet));
    if (!row) continue;
    const std::string ending = EndingOf(row->Model);
    if (ending != "png" && ending != "json" && ending != "csb" && ending != "def")
      AddArmature("battlemodel/bullet/" + row->Model);
  }
}

// --- The player's side ---

void BattleLoading::LoadBaoBaoResources() {
  for (const MapLoop& loop : m_oBattleMap.loops)
    for (const SummonPetDef& pet : loop.summonPets) {
      if (pet.memberId0 == 0) LoadSkillScriptResource(pet.memberId1);
      if (pet.memberId0 == 6000) LoadMemberResources(pet.memberId1);
    }
  std::set<int> wingmen;
  for (const auto& row : g_oTblGuaZai.Rows())
    if (row.Position == 4) wingmen.insert(std::atoi(row.Model.c_str()));
  for (const int effect : wingmen) LoadEffNodeResInAdvanceByID(uint32_t(effect), m_oVecRes);
}

void BattleLoading::LoadMemberResources(unsigned member) {
  if (!IsEditingBattle()) LoadMemberAllRes(member);
}

void BattleLoading::LoadMemberAllRes(unsigned member) {
  if (const auto* plane = g_oTblMember.Get(static_cast<uint16_t>(member)))
    AddArmature("battlemodel/hero/" + plane->MemberModel);
  const Word mystery = CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nMystery;
  const auto* row = mystery ? g_oTblMystery.Get(mystery) : nullptr;
  if (!row) return;
  const std::string path = "battlemodel/hero/" + row->FinalModel;
  if (EndingOf(row->FinalModel) == "spine") {
    Spiner::createWithFile(StemOf(path) + ".json", StemOf(path) + ".atlas", 1);
    return;
  }
  AddBones(path);
  const std::string second = "battlemodel/heroSkill/" + row->FinalModel + "1";
  if (engine::files().exists(second + ".plist")) Add(kBones, second + ".png", path + ".ExportJson");
}

// What is thrown, and the pet.
void BattleLoading::LoadMountResources() {
  for (const tagGMDT_ITEM& mount : CGMPlayer::GetInstance()->m_oMountBag.m_oVecGuaZais) {
    const auto* row = g_oTblGuaZai.Get(mount.m_nItem);
    if (!row || row->Position != 2) continue;
    AddBones("battlemodel/heroSkill/touzhi_" + std::to_string(row->DefIconID));
    break;
  }
  const STC_MOUNT_INFO pet = CGMPlayer::GetInstance()->m_oMountBag.GetMountInfoByMountPart(1);
  if (pet.m_nSkill != 0) LoadPetResource(pet.m_strModel);
}

void BattleLoading::LoadPetResource(const std::string& model) { AddArmature("battlemodel/hero/" + model); }

// --- Effects ---

void BattleLoading::LoadTempResources() {
  for (const Row& row : kEveryBattle) Add(row.type, row.file, row.companion);
}

void BattleLoading::LoadSpecifiedResources() {
  const BattleData& data = *BattleData::GetInstance();
  const auto when = [this](bool mode, const auto& rows) {
    for (const Row& row : rows)
      if (mode) Add(row.type, row.file, row.companion);
  };
  when(data.getBossTowerFlag() || data.getYuanLiTowerFlag() || data.getCorpsBattleFlag(), kTower);
  when(data.getInfiniteBattleFlag(), kEndless);
  when(data.getNuclearCrisisFlag(), kNuclear);
  when(data.getDarkBattleFlag(), kDark);
  when(data.getFullBossFlag(), kWorldBoss);
}
