#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"

// What the windows of the designers' editors share.
class EditorWnd : public UIBaseWnd {
 public:
  // `kept` holds the window from its first showing on.
  template <class Wnd>
  static void Show(Ui& kept, bool show) {
    if (!kept) kept = AddToBattle(engine::make<Wnd>());
    if (auto* const wnd = kept.As<Wnd>()) wnd->Show(show);
  }
  void UpdateWnd() override;

 protected:
  // Copies of the row that the layout has in a scroll view, one below the other.
  class List {
   public:
    void Init(const Ui& view, const char* row);
    Ui Add();
    void Remove(const Ui& row);
    void Clear();
    const std::vector<Ui>& Rows() const { return m_oVecRow; }

   private:
    Ui m_oView;
    engine::RefPtr<engine::Widget> m_poModel;
    std::vector<Ui> m_oVecRow;
  };

  static std::string TextOf(const Ui& widget);
  static int NumberOf(const Ui& widget);
  static float DecimalOf(const Ui& widget);
  static float Between(const Ui& slider, float least, float most);
  void OnChange(const Ui& widget, std::function<void()> call);  // of a slider or a check box
  // Of these check boxes, the one that was tapped last stays selected alone.
  void Exclude(const std::vector<Ui>& boxes, std::function<void(int box)> then = {});

 private:
  static Ui AddToBattle(EditorWnd* wnd);
  void Show(bool show);
};
