/*
 * Declares a check-box list window whose base class runs the showing and the confirming, while a
 * subclass supplies the two varying steps: UpdateList adds the items, and Confirm stores the
 * chosen values. Names tells the base which layout and widgets to use, so the bind and action
 * pickers can share one layout.
 */
#pragma once
#include "battle/editor/editor_wnd.h"

// Chooses something for the skill that is being edited, from a list of check boxes.
class SEPickerWnd : public EditorWnd {
 public:
  void UpdateWnd() override;

 protected:
  // Bare pointers, so the texts must outlive the window, as string literals do.
  struct Names {
    const char *layout, *list, *row, *box, *label;
  };
  static constexpr Names kFixed{"Skill_Edit_Fixed.json", "ScrollView_Fixed_List", "Panel_Fixed_List1",
                                "CheckBox_Fixed", "Label_Fixed_Name"};

  explicit SEPickerWnd(const Names& names) : m_oNames(names) {}
  void InitWnd(void*) override;
  virtual void UpdateList() = 0;
  virtual void Confirm(const std::vector<std::string>& chosen) = 0;
  Ui AddItem(const std::string& value, const std::string& label, bool selected);

  // Open to subclasses so that they can pass it to Exclude when one box at most may be ticked.
  std::vector<Ui> m_oVecBox;

 private:
  void OnConfirm();

  Names m_oNames;
  List m_oList;
  std::vector<std::string> m_oVecValue;  // of each box
};

// Several binds may be ticked at once, as these boxes don't exclude each other.
class SEBindWnd : public SEPickerWnd {
 public:
  SEBindWnd() : SEPickerWnd(kFixed) {}

 private:
  void UpdateList() override;
  void Confirm(const std::vector<std::string>& chosen) override;
};

class SEActionWnd : public SEPickerWnd {
 public:
  SEActionWnd() : SEPickerWnd(kFixed) {}

 private:
  void UpdateList() override;
  void Confirm(const std::vector<std::string>& chosen) override;
};

class SEBulletWnd : public SEPickerWnd {
 public:
  SEBulletWnd()
      : SEPickerWnd({"Skill_Edit_Bullet.json", "ScrollView_Bullet_List", "Panel_Bullet_List1",
                     "CheckBox_Bullet", "Label_Bullet_Name"}) {}

 private:
  void UpdateList() override;
  void Confirm(const std::vector<std::string>& chosen) override;
  void ShowBulletModel(const std::string& model);  // empty: none

  Ui m_oPreview;
};
