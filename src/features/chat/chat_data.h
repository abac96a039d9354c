#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/social.h"

// A message between two players.
struct GMDT_CHAT_MSG_COMMON {
  std::string m_strMsg, m_strSpeakerName, m_strTargetName;
  Word m_nLevel = 0;
  Byte m_nValue1 = 0, m_nInstructorFlag = 0;
};

// What was said, by channel. Each list keeps the latest messages.
class ChatData : public client_base::Single<ChatData> {
 public:
  enum Channel : Byte { kWorld = 1, kGuild = 2, kPrivate = 3 };
  using Messages = std::vector<tagGMDT_CHAT_MSG>;
  using PrivateMessages = std::vector<GMDT_CHAT_MSG_COMMON>;

  bool Init() override;
  bool Reset() override;  // the messages go; marks, channel and partner stay
  void Disconnect(const Notice&) override;
  void Connect(const Notice&) override;
  void RequestChatData();

  // --- Set by whoever opens the window ---
  Byte getCurChannel() const { return m_nCurChannel; }
  void setCurChannel(Byte channel) { m_nCurChannel = channel; }
  const std::string& getPartner() const { return m_strPartner; }  // empty: none is chosen
  void setPartner(const std::string& name) { m_strPartner = name; }

  // --- For the window's next frame ---
  bool getChatSendSuccess() const { return m_bChatSendSuccess; }
  void setChatSendSuccess(bool success) { m_bChatSendSuccess = success; }
  bool getChatListRefresh() const { return m_bChatListRefresh; }
  void setChatListRefresh(bool refresh) { m_bChatListRefresh = refresh; }

  // --- World and guild; nothing for other channels ---
  const Messages& GetChatMsg(Byte channel) const;
  void PushChatMsg(const tagGMDT_CHAT_MSG& message, Byte channel);
  void UpdateChatMsgData(const Messages& messages, Byte channel);
  bool HasUnread(Byte channel) const;
  void MarkRead(Byte channel);
  // Whether that message is news to the player. Ask before it is in the list.
  void CheckLastSeq(Byte channel, const std::string& speaker, Dword sequence);

  // --- Private ---
  const PrivateMessages& GetPrivateMsg() const { return m_oVecPrivate; }
  void PushPrivateChatMsg(const GMDT_CHAT_MSG_COMMON& message);
  bool HasUnseenPrivateMsg() const { return m_bUnseenPrivate; }
  void MarkUnseenPrivateMsg(const std::string& speaker);
  void ReleaseNewPrivateMsg() { m_bUnseenPrivate = false; }
  // Those who wrote while the player didn't look, until he turns to them.
  bool CheckNewPrivateMsgPlayer(const std::string& name) const;
  void CompareNewPrivateMsgPlayer(const std::string& name) { std::erase(m_oVecNewPrivatePlayer, name); }

 private:
  struct Log {
    Messages m_oVecMsg;
    bool m_bUnread = false;
  };
  Log* LogOf(Byte channel);
  const Log* LogOf(Byte channel) const { return const_cast<ChatData*>(this)->LogOf(channel); }

  Byte m_nCurChannel = kWorld;
  bool m_bChatSendSuccess = false, m_bChatListRefresh = false, m_bUnseenPrivate = false;
  Log m_oWorld, m_oGuild;
  PrivateMessages m_oVecPrivate;
  std::string m_strPartner;
  std::vector<std::string> m_oVecNewPrivatePlayer;
};
