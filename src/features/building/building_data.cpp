#include "features/building/building_data.h"

#include "base/text.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "ui/message_wnd.h"

namespace {
constexpr Dword kLastOldUser = 1'589'248'799;
constexpr Word kNewUserLevel = 65;

struct Looks {
  const char* icon;
  uint32_t name;
};
constexpr Looks kLooks[] = {{"normalscene/build/zhihuijidi.png", 4000064},
                            {"normalscene/build/ziyuankuangqu.png", 3000284},
                            {"normalscene/build/kejizhongxin.png", 3000238},
                            {"normalscene/build/zhuangbeigongchang.png", 4000063}};

int shenBingBaseLevel() {
  const auto* const least = g_oTblParam.Get(316);
  return least ? int(least->Value) : 0;
}

bool hasShenBingBaseLevel() {
  return CGMPlayer::GetInstance()->m_oBuildingBag.m_oBaseBuild.GetLevel() >= shenBingBaseLevel();
}
}  // namespace

const char* GetBuildingIconName(int type) { return IsBuilding(type) ? kLooks[type - 1].icon : ""; }
std::string GetBuildingName(int type) { return IsBuilding(type) ? GetStr(kLooks[type - 1].name) : ""; }

const char* GetResIconName(int kind) {
  if (kind == kResIron) return "normalscene/build/tie_sml.png";
  return kind == kResCopper || kind == kResOil ? "normalscene/build/tong_sml.png" : "";
}

bool BuildingData::isNewBuildUser() {
  return CGMPlayer::GetInstance()->m_oExtBag.m_nFirstTime > kLastOldUser;
}
bool BuildingData::isNewBuildUserLevelOk() { return CGMPlayer::GetInstance()->m_nLevel >= kNewUserLevel; }
bool BuildingData::MayUseShenBing() { return hasShenBingBaseLevel() && MayBuild(); }

bool BuildingData::CheckBuildGate() {
  if (MayBuild()) return true;
  MessageWnd::CenterMessage(GetStr(4000489, kNewUserLevel));
  return false;
}

bool BuildingData::CheckShenBingGate() {
  if (hasShenBingBaseLevel()) return CheckBuildGate();
  MessageWnd::CenterMessage(GetStr(1001027, shenBingBaseLevel()));
  return false;
}
