// What the home scene shows of the battle.
#include "battle/scenario/battle_loading.h"

static constexpr const char* kYuanLi[] = {"eff_feng", "eff_shui", "eff_lei", "eff_dian", "eff_huo"};
static constexpr const char* kBullets[] = {"Z_01_FB", "Z_02_FB", "fldd", "Z_10_FB"};
// clang-format off
static constexpr const char* kPlanes[] = {
    "saibofeiji", "z_jinniuzhanji", "z_hongsexiaofeiji", "z_3haoji", "z_lansexiaofeiji",
    "z_huangsexiaofeiji", "z_zhishengji", "z_shuguang", "feiji_2", "z_qinglongzhanshen", "saibozhansheng",
    "z_zhujiao4-4-1", "z_zhujiao3_1", "z_huangjinzhanshen", "z_bianfuzhansheng", "z_sunwukongzhanshen",
    "z_nvshen", "zhansheng", "z_jinsegongjian", "z_xuejingling", "z_shanjianjingling", "z_huoyanjijia2",
    "z_heijinfeiji", "z_huilanjijia", "z_baisejijia", "z_lvhadisi", "z_liehuozhanji", "z_lanjinfeiji",
    "z_lvsefeiji", "z_xianhezhanji", "z_bianfuzhanji", "z_qinglongfeiji", "z_jinlong", "z_lvbuzhansheng",
    "z_qingyuskin", "z_huoyanzhanji", "z_xiezizhanji", "z_bianfu2zhanji", "z_xianheskin", "z_kulouskin",
    "z_shiziskin"};
static constexpr const char* kSkeletons[] = {
    "bianfuzhanji", "z_leishen", "z_leishenzhanshen", "z_eyi", "emozhanshen", "qinglongfeiji_tz",
    "saibofeiji_tz", "jinniufeiji_tz", "feihufeiji_tz", "z_sungodzhanshen", "z_sungod", "eyi_tz",
    "leishen_tz", "sungod_tz", "z_dihuang", "dihuang", "dihuang_tuzhuang"};
// clang-format on

static std::string Numbered(const char* name, int number) {
  return name + std::string(number < 10 ? "0" : "") + std::to_string(number);
}

std::vector<ResLoadProtocol> BattleLoading::LoadOutSideResources() {
  BattleLoading& o = *GetInstance();
  const auto plane = [&o](const std::string& name) {
    const std::string path = "battlemodel/hero/" + name;
    o.Add(RES_LOAD_ARMATURE, path + "0.png", path + ".ExportJson");
  };
  for (const char* name : kYuanLi) o.AddBones(std::string("uieffect/yuanli_side/") + name);
  o.AddArmature("battlemodel/hero/zhanji_shoujidian_1");
  o.AddArmature("battlemodel/hero/P_M_A_F_FlyBird_fire");
  for (const char* name : kPlanes) plane(name);
  for (const char* name : kSkeletons) {
    const std::string path = std::string("battlemodel/herodb/") + name;
    o.Add(RES_LOAD_SKELETON, path + "_tex.png", path);
  }
  for (int i = 1; i <= 15; ++i) plane(Numbered("L_", i));
  for (int i = 1; i <= 12; ++i) plane(Numbered("F_", i));
  for (const char* name : kBullets) o.AddArmature(std::string("battlemodel/bullet/") + name);
  o.LoadBaoBaoResources();
  return o.m_oVecRes;
}
