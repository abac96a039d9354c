#pragma once
#include <string>

#include "base/base_data.h"

class LoginData : public client_base::Single<LoginData> {
 public:
  const std::string& getSelectServerID() const { return m_strSelectServerID; }
  std::string getVersion() const;
  const std::string& getServerNews() const { return m_strServerNews; }
  void setServerNews(const std::string& news) { m_strServerNews = news; }
  bool isGuest() const { return false; }

 private:
  std::string m_strSelectServerID, m_strServerNews;
};
