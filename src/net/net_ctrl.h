#pragma once
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "net/packets/ids.h"
#include "net/wire/game_server_proto.h"

// Numbers as the player sees them.
enum class NetExceptionType { Receive = 0, CorruptStream = 1, Lost = 2, SendFailed = 3 };

// The one connection to the game server. All of it belongs to the main thread, and nothing in it waits.
class NetCtrl {
 public:
  using Answer = std::function<void(void* record)>;
  static constexpr Dword kProtocolVersion = 330;

  NetCtrl();
  ~NetCtrl();
  static NetCtrl* GetInstance();

  // Queues a request; it leaves with the next frame. An answer function shows the waiting animation and is
  // called with the answer's record, unless the connection is lost before. False: not queued, the function
  // dropped.
  bool Send(Word id, const void* record, Answer onAnswer = {});
  template <class Request>
  bool Send(const Request& request, Answer onAnswer = {}) {
    return Send(Request::kId, &request, std::move(onAnswer));
  }
  // With the answer's own type: Ask<tagGMPKG_RANK_ACK>(request, [](tagGMPKG_RANK_ACK& answer) { ... }).
  template <class Ack, class Request, class Then>
  bool Ask(const Request& request, Then then) {
    static_assert(Answers(Ack::kId, Request::kId));
    return Send(request,
                [then = std::move(then)](void* record) mutable { then(*static_cast<Ack*>(record)); });
  }
  // An answer function for those who only want the waiting animation. Unlike any other, it doesn't take the
  // place of one that waits under the same request number.
  static void JustWait(void*) {}
  // Calls it. What it asks shows no waiting animation, as that takes all touches.
  void AskQuietly(const std::function<void()>& call);

  void Update(float dt);  // once a frame
  bool Flush();
  void Login(int socket);  // takes over a fresh socket
  void Disconnect();
  void Reset();                                     // forgets what is queued, received and waited for
  unsigned GetResets() const { return m_nResets; }  // tells whoever dispatches that all that is gone
  void HandleNetworkException(NetExceptionType type);
  // The server doesn't let the player in: closes the link and asks him whether to try again.
  void OfferRetry(const std::string& reason = {});

  // Fetches a web address on a thread of its own; a 200 answer's text comes as the notification of that name.
  void AsyncHttpRequest(const std::string& name, const std::string& url);

  bool IsLinkUp() const { return m_nSocket >= 0; }
  // The login over this link is through. What is asked earlier is asked again then; what would change
  // something isn't sent, as without a link.
  bool IsIn() const { return IsLinkUp() && m_bIn; }
  bool IsEntering() const { return m_bIsReconnecting || (IsLinkUp() && !m_bIn); }
  void SetIn();
  void SetSteady();                     // a ping was answered since
  void AwaitEntry() { m_bIn = false; }  // a new player has made his figure
  int getSocket() const { return m_nSocket; }
  bool getNeedReconnect() const { return m_bNeedReconnect; }
  void setNeedReconnect(bool need) { m_bNeedReconnect = need; }
  bool getIsReconnecting() const { return m_bIsReconnecting; }
  void setIsReconnecting(bool is) { m_bIsReconnecting = is; }
  bool getIsDisconnected() const { return m_bIsDisconnected; }
  void setIsDisconnected(bool is) { m_bIsDisconnected = is; }
  bool getHasReconnected() const { return m_bHasReconnected; }
  void setHasReconnected(bool has) { m_bHasReconnected = has; }
  int getLostPingCount() const { return m_nLostPingCount; }
  void setLostPingCount(int count) { m_nLostPingCount = count; }

  // If there is a waiting animation, it goes on: for an answer, or until the player is in.
  bool ShowsWaiting() const { return IsEntering() || !m_setShown.empty(); }
  size_t GetWaitingCount() const { return m_mapAnswer.size(); }
  std::vector<Word> GetWaitingRequests(size_t most) const;  // smallest numbers first
  Answer TakeAnswer(Word requestId);
  // Sent over this link, with or without an answer function, and not answered since; or planned.
  bool IsAwaited(Word requestId) const;
  // For a timer that will send it: the request counts as awaited for as long as somebody holds this.
  std::shared_ptr<void> Plan(Word requestId);
  bool IsChanging() const;  // an answer is to come to what changes something
  // Calls it, and tells what it has asked the server to change: requests sent or planned meanwhile that have
  // an answer.
  std::vector<Word> ChangesAskedBy(const std::function<void()>& call);
  void SetAnswered(Word requestId);
  int64_t GetMillisecondsSinceAnswer(Word requestId) const;

  // What only reads and was lost with the line. Once the player has entered again, each is sent once more,
  // or forgotten after a new login.
  void AskAgain();
  void ForgetLost() {
    m_oVecLost.clear();
    m_bChangeLost = false;
  }
  // Since the last call: the server may have done something of which nobody has heard.
  bool TakeChangeLost() { return std::exchange(m_bChangeLost, false); }
  bool IsReading() const { return !m_oVecAsked.empty() || !m_oVecLost.empty(); }

  // The chosen server and who logs in there; the login model and the platform's bridge fill them in.
  std::string m_strHost, m_strHostV6;
  int m_nPort = 0;
  std::string m_strDeviceID, m_strAccount, m_strTicket, m_strBoundleID, m_strAdID;
  bool m_bIPv6 = true;  // tried first; given up for good once IPv4 was needed

 private:
  static constexpr int kBufferSize = 1 << 20;

  struct Question {
    Word id;
    std::string frame;
    Answer onAnswer;
  };

  void Queue(Word id, int length, Answer onAnswer);
  void Await(Word id, Answer onAnswer);
  void Repeat(Question& lost);
  int closeSocket();
  bool hasError() const;
  void UpdatePing(float dt);
  void UpdateLost();
  void ShowLost();
  void Reconnect();
  bool Receive();
  bool OnRecv();
  bool recvFromSock();
  void CutFrames();
  void CountTraffic() const;

  CGameServerProto m_oProto;
  std::unique_ptr<signed char[]> m_pSend, m_pReceive;
  int m_nQueued = 0;              // bytes at the start of the send buffer
  int m_nRead = 0, m_nWrite = 0;  // what lies between them has not been cut into frames yet
  int m_nSocket = -1;
  unsigned m_nSent = 0, m_nReceived = 0;
  float m_fPingTimer = 0;
  float m_fRetryWait = 0;  // in a battle, until the next silent attempt
  int m_nFramesWithoutLink = 0;
  int m_nLostPingCount = 0;
  std::string m_strRefusal;  // with which the last login ended, if the server gave one
  unsigned m_nResets = 0;
  bool m_bLossAnnounced = true, m_bIn = false;
  bool m_bNeedReconnect = false, m_bIsReconnecting = false, m_bIsDisconnected = false,
       m_bHasReconnected = false;
  std::map<Word, Answer> m_mapAnswer;
  std::set<Word> m_setAwaited, m_setShown;  // the latter with the waiting animation
  std::map<Word, std::weak_ptr<void>> m_mapPlanned;
  std::vector<Word>* m_poChanges = nullptr;       // see ChangesAskedBy
  bool m_bQuiet = false;                          // see AskQuietly
  bool m_bChangeLost = false;                     // see TakeChangeLost
  std::map<Word, int64_t> m_mapAnswered;          // when
  std::vector<Question> m_oVecAsked, m_oVecLost;  // of those that only read
};
