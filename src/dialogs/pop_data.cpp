#include "dialogs/pop_data.h"

#include <algorithm>

#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/friend.h"
#include "net/packets/guild.h"
#include "ui/message_wnd.h"

using Entry = GMDT_POP_DATA;

// --- Whole lists ---

template <class List, class Make>
void PopData::replace(Dword kind, const List& list, Make make) {
  if (list.empty()) return;
  std::erase_if(m_oVecQueue, [kind](const Entry& entry) { return entry.m_nKind == kind; });
  for (const auto& record : list) m_oVecQueue.push_back(make(record));
  setPopStatusByData();
}

static Entry makeFriendReq(const tagGMDT_FRIEND_REQ& request) {
  return {Entry::kFriendReq, request.m_strPlayerName, request.m_nTime};
}

void PopData::UpdateFriendPopData(const std::vector<tagGMDT_FRIEND_REQ>& requests) {
  replace(Entry::kFriendReq, requests, makeFriendReq);
}

void PopData::UpdateGuildPopData(const std::vector<tagGMDT_GUILD_BUBBLE>& notices) {
  replace(Entry::kGuildNotice, notices, [](const tagGMDT_GUILD_BUBBLE& notice) {
    return Entry{Entry::kGuildNotice, notice.m_strMsgContent, notice.m_nTime};
  });
}

void PopData::UpdateGuildReqsData(const std::vector<tagGMDT_GUILD_LIST_REQ>& requests) {
  replace(Entry::kGuildReq, requests, [](const tagGMDT_GUILD_LIST_REQ& request) {
    return Entry{Entry::kGuildReq, request.m_strRoleName, Dword(request.m_nCombat)};
  });
}

// --- Single ones ---

void PopData::PushFriendReqData(const std::vector<tagGMDT_FRIEND_REQ>& requests) {
  for (const tagGMDT_FRIEND_REQ& request : requests) {
    const std::string& name = request.m_strPlayerName;
    if (std::ranges::find(m_oVecQueue, name, &Entry::m_strText) == m_oVecQueue.end())
      m_oVecQueue.push_back(makeFriendReq(request));
  }
  if (!requests.empty()) setPopStatusByData();
}

void PopData::PushGuildBubbleData(const tagGMPKG_GUILD_ACCEPT_NTF* notice) {
  if (!notice) return;
  PushBubbleData({Entry::kGuildNotice, GetStr(2000055, notice->m_strGuildName),
                  CGMPlayer::GetInstance()->GetCurServerTime()});
}

void PopData::PushBubbleData(const Entry& notice) {
  const Entry added = notice;
  if (added.m_nKind <= Entry::kFriendOther) {
    std::erase_if(m_oVecQueue, [&](const Entry& entry) {
      return entry.m_nKind <= Entry::kFriendOther && entry.m_strText == added.m_strText;
    });
  }
  m_oVecQueue.push_back(added);
  setPopStatusByData();
}

void PopData::ErasePopData(Dword kind, const std::string& text) {
  const auto found = std::ranges::find_if(
      m_oVecQueue, [&](const Entry& entry) { return entry.m_nKind == kind && entry.m_strText == text; });
  if (found == m_oVecQueue.end()) return;
  m_oVecQueue.erase(found);
  setPopStatusByData();
}

void PopData::EraseNoticeData() {
  std::erase_if(m_oVecQueue, [](const Entry& entry) {
    return entry.m_nKind != Entry::kFriendReq && entry.m_nKind != Entry::kGuildReq;
  });
}

void PopData::clearData() {
  m_oVecQueue.clear();
  m_bPopStatus = false;
}

const Entry* PopData::first(Dword kind) const {
  const auto found = std::ranges::find(m_oVecQueue, kind, &Entry::m_nKind);
  return found == m_oVecQueue.end() ? nullptr : &*found;
}

void PopData::ShowPopWnd() {
  std::ranges::stable_sort(m_oVecQueue, std::greater(), &Entry::m_nValue);
  OpenDialog(kDialogMessageBox);
}

// --- One request ---

void PopData::handleFriendReqTipLayout(const Ui& layout, const Entry* request) {
  if (!request) return;
  const std::string name = request->m_strText;
  layout["Label_Name"].Text(name);
  layout["Button_Tips_Confirm"].Tap(
      [this, name] { answer<tagGMPKG_FRIEND_ACCEPT_REQ, tagGMPKG_FRIEND_ACCEPT_ACK>(name, 1000316); });
  layout["Button_Tips_Cancel"].Tap(
      [this, name] { answer<tagGMPKG_FRIEND_REFUSE_REQ, tagGMPKG_FRIEND_REFUSE_ACK>(name, 1000315); });
}

template <class Request, class Ack>
void PopData::answer(const std::string& name, uint32_t text) {
  Request request;
  request.m_strRoleName = name;
  const auto tell = [this, name, text](const Ack& answer) {
    if (answer.m_nResult != 0) return;
    MessageWnd::CenterMessage(GetStr(text, name));
    ErasePopData(Entry::kFriendReq, name);
  };
  NetCtrl::GetInstance()->Ask<Ack>(request, engine::guarded(this, tell));
}
