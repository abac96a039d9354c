// What each VIP level grants, and its gift.
#include <algorithm>

#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/recharge/recharge_wnd.h"
#include "net/packets/recharge.h"
#include "tables/item_tables.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"

using namespace engine;

namespace {
constexpr int kGiftSlots = 6, kRechargeButtonTag = 10012;

bool CheckIsGetVipGift(Dword bits, int level) { return level < 32 && (bits >> level & 1); }

int64_t worthOf(const std::vector<tagSTblItemCount>& items) {
  int64_t worth = 0;
  for (const auto& [item, count] : items) {
    if (const auto* const row = g_oTblItem.Get(item)) worth += int64_t(row->UnitPrice * count);
  }
  return worth;
}

void goToRecharge() {
  home().PopTopSpecifyDialog(kDialogVipRights);
  const UIBaseWnd* const below = home().GetTopDialog();
  if (!below || below->getDialogType() != kDialogRecharge) OpenDialog(kDialogRecharge);
}

class RechargeVipRightsWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Recharge_VipRights.json");
    BindCloseButton();
    m_oPage = m_oRoot["Panel_Recharge_Bottom"];
    m_oClaim = m_oPage["Button_Tips_Confirm"].Tap(this, &RechargeVipRightsWnd::TouchReciveRewardButton);
    m_oPage["Image_Left_Arrow"].Tap([this] { ShowVipInfo(m_nLevel - 1); });
    m_oPage["Image_Right_Arrow"].Tap([this] { ShowVipInfo(m_nLevel + 1); });
    m_oRights.Bind(m_oPage["ScrollView_Rights_List"], m_oPage["Panel_Rights_List1"]);
    m_oRoot["Panel_Recharge_Top"]["Button_Tips_Confirm"].Tap(goToRecharge);
    AddRechargeButton();
    ShowTop(m_oRoot["Panel_Recharge_Top"]);
    ShowVipInfo(player().m_nVipLevel);
    AskForBag();
  }
  void AskAgain() override { AskForBag(); }

 private:
  void AskForBag() {
    Ask(this, tagGMPKG_RCG_BAG_REQ(), [this](const tagGMPKG_RCG_BAG_ACK&) {
      ShowTop(m_oRoot["Panel_Recharge_Top"]);
      ShowVipInfo(m_nLevel);
    });
  }

  void ShowTop(const Ui& top) {
    const VipProgress vip;
    top["Panel_Vip_Growing"].Show(!vip.highest);
    top["Panel_Vip_Max"].Show(vip.highest);
    top["AtlasLabel_Vip_Level"].Text(vip.level + 1);
    m_oRoot["Image_vip_Bg"]["AtlasLabel_Vip_Level"].Text(vip.level);
    if (!vip.known) return;
    top["AtlasLabel_Diamond_Num"].Text(std::max<int64_t>(vip.needed - vip.exp, 0));
    top["AtlasLabel_Process"].Text("%d/%d", vip.exp, vip.needed);
    top["ProgressBar_Vip_Level"].Percent(PercentOf(vip.exp, vip.needed));
  }

  void AddRechargeButton() {
    if (!m_oClaim) return;
    const auto button =
        make<Button>("common/common_button_big_blue.png", "common/common_button_big_blue_click.png");
    button->setTitle(GetStr(2000063));
    if (Text* const title = button->getTitleText()) title->setFontSize(26);
    button->setPosition(PlaceOf(m_oClaim));
    m_oClaim.Get()->getParent()->add(button.get(), 0, kRechargeButtonTag);
    m_oRecharge = Ui(button.get()).Hide().Tap(goToRecharge);
  }

  void ShowVipInfo(int wanted) {
    const int level = std::max(1, std::min<int>(wanted, HighestVip()));
    const auto* const row = g_oTblVipRight.Get(Byte(level));
    if (!row) return;
    m_nLevel = level;
    m_oPage["Label_Recharge_Vip"].Text(GetStr(4000209, level));
    m_oRights.Show(row->Right.size(),
                   [row](const Ui& line, size_t i) { line["Label_Rights_List"].Text(row->Right[i]); });
    m_oPage["Image_Left_Arrow"].Show(level > 1);
    m_oPage["Image_Right_Arrow"].Show(level < HighestVip());
    ShowItems(m_oPage["Panel_Icon"], ToItemCounts(row->Item), kGiftSlots);
    m_oPage["Label_Recharge_Vip_value"].Text(worthOf(row->Item));
    const tagGMDT_RCG_BAG& bag = home().m_oRechargeBag;
    const bool claimed = CheckIsGetVipGift(bag.m_nVipGifts, level), reached = bag.m_nVipExp >= row->Recharge;
    m_oPage["Image_Yilingqu"].Show(claimed);
    m_oClaim.Show(!claimed && reached);
    m_oRecharge.Show(!claimed && !reached);
  }

  void TouchReciveRewardButton() {
    Ask(this, tagGMPKG_VIP_PACKAGE_GET_REQ{Byte(m_nLevel)},
        [this](const tagGMPKG_VIP_PACKAGE_GET_ACK& answer) {
          if (!Accepted(answer)) return;
          ItemGotView::ShowWithItems(answer.m_oOk.m_oVecItem);
          ShowVipInfo(m_nLevel);
        });
  }

  int m_nLevel = 1;
  Ui m_oPage, m_oClaim, m_oRecharge;
  RowList m_oRights;
  OwnChoice m_oChoice{this, [this] { return m_nLevel; }, [this](int level) { ShowVipInfo(level); }};
};
}  // namespace

RefPtr<UIBaseWnd> makeRechargeVipRightsWnd() { return make<RechargeVipRightsWnd>(); }
