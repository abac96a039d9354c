#pragma once
#include <functional>
#include <string>

#include "base/base_data.h"

// The figure that a new player makes.
class CreateCharData : public client_base::Single<CreateCharData> {
 public:
  static constexpr int kFirstFigure = 40000, kSecondFigure = 40010;

  const std::string& getRoleName() const { return m_strChosenName; }
  void setRoleName(const std::string& name) { m_strChosenName = name.empty() ? "testonly" : name; }
  int getRoleGender() const { return m_nRoleGender; }
  void setRoleGender(int figure) { m_nRoleGender = figure; }

  void SendPacket(std::function<void(int code)> onRefusal);
  std::string RandomName();

 private:
  std::string m_strChosenName;
  int m_nRoleGender = kFirstFigure;
};
