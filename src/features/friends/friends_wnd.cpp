#include "features/friends/friends_wnd.h"

#include "dialogs/pop_data.h"
#include "engine/layout.h"
#include "features/common/countdown.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/friends/friends_data.h"
#include "net/packets/friend.h"
#include "ui/common_wnd.h"
#include "ui/layout_helpers.h"

using namespace engine;

namespace {
constexpr const char* kRowFile = "Common_Icon_Shape_My_Friend.json";

FriendsData& friends() { return *FriendsData::GetInstance(); }
void closeCommonWnd() { CommonWnd::Get()->setEnabled(false); }

void give(const tagGMDT_PLAYER_LESSINFO& to) {
  SendAndWait(tagGMPKG_FRIEND_GIVESP_REQ{to.m_nRole, to.m_strRoleName});
}
void collect(DInt64 from, Dword gift) { SendAndWait(tagGMPKG_FRIEND_RECESP_REQ{from, gift}); }

void giveToAll() {
  for (const auto& other : friends().GetShowFriends()) {
    if (friends().CanSendSP(other.m_nRole)) give(other);
  }
}

void collectAll() {
  for (const tagGMDT_FRIEND_REQ& gift : friends().m_oVecReceSps) collect(gift.m_nRole, gift.m_nTime);
}

void ShowAddFriend() {
  const Ui layout = CommonWnd::ShowLayout("Normal_Friend_Tianjia_Friend.json");
  const Ui field = layout["TextField_Shuru"].Text("");
  ReplaceTextFieldFunction(field.As<TextField>());
  layout["Button_Tips_Confirm"].Tap(closeCommonWnd);  // the layout has its two buttons the other way round
  layout["Button_Tips_Cancel"].Tap([field] {
    const auto* const name = field.As<TextField>();
    if (!name || name->getString().empty()) return;
    if (name->getString().size() >= decltype(tagGMPKG_FRIEND_ADD_REQ::m_strRoleName)::kLimit)
      return Toast(1000554);
    SendAndWait(tagGMPKG_FRIEND_ADD_REQ{{name->getString()}});
  });
}

void SetFriendInfo(const Ui& row, const tagGMDT_PLAYER_LESSINFO& who, bool recommended = false) {
  row["Label_Name"].Text(who.m_strRoleName);
  row["Label_Vip"].Text(GetStr(4000202, who.m_nLevel));
  row["AtlasLabel_Zhanli"].Text(who.m_nCombat);
  row["Label_Armyname"].Text(GuildNameText(who.m_strGuildName));
  row["Label_Zaixian"].Text(GetStr(who.m_nOnlineFlag ? 1000331 : 1000329));
  row["Image_Touxiang"].Image(HeadPicture(who.m_nHead)).Tap([name = who.m_strRoleName, recommended] {
    ShowPlayerCard(name, recommended);
    closeCommonWnd();
  });
}

Ui showAction(const Ui& row, uint32_t title, std::function<void()> action) {
  row["Panel_Agree_Refuse"].Hide();
  row["Panel_Lingqutili"].Show();
  return row["Button_Tips_Cancel"].Text(GetStr(title)).Gray(false).Tap(std::move(action));
}

void showAnswers(const Ui& row, const std::string& name) {
  row["Panel_Lingqutili"].Hide();
  row["Panel_Agree_Refuse"].Show();
  const auto answered = [name](const auto& answer) {  // the message box asks no more, either
    if (answer.m_nResult == 0) PopData::GetInstance()->ErasePopData(GMDT_POP_DATA::kFriendReq, name);
  };
  row["Button_Agree"].Tap([name, answered] {
    NetCtrl::GetInstance()->Ask<tagGMPKG_FRIEND_ACCEPT_ACK>(tagGMPKG_FRIEND_ACCEPT_REQ{{name}}, answered);
  });
  row["Button_Refuse"].Tap([name, answered] {
    NetCtrl::GetInstance()->Ask<tagGMPKG_FRIEND_REFUSE_ACK>(tagGMPKG_FRIEND_REFUSE_REQ{{name}}, answered);
  });
}
}  // namespace

void FriendsWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  listen();
  LoadJsonFile("Normal_Friend_Root.json");
  if (!m_oRoot) return;
  BindExtraLayout();
  BindCloseButton();
  initLayout();
  setUpdating(true);
}

void FriendsWnd::initLayout() {
  const auto layout = loadLayout("Normal_Myfriend.json");
  if (Node* const host = m_oRoot["Panel_Edit"].Get()) host->add(layout);
  const Ui body = layout.get();
  m_oTabs.Bind(this, body, "CheckBox_Friend_Tab%d", 4, [this](int tab) { onTab(tab); });
  body.Find(this, {{"Panel_Friend", m_oPanels[kFriends]},
                   {"Panel_Lingqu", m_oPanels[kGifts]},
                   {"Panel_Tianjia_Tongji", m_oPanels[kRequests]},
                   {"Panel_Black", m_oPanels[kBanned]}});
  m_oPanels[kFriends]["Button_Tips_Confirm"].Tap(this, &FriendsWnd::askForRecommended);
  m_oPanels[kFriends]["Button_Tips_Cancel"].Tap(ShowAddFriend);
  m_oPanels[kFriends]["Button_Tips_One_Total"].Tap(giveToAll);
  m_oPanels[kGifts]["Button_Tips_Cancel"].Tap(collectAll);
  m_oList.Bind(body["ScrollView_Friend"], loadLayout(kRowFile).get(),
               [this](const Ui& row, size_t i) { updateListItems(row, m_oVecEntry[i]); });
}

void FriendsWnd::listen() {
  Listen(this, "NC_FRIEND_REQS", &FriendsWnd::redrawLater);
  Listen(this, "NC_FRIEND_RECV_SP_LIST", &FriendsWnd::redrawLater);
  Listen(this, "NC_FRIEND_ACCEPT_NTF", &FriendsWnd::OnFriendAccpetNtfCallback);
  Listen(this, "NC_FRIEND_RECOMMAND", &FriendsWnd::OnFriendRecommandCallback);
  Listen(this, "NC_FRIEND_DATA_REFRESH", &FriendsWnd::OnFriendDataRefreshCallback);
}

void FriendsWnd::AskForData() { SendAndWait(tagGMPKG_FRIEND_LIST_REQ{}); }

void FriendsWnd::ReceiveData(void* answer) {
  redrawLater();
  Opens(*static_cast<tagGMPKG_FRIEND_LIST_ACK*>(answer));
}

void FriendsWnd::Enter(bool opened) {
  if (opened) m_oTabs.Select(kFriends);
  redrawLater();
}

// Each but the last is drawn when its list has come.
void FriendsWnd::onTab(int tab) {
  PlayTabSound();
  if (tab == kFriends) AskForData();
  if (tab == kGifts) friends().RequestRecvSPFriends();
  if (tab == kRequests) friends().RequestReqsFriends();
  if (tab == kBanned) redrawLater();
}

void FriendsWnd::update(float) {
  RedPointOf(m_oTabs[kGifts]).Show(friends().CanCollectSP());
  RedPointOf(m_oTabs[kRequests]).Show(!friends().m_oVecFriendReqs.empty());
  if (std::exchange(m_bRedraw, false)) redraw();
}

