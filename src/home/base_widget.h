#pragma once
#include <functional>
#include <map>
#include <vector>

#include "base/dialog_type.h"
#include "base/ui.h"

namespace normal_scene_ui {

// A tab page of a window.
class BaseWidget : public engine::Node {
 public:
  virtual bool init() { return true; }
  virtual void Leave() {}
  virtual void Enter(bool) {}
  virtual void Enter() {}
  virtual void UpdateWidget() {}
  virtual void OnUpdateDayPassNTF() {}  // a new day, while it is shown

 protected:
  Ui m_oRoot;
};

// Knows which pages each window shows.
class WidgetManager {
 public:
  static WidgetManager* GetInstance();
  BaseWidget* GetTopBaseWidget(Dialog_Type type) const;
  void Push(Dialog_Type /*type*/, int /*page*/) {}
  // Back to the page before; from the last page on with `then`, which may show another.
  void PopWithoutQuit(Dialog_Type /*type*/, std::function<void()> /*then*/) {}
  void PopAllWidgetByDialogType(Dialog_Type type) { m_mapPages.erase(type); }
  void Clear() { m_mapPages.clear(); }

 private:
  std::map<Dialog_Type, std::vector<engine::RefPtr<BaseWidget>>> m_mapPages;
};

}  // namespace normal_scene_ui
