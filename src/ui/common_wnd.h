#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/activity_config.h"

class CountPicker;

// What the common dialog shows: a text and one or two buttons. Name only what differs:
// CommonWnd::ShowMessage({.text = GetStr(4000167), .onConfirm = [] { ... }});
struct CommonMessage {
  // The ways in which the dialog looks; Gold and Money mark the prompts that don't replace each other.
  enum Type { Hosted = 0, YesNo = 1, Yes = 2, YesOnly = 3, Nothing = 4, Gold = 5, Money = 6 };

  std::string text;
  Type type = YesNo;
  std::function<void()> onConfirm, onCancel, onClose;
  std::string confirmCaption, cancelCaption;  // empty: the usual ones
  bool option = false;                        // shows a check box, set at first
  std::string optionText;
  std::function<void(bool selected)> onOption;
};

// The one dialog that all features share. It shows one layout at a time: its own two, or any layout file.
class CommonWnd : public UIBaseWnd {
 public:
  CommonWnd();
  ~CommonWnd() override;
  static CommonWnd* Get();  // the global one
  static void ShowMessage(CommonMessage message) { Get()->Open(std::move(message)); }
  static Ui ShowLayout(const std::string& file) { return Get()->ShowCommonLayoutFromJsonFile(file); }

  bool init() override;
  void InitWnd(void* param) override;
  void setEnabled(bool enabled) override;
  void PurgeWnd();

  void Open(CommonMessage message);
  void ShowGoldMessage(std::function<void()> onConfirm, std::function<void()> onCancel);
  void ShowDiamondMessage(std::function<void()> onConfirm, std::function<void()> onCancel);
  void ShowVipMessage(std::function<void()> onConfirm, std::function<void()> onCancel);
  void ShowZiZuanMessage(std::function<void()> onConfirm, std::function<void()> onCancel);
  void ShowSpMessage();

  // Hosts a layout; nothing, with the dialog hidden, when the file gives none. One that isn't remembered is
  // made anew each time and goes with the next layout.
  Ui ShowCommonLayoutFromJsonFile(const std::string& file, std::function<void()> onConfirm = {},
                                  std::function<void()> onCancel = {}, bool closeOnButton = true,
                                  bool remember = true);
  Ui GetLayoutByJsonName(const std::string& file) const;
  bool RemoveCommonLayoutFromJsonFile(const std::string& file);
  void resetLayoutDisplay();
  void CloseHosted();                                    // a message stays
  void KeepHosted(bool keep = true) { m_bKept = keep; }  // one that can't be opened again

  // --- Count pickers ---
  struct Purchase {
    enum Kind : uint8_t { Priced = 1, Unpriced = 2, Plain = 3 };  // Plain: without the item's icon, too
    Kind kind = Priced;
    uint16_t item = 0, shownItem = 0;  // 0: the item itself
    uint32_t most = 0;
    float unitPrice = 0;
    std::string priceIcon, title;
    std::function<int(uint32_t count)> priceOf;  // in place of the unit price
    std::function<void(uint32_t count)> onConfirm;
    std::function<void()> onCancel;
    bool hideIncome = false;
  };
  void ShowMultiplyWnd(Purchase purchase);
  void ShowExchangeWnd(uint16_t product, int most, const std::vector<tagGMDT_ACT_ITEM>& costs,
                       std::function<void(uint32_t count)> onConfirm, std::function<void()> onCancel = {});

  // Set: the answer to a request that waits hides the dialog.
  bool getShowNetDelayMsg() const { return m_bShowNetDelayMsg; }
  void setShowNetDelayMsg(bool show) { m_bShowNetDelayMsg = show; }
  bool getSetIsCloseFlag() const { return m_bCloseOnButton; }
  void setSetIsCloseFlag(bool close) { m_bCloseOnButton = close; }
  CommonMessage::Type getCommonWndType() const { return m_oMessage.type; }

 private:
  using Done = std::function<void()> CommonMessage::*;
  Ui host(const std::string& file, bool remember);
  void bindOwnLayout(const Ui& layout, bool yesNo);
  void fill(const Ui& layout, bool yesNo);
  void onButton(Done done);
  void onCloseButton();
  bool refuses(CommonMessage::Type type) const;
  void showShortage(uint32_t text, CommonMessage::Type type, std::function<void()> onConfirm,
                    std::function<void()> onCancel, std::function<void()> open);

  CommonMessage m_oMessage;
  std::map<std::string, engine::RefPtr<engine::Widget>> m_mapLayout;  // by file; may be null
  engine::RefPtr<engine::Widget> m_poUnremembered;
  bool m_bShowNetDelayMsg = false, m_bCloseOnButton = true, m_bKept = false;
  engine::RefPtr<CountPicker> m_poPicker;
};