void FriendsWnd::redraw() {
  const FriendsData& data = friends();
  m_eShownTab = Tab(m_oTabs.Current());
  m_oVecEntry.clear();
  if (m_eShownTab == kFriends || m_eShownTab == kBanned) {
    for (const auto& who : m_eShownTab == kFriends ? data.GetShowFriends() : data.m_oVecBanLists)
      m_oVecEntry.push_back({who});
  } else {
    for (const tagGMDT_FRIEND_REQ& r : m_eShownTab == kGifts ? data.m_oVecReceSps : data.m_oVecFriendReqs) {
      m_oVecEntry.push_back({{r.m_nRole, r.m_strPlayerName, r.m_nHead, r.m_nVipLevel, r.m_nLevel, r.m_nCombat,
                              r.m_strGuildName, r.m_nOnlineFlag},
                             r.m_nTime});
    }
  }
  m_oList.Show(m_oVecEntry.size());
  ShowOnly(m_oPanels, m_eShownTab);
  m_oPanels[kFriends]["Label_Number"].Text("%d/%d", data.m_oVecFriends.size(), data.kMostFriends);
  m_oPanels[kGifts]["Label_Number"].Text("%d/%d", data.m_oFriendBag.m_nClaimed, data.GetDailyGiftLimit());
  m_oPanels[kRequests]["Label_Number"].Text(std::ssize(data.m_oVecFriendReqs));
  m_oPanels[kBanned]["Label_Black_Number"].Text("%d/%d", data.m_oVecBanLists.size(), data.kMostBanned);
}

void FriendsWnd::updateListItems(const Ui& row, const Entry& entry) {
  const DInt64 role = entry.who.m_nRole;
  SetFriendInfo(row, entry.who);
  switch (m_eShownTab) {
    case kFriends: {
      const bool given = !friends().CanSendSP(role);
      showAction(row, given ? 4000326 : 4000283, [entry] { give(entry.who); }).Gray(given).Touchable(!given);
      break;
    }
    case kGifts: showAction(row, 4000281, [role, gift = entry.giftTime] { collect(role, gift); }); break;
    case kRequests: showAnswers(row, entry.who.m_strRoleName); break;
    case kBanned:
      showAction(row, 4000480, [this, role] {
        friends().RequestBan(role, false, guarded(this, [this] { redrawLater(); }));
      });
  }
}

void FriendsWnd::OnFriendAccpetNtfCallback() {
  redrawLater();
  Toast(4000328);
}

void FriendsWnd::OnFriendDataRefreshCallback(const Notice& notice) {
  static constexpr uint32_t texts[] = {4000332, 4000333, 4000334, 0, 4000335, 4000336, 4000337};
  const auto change = reinterpret_cast<uintptr_t>(notice.data);
  redrawLater();
  if (change < std::size(texts) && texts[change]) Toast(texts[change]);
  if (change == FriendsData::kRefused) friends().RequestReqsFriends();
}

// --- Recommended players ---

void FriendsWnd::askForRecommended() {
  friends().RequestRecommandFriends();
  m_nNextRecommendTime = player().GetCurServerTime() + 10;
}

void FriendsWnd::OnFriendRecommandCallback() {
  constexpr const char* kFile = "Normal_Friend_Tuijian.json";
  const auto& players = friends().m_oVecRecommendList;
  if (players.empty()) Toast(4000329);
  CommonWnd& host = *CommonWnd::Get();
  const Ui layout = host.isEnabled() ? host.GetLayoutByJsonName(kFile) : CommonWnd::ShowLayout(kFile);
  if (!layout) return;
  layout["Button_Tips_Cancel"].Tap(guarded(this, [this] {
    const int64_t wait = SecondsUntil(m_nNextRecommendTime);
    if (wait > 0) return Toast(4000330, wait);
    askForRecommended();
  }));
  if (auto* const label = layout["Label_Second"].As<Text>()) {
    label->onFrame([label, next = m_nNextRecommendTime](float) {
      label->setString(SecondsUntil(next) > 0 ? GetStr(4000126, SecondsUntil(next)) : GetStr(4000331));
    });
  }
  m_oRecommended.Bind(layout["ScrollView_Wanjia"], loadLayout(kRowFile).get());
  m_oRecommended.Show(players.size(), [&](const Ui& row, size_t i) {
    SetFriendInfo(row, players[i], true);
    showAction(row, 4000280, [row, name = players[i].m_strRoleName] {
      if (name.empty()) return Toast(4000327);
      SendAndWait(tagGMPKG_FRIEND_ADD_REQ{{name}});
      row.Get()->remove();
    });
  });
}

RefPtr<UIBaseWnd> makeFriendsWnd() { return make<FriendsWnd>(); }
