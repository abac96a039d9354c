#pragma once
#include <functional>

#include "base/base_data.h"
#include "ui/modal_mask.h"

class CommonWnd;
class GlobalBanner;
class ItemGotView;
class MessageWnd;
class NetMessageWnd;
class RewardItemWnd;
class TipWnd;
class UIBaseLayer;

// The windows that every scene shares, and the login to the game server.
class GlobalLogicData : public client_base::Single<GlobalLogicData> {
 public:
  GlobalLogicData();
  ~GlobalLogicData() override;
  bool Init() override;
  bool Reset() override;
  void StartUp();

  MessageWnd* getMessageWnd() const { return m_poMessageWnd; }
  CommonWnd* getCommonWnd() const { return m_poCommonWnd; }
  NetMessageWnd* getNetMessageWnd() const { return m_poNetMessageWnd; }
  TipWnd* getTipWnd() const { return m_poTipWnd; }
  ItemGotView* getItemGotView() const { return m_poItemGotView; }
  RewardItemWnd* getRewardItemWnd() const { return m_poRewardItemWnd; }
  GlobalBanner* getGlobalBanner() const { return m_poGlobalBanner; }
  bool IsQuestionOrTipShown() const;

  // A scene takes them over: hidden, each at its place. The waiting window may have a layer of its own.
  void MoveTo(engine::Node* layer, engine::Node* waitingLayer = nullptr);
  void PurgeWnds();  // they load their layouts again when next used

  ModalMask& getMask() { return m_oMask; }
  engine::Layout* GetDrawNodeWidgetAboveWnd() { return m_oMask.GetWidget(); }
  void UpdateModalWndOpacity(uint8_t opacity) { m_oMask.SetOpacity(opacity); }
  void RestoreModalWndOpacity() { m_oMask.SetOpacity(130); }

  bool IsLogicConnected() const { return m_bLogicConnected; }
  void setLogicConnected(bool connected);
  void LogOut();  // back to the login scene

 private:
  engine::RefPtr<MessageWnd> m_poMessageWnd;
  engine::RefPtr<CommonWnd> m_poCommonWnd;
  engine::RefPtr<NetMessageWnd> m_poNetMessageWnd;
  engine::RefPtr<TipWnd> m_poTipWnd;
  engine::RefPtr<ItemGotView> m_poItemGotView;
  engine::RefPtr<RewardItemWnd> m_poRewardItemWnd;
  engine::RefPtr<GlobalBanner> m_poGlobalBanner;
  ModalMask m_oMask;
  bool m_bLogicConnected = false;
};

// Too little of something: asks whether the player wants to get more. Either function may be empty.
void SHOW_GOLD_MESSAGE(std::function<void()> onConfirm = {}, std::function<void()> onCancel = {});
void SHOW_DIAMOND_MESSAGE(std::function<void()> onConfirm = {}, std::function<void()> onCancel = {});
void SHOW_VIP_MESSAGE(std::function<void()> onConfirm = {}, std::function<void()> onCancel = {});
void SHOW_ZIZUAN_MESSAGE(std::function<void()> onConfirm = {}, std::function<void()> onCancel = {});
