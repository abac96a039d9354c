// The leader's profile: honour and title, the lines of command, and properties.
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/common/tabs.h"
#include "features/leader/command.h"
#include "features/leader/rename.h"
#include "model/guild_data.h"
#include "net/packets/honor.h"
#include "net/packets/player.h"
#include "tables/item_tables.h"
#include "ui/showcase.h"

namespace {
const std::vector<tagGMDT_TONGSHUAI>& lines() { return player().m_oHonorBag.m_oVecTongShuai; }

std::string iconOf(Word item) {
  const auto* const row = g_oTblItem.Get(item);
  return Format("dailyicon/%u.png", row ? row->Icon : item);
}

void showAttributes(const Ui& panel, std::initializer_list<Word> props) {
  for (int number = 1; const Word id : props) {
    Int value = 0;
    for (const tagGMDT_PROP& prop : player().GetGMDT_PROP_BAG().m_oVecProps) {
      if (prop.m_nProp == id) value = prop.m_nValue;
    }
    panel[Format("Label_Soul_Attribute%d", number++)].Text(PropText(id, value));
  }
}

// With too few books, its cost is what the rest takes in diamonds.
void showLine(const Ui& panel, const tagGMDT_TONGSHUAI& line) {
  const auto* const row = CommandRowOf(line);
  if (!row) return;
  const std::string name = GetPropName(row->Prop.PropID);
  panel["Label_Soul_Text_Battle"].Text(name + GetStr(4000202, line.m_nLevel));
  panel["Label_Soul_Text_Battle_0"].Text("%s+ %d", name, row->Prop.Value);
  PutPicture(panel["Panel_Honor_icon"], Format("normalscene/build/%s.png", row->Icon));
  const auto* const book = g_oTblItem.Get(row->CostItem.ItemID);
  const Ui icon = panel["Image_tongshuaishu"].Show(book != nullptr),
           cost = panel["AtlasLabel_17"].Show(book != nullptr);
  if (!book) return;
  const int64_t lack = GetCaptainBooksShort(*row);
  icon.Image(lack ? "dailyicon/3.png" : iconOf(book->ItemID));
  cost.Text(lack ? lack * int64_t(book->UnitPrice) : row->CostItem.Count);
}

class LeaderInfoNewWnd : public AskingWnd {
  using Self = LeaderInfoNewWnd;

 public:
  void InitWnd(void*) override {
    LoadJsonFile("Major_Soul.json");
    BindCloseButton();
    FindWidgets({{"Panel_Soul_honor", m_oPanels[kHonor]},
                 {"Panel_Soul_tongshuai", m_oPanels[kCommand], Ui::Hidden},
                 {"Panel_Soul_Attribute", m_oPanels[kAttributes], Ui::Hidden}});
    m_oTabs.HearEveryTap();
    m_oTabs.Bind(this,
                 {m_oRoot["CheckBox_honor"], m_oRoot["CheckBox_tongshuai"], m_oRoot["CheckBox_Attribute"]},
                 [this](int tab) {
                   PlayTabSound();
                   UpdateAttribute();
                   ShowOnly(m_oPanels, tab);
                 });
    m_oRoot["Button_gaiming"].Tap(OnRenameClick);
    m_oPanels[kHonor]["Button_Soul_Up"].Tap([] { OpenDialog(kDialogLeaderPromote); });
    m_oPanels[kHonor]["Button_ChengHao_Change"].Tap([] { OpenDialog(kDialogChengHao); });
    for (size_t i = 0; i < std::size(kLines); ++i) {
      Line(i)["Button_Soul_Up"].Tap([i] {
        if (i < lines().size()) OnCaptainBtnClick(lines()[i]);
      });
    }
    Listen(this, "RECEIVE_HONOR_RANKUP", &Self::RecvHonorRankup);
    Listen(this, "RECEIVE_CAPTAIN_RANKUP", &Self::RecvCaptainRankup);
    Listen(this, "NC_COMBAT_POINT_NOTIFY", &Self::UpdateHeader);
    Listen(this, "NC_PLAYER_RENAME", &Self::UpdateHeader);
  }

  void ReceiveData(void*) override { ShowOnce(); }

  void Enter(bool) override {
    UpdateHeader();
    UpdateAttribute();
    UpdateHonor();
    UpdateCommand();
  }

