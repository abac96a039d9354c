#include "features/activity/activity_wnd.h"

#include <algorithm>

#include "features/activity/ams_wnd.h"
#include "features/common/shortcuts.h"
#include "net/packets/activity.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

using namespace engine;

void ActivityWnd::initLayout(const std::string& file) {
  LoadJsonFile(file);
  CloseOnTap(m_oRoot["Button_Tips_Close"]);
  FindWidgets({{"Panel_Activity_Limit_Bottom%d", m_oPanels, Ui::Hidden}});
  m_oStrip.Bind(m_oRoot["ScrollView_Activity_List"], m_oRoot["Panel_Activity_List1"],
                RowList::Flow::Horizontal);
  m_oExchanges.Bind(m_oPanels[kExchange]["ScrollView_Loading_List"],
                    m_oPanels[kExchange]["Panel_Loading_List1"]);
  for (const Panel panel : {kLottery, kSend, kSeLott})
    m_oPanels[panel]["Button_Choujiang"].Tap(this, &ActivityWnd::getJoinNetReq);
  m_poHighlight = make<Sprite>("normalscene/starcraft/starcraft_buff_checked.png");
  Listen(this, "NC_RECEIVE_AMS_RP_UPDATE", &ActivityWnd::OnReceiveAmsRpUpdate);
  Listen(this, "RECEIVE_AMS_DATA", &ActivityWnd::OnData);
}

void ActivityWnd::showDescription(const std::string& text) {
  auto* const view = m_oRoot["ScrollView_Activity_Desc"].As<ScrollView>();
  auto* const label = m_oRoot["Label_Activity_Desc"].Text(text).As<Text>();
  if (!label || !view) return;
  label->setWrapWidth(600);
  view->setFlow(Flow::Vertical);
  view->getInner()->arrange();
}

// --- The strip ---

void ActivityWnd::askForList(Dword festival) {
  Ask(this, tagGMPKG_AMS_LIST_REQ{.m_nListKind = 1, .m_nParam = festival},
      [this](const tagGMPKG_AMS_LIST_ACK& list) { onList(list); });
}

void ActivityWnd::updateTop(const tagGMPKG_AMS_LIST_ACK& list) {
  m_oVecTitle = list.m_oVecActList;
  std::ranges::stable_sort(m_oVecTitle, std::ranges::greater(), &tagGMDT_ACT_TITLE::m_nOrder);
  m_oStrip.Show(m_oVecTitle.size(), [this](const Ui& row, size_t index) {
    const tagGMDT_ACT_TITLE& title = m_oVecTitle[index];
    row["Image_Activity_Icon"].Image("normalscene/activity/" + title.m_strNameImg);
    row["Label_Activity_List_Name"].Text(title.m_strName);
    row.Tap([this, activity = title.m_nActivity] { TouchSelect(activity); });
  });
  updateRP();
  SelectListed();
}

// The selected one, or the first if that is over.
void ActivityWnd::SelectListed() {
  const bool listed = std::ranges::count(m_oVecTitle, m_nSelected, &tagGMDT_ACT_TITLE::m_nActivity) > 0;
  TouchSelect(listed ? m_nSelected : m_oVecTitle.empty() ? 0 : m_oVecTitle[0].m_nActivity);
}

void ActivityWnd::TouchSelect(Dword activity) {
  m_nSelected = activity;
  for (size_t i = 0; i < m_oVecTitle.size(); ++i)
    m_oStrip[i]["Image_Activity_Icon_Checked"].Show(m_oVecTitle[i].m_nActivity == activity);
  getActNetReq();
}

void ActivityWnd::updateRP() {
  for (size_t i = 0; i < m_oVecTitle.size(); ++i)
    RedPointOf(m_oStrip[i]).Show(m_oVecTitle[i].m_nNewFlag != 0);
}

void ActivityWnd::OnReceiveAmsRpUpdate(const tagGMPKG_AMS_ACT_NTF& notice) {
  for (tagGMDT_ACT_TITLE& title : m_oVecTitle) {
    if (title.m_nActivity == notice.m_nActivity) title.m_nNewFlag = notice.m_nFlag;
  }
  updateRP();
}

// --- Requests ---

