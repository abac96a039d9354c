#pragma once
#include "login/login_popup.h"
#include "model/login_data.h"

class KXScrollView;

// The servers in groups of fifty. The first group is the newest one and holds what is over.
struct ServerGroups {
  static constexpr size_t kSize = 50;
  size_t servers = 0;

  size_t GetCount() const { return (servers + kSize - 1) / kSize; }
  size_t GetSize(size_t group) const;
  size_t GetFirst(size_t group) const;  // place in the list of its first server
  size_t GetLastNumber(size_t group) const { return (GetCount() - group) * kSize; }  // as it is labelled
  size_t GetRows(size_t group) const { return (GetSize(group) + 1) / 2; }
};

// Where the player chooses a server.
class LoginServerWnd : public LoginPopUp {
 public:
  void InitWnd(void*) override;
  void update(float dt) override;

 private:
  void BindHistory();
  void refreshSerList(size_t group);
  void UpdateGroup(const Ui& row, size_t group);
  void UpdateRow(const Ui& row, size_t index);
  void BindServer(const Ui& cell, const LoginData::ServerItem* server);
  void OnBtnClicked(const std::string& id);
  void OnReturn() { Close(); }

  static size_t s_serverIndex;  // the chosen group

  engine::Weak<KXScrollView> m_oGroups, m_oServers;
  engine::RefPtr<engine::Widget> m_poGroupRow, m_poServerRow;  // copied for each row
  Ui m_oHistory[2];
  ServerGroups m_oSizes;
  size_t m_nGroup = 0;  // that is shown
};
