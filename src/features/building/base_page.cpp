// The command base: its level, the other buildings' construction, a shop and the ranking by prosperity.
#include <algorithm>

#include "dialogs/base_widget.h"
#include "features/building/building_page.h"
#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/rank_rows.h"
#include "features/common/reward_offer.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/rank.h"
#include "net/packets/welfare.h"
#include "tables/base_tables.h"
#include "tables/picks.h"
#include "tables/welfare_tables.h"

namespace {
constexpr BuildingType kOthers[] = {kResBuild, kTechBuild, kEquipBuild};

// Only a building's first level waits for the command base.
bool isLocked(const CTblBuild::CItem& row) {
  return row.Level == 1 && Buildings().m_oBaseBuild.GetLevel() < row.BaseLevel;
}

void OnConstructionDoClick(BuildingType type) {
  const auto* const row = BuildRowOf(type);
  if (!row) return;
  if (isLocked(*row)) return Toast(4000065, row->BaseLevel);
  if (Buildings().GetBagByType(type)->GetQueneID() != 0) return OpenUpgradeSpeedUp(type, kBaseBuild);
  OpenDialogAt(kDialogBuildingLevelUp, type);
}

void showConstruction(const Ui& line, BuildingType type) {
  const CGMBuildBaseBag& building = *Buildings().GetBagByType(type);
  line["Label_build_level"].Text(GetStr(4000202, building.GetLevel()));
  const auto* const row = BuildRowOf(type);
  if (!row) return;
  const bool running = building.GetQueneID() != 0, last = !BuildRowOf(type, 1);
  ShowWorkRow(line, running, row->BuildTime);
  ShowWorkClock(line, kBaseBuild, type, row->BuildTime);
  if (running) return;
  ShowWorkButton(line, isLocked(*row) ? "lock" : "construct");
  line["Button_Lock"].Show(!last);
  line["Image_Max"].Show(last);
}

class BuildingBaseWidget : public BuildingPage {
 public:
  BuildingBaseWidget() : BuildingPage(kBaseBuild) {}

  bool init() override {
    Load("Normal_Build_Construct_Main.json",
         {"CheckBox_UP", "CheckBox_Buid", "CheckBox_Shop", "CheckBox_Rank"});
    m_oConstruction = m_oBottom["ScrollView_Information"].Hide();
    for (const BuildingType type : kOthers) {
      Line(type)["Button_Lock"].Tap([type] { OnConstructionDoClick(type); });
      Line(type)["Button_Canel"].Tap([type] { ConfirmCancel(kBaseBuild, type); });
    }
    m_oShop = AddList("Normal_Build_Shop.json", m_oGiftList, &BuildingBaseWidget::FillGift);
    m_oRank = AddList("Normal_Build_Rank.json", m_oRankList, &BuildingBaseWidget::FillRank);
    m_oRank["Button_jiangliyulan"].Tap([] { OpenDialog(kDialogBuildingRankReward); });
    constexpr Byte kBaseShop = 3;
    for (const auto& gift : g_oTblFuLiGiftLimit.Rows()) {
      if (gift.ShowType == kBaseShop) m_oVecGift.push_back(gift.ID);
    }
    Listen(this, "NC_BUILDING_ACCELERATE", &BuildingBaseWidget::Redraw);
    Listen(this, "NC_WELFARE_GIFT_DATA", &BuildingBaseWidget::OnGiftData);
    Listen(this, "NC_RANK_DATA", &BuildingBaseWidget::OnRank);
    return true;
  }

  void UpdateWidget() override {
    Redraw();
    m_bGiftsKnown = false;
    if (m_oTabs.Current() == kShop) RequestGifts();
  }
  void OnUpdateDayPassNTF() override { RequestGifts(); }

 private:
  enum Tab { kConstruction = 1, kShop, kRank };

  Ui Line(BuildingType type) const { return m_oConstruction[Format("Panel_List%d", int(type))]; }

  Ui AddList(const char* file, LongList& list, void (BuildingBaseWidget::*fill)(const Ui&, size_t)) {
    const Ui panel = AddPanel(file);
    list.Bind(panel["ScrollView_Information"], panel["Panel_Build_ShopList"], KXScrollView::Still,
              [this, fill](const Ui& row, size_t index) { (this->*fill)(row, index); });
    return panel;
  }

  bool MayLevelUp() override {
    const bool may = player().m_nLevel > GetParamDouble(274) * Buildings().m_oBaseBuild.GetLevel();
    if (!may) Toast(2000049);
    return may;
  }

