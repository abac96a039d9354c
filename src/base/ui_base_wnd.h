#pragma once
#include <functional>
#include <initializer_list>
#include <string>

#include "base/choices.h"
#include "base/dialog_type.h"
#include "base/ui.h"
#include "engine/widget.h"

// A window: a layout file centred on the screen, and the steps in which the dialog stack drives it.
class UIBaseWnd : public engine::Layout, public Choices {
 public:
  ~UIBaseWnd() override;
  bool init() override;

  virtual void InitWnd(void* param);  // builds the window, once
  virtual void ReleaseWnd() {}
  virtual void UpdateWnd() {}  // each time that it is shown
  // It is now the top of the stack. Only when it has been opened it selects anything; else it draws anew what
  // is selected.
  virtual void Enter(bool opened);
  virtual void Leave(bool /*closed*/) {}
  virtual void EnterAgain();  // the top one, after a lost line, or an answer that the back key didn't await
  virtual void AskAgain() {}  // after a lost line, also one that lies below; the top one after a payment
  virtual void RequestData(
      std::function<void()> onDone);  // of a window that loads its data before it is shown
  virtual void ReceiveData(void*) {}
  virtual void Preload() {}  // made, but not to be shown yet
  virtual void BindBackButton() {}
  virtual void BindCloseButton();
  virtual void BindExtraLayout(bool ownCombatPoint = false);    // the bars with the player's money
  virtual void UpdateItemWnd() {}                               // the player's items have changed
  virtual void UpdateStoreWnd() {}                              // the goods of its store have come
  virtual void OnUpdateDayPassNTF() {}                          // a new day, while it is shown
  virtual void OnWidgetChanged(int /*now*/, int /*before*/) {}  // its top tab page

  void LoadJsonFile(const std::string& file);
  // See UiRow.
  void FindWidgets(std::initializer_list<UiRow> rows) { m_oRoot.Find(this, rows); }

  void setEnabled(bool enabled) override;  // shows and hides it, too
  engine::Size getContentSize() const override;
  float GetBgWidth() const;

  Dialog_Type getDialogType() const { return m_nDialogType; }
  void setDialogType(Dialog_Type type) { m_nDialogType = type; }
  bool getIsPreLoadWnd() const { return m_bIsPreLoadWnd; }
  void setIsPreLoadWnd(bool is) { m_bIsPreLoadWnd = is; }
  void* getParam() const { return m_pParam; }
  void setParam(void* param) { m_pParam = param; }
  int getParamNumber() const { return int(reinterpret_cast<intptr_t>(m_pParam)); }  // see OpenDialogAt
  bool getInitState() const { return m_bInitState; }
  void setInitState(bool done) { m_bInitState = done; }
  int getDisplayKind() const { return m_nDisplayKind; }  // 1 page, 2 dialog, 3 small dialog
  void setDisplayKind(int kind) { m_nDisplayKind = kind; }
  engine::Widget* getRoot() const { return m_oRoot.As<engine::Widget>(); }
  engine::Node* getPageContainer() const { return m_oPages.Get(); }

 protected:
  // True only at the first call: for windows that are set up from several places.
  bool beginInit() { return !std::exchange(m_bInitState, true); }

  engine::Size getAnchoredSize() const override { return Layout::getContentSize(); }

  Ui m_oRoot;   // the layout
  Ui m_oPages;  // holds the tab pages, in windows that have them
  std::function<void()> m_pfRequest;

 private:
  void* m_pParam = nullptr;
  Dialog_Type m_nDialogType = 0;
  int m_nDisplayKind = 0;
  bool m_bIsPreLoadWnd = false, m_bInitState = false;
};
