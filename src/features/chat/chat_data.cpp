#include "features/chat/chat_data.h"

#include <algorithm>

#include "base/ui_base_wnd.h"
#include "engine/log.h"
#include "features/common/shortcuts.h"
#include "net/packets/chat.h"

// A history from the server may be longer than that, and then keeps its length.
static void push(auto& list, const auto& message, size_t most) {
  list.push_back(message);
  if (list.size() > most) list.erase(list.begin());
}

bool ChatData::Init() {
  Listen(this, "NETWORK_DISCONNECT", &ChatData::Disconnect);
  Listen(this, "NETWORK_RECONNECT", &ChatData::Connect);
  return true;
}

bool ChatData::Reset() {
  m_oWorld.m_oVecMsg.clear();
  m_oGuild.m_oVecMsg.clear();
  m_oVecPrivate.clear();
  m_bChatListRefresh = m_bChatSendSuccess = false;
  return true;
}

void ChatData::Disconnect(const Notice&) {
  engine::log("KXDebug: ChatData receive disconnect msg");
  Reset();
}

void ChatData::Connect(const Notice&) {
  engine::log("KXDebug: ChatData receive connect msg");
  UIBaseWnd* const wnd = FindWnd(kDialogChat);
  if (wnd && wnd->isEnabled()) wnd->UpdateWnd();
}

void ChatData::RequestChatData() {
  if (!CheckSystemOpen(kSystemChat)) return;
  Send(tagGMPKG_CHAT_OPEN_REQ{kWorld});
  if (CheckSystemOpen(kSystemGuild) && player().m_oGuildBag.m_nState == 1)
    Send(tagGMPKG_CHAT_OPEN_REQ{kGuild});
}

// --- World and guild ---

ChatData::Log* ChatData::LogOf(Byte channel) {
  return channel == kWorld ? &m_oWorld : channel == kGuild ? &m_oGuild : nullptr;
}

const ChatData::Messages& ChatData::GetChatMsg(Byte channel) const {
  static const Messages none;
  const Log* const log = LogOf(channel);
  return log ? log->m_oVecMsg : none;
}

void ChatData::PushChatMsg(const tagGMDT_CHAT_MSG& message, Byte channel) {
  if (Log* const log = LogOf(channel)) push(log->m_oVecMsg, message, channel == kWorld ? 20 : 50);
}

void ChatData::UpdateChatMsgData(const Messages& messages, Byte channel) {
  if (Log* const log = LogOf(channel)) log->m_oVecMsg = messages;
}

bool ChatData::HasUnread(Byte channel) const {
  const Log* const log = LogOf(channel);
  return log && log->m_bUnread;
}

void ChatData::MarkRead(Byte channel) {
  if (Log* const log = LogOf(channel)) log->m_bUnread = false;
}

void ChatData::CheckLastSeq(Byte channel, const std::string& speaker, Dword sequence) {
  Log* const log = LogOf(channel);
  if (!log) return;
  log->m_bUnread = log->m_oVecMsg.empty() ||
                   (log->m_oVecMsg.back().m_nSequence != sequence && speaker != player().m_strRoleName);
}

// --- Private ---

void ChatData::PushPrivateChatMsg(const GMDT_CHAT_MSG_COMMON& message) { push(m_oVecPrivate, message, 100); }

void ChatData::MarkUnseenPrivateMsg(const std::string& speaker) {
  m_bUnseenPrivate = true;
  if (!CheckNewPrivateMsgPlayer(speaker)) push(m_oVecNewPrivatePlayer, speaker, 100);
}

bool ChatData::CheckNewPrivateMsgPlayer(const std::string& name) const {
  return std::ranges::count(m_oVecNewPrivatePlayer, name) > 0;
}