  void OnTab(int tab) override {
    if (tab == kRank) SendAndWait(tagGMPKG_RANK_REQ{kProsperityRank});
    if (tab == kShop && !m_bGiftsKnown) RequestGifts();
  }

  void ShowTab(int tab) override {
    ShowPanel(tab == kConstruction ? m_oConstruction : tab == kShop ? m_oShop : m_oRank);
    if (tab == kConstruction) OnScheTimeUpdate();
    if (tab == kShop) m_oGiftList.Show(m_oVecGift.size());
    if (tab != kRank) return;
    m_oRankList.Show(m_oRanking.m_oVecMembers.size());
    m_oRank["Label_MyRank_Number"].Text(m_oRanking.m_oOwn.m_nRank + 1);
  }

  void OnScheTimeUpdate() override {
    if (m_oTabs.Current() != kConstruction) return BuildingPage::OnScheTimeUpdate();
    for (const BuildingType type : kOthers) showConstruction(Line(type), type);
  }

  // --- The shop ---

  static void RequestGifts() { SendAndWait(tagGMPKG_FULI_GIFT_DATA_REQ{1}); }

  void OnGiftData(const tagGMPKG_FULI_GIFT_DATA_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oVecBought = answer.m_oVecGift;
    m_bGiftsKnown = true;
    Redraw();
  }

  void OnGiftBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer) override {
    m_oVecBought = answer.m_oVecGift;
    BuildingPage::OnGiftBought(answer);
  }

  void FillGift(const Ui& row, size_t index) {
    const auto* const gift = g_oTblFuLiGiftLimit.Get(m_oVecGift[index]);
    if (!gift) return;
    const auto* const record = tables::firstOf(m_oVecBought, &tagGMDT_FULI_GIFT::m_nGift, gift->ID);
    const Byte bought = record ? record->m_nBought : Byte(0), vip = player().m_nVipLevel;
    const auto* const extra =
        vip ? tables::firstOf(gift->VIPLimit, &tagSTblFuLiGiftVIPLimit::VIP, vip) : nullptr;
    ShowItem(row["Panel_Icon_Shape_Item"], gift->Items.ItemID);
    row["Label_shopname"].Text(gift->Name);
    row["Label_shop_discrible"].Text(gift->Desc);
    row["Label_price"].Text(GetNormalBuyCost(Byte(bought + 1), gift->Cost));
    row["Label_build_shoplimit"].Text(std::max(0, gift->Limit + (extra ? extra->Count : 0) - bought));
    row["Button_Tips_Tianjia"].Tap([id = gift->ID] { OpenDialogAt(kDialogWelfareBuyItem, id); });
  }

  // --- The ranking ---

  void OnRank(const tagGMPKG_RANK_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oRanking = answer.m_oOk;
    m_oRankList.Show(m_oRanking.m_oVecMembers.size());
    Redraw();
  }

  void FillRank(const Ui& row, size_t index) {
    const tagGMDT_RANK_MEMBER& member = m_oRanking.m_oVecMembers[index];
    const uint32_t rank = member.m_nRank + 1;
    const auto view = [name = std::string(member.m_strRoleName)] { ShowPlayerCard(name); };
    PutPicture(row["Panel_Icon_Shape_Item"], HeadPicture(member.m_nHead)).Tap(view);
    row["Label_name"].Text(member.m_strRoleName).Tap(view);
    const Ui medal = row["Image_RankNumber"].Show(rank <= 3);
    if (rank <= 3) medal.Image(MedalPicture(rank));
    row["Image_RankNumber_bg"].Show(rank > 3);
    row["AtlasLabel_Diamond_Number"].Show(rank > 3).Text(rank);
    row["Label_boom_number"].Text(member.m_nProsperity);
    const bool own = member.m_nRank == m_oRanking.m_oOwn.m_nRank;
    row["Image_Shop_Bg_Mine"].Show(own);
    row["Image_Shop_Bg"].Show(!own);
  }

  Ui m_oConstruction, m_oShop, m_oRank;
  LongList m_oGiftList, m_oRankList;
  std::vector<Word> m_oVecGift;
  std::vector<tagGMDT_FULI_GIFT> m_oVecBought;
  bool m_bGiftsKnown = false;
  tagGMDT_RANK_OK m_oRanking;
};
}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingBaseWidget() {
  return engine::make<BuildingBaseWidget>();
}
