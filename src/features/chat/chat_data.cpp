#include "features/chat/chat_data.h"

#include <algorithm>

#include "model/player.h"

static void push(auto& list, const auto& message, size_t most) {
  list.push_back(message);
  if (list.size() > most) list.erase(list.begin(), list.end() - ptrdiff_t(most));
}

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

void ChatData::CheckLastSeq(Byte channel, const std::string& speaker, Dword sequence) {
  Log* const log = LogOf(channel);
  if (!log) return;
  const bool known = !log->m_oVecMsg.empty() && log->m_oVecMsg.back().m_nSequence == sequence;
  log->m_bUnread = !known && speaker != CGMPlayer::GetInstance()->m_strRoleName;
}

void ChatData::PushPrivateChatMsg(const GMDT_CHAT_MSG_COMMON& message) { push(m_oVecPrivate, message, 100); }
void ChatData::PushUnseenPrivateMsg(const GMDT_CHAT_MSG_COMMON& message) { push(m_oVecUnseen, message, 100); }

void ChatData::CompareNewPrivateMsgPlayer(const std::string& name) {
  const auto found = std::ranges::find(m_oVecNewPrivatePlayer, name);
  if (found != m_oVecNewPrivatePlayer.end()) m_oVecNewPrivatePlayer.erase(found);
}
