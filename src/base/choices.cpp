#include "base/choices.h"

#include <algorithm>

void Choices::AddChoice(Choice* choice) {
  if (std::ranges::count(m_oVecChoice, choice) == 0) m_oVecChoice.push_back(choice);
}

std::vector<int> Choices::GetChosen() const {
  std::vector<int> options;
  for (const Choice* const choice : m_oVecChoice) options.push_back(choice->Current());
  return options;
}

void Choices::ChooseAgain(const std::vector<int>& options) {
  for (size_t i = 0; i < std::min(options.size(), m_oVecChoice.size()); ++i)
    m_oVecChoice[i]->Choose(options[i]);
}
