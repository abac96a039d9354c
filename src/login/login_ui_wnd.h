#pragma once
#include "base/ui_base_wnd.h"

class LoginAgeWnd;
class LoginServerWnd;
struct Notice;

// Account, then server, then into the game. It looks at the login model whenever that one says that it
// changed.
class LoginUIWnd : public UIBaseWnd {
 public:
  enum PanelType { E_LOGIN, E_LOADING_SERVER, E_SELECT_SERVER };

  LoginUIWnd();
  ~LoginUIWnd() override;
  bool init() override;
  void update(float dt) override;
  virtual void OnServerNewsCallback(const Notice& notice);
  void ShowNews();
  PanelType GetPanelType() const { return m_ePanel; }

  void OnLoginClick();
  void OnGuestLoginClick();
  void OnSwitchUserClick();
  void OnSelectServerClick();
  void OnGoClick();
  void OnAgeBtnClick();

 private:
  void FindParts();
  void DressUp();
  void BindPages();
  void BindTestPanel();
  void PlaceButtons();

  void GoTo(PanelType panel);
  void ShowPanel();
  void ShowAccount();
  void ShowLoading();
  void ShowServer();
  void RetryLater();
  void Retry();
  void RequestAgain();
  bool IsAccepted();
  void OnTestPanel(int panel);

  PanelType m_ePanel = E_LOGIN;
  Ui m_oAccount, m_oLogin, m_oGuest, m_oServer, m_oServerName, m_oStatus, m_oVersion, m_oPrivacy,
      m_oNewsButton, m_oNews;
  std::string m_strNewsUrl, m_strNewsCaption;  // of the news' button: the first that were told stay
  engine::RefPtr<LoginServerWnd> m_poServerWnd;
  engine::RefPtr<LoginAgeWnd> m_poAgeWnd;
  int m_nTestStep = 0;  // panels touched in their order
};
