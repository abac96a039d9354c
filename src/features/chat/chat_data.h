#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

// What was said, by channel.
class ChatData : public client_base::Single<ChatData> {
 public:
  void RequestChatData() {}
  Byte getCurChannel() const { return m_nCurChannel; }
  void setCurChannel(Byte channel) { m_nCurChannel = channel; }

 private:
  Byte m_nCurChannel = 1;
};
