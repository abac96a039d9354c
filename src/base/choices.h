#pragma once
#include <vector>

// One of several options that the player has chosen, such as a tab.
class Choice {
 public:
  virtual int Current() const = 0;
  virtual void Choose(int option) = 0;  // as by a tap

 protected:
  ~Choice() = default;
};

// Windows and pages know the choices in them, so that they come back with the same ones after a battle.
class Choices {
 public:
  void AddChoice(Choice* choice);  // a member of theirs
  std::vector<int> GetChosen() const;
  void ChooseAgain(const std::vector<int>& options);

 private:
  std::vector<Choice*> m_oVecChoice;
};
