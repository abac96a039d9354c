// The hero campaign's map with its ranking, and the chests on the way.
#include "engine/layout.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/campaign/hero_ladder.h"
#include "features/common/prices.h"
#include "features/common/rank_rows.h"
#include "features/common/row_list.h"
#include "features/common/window_words.h"
#include "model/new_point_data.h"
#include "net/packets/rank.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/message_center.h"
#include "ui/motions.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {

void FillRankRow(const Ui& row, const tagGMDT_RANK_MEMBER& member) {
  const bool own = member.m_strRoleName == player().m_strRoleName;
  ShowRankMark(row, int64_t(member.m_nRank) + 1);
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead));
  row["Label_Name_Text"].Text(member.m_strRoleName);
  row["Image_Arena_Challenge_List_Bg"].Image(own ? "normalscene/arena/arena_myself_list_bg.png"
                                                 : "normalscene/common/common_bg.png");
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  row["Label_Week_Score"].Text(member.m_nHeroScore);
}

class HeroCampaignWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool) override;
  void EnterAgain() override {}  // the lost data comes anew, and is shown then
  void UpdateWnd() override;
  void Leave(bool closed) override {
    if (m_poLadder) m_poLadder->StopGlide();
    if (closed && m_bRanking) showHeroCampaignMainView();  // the phone's back key closes it with the ranking
  }

 private:
  void OnMsgOpenChest(void* answer);
  void TouchBackButton() {
    if (m_bRanking) {
      showHeroCampaignMainView();
    } else {
      CloseTopDialog();
    }
  }
  void TouchRankButton();
  void showHeroCampaignRank(const tagGMDT_RANK_OK& ranking);
  void showHeroCampaignMainView();

  Ui m_oMap, m_oTitle, m_oRanking, m_oRankButton, m_oRankBackground;
  RowList m_oRankList;
  RefPtr<HeroLadder> m_poLadder;
  bool m_bRanking = false;
};

void HeroCampaignWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Elite_Checkpoint_Root.json");
  FindWidgets({{"Button_Fanhui", &HeroCampaignWnd::TouchBackButton},
               {"Button_Ranking", m_oRankButton, &HeroCampaignWnd::TouchRankButton},
               {"Panel_Root_Rank", m_oRanking, Ui::Hidden},
               {"Image_Battle_Rank_Bg", m_oRankBackground, Ui::Hidden},
               {"Panel_Elite_Title", m_oTitle},
               {"Panel_Root_Edit", m_oMap}});
  m_oRoot["Button_Devil_store"].Tap([] { OpenDialog(kDialogDevilStoreRoot); });
  m_oRoot["Button_Add"].Tap([] { OpenDialog(kDialogHeroCampBuySP); });
  BindExtraLayout();
  NewPointData::GetInstance()->Mark(kSystemHeroCampaign);
  Listen(this, HeroCampaignData::kChanged, &HeroCampaignWnd::UpdateWnd);
  MessageCenter::GetInstance()->Add(HeroCampaignData::kChestShown,
                                    guarded(this, [this](void* answer) { OnMsgOpenChest(answer); }));
  if (!m_oMap) return;
  m_poLadder = make<HeroLadder>(m_oMap, m_oRoot);
  add(m_poLadder);
}

// It opens on the next stage, unless another window has chosen one. After a battle its stage stays chosen.
void HeroCampaignWnd::Enter(bool) {
  const unsigned next = heroCampaign().getLastPassedCamp() + 1;
  const unsigned stage = heroCampaign().getIsJump() ? heroCampaign().getJumpToID() : next;
  if (!heroCampaign().getIsJump() && !home().IsReopening()) heroCampaign().setSelectCampID(next);
  heroCampaign().setJumpToID(0);
  heroCampaign().setIsJump(false);
  UpdateWnd();
  if (!m_poLadder) return;
  m_poLadder->ScrollTo(stage);
  if (stage != 0) {
    m_poLadder->Mark(stage);
  } else {
    m_poLadder->MarkOrHide(next);
  }
}

void HeroCampaignWnd::UpdateWnd() {
  m_oRoot["Label_Xingdongli_Num"].Text("%d/%d", heroCampaign().getBag().m_nStamina,
                                       heroCampaign().GetMostStamina());
  if (m_poLadder) m_poLadder->ShowProgress();
}

void HeroCampaignWnd::OnMsgOpenChest(void* answer) {
  const auto show = [items = static_cast<tagGMPKG_HEROCHEST_OPEN_ACK*>(answer)->m_oOk.m_oVecRewardItem] {
    ItemGotView::ShowWithItems(items);
  };
  if (m_poLadder) {
    m_poLadder->BurstChest(heroCampaign().getLastPassedCamp(), show);
  } else {
    show();
  }
}

