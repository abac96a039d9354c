/*
 * Declares the layer that holds the name field, the word filter and the two figures between which
 * the player chooses.
 */
#pragma once
#include "base/scene_base.h"
#include "base/ui.h"
#include "ui/word_filter.h"

class Spiner;

// A new player picks a figure and a name.
class CreateCharUILayer : public UIBaseLayer {
 public:
  CreateCharUILayer();
  // Defined in the .cpp, which includes the header of Spiner; here it is only declared.
  ~CreateCharUILayer() override;
  void InitLayer() override;

  void CheckTextFieldName();
  void ShowRoleImage(int figure);  // 1 or 2
  bool IsNameValid() const { return m_bNameValid; }

 private:
  struct Figure {
    engine::RefPtr<Spiner> node;
    // Where the figure rests; the slide in ends here.
    engine::Vec2 home;
  };
  void MakeFigure(Figure& figure, const Ui& place, engine::Vec2 offset, const std::string& name);
  void Choose(int figure);
  void ChooseFirst() { Choose(1); }
  void ChooseSecond() { Choose(2); }
  void Dice();
  void Confirm();
  void OnRefusal(int code);
  std::string GetName() const;

  CWordFilterUTF8 m_oWordFilter;
  Ui m_oRoot, m_oError, m_oName, m_oLeft, m_oRight;
  Figure m_oFigures[2];
  // Result of the last check; Confirm sends nothing while it is false.
  bool m_bNameValid = false;
};
