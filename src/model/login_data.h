#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/base_data.h"

class LoginScene;

// The way into the game: the account, the servers to choose from, the choice. Outlives every login.
class LoginData : public client_base::Single<LoginData> {
 public:
  enum ErrorCode { E_WAIT, E_SUCCESS, E_CONNECT_FAILED, E_DOWNLOAD_FAILED, E_INVALID_CONTENT };
  enum LOGIN_TYPE { kShowUpdate = 0, kShowLogin = 3 };
  enum ServerStatus { kNew = 2, kHot = 3, kMaintenance = 4, kNotOpenYet = 7 };
  struct ServerItem {
    std::string name, host, hostV6, id, firstOpenTime;  // in seconds
    int port = 0, status = -1;
  };

  LoginData();
  ~LoginData() override;
  bool Init() override;
  bool Reset() override;

  // --- Account ---
  const std::string& getUserName() const { return m_strUserName; }
  void setUserName(const std::string& name);

  // --- Servers ---
  const std::vector<ServerItem>& GetServerList() const { return m_oVecServer; }
  const std::vector<std::string>& GetHistory() const { return m_oVecHistory; }  // ids, the likeliest first
  const ServerItem* GetServerByID(std::string_view id) const;
  std::string getSelectServerID();
  void setSelectServerID(const std::string& id);
  std::string GetSelectServerName();
  const std::string& getStrServerList() const { return m_strServerList; }
  void setStrServerList(const std::string& json);
  bool ProcServerListJson(const std::string& json);
  std::string LoadServerString() const;  // the last list that was good
  void SaveServerString(const std::string& json);
  bool UseLastServerList();

  // --- The web service. Each request answers later, on the main thread. ---
  void RequestServerList();
  void RequestServerNews();
  void ReportSelectServerID();
  const std::string& getServerNews() const { return m_strServerNews; }
  void setServerNews(const std::string& news) { m_strServerNews = news; }

  // --- The game server ---
  void ConnectToServer();
  void NotifyServerError(int code, uint32_t time);  // why it let nobody in

  // --- Versions ---
  std::string getVersion() const;
  void setVersion(const std::string& version);
  std::string getDisplayVersion() const;
  void UpdateVersion();  // after new files came

  void SetSceneManager(LoginScene* scene);
  void GotoLayer(int type);

  ErrorCode getErrorCode() const { return m_eError; }
  void setErrorCode(ErrorCode code) { m_eError = code; }
  bool getIsRequesting() const { return m_bRequesting; }
  void setIsRequesting(bool is) { m_bRequesting = is; }
  bool getLoginUIWndDirty() const { return m_bLoginUIWndDirty; }
  void setLoginUIWndDirty(bool dirty) { m_bLoginUIWndDirty = dirty; }
  bool getLoginServerWndDirty() const { return m_bLoginServerWndDirty; }
  void setLoginServerWndDirty(bool dirty) { m_bLoginServerWndDirty = dirty; }
  bool getJumpToBigLogin() const { return m_bJumpToBigLogin; }  // back to the choice of the account
  void setJumpToBigLogin(bool jump) { m_bJumpToBigLogin = jump; }
  bool getSdkInited() const { return m_bSdkInited; }
  void setSdkInited(bool is) { m_bSdkInited = is; }
  uint32_t getFirstOpenTime() const { return m_nFirstOpenTime; }
  void setFirstOpenTime(uint32_t time) { m_nFirstOpenTime = time; }

  bool m_bNewLogin = true;  // the next way home follows a login
  int m_nRequestStage = 0;  // tries without a list: 1 the automatic second one, 2 all later ones
  uint16_t m_nExploreCount = 0;
  bool m_bZiZuanStoreSeen = false;

  // --- Nothing in the game reads these ---
  bool IsLastUser() const { return m_bLastUser; }  // the same one logged in again
  const std::string& getPassword() const { return m_strPassword; }
  void setPassword(const std::string& password) { m_strPassword = password; }
  bool getIsSDKLogining() const { return m_bSDKLogining; }
  void setIsSDKLogining(bool is) { m_bSDKLogining = is; }
  bool getIsDoneServerList() const { return m_bDoneServerList; }
  void setIsDoneServerList(bool is) { m_bDoneServerList = is; }
  const std::string& getReportToken() const { return m_strReportToken; }
  void setReportToken(const std::string& token) { m_strReportToken = token; }
  uint32_t getTokenTimeStamp() const { return m_nTokenTimeStamp; }
  void setTokenTimeStamp(uint32_t time) { m_nTokenTimeStamp = time; }
  const std::string& getRequestExtra() const { return m_strRequestExtra; }  // for testers
  void setRequestExtra(const std::string& extra) { m_strRequestExtra = extra; }
  bool getPlatformType() const { return m_bPlatformType; }
  void setPlatformType(bool type) { m_bPlatformType = type; }

 private:
  std::string GetAccountID() const;  // for the web service
  void OnServerList(int error, long status, const std::string& body);

  std::string m_strUserName, m_strPassword, m_strSelectServerID, m_strServerList, m_strReportToken,
      m_strRequestExtra, m_strServerNews;
  std::vector<ServerItem> m_oVecServer;
  std::vector<std::string> m_oVecHistory;
  engine::Weak<LoginScene> m_oScene;
  ErrorCode m_eError = E_WAIT;
  uint32_t m_nTokenTimeStamp = 0, m_nFirstOpenTime = 0;
  bool m_bSDKLogining = false, m_bRequesting = false, m_bDoneServerList = false, m_bLoginUIWndDirty = true,
       m_bLoginServerWndDirty = true, m_bJumpToBigLogin = false, m_bSdkInited = false,
       m_bPlatformType = false, m_bLastUser = false;
};
