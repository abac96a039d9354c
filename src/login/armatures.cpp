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

void AddArmature(const std::string& picture, const std::string& sheet, const std::string& description) {
  if (!engine::Armature::addFiles(picture, sheet, description) && engine::files().exists(description))
    LoadingData::GetInstance()->AddError(description);
}

static void addUsual(const std::string& base) {
  AddArmature(base + "0.png", base + "0.plist", base + ".ExportJson");
}

void AddArmatures(bool battle) {
  for (const char* base : kEverywhere) addUsual(base);
  if (battle) return;
  for (const char* base : kAtHome) addUsual(base);
  AddArmature("uieffect/gq3.png", "uieffect/gq3.plist", "uieffect/gq3.xml");
  for (const std::string fight :
       {"uieffect/flyingchess/eff_feijizhandou1", "uieffect/flyingchess/eff_feijizhandou2"})
    addUsual(fight);
}
