#include "features/nuclear/nuclear_crisis_wnd.h"

#include <cstdlib>
#include <iterator>

#include "engine/action.h"
#include "engine/skeleton.h"
#include "features/common/prices.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "model/new_point_data.h"
#include "net/packets/nuclear.h"
#include "tables/campaign_tables.h"
#include "ui/list_actions.h"
#include "ui/motions.h"

using namespace engine;

static constexpr size_t kStoreFlag = 23;

static NuclearCrisisData& crisis() { return *NuclearCrisisData::GetInstance(); }
static void claim(const std::vector<Byte>& rewards) { SendAndWait(tagGMPKG_NUCLEAR_GET_REWARD_REQ{rewards}); }

static void OnkeyGetReward() {
  std::vector<Byte> rewards = crisis().GetShownRewards();
  std::erase_if(rewards,
                [](Byte id) { return crisis().getRewardItemStatus(id) != NuclearCrisisData::Claimable; });
  claim(rewards);
}

void NuclearCrisisWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Crisis_Root.json");
  BindExtraLayout();
  FindWidgets({{"Button_Fanhui", &NuclearCrisisWnd::OnBack}, {"Button_Honor", &NuclearCrisisWnd::OnHonor}});
  m_oRoot["Button_Store"].Hide().Tap([] { OpenDialog(kDialogNuclearStore); });
  BindMain();
  Listen(this, "NC_NUCLEAR_GET_REWARD", &NuclearCrisisWnd::UpdateWnd);
}

void NuclearCrisisWnd::BindMain() {
  m_oMain = LoadScreen(m_oRoot["Panel_Root_Edit"], "Normal_Crisis_Main.json");
  m_oMain.Find(this, {{"Panel_Chuji_Tips", m_oSortiePanel},
                      {"Button_Chuji", m_oSortie, &NuclearCrisisWnd::OnSortie, Ui::In{m_oSortiePanel}},
                      {"Panel_Explain", m_oExplanation},
                      {"Button_Explain", &NuclearCrisisWnd::OnExplain}});
  m_oMain["Button_Tips_Confirm_All"].Tap(OnkeyGetReward);
  m_oRewards.Bind(m_oMain["ScrollView_Integral_List"], m_oMain["Panel_Integral_List1"]);
  if (m_oExplanation) m_oExplanation.Show().Get()->setOpacity(0);
  m_oSortiePlace = PlaceOf(m_oSortie);
}

void NuclearCrisisWnd::AskForData() {
  crisis().UpdateBagFromSvr(guarded(this, [this](bool accepted) {
    if (!accepted) return Dismiss();
    if (IsWaiting()) {
      ShowOnce();
    } else {
      UpdateWnd();
    }
  }));
}

void NuclearCrisisWnd::Enter(bool opened) {
  NewPointData::GetInstance()->Mark(kSystemNuclearCrisis);
  if (!opened) return UpdateWnd();
  m_oSortiePanel.Hide();
  FadeAndSlideScreenIn(m_oMain);
  after(0.1f, [this] {  // as the slide begins; the ranking may cut that short
    PlaceTarget();
    ShowRewards();
    m_oRewards.SlideIn(0.1f, 0.2f);
  });
}

void NuclearCrisisWnd::Leave(bool closed) {
  if (closed) Run(m_oMain, fadeOut(0.1f));
}

// --- The main screen ---

// The bomb stands somewhere on the map, the sortie button beside it.
void NuclearCrisisWnd::PlaceTarget() {
  static constexpr Vec2 places[] = {{118, 90}, {220, 160}, {338, 88}, {366, 154}, {287, 156}};
  const Vec2 place = places[size_t(std::rand()) % std::size(places)];
  Place(m_oSortiePanel, place + Vec2{25, -40});
  FadeIn(m_oSortiePanel, 0.5f);
  Armature::addFiles("uieffect/nuclear/hebao.png", "uieffect/nuclear/hebao.plist",
                     "uieffect/nuclear/hebao.xml");
  Node* const map = m_oMain["Panel_Crisis_Up"].Get();
  const auto bomb = map ? Armature::create("hebao") : nullptr;
  if (!bomb) return;
  bomb->setPosition(place);
  map->add(bomb);
  bomb->onMovement([bomb = bomb.get()](MovementEvent event, const std::string& name) {
    if (event != MovementEvent::Start && name == "start") bomb->play("loop", 0);
  });
  bomb->play("start");
}

static void showReward(const Ui& row, const CTblNuclearReward::CItem& reward) {
  row["Label_Integral_Name"].Text(reward.Title);
  row["ProgressBar_Task"].Percent(PercentOf(crisis().m_iFirstScore, reward.Condition));
  if (!reward.Reward.empty()) {
    const auto [item, count] = reward.Reward.front();
    row["Image_Icon"].Image(Format("itemicon/%u.png", item));
    row["Label_Award_Content"].Text("%s x%d", ItemName(item), count);
  }
  const auto status = crisis().getRewardItemStatus(reward.ID);
  const bool claimable = status == NuclearCrisisData::Claimable;
  row["Button_Tips_Confirm"].Show(claimable).Tap([id = reward.ID] { claim({id}); });
  row["Label_Underway"]
      .Show(!claimable)
      .Text(status == NuclearCrisisData::Claimed ? "[0,255,0]" + GetStr(2000020) : GetStr(2000042));
}

