#pragma once
#include <functional>
#include <utility>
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

// For what is chosen without tabs, such as one of many planes. A member of the window or page.
class OwnChoice : public Choice {
 public:
  OwnChoice(Choices* owner, std::function<int()> current, std::function<void(int option)> choose)
      : m_pfCurrent(std::move(current)), m_pfChoose(std::move(choose)) {
    owner->AddChoice(this);
  }
  int Current() const override { return m_pfCurrent(); }
  void Choose(int option) override {
    if (option != Current()) m_pfChoose(option);
  }

 private:
  std::function<int()> m_pfCurrent;
  std::function<void(int)> m_pfChoose;
};
