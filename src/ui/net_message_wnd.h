#pragma once
#include <functional>
#include <string>

#include "base/ui_base_wnd.h"
#include "net/port.h"

class Spiner;

// Tells the player that the game waits for the server.
class NetMessageWnd : public UIBaseWnd {
 public:
  using enum net::_DelayWndType;

  NetMessageWnd();
  ~NetMessageWnd() override;
  bool init() override;
  void InitWnd(void* param) override;
  void setEnabled(bool enabled) override;
  void PurgeWnd();

  void ShowEff(net::_DelayWndType type);
  void StopEff();
  bool IsWaiting() const { return m_bShowing; }
  void ShowWaitingDialog();
  // Empty texts are the dialog's own; without a function its button asks for a reconnect.
  void ShowDisconnectDialog(std::function<void()> onConfirm, const std::string& caption,
                            const std::string& text);
  bool IsDialogShown() const;

 private:
  enum DialogKind { NoDialog, Waiting, Disconnected };
  engine::RefPtr<engine::Layout> makeLayer(uint8_t opacity);
  void startTimer(const char* key, float seconds, void (NetMessageWnd::*then)());
  void stopTimers();
  void showLate();
  void onLongWait();
  void onNoConnection();
  void showAnimation();
  bool openDialog(DialogKind kind, const std::string& text);
  void loadDialog();
  void onTouchConfirmClick();
  void onTouchCancelClick();

  engine::RefPtr<engine::Layout> m_poDim;  // holds the dialog
  engine::RefPtr<Spiner> m_poLoading;
  Ui m_oDialog, m_oConfirm, m_oText;
  DialogKind m_eDialog = NoDialog;
  bool m_bShowing = false;
  std::function<void()> m_pfConfirm;
};
