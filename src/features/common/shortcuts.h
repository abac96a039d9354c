#pragma once
#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "features/common/awaited.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "ui/error_warning.h"

// The words that models, windows and packet handlers say all day. For source files only.

// --- The player ---

inline CGMPlayer& player() { return *CGMPlayer::GetInstance(); }
inline CGMMember* PlaneOf(Word plane) { return player().m_oMemberBag.GetMemberByID(plane); }

inline void TakeItems(const auto& record) { player().UpdateItemBagByGMDT_ITEM_CHANGE(record.m_oItemChange); }

// What the answer has of changed items and of new totals of gold and of both kinds of diamonds. For handlers.
template <class Record>
void Take(const Record& record) {
  if constexpr (requires { record.m_oItemChange; }) TakeItems(record);
  if constexpr (requires { record.m_nGold; }) player().UpdatePlayerGold(record.m_nGold);
  if constexpr (requires { record.m_nDiamond; }) player().UpdatePlayerDiamond(record.m_nDiamond);
  if constexpr (requires { record.m_nZiZuan; }) player().UpdatePlayerZiZuan(record.m_nZiZuan);
  if constexpr (requires { record.m_oOk; }) Take(record.m_oOk);
}

// --- The server ---

// False: the server refused, and the player is told why.
bool Accepted(const auto& answer) {
  if (answer.m_nResult != 0) ErrorWarning(answer.m_nResult);
  return answer.m_nResult == 0;
}

inline bool Send(const auto& request) { return NetCtrl::GetInstance()->Send(request); }
// With the waiting animation.
inline bool SendAndWait(const auto& request) {
  return NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait);
}

template <class Then, class Ack>
Ack* answerOf(void (Then::*)(Ack&) const);

// Ask(this, request, [this](const tagGMPKG_RANK_ACK& answer) { ... }): after the packet's handler, and only
// while the owner lives.
template <class Then>
bool Ask(const engine::Ref* owner, const auto& request, Then then) {
  using Ack = std::remove_pointer_t<decltype(answerOf(&Then::operator()))>;
  return NetCtrl::GetInstance()->Ask<Ack>(
      request, [alive = engine::Weak<const engine::Ref>(owner), then](Ack& answer) {
        if (alive) then(answer);
      });
}

// --- Notices. Windows, pages and models stop listening at their end. ---

inline void Post(const char* name) { KXNotification::GetInstance()->PostNotification(name); }
inline void Post(const char* name, auto& record) {
  KXNotification::GetInstance()->PostNotification(name, &record);
}
inline void PostNumber(const char* name, intptr_t number) {
  KXNotification::GetInstance()->PostNotification(name, reinterpret_cast<void*>(number));
}

// The method takes nothing, the Notice, or the record that is posted under that name.
template <class Owner, class Base, class... Record>
void Listen(Owner* owner, const char* name, void (Base::*method)(Record&...)) {
  KXNotification::GetInstance()->BindNotification(owner, name, [owner, method](const Notice& notice) {
    if constexpr ((std::is_same_v<Record, const Notice> && ...)) {
      (owner->*method)(static_cast<Record&>(notice)...);
    } else if (notice.data) {
      (owner->*method)(notice.As<Record>()...);
    }
  });
}

// --- The screen ---

void Toast(const std::string& text);
void Toast(uint32_t text, const auto&... values) { Toast(GetStr(text, values...)); }
void Confirm(const std::string& question, std::function<void()> onYes);

bool IsHome();
inline NormalSceneData& home() { return *NormalSceneData::GetInstance(); }
void RefreshHomeMarks();  // its red points
inline Ui RedPointOf(const Ui& widget) { return widget["Image_Common_New_Information"]; }

// A window of the home screen that has been made; null: none of that class.
template <class Wnd = UIBaseWnd>
Wnd* FindWnd(Dialog_Type type) {
  const auto* const layer = home().getDialogLayer();
  return layer ? dynamic_cast<Wnd*>(layer->GetDialog(type)) : nullptr;
}
template <class Wnd = UIBaseWnd>
Wnd* FindOpenWnd(Dialog_Type type) {
  Wnd* const wnd = IsHome() ? FindWnd<Wnd>(type) : nullptr;
  return wnd && wnd->isVisible() && wnd->isEnabled() ? wnd : nullptr;
}
void RemoveWnd(UIBaseWnd* wnd);  // from the dialog layer: the next opening makes a new one
