#pragma once
#include <functional>
#include <map>
#include <span>
#include <vector>

#include "base/choices.h"
#include "base/dialog_type.h"
#include "base/ui.h"

class UIBaseWnd;

namespace normal_scene_ui {

// A tab page of a window. It slides in from the right.
class BaseWidget : public engine::Node, public Choices {
 public:
  ~BaseWidget() override;
  virtual bool init();  // loads m_oRoot; false: there is no such page
  virtual void Leave();
  virtual void Enter(bool) { Enter(); }
  virtual void Enter();
  virtual void UpdateWidget() {}
  virtual void OnUpdateDayPassNTF() {}  // a new day, while it is shown

 protected:
  Ui m_oRoot;
};

struct Page;

// Knows which pages each window shows, the last one on top, and makes each kind once.
class WidgetManager {
 public:
  using Type = int;
  enum : Type {
#define PAGE(name, type, make) name = type,
#include "dialogs/page_types.def"
#undef PAGE
  };

  static WidgetManager* GetInstance();
  void AddPages(std::span<const Page> pages);  // that can be made

  BaseWidget* Get(Type type);  // made if need be; null for no such page
  BaseWidget* GetWidget(Type type) const;
  BaseWidget* GetTopBaseWidget(Dialog_Type dialog);
  UIBaseWnd* GetTopDialog() const;
  bool IsExistedWidgetForDialog(Dialog_Type dialog) const;
  const std::vector<Type>& GetPages(Dialog_Type dialog) const { return stackOf(dialog); }
  bool AddToTopDialog(Dialog_Type dialog, Type type, BaseWidget* page);

  void Push(Dialog_Type dialog, Type type);
  Type PopTop(Dialog_Type dialog);  // 0: there was none
  void remove(Dialog_Type dialog, Type type);
  // Back to the page before; from the last page on with `then`, which closes the window or shows another
  // page.
  void Pop(Dialog_Type dialog, const std::function<void()>& then);  // also without a page
  void PopWithoutQuit(Dialog_Type dialog, const std::function<void()>& then);
  void PopAllWithoutQuit(Dialog_Type dialog, const std::function<void()>& then);
  void PopAllWidgetByDialogType(Dialog_Type dialog) { PopAllWithoutQuit(dialog, {}); }
  void Recovery(Dialog_Type dialog);  // the page is in the window again
  void closeWindowCallback(engine::Node*);
  void Clear();

 private:
  using Stack = std::vector<Type>;
  const Stack& stackOf(Dialog_Type dialog) const;
  engine::Node* container() const;
  Type dropTop(Dialog_Type dialog);

  std::map<Type, engine::RefPtr<BaseWidget> (*)()> m_mapMaker;
  std::map<Dialog_Type, Stack> m_mapStack;
  std::map<Type, engine::RefPtr<BaseWidget>> m_mapPage;
};

struct Page {
  WidgetManager::Type type;
  engine::RefPtr<BaseWidget> (*make)();
};

}  // namespace normal_scene_ui
