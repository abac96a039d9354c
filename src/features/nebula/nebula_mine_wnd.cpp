// Two screens: the four resources, and those who can be robbed of one.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/growth.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/nebula/nebula_mine_data.h"
#include "model/new_point_data.h"
#include "tables/base_tables.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/shader_effects.h"
#include "ui/text_colors.h"

namespace {

using Target = NebulaMineData::Target;

constexpr Word kStoreMoney = 35001, kRefreshParam = 249, kEnergyParam = 253;
constexpr Byte kManyTimes = 5;

NebulaMineData& nebula() { return *NebulaMineData::GetInstance(); }

bool canPay(const tagSTblItemCount& price) { return GetItemCountById(price.ItemID) >= price.Count; }

// A ticket while the player has one, else money.
struct RefreshOffer {
  const CTblRefresh::CItem* row = g_oTblRefresh.Get(Word(GetParamDouble(kRefreshParam)), 0);
  bool ticket = row && (std::ranges::all_of(row->Cost1, canPay) || row->Cost2.empty());
  const tagSTblItemCount* Price() const {
    if (!row) return nullptr;
    const auto& prices = ticket ? row->Cost1 : row->Cost2;
    return prices.empty() ? nullptr : &prices.front();
  }
};

class NebulaMineWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Nebula_Root.json");
    RunPartBoomEffect(m_oRoot["Image_Main_Root_Bg"], 1.2f);
    BindExtraLayout();
    FindWidgets({{"Button_Fanhui", &NebulaMineWnd::OnBack}});
    const Ui screens = m_oRoot["Panel_Root_Edit"];
    BindMain(LoadScreen(screens, "Normal_Nebula_Main.json"));
    BindRob(LoadScreen(screens, "Normal_Nebula_Fight.json").Hide());
    Listen(this, "NC_NEBULA_ENERGY_NTF", &NebulaMineWnd::ShowEnergy);
  }

  void AskForData() override {
    nebula().UpdateBagFromSvr(engine::guarded(this, [this] {
      if (IsWaiting()) return ShowOnce();
      if (m_nKind == 0) return UpdateWnd();
      AskForTargets();
    }));
  }

  void Enter(bool opened) override {
    NewPointData::GetInstance()->Mark(kSystemNebulaMine);
    if (!opened) return UpdateWnd();
    const bool rewardWaits = nebula().m_oReward && nebula().m_oReward->m_nItem != 0;
    OpenMain();
    if (std::exchange(nebula().m_bRobAnswered, false) && !rewardWaits) OnResource(nebula().m_nLastKind - 1);
  }

  void UpdateItemWnd() override {
    m_oMain["AtlasLabel_Special_Price_Num"].Text(GetItemCountById(kStoreMoney));
  }

  void UpdateWnd() override {
    UpdateItemWnd();
    if (m_nKind) {
      ShowRobbing();
    } else {
      ShowResources();
    }
    if (const auto reward = std::exchange(nebula().m_oReward, std::nullopt)) ShowReward(*reward);
  }

 private:
  auto Redraw() {
    return engine::guarded(this, [this] { UpdateWnd(); });
  }

  void OnBack() {
    if (m_nKind == 0) {
      home().PopTopDialog();
    } else {
      OpenMain();
      UpdateWnd();
    }
  }

  // --- Resources ---

  void BindMain(const Ui& screen) {
    m_oMain = screen.Find(this, {{"Panel_Icon_Shape_Item%d", m_oResources, &NebulaMineWnd::OnResource}});
    RunRoundEffect(screen["Image_Purple_Nebula"], 0.6f, 1);
    screen["Button_Tips_Confirm"].Tap(engine::guarded(this, [this] { Activate(1); }));
    screen["Button_Tips_Confirm_0"].Tap(engine::guarded(this, [this] { Activate(kManyTimes); }));
    screen["Button_Store"].Tap([] { OpenDialog(kDialogNebulaMineStore); });
  }

  void OpenMain() {
    m_nKind = 0;
    m_oRob.Hide();
    FadeAndSlideScreenIn(m_oMain);
  }

  void ShowResources() {
    const auto resources = NebulaMineData::GetResources();
    for (size_t i = 0; i < resources.size(); ++i) {
      const auto [item, needed] = resources[i];
      const uint32_t held = GetItemCountById(item);
      m_oResources[i]["Label_Item_Name"].Text(ItemName(item));
      ItemObject* const icon = ShowItem(m_oResources[i], item);
      if (!icon) continue;
      icon->SetItemInfoTouchEnable(false);
      icon->UpdateItemCount(held < needed ? Format("[%s]%d[%s]/%d", kRedText, held, kPlainText, needed)
                                          : Format("%d/%d", held, needed));
    }
  }

  static void Flash(const Ui& resource) { FlashIcon(resource); }

  void Activate(Byte times) {
    if (!NebulaMineData::HasResources()) return Toast(1000041);
    const auto celebrate = [this] {
      UpdateWnd();
      std::ranges::for_each(m_oResources, Flash);
    };
    nebula().ActiveDiamond(engine::guarded(this, celebrate), times);
  }

  void ShowReward(const tagGMDT_ITEM_COUNT& reward) {
    if (reward.m_nItem == 0) return Toast(1000306);
    ItemGotView::ShowWithItems(ItemCounts{reward});
    const auto resources = NebulaMineData::GetResources();
    for (size_t i = 0; i < resources.size(); ++i) {
      if (resources[i].ItemID == reward.m_nItem) Flash(m_oResources[i]);
    }
  }

  // --- Robbing ---

  void BindRob(const Ui& screen) {
    m_oRob = screen.Find(this, {{"Button_Tips_Cancel", &NebulaMineWnd::OnRefresh}});
    screen["Button_Add"].Tap([] { OpenDialog(kDialogNebulaBuyEn); });
    m_oTargets.Bind(screen["ScrollView_Player_List"], screen["Panel_Player_List1"]);
  }

  void OnResource(int index) {
    if (size_t(index) >= NebulaMineData::GetResources().size()) return;
    const auto kind = Byte(index + 1);
    nebula().RequestUserToRob(kind, engine::guarded(this, [this, kind] {
                                m_nKind = kind;
                                SlideScreenOut(m_oMain.Hide(), [rob = m_oRob] { SlideScreenIn(rob); });
                                UpdateWnd();
                              }));
  }

  // A lost robbery may have brought others, and they are robbed by their places in the list.
  void AskForTargets() { nebula().RequestUserToRob(m_nKind, Redraw()); }

  void ShowEnergy() {
    m_oRob["Label_Item_Num"].Text("%d/%d", nebula().m_oBag.m_nEnergy, NebulaMineData::GetEnergyLimit());
  }

  void ShowRobbing() {
    ShowEnergy();
    if (const auto resources = NebulaMineData::GetResources(); m_nKind <= resources.size())
      m_oRob["Label_Ranking_Number"].Text(ItemName(resources[m_nKind - 1].ItemID));
    const RefreshOffer offer;
    if (const tagSTblItemCount* const price = offer.Price()) {
      m_oRob["Image_Special_Price_Diamond"].Image(Format("dailyicon/%u.png", price->ItemID));
      m_oRob["AtlasLabel_Special_Price_Num"].Text(
          offer.ticket ? Format("%d/%d", GetItemCountById(price->ItemID), price->Count)
                       : std::to_string(price->Count));
    }
    const std::vector<Target>& targets = nebula().GetRobList(m_nKind);
    m_oTargets.Show(targets.size(), [&](const Ui& row, size_t index) { ShowTarget(row, targets[index]); });
    m_oTargets.SlideIn(0.1f, 0.4f);
  }

  void ShowTarget(const Ui& row, const Target& target) {
    const auto* const chance = g_oTblNebulaRobRate.Get(target.m_nGrade);
    row["Image_Head_Portrait_Icon"].Image(HeadPicture(NebulaMineData::GetPortrait(target)));
    row["Label_Friend_Name"].Text(target.m_strRoleName);
    row["AtlasLabel_Zhan_Number"].Text(target.m_nCombat);
    row["AtlasLabel_Level_Number"].Text(target.m_nLevel);
    row["Label_Fight_Prob"].Text(chance ? chance->Desc : "");
    const auto rob = [&](Byte times) {
      return engine::guarded(this, [this, target, times] { Rob(target, times); });
    };
    const bool easy = target.m_nGrade == NebulaMineData::kEasyGrade;
    row["Button_Add_Friend_0"].Show(easy).Text(GetStr(4000241, kManyTimes)).Tap(rob(kManyTimes));
    const Ui once = row["Button_Add_Friend"].Text(easy ? GetStr(4000241, 1) : GetStr(3000281)).Tap(rob(1));
    if (once) once.Get()->setScale(easy ? 0.85f : 1);
  }

  void Rob(const Target& target, Byte times) {
    if (times * GetParamDouble(kEnergyParam) <= nebula().m_oBag.m_nEnergy)
      return nebula().RequestRob(m_nKind, times, target, Redraw());
    CommonWnd::ShowMessage({.text = GetStr(1000319),
                            .onConfirm = [] { OpenDialog(kDialogNebulaBuyEn); },
                            .confirmCaption = GetStr(1000043),
                            .cancelCaption = GetStr(1000044)});
  }

  // Asks first when an easy target would go.
  void OnRefresh() {
    if (IsSettling(GMPKG_NEBULA_ROB_LIST_REFRESH_REQ)) return;
    const tagSTblItemCount* const price = RefreshOffer().Price();
    if (price && !canPay(*price)) return SHOW_DIAMOND_MESSAGE();
    const auto refresh = [kind = m_nKind, redraw = Redraw()] { nebula().RefreshRobList(kind, redraw); };
    const bool easy =
        std::ranges::count(nebula().GetRobList(m_nKind), NebulaMineData::kEasyGrade, &Target::m_nGrade);
    if (easy) {
      Confirm(GetStr(4000321), refresh);
    } else {
      refresh();
    }
  }

  Ui m_oMain, m_oRob, m_oResources[NebulaMineData::kResources];
  RowList m_oTargets;
  Byte m_nKind = 0;  // whose list is shown; 0: the main screen
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeNebulaMineWnd() { return engine::make<NebulaMineWnd>(); }
