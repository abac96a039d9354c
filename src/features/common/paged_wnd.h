#pragma once
#include <initializer_list>
#include <string>

#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"

// A window with the bars of a page, and between them a stack of pages. Back leaves the top one, and with the
// last the window.
class PagedWnd : public AskingWnd {
 public:
  void OnWidgetChanged(int now, int) override { ShowButtonsOf(now); }

 protected:
  void AskForData() override { ShowOnce(); }  // unless it needs some
  void LoadPagedLayout(const std::string& file);
  void PushPage(int type);  // only while no other window lies over it
  virtual void ShowButtonsOf(int /*page*/) {}
};

// A page that is a layout file.
class LayoutPage : public normal_scene_ui::BaseWidget {
 protected:
  bool LoadJsonFile(const std::string& file);
  void FindWidgets(std::initializer_list<UiRow> rows) { m_oRoot.Find(this, rows); }
  bool IsCovered() const;  // by another window or a question
  // For Enter and Leave, in pages that don't slide.
  void Appear();
  void Vanish();
};
