#include "features/common/window_words.h"
#include "features/tower/tower_wnds.h"
#include "features/yuanli/yuan_li_data.h"

namespace {

// This tower's bosses ask for YuanLi, too.
struct YuanLiBossWnd : TowerBossWnd {
  YuanLiBossWnd() : TowerBossWnd(YuanLiData::GetInstance(), "Normal_YuanLi_Discovery_Boss.json") {}
  void UpdateWnd() override {
    TowerBossWnd::UpdateWnd();
    if (const auto floor = m_poTower->GetFloor())
      ShowNeeded(m_oRoot["Label_YuanLi_Num"], floor->yuanLiNeeded, YuanLiData::GetValue());
    m_oRoot["Label_YuanLi_Num_Now"].Text("[255,255,255]%d", YuanLiData::GetValue());
  }
  bool RequireForFight(const TowerFloor& floor) const override {
    return TowerBossWnd::RequireForFight(floor) &&
           Require(YuanLiData::GetValue() >= floor.yuanLiNeeded, 4000514);
  }
};

struct YuanLiSweepWnd : TowerSweepWnd {
  YuanLiSweepWnd() : TowerSweepWnd(YuanLiData::GetInstance()) {}
};

struct YuanLiChestWnd : TowerChestWnd {
  YuanLiChestWnd() : TowerChestWnd(YuanLiData::GetInstance()) {}
};

class AchievePartYuanLiTower : public UIBaseWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    LoadJsonFile(kTowerAchievementLayout);
    m_oRoot["Button_Tip_Close"].Tap(CloseTopDialog);
    m_oRoot["Image_Bonous_Bg"].Image("normalscene/yuanli/yuanli_monster_big.png");
    m_oRoot["Label_Title_Name"].Text(GetStr(4000524));
    m_poAchievement = engine::make<TowerAchievement>(YuanLiData::GetInstance(), m_oRoot,
                                                     [] { Post("NC_YUANLI_SHILIAN_REWARD_GET"); });
  }
  void UpdateWnd() override { m_poAchievement->UpdateWnd(); }

 private:
  engine::RefPtr<TowerAchievement> m_poAchievement;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeYuanLiBossWnd() { return engine::make<YuanLiBossWnd>(); }
engine::RefPtr<UIBaseWnd> makeYuanLiSweepWnd() { return engine::make<YuanLiSweepWnd>(); }
engine::RefPtr<UIBaseWnd> makeYuanLiChestWnd() { return engine::make<YuanLiChestWnd>(); }
engine::RefPtr<UIBaseWnd> makeAchievePartYuanLiTower() { return engine::make<AchievePartYuanLiTower>(); }
