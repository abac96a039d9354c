#pragma once
#include <algorithm>

#include "app/error_warning.h"
#include "app/message_wnd.h"
#include "app/scene_manager.h"
#include "app/text.h"
#include "handlers/handlers.h"
#include "home/dialog_ui_layer.h"
#include "home/main_ui_layer.h"
#include "home/normal_scene_data.h"
#include "model/player.h"
#include "net/notification.h"

// The words of the packet handlers. A handler brings the models up to date first and then tells who listens;
// what it keeps of the record it copies.

// --- Rows ---

template <class Do, class Packet>
constexpr PacketHandler makeRow(void (Do::*)(Packet&) const) {
  return {Packet::kId, [](void* record) { Do()(*static_cast<Packet*>(record)); }};
}
// On([](tagGMPKG_ITEM_USE_ACK& r) { ... }): the parameter tells the packet. No captures.
template <class Do>
constexpr PacketHandler On(Do) {
  return makeRow(&Do::operator());
}

// False: the server refused, and the player is told why.
bool Accepted(const auto& answer) {
  if (answer.m_nResult != 0) ErrorWarning(answer.m_nResult);
  return answer.m_nResult == 0;
}

// --- The player ---

inline CGMPlayer& player() { return *CGMPlayer::GetInstance(); }
inline CGMMember* PlaneOf(Word plane) { return player().m_oMemberBag.GetMemberByID(plane); }

inline void TakeItems(const auto& record) { player().UpdateItemBagByGMDT_ITEM_CHANGE(record.m_oItemChange); }

// What the answer has of changed items and of new totals of gold and diamonds.
template <class Record>
void Take(const Record& record) {
  if constexpr (requires { record.m_oItemChange; }) TakeItems(record);
  if constexpr (requires { record.m_nGold; }) player().UpdatePlayerGold(record.m_nGold);
  if constexpr (requires { record.m_nDiamond; }) player().UpdatePlayerDiamond(record.m_nDiamond);
  if constexpr (requires { record.m_oOk; }) Take(record.m_oOk);
}

// --- Who listens, and what the player sees ---

inline void Post(const char* name) { KXNotification::GetInstance()->PostNotification(name); }
inline void Post(const char* name, auto& record) {
  KXNotification::GetInstance()->PostNotification(name, &record);
}
inline void PostNumber(const char* name, intptr_t number) {
  KXNotification::GetInstance()->PostNotification(name, reinterpret_cast<void*>(number));
}
inline void Toast(uint32_t text) { MessageWnd::CenterMessage(GetStr(text)); }

inline bool IsHome() { return SceneManager::GetInstance()->GetSceneType() == kSceneHome; }
inline NormalSceneData& home() { return *NormalSceneData::GetInstance(); }
inline void RefreshHomeMarks() {
  if (auto* const screen = home().getMainUILayer()) screen->updateInform();
}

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

inline void HandTo(Dialog_Type type, auto& record) {
  if (auto* const wnd = FindWnd(type)) wnd->ReceiveData(&record);
}

// --- Whole rows, for answers that do nothing out of the ordinary ---

// The asking window deals with it; only a refusal is told here.
template <class Answer>
constexpr PacketHandler OnlyRefusals{Answer::kId,
                                     [](void* record) { Accepted(*static_cast<Answer*>(record)); }};

template <class Answer>
constexpr PacketHandler OnlyTakes = On([](Answer& r) {
  if (Accepted(r)) Take(r);
});

// The name of a notice as a template's argument.
template <size_t N>
struct NoticeName {
  char text[N];
  consteval NoticeName(const char (&name)[N]) { std::copy_n(name, N, text); }
};

template <class Answer, NoticeName kName>
constexpr PacketHandler Posts = On([](Answer& r) {
  if (Accepted(r)) Post(kName.text, r);
});
template <class Answer, NoticeName kName>
constexpr PacketHandler TakesAndPosts = On([](Answer& r) {
  if (Accepted(r)) Take(r), Post(kName.text, r);
});

// To the windows that have been made. They get a refusal, too: one that waits for its data closes then.
template <class Answer, Dialog_Type... kWnds>
constexpr PacketHandler Hands = On([](Answer& r) {
  Accepted(r);
  (HandTo(kWnds, r), ...);
});