void ActivityWnd::getActNetReq() { SendAndWait(tagGMPKG_AMS_DATA_REQ{{m_nSelected}}); }

// Another may have been selected before it came.
void ActivityWnd::OnData(const tagGMPKG_AMS_DATA_ACK& answer) {
  if (answer.m_nResult != 0 || answer.m_oAct.m_nActivity != m_nSelected) return;
  m_oState = {answer.m_oAct, answer.m_oVecJoin};
  updateAct();
}

void ActivityWnd::getJoinNetReq() {
  if (m_bSpinning && m_oPanels[kLottery].IsShown()) return;
  Ask(this, tagGMPKG_AMS_JOIN_REQ{{Shown()}},
      [this, activity = Shown()](const tagGMPKG_AMS_JOIN_ACK& answer) {
        onJoinNetCallBack(activity, answer);
      });
}

void ActivityWnd::onJoinNetCallBack(Dword activity, const tagGMPKG_AMS_JOIN_ACK& answer) {
  if (answer.m_nResult != 0) return AMSWnd::ShowErr(answer.m_nResult, answer.m_nErrValue);
  if (activity != Shown()) return ItemGotView::ShowWithItems(answer.m_oVecItem);
  m_oState.m_oVecJoin = answer.m_oVecJoin;
  if (m_oState.m_oAct.m_oOp.m_strOp == "lottery") return RunLottAnimation(answer.m_oVecItem);
  ItemGotView::ShowWithItems(answer.m_oVecItem);
  m_oState.m_oAct.m_nProgress = answer.m_nProgress;
  updateAct();
}

void ActivityWnd::getFenNetReq(size_t entry) {
  const tagGMDT_ACT_FEN_CFG& offer = m_oState.m_oAct.m_oOp.m_oVecFenCfg[entry];
  const int64_t left = m_oState.Left(offer.m_nLimit, entry);
  const auto take = [this, activity = Shown(), entry](uint32_t count) {
    exchange(activity, entry, Int(count));
  };
  if (left < 2 || offer.m_oVecItems.empty() || m_oState.Cost(entry).empty()) return take(1);
  CommonWnd::Get()->ShowExchangeWnd(offer.m_oVecItems[0].m_nItem, int(left), m_oState.Cost(entry),
                                    guarded(this, take));
}

void ActivityWnd::exchange(Dword activity, size_t entry, Int count) {
  Ask(this, tagGMPKG_AMS_FEN_REQ{activity, Byte(entry), count},
      [this, activity](const tagGMPKG_AMS_FEN_ACK& answer) {
        if (answer.m_nResult != 0) return AMSWnd::ShowErr(answer.m_nResult, answer.m_nErrValue);
        ShowGainsClosedByMask(answer.m_oVecItem);
        if (activity != Shown()) return;
        m_oState.m_oVecJoin = answer.m_oVecJoin;
        updateAct();
      });
}

// --- The lottery's light runs twice round the ring, and goes out as it leaves the prize ---

void ActivityWnd::RunLottAnimation(const ItemCounts& won) {
  const auto prize = std::ranges::find_if(m_oVecRing, [&won](const Ui& slot) {
    const auto* const icon = slot.As<ItemObject>();
    return icon && !won.empty() && icon->getItemId() == won[0].m_nItem && icon->getCount() == won[0].m_nCount;
  });
  const size_t place = size_t(prize - m_oVecRing.begin());
  RunRoundEffect(prize == m_oVecRing.end() ? 0 : place + 2 * m_oVecRing.size() + 1, 0, won);
}

void ActivityWnd::RunRoundEffect(size_t moves, size_t at, const ItemCounts& won) {
  m_bSpinning = moves > 0;
  m_poHighlight->remove();
  if (!m_bSpinning) {
    ItemGotView::ShowWithItems(won);
    return updateAct();
  }
  if (Node* const icon = m_oVecRing.empty() ? nullptr : m_oVecRing[at % m_oVecRing.size()].Get()) {
    icon->add(m_poHighlight, 100);
    m_poHighlight->setPosition(icon->getCenter());
  }
  const float seconds = moves > 12 ? 0.1f : moves > 7 ? 0.15f : moves > 3 ? 0.25f : 0.35f;
  after(seconds, [this, moves, at, won] { RunRoundEffect(moves - 1, at + 1, won); });
}
