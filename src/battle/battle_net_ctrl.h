#pragma once
#include <functional>
#include <memory>

#include "net/wire/fields.h"

// Sends what ends a battle or lets it go on. Until the server has let the player in again after a lost line,
// it holds one request back, with a copy of its body.
class BattleNetCtrl {
 public:
  using Answer = std::function<void(void*)>;
  template <class Request>
  void TrySend(const Request& request, Answer onAnswer = {}) {
    Try(Request::kId, std::make_shared<Request>(request), std::move(onAnswer));
  }
  void update(float dt);
  bool EnterGameNtf();  // the server took the player in anew; true: this breaks the battle off
  void StopRevive();    // its answer has come, or the battle is over

  bool IsHolding() const { return m_oHeld.m_nId != 0; }
  bool IsReviving() const { return m_oRevive.m_nId != 0; }
  bool IsSettled() const;        // the result's window leads home, or the answer to what is held
  std::function<void()> OnSent;  // once, after the next request that goes out
  bool ResultShown = false, ResultSent = false;

 private:
  struct Request {
    Word m_nId = 0;
    std::shared_ptr<const void> m_poBody;
    Answer m_fnAnswer;
  };
  void Try(Word id, std::shared_ptr<const void> body, Answer onAnswer);
  void SendOut(const Request& request);
  void StepRevive(float dt);

  Request m_oHeld, m_oRevive;
  float m_fReviveClock = 0;
};