// --- The ranking slides in in place of the map ---

void HeroCampaignWnd::TouchRankButton() {
  Ask(this, tagGMPKG_RANK_REQ{kHeroRank}, [this](const tagGMPKG_RANK_ACK& answer) {
    if (Accepted(answer) && home().IsOpen(this)) showHeroCampaignRank(answer.m_oOk);
  });
}

void HeroCampaignWnd::showHeroCampaignRank(const tagGMDT_RANK_OK& ranking) {
  if (!m_oRanking || !m_oMap || std::exchange(m_bRanking, true)) return;
  if (const auto page =
          m_oRankList.View() ? RefPtr<Widget>() : loadLayout("Normal_Elite_Checkpoint_Rank.json")) {
    page->setPosition(7, 0);
    m_oRanking.Get()->add(page);
    const Ui list = Ui(page.get())["ScrollView_Elite_Checkpoint_Rank"];
    m_oRankList.Bind(list, list["Panel_Arena_Challenge_List"]);
  }
  m_oRanking["Label_Ranking_Number"].Text(GetStr(2004055, ranking.m_oOwn.m_nHeroScore));
  m_oRanking["Label_Praise_Number"].Text(Int(ranking.m_oOwn.m_nRank + 1));
  m_oRankList.Show(ranking.m_oVecMembers.size(),
                   [&](const Ui& row, size_t i) { FillRankRow(row, ranking.m_oVecMembers[i]); });
  m_oTitle.Hide();
  m_oRankButton.Hide();
  m_oRankBackground.Show();
  RunCenterToLeftAction(Still(m_oMap).Get());
  RunRightToCenterAction(Still(m_oRanking).Show().Get());
}

void HeroCampaignWnd::showHeroCampaignMainView() {
  m_bRanking = false;
  m_oRankButton.Show();
  m_oRankBackground.Hide();
  RunCenterToRightAction(Still(m_oRanking).Get(), [](Node* page) { page->setVisible(false); });
  RunLeftToCenterAction(Still(m_oMap).Show().Get(), [title = m_oTitle](Node*) { title.Show(); });
}

// --- A chest ---

class HeroCampRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  static const CTblHeroChest::CItem* GetChest() {
    const auto* const stage = heroCampaign().GetSelectRow();
    return stage ? g_oTblHeroChest.Get(stage->HeroChestID) : nullptr;
  }
  static void OnGetChestClick();
};

void HeroCampRewardWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Battle_Elite_Chests.json");
  BindCloseButton();
  m_oRoot["Button_Tips_Confirm"].Tap(OnGetChestClick);
  Listen(this, HeroCampaignData::kChanged, &HeroCampRewardWnd::UpdateWnd);
  MessageCenter::GetInstance()->Add(HeroCampaignData::kChestOpened, [](void* answer) {
    home().CloseDialog(kDialogHeroCampReward);
    MessageCenter::GetInstance()->PostMessage(HeroCampaignData::kChestShown, answer);
  });
}

// The topmost chest can be opened again and again.
void HeroCampRewardWnd::UpdateWnd() {
  const auto stages = g_oTblHeroCampaign.Rows();
  const unsigned stage = heroCampaign().getSelectCampID();
  const bool reached = stage == heroCampaign().getLastPassedCamp() + 1 ||
                       (!stages.empty() && stage >= stages.back().HeroCampaignID);
  m_oRoot["Button_Tips_Confirm"].Gray(!reached).Touchable(reached);
  const auto* const chest = GetChest();
  for (size_t i = 0; i < 5; ++i) {
    const Ui slot = m_oRoot[Format("Panel_Icon_Shape_Item%d", i + 1)];
    const auto item =
        chest && i < chest->PackageDiaplay.size() ? chest->PackageDiaplay[i] : tagSTblItemCount();
    slot["Label_Item_Name"].Text(ItemName(item.ItemID));
    FillSlot(slot, item.ItemID, item.Count);
  }
  if (chest)
    m_oRoot["Label_Buy_Num"].Text(HeldOfNeeded(GetItemCountById(chest->CostItemID), chest->CostItemCount));
}

void HeroCampRewardWnd::OnGetChestClick() {
  const auto* const chest = GetChest();
  if (!chest) return;
  if (GetItemCountById(chest->CostItemID) < chest->CostItemCount) return Toast(1000297);
  heroCampaign().RequestDrawChest();
}

}  // namespace

RefPtr<UIBaseWnd> makeHeroCampaignWnd() { return make<HeroCampaignWnd>(); }
RefPtr<UIBaseWnd> makeHeroCampRewardWnd() { return make<HeroCampRewardWnd>(); }