void NuclearCrisisWnd::UpdateWnd() {
  m_oMain["Label_Integral_Today"].Text(crisis().m_iFirstScore);
  m_oMain["Label_Integral_First"].Text(crisis().m_iFirstScore);
  m_oMain["Label_Integral_Second"].Text(crisis().m_iSecondScore);
  RedPointOf(m_oRoot["Button_Store"]).Show(player().m_oStatFlags.m_nFlag[kStoreFlag] != 0);
  ShowAttempts();
  ShowRewards();
  RunScrollViewBottomToUp(0.1f, 0.2f, m_oRewards.View().As<ScrollView>());
}

void NuclearCrisisWnd::ShowRewards() {
  m_oRewards.Clear();  // the rows may be on their way in
  const std::vector<Byte> rewards = crisis().GetShownRewards();
  m_oRewards.Show(rewards.size(), [&](const Ui& row, size_t index) {
    showReward(row, *g_oTblNuclearReward.Get(rewards[index]));
  });
}

void NuclearCrisisWnd::ShowAttempts() {
  const auto [bought, left, most] = crisis().GetAttempts();
  const Ui price = m_oSortiePanel["Panel_Buy_Enable"].Show(bought && left > 0);
  if (const auto* const row = g_oTblNuclear.Get(player().m_nVipLevel))
    price["AtlasLabel_Diamond"].Text(row->CostDiamond);
  m_oSortiePanel["Label_Name"].Text(GetStr(left == 0 ? 1000301 : bought ? 2000039 : 2000038));
  m_oSortiePanel["Label_Num"].Show(left > 0).Text("%d/%d", left, most);
  Place(m_oSortie, m_oSortiePlace - Vec2{0, price.IsShown() ? SizeOf(price).height : 0});
}

void NuclearCrisisWnd::OnSortie() {
  if (crisis().GetAttempts().left <= 0) return Toast(1000301);
  crisis().StartBattle();
}

void NuclearCrisisWnd::OnExplain() {
  Node* const panel = m_oExplanation.Get();
  if (!panel) return;
  const bool shown = panel->getOpacity() > 150;
  panel->stopAllActions();
  panel->setOpacity(shown ? 0 : 255);
  if (!shown) panel->run(sequence({wait(5.5f), fadeOut(1)}));
}

// --- The week's best ---

static void showMember(const Ui& row, size_t index) {
  const tagGMDT_NUCLEAR_RANK_MEMBER& member = crisis().m_oVecRankMembers[index];
  ShowRankMark(row, member.m_nRank);
  ShowRowBackground(row["Image_Arena_Challenge_List_Bg"], member.m_strRoleName == player().m_strRoleName);
  row["AtlasLabel_Level"].Text(member.m_nLevel).Hide();
  row["Label_Name_Text"].Text(member.m_strRoleName);
  row["Label_Name_Text_0"].Text(member.m_strGuildName.empty() ? "" : GetStr(1000405, member.m_strGuildName));
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  row["Label_Week_Score"].Text(member.m_nWeekScore);
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead));
  row["Panel_Icon_Shape_Head"].Tap([name = member.m_strRoleName] { ShowPlayerCard(name); });
}

void NuclearCrisisWnd::OnHonor() {
  Ask(this, tagGMPKG_NUCLEAR_GET_RANKLIST_REQ{}, [this](const tagGMPKG_NUCLEAR_GET_RANKLIST_ACK& answer) {
    if (answer.m_nResult != 0) return;
    crisis().m_oVecRankMembers = answer.m_oVecMembers;
    m_oRoot["Button_Honor"].Hide();
    m_bSliding = true;
    SlideScreenOut(m_oMain, [this] { OpenHonor(); });
  });
}

void NuclearCrisisWnd::OpenHonor() {
  if (!m_oHonor) {
    m_oHonor = LoadScreen(m_oRoot["Panel_Root_Edit"], "Normal_Crisis_Honor.json");
    m_oRanks.Bind(m_oHonor["ScrollView_Honor_Rank"], m_oHonor["Panel_Arena_Challenge_List"]);
  }
  m_bOnHonor = true;
  m_oRanks.Clear();
  SlideScreenIn(m_oHonor, [this] {
    m_bSliding = false;
    m_oRanks.Show(crisis().m_oVecRankMembers.size(), showMember);
    m_oRanks.SlideIn(0.1f, 0.3f);
  });
}

void NuclearCrisisWnd::OnBack() {
  if (m_bSliding) return;
  if (!std::exchange(m_bOnHonor, false)) {
    home().PopTopDialog();
    return;
  }
  SlideScreenOut(m_oHonor, [this] { SlideScreenIn(m_oMain, [this] { m_oRoot["Button_Honor"].Show(); }); });
}

RefPtr<UIBaseWnd> makeNuclearCrisisWnd() { return make<NuclearCrisisWnd>(); }