 private:
  enum Tab { kHonor, kCommand, kAttributes };
  static constexpr const char* kLines[] = {"Panel_Soul_Attack", "Panel_Soul_Denfence", "Panel_Soul_Blood"};

  void AskForData() override { SendAndWait(tagGMPKG_PLAYER_PROP_REQ{}); }
  Ui Line(size_t index) const { return m_oPanels[kCommand][kLines[index]]; }

  void UpdateHeader() {
    const CGMPlayer& self = player();
    const Ui head = m_oRoot["Panel_Major_Soul_Head"];
    const std::string guild = GuildData::GetInstance()->m_oGuildInfo.m_strGuildName;
    head["Image_Common_Icon"].Image(BareHeadPicture(self.m_nHead));
    head["Label_Name"].Text(self.m_strRoleName);
    head["Label_ArmyCorps_Name"].Text(self.m_oGuildBag.m_nState == 1 ? guild : GetStr(4000007));
    head["Label_Battle_Num"].Text(self.GetCombatPoint());
    head["AtlasLabel_Vip_Rank"].Text(self.m_nLevel);
    head["AtlasLabel_Vip_Number"].Text(self.m_nVipLevel);
    const auto* const level = g_oTblLevel.Get(self.m_nLevel);
    if (!level) return;
    m_oRoot["ProgressBar_Vip_Level"].Percent(PercentOf(self.m_nExp, level->Exp));
    m_oRoot["AtlasLabel_Process"].Text("%d/%d", self.m_nExp, level->Exp);
  }

  void UpdateAttribute() {
    showAttributes(m_oPanels[kAttributes]["Panel_Soul_Jichu"], {1, 3, 4, 11, 12, 13, 14});
    showAttributes(m_oPanels[kAttributes]["Panel_Soul_Gaoji"], {5, 6, 10, 15, 16, 17});
  }

  void UpdateHonor() {
    const Ui& panel = m_oPanels[kHonor];
    RedPointOf(panel["Button_Soul_Up"]).Show(home().HasLeaderInfoRedPoint());
    const Word worn = player().m_oTitleBag.m_nTitle;
    const Ui change = panel["Button_ChengHao_Change"].Text(worn ? "更换" : "装备");
    for (const Ui& marked : {change, m_oTabs[kHonor]})
      RedPointOf(marked).Show(player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kTitle] != 0);
    ShowTitle(panel["Image_ChengHao"], worn);
    panel["Label_ChengHao_Text"].Show(!worn);
    panel["Panel_Title_icon"].Show(!worn);

    const auto* rank = g_oTblHonor.Get(player().m_oHonorBag.m_nHonorRank);
    if (!rank) return;
    if (rank->UpNeedExp == 0) rank = &g_oTblHonor.Rows().back();
    PutPicture(panel["Panel_Honor_icon"], Format("rankicon/%d.png", rank->Icon));
    panel["Label_Soul_Text_Battle"].Text(rank->RankName);
  }

  void UpdateCommand() {
    RedPointOf(m_oTabs[kCommand]).Show(home().HasTongShuaiRedPoint());
    m_oPanels[kCommand]["Image_tongshuaishu_0"].Image(iconOf(GetCaptainBook()));
    m_oPanels[kCommand]["AtlasLabel_cost"].Text(GetCaptainBooksHeld());
    for (size_t i = 0; i < std::size(kLines) && i < lines().size(); ++i) showLine(Line(i), lines()[i]);
  }

  void RecvCaptainRankup(const tagGMPKG_HONOR_TUP_ACK& answer) {
    UpdateCommand();
    for (size_t i = 0; i < std::size(kLines) && i < lines().size(); ++i) {
      if (lines()[i].m_nPost == answer.m_nPost)
        PlaySpine(Line(i)["Panel_Honor_icon"].Get(), "uieffect/tong_yong/eff_feijitongyongyuantexiao");
    }
  }

  void RecvHonorRankup(const tagGMPKG_HONOR_RANKUP_ACK& answer) {
    UpdateHonor();
    const auto* const rank = g_oTblHonor.Get(answer.m_nHonorRank);
    if (rank && rank->UpNeedExp == 0) Toast(2002852);  // the highest one
  }

  Ui m_oPanels[3];
  Tabs m_oTabs;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeLeaderInfoNewWnd() { return engine::make<LeaderInfoNewWnd>(); }
