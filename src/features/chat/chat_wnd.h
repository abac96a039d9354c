#pragma once
#include <optional>
#include <string>

#include "base/ui_base_wnd.h"
#include "features/chat/chat_data.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"

// Shows the channel that ChatData names.
class ChatWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void Leave(bool closed) override;
  void update(float dt) override;

  // After the model has taken a message.
  void PushNewPublicMsg(Byte channel);
  bool PushNewPrivateMsg();  // false: another tab is shown

 private:
  void initBodyLayout();
  void onTab(int tab);
  void sendOpenRequest();
  void setCheckBoxStatue(Byte channel);
  void showRedPoints();
  void updatePublicChatLayout();
  void updatePrivateChatLayout();
  void setItemLayoutDataPrivate(const Ui& row, const GMDT_CHAT_MSG_COMMON& message);

  void onPicker();
  void refreshFriendListLayout();
  void choosePartner(const std::string& name);
  void showPartner();

  void onSend(const Ui& input);
  void coolDown(const Ui& button, int stepsLeft);

  Tabs m_oTabs;
  RowList m_oPublic, m_oPrivate, m_oFriends;
  Ui m_oPublicInput, m_oPrivateInput, m_oPickerButton, m_oPicker, m_oPartner;
  std::string m_strAddressee;                        // of what is being typed
  std::optional<GMDT_CHAT_MSG_COMMON> m_oWhispered;  // shown once the server has taken it
};
