#pragma once
#include <functional>
#include <map>
#include <string>

#include "base/ui_base_wnd.h"

class CommonLevelUpLayout;

// Help and information over everything else. A tap closes it, on the mask not before half a second.
class TipWnd : public UIBaseWnd {
 public:
  TipWnd();
  ~TipWnd() override;
  static TipWnd* Get();  // the global one
  static void Close();   // if it is open

  bool init() override;
  void InitWnd(void* param) override;
  void setEnabled(bool enabled) override;
  void PurgeWnd();

  // A mask opacity of 0 leaves the usual one. A layout that isn't kept closes by itself and its buttons
  // alone.
  Ui ShowTipLayoutFromJsonFile(const std::string& file, uint8_t maskOpacity = 0, bool keep = true);
  Ui PrepareTipLayout(const std::string& file);  // the kept layout, without showing it
  bool ShowTipNode(engine::Node* node, uint8_t maskOpacity = 0);
  bool RemoveTipLayoutFromJsonFile(const std::string& file);
  void ShowSimpleLevelUp(uint8_t maskOpacity);
  void OnHideListener(std::function<void()> call) { m_pfHide = std::move(call); }  // once
  void SetShowScaleAnchor(bool on, engine::Vec2 anchor) {
    m_bScaleAnchor = on;
    m_oScaleAnchor = anchor;
  }
  void setTargetLayoutPostion(engine::Vec2 position);

 private:
  void resetDisplay();
  void forgetShown();
  void show();
  void hide();
  Ui load(const std::string& file, bool keep);

  std::map<std::string, engine::RefPtr<engine::Widget>> m_mapLayout;  // kept ones, by file
  engine::RefPtr<engine::Node> m_poContainer;                         // for nodes of the caller
  engine::RefPtr<engine::Widget> m_poShown;
  engine::RefPtr<CommonLevelUpLayout> m_poLevelUp;
  std::function<void()> m_pfHide;
  engine::Vec2 m_oScaleAnchor;
  uint8_t m_nMaskOpacity = 0;  // asked for the next showing
  bool m_bCloseReady = true, m_bMaskClose = true, m_bScaleAnchor = false;
};
