/*
 * Builds lists of file triples (picture, sheet, description) from base paths and registers them
 * with the engine's armature loader. The picture list and the registration both come from
 * usualArmatures, so for the same battle flag they name the same armatures in the same order. The
 * loading window relies on that: it hands the pictures over for unpacking first and calls
 * AddArmatures some frames later.
 */
#include "login/armatures.h"

#include "engine/files.h"
#include "engine/skeleton.h"
#include "model/loading_data.h"

static constexpr const char* kEverywhere[] = {
    "battlemodel/bullet/eff_dianqiulv",   "battlemodel/bullet/eff_dianqiulan",
    "battlemodel/bullet/eff_dianqiuzi",   "battlemodel/bullet/eff_dianqiucheng",
    "battlemodel/bullet/eff_dianqiuhong",
};
static constexpr const char* kAtHome[] = {
    "uieffect/btn_effect/chuzhantexiaoguang",
    "uieffect/btn_effect/chuzhantexiaolizi",
    "uieffect/campaign_effect/box_baozha/box_baozha",
    "uieffect/plane_effect/qipao/qipao",
    "uieffect/baoxiang_languang_effect/baoxianglanguang",
    "uieffect/gongxishengjibaozha/gongxishengjibaozha",
    "uieffect/gongxishengjiguangxiao/gongxishengjiguangxiao",
    "uieffect/fuli_dipper_errect/beidouqixingguang",
    "uieffect/fuli_gem_effect/baoshimizhenguangxiao",
    "uieffect/chongzhiuitexiao_effect/chongzhiuitexiao",
    "uieffect/Tx_Endless_Zhufu/zhufu",
    "uieffect/major_city/eff_hongbaotexiao/eff_hongbaotexiao",
    "uieffect/dianzantexiao",
    "uieffect/flyingchess/eff_feijishaizi",
    "uieffect/flyingchess/eff_feijishaizifaguang",
    "uieffect/flyingchess/eff_feijiyaokongshaizi",
    "uieffect/fullboss/xuanwojuji",
    "uieffect/fullboss/jujiliangzianniu",
    "uieffect/fullboss/eff_xiaoxuanwo",
};

namespace {
struct ArmatureFiles {
  std::string picture, sheet, description;
};
}  // namespace

// The zero belongs to the picture and the sheet, not to the description: "uieffect/dianzantexiao"
// gives "uieffect/dianzantexiao0.png", "uieffect/dianzantexiao0.plist" and
// "uieffect/dianzantexiao.ExportJson".
static ArmatureFiles filesOf(const std::string& base) {
  return {base + "0.png", base + "0.plist", base + ".ExportJson"};
}

static std::vector<ArmatureFiles> usualArmatures(bool battle) {
  std::vector<ArmatureFiles> all;
  for (const char* base : kEverywhere) all.push_back(filesOf(base));
  // A battle gets just the bullets of kEverywhere; outside it the list has these and the interface
  // effects.
  if (battle) return all;
  for (const char* base : kAtHome) all.push_back(filesOf(base));
  // Spelled out because its names carry no zero and its description is an xml, so filesOf would
  // miss it.
  all.push_back({"uieffect/gq3.png", "uieffect/gq3.plist", "uieffect/gq3.xml"});
  for (const char* fight :
       {"uieffect/flyingchess/eff_feijizhandou1", "uieffect/flyingchess/eff_feijizhandou2"})
    all.push_back(filesOf(fight));
  return all;
}

void AddArmatures(bool battle) {
  for (const auto& [picture, sheet, description] : usualArmatures(battle))
    AddArmature(picture, sheet, description);
}

std::vector<std::string> GetArmaturePictures(bool battle) {
  std::vector<std::string> pictures;
  for (const ArmatureFiles& files : usualArmatures(battle)) pictures.push_back(files.picture);
  return pictures;
}

void AddArmature(const std::string& picture, const std::string& sheet, const std::string& description) {
  // A failure counts as an error only if the description exists; an armature whose description is
  // absent is passed over silently.
  if (!engine::Armature::addFiles(picture, sheet, description) && engine::files().exists(description))
    LoadingData::GetInstance()->AddError(description);
}
