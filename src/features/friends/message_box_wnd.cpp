#include "features/friends/message_box_wnd.h"

#include <algorithm>

#include "dialogs/pop_data.h"
#include "features/common/awaited.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "net/packets/friend.h"
#include "net/packets/player.h"
#include "ui/common_wnd.h"

namespace {
struct Look {
  Dword kind;
  uint32_t state, from;
  const char* picture;
};
constexpr Look kLooks[] = {{GMDT_POP_DATA::kFriendReq, 1000314, 2000028, "dispose"},
                           {GMDT_POP_DATA::kFriendAccept, 2000027, 2000028, "pass"},
                           {GMDT_POP_DATA::kGuildNotice, 2000029, 2000030, "pass"},
                           {4, 2000031, 2000030, "refuse"}};  // the guild has turned the player down

PopData& queue() { return *PopData::GetInstance(); }
}  // namespace

void MessageBoxWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Message_Box.json");
  BindCloseButton();
  Listen(this, "NETWORK_DISCONNECT", &MessageBoxWnd::UpdateWnd);  // it may end a batch midway
  m_oRoot["Button_All_Agree"].Tap([this] { answerAll(true); });
  m_oRoot["Button_All_Delete"].Tap(this, &MessageBoxWnd::onRefuseAll);
  const Ui list = m_oRoot["ScrollView_Message_List"], model = list["Panel_Message_List"];
  if (auto* const state = model["Label_Message_State"].As<engine::Text>()) state->setWrapWidth(315);
  m_oRows.Bind(list, model);
}

void MessageBoxWnd::UpdateWnd() {
  const auto& entries = queue().GetQueue();
  m_oRows.Show(entries.size(), [&](const Ui& row, size_t i) { updateItemLayoutData(row, entries[i]); });
}

void MessageBoxWnd::updateItemLayoutData(const Ui& row, const GMDT_POP_DATA& entry) {
  const Look* const look = std::ranges::find(kLooks, entry.m_nKind, &Look::kind);
  const bool known = look != std::end(kLooks), request = entry.m_nKind == GMDT_POP_DATA::kFriendReq;
  const std::string name = entry.m_strText;
  row["Label_Message_Player_Name"].Text(name);
  row["Label_Message_State"].Text(known ? GetStr(look->state) : "");
  row["Label_Message_Player"].Text(known ? GetStr(look->from) : "");
  row["Image_Message_State"].Image(known ? Format("common/message_icon_%s.png", look->picture) : "");
  row["Button_Dispose"].Show(request).Tap([this, name] {
    Ask(this, tagGMPKG_PLAYER_INFO_PANEL_REQ{{name}}, [this](const tagGMPKG_PLAYER_INFO_PANEL_ACK& card) {
      if (card.m_nResult == 0) showSender(card.m_oInfo);
    });
  });
  row["Button_Confirm"].Show(!request).Tap([this, kind = entry.m_nKind, name] {
    queue().ErasePopData(kind, name);
    UpdateWnd();
  });
}

void MessageBoxWnd::showSender(const tagGMDT_PLAYER_INFO_DATA& card) {
  const std::string name = card.m_strRoleName;
  const auto choice = [this, name](bool accept) {
    return engine::guarded(this, [this, name, accept] {
      answer(name, accept, [this, name, accept] {
        UpdateWnd();
        if (accept) Toast(2000033, name);
      });
    });
  };
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Message_Box_Dispose.json",
                                                                   choice(true), choice(false));
  layout["AtlasLabel_4"].Text(card.m_nLevel);
  layout["Label_Player_Name"].Text(name);
  layout["Label_Player_ArmyCorps_Name"].Text(GuildNameText(card.m_strGuildName));
  layout["AtlasLabel_Zhan_Number"].Text(card.m_nCombat);
  layout["Image_Head_Portrait_Icon"].Image(BareHeadPicture(card.m_nHead)).Tap([name] {
    CommonWnd::Get()->setEnabled(false);
    ShowPlayerCard(name);
  });
}

void MessageBoxWnd::answer(const std::string& name, bool accept, std::function<void()> then) {
  const auto onResult = [this, name, then](Int result) {
    if (result != 0) return UpdateWnd();
    queue().ErasePopData(GMDT_POP_DATA::kFriendReq, name);
    then();
  };
  const auto accepted = [onResult](const tagGMPKG_FRIEND_ACCEPT_ACK& ack) { onResult(ack.m_nResult); };
  const auto refused = [onResult](const tagGMPKG_FRIEND_REFUSE_ACK& ack) { onResult(ack.m_nResult); };
  const bool sent = accept ? Ask(this, tagGMPKG_FRIEND_ACCEPT_REQ{{name}}, accepted)
                           : Ask(this, tagGMPKG_FRIEND_REFUSE_REQ{{name}}, refused);
  if (!sent) UpdateWnd();
}

void MessageBoxWnd::answerAll(bool accept) {
  m_bAccepting = accept;
  if (!IsAwaited(GMPKG_FRIEND_ACCEPT_REQ) && !IsAwaited(GMPKG_FRIEND_REFUSE_REQ)) answerNext();
}

// One after the other, until the server refuses or the connection is lost.
void MessageBoxWnd::answerNext() {
  const GMDT_POP_DATA* const next = queue().GetOneFriendReq();
  if (!next) return UpdateWnd();
  answer(next->m_strText, m_bAccepting, [this] { answerNext(); });
}

void MessageBoxWnd::onRefuseAll() {
  auto clear = engine::guarded(this, [this] {
    queue().EraseNoticeData();
    answerAll(false);
  });
  if (queue().GetOneFriendReq()) {
    Confirm(GetStr(2000032), clear);
  } else {
    clear();
  }
}

engine::RefPtr<UIBaseWnd> makeMessageBoxWnd() { return engine::make<MessageBoxWnd>(); }
