#pragma once
#include <algorithm>

#include "features/common/shortcuts.h"
#include "handlers/handlers.h"
#include "home/main_ui_layer.h"
#include "ui/message_wnd.h"
#include "ui/scene_manager.h"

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

inline void HandTo(Dialog_Type type, auto& record) {
  if (auto* const wnd = FindWnd(type)) wnd->ReceiveData(&record);
}

// For notices, which come at any time: in a battle the waiting animation would take the steering.
inline void AskAlsoInBattle(void (*questions)()) {
  if (IsHome()) return questions();
  NetCtrl::GetInstance()->AskQuietly(questions);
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

// The asker has words of its own for a refusal.
template <class Answer>
constexpr PacketHandler QuietlyTakes = On([](Answer& r) {
  if (r.m_nResult == 0) Take(r);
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
  if (Accepted(r)) {
    Take(r);
    Post(kName.text, r);
  }
});

// To the windows that have been made. They get a refusal, too: one that waits for its data closes then.
template <class Answer, Dialog_Type... kWnds>
constexpr PacketHandler Hands = On([](Answer& r) {
  Accepted(r);
  (HandTo(kWnds, r), ...);
});
