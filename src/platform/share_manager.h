#pragma once
#include <functional>
#include <string>

enum WeChatErrorCode : int;

// What players tell their friends.
class ShareManager {
 public:
  static ShareManager* GetInstance();

  // The eight texts go to the platform as they are.
  void showShare(const std::string& a, const std::string& b, const std::string& c, const std::string& d,
                 const std::string& e, const std::string& f, const std::string& g, const std::string& h);
  // Nothing calls it back: the platform's answer goes to KXJniHelper::_pfShareResultCallback.
  void setShareResultCallback(std::function<void(int)> callback) { m_pfShareResult = std::move(callback); }
  void SetWeChatCallback(std::function<void(WeChatErrorCode)> callback) { m_pfWeChat = std::move(callback); }
  void WeChatSendMessage(const std::string&) {}
  void WeChatSendMessageToFriendZone(const std::string&) {}

 private:
  std::function<void(int)> m_pfShareResult;
  std::function<void(WeChatErrorCode)> m_pfWeChat;
};
